/*
 * Checks the placement of help bubbles and notes with plain rectangles, without rendering
 * anything. legeBlase is tested for staying beside its target and inside the window, legeZettel
 * for also keeping clear of controls and displays in given surroundings, and schneideZu for
 * cutting a scrolled target to its visible part. Most cases lay the returned position over the
 * known size and test that for overlap, so they demand free space rather than exact coordinates.
 */
import { expect, it } from "vitest";
import { type Flaeche, legeBlase, legeZettel, schneideZu } from "./blasenlage.ts";

const fenster = { b: 390, h: 844 };
const blase = { b: 320, h: 150 };

/**
 * The comparisons are strict, so rectangles that merely touch do not overlap: one ending at x = 92
 * and one starting there pass.
 */
const ueberlappt = (a: Flaeche, b: Flaeche) => a.x < b.x + b.b && b.x < a.x + a.b && a.y < b.y + b.h && b.y < a.y + a.h;

// The tall targets span y = 60 to 760. That leaves 60 above and 84 below, too little for a bubble
// 150 high, but 350 beside them for its width of 320.
it.each([
  ["oben links", { x: 8, y: 8, b: 90, h: 44 }, "unten"],
  ["unten in der Leiste", { x: 300, y: 790, b: 80, h: 54 }, "oben"],
  ["fast so hoch wie das Fenster, aber schmal", { x: 0, y: 60, b: 40, h: 700 }, "rechts"],
  ["dasselbe am rechten Rand", { x: 350, y: 60, b: 40, h: 700 }, "links"],
])("steht neben dem Ziel und im Fenster: %s", (_, ziel, seite) => {
  const lage = legeBlase(ziel, blase, fenster);
  expect(lage.seite).toBe(seite);
  expect(ueberlappt({ ...lage, ...blase }, ziel)).toBe(false);
  expect(lage.x).toBeGreaterThanOrEqual(0);
  expect(lage.x + blase.b).toBeLessThanOrEqual(fenster.b);
  expect(lage.y).toBeGreaterThanOrEqual(0);
  expect(lage.y + blase.h).toBeLessThanOrEqual(fenster.h);
  // Die Spitze zeigt auf die Mitte des Ziels, soweit die Blase reicht.
  const lang = seite === "unten" || seite === "oben" ? blase.b : blase.h;
  // The tip is measured along the edge facing the target, so its limit is the width for above and
  // below, and the height for left and right.
  expect(lage.spitze).toBeGreaterThan(0);
  expect(lage.spitze).toBeLessThan(lang);
});

it("bleibt auch ohne Platz und ohne Ziel im Fenster", () => {
  // A target filling the window leaves no side free and must end like a missing one: without a
  // side, so without a tip.
  for (const ziel of [null, { x: 0, y: 0, b: 390, h: 844 }]) {
    const lage = legeBlase(ziel, blase, fenster);
    expect(lage.seite).toBeNull();
    expect(lage.y + blase.h).toBeLessThanOrEqual(fenster.h);
  }
});

const MENUE = { x: 8, y: 8, b: 84, h: 44 };

it("lässt am Telefon Hebel, Menü und Druckuhr frei, wenn sie auf der Fahrt das Menü erklärt", () => {
  const hoch = { bild: { oben: 0, unten: 312 }, haeltFrei: false, flach: false, geld: null };
  const quer = { bild: { oben: 0, unten: 195 }, haeltFrei: false, flach: true, geld: null };
  for (const [fenster, umgebung, masse, uhr, kasse] of [
    [{ b: 390, h: 844 }, hoch, { b: 286, h: 121 }, { x: 304, y: 8, b: 78, h: 78 }, { x: 179, y: 8, b: 117, h: 44 }],
    [{ b: 844, h: 390 }, quer, { b: 420, h: 103 }, { x: 758, y: 8, b: 78, h: 78 }, { x: 633, y: 8, b: 117, h: 44 }],
    [{ b: 640, h: 360 }, quer, { b: 321, h: 121 }, { x: 554, y: 8, b: 78, h: 78 }, { x: 429, y: 8, b: 117, h: 44 }],
  ] as const) {
    const zettel = { ...legeZettel(MENUE, masse, fenster, umgebung), ...masse };
    // Upright, only 87 pixels lie between the menu and the till, so a note 286 wide has to go
    // below them and still end above y = 312.
    expect(zettel.y + zettel.h).toBeLessThan(umgebung.bild.unten);
    for (const frei of [MENUE, uhr, kasse]) expect(ueberlappt(zettel, frei)).toBe(false);
  }
});

