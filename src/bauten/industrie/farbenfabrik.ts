/*
 * Draws a paint factory 55 units wide: a three-storey block on the left, a hall with large arched
 * windows in the middle and one or two vats on the right. A pipe bridge spans the gap between
 * block and hall, from 20 to 26. Random choices come first, apart from the vat colours, which are
 * drawn while the vats are built. The finished strings are then stacked from back to front.
 */
import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { skaliereFarbe } from "../../zeichnen/stift/farbe.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { feldgrenzen, je } from "../../zeichnen/stift/teilung.ts";
import type { Bauzeichner } from "../../zeichnen/stift/typen.ts";
import { kappenweg, senkrechte, waagrechte } from "../../zeichnen/stift/weg.ts";
import { zeichneFabrikdach } from "./daecher.ts";
import { FABRIK_EISEN, RUSSSCHWARZ } from "./fabrikfarben.ts";
import { type Fabrikstift, fabrikbild, neuerFabrikstift } from "./fabrikstift.ts";
import {
  oeffnungsgitter,
  ohne,
  zeichneBaender,
  zeichneFabrikwand,
  zeichneGerahmteFenster,
  zeichneLisenen,
  zeichneZiegellagen,
} from "./fassade.ts";
import { zeichneFenster, zeichneLinien, zeichneOeffnungen } from "./formen.ts";
import { zickzack } from "./gitterwerk.ts";
import { zeichneFabrikkamin } from "./kamin.ts";

/**
 * x is the left edge of the vat itself; its base sticks out 0.3 on both sides. With vats at 45.5
 * and 50.5 the second base ends at exactly 55, the full width.
 */
function saeurebottich(s: Fabrikstift, x: number, farbe: string): string {
  return reihe(
    s.kasten(x - 0.3, 0, 4.8, 1.4, "#9d9582"),
    s.kasten(x, 1.4, 4.2, 5.5, farbe),
    zeichneLinien(s, waagrechte([2.6, 3.8, 5], x, x + 4.2), "#00000040", 0.5),
    s.pfad(kappenweg(x, x + 4.2, 6.9, 1.4), "#5a605b"),
  );
}

function rohrbruecke(s: Fabrikstift, rohre: number): string {
  // Two pipes lie at 8.35 and 9.1, a third at 9.85. The last entry is the top pipe, up to which
  // the uprights below are drawn, so rohre must be at least 1.
  const hoehen = achsen(8.35, 0.75, rohre);
  // Each pipe is stroked twice, first wide and dark, then narrower and lighter, so a dark rim
  // remains. Swapping the two would hide the light stroke.
  return reihe(
    zeichneLinien(s, [...waagrechte([8, 6.9], 20, 26), ...zickzack(feldgrenzen(20, 26, 10), 6.9, 8)], FABRIK_EISEN),
    zeichneLinien(s, waagrechte(hoehen, 20, 26), "#2e302e", 1.9),
    zeichneLinien(s, waagrechte(hoehen, 20, 26), "#767a74", 1.2),
    zeichneLinien(s, senkrechte([21.5, 23, 24.5], 8, hoehen[rohre - 1]), FABRIK_EISEN),
    zeichneLinien(s, [[23, 0, 23, 6.9]], FABRIK_EISEN, 1.4),
  );
}

export const zeichneFarbenfabrik: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const s = neuerFabrikstift(x0, boden, breite, 55, zufall() < 0.5);
  const ziegel = waehleAus(zufall, ["#9c5140", "#a65c45", "#8f4a3a"]);
  const band = waehleAus(zufall, ["#d4bd8a", "#cdb482"]);
  const dach = waehleAus(zufall, ["#5d5f66", "#55504c", "#6e5a4c"]);
  const mitAttika = zufall() < 0.5;
  // The repeated 2 gives two vats twice the weight of one.
  const bottiche = waehleAus(zufall, [1, 2, 2]);
  const rohre = waehleAus(zufall, [2, 3]);
  const kamin = zeichneFabrikkamin(s, 40, waehleAus(zufall, [36, 40, 45]), 2.8, skaliereFarbe(ziegel, 0.96));
  const sockel = "#aaa28c";

  // The raised vent on the ridge comes first because the main roof, drawn last and reaching 12.4,
  // has to cover its foot at 12.2.
  const kochhalle = reihe(
    s.kasten(29, 12.2, 12, 1.8, "#7a6a58"),
    zeichneLinien(s, waagrechte([12.6, 13, 13.4], 29.3, 40.7), RUSSSCHWARZ, 0.5),
    zeichneFabrikdach(s, 28.5, 41.5, 13.9, 14.8, dach, { walm: 0.3 }),
    zeichneFabrikwand(s, 26, 18, 9, ziegel, 0.9, sockel),
    zeichneZiegellagen(s, 26, 1, 18, 9),
    zeichneBaender(s, [7.9], 0.6, 26, 44, band),
    zeichneGerahmteFenster(s, oeffnungsgitter(achsen(27.6, 4.2, 4), [2.2], 2.4, 5), licht, band, 0.3, "rund", 3, 4),
    zeichneFabrikdach(s, 25.4, 44.6, 8.9, 12.4, dach, { lagen: 0.7 }),
  );
  // The colour is drawn inside the callback, so each vat gets its own and the number of vats
  // decides how many random numbers are used.
  const saeure = reihe(
    je(achsen(45.5, 5, bottiche), (x) => saeurebottich(s, x, waehleAus(zufall, ["#6a6e68", "#5f6560", "#7a6c60"]))),
    zeichneLinien(s, [[44, 6.2, 45.5, 6.2]], "#4a4e4a", 1.6),
  );
  // The grid lists five windows per row from the bottom, so index 2 is the one at 9.2 that has to
  // make room for the door at 9 to 11. The pilasters follow the bands in order to cover their
  // ends.
  const fabrikation = reihe(
    zeichneFabrikwand(s, 0, 20, 14.4, ziegel, 1, sockel),
    zeichneZiegellagen(s, 0, 1, 20, 14.4),
    zeichneBaender(s, [4.6, 9.2, 13.4], 0.5, 0, 20, band),
    zeichneLisenen(s, [0, 19.2], 0.8, 1, 14.4, band),
    zeichneFenster(s, ohne(oeffnungsgitter(achsen(2, 3.6, 5), achsen(1.8, 4.5, 3), 1.6, 2.6), 2), licht, "stich"),
    zeichneOeffnungen(s, [[9, 0, 2, 3.2]], "#4e3d2e", "stich"),
    mitAttika
      ? s.kasten(-0.3, 14.4, 20.6, 0.5, band) +
          s.kasten(0, 14.9, 20, 0.9, ziegel) +
          s.kasten(-0.2, 15.8, 20.4, 0.3, band)
      : zeichneFabrikdach(s, -0.6, 20.6, 14.4, 17.9, dach, { walm: 1 }),
    s.kasten(4, 14.4, 1.4, 7.5, skaliereFarbe(ziegel, 0.9)),
    s.kasten(3.8, 21.6, 1.8, 0.6, "#3a3330"),
  );
  return fabrikbild("chemie", kamin, kochhalle, saeure, fabrikation, rohrbruecke(s, rohre));
};
