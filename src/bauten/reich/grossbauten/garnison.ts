/*
 * Describes the buildings of a garrison as plain data and hands the whole list to baueBautypen,
 * whose result is exported as one constant when the module first loads. Each entry joins texts,
 * places, a weight and colours with three alternative forms. A form is either a single house or an
 * array of parts standing side by side along one horizontal axis. A house in turn is an ordered
 * list that runs from the base through the storeys to the roof, with gable and ornaments after it.
 * Nearly every position is typed as a finished number, so a change of width must be carried
 * through by hand.
 */
import { baueBautypen } from "../../../zeichnen/teile/vorlage.ts";
import {
  achstuer,
  dach,
  fenster,
  GESIMS,
  GEWAENDE,
  GURT,
  geschoss,
  giebel,
  giebelhaus,
  mal,
  mauer,
  reihe,
  SPROSSEN,
  schlot,
  sockel,
  tor,
  traufhaus,
  tuer,
  zier,
} from "../../katalog/kurzformen.ts";
import { REICHSLAENDER } from "../../katalog/listen.ts";
import { FACHWERK_FARBEN, GELBER_BACKSTEIN } from "../laenderUndFarben.ts";
import { GROSSBAU_FARBEN, grossbauGeschosse, grossbauTurm, STADTRAND_GEWERBE_ZONEN } from "./bauweise.ts";

/**
 * The varianten text holds three phrases parted by semicolons, and formen holds three elements in
 * the same order. For the proviantamt the third phrase names a gabled brick building with a
 * chimney, and the third form is the giebelhaus with the schlot. Adding, dropping or reordering a
 * form therefore means editing the sentence too. Brackets matter inside formen: a bare traufhaus
 * is a whole form, while houses that belong together need their own inner array. Without that
 * inner array the main house and its annexe would count as two separate alternatives.
 */
