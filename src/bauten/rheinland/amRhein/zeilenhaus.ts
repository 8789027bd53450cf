/*
 * Draws one house of a closed row into the strip from x to x + b, entirely from a description of
 * its wall, openings and roof. Whether the wall is brick or plaster is settled by a single helper,
 * and wall and roof both ask it, so they agree. The storey count gives the eaves height, the axis
 * count gives the window positions, and both feed every part above the ground floor. The layers
 * are joined at the end from back to front. Nothing is random here: the same description gives the
 * same calls.
 */
import { zeichneHoffenster } from "../../../zeichnen/haus/fenster.ts";
import { zeichneGiebeldach } from "../../../zeichnen/haus/giebeldach.ts";
import { fuegeSchichten, type Malschicht } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { zeichneHofkamin } from "../../../zeichnen/haus/kamin.ts";
import { zeichneTraufschatten } from "../../../zeichnen/haus/schatten.ts";
import { zeichneTraufdach } from "../../../zeichnen/haus/traufdach.ts";
import { feldgrenzen, feldmitten, zaehle } from "../../../zeichnen/stift/teilung.ts";
import type { Zeichenstift } from "../../../zeichnen/stift/typen.ts";
import { dreieck } from "../../../zeichnen/stift/weg.ts";
import { zeichneFirstkamin, zeichneGaube, zeichneMansarddach, zeichneSchweifgiebel } from "./daecher.ts";
import { LADENSCHILD, RAHMEN_HELL, ZIEGELTOENE } from "./farben.ts";
import { zeichneBacksteingiebel, zeichneBacksteinwand } from "./mauern.ts";
import {
  VERDACHUNGEN,
  zeichneHaustuer,
  zeichneLadenfront,
  zeichneStichbogenreihe,
  zeichneVerdachtfenster,
} from "./oeffnungen.ts";

/**
 * Sizes other than the width come from stock and achsen; the remaining fields choose shapes and
 * colours. Optional colours get their defaults where they are used.
 */
export interface Zeilenhausangabe {
  /** "backstein" oder die Farbe des Putzes. */
  wand: string;
  /**
   * Counts only when wand is "backstein"; if missing, the first of the ZIEGELTOENE is used.
   */
  ziegel?: string;
  /** Gewände, Gurte und Gesims. */
  stein: string;
  sockel?: string;
  /** Zahl der Obergeschosse. */
  stock: number;
  /**
   * Has to be at least 1: the width is divided by it, and without a shop the last axis carries the
   * door.
   */
  achsen: number;
  dach: "sattel" | "mansarde" | "giebel" | "schweif";
  /**
   * "verdacht" adds hoods that depend on the storey, "stich" gives arches, and "gerade" plain
   * windows.
   */
  fenster: "stich" | "verdacht" | "gerade";
  /** Ein Geschäft im Erdgeschoss. */
  laden: boolean;
  /** Farbe der Fensterläden. */
  laeden?: string;
  /**
   * Colours the door leaf, or the shop front when there is one.
   */
  holz: string;
  /**
   * Used only together with a shop.
   */
  schild?: string;
  dachfarbe: string;
  gurt?: boolean;
}

/**
 * Returns the brick tone, or undefined for plaster. Callers use the result both as a colour and as
 * the test for brick.
 */
const sichtziegel = ({ wand, ziegel = ZIEGELTOENE[0] }: Zeilenhausangabe) =>
  wand === "backstein" ? ziegel : undefined;

/**
 * Everything is placed relative to traufe and the width, so the roof follows any storey count.
 * Brick houses get a chimney in the wall's tone and light dormer cheeks; plastered ones a grey
 * chimney and cheeks in the wall colour.
 */
