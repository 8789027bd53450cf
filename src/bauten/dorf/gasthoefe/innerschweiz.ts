/*
 * Draws an inn made of two joined buildings: a log house with its gable to the front and a lower
 * hall to its right. The drawing function picks materials and window shapes at random, then places
 * chimney, hall, hall roof, log house and sign in that order. The log house must follow the hall,
 * because its corner logs and roof overhang reach across the joint. Both share one roof colour,
 * and the constants below fix the outline that walls, canopies and gable roof refer to.
 */
import { linien } from "../../../zeichnen/elemente/aufriss.ts";
import { DORF_KONTUR, DORF_SCHATTEN } from "../../../zeichnen/elemente/dorf/dorffarben.ts";
import { zeichneGiebelwand } from "../../../zeichnen/elemente/dorf/dorfwand.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus, zeichneLagenlinien } from "../../../zeichnen/stift/kern.ts";
import { feldgrenzen, feldmitten, je, nachbarn } from "../../../zeichnen/stift/teilung.ts";
import { senkrechte, trapez } from "../../../zeichnen/stift/weg.ts";
import { kamin, traufdach, zeichneDorfgiebeldach } from "../daecher.ts";
import { zeichneDorffenster } from "../fassade.ts";
import { type Dorfstift, dorfzeichner } from "../stift.ts";
import { type Schildfigur, zeichneWirtshausschild } from "../wirtshausschild.ts";

const W = 20;
/** Breite des Blockbaus; rechts davon steht der Saal. */
const HAUS = 12.4;
/**
 * Middle of the log house, 6.2, not of the whole building, whose middle would be 10.
 */
const MITTE = HAUS / 2;
const TRAUFE = 8.2;
const FIRST = 13.8;
const SOCKEL = "#b9b2a4";
const DUNKLES_HOLZ = "#4e3622";

function saalfenster(s: Dorfstift, x: number, rundbogig: boolean): string {
  const rahmen = "#cfc6b0";
  // x is the left edge of the 1.2 wide upper window. The arched form builds its own surround, 0.12
  // wider at each side, and its upright bar stops 0.6 below the crown. The lower window is 0.9
  // wide, so 0.15 centres it beneath.
  return reihe(
    rundbogig
      ? [
          s.bogen(x - 0.12, 3.35, 1.44, 2.6, rahmen),
          s.bogen(x, 3.45, 1.2, 2.4, s.licht),
          s.striche(linien([x + 0.6, 3.45, x + 0.6, 5.25], [x, 4.9, x + 1.2, 4.9]), DORF_KONTUR, 0.7),
        ]
      : zeichneDorffenster(s, x, 3.45, 1.2, 2.3, { rahmen }),
    zeichneDorffenster(s, x + 0.15, 0.9, 0.9, 1.1),
  );
}

function fensterwagen(s: Dorfstift, x0: number, x1: number, y: number, h: number, scheiben: number): string {
  // One pale board lies behind all panes. Each pane is set in by 0.12 on both sides, so 0.24 of
  // board remains between neighbours. From 1.2 to 5.8 with three panes, a field is about 1.53 wide
  // and its glass 1.29; a field must be wider than 0.24.
  return reihe(
    s.kasten(x0, y - 0.12, x1 - x0, h + 0.24, "#e9e3d4"),
    nachbarn(feldgrenzen(x0, x1, scheiben)).map(([a, b]) => [
      s.kasten(a + 0.12, y, b - a - 0.24, h, s.licht),
      s.striche(senkrechte([(a + b) / 2], y, y + h), DORF_KONTUR, 0.7),
    ]),
  );
}

function klebdach(s: Dorfstift, y: number, dach: string): string {
  // Above the eaves the canopy narrows with the gable: at y = 10.1 the factor is 3.7 / 5.6, giving
  // about 8.19. Below the eaves the quotient exceeds 1, and Math.min holds the width at HAUS. y
  // has to stay below FIRST, or the width becomes zero or negative.
  const w = HAUS * Math.min(1, (FIRST - y) / (FIRST - TRAUFE));
  return (
    s.kasten(MITTE - w / 2, y - 0.5, w, 0.3, DORF_SCHATTEN, false) +
    s.eck(trapez(MITTE, w + 0.7, w, y - 0.12, y + 0.35), dach)
  );
}

