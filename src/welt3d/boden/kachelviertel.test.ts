/*
 * Builds one 400 m tile from height and shore functions, has `viertele` measure it, and checks
 * when the half grid is accurate enough.
 */
import { expect, it } from "vitest";
import { ECKE_BYTES, schreibeEcke } from "../../welt/land/bodenecke.ts";
import { KACHEL_PUNKTE } from "../../welt/land/landkachel.ts";
import { abstandZumViertel, grobfehler, viertele } from "./kachelviertel.ts";

type Verlauf = (spalte: number, reihe: number) => number;

function kachel(hoehe: Verlauf, kante: Verlauf = () => -50) {
  const ecken = new DataView(new ArrayBuffer(KACHEL_PUNKTE ** 2 * ECKE_BYTES));
  const rest = {
    gleisM: 99,
    bachHalb: 0,
    land: [0, 0, 0, 0],
    nx: 0,
    nz: 0,
    stadtGrad: 0,
    schiefer: false,
    wipfelM: 0,
    marken: 0,
  };
  for (let k = 0; k < KACHEL_PUNKTE ** 2; k++) {
    const [c, r] = [k % KACHEL_PUNKTE, Math.floor(k / KACHEL_PUNKTE)];
    schreibeEcke(ecken, k, { ...rest, h: hoehe(c, r), kante: kante(c, r) });
  }
  return viertele({ i: -1, j: 2, stufe: 0, ecken: new Uint32Array(ecken.buffer) });
}

it("ein glatter Hang verträgt das halbe Gitter, ein Damm und ein Bach nicht", () => {
  // The 6 m ridge sits in an odd column the half grid skips, so quarter 1 errs by 6; quarter 2 is
  // only partly wet, hence Infinity.
  const viertel = kachel(
    (c, r) => 100 + c + 2 * r + (c === 31 && r < 9 ? 6 : 0),
    (c, r) => (c === 5 && r > 30 ? 2 : -50),
  );
  expect(viertel.map(({ fehler }) => fehler)).toEqual([0, 6, Infinity, 0]);
  expect(viertel[3]).toMatchObject({ x: -200, z: 1000, weite: 200, unten: 160, oben: 220 });
});

it("ebenes Land darf grob sein, wo der Blick es streift, nicht von oben und nicht unter dem Auge", () => {
  const [eben] = kachel(() => 100);
  // From x 300 the quarter is 500 m off: 12 m above ground gives 0.12 / 500 = 0.00024, 300 m gives
  // 0.006. At x -300 the distance is 0 and the result infinite.
  const grob = (x: number, y: number) => grobfehler(eben, abstandZumViertel(eben, { x, z: 900 }), y) < 0.001;
  expect([grob(300, 112), grob(300, 400), grob(-300, 112)]).toEqual([true, false, false]);
});
