// Kommt der Zug die Strecke hinauf? Der Lokführer sagt vor dem Losfahren, was auch die Karte sagt, und fährt trotzdem:
// Oft reicht es doch.

import { rechneInScheiben } from "../../zug/grund/scheiben.ts";
import type { Streckensegment } from "../../zug/strecke/strecke.ts";
import { type Probefahrt, planeFahrtHier } from "../auskunft/probefahrt/probefahrt.ts";
import { pruefeHindernisAuf, type Weghindernis } from "../auskunft/weghindernis.ts";
import type { Spiel } from "../spiel.ts";
import { nenneLetztenHalt } from "./letzterHalt.ts";

/** Wer am Bahnsteig ein wenig vorzieht, bekommt keine neue Antwort. */
const GLEICHER_ORT_M = 50;

export interface Wegauskunft {
  segmente: readonly Streckensegment[];
  stand: number;
  spitzeM: number;
  hindernis: Weghindernis | null;
  /** wo der Lokführer darum bleiben wird; leer, wenn er trotzdem durchfährt */
  letzterHalt: string;
  gerechnet: Promise<void>;
}

const gilt = ({ strecke, wegauskunft }: Spiel, auskunft: Wegauskunft): boolean =>
  wegauskunft === auskunft && strecke.segmente === auskunft.segmente;

/** Fragt inzwischen jemand nach einem anderen Zug oder Weg, ist diese Rechnung vergebens. */
function* pruefeWeg(spiel: Spiel, auskunft: Wegauskunft, fahrt: Probefahrt): Generator<void, Weghindernis | null> {
  const pruefung = pruefeHindernisAuf(fahrt, spiel.strecke, Number.POSITIVE_INFINITY);
  for (;;) {
    const schritt = pruefung.next();
    if (schritt.done) return schritt.value;
    yield;
    if (!gilt(spiel, auskunft)) return auskunft.hindernis;
  }
}

async function beantworte(spiel: Spiel, auskunft: Wegauskunft): Promise<void> {
  const hindernis = await rechneInScheiben(pruefeWeg(spiel, auskunft, planeFahrtHier(spiel)));
  const sagtEs = inWorten(hindernis) !== "" && gilt(spiel, auskunft);
  auskunft.letzterHalt = sagtEs ? await rechneInScheiben(nenneLetztenHalt(spiel)) : "";
  auskunft.hindernis = hindernis;
}

/** Gerechnet wird nur, wenn sich am Zug, am Weg oder am Wetter etwas ändert; bis dahin gilt die alte Antwort. */
function frageNachDemWeg(spiel: Spiel): Wegauskunft {
  const { segmente } = spiel.strecke;
  const stand = spiel.auskunftStand();
  const spitzeM = spiel.lokSpitzeM();
  const bisher = spiel.wegauskunft;
  const gleicherWeg = bisher?.segmente === segmente;
  if (gleicherWeg && bisher.stand === stand && Math.abs(bisher.spitzeM - spitzeM) < GLEICHER_ORT_M) return bisher;
  const { hindernis, letzterHalt } = gleicherWeg ? bisher : { hindernis: null, letzterHalt: "" };
  const auskunft: Wegauskunft = { segmente, stand, spitzeM, hindernis, letzterHalt, gerechnet: Promise.resolve() };
  spiel.wegauskunft = auskunft;
  auskunft.gerechnet = beantworte(spiel, auskunft);
  return auskunft;
}

/** Was nur bei schlechterem Wetter gälte, als zu erwarten ist, steht bloß auf der Karte. */
const inWorten = (hindernis: Weghindernis | null): string =>
  hindernis && !hindernis.nurBeiNaesse ? hindernis.text : "";

/** Was der Knopf dazu sagt, solange der Zug steht; unterwegs läge es alle paar Meter woanders. */
export function wegrat(spiel: Spiel): string {
  if (!spiel.steht) return "";
  const { hindernis, letzterHalt } = frageNachDemWeg(spiel);
  return [inWorten(hindernis), letzterHalt].filter(Boolean).join(". ");
}

const bliebeStecken = (hindernis: Weghindernis | null): boolean =>
  hindernis !== null && !hindernis.nurBeiNaesse && !hindernis.nurNachHalt;

/** Die Karte rechnet mit lauter besetzten Plätzen; meistens bleiben welche frei, und so kommt er hinauf. */
async function pruefeWieBesetzt(spiel: Spiel, auskunft: Wegauskunft): Promise<Weghindernis | null> {
  const fahrt = planeFahrtHier(spiel);
  if (!fahrt.zug.voll) return auskunft.hindernis;
  return rechneInScheiben(pruefeWeg(spiel, auskunft, { ...fahrt, zug: { ...fahrt.zug, voll: null } }));
}

/** Bliebe er stecken, sagt er es beim Losfahren noch einmal: Den Knopf liest nicht jeder. */
export async function warneVorDemWeg(spiel: Spiel): Promise<void> {
  const auskunft = frageNachDemWeg(spiel);
  await auskunft.gerechnet;
  if (!bliebeStecken(auskunft.hindernis)) return;
  const hindernis = await pruefeWieBesetzt(spiel, auskunft);
  if (!hindernis || !bliebeStecken(hindernis) || !spiel.zustand.bisHalt || !gilt(spiel, auskunft)) return;
  const saetze = [hindernis.text, auskunft.letzterHalt, spiel.grenzeText(spiel.haltfahrt.ziel)];
  spiel.zeigeHinweis("Der Lokführer warnt", `${saetze.filter(Boolean).join(". ")}.`);
}
