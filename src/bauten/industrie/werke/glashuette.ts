/*
 * Draws a glassworks 44 units wide: a furnace hall with glowing gates, a lower shed on the left, a
 * packing house on the right and crates of bottles in front. All random choices are made at the
 * top of the exported drawer, and the parts below only reuse the chosen colours. The chimney comes
 * first in the final list so that the hall hides its foot, and the crates come last.
 */
import { achsen } from "../../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { skaliereFarbe } from "../../../zeichnen/stift/farbe.ts";
import { UMRISSFARBE, waehleAus } from "../../../zeichnen/stift/kern.ts";
import type { Bauzeichner } from "../../../zeichnen/stift/typen.ts";
import { zeichneFabrikdach, zeichnePult } from "../daecher.ts";
import { RUSSSCHWARZ, SOCKELGRAU } from "../fabrikfarben.ts";
import { type Fabrikstift, fabrikbild, neuerVerladestift } from "../fabrikstift.ts";
import {
  achsenfenster,
  oeffnungsgitter,
  rastereFenster,
  zeichneBretter,
  zeichneFabrikwand,
  zeichneGerahmteFenster,
  zeichneGerahmteTore,
} from "../fassade.ts";
import { zeichneOeffnungen } from "../formen.ts";
import { LUEFTERGRAU, WERKDAECHER, WERKSCHLOTE, zeichneKreuztor, zeichneWerkschlot } from "./werkteile.ts";

function flaschenkisten(s: Fabrikstift): string {
  const kanten = achsen(32.6, 1.8, 4);
  // The upper crates are 0.4 narrower and start 0.2 further in, which centres them on the first
  // and third lower ones: 32.6 + 0.7 and 32.8 + 0.5 both give 33.3.
  const kisten = [...oeffnungsgitter(kanten, [0], 1.4, 0.7), ...oeffnungsgitter([32.8, 36.4], [0.7], 1, 0.7)];
  // Four necks per lower crate; in the first they start at 32.8, 33.1, 33.4 and 33.7. They end at
  // 0.685, just under the crate's 0.7 rim.
  const haelse = oeffnungsgitter(
    kanten.flatMap((x) => achsen(x + 0.2, 0.3, 4)),
    [0.385],
    0.16,
    0.3,
  );
  return (
    zeichneOeffnungen(s, kisten, "#b08a58", "recht", UMRISSFARBE, 0.5) +
    zeichneOeffnungen(s, haelse, "#4f6e4a", "rund", null)
  );
}

export const zeichneGlashuette: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const s = neuerVerladestift(x0, boden, breite, zufall() < 0.5, 44);
  const wand = waehleAus(zufall, ["#d2c6ae", "#cfc3a6", "#a8604a"]);
  const dach = waehleAus(zufall, WERKDAECHER);
  const holz = waehleAus(zufall, ["#7d6650", "#6f5a46"]);
  const kamin = zeichneWerkschlot(s, 20, 34, 2.6, waehleAus(zufall, WERKSCHLOTE), zufall() < 0.6);
  const [zier, tore] = [skaliereFarbe(wand, 1.08), [13, 24]];

  // Gates and glow share the axes in tore, so they move together, and the glow must follow the
  // dark gate fill to be seen. The ridge box starts at 13.9, just below the roof top at 14, which
  // avoids a gap.
  const ofenhalle = reihe(
    zeichneFabrikwand(s, 7, 25, 6, wand),
    zeichneGerahmteTore(s, achsenfenster(tore, [0], 3, 4.4), "#2b2420", zier, 0.25, "rund"),
    zeichneOeffnungen(s, achsenfenster(tore, [0.9], 1.2, 1.1), "#e8a447", "rund", null),
    zeichneGerahmteFenster(s, oeffnungsgitter([8.6, 17.6, 28.4], [1.8], 1.6, 2.8), licht, zier, 0.2, "stich"),
    zeichneFabrikdach(s, 6, 33, 5.8, 14, dach, { walm: 4, lagen: 0.6, faktor: 0.5 }),
    s.kasten(12, 13.9, 15, 1.8, LUEFTERGRAU),
    zeichneBretter(s, 12.5, 27, 0.7, 13.9, 15.7, RUSSSCHWARZ, 0.5),
    zeichneFabrikdach(s, 11.4, 27.6, 15.7, 16.8, dach, { walm: 1 }),
  );
  // The wall top slopes from 6.5 to 7.1 so that the lean-to roof, drawn later, covers its edge.
  const gemengehaus = reihe(
    s.eck(
      [
        [0, 0],
        [7, 0],
        [7, 7.1],
        [0, 6.5],
      ],
      wand,
    ),
    s.kasten(0, 0, 7, 0.8, SOCKELGRAU),
    zeichneKreuztor(s, 1.6, 4, skaliereFarbe(holz, 0.8), skaliereFarbe(holz, 0.55)),
    zeichnePult(s, [-0.5, 5.9, 6.7], [7, 7.1, 7.9], dach),
    s.eck(
      [
        [0.3, 0],
        [1.6, 1.2],
        [3.2, 1.3],
        [4.8, 0],
      ],
      "#d5bd8b",
    ),
  );
  const packhaus = reihe(
    zeichneFabrikwand(s, 32, 12, 8.5, wand),
    zeichneGerahmteFenster(s, rastereFenster(33, 43, 4, 2, 0, 4.2, 1.3, 2.2), licht, zier, 0.18, "stich"),
    zeichneFabrikdach(s, 31.5, 44.5, 8.5, 12.1, dach, { walm: 3 }),
  );
  return fabrikbild("glashuette", kamin, ofenhalle, gemengehaus, packhaus, flaschenkisten(s));
};
