// Pfalz und Rheinhessen: Wein und roter Sandstein.
import { baueBautypen } from "../../zeichnen/teile/vorlage.ts";
import { MANN, MANN_MIT_KREUZEN, MANN_MIT_RAUTEN } from "../katalog/fachwerke.ts";
import {
  achstuer,
  dach,
  fenster,
  GEWAENDE,
  geschoss,
  giebel,
  giebelhaus,
  LAEDEN,
  mal,
  reihe,
  schlot,
  sockel,
  tor,
  traufhaus,
  tuer,
  turm,
  turmfenster,
  zier,
} from "../katalog/kurzformen.ts";
import { DORF_FELD_ZONEN, INDUSTRIE_ZONEN, PFALZ_LAENDER, STADT_ZONEN } from "../katalog/listen.ts";
import { SANDSTEINBOGEN, SANDSTEINGEWAENDE, WEISSE_GEWAENDE } from "../katalog/werkstein.ts";

/**
 * Shared timber palette: each key holds a list of hex tones. The Winzerhaus and the Forsthaus
 * spread it together with STEINFARBEN, while the Nordpfälzer Fachwerkhaus takes this object as it
 * is, so changing a tone here reaches all three. The two palettes have no key in common (balken
 * and gefach here, sandstein and wand there), so the order of the spreads makes no difference
 * today. Once a key stands in both, the palette spread last wins, which in those two types is
 * STEINFARBEN.
 */
const FACHWERKFARBEN = {
  balken: ["#5a2a22", "#3b2d22", "#6d3a2c"],
  gefach: ["#ece6d8", "#f0ebe0", "#e8dcc4", "#e6d39a"],
};
/**
 * Shared stone and plaster palette for eight of the ten types below; the Fachwerkhaus and the
 * Kelterhaus do without it. A type that needs other tones spreads it first and then names its own
 * key. The Dorfkirche does this with wand: the four tones here give way to its two, while the four
 * sandstein tones stay. With the spread written last, the shared wand would win again. Spreading
 * copies only the top level, so the tone arrays themselves remain shared, and changing one in
 * place would show in the other types too.
 */
const STEINFARBEN = {
  sandstein: ["#a8685a", "#9e6456", "#b07464", "#b8806a"],
  wand: ["#ece6d8", "#e8d6b0", "#ecd9c8", "#e6c9a8"],
};
/**
 * One fixed shutter colour, handed to fenster as an extra option next to GEWAENDE. Only the
 * Forsthaus uses it, on the sandstone ground floor of its three forms; the upper floors there
 * leave it out. Other houses in this list that ask for shutters pass LAEDEN instead. The "as
 * const" makes laden readonly and keeps its type as the literal "#3f6a4a", where a plain object
 * would widen it to string.
 */
const GRUENE_LAEDEN = { laden: "#3f6a4a" } as const;

/**
 * The three parts of varianten describe the three entries of formen in the same order, so both
 * must change together. A form is one building or an array of parts on a common baseline. The
 * first two numbers of a part are start and width: the first Dorfkirche has its tower from 0 to 6
 * and its nave from 6 to 21. Widening a tower therefore means moving the nave too. Positions of
 * doors and gates count from the left edge of their own house, as in the Forsthaus annex, which
 * starts at 10 but has its door at 1.8.
 */
