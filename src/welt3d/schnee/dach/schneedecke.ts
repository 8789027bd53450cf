// Wie viel Schnee wo liegen bleibt: auf flachen Dächern alles, auf steilen nur Bänder.
import { glatt } from "../../../welt/glatt.ts";
import { type Hausbild, LEER, STRICH, type Verband } from "./flaechen.ts";

/** Ein Los in [0, 1) zu zwei ganzen Zahlen. */
export function schneelos(a: number, b: number): number {
  // The same pair gives the same lot on each call, so a house keeps its pattern for a given
  // `saat`. `Math.imul` keeps the low 32 bits exact, and `>>> 0` removes the sign before dividing.
  let x = (Math.imul(a, 374761393) + Math.imul(b, 668265263)) | 0;
  x = Math.imul(x ^ (x >>> 13), 1274126177);
  return ((x ^ (x >>> 16)) >>> 0) / 2 ** 32;
}

interface Dachspalte {
  /** die oberste Zeile des Daches, -1 ohne Dach */
  oben: number;
  verband: Verband | null;
  /** Darüber ist Himmel. */
  offen: boolean;
  /** wie viel Schnee sich hält */
  anteil: number;
}

/**
 * Both byte arrays hold one entry per pixel at `y * w + x`. `schnee` is the result: it starts
 * empty, and a 1 means snow.
 */
export interface Schneedecke {
  haus: Hausbild;
  saat: number;
  dach: Uint8Array;
  spalten: Dachspalte[];
  schnee: Uint8Array;
}

/** Die Zeichnung umreißt das Dach; dieser Strich bleibt sichtbar. */
export function istRandstrich({ haus, dach }: Schneedecke, i: number): boolean {
  if (haus.art[i] !== STRICH) return false;
  const { w } = haus;
  const x = i % w;
  // The column test is needed because `i - k` or `i + k` would otherwise slip into the
  // neighbouring row. Above and below the image the read yields `undefined`, which also counts as
  // edge.
  for (let k = haus.px(0.06); k > 0; k--) {
    if (x < k || x + k >= w || !dach[i - k] || !dach[i + k] || !dach[i - k * w] || !dach[i + k * w]) return true;
  }
  return false;
}

function vermesseSpalte(haus: Hausbild, dach: Uint8Array, x: number): Dachspalte {
  const { w, h, art, nummer } = haus;
  let oben = 0;
  while (oben < h && !dach[oben * w + x]) oben++;
  if (oben === h) return { oben: -1, verband: null, offen: false, anteil: 1 };
  let erster = oben * w + x;
  while (erster < w * h && !(dach[erster] && nummer[erster])) erster += w;
  // Limits the climb through the painted outline above the roof. With `l` = 20 and `px(0.06)` = 1
  // it ends 14 rows above `oben`; if paint is still there, the column is not open.
  const bis = oben - haus.px(0.06) - 3 - Math.max(0.5 * haus.l, 8);
  let y = oben - 1;
  while (y >= 0 && y > bis && art[y * w + x] !== LEER && !nummer[y * w + x]) y--;
  const verband = haus.verband(erster);
  return { oben, verband, offen: y < 0 || art[y * w + x] === LEER, anteil: verband?.anteil ?? 1 };
}

/** Ab einer Steigung rutscht der Schnee ab, bis nur ein Rest hält. */
export const schneeanteil = (steigung: number): number => 1 - 0.85 * glatt(1.4, 3.2, steigung);

/**
 * Measures slope from the roof's upper edge across a window around each open column. At a
 * symmetric ridge both ends are equally high, so even a sharp tip reads as flat;
 * `unterscheideSpitzen` corrects that afterwards.
 */
function wiegeSteilheit(haus: Hausbild, spalten: Dachspalte[]): void {
  const weit = haus.px(0.6, 2);
  for (const [x, spalte] of spalten.entries()) {
    if (!spalte.offen) continue;
    let [links, rechts] = [x - weit, x + weit];
    // Both ends move inwards past columns that are not open or lie outside the image. They stop at
    // `x` at the latest, since `x` itself is open.
    while (!spalten[links]?.offen) links++;
    while (!spalten[rechts]?.offen) rechts--;
    const steigung = Math.abs(spalten[rechts].oben - spalten[links].oben) / Math.max(1, rechts - links);
    spalte.anteil = schneeanteil(steigung);
  }
}

