// Kannen, Korbflaschen und Säureballons: je zwei Reihen auf Lücke hinter einem niedrigen Bord.
import { heller, holeDaempfung } from "../../../fahrzeug/farben.ts";
import { BEIDSEITS, drehkoerper, feld, reihe, svg, waagrecht, wiederhole } from "../../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../../fahrzeug/palette.ts";
import { strich, stumpf } from "../../../fahrzeug/stile.ts";
import { schritte } from "../../../stift/teilung.ts";
import { hochweg, mitUmriss, querweg, rechtecke, wege, zart } from "../../striche.ts";
import { tiefer, type Wagenfarben } from "../../wagenfarben.ts";
import { geladene } from "../anteil.ts";

const SEIL = "#b39b6b";

/**
 * Midpoints between neighbours: [1.4, 4.2, 7] becomes [2.8, 5.6]. The back row thus has one place
 * fewer than the front, and none if the front holds one or none.
 */
const aufLuecke = (vorn: readonly number[]) => vorn.slice(1).map((x, i) => (vorn[i] + x) / 2);

/**
 * `hoehe` is the height of the board and `pfosten` that of its three posts, both measured up from
 * `boden`. The posts are 0.6 wide, so the offsets 0.3 and 0.6 centre the middle one and end the
 * last one flush with `bis`.
 */
function zeichneBord(von: number, bis: number, boden: number, hoehe: number, pfosten: number, wf: Wagenfarben): string {
  const stellen = [von, (von + bis) / 2 - 0.3, bis - 0.6];
  return (
    feld(von, bis, boden - hoehe, boden, mitUmriss(wf.holz, 0.35)) +
    rechtecke(
      stellen.map((x) => [x, boden - pfosten, 0.6, pfosten]),
      mitUmriss(wf.dunkel, 0.2),
    )
  );
}

/**
 * Paints from back to front: darker cans in the gaps, then the front cans with lids, shoulder
 * lines and glints, then the rope, and last the board that covers their feet. Changing this order
 * would put hidden parts in front.
 */
export function zeichneMilchkannen(
  f: Tagesfarben,
  wf: Wagenfarben,
  von: number,
  bis: number,
  boden: number,
  anteil: number,
): string {
  const daempfe = holeDaempfung(f);
  const zinn = daempfe("#aeb6bb");
  const schatten = tiefer(zinn, 0.3);
  const [schulter, hals, oben] = [boden - 3.6, boden - 4.4, boden - 5.1];
  const kanne = (x: number, farbe: string) =>
    drehkoerper(x, zart(farbe), [1.05, boden], [1.05, schulter], [1.05, hals + 0.2, 0.55, hals], [0.55, oben]);
  // Each can takes 2.8 and stands in the middle of its share. A span from 0 to 20 has room for 7,
  // at 1.4, 4.2 and so on up to 18.2. A smaller count leaves the right end empty, because the
  // places are filled from `von`.
  const vorn = wiederhole(geladene(Math.floor((bis - von) / 2.8), anteil), (i) => von + 1.4 + 2.8 * i);
  return reihe(
    aufLuecke(vorn).map((x) => kanne(x, schatten)),
    vorn.map((x) => kanne(x, zinn)),
    rechtecke(
      vorn.map((x) => [x - 0.45, oben - 0.45, 0.9, 0.45]),
      zart(schatten),
    ),
    wege(
      vorn.map((x) => querweg(x - 1.05, x + 1.05, schulter)),
      stumpf(schatten, 0.25),
    ),
    wege(
      vorn.map((x) => hochweg(x + 0.5, schulter + 0.4, boden - 0.4)),
      strich(heller(zinn, 0.5), 0.25, 0.7),
    ),
    waagrecht(von, bis, boden - 3.4, stumpf(daempfe(SEIL), 0.3)),
    zeichneBord(von, bis, boden, 1.7, 4.2, wf),
  );
}

/**
 * Scale of the wicker bottles. The shapes below are given in bottle units and multiplied by this,
 * so changing it resizes the bottles and their spacing together.
 */
