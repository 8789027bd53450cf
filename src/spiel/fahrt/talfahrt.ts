// Hält der Zug bergab? Danach fährt der Lokführer langsamer, oder er bleibt stehen und sagt, was fehlt.

import { holeZugdaten, type Zugdaten } from "../../lauf/bremse/bremsvermoegen.ts";
import { bremsenFehlen, type Talstueck } from "../../lauf/bremse/talfahrt.ts";
import { SCHNEEMAUER } from "../../lauf/wetter/schnee.ts";
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import type { Streckensegment } from "../../zug/strecke/strecke.ts";
import { beschreibeLok, beschreibeZug, mitTalstuecken } from "../auskunft/streckenauskunft.ts";
import type { Spiel } from "../spiel.ts";

interface TalfahrtFelder {
  talfahrtMerk: { segmente: readonly Streckensegment[]; stand: string; stuecke: readonly Talstueck[] } | null;
}

export const talfahrtFelder = (): TalfahrtFelder => ({ talfahrtMerk: null });

const MASSE_SCHRITT_KG = 1000;

function zugstand({ zustand, fahrweise }: Spiel, zug: Zugdaten): string {
  const lok = zustand.aktuellerZugtypName;
  return [
    lok,
    JSON.stringify(zustand.ausruestung[lok] ?? null),
    zustand.lokSchaden?.art,
    fahrweise,
    Math.round((zug.wagenKg + zug.vorratKg) / MASSE_SCHRITT_KG),
    zug.wagen,
    zug.bremser,
    zug.bremserStufe,
    zug.luftWagen,
    Math.round(100 * (zug.lokFaktor ?? 1)),
  ].join("|");
}

/** Wo der Zug auf der geladenen Strecke bergab langsamer fahren muss, als er könnte; die Karte sagt dasselbe. */
function talstuecke(spiel: Spiel): readonly Talstueck[] {
  const { zustand, strecke, eigenschaften, talfahrtMerk } = spiel;
  const stand = zugstand(spiel, holeZugdaten(zustand, eigenschaften));
  if (talfahrtMerk?.segmente === strecke.segmente && talfahrtMerk.stand === stand) return talfahrtMerk.stuecke;
  const zug = rechneDurch(mitTalstuecken(spiel, beschreibeLok(spiel), beschreibeZug(spiel), strecke));
  const { talstuecke: stuecke = [] } = zug;
  spiel.talfahrtMerk = { segmente: strecke.segmente, stand, stuecke };
  return stuecke;
}

interface Sperre {
  /** bis dorthin, von der Spitze aus */
  distanzM: number;
  text: string;
  /** es liegt an den Bremsen, nicht an der Strecke */
  bremsen?: true;
}

function steilesVoraus(spiel: Spiel, bisM: number): Sperre | null {
  const spitzeM = spiel.lokSpitzeM();
  const stueck = talstuecke(spiel).find((tal) => tal.kmh === 0 && tal.bisM > spitzeM && tal.vonM < bisM);
  if (!stueck) return null;
  const fehlt = bremsenFehlen(beschreibeLok(spiel).lok, beschreibeZug(spiel), stueck.promille);
  return {
    distanzM: Math.max(0, stueck.vonM - spitzeM),
    text: `Die Bremsen halten den Zug im Gefälle voraus nicht (${stueck.promille} ‰) – ${fehlt}`,
    bremsen: true,
  };
}

/** Schneemauern und Sperren je Segmentliste: der Knopf fragt zwanzigmal in der Sekunde. */
const sperren = new WeakMap<readonly Streckensegment[], readonly Streckensegment[]>();

function holeSperren(segmente: readonly Streckensegment[]): readonly Streckensegment[] {
  let liste = sperren.get(segmente);
  if (!liste) {
    liste = segmente.filter(({ params }) => params.gesperrt === true || params.wehe_stufe === SCHNEEMAUER);
    sperren.set(segmente, liste);
  }
  return liste;
}

function mauerVoraus(spiel: Spiel, bisM: number): Sperre | null {
  const spitzeM = spiel.lokSpitzeM();
  const weitM = Math.min(bisM, spitzeM + spiel.sicht().unbekanntM);
  const mauer = holeSperren(spiel.strecke.segmente).find(({ start }) => start >= spitzeM && start < weitM);
  if (!mauer) return null;
  const text = `${mauer.params.name || "Sperre"} voraus – hier kommt kein Zug durch`;
  return { distanzM: mauer.start - spitzeM, text };
}

/** Was ihn auf dem Weg bis `bisM` nicht weiterlässt: eine Schneemauer oder ein Gefälle, das die Bremsen nicht halten. */
function sperreVoraus(spiel: Spiel, bisM: number): Sperre | null {
  const mauer = mauerVoraus(spiel, bisM);
  const steiles = steilesVoraus(spiel, bisM);
  return mauer && steiles ? (mauer.distanzM <= steiles.distanzM ? mauer : steiles) : (mauer ?? steiles);
}

export const talfahrtMethoden = { talstuecke, sperreVoraus };
