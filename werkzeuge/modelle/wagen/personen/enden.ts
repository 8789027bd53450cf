// Die Stirnseiten: geschlossen, mit offener Bühne oder mit Faltenbalg.
import { blatt, platte, quader, rechteck, rohr, strich, stufen, zarge } from "../../baukasten/formen.ts";
import type { Teil } from "../../baukasten/teil.ts";
import { aufgemalt } from "../../baukasten/wagenmodell.ts";
import { wand } from "../../bauteile/waende.ts";
import { giebel, stirnseite } from "../waende.ts";
import { BRUESTUNG, dachhoehe, FUSSBODEN, GLAS, HALB, type Personenriss, STURZ, TRAUFE } from "./riss.ts";
import { WANDSCHNITT } from "./seitenwand.ts";

/** Hier liegen die Pufferteller, gemessen ab der Stirnwand. */
const BIS_ZUM_NACHBARN = 0.51;

/**
 * Works in the end wall's own coordinates: across, up, and outwards from the wall. The loop below
 * is written for the positive side only, and the second pass mirrors it.
 */
function buehne(ende: Teil, tiefe: number) {
  const [vorn, griff] = [tiefe - 0.04, FUSSBODEN + 1];
  const stab = (punkte: number[][], r: number) => rohr(punkte, r, { n: 3 });
  ende.grob("holz", quader(-1, 1, FUSSBODEN - 0.07, FUSSBODEN, 0, tiefe));
  ende.fein("eisen", quader(-0.3, 0.3, FUSSBODEN, FUSSBODEN + 0.55, vorn + 0.02, vorn + 0.04));
  for (const halb of [ende, ende.mit((f) => f.bilde(([x, y, z]) => [-x, y, z], true))]) {
    // The post reaches up to the roof curve at its own place. The railing stops at 0.32, leaving a
    // passage 0.64 wide in the middle, closed only by the low plate.
    aufgemalt(
      halb,
      "eisen",
      stab(
        [
          [0.95, FUSSBODEN, vorn],
          [0.95, dachhoehe(0.95), vorn],
        ],
        0.024,
      ),
      stab(
        [
          [0.95, griff, vorn],
          [0.32, griff, vorn],
          [0.32, FUSSBODEN, vorn],
        ],
        0.02,
      ),
    );
    halb.fein(
      "eisen",
      [0.48, 0.64, 0.8].map((u) =>
        stab(
          [
            [u, FUSSBODEN, vorn],
            [u, griff, vorn],
          ],
          0.012,
        ),
      ),
    );
    halb.fein(
      "messing",
      stab(
        [
          [HALB - 0.08, 1.5, 0],
          [HALB - 0.08, 1.54, 0.08],
          [HALB - 0.08, 2.4, 0.08],
          [HALB - 0.08, 2.44, 0],
        ],
        0.015,
      ),
    );
    halb.fein(
      "holz",
      [
        [1.04, 0.87],
        [1.22, 0.52],
      ].map(([u, y]) => quader(u, u + 0.24, y - 0.04, y, 0.05, tiefe - 0.06)),
    );
    // The rods carry the treads from below: 0.81 plus the radius 0.02 is 0.83, exactly the
    // underside of the upper tread at 0.87 - 0.04.
    halb.fein(
      "rahmen",
      [0.05, tiefe - 0.06].map((t) =>
        stab(
          [
            [1, FUSSBODEN, t],
            [1.08, 0.81, t],
            [1.26, 0.47, t],
            [1.44, 0.47, t],
          ],
          0.02,
        ),
      ),
    );
  }
}

/**
 * The dark body fills the whole distance to the neighbour, and slightly larger rings around it
 * make the folds. The last ring ends at 0.482, short of the buffer plane at 0.51.
 */
function faltenbalg(ende: Teil) {
  const rahmen = (mehr: number) =>
    rechteck(-0.52 - mehr, 0.52 + mehr, FUSSBODEN, TRAUFE - 0.08 + mehr, [0, 0, 0.18, 0.18], 1);
  ende.grob("balg#2a2724", platte(rahmen(0), 0, BIS_ZUM_NACHBARN));
  ende.fein(
    "balg#4a4540",
    stufen(0.08, BIS_ZUM_NACHBARN - 0.04, 4).map((t) => zarge(rahmen(0.02), t - 0.012, t + 0.012)),
  );
}

/** Tritte und Griff hinauf zum Dach, für den, der die Lampen anzündet */
function aufstieg(ende: Teil) {
  // The steps climb towards the middle: from 0.95 to 1.2 across at height 1.55, up to 0.40 to 0.65
  // at height 2.90.
  ende.fein(
    "eisen",
    stufen(0, 1, 3).map((t) => quader(0.95 - 0.55 * t, 1.2 - 0.55 * t, 1.55 + 1.35 * t, 1.58 + 1.35 * t, 0, 0.16)),
    rohr(
      [
        [0.7, 1.6, 0],
        [0.68, 1.66, 0.08],
        [0.1, 3.3, 0.08],
        [0.1, 3.36, 0],
      ],
      0.015,
      { n: 3 },
    ),
  );
  ende.fein(
    "leiste",
    [-0.7, 0, 0.7].map((u) =>
      strich(
        [
          [u, FUSSBODEN],
          [u, dachhoehe(u)],
        ],
        0.045,
        0.002,
      ),
    ),
  );
}

export function enden(teil: Teil, { ansicht, von, bis }: Personenriss, nah: boolean) {
  for (const ende of [stirnseite(teil, von, -1), stirnseite(teil, bis, 1)]) {
    const tuerglas = rechteck(-0.22, 0.22, BRUESTUNG + 0.1, STURZ);
    const mitTuer = !ansicht.abteilwagen && !ansicht.faltenbalg;
    // Only the near version cuts a real hole, and the same list must go to the wall and the door
    // leaf, or one would block the view through the other.
    const loecher = mitTuer && nah ? [tuerglas] : [];
    // The mirrored half is reversed so that the points run once round the outline; in the original
    // order the edge would cross itself.
    ende.grob("unten", platte([...WANDSCHNITT, ...WANDSCHNITT.map(([z, y]) => [-z, y]).reverse()], -0.05, 0.002));
    wand(ende, ["oben", "innen_holz"], giebel(HALB, BRUESTUNG, dachhoehe), 0.002, 0.05, loecher);
    if (mitTuer) {
      aufgemalt(ende, "fensterrahmen", blatt(rechteck(-0.34, 0.34, FUSSBODEN, STURZ + 0.14), 0.02, loecher));
      // Near, the pane lies at 0.01 behind the door leaf at 0.02 and is seen through the hole.
      // From afar there is no hole, so it moves to 0.04, in front of the leaf.
      aufgemalt(ende, GLAS, blatt(tuerglas, nah ? 0.01 : 0.04));
    }
    // The first matching kind wins, and an end with none of them stays plain. The platform depth
    // is given in tenths: 8 becomes 0.8.
    if (ansicht.buehne) buehne(ende, ansicht.buehne / 10);
    else if (ansicht.faltenbalg) faltenbalg(ende);
    else if (ansicht.abteilwagen) aufstieg(ende);
  }
}
