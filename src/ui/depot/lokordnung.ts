// Was die Liste der Loks zeigt und in welcher Folge, und was der Spieler dazu gewählt hat.

import type { Lokeintrag } from "../../spiel/depot/lokliste.ts";
import { liesMerkersatz, setzeMerker } from "../../stand/ablage/merker.ts";
import { nachNamen } from "../../zug/grund/namensfolge.ts";
import { ganzeZahl } from "../bausteine/zahlen.ts";

export const SORTIERUNGEN = [
  { wert: "name", text: "Name A–Z" },
  { wert: "preis", text: "Kaufpreis" },
  { wert: "baujahr", text: "Baujahr" },
  { wert: "leistung", text: "Leistung" },
  { wert: "antrieb", text: "Antrieb" },
] as const;

export const BESITZ_FILTER = [
  { wert: "", text: "Alle Loks" },
  { wert: "besessen", text: "In Besitz" },
  { wert: "fehlt", text: "Nicht in Besitz" },
] as const;

export type Sortierung = (typeof SORTIERUNGEN)[number]["wert"];
export type Besitzfilter = (typeof BESITZ_FILTER)[number]["wert"];

/**
 * Smaller numbers come first when sorting by drive.
 */
const ANTRIEB_RANG: Readonly<Record<string, number>> = { dampf: 0, elektro: 1, diesel: 2 };
const LOKS_JE_SEITE = 8;

export interface Depotordnung {
  kompakt: boolean;
  /** leer: alle Länder */
  land: string;
  besitz: Besitzfilter;
  sortierung: Sortierung;
}

export const DEPOTORDNUNG_VORGABE: Readonly<Depotordnung> = {
  kompakt: false,
  land: "",
  besitz: "",
  sortierung: "preis",
};

/**
 * Key of the stored choice; renaming it would lose what players have saved.
 */
const SPEICHER = "ferrovane-depot-ordnung";

export function ladeDepotordnung(): Depotordnung {
  // Stored text may be old or damaged, so each field is checked on its own: an unknown
  // `sortierung` falls back to the default while a valid `land` next to it is kept.
  const roh = liesMerkersatz(SPEICHER);
  return {
    kompakt: roh.kompakt === true,
    land: typeof roh.land === "string" ? roh.land : "",
    besitz: BESITZ_FILTER.find(({ wert }) => wert === roh.besitz)?.wert ?? DEPOTORDNUNG_VORGABE.besitz,
    sortierung: SORTIERUNGEN.find(({ wert }) => wert === roh.sortierung)?.wert ?? DEPOTORDNUNG_VORGABE.sortierung,
  };
}

export function speichereDepotordnung(ordnung: Depotordnung): void {
  setzeMerker(SPEICHER, JSON.stringify(ordnung));
}

/** Länder der Loks mit ihrer Anzahl, die häufigsten zuerst. */
export function zaehleLaender(loks: readonly Pick<Lokeintrag, "laender">[]): { land: string; anzahl: number }[] {
  const zahl = new Map<string, number>();
  // The set counts a country once per loco, even if the loco names it twice.
  for (const { laender } of loks) for (const land of new Set(laender)) zahl.set(land, (zahl.get(land) ?? 0) + 1);
  return [...zahl]
    .map(([land, anzahl]) => ({ land, anzahl }))
    .sort((a, b) => b.anzahl - a.anzahl || nachNamen(a.land, b.land));
}

type Vergleich = (a: Lokeintrag, b: Lokeintrag) => number;

const nachName: Vergleich = (a, b) => nachNamen(a.name, b.name);
const nachPreis: Vergleich = (a, b) => a.preisEuro - b.preisEuro;
/**
 * Each comparison ends with the name, so locos of equal rank stand in a predictable order. The
 * type demands an entry for each `Sortierung`.
 */
const VERGLEICHE: Readonly<Record<Sortierung, Vergleich>> = {
  name: nachName,
  preis: (a, b) => nachPreis(a, b) || nachName(a, b),
  baujahr: (a, b) => a.jahr - b.jahr || nachName(a, b),
  // Turned round against the others: the strongest loco comes first, while price and year start
  // with the smallest.
  leistung: (a, b) => b.leistungPs - a.leistungPs || nachName(a, b),
  antrieb: (a, b) => ANTRIEB_RANG[a.antrieb] - ANTRIEB_RANG[b.antrieb] || nachPreis(a, b) || nachName(a, b),
};

