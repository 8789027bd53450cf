/*
 * Builds two synagogue types and a cemetery chapel from plain data, with one baueBautypen call
 * when the module loads. The shorthand calls run from the inside out: plinth, storeys, roof, gable
 * and ornaments come first, a house collects them in its list, and houses and towers then make up
 * the shapes in formen. A shape is either a single house or an array of parts standing on one
 * common baseline axis. Beside its shapes, each entry carries the regions, zones, weight and
 * colours that go with it.
 */
import { baueBautypen } from "../../../zeichnen/teile/vorlage.ts";
import {
  achstuer,
  dach,
  fenster,
  GEWAENDE,
  geschoss,
  giebel,
  giebelhaus,
  KIRCHTUER,
  reihe,
  SPROSSEN,
  sockel,
  traufhaus,
  tuer,
  turm,
  turmfenster,
  zier,
} from "../../katalog/kurzformen.ts";
import { GROSSSTADT_LAENDER, REICHSLAENDER } from "../../katalog/listen.ts";
import { GEMEINDE_FARBEN } from "./bauweise.ts";

/**
 * Regions for the landsynagoge entry only; the city synagogue extends GROSSSTADT_LAENDER instead,
 * and the chapel takes REICHSLAENDER. The names are plain strings and nothing here checks them, so
 * a new one must match the spelling used elsewhere down to hyphen and umlaut. "Hessen" and
 * "Hessen-Nassau" are two separate entries, and neither stands for the other. Elsass, Posen and
 * Hessen are also written out in the stadtsynagoge entry, so removing one here leaves the city
 * type unchanged.
 */
const LANDSYNAGOGEN_LAENDER = [
  "Unterfranken",
  "Mittelfranken",
  "Oberfranken",
  "Hessen",
  "Hessen-Nassau",
  "Baden",
  "Pfalz",
  "Rheinhessen",
  "Elsass",
  "Lothringen",
  "Württemberg",
  "Bayerisch-Schwaben",
  "Westfalen",
  "Rheinprovinz",
  "Posen",
  "Westpreußen",
  "Hannover",
  "Lippe",
];

/**
 * Phrases in varianten follow the order of formen, so reorder both together. Listed windows are
 * placed by their centre, doors by their left edge: in the house 15 wide, the door at 6.5 with
 * width 2 is centred on 7.5. Positions inside a house count from its own left edge, while the
 * first argument of a house or tower counts along the whole front: 0 to 5 tower, 5 to 19 house, 19
 * to 24 tower. The tower at 9 with width 8 is centred on the house 26 wide. The helmFarbe "kupfer"
 * needs the kupfer key added in farben.
 */
