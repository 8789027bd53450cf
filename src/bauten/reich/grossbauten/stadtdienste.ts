/*
 * Collects working buildings of a town, from slaughterhouse and fire station to customs house and
 * tram depot, and has baueBautypen turn them into types when the module loads. A form here is
 * often a row of different volumes: halls, office houses, towers and chimneys that share one
 * horizontal axis and follow one another by start and width. Gates set the rhythm of the halls,
 * and windows, pilasters and roof ornaments are arranged around them. Walls of yellow brick use
 * the imported GELBER_BACKSTEIN in place of a material name, so its definition stays in one place.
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
  OFFEN,
  reihe,
  SPROSSEN,
  schlot,
  sockel,
  tor,
  traufhaus,
  tuer,
  zier,
} from "../../katalog/kurzformen.ts";
import { INNENSTADT_ZONEN, REICHSLAENDER } from "../../katalog/listen.ts";
import { GELBER_BACKSTEIN, ZIEGELBAU_FARBEN } from "../laenderUndFarben.ts";
import { GROSSBAU_FARBEN, grossbauGeschosse, grossbauTurm, STADTRAND_GEWERBE_ZONEN } from "./bauweise.ts";

/**
 * Towers and chimneys take part in the same row as the houses. In the first schlachthof the houses
 * end at 24, the tower is 5 wide and ends at 29, and the chimney starts at 30, which leaves a gap
 * of 1. In the third feuerwache the tower comes first, so the house starts at 4.6, exactly the
 * width of the tower; changing one number without the other would make them overlap or drift
 * apart. The other chimneys also keep a small distance: 30.6 after a house ending at 30, and 27.6
 * after one ending at 27.
 */
