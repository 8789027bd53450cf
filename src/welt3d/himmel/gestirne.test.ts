/*
 * Checks the computed directions of Sun, Moon, stars and planets against known sky positions and
 * events. The first three cases run through one helper that fixes place and zone and calls
 * rechneGestirne; the planet case starts from UTC timestamps and uses the Kepler orbits directly.
 * Comparisons rest on unit vectors whose y is the sine of the height above the horizon.
 */
import { Vector3 } from "three";
import { expect, it } from "vitest";
import { neueGestirne, rechneGestirne, tageSeit2000 } from "./gestirne.ts";
import { keplerOrt, PLANETEN, rechnePlaneten } from "./planeten.ts";
import katalog from "./sternkatalog.json";
import { leseSterne } from "./sternsatz.ts";

const grad = (bogen: number) => (bogen * 180) / Math.PI;
/**
 * Every call needs its own target: rechneGestirne writes into the object it is given and returns
 * it, so with a shared one summer and winter would be the same vectors.
 */
const ueberBasel = (tag: number, stunde: number, jahr = 1903) =>
  rechneGestirne({ tag, stunde, jahr, zone: 1, laenge: 7.6, breite: 47.5 }, neueGestirne());

it("die Sonne geht im Osten auf und steht mittags im Süden, im Sommer höher", () => {
  const [sommer, winter, morgen] = [ueberBasel(172, 12.5), ueberBasel(355, 12.5), ueberBasel(80, 6.6)];
  // Noon height is 90 − 47.5 + 23.4 = 65.9 degrees at midsummer, and 90 − 47.5 − 23.4 = 19.1 in
  // winter. Zero digits allow half a degree.
  expect(grad(Math.asin(sommer.sonne.y))).toBeCloseTo(65.9, 0);
  expect(grad(Math.asin(winter.sonne.y))).toBeCloseTo(19.1, 0);
  expect(
    grad(
      winter.sonne
        .clone()
        .setY(0)
        .angleTo(new Vector3(0, 0, 1)),
    ),
  ).toBeLessThan(1);
  // Near the equinox the Sun rises at 6 true solar time; 7.4 degrees west of the zone meridian
  // adds 30 minutes and the equation of time about 8, hence 6.6.
  expect(grad(morgen.sonne.angleTo(new Vector3(1, 0, 0)))).toBeLessThan(1);
});

it("der Mond ist in jedem Jahr der von 1903: neu zur Sonnenfinsternis, voll zur Mondfinsternis", () => {
  const abstand = (tag: number, stunde: number, jahr?: number) => {
    const { sonne, mond } = ueberBasel(tag, stunde, jahr);
    return grad(sonne.angleTo(mond));
  };
  // The model Moon moves evenly, about 12.2 degrees a day, so it may miss the true new moon by
  // some hours.
  expect(abstand(88, 2.5)).toBeLessThan(8); // 29. März
  expect(abstand(102, 1.2)).toBeGreaterThan(172); // 12. April
  // Exact equality holds because the year enters only the planet time and the star rotation.
  expect(abstand(102, 1.2, 2026)).toBe(abstand(102, 1.2));
});

it("der Katalog trägt Sirius als hellsten Stern, und der steht um Neujahr zur Mitternacht im Süden", () => {
  const { richtung, stern } = leseSterne(katalog.sterne);
  expect(stern.length / 2).toBe(8404);
  expect(stern[0]).toBeCloseTo(-1.44, 1);
  // fromArray reads just the first three numbers, so this relies on the brightest star leading the
  // catalogue.
  const sirius = new Vector3().fromArray(richtung).applyMatrix3(ueberBasel(2, 0.55).sternDreh);
  expect(grad(Math.asin(sirius.y))).toBeCloseTo(25.8, 0);
  expect(Math.abs(sirius.x)).toBeLessThan(0.03);
  expect(sirius.z).toBeGreaterThan(0);
});

it("die Planeten treffen bekannte Begegnungen", () => {
  const planet = (name: string, zeit: string) =>
    rechnePlaneten(Date.parse(zeit))[PLANETEN.findIndex((p) => p.name === name)];
  const [jupiter, saturn] = ["jupiter", "saturn"].map((name) => planet(name, "2020-12-21T18:00Z"));
  expect(grad(jupiter.richtung.angleTo(saturn.richtung))).toBeLessThan(0.2);
  expect(jupiter.groesse).toBeCloseTo(-2, 0);
  // Venus und Merkur vor der Sonne stehen von ihr aus in Richtung der Erde.
  for (const [name, zeit] of [
    ["venus", "2004-06-08T08:20Z"],
    ["merkur", "2016-05-09T15:00Z"],
  ] as const) {
    const t = tageSeit2000(Date.parse(zeit)) / 36525;
    expect(grad(keplerOrt(name, t).angleTo(keplerOrt("erde", t)))).toBeLessThan(0.2);
  }
  const mars = planet("mars", "2003-08-27T10:00Z");
  expect(mars.groesse).toBeCloseTo(-2.9, 0);
  expect(grad(Math.asin(mars.richtung.z))).toBeCloseTo(-15.7, 0);
});
