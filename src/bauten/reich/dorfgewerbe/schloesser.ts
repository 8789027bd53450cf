/*
 * Builds a catalogue of country-seat building templates by passing a literal list to baueBautypen
 * once, when the module loads. Each entry pairs descriptive and placement data with three
 * alternative shapes under formen. A shape is either a single house or an array of parts standing
 * side by side, and the house helpers take their base, storeys, roof and ornaments as a nested
 * list. The first two numbers of a part are its start and its width on a common horizontal axis,
 * so neighbouring parts depend on each other's numbers. Numbers inside a house count from that
 * house's own left edge.
 */
import { baueBautypen } from "../../../zeichnen/teile/vorlage.ts";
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
  mauer,
  reihe,
  sockel,
  tor,
  traufhaus,
  turm,
  zier,
} from "../../katalog/kurzformen.ts";
import { REICHSLAENDER } from "../../katalog/listen.ts";
import { DORFGEWERBE_FARBEN, FELDRAND_ZONEN } from "./bauweise.ts";

/**
 * The phrases in varianten are separated by semicolons and follow the order of formen: for
 * landschloss_barock the shapes with zwerch, balkon and dachreiter come first, second and third,
 * just as the text lists them. Nothing here ties the two together, so swapping, adding or removing
 * a shape means editing the sentence as well. The same pairing holds for the other two entries.
 */
