// Kästen und Stromabnehmer der Elektroloks und Triebwagen.
import { FIGUREN } from "../../../src/zeichnen/fahrzeug/figuren.ts";
import { GRAD } from "../../../src/zug/grund/kreis.ts";
import {
  bolzen,
  drehteil,
  haut,
  kreis,
  kugel,
  nachbarn,
  nieten,
  quader,
  rechteck,
  rohr,
  schrift,
  strich,
  stufen,
  walze,
  woelbung,
} from "../baukasten/formen.ts";
import type { Masse, Satz } from "../baukasten/satz.ts";
import type { Teil } from "../baukasten/teil.ts";
import { fahrgast } from "../figuren/fahrgast.ts";
import { dach, fenster, wand, zierfeld } from "./waende.ts";

const REISENDE = [FIGUREN[0], FIGUREN[1], FIGUREN[4]];
const SITZ_M = 0.45;

function besetze(teil: Teil, abteile: readonly number[], boden: number, halb: number) {
  // Each compartment has two benches 0.4 either side of its centre, with their backs outwards, so
  // the passengers face each other.
  const baenke = abteile.flatMap((x) => [-1, 1].map((seite) => ({ x: x + 0.4 * seite, seite })));
  teil.beidseits.fein(
    "bank",
    baenke.map(({ x, seite }) =>
      quader(-0.25, 0.35, boden + 0.38, boden + SITZ_M, 0.3, halb - 0.08).nach(x + (seite - 1) * 0.05),
    ),
    baenke.map(({ x, seite }) => quader(-0.03, 0.03, boden, boden + 1.05, 0.3, halb - 0.08).nach(x + 0.33 * seite)),
  );
  // Two seats per bench on the right and left of the car, so three compartments give 12 seats.
  const sitze = baenke.flatMap((bank) => [-1, 1].map((quer) => ({ ...bank, z: quer * (halb - 0.36) })));
  // Stepping by 7 gives each seat its own rank as long as the seat count is not a multiple of 7:
  // with 12 seats the ranks begin 0, 7, 2, 9.
  for (const [nr, { x, z, seite }] of sitze.entries()) {
    // Der Wagen füllt sich nicht von vorn nach hinten.
    const rang = (7 * nr) % sitze.length;
    // Each passenger exists twice at the same spot and with the same rank, once detailed and once
    // coarse; the grob mark tells the two nodes apart.
    for (const grob of [false, true]) {
      const ort = [x, boden + SITZ_M, z];
      const gast = teil.kind(`fahrgast_${nr}${grob ? "_grob" : ""}`, ort, {
        art: "fahrgast",
        rang,
        grob,
        plaetze: sitze.length,
      });
      fahrgast(
        gast.mit((f) => f.dreheY(seite < 0 ? Math.PI : 0).nach(...ort)),
        REISENDE[nr % REISENDE.length],
        !grob,
      );
    }
  }
}

/**
 * Builds the whole body: side walls, end walls, seats and roof. The side walls are split at
 * bruestung so that the two halves can differ in colour, and the windows are cut from the upper
 * one.
 */
