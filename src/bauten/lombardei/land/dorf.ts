// Waschhaus, Kapellen, Osteria, Molkerei und Mühle.
import {
  achstuer,
  dach,
  fenster,
  GESIMS,
  GEWAENDE,
  geschoss,
  giebel,
  giebelhaus,
  putz,
  reihe,
  schlot,
  sockel,
  teil,
  tor,
  traufhaus,
  tuer,
  turm,
  turmfenster,
  zier,
} from "../../katalog/kurzformen.ts";
import { COPPO_DACH, PERSIANE, vrEintraege } from "../../katalog/regionalfarben.ts";
import { LOMBARDEI_FARBEN } from "./bauweise.ts";

/**
 * Six entries with three forms each, listed in the same order as in varianten. Parts of a form
 * share one horizontal scale: in the third mill the houses cover 0 to 9 and 9 to 16, and the wheel
 * starts at 16, so widening a house means shifting everything after it. Small overlaps close
 * joints, such as the tower at 7.8 beside an 8 wide chapel. Colours differ by entry: the wayside
 * chapel sets no farben and names its plaster tones directly, the osteria supplies only wall
 * tones, and the mill spreads LOMBARDEI_FARBEN to add wood without altering the shared object.
 */
export const DORF = vrEintraege([
  {
    name: "lombardisches_waschhaus",
    titel: "Waschhaus an der Roggia (Lavatoio)",
    vorbild: "Überdachter Waschplatz am Bewässerungsgraben.",
    varianten:
      "Traufständig, verputzt, mit Bögen; traufständig, aus Backstein, mit Bögen; giebelständig, verputzt, mit Bögen.",
    rolle: "ufer",
    gegenden: ["Lombardei", "Tessin"],
    zonen: ["ufer", "dorf_kern", "dorf_rand", "stadtufer"],
    hoch: 0.674,
    farben: LOMBARDEI_FARBEN,
    formen: [
      traufhaus(0, 8, [
        geschoss(3, "putz"),
        dach("sattel", 1.6, COPPO_DACH, { ueber: 0.8 }),
        zier("arkaden", { h: 2.5, n: 3, rahmen: "stein", saeulen: true }),
        zier("band", { v: 0, h: 0.5, farbe: "#6a8a96" }),
      ]),
      traufhaus(0, 8, [
        geschoss(3, "backstein"),
        dach("sattel", 1.6, COPPO_DACH, { ueber: 0.8 }),
        zier("arkaden", { h: 2.5, n: 3, flach: true }),
        zier("band", { v: 0, h: 0.5, farbe: "#6a8a96" }),
      ]),
      giebelhaus(0, 7, [
        geschoss(3, "putz"),
        dach("sattel", 1.8, COPPO_DACH),
        zier("arkaden", { h: 2.5, n: 2, rahmen: "stein" }),
        zier("band", { v: 0, h: 0.5, farbe: "#6a8a96" }),
      ]),
    ],
  },
  {
    name: "lombardische_cappelletta",
    titel: "Wegkapelle (Cappelletta)",
    vorbild: "Wegkapelle mit einem Bild der Madonna.",
    varianten:
      "Giebelständig, verputzt, mit Wandbild; giebelständig, verputzt, mit Bögen; giebelständig, aus Backstein, mit Wandbild.",
    rolle: "kapelle",
    gegenden: ["Lombardei", "Tessin"],
    zonen: ["feld_offen", "feld_hecken", "dorf_rand", "weiler", "waldrand", "weinberg"],
    hoch: 1.667,
    kreuz: true,
    formen: [
      giebelhaus(0, 3.2, [
        geschoss(3.6, putz("ocker")),
        dach("sattel", 1.4, COPPO_DACH),
        zier("fresko", { u: 1.6, v: 0.9, w: 1.6, h: 2 }),
      ]),
      giebelhaus(0, 3.6, [
        geschoss(3.6, putz("rosa")),
        dach("sattel", 1.4, COPPO_DACH),
        zier("arkaden", { h: 3.1, n: 1, rahmen: "stein", w: 2, gelaender: true }),
      ]),
      giebelhaus(0, 2.6, [
        geschoss(4.2, "backstein"),
        dach("sattel", 1.2, COPPO_DACH),
        zier("fresko", { u: 1.3, v: 1.8, w: 1.2, h: 1.5 }),
      ]),
    ],
  },
  {
    name: "lombardisches_oratorio",
    titel: "Oratorium auf dem Feld",
    vorbild: "Kleine Feldkirche.",
    varianten:
      "Giebelständig, aus Backstein, mit Glocke; giebelständig, verputzt, mit Turm; giebelständig, aus Backstein, mit Bögen.",
    rolle: "kapelle",
    gegenden: ["Lombardei"],
    zonen: ["feld_offen", "feld_hecken", "weiler", "dorf_rand", "dorf_kern"],
    hoch: 1.143,
    kreuz: true,
    farben: LOMBARDEI_FARBEN,
    formen: [
      giebelhaus(0, 8, [
        geschoss(5, "backstein", tuer(3, 2, 3.4, "rundtuer")),
        dach("sattel", 2.6, COPPO_DACH),
        giebel("backstein", reihe(1, 0.8, 0.8, "rundluke")),
        zier("glocke", { u: 4, v: 7.3 }),
        zier("zahnfries", { v: 4.4 }),
      ]),
      [
        giebelhaus(0, 8, [
          geschoss(5.2, putz("gelb"), tuer(3, 2, 3.4, "rundtuer")),
          dach("sattel", 2.6, COPPO_DACH),
          giebel(putz("gelb"), reihe(1, 0.8, 0.8, "rundluke")),
          zier("fresko", { u: 4, v: 3.6, w: 1.2, h: 1.5 }),
        ]),
        turm(7.8, 2.2, 9, putz("gelb"), {
          helm: "kegel",
          helmH: 2.2,
          helmFarbe: "coppo",
          fenster: turmfenster([1.4, 5.6], 0.5, 1.8, "rund"),
        }),
      ],
      giebelhaus(0, 9, [
        geschoss(5, "backstein"),
        dach("sattel", 2.8, COPPO_DACH),
        giebel("backstein", reihe(1, 0.8, 0.8, "rundluke")),
        zier("arkaden", { h: 4.5, n: 3, rahmen: "stein" }),
        zier("glocke", { u: 4.5, v: 7.5 }),
      ]),
    ],
  },
  {
    name: "lombardische_osteria",
    titel: "Osteria mit Pergola",
    vorbild: "Schenke mit Weinlaube.",
    varianten:
      "Traufständig, verputzt, mit Pergola; traufständig, verputzt, mit Laubengang; traufständig, verputzt, mit Balkon.",
    rolle: "dorfbau",
    gegenden: ["Lombardei"],
    zonen: ["dorf_kern", "dorf_rand", "stadt_rand", "ufer", "weiler"],
    hoch: 0.812,
    farben: { wand: ["#e6c890", "#e2b8a2", "#ead296", "#e8e0cc"] },
    formen: [
      [
        traufhaus(0, 10, [
          sockel(0.3),
          geschoss(3.2, "putz", fenster(3, 1, 1.7, PERSIANE), achstuer(1, 1, 2.2)),
          geschoss(3, "putz", fenster(3, 1, 1.6, PERSIANE)),
          dach("sattel", 2.2, COPPO_DACH, { ueber: 0.8 }),
          zier("band", { v: 2.7, h: 0.45, farbe: "tuer" }),
          zier("schild", { u: 5.7, v: 3.4 }),
        ]),
        traufhaus(10, 5, [geschoss(0.3, "putz"), zier("pergola", { u: 0.2, w: 4.6, h: 2.6 })]),
      ],
      traufhaus(0, 13, [
        sockel(0.3),
        geschoss(3.2, "putz", fenster(4, 1, 1.7, PERSIANE), achstuer(1, 1, 2.2)),
        geschoss(3, "putz", fenster(4, 1, 1.6, PERSIANE)),
        dach("sattel", 2.2, COPPO_DACH, { ueber: 0.8 }),
        zier("ringhiera", { v: [3.5] }),
        zier("pergola", { u: 7, w: 5.6, h: 2.6 }),
      ]),
      traufhaus(0, 11, [
        sockel(0.3),
        geschoss(3.2, "putz", fenster(4, 1, 1.7, PERSIANE), achstuer(1, 1, 2.2)),
        geschoss(3, "putz", fenster(4, 1, 1.6, PERSIANE)),
        geschoss(2.6, "putz", fenster(4, 1, 1.4, PERSIANE)),
        dach("walm", 2.2, COPPO_DACH, { ueber: 0.8 }),
        zier("band", { v: 2.7, h: 0.45, farbe: "tuer" }),
        zier("balkon", { u: [5.5], v: 3.5, w: 5 }),
      ]),
    ],
  },
  {
    name: "latteria_sociale",
    titel: "Genossenschaftsmolkerei (Latteria)",
    vorbild: "Käserei einer Genossenschaft.",
    varianten:
      "Traufständig, aus Backstein, mit Dachreiter; traufständig, verputzt, mit Schlot; traufständig, verputzt, mit Walmdach.",
    rolle: "dorfbau",
    gegenden: ["Lombardei"],
    zonen: ["dorf_kern", "dorf_rand", "weiler", "industrie_leicht"],
    hoch: 0.748,
    farben: LOMBARDEI_FARBEN,
    formen: [
      traufhaus(0, 13, [
        sockel(0.3),
        geschoss(4.4, "backstein", fenster(5, 1.25, 2.2, "rund", GEWAENDE), achstuer(2, 1.2, 2.6, "rundtuer")),
        dach("sattel", 2.4, COPPO_DACH, { ueber: 0.8 }),
        zier("band", { v: 3.7, h: 0.3 }),
        zier("dachreiter", {
          u: 6.5,
          w: 1.4,
          h: 1.8,
          helm: "sattel",
          helmH: 0.9,
          helmFarbe: "coppo",
          stoff: "backstein",
        }),
      ]),
      [
        schlot(2, 0.9, 11),
        traufhaus(0, 8, [
          sockel(0.3),
          geschoss(4.2, "backstein", fenster([1.1, 7], 1.1, 2.2, "rund", GEWAENDE), tor(2.4, 3.2, 3.9)),
          dach("sattel", 2.2, COPPO_DACH, { ueber: 0.8 }),
        ]),
        traufhaus(8, 6, [
          sockel(0.3),
          geschoss(3, "putz", fenster(2, 1, 1.6, PERSIANE), achstuer(1, 1, 2.2)),
          geschoss(2.8, "putz", fenster(2, 1, 1.5, PERSIANE)),
          dach("sattel", 2, COPPO_DACH, { ueber: 0.8 }),
        ]),
      ],
      traufhaus(0, 15, [
        geschoss(2.2, "backstein", fenster(6, 0.6, 0.8, "luke"), tuer(7, 1, 2)),
        geschoss(3.4, "putz", fenster(6, 1.1, 1.8, "palazzo", PERSIANE, { verdachung: "gerade" }), GESIMS),
        dach("walm", 2.6, COPPO_DACH, { ueber: 0.8 }),
        zier("treppe", { u: 6.3, w: 2.4, h: 0.5 }),
      ]),
    ],
  },
  {
    name: "lombardische_wassermuehle",
    titel: "Mühle an der Roggia",
    vorbild: "Mühle mit unterschlächtigen Rädern am Kanal.",
    varianten:
      "Traufständig, aus Backstein, mit Wasserrad; traufständig, verputzt, mit Wasserrad; traufständig, aus Backstein, mit Wasserrad.",
    rolle: "ufer",
    gegenden: ["Lombardei"],
    zonen: ["ufer", "feld_offen", "feld_hecken", "dorf_rand", "weiler"],
    hoch: 0.561,
    farben: { ...LOMBARDEI_FARBEN, holz: ["#5d4630", "#4e3c2a"] },
    formen: [
      [
        traufhaus(0, 11, [
          sockel(0.3),
          geschoss(3.4, "backstein", fenster(3, 1.1, 1.8, PERSIANE), achstuer(1, 1.2, 2.6)),
          geschoss(3, "backstein", fenster(3, 1, 1.6, PERSIANE)),
          dach("sattel", 2.2, COPPO_DACH, { ueber: 0.8 }),
        ]),
        teil("wasserrad", 11.2, 3.8),
        teil("wasserrad", 14.8, 3.8),
      ],
      [
        traufhaus(0, 13, [
          sockel(0.3),
          geschoss(3.4, "putz", fenster(4, 1.1, 1.8, PERSIANE), achstuer(1, 1.2, 2.6)),
          geschoss(3, "putz", fenster(4, 1, 1.6, PERSIANE)),
          geschoss(2.4, "putz", fenster(4, 1, 1.3, PERSIANE)),
          dach("sattel", 2.2, COPPO_DACH, { ueber: 0.8 }),
        ]),
        teil("wasserrad", 13.2, 4.4),
      ],
      [
        traufhaus(0, 9, [
          sockel(0.3),
          geschoss(3.6, "backstein", tor(2.9, 3.2, 3.3)),
          geschoss(3, "backstein", fenster(3, 0.6, 0.8, "luke")),
          dach("sattel", 2.2, COPPO_DACH, { ueber: 0.8 }),
        ]),
        giebelhaus(9, 7, [
          sockel(0.3),
          geschoss(3.4, "putz", fenster(2, 1.1, 1.8, PERSIANE), achstuer(1, 1.2, 2.6)),
          geschoss(3, "putz", fenster(2, 1, 1.6, PERSIANE)),
          dach("sattel", 2.4, COPPO_DACH),
          giebel("putz", reihe(1, 0.7, 0.9)),
        ]),
        teil("wasserrad", 16, 4),
      ],
    ],
  },
]);
