/*
 * Checks finished tree pictures as plain SVG text: it pulls out the self-closing tags, strips or
 * searches hex colours, and compares whole strings. That works because equal arguments give an
 * equal picture, with chance coming from a seeded streuung. Some later tests go below the picture
 * and call the geometry, bark, branch and crown steps directly, passing form, seed and height
 * themselves. The last one inspects the colour table alone.
 */
import { expect, test } from "vitest";
import { streuung } from "../../../zug/grund/zufall.ts";
import { BAUMARTEN, type Baumart } from "../baumarten/arten.ts";
import { BAUM_PHASEN } from "../baumarten/baumphase.ts";
import { VARIANTEN } from "../baumarten/wuchsformen.ts";
import type { Pflanzenbildoptionen } from "../pinsel/bildoptionen.ts";
import { astUmriss } from "./holz/ast.ts";
import { zeichneAeste } from "./holz/astwerk.ts";
import { baueGeaest } from "./holz/geaest.ts";
import { zeichneStammrinde } from "./holz/rinde.ts";
import { belaubungVon } from "./laub/belaubung.ts";
import { legeKrone } from "./laub/krone.ts";
import { BAUMFORMEN } from "./tafeln/baumformen.ts";
import { LAUBFARBEN } from "./tafeln/laubfarben.ts";
import { zeichneBaum } from "./zeichneBaum.ts";