export const SYNAGOGEN_UND_FRIEDHOF = baueBautypen([
  {
    name: "landsynagoge",
    titel: "Landsynagoge",
    vorbild: "Bethaus einer jüdischen Landgemeinde, kenntlich an den hohen Rundbogenfenstern.",
    varianten: "Traufständig, verputzt, mit Walmdach; giebelständig, aus Sandstein; traufständig, aus Backstein.",
    rolle: "kirche",
    gegenden: LANDSYNAGOGEN_LAENDER,
    zonen: ["dorf_kern", "dorf_rand", "stadt_kern", "stadt_dicht"],
    gewicht: 0.4,
    hoch: 0.849,
    ohneLaeden: true,
    kreuz: false,
    farben: GEMEINDE_FARBEN,
    formen: [
      traufhaus(0, 15, [
        sockel(0.8),
        geschoss(
          6.5,
          "putz",
          fenster([1.6, 4.7, 10.4, 13.5], 1.7, 3.2, "rund", GEWAENDE, SPROSSEN),
          tuer(6.5, 2, 3.4, "rundtuer"),
        ),
        dach("walm", 5, "biber"),
      ]),
      giebelhaus(0, 12, [
        sockel(0.8),
        geschoss(
          7,
          "sandstein",
          fenster([2.5, 9.5], 1.7, 3.5, "rund", GEWAENDE, SPROSSEN),
          tuer(5, 2, 3.4, "rundtuer"),
        ),
        dach("sattel", 5, "biber"),
        giebel("sandstein", reihe(1, 1.5, 1.5, "rundluke")),
      ]),
      traufhaus(0, 14, [
        sockel(0.8),
        geschoss(
          7,
          "backstein",
          fenster([1.4, 4.3, 9.7, 12.6], 1.7, 3.5, "rund", GEWAENDE, SPROSSEN),
          tuer(6, 2, 3.4, "rundtuer"),
        ),
        dach("sattel", 4.6, "schiefer"),
        zier("zahnfries", { v: 6.4 }),
      ]),
    ],
  },
  {
    name: "stadtsynagoge",
    titel: "Große Synagoge",
    vorbild: "Synagoge einer großen Gemeinde in maurischen oder romanischen Formen.",
    varianten:
      "Traufständig, aus Backstein, mit Turm; giebelständig, aus Backstein, mit Turm; giebelständig, aus Sandstein.",
    rolle: "kirche",
    gegenden: [...GROSSSTADT_LAENDER, "Elsass", "Posen", "Hessen"],
    zonen: ["stadt_kern", "stadt_dicht"],
    gewicht: 0.2,
    hoch: 1.017,
    ohneLaeden: true,
    kreuz: false,
    farben: { ...GEMEINDE_FARBEN, kupfer: ["#c9a24a", "#5f9a84"] },
    formen: [
      [
        traufhaus(0, 26, [
          sockel(0.8),
          geschoss(10, "backstein", fenster(5, 2.4, 5, "rund", GEWAENDE, SPROSSEN)),
          dach("flach", 1.2),
        ]),
        turm(9, 8, 15, "backstein", {
          helm: "kuppel",
          helmH: 6,
          helmFarbe: "kupfer",
          schall: false,
          fenster: [KIRCHTUER, ...turmfenster([5.4, 9.6], 1.2, 1.8, "rund")],
        }),
      ],
      [
        turm(0, 5, 18, "backstein", {
          helm: "zwiebel",
          helmH: 7,
          helmFarbe: "kupfer",
          fenster: [{ v: 0, w: 1.5, h: 3.2, art: "rundtuer" }, ...turmfenster([5.4, 9.6], 1.2, 1.8, "rund")],
        }),
        giebelhaus(5, 14, [
          sockel(0.8),
          geschoss(12, "backstein", fenster(1, 3, 3.6, "rundluke", { v: 6.6 }), tuer(6, 2, 3.4, "rundtuer")),
          dach("sattel", 6, "schiefer"),
          giebel("backstein", reihe(1, 1.8, 1.8, "rundluke")),
        ]),
        turm(19, 5, 18, "backstein", {
          helm: "zwiebel",
          helmH: 7,
          helmFarbe: "kupfer",
          fenster: [{ v: 0, w: 1.5, h: 3.2, art: "rundtuer" }, ...turmfenster([5.4, 9.6], 1.2, 1.8, "rund")],
        }),
      ],
      giebelhaus(0, 16, [
        sockel(0.8),
        geschoss(
          12,
          "sandstein",
          fenster([3.5, 12.5], 2.4, 6, "rund", GEWAENDE, SPROSSEN),
          tuer(7, 2, 3.4, "rundtuer"),
        ),
        dach("sattel", 6, "schiefer"),
        giebel("sandstein", reihe(1, 1.8, 1.8, "rundluke")),
      ]),
    ],
  },
  {
    name: "friedhofskapelle",
    titel: "Friedhofskapelle",
    vorbild: "Kleine Kapelle mit Aussegnungshalle.",
    varianten:
      "Giebelständig, aus Backstein; giebelständig, aus Sandstein, mit Dachreiter; traufständig, verputzt, mit Dachreiter.",
    rolle: "kapelle",
    gegenden: REICHSLAENDER,
    zonen: ["stadt_rand", "dorf_rand", "feld_offen"],
    gewicht: 1,
    hoch: 1.428,
    farben: GEMEINDE_FARBEN,
    formen: [
      giebelhaus(0, 8, [
        sockel(0.8),
        geschoss(4.6, "backstein", fenster([1.5, 6.5], 1.4, 2.3, "spitz", GEWAENDE), tuer(3, 2, 3.4, "rundtuer")),
        dach("sattel", 5, "schiefer"),
        giebel("backstein", reihe(1, 1.1, 1.1, "rundluke")),
        zier("strebe", { u: [0.4, 7.6], h: 3.7, farbe: "ziegel" }),
      ]),
      giebelhaus(0, 8, [
        geschoss(4.6, "sandstein", tuer(3, 2, 3.4, "rundtuer")),
        dach("sattel", 5, "schiefer"),
        giebel("sandstein", reihe(1, 1.1, 1.1, "rundluke")),
        zier("dachreiter", { u: 4, w: 1.4, h: 1.8, helm: "spitz", helmH: 1.8 }),
      ]),
      traufhaus(0, 10, [
        sockel(0.8),
        geschoss(4.6, "putz", fenster(3, 1.4, 2.3, "rund", GEWAENDE), achstuer(1, 2, 3.4, "rundtuer")),
        dach("sattel", 4, "schiefer"),
        zier("dachreiter", { u: 5, w: 1.4, h: 1.8, helm: "spitz", helmH: 2.7 }),
      ]),
    ],
  },
]);
