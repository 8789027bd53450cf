/*
 * Supplies two residential types, the suburban villa and the Munich tenement, as data for
 * `baueBautypen`, each with three forms. Storeys, roof and gables are listed from bottom to top,
 * and ornaments such as oriels, arbours and cross gables follow with positions of their own. Those
 * positions are absolute within the house, so they do not move when a storey height changes. The
 * tenements take their upper floors from `stadtGeschosse`, which ties their oriels to the heights
 * set there.
 */
import { baueBautypen } from "../../zeichnen/teile/vorlage.ts";
import { KREUZE } from "../katalog/fachwerke.ts";
import {
  achstuer,
  dach,
  fenster,
  GEWAENDE,
  geschoss,
  giebel,
  giebelhaus,
  reihe,
  sockel,
  traufhaus,
  tuer,
  turm,
  zier,
} from "../katalog/kurzformen.ts";
import { GROSSSTADT_LAENDER, INNENSTADT_ZONEN } from "../katalog/listen.ts";
import { BOSSEN, KUPFER_ODER_SCHIEFER, PUTZFARBEN, stadtGeschosse, ZIEGELFARBEN } from "./bauweise.ts";

/**
 * Heights of ornaments follow from the storeys. The villa's arbour sits at `v: 4.6`, which is
 * plinth 1 plus ground floor 3.6, and its `boden: 1` is the plinth. In the first villa the gabled
 * house covers 6 to 12 of the long one and repeats its plinth and storey heights, so the floors
 * line up. The last tenement has four upper floors, with eaves at 0.6 + 4 + 13.5 = 18.1, and its
 * oriel ends at 4.4 + 13.4 = 17.8. In the villa's palette both spreads contain `stein`, and the
 * later one, from `ZIEGELFARBEN`, wins.
 */
