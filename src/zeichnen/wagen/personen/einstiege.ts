// Türen, offene Plattformen und Faltenbälge.
import { zeichneGriff, zeichneTritt } from "../../fahrzeug/aufstieg.ts";
import { holeDaempfung, schattiere } from "../../fahrzeug/farben.ts";
import { BEIDSEITS, feld, gruppe, kreis, reihe, senkrecht, waagrecht } from "../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../fahrzeug/palette.ts";
import { flaeche, strich, stumpf } from "../../fahrzeug/stile.ts";
import { feldmitten } from "../../stift/teilung.ts";
import { LANGTRAEGER_UNTEN, WAGEN_UMRISS } from "../masse.ts";
import { hochweg, kraeftig, querweg, wege, zart } from "../striche.ts";
import { tiefer, type Wagenfarben } from "../wagenfarben.ts";
import { type Kastenfarben, zeichneLichtfenster } from "./fenster.ts";

/**
 * Hangs a step from the lower edge of the main beam, so the height y alone decides how far down it
 * reaches.
 */
const tritt = (x: number, y: number, breite: number, f: Tagesfarben) =>
  zeichneTritt(x, y, LANGTRAEGER_UNTEN, f, WAGEN_UMRISS, { breite });

/**
 * Builds the door around its middle: leaf, window, lower panel, knob, then a handle on either side
 * and two steps. The handles stand 0.3 outside the leaf, so the wall beside the door needs that
 * much room.
 */
export function zeichneWagentuer(mitte: number, breite: number, f: Tagesfarben, k: Kastenfarben): string {
  const [von, bis] = [mitte - breite / 2, mitte + breite / 2];
  return gruppe(
    "tuer",
    feld(von, bis, -34.4, -13.5, kraeftig(tiefer(k.unten, 0.1))),
    zeichneLichtfenster(von + 1.3, breite - 2.6, -32, -24.8, k.glas, k),
    feld(von + 1, bis - 1, -21.2, -15.4, strich(k.leiste, 0.3)),
    kreis(bis - 1, -17.8, 0.35, flaeche(f.metall)),
    BEIDSEITS.map((s) => zeichneGriff(mitte + s * (breite / 2 + 0.3), -24.4, -14.4, f)),
    tritt(mitte, -8.6, 4, f),
    tritt(mitte, -5.4, 3.6, f),
  );
}

/**
 * Draws the open platform between von and bis. The bars come first, so that the floor and the two
 * rails cover their ends. pfosten is the position of the roof post and is independent of the bars.
 */
export function zeichneBuehnengelaender(
  von: number,
  bis: number,
  pfosten: number,
  f: Tagesfarben,
  wf: Wagenfarben,
): string {
  // Too narrow a platform yields an empty string, which can be joined to other drawings without
  // effect.
  if (bis - von < 0.5) return "";
  // Bars stand about 1.2 apart, never fewer than two: a platform 7 wide gets six.
  const staebe = feldmitten(von, bis, Math.max(2, Math.round((bis - von) / 1.2)));
  return reihe(
    wege(
      staebe.map((x) => hochweg(x, -22.8, -13.6)),
      strich(f.rahmen, 0.22),
    ),
    feld(von, bis, -13.9, -13.2, zart(wf.eiche)),
    wege(
      [-23, -18.2].map((y) => querweg(von, bis, y)),
      strich(f.rahmen, 0.4),
    ),
    senkrecht(pfosten, -35.6, -13.6, stumpf(f.rahmen, 0.7)),
    tritt((von + bis) / 2, -8.8, 3.4, f),
    tritt((von + bis) / 2, -5.6, 3, f),
  );
}

/**
 * A narrow light line beside the middle of the dark shaft makes it look round. The crank reaches
 * 1.6 to both sides, with its grip on the right end, so x needs that much room around it.
 */
export function zeichneBremsspindel(x: number, f: Tagesfarben): string {
  const eisen = schattiere(f.rahmen);
  return gruppe(
    "bremsspindel",
    senkrecht(x, -13.9, -24.6, strich(eisen.schatten, 0.55)),
    senkrecht(x + 0.12, -14.2, -24.3, strich(eisen.licht, 0.16)),
    waagrecht(x - 1.6, x + 1.6, -24.7, strich(eisen.schatten, 0.45)),
    kreis(x + 1.6, -25.3, 0.4, zart(f.metall)),
  );
}

/**
 * Fills the gap between cars with a dark bellows and lays lighter fold lines over it.
 */
export function zeichneFaltenbalg(von: number, bis: number, f: Tagesfarben): string {
  const daempfe = holeDaempfung(f);
  // Five folds at equal distances. They stop 0.6 short of the bellows above and below, so its edge
  // stays unbroken.
  const falten = feldmitten(von, bis, 5).map((x) => hochweg(x, -32.8, -14.4));
  return feld(von, bis, -33.4, -13.8, zart(daempfe("#2a2724")), 0.3) + wege(falten, stumpf(daempfe("#4a4540"), 0.25));
}
