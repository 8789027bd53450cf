// Schnee, der über die Zeichnung hinausragt: auf dem First, über der Traufe, auf Simsen und Mauerkronen.
import { FARBE, type Flaeche } from "./flaechen.ts";
import { istRandstrich, type Schneedecke, schneelos } from "./schneedecke.ts";

/** Die Zeile, auf der eine Haube in dieser Spalte aufsitzt; ohne Haube `null`. */
type Auflage = number | null;

/**
 * Times `l` this is the shortest run in columns that gets a cap: with `l` = 20, 8 columns do and 7
 * stay bare.
 */
const KUERZESTE_HAUBE_M = 0.4;

/** Setzt auf jede genügend lange Reihe von Auflagen eine runde Haube. `reisst` trennt eine Spalte von der vorigen. */
function setzeHauben(
  { haus, saat, schnee }: Schneedecke,
  ersteSpalte: number,
  auflagen: readonly Auflage[],
  hoehePx: number,
  rampeM: number,
  reisst: (k: number) => boolean = () => false,
): void {
  const { w, h, l } = haus;
  // `von = bis++` starts the next run where the last one ended, so a column that tears off opens
  // its own run instead of being lost.
  for (let von = 0, bis = 1; von < auflagen.length; von = bis++) {
    if (auflagen[von] === null) continue;
    while (bis < auflagen.length && auflagen[bis] !== null && !reisst(bis)) bis++;
    if (bis - von < KUERZESTE_HAUBE_M * l) continue;
    for (let k = von; k < bis; k++) {
      const x = ersteSpalte + k;
      // Distance to the nearer end of the run as a share of the ramp, 1 on the plateau. With a
      // ramp of 7 columns the first column gets 0.5 / 7 = 0.07, and the quarter circle below turns
      // that into 37 % of the height.
      const innen = Math.min(1, Math.min(k - von + 0.5, bis - k - 0.5) / Math.max(1, rampeM * l));
      const welle = 0.85 + 0.15 * Math.sin(x / (0.7 * l) + 1.7 * saat);
      const buckel = 0.08 * schneelos(Math.floor(x / haus.px(0.45)), saat + 5);
      const hoch = Math.round(hoehePx * Math.sqrt(1 - (1 - innen) ** 2) * (welle + buckel));
      // Fills `hoch` rows upwards from the support row: support 50 and `hoch` 3 give rows 50, 49
      // and 48. Only `y` is clamped to the image, so `ersteSpalte + k` must be a valid column or
      // the snow lands in a neighbouring row.
      for (let y = Math.min(h - 1, auflagen[k]!); y >= 0 && y > auflagen[k]! - hoch; y--) schnee[y * w + x] = 1;
    }
  }
}

/**
 * A column without a roof has `oben` -1 and a negative index `i`; `offen` is false there, so
 * `schnee[i]` is not read.
 */
function firsthauben(decke: Schneedecke): void {
  const { haus, spalten, schnee } = decke;
  const auflagen = spalten.map(({ oben, offen, anteil }, x) => {
    const i = oben * haus.w + x;
    const traegt = offen && anteil >= 0.999 && (schnee[i] || istRandstrich(decke, i));
    return traegt ? oben - haus.umrissUeber(i) + haus.px(0.05) : null;
  });
  setzeHauben(decke, 0, auflagen, 0.24 * haus.l, 0.35);
}

/**
 * Searches each column for the lower end of a snow run at least 0.3 * `l` long and lets snow hang
 * below it. With `l` = 20 it hangs 2 to 4 rows. Reading comes from the copy `aufDemDach`, writing
 * goes to `schnee`; on one shared array the new fringe would lengthen the run it hangs from.
 */
