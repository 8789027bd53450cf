// St. Laurentius in Crimmitschau: weißer Putz, roter Sandstein, ein sehr schlanker Helm.

import { zeichneDachflaeche, zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { zeichneGaubenreihe } from "../../zeichnen/elemente/fenster.ts";
import { zeichneBlendbogenreihe } from "../../zeichnen/elemente/fries.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster, zeichneRosenfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import { goldknauf, goldkreuz, gurte, schattiere, spitzpfosten } from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";

const PUTZ = "#eeebe3";
/**
 * Keep this as a six-digit hex colour: vorhalle builds a translucent version by appending 80 as
 * the alpha pair, which a colour name or a three-digit form would break.
 */
const ROT = "#a5533f";
const HELLROT = "#bb6a55";
const SCHIEFER = "#454b54";

/**
 * The roof goes down first so that wall, band and buttresses cover its lower edge at 11. Windows
 * and buttresses leave a gap between 16.4 and 31 because vorhalle later paints its own wall from
 * 18.4 to 29.4 there. The band at 10.7 is 0.3 high and so ends exactly at the eaves.
 */
function langhaus(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 7.4, 40, 11, 13, SCHIEFER, { art: "schiefer", ueber: 0.3, walmR: 4 }),
    zeichneGaubenreihe(s, 10.4, 19.4, 15, 2, SCHIEFER, licht, { w: 0.8, h: 0.9 }),
    s.feld(7.4, 40, 0, 11, PUTZ),
    s.feld(7.4, 40, 0, 0.8, ROT),
    gurte(s, 7.4, 40, [10.7], 0.3, ROT, 0.15),
    je([9.4, 13.4, 31, 35.6], (x) => zeichneMasswerkfenster(s, x, 2.6, 1.8, 6.4, licht, ROT)),
    je([12.2, 16.4, 34.4, 38.8], (x) => zeichneStrebepfeiler(s, x, 0.8, 0, 8.6, ROT, { fiale: 0 })),
    schattiere(s, 36.6, 40, 0, 11, "#00000014"),
  ];
}

/**
 * Everything is balanced on 23.9, the middle of 18.4 and 29.4; the window starts at 22.3 because
 * half its width of 3.2 is 1.6. The gable ends at 11 + 9.6 = 20.6, the small block runs from 20.8
 * to 22, and the cross stands on it.
 */
function vorhalle(s: Massstift, licht: string): Bildteil {
  const mitte = 23.9;
  return [
    s.feld(18.4, 29.4, 0, 11, PUTZ),
    zeichneGiebeldreieck(s, 18.4, 29.4, 11, 9.6, PUTZ, ROT, { ueber: 0.25, band: 0.6 }),
    je([18.4, 28.7], (x) => s.kasten(x, 0, 0.7, 11, ROT)),
    s.feld(18.4, 29.4, 0, 0.8, ROT),
    zeichneBlendbogenreihe(s, 20.2, 27.6, 12, 4.4, 4, { spitz: true, farbe: `${ROT}80` }),
    zeichneMasswerkfenster(s, 22.3, 3.8, 3.2, 6.2, licht, ROT, { bahnen: 3 }),
    zeichnePortal(s, mitte, 0, 2.2, 3, { stufen: 2, stein: HELLROT }),
    zeichneRosenfenster(s, mitte, 17.4, 0.7, licht, ROT, { speichen: 6 }),
    je([18.75, 29.05], (x) => spitzpfosten(s, x, 11, [0.6, 1.6], [0.7, 1.2], ROT)),
    s.kasten(mitte - 0.3, 20.8, 0.6, 1.2, ROT),
    zeichneTurmkreuz(s, mitte, 22, 1.4),
  ];
}

/**
 * Shading comes before the stone edge strips so that the right strip keeps its full colour. The
 * spire starts at 26.4, just inside the band that begins at 26, and ends at 26.4 + 28 = 54.4; the
 * knob at 54.2 therefore hides the tip.
 */
function turm(s: Massstift, licht: string): Bildteil {
  const mitte = 4.2;
  return [
    s.feld(0.6, 7.8, 0, 26, PUTZ),
    schattiere(s, 5.8, 7.8, 0, 26, "#00000014"),
    s.feld(0.6, 7.8, 0, 0.8, ROT),
    s.kasten(0.6, 0, 0.5, 26, HELLROT),
    s.kasten(7.3, 0, 0.5, 26, ROT),
    gurte(s, 0.6, 7.8, [9, 17.6], 0.3, ROT, 0.1),
    zeichneMasswerkfenster(s, 3.2, 20, 2, 4.2, licht, ROT),
    je([12, 4], (y) => s.kasten(mitte - 0.35, y, 0.7, 1.6, licht, false)),
    uhr(s, mitte, 15.4, 0.9),
    gurte(s, 0.6, 7.8, [26], 0.45, ROT, 0.2),
    je([0.8, 7.6], (x) => alsDach(s.eck(dreieck(x - 0.5, x + 0.5, 26.4, 2), SCHIEFER))),
    zeichneTurmhelm(s, 0.9, 7.5, 26.4, 28, SCHIEFER),
    goldknauf(s, mitte, 54.2, 0.25, 0.3),
    goldkreuz(s, mitte, 54.8, 1.4),
  ];
}

/**
 * Later parts lie over earlier ones. The tower reaches to 7.8 while the nave begins at 7.4, so it
 * has to follow langhaus.
 */
export const zeichneStLaurentiusCrimmitschau: Zeichnung = (s, licht) =>
  reihe(langhaus(s, licht), vorhalle(s, licht), turm(s, licht));
