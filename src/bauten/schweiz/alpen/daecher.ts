/*
 * Draws roofs, their stones and the chimneys as strings that the house drawings place among their
 * own layers. The gable roof, its purlin ends and its slab joints take their height from one
 * shared underside line, so they stay aligned when eaves, ridge or width change. Pieces are joined
 * in painting order, shadows first and the covering over them. The weighting stones take their
 * randomness from the caller's generator, while a chimney's variation is derived from the position
 * passed in.
 */
import { fuegeSchichten } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { giebellinie } from "../../../zeichnen/haus/hof/umrisse.ts";
import { kaminStreuung } from "../../../zeichnen/haus/kamin.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { merkeRechteckKopf } from "../../../zeichnen/stift/kopfpunkte.ts";
import { je, schritte, zaehle } from "../../../zeichnen/stift/teilung.ts";
import type { Linie, Punkt, Zufall } from "../../../zeichnen/stift/typen.ts";
import { linienzug, trapez } from "../../../zeichnen/stift/weg.ts";
import { SUEDHOF_LINIE, SUEDHOF_SCHATTEN } from "./farben.ts";
import type { Suedhofstift } from "./stift.ts";

/** Die Unterkante eines Dachs über der Giebelfront, geradeaus über die Wände hinaus. */
export function dachUnterkante(xl: number, xr: number, traufe: number, first: number, x: number, luft = 0.05): number {
  // Beyond the walls the line keeps falling: with walls from 0 to 16, `traufe` 4.2 and `first`
  // 7.27, x = -1.4 gives about 3.61.
  return giebellinie(xl, xr, traufe, first)(x) - luft;
}

interface Giebelfrontdachwahl {
  schatten?: number;
  /** Stellen, Größe und Farbe der Pfettenköpfe. */
  pfetten?: readonly number[];
  /**
   * Side of the square purlin end; nine tenths of it hang below the underside.
   */
  pg?: number;
  pfarbe?: string;
  /** Zahl der Lagen in der Deckung. */
  linien?: number;
  linienFarbe?: string;
}

export function zeichneGiebelfrontdach(
  s: Suedhofstift,
  xl: number,
  xr: number,
  traufe: number,
  first: number,
  farbe: string,
  ueber: number,
  dicke: number,
  wahl: Giebelfrontdachwahl = {},
): string {
  const { schatten = 0.3, pfetten = [], pg = 0.22, pfarbe = "#3a2a1c", linien = 0, linienFarbe = SUEDHOF_LINIE } = wahl;
  const unten = (x: number) => dachUnterkante(xl, xr, traufe, first, x);
  // Eave, ridge and eave again, lifted by `hub`. The lift is vertical, so `dicke` is measured
  // upright and not across the slope.
  const winkel = (vor: number, hub: number) =>
    [xl - vor, (xl + xr) / 2, xr + vor].map((x): Punkt => [x, unten(x) + hub]);
  // The second run is reversed so that the outline closes into a strip instead of crossing itself.
  // A negative `hub` puts the strip below the underside, as the shadow needs.
  const band = (vor: number, hub: number) => [...winkel(vor, 0), ...winkel(vor, hub).reverse()];
  // Splits the thickness evenly and leaves its edges free: `dicke` 0.3 with two lines gives 0.1
  // and 0.2.
  const lagen = zaehle(linien).flatMap((i) => linienzug(winkel(ueber - 0.05, (dicke * (i + 1)) / (linien + 1))));
  return (
    s.eck(band(0, -schatten), SUEDHOF_SCHATTEN, false) +
    s.felder(
      pfetten.map((x) => [x - pg / 2, unten(x) - 0.9 * pg, pg, pg]),
      pfarbe,
    ) +
    s.eck(band(ueber, dicke), farbe) +
    s.striche(lagen, linienFarbe, 0.7)
  );
}

/** Die Stöße der Steinplatten in der Dachkante; `frei` bleibt es beidseits des Firsts. */
export function zeichnePlattenfugen(
  s: Suedhofstift,
  traufe: number,
  first: number,
  dicke: number,
  stellen: readonly number[],
  frei: number,
): string {
  // The walls are taken to run from 0 to `s.W`, so the roof beneath the joints must use the same
  // span.
  const mitte = s.W / 2;
  const fugen = stellen
    .filter((x) => Math.abs(x - mitte) >= frei)
    .map((x): Linie => {
      const y = dachUnterkante(0, s.W, traufe, first, x);
      // The upper end leans 0.04 towards the ridge; the 0.02 at both ends keeps the joint inside
      // the roof edge.
      return [x, y + 0.02, x + 0.04 * Math.sign(mitte - x), y + dicke - 0.02];
    });
  return s.striche(fugen, "#45423d", 0.7);
}

