/*
 * Checks what the landscape is told about snow drifts, weather, load and building sites. Drifts
 * and world keys are tested on their own functions with small inputs. Weather and load go through
 * a test game whose state is overwritten before one field of the finished message is compared.
 */
import { expect, it } from "vitest";
import { neuesTestspiel } from "../../../spiel/testspiel.testhilfe.ts";
import { Strecke, type Streckensegment } from "../../../zug/strecke/strecke.ts";
import { baueZustand3d, wehen3d, weltschluessel } from "./zustand3d.ts";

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
  // Only the drift named in the map stays; "frei" is missing from it and so from the result. rest
  // counts from the drift's start: 500 + 25 = 525 and 500 + 60 = 560.
  strecke.setzeWehen(new Map([["angestochen", { stufe: 2, kraftKn: 9, name: "", rest: [25, 60] as const }]]), 1);
  expect(wehen3d(strecke)).toEqual([{ a: 500, b: 560, ra: 525, rb: 560, stufe: 2 }]);
});

it("die Landschaft bekommt das Wetter, das der Zug spürt", async () => {
  const spiel = await neuesTestspiel();
  const gleich = {
    bewoelkung: 0.9,
    niederschlagMmH: 2,
    gewitter: 0.4,
    nebel: 0.6,
    windKmh: 40,
    windRichtungGrad: 250,
  };
  // The weather's niederschlagsart arrives under the shorter name art.
  Object.assign(spiel.lauf, { wetter: { ...gleich, niederschlagsart: "graupel", temperaturC: -1, feuchte: 0.8 } });
  expect(baueZustand3d(spiel, 0, []).wetter).toEqual({ ...gleich, art: "graupel", temperaturC: -1, feuchte: 0.8 });
});

it("die Landschaft erfährt von jedem Wagen, wie viel er trägt", async () => {
  const spiel = await neuesTestspiel();
  spiel.zustand.gueterwagen = [
    { nr: 1, art: "vieh", bremserhaus: false, ladung: [{ gut: "Vieh", menge: 1 }] },
    { nr: 2, art: "gedeckt", bremserhaus: true, ladung: [{ gut: "Uhren", menge: 10 }] },
    { nr: 3, art: "offen", bremserhaus: false, ladung: [] },
  ];
  // The engine comes first, a brakeman's cabin adds ^BH, and an empty wagon names its type.
  expect(baueZustand3d(spiel, 0, []).ladung).toBe("@lok:1,Posten=Vieh*1:1,Kisten=Uhren*10^BH:1,Leerwagen:offen:1");
});

it("ein Neubau behält sein Gleis, wenn alles geliefert ist und er nur noch seine Bauzeit abwartet", () => {
  const begonnen = "bauauftrag:ausbau:adlertunnel";
  const ausbauten = { adlertunnel: 2e9 };
  // The same building site appears in both sources but yields one key.
  expect(weltschluessel({ freischaltungen: [begonnen], ausbauten })).toEqual([begonnen]);
  expect(weltschluessel({ freischaltungen: [], ausbauten })).toEqual([begonnen]);
  // ausbauten may be absent altogether.
  expect(weltschluessel({ freischaltungen: [] })).toEqual([]);
});
