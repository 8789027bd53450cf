// Fabriken, Zementwerk und Saline.
import { baueBautypen } from "../../zeichnen/teile/vorlage.ts";
import { MANN, STREBEN } from "../katalog/fachwerke.ts";
import {
  achstuer,
  dach,
  fenster,
  GESIMS,
  geschoss,
  giebel,
  giebelhaus,
  LAEDEN,
  mal,
  reihe,
  SPROSSEN,
  schlot,
  sockel,
  teil,
  tor,
  traufhaus,
  tuer,
  turm,
  zier,
} from "../katalog/kurzformen.ts";
import { INDUSTRIE_ZONEN } from "../katalog/listen.ts";
import { SANDSTEINBOGEN, SANDSTEINGEWAENDE } from "../katalog/werkstein.ts";
import { FACHWERKFARBEN, MIT_HOHENZOLLERN, STUBENSANDSTEIN, WERKSTEIN } from "./bauweise.ts";

/**
 * Three forms per entry again match varianten in order. Parts are placed by hand, so widening one
 * means moving those after it: the cement towers stand at 16, 21.4 and 26.8, each 5.4 wide, and
 * the shed follows at 32.2. A dachreiter's u is its middle, half the house width, as with 13 on a
 * 26 wide hall. Heights v start at the ground: the knitwear mill's kamin at 7 begins just under
 * the eaves at 0.4 + 3.6 + 3.4 = 7.4. Colours in farben apply to the whole entry, so "dach" gives
 * all cement works roofs the same dusty grey.
 */
