/*
 * Lays out three kinds of larger school as data and turns them into building types with one
 * baueBautypen call at module load. Regular fronts go through grossbauGeschosse, where storey
 * count, bay count, wall and door are given once for the whole block; fronts whose floors differ
 * in height or wall list each geschoss on its own. Wings and annexes are separate houses with
 * their own start, width and roof. Doors, gables and stairs repeat the same centre line in
 * different notations, so they have to be moved together.
 */
import { baueBautypen } from "../../../zeichnen/teile/vorlage.ts";
import {
  achstuer,
  dach,
  fenster,
  GESIMS,
  GEWAENDE,
  GURT,
  geschoss,
  giebel,
  giebelhaus,
  reihe,
  SPROSSEN,
  sockel,
  traufhaus,
  zier,
} from "../../katalog/kurzformen.ts";
import { REICHSLAENDER } from "../../katalog/listen.ts";
import { GELBER_BACKSTEIN } from "../laenderUndFarben.ts";
import { GROSSBAU_FARBEN, grossbauGeschosse, STADTGEBIET_ZONEN, STADTRAND_DICHT_ZONEN } from "./bauweise.ts";

/**
 * The parity of the bay count decides how the entrance is written. With an odd count a middle bay
 * exists and the door names it: 11 bays are numbered 0 to 10, so achse: 5 is the centre. With an
 * even count the centre falls between two bays, so both are listed in ohne and the door gets a
 * left edge instead. For 10 bays on a width of 24 that means ohne: [4, 5] and u: 11.1 with w: 1.8,
 * since 11.1 + 0.9 = 12. Changing the count by one means switching to the other notation.
 */