function blockbau(s: Dorfstift, holz: string, mauer: string, dach: string): string {
  // Each canopy follows the windows beneath it because its shadow falls on them: the first row
  // ends at 4.65, while the shadow starts at 4.55. The gable roof comes last and covers the edges
  // of the wall and the canopy ends.
  return reihe(
    s.kasten(0, 0, HAUS, 2.8, mauer),
    s.kasten(MITTE - 1.3, 0, 2.6, 0.35, SOCKEL),
    s.bogen(MITTE - 0.6, 0.35, 1.2, 2.25, DUNKLES_HOLZ),
    je([1.4, 9.4], (x) => s.kasten(x, 1.2, 0.9, 0.7, "#3e3228")),
    zeichneGiebelwand(s, 0, HAUS, 2.8, TRAUFE, FIRST, holz),
    zeichneLagenlinien(s, 0, HAUS, 2.8, TRAUFE, 0.3, "#00000020", 0.5),
    [-0.3, HAUS].map((x) => [
      s.kasten(x, 2.8, 0.3, 5.1, DUNKLES_HOLZ),
      zeichneLagenlinien(s, x, x + 0.3, 2.8, 7.9, 0.6, "#00000040"),
    ]),
    [3.5, 5.85].map((y) => [
      fensterwagen(s, 1.2, 5.8, y, 1.15, 3),
      fensterwagen(s, 7.2, 11.2, y, 1.15, 3),
      klebdach(s, y + 1.55, dach),
    ]),
    fensterwagen(s, 2.6, 9.8, 8.6, 1.05, 4),
    klebdach(s, 10.1, dach),
    fensterwagen(s, 4.8, 7.6, 10.9, 0.9, 2),
    klebdach(s, 12.2, dach),
    zeichneDorfgiebeldach(s, TRAUFE, FIRST, dach, { x1: HAUS, ueber: 0.9, dicke: 0.5 }),
  );
}

export const zeichneInnerschweizerGasthaus = dorfzeichner("innerschweizer-gasthaus", W, (s, zufall) => {
  const holz = waehleAus(zufall, ["#6e4a2e", "#7a5234", "#654330"]);
  const mauer = waehleAus(zufall, ["#ebe6da", "#e4ded0"]);
  const geschindelt = zufall() < 0.5;
  // geschindelt also sets the spacing of the hall roof's courses further down, 0.35 instead of
  // 0.5, so colour and pattern match.
  const dach = waehleAus(zufall, geschindelt ? ["#6f6259", "#7a6a5c"] : ["#8e4a34", "#9a5238"]);
  const verschalt = zufall() < 0.35;
  // With boarding the colour is fixed and no draw is made here, so the choices after it use the
  // random sequence from one step earlier.
  const saal = verschalt ? "#c9a878" : waehleAus(zufall, ["#e8dfc8", "#eee7d6", "#e3d6bc"]);
  const rundbogig = zufall() < 0.6;
  const achszahl = waehleAus(zufall, [3, 3, 4]);
  const figur = waehleAus<Schildfigur>(zufall, ["kreuz", "loewe", "pferd", "sonne", "baer"]);
  // The chimney foot at 12.2 vanishes behind the gable, whose ridge is at 13.8. The hall fills the
  // 7.6 to the right of HAUS; with four axes each window has a field of 1.9, and subtracting 0.6
  // turns its centre into the left edge.
  return reihe(
    kamin(s, MITTE - 0.3, 12.2, 14.7),
    s.kasten(HAUS, 0, W - HAUS, 6.5, saal),
    s.kasten(HAUS, 0, W - HAUS, 0.5, SOCKEL),
    verschalt && zeichneLagenlinien(s, HAUS, W, 2.9, 6.5, 0.45, "#00000022"),
    s.kasten(HAUS, 2.8, W - HAUS, 0.15, "#d2c8b2"),
    je(feldmitten(HAUS, W, achszahl), (x) => saalfenster(s, x - 0.6, rundbogig)),
    traufdach(s, 6.5, 8.6, dach, { x0: HAUS, ueber: 0.4, brett: 0.25, walm: 1.2, lagen: geschindelt ? 0.35 : 0.5 }),
    blockbau(s, holz, mauer, dach),
    zeichneWirtshausschild(s, 0, 3.9, -1, figur),
  );
});
