// Schloss Sigmaringen auf dem Kalkfelsen über der Donau.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche, zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { eigenerZufall } from "../../zeichnen/elemente/eigenzufall.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneGaubenreihe } from "../../zeichnen/elemente/fenster.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import { zeichneZwiebelhelm } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneEckquader, zeichneQuaderfugen } from "../../zeichnen/elemente/mauerwerk.ts";
import { alsBoden, alsDach, alsFels } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneKrabben } from "../../zeichnen/elemente/strebewerk.ts";
import { zeichneTurmknauf, zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { findeProfilMinimum, interpoliereProfil } from "../../zeichnen/stift/profil.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Linie, Zufall } from "../../zeichnen/stift/typen.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import { zeichneQuaderwand } from "../bausteine/fugen.ts";
import { bewaldeHuegel } from "../bausteine/wald.ts";
import type { Zeichnung } from "../eintrag.ts";
import { fensterraster, GRUENSPAN, WALDGRUND, ZIFFERBLATT, zeichneRundturm } from "./bauteile.ts";

/**
 * Draws a castle on a rock, building up from the ground: rock and trees first, then the wings from
 * right to left, and the keep last over their joints. FELSKRONE and BERG describe the ground, and
 * the wings on the right derive their foundations from BERG. Small helpers for windows, string
 * courses, dormers and substructures are shared by the wings. zufall feeds only the rock and the
 * trees, while the cracks have a generator of their own.
 */
const PUTZ = "#e3ddcb";
const STEIN = "#c9c0a8";
const DACH = "#9a5038";
const DACH_DUNKEL = "#844330";
const TUFF = "#a8a28f";
const TUFF_HELL = "#bdb7a3";
const HELM = "#8f8c84";
const FELSKRONE = ecken([0, 0], [4, 7], [8, 20], [12, 30], [100, 30], [104, 24], [108, 16]);
const FELSFUSS = ecken([100, 10], [84, 5], [62, 0]);
/**
 * Reuses the rock's upper edge up to [104, 24] and replaces its last point with a gentler slope to
 * the right. A change to FELSKRONE therefore moves the hill and the foundations too.
 */
const BERG = ecken(...FELSKRONE.slice(0, -1), [110, 16], [122, 12], [136, 8], [144, 0]);

/**
 * Lays roughly level strokes in 11 rows from y = 3 to 27. Each row starts at a random x, so breaks
 * do not line up, and every step uses a random number even when the stroke is rejected.
 */
function felsbaenke(zufall: Zufall): Linie[] {
  const baenke: Linie[] = [];
  for (const y of achsen(3, 2.4, 11)) {
    for (let x = 6 + 4 * zufall(); x < 100; x += 6 + 6 * zufall()) {
      // Accepts a stroke only if the crown is more than 1 above it and x lies left of a slanted
      // limit that keeps it inside the receding foot: at y = 10 that limit is 76. felsrisse uses
      // the same slope solved for y, so change both together.
      const imFels = interpoliereProfil(FELSKRONE, x) > y + 1 && x < 62 + 1.4 * y;
      if (imFels) baenke.push([x, y, x + 2 + 3 * zufall(), y + (zufall() - 0.5) * 1.2]);
    }
  }
  return baenke;
}

function felsrisse(): Linie[] {
  const g = eigenerZufall(3);
  const risse: Linie[] = [];
  for (let x = 10; x < 98; x += 2.5 + 3 * g()) {
    // Cracks start 1 below the crown and run down 4 to 14, but not past unten. At x = 10 the crown
    // is at 25, so a crack starts at 24 and ends between 20 and 10. Near the right end the rock
    // gets thin, and columns with 2 or less between the limits are skipped.
    const oben = Math.min(29, interpoliereProfil(FELSKRONE, x) - 1);
    const unten = Math.max(1, (x - 62) / 1.4 + 1);
    if (oben - unten > 2) risse.push([x, oben, x + (g() - 0.5) * 1.5, Math.max(unten, oben - 4 - 10 * g())]);
  }
  return risse;
}

function felsen(s: Massstift, zufall: Zufall): Bildteil {
  const frei = (x: number, y: number) => (x > 66 && x < 112 && y < 5 + 0.3 * (x - 66)) || (x > 112 && x < 140);
  // The grey rock covers the left of the green hill. The rock strokes are drawn before the trees
  // and take from the same zufall, so another random call in felsbaenke also rearranges the
  // forest. slice(4) picks the crown from [100, 30] on for the shaded side and depends on the
  // number of points before it.
  return [
    alsBoden(s.eck(BERG, FARBE.rasen)),
    alsFels(s.eck([...FELSKRONE, ...FELSFUSS], "#b4ad9b")),
    s.eck(ecken([60, 30], ...FELSKRONE.slice(4), ...FELSFUSS, [44, 0], [58, 16]), "#0000001c", false),
    s.fein > 0 && s.striche(felsbaenke(zufall), "#0000004a", 0.14),
    s.fein === 2 && s.striche(felsrisse(), "#0000004a", 0.14),
    bewaldeHuegel(s, BERG, zufall, WALDGRUND, { bis: 12, frei }),
  ];
}

/**
 * Lowest ground in the span, less 0.6, so a building on the slope has no open corner. For 112 to
 * 142 the hill drops to 2 at the right end and the result is 1.4.
 */
const fundament = (x0: number, x1: number) => findeProfilMinimum(BERG, x0, x1) - 0.6;

function unterbau(s: Massstift, x0: number, x1: number, oben: number): Bildteil {
  const fuss = fundament(x0, x1);
  return [
    s.feld(x0, x1, fuss, oben, STEIN),
    zeichneQuaderfugen(s, x0, x1, fuss, oben, { lage: 0.7, stoss: 1.4, farbe: "#00000026" }),
    s.feld(x0 - 0.2, x1 + 0.2, oben - 0.4, oben, "#d6cfbc"),
  ];
}

/**
 * Fills a wall with as many rows and columns as fit. Rows repeat every h + 2.2 and must start no
 * higher than y1 - h; with y0 = 18, y1 = 34 and h = 2.4 that gives 18, 22.6 and 27.2, as 31.8
 * exceeds 31.6. The right margin of 1.6 leaves room for the 1.3 wide window.
 */
const fenster = (
  s: Massstift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  schritt: number,
  h: number,
  licht: string,
) => fensterraster(s, schritte(x0 + 1.4, x1 - 1.6, schritt), schritte(y0, y1 - h, h + 2.2), 1.3, h, licht, "#f2eee4");
/**
 * The heights are passed in by hand and sit 0.5 above the window tops: for rows at 18, 22.6 and
 * 27.2 they are 20.9, 25.5 and 30.1. They do not follow by themselves when a fenster call changes.
 */
const gurte = (s: Massstift, x0: number, x1: number, hoehen: number[]) =>
  je(hoehen, (y) => s.feld(x0, x1, y, y + 0.3, STEIN));
const gauben = (s: Massstift, xs: number[], y: number, licht: string) =>
  xs.map((x) => [
    s.kasten(x, y, 2.2, 2.4, PUTZ),
    alsDach(s.eck(dreieck(x - 0.3, x + 2.5, y + 2.4, 1.6), DACH_DUNKEL)),
    s.kasten(x + 0.6, y + 0.4, 1, 1.4, licht, false),
  ]);

function hangfluegel(s: Massstift, licht: string): Bildteil {
  // The shade asks for fundament over the same span as unterbau, so it reaches exactly down to the
  // foot of the substructure.
  return [
    zeichneDachflaeche(s, 112, 142, 34, 7, DACH, { ueber: 0.4, walmR: 3 }),
    gauben(s, [117, 126, 135], 36.2, licht),
    unterbau(s, 112, 142, 16),
    s.feld(112, 142, 16, 34, PUTZ),
    zeichneEckquader(s, 142, 16, 34, STEIN, { rechts: true }),
    gurte(s, 112, 142, [20.9, 25.5, 30.1]),
    fenster(s, 112, 142, 18, 34, 4.2, 2.4, licht),
    s.feld(139.4, 142, fundament(112, 142), 34, "#0000001a", false),
  ];
}

function torbau(s: Massstift, licht: string): Bildteil {
  // The narrow turret from 108.6 follows the archway and covers its right end. Its spire rises 11
  // from 54, which is why the knob sits at 65.
  return [
    zeichneDachflaeche(s, 100, 112, 40, 3.4, DACH, { ueber: 0.3 }),
    unterbau(s, 100, 112, 30),
    s.feld(100, 112, 30, 40, PUTZ),
    s.feld(99.6, 112.4, 39.6, 40.2, STEIN),
    s.bogen(102.4, 30, 7.2, 7.6, FARBE.loch),
    s.bogen(103, 30, 6, 6.8, "#4a4a46"),
    s.feld(108.6, 112, 30, 54, PUTZ),
    s.feld(110.6, 112, 30, 54, "#0000001c", false),
    s.feld(109.6, 110.8, 46, 48, licht, false),
    zeichneTurmhelm(s, 108.3, 112.3, 54, 11, "#5b6168"),
    zeichneTurmknauf(s, 110.3, 65, 0.18, FARBE.gold, 0.5),
  ];
}

function mittelfluegel(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 73, 100, 52, 10, DACH, { ueber: 0.4 }),
    gauben(s, [77, 84, 91], 54.4, licht),
    unterbau(s, 73, 100, 30),
    s.feld(73, 100, 30, 52, PUTZ),
    gurte(s, 73, 100, [35.1, 39.9, 44.7]),
    fenster(s, 73, 100, 32, 52, 4.2, 2.6, licht),
    s.feld(73, 100, 30, 31.6, STEIN),
    s.feld(97.6, 100, 30, 52, "#0000001a", false),
  ];
}

