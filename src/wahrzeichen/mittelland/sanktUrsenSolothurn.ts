// Sankt Ursen in Solothurn von vorn: Freitreppe, Schauseite, dahinter Kuppel und Turm.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { zeichneKuppel } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneNische, zeichneStatue } from "../../zeichnen/elemente/statue.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { BEIDSEITS, type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import { dreieck, senkrechte, waagrechte, weg } from "../../zeichnen/stift/weg.ts";
import { zeichneGrobeFugen, zeichneQuaderwand } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Composes a church front seen head on, with a flight of steps and two fountains before it and a
 * dome and tower behind. The parts are painted from back to front, so the foot of the tower and
 * the drum of the dome disappear behind the façade. Nearly everything mirrors about x = 22; the
 * tower on the right is the great exception. The storeys meet at fixed heights: the steps end at
 * 5.4, and the upper storey and the wings stand on 19.9.
 */
const KALK = "#dcd7c8";
const HELL = "#ebe7dc";
const GRAU = "#b9b3a2";
const FIGUREN = "#e6e0d0";
const ACHSE = 22;
/**
 * Top of the steps and foot of the façade. Columns and portals move with it, but the entablature
 * at 18.7 and the relief panels have heights of their own.
 */
const PODEST = 5.4;
const PORTAL = { art: "rund", stufen: 1, stein: HELL, holz: "#5a4030" } as const;

/**
 * Base 0.5, shaft h - 1.2 and capital 0.7 add up to h, so h must be above 1.2. On the ground floor
 * 5.4 + 13.3 = 18.7 meets the entablature exactly, and upstairs 19.9 + 8.6 = 28.5 does the same. x
 * is the axis, and all widths scale with w.
 */
function zeichneSaeule(s: Massstift, x: number, y: number, h: number, w: number): string {
  return reihe(
    s.kasten(x - 0.65 * w, y, 1.3 * w, 0.5, HELL),
    s.kasten(x - w / 2, y + 0.5, w, h - 1.2, HELL),
    s.kasten(x - 0.75 * w, y + h - 0.7, 1.5 * w, 0.7, HELL),
    s.fein > 0 && s.kasten(x + 0.1 * w, y + 0.5, 0.4 * w, h - 1.2, "#00000014", false),
    s.fein === 2 && s.strich(x - 0.2 * w, y + 0.6, x - 0.2 * w, y + h - 0.8, GRAU, 0.05),
  );
}

/**
 * Three figures spaced by 0.28 of the width. They start 0.15 above the lower edge and are 0.8 h
 * tall, so they stay inside the panel as long as h is at least 0.75.
 */
function zeichneRelieftafel(s: Massstift, x: number, y: number, w: number, h: number): string {
  return (
    s.kasten(x - w / 2, y, w, h, "#d2ccbb") +
    je([-0.28, 0, 0.28], (u) => zeichneStatue(s, x + u * w, y + 0.15, 0.8 * h, FIGUREN, { kontur: false }))
  );
}

/**
 * The stack overlaps slightly to avoid gaps: the cap ends at 56.7 + 4.6 = 61.3 while the lantern
 * starts at 61.2. The wall begins at 20, where the right wing later covers its foot.
 */
function turm(s: Massstift): Bildteil {
  const x = 33.75;
  return [
    zeichneQuaderwand(s, 29, 38.5, 20, 56, KALK),
    je([34, 46], (y) => zeichneGesims(s, 29, 38.5, y, 0.5, HELL)),
    zeichneSchalloeffnung(s, 31.95, 47.5, 3.6, 6, { bahnen: 1, stein: HELL }),
    uhr(s, x, 40, 1.5, { blatt: "#e9e3d2", zeiger: "#2a2420" }),
    s.kasten(28.6, 56, 10.3, 0.7, HELL),
    zeichneKuppel(s, x, 56.7, 8.9, 4.6, FARBE.kupfer).t,
    s.kasten(32.95, 61.2, 1.6, 2.4, KALK),
    zeichneKuppel(s, x, 63.6, 2, 1.2, FARBE.kupfer, { rippen: 0 }).t,
    zeichneTurmkreuz(s, x, 64.75, 2.2),
  ];
}

/**
 * The drum starts at 26.9, behind the upper storey that is painted later and reaches 28.9. Lantern
 * and cross again start a little below the top of the piece under them.
 */
function kuppel(s: Massstift): Bildteil {
  return [
    s.kasten(16, 26.9, 12, 6.5, KALK),
    zeichneKuppel(s, ACHSE, 33.4, 12.6, 7.5, FARBE.kupfer, { rippen: 6 }).t,
    s.kasten(20.9, 40.7, 2.2, 3, KALK),
    zeichneKuppel(s, ACHSE, 43.7, 2.6, 1.5, FARBE.kupfer, { rippen: 0 }).t,
    zeichneTurmkreuz(s, ACHSE, 45.15, 2.2),
  ];
}

/** Dreimal elf Stufen. */
function freitreppe(s: Massstift): Bildteil {
  const stufe = PODEST / 33;
  // Left and right end of a flight, drawn in by 1 on both sides per flight: 7 to 37, 8 to 36, 9 to
  // 35.
  const spanne = (lauf: number) => [7 + lauf, 37 - lauf] as const;
  // Eleven edges share a width. Edge 11 is the top of the first flight but already takes the
  // narrower span 8 to 36, since floor(11 / 11) is 1.
  const kanten = schritte(1, 33, 1).flatMap((k) => waagrechte([k * stufe], ...spanne(Math.floor(k / 11))));
  // The flights end at 1.8, 3.6 and 5.4, with a lighter top step on each. The slanting side walls
  // come last and run along the stepped ends.
  return [
    s.feld(4.6, 39.4, 0, PODEST, GRAU),
    zeichneGrobeFugen(s, 4.6, 39.4, 0, PODEST, { stoss: 1.5 }),
    achsen(11 * stufe, 11 * stufe, 3).map((oben, lauf) => [
      s.feld(...spanne(lauf), oben - 11 * stufe, oben, KALK, false),
      s.feld(...spanne(lauf), oben - stufe, oben, HELL, false),
    ]),
    s.fein > 0 && s.striche(kanten, "#00000030", 0.03),
    s.eck(ecken([6.4, 0], [7, 0], [9, PODEST], [8.2, PODEST]), GRAU),
    s.eck(ecken([37.6, 0], [37, 0], [35, PODEST], [35.8, PODEST]), GRAU),
  ];
}

