/*
 * Builds the catalogue entries for inns, a hotel and railway housing, once, when the module loads.
 * Each entry joins texts, regions, zones, a weight and a palette with three alternative forms,
 * listed in the same order as the descriptions in varianten. A form is either one building body or
 * an array of bodies side by side, in which the next body starts where the previous one ends.
 * Bodies are stacked from the ground up: plinth, storeys, roof, then ornaments. Wall materials and
 * colour names refer to the merged palettes, so a palette change reaches several entries.
 */
import { baueBautypen } from "../../../zeichnen/teile/vorlage.ts";
import {
  achstuer,
  dach,
  fachwerk,
  fenster,
  GEWAENDE,
  GURT,
  geschoss,
  giebel,
  giebelhaus,
  LAEDEN,
  reihe,
  SPROSSEN,
  sockel,
  tor,
  traufhaus,
  tuer,
  turm,
  turmfenster,
  zier,
} from "../../katalog/kurzformen.ts";
import { REICHSLAENDER } from "../../katalog/listen.ts";
import { FACHWERK_FARBEN, ORTSRAND_ZONEN } from "../laenderUndFarben.ts";
import { KLEINSTADT_ZONEN, STADTHAUS_FARBEN, stadtGeschosse } from "./bauweise.ts";

/**
 * Ornament positions are absolute and must follow when storeys or widths change. In the hotel's
 * first form the door sits on axis 3 of 7, counted from 0, which is the middle; steps at 6.3 with
 * width 2.4 and the balcony at 7.5 share that centre of a front 15 wide. The semi-detached doors
 * are mirrored: in a width of 12, a door from 2.5 to 3.5 pairs with one from 8.5 to 9.5.
 * Neighbouring bodies need matching offsets too: sheds 2.6 wide flank a house of 10, so the second
 * shed starts at 12.6.
 */
