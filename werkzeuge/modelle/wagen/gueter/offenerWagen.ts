// Der offene Wagen: Bretterwände zwischen eisernen Rungen, zwei Flügeltüren je Seite.
import { flacheisen, nieten, platte, quader, rechteck, rohr, strich, stufen } from "../../baukasten/formen.ts";
import type { Teil } from "../../baukasten/teil.ts";
import { aufgemalt } from "../../baukasten/wagenmodell.ts";
import { KASTEN, LADEBODEN } from "../fahrgestell.ts";
import { bretter, stirnseite } from "../waende.ts";
import { anschrift, ladeflaeche } from "./ladeflaeche.ts";

/**
 * TUER is half the door opening, measured from the middle: both leaves together are 1.5 wide.
 */
const [HALB, DICKE, OBEN, TUER] = [1.38, 0.05, LADEBODEN + 1.05, 0.75];

function bordwand(teil: Teil) {
  const { von, bis } = KASTEN;
  const [seite, mitte] = [teil.beidseits, (von + bis) / 2];
  seite.grob("holz", quader(von, bis, LADEBODEN - 0.1, OBEN, HALB - DICKE, HALB));
  seite.grob("leiste", quader(von, bis, OBEN - 0.03, OBEN + 0.02, HALB - DICKE - 0.01, HALB + 0.03));
  bretter(seite, von, bis, LADEBODEN - 0.1, OBEN, HALB, { saat: 5 });
  // These are the boards seen from inside. The face is given as -1.33 and mirrored onto the wall's
  // inner side at 1.33. They begin at LADEBODEN, since the floor hides what lies below.
  bretter(
    seite.mit((f) => f.gespiegelt()),
    von,
    bis,
    LADEBODEN,
    OBEN,
    DICKE - HALB,
    { saat: 2 },
  );
  for (const s of [-1, 1]) {
    // The corner post is centred 0.04 inside the wagon end, so its 0.08 width finishes flush with
    // the wall.
    const [tuer, ecke] = [mitte + s * TUER, mitte + (s * (bis - von - 0.08)) / 2];
    const rungen = stufen(tuer, ecke, 2);
    seite.grob(
      "leiste",
      rungen.map((x) => quader(x - 0.04, x + 0.04, 1.02, OBEN, HALB - 0.01, HALB + 0.05)),
    );
    seite.fein(
      "leiste",
      rungen.map((x) =>
        nieten(
          [
            [x, 1.12],
            [x, OBEN - 0.1],
          ],
          HALB + 0.05,
          0.38,
          0.019,
        ),
      ),
    );
    aufgemalt(
      seite,
      "leiste",
      strich(
        [
          [rungen[1], LADEBODEN - 0.05],
          [tuer, OBEN - 0.05],
        ],
        0.07,
        HALB + 0.012,
      ),
    );
    // The straps reach from the door post towards the middle and stop 0.08 before it, which keeps
    // them clear of the strip over the joint between the two leaves.
    seite.fein(
      "eisen",
      [LADEBODEN + 0.2, OBEN - 0.25].map((y) =>
        flacheisen(
          [
            [tuer, y],
            [mitte + s * 0.08, y],
          ],
          0.05,
          HALB,
          HALB + 0.018,
        ),
      ),
    );
  }
  aufgemalt(
    seite,
    "leiste",
    strich(
      [
        [mitte, LADEBODEN - 0.1],
        [mitte, OBEN],
      ],
      0.07,
      HALB + 0.012,
    ),
  );
  seite.fein(
    "stahl_matt",
    rohr(
      [
        [mitte + 0.05, 1.15, HALB + 0.04],
        [mitte + 0.05, OBEN - 0.4, HALB + 0.04],
        [mitte + 0.3, OBEN - 0.45, HALB + 0.05],
      ],
      0.014,
      { n: 3 },
    ),
  );
  anschrift(teil, "ESSEN", von + 0.58, 2.05, HALB);
  anschrift(teil, "41 207", von + 0.58, 1.8, HALB);
  seite.fein("schildgrund", platte(rechteck(bis - 0.9, bis - 0.25, 1.5, 1.9), HALB, HALB + 0.012));
}

export function offenerWagen(teil: Teil) {
  // The floor is narrower by the wall thickness, 1.33 instead of 1.38 to each side, so that it
  // ends at the inner faces and does not show through the boards.
  ladeflaeche(teil, HALB - DICKE);
  bordwand(teil);
  for (const [x, s] of [
    [KASTEN.von, -1],
    [KASTEN.bis, 1],
  ]) {
    const ende = stirnseite(teil, x, s);
    // The outline is flat between -0.45 and 0.45, 0.2 above the side walls, and slopes down to
    // them outside that.
    const giebel = [
      [-HALB, LADEBODEN - 0.1],
      [HALB, LADEBODEN - 0.1],
      [HALB, OBEN],
      [0.45, OBEN + 0.2],
      [-0.45, OBEN + 0.2],
      [-HALB, OBEN],
    ];
    ende.grob("holz", platte(giebel, -DICKE, 0.003));
    bretter(ende, -HALB, HALB, LADEBODEN - 0.1, OBEN + 0.1, 0.003);
    // The uprights stand at the two corners of the flat top. Further out the sloping edge would
    // leave their heads standing free.
    ende.grob(
      "leiste",
      [-0.45, 0.45].map((z) => quader(z - 0.04, z + 0.04, 1.2, OBEN + 0.2, 0, 0.05)),
    );
  }
}
