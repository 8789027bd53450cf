// Ruhrgebiet und Kohlenreviere.
import { baueBautypen } from "../../zeichnen/teile/vorlage.ts";
import { KREUZE_AUSGEMAUERT } from "../katalog/fachwerke.ts";
import {
  achstuer,
  dach,
  fachwerk,
  fenster,
  GEWAENDE,
  GURT,
  gefaerbt,
  geschoss,
  giebel,
  giebelhaus,
  LAEDEN,
  mal,
  putz,
  reihe,
  SPROSSEN,
  schlot,
  sockel,
  teil,
  tor,
  traufhaus,
  tuer,
  turm,
  zier,
} from "../katalog/kurzformen.ts";
import { INDUSTRIE_ZONEN, STADT_ZONEN } from "../katalog/listen.ts";
import { SANDSTEINGEWAENDE } from "../katalog/werkstein.ts";

/**
 * Shared by eleven of the twelve types below; only the Speicher am Kanalhafen lists its own two
 * regions. These regions reach far beyond the coalfields, so each type also carries landschaft
 * with "revier" and "saar". A new type that takes this list should state its landschaft as well,
 * since the region names alone say nothing about mining country.
 */
const REVIER_LAENDER = ["Westfalen", "Rheinprovinz", "Lothringen", "Sachsen", "Schlesien"];
/**
 * Palette of the works buildings, from the Malakowturm to the canal warehouse. Its keys are also
 * used as names in the forms: helmFarbe "ziegel" ties the battlements to the brick tones, and
 * gewaende "stein" does the same for the tall hall windows, so a renamed key must be followed
 * there. The type with the Fördergerüst spreads the palette and adds foerder, because its frames
 * ask for that key; the other types here have no such part. Where a form gives a hex value, as the
 * flat roofs of the Kokerei do with "#3a3632", it names no key of this palette.
 */
const ZECHEN_FARBEN = {
  ziegel: ["#8a4632", "#7e3f2e", "#94503a", "#6f3a2c"],
  stein: ["#c9b48e", "#d0c0a0"],
  dach: ["#4a4844", "#55524c", "#8c4636"],
};
/**
 * Palette of the dwellings and the inn. The key wand has a second use: fachwerk("streben", "wand")
 * and fachwerk("kreuz", "wand") refer to it by name, so renaming it also affects the timbered
 * gables and dormers of the Doppelhaus and the Steigerhaus. The Mietshaus spreads the palette and
 * adds stein, which is missing here; the other four types take the object unchanged. An extra key
 * for one type belongs in such a spread, because a key added here reaches all five.
 */
const KOLONIE_FARBEN = {
  ziegel: ["#9c4e38", "#a3573f", "#8e4632"],
  wand: ["#ece6d8", "#e6dcc6", "#d9d0bc"],
  laden: ["#3f6a4a", "#6d3a2c", "#e6e0d2", "#2f5a7a"],
  balken: ["#2e2620", "#3b2d22"],
};
/**
 * Used unchanged by the Doppelhaus, the Reihenhaus and the Steigerhaus. The "as const" turns it
 * into a readonly tuple whose entries keep their literal types instead of widening to string, so
 * zone names stay checkable, and a push onto it does not compile. The Mietshaus does not use it:
 * it spreads STADT_ZONEN into a new array and appends the two industrial zones, which leaves the
 * imported list untouched. To give one type an extra zone, do the same rather than extend this
 * line.
 */
const KOLONIE_ZONEN = ["stadt_rand", "industrie_leicht", "industrie_schwer", "dorf_rand"] as const;
/**
 * Created once when the module loads and then shared by the oven batteries of all three Kokerei
 * forms, so one change here recolours them alike. The colour is a hex value, not a key of
 * ZECHEN_FARBEN. The batteries also share their measures: a floor 6 high with openings 0.5 wide
 * that reach from 1 to 4.5. Only length and count differ, 34 with 22, 38 with 24 and 32 with 20,
 * which keeps the spacing near 1.6. A longer battery needs more openings to look the same.
 */
const OFENSTEIN = gefaerbt("quader", "#5a524a");

