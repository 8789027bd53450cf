// Lagerhaus, Molkerei, Brennerei, Mühlen und Ziegelei.
import type { Geschoss } from "../../../zeichnen/haus/hausangaben.ts";
import { baueBautypen } from "../../../zeichnen/teile/vorlage.ts";
import {
  achstuer,
  dach,
  fenster,
  GEWAENDE,
  geschoss,
  giebel,
  giebelhaus,
  mal,
  mauer,
  OFFEN,
  putz,
  reihe,
  schlot,
  sockel,
  teil,
  tor,
  traufhaus,
  tuer,
  zier,
} from "../../katalog/kurzformen.ts";
import { REICHSLAENDER } from "../../katalog/listen.ts";
import { NORDDEUTSCHE_LAENDER } from "../laenderUndFarben.ts";
import { GEMEINDE_FARBEN, GEMEINDE_ZIEGEL } from "./bauweise.ts";

/**
 * These names limit where the gutsbrennerei entry below may stand; the other works in this table
 * take their regions from imported lists. "Provinz Sachsen" is the Prussian province, so it must
 * not be shortened to the name of the neighbouring kingdom. The array is inferred as string[], so
 * the compiler does not notice a misspelt name here.
 */
const OSTELBISCHE_LAENDER = [
  "Brandenburg",
  "Mecklenburg",
  "Pommern",
  "Provinz Sachsen",
  "Westpreußen",
  "Ostpreußen",
  "Posen",
  "Schlesien",
];

/** Die Böden einer Mühle; der unterste ist höher. */
function gemeindeGeschosse(anzahl: number, achsen: number): Geschoss[] {
  // Builds one storey from its height and window height, while the number of window axes comes
  // from the enclosing call, so the windows of a mill keep the same count on every floor. The
  // lowest storey is made once and counts towards anzahl, which is why mal repeats the upper one
  // anzahl - 1 times. With anzahl 5 the walls come to 3.6 + 4 × 3.2 = 16.4, and with 4 to 13.2.
  // The plinth is not included: callers put sockel(0.8) in front, so the third steam mill reaches
  // 14 beside its annexe with a storey of 22.
  const boden = (h: number, fensterH: number) => geschoss(h, "backstein", fenster(achsen, 1, fensterH, "stich"));
  return [boden(3.6, 1.8), ...mal(anzahl - 1, boden(3.2, 1.6))];
}

/**
 * In each form the first two numbers of a house are its left edge and its width, so neighbours
 * must be moved together: the second dairy runs 0 to 8, then 8 to 19, with its chimney at 18.9.
 * Gates are placed by their left edge: 26.8 + 2.6 = 29.4 leaves 0.6 in the shed of width 30, the
 * same margin as on the left. Where a kiln omits windows 2 and 3 of six, the chimney stands before
 * the middle: 18.7 + 1.3 = 20, the centre of the house from 14 to 26. The texts in varianten
 * follow the order of formen, so change both together.
 */
