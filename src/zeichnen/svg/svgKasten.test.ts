/*
 * Runs small SVG snippets through the bounding box calculation and compares position and size with
 * hand-worked numbers. A second group checks the tree reader on entities and style precedence, and
 * checks which construct leseFiguren reports as needing a browser.
 */
import { describe, expect, it } from "vitest";
import { leseFiguren } from "./figuren.ts";
import { leseSvgBaum } from "./svgBaum.ts";
import { svgKasten } from "./svgKasten.ts";

describe("svgKasten", () => {
  // Expected values are x, y, width, height. The stroke of width 6 reaches 3 to each side, less
  // the margin of 1, hence -2 and 14. In the nested groups, (3,1) turns to (-1,3), scales to (2,3)
  // and shifts to (12,3).
  it.each([
    ["Rechteck", '<rect x="2" y="-8" width="4" height="8"/>', [2, -8, 4, 8]],
    ["Kreis", '<circle cx="1" cy="1" r="5"/>', [-4, -4, 10, 10]],
    ["Kurve ohne ihren Griff", '<path d="M0 0Q5 -20 10 0"/>', [0, -10, 10, 10]],
    ["relative Befehle, knapp geschrieben", '<path d="m1 1h4v-3.5l-.5-.5z m10,0 1,1"/>', [1, -3, 11, 5]],
    ["Rundbogen nach oben", '<path d="M0 0v-6a3 3 0 016 0v6Z"/>', [0, -9, 6, 9]],
    ["Bogen nach unten mit zu kleinem Radius", '<path d="M0 0A1 1 0 0 0 8 0"/>', [0, 0, 8, 4]],
    ["gespiegelte Kurve", '<path d="M0 0Q5 -10 10 0T20 0"/>', [0, -5, 20, 10]],
    [
      "Gruppen in Gruppen",
      '<g transform="translate(10 0) scale(-2 1)"><g transform="rotate(90)"><line x2="3" y2="1"/></g></g>',
      [10, 0, 2, 3],
    ],
    ["dicker Strich", '<line x2="10" stroke="#000" stroke-width="6"/>', [-2, -2, 14, 4]],
    [
      "Ausschnitt",
      '<defs><clipPath id="a"><rect x="-99" y="-99" width="198" height="99"/></clipPath></defs><g clip-path="url(#a)"><rect y="-4" width="2" height="30"/></g>',
      [0, -4, 2, 4],
    ],
    ["Pfad bis zum ersten Fehler", '<path d="M0 0L4 4LNaN 9L50 50"/>', [0, 0, 4, 4]],
    ["nichts", "<g></g>", [0, 0, 0, 0]],
  ])("%s", (_, markup, soll) => {
    // Relies on the box listing its keys as x, y, width, height; two decimals absorb rounding in
    // arcs and matrices.
    expect(Object.values(svgKasten(markup))).toEqual(soll.map((wert) => expect.closeTo(wert, 2)));
  });
});

describe("Zeichnungen lesen", () => {
  it("entschlüsselt Text und lässt `style` vorgehen", () => {
    const [text] = leseSvgBaum(
      `<text fill="red" style="fill: blue" font-family="a>b">M&#252;ller &amp; Co</text>`,
    ).kinder;
    expect(text).toMatchObject({ text: "Müller & Co", werte: { fill: "blue", "font-family": "a>b" } });
  });

  // Null means nothing needs the browser; otherwise the value names the construct.
  it.each([
    ['<g fill="#123"><path d="M0 0h1"/><text>A</text></g>', null],
    ['<rect width="1" height="1" fill="url(#v)"/>', "url"],
    ['<g filter="url(#f)"/>', "filter"],
    ['<use href="#a"/>', "use"],
  ])("meldet, was nur der Browser malen kann: %s", (markup, fremd) => {
    expect(leseFiguren(markup).fremd).toBe(fremd);
  });
});
