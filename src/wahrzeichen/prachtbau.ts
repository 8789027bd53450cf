import { massstab } from "../zeichnen/elemente/massstab.ts";
import { alsWand } from "../zeichnen/elemente/schneelast.ts";
import { streuung } from "../zug/grund/zufall.ts";
import { PRACHT } from "./pracht.ts";
import { stutzeTraufschatten } from "./traufschatten.ts";

/** So weit reicht der Ausschnitt über das Wasser, in Pixeln. */
const UEBER_WASSER_PX = 4000;

/** Ein Wahrzeichen sieht überall gleich aus. */
export function saatFuer(was: string): number {
  return [...was].reduce((saat, zeichen) => (saat * 31 + zeichen.charCodeAt(0)) % 9973, 7);
}

function schneideAmWasser(bild: string, was: string, x: number, y: number, breitePx: number): string {
  const kennung = `wzs-${was}-${Math.round(10 * x)}-${Math.round(10 * y)}`;
  const [links, oben, breite] = [x - breitePx, y - UEBER_WASSER_PX, 3 * breitePx].map((mass) => mass.toFixed(1));
  const ausschnitt = `<rect x="${links}" y="${oben}" width="${breite}" height="${UEBER_WASSER_PX}"/>`;
  return `<defs><clipPath id="${kennung}">${ausschnitt}</clipPath></defs><g clip-path="url(#${kennung})">${bild}</g>`;
}

/**
 * Zeichnet ein geladenes Wahrzeichen (`ladePracht`) mit dem linken Ende seiner Bodenlinie bei (`x`, `y`).
 * Mit `wasser` liegt dort der Wasserspiegel; ohne `bett` entfällt das Flussbett.
 */
export function prachtbau(
  was: string,
  x: number,
  y: number,
  breitePx: number,
  licht: string,
  { wasser = false, bett = true } = {},
): string {
  const eintrag = PRACHT.get(was);
  if (!eintrag) return "";
  const bodenY = y + (wasser ? ((eintrag.spiegel ?? 0) * breitePx) / eintrag.B : 0);
  const stift = { ...massstab(x, bodenY, breitePx, eintrag.B), wasser, ohneBett: !bett, patina: true };
  const bild = eintrag.zeichne(stift, licht, streuung(saatFuer(was)));
  const { svg: roh, vorn = "" } = typeof bild === "string" ? { svg: bild } : bild;
  const svg = stutzeTraufschatten(roh);
  return alsWand(wasser ? schneideAmWasser(svg, was, x, y, breitePx) : svg, vorn);
}