export const SCHLOESSER = baueBautypen([
  {
    name: "landschloss_barock",
    titel: "Barockes Landschloss",
    vorbild: "Herrenhaus des 18. Jahrhunderts.",
    varianten:
      "Traufständig, verputzt, mit Zwerchhaus; traufständig, verputzt, mit Balkon; traufständig, verputzt, mit Dachreiter.",
    rolle: "dorfbau",
    gegenden: REICHSLAENDER,
    zonen: FELDRAND_ZONEN,
    gewicht: 0.06,
    hoch: 0.833,
    ohneLaeden: true,
    farben: DORFGEWERBE_FARBEN,
    formen: [
      traufhaus(0, 22, [
        sockel(0.5),
        geschoss(4, "putz", fenster(9, 1.1, 2.1, GEWAENDE), achstuer(4, 1.2, 2.6)),
        geschoss(3.8, "putz", fenster(9, 1.1, 2, GEWAENDE)),
        dach("walm", 5, "biber", { gauben: [3.7, 18.3], gaubeArt: "schlepp" }),
        zier("zwerch", { u: 7.9, w: 6.2, h: 2.5, form: "schweif", n: 2 }),
        zier("treppe", { u: 9.8, w: 2.4, h: 0.5 }),
        zier("lisenen", { u: [0, 7.1, 14.4, 21.5] }),
      ]),
      [
        traufhaus(0, 5, [
          sockel(0.5),
          geschoss(4, "putz", fenster(2, 1.1, 2.1, GEWAENDE), achstuer(1, 1.2, 2.6)),
          geschoss(3.8, "putz", fenster(2, 1.1, 2, GEWAENDE)),
          dach("mansard", 5.4, "schiefer"),
        ]),
        traufhaus(5, 14, [
          sockel(0.5),
          geschoss(4, "putz", fenster(5, 1.1, 2.1, GEWAENDE), achstuer(2, 1.2, 2.6)),
          geschoss(3.8, "putz", fenster(5, 1.1, 2, GEWAENDE)),
          dach("walm", 4, "schiefer"),
          zier("treppe", { u: 5.8, w: 2.4, h: 0.5 }),
          zier("balkon", { u: [7], v: 4.3, w: 2.5 }),
        ]),
        traufhaus(19, 5, [
          sockel(0.5),
          geschoss(4, "putz", fenster(2, 1.1, 2.1, GEWAENDE), achstuer(1, 1.2, 2.6)),
          geschoss(3.8, "putz", fenster(2, 1.1, 2, GEWAENDE)),
          dach("mansard", 5.4, "schiefer"),
        ]),
      ],
      traufhaus(0, 20, [
        sockel(0.5),
        geschoss(4, "putz", fenster(7, 1.1, 2.1, GEWAENDE), achstuer(3, 1.2, 2.6)),
        geschoss(3.8, "putz", fenster(7, 1.1, 2, GEWAENDE)),
        dach("mansard", 6, "biber", { gauben: [4, 8, 12, 16] }),
        zier("dachreiter", { u: 10, w: 1.8, h: 2.2, helm: "zwiebel", helmH: 2.5 }),
        zier("treppe", { u: 8.8, w: 2.4, h: 0.5 }),
        zier("quader"),
      ]),
    ],
  },
  {
    name: "jagdschloss_wald",
    titel: "Jagdschloss im Wald",
    vorbild: "Fürstliches Jagdhaus.",
    varianten:
      "Traufständig, in Fachwerk, mit Turm; traufständig, aus Brettern, mit Laube; traufständig, aus Bruchstein, mit Zwerchhaus.",
    rolle: "dorfbau",
    gegenden: REICHSLAENDER,
    zonen: ["waldrand", "wald_licht", "feld_hecken"],
    gewicht: 0.04,
    hoch: 1.075,
    farben: DORFGEWERBE_FARBEN,
    formen: [
      [
        traufhaus(0, 12, [
          sockel(0.5),
          geschoss(3.6, "bruchstein", fenster(5, 1.1, 1.9, LAEDEN), achstuer(2, 1.2, 2.6)),
          geschoss(3.1, fachwerk("raute"), fenster(5, 0.9, 1.4)),
          dach("krueppel", 5, "schiefer"),
          zier("zwerch", { u: 4.3, w: 3.4, h: 2.5, stoff: fachwerk("kreuz") }),
        ]),
        turm(12, 4, 12, "bruchstein", {
          helm: "spitz",
          helmH: 4.9,
          schall: false,
          fenster: [
            { v: 1.4, w: 1, h: 1.8, art: "fe" },
            { v: 5.6, w: 1, h: 1.8, art: "fe" },
          ],
        }),
      ],
      [
        traufhaus(0, 13, [
          sockel(0.5),
          geschoss(3.4, "putz", fenster(5, 1.1, 1.8, LAEDEN), achstuer(2, 1.2, 2.6)),
          geschoss(2.8, "bretter", fenster(5, 1, 1.5)),
          dach("sattel", 3.2, "schiefer"),
          zier("laube", { v: 3.4, h: 0.9, ausgesaegt: true }),
          zier("zwerch", { u: 4.7, w: 3.6, h: 1.6, steil: 0.36 }),
        ]),
        traufhaus(13, 4, [geschoss(3, "bretter", fenster(3, 0.95, 1.5)), dach("sattel", 0.9, "pappe", { kamine: [] })]),
      ],
      traufhaus(0, 16, [
        sockel(0.5),
        geschoss(3.6, "bruchstein", fenster(6, 1.1, 1.9, "spitz", GEWAENDE), achstuer(2, 1.2, 2.6, "rundtuer")),
        geschoss(3.2, "bruchstein", fenster(6, 1, 1.7, "spitz", GEWAENDE)),
        dach("sattel", 4.6, "schiefer"),
        zier("zwerch", { u: 5.8, w: 4.5, h: 2.3, form: "treppen", n: 2 }),
        zier("erker", { u: 13.3, w: 2.4, v: 3.8, h: 3, stoff: "bruchstein", helm: "spitz", helmH: 4.1 }),
      ]),
    ],
  },
  {
    name: "wasserschloss_land",
    titel: "Wasserschloss",
    vorbild: "Adelssitz hinter einem Graben.",
    varianten:
      "Traufständig, verputzt, mit Turm; traufständig, verputzt, mit Mauer; traufständig, aus Backstein, mit Turm.",
    rolle: "dorfbau",
    gegenden: REICHSLAENDER,
    zonen: FELDRAND_ZONEN,
    gewicht: 0.04,
    hoch: 0.98,
    ohneLaeden: true,
    farben: DORFGEWERBE_FARBEN,
    formen: [
      [
        turm(0, 4.4, 11, "putz", {
          helm: "haube",
          helmH: 4.8,
          helmFarbe: "kupfer",
          schall: false,
          fenster: [
            { v: 1.4, w: 1.1, h: 1.8, art: "fe" },
            { v: 5.6, w: 1.1, h: 1.8, art: "fe" },
          ],
        }),
        traufhaus(4.4, 14, [
          sockel(0.5),
          geschoss(3.8, "putz", fenster(6, 1.1, 2, "kreuzstock", GEWAENDE), achstuer(2, 1.2, 2.6)),
          geschoss(3.6, "putz", fenster(6, 1.1, 1.9, "kreuzstock", GEWAENDE)),
          dach("walm", 5.4, "biber", { gauben: [3.5, 7, 10.5], gaubeArt: "schlepp" }),
          zier("treppe", { u: 4.6, w: 2.4, h: 0.5 }),
        ]),
        turm(18.4, 4.4, 11, "putz", {
          helm: "haube",
          helmH: 4.8,
          helmFarbe: "kupfer",
          schall: false,
          fenster: [
            { v: 1.4, w: 1.1, h: 1.8, art: "fe" },
            { v: 5.6, w: 1.1, h: 1.8, art: "fe" },
          ],
        }),
      ],
      [
        giebelhaus(0, 6, [
          sockel(0.5),
          geschoss(4.4, "bruchstein", tor(1.4, 3.2, 4.1, "korbtor")),
          geschoss(2.6, fachwerk("streben"), fenster(2, 0.9, 1.2)),
          dach("sattel", 3.4, "biber"),
          giebel(fachwerk("streben"), reihe(1, 0.7, 0.9)),
        ]),
        mauer(6, 4, 1.4, "bruchstein", { deckel: "stein" }),
        traufhaus(10, 12, [
          sockel(0.5),
          geschoss(3.8, "putz", fenster(5, 1.1, 2, GEWAENDE), achstuer(2, 1.2, 2.6)),
          geschoss(3.6, "putz", fenster(5, 1.1, 1.9, GEWAENDE)),
          dach("walm", 5.2, "biber"),
          zier("erker", {
            u: 9.5,
            w: 2.2,
            v: 4,
            h: 3.4,
            stoff: "putz",
            helm: "haube",
            helmH: 2.4,
            helmFarbe: "kupfer",
          }),
        ]),
      ],
      [
        traufhaus(0, 16, [
          sockel(0.5),
          geschoss(3.8, "backstein", fenster(7, 1.1, 2, "kreuzstock", GEWAENDE), achstuer(3, 1.2, 2.6)),
          geschoss(3.6, "backstein", fenster(7, 1.1, 1.9, "kreuzstock", GEWAENDE)),
          dach("sattel", 5.6, "schiefer"),
          zier("zwerch", { u: 5.8, w: 4.5, h: 2.8, form: "treppen", n: 2 }),
          zier("treppe", { u: 6.8, w: 2.4, h: 0.5 }),
        ]),
        turm(16, 5, 15, "backstein", {
          helm: "zwiebel",
          helmH: 5.9,
          helmFarbe: "kupfer",
          schall: false,
          fenster: [
            { v: 1.4, w: 1.2, h: 1.8, art: "stich" },
            { v: 5.6, w: 1.2, h: 1.8, art: "stich" },
            { v: 9.8, w: 1.2, h: 1.8, art: "stich" },
          ],
        }),
      ],
    ],
  },
]);
