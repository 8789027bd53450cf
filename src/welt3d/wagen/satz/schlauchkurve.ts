// Wie zwei gekuppelte Luftschläuche hängen: Jeder verlässt seinen Wagen senkrecht und endet waagrecht am Kopf.

/** Kopf samt Spalt */
export const KOPF_M = 0.104;
const GRIFF = 0.55;
const STUECKE = 24;

/**
 * Share of the horizontal way covered at t between 0 and 1: a cubic Bézier with the control values
 * 0, 0, 1 - GRIFF and 1. With fallBei it makes the curve start vertically and end level; at t =
 * 0.5 it is 0.294 across and 0.706 down.
 */
export const reichweiteBei = (t: number) => 3 * (1 - t) * t * t * (1 - GRIFF) + t ** 3;
export const fallBei = (t: number) => 3 * (1 - t) ** 2 * t * GRIFF + 3 * (1 - t) * t * t + t ** 3;

const schritte = (kurve: (t: number) => number) =>
  Float64Array.from({ length: STUECKE }, (_, k) => (kurve((k + 1) / STUECKE) - kurve(k / STUECKE)) ** 2);
const [WEIT, TIEF] = [schritte(reichweiteBei), schritte(fallBei)];

export function bogenlaenge(weite: number, fall: number): number {
  let summe = 0;
  for (let k = 0; k < STUECKE; k++) summe += Math.sqrt(weite * weite * WEIT[k] + fall * fall * TIEF[k]);
  return summe;
}

/**
 * Halves the range from 0 to laenge until the arc is as long as the hose, which works because the
 * arc grows with the sag. A taut hose gives 0, and a negative weite counts as 0, so the hose hangs
 * straight down.
 */
function fall(weite: number, laenge: number): number {
  if (weite >= laenge) return 0;
  let von = 0;
  let bis = laenge;
  for (let k = 0; k < 24; k++) {
    const mitte = (von + bis) / 2;
    if (bogenlaenge(Math.max(0, weite), mitte) < laenge) von = mitte;
    else bis = mitte;
  }
  return (von + bis) / 2;
}

/** Waagrecht ab dem ersten Schlauch, und die Höhe */
interface Treffpunkt {
  s: number;
  hm: number;
}

export function schlauchTreffpunkt(f: number, ya: number, yb: number, la: number, lb: number, ziel: Treffpunkt) {
  // With less than two heads of distance both bounds become f / 2, and the search stays in the
  // middle.
  let von = Math.min(KOPF_M, f / 2);
  let bis = Math.max(f - KOPF_M, f / 2);
  for (let k = 0; k <= 30; k++) {
    ziel.s = (von + bis) / 2;
    const a = ya - fall(ziel.s - KOPF_M, la);
    const b = yb - fall(f - ziel.s - KOPF_M, lb);
    ziel.hm = (a + b) / 2;
    // Moving s away from the first anchor raises a and lowers b, so a < b means that the meeting
    // point lies farther out.
    if (a < b) von = ziel.s;
    else bis = ziel.s;
  }
  return ziel;
}