const FLASCHENMASS = 1.4;
/** Höhe und halbe Breite der Ringe des Geflechts */
const GEFLECHT = [
  [0.9, 1.9],
  [1.7, 2.05],
  [2.5, 1.95],
  [3.3, 1.6],
];

/**
 * Each part of a bottle is a function that builds its path from local points, and `jeFlasche`
 * applies it at every place. Back bottles get only a darker outline, since the front row covers
 * most of them.
 */
export function zeichneKorbflaschen(
  von: number,
  bis: number,
  boden: number,
  f: Tagesfarben,
  wf: Wagenfarben,
  anteil: number,
): string {
  const daempfe = holeDaempfung(f);
  const weide = daempfe("#a8854c");
  // Keeps 2.5 bottle units free on the left and 2.2 on the right. The extra 0.001 keeps rounding
  // from dropping a last place that just fits. From 0 to 30 the places are 3.5, 10.36, 17.22 and
  // 24.08.
  const plaetze = schritte(von + 2.5 * FLASCHENMASS, bis - 2.2 * FLASCHENMASS + 0.001, 4.9 * FLASCHENMASS);
  const vorn = plaetze.slice(0, geladene(plaetze.length, anteil));
  type Bei = (dx: number, hoehe: number) => string;
  // `bei` maps a local point to the drawing: the origin is the middle of the bottle's foot and
  // `hoehe` counts upwards. So `bei(0.45, 5.7)` lands 0.63 to the right of x and 7.98 above
  // `boden`.
  const jeFlasche = (stellen: number[], forme: (bei: Bei) => string) =>
    stellen.map((x) => forme((dx, hoehe) => svg`${x + dx * FLASCHENMASS} ${boden - hoehe * FLASCHENMASS}`));
  // The neck ends at height 5.7 with a half width of 0.45; the two `zapfen` calls below reuse
  // these numbers and must change with them.
  const umriss = (bei: Bei) =>
    `M${bei(-1.5, 0)}C${bei(-2.7, 0.6)} ${bei(-2.7, 3.3)} ${bei(-0.9, 4.2)}L${bei(-0.45, 4.5)} ${bei(-0.45, 5.7)} ` +
    `${bei(0.45, 5.7)} ${bei(0.45, 4.5)} ${bei(0.9, 4.2)}C${bei(2.7, 3.3)} ${bei(2.7, 0.6)} ${bei(1.5, 0)}Z`;
  const geflecht = (bei: Bei) =>
    reihe(
      GEFLECHT.map(([hoehe, halb]) => `M${bei(-halb, hoehe)}L${bei(halb, hoehe)}`),
      `M${bei(0, 0)}L${bei(0, 4.1)}`,
      BEIDSEITS.map((s) => `M${bei(1.3 * s, 0.2)}Q${bei(1.9 * s, 2.3)} ${bei(0.7 * s, 4)}`),
    );
  const henkel = (bei: Bei) => `M${bei(-1.2, 3.9)}Q${bei(-1.9, 4.9)} ${bei(-0.6, 4.5)}`;
  // Returns a shape function, so that the glass neck and the stopper on top of it can share one
  // rectangle: the first spans 4.5 to 5.7, the second 5.7 to 6.2.
  const zapfen = (halb: number, unten: number, oben: number) => (bei: Bei) =>
    `M${bei(-halb, unten)}L${bei(-halb, oben)} ${bei(halb, oben)} ${bei(halb, unten)}Z`;
  return reihe(
    wege(jeFlasche(aufLuecke(vorn), umriss), mitUmriss(tiefer(weide, 0.32), 0.25)),
    wege(jeFlasche(vorn, umriss), mitUmriss(weide, 0.3)),
    wege(jeFlasche(vorn, geflecht), strich(tiefer(weide, 0.45), 0.17, 0.75)),
    wege(jeFlasche(vorn, henkel), strich(tiefer(weide, 0.45), 0.3)),
    wege(jeFlasche(vorn, zapfen(0.45, 4.5, 5.7)), mitUmriss(daempfe("#4c6a4e"), 0.18)),
    wege(jeFlasche(vorn, zapfen(0.3, 5.7, 6.2)), mitUmriss(daempfe("#b89a6c"), 0.12)),
    waagrecht(von, bis, boden - 4.4, stumpf(daempfe(SEIL), 0.3)),
    zeichneBord(von, bis, boden, 2, 5, wf),
  );
}

