import { expect, it } from "vitest";
import { Strecke, type Streckensegment } from "../../../zug/strecke/strecke";
import { wehen3d } from "./zustand3d";

it("eine angestochene Wehe geht in ganzer Länge hinüber, mit dem Stück, das noch liegt", () => {
  const stelle = (wehe_id: string, start: number) =>
    ({
      type: "snow",
      start,
      end: start + 60,
      params: { wehe_id, wehe_x0: start, wehe_von: 0, wehe_bis: 60 },
    }) as never as Streckensegment;
  const strecke = new Strecke();
  strecke.alleSegmente = [stelle("frei", 100), stelle("angestochen", 500)];
  strecke.setzeWehen(new Map([["angestochen", { stufe: 2, kraftKn: 9, name: "", rest: [25, 60] as const }]]), 1);
  expect(wehen3d(strecke)).toEqual([{ a: 500, b: 560, ra: 525, rb: 560, stufe: 2 }]);
});