/** Ein kurzes steiles Stück ist nur ein Knick im Dach; an einer Turmspitze aber rutscht der Schnee bis oben ab. */
function unterscheideSpitzen({ l }: Hausbild, spalten: Dachspalte[]): void {
  const laeufe: { von: number; bis: number }[] = [];
  for (const [x, { anteil, verband }] of spalten.entries()) {
    if (anteil >= 0.999) continue;
    const letzter = laeufe.at(-1);
    // Steep columns of one `verband` stay in the same run across gaps shorter than 0.3 * `l`.
    if (letzter && spalten[letzter.bis].verband === verband && x - letzter.bis - 1 < 0.3 * l) letzter.bis = x;
    else laeufe.push({ von: x, bis: x });
  }
  // Rows count downwards, so a smaller `oben` at the right end means the roof climbs.
  const steigt = (k: number) => spalten[laeufe[k].bis].oben < spalten[laeufe[k].von].oben;
  const spitzeNach = (k: number) =>
    k >= 0 && k + 1 < laeufe.length && laeufe[k + 1].von - laeufe[k].bis < 0.8 * l && steigt(k) && !steigt(k + 1);
  const setze = (von: number, bis: number, anteil: number) => {
    for (let x = von; x <= bis; x++) spalten[x].anteil = anteil;
  };
  for (const [k, { von, bis }] of laeufe.entries()) {
    if (spitzeNach(k)) {
      const gegenueber = laeufe[k + 1].von;
      // The flat-looking gap between the two flanks takes the smaller share of its neighbours, so
      // the tip sheds snow like its sides.
      setze(bis + 1, gegenueber - 1, Math.min(spalten[bis].anteil, spalten[gegenueber].anteil));
    } else if (!spitzeNach(k - 1) && bis - von + 1 < 2.2 * l) setze(von, bis, 1);
  }
}

/** Unter den verschneiten Bänken schaut hier und da der Fels hervor. */
function istNackterFels({ l }: Hausbild, x: number, y: number, saat: number): boolean {
  const [bankH, bankB] = [1.8 * l, 7 * l];
  const zeile = Math.floor(y / bankH);
  const spalte = x / bankB + schneelos(zeile, saat + 17);
  const los = schneelos(Math.floor(spalte), 31 * zeile + saat);
  // The left side is the height above the foot of the bench, from 0 to 1. Rock shows below an
  // arch: a lot of 0.2 lets it reach 0.65 of the bench height in the middle and nothing at the
  // sides.
  return los < 0.35 && 1 - ((y / bankH) % 1) < (0.45 + los) * Math.sin(Math.PI * (spalte % 1));
}

export function legeSchneedecke(haus: Hausbild, dach: Uint8Array, saat: number): Schneedecke {
  const { w, h, l } = haus;
  const spalten = Array.from({ length: w }, (_, x) => vermesseSpalte(haus, dach, x));
  // If the drawing names its roofs, the shares from `vermesseSpalte` stand; otherwise slope
  // decides, and the tips can only be told apart once the slopes are weighed.
  if (!haus.nenntDaecher) {
    wiegeSteilheit(haus, spalten);
    unterscheideSpitzen(haus, spalten);
  }
  const decke: Schneedecke = { haus, saat, dach, spalten, schnee: new Uint8Array(w * h) };
  for (const [x, { oben, anteil, verband }] of spalten.entries()) {
    const versatz = 0.6 * schneelos(Math.floor(x / haus.px(0.45)), saat);
    for (let y = oben; oben >= 0 && y < h; y++) {
      const i = y * w + x;
      if (!dach[i] || istRandstrich(decke, i)) continue;
      // Pixels without a number follow their column; a different roof further down the same column
      // uses its own share.
      const eigenes = haus.nummer[i] === 0 || haus.verband(i) === verband;
      const haelt = eigenes ? anteil : (haus.verband(i)?.anteil ?? 1);
      // Bands repeat every 0.9 * `l` rows. With `l` = 20 and a share of 0.15, 2 or 3 of 18 rows
      // keep snow; a share of 1 keeps them all. `versatz` shifts the bands per group of columns,
      // so their edges look ragged.
      const bleibt = (y / (0.9 * l) + versatz) % 1 < haelt;
      if (bleibt && !(haus.flaeche(i)?.last === "fels" && istNackterFels(haus, x, y, saat))) decke.schnee[i] = 1;
    }
  }
  return decke;
}