export const LANDWERKE = baueBautypen([
  {
    name: "tollmer_lagerhaus",
    titel: "Tollmer-Lagerhaus",
    vorbild: "Lagerhaus einer ländlichen Genossenschaft für Getreide, Saatgut und Dünger.",
    varianten:
      "Traufständig, aus Backstein, mit Zwerchhaus; traufständig, verputzt, mit Laube; traufständig, aus Brettern.",
    rolle: "lager",
    gegenden: REICHSLAENDER,
    zonen: ["dorf_rand", "industrie_leicht", "stadt_rand", "feld_offen", "stadtufer"],
    gewicht: 0.8,
    hoch: 0.771,
    farben: { ...GEMEINDE_FARBEN, holz: ["#5d4630", "#6b4f36"] },
    formen: [
      traufhaus(0, 16, [
        sockel(0.3),
        geschoss(3.4, "backstein", fenster(6, 1.3, 1.8, "stich", GEWAENDE), tor(5.3, 2.8, 3.1)),
        mal(2, geschoss(2.8, "backstein", fenster(6, 1.3, 1.5, "stich", GEWAENDE))),
        dach("sattel", 4.6, "pappe"),
        zier("zwerch", { u: 5.8, w: 4.5, h: 2.3, n: 2 }),
      ]),
      traufhaus(0, 18, [
        sockel(0.3),
        geschoss(3.4, "putz", fenster(7, 1.3, 1.5, GEWAENDE, { v: 1.4 }), tor(12.6, 2.8, 2.3, { v: 0.9 })),
        geschoss(2.8, "putz", fenster(7, 1.3, 1.5, GEWAENDE)),
        dach("sattel", 4.6, "biber"),
        zier("treppe", { u: -0.5, w: 19, h: 0.9 }),
        zier("laube", { v: 3.5, h: 0.3 }),
      ]),
      [
        traufhaus(0, 14, [
          sockel(0.3),
          geschoss(3.4, "bretter", fenster(5, 1.55, 1.7, "luke"), tor(5.6, 2.8, 3.1)),
          geschoss(2.8, "bretter", fenster(5, 1.55, 1.4, "luke")),
          dach("sattel", 4, "pappe"),
        ]),
        teil("ausleger", 10, 4, { v: 5.6 }),
      ],
    ],
  },
  {
    name: "genossenschaftsmolkerei",
    titel: "Genossenschaftsmolkerei",
    vorbild: "Dampfmolkerei, zu der die Bauern eines Kirchspiels ihre Milch fahren.",
    varianten:
      "Traufständig, aus Backstein, mit Schlot; giebelständig, aus Backstein, mit Schlot; traufständig, verputzt, mit Dachreiter.",
    rolle: "fabrik",
    gegenden: REICHSLAENDER,
    zonen: ["dorf_rand", "dorf_kern", "industrie_leicht"],
    gewicht: 1,
    hoch: 0.896,
    farben: GEMEINDE_FARBEN,
    formen: [
      [
        traufhaus(0, 14, [
          sockel(0.3),
          geschoss(4, "backstein", fenster(5, 1.3, 2.1, "stich", GEWAENDE), tor(5.6, 2.8, 3.7)),
          dach("sattel", 3.6, "pappe"),
          zier("dachreiter", { u: 7, w: 1.4, h: 1.8, helm: "sattel", helmH: 0.9 }),
        ]),
        schlot(13.9, 1.6, 18),
      ],
      [
        giebelhaus(0, 8, [
          sockel(0.3),
          geschoss(3.2, "backstein", fenster(3, 1.3, 1.7, "stich", GEWAENDE), achstuer(1, 1, 2.2)),
          geschoss(2.8, "backstein", fenster(3, 1.3, 1.5, "stich", GEWAENDE)),
          dach("sattel", 4.6, "hohl"),
          giebel("backstein", reihe(2, 0.7, 0.9, 2.2)),
        ]),
        traufhaus(8, 11, [
          sockel(0.3),
          geschoss(4, "backstein", fenster(4, 1.3, 2.1, "stich", GEWAENDE)),
          dach("sattel", 3.4, "pappe"),
        ]),
        schlot(18.9, 1.6, 18),
      ],
      traufhaus(0, 16, [
        sockel(0.3),
        geschoss(4, "putz", fenster(6, 1.3, 2.1, GEWAENDE), tor(5.3, 2.8, 3.7)),
        dach("sattel", 3.8, "biber"),
        zier("dachreiter", { u: 8, w: 1.4, h: 1.8, helm: "zwiebel", helmH: 1.9 }),
      ]),
    ],
  },
  {
    name: "gutsbrennerei",
    titel: "Gutsbrennerei",
    vorbild: "Kartoffelbrennerei eines ostelbischen Guts.",
    varianten:
      "Traufständig, aus Backstein, mit Schlot; giebelständig, aus Backstein, mit Schlot; traufständig, aus Backstein, mit Schlot.",
    rolle: "fabrik",
    gegenden: OSTELBISCHE_LAENDER,
    zonen: ["dorf_rand", "feld_offen", "dorf_kern"],
    gewicht: 0.8,
    hoch: 1.499,
    farben: GEMEINDE_ZIEGEL,
    formen: [
      [
        traufhaus(0, 12, [
          sockel(0.3),
          geschoss(4, "backstein", fenster(4, 1.3, 2.1, "stich", GEWAENDE), tor(3.1, 2.8, 3.7)),
          geschoss(3.4, "backstein", fenster(4, 1.3, 1.8, "stich", GEWAENDE)),
          dach("sattel", 4, "pappe"),
        ]),
        schlot(12.5, 2, 26),
      ],
      [
        giebelhaus(0, 8, [
          sockel(0.3),
          geschoss(4, "backstein", fenster([1.7, 6.3], 1.3, 2.1, "stich", GEWAENDE), tuer(3.4, 1.2, 2.6)),
          geschoss(3.4, "backstein", fenster(2, 1.3, 1.8, "stich", GEWAENDE)),
          dach("sattel", 4.6, "pappe"),
          giebel("backstein", reihe(2, 0.7, 0.9, 2.2)),
        ]),
        traufhaus(8, 8, [
          sockel(0.3),
          geschoss(4, "backstein", fenster(3, 1.3, 2.1, "stich", GEWAENDE)),
          dach("sattel", 2.6, "pappe"),
        ]),
        schlot(16.5, 2, 25),
      ],
      [
        traufhaus(0, 14, [
          sockel(0.3),
          geschoss(4, "backstein", fenster(5, 1.3, 2.1, "stich", GEWAENDE), tor(5.6, 2.8, 3.7)),
          geschoss(3.4, "backstein", fenster(5, 1.3, 1.8, "stich", GEWAENDE)),
          dach("sattel", 4, "pappe"),
          zier("dachreiter", { u: 7, w: 1.4, h: 1.8, helm: "sattel", helmH: 0.9 }),
        ]),
        schlot(14.5, 2, 24),
      ],
    ],
  },
  {
    name: "dampfsaegewerk",
    titel: "Dampfsägewerk",
    vorbild: "Sägehalle aus Brettern mit Kesselhaus und Holzplatz.",
    varianten:
      "Traufständig, aus Brettern, mit Schlot; traufständig, aus Brettern, mit Schlot; traufständig, verputzt, mit Schlot.",
    rolle: "fabrik",
    gegenden: REICHSLAENDER,
    zonen: ["industrie_leicht", "waldrand", "ufer", "dorf_rand"],
    gewicht: 0.8,
    hoch: 0.811,
    farben: { ...GEMEINDE_ZIEGEL, holz: ["#6b4f36", "#5d4630", "#7a5a3c"] },
    formen: [
      [
        traufhaus(0, 16, [geschoss(4.2, "bretter", tor(6.4, 3.2, 3.9, OFFEN)), dach("sattel", 3.4, "pappe")]),
        traufhaus(16, 6, [
          sockel(0.3),
          geschoss(4.6, "backstein", fenster(2, 1.4, 2.3, "stich", GEWAENDE)),
          dach("sattel", 2.4, "pappe"),
        ]),
        schlot(21.9, 1.8, 22),
        mauer(24.5, 4, 1.6, "bretter", { deckel: "holz" }),
      ],
      [
        traufhaus(0, 20, [geschoss(4.2, "bretter", tor([3.4, 13.4], 3.2, 3.9, OFFEN)), dach("sattel", 3.6, "pappe")]),
        schlot(19.9, 1.8, 20),
      ],
      [
        traufhaus(0, 12, [
          sockel(0.3),
          geschoss(4.2, "putz", fenster(4, 1.3, 2.2, GEWAENDE), achstuer(1, 1.2, 2.6)),
          dach("sattel", 3.2, "biber"),
        ]),
        traufhaus(12, 12, [geschoss(4.2, "bretter", tor(4.4, 3.2, 3.9, OFFEN)), dach("sattel", 3.2, "pappe")]),
        schlot(23.9, 1.8, 20),
      ],
    ],
  },
  {
    name: "dampfmuehle",
    titel: "Dampfmühle",
    vorbild: "Handelsmühle mit Walzenstühlen auf mehreren Böden.",
    varianten:
      "Traufständig, aus Backstein, mit Schlot; giebelständig, aus Backstein, mit Schlot; traufständig, aus Backstein, mit Anbau.",
    rolle: "fabrik",
    gegenden: REICHSLAENDER,
    zonen: ["industrie_leicht", "industrie_schwer", "ufer", "stadtufer"],
    gewicht: 0.8,
    hoch: 1.652,
    farben: GEMEINDE_ZIEGEL,
    formen: [
      [
        traufhaus(0, 16, [
          sockel(0.8),
          gemeindeGeschosse(5, 6),
          dach("sattel", 4.6, "pappe"),
          zier("zwerch", { u: 6.4, w: 3.2, h: 2.4, steil: 0.5 }),
        ]),
        schlot(16.5, 2.4, 34),
      ],
      [
        giebelhaus(0, 12, [
          sockel(0.8),
          gemeindeGeschosse(4, 4),
          dach("treppen", 8),
          giebel("backstein", { blenden: 4 }),
        ]),
        traufhaus(12, 6, [
          geschoss(6, "backstein", fenster(2, 1.2, 2.4, "rund", { v: 2 })),
          dach("sattel", 2.4, "pappe"),
        ]),
        schlot(18.5, 2.4, 30),
      ],
      [
        traufhaus(0, 14, [sockel(0.8), gemeindeGeschosse(4, 5), dach("sattel", 4.4, "pappe")]),
        traufhaus(14, 7, [
          geschoss(22, "backstein", fenster(2, 0.5, 14, "schlitz", { v: 4 })),
          dach("sattel", 2.6, "pappe"),
        ]),
      ],
    ],
  },
  {
    name: "ziegelei_norddeutsch",
    titel: "Ziegelei mit Trockenschuppen",
    vorbild: "Ringofen zwischen langen, niedrigen Trockenschuppen.",
    varianten:
      "Traufständig, aus Backstein, mit Schlot; traufständig, verputzt, mit Schlot; traufständig, aus Backstein, mit Schlot.",
    rolle: "fabrik",
    gegenden: NORDDEUTSCHE_LAENDER,
    zonen: ["industrie_leicht", "feld_offen", "ufer", "dorf_rand"],
    gewicht: 0.6,
    hoch: 0.817,
    farben: { ...GEMEINDE_ZIEGEL, holz: ["#5d4630", "#4a3a2c"] },
    formen: [
      [
        traufhaus(0, 14, [
          geschoss(2.6, putz("#5d4630"), tor([0.5, 4, 7.5, 11], 2.6, 2.3, OFFEN)),
          dach("sattel", 2.2, "pappe"),
        ]),
        traufhaus(14, 12, [
          sockel(0.3),
          geschoss(4.4, "backstein", fenster(6, 0.95, 2.2, "rund", GEWAENDE, { ohne: [2, 3] })),
          dach("walm", 3, "pappe"),
        ]),
        schlot(18.7, 2.6, 32),
        traufhaus(26, 14, [
          geschoss(2.6, putz("#5d4630"), tor([0.5, 4, 7.5, 11], 2.6, 2.3, OFFEN)),
          dach("sattel", 2.2, "pappe"),
        ]),
      ],
      [
        traufhaus(0, 30, [
          geschoss(2.6, putz("#5d4630"), tor([0.6, 4.3, 8.1, 11.8, 15.6, 19.3, 23.1, 26.8], 2.6, 2.3, OFFEN)),
          dach("sattel", 2.2, "pappe"),
        ]),
        traufhaus(30, 10, [
          sockel(0.3),
          geschoss(4.4, "backstein", fenster(5, 0.95, 2.2, "rund", GEWAENDE)),
          dach("walm", 3, "pappe"),
        ]),
        schlot(33.8, 2.4, 30),
      ],
      [
        traufhaus(0, 12, [
          sockel(0.3),
          geschoss(4.4, "backstein", fenster(6, 0.95, 2.2, "rund", GEWAENDE, { ohne: [2, 3] })),
          dach("walm", 3, "pappe"),
        ]),
        schlot(4.7, 2.6, 32),
        traufhaus(12, 8, [
          sockel(0.3),
          geschoss(4, "backstein", fenster(3, 1.3, 2.1, "stich", GEWAENDE), achstuer(1, 1.2, 2.6)),
          dach("sattel", 3, "pappe"),
        ]),
        traufhaus(20, 16, [
          geschoss(2.6, putz("#5d4630"), tor([0.7, 4.7, 8.7, 12.7], 2.6, 2.3, OFFEN)),
          dach("sattel", 2.2, "pappe"),
        ]),
      ],
    ],
  },
]);
