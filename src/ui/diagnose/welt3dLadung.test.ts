/*
 * Checks which 3D messages the load report keeps and when missing 3D graphics is reported.
 */
import { beforeEach, expect, it, vi } from "vitest";

let ladung: typeof import("./welt3dLadung");
beforeEach(async () => {
  // Messages and flags live in module variables, so each test needs a fresh module.
  vi.resetModules();
  ladung = await import("./welt3dLadung.ts");
});

it("behält die jüngsten Meldungen und darunter nur wenige Warnungen", () => {
  expect(ladung.welt3dLadebericht()).toBeNull();
  ladung.merkeWelt3dMeldung("fehler", "bleibt");
  for (let nr = 1; nr <= 12; nr++) ladung.merkeWelt3dMeldung("warnung", String(nr));
  const texte = () => ladung.welt3dLadebericht()!.meldungen.map(({ text }) => text);
  // Of 12 warnings the limit of 10 leaves 3 to 12; the older error is not displaced by them.
  expect(texte()).toEqual(["bleibt", ...Array.from({ length: 10 }, (_, i) => String(i + 3))]);
  for (let nr = 1; nr <= 45; nr++) ladung.merkeWelt3dMeldung("fehler", `f${nr}`);
  // Now the total limit of 40 applies: 11 kept messages plus 45 errors leave f6 to f45.
  expect(texte()).toEqual(Array.from({ length: 40 }, (_, i) => `f${i + 6}`));
});

it("vermisst die 3D-Grafik erst, wenn die Landschaft aufgibt, und nur bis zum nächsten Bild", () => {
  const text = "Die Welt bekommt keinen eigenen Faden: Error: Error creating WebGL context.";
  ladung.merkeWelt3dMeldung("warnung", text);
  // The text matches, but only the kind "ende" counts as giving up.
  ladung.merkeWelt3dMeldung("fehler", text);
  expect(ladung.istOhneGrafik()).toBe(false);
  ladung.merkeWelt3dMeldung("ende", "THREE: error creating webgl context.");
  ladung.merkeWelt3dMeldung("fehler", "etwas anderes");
  // Unfinished progress does not clear the flag; finished progress does.
  ladung.merkeLadefortschritt({ anteil: 0.5, fertig: false, schritte: [] });
  expect(ladung.istOhneGrafik()).toBe(true);
  ladung.merkeLadefortschritt({ anteil: 1, fertig: true, schritte: [] });
  expect(ladung.istOhneGrafik()).toBe(false);
});
