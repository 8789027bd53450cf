// Katalog, Maße und Zeichnung beschreiben dieselbe Lok; die 3D-Modelle entstehen aus denselben Tafeln.
import { readFileSync } from "node:fs";
import { expect, it } from "vitest";
import { GRUNDFARBEN } from "../../../zug/lok/farbtabelle.ts";
import { palette } from "../../fahrzeug/palette.ts";
import { lokFarben } from "../anstrich/lokfarben.ts";
import { lokomotive } from "../lokomotive.ts";
import { LOKZEICHNUNGEN } from "../modelle/lokzeichnungen.ts";
import { TENDERZEICHNUNGEN } from "../tender/tendertabelle.ts";
import { masseFuer } from "./lokmasse.ts";
import { LOKMASSE_JE_MODELL } from "./masstabelle.ts";

interface Katalogzeile {
  achsfolge: string;
  laenge_mit_tender_m: number;
  vorderrad_m: number;
  triebwerk?: { hub_mm: number; treibrad_mm: number };
}

/**
 * The path is relative to the working directory, so the run has to start where `data/` lies. The
 * parsed JSON gets its type by annotation only; nothing checks its shape.
 */
const KATALOG: Record<string, Katalogzeile> = JSON.parse(readFileSync("data/zugtypen.json", "utf8"));

it("kennt genau die Baureihen des Katalogs", () => {
  expect(Object.keys(LOKMASSE_JE_MODELL).sort()).toEqual(Object.keys(KATALOG).sort());
  expect(Object.keys(LOKZEICHNUNGEN).sort()).toEqual(Object.keys(KATALOG).sort());
});

it.each(Object.entries(KATALOG))("%s stimmt mit Katalog und Zeichnung überein", (lok, zeile) => {
  const masse = masseFuer(lok);
  const { laenge, raeder, kamin, tenderBau } = LOKZEICHNUNGEN[lok];
  expect(masse.laenge).toBe(laenge);
  // Without a tender the right-hand side is undefined, which demands that `tenderLaenge` is absent
  // too.
  expect(masse.tenderLaenge, "Länge des Tenders").toBe(tenderBau && TENDERZEICHNUNGEN[tenderBau].laenge);
  expect(Boolean(masse.tenderlok || masse.stuetztender)).toBe(!tenderBau);
  const mitTender = (laenge + (masse.tenderLaenge ?? 0)) / 10;
  expect(Math.abs(mitTender - zeile.laenge_mit_tender_m), `laenge_mit_tender_m: ${mitTender}`).toBeLessThan(0.1);
  expect(Math.min(...raeder.map((rad) => rad.x)) / 10, "vorderrad_m").toBeCloseTo(zeile.vorderrad_m, 1);
  expect(raeder.find((rad) => rad.art === "treib")).toMatchObject({ x: masse.treibradX, r: masse.treibradR });
  expect(lokFarben(palette(40, "sommer"), lok).lok).toBe(GRUNDFARBEN[lok] ?? "#e9ebea");
  if (kamin) expect([masse.schlotX, masse.schlotKopfY], "Schlot").toEqual([kamin.x, kamin.kopfY]);
  // Rows without `triebwerk` end here; whistle, wheel diameter, stroke and axle arrangement are
  // compared only for the others.
  if (!zeile.triebwerk) return;
  expect(lokomotive(palette(40, "sommer"), masse).includes('data-hebel="pfeife"')).toBe(!masse.ohnePfeife);

  // One unit is 100 mm and the radius counts twice, hence 200: a radius of 7.2 gives 1440 mm.
  expect(200 * masse.treibradR, "treibrad_mm").toBeCloseTo(zeile.triebwerk.treibrad_mm, 0);
  expect(200 * masse.kurbelR, "hub_mm").toBeCloseTo(zeile.triebwerk.hub_mm, 0);
  // `toSorted` returns a copy, so the shared drawing keeps its own wheel order.
  const vonVorn = raeder.toSorted((a, b) => a.x - b.x).map((rad) => (rad.art === "lauf" ? "o" : "O"));
  // Each run of equal letters becomes one sign: carrying wheels give their number, coupled ones a
  // letter picked by run length, so "oOOO" turns into "1C". The blank at index 0 shifts A to
  // length one; a run of five would find no letter.
  const achsfolge = vonVorn
    .join("")
    .replace(/o+|O+/g, (gruppe) => (gruppe[0] === "o" ? String(gruppe.length) : " ABCD"[gruppe.length]));
  expect(achsfolge, "achsfolge").toBe(zeile.achsfolge.split(" ")[0]);
  // The driving axle counts as a coupled one here.
  expect(masse.kuppelachsen).toBe(vonVorn.filter((rad) => rad === "O").length);
});
