// Das Augsburger Rathaus, links daneben Perlachturm und St. Peter.

import { achsen, ecken, setzeVorlage } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster, zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneKuppel, zeichneZwiebelhelm } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import { dreieck, gespiegelt, linienzug, verbinde, weg } from "../../zeichnen/stift/weg.ts";
import { zeichneGrobeFugen } from "../bausteine/fugen.ts";
import { zeichneBalustrade } from "../bausteine/zier.ts";
import type { Zeichnung } from "../eintrag.ts";

const PUTZ = "#ece3cc";
const GRAU = "#bdb4a0";
const ADLER = "#1d1b19";
/**
 * Used by the wings and the middle block, so their bands line up across the front. Each height
 * falls between two storeys: the lowest windows end at 4.2, the band is at 5.5 and the next sill
 * at 6.5.
 */
const GURTE = [5.5, 10.5, 15, 19.5, 24.5];
/** Sohle und Höhe der Fenster. */
const STOCKWERKE = ecken(
  [1.6, 2.6],
  [6.5, 2.8],
  [11.4, 2.4],
  [16, 2.4],
  [20.6, 2.8],
  [25.5, 2.4],
  [31, 2.6],
  [36.6, 2.4],
);
/**
 * Right half of the eagle's outline at unit size, mirrored on x = 0. The first and last points lie
 * on that axis, so the halves join without a gap.
 */
const SCHWINGEN = gespiegelt(ecken([0, -1], [0.25, -0.3], [0.9, -0.4], [0.6, 0], [1.1, 0.9], [0, 0.2]), 0);

/**
 * The hood over the window is left out when s.fein is 0. Both wings and middle block draw their
 * windows through here, so they change their level of detail together.
 */
const zeichneRathausfenster = (s: Massstift, x: number, y: number, w: number, h: number, glas: string) =>
  zeichneRechteckfenster(s, x, y, w, h, glas, GRAU, { verdachung: s.fein > 0 ? "gerade" : null });
/**
 * x is the left edge, not the axis. Callers subtract half the width themselves, as
 * zeichneRathausturm does with mitte - 0.9 for a width of 1.8.
 */
const turmfenster = (s: Massstift, x: number, y: number, w: number, h: number, glas: string) =>
  zeichneRundbogenfenster(s, x, y, w, h, glas, GRAU, { sprossen: false });
const gurte = (s: Massstift, x0: number, x1: number, hoehen: number[]) =>
  je(hoehen, (y) => zeichneGesims(s, x0, x1, y, 0.3, GRAU, { vor: 0.1 }));
/**
 * Both strips lie inside the wall. For x0 = 1, x1 = 12.5 and w = 1.4 they cover 1 to 2.4 and 11.1
 * to 12.5.
 */
const eckstreifen = (s: Massstift, x0: number, x1: number, y0: number, y1: number, w: number) =>
  je([x0, x1 - w], (x) => s.feld(x, x + w, y0, y1, GRAU));

/**
 * When s.fein is 0 a plain box stands in for the bird. It is centred on x and y and measures 1.2
 * by 1.6 times mass, so the eagle keeps its place and rough size at either level of detail.
 */
function zeichneDoppeladler(s: Massstift, x: number, y: number, mass: number): Bildteil {
  if (s.fein === 0) return s.kasten(x - 0.6 * mass, y - 0.8 * mass, 1.2 * mass, 1.6 * mass, ADLER, false);
  return [
    s.eck(setzeVorlage(SCHWINGEN, x, y, mass), ADLER, false),
    je([-0.3, 0.3], (u) => s.kreis(x + u * mass, y + 0.55 * mass, 0.2 * mass, ADLER, false)),
  ];
}

/**
 * The church ends at x = 13, where the foot of the Perlach tower begins. It is drawn before the
 * tower, which then covers the overhanging edge of the roof.
 */
function sanktPeter(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 13, 33.5, 14, 10, FARBE.ziegel, { ueber: 0.4, walmR: 6 }),
    s.feld(13, 33.5, 0, 14, "#d9ceb2"),
    s.feld(30, 33.5, 0, 14, "#0000001a", false),
    je([16, 21, 26], (x) => zeichneRundbogenfenster(s, x, 4, 2, 6.5, licht, GRAU)),
  ];
}