const male = (art: Baumart, optionen?: Pflanzenbildoptionen) => zeichneBaum(art, 0, 0, 400, optionen);
const elemente = (bild: string) => bild.match(/<[^>]+\/>/g) ?? [];
const ohneFarben = (bild: string) => bild.replace(/#[0-9a-f]+/g, "");
const STUFEN = [...BAUM_PHASEN, "maitrieb"];

test.for(BAUMARTEN)("%s lässt sich in jeder Wuchsform und auf jeder Stufe malen", (art) => {
  const formen = VARIANTEN[art].length;
  // Runs to the longer of the two lists and wraps both indices, so each variant and each stage
  // occurs at least once, though not each pairing. Even steps get snow.
  for (let i = 0; i < Math.max(formen, STUFEN.length); i++) {
    const bild = male(art, { variante: i % formen, stufe: STUFEN[i % STUFEN.length], schnee: i % 2 === 0 });
    expect(elemente(bild).length).toBeGreaterThan(4);
    // Also catches a negative width or radius. Comparing the match itself makes a failure print
    // the offending piece instead of the whole picture.
    expect(/NaN|undefined|Infinity|(?:width|r[xy])="-/.exec(bild)?.[0]).toBeUndefined();
  }
});

test.for<Baumart>(["buche", "birke", "hasel", "waldfoehre", "fichte", "laerche", "hanfpalme", "zypresse"])(
  "Schnee legt sich auf dieselbe %s",
  (art) => {
    for (const stufe of ["sommer", "kahl"]) {
      const ohne = elemente(male(art, { stufe }));
      const mit = new Set(elemente(male(art, { stufe, schnee: true })));
      // Every tag of the bare picture must return unchanged, so snow may add elements but must not
      // shift the random numbers behind the others.
      expect(ohne.filter((element) => !mit.has(element))).toEqual([]);
      expect(mit.size).toBeGreaterThan(new Set(ohne).size);
    }
  },
);

test.for<Baumart>(["eiche", "laerche"])("%s färbt sich, ohne die Gestalt zu ändern", (art) => {
  const [sommer, faerbt] = [male(art), male(art, { stufe: "faerbt" })];
  expect(faerbt === sommer).toBe(false);
  expect(ohneFarben(faerbt) === ohneFarben(sommer)).toBe(true);
});

test("Laubbäume werden kahl, Immergrüne nicht", () => {
  expect(male("buche", { stufe: "kahl" }).includes(LAUBFARBEN.buche.sommer[1])).toBe(false);
  expect(male("waldfoehre", { stufe: "kahl" }) === male("waldfoehre")).toBe(true);
  expect(male("buche", { stufe: "maitrieb" }) === male("buche")).toBe(true);
});

test.for<[Baumart, string, string[]]>([
  ["apfel", "#b5332a", ["fruechte"]],
  ["vogelbeere", "#e0461e", ["fruechte", "faerbt", "herbst"]],
  ["hasel", "#d8c25a", ["bluete"]],
  ["rosskastanie", "#f5efe1", ["bluete"]],
  ["kirsche", "#fffcf8", ["bluete"]],
  ["fichte", "#9ccb64", ["maitrieb"]],
])("%s trägt %s nur zu seiner Zeit", ([art, farbe, stufen]) => {
  // The filter keeps the order of STUFEN, so the expected stages have to be listed in that order.
  expect(STUFEN.filter((stufe) => male(art, { stufe }).includes(farbe))).toEqual(stufen);
});

test("eine Wuchsform bringt ihre Saat mit; ohne sie gilt die des Rufers", () => {
  expect(male("linde", { variante: 0, saat: 1 }) === male("linde", { variante: 0, saat: 2 })).toBe(true);
  // There is no variant 99, so the lookup gives undefined and the caller's seed counts again.
  expect(male("linde", { variante: 99, saat: 2 }) === male("linde", { saat: 2 })).toBe(true);
  expect(male("linde", { saat: 1 }) === male("linde", { saat: 2 })).toBe(false);
  expect(male("gummibaum" as Baumart)).toBe("");
});

test("ohne Schatten fehlt nur der Schatten", () => {
  // The slice relies on the shadow being the first self-closing tag.
  expect(elemente(male("tanne", { schatten: false }))).toEqual(elemente(male("tanne")).slice(1));
});

test.for([
  ["eiche", 8],
  ["buche", 0],
  ["platane", 88],
  ["waldfoehre", 6],
  ["birke", 102],
  ["hasel", 0],
] as const)("die Rinde von %s zieht %i Zahlen, ehe die Krone an die Reihe kommt", ([art, zahl]) => {
  let gezogen = 0;
  // A counter stands in for chance and yields 1/200, 2/200 and so on; birke's 102 draws end at
  // 0.51, below 1. The counts are pinned because an extra draw would shift whatever later reads
  // the same stream.
  zeichneStammrinde(BAUMFORMEN[art], baueGeaest(BAUMFORMEN[art], 0, 0, 400, streuung(1)), 0, 1, () => ++gezogen / 200);
  expect(gezogen).toBe(zahl);
});

test("der Stamm einer Kopfweide bleibt bis zum Kopf dick", () => {
  const geaest = baueGeaest(BAUMFORMEN.kopfweide, 0, 0, 400, streuung(52));
  expect(zeichneAeste(geaest, BAUMFORMEN.kopfweide, 2, false)).toContain(astUmriss(geaest.teile[0]));
});

test("ein Strauch ist bis zum Boden belaubt", () => {
  const [form, zufall] = [BAUMFORMEN.wacholder, streuung(52)];
  const auftrag = {
    art: "wacholder",
    form,
    x: 0,
    y: 0,
    h: 400,
    w: 2,
    stufe: "sommer",
    schnee: false,
    schattenAn: false,
    zufall,
  } as const;
  const laub = belaubungVon(form, LAUBFARBEN.wacholder, "sommer");
  const { wolken } = legeKrone(auftrag, baueGeaest(form, 0, 0, 400, zufall), laub, zufall);
  // Height runs towards negative y from the ground at 0, so the lowest cloud edge must lie within
  // 40 of it, a tenth of the height.
  expect(Math.max(...wolken.map(({ y, ry }) => y + ry))).toBeGreaterThan(-40);
});

test("jeder Farbsatz wird von Ton zu Ton heller", () => {
  const helligkeit = (farbe: string) =>
    [1, 3, 5].reduce((summe, i) => summe + Number.parseInt(farbe.slice(i, i + 2), 16), 0);
  const saetze: string[][] = Object.values(LAUBFARBEN).flatMap(Object.values);
  // The negated form also reports a malformed colour, since comparisons with NaN are false.
  expect(saetze.filter(([a, b, c]) => !(helligkeit(a) < helligkeit(b) && helligkeit(b) < helligkeit(c)))).toEqual([]);
});
