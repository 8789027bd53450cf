/*
 * Draws up to three cable drums standing on the floor, each with its flange, bolts, chains and
 * wedges. Wood tone and height are settled once and shared by all drums, while `trommel` adds the
 * parts around its own centre. The bolt ring is a separate exported helper that works for any
 * centre and radius.
 */
import { holeDaempfung, UMRISS_FARBE } from "../../../fahrzeug/farben.ts";
import { BEIDSEITS, kreis, ovalweg, pfad, reihe, svg, wiederhole } from "../../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../../fahrzeug/palette.ts";
import { flaeche, strich, stumpf } from "../../../fahrzeug/stile.ts";
import { feldmitten } from "../../../stift/teilung.ts";
import { hochweg, mitUmriss, wege } from "../../striche.ts";
import type { Zufall } from "../../typen.ts";
import { tiefer } from "../../wagenfarben.ts";
import { geladene } from "../anteil.ts";
import { kette } from "./sicherung.ts";

/**
 * The hoop radius of 5.6, the cable end and the chain points are literals fitted to this value and
 * have to change with it.
 */
const R = 6;

/** `zahl` Köpfe auf dem Kreis `kranz`, der erste beim Winkel `anfang`. */
export function zeichneBolzenkranz(
  x: number,
  y: number,
  kranz: number,
  zahl: number,
  anfang: number,
  r: number,
  farbe: string,
) {
  // Divides the full circle by `zahl`, so the last head does not fall on the first: six heads
  // stand 60 degrees apart. Angles are in radians.
  const winkel = wiederhole(zahl, (i) => anfang + (2 * Math.PI * i) / zahl);
  return wege(
    winkel.map((w) => ovalweg(x + kranz * Math.cos(w), y + kranz * Math.sin(w), r)),
    flaeche(farbe),
  );
}

export function zeichneKabeltrommeln(
  von: number,
  bis: number,
  boden: number,
  f: Tagesfarben,
  zufall: Zufall,
  anteil: number,
): string {
  const daempfe = holeDaempfung(f);
  // One random value for the whole load, taken before the drums are drawn, so they all match.
  const holz = tiefer(daempfe("#9a7247"), 0.1 * zufall());
  const y = boden - R - 0.1;
  const trommel = (x: number) => {
    const fugen = wiederhole(7, (i) => {
      const dx = 1.5 * (i - 3);
      // Half the chord at this distance from the centre, less 0.15 to stay inside the rim: 5.85 in
      // the middle and about 3.82 at the outermost joint, 4.5 away. `dx` must stay below `R`, or
      // the root has no real value.
      const halb = Math.sqrt(R * R - dx * dx) - 0.15;
      return hochweg(x + dx, y - halb, y + halb);
    });
    return [
      kreis(x, y, R, mitUmriss(holz, 0.4)),
      wege(fugen, stumpf(tiefer(holz, 0.4), 0.16, 0.6)),
      kreis(x, y, 5.6, strich(f.rahmen, 0.35)),
      kreis(x, y, 1.7, mitUmriss(tiefer(holz, 0.4), 0.25)),
      kreis(x, y, 0.55, flaeche(UMRISS_FARBE)),
      zeichneBolzenkranz(x, y, 3.4, 6, 0.3, 0.25, f.rahmen),
      pfad(svg`M${x + 3} ${y - 3.72}q1.2 -1.1 2.2 -0.3`, strich(daempfe("#23262a"), 0.7)),
      wege(
        BEIDSEITS.map((s) => svg`M${x + 1.2 * s} ${y + 0.8}L${x + 5.7 * s} ${boden - 0.3}`),
        kette(f, 0.35),
      ),
      wege(
        BEIDSEITS.map((s) => svg`M${x + 4.6 * s} ${boden}H${x + 1.4 * s}L${x + 2.6 * s} ${boden - 1.6}Z`),
        mitUmriss(tiefer(holz, 0.2), 0.2),
      ),
    ];
  };
  // The places are always worked out for three drums and cut afterwards, so a partial load keeps
  // its spacing and leaves the end free.
  return reihe(feldmitten(von, bis, 3).slice(0, geladene(3, anteil)).map(trommel));
}
