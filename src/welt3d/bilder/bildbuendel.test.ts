/*
 * Tests placing pictures from the bottom up: first the pool with its slots and uploads, then the
 * handles laid over it, last the choice of size class. Pools are built directly where slot numbers
 * matter; the test of placing and clearing goes through the shared tables, so its picture numbers
 * depend on what was registered before.
 */
import { Group, MeshBasicMaterial } from "three";
import { describe, expect, it } from "vitest";
import { Bildbuendel, gibBilderFrei, holeBuendel, setzeBilder } from "./bildbuendel.ts";
import { trageBildEin } from "./bildtafel.ts";
import { BILD_SPUREN, waehleBildklasse } from "./karte/bildklassen.ts";
import { fasseZusammen, Instanzpool } from "./karte/instanzpool.ts";

const neuerPool = () => new Instanzpool(BILD_SPUREN, new MeshBasicMaterial(), new Group(), { iDreh: 99 });
const spur = (werte: number[], je: number) => ({ werte, ab: 0, je });
const groessen = (n: number) => ({
  iGroesse: spur(
    Array.from({ length: n }, (_, k) => k + 1),
    1,
  ),
});

describe("Instanzpool", () => {
  it("füllt Lücken von unten, zeichnet nur bis zum letzten Stück und behält beim Wachsen die Werte", () => {
    const pool = neuerPool();
    pool.setze(groessen(6), 6);
    // Slot 1 is named twice but must be freed once. Slots 0 and 2 remain, so drawing ends at 3,
    // and the freed slot's size reads 0.
    pool.frei_([3, 1, 5, 4, 1]);
    expect([pool.hoch, pool.anzahl, pool.daten.iGroesse[1]]).toEqual([3, 2, 0]);
    expect(pool.setze(groessen(4), 4)).toEqual([1, 3, 4, 5]);
    // The gaps are full by now, so the new pieces start at slot 6 and end at 305, which forces the
    // pool to grow.
    const viele = pool.setze(groessen(300), 300);
    expect([viele[0], pool.cap, pool.mesh!.geometry.instanceCount]).toEqual([6, 512, 306]);
    expect([pool.daten.iGroesse[2], pool.daten.iDreh[305]]).toEqual([3, 99]);
    pool.frei_([0, 1, 2, 3, 4, 5, ...viele]);
    expect(pool.mesh!.visible).toBe(false);
  });

  it("lädt nach dem Wachsen alles hoch, danach nur Geändertes", () => {
    const pool = neuerPool();
    pool.setze(groessen(200), 200);
    expect([pool.hochladen(), pool.hochladen()]).toEqual([5, 0]);
    pool.frei_([150, 3, 20]);
    expect(pool.hochladen()).toBe(10);
  });

  it("fasst verstreute Plätze zu höchstens 16 Bereichen zusammen, ohne einen zu verlieren", () => {
    // The gaps widen steadily, from 5 up to 585, so no two slots are neighbours and ranges have to
    // span unused ones.
    const plaetze = Array.from({ length: 60 }, (_, k) => 5 * k * k);
    const bereiche = fasseZusammen(plaetze);
    expect(bereiche.length).toBeLessThanOrEqual(16);
    expect(plaetze.every((platz) => bereiche.some(([von, bis]) => von <= platz && platz <= bis))).toBe(true);
  });
});

describe("Bildbuendel", () => {
  it("behält seine Griffe, wenn das Bild die Klasse wechselt", () => {
    const [alt, neu] = [{ buendel: neuerPool() }, { buendel: neuerPool() }];
    // Seven slots are taken beforehand, so the moved pieces land at 7 and 8 instead of their old
    // places. That proves the handles are remapped, and slot 8 must carry picture number 4.
    neu.buendel.setze(groessen(7), 7);
    const bild = new Bildbuendel(4, alt);
    const [a, b, c] = bild.setze({ ...groessen(3), iLage: spur([1, 2, 3, 4, 5, 6, 7, 8, 9], 3) }, 3);
    // A handle given twice and one never issued must not disturb the count.
    bild.frei_([b, b, 77]);
    const vorher = [a, b, c].map((griff) => bild.werte(griff));
    bild.wechsle(neu);
    expect([a, b, c].map((griff) => bild.werte(griff))).toEqual(vorher);
    expect(vorher.slice(1)).toEqual([{}, { iLage: [7, 8, 9], iGroesse: [3], iTon: [0], iDreh: [99] }]);
    expect([bild.anzahl, alt.buendel.anzahl, neu.buendel.daten.iBild[8]]).toEqual([2, 0, 4]);
  });

  it("stellt und räumt; zweimal räumen trifft keine fremden Stücke", () => {
    const kasten = { x: 0, y: -18, width: 9, height: 18 };
    for (const name of ["a", "b"])
      trageBildEin({ name, art: "ding", motiv: { art: "ding", name }, jeM: 18, px: 64, kasten });
    const zwei = [1, 2, 3, 1, 1, 4, 5, 6, 1, 1];
    // The second picture gets one angle for two pieces. Such a list is ignored as a whole, so both
    // keep the default 99.
    const plaetze = setzeBilder([zwei, zwei], [[0.5, 97], [0.5]], zwei);
    const drehung = (nr: number) => plaetze.obj[nr]!.map((griff) => holeBuendel(nr).werte(griff).iDreh[0]);
    expect([drehung(0), drehung(1)]).toEqual([
      [0.5, 97],
      [99, 99],
    ]);
    gibBilderFrei(plaetze);
    // The new pieces take over the handles just released. Freeing the old places again must leave
    // them standing, hence the expected 2.
    setzeBilder([zwei]);
    gibBilderFrei(plaetze);
    expect([holeBuendel(0).anzahl, holeBuendel(1).anzahl]).toEqual([2, 0]);
  });
});

it("Bilder ähnlicher Größe teilen sich eine Klasse", () => {
  const klassen = [
    [100, 200],
    [110, 190],
    [60, 100],
    [17, 17],
    [18, 17],
  ].map(([w, h]) => waehleBildklasse(w, h));
  expect(klassen.map(({ key }) => key)).toEqual(["112x208", "112x208", "64x112", "32x32", "32x32"]);
  // Asks for the same object, not merely an equal key, because the class holds the pool its
  // pictures share.
  expect(klassen[3]).toBe(klassen[4]);
});
