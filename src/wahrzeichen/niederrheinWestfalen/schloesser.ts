// Die Herrensitze des flachen Landes: Oberhausen und die Wasserschlösser Rheydt, Berge und Strünkede.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { zeichneEckquader, zeichneEckquaderpaar } from "../../zeichnen/elemente/mauerwerk.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { zeichneFlussbett } from "../../zeichnen/elemente/untergrund.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, zaehle } from "../../zeichnen/stift/teilung.ts";
import { gespiegelt, verbinde, weg } from "../../zeichnen/stift/weg.ts";
import type { Zeichnung } from "../eintrag.ts";
import { BLASSE_ZIEGELFUGEN, bauhuette, NW_SCHIEFER, PUTZRILLEN, WASSERGRABEN } from "./bauhuette.ts";

/**
 * Used as the wall colour of two houses and also directly for their gable outlines, so that gable
 * and wall merge without a visible seam.
 */
const ZIEGEL = "#9a5440";

export const zeichneSchlossOberhausen: Zeichnung = (s, licht) => {
  const [wand, rahmen] = ["#ebe5d6", "#c8bea6"];
  const b = bauhuette(s, licht, { wand, zier: "#d6cfbd", rahmen, fugen: PUTZRILLEN });
  // The caller passes a hip for the outer end alone; the inner end meets the middle block. With x
  // = 0 the windows start at 2, 5.6, 9.2 and 12.8.
  const fluegel = (x: number, walm: { walmL?: number; walmR?: number }) => [
    b.dach(x, x + 16, 8.5, 3.8, walm),
    b.wand(x, x + 16, 0, 8.5),
    b.fenster(achsen(x + 2, 3.6, 4), 1.6, 1.3, 2.2),
    b.fenster(achsen(x + 2, 3.6, 4), 5.2, 1.3, 1.9),
  ];
  // The jump from 21.6 to 36 keeps the middle free for the projecting bay between 25.6 and 34.4.
  const fensterachsen = [18, 21.6, 36, 39.6];
  const mittelbau = [
    b.dach(16, 44, 12, 6),
    je([17, 35], (x) => b.gauben(x, x + 8, 13.6, 2, { w: 1.2, h: 1.5 })),
    b.wand(16, 44, 0, 12),
    b.baender(16, 44, [0], 1.2),
    b.fugen(16, 44, 1.2, 6.2, { lage: 0.62 }),
    b.gesims(16, 44, 6.3, 0.35),
    b.fenster(fensterachsen, 2.2, 1.4, 2.6),
    b.fenster(fensterachsen, 7.2, 1.4, 2.4),
    b.schatten(41, 44, 0, 12, "#00000016"),
  ];
  // The first band is 12.6 high and acts as a backing plate. The wall laid over it is 0.6 narrower
  // on either side and 0.6 lower, so a frame remains visible; swapping the two lines would hide
  // the wall.
  const risalit = [
    b.baender(26, 34, [0], 12.6),
    b.wand(26.6, 33.4, 0, 12),
    b.rundportal(30, 2, 3.8, 1),
    b.rundfenster([29.2], 6.8, 1.6, 3),
    zeichneGiebeldreieck(s, 25.6, 34.4, 12.6, 3.4, wand, rahmen, { ueber: 0.2, band: 0.4 }),
  ];
  return reihe(
    fluegel(0, { walmL: 2.5 }),
    fluegel(44, { walmR: 2.5 }),
    mittelbau,
    risalit,
    b.sockel(0, 60, 0.6, "#9f9786"),
  );
};

