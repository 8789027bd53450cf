/*
 * Draws small house parts into SVG strings and reads positions, colours and paint order back out
 * of them. `male` lays the given details over a plain house 6 m wide with eaves at 3 m, and
 * `rechtecke` picks out the rectangles of one fill. Odd colours such as #010203 serve as markers
 * that make a single part findable. Chance is replaced by fixed or counting functions, so results
 * repeat and the number of draws can itself be checked.
 */
import { describe, expect, it } from "vitest";
import { liesElemente, liesRechteck } from "../patina/lesen.ts";
import { neuerMeterstift } from "../stift/meterstift.ts";
import type { Dachangabe, Hausteil } from "./hausangaben.ts";
import { ergaenzeKamine, zeichneHausteil } from "./hausteil.ts";
import { zeichneLuftbretter } from "./hof/luftbretter.ts";
import { zeichneRiegelfelder } from "./hof/riegel.ts";
import { type Baupalette, loeseBaupalette } from "./palette.ts";

const LICHT = "#123456";
const zufall = () => 0.5;
const palette: Baupalette = { ...loeseBaupalette({}, zufall), zufall, kreuz: false, rolle: "hof" };
/** Ein Pixel ist ein Zentimeter. */
const stift = neuerMeterstift(0, 0, 1000, 10);

/**
 * The spread comes last and is shallow: a test that passes its own `dach` replaces the whole roof
 * and must state `h` again.
 */
const male = (angaben: Partial<Hausteil>) =>
  zeichneHausteil(stift, { u: 0, w: 6, stock: [{ h: 3 }], dach: { h: 4 }, ...angaben }, palette, LICHT);

const rechtecke = (svg: string, farbe: string) =>
  liesElemente(svg)
    .filter(({ art, fuellung }) => art === "rect" && fuellung === farbe)
    .map(({ text }) => liesRechteck(text));

describe("Haus", () => {
  it("rückt Giebelfenster unter die Schrägen und lässt weg, was darüber hinge", () => {
    const scheiben = rechtecke(male({ seite: "giebel", giebel: { fenster: [{ n: 3 }, { n: 1, v: 3 }] } }), LICHT);
    // SVG counts y downwards, so `-y - h` is the lower edge of a pane in centimetres above ground:
    // 408 is 1.08 m above the eaves. The single window at `v: 3` is missing because the gable, 4 m
    // high, is only 1.5 m wide there.
    expect(scheiben.map(({ x, y, h }) => [Math.round(x), -y - h])).toEqual([
      [197, 408],
      [263, 408],
      [328, 408],
    ]);
  });

  it("gibt einem niedrigen Zwerchhaus kein Fenster", () => {
    const mit = (h: number) => male({ zier: [{ art: "zwerch", u: 1, h }] });
    expect([mit(0.6).includes(LICHT), mit(1.2).includes(LICHT)]).toEqual([false, true]);
  });

  it("malt eine Laube im Giebel nach dem Dach, eine am Geschoss davor", () => {
    // Later SVG elements cover earlier ones, so the position in the string is the paint order.
    const vorDemDach = (v: number) => {
      const svg = male({ seite: "giebel", zier: [{ art: "laube", v, farbe: "#010203" }] });
      return svg.indexOf("#010203") < svg.indexOf(palette.dach);
    };
    expect([1.5, 3].map(vorDemDach)).toEqual([true, false]);
  });

  it("lässt die Laube weg, wo ein Walm den Giebel verdeckt", () => {
    // At `v: 3` the arbour sits exactly on the eaves, which already counts as hanging in the
    // gable.
    const mit = (form: "sattel" | "walm") =>
      male({ seite: "giebel", dach: { h: 4, form }, zier: [{ art: "laube", v: 3, farbe: "#010203" }] });
    expect([mit("sattel"), mit("walm")].map((svg) => svg.includes("#010203"))).toEqual([true, false]);
  });

  it("stellt niedrige Stufen gleichseitig vor die Tür und führt hohe an der Wand hinauf", () => {
    // Gives the x of the topmost corners, measured from the middle of the stairs at 3 m. The low
    // flight spans -73 to 73, the high one ends at 100, its right edge.
    const oberkante = (h: number) => {
      const svg = male({ zier: [{ art: "treppe", u: 2, w: 2, h, farbe: "#010203" }] });
      const ecken = [...svg.matchAll(/points="([^"]*)" fill="#010203"/g)][0][1].split(" ");
      const oben = ecken.map((ecke) => ecke.split(",").map(Number)).filter(([, y]) => y === -100 * h);
      return oben.map(([x]) => Math.round(x - 300)).sort((a, b) => a - b);
    };
    expect([oberkante(0.5), oberkante(2.5)]).toEqual([
      [-73, 73],
      [11, 100],
    ]);
  });

  it("rückt den Kamin zur Seite, wenn ein Storch auf dem First nistet", () => {
    const mitten = (zier: Hausteil["zier"]) =>
      rechtecke(male({ seite: "giebel", dach: { h: 4, kamine: [1, 5] }, zier }), palette.ziegel).map(({ x, w }) =>
        Math.round(x + w / 2),
      );
    expect([mitten([]), mitten([{ art: "storch" }])]).toEqual([[300], [450]]);
  });

  it.each<[number, Partial<Dachangabe>, Baupalette["rolle"], number[] | undefined]>([
    [12, {}, "hof", [4.8]],
    [13, {}, "villa", [3.64, 9.36]],
    [12, { kamine: [] }, "hof", []],
    [12, { deckung: "reet" }, "hof", undefined],
    [12, {}, "kirche", undefined],
  ])("ergänzt Kamine: %d m, %o, %s", (w, dach, rolle, kamine) => {
    // The storey needs windows, or the house counts as uninhabited and no row would get chimneys.
    const teil = { u: 0, w, stock: [{ h: 3, fenster: { n: 2 } }], dach: { h: 4, ...dach } };
    expect(ergaenzeKamine(teil, { ...palette, rolle }).kamine).toEqual(kamine?.map((x) => expect.closeTo(x)));
  });
});

