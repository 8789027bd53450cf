/*
 * Draws a long river bath: a deck on piles with a row of changing cabins, an optional ticket
 * booth, a railing with towels, and stairs to the water. The cabins are pushed to one end so that
 * the other stays free as a sun deck with the flag. An array with one open-or-closed value per
 * cabin carries the count as well, and the row's length and walls are derived from it. Railing,
 * towels and stairs come last because they stand in front of the cabins.
 */
import type { Malschicht } from "../../zeichnen/haus/hof/hofzeichner.ts";
import { giebelfront } from "../../zeichnen/haus/hof/umrisse.ts";
import { UMRISSFARBE, waehleAus } from "../../zeichnen/stift/kern.ts";
import { feldgrenzen, nachbarn, schritte, zaehle } from "../../zeichnen/stift/teilung.ts";
import { rechteckUmriss } from "../../zeichnen/stift/umriss.ts";
import { ringweg, senkrechte, trapez, waagrechte } from "../../zeichnen/stift/weg.ts";
import { DECKBALKEN, DUNKEL, PFAHL, STEGHOLZ } from "./farben.ts";
import { zeichneBehangsaum, zeichneBretterfugen, zeichnePfaehle, zeichneSeefenster } from "./glieder.ts";
import { zeichneLandesfahne } from "./landesfahne.ts";
import { type Seestift, seezeichner } from "./stift.ts";
import { dachband } from "./umrisse.ts";

const BREITE = 30;
const DECK = 1.4;
const KABINE = 1.35;
const LATTE = "#4a3a2c";

interface Anstrich {
  holz: string;
  tuer: string;
  dach: string;
}

export const zeichneFlussbadi = seezeichner("flussbadi", BREITE, (s, licht, zufall) => {
  const anstrich: Anstrich = {
    holz: waehleAus(zufall, ["#8a6a4a", "#7a5e44", "#a08462"]),
    tuer: waehleAus(zufall, ["#5f7258", "#8a4a3a", "#6a5a44", "#c9bc9c"]),
    dach: waehleAus(zufall, ["#6d665f", "#7a4a3a", "#5f615e"]),
  };
  const [sonneLinks, mitKasse] = [zufall() < 0.5, zufall() < 0.6];
  // Three cabins are given up to make room for the booth: 14 take 18.9 of the 30 units, 17 take
  // 22.95.
  const offen = zaehle(mitKasse ? 14 : 17).map(() => zufall() < 0.3);
  const laenge = KABINE * offen.length;
  // With the sun deck on the left the row ends exactly at BREITE: 30 - 18.9 = 11.1.
  const links = sonneLinks ? BREITE - laenge : 0;
  // The booth is 3.2 wide and keeps a gap of 0.2 to the cabins on either side, hence links - 3.4
  // or laenge + 0.2. Towels are 0.7 wide and start at most laenge - 1 into the row, so they stay
  // in front of it, though they may overlap each other.
  return [
    pfahldeck(s),
    kabinen(s, links, offen, anstrich),
    mitKasse && kasse(s, sonneLinks ? links - 3.4 : laenge + 0.2, anstrich, licht),
    zeichneLandesfahne(s, sonneLinks ? 3.3 : 26.8, DECK, 7.5, 1.3),
    s.striche([...waagrechte([2.4, 1.9], -0.2, 30.2), ...senkrechte(schritte(-0.1, 30.2, 1.2), DECK, 2.4)], LATTE, 1.1),
    zaehle(5).map(() =>
      badetuch(s, links + zufall() * (laenge - 1), waehleAus(zufall, ["#e8e2d6", "#e8e2d6", "#c8d0d8", "#d8b8a8"])),
    ),
    (sonneLinks ? [5, 25.5] : [4, 22.5]).map((x) => badetreppe(s, x)),
  ];
});

