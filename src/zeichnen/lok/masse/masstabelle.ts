// Hauptmaße aller Baureihen. Achsen, Kessel und Aufbauten stehen in `modelle/`; ein Test hält beides mit
// `data/zugtypen.json` in Deckung.
import type { Baureihe } from "../../../zug/lok/baureihen.ts";
import { kurbeltriebAus, mitAllan, mitStephenson, mitWalschaerts, mitWinkelhebel } from "./auslegung.ts";
import type { Lokmasse } from "./typen.ts";

/**
 * The three omitted fields are the ones `masseFuer` fills in: no coupled axles, an open cab and
 * the key itself as `bau`. The `Partial` lets an entry state them all the same, and since the
 * entry is spread after these defaults, its value wins; only `nur3d` replaces `bau` once more at
 * the end. What stays compulsory is `laenge` with `treibradX`, `treibradR` and `kurbelR`. The
 * engine helpers supply the last three; entries without a helper, such as `btbde22`, have to write
 * them out.
 */
type Masseintrag = Omit<Lokmasse, "bau" | "kuppelachsen" | "fuehrerhaus"> & Partial<Lokmasse>;

/**
 * `schlotKopfY` is negative, so subtracting it yields a positive total height above the rail. For
 * `koechlin` that is 1.1 + 39.2 = 40.3; with the mouth left at 0, as for the rocket, it is simply
 * 48.5. `hoehe` thus follows the chimney and needs no entry of its own; the models that do not use
 * this helper set it directly. Changing `schlotX` or `schlotKopfY` means changing `kamin` in the
 * drawing as well, since the test expects equal numbers.
 */
const schlot = (schlotX: number, schlotKopfY: number, schlotRohr: number, schlotMuendung = 0) => ({
  schlotX,
  schlotKopfY,
  schlotRohr,
  schlotMuendung,
  hoehe: schlotMuendung - schlotKopfY,
});

/** Die Laterne steht auf der vorderen Pufferbohle. */
const laterne = (bohleX: number, fuss: number) => ({ lampe: { x: bohleX - 0.6, y: fuss - 2.4, fuss } });

/**
 * For engines whose `laenge` is already the whole vehicle: 80 for `t3` means 8 m, and no
 * `tenderLaenge` may appear, because the test expects it to be missing wherever the drawing names
 * no tender. `kuppelachsen` includes the driving axle, so 1 for `bad_id` stands for a driving axle
 * with nothing coupled to it. `eb24` and `ec25` do not go through here: they set `stuetztender`
 * instead, which the test accepts equally as the reason for having no separate tender.
 */
const tenderlok = (laenge: number, kuppelachsen: number) => ({ laenge, kuppelachsen, tenderlok: true });

/**
 * `laenge` is the engine alone and `tenderLaenge` the tender alone. Their sum, divided by ten, has
 * to come within 0.1 m of the catalogue: `badviia` gives 88.1 + 56.35 = 144.45 units, about 14.45
 * m. The gap `tenderKupplung` is the same for every caller and does not enter that sum; an entry
 * that needs another one must set it after the spread. All four parameters are plain numbers, so
 * the compiler will not notice two of them swapped.
 */
const mitTender = (laenge: number, kuppelachsen: number, tenderLaenge: number, tenderHoehe: number) => ({
  laenge,
  kuppelachsen,
  tenderLaenge,
  tenderHoehe,
  tenderKupplung: 1,
});

/**
 * `satisfies` checks the keys against `Baureihe`, while the declared type accepts any string; a
 * lookup with an unknown key therefore looks valid but yields undefined, which is why `masseFuer`
 * asks `Object.hasOwn` first. The rocket must stay, with its cylinder, as `ERSATZMODELL` and
 * `MASS` rest on it. In `zylinder` the outer cover comes first and the side facing the axle
 * second. Without `y` the cylinder lies level with the axle: `limmat` gets length 11 - 3.6 = 7.4
 * and slide bars up to 43 - (25 - 2.815 - 2.2) = 23.015.
 */
