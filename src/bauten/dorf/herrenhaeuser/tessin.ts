/*
 * Draws the front of a stone manor house, 14 m wide, as SVG text, with all measures in metres
 * above the ground. The callback given to `dorfzeichner` first settles every colour and optional
 * feature from `zufall`, then hands the results to small helpers that each return a piece of the
 * picture. The pieces are joined in painting order, so wall and windows come before balcony, coat
 * of arms and roof.
 */
import { achsen } from "../../../zeichnen/elemente/aufriss.ts";
import { zeichneHohlziegelreihen } from "../../../zeichnen/elemente/dorf/dorfdach.ts";
import { DORF_DUNKEL, DORF_SCHATTEN } from "../../../zeichnen/elemente/dorf/dorffarben.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { je, schritte } from "../../../zeichnen/stift/teilung.ts";
import { dreieck, senkrechte, trapez, weg } from "../../../zeichnen/stift/weg.ts";
import { kamin } from "../daecher.ts";
import { eckverband, type Fensterfassung, fensterzeile, rundportal, zeichneDorffenster } from "../fassade.ts";
import { type Dorfstift, dorfzeichner } from "../stift.ts";

const W = 14;
const MITTE = W / 2;
/**
 * Width of one loggia bay: an arch of 2.1 m plus 0.5 m of pier.
 */
const JOCH = 2.6;

function balkon(s: Dorfstift, granit: string): string {
  return reihe(
    s.kasten(MITTE - 1.6, 4.2, 3.2, 0.2, granit),
    s.kasten(MITTE - 1.5, 4.4, 3, 0.9, "none"),
    s.striche(senkrechte(achsen(MITTE - 1.2, 0.3, 9), 4.4, 5.3), DORF_DUNKEL, 0.6),
    s.strich(MITTE - 1.5, 5.3, MITTE + 1.5, 5.3, DORF_DUNKEL, 1.2),
  );
}

function wappen(s: Dorfstift, feld: string): string {
  // The shield is 0.8 m wide, exactly as wide as the gold bar, and the bar starts at 3.75, just
  // above 3.7 where the sides curve inwards, so its corners stay inside the shield.
  const [links, rechts] = [MITTE - 0.4, MITTE + 0.4];
  const schild = weg`M${[links, 4.15]}L${[rechts, 4.15]}L${[rechts, 3.7]}Q${[MITTE, 3.25]} ${[links, 3.7]}Z`;
  return s.pfad(schild, feld) + s.kasten(links, 3.75, 0.8, 0.18, "#d8b870", false);
}

function loggia(s: Dorfstift, boegen: number, granit: string, fassung: Fensterfassung): string {
  // Three arches give 7.8 m starting at x = 3.1; five give 13 m from 0.5, and the granite surround
  // then reaches from 0.2 to 13.8. Only the narrow form leaves room for the two side windows, and
  // a sixth bay would not fit in `W`.
  const w = boegen * JOCH;
  const x = MITTE - w / 2;
  return reihe(
    s.kasten(x - 0.3, 7.35, w + 0.6, 2.25, granit),
    je(achsen(x + 0.25, JOCH, boegen), (links) => s.bogen(links, 7.35, 2.1, 2.1, "#3b3129", false)),
    s.kasten(x, 7.35, w, 0.9, granit),
    je(achsen(x + 0.06 * JOCH, JOCH / 5, 5 * boegen), (links) => s.kasten(links, 7.45, 0.208, 0.7, "#8e8a82", false)),
    boegen === 3 && fensterzeile(s, [0.075 * W, 0.925 * W - 1], 7.9, 1, 1.4, fassung),
  );
}

function gemalterFries(s: Dorfstift, putz: string, farbe: string): string {
  return reihe(
    s.kasten(0, 9.6, W, 0.6, putz, false),
    s.kasten(0, 9.65, W, 0.5, farbe, false),
    je(schritte(0.01 * W, W - 0.3, 0.6), (x) => s.kasten(x, 9.75, 0.3, 0.3, putz, false)),
  );
}