export const WOHNVIERTEL = baueBautypen([
  {
    name: "villenkolonie_villa",
    titel: "Villa in der Villenkolonie",
    vorbild: "Malerische Villa eines Vororts.",
    varianten:
      "Traufständig, aus Backstein, mit Turm; traufständig, verputzt, mit Laube; traufständig, verputzt, mit Erker.",
    rolle: "villa",
    gegenden: GROSSSTADT_LAENDER,
    zonen: ["stadt_rand", "ufer"],
    gewicht: 2,
    hoch: 1.205,
    ohneLaeden: true,
    farben: { ...PUTZFARBEN, ...ZIEGELFARBEN, balken: ["#3b2d22", "#5a2a22"], gefach: ["#ece6d8", "#e8dcc4"] },
    formen: [
      [
        traufhaus(0, 12, [
          sockel(1, "bruchstein"),
          geschoss(3.6, "backstein", fenster(4, 1.2, 2, GEWAENDE), achstuer(1, 1.4, 2.8)),
          geschoss(3.2, "backstein", fenster(4, 1.1, 1.8, GEWAENDE)),
          dach("sattel", 5, "schiefer"),
        ]),
        giebelhaus(6, 6, [
          sockel(1, "bruchstein"),
          geschoss(3.6, "backstein", fenster(2, 1.2, 2, GEWAENDE)),
          geschoss(3.2, "backstein", fenster(2, 1.1, 1.8, GEWAENDE)),
          dach("sattel", 4.6, "schiefer", { ueber: 0.8 }),
          giebel(KREUZE, reihe(1, 1, 1.2)),
        ]),
        turm(12, 4, 12, "backstein", {
          helm: "spitz",
          helmH: 6,
          schall: false,
          fenster: [
            { v: 1.6, w: 1, h: 2, art: "fe" },
            { v: 5.2, w: 1, h: 1.8, art: "fe" },
            { v: 8.8, w: 1, h: 1.6, art: "rund" },
          ],
        }),
      ],
      traufhaus(0, 16, [
        sockel(1, "bruchstein"),
        geschoss(3.6, "putz", fenster(5, 1.2, 2, GEWAENDE), achstuer(2, 1.4, 2.8)),
        geschoss(3.2, "putz", fenster(5, 1.1, 1.8, GEWAENDE)),
        dach("walm", 5, "schiefer"),
        zier("laube", {
          v: 4.6,
          h: 1,
          von: 0,
          bis: 7,
          ausgesaegt: true,
          farbe: "#e8e4da",
          stuetzen: [0.2, 3.5, 6.8],
          boden: 1,
        }),
        zier("zwerch", { u: 10, w: 4, h: 2.6, steil: 0.7, stoff: KREUZE }),
      ]),
      traufhaus(0, 15, [
        sockel(1, "bruchstein"),
        geschoss(3.6, "putz", fenster(5, 1.2, 2, GEWAENDE), achstuer(1, 1.4, 2.8)),
        geschoss(3.2, "putz", fenster(5, 1.1, 1.8, GEWAENDE)),
        dach("mansard", 5, "schiefer", { gauben: [3, 7.5], gaubeW: 1 }),
        zier("erker", { u: 11.6, w: 3, v: 1, h: 7.6, helm: "zwiebel", helmH: 3.6, helmFarbe: "kupfer" }),
      ]),
    ],
  },
  {
    name: "muenchner_mietshaus",
    titel: "Münchner Mietshaus",
    vorbild: "Farbig verputztes Mietshaus mit Erker und Ziegeldach.",
    varianten:
      "Traufständig, verputzt, mit Zwerchhaus; traufständig, verputzt, mit Zwerchhaus; traufständig, verputzt, mit Erker.",
    rolle: "stadthaus",
    gegenden: ["Oberbayern", "Mittelfranken", "Bayerisch-Schwaben", "Unterfranken", "Niederbayern"],
    zonen: INNENSTADT_ZONEN,
    gewicht: 2,
    hoch: 1.331,
    ohneLaeden: true,
    farben: {
      ...PUTZFARBEN,
      wand: ["#ece0b8", "#e8c9b8", "#dce0d4", "#e6d39a", "#f0ebe0"],
      kupfer: KUPFER_ODER_SCHIEFER,
    },
    formen: [
      traufhaus(0, 16, [
        sockel(0.6),
        geschoss(4, BOSSEN, fenster([2, 5.2, 13.8], 2, 2.4, "schau"), tuer(9, 1.4, 3.2, "rundtuer")),
        stadtGeschosse(3, 5),
        dach("sattel", 5.4, "biber", { gauben: [3] }),
        zier("zwerch", { u: 5.5, w: 5, h: 4, form: "schweif", n: 2 }),
        zier("erker", { u: 12, w: 2.8, v: 4.4, h: 9.6, helm: "zwiebel", helmH: 3, helmFarbe: "kupfer" }),
      ]),
      traufhaus(0, 18, [
        sockel(0.6),
        geschoss(4, BOSSEN, fenster(6, 1.6, 2.2, { ohne: [2] }), tuer(6.6, 1.4, 3.2, "rundtuer")),
        stadtGeschosse(3, 6),
        dach("sattel", 5.4, "biber"),
        zier("zwerch", { u: 1.5, w: 4.4, h: 3.6, form: "schweif" }),
        zier("zwerch", { u: 12, w: 4.4, h: 3.6, form: "schweif" }),
      ]),
      traufhaus(0, 15, [
        sockel(0.6),
        geschoss(4, BOSSEN, fenster([2, 5.2, 8.4], 2, 2.4, "schau"), tuer(11.2, 1.4, 3.2)),
        stadtGeschosse(4, 5),
        dach("sattel", 5, "biber"),
        zier("erker", { u: 11.8, w: 3, v: 4.4, h: 13.4, helm: "zwiebel", helmH: 4.4, helmFarbe: "kupfer" }),
      ]),
    ],
  },
]);