export const WERKE = baueBautypen([
  {
    name: "alb_trikotfabrik",
    titel: "Trikotfabrik der Alb",
    vorbild: "Helle Säle für Rundstühle und Näherinnen.",
    varianten:
      "Traufständig, verputzt, mit Schlot; traufständig, verputzt, mit Dachreiter; traufständig, verputzt, mit Anbau.",
    rolle: "fabrik",
    gegenden: MIT_HOHENZOLLERN,
    zonen: [...INDUSTRIE_ZONEN, "stadt_rand"],
    landschaft: ["alb", "norden", "baar", "schwarzwald"],
    gewicht: 1,
    hoch: 0.789,
    farben: { wand: ["#e8e0cc", "#ece6d8", "#e2d8c0"], stein: ["#cfc4ac", "#c8bca2"], ziegel: ["#a3573f", "#9c4e38"] },
    formen: [
      [
        traufhaus(0, 28, [
          sockel(0.5),
          geschoss(3.8, "putz", fenster(11, 1.4, 2), tuer(13.2, 1.6, 2.6)),
          geschoss(3.6, "putz", fenster(11, 1.4, 2)),
          geschoss(3.6, "putz", fenster(11, 1.4, 2), GESIMS),
          dach("sattel", 3.6, "biber", { gauben: [5, 14, 23], gaubeArt: "schlepp" }),
        ]),
        traufhaus(28, 6, [
          sockel(0.4),
          geschoss(4.6, "backstein", fenster(2, 1.2, 2.2, "stich")),
          dach("sattel", 1.8, "pappe"),
        ]),
        schlot(34, 2.2, 28),
      ],
      [
        traufhaus(0, 11, [
          sockel(0.5),
          geschoss(3.8, "putz", fenster(4, 1.4, 2), achstuer(1, 1.5, 2.6)),
          mal(2, geschoss(3.6, "putz", fenster(4, 1.4, 2))),
          geschoss(3.4, "putz", fenster(4, 1.3, 1.9), GESIMS),
          dach("walm", 3.6, "biber"),
          zier("dachreiter", { u: 5.5, w: 1.8, h: 2, helm: "zelt", helmH: 2, helmFarbe: "dach" }),
        ]),
        traufhaus(11, 22, [
          sockel(0.4),
          geschoss(5, "putz", fenster(8, 1.6, 2.6, "stich")),
          dach("shed", 3.4, { n: 5, farbe: "#4a4844" }),
        ]),
      ],
      [
        giebelhaus(0, 9, [
          sockel(0.5),
          geschoss(2.8, "putz", fenster(3, 0.85, 1.1, LAEDEN), achstuer(1, 1, 2.2)),
          geschoss(2.6, MANN, fenster(3, 0.8, 1.05)),
          dach("sattel", 7, "biber"),
          giebel(MANN, reihe(2, 0.65, 0.85, 2.4)),
        ]),
        traufhaus(9, 15, [
          sockel(0.4),
          geschoss(3.6, "putz", fenster(7, 1.3, 1.9), tuer(0.6, 1.2, 2.4)),
          geschoss(3.4, "putz", fenster(7, 1.3, 1.8)),
          dach("sattel", 3.4, "biber"),
          zier("kamin", { u: 13.2, v: 7, w: 0.9, h: 4.5 }),
        ]),
      ],
    ],
  },
  {
    name: "esslinger_maschinenfabrik",
    titel: "Württembergische Maschinenfabrik",
    vorbild: "Backsteinhallen im Neckar- und Filstal.",
    varianten:
      "Traufständig, aus Backstein, mit Schlot; giebelständig, aus Backstein, mit Schlot; traufständig, aus Backstein, mit Anbau.",
    rolle: "fabrik",
    gegenden: ["Württemberg"],
    zonen: INDUSTRIE_ZONEN,
    landschaft: ["norden", "alb"],
    gewicht: 0.8,
    hoch: 1.053,
    farben: { sandstein: STUBENSANDSTEIN, stein: WERKSTEIN, ziegel: ["#a3573f", "#9c4e38", "#a8604a"] },
    formen: [
      [
        traufhaus(0, 12, [
          sockel(0.8, "quader"),
          geschoss(4.2, "sandstein", fenster(4, 1.3, 2.4, "rund"), achstuer(1, 1.6, 3, "rundtuer")),
          geschoss(3.8, "sandstein", fenster(4, 1.2, 2.2, "rund"), GESIMS),
          dach("walm", 4, "schiefer"),
          zier("dachreiter", { u: 6, w: 2, h: 2.6, helm: "zelt", helmH: 2.6, stoff: "sandstein" }),
        ]),
        traufhaus(12, 26, [
          sockel(0.5),
          geschoss(9, "backstein", fenster(7, 2, 5, "rund", SANDSTEINGEWAENDE, SPROSSEN, { v: 2 })),
          dach("sattel", 4.4, "schiefer"),
          zier("band", { v: 8.6, h: 0.4, farbe: "sandstein" }),
          zier("dachreiter", { u: 13, w: 18, h: 1.5, helm: "sattel", helmH: 1.2, v: 11.6 }),
        ]),
        schlot(38.6, 3, 42),
      ],
      [
        giebelhaus(0, 16, [
          sockel(0.5),
          geschoss(
            10,
            "backstein",
            fenster(3, 2, 5.2, "rund", SANDSTEINGEWAENDE, SPROSSEN, { v: 3 }),
            tor(6, 4, 5.6, "rundtor", SANDSTEINBOGEN),
          ),
          dach("sattel", 6, "schiefer"),
          giebel("backstein", reihe(1, 2.6, 2.2, "rund")),
        ]),
        giebelhaus(16, 16, [
          sockel(0.5),
          geschoss(
            10,
            "backstein",
            fenster(3, 2, 5.2, "rund", SANDSTEINGEWAENDE, SPROSSEN, { v: 3 }),
            tor(6, 4, 5.6, "rundtor", SANDSTEINBOGEN),
          ),
          dach("sattel", 6, "schiefer"),
          giebel("backstein", reihe(1, 2.6, 2.2, "rund")),
        ]),
        schlot(32.4, 2.8, 38),
      ],
      [
        traufhaus(0, 20, [
          sockel(0.5),
          geschoss(4.2, "backstein", fenster(7, 1.4, 2.4, "stich"), achstuer(3, 1.6, 2.8)),
          geschoss(4, "backstein", fenster(7, 1.4, 2.3, "stich")),
          geschoss(3.8, "backstein", fenster(7, 1.3, 2.2, "stich"), { gesims: "sandstein" }),
          dach("sattel", 3.6, "schiefer"),
        ]),
        traufhaus(20, 20, [
          sockel(0.4),
          geschoss(6.4, "backstein", fenster(6, 1.8, 3.4, "stich"), tor(8, 4, 4.6, "schiebe")),
          dach("shed", 3.4, { n: 5, farbe: "#4a4844" }),
        ]),
      ],
    ],
  },
  {
    name: "alb_zementwerk",
    titel: "Zementwerk",
    vorbild: "Schachtöfen und Mühlen, grau vom eigenen Staub.",
    varianten:
      "Traufständig, aus Brettern, mit Schlot; traufständig, verputzt, mit Turm; traufständig, verputzt, mit Schlot.",
    rolle: "fabrik",
    gegenden: MIT_HOHENZOLLERN,
    zonen: INDUSTRIE_ZONEN,
    landschaft: ["alb", "norden"],
    gewicht: 0.5,
    hoch: 0.972,
    farben: {
      wand: ["#c9c6bd", "#bdb9ae", "#c4c0b5"],
      ziegel: ["#9c6a58", "#94705f"],
      dach: ["#8a8780", "#7f7c75"],
      sandstein: ["#c2bcae", "#bab4a6"],
      stein: ["#bdb8ac"],
    },
    formen: [
      [
        schlot(3, 3.2, 17),
        schlot(9, 3.2, 17),
        schlot(15, 3.2, 17),
        schlot(21, 3.2, 17),
        traufhaus(0, 27, [
          sockel(0.4),
          geschoss(5.4, "putz", fenster(7, 1.2, 1.8, "stich"), tor(11.6, 3.4, 3.8)),
          geschoss(3.6, "bretter", fenster(9, 1, 1, "luke")),
          dach("sattel", 3, "pappe", { farbe: "dach" }),
        ]),
        schlot(27.4, 3, 40),
        traufhaus(31, 9, [
          sockel(0.4),
          geschoss(4, "putz", fenster(3, 1.2, 1.8)),
          dach("sattel", 2.4, "pappe", { farbe: "dach" }),
        ]),
      ],
      [
        traufhaus(0, 16, [
          sockel(0.4),
          geschoss(4.2, "putz", fenster(4, 1.2, 1.8), tor(6.4, 3.2, 3.4, "schiebe")),
          geschoss(3.6, "putz", fenster(6, 1.1, 1.6)),
          dach("sattel", 3.4, "pappe", { farbe: "dach" }),
        ]),
        turm(16, 5.4, 20, "putz", { helm: "kegel", helmH: 2, helmFarbe: "dach", schall: false, gesims: "wand" }),
        turm(21.4, 5.4, 20, "putz", { helm: "kegel", helmH: 2, helmFarbe: "dach", schall: false, gesims: "wand" }),
        turm(26.8, 5.4, 20, "putz", { helm: "kegel", helmH: 2, helmFarbe: "dach", schall: false, gesims: "wand" }),
        traufhaus(32.2, 6, [
          sockel(0.4),
          geschoss(4.4, "bretter", tor(1.2, 3.4, 3.4)),
          dach("sattel", 2, "pappe", { farbe: "dach" }),
        ]),
      ],
      [
        teil("bruchwand", 18, 24, { h: 18, farbe: "#d6d0bf" }),
        traufhaus(0, 14, [
          sockel(0.4),
          geschoss(4.2, "putz", fenster(4, 1.3, 2), achstuer(1, 1.4, 2.6)),
          mal(2, geschoss(3.8, "putz", fenster(4, 1.3, 2))),
          geschoss(3.6, "putz", fenster(4, 1.2, 1.8)),
          dach("sattel", 3.6, "pappe", { farbe: "dach" }),
        ]),
        schlot(13.2, 3.2, 17),
        traufhaus(14, 10, [
          sockel(0.4),
          geschoss(5, "putz", fenster(3, 1.2, 1.8, "stich"), tor(5.6, 3, 3.6)),
          dach("sattel", 2.6, "pappe", { farbe: "dach" }),
        ]),
        schlot(24.4, 2.6, 34),
      ],
    ],
  },
  {
    name: "wuerttembergische_saline",
    titel: "Württembergische Saline",
    vorbild: "Bohrhaus und Siedehallen am oberen und unteren Neckar.",
    varianten:
      "Traufständig, verputzt, mit Dachreiter; traufständig, verputzt, mit Dachreiter; traufständig, verputzt, mit Wasserrad.",
    rolle: "fabrik",
    gegenden: MIT_HOHENZOLLERN,
    zonen: [...INDUSTRIE_ZONEN, "ufer"],
    landschaft: ["hohenlohe", "baar", "norden"],
    gewicht: 0.3,
    hoch: 0.522,
    farben: { wand: ["#e6dcc6", "#ddd2bc"], ...FACHWERKFARBEN, holz: ["#6b4f36", "#5d4630"] },
    formen: [
      [
        teil("bohrturm", 0, 6, { h: 18, schale: 5 }),
        traufhaus(6.6, 26, [
          sockel(0.5),
          geschoss(5.2, "putz", fenster(8, 1.2, 2.2), tor(11.4, 3.2, 3.4, "rundtor")),
          dach("sattel", 5.6, "biber"),
          zier("dachreiter", { u: 13, w: 20, h: 1.4, helm: "sattel", helmH: 1.2, helmFarbe: "dach" }),
          zier("kamin", { u: 5, v: 9.4, w: 0.9, h: 4.6 }),
          zier("kamin", { u: 21, v: 9.4, w: 0.9, h: 4.6 }),
        ]),
      ],
      [
        traufhaus(0, 20, [
          sockel(0.5),
          geschoss(5.2, "putz", fenster(6, 1.2, 2.2)),
          dach("sattel", 5.6, "biber"),
          zier("dachreiter", { u: 10, w: 15, h: 1.4, helm: "sattel", helmH: 1.2, helmFarbe: "dach" }),
          zier("kamin", { u: 4, v: 9.4, w: 0.9, h: 4.6 }),
        ]),
        traufhaus(20, 15, [
          sockel(0.5),
          geschoss(3.6, "bruchstein", tor(5.6, 3.6, 3.2)),
          geschoss(2.8, STREBEN, fenster(6, 0.8, 0.8, "luke")),
          dach("sattel", 5.4, "biber"),
        ]),
      ],
      [
        giebelhaus(0, 12, [
          sockel(0.5),
          geschoss(4, "bruchstein", fenster(3, 1.1, 1.8, "rund"), achstuer(1, 1.3, 2.6, "rundtuer")),
          geschoss(3.2, "putz", fenster(3, 1, 1.4)),
          dach("sattel", 6, "biber"),
          giebel("putz", reihe(1, 0.9, 1.1)),
        ]),
        teil("wasserrad", 12, 7),
        traufhaus(19, 20, [
          sockel(0.5),
          geschoss(5.2, "putz", fenster(6, 1.2, 2.2)),
          dach("sattel", 5.6, "biber"),
          zier("dachreiter", { u: 10, w: 15, h: 1.4, helm: "sattel", helmH: 1.2, helmFarbe: "dach" }),
        ]),
      ],
    ],
  },
]);
