// Warum der Zug entgleist ist und welche Wege es aus der Lage gibt.

import type { Spiel } from "../../spiel/spiel.ts";
import { nenneAbbruch } from "../../spiel/ziele/reise.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { begrenze } from "../../zug/grund/zahlen.ts";
import { zahlenformat } from "../../zug/grund/zahlenformat.ts";
import type { Warenauftrag } from "../../zug/waren/warenauftraege.ts";
import type { liesEntgleisung } from "./fahrtwerte.ts";

/**
 * Only the grounds listed here have their own sentence. entgleisungsSatz falls back to a general
 * one for others, so a new ground without an entry still gives readable text.
 */
const ENTGLEISUNGSGRUENDE: Readonly<Record<string, string>> = {
  streckenende: "Auf den Prellbock gefahren – der Zug hat nicht im Bahnhof gehalten.",
  streckenanfang: "Rückwärts über den Streckenanfang hinausgerollt.",
  tempolimit: "Zu schnell über die Langsamfahrstelle – der Zug ist aus dem Gleis gesprungen.",
  lok_kippt: "Die Lok ist in der Kurve gekippt - zu schnell für den Radius.",
  anhaenger_kippt: "Ein Anhänger ist in der Kurve gekippt - zu schnell oder zu hoch beladen.",
  kurve: "Der Zug ist aus der Kurve gesprungen - das Gleis hat nachgegeben, viel zu schnell für den Radius.",
  bogen: "Zu schnell im Bogen – der Zug ist aus dem Gleis gesprungen.",
  bruecke:
    "Die morsche Brücke ist unter dem Zug eingestürzt. Die Lok ist schwer beschädigt, die Strecke gesperrt, bis die Brücke neu gebaut ist.",
};

/**
 * `Object.hasOwn` keeps names inherited from Object.prototype, such as "toString", from counting
 * as a ground. An empty or unlisted `grund` gives "Der Zug ist entgleist." in front of the Lok
 * percentage.
 */
export function entgleisungsSatz(grund: string, lokProzent: number): string {
  const satz = Object.hasOwn(ENTGLEISUNGSGRUENDE, grund) ? ENTGLEISUNGSGRUENDE[grund] : "Der Zug ist entgleist.";
  return `${satz} Die Lok steht jetzt bei ${lokProzent}\u00a0%.`;
}

const nah = zahlenformat("de-DE", { maximumFractionDigits: 1 });
const weit = zahlenformat("de-DE", { maximumFractionDigits: 0 });

/**
 * The unrounded value picks the format: 3.25 keeps one decimal and gives 3,3, while 12.4 gives 12.
 * 9.96 is still below 10 and takes the finer format, yet rounds to 10 without a decimal.
 */
export function bergungsKm(km: number): string {
  return `${(km < 10 ? nah : weit)(km)} km`;
}

export interface Bergungsweg {
  text: string;
  detail: string;
  aus: boolean;
}

type Entgleisung = Omit<ReturnType<typeof liesEntgleisung>, "schluessel">;

/** Nur um sie geht es dabei: alle anderen Wagen stehen mit der Lok wieder auf dem Gleis. */
interface Gueterzug {
  gueterwagen: number;
  beladen: boolean;
  auftraege?: readonly Warenauftrag[];
}

/**
 * `null` means this way is not offered at all; `aus` means it is shown but cannot be chosen. The
 * load is asked to pay only when the money falls short of the price.
 */
export function bergungMitWagen(
  spiel: Pick<Spiel, "frachtZahlung">,
  { mit, geldEuro }: Entgleisung,
  { gueterwagen, beladen }: Gueterzug,
): Bergungsweg | null {
  if (!mit || gueterwagen === 0) return null;
  const gedeckt = geldEuro >= mit.euro;
  const ladung = gedeckt ? null : spiel.frachtZahlung(mit.euro);
  let folge = "dafür reicht das Geld nicht";
  if (gedeckt) folge = beladen ? "Ladung bleibt" : "Wagen bleiben am Zug";
  else if (ladung) {
    folge = `Geld reicht nicht – die Bahn nimmt ${ladung.text} zum Viertelpreis (${euroText(ladung.erloes)}), der Rest bleibt`;
    if (ladung.abbruch) folge += `. ${ladung.abbruch}`;
  }
  return {
    text: `Abschleppen mit Wagen · ${euroText(mit.euro)}`,
    detail: `nach ${mit.ziel}, ${bergungsKm(mit.km)} · ${folge}`,
    aus: !gedeckt && !ladung,
  };
}

export function bergungOhneWagen(
  { ohne, geldEuro }: Entgleisung,
  { gueterwagen, beladen, auftraege = [] }: Gueterzug,
): Bergungsweg | null {
  if (!ohne) return null;
  // The price is capped by the money on hand and by zero, so this way stays open to a player in
  // debt. At a price of 900, a balance of -3 gives 0 and a balance of 1000 gives 900.
  const preis = begrenze(geldEuro, 0, Math.max(0, ohne.euro));
  const verlust = beladen ? "Ladung verloren, " : "";
  const wagen = gueterwagen > 0 ? ` · ${verlust}${gueterwagen} Güterwagen leer ins Depot` : "";
  // The penalty text works with what is left after towing: 1000 minus 900 leaves 100 for the
  // broken orders.
  const abbruch = auftraege.length > 0 ? `. ${nenneAbbruch(auftraege, geldEuro - preis)}` : "";
  return {
    text: `${gueterwagen > 0 ? "Abschleppen ohne Wagen" : "Abschleppen"} · ${euroText(preis)}`,
    detail: `nach ${ohne.ziel}, ${bergungsKm(ohne.km)}${wagen}${abbruch}`,
    aus: false,
  };
}
