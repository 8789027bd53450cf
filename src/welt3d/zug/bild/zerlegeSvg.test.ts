/*
 * Checks how side views are cut into fixed and moving parts, measured, and lit. One real train is
 * drawn once at module level, and its engine and carriage markup then serve the tests on part
 * kinds and measurements. The cutting order and the window split are tested on tiny handmade input
 * instead, so that exact results can be stated.
 */
import { expect, it } from "vitest";
import { wagenBremsen } from "../../../zeichnen/zug/wagenbremsen.ts";
import { leseLadung } from "../../../zeichnen/zug/wagenposten.ts";
import { legeZugMittigAus } from "../../../zeichnen/zug/zugliste.ts";
import { vermesseFahrzeugbild } from "./bildmass.ts";
import { scheibenVon } from "./fensterlicht.ts";
import { zeichnerFuer } from "./zeichner.ts";
import { zerlegeSvg } from "./zerlegeSvg.ts";

/**
 * The first two vehicles are taken as engine and carriage, which relies on the t3 train having no
 * tender between them.
 */
const zug = legeZugMittigAus(leseLadung("Personenwagen:dreiachser:1"), "t3");
const [lok, wagen] = wagenBremsen(zug, "t3").map((bremse, nr) => zeichnerFuer("t3", zug, nr, bremse).zeichne(1));

it("schneidet ein Rad um seine Achse aus und lässt das Übrige in seiner Folge", () => {
  const rad = '<g class="radDreh" data-r="4" transform="rotate(30)"><circle r="4"/></g>';
  const { teile } = zerlegeSvg(
    `<rect/><g fill="red" transform="translate(9 -4)"><path/>${rad}<text>a&lt;b</text></g>`,
    false,
  );
  // The red group is closed before the wheel and opened again after it. The wheel keeps the fill
  // but not the group's translation, which moves into m, and its own rotate(30) is gone.
  expect(teile).toMatchObject([
    { art: "fest", text: '<rect/><g fill="red" transform="translate(9 -4)"><path/></g>' },
    {
      art: "rad",
      r: 4,
      m: [1, 0, 0, 1, 9, -4],
      text: expect.stringMatching(/^<g fill="red"><g class="radDreh" data-r="4">/),
    },
    { art: "fest", text: expect.stringContaining("a&lt;b") },
  ]);
});

it("findet in den Zeichnungen Triebwerk, Fahrgäste und Fenster", () => {
  const arten = (markup: string, istLok: boolean) => zerlegeSvg(markup, istLok).teile.map(({ art }) => art);
  expect(arten(lok, true)).toEqual(expect.arrayContaining(["rad", "kuppel", "stange", "schub"]));
  expect(new Set(arten(wagen, false))).toEqual(new Set(["fest", "rad", "gast"]));
  expect(zerlegeSvg(wagen, false).fenster.length).toBeGreaterThan(5);
});

it("misst Räder auf der Schiene, ihre Klötze und die Pfeife", () => {
  const { raeder, dampf } = vermesseFahrzeugbild(lok);
  // Adding 0 turns a rounded -0 into 0, which toEqual would otherwise tell apart.
  expect(raeder.map(({ y, r }) => Math.round(y + r) + 0)).toEqual([0, 0, 0]);
  expect(raeder.some(({ klotz }) => klotz.length > 0)).toBe(true);
  expect(dampf.map(({ art }) => art)).toContain("pfeife");
});

it("teilt nur hohe Fenster am Kämpfer", () => {
  // 2.5 is below the limit of 3 and gives one pane, 8 gives two.
  expect([2.5, 8].map((height) => scheibenVon({ x: 0, y: 0, width: 5, height, schein: false }).length)).toEqual([1, 2]);
});
