import { beforeEach, describe, expect, it, vi } from "vitest";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe";
import { setzeTestnetz } from "../../zug/daten/testnetz.testhilfe";
import type { Spielzustand } from "../../zug/spielzustand";
import { Strecke } from "../../zug/strecke/strecke";
import { baueZustand, testlok } from "../lauf.testhilfe";
import {
  aktualisiereSchneewehen,
  erzeugeSchneelage,
  holeSchneenaechteNach,
  holeWehenStellen,
  leseSchneeInHoehe,
  listeOffeneNaechte,
  merkeGeseheneWehen,
  raeumeDurchfahreneWehen,
  rechneNaechstenTag,
  rechneSchneegrenzeM,
  rechneTagesanfang,
} from "./schnee";
import { rechneWetterwerte } from "./wetter";
import {
  findeWetterstation,
  holeStationsWetter,
  holeWetterstation,
  rechneTageswetter,
  type Stationswetter,
  stelleTagesrechner,
  WETTERSTATIONEN,
} from "./wetterstationen";

const WEHE = "Sissach-Olten@6000";
const TAG_MS = 86_400_000;
const heute = rechneTagesanfang(Date.UTC(2025, 0, 20, 12));
const basel = { breite: 47.55, laenge: 7.59 };

const wetter =
  (temperaturC: number, niederschlagMmH = 0, boeenKmh = 40) =>
  (): Stationswetter => ({
    temperaturC,
    niederschlagMmH,
    boeenKmh,
  });

function baueNetz(hoehe_m = 950): void {
  setzeTestnetz({ zugtypen: { rocket: testlok } });
  const stelle = [...holeWehenStellen().values()][0];
  Object.assign(stelle, { hoeheM: hoehe_m, lage: 1 });
}

function verschneit(wehen: Spielzustand["wehen"] = {}) {
  const schneelage = erzeugeSchneelage();
  for (const stufen of Object.values(schneelage)) stufen.fill(50);
  return { wehen, schneelage };
}

describe("Schneelage", () => {
  beforeEach(() => baueNetz());

  it("gibt die Schneegrenze zwischen den Höhenstufen", () => {
    const grenze = (...cm: number[]) => rechneSchneegrenzeM({ [findeWetterstation(basel)]: cm }, basel);
    expect(grenze(0, 0, 0, 0, 0, 4)).toBe(Number.POSITIVE_INFINITY);
    expect(rechneSchneegrenzeM({}, basel)).toBe(Number.POSITIVE_INFINITY);
    expect(grenze(5, 9, 9, 9, 9, 9)).toBe(0);
    expect(grenze(0, 0, 10, 20, 30, 40)).toBe(500);
    expect([100, 500, 2000].map((m) => leseSchneeInHoehe([1, 2, 4, 5, 6, 7], m))).toEqual([1, 3, 7]);
  });

  it("wächst mit Schneefall und schmilzt unten zuerst", () => {
    const zustand = { wehen: {}, schneelage: erzeugeSchneelage() };
    aktualisiereSchneewehen(zustand, heute, wetter(-3, 1));
    const neu = [...zustand.schneelage["Basel SBB"]];
    expect(neu[0]).toBeGreaterThan(15);
    expect(neu[5]).toBeGreaterThan(neu[0]);
    aktualisiereSchneewehen(zustand, heute + TAG_MS, wetter(4));
    expect(zustand.schneelage["Basel SBB"][0]).toBeLessThan(neu[0] - 6);
    expect(zustand.schneelage["Basel SBB"][5]).toBeGreaterThan(neu[5] - 2);
  });
});

