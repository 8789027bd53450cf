// Baden: Gewerbe der Schwarzwaldtäler, Odenwald und Bauland.
import { baueBautypen } from "../../zeichnen/teile/vorlage.ts";
import { MANN, MANN_MIT_KREUZEN, MANN_MIT_RAUTEN, STREBEN, WEIBLE } from "../katalog/fachwerke.ts";
import {
  achstuer,
  dach,
  fenster,
  gefaerbt,
  geschoss,
  giebel,
  giebelhaus,
  LAEDEN,
  mal,
  mauer,
  OFFEN,
  reihe,
  schlot,
  sockel,
  teil,
  tor,
  traufhaus,
  tuer,
  turm,
  turmfenster,
  VORKRAGEND,
  zier,
} from "../katalog/kurzformen.ts";
import { DORF_FELD_ZONEN, DORF_WALD_ALM_ZONEN } from "../katalog/listen.ts";
import { SANDSTEINBOGEN, SANDSTEINGEWAENDE } from "../katalog/werkstein.ts";

/**
 * Shared as the landschaft value by three entries below: the Hochgangsäge, the Murg timber works
 * and the Kurhotel. Adding a landscape here widens all three at once, and they are handed the same
 * array rather than copies, so changing it in place would reach each of them too. The neighbouring
 * entries deliberately stay outside this list: the clockmaker's house names only schwarzwald, the
 * clock factory pairs schwarzwald with baar, and the textile mill leaves out norden. To move a
 * single type, write a list into its entry instead of editing this one.
 */
const TAELER = ["schwarzwald", "mittelland", "norden"];
/**
 * Three shades offered together under the sandstein key of seven entries, from the timber works
 * down to the Bildstock, so a changed shade shows up in factories, hotel, town house and chapel
 * alike. Entries without the key, such as the Schauinslandhaus or the Baulandhof, are untouched by
 * it. Parts refer to the colour by the key's name and not through this constant: the brick cigar
 * factory's band asks for farbe "sandstein", and the Odenwald oriel does the same for its konsole.
 * Renaming the key therefore means following those strings as well.
 */
const BUNTSANDSTEIN = ["#a8685a", "#b07464", "#9e6456"];
/**
 * Spread into the farben of the Odenwald house and the Baulandhof, which adds the keys balken and
 * gefach beside their own stone colours. The spread copies only the two references, so both
 * entries hold the same inner arrays. Half-timbered walls also occur in the timber works, the
 * Kurhotel and the cigar factory through MANN, but those entries do not spread this object and so
 * set no balken or gefach themselves; editing the shades here leaves their farben as they are. The
 * keys do not collide with bruch, laden or sandstein, so the position of the spread does not
 * matter at present.
 */
const FACHWERKFARBEN = {
  balken: ["#5a2a22", "#3b2d22", "#6d3a2c", "#2e2620"],
  gefach: ["#ece6d8", "#f0ebe0", "#e8dcc4", "#e6d39a"],
};
/**
 * The Hochgangsäge uses this object directly as its farben, while four other entries spread it and
 * add colours. Position matters as soon as a key is added: the Schauinslandhaus and the
 * clockmaker's house write wand after the spread, so theirs would win, but the Kurhotel spreads
 * this last, so a wand or sandstein added here would replace its own. Today holz, schindel and
 * laden overlap with nothing in those entries. The Baulandhof does not take part; it lists two
 * laden shades of its own.
 */
const HOLZFARBEN = {
  holz: ["#6b4f36", "#5d4630", "#7a5a3c"],
  schindel: ["#6e5a48", "#7a6450", "#5a4a3c"],
  laden: ["#3f6a4a", "#6d3a2c", "#e6e0d2"],
};
/**
 * Built once when the module loads and then passed where other entries give a plain material name
 * such as "quader". The first and third Bildstock forms use it as the wall of their single storey,
 * while the second is plastered. The third form's bell names "rotsand" again as its farbe, so a
 * change of colour has to be made in both places to keep bell and wall alike. The colour is chosen
 * by that name, not taken from BUNTSANDSTEIN above.
 */
const ROTE_QUADER = gefaerbt("quader", "rotsand");