it("steht am hochkant gehaltenen Telefon unter dem Bild, wenn der Zug zu sehen sein soll", () => {
  for (const [fenster, unten, hebelY] of [
    [{ b: 360, h: 640 }, 197, 440],
    [{ b: 390, h: 844 }, 315, 610],
  ] as const) {
    const umgebung = { bild: { oben: 0, unten }, haeltFrei: false, flach: false, geld: null };
    const masse = { b: fenster.b - 20, h: 121 };
    // The same call without unterBild starts inside the picture, which shows that the flag is what
    // moves the note. In the first window 243 pixels remain between picture and lever for a height
    // of 121.
    expect(legeZettel(MENUE, masse, fenster, umgebung).y).toBeLessThan(unten);
    const { y } = legeZettel(MENUE, masse, fenster, { ...umgebung, unterBild: true });
    expect(y).toBeGreaterThanOrEqual(unten);
    expect(y + masse.h).toBeLessThan(hebelY);
  }
});

it.each([
  ["am Telefon quer", { b: 844, h: 390 }, true],
  ["in einem niedrigen Fenster", { b: 960, h: 600 }, false],
  ["in einem halben Fenster", { b: 641, h: 560 }, false],
])("lässt das Tempo frei, wenn sie die Bremse erklärt: %s", (_, fenster, flach) => {
  const unten = fenster.h / 2;
  // The speed display sits directly on top of the brake with the same left edge. A note placed
  // straight above its target would cover it.
  const tempo = { x: fenster.b - 148, y: unten - 79, b: 138, h: 79 };
  const umgebung = { bild: { oben: 0, unten }, haeltFrei: false, flach, geld: null, tempo };
  const masse = { b: 290, h: 110 };
  const zettel = legeZettel({ x: fenster.b - 148, y: unten, b: 148, h: unten }, masse, fenster, umgebung);
  expect(ueberlappt({ ...zettel, ...masse }, tempo)).toBe(false);
});

it("lässt auch am kleinsten Telefon Tempo und Vorschau frei", () => {
  const umgebung = { bild: { oben: 0, unten: 133 }, haeltFrei: true, flach: false, geld: null };
  const masse = { b: 216, h: 88 };
  const zettel = { ...legeZettel({ x: 8, y: 310, b: 304, h: 90 }, masse, { b: 320, h: 568 }, umgebung), ...masse };
  expect(ueberlappt(zettel, { x: 171, y: 78, b: 141, h: 55 })).toBe(false);
  // The target begins at y = 310 and the picture ends at 133, so 177 pixels lie between them for a
  // note 88 high.
  expect(zettel.y + zettel.h).toBeLessThan(310);
});

it("steht am Telefon quer neben der Taste des Menüs, nicht auf der nächsten", () => {
  const umgebung = { bild: null, haeltFrei: false, flach: true, geld: null };
  const taste = { x: 0, y: 4, b: 78, h: 66 };
  // To the right of the key 589 pixels are free, enough for a width of 290.
  expect(legeZettel(taste, { b: 290, h: 63 }, { b: 667, h: 375 }, umgebung).seite).toBe("rechts");
});

it("zeigt am Schreibtisch auf das Menü", () => {
  const umgebung = { bild: { oben: 0, unten: 585 }, haeltFrei: false, flach: false, geld: null };
  expect(legeZettel(MENUE, blase, { b: 1440, h: 900 }, umgebung).seite).toBe("unten");
});

it("rückt im Bahnhof neben die Kasse, statt sie zu verdecken", () => {
  const umgebung = { bild: null, haeltFrei: false, flach: true, geld: { x: 492, y: 8, b: 132, h: 30 } };
  const masse = { b: 290, h: 106 };
  // Below the choice only 10 pixels remain, so the note has to go above. Between the till's lower
  // edge at 38 and the choice at 145 there are 107 for a height of 106.
  const wahl = { x: 110, y: 145, b: 498, h: 205 };
  const zettel = { ...legeZettel(wahl, masse, { b: 640, h: 360 }, umgebung), ...masse };
  for (const frei of [wahl, umgebung.geld]) expect(ueberlappt(zettel, frei)).toBe(false);
});

it.each([
  ["ganz zu sehen", { y: 100, h: 60 }, { y: 100, h: 60 }],
  ["halb unter dem Kopf", { y: 40, h: 60 }, { y: 70, h: 30 }],
  ["über den Kopf hinaus", { y: -500, h: 60 }, { y: 70, h: 0 }],
  ["unter die Leiste", { y: 2000, h: 60 }, { y: 770, h: 0 }],
])("ein gerolltes Ziel liegt nie auf Kopf oder Leiste, und der Zettel bleibt im Fenster: %s", (_, ziel, sichtbar) => {
  // The middle case spans 40 to 100 and is cut at 70, leaving 30. A target wholly outside shrinks
  // to height 0 at the nearer edge, never below, so legeBlase still gets a usable place.
  const ort = schneideZu({ x: 16, b: 358, ...ziel }, 70, 770);
  expect(ort).toEqual({ x: 16, b: 358, ...sichtbar });
  const { y } = legeBlase(ort, blase, { b: 390, h: 780 });
  expect(y).toBeGreaterThanOrEqual(70);
  expect(y + blase.h).toBeLessThanOrEqual(770);
});