export const STADTDIENSTE = baueBautypen([
  {
    name: "staedtischer_schlachthof",
    titel: "Städtischer Schlachthof mit Viehhof",
    vorbild: "Schlachthallen, Kühlhaus und Wasserturm der Stadt.",
    varianten:
      "Traufständig, aus Backstein, mit Turm; giebelständig, aus Backstein, mit Anbau; traufständig, aus gelbem Backstein, mit Schlot.",
    rolle: "fabrik",
    gegenden: REICHSLAENDER,
    zonen: ["stadt_rand", "industrie_leicht", "industrie_schwer"],
    gewicht: 0.6,
    hoch: 0.758,
    farben: ZIEGELBAU_FARBEN,
    formen: [
      [
        traufhaus(0, 14, [
          sockel(0.3),
          geschoss(5.4, "backstein", fenster(5, 1.35, 2.7, "stich", GEWAENDE), tor(5.6, 2.8, 4.3)),
          dach("sattel", 3.4, "pappe"),
          zier("dachreiter", { u: 7, w: 8.4, h: 1, helm: "flach", helmH: 0.3 }),
          zier("zahnfries", { v: 4.8 }),
        ]),
        giebelhaus(14, 10, [
          sockel(0.3),
          geschoss(6.4, "backstein", fenster(3, 1.6, 3.2, "rund", GEWAENDE, SPROSSEN), tor(3.6, 2.8, 4.3)),
          dach("sattel", 3.6, "pappe"),
          giebel("backstein", reihe(1, 1.1, 1.1, "rundluke")),
        ]),
        grossbauTurm(24, 5, 15, "backstein", "zelt", 3.8),
        schlot(30, 2, 26),
      ],
      [
        giebelhaus(0, 13, [
          sockel(0.3),
          geschoss(5.6, "backstein", fenster(4, 1.55, 2.8, "stich", GEWAENDE), tor(3.5, 2.8, 4.3)),
          dach("sattel", 3.6, "pappe"),
          giebel("backstein", reihe(1, 1.1, 1.1, "rundluke")),
        ]),
        traufhaus(13, 9, [
          sockel(0.3),
          geschoss(3.4, "backstein", fenster(4, 1.1, 1.8, "stich", GEWAENDE), achstuer(1, 1.2, 2.6)),
          geschoss(3, "backstein", fenster(4, 1.1, 1.6, "stich", GEWAENDE)),
          dach("walm", 3.4, "schiefer"),
        ]),
        giebelhaus(22, 13, [
          sockel(0.3),
          geschoss(5.6, "backstein", fenster(4, 1.55, 2.8, "stich", GEWAENDE), tor(3.5, 2.8, 4.3)),
          dach("sattel", 3.6, "pappe"),
          giebel("backstein", reihe(1, 1.1, 1.1, "rundluke")),
        ]),
      ],
      [
        traufhaus(0, 22, [
          sockel(0.3),
          geschoss(5.6, GELBER_BACKSTEIN, fenster(8, 1.3, 2.8, "stich", GEWAENDE), tor(8.2, 2.8, 4.3)),
          dach("sattel", 3.6, "pappe"),
          zier("dachreiter", { u: 11, w: 13.2, h: 1, helm: "flach", helmH: 0.3 }),
          zier("lisenen", { u: [0, 2.5, 5.3, 13.5, 16.3, 19, 21.5], farbe: "ziegel" }),
        ]),
        giebelhaus(22, 8, [
          sockel(0.3),
          geschoss(6, GELBER_BACKSTEIN, fenster([0.95, 7.05], 1.1, 3, "rund", GEWAENDE, SPROSSEN), tor(1.9, 4.2, 4.3)),
          dach("sattel", 2.8, "pappe"),
          giebel(GELBER_BACKSTEIN, reihe(1, 0.8, 0.8, "rundluke")),
        ]),
        schlot(30.6, 2, 24),
      ],
    ],
  },
  {
    name: "feuerwache_stadt",
    titel: "Feuerwache der Stadt",
    vorbild: "Wache der Berufsfeuerwehr mit Ausfahrten und Schlauchturm.",
    varianten:
      "Traufständig, aus Backstein, mit Turm; traufständig, verputzt, mit Zwerchhaus; traufständig, aus gelbem Backstein, mit Turm.",
    rolle: "grossbau",
    gegenden: REICHSLAENDER,
    zonen: ["stadt_dicht", "stadt_rand"],
    gewicht: 0.5,
    hoch: 1.345,
    ohneLaeden: true,
    farben: GROSSBAU_FARBEN,
    formen: [
      [
        traufhaus(0, 16, [
          sockel(0.8),
          geschoss(4.6, "backstein", tor([0.7, 6, 11.3], 4, 4.3, "korbtor")),
          geschoss(3.6, "backstein", fenster(8, 1, 1.9, "stich", GEWAENDE), GURT),
          dach("sattel", 4, "schiefer"),
          zier("zahnfries", { v: 7.6 }),
        ]),
        grossbauTurm(16, 4.4, 19, "backstein", "zelt", 3.3, { schall: 2 }),
      ],
      traufhaus(0, 19, [
        sockel(0.8),
        geschoss(4.6, "putz", tor([1.1, 7.4, 13.7], 4.2, 4.3, "korbtor")),
        geschoss(3.6, "putz", fenster(9, 1.05, 1.9, GEWAENDE), GURT, GESIMS),
        dach("walm", 4.4, "biber"),
        zier("zwerch", { u: 6.9, w: 5.3, h: 2.2, form: "schweif", n: 2 }),
        zier("dachreiter", { u: 9.5, w: 1.4, h: 1.8, helm: "spitz", helmH: 2.7 }),
      ]),
      [
        grossbauTurm(0, 4.6, 21, GELBER_BACKSTEIN, "spitz", 5, { uhr: true, schall: 2 }),
        traufhaus(4.6, 13, [
          sockel(0.8),
          geschoss(4.6, GELBER_BACKSTEIN, tor([0.6, 4.9, 9.2], 3.2, 4.3, "korbtor")),
          geschoss(3.6, GELBER_BACKSTEIN, fenster(6, 1.1, 1.9, "stich", GEWAENDE), GURT),
          geschoss(3.2, GELBER_BACKSTEIN, fenster(6, 1.1, 1.7, "stich", GEWAENDE), GURT),
          dach("flach", 1),
        ]),
      ],
    ],
  },
  {
    name: "polizeiwache",
    titel: "Polizeiwache und Stadtwache",
    vorbild: "Kleines Wachlokal.",
    varianten:
      "Traufständig, verputzt, mit Säulenvorbau; traufständig, aus Backstein, mit Zwerchhaus; traufständig, verputzt, mit Mansarddach.",
    rolle: "grossbau",
    gegenden: REICHSLAENDER,
    zonen: INNENSTADT_ZONEN,
    gewicht: 0.5,
    hoch: 0.983,
    ohneLaeden: true,
    farben: GROSSBAU_FARBEN,
    formen: [
      traufhaus(0, 12, [
        sockel(0.8),
        geschoss(4.4, "putz", fenster([2.5, 9.5], 1.3, 2.2, GEWAENDE), tuer(5, 2, 3.4)),
        dach("walm", 3.2, "schiefer"),
        zier("vorlaube", { u: 3.5, w: 5, h: 3.9 }),
        zier("treppe", { u: 4.4, w: 3.2, h: 0.5 }),
      ]),
      traufhaus(0, 11, [
        sockel(0.8),
        geschoss(3.8, "backstein", fenster([1.2, 3.5, 7.6, 9.9], 1.3, 2, "stich", GEWAENDE), tuer(4.9, 1.2, 2.6)),
        geschoss(3.4, "backstein", fenster(4, 1.3, 1.8, "stich", GEWAENDE), GURT),
        dach("sattel", 3.8, "schiefer"),
        zier("zwerch", { u: 4, w: 3.1, h: 1.9, form: "treppen" }),
        zier("schild", { u: 6.3, v: 4 }),
        zier("zahnfries", { v: 6.6 }),
      ]),
      traufhaus(0, 13, [
        sockel(0.8),
        geschoss(3.8, "putz", fenster(5, 1.3, 2, GEWAENDE), achstuer(2, 1.2, 2.6)),
        dach("mansard", 5, "schiefer", { gauben: [3.3, 6.5, 9.8] }),
        zier("lisenen", { u: [0, 2.4, 5, 7.6, 10.2, 12.5] }),
        zier("treppe", { u: 5.3, w: 2.4, h: 0.5 }),
      ]),
    ],
  },
  {
    name: "hauptzollamt",
    titel: "Hauptzollamt und Steueramt",
    vorbild: "Amtshaus mit Niederlage für unverzollte Waren.",
    varianten:
      "Traufständig, aus Backstein, mit Zwerchhaus; traufständig, aus Backstein, mit Zwerchhaus; traufständig, verputzt, mit Zwerchhaus.",
    rolle: "grossbau",
    gegenden: REICHSLAENDER,
    zonen: ["stadt_rand", "stadt_dicht", "stadtufer", "industrie_leicht"],
    gewicht: 0.4,
    hoch: 0.643,
    ohneLaeden: true,
    farben: GROSSBAU_FARBEN,
    formen: [
      [
        traufhaus(0, 12, [
          sockel(0.8),
          grossbauGeschosse(2, 5, "backstein", {
            h: 3.9,
            fh: 2.1,
            art: "stich",
            tuer: { achse: 2, w: 1.8, h: 3, art: "rundtuer" },
          }),
          dach("walm", 4, "schiefer"),
          zier("treppe", { u: 4.5, w: 3, h: 0.5 }),
          zier("zahnfries", { v: 7.2 }),
        ]),
        traufhaus(12, 14, [
          sockel(0.8),
          geschoss(3.6, "backstein", fenster(6, 1.15, 1.9, "stich", GEWAENDE), tor([1.9, 8.9], 3.2, 3.3)),
          geschoss(3, "backstein", fenster(6, 1.15, 1.6, "stich", GEWAENDE), GURT),
          dach("sattel", 3, "pappe"),
          zier("zwerch", { u: 5.1, w: 3.9, h: 1.6, steil: 0.36 }),
        ]),
      ],
      traufhaus(0, 22, [
        sockel(0.8),
        grossbauGeschosse(2, 9, "backstein", {
          h: 4,
          fh: 2.2,
          art: "rund",
          tuer: { achse: 4, w: 1.8, h: 3, art: "rundtuer" },
        }),
        dach("sattel", 4.6, "schiefer"),
        zier("zwerch", { u: 7.9, w: 6.2, h: 3.8, form: "treppen", n: 2 }),
        zier("treppe", { u: 9.5, w: 3, h: 0.5 }),
        zier("quader"),
      ]),
      [
        traufhaus(0, 18, [
          sockel(0.8),
          geschoss(3.8, "putz", fenster(8, 1.1, 2, GEWAENDE), tor([2.9, 11.9], 3.2, 3.5)),
          geschoss(3, "putz", fenster(8, 1.1, 1.6, GEWAENDE), GURT),
          geschoss(2.8, "putz", fenster(8, 1.1, 1.5, GEWAENDE), GURT, GESIMS),
          dach("sattel", 3.6, "biber"),
          zier("zwerch", { u: 6.5, w: 5, h: 1.8, n: 2, steil: 0.36 }),
        ]),
        traufhaus(18, 8, [
          sockel(0.8),
          grossbauGeschosse(2, 3, "putz", { h: 3.6, fh: 2, tuer: { achse: 1, w: 1.8, h: 3, art: "rundtuer" } }),
          dach("walm", 3.6, "biber"),
        ]),
      ],
    ],
  },
  {
    name: "strassenbahndepot",
    titel: "Straßenbahndepot",
    vorbild: "Wagenhalle und Kraftwerk der elektrischen Straßenbahn.",
    varianten:
      "Giebelständig, aus Backstein, mit Anbau; traufständig, aus Backstein, mit Dachreiter; giebelständig, aus gelbem Backstein, mit Schlot.",
    rolle: "fabrik",
    gegenden: REICHSLAENDER,
    zonen: STADTRAND_GEWERBE_ZONEN,
    gewicht: 0.5,
    hoch: 0.953,
    farben: ZIEGELBAU_FARBEN,
    formen: [
      [
        giebelhaus(0, 13, [
          geschoss(5.6, "backstein", tor([1.2, 7.7], 4.2, 4.3, "rundtor", OFFEN)),
          dach("sattel", 3.4, "pappe"),
          giebel("backstein", reihe(1, 1, 1, "rundluke")),
        ]),
        giebelhaus(13, 13, [
          geschoss(5.6, "backstein", tor([1.2, 7.7], 4.2, 4.3, "rundtor")),
          dach("sattel", 3.4, "pappe"),
          giebel("backstein", reihe(1, 1, 1, "rundluke")),
        ]),
      ],
      [
        traufhaus(0, 8, [
          sockel(0.3),
          grossbauGeschosse(2, 3, "backstein", {
            h: 3.6,
            fh: 2,
            art: "stich",
            tuer: { achse: 1, w: 1.8, h: 3, art: "rundtuer" },
          }),
          dach("walm", 3.4, "schiefer"),
        ]),
        traufhaus(8, 22, [
          sockel(0.3),
          geschoss(6, "backstein", fenster(7, 1.5, 3, "stich", GEWAENDE)),
          dach("sattel", 3, "pappe"),
          zier("dachreiter", { u: 11, w: 13.2, h: 1, helm: "flach", helmH: 0.3 }),
          zier("lisenen", { u: [0, 2.9, 6, 9.2, 12.3, 15.5, 18.6, 21.5], farbe: "ziegel" }),
        ]),
      ],
      [
        giebelhaus(0, 18, [
          geschoss(5.6, GELBER_BACKSTEIN, tor([0.9, 6.9, 12.9], 4.2, 4.3, "rundtor", OFFEN)),
          dach("sattel", 4.2, "pappe"),
          giebel(GELBER_BACKSTEIN, reihe(1, 1.3, 1.3, "rundluke")),
        ]),
        traufhaus(18, 9, [
          sockel(0.3),
          geschoss(7, GELBER_BACKSTEIN, fenster(3, 1.45, 3.5, "rund", GEWAENDE, SPROSSEN)),
          dach("sattel", 2.8, "pappe"),
        ]),
        schlot(27.6, 2, 28),
      ],
    ],
  },
]);