interface Beschwerung {
  stellen: readonly number[];
  /** Wie oft ein Stein fehlt, wie weit er verrutscht und um wie viel er größer gerät. */
  luecken: number;
  streuung: number;
  zuwachs: number;
  latte: { anteil: number; versatz: number; r: number; bis: number };
}

/** Steine und Lattenenden auf einem Schindeldach; `auflage` ist die Höhe der Steinmitten. */
export function zeichneSchwersteine(
  s: Suedhofstift,
  zufall: Zufall,
  auflage: (x: number) => number,
  { stellen, luecken, streuung, zuwachs, latte }: Beschwerung,
): string {
  const steine: { x: number; r: number }[] = [];
  const latten: number[] = [];
  // A gap uses one number from `zufall`, a placed stone four, and the colours follow after the
  // loop. Another order gives another picture for the same numbers.
  for (const x of stellen) {
    if (zufall() < luecken) continue;
    steine.push({ x: x + (zufall() - 0.5) * streuung, r: 0.1 + zuwachs * zufall() });
    // Measured from the nominal place, not from the shifted stone.
    if (zufall() < latte.anteil && x + latte.versatz < latte.bis) latten.push(x + latte.versatz);
  }
  return (
    je(steine, ({ x, r }) => s.kreis(x, auflage(x), r, waehleAus(zufall, ["#8d877e", "#9a948a"]))) +
    je(latten, (x) => s.kreis(x, auflage(x) - 0.02, latte.r, "#4a3a2a", false))
  );
}

/** Sein Schatten reicht höchstens von `sl` bis `sr`. */
export function zeichneKlebdach(
  s: Suedhofstift,
  xl: number,
  xr: number,
  y: number,
  h: number,
  farbe: string,
  sl = 0,
  sr = s.W,
): string {
  // Cuts the shadow but not the roof: from -0.3 to 10.3 on a wall 10 wide, the shadow runs from 0
  // to 10.
  const [von, bis] = [Math.max(xl, sl), Math.min(xr, sr)];
  return (
    s.kasten(von, y - 0.28, bis - von, 0.28, SUEDHOF_SCHATTEN, false) +
    s.eck(trapez((xl + xr) / 2, xr - xl, xr - xl - 0.16, y, y + h), farbe)
  );
}

/**
 * `reihen` is the distance between the course lines, not their number; `walm` is the inset of the
 * top edge on either side.
 */
interface Dachflaechenwahl {
  /** Von `l` bis `r` fällt der Schatten auf die Wand. */
  l?: number;
  r?: number;
  schatten?: number;
  walm?: number;
  reihen?: number;
  reihenFarbe?: string;
}

export function zeichneDachflaeche(
  s: Suedhofstift,
  xl: number,
  xr: number,
  traufe: number,
  oben: number,
  farbe: string,
  { l, r = s.W, schatten = 0.35, walm = 0, reihen = 0, reihenFarbe = "#00000030" }: Dachflaechenwahl = {},
): string {
  const lagen = schritte(traufe + reihen, oben - 0.4 * reihen, reihen).map((y): Linie => {
    // Follows the sloping side: with `walm` 2, a line at half height is set in by 1.05.
    const einzug = (walm * (y - traufe)) / (oben - traufe) + 0.05;
    return [xl + einzug, y, xr - einzug, y];
  });
  // `l` is compared with undefined because 0 is a valid left edge.
  return fuegeSchichten([
    l !== undefined && s.kasten(l, traufe - schatten, r - l, schatten, SUEDHOF_SCHATTEN, false),
    s.eck(trapez((xl + xr) / 2, xr - xl, xr - xl - 2 * walm, traufe, oben), farbe),
    s.striche(lagen, reihenFarbe, 0.7),
  ]);
}

export function zeichneSuedhofkamin(
  s: Suedhofstift,
  x: number,
  y0: number,
  oben: number,
  b: number,
  farbe: string,
  kappe = "#6a655e",
): string {
  const { hoch, breit } = kaminStreuung(x, y0);
  const [breite, hoehe] = [b * breit, (oben - y0) * hoch];
  // Keeps the shaft centred on its nominal place: `b` 0.6 scaled to 0.54 moves the left edge by
  // 0.03. `oben` is likewise nominal, so the cap sits on the scaled height.
  const links = x + (b - breite) / 2;
  return (
    s.kasten(links, y0, breite, hoehe, farbe) +
    merkeRechteckKopf(s.kasten(links - 0.1, y0 + hoehe, breite + 0.2, 0.12, kappe))
  );
}
