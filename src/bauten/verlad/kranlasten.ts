// Was unter dem Kran lagert und was an seinem Haken hängt.

import { achsen, linien } from "../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { schritte, zaehle } from "../../zeichnen/stift/teilung.ts";
import type { Linie, Zufall } from "../../zeichnen/stift/typen.ts";
import { senkrechte, waagrechte } from "../../zeichnen/stift/weg.ts";
import { ALTHOLZ, RUSSSCHWARZ } from "../industrie/fabrikfarben.ts";
import type { Fabrikstift } from "../industrie/fabrikstift.ts";
import { oeffnungsgitter, zeichneBretter } from "../industrie/fassade.ts";
import { type Kreis, type Oeffnung, zeichneKreise, zeichneLinien, zeichneOeffnungen } from "../industrie/formen.ts";
import { zickzack } from "../industrie/gitterwerk.ts";
import type { Kranlast } from "./gueter.ts";

const [STAHLRAND, UNTERLAGE] = ["#2e302e", "#6f5a46"];

const traeger = (s: Fabrikstift, liste: Oeffnung[]) => zeichneOeffnungen(s, liste, "#5c605c", "recht", STAHLRAND, 0.5);
const kisten = (s: Fabrikstift, liste: Oeffnung[], leisten: Linie[]) =>
  zeichneOeffnungen(s, liste, "#b8966a", "recht", "#4a3826", 0.5) + zeichneLinien(s, leisten, "#7a5c3a", 0.8);
/**
 * Timbers on the ground, given by their left edges.
 */
const unterlagen = (s: Fabrikstift, kanten: number[], w: number, h: number) =>
  zeichneOeffnungen(s, oeffnungsgitter(kanten, [0], w, h), UNTERLAGE, "recht", null);
/**
 * Repeats circles at the same centres with a reduced radius, which gives pipes their hole and logs
 * their rings.
 */
const kerne = (s: Fabrikstift, kreise: Kreis[], anteil: number, farbe: string) =>
  zeichneKreise(
    s,
    kreise.map(([x, y, r]) => [x, y, anteil * r]),
    farbe,
    null,
  );

/**
 * Lays beams on the left and a pyramid of pipes on the right. The beams vary in position and
 * length, but end at bis - 1.7 at most, while the pipes begin at bis - 1.55, so the two never
 * touch.
 */
function stahllager(s: Fabrikstift, von: number, bis: number, zufall: Zufall): string {
  const stapel = achsen(0.3, 0.36, waehleAus(zufall, [2, 3, 4, 5])).map(
    (y): Oeffnung => [von + 0.3 * zufall(), y, bis - von - 2 - 0.4 * zufall(), 0.32],
  );
  // Rows of three, two and one pipes, each shifted by half the spacing of 0.52 so that they rest
  // in the gaps below.
  const rohre = zaehle(3).flatMap((lage) =>
    achsen(bis - 1.3 + 0.26 * lage, 0.52, 3 - lage).map((x): Kreis => [x, 0.26 + 0.45 * lage, 0.25]),
  );
  return reihe(
    traeger(s, stapel),
    zeichneLinien(
      s,
      stapel.flatMap(([x, y, w, h]) => waagrechte([y + h / 2], x, x + w)),
      "#3a3d3a",
      0.5,
    ),
    zeichneKreise(s, rohre, "#6a6e6a", STAHLRAND),
    kerne(s, rohre, 0.6, "#2a2c2a"),
    unterlagen(s, [von + 0.4, bis - 2.8], 0.35, 0.3),
  );
}

/**
 * Piles logs in three or four rows. Each row loses one r at both ends and sits in the hollows of
 * the row below. The radius varies from 0.85 to 1 times r, and with a spacing of 2.04 r neighbours
 * in a row do not overlap.
 */
