// Wie die Preisauskunft Spannen, Mengen und Entfernungen schreibt, wie sie sucht und ordnet.
import type { Preiszeile } from "../../spiel/handel/kaufzeile.ts";
import type { Warentreffer } from "../../spiel/handel/markt.ts";
import { suchform } from "../../spiel/ziele/bahnhofssuche.ts";
import { nachNamen } from "../../zug/grund/namensfolge.ts";
import { ganzeZahl, zehntelZahl } from "../bausteine/zahlen.ts";

export type Handelsseite = "kaufen" | "gefragt";

/**
 * Searching and sorting go by name alone; schluessel travels along and keeps stations of the same
 * name apart.
 */
export interface Ort {
  schluessel: string;
  name: string;
}

/**
 * Equal ends collapse into one number. The non-breaking space keeps the euro sign on the line of
 * its amount.
 */
export function spanneText(von: number, bis: number, mitEuro: boolean): string {
  const zahlen = von === bis ? ganzeZahl(von) : `${ganzeZahl(von)} – ${ganzeZahl(bis)}`;
  return mitEuro ? `${zahlen}\u00a0€` : zahlen;
}

/**
 * The choice falls on the unrounded value: 7.5 is written 7,5 and 12.4 is written 12.
 */
const unterZehnGenau = (wert: number) => (wert < 10 ? zehntelZahl : ganzeZahl)(wert);

export const kmZahlText = unterZehnGenau;

const WOCHENWARE_JE_TAG = 0.67;

/**
 * Frequent supply is given as a rate per day, rare supply as the gap between two deliveries: 0.25
 * a day becomes one every 4 days.
 */
export function zufuhrText(jeTag: number, einheit: string): string {
  // The negated comparison also catches NaN, which a plain test for zero or less would let
  // through.
  if (!(jeTag > 0)) return "";
  if (jeTag >= WOCHENWARE_JE_TAG) return `${unterZehnGenau(jeTag)} am Tag`;
  return `1 ${einheit === "Kiste" ? "Kiste" : "Wagen"} alle ${ganzeZahl(1 / jeTag)} Tage`;
}

export function mengeText({ vorlaeufig, mengeVon, mengeBis, einheit }: Preiszeile): string {
  if (vorlaeufig) return "…";
  const eine = mengeVon === 1 && mengeBis === 1;
  // Wagen is the same in singular and plural. Kiste is used only when both ends are 1, so 0 – 1
  // still gets Kisten.
  return `${spanneText(mengeVon, mengeBis, false)} ${einheit !== "Kiste" ? "Wagen" : eine ? "Kiste" : "Kisten"}`;
}

export const preisText = ({ preisVon, preisBis, einheit }: Preiszeile) =>
  `${spanneText(preisVon, preisBis, true)} je ${einheit}`;

/**
 * A missing jeTag counts as zero and drops the part after the dot. The plus sign appears only when
 * buying, as in "2 – 3 Wagen da · +2 am Tag".
 */
export function mengenZeile(zeile: Preiszeile, seite: Handelsseite): string {
  const kauft = seite === "kaufen";
  const menge = kauft ? `${mengeText(zeile)} da` : `nimmt noch ${mengeText(zeile)}`;
  const zufuhr = zufuhrText(zeile.jeTag ?? 0, zeile.einheit);
  return zufuhr ? `${menge} · ${kauft ? "+" : ""}${zufuhr}` : menge;
}

// --- Suchen

/** Erst was so beginnt, ab zwei Zeichen auch was es weiter hinten enthält. */
export function sucheOrte(orte: readonly Ort[], text: string): Ort[] {
  // Query and names pass through the same suchform, or they would not compare. An empty query has
  // to leave early, because every name starts with it.
  const gesucht = suchform(text);
  if (!gesucht) return [];
  // sort works in place, so it gets a copy. Both filters below keep this order within their group.
  const sortiert = [...orte].sort((a, b) => nachNamen(a.name, b.name));
  const beginnt = sortiert.filter(({ name }) => suchform(name).startsWith(gesucht));
  if (gesucht.length < 2) return beginnt;
  // Above 0 excludes both a miss at -1 and a beginning at 0, so no station is listed twice.
  return [...beginnt, ...sortiert.filter(({ name }) => suchform(name).indexOf(gesucht) > 0)];
}

const VORSCHLAEGE = 8;

interface Warenfund {
  vorschlaege: string[];
  /** was Enter wählt */
  erster: string | undefined;
}

