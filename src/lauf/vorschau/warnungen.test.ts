/*
 * Checks place texts, warnings and speed limits on lines that baue puts together from four
 * stations 10 km apart plus the segments a test adds. The game state is made anew before each
 * test, and one function of the snow module is replaced so that a night brings a fixed growth.
 * Many expectations compare whole German sentences, so a changed phrase breaks them just as a
 * changed number does.
 */
import { beforeEach, describe, expect, it, vi } from "vitest";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { Strecke, type Streckensegment } from "../../zug/strecke/strecke.ts";
import { baueKontext } from "../lauf.testhilfe.ts";
import { beschreibeOrtZwischen, findeStreckenAbschnitt, kmText, tempoListeText } from "../strecke/streckenorte.ts";
import type * as Schnee from "../wetter/schnee.ts";
import { sammleStreckenwarnungen, type Warnzug } from "./streckenwarnungen.ts";
import { findeGefaelleStrecken, sammleTempolimits, sammleWarnungenVoraus } from "./warnungen.ts";

// Jede Nacht legt jeder Wehe 70 cm drauf.
vi.mock("../wetter/schnee", async (importOriginal) => ({
  ...(await importOriginal<typeof Schnee>()),
  // Only this function is replaced; the rest of the module stays real. It changes the drifts it is
  // given in place, which lets a test notice when the caller's own state was handed in.
  aktualisiereSchneewehen: ({ wehen }: Spielzustand) => {
    for (const wehe of Object.values(wehen)) wehe.cm += 70;
  },
}));

const teil = (
  type: Streckensegment["type"],
  start: number,
  end: number,
  params: Streckensegment["params"] = {},
): Streckensegment => ({ type, start, end, params });

function baue(...segmente: Streckensegment[]): Strecke {
  const strecke = new Strecke();
  Object.assign(strecke, { laengeM: 30_000, zielM: 30_000, zielBahnhof: "D" });
  // The platforms cover 0 to 200, 10000 to 10200, 20000 to 20200 and 30000 to 30200, so the last
  // one reaches past laengeM.
  const bahnhoefe = ["A", "B", "C", "D"].map((name, i) => teil("station", i * 10_000, i * 10_000 + 200, { name }));
  strecke.alleSegmente = [...bahnhoefe, ...segmente].sort((a, b) => a.start - b.start);
  strecke.baueSegmente();
  return strecke;
}

const langsam = (start: number, kmh: number, name?: string) =>
  teil("obstacle", start, start + 100, { name, speed_limit_kmh: kmh });

let zustand: Spielzustand;
beforeEach(() => {
  zustand = { ...baueKontext().zustand, wehen: {}, wehenGesehen: {} };
});

it("schreibt Kilometer, Tempi und Orte", () => {
  // 20 m would round to 0,0; the expected 0,1 pins down a smallest value.
  expect([1234, 20, 12_340].map(kmText)).toEqual(["1,2", "0,1", "12,3"]);
  expect(tempoListeText([40, 20, 40])).toBe("20 und 40 km/h");
  expect(tempoListeText([40, 20, 30])).toBe("20, 30 und 40 km/h");
  const [namenlos, basel] = [{ zahl: "1." }, { name: "Basel", zahl: "2." }];
  expect(beschreibeOrtZwischen(namenlos, basel, " ab hier")).toBe("zwischen dem 1. Bahnhof ab hier und Basel");
  expect(beschreibeOrtZwischen(basel)).toBe("hinter Basel");
  expect(beschreibeOrtZwischen(null, namenlos)).toBe("vor dem 1. Bahnhof");
  expect(beschreibeOrtZwischen()).toBe("auf der Strecke");
  // The share counts from the platform's end: (5100 − 200) / (10000 − 200) = 0.5. One metre past
  // that end it would be about 0.0001, yet 0.05 is expected below, so it is held off the edge.
  expect(findeStreckenAbschnitt(baue(), 5100)).toEqual({ von: "A", nach: "B", anteil: 0.5 });
  expect(findeStreckenAbschnitt(baue(), 201)?.anteil).toBe(0.05);
  expect(findeStreckenAbschnitt(baue(), 30_100)).toBeNull();
});

