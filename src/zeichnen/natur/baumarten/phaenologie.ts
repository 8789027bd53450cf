// Der Kalender jeder Art in Tagen des Jahres, gültig auf der Bezugshöhe.
import type { Spanne } from "../spanne.ts";
import type { Baumart } from "./arten.ts";

/**
 * Both spans include their last day: with a bloom of [40, 80] the hasel is bare again on day 81.
 * They are optional, and a plant without them simply skips the phase.
 */
interface BlueteUndFrucht {
  /**
   * Read on the spring clock, so it comes later with altitude. In `laubphase` it is tested before
   * leafing and may therefore start on bare branches, as with the kirsche, which blooms from day
   * 98 and leafs from 103.
   */
  bluete?: Spanne;
  /**
   * Read on the autumn clock and shown only between full leaf and colouring. The vogelbeere has
   * [215, 290] but colours from 255, so its fruit phase ends on day 254.
   */
  fruechte?: Spanne;
}

/** An diesen Tagen beginnt jeweils der Zustand. */
export interface Laubkalender extends BlueteUndFrucht {
  /**
   * Read on the spring clock, 2.5 days later per 100 m. The presence of this key is also how
   * `bestimmeBaumPhase` tells a deciduous calendar from an evergreen one, so the latter must not
   * have it.
   */
  austrieb: number;
  /**
   * Last of the spring days: from here on the tree is in summer leaf, unless bloom or fruit is
   * shown instead.
   */
  voll: number;
  /**
   * First of the four autumn days, which move 1.5 days earlier per 100 m. `laubphase` tests them
   * from the latest to the earliest, so they must rise in the order `faerbt`, `herbst`, `fall`,
   * `kahl`, or a phase would be skipped.
   */
  faerbt: number;
  herbst: number;
  /**
   * Starts the phase `licht`. The distance from `herbst` sets how long the autumn leaves stay on:
   * 11 days for the buche, 45 for the flaumeiche.
   */
  fall: number;
  /**
   * Tested before everything else, bloom included. The bare time at the start of the year needs no
   * entry, because it follows from days before `austrieb`.
   */
  kahl: number;
}

/**
 * An evergreen has no bare time: outside its spans it counts as `sommer`. Both spans move with
 * spring, and where they overlap the bloom wins, so the alpenrose shows `maitrieb` from 165 to 169
 * and then blooms until 200.
 */
export interface Immergruenkalender {
  maitrieb: Spanne;
  bluete?: Spanne;
}

/**
 * Lets the table below be written as short rows. The six days are all plain numbers, so the type
 * checker does not notice two that are swapped; keep them in rising order.
 */
function laub(
  austrieb: number,
  voll: number,
  faerbt: number,
  herbst: number,
  fall: number,
  kahl: number,
  dazu?: BlueteUndFrucht,
): Laubkalender {
  // Spreading a missing `dazu` adds nothing, so a species such as buche has no bloom or fruit key
  // at all.
  return { austrieb, voll, faerbt, herbst, fall, kahl, ...dazu };
}

/**
 * `satisfies` demands a row for every species, shrubs included, and still keeps the exact type of
 * each row. The days apply to a plant without an offset at the reference height. At 400 m above it
 * the kirsche leafs on 113 instead of 103, blooms from 108 to 122 and colours on 256 instead of
 * 262. No span runs across the turn of the year, since days are compared as plain numbers.
 */
