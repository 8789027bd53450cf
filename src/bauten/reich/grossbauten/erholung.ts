/*
 * Describes buildings for leisure and recovery (park restaurant, bandstand, festival hall,
 * sanatorium) as data for a single baueBautypen call on loading. Most shapes are houses put
 * together from storeys, roofs and ornaments, with grossbauTurm and grossbauGeschosse supplying
 * towers and uniform storeys. The bandstand has no closed house: teil builds an open part with a
 * low wall as its content and takes its roof from the spread result of dach. The finished list
 * goes into REICH_GROSSBAUTEN as the last group.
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
  mauer,
  reihe,
  SPROSSEN,
  sockel,
  teil,
  traufhaus,
  tuer,
  zier,
} from "../../katalog/kurzformen.ts";
import { REICHSLAENDER } from "../../katalog/listen.ts";
import { FACHWERK_FARBEN } from "../laenderUndFarben.ts";
import { GROSSBAU_FARBEN, grossbauGeschosse, grossbauTurm } from "./bauweise.ts";

/**
 * Neighbours start where the last part ends: house 0 to 15, tower to 18.6, veranda to 24.6. That
 * tower, 12.5 high, falls just short of the third stock window; the sanatorium's, at 13, gets it.
 * The festival hall passes its own fenster, so the height rule has no effect there. In the
 * bandstand, the wall inside must be as wide as the part, 6.4 in both places, and dach is spread
 * last, so its keys win. A weathervane's v is storey plus roof without plinth: 4.6 + 3.6 = 8.2,
 * and 6 + 5.4 = 11.4 on the festival hall.
 */
