// Franken: Fachwerk und Sandstein.
import { baueBautypen } from "../../zeichnen/teile/vorlage.ts";
import {
  KREUZE,
  MANN,
  MANN_MIT_KREUZEN,
  MANN_MIT_RAUTEN,
  STREBEN,
  WEIBLE_MIT_KREUZEN,
  WEIBLE_MIT_RAUTEN,
} from "../katalog/fachwerke.ts";
import {
  achstuer,
  dach,
  fenster,
  GEWAENDE,
  gefaerbt,
  geschoss,
  giebel,
  giebelhaus,
  LAEDEN,
  mauer,
  OFFEN,
  reihe,
  schlot,
  sockel,
  tor,
  traufhaus,
  tuer,
  turm,
  VORKRAGEND,
  zier,
} from "../katalog/kurzformen.ts";
import {
  ALTBAYERN_LAENDER,
  DORF_FELD_ZONEN,
  DORF_WALD_ALM_ZONEN,
  FRANKEN_LAENDER,
  INNENSTADT_ZONEN,
  STADT_ZONEN,
} from "../katalog/listen.ts";
import { SANDSTEINBOGEN, SANDSTEINGEWAENDE, WEISSE_GEWAENDE } from "../katalog/werkstein.ts";

/**
 * Defines sixteen Franconian building types, from farmhouses and town houses to churches and a
 * tithe barn, and passes them to baueBautypen in a single call at load time. A type combines where
 * it may stand, how it is weighted, which colours are open to it and three designs built from the
 * catalogue's short forms. The palettes at the top are shared by spreading them into a type's
 * farben, where later keys replace earlier ones. Materials refer to colours by name, so the walls
 * of a design and the palette of its type have to be changed together.
 */
const FACHWERKFARBEN = {
  balken: ["#5a2a22", "#3b2d22", "#6d3a2c", "#2e2620"],
  gefach: ["#ece6d8", "#f0ebe0", "#e8dcc4", "#e6d39a"],
};
/**
 * Two separate pools: the pale one belongs to walls and trim named "sandstein", the red one to
 * "rotsand". Types spread both even where their designs use only one. The spread copies the
 * references, so the arrays are shared between types and must not be altered through one of them.
 */
const SANDSTEINE = {
  sandstein: ["#c9a882", "#bfa07a", "#d4b896", "#b89a78"],
  rotsand: ["#a8685a", "#9e6456", "#b07464"],
};
/**
 * Sandstone masonry that takes its colour from the name "rotsand" instead of its own. That name is
 * a key of SANDSTEINE, so a type that builds with this material needs SANDSTEINE in its farben, as
 * the sandstone house, the Nuremberg town house and the Spessart house have. Renaming the key
 * means changing it here and in the console of the Nuremberg oriel as well.
 */
const ROTER_STEIN = gefaerbt("sandstein", "rotsand");

/**
 * An entry in formen is one part or a list of parts forming one building. The three phrases in
 * varianten, split by semicolons, describe the three formen in the same order, so reorder both
 * together. Lists may overlap and run from back to front: the fortified church names tower and
 * nave before the wall across 0 to 30, then the gatehouse. Palette order counts too: the Nuremberg
 * house sets balken after the spread, cutting four beam colours to two. Mixed fronts use fixed
 * positions: in the Rhön house 14 wide, the door ends at 7 and the gate spans 9.6 to 12.6.
 */
