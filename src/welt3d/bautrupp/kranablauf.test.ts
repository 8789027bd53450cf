/*
 * Runs the crane sequence for two foundations, one on each side of the track, and compares
 * neighbouring moments to find jumps of hook, mast or men. Single moments then check the bolting,
 * the handover of a mast to its foundation and the swing of the load. The last case tests the
 * drive alone, without the sequence.
 */
import { Vector3 } from "three";
import { expect, it } from "vitest";
import { GRAD } from "../../zug/grund/kreis.ts";
import { kranAblauf, MAST_M } from "./kranablauf.ts";
import { bewegeKran, kranDauer } from "./kranantrieb.ts";
import { kranMass } from "./kranwagen.ts";

const mass = kranMass({});
const ziele = [new Vector3(2.6, -0.6, -3.25), new Vector3(2.6, -0.6, 6.75)];
const bei = (t: number | null, vorn = true) => kranAblauf(mass, t, vorn, ziele, () => -0.3, 8.5, 7);

it.each([true, false])("setzt beide Masten ohne Sprung und kehrt zur Ruhe zurück (vorn: %s)", (vorn) => {
  const SCHRITT_S = 0.05;
  let vorher = bei(null, vorn);
  for (let t = 0; t <= 40; t += SCHRITT_S) {
    const jetzt = bei(t, vorn);
    expect(jetzt.haken.distanceTo(vorher.haken), `Haken bei ${t} s`).toBeLessThan(2.5);
    if (jetzt.mast) expect(jetzt.mast.kopf.distanceTo(jetzt.mast.fuss)).toBeCloseTo(MAST_M);
    // The mast is compared only while the crane holds one at both moments: after release it is
    // null, and the next one lies back on the wagon.
    if (jetzt.mast && vorher.mast)
      expect(jetzt.mast.kopf.distanceTo(vorher.mast.kopf), `Mast bei ${t} s`).toBeLessThan(1);
    for (const [k, { pos }] of jetzt.leute.entries()) {
      expect(pos.distanceTo(vorher.leute[k].pos), `Mann ${k} bei ${t} s`).toBeLessThan(0.5);
    }
    vorher = jetzt;
  }
  // By 40 s both masts stand and the way home is done, so the hook must be back where it rests.
  expect(vorher.stehend).toEqual(ziele);
  expect(vorher.haken.distanceTo(bei(null, vorn).haken)).toBeLessThan(0.05);
});

it("hält den Mast beim Verschrauben auf dem Fundament und lässt ihn dort stehen", () => {
  const { mast, haken, leute, stehend } = bei(16);
  expect([mast?.fuss, stehend, leute.map(({ werkzeug }) => werkzeug)]).toEqual([ziele[0], [], [true, true]]);
  expect(Math.hypot(haken.x - ziele[0].x, haken.z - ziele[0].z)).toBeLessThan(0.01);
  // On release the mast moves from the crane's hands to the list of standing ones, so it is never
  // in both.
  expect(bei(17.2)).toMatchObject({ mast: null, kette: null, stehend: [ziele[0]] });
});

it("lässt den Mast beim Schwenken nachpendeln, aber nie weit", () => {
  const ausschlaege = [9, 10, 11, 12, 13].map((t) => {
    const { mast, spitze } = bei(t);
    // A mast hanging plumb has its foot right under the tip of the boom, so this distance is the
    // deflection.
    return Math.hypot(mast!.fuss.x - spitze.x, mast!.fuss.z - spitze.z);
  });
  expect(Math.max(...ausschlaege)).toBeGreaterThan(0.1);
  expect(Math.max(...ausschlaege)).toBeLessThan(1);
});

it("dreht den kürzeren Weg", () => {
  const [von, nach] = [170, -170].map((grad) => ({ dreh: grad * GRAD, aus: 1, seil: 2 }));
  // From 170 to −170 it is 20 degrees across 180. The light drive turns 45 degrees a second and
  // adds 0.3 s.
  expect(kranDauer(mass, von, nach)).toBeCloseTo(20 / 45 + 0.3);
  // The angle runs on to 190 and is not folded back to −170.
  expect(bewegeKran(mass, von, nach, 10).dreh / GRAD).toBeCloseTo(190);
});
