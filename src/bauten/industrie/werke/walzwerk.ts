/*
 * Draws a rolling mill as a string of picture parts. The random choices are made first and the
 * parts are then built with one shared pen, `s`. They are handed over from back to front, so the
 * hall covers the feet of the furnace chimneys. `zufall` is consumed in source order, and an extra
 * call shifts the choices after it.
 */
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { skaliereFarbe } from "../../../zeichnen/stift/farbe.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { feldgrenzen, je, schritte } from "../../../zeichnen/stift/teilung.ts";
import type { Bauzeichner } from "../../../zeichnen/stift/typen.ts";
import { zeichneFabrikdach, zeichnePult } from "../daecher.ts";
import { DACHPAPPE, FABRIK_EISEN, FABRIK_TOR, GLUT, RUSSSCHWARZ } from "../fabrikfarben.ts";
import { fabrikbild, neuerVerladestift } from "../fabrikstift.ts";
import {
  oeffnungsgitter,
  ohne,
  rastereFenster,
  russfahnen,
  zeichneFabrikwand,
  zeichneGerahmteFenster,
} from "../fassade.ts";
import { type Oeffnung, zeichneLinien, zeichneOeffnungen, zeichneVielecke, zeichneWandlagen } from "../formen.ts";
import { zeichneFabrikkamin } from "../kamin.ts";
import { LUEFTERGRAU, VERRUSSTER_SOCKEL, zeichneWerkschlot } from "./werkteile.ts";

/**
 * Each layer starts at the top of the one below (0, 0.6, 1.1) and is centred on x = 34.
 */
const BLECHSTAPEL: Oeffnung[] = [
  [31, 0, 6, 0.6],
  [31.5, 0.6, 5, 0.5],
  [32, 1.1, 4, 0.5],
];

export const zeichneWalzwerk: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const s = neuerVerladestift(x0, boden, breite, zufall() < 0.5, 60);
  const wand = waehleAus(zufall, ["#8f5a48", "#9a5a44", "#86503f", "#a39a88"]);
  const dach = waehleAus(zufall, ["#3f3c3a", "#48443f", DACHPAPPE]);
  const oefen = waehleAus(zufall, [3, 4, 4, 5]);

  // The count 4 fills two of the four slots. Each chimney draws its height, 21 to 24, before its
  // colour, so the number of chimneys also affects which draw colours the tall one at 55.5.
  const kamine = reihe(
    je(feldgrenzen(6, 44, oefen - 1), (x) =>
      zeichneFabrikkamin(
        s,
        x,
        21 + 3 * zufall(),
        2.2,
        waehleAus(zufall, ["#6e4a3c", "#5e4a40", "#7a5040"]),
        false,
        VERRUSSTER_SOCKEL,
      ),
    ),
    zeichneWerkschlot(s, 55.5, 46, 3, waehleAus(zufall, ["#8e4a36", "#7e4232"])),
  );
  // Ten fields across 50 are 5 wide, so 4 and 5 span 20 to 30, around the gate at 22.6 to 27.4.
  // The soot streaks use this same list.
  const fenster = ohne(rastereFenster(0, 50, 10, 1, 0, 11, 2.4, 6.6, 0.18), 4, 5);
  const halle = reihe(
    zeichneFabrikwand(s, 0, 50, 11, wand, 1, VERRUSSTER_SOCKEL),
    zeichneWandlagen(s, 0, 1, 50, 10, 0.55, "#00000016"),
    zeichneGerahmteFenster(s, fenster, licht, skaliereFarbe(wand, 1.16), 0.35, "rund", 3, 6),
    zeichneVielecke(s, russfahnen(fenster, 10.7), "#1c161226", null),
    zeichneOeffnungen(s, [[22.6, 0, 4.8, 6]], "#2b2622", "stich"),
    s.kasten(23.2, 0.6, 3, 0.6, GLUT, false),
    zeichneLinien(s, [[22.6, 0.5, 27.4, 0.5]], FABRIK_EISEN, 1),
    zeichneFabrikdach(s, -0.6, 50.6, 10.9, 14.6, dach, { walm: 1.6 }),
  );
  // The box starts at 14.5, just under the ridge at 14.6, which leaves no gap.
  const oberlicht = reihe(
    s.kasten(3, 14.5, 44, 1.5, LUEFTERGRAU),
    zeichneOeffnungen(s, oeffnungsgitter(schritte(3.4, 46, 1.2), [14.7], 0.9, 1.1), licht, "recht", RUSSSCHWARZ, 0.4),
    zeichneFabrikdach(s, 2.5, 47.5, 16, 16.9, dach, { walm: 0.5 }),
  );
  const kesselhaus = reihe(
    s.kasten(50, 0, 3, 8, wand),
    zeichneOeffnungen(s, [[50.8, 0, 1.4, 3]], FABRIK_TOR, "stich"),
    zeichnePult(s, [49.7, 8, 9.8], [53.4, 8, 9.2], dach),
  );
  return fabrikbild(
    "walzwerk",
    kamine,
    halle,
    oberlicht,
    kesselhaus,
    zeichneOeffnungen(s, BLECHSTAPEL, "#5c524a", "recht", "#2a2522", 0.5),
  );
};
