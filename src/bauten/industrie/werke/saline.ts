/*
 * Holds two independent drawers for a saltworks: a boiling house with a vapour outlet along its
 * ridge and a timber store, and a tapering drill tower with a small pump house. Each sets up its
 * own pen, takes its colours and sizes from the random source, and joins its fragments back to
 * front. They share only the plaster colours.
 */
import { achsen } from "../../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { skaliereFarbe } from "../../../zeichnen/stift/farbe.ts";
import { UMRISSFARBE, waehleAus } from "../../../zeichnen/stift/kern.ts";
import { feldgrenzen, je } from "../../../zeichnen/stift/teilung.ts";
import type { Bauzeichner } from "../../../zeichnen/stift/typen.ts";
import { spanneBeiHoehe } from "../../../zeichnen/stift/umriss.ts";
import { senkrechte, trapez, waagrechte } from "../../../zeichnen/stift/weg.ts";
import { zeichneFabrikdach, zeichnePult, zeichneSpitzdach } from "../daecher.ts";
import { ALTHOLZ, BRETTERTOENE, FABRIK_TOR, SOCKELGRAU } from "../fabrikfarben.ts";
import { fabrikbild, neuerVerladestift } from "../fabrikstift.ts";
import { ohne, rastereFenster, zeichneBretter, zeichneFabrikwand, zeichneGerahmteFenster } from "../fassade.ts";
import { zeichneFenster, zeichneLinien, zeichneOeffnungen } from "../formen.ts";
import { WERKSCHLOTE, zeichneKreuztor, zeichneWerkschlot } from "./werkteile.ts";

const PUTZE = ["#d8cdb4", "#cfc3a6"];

export const zeichneSalineSiedehaus: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const s = neuerVerladestift(x0, boden, breite, zufall() < 0.5, 40);
  const putz = waehleAus(zufall, [...PUTZE, "#d2c6ae"]);
  const dach = waehleAus(zufall, ["#8b4a35", "#7c4533", "#6e4436"]);
  const holz = waehleAus(zufall, BRETTERTOENE);
  const ton = (faktor: number) => skaliereFarbe(holz, faktor);

  // Either two chimneys placed evenly about the house's middle at 15, or one on it. Each draws its
  // own height, 24 to 26, and its own colour choice. The number of random values used therefore
  // varies, which affects nothing further down because no later step here draws any.
  const kamine = je(zufall() < 0.5 ? [8, 22] : [15], (x) =>
    zeichneWerkschlot(s, x, 24 + 2 * zufall(), 1.8, waehleAus(zufall, WERKSCHLOTE), false),
  );
  // Of nine windows, the one at index 4, the middle one, is dropped to make room for the gate.
  // Changing the window count means changing that index too. The orange strip has to follow the
  // gate fill to stay visible.
  const siedehaus = reihe(
    zeichneFabrikwand(s, 0, 30, 6.5, putz),
    zeichneGerahmteFenster(
      s,
      ohne(rastereFenster(0, 30, 9, 1, 0, 6.5, 1.5, 2.8, 0.3), 4),
      licht,
      skaliereFarbe(putz, 1.08),
      0.2,
      "stich",
    ),
    zeichneOeffnungen(s, [[13.8, 0, 2.8, 3.6]], FABRIK_TOR, "stich"),
    s.kasten(14.4, 0.3, 1.6, 0.4, "#d9913e", false),
    zeichneFabrikdach(s, -0.8, 30.8, 6.3, 13.5, dach, { walm: 0.5, lagen: 0.55, faktor: 0.5 }),
  );
  // Starts at 13.4, slightly below the main ridge at 13.5, so the two join without a gap.
  const brodemfang = reihe(
    s.kasten(3, 13.4, 24, 2.2, holz),
    zeichneLinien(s, waagrechte(achsen(13.8, 0.35, 5), 3.2, 26.8), ton(0.6)),
    zeichneLinien(s, senkrechte(feldgrenzen(3, 27, 8), 13.4, 15.6), ton(0.75), 1.2),
    zeichneFabrikdach(s, 2.4, 27.6, 15.6, 16.7, dach, { walm: 0.4 }),
  );
  const magazin = reihe(
    s.kasten(30, 0, 10, 5, holz),
    zeichneBretter(s, 30.3, 40, 0.3, 0, 5, ton(0.8)),
    zeichneKreuztor(s, 33, 35.6, ton(0.65), ton(0.5)),
    zeichnePult(s, [29.8, 5, 7.4], [40.6, 4.6, 6.8], dach),
  );
  return fabrikbild("saline", kamine, siedehaus, brodemfang, magazin);
};

export const zeichneSalineBohrturm: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const s = neuerVerladestift(x0, boden, breite, zufall() < 0.5, 12);
  const holz = waehleAus(zufall, [...BRETTERTOENE, "#8a7058"]);
  const helm = waehleAus(zufall, ["#8b4a35", "#5b5f63", "#6e4436"]);
  // Between 15 and 18. The belts at 5 and 10 and the upper window, which ends at 12.7, have fixed
  // heights and rely on this lower bound.
  const hoehe = 15 + 3 * zufall();
  const putz = waehleAus(zufall, PUTZE);
  const dunkel = skaliereFarbe(holz, 0.6);

  // The wedge above the wall fills the triangle under the sloping roof: at x = 7.2 it reaches
  // 4.75, where the roof's underside lies.
  const pumpenhaus = reihe(
    zeichneFabrikwand(s, 7.2, 4.8, 3.8, putz, 0.5),
    zeichneOeffnungen(s, [[8.4, 0, 1.1, 2.2]], ALTHOLZ, "stich"),
    zeichneFenster(s, [[10.1, 1.4, 0.9, 1.2]], licht, "stich", 2, 2),
    s.eck(
      [
        [7.2, 3.8],
        [7.2, 4.75],
        [12, 3.7],
        [12, 3.8],
      ],
      putz,
      false,
    ),
    zeichnePult(s, [7, 4.8, 5.1], [12.3, 3.6, 3.9], helm),
  );
  // Foot from 0.6 to 7.4, top from 1.6 to 6.4. The plank lines below repeat these edges as 0.6 +
  // 6.8 * t and 1.6 + 4.8 * t, so they lean with the sides and stand upright at t = 0.5. The belts
  // instead measure this outline: with hoehe 15, the one at 5 runs from about 0.91 to 7.09.
  const schaft = trapez(4, 6.8, 4.8, 0.6, hoehe);
  const turm = reihe(
    s.kasten(0.4, 0, 7.2, 0.6, SOCKELGRAU),
    s.eck(schaft, holz),
    zeichneLinien(
      s,
      achsen(0.06, 0.07, 14).map((t) => [0.6 + 6.8 * t, 0.6, 1.6 + 4.8 * t, hoehe]),
      skaliereFarbe(holz, 0.8),
      0.4,
    ),
    zeichneLinien(
      s,
      [5, 10].flatMap((y) => waagrechte([y], ...spanneBeiHoehe(schaft, y)!)),
      dunkel,
      1.2,
    ),
    zeichneFenster(
      s,
      [
        [3.4, 6.6, 1.2, 1.5],
        [3.5, 11.4, 1, 1.3],
      ],
      licht,
      "recht",
      2,
      2,
    ),
    zeichneOeffnungen(s, [[2.8, 0.6, 2.4, 2.8]], dunkel, "recht", "#2e241c", 0.5),
    zeichneSpitzdach(s, 4, 3, hoehe, hoehe + 3.2, helm),
    s.kreis(4, hoehe + 1, 0.45, UMRISSFARBE),
  );
  return fabrikbild("bohrturm", pumpenhaus, turm);
};
