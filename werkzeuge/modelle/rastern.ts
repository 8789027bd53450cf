// Malt ein Modell ohne Browser, für den Bogen: Parallelblick, Tiefenpuffer, ein Licht.
import { GRAD } from "../../src/zug/grund/kreis.ts";
import { drehe, einheit, type Punkt, plus, skalar } from "./baukasten/formen.ts";
import type { Knoten, Modell } from "./baukasten/modell.ts";

interface Blick {
  /** Grad um die Hochachse; bei 0 zeigt die Spitze nach links */
  drehung: number;
  /** Bild der Bewegung */
  bild: number;
  /**
   * When false, nodes marked `anbau` are left out, unless the model has just one root node.
   */
  anbau: boolean;
  pxJeMeter: number;
}

interface Dreieck {
  ecken: Punkt[];
  licht: number[];
  farbe: Uint8Array;
}

const SONNE = einheit([-0.35, 0.7, 0.6]);
const GLAS = new Uint8Array([170, 200, 210]);
const EISEN = new Uint8Array([70, 72, 76]);

function sammle({ knoten, farbtafel }: Modell, blick: Blick): Dreieck[] {
  // A pure side view stays level; any other angle is tilted by 12 degrees.
  const neigung = (blick.drehung % 180 === 0 ? 0 : 12) * GRAD;
  // Yields right, up and depth as seen by the viewer, where a greater depth is nearer. At angle 0
  // right is -x, which puts the tip on the left.
  const zumAuge = ([x, y, z]: Punkt) => {
    const [rechts, tiefe] = drehe([-x, -z], -blick.drehung * GRAD);
    return [rechts, ...drehe([y, tiefe], neigung)];
  };
  const dreiecke: Dreieck[] = [];
  const gehe = ({ name, extras, netz, kinder, bilder, ...ruhe }: Knoten, elternOrt: Punkt, elternWinkel: number) => {
    // Returning here drops the node together with all its children.
    if (
      name.startsWith("namens") ||
      extras.stand === "offen" ||
      (extras.art === "anbau" && !blick.anbau && knoten.length > 1)
    )
      return;
    // A moving node takes place and angle from the chosen picture, any other from its resting
    // pose.
    const lage = bilder?.[blick.bild] ?? ruhe;
    const gedreht = ([x, y, z]: Punkt, winkel: number) => [...drehe([x, y], winkel), z];
    const ort = plus(elternOrt, gedreht(lage.ort, elternWinkel));
    // All turns are about the z axis, so the angles along the branch can simply be added.
    const winkel = elternWinkel + (lage.winkel ?? 0);
    for (const kind of kinder) gehe(kind, ort, winkel);
    for (let i = 0; netz && i < netz.index.length; i += 3) {
      const nummern = netz.index.slice(i, i + 3);
      const lies = (werte: number[], n: number) => gedreht(werte.slice(3 * n, 3 * n + 3), winkel);
      // Finds the colour in the 8 by 8 table, four bytes per field: u 0.3125 and v 0.1875 give
      // column 2, row 1, hence byte 40. Only the first corner is read, so a triangle has one
      // colour.
      const feld = 4 * (Math.floor(netz.uv1[2 * nummern[0]] * 8) + 8 * Math.floor(netz.uv1[2 * nummern[0] + 1] * 8));
      // Normals are turned but not shifted, as they are directions. Light ranges from 0.57 on the
      // far side to 1.35 facing the sun.
      dreiecke.push({
        ecken: nummern.map((n) => zumAuge(plus(ort, lies(netz.lage, n)))),
        licht: nummern.map((n) => 0.75 + 0.6 * Math.max(-0.3, skalar(zumAuge(lies(netz.normale, n)), SONNE))),
        farbe:
          netz.stoff === "m_farbe" ? farbtafel.subarray(feld, feld + 3) : netz.stoff.includes("pflug") ? EISEN : GLAS,
      });
    }
  };
  for (const einer of knoten) gehe(einer, [0, 0, 0], 0);
  return dreiecke;
}

export function rastere(modell: Modell, blick: Blick) {
  const dreiecke = sammle(modell, blick);
  const punkte = dreiecke.flatMap(({ ecken }) => ecken);
  // Starts from the first point, so the model must have at least one visible triangle.
  const grenze = (achse: number, wie: typeof Math.min) =>
    punkte.reduce((wert, p) => wie(wert, p[achse]), punkte[0][achse]) * blick.pxJeMeter;
  // `boden` is the highest point in pixels and, since rows count downwards, also the row where
  // height 0 lands: 3.98 m at 50 pixels per metre gives 199.
  const [links, boden] = [grenze(0, Math.min), grenze(1, Math.max)];
  const [breite, hoehe] = [Math.ceil(grenze(0, Math.max) - links) + 1, Math.ceil(boden - grenze(1, Math.min)) + 1];
  const rgba = new Uint8ClampedArray(4 * breite * hoehe);
  const tiefen = new Float32Array(breite * hoehe).fill(Number.NEGATIVE_INFINITY);
  for (const { ecken, licht, farbe } of dreiecke) {
    const xs = ecken.map(([x]) => x * blick.pxJeMeter - links);
    const ys = ecken.map(([, y]) => boden - y * blick.pxJeMeter);
    // Twice the signed area. The weights below are divided by it, so the sign cancels and both
    // windings are drawn.
    const flaeche = (xs[1] - xs[0]) * (ys[2] - ys[0]) - (xs[2] - xs[0]) * (ys[1] - ys[0]);
    for (let y = Math.ceil(Math.min(...ys)); y <= Math.max(...ys); y++) {
      for (let x = Math.ceil(Math.min(...xs)); x <= Math.max(...xs); x++) {
        const a = ((xs[1] - x) * (ys[2] - y) - (xs[2] - x) * (ys[1] - y)) / flaeche;
        const b = ((xs[2] - x) * (ys[0] - y) - (xs[0] - x) * (ys[2] - y)) / flaeche;
        const c = 1 - a - b;
        const tiefe = a * ecken[0][2] + b * ecken[1][2] + c * ecken[2][2];
        const stelle = y * breite + x;
        // Written as a negation so that the NaN weights of a triangle without area are skipped
        // too. At equal depth the earlier triangle stays.
        if (!(a >= 0 && b >= 0 && c >= 0 && tiefe > tiefen[stelle])) continue;
        tiefen[stelle] = tiefe;
        const hell = a * licht[0] + b * licht[1] + c * licht[2];
        // The clamped array caps bright values: 200 times 1.35 is 270 and is stored as 255.
        rgba.set([farbe[0] * hell, farbe[1] * hell, farbe[2] * hell, 255], 4 * stelle);
      }
    }
  }
  return { breite, hoehe, boden, rgba };
}
