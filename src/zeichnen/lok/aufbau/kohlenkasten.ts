/*
 * Draws the coal bunker of an engine, or just the heap when there is no box. The heap is drawn
 * first and the sheet metal over it, so that the upper edge of the box hides the foot of the coal.
 * The box outline runs from the footplate up the front, along the top and down a back wall that is
 * either straight or drawn in. Heights shrink upwards, so `oben` is smaller than the footplate's
 * y.
 */
import { textStreuung } from "../../../zug/grund/zufall.ts";
import { schattiere } from "../../fahrzeug/farben.ts";
import { gruppe, type Punkt, pfad, svg, waagrecht } from "../../fahrzeug/formen.ts";
import { zeichneKohle } from "../../fahrzeug/kohle.ts";
import { nietung } from "../../fahrzeug/nieten.ts";
import { stumpf, voll } from "../../fahrzeug/stile.ts";
import type { Lokfarben } from "../anstrich/farbverweis.ts";
import type { Strecke } from "../lokzeichnung.ts";
import { bauteil } from "../zeichner.ts";

export interface Kohlewahl {
  /** Rohe Farbe */
  ton?: string;
  /** Dieselbe Saat gibt denselben Haufen. */
  saat?: string;
  hoehe?: number;
  brocken?: number;
}

/**
 * The seed is required here, unlike in `Kohlewahl`, because the scatter is made afresh from it on
 * each call. That keeps the heap the same from one drawing to the next.
 */
export function zeichneVorrat(
  von: number,
  bis: number,
  y: number,
  f: Lokfarben,
  w: number,
  wahl: Kohlewahl & { saat: string },
) {
  return zeichneKohle(von, bis, y, f.daempfen(wahl.ton ?? "#1d2024"), f, w, textStreuung(wahl.saat), wahl);
}

export interface Kohlenkasten extends Strecke {
  oben: number;
  /** Ohne Kasten sieht man nur den Haufen. */
  kasten?: boolean;
  /**
   * Just an explicit `false` removes the heap. Leaving it out keeps the coal.
   */
  haufen?: boolean;
  /** Ab der Höhe y zieht sich die Rückwand bis x ein. */
  einzug?: Punkt;
  /**
   * Height of the raised rim above `oben`. 0 still draws it.
   */
  wulst?: number;
}

/**
 * Continues a path that stands at (bis, oben). Both control points lie straight below or above
 * their ends, so the curve leaves and arrives vertically. With y -20 and floor -10 they sit at
 * -14.5 and -15.5.
 */
function einzugweg(bis: number, { x, y }: Punkt, boden: number): string {
  const hoehe = boden - y;
  return svg`V${y}C${bis} ${y + 0.55 * hoehe} ${x} ${y + 0.45 * hoehe} ${x} ${boden}`;
}

export const zeichneKohlenkasten = bauteil("kohle", ({ von, bis, oben, kasten, haufen, einzug, wulst }, f, w, m) => {
  // The seed hangs on the engine's length, so engines of equal length get the same scatter.
  const wahl = { hoehe: 1.8, brocken: 0.5, saat: `${m.laenge}-kohle` };
  const kohle = haufen !== false && zeichneVorrat(von + 0.3, bis - 0.4, oben, f, w, wahl);
  if (!kasten) return gruppe("kohle", kohle);
  const blech = schattiere(f.lok);
  const rueckwand = einzug ? einzugweg(bis, einzug, m.umlauf) : svg`V${m.umlauf}`;
  // The outline closes along the footplate. The rim starts 0.3 below `oben` to overlap the box
  // without a gap, and rounds off over the last 2.5 units at the back.
  return gruppe(
    "kohlenkasten",
    kohle,
    pfad(svg`M${von} ${m.umlauf}V${oben}H${bis}${rueckwand}Z`, voll(blech.grund, w)),
    wulst !== undefined && [
      pfad(
        svg`M${von} ${oben + 0.3}V${oben - wulst}H${bis - 2.5}Q${bis} ${oben - wulst} ${bis} ${oben + 0.3}Z`,
        voll(blech.grund, w),
      ),
      waagrecht(von + 0.4, bis - 2.5, oben - wulst + 0.4, stumpf(blech.licht, 0.35, 0.8)),
    ],
    nietung(blech.grund, 1, 0.18).zeile(von + 0.6, bis - 0.6, oben + 0.8),
  );
});
