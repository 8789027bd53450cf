/*
 * Builds the drawing string for a pair of low houses under one roof, 13 wide and divided at 6.5.
 * Doors, windows and dormers are mirrored about that line, while the right half may get a wall
 * colour of its own. Timber framing and a side shed are optional and drop out as false when not
 * chosen. The shed is painted first and the garden last, so the house stands in front of one and
 * behind the other.
 */
import { achsen, ecken, linien } from "../../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { feldgrenzen, je, schritte } from "../../../zeichnen/stift/teilung.ts";
import { senkrechte, trapez, waagrechte } from "../../../zeichnen/stift/weg.ts";
import { zeichneLukarne, zeichneSchattenband, zeichneStadtdach, zeichneStadtkamin } from "../daecher.ts";
import { STADT_DACHFARBEN, STADT_LADENFARBEN, STADT_LADENGRAU } from "../farben.ts";
import { fensterreihe, zeichneFensterlagen } from "../fenster.ts";
import { type Stadtstift, stadtzeichner } from "../stift.ts";
import { zeichneHaustuer } from "../tueren.ts";
import { rund } from "../umrisse.ts";

const TRAUFE = 5.8;
const HOLZ = "#6a4a32";
const GEWAENDE = "#bcb29c";
const TUEREN = [0.9, 11.1];

/**
 * Lies to the right of the house, beyond u = 13. Its roof begins at 12.9 and the house wall
 * painted later covers that end, which closes the joint.
 */
function schopf(s: Stadtstift, dach: string): string {
  return reihe(
    s.eck(ecken([13, 0], [15.6, 0], [15.6, 2.96], [13, 3.66]), "#8a6a4a"),
    s.striche(senkrechte(achsen(13.65, 0.65, 3), 0, 3.1), "#00000030", 0.6),
    s.kasten(13.5, 0, 1.2, 2.1, "#5a4230"),
    s.eck(ecken([12.9, 3.6], [15.9, 2.8], [15.9, 3.05], [12.9, 3.85]), dach),
  );
}

/**
 * The door is 1 wide, so u + 0.5 is its middle; the board from u - 0.4 to u + 1.4 and the small
 * roof are centred on it.
 */
function eingang(s: Stadtstift, u: number, dach: string): string {
  return reihe(
    zeichneHaustuer(s, u, 1, 2.3, { v: 0.5, g: 0.12, gewaende: GEWAENDE, holz: HOLZ }),
    s.kasten(u - 0.4, 3.05, 1.8, 0.14, HOLZ),
    s.eck(trapez(u + 0.5, 2, 1.4, 3.15, 3.55), dach),
  );
}

/**
 * The wall is divided into twelve fields, each about 1.08 wide, with a brace only in the first and
 * last. The rails at 3.6 and 5.15 frame the upper windows, which run from 3.7 to 5.1.
 */
function riegelwerk(s: Stadtstift): string {
  const fach = s.W / 12;
  const streben = linien([0, 3.6, fach, 5.15], [s.W, 3.6, s.W - fach, 5.15]);
  return s.striche(
    [...waagrechte([3.25, 3.6, 5.15, 5.72], 0, s.W), ...senkrechte(feldgrenzen(0, s.W, 12), 3.2, TRAUFE), ...streben],
    "#7a4a32",
    2.2,
  );
}

function vorgarten(s: Stadtstift, gruen: string): string {
  // Pickets closer than 0.6 to a door's middle are left out. For the door at 0.9 that clears the
  // stretch from 0.8 to 2.
  const latten = schritte(-0.2, 13.21, 0.22).filter((u) => TUEREN.every((tuer) => Math.abs(u - tuer - 0.5) >= 0.6));
  return reihe(
    s.lage(
      [2.4, 4.4, 7.9, 9.9].map((u) => rund(u, 0, 1.4, 1.35)),
      gruen,
      false,
    ),
    s.striche([...senkrechte(latten, 0, 1.05), ...waagrechte([0.3, 0.85], -0.2, 13.2)], "#8e7a60", 1.1),
  );
}

export const zeichneArbeiterreihenhaus = stadtzeichner("arbeiterhaus", 13, (s, zufall) => {
  const wand = waehleAus(zufall, ["#e0d6c0", "#d8cbb0", "#d0c8b4", "#dcc9a8"]);
  // The second draw happens only when the first falls below 0.3, so the two branches use up
  // different amounts of zufall and all later choices shift with them.
  const nachbar = zufall() < 0.3 ? waehleAus(zufall, ["#cfc0a0", "#d9d0c0"]) : wand;
  const dach = waehleAus(zufall, STADT_DACHFARBEN);
  const laden = waehleAus(zufall, [...STADT_LADENFARBEN, ...STADT_LADENGRAU]);
  const geriegelt = zufall() < 0.4;
  const mitSchopf = zufall() < 0.5;
  const gruen = waehleAus(zufall, ["#5d7a44", "#667f48"]);
  const mitLaeden = { g: 0.12, laden: true };
  // The framing must come after both walls and before the windows, which cover the posts crossing
  // them. The upper row adds windows at 1 and 11.2, above the doors. The chimney, 0.7 wide from
  // 6.15, is centred on the dividing line.
  return reihe(
    mitSchopf && schopf(s, dach),
    s.kasten(0, 0, 6.5, TRAUFE, wand),
    s.kasten(6.5, 0, 6.5, TRAUFE, nachbar),
    s.kasten(0, 0, s.W, 0.5, "#a39a88"),
    je(TUEREN, (u) => eingang(s, u, dach)),
    geriegelt && riegelwerk(s),
    zeichneFensterlagen(
      s,
      { gewaende: GEWAENDE, laden },
      fensterreihe([3, 5, 7.2, 9.2], 1.3, 0.8, 1.45, mitLaeden),
      fensterreihe([1, 3, 5, 7.2, 9.2, 11.2], 3.7, 0.8, 1.4, mitLaeden),
    ),
    s.strich(6.5, 0.5, 6.5, TRAUFE, "#00000030"),
    zeichneSchattenband(s, TRAUFE, 0.35),
    zeichneStadtdach(s, TRAUFE, 10.1, dach, { ueber: 0.45, abstand: 0.45 }),
    s.kasten(-0.45, TRAUFE - 0.08, 13.9, 0.16, HOLZ),
    je([2.65, 9.15], (u) => zeichneLukarne(s, u, TRAUFE + 1.1, 1.2, 1.5, { wand, dach, steil: 0.7 })),
    zeichneStadtkamin(s, 6.15, 9.1, 1.6, "#a09080", 0.7),
    vorgarten(s, gruen),
  );
});
