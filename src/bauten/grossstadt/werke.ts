/*
 * Describes three kinds of industrial building, a power station, a brewery and a block of rented
 * workshops, as plain data and passes them to `baueBautypen` once, when the module loads. Each
 * entry joins catalogue details (name, regions, zones, weight) to a palette and three alternative
 * forms. A form sets houses, towers and chimneys side by side by left edge and width, and a house
 * is a list of sections stacked from the plinth up to the roof. Colours are named by palette key,
 * so the palette of an entry has to hold every key its forms mention.
 */
import { baueBautypen } from "../../zeichnen/teile/vorlage.ts";
import {
  dach,
  fenster,
  geschoss,
  giebel,
  giebelhaus,
  mal,
  reihe,
  SPROSSEN,
  schlot,
  sockel,
  traufhaus,
  turm,
  turmfenster,
  zier,
} from "../katalog/kurzformen.ts";
import { GROSSSTADT_LAENDER, INDUSTRIE_ZONEN } from "../katalog/listen.ts";
import { KLINKER, KUPFER_ODER_SCHIEFER, ROT_GEFASST, ZIEGELFARBEN } from "./bauweise.ts";

/**
 * Widths add up along the front: in the first power station the hall takes 0 to 18, the boiler
 * house 18 to 34, and the chimneys stand free at 35 and 39.5. A tower may also stand inside a
 * house's span, as at 12.5 with width 5, centred on a front of 30; it is listed after the house it
 * rises from. The brewery's later `kupfer` key replaces the one from `ZIEGELFARBEN`, so its dome
 * may be slate grey. `mal` repeats a storey: 0.6 + 4 + 3 × 3.8 puts the first workshop block's
 * eaves at 16, below its tower of 18.5. Keep `varianten` in step with the order of the forms.
 */
