/*
 * Tests the way from a described form to a finished picture: closing gaps, measuring and centring
 * forms, lifting parts and letting ivy grow. Numbers are chosen so that positions in the SVG can
 * be worked out by hand.
 */
import { describe, expect, it } from "vitest";
import { fangeKoepfe } from "../stift/kopfpunkte.ts";
import { vermesseMauer } from "./arten/bruchmauer.ts";
import { wachseEfeu } from "./arten/efeuwuchs.ts";
import { schliesseLuecken } from "./luecken.ts";
import type { Formteil } from "./teilangaben.ts";
import { baueBautyp, type Form } from "./vorlage.ts";

const haus = (u: number, w: number): Formteil => ({ u, w, stock: [{ h: 3 }] });
const schlot = (u: number, w: number): Formteil => ({ art: "schlot", u, w, h: 10 });

/**
 * Fills in the descriptive fields, which do not matter here, so that each test states only its
 * forms.
 */
const typAus = (...formen: Form[]) =>
  baueBautyp({
    name: "ein_haus",
    titel: "",
    vorbild: "",
    varianten: "",
    rolle: "hof",
    gegenden: [],
    zonen: [],
    hoch: 1,
    formen,
  });

describe("Lücken", () => {
  // A house from 0 to 6 is put in front of each case, so the first gap is measured from 6. In the
  // first case it is 1 m, and both the house and the wheel move by it.
  it.each<[string, Formteil[], number[]]>([
    [
      "eine schmale schließt sich, was rechts steht, rückt mit",
      [haus(7, 4), { art: "wasserrad", u: 12, w: 3 }],
      [6, 11],
    ],
    ["eine breite bleibt", [haus(7.6, 4)], [7.6]],
    ["genau an der Grenze schließt sie sich trotz Rundungsrest", [haus(6, 0.8), haus(8.3, 2)], [6, 6.8]],
    ["ein Schlot rückt allein in sein Werk", [schlot(9, 1), haus(20, 2)], [5.8, 20]],
  ])("%s", (_, weitere, kanten) => {
    // Frozen parts make any write to the input throw, so this also proves that `schliesseLuecken`
    // works on copies.
    const form = Object.freeze([haus(0, 6), ...weitere].map((teil) => Object.freeze(teil)));
    expect(schliesseLuecken(form).map(({ u }) => +u.toFixed(6))).toEqual([0, ...kanten]);
  });
});

describe("Bautyp", () => {
  it("misst die breiteste Form und stellt schmalere in deren Mitte", () => {
    // The second form is measured with 0.5 and comes out at 12 m, the widest. The range is 4
    // percent either way, 11.52 and 12.48, rounded to 11.5 and 12.5.
    const typ = typAus([haus(0, 10), false], (_, zufall) => haus(0, 24 * zufall()));
    expect(typ.breite).toEqual([11.5, 12.5]);
    // 0.49 of two forms picks the first. It is 10 m wide on a 12 m scale, so at 120 units it has a
    // margin of 10 on each side.
    expect(typ.zeichne(0, 0, 120, "#fff", () => 0.49)).toMatch(/^<g class="k-ein-haus"><polygon points="10,0 110,0/);
    // 0.5 picks the second form, which again measures 12 m and fills the full width.
    expect(typ.zeichne(0, 0, 120, "#fff", () => 0.5)).toContain('points="0,0 120,0');
  });

  it("hebt ein Teil samt Inhalt und meldet den Rauch seines Schlots", () => {
    const werk = (auf: number) =>
      typAus([
        { art: "offen", u: 0, w: 8, auf, inhalt: [{ art: "stapel", u: 1, w: 2 }] },
        { ...schlot(8, 2), auf },
      ]);
    const male = (auf: number, boden: number) => werk(auf).zeichne(0, boden, 200, "#fff", () => 0);
    expect(male(4, 0)).toBe(male(0, -80));
    // The chimney's middle is at 9 m, or 180, and its top at 10 + 4 = 14 m, or 280 above the
    // ground.
    expect(fangeKoepfe(() => male(4, 0))).toEqual([[180, -280, 32, 0]]);
  });
});

it("Efeu bleibt auf der Mauer und vom Tor weg", () => {
  const mauer = vermesseMauer({ u: 0, w: 7, h: 5, loecher: [{ u: 3, v: 0, w: 2, h: 3 }] });
  const blaetter = [1, 2, 3, 4, 5].flatMap((saat) => wachseEfeu(mauer, 1.8, 8, saat).blaetter);
  // Without enough leaves the check below would pass on an empty list.
  expect(blaetter.length).toBeGreaterThan(20);
  // Counts the leaf's radius at the sides and around the gate, which spans 3 to 5 in width and 0
  // to 3 in height.
  const daneben = blaetter.filter(
    ({ x, y, r }) => x - r < 0.35 || x + r > 6.65 || y > 5 || (x + r > 3 && x - r < 5 && y - r < 3),
  );
  expect(daneben).toEqual([]);
});
