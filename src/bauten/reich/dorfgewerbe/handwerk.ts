/*
 * Describes village workshops as plain data and turns them into building types once, when the
 * module loads. Small helpers each yield one piece, such as a plinth, a storey or a roof; houses
 * collect these pieces, and a form is either one house or a list of parts side by side. The
 * finished descriptions pass through baueBautypen, and the result is spread into
 * REICH_DORFGEWERBE, so a description added here reaches that list without a change there. The
 * descriptions hand over the same region, zone and colour objects, so changing one of these in
 * place would touch them all.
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
  OFFEN,
  reihe,
  SPROSSEN,
  schlot,
  sockel,
  teil,
  tor,
  traufhaus,
  tuer,
  zier,
} from "../../katalog/kurzformen.ts";
import { REICHSLAENDER } from "../../katalog/listen.ts";
import { DORF_ZONEN, DORFGEWERBE_FARBEN } from "./bauweise.ts";

/**
 * Parts touch without gaps because each start is the previous start plus width: in the first
 * smithy 0 + 8 = 8, then 8 + 5.5 = 13.5, and the shed ends at 16.5. Widening one part means moving
 * every part after it. Openings count from their own house, not from the form: the second
 * wheelwright's annexe starts at 7 and is 8 wide, yet its windows sit at 1.2 and 6.8, which add up
 * to 8. The three forms follow the order of the phrases in varianten, so reorder both together.
 * Where dach is spread after h, its keys would win over equal ones.
 */
