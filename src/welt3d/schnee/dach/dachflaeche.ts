// Die Punkte, die zum Dach gehören: seine Flächen, kleine Lücken darin und was auf ihm sitzt.
import { type Flaeche, farbabstand, type Hausbild, istGlas, LEER } from "./flaechen.ts";

/**
 * Rounds end by themselves once nothing new joins; this only caps the work when surfaces join one
 * after another.
 */
const HOECHSTENS_RUNDEN = 40;

/**
 * Flood fill in four directions over the points outside the roof. luecke is both the queue and the
 * list of the current region's points, and setting zahl to 0 reuses it for the next region.
 */
function fuelleLuecken({ w, h, l, art }: Hausbild, dach: Uint8Array): void {
  const gesehen = dach.slice();
  const luecke = new Int32Array(w * h);
  let zahl = 0;
  const nimm = (i: number) => {
    if (!gesehen[i]) gesehen[(luecke[zahl++] = i)] = 1;
  };
  for (let anfang = 0; anfang < w * h; anfang++) {
    if (gesehen[anfang]) continue;
    let geschlossen = true;
    zahl = 0;
    nimm(anfang);
    for (let k = 0; k < zahl; k++) {
      const i = luecke[k];
      const x = i % w;
      // A region with an empty point or one on the image edge is not a gap. The fill still runs to
      // its end, so that the whole region counts as seen and is not entered again from another
      // point.
      if (art[i] === LEER || x === 0 || x === w - 1 || i < w || i >= w * (h - 1)) geschlossen = false;
      if (x > 0) nimm(i - 1);
      if (x < w - 1) nimm(i + 1);
      if (i >= w) nimm(i - w);
      if (i < w * (h - 1)) nimm(i + w);
    }
    // At 10 points per metre a gap may have 36 points; at very small scales the limit stays at 4.
    if (geschlossen && zahl <= Math.max(4, Math.round(0.36 * l * l)))
      for (let k = 0; k < zahl; k++) dach[luecke[k]] = 1;
  }
}

/** Die Flächen, die weder Dach noch Wand noch Kamin sind, mit ihren Punkten. */
function offeneFlaechen(haus: Hausbild): Map<Flaeche, number[]> {
  const offen = haus.flaechen.filter(({ kamin, verband }) => !kamin && !verband?.rolle);
  const punkte = new Map(offen.map((flaeche) => [flaeche, [] as number[]]));
  // Array.from turns holes in nachNummer into undefined, so points without a surface fall through
  // the optional call below.
  const jeNummer = Array.from(haus.nachNummer, (flaeche) => flaeche && punkte.get(flaeche));
  for (let i = 0; i < haus.nummer.length; i++) jeNummer[haus.nummer[i]]?.push(i);
  return punkte;
}

/**
 * Looks down from each lower edge point for roof within 0.3 m, but at least two rows, which
 * bridges outlines in between. At 10 points per metre that is 3 rows, and half of the edge must
 * find roof.
 */
function ruhtAufDach(haus: Hausbild, dach: Uint8Array, punkte: readonly number[]): boolean {
  const { w, nummer } = haus;
  const tief = haus.px(0.3, 2) * w;
  let kante = 0;
  let getragen = 0;
  for (const i of punkte) {
    if (nummer[i + w] === nummer[i]) continue;
    kante++;
    let k = i + w;
    while (k <= i + tief && !dach[k]) k += w;
    if (k <= i + tief) getragen++;
  }
  return 2 * getragen >= kante;
}

function grenztAnGleicheFarbe(haus: Hausbild, dach: Uint8Array, flaeche: Flaeche, punkte: readonly number[]): boolean {
  const { w } = haus;
  const { mittel } = flaeche;
  // Indexes above the first or below the last row read undefined from dach and fail here, so only
  // the steps to the left and right need a guard against slipping into the neighbouring row.
  const passt = (i: number) => {
    const verband = dach[i] && haus.nummer[i] && haus.flaeche(i) !== flaeche && haus.verband(i);
    return Boolean(verband) && farbabstand(haus.verband(i)!.mittel, mittel) < 2000;
  };
  return punkte.some(
    (i) => (i % w > 0 && passt(i - 1)) || (i % w < w - 1 && passt(i + 1)) || passt(i - w) || passt(i + w),
  );
}

/** Ziegelreihen, Gauben und Flicken werden mit dem Dach weiß, Fenster und Türmchen nicht. */
function gehoertDazu(haus: Hausbild, dach: Uint8Array, flaeche: Flaeche, punkte: readonly number[]): boolean {
  const { breite, farbige } = flaeche;
  const hoch = flaeche.unten - flaeche.oben;
  const gross = flaeche.punkte > 0.5 * haus.l ** 2;
  // Small surfaces may be about twice as tall as wide: at a width of 5 a hoch of 12 still passes,
  // 13 does not. Large ones may not be taller than wide.
  if (hoch > (gross ? breite : 2 * breite + 2)) return false;
  const ruht = ruhtAufDach(haus, dach, punkte);
  if (gross && !ruht) return false;
  const duenn = flaeche.punkte < (breite * (hoch + 1)) / 2;
  if (ruht && (!gross || duenn) && !istGlas(flaeche.mittel)) return true;
  // Without coloured points the mean colour would be a division by zero, hence the check before
  // comparing.
  return farbige > 0 && grenztAnGleicheFarbe(haus, dach, flaeche, punkte);
}

/**
 * Needs the roles to be set already. Works in rounds because a surface that has just joined can
 * carry or touch the next one.
 */
export function markiereDach(haus: Hausbild): Uint8Array {
  const dach = haus.maske((verband) => verband?.rolle === "dach");
  fuelleLuecken(haus, dach);
  const offen = offeneFlaechen(haus);
  for (let runde = 0; runde < HOECHSTENS_RUNDEN; runde++) {
    // All candidates are judged against the same state of dach before any of them is added, so the
    // order of the surfaces does not matter within a round.
    const neue = [...offen].filter(([flaeche, punkte]) => gehoertDazu(haus, dach, flaeche, punkte));
    if (neue.length === 0) break;
    for (const [flaeche, punkte] of neue) {
      for (const i of punkte) dach[i] = 1;
      offen.delete(flaeche);
    }
  }
  return dach;
}