export const ERHOLUNG = baueBautypen([
  {
    name: "stadtpark_restaurant",
    titel: "Stadtpark-Restaurant mit Veranda",
    vorbild: "Saal und Veranden mitten im Stadtpark.",
    varianten:
      "Traufständig, verputzt, mit Zwerchhaus; traufständig, in Fachwerk, mit Turm; traufständig, verputzt, mit Bögen.",
    rolle: "grossbau",
    gegenden: REICHSLAENDER,
    zonen: ["stadt_rand", "ufer"],
    gewicht: 0.4,
    hoch: 0.649,
    ohneLaeden: true,
    farben: { ...GROSSBAU_FARBEN, ...FACHWERK_FARBEN },
    formen: [
      [
        traufhaus(0, 6, [
          sockel(0.8),
          geschoss(3.4, "bretter", fenster(4, 1.1, 1.7)),
          dach("sattel", 1.2, "pappe", { kamine: [] }),
        ]),
        traufhaus(6, 12, [
          sockel(0.8),
          geschoss(5.8, "putz", fenster(5, 1.15, 2.9, "rund", GEWAENDE, SPROSSEN), achstuer(2, 2, 3.4, "rundtuer")),
          dach("walm", 3.6, "schiefer", { kamine: [] }),
          zier("zwerch", { u: 4.3, w: 3.4, h: 1.8, steil: 0.36 }),
          zier("treppe", { u: 4.4, w: 3.2, h: 0.5 }),
        ]),
        traufhaus(18, 6, [
          sockel(0.8),
          geschoss(3.4, "bretter", fenster(4, 1.1, 1.7)),
          dach("sattel", 1.2, "pappe", { kamine: [] }),
        ]),
      ],
      [
        traufhaus(0, 15, [
          sockel(0.8),
          geschoss(
            3.8,
            "backstein",
            fenster([1.1, 3.3, 5.5, 9.5, 11.7, 13.9], 1.25, 2, "stich", GEWAENDE),
            tuer(6.9, 1.2, 2.6),
          ),
          geschoss(3, fachwerk("kreuz"), fenster(6, 1.25, 1.6)),
          dach("krueppel", 4.8, "biber", { gauben: [7.5], gaubeArt: "schlepp" }),
        ]),
        grossbauTurm(15, 3.6, 12.5, "backstein", "spitz", 4.3),
        traufhaus(18.6, 6, [
          sockel(0.8),
          geschoss(3.2, "bretter", fenster(4, 1.1, 1.6)),
          dach("sattel", 1.2, "pappe", { kamine: [] }),
        ]),
      ],
      [
        traufhaus(0, 9, [
          sockel(0.8),
          geschoss(4.6, "putz", fenster(3, 1.4, 2.3, "rund", GEWAENDE), achstuer(1, 2, 3.4, "rundtuer")),
          dach("zelt", 3.6, "schiefer"),
          zier("wetterfahne", { u: 4.5, v: 8.2 }),
        ]),
        traufhaus(9, 10, [
          geschoss(3.8, "putz"),
          dach("flach", 0.8),
          zier("arkaden", { h: 3.3, n: 3, rahmen: "stein" }),
        ]),
        traufhaus(19, 9, [
          sockel(0.8),
          geschoss(4.6, "putz", fenster(3, 1.4, 2.3, "rund", GEWAENDE)),
          dach("zelt", 3.6, "schiefer"),
          zier("wetterfahne", { u: 4.5, v: 8.2 }),
        ]),
      ],
    ],
  },
  {
    name: "musikpavillon",
    titel: "Musikpavillon",
    vorbild: "Offener Pavillon für die Kurkapelle.",
    varianten: "Unter einem Zeltdach; unter einem Walmdach; unter einem Satteldach.",
    rolle: "nebenbau",
    gegenden: REICHSLAENDER,
    zonen: ["stadt_rand", "ufer", "stadt_dicht"],
    gewicht: 0.5,
    hoch: 0.967,
    farben: { ...GROSSBAU_FARBEN, ...FACHWERK_FARBEN },
    formen: [
      teil("offen", 0, 6.4, {
        h: 4.4,
        inhalt: [mauer(0, 6.4, 1, "bretter", { deckel: "stein" })],
        feld: 1.7,
        innen: "#5c5348",
        ...dach("zelt", 2.8, "blech"),
      }),
      teil("offen", 0, 7.6, {
        h: 4.6,
        inhalt: [mauer(0, 7.6, 1, "bretter", { deckel: "stein" })],
        feld: 1.7,
        innen: "#5c5348",
        ...dach("walm", 2.4, "schiefer"),
      }),
      teil("offen", 0, 6.6, {
        h: 4,
        inhalt: [mauer(0, 6.6, 1, "bretter", { deckel: "stein" })],
        feld: 1.7,
        innen: "#5c5348",
        ...dach("sattel", 2, "schiefer"),
      }),
    ],
  },
  {
    name: "schuetzenhalle_festplatz",
    titel: "Schützenhalle am Festplatz",
    vorbild: "Festhalle für das Schützenfest.",
    varianten:
      "Traufständig, in Fachwerk, mit Turm; giebelständig, aus Backstein; traufständig, aus Brettern, mit Dachreiter.",
    rolle: "grossbau",
    gegenden: REICHSLAENDER,
    zonen: ["stadt_rand", "dorf_rand"],
    gewicht: 0.5,
    hoch: 0.609,
    farben: { ...GROSSBAU_FARBEN, ...FACHWERK_FARBEN },
    formen: [
      [
        traufhaus(0, 11, [
          sockel(0.8, "bruchstein"),
          geschoss(5.4, fachwerk("kreuz"), fenster(4, 1.3, 2.7)),
          dach("sattel", 3.4, "pappe", { kamine: [] }),
        ]),
        grossbauTurm(11, 5, 12, fachwerk("kreuz"), "spitz", 4.9, {
          fenster: [
            { v: 0, w: 1.5, h: 3.2, art: "rundtuer" },
            { v: 5.4, w: 1.2, h: 1.8, art: "rund" },
          ],
        }),
        traufhaus(16, 11, [
          sockel(0.8, "bruchstein"),
          geschoss(5.4, fachwerk("kreuz"), fenster(4, 1.3, 2.7)),
          dach("sattel", 3.4, "pappe", { kamine: [] }),
        ]),
      ],
      giebelhaus(0, 20, [
        sockel(0.8),
        geschoss(
          6,
          "backstein",
          fenster([2.2, 6.5, 13.5, 17.8], 1.7, 3, "rund", GEWAENDE, SPROSSEN),
          tuer(9, 2, 3.4, "rundtuer"),
        ),
        dach("sattel", 5.4, "pappe", { kamine: [] }),
        giebel("backstein", reihe(3, 0.7, 0.9, 2.2)),
        zier("strebe", { u: [0.4, 19.6], h: 4.8, farbe: "ziegel" }),
        zier("wetterfahne", { u: 10, v: 11.4 }),
      ]),
      [
        traufhaus(0, 9, [
          sockel(0.8),
          geschoss(3.4, "putz", fenster([0.9, 2.7, 6.3, 8.1], 1.1, 1.8, GEWAENDE), tuer(3.9, 1.2, 2.6)),
          geschoss(3, "putz", fenster(4, 1.1, 1.6, GEWAENDE), GURT, GESIMS),
          dach("sattel", 4.2, "biber"),
          zier("schild", { u: 5.3, v: 3.6 }),
        ]),
        traufhaus(9, 21, [
          sockel(0.8),
          geschoss(5.6, "bretter", fenster(8, 1.25, 2.8)),
          dach("sattel", 3.4, "pappe", { kamine: [] }),
          zier("dachreiter", { u: 10.5, w: 12.6, h: 1, helm: "flach", helmH: 0.3 }),
        ]),
      ],
    ],
  },
  {
    name: "lungenheilstaette",
    titel: "Sanatorium und Lungenheilstätte",
    vorbild: "Heilstätte im Wald mit Liegehallen nach Süden.",
    varianten:
      "Traufständig, verputzt, mit Bögen; traufständig, in Fachwerk, mit Turm; traufständig, aus Backstein, mit Bögen.",
    rolle: "grossbau",
    gegenden: REICHSLAENDER,
    zonen: ["stadt_rand", "waldrand", "dorf_rand"],
    gewicht: 0.3,
    hoch: 0.572,
    farben: { ...GROSSBAU_FARBEN, ...FACHWERK_FARBEN },
    formen: [
      [
        traufhaus(0, 11, [
          geschoss(3.6, "putz"),
          geschoss(3.4, "putz", GURT, GESIMS),
          dach("sattel", 3, "biber"),
          zier("arkaden", { h: 3, n: 4, flach: true, gelaender: true }),
          zier("arkaden", { h: 2.8, n: 4, v: 3.8, flach: true, gelaender: true }),
        ]),
        traufhaus(11, 12, [
          sockel(0.8),
          grossbauGeschosse(3, 5, "putz", { h: 3.6, fh: 2, tuer: { achse: 2, w: 1.8, h: 3, art: "rundtuer" } }),
          dach("walm", 4.4, "biber"),
          zier("zwerch", { u: 4.3, w: 3.4, h: 2.2 }),
        ]),
        traufhaus(23, 11, [
          geschoss(3.6, "putz"),
          geschoss(3.4, "putz", GURT, GESIMS),
          dach("sattel", 3, "biber"),
          zier("arkaden", { h: 3, n: 4, flach: true, gelaender: true }),
          zier("arkaden", { h: 2.8, n: 4, v: 3.8, flach: true, gelaender: true }),
        ]),
      ],
      [
        traufhaus(0, 22, [
          sockel(0.8),
          geschoss(3.6, "backstein", fenster(9, 1.2, 1.9, "stich", GEWAENDE), achstuer(4, 1.2, 2.6)),
          geschoss(3.2, fachwerk("streben"), fenster(9, 1.2, 1.7)),
          dach("sattel", 4.6, "biber", { gauben: [3.7, 18.3], gaubeArt: "schlepp" }),
          zier("zwerch", { u: 7.9, w: 6.2, h: 2.3, n: 2 }),
          zier("laube", { v: 3.6, h: 0.9, ausgesaegt: true }),
        ]),
        grossbauTurm(22, 4, 13, "backstein", "spitz", 5),
        traufhaus(26, 8, [
          sockel(0.8),
          geschoss(3.4, "bretter", fenster(5, 1.15, 1.7)),
          dach("sattel", 1.2, "pappe", { kamine: [] }),
        ]),
      ],
      traufhaus(0, 32, [
        geschoss(3.6, "backstein"),
        geschoss(3.4, "backstein", fenster(14, 1.15, 1.8, "stich", GEWAENDE), GURT),
        geschoss(3.2, "backstein", fenster(14, 1.15, 1.7, "stich", GEWAENDE), GURT),
        dach("walm", 4.4, "schiefer"),
        zier("arkaden", { h: 3.1, n: 10, rahmen: "stein" }),
        zier("zwerch", { u: 12.8, w: 6.4, h: 2.2, form: "treppen", n: 2 }),
      ]),
    ],
  },
]);