function walmdach(s: Dorfstift, dach: string): string {
  const schlot = 0.3 * W;
  return reihe(
    s.kasten(0, 9.2, W, 1, DORF_SCHATTEN, false),
    s.kasten(-0.1 * W, 9.6, 1.2 * W, 0.3, "#7a5a3a"),
    s.striche(senkrechte(schritte(-0.08 * W, 1.09 * W, 0.7), 9.62, 9.78), "#4a3222", 1.6),
    s.eck(trapez(MITTE, 1.2 * W, 0.6 * W, 9.8, 13.2), dach),
    zeichneHohlziegelreihen(s, -0.1 * W, 1.1 * W, 9.8, 13.2, 0.3 * W, 0.45),
    // Die Stützen tragen die Haube, auch wenn der Kamin niedriger ausfällt.
    s.striche(senkrechte([schlot + 0.08, schlot + 0.52], 13.7, 14.25), "#6f655a", 1.6),
    kamin(s, schlot, 12.2, 14.1, 0.6, "#c8b89a"),
    s.eck(dreieck(schlot - 0.15, schlot + 0.75, 14.25, 0.35), dach),
  );
}

export const zeichneTessinerCasaPatrizia = dorfzeichner("casa-patrizia", W, (s, zufall) => {
  const farbig = zufall() < 0.25;
  const putz = waehleAus(
    zufall,
    farbig ? ["#e3c89a", "#e6c2a8", "#ead9b4", "#d9b78e", "#e8d0b0"] : ["#e4e0d6", "#dcd8ce", "#e8e3d8"],
  );
  // Must precede `fassung`, whose frames reuse this stone.
  const granit = waehleAus(zufall, ["#b8b4ac", "#a8a49c"]);
  const fassung = { rahmen: granit, laden: waehleAus(zufall, ["#5d7a5a", "#6a7a64", "#7a7e78"]) };
  const dach = waehleAus(zufall, ["#a4583e", "#9a5038", "#ae6448"]);
  const fries = waehleAus(zufall, ["#8a4a3a", "#5a6a7a", "#7a6a3a"]);
  // The repeated 3 favours the narrow loggia. The number is drawn even when no loggia follows, so
  // the later draws do not depend on that outcome; a draw added or moved here changes the house
  // that a given random sequence yields.
  const boegen = waehleAus(zufall, [3, 3, 5]);
  const mitBalkon = zufall() < 0.7;
  const mitLoggia = zufall() < 0.2;
  const mitFries = zufall() < 0.2;
  const feld = waehleAus(zufall, ["#3a5a8a", "#8a3a2a", "#4a6a3a"]);
  // Left edges at 1.4, 3.78, 9.24 and 11.62 m; with windows 1 m wide the middle stays free for
  // portal and balcony door.
  const kanten = s.bei(0.1, 0.27, 0.66, 0.83);
  return reihe(
    s.band(0, 10.4, putz),
    s.band(0, 0.6, granit),
    eckverband(s, 0.6, 9.6, 0.6, 0.7, granit),
    je([3.8, 7.2], (y) => s.band(y, 0.15, granit)),
    fensterzeile(s, kanten, 1.3, 1, 1.7, fassung),
    fensterzeile(s, kanten, 4.7, 1, 1.9, fassung),
    rundportal(s, MITTE, 1.9, 2.95, 0.3, granit, "#5a3e2a", 2.25),
    zeichneDorffenster(s, MITTE - 0.55, 4.4, 1.1, 2.3, fassung),
    mitBalkon && balkon(s, granit),
    wappen(s, feld),
    mitLoggia ? loggia(s, boegen, granit, fassung) : fensterzeile(s, [...kanten, MITTE - 0.5], 7.8, 1, 1.5, fassung),
    mitFries && gemalterFries(s, putz, fries),
    walmdach(s, dach),
  );
});