/**
 * Some parts overlap on purpose and must move together. A winding frame from 14 to 28 encloses its
 * shaft hall from 15 to 27, one unit in on either side. The clock tower of the third Lohnhalle
 * stands from 10.5 to 15.5, centred on a hall 26 wide, and ohne: [3] leaves out the middle one of
 * seven windows behind it, counting from 0. Door positions in the Reihenhaus mirror each other: at
 * a width of 21, doors 1 wide at 3.5 and 16.5 both keep 3.5 to their end of the row, so a new
 * width shifts the right-hand door.
 */
export const DE_RUHR = baueBautypen([
  {
    name: "zeche_malakowturm",
    titel: "Zeche mit Malakowturm",
    vorbild: "Gemauerter Förderturm mit Zinnen, wie auf Hannover und Prosper.",
    varianten:
      "Traufständig, aus Backstein, mit Turm; traufständig, aus Backstein, mit Turm; traufständig, aus Backstein, mit Turm.",
    rolle: "fabrik",
    gegenden: REVIER_LAENDER,
    zonen: INDUSTRIE_ZONEN,
    landschaft: ["revier", "saar"],
    gewicht: 0.8,
    hoch: 1.191,
    farben: ZECHEN_FARBEN,
    formen: [
      [
        traufhaus(0, 14, [
          sockel(0.6),
          geschoss(9, "backstein", fenster(4, 1.6, 4.5, "rund", SPROSSEN, { v: 2, gewaende: "stein" })),
          dach("sattel", 3.6, "pappe"),
        ]),
        turm(14, 12, 30, "backstein", {
          helm: "zinnen",
          helmH: 2.2,
          helmFarbe: "ziegel",
          schall: 2,
          fenster: [
            { v: 5, w: 1.6, h: 3.2, art: "rund", gewaende: true },
            { v: 14, w: 1.4, h: 2.8, art: "rund", gewaende: true },
            { v: 21, w: 1.4, h: 2.8, art: "rund", gewaende: true },
          ],
        }),
        traufhaus(26, 8, [
          geschoss(6, "backstein", fenster(3, 1.2, 3, "rund", { v: 1.5 })),
          dach("sattel", 2.5, "pappe"),
        ]),
      ],
      [
        turm(0, 12, 28, "backstein", {
          helm: "zinnen",
          helmH: 2,
          helmFarbe: "ziegel",
          schall: 2,
          quader: true,
          fenster: [
            { v: 4, w: 1.6, h: 3.2, art: "rund", gewaende: true },
            { v: 13, w: 1.4, h: 2.8, art: "rund", gewaende: true },
          ],
        }),
        traufhaus(12, 20, [
          sockel(0.6),
          geschoss(8, "backstein", fenster(6, 1.4, 4, "rund", SPROSSEN, { v: 2 })),
          dach("sattel", 3.4, "pappe"),
        ]),
        schlot(30, 2.6, 42),
      ],
      [
        turm(0, 11, 27, "backstein", {
          helm: "zinnen",
          helmH: 2,
          helmFarbe: "ziegel",
          schall: 2,
          fenster: [{ v: 5, w: 1.5, h: 3, art: "rund", gewaende: true }],
        }),
        traufhaus(11, 14, [
          sockel(0.6),
          geschoss(8, "backstein", fenster(4, 1.4, 4, "rund", SPROSSEN, { v: 2 })),
          dach("sattel", 3.4, "pappe"),
        ]),
        turm(25, 11, 27, "backstein", {
          helm: "zinnen",
          helmH: 2,
          helmFarbe: "ziegel",
          schall: 2,
          fenster: [{ v: 5, w: 1.5, h: 3, art: "rund", gewaende: true }],
        }),
      ],
    ],
  },
  {
    name: "zeche_foerdergeruest",
    titel: "Zeche mit Fördergerüst",
    vorbild: "Eisernes Strebengerüst über der Schachthalle, wie auf Zollern.",
    varianten: "Mit Kesselschlot; mit langem Maschinenhaus; als Doppelschacht.",
    rolle: "fabrik",
    gegenden: REVIER_LAENDER,
    zonen: INDUSTRIE_ZONEN,
    landschaft: ["revier", "saar"],
    gewicht: 1.2,
    hoch: 1.148,
    farben: { ...ZECHEN_FARBEN, foerder: ["#5a4a42", "#3c4a52", "#6a3a32"] },
    formen: [
      [
        traufhaus(0, 14, [
          sockel(0.6),
          geschoss(9, "backstein", fenster(4, 1.6, 4.5, "rund", SPROSSEN, { v: 2, gewaende: "stein" })),
          dach("sattel", 3.6, "pappe"),
        ]),
        teil("foerder", 14, 14, { h: 32, farbe: "foerder" }),
        giebelhaus(15, 12, [
          geschoss(10, "backstein", fenster([1.8, 10.2], 1.2, 3, "rund", { v: 5 }), tor(4.5, 3, 4, "schiebe")),
          dach("sattel", 3.4, "pappe"),
          giebel("backstein", reihe(1, 1.4, 1.4, "rundluke")),
        ]),
        schlot(32, 3, 45),
      ],
      [
        teil("foerder", 0, 14, { h: 34, farbe: "foerder" }),
        giebelhaus(1, 12, [
          geschoss(10, "backstein", fenster([1.8, 10.2], 1.2, 3, "rund", { v: 5 }), tor(4.5, 3, 4, "schiebe")),
          dach("sattel", 3.4, "pappe"),
        ]),
        traufhaus(18, 22, [
          sockel(0.6),
          geschoss(9, "backstein", fenster(6, 1.6, 4.5, "rund", SPROSSEN, { v: 2 })),
          dach("sattel", 3.6, "pappe"),
        ]),
      ],
      [
        teil("foerder", 0, 13, { h: 30, farbe: "foerder" }),
        giebelhaus(1, 11, [geschoss(9, "backstein", tor(4, 3, 4, "schiebe")), dach("sattel", 3, "pappe")]),
        traufhaus(15, 12, [
          geschoss(8, "backstein", fenster(3, 1.6, 4, "rund", SPROSSEN, { v: 2 })),
          dach("sattel", 3, "pappe"),
        ]),
        teil("foerder", 28, 13, { h: 30, farbe: "foerder" }),
        giebelhaus(29, 11, [geschoss(9, "backstein", tor(4, 3, 4, "schiebe")), dach("sattel", 3, "pappe")]),
      ],
    ],
  },
  {
    name: "kokerei",
    titel: "Kokerei",
    vorbild: "Lange Ofenbatterie neben der Zeche.",
    varianten: "Mit Kohlenturm; zwischen zwei Schloten; mit Löschturm.",
    rolle: "fabrik",
    gegenden: REVIER_LAENDER,
    zonen: ["industrie_schwer"],
    landschaft: ["revier", "saar"],
    gewicht: 0.5,
    hoch: 1.084,
    farben: ZECHEN_FARBEN,
    formen: [
      [
        traufhaus(0, 34, [
          geschoss(6, OFENSTEIN, fenster(22, 0.5, 3.5, "luke", { v: 1 })),
          dach("flach", 1.2, { farbe: "#3a3632" }),
        ]),
        traufhaus(34, 8, [
          geschoss(18, "backstein", fenster(2, 1.2, 2.6, "rund", { v: 12 })),
          dach("sattel", 3, "pappe"),
        ]),
        schlot(41.4, 3.8, 48),
      ],
      [
        schlot(0, 3.2, 45),
        traufhaus(3.2, 38, [
          geschoss(6, OFENSTEIN, fenster(24, 0.5, 3.5, "luke", { v: 1 })),
          dach("flach", 1.2, { farbe: "#3a3632" }),
        ]),
        schlot(41.2, 3.2, 45),
      ],
      [
        traufhaus(0, 32, [
          geschoss(6, OFENSTEIN, fenster(20, 0.5, 3.5, "luke", { v: 1 })),
          dach("flach", 1.2, { farbe: "#3a3632" }),
        ]),
        turm(33, 6, 20, "bretter", { helm: "zelt", helmH: 3, helmFarbe: "#3a3632", schall: 1 }),
        schlot(40, 3, 40),
      ],
    ],
  },
  {
    name: "zechenkolonie_doppelhaus",
    titel: "Zechenkolonie: Doppelhaus",
    vorbild: "Anderthalbstöckiges Haus für zwei Bergmannsfamilien, wie in Eisenheim.",
    varianten:
      "Traufständig, aus Backstein; traufständig, verputzt, mit Zwerchhaus; giebelständig, aus Backstein, mit Anbau.",
    rolle: "stadthaus",
    gegenden: REVIER_LAENDER,
    zonen: KOLONIE_ZONEN,
    landschaft: ["revier", "saar"],
    gewicht: 3,
    hoch: 0.496,
    farben: KOLONIE_FARBEN,
    formen: [
      traufhaus(0, 14, [
        sockel(0.5),
        geschoss(
          3,
          "backstein",
          fenster([1.4, 3.2, 10.8, 12.6], 0.95, 1.3, "stich", LAEDEN),
          tor([5.2, 7.7], 1.1, 2.3, "tuer"),
        ),
        dach("sattel", 4.8, "hohl", { gauben: [3, 11], gaubeArt: "schlepp", kamine: [5, 9] }),
      ]),
      traufhaus(0, 15, [
        sockel(0.5),
        geschoss(3, "putz", fenster([1.4, 3.2, 11.8, 13.6], 0.95, 1.3, LAEDEN), tor([5.6, 8.3], 1.1, 2.3, "tuer")),
        dach("sattel", 4.8, "hohl", { kamine: [7.5] }),
        zier("zwerch", { u: 1.2, w: 3, h: 1.8, steil: 0.65, n: 1, stoff: fachwerk("streben", "wand") }),
        zier("zwerch", { u: 10.8, w: 3, h: 1.8, steil: 0.65, n: 1, stoff: fachwerk("streben", "wand") }),
      ]),
      [
        giebelhaus(0, 7, [
          sockel(0.5),
          geschoss(3, "backstein", fenster(2, 0.95, 1.3, "stich"), tuer(2.95, 1.1, 2.3)),
          dach("sattel", 5, "hohl"),
          giebel(fachwerk("streben", "wand"), reihe(2, 0.7, 0.95, 2.2)),
        ]),
        traufhaus(7, 4.5, [geschoss(2.4, "bretter", tuer(1.6, 0.9, 1.9, "stall")), dach("sattel", 1.2, "pappe")]),
        giebelhaus(11.5, 7, [
          sockel(0.5),
          geschoss(3, "backstein", fenster(2, 0.95, 1.3, "stich"), tuer(2.95, 1.1, 2.3)),
          dach("sattel", 5, "hohl"),
          giebel(fachwerk("streben", "wand"), reihe(2, 0.7, 0.95, 2.2)),
        ]),
      ],
    ],
  },
  {
    name: "kolonie_reihenhaus",
    titel: "Zechenkolonie: Reihenhaus",
    vorbild: "Lange Zeile der älteren Kolonien.",
    varianten: "Zweistöckig aus Backstein; einstöckig mit Gauben; verputzt.",
    rolle: "stadthaus",
    gegenden: REVIER_LAENDER,
    zonen: KOLONIE_ZONEN,
    landschaft: ["revier", "saar"],
    gewicht: 1.5,
    hoch: 0.512,
    farben: KOLONIE_FARBEN,
    formen: [
      traufhaus(0, 21, [
        sockel(0.4),
        geschoss(3, "backstein", fenster(8, 0.95, 1.3, "stich", { ohne: [1, 6] }), tor([3.5, 16.5], 1, 2.2, "tuer")),
        geschoss(2.8, "backstein", fenster(8, 0.9, 1.2, "stich")),
        dach("sattel", 4.2, "hohl", { kamine: [5, 10.5, 16] }),
      ]),
      traufhaus(0, 22, [
        sockel(0.4),
        geschoss(3, "backstein", fenster(8, 0.95, 1.3, "stich", { ohne: [2, 5] }), tor([6.4, 14.6], 1, 2.2, "tuer")),
        dach("sattel", 5, "hohl", { gauben: [3, 8, 14, 19], gaubeArt: "schlepp", kamine: [7, 15] }),
      ]),
      traufhaus(0, 20, [
        sockel(0.4),
        geschoss(3, "putz", fenster(8, 0.95, 1.3, LAEDEN, { ohne: [1, 6] }), tor([3.3, 15.7], 1, 2.2, "tuer")),
        geschoss(2.8, "putz", fenster(8, 0.9, 1.2, LAEDEN)),
        dach("sattel", 4.2, "hohl", { kamine: [5, 15] }),
      ]),
    ],
  },
  {
    name: "bergarbeiter_mietshaus",
    titel: "Bergarbeiter-Mietshaus",
    vorbild: "Schmales Zinshaus an der Straße zur Zeche.",
    varianten: "Traufständig, aus Backstein; traufständig, verputzt; giebelständig, aus Backstein.",
    rolle: "stadthaus",
    gegenden: REVIER_LAENDER,
    zonen: [...STADT_ZONEN, "industrie_leicht", "industrie_schwer"],
    landschaft: ["revier", "saar"],
    gewicht: 2,
    hoch: 1.456,
    farben: { ...KOLONIE_FARBEN, stein: ["#e2dccc", "#d8cfbd", "#c9b48e"] },
    formen: [
      traufhaus(0, 12, [
        sockel(0.6),
        geschoss(3.2, "backstein", fenster(4, 1, 1.5, GEWAENDE), achstuer(1, 1.1, 2.5)),
        mal(2, geschoss(3, "backstein", fenster(4, 1, 1.5, GEWAENDE), GURT)),
        dach("sattel", 4, "pappe", { kamine: [3, 9] }),
      ]),
      traufhaus(0, 11, [
        sockel(0.6),
        geschoss(3.6, "putz", fenster([1.5, 9.5], 1.6, 2, "schau"), tuer(4.9, 1.2, 2.6)),
        geschoss(3, "putz", fenster(4, 1, 1.5, GEWAENDE), GURT),
        geschoss(3, "putz", fenster(4, 1, 1.5, GEWAENDE)),
        geschoss(2.8, "putz", fenster(4, 0.95, 1.4, GEWAENDE)),
        dach("sattel", 3.8, "pappe"),
      ]),
      giebelhaus(0, 10, [
        sockel(0.6),
        geschoss(3.2, "backstein", fenster(3, 1, 1.5, "stich"), achstuer(1, 1.1, 2.5)),
        mal(2, geschoss(3, "backstein", fenster(3, 1, 1.5, "stich"))),
        dach("sattel", 5.5, "pappe"),
        giebel("backstein", reihe(2, 0.8, 1.1, 2.4, "stich")),
      ]),
    ],
  },
  {
    name: "steigerhaus",
    titel: "Steigerhaus",
    vorbild: "Backsteinhaus der Grubenbeamten mit Fachwerkgiebeln.",
    varianten: "Mit Quergiebel; giebelständig; als Doppelhaus.",
    rolle: "villa",
    gegenden: REVIER_LAENDER,
    zonen: KOLONIE_ZONEN,
    landschaft: ["revier", "saar"],
    hoch: 0.919,
    farben: KOLONIE_FARBEN,
    formen: [
      [
        traufhaus(0, 12, [
          sockel(0.7),
          geschoss(3.3, "backstein", fenster(4, 1, 1.5, SANDSTEINGEWAENDE), achstuer(1, 1.1, 2.5)),
          geschoss(3, "backstein", fenster(4, 1, 1.4, SANDSTEINGEWAENDE)),
          dach("sattel", 5, "schiefer", { kamine: [2] }),
        ]),
        giebelhaus(7, 5, [
          geschoss(3.3, "backstein", fenster(2, 1, 1.5, SANDSTEINGEWAENDE)),
          geschoss(3, "backstein", fenster(1, 1.4, 1.5, SANDSTEINGEWAENDE)),
          dach("sattel", 4.2, "schiefer"),
          giebel(fachwerk("kreuz", "wand")),
        ]),
      ],
      giebelhaus(0, 11, [
        sockel(0.7),
        geschoss(3.3, "backstein", fenster(3, 1, 1.5, SANDSTEINGEWAENDE), achstuer(1, 1.1, 2.5)),
        geschoss(3, "backstein", fenster(3, 1, 1.4, SANDSTEINGEWAENDE)),
        dach("krueppel", 6.5, "schiefer", { walmAb: 0.75 }),
        giebel(fachwerk("streben", "wand"), reihe(2, 0.8, 1, 2.4)),
      ]),
      [
        traufhaus(0, 14, [
          sockel(0.7),
          geschoss(3.3, "backstein", fenster(5, 1, 1.5, SANDSTEINGEWAENDE, { ohne: [2] })),
          geschoss(3, "backstein", fenster(5, 1, 1.4, SANDSTEINGEWAENDE)),
          dach("sattel", 5, "schiefer", { kamine: [7] }),
        ]),
        giebelhaus(0.5, 4.5, [
          sockel(0.7),
          geschoss(3.3, "backstein", tuer(1.7, 1.1, 2.5)),
          geschoss(3, "backstein", fenster(1, 1.2, 1.4)),
          dach("sattel", 3.8, "schiefer"),
          giebel(fachwerk("kreuz", "wand")),
        ]),
        giebelhaus(9, 4.5, [
          sockel(0.7),
          geschoss(3.3, "backstein", tuer(1.7, 1.1, 2.5)),
          geschoss(3, "backstein", fenster(1, 1.2, 1.4)),
          dach("sattel", 3.8, "schiefer"),
          giebel(fachwerk("kreuz", "wand")),
        ]),
      ],
    ],
  },
  {
    name: "lohnhalle_kaue",
    titel: "Lohnhalle und Kaue",
    vorbild: "Backsteinhalle mit hohen Bogenfenstern am Zechentor.",
    varianten:
      "Traufständig, aus Backstein, mit Zwerchhaus; traufständig, aus Backstein, mit Anbau; traufständig, aus Backstein, mit Turm.",
    rolle: "fabrik",
    gegenden: REVIER_LAENDER,
    zonen: INDUSTRIE_ZONEN,
    landschaft: ["revier", "saar"],
    gewicht: 0.6,
    hoch: 0.806,
    farben: ZECHEN_FARBEN,
    formen: [
      traufhaus(0, 28, [
        sockel(0.8),
        geschoss(
          6,
          "backstein",
          fenster(8, 1.4, 3.4, "rund", SPROSSEN, GEWAENDE, { ohne: [4] }),
          tuer(13.2, 1.8, 3.2, "rundtuer"),
        ),
        dach("sattel", 5, "schiefer"),
        zier("zwerch", { u: 11.5, w: 5, h: 2.8, form: "treppen", n: 1, stoff: "backstein" }),
        zier("dachreiter", { u: 6, w: 1.8, h: 2.6, helm: "haube", helmH: 4 }),
      ]),
      [
        giebelhaus(0, 9, [
          sockel(0.8),
          geschoss(6, "backstein", fenster(3, 1.4, 3.4, "rund", SPROSSEN, GEWAENDE)),
          dach("treppen", 6, { stufen: 4 }),
          giebel("backstein", { blenden: 3 }),
        ]),
        traufhaus(9, 20, [
          sockel(0.8),
          geschoss(6, "backstein", fenster(6, 1.4, 3.4, "rund", SPROSSEN, GEWAENDE)),
          dach("sattel", 5, "schiefer"),
        ]),
      ],
      [
        traufhaus(0, 26, [
          sockel(0.8),
          geschoss(6, "backstein", fenster(7, 1.4, 3.4, "rund", SPROSSEN, GEWAENDE, { ohne: [3] })),
          dach("sattel", 5, "schiefer"),
        ]),
        turm(10.5, 5, 15, "backstein", {
          helm: "spitz",
          helmH: 7,
          uhr: true,
          fenster: [{ v: 0, w: 1.8, h: 3.2, art: "rundtuer" }],
        }),
      ],
    ],
  },
  {
    name: "huette_giesshalle",
    titel: "Hüttenwerk: Gießhalle und Kesselhaus",
    vorbild: "Hallen eines Stahlwerks, wie in Hörde und Oberhausen.",
    varianten: "Mit Dachlaterne und drei Schloten; mit Sheddach; als Doppelhalle.",
    rolle: "fabrik",
    gegenden: REVIER_LAENDER,
    zonen: ["industrie_schwer"],
    landschaft: ["revier", "saar"],
    gewicht: 0.8,
    hoch: 1.02,
    farben: ZECHEN_FARBEN,
    formen: [
      [
        traufhaus(0, 32, [
          geschoss(12, "backstein", fenster(8, 2, 6, "rund", SPROSSEN, { v: 3 })),
          dach("sattel", 5, "pappe"),
          zier("dachreiter", { u: 16, w: 20, h: 1.6, helm: "flach", helmH: 0.5, stoff: putz("#9aa4a8") }),
        ]),
        schlot(33, 2.8, 42),
        schlot(37, 2.8, 45),
        schlot(41, 2.8, 40),
      ],
      [
        traufhaus(0, 14, [
          geschoss(10, "backstein", fenster(3, 2, 5, "rund", SPROSSEN, { v: 3 })),
          dach("sattel", 4, "pappe"),
        ]),
        traufhaus(14, 28, [
          geschoss(8, "backstein", fenster(7, 1.6, 4, SPROSSEN, { v: 2 })),
          dach("shed", 3.5, { n: 5, farbe: "#4a4844" }),
        ]),
        schlot(42, 3, 45),
      ],
      [
        giebelhaus(0, 22, [
          geschoss(12, "backstein", fenster([3, 19], 2, 5, "rund", { v: 4 }), tor(8.5, 5, 7, "schiebe")),
          dach("sattel", 6, "pappe"),
          giebel("backstein", reihe(1, 2.5, 2.5, "rundluke")),
        ]),
        giebelhaus(22, 22, [
          geschoss(12, "backstein", fenster([3, 19], 2, 5, "rund", { v: 4 }), tor(8.5, 5, 7, "schiebe")),
          dach("sattel", 6, "pappe"),
          giebel("backstein", reihe(1, 2.5, 2.5, "rundluke")),
        ]),
      ],
    ],
  },
  {
    name: "zechen_wasserturm",
    titel: "Wasserturm im Revier",
    vorbild: "Backsteinschaft unter dem Behälter.",
    varianten: "Verschiefert; mit Fachwerkkopf; mit Zinnen.",
    rolle: "lager",
    gegenden: REVIER_LAENDER,
    zonen: [...INDUSTRIE_ZONEN, "stadt_rand"],
    landschaft: ["revier", "saar"],
    gewicht: 0.4,
    hoch: 3.876,
    farben: ZECHEN_FARBEN,
    formen: [
      turm(0, 10, 26, "backstein", {
        helm: "zelt",
        helmH: 6,
        schall: false,
        oben: { w: 12, h: 6, stoff: "schiefer" },
        fenster: [
          { v: 3, w: 1, h: 2.2, art: "rund", gewaende: true },
          { v: 12, w: 1, h: 2.2, art: "rund", gewaende: true },
        ],
      }),
      turm(0, 10, 24, "backstein", {
        helm: "kegel",
        helmH: 5,
        schall: false,
        oben: { w: 12, h: 6, stoff: KREUZE_AUSGEMAUERT },
        fenster: [{ v: 3, w: 1, h: 2.2, art: "rund", gewaende: true }],
      }),
      turm(0, 10, 28, "backstein", {
        helm: "zinnen",
        helmH: 2,
        helmFarbe: "ziegel",
        schall: 3,
        fenster: [
          { v: 3, w: 1, h: 2.2, art: "rund", gewaende: true },
          { v: 12, w: 1, h: 2.2, art: "rund", gewaende: true },
        ],
      }),
    ],
  },
  {
    name: "zechenkasino",
    titel: "Wirtshaus an der Zeche",
    vorbild: "Eckwirtschaft mit Saal.",
    varianten:
      "Traufständig, aus Backstein, mit Walmdach; traufständig, aus Backstein, mit Zwerchhaus; traufständig, verputzt.",
    rolle: "stadthaus",
    gegenden: REVIER_LAENDER,
    zonen: [...STADT_ZONEN, "industrie_leicht"],
    landschaft: ["revier", "saar"],
    gewicht: 0.6,
    hoch: 0.919,
    farben: KOLONIE_FARBEN,
    formen: [
      [
        traufhaus(0, 10, [
          sockel(0.6),
          geschoss(3.6, "backstein", fenster(3, 1.5, 2, GEWAENDE), achstuer(1, 1.3, 2.8)),
          geschoss(3, "backstein", fenster(3, 1, 1.5, GEWAENDE)),
          dach("walm", 4, "schiefer"),
          zier("schild", { u: 6.5, v: 3.8 }),
        ]),
        traufhaus(10, 6, [
          geschoss(5, "backstein", fenster(2, 1.5, 2.8, "rund", { v: 1.2 })),
          dach("sattel", 2.5, "pappe"),
        ]),
      ],
      traufhaus(0, 13, [
        sockel(0.6),
        geschoss(3.6, "backstein", fenster(4, 1.5, 2, GEWAENDE), achstuer(1, 1.3, 2.8)),
        geschoss(3, "backstein", fenster(4, 1, 1.5, GEWAENDE)),
        dach("sattel", 4.5, "schiefer"),
        zier("zwerch", { u: 4.5, w: 4, h: 2.6, steil: 0.55, n: 2, stoff: "backstein" }),
        zier("schild", { u: 3, v: 3.8 }),
      ]),
      traufhaus(0, 12, [
        sockel(0.6),
        geschoss(3.6, "putz", fenster(4, 1.5, 2, GEWAENDE), achstuer(2, 1.3, 2.8)),
        geschoss(3, "putz", fenster(4, 1, 1.5, GEWAENDE)),
        geschoss(2.8, "putz", fenster(4, 1, 1.4, GEWAENDE)),
        dach("sattel", 4, "pappe"),
        zier("schild", { u: 7, v: 3.8 }),
      ]),
    ],
  },
  {
    name: "kanalhafen_speicher",
    titel: "Speicher am Kanalhafen",
    vorbild: "Lagerhaus am Dortmund-Ems-Kanal und in Ruhrort.",
    varianten: "Mit Windenerker; mit Treppengiebel; als Silo.",
    rolle: "lager",
    gegenden: ["Westfalen", "Rheinprovinz"],
    zonen: ["ufer", "industrie_leicht", "industrie_schwer", "stadtufer"],
    landschaft: ["revier", "saar"],
    hoch: 1.225,
    farben: ZECHEN_FARBEN,
    formen: [
      traufhaus(0, 20, [
        sockel(0.8),
        geschoss(4, "backstein", fenster(7, 1, 1.6, "stich"), tor(8.6, 2.8, 3.2, "schiebe")),
        mal(3, geschoss(3.2, "backstein", fenster(7, 1, 1.4, "stich"))),
        dach("sattel", 4.5, "pappe"),
        zier("zwerch", { u: 8.4, w: 3.2, h: 2.8, steil: 0.5, n: 1, stoff: "backstein" }),
      ]),
      giebelhaus(0, 14, [
        sockel(0.8),
        geschoss(4, "backstein", fenster([2, 12], 1, 1.6, "stich"), tor(5.6, 2.8, 3.2, "schiebe")),
        mal(2, geschoss(3.2, "backstein", fenster(4, 1, 1.4, "stich"))),
        dach("treppen", 8, { stufen: 5 }),
        giebel("backstein", { blenden: 4 }),
      ]),
      traufhaus(0, 22, [
        sockel(0.8),
        geschoss(18, "backstein", fenster(6, 0.8, 12, "schlitz", { v: 3 }), tor(9.5, 3, 3.2, "schiebe")),
        dach("sattel", 3.5, "pappe"),
        zier("dachreiter", { u: 11, w: 8, h: 3, helm: "sattel", helmH: 1.8, stoff: putz("#7a7470") }),
      ]),
    ],
  },
]);