function holzlager(s: Fabrikstift, von: number, bis: number, zufall: Zufall): string {
  const r = 0.34;
  const staemme = zaehle(waehleAus(zufall, [3, 4])).flatMap((lage) =>
    schritte(von + (lage + 1) * r, bis - (lage + 1) * r, 2.04 * r).map(
      (x): Kreis => [x, r + 1.72 * lage * r, r * (0.85 + 0.15 * zufall())],
    ),
  );
  return (
    zeichneKreise(s, staemme, "#c9a36e", ALTHOLZ) +
    kerne(s, staemme, 0.55, "#b48c58") +
    kerne(s, staemme, 0.18, "#8a6a42")
  );
}

/**
 * Sets a row of crates on the ground and one long dark body on timbers after it. kesselX is the
 * next free place, first for the crates and then for that body.
 */
function maschinenlager(s: Fabrikstift, von: number, bis: number, zufall: Zufall): string {
  const zeile: Oeffnung[] = [];
  let kesselX = von;
  // The margin of 5 keeps room for the last piece. A crate with its gap takes at most 3.2, so at
  // least 1.8 remains after the loop, and the length below lies between 1.8 and 3.4.
  while (kesselX < bis - 5) {
    const w = 1.6 + 1.2 * zufall();
    zeile.push([kesselX, 0, w, 1.2 + zufall()]);
    kesselX += w + 0.4;
  }
  // The crate's y is skipped because the row stands at height 0.
  const leisten = zeile.flatMap(([x, , w, h]) => {
    const [links, rechts] = [x + 0.08 * w, x + 0.92 * w];
    return linien(...waagrechte([0.15 * h, 0.85 * h], x, x + w), ...senkrechte([links, rechts], 0, h), [
      links,
      0.15 * h,
      rechts,
      0.85 * h,
    ]);
  });
  const laenge = Math.min(3.4, bis - kesselX);
  return reihe(
    kisten(s, zeile, leisten),
    zeichneOeffnungen(s, [[kesselX, 0.4, laenge, 1.4]], "#3e4441", "recht", "#1e2220", 0.5),
    zeichneBretter(s, kesselX + 0.6, kesselX + laenge, 0.8, 0.4, 1.8, "#5a625e", 0.7),
    unterlagen(s, [kesselX + 0.3, kesselX + laenge - 0.6], 0.3, 0.4),
  );
}

/**
 * The Record type demands a store for each Kranlast, so a new kind fails to compile until it has
 * one. zeichneHakenlast gives no such warning and would draw just the hook.
 */
export const KRANLAGER: Record<Kranlast, typeof stahllager> = {
  stahl: stahllager,
  holz: holzlager,
  maschinen: maschinenlager,
};

/**
 * Hangs the load below the hook at x and y. The depth of the slings must equal the distance to the
 * top of the load: for steel the upper beam spans y - 1.3 to y - 1, so the depth is 1. The block
 * above the hook is 0.3 high, and the cranes end their ropes there.
 */
export function zeichneHakenlast(s: Fabrikstift, art: Kranlast, x: number, y: number): string {
  const schlingen = (weite: number, tiefe: number) =>
    zeichneLinien(s, zickzack([x - weite, x, x + weite], y - tiefe, y), RUSSSCHWARZ);
  return reihe(
    art === "stahl" &&
      schlingen(1.95, 1) +
        traeger(s, [
          [x - 2.25, y - 1.3, 4.5, 0.3],
          [x - 2.15, y - 1.6, 4.3, 0.3],
        ]),
    art === "holz" &&
      reihe(
        schlingen(1.4, 0.9),
        zeichneOeffnungen(s, [[x - 2.5, y - 1.5, 5, 0.6]], "#9a7a52", "recht", ALTHOLZ, 0.5),
        zeichneLinien(s, waagrechte([y - 1.2], x - 2.5, x + 2.5), "#6d5236", 0.5),
      ),
    art === "maschinen" &&
      schlingen(1, 0.8) + kisten(s, [[x - 1, y - 2.3, 2, 1.5]], waagrechte([y - 1.025, y - 2.075], x - 1, x + 1)),
    s.kasten(x - 0.12, y, 0.24, 0.3, RUSSSCHWARZ, false),
  );
}
