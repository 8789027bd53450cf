// Sankt Martin in Colmar von Süden, in gelbem und rosigem Sandstein.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche, zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { zeichneRautendach } from "../../zeichnen/elemente/deckung.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneRosenfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneNische } from "../../zeichnen/elemente/statue.ts";
import { zeichneTurmknauf, zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { rechteckUmriss } from "../../zeichnen/stift/umriss.ts";
import { dreieck, trapez } from "../../zeichnen/stift/weg.ts";
import { zeichneQuaderwand } from "../bausteine/fugen.ts";
import { gelaender, schattenkante, steinmetz, zackengelaender } from "../bausteine/gotik.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Assembles a minster from choir, nave, transept and west tower, drawn in that order so that the
 * transept hides the seams of nave and choir. Yellow and pink stone alternate between the parts,
 * while ornaments share HELL and the large patterned roofs share ZIEGEL and RAUTE. The part
 * functions return nested lists that reihe flattens into one drawing. Their x ranges join up at
 * 14, 48 and 62, and those numbers recur in several functions.
 */
const GELB = "#c9a47c";
const ROSA = "#c9917a";
const HELL = "#dcbd96";
const SOCKEL = "#9a7e62";
const DUNKEL = "#4a3826";
const ORTGANG = "#7a5440";
const FIGUREN = "#d9c6a6";
const ZIEGEL = ["#8a573c", "#74482f", "#9a6a44", "#6f6040"];
const RAUTE = { rb: 2.2, rh: 1.6 };
/**
 * Shared base for two portals: the tower uses it as it is, the transept spreads it and adds steps
 * and figures.
 */
const PORTAL = { stein: HELL, tympanon: "#b49a7c" };

const { wand, spitzfenster, streben } = steinmetz(GELB, HELL);

function chor(s: Massstift, licht: string): Bildteil {
  const anbau = [
    zeichneRautendach(s, 10.5, 63, 76, 15.5, 64, 75, ["#557a4c", "#4a6c44", "#62875a"], { rb: 1.6, rh: 1.2 }),
    wand(s, 63, 76, 0, 10.5, ROSA),
    spitzfenster(s, licht, [66.5, 71.5], 2.5, 2, 6),
  ];
  // The annexe follows the choir windows because it stands in front: its roof rises to 15.5 and
  // covers their feet, which start at 12.5. The main roof begins at 55, the transept's axis, and
  // slopes on the right from 82.3 at the eaves to 76 at the ridge.
  return [
    zeichneRautendach(s, 22, 55, 82.3, 33.5, 55, 76, ZIEGEL, RAUTE),
    wand(s, 62, 82, 0, 22, ROSA),
    spitzfenster(s, licht, [66, 71, 76.5], 12.5, 2.6, 8),
    streben(s, [63.4, 68.5, 73.75, 81.4], 1.2, 0, 21, 3),
    anbau,
    schattenkante(s, 79.8, 82, 0, 22),
  ];
}

function langhaus(s: Massstift, licht: string): Bildteil {
  // Window axes and buttress positions are two separate rows with the same spacing of 6.6. The
  // axes run from 17.4 to 43.8, the buttresses from 14.6 to 47.6, so changing the spacing means
  // changing both.
  const joche = achsen(17.4, 6.6, 5);
  const grenzen = achsen(14.6, 6.6, 6);
  const vorhalle = [
    wand(s, 27.4, 35.4, 0, 9.5, ROSA),
    zeichneGiebeldreieck(s, 27.4, 35.4, 9.5, 5.5, ROSA, ORTGANG, { ueber: 0.3, band: 0.4 }),
    spitzfenster(s, licht, [31.4], 2.6, 2.2, 5.6),
    s.kreis(31.4, 15.3, 0.25, HELL, false),
    zeichneTurmkreuz(s, 31.4, 15.5, 1, HELL),
  ];
  // The order follows depth: main roof, upper wall with windows and railing, aisle roof, aisle
  // wall, buttresses, porch. The aisle roof climbs to 12.6 + 2.6 = 15.2 and overlaps the upper
  // windows, which start at 14.2. The filter drops index 2, the axis 30.6, because the porch from
  // 27.4 to 35.4 stands there. The slice leaves out the two end positions, so the upper buttresses
  // stand only from 21.2 to 41.
  return [
    zeichneRautendach(s, 22.5, 14, 55, 36, 14, 55, ZIEGEL, RAUTE),
    wand(s, 14, 48, 13, 22.8),
    spitzfenster(s, licht, joche, 14.2, 2.4, 7),
    s.feld(13.8, 48.2, 22.4, 23, HELL),
    gelaender(s, 14, 48, 23, 23.8, achsen(14.4, 0.8, 43), HELL),
    zeichneDachflaeche(s, 14, 48, 12.6, 2.6, ORTGANG, { ueber: 0.3 }),
    wand(s, 14, 48, 0, 12.6),
    spitzfenster(
      s,
      licht,
      joche.filter((_, k) => k !== 2),
      3,
      2.8,
      7.4,
    ),
    streben(s, grenzen, 1.4, 0, 13, 3.2),
    streben(s, grenzen.slice(1, -1), 0.8, 13, 21, 2.6, 1),
    vorhalle,
    zeichneMauerblock(s, 14, 48, 0.8, SOCKEL),
  ];
}

function querhaus(s: Massstift, licht: string): Bildteil {
  // The ashlar facing ends at 11.5, exactly where the lower band begins: each band covers y - 0.6
  // to y and carries a railing 1 high. The big window starts at 13.6, clear of the lower railing's
  // top at 13.1. The gable peaks at 29.5 + 8.6 = 38.1, above the nave ridge at 36, and so hides
  // the ends of both main roofs at x = 55.
  return [
    wand(s, 48, 62, 0, 29.5),
    zeichneQuaderwand(s, 48, 62, 0, 11.5, "#a89478", 0.6),
    zeichneGiebeldreieck(s, 48.8, 61.2, 29.5, 8.6, ROSA, ORTGANG, { ueber: 0.2, band: 0.4 }),
    zeichneRosenfenster(s, 55, 32.2, 1, licht, HELL, { speichen: 6 }),
    spitzfenster(s, licht, [55], 13.6, 5.2, 12.4),
    je([50.6, 59.4], (x) => zeichneNische(s, x, 15, 1.2, 3.2, HELL, { spitzig: true, figurFarbe: FIGUREN })),
    [12.1, 29.7].map((y) => [
      s.feld(47.7, 62.3, y - 0.6, y, HELL),
      zackengelaender(s, 47.7, 62.3, y, y + 1, achsen(48, 0.9, 16), HELL),
    ]),
    zeichnePortal(s, 55, 0.4, 3, 6.4, { ...PORTAL, stufen: 4, figuren: 1, figurFarbe: FIGUREN }),
    streben(s, [48, 62], 1.6, 0, 29, 3.6),
    schattenkante(s, 60.2, 62, 0, 29.5),
    s.kreis(55, 38.5, 0.25, HELL, false),
    zeichneTurmkreuz(s, 55, 38.7, 1.4),
  ];
}

function laterne(s: Massstift): Bildteil {
  // The stages stand on one another: 55.2, 58.4, 61.6 and 69.2 are each the top of one and the
  // foot of the next. The shaded polygon reuses the corners of the copper roof, 7 + 3 = 10 below
  // and 7 + 1.4 = 8.4 above, so it has to change along with the trapezium.
  return [
    s.feld(4.4, 9.6, 52, 55.2, GELB),
    je([5, 8.2], (x) => s.kasten(x, 53, 0.8, 1.6, DUNKEL, false)),
    alsDach(s.eck(trapez(7, 6, 2.8, 55.2, 58.4), FARBE.kupfer)),
    s.eck(ecken([7.3, 55.2], [8.4, 58.4], [10, 55.2]), "#00000026", false),
    s.feld(5.9, 8.1, 58.4, 61.6, FARBE.kupferDunkel),
    je([6.4, 7.2], (x) => s.kasten(x, 58.9, 0.4, 2, DUNKEL, false)),
    zeichneTurmhelm(s, 5.6, 8.4, 61.6, 7.6, FARBE.kupfer, { art: null }),
    zeichneTurmknauf(s, 7, 69.2, 0.3, FARBE.gold, 0.5),
    zeichneTurmkreuz(s, 7, 69.9, 1.4),
  ];
}

function zeichneMartinsturm(s: Massstift, licht: string): Bildteil {
  // These pairs are not points but a start height and a thickness: [14, 1.2] becomes a stripe from
  // 14 to 15.2.
  const baender = ecken([14, 1.2], [21, 0.6], [27.5, 1.8], [36, 0.6], [44, 1.2]).map(([y, h]) =>
    rechteckUmriss(1.4, 12.6, y, y + h),
  );
  // Stripes come right after the wall, so that clock and windows interrupt them; at s.fein 0 they
  // are left out. The shade ends at 12.4, where the right buttress, centred on 13.2 and 1.6 wide,
  // begins. The lantern is last and covers the middle of the gallery railing.
  return [
    wand(s, 0, 14, 0, 52),
    s.fein > 0 && s.flaechen(baender, `${ROSA}99`),
    zeichneMauerblock(s, 0, 14, 1.2, SOCKEL),
    zeichnePortal(s, 7, 0.6, 3, 5.6, PORTAL),
    spitzfenster(s, licht, [7], 13, 2.8, 6.4),
    uhr(s, 7, 22.5, 1.5, { blatt: "#7a2e2a", quadrat: true }),
    spitzfenster(s, DUNKEL, [7], 31, 4, 15),
    je([11, 27, 47.5], (y) => zeichneGesims(s, 1, 13, y, 0.45, HELL, { vor: 0.15 })),
    streben(s, [0.8, 13.2], 1.6, 0, 44, 5.5, 4),
    schattenkante(s, 11.4, 12.4, 0, 52, "#0000001c"),
    s.feld(-0.5, 14.5, 51.7, 52.5, HELL),
    zackengelaender(s, -0.5, 14.5, 52.5, 53.6, achsen(-0.2, 0.9, 17), HELL, 0.14),
    je(
      [0.2, 13.8],
      (x) => s.feld(x - 0.5, x + 0.5, 52, 54.8, GELB) + s.eck(dreieck(x - 0.6, x + 0.6, 54.8, 2.2), GELB),
    ),
    laterne(s),
  ];
}

export const zeichneMartinsmuensterKolmar: Zeichnung = (s, licht) =>
  reihe(chor(s, licht), langhaus(s, licht), querhaus(s, licht), zeichneMartinsturm(s, licht));
