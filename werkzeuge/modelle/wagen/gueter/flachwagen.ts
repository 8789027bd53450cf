// Rungenwagen und Plattformwagen: ein Boden mit niedrigem Bord, beim einen Rungen, beim anderen ein Geländer.
import { haut, quader, rechteck, rohr, stufen } from "../../baukasten/formen.ts";
import type { Teil } from "../../baukasten/teil.ts";
import { aufgemalt } from "../../baukasten/wagenmodell.ts";
import { KASTEN, LADEBODEN } from "../fahrgestell.ts";
import { bretter } from "../waende.ts";
import { anschrift, ladeflaeche } from "./ladeflaeche.ts";

const { von, bis } = KASTEN;
const RUNGE_OBEN = LADEBODEN + 1.65;

/** Die Wände sind eigene Knoten, denn manche Ladung verlangt sie abgenommen. */
function borde(teil: Teil, halb: number, hoehe: number, text: string) {
  const oben = LADEBODEN + hoehe;
  // The node sits at the origin, so the boards keep the wagon's own coordinates. Whatever must
  // vanish with the side walls has to hang on this node, as the iron straps and the lettering do.
  const wand = teil.kind("bordwand", [0, 0, 0], { art: "bordwand" });
  wand.beidseits.grob("holz", quader(von, bis, LADEBODEN, oben, halb - 0.04, halb));
  bretter(wand.beidseits, von, bis, LADEBODEN, oben, halb);
  wand.beidseits.fein(
    "eisen",
    stufen(von + 0.05, bis - 0.05, 6).map((x) => quader(x - 0.025, x + 0.025, 1.2, oben, halb, halb + 0.015)),
  );
  anschrift(wand, text, (von + bis) / 2 + 0.5, LADEBODEN + hoehe / 2, halb, 0.11);
  const stirn = teil.kind("stirnwand", [0, 0, 0], { art: "stirnwand" });
  // The end boards stop 0.04 short of halb on both sides, which is the thickness of the side
  // boards, so the two do not overlap at the corners.
  stirn.grob(
    "holz",
    [von, bis - 0.04].map((x) => quader(x, x + 0.04, LADEBODEN, oben, 0.04 - halb, halb - 0.04)),
  );
}

export function rungenwagen(teil: Teil) {
  const halb = 1.35;
  ladeflaeche(teil, halb);
  borde(teil, halb, 0.3, "S.B.B. 613");
  // A square cross-section at height y whose inner edge stays at halb: d = 0.05 covers z 1.35 to
  // 1.45, d = 0.032 only 1.35 to 1.414. The stanchion therefore tapers while its inner face stays
  // upright against the board.
  const schnitt = (x: number, y: number, d: number) =>
    rechteck(x - d, x + d, halb, halb + 2 * d).map(([u, z]) => [u, y, z]);
  for (const x of stufen(von + 0.5, bis - 0.5, 3)) {
    teil.beidseits.grob("holz_hell", haut([schnitt(x, 1.05, 0.05), schnitt(x, RUNGE_OBEN, 0.032)], { deckel: true }));
    teil.beidseits.fein("eisen", quader(x - 0.07, x + 0.07, 1.14, 1.3, halb, halb + 0.115));
    teil.beidseits.fein(
      "kette#3a3b3d",
      rohr(
        [
          [x, RUNGE_OBEN - 0.1, halb + 0.07],
          [x + 0.07, RUNGE_OBEN - 0.4, halb + 0.09],
          [x + 0.05, RUNGE_OBEN - 0.75, halb + 0.1],
        ],
        0.012,
        { n: 3 },
      ),
    );
  }
}

export function plattformwagen(teil: Teil) {
  const [halb, griff] = [1.42, LADEBODEN + 0.55];
  ladeflaeche(teil, halb);
  borde(teil, halb, 0.17, "BADEN 79");
  const z = halb + 0.01;
  // The railing goes on teil and not on the wall node, so it stays when the boards are taken off.
  aufgemalt(
    teil.beidseits,
    "eisen",
    stufen(von + 0.03, bis - 0.03, 4).map((x) =>
      rohr(
        [
          [x, 1.2, z],
          [x, griff, z],
        ],
        0.022,
        { n: 4 },
      ),
    ),
    rohr(
      [
        [von + 0.03, griff, 0],
        [von + 0.03, griff, z],
        [bis - 0.03, griff, z],
        [bis - 0.03, griff, 0],
      ],
      0.02,
      { n: 4 },
    ),
  );
}
