/*
 * Checks which rows the route preview yields for small hand-built lines, with their texts,
 * distances and limits, and how finished rows are ranked. `teil` and `baue` turn loose segments
 * into a line, and `voraus` asks for the preview by the position of the train's front.
 * `baueFahrtvorschau` itself takes the middle of the train and half its length, so direct calls
 * with 440 and 60 also mean a front at 500 m. The expected distances follow from these positions;
 * the ranking test needs no line and makes its rows by hand.
 */
import { describe, expect, it } from "vitest";
import { Strecke, type Streckensegment } from "../../zug/strecke/strecke.ts";
import { baueFahrtvorschau } from "./vorschau.ts";
import type { Vorschauzeile } from "./vorschaueintrag.ts";
import { findeSteilstesGefaelle, ordneVorschau, sortiereVorschauNachAbstand } from "./vorschauordnung.ts";

const teil = (
  type: Streckensegment["type"],
  start: number,
  end: number,
  params: Streckensegment["params"] = {},
): Streckensegment => ({ type, start, end, params });

/**
 * The defaults give a 20 km line with its destination at the end, and `angaben` overrides them.
 * Everything is assigned before `baueSegmente` runs, so that it works on the complete line.
 */
function baue(segmente: Streckensegment[], angaben: Partial<Strecke> = {}): Strecke {
  const strecke = new Strecke();
  Object.assign(strecke, { laengeM: 20_000, zielM: 20_000, zielBahnhof: "Z", ...angaben });
  strecke.alleSegmente = segmente;
  strecke.baueSegmente();
  return strecke;
}

/** Zugspitze an der Stelle, der Zug ist 120 m lang. */
const voraus = (strecke: Strecke, spitzeM: number, ...rest: [number?, ...never[]]) =>
  baueFahrtvorschau(strecke, spitzeM - 60, rest[0] ?? 1.5, 60);

describe("Steigungen", () => {
  // The rack starts at 3900 m and so overlaps the last 100 m of the descent, which is enough to
  // mark the descent with `zahnstange`.
  const strecke = baue([
    teil("grade", 1000, 2000, { slope: 0.003 }),
    teil("grade", 2000, 3000, { slope: 0.007 }),
    teil("grade", 3000, 4000, { slope: -0.012 }),
    teil("zahnstange", 3900, 4500),
  ]);

  it("unter dem Zug nennen auch, was danach kommt", () => {
    const [unter, dann, ...mehr] = voraus(strecke, 1200);
    // The front is at 1200 m and the rear at 1080 m. The current gradient counts until the rear
    // leaves it, 920 m, while `abM` is measured from the front, 800 m.
    expect(unter).toMatchObject({
      art: "steigung",
      detail: "3.0 Promille · danach 7.0 Promille",
      danach: { art: "steigung", promille: 7, abM: 800 },
      imSegment: true,
      distanzM: 2000 - 1080,
    });
    // The 7 ‰ climb gets no row of its own, as the first row already names it. The descent follows
    // 1800 m ahead, at 3000 m.
    expect(dann).toMatchObject({ art: "gefaelle", distanzM: 1800, zahnstange: true });
    expect(mehr).toEqual([]);
    // Die Spitze ist schon auf der nächsten Steigung, das Zugende noch auf der ersten.
    expect(voraus(strecke, 2050).map(({ detail }) => detail)).toEqual([
      "3.0 Promille · danach 7.0 Promille",
      "12.0 Promille",
    ]);
    expect(voraus(strecke, 2500)[0].detail).toBe("7.0 Promille · danach Gefälle 12.0 Promille");
  });

  it("weiter voraus stehen einzeln, so weit die Mannschaft sieht", () => {
    expect(voraus(strecke, 500).map(({ distanzM }) => distanzM)).toEqual([500, 1500, 2500]);
    // The front is at 500 m and sight reaches 1000 m, so the gradient 500 m ahead shows and the
    // one 1500 m ahead does not.
    const sicht = { unbekanntM: 1000, bekanntM: 1000, bekannt: () => false };
    expect(baueFahrtvorschau(strecke, 440, 1.5, 60, sicht)).toHaveLength(1);
    // Unknown line is seen for 100 m and known line for 2000 m. The gradient at 1000 m is unknown
    // and 500 m off, the one at 3000 m is known but 2500 m off; just the one at 2000 m remains.
    const kennt = { unbekanntM: 100, bekanntM: 2000, bekannt: (m: number) => m >= 2000 };
    expect(baueFahrtvorschau(strecke, 440, 1.5, 60, kennt).map(({ stelleM }) => stelleM)).toEqual([2000]);
  });

  it("verraten das steilste Gefälle bis zu einer Entfernung", () => {
    // The front stands at 2000, 2499 and 2501 m, so the descent at 3000 m is 1000, 501 and 499 m
    // away. The first case shows that the bound itself is included.
    expect([500, 999, 1001].map((m) => findeSteilstesGefaelle(voraus(strecke, 2000 + m - 500), 1000))).toEqual([
      12, 12, 12,
    ]);
    // From 1200 m the descent is 1800 m away, beyond the bound, and the climbs nearer by do not
    // count.
    expect(findeSteilstesGefaelle(voraus(strecke, 1200), 1000)).toBe(0);
  });
});