describe("Gefahren der Fahrt", () => {
  const zug: Warnzug = { hoechstKmh: 80, kurvenFaktor: 1, talfahrten: [] };
  const sammle = (strecke: Strecke, bekannte: string[], mitZug: Warnzug | null = zug, zugM?: number) =>
    sammleStreckenwarnungen(strecke, zustand, new Date(2003, 6, 1), () => null, mitZug, bekannte, zugM ?? 0, zugM);

  it("nennt unbekannte Langsamfahrstellen nur zwischen den Bahnhöfen", () => {
    // The limit of 80 equals hoechstKmh and is not counted, which leaves two places. They share
    // one warning that carries the lower speed and sits in the middle of the section.
    expect(sammle(baue(langsam(12_000, 40), langsam(15_000, 30), langsam(16_000, 80)), [])).toEqual([
      expect.objectContaining({
        text: "2 Langsamfahrstellen zwischen dem 1. und dem 2. Bahnhof ab hier: höchstens 30 und 40 km/h",
        wo: "2 Langsamfahrstellen zwischen dem 1. und dem 2. Bahnhof ab hier",
        kmh: 30,
        karte: { von: "B", nach: "C", anteil: 0.5 },
      }),
    ]);
  });

  it("nennt bekannte Stellen einzeln, vom Zug aus gezählt", () => {
    const strecke = baue(langsam(4500, 40, "Rutschhang"));
    expect(sammle(strecke, ["A|B"], zug, 2000)).toMatchObject([
      {
        text: "Rutschhang in 2,5 km: höchstens 40 km/h",
        folge: "Schneller: der Zug kann entgleisen – je schneller, desto wahrscheinlicher, ab 56 km/h sicher",
        kmh: 40,
      },
    ]);
    strecke.alleSegmente.find(({ type }) => type === "obstacle")!.params.gesperrt = true;
    expect(sammle(strecke, ["A|B"])).toMatchObject([{ folge: "Gesperrt: hier kommt kein Zug durch" }]);
    expect(sammle(strecke, [])[0].text).toBe("Gesperrt zwischen A und dem 1. Bahnhof ab hier");
  });

  it("fasst enge Kurven und Talfahrten zusammen", () => {
    const strecke = baue(
      teil("curve", 4000, 4100, { radius: 350 }),
      teil("curve", 4200, 4380, { radius: 300 }),
      teil("curve", 6000, 6100, { radius: 900 }),
    );
    const talfahrten = [{ vonM: 11_000, bisM: 19_000, promille: 25.4, kurveKmh: 60 }];
    // The curves at 4000 and 4200 merge into one warning with the speed of the tighter one, while
    // the curve of radius 900 gives none.
    expect(sammle(strecke, ["A|B"], { ...zug, talfahrten }).map(({ text }) => text)).toEqual([
      "Enge Kurve bei km 4,0: höchstens 65 km/h",
      "Gefälle zwischen dem 1. und dem 2. Bahnhof ab hier: ungebremst schneller als 80 km/h – Schaden, bremsen; dabei zu schnell für die Kurven dort (höchstens 60 km/h)",
    ]);
    // With B|C known the distance from the train is given: 11000 − 10500 = 500 m, and 25.4 shows
    // as 25 ‰.
    expect(sammle(strecke, ["A|B", "B|C"], { ...zug, talfahrten }, 10_500)[0].text).toMatch(
      /^Gefälle in 0,5 km \(25 ‰\): ungebremst/,
    );
  });

  it("trennt gesehene Schneewehen von denen, die über Nacht wachsen können", () => {
    const wehen = ["w1", "w2", "w3"].map((wehe_id, i) =>
      teil("obstacle", 3000 + 1000 * i, 3100 + 1000 * i, { wehe_id, speed_limit_kmh: 20 }),
    );
    const jetztMs = new Date(2003, 6, 1).getTime();
    // w1 and w2 were seen at the very time of wehenNachtMs and still count as seen; w3 was seen
    // one millisecond earlier, so its height is out of date.
    Object.assign(zustand, {
      wehen: { w1: { cm: 260 }, w2: { cm: 50 }, w3: { cm: 60 } },
      wehenNachtMs: jetztMs,
      wehenGesehen: { w1: jetztMs, w2: jetztMs, w3: jetztMs - 1 },
    });
    // w2 counts twice: as a drift already seen, and among the two that may grow, since the mocked
    // night takes it from 50 to 120 cm. The wall at 260 cm is not repeated there.
    expect(sammle(baue(...wehen), ["A|B"]).map(({ stufe, text, kmh }) => [stufe, text, kmh])).toEqual([
      ["hindernis", "Schneemauer bei km 3,0: unpassierbar", undefined],
      ["hindernis", "Schneeverwehung bei km 4,0", 20],
      ["moeglich", "Schneewehen möglich: 2 Stellen zwischen km 4,0 und 5,0", undefined],
    ]);
    expect(sammle(baue(...wehen), ["A|B"], { ...zug, schneepflug: true })[1].kmh).toBe(40);
    // Still 50 cm: the forecast must let a copy grow, because the mock adds its 70 cm in place.
    expect(zustand.wehen.w2).toEqual({ cm: 50 });
  });
});