function traufen({ haus, saat, spalten, schnee }: Schneedecke, aufDemDach: Uint8Array): void {
  const { w, h, l } = haus;
  for (const [x, { anteil }] of spalten.entries()) {
    if (anteil <= 0.5) continue;
    const welle = 0.5 + 0.5 * Math.sin(x / (0.55 * l) + saat);
    const zapfen = 0.6 + 0.4 * schneelos(Math.floor(x / haus.px(0.45)), saat + 7);
    const haengt = Math.round(0.12 * l + 0.07 * l * welle * zapfen);
    for (let y = 0, lauf = 0; y < h; y++) {
      const liegt = aufDemDach[y * w + x];
      if (!liegt && lauf >= 0.3 * l) for (let k = y; k < Math.min(h, y + haengt); k++) schnee[k * w + x] = 1;
      lauf = liegt ? lauf + 1 : 0;
    }
  }
}

function simsauflage({ haus, dach, schnee }: Schneedecke, sims: Flaeche, x: number): Auflage {
  const { w } = haus;
  const i = sims.oben * w + x;
  // The upper edge may sit one row lower in this column, so the second row counts too.
  if (haus.flaeche(i) !== sims && haus.flaeche(i + w) !== sims) return null;
  const umriss = haus.umrissUeber(i, haus.px(0.05) + 2);
  const darueber = i - (umriss + 1) * w;
  if (haus.flaeche(darueber) === sims || dach[darueber] || schnee[darueber]) return null;
  // Was sich von der Wand nicht abhebt, springt auch nicht vor.
  if (haus.art[darueber] === FARBE && haus.abstandZu(darueber, sims.mittel) < 900) return null;
  // This is the row of `darueber`, lowered a little so that the cap overlaps the edge.
  return sims.oben - 1 - umriss + haus.px(0.03);
}

/**
 * An area with no `verband` counts as free as well.
 */
const istFreieFlaeche = ({ kamin, verband }: Flaeche) => !kamin && verband?.rolle !== "dach";

function simshauben(decke: Schneedecke): void {
  const { l, flaechen } = decke.haus;
  for (const sims of flaechen) {
    if (!istFreieFlaeche(sims) || sims.breite < 0.8 * l || sims.hoehe > 0.5 * l || sims.hoehe < 2) continue;
    const auflagen = Array.from({ length: sims.breite }, (_, k) => simsauflage(decke, sims, sims.links + k));
    // Height grows with width up to a limit: a sill 1 m wide gives 1.4 * 0.09 = 0.126 m, and from
    // 2 m on it stays at 0.168 m. The call below raises it to at least 4 pixels.
    const hoeheM = 1.4 * Math.min(0.12, 0.06 + (0.03 * sims.breite) / l);
    setzeHauben(decke, sims.links, auflagen, Math.max(4, hoeheM * l), 0.12);
  }
}

function mauerhauben(decke: Schneedecke): void {
  const { haus, schnee } = decke;
  const oberste = Array.from({ length: haus.w }, (_, x) => haus.oberste(x));
  const auflagen = oberste.map((oben, x) => {
    if (!oben || !istFreieFlaeche(oben.flaeche)) return null;
    const i = oben.y * haus.w + x;
    // Snow from the earlier passes wins, so no second cap is stacked on a ridge or sill.
    return schnee[i] || schnee[i - haus.w] ? null : oben.y - haus.umrissUeber(i) + haus.px(0.03);
  });
  // Called only when this column and the previous one both have a support, which the `!` marks
  // rely on. The index equals the image column because the caps start at column 0.
  const reisst = (x: number) =>
    oberste[x]!.flaeche !== oberste[x - 1]!.flaeche || Math.abs(auflagen[x]! - auflagen[x - 1]!) > 1;
  setzeHauben(decke, 0, auflagen, 0.4 * haus.l, 0.25, reisst);
}

/**
 * Changes `decke.schnee` in place, and the order matters: the copy must be taken before the ridge
 * caps, and the last two passes skip places that already carry snow.
 */
export function haeufeSchnee(decke: Schneedecke): void {
  const aufDemDach = decke.schnee.slice();
  firsthauben(decke);
  traufen(decke, aufDemDach);
  simshauben(decke);
  mauerhauben(decke);
}
