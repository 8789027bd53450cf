/*
 * Checks the rail forecast on real lines, first as one worst value for the whole way, then piece
 * by piece for pulling. The first result is passed into the second call, which uses it as its
 * lower limit.
 */
import { beforeAll, expect, test } from "vitest";
import { ladeTestdaten } from "../../../zug/daten/spieldaten.testhilfe.ts";
import { rechneDurch } from "../../../zug/grund/scheiben.ts";
import { zugtypen } from "../../../zug/lok/lokModelle.ts";
import { streckenName } from "../../../zug/strecke/profil.ts";
import { Strecke } from "../../../zug/strecke/strecke.ts";
import { sageSchieneJeStueck, sageSchieneVoraus } from "./schiene.ts";

// Without the loaded stations there are no weather points, as these need a position and height.
beforeAll(ladeTestdaten);

function lade(von: string, nach: string): Strecke {
  const strecke = new Strecke();
  strecke.ladeStrecke(streckenName(von, nach), true, []);
  return strecke;
}

test("der Schnee bei der Abfahrt liegt nicht mehr auf der Rampe, die der Zug erst später erreicht", () => {
  const strecke = lade("Courtepin", "Schüpfen");
  const ohneSand = zugtypen.patentee;
  const frage = { abMs: Date.parse("2024-05-13T09:00:00Z"), schieneHier: 0.35 };
  const ueberall = rechneDurch(sageSchieneVoraus(frage, ohneSand, strecke, 0));
  // Without sand the pulling value is simply the lower of the rail here and the forecast.
  expect(ueberall.ziehen).toBe(0.35);

  const { ziehenAb = [], bremsen } = rechneDurch(sageSchieneJeStueck(frage, ohneSand, strecke, 0, ueberall));
  expect(bremsen).toBe(ueberall.bremsen);
  // Das Nachbarstück gilt noch mit: Vielleicht kommt er früher.
  expect(ziehenAb.slice(0, 2).map(({ haftFaktor }) => haftFaktor)).toEqual([0.35, 0.35]);
  // Each piece takes the minimum of itself and its direct neighbours, so the departure value of
  // 0.35 reaches only the first two.
  expect(ziehenAb.at(-1)?.haftFaktor).toBeGreaterThan(0.9);
  expect(ziehenAb.at(-1)?.abM).toBeLessThan(34_000);
});

test("Stück für Stück gefragt ist es nirgends glatter als auf dem ganzen Weg", () => {
  const strecke = lade("Cöln Süd", "Neuss");
  const frage = { abMs: Date.parse("2026-01-16T18:00:00Z"), schieneHier: 0.95 };
  const ueberall = rechneDurch(sageSchieneVoraus(frage, zugtypen.rocket, strecke, 0));
  const { ziehenAb = [] } = rechneDurch(sageSchieneJeStueck(frage, zugtypen.rocket, strecke, 0, ueberall));
  expect(ziehenAb.length).toBeGreaterThan(2);
  // Equality asks for more than the lower limit: the worst value must also turn up in some piece.
  expect(Math.min(...ziehenAb.map(({ haftFaktor }) => haftFaktor))).toBe(ueberall.ziehen);
});