export function triebkasten(teil: Teil, m: Masse["triebkasten"], satz: Satz) {
  const { von, bis, boden, bruestung, traufe, stich, halb, tueren = [], abteile = [] } = m;
  const [unten, oben] = m.felder ?? ["lok", "lok"];
  const [seite, hoehe] = [teil.beidseits, woelbung(halb, traufe, stich)];
  const luke = ([a, b]: readonly number[]) =>
    rechteck(a, b, bruestung + 0.08, traufe - 0.2, [0.02, 0.02, 0.08, 0.08], 2);
  // Doors get a pane too, 0.12 narrower on each side: a door from 1.0 to 1.8 has glass from 1.12
  // to 1.68.
  const luken = [...m.fenster, ...tueren.map(([a, b]) => [a + 0.12, b - 0.12])].map(luke);
  wand(seite, [unten, "innen_holz"], rechteck(von, bis, boden, bruestung), halb, 0.05);
  wand(seite, [oben, "innen_holz"], rechteck(von, bis, bruestung, traufe), halb, 0.05, luken);
  for (const loch of luken) fenster(seite, loch, halb, "fensterrahmen");
  seite.fein(
    "dunkel",
    [boden + 0.03, bruestung].map((y) => quader(von, bis, y - 0.03, y + 0.03, halb, halb + 0.018)),
  );
  // Doors must be sorted along x, since their edges are strung together between von and bis. The
  // doorways themselves count as sections as well.
  for (const [a, b] of nachbarn([von, ...tueren.flat(), bis])) {
    // Splits a section into equal panels at most 1.7 wide: 4.0 gives three of 1.33. Panels of 0.45
    // or less are left without ornament.
    for (const [x0, x1] of nachbarn(stufen(a, b, Math.ceil((b - a) / 1.7)))) {
      if (x1 - x0 > 0.45) zierfeld(seite, x0, x1, boden + 0.04, bruestung - 0.02, halb);
    }
  }
  for (const [a, b] of tueren) {
    seite.fein("schwarz", strich(rechteck(a, b, boden + 0.02, traufe - 0.08), 0.018, halb, true));
    seite.fein(
      "messing",
      [a - 0.06, b + 0.06].map((x) =>
        rohr(
          [
            [x, boden + 0.2, halb + 0.05],
            [x, bruestung + 0.3, halb + 0.05],
          ],
          0.015,
        ),
      ),
    );
  }
  for (const [x, s] of [
    [von, -1],
    [bis, 1],
  ]) {
    // Turned by a quarter and moved to the end, the end wall can be drawn like a side wall, with x
    // running across the car.
    const stirn = teil.mit((f) => f.dreheY((s * Math.PI) / 2).nach(x));
    const scheiben = nachbarn(stufen(0.08 - halb, halb - 0.08, m.stirnfenster)).map(([a, b]) =>
      luke([a + 0.07, b - 0.07]),
    );
    // The gable starts with the lower corners and follows the roof curve back from right to left,
    // so wall and roof share the same edge.
    const giebel = [[-halb, bruestung], [halb, bruestung], ...stufen(halb, -halb, 8).map((z) => [z, hoehe(z)])];
    wand(stirn, [unten, "innen_holz"], rechteck(-halb, halb, boden, bruestung), 0.002, 0.05);
    wand(stirn, [oben, "innen_holz"], giebel, 0.002, 0.05, scheiben);
    for (const loch of scheiben) fenster(stirn, loch, 0.002, "fensterrahmen");
    zierfeld(stirn, -halb, halb, boden + 0.04, bruestung - 0.02, 0.002);
  }
  teil.fein("innen_boden", quader(von, bis, boden, boden + 0.04, 0.05 - halb, halb - 0.05));
  besetze(teil, abteile, boden, halb);
  dach(teil, { von: von - 0.15, bis: bis + 0.15, halb: halb + 0.07, hoehe });
  // Written back into satz for the interior light. A second body in the same satz would overwrite
  // it.
  satz.innenlicht = [von, bis, bruestung, traufe, halb];
}

/** Schräge Haube über Umspannern und Widerständen, aus genieteten Blechen */
export function vorbau(teil: Teil, { von, bis, boden, hoch, tief, halb }: Masse["vorbau"]) {
  // Section across the hood at x. The lower corners stay square, and the equal number of points
  // lets the sections be joined.
  const schnitt = (x: number, oben: number) =>
    rechteck(-halb, halb, boden, oben, [0, 0, 0.16, 0.16]).map(([z, y]) => [x, y, z]);
  // The hood may run either way from von; s points towards its low end and keeps the bevel there.
  const s = Math.sign(bis - von);
  teil.grob(
    "lok",
    haut([schnitt(von, hoch), schnitt(bis - s * 0.2, tief), schnitt(bis, tief - 0.16)], { deckel: true }),
  );
  const [a, b] = [Math.min(von, bis), Math.max(von, bis)];
  // Height on the straight line from hoch at von to tief at bis: halfway between 2.4 and 1.8 it is
  // 2.1. Rivets and lamps follow it.
  const decke = (x: number) => hoch + ((tief - hoch) * (x - von)) / (bis - von);
  for (const x of stufen(a + 0.3, b - 0.3, 3)) {
    teil.beidseits
      .fein(
        "stahl_matt",
        nieten(
          [
            [x, boden + 0.08],
            [x, decke(x) - 0.22],
          ],
          halb,
        ),
      )
      .grob("eisen", kugel(0.11).nach(x, decke(x), halb - 0.45));
  }
  teil.beidseits.fein(
    "stahl_matt",
    nieten(
      [
        [a + 0.1, boden + 0.08],
        [b - 0.1, boden + 0.08],
      ],
      halb,
      0.16,
    ),
  );
  teil.fein("skala", schrift("S", 0.42).lesbar(von + s * 0.75, (boden + hoch) / 2, halb + 0.004));
}

/**
 * y is the upper end; the body hangs 0.16 below it. Alternating radii of 0.04 and 0.07 form the
 * ribs.
 */
const isolator = (x: number, y: number, z: number) =>
  drehteil(
    stufen(-0.16, 0, 6).map((h, k) => [k % 2 ? 0.07 : 0.04, h]),
    8,
  ).nach(x, y, z);

export function isolatoren(teil: Teil, { von, bis, y }: Masse["isolatoren"]) {
  // The second insulator stands exactly on the first. The bar of radius 0.02 runs at y + 0.18 and
  // so rests on its top at y + 0.16.
  teil.beidseits.fein(
    "schwarz",
    stufen(von, bis, 4).map((x) => [isolator(x, y, 0.62), isolator(x, y + 0.16, 0.62)]),
  );
  teil.beidseits.fein(
    "kupfer",
    rohr(
      [
        [von, y + 0.18, 0.62],
        [bis, y + 0.18, 0.62],
      ],
      0.02,
    ),
  );
}

