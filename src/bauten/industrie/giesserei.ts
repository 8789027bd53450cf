/*
 * Draws a foundry 40 units wide: a charging tower with one or two cupola furnaces on the right, a
 * hoist beside them, a sooty hall on the left and a stack of pig iron in front. The furnace
 * positions drive both the chimneys behind the tower and the furnace bodies before it, so each
 * pair shares an axis. The parts are painted from back to front, and overlaps between them close
 * the seams. All random choices come from one source, so their order affects the result.
 */
import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { skaliereFarbe } from "../../zeichnen/stift/farbe.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Bauzeichner } from "../../zeichnen/stift/typen.ts";
import { linienzug, senkrechte, trapez, waagrechte } from "../../zeichnen/stift/weg.ts";
import { zeichneFabrikdach, zeichnePult, zeichneSpitzdach } from "./daecher.ts";
import { GLUT, GUSSSCHWARZ } from "./fabrikfarben.ts";
import { type Fabrikstift, fabrikbild, neuerFabrikstift } from "./fabrikstift.ts";
import {
  oeffnungsgitter,
  russfahnen,
  zeichneBaender,
  zeichneBretter,
  zeichneFabrikwand,
  zeichneZiegellagen,
} from "./fassade.ts";
import {
  type Oeffnung,
  zeichneFenster,
  zeichneLinien,
  zeichneOeffnungen,
  zeichneStrichellinien,
  zeichneVielecke,
} from "./formen.ts";

const [MANTEL, HAUBE] = ["#4f4a45", "#3a3634"];

/**
 * The shaft begins at 14, below the tower's top, and the tower painted afterwards hides its lower
 * end. The head widens from 1.6 to 3.2 and its cap ends 4.4 above oben. The fixed bands reach up
 * to 20, so oben has to be higher than that; the callers pass 25 and 22.
 */
function kupolschlot(s: Fabrikstift, x: number, oben: number): string {
  return reihe(
    s.kasten(x - 0.8, 14, 1.6, oben - 14, "#4a4642"),
    s.eck(trapez(x, 1.6, 3.2, oben, oben + 0.9), MANTEL),
    s.kasten(x - 1.6, oben + 0.9, 3.2, 2.4, "#56504a"),
    zeichneLinien(
      s,
      [...waagrechte([16, 18, 20], x - 0.8, x + 0.8), ...waagrechte([oben + 2.1], x - 1.6, x + 1.6)],
      GUSSSCHWARZ,
      0.5,
    ),
    zeichneSpitzdach(s, x, 1.8, oben + 3.3, oben + 4.4, HAUBE),
  );
}

/**
 * The legs reach 0.2 into the body, which is painted over them and closes the joint. The four
 * bands lie at 2.8, 4.6, 6.4 and 8.2, inside the body's range of 1.2 to 9.2.
 */
function kupolofen(s: Fabrikstift, x: number): string {
  return reihe(
    zeichneLinien(s, senkrechte([x - 1, x + 1], 0, 1.4), "#2e2b28", 1.6),
    s.kasten(x - 1.3, 1.2, 2.6, 8, MANTEL),
    s.kasten(x - 0.8, 1.2, 0.4, 8, "#6a645c", false),
    zeichneLinien(s, waagrechte(achsen(2.8, 1.8, 4), x - 1.3, x + 1.3), GUSSSCHWARZ, 0.5),
    s.kasten(x - 0.3, 1.9, 0.6, 0.5, GLUT, false),
    zeichnePult(s, [x - 1.3, 1.7, 2], [x - 2.4, 0.8, 1.1], HAUBE),
  );
}

/**
 * Both layers are centred on 20.3, the upper one narrower. Its top at 1.6 stays below the window
 * sills at 2.2, and its right edge at 22.6 leaves the doorway from 24.4 free.
 */
function masseln(s: Fabrikstift): string {
  const lagen: Oeffnung[] = [
    [18, 0, 4.6, 1],
    [18.6, 1, 3.4, 0.6],
  ];
  // The joints are placed as shares of each layer's height, so they follow its size: the upper
  // layer gets them at 1.18 and about 1.43.
  const fugen = lagen.flatMap(([x, y, w, h]) => [0.3, 0.72].map((t) => [x, x + w, y + t * h] as const));
  return (
    zeichneOeffnungen(s, lagen, "#5c524a", "recht", "#2a2522", 0.5) +
    zeichneStrichellinien(s, fugen, "#3a322c", 0.12, 0.9, 0.12)
  );
}

