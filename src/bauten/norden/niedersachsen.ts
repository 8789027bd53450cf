// Niedersachsen und Geest: das Hallenhaus und seine Verwandten.
import { baueBautypen } from "../../zeichnen/teile/vorlage.ts";
import {
  ENG,
  K_STREBEN,
  K_STREBEN_AUSGEMAUERT,
  KREUZE,
  KREUZE_AUSGEMAUERT,
  KREUZE_MIT_RAUTEN_AUSGEMAUERT,
  STREBEN,
  STREBEN_AUSGEMAUERT,
} from "../katalog/fachwerke.ts";
import {
  achstuer,
  dach,
  fachwerk,
  fenster,
  GURT,
  geschoss,
  giebel,
  giebelhaus,
  LAEDEN,
  putz,
  reihe,
  sockel,
  teil,
  tor,
  traufhaus,
  tuer,
  turm,
  VORKRAGEND,
  zier,
} from "../katalog/kurzformen.ts";
import {
  DORF_FELD_ZONEN,
  DORFRAND_ZONEN,
  INNENSTADT_ZONEN,
  NIEDERDEUTSCHE_LAENDER,
  STADT_ZONEN,
} from "../katalog/listen.ts";
import { WEISSE_GEWAENDE } from "../katalog/werkstein.ts";

/**
 * Regions shared by five entries directly: heidehof, treppenspeicher, heideschafstall, heidekirche
 * and bienenzaun. The town house celler_fachwerkhaus spreads the list into a new array and appends
 * "Lippe", which leaves this one untouched; pushing the extra name here would bring Lippe to the
 * sheepfolds and bee shelters as well. The Ackerbürgerhaus names the same three regions in its own
 * literal, in another order, so it does not follow a change made here. The names are plain
 * strings, and the same spelling is used across both tables, so a new region should be written
 * exactly as the other entries write it.
 */
const HEIDE_LAENDER = ["Hannover", "Braunschweig", "Provinz Sachsen"];
/**
 * Timber shades, used through HALLENHAUS_FARBEN and also directly by the bakehouse, the watermill
 * and the Ackerbürgerhaus, which need no tor list or combine the timbers with a gefach list. Other
 * entries repeat some values as literals: celler_fachwerkhaus has all four in a different order,
 * heidehof and treppenspeicher have the first two, and the Rundling house has the first and the
 * last. Those copies stay as they are when this list changes, so a new timber tone for the whole
 * region means editing them too. The array is shared by reference; derive a variant with a spread
 * instead of changing it in place.
 */
const HALLENHAUS_BALKEN = ["#3b2d22", "#4a3526", "#2e2620", "#5a2a22"];
/**
 * Colours for the large gates, filed under the palette key tor, whereas the brick houses of the
 * marsh table use tuer. HALLENHAUS_FARBEN takes the list for the three standard farmhouses. The
 * Heidehof and the Rundling house use it directly because each brings its own timber list and one
 * further key, gefach in the first and ziegel in the second. Adding or removing a shade thus
 * affects five entries, all of them with at least one "grootdoer" gate among their forms. The
 * array object is the same in all five, so it must not be changed in place.
 */
const HALLENHAUS_TORE = ["#3f6a4a", "#2f5a3a", "#6d3a2c", "#2f5a7a"];
/**
 * Common palette of niedersaechsisches_hallenhaus, vierstaenderhaus and heuerhaus, held as one
 * shared object. It sets timbers and gates only; there is no gefach or ziegel list, although these
 * entries also contain plastered panels, brick infill and, in the third Vierständerhaus, walls of
 * plain brick. An entry that wants its own shades for those should build a separate object from
 * the two arrays, as the Rundling house does with HALLENHAUS_TORE, since a key added here would
 * reach all three. The line has to stay below both arrays: it reads them at load, and a const read
 * before its initialisation throws.
 */
const HALLENHAUS_FARBEN = { balken: HALLENHAUS_BALKEN, tor: HALLENHAUS_TORE };
/**
 * Wall of the bee shelter, a plaster with its colour given on the spot, unlike the plain "putz" of
 * the Ackerbürgerhaus. The farben of bienenzaun list only holz, so this wall tone is changed here
 * and not in the entry. All four storeys of the three forms use the same value, the third form
 * having two of them stacked. That keeps both rows of hives in front of one continuous dark
 * ground; a separate colour for one storey would show as a band between the rows.
 */
