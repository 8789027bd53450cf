// Eifel, Hunsrück, Mosel und Saar.
import { baueBautypen } from "../../zeichnen/teile/vorlage.ts";
import { MANN, MANN_MIT_KREUZEN, MANN_MIT_RAUTEN, STREBEN } from "../katalog/fachwerke.ts";
import {
  achstuer,
  dach,
  fenster,
  GEWAENDE,
  geschoss,
  giebel,
  giebelhaus,
  LAEDEN,
  OFFEN,
  putz,
  reihe,
  sockel,
  teil,
  tor,
  traufhaus,
  tuer,
  turm,
  VORKRAGEND,
  zier,
} from "../katalog/kurzformen.ts";
import { DORF_FELD_ZONEN, DORF_WALD_ALM_ZONEN, INNENSTADT_ZONEN, STADT_ZONEN } from "../katalog/listen.ts";
import { SANDSTEINBOGEN, SANDSTEINGEWAENDE, WEISSE_GEWAENDE } from "../katalog/werkstein.ts";

/**
 * Shades for stone, slate and gates, several per key, so that houses of one type can differ. The
 * keys are more than labels, because the forms below refer to them by name: the bakehouse colours
 * its chimney with farbe "bruch", and a town house plasters its ground floor with putz("tor").
 * Renaming a key therefore means following it through the forms. The church and the chapel spread
 * this palette and add their own wand, while the timber palette below extends it with beams and
 * infill. A new shade in one of these lists reaches all of those types.
 */
const EIFEL_STEINFARBEN = {
  bruch: ["#9a8f7e", "#8c8272", "#a59a88", "#7f786a"],
  schiefer: ["#3c4248", "#454a50", "#4c5258"],
  tor: ["#5a4632", "#4e5c48", "#6d3a2c"],
};
/**
 * Adds beam and infill tones to the stone palette for the types that mix timber framing with stone
 * or slate. The spread copies only the keys: the lists for bruch, schiefer and tor are the same
 * arrays as above, so a shade changed there changes here too. Because the spread stands first, a
 * key written after it would replace the inherited list, not extend it. Types with a character of
 * their own, such as the basalt house, the miner's house and the slate splitters' hut, bypass both
 * palettes and write out their colours in place.
 */
const EIFEL_FACHWERKFARBEN = {
  ...EIFEL_STEINFARBEN,
  balken: ["#2e2620", "#3b2d22", "#5a2a22"],
  gefach: ["#ece6d8", "#e8dcc4", "#f0ebe0"],
};
/**
 * Shared by the Quereinhaus, the Hunsrück farmhouse and the Monschau house, which keep to this one
 * landscape. With as const the type stays the literal "eifel" in a read-only tuple; without it
 * TypeScript would widen it to string[], and a misspelt name could no longer be told from a valid
 * one. The protection exists only at compile time, since the array itself is not frozen.
 */
const EIFEL_LANDSCHAFT = ["eifel"] as const;
/**
 * The wider range, used by the Mosel houses, the church, the chapel, the mill, the bakehouse, the
 * basalt house and the splitters' hut. Adding or removing a landscape here moves all of them at
 * once. A type that needs a different mix writes its own list, as the miner's house does by adding
 * "revier". The types that refer to this constant share one array, so it must not be changed at
 * run time.
 */
const EIFEL_SAAR_LANDSCHAFT = ["norden", "eifel", "saar"] as const;

/**
 * Each type carries three forms, and varianten describes them in the same order, separated by
 * semicolons, so both change together. A form is one house or a list of parts side by side. The
 * first two numbers of a house are its start and width, and neighbours have to join: the farmhouse
 * runs from 0 over 9, so its barn starts at 9, and the church tower of 6.5 puts the nave at 6.5.
 * Storeys are listed from the ground up, then the roof. Positions inside a house depend on its
 * width, as with the hut's laube, whose bis: 9 repeats the width 9.
 */
