/*
 * Renders SVG markup to pixels, asks for a snow mask over them and appends the snow to the markup
 * as an embedded PNG. The raster and the final image share one box, so the snow lands on the right
 * spots.
 */
import { Resvg } from "@resvg/resvg-js";
import { encode } from "fast-png";
import { bildkasten } from "../../src/welt3d/bilder/malstube/malauftrag.ts";
import { dachschneeMaske } from "../../src/welt3d/schnee/dach/dachschneeMaske.ts";
import { formenBild } from "../../src/welt3d/schnee/dach/formenBild.ts";
import { svgKasten } from "../../src/zeichnen/svg/svgKasten.ts";

/** Je Ton der Maske die Farbe, die ihm die Welt gibt. */
const FARBEN = new Map([
  [0, [58, 46, 36]],
  [140, [183, 196, 212]],
  [255, [240, 243, 247]],
]);
const HOECHSTENS_PX = 1024;

/** Die Zeichnung mit dem Schnee, den die Welt auf ihre Dächer legt. */
export function legeSchneeAuf(markup: string, jeMeter: number): string {
  const kasten = bildkasten(svgKasten(markup), "haus", jeMeter);
  const { x, y, width, height } = kasten;
  // Raster pixels per drawing unit: a box of 512 by 256 gives 2, hence 1024 by 512 pixels.
  const mass = HOECHSTENS_PX / Math.max(width, height);
  const [w, h] = [Math.ceil(width * mass), Math.ceil(height * mass)];
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}" viewBox="${x} ${y} ${width} ${height}" preserveAspectRatio="none">${markup}</svg>`;
  const gemalt = new Resvg(svg, { font: { loadSystemFonts: false } }).render().pixels;
  const maske = dachschneeMaske(gemalt, formenBild(markup, kasten, w, h).data, w, h, { pxM: mass * jeMeter });
  if (!maske) return markup;
  const data = new Uint8Array(4 * w * h);
  // Two mask bytes per pixel: the first says whether snow lies there, the second is its tone. Each
  // tone that occurs needs an entry in FARBEN, or the spread throws. Other pixels stay
  // transparent.
  for (let i = 0; i < w * h; i++) if (maske[2 * i]) data.set([...FARBEN.get(maske[2 * i + 1])!, 255], 4 * i);
  const png = Buffer.from(encode({ width: w, height: h, data })).toString("base64");
  return `${markup}<image x="${x}" y="${y}" width="${width}" height="${height}" preserveAspectRatio="none" href="data:image/png;base64,${png}"/>`;
}
