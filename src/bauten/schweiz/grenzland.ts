// Genf, Bugey, Haut-Doubs, Simmental und Rheintal.
import {
  achstuer,
  dach,
  fachwerk,
  fenster,
  GEWAENDE,
  geschoss,
  giebel,
  giebelhaus,
  LAEDEN,
  putz,
  reihe,
  sockel,
  tor,
  traufhaus,
  tuer,
  zier,
} from "../katalog/kurzformen.ts";
import { vrEintraege } from "../katalog/regionalfarben.ts";

/**
 * Base list of zones, used directly by the entries for Geneva, Bugey and the Rhine valley and,
 * through the list below, by the other three. A zone added here therefore reaches all six house
 * types. The entries hold the same array rather than copies of their own, so changing it in place
 * for one house would change it for the others too.
 */
const DORF_WALDRAND_ZONEN = ["dorf_kern", "dorf_rand", "weiler", "feld_offen", "feld_hecken", "obstgarten", "waldrand"];
/**
 * Same zones plus "alm", for the houses of Haut-Doubs, Simmental and Frutigland. The spread makes
 * a new array once, when the module loads, so the base list stays without "alm"; a later push to
 * the base list would not arrive here.
 */
const DORF_ALM_ZONEN = [...DORF_WALDRAND_ZONEN, "alm"];

/**
 * Each entry has three `formen`, and `varianten` describes them in the same order, so both must be
 * edited together. A form is one building or a pair. In a pair the outbuilding comes first and the
 * dwelling second, whatever their positions, and the text names the dwelling's orientation: the
 * third Bugey form starts with an eaves-front barn yet is called "Giebelständig". The first two
 * numbers of a building are offset and width: a barn at 0 with width 6.5 puts its neighbour at
 * 6.5. Some pairs overlap by 0.5, such as 0 to 8.5 against 8.
 */
