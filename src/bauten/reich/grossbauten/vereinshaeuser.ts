/*
 * Declares two large assembly buildings as plain data and hands them to baueBautypen once, when
 * the module loads. Each entry joins its selection data, such as regions, zones and weight, with
 * three alternative house shapes. A shape starts from a left edge and a width, then lists its
 * parts from the ground up: plinth where there is one, storeys, roof, and last the gable and
 * ornaments. Positions inside a shape are written out by hand against its width, so a new width
 * means recalculating windows, doors and ornaments together.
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
  tuer,
  zier,
} from "../../katalog/kurzformen.ts";
import { REICHSLAENDER } from "../../katalog/listen.ts";
import { WERKSTEIN } from "../laenderUndFarben.ts";
import { GROSSBAU_FARBEN, GROSSBAU_PUTZFARBEN } from "./bauweise.ts";

/**
 * Windows given as a list are placed by their centre, while tuer takes its left edge. In the 17
 * wide house, 1.3 and 15.7 mirror each other because they add up to 17, and the door at 7.9 with
 * width 1.2 is centred on 7.9 + 0.6 = 8.5. The first argument of achstuer counts window axes from
 * zero, so 2 is the middle of five. The clauses of varianten follow the order of formen, so
 * reordering or replacing a shape means changing that text too. The arcaded lodge leaves its
 * ground storey without windows, since the arcades stand in front of it.
 */
export const VEREINSHAEUSER = baueBautypen([
  {
    name: "gesellenhaus_vereinshaus",
    titel: "Gesellenhaus und Vereinshaus",
    vorbild: "Herberge und Versammlungssaal eines Gesellenvereins.",
    varianten:
      "Traufständig, verputzt; traufständig, aus Backstein, mit Zwerchhaus; giebelständig, verputzt, mit Schweifgiebel.",
    rolle: "grossbau",
    gegenden: REICHSLAENDER,
    zonen: ["stadt_dicht", "stadt_kern", "stadt_rand"],
    gewicht: 0.6,
    hoch: 1.067,
    ohneLaeden: true,
    farben: GROSSBAU_FARBEN,
    formen: [
      traufhaus(0, 17, [
        sockel(0.8),
        geschoss(
          3.8,
          "putz",
          fenster([1.3, 3.8, 6.3, 10.7, 13.2, 15.7], 1.3, 2, "rund", GEWAENDE),
          tuer(7.9, 1.2, 2.6, "rundtuer"),
        ),
        geschoss(5.4, "putz", fenster(6, 1.35, 2.7, "rund", GEWAENDE, SPROSSEN), GURT),
        geschoss(3, "putz", fenster(6, 1.3, 1.6, GEWAENDE), GURT, GESIMS),
        dach("sattel", 3.8, "schiefer"),
        zier("band", { v: 3.7, h: 0.3 }),
      ]),
      traufhaus(0, 16, [
        sockel(0.8),
        geschoss(3.8, "backstein", fenster(5, 1.3, 2, "spitz", GEWAENDE), achstuer(2, 1.2, 2.6, "rundtuer")),
        geschoss(5.2, "backstein", fenster(5, 1.55, 2.6, "spitz", GEWAENDE, SPROSSEN), GURT),
        dach("sattel", 4.6, "schiefer"),
        zier("zwerch", { u: 5.8, w: 4.5, h: 2.3, form: "treppen", n: 2 }),
        zier("strebe", { u: [0.4, 3.4, 6.5, 9.5, 12.6, 15.6], h: 7.2, farbe: "ziegel" }),
      ]),
      giebelhaus(0, 15, [
        sockel(0.8),
        geschoss(3.8, "putz", fenster([1.7, 5, 10.1, 13.4], 1.3, 2, "rund", GEWAENDE), tuer(6.9, 1.2, 2.6, "rundtuer")),
        geschoss(5, "putz", fenster(4, 1.5, 2.5, "rund", GEWAENDE, SPROSSEN), GURT),
        dach("schweif", 6),
        giebel("putz", reihe(3, 0.7, 0.9, 2.2)),
        zier("band", { v: 3.7, h: 0.3 }),
      ]),
    ],
  },
  {
    name: "logenhaus",
    titel: "Logenhaus",
    vorbild: "Versammlungshaus einer Loge, verschlossen wie ein Tempel.",
    varianten: "Giebelständig, verputzt; traufständig, verputzt, mit Bögen; traufständig, verputzt, mit Säulenvorbau.",
    rolle: "grossbau",
    gegenden: REICHSLAENDER,
    zonen: ["stadt_dicht", "stadt_rand"],
    gewicht: 0.3,
    hoch: 0.73,
    ohneLaeden: true,
    farben: GROSSBAU_PUTZFARBEN,
    formen: [
      giebelhaus(0, 15, [
        sockel(0.8),
        geschoss(4.2, "putz", fenster(3, 1.3, 2.2, GEWAENDE), achstuer(1, 2, 3.4)),
        geschoss(4.6, "putz", fenster(3, 0.6, 0.8, "luke"), GURT),
        dach("sattel", 3.2, "schiefer"),
        giebel("putz", reihe(1, 1, 1, "rundluke")),
        zier("lisenen", { u: [0, 4.8, 9.8, 14.5] }),
        zier("treppe", { u: 5.9, w: 3.2, h: 0.5 }),
      ]),
      traufhaus(0, 16, [
        geschoss(4.2, WERKSTEIN),
        geschoss(5, "putz", fenster(5, 1.5, 2.5, "rund", GEWAENDE, SPROSSEN), GURT, GESIMS),
        dach("flach", 1.3),
        zier("arkaden", { h: 3.7, n: 5, rahmen: "stein" }),
        zier("treppe", { u: 6.8, w: 2.4, h: 0.5 }),
        zier("zahnfries", { v: 8.6, farbe: "stein" }),
      ]),
      traufhaus(0, 18, [
        sockel(0.8),
        geschoss(4.2, "putz", fenster([1.3, 3.9, 6.4, 11.6, 14.2, 16.7], 1.3, 2.2, GEWAENDE), tuer(8, 2, 3.4)),
        geschoss(4, "putz", fenster(6, 1.3, 2.1, GEWAENDE), GURT, GESIMS),
        dach("walm", 3.4, "schiefer"),
        zier("vorlaube", { u: 6.5, w: 5, h: 3.7 }),
        zier("lisenen", { u: [0, 2.8, 5.8, 11.8, 14.8, 17.5] }),
      ]),
    ],
  },
]);
