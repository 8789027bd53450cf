/*
 * Renders Pegelfeld to static markup and checks which of four marks appear for each pairing of
 * extra and action.
 */
import { createElement } from "react";
import { renderToStaticMarkup } from "react-dom/server";
import { expect, it } from "vitest";
import { Pegelfeld } from "./Pegel.tsx";

const GLAS = createElement("button", { type: "button", className: "glas" });
const auffuellen = (aus: boolean) => ({ text: "Auffüllen", aus, klick: () => {} });

it.each([
  ["ohne Glas wird das ganze Feld zur Taste", undefined, false, ["pegel--kauf", "Auffüllen"]],
  ["das Glas bleibt neben der Taste", GLAS, false, ["glas", "unterm-glas", "Auffüllen"]],
  ["gibt es nichts zu kaufen, bleibt nur das Glas", GLAS, true, ["glas"]],
])("%s", (_, extra, aus, zeigt) => {
  const feld = { art: "wasser", name: "Wasser", wert: 1, balken: null, fuss: null } as const;
  const bild = renderToStaticMarkup(createElement(Pegelfeld, { ...feld, extra, aktion: auffuellen(aus) }));
  const alles = ["pegel--kauf", "glas", "unterm-glas", "Auffüllen"];
  // Matches whole class names, modifier endings or button text. The plain "glas" must not be found
  // inside "unterm-glas", or the first mark would hide a missing glass.
  expect(alles.filter((teil) => new RegExp(`[ ">]${teil}["<]|--${teil}"`).test(bild))).toEqual(zeigt);
});
