/*
 * Runs the particle step over whole simulated journeys and checks the plume that results: its
 * gaps, the reach of its white steam, its limits in a tunnel and the release of its slots. These
 * cases drive a fresh pool through probefahrt for some seconds, then measure the particles outside
 * the chimney or the sprites drawn. The later ones work directly on the pool's chains, on valve
 * and whistle steam, and on whistle times.
 */
import { expect, it } from "vitest";
import { effektStand } from "../../zug/eigen/effektstand.ts";
import { SPRITE } from "../bild/rauchsprites.ts";
import { wolkenOptik } from "../physik/fahne.ts";
import { pfeift, Ventildampf } from "../ventildampf.ts";
import { Austritt } from "./austritt.ts";
import { probefahrt } from "./probefahrt.testhilfe.ts";
import { Teilchenpool } from "./teilchenpool.ts";

it.each([60, 10, 3])("bei %i Bildern je Sekunde hat die Fahne kein Loch", (rate) => {
  const { fahre, austritt } = probefahrt(20, { temperaturC: 0, feuchte: 0.9 });
  const fahne = fahre(6, 1 / rate).filter(({ ort }) => austritt.s - ort.x > 2 && austritt.s - ort.x < 80);
  fahne.sort((a, b) => a.ort.x - b.ort.x);
  // After sorting, t is the particle just ahead of fahne[k]. Their distance is counted in radii of
  // t, so a value below 1 means the neighbours overlap.
  const luecken = fahne.slice(1).map((t, k) => (t.ort.x - fahne[k].ort.x) / t.r);
  expect(fahne.at(-1)!.ort.x - fahne[0].ort.x).toBeGreaterThan(75);
  expect(Math.max(...luecken)).toBeLessThan(1);
});

it("der weiße Dampf steht an einem kalten, nassen Morgen weit länger als an einem heißen Tag", () => {
  const weissM = (temperaturC: number, feuchte: number) => {
    const { fahre, austritt } = probefahrt(15, { temperaturC, feuchte });
    const bild = { tau: 0, a: 0, dampf: 0, f: 0 };
    const weisse = fahre(15, 0.1).filter((t) => {
      // wolkenOptik writes its result into bild, so dampf has to be read before the next particle
      // overwrites it.
      wolkenOptik(t.tafel, t, bild);
      return bild.dampf > 0.5;
    });
    // The leading 0 gives a length of zero when nothing is white; Math.max of an empty list would
    // be -Infinity.
    return Math.max(0, ...weisse.map(({ ort }) => austritt.s - ort.x));
  };
  expect(weissM(0, 0.95)).toBeGreaterThan(100);
  expect(weissM(30, 0.3)).toBeLessThan(15);
});

it.each([
  ["unter Dampf", { blaeserKgS: 0.018 }, true],
  ["beim Anheizen", { bereit: false, feuerStaerke: 0.55 }, true],
  ["kalt", { bereit: false, feuerStaerke: 0 }, false],
])("eine kleine Lok im Stand, %s, an einem milden Tag: Rauch über dem Schlot", (_, werte, raucht) => {
  const ruhe = { ...effektStand.rauch, regler: 0, abdampfAnteil: 0, abdampfKgS: 0, feuerKgH: 100 };
  const { fahre, bild } = probefahrt(0, {}, 0, { ...ruhe, ...werte });
  fahre(6, 1 / 30);
  const { saetze, n } = bild.sprites;
  // saetze is one flat array with SPRITE.laenge numbers per disc, and only the first n discs are
  // filled. The mouth sits at 4.5, so the 4.7 limit leaves out discs still in the chimney.
  const deckung = Array.from({ length: n }, (_, k) => saetze.subarray(k * SPRITE.laenge, (k + 1) * SPRITE.laenge))
    .filter((scheibe) => scheibe[SPRITE.lage + 1] > 4.7)
    .reduce((summe, scheibe) => summe + scheibe[SPRITE.a], 0);
  expect(deckung > 0.1).toBe(raucht);
});

