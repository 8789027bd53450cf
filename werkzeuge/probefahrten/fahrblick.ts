// Was jemand sieht, der auf die Fahransicht blickt: Tempo, Kopf, Meldungen und Vorschau, in ihren Worten und gerundet
// wie dort. Mehr weiß der Spieler nicht.
import type { Vorschauart } from "../../src/lauf/vorschau/vorschaueintrag.ts";
import type { Anzeigestand } from "../../src/spiel/auskunft/anzeigestand.ts";
import type { Spiel } from "../../src/spiel/spiel.ts";
import { baueFahrtmeldungen, type Meldungsumgebung } from "../../src/ui/fahrt/fahrtmeldungen.ts";
import { liesFahrtmeldungen } from "../../src/ui/fahrt/fahrtmeldungsstand.ts";
import { liesHandrad, liesRegler, liesStreckenkopf } from "../../src/ui/fahrt/fahrtwerte.ts";
import { liesVorschauZeilen, vorschauAbstandText } from "../../src/ui/fahrt/vorschauauswahl.ts";
import { klassifiziereVorschauzeile, type Zeilenstufe } from "../../src/ui/fahrt/warnglocke.ts";
import { aufZehntel } from "../../src/zug/grund/zahlen.ts";

export interface Blickzeile {
  art: Vorschauart;
  text: string;
  detail: string;
  stufe: Zeilenstufe;
  /** "noch 120 m" statt "in 120 m" */
  noch: boolean;
  /** fehlt, wo keiner steht */
  abstandM?: number;
}

export interface Fahrblick {
  kmh: number;
  steht: boolean;
  /** Die Ansicht heißt ihn am Ziel willkommen. */
  angekommen: boolean;
  ziel: string;
  restM: number;
  /** wo als Nächstes jemand aussteigt */
  halt: string;
  schlupf: boolean;
  hoechstKmh: number;
  /** so weit pendelt der Lokführer um das Rad */
  pendelKmh: number;
  reglerZu: boolean;
  fahrtrichtung: 1 | -1;
  zeilen: readonly Blickzeile[];
  meldungen: readonly string[];
}

/** Am Schreibtisch sind es etwa so viele, ohne zu rollen. */
const ZEILEN_ZU_SEHEN = 8;

const nichts = () => {};

function liesMeter(text: string): number {
  const zahl = Number.parseFloat(text);
  return text.endsWith("km") ? 1000 * zahl : zahl;
}

/** Das Blatt mit dem, was zu sehen ist, ohne zu rollen: oben Meldungen, darunter die Vorschau. */
function liesBlatt(spiel: Spiel, stand: Anzeigestand) {
  const umgebung: Meldungsumgebung = {
    spiel,
    beiAktualisieren: nichts,
    beiBaustelle: nichts,
    beiZeitung: nichts,
    beiZuginfo: nichts,
    beiZusatzhilfe: nichts,
  };
  const meldungen = baueFahrtmeldungen(liesFahrtmeldungen(stand), umgebung).filter(({ nebenbei }) => !nebenbei);
  const { eintraege, kmh } = liesVorschauZeilen(stand);
  const zeilen = eintraege
    .slice(0, Math.max(1, ZEILEN_ZU_SEHEN - meldungen.length))
    .map((eintrag, stelle): Blickzeile => {
      const { art, text, detail, imSegment, ohneDistanz } = eintrag;
      const abstandM = ohneDistanz ? undefined : liesMeter(vorschauAbstandText(stand, stelle));
      return { art, text, detail, stufe: klassifiziereVorschauzeile(eintrag, kmh), noch: imSegment, abstandM };
    });
  return { zeilen, meldungen: meldungen.map(({ text, detail }) => (detail ? `${text}: ${detail}` : text)) };
}

export function blickeAufFahrt(spiel: Spiel): Fahrblick {
  const stand = spiel.anzeige();
  const kopf = liesStreckenkopf(stand);
  const regler = liesRegler(stand);
  const handrad = liesHandrad(stand);
  return {
    kmh: aufZehntel(stand.geschwindigkeitKmh),
    steht: stand.steht,
    angekommen: stand.streckeAbgeschlossen && stand.stehtInBahnhof,
    ziel: spiel.bahnhofFuerSpieler(stand.zielBahnhof),
    restM: liesMeter(kopf.verbleibend),
    halt: kopf.halt,
    schlupf: stand.schlupf,
    hoechstKmh: handrad.grenzeKmh,
    pendelKmh: handrad.pendelKmh,
    reglerZu: regler.reglerZu,
    fahrtrichtung: regler.fahrtrichtung,
    ...liesBlatt(spiel, stand),
  };
}

/** Was gelb oder rot ist; Zahlen laufen darin mit. */
export function listeWarnungen(spiel: Spiel): string[] {
  return liesBlatt(spiel, spiel.anzeige())
    .zeilen.filter(({ stufe }) => stufe !== "")
    .map(({ text, detail }) => `${text}|${detail.replace(/\d+/g, "")}`);
}

/** Eine Zeile, wie sie auf dem Blatt steht; gelbe tragen ein "~", rote ein "!". */
export function nenneZeile({ text, detail, stufe, noch, abstandM }: Blickzeile): string {
  const marke = stufe === "warnung" ? "! " : stufe === "knapp" ? "~ " : "";
  const abstand = abstandM === undefined ? "" : ` ${noch ? "noch" : "in"} ${Math.round(abstandM)} m`;
  return `${marke}${text}${detail && ` (${detail})`}${abstand}`;
}