export const LOKMASSE_JE_MODELL: Readonly<Record<string, Masseintrag>> = {
  rocket: {
    ...mitTender(38, 1, 22, 23),
    ...schlot(5.7, -48.5, 1.7),
    ...laterne(0.6, -12.6),
    ohnePfeife: true,
    ...mitWinkelhebel(
      { x: 12, r: 7.2, hub: 4.19, zylinder: [30.7, 25.6], y: -20.3, dicke: 2.7, stange: 12.5 },
      { hebelX: 23, hebelY: -9.5, hebelL: 3.2, exzenter: 0.7 },
    ),
  },
  patentee: {
    ...mitTender(43, 1, 31, 19),
    ...schlot(6.4, -37.5, 1.3),
    ...laterne(1, -12),
    ...kurbeltriebAus({ x: 22.8, r: 6.86, hub: 4.57, zylinder: [3.5, 9.5], y: -5.8, dicke: 3, stange: 8.6 }),
  },
  koechlin: {
    ...mitTender(52, 1, 53, 25),
    ...schlot(8.2, -39.2, 1.2, 1.1),
    ...laterne(2.1, -12.2),
    ...kurbeltriebAus({ x: 30.9, r: 8.4, hub: 4.57, zylinder: [4.3, 10.5], y: -6.5, dicke: 3.3, stange: 14 }),
  },
  limmat: {
    ...mitTender(68, 1, 42, 24),
    ...schlot(9.5, -41, 1.8),
    ...laterne(1, -12.2),
    ...mitStephenson(
      { x: 43, r: 6.6, hub: 5.63, zylinder: [3.6, 11], dicke: 4.2, stange: 25 },
      { kulisseX: 32, welleY: -11.6 },
    ),
  },
  bayc1: {
    ...mitTender(73, 3, 49, 26),
    ...schlot(7.6, -45, 1.7),
    ...laterne(1, -12.2),
    ...mitStephenson(
      { x: 34.8, r: 5.34, hub: 6.1, zylinder: [3.4, 11.2], dicke: 4.8, stange: 16.6 },
      { kulisseX: 26.2, welleY: -10.4 },
    ),
  },
  eb24: {
    laenge: 99.6,
    kuppelachsen: 2,
    stuetztender: true,
    kuppelGegenueber: true,
    ...schlot(9.1, -45.5, 1.8),
    ...laterne(1.4, -11.9),
    ...kurbeltriebAus({ x: 42, r: 7.6, hub: 5.61, zylinder: [5, 13], dicke: 4.6, stange: 19 }),
  },
  ec25: {
    laenge: 109.4,
    kuppelachsen: 2,
    stuetztender: true,
    ...schlot(13.3, -47.5, 2.3, 0.4),
    ...laterne(1.4, -13.4),
    ...mitStephenson(
      { x: 46, r: 6.9, hub: 6.12, zylinder: [5.4, 13.4], dicke: 5, stange: 24.5 },
      { kulisseX: 34.5, welleY: -11.6 },
    ),
  },
  badviia: {
    ...mitTender(88.1, 3, 56.35, 27),
    ...schlot(14, -43, 1.7),
    ...laterne(3.8, -13),
    ...kurbeltriebAus({ x: 41.6, r: 6.1, hub: 6.35, zylinder: [6.8, 15.2], dicke: 5.6, stange: 19.6 }),
  },
  bme1b: {
    ...mitTender(80, 2, 60, 26),
    ...schlot(12.6, -42, 1.8),
    ...laterne(4.8, -14),
    ...kurbeltriebAus({ x: 41.2, r: 9.15, hub: 5.6, zylinder: [7.8, 16], dicke: 5.2, stange: 18.8 }),
  },
  t2i: {
    ...tenderlok(60, 2),
    ...schlot(8.4, -36, 1.3),
    ...laterne(1.15, -12.2),
    ...kurbeltriebAus({ x: 37.4, r: 4.75, hub: 5, zylinder: [3.6, 10.2], dicke: 3.9, stange: 21 }),
  },
  rigih12: {
    ...tenderlok(55, 1),
    ...schlot(20.24, -44.92, 1.3),
    lampe: { x: -0.4, y: -14, fuss: -8.4 },
    ...kurbeltriebAus({ x: 42.3, r: 3.1, hub: 4, zylinder: [15.6, 22.6], y: -5.6, dicke: 3, stange: 9.9 }),
  },
  sax7t: {
    ...tenderlok(72.2, 2),
    ...schlot(13.4, -40, 1.6),
    ...laterne(2.7, -12.4),
    ...mitAllan(
      { x: 47.3, r: 5.5, hub: 5.08, zylinder: [10.4, 18.4], dicke: 4.6, stange: 22.6 },
      { kulisseX: 36.6, welleY: -11 },
    ),
  },
  uebe33: {
    ...tenderlok(72, 3),
    ...schlot(12, -37, 1.6),
    ...laterne(2.6, -12.2),
    ...mitStephenson(
      { x: 43, r: 4.55, hub: 5.4, zylinder: [7.6, 15.4], dicke: 4.3, stange: 21.2 },
      { kulisseX: 32.6, welleY: -9.6 },
    ),
  },
  sobe33: {
    ...tenderlok(72, 3),
    ...schlot(10.8, -38.5, 1.5),
    ...laterne(1, -12.2),
    ...mitStephenson(
      { x: 34.5, r: 4.6, hub: 5, zylinder: [7, 14.6], dicke: 4.5, stange: 13.8 },
      { kulisseX: 27.6, welleY: -9.7 },
    ),
  },
  t3: {
    ...tenderlok(80, 3),
    ...schlot(13.3, -39.8, 1.6),
    ...laterne(2.6, -12.4),
    ...mitAllan(
      { x: 37.9, r: 5.5, hub: 5.5, zylinder: [7.1, 14.9], dicke: 4.7, stange: 16 },
      { kulisseX: 29.2, welleY: -11 },
    ),
  },
  bad_id: {
    ...tenderlok(67.6, 1),
    ...schlot(10.2, -36.5, 1.3),
    ...laterne(2.6, -12.2),
    ...mitStephenson(
      { x: 46, r: 6.2, hub: 4, zylinder: [18, 24.4], dicke: 3.7, stange: 16 },
      { kulisseX: 37.4, welleY: -11.2 },
    ),
  },
  prt1: {
    ...tenderlok(50.6, 2),
    ...schlot(10.6, -34.5, 1.2),
    ...laterne(4.2, -12.6),
    ...kurbeltriebAus({ x: 39.1, r: 5, hub: 4.6, zylinder: [7, 13.4], y: -10.4, dicke: 3.4, stange: 20 }),
  },
  gbd44: {
    ...mitTender(93, 4, 55.3, 30),
    ...schlot(14, -44, 1.9),
    ...laterne(3.8, -13.4),
    ...kurbeltriebAus({ x: 49.6, r: 5.85, hub: 6.1, zylinder: [7.8, 17], dicke: 6.2, stange: 25.8 }),
  },
  jseb24: {
    ...tenderlok(102, 2),
    ...schlot(19, -41.4, 1.7, 0.6),
    ...laterne(3, -13),
    ...mitWalschaerts(
      { x: 64, r: 7.65, hub: 6, zylinder: [23.4, 32], dicke: 5.2, stange: 23.5 },
      { schwingeX: 52, welleY: -14.4 },
    ),
  },
  ixa: {
    ...tenderlok(85.5, 3),
    ...schlot(13, -41.5, 1.3),
    ...laterne(2.4, -13.4),
    ...mitWalschaerts(
      { x: 43.2, r: 5.4, hub: 5.5, zylinder: [7, 15.2], dicke: 5.2, stange: 20 },
      { schwingeX: 33, welleY: -12.2 },
    ),
  },
  hohenz: {
    ...tenderlok(62, 2),
    ...schlot(8.4, -35.5, 1.3, 0.6),
    ...laterne(1, -12),
    ...mitAllan(
      { x: 37, r: 4.5, hub: 4.6, zylinder: [6.4, 13.2], dicke: 3.6, stange: 17.8 },
      { kulisseX: 28.6, welleY: -9.4 },
    ),
  },
  t9e: {
    ...tenderlok(99.5, 3),
    ...schlot(14.5, -41, 1.7),
    ...laterne(2.8, -13),
    ...mitAllan(
      { x: 40.15, r: 5.4, hub: 6.3, zylinder: [9, 17.8], dicke: 5.3, stange: 15.6 },
      { kulisseX: 32, welleY: -11.6 },
    ),
  },
  scbed22: {
    ...tenderlok(73, 2),
    ...schlot(12.4, -37.5, 1.4),
    ...laterne(2.8, -12.4),
    ...mitWalschaerts(
      { x: 48, r: 5.15, hub: 5, zylinder: [8.4, 15.8], dicke: 4.2, stange: 24.6 },
      { schwingeX: 35.4, welleY: -11.2 },
    ),
  },
  g71: {
    ...mitTender(92, 4, 78, 29),
    ...schlot(11, -41, 1.9),
    ...laterne(1, -15),
    ...kurbeltriebAus({ x: 51, r: 6.25, hub: 6.3, zylinder: [6.6, 15.8], dicke: 6.2, stange: 28.2 }),
  },
  prs3: {
    ...mitTender(118, 2, 58, 28),
    ...schlot(27, -41.5, 1.9),
    ...laterne(5.5, -13),
    ...mitWalschaerts(
      { x: 70, r: 9.9, hub: 6, zylinder: [25.4, 34.6], dicke: 5.6, stange: 26.5 },
      { schwingeX: 54.6, welleY: -16.6 },
    ),
  },
  plmc: {
    ...mitTender(99.5, 2, 87, 30),
    ...schlot(21, -42.2, 2),
    ...laterne(4.7, -13),
    ...mitWalschaerts(
      { x: 87, r: 10, hub: 6.2, zylinder: [39.4, 47.8], dicke: 5.2, stange: 29 },
      { schwingeX: 72, welleY: -16.2 },
    ),
  },
  prt93: {
    ...tenderlok(107, 3),
    ...schlot(23, -42, 1.8),
    ...laterne(4.5, -13),
    ...mitWalschaerts(
      { x: 61.5, r: 6.75, hub: 6.3, zylinder: [26, 35], dicke: 5.5, stange: 18 },
      { schwingeX: 53, welleY: -13.8 },
    ),
  },
  prs4: {
    ...mitTender(114, 2, 68, 33),
    ...schlot(27.5, -42.3, 1.9),
    ...laterne(5, -13),
    ...mitWalschaerts(
      { x: 70, r: 9.9, hub: 6, zylinder: [25, 35], dicke: 6.4, stange: 26 },
      { schwingeX: 55, welleY: -17.2 },
    ),
  },
  czm12: {
    ...tenderlok(110, 1),
    ...schlot(11.9, -37.4, 2.2),
    lampe: { x: -0.8, y: -17, fuss: -14.6 },
    ...mitWinkelhebel(
      { x: 27.3, r: 5.1, hub: 2.8, zylinder: [49.8, 42.7], y: -5.7, dicke: 3.2, stange: 10.9 },
      { hebelX: 33.4, hebelY: -7.8, hebelL: 2.4, exzenter: 0.5 },
    ),
  },
  btbde22: {
    ...tenderlok(72, 2),
    hoehe: 40,
    lampe: { x: -0.2, y: -14.8, fuss: -11.4 },
    treibradX: 35.8,
    treibradR: 6.15,
    kurbelR: 2.4,
  },
  stes02: {
    ...tenderlok(120, 2),
    hoehe: 53,
    lampe: { x: 0.6, y: -17.4, fuss: -12.8 },
    treibradX: 15.75,
    treibradR: 6.25,
    kurbelR: 0,
  },
  ice1: {
    ...tenderlok(1203, 8),
    hoehe: 43,
    lampe: { x: 3, y: -15.5 },
    treibradX: 30,
    treibradR: 5.2,
    kurbelR: 0,
  },
} satisfies Record<Baureihe, Masseintrag>;