it("die Palette zieht je Liste einmal, in der Folge des Alphabets", () => {
  let zuege = 0;
  // Only the third draw is high. `bretter` gets its second colour just when it is third in line;
  // any other place would give "#111111".
  const farben = loeseBaupalette({ bretter: ["#111111", "#222222"], balken: "#333333" }, () =>
    zuege++ === 2 ? 0.9 : 0,
  );
  expect([zuege, farben.bretter, farben.balken]).toEqual([26, "#222222", "#333333"]);
});

describe("Hofteile", () => {
  it("ziehen für Luftbretter nur bei halb offenen Wänden aus dem Zufall", () => {
    const zuege = (["zu", "offen", "teils"] as const).map((art) => {
      let n = 0;
      zeichneLuftbretter(
        stift,
        [
          [0, 2, 0, 2],
          [2, 4, 0, 2],
        ],
        art,
        () => n++ % 2,
      );
      return n;
    });
    expect(zuege).toEqual([0, 0, 2]);
  });

  it("halten das Riegelwerk unter der Dachlinie", () => {
    // A ridge 3 m high at x = 3 falls to 0 at both ends, so a timber field 2.5 m high must be cut
    // off outside 2.5 to 3.5.
    const dachlinie = (x: number) => 3 - Math.abs(x - 3);
    const svg = zeichneRiegelfelder(stift, 0, 6, 0, 2.5, 6, [], [], "#000", LICHT, dachlinie);
    const enden = [...svg.matchAll(/x\d="(.*?)" y\d="(.*?)"/g)].map(([, x, y]) => [+x / 100, -y / 100]);
    // Seven lines with two ends each. Without this count the next check would also pass on an
    // empty drawing.
    expect(enden).toHaveLength(2 * (5 + 2));
    expect(enden.filter(([x, y]) => y > dachlinie(x))).toEqual([]);
  });
});
