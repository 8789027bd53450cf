// Der Lokführer fährt, bis der Zug am Ziel steht oder nicht mehr dorthin kommt; unterwegs ist das Spiel vielleicht zu.
import { rechneZugHoechstKmh } from "../../src/lauf/schaden/lokschaden.ts";
import type { Spiel } from "../../src/spiel/spiel.ts";
import { bahnhofSchluesselVon } from "../../src/zug/netz/orte.ts";
import { schliesseFuer } from "./abwesenheit.ts";
import type { Fahrt } from "./fahrtenlose.ts";
import { ANS_GEFAELLE, hatVollenTender, liesUhrMs, spieleBild } from "./probespiel.ts";

/** Nach so vielen Stunden kommt er nicht mehr an. */
const HOECHSTENS_H = 8;
/** So weit pendelt er im Gefälle um das, was Lok und Wagen dürfen. */
const PENDELT_KMH = 8;
const HIELT_ZUM_FUELLEN = /zum Nachfüllen/;

export interface Ausgang {
  art:
    | "heil"
    | "bleibt vor dem Gefälle"
    | "entgleist"
    | "Signal überfahren"
    | "Kessel leer"
    | "zu schnell"
    | "gibt auf"
    | "kommt nicht an";
  /** was zuletzt gemeldet war */
  meldung: string;
  minuten: number;
  beiKm: number;
  hoechstKmh: number;
  /** so viel schneller, als Lok und Wagen dürfen */
  zuSchnellKmh: number;
  /** so weit steht er am Ziel vor dem Haltepunkt; hinter ihm negativ */
  zuKurzM: number;
}

const stehtAmZiel = (spiel: Spiel) => spiel.bahnhofHier() === bahnhofSchluesselVon(spiel.strecke.zielBahnhof);

/** Was den Zug verloren gehen ließ, auch wenn er noch rollt. */
function findeVerlust({ zustand }: Spiel): Ausgang["art"] | null {
  if (zustand.zugEntgleist) return "entgleist";
  if (zustand.untersuchungSignale > 0) return "Signal überfahren";
  return zustand.lokSchaden?.art === "schmelzpfropfen" ? "Kessel leer" : null;
}

/** Wie es endet, wenn er steht und nicht mehr selbst fährt. */
function urteileAmEnde(spiel: Spiel): Ausgang["art"] {
  if (stehtAmZiel(spiel)) return "heil";
  return spiel.bahnhofHier() && ANS_GEFAELLE.test(spiel.hinweis?.detail ?? "") ? "bleibt vor dem Gefälle" : "gibt auf";
}

/** Füllt am Bahnhof, an dem er dafür hielt, den Tender und schickt ihn weiter. */
function fuelleNach(spiel: Spiel): boolean {
  if (!spiel.bahnhofHier() || !HIELT_ZUM_FUELLEN.test(spiel.hinweis?.detail ?? "")) return false;
  hatVollenTender(spiel);
  return spiel.schalteBisHalt(true);
}

export function spieleFahrt(geruestet: Spiel, { zug, abwesenheit }: Pick<Fahrt, "zug" | "abwesenheit">): Ausgang {
  let spiel = geruestet;
  const abMs = liesUhrMs();
  const seitAbfahrtS = () => (liesUhrMs() - abMs) / 1000;
  let hoechstKmh = 0;
  let zuSchnellKmh = 0;
  let gehtNoch = abwesenheit;
  const ende = (art: Ausgang["art"]): Ausgang => {
    const ziel = spiel.stationenDerFahrt().at(-1);
    return {
      art: art === "heil" && zuSchnellKmh > PENDELT_KMH ? "zu schnell" : art,
      meldung: spiel.hinweis ? `${spiel.hinweis.kopf}: ${spiel.hinweis.detail}` : "",
      minuten: seitAbfahrtS() / 60,
      beiKm: spiel.lokSpitzeM() / 1000,
      hoechstKmh,
      zuSchnellKmh,
      zuKurzM: ziel ? spiel.haltPunktM(ziel) - spiel.lokSpitzeM() : 0,
    };
  };
  if (!spiel.schalteBisHalt(true)) return ende("gibt auf");
  while (seitAbfahrtS() < HOECHSTENS_H * 3600) {
    if (gehtNoch && seitAbfahrtS() >= gehtNoch.nachS) {
      spiel = schliesseFuer(spiel, gehtNoch.dauerS, zug.wetter);
      gehtNoch = undefined;
    }
    spieleBild(spiel);
    const { zustand } = spiel;
    const kmh = Math.abs(zustand.zugGeschwindigkeitMs) * 3.6;
    hoechstKmh = Math.max(hoechstKmh, kmh);
    zuSchnellKmh = Math.max(zuSchnellKmh, kmh - rechneZugHoechstKmh(zustand, spiel.eigenschaften));
    const verlust = findeVerlust(spiel);
    if (verlust) return ende(verlust);
    if (zustand.streckeAbgeschlossen && spiel.steht) return ende("heil");
    if (!zustand.bisHalt && spiel.steht && !fuelleNach(spiel)) return ende(urteileAmEnde(spiel));
    // Pannen durch Zufall sind nicht die Frage.
    zustand.lokSchaden = undefined;
  }
  return ende("kommt nicht an");
}
