// Zeche Rheinelbe: Maschinenhaus, Schachthalle, Fördergerüst und Kamin.

import { achsen, ecken, linien } from "../../zeichnen/elemente/aufriss.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldgrenzen, je } from "../../zeichnen/stift/teilung.ts";
import { senkrechte, trapez, waagrechte } from "../../zeichnen/stift/weg.ts";
import type { Zeichnung } from "../eintrag.ts";
import { type Bauhuette, bauhuette, NW_BACKSTEIN, NW_BACKSTEIN_DUNKEL, ZIEGELFUGEN } from "./bauhuette.ts";

/**
 * Draws a colliery from two brick halls, a steel headframe and a chimney. Both halls share one
 * function for their walls and then add their own windows, while the headframe uses the pen
 * directly, without the `bauhuette`. Painting order gives the depth: the headframe follows the
 * halls and therefore stands in front of their roofs. Thin lines such as bracing and rungs are
 * left out when `s.fein` is 0.
 */
const STAHL = "#4c524f";
const STAHL_HELL = "#6a716d";
const WERKSTEIN = "#cdbf9e";
const EISEN = "#3b3a38";

/**
 * Lays the wall with its plinth, pilasters and frieze, but no openings. Callers must add windows
 * afterwards, or the wall would cover them. `joche` is a divisor and must be at least 1.
 */
function zeichneZechenhalle(s: Massstift, b: Bauhuette, x0: number, x1: number, h: number, joche: number): Bildteil {
  // Centres a pilaster 0.7 wide on a bay boundary and clamps it to the wall. For 0 to 18 with four
  // bays the left edges are 0, 4.15, 8.65, 13.15 and 17.3, so the outer two stay flush with the
  // corners.
  const lisene = (x: number) =>
    s.kasten(Math.min(x1 - 0.7, Math.max(x0, x - 0.35)), 0.9, 0.7, h - 1.8, NW_BACKSTEIN_DUNKEL, false);
  return [
    b.wand(x0, x1, 0, h),
    b.fugen(x0, x1, 0.9, h),
    b.baender(x0, x1, [0], 0.9),
    je(feldgrenzen(x0, x1, joche), lisene),
    b.fries(x0, x1, [h - 0.5], Math.min(1.2, (x1 - x0) / joche / 3)),
    b.baender(x0 - 0.2, x1 + 0.2, [h - 0.5], 0.5),
  ];
}

/**
 * The main roof ends at 10 + 4.5 = 14.5, where the ridge lantern begins; its own small roof sits
 * at 15.9. Windows 1.8 wide starting at 1.35 are centred on the first bay, 2.25.
 */
function maschinenhaus(s: Massstift, b: Bauhuette): Bildteil {
  return [
    b.dach(0, 18, 10, 4.5),
    s.feld(6, 12, 14.5, 15.9, "#6a6e74"),
    b.dach(6, 12, 15.9, 1, { ueber: 0.3 }),
    je([1, 13], (x) => b.gauben(x, x + 4, 11.4, 1)),
    s.fein > 0 && s.striche(senkrechte(achsen(6.4, 0.5, 12), 14.7, 15.7), "#3e3a36", 0.12),
    zeichneZechenhalle(s, b, 0, 18, 10, 4),
    b.rundfenster(achsen(1.35, 4.5, 4), 2, 1.8, 5.4),
  ];
}

/**
 * The lit arch lies on a stone arch that is 0.3 wider on either side, which leaves a stone rim.
 * The shadow goes on last and darkens the right-hand windows too.
 */
function schachthalle(s: Massstift, b: Bauhuette, licht: string): Bildteil {
  return [
    b.dach(18, 32, 13, 5, { ueber: 0.3 }),
    je([19, 28], (x) => b.gauben(x, x + 3, 14.6, 1)),
    zeichneZechenhalle(s, b, 18, 32, 13, 3),
    b.rundfenster(achsen(19.6, 4.7, 3), 2, 1.6, 3.6),
    b.fenster(achsen(19.6, 4.7, 3), 7.2, 1.6, 2.2),
    s.bogen(23.4, 9.8, 3.4, 1.9, WERKSTEIN, true),
    s.bogen(23.7, 9.95, 2.8, 1.5, licht, s.fein > 0),
    b.schatten(28, 32, 0, 13, "#0000001c"),
  ];
}

