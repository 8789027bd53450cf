/*
 * Turns one drawing into a labelled picture with a person for scale, and a set of placed pictures
 * into a PNG page. zieheAb first measures the drawing, then rasters it to its exact box and wraps
 * the PNG in SVG markup. druckeSeite only shifts those finished pieces to their places and rasters
 * the whole. Drawings have their ground at y = 0 and grow upwards into negative y.
 */
import { Resvg } from "@resvg/resvg-js";
import type { Kasten, Platz } from "./satz.ts";
import type { Bogenbild } from "./thema.ts";

const RAND = 8;
const SCHRIFTZEILE = 18;
/**
 * Estimated width of a letter at font size 12; it only reserves room for the name.
 */
const BUCHSTABE = 6.6;
const MENSCH_M = 1.75;
const HIMMEL = "#dbe7ee";

/** Ein fertig gerastertes Bild mit Mensch und Namen. */
export interface Abzug extends Kasten {
  markup: string;
}

const svg = (masse: string, inhalt: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" ${masse}>${inhalt}</svg>`;

/** Die Schriften des Rechners zu laden dauert länger als die meisten Bilder. */
const oeffne = (text: string) => new Resvg(text, { font: { loadSystemFonts: text.includes("<text") } });

/**
 * The figure is drawn in metres with its feet at y = 0 and scaled afterwards. The head's centre
 * lies at 0.12 - 1.75 = -1.63, so its top reaches exactly -1.75.
 */
function mensch(x: number, boden: number, pxJeMeter: number): string {
  const leib = "M.1 0V-.8H0V-1.48H.5V-.8H.4V0H.28V-.75H.22V0Z";
  return (
    `<g transform="translate(${x} ${boden}) scale(${pxJeMeter})" fill="#8a2b22">` +
    `<circle cx=".25" cy="${0.12 - MENSCH_M}" r=".12"/><path d="${leib}"/></g>`
  );
}

/** Jedes Bild wird für sich gerastert, damit gleiche Kennungen zweier Bilder einander nicht stören. */
export function zieheAb(bild: Bogenbild, pxJeMeter: number): Abzug {
  const inhalt = bild.zeichne(pxJeMeter);
  // Embedded image data is cut out first, because base64 text may contain "NaN" by chance.
  const unsinn = /NaN|undefined|Infinity/.exec(inhalt.replace(/base64,[^"]*/g, ""));
  if (unsinn) throw new Error(`"${unsinn[0]}" im Bild`);
  const kasten = oeffne(svg('width="100" height="100"', inhalt)).getBBox();
  if (!kasten) throw new Error("das Bild ist leer");

  const links = Math.floor(kasten.x) - 1;
  // The box always takes in the person's height and the ground line. At 18 px per metre a drawing
  // from y = -20 to 0 gives oben = floor(-31.5) - 1 = -33 and h = 0 + 1 + 33 = 34.
  const oben = Math.floor(Math.min(kasten.y, -MENSCH_M * pxJeMeter)) - 1;
  const b = Math.ceil(kasten.x + kasten.width) + 1 - links;
  const h = Math.ceil(Math.max(kasten.y + kasten.height, 0)) + 1 - oben;
  const png = oeffne(svg(`width="${b}" height="${h}" viewBox="${links} ${oben} ${b} ${h}"`, inhalt))
    .render()
    .asPng();

  const bildX = RAND + Math.ceil(0.7 * pxJeMeter);
  // The image's top edge, at RAND, shows y = oben, so the ground lands at RAND - oben, for oben =
  // -33 at 41.
  const boden = RAND - oben;
  const breite = Math.max(bildX + b, RAND + Math.ceil(bild.name.length * BUCHSTABE)) + RAND;
  // The ampersand goes first, or it would escape the one in "&lt;" again.
  const name = bild.name.replaceAll("&", "&amp;").replaceAll("<", "&lt;");
  const markup =
    `<path d="M${RAND} ${boden + 0.5}H${breite - RAND}" stroke="#7d8f66"/>` +
    mensch(RAND, boden, pxJeMeter) +
    `<image x="${bildX}" y="${RAND}" width="${b}" height="${h}" href="data:image/png;base64,${png.toString("base64")}"/>` +
    `<text x="${RAND}" y="${RAND + h + 13}" font-size="12" font-family="DejaVu Sans, Arial, sans-serif">${name}</text>`;
  return { breite, hoehe: RAND + h + SCHRIFTZEILE, markup };
}

export function druckeSeite(plaetze: readonly Platz<Abzug>[]): Buffer {
  const breite = Math.max(...plaetze.map(({ x, inhalt }) => x + inhalt.breite));
  const hoehe = Math.max(...plaetze.map(({ y, inhalt }) => y + inhalt.hoehe));
  const bilder = plaetze.map(({ x, y, inhalt }) => `<g transform="translate(${x} ${y})">${inhalt.markup}</g>`);
  const grund = `<rect width="100%" height="100%" fill="${HIMMEL}"/>`;
  return oeffne(svg(`width="${breite}" height="${hoehe}"`, grund + bilder.join("")))
    .render()
    .asPng();
}
