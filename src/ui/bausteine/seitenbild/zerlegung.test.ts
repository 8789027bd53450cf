/*
 * Sets out what zerlegeZeichnung must keep: pieces laid over each other in their order give the
 * same pixels as the whole drawing, and groups with a joint effect stay in one piece.
 */
import { Resvg } from "@resvg/resvg-js";
import { expect, it } from "vitest";
import { lokmotiv, type Motiv, wagenmotiv } from "./motive";
import { zerlegeZeichnung } from "./zerlegung";

/**
 * The view reaches from -hoehe down to the rail at 0, the same frame that bildadresse uses.
 */
const male = ({ von, bis, hoehe }: Motiv, inhalt: string) =>
  new Resvg(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${von} ${-hoehe} ${bis - von} ${hoehe}">${inhalt}</svg>`,
    { fitTo: { mode: "width", value: 600 }, font: { loadSystemFonts: false } },
  ).render().pixels;

const MOTIVE: [name: string, motiv: Motiv][] = [
  ["Lok voller Nieten", lokmotiv({ lok: "stes02" })],
  ["Wagen mit Vorlagen", wagenmotiv({ bild: "Personenwagen:dritte" })],
  ["offener Wagen", wagenmotiv({ bild: "Weizen" })],
];

it.each(MOTIVE)("legt aus den Stücken wieder dasselbe Bild: %s", async (_, motiv) => {
  const zeichnung = (await motiv.zeichne(1)).join("");
  const stuecke = zerlegeZeichnung(zeichnung);
  expect(stuecke.length).toBeGreaterThan(1);
  // Jedes ist für sich ein ganzes Bild.
  for (const stueck of stuecke) expect(() => male(motiv, stueck)).not.toThrow();
  expect(male(motiv, stuecke.join("")).equals(male(motiv, zeichnung))).toBe(true);
});

it("reißt nichts auseinander, was als Ganzes wirkt", () => {
  // With 200 shapes this is far above the 50 per piece, but the opacity forbids a cut until the
  // group is closed. The cut then falls on the very end, and no empty rest follows.
  const gruppe = `<g opacity="0.5">${'<rect width="1" height="1"/>'.repeat(200)}</g>`;
  expect(zerlegeZeichnung(gruppe)).toEqual([gruppe]);
  expect(zerlegeZeichnung("")).toEqual([""]);
});