/** Die runde Haube über dem Vorgelege, das seitlich aus dem Kasten tritt */
export function getriebekasten(teil: Teil, { x, y, r, z, text }: Masse["getriebekasten"]) {
  teil.beidseits
    .grob("lok", bolzen([x, y], r, z - 0.3, z, 28))
    .fein("linie", strich(kreis(x, y, r - 0.09, 28), 0.02, z, true));
  teil.fein("zier", schrift(text, 0.22).lesbar(x, y + 0.25, z + 0.004));
}

/** Schleifbügel, gesenkt gebaut; `nach` 1 legt ihn nach hinten. */
export function buegel(teil: Teil, { x, y, laenge, nach, z = 0, breite = 0.5, feld = "eisen" }: Masse["buegel"]) {
  // Lowered, the arm still rises by 9 degrees: a laenge of 2 reaches 1.98 sideways and 0.31 up.
  // The sign of nach picks the direction.
  const [dx, dy] = [nach * laenge * Math.cos(9 * GRAD), laenge * Math.sin(9 * GRAD)];
  // Numbers the pantograph by the levers already hanging on teil, so the order of the calls
  // decides which one becomes buegel0.
  const nummer = teil.kinder.filter(({ extras }) => extras.art === "hebel").length;
  // spitze is the offset from pivot to tip, stored as negated x, 0 and height, unlike the order
  // used for the shapes.
  const hebel = teil.kind(`buegel${nummer}`, [x, y, z], {
    art: "hebel",
    kennung: `buegel${nummer}`,
    spitze: [-dx, 0, dy],
  });
  // A point on the arm: t runs from the pivot at 0 to the contact strip at 1, and quer goes
  // sideways.
  const bei = (t: number, quer: number) => [x + dx * t, y + dy * t, z + quer];
  hebel.fein(
    feld,
    rohr([bei(0, -0.2), bei(0.55, -0.16), bei(1, -breite), bei(1, breite), bei(0.55, 0.16), bei(0, 0.2)], 0.038, {
      biege: 0.14,
    }),
  );
  hebel.fein("eisen", rohr([bei(0, -0.2), bei(0.55, 0.16), bei(0.55, -0.16), bei(0, 0.2)], 0.018, { n: 3 }));
  hebel.fein("kupfer", rohr([bei(1, 0.1 - breite), bei(1, breite - 0.1)], 0.05));
  teil.fein(
    "skala",
    [-0.22, 0.22].map((quer) => isolator(x, y, z + quer)),
  );
  teil.fein(
    "eisen",
    rohr([bei(0, -0.28), bei(0, 0.28)], 0.03),
    rohr([bei(0, 0), [x - nach * 0.5, y - 0.08, z]], 0.035),
  );
}

/** Drei Bügel übereinander greifen seitlich an die drei Drähte der Versuchsbahn. */
export function strommast(teil: Teil, { x, unten, oben }: Masse["strommast"]) {
  teil.grob("eisen", walze(0.08, unten, oben, 10).nach(x), kugel(0.11).nach(x, oben));
  // Two steps give three heights, 0.475 apart, one for each wire.
  for (const y of stufen(oben - 1.15, oben - 0.2, 2)) {
    teil.fein("skala", isolator(x, y + 0.08, 0), walze(0.12, y - 0.05, y + 0.05, 8).nach(x));
    // The first point is repeated at the end to close the triangle.
    const rahmen = [
      [x, y, 0.08],
      [x + 0.55, y - 0.17, 0.8],
      [x + 0.55, y + 0.17, 0.8],
      [x, y, 0.08],
    ];
    teil.fein("kupfer", rohr(rahmen, 0.028, { biege: 0.08 }));
  }
}

/** Der Kamin eines Kessels, der im Wagenkasten steht */
export function auspuff(teil: Teil, { x, unten, oben, r }: Masse["auspuff"]) {
  teil.grob(
    "schlot",
    drehteil(
      [
        [r * 1.6, unten],
        [r, unten + 0.12],
        [r, oben - 0.06],
        [r * 1.2, oben - 0.05],
        [r * 1.2, oben],
      ],
      16,
    ).nach(x),
  );
  // A black disc just under the rim stands in for the opening of the pipe.
  teil.fein("schwarz", walze(r * 1.15, oben - 0.04, oben - 0.01, 16).nach(x));
  // The boiler stands from 1.3 up to 0.3 below the chimney, so unten must be above 1.6.
  teil.fein("innen_eisen", walze(0.45, 1.3, unten - 0.3, 12).nach(x));
  teil.kind("rauchmuendung", [x, oben, 0], { art: "rauch" });
}
