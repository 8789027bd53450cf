/*
 * Draws a village cheese dairy: a plastered ground floor, an upper floor in wood or plaster, and a
 * broad roof carrying a wooden smoke outlet and a chimney. The random choices are made up front
 * and passed down as colours and positions, so the two helpers draw without any chance of their
 * own. The milk intake belongs to the wall, while the smoke outlet rises out of the roof and
 * therefore has to follow it in the list.
 */
import { achsen, linien } from "../../../zeichnen/elemente/aufriss.ts";
import { DORF_DUNKEL, DORF_SCHATTEN } from "../../../zeichnen/elemente/dorf/dorffarben.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus, zeichneLagenlinien } from "../../../zeichnen/stift/kern.ts";
import { je } from "../../../zeichnen/stift/teilung.ts";
import { dreieck, senkrechte, trapez } from "../../../zeichnen/stift/weg.ts";
import { kamin, traufdach } from "../daecher.ts";
import { BERNER_HOLZ, BERNER_LAEDEN, BERNER_ZIEGEL, LUKE, TORDUNKEL, TUERHOLZ } from "../farben.ts";
import { fensterachsen, fensterzeile, zeichneDorffenster } from "../fassade.ts";
import { type Dorfstift, dorfzeichner } from "../stift.ts";

const W = 16;

function milchannahme(s: Dorfstift, holz: string, dach: string): string {
  const [schalter, bank] = s.bei(0.19, 0.17);
  // The two cans take their heights from the list and stand on the bench top at 0.85, 0.8 apart.
  // The shadow comes before the canopy that casts it.
  return reihe(
    s.kasten(0.06 * W, 0.5, 1.2, 2.2, TUERHOLZ),
    s.kasten(schalter, 1.3, 1.2, 1, "#e8e2d4"),
    s.kasten(schalter + 0.1, 1.4, 1, 0.8, s.licht),
    s.kasten(bank, 0, 3.2, 0.85, "#b9b2a4"),
    je([0.55, 0.7], (h, i) => s.kasten(bank + 0.5 + 0.8 * i, 0.85, 0.5, h, "#8a8a86")),
    s.striche(linien([0.04 * W, 2.3, 0.04 * W - 0.1, 2.9], [0.34 * W, 2.3, 0.34 * W + 0.1, 2.9]), holz, 1.4),
    s.kasten(0.02 * W, 2.2, 0.34 * W, 0.6, DORF_SCHATTEN, false),
    s.eck(trapez(0.19 * W, 0.38 * W, 0.36 * W, 2.8, 3.3), dach),
  );
}

function rauchabzug(s: Dorfstift, x: number, holz: string, dach: string): string {
  // Board joints divide the 1.9 wide shaft into quarters. The dark opening from 14.5 to 15.1
  // reaches 0.1 behind the small roof, whose foot lies at 15, so no gap shows between them.
  return reihe(
    s.kasten(x, 10.8, 1.9, 3.7, holz),
    s.striche(senkrechte(achsen(x + 0.475, 0.475, 3), 10.8, 14.5), "#00000030", 0.6),
    s.kasten(x, 14.5, 1.9, 0.6, TORDUNKEL),
    s.striche(senkrechte([x + 0.08, x + 1.82], 14.5, 15.1), holz, 1.6),
    s.eck(dreieck(x - 0.45, x + 2.35, 15, 0.9), dach),
  );
}

export const zeichneDorfkaeserei = dorfzeichner("kaeserei", W, (s, zufall) => {
  const putz = waehleAus(zufall, ["#ece6d8", "#e6e0d0", "#efe9df"]);
  const stein = waehleAus(zufall, ["#a9a58b", "#b4ab8d"]);
  const holz = waehleAus(zufall, BERNER_HOLZ);
  const dach = waehleAus(zufall, BERNER_ZIEGEL);
  const laden = waehleAus(zufall, BERNER_LAEDEN);
  const hoelzern = zufall() < 0.7;
  // Listing 0.14 twice gives the larger hip double weight against 0.07.
  const walm = waehleAus(zufall, s.bei(0.14, 0.14, 0.07));
  const abzug = waehleAus(zufall, s.bei(0.42, 0.5, 0.36));
  const achszahl = waehleAus(zufall, [5, 6, 7]);
  // The stone course covers 3.3 to 3.5, but the upper wall starts at 3.4 and hides half of it,
  // leaving a strip of 0.1. A wooden upper floor passes false as rahmen, so stone frames go with
  // plaster only.
  return reihe(
    s.band(0, 3.4, putz),
    s.band(0, 0.5, stein),
    je(s.bei(0.42, 0.6, 0.78, 0.9), (x) => s.kasten(x, 0.12, 0.6, 0.3, LUKE)),
    milchannahme(s, holz, dach),
    s
      .bei(0.46, 0.61)
      .map((x) => [
        zeichneDorffenster(s, x, 1.1, 1.3, 1.6, { rahmen: stein }),
        s.striche(senkrechte([x + 0.325, x + 0.975], 1.1, 2.7), DORF_DUNKEL, 1),
      ]),
    s.kasten(0.8 * W, 0.5, 1.5, 2.2, stein),
    s.kasten(0.8 * W + 0.12, 0.5, 1.26, 2.08, "#4a3a2c"),
    s.band(3.3, 0.2, stein),
    s.band(3.4, 3.4, hoelzern ? holz : putz),
    hoelzern && zeichneLagenlinien(s, 0, W, 3.4, 6.8, 0.5, "#00000020", 0.5),
    fensterzeile(s, fensterachsen(s, 0.08, achszahl, 1), 4.2, 1, 1.4, { laden, rahmen: !hoelzern && stein }),
    traufdach(s, 6.8, 12.8, dach, { ueber: 0.8, brett: 0.5, walm, lagen: 0.6 }),
    rauchabzug(s, abzug, holz, dach),
    kamin(s, 0.78 * W, 10.8, 13.6, 0.55),
  );
});
