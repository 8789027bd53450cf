/*
 * Turns a country, a size and a station name into a drawing function that returns one SVG group.
 * The nominal width is looked up once, when that function is made; each drawing call then builds
 * its own pen and palette. Building parts and equipment share both, so they agree in scale and
 * colour.
 */
import { neuerBahnhofsstift } from "../../zeichnen/bahnhof/bahnhofsstift.ts";
import { loeseBaupalette } from "../../zeichnen/haus/palette.ts";
import { bindeNennbreite } from "../../zeichnen/stift/kern.ts";
import { neuerMeterstift } from "../../zeichnen/stift/meterstift.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Bauzeichner } from "../../zeichnen/stift/typen.ts";
import { zeichneFormteil } from "../../zeichnen/teile/formteil.ts";
import { BAHNHOFSBAUTEN, breiteVon } from "../bahnhofsbauten.ts";
import { BAHNHOFSAUSSTATTUNG } from "./ausstattung.ts";
import type { Bahnhofsgroesse, Bahnhofsland } from "./entwurf.ts";

/** Der Zeichner der Gleisseite eines Empfangsgebäudes, mit dem Namen des Bahnhofs daran. */
export function bahnhofsaufriss(land: Bahnhofsland, groesse: Bahnhofsgroesse, name: string): Bauzeichner {
  const breiteM = breiteVon(land, groesse);
  const zeichne: Bauzeichner = (x, boden, breite, licht, zufall) => {
    // The requested width is spread over the nominal metres, so parts and equipment can be placed
    // in metres: 126 units over 7 metres make 18 units each.
    const stift = neuerBahnhofsstift(neuerMeterstift(x, boden, breite, breiteM));
    // The palette draws from zufall before any part is painted, and the same source travels on
    // inside it. With a seeded source, moving this line changes the picture. The two keys after
    // the spread override equally named ones from the palette.
    const palette = { ...loeseBaupalette({}, zufall), zufall, kreuz: false };
    const bau = je(BAHNHOFSBAUTEN[land][groesse].teile, (teil) => zeichneFormteil(stift, teil, palette, licht));
    // The equipment comes after the parts because SVG paints later elements on top. Joining with
    // an empty string keeps the array's commas out of the markup.
    return `<g class="bahnhof">${bau}${BAHNHOFSAUSSTATTUNG[land][groesse](stift, palette, name, licht).join("")}</g>`;
  };
  return bindeNennbreite(breiteM, zeichne);
}
