// Rohre, Bänder, Deckel und anderes Kleinzeug, das an Loks, Tendern und Wagen sitzt.
import { zeichneSchildschrift } from "./beschriftung.ts";
import { heller, messingFarbe, schattiere } from "./farben.ts";
import {
  ellipse,
  feld,
  gruppe,
  kreis,
  linie,
  mittig,
  type Paar,
  pfad,
  rechteck,
  senkrecht,
  svg,
  waagrecht,
  wegDurch,
} from "./formen.ts";
import type { Tagesfarben } from "./palette.ts";
import { fein, strich, stumpf } from "./stile.ts";

/**
 * y grows downwards, so the whistle rises from fuss to fuss - hoehe, with the valve at 45 % of the
 * way. hoehe must be above about 1.82, or the lower rim of the bell would lie above its shoulders.
 */
export function zeichnePfeife(x: number, fuss: number, f: Tagesfarben, w: number, { hoehe = 4.2 } = {}): string {
  const messing = schattiere(messingFarbe(f));
  const ventil = fuss - 0.45 * hoehe;
  const oben = fuss - hoehe;
  // The control point lies 0.3 above oben, but the curve passes only halfway towards it and peaks
  // at oben + 0.05.
  const glocke =
    svg`M${x - 0.75} ${ventil - 0.6}L${x - 0.65} ${oben + 0.4}` +
    svg`Q${x} ${oben - 0.3} ${x + 0.65} ${oben + 0.4}L${x + 0.75} ${ventil - 0.6}Z`;
  return gruppe(
    "pfeife",
    feld(x - 0.45, x + 0.45, ventil, fuss, fein(messing.schatten, w)),
    mittig(x, ventil - 0.7, 1.6, 0.9, fein(messing.grund, w), 0.2),
    pfad(glocke, fein(messing.grund, w)),
    waagrecht(x - 0.8, x + 0.8, oben + 0.45 * (ventil - oben), strich(messing.schatten, 0.3)),
    linie(x + 0.4, oben + 0.6, x + 0.45, ventil - 0.9, stumpf(messing.licht, 0.3)),
    linie(x, ventil + 0.6, x + 2.2, ventil + 0.2, strich(schattiere(f.metall).schatten, 0.3)),
  );
}

/**
 * dicke is the full width of the pipe, from which the highlight and the flanges take their size.
 */
interface Leitungswahl {
  dicke?: number;
  ton?: string;
  /** Nummern der Punkte, an denen ein Flansch sitzt */
  flansche?: readonly number[];
}

/**
 * The same path is drawn twice, dark at full width and then light on top. For a dicke of 0.5 the
 * light line is 0.175 wide and moved up by 0.09, so on level runs it stays inside the pipe. A
 * number in flansche without a matching point throws when it is spread.
 */
export function zeichneLeitung(punkte: readonly Paar[], f: Tagesfarben, w: number, wahl: Leitungswahl = {}): string {
  const { dicke = 0.5, ton = f.metall, flansche = [] } = wahl;
  const rohr = schattiere(ton);
  const weg = wegDurch(punkte);
  return gruppe(
    "leitung",
    pfad(weg, strich(rohr.schatten, dicke)),
    pfad(weg, svg`${strich(rohr.licht, 0.35 * dicke)} transform="translate(0 ${-0.18 * dicke})"`),
    flansche.map((i) => kreis(...punkte[i], 0.9 * dicke, fein(ton, w))),
  );
}

/** Für viele Rohre oder Stangen aus demselben Metall. */
export function rohrleger(f: Tagesfarben, w: number, ton = f.metall) {
  // Colours and w are fixed once; each call then gives the thickness first and the points after
  // it. Flanges cannot be set this way.
  return (dicke: number, ...punkte: Paar[]) => zeichneLeitung(punkte, f, w, { dicke, ton });
}

/**
 * The highlight sits right of the middle and stops 0.3 short of both ends, so the band must be
 * longer than 0.6.
 */
export function zeichneKesselband(
  x: number,
  oben: number,
  unten: number,
  f: Tagesfarben,
  w: number,
  { ton = f.metall, breite = 0.6 }: { ton?: string; breite?: number } = {},
): string {
  return gruppe(
    "kesselband",
    mittig(x, oben, breite, unten - oben, fein(ton, w)),
    senkrecht(x + 0.18 * breite, oben + 0.3, unten - 0.3, strich(schattiere(ton).licht, 0.3 * breite)),
  );
}