it("beschreibt jede Art von Stelle", () => {
  const lok = { stufe: 2, achslastT: 16.25, zahnradKmh: 9 };
  const wehenLage = new Map([["w", { stufe: 1, kraftKn: 4.2, name: "" }]]);
  const stellen = [
    teil("curve", 100, 200, { radius: 300, direction: "right" }),
    teil("obstacle", 300, 310, { wehe_stufe: 3, kraft_kn: 1000, speed_limit_kmh: 20 }),
    teil("obstacle", 400, 410, { wehe_id: "w", speed_limit_kmh: 30 }),
    teil("obstacle", 500, 510, { name: "Sumpf", widerstand_promille: 8 }),
    teil("obstacle", 600, 610, { name: "Baustelle", speed_limit_kmh: 30 }),
    teil("zahnstange", 700, 710),
    teil("klasse", 800, 810, { klasse_stufe: 0 }),
    teil("signal", 900, 912, { name: "Einfahrt Z", zeigtHalt: true }),
    teil("signal", 1000, 1012, { name: "Einfahrt Z" }),
    teil("abzweig", 1100, 1110, { name: "Abzw. Birs", nach: "Delle" }),
    teil("abzweig", 1200, 1210, { name: "Ost" }),
    teil("wahrzeichen", 1300, 1400, { name: "Kapelle", mitte_m: 1350, parallaxe: 0.5 }),
    teil("fahrleitung", 1500, 1600),
  ];
  const strecke = baue(stellen, { wehenLage });
  const zeilen = baueFahrtvorschau(strecke, 0, 1.5, 20, undefined, 1, 40, lok);
  // Thirteen segments give twelve rows, because the overhead line has none. Texts are rounded,
  // 65.82 to 66 and 16.25 to 16.3, while `limitKmh` is not. The snow wall gets limit 0 although
  // its segment says 20.
  expect(zeilen.map(({ text, detail, limitKmh }) => [text, detail, limitKmh])).toEqual([
    ["Kurve rechts", "R 300 m - max 66 km/h", expect.closeTo(65.82, 2)],
    ["Schneemauer", "unpassierbar - nur eine Schneeschleuder käme durch", 0],
    ["Schneeverwehung", "max 30 km/h · zäh wie 4 kN", 30],
    ["Sumpf", "bremst wie 8 Promille · mit Schwung anfahren", undefined],
    ["Baustelle", "max 30 km/h", 30],
    ["Zahnstange", "max 9 km/h", 9],
    ["Lokalbahn", "Achslast bis 12 t, die Lok hat 16.3 t - max 40 km/h", 40],
    ["Signal auf Halt", "Einfahrt Z · höchstens 45 m davor anhalten", 0],
    ["Signal", "Einfahrt Z · Fahrt frei", undefined],
    ["Abzw. Birs", "Weiche · Linie nach Delle", undefined],
    ["Abzweig Ost", "Weiche", undefined],
    ["Kapelle", "Wahrzeichen", undefined],
  ]);

  // Durch die Wehe kommt ein Pflug doppelt so schnell und mit halber Kraft, durch die Mauer nicht.
  const mitPflug = baueFahrtvorschau(strecke, 0, 1.5, 20, undefined, 1, 40, { ...lok, schneepflug: true });
  // The plough turns 30 km/h into 60 and 4.2 kN into 2.1, shown as 2. The wall, the swamp and the
  // building site keep their rows.
  expect(mitPflug.slice(1, 5).map(({ detail }) => detail)).toEqual([
    "unpassierbar - nur eine Schneeschleuder käme durch",
    "max 60 km/h · zäh wie 2 kN",
    "bremst wie 8 Promille · mit Schwung anfahren",
    "max 30 km/h",
  ]);
  // Closure wins over the segment's own limit of 5 and over the plough.
  const sperre = baue([teil("obstacle", 300, 310, { gesperrt: true, kraft_kn: 1000, speed_limit_kmh: 5 })]);
  const vorSperre = baueFahrtvorschau(sperre, 0, 1.5, 20, undefined, 1, 40, { ...lok, schneepflug: true });
  expect(vorSperre).toMatchObject([{ detail: "hier kommt kein Zug durch", limitKmh: 0 }]);
  // Ein fernes Wahrzeichen steht erst neben dem Zug, wenn dessen Mitte vorbeizieht.
  expect(zeilen.at(-1)?.distanzM).toBe(1350 - 20 - 20);
  // With the middle at 885 m and half a length of 20 m, the front is at 905 m, 5 m past the signal
  // at 900 m. The segment is 12 m long, hence the 12 m in the text.
  const amSignal = baueFahrtvorschau(strecke, 885, 1.5, 20).find(({ art, imSegment }) => art === "signal" && imSegment);
  expect(amSignal?.detail).toBe("Einfahrt Z · Lok 5 m hinter dem Signal, ab 12 m überfahren");
});

