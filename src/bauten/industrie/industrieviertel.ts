// Industrieviertel: Mietshaus am Werk, Kontor, Speisehalle, Kesselhaus, Werkstatt, Magazin, Kohlenlager.
import {
  achstuer,
  dach,
  fenster,
  GESIMS,
  GEWAENDE,
  geschoss,
  giebel,
  giebelhaus,
  LAEDEN,
  mal,
  mauer,
  OFFEN,
  putz,
  reihe,
  schlot,
  sockel,
  teil,
  tor,
  traufhaus,
  tuer,
  zier,
} from "../katalog/kurzformen.ts";
import { vrEintraege } from "../katalog/regionalfarben.ts";

/**
 * All seven entries refer to this one object, so a changed colour affects the whole quarter, and
 * an entry that needs its own tones needs its own object. Each key holds several alternatives.
 * Some details bypass the palette and carry a fixed hex value, such as signs, heaps, metal stacks
 * and the rendered iron chimney, so they don't follow a change made here.
 */
const WERKVIERTEL_FARBEN = {
  ziegel: ["#9c4e38", "#a3573f", "#8e4632", "#94513c"],
  wand: ["#e6dcc6", "#d9d0bc", "#e0d4bc", "#cfc4ac"],
  laden: ["#4e5c48", "#5a4632", "#3f5a6a"],
  holz: ["#5d4630", "#6b4f36", "#4e3c2a"],
  tor: ["#4e5c48", "#5a4632", "#3f4a52", "#6b4a32"],
  balken: ["#2e2620", "#3b2d22"],
};
/**
 * Shared by all seven entries, which leave gegenden empty and differ in rolle and gewicht instead.
 * Adding or removing a zone here applies to housing, offices, canteen, workshops and stores alike.
 */
const WERKVIERTEL_ZONEN = ["industrie_schwer", "industrie_leicht"];
/**
 * Used for the heaps beside the small boiler house and in all three forms of the coal yard. It is
 * the darkest of the heap colours, so coal can be told apart from the neighbouring heaps, one of
 * which has a brownish tone of its own.
 */
const KOHLE_FARBE = "#2e2b29";
/**
 * Lighter than the coal colour on purpose of contrast: in two forms of the coal yard both heaps
 * appear in the same picture, and there only the tone separates them.
 */
const KOKS_FARBE = "#4a4844";
/**
 * Marks iron stock in the open sheds of workshop and store. Those stacks also set abdeckung to
 * false, as do the brown ones beside them; the plain stack in the store sets neither colour nor
 * abdeckung. The stacks are placed from the shed's own left edge: in the workshop the shed begins
 * at 7.5, yet its first stack is given at 0.3.
 */
const EISEN_FARBE = "#5b5d60";

/**
 * Each entry offers three forms, either one house or a list of parts set side by side on a common
 * axis: a house at 0 with width 9 is followed by one at 9. Details inside a house are measured
 * from that house. Heights are added up by hand: plinth 0.5 plus storey 3.3 puts the first band at
 * 3.8, so it must move with them. Window axes count from zero, and the number in ohne has to match
 * the one in achstuer, or door and window overlap. Gates given by position need the same care.
 */
