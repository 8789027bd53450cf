/*
 * Runs legeUeberfuehrungen for both tracks of a right-angled crossing and checks how far the
 * bridge and tunnel marks reach from the crossing point. Both tracks are straight and level; the
 * lower one stays at height 0, while the cases vary the upper track and the ground.
 */
import { expect, it } from "vitest";
import { legeUeberfuehrungen } from "./ueberfuehrungen.ts";

/**
 * Sample 100 sits on the crossing. With 2 m between samples, the 201 samples run from -200 to 200
 * m.
 */
const MITTE = 100;
const PROBEN = 2 * MITTE + 1;

/** Ein gerades Gleis durch den Nullpunkt, dort auf halber Länge. */
function gerade(dx: number, dz: number, hoehe: number) {
  const weg = Float64Array.from({ length: PROBEN }, (_, k) => 2 * (k - MITTE));
  return { x: weg.map((m) => m * dx), z: weg.map((m) => m * dz), h: new Float32Array(PROBEN).fill(hoehe) };
}

/** Von wo bis wo Marken stehen, in Metern ab der Kreuzung. */
function spanne(marken: Uint8Array): number[] {
  const stellen = Array.from(marken.keys()).filter((k) => marken[k]);
  return stellen.length > 0 ? [stellen[0], stellen[stellen.length - 1]].map((k) => 2 * (k - MITTE)) : [];
}

// Case one: with ground and lower track both at 0 the half width is 9 m, so the last marked sample
// is at 8. Case two: 9 + 1.5 * 10 = 24, and the comparison is strict, so 22. Case three: 28 m of
// rock exceeds 18, so the lower track gets a tunnel, here along its full length, and the upper one
// no bridge.
it.each([
  ["über eine Linie auf dem Grund: nur was über ihr liegt", 13, 0, [-8, 8], []],
  ["über einen Einschnitt: von Böschung zu Böschung", 16, 10, [-22, 22], []],
  ["über eine Linie tief im Berg: Sie bekommt einen Tunnel", 30, 28, [], [-200, 200]],
])("%s", (_, hOben, boden, viadukt, tunnel) => {
  const gleise = { oben: gerade(1, 0, hOben), unten: gerade(0, 1, 0) };
  const kreuzung = { oben: "oben", jo: MITTE, unten: "unten", ju: MITTE, hUnten: 0, ...gleise.unten };
  const marken = Object.entries(gleise).map(([key, g]) => {
    const [imTunnel, bruecke] = [new Uint8Array(PROBEN), new Uint8Array(PROBEN)];
    // The embankment equals the track height, so the rule for a missing embankment does not
    // contribute to these results.
    const damm = () => g.h[0];
    legeUeberfuehrungen({ key, g }, [kreuzung], imTunnel, bruecke, () => boden, damm);
    return [spanne(bruecke), spanne(imTunnel)];
  });
  expect(marken).toEqual([
    [viadukt, []],
    [[], tunnel],
  ]);
});
