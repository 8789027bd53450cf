/*
 * Measures replacing one forest tile, including the upload to the pools, while many others stand.
 */
import { bench } from "vitest";
import { gibBilderFrei, ladePoolsHoch, setzeBilder } from "./bildbuendel.ts";
import { trageBildEin } from "./bildtafel.ts";

const ARTEN = 100;
const JE_ART = 33;

const wald = Array.from({ length: ARTEN }, (_, nr) => {
  const kasten = { x: -100, y: -400, width: 100 + 4 * nr, height: 400 };
  trageBildEin({ name: `baum${nr}`, art: "baum", motiv: { art: "ding", name: "" }, jeM: 16, px: 512, kasten });
  return new Float32Array(5 * JE_ART).fill(1);
});
/**
 * 60 tiles of 100 kinds with 33 trees each make 198 000 pieces, placed before timing starts.
 */
const kacheln = Array.from({ length: 60 }, () => setzeBilder(wald));

bench("eine Kachel Wald kommt, eine geht, 200 000 Bäume stehen", () => {
  gibBilderFrei(kacheln.shift()!);
  kacheln.push(setzeBilder(wald));
  ladePoolsHoch();
});