export const GARNISON = baueBautypen([
  {
    name: "exerzierhaus_reithalle",
    titel: "Exerzierhaus und Reithalle",
    vorbild: "Weite Halle der Garnison für den Dienst bei schlechtem Wetter.",
    varianten: "Traufständig, aus Backstein; giebelständig, aus Backstein; traufständig, verputzt, mit Walmdach.",
    rolle: "grossbau",
    gegenden: REICHSLAENDER,
    zonen: STADTRAND_GEWERBE_ZONEN,
    gewicht: 0.3,
    hoch: 0.405,
    farben: GROSSBAU_FARBEN,
    formen: [
      traufhaus(0, 30, [
        sockel(0.8),
        geschoss(7, "backstein", fenster(9, 1.6, 3.5, "rund", GEWAENDE, SPROSSEN), achstuer(4, 2, 3.4, "rundtuer")),
        dach("sattel", 3.4, "pappe", { kamine: [] }),
        zier("strebe", { u: [0.4, 3.6, 6.9, 10.1, 13.4, 16.6, 19.9, 23.1, 26.4, 29.6], h: 5.6, farbe: "ziegel" }),
        zier("zahnfries", { v: 6.4 }),
      ]),
      giebelhaus(0, 18, [
        sockel(0.8),
        geschoss(
          7,
          "backstein",
          fenster([1.7, 5, 13.1, 16.4], 1.7, 3.5, "rund", GEWAENDE, SPROSSEN),
          tor(6.9, 4.2, 4.3, "rundtor"),
        ),
        dach("sattel", 4.6, "pappe", { kamine: [] }),
        giebel("backstein", reihe(1, 1.4, 1.4, "rundluke")),
        zier("strebe", { u: [0.4, 17.6], h: 5.6, farbe: "ziegel" }),
      ]),
      [
        traufhaus(0, 24, [
          sockel(0.8),
          geschoss(6.6, "putz", fenster(8, 1.45, 3.3, "stich", GEWAENDE), tuer(11, 2, 3.4)),
          dach("walm", 3.6, "schiefer", { kamine: [] }),
          zier("lisenen", { u: [0, 2.8, 5.8, 8.8, 14.8, 17.8, 20.8, 23.5] }),
        ]),
        traufhaus(24, 7, [
          sockel(0.8),
          geschoss(3.4, "putz", fenster(2, 1.3, 1.8, GEWAENDE)),
          dach("sattel", 2, "pappe"),
        ]),
      ],
    ],
  },
  {
    name: "proviantamt",
    titel: "Proviantamt mit Magazin",
    vorbild: "Kornmagazin und Bäckerei der Garnison.",
    varianten:
      "Traufständig, aus Backstein, mit Zwerchhaus; traufständig, verputzt, mit Walmdach; giebelständig, aus Backstein, mit Schlot.",
    rolle: "lager",
    gegenden: REICHSLAENDER,
    zonen: STADTRAND_GEWERBE_ZONEN,
    gewicht: 0.5,
    hoch: 0.636,
    farben: GROSSBAU_FARBEN,
    formen: [
      traufhaus(0, 24, [
        sockel(1, "bruchstein"),
        geschoss(3.2, "backstein", fenster(9, 1, 1.1, "stich", { ohne: [2, 6] }), tor([5.6, 16.2], 2.2, 2.6)),
        mal(3, geschoss(2.7, "backstein", fenster(9, 1, 1, "stich"), GURT)),
        dach("sattel", 4.4, "schiefer"),
        zier("zwerch", { u: 10.2, w: 3.6, h: 3, steil: 0.8 }),
      ]),
      traufhaus(0, 22, [
        sockel(1, "bruchstein"),
        geschoss(3.2, "putz", fenster(8, 1, 1.1, { ohne: [3, 4] }), tor(9.7, 2.6, 2.8, "rundtor")),
        mal(3, geschoss(2.7, "putz", fenster(8, 1, 1), GURT)),
        dach("walm", 5, "biber", { gauben: [5, 11, 17], gaubeW: 1, gaubeArt: "schlepp" }),
        zier("quader", { farbe: "sandstein" }),
      ]),
      [
        giebelhaus(0, 18, [
          sockel(1, "bruchstein"),
          geschoss(3.2, "backstein", fenster(6, 1, 1.1, "stich", { ohne: [2, 3] }), tor(7.7, 2.6, 2.8)),
          mal(2, geschoss(2.7, "backstein", fenster(6, 1, 1, "stich"), GURT)),
          dach("sattel", 5.6, "schiefer"),
          giebel("backstein", reihe(4, 0.9, 1, "stich"), reihe(2, 0.9, 1, "stich", { v: 2.6 })),
        ]),
        traufhaus(18, 9, [
          geschoss(4, "backstein", fenster(4, 1.1, 1.8, "stich", { ohne: [1] }), tor(2.4, 1.4, 2.6)),
          dach("sattel", 2.4, "pappe"),
        ]),
        schlot(27.4, 1.4, 16),
      ],
    ],
  },
  {
    name: "garnisonlazarett",
    titel: "Garnisonlazarett",
    vorbild: "Krankenhaus der Garnison mit Veranda oder Baracke.",
    varianten:
      "Traufständig, aus Backstein, mit Zwerchhaus; traufständig, verputzt, mit Walmdach; traufständig, aus gelbem Backstein, mit Dachreiter.",
    rolle: "grossbau",
    gegenden: REICHSLAENDER,
    zonen: ["stadt_rand"],
    gewicht: 0.3,
    hoch: 0.586,
    ohneLaeden: true,
    farben: GROSSBAU_FARBEN,
    formen: [
      traufhaus(0, 28, [
        sockel(0.8),
        grossbauGeschosse(3, 12, "backstein", {
          h: 3.8,
          w: 1.2,
          fh: 2.1,
          art: "stich",
          ohne: [5, 6],
          tuer: { u: 13.1, w: 1.8, h: 3, art: "rundtuer" },
        }),
        dach("walm", 4.2, "schiefer"),
        zier("zwerch", { u: 10.8, w: 6.4, h: 2.1, n: 2 }),
        zier("zahnfries", { v: 10.8 }),
      ]),
      [
        traufhaus(0, 20, [
          sockel(0.8),
          grossbauGeschosse(2, 9, "putz", {
            h: 3.8,
            w: 1.2,
            fh: 2.1,
            tuer: { achse: 4, w: 1.8, h: 3, art: "rundtuer" },
          }),
          dach("walm", 4.2, "biber"),
        ]),
        traufhaus(20, 10, [
          sockel(0.8),
          geschoss(3.4, "bretter", fenster(6, 0.85, 1.8)),
          geschoss(3.2, "bretter", fenster(6, 0.85, 1.7)),
          dach("sattel", 1.4, "pappe"),
        ]),
      ],
      [
        traufhaus(0, 18, [
          sockel(0.8),
          grossbauGeschosse(2, 8, GELBER_BACKSTEIN, {
            h: 3.8,
            w: 1.2,
            fh: 2.1,
            art: "stich",
            ohne: [3, 4],
            tuer: { u: 8.1, w: 1.8, h: 3, art: "rundtuer" },
          }),
          dach("sattel", 4.2, "schiefer"),
        ]),
        traufhaus(19.5, 13, [
          sockel(0.8),
          geschoss(3.4, "bretter", fenster(7, 1.35, 1.7)),
          dach("sattel", 2.2, "pappe", { kamine: [] }),
          zier("dachreiter", { u: 6.5, w: 7.8, h: 1, helm: "flach", helmH: 0.3 }),
        ]),
      ],
    ],
  },
  {
    name: "offizierskasino",
    titel: "Offizierskasino",
    vorbild: "Speisehaus und Gesellschaftsräume eines Offizierkorps.",
    varianten:
      "Traufständig, verputzt, mit Walmdach; traufständig, aus Backstein, mit Zwerchhaus; traufständig, verputzt, mit Turm.",
    rolle: "grossbau",
    gegenden: REICHSLAENDER,
    zonen: ["stadt_rand"],
    gewicht: 0.3,
    hoch: 0.857,
    ohneLaeden: true,
    farben: { ...GROSSBAU_FARBEN, ...FACHWERK_FARBEN },
    formen: [
      [
        traufhaus(0, 10, [
          sockel(0.8),
          grossbauGeschosse(2, 4, "putz", {
            h: 3.8,
            fh: 2.1,
            ohne: [1, 2],
            tuer: { u: 4.1, w: 1.8, h: 3, art: "rundtuer" },
          }),
          dach("walm", 3.8, "schiefer"),
        ]),
        traufhaus(10, 11, [
          sockel(0.8),
          geschoss(5.6, "putz", fenster(4, 1.3, 2.8, "rund", GEWAENDE, SPROSSEN)),
          dach("walm", 3.2, "schiefer", { kamine: [] }),
          zier("lisenen", { u: [0, 2.5, 5.3, 8, 10.5] }),
        ]),
      ],
      [
        traufhaus(0, 14, [
          sockel(0.8),
          geschoss(3.8, "backstein", fenster(5, 1.3, 2, "stich", GEWAENDE), achstuer(2, 1.2, 2.6)),
          geschoss(3.4, "backstein", fenster(5, 1.3, 1.8, "stich", GEWAENDE), GURT),
          dach("sattel", 4.6, "biber"),
          zier("zwerch", { u: 5.1, w: 3.9, h: 2.3 }),
        ]),
        traufhaus(14, 7, [
          sockel(0.8),
          geschoss(3.6, "bretter", fenster(5, 1, 1.8)),
          dach("sattel", 1.2, "pappe", { kamine: [] }),
        ]),
      ],
      [
        traufhaus(0, 16, [
          sockel(0.8),
          geschoss(
            4.6,
            "putz",
            fenster([1.1, 3.4, 5.6, 10.4, 12.7, 14.9], 1.3, 2.4, "rund", GEWAENDE),
            tuer(7, 2, 3.4, "rundtuer"),
          ),
          geschoss(3.4, "putz", fenster(6, 1.3, 1.8, GEWAENDE), GURT, GESIMS),
          dach("mansard", 4.8, "schiefer", { gauben: [4, 8, 12] }),
        ]),
        grossbauTurm(16, 3.8, 13.5, "putz", "haube", 3.1, { helmFarbe: "kupfer" }),
      ],
    ],
  },
  {
    name: "pulvermagazin",
    titel: "Pulvermagazin hinter Wall",
    vorbild: "Dickwandiges Magazin mit Blitzableiter, abseits der Stadt.",
    varianten:
      "Traufständig, aus Backstein, mit Mauer; giebelständig, aus Bruchstein; traufständig, verputzt, mit Mauer.",
    rolle: "nebenbau",
    gegenden: REICHSLAENDER,
    zonen: ["stadt_rand", "feld_offen", "waldrand"],
    gewicht: 0.3,
    hoch: 0.566,
    farben: GROSSBAU_FARBEN,
    formen: [
      [
        giebelhaus(0, 2.4, [geschoss(2.6, "backstein", tuer(0.7, 1, 2.2)), dach("sattel", 1.2, "pappe")]),
        mauer(2.4, 3, 2.8, "backstein", { deckel: "stein" }),
        traufhaus(5.4, 10, [
          sockel(0.5),
          geschoss(3.6, "backstein", fenster(5, 0.25, 1.3, "schlitz"), achstuer(2, 1.2, 2.6)),
          dach("walm", 3, "schiefer"),
          zier("strebe", { u: [0.4, 2.2, 4.1, 5.9, 7.8, 9.6], h: 2.9, farbe: "ziegel" }),
          zier("wetterfahne", { u: 5, v: 6.6 }),
        ]),
        mauer(15.4, 3, 2.8, "backstein", { deckel: "stein" }),
      ],
      giebelhaus(0, 14, [
        sockel(0.5),
        geschoss(4, "bruchstein", fenster([3.2, 10.8], 0.25, 1.3, "schlitz"), tuer(6.4, 1.2, 2.6)),
        dach("sattel", 4, "schiefer"),
        giebel("bruchstein", "luke"),
        zier("strebe", { u: [0.4, 13.6], h: 3.2 }),
        zier("wetterfahne", { u: 7, v: 8 }),
      ]),
      [
        traufhaus(0, 7, [
          sockel(0.5),
          geschoss(3.2, "putz", fenster(3, 0.25, 1.3, "schlitz"), achstuer(1, 1, 2.2)),
          dach("walm", 2.6, "biber"),
          zier("wetterfahne", { u: 3.5, v: 5.8 }),
        ]),
        mauer(7, 4, 2.8, "bruchstein", { deckel: "stein" }),
        traufhaus(11, 7, [
          sockel(0.5),
          geschoss(3.2, "putz", fenster(3, 0.25, 1.3, "schlitz"), achstuer(1, 1, 2.2)),
          dach("walm", 2.6, "biber"),
          zier("wetterfahne", { u: 3.5, v: 5.8 }),
        ]),
      ],
    ],
  },
]);
