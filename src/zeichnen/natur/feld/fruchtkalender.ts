// Wie weit jede Feldfrucht an einem Tag des Jahres ist.

import { imKreis } from "../../../zug/grund/kreis.ts";
import { ANBAU_MISCHUNGEN, type Anbaugebiet } from "./anbau.ts";

/**
 * The height for which the days in FRUCHTKALENDER hold unshifted.
 */
export const KALENDERHOEHE_M = 400;
const SPAETER_JE_100_M = 3;

/** Von diesem Tag an gilt die Stufe. */
// biome-ignore format: Tabelle
export const FRUCHTKALENDER: Readonly<Record<string, readonly (readonly [abTag: number, stufe: string])[]>> = {
  weizen: [[0, "saat"], [72, "aufgang"], [110, "jung"], [155, "gruen"], [192, "reif"], [215, "hocken"], [238, "stoppel"], [265, "furche"], [290, "keim"], [320, "saat"]],
  roggen: [[0, "saat"], [68, "aufgang"], [105, "jung"], [148, "gruen"], [185, "reif"], [208, "hocken"], [230, "stoppel"], [262, "furche"], [285, "keim"], [315, "saat"]],
  hafer: [[0, "furche"], [85, "egge"], [105, "keim"], [130, "jung"], [165, "gruen"], [205, "reif"], [228, "hocken"], [248, "stoppel"], [290, "furche"]],
  kartoffel: [[0, "furche"], [100, "daemme"], [128, "triebe"], [160, "bluete"], [200, "kraut"], [228, "welk"], [255, "ernte"], [295, "furche"]],
  rueben: [[0, "furche"], [85, "egge"], [115, "keim"], [150, "rosette"], [185, "dach"], [275, "rodung"], [315, "furche"]],
  klee: [[0, "winter"], [75, "frisch"], [115, "dicht"], [150, "bluete"], [172, "heu"], [190, "frisch"], [215, "bluete"], [250, "kurz"], [320, "winter"]],
  raps: [[0, "rosette"], [75, "trieb"], [112, "bluete"], [145, "schoten"], [190, "stoppel"], [225, "furche"], [240, "keim"], [275, "rosette"]],
  gemuese: [[0, "furche"], [100, "bestand"], [320, "furche"]],
  tabak: [[0, "furche"], [130, "egge"], [160, "bestand"], [265, "furche"]],
  hopfen: [[0, "stangen"], [100, "gesteckt"], [125, "ranken"], [165, "wuchs"], [198, "dolden"], [240, "ernte"], [262, "stangen"]],
  spargel: [[0, "winter"], [95, "daemme"], [176, "kraut"], [275, "gelb"], [320, "winter"]],
  gerste: [[0, "furche"], [80, "egge"], [100, "keim"], [125, "jung"], [158, "gruen"], [195, "reif"], [215, "hocken"], [235, "stoppel"], [285, "furche"]],
  dinkel: [[0, "saat"], [75, "aufgang"], [112, "jung"], [158, "gruen"], [198, "reif"], [220, "hocken"], [242, "stoppel"], [268, "furche"], [288, "keim"], [318, "saat"]],
  mais: [[0, "furche"], [110, "egge"], [130, "keim"], [160, "jung"], [190, "hoch"], [212, "fahnen"], [260, "reif"], [290, "stoppel"], [315, "furche"]],
  flachs: [[0, "furche"], [90, "egge"], [110, "keim"], [135, "jung"], [165, "bluete"], [185, "kapseln"], [205, "raufe"], [228, "stoppel"], [280, "furche"]],
  zichorie: [[0, "furche"], [95, "egge"], [120, "keim"], [150, "rosette"], [190, "dach"], [285, "rodung"], [315, "furche"]],
  kraut: [[0, "furche"], [120, "egge"], [140, "setzlinge"], [170, "rosette"], [205, "koepfe"], [290, "ernte"], [310, "furche"]],
  luzerne: [[0, "winter"], [85, "frisch"], [125, "dicht"], [158, "bluete"], [175, "heu"], [195, "frisch"], [225, "bluete"], [245, "heu"], [265, "kurz"], [320, "winter"]],
  ackerbohne: [[0, "furche"], [75, "egge"], [95, "keim"], [125, "jung"], [158, "bluete"], [188, "schoten"], [222, "reif"], [245, "stoppel"], [290, "furche"]],
  buchweizen: [[0, "furche"], [140, "egge"], [160, "keim"], [185, "jung"], [205, "bluete"], [250, "reif"], [275, "stoppel"], [300, "furche"]],
  rebe: [[0, "winter"], [110, "austrieb"], [140, "laub"], [255, "lese"], [288, "herbst"], [320, "winter"]],
};