export const zeichneGiesserei: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  // The draw for the last argument is the first one taken, before any colour.
  const s = neuerFabrikstift(x0, boden, breite, 40, zufall() < 0.5);
  const wand = waehleAus(zufall, ["#a39a88", "#9a8f7c", "#8f5a48", "#aba08c"]);
  const dach = waehleAus(zufall, ["#3f3c3a", "#48443f"]);
  const holz = waehleAus(zufall, ["#5e4c3c", "#6a5644"]);
  // A single furnace stands at 34.3, midway between the two positions of the pair.
  const oefen = zufall() < 0.4 ? [32.2, 36.4] : [34.3];

  // Chimneys come before the tower and furnaces after it, so the shafts vanish behind the wall
  // while the bodies stand in front. The second chimney is 3 units lower than the first. The
  // tower's wall colour is drawn while this list is being built, thus after the furnace count.
  const gichtturm = reihe(
    je(oefen, (x, k) => kupolschlot(s, x, k ? 22 : 25)),
    s.kasten(30.5, 0, 9.5, 15, waehleAus(zufall, ["#6e5c4a", wand])),
    zeichneBretter(s, 31, 40, 0.5, 9.6, 15),
    s.kasten(30.1, 9.2, 10.3, 0.5, holz),
    s.kasten(29.7, 14.8, 10.7, 1.6, dach),
    zeichneOeffnungen(
      s,
      oeffnungsgitter([31.7, 36.1], [10.6], 2.2, 3),
      "#2e2622",
      "recht",
      skaliereFarbe(holz, 0.7),
      0.5,
    ),
    je(oefen, (x) => kupolofen(s, x)),
  );
  // The points alternate between the two rails at heights 3, 6, 9, 12 and 15, which gives four
  // diagonals.
  const streben = linienzug(achsen(3, 3, 5).map((y, k) => [k % 2 ? 39.8 : 38.3, y]));
  // The car is 1.2 wide between rails 1.5 apart, which leaves 0.15 on each side. The wheel sits on
  // their middle axis at 39.05.
  const aufzug = reihe(
    zeichneLinien(s, [...senkrechte([38.3, 39.8], 0, 17), [38.3, 17, 39.8, 17], ...streben], holz, 1.2),
    s.kreis(39.05, 17.4, 0.55, HAUBE),
    s.kasten(38.45, 5, 1.2, 1.3, "#5a4a3a"),
  );
  // These are left edges, not centres: the last window runs from 18.2 to 20.6. The list is used
  // again for the soot, so the streaks follow when the windows move.
  const fenster = oeffnungsgitter(achsen(1.4, 4.2, 5), [2.2], 2.4, 4.8);
  // Soot goes over wall and windows, hence after them. The roof ends at 30.5, flush with the
  // tower. The ridge lantern and its own small roof each begin 0.1 below the top of the part they
  // rest on.
  const halle = reihe(
    zeichneFabrikwand(s, 0, 30.5, 9, wand, 0.8, "#8a8272"),
    zeichneZiegellagen(s, 0, 0.8, 30.5, 9, 0.6, "#00000016"),
    zeichneFenster(s, fenster, licht, "stich", 3, 5),
    zeichneVielecke(s, russfahnen(fenster, 8.7), "#1c161226", null),
    zeichneBaender(s, [7.4], 1.6, 0, 30.5, "#1c161230"),
    zeichneOeffnungen(s, [[24.4, 0, 3.6, 4.4]], "#2b2622", "stich"),
    zeichneFabrikdach(s, -0.6, 30.5, 8.9, 12.5, dach, { lagen: 0.7 }),
    s.kasten(3, 12.4, 24.5, 1.4, "#34302c"),
    zeichneBretter(s, 3.6, 27.5, 0.8, 12.4, 13.8, "#5a544c", 0.5),
    zeichneFabrikdach(s, 2.5, 28, 13.7, 14.6, dach, { walm: 0.3 }),
  );
  return fabrikbild("giesserei", gichtturm, aufzug, halle, masseln(s));
};
