/*
 * Runs the same checks twice, with the platform streams and with the library, and uses node:zlib
 * as the independent counterpart in both directions.
 */
import { gunzipSync, gzipSync } from "node:zlib";
import { afterEach, expect, it, vi } from "vitest";
import { gunzip, gunzipText, gzipText } from "./gzip.ts";

/**
 * Starts with U+FEFF, which a decoder drops by default, so the comparison fails if gunzipText
 * loses it.
 */
const TEXT = "\ufeffZürich – Göschenen 🚂 ".repeat(3000);

afterEach(() => vi.unstubAllGlobals());

for (const ohneStroeme of [false, true]) {
  it("packt und entpackt gewöhnliches gzip " + (ohneStroeme ? "mit der Bibliothek" : "mit der Plattform"), async () => {
    if (ohneStroeme) {
      // An undefined global makes the typeof test in gzip.ts choose the library.
      vi.stubGlobal("CompressionStream", undefined);
      vi.stubGlobal("DecompressionStream", undefined);
    }
    const gepackt = await gzipText(TEXT);
    expect(gepackt.length).toBeLessThan(TEXT.length / 10);
    expect(gunzipSync(gepackt).toString()).toBe(TEXT);
    expect(await gunzipText(gzipSync(TEXT))).toBe(TEXT);
    await expect(gunzip(new Uint8Array([1, 2, 3, 4, 5]))).rejects.toThrow();
  });
}