it("im Tunnel bleibt der Rauch unter dem Gewölbe, spürt keinen Wind und wirft keinen Schatten", () => {
  const { fahre, bild } = probefahrt(10, { windZ: 10, windMs: 10 }, 1);
  const fahne = fahre(5, 0.05);
  expect(Math.max(...fahne.map(({ ort }) => ort.y))).toBeCloseTo(6.85, 1);
  expect(Math.max(...fahne.map(({ ort }) => Math.abs(ort.z)))).toBeLessThan(3.4);
  expect(bild.schatten.wolken).toBe(0);
});

it("verschwindet die Lok, verweht ihre Fahne und gibt alle Plätze frei", () => {
  const { fahre, austritt, pool } = probefahrt(10);
  fahre(3, 0.1);
  austritt.da = false;
  // One step after the exit is gone, waiting particles are deleted while those already outside
  // drift on.
  expect(fahre(0.1, 0.1).length).toBeGreaterThan(100);
  expect(pool.plaetze.some(({ kette, innen }) => kette && innen)).toBe(false);
  // 181 further seconds exceed the age limit of 180, so even particles that are still visible have
  // to go.
  expect(fahre(181, 1)).toEqual([]);
});

it("ein voller Pool gibt den nächsten Platz her, und die Ketten bleiben geschlossen", () => {
  const pool = new Teilchenpool(3);
  const kette = new Austritt(true);
  const [a, b, c] = [1, 2, 3].map(() => pool.neuesTeilchen(kette));
  // With all three slots taken, the search comes full circle to the first one. Its particle is
  // evicted and returns as the youngest, so the chain is now b, c, a.
  expect(pool.neuesTeilchen(kette)).toBe(a);
  Object.assign(b, { md: 1, r: 1 });
  Object.assign(c, { md: 3, r: 1 }).ort.x = 4;
  pool.vereineTeilchen(c, b, 4);
  // c weighs 3 against 1, a share of 0.75, so x moves from 0 to 3. The radius becomes (1 + 1 + 4)
  // / 2 = 3 and spans both.
  expect([b.md, b.r, b.ort.x]).toEqual([4, 3, expect.closeTo(3)]);
  expect(a.aelteres).toBe(b);
  expect(b.aelteres).toBeNull();
  pool.loescheTeilchen(a);
  expect(pool.neuesTeilchen(kette).aelteres).toBe(b);
});

it.each([
  ["Ventil", { ventil: 1 }, false, 100],
  ["Ventil und Pfeife", { ventil: 1 }, true, 200],
  ["elektrische Lok", { ventil: 1, elektro: true }, true, 0],
])("%s: Teilchen in einer Sekunde", (_, effekte, pfiff, zahl) => {
  const { pool, luft } = probefahrt(0);
  const dampf = new Ventildampf(pool);
  dampf.ventil.austritt.da = dampf.pfeife.austritt.da = true;
  // A step of 1/64 s yields 1.5625 particles, which binary numbers hold exactly. The carried
  // fractions therefore add up to 100 per nozzle without rounding loss.
  for (let k = 0; k < 64; k++) dampf.stosseVentildampf(1 / 64, { ...effektStand, ...effekte }, pfiff, luft);
  // With valve and whistle off, even a step of a full second must add nothing.
  dampf.stosseVentildampf(1, effektStand, false, luft);
  expect(pool.zaehle(dampf.ventil.austritt, dampf.pfeife.austritt)).toBe(zahl);
});

it("ein Pfiff gilt von seinem Anfang bis vor sein Ende", () => {
  // The start at 5 counts, the end at 9 does not.
  const gilt = [4, 5, 9].map((ms) => pfeift({ pfeifeGezogen: false, pfiffe: [[5, 9]] }, ms));
  expect(gilt).toEqual([false, true, false]);
});
