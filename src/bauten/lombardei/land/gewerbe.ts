// Spinnereien, Ziegelei, Kornspeicher und Schleuse.
import {
  achstuer,
  dach,
  fenster,
  GESIMS,
  GEWAENDE,
  geschoss,
  giebel,
  giebelhaus,
  mal,
  mauer,
  reihe,
  schlot,
  sockel,
  teil,
  tor,
  traufhaus,
  tuer,
  turm,
  turmfenster,
  zier,
} from "../../katalog/kurzformen.ts";
import { COPPO_DACH, PERSIANE, vrEintraege } from "../../katalog/regionalfarben.ts";
import { LOMBARDEI_FARBEN } from "./bauweise.ts";

/** Der Treppenturm der Spinnerei verdeckt diese Achsen. */
const HINTER_DEM_TURM = { ohne: [12, 13] };

/**
 * The chamber wall is pinned to u = 0 and only its length varies, so whatever stands beside it has
 * to start at that same length. In the first lock form the chamber is 12 long and the keeper's
 * house begins at 12; lengthening one without moving the other makes them overlap or leaves a gap.
 * Gates are placed separately and are not checked against w: with w = 12 the last gate covers 9 to
 * 9.5, with w = 20 it covers 17 to 17.5, both still inside the wall.
 */
const schleusenkammer = (w: number) => mauer(0, w, 1.4, "quader", { deckel: "stein" });
/**
 * Width and height are fixed at 0.5 and 2.6, so a gate stands 1.2 above the 1.4 of the chamber
 * wall, and callers choose only the position. The double lock passes this function straight to
 * map, which also hands over the index and the array. Both are dropped because there is just one
 * parameter; a second optional parameter would silently receive 0, 1 and 2 as its value. The
 * positions 2, 9.5 and 17 lie 7.5 apart, which gives the two equal chambers of that form.
 */
const schleusentor = (u: number) => mauer(u, 0.5, 2.6, "bretter", { deckel: "holz" });
/**
 * The beam hangs at v = 2.8, which is 0.2 above the 2.6 of a gate, so raising the gates means
 * raising this value too. Callers start it 0.2 to the right of a gate's left edge, still within
 * the gate's 0.5: the gate at 3 has its beam from 3.2 to 6.8, the gate at 2 from 2.2 to 5.6, and
 * the gate at 9.5 from 9.7 to 13.1. The beam does not look up its gate, so the two calls must be
 * moved together. The last gate of the double lock, at 17, has no beam.
 */
const drehbaum = (u: number, w: number) => teil("ausleger", u, w, { v: 2.8 });

/**
 * The parts of varianten, split at the semicolons, follow formen one by one, so reordering forms
 * means reordering that text. A form is either a single house or an array of parts sharing one
 * horizontal axis. Hidden window axes depend on such positions: the first cotton mill's tower
 * covers 39 to 44, the right end of a 44 wide front, and ohne counts from 0, so 12 and 13 are the
 * last two of 14 axes. In the second mill the hall starts at 6 while the gabled house reaches 8,
 * hence ohne: [0]. Changing widths or axis counts means recalculating these lists.
 */
