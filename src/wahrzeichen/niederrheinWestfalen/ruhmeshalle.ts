// Die Ruhmeshalle in Barmen.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneKuppel } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import { senkrechte } from "../../zeichnen/stift/weg.ts";
import type { Zeichnung } from "../eintrag.ts";
import { type Bauhuette, bauhuette } from "./bauhuette.ts";

const STEIN = "#d2c6a6";
const ZIER = "#bdb08f";
const OHNE_SPROSSEN = { sprossen: false };

/**
 * All positions count from x0, so one function serves both wings. The two joint patterns stop at
 * 6.6 and resume at 7.4, which leaves room for the cornice at 6.8. The band on the wall ends at 13
 * + 0.9 = 13.9, and the roof starts there.
 */
function fluegel(s: Massstift, b: Bauhuette, x0: number): string {
  const x1 = x0 + 15;
  return reihe(
    b.wand(x0, x1, 0, 13),
    b.baender(x0, x1, [13], 0.9),
    b.fugen(x0, x1, 0, 6.6, { lage: 0.7, stoss: 1.6, farbe: "#00000038", dicke: 0.09 }),
    b.fugen(x0, x1, 7.4, 13, { lage: 0.55, stoss: 1.3 }),
    b.gesims(x0, x1, 6.8, 0.5),
    b.dach(x0, x1, 13.9, 2.6, { ueber: 0.3, walmL: 2, walmR: 2 }),
    // Die Docken der Attika stehen vor dem Dach.
    s.fein > 0 && s.striche(senkrechte(schritte(x0 + 0.5, x1 - 0.3, 0.7), 14, 14.6), ZIER, 0.22),
    b.rundfenster(achsen(x0 + 2.2, 4, 3), 2.4, 1.8, 3.8, OHNE_SPROSSEN),
    b.fenster(achsen(x0 + 2.2, 4, 3), 8.2, 1.8, 2.6, OHNE_SPROSSEN),
  );
}

/**
 * Fills the gap between the wings from 15 to 41, with bands reaching slightly over both. The base
 * ends at 1.6, where the columns begin; they carry the band at 14, whose top at 15.4 bears the
 * pediment. Without fine detail the columns drop out.
 */
function mittelbau(s: Massstift, b: Bauhuette): Bildteil {
  const saeule = (x: number) =>
    s.feld(x - 0.55, x + 0.55, 1.6, 14, "#e1d7bb") + b.schatten(x + 0.15, x + 0.55, 1.6, 14, "#00000014");
  return [
    b.schaft(15, 41, 19, 38.5, "#0000001c"),
    b.fugen(15, 41, 1.6, 14, { lage: 0.7, stoss: 1.6, farbe: "#0000002a", dicke: 0.07 }),
    b.baender(14.6, 41.4, [0], 1.6),
    s.fein > 0 && je(achsen(17, 4.4, 6), saeule),
    b.rundportal(28, 2.3, 5.8, 1, 1.6),
    b.baender(14.7, 41.3, [14], 1.4),
    zeichneGiebeldreieck(s, 14.7, 41.3, 15.4, 4.6, STEIN, ZIER, { ueber: 0.3, band: 0.6 }),
  ];
}

/**
 * The storeys are stacked around x = 28: drum to 25.5, band to 26.3, dome to 34.7. The lantern
 * already starts at 34.3, so no gap opens above the curve, and its own small dome ends at 36.9 +
 * 1.6 = 38.5, the height of the finial.
 */
function kuppel(s: Massstift, b: Bauhuette): Bildteil {
  return [
    b.geschoss(21, 35, 19, 25.5, 31.5, "#0000001e"),
    b.fugen(21, 35, 19.2, 25.5),
    b.rundfenster([23.8, 27.2, 30.6], 20.2, 1.6, 3.6, OHNE_SPROSSEN),
    b.baender(20.5, 35.5, [25.5], 0.8),
    zeichneKuppel(s, 28, 26.3, 14.6, 8.4, FARBE.kupfer, { rippen: 6 }).t,
    b.wand(26.8, 29.2, 34.3, 36.9),
    zeichneKuppel(s, 28, 36.9, 2.8, 1.6, FARBE.kupfer, { rippen: 0 }).t,
    zeichneTurmknauf(s, 28, 38.5, 0.3),
  ];
}

export const zeichneRuhmeshalle: Zeichnung = (s, licht) => {
  const b = bauhuette(s, licht, {
    wand: STEIN,
    zier: ZIER,
    fugen: { lage: 0.6, stoss: 1.4, farbe: "#00000026", dicke: 0.06 },
  });
  // The dome must come before the middle block: the pediment reaches 15.4 + 4.6 = 20 and has to
  // cover the foot of the drum, which starts at 19.
  return reihe(fluegel(s, b, 0), fluegel(s, b, 41), b.schatten(52, 56, 0, 13), kuppel(s, b), mittelbau(s, b));
};