/**
 * Each entry's varianten text has three clauses split by semicolons, in the order of its three
 * formen; reorder both together. A form is one building or an array of parts standing side by
 * side, where the first number is the left edge and the second the width: in the second timber
 * works, 0 plus 8 puts the next house at 8, 8 plus 22 ends at 30, and the chimney at 30.6 leaves a
 * gap. Heights add up from the ground: in the towered Kurhotel 0.8 plus 4.4 gives 5.2, the lower
 * laube's v, and 3.4 more gives 8.6, the upper one's.
 */
export const DE_BADEN_TAELER = baueBautypen([
  {
    name: "schauinslandhaus",
    titel: "Schauinslandhaus",
    vorbild: "Geduckter Hof auf den Höhen über Freiburg.",
    varianten:
      "Giebelständig, aus Brettern, mit Laube; traufständig, aus Brettern, mit Walmdach; giebelständig, verputzt, mit Krüppelwalm.",
    rolle: "hof",
    gegenden: ["Baden"],
    zonen: DORF_WALD_ALM_ZONEN,
    landschaft: ["schwarzwald"],
    gewicht: 1.2,
    hoch: 0.643,
    farben: { ...HOLZFARBEN, wand: ["#ece6d8", "#e6dcc6"] },
    formen: [
      giebelhaus(0, 14, [
        sockel(0.8, "bruchstein"),
        geschoss(2.8, "bretter", fenster(6, 0.75, 0.95), tuer(10.6, 1, 2)),
        dach("walm", 8.4, "schindel", { ueber: 1 }),
        zier("laube", { v: 3, h: 0.9, von: 0.6, bis: 9 }),
      ]),
      [
        traufhaus(0, 16, [
          sockel(0.6, "bruchstein"),
          geschoss(2.8, "bretter", fenster([0.8, 2, 3.2, 4.4], 0.75, 0.95), tuer(6.2, 1, 2), tor(11.2, 2.8, 2.4)),
          dach("walm", 7, "schindel", { ueber: 1 }),
        ]),
        traufhaus(16, 3.4, [geschoss(1.2, "bruchstein"), dach("flach", 0.3, "pappe", { farbe: "#7c8a52" })]),
      ],
      giebelhaus(0, 10, [
        sockel(0.6, "bruchstein"),
        geschoss(2.6, "putz", fenster(3, 0.75, 0.95, LAEDEN), achstuer(1, 1, 2)),
        dach("krueppel", 6.4, "schindel", { ueber: 0.8 }),
        giebel("schindel", reihe(2, 0.6, 0.7, 2.4)),
      ]),
    ],
  },
  {
    name: "schwarzwaelder_uhrmacherhaus",
    titel: "Uhrmacherhaus",
    vorbild: "Haus mit einem Fensterband vor den Werkbänken.",
    varianten:
      "Traufständig, verschindelt, mit Krüppelwalm; giebelständig, verschindelt, mit Krüppelwalm; traufständig, verschindelt.",
    rolle: "dorfbau",
    gegenden: ["Baden"],
    zonen: ["dorf_kern", "dorf_rand", "weiler", "waldrand"],
    landschaft: ["schwarzwald"],
    hoch: 0.895,
    farben: { ...HOLZFARBEN, wand: ["#ece6d8", "#e8dcc4"] },
    formen: [
      traufhaus(0, 10, [
        sockel(0.5),
        geschoss(2.8, "putz", fenster(3, 0.85, 1.1, LAEDEN), achstuer(1, 1, 2.1)),
        geschoss(2.6, "schindel", fenster(8, 0.75, 1)),
        dach("krueppel", 5, "schindel", { ueber: 0.6 }),
      ]),
      [
        giebelhaus(0, 8, [
          sockel(0.5),
          geschoss(2.8, "schindel", fenster(3, 0.8, 1.05), achstuer(1, 1, 2.1)),
          geschoss(2.6, "schindel", fenster(3, 0.8, 1)),
          dach("krueppel", 5.6, "schindel", { ueber: 0.6, walmAb: 0.78 }),
          giebel("schindel", reihe(2, 0.55, 0.7, 2)),
        ]),
        traufhaus(8, 4.4, [
          sockel(0.5),
          geschoss(2.8, "bretter", fenster(4, 0.75, 1.2)),
          dach("sattel", 1.6, "schindel"),
        ]),
      ],
      traufhaus(0, 13, [
        sockel(0.5),
        geschoss(
          2.8,
          "putz",
          fenster([1, 2.4, 9.6, 11], 0.85, 1.1, LAEDEN),
          tuer(4.6, 1, 2.1),
          tor(7.4, 1, 2.1, "tuer"),
        ),
        geschoss(2.6, "schindel", fenster(10, 0.75, 1)),
        dach("sattel", 5, "schindel", { ueber: 0.6, kamine: [3, 10] }),
      ]),
    ],
  },
  {
    name: "schwarzwaelder_hochgangsaege",
    titel: "Hochgangsäge",
    vorbild: "Bauernsäge, deren Gatter ein Wasserrad treibt.",
    varianten:
      "Traufständig, aus Brettern, mit Wasserrad; traufständig, aus Brettern, mit Wasserrad; traufständig, aus Brettern, mit Wasserrad.",
    rolle: "ufer",
    gegenden: ["Baden"],
    zonen: ["ufer", "schlucht", "waldrand", "weiler", "wald_licht"],
    landschaft: TAELER,
    hoch: 0.379,
    farben: HOLZFARBEN,
    formen: [
      [
        teil("wasserrad", 0, 4.6),
        traufhaus(4.8, 11, [
          sockel(1.2, "bruchstein"),
          geschoss(3, "bretter", tor(1.6, 6, 2.4, OFFEN)),
          dach("sattel", 2.6, "schindel", { ueber: 0.6 }),
          zier("holz", { u: 8, w: 3, h: 1.4 }),
        ]),
      ],
      [
        teil("wasserrad", 0, 4.2),
        traufhaus(4.4, 10, [
          sockel(1, "bruchstein"),
          geschoss(3, "bretter", fenster([7.6], 0.8, 0.9), tor(1, 5, 2.4, OFFEN)),
          dach("sattel", 2.4, "schindel", { ueber: 0.6 }),
        ]),
        traufhaus(14.4, 3.4, [
          geschoss(1.6, "bretter"),
          dach("flach", 0.4, "schindel"),
          zier("holz", { u: 0.2, w: 3, h: 1.4 }),
        ]),
      ],
      [
        teil("wasserrad", 0, 4.2),
        traufhaus(4.4, 9, [
          sockel(1, "bruchstein"),
          geschoss(3, "bretter", tor(1, 4.4, 2.4, OFFEN)),
          dach("sattel", 2.4, "schindel", { ueber: 0.6 }),
        ]),
        giebelhaus(13.4, 6, [
          sockel(0.5),
          geschoss(2.8, "putz", fenster(2, 0.8, 1, LAEDEN), achstuer(0, 1, 2)),
          dach("krueppel", 4.4, "schindel", { walmAb: 0.75 }),
          giebel("schindel"),
        ]),
      ],
    ],
  },
  {
    name: "murgtaeler_holzwerk",
    titel: "Sägewerk und Holzschleiferei",
    vorbild: "Holzindustrie an der Murg.",
    varianten:
      "Traufständig, aus Brettern, mit Schlot; traufständig, verputzt, mit Schlot; traufständig, in Fachwerk, mit Krüppelwalm.",
    rolle: "fabrik",
    gegenden: ["Baden"],
    zonen: ["industrie_schwer", "industrie_leicht", "ufer"],
    landschaft: TAELER,
    hoch: 0.89,
    farben: { ...HOLZFARBEN, sandstein: BUNTSANDSTEIN },
    formen: [
      [
        traufhaus(0, 20, [
          sockel(0.6, "bruchstein"),
          geschoss(4, "bretter", tor([2, 11], 5, 3.2, OFFEN)),
          dach("sattel", 3, "pappe", { ueber: 0.6 }),
          zier("holz", { u: 16.4, w: 3, h: 1.6 }),
        ]),
        traufhaus(20.4, 6, [
          sockel(0.4),
          geschoss(4.6, "quader", fenster(2, 1.2, 2.2, "rund")),
          dach("sattel", 2.2, "schiefer"),
        ]),
        schlot(26.8, 2.2, 24),
      ],
      [
        traufhaus(0, 8, [
          sockel(1.2, "quader"),
          geschoss(4, "quader", fenster(2, 1.2, 2, "rund")),
          dach("sattel", 3, "schiefer"),
        ]),
        traufhaus(8, 22, [
          sockel(1.2, "quader"),
          geschoss(4, "putz", fenster(8, 1.2, 2, SANDSTEINGEWAENDE)),
          geschoss(3.6, "putz", fenster(8, 1.2, 1.8, SANDSTEINGEWAENDE)),
          dach("sattel", 4.4, "schiefer"),
        ]),
        schlot(30.6, 2.4, 28),
      ],
      [
        traufhaus(0, 12, [
          sockel(0.6, "bruchstein"),
          geschoss(3, "putz", fenster(4, 0.9, 1.2, LAEDEN), achstuer(1, 1.1, 2.2)),
          geschoss(2.8, MANN, fenster(4, 0.85, 1.1)),
          dach("krueppel", 5.4, "biber"),
        ]),
        traufhaus(12, 14, [
          geschoss(4.2, "bretter", tor([1.5, 8], 4.5, 3.2, OFFEN)),
          dach("sattel", 2.8, "schindel"),
          zier("holz", { u: 1.6, w: 4.2, h: 1.8 }),
        ]),
      ],
    ],
  },
  {
    name: "schwarzwaelder_kurhotel",
    titel: "Schwarzwälder Kurhotel",
    vorbild: "Höhenhotel mit hölzernen Veranden.",
    varianten:
      "Traufständig, verputzt, mit Turm; traufständig, aus Brettern, mit Laube; traufständig, verputzt, mit Walmdach.",
    rolle: "grossbau",
    gegenden: ["Baden"],
    zonen: ["dorf_rand", "stadt_rand", "ufer", "waldrand", "alm"],
    landschaft: TAELER,
    gewicht: 0.8,
    hoch: 0.949,
    farben: { wand: ["#ece6d8", "#efe9dd", "#e8dcc4"], sandstein: BUNTSANDSTEIN, ...HOLZFARBEN },
    formen: [
      [
        turm(0, 5.2, 20, "putz", {
          helm: "spitz",
          helmH: 7,
          quader: true,
          schall: false,
          fenster: [
            { v: 1, w: 1.2, h: 2.4, art: "stich" },
            ...turmfenster([5.4, 9, 12.6], 1.2, 2, "stich"),
            { v: 16.2, w: 1, h: 1.8, art: "rund" },
          ],
        }),
        traufhaus(5.2, 22, [
          sockel(0.8, "quader"),
          geschoss(4.4, "putz", fenster(7, 1.6, 2.8, "rund", SANDSTEINGEWAENDE)),
          mal(2, geschoss(3.4, "putz", fenster(7, 1.2, 2, SANDSTEINGEWAENDE))),
          geschoss(3.2, "putz", fenster(7, 1.1, 1.8, SANDSTEINGEWAENDE)),
          dach("walm", 5, "schiefer", { gauben: [3, 8, 14, 19], gaubeW: 1.1 }),
          zier("laube", { v: 5.2, h: 1, von: 1, bis: 21 }),
          zier("laube", { v: 8.6, h: 1, von: 1, bis: 21 }),
        ]),
      ],
      traufhaus(0, 30, [
        sockel(0.8, "quader"),
        geschoss(4, "putz", fenster(10, 1.4, 2.4, SANDSTEINGEWAENDE), achstuer(5, 1.8, 3, "rundtuer", SANDSTEINBOGEN)),
        mal(2, geschoss(3.2, "bretter", fenster(10, 1.2, 1.9))),
        dach("krueppel", 6.4, "schiefer", { gauben: [4, 10, 16, 22, 26] }),
        zier("laube", { v: 4.6, h: 1 }),
        zier("laube", { v: 7.8, h: 1 }),
      ]),
      [
        traufhaus(0, 10, [
          sockel(0.8, "quader"),
          geschoss(4.2, "putz", fenster(3, 1.4, 2.6, "rund", SANDSTEINGEWAENDE)),
          geschoss(3.4, "putz", fenster(3, 1.2, 2, SANDSTEINGEWAENDE)),
          geschoss(3.2, "putz", fenster(3, 1.1, 1.8, SANDSTEINGEWAENDE)),
          dach("walm", 4.4, "schiefer"),
        ]),
        giebelhaus(10, 9, [
          sockel(0.8, "quader"),
          geschoss(4.6, "quader", fenster(2, 1.6, 2.8, "rund"), achstuer(1, 1.8, 3.2, "rundtuer")),
          geschoss(3.6, "putz", fenster(3, 1.2, 2, SANDSTEINGEWAENDE)),
          geschoss(3.4, "putz", fenster(3, 1.1, 1.8, SANDSTEINGEWAENDE)),
          dach("sattel", 6, "schiefer"),
          giebel(MANN, reihe(2, 0.9, 1.3, 2.4)),
        ]),
        traufhaus(19, 10, [
          sockel(0.8, "quader"),
          geschoss(4.2, "putz", fenster(3, 1.4, 2.6, "rund", SANDSTEINGEWAENDE)),
          geschoss(3.4, "putz", fenster(3, 1.2, 2, SANDSTEINGEWAENDE)),
          geschoss(3.2, "putz", fenster(3, 1.1, 1.8, SANDSTEINGEWAENDE)),
          dach("walm", 4.4, "schiefer"),
        ]),
      ],
    ],
  },
  {
    name: "schwarzwaelder_uhrenfabrik",
    titel: "Schwarzwälder Uhrenfabrik",
    vorbild: "Heller Geschossbau mit dicht gereihten Fenstern.",
    varianten:
      "Traufständig, verputzt, mit Turm; traufständig, verputzt, mit Dachreiter; traufständig, verputzt, mit Schlot.",
    rolle: "fabrik",
    gegenden: ["Baden"],
    zonen: ["industrie_schwer", "industrie_leicht", "stadt_rand", "dorf_rand"],
    landschaft: ["schwarzwald", "baar"],
    hoch: 1.005,
    farben: { wand: ["#ece6d8", "#e8dcc4", "#e6dcc6"], sandstein: BUNTSANDSTEIN },
    formen: [
      [
        traufhaus(0, 22, [
          sockel(0.6, "quader"),
          geschoss(3.6, "putz", fenster(9, 1.3, 2.2, SANDSTEINGEWAENDE)),
          mal(2, geschoss(3.4, "putz", fenster(9, 1.3, 2.1, SANDSTEINGEWAENDE))),
          dach("sattel", 4.2, "schiefer"),
        ]),
        turm(22, 4.4, 15, "putz", {
          helm: "zwiebel",
          helmH: 4.4,
          quader: true,
          schall: false,
          uhr: true,
          fenster: [{ v: 0, w: 1.4, h: 2.4, art: "rundtuer" }, ...turmfenster([4.4, 7.8], 0.9, 1.8, "stich")],
        }),
      ],
      traufhaus(0, 26, [
        sockel(0.6, "quader"),
        geschoss(
          3.6,
          "putz",
          fenster(10, 1.3, 2.2, SANDSTEINGEWAENDE),
          achstuer(5, 1.6, 2.8, "rundtuer", SANDSTEINBOGEN),
        ),
        geschoss(3.4, "putz", fenster(10, 1.3, 2.1, SANDSTEINGEWAENDE)),
        dach("mansard", 5, "schiefer", { gauben: [3, 8, 13, 18, 23], gaubeW: 1.1 }),
        zier("dachreiter", { u: 13, w: 1.6, h: 2, helm: "zwiebel", helmH: 2.2 }),
      ]),
      [
        traufhaus(0, 18, [
          sockel(0.6, "quader"),
          geschoss(3.6, "putz", fenster(7, 1.3, 2.2, SANDSTEINGEWAENDE)),
          mal(2, geschoss(3.4, "putz", fenster(7, 1.3, 2.1, SANDSTEINGEWAENDE))),
          geschoss(3.2, "putz", fenster(7, 1.2, 1.9, SANDSTEINGEWAENDE)),
          dach("walm", 4, "schiefer"),
        ]),
        traufhaus(18, 6, [
          sockel(0.4),
          geschoss(4.4, "backstein", fenster(2, 1.2, 2.4, "stich")),
          dach("sattel", 2, "pappe"),
        ]),
        schlot(24.4, 2.2, 26),
      ],
    ],
  },
  {
    name: "wiesentaeler_textilfabrik",
    titel: "Textilfabrik im Wiesental",
    vorbild: "Spinnerei oder Weberei am Gewerbekanal der Wiese.",
    varianten:
      "Traufständig, verputzt, mit Dachreiter; traufständig, verputzt, mit Schlot; traufständig, verputzt, mit Wasserrad.",
    rolle: "fabrik",
    gegenden: ["Baden"],
    zonen: ["industrie_schwer", "industrie_leicht", "ufer"],
    landschaft: ["schwarzwald", "mittelland"],
    hoch: 1.012,
    farben: { wand: ["#ece4d0", "#e6dcc6"], sandstein: BUNTSANDSTEIN },
    formen: [
      [
        traufhaus(0, 28, [
          sockel(0.8, "quader"),
          geschoss(4, "putz", fenster(9, 1.4, 2.2, SANDSTEINGEWAENDE)),
          mal(2, geschoss(3.6, "putz", fenster(9, 1.4, 2.1, SANDSTEINGEWAENDE))),
          dach("sattel", 5, "biber", { kamine: [6, 22] }),
          zier("dachreiter", { u: 14, w: 1.6, h: 2, helm: "spitz", helmH: 2.8 }),
        ]),
        traufhaus(28.4, 6, [
          sockel(0.8, "quader"),
          geschoss(4.4, "quader", fenster(2, 1.2, 2.2, "rund")),
          dach("sattel", 2.4, "biber"),
        ]),
      ],
      [
        giebelhaus(0, 10, [
          sockel(0.6, "quader"),
          geschoss(
            4,
            "putz",
            fenster(3, 1.3, 2.2, SANDSTEINGEWAENDE),
            achstuer(1, 1.6, 2.8, "rundtuer", SANDSTEINBOGEN),
          ),
          geschoss(3.6, "putz", fenster(3, 1.3, 2, SANDSTEINGEWAENDE)),
          dach("sattel", 5.4, "biber"),
          giebel("putz", reihe(2, 0.9, 1.3, 3)),
        ]),
        traufhaus(10, 22, [
          sockel(0.4),
          geschoss(5, "putz", fenster(7, 1.6, 2.8, "stich", SANDSTEINGEWAENDE)),
          dach("shed", 3.2, { n: 5, farbe: "#4a4844" }),
        ]),
        schlot(32.6, 2.6, 34),
      ],
      [
        teil("wasserrad", 0, 4.4),
        traufhaus(4.6, 24, [
          sockel(0.8, "bruchstein"),
          geschoss(3.8, "bruchstein", fenster(8, 1.2, 2, SANDSTEINGEWAENDE)),
          mal(2, geschoss(3.4, "putz", fenster(8, 1.2, 1.9, SANDSTEINGEWAENDE))),
          dach("walm", 4.6, "biber"),
          zier("dachreiter", { u: 12, w: 1.6, h: 2, helm: "zwiebel", helmH: 2.2 }),
        ]),
      ],
    ],
  },
  {
    name: "badische_zigarrenfabrik",
    titel: "Badische Zigarrenfabrik",
    vorbild: "Filiale im Dorf, mit Trockenböden unter vielen Gauben.",
    varianten: "Traufständig, verputzt; traufständig, in Fachwerk; traufständig, aus Backstein, mit Anbau.",
    rolle: "fabrik",
    gegenden: ["Baden"],
    zonen: ["industrie_schwer", "industrie_leicht", "dorf_rand", "dorf_kern", "stadt_rand"],
    hoch: 0.605,
    farben: { wand: ["#ece6d8", "#e8dcc4", "#e6d6c0"], sandstein: BUNTSANDSTEIN, ziegel: ["#9c4e38", "#a3573f"] },
    formen: [
      traufhaus(0, 24, [
        sockel(0.6, "quader"),
        geschoss(3.6, "putz", fenster(9, 1.2, 2, SANDSTEINGEWAENDE), achstuer(4, 1.4, 2.6, "rundtuer", SANDSTEINBOGEN)),
        mal(2, geschoss(3.4, "putz", fenster(9, 1.2, 1.9, SANDSTEINGEWAENDE))),
        dach("sattel", 5, "biber", { gauben: [3, 9, 15, 21], gaubeArt: "schlepp" }),
      ]),
      traufhaus(0, 18, [
        sockel(0.5),
        geschoss(3.2, "putz", fenster(7, 1.1, 1.6, LAEDEN), achstuer(3, 1.2, 2.4)),
        geschoss(3, MANN, fenster(7, 1, 1.5)),
        dach("sattel", 7, "biber", { gauben: [2, 5, 8, 11, 14, 16], gaubeArt: "schlepp", gaubeW: 0.9 }),
      ]),
      [
        traufhaus(0, 16, [
          sockel(0.6, "quader"),
          geschoss(3.8, "backstein", fenster(6, 1.3, 2.1, "stich")),
          geschoss(3.4, "backstein", fenster(6, 1.3, 1.9, "stich")),
          dach("sattel", 4.4, "schiefer"),
          zier("band", { v: 3.8, h: 0.3, farbe: "sandstein" }),
        ]),
        traufhaus(16, 4, [geschoss(3.4, "backstein", tor(0.6, 2.8, 3, "rundtor")), dach("sattel", 1.4, "schiefer")]),
        giebelhaus(20, 6, [
          sockel(0.6, "quader"),
          geschoss(3.8, "backstein", fenster(2, 1.3, 2.1, "stich")),
          geschoss(3.4, "backstein", fenster(2, 1.3, 1.9, "stich")),
          dach("sattel", 4.4, "schiefer"),
          giebel("backstein", reihe(1, 0.9, 1.2)),
        ]),
      ],
    ],
  },
  {
    name: "odenwaelder_fachwerkhaus",
    titel: "Odenwälder Fachwerkhaus",
    vorbild: "Reiches Fachwerk über einem Erdgeschoss aus Buntsandstein.",
    varianten:
      "Giebelständig, in Fachwerk, mit Erker; traufständig, in Fachwerk; giebelständig, in Fachwerk, mit Krüppelwalm.",
    rolle: "stadthaus",
    gegenden: ["Baden", "Hessen"],
    zonen: ["stadt_kern", "stadt_dicht", "dorf_kern"],
    landschaft: ["odenwald", "norden"],
    hoch: 1.533,
    farben: { ...FACHWERKFARBEN, sandstein: BUNTSANDSTEIN },
    formen: [
      giebelhaus(0, 10, [
        geschoss(3.2, "sandstein", fenster(3, 1, 1.4, "kreuzstock"), achstuer(1, 1.2, 2.5, "rundtuer")),
        geschoss(2.7, MANN_MIT_RAUTEN, fenster(4, 0.85, 1.15), VORKRAGEND),
        geschoss(2.5, MANN, fenster(4, 0.8, 1.1), VORKRAGEND),
        dach("sattel", 8.6, "biber"),
        giebel(MANN, reihe(2, 0.6, 0.85, 2.6)),
        zier("erker", {
          u: 7.4,
          w: 2.2,
          v: 3.4,
          h: 4.4,
          helm: "zelt",
          helmH: 1.4,
          stoff: MANN,
          konsole: "sandstein",
          helmFarbe: "dach",
        }),
      ]),
      traufhaus(0, 12, [
        geschoss(3.2, "sandstein", fenster(4, 1, 1.4), achstuer(1, 1.2, 2.5, "rundtuer")),
        geschoss(2.7, MANN_MIT_KREUZEN, fenster(5, 0.85, 1.15), VORKRAGEND),
        geschoss(2.5, WEIBLE, fenster(5, 0.8, 1.1), VORKRAGEND),
        dach("sattel", 7, "biber", { gauben: [3, 9], gaubeArt: "schlepp" }),
      ]),
      giebelhaus(0, 9, [
        geschoss(3.4, "quader", fenster([1.5], 2.4, 2, "schau"), tuer(5.6, 1.2, 2.6, "rundtuer")),
        geschoss(2.7, MANN, fenster(3, 0.85, 1.15), VORKRAGEND),
        dach("krueppel", 7.6, "biber", { walmAb: 0.8 }),
        giebel(MANN, reihe(2, 0.6, 0.85, 2.4)),
      ]),
    ],
  },
  {
    name: "baulaender_hof",
    titel: "Baulandhof",
    vorbild: "Hof aus hellem Muschelkalk mit Außentreppe.",
    varianten:
      "Traufständig, in Fachwerk, mit Freitreppe; giebelständig, aus Bruchstein, mit Freitreppe; traufständig, in Fachwerk, mit Mauer.",
    rolle: "hof",
    gegenden: ["Baden"],
    zonen: DORF_FELD_ZONEN,
    landschaft: ["odenwald"],
    hoch: 0.67,
    farben: { bruch: ["#d8d0bc", "#cfc6b0", "#ddd5c2"], ...FACHWERKFARBEN, laden: ["#3f6a4a", "#6d3a2c"] },
    formen: [
      [
        traufhaus(0, 10, [
          sockel(1.2, "bruchstein"),
          geschoss(2.8, "bruchstein", fenster(4, 0.85, 1.15, LAEDEN), tuer(3.6, 1, 2.1, { v: 0.5 })),
          geschoss(2.6, MANN, fenster(4, 0.8, 1.05)),
          dach("sattel", 5.6, "biber"),
          zier("treppe", { u: 1.9, w: 2.5, h: 0.5 }),
        ]),
        traufhaus(10, 9, [sockel(0.4), geschoss(4.2, STREBEN, tor(2.8, 3.2, 3.4)), dach("sattel", 4.8, "biber")]),
      ],
      giebelhaus(0, 10, [
        sockel(1.2, "bruchstein"),
        geschoss(2.8, "bruchstein", fenster(3, 0.85, 1.15, LAEDEN), tuer(1.2, 1, 2.1, { v: 0.5 })),
        geschoss(2.6, "bruchstein", fenster(3, 0.8, 1.05, LAEDEN)),
        dach("sattel", 7, "biber"),
        giebel("bruchstein", reihe(2, 0.6, 0.8, 2.6)),
        zier("treppe", { u: -0.2, w: 2.5, h: 0.5 }),
      ]),
      [
        traufhaus(0, 9, [
          sockel(1, "bruchstein"),
          geschoss(2.8, "bruchstein", fenster(3, 0.85, 1.15, LAEDEN), achstuer(1, 1, 2.1)),
          geschoss(2.6, MANN, fenster(3, 0.8, 1.05)),
          dach("sattel", 5.4, "biber"),
        ]),
        mauer(9, 5, 2.4, "bruchstein"),
        giebelhaus(14, 6, [
          sockel(0.4),
          geschoss(3.8, "bruchstein", tor(1.4, 3.2, 3.2, "korbtor")),
          dach("sattel", 4.6, "biber"),
          giebel("bretter"),
        ]),
      ],
    ],
  },
  {
    name: "madonnenlaendchen_bildstock",
    titel: "Bildstock im Madonnenländchen",
    vorbild: "Bildstock oder Flurkapelle aus rotem Sandstein.",
    varianten:
      "Giebelständig, aus Quadern; traufständig, verputzt, mit Walmdach; giebelständig, aus Quadern, mit Glocke.",
    rolle: "kapelle",
    gegenden: ["Baden"],
    zonen: ["feld_offen", "feld_hecken", "dorf_rand", "weiler", "waldrand"],
    landschaft: ["odenwald"],
    hoch: 2.04,
    farben: { sandstein: BUNTSANDSTEIN, wand: ["#ece6d8"] },
    formen: [
      giebelhaus(0, 1.6, [
        geschoss(2.6, ROTE_QUADER),
        dach("sattel", 0.9, "biber"),
        zier("bild", { u: 0.8, v: 1.4, w: 0.9, h: 1 }),
      ]),
      traufhaus(0, 3.6, [
        geschoss(2.8, "putz", tuer(1, 1.6, 2.2, "rundtuer", SANDSTEINBOGEN)),
        dach("walm", 2, "biber"),
      ]),
      giebelhaus(0, 4, [
        geschoss(3, ROTE_QUADER, tuer(1.2, 1.6, 2.3, "rundtuer")),
        dach("sattel", 2.6, "biber"),
        zier("glocke", { u: 2, v: 5.6, farbe: "rotsand" }),
      ]),
    ],
  },
]);