describe("Bahnhof", () => {
  // Builds a line with one platform of the given length and returns a function that reads the
  // first row for a front position, or undefined if there is none.
  const halte = (perronM: number) => {
    const strecke = baue([teil("station", 1000, 1000 + perronM, { name: "A" })]);
    return (spitzeM: number) => {
      const [halt] = voraus(strecke, spitzeM);
      return halt && [halt.distanzM, halt.imSegment, halt.detail];
    };
  };

  // The 120 m train fits the 200 m platform. From 900 m it needs 220 m until its rear is at 1000
  // m; at 1130 m it stands fully alongside and has 70 m left to the end at 1200 m.
  it("zählt bis dahin, wo der ganze Zug am Bahnsteig steht, dann bis zum letzten Haltepunkt", () => {
    const bei = halte(200);
    expect(bei(900)).toEqual([220, false, ""]);
    expect(bei(1100)).toEqual([20, false, ""]);
    expect(bei(1130)).toEqual([70, true, "Lok am Bahnsteig · Halt möglich"]);
    expect(bei(1201)).toBeUndefined();
  });

  // A 100 m platform cannot hold the train, so the distance runs to its start and then to its end,
  // and no stop is offered.
  it("zählt bei zu kurzem Bahnsteig nur bis zu seinen Enden", () => {
    const bei = halte(100);
    expect(bei(900)).toEqual([100, false, ""]);
    expect(bei(1050)).toEqual([50, true, ""]);
    expect(bei(1101)).toBeUndefined();
  });
});

it("kennt Wende, Gleisende und verpasstes Ziel", () => {
  const ziel = teil("station", 5000, 5200, { name: "Z" });
  const texte = (angaben: Partial<Strecke>, spitzeM: number) =>
    voraus(baue([ziel, teil("curve", 5300, 5400, { radius: 200 })], angaben), spitzeM).map(({ text }) => text);
  const wenden = [{ bahnhof: "W", vonM: 4400, bisM: 4600, prellbockM: 4600 }];
  expect(texte({ wenden }, 4000)).toContain("Wende in W");
  expect(texte({ zielIstKopfbahnhof: true, laengeM: 5200 }, 4000)).toContain("GLEISENDE");
  // The curve at 5300 m lies beyond the destination and is left out until the front has passed the
  // platform end at 5200 m, as the next case shows.
  expect(texte({ laengeM: 5600, zielM: 5100 }, 4000)).toEqual(["Z"]);
  expect(texte({ laengeM: 5600, zielM: 5100 }, 5210)).toEqual(["Kurve links", "Ausziehgleis – Prellbock"]);
});

