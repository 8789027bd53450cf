/*
 * Draws a river power station 70 units wide on a base of water arches 5 high. The random choices
 * first settle which of the corner and central pavilions exist, and from that follow the extent of
 * the hall, its bays and the gaps in its windows. Small closures over these choices then build
 * walls, skylights and pavilions. The parts are stacked from the base forwards, with the pavilions
 * last so that they cover the hall behind them.
 */
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { skaliereFarbe } from "../../zeichnen/stift/farbe.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { feldmitten, je } from "../../zeichnen/stift/teilung.ts";
import type { Bauzeichner, Linie } from "../../zeichnen/stift/typen.ts";
import { trapez } from "../../zeichnen/stift/weg.ts";
import { zeichneFabrikdach, zeichneSpitzdach } from "./daecher.ts";
import { FABRIK_SPROSSE } from "./fabrikfarben.ts";
import { type Fabrikstift, fabrikbild, neuerFabrikstift } from "./fabrikstift.ts";
import {
  achsenfenster,
  pfeilerkanten,
  radspeichen,
  zeichneBretter,
  zeichneGerahmteFenster,
  zeichneGerahmteTore,
  zeichneLisenen,
  zeichneZiegellagen,
} from "./fassade.ts";
import {
  type Oeffnung,
  zeichneEckquaderPaar,
  zeichneLinien,
  zeichneRundbogenfries,
  zeichneWandlagen,
} from "./formen.ts";

/**
 * Also acts as a marker: comparing the chosen wall colour with it switches on brick courses and
 * the fixed trim colour.
 */
const ZIEGEL = "#a55a42";
/**
 * Half of the total width of 70; the two must change together.
 */
const MITTE = 35;
/** Anfang und Ende als Anteil des Bogens, dann die Höhe. */
const GLANZLICHTER = [
  [0.1, 0.5, 0.5],
  [0.4, 0.85, 1],
  [0.15, 0.6, 1.5],
];

function unterbau(s: Fabrikstift, kammern: number, rustika: string): string {
  // The arches together take up 42 of the 70 whatever their number: 8 chambers give bays of 8.75
  // with arches 5.25 wide.
  const boegen = achsenfenster(feldmitten(0, 70, kammern), [0], 42 / kammern, 3.6);
  const glanz = boegen.flatMap(([x, , w]) =>
    GLANZLICHTER.map(([von, bis, y]): Linie => [x + von * w, y, x + bis * w, y]),
  );
  return reihe(
    s.kasten(0, 0, 70, 5, rustika),
    zeichneWandlagen(s, 0, 0, 70, 5, 0.9, "#00000030", 0.5),
    zeichneGerahmteTore(s, boegen, "#2c3a40", skaliereFarbe(rustika, 1.1), 0.4, "rund"),
    zeichneLinien(s, glanz, "#8fb0bb"),
    s.kasten(-0.3, 4.5, 70.6, 0.6, skaliereFarbe(rustika, 1.15)),
  );
}

