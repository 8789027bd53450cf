import { beforeEach, describe, expect, it } from "vitest";
import { setzeTestnetz } from "../daten/testnetz.testhilfe";
import { hasheKurz } from "../grund/zufall";
import type { Lokmodell } from "../lok/lokModelle";
import { findeVersorgungsorte, waehleVersorgungsorte } from "../netz/versorgungsorte";
import type { Spielzustand } from "../spielzustand";
import {
  findeBahnhofUnterZug,
  findeBahnsteig,
  findeGefuelltenBahnsteig,
  fuelltBahnsteig,
  lokBereich,
  pruefeLokStand,
  rechneStreckenAnfang,
  schuttWagenAmBahnsteig,
} from "../strecke/bahnsteig";
import type { Streckensegment } from "../strecke/strecke";
import { rechneKurzschlepppreis, rechneSchlepppreis } from "./schlepppreis";
import { wagenTaktM } from "./wagenmasse";
import { rechneVorlaenge, rechneZuglaenge } from "./zuglaenge";
import { zugReiheOhneLok } from "./zugreihe";

const zug = {
  aktuellerZugtypName: "rocket",
  ausruestung: {},
  personenwagen: ["dzug", "zweiachser3"],
  gueterwagen: [
    { nr: 1, art: "offen", bremserhaus: false, ladung: [] },
    { nr: 2, art: "gedeckt", bremserhaus: true, ladung: [{ gut: "Käse", menge: 2 }] },
  ],
  depotwagen: true,
  bauwagen: [{ art: "kran" }, { art: "mast", masten: 3 }],
} as unknown as Spielzustand;

const bahnhof = (name: string, start: number, end: number): Streckensegment => ({
  type: "station",
  start,
  end,
  params: { name },
});
const sperre = (start: number, end: number): Streckensegment => ({
  type: "obstacle",
  start,
  end,
  params: { gesperrt: true },
});

beforeEach(() => setzeTestnetz({ zugtypen: { rocket: { laenge_mit_tender_m: 20 } as Lokmodell } }));

describe("Zuglänge", () => {
  it("zählt dieselben Wagen wie die Wagenreihe", () => {
    let m = 20;
    for (const { gut, anzahl, mehrM = 0 } of zugReiheOhneLok(zug)) m += anzahl * (wagenTaktM(gut) + mehrM);
    expect(rechneZuglaenge(zug)).toBeCloseTo(m, 9);
    expect(rechneVorlaenge(zug)).toBe(0);
    expect(rechneVorlaenge({ ...zug, zugReihe: ["w:2", "w:1", "lok"] })).toBe(14);
  });

  it("lässt die Lok nur ganz am Bahnsteig gelten", () => {
    const geschoben = { ...zug, personenwagen: [], bauwagen: [], zugReihe: ["w:1", "w:2", "lok"] };
    const bahnsteig = { vonM: 0, bisM: 100 };
    expect(lokBereich(geschoben, bahnsteig)).toEqual({ vonM: 34, bisM: 114 });
    expect([33.9, 34, 114, 114.1].map((m) => pruefeLokStand(geschoben, bahnsteig, m))).toEqual([
      "zu_weit_hinten",
      "gueltig",
      "gueltig",
      "zu_weit_vorn",
    ]);
    expect(pruefeLokStand(geschoben, { vonM: 0, bisM: 19 }, 20)).toBe("zu_lang");
  });

  it("erkennt einen gefüllten Bahnsteig und den Bahnhof unter der Lok", () => {
    expect(fuelltBahnsteig(52, 148, 150, 100)).toBe(true);
    expect(fuelltBahnsteig(52, 158, 150, 100)).toBe(false);
    expect(fuelltBahnsteig(52, 148, 158, 100)).toBe(false);
    const segmente = [bahnhof("A", 40, 140), bahnhof("B", 50, 148), sperre(0, 200)];
    expect(findeGefuelltenBahnsteig(segmente, 146, 100)?.params.name).toBe("B");
    expect(findeBahnhofUnterZug(segmente, 172, 20, 14)?.params.name).toBe("A");
    expect(findeBahnhofUnterZug(segmente, 190, 20, 14)).toBeNull();
  });

  it("findet den nächsten Bahnsteig vor der Sperre", () => {
    const segmente = [bahnhof("fern", 0, 200), sperre(800, 810), bahnhof("nah", 900, 1100), bahnhof("kurz", 500, 560)];
    expect(findeBahnsteig({ segmente }, 100, 780)).toEqual({ name: "fern", positionM: 100, km: 0.68 });
    expect(findeBahnsteig({ segmente }, 100, 850)?.name).toBe("nah");
    expect(findeBahnsteig({ segmente }, 100, 780, undefined, 20)).toEqual({
      name: "kurz",
      positionM: 509.5,
      km: 0.2705,
    });
    expect(findeBahnsteig({ segmente }, 100, 780, (name) => name === "nah")).toBeNull();
  });
});

it("rechnet Preise und Plätze", () => {
  expect([0, 500, 999.9, 1000, -5].map(rechneKurzschlepppreis)).toEqual([13, 537, 1060, null, 13]);
  expect([rechneSchlepppreis(3, 10, true), rechneSchlepppreis(3, 10)]).toEqual([1621, 1126]);
  expect([
    schuttWagenAmBahnsteig(20, 90),
    schuttWagenAmBahnsteig(20, 90, true),
    schuttWagenAmBahnsteig(20, 900),
  ]).toEqual([20, 40, 100]);
  expect([rechneStreckenAnfang(0, 5), rechneStreckenAnfang(-30, 5)]).toEqual([-5, -30]);
  expect([hasheKurz(""), hasheKurz("a")]).toEqual([7, 7 * 31 + 97]);
});

it("findet die nächste Versorgung, nie am Ort selbst", () => {
  const besitz = { depots: ["Sissach"], lokstationen: [] };
  expect(findeVersorgungsorte(besitz, "Liestal", "wasser")).toEqual([
    { key: "Sissach", km: 7.2 },
    { key: "Basel SBB", km: expect.closeTo(13.3, 6) },
  ]);
  expect(findeVersorgungsorte(besitz, "Olten", "kohle", 1)[0].key).toBe("Sissach");
  expect(findeVersorgungsorte(besitz, "Nirgendwo", "kohle")).toEqual([]);
  const liste = ["Muttenz", "Liestal", "Liestal", "Olten", "Luzern"].map((key) => ({ key }));
  expect(waehleVersorgungsorte(besitz, liste, "wasser")).toEqual([{ key: "Liestal" }, { key: "Olten" }]);
});