export const POST_UND_BAHN = baueBautypen([
  {
    name: "gasthof_zur_post",
    titel: "Gasthof „Zur Post“ mit Ausspann",
    vorbild: "Alter Gasthof an der Poststraße, mit Einfahrt für die Fuhrleute.",
    varianten:
      "Traufständig, verputzt, mit Walmdach; traufständig, in Fachwerk, mit Zwerchhaus; traufständig, aus Backstein, mit Anbau.",
    rolle: "stadthaus",
    gegenden: REICHSLAENDER,
    zonen: KLEINSTADT_ZONEN,
    gewicht: 1.5,
    hoch: 0.683,
    farben: { ...STADTHAUS_FARBEN, ...FACHWERK_FARBEN },
    formen: [
      traufhaus(0, 17, [
        sockel(0.5),
        geschoss(3.7, "putz", fenster(8, 1.05, 2, GEWAENDE), achstuer(1, 1.2, 2.6), tor(13.5, 2.8, 3.4, "korbtor")),
        geschoss(3.3, "putz", fenster(8, 1, 1.7, LAEDEN), GURT),
        dach("walm", 5.2, "biber", { gauben: [4.3, 8.5, 12.8], gaubeArt: "schlepp" }),
        zier("schild", { u: 4, v: 3.9 }),
        zier("treppe", { u: 2, w: 2.4, h: 0.5 }),
      ]),
      traufhaus(0, 16, [
        sockel(0.5),
        geschoss(
          3.6,
          "bruchstein",
          fenster(8, 1, 1.9, GEWAENDE),
          achstuer(1, 1.2, 2.6),
          tor(12.5, 2.8, 3.3, "korbtor"),
        ),
        geschoss(3, fachwerk("kreuz"), fenster(8, 0.9, 1.4)),
        dach("sattel", 5.6, "biber"),
        zier("zwerch", { u: 5.8, w: 4.5, h: 2.8, n: 2 }),
        zier("schild", { u: 3.8, v: 3.8 }),
      ]),
      [
        traufhaus(0, 12, [
          sockel(0.5),
          geschoss(
            3.6,
            "backstein",
            fenster(5, 1.1, 1.9, "stich", GEWAENDE),
            achstuer(1, 1.2, 2.6),
            tor(8.5, 2.8, 3.3, "korbtor"),
          ),
          geschoss(3.2, "backstein", fenster(5, 1, 1.7, "stich", GEWAENDE), GURT),
          dach("sattel", 4.4, "schiefer"),
          zier("schild", { u: 4.4, v: 3.8 }),
          zier("zahnfries", { v: 6.2 }),
        ]),
        traufhaus(12, 8, [
          sockel(0.5),
          geschoss(5.2, "backstein", fenster(3, 1.3, 2.6, "rund", GEWAENDE, SPROSSEN)),
          dach("sattel", 2.6, "pappe"),
        ]),
      ],
    ],
  },
  {
    name: "kleinstadt_bahnhofshotel",
    titel: "Bahnhofshotel der Kleinstadt",
    vorbild: "Hotel für Handlungsreisende gegenüber dem Bahnhof.",
    varianten:
      "Traufständig, verputzt, mit Balkon; traufständig, verputzt, mit Turm; traufständig, aus Backstein, mit Zwerchhaus.",
    rolle: "stadthaus",
    gegenden: REICHSLAENDER,
    zonen: ["stadt_rand", "stadt_kern", "dorf_kern"],
    gewicht: 1.2,
    hoch: 0.988,
    ohneLaeden: true,
    farben: STADTHAUS_FARBEN,
    formen: [
      traufhaus(0, 15, [
        sockel(0.5),
        geschoss(3.8, "putz", fenster(7, 1.05, 2, "rund", GEWAENDE), achstuer(3, 1.2, 2.6, "rundtuer")),
        stadtGeschosse(2, 7, "putz", { verdachung: "dreieck", bank: true }),
        dach("walm", 3.8, "schiefer"),
        zier("band", { v: 3.3, h: 0.45, farbe: "tuer" }),
        zier("balkon", { u: [7.5], v: 4.1, w: 1.9 }),
        zier("treppe", { u: 6.3, w: 2.4, h: 0.5 }),
      ]),
      [
        traufhaus(0, 13, [
          sockel(0.5),
          geschoss(3.8, "putz", fenster(6, 1.1, 2, GEWAENDE), achstuer(2, 1.2, 2.6)),
          stadtGeschosse(2, 6, "putz", { verdachung: "bogen" }),
          dach("mansard", 4.6, "schiefer", { gauben: [3.3, 6.5, 9.8] }),
          zier("band", { v: 3.3, h: 0.45, farbe: "tuer" }),
        ]),
        turm(13, 4.4, 14.5, "putz", {
          helm: "haube",
          helmH: 3.9,
          helmFarbe: "kupfer",
          schall: false,
          fenster: turmfenster([1.4, 5.6, 9.8], 1.1, 1.8, "fe"),
        }),
      ],
      [
        traufhaus(0, 14, [
          sockel(0.5),
          geschoss(3.7, "backstein", fenster(6, 1.1, 2, "stich", GEWAENDE), achstuer(2, 1.2, 2.6)),
          geschoss(3.3, "backstein", fenster(6, 1, 1.7, "stich", GEWAENDE), GURT),
          dach("sattel", 4.6, "schiefer"),
          zier("zwerch", { u: 5.1, w: 3.9, h: 2.3, form: "treppen" }),
          zier("band", { v: 3.2, h: 0.45, farbe: "tuer" }),
        ]),
        traufhaus(14, 6, [
          sockel(0.5),
          geschoss(3.6, "bretter", fenster(4, 1.1, 1.8)),
          dach("sattel", 1.4, "pappe", { kamine: [] }),
        ]),
      ],
    ],
  },
  {
    name: "bahnhofswirtschaft",
    titel: "Bahnhofswirtschaft mit Biergarten",
    vorbild: "Wirtshaus an der Bahnhofstraße mit Veranda oder Saal.",
    varianten:
      "Traufständig, verputzt, mit Anbau; giebelständig, aus Backstein, mit Anbau; traufständig, in Fachwerk, mit Krüppelwalm.",
    rolle: "stadthaus",
    gegenden: REICHSLAENDER,
    zonen: ORTSRAND_ZONEN,
    gewicht: 1.2,
    hoch: 0.665,
    farben: { ...STADTHAUS_FARBEN, ...FACHWERK_FARBEN },
    formen: [
      [
        traufhaus(0, 10, [
          sockel(0.5),
          geschoss(3.4, "putz", fenster(4, 1.1, 1.8, LAEDEN), achstuer(1, 1.2, 2.6)),
          geschoss(2.9, "putz", fenster(4, 1, 1.5, LAEDEN), GURT),
          dach("sattel", 4.4, "biber"),
          zier("schild", { u: 4.6, v: 3.6 }),
        ]),
        traufhaus(10, 6.5, [
          sockel(0.5),
          geschoss(3, "bretter", fenster(4, 1.15, 1.5)),
          dach("sattel", 1.3, "pappe", { kamine: [] }),
        ]),
      ],
      [
        giebelhaus(0, 9, [
          sockel(0.5),
          geschoss(3.4, "backstein", fenster(3, 1.1, 1.8, "stich", GEWAENDE), achstuer(1, 1.2, 2.6)),
          geschoss(3, "backstein", fenster(3, 1, 1.6, "stich", GEWAENDE), GURT),
          dach("sattel", 4.4, "schiefer"),
          giebel("backstein", reihe(2, 0.7, 0.9, 2.2)),
          zier("schild", { u: 5.3, v: 3.6 }),
        ]),
        traufhaus(9, 9, [
          sockel(0.5),
          geschoss(4.6, "backstein", fenster(4, 1.1, 2.3, "rund", GEWAENDE)),
          dach("sattel", 2.6, "pappe"),
        ]),
      ],
      [
        traufhaus(0, 11, [
          sockel(0.5, "bruchstein"),
          geschoss(3.3, fachwerk("streben"), fenster(5, 0.9, 1.4), achstuer(2, 1.2, 2.6)),
          dach("krueppel", 5, "biber", { gauben: [5.5], gaubeArt: "schlepp" }),
          zier("schild", { u: 5.85, v: 3 }),
        ]),
        traufhaus(11, 7, [
          sockel(0.5),
          geschoss(3, "bretter", fenster(5, 1, 1.5)),
          dach("sattel", 1.2, "pappe", { kamine: [] }),
        ]),
      ],
    ],
  },
  {
    name: "eisenbahn_beamtenhaus",
    titel: "Beamtenwohnhaus der Eisenbahn",
    vorbild: "Wohnhaus, das die Bahnverwaltung ihren Beamten stellt.",
    varianten:
      "Traufständig, aus Backstein; traufständig, aus Backstein, mit Zwerchhaus; traufständig, verputzt, mit Walmdach.",
    rolle: "stadthaus",
    gegenden: REICHSLAENDER,
    zonen: ["stadt_rand", "dorf_rand", "industrie_leicht", "dorf_kern"],
    gewicht: 3,
    hoch: 0.891,
    ohneLaeden: true,
    farben: { ...STADTHAUS_FARBEN, ...FACHWERK_FARBEN },
    formen: [
      traufhaus(0, 13, [
        sockel(0.5),
        geschoss(3.3, "backstein", fenster(6, 1, 1.7, "stich", GEWAENDE), achstuer(2, 1.2, 2.6)),
        geschoss(3.1, "backstein", fenster(6, 1, 1.6, "stich", GEWAENDE), GURT),
        geschoss(1.3, "backstein", fenster(6, 0.7, 0.6, "stich")),
        dach("sattel", 2.4, "pappe"),
        zier("zahnfries", { v: 6.45 }),
      ]),
      traufhaus(0, 14, [
        sockel(0.5),
        geschoss(3.3, "backstein", fenster(6, 1, 1.7, "stich", GEWAENDE), achstuer(2, 1.2, 2.6)),
        geschoss(3.1, "backstein", fenster(6, 1, 1.6, "stich", GEWAENDE), GURT),
        dach("sattel", 3.4, "schiefer"),
        zier("zwerch", { u: 5.1, w: 3.9, h: 3, steil: 0.7 }),
      ]),
      traufhaus(0, 12, [
        sockel(0.5),
        geschoss(3.3, "putz", fenster(5, 1, 1.7, GEWAENDE), achstuer(2, 1.2, 2.6)),
        geschoss(3.1, "putz", fenster(5, 1, 1.6, GEWAENDE), GURT),
        dach("walm", 3.6, "biber"),
        zier("lisenen", { u: [0, 2.2, 9.4, 11.5] }),
      ]),
    ],
  },
  {
    name: "bahnarbeiter_doppelhaus",
    titel: "Doppelhaus der Bahnarbeiter",
    vorbild: "Zwei Wohnungen unter einem Dach für Rottenarbeiter und Weichensteller.",
    varianten:
      "Traufständig, aus Backstein; traufständig, verputzt, mit Zwerchhaus; traufständig, aus Backstein, mit Krüppelwalm.",
    rolle: "stadthaus",
    gegenden: REICHSLAENDER,
    zonen: ORTSRAND_ZONEN,
    gewicht: 2,
    hoch: 0.697,
    farben: { ...STADTHAUS_FARBEN, ...FACHWERK_FARBEN },
    formen: [
      traufhaus(0, 12, [
        sockel(0.5),
        geschoss(3, "backstein", fenster(6, 1, 1.6, "stich", GEWAENDE), tor([2.5, 8.5], 1, 2.2, "tuer")),
        geschoss(1.4, "backstein", fenster(6, 0.7, 0.6, "stich")),
        dach("sattel", 3.6, "hohl"),
      ]),
      traufhaus(0, 13, [
        sockel(0.5),
        geschoss(3, "putz", fenster(4, 1, 1.6, LAEDEN), tor([4.4, 7.6], 1, 2.2, "tuer")),
        dach("sattel", 4.6, "biber"),
        zier("zwerch", { u: 4.7, w: 3.6, h: 2.3 }),
      ]),
      [
        traufhaus(0, 2.6, [geschoss(2.2, "bretter", tuer(0.8, 1, 2, "stall")), dach("sattel", 1, "pappe")]),
        traufhaus(2.6, 10, [
          sockel(0.5),
          geschoss(3, "backstein", fenster(6, 0.85, 1.6, "stich", GEWAENDE), tor([2, 7], 1, 2.2, "tuer")),
          geschoss(2.7, "backstein", fenster(6, 0.85, 1.4, "stich", GEWAENDE), GURT),
          dach("krueppel", 3.8, "hohl"),
        ]),
        traufhaus(12.6, 2.6, [geschoss(2.2, "bretter", tuer(0.8, 1, 2, "stall")), dach("sattel", 1, "pappe")]),
      ],
    ],
  },
]);
