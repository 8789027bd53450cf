/*
 * Describes large welfare buildings (hospital, almshouse foundation, orphanage, poorhouse,
 * deaconess house) as data that baueBautypen turns into entries when the module loads. Storeys
 * come in two ways: written out one by one with geschoss where they differ, or as a block from
 * grossbauGeschosse where all share height and axes. That block is an array placed unspread in the
 * list of the house, next to single parts such as plinth and roof. The result is exported as
 * ANSTALTEN and joined with the other large buildings in REICH_GROSSBAUTEN.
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
  schlot,
  sockel,
  traufhaus,
  tuer,
  zier,
} from "../../katalog/kurzformen.ts";
import { REICHSLAENDER } from "../../katalog/listen.ts";
import { FACHWERK_FARBEN, GELBER_BACKSTEIN } from "../laenderUndFarben.ts";
import { GROSSBAU_FARBEN, grossbauGeschosse, grossbauTurm, STADTRAND_DICHT_ZONEN } from "./bauweise.ts";

/**
 * Axes count from 0, so achse 4 is the middle of 9. With an even number there is no middle axis:
 * the orphanage 24 wide drops axes 4 and 5 of 10 through ohne and sets the door by its left edge,
 * 11.1 + 1.8 / 2 = 12. Change achsen, ohne and u together, or windows and door collide. A zwerch
 * or treppe is also placed by its left edge (7.9 + 6.2 / 2 = 11 of 22), but a dachreiter by its
 * centre (11 of 22). Grouped parts abut: wall 0 to 5, house 5 to 23, wall 23 to 28.
 */