export const SCHULEN = baueBautypen([
  {
    name: "volksschule_stadt",
    titel: "Volksschule der Stadt",
    vorbild: "Großes Schulhaus einer wachsenden Stadt.",
    varianten:
      "Traufständig, aus Backstein, mit Zwerchhaus; traufständig, verputzt, mit Anbau; traufständig, aus gelbem Backstein, mit Dachreiter.",
    rolle: "grossbau",
    gegenden: REICHSLAENDER,
    zonen: STADTRAND_DICHT_ZONEN,
    gewicht: 0.8,
    hoch: 0.867,
    ohneLaeden: true,
    farben: GROSSBAU_FARBEN,
    formen: [
      traufhaus(0, 26, [
        sockel(0.8),
        grossbauGeschosse(3, 11, "backstein", {
          h: 4,
          w: 1.2,
          fh: 2.2,
          art: "stich",
          tuer: { achse: 5, w: 1.8, h: 3, art: "rundtuer" },
        }),
        dach("sattel", 4.6, "schiefer"),
        zier("zwerch", { u: 9.8, w: 6.4, h: 2.3, form: "treppen", n: 2 }),
        zier("zahnfries", { v: 11.4 }),
      ]),
      [
        giebelhaus(0, 5, [
          sockel(0.8),
          grossbauGeschosse(3, 2, "putz", { h: 4, fh: 2.2 }),
          dach("sattel", 3, "schiefer"),
          giebel("putz", reihe(1, 0.7, 0.7, "rundluke")),
        ]),
        traufhaus(5, 18, [
          sockel(0.8),
          grossbauGeschosse(3, 8, "putz", {
            h: 4,
            w: 1.2,
            fh: 2.2,
            ohne: [3, 4],
            tuer: { u: 8.1, w: 1.8, h: 3, art: "rundtuer" },
          }),
          dach("sattel", 4, "schiefer"),
        ]),
        giebelhaus(23, 5, [
          sockel(0.8),
          grossbauGeschosse(3, 2, "putz", { h: 4, fh: 2.2 }),
          dach("sattel", 3, "schiefer"),
          giebel("putz", reihe(1, 0.7, 0.7, "rundluke")),
        ]),
      ],
      traufhaus(0, 24, [
        sockel(0.8),
        grossbauGeschosse(3, 10, GELBER_BACKSTEIN, {
          h: 4,
          fh: 2.2,
          art: "stich",
          ohne: [4, 5],
          tuer: { u: 11.1, w: 1.8, h: 3, art: "rundtuer" },
        }),
        dach("walm", 4.6, "schiefer"),
        zier("dachreiter", { u: 12, w: 1.8, h: 2.2, helm: "spitz", helmH: 4.4 }),
        zier("treppe", { u: 10.5, w: 3, h: 0.5 }),
      ]),
    ],
  },
  {
    name: "realschule_toechterschule",
    titel: "Realschule und höhere Töchterschule",
    vorbild: "Höhere Schule mit der Aula über dem Eingang.",
    varianten:
      "Traufständig, verputzt, mit Zwerchhaus; traufständig, aus Backstein, mit Zwerchhaus; traufständig, verputzt, mit Walmdach.",
    rolle: "grossbau",
    gegenden: REICHSLAENDER,
    zonen: STADTGEBIET_ZONEN,
    gewicht: 0.6,
    hoch: 0.879,
    ohneLaeden: true,
    farben: GROSSBAU_FARBEN,
    formen: [
      traufhaus(0, 22, [
        sockel(0.8),
        grossbauGeschosse(2, 9, "putz", { h: 4.2, fh: 2.3, tuer: { achse: 4, w: 1.8, h: 3, art: "rundtuer" } }),
        dach("walm", 4.6, "schiefer"),
        zier("zwerch", { u: 7.9, w: 6.2, h: 2.3, n: 2, steil: 0.36 }),
        zier("lisenen", { u: [0, 7.1, 14.4, 21.5] }),
        zier("treppe", { u: 9.5, w: 3, h: 0.5 }),
      ]),
      traufhaus(0, 24, [
        sockel(0.8),
        geschoss(4.2, "backstein", fenster(9, 1.3, 2.2, "stich", GEWAENDE), achstuer(4, 2, 3.4)),
        geschoss(4.2, "backstein", fenster(9, 1.3, 2.2, "stich", GEWAENDE), GURT),
        geschoss(3.4, "backstein", fenster(9, 1.3, 1.8, "stich", GEWAENDE), GURT),
        dach("sattel", 4.6, "schiefer"),
        zier("zwerch", { u: 8.8, w: 6.4, h: 4.2, form: "treppen", n: 2 }),
      ]),
      traufhaus(0, 20, [
        sockel(0.8),
        geschoss(4.2, "sandstein", fenster(7, 1.3, 2.2, "rund", GEWAENDE), achstuer(3, 2, 3.4, "rundtuer")),
        geschoss(5, "putz", fenster(7, 1.35, 2.5, "rund", GEWAENDE, SPROSSEN), GURT, GESIMS),
        dach("walm", 4.8, "schiefer", { gauben: [5, 10, 15] }),
        zier("quader"),
        zier("treppe", { u: 8.4, w: 3.2, h: 0.5 }),
      ]),
    ],
  },
  {
    name: "lehrerseminar",
    titel: "Lehrerseminar",
    vorbild: "Internat und Übungsschule für angehende Volksschullehrer.",
    varianten:
      "Traufständig, aus Backstein, mit Zwerchhaus; traufständig, verputzt, mit Zwerchhaus; traufständig, aus gelbem Backstein, mit Anbau.",
    rolle: "grossbau",
    gegenden: REICHSLAENDER,
    zonen: ["stadt_rand"],
    gewicht: 0.3,
    hoch: 0.661,
    ohneLaeden: true,
    farben: GROSSBAU_FARBEN,
    formen: [
      [
        giebelhaus(0, 6, [
          sockel(0.8),
          grossbauGeschosse(2, 2, "backstein", { h: 4.4, fh: 2.4, art: "stich" }),
          dach("sattel", 3.4, "schiefer"),
          giebel("backstein", reihe(1, 0.8, 0.8, "rundluke")),
        ]),
        traufhaus(6, 22, [
          sockel(0.8),
          grossbauGeschosse(2, 7, "backstein", {
            h: 4.4,
            fh: 2.4,
            art: "stich",
            tuer: { achse: 3, w: 1.8, h: 3, art: "rundtuer" },
          }),
          dach("sattel", 4.4, "schiefer"),
          zier("zwerch", { u: 7.9, w: 6.2, h: 2.2, form: "treppen", n: 2 }),
        ]),
        giebelhaus(28, 6, [
          sockel(0.8),
          grossbauGeschosse(2, 2, "backstein", { h: 4.4, fh: 2.4, art: "stich" }),
          dach("sattel", 3.4, "schiefer"),
          giebel("backstein", reihe(1, 0.8, 0.8, "rundluke")),
        ]),
      ],
      traufhaus(0, 32, [
        sockel(0.8),
        grossbauGeschosse(3, 11, "putz", {
          h: 3.9,
          verdachung: "bogen",
          tuer: { achse: 5, w: 1.8, h: 3, art: "rundtuer" },
        }),
        dach("walm", 4.8, "schiefer"),
        zier("zwerch", { u: 12.8, w: 6.4, h: 2.4, form: "schweif", n: 2 }),
        zier("dachreiter", { u: 16, w: 1.8, h: 2.2, helm: "zwiebel", helmH: 4 }),
        zier("lisenen", { u: [0, 11.4, 20.1, 31.5] }),
      ]),
      [
        traufhaus(0, 24, [
          sockel(0.8),
          grossbauGeschosse(3, 10, GELBER_BACKSTEIN, {
            h: 3.9,
            fh: 2.1,
            art: "stich",
            ohne: [4, 5],
            tuer: { u: 11.1, w: 1.8, h: 3, art: "rundtuer" },
          }),
          dach("sattel", 4.4, "schiefer"),
        ]),
        traufhaus(24, 12, [
          sockel(0.8),
          geschoss(6.4, GELBER_BACKSTEIN, fenster(5, 1.15, 3.2, "rund", GEWAENDE, SPROSSEN)),
          dach("sattel", 3, "pappe", { kamine: [] }),
        ]),
      ],
    ],
  },
]);