export const VR_GRENZLAND = vrEintraege([
  {
    name: "ferme_genevoise",
    titel: "Genfer Bauernhof",
    vorbild: "Wohnhaus und Scheune in einer Flucht unter flachem Hohlziegeldach.",
    varianten:
      "Traufständig, verputzt, mit Anbau; giebelständig, verputzt, mit Anbau; traufständig, verputzt, mit Anbau.",
    rolle: "hof",
    gegenden: ["Genf", "Ain", "Waadt"],
    zonen: DORF_WALDRAND_ZONEN,
    hoch: 0.53,
    farben: { laden: ["#7d8a80", "#6b7f72", "#8a8f86", "#4f6b48"], tor: ["#6b5a44", "#5a4a38", "#7a6650"] },
    formen: [
      [
        traufhaus(9, 11, [
          sockel(0.3),
          geschoss(3.4, putz("#e0cba2"), fenster([8.6], 0.7, 0.8, "luke"), tor(2.4, 3.8, 3.3, "korbtor")),
          geschoss(1.8, putz("#e0cba2"), fenster([1.2, 9.2], 0.9, 0.6, "luke")),
          dach("sattel", 2.9, "hohl"),
        ]),
        traufhaus(0, 9.5, [
          sockel(0.4),
          geschoss(3, putz("#eadbbf"), fenster(3, 0.95, 1.4, LAEDEN, GEWAENDE), achstuer(1, 1.1, 2.3)),
          geschoss(2.8, putz("#eadbbf"), fenster(3, 0.9, 1.3, LAEDEN, GEWAENDE)),
          dach("sattel", 3, "hohl", { kamine: [2, 7.4] }),
        ]),
      ],
      [
        giebelhaus(0, 10, [
          sockel(0.3),
          geschoss(3.6, putz("#dcc79c"), tor(3, 4, 3.5, "korbtor")),
          geschoss(1.6, putz("#dcc79c")),
          dach("sattel", 3.2, "hohl"),
          giebel("bretter", reihe(1, 1.2, 0.9, "luke")),
        ]),
        traufhaus(10, 8.5, [
          sockel(0.5),
          geschoss(3.1, putz("#ece2cc"), fenster(3, 1, 1.5, LAEDEN, GEWAENDE), achstuer(1, 1.2, 2.4)),
          geschoss(2.9, putz("#ece2cc"), fenster(3, 0.95, 1.4, LAEDEN, GEWAENDE)),
          dach("walm", 3.4, "biber", { kamine: [2.4, 6.1] }),
        ]),
      ],
      [
        traufhaus(0, 7.5, [
          sockel(0.2),
          geschoss(3.2, putz("#d6c39e"), tuer(1, 1, 1.9, "stall"), tor(3.4, 3.2, 3, "rundtor")),
          geschoss(2, "bretter", fenster(2, 0.8, 0.6, "luke")),
          dach("sattel", 3, "hohl"),
        ]),
        traufhaus(7.5, 8.5, [
          sockel(0.3),
          geschoss(3.2, putz("#e4d4b2"), fenster(3, 0.9, 1.3, LAEDEN, GEWAENDE), achstuer(0, 1, 2.2)),
          geschoss(2, putz("#e4d4b2"), fenster(3, 0.85, 1, LAEDEN, GEWAENDE)),
          dach("sattel", 3, "hohl", { kamine: [6] }),
        ]),
      ],
    ],
  },
  {
    name: "maison_bugiste",
    titel: "Haus im Bugey",
    vorbild: "Steinhaus mit getrepptem Giebel im südlichen Jura.",
    varianten:
      "Giebelständig, verputzt, mit Treppengiebel; traufständig, verputzt, mit Anbau; giebelständig, verputzt, mit Treppengiebel.",
    rolle: "hof",
    gegenden: ["Ain"],
    zonen: DORF_WALDRAND_ZONEN,
    hoch: 1.081,
    farben: { laden: ["#6b5a44", "#5d6a5a", "#7a6650"] },
    formen: [
      giebelhaus(0, 9, [
        sockel(0.5),
        geschoss(3, "bruchstein", fenster(3, 0.9, 1.4, LAEDEN), achstuer(1, 1, 2.2)),
        geschoss(2.8, putz("#ddd0b4"), fenster(3, 0.9, 1.3, LAEDEN)),
        dach("treppen", 6.4),
        giebel(putz("#ddd0b4"), reihe(2, 0.7, 0.9, 2.2), reihe(1, 0.6, 0.7, { v: 3.3 })),
      ]),
      [
        traufhaus(0, 6.5, [
          sockel(0.5),
          geschoss(3.2, "bruchstein", tor(2, 2.6, 2.9)),
          geschoss(1.6, "bretter", fenster(1, 1.6, 0.8, "luke")),
          dach("sattel", 4.6, "biber"),
        ]),
        traufhaus(6.5, 7.5, [
          sockel(0.5),
          geschoss(3, "bruchstein", fenster(3, 0.9, 1.4, LAEDEN), achstuer(1, 1, 2.2)),
          geschoss(2.8, putz("#ddd0b4"), fenster(3, 0.9, 1.3, LAEDEN)),
          dach("sattel", 4.8, "biber"),
        ]),
      ],
      [
        traufhaus(0, 6, [
          geschoss(3, "bruchstein", tor(1.7, 2.6, 2.7)),
          geschoss(1.4, "bretter"),
          dach("sattel", 3.6, "biber"),
        ]),
        giebelhaus(6, 8, [
          sockel(0.5),
          geschoss(3, putz("#ddd0b4"), fenster([1.8, 6.3], 0.9, 1.4, LAEDEN), tuer(3.5, 1, 2.2)),
          geschoss(2.8, putz("#ddd0b4"), fenster(2, 0.9, 1.3, LAEDEN)),
          geschoss(2.4, putz("#ddd0b4"), fenster(2, 0.9, 1.1, LAEDEN)),
          dach("treppen", 5.8),
          giebel(putz("#ddd0b4"), reihe(2, 0.7, 0.9, 2.2)),
        ]),
      ],
    ],
  },
  {
    name: "ferme_comtoise",
    titel: "Hof im Haut-Doubs",
    vorbild: "Breiter Hof der Jurahöhen mit großem Räucherkamin.",
    varianten:
      "Giebelständig, verschindelt, mit Krüppelwalm; traufständig, verputzt; giebelständig, aus Brettern, mit Krüppelwalm.",
    rolle: "hof",
    gegenden: ["Franche-Comté"],
    zonen: DORF_ALM_ZONEN,
    hoch: 0.617,
    farben: { schindel: ["#7d6a56", "#8a7660", "#6f5e4c"], laden: ["#6b5a44", "#e6e0d2", "#5d6a5a"] },
    formen: [
      giebelhaus(0, 16, [
        sockel(0.5),
        geschoss(3, "putz", fenster(3, 0.9, 1.4, LAEDEN), tor(12.7, 2.6, 2.7, "korbtor")),
        geschoss(2.2, "schindel", fenster(3, 0.9, 1, LAEDEN)),
        dach("krueppel", 6.2, "schindel"),
        giebel("schindel", reihe(3, 0.7, 0.9, 2.2)),
        zier("kamin", { u: 6.4, v: 9.5, w: 2, h: 2.4, farbe: "schindel" }),
      ]),
      traufhaus(0, 20, [
        sockel(0.5),
        geschoss(
          3.2,
          "putz",
          fenster([1.3, 3, 6.4, 8.1], 0.9, 1.4, LAEDEN),
          tuer(4.2, 1, 2.2),
          tor(16.5, 2.6, 2.9),
          tor(9.7, 1, 2, "stall"),
        ),
        dach("sattel", 6.6, "schindel"),
        zier("kamin", { u: 8, v: 7.8, w: 2, h: 2.4, farbe: "schindel" }),
      ]),
      giebelhaus(0, 13, [
        sockel(0.5),
        geschoss(3, "putz", fenster([3, 10], 0.9, 1.4, LAEDEN), tuer(6, 1, 2.2)),
        geschoss(2, "bretter", fenster(2, 0.7, 0.9)),
        dach("krueppel", 5.4, "biber"),
        giebel("bretter", reihe(3, 0.7, 0.9, 2.2)),
        zier("kamin", { u: 5.2, v: 8.8, w: 2, h: 2.4, farbe: "schindel" }),
      ]),
    ],
  },
  {
    name: "simmentaler_haus",
    titel: "Simmentaler Haus",
    vorbild: "Breiter Blockbau mit Fensterreihen und geschnitzten Friesen.",
    varianten:
      "Giebelständig, in Blockbau, mit flachem Dach; traufständig, in Blockbau, mit Laube; giebelständig, in Blockbau, mit flachem Dach.",
    rolle: "hof",
    gegenden: ["Bern"],
    zonen: DORF_ALM_ZONEN,
    landschaft: ["alpen"],
    hoch: 0.544,
    farben: { holz: ["#7a5232", "#6b4a2c", "#86603c"] },
    formen: [
      giebelhaus(0, 12, [
        sockel(0.5),
        geschoss(2.7, "block", fenster(6, 0.7, 0.9), achstuer(2, 1, 2.2)),
        geschoss(2.6, "block", fenster(6, 0.7, 0.9)),
        dach("flach", 3, "schindel"),
        giebel("block", reihe(3, 0.7, 0.9)),
        zier("band", { v: 2.6, h: 0.3, farbe: "maler" }),
      ]),
      traufhaus(0, 14, [
        sockel(0.5),
        geschoss(2.7, "block", fenster(6, 0.7, 0.9), achstuer(2, 1, 2.2)),
        geschoss(2.6, "block", fenster(6, 0.7, 0.9)),
        dach("sattel", 2.8, "schindel"),
        zier("band", { v: 2.6, h: 0.3, farbe: "maler" }),
        zier("laube", { v: 2.7, h: 0.9, ausgesaegt: true }),
      ]),
      [
        traufhaus(0, 6, [
          geschoss(2.6, "bruchstein", tor(1.7, 2.6, 2.3)),
          geschoss(2.4, "bretter"),
          dach("sattel", 2.4, "schindel"),
        ]),
        giebelhaus(6, 11, [
          sockel(0.5),
          geschoss(2.7, "block", fenster(5, 0.7, 0.9), achstuer(2, 1, 2.2)),
          geschoss(2.6, "block", fenster(5, 0.7, 0.9)),
          dach("flach", 2.8, "schindel"),
          giebel("block", reihe(3, 0.7, 0.9)),
          zier("band", { v: 2.6, h: 0.3, farbe: "maler" }),
        ]),
      ],
    ],
  },
  {
    name: "frutiglaender_haus",
    titel: "Frutigländer Haus",
    vorbild: "Blockbau auf weißem Mauersockel im Kandertal.",
    varianten:
      "Giebelständig, in Blockbau, mit Laube; traufständig, in Blockbau, mit Anbau; giebelständig, in Blockbau.",
    rolle: "hof",
    gegenden: ["Bern"],
    zonen: DORF_ALM_ZONEN,
    landschaft: ["alpen"],
    hoch: 0.928,
    farben: { holz: ["#6b4a30", "#5d4128", "#7a5636"] },
    formen: [
      giebelhaus(0, 10, [
        sockel(0.5),
        geschoss(3, putz("#ece8de"), fenster(4, 0.9, 1.4, LAEDEN), achstuer(1, 1, 2.2)),
        geschoss(2.6, "block", fenster(4, 0.7, 0.9)),
        dach("sattel", 4.2, "legschindel"),
        giebel("block", reihe(3, 0.7, 0.9)),
        zier("laube", { v: 3, h: 0.9, ausgesaegt: true }),
      ]),
      [
        traufhaus(8, 6, [
          sockel(0.5),
          geschoss(2.6, "bruchstein", tuer(2.5, 1, 2, "stall")),
          geschoss(2.4, "block", fenster(2, 0.25, 1, "schlitz")),
          dach("sattel", 3, "legschindel"),
        ]),
        traufhaus(0, 8.5, [
          sockel(0.5),
          geschoss(3, putz("#ece8de"), fenster(3, 0.9, 1.4, LAEDEN), achstuer(1, 1, 2.2)),
          geschoss(2.6, "block", fenster(3, 0.7, 0.9)),
          dach("sattel", 3.4, "legschindel"),
        ]),
      ],
      giebelhaus(0, 9, [
        sockel(0.5),
        geschoss(2.9, putz("#ece8de"), fenster(4, 0.9, 1.3, LAEDEN), achstuer(1, 1, 2.2)),
        geschoss(2.5, "block", fenster(4, 0.7, 0.9)),
        geschoss(2.3, "block", fenster(4, 0.7, 0.9)),
        dach("sattel", 4, "legschindel"),
        giebel("block", reihe(1, 0.7, 0.9)),
        zier("band", { v: 5.3, h: 0.25, farbe: "maler" }),
      ]),
    ],
  },
  {
    name: "rheintalhaus",
    titel: "Rheintalhaus",
    vorbild: "Verschindeltes Wohnhaus mit angebauter Scheune.",
    varianten:
      "Giebelständig, verschindelt, mit Anbau; traufständig, aus Brettern, mit Anbau; giebelständig, in Fachwerk, mit Anbau.",
    rolle: "hof",
    gegenden: ["Vorarlberg", "Liechtenstein", "St. Gallen"],
    zonen: DORF_WALDRAND_ZONEN,
    hoch: 0.723,
    farben: { schindel: ["#8a6e52", "#7a604a", "#957a5c", "#a08868"], laden: ["#e6e0d2", "#4f6b48", "#6d3a2c"] },
    formen: [
      [
        traufhaus(8, 7, [
          geschoss(2.8, "bretter", tor(2.2, 2.6, 2.5)),
          geschoss(1.8, "bretter"),
          dach("sattel", 3.8, "biber"),
        ]),
        giebelhaus(0, 8.5, [
          sockel(0.5),
          geschoss(2.7, "schindel", fenster(3, 0.9, 1.2, "kreuzstock"), achstuer(1, 1, 2.2)),
          geschoss(2.6, "schindel", fenster(3, 0.9, 1.2, "kreuzstock")),
          dach("sattel", 5, "biber"),
          giebel("schindel", reihe(2, 0.7, 0.9, 2.2)),
        ]),
      ],
      [
        traufhaus(0, 8, [
          sockel(0.5),
          geschoss(3, "bretter", tor(2.7, 2.6, 2.7)),
          geschoss(2.4, "bretter", fenster(2, 0.25, 1, "schlitz")),
          dach("sattel", 4.4, "biber"),
        ]),
        traufhaus(8, 7.5, [
          sockel(0.5),
          geschoss(2.8, "schindel", fenster(3, 0.9, 1.3, "kreuzstock"), achstuer(1, 1, 2.2)),
          geschoss(2.6, "schindel", fenster(3, 0.9, 1.2, "kreuzstock")),
          dach("sattel", 4.4, "biber"),
        ]),
      ],
      [
        traufhaus(0, 6.5, [
          geschoss(2.8, "bretter", tor(2, 2.6, 2.5)),
          geschoss(1.6, "bretter"),
          dach("sattel", 3.4, "biber"),
        ]),
        giebelhaus(6.5, 8, [
          sockel(0.5),
          geschoss(2.8, "schindel", fenster(3, 0.9, 1.3, LAEDEN), achstuer(1, 1, 2.2)),
          geschoss(2.6, fachwerk("streben", "wand"), fenster(3, 0.9, 1.2)),
          dach("sattel", 4.6, "biber"),
          giebel(fachwerk("streben", "wand"), reihe(2, 0.7, 0.9, 2.2)),
        ]),
      ],
    ],
  },
]);
