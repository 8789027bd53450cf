// Räder, Langträger und Achshalter unter einem Wagen.
import { zeichneTritt } from "../../fahrzeug/aufstieg.ts";
import { bildeRadgruppe } from "../../fahrzeug/beweglich.ts";
import { mischeFarbe, schattiere } from "../../fahrzeug/farben.ts";
import { zeichneAchslager, zeichneFeder } from "../../fahrzeug/federung.ts";
import { BEIDSEITS, feld, gruppe, mittig, reihe, wegDurch } from "../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../fahrzeug/palette.ts";
import { zeichnePufferbohle } from "../../fahrzeug/puffer.ts";
import { zeichneRadGlanz, zeichneSpeichenrad } from "../../fahrzeug/raeder.ts";
import { flaeche } from "../../fahrzeug/stile.ts";
import { maskiereText } from "../../stift/svgtext.ts";
import { zeichneNietreihe } from "../beschlaege.ts";
import {
  bohlenBei,
  GUETERACHSEN,
  GUETERWAGEN_EINHEITEN,
  KASTEN_ANFANG,
  LANGTRAEGER_OBEN,
  LANGTRAEGER_UNTEN,
  WAGEN_UMRISS,
  WAGENBODEN_Y,
  WAGENRAD_R,
} from "../masse.ts";
import { feineLinie, kraeftig, wege, zart } from "../striche.ts";
import type { Luftschlauchangabe } from "../typen.ts";
import type { Wagenfarben } from "../wagenfarben.ts";
import { zeichneGueterLuftbremse, zeichneHandbremsgestaenge } from "./bremsen.ts";

/**
 * Shared tone for springs, a blend of the frame and metal colours, so it follows the palette of
 * the day.
 */
export const federstahl = (f: Tagesfarben) => mischeFarbe(f.rahmen, f.metall, 0.45);

/** Die Räder heißen der Reihe nach `kennung` + a, b, c … Der Glanz dreht sich nicht mit. */
export function zeichneWagenrad(kennung: string, nummer: number, x: number, r: number, f: Tagesfarben): string {
  const rad = zeichneSpeichenrad(r, r < WAGENRAD_R ? 9 : 10, f, WAGEN_UMRISS);
  // `nummer` has to be 0 to 7, because the letter is picked from an eight-letter string and a
  // larger index would write "undefined" into the name. `kennung` comes from the caller and is
  // masked before it enters the markup.
  return bildeRadgruppe(maskiereText(kennung) + "abcdefgh"[nummer], r, x, rad) + zeichneRadGlanz(x, r, f);
}

/** Boden, Langträger und Pufferbohlen. */
export function zeichneWagenrahmen(laenge: number, f: Tagesfarben, wf: Wagenfarben): string {
  const eisen = schattiere(f.rahmen);
  const bohlen = bohlenBei(laenge);
  // The long beam is painted as a base with a light strip near the top and a dark one near the
  // bottom; the rivets at -10.95 run in the band left free between -11.75 and -10.1. The insets
  // are the same at both ends, so any `laenge` gives a symmetrical frame. Buffer beams come last
  // and cover the beam ends.
  return reihe(
    feld(KASTEN_ANFANG, laenge - KASTEN_ANFANG, WAGENBODEN_Y, WAGENBODEN_Y + 0.9, zart(wf.eiche)),
    feineLinie(2.5, -13, laenge - 2.5, -13, schattiere(wf.eiche).licht, 0.2),
    feld(2.9, laenge - 2.9, LANGTRAEGER_OBEN, LANGTRAEGER_UNTEN, kraeftig(eisen.grund)),
    feld(3, laenge - 3, -12.3, -11.75, flaeche(eisen.licht)),
    feld(3, laenge - 3, -10.1, -9.6, flaeche(eisen.schatten)),
    zeichneNietreihe(3.9, -10.95, laenge - 3.9, 2.2, f.rahmen),
    BEIDSEITS.map((s) =>
      zeichnePufferbohle(s < 0 ? bohlen.vorn : bohlen.hinten, s, 1.2, -12.9, -8.5, wf.eiche, f, 0.35),
    ),
  );
}

/**
 * Everything is placed relative to the axle at `x`, and the paired parts are mirrored by the side
 * factor.
 */
export function zeichneWagenachslager(x: number, f: Tagesfarben): string {
  const eisen = schattiere(f.rahmen);
  // One slanted leg, wide at the beam and narrow at the bottom. For x 10 and s -1 it runs from 7.1
  // down to 8.25, across to 8.65 and back up to 7.6; the closing Z draws the top edge.
  const gabel = (s: number) =>
    `${wegDurch([
      [x + 2.9 * s, LANGTRAEGER_UNTEN],
      [x + 1.75 * s, -3.25],
      [x + 1.35 * s, -3.25],
      [x + 2.4 * s, LANGTRAEGER_UNTEN],
    ])}Z`;
  // The cross bar at -3.3 is painted after the legs to cover their lower ends at -3.25, and the
  // axle box and spring go on top of both.
  return gruppe(
    "achslager",
    wege(BEIDSEITS.map(gabel), zart(eisen.licht)),
    mittig(x, -3.3, 3.7, 0.45, zart(eisen.grund), 0.12),
    zeichneAchslager(x, -WAGENRAD_R, f, WAGEN_UMRISS, { breite: 2.4, hoehe: 2.8 }),
    BEIDSEITS.map((s) => mittig(x + 4.7 * s, -9.6, 1, 0.75, zart(eisen.grund), 0.15)),
    zeichneFeder(x, -6.54, 9.6, f, WAGEN_UMRISS, { lagen: 5, ton: federstahl(f), gehaengeBis: -9.1 }),
  );
}

export function zeichneGueterUntergestell(
  f: Tagesfarben,
  wf: Wagenfarben,
  kennung: string,
  bremserhaus: boolean,
  luft?: Luftschlauchangabe | null,
): string {
  // Das Bremserhaus bringt seine eigenen Tritte mit.
  const tritte = bremserhaus ? [4.3] : [4.3, 59.7];
  // Wheels and brakes come first so that the frame and the axle guards lie in front of them. Air
  // takes precedence over the cabin: either branch brings the same two blocks, so running both
  // would double them. Without air and without a cabin the wagon shows no brake at all. The index
  // of the axle picks the letter in the wheel's name.
  return gruppe(
    "untergestell",
    GUETERACHSEN.map((x, i) => zeichneWagenrad(kennung, i, x, WAGENRAD_R, f)),
    luft ? zeichneGueterLuftbremse(f, luft) : bremserhaus && zeichneHandbremsgestaenge(f),
    zeichneWagenrahmen(GUETERWAGEN_EINHEITEN, f, wf),
    GUETERACHSEN.map((x) => zeichneWagenachslager(x, f)),
    tritte.map((x) => zeichneTritt(x, -4.7, LANGTRAEGER_UNTEN, f, WAGEN_UMRISS, { breite: 2 })),
  );
}
