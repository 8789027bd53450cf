/*
 * Sends one nested object through packeFelder and entpackeFelder and compares the result with the
 * input.
 */
import { expect, it } from "vitest";
import { entpackeFelder, packeFelder } from "./felderpaket.ts";

it("gibt jedes Feld mit seiner Art und eigenem Speicher zurück, auch Ausschnitte, leere und NaN", () => {
  const daten = {
    name: "Gléresse",
    leer: null,
    liste: [{ kl: Uint8Array.of(1, 2, 3) }, { x: Float64Array.of(0.1, -2e9), leer: new Uint8Array(0) }],
    tief: {
      h: Float32Array.of(9, Number.NaN, 0.5).subarray(1),
      platz: Uint16Array.of(65535),
      ecken: Uint32Array.of(7),
    },
  };
  const zurueck = entpackeFelder(packeFelder(daten).buffer as ArrayBuffer) as typeof daten;
  expect(zurueck).toEqual(daten);
  // The cut-out holds two of three floats, so its own memory is 2 × 4 = 8 bytes, not 12.
  expect(zurueck.tief.h.buffer.byteLength).toBe(8);
});
