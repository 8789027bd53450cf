/*
 * Checks that the reduced selection of ballen never costs anything visible. A real generated field
 * is filtered for one view, then compared with what an independent test of angle, distance and
 * weather calls visible from a slightly later view. The later view must still count as covered by
 * the old choice, as that is when the old selection stays on screen.
 */
import { expect, it } from "vitest";
import { type Ballensicht, neueBallensicht, sichtVerlassen, waehleBallen } from "./ballenwahl.ts";
import { erzeugeWolkenfeld, TURM, type Wolkenballen } from "./wolkenfeld.ts";

const feld = erzeugeWolkenfeld({ cx: 5000, cz: -9000, ky: 20, boden: 0, str: 0.4 });
const heiter: Ballensicht = {
  x: 5000,
  z: -9000,
  winkel: 3.1,
  halb: 0.5,
  deckt: 0.28,
  turm: 0,
  schleier: 0,
  gross: 0.8,
};
const gewitter = { ...heiter, deckt: 0.7, turm: 0.5, schleier: 0.9, gross: 1.8 };

/**
 * Unpacks the flat arrays into objects; `name` joins copied values so that a ballen can be
 * recognised after its index has changed.
 */
const ballen = ({ n, mitte, rel, mass, schwelle }: Wolkenballen) =>
  Array.from({ length: n }, (_, k) => ({
    name: [mitte[3 * k], mitte[3 * k + 2], rel[3 * k], rel[3 * k + 1], mass[4 * k + 3]].join(),
    x: mitte[3 * k] + rel[3 * k],
    z: mitte[3 * k + 2] + rel[3 * k + 2],
    art: mass[4 * k + 2],
    schwelle: schwelle[2 * k],
    zweite: schwelle[2 * k + 1],
  }));

/**
 * The clone only provides arrays that are large enough. Entries past the new `n` are leftovers,
 * which `ballen` doesn't read.
 */
function waehle(sicht: Ballensicht) {
  const ziel = structuredClone(feld);
  waehleBallen(feld, sicht, ziel);
  return ballen(ziel);
}

it.each([
  ["heiter", heiter, 0.1],
  ["im Gewitter", gewitter, 0.4],
  ["mit Blick nach allen Seiten", { ...heiter, halb: 3.5 }, 0.4],
])("%s bleibt wenig übrig, aber bis zur nächsten Wahl fehlt nichts im Bild", (_, sicht, anteil) => {
  // Close to the limits on purpose: 150 of 200 m, 0.02 of 0.03 cover, and a turn from 3.1 to
  // −3.05, which is only 0.13 rad across the ±π seam.
  const spaeter = { ...sicht, x: sicht.x + 150, winkel: -3.05, deckt: sicht.deckt + 0.02 };
  expect(sichtVerlassen(sicht, spaeter)).toBe(false);
  const noetig = ballen(feld).filter(({ x, z, art, schwelle, zweite }) => {
    const [dx, dz] = [x - spaeter.x, z - spaeter.z];
    const imBild = Math.acos(Math.cos(Math.atan2(dz, dx) - spaeter.winkel)) < sicht.halb && Math.hypot(dx, dz) < 8000;
    return imBild && schwelle < spaeter.deckt && (art < 1 || zweite < (art === TURM ? sicht.turm : sicht.schleier));
  });
  const namen = new Set(noetig.map(({ name }) => name));
  const gewaehlt = waehle(sicht);
  expect(namen.size).toBeGreaterThan(20);
  // Comparing lists rather than sets also proves that the far-to-near order survives.
  expect(gewaehlt.filter(({ name }) => namen.has(name))).toEqual(noetig);
  expect(gewaehlt.length).toBeLessThan(anteil * feld.n);
});

it("neu gewählt wird am Anfang, nach Fahrt, Schwenk, weiterem Bild und anderem Wetter", () => {
  const anders = [{ z: 0 }, { winkel: 2.8 }, { halb: 0.8 }, { deckt: 0.4 }, { turm: 0.1 }];
  // Each change alone must trigger a new choice, so the list of those that don't is empty.
  expect(anders.filter((was) => !sichtVerlassen(heiter, { ...heiter, ...was }))).toEqual([]);
  expect(sichtVerlassen(neueBallensicht(), heiter)).toBe(true);
});
