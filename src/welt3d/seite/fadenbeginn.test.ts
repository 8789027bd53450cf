/*
 * Passes one file on twice through a message port, first with a stored copy, then without.
 */
import { afterEach, expect, it, vi } from "vitest";
import { gibDatenWeiter } from "./fadenbeginn.ts";

afterEach(() => vi.unstubAllGlobals());

it("gibt der Welt die Abschrift einer Datei ab und behält die eigene", () => {
  const { port1, port2 } = new MessageChannel();
  vi.stubGlobal("ferrovaneWeltfaden", port1);
  const adresse = new URL("http://spiel/orte.json");
  const [eigene, abschrift] = [new ArrayBuffer(8), new ArrayBuffer(8)];
  vi.stubGlobal("ferrovaneAbschriften", new Map([[adresse.href, abschrift]]));
  gibDatenWeiter(adresse, eigene);
  // Transfer detaches the copy, so its length reads 0.
  expect([eigene.byteLength, abschrift.byteLength]).toEqual([8, 0]);
  // The first call deleted the map entry, so nothing is transferred now.
  gibDatenWeiter(adresse, eigene);
  expect(eigene.byteLength, "ohne Abschrift wird kopiert").toBe(8);
  port1.close();
  port2.close();
});
