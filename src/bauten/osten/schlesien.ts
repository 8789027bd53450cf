// Schlesien: vom Riesengebirge bis ins Revier.
import { baueBautypen } from "../../zeichnen/teile/vorlage.ts";
import { KREUZE, STREBEN } from "../katalog/fachwerke.ts";
import {
  achstuer,
  dach,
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
  sockel,
  tor,
  traufhaus,
  tuer,
  turm,
  turmfenster,
  zier,
} from "../katalog/kurzformen.ts";
import { DORF_FELD_ZONEN, DORF_WALD_ALM_ZONEN, INNENSTADT_ZONEN } from "../katalog/listen.ts";
import { WEISSE_GEWAENDE } from "../katalog/werkstein.ts";

/**
 * friedenskirche takes this object unchanged, schlesischer_dreiseithof spreads it and adds wand
 * for its plastered storeys, and schlesisches_weberhaus merges it with HOLZFARBEN. In that merge
 * it is spread last, so if both constants ever held the same key, the value from here would win;
 * today their keys do not overlap and the order has no effect. Spreading copies the keys but not
 * the arrays, so the three entries share the same colour lists. balken and gefach belong together
 * for the walls built with KREUZE or STREBEN, and an entry using those walls should carry both.
 */
const FACHWERKFARBEN = { balken: ["#3b2d22", "#4a3526", "#2e2620"], gefach: ["#ece6d8", "#e8dcc4", "#efe9dc"] };
/**
 * schlesisches_gebirgshaus, riesengebirgsbaude and schrotholzkirche use this object directly, and
 * schlesisches_weberhaus merges it with FACHWERKFARBEN, so one changed tone shows up in four
 * building types. The key schindel has to keep its name: it is the material of walls and roofs in
 * these entries and is also given as helmFarbe for the towers and the ridge turret. There is no
 * stroh here, unlike in the constant of the same name in preussenUndPosen.ts, so an entry that
 * gets a thatched roof needs to bring that palette itself.
 */
const HOLZFARBEN = { holz: ["#6b4f36", "#5d4630", "#7a5a3c"], schindel: ["#6e5a48", "#7a6450", "#5a4a3c"] };
/**
 * This stands where geschoss otherwise gets a plain material name such as "block", because the
 * wall needs the extra umgebinde flag beside its art. With as const, art keeps the literal type
 * "block" and umgebinde the literal true; without it they would widen to string and boolean, which
 * a parameter expecting fixed names does not accept. The fields also become readonly. It serves
 * only the ground floor of the first schlesisches_weberhaus form, below a KREUZE storey. The
 * second form has "bruchstein" in that place with the same windows and door, so keep those
 * openings in step if both should match.
 */
const UMGEBINDE = { art: "block", umgebinde: true } as const;
/**
 * All three hirschberger_laubenhaus forms pass this as the last argument of tor, so their arches
 * change together. The dark farbe is a fixed colour, while stein names "wand", the single palette
 * key of that entry, and so goes with the plaster. The opening positions are left edges and must
 * be worked out again when a house width changes: at width 10, starts 0.5, 3.65 and 6.8 with
 * openings of 2.7 end at 3.2, 6.35 and 9.5, leaving 0.5 at either side and piers of 0.45. as const
 * keeps "rundtor" a literal type instead of a general string.
 */
const LAUBENBOGEN = { art: "rundtor", farbe: "#3a3128", stein: "wand" } as const;

/**
 * Parts of one form meet edge to edge by hand-kept sums: in the second schlesische_barockkirche
 * form the towers cover 0 to 5.5 and 16.5 to 22, with the nave from 5.5 to 16.5 between them.
 * Listing order need not follow position, as schlesischer_dreiseithof names the gateway at 9
 * before the house at 0. Ornaments depend on the same numbers: the first schrotholzkirche laube
 * sits at v 2.2, the height of the lower storey, and runs from -0.6 to 14.6, so 0.6 past each end
 * of a nave 14 wide. In familok, ohne: [3] clears the middle of seven windows for the door centred
 * at 9.
 */
