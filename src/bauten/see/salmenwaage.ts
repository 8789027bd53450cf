/*
 * Draws a fishing hut on piles whose net hangs from a gallows, as one SVG group with 12 m laid on
 * the picture width. The random source settles two wood and roof colours and whether the net is
 * up, and the helpers then return layers for jetty, hut, gallows and net in metres above the
 * waterline. The list order is the painting order, so the water comes after the net and can cover
 * it.
 */
import type { Malschicht } from "../../zeichnen/haus/hof/hofzeichner.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { dreieck, gespiegelt, senkrechte } from "../../zeichnen/stift/weg.ts";
import { DECKBALKEN, DUNKEL, GISCHT } from "./farben.ts";
import { zeichneBretterwand, zeichnePfaehle, zeichneSeefenster } from "./glieder.ts";
import { type Seestift, seezeichner } from "./stift.ts";

const DECK = 1.6;
const NASSHOLZ = "#3e3024";
const GARN = "#5a4a3a";
const NETZMITTE = 10.4;

export const zeichneSalmenwaage = seezeichner("salmenwaage", 12, (s, licht, zufall) => {
  const holz = waehleAus(zufall, ["#6e563e", "#7a5e44", "#5e4a38", "#806650"]);
  const dach = waehleAus(zufall, ["#6d665f", "#8a4a36", "#5f615e"]);
  // One draw steers two places below: the net's height, and whether drops hang under it or a strip
  // of water from -0.2 to 0.05 hides its lower part.
  const gehoben = zufall() < 0.5;
  return [
    steg(s, holz),
    huette(s, holz, dach, licht),
    galgen(s, holz),
    netz(s, gehoben ? 2.7 : -0.4),
    gehoben
      ? s.striche(
          [
            [9.8, 2.7, 9.8, 2.2],
            [10.9, 2.75, 10.9, 2.35],
          ],
          "#cfe6f2",
          0.8,
        )
      : s.kasten(8.8, -0.2, 3.2, 0.25, "#41718a", false),
    s.striche(
      [
        [4.6, 0.05, 5.4, 0.05],
        [7.4, 0.05, 8.3, 0.05],
      ],
      GISCHT,
      1.2,
    ),
  ];
});

function steg(s: Seestift, holz: string): Malschicht {
  // The same three positions carry the piles below the deck and the railing posts above it, so
  // both stay in line.
  const pfosten = [0.1, 1.5, 2.9];
  return [
    s.striche(senkrechte(pfosten, -0.4, DECK), NASSHOLZ, 1.8),
    s.kasten(0, DECK - 0.18, 4.4, 0.18, holz),
    s.striche([[0, 2.5, 4.4, 2.5], ...senkrechte(pfosten, DECK, 2.5)], NASSHOLZ, 0.8),
  ];
}

function huette(s: Seestift, holz: string, dach: string, licht: string): Malschicht {
  return [
    zeichnePfaehle(s, [4.2, 5.7, 7.1], 0.28, -0.6, DECK, NASSHOLZ),
    s.strich(4.5, -0.3, 7.1, 1.3, NASSHOLZ),
    s.kasten(4, DECK - 0.2, 3.6, 0.2, holz),
    zeichneBretterwand(s, 4.2, DECK, 3.2, 2.4, holz, 0.3),
    zeichneSeefenster(s, 4.7, 2.6, 0.8, 0.8, licht),
    s.kasten(6.15, DECK, 0.85, 1.85, DUNKEL),
    s.eck(
      [
        [3.7, 3.9],
        [7.9, 3.9],
        [7.7, 4.55],
        [3.9, 5],
      ],
      dach,
    ),
  ];
}

/**
 * The brace ends at 9.3, where the arm has fallen from 6 to about 5.5, so it meets the arm. The
 * rope in `netz` starts close to the arm's tip; move both together.
 */
function galgen(s: Seestift, holz: string): Malschicht {
  return [
    s.strich(7.5, 1.4, 7.5, 6.2, holz, 3.2),
    s.strich(7.5, 6, 11.8, 4.8, holz, 2.6),
    s.strich(7.5, 4.2, 9.3, 5.55, holz, 1.6),
    s.kasten(7.15, 1.9, 0.7, 0.7, DECKBALKEN),
    s.strich(7.05, 2.25, 7.95, 2.25, DUNKEL, 1.6),
  ];
}

function netz(s: Seestift, y: number): Malschicht {
  const buegel = y + 0.5;
  // The mesh threads get shorter away from the centre, which rounds the belly. With the net raised
  // to 2.7 the rim lies at 3.2, the middle thread ends at 2.7 and the outermost ones at about
  // 3.03.
  const maschen = [-1, -0.5, 0, 0.5, 1].flatMap((aus) => senkrechte([NETZMITTE + aus], buegel, y + Math.abs(aus) / 3));
  // Appending 88 makes the yarn half transparent, which works only while `GARN` is a six-digit hex
  // colour.
  return [
    s.strich(11.75, 4.8, NETZMITTE, buegel + 0.05, "#3a3a3a", 0.6),
    s.striche(maschen, `${GARN}88`, 0.5),
    s.zug(
      gespiegelt(
        [
          [8.9, buegel],
          [9.65, y + 0.05],
          [NETZMITTE, y - 0.02],
        ],
        NETZMITTE,
      ),
      GARN,
      1.2,
    ),
    s.zug(dreieck(8.9, 11.9, buegel, 0.05), GARN, 1.1),
  ];
}