/**
 * A crate is 6 wide, which leaves a gap of 0.3 to the next.
 */
const VERSCHLAG_TEILUNG = 6.3;

export function zeichneSaeureballons(
  von: number,
  bis: number,
  boden: number,
  f: Tagesfarben,
  wf: Wagenfarben,
  anteil: number,
): string {
  const daempfe = holeDaempfung(f);
  const [holz, glas] = [daempfe("#b08a58"), daempfe("#a9c4b2")];
  // From 0 to 40 this gives 39.6 / 6.3, rounded down to 6 crates.
  const zahl = Math.floor((bis - von - 0.4) / VERSCHLAG_TEILUNG);
  // These are left edges, not centres. The row is centred by the full `zahl` and not by the loaded
  // count, so a part load keeps its places and leaves the right side free. In the example above
  // the first crate starts at (40 - 37.8) / 2 = 1.1.
  const vorn = wiederhole(
    geladene(zahl, anteil),
    (i) => (von + bis - VERSCHLAG_TEILUNG * zahl) / 2 + VERSCHLAG_TEILUNG * i,
  );
  // `unten` is the y of the crate bottom. The back row is darkened and gets no glint; everything
  // else is shared, so both rows keep the same shape.
  const zeichneReihe = (stellen: number[], unten: number, hinten: boolean) => {
    const oben = unten - 7;
    const streben = (x: number) => svg`M${x + 0.3} ${unten - 0.4}L${x + 5.7} ${oben + 0.4}M${x} ${unten - 3.5}h6`;
    // The curve of the glass reaches 2.25 above the crate, three quarters of its control height of
    // 3. The neck starts at 2.2 and ends at 3.4, and the stopper begins at 3.35, so the parts
    // overlap slightly and show no gap.
    const ballon = (x: number) => svg`M${x + 2.55} ${oben - 2.2}v-1.2h0.9v1.2zM${x + 0.5} ${oben}c0 -3 5 -3 5 0z`;
    const glanz = (x: number) => svg`M${x + 1.6} ${oben - 1.125}Q${x + 2.5} ${oben - 2.125} ${x + 3.25} ${oben - 2.25}`;
    const stroh = (x: number) =>
      svg`M${x + 0.4} ${oben + 0.1}l0.9 -0.7M${x + 5.5} ${oben + 0.1}l-0.8 -0.8M${x + 1.3} ${oben}l0.3 -0.9`;
    return [
      rechtecke(
        stellen.map((x) => [x, oben, 6, 7]),
        mitUmriss(hinten ? tiefer(holz, 0.35) : holz, 0.3),
      ),
      wege(stellen.map(streben), strich(tiefer(holz, 0.4), 0.3)),
      wege(stellen.map(ballon), mitUmriss(hinten ? tiefer(glas, 0.3) : glas, 0.22)),
      rechtecke(
        stellen.map((x) => [x + 2.6, oben - 3.95, 0.8, 0.6]),
        mitUmriss(daempfe("#8a6a48"), 0.12),
      ),
      !hinten && wege(stellen.map(glanz), strich("#ffffff", 0.3, 0.6)),
      wege(stellen.map(stroh), strich(daempfe("#d6bd72"), 0.25)),
    ];
  };
  // The back row stands 1.6 higher so that it shows above the front one. The board comes last and
  // covers the lower part of both.
  return reihe(
    zeichneReihe(aufLuecke(vorn), boden - 1.6, true),
    zeichneReihe(vorn, boden, false),
    zeichneBord(von, bis, boden, 2.4, 6, wf),
  );
}