/**
 * Shifting can push a day below 0: day 10 at 1000 m becomes -8, which has to count as day 357 of
 * the previous year, since no calendar entry starts below 0.
 */
const imJahr = (tag: number) => imKreis(tag, 365);
/**
 * Days of delay, negative below 400 m and not rounded: 1000 m gives 18, 200 m gives -6, 450 m
 * gives 1.5.
 */
const verspaetung = (hoeheM: number) => ((hoeheM - KALENDERHOEHE_M) / 100) * SPAETER_JE_100_M;

/** In der Höhe kommt das Vieh später hinaus und früher herein. */
function weideStufe(tag: number, hoeheM: number): "winter" | "frisch" | "vieh" | "spaet" {
  // Cut off at 0, so low pastures are not earlier than the calendar. Unlike for crops, the day
  // stays as it is and the limits move.
  const [t, spaeter] = [imJahr(tag), Math.max(0, verspaetung(hoeheM))];
  // The delay narrows the season from both ends. At 900 m it is 15 days, so cattle are out from
  // day 140 up to and including 284.
  if (t >= 125 + spaeter && t < 300 - spaeter) return "vieh";
  if (t >= 80 + spaeter && t < 125 + spaeter) return "frisch";
  // The end at 330 does not depend on the height. At 900 m "spaet" therefore runs from 285 to 329,
  // at 400 m only from 300.
  return t >= 300 - spaeter && t < 330 ? "spaet" : "winter";
}

/**
 * Pasture has no row in the calendar and must be handled first, or it would be treated as wheat.
 */
export function holeFruchtStufe(frucht: string, tag: number, hoeheM = KALENDERHOEHE_M): string {
  if (frucht === "weide") return weideStufe(tag, hoeheM);
  // The day is moved back instead of the table forward: day 210 at 1000 m is read as day 192.
  const t = imJahr(tag - verspaetung(hoeheM));
  // Takes the last entry that has begun, so the rows must be sorted by day. They must also start
  // at day 0, which is what makes the `!` hold. A crop without a row follows wheat.
  return (FRUCHTKALENDER[frucht] ?? FRUCHTKALENDER.weizen).findLast(([abTag]) => abTag <= t)![1];
}

/** Die Früchte eines Gebiets, jede mit dem Los, ab dem sie auf einem Feld wächst. */
export function holeFruchtMischung(gebiet: Anbaugebiet): [frucht: string, ab: number][] {
  // The same fallback as in waehleFeldfrucht, so that both work from one mixture.
  const mischung = ANBAU_MISCHUNGEN[gebiet] ?? ANBAU_MISCHUNGEN.schweiz;
  // Sum of the first `bis` weights; for 0 it is 0, so the first crop starts at lot 0.
  const summe = (bis: number) => mischung.slice(0, bis).reduce((bisher, [, gewicht]) => bisher + gewicht, 0);
  // Dividing by the total means the weights need not add up to 100. For "norditalien" the result
  // is weizen 0, klee 0.55, kartoffel 0.9.
  return mischung.map(([frucht], k) => [frucht, summe(k) / summe(mischung.length)]);
}
