import { beforeEach, describe, expect, it, vi } from "vitest";
import { setzeTestnetz } from "../../zug/daten/testnetz.testhilfe";
import { streckenName } from "../../zug/strecke/profil";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge";
import type { Kontext } from "../kontext";
import { baueKontext, gueterwagen } from "../lauf.testhilfe";
import { ladeFahrtStrecke, pruefeKopfbahnhof } from "./fahrtStrecke";
import { merkePerronLage } from "./startplatz";

const NACH_OLTEN = streckenName("Basel SBB", "Olten");
const NACH_LIESTAL = streckenName("Basel SBB", "Liestal");

let kontext: Kontext;
beforeEach(() => {
  setzeTestnetz();
  kontext = baueKontext({ gueterwagen: gueterwagen("---"), zugGeschwindigkeitMs: 9, zugGashebel: 1, zugBremse: 0 });
});

describe("Strecke laden", () => {
  it("stellt den Zug gebremst an den Anfang und vergisst, was zur alten Strecke gehörte", () => {
    const { zustand, lauf, strecke } = kontext;
    Object.assign(zustand, { fahrtrichtung: -1, reisezeit: 80, streckeWendeFreiM: 5, festgefahren: {} });
    lauf.signalStrecke = "alt";
    expect(ladeFahrtStrecke(kontext, NACH_OLTEN, true)).toBe(true);
    expect(zustand).toMatchObject({
      streckeName: NACH_OLTEN,
      zugGeschwindigkeitMs: 0,
      zugGashebel: 0,
      zugBremse: 1,
      fahrtrichtung: 1,
      reisezeit: 0,
    });
    expect([zustand.streckeWendeFreiM, zustand.festgefahren, lauf.signalStrecke]).toEqual([
      undefined,
      undefined,
      undefined,
    ]);
    expect([lauf.bremseLokIst, lauf.bremseWagenIst]).toEqual([1, 1]);
    const schlussM = zustand.streckePositionM - rechneZuglaenge(zustand) / 2;
    expect(schlussM).toBeGreaterThanOrEqual(zustand.streckeAnfangM ?? strecke.anfangM);
  });

  it("ändert nichts, wenn es die Strecke nicht gibt", () => {
    vi.spyOn(console, "error").mockImplementation(() => {});
    ladeFahrtStrecke(kontext, NACH_OLTEN, true);
    const vorher = structuredClone(kontext.zustand);
    expect(ladeFahrtStrecke(kontext, "Nirgendwo", true)).toBe(false);
    expect(kontext.zustand).toEqual(vorher);
  });

  it("lässt den Zug an seinem Platz am Bahnsteig, solange er dort hinpasst", () => {
    const { zustand, strecke } = kontext;
    ladeFahrtStrecke(kontext, NACH_OLTEN, true);
    const anfangM = zustand.streckePositionM;
    zustand.streckeOrtVersatzM = 700;
    zustand.streckePositionM = anfangM + 20;
    const platz = merkePerronLage(strecke, zustand.streckePositionM);
    ladeFahrtStrecke(kontext, NACH_LIESTAL, true, platz);
    expect(zustand.streckePositionM).toBeCloseTo(anfangM + 20, 6);
    expect(zustand.streckePositionM + zustand.streckeOrtVersatzM!).toBeCloseTo(anfangM + 20 + 700, 6);
    zustand.gueterwagen = gueterwagen("-".repeat(30));
    ladeFahrtStrecke(kontext, NACH_OLTEN, true, platz);
    expect(zustand.streckePositionM).not.toBeCloseTo(anfangM + 20, 0);
  });
});

it("gibt am Kopfbahnhof das Gleis hinter dem Prellbock frei, aber nur dort und nur einmal", () => {
  const { zustand, strecke } = kontext;
  ladeFahrtStrecke(kontext, NACH_OLTEN, true);
  strecke.wenden = [{ bahnhof: "Liestal", vonM: 900, bisM: 1100, prellbockM: 1100 }];
  zustand.fahrtrichtung = -1;
  const { nachOsten } = strecke;
  pruefeKopfbahnhof(kontext, "Sissach", 1098);
  // Die Strecke kommt vorher schon einmal durch Liestal.
  pruefeKopfbahnhof(kontext, "Liestal", 400);
  expect([strecke.gleisEndeVorM(1098), zustand.fahrtrichtung]).toEqual([1100, -1]);
  pruefeKopfbahnhof(kontext, "Liestal", 1098);
  pruefeKopfbahnhof(kontext, "Liestal", 1098);
  expect([strecke.gleisEndeVorM(1098), zustand.fahrtrichtung]).toEqual([strecke.laengeM, 1]);
  expect(zustand.streckeWendeFreiM).toBe(1100);
  expect(strecke.nachOsten).toBe(!nachOsten);
});
