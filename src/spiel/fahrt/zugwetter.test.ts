/*
 * Places the train at the far end of construction tracks, where no station supplies a position or
 * height, and checks that both still come out plausible.
 */
import { expect, test } from "vitest";
import { luftlinieM } from "../../zug/grund/luftlinie.ts";
import { abschnitte } from "../../zug/netz/netz.ts";
import { BAUGLEIS } from "../../zug/netz/varianten.ts";
import { neuesTestspiel } from "../testspiel.testhilfe.ts";
import { bahnhofLage } from "../ziele/bahnhofssuche.ts";

test("Am Ende jedes Baugleises hat der Zug einen Ort und eine Höhe", async () => {
  await neuesTestspiel();
  const enden = abschnitte.flatMap(({ variante, von, nach }) =>
    variante ? [von, nach].map((ort) => [ort, variante] as const) : [],
  );
  // Keeps the loop below from passing on an empty list.
  expect(enden.length).toBeGreaterThan(10);
  for (const [ort, variante] of enden) {
    const spiel = await neuesTestspiel({ ort, ziel: BAUGLEIS + variante });
    const { strecke, zustand } = spiel;
    zustand.streckePositionM = strecke.laengeM;
    const weiteM = luftlinieM(spiel.ortDesZuges()!, bahnhofLage(ort)!);
    // Curves make the straight line shorter than the track, hence the wide lower bound; the upper
    // one leaves a little tolerance.
    expect(weiteM).toBeGreaterThan(0.4 * strecke.laengeM);
    expect(weiteM).toBeLessThan(1.1 * strecke.laengeM);
  }
  const spiel = await neuesTestspiel({ ort: "Frutigen", ziel: `${BAUGLEIS}loetschberg_berg` });
  const talM = spiel.hoeheDesZuges();
  spiel.zustand.streckePositionM = spiel.strecke.laengeM;
  // The height at the end is the start station's plus length times slope of each grade.
  expect(spiel.hoeheDesZuges() - talM).toBeGreaterThan(300);
});
