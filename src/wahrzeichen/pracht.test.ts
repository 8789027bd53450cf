/*
 * Checks the catalogue of landmarks as a whole and then draws every loaded one at several scales.
 * The tables are loaded by a top-level await, since describe.each needs its list before any test
 * runs. The pictures are examined as text: for broken values, height, snow marks and colours.
 */
import { describe, expect, it } from "vitest";
import { WAHRZEICHENMASSE } from "../zug/strecke/wahrzeichenmasse.ts";
import { ladeAllePracht, ladeText } from "./pracht.ts";
import { prachtbau } from "./prachtbau.ts";
import { FUNDSTELLEN } from "./verzeichnis.ts";

const TAG = "#cfd8de";
const NACHT = "#ffd98a";
const PRACHT = await ladeAllePracht();
/** Ihre Dächer liegen hinter Brüstungen, oder sie haben keine. */
const OHNE_DACH = new Set([
  "brandenburger_tor",
  "duomo_milano",
  "ludwigsmonument_darmstadt",
  "nordertor",
  "porta_nigra",
  "rathaus_altona",
  "rathaus_zittau",
  "schloss_babelsberg",
]);

/** Der höchste Punkt aller Rechtecke, Kreise, Vielecke und Pfadanfänge, in Pixeln über dem Boden. */
function hoehePx(bild: string): number {
  // Takes the y after an attribute, after a comma in a point list, or after the x of M and L.
  const stellen = bild.matchAll(/(?: y="| cy="| y[12]="|\d,|[ML]-?[\d.]+ )(-?[\d.]+)/g);
  // y grows downwards, so heights are negative: -900 counts as 900, which is 50 m at 18 pixels per
  // metre. Starting from 0 ignores points below the ground.
  return [...stellen].reduce((hoehe, [, y]) => Math.max(hoehe, -Number(y)), 0);
}

it("verzeichnet genau die Wahrzeichen, deren Maße die Strecke kennt", () => {
  expect([...FUNDSTELLEN.keys()].sort()).toEqual(Object.keys(WAHRZEICHENMASSE).sort());
});

it("hat in jeder Tafel alle ihre Zeichnungen", () => {
  const fehlende = [...FUNDSTELLEN].filter(([was]) => !PRACHT.has(was));
  expect(fehlende.map(([was]) => was)).toEqual([]);
});

describe.each([...PRACHT])("%s", (was, { B, H }) => {
  const zeichne = (jeMeter: number, licht = TAG, wasser = false) =>
    prachtbau(was, 0, 0, jeMeter * B, licht, { wasser });

  it("ist in jeder Feinheit gültig, so hoch wie angegeben und wird von nah nicht ärmer", () => {
    const bilder = [1, 2, 18].map((jeMeter) => zeichne(jeMeter));
    for (const bild of [...bilder, zeichne(2, TAG, true)]) {
      // Finds values that slipped into the text, such as NaN or false, and negative sizes; the
      // match itself appears when the test fails.
      expect(/NaN|undefined|Infinity|null|false|\[object|>,|(?:width|height| r)="-/.exec(bild)?.[0]).toBeUndefined();
    }
    expect(bilder[2].length).toBeGreaterThan(bilder[0].length);
    expect(Math.abs(hoehePx(bilder[2]) / 18 - H)).toBeLessThan(1.5);
  });

  it("nennt im Bild, worauf Schnee liegt", () => {
    expect(/data-schnee="(?:dach|boden)"/.test(zeichne(18))).toBe(!OHNE_DACH.has(was));
  });

  it("ändert bei Nacht nichts als das Glas", () => {
    // Both glass colours are removed from both pictures, so any other difference between day and
    // night remains.
    const ohneGlas = (licht: string) => zeichne(4, licht).replaceAll(TAG, "").replaceAll(NACHT, "");
    expect(ohneGlas(NACHT) === ohneGlas(TAG)).toBe(true);
  });

  it("hat einen Text und Maße für die Zeitung", async () => {
    const prosa = await ladeText(was);
    // One line of 142 to 592 characters, counting the first character and the closing mark.
    expect(prosa?.text).toMatch(/^\S.{140,590}[.!]$/);
    expect(prosa?.masse).toMatch(/\d m\b/);
  });
});