export const GEWERBE = vrEintraege([
  {
    name: "cotonificio",
    titel: "Baumwollspinnerei (Cotonificio)",
    vorbild: "Baumwollspinnerei an Olona oder Adda.",
    varianten:
      "Traufständig, aus Backstein, mit Schlot; traufständig, aus Backstein, mit Schlot; traufständig, aus Backstein, mit Schlot.",
    rolle: "fabrik",
    gegenden: ["Lombardei"],
    zonen: ["industrie_leicht", "industrie_schwer", "ufer"],
    hoch: 0.857,
    farben: LOMBARDEI_FARBEN,
    formen: [
      [
        schlot(48, 2.6, 42),
        traufhaus(0, 44, [
          sockel(0.3),
          geschoss(4.6, "backstein", fenster(14, 1.3, 2.4, "rund", GEWAENDE, HINTER_DEM_TURM), tor(19, 2.8, 4.3)),
          geschoss(4.2, "backstein", fenster(14, 1.3, 2.2, "rund", GEWAENDE, HINTER_DEM_TURM)),
          geschoss(4, "backstein", fenster(14, 1.3, 2.1, "rund", GEWAENDE, HINTER_DEM_TURM)),
          dach("flach", 0.6),
          zier("lisenen", { u: [0, 15.4, 24.9], farbe: "ziegel" }),
          zier("zahnfries", { v: 12.2 }),
        ]),
        turm(39, 5, 18, "backstein", {
          helm: "zinnen",
          helmH: 1.2,
          helmFarbe: "ziegel",
          schall: false,
          fenster: turmfenster([1.4, 5.6, 9.8], 1.2, 1.8, "rund"),
        }),
      ],
      [
        schlot(29.8, 2.4, 38),
        traufhaus(6, 44, [
          sockel(0.3),
          geschoss(5, "backstein", fenster(12, 1.5, 2.5, "stich", GEWAENDE, { ohne: [0] })),
          dach("shed", 3.4, "pappe"),
        ]),
        giebelhaus(0, 8, [
          sockel(0.3),
          geschoss(4, "putz", fenster(3, 1.3, 2.1, "palazzo"), achstuer(1, 1.2, 2.6)),
          geschoss(3.6, "putz", fenster(3, 1.3, 1.9, "palazzo", { verdachung: "dreieck" })),
          dach("sattel", 2.4, COPPO_DACH),
          giebel("putz", reihe(1, 0.7, 0.9)),
        ]),
      ],
      [
        schlot(24.1, 2.6, 40),
        traufhaus(0, 36, [
          sockel(0.3),
          geschoss(4.4, "backstein", fenster(12, 1.3, 2.3, "stich", GEWAENDE), tor(15.1, 2.8, 4.1)),
          geschoss(4, "backstein", fenster(12, 1.3, 2.1, "stich", GEWAENDE)),
          dach("sattel", 3.2, "pappe", { ueber: 0.8 }),
        ]),
        turm(36, 5, 20, "backstein", {
          helm: "flach",
          helmH: 0.3,
          schall: false,
          fenster: turmfenster([1.4, 5.6, 9.8], 1.2, 1.8, "rund"),
        }),
      ],
    ],
  },
  {
    name: "filanda",
    titel: "Seidenspinnerei (Filanda)",
    vorbild: "Fabrik, in der die Kokons abgehaspelt werden.",
    varianten:
      "Traufständig, verputzt, mit Schlot; traufständig, verputzt, mit Wasserrad; traufständig, aus Backstein, mit Schlot.",
    rolle: "fabrik",
    gegenden: ["Lombardei", "Tessin"],
    zonen: ["industrie_leicht", "dorf_rand", "stadt_rand", "ufer"],
    hoch: 0.698,
    farben: { wand: ["#e6d4b0", "#e2c8a0", "#e8dcc4"] },
    formen: [
      [
        schlot(34, 1.8, 26),
        traufhaus(0, 32, [
          sockel(0.3),
          geschoss(4.6, "putz", fenster(13, 1.25, 2.4, "stich", GEWAENDE), tor(14.6, 2.8, 4.3, "rundtor")),
          geschoss(3, "putz", fenster(13, 1.25, 1.6, "stich", GEWAENDE)),
          dach("sattel", 2.6, COPPO_DACH, { ueber: 0.8 }),
        ]),
      ],
      [
        traufhaus(0, 30, [
          sockel(0.3),
          geschoss(4, "putz", fenster(11, 1.3, 2.1, GEWAENDE), tor(13.6, 2.8, 3.7, "rundtor")),
          geschoss(3.6, "putz", fenster(11, 1.3, 1.9, GEWAENDE)),
          geschoss(3.4, "putz", fenster(11, 1.3, 1.8, GEWAENDE)),
          dach("sattel", 2.8, COPPO_DACH, { ueber: 0.8 }),
        ]),
        teil("wasserrad", 30, 4.4),
      ],
      [
        schlot(22.7, 1.8, 24),
        traufhaus(0, 26, [
          sockel(0.3),
          geschoss(4.6, "backstein", fenster(10, 1.25, 2.3, "stich", GEWAENDE)),
          dach("sattel", 2.4, COPPO_DACH, { ueber: 0.8 }),
        ]),
        traufhaus(26, 12, [
          sockel(0.3),
          geschoss(3.8, "putz", fenster(4, 1.3, 2, "palazzo"), tor(3.1, 2.8, 3.5, "rundtor")),
          geschoss(3.6, "putz", fenster(4, 1.3, 1.9, "palazzo", { verdachung: "dreieck" }), GESIMS),
          dach("walm", 2.6, COPPO_DACH, { ueber: 0.8 }),
        ]),
      ],
    ],
  },
  {
    name: "fornace_quarnow",
    titel: "Ziegelei mit Ringofen (Fornace)",
    vorbild: "Ringofen mit Trockenboden.",
    varianten:
      "Traufständig, aus Brettern, mit Schlot; traufständig, aus Brettern, mit Schlot; traufständig, aus Brettern, mit Schlot.",
    rolle: "fabrik",
    gegenden: ["Lombardei"],
    zonen: ["industrie_leicht", "feld_offen", "feld_hecken", "dorf_rand"],
    hoch: 0.875,
    farben: LOMBARDEI_FARBEN,
    formen: [
      [
        schlot(21, 2.6, 36),
        traufhaus(0, 36, [
          geschoss(3.4, "backstein"),
          geschoss(2.6, "bretter"),
          dach("sattel", 2.6, COPPO_DACH, { ueber: 0.8 }),
          zier("arkaden", { h: 2, n: 12, w: 1.4 }),
        ]),
      ],
      [
        schlot(22.4, 2.4, 32),
        traufhaus(0, 22, [
          geschoss(3.4, "backstein"),
          geschoss(2.4, "bretter"),
          dach("sattel", 2.4, COPPO_DACH, { ueber: 0.8 }),
          zier("arkaden", { h: 2, n: 7, w: 1.4 }),
        ]),
        traufhaus(22, 16, [
          geschoss(3.6, "bretter"),
          dach("sattel", 1.8, COPPO_DACH, { ueber: 0.8 }),
          zier("arkaden", { h: 3.1, n: 5, flach: true }),
        ]),
      ],
      [
        schlot(12.8, 2.4, 32),
        schlot(26.8, 2.4, 30),
        traufhaus(0, 42, [
          geschoss(3.4, "backstein"),
          geschoss(2.6, "bretter"),
          dach("sattel", 2.6, COPPO_DACH, { ueber: 0.8 }),
          zier("arkaden", { h: 2, n: 14, w: 1.4 }),
        ]),
      ],
    ],
  },
  {
    name: "lombardischer_kornspeicher",
    titel: "Getreide- und Reisspeicher",
    vorbild: "Speicher für Mais und Reis.",
    varianten: "Traufständig, aus Backstein; giebelständig, verputzt; traufständig, aus Backstein.",
    rolle: "lager",
    gegenden: ["Lombardei", "Tessin"],
    zonen: ["industrie_leicht", "stadt_rand", "dorf_rand", "stadtufer", "ufer"],
    hoch: 0.607,
    farben: LOMBARDEI_FARBEN,
    formen: [
      traufhaus(0, 14, [
        sockel(0.3),
        geschoss(3.6, "backstein", fenster(6, 0.7, 0.8, "stich"), tor(4.4, 2.8, 3.3, "schiebe")),
        mal(2, geschoss(3, "backstein", fenster(6, 0.7, 0.8, "stich"))),
        dach("sattel", 2.6, COPPO_DACH, { ueber: 0.8 }),
      ]),
      [
        giebelhaus(0, 10, [
          geschoss(3.6, "putz", tor(3.4, 3.2, 3.3, "schiebe")),
          mal(2, geschoss(3, "putz")),
          dach("sattel", 3, COPPO_DACH),
          giebel("putz", "luke"),
        ]),
        teil("ausleger", 7, 3, { v: 8.4 }),
      ],
      traufhaus(0, 22, [
        sockel(0.3),
        geschoss(4.4, "backstein", fenster(8, 1.3, 2.2, "stich", GEWAENDE), tor([3.9, 14.9], 3.2, 4.1, "schiebe")),
        dach("sattel", 3, COPPO_DACH, { ueber: 0.8 }),
        zier("band", { v: 3.7, h: 0.3 }),
      ]),
    ],
  },
  {
    name: "naviglio_schleuse",
    titel: "Schleuse am Naviglio (Conca)",
    vorbild: "Kammerschleuse an einem der Mailänder Kanäle.",
    varianten: "Mit Wärterhaus; Becken mit Brückenbogen; Doppelschleuse.",
    rolle: "ufer",
    gegenden: ["Lombardei"],
    zonen: ["ufer", "stadtufer", "feld_offen", "dorf_rand"],
    hoch: 0.413,
    farben: { ...LOMBARDEI_FARBEN, holz: ["#5d4630", "#4e3c2a"] },
    formen: [
      [
        schleusenkammer(12),
        schleusentor(3),
        schleusentor(9),
        drehbaum(3.2, 3.6),
        traufhaus(12, 6.5, [
          sockel(0.3),
          geschoss(3, "putz", fenster(2, 0.8, 1.2, PERSIANE), tuer(2.8, 1, 2.2)),
          geschoss(2.6, "putz", fenster(2, 0.8, 1.1, PERSIANE)),
          dach("sattel", 1.8, COPPO_DACH, { ueber: 0.6 }),
        ]),
      ],
      [
        traufhaus(0, 14, [
          geschoss(1.6, "quader"),
          zier("arkaden", { h: 1.4, n: 1, w: 5, innen: "#4a5a66" }),
          zier("band", { v: 1.6, h: 0.3 }),
        ]),
        giebelhaus(14, 6, [
          sockel(0.3),
          geschoss(3, "backstein", fenster(1, 0.8, 1.2), tuer(3.6, 1, 2.2)),
          geschoss(2.6, "backstein", fenster(2, 0.8, 1.1)),
          dach("sattel", 2, COPPO_DACH),
        ]),
      ],
      [schleusenkammer(20), ...[2, 9.5, 17].map(schleusentor), drehbaum(2.2, 3.4), drehbaum(9.7, 3.4)],
    ],
  },
]);