export const DE_PFALZ = baueBautypen([
  {
    name: "pfaelzer_winzerhaus",
    titel: "Pfälzer Winzerhaus",
    vorbild: "Haus an der Haardt mit großem Rundbogentor.",
    varianten: "Traufständig, in Fachwerk; traufständig, verputzt; giebelständig, in Fachwerk.",
    rolle: "hof",
    gegenden: PFALZ_LAENDER,
    zonen: ["dorf_kern", "dorf_rand", "weinberg", "stadt_kern"],
    gewicht: 2,
    hoch: 0.975,
    farben: { ...FACHWERKFARBEN, ...STEINFARBEN },
    formen: [
      traufhaus(0, 14, [
        geschoss(3.4, "sandstein", fenster([6.8, 8.6, 10.4, 12.2], 0.85, 1.2, GEWAENDE), tor(1, 3.6, 3.2, "rundtor")),
        geschoss(2.7, MANN_MIT_KREUZEN, fenster(6, 0.8, 1.05)),
        dach("sattel", 5.6, "biber", { gauben: [7] }),
      ]),
      traufhaus(0, 13, [
        sockel(0.6, "sandstein"),
        geschoss(
          3.4,
          "putz",
          fenster([6.4, 8.2, 10, 11.8], 0.85, 1.2, SANDSTEINGEWAENDE, LAEDEN),
          tor(1, 3.6, 3.2, "rundtor", SANDSTEINBOGEN),
        ),
        geschoss(2.9, "putz", fenster(5, 0.8, 1.1, SANDSTEINGEWAENDE, LAEDEN)),
        dach("sattel", 5.4, "biber"),
      ]),
      giebelhaus(0, 9, [
        geschoss(3, "sandstein", fenster([7.4], 0.8, 1), tuer(4.6, 1, 2.2), tor(1, 2.6, 2.3, "rundtor")),
        geschoss(2.7, MANN_MIT_RAUTEN, fenster(3, 0.8, 1.05)),
        dach("sattel", 7, "biber"),
        giebel(MANN, reihe(2, 0.6, 0.8, 2.4)),
      ]),
    ],
  },
  {
    name: "pfaelzer_weingutshaus",
    titel: "Pfälzer Weingutshaus",
    vorbild: "Herrenhaus eines großen Weinguts.",
    varianten:
      "Traufständig, verputzt, mit Freitreppe; traufständig, aus Sandstein, mit Mansarddach; traufständig, verputzt, mit Zwerchhaus.",
    rolle: "villa",
    gegenden: PFALZ_LAENDER,
    zonen: ["dorf_kern", "stadt_kern", "stadt_rand", "weinberg"],
    gewicht: 0.6,
    hoch: 0.698,
    ohneLaeden: true,
    farben: STEINFARBEN,
    formen: [
      traufhaus(0, 18, [
        sockel(1, "sandstein"),
        geschoss(3.8, "putz", fenster(7, 1.1, 1.9, SANDSTEINGEWAENDE), achstuer(3, 1.5, 3)),
        geschoss(3.4, "putz", fenster(7, 1.1, 1.8, SANDSTEINGEWAENDE)),
        dach("walm", 5.5, "schiefer"),
        zier("quader", { farbe: "sandstein" }),
        zier("treppe", { u: 7.5, w: 3, h: 1, farbe: "sandstein" }),
      ]),
      traufhaus(0, 16, [
        sockel(1, "sandstein"),
        geschoss(3.8, "sandstein", fenster(5, 1.1, 1.9, GEWAENDE), achstuer(2, 1.5, 3, "rundtuer")),
        geschoss(3.4, "sandstein", fenster(5, 1.1, 1.8, GEWAENDE)),
        dach("mansard", 5.4, "schiefer", { gauben: [3, 8, 13], gaubeW: 1.1 }),
      ]),
      traufhaus(0, 20, [
        sockel(1, "sandstein"),
        geschoss(3.8, "putz", fenster(7, 1.1, 1.9, SANDSTEINGEWAENDE), achstuer(3, 1.5, 3, "rundtuer", SANDSTEINBOGEN)),
        geschoss(3.4, "putz", fenster(7, 1.1, 1.8, SANDSTEINGEWAENDE), { gurt: "sandstein" }),
        dach("sattel", 5.4, "schiefer"),
        zier("zwerch", { u: 7, w: 6, h: 1.8, steil: 0.4, n: 2, stoff: "sandstein" }),
      ]),
    ],
  },
  {
    name: "nordpfaelzer_fachwerkhaus",
    titel: "Nordpfälzer Fachwerkhaus",
    vorbild: "Einhaus im Nordpfälzer Bergland.",
    varianten:
      "Traufständig, in Fachwerk, mit Krüppelwalm; giebelständig, in Fachwerk, mit Krüppelwalm; traufständig, in Fachwerk.",
    rolle: "hof",
    gegenden: PFALZ_LAENDER,
    zonen: DORF_FELD_ZONEN,
    hoch: 0.797,
    farben: FACHWERKFARBEN,
    formen: [
      traufhaus(0, 16, [
        sockel(0.6, "bruchstein"),
        geschoss(3, MANN, fenster([1.2, 2.8, 4.4], 0.85, 1.1), tuer(6, 1, 2.2), tor(11, 3.4, 2.8)),
        geschoss(2.4, MANN, fenster([1.2, 2.8, 4.4, 6.4], 0.8, 1)),
        dach("krueppel", 5.6, "biber", { kamine: [3] }),
      ]),
      giebelhaus(0, 9, [
        sockel(0.6, "bruchstein"),
        geschoss(3, MANN_MIT_KREUZEN, fenster(3, 0.85, 1.1), achstuer(1, 1, 2.2)),
        geschoss(2.6, MANN, fenster(3, 0.8, 1.05)),
        dach("krueppel", 7, "biber", { walmAb: 0.8 }),
        giebel(MANN, reihe(2, 0.6, 0.8, 2.4)),
      ]),
      traufhaus(0, 15, [
        geschoss(
          3,
          "bruchstein",
          fenster([1.2, 2.8, 4.4], 0.85, 1.1, SANDSTEINGEWAENDE),
          tuer(6, 1, 2.2),
          tor(10.4, 3.2, 2.8, "korbtor", SANDSTEINBOGEN),
        ),
        geschoss(2.4, MANN, fenster([1.2, 2.8, 4.4, 6.4], 0.8, 1)),
        dach("sattel", 5.4, "biber"),
      ]),
    ],
  },
  {
    name: "westricher_bauernhaus",
    titel: "Westricher Bauernhaus",
    vorbild: "Wohnung, Stall und Scheune unter einem First.",
    varianten: "Traufständig, verputzt; traufständig, aus Sandstein; traufständig, verputzt.",
    rolle: "hof",
    gegenden: ["Pfalz", "Rheinprovinz", "Lothringen"],
    zonen: DORF_FELD_ZONEN,
    landschaft: ["eifel", "revier", "saar", "norden"],
    gewicht: 1.5,
    hoch: 0.621,
    farben: STEINFARBEN,
    formen: [
      traufhaus(0, 17, [
        sockel(0.5, "sandstein"),
        geschoss(
          3,
          "putz",
          fenster([1.2, 2.8, 4.4, 8.2], 0.85, 1.15, SANDSTEINGEWAENDE),
          tuer(6, 1, 2.2),
          tor(11.4, 3.4, 3, "korbtor", SANDSTEINBOGEN),
        ),
        geschoss(1.8, "putz", fenster([1.2, 2.8, 4.4], 0.7, 0.7)),
        dach("sattel", 4.6, "hohl", { kamine: [3] }),
      ]),
      traufhaus(0, 16, [
        geschoss(3, "sandstein", fenster([1.2, 2.8, 4.4], 0.85, 1.15), tuer(6, 1, 2.2), tor(10.6, 3.4, 3, "korbtor")),
        geschoss(1.8, "sandstein", fenster([1.2, 2.8, 4.4], 0.7, 0.7)),
        dach("sattel", 4.6, "hohl", { kamine: [3] }),
      ]),
      traufhaus(0, 13, [
        sockel(0.5, "sandstein"),
        geschoss(
          3,
          "putz",
          fenster([1.2, 2.8], 0.85, 1.15, SANDSTEINGEWAENDE, LAEDEN),
          tuer(4.2, 1, 2.2),
          tor(8.6, 3, 2.8, "korbtor", SANDSTEINBOGEN),
        ),
        dach("sattel", 4.4, "hohl", { kamine: [2.5] }),
      ]),
    ],
  },
  {
    name: "pfaelzer_dorfkirche",
    titel: "Pfälzer Dorfkirche",
    vorbild: "Barocker Saal, oft an einem älteren Turm.",
    varianten:
      "Traufständig, verputzt, mit Turm; traufständig, verputzt, mit Turm; traufständig, verputzt, mit Dachreiter.",
    rolle: "kirche",
    gegenden: PFALZ_LAENDER,
    zonen: ["dorf_kern", "dorf_rand", "weiler", "weinberg"],
    gewicht: 1.5,
    hoch: 1.603,
    farben: { ...STEINFARBEN, wand: ["#f0ebe0", "#ece6d8"] },
    formen: [
      [
        turm(0, 6, 18, "sandstein", { helm: "spitz", helmH: 14, schall: 2 }),
        traufhaus(6, 15, [
          sockel(0.6, "sandstein"),
          geschoss(6.5, "putz", fenster(3, 1.2, 3, "rund", SANDSTEINGEWAENDE, { v: 2.4 })),
          dach("sattel", 7, "schiefer"),
        ]),
      ],
      [
        turm(0, 5.5, 17, "putz", { helm: "haube", helmH: 9, quader: true, schall: 1, uhr: true }),
        traufhaus(5.5, 15, [
          sockel(0.6, "sandstein"),
          geschoss(7, "putz", fenster(3, 1.3, 3.2, "rund", SANDSTEINGEWAENDE, { v: 2.4 })),
          dach("sattel", 7, "schiefer"),
        ]),
      ],
      traufhaus(0, 18, [
        sockel(0.6, "sandstein"),
        geschoss(
          6.5,
          "putz",
          fenster(4, 1.2, 3, "rund", SANDSTEINGEWAENDE, { v: 2.4 }),
          achstuer(0, 1.3, 2.6, "rundtuer", SANDSTEINBOGEN),
        ),
        dach("walm", 6.5, "schiefer", { walm: 3 }),
        zier("dachreiter", { u: 14, w: 1.8, h: 2.6, helm: "haube", helmH: 4.4, stoff: "schiefer" }),
      ]),
    ],
  },
  {
    name: "pfaelzerwald_forsthaus",
    titel: "Forsthaus im Pfälzerwald",
    vorbild: "Einsames Forsthaus mit Erdgeschoss aus Sandstein.",
    varianten:
      "Traufständig, in Fachwerk, mit Krüppelwalm; giebelständig, verschindelt, mit Krüppelwalm; traufständig, in Fachwerk, mit Anbau.",
    rolle: "dorfbau",
    gegenden: ["Pfalz", "Hessen", "Baden", "Unterfranken"],
    zonen: ["waldrand", "wald_licht", "wald_dicht", "nadelwald", "weiler"],
    gewicht: 0.5,
    hoch: 0.846,
    farben: { ...FACHWERKFARBEN, ...STEINFARBEN },
    formen: [
      traufhaus(0, 12, [
        geschoss(3, "sandstein", fenster(4, 0.9, 1.2, GRUENE_LAEDEN, GEWAENDE), achstuer(1, 1.1, 2.3, "rundtuer")),
        geschoss(2.6, MANN, fenster(4, 0.85, 1.1)),
        dach("krueppel", 5.6, "biber", { kamine: [6] }),
        zier("schild", { u: 2.55, v: 2.7, farbe: "#d8c8a8" }),
      ]),
      giebelhaus(0, 11, [
        geschoss(3, "sandstein", fenster(3, 0.9, 1.2, GRUENE_LAEDEN, GEWAENDE), achstuer(1, 1.1, 2.3)),
        geschoss(2.6, "schindel", fenster(3, 0.85, 1.1, WEISSE_GEWAENDE)),
        dach("krueppel", 7, "biber", { walmAb: 0.78 }),
        giebel("schindel", reihe(2, 0.6, 0.8, 2.6)),
      ]),
      [
        traufhaus(0, 10, [
          geschoss(3, "sandstein", fenster(3, 0.9, 1.2, GRUENE_LAEDEN, GEWAENDE), achstuer(1, 1.1, 2.3)),
          geschoss(2.6, MANN, fenster(3, 0.85, 1.1)),
          dach("sattel", 5, "biber"),
        ]),
        traufhaus(10, 5, [geschoss(3, "bretter", tuer(1.8, 1.4, 2.2, "stall")), dach("sattel", 2, "biber")]),
      ],
    ],
  },
  {
    name: "wingertshaeuschen",
    titel: "Wingertshäuschen",
    vorbild: "Unterstand im Weinberg.",
    varianten: "Giebelständig, aus Bruchstein; als Turm; traufständig, aus Sandstein.",
    rolle: "nebenbau",
    gegenden: [
      "Pfalz",
      "Rheinhessen",
      "Rheinprovinz",
      "Württemberg",
      "Unterfranken",
      "Hessen",
      "Provinz Sachsen",
      "Thüringen",
    ],
    zonen: ["weinberg"],
    gewicht: 1.5,
    hoch: 1.307,
    farben: { ...STEINFARBEN, bruch: ["#a59a88", "#9a8f7e", "#b0a594"] },
    formen: [
      giebelhaus(0, 3, [geschoss(2.2, "bruchstein", tuer(0.8, 1.2, 1.8, "rundtuer")), dach("sattel", 1.8, "biber")]),
      turm(0, 3, 2.6, "sandstein", {
        helm: "kegel",
        helmH: 1.8,
        helmFarbe: "sandstein",
        schall: false,
        gesims: "sandstein",
        fenster: [{ v: 0, w: 1, h: 1.8, art: "rund", dunkel: true }],
      }),
      traufhaus(0, 3.5, [geschoss(2.2, "sandstein", tuer(1, 1.2, 1.8, "rundtuer")), dach("sattel", 1, "biber")]),
    ],
  },
  {
    name: "pfaelzer_buergerhaus",
    titel: "Pfälzer Bürgerhaus",
    vorbild: "Traufhaus der nach 1689 wieder aufgebauten Städte.",
    varianten:
      "Traufständig, verputzt, mit Mansarddach; traufständig, verputzt; traufständig, verputzt, mit Zwerchhaus.",
    rolle: "stadthaus",
    gegenden: PFALZ_LAENDER,
    zonen: STADT_ZONEN,
    gewicht: 1.5,
    hoch: 1.177,
    farben: STEINFARBEN,
    formen: [
      traufhaus(0, 13, [
        sockel(0.6, "sandstein"),
        geschoss(
          3.6,
          "putz",
          fenster(5, 1, 1.7, SANDSTEINGEWAENDE, LAEDEN),
          achstuer(2, 1.3, 2.8, "rundtuer", SANDSTEINBOGEN),
        ),
        geschoss(3.2, "putz", fenster(5, 1, 1.6, SANDSTEINGEWAENDE, LAEDEN)),
        dach("mansard", 5.4, "schiefer", { gauben: [2.6, 6.5, 10.4], gaubeW: 1 }),
      ]),
      traufhaus(0, 13, [
        sockel(0.6, "sandstein"),
        geschoss(
          3.6,
          "putz",
          fenster(4, 1, 1.7, SANDSTEINGEWAENDE, LAEDEN),
          tor(9.6, 2.8, 3, "korbtor", SANDSTEINBOGEN),
        ),
        geschoss(3.2, "putz", fenster(5, 1, 1.6, SANDSTEINGEWAENDE, LAEDEN)),
        dach("sattel", 5, "biber", { kamine: [4] }),
      ]),
      traufhaus(0, 14, [
        sockel(0.6, "sandstein"),
        geschoss(3.6, "putz", fenster(5, 1, 1.7, SANDSTEINGEWAENDE), achstuer(2, 1.3, 2.8, "rundtuer", SANDSTEINBOGEN)),
        geschoss(3.2, "putz", fenster(5, 1, 1.6, SANDSTEINGEWAENDE), { gurt: "sandstein" }),
        geschoss(3, "putz", fenster(5, 0.95, 1.5, SANDSTEINGEWAENDE)),
        dach("sattel", 5.4, "schiefer"),
        zier("zwerch", { u: 5, w: 4, h: 2.4, form: "schweif" }),
      ]),
    ],
  },
  {
    name: "pirmasenser_schuhfabrik",
    titel: "Pirmasenser Schuhfabrik",
    vorbild: "Hoher Fabrikbau mitten in der Stadt.",
    varianten:
      "Traufständig, aus Sandstein, mit Turm; traufständig, aus Backstein, mit Schlot; traufständig, aus Sandstein, mit Anbau.",
    rolle: "fabrik",
    gegenden: ["Pfalz"],
    zonen: [...INDUSTRIE_ZONEN, "stadt_rand"],
    gewicht: 0.8,
    hoch: 1.196,
    farben: { ...STEINFARBEN, ziegel: ["#9c4e38", "#a3573f"] },
    formen: [
      [
        traufhaus(0, 24, [
          sockel(0.6, "sandstein"),
          geschoss(3.8, "sandstein", fenster(8, 1.4, 2.2, GEWAENDE)),
          mal(2, geschoss(3.6, "sandstein", fenster(8, 1.4, 2.1, GEWAENDE))),
          geschoss(3.4, "sandstein", fenster(8, 1.3, 2, GEWAENDE)),
          dach("sattel", 4, "pappe"),
        ]),
        turm(24, 5, 18, "sandstein", {
          helm: "zelt",
          helmH: 4,
          schall: false,
          fenster: turmfenster([4, 10], 0.8, 1.8, "rund"),
        }),
      ],
      [
        traufhaus(0, 26, [
          sockel(0.6),
          geschoss(3.8, "backstein", fenster(9, 1.4, 2.2, "stich")),
          mal(2, geschoss(3.6, "backstein", fenster(9, 1.4, 2.1, "stich"))),
          dach("sattel", 4, "pappe"),
        ]),
        schlot(27, 2.4, 34),
      ],
      [
        traufhaus(0, 10, [
          sockel(0.6, "sandstein"),
          geschoss(3.4, "putz", fenster(4, 1, 1.6, SANDSTEINGEWAENDE), achstuer(1, 1.2, 2.6)),
          geschoss(3, "putz", fenster(4, 1, 1.5, SANDSTEINGEWAENDE)),
          dach("walm", 4.4, "schiefer"),
        ]),
        traufhaus(10, 16, [
          sockel(0.6, "sandstein"),
          geschoss(3.8, "sandstein", fenster(5, 1.4, 2.2, GEWAENDE)),
          mal(2, geschoss(3.6, "sandstein", fenster(5, 1.4, 2.1, GEWAENDE))),
          dach("sattel", 4, "pappe"),
        ]),
      ],
    ],
  },
  {
    name: "rheinhessisches_kelterhaus",
    titel: "Rheinhessisches Kelterhaus",
    vorbild: "Kelterhaus aus Kalkbruchstein.",
    varianten: "Giebelständig, aus Bruchstein; traufständig, aus Bruchstein; giebelständig, aus Bruchstein.",
    rolle: "nebenbau",
    gegenden: ["Rheinhessen", "Pfalz"],
    zonen: ["dorf_rand", "weinberg", "dorf_kern"],
    hoch: 0.845,
    farben: { bruch: ["#c4b89c", "#b8ac90", "#ccc0a4"], sandstein: ["#a8685a", "#b07464"] },
    formen: [
      giebelhaus(0, 7, [
        geschoss(3.4, "bruchstein", tor(1.9, 3.2, 2.8, "rundtor", SANDSTEINBOGEN)),
        dach("sattel", 4.4, "biber"),
        giebel("bruchstein", "luke"),
      ]),
      traufhaus(0, 10, [
        geschoss(3.4, "bruchstein", tor([1, 6], 3, 2.8, "rundtor", SANDSTEINBOGEN)),
        dach("sattel", 3.6, "biber"),
      ]),
      giebelhaus(0, 6, [
        geschoss(2.6, "bruchstein", tor(1.6, 2.8, 2.3, "rundtor", SANDSTEINBOGEN)),
        dach("sattel", 3.4, "biber"),
      ]),
    ],
  },
]);
