import { beforeEach, expect, it, vi } from "vitest";

let ladung: typeof import("./welt3dLadung");
beforeEach(async () => {
  vi.resetModules();
  ladung = await import("./welt3dLadung");
});

it("behält die jüngsten Meldungen und darunter nur wenige Warnungen", () => {
  expect(ladung.welt3dLadebericht()).toBeNull();
  ladung.merkeWelt3dMeldung("fehler", "bleibt");
  for (let nr = 1; nr <= 12; nr++) ladung.merkeWelt3dMeldung("warnung", String(nr));
  const texte = () => ladung.welt3dLadebericht()!.meldungen.map(({ text }) => text);
  expect(texte()).toEqual(["bleibt", ...Array.from({ length: 10 }, (_, i) => String(i + 3))]);
  for (let nr = 1; nr <= 45; nr++) ladung.merkeWelt3dMeldung("fehler", `f${nr}`);
  expect(texte()).toEqual(Array.from({ length: 40 }, (_, i) => `f${i + 6}`));
});

it("merkt sich, dass es keine 3D-Grafik gibt", () => {
  ladung.merkeWelt3dMeldung(undefined, "THREE: error creating webgl context.");
  ladung.merkeWelt3dMeldung("fehler", "etwas anderes");
  expect(ladung.istOhneGrafik()).toBe(true);
});