function zeichnePerlachturm(s: Massstift, licht: string): Bildteil {
  // Foot, shaft and octagon differ in width but share the axis 6.75: 0.5 to 13, 1 to 12.5 and 2.75
  // to 10.75. The plaster shaft starts at 18, where the stone foot ends.
  const schaft = [
    s.feld(0.5, 13, 0, 18, "#9d978b"),
    zeichneGrobeFugen(s, 0.5, 13, 0.6, 18, { lage: 0.8, stoss: 1.5 }),
    s.bogen(5.55, 0, 2.4, 3.6, FARBE.loch, s.fein > 0),
    s.feld(1, 12.5, 18, 51, PUTZ),
    eckstreifen(s, 1, 12.5, 18, 51, 1.4),
    s.feld(8.5, 12.5, 18, 51, "#00000018", false),
    je([25, 33], (y) => zeichneRechteckfenster(s, 6.05, y, 1.4, 2.6, licht, GRAU, { sprossen: false, bank: false })),
    uhr(s, 6.75, 42.5, 2.6),
    zeichneGesims(s, 0.8, 12.7, 50.4, 0.6, GRAU),
    zeichneBalustrade(s, 0.8, 12.7, 51, 1.1, GRAU),
  ];
  const achteck = [
    s.feld(2.75, 10.75, 51, 61, PUTZ),
    s.feld(8.35, 10.75, 51, 61, "#0000001e", false),
    je([3.65, 5.95, 8.25], (x) => turmfenster(s, x, 53.5, 1.6, 4.4, licht)),
    zeichneGesims(s, 2.55, 10.95, 60.6, 0.4, GRAU),
    zeichneBalustrade(s, 2.55, 10.95, 61, 0.9, GRAU),
  ];
  // Stacked from bottom to top. The dome reaches 61 + 3.4 = 64.4 and the lantern starts at 64.2,
  // so the small overlap hides the joint. The lantern ends at 66.8, the foot of the onion.
  return [
    schaft,
    achteck,
    zeichneKuppel(s, 6.75, 61, 7, 3.4, FARBE.kupfer).t,
    s.kasten(5.65, 64.2, 2.2, 2.6, PUTZ),
    s.kasten(7.05, 64.2, 0.8, 2.6, "#0000001e", false),
    zeichneZwiebelhelm(s, 6.75, 66.8, 2.6, 2.2, FARBE.kupfer, { bauch: 0.95, hals: 0.2 }).t,
    s.strich(6.75, 69, 6.75, 70, FARBE.eisen),
    s.eck(ecken([6.75, 69.8], [7.85, 69.4], [6.75, 69]), FARBE.gold, false),
  ];
}

function fluegel(s: Massstift, licht: string): Bildteil {
  // Drops the window columns that the middle block, from 56 to 82, would cover. A window is 1.5
  // wide, so one starting just left of 54.4 still ends before 55.9 and stays fully visible.
  const spalten = schritte(42.4, 95.5, 3.3).filter((x) => x < 54.4 || x > 81.6);
  // Only the first six storeys fit. The sixth ends at 25.5 + 2.4 = 27.9, below the wall top at 30,
  // while the seventh would start at 31.
  return [
    s.feld(40, 98, 0, 30, PUTZ),
    s.feld(95, 98, 0, 30, "#0000001a", false),
    eckstreifen(s, 40, 98, 0, 30, 1.2),
    gurte(s, 40, 98, GURTE),
    spalten.map((x) => je(STOCKWERKE.slice(0, 6), ([y, h]) => zeichneRathausfenster(s, x, y, 1.5, h, licht))),
    zeichneGesims(s, 39.7, 98.3, 30, 0.6, GRAU),
    zeichneBalustrade(s, 40, 98, 30.6, 1, GRAU),
    [40.6, 97.4].map((x) => [
      s.kasten(x - 0.8, 30.6, 1.6, 1, GRAU),
      s.eck(dreieck(x - 0.55, x + 0.55, 31.6, 5.4), GRAU),
    ]),
  ];
}

/**
 * y is the height at which the tower stands, and all other heights are counted from it. The caller
 * passes 30, the top of the wing walls.
 */