export const WERKE = baueBautypen([
  {
    name: "elektrizitaetswerk",
    titel: "Elektrizitätswerk",
    vorbild: "Städtische Zentrale mit Maschinenhalle und Kesselhaus.",
    varianten:
      "Giebelständig, aus Backstein, mit Schlot; traufständig, aus Backstein, mit Turm; traufständig, aus Backstein, mit Schlot.",
    rolle: "fabrik",
    gegenden: GROSSSTADT_LAENDER,
    zonen: INDUSTRIE_ZONEN,
    gewicht: 0.6,
    hoch: 1.075,
    farben: ZIEGELFARBEN,
    formen: [
      [
        giebelhaus(0, 18, [
          sockel(0.8),
          geschoss(12, "backstein", fenster(3, 2.6, 7, "rund", SPROSSEN, { v: 2 })),
          dach("treppen", 8, { stufen: 4 }),
          giebel("backstein", reihe(1, 2.6, 2.6, "rundluke")),
        ]),
        traufhaus(18, 16, [
          geschoss(9, "backstein", fenster(4, 2, 4.4, "rund", { v: 2 })),
          dach("sattel", 3.6, "pappe"),
        ]),
        schlot(35, 3, 45),
        schlot(39.5, 3, 45),
      ],
      [
        traufhaus(0, 30, [
          sockel(0.8),
          geschoss(11, "backstein", fenster(7, 2.2, 6.4, "rund", SPROSSEN, { v: 2 })),
          dach("sattel", 5, "pappe"),
        ]),
        turm(12.5, 5, 22, "backstein", {
          helm: "spitz",
          helmH: 6,
          uhr: true,
          schall: false,
          fenster: [{ v: 2, w: 2.2, h: 6.4, art: "rund" }],
        }),
        schlot(31, 3, 42),
      ],
      [
        traufhaus(0, 26, [
          sockel(0.8),
          geschoss(10, "backstein", fenster(6, 2.2, 6, "rund", SPROSSEN, { v: 2 })),
          dach("sattel", 4.6, "pappe"),
        ]),
        traufhaus(26, 14, [geschoss(8, "backstein", fenster(3, 2, 4, "rund", { v: 2 })), dach("sattel", 3, "pappe")]),
        schlot(41, 3, 40),
      ],
    ],
  },
  {
    name: "grossbrauerei",
    titel: "Großbrauerei",
    vorbild: "Aktienbrauerei, gebaut wie eine Burg.",
    varianten:
      "Traufständig, aus Backstein, mit Turm; traufständig, aus Backstein, mit Schlot; traufständig, aus Backstein, mit Turm.",
    rolle: "fabrik",
    gegenden: GROSSSTADT_LAENDER,
    zonen: ["industrie_schwer", "industrie_leicht", "stadt_rand"],
    gewicht: 0.6,
    hoch: 1.2,
    farben: { ...ZIEGELFARBEN, kupfer: KUPFER_ODER_SCHIEFER },
    formen: [
      [
        traufhaus(0, 22, [
          sockel(0.8),
          geschoss(4.6, "backstein", fenster(7, 1.4, 2.6, "rund")),
          geschoss(4.2, "backstein", fenster(7, 1.4, 2.4, "rund")),
          dach("flach", 1.4, { farbe: "ziegel" }),
          zier("zahnfries", { v: 8.4 }),
        ]),
        turm(22, 7, 24, "backstein", {
          helm: "zinnen",
          helmH: 1.8,
          helmFarbe: "ziegel",
          fenster: turmfenster([3, 9], 1.4, 2.6, "rund"),
        }),
        schlot(30, 2.6, 38),
      ],
      [
        traufhaus(0, 30, [
          sockel(0.8),
          geschoss(4, "backstein", fenster(10, 1, 1.6, "stich")),
          mal(2, geschoss(3.6, "backstein", fenster(10, 1, 1.5, "stich"))),
          dach("sattel", 5, "pappe"),
          zier("dachreiter", { u: 7, w: 4, h: 3, helm: "zelt", helmH: 3, helmFarbe: "#3a3632" }),
          zier("dachreiter", { u: 23, w: 4, h: 3, helm: "zelt", helmH: 3, helmFarbe: "#3a3632" }),
        ]),
        schlot(31, 2.6, 36),
      ],
      [
        traufhaus(0, 24, [
          sockel(0.8),
          geschoss(4.6, "backstein", fenster(7, 1.4, 2.6, "rund")),
          geschoss(4.2, "backstein", fenster(7, 1.4, 2.4, "rund")),
          dach("sattel", 5, "schiefer"),
        ]),
        turm(8, 8, 16, "backstein", {
          helm: "kuppel",
          helmH: 6,
          helmFarbe: "kupfer",
          schall: false,
          fenster: [
            { v: 2, w: 2, h: 4, art: "rund" },
            { v: 9, w: 1.6, h: 3, art: "rund" },
          ],
        }),
        schlot(25, 2.6, 34),
      ],
    ],
  },
  {
    name: "gewerbehof",
    titel: "Gewerbehof",
    vorbild: "Stockwerksfabrik, deren Säle einzeln vermietet werden.",
    varianten:
      "Traufständig, aus Backstein, mit Turm; traufständig, aus Backstein, mit flachem Dach; traufständig, aus Backstein, mit Schlot.",
    rolle: "fabrik",
    gegenden: GROSSSTADT_LAENDER,
    zonen: ["industrie_schwer", "industrie_leicht", "stadt_dicht"],
    gewicht: 1,
    hoch: 1.177,
    farben: ZIEGELFARBEN,
    formen: [
      [
        traufhaus(0, 22, [
          sockel(0.6),
          geschoss(4, "backstein", fenster(8, 1.6, 2.4, "stich")),
          mal(3, geschoss(3.8, "backstein", fenster(8, 1.6, 2.3, "stich"))),
          dach("flach", 1, { farbe: "ziegel" }),
        ]),
        turm(22, 4, 18.5, "backstein", {
          helm: "flach",
          helmH: 1,
          helmFarbe: "ziegel",
          schall: false,
          fenster: turmfenster([3, 8, 13], 0.8, 1.6, "stich"),
        }),
      ],
      traufhaus(0, 24, [
        sockel(0.6),
        geschoss(4, KLINKER, fenster(8, 1.6, 2.4, ROT_GEFASST)),
        mal(3, geschoss(3.8, KLINKER, fenster(8, 1.6, 2.3, ROT_GEFASST), { gurt: "ziegel" })),
        geschoss(3.6, KLINKER, fenster(8, 1.5, 2.2, ROT_GEFASST)),
        dach("flach", 1, { farbe: "ziegel" }),
      ]),
      [
        traufhaus(0, 20, [
          sockel(0.6),
          geschoss(4, "backstein", fenster(7, 1.6, 2.4, "stich")),
          mal(2, geschoss(3.8, "backstein", fenster(7, 1.6, 2.3, "stich"))),
          dach("sattel", 4, "pappe"),
        ]),
        schlot(21, 2.2, 30),
      ],
    ],
  },
]);