describe("Wehen", () => {
  beforeEach(() => baueNetz());

  it.each([
    // Tiefe vorher, Temperatur an der Stelle, Tiefe nachher
    [260, 5, 110],
    [150, 5, 40],
    [45, 5, undefined],
    [260, 4.9, 260],
  ])("%s cm werden an einem Tag mit %s °C zu %s", (cm, temperaturC, nachher) => {
    const zustand = verschneit({ [WEHE]: { cm, rest: [6100, 6200] } });
    const { stelle, hoeheM } = holeWehenStellen().get(WEHE)!;
    const stationsHoehe = stelle === "Olten" ? 396 : 277;
    aktualisiereSchneewehen(zustand, heute, wetter(temperaturC + (hoeheM - stationsHoehe) * 0.0065 + 1e-9));
    expect(zustand.wehen[WEHE]).toEqual(nachher && { cm: nachher, rest: [6100, 6200] });
  });

  it("wachsen nur auf liegendem Schnee, höchstens bis zu ihrer Höhe, und sind danach wieder ganz", () => {
    for (const [hoeheM, hoechstens] of [
      [899, 240],
      [900, 400],
    ]) {
      baueNetz(hoeheM);
      const zustand = verschneit({ [WEHE]: { cm: 60, rest: [6100, 6200] } });
      for (let tag = 0; tag < 30; tag++) aktualisiereSchneewehen(zustand, heute + tag * TAG_MS, wetter(-8, 2, 90));
      expect(zustand.wehen).toEqual({ [WEHE]: { cm: hoechstens } });
    }
    const kahl = { wehen: {}, schneelage: erzeugeSchneelage() };
    aktualisiereSchneewehen(kahl, heute, wetter(-8, 0.1));
    expect(kahl.wehen).toEqual({});
  });

  it("bleiben unter dem Zug, wie sie sind, und verschwinden mit ihrer Stelle", () => {
    const zustand = verschneit({ [WEHE]: { cm: 60 }, "Fort-Weg@1": { cm: 90 } });
    aktualisiereSchneewehen(zustand, heute, wetter(-8, 2), new Set([WEHE]));
    expect(zustand.wehen).toEqual({ [WEHE]: { cm: 60 } });
    expect(zustand).toMatchObject({ wehenNachtMs: heute, wehenStand: 1 });
  });

  it("zählen die offenen Nächte, höchstens dreißig", () => {
    const mittags = heute + TAG_MS / 2;
    expect(listeOffeneNaechte({}, mittags)).toHaveLength(30);
    expect(listeOffeneNaechte({ wehenNachtMs: heute - 40 * TAG_MS }, mittags)).toEqual(listeOffeneNaechte({}, mittags));
    expect(listeOffeneNaechte({ wehenNachtMs: heute - 2 * TAG_MS }, mittags)).toEqual([heute - TAG_MS, heute]);
    expect(listeOffeneNaechte({ wehenNachtMs: heute }, mittags)).toEqual([]);
    // Die Nacht der Zeitumstellung hat 23 Stunden.
    const vorher = rechneTagesanfang(Date.UTC(2025, 2, 30, 12));
    expect(rechneNaechstenTag(vorher) - vorher).toBe(23 * 3_600_000);
  });
});

