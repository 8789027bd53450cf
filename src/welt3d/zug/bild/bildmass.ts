// Wo in einer Seitenansicht Räder, Klötze und Dampfaustritte liegen, und wo ein Punkt der Zeichnung in der Welt.
import { type Matrix4, Vector3 } from "three";
import { ZEICHEN_EINHEITEN_JE_METER as JE_METER, type Punkt } from "../../../zeichnen/fahrzeug/formen.ts";
import { type Abbildung, GLEICH, leseTransform, leseZahlen, verkette } from "../../../zeichnen/svg/abbildung.ts";
import { leseSvgBaum, type SvgKnoten } from "../../../zeichnen/svg/svgBaum.ts";

export interface Bildrad extends Punkt {
  kennung: string;
  r: number;
  klotz: Punkt[];
}

/** In Zeicheneinheiten: x ab der Spitze nach hinten, y ab Schienenoberkante nach unten. */
export interface Fahrzeugmass {
  dampf: (Punkt & { art: string })[];
  raeder: Bildrad[];
}

interface Karte {
  mesh: { matrixWorld: Matrix4 };
  laengeM: number;
  hoeheM: number;
  ay: number;
  cx: number;
  mitteM: number;
}

export const bildeAb = (m: Abbildung, x: number, y: number): Punkt => ({
  x: m[0] * x + m[2] * y + m[4],
  y: m[1] * x + m[3] * y + m[5],
});

/**
 * Anything but exactly two numbers counts as no point, a missing attribute too.
 */
function lesePunkt(text: string | undefined, m: Abbildung): Punkt | undefined {
  const zahlen = leseZahlen(text ?? "");
  return zahlen.length === 2 ? bildeAb(m, zahlen[0], zahlen[1]) : undefined;
}

/**
 * Walks the tree once and carries the transforms along. Klötze are assigned only afterwards, since
 * one may stand in the markup before its wheel.
 */
export function vermesseFahrzeugbild(markup: string): Fahrzeugmass {
  const mass: Fahrzeugmass = { dampf: [], raeder: [] };
  const kloetze: Punkt[] = [];
  const besuche = ({ werte, kinder }: SvgKnoten, aussen: Abbildung) => {
    // An element's own transform counts for its points too, so they are read only after this.
    const m = verkette(aussen, leseTransform(werte.transform));
    const { "data-hebel": art, "data-rad": kennung } = werte;
    const dampf = lesePunkt(werte["data-dampf"], m);
    const klotz = lesePunkt(werte["data-klotz"], m);
    if (art && dampf) mass.dampf.push({ art, ...dampf });
    if (klotz) kloetze.push(klotz);
    if (kennung !== undefined) {
      // The radius grows with the drawing: `data-r` 8 under a doubling gives 16. A missing value,
      // a zero or something that is no number becomes 5.
      const r = (Number(werte["data-r"]) || 5) * Math.hypot(m[0], m[1]);
      mass.raeder.push({ kennung, ...bildeAb(m, 0, 0), r, klotz: [] });
    }
    for (const kind of kinder) besuche(kind, m);
  };
  besuche(leseSvgBaum(markup), GLEICH);
  // Without wheels the `reduce` below would throw, as it has no starting value.
  for (const klotz of mass.raeder.length > 0 ? kloetze : []) {
    const zumReifen = ({ x, y, r }: Bildrad) => Math.abs(Math.hypot(klotz.x - x, klotz.y - y) - r);
    const rad = mass.raeder.reduce((a, b) => (zumReifen(b) < zumReifen(a) ? b : a));
    // Measured from the tread and not from the hub: at radius 20 a klotz belongs to the nearest
    // wheel if it is less than 12 units from its rim. Others are dropped.
    if (zumReifen(rad) < 0.6 * rad.r) rad.klotz.push(klotz);
  }
  return mass;
}

/** Die Lage im Zug. */
export const bildXZuStreckeM = ({ mitteM, cx }: Karte, x: number): number => mitteM - (x - cx) / JE_METER;

export function bildPunktInWelt(teil: Karte, x: number, y: number, tiefe = 0, ziel = new Vector3()): Vector3 {
  const hoehe = teil.hoeheM * JE_METER;
  // Gets back the upper edge of the box: with height 420 and `ay` 20/420 it is -400. The rail, y =
  // 0, then lies at 0.5 - 400/420, about -0.45 on the unit quad.
  const oben = (teil.ay - 1) * hoehe;
  ziel.set((x - teil.cx) / (teil.laengeM * JE_METER), 0.5 - (y - oben) / hoehe, tiefe);
  // `matrixWorld` is taken as it stands, so it must be up to date. A `ziel` handed in is
  // overwritten and returned.
  return ziel.applyMatrix4(teil.mesh.matrixWorld);
}