function foerdergeruest(s: Massstift): Bildteil {
  // Share of the height between the legs' foot at 13 and their head at 36, running from 0 to 1.
  // Bracing and ladder use it to follow the lean of the legs.
  const anteil = (y: number) => (y - 13) / 23;
  const kreuze = achsen(15, 4, 5).flatMap((y) => {
    // The leg axes move inwards by 2.2, from 21.7 to 23.9 on the left. At y = 27 the share is
    // 14/23, so the brace starts about 1.34 further in, near 23.04.
    const einzug = 2.2 * anteil(y);
    return linien([21.7 + einzug, y, 28.1 - einzug, y + 4], [28.3 - einzug, y, 21.9 + einzug, y + 4]);
  });
  // These rungs follow the outer edge of the right leg, which moves from 29 to 26.6, hence 2.4
  // here instead of 2.2.
  const leiter = achsen(14, 0.8, 27).flatMap((y) => waagrechte([y], 28.6 - 2.4 * anteil(y), 29.3 - 2.4 * anteil(y)));
  const seilscheibe = (x: number): Bildteil => [
    s.ring(x, 38.4, 2, STAHL, 0.35),
    s.fein > 0 && s.striche(linien([x - 2, 38.4, x + 2, 38.4], [x, 36.4, x, 40.4]), STAHL, 0.15),
  ];
  return [
    s.eck(ecken([21, 13], [22.4, 13], [24.4, 36], [23.4, 36]), STAHL),
    s.eck(ecken([29, 13], [27.6, 13], [25.6, 36], [26.6, 36]), STAHL),
    s.eck(ecken([6, 10], [7.4, 10], [24.6, 35], [23.6, 35]), STAHL),
    s.fein > 0 && s.striche(kreuze, STAHL_HELL, 0.18),
    s.feld(22.6, 27.4, 36, 37.2, STAHL),
    s.fein > 0 &&
      s.striche([[22, 38.2, 28, 38.2], ...senkrechte(achsen(22, 1, 7), 37.2, 38.2), ...leiter], STAHL_HELL, 0.1),
    [23.9, 26.1].map(seilscheibe),
  ];
}

function kamin(s: Massstift, b: Bauhuette): Bildteil {
  // The hoop tapers with the shaft and stays centred on 39.7. Its width falls from 3.7 at the
  // ground to 2.1 at y = 46, which is 0.3 more than the shaft's 3.4 and 1.8. A change to the
  // shaft's taper must be repeated here.
  const reif = (y: number, h: number, farbe: string) =>
    s.kasten(37.85 + (0.8 * y) / 46, y, 3.7 - (1.6 * y) / 46, h, farbe, false);
  const steigeisen = achsen(4, 0.6, 67).flatMap((y) => waagrechte([y], 39.45 + y / 230, 39.95 + y / 230));
  // The stone rings at 14, 26 and 38 share their heights with iron hoops. They are 0.6 high
  // instead of 0.3 and painted later, so they replace the iron there. The crown's wall then covers
  // the top of the shaft.
  return [
    b.wand(37.4, 42, 0, 3),
    b.baender(37.2, 42.2, [3], 0.5),
    b.baender(37.4, 42, [0], 0.6),
    b.rundblenden(37.6, 41.8, 0.8, 1.8, 2),
    s.eck(trapez(39.7, 3.4, 1.8, 3.5, 46), NW_BACKSTEIN_DUNKEL),
    je(achsen(6, 4, 10), (y) => reif(y, 0.3, EISEN)),
    je([14, 26, 38], (y) => reif(y, 0.6, WERKSTEIN)),
    b.wand(38.4, 41, 45, 46.2),
    b.baender(38.2, 41.2, [44.4], 0.5),
    s.feld(38.3, 41.1, 46.1, 46.4, EISEN),
    s.fein > 0 && s.striche(steigeisen, EISEN, 0.08),
  ];
}

export const zeichneZecheRheinelbe: Zeichnung = (s, licht) => {
  const b = bauhuette(s, licht, { wand: NW_BACKSTEIN, zier: WERKSTEIN, fugen: ZIEGELFUGEN });
  return reihe(maschinenhaus(s, b), schachthalle(s, b, licht), foerdergeruest(s), kamin(s, b));
};