describe("der Zug in der Wehe", () => {
  function fahre(rueck: boolean) {
    baueNetz();
    const strecke = new Strecke();
    const params = {
      art: "schneeverwehung",
      wehe_id: WEHE,
      wehe_von: 6000,
      wehe_bis: 6100,
      wehe_x0: 1000,
      wehe_rueck: rueck,
    };
    strecke.alleSegmente = [{ type: "obstacle", start: 1000, end: 1100, params }];
    const zustand = baueZustand({ wehen: { [WEHE]: { cm: 60 } }, wehenGesehen: {}, wehenStand: 1 });
    const bis = (spitzeM: number) => {
      zustand.streckePositionM = spitzeM - testlok.laenge_mit_tender_m / 2;
      raeumeDurchfahreneWehen(zustand, strecke);
    };
    return { strecke, zustand, bis };
  }

  it.each([
    [false, [6050, 6100], 1050, 1100],
    [true, [6000, 6050], 1050, 1100],
  ])("räumt, was er durchfahren hat (rückwärts %s)", (rueck, rest, start, end) => {
    const { strecke, zustand, bis } = fahre(rueck);
    bis(900);
    expect(strecke.segmente).toMatchObject([{ start: 1000, end: 1100, params: { wehe_stufe: 1, kraft_kn: 4 } }]);
    bis(1050);
    expect(zustand.wehen[WEHE].rest).toEqual(rest);
    expect(strecke.segmente).toMatchObject([{ start, end }]);
    const melde = vi.spyOn(strecke, "setzeWehen");
    bis(1050);
    expect(melde).not.toHaveBeenCalled();
    bis(1200);
    expect(zustand.wehen).toEqual({});
    expect(strecke.segmente).toEqual([]);
    expect(melde).toHaveBeenCalledTimes(1);
  });

  it("räumt keine Schneemauer und merkt sich, was er gesehen hat", () => {
    const { strecke, zustand, bis } = fahre(false);
    zustand.wehen[WEHE].cm = 250;
    bis(1200);
    expect(zustand.wehen[WEHE]).toEqual({ cm: 250 });
    merkeGeseheneWehen(zustand, strecke, 77);
    expect(zustand.wehenGesehen).toEqual({});
    bis(1100);
    merkeGeseheneWehen(zustand, strecke, 77);
    expect(zustand.wehenGesehen).toEqual({ [WEHE]: 77 });
  });
});

/** Gerechnet, nie aus dem Vorrat eines ganzen Tages. */
function frischesWetter(name: string, ms: number): Stationswetter {
  const { lage, hoeheM } = holeWetterstation(name);
  return rechneWetterwerte(ms, lage, hoeheM);
}

describe("auf dem ganzen Netz", () => {
  it("holt die Nächte in Scheiben nach und kommt auf dasselbe wie in einem Zug", async () => {
    await ladeTestdaten();
    const jetzt = Date.UTC(2025, 1, 10, 12);
    const seit = { wehenNachtMs: rechneTagesanfang(jetzt) - 2 * TAG_MS };
    const zustand = baueZustand({ wehen: {}, wehenGesehen: {}, ...seit });
    let pausen = 0;
    const pause = async () => {
      pausen++;
    };
    expect(await holeSchneenaechteNach(zustand, new Strecke(), jetzt, pause)).toBe(true);
    expect(await holeSchneenaechteNach(zustand, new Strecke(), jetzt, pause)).toBe(false);
    expect(pausen).toBeGreaterThan(5);
    const direkt = { wehen: {}, ...seit } as Spielzustand;
    for (const tagMs of listeOffeneNaechte(direkt, jetzt)) aktualisiereSchneewehen(direkt, tagMs, holeStationsWetter);
    expect(zustand.schneelage).toEqual(direkt.schneelage);
    expect(zustand.wehen).toEqual(direkt.wehen);
    expect(Object.keys(zustand.schneelage!)).toEqual([...WETTERSTATIONEN]);
  });

  it("fragt, wer ihm das Wetter der Tage abnimmt, und rechnet selbst, was er schuldig bleibt", async () => {
    await ladeTestdaten();
    const jetzt = Date.UTC(2025, 1, 20, 12);
    const seit = { wehenNachtMs: rechneTagesanfang(jetzt) - 2 * TAG_MS };
    const [zustand, allein] = [0, 1].map(() => baueZustand({ wehen: {}, wehenGesehen: {}, ...seit }));
    const gefragt: number[] = [];
    stelleTagesrechner(async (anfangMs) => {
      gefragt.push(anfangMs);
      return gefragt.length % 2 ? rechneTageswetter(anfangMs) : undefined;
    });
    await holeSchneenaechteNach(zustand, new Strecke(), jetzt, async () => {});
    stelleTagesrechner(undefined);
    expect(gefragt).toHaveLength(3);
    for (const tagMs of listeOffeneNaechte(allein, jetzt)) aktualisiereSchneewehen(allein, tagMs, frischesWetter);
    expect(zustand.schneelage).toEqual(allein.schneelage);
  });
});