it("zählt eine Spitzkehre nur bis zum Prellbock, solange der Zug noch nicht gewendet hat", () => {
  const kehre = teil("obstacle", 4570, 4630, { art: "spitzkehre", name: "Spitzkehre W", speed_limit_kmh: 25 });
  const wende = { bahnhof: "W", vonM: 4400, bisM: 4590, prellbockM: 4600 };
  const nochM = (spitzeM: number, angaben: { gefahren?: true }) =>
    voraus(baue([kehre], { wenden: [{ ...wende, ...angaben }] }), spitzeM).find(({ art }) => art !== "gleisende")
      ?.distanzM;
  // The rear is at 4480 m, so 120 m remain to the buffer stop at 4600 m; measured to the segment
  // end at 4630 m it would be 150.
  expect(nochM(4600, {})).toBe(120);
  // Once the reversal is done the buffer stop no longer matters: from the rear at 4600 m to the
  // segment end are 30 m.
  expect(nochM(4720, { gefahren: true })).toBe(30);
});

it("sieht beim Zurücksetzen nach hinten", () => {
  const strecke = baue([
    teil("station", 0, 150, { name: "A" }),
    teil("signal", 150, 162, { zeigtHalt: true }),
    teil("curve", 170, 180, { radius: 300, direction: "left" }),
    teil("grade", 100, 190, { slope: 0.01 }),
  ]);
  // The train covers 200 to 320 m, and direction -1 makes 200 m the leading end. Seen backwards,
  // the climb becomes a descent and the left curve a right one, and distances run to the nearer
  // end: 200 - 190 = 10. The signal at 150 m gives no row.
  const zeilen = baueFahrtvorschau(strecke, 260, 1.5, 60, undefined, -1);
  expect(zeilen.map(({ text, distanzM }) => [text, distanzM])).toEqual([
    ["Gefälle", 10],
    ["Kurve rechts", 20],
    ["A", 50],
    ["Streckenanfang", 200],
  ]);
});

it("ordnet nach Dringlichkeit", () => {
  const zeile = (text: string, mehr: Partial<Vorschauzeile>): Vorschauzeile => ({
    art: "kurve",
    text,
    detail: "",
    distanzM: 100,
    imSegment: false,
    ...mehr,
  });
  // Listed in exactly the reverse of the expected order, so unsorted rows would fail.
  const eintraege = [
    zeile("frei", { limitKmh: 70 }),
    zeile("knapp", { limitKmh: 65 }),
    zeile("zu schnell", { limitKmh: 60 }),
    zeile("rot", { art: "signal", limitKmh: 0, distanzM: 50 }),
    zeile("Ende", { art: "gleisende", distanzM: 10 }),
  ];
  // The speed is negative, as when backing, yet the limits are judged against 62: 60 is exceeded,
  // 65 is close and 70 is free.
  const geordnet = ordneVorschau(eintraege, -62, zeile("Vorfall", { ohneDistanz: true }));
  expect(geordnet.map(({ text }) => text)).toEqual(["Vorfall", "Ende", "rot", "zu schnell", "knapp", "frei"]);
  expect(geordnet.map(({ wichtig, knapp }) => (wichtig ? "w" : knapp ? "k" : ""))).toEqual([
    "",
    "w",
    "w",
    "w",
    "k",
    "",
  ]);
  // The incident carries 100 m, but `ohneDistanz` puts it ahead of the track end at 10 m.
  expect(sortiereVorschauNachAbstand(geordnet)[0].text).toBe("Vorfall");

  // Auch wer steht, soll sehen, dass es nicht weitergeht.
  const [oben] = ordneVorschau([eintraege[0], zeile("Schneemauer", { art: "hindernis", limitKmh: 0 })], 0);
  // At a standstill a limit of 0 is not exceeded, yet the row must still count as important.
  expect(oben).toMatchObject({ text: "Schneemauer", wichtig: true });
});