export const DE_SCHLESIEN = baueBautypen([
  {
    name: "schlesisches_gebirgshaus",
    titel: "Schlesisches Gebirgshaus",
    vorbild: "Blockhaus der Sudeten unter Schindeln.",
    varianten:
      "Traufständig, aus Brettern, mit Krüppelwalm; giebelständig, verschindelt, mit Krüppelwalm; traufständig, in Blockbau.",
    rolle: "hof",
    gegenden: ["Schlesien", "Böhmen", "Österreichisch-Schlesien"],
    zonen: DORF_WALD_ALM_ZONEN,
    gewicht: 2,
    hoch: 0.807,
    farben: HOLZFARBEN,
    formen: [
      traufhaus(0, 12, [
        sockel(0.6, "bruchstein"),
        geschoss(2.6, "block", fenster([1.3, 2.8, 9.2, 10.7], 0.8, 1, WEISSE_GEWAENDE), tuer(5.5, 1, 2)),
        geschoss(1.6, "bretter"),
        dach("krueppel", 5.6, "schindel", { kamine: [6] }),
      ]),
      giebelhaus(0, 9, [
        sockel(0.6, "bruchstein"),
        geschoss(2.6, "block", fenster(3, 0.8, 1, WEISSE_GEWAENDE), achstuer(1, 1, 2)),
        geschoss(2, "schindel", fenster(2, 0.7, 0.85, WEISSE_GEWAENDE)),
        dach("krueppel", 6.6, "schindel", { walmAb: 0.78 }),
        giebel("schindel", reihe(1, 0.6, 0.8)),
      ]),
      traufhaus(0, 14, [
        sockel(0.6, "bruchstein"),
        geschoss(2.6, "block", fenster([1.3, 2.8, 4.3], 0.8, 1, WEISSE_GEWAENDE), tuer(6, 1, 2), tor(9.6, 2.8, 2.3)),
        dach("sattel", 5.6, "schindel", { kamine: [3] }),
      ]),
    ],
  },
  {
    name: "riesengebirgsbaude",
    titel: "Baude im Riesengebirge",
    vorbild: "Berggasthaus für Wanderer.",
    varianten:
      "Traufständig, verschindelt, mit Turm; traufständig, verschindelt, mit Krüppelwalm; traufständig, verschindelt, mit Anbau.",
    rolle: "dorfbau",
    gegenden: ["Schlesien"],
    zonen: ["alm", "waldrand", "wald_licht", "weiler"],
    gewicht: 0.5,
    hoch: 0.784,
    farben: HOLZFARBEN,
    formen: [
      [
        traufhaus(0, 15, [
          sockel(0.8, "bruchstein"),
          geschoss(3, "block", fenster(6, 0.95, 1.2, WEISSE_GEWAENDE), achstuer(2, 1.1, 2.2)),
          geschoss(2.6, "schindel", fenster(6, 0.85, 1.1, WEISSE_GEWAENDE)),
          dach("sattel", 5.4, "schindel", { kamine: [5] }),
          zier("laube", { v: 3.2, h: 1, ausgesaegt: true }),
          zier("schild", { u: 1.4, v: 2.9 }),
        ]),
        turm(15, 4, 12, "schindel", {
          helm: "spitz",
          helmH: 4,
          helmFarbe: "schindel",
          schall: false,
          gesims: "holz",
          fenster: [...turmfenster([1.5, 5], 1, 1.4, "fe"), { v: 8.5, w: 1, h: 1.2, art: "fe" }],
        }),
      ],
      traufhaus(0, 22, [
        sockel(0.8, "bruchstein"),
        geschoss(3, "block", fenster(9, 0.95, 1.2, WEISSE_GEWAENDE), achstuer(4, 1.1, 2.2)),
        geschoss(2.4, "schindel", fenster(9, 0.85, 1, WEISSE_GEWAENDE)),
        dach("krueppel", 5.4, "schindel", { kamine: [6, 16] }),
      ]),
      [
        traufhaus(0, 14, [
          sockel(0.8, "bruchstein"),
          geschoss(3, "block", fenster(5, 0.95, 1.2, WEISSE_GEWAENDE), achstuer(2, 1.1, 2.2)),
          geschoss(2.4, "schindel", fenster(5, 0.85, 1, WEISSE_GEWAENDE)),
          dach("sattel", 5, "schindel"),
        ]),
        traufhaus(14, 6, [
          sockel(0.8, "bruchstein"),
          geschoss(3, gefaerbt("bretter", "#e8e4da"), fenster(3, 1.4, 2)),
          dach("sattel", 1.6, "pappe"),
        ]),
      ],
    ],
  },
  {
    name: "schrotholzkirche",
    titel: "Schrotholzkirche",
    vorbild: "Oberschlesische Kirche aus behauenen Stämmen.",
    varianten:
      "Traufständig, in Blockbau, mit Turm; traufständig, in Blockbau, mit Turm; traufständig, in Blockbau, mit Dachreiter.",
    rolle: "kirche",
    gegenden: ["Schlesien"],
    zonen: ["dorf_kern", "dorf_rand", "weiler", "waldrand"],
    gewicht: 1.5,
    hoch: 1.072,
    farben: HOLZFARBEN,
    formen: [
      [
        turm(0, 6, 13, "bretter", { helm: "zwiebel", helmH: 7, helmFarbe: "schindel", schall: 1, gesims: "holz" }),
        traufhaus(6, 14, [
          geschoss(2.2, putz("#3a3128")),
          geschoss(2.6, "block", fenster(3, 0.8, 1.4)),
          dach("sattel", 6.5, "schindel"),
          zier("laube", { v: 2.2, h: 0.35, von: -0.6, bis: 14.6 }),
        ]),
      ],
      [
        turm(0, 6, 12, "bretter", { helm: "laterne", helmH: 6, helmFarbe: "schindel", schall: 1, gesims: "holz" }),
        traufhaus(6, 14, [
          geschoss(4.8, "block", fenster(3, 0.8, 1.4, { v: 2.4 }), tuer(1.5, 1.2, 2.2, "tor")),
          dach("walm", 6.5, "schindel", { walm: 2.5 }),
        ]),
      ],
      traufhaus(0, 18, [
        geschoss(4.6, "block", fenster(4, 0.8, 1.4, { v: 2.2 }), achstuer(1, 1.2, 2.2, "tor")),
        dach("sattel", 7, "schindel"),
        zier("dachreiter", { u: 4, w: 1.8, h: 2.4, helm: "zwiebel", helmH: 4, helmFarbe: "schindel" }),
      ]),
    ],
  },
  {
    name: "schlesischer_dreiseithof",
    titel: "Schlesischer Bauernhof",
    vorbild: "Hof eines Waldhufendorfs.",
    varianten:
      "Giebelständig, verputzt, mit Anbau; traufständig, in Fachwerk; giebelständig, verputzt, mit Krüppelwalm.",
    rolle: "hof",
    gegenden: ["Schlesien", "Österreichisch-Schlesien"],
    zonen: DORF_FELD_ZONEN,
    gewicht: 2,
    hoch: 0.743,
    farben: { ...FACHWERKFARBEN, wand: ["#ece6d8", "#e8d6b0", "#ecd9c8", "#e4e0d0"] },
    formen: [
      [
        traufhaus(9, 9, [
          geschoss(4.4, "putz", tor(1.2, 3.6, 3.6, "rundtor"), tor(5.8, 1.1, 2.3, "rundtuer")),
          dach("sattel", 1.6, "biber", { ueber: 0.3 }),
        ]),
        giebelhaus(0, 9, [
          sockel(0.5),
          geschoss(3, "putz", fenster(3, 0.85, 1.15, LAEDEN)),
          geschoss(2.6, "putz", fenster(3, 0.8, 1.05)),
          dach("sattel", 6.6, "biber"),
          giebel(STREBEN, reihe(2, 0.65, 0.85, 2.4)),
        ]),
      ],
      traufhaus(0, 16, [
        sockel(0.5),
        geschoss(3, "putz", fenster(6, 0.85, 1.15), achstuer(2, 1, 2.2)),
        geschoss(2.6, STREBEN, fenster(6, 0.8, 1.05)),
        dach("sattel", 6, "biber", { kamine: [5, 11] }),
      ]),
      giebelhaus(0, 10, [
        sockel(0.5),
        geschoss(3, "putz", fenster(3, 0.85, 1.15, LAEDEN), achstuer(1, 1, 2.2)),
        geschoss(2.6, "putz", fenster(3, 0.8, 1.05)),
        dach("krueppel", 7, "biber", { walmAb: 0.8 }),
        giebel("putz", reihe(2, 0.65, 0.85, 2.4)),
      ]),
    ],
  },
  {
    name: "schlesisches_weberhaus",
    titel: "Schlesisches Weberhaus",
    vorbild: "Häuschen, in dessen Stube der Webstuhl steht.",
    varianten: "Traufständig, in Fachwerk; traufständig, in Fachwerk; giebelständig, aus Brettern.",
    rolle: "hof",
    gegenden: ["Schlesien"],
    zonen: [...DORF_FELD_ZONEN, "waldrand"],
    gewicht: 1.5,
    hoch: 1.035,
    farben: { ...HOLZFARBEN, ...FACHWERKFARBEN },
    formen: [
      traufhaus(0, 10, [
        sockel(0.4, "bruchstein"),
        geschoss(2.5, UMGEBINDE, fenster([1.2, 2.6, 7.6], 0.8, 0.95), tuer(4.6, 1, 2)),
        geschoss(2, KREUZE, fenster(4, 0.7, 0.85)),
        dach("sattel", 4.8, "schindel", { kamine: [5] }),
      ]),
      traufhaus(0, 10, [
        sockel(0.4, "bruchstein"),
        geschoss(2.5, "bruchstein", fenster([1.2, 2.6, 7.6], 0.8, 0.95), tuer(4.6, 1, 2)),
        geschoss(2, STREBEN, fenster(4, 0.7, 0.85)),
        dach("sattel", 4.6, "schindel", { kamine: [5] }),
      ]),
      giebelhaus(0, 8, [
        sockel(0.4, "bruchstein"),
        geschoss(2.5, "bretter", fenster(2, 0.8, 0.95, WEISSE_GEWAENDE), tuer(3.5, 1, 2)),
        dach("sattel", 5.6, "schindel"),
        giebel("bretter", reihe(1, 0.6, 0.8)),
      ]),
    ],
  },
  {
    name: "schlesische_barockkirche",
    titel: "Schlesische Barockkirche",
    vorbild: "Kirche aus habsburgischer Zeit.",
    varianten:
      "Traufständig, verputzt, mit Turm; giebelständig, verputzt, mit Turm; traufständig, verputzt, mit Dachreiter.",
    rolle: "kirche",
    gegenden: ["Schlesien", "Posen"],
    zonen: ["dorf_kern", "dorf_rand", "stadt_kern"],
    gewicht: 1.5,
    hoch: 1.433,
    farben: { wand: ["#f0ebe0", "#ece0b8", "#e8e4da"], kupfer: ["#5f9a84", "#3c4248", "#6aa58d"] },
    formen: [
      [
        turm(0, 6.5, 20, "putz", {
          helm: "zwiebel",
          helmH: 12,
          helmFarbe: "kupfer",
          quader: true,
          schall: 1,
          uhr: true,
        }),
        traufhaus(6.5, 17, [
          sockel(0.8),
          geschoss(8, "putz", fenster(4, 1.4, 3.6, "rund", { v: 2.4 })),
          dach("sattel", 7.5),
          zier("lisenen", { u: [0, 4.2, 8.4, 12.6, 16.5] }),
        ]),
      ],
      [
        turm(0, 5.5, 20, "putz", { helm: "zwiebel", helmH: 10, helmFarbe: "kupfer", quader: true, schall: 1 }),
        giebelhaus(5.5, 11, [
          sockel(0.8),
          geschoss(9, "putz", fenster([5.5], 1.6, 3.6, "rund", { v: 4.8 }), tuer(4.5, 2, 3.6, "rundtuer")),
          dach("schweif", 6),
          giebel(undefined, reihe(1, 1.3, 1.3, "rundluke")),
        ]),
        turm(16.5, 5.5, 20, "putz", { helm: "zwiebel", helmH: 10, helmFarbe: "kupfer", quader: true, schall: 1 }),
      ],
      traufhaus(0, 20, [
        sockel(0.8),
        geschoss(7, "putz", fenster(4, 1.3, 3.2, "rund", { v: 2.2 }), achstuer(0, 1.5, 3, "rundtuer")),
        dach("sattel", 7),
        zier("dachreiter", { u: 4, w: 2.2, h: 3, helm: "zwiebel", helmH: 6, stoff: "putz", helmFarbe: "kupfer" }),
      ]),
    ],
  },
  {
    name: "breslauer_buergerhaus",
    titel: "Breslauer Bürgerhaus",
    vorbild: "Farbiges Giebelhaus am Ring.",
    varianten:
      "Giebelständig, verputzt, mit Schweifgiebel; giebelständig, verputzt, mit Treppengiebel; traufständig, verputzt, mit Zwerchhaus.",
    rolle: "stadthaus",
    gegenden: ["Schlesien", "Posen"],
    zonen: INNENSTADT_ZONEN,
    gewicht: 2,
    hoch: 1.859,
    ohneLaeden: true,
    farben: { wand: ["#e6c9a8", "#d6dcc8", "#ece0b8", "#d9c4d0", "#c9d4dc", "#e8c9b8"], stein: ["#e2dccc", "#c9b48e"] },
    formen: [
      giebelhaus(0, 8.5, [
        geschoss(3.8, "putz", fenster([2], 2.6, 2, "schau"), tuer(5.4, 1.2, 2.8, "rundtuer")),
        geschoss(3.2, "putz", fenster(3, 1, 1.7, GEWAENDE)),
        geschoss(3, "putz", fenster(3, 0.95, 1.6, GEWAENDE)),
        dach("schweif", 7.5),
        giebel(undefined, reihe(2, 0.9, 1.4, 2.8, GEWAENDE)),
      ]),
      giebelhaus(0, 8.5, [
        geschoss(3.8, "putz", fenster(2, 1, 1.8, GEWAENDE), tuer(3.65, 1.2, 2.8, "rundtuer")),
        geschoss(3.2, "putz", fenster(3, 1, 1.7, GEWAENDE)),
        geschoss(3, "putz", fenster(3, 0.95, 1.6, GEWAENDE)),
        dach("treppen", 7.5, { stufen: 4 }),
        giebel("putz", reihe(2, 0.8, 1.1, 2.4, GEWAENDE)),
      ]),
      traufhaus(0, 10, [
        geschoss(3.8, "putz", fenster(4, 1, 1.8, GEWAENDE), achstuer(1, 1.3, 2.9, "rundtuer")),
        geschoss(3.2, "putz", fenster(4, 1, 1.7, GEWAENDE), GURT),
        geschoss(3, "putz", fenster(4, 0.95, 1.6, GEWAENDE)),
        dach("mansard", 5, { gauben: [2.5, 7.5], gaubeW: 1 }),
        zier("zwerch", { u: 3.5, w: 3, h: 1.6, steil: 0.5 }),
      ]),
    ],
  },
  {
    name: "hirschberger_laubenhaus",
    titel: "Laubenhaus am Schlesischen Ring",
    vorbild: "Haus eines Leinenhändlers über offenen Lauben.",
    varianten:
      "Giebelständig, verputzt, mit Schweifgiebel; giebelständig, verputzt; traufständig, verputzt, mit Mansarddach.",
    rolle: "stadthaus",
    gegenden: ["Schlesien"],
    zonen: ["stadt_kern", "stadt_dicht", "dorf_kern"],
    hoch: 1.771,
    ohneLaeden: true,
    farben: { wand: ["#e6c9a8", "#d6dcc8", "#ece0b8", "#e8c9b8", "#f0ebe0"] },
    formen: [
      giebelhaus(0, 8.5, [
        geschoss(3.8, "putz", tor([0.6, 4.7], 3.2, 3.1, LAUBENBOGEN)),
        geschoss(3.2, "putz", fenster(3, 1, 1.7, GEWAENDE)),
        dach("schweif", 7),
        giebel(undefined, reihe(2, 0.9, 1.4, 2.8, GEWAENDE)),
      ]),
      giebelhaus(0, 10, [
        geschoss(3.8, "putz", tor([0.5, 3.65, 6.8], 2.7, 3.1, LAUBENBOGEN)),
        geschoss(3.2, "putz", fenster(4, 1, 1.7, GEWAENDE)),
        geschoss(3, "putz", fenster(4, 0.95, 1.6, GEWAENDE)),
        dach("sattel", 6.5),
        giebel("putz", reihe(2, 0.8, 1.1, 2.8)),
      ]),
      traufhaus(0, 10, [
        geschoss(3.8, "putz", tor([0.5, 3.65, 6.8], 2.7, 3.1, LAUBENBOGEN)),
        geschoss(3.2, "putz", fenster(4, 1, 1.7, GEWAENDE)),
        dach("mansard", 5, { gauben: [2.5, 7.5], gaubeW: 1 }),
      ]),
    ],
  },
  {
    name: "familok",
    titel: "Oberschlesisches Familienhaus",
    vorbild: "Backsteinhaus für Berg- und Hüttenleute.",
    varianten: "Traufständig, aus Backstein; traufständig, aus Backstein; giebelständig, aus Backstein.",
    rolle: "stadthaus",
    gegenden: ["Schlesien"],
    zonen: ["stadt_rand", "industrie_leicht", "industrie_schwer", "dorf_rand"],
    landschaft: ["revier"],
    gewicht: 2.5,
    hoch: 0.832,
    farben: { ziegel: ["#9c4e38", "#8e4632", "#a3573f"], stein: ["#c27a5a", "#d08a6a"] },
    formen: [
      traufhaus(0, 16, [
        sockel(0.5),
        geschoss(
          3,
          "backstein",
          fenster(6, 0.95, 1.4, "stich", GEWAENDE, { ohne: [1, 4] }),
          tor([3.6, 11.4], 1, 2.3, "tuer"),
        ),
        geschoss(2.9, "backstein", fenster(6, 0.95, 1.4, "stich", GEWAENDE)),
        dach("sattel", 4, "pappe", { kamine: [4, 12] }),
        zier("zahnfries", { v: 5.6, farbe: "stein" }),
      ]),
      traufhaus(0, 18, [
        sockel(0.5),
        geschoss(3, "backstein", fenster(7, 0.95, 1.4, "stich", GEWAENDE, { ohne: [3] }), tuer(8.5, 1, 2.3)),
        mal(2, geschoss(2.9, "backstein", fenster(7, 0.95, 1.4, "stich", GEWAENDE))),
        dach("sattel", 3.8, "pappe", { kamine: [4, 9, 14] }),
      ]),
      giebelhaus(0, 10, [
        sockel(0.5),
        geschoss(3, "backstein", fenster(3, 0.95, 1.4, "stich", GEWAENDE), achstuer(1, 1, 2.3)),
        mal(2, geschoss(2.9, "backstein", fenster(3, 0.95, 1.4, "stich", GEWAENDE))),
        dach("sattel", 5, "pappe"),
        giebel("backstein", reihe(2, 0.8, 1.1, "stich", 2.6)),
      ]),
    ],
  },
  {
    name: "friedenskirche",
    titel: "Schlesische Friedenskirche",
    vorbild: "Große evangelische Kirche aus Holz und Lehm.",
    varianten: "Traufständig, in Fachwerk; giebelständig, in Fachwerk; traufständig, in Fachwerk, mit Turm.",
    rolle: "kirche",
    gegenden: ["Schlesien"],
    zonen: ["stadt_rand", "stadt_kern", "dorf_kern"],
    gewicht: 0.2,
    hoch: 0.615,
    farben: FACHWERKFARBEN,
    formen: [
      traufhaus(0, 40, [
        sockel(0.8, "bruchstein"),
        geschoss(4, KREUZE, fenster(10, 1.2, 2)),
        geschoss(3.4, KREUZE, fenster(10, 1.1, 1.8)),
        geschoss(3.2, KREUZE, fenster(10, 1, 1.6)),
        dach("sattel", 10, "biber", { gauben: [8, 20, 32] }),
      ]),
      giebelhaus(0, 24, [
        sockel(0.8, "bruchstein"),
        geschoss(4, KREUZE, fenster(6, 1.2, 2), achstuer(2, 1.6, 3, "tor")),
        geschoss(3.4, KREUZE, fenster(6, 1.1, 1.8)),
        geschoss(3.2, KREUZE, fenster(6, 1, 1.6)),
        dach("sattel", 13, "biber"),
        giebel(KREUZE, reihe(4, 0.9, 1.2, 3), reihe(2, 0.8, 1, { v: 5 })),
      ]),
      [
        traufhaus(0, 34, [
          sockel(0.8, "bruchstein"),
          geschoss(4, KREUZE, fenster(9, 1.2, 2)),
          geschoss(3.4, KREUZE, fenster(9, 1.1, 1.8)),
          dach("walm", 9, "biber"),
        ]),
        turm(34, 6, 10, KREUZE, { helm: "zelt", helmH: 4, helmFarbe: "dach", schall: 1 }),
      ],
    ],
  },
  {
    name: "schlesischer_kretscham",
    titel: "Schlesischer Kretscham",
    vorbild: "Dorfkrug, in dem auch Gericht gehalten wurde.",
    varianten:
      "Traufständig, verputzt, mit Mansarddach; traufständig, verputzt, mit Walmdach; traufständig, verputzt, mit Krüppelwalm.",
    rolle: "dorfbau",
    gegenden: ["Schlesien", "Posen", "Sachsen"],
    zonen: ["dorf_kern", "dorf_rand"],
    gewicht: 0.6,
    hoch: 0.665,
    farben: { wand: ["#ece0b8", "#e8d6b0", "#f0ebe0", "#ecd9c8"] },
    formen: [
      traufhaus(0, 17, [
        sockel(0.6),
        geschoss(3.4, "putz", fenster(6, 1, 1.5, GEWAENDE, LAEDEN), achstuer(2, 1.3, 2.6)),
        geschoss(3, "putz", fenster(6, 0.95, 1.4, GEWAENDE, LAEDEN)),
        dach("mansard", 5.6, { gauben: [3, 8.5, 14], gaubeW: 1.1 }),
        zier("schild", { u: 6.5, v: 3.5 }),
      ]),
      traufhaus(0, 18, [
        sockel(0.6),
        geschoss(3.4, "putz", fenster(6, 1, 1.5, GEWAENDE, LAEDEN), tor(13.6, 3.2, 3, "korbtor")),
        geschoss(3, "putz", fenster(7, 0.95, 1.4, GEWAENDE, LAEDEN)),
        dach("walm", 5.6, "biber", { kamine: [4, 12] }),
        zier("schild", { u: 3, v: 3.5 }),
      ]),
      [
        traufhaus(0, 12, [
          sockel(0.6),
          geschoss(3.4, "putz", fenster(4, 1, 1.5, GEWAENDE), achstuer(1, 1.3, 2.6)),
          geschoss(3, "putz", fenster(4, 0.95, 1.4, GEWAENDE)),
          dach("krueppel", 5, "biber"),
          zier("schild", { u: 7, v: 3.5 }),
        ]),
        traufhaus(12, 8, [
          sockel(0.6),
          geschoss(5, "putz", fenster(3, 1.4, 2.6, "rund", GEWAENDE, { v: 1.2 })),
          dach("sattel", 3, "biber"),
        ]),
      ],
    ],
  },
]);