export const HANDWERK = baueBautypen([
  {
    name: "dorfschmiede_beschlag",
    titel: "Dorfschmiede mit Beschlagstand",
    vorbild: "Schmiede mit offenem Tor und einem Vordach zum Beschlagen der Pferde.",
    varianten:
      "Traufständig, verputzt, mit offenem Schuppen; traufständig, in Fachwerk, mit offenem Schuppen; giebelständig, aus Backstein, mit Schlot.",
    rolle: "dorfbau",
    gegenden: REICHSLAENDER,
    zonen: DORF_ZONEN,
    gewicht: 0.8,
    hoch: 0.543,
    farben: DORFGEWERBE_FARBEN,
    formen: [
      [
        traufhaus(0, 8, [
          sockel(0.5),
          geschoss(3.1, "putz", fenster(3, 1, 1.5, LAEDEN), achstuer(1, 1.1, 2.3)),
          dach("sattel", 4.4, "biber", { kamine: [2.5] }),
        ]),
        giebelhaus(8, 5.5, [
          geschoss(3.4, "bruchstein", fenster([4.5], 0.8, 0.9, { v: 1.6 }), tor(0.8, 2.6, 2.8, OFFEN)),
          dach("sattel", 2.6, "biber", { kamine: [4.2] }),
          giebel("bretter"),
        ]),
        teil("offen", 13.5, 3, { h: 2.6, ...dach("sattel", 0.8, "pappe") }),
      ],
      [
        teil("offen", 0, 3.2, { h: 2.6, feld: 3.2, ...dach("sattel", 0.8, "biber") }),
        traufhaus(3.2, 9, [
          sockel(0.6, "bruchstein"),
          geschoss(
            3.2,
            fachwerk("streben"),
            fenster([5.4, 7.4], 0.95, 1.4),
            tor(0.8, 2.6, 2.7, OFFEN),
            tor(3.9, 1, 2.2, "tuer"),
          ),
          dach("krueppel", 4.6, "biber", { kamine: [1.8, 6.5] }),
        ]),
      ],
      [
        giebelhaus(0, 7, [
          sockel(0.4),
          geschoss(
            3.6,
            "backstein",
            fenster([5.6], 1, 1.4, "stich", SPROSSEN, { v: 1.2 }),
            tor(1, 2.8, 3, "rundtor", OFFEN),
          ),
          dach("sattel", 3, "hohl"),
          giebel("backstein", reihe(1, 0.7, 0.7, "rundluke")),
        ]),
        schlot(7, 1.1, 8),
        traufhaus(8.1, 6.5, [
          sockel(0.5),
          geschoss(3.1, "backstein", fenster(3, 1, 1.5, "stich", GEWAENDE), achstuer(1, 1.1, 2.3)),
          dach("sattel", 4, "hohl", { kamine: [4.5] }),
          zier("zahnfries", { v: 3.3 }),
        ]),
      ],
    ],
  },
  {
    name: "stellmacherei",
    titel: "Stellmacherei und Wagnerei",
    vorbild: "Werkstatt für Wagen und Räder, daneben das trocknende Holz.",
    varianten:
      "Traufständig, verputzt, mit Stapel; traufständig, in Fachwerk, mit Anbau; giebelständig, aus Backstein, mit offenem Schuppen.",
    rolle: "dorfbau",
    gegenden: REICHSLAENDER,
    zonen: DORF_ZONEN,
    gewicht: 0.6,
    hoch: 0.648,
    farben: DORFGEWERBE_FARBEN,
    formen: [
      [
        traufhaus(0, 10, [
          sockel(0.5),
          geschoss(3.2, "putz", fenster(4, 1, 1.7, LAEDEN), tor(6.7, 2.6, 2.9, "tor")),
          dach("sattel", 4.2, "biber"),
        ]),
        teil("stapel", 10, 4, { h: 2.2 }),
      ],
      [
        traufhaus(0, 7, [
          sockel(0.5),
          geschoss(3.1, "putz", fenster(3, 1, 1.6, LAEDEN), achstuer(1, 1, 2.2)),
          geschoss(2.6, fachwerk("streben"), fenster(3, 0.9, 1.2)),
          dach("sattel", 4.2, "biber"),
        ]),
        traufhaus(7, 8, [
          sockel(0.5),
          geschoss(3.2, "bretter", fenster([1.2, 6.8], 1, 1.7), tor(2.7, 2.6, 2.9, OFFEN)),
          dach("sattel", 2, "pappe", { kamine: [] }),
        ]),
      ],
      [
        giebelhaus(0, 9, [
          sockel(0.5),
          geschoss(3.4, "backstein", fenster([1.3, 7.7], 1.1, 1.8, "stich", GEWAENDE), tor(2.9, 3.2, 3.1)),
          dach("sattel", 3.6, "hohl"),
          giebel("backstein", reihe(1, 0.7, 0.9)),
        ]),
        teil("offen", 9, 5, { h: 2.8, ...dach("sattel", 0.9, "pappe") }),
        teil("stapel", 14, 3, { h: 1.8 }),
      ],
    ],
  },
  {
    name: "boettcherei",
    titel: "Böttcherei und Küferei",
    vorbild: "Werkstatt für Fässer und Bottiche, daneben die Dauben.",
    varianten:
      "Traufständig, verputzt, mit Stapel; giebelständig, in Fachwerk; traufständig, aus Brettern, mit Schlot.",
    rolle: "dorfbau",
    gegenden: REICHSLAENDER,
    zonen: DORF_ZONEN,
    gewicht: 0.5,
    hoch: 0.897,
    farben: DORFGEWERBE_FARBEN,
    formen: [
      [
        traufhaus(0, 9, [
          sockel(0.5),
          geschoss(3.2, "bruchstein", fenster(4, 1, 1.7, LAEDEN), tor(5.7, 2.6, 2.9, "tor")),
          geschoss(2.6, "putz", fenster(4, 1, 1.4, LAEDEN)),
          dach("sattel", 4.4, "biber"),
        ]),
        teil("stapel", 9, 3.6, { h: 1.6 }),
      ],
      giebelhaus(0, 10, [
        sockel(0.5),
        geschoss(3.2, "putz", fenster(4, 1, 1.7, LAEDEN), tor(6.7, 2.6, 2.9, "tor")),
        geschoss(2.7, fachwerk("kreuz"), fenster(4, 0.9, 1.2)),
        dach("sattel", 5, "biber"),
        giebel(fachwerk("kreuz"), reihe(2, 0.7, 0.9, 2.2)),
        zier("schild", { u: 0.6, v: 3.4 }),
      ]),
      [
        traufhaus(0, 8.5, [
          sockel(0.5),
          geschoss(3.4, "bretter", fenster(2, 1.1, 1.8), tor(5, 2.8, 3.1, "tor")),
          dach("sattel", 2.4, "pappe", { kamine: [] }),
        ]),
        schlot(8.5, 1, 7),
        teil("stapel", 9.5, 4, { h: 1.5 }),
      ],
    ],
  },
  {
    name: "dorfbaeckerei",
    titel: "Dorfbäckerei",
    vorbild: "Bäckerhaus mit angebautem Ofen.",
    varianten:
      "Traufständig, verputzt, mit Anbau; giebelständig, in Fachwerk; traufständig, aus Backstein, mit Schlot.",
    rolle: "dorfbau",
    gegenden: REICHSLAENDER,
    zonen: DORF_ZONEN,
    gewicht: 0.7,
    hoch: 0.933,
    farben: DORFGEWERBE_FARBEN,
    formen: [
      [
        traufhaus(0, 8, [
          sockel(0.5),
          geschoss(3.1, "putz", fenster(3, 1, 1.6, LAEDEN), achstuer(1, 1, 2.2)),
          geschoss(2.6, "putz", fenster(3, 1, 1.4, LAEDEN)),
          dach("sattel", 4.2, "biber"),
          zier("schild", { u: 4.7, v: 3.3 }),
        ]),
        traufhaus(8, 3.6, [geschoss(2.8, "bruchstein", fenster(1, 1, 1.5, LAEDEN)), dach("sattel", 1.6, "biber")]),
      ],
      giebelhaus(0, 9, [
        sockel(0.5, "bruchstein"),
        geschoss(3, fachwerk("streben"), fenster(3, 0.9, 1.4), achstuer(1, 1, 2.2)),
        geschoss(2.6, fachwerk("streben"), fenster(3, 0.9, 1.2)),
        dach("sattel", 4.8, "biber"),
        giebel(fachwerk("streben"), reihe(2, 0.7, 0.9, 2.2)),
        zier("schild", { u: 5.2, v: 3.2 }),
      ]),
      [
        giebelhaus(0, 3.4, [
          geschoss(2.8, "backstein", fenster(1, 1, 1.5, "stich", GEWAENDE)),
          dach("sattel", 1.6, "hohl"),
        ]),
        schlot(3.4, 1.1, 7.5),
        traufhaus(4.5, 8, [
          sockel(0.5),
          geschoss(3.2, "backstein", fenster([1.8, 6.3], 1, 1.7, "stich", GEWAENDE), tuer(3.5, 1, 2.2)),
          dach("sattel", 4.4, "hohl", { gauben: [4], gaubeArt: "schlepp" }),
          zier("schild", { u: 4.4, v: 2.9 }),
        ]),
      ],
    ],
  },
]);