export const zeichneSchlossRheydt: Zeichnung = (s, licht) => {
  const zier = "#d2c7aa";
  const b = bauhuette(s, licht, { wand: ZIEGEL, zier, fugen: BLASSE_ZIEGELFUGEN });
  // House and corner tower share these heights, so the stone courses run on from one to the other.
  // The window rows fit between them: 1.6 + 2.6 = 4.2 stays below 5.6, and 6.6 + 2.6 = 9.2 below
  // 10.6.
  const steinlagen = [0.6, 5.6, 10.6];
  // The dormers are spread over 13 to 19, 29 to 41 and 51 to 57, which leaves the roof free for
  // the two gables centred on 24 and 46.
  const herrenhaus = [
    b.dach(12, 58, 11, 7, { ueber: 0.3 }),
    b.gauben(29, 41, 13, 2),
    je([51, 13], (x) => b.gauben(x, x + 6, 13, 1)),
    b.wand(12, 58, 0, 11),
    b.fugen(12, 58, 0.5, 11),
    zeichneEckquaderpaar(s, 12, 58, 0, 11, zier),
    b.baender(12, 58, steinlagen, 0.4, false),
    je([1.6, 6.6], (y) => b.fenster(achsen(14.5, 4.4, 10), y, 1.5, 2.6)),
  ];
  const zwerchgiebel = [24, 46].map((x) => {
    // For x = 24 the curve climbs from (20.5, 14.5) to (22.8, 18). The second half starts with L,
    // which draws the flat top to (25.2, 18), then mirrors the curve and closes the shape. It has
    // no starting point of its own, so the order in verbinde matters.
    const hinauf = weg`M${[x - 3.5, 14.5]} C${[x - 3.5, 16.5]} ${[x - 1.5, 16.5]} ${[x - 1.2, 18]}`;
    const hinab = weg`L${[x + 1.2, 18]} C${[x + 1.5, 16.5]} ${[x + 3.5, 16.5]} ${[x + 3.5, 14.5]} Z`;
    return [
      b.wand(x - 3.5, x + 3.5, 11, 14.5),
      s.pfad(verbinde([hinauf, hinab]), ZIEGEL),
      b.fenster([x - 0.7], 12, 1.4, 2, { bank: false }),
    ];
  });
  // The top is a chain of heights: the hood spans 15 to 20, the band starts at 19.6 to overlap it
  // and ends at 21.4, and the cone ends at 23.4 under the finial. Raising one piece means shifting
  // all those above it.
  const eckturm = [
    b.schaft(5, 12, 15, 9.8),
    zeichneEckquader(s, 5, 0, 15, zier),
    b.baender(5, 12, steinlagen, 0.4, false),
    je([1.8, 7], (y) => b.fenster([7.8], y, 1.4, 2.4)),
    b.fenster([7.8], 11.6, 1.2, 1.8),
    b.haube(8.5, 15, 7.4, 5, 0.22),
    b.baender(7.9, 9.1, [19.6], 1.8),
    b.kegel(7.7, 9.3, 21.4, 2),
    zeichneTurmknauf(s, 8.5, 23.4, 0.25),
  ];
  // The wall is a plain field in a darker brick tone instead of b.wand, which sets this wing apart
  // from the house. Corner stones stand only at 76, since the left end abuts the house at 58.
  const vorburg = [
    b.dach(58, 76, 6.5, 4, { ueber: 0.3, walmR: 2.5 }),
    b.gauben(59, 72, 7.6, 3, { w: 1, h: 1.1 }),
    s.feld(58, 76, 0, 6.5, "#7e4434"),
    b.baender(58, 76, [5.8], 0.4, false),
    zeichneEckquader(s, 76, 0, 6.5, zier, { rechts: true }),
    b.rundportal(66, 3.2, 4.4, 1),
    b.fenster([60.2, 70.6, 73.6], 2, 1.2, 1.8),
  ];
  // The moat lies beneath everything, and the gables follow the house because they must cover its
  // roof.
  return reihe(zeichneFlussbett(s, 2, 78, WASSERGRABEN), herrenhaus, zwerchgiebel, eckturm, vorburg);
};

