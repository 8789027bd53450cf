/*
 * Holds the larger public buildings of village and district town as a table of drawings and passes
 * it through baueBautypen once, at load time. An entry first fixes regions, zones, weight and
 * colours, then offers three forms of the same building that differ in material, roof or added
 * parts. Within a form, wings and towers follow one another from left to right, and inside a house
 * the storeys are listed from the lowest to the highest. The finished list is spread into the
 * collection for the whole Reich, where it comes first. Nothing here is computed per building, so
 * every change of size means adjusting the dependent numbers by hand.
 */
import { baueBautypen } from "../../../zeichnen/teile/vorlage.ts";
import {
  achstuer,
  dach,
  fachwerk,
  fenster,
  GESIMS,
  GEWAENDE,
  GURT,
  geschoss,
  giebel,
  giebelhaus,
  LAEDEN,
  reihe,
  sockel,
  tor,
  traufhaus,
  tuer,
  turm,
  zier,
} from "../../katalog/kurzformen.ts";
import { REICHSLAENDER } from "../../katalog/listen.ts";
import { NORDDEUTSCHE_LAENDER, SUEDDEUTSCHE_LAENDER } from "../laenderUndFarben.ts";
import { FACHWERKPAAR, GEMEINDE_FARBEN, GEMEINDE_PUTZ, GEMEINDE_ZIEGEL } from "./bauweise.ts";

/**
 * Positions do not all mean the same thing. A window list gives centres: 1.6 and 20.4 lie equally
 * far from the ends of a front of 22. A tuer, a zwerch and a treppe give their left edge, so a
 * door of width 2 at 10 is centred on 11, and a zwerch at 8.8 with width 6.4 on 12. A dachreiter
 * gives its centre, as 14 on a front of 28 shows. Axes count from zero, so achstuer(4, …) is the
 * middle of nine, and ohne: [2] drops the third window to make room for the door at 5.9.
 */