function langerFluegel(s: Massstift, licht: string): Bildteil {
  const gaube = { w: 1.2, h: 1.4, wange: PUTZ };
  const zwerchhaus = (x0: number, x1: number) => [
    s.feld(x0, x1, 49, 52.4, PUTZ),
    zeichneGiebeldreieck(s, x0, x1, 52.4, 3.2, PUTZ, DACH_DUNKEL, { ueber: 0.25, band: 0.3 }),
    s.kasten((x0 + x1) / 2 - 0.5, 49.8, 1, 1.8, licht, false),
  ];
  const eckturm = [
    zeichneRundturm(s, 15.2, 4.6, 30, 54, PUTZ),
    je([47, 40], (y) => s.kasten(14.6, y, 1.2, 2, licht, false)),
    zeichneZwiebelhelm(s, 15.2, 54, 5.2, 4.6, GRUENSPAN, { art: null }).t,
    s.feld(14.6, 15.8, 58.2, 59.8, GRUENSPAN),
    zeichneTurmknauf(s, 15.2, 59.8, 0.2, FARBE.gold, 0.6),
  ];
  // Here the wall precedes the roofs: it rises to 51 along the whole length, and the left roof,
  // starting at 50, covers the surplus. The gabled bays come after both because they break through
  // the eaves, and the corner turret overlaps the left end of everything.
  return [
    s.feld(14, 66, 30, 51, PUTZ),
    gurte(s, 14, 66, [36.1, 40.9, 45.7]),
    fenster(s, 14, 66, 33, 49.5, 4.1, 2.6, licht),
    zeichneDachflaeche(s, 14, 46, 50, 8, DACH, { ueber: 0.4, walmL: 3 }),
    zeichneDachflaeche(s, 46, 66, 51, 8.6, DACH, { ueber: 0.4 }),
    zeichneGaubenreihe(s, 14, 47, 54.6, 3, DACH, licht, gaube),
    zeichneGaubenreihe(s, 47, 63, 55, 2, DACH, licht, gaube),
    zwerchhaus(22, 27),
    zwerchhaus(34, 39),
    zwerchhaus(52, 58),
    s.feld(14, 66, 30, 31.6, STEIN),
    s.feld(46, 46.5, 30, 51, "#0000001a", false),
    eckturm,
  ];
}

