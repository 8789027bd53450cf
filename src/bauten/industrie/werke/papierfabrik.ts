/*
 * Draws a paper mill 50 units wide: a long two-storey mill with a timber drying loft on top, a
 * machine house beside it and two stacks of logs in front. The exported drawer fixes colours,
 * chimney and open loft bays first, then assembles the parts. The post positions are computed once
 * and used for both the post lines and the openings, which keeps the two aligned.
 */
import { achsen } from "../../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { skaliereFarbe } from "../../../zeichnen/stift/farbe.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { feldgrenzen, je, nachbarn } from "../../../zeichnen/stift/teilung.ts";
import type { Bauzeichner, Zufall } from "../../../zeichnen/stift/typen.ts";
import { senkrechte } from "../../../zeichnen/stift/weg.ts";
import { zeichneFabrikdach, zeichneSpitzdach } from "../daecher.ts";
import { ALTHOLZ, BRETTERTOENE, RUSSSCHWARZ } from "../fabrikfarben.ts";
import { type Fabrikstift, fabrikbild, neuerVerladestift } from "../fabrikstift.ts";
import {
  achsenfenster,
  rastereFenster,
  zeichneBretter,
  zeichneFabrikwand,
  zeichneGerahmteFenster,
} from "../fassade.ts";
import { zeichneLinien, zeichneOeffnungen, zeichneWandlagen } from "../formen.ts";
import { LUEFTERGRAU, WERKDAECHER, WERKSCHLOTE, zeichneWerkschlot } from "./werkteile.ts";

function schleifholz(s: Fabrikstift, x: number, zufall: Zufall): string {
  // Each layer moves right by 0.3, half the 0.6 spacing, and up by 0.516, so logs nestle into the
  // hollows below. Going from 9 to 7 to 5 logs makes the right side step back faster than the
  // left.
  const rollen = [9, 7, 5].flatMap((zahl, lage) =>
    achsenfenster(achsen(x + 0.3 + 0.3 * lage, 0.6, zahl), [0.015 + 0.516 * lage], 0.57, 0.57),
  );
  // Every one of the 21 logs draws one random value and is left out about 8 percent of the time,
  // which makes the stack uneven.
  return zeichneOeffnungen(
    s,
    rollen.filter(() => zufall() < 0.92),
    "#c9a36e",
    "rund",
    ALTHOLZ,
    0.4,
  );
}

export const zeichnePapierfabrik: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const s = neuerVerladestift(x0, boden, breite, zufall() < 0.5, 50);
  const wand = waehleAus(zufall, ["#d8cdb4", "#cfc3a6", "#a8604a", "#d2c6ae"]);
  const holz = waehleAus(zufall, BRETTERTOENE);
  const dach = waehleAus(zufall, WERKDAECHER);
  const kamin = zeichneWerkschlot(s, 44, 34, 2.4, waehleAus(zufall, WERKSCHLOTE));
  const pfosten = feldgrenzen(0, 34, 12);
  // Each bay between neighbouring posts is open with a chance of 0.3. No open bay at all is a
  // valid result and gives a closed loft.
  const offen = nachbarn(pfosten).filter(() => zufall() < 0.3);
  const zier = skaliereFarbe(wand, 1.08);

  const muehle = reihe(
    zeichneFabrikwand(s, 0, 34, 9, wand),
    zeichneGerahmteFenster(s, rastereFenster(0, 34, 11, 2, 0, 4.5, 1.4, 2.4), licht, zier, 0.18, "stich"),
    zeichneLinien(s, [[0, 4.5, 34, 4.5]], zier, 1.4),
  );
  // Openings keep 0.3 clear of the posts: a bay from 3 to 6 would open from 3.3 to 5.7. They end
  // at 12.6, below the roof that starts at 12.8 and overlaps the loft wall.
  const trockenboden = reihe(
    s.kasten(-0.3, 9, 34.6, 4, holz),
    zeichneWandlagen(s, -0.3, 9, 34.6, 4, 0.3, skaliereFarbe(holz, 0.62), 0.55),
    zeichneLinien(s, senkrechte(pfosten, 9, 13), skaliereFarbe(holz, 0.75), 1.4),
    zeichneOeffnungen(
      s,
      offen.map(([a, b]) => [a + 0.3, 9.4, b - a - 0.6, 3.2]),
      "#e8e2d2",
      "recht",
      skaliereFarbe(holz, 0.6),
      0.5,
    ),
    zeichneFabrikdach(s, -1.2, 35.2, 12.8, 19, dach, { walm: 0.8, lagen: 0.55, faktor: 0.5 }),
  );
  const maschinenhaus = reihe(
    zeichneFabrikwand(s, 34, 16, 7.5, wand),
    zeichneGerahmteFenster(s, rastereFenster(34, 50, 4, 1, 0, 7.5, 1.8, 4.4, 0.18), licht, zier, 0.25, "rund", 2, 4),
    s.eck(
      [
        [33.6, 7.5],
        [50.5, 7.5],
        [49, 9.9],
        [35, 9.9],
      ],
      dach,
    ),
    s.kasten(39.6, 9.8, 4.8, 1.2, LUEFTERGRAU),
    zeichneBretter(s, 40.8, 44.4, 1.2, 9.8, 11, RUSSSCHWARZ, 0.6),
    zeichneSpitzdach(s, 42, 2.9, 11, 11.9, dach),
  );
  return fabrikbild(
    "papierfabrik",
    kamin,
    muehle,
    trockenboden,
    maschinenhaus,
    je([3, 20], (x) => schleifholz(s, x, zufall)),
  );
};