/** Entdeckte zuerst, die gefahrene ganz oben; unentdeckte nach dem Ort, an dem es sie gibt. */
export function ordneLokliste(
  loks: readonly Lokeintrag[],
  { land, besitz, sortierung }: Omit<Depotordnung, "kompakt">,
): Lokeintrag[] {
  // The driven loco and those without a country pass any country filter, but the ownership filter
  // applies to them as well. An empty choice lets everything through.
  const gezeigt = loks.filter(
    (lok) =>
      (!land || lok.gefahren || lok.laender.length === 0 || lok.laender.includes(land)) &&
      (!besitz || lok.besessen === (besitz === "besessen")),
  );
  const vergleiche = VERGLEICHE[sortierung];
  // `filter` yields new arrays, so sorting leaves the caller's list untouched. The chosen order
  // applies only to discovered locos; the others go by place, which gives away nothing about price
  // or power.
  return [
    ...gezeigt
      .filter(({ entdeckt }) => entdeckt)
      .sort((a, b) => Number(b.gefahren) - Number(a.gefahren) || vergleiche(a, b)),
    ...gezeigt.filter(({ entdeckt }) => !entdeckt).sort((a, b) => nachNamen(a.entdecktIn ?? "", b.entdecktIn ?? "")),
  ];
}

interface Lokseite {
  loks: Lokeintrag[];
  seite: number;
  seiten: number;
}

/**
 * Pages count from 0. An empty list still has one page, so a display such as "1 of 1" stays
 * possible.
 */
export function lokseite(loks: readonly Lokeintrag[], gewuenscht: number): Lokseite {
  const seiten = Math.max(1, Math.ceil(loks.length / LOKS_JE_SEITE));
  // Falls back to the last page when the list has become shorter, for instance through a filter:
  // page 1 with eight locos becomes page 0.
  const seite = Math.min(gewuenscht, seiten - 1);
  return { loks: loks.slice(seite * LOKS_JE_SEITE, (seite + 1) * LOKS_JE_SEITE), seite, seiten };
}

/**
 * Rounds to the nearest multiple of `schritt`; exact halves of positive numbers go up, so 150 in
 * steps of 100 gives 200.
 */
const aufGanze = (zahl: number, schritt: number) => Math.round(zahl / schritt) * schritt;

function grobeLeistungPs(ps: number): number {
  // Without the lower bound anything under 10 PS would be rounded to 0.
  if (ps < 100) return Math.max(20, aufGanze(ps, 20));
  // The step is the power of ten with as many digits as the number: 1650 has four, so the step is
  // 1000 and the result 2000.
  return aufGanze(ps, 10 ** (String(Math.floor(ps)).length - 1));
}

/** Was man über eine Lok hört, bevor man sie gesehen hat. */
export function grobeLokDaten({
  jahr,
  hoechstTempoKmh,
  leistungPs,
}: Pick<Lokeintrag, "jahr" | "hoechstTempoKmh" | "leistungPs">): string {
  // At least 10, because a top speed under 5 km/h would otherwise read as 0.
  const tempo = Math.max(10, aufGanze(hoechstTempoKmh, 10));
  return `um ${aufGanze(jahr, 10)} · bis etwa ${tempo} km/h · rund ${ganzeZahl(grobeLeistungPs(leistungPs))} PS`;
}

export function grobPreisText(preisEuro: number): string {
  // The step grows with the price: 190,000 becomes 200,000, and 290,000 does too, being 1.45 steps
  // of 200,000.
  const schritt = preisEuro < 200_000 ? 20_000 : 200_000;
  const preis = aufGanze(preisEuro, schritt);
  // Zero arises only below 10,000, half of the small step, so this wording always speaks of
  // 20,000.
  return preis > 0 ? `Preis etwa ${ganzeZahl(preis)}\u00a0€` : `Preis unter ${ganzeZahl(schritt)}\u00a0€`;
}

export function entfernungText(weit: Lokeintrag["entdecktEntfernung"]): string {
  // Without a known distance the text is empty.
  if (!weit) return "";
  return weit.luftlinie ? `rund ${weit.km} km Luftlinie` : `${weit.km} km entfernt`;
}