export const VR_INDUSTRIE = vrEintraege([
  {
    name: "werks_mietshaus",
    titel: "Mietshaus am Werk",
    vorbild: "Arbeiterhaus unmittelbar an der Fabrikmauer.",
    varianten:
      "Backsteinhaus mit Hofdurchfahrt, verputztes Haus mit vier Geschossen oder Haus mit Wirtschaft im Erdgeschoss.",
    rolle: "stadthaus",
    gegenden: [],
    zonen: WERKVIERTEL_ZONEN,
    gewicht: 2,
    hoch: 1.177,
    farben: WERKVIERTEL_FARBEN,
    formen: [
      traufhaus(0, 13, [
        sockel(0.5),
        geschoss(3.3, "backstein", fenster([1, 2.9, 8.3, 10.2, 12.1], 0.95, 1.6, "stich"), tor(4.6, 2.8, 3, "rundtor")),
        geschoss(3, "backstein", fenster(6, 0.95, 1.5, "stich")),
        geschoss(3, "backstein", fenster(6, 0.95, 1.5, "stich"), GESIMS),
        dach("sattel", 3.6, "pappe", { kamine: [3, 10] }),
        zier("band", { v: 3.8, h: 0.25, farbe: "stein" }),
      ]),
      traufhaus(0, 12, [
        sockel(0.5),
        geschoss(3.3, "putz", fenster(5, 0.95, 1.6, { ohne: [2] }), achstuer(2, 1.2, 2.4)),
        mal(2, geschoss(3, "putz", fenster(5, 0.95, 1.5))),
        geschoss(2.9, "putz", fenster(5, 0.9, 1.4), GESIMS),
        dach("sattel", 3, "schiefer", { kamine: [2.5, 9.5] }),
        zier("band", { v: 3.8, h: 0.3, farbe: "stein" }),
        zier("band", { v: 6.8, h: 0.2, farbe: "stein" }),
      ]),
      traufhaus(0, 14, [
        sockel(0.4),
        geschoss(
          3.6,
          "putz",
          fenster([1.4, 4, 10.6], 2.2, 2.2, "schau"),
          tor(7, 1.3, 2.6, "tuer"),
          tor(13, 0.9, 2.2, "tuer"),
        ),
        geschoss(3, "backstein", fenster(6, 0.95, 1.5, "stich", LAEDEN)),
        geschoss(3, "backstein", fenster(6, 0.95, 1.5, "stich", LAEDEN), GESIMS),
        dach("sattel", 3.4, "pappe", { kamine: [4, 11] }),
        zier("band", { v: 3.7, h: 0.6, farbe: "wand" }),
        zier("schild", { u: 5.6, v: 3.2, farbe: "#d8c890" }),
      ]),
    ],
  },
  {
    name: "werkskontor",
    titel: "Kontor und Pförtnerhaus am Werktor",
    vorbild: "Büro und Pforte am Werktor.",
    varianten:
      "Kontor aus Backstein mit Walmdach, verputztes Kontor mit Mittelgiebel oder Pförtnerhaus an der Toreinfahrt.",
    rolle: "stadthaus",
    gegenden: [],
    zonen: WERKVIERTEL_ZONEN,
    gewicht: 1,
    hoch: 0.713,
    farben: WERKVIERTEL_FARBEN,
    formen: [
      traufhaus(0, 15, [
        sockel(0.7),
        geschoss(
          3.6,
          "backstein",
          fenster(6, 1.1, 2, "stich", { gewaende: "sandstein", ohne: [2] }),
          achstuer(2, 1.4, 2.7, "rundtuer", { stein: "sandstein" }),
        ),
        geschoss(3.4, "backstein", fenster(6, 1.1, 1.9, "stich", { gewaende: "sandstein" })),
        dach("walm", 3.6, "schiefer", { kamine: [4, 11] }),
        zier("band", { v: 4.2, h: 0.3, farbe: "sandstein" }),
      ]),
      traufhaus(0, 16, [
        sockel(0.7),
        geschoss(3.6, "putz", fenster(7, 1.1, 2, GEWAENDE, { ohne: [3] }), achstuer(3, 1.5, 2.8, "rundtuer")),
        geschoss(3.4, "putz", fenster(7, 1.1, 1.9, GEWAENDE)),
        dach("walm", 3.4, "schiefer", { kamine: [3.5, 12.5] }),
        zier("band", { v: 4.2, h: 0.3, farbe: "ziegel" }),
        zier("zwerch", { u: 5.5, w: 5, h: 2.2, steil: 0.55, n: 1, stoff: "putz" }),
      ]),
      [
        mauer(0, 3, 2.6, "backstein", { deckel: "stein" }),
        giebelhaus(3, 5.2, [
          sockel(0.4),
          geschoss(3, "backstein", fenster([0.6, 3.4], 1.2, 1.5, "stich"), tuer(2.2, 1, 2.2)),
          dach("sattel", 2.8, "schiefer"),
          giebel("backstein", reihe(1, 0.7, 0.8, "rundluke")),
          zier("kamin", { u: 3.8, v: 5.2, h: 1 }),
        ]),
        mauer(8.2, 0.8, 3.4, "backstein", { deckel: "stein" }),
        teil("zaun", 9, 5, { h: 2.6, zaun: "eisen", sockel: 0.15, tor: [0, 5], ohnePfosten: true }),
        mauer(14, 0.8, 3.4, "backstein", { deckel: "stein" }),
        mauer(14.6, 3, 2.6, "backstein", { deckel: "stein" }),
      ],
    ],
  },
  {
    name: "werkskantine",
    titel: "Speisehalle und Arbeiterwirtschaft",
    vorbild: "Speisehalle eines großen Werks oder die Wirtschaft davor.",
    varianten: "Speisehalle mit Rundbogenfenstern und Dachreiter, Wirtschaft mit Saalanbau oder Kantinenbaracke.",
    rolle: "stadthaus",
    gegenden: [],
    zonen: WERKVIERTEL_ZONEN,
    gewicht: 0.8,
    hoch: 0.75,
    farben: WERKVIERTEL_FARBEN,
    formen: [
      traufhaus(0, 17, [
        sockel(0.6),
        geschoss(5.4, "backstein", fenster(6, 1.5, 3.2, "rund", { ohne: [3] }), achstuer(3, 1.8, 3, "rundtuer")),
        dach("sattel", 4, "schiefer"),
        zier("zahnfries", { v: 5.2 }),
        zier("dachreiter", { u: 8.5, w: 1.6, h: 1.8, helm: "zelt", helmH: 1.6, stoff: "bretter", helmFarbe: "dach" }),
      ]),
      [
        giebelhaus(0, 9, [
          sockel(0.5),
          geschoss(3.4, "putz", fenster([1.2, 6.4], 1.8, 1.9), tuer(3.9, 1.2, 2.4)),
          geschoss(3, "putz", fenster(3, 1, 1.5, LAEDEN)),
          dach("sattel", 5, "biber"),
          giebel("putz", reihe(1, 0.8, 1)),
          zier("band", { v: 3.5, h: 0.5, farbe: "ziegel" }),
          zier("schild", { u: 2.5, v: 3, farbe: "#d8c890" }),
        ]),
        traufhaus(9, 8, [
          sockel(0.5),
          geschoss(4.6, "putz", fenster(3, 1.3, 2.6, "rund")),
          dach("sattel", 2.8, "pappe"),
        ]),
      ],
      traufhaus(0, 15, [
        sockel(0.4),
        geschoss(3.4, "bretter", fenster(6, 1.2, 1.5, { ohne: [3] }), achstuer(3, 1.3, 2.3)),
        dach("sattel", 2.2, "pappe", { kamine: [12.5] }),
        zier("dachreiter", { u: 7.5, w: 1.4, h: 1, helm: "sattel", helmH: 0.7, stoff: "bretter", helmFarbe: "dach" }),
      ]),
    ],
  },
  {
    name: "kesselhaus",
    titel: "Kessel- und Maschinenhaus",
    vorbild: "Kraftzentrale einer Fabrik.",
    varianten:
      "Maschinenhaus mit Rundbogenfenstern und gemauertem Schornstein, Kesselhaus mit Kohlenbunker oder kleines Kesselhaus mit Eisenschlot.",
    rolle: "fabrik",
    gegenden: [],
    zonen: WERKVIERTEL_ZONEN,
    gewicht: 1,
    hoch: 1.845,
    farben: WERKVIERTEL_FARBEN,
    formen: [
      [
        schlot(15.5, 2.2, 30),
        giebelhaus(0, 9, [
          sockel(0.5),
          geschoss(8, "backstein", fenster(3, 1.5, 4.4, "rund", { v: 2.2 }), tuer(3.6, 1.8, 2.8, "rundtuer")),
          dach("sattel", 4.4, "schiefer"),
          giebel("backstein", reihe(1, 1.2, 1.2, "rundluke")),
          zier("zahnfries", { v: 7.6 }),
        ]),
        traufhaus(9, 6.5, [
          sockel(0.3),
          geschoss(5.6, "backstein", fenster(2, 1.4, 2.6, "stich"), tor(2.4, 1.8, 3)),
          dach("sattel", 1.8, "pappe"),
        ]),
      ],
      [
        schlot(1.2, 2.4, 34),
        traufhaus(3.2, 11, [
          sockel(0.3),
          geschoss(6.4, "backstein", fenster(4, 1.4, 3, "stich"), tor(4.6, 2, 3.2)),
          dach("sattel", 2.6, "pappe"),
        ]),
        teil("bunker", 14.2, 4.6, { h: 8 }),
      ],
      [
        schlot(8.6, 1, 18, { stoff: putz("#3a3836"), kopf: "#2a2826" }),
        traufhaus(0, 8.2, [
          sockel(0.3),
          geschoss(4.6, "backstein", fenster(3, 1.2, 2.2, "stich", { ohne: [1] }), achstuer(1, 1.6, 2.6, "tor")),
          dach("sattel", 1.8, "pappe"),
        ]),
        teil("halde", 9.6, 4.4, { h: 1.3, farbe: KOHLE_FARBE }),
      ],
    ],
  },
  {
    name: "werkstatthalle",
    titel: "Werkstatt, Schlosserei und Schmiede",
    vorbild: "Werkstatt im Fabrikviertel.",
    varianten:
      "Halle mit Sprossenfenstern und Rundbogentor, niedrige Shedhalle oder Schmiede mit Esse und offenem Eisenlager.",
    rolle: "fabrik",
    gegenden: [],
    zonen: WERKVIERTEL_ZONEN,
    gewicht: 1.5,
    hoch: 0.459,
    farben: WERKVIERTEL_FARBEN,
    formen: [
      traufhaus(0, 20, [
        sockel(0.3),
        geschoss(6, "backstein", fenster(6, 1.8, 3.2, "stich", { ohne: [2] }), tor(6.2, 3.6, 4.4, "rundtor")),
        dach("sattel", 3, "pappe"),
        zier("zahnfries", { v: 5.8 }),
      ]),
      traufhaus(0, 18, [
        sockel(0.3),
        geschoss(4.6, "backstein", fenster(5, 1.6, 2.4, "stich", { ohne: [4] }), tor(13.6, 3.4, 3.8, "schiebe")),
        dach("shed", 2.6, "pappe"),
      ]),
      [
        traufhaus(0, 7.5, [
          sockel(0.3),
          geschoss(3.8, "backstein", fenster([0.7, 5.3], 1.4, 1.8, "stich"), tor(2.6, 2.3, 3)),
          dach("sattel", 2, "pappe"),
          zier("kamin", { u: 6.2, v: 5.2, w: 0.9, h: 3.4 }),
        ]),
        teil("offen", 7.5, 6.5, {
          h: 3,
          feld: 3.25,
          ...dach("sattel", 1, "pappe"),
          inhalt: [
            teil("stapel", 0.3, 2.6, { h: 1.2, farbe: EISEN_FARBE, abdeckung: false }),
            teil("stapel", 3.6, 2.6, { h: 0.9, farbe: "#6a5446", abdeckung: false }),
          ],
        }),
      ],
    ],
  },
  {
    name: "werksmagazin",
    titel: "Werksmagazin mit Laderampe",
    vorbild: "Lagerhaus am Anschlussgleis.",
    varianten:
      "Speicher mit Ladeluken übereinander, Schuppen auf der Rampe mit Schiebetoren oder offener Lagerschuppen mit Stapeln.",
    rolle: "lager",
    gegenden: [],
    zonen: WERKVIERTEL_ZONEN,
    gewicht: 1.5,
    hoch: 0.66,
    farben: WERKVIERTEL_FARBEN,
    formen: [
      [
        giebelhaus(0, 12, [
          sockel(1.1),
          geschoss(3.6, "backstein", fenster([1, 9.6], 1.4, 1.6, "stich"), tuer(5, 2, 2.8, "tor")),
          geschoss(3.2, "backstein", fenster([1, 9.6], 1.4, 1.5, "stich"), tuer(5, 2, 2.4, "lade")),
          dach("sattel", 5, "pappe"),
          giebel("backstein", reihe(1, 1.6, 1.8, "luke")),
        ]),
        mauer(12, 4, 1.1, "bruchstein", { deckel: "#6a6258" }),
      ],
      traufhaus(0, 19, [
        sockel(1.1),
        geschoss(
          3.6,
          "bretter",
          tor([1.2, 8, 14.8], 3, 2.9, "schiebe"),
          fenster([5.4, 12.2], 1.2, 0.8, "luke", { v: 2.4 }),
        ),
        dach("sattel", 1.9, "pappe", { ueber: 1.2 }),
      ]),
      [
        teil("offen", 0, 11, {
          h: 3.6,
          feld: 3.7,
          rueckwand: true,
          ...dach("sattel", 1.4, "pappe"),
          inhalt: [
            teil("stapel", 0.3, 3.2, { h: 1.5, farbe: EISEN_FARBE, abdeckung: false }),
            teil("stapel", 4, 3, { h: 2.4 }),
            teil("stapel", 7.6, 3, { h: 1.2, farbe: "#7a5a3c", abdeckung: false }),
          ],
        }),
        teil("zaun", 11.2, 6, { h: 2.2, zaun: "bretter", tor: [1.2, 3.4] }),
      ],
    ],
  },
  {
    name: "werks_kohlenlager",
    titel: "Kohlenlager mit Bunker",
    vorbild: "Kohlenvorrat eines Werks am Gleis.",
    varianten: "Hochbunker mit Halde, Bansen mit Kohlenbergen und Kran oder Kohlenschuppen mit Koks und Briketts.",
    rolle: "lager",
    gegenden: [],
    zonen: WERKVIERTEL_ZONEN,
    gewicht: 1,
    hoch: 0.498,
    farben: WERKVIERTEL_FARBEN,
    formen: [
      [teil("bunker", 0, 9, { h: 10 }), teil("halde", 9.6, 7, { h: 2.8, farbe: KOHLE_FARBE })],
      [
        mauer(0, 15, 2.2, "bruchstein", { deckel: "#6a6258" }),
        teil("halde", 0.2, 7, { h: 3.4, farbe: KOHLE_FARBE }),
        mauer(7.3, 0.5, 2.6, "bruchstein", { deckel: "#6a6258" }),
        teil("halde", 8, 6.8, { h: 3, farbe: KOKS_FARBE }),
        mauer(15, 0.6, 9, putz("#4a4440"), { deckel: "#3a3632" }),
        teil("ausleger", 15.3, 5, { v: 8.2 }),
      ],
      [
        traufhaus(0, 10, [
          sockel(0.2),
          geschoss(3.4, "bretter", tor(0.8, 3, 2.9, OFFEN), tor(6, 3, 2.9)),
          dach("sattel", 1.6, "pappe", { ueber: 1 }),
        ]),
        teil("halde", 1, 2.6, { h: 1.2, farbe: KOHLE_FARBE }),
        teil("halde", 10.6, 3.8, { h: 1.8, farbe: "#3a322c" }),
        teil("halde", 14.6, 3.4, { h: 1.5, farbe: KOKS_FARBE }),
      ],
    ],
  },
]);