export const ANSTALTEN = baueBautypen([
  {
    name: "pavillon_krankenhaus",
    titel: "Städtisches Krankenhaus im Pavillonsystem",
    vorbild: "Krankenhaus aus einzelnen, gut gelüfteten Bauten.",
    varianten:
      "Traufständig, aus Backstein, mit Dachreiter; traufständig, aus gelbem Backstein, mit Schlot; traufständig, verputzt, mit Walmdach.",
    rolle: "grossbau",
    gegenden: REICHSLAENDER,
    zonen: ["stadt_rand"],
    gewicht: 0.4,
    hoch: 0.562,
    ohneLaeden: true,
    farben: GROSSBAU_FARBEN,
    formen: [
      [
        traufhaus(0, 11, [
          sockel(0.8),
          geschoss(4.6, "backstein", fenster(5, 1.05, 2.3, "stich", GEWAENDE)),
          dach("sattel", 3, "schiefer"),
          zier("dachreiter", { u: 5.5, w: 6.6, h: 1, helm: "flach", helmH: 0.3 }),
        ]),
        traufhaus(11, 12, [
          sockel(0.8),
          grossbauGeschosse(2, 5, "backstein", {
            h: 4,
            fh: 2.2,
            art: "stich",
            tuer: { achse: 2, w: 1.8, h: 3, art: "rundtuer" },
          }),
          dach("walm", 4, "schiefer"),
          zier("zwerch", { u: 4.3, w: 3.4, h: 2, form: "treppen" }),
        ]),
        traufhaus(23, 11, [
          sockel(0.8),
          geschoss(4.6, "backstein", fenster(5, 1.05, 2.3, "stich", GEWAENDE)),
          dach("sattel", 3, "schiefer"),
          zier("dachreiter", { u: 5.5, w: 6.6, h: 1, helm: "flach", helmH: 0.3 }),
        ]),
      ],
      [
        traufhaus(0, 13, [
          sockel(0.8),
          geschoss(
            4.8,
            GELBER_BACKSTEIN,
            fenster([0.9, 2.6, 4.3, 8.7, 10.4, 12.1], 1.05, 2.4, "stich", GEWAENDE),
            tuer(5.5, 2, 3.4),
          ),
          dach("sattel", 3, "pappe"),
          zier("dachreiter", { u: 6.5, w: 7.8, h: 1, helm: "flach", helmH: 0.3 }),
        ]),
        traufhaus(13, 4, [geschoss(3, GELBER_BACKSTEIN, fenster(2, 1, 1.6, "stich", GEWAENDE)), dach("flach", 0.6)]),
        traufhaus(17, 13, [
          sockel(0.8),
          geschoss(4.8, GELBER_BACKSTEIN, fenster(6, 1.05, 2.4, "stich", GEWAENDE)),
          dach("sattel", 3, "pappe"),
          zier("dachreiter", { u: 6.5, w: 7.8, h: 1, helm: "flach", helmH: 0.3 }),
        ]),
        giebelhaus(30, 5, [
          sockel(0.8),
          geschoss(4.4, GELBER_BACKSTEIN, fenster(2, 1.2, 2.2, "rund", GEWAENDE)),
          dach("sattel", 2.2, "pappe"),
          giebel(GELBER_BACKSTEIN, reihe(1, 0.7, 0.7, "rundluke")),
        ]),
        schlot(35.4, 1.6, 20),
      ],
      [
        traufhaus(0, 20, [
          sockel(0.8),
          grossbauGeschosse(2, 9, "putz", { h: 4, w: 1.2, fh: 2.2, tuer: { achse: 4, w: 1.8, h: 3, art: "rundtuer" } }),
          dach("walm", 4.4, "biber", { gauben: [5, 10, 15], gaubeArt: "schlepp" }),
          zier("treppe", { u: 8.5, w: 3, h: 0.5 }),
        ]),
        traufhaus(20, 12, [
          sockel(0.8),
          geschoss(3.6, "bretter", fenster(8, 1.1, 1.8)),
          dach("sattel", 1.4, "pappe", { kamine: [] }),
        ]),
      ],
    ],
  },
  {
    name: "hospital_stift",
    titel: "Hospital und Stift",
    vorbild: "Alte Stiftung für Arme und Kranke mit eigener Kapelle.",
    varianten:
      "Traufständig, verputzt, mit Dachreiter; traufständig, aus Backstein, mit Anbau; traufständig, in Fachwerk, mit Dachreiter.",
    rolle: "grossbau",
    gegenden: REICHSLAENDER,
    zonen: ["stadt_kern", "stadt_rand"],
    gewicht: 0.5,
    hoch: 0.769,
    farben: { ...GROSSBAU_FARBEN, ...FACHWERK_FARBEN },
    formen: [
      [
        giebelhaus(0, 8, [
          sockel(0.8),
          geschoss(7.4, "putz", fenster(2, 1.7, 3.7, "spitz", GEWAENDE, SPROSSEN)),
          dach("sattel", 6, "biber", { kamine: [] }),
          giebel("putz", reihe(2, 0.7, 0.9, 2.2)),
          zier("dachreiter", { u: 4, w: 1.4, h: 1.8, helm: "spitz", helmH: 3.7 }),
        ]),
        traufhaus(8, 16, [
          sockel(0.8),
          geschoss(3.4, "putz", fenster(7, 1.15, 1.8, GEWAENDE), achstuer(3, 1.2, 2.6)),
          geschoss(3, "putz", fenster(7, 1.15, 1.6, GEWAENDE), GURT, GESIMS),
          dach("sattel", 5.4, "biber", { gauben: [4, 8, 12], gaubeArt: "schlepp" }),
        ]),
      ],
      [
        traufhaus(0, 18, [
          sockel(0.8),
          geschoss(3.6, "backstein", fenster(8, 1.1, 1.9, "spitz", GEWAENDE), tuer(8.4, 1.2, 2.6, "rundtuer")),
          geschoss(3.2, "backstein", fenster(8, 1.1, 1.7, "spitz", GEWAENDE), GURT),
          dach("sattel", 5.6, "hohl"),
          zier("strebe", { u: [0.4, 2.6, 4.7, 6.9, 11.2, 13.3, 15.5, 17.6], h: 5.4, farbe: "ziegel" }),
        ]),
        giebelhaus(18, 8, [
          sockel(0.8),
          geschoss(7.6, "backstein", fenster(1, 1.7, 3.8, "spitz", GEWAENDE, SPROSSEN)),
          dach("treppen", 6.4, { kamine: [] }),
          giebel("backstein", { blenden: 3 }),
        ]),
      ],
      traufhaus(0, 22, [
        sockel(0.8),
        geschoss(3.6, "bruchstein", fenster(10, 1.1, 1.9, GEWAENDE), tuer(10.4, 1.2, 2.6)),
        geschoss(3, fachwerk("kreuz"), fenster(10, 1.1, 1.6)),
        dach("krueppel", 6, "biber", { gauben: [7.3, 14.7], gaubeArt: "schlepp" }),
        zier("dachreiter", { u: 11, w: 1.8, h: 2.2, helm: "zwiebel", helmH: 2.5 }),
      ]),
    ],
  },
  {
    name: "waisenhaus",
    titel: "Waisenhaus",
    vorbild: "Anstalt mit Schlafsälen und Schulzimmern.",
    varianten:
      "Traufständig, aus Backstein, mit Zwerchhaus; traufständig, verputzt, mit Dachreiter; traufständig, aus gelbem Backstein, mit Mauer.",
    rolle: "grossbau",
    gegenden: REICHSLAENDER,
    zonen: ["stadt_rand"],
    gewicht: 0.4,
    hoch: 0.795,
    ohneLaeden: true,
    farben: GROSSBAU_FARBEN,
    formen: [
      traufhaus(0, 22, [
        sockel(0.8),
        grossbauGeschosse(2, 9, "backstein", {
          h: 3.8,
          fh: 2.1,
          art: "stich",
          tuer: { achse: 4, w: 1.8, h: 3, art: "rundtuer" },
        }),
        dach("sattel", 4.6, "schiefer"),
        zier("zwerch", { u: 7.9, w: 6.2, h: 2.3, n: 2 }),
        zier("zahnfries", { v: 7 }),
      ]),
      traufhaus(0, 24, [
        sockel(0.8),
        grossbauGeschosse(3, 10, "putz", {
          h: 3.6,
          fh: 2,
          ohne: [4, 5],
          tuer: { u: 11.1, w: 1.8, h: 3, art: "rundtuer" },
        }),
        dach("walm", 4.4, "biber"),
        zier("dachreiter", { u: 12, w: 1.8, h: 2.2, helm: "spitz", helmH: 3.5 }),
        zier("treppe", { u: 10.5, w: 3, h: 0.5 }),
      ]),
      [
        mauer(0, 5, 2.6, "backstein", { deckel: "stein", pfeiler: 3 }),
        traufhaus(5, 18, [
          sockel(0.8),
          grossbauGeschosse(2, 8, GELBER_BACKSTEIN, {
            h: 3.8,
            w: 1.2,
            fh: 2.1,
            art: "stich",
            ohne: [3, 4],
            tuer: { u: 8.1, w: 1.8, h: 3, art: "rundtuer" },
          }),
          dach("sattel", 4.6, "schiefer", { gauben: [4.5, 9, 13.5] }),
        ]),
        mauer(23, 5, 2.6, "backstein", { deckel: "stein", pfeiler: 3 }),
      ],
    ],
  },
  {
    name: "armenhaus_siechenhaus",
    titel: "Armenhaus und Siechenhaus",
    vorbild: "Karges Haus der städtischen Armenpflege.",
    varianten:
      "Traufständig, aus Backstein; traufständig, verputzt, mit Krüppelwalm; giebelständig, aus Backstein, mit Anbau.",
    rolle: "grossbau",
    gegenden: REICHSLAENDER,
    zonen: ["stadt_rand", "dorf_rand"],
    gewicht: 0.4,
    hoch: 0.489,
    farben: GROSSBAU_FARBEN,
    formen: [
      traufhaus(0, 22, [
        sockel(0.8),
        geschoss(3.3, "backstein", fenster(10, 1.1, 1.7, "stich", GEWAENDE), tuer(10.4, 1.2, 2.6)),
        geschoss(3, "backstein", fenster(10, 1.1, 1.6, "stich", GEWAENDE), GURT),
        dach("sattel", 3.8, "hohl"),
      ]),
      traufhaus(0, 18, [
        sockel(0.8),
        geschoss(3.3, "putz", fenster(8, 1.1, 1.7, GEWAENDE), tuer(8.4, 1.2, 2.6)),
        geschoss(3, "putz", fenster(8, 1.1, 1.6, GEWAENDE), GURT, GESIMS),
        dach("krueppel", 4.8, "biber", { gauben: [6, 12], gaubeArt: "schlepp" }),
      ]),
      [
        giebelhaus(0, 9, [
          sockel(0.8),
          geschoss(3.3, "backstein", fenster([0.9, 2.7, 6.3, 8.1], 1.1, 1.7, "stich", GEWAENDE), tuer(3.9, 1.2, 2.6)),
          geschoss(3, "backstein", fenster(4, 1.1, 1.6, "stich", GEWAENDE), GURT),
          dach("sattel", 4.2, "hohl"),
          giebel("backstein", reihe(1, 1.3, 1.3, "rundluke")),
        ]),
        traufhaus(9, 7, [
          sockel(0.8),
          geschoss(3.3, "backstein", fenster(3, 1.15, 1.7, "stich", GEWAENDE)),
          dach("sattel", 2.4, "pappe"),
        ]),
        giebelhaus(16, 9, [
          sockel(0.8),
          geschoss(3.3, "backstein", fenster(4, 1.1, 1.7, "stich", GEWAENDE)),
          geschoss(3, "backstein", fenster(4, 1.1, 1.6, "stich", GEWAENDE), GURT),
          dach("sattel", 4.2, "hohl"),
          giebel("backstein", reihe(1, 1.3, 1.3, "rundluke")),
        ]),
      ],
    ],
  },
  {
    name: "diakonissenhaus",
    titel: "Diakonissenhaus und Schwesternhaus",
    vorbild: "Mutterhaus evangelischer Schwestern mit Kapelle.",
    varianten:
      "Traufständig, aus Backstein, mit Zwerchhaus; traufständig, verputzt, mit Dachreiter; traufständig, aus gelbem Backstein, mit Turm.",
    rolle: "grossbau",
    gegenden: REICHSLAENDER,
    zonen: STADTRAND_DICHT_ZONEN,
    gewicht: 0.4,
    hoch: 0.999,
    ohneLaeden: true,
    kreuz: true,
    farben: GROSSBAU_FARBEN,
    formen: [
      traufhaus(0, 22, [
        sockel(0.8),
        grossbauGeschosse(2, 9, "backstein", {
          h: 3.8,
          fh: 2.1,
          art: "spitz",
          tuer: { achse: 4, w: 1.8, h: 3, art: "rundtuer" },
        }),
        dach("sattel", 5, "schiefer"),
        zier("zwerch", { u: 7.9, w: 6.2, h: 2.5, form: "treppen", n: 2 }),
        zier("dachreiter", { u: 11, w: 1.8, h: 2.2, helm: "spitz", helmH: 3.5 }),
      ]),
      [
        traufhaus(0, 16, [
          sockel(0.8),
          grossbauGeschosse(2, 7, "putz", {
            h: 3.8,
            w: 1.2,
            fh: 2.1,
            tuer: { achse: 3, w: 1.8, h: 3, art: "rundtuer" },
          }),
          dach("sattel", 4.6, "schiefer", { gauben: [5.3, 10.7] }),
        ]),
        giebelhaus(16, 8, [
          sockel(0.8),
          geschoss(8, "putz", fenster(2, 1.7, 4, "spitz", GEWAENDE, SPROSSEN)),
          dach("sattel", 5.6, "schiefer", { kamine: [] }),
          giebel("putz", reihe(2, 0.7, 0.9, 2.2)),
          zier("dachreiter", { u: 4, w: 1.4, h: 1.8, helm: "spitz", helmH: 2.7 }),
        ]),
      ],
      [
        traufhaus(0, 18, [
          sockel(0.8),
          grossbauGeschosse(3, 8, GELBER_BACKSTEIN, {
            h: 3.6,
            w: 1.2,
            fh: 2,
            art: "spitz",
            ohne: [3, 4],
            tuer: { u: 8.1, w: 1.8, h: 3, art: "rundtuer" },
          }),
          dach("sattel", 4.4, "schiefer"),
        ]),
        grossbauTurm(18, 4.4, 16.5, GELBER_BACKSTEIN, "spitz", 6.1),
      ],
    ],
  },
]);