function bergfried(s: Massstift, licht: string): Bildteil {
  // The crockets must repeat the spire's shape: centre 68.5, half width 3.9, base 61.3 and height
  // 17. The two corner turrets come before the spire, so it stands in front of them. The knob sits
  // on the tip at 78.3.
  return [
    zeichneQuaderwand(s, 64, 73, 30, 61, TUFF),
    zeichneEckquader(s, 64, 30, 61, TUFF_HELL),
    je([44, 52], (y) => s.kasten(68, y, 1, 2.2, licht, false)),
    uhr(s, 68.5, 57.5, 1.3, ZIFFERBLATT),
    s.feld(71, 73, 30, 61, "#0000001e", false),
    s.feld(63.6, 73.4, 60.6, 61.3, TUFF_HELL),
    [64.8, 72.2].map((x) => [
      s.feld(x - 0.8, x + 0.8, 61.2, 63.6, TUFF),
      zeichneTurmhelm(s, x - 0.9, x + 0.9, 63.6, 3.4, HELM, { acht: false, art: null }),
    ]),
    zeichneTurmhelm(s, 64.6, 72.4, 61.3, 17, HELM, { art: null }),
    zeichneKrabben(s, 68.5, 61.3, 3.9, 17, "#a6a398", 1.6),
    zeichneTurmknauf(s, 68.5, 78.3, 0.3, FARBE.gold, 0.4),
    zeichneTurmkreuz(s, 68.5, 79.1, 1.4),
  ];
}

export const zeichneSchlossSigmaringen: Zeichnung = (s, licht, zufall) =>
  reihe(
    felsen(s, zufall),
    hangfluegel(s, licht),
    torbau(s, licht),
    mittelfluegel(s, licht),
    langerFluegel(s, licht),
    bergfried(s, licht),
  );
