/*
 * Draws a lookout tower, iron or wooden, the kind being settled by the first random value. Each
 * tower describes its taper by a function that gives the left leg's x at a height. Levels, struts
 * and stairs are computed from that function, and the right side comes from mirroring about the
 * middle of the base. The small helpers return lines or layers, and the two tower functions list
 * them from back to front, so the order within a list decides what covers what.
 */
import type { Malschicht } from "../../zeichnen/haus/hof/hofzeichner.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { feldgrenzen, nachbarn, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Linie, Vieleck } from "../../zeichnen/stift/typen.ts";
import { dreieck, linienzug, senkrechte, waagrechte } from "../../zeichnen/stift/weg.ts";
import { GRAUSTEIN, TORHOLZ } from "./farben.ts";
import { zeichneBehangsaum, zeichneKnauf, zeichnePfaehle } from "./glieder.ts";
import { zeichneLandesfahne } from "./landesfahne.ts";
import { type Seestift, seezeichner } from "./stift.ts";
import { spiegelbild } from "./umrisse.ts";

const BREITE = 7;
const MITTE = BREITE / 2;

/** Wo das linke Bein auf einer Höhe steht. */
type Bein = (y: number) => number;

/**
 * The kind is drawn before the colours, and the wooden tower draws its timber before its roof.
 * Swapping these draws would turn the same random sequence into a different tower.
 */
export const zeichneAussichtsturm = seezeichner("aussichtsturm", BREITE, (s, _licht, zufall) =>
  zufall() < 0.5
    ? eisenturm(s, waehleAus(zufall, ["#4f5a54", "#5a4e48", "#4a5260"]))
    : holzturm(
        s,
        waehleAus(zufall, ["#7a5a3e", "#6a4e36", "#86684a"]),
        waehleAus(zufall, ["#6e4a3a", "#5f5a55", "#7a5a44"]),
      ),
);

/**
 * Mirrors by x → BREITE - x and leaves y alone, so a line starting at x 0.5 gets a partner
 * starting at 6.5.
 */
function beidseits([x1, y1, x2, y2]: Linie): Linie[] {
  return [
    [x1, y1, x2, y2],
    [BREITE - x1, y1, BREITE - x2, y2],
  ];
}

/**
 * A positive inset pulls both ends inwards from the legs, a negative one pushes them out beyond.
 */
function quer(bein: Bein, y: number, einzug = 0): Linie {
  return [bein(y) + einzug, y, BREITE - bein(y) - einzug, y];
}

function kreuze(bein: Bein, ebenen: number[]): Linie[] {
  // Each pair of neighbouring levels gives a strut from the left leg below to the right leg above.
  // The mirrored partner completes the X.
  return nachbarn(ebenen).flatMap(([unten, oben]) => beidseits([bein(unten), unten, BREITE - bein(oben), oben]));
}

function laeufe(bein: Bein, ebenen: number[], einzug: number): Linie[] {
  // Even indices sit at the left leg and odd ones at the right, so the joined points zigzag
  // upwards, starting at the left.
  return linienzug(ebenen.map((y, i) => [i % 2 ? BREITE - bein(y) - einzug : bein(y) + einzug, y]));
}

function beine(s: Seestift, links: Vieleck, farbe: string): Malschicht {
  return [s.eck(links, farbe), s.eck(spiegelbild(links, MITTE), farbe)];
}

function eisenturm(s: Seestift, farbe: string): Malschicht {
  // At y 30 this gives 2.4, the outer top corner of the leg outline below. That outline is written
  // out in numbers, so a new slope has to be entered in both places.
  const bein: Bein = (y) => 0.08 * y;
  // The platforms at 11.2 and 20.2 and the deck at 30 repeat heights from this list and must move
  // with it.
  const ebenen = [0.5, 4.2, 7.8, 11.2, 14.4, 17.4, 20.2, 22.8, 25.2, 27.6, 30];
  const podest = (y: number) => {
    // At 11.2 the leg stands at 0.896, so the platform runs from 0.296 to 6.704, jutting 0.6 past
    // each leg.
    const [links, , rechts] = quer(bein, y, -0.6);
    return [
      s.kasten(links, y - 0.15, rechts - links, 0.2, farbe),
      s.striche([[links, y + 1, rechts, y + 1], ...senkrechte([links, rechts], y, y + 1)], farbe, 0.8),
    ];
  };
  // The stairs leave out the last level and therefore end at 27.6, below the deck.
  return [
    [-0.3, 6.4].map((x) => s.kasten(x, 0, 0.9, 0.5, GRAUSTEIN)),
    s.striche([...ebenen.map((y) => quer(bein, y)), ...kreuze(bein, ebenen)], farbe, 1.1),
    s.striche(laeufe(bein, ebenen.slice(0, -1), 0.5), "#6a6a64", 0.7),
    beine(
      s,
      [
        [0, 0.5],
        [0.45, 0.5],
        [2.7, 30],
        [2.4, 30],
      ],
      farbe,
    ),
    [11.2, 20.2].map(podest),
    s.kasten(1.1, 30, 4.8, 0.25, farbe),
    s.striche(beidseits([bein(28.8), 28.8, 1.3, 30]), farbe, 1.6),
    s.striche(
      [...waagrechte([30.6, 31.1], 1.1, 5.9), ...senkrechte(feldgrenzen(1.1, 5.9, 6), 30.25, 31.1)],
      farbe,
      0.9,
    ),
    zeichneLandesfahne(s, MITTE, 30.25, 4.6, 1.2),
  ];
}

function holzturm(s: Seestift, holz: string, dach: string): Malschicht {
  // At y 19 this gives 1.8, which lies inside the leg's top edge from 1.65 to 2.1, so struts end
  // within the timber.
  const bein: Bein = (y) => 0.3 + (1.5 * y) / 19;
  const ebenen = [0.5, 4.8, 9, 13, 16.4, 19];
  // Nine flights of (17.6 - 0.5) / 9 = 1.9 each, independent of the strut levels.
  const absaetze = feldgrenzen(0.5, 17.6, 9);
  // The stairs come before struts and legs so that the frame passes in front of them. Landings
  // skip the first height, which is the foot of the stairs.
  return [
    [0, 6.2].map((x) => s.kasten(x, 0, 0.8, 0.5, GRAUSTEIN)),
    s.striche([...laeufe(bein, absaetze, 0.6), ...absaetze.slice(1).map((y) => quer(bein, y, 0.4))], TORHOLZ),
    s.striche(kreuze(bein, ebenen), holz, 2.2),
    ebenen.map((y) => s.kasten(bein(y), y - 0.12, BREITE - 2 * bein(y), 0.24, holz, false)),
    beine(
      s,
      [
        [0.15, 0.5],
        [0.6, 0.5],
        [2.1, 19],
        [1.65, 19],
      ],
      holz,
    ),
    s.kasten(0.6, 19, 5.8, 0.3, holz),
    s.striche(beidseits([bein(17.6), 17.6, 0.8, 19]), holz, 2.2),
    zeichnePfaehle(s, [0.7, 3.4, 6.1], 0.2, 19.3, 21.6, holz),
    s.striche([[0.6, 20.2, 6.4, 20.2], ...senkrechte(schritte(0.95, 6.3, 0.35), 19.3, 20.2)], holz, 0.8),
    s.eck(dreieck(0.1, 6.9, 21.5, 2.1), dach),
    zeichneBehangsaum(s, 0.3, 6.7, 21.5, 0.2, 0.4, holz),
    zeichneKnauf(s, MITTE, 23.6, 1, 0.15),
  ];
}
