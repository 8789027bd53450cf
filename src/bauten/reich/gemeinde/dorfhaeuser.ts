/*
 * Builds seven village and small-town building types with a single baueBautypen call as the module
 * loads. Unlike the factory lists, these entries state role, regions, zones and colours
 * themselves, so where a type belongs and how it is coloured can be read on the spot. A form is
 * either one house or an array of parts sharing a horizontal axis; the array serves for a porch, a
 * hall or a shed beside the main house. Storeys are listed from the base upwards, followed by the
 * roof and then ornaments such as signs, bands or a bay.
 */
import { baueBautypen } from "../../../zeichnen/teile/vorlage.ts";
import {
  achstuer,
  dach,
  fachwerk,
  fenster,
  GEWAENDE,
  GURT,
  geschoss,
  giebel,
  giebelhaus,
  LAEDEN,
  reihe,
  SPROSSEN,
  sockel,
  tor,
  traufhaus,
  tuer,
  zier,
} from "../../katalog/kurzformen.ts";
import { REICHSLAENDER } from "../../katalog/listen.ts";
import { NORDDEUTSCHE_LAENDER, SUEDDEUTSCHE_LAENDER } from "../laenderUndFarben.ts";
import { FACHWERKPAAR, GEMEINDE_FARBEN, GEMEINDE_PUTZ } from "./bauweise.ts";

/**
 * The toll house porch lies in front of the house, not beside it: it spans 3.5 to 6.5 on a width
 * of 10, and the explicit window list leaves 2.5 to 7.5 free for it. An empty kamine list is not
 * the same as leaving it out; the inn's halls pass it expressly. The shop adds a tuer colour list,
 * which its bands also refer to. Paired worker doors use one tor call with left edges: on 16 with
 * eight axes, 2.5 and 12.5 plus half the width of 1 hit the centres of axes 1 and 6, 3 and 13.
 */
