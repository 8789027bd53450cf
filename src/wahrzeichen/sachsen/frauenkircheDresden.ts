// Die Dresdner Frauenkirche: die steinerne Glocke zwischen ihren Ecktürmen.

import { ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { type Massstift, strichweg } from "../../zeichnen/elemente/massstab.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import { dreieck, senkrechte, verbinde, weg } from "../../zeichnen/stift/weg.ts";
import {
  bogenloch,
  glattesFenster,
  goldknauf,
  goldkreuz,
  gurte,
  nadel,
  quaderwerk,
  schattiere,
  spitzpfosten,
  welscheHaube,
} from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";

const WAND = "#615b52";
const ZIER = "#7a7468";
const SOCKEL = "#4b463f";
const KUPFER = "#5f9a82";
/**
 * Axis of symmetry of the front, which runs from 0 to 42. The dome curves and the corner towers
 * use fixed coordinates mirrored about it, so changing this value alone would pull the building
 * apart.
 */
const ACHSE = 21;
const LAGE_M = 1.5;
/**
 * Upper limit for the stone courses, 1 below the top of the dome, so the joints stop before the
 * lantern.
 */
const OBERSTE_LAGE = 65.6;
const mauer = quaderwerk("#ffffff26");

function tambour(s: Massstift, licht: string): Bildteil {
  return [
    mauer(s, 7.6, 34.4, 24, 36, WAND, 24.2),
    je([11, 15, 19.4, 23.6, 28], (x) => glattesFenster(s, x, 28, 1.6, 3.4, licht, ZIER)),
    gurte(s, 7.6, 34.4, [36], 0.6, ZIER, 0.25),
  ];
}

/**
 * Approximates the dome outline with three straight pieces: constant up to 50, slightly narrower
 * up to 56, then quickly narrowing. At 56 it gives 11.18, close to the 11.2 of the curves in
 * kuppel. Those are written separately, so a change there has to be repeated here.
 */
function halbeKuppelbreite(y: number): number {
  if (y <= 50) return 12.2;
  return y <= 56 ? 12.2 - 0.17 * (y - 50) : 11.2 - 0.72 * (y - 56);
}

function steinlagen(s: Massstift): string {
  const wege = schritte(38, OBERSTE_LAGE, LAGE_M).flatMap((y, k) => {
    const halb = halbeKuppelbreite(y) - 0.4;
    const darueber = halbeKuppelbreite(y + LAGE_M) - 0.6;
    // Vertical joints use the width of the next course up, because the dome narrows and they would
    // otherwise stick out at the top. At y = 56 the width above is 10.12, less 0.6, so they stay
    // within 9.52 of the axis. Odd courses shift by 0.8, half the spacing, which gives a masonry
    // bond. The course at 65 gets none, as it would end above the limit.
    const stoesse =
      y + LAGE_M < OBERSTE_LAGE ? schritte(ACHSE - darueber + (k % 2 ? 0.8 : 1.6), ACHSE + darueber, 1.6) : [];
    // The control point lies 0.7 lower, so the course sags by 0.35 in the middle and the flat
    // surface looks round.
    return [
      weg`M${[ACHSE - halb, y]} Q${[ACHSE, y - 0.7]} ${[ACHSE + halb, y]}`,
      strichweg(senkrechte(stoesse, y + 0.1, y + 1.3)),
    ];
  });
  return s.linie(verbinde(wege), "#ffffff30", 0.1);
}

function kuppel(s: Massstift, licht: string): Bildteil {
  const links = weg`M${[8.2, 36.6]} C${[9.6, 42]} ${[8.8, 50]} ${[9.8, 56]} C${[10.8, 62.6]} ${[15.4, 66.2]} ${[17.4, 66.6]}`;
  const schattengrenze = weg`M${[23, 36.6]} C${[25.4, 48]} ${[24.6, 60]} ${[22.4, 66.6]}`;
  // Starts with L instead of M, so it can continue both the left outline and the shadow boundary,
  // which end at the same height. Sharing it makes the shadow finish exactly on the dome edge.
  const rechts = weg`L${[24.6, 66.6]} C${[26.6, 66.2]} ${[31.2, 62.6]} ${[32.2, 56]} C${[33.2, 50]} ${[32.4, 42]} ${[33.8, 36.6]} Z`;
  const gauben = ecken([12.6, 44], [20, 44.6], [27.4, 44], [15.4, 54], [20.2, 54.8], [24.8, 54]);
  return [
    alsDach(s.pfad(verbinde([links, rechts]), WAND)),
    s.pfad(verbinde([schattengrenze, rechts]), "#00000026", false),
    s.fein > 0 && steinlagen(s),
    gauben.map(([x, y]) => [
      spitzpfosten(s, x, y, [1.6, 2], [2, 1], ZIER, WAND),
      s.kasten(x - 0.45, y + 0.3, 0.9, 1.3, licht, false),
    ]),
  ];
}

/**
 * Each part starts where the one below ends: cornice from 66.6 to 67.1, base to 68.3, shaft to
 * 78.3, hood from 78.8 to 84.
 */
function laterne(s: Massstift): Bildteil {
  return [
    gurte(s, 17, 25, [66.6], 0.5, ZIER, 0.2),
    s.feld(18, 24, 67.1, 68.3, WAND),
    mauer(s, 18.4, 23.6, 68.3, 78.3, WAND, 68.4),
    je([19.1, 21.5], (x) => bogenloch(s, x, 70, 1.4, 6)),
    schattiere(s, 22.4, 23.6, 68.3, 78.3, "#00000024"),
    gurte(s, 18, 24, [78.3], 0.5, ZIER, 0.2),
    welscheHaube(s, ACHSE, 78.8, 6.4, 5.2, KUPFER, 1, 0.22),
    s.kasten(ACHSE - 0.6, 84, 1.2, 2.4, KUPFER),
    goldknauf(s, ACHSE, 86.4, 0.4, 0.4),
    goldkreuz(s, ACHSE, 87.6, 3.4),
  ];
}

/**
 * Draws both corner towers from their left and right edges. The upper storey is set in by 0.8 on
 * each side, and the hood width follows from w, but all heights are fixed.
 */
function zeichneFrauenkirchenEckturm(s: Massstift, x0: number, x1: number, licht: string): Bildteil {
  const [mitte, w] = [(x0 + x1) / 2, x1 - x0];
  return [
    mauer(s, x0, x1, 24, 36, WAND, 24.2),
    schattiere(s, x1 - 0.3 * w, x1, 24, 36, "#00000024"),
    zeichneRundbogenfenster(s, mitte - 0.8, 26.4, 1.6, 4.4, licht, ZIER),
    gurte(s, x0, x1, [36], 0.5, ZIER, 0.2),
    mauer(s, x0 + 0.8, x1 - 0.8, 36.5, 42.5, WAND, 36.6),
    bogenloch(s, mitte - 0.5, 37.6, 1, 2.8),
    je([x0 + 0.5, x1 - 0.5], (x) => s.kreis(x, 37.4, 0.5, ZIER)),
    gurte(s, x0 + 0.6, x1 - 0.6, [42.5], 0.4, ZIER, 0.15),
    welscheHaube(s, mitte, 42.9, w - 1.8, 3.6, WAND, 1.04, 0.24),
    s.kasten(mitte - 0.5, 46.4, 1, 1.4, WAND),
    nadel(s, mitte, 1.4, 47.8, 3.4, WAND),
    goldknauf(s, mitte, 51.2, 0.2, 0.6),
  ];
}

function unterbau(s: Massstift, licht: string): Bildteil {
  // Takes the centre of the window, not its left edge, so both storeys can share one list of axes.
  const fenster = (x: number, y: number, w: number, h: number) =>
    zeichneRundbogenfenster(s, x - w / 2, y, w, h, licht, ZIER);
  // Centres mirrored about ACHSE, such as 0.5 and 41.5. The windows lie between them, and the
  // inner pair at 18.6 and 23.4 later disappears behind the risalit.
  const pilaster = [0.5, 4.5, 8.7, 10, 14.2, 18.6, 23.4, 27.8, 32, 33.3, 37.5, 41.5];
  return [
    mauer(s, 0, 42, 0, 24, WAND, 1.2),
    s.feld(0, 42, 0, 1.2, SOCKEL),
    gurte(s, 0, 42, [24], 0.7, ZIER, 0.3),
    je([2.4, 6.6, 35.4, 39.6], (x) => fenster(x, 3, 2, 6) + fenster(x, 12.6, 2, 7.6)),
    je([12, 16.4, 25.6, 30], (x) => fenster(x, 3, 2.4, 7) + fenster(x, 12.4, 2.4, 9)),
    je(pilaster, (x) => s.feld(x - 0.35, x + 0.35, 1.2, 23.6, ZIER)),
  ];
}

/**
 * Must come after unterbau, whose inner pilasters it covers, and after tambour, because its clock
 * at height 33.4 hangs on the tambour wall.
 */
function risalit(s: Massstift, licht: string): Bildteil {
  return [
    mauer(s, 18.2, 23.8, 0, 24, WAND, 1.2),
    zeichnePortal(s, ACHSE, 0, 2.6, 5.4, { art: "rund", stein: ZIER, tympanon: SOCKEL }),
    zeichneRundbogenfenster(s, ACHSE - 1.3, 8.6, 2.6, 9.6, licht, ZIER),
    s.eck(dreieck(17.6, 24.4, 24.7, 2.9), WAND),
    alsDach(s.eck(dreieck(17.4, 24.6, 27.2, 2), KUPFER)),
    uhr(s, ACHSE, 33.4, 1.3, { blatt: "#e6e0d2", zeiger: "#222" }),
  ];
}

/**
 * Goes from back to front: the dome rises behind the corner towers, and the base precedes the
 * projecting middle. The final shadow darkens the right side of the base together with its windows
 * and pilasters, so it cannot move ahead of unterbau.
 */
export const zeichneFrauenkircheDresden: Zeichnung = (s, licht) =>
  reihe(
    tambour(s, licht),
    kuppel(s, licht),
    laterne(s),
    zeichneFrauenkirchenEckturm(s, 0.6, 7.6, licht),
    zeichneFrauenkirchenEckturm(s, 34.4, 41.4, licht),
    unterbau(s, licht),
    risalit(s, licht),
    schattiere(s, 34.5, 42, 0, 24, "#00000020"),
  );