export const DE_EIFEL = baueBautypen([
  {
    name: "eifeler_quereinhaus",
    titel: "Eifeler Quereinhaus",
    vorbild: "Wohnung, Stall und Scheune aus Bruchstein unter einem Dach.",
    varianten: "Traufständig, aus Bruchstein; traufständig, in Fachwerk; traufständig, aus Bruchstein, mit Walmdach.",
    rolle: "hof",
    gegenden: ["Rheinprovinz"],
    zonen: DORF_WALD_ALM_ZONEN,
    landschaft: EIFEL_LANDSCHAFT,
    gewicht: 2,
    hoch: 0.634,
    farben: EIFEL_STEINFARBEN,
    formen: [
      traufhaus(0, 19, [
        geschoss(
          3.2,
          "bruchstein",
          fenster([1.2, 2.8, 4.4, 10.6], 0.8, 1.1, SANDSTEINGEWAENDE),
          tuer(6, 1, 2.2, "tuer"),
          tor(13.4, 3.4, 3, "korbtor", SANDSTEINBOGEN),
        ),
        geschoss(1.8, "bruchstein", fenster([1.2, 2.8, 4.4], 0.7, 0.8, SANDSTEINGEWAENDE)),
        dach("sattel", 6, "schiefer", { kamine: [3] }),
      ]),
      traufhaus(0, 18, [
        geschoss(
          3,
          "bruchstein",
          fenster([1.2, 2.8, 9.6], 0.8, 1.1, SANDSTEINGEWAENDE),
          tuer(4.6, 1, 2.2),
          tor(12.6, 3.2, 2.9, "korbtor", SANDSTEINBOGEN),
        ),
        geschoss(2.4, STREBEN, fenster([1.2, 2.8, 4.6], 0.75, 0.95)),
        dach("sattel", 5.6, "schiefer", { kamine: [3] }),
      ]),
      traufhaus(0, 16, [
        geschoss(
          2.8,
          "bruchstein",
          fenster([1.2, 2.6, 9], 0.75, 1),
          tuer(4.2, 0.95, 2.1, "stall"),
          tor(11.4, 3, 2.6, "tor"),
        ),
        dach("walm", 6.2, "stroh", { walm: 2.4 }),
      ]),
    ],
  },
  {
    name: "hunsruecker_bauernhaus",
    titel: "Hunsrücker Bauernhaus",
    vorbild: "Verschiefertes Wohnhaus mit Fachwerkscheune.",
    varianten:
      "Traufständig, verschiefert, mit Anbau; traufständig, in Fachwerk; giebelständig, verschiefert, mit Krüppelwalm.",
    rolle: "hof",
    gegenden: ["Rheinprovinz", "Birkenfeld"],
    zonen: DORF_WALD_ALM_ZONEN,
    landschaft: EIFEL_LANDSCHAFT,
    hoch: 0.703,
    farben: EIFEL_FACHWERKFARBEN,
    formen: [
      [
        traufhaus(0, 9, [
          sockel(0.8, "bruchstein"),
          geschoss(3, "schiefer", fenster(3, 0.85, 1.15, WEISSE_GEWAENDE), achstuer(1, 1, 2.2)),
          geschoss(2.6, "schiefer", fenster(3, 0.8, 1.05, WEISSE_GEWAENDE)),
          dach("sattel", 5, "schiefer", { kamine: [4.5] }),
        ]),
        traufhaus(9, 8, [geschoss(5.6, STREBEN, tor(2.4, 3.2, 3.2, "tor")), dach("sattel", 5, "schiefer")]),
      ],
      traufhaus(0, 17, [
        sockel(0.8, "bruchstein"),
        geschoss(3, MANN, fenster([1.2, 2.8, 4.4], 0.85, 1.1), tuer(6, 1, 2.2), tor(11.5, 3.2, 2.8, "tor")),
        geschoss(2.4, MANN, fenster([1.2, 2.8, 4.4, 6.4], 0.8, 1)),
        dach("sattel", 5.4, "schiefer", { kamine: [3] }),
      ]),
      giebelhaus(0, 9, [
        sockel(0.8, "bruchstein"),
        geschoss(3, "schiefer", fenster(3, 0.85, 1.15, WEISSE_GEWAENDE), achstuer(1, 1, 2.2)),
        geschoss(2.6, "schiefer", fenster(3, 0.8, 1.05, WEISSE_GEWAENDE)),
        dach("krueppel", 6.2, "schiefer", { walmAb: 0.78 }),
        giebel("schiefer", reihe(2, 0.65, 0.85, 2.2)),
      ]),
    ],
  },
  {
    name: "moselwinzerhaus",
    titel: "Moselwinzerhaus",
    vorbild: "Fachwerk über einem Kellertor, wie in Ediger und Enkirch.",
    varianten: "Giebelständig, in Fachwerk; giebelständig, in Fachwerk; traufständig, in Fachwerk.",
    rolle: "hof",
    gegenden: ["Rheinprovinz", "Lothringen"],
    zonen: ["dorf_kern", "dorf_rand", "weinberg", "ufer", "stadt_kern"],
    landschaft: EIFEL_SAAR_LANDSCHAFT,
    gewicht: 1.5,
    hoch: 1.199,
    farben: EIFEL_FACHWERKFARBEN,
    formen: [
      giebelhaus(0, 9, [
        geschoss(
          3.2,
          "bruchstein",
          fenster([7.2], 0.85, 1.1, SANDSTEINGEWAENDE),
          tor(1.2, 2.6, 2.4, "rundtor", SANDSTEINBOGEN),
        ),
        geschoss(2.6, MANN_MIT_KREUZEN, VORKRAGEND, fenster(3, 0.85, 1.1)),
        dach("sattel", 7.2, "schiefer"),
        giebel(MANN, reihe(2, 0.7, 0.9, 2.4)),
      ]),
      giebelhaus(0, 8, [
        geschoss(3, "bruchstein", tuer(5.4, 1, 2.2), tor(0.8, 2.4, 2.3, "rundtor", SANDSTEINBOGEN)),
        geschoss(2.5, MANN, VORKRAGEND, fenster(3, 0.8, 1.05)),
        geschoss(2.3, MANN, VORKRAGEND, fenster(3, 0.75, 1)),
        dach("sattel", 6.6, "schiefer"),
        giebel("schiefer", reihe(1, 0.7, 0.9)),
      ]),
      traufhaus(0, 13, [
        geschoss(
          3.2,
          "bruchstein",
          fenster([6.2, 8, 11.2], 0.85, 1.1, SANDSTEINGEWAENDE),
          tor(1, 2.6, 2.4, "rundtor", SANDSTEINBOGEN),
        ),
        geschoss(2.6, MANN_MIT_RAUTEN, VORKRAGEND, fenster(5, 0.85, 1.1)),
        dach("sattel", 5.6, "schiefer", { kamine: [10], gauben: [6.5] }),
      ]),
    ],
  },
  {
    name: "moseler_spitzhaus",
    titel: "Moselstädtisches Fachwerkhaus",
    vorbild: "Schmales Haus mit vorkragenden Geschossen, wie in Bernkastel.",
    varianten:
      "Traufständig, in Fachwerk, mit Erker; giebelständig, in Fachwerk; giebelständig, in Fachwerk, mit Erker.",
    rolle: "stadthaus",
    gegenden: ["Rheinprovinz"],
    zonen: [...INNENSTADT_ZONEN, "dorf_kern", "ufer"],
    landschaft: EIFEL_SAAR_LANDSCHAFT,
    hoch: 1.676,
    farben: EIFEL_FACHWERKFARBEN,
    formen: [
      traufhaus(0, 10, [
        geschoss(3, "bruchstein", fenster(3, 0.85, 1.1, SANDSTEINGEWAENDE), achstuer(1, 1, 2.2, "rundtuer")),
        geschoss(2.6, MANN, VORKRAGEND, fenster(4, 0.8, 1.05)),
        geschoss(2.4, MANN, VORKRAGEND, fenster(4, 0.75, 1)),
        dach("sattel", 5.4, "schiefer", { gauben: [5] }),
        zier("erker", { u: 7.6, w: 2.2, v: 3.4, h: 4.8, helm: "spitz", helmH: 3, stoff: MANN }),
      ]),
      giebelhaus(0, 7, [
        geschoss(3.4, putz("tor"), fenster([1.8], 2.4, 1.9, "schau"), tuer(4.6, 1, 2.4)),
        geschoss(2.6, MANN_MIT_KREUZEN, VORKRAGEND, fenster(3, 0.8, 1.05)),
        geschoss(2.4, MANN, VORKRAGEND, fenster(3, 0.75, 1)),
        dach("sattel", 6.4, "schiefer"),
        giebel(MANN, reihe(2, 0.65, 0.85, 2)),
      ]),
      giebelhaus(0, 9, [
        geschoss(3.2, "bruchstein", fenster(3, 0.9, 1.2, SANDSTEINGEWAENDE), achstuer(1, 1, 2.3, "rundtuer")),
        geschoss(2.6, MANN, VORKRAGEND, fenster(3, 0.85, 1.1)),
        geschoss(2.4, MANN, VORKRAGEND, fenster(3, 0.8, 1)),
        dach("sattel", 7.4, "schiefer"),
        giebel(MANN, reihe(2, 0.7, 0.9, 2.4)),
        zier("erker", { u: 6.4, w: 2.2, v: 3.6, h: 4.6, helm: "spitz", helmH: 2.6 }),
      ]),
    ],
  },
  {
    name: "eifeler_dorfkirche",
    titel: "Eifeler Dorfkirche",
    vorbild: "Saalkirche unter Schiefer.",
    varianten:
      "Traufständig, verputzt, mit Turm; traufständig, verputzt, mit Turm; traufständig, aus Bruchstein, mit Dachreiter.",
    rolle: "kirche",
    gegenden: ["Rheinprovinz", "Lothringen"],
    zonen: ["dorf_kern", "dorf_rand", "weiler"],
    landschaft: EIFEL_SAAR_LANDSCHAFT,
    hoch: 1.291,
    farben: { ...EIFEL_STEINFARBEN, wand: ["#ece6d8", "#e6dcc6", "#e8e0cc"] },
    formen: [
      [
        turm(0, 6.5, 17, "bruchstein", { helm: "spitz", helmH: 13, schall: 2 }),
        traufhaus(6.5, 17, [
          geschoss(6.5, "putz", fenster(4, 1, 2.4, "rund", SANDSTEINGEWAENDE, { v: 3 })),
          dach("sattel", 7, "schiefer"),
        ]),
      ],
      [
        turm(0, 6.5, 17, "putz", { helm: "haube", helmH: 9, quader: true, schall: 1, uhr: true }),
        traufhaus(6.5, 18, [
          geschoss(7, "putz", fenster(4, 1.2, 3, "rund", SANDSTEINGEWAENDE, { v: 2.8 })),
          dach("sattel", 7, "schiefer"),
        ]),
      ],
      traufhaus(0, 20, [
        geschoss(
          6,
          "bruchstein",
          fenster(4, 1, 2.2, "rund", SANDSTEINGEWAENDE, { v: 2.8 }),
          achstuer(0, 1.3, 2.5, "rundtuer"),
        ),
        dach("sattel", 6.5, "schiefer"),
        zier("dachreiter", { u: 16, w: 1.6, h: 2.4, helm: "zwiebel", helmH: 4.5, stoff: "schiefer" }),
      ]),
    ],
  },
  {
    name: "eifeler_wegkapelle",
    titel: "Eifeler Kapelle",
    vorbild: "Kleine Kapelle am Feldweg.",
    varianten:
      "Giebelständig, verputzt, mit Dachreiter; giebelständig, aus Bruchstein; traufständig, verputzt, mit Dachreiter.",
    rolle: "kapelle",
    gegenden: ["Rheinprovinz", "Lothringen", "Elsass"],
    zonen: ["dorf_rand", "weiler", "feld_offen", "feld_hecken", "waldrand"],
    landschaft: EIFEL_SAAR_LANDSCHAFT,
    hoch: 1.56,
    farben: { ...EIFEL_STEINFARBEN, wand: ["#ece6d8", "#f0ebe0"] },
    formen: [
      giebelhaus(0, 5, [
        geschoss(3.2, "putz", tuer(1.8, 1.4, 2.4, "rundtuer")),
        dach("sattel", 3.2, "schiefer"),
        giebel("putz", reihe(1, 0.6, 0.6, { v: 0.6, art: "rundluke" })),
        zier("dachreiter", { u: 2.5, w: 0.9, v: 6.3, h: 1.3, helm: "spitz", helmH: 1.8, stoff: "schiefer" }),
      ]),
      giebelhaus(0, 4.5, [
        geschoss(3, "bruchstein", tuer(1.5, 1.5, 2.3, "rundtuer", SANDSTEINBOGEN)),
        dach("sattel", 3, "schiefer"),
        giebel("bruchstein", "kreuz"),
      ]),
      traufhaus(0, 7, [
        geschoss(
          3.4,
          "putz",
          fenster([1.4, 5.6], 0.7, 1.4, "rund", SANDSTEINGEWAENDE),
          tuer(2.8, 1.4, 2.5, "rundtuer"),
        ),
        dach("sattel", 2.8, "schiefer"),
        zier("dachreiter", { u: 3.5, w: 1, h: 1.4, helm: "zwiebel", helmH: 2.4, stoff: "schiefer" }),
      ]),
    ],
  },
  {
    name: "saarlaendisches_bergmannshaus",
    titel: "Saarländisches Bergmannshaus",
    vorbild: "Prämienhaus eines Bergmannsbauern an der Saar.",
    varianten: "Traufständig, verputzt; traufständig, verputzt, mit Krüppelwalm; traufständig, verputzt.",
    rolle: "hof",
    gegenden: ["Rheinprovinz", "Lothringen", "Pfalz"],
    zonen: [...DORF_FELD_ZONEN, "stadt_rand"],
    landschaft: ["revier", "eifel", "saar", "norden"],
    gewicht: 1.5,
    hoch: 0.814,
    farben: {
      wand: ["#ece6d8", "#e8d6b0", "#d9d6cc", "#e6c9a8"],
      laden: ["#3f6a4a", "#6d3a2c", "#2f5a7a"],
      tor: ["#5a4632", "#4e5c48"],
    },
    formen: [
      traufhaus(0, 13, [
        sockel(0.5),
        geschoss(
          3,
          "putz",
          fenster([1.2, 2.8, 8.4], 0.9, 1.2, SANDSTEINGEWAENDE, LAEDEN),
          tuer(4.2, 1, 2.2),
          tor(9.8, 2.6, 2.6, "korbtor", SANDSTEINBOGEN),
        ),
        geschoss(1.6, "putz", fenster([1.2, 2.8], 0.7, 0.7)),
        dach("sattel", 4.8, "hohl", { kamine: [3] }),
      ]),
      traufhaus(0, 10, [
        sockel(0.5),
        geschoss(3, "putz", fenster(4, 0.9, 1.2, SANDSTEINGEWAENDE, LAEDEN), achstuer(1, 1, 2.2)),
        geschoss(2.6, "putz", fenster(4, 0.85, 1.1, SANDSTEINGEWAENDE, LAEDEN)),
        dach("krueppel", 4.8, "hohl", { kamine: [5] }),
      ]),
      traufhaus(0, 14, [
        sockel(0.5),
        geschoss(
          3,
          "putz",
          fenster([1.2, 2.8, 11.2, 12.8], 0.9, 1.2, SANDSTEINGEWAENDE, LAEDEN),
          tor(4.6, 1, 2.2, "tuer"),
          tor(8.4, 1, 2.2, "tuer"),
        ),
        geschoss(2.6, "putz", fenster(4, 0.85, 1.1, SANDSTEINGEWAENDE, LAEDEN)),
        dach("sattel", 4.6, "hohl", { kamine: [7] }),
      ]),
    ],
  },
  {
    name: "eifeler_wassermuehle",
    titel: "Eifeler Mühle",
    vorbild: "Talmühle mit oberschlächtigem Rad.",
    varianten:
      "Traufständig, aus Bruchstein, mit Wasserrad; traufständig, in Fachwerk, mit Wasserrad; traufständig, aus Bruchstein, mit Wasserrad.",
    rolle: "ufer",
    gegenden: ["Rheinprovinz"],
    zonen: ["ufer", "schlucht", "waldrand", "dorf_rand"],
    landschaft: EIFEL_SAAR_LANDSCHAFT,
    hoch: 0.601,
    farben: EIFEL_FACHWERKFARBEN,
    formen: [
      [
        giebelhaus(0, 7, [
          sockel(0.5),
          geschoss(3, "putz", fenster(2, 0.9, 1.2, { laden: "#3f6a4a" }), tuer(2.9, 1, 2.2)),
          geschoss(2.6, "putz", fenster(2, 0.85, 1.1)),
          dach("sattel", 4.6, "schiefer"),
          giebel("schiefer"),
        ]),
        traufhaus(7, 9, [
          geschoss(3.2, "bruchstein", fenster(3, 0.8, 1, SANDSTEINGEWAENDE)),
          geschoss(2.6, "bruchstein", fenster(3, 0.7, 0.9, SANDSTEINGEWAENDE)),
          dach("sattel", 4.4, "schiefer"),
        ]),
        teil("wasserrad", 15.6, 5),
      ],
      [
        traufhaus(0, 12, [
          sockel(1, "bruchstein"),
          geschoss(3, MANN, fenster(4, 0.85, 1.1), achstuer(1, 1, 2.2)),
          geschoss(2.4, MANN, fenster(4, 0.8, 1)),
          dach("sattel", 5, "schiefer"),
        ]),
        teil("wasserrad", 12, 4.8),
      ],
      [
        traufhaus(0, 13, [
          geschoss(3.2, "bruchstein", fenster(4, 0.85, 1.1, SANDSTEINGEWAENDE), achstuer(2, 1, 2.3)),
          geschoss(2.6, "bruchstein", fenster(4, 0.8, 1, SANDSTEINGEWAENDE)),
          dach("krueppel", 5.4, "schiefer", { kamine: [3] }),
        ]),
        teil("wasserrad", 13, 4.6),
      ],
    ],
  },
  {
    name: "eifeler_backes",
    titel: "Backes",
    vorbild: "Das Backhaus der Gemeinde.",
    varianten: "Giebelständig, aus Bruchstein; traufständig, aus Bruchstein, mit Anbau; giebelständig, verputzt.",
    rolle: "nebenbau",
    gegenden: ["Rheinprovinz", "Hessen-Nassau"],
    zonen: ["dorf_kern", "dorf_rand", "weiler"],
    landschaft: EIFEL_SAAR_LANDSCHAFT,
    gewicht: 0.6,
    hoch: 0.984,
    farben: EIFEL_STEINFARBEN,
    formen: [
      giebelhaus(0, 4.5, [
        geschoss(2.4, "bruchstein", tuer(1.7, 1, 1.9, "rundtuer", SANDSTEINBOGEN)),
        dach("sattel", 2.8, "schiefer"),
        giebel("schiefer"),
        zier("kamin", { u: 3.6, v: 4, h: 1, farbe: "bruch" }),
      ]),
      [
        traufhaus(0, 4.5, [
          geschoss(2.4, "bruchstein", fenster([3.4], 0.5, 0.6), tuer(1, 1, 1.9, "stall")),
          dach("sattel", 2.2, "schiefer"),
        ]),
        traufhaus(4.5, 1.6, [geschoss(1.6, "bruchstein"), dach("sattel", 0.8, "schiefer", { kamine: [0.8] })]),
      ],
      giebelhaus(0, 5, [
        geschoss(2.6, "putz", tuer(2, 1, 1.9, "stall")),
        dach("sattel", 2.8, "schiefer"),
        zier("kamin", { u: 0.8, v: 4.2, h: 1, farbe: "bruch" }),
      ]),
    ],
  },
  {
    name: "monschauer_tuchmacherhaus",
    titel: "Monschauer Tuchmacherhaus",
    vorbild: "Hohes Wohn- und Werkhaus an der Rur.",
    varianten: "Giebelständig, in Fachwerk; giebelständig, verschiefert, mit Krüppelwalm; traufständig, verschiefert.",
    rolle: "stadthaus",
    gegenden: ["Rheinprovinz"],
    zonen: [...INNENSTADT_ZONEN, "ufer", "dorf_kern"],
    landschaft: EIFEL_LANDSCHAFT,
    hoch: 1.496,
    farben: EIFEL_FACHWERKFARBEN,
    formen: [
      giebelhaus(0, 8, [
        geschoss(3, "bruchstein", fenster(2, 0.85, 1.1, SANDSTEINGEWAENDE), tuer(3.4, 1, 2.2)),
        geschoss(2.6, STREBEN, fenster(3, 0.8, 1.1)),
        geschoss(2.6, STREBEN, fenster(3, 0.8, 1.1)),
        geschoss(2.4, STREBEN, fenster(3, 0.75, 1)),
        dach("sattel", 6.2, "schiefer"),
        giebel("schiefer", reihe(1, 0.7, 0.9)),
      ]),
      giebelhaus(0, 8, [
        geschoss(3, "bruchstein", fenster(3, 0.85, 1.1, SANDSTEINGEWAENDE), achstuer(1, 1, 2.2)),
        geschoss(2.6, "schiefer", fenster(3, 0.8, 1.1, WEISSE_GEWAENDE)),
        geschoss(2.6, "schiefer", fenster(3, 0.8, 1.1, WEISSE_GEWAENDE)),
        dach("krueppel", 6.4, "schiefer", { walmAb: 0.78 }),
        giebel("schiefer", reihe(2, 0.65, 0.85, 2)),
      ]),
      traufhaus(0, 12, [
        geschoss(3, "bruchstein", fenster(4, 0.85, 1.1, SANDSTEINGEWAENDE), achstuer(1, 1, 2.2)),
        geschoss(2.6, STREBEN, fenster(5, 0.8, 1.1)),
        geschoss(2.6, "schiefer", fenster(5, 0.8, 1.1, WEISSE_GEWAENDE)),
        dach("sattel", 5, "schiefer", { kamine: [3] }),
      ]),
    ],
  },
  {
    name: "mayener_basalthaus",
    titel: "Haus aus Basaltlava",
    vorbild: "Dunkle Lava mit hellen Gewänden aus Tuff, wie in Mayen und Mendig.",
    varianten:
      "Traufständig, aus Bruchstein; giebelständig, aus Bruchstein; traufständig, aus Bruchstein, mit Mansarddach.",
    rolle: "stadthaus",
    gegenden: ["Rheinprovinz"],
    zonen: [...STADT_ZONEN, "dorf_rand"],
    landschaft: EIFEL_SAAR_LANDSCHAFT,
    hoch: 1.025,
    farben: { bruch: ["#4f4c48", "#5a5652", "#45423e"], stein: ["#d8cfbd", "#cfc4ac"] },
    formen: [
      traufhaus(0, 12, [
        geschoss(3.2, "bruchstein", fenster(4, 0.95, 1.4, GEWAENDE), achstuer(1, 1.1, 2.4, "rundtuer")),
        geschoss(2.9, "bruchstein", fenster(4, 0.9, 1.3, GEWAENDE)),
        dach("sattel", 5, "schiefer", { kamine: [3, 9] }),
        zier("quader"),
      ]),
      giebelhaus(0, 9, [
        geschoss(3.2, "bruchstein", fenster(3, 0.95, 1.4, GEWAENDE), achstuer(1, 1.1, 2.4)),
        geschoss(2.9, "bruchstein", fenster(3, 0.9, 1.3, GEWAENDE)),
        dach("sattel", 6, "schiefer"),
        giebel("bruchstein", reihe(2, 0.7, 1, 2.2, GEWAENDE)),
      ]),
      traufhaus(0, 13, [
        geschoss(3.4, "bruchstein", fenster(5, 1, 1.5, GEWAENDE), achstuer(2, 1.2, 2.6)),
        geschoss(3, "bruchstein", fenster(5, 0.95, 1.4, GEWAENDE)),
        dach("mansard", 5, "schiefer", { gauben: [3, 6.5, 10], gaubeW: 1 }),
      ]),
    ],
  },
  {
    name: "schieferspalthuette",
    titel: "Schieferspalthütte",
    vorbild: "Hütte der Spalter an einer Dachschiefergrube.",
    varianten: "Traufständig, verputzt, mit Laube; traufständig, aus Brettern; traufständig, aus Brettern, mit Anbau.",
    rolle: "nebenbau",
    gegenden: ["Rheinprovinz", "Hessen-Nassau"],
    zonen: ["waldrand", "wald_licht", "steinbruch", "schlucht"],
    landschaft: EIFEL_SAAR_LANDSCHAFT,
    gewicht: 0.5,
    hoch: 0.446,
    farben: { holz: ["#4a3a2c", "#5a4532"], schiefer: ["#3c4248", "#454a50"] },
    formen: [
      traufhaus(0, 9, [
        geschoss(2.6, putz("#2f2b28"), fenster(3, 1.6, 1.6, "luke", { v: 0.4 })),
        dach("sattel", 2.2, "schiefer"),
        zier("laube", { von: 0, bis: 9, v: 0.25, h: 0.9 }),
      ]),
      traufhaus(0, 8, [geschoss(2.6, "bretter", tor(2.5, 2.4, 2.2, "tor", OFFEN)), dach("sattel", 2, "schiefer")]),
      [
        giebelhaus(0, 4, [geschoss(2.8, "bruchstein", tuer(1, 2, 2.2, "rundtor", SANDSTEINBOGEN, OFFEN))]),
        traufhaus(4, 7, [geschoss(2.4, "bretter", fenster(2, 1, 0.9)), dach("sattel", 1.8, "schiefer")]),
      ],
    ],
  },
]);