function zeilendach(
  s: Zeichenstift,
  x: number,
  b: number,
  traufe: number,
  haus: Zeilenhausangabe,
  licht: string,
): Malschicht {
  const { wand, stein, dachfarbe } = haus;
  const ziegel = sichtziegel(haus);
  const [mitte, kamin, wange] = [x + b / 2, ziegel ?? "#9c8f80", ziegel ? RAHMEN_HELL : wand];
  switch (haus.dach) {
    case "sattel": {
      // The ridge grows with the width up to a limit: a house 6 wide gets 3.3, and from about 7.64
      // on the height stays at 4.2. The dormer is left out at a width of 5.5 or less.
      const first = traufe + Math.min(4.2, 0.55 * b);
      return [
        zeichneTraufschatten(s, x, x + b, traufe - 0.3, 0.25),
        zeichneTraufdach(s, x - 0.05, x + b + 0.05, traufe, first, dachfarbe, { reihe: 0.4 }),
        b > 5.5 && zeichneGaube(s, mitte - 0.55, traufe + 0.6, 1.1, wange, licht, dachfarbe),
        zeichneHofkamin(s, x + 0.35, first - 1, 0.6, 1.9, kamin),
      ];
    }
    // The cut removes the two outer edges and passes on only the borders between axes. With x = 0,
    // b = 6 and three axes, 0, 2, 4, 6 becomes 2, 4; with a single axis the list is empty.
    case "mansarde":
      return [
        zeichneMansarddach(
          s,
          x,
          x + b,
          traufe,
          dachfarbe,
          feldgrenzen(x, x + b, haus.achsen).slice(1, -1),
          wange,
          licht,
        ),
        zeichneHofkamin(s, x + 1.8, traufe + 3.6, 0.6, 1.5, kamin),
      ];
    // The chimney comes first so that the gable covers its lower part. The apex height, 0.62 of
    // the width, is shared by wall and roof edge, which have to meet.
    case "giebel": {
      const spitze = traufe + 0.62 * b;
      return [
        zeichneFirstkamin(s, mitte, spitze, kamin),
        ziegel
          ? zeichneBacksteingiebel(s, x, x + b, traufe, spitze, ziegel)
          : s.eck(dreieck(x, x + b, traufe, spitze - traufe), wand),
        zeichneHoffenster(s, mitte - 0.45, traufe + 0.7, 0.9, 1.2, licht, { gewaende: stein }),
        zeichneGiebeldach(s, x, x + b, traufe, spitze, dachfarbe, { ueber: 0.15, dick: 0.3 }),
      ];
    }
    // The factor 0.7 stands in both calls: the chimney has to sit at the top of the same gable.
    case "schweif":
      return [
        zeichneFirstkamin(s, mitte, traufe + 0.7 * b, kamin),
        zeichneSchweifgiebel(s, x, x + b, traufe, 0.7 * b, ziegel ?? wand, stein, licht),
      ];
  }
}

export function zeichneZeilenhaus(
  s: Zeichenstift,
  x: number,
  b: number,
  haus: Zeilenhausangabe,
  licht: string,
): string {
  const { stein, sockel = "#9a9286", laeden, holz, schild = LADENSCHILD } = haus;
  const ziegel = sichtziegel(haus);
  // The ground floor takes 4.1 and each upper storey 3, so two upper storeys put the eaves at
  // 10.1. The 3 returns in the storey offsets below and has to match them.
  const traufe = 4.1 + 3 * haus.stock;
  // A window fills at most half of its axis and is never wider than 1.1. Three axes on a width of
  // 6 give 1.0; on a width of 8 the 1.33 is cut to 1.1.
  const w = Math.min(1.1, (0.5 * b) / haus.achsen);
  // Turns axis centres into left edges, which the window functions expect. With x = 0, b = 6 and
  // three axes, the centres 1, 3, 5 become 0.5, 2.5, 4.5.
  const achsen = feldmitten(x, x + b, haus.achsen).map((mitte) => mitte - w / 2);
  // geschoss indexes the hoods: 0 gives the triangle, 1 the straight one, and higher storeys find
  // nothing and stay plain. The ground floor passes -1, which also finds nothing in an array.
  // Arched windows come back as one string and the others as a list; the layers take both.
  const fenster = (stellen: number[], y: number, h: number, geschoss: number) => {
    if (haus.fenster === "stich")
      return zeichneStichbogenreihe(s, stellen, y, w, h, licht, { rahmen: stein, laden: laeden });
    const verdachung = haus.fenster === "verdacht" ? VERDACHUNGEN[geschoss] : undefined;
    return stellen.map((links) => zeichneVerdachtfenster(s, links, y, w, h, licht, stein, verdachung, laeden));
  };

  const wand = [
    ziegel ? zeichneBacksteinwand(s, x, x + b, 0, traufe, ziegel) : s.kasten(x, 0, b, traufe, haus.wand),
    s.kasten(x, 0, b, 0.5, sockel),
  ];
  // A shop replaces windows and door together; it keeps 0.3 free on the left and is at most 4.6
  // wide. Otherwise the last axis holds the door, 0.05 wider than a window on both sides, and the
  // axes before it hold windows.
  const erdgeschoss = haus.laden
    ? zeichneLadenfront(s, x + 0.3, Math.min(b - 0.6, 4.6), licht, holz, schild)
    : [
        fenster(achsen.slice(0, -1), 1.2, 1.7, -1),
        zeichneHaustuer(s, achsen[achsen.length - 1] - 0.05, w + 0.1, 2.8, holz, stein),
      ];
  // Window heights shrink by 0.12 per storey: 1.75, 1.63, 1.51. The band at 3.45 + 3 k lies below
  // the sills of its storey at 4.2 + 3 k and is skipped when gurt is not set.
  const geschosse = zaehle(haus.stock).map((k) => [
    haus.gurt && s.kasten(x, 3.45 + 3 * k, b, 0.2, stein),
    fenster(achsen, 4.2 + 3 * k, 1.75 - 0.12 * k, k),
  ]);
  const gesims = s.kasten(x - 0.05, traufe - 0.3, b + 0.1, 0.35, stein);
  // The cornice covers the top of the wall, and the roof goes over the cornice. The thin line runs
  // up the left edge only, so in a row each house marks the border to its left neighbour once.
  return fuegeSchichten([
    wand,
    erdgeschoss,
    geschosse,
    gesims,
    zeilendach(s, x, b, traufe, haus, licht),
    s.strich(x, 0, x, traufe, "#00000040", 0.8),
  ]);
}