function pfahldeck(s: Seestift): Malschicht {
  const stellen = schritte(0.2, BREITE, 2.4);
  // Each brace runs from the right edge of one pile, 0.3 past its left edge, to the left edge of
  // the next. It ends at 1.1, the underside of the deck beam.
  return [
    zeichnePfaehle(s, stellen, 0.3, 0, DECK),
    s.striche(
      nachbarn(stellen).map(([a, b]) => [a + 0.3, 0.25, b, 1.1]),
      PFAHL,
      1.2,
    ),
    s.kasten(-0.2, DECK - 0.3, 30.4, 0.3, DECKBALKEN),
  ];
}

function kabinen(s: Seestift, links: number, offen: boolean[], { holz, tuer, dach }: Anstrich): Malschicht {
  const laenge = KABINE * offen.length;
  // Gives one more wall than there are cabins. Wall i is the left side of cabin i, which the doors
  // rely on.
  const waende = feldgrenzen(links, links + laenge, offen.length);
  // The last wall is dropped because no cabin begins there. The slits stay within the door's
  // width, from x + 0.2 to x + 1.15.
  const schlitze = waende.slice(0, -1).flatMap((x) => schritte(x + 0.32, x + 1.15, 0.16));
  return [
    s.kasten(links, DECK, laenge, 2.5, holz),
    // Als Pfade: Ohne ein Fenster darüber hielte die Patina die Türen für Kamine.
    offen.map((steht, i) =>
      s.pfad(ringweg(rechteckUmriss(waende[i] + 0.2, waende[i] + 1.15, 1.5, 3.35)), steht ? DUNKEL : tuer),
    ),
    s.striche(senkrechte(schlitze, 3.45, 3.8), UMRISSFARBE, 0.8),
    s.striche(senkrechte(waende, DECK, 3.9), LATTE, 1.6),
    s.eck(trapez(links + laenge / 2, laenge + 0.8, laenge + 0.6, 3.85, 4.45), dach),
    zeichneBehangsaum(s, links - 0.3, links + laenge + 0.3, 3.85, 0.16, 0.45, holz),
  ];
}

/**
 * Here x is the left wall; the roof reaches 0.4 beyond both walls.
 */
function kasse(s: Seestift, x: number, { holz, tuer, dach }: Anstrich, licht: string): Malschicht {
  return [
    s.eck(giebelfront(x, x + 3.2, DECK, 4.2, 6), holz),
    zeichneBretterfugen(s, x, x + 3.2, DECK, 4.2, 0.3, "#00000026"),
    s.kasten(x + 0.4, DECK, 0.95, 2.1, tuer),
    zeichneSeefenster(s, x + 1.8, 2.5, 0.9, 0.9, licht),
    s.eck(dachband(x - 0.4, x + 3.6, 4, 6.3, 0.25, 0.3), dach),
    zeichneBehangsaum(s, x, x + 3.2, 4.15, 0.18, 0.4, tuer, true),
  ];
}

function badetuch(s: Seestift, x: number, farbe: string): Malschicht {
  // The stripe crosses at 1.85 + 0.3, halfway up the towel.
  return [s.kasten(x, 1.85, 0.7, 0.6, farbe, false), s.strich(x, 2.15, x + 0.7, 2.15, "#b8453a88", 1.4)];
}

function badetreppe(s: Seestift, x: number): Malschicht {
  const tritte = [0.45, 0.75, 1.05].flatMap((y) => {
    // Follows the left edge of the sloping stringer, which falls 0.9 over a run of 1.55. At y 0.75
    // that is x + 1.55 * 0.35 / 0.9 ≈ x + 0.6, so each tread begins on the stringer.
    const wange = x + (1.55 * (1.1 - y)) / 0.9;
    return waagrechte([y], wange, wange + 0.45);
  });
  // The handrail starts at 2.4, level with the deck railing, and falls alongside the stairs to a
  // short post at the bottom.
  return [
    s.eck(
      [
        [x, 1.1],
        [x + 0.35, 1.1],
        [x + 1.9, 0.2],
        [x + 1.55, 0.2],
      ],
      STEGHOLZ,
    ),
    s.striche([...tritte, [x, 2.4, x + 1.6, 0.9], [x + 1.6, 0.9, x + 1.6, 0.3]], LATTE, 1.1),
  ];
}