export const zeichneSchlossBerge: Zeichnung = (s, licht) => {
  const stein = "#bfb397";
  const b = bauhuette(s, licht, { wand: "#e8e0cd", zier: "#d0c6af", dunkel: stein, rahmen: stein, fugen: PUTZRILLEN });
  const [gaube, laden] = [{ w: 1.2, h: 1.4 }, { laeden: "#5c7a5e" }];
  // Three corners are mirrored at x = 33, the middle of the house, so [10.5, 14] also yields
  // [55.5, 14]. The shadow strip sits just under this bend. The dormer groups leave 21 to 27 and
  // 39 to 45 open for the gabled dormers.
  const mansarddach = [
    alsDach(s.eck(gespiegelt(ecken([9, 10], [10.5, 14], [13, 16.5]), 33), NW_SCHIEFER)),
    s.fein > 0 && b.schatten(10.6, 55.4, 13.6, 13.9, "#00000030"),
    b.gauben(13, 21, 11.2, 2, gaube),
    b.gauben(27, 39, 11.2, 3, gaube),
    b.gauben(45, 53, 11.2, 2, gaube),
  ];
  // Eleven window axes from 11.6 in steps of 4 end at 51.6 + 1.4 = 53, exactly where the shadow
  // strip starts. The corner stones stand only on the right, as the tower adjoins at x = 9.
  const haus = [
    b.wand(9, 57, 0, 10),
    b.sockel(9, 57, 0.9),
    b.baender(9, 57, [9.4], 0.6),
    b.fugen(9, 53, 0.9, 5),
    b.gesims(9, 57, 5.2),
    zeichneEckquader(s, 57, 0.9, 9.4, stein, { rechts: true }),
    b.fenster(achsen(11.6, 4, 11), 1.8, 1.4, 2.6, laden),
    b.fenster(achsen(11.6, 4, 11), 6, 1.4, 2.4, laden),
    b.schatten(53, 57, 0, 10, "#00000016"),
  ];
  const giebelgauben = [24, 42].map((x) => [
    b.wand(x - 1.6, x + 1.6, 14, 16.2),
    b.giebel(x - 1.8, x + 1.8, 16.2, 1.4, 0.2, 0.3),
    b.fenster([x - 0.6], 14.4, 1.2, 1.4, { bank: false }),
  ]);
  // The little wall starts at 21, inside the hood that ends at 21.4, so the two join without a
  // gap. Above it the cone runs from 22.6 to 24.4.
  const eckturm = [
    b.schaft(2, 9, 16, 7, "#0000001c"),
    b.sockel(2, 9, 0.9),
    zeichneEckquader(s, 2, 0.9, 16, stein),
    je([5.2, 10], (y) => b.gesims(2, 9, y)),
    je([2, 7, 11.5], (y) => b.fenster([4.8], y, 1.4, 2.2)),
    b.haube(5.5, 16, 7.4, 5.4, 0.24),
    b.wand(5, 6, 21, 22.6),
    b.kegel(4.8, 6.2, 22.6, 1.8),
    zeichneTurmknauf(s, 5.5, 24.4, 0.25),
  ];
  return reihe(zeichneFlussbett(s, 2, 64, WASSERGRABEN), mansarddach, haus, giebelgauben, eckturm);
};

export const zeichneStruenkede: Zeichnung = (s, licht) => {
  const zier = "#cfc3a5";
  const b = bauhuette(s, licht, { wand: ZIEGEL, zier, fugen: BLASSE_ZIEGELFUGEN });
  const steinlagen = [0.6, 5.2, 9.6];
  // The flag rechts picks the corner for the quoins and is also handed on as their option. The two
  // fronts meet at x = 42, so one takes its left corner and the other its right, and the seam
  // stays free of stones.
  const front = (x0: number, x1: number, rechts: boolean, fensterachsen: number[]) => [
    b.wand(x0, x1, 0, 10),
    b.fugen(x0, x1, 0.5, 10),
    zeichneEckquader(s, rechts ? x1 : x0, 0, 10, zier, { rechts }),
    b.baender(x0, x1, steinlagen, 0.4, false),
    je([1.6, 6.2], (y) => b.fenster(fensterachsen, y, 1.5, 2.4)),
  ];
  const herrenhaus = [
    b.dach(12, 42, 10, 7, { ueber: 0.3 }),
    b.gauben(14, 40, 12, 4),
    front(12, 42, false, achsen(14.5, 4.2, 7)),
  ];
  // Each k adds the foot and head of one riser: k = 0 gives (42, 10) and (42, 12), k = 1 gives
  // (43.5, 12) and (43.5, 14). The treads arise by themselves because one head and the next foot
  // share a height, so the points must stay in this order. Mirrored at 48, the top is 3 wide, from
  // 46.5 to 49.5.
  const stufen = zaehle(4).flatMap((k) => ecken([42 + 1.5 * k, 10 + 2 * k], [42 + 1.5 * k, 12 + 2 * k]));
  const giebelhaus = [
    front(42, 54, true, [44.5, 49.5]),
    s.eck(gespiegelt(stufen, 48), ZIEGEL),
    zaehle(4).map((k) => je([42 + 1.5 * k, 53.2 - 1.5 * k], (x) => s.kasten(x, 12 + 2 * k, 0.8, 0.4, zier))),
    b.fenster([47.3], 11.6, 1.4, 2, { bank: false }),
  ];
  // The tower is taller than the fronts, so it repeats their stone courses and adds one at 14.6,
  // just below its top at 15.
  const treppenturm = [
    b.schaft(6, 12, 15, 10),
    b.baender(6, 12, [...steinlagen, 14.6], 0.4, false),
    je([2.4, 7, 11.4], (y) => b.fenster([8.5], y, 1, 1.8)),
    b.haube(9, 15, 6.6, 4.6, 0.24),
    zeichneTurmknauf(s, 9, 19.6, 0.3),
  ];
  return reihe(zeichneFlussbett(s, 2, 56, WASSERGRABEN), herrenhaus, giebelhaus, treppenturm);
};
