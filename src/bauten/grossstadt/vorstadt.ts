// Vorstadt: Kleingärten, Gärtnereien, Holz- und Kohlenplätze, Schuppen und Zäune.
import {
  dach,
  fenster,
  gefaerbt,
  geschoss,
  giebelhaus,
  LAEDEN,
  mauer,
  putz,
  sockel,
  teil,
  tor,
  traufhaus,
  tuer,
  zier,
} from "../katalog/kurzformen.ts";
import { vrEintraege } from "../katalog/regionalfarben.ts";

/**
 * The same object goes to all six entries below, so a colour changed here changes every one of
 * them. Parts that must keep a certain look bypass the palette with a literal colour: the green
 * hut's boards use `#5d7a5a` through `gefaerbt`, and the white fence in front of it passes
 * `#ddd6c4` as `farbe`. Such parts do not follow an edit made here. An entry that needs other
 * shades should get its own object, built by spreading this one and overriding a key, rather than
 * a change to the shared lists.
 */
const VORSTADT_FARBEN = {
  holz: ["#6b4f36", "#5d4630", "#7a5a3c", "#8a6a48"],
  tor: ["#5a4632", "#4e5c48", "#6b4a32", "#3f5a44"],
  ziegel: ["#9c4e38", "#a3573f", "#8e4632"],
  wand: ["#ece6d8", "#e6dcc6", "#d9d0bc", "#e8d6b0"],
};
/**
 * Shared by all six entries, which therefore compete for the same two zones and differ there only
 * in `gewicht`, from 0.5 for the coal merchant to 1 for allotments, sheds and fences. Adding a
 * zone here widens all six at once; to move a single entry, give it its own list, as the brewery
 * in `WERKE` does.
 */
const VORSTADT_ZONEN = ["stadt_rand", "industrie_leicht"];
/**
 * Used by the allotments alone; the other five entries pass an empty `gegenden`. The 27 names are
 * plain strings, so a misspelt one is not caught here, and they have to be spelt like the region
 * names used elsewhere, for example `Oberbayern` or `Bayerisch-Schwaben` in the Munich tenement's
 * list. The names run alphabetically as far as `Württemberg`, with `Elsass` and `Lothringen` added
 * after them, so look at the end too before adding a region.
 */
const KLEINGARTEN_GEGENDEN = [
  "Baden",
  "Bayerisch-Schwaben",
  "Birkenfeld",
  "Braunschweig",
  "Bremen",
  "Hamburg",
  "Hannover",
  "Hessen",
  "Hessen-Nassau",
  "Hohenzollern",
  "Lippe",
  "Mittelfranken",
  "Niederbayern",
  "Oberbayern",
  "Oldenburg",
  "Pfalz",
  "Provinz Sachsen",
  "Rheinhessen",
  "Rheinprovinz",
  "Schaumburg-Lippe",
  "Thüringen",
  "Unterfranken",
  "Waldeck",
  "Westfalen",
  "Württemberg",
  "Elsass",
  "Lothringen",
];
/**
 * Coal appears in all three forms of the coal merchant, and the shared constant keeps its heaps
 * alike. In the first form it fills the left of three bays, and the bay measures depend on each
 * other: the heaps span 0.3 to 3.9, 4.2 to 7.8 and 8.1 to 11.7, while the partitions, 0.18 wide,
 * stand at 3.95 and 7.85, inside the gaps of 0.3 between them. Widening a heap means moving its
 * partition and its neighbour as well.
 */
const KOHLE_FARBE = "#2e2b29";
/**
 * Briquettes are a shade browner than the coal, which tells the two heaps apart where they lie
 * side by side. In the first form they have a bay of their own; in the third the heaps overlap
 * slightly, coal from 1 to 8.5 and briquettes from 8 to 12.6, and rise to 2.9 and 2.4 behind a
 * fence 2.1 high, so only their tops show above it. Raising the fence would hide them.
 */
const BRIKETT_FARBE = "#3a322c";

/**
 * Each entry has three `formen`, described in the same order by `varianten`, so reorder both
 * together. A form is one part or a list of parts. Parts are placed from the form's left edge, but
 * doors, gates and `inhalt` count from their own parent: the first hut stands at 4.8 with its door
 * at 0.8, hence 5.6 to 6.4, and the fence, starting at 0, opens from 5.4 to 6.4 before it. The
 * iron gate starts at 4.9, so its `tor: [0, 3.2]` fills the gap between the pillars. Where `dach`
 * is spread into a shed, its fields join the shed's own options.
 */