export const SCHULEN_UND_KREIS = baueBautypen([
  {
    name: "preussische_dorfschule",
    titel: "Preussische Dorfschule",
    vorbild: "Backsteinschule nach preußischem Musterplan, mit großen Fenstern für die Klasse.",
    varianten:
      "Traufständig, aus Backstein, mit Dachreiter; giebelständig, aus Backstein, mit Anbau; traufständig, aus Backstein, mit Zwerchhaus.",
    rolle: "dorfbau",
    gegenden: NORDDEUTSCHE_LAENDER,
    zonen: ["dorf_kern", "dorf_rand"],
    gewicht: 1,
    hoch: 0.794,
    farben: GEMEINDE_ZIEGEL,
    formen: [
      traufhaus(0, 16, [
        sockel(0.6),
        geschoss(
          4,
          "backstein",
          fenster([1.6, 3.4, 5.2, 7, 11, 13.4], 1.4, 2.4, "stich", GEWAENDE),
          tuer(8.6, 1.2, 2.6),
        ),
        dach("sattel", 5, "hohl", { kamine: [12] }),
        zier("dachreiter", { u: 4.5, w: 1.4, h: 1.8, helm: "spitz", helmH: 2.6 }),
      ]),
      [
        traufhaus(0, 10, [
          sockel(0.6),
          geschoss(4, "backstein", fenster(4, 1.4, 2.4, "stich", GEWAENDE)),
          dach("sattel", 4.6, "hohl"),
        ]),
        giebelhaus(10, 8, [
          sockel(0.6),
          geschoss(3.2, "backstein", fenster(2, 1, 1.5, "stich"), tuer(3.4, 1.1, 2.4)),
          geschoss(2.8, "backstein", fenster(3, 0.9, 1.3, "stich")),
          dach("sattel", 5, "hohl"),
          giebel("backstein", reihe(1, 0.8, 1, "rundluke")),
        ]),
      ],
      traufhaus(0, 16, [
        sockel(0.6),
        geschoss(4, "backstein", fenster(6, 1.4, 2.4, "stich", GEWAENDE, { ohne: [2] }), tuer(5.9, 1.2, 2.6)),
        geschoss(3.6, "backstein", fenster(6, 1.4, 2.2, "stich", GEWAENDE)),
        dach("sattel", 4.6, "pappe"),
        zier("zwerch", { u: 6, w: 4, h: 2.4, form: "treppen" }),
      ]),
    ],
  },
  {
    name: "sueddeutsches_schulhaus",
    titel: "Süddeutsches Schulhaus",
    vorbild: "Verputztes Schulhaus, unten die Schulstube, oben die Wohnung des Lehrers.",
    varianten:
      "Traufständig, verputzt, mit Dachreiter; traufständig, verputzt, mit Walmdach; traufständig, verputzt, mit Zwerchhaus.",
    rolle: "dorfbau",
    gegenden: SUEDDEUTSCHE_LAENDER,
    zonen: ["dorf_kern", "dorf_rand", "stadt_rand"],
    gewicht: 1,
    hoch: 1.122,
    farben: GEMEINDE_PUTZ,
    formen: [
      traufhaus(0, 15, [
        sockel(0.5),
        geschoss(3.8, "putz", fenster(5, 1.1, 2, LAEDEN), achstuer(2, 1.2, 2.6)),
        geschoss(3.2, "putz", fenster(5, 1, 1.7, LAEDEN)),
        dach("sattel", 5.4, "biber"),
        zier("dachreiter", { u: 7.5, w: 1.4, h: 1.8, helm: "zwiebel", helmH: 2.7 }),
      ]),
      traufhaus(0, 14, [
        sockel(0.5),
        geschoss(3.8, "putz", fenster(5, 1.1, 2, LAEDEN), achstuer(2, 1.2, 2.6)),
        geschoss(3.2, "putz", fenster(5, 1, 1.7, LAEDEN)),
        dach("walm", 5),
        zier("quader"),
      ]),
      traufhaus(0, 16, [
        sockel(0.5),
        geschoss(3.8, "putz", fenster(6, 1.1, 2, LAEDEN), achstuer(2, 1.2, 2.6)),
        geschoss(3.2, "putz", fenster(6, 1, 1.7, LAEDEN)),
        dach("sattel", 5.4, "biber"),
        zier("zwerch", { u: 5.8, w: 4.5, h: 2.7, n: 2 }),
      ]),
    ],
  },
  {
    name: "amtsgericht",
    titel: "Amtsgericht",
    vorbild: "Gerichtsgebäude einer Kreisstadt aus der Zeit nach den Reichsjustizgesetzen.",
    varianten:
      "Traufständig, aus Backstein, mit Zwerchhaus; traufständig, verputzt, mit Zwerchhaus; traufständig, verputzt, mit Turm.",
    rolle: "grossbau",
    gegenden: REICHSLAENDER,
    zonen: ["stadt_kern", "stadt_dicht", "stadt_rand"],
    gewicht: 0.5,
    hoch: 0.828,
    ohneLaeden: true,
    farben: GEMEINDE_FARBEN,
    formen: [
      traufhaus(0, 24, [
        sockel(0.8),
        geschoss(4.2, "backstein", fenster(7, 1.3, 2.2, "rund", GEWAENDE), achstuer(3, 2, 3.4, "rundtuer")),
        geschoss(4, "backstein", fenster(7, 1.3, 2.1, "rund", GEWAENDE), GURT),
        dach("sattel", 5.4, "schiefer"),
        zier("zwerch", { u: 8.8, w: 6.4, h: 2.7, form: "treppen", n: 2 }),
        zier("treppe", { u: 10.4, w: 3.2, h: 0.5 }),
      ]),
      traufhaus(0, 24, [
        sockel(0.8),
        geschoss(4.2, "putz", fenster(7, 1.3, 2.2, GEWAENDE), achstuer(3, 2, 3.4)),
        geschoss(4, "putz", fenster(7, 1.3, 2.1, GEWAENDE), GURT, GESIMS),
        dach("walm", 5.4, "schiefer"),
        zier("quader"),
        zier("zwerch", { u: 8.8, w: 6.4, h: 2.7, n: 2 }),
      ]),
      [
        traufhaus(0, 22, [
          sockel(0.8),
          geschoss(
            4.2,
            "sandstein",
            fenster([1.6, 4.9, 8.1, 13.9, 17.2, 20.4], 1.3, 2.2, "kreuzstock", GEWAENDE),
            tuer(10, 2, 3.4),
          ),
          geschoss(4, "putz", fenster(6, 1.3, 2.1, "kreuzstock", GEWAENDE), GURT, GESIMS),
          dach("sattel", 5.4, "schiefer"),
        ]),
        turm(22, 5, 15, "sandstein", {
          helm: "spitz",
          helmH: 6,
          schall: false,
          uhr: true,
          fenster: [
            { v: 1.4, w: 1.2, h: 1.8, art: "rund" },
            { v: 5.6, w: 1.2, h: 1.8, art: "rund" },
            { v: 9.8, w: 1.2, h: 1.8, art: "rund" },
          ],
        }),
      ],
    ],
  },
  {
    name: "kreishaus",
    titel: "Kreishaus und Landratsamt",
    vorbild: "Sitz des Landrats, halb Amtshaus und halb Villa.",
    varianten:
      "Traufständig, aus Backstein, mit Zwerchhaus; traufständig, verputzt, mit Zwerchhaus; traufständig, aus Backstein, mit Turm.",
    rolle: "grossbau",
    gegenden: REICHSLAENDER,
    zonen: ["stadt_kern", "stadt_rand", "stadt_dicht"],
    gewicht: 0.4,
    hoch: 0.901,
    ohneLaeden: true,
    farben: { ...GEMEINDE_FARBEN, ...FACHWERKPAAR },
    formen: [
      traufhaus(0, 22, [
        sockel(0.8),
        geschoss(
          4,
          "backstein",
          fenster([1.6, 4.9, 8.1, 13.9, 17.2, 20.4], 1.3, 2.1, "kreuzstock", GEWAENDE),
          tuer(10, 2, 3.3),
        ),
        geschoss(3.8, "backstein", fenster(6, 1.3, 2, "kreuzstock", GEWAENDE), GURT),
        dach("sattel", 6, "schiefer"),
        zier("zwerch", { u: 7.9, w: 6.2, h: 3, form: "schweif", n: 2 }),
      ]),
      traufhaus(0, 20, [
        sockel(0.8),
        geschoss(4, "putz", fenster([1.5, 4.4, 7.3, 12.8, 15.7, 18.6], 1.3, 2.1, GEWAENDE), tuer(9, 2, 3.3)),
        geschoss(3.8, "putz", fenster(6, 1.3, 2, GEWAENDE), GURT, GESIMS),
        dach("sattel", 6, "schiefer"),
        zier("zwerch", { u: 7.2, w: 5.6, h: 3, n: 2 }),
        zier("erker", { u: 16.9, w: 2.8, v: 4.2, h: 3.6, stoff: "putz", helm: "spitz", helmH: 4.8 }),
      ]),
      [
        traufhaus(0, 18, [
          sockel(0.8),
          geschoss(4, "backstein", fenster(5, 1.3, 2.1, GEWAENDE), achstuer(2, 2, 3.3)),
          geschoss(3.8, "backstein", fenster(5, 1.3, 2, GEWAENDE), GURT),
          dach("walm", 5, "schiefer"),
        ]),
        turm(18, 5, 14, "backstein", {
          helm: "haube",
          helmH: 5.3,
          helmFarbe: "kupfer",
          schall: false,
          fenster: [
            { v: 1.4, w: 1.2, h: 1.8, art: "rund" },
            { v: 5.6, w: 1.2, h: 1.8, art: "rund" },
            { v: 9.8, w: 1.2, h: 1.8, art: "rund" },
          ],
        }),
      ],
    ],
  },
  {
    name: "kreiskrankenhaus",
    titel: "Kreiskrankenhaus",
    vorbild: "Krankenhaus am Rand der Kreisstadt, mit Sälen zu beiden Seiten des Eingangs.",
    varianten:
      "Traufständig, aus Backstein, mit Laube; traufständig, verputzt, mit Dachreiter; traufständig, aus Backstein, mit Anbau.",
    rolle: "grossbau",
    gegenden: REICHSLAENDER,
    zonen: ["stadt_rand", "waldrand", "feld_offen"],
    gewicht: 0.3,
    hoch: 0.606,
    ohneLaeden: true,
    farben: GEMEINDE_FARBEN,
    formen: [
      traufhaus(0, 28, [
        sockel(0.8),
        geschoss(4, "backstein", fenster(9, 1.3, 2.1, "stich", GEWAENDE), achstuer(4, 2, 3.3)),
        geschoss(3.8, "backstein", fenster(9, 1.3, 2, "stich", GEWAENDE), GURT),
        dach("sattel", 5, "schiefer"),
        zier("laube", { v: 4, h: 0.9, von: 9.3, ausgesaegt: true, bis: 18.7, stuetzen: [9.5, 18.5] }),
      ]),
      traufhaus(0, 28, [
        sockel(0.8),
        geschoss(4, "putz", fenster(9, 1.3, 2.1, GEWAENDE), achstuer(4, 2, 3.3)),
        geschoss(3.8, "putz", fenster(9, 1.3, 2, GEWAENDE), GURT, GESIMS),
        dach("walm", 5),
        zier("dachreiter", { u: 14, w: 1.8, h: 2.2, helm: "spitz", helmH: 3.3 }),
      ]),
      [
        giebelhaus(0, 9, [
          sockel(0.8),
          geschoss(4, "backstein", fenster(3, 1.3, 2.1, "stich", GEWAENDE)),
          geschoss(3.8, "backstein", fenster(3, 1.3, 2, "stich", GEWAENDE), GURT),
          dach("sattel", 5, "schiefer"),
          giebel("backstein", reihe(2, 0.7, 0.9, 2.2)),
        ]),
        traufhaus(9, 14, [
          sockel(0.8),
          geschoss(4, "backstein", fenster([1.4, 4.3, 9.7, 12.6], 1.3, 2.1, "stich", GEWAENDE), tuer(6, 2, 3.3)),
          geschoss(3.8, "backstein", fenster(4, 1.3, 2, "stich", GEWAENDE), GURT),
          dach("sattel", 4.6, "schiefer"),
        ]),
        giebelhaus(23, 9, [
          sockel(0.8),
          geschoss(4, "backstein", fenster(3, 1.3, 2.1, "stich", GEWAENDE)),
          geschoss(3.8, "backstein", fenster(3, 1.3, 2, "stich", GEWAENDE), GURT),
          dach("sattel", 5, "schiefer"),
          giebel("backstein", reihe(2, 0.7, 0.9, 2.2)),
        ]),
      ],
    ],
  },
  {
    name: "feuerwehrhaus_steigerturm",
    titel: "Feuerwehrhaus mit Steigerturm",
    vorbild: "Spritzenhaus mit dem Turm, in dem die Schläuche trocknen.",
    varianten:
      "Giebelständig, aus Backstein, mit Turm; giebelständig, verputzt, mit Turm; traufständig, verputzt, mit Turm.",
    rolle: "dorfbau",
    gegenden: REICHSLAENDER,
    zonen: ["dorf_kern", "dorf_rand", "stadt_rand"],
    gewicht: 0.8,
    ohneLaeden: true,
    hoch: 1.475,
    farben: { ...GEMEINDE_FARBEN, ...FACHWERKPAAR },
    formen: [
      [
        giebelhaus(0, 7, [
          geschoss(4, "backstein", tor(1.9, 3.2, 3.7)),
          dach("sattel", 3.4, "hohl"),
          giebel("backstein", "luke"),
        ]),
        turm(7, 3.4, 13, "backstein", {
          helm: "zelt",
          helmH: 2.6,
          schall: false,
          fenster: [
            { v: 1.4, w: 0.8, h: 1.8, art: "stich" },
            { v: 5.6, w: 0.8, h: 1.8, art: "stich" },
            { v: 9.8, w: 0.8, h: 1.8, art: "stich" },
          ],
        }),
      ],
      [
        giebelhaus(0, 7, [
          geschoss(4, "putz", tor(1.9, 3.2, 3.7)),
          dach("sattel", 3.4, "biber"),
          giebel("putz", "luke"),
        ]),
        turm(7, 3.4, 13, fachwerk("streben"), {
          helm: "zelt",
          helmH: 2.6,
          schall: false,
          fenster: [
            { v: 1.4, w: 0.8, h: 1.8, art: "fe" },
            { v: 5.6, w: 0.8, h: 1.8, art: "fe" },
            { v: 9.8, w: 0.8, h: 1.8, art: "fe" },
          ],
        }),
      ],
      [
        traufhaus(0, 8, [geschoss(4, "putz", tor(2.4, 3.2, 3.7)), dach("sattel", 3, "biber")]),
        turm(8, 3, 12, "bretter", {
          helm: "spitz",
          helmH: 2.8,
          schall: false,
          fenster: [
            { v: 1.4, w: 0.7, h: 1.8, art: "fe" },
            { v: 5.6, w: 0.7, h: 1.8, art: "fe" },
          ],
        }),
      ],
    ],
  },
]);