function zeichneRathausturm(s: Massstift, x0: number, x1: number, licht: string, y: number): Bildteil {
  const [mitte, oben] = [(x0 + x1) / 2, y + 13.5];
  // Kept in a variable because two results are needed: t is the drawing and spitze is the height
  // at which the rod starts. The rod therefore follows if the onion's shape changes.
  const zwiebel = zeichneZwiebelhelm(s, mitte, y + 14, x1 - x0 + 0.4, 6.6, FARBE.kupfer, { bauch: 1.1, hals: 0.16 });
  return [
    s.feld(x0, x1, y, oben, PUTZ),
    eckstreifen(s, x0, x1, y, oben, 1),
    s.feld(x1 - 0.3 * (x1 - x0), x1, y, oben, "#0000001e", false),
    je([y + 1.8, y + 7.4], (sohle) => turmfenster(s, mitte - 0.9, sohle, 1.8, 3.6, licht)),
    zeichneGesims(s, x0 - 0.2, x1 + 0.2, oben, 0.5, GRAU),
    zwiebel.t,
    s.strich(mitte, zwiebel.spitze, mitte, y + 26.8, FARBE.eisen, 0.12),
    zeichneTurmknauf(s, mitte, y + 24, 0.3),
  ];
}

/**
 * The ground storey is skipped with slice(1), since the gate and the side doors take its place.
 * The gate is centred on 69 (66.8 + 2.2), and the doors lie 3.8 to either side. The shade ends at
 * 81, where the corner strip begins.
 */
function mittelbau(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(56, 82, 0, 42, PUTZ),
    eckstreifen(s, 56, 82, 0, 42, 1),
    s.feld(78.5, 81, 0, 42, "#00000014", false),
    gurte(s, 56, 82, [...GURTE, 30, 35.6]),
    s.bogen(66.8, 0, 4.4, 5, FARBE.tuer, true),
    je([64.4, 72], (x) => s.bogen(x, 0, 1.6, 3.6, FARBE.loch)),
    zeichneBalustrade(s, 65, 73, 5.8, 1, GRAU),
    achsen(58.1, 3.9, 6).map((x) => je(STOCKWERKE.slice(1), ([y, h]) => zeichneRathausfenster(s, x, y, 1.6, h, licht))),
    zeichneGesims(s, 55.7, 82.3, 42, 0.6, GRAU),
  ];
}

function giebel(s: Massstift): Bildteil {
  // The outline is split at the peak (69, 51.5). hinauf opens the path on the left; hinab carries
  // on from the peak with L and closes it. Their x values mirror each other, each pair adding up
  // to 138, so a change on one side needs its counterpart on the other.
  const hinauf = weg`M${[58, 42]} L${[58, 45]} Q${[61.5, 45.4]} ${[62.5, 47]} L${[69, 51.5]}`;
  const hinab = weg`L${[75.5, 47]} Q${[76.5, 45.4]} ${[80, 45]} L${[80, 42]} Z`;
  const zirbelnuss = [
    s.kasten(68.5, 51.3, 1, 0.8, GRAU),
    s.eck(gespiegelt(ecken([68.1, 52.1], [68.3, 54], [69, 55.3]), 69), FARBE.kupfer),
  ];
  // The grey line follows the upper slopes of the outline: a triangle from 62.5 to 75.5 on height
  // 47, rising 4.5 to the same peak at 51.5. The gold panel is centred on (69, 45.3), the point
  // where the eagle is placed.
  return [
    s.pfad(verbinde([hinauf, hinab]), PUTZ),
    s.striche(linienzug(dreieck(62.5, 75.5, 47, 4.5)), GRAU, 0.4),
    s.kasten(66.6, 43.2, 4.8, 4.2, FARBE.gold),
    zeichneDoppeladler(s, 69, 45.3, 1.7),
    zirbelnuss,
  ];
}

/**
 * The order decides what hides what. The turrets stand on the wings and cover part of their
 * balustrade, the middle block then covers the wings' centre, and the gable rests on its wall at
 * 42. The plinth spans 40 to 98, so the church and the Perlach tower get none.
 */
export const zeichneRathausAugsburg: Zeichnung = (s, licht) =>
  reihe(
    sanktPeter(s, licht),
    zeichnePerlachturm(s, licht),
    fluegel(s, licht),
    [45.4, 82.6].map((x) => zeichneRathausturm(s, x, x + 10, licht, 30)),
    mittelbau(s, licht),
    giebel(s),
    zeichneMauerblock(s, 40, 98, 0.8, GRAU),
  );
