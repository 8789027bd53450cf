/*
 * Draws a sugar factory: a brick block of four or five storeys with a ridge vent, a boiler house,
 * a lime kiln, a beet channel and a tall chimney. The number of storeys sets the eaves, and the
 * windows, bands, roof and vent of the block follow from that. The two helper functions draw with
 * the same pen as the main one. The channel draws its random numbers last, so it does not disturb
 * the choices before it.
 */
import { achsen } from "../../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { skaliereFarbe } from "../../../zeichnen/stift/farbe.ts";
import { UMRISSFARBE, waehleAus } from "../../../zeichnen/stift/kern.ts";
import type { Bauzeichner, Zufall } from "../../../zeichnen/stift/typen.ts";
import { senkrechte, trapez } from "../../../zeichnen/stift/weg.ts";
import { zeichneFabrikdach, zeichnePult } from "../daecher.ts";
import { DACHPAPPE, FABRIK_TOR } from "../fabrikfarben.ts";
import { type Fabrikstift, fabrikbild, neuerVerladestift } from "../fabrikstift.ts";
import {
  oeffnungsgitter,
  ohne,
  rastereFenster,
  zeichneBretter,
  zeichneFabrikwand,
  zeichneGerahmteFenster,
  zeichneLisenen,
} from "../fassade.ts";
import { zeichneFenster, zeichneLinien, zeichneOeffnungen, zeichneWandlagen } from "../formen.ts";
import { ALTE_WERKSCHLOTE, zeichneFeuerloch, zeichneWerkschlot } from "./werkteile.ts";

function kalkofen(s: Fabrikstift): string {
  // The platform from 49.8 to 54.6 overhangs the shaft by 0.8 on both sides. Railing and hood both
  // start at 19.4, its upper edge.
  return reihe(
    s.kasten(50.6, 0, 3.2, 19, "#b3aa96"),
    zeichneWandlagen(s, 50.6, 0, 3.2, 19, 0.6, "#00000022"),
    zeichneFeuerloch(s, [51.6, 0.6, 1.4, 1.4], "#d9913e"),
    s.kasten(49.8, 19, 4.8, 0.4, "#5a4a3a"),
    zeichneLinien(s, [[49.8, 20.6, 54.6, 20.6], ...senkrechte([49.8, 54.6], 19.4, 20.6)], UMRISSFARBE, 0.8),
    s.eck(trapez(52.2, 2.6, 0.8, 19.4, 22), "#4a4642"),
  );
}

function ruebenschwemme(s: Fabrikstift, zufall: Zufall): string {
  // The beets are 2.2 apart and move by up to 1.2. With a width of 0.5 that makes 1.7, so
  // neighbours keep their order and do not overlap.
  const rueben = achsen(3, 2.2, 9).map((x) => x + 1.2 * zufall());
  return reihe(
    s.kasten(2, 0, 22, 0.5, "#9c9582"),
    s.kasten(2.3, 0.28, 21.4, 0.18, "#6f8fa3", false),
    zeichneOeffnungen(s, oeffnungsgitter(rueben, [0.5], 0.5, 0.28), "#c9ae78", "rund", "#7a6040", 0.4),
  );
}

export const zeichneZuckerfabrik: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const s = neuerVerladestift(x0, boden, breite, zufall() < 0.5, 60);
  const ziegel = waehleAus(zufall, ["#a0523c", "#9a4e3a", "#a8604a"]);
  const dach = waehleAus(zufall, [DACHPAPPE, "#5b5f63", "#7c4533"]);
  const geschosse = waehleAus(zufall, [4, 4, 5]);
  const kamin = zeichneWerkschlot(s, 56.5, 48, 3.2, waehleAus(zufall, ALTE_WERKSCHLOTE), zufall() < 0.7);
  // Four storeys give eaves at 17.6, five at 22. The 4.4 returns below in the bands and the window
  // grid and has to change with them.
  const [traufe, hell] = [4.4 * geschosse, skaliereFarbe(ziegel, 1.18)];

  // The pilaster at 35.2 is added by hand: with a width of 0.8 it ends flush with the wall at 36.
  // Window fields 5 and 6 span 15 to 21 and make room for the gate.
  const block = reihe(
    zeichneFabrikwand(s, 0, 36, traufe, ziegel, 1),
    zeichneWandlagen(s, 0, 1, 36, traufe - 1, 0.5, "#00000014"),
    zeichneLisenen(s, [...achsen(0, 6, 6), 35.2], 0.8, 1, traufe, hell),
    zeichneWandlagen(s, 0, 0, 36, traufe, 4.4, hell, 1.6),
    zeichneFenster(s, ohne(rastereFenster(0, 36, 12, geschosse, 0, 4.4, 1.5, 2.5, 0.22), 5, 6), licht, "stich"),
    zeichneOeffnungen(s, [[16.4, 0, 3.2, 3.6]], FABRIK_TOR, "stich"),
    zeichneFabrikdach(s, -0.6, 36.6, traufe, traufe + 3.2, dach, { walm: 1.6 }),
  );
  // The box begins 0.1 below the ridge, so the vent sits in the roof.
  const dunstreiter = reihe(
    s.kasten(8, traufe + 3.1, 20, 1.8, "#5a5048"),
    zeichneBretter(s, 8.5, 28, 0.7, traufe + 3.2, traufe + 4.8, "#3a342e", 0.6),
    zeichneFabrikdach(s, 7.5, 28.5, traufe + 4.8, traufe + 5.8, dach, { walm: 0.8 }),
  );
  const kesselhaus = reihe(
    zeichneFabrikwand(s, 36, 14.6, 10, ziegel, 1),
    zeichneGerahmteFenster(s, rastereFenster(36, 50.6, 4, 1, 0, 10, 2, 6.2, 0.14), licht, hell, 0.3, "rund", 3, 5),
    zeichnePult(s, [35.7, 10, 12.8], [51.1, 10, 12], dach),
  );
  return fabrikbild("zuckerfabrik", kamin, block, dunstreiter, kesselhaus, kalkofen(s), ruebenschwemme(s, zufall));
};