export const BAUM_PHAENOLOGIE = {
  buche: laub(110, 125, 276, 291, 302, 318),
  eiche: laub(118, 133, 285, 299, 312, 332),
  apfel: laub(103, 128, 284, 296, 304, 320, { bluete: [112, 128], fruechte: [222, 288] }),
  laerche: laub(105, 125, 285, 295, 305, 318),
  bergahorn: laub(105, 122, 272, 287, 297, 312),
  esche: laub(125, 140, 280, 292, 296, 308),
  bergulme: laub(108, 125, 275, 290, 298, 312),
  birke: laub(100, 115, 268, 285, 295, 312),
  edelkastanie: laub(120, 138, 285, 298, 308, 322, { bluete: [170, 190] }),
  grauerle: laub(102, 118, 290, 300, 305, 318),
  schwarzerle: laub(108, 122, 292, 302, 307, 320),
  vogelkirsche: laub(104, 122, 262, 278, 290, 305, { bluete: [100, 114], fruechte: [168, 190] }),
  vogelbeere: laub(100, 118, 255, 270, 285, 300, { bluete: [135, 150], fruechte: [215, 290] }),
  mehlbeere: laub(108, 125, 275, 288, 298, 312, { bluete: [140, 155], fruechte: [235, 290] }),
  winterlinde: laub(112, 128, 270, 285, 295, 310, { bluete: [182, 196] }),
  birne: laub(104, 125, 285, 298, 306, 320, { bluete: [105, 118], fruechte: [225, 270] }),
  zwetschge: laub(102, 122, 280, 292, 300, 312, { bluete: [100, 112], fruechte: [225, 260] }),
  kirsche: laub(103, 120, 262, 278, 290, 305, { bluete: [98, 112], fruechte: [165, 188] }),
  walnuss: laub(125, 142, 270, 282, 290, 300),
  linde: laub(110, 126, 270, 285, 295, 310, { bluete: [172, 188] }),
  rosskastanie: laub(95, 112, 265, 280, 290, 302, { bluete: [120, 138] }),
  platane: laub(118, 135, 285, 300, 315, 335),
  pyramidenpappel: laub(100, 115, 285, 296, 303, 315),
  schwarzpappel: laub(102, 118, 282, 295, 302, 315),
  silberweide: laub(95, 112, 290, 305, 315, 330),
  kopfweide: laub(95, 112, 290, 305, 315, 330),
  hainbuche: laub(105, 122, 280, 295, 305, 320),
  spitzahorn: laub(105, 120, 275, 290, 300, 312, { bluete: [93, 108] }),
  feldahorn: laub(105, 120, 280, 293, 302, 315),
  feldulme: laub(105, 122, 278, 292, 300, 314),
  elsbeere: laub(110, 128, 270, 285, 295, 310, { bluete: [140, 155], fruechte: [250, 290] }),
  speierling: laub(110, 128, 275, 288, 298, 312, { bluete: [128, 142], fruechte: [240, 285] }),
  traubenkirsche: laub(92, 108, 260, 275, 288, 300, { bluete: [112, 128], fruechte: [195, 225] }),
  robinie: laub(128, 142, 280, 292, 298, 310, { bluete: [150, 165] }),
  zitterpappel: laub(108, 122, 275, 288, 296, 308, { bluete: [70, 95] }),
  silberpappel: laub(102, 118, 285, 298, 305, 318),
  kanadapappel: laub(105, 120, 285, 296, 303, 315),
  bruchweide: laub(98, 114, 290, 303, 313, 328),
  flatterulme: laub(106, 122, 280, 292, 300, 314),
  maulbeere: laub(120, 135, 280, 292, 298, 310, { fruechte: [180, 210] }),
  goetterbaum: laub(125, 142, 278, 290, 296, 306, { fruechte: [220, 280] }),
  kornelkirsche: laub(105, 120, 280, 292, 300, 312, { bluete: [60, 90], fruechte: [225, 255] }),
  faulbaum: laub(100, 118, 280, 292, 302, 315, { fruechte: [205, 280] }),
  kreuzdorn: laub(102, 120, 282, 294, 302, 315, { fruechte: [235, 320] }),
  sanddorn: laub(105, 125, 290, 300, 310, 325, { fruechte: [230, 360] }),
  besenginster: laub(90, 110, 300, 320, 340, 360, { bluete: [130, 165] }),
  korbweide: laub(95, 112, 290, 303, 313, 328, { bluete: [70, 95] }),
  traubenholunder: laub(95, 112, 270, 285, 295, 308, { bluete: [110, 130], fruechte: [175, 215] }),
  mispel: laub(105, 125, 285, 298, 308, 322, { bluete: [135, 155], fruechte: [270, 330] }),
  hasel: laub(100, 120, 285, 298, 305, 318, { bluete: [40, 80] }),
  weissdorn: laub(95, 110, 280, 292, 302, 315, { bluete: [125, 140], fruechte: [240, 300] }),
  schlehe: laub(105, 120, 285, 295, 303, 315, { bluete: [95, 110], fruechte: [250, 330] }),
  holunder: laub(85, 105, 280, 292, 300, 312, { bluete: [150, 170], fruechte: [220, 260] }),
  hartriegel: laub(105, 120, 265, 280, 295, 310, { bluete: [140, 155], fruechte: [240, 290] }),
  liguster: laub(100, 118, 300, 315, 330, 350, { bluete: [160, 180], fruechte: [250, 330] }),
  hundsrose: laub(100, 120, 280, 292, 300, 315, { bluete: [155, 175], fruechte: [240, 330] }),
  brombeere: laub(95, 115, 290, 305, 320, 340, { bluete: [160, 200], fruechte: [215, 250] }),
  schneeball: laub(95, 112, 270, 285, 298, 310, { bluete: [125, 140], fruechte: [215, 270] }),
  pfaffenhuetchen: laub(100, 118, 270, 285, 295, 308, { fruechte: [255, 300] }),
  berberitze: laub(100, 115, 275, 290, 300, 312, { bluete: [130, 145], fruechte: [240, 320] }),
  salweide: laub(100, 118, 285, 298, 308, 320, { bluete: [70, 95] }),
  flieder: laub(95, 110, 290, 300, 310, 322, { bluete: [125, 140] }),
  gruenerle: laub(140, 160, 270, 280, 288, 300),
  zuergelbaum: laub(112, 128, 285, 298, 308, 322, { fruechte: [250, 300] }),
  feigenbaum: laub(115, 140, 290, 300, 308, 318, { fruechte: [215, 260] }),
  kopfmaulbeere: laub(115, 130, 282, 294, 300, 312, { fruechte: [175, 205] }),
  hopfenbuche: laub(105, 122, 280, 293, 302, 316, { fruechte: [200, 280] }),
  flaumeiche: laub(115, 135, 285, 300, 345, 360),
  mannaesche: laub(112, 128, 278, 290, 298, 310, { bluete: [128, 145] }),
  fichte: { maitrieb: [132, 162] },
  tanne: { maitrieb: [138, 166] },
  waldfoehre: { maitrieb: [130, 160] },
  bergfoehre: { maitrieb: [150, 180] },
  arve: { maitrieb: [155, 185] },
  schwarzkiefer: { maitrieb: [128, 158] },
  weymouthskiefer: { maitrieb: [130, 160] },
  eibe: { maitrieb: [135, 162] },
  stechpalme: { maitrieb: [130, 158] },
  wacholder: { maitrieb: [140, 165] },
  alpenrose: { maitrieb: [165, 190], bluete: [170, 200] },
  zypresse: { maitrieb: [120, 150] },
  olivenbaum: { maitrieb: [115, 145] },
  hanfpalme: { maitrieb: [130, 170] },
  lorbeer: { maitrieb: [110, 140] },
  libanonzeder: { maitrieb: [125, 155] },
  magnolie: { maitrieb: [120, 150], bluete: [160, 200] },
  kamelie: { maitrieb: [110, 140], bluete: [45, 100] },
  buchs: { maitrieb: [110, 140] },
} satisfies Record<Baumart, Laubkalender | Immergruenkalender>;
