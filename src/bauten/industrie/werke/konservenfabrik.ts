/*
 * Draws a cannery 44 units wide: a boiler house with chimney, a main building of two or three
 * storeys with a cross gable and a ridge turret, a low cooking wing and a row of shipping crates.
 * The storey count sets the eaves height, and everything on the main roof is placed relative to
 * it, so the upper parts rise together. The wings keep fixed heights.
 */
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { zeichneBlock } from "../../../zeichnen/stift/block.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import type { Bauzeichner, Zufall } from "../../../zeichnen/stift/typen.ts";
import { waagrechte } from "../../../zeichnen/stift/weg.ts";
import { zeichneFabrikdach, zeichnePult, zeichneSpitzdach } from "../daecher.ts";
import { DACHPAPPE, FABRIK_TOR, RUSSSCHWARZ } from "../fabrikfarben.ts";
import { type Fabrikstift, fabrikbild, neuerVerladestift } from "../fabrikstift.ts";
import { rastereFenster, zeichneBretter, zeichneFabrikwand, zeichneGerahmteFenster } from "../fassade.ts";
import { type Oeffnung, zeichneFenster, zeichneLinien, zeichneOeffnungen, zeichneWandlagen } from "../formen.ts";
import { LUEFTERGRAU, WERKSCHLOTE, zeichneWerkschlot } from "./werkteile.ts";

const ZIER = "#e9e2d0";

function versandkisten(s: Fabrikstift, zufall: Zufall): string {
  const kisten: Oeffnung[] = [];
  // The loop has no step clause; x advances at the end by the crate's width plus a 0.2 gap. With
  // widths from 0.9 to 1.4 this gives five to seven ground crates, the last ending before 18.4.
  for (let x = 10; x < 17; ) {
    const [w, h] = [0.9 + 0.5 * zufall(), 0.5 + 0.3 * zufall()];
    kisten.push([x, 0, w, h]);
    // The upper crate reuses h as its base and its height and is inset 0.1 on both sides. For w
    // 1.2 and h 0.6 it starts at 10.1, is 1 wide and spans 0.6 to 1.2.
    if (zufall() < 0.5) kisten.push([x + 0.1, h, w - 0.2, h]);
    x += w + 0.2;
  }
  return (
    zeichneOeffnungen(s, kisten, "#b08a5c", "recht", "#4a3826", 0.5) +
    zeichneLinien(
      s,
      kisten.flatMap(([x, y, w, h]) => waagrechte([y + h / 2], x, x + w)),
      "#6d5236",
      0.5,
    )
  );
}

export const zeichneKonservenfabrik: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const s = neuerVerladestift(x0, boden, breite, zufall() < 0.5, 44);
  const putz = waehleAus(zufall, ["#ddd3bd", "#d8cdb4", "#e2d8c2"]);
  const dach = waehleAus(zufall, ["#8b4a35", "#7c4533", "#924e38"]);
  // Listing 3 twice makes three storeys the more frequent result. Eaves are then at 12, otherwise
  // at 8, matching the 4-unit rows of windows and wall bands.
  const geschosse = waehleAus(zufall, [2, 3, 3]);
  const traufe = 4 * geschosse;

  const kesselhaus = reihe(
    zeichneWerkschlot(s, 4, 28, 2, waehleAus(zufall, WERKSCHLOTE)),
    s.kasten(0, 0, 9, 6, "#a0523c"),
    zeichneWandlagen(s, 0, 0, 9, 6, 0.4, "#00000018"),
    zeichneOeffnungen(s, [[5.5, 0, 2, 3.2]], FABRIK_TOR, "stich"),
    zeichnePult(s, [-0.4, 6, 6.6], [9, 6, 7.4], DACHPAPPE),
  );
  const fabrikhaus = reihe(
    zeichneFabrikwand(s, 9, 24, traufe, putz),
    zeichneGerahmteFenster(s, rastereFenster(9, 33, 9, geschosse, 0, 4, 1.3, 2.2), licht, ZIER, 0.18, "stich"),
    zeichneWandlagen(s, 9, 0, 24, traufe, 4, ZIER, 1.2),
    zeichneFabrikdach(s, 8.4, 33.6, traufe, traufe + 4.2, dach, { walm: 2.6, lagen: 0.5, faktor: 0.5 }),
  );
  // The larger gable in roof colour goes first; the smaller plaster one on top leaves its rim
  // visible as a roof edge.
  const quergiebel = reihe(
    zeichneSpitzdach(s, 21, 3.9, traufe - 0.1, traufe + 4.4, dach),
    zeichneSpitzdach(s, 21, 3.4, traufe, traufe + 3.8, putz),
    s.kreis(21, traufe + 1.5, 0.7, licht),
  );
  const reiter =
    zeichneBlock(s, 12.6, traufe + 3.2, 1.2, 1.6, "#6f5a46") +
    zeichneSpitzdach(s, 13.2, 0.9, traufe + 4.8, traufe + 6.2, DACHPAPPE);
  const kocherei = reihe(
    zeichneFabrikwand(s, 33, 11, 5.5, putz),
    zeichneFenster(s, rastereFenster(33, 44, 4, 1, 0, 5.5, 1.6, 3, 0.2), licht, "stich", 3, 3),
    s.eck(
      [
        [32.7, 5.5],
        [44.5, 5.5],
        [42.5, 7.7],
        [34.5, 7.7],
      ],
      dach,
    ),
    s.kasten(35, 7.6, 7, 1, LUEFTERGRAU),
    zeichneBretter(s, 35.4, 42, 0.6, 7.6, 8.6, RUSSSCHWARZ, 0.5),
    zeichneFabrikdach(s, 34.6, 42.4, 8.6, 9.3, dach, { walm: 0.4 }),
  );
  // The crates use a varying number of random values, so evaluating them last keeps the building's
  // other choices unaffected.
  return fabrikbild("konservenfabrik", kesselhaus, fabrikhaus, quergiebel, reiter, kocherei, versandkisten(s, zufall));
};