describe("Vorwarnungen", () => {
  const strecke = baue(
    teil("obstacle", 5000, 5100, { speed_limit_kmh: 30 }),
    teil("curve", 6000, 6100, { radius: 200 }),
    teil("grade", 7000, 7500, { slope: -0.022 }),
    teil("grade", 7540, 8000, { slope: -0.026 }),
    teil("zahnstange", 10_250, 12_000),
    teil("obstacle", 13_000, 13_100, { speed_limit_kmh: 20 }),
  );
  const zug = { hoechstKmh: 60, kurvenFaktor: 1, zahnradKmh: 9 };
  const warne = (positionM: number, sichtM: number, bekannt = false) =>
    sammleWarnungenVoraus(
      strecke,
      positionM,
      50,
      { unbekanntM: sichtM, bekanntM: sichtM, bekannt: () => bekannt },
      (name) => (name === "A" ? "Anfang" : null),
      zug,
    ).map(({ text, detail }) => `${text}: ${detail}`);

  it("fassen zusammen, was bis zum nächsten Bahnhof noch nicht zu sehen ist", () => {
    // The view ends well before the first place at 5000. The obstacle at 13000 lies beyond the
    // next station and is not mentioned; the rack, which begins 50 m behind that platform, is
    // named as starting from the station.
    expect(warne(1000, 1500)).toEqual([
      "Langsamfahrstelle: zwischen Anfang und dem nächsten Bahnhof · höchstens 30 km/h",
      "Enge Kurve: zwischen Anfang und dem nächsten Bahnhof · höchstens 53 km/h",
      "Zahnstange: ab dem Bahnhof · höchstens 9 km/h",
      "Starkes Gefälle: zwischen Anfang und dem nächsten Bahnhof · bis 26 Promille",
    ]);
    expect(warne(1000, 1500, true)).toEqual([]);
    // The gap of 40 m between the two downgrades is bridged, and the steeper value of 22 and 26
    // stands for the whole stretch.
    expect(findeGefaelleStrecken(strecke)).toEqual([{ vonM: 7000, bisM: 8000, promille: 26 }]);
  });

  it("reichen weiter, wenn der nächste Bahnhof in Sicht ist, und enden am letzten", () => {
    // From 9000 the view reaches B at 10000, so the section up to C is added.
    expect(warne(9000, 1100)).toEqual([
      "Zahnstange: ab dem Bahnhof · höchstens 9 km/h",
      "Langsamfahrstelle: zwischen dem nächsten und dem übernächsten Bahnhof · höchstens 20 km/h",
      "Zahnstange: zwischen dem nächsten und dem übernächsten Bahnhof · höchstens 9 km/h",
    ]);
    expect(warne(30_100, 1000)).toEqual([]);
  });
});

it("sammelt Tempogrenzen, bis der Zug sie ganz verlassen hat", () => {
  const strecke = baue(
    teil("curve", 1000, 1100, { radius: 100 }),
    teil("zahnstange", 2000, 2100),
    teil("klasse", 3000, 3100, { klasse_stufe: 1 }),
    teil("obstacle", 4000, 4100, { speed_limit_kmh: 20, kraft_kn: 4 }),
    teil("grade", 4000, 4100, { slope: 0.01 }),
  );
  const lok = { stufe: 2, achslastT: 18, zahnradKmh: 9 };
  const sammle = (vonM: number, bisM: number) => sammleTempolimits(strecke, vonM, bisM, 1.5, 100, 20, lok);
  // Each stretch ends later than its segment: curve and obstacle by 100 m, rack and class by 20 m.
  // The window starts one metre before the curve's extended end and stops one metre into the
  // obstacle; the grade gives no limit.
  expect(sammle(1199, 4001)).toEqual([
    { vonM: 1000, bisM: 1200, limitKmh: 38 },
    { vonM: 2000, bisM: 2120, limitKmh: 9 },
    { vonM: 3000, bisM: 3120, limitKmh: 60 },
    { vonM: 4000, bisM: 4200, limitKmh: 20 },
  ]);
  // Touching is not enough: the curve's stretch ends at 1200 and the rack begins at 2000.
  expect(sammle(1200, 2000)).toEqual([]);
});

it("lässt eine Lok nur für die Zahnstange daneben schleichen", () => {
  const strecke = baue(teil("zahnstange", 1000, 2000), teil("zahnstange", 2000, 3000), teil("zahnstange", 5000, 6000));
  const lok = { stufe: 0, achslastT: 6, zahnradKmh: 9, nurZahnstange: true };
  const neben = sammleTempolimits(strecke, 0, 9000, 1.5, 50, 10, lok).filter(({ limitKmh }) => limitKmh === 5);
  // The two racks that meet at 2000 leave no gap between them. Before a rack the slow stretch runs
  // 50 m into it, as 1000 + 50 = 1050 shows, while the last one stops at the end of the window.
  expect(neben.map(({ vonM, bisM }) => [vonM, bisM])).toEqual([
    [0, 1050],
    [3000, 5050],
    [6000, 9000],
  ]);
  expect(sammleTempolimits(strecke, 0, 900, 1.5, 50, 10, { ...lok, nurZahnstange: undefined })).toEqual([]);
});
