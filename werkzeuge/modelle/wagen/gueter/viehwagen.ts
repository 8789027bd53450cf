// Der Viehwagen: unten dichte Bretter, darüber Latten, zwischen denen man die Tiere sieht.
import { blatt, platte, quader, rechteck, strich, stufen, woelbung } from "../../baukasten/formen.ts";
import type { Teil } from "../../baukasten/teil.ts";
import { aufgemalt } from "../../baukasten/wagenmodell.ts";
import { dach } from "../../bauteile/waende.ts";
import { KASTEN, LADEBODEN } from "../fahrgestell.ts";
import { bretter, giebel, ROHES_HOLZ, stirnseite } from "../waende.ts";
import { anschrift, ladeflaeche } from "./ladeflaeche.ts";

const [HALB, BRUESTUNG, TRAUFE, TUER] = [1.34, LADEBODEN + 0.3, 3.38, 0.7];

export function viehwagen(teil: Teil) {
  const { von, bis } = KASTEN;
  const [seite, mitte, hoehe] = [teil.beidseits, (von + bis) / 2, woelbung(HALB, TRAUFE, 0.22)];
  ladeflaeche(teil, HALB - 0.04);
  // The straw is laid flat 0.015 above the floor, so the two surfaces do not coincide, and ends
  // 0.08 inside HALB to stay within the walls.
  aufgemalt(
    teil,
    "stroh#c9b068",
    blatt(rechteck(von + 0.1, bis - 0.1, 0.08 - HALB, HALB - 0.08), LADEBODEN + 0.015).dreheX(-Math.PI / 2),
  );
  seite.grob(
    "holz",
    quader(von, bis, LADEBODEN - 0.1, BRUESTUNG, HALB - 0.04, HALB),
    quader(von, bis, TRAUFE - 0.16, TRAUFE, HALB - 0.04, HALB),
  );
  bretter(seite, von, bis, LADEBODEN - 0.1, BRUESTUNG, HALB);
  // The slats are 0.1 high and nothing closes the gaps between them, which widen upwards: 0.20,
  // 0.24 and 0.28.
  seite.grob(
    "holz_hell",
    [0.26, 0.56, 0.9, 1.28].map((y) =>
      quader(von, bis, BRUESTUNG + y - 0.05, BRUESTUNG + y + 0.05, HALB - 0.035, HALB),
    ),
  );
  // One pass builds one half of the side walls and also the wagon end on that side, so s serves
  // for both.
  for (const s of [-1, 1]) {
    const saeulen = stufen(mitte + s * TUER, mitte + (s * (bis - von - 0.08)) / 2, 2);
    seite.grob(
      "leiste",
      saeulen.map((x) => quader(x - 0.04, x + 0.04, 1.02, TRAUFE, HALB - 0.01, HALB + 0.05)),
    );
    // The second strip crosses the whole door, and the two passes together form an X. The term s *
    // 0.002 puts one at 1.352 and the other at 1.356, so they do not share a plane where they
    // cross.
    aufgemalt(
      seite,
      "leiste",
      strich(
        [
          [saeulen[1], LADEBODEN],
          [saeulen[0], TRAUFE - 0.1],
        ],
        0.06,
        HALB + 0.012,
      ),
      strich(
        [
          [mitte + s * TUER, LADEBODEN],
          [mitte - s * TUER, BRUESTUNG + 0.56],
        ],
        0.055,
        HALB + 0.014 + s * 0.002,
      ),
    );
    const ende = stirnseite(teil, s < 0 ? von : bis, s);
    ende.grob("holz", platte(giebel(HALB - 0.002, LADEBODEN - 0.1, hoehe), -0.04, 0.003));
    bretter(ende, -HALB, HALB, LADEBODEN - 0.1, TRAUFE, 0.003);
    aufgemalt(
      ende,
      "leiste",
      [-0.45, 0.45].map((z) =>
        strich(
          [
            [z, 1.22],
            [z, hoehe(z)],
          ],
          0.08,
          0.02,
        ),
      ),
    );
  }
  // The door is 2 * TUER wide and the rail 4 * TUER long, which leaves a full door width to slide.
  seite.fein(
    "eisen",
    [LADEBODEN - 0.1, TRAUFE - 0.12].map((y) =>
      quader(mitte - TUER, mitte + 3 * TUER, y - 0.018, y + 0.018, HALB + 0.03, HALB + 0.09),
    ),
  );
  anschrift(teil, "G.B. 1 652", von + 0.62, LADEBODEN + 0.11, HALB, 0.11);
  dach(teil, { von: von - 0.08, bis: bis + 0.08, halb: HALB + 0.08, hoehe, decke: ROHES_HOLZ, n: 8 });
}