/**
 * Column positions pair up to 44, twice the axis, for example 12.2 and 31.8; a moved column needs
 * its partner moved too. The entablature follows the columns and closes the storey at 19.9.
 */
function untergeschoss(s: Massstift): Bildteil {
  return [
    s.feld(5, 39, PODEST, 18.9, KALK),
    zeichneGrobeFugen(s, 5, 39, PODEST, 18.9, { stoss: 1.5 }),
    s.kasten(15, PODEST, 14, 14, HELL),
    je([5.6, 12.2, 15.4, 19.4, 24.6, 28.6, 31.8, 38.4], (x) => zeichneSaeule(s, x, PODEST, 13.3, 0.9)),
    zeichnePortal(s, ACHSE, PODEST, 3.2, 6.8, PORTAL),
    [8.9, 35.1].map((x) => [
      zeichnePortal(s, x, PODEST, 2.2, 4.8, PORTAL),
      s.kasten(x - 2, 11.4, 4, 2.4, HELL),
      zeichneRelieftafel(s, x, 11.6, 3.4, 2),
    ]),
    zeichneRelieftafel(s, ACHSE, 13.6, 6, 3.6),
    je([17.4, 26.6], (x) => zeichneNische(s, x, 8.4, 1.3, 3.8, HELL, { figurFarbe: FIGUREN })),
    s.kasten(4.6, 18.7, 34.8, 1.2, HELL),
    s.kasten(4.6, 18.3, 34.8, 0.4, GRAU, false),
  ];
}

/**
 * The three corner points of a triangle serve as statue positions: both eaves and the apex. That
 * triangle is 0.4 narrower on each side than the gable, so the outer figures stand inside its
 * ends.
 */
function obergeschoss(s: Massstift, licht: string): Bildteil {
  return [
    s.kasten(15, 19.9, 14, 9, KALK),
    je([15.6, 18.6, 25.4, 28.4], (x) => zeichneSaeule(s, x, 19.9, 8.6, 0.75)),
    zeichneRundbogenfenster(s, 20.6, 21.5, 2.8, 5.4, licht, HELL, { schlussstein: true }),
    s.kasten(14.6, 28.5, 14.8, 0.9, HELL),
    s.eck(dreieck(14.4, 29.6, 29.4, 3.9), HELL),
    s.eck(dreieck(15.8, 28.2, 29.8, 2.7), "#00000018", false),
    je(dreieck(14.8, 29.2, 29.4, 3.9), ([x, y]) => zeichneStatue(s, x, y, 2.6, FIGUREN)),
  ];
}

/**
 * seite is -1 for left and 1 for right. The parapet starts at 22 - 12 - 5 = 5 or 22 + 12 - 5 = 29
 * and is 10 wide, so it adjoins the upper storey on either side. The scroll is drawn after the
 * statues and hides the foot of the inner one.
 */
function fluegel(s: Massstift, seite: number): Bildteil {
  const x0 = ACHSE + 12 * seite - 5;
  const [innen, aussen] = [ACHSE + 7 * seite, ACHSE + 10.4 * seite];
  const volute = weg`M${[innen, 27.7]} Q${[innen, 22.1]} ${[aussen, 21.5]} L${[aussen, 19.9]} L${[innen, 19.9]} Z`;
  return [
    s.kasten(x0, 19.9, 10, 1.6, KALK),
    s.fein > 0 && s.striche(senkrechte(schritte(x0 + 0.4, x0 + 9.8, 0.55), 20.1, 21.3), GRAU, 0.16),
    je([x0 + 1.2, x0 + 8.8], (x) => zeichneStatue(s, x, 21.5, 2.6, FIGUREN)),
    s.pfad(volute, KALK),
    s.kreis(aussen - 0.5 * seite, 21.8, 0.55, HELL),
  ];
}

/**
 * The water jet leaves the column at height 3 and lands on the rim at 1.3. It bends to the right
 * at both fountains, because the function receives a position but no side.
 */
function brunnen(s: Massstift, x: number): Bildteil {
  return [
    s.kasten(x - 2.1, 0, 4.2, 1.1, GRAU),
    s.kasten(x - 2.3, 1, 4.6, 0.3, HELL),
    s.kasten(x - 0.45, 1.3, 0.9, 4.2, HELL),
    s.kasten(x - 0.65, 5.4, 1.3, 0.4, HELL),
    zeichneStatue(s, x, 5.8, 2.2, FIGUREN),
    s.fein > 0 && s.linie(weg`M${[x + 0.45, 3]} Q${[x + 1.4, 3]} ${[x + 1.5, 1.3]}`, FARBE.wasserHell, 0.12),
  ];
}

export const zeichneSanktUrsen: Zeichnung = (s, licht) =>
  reihe(
    turm(s),
    kuppel(s),
    freitreppe(s),
    untergeschoss(s),
    obergeschoss(s, licht),
    BEIDSEITS.map((seite) => fluegel(s, seite)),
    brunnen(s, 2.2),
    brunnen(s, 41.8),
  );
