/*
 * Wraps the unit pen so that drawings can be given in metres. Positions and sizes are divided by
 * `b` and handed on, so size limits, outlines and the thinning of single lines follow the unit
 * pen's rules; bundles of lines are written here directly, as one path. A finished pen can be
 * wrapped once more to shift what it draws upwards.
 */
import { neuerEinheitsstift } from "./einheitsstift.ts";
import { gueteAnteil, KLEIN_STRICH_M, strichArtFuer } from "./kern.ts";
import { formatiereZahl as zahl } from "./svgtext.ts";
import type { Zeichenstift } from "./typen.ts";

/** Ein Stift in Metern: `b` Meter sind `breitePx` Pixel. */
export function neuerMeterstift(
  x0: number,
  boden: number,
  breitePx: number,
  b: number,
  hoechsterUmrissM?: number,
): Zeichenstift {
  const px = (meter: number) => (meter / b) * breitePx;
  const gedeckelt = hoechsterUmrissM !== undefined;
  // Passing `undefined` lets the default nominal width take effect, which is read now, when the
  // pen is made.
  const einheit = neuerEinheitsstift(x0, boden, breitePx, undefined, gedeckelt ? px(hoechsterUmrissM) : undefined);
  const X = (x: number) => einheit.X(x / b);
  const Y = (y: number) => einheit.Y(y / b);
  // A length has no origin and no reversed axis, unlike `X` and `Y`, so it suits relative path
  // commands.
  const L = (meter: number) => px(meter).toFixed(2);
  let klein: Zeichenstift | undefined;

  const stift: Zeichenstift = {
    b,
    X,
    Y,
    px,
    get klein() {
      // Built on first use and then kept. A capped pen returns itself, so the chain ends after one
      // step.
      return (klein ??= gedeckelt ? stift : neuerMeterstift(x0, boden, breitePx, b, KLEIN_STRICH_M));
    },
    eck: (punkte, fuellung, rand) =>
      einheit.eck(
        punkte.map(([x, y]) => [x / b, y / b]),
        fuellung,
        rand,
      ),
    kasten: (x, y, w, h, fuellung, rand) => einheit.kasten(x / b, y / b, w / b, h / b, fuellung, rand),
    pfad: (weg, fuellung, rand) => einheit.pfad(() => weg(X, Y, L), fuellung, rand),
    strich: (x1, y1, x2, y2, farbe, gewicht) => einheit.strich(x1 / b, y1 / b, x2 / b, y2 / b, farbe, gewicht),
    bogen: (x, y, w, h, fuellung, rand) => einheit.bogen(x / b, y / b, w / b, h / b, fuellung, rand),
    kreis: (cx, cy, r, fuellung, rand) => einheit.kreis(cx / b, cy / b, r / b, fuellung, rand),
    buendel(linien, farbe, dickeM, wahl) {
      const art = wahl?.art ?? strichArtFuer(dickeM);
      const anteil = art ? gueteAnteil(art) : 1;
      if (anteil === 0 || !linien.length) return "";
      let weg = "";
      // At a share below 1 every second line is drawn, starting with the first: of five, those at
      // 0, 2 and 4.
      for (let i = 0; i < linien.length; i += anteil === 1 ? 1 : 2) {
        const linie = linien[i];
        weg += `M${X(linie[0])} ${Y(linie[1])}L${X(linie[2])} ${Y(linie[3])}`;
      }
      const muster = wahl?.strich ? ` stroke-dasharray="${wahl.strich.map((m) => zahl(px(m))).join(" ")}"` : "";
      return `<path d="${weg}" fill="none" stroke="${farbe}" stroke-width="${zahl(px(dickeM))}"${muster}/>`;
    },
  };
  return stift;
}

/** Hebt alle Formen um `um` Meter. `X`, `Y` und `klein` bleiben am Boden. */
export function hebeStift(stift: Zeichenstift, um: number): Zeichenstift {
  // Spreading reads the `klein` getter, so the small pen is made here at the latest and carried
  // along as a plain value.
  return {
    ...stift,
    eck: (punkte, fuellung, rand) =>
      stift.eck(
        punkte.map(([x, y]) => [x, y + um]),
        fuellung,
        rand,
      ),
    kasten: (x, y, w, h, fuellung, rand) => stift.kasten(x, y + um, w, h, fuellung, rand),
    // A path converts its heights itself, so the shift has to go into the `Y` it receives; lengths
    // stay as they are.
    pfad: (weg, fuellung, rand) => stift.pfad((X, Y, L) => weg(X, (y) => Y(y + um), L), fuellung, rand),
    strich: (x1, y1, x2, y2, farbe, gewicht) => stift.strich(x1, y1 + um, x2, y2 + um, farbe, gewicht),
    bogen: (x, y, w, h, fuellung, rand) => stift.bogen(x, y + um, w, h, fuellung, rand),
    kreis: (cx, cy, r, fuellung, rand) => stift.kreis(cx, cy + um, r, fuellung, rand),
    buendel: (linien, farbe, dickeM, wahl) =>
      stift.buendel(
        linien.map(([x1, y1, x2, y2]) => [x1, y1 + um, x2, y2 + um]),
        farbe,
        dickeM,
        wahl,
      ),
  };
}