export const zeichneFlusskraftwerk: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const s = neuerFabrikstift(x0, boden, breite, 70);
  const wand = waehleAus(zufall, ["#d8c38c", "#d2bb84", "#dcc899", "#cfc3a3", ZIEGEL]);
  const zier = wand === ZIEGEL ? "#cfc3a3" : skaliereFarbe(wand, 0.9);
  const rustika = waehleAus(zufall, ["#8e8a80", "#9a9384", "#85807a"]);
  const dach = waehleAus(zufall, ["#5d5f66", "#55595e", "#8b4a35"]);
  const [zeltdach, mitPavillons] = [zufall() < 0.5, zufall() < 0.35];
  // Without corner pavilions the central one is certain and no random number is drawn; with them
  // it appears in about 40 percent of cases.
  const mitMittelbau = !mitPavillons || zufall() < 0.4;
  const kammern = waehleAus(zufall, [8, 10, 12]);
  // The corner pavilions are 9 wide, so the hall shrinks to 9 to 61 between them, and the central
  // one narrows from 17 to 8.
  const [links, rechts, mittelB] = mitPavillons ? [9, 61, 8] : [0, 70, 17];
  const joche = Math.round((rechts - links) / 4.4);

  // h is the height of the top above the ground, not that of the wall, which stands on the base at
  // 5.
  const mauer = (x: number, b: number, h: number) =>
    reihe(s.kasten(x, 5, b, h - 5, wand), wand === ZIEGEL && zeichneZiegellagen(s, x, 5, b, h, 0.5));
  const eckquader = (von: number, bis: number, h: number) => zeichneEckquaderPaar(s, von, bis, 5, h, zier, 0.8, 1.3);
  // Tells whether a position clears the central pavilion. With width 17 and a margin of 1.6 it
  // must be at least 10.1 from the middle.
  const frei = (x: number, abstand: number) => !mitMittelbau || Math.abs(x - MITTE) >= mittelB / 2 + abstand;
  // The second test leaves room for the corner stones: across the full width, 16 bays put the
  // first axis at about 2.19, and it is dropped because it lies closer than 2.4 to the end.
  const fensterachsen = feldmitten(links, rechts, joche).filter(
    (x) => frei(x, 1.6) && Math.abs(x - MITTE) <= MITTE - 2.4,
  );
  // Pier positions are left edges, so 0.4 is added to test their centres. The hipped roof is used
  // only where no corner pavilions close the ends.
  const halle = reihe(
    mauer(links, rechts - links, 15),
    zeichneLisenen(
      s,
      pfeilerkanten(links, rechts, joche, 0.8).filter((x) => frei(x + 0.4, 0.4)),
      0.8,
      5,
      15,
      zier,
    ),
    !mitPavillons && eckquader(links, rechts, 14.4),
    zeichneGerahmteFenster(s, achsenfenster(fensterachsen, [6.4], 2.6, 7.2), licht, zier, 0.3, "rund", 3, 6),
    s.kasten(links, 14.4, rechts - links, 0.6, zier),
    zeichneRundbogenfries(s, links, rechts, 14.4, 1.1, "#00000040"),
    zeichneFabrikdach(s, links - 0.2, rechts + 0.2, 15, 18.2, dach, { walm: mitPavillons ? 0 : 2.6, lagen: 0.8 }),
  );
  const oberlicht = (von: number, bis: number) =>
    reihe(
      s.kasten(von, 18, bis - von, 1.2, licht),
      zeichneBretter(s, von + 1.2, bis, 1.2, 18, 19.2, FABRIK_SPROSSE, 0.5),
      zeichneFabrikdach(s, von - 0.5, bis + 0.5, 19.1, 19.8, dach, { walm: 0.5 }),
    );

  function pavillon(m: number, b: number, h: number): string {
    // Only the 17 wide central block passes this limit; widths 8 and 9 get a single tall window.
    const [breit, halb] = [b > 10, b / 2];
    const [augeY, r, spitze] = breit ? [h - 3.4, 1.6, h + 8] : [h - 2.9, 1.3, h + 7];
    const fenster: Oeffnung[] = breit
      ? [[m - 1.7, 6.4, 3.4, 9], ...achsenfenster([m - 4.2, m + 4.2], [6.4], 2.8, 7.6)]
      : [[m - 1.5, 6.4, 3, 7]];
    // The translucent strip right of the broad block comes first and reads as its shadow on the
    // hall. The flat variant of the roof narrows by 6.4 and carries a small lantern, so b has to
    // stay above 5.2.
    return reihe(
      breit && zeichneLisenen(s, [m + halb], 1.5, 5, 15, "#00000040"),
      mauer(m - halb, b, h),
      eckquader(m - halb, m + halb, h),
      zeichneGerahmteFenster(s, fenster, licht, zier, 0.35, "rund", 3, 6),
      s.kreis(m, augeY, r, zier),
      s.kreis(m, augeY, r - 0.35, licht),
      zeichneLinien(s, radspeichen(m, augeY, 0, r - 0.35, 4), FABRIK_SPROSSE, 0.4),
      s.kasten(m - halb - 0.4, h - 0.7, b + 0.8, 0.7, zier),
      zeltdach
        ? zeichneSpitzdach(s, m, halb + 0.6, h, spitze, dach) + s.kreis(m, spitze + 0.2, 0.3, "#8a8478")
        : reihe(
            s.eck(trapez(m, b + 1.2, b - 5.2, h, h + 3.6), dach),
            s.kasten(m - 0.9, h + 3.5, 1.8, 1.8, "#7a746a"),
            zeichneSpitzdach(s, m, 1.2, h + 5.3, h + 7, dach),
          ),
    );
  }

  // Without corner pavilions the skylight is split, which keeps it clear of the broad block at
  // 26.5 to 43.5.
  return fabrikbild(
    "kraftwerk",
    unterbau(s, kammern, rustika),
    halle,
    mitPavillons ? oberlicht(11, 59) : oberlicht(4, 25.5) + oberlicht(44.5, 66),
    mitPavillons && je([4.5, 65.5], (m) => pavillon(m, 9, 18)),
    mitMittelbau && pavillon(MITTE, mittelB, mitPavillons ? 19.5 : 21),
  );
};
