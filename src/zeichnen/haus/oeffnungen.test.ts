/*
 * Checks how `ordneOeffnungen` places windows, doors and gates in one storey. Three tables cover
 * openings competing with each other, obstacles in front of the wall, and the width of shutters.
 * All use a wall starting at 10 on a floor at 3, so a forgotten offset shows up in the results.
 */
import { expect, it } from "vitest";
import type { Geschoss } from "./hausangaben.ts";
import { FREIE_WAND, type Hindernisse } from "./hindernisse.ts";
import { ordneOeffnungen } from "./oeffnungen.ts";

// Achsen bei 1, 3, 5 und 7 m; die Fenster sind einen Meter breit und reichen von 1 bis 2 m.
const fenster = { n: 4, w: 1, h: 1, v: 1 };

// Each row gives the changed storey data, then the expected centres of windows and of doors or
// gates, measured from the left end of the wall. In the fourth row the door overlaps both windows
// by 0.3, so neither wins and it stays at 4.
it.each<[string, Partial<Geschoss>, number[], number[]]>([
  ["eine Tür auf der Achse ersetzt deren Fenster", { tuer: { achse: 0 } }, [3, 5, 7], [1]],
  ["eine Achse, die es nicht gibt, bekommt keine Tür", { tuer: { achse: 9 } }, [1, 3, 5, 7], []],
  ["eine Tür rückt auf das Fenster, das sie anschneidet", { tuer: { u: 2.9, w: 1 } }, [1, 5, 7], [3]],
  ["zwischen zwei Fenstern bleibt sie und verdrängt beide", { tuer: { u: 3.2, w: 1.6 } }, [1, 7], [4]],
  ["eine freie Achse geht vor", { tuer: { u: 3, w: 1.4 }, fenster: { ...fenster, ohne: [2] } }, [1, 3, 7], [5]],
  ["unter der Sohlbank stört sie nicht", { tuer: { u: 2.9, w: 1, h: 1 } }, [1, 3, 5, 7], [3.4]],
  ["ein Tor verdrängt auch Fenster über sich", { tore: [{ u: 3.55, w: 0.5, h: 0.5 }] }, [1, 5, 7], [3.8]],
])("%s", (_, angaben, fenstermitten, tuermitten) => {
  const oeffnungen = ordneOeffnungen({ u: 10, w: 8 }, { h: 3, fenster, ...angaben }, 3, 6);
  // Subtracts the wall start and rounds to millimetres, because the sums carry floating-point
  // noise that `toEqual` would reject.
  const mitten = (sindFenster: boolean) =>
    oeffnungen.filter((o) => !!o.fenster === sindFenster).map(({ u0, u1 }) => +((u0 + u1) / 2 - 10).toFixed(3));
  expect([mitten(true), mitten(false)]).toEqual([fenstermitten, tuermitten]);
});

const stehend = (u0: number, u1: number) => ({ u0: 10 + u0, u1: 10 + u1, v0: 0, v1: 9 });

it.each<[string, Partial<Hindernisse>, number[], number]>([
  ["ein Pfosten zwischen den Fenstern ändert nichts", { pfosten: [stehend(3.7, 4.2)] }, [1, 3, 5, 7], 4],
  ["schneidet er eines an, verteilen sie sich je Feld", { pfosten: [stehend(4.2, 4.8)] }, [1.05, 3.15, 5.6, 7.2], 4],
  ["steht er mitten davor, entfällt es", { pfosten: [stehend(2.8, 3.2)] }, [1.4, 4.4, 6.8], 4],
  ["neben einem Erker rückt es ab", { vorbauten: [stehend(3.6, 4.3)] }, [1, 2.75, 5.15, 7], 4],
  ["hinter einem Erker entfällt es", { vorbauten: [stehend(5.4, 7.2)] }, [1, 3], 4],
  ["unter einem Zahnfries sinkt die Reihe", { friese: [5] }, [1, 3, 5, 7], 3.86],
])("%s", (_, hindernisse, mitten, sohlbank) => {
  const oeffnungen = ordneOeffnungen({ u: 10, w: 8 }, { h: 3, fenster }, 3, 6, { ...FREIE_WAND, ...hindernisse });
  expect(oeffnungen.map(({ u0, u1 }) => +((u0 + u1) / 2 - 10).toFixed(3))).toEqual(mitten);
  expect(oeffnungen[0].v0).toBeCloseTo(sohlbank);
});

it.each<[string, Partial<Geschoss>, string]>([
  ["teilen sich die Pfeiler und enden mit der Wand", {}, "0.4|0.4 0.4|0.4 0.4|0.4 0.4|0.4"],
  ["fehlen, wo Tür und Nachbar zu nahe stehen", { tuer: { u: 3.65, w: 0.7 } }, "0.53|0 0|0 0|0 0|0.53"],
])("Läden %s", (_, { tuer }, erwartet) => {
  const reihe = { ...fenster, u: tuer && [1.6, 3, 5, 6.4], laden: true };
  const oeffnungen = ordneOeffnungen({ u: 10, w: 8 }, { h: 3, fenster: reihe, tuer }, 3, 6);
  const fluegel = oeffnungen.flatMap((o) => (o.fenster && o.fluegel ? [o.fluegel] : []));
  expect(fluegel.map((paar) => paar.map((breite) => +breite.toFixed(2)).join("|")).join(" ")).toBe(erwartet);
});
