/*
 * Defines templates for a forest inn and a border customs house and turns them into building types
 * with one baueBautypen call at module load. Each entry offers three shapes, given either as one
 * house or as an array of adjoining parts such as houses, an open shed or a fence. The helpers
 * only describe geometry and materials; the entry adds the role, regions, zones, weight and
 * palette. Start and width of each part are written by hand, so the layout holds together just as
 * long as these numbers agree.
 */
import { baueBautypen } from "../../../zeichnen/teile/vorlage.ts";
import {
  achstuer,
  dach,
  fachwerk,
  fenster,
  GEWAENDE,
  geschoss,
  giebel,
  giebelhaus,
  LAEDEN,
  reihe,
  sockel,
  teil,
  traufhaus,
  tuer,
  zier,
} from "../../katalog/kurzformen.ts";
import { REICHSLAENDER } from "../../katalog/listen.ts";
import { DORFGEWERBE_FARBEN, FELDRAND_ZONEN } from "./bauweise.ts";

/**
 * An open shed is a plain teil whose roof is merged in by spreading the result of dach into its
 * options, whereas a house receives dach as an element of its list. The spread stands last, so a
 * key it shared with the literal before it would take the roof's value; keep h and the roof keys
 * distinct when adding options. The shed starts where the house ends: 0 + 10 = 10, then 7 more,
 * making 17 for both sheds here.
 */
export const WALD_UND_GRENZE = baueBautypen([
  {
    name: "waldgaststaette",
    titel: "Waldgaststätte mit Kaffeegarten",
    vorbild: "Ausflugsziel im Wald, wo Familien Kaffee kochen.",
    varianten:
      "Traufständig, in Fachwerk, mit offenem Schuppen; giebelständig, aus Brettern, mit Laube; traufständig, verputzt, mit Anbau.",
    rolle: "dorfbau",
    gegenden: REICHSLAENDER,
    zonen: ["waldrand", "wald_licht", "feld_hecken", "dorf_rand"],
    gewicht: 0.15,
    hoch: 0.68,
    farben: DORFGEWERBE_FARBEN,
    formen: [
      [
        traufhaus(0, 10, [
          sockel(0.5, "bruchstein"),
          geschoss(3.2, fachwerk("kreuz"), fenster(4, 0.9, 1.4), achstuer(1, 1, 2.2)),
          geschoss(2.7, fachwerk("kreuz"), fenster(4, 0.9, 1.2)),
          dach("krueppel", 4.6, "biber"),
          zier("schild", { u: 4.5, v: 3.4 }),
        ]),
        teil("offen", 10, 7, { h: 2.8, ...dach("sattel", 1, "pappe") }),
      ],
      giebelhaus(0, 13, [
        sockel(0.5),
        geschoss(3.2, "bretter", fenster(4, 1, 1.7), achstuer(1, 1, 2.2)),
        geschoss(2.8, "bretter", fenster(4, 1, 1.5)),
        dach("sattel", 3.2, "schindel"),
        giebel("bretter", reihe(3, 0.7, 0.9)),
        zier("laube", { v: 3.2, h: 0.9, ausgesaegt: true }),
      ]),
      [
        traufhaus(0, 6, [
          sockel(0.5),
          geschoss(3, "bretter", fenster(4, 1.1, 1.5)),
          dach("sattel", 1, "pappe", { kamine: [] }),
        ]),
        traufhaus(6, 9, [
          sockel(0.5),
          geschoss(3.2, "putz", fenster(4, 1, 1.7, LAEDEN), achstuer(1, 1, 2.2)),
          dach("sattel", 4.6, "biber", { gauben: [3, 6], gaubeArt: "schlepp" }),
          zier("schild", { u: 4.1, v: 3.4 }),
        ]),
      ],
    ],
  },
  {
    name: "zollhaus_grenze",
    titel: "Zollhaus an der Landesgrenze",
    vorbild: "Nebenzollamt an der Landstraße.",
    varianten:
      "Traufständig, verputzt, mit offenem Schuppen; traufständig, aus Backstein, mit Zwerchhaus; traufständig, verputzt, mit Krüppelwalm.",
    rolle: "dorfbau",
    gegenden: REICHSLAENDER,
    zonen: FELDRAND_ZONEN,
    gewicht: 0.04,
    hoch: 0.692,
    farben: DORFGEWERBE_FARBEN,
    formen: [
      [
        traufhaus(0, 10, [
          sockel(0.5),
          geschoss(3.3, "putz", fenster(4, 1, 1.7, LAEDEN), achstuer(1, 1.2, 2.6)),
          geschoss(2.9, "putz", fenster(4, 1, 1.5, LAEDEN)),
          dach("walm", 4, "biber"),
          zier("band", { v: 2.8, h: 0.45, farbe: "tuer" }),
        ]),
        teil("offen", 10, 7, { h: 3.6, ...dach("sattel", 1.4, "pappe") }),
      ],
      traufhaus(0, 13, [
        sockel(0.5),
        geschoss(3.4, "backstein", fenster(5, 1.1, 1.8, "stich", GEWAENDE), achstuer(2, 1.2, 2.6)),
        geschoss(3, "backstein", fenster(5, 1, 1.6, "stich", GEWAENDE)),
        dach("sattel", 4, "schiefer"),
        zier("zwerch", { u: 4.7, w: 3.6, h: 2, form: "treppen" }),
        zier("zahnfries", { v: 5.8 }),
      ]),
      [
        giebelhaus(0, 1.6, [geschoss(2.3, "bretter", tuer(0.4, 0.9, 2.1)), dach("sattel", 0.9, "pappe")]),
        teil("zaun", 1.6, 2.4, { h: 1.1 }),
        traufhaus(4, 11, [
          sockel(0.5),
          geschoss(3.3, "putz", fenster(5, 1, 1.7, LAEDEN), achstuer(2, 1.2, 2.6)),
          dach("krueppel", 4.8, "biber", { gauben: [5.5], gaubeArt: "schlepp" }),
          zier("band", { v: 2.6, h: 0.3 }),
        ]),
      ],
    ],
  },
]);
