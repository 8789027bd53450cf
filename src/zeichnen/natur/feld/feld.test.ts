/*
 * Checks the way from a place to a drawn plant against the real tables: region to growing area,
 * lot to crop, crop and stage to plant forms, and those forms to SVG. Nothing is mocked, so
 * changed weights, sizes or colours in the tables can make these tests fail.
 */
import { expect, test } from "vitest";
import { anbaugebietVon, waehleFeldfrucht } from "./anbau.ts";
import { FELDFRUECHTE, feldMuster, STOPPEL_MUSTER } from "./feldfruechte.ts";
import { pflanzeSvg } from "./pflanzeSvg.ts";

/**
 * An empty drawing splits into one piece and so counts as 0.
 */
const pfade = (bild: string) => bild.split("<path").length - 1;

test.for([
  ["FR", "Lothringen", "sueddeutschland"],
  ["DE", "Hannover", "norddeutschland"],
  ["DE", "Sachsen", "rheinland"],
  ["AT", "Tirol", "schweiz"],
])("%s, %s baut an wie %s", ([land, region, gebiet]) => {
  expect(anbaugebietVon(land, region)).toBe(gebiet);
});

test("ein Los über das Ende hinaus gibt die erste Frucht", () => {
  // The weights 55, 35 and 10 put the borders at 0.55 and 0.9, and a border value already belongs
  // to the next crop.
  const fruechte = [0.549, 0.55, 0.9, 1].map((los) => waehleFeldfrucht("norditalien", los));
  expect(fruechte).toEqual(["weizen", "klee", "kartoffel", "weizen"]);
});

test("Stoppeln sind überall gleich, die Weide hat keine Pflanzen", () => {
  // toBe demands the very same object, not just an equal one.
  expect(feldMuster("kartoffel", "stoppel")).toBe(STOPPEL_MUSTER);
  expect(feldMuster("weide", "stoppel")).toBeUndefined();
  expect(feldMuster("weizen", "winter")).toBeUndefined();
  expect(feldMuster("kartoffel", "daemme")).toEqual({});
});

test("Einzelheiten kommen mit der Größe", () => {
  const keim = FELDFRUECHTE.weizen.keim.p!;
  // Sprouts have no ears, so a stalk is one path: 3 without detail, 4 with it.
  expect([pflanzeSvg(keim, 0, 1), pflanzeSvg(keim, 0, 64, 0.05), pflanzeSvg(keim, 0, 64)].map(pfade)).toEqual([
    0, 3, 4,
  ]);
});

test("manche Kartoffelhaufen sind schon im Sack", () => {
  const ernte = FELDFRUECHTE.kartoffel.ernte.p!;
  // 0.62 itself still gives a heap, because the threshold is compared with ">".
  expect([0.62, 0.63].map((variation) => pflanzeSvg(ernte, 0, 64, variation).includes(ernte.sack!))).toEqual([
    false,
    true,
  ]);
});

test("jede Pflanze außer der Rebe lässt sich malen, groß und klein", () => {
  const formen = Object.values(FELDFRUECHTE).flatMap((stufen) =>
    Object.values(stufen).flatMap(({ p, q }) => [p ?? [], q ?? []].flat()),
  );
  for (const form of formen) {
    for (const bild of [pflanzeSvg(form, 0, 64, 0.5, -3), pflanzeSvg(form, 0, 4)]) {
      // Anchored at both ends, so a NaN coordinate or an undefined colour in any path fails the
      // match.
      expect(bild).toMatch(form.f === "r" ? /^$/ : /^(<path d="[MLZ\d. -]+" fill="#[0-9a-f]{6}"\/>)+$/);
    }
  }
});
