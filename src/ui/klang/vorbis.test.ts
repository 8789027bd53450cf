/*
 * Decodes a real recording and checks its length and loudness, then checks that 2000 zero bytes
 * are refused.
 */
import { readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { KLANGTAFEL } from "./klangtafel.ts";
import { entpackeVorbis } from "./vorbis.ts";

function liesAufnahme(name: string): ArrayBuffer {
  const { buffer, byteOffset, byteLength } = readFileSync(`oeffentlich/klang/${name}.ogg`);
  // A Node buffer may be a view into a larger block, so its own range is copied out.
  return buffer.slice(byteOffset, byteOffset + byteLength) as ArrayBuffer;
}

test("entpackt einen Pfiff: so lang, wie er bläst, und zu hören", async () => {
  const { takt, kanaele } = await entpackeVorbis(liesAufnahme("pfiff_tunnel_0"));
  const [[, bisS]] = KLANGTAFEL.pfiffe.stoesse.pfiff_tunnel_0;
  expect(kanaele).toHaveLength(1);
  // Samples divided by rate give seconds, the unit of the table.
  expect(kanaele[0].length / takt).toBeGreaterThan(bisS);
  expect(Math.max(...kanaele[0])).toBeGreaterThan(0.1);
});

test("was kein Ogg Vorbis ist, wird abgelehnt", async () => {
  await expect(entpackeVorbis(new ArrayBuffer(2000))).rejects.toThrow();
});