const DUNKLE_RUECKWAND = putz("#3a3128");
/**
 * Turns ordinary windows into straw hives: fenster spreads them along the wall, and this option
 * object gives them shape and rim. The height above the storey floor comes in a second object
 * because it varies. In the low storey of the third form a hive runs from 0.25 to 0.25 + 0.55 =
 * 0.8 and must fit below 1; in the one above it runs from 0.3 to 0.85, below 1.1. The counts
 * follow the length, six on 6 and four on 4, so a longer shelter needs a higher count. The const
 * assertion keeps the strings as literal types instead of widening them to string.
 */
const BIENENKORB = { art: "rundluke", gewaende: "stroh", dunkel: true } as const;

/**
 * Each entry offers three formen, described by varianten in the same order. In compound forms the
 * neighbour starts where the first part ends: the mill is 11 wide and its wheel begins at 11, the
 * church tower is 5.5 wide and its nave begins at 5.5. Widening the first part without moving the
 * second makes them overlap. Gates are centred by hand: tor(4.7, 3.6, 3.6) on a front of 13 has
 * its middle at 4.7 + 1.8 = 6.5. Storeys are listed from the ground up, with VORKRAGEND only on
 * upper ones, since it needs a storey below to project over.
 */
export const DE_NIEDERSACHSEN = baueBautypen([
  {
    name: "niedersaechsisches_hallenhaus",
    titel: "Niederdeutsches Hallenhaus",
    vorbild: "Zweiständerhaus mit der großen Tür im Wirtschaftsgiebel.",
    varianten:
      "Giebelständig, in Fachwerk, mit Krüppelwalm; giebelständig, in Fachwerk; traufständig, in Fachwerk, mit Walmdach.",
    rolle: "hof",
    gegenden: NIEDERDEUTSCHE_LAENDER,
    zonen: DORF_FELD_ZONEN,
    gewicht: 2,
    hoch: 0.619,
    farben: HALLENHAUS_FARBEN,
    formen: [
      giebelhaus(0, 13, [
        sockel(0.4),
        geschoss(4, K_STREBEN_AUSGEMAUERT, fenster([1.3, 11.7], 0.85, 1), tor(4.7, 3.6, 3.6, "grootdoer")),
        dach("krueppel", 9, "reet", { walmAb: 0.72 }),
        giebel(fachwerk("streben", "backstein", { feld: 1.4 }), reihe(2, 0.7, 0.8, 3.2), "uhlenloch", "pferde"),
      ]),
      giebelhaus(0, 12.5, [
        sockel(0.4),
        geschoss(4, fachwerk("streben", "wand"), fenster([1.2, 11.3], 0.85, 1), tor(4.5, 3.5, 3.6, "grootdoer")),
        geschoss(2, fachwerk("streben", "wand"), VORKRAGEND),
        dach("sattel", 7, "hohl"),
        giebel("bretter", "luke", "pferde"),
      ]),
      traufhaus(0, 24, [
        sockel(0.4),
        geschoss(3, K_STREBEN_AUSGEMAUERT, fenster([1.4, 3, 4.6, 10, 14, 18, 21], 0.85, 1), tuer(6.4, 1, 2.2, "stall")),
        dach("walm", 8, "reet", { walm: 4, kamine: [3] }),
      ]),
    ],
  },
  {
    name: "vierstaenderhaus",
    titel: "Vierständerhaus",
    vorbild: "Breites Hallenhaus mit Stalltüren neben dem Tor.",
    varianten:
      "Giebelständig, in Fachwerk, mit Krüppelwalm; giebelständig, in Fachwerk, mit Walmdach; giebelständig, aus Backstein, mit Krüppelwalm.",
    rolle: "hof",
    gegenden: ["Schleswig-Holstein", "Oldenburg", "Hannover", "Mecklenburg", "Lübeck"],
    zonen: DORF_FELD_ZONEN,
    hoch: 0.856,
    farben: HALLENHAUS_FARBEN,
    formen: [
      giebelhaus(0, 17, [
        sockel(0.3),
        geschoss(3.6, K_STREBEN_AUSGEMAUERT, tor(6.6, 3.8, 3.4, "grootdoer"), tor([2.2, 13.6], 1.2, 2.1, "stall")),
        dach("krueppel", 10, "reet", { walmAb: 0.74 }),
        giebel(fachwerk("streben", "backstein", { feld: 1.5 }), "uhlenloch", "pferde"),
      ]),
      giebelhaus(0, 17, [
        sockel(0.3),
        geschoss(3.2, fachwerk("k", "wand"), fenster([2.2, 14.8], 0.8, 0.9), tor(6.6, 3.8, 3.1, "grootdoer")),
        dach("walm", 10, "reet"),
      ]),
      giebelhaus(0, 16, [
        sockel(0.5),
        geschoss(3.2, "backstein", fenster(6, 0.9, 1.3, WEISSE_GEWAENDE), achstuer(3, 1.1, 2.4)),
        dach("krueppel", 9.6, "reet", { walmAb: 0.72 }),
        giebel("backstein", reihe(3, 0.8, 1, 2.4), "uhlenloch"),
      ]),
    ],
  },
  {
    name: "heidehof",
    titel: "Heidehof",
    vorbild: "Eichenfachwerk mit weißen Lehmgefachen unter tiefem Dach.",
    varianten:
      "Giebelständig, in Fachwerk, mit Krüppelwalm; giebelständig, in Fachwerk, mit Walmdach; traufständig, in Fachwerk, mit Walmdach.",
    rolle: "hof",
    gegenden: HEIDE_LAENDER,
    zonen: [...DORFRAND_ZONEN, "wald_licht"],
    hoch: 0.59,
    farben: { balken: ["#3b2d22", "#4a3526"], gefach: ["#efe9dc", "#e8dfcc"], tor: HALLENHAUS_TORE },
    formen: [
      giebelhaus(0, 12, [
        geschoss(3.6, STREBEN, fenster([1.2, 10.8], 0.8, 0.9), tor(4.3, 3.4, 3.3, "grootdoer")),
        dach("krueppel", 8.5, "reet", { walmAb: 0.68 }),
        giebel("bretter", "luke", "pferde"),
      ]),
      giebelhaus(0, 12, [geschoss(2.8, STREBEN, fenster(5, 0.8, 1), achstuer(2, 1.1, 2.1)), dach("walm", 8.5, "reet")]),
      traufhaus(0, 22, [
        geschoss(2.6, ENG, fenster([1.4, 2.9, 4.4, 15, 19], 0.8, 0.95), tuer(9, 1, 2.1)),
        dach("walm", 7.8, "reet", { walm: 4 }),
      ]),
    ],
  },
  {
    name: "treppenspeicher",
    titel: "Treppenspeicher",
    vorbild: "Kleiner Speicher auf Findlingen mit Außentreppe.",
    varianten:
      "Giebelständig, aus Brettern, mit Freitreppe; giebelständig, aus Brettern, mit Krüppelwalm; traufständig, in Fachwerk, mit Walmdach.",
    rolle: "nebenbau",
    gegenden: HEIDE_LAENDER,
    zonen: DORFRAND_ZONEN,
    gewicht: 0.8,
    hoch: 1.445,
    farben: { balken: ["#3b2d22", "#4a3526"], holz: ["#5a4532", "#4a3a2c"] },
    formen: [
      giebelhaus(0, 6, [
        sockel(0.6, "feldstein"),
        geschoss(2.4, STREBEN, tuer(0.6, 0.9, 1.8, "stall", { v: 0.6 })),
        geschoss(2, "bretter", tuer(3.6, 0.9, 1.5, "stall"), VORKRAGEND),
        dach("sattel", 4, "reet"),
        giebel("bretter", "luke"),
        zier("treppe", { u: 1.6, w: 3.2, h: 2.4, farbe: "holz" }),
      ]),
      giebelhaus(0, 5.5, [
        sockel(0.6, "feldstein"),
        geschoss(2.4, "block", tuer(2.2, 1, 1.8, "stall", { v: 0.6 })),
        geschoss(2, "bretter", VORKRAGEND),
        dach("krueppel", 4.4, "reet"),
      ]),
      traufhaus(0, 6.5, [
        sockel(0.6, "feldstein"),
        geschoss(2.6, KREUZE, tuer(2.8, 0.9, 1.8, "stall", { v: 0.6 })),
        dach("walm", 3.8, "stroh", { walm: 1.6 }),
      ]),
    ],
  },
  {
    name: "heideschafstall",
    titel: "Schafstall in der Heide",
    vorbild: "Stall der Schnucken, fast nur Dach.",
    varianten:
      "Giebelständig, aus Brettern, mit Krüppelwalm; traufständig, aus Brettern, mit Walmdach; giebelständig, in Fachwerk, mit Walmdach.",
    rolle: "nebenbau",
    gegenden: HEIDE_LAENDER,
    zonen: ["feld_offen", "feld_hecken", "waldrand", "wald_licht", "weiler"],
    hoch: 0.544,
    farben: { holz: ["#4a3a2c", "#5a4532", "#3b3028"] },
    formen: [
      giebelhaus(0, 9, [geschoss(1.8, "bretter", tor(3.3, 2.4, 1.7)), dach("krueppel", 6.8, "reet")]),
      traufhaus(0, 16, [geschoss(1.5, "bretter", tor(6.8, 2.4, 1.4)), dach("walm", 6.5, "reet", { walm: 4 })]),
      giebelhaus(0, 7, [geschoss(1.6, STREBEN, tor(2.4, 2.2, 1.5)), dach("walm", 5, "reet")]),
    ],
  },
  {
    name: "wendlaendisches_rundlingshaus",
    titel: "Wendländisches Rundlingshaus",
    vorbild: "Hallenhaus, das seinen Schaugiebel dem Dorfplatz zuwendet.",
    varianten: "Giebelständig, in Fachwerk; giebelständig, in Fachwerk, mit Krüppelwalm; giebelständig, in Fachwerk.",
    rolle: "hof",
    gegenden: ["Hannover"],
    zonen: DORF_FELD_ZONEN,
    hoch: 1.191,
    farben: { balken: ["#3b2d22", "#5a2a22"], ziegel: ["#9c4232", "#a8503a"], tor: HALLENHAUS_TORE },
    formen: [
      giebelhaus(0, 12, [
        sockel(0.3),
        geschoss(3.8, KREUZE_AUSGEMAUERT, fenster([1.2, 10.8], 0.8, 0.95), tor(4.3, 3.4, 3.4, "grootdoer")),
        geschoss(2.2, KREUZE_MIT_RAUTEN_AUSGEMAUERT, fenster(4, 0.7, 0.8), VORKRAGEND),
        dach("sattel", 7.2, "reet"),
        giebel(KREUZE_AUSGEMAUERT, "stange"),
      ]),
      giebelhaus(0, 12, [
        sockel(0.3),
        geschoss(3.8, K_STREBEN_AUSGEMAUERT, tor(4.3, 3.4, 3.4, "grootdoer")),
        dach("krueppel", 8.4, "reet", { walmAb: 0.74 }),
        giebel(KREUZE_AUSGEMAUERT, "uhlenloch", "stange"),
      ]),
      giebelhaus(0, 12.5, [
        sockel(0.3),
        geschoss(3.8, STREBEN_AUSGEMAUERT, fenster([1.2, 11.3], 0.8, 0.95), tor(4.5, 3.5, 3.4, "grootdoer")),
        geschoss(2, STREBEN_AUSGEMAUERT, fenster(3, 0.7, 0.8), VORKRAGEND),
        dach("sattel", 6.6, "hohl"),
        giebel(KREUZE_AUSGEMAUERT, "stange"),
      ]),
    ],
  },
  {
    name: "niedersaechsisches_backhaus",
    titel: "Backhaus",
    vorbild: "Backofen unter eigenem Dach, abseits vom Hof.",
    varianten: "Giebelständig, in Fachwerk; traufständig, in Fachwerk; giebelständig, aus Backstein.",
    rolle: "nebenbau",
    gegenden: NIEDERDEUTSCHE_LAENDER,
    zonen: DORFRAND_ZONEN,
    gewicht: 0.6,
    hoch: 1.114,
    farben: { balken: HALLENHAUS_BALKEN },
    formen: [
      giebelhaus(0, 4.5, [
        geschoss(2.2, STREBEN_AUSGEMAUERT, tuer(1.7, 1, 1.8, "stall")),
        dach("sattel", 3, "reet"),
        giebel("bretter"),
      ]),
      traufhaus(0, 5.5, [
        geschoss(2.2, STREBEN, fenster([3.8], 0.6, 0.6), tuer(0.8, 0.9, 1.8, "stall")),
        dach("sattel", 2.4, "hohl", { kamine: [4.4] }),
      ]),
      giebelhaus(0, 5, [
        geschoss(2.4, "backstein", tuer(1.9, 1, 1.9, "rundtuer")),
        dach("sattel", 2.8, "hohl"),
        zier("kamin", { u: 4, v: 3.6, h: 1.2 }),
      ]),
    ],
  },
  {
    name: "heuerhaus",
    titel: "Heuerhaus",
    vorbild: "Kleines Hallenhaus eines Pächters.",
    varianten: "Giebelständig, in Fachwerk, mit Krüppelwalm; giebelständig, in Fachwerk; traufständig, in Fachwerk.",
    rolle: "hof",
    gegenden: ["Hannover", "Oldenburg", "Westfalen"],
    zonen: DORFRAND_ZONEN,
    gewicht: 0.8,
    hoch: 0.641,
    farben: HALLENHAUS_FARBEN,
    formen: [
      giebelhaus(0, 8.5, [
        geschoss(3, K_STREBEN, tor(2.9, 2.7, 2.8, "grootdoer")),
        dach("krueppel", 6.4, "reet", { walmAb: 0.72 }),
        giebel("bretter"),
      ]),
      giebelhaus(0, 8.5, [
        geschoss(3, K_STREBEN_AUSGEMAUERT, tor(2.9, 2.7, 2.8, "grootdoer")),
        dach("sattel", 5.6, "hohl"),
        giebel("bretter", "luke"),
      ]),
      traufhaus(0, 15, [
        geschoss(2.6, STREBEN, fenster([1.3, 2.8, 12.5], 0.8, 0.95), tuer(4.6, 1, 2.1)),
        dach("sattel", 6, "hohl", { kamine: [2] }),
      ]),
    ],
  },
  {
    name: "moorkate",
    titel: "Moorkate",
    vorbild: "Niedrige Kate eines Moorkolonisten.",
    varianten:
      "Traufständig, aus Lehm, mit Walmdach; traufständig, in Fachwerk, mit Walmdach; giebelständig, in Fachwerk, mit Krüppelwalm.",
    rolle: "hof",
    gegenden: ["Hannover", "Oldenburg", "Bremen"],
    zonen: ["feld_offen", "ried", "weiler", "dorf_rand"],
    gewicht: 0.6,
    hoch: 0.662,
    farben: { wand: ["#b8a888", "#a89878", "#c4b494"], balken: ["#3b3028", "#4a3a2c"] },
    formen: [
      traufhaus(0, 11, [
        geschoss(1.9, "lehm", fenster([1.5, 3, 8.5], 0.7, 0.8), tuer(5, 0.9, 1.7, "stall")),
        dach("walm", 5, "stroh", { walm: 2.5 }),
      ]),
      traufhaus(0, 12, [
        geschoss(2, fachwerk("streben", "wand"), fenster([1.3, 2.7, 9.6], 0.7, 0.8), tuer(4.6, 0.9, 1.8, "stall")),
        dach("walm", 5.5, "reet", { walm: 2.8 }),
      ]),
      giebelhaus(0, 8, [
        geschoss(2.3, fachwerk("streben", "wand"), tor(2.8, 2.4, 2.2)),
        dach("krueppel", 5.4, "reet"),
        giebel("bretter"),
      ]),
    ],
  },
  {
    name: "heidekirche",
    titel: "Heidekirche",
    vorbild: "Saal aus Feldstein oder Backstein, der Turm oft aus Holz.",
    varianten:
      "Traufständig, aus Feldstein, mit Turm; traufständig, in Fachwerk, mit Dachreiter; traufständig, aus Backstein, mit Turm.",
    rolle: "kirche",
    gegenden: HEIDE_LAENDER,
    zonen: ["dorf_kern", "dorf_rand", "weiler"],
    hoch: 1.166,
    farben: { schindel: ["#5a4a3c", "#6e5a48"], holz: ["#4a3a2c", "#5a4532"] },
    formen: [
      [
        turm(0, 5.5, 11, "schindel", { helm: "spitz", helmH: 11, helmFarbe: "schindel", gesims: "holz" }),
        traufhaus(5.5, 17, [
          geschoss(5, "feldstein", fenster(4, 0.8, 1.8, "rund", { v: 2.6 }), tuer(2.2, 1.3, 2.4, "rundtuer")),
          dach("sattel", 6.5, "hohl"),
        ]),
      ],
      traufhaus(0, 18, [
        sockel(0.6, "feldstein"),
        geschoss(4.6, STREBEN, fenster(4, 0.9, 1.9, "rund", { v: 2 }), achstuer(0, 1.2, 2.3)),
        dach("sattel", 6, "reet"),
        zier("dachreiter", { u: 3, w: 1.5, h: 2.4, helm: "spitz", helmH: 4.5, helmFarbe: "schindel" }),
      ]),
      [
        turm(0, 6.5, 15, "feldstein", { helm: "spitz", helmH: 12 }),
        traufhaus(6.5, 18, [
          geschoss(5.5, "backstein", fenster(4, 1, 2.4, "spitz", { v: 2.4 })),
          dach("sattel", 7, "hohl"),
          zier("strebe", { u: [0.5, 9, 17.5], h: 4.6, farbe: "ziegel" }),
        ]),
      ],
    ],
  },
  {
    name: "niedersaechsische_wassermuehle",
    titel: "Wassermühle",
    vorbild: "Mühle am Wehr mit unterschlächtigem Rad.",
    varianten:
      "Traufständig, in Fachwerk, mit Wasserrad; traufständig, aus Backstein, mit Wasserrad; giebelständig, in Fachwerk, mit Wasserrad.",
    rolle: "ufer",
    gegenden: NIEDERDEUTSCHE_LAENDER,
    zonen: ["ufer", "dorf_rand", "weiler"],
    hoch: 0.747,
    farben: { balken: HALLENHAUS_BALKEN },
    formen: [
      [
        traufhaus(0, 11, [
          sockel(0.8, "bruchstein"),
          geschoss(3, K_STREBEN_AUSGEMAUERT, fenster(4, 0.8, 1), achstuer(1, 1, 2.2)),
          geschoss(2.4, K_STREBEN_AUSGEMAUERT, fenster(4, 0.7, 0.9), VORKRAGEND),
          dach("krueppel", 6, "hohl", { kamine: [3] }),
        ]),
        teil("wasserrad", 11, 4.6),
      ],
      [
        traufhaus(0, 12, [
          sockel(0.8, "bruchstein"),
          geschoss(3.2, "backstein", fenster(4, 0.9, 1.2, "stich"), achstuer(2, 1.1, 2.3)),
          geschoss(2.8, "backstein", fenster(4, 0.9, 1.1, "stich")),
          dach("sattel", 5, "hohl"),
        ]),
        teil("wasserrad", 12, 4.6),
      ],
      [
        giebelhaus(0, 9, [
          sockel(0.8, "bruchstein"),
          geschoss(3, K_STREBEN, fenster(3, 0.8, 1), achstuer(1, 1, 2.2)),
          geschoss(2.2, K_STREBEN, fenster(3, 0.7, 0.9), VORKRAGEND),
          dach("krueppel", 7, "reet", { walmAb: 0.72 }),
          giebel("bretter", "luke"),
        ]),
        teil("wasserrad", 9, 4.4),
      ],
    ],
  },
  {
    name: "celler_fachwerkhaus",
    titel: "Niedersächsisches Fachwerkbürgerhaus",
    vorbild: "Eng gestellte Ständer und weit vorkragende Geschosse.",
    varianten:
      "Giebelständig, in Fachwerk; traufständig, in Fachwerk, mit Zwerchhaus; giebelständig, in Fachwerk, mit Erker.",
    rolle: "stadthaus",
    gegenden: [...HEIDE_LAENDER, "Lippe"],
    zonen: INNENSTADT_ZONEN,
    gewicht: 1.5,
    hoch: 1.273,
    farben: {
      balken: ["#3b2d22", "#5a2a22", "#2e2620", "#4a3526"],
      gefach: ["#ece6d8", "#e8d6b0", "#d9dcd0", "#ecd9c8"],
    },
    formen: [
      giebelhaus(0, 9, [
        geschoss(3.6, ENG, fenster(3, 1, 1.5), achstuer(1, 1.2, 2.6)),
        geschoss(2.8, ENG, fenster(4, 0.85, 1.3), VORKRAGEND),
        geschoss(2.6, ENG, fenster(4, 0.85, 1.2), VORKRAGEND),
        dach("sattel", 7.5, "hohl"),
        giebel(ENG, reihe(3, 0.7, 1, 1.8), reihe(1, 0.6, 0.8, { v: 3.6 })),
      ]),
      traufhaus(0, 14, [
        geschoss(3.6, ENG, fenster(5, 1, 1.5), achstuer(2, 1.2, 2.6)),
        geschoss(2.8, ENG, fenster(6, 0.85, 1.3), VORKRAGEND),
        geschoss(2.6, ENG, fenster(6, 0.85, 1.2), VORKRAGEND),
        dach("sattel", 5.5, "hohl"),
        zier("zwerch", { u: 5, w: 4, h: 2.4, steil: 0.6, n: 2 }),
      ]),
      giebelhaus(0, 8, [
        geschoss(3.6, ENG, fenster(2, 1, 1.5), achstuer(0, 1.2, 2.6)),
        geschoss(2.8, ENG, fenster(3, 0.85, 1.3), VORKRAGEND),
        dach("sattel", 7, "hohl"),
        giebel(ENG, reihe(2, 0.7, 1, 2)),
        zier("erker", { u: 4.6, w: 2.6, v: 1, h: 4.4, helm: "zelt", helmH: 1.6, helmFarbe: "dach", stoff: ENG }),
      ]),
    ],
  },
  {
    name: "weserrenaissance_buergerhaus",
    titel: "Bürgerhaus der Weserrenaissance",
    vorbild: "Sandsteinhaus mit Ziergiebel und Utlucht.",
    varianten:
      "Giebelständig, aus Quadern, mit Schweifgiebel; giebelständig, aus Quadern, mit Erker; traufständig, aus Quadern, mit Zwerchhaus.",
    rolle: "stadthaus",
    gegenden: ["Hannover", "Lippe", "Westfalen", "Braunschweig"],
    zonen: INNENSTADT_ZONEN,
    gewicht: 0.6,
    hoch: 1.115,
    ohneLaeden: true,
    farben: { sandstein: ["#c9b48e", "#bfa47e", "#d4c09a"], stein: ["#a89068", "#b49c74"] },
    formen: [
      giebelhaus(0, 10, [
        geschoss(3.8, "quader", fenster(3, 1.1, 1.6, "kreuzstock"), achstuer(1, 1.4, 2.8, "rundtuer")),
        geschoss(3.2, "quader", fenster(3, 1, 1.5, "kreuzstock"), GURT),
        dach("schweif", 8.5),
        giebel(undefined, reihe(2, 0.95, 1.4, "kreuzstock", 3.2)),
        zier("band", { v: 7, h: 0.3 }),
      ]),
      giebelhaus(0, 10, [
        geschoss(3.8, "quader", fenster(3, 1.1, 1.6, "kreuzstock"), achstuer(2, 1.4, 2.8, "rundtuer")),
        geschoss(3.2, "quader", fenster(3, 1, 1.5, "kreuzstock")),
        dach("treppen", 8.5),
        giebel("quader", reihe(2, 0.8, 1.1, "kreuzstock", 2.6)),
        zier("erker", { u: 0.6, w: 3.2, v: 0.8, h: 5.8, helm: "flach", helmH: 0.4, stoff: "quader" }),
      ]),
      traufhaus(0, 15, [
        geschoss(3.8, "quader", fenster(5, 1.1, 1.6, "kreuzstock"), achstuer(2, 1.4, 2.8, "rundtuer")),
        geschoss(3.2, "quader", fenster(5, 1, 1.5, "kreuzstock"), GURT),
        dach("sattel", 6, "schiefer"),
        zier("zwerch", { u: 1.5, w: 4.2, h: 2.6, form: "schweif", n: 2 }),
        zier("zwerch", { u: 9.3, w: 4.2, h: 2.6, form: "schweif", n: 2 }),
      ]),
    ],
  },
  {
    name: "bienenzaun",
    titel: "Bienenzaun",
    vorbild: "Unterstand für die Strohkörbe der Heideimker.",
    varianten: "Lang unter Reet; kurz unter Schindeln; zwei Reihen Körbe.",
    rolle: "nebenbau",
    gegenden: HEIDE_LAENDER,
    zonen: ["feld_offen", "feld_hecken", "waldrand", "wald_licht"],
    gewicht: 0.4,
    hoch: 0.587,
    farben: { holz: ["#4a3a2c", "#5a4532"] },
    formen: [
      traufhaus(0, 6, [
        geschoss(2, DUNKLE_RUECKWAND, fenster(6, 0.55, 0.6, BIENENKORB, { v: 0.7 })),
        dach("sattel", 1.2, "reet", { ueber: 0.3 }),
      ]),
      traufhaus(0, 4, [
        geschoss(2, DUNKLE_RUECKWAND, fenster(4, 0.55, 0.6, BIENENKORB, { v: 0.7 })),
        dach("sattel", 1, "schindel", { ueber: 0.3 }),
      ]),
      traufhaus(0, 6, [
        geschoss(1, DUNKLE_RUECKWAND, fenster(6, 0.55, 0.55, BIENENKORB, { v: 0.25 })),
        geschoss(1.1, DUNKLE_RUECKWAND, fenster(6, 0.55, 0.55, BIENENKORB, { v: 0.3 })),
        dach("sattel", 1.2, "reet", { ueber: 0.3 }),
      ]),
    ],
  },
  {
    name: "braunschweiger_ackerbuergerhaus",
    titel: "Ackerbürgerhaus",
    vorbild: "Traufhaus mit Durchfahrt zum Hof.",
    varianten: "Traufständig, in Fachwerk; traufständig, verputzt, mit Krüppelwalm; traufständig, in Fachwerk.",
    rolle: "stadthaus",
    gegenden: ["Braunschweig", "Hannover", "Provinz Sachsen"],
    zonen: STADT_ZONEN,
    hoch: 0.963,
    farben: { balken: HALLENHAUS_BALKEN, gefach: ["#ece6d8", "#e8d6b0", "#e4e0d0"] },
    formen: [
      traufhaus(0, 14, [
        geschoss(3.4, STREBEN, fenster(5, 0.95, 1.3), tor(9.6, 3, 3)),
        geschoss(2.8, STREBEN, fenster(6, 0.85, 1.2), VORKRAGEND),
        dach("sattel", 6, "hohl", { kamine: [3], gauben: [4] }),
      ]),
      traufhaus(0, 13, [
        sockel(0.4),
        geschoss(3.4, "putz", fenster(5, 0.95, 1.4, LAEDEN), achstuer(2, 1.1, 2.5)),
        geschoss(2.9, "putz", fenster(5, 0.9, 1.3, LAEDEN)),
        dach("krueppel", 5.8, "hohl", { kamine: [6] }),
      ]),
      traufhaus(0, 12, [
        geschoss(3.4, STREBEN, fenster([1.5, 4, 10.5], 1.6, 1.8, "schau"), tuer(6.6, 1.1, 2.5)),
        geschoss(2.8, STREBEN, fenster(5, 0.85, 1.2), VORKRAGEND),
        dach("sattel", 5.6, "hohl", { gauben: [6] }),
      ]),
    ],
  },
]);
