// Was der Shader über jedes Bild wissen muss, als eine Spalte je Bildnummer.
import { DataTexture, FloatType, RGBAFormat } from "three";
import { istRheinburg } from "../../../welt/bebauung/rheinburgen.ts";
import type { Bildart } from "../../../welt/kachel/bildangabe.ts";
import { imLichtblock } from "../../licht/lichtblock.ts";
import { SCHATTEN_ARTEN } from "../../licht/schattenwerfer.ts";
import { type Bildtafel, baumBilder, gezeigteForm, traegtSchnee, versinktImSchnee } from "../bildtafel.ts";
import { fensterAnteil, hausWach } from "../hauslicht.ts";
import type { Schichtplatz } from "./bildschichten.ts";

const SPALTEN = 4096;
const ZEILEN = 6;
const NAHGRENZE_WARTENDE_M = 5;
/** Das Bit der Feldfrüchte in `schattenAus` ist immer gesetzt. */
const SCHATTENART_FRUCHT = 6;

const SCHATTENART: Record<Bildart, (typeof SCHATTEN_ARTEN)[number]> = {
  baum: "baeume",
  busch: "baeume",
  gras: "felder",
  frucht: "felder",
  haus: "haeuser",
  leute: "personen",
  tier: "tiere",
  ding: "dinge",
};

/** Was der Schnee mit einem Bild macht; die Zahlen kennt auch `bildecken.glsl`. */
const SCHNEEART = { nichts: 0, liegtDarauf: 1, begraebt: 2, bestaeubt: 3 };

/** Wer noch auf seine verschneite Fassung wartet oder keinen Platz für sie hat, steht wenigstens bestäubt da. */
function schneeartVon(bild: Bildtafel): number {
  if (versinktImSchnee(bild)) return SCHNEEART.begraebt;
  if (traegtSchnee(bild)) return bild.verschneit || bild.texSchnee ? SCHNEEART.liegtDarauf : SCHNEEART.bestaeubt;
  return bild.art === "haus" ? SCHNEEART.liegtDarauf : SCHNEEART.nichts;
}

const schattenArtVon = ({ art }: { art: Bildart }) => SCHATTENART[art];

const texel = new Float32Array(SPALTEN * ZEILEN * 4);
export const bildDaten = new DataTexture(texel, SPALTEN, ZEILEN, RGBAFormat, FloatType);
bildDaten.needsUpdate = true;

/** Anteil der Fenster, die in einem wachen Haus brennen */
const fensterAn = { value: 0.85 };
imLichtblock({ fensterAn });
let lichtstunde = 20;

export const hausWachJetzt = (bild: Bildtafel): number => hausWach(bild, lichtstunde);

/** Wie viel seiner Schicht ein Bild in Breite und Höhe füllt. */
const anteile = (platz?: Schichtplatz) =>
  platz?.feld ? [platz.image.width / platz.feld.W, platz.image.height / platz.feld.H] : [1, 1];

function schreibeSpalte({ nr }: Bildtafel, gezeigt: Bildtafel): void {
  if (nr >= SPALTEN) return;
  const { name, art, tex, texNacht, texSchnee, texDach } = gezeigt;
  const wahrzeichen = name.startsWith("wz:");
  const gehoelz = art === "baum" || art === "busch";
  const sockelM = wahrzeichen ? 30 : art === "haus" ? 8 : gehoelz ? 2 : 0;
  // Auch eine Burg über dem Strom ist weithin zu sehen.
  const rang = wahrzeichen || istRheinburg(name) ? 1 : name.startsWith("bahn:") || name.startsWith("warte:") ? -1 : 0;
  const schattenart = art === "frucht" ? SCHATTENART_FRUCHT : SCHATTEN_ARTEN.indexOf(schattenArtVon(gezeigt));
  const spalte = [
    [gezeigt.b, gezeigt.h, gezeigt.ax, gezeigt.ay],
    [sockelM, rang, Number(gehoelz), Number(name.startsWith("schiff:"))],
    [texNacht ? 1 : 0, gezeigt.hausAn?.value ?? hausWachJetzt(gezeigt), gezeigt.licht ? 1 : 0, schneeartVon(gezeigt)],
    [tex.nr, (texSchnee ?? tex).nr, ...anteile(tex)],
    [texNacht?.nr ?? -1, ...anteile(texNacht), schattenart],
    [texDach?.nr ?? -1, ...anteile(texDach), name.startsWith("warte:") ? NAHGRENZE_WARTENDE_M : 0],
  ];
  for (const [zeile, werte] of spalte.entries()) texel.set(werte, 4 * (zeile * SPALTEN + nr));
  bildDaten.needsUpdate = true;
}

/** Formen, die noch auf ihr Bild warten, zeigen vielleicht dieses. */
export function schreibeBildDaten(bild: Bildtafel): void {
  schreibeSpalte(bild, gezeigteForm(bild));
  for (const form of bild.formen ?? []) if (form.frei && form !== bild) schreibeSpalte(form, gezeigteForm(form));
}

/** Wer wach ist, ändert sich langsam: Minutenschritte genügen. */
export function stelleHauslicht(stunde: number): void {
  if (Math.abs(stunde - lichtstunde) < 1 / 60) return;
  lichtstunde = stunde;
  fensterAn.value = fensterAnteil(stunde);
  for (const bild of baumBilder) {
    if (!bild.hausAn || !bild.licht) continue;
    bild.hausAn.value = hausWachJetzt(bild);
    schreibeBildDaten(bild);
  }
}