export function zeichneDeckel(
  x: number,
  y: number,
  f: Tagesfarben,
  w: number,
  { breite = 3.2, ton = f.lok }: { breite?: number; ton?: string } = {},
): string {
  const blech = schattiere(ton);
  // y is the lower edge of the lid, which is 0.8 high. The handle therefore starts on its top and
  // rises another 0.7.
  const buegel = svg`M${x - 0.3 * breite} ${y - 0.8}Q${x - 0.3 * breite} ${y - 1.5} ${x - 0.05 * breite} ${y - 1.5}`;
  return gruppe(
    "deckel",
    mittig(x, y - 0.8, breite, 0.8, fein(blech.licht, w), 0.3),
    rechteck(x + breite / 2 - 0.6, y - 1.05, 0.6, 0.5, fein(blech.schatten, w)),
    pfad(buegel, strich(schattiere(f.metall).schatten, 0.25)),
  );
}

/** Die Tür von der Kante gesehen. */
export function zeichneRauchkammertuer(x: number, oben: number, unten: number, f: Tagesfarben, w: number): string {
  // The hinges sit at 28 % and 72 % of the height and the handle halfway between them. The leaf
  // keeps 0.4 away from both ends, so the height must exceed 0.8.
  const stahl = schattiere(f.metall);
  const hoehe = unten - oben;
  return gruppe(
    "rauchkammertuer",
    rechteck(x - 0.6, oben + 0.4, 0.7, hoehe - 0.8, fein(heller(f.schlot, 0.12), w), 0.3),
    [0.28, 0.72].map((anteil) => rechteck(x - 0.9, oben + anteil * hoehe - 0.3, 2.2, 0.6, fein(stahl.grund, w), 0.2)),
    waagrecht(x - 1.4, x + 0.2, oben + hoehe / 2, strich(stahl.licht, 0.35)),
  );
}

export interface Fabrikschild {
  nummer: number | string;
  jahr?: number | null;
}

function fabrikschrift(x: number, y: number, rx: number, ry: number, { nummer, jahr }: Fabrikschild, farbe: string) {
  // Without a year the number stands alone and larger. With one, both lines become smaller to
  // share the height, and the second gets less width because the oval narrows downwards.
  if (!jahr) return zeichneSchildschrift(x, y + 0.3 * ry, 0.75 * ry, 1.4 * rx, String(nummer), farbe);
  return (
    zeichneSchildschrift(x, y + 0.05 * ry, 0.62 * ry, 1.4 * rx, `No ${nummer}`, farbe) +
    zeichneSchildschrift(x, y + 0.58 * ry, 0.42 * ry, rx, String(jahr), farbe)
  );
}

/**
 * A missing, empty or zero nummer gives two plain strokes instead of text. The lettering follows
 * the side set in beschriftung.ts, so that side must be chosen before this call. The gloss comes
 * last and lies over the writing.
 */
export function zeichneFabrikschild(
  x: number,
  y: number,
  f: Tagesfarben,
  w: number,
  { rx = 1.7, ry = 1.05, schild }: { rx?: number; ry?: number; schild?: Fabrikschild } = {},
): string {
  const messing = schattiere(messingFarbe(f));
  const glanz = svg`M${x + 0.2 * rx} ${y - 0.75 * ry}A${0.9 * rx} ${0.9 * ry} 0 0 1 ${x + 0.85 * rx} ${y - 0.1 * ry}`;
  return gruppe(
    "fabrikschild",
    ellipse(x, y, rx, ry, fein(messing.grund, w)),
    ellipse(x, y, 0.84 * rx, 0.78 * ry, strich(messing.schatten, 0.12)),
    schild?.nummer
      ? fabrikschrift(x, y, rx, ry, schild, f.kontur)
      : [
          waagrecht(x - 0.5 * rx, x + 0.5 * rx, y - 0.18 * ry, strich(messing.schatten, 0.16)),
          waagrecht(x - 0.35 * rx, x + 0.35 * rx, y + 0.22 * ry, strich(messing.schatten, 0.13)),
        ],
    pfad(glanz, strich(messing.licht, 0.18)),
  );
}