export const DE_FRANKEN = baueBautypen([
  {
    name: "fraenkisches_fachwerkhaus",
    titel: "Fränkisches Fachwerkhaus",
    vorbild: "Giebelhaus eines Hofs mit Rauten in der Brüstung.",
    varianten: "Giebelständig, in Fachwerk; giebelständig, in Fachwerk; traufständig, in Fachwerk, mit Anbau.",
    rolle: "hof",
    gegenden: FRANKEN_LAENDER,
    zonen: DORF_FELD_ZONEN,
    gewicht: 2,
    hoch: 0.89,
    farben: { ...FACHWERKFARBEN, ...SANDSTEINE },
    formen: [
      giebelhaus(0, 10, [
        geschoss(2.9, "sandstein", fenster(3, 0.85, 1.1, GEWAENDE), achstuer(1, 1, 2.2, "rundtuer")),
        geschoss(2.6, MANN_MIT_RAUTEN, fenster(3, 0.8, 1.05)),
        dach("sattel", 7.6, "biber"),
        giebel(MANN, reihe(2, 0.65, 0.85, 2.6), reihe(1, 0.55, 0.7, { v: 3.6 })),
      ]),
      giebelhaus(0, 10, [
        geschoss(2.9, WEIBLE_MIT_KREUZEN, fenster(3, 0.85, 1.1), achstuer(1, 1, 2.2)),
        geschoss(2.6, MANN_MIT_RAUTEN, fenster(3, 0.8, 1.05), VORKRAGEND),
        dach("sattel", 7.6, "biber"),
        giebel(MANN, reihe(2, 0.65, 0.85, 2.6)),
      ]),
      [
        traufhaus(0, 11, [
          geschoss(2.9, "sandstein", fenster(4, 0.85, 1.1, GEWAENDE), achstuer(1, 1, 2.2)),
          geschoss(2.6, MANN_MIT_RAUTEN, fenster(4, 0.8, 1.05)),
          dach("sattel", 6, "biber", { kamine: [5.5] }),
        ]),
        traufhaus(11, 5, [
          geschoss(3.8, "sandstein", tor(0.7, 3.4, 3.2, "korbtor")),
          dach("sattel", 0.8, "biber", { ueber: 0.2 }),
        ]),
      ],
    ],
  },
  {
    name: "fraenkisches_sandsteinhaus",
    titel: "Fränkisches Sandsteinhaus",
    vorbild: "Bauernhaus ganz aus Quadern.",
    varianten:
      "Giebelständig, aus Sandstein; giebelständig, aus Sandstein, mit Krüppelwalm; traufständig, aus Sandstein, mit Anbau.",
    rolle: "hof",
    gegenden: ["Unterfranken", "Oberfranken", "Mittelfranken"],
    zonen: DORF_FELD_ZONEN,
    gewicht: 1.5,
    hoch: 0.877,
    farben: SANDSTEINE,
    formen: [
      giebelhaus(0, 10, [
        geschoss(3, "sandstein", fenster(3, 0.85, 1.15, GEWAENDE), achstuer(1, 1, 2.2, "rundtuer")),
        geschoss(2.7, "sandstein", fenster(3, 0.8, 1.1, GEWAENDE)),
        dach("sattel", 7.2, "biber"),
        giebel("sandstein", reihe(2, 0.6, 0.8, 2.6, GEWAENDE)),
      ]),
      giebelhaus(0, 10, [
        geschoss(3, ROTER_STEIN, fenster(3, 0.85, 1.15, GEWAENDE), achstuer(1, 1, 2.2)),
        geschoss(2.7, ROTER_STEIN, fenster(3, 0.8, 1.1, GEWAENDE)),
        dach("krueppel", 7.2, "biber", { walmAb: 0.8 }),
        giebel(ROTER_STEIN, reihe(2, 0.6, 0.8, 2.6)),
      ]),
      [
        traufhaus(0, 11, [
          geschoss(3, "sandstein", fenster(4, 0.85, 1.15, GEWAENDE), achstuer(1, 1, 2.2)),
          geschoss(2.7, "sandstein", fenster(4, 0.8, 1.1, GEWAENDE)),
          dach("sattel", 6, "biber", { kamine: [5.5] }),
        ]),
        traufhaus(11, 5, [
          geschoss(4, "sandstein", tor(0.7, 3.4, 3.2, "korbtor")),
          dach("sattel", 0.8, "biber", { ueber: 0.2 }),
        ]),
      ],
    ],
  },
  {
    name: "mainfraenkischer_winzerhof",
    titel: "Mainfränkischer Winzerhof",
    vorbild: "Häckerhaus mit Hoftor und Pforte.",
    varianten: "Giebelständig, in Fachwerk, mit Anbau; giebelständig, verputzt, mit Anbau; traufständig, in Fachwerk.",
    rolle: "hof",
    gegenden: ["Unterfranken"],
    zonen: ["dorf_kern", "dorf_rand", "weinberg", "stadt_kern"],
    hoch: 0.863,
    farben: { ...FACHWERKFARBEN, ...SANDSTEINE, wand: ["#ece6d8", "#e8d6b0", "#ecd9c8"] },
    formen: [
      [
        traufhaus(8.5, 7.5, [
          geschoss(4.4, "sandstein", tor(0.6, 3.6, 3.4, "korbtor"), tor(5.3, 1.1, 2.3, "rundtuer")),
          dach("sattel", 0.8, "biber", { ueber: 0.2 }),
        ]),
        giebelhaus(0, 8.5, [
          geschoss(3, "sandstein", fenster([6.8], 0.85, 1.1, GEWAENDE), tor(1, 2.6, 2.3, "rundtor")),
          geschoss(2.6, MANN_MIT_RAUTEN, fenster(3, 0.8, 1.05), VORKRAGEND),
          dach("sattel", 7, "biber"),
          giebel(MANN, reihe(2, 0.6, 0.8, 2.4)),
        ]),
      ],
      [
        traufhaus(8.5, 7.5, [
          geschoss(
            4.4,
            "putz",
            tor(0.6, 3.6, 3.4, "korbtor", SANDSTEINBOGEN),
            tor(5.3, 1.1, 2.3, "rundtuer", SANDSTEINBOGEN),
          ),
          dach("sattel", 0.8, "biber", { ueber: 0.2 }),
        ]),
        giebelhaus(0, 8.5, [
          sockel(0.6),
          geschoss(3, "putz", fenster(3, 0.85, 1.15, SANDSTEINGEWAENDE, LAEDEN)),
          geschoss(2.7, "putz", fenster(3, 0.8, 1.1, SANDSTEINGEWAENDE, LAEDEN)),
          dach("sattel", 7, "biber"),
          giebel("putz", reihe(2, 0.6, 0.8, 2.4)),
          zier("bild", { u: 4.25, v: 3.2, w: 0.9, h: 1.3 }),
        ]),
      ],
      traufhaus(0, 15, [
        geschoss(
          3,
          "sandstein",
          fenster([6.4, 8.2, 10, 11.8], 0.85, 1.1, GEWAENDE),
          tuer(13.4, 1, 2.2),
          tor(1, 2.8, 2.4, "rundtor"),
        ),
        geschoss(2.6, MANN, fenster(6, 0.8, 1.05), VORKRAGEND),
        dach("sattel", 6, "biber", { gauben: [7.5] }),
      ]),
    ],
  },
  {
    name: "nuernberger_buergerhaus",
    titel: "Nürnberger Bürgerhaus",
    vorbild: "Roter Burgsandstein, Chörlein und Aufzugserker.",
    varianten:
      "Giebelständig, in Fachwerk, mit Erker; traufständig, in Fachwerk, mit Zwerchhaus; giebelständig, aus Sandstein.",
    rolle: "stadthaus",
    gegenden: ["Mittelfranken", "Oberfranken"],
    zonen: INNENSTADT_ZONEN,
    gewicht: 2,
    hoch: 1.512,
    farben: { ...FACHWERKFARBEN, balken: ["#5a2a22", "#3b2d22"], ...SANDSTEINE },
    formen: [
      giebelhaus(0, 9, [
        geschoss(3.6, ROTER_STEIN, fenster(2, 1, 1.5, GEWAENDE), tuer(3.9, 1.2, 2.6, "rundtuer")),
        geschoss(2.8, MANN, fenster(3, 0.85, 1.2)),
        geschoss(2.6, MANN, fenster(3, 0.8, 1.1)),
        dach("sattel", 8, "biber"),
        giebel(MANN, reihe(2, 0.65, 0.9, 2.4), reihe(1, 0.6, 0.8, { v: 3.8 })),
        zier("erker", {
          u: 3.4,
          w: 2.2,
          v: 4.4,
          h: 2.6,
          helm: "zelt",
          helmH: 1.4,
          stoff: MANN,
          konsole: "rotsand",
          helmFarbe: "dach",
        }),
      ]),
      traufhaus(0, 12, [
        geschoss(3.6, ROTER_STEIN, fenster(4, 1, 1.5, GEWAENDE), achstuer(1, 1.2, 2.6, "rundtuer")),
        geschoss(2.8, MANN, fenster(5, 0.85, 1.2)),
        dach("sattel", 7.5, "biber", { gauben: [2.5, 9.5], gaubeArt: "schlepp" }),
        zier("zwerch", { u: 4.2, w: 3.6, h: 3.4, steil: 0.7 }),
      ]),
      giebelhaus(0, 9, [
        geschoss(3.6, ROTER_STEIN, fenster(3, 1, 1.5, GEWAENDE), achstuer(1, 1.2, 2.6, "rundtuer")),
        geschoss(3.2, ROTER_STEIN, fenster(3, 1, 1.4, GEWAENDE)),
        dach("sattel", 8, "biber"),
        giebel(MANN, reihe(2, 0.65, 0.9, 2.4)),
      ]),
    ],
  },
  {
    name: "rothenburger_fachwerkhaus",
    titel: "Fachwerkhaus der fränkischen Reichsstädte",
    vorbild: "Spitzgiebliges Haus mit farbigen Gefachen.",
    varianten:
      "Giebelständig, in Fachwerk; giebelständig, in Fachwerk, mit Erker; giebelständig, in Fachwerk, mit Krüppelwalm.",
    rolle: "stadthaus",
    gegenden: ["Mittelfranken", "Unterfranken", "Bayerisch-Schwaben"],
    zonen: INNENSTADT_ZONEN,
    gewicht: 1.5,
    hoch: 1.686,
    farben: {
      balken: ["#5a2a22", "#3b2d22", "#6d3a2c"],
      gefach: ["#ece6d8", "#e6d39a", "#e8c9b8", "#d6dcc8", "#c9d4dc"],
    },
    formen: [
      giebelhaus(0, 8.5, [
        geschoss(3.2, MANN, fenster(3, 0.9, 1.3), achstuer(1, 1.1, 2.4)),
        geschoss(2.7, WEIBLE_MIT_RAUTEN, fenster(3, 0.85, 1.15), VORKRAGEND),
        geschoss(2.5, MANN_MIT_KREUZEN, fenster(3, 0.8, 1.1), VORKRAGEND),
        dach("sattel", 8, "biber"),
        giebel(MANN, reihe(2, 0.65, 0.9, 2.4), reihe(1, 0.55, 0.7, { v: 3.8 })),
      ]),
      giebelhaus(0, 7.5, [
        geschoss(3.2, "putz", fenster(2, 0.9, 1.3), tuer(3.3, 1.1, 2.4)),
        geschoss(2.7, MANN_MIT_RAUTEN, fenster(2, 0.85, 1.15), VORKRAGEND),
        dach("sattel", 7.5, "biber"),
        giebel(MANN, reihe(2, 0.6, 0.85, 2.2)),
        zier("erker", { u: 5.4, w: 2.2, v: 3.4, h: 4.6, helm: "spitz", helmH: 3, stoff: MANN, helmFarbe: "dach" }),
      ]),
      giebelhaus(0, 10.5, [
        geschoss(3.2, MANN, fenster(4, 0.9, 1.3), achstuer(1, 1.1, 2.4)),
        geschoss(2.7, MANN_MIT_RAUTEN, fenster(4, 0.85, 1.15), VORKRAGEND),
        dach("krueppel", 8.5, "biber", { walmAb: 0.82 }),
        giebel(MANN, reihe(3, 0.65, 0.9, 2.2)),
      ]),
    ],
  },
  {
    name: "bamberger_barockhaus",
    titel: "Fränkisches Barockbürgerhaus",
    vorbild: "Bürgerhaus der Bischofsstädte, gern mit Hausmadonna.",
    varianten:
      "Traufständig, verputzt, mit Mansarddach; traufständig, verputzt, mit Zwerchhaus; traufständig, verputzt.",
    rolle: "stadthaus",
    gegenden: FRANKEN_LAENDER,
    zonen: STADT_ZONEN,
    gewicht: 1.5,
    hoch: 1.145,
    farben: { wand: ["#ece0b8", "#e8c9b8", "#f0ebe0", "#dce0d4", "#e6d39a"], ...SANDSTEINE },
    formen: [
      traufhaus(0, 13, [
        sockel(0.6, "sandstein"),
        geschoss(3.6, "putz", fenster(5, 1, 1.7, SANDSTEINGEWAENDE), achstuer(2, 1.4, 2.9, "rundtuer", SANDSTEINBOGEN)),
        geschoss(3.2, "putz", fenster(5, 1, 1.6, SANDSTEINGEWAENDE), { gurt: "sandstein" }),
        dach("mansard", 5.4, { gauben: [2.6, 6.5, 10.4], gaubeW: 1 }),
        zier("lisenen", { farbe: "sandstein" }),
        zier("bild", { u: 6.5, v: 3.4, w: 0.7, h: 1 }),
      ]),
      traufhaus(0, 14, [
        sockel(0.6, "sandstein"),
        geschoss(3.6, "putz", fenster(5, 1, 1.7, SANDSTEINGEWAENDE), achstuer(2, 1.4, 2.9, "rundtuer", SANDSTEINBOGEN)),
        geschoss(3.2, "putz", fenster(5, 1, 1.6, SANDSTEINGEWAENDE)),
        dach("sattel", 6, "biber"),
        zier("zwerch", { u: 5, w: 4, h: 2.8, form: "schweif" }),
      ]),
      traufhaus(0, 12, [
        sockel(0.6, "sandstein"),
        geschoss(3.6, "putz", fenster(4, 1, 1.7, SANDSTEINGEWAENDE), achstuer(1, 1.4, 2.9, "rundtuer", SANDSTEINBOGEN)),
        geschoss(3.2, "putz", fenster(4, 1, 1.6, SANDSTEINGEWAENDE), { gurt: "sandstein" }),
        geschoss(3, "putz", fenster(4, 0.95, 1.5, SANDSTEINGEWAENDE)),
        dach("sattel", 5, "biber", { gauben: [3, 9] }),
      ]),
    ],
  },
  {
    name: "echterkirche",
    titel: "Unterfränkische Kirche mit Echterturm",
    vorbild: "Dorfkirche mit nadelspitzem Helm.",
    varianten: "Traufständig, verputzt, mit Turm; traufständig, verputzt, mit Turm; traufständig, verputzt, mit Turm.",
    rolle: "kirche",
    gegenden: ["Unterfranken"],
    zonen: ["dorf_kern", "dorf_rand", "weiler", "weinberg"],
    gewicht: 1.5,
    hoch: 1.851,
    farben: { wand: ["#f0ebe0", "#ece6d8"], ...SANDSTEINE },
    formen: [
      [
        traufhaus(0, 15, [
          sockel(0.6, "sandstein"),
          geschoss(6, "putz", fenster(3, 1.2, 3, "spitz", SANDSTEINGEWAENDE, { v: 2.2 })),
          dach("sattel", 7, "biber"),
        ]),
        turm(15, 5, 16, "putz", { helm: "spitz", helmH: 20, quader: true, schall: 1, spitzbogen: true, uhr: true }),
      ],
      [
        turm(0, 5, 17, "sandstein", { helm: "spitz", helmH: 21, schall: 1, spitzbogen: true }),
        traufhaus(5, 16, [
          sockel(0.6, "sandstein"),
          geschoss(6, "putz", fenster(3, 1.2, 3, "spitz", SANDSTEINGEWAENDE, { v: 2.2 })),
          dach("sattel", 7, "biber"),
          zier("strebe", { u: [0.5, 8, 15.5], h: 5, farbe: "sandstein" }),
        ]),
      ],
      [
        turm(0, 5.5, 17, "putz", { helm: "haube", helmH: 9, quader: true, schall: 1, uhr: true }),
        traufhaus(5.5, 16, [
          sockel(0.6, "sandstein"),
          geschoss(6.5, "putz", fenster(3, 1.3, 3.2, "rund", SANDSTEINGEWAENDE, { v: 2.2 })),
          dach("sattel", 7, "biber"),
        ]),
      ],
    ],
  },
  {
    name: "fraenkische_kirchenburg",
    titel: "Fränkische Kirchenburg",
    vorbild: "Kirche hinter Ringmauer oder Gaden.",
    varianten: "Mit Torturm; hinter der Ringmauer; hinter den Gaden.",
    rolle: "kirche",
    gegenden: FRANKEN_LAENDER,
    zonen: ["dorf_kern", "dorf_rand"],
    gewicht: 0.6,
    hoch: 1.054,
    farben: { wand: ["#ece6d8", "#e8e0cc"], ...SANDSTEINE },
    formen: [
      [
        turm(18, 6, 18, "putz", { helm: "spitz", helmH: 12, quader: true, schall: 1 }),
        traufhaus(6, 13, [
          geschoss(6, "putz", fenster(3, 1, 2.6, "spitz", SANDSTEINGEWAENDE, { v: 2.4 })),
          dach("sattel", 6.5, "biber"),
        ]),
        mauer(0, 30, 4, "bruchstein"),
        giebelhaus(2, 5, [
          geschoss(6, "bruchstein", tuer(1.2, 2.6, 3, "rundtor", OFFEN)),
          dach("sattel", 3.2, "biber"),
          giebel(KREUZE),
        ]),
      ],
      [
        turm(14, 6, 17, "sandstein", { helm: "spitz", helmH: 12, schall: 1 }),
        traufhaus(2, 13, [
          geschoss(6, "putz", fenster(3, 1, 2.6, "spitz", SANDSTEINGEWAENDE, { v: 2.4 })),
          dach("sattel", 6.5, "biber"),
        ]),
        mauer(0, 26, 4.5, "bruchstein"),
      ],
      [
        turm(12, 6, 17, "putz", { helm: "spitz", helmH: 11, quader: true, schall: 1 }),
        traufhaus(0, 12, [
          geschoss(6, "putz", fenster(3, 1, 2.6, "spitz", SANDSTEINGEWAENDE, { v: 2.4 })),
          dach("sattel", 6.5, "biber"),
        ]),
        traufhaus(0, 26, [
          geschoss(2.6, "bruchstein", fenster(8, 0.6, 0.9, "luke")),
          geschoss(2.2, STREBEN, fenster(8, 0.5, 0.6, "luke")),
          dach("sattel", 1.6, "biber"),
        ]),
      ],
    ],
  },
  {
    name: "zehntscheune",
    titel: "Zehntscheune",
    vorbild: "Steinerne Scheune des Grundherrn.",
    varianten:
      "Giebelständig, aus Sandstein, mit Treppengiebel; giebelständig, aus Sandstein, mit Krüppelwalm; traufständig, aus Sandstein.",
    rolle: "nebenbau",
    gegenden: [...FRANKEN_LAENDER, "Württemberg", "Baden"],
    zonen: ["dorf_kern", "dorf_rand", "stadt_kern"],
    landschaft: ["norden", "mittelland", "odenwald", "hohenlohe"],
    gewicht: 0.4,
    hoch: 0.742,
    farben: SANDSTEINE,
    formen: [
      giebelhaus(0, 14, [
        geschoss(5, "sandstein", fenster([2, 12], 0.3, 1.2, "schlitz", { v: 2.4 }), tor(5.2, 3.6, 3.8, "rundtor")),
        dach("treppen", 11, { stufen: 6 }),
        giebel("sandstein", reihe(3, 0.6, 0.8, "luke", 3), reihe(2, 0.6, 0.8, "luke", { v: 4 })),
      ]),
      giebelhaus(0, 13, [
        geschoss(5, "sandstein", tor(4.8, 3.4, 3.6, "rundtor")),
        dach("krueppel", 11, "biber", { walmAb: 0.82 }),
        giebel("sandstein", reihe(3, 0.6, 0.8, "luke", 3)),
      ]),
      traufhaus(0, 22, [
        geschoss(5, "sandstein", tor([4, 14.6], 3.4, 3.6, "rundtor")),
        dach("sattel", 9, "biber", { gauben: [5, 11, 17], gaubeArt: "schlepp" }),
      ]),
    ],
  },
  {
    name: "fraenkischer_brauereigasthof",
    titel: "Fränkischer Brauereigasthof",
    vorbild: "Wirtshaus, das sein Bier selbst braut.",
    varianten:
      "Traufständig, in Fachwerk; traufständig, verputzt, mit Schlot; traufständig, in Fachwerk, mit Krüppelwalm.",
    rolle: "dorfbau",
    gegenden: FRANKEN_LAENDER,
    zonen: ["dorf_kern", "stadt_kern", "stadt_dicht"],
    gewicht: 0.7,
    hoch: 1.02,
    farben: { ...FACHWERKFARBEN, wand: ["#ece0b8", "#e8d6b0", "#f0ebe0"], ...SANDSTEINE },
    formen: [
      traufhaus(0, 16, [
        geschoss(3.2, "sandstein", fenster(6, 0.95, 1.3, GEWAENDE), achstuer(2, 1.2, 2.5, "rundtuer")),
        geschoss(2.8, MANN_MIT_RAUTEN, fenster(6, 0.9, 1.2)),
        dach("sattel", 6.5, "biber", { gauben: [5, 11] }),
        zier("schild", { u: 7.8, v: 3.6 }),
      ]),
      [
        traufhaus(0, 13, [
          sockel(0.6, "sandstein"),
          geschoss(3.4, "putz", fenster(5, 1, 1.5, SANDSTEINGEWAENDE), achstuer(2, 1.3, 2.6)),
          geschoss(3, "putz", fenster(5, 0.95, 1.4, SANDSTEINGEWAENDE)),
          dach("sattel", 5.6, "biber"),
          zier("schild", { u: 9, v: 3.8 }),
        ]),
        giebelhaus(13, 7, [
          geschoss(7, "sandstein", fenster(2, 0.9, 1.6, "rund", { v: 2 })),
          dach("sattel", 4.6, "biber"),
          giebel("sandstein", "luke"),
        ]),
        schlot(20, 2, 22),
      ],
      [
        traufhaus(0, 14, [
          geschoss(3.2, "putz", fenster(5, 0.95, 1.3, SANDSTEINGEWAENDE), achstuer(1, 1.2, 2.5)),
          geschoss(2.8, MANN, fenster(5, 0.9, 1.2)),
          dach("krueppel", 6, "biber"),
          zier("schild", { u: 3, v: 3.4 }),
        ]),
        traufhaus(14, 5, [
          geschoss(4, "sandstein", tor(0.7, 3.4, 3.2, "korbtor")),
          dach("sattel", 0.8, "biber", { ueber: 0.2 }),
        ]),
      ],
    ],
  },
  {
    name: "altmuehljurahaus",
    titel: "Altmühljurahaus",
    vorbild: "Kantiges Haus unter flachem Dach aus Kalkplatten.",
    varianten: "Giebelständig, verputzt; traufständig, verputzt; traufständig, verputzt.",
    rolle: "hof",
    gegenden: ["Mittelfranken", ...ALTBAYERN_LAENDER],
    zonen: [...DORF_FELD_ZONEN, "waldrand"],
    gewicht: 1.5,
    hoch: 0.657,
    farben: {
      wand: ["#f0ebe0", "#ece6d8", "#f4f1ea"],
      schindel: ["#9a958a", "#a8a296", "#8f8a80"],
      laden: ["#3f6a4a", "#e6e0d2"],
    },
    formen: [
      giebelhaus(0, 10, [
        sockel(0.4),
        geschoss(2.8, "putz", fenster(3, 0.8, 1), achstuer(1, 1, 2.1)),
        geschoss(2.4, "putz", fenster(3, 0.75, 0.95)),
        dach("sattel", 3.6, "legschindel", { ueber: 0.15, dick: 0.4 }),
        giebel("putz", reihe(1, 0.55, 0.7)),
      ]),
      traufhaus(0, 15, [
        sockel(0.4),
        geschoss(2.8, "putz", fenster([1.2, 2.8, 4.4], 0.8, 1), tuer(6, 1, 2.1), tor(10.6, 2.6, 2.4)),
        geschoss(2, "putz", fenster([1.2, 2.8, 4.4], 0.7, 0.8)),
        dach("sattel", 3.2, "legschindel", { ueber: 0.15 }),
      ]),
      traufhaus(0, 11, [
        sockel(0.4),
        geschoss(2.8, "putz", fenster(4, 0.8, 1, LAEDEN), achstuer(1, 1, 2.1)),
        geschoss(2.6, "putz", fenster(4, 0.75, 0.95, LAEDEN)),
        dach("sattel", 3, "legschindel", { ueber: 0.15, kamine: [5.5] }),
      ]),
    ],
  },
  {
    name: "fichtelgebirgshaus",
    titel: "Fichtelgebirgshaus",
    vorbild: "Granit unten, Schiefer oben.",
    varianten: "Giebelständig, verschiefert; giebelständig, in Fachwerk, mit Krüppelwalm; traufständig, verschiefert.",
    rolle: "hof",
    gegenden: ["Oberfranken", "Oberpfalz", "Böhmen"],
    zonen: DORF_WALD_ALM_ZONEN,
    hoch: 0.9,
    farben: { granit: ["#a6a39c", "#9d9a94", "#b0ada6"], schiefer: ["#3c4248", "#454a50"], ...FACHWERKFARBEN },
    formen: [
      giebelhaus(0, 10, [
        geschoss(2.9, "granit", fenster(3, 0.85, 1.1, { gewaende: "granit" }), achstuer(1, 1, 2.2)),
        geschoss(2.6, "schiefer", fenster(3, 0.8, 1.05, WEISSE_GEWAENDE)),
        dach("sattel", 7, "schiefer"),
        giebel("schiefer", reihe(2, 0.6, 0.8, 2.6, WEISSE_GEWAENDE)),
      ]),
      giebelhaus(0, 10, [
        geschoss(2.9, "granit", fenster(3, 0.85, 1.1), achstuer(1, 1, 2.2)),
        geschoss(2.6, STREBEN, fenster(3, 0.8, 1.05)),
        dach("krueppel", 7.2, "schiefer", { walmAb: 0.8 }),
        giebel("schiefer", reihe(2, 0.6, 0.8, 2.6)),
      ]),
      traufhaus(0, 15, [
        geschoss(2.9, "granit", fenster([1.2, 2.8, 4.4], 0.85, 1.1), tuer(6.2, 1, 2.2), tor(10.4, 3, 2.6)),
        geschoss(2.4, "schiefer", fenster([1.2, 2.8, 4.4, 6.4], 0.8, 1, WEISSE_GEWAENDE)),
        dach("sattel", 5.8, "schiefer", { kamine: [3] }),
      ]),
    ],
  },
  {
    name: "spalter_hopfenhaus",
    titel: "Spalter Hopfenhaus",
    vorbild: "Haus mit vielen Trockenböden unter sehr hohem Dach.",
    varianten: "Traufständig, in Fachwerk, mit Zwerchhaus; giebelständig, in Fachwerk; traufständig, in Fachwerk.",
    rolle: "hof",
    gegenden: ["Mittelfranken"],
    zonen: [...DORF_FELD_ZONEN, "stadt_kern"],
    gewicht: 1.2,
    hoch: 1.353,
    farben: { ...FACHWERKFARBEN, wand: ["#ece6d8", "#e8d6b0"] },
    formen: [
      traufhaus(0, 13, [
        sockel(0.5),
        geschoss(3, "putz", fenster(5, 0.9, 1.2, LAEDEN), achstuer(2, 1.1, 2.3)),
        geschoss(2.6, MANN, fenster(5, 0.85, 1.1)),
        dach("sattel", 11, "biber", { gauben: [2, 4.5, 8.5, 11], gaubeArt: "schlepp", gaubeW: 1 }),
        zier("zwerch", { u: 5.4, w: 2.2, h: 2, steil: 0.6 }),
      ]),
      giebelhaus(0, 11, [
        sockel(0.5),
        geschoss(3, "putz", fenster(4, 0.9, 1.2, LAEDEN), achstuer(1, 1.1, 2.3)),
        geschoss(2.6, MANN, fenster(4, 0.85, 1.1)),
        dach("sattel", 12, "biber"),
        giebel(
          MANN,
          reihe(4, 0.55, 0.8, "luke", 1.8),
          reihe(3, 0.55, 0.8, "luke", { v: 3.6 }),
          reihe(2, 0.55, 0.8, "luke", { v: 6.6 }),
          reihe(1, 0.5, 0.7, "luke", { v: 9.2 }),
        ),
      ]),
      traufhaus(0, 14, [
        sockel(0.5),
        geschoss(3, MANN, fenster(5, 0.9, 1.2), achstuer(2, 1.1, 2.3)),
        geschoss(2.6, MANN, fenster(6, 0.85, 1.1), VORKRAGEND),
        dach("sattel", 10, "biber", { gauben: [1.8, 4, 6.2, 8.4, 10.6, 12.8], gaubeArt: "schlepp", gaubeW: 0.9 }),
      ]),
    ],
  },
  {
    name: "fraenkische_barockkirche",
    titel: "Fränkische Barockkirche",
    vorbild: "Kirche mit Schauseite aus Sandstein.",
    varianten:
      "Traufständig, verputzt, mit Turm; giebelständig, aus Sandstein, mit Turm; traufständig, verputzt, mit Dachreiter.",
    rolle: "kirche",
    gegenden: ["Oberfranken", "Unterfranken"],
    zonen: ["dorf_kern", "dorf_rand", "stadt_kern"],
    hoch: 1.42,
    farben: { wand: ["#f0ebe0", "#ece0b8"], ...SANDSTEINE, kupfer: ["#5f9a84", "#3c4248"] },
    formen: [
      [
        turm(0, 6, 20, "sandstein", { helm: "haube", helmH: 10, helmFarbe: "kupfer", schall: 1, uhr: true }),
        traufhaus(6, 16, [
          sockel(0.6, "sandstein"),
          geschoss(8, "putz", fenster(4, 1.4, 3.6, "rund", SANDSTEINGEWAENDE, { v: 2.4 })),
          dach("sattel", 7.5, "biber"),
        ]),
      ],
      [
        turm(0, 5, 21, "sandstein", { helm: "zwiebel", helmH: 10, helmFarbe: "kupfer", schall: 1 }),
        giebelhaus(5, 11, [
          geschoss(10, "sandstein", fenster([5.5], 1.6, 3.6, "rund", { v: 5 }), tuer(4.5, 2, 3.6, "rundtuer")),
          dach("schweif", 7),
        ]),
        turm(16, 5, 21, "sandstein", { helm: "zwiebel", helmH: 10, helmFarbe: "kupfer", schall: 1 }),
      ],
      [
        giebelhaus(0, 10, [
          geschoss(8, "sandstein", fenster([5], 1.4, 3, "rund", { v: 4.2 }), tuer(4.1, 1.8, 3.2, "rundtuer")),
          dach("schweif", 7),
        ]),
        traufhaus(10, 13, [
          sockel(0.6, "sandstein"),
          geschoss(8, "putz", fenster(3, 1.4, 3.6, "rund", SANDSTEINGEWAENDE, { v: 2.4 })),
          dach("sattel", 7.5, "biber"),
          zier("dachreiter", { u: 6, w: 2, h: 2.8, helm: "zwiebel", helmH: 5, stoff: "putz", helmFarbe: "kupfer" }),
        ]),
      ],
    ],
  },
  {
    name: "rhoenhaus",
    titel: "Rhönhaus",
    vorbild: "Kleines Fachwerkhaus mit verschindelter Wetterseite.",
    varianten: "Giebelständig, verschindelt; giebelständig, in Fachwerk, mit Krüppelwalm; traufständig, in Fachwerk.",
    rolle: "hof",
    gegenden: ["Unterfranken", "Hessen-Nassau", "Thüringen"],
    zonen: DORF_WALD_ALM_ZONEN,
    hoch: 0.955,
    farben: { ...FACHWERKFARBEN, schindel: ["#6e5a48", "#7a6450", "#5a4a3c"] },
    formen: [
      giebelhaus(0, 9, [
        sockel(0.8, "bruchstein"),
        geschoss(2.8, MANN, fenster(3, 0.8, 1), achstuer(1, 1, 2.1)),
        geschoss(2.4, "schindel", fenster(3, 0.75, 0.9, WEISSE_GEWAENDE)),
        dach("sattel", 7, "biber"),
        giebel("schindel", reihe(2, 0.6, 0.8, 2.4)),
      ]),
      giebelhaus(0, 9, [
        sockel(0.8, "bruchstein"),
        geschoss(2.8, MANN, fenster(3, 0.8, 1), achstuer(1, 1, 2.1)),
        geschoss(2.4, STREBEN, fenster(3, 0.75, 0.9)),
        dach("krueppel", 7, "biber", { walmAb: 0.8 }),
        giebel(MANN),
      ]),
      traufhaus(0, 14, [
        sockel(0.8, "bruchstein"),
        geschoss(2.8, MANN, fenster([1.2, 2.8, 4.4], 0.8, 1), tuer(6, 1, 2.1), tor(9.6, 3, 2.6)),
        dach("sattel", 6, "biber", { kamine: [3] }),
      ]),
    ],
  },
  {
    name: "spessarthaus",
    titel: "Spessarthaus",
    vorbild: "Karges Haus eines Walddorfs.",
    varianten: "Giebelständig, in Fachwerk; traufständig, in Fachwerk; giebelständig, in Fachwerk.",
    rolle: "hof",
    gegenden: ["Unterfranken", "Hessen-Nassau"],
    zonen: [...DORF_FELD_ZONEN, "waldrand", "wald_licht"],
    hoch: 0.955,
    farben: { ...FACHWERKFARBEN, ...SANDSTEINE },
    formen: [
      giebelhaus(0, 9, [
        geschoss(2.8, ROTER_STEIN, fenster(3, 0.8, 1), achstuer(1, 1, 2.1, "rundtuer")),
        geschoss(2.5, STREBEN, fenster(3, 0.75, 0.95)),
        dach("sattel", 7, "biber"),
        giebel(STREBEN, reihe(2, 0.6, 0.8, 2.4)),
      ]),
      traufhaus(0, 14, [
        geschoss(2.8, ROTER_STEIN, fenster([1.2, 2.8, 4.4], 0.8, 1), tuer(6, 1, 2.1), tor(9.6, 3, 2.6)),
        geschoss(2.4, STREBEN, fenster([1.2, 2.8, 4.4], 0.75, 0.9)),
        dach("sattel", 5.6, "biber", { kamine: [3] }),
      ]),
      giebelhaus(0, 8, [
        geschoss(2.6, STREBEN, fenster(2, 0.8, 1), tuer(3.4, 1, 2)),
        dach("sattel", 6, "biber"),
        giebel("bretter", reihe(1, 0.6, 0.8)),
      ]),
    ],
  },
]);