export const VR_VORSTADT = vrEintraege([
  {
    name: "schrebergarten",
    titel: "Kleingärten am Stadtrand",
    vorbild: "Parzellen mit Beeten und Bretterlauben.",
    varianten:
      "Zwei Parzellen mit zwei Lauben, Laube mit Fensterläden zwischen Kartoffeln und Sonnenblumen oder grün gestrichene Laube hinter weißem Zaun.",
    rolle: "vorstadt",
    gegenden: KLEINGARTEN_GEGENDEN,
    zonen: VORSTADT_ZONEN,
    gewicht: 1,
    hoch: 0.296,
    farben: VORSTADT_FARBEN,
    formen: [
      [
        teil("beet", 0, 4.6, { reihen: ["kohl", "salat"] }),
        giebelhaus(4.8, 2.4, [
          sockel(0.15),
          geschoss(2, "bretter", tuer(0.8, 0.8, 1.8)),
          dach("sattel", 1, "pappe", { ueber: 0.25 }),
        ]),
        teil("beet", 7.6, 3, { reihen: ["bohnen"] }),
        traufhaus(10.8, 2.4, [
          sockel(0.15),
          geschoss(2, "bretter", fenster([0.3], 0.6, 0.6), tuer(1.3, 0.75, 1.8)),
          dach("sattel", 0.8, "pappe", { ueber: 0.25 }),
        ]),
        teil("zaun", 0, 13.4, { h: 1.1, tor: [5.4, 1] }),
      ],
      [
        teil("beet", 0, 3.5, { reihen: ["kartoffel"] }),
        traufhaus(3.8, 3.6, [
          sockel(0.15),
          geschoss(2.1, "bretter", fenster([0.45, 2.65], 0.55, 0.7, LAEDEN), tuer(1.45, 0.75, 1.85)),
          dach("sattel", 1, "pappe", { ueber: 0.25 }),
        ]),
        teil("beet", 7.7, 2.6, { reihen: ["blumen"] }),
        teil("zaun", 0, 10.4, { h: 1.1, tor: [5, 0.9] }),
      ],
      [
        teil("beet", 0, 2.8, { reihen: ["bohnen"] }),
        giebelhaus(3, 2.6, [
          sockel(0.15),
          geschoss(2.1, gefaerbt("bretter", "#5d7a5a"), tuer(0.9, 0.8, 1.85)),
          dach("sattel", 1.3, "pappe", { ueber: 0.25 }),
        ]),
        teil("beet", 5.9, 4.2, { reihen: ["kohl", "salat", "kohl"] }),
        teil("zaun", 0, 10.2, { h: 1.1, farbe: "#ddd6c4", tor: [3.3, 1] }),
      ],
    ],
  },
  {
    name: "handelsgaertnerei",
    titel: "Handelsgärtnerei",
    vorbild: "Gewächshäuser und Frühbeete vor den Toren der Stadt.",
    varianten:
      "Langes Glashaus mit Kesselhaus, Gärtnerhaus mit Glashausgiebel und Frühbeeten oder Anlehnhaus an der Mauer.",
    rolle: "vorstadt",
    gegenden: [],
    zonen: VORSTADT_ZONEN,
    gewicht: 0.6,
    hoch: 0.518,
    farben: VORSTADT_FARBEN,
    formen: [
      [
        teil("glashaus", 0, 12.4, { feld: 0.62 }),
        traufhaus(12.4, 3.2, [
          sockel(0.3),
          geschoss(2.8, "backstein", fenster([0.5], 0.8, 1), tuer(1.8, 0.9, 2)),
          dach("sattel", 1.4, "pappe", { kamine: [1] }),
        ]),
        teil("fruehbeet", 0.6, 8),
      ],
      [
        traufhaus(0, 7.5, [
          sockel(0.5),
          geschoss(2.9, "putz", fenster([0.9, 2.5, 5.9], 0.9, 1.3, LAEDEN), tuer(4.1, 1, 2.2)),
          geschoss(2.5, "putz", fenster([0.9, 2.5, 4.2, 5.9], 0.85, 1.2, LAEDEN)),
          dach("sattel", 3.2, "biber", { kamine: [5.5] }),
        ]),
        teil("glashaus", 9.5, 5.6, { seite: "giebel", wand: 1.7, dachH: 2.2 }),
        teil("fruehbeet", 15.6, 4),
        teil("beet", 7.7, 1.6, { reihen: ["blumen"] }),
      ],
      [
        mauer(0, 14, 3.7, "backstein", { deckel: "stein" }),
        teil("glashaus", 0.3, 13.4, { wand: 1, dachH: 1.4, klappen: [0.2, 0.7] }),
        giebelhaus(14.3, 3.6, [sockel(0.2), geschoss(2.4, "bretter", tuer(1.3, 1, 2)), dach("sattel", 1.5, "pappe")]),
        teil("fruehbeet", 1, 6),
      ],
    ],
  },
  {
    name: "holzplatz",
    titel: "Holzhandlung und Zimmerplatz",
    vorbild: "Lagerplatz eines Holzhändlers oder Zimmermeisters.",
    varianten:
      "Offener Lagerschuppen mit Bretterstapeln, Kontor mit Stapeln und Langholz oder Langholz neben dem Holzschopf.",
    rolle: "vorstadt",
    gegenden: [],
    zonen: VORSTADT_ZONEN,
    gewicht: 0.6,
    hoch: 0.36,
    farben: VORSTADT_FARBEN,
    formen: [
      [
        teil("offen", 0, 10, {
          h: 3.4,
          ...dach("sattel", 1.4, "pappe"),
          inhalt: [teil("stapel", 0.4, 4.2, { h: 2.7 }), teil("stapel", 5.3, 4.2, { h: 2.2, abdeckung: false })],
        }),
        teil("stapel", 10.8, 4.2, { h: 2.1 }),
      ],
      [
        traufhaus(0, 4.6, [
          sockel(0.3),
          geschoss(2.7, "bretter", fenster([0.8], 1.1, 1.1), tuer(2.7, 0.9, 2)),
          dach("sattel", 1.3, "pappe", { kamine: [3.6] }),
          zier("schild", { u: 4.4, v: 2.4, farbe: "#d8c890" }),
        ]),
        teil("stapel", 6.2, 3.8, { h: 2.5 }),
        teil("stapel", 10.4, 3.8, { h: 1.9 }),
        teil("langholz", 6.4, 3.7, { lagen: 3 }),
      ],
      [
        teil("offen", 9.2, 4.6, {
          h: 2.8,
          feld: 4.6,
          rueckwand: true,
          ...dach("sattel", 1.1, "pappe"),
          inhalt: [teil("stapel", 0.3, 4, { h: 2, farbe: "#b8905e", lage: 0.22, abdeckung: false })],
        }),
        teil("langholz", 0, 8.8, { lagen: 4, d: 0.5 }),
      ],
    ],
  },
  {
    name: "kohlenhandlung",
    titel: "Kohlenhandlung",
    vorbild: "Hof eines Kohlenhändlers nahe dem Güterbahnhof.",
    varianten:
      "Verschläge mit Kohle, Briketts und Koks neben dem Kontor, Schuppen mit Haufen und Waaghäuschen oder Bretterzaun mit Haufen dahinter.",
    rolle: "vorstadt",
    gegenden: [],
    zonen: VORSTADT_ZONEN,
    gewicht: 0.5,
    hoch: 0.324,
    farben: VORSTADT_FARBEN,
    formen: [
      [
        mauer(0, 12, 1.7, "bretter", { deckel: "balken" }),
        teil("halde", 0.3, 3.6, { h: 1.5, farbe: KOHLE_FARBE }),
        teil("halde", 4.2, 3.6, { h: 1.25, farbe: BRIKETT_FARBE }),
        teil("halde", 8.1, 3.6, { h: 1.4, farbe: "#4a4844" }),
        mauer(3.95, 0.18, 1.9, "bretter", { deckel: "balken" }),
        mauer(7.85, 0.18, 1.9, "bretter", { deckel: "balken" }),
        traufhaus(12, 3.4, [
          sockel(0.3),
          geschoss(2.6, "putz", fenster([0.75], 1, 1.1), tuer(2, 0.9, 2)),
          dach("sattel", 1.3, "pappe", { kamine: [2.6] }),
          zier("schild", { u: 3.2, v: 2.3, farbe: "#2e2a26" }),
        ]),
      ],
      [
        traufhaus(0, 9, [
          sockel(0.3),
          geschoss(3.2, "backstein", tor([0.8, 5.2], 2.8, 2.8)),
          dach("sattel", 1.5, "pappe"),
        ]),
        teil("halde", 0.5, 5.5, { h: 1.3, farbe: KOHLE_FARBE }),
        giebelhaus(10.2, 2.4, [
          sockel(0.2),
          geschoss(2.3, "bretter", fenster([1.2], 1.4, 0.9)),
          dach("sattel", 1, "pappe", { ueber: 0.3 }),
        ]),
        mauer(9.4, 4, 0.12, putz("#5a5650"), { deckel: "#3a3632" }),
      ],
      [
        teil("halde", 1, 7.5, { h: 2.9, farbe: KOHLE_FARBE }),
        teil("halde", 8, 4.6, { h: 2.4, farbe: BRIKETT_FARBE }),
        teil("zaun", 0, 13, {
          h: 2.1,
          zaun: "bretter",
          tor: [8.8, 3.2],
          plakate: [
            { u: 1, w: 1, h: 1.3 },
            { u: 2.3, w: 0.9, h: 0.8, farbe: "#d8c890", kopf: "#4a6a94" },
            { u: 5.6, w: 1.2, h: 1.4, farbe: "#e4dccb", kopf: "#3f5a44" },
          ],
        }),
      ],
    ],
  },
  {
    name: "vorstadt_schuppen",
    titel: "Schuppen, Remise und Werkstatt",
    vorbild: "Hofgebäude der Vorstadt.",
    varianten: "Bretterschuppen mit Holzbeige, Remise mit zwei Toren und Heuboden oder Werkstatt mit offenem Anbau.",
    rolle: "vorstadt",
    gegenden: [],
    zonen: VORSTADT_ZONEN,
    gewicht: 1,
    hoch: 0.62,
    farben: VORSTADT_FARBEN,
    formen: [
      traufhaus(0, 6.2, [
        sockel(0.2),
        geschoss(2.7, "bretter", tor(0.8, 2.4, 2.3)),
        dach("sattel", 1.3, "pappe"),
        zier("holz", { u: 3.9, w: 1.9, h: 1.5 }),
      ]),
      traufhaus(0, 9.5, [
        sockel(0.4),
        geschoss(3.1, "backstein", tor([0.8, 4.2], 2.6, 2.8), tuer(7.8, 0.9, 2.1)),
        geschoss(1.5, "backstein", fenster([2, 5.4], 1, 0.8, "luke")),
        dach("sattel", 1.6, "hohl"),
      ]),
      [
        traufhaus(0, 7, [
          sockel(0.3),
          geschoss(3.2, "putz", fenster([0.9, 2.7, 4.5], 1.3, 1.5, "stich"), tuer(5.9, 0.9, 2.1)),
          dach("sattel", 1.6, "pappe", { kamine: [5.6] }),
        ]),
        teil("offen", 7, 3.2, {
          h: 2.6,
          feld: 3.2,
          ...dach("sattel", 0.8, "pappe"),
          inhalt: [teil("stapel", 0.3, 2.5, { h: 1.4, abdeckung: false })],
        }),
      ],
    ],
  },
  {
    name: "vorstadt_zaun",
    titel: "Zaun und Hofmauer der Vorstadt",
    vorbild: "Was in der Vorstadt zwischen den Häusern steht.",
    varianten: "Bretterzaun mit Anschlägen, Backsteinmauer mit Eisentor oder weißer Lattenzaun mit Gartentor.",
    rolle: "vorstadt",
    gegenden: [],
    zonen: VORSTADT_ZONEN,
    gewicht: 1,
    hoch: 0.225,
    farben: VORSTADT_FARBEN,
    formen: [
      teil("zaun", 0, 11, {
        h: 2,
        zaun: "bretter",
        tor: [4.6, 1.5],
        plakate: [
          { u: 0.8, w: 1, h: 1.3 },
          { u: 2.1, w: 1.2, h: 0.8, farbe: "#d8c890", kopf: "#4a6a94" },
          { u: 7, w: 0.9, h: 1.2, farbe: "#e4dccb", kopf: "#c9a24a" },
          { u: 8.3, w: 1.3, h: 1.4, farbe: "#c9d2c4", kopf: "#b8543c" },
        ],
      }),
      [
        mauer(0, 4.4, 2, "backstein", { deckel: "stein" }),
        mauer(4.2, 0.7, 2.6, "backstein", { deckel: "stein" }),
        teil("zaun", 4.9, 3.2, { h: 1.9, zaun: "eisen", sockel: 0.1, tor: [0, 3.2], ohnePfosten: true }),
        mauer(8.1, 0.7, 2.6, "backstein", { deckel: "stein" }),
        mauer(8.6, 4.2, 2, "backstein", { deckel: "stein" }),
      ],
      teil("zaun", 0, 10.5, { h: 1.2, farbe: "#e4dfd2", pfosten: "#e4dfd2", tor: [4.4, 1.1] }),
    ],
  },
]);