export const DORFHAEUSER = baueBautypen([
  {
    name: "chausseehaus",
    titel: "Chausseehaus",
    vorbild: "Haus des Einnehmers an der Kunststraße.",
    varianten:
      "Traufständig, verputzt, mit Walmdach; traufständig, aus Backstein; traufständig, verputzt, mit Krüppelwalm.",
    rolle: "nebenbau",
    gegenden: NORDDEUTSCHE_LAENDER,
    zonen: ["feld_offen", "feld_hecken", "waldrand", "dorf_rand"],
    gewicht: 0.5,
    hoch: 0.824,
    farben: GEMEINDE_FARBEN,
    formen: [
      [
        traufhaus(0, 10, [
          sockel(0.5),
          geschoss(3, "putz", fenster([1, 2.5, 7.5, 9], 0.9, 1.6, GEWAENDE)),
          dach("walm", 3.6, "biber"),
        ]),
        giebelhaus(3.5, 3, [geschoss(2.8, "putz", tuer(1, 1, 2.2)), dach("sattel", 1.6, "biber")]),
      ],
      traufhaus(0, 9, [
        sockel(0.5),
        geschoss(3, "backstein", fenster(3, 1, 1.6, "stich", GEWAENDE), achstuer(1, 1, 2.2)),
        dach("sattel", 4, "hohl", { kamine: [3] }),
      ]),
      traufhaus(0, 9, [
        sockel(0.5),
        geschoss(3, "putz", fenster(3, 1, 1.6, GEWAENDE), achstuer(1, 1, 2.2)),
        dach("krueppel", 4.2, "biber", { kamine: [4.5] }),
      ]),
    ],
  },
  {
    name: "dorfgasthof_saal",
    titel: "Dorfgasthof mit Tanzsaal",
    vorbild: "Wirtshaus mit angebautem Saal für Tanz und Versammlung.",
    varianten:
      "Traufständig, aus Backstein, mit Anbau; traufständig, verputzt, mit Walmdach; traufständig, in Fachwerk, mit Anbau.",
    rolle: "dorfbau",
    gegenden: REICHSLAENDER,
    zonen: ["dorf_kern", "dorf_rand"],
    gewicht: 0.8,
    hoch: 0.512,
    farben: GEMEINDE_FARBEN,
    formen: [
      [
        traufhaus(0, 11, [
          sockel(0.5),
          geschoss(3.4, "backstein", fenster(4, 1.1, 1.8, "stich", GEWAENDE), achstuer(1, 1.2, 2.6)),
          geschoss(2.8, "backstein", fenster(4, 1, 1.5, "stich", GEWAENDE)),
          dach("sattel", 4.4, "hohl"),
          zier("schild", { u: 4.9, v: 3.6 }),
        ]),
        traufhaus(11, 11, [
          sockel(0.5),
          geschoss(6, "backstein", fenster(4, 1.3, 3, "rund", GEWAENDE, SPROSSEN)),
          dach("sattel", 3.6, "pappe", { kamine: [] }),
        ]),
      ],
      [
        traufhaus(0, 11, [
          sockel(0.5),
          geschoss(3.4, "putz", fenster(4, 1.1, 1.8, LAEDEN), achstuer(1, 1.2, 2.6)),
          geschoss(2.8, "putz", fenster(4, 1, 1.5, LAEDEN)),
          dach("walm", 4.4),
          zier("schild", { u: 4.9, v: 3.6 }),
        ]),
        traufhaus(11, 10, [
          sockel(0.5),
          geschoss(6, "putz", fenster(4, 1.2, 3, "rund", GEWAENDE, SPROSSEN)),
          dach("sattel", 3.4, { kamine: [] }),
        ]),
      ],
      [
        traufhaus(0, 11, [
          sockel(0.5),
          geschoss(3.4, "putz", fenster(4, 1.1, 1.8, LAEDEN), achstuer(1, 1.2, 2.6)),
          geschoss(2.8, fachwerk("streben"), fenster(4, 0.9, 1.3)),
          dach("sattel", 4.6),
          zier("schild", { u: 4.9, v: 3.6 }),
        ]),
        traufhaus(11, 12, [geschoss(2.4, "bretter", fenster(4, 1, 1.3)), dach("sattel", 1.2, "pappe", { kamine: [] })]),
      ],
    ],
  },
  {
    name: "foersterei",
    titel: "Försterei",
    vorbild: "Dienstgehöft des Revierförsters am Waldrand.",
    varianten:
      "Traufständig, aus Backstein, mit Zwerchhaus; giebelständig, in Fachwerk; traufständig, verputzt, mit Krüppelwalm.",
    rolle: "dorfbau",
    gegenden: REICHSLAENDER,
    zonen: ["waldrand", "wald_licht", "wald_dicht", "nadelwald"],
    gewicht: 0.8,
    hoch: 0.908,
    farben: { ...GEMEINDE_FARBEN, ...FACHWERKPAAR },
    formen: [
      traufhaus(0, 12, [
        sockel(0.5),
        geschoss(3.2, "backstein", fenster(4, 1, 1.7, "stich", GEWAENDE), achstuer(1, 1, 2.2)),
        dach("sattel", 5, "hohl"),
        zier("zwerch", { u: 4.3, w: 3.4, h: 2.5 }),
        zier("schild", { u: 5.2, v: 2.9 }),
      ]),
      giebelhaus(0, 10, [
        sockel(0.5, "bruchstein"),
        geschoss(3.2, fachwerk("streben"), fenster(3, 0.9, 1.4), achstuer(1, 1, 2.2)),
        geschoss(2.6, fachwerk("streben"), fenster(3, 0.9, 1.2)),
        dach("sattel", 6, "hohl"),
        giebel(fachwerk("streben"), reihe(2, 0.7, 0.9, 2.2)),
      ]),
      [
        traufhaus(0, 10, [
          sockel(0.5),
          geschoss(3.2, "putz", fenster(3, 1, 1.7, LAEDEN), achstuer(1, 1, 2.2)),
          geschoss(2.8, "putz", fenster(3, 1, 1.5, LAEDEN)),
          dach("krueppel", 4.6),
        ]),
        traufhaus(10, 5, [geschoss(3, "bretter", tor(1.2, 2.6, 2.7)), dach("sattel", 2, "pappe")]),
      ],
    ],
  },
  {
    name: "kolonialwarenladen",
    titel: "Kolonialwarenladen",
    vorbild: "Wohnhaus mit Laden für Kaffee, Zucker und Petroleum.",
    varianten: "Traufständig, aus Backstein; traufständig, verputzt; traufständig, verputzt, mit Erker.",
    rolle: "dorfbau",
    gegenden: REICHSLAENDER,
    zonen: ["dorf_kern", "stadt_kern", "stadt_dicht", "stadt_rand"],
    gewicht: 1,
    hoch: 1.021,
    farben: { ...GEMEINDE_FARBEN, tuer: ["#3f4a3c", "#4e3a2a", "#5a2a22"] },
    formen: [
      traufhaus(0, 12, [
        sockel(0.5),
        geschoss(3.6, "backstein", fenster(4, 2.15, 2, "schau"), achstuer(1, 1.2, 2.6)),
        geschoss(3, "backstein", fenster(4, 1, 1.6, "stich", GEWAENDE)),
        dach("sattel", 4.4, "hohl"),
        zier("band", { v: 3.1, h: 0.45, farbe: "tuer" }),
      ]),
      traufhaus(0, 11, [
        sockel(0.5),
        geschoss(3.6, "putz", fenster(4, 2, 2, "schau"), achstuer(1, 1.2, 2.6)),
        geschoss(3, "putz", fenster(4, 1, 1.6, LAEDEN)),
        dach("sattel", 4.4, "biber"),
        zier("band", { v: 3.1, h: 0.45, farbe: "tuer" }),
      ]),
      traufhaus(0, 12, [
        sockel(0.5),
        geschoss(3.6, "putz", fenster(4, 2.15, 2, "schau"), achstuer(1, 1.2, 2.6)),
        geschoss(3, "putz", fenster(4, 1, 1.6, LAEDEN)),
        dach("sattel", 4.4, "schiefer"),
        zier("erker", { u: 9, w: 2.7, v: 3.8, h: 2.8, stoff: "putz", helm: "spitz", helmH: 4.6 }),
        zier("band", { v: 3.1, h: 0.45, farbe: "tuer" }),
      ]),
    ],
  },
  {
    name: "backstein_pfarrhaus",
    titel: "Evangelisches Pfarrhaus",
    vorbild: "Breit gelagertes Pfarrhaus eines norddeutschen Dorfs.",
    varianten:
      "Traufständig, aus Backstein, mit Zwerchhaus; traufständig, verputzt, mit Krüppelwalm; traufständig, verputzt, mit Mansarddach.",
    rolle: "dorfbau",
    gegenden: NORDDEUTSCHE_LAENDER,
    zonen: ["dorf_kern", "dorf_rand"],
    gewicht: 0.6,
    hoch: 0.665,
    farben: GEMEINDE_FARBEN,
    formen: [
      traufhaus(0, 16, [
        sockel(0.5),
        geschoss(3.4, "backstein", fenster(6, 1.1, 1.8, GEWAENDE), achstuer(2, 1.2, 2.6)),
        dach("sattel", 6, "hohl"),
        zier("zwerch", { u: 5.8, w: 4.5, h: 3, n: 2 }),
      ]),
      traufhaus(0, 15, [
        sockel(0.5),
        geschoss(3.4, "putz", fenster(6, 1.1, 1.8, LAEDEN), achstuer(2, 1.2, 2.6)),
        dach("krueppel", 6, "biber"),
      ]),
      traufhaus(0, 15, [
        sockel(0.5),
        geschoss(3.4, "putz", fenster(5, 1.1, 1.8, LAEDEN), achstuer(2, 1.2, 2.6)),
        dach("mansard", 5.4, { gauben: [3.8, 7.5, 11.3] }),
      ]),
    ],
  },
  {
    name: "fabrikarbeiterhaus",
    titel: "Fabrikarbeiterhaus",
    vorbild: "Schlichtes Wohnhaus, das ein Fabrikant für mehrere Familien baut.",
    varianten:
      "Traufständig, verputzt, mit Krüppelwalm; traufständig, verputzt, mit Zwerchhaus; traufständig, verputzt.",
    rolle: "stadthaus",
    gegenden: SUEDDEUTSCHE_LAENDER,
    zonen: ["stadt_rand", "industrie_leicht", "dorf_rand"],
    gewicht: 1,
    hoch: 0.728,
    farben: { ...GEMEINDE_PUTZ, laden: ["#3f6a4a", "#6d3a2c", "#e6e0d2"] },
    formen: [
      traufhaus(0, 13, [
        sockel(0.5),
        geschoss(3, "putz", fenster(6, 1, 1.6, LAEDEN), tor([2.8, 9.3], 1, 2.2, "tuer")),
        geschoss(2.8, "putz", fenster(6, 1, 1.5, LAEDEN), GURT),
        dach("krueppel", 4.6, "biber"),
      ]),
      traufhaus(0, 14, [
        sockel(0.5),
        geschoss(3, "putz", fenster(4, 1, 1.6, LAEDEN), achstuer(1, 1, 2.2)),
        dach("sattel", 4.6, "biber"),
        zier("zwerch", { u: 5.1, w: 3.9, h: 2.3 }),
      ]),
      traufhaus(0, 16, [
        sockel(0.5),
        geschoss(3, "putz", fenster(8, 1, 1.6, GEWAENDE), tor([2.5, 12.5], 1, 2.2, "tuer")),
        geschoss(2.8, "putz", fenster(8, 1, 1.5, GEWAENDE), GURT),
        dach("sattel", 4.4, "biber"),
      ]),
    ],
  },
]);