/**
 * Unlike sucheOrte this keeps the given order, ignores case but not accents, and finds inner
 * matches from the first letter on.
 */
export function sucheWaren(gueter: readonly string[], text: string): Warenfund {
  const gesucht = text.trim().toLowerCase();
  if (!gesucht) return { vorschlaege: [], erster: undefined };
  const stelle = (gut: string) => gut.toLowerCase().indexOf(gesucht);
  const vorschlaege = [...gueter.filter((gut) => stelle(gut) === 0), ...gueter.filter((gut) => stelle(gut) > 0)].slice(
    0,
    VORSCHLAEGE,
  );
  // The exact name is sought among all goods, not in the shortened list, so it is found even
  // beyond the eighth place.
  return { vorschlaege, erster: gueter.find((gut) => gut.toLowerCase() === gesucht) ?? vorschlaege[0] };
}

// --- Ordnen

export type Ordnung = "name" | "km" | "preis" | "jeKm";

export interface Reihung {
  nach: Ordnung;
  umgekehrt: boolean;
}

const mittelpreis = (zeile: Preiszeile | undefined) => (zeile ? (zeile.preisVon + zeile.preisBis) / 2 : 0);

/**
 * A missing distance or one below a kilometre counts as 1, which avoids dividing by zero. A mean
 * of 900 over 100 km gives 9.
 */
export const preisJeKm = ({ gefragt, km = 0 }: Warentreffer) => mittelpreis(gefragt) / Math.max(1, km);

export const zeileVon = (treffer: Warentreffer, seite: Handelsseite) =>
  seite === "kaufen" ? treffer.zuKaufen : treffer.gefragt;

/** Beim Kaufen gibt es keinen Preis je Kilometer. */
export const geltendeOrdnung = (nach: Ordnung, seite: Handelsseite): Ordnung =>
  nach === "jeKm" && seite === "kaufen" ? "preis" : nach;

/**
 * Turns every criterion into a number of which the larger comes first, so distances and buying
 * prices are negated. An unknown distance becomes negative infinity; for jeKm a distance of 0 is
 * treated the same.
 */
function bewerte(treffer: Warentreffer, nach: Ordnung, seite: Handelsseite): number {
  const { km } = treffer;
  if (nach === "km") return km === undefined ? Number.NEGATIVE_INFINITY : -km;
  if (nach === "jeKm") return km ? preisJeKm(treffer) : Number.NEGATIVE_INFINITY;
  const preis = mittelpreis(zeileVon(treffer, seite));
  return seite === "kaufen" ? -preis : preis;
}

/**
 * A missing or provisional line is no proof that nothing more is taken, so neither counts here.
 */
function nimmtNichts({ gefragt }: Warentreffer): boolean {
  return gefragt !== undefined && !gefragt.vorlaeufig && gefragt.mengeBis <= 0;
}

export function ordneTreffer(
  treffer: readonly Warentreffer[],
  seite: Handelsseite,
  { nach: gewuenscht, umgekehrt }: Reihung,
): Warentreffer[] {
  const nach = geltendeOrdnung(gewuenscht, seite);
  const richtung = umgekehrt ? -1 : 1;
  if (nach === "name") return [...treffer].sort((a, b) => richtung * nachNamen(a.name, b.name));
  return treffer
    .map((eintrag) => ({
      eintrag,
      zuletzt: seite === "gefragt" && nimmtNichts(eintrag) ? 1 : 0,
      wert: bewerte(eintrag, nach, seite),
    }))
    .sort((a, b) => {
      // Compared before richtung comes in, so reversing the order does not bring full buyers to
      // the front.
      if (a.zuletzt !== b.zuletzt) return a.zuletzt - b.zuletzt;
      // Zwei unerreichbare Orte: unendlich minus unendlich ist keine Ordnung.
      if (a.wert === b.wert) return nachNamen(a.eintrag.name, b.eintrag.name);
      return richtung * (a.wert > b.wert ? -1 : 1);
    })
    .map(({ eintrag }) => eintrag);
}

/**
 * The arrow tells whether the values rise down the list. Buying starts with the cheapest and gets
 * ▲, selling with the highest price and gets ▼; umgekehrt swaps the two.
 */
export function ordnungspfeil(nach: Ordnung, seite: Handelsseite, umgekehrt: boolean): string {
  const steigt = nach === "name" || nach === "km" || (nach === "preis" && seite === "kaufen");
  return steigt === umgekehrt ? " ▼" : " ▲";
}
