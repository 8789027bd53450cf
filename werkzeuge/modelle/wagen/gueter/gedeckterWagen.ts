// Der gedeckte Wagen: Bretter zwischen eisernen Säulen, eine Schiebetür je Seite.
import {
  bolzen,
  flacheisen,
  haut,
  nieten,
  platte,
  quader,
  rechteck,
  rohr,
  schrift,
  strich,
  stufen,
  woelbung,
  type Zug,
} from "../../baukasten/formen.ts";
import type { Teil } from "../../baukasten/teil.ts";
import { aufgemalt } from "../../baukasten/wagenmodell.ts";
import { dach, wand } from "../../bauteile/waende.ts";
import { BODEN, TRAEGER_Z } from "../../bauteile/wagen.ts";
import { KASTEN, LADEBODEN } from "../fahrgestell.ts";
import { bretter, giebel, ROHES_HOLZ, stirnseite } from "../waende.ts";

/**
 * The door width tuer also sets how far the leaf slides and how long its rails are, so changing it
 * moves all three together.
 */
const GEDECKT = { ...KASTEN, halb: 1.32, traufe: 3.36, stich: 0.24, tuer: 1.55 };

export function gedeckterWagen(teil: Teil, text = ["K.P.E.V.", "28 413"]) {
  const { von, bis, halb, traufe, stich, tuer } = GEDECKT;
  const [seite, hoehe, mitte] = [teil.beidseits, woelbung(halb, traufe, stich), (von + bis) / 2];
  const [t0, t1, unten] = [mitte - tuer / 2, mitte + tuer / 2, BODEN - 0.05];
  // The opening is 0.05 narrower than the door leaf on either side and ends 0.06 below its upper
  // edge, so the closed leaf covers the rim.
  wand(seite, ["holz", ROHES_HOLZ], rechteck(von, bis, unten, traufe), halb, 0.05, [
    rechteck(t0 + 0.05, t1 - 0.05, LADEBODEN, traufe - 0.22),
  ]);
  teil.fein(ROHES_HOLZ, quader(von + 0.02, bis - 0.02, unten + 0.01, LADEBODEN, 0.03 - halb, halb - 0.03));
  const eisen = (wo: Teil, punkte: Zug, breite: number, z: number, dicke: number) =>
    wo.grob("leiste", flacheisen(punkte, breite, z, z + dicke)).fein("leiste", nieten(punkte, z + dicke, 0.45, 0.02));
  // Each pass takes one wall field from the wagon end a to the door edge b. The sign s points
  // towards the door: +1 for the field at von, -1 for the one at bis. Offsets multiplied by s
  // therefore mirror themselves.
  for (const [i, [a, b]] of [
    [von, t0],
    [bis, t1],
  ].entries()) {
    // The second field runs from a larger to a smaller x, so the bounds are sorted here before the
    // boards are laid.
    const [x0, x1, m] = [Math.min(a, b), Math.max(a, b), (a + b) / 2];
    const s = Math.sign(b - a);
    bretter(seite, x0, x1, unten, traufe, halb, { saat: 3 + i });
    // The outer posts are 0.08 wide and set in by 0.04, so their edges end flush with the wagon
    // end and the door edge.
    for (const x of [a + s * 0.04, m, b - s * 0.04])
      seite.grob("leiste", quader(x - 0.04, x + 0.04, 1, traufe, halb - 0.01, halb + 0.045)).fein(
        "leiste",
        nieten(
          [
            [x, 1.1],
            [x, traufe - 0.1],
          ],
          halb + 0.045,
          0.42,
          0.019,
        ),
      );
    // The brackets are drawn as a profile across the wagon, from the girder out to the wall, and
    // then turned by stirn. The post at the wagon end gets none.
    seite.fein(
      "rahmen",
      [m, b - s * 0.04].map((x) =>
        platte(
          [
            [TRAEGER_Z, 0.98],
            [halb, 1.08],
            [halb, unten],
            [TRAEGER_Z, unten],
          ],
          x - 0.02,
          x + 0.02,
        ).stirn(),
      ),
    );
    // The brace rises from the foot of the middle post to the head of the door post, in both
    // fields towards the door.
    seite.grob(
      "leiste",
      flacheisen(
        [
          [m + s * 0.03, unten + 0.04],
          [b - s * 0.08, traufe - 0.06],
        ],
        0.07,
        halb,
        halb + 0.02,
      ),
    );
    // Lüftungsklappe und Anschriftenfeld
    const [k0, k1] = [(a + m) / 2 - 0.36, (a + m) / 2 + 0.36];
    seite.grob("leiste", quader(k0, k1, traufe - 0.56, traufe - 0.16, halb, halb + 0.025)).fein(
      "schwarz",
      stufen(traufe - 0.49, traufe - 0.23, 3).map((y) =>
        strich(
          [
            [k0 + 0.05, y],
            [k1 - 0.05, y],
          ],
          0.04,
          halb + 0.025,
        ),
      ),
    );
    // Only the first field carries the lettering, its lines at 2.3 and 2.03 for the default text;
    // the second gets a plain plate in its place.
    if (i) seite.fein("schildgrund", quader(k0 + 0.06, k1 - 0.06, 1.45, 1.85, halb, halb + 0.012));
    else
      teil.fein(
        "schrift",
        text.map((zeile, k) => schrift(zeile, 0.135).lesbar((a + m) / 2, 2.3 - k * 0.27, halb + 0.004)),
      );
  }
  // The rails run one door width past t1. The open leaf has moved 1.45, so 0.10 of rail is left
  // beyond it.
  seite.fein(
    "eisen",
    [unten - 0.03, traufe - 0.12].map((y) =>
      quader(t0 - 0.05, t1 + tuer, y - 0.018, y + 0.018, halb + 0.03, halb + 0.1),
    ),
  );
  seite.grob("holz", quader(t0 + 0.2, t1 - 0.2, 0.6, 0.635, halb - 0.12, halb + 0.12)).fein(
    "rahmen",
    [t0 + 0.3, t1 - 0.3].map((x) =>
      rohr(
        [
          [x, unten, halb - 0.1],
          [x, 0.59, halb - 0.1],
          [x, 0.59, halb + 0.1],
        ],
        0.018,
        { n: 4 },
      ),
    ),
  );
  // Both positions are built as separate nodes, told apart by stand. The leaf is drawn at t0 to t1
  // each time, and only weg differs.
  for (const [stand, weg] of [
    ["zu", 0],
    ["offen", tuer - 0.1],
  ] as const) {
    const fluegel = teil
      .kind(`schiebetuer_${stand}`, [mitte + weg, BODEN, 0], { art: "schiebetuer", stand })
      .beidseits.an(weg);
    // The leaf's back lies at halb + 0.05 and the wall posts end at halb + 0.045, so the open leaf
    // slides past them with 0.005 to spare.
    const [y0, y1, z] = [unten + 0.03, traufe - 0.16, halb + 0.085];
    fluegel.grob("holz", quader(t0, t1, y0, y1, halb + 0.05, z));
    bretter(fluegel, t0, t1, y0, y1, z, { stehend: true });
    // The frame lies 0.002 in front of the crossed braces, so it covers their ends. Swapping y0
    // and y1 makes one brace rise and the other fall.
    aufgemalt(
      fluegel,
      "leiste",
      strich(rechteck(t0 + 0.035, t1 - 0.035, y0 + 0.035, y1 - 0.035), 0.07, z + 0.006, true),
      [
        [y0, y1],
        [y1, y0],
      ].map(([p, q]) =>
        strich(
          [
            [t0 + 0.04, p + (q - p) * 0.02],
            [t1 - 0.04, q + (p - q) * 0.02],
          ],
          0.055,
          z + 0.004,
        ),
      ),
    );
    fluegel.fein(
      "stahl_matt",
      [t0 + 0.2, t1 - 0.2].map((x) => bolzen([x, y0 + 0.03], 0.06, z, z + 0.025, 6)),
      rohr(
        [
          [t0 + 0.14, 1.7, z],
          [t0 + 0.14, 1.72, z + 0.06],
          [t0 + 0.14, 2.02, z + 0.06],
          [t0 + 0.14, 2.04, z],
        ],
        0.014,
        { n: 3 },
      ),
    );
  }
  for (const [x, s] of [
    [von, -1],
    [bis, 1],
  ]) {
    const ende = stirnseite(teil, x, s);
    wand(ende, ["holz", ROHES_HOLZ], giebel(halb - 0.002, unten, hoehe), 0.002, 0.05);
    bretter(ende, -halb, halb, unten, traufe + 0.02, 0.002);
    // The end posts follow the arch: each stops 0.04 below the roof curve at its own z, so a
    // changed stich carries them along.
    for (const z of [-0.45, 0.45])
      eisen(
        ende,
        [
          [z, 1.26],
          [z, hoehe(z) - 0.04],
        ],
        0.08,
        0,
        0.06,
      );
  }
  dach(teil, { von: von - 0.08, bis: bis + 0.08, halb: halb + 0.08, hoehe, decke: ROHES_HOLZ });
  // The strips lie 0.05 above the arch and reach as far sideways as the roof, 0.08 past the walls.
  // They must use the same hoehe as the roof, or they would sink in or float.
  teil.fein(
    "klotz",
    stufen(von + 0.9, bis - 0.9, 4).map((x) =>
      haut(
        [-0.012, 0.012].map((d) => stufen(-halb - 0.08, halb + 0.08, 10).map((z) => [x + d, hoehe(z) + 0.05, z])),
        { offen: true },
      ),
    ),
  );
}
