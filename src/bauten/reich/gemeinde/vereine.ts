/*
 * Sets out the buildings of clubs and outings (shooting house, monument tower, garden inn,
 * gymnasium) as data and passes them to baueBautypen once on loading. Small shorthand calls supply
 * storeys, roofs and ornaments, which the house functions gather into parts; several parts in one
 * array form a group such as a hall with an annexe. The monument tower takes another path:
 * denkmalturm makes its whole shape from a position, a width and a few options. Colour tables are
 * merged per entry, and where two of them share a key the one spread later wins.
 */
import { baueBautypen } from "../../../zeichnen/teile/vorlage.ts";
import {
  achstuer,
  dach,
  denkmalturm,
  fachwerk,
  fenster,
  GEWAENDE,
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
  turm,
  turmfenster,
  zier,
} from "../../katalog/kurzformen.ts";
import { REICHSLAENDER } from "../../katalog/listen.ts";
import { DENKMALTURM } from "../../katalog/namen.ts";
import { FACHWERKPAAR, GEMEINDE_FARBEN, GEMEINDE_PUTZ } from "./bauweise.ts";

/**
 * Annexes start where the main house ends, so widening the house means moving its neighbour: 0 to
 * 14, then a tower from 14 to 17.5. The gymnasium porch is the exception; at 6 with width 6 it
 * overlaps the middle of the 18 wide hall and holds that shape's only door. A weathervane's v is
 * storey plus roof without the plinth, 5.5 + 4.6 = 10.1, and must follow any change to either. An
 * empty kamine list asks for no chimneys, while leaving it out keeps the default of dach. In
 * ausflugslokal, holz comes before the spreads, so a later holz key would replace it.
 */
export const VEREINE = baueBautypen([
  {
    name: "schuetzenhaus",
    titel: "Schützenhaus",
    vorbild: "Saal und Schießstand der Schützengilde.",
    varianten:
      "Traufständig, verputzt, mit Laube; traufständig, in Fachwerk, mit Dachreiter; traufständig, aus Backstein, mit Anbau.",
    rolle: "dorfbau",
    gegenden: REICHSLAENDER,
    zonen: ["stadt_rand", "dorf_rand", "waldrand"],
    gewicht: 0.4,
    hoch: 0.74,
    farben: { ...GEMEINDE_FARBEN, ...FACHWERKPAAR },
    formen: [
      traufhaus(0, 20, [
        sockel(0.5),
        geschoss(5.5, "putz", fenster(6, 1.6, 2.8, "rund", GEWAENDE, SPROSSEN), achstuer(2, 1.2, 2.6, "rundtuer")),
        dach("sattel", 4.6, "schiefer", { kamine: [] }),
        zier("laube", { v: 0.5, h: 0.9, von: 9.7, ausgesaegt: true }),
        zier("wetterfahne", { u: 10, v: 10.1 }),
      ]),
      traufhaus(0, 16, [
        sockel(0.5, "bruchstein"),
        geschoss(3.4, fachwerk("streben"), fenster(5, 0.9, 1.4), achstuer(2, 1.2, 2.6)),
        geschoss(2.8, fachwerk("streben"), fenster(5, 0.9, 1.3)),
        dach("sattel", 5, "schiefer"),
        zier("dachreiter", { u: 8, w: 1.4, h: 1.8, helm: "spitz", helmH: 3.7 }),
      ]),
      [
        traufhaus(0, 12, [
          sockel(0.5),
          geschoss(
            5.5,
            "backstein",
            fenster(4, 1.45, 2.8, "rund", GEWAENDE, SPROSSEN),
            achstuer(1, 1.2, 2.6, "rundtuer"),
          ),
          dach("sattel", 4, "schiefer", { kamine: [] }),
        ]),
        traufhaus(12, 12, [
          sockel(0.5),
          geschoss(2.6, "bretter", fenster(5, 1.3, 1.3, "luke")),
          dach("sattel", 1.4, "pappe", { kamine: [] }),
        ]),
      ],
    ],
  },
  {
    name: DENKMALTURM,
    titel: "Harvelturm",
    vorbild: "Denkmalturm aus rohem Stein auf einer Anhöhe.",
    varianten: "Feuersäule; Zinnenturm; Pfeiler.",
    rolle: "nebenbau",
    gegenden: REICHSLAENDER,
    zonen: ["waldrand", "wald_licht", "feld_offen", "alm", "weinberg"],
    gewicht: 0.15,
    hoch: 2.361,
    farben: { bruch: ["#9a8f7e", "#8c8272", "#a59a88"], granit: ["#a6a39c", "#9d9a94"] },
    formen: [
      denkmalturm(0, 10, { bauart: "saeule", farbe: "granit" }),
      denkmalturm(0, 9, { bauart: "zinnen" }),
      denkmalturm(0, 10, { bauart: "pfeiler" }),
    ],
  },
  {
    name: "ausflugslokal",
    titel: "Ausflugslokal",
    vorbild: "Gartenwirtschaft mit Veranda, Ziel der Sonntagsausflügler.",
    varianten:
      "Giebelständig, in Fachwerk, mit Anbau; traufständig, aus Brettern, mit Turm; traufständig, verputzt, mit Laube.",
    rolle: "dorfbau",
    gegenden: REICHSLAENDER,
    zonen: ["ufer", "waldrand", "stadt_rand", "wald_licht"],
    gewicht: 0.6,
    hoch: 0.645,
    farben: { holz: ["#e8e4da", "#d8d0c0", "#6b4f36"], ...FACHWERKPAAR, ...GEMEINDE_PUTZ },
    formen: [
      [
        giebelhaus(0, 10, [
          sockel(0.5, "bruchstein"),
          geschoss(3.4, fachwerk("streben"), fenster(3, 0.9, 1.4), achstuer(1, 1.2, 2.6)),
          geschoss(2.8, fachwerk("streben"), fenster(3, 0.9, 1.3)),
          dach("sattel", 5.4, "schiefer"),
          giebel(fachwerk("streben"), reihe(2, 0.7, 0.9, 2.2)),
        ]),
        traufhaus(10, 9, [
          sockel(0.5),
          geschoss(3.6, "bretter", fenster(4, 1.6, 1.8)),
          dach("sattel", 1.6, "pappe", { kamine: [] }),
        ]),
      ],
      [
        traufhaus(0, 14, [
          sockel(0.5),
          geschoss(3.6, "bretter", fenster(5, 1.1, 1.9), achstuer(2, 1.2, 2.6)),
          dach("sattel", 3.6, "pappe", { kamine: [] }),
          zier("laube", { v: 0.5, h: 0.9, von: 8.4, ausgesaegt: true }),
        ]),
        turm(14, 3.5, 9, "bretter", {
          helm: "spitz",
          helmH: 3.8,
          schall: false,
          fenster: turmfenster([1.4, 5.6], 0.8, 1.8, "fe"),
        }),
      ],
      [
        traufhaus(0, 10, [
          sockel(0.5),
          geschoss(3.4, "putz", fenster(4, 1.1, 1.8, LAEDEN), achstuer(1, 1.2, 2.6)),
          geschoss(2.8, "putz", fenster(4, 1, 1.5, LAEDEN)),
          dach("sattel", 4.4),
          zier("schild", { u: 4.6, v: 3.6 }),
        ]),
        traufhaus(10, 12, [
          sockel(0.5),
          geschoss(3.4, "putz", fenster([1, 3.1, 8.9, 11], 0.6, 0.8, "luke"), tor(4.4, 3.2, 3.1)),
          dach("sattel", 1.4, "pappe"),
          zier("laube", { v: 0.5, h: 0.9, von: 7.4, ausgesaegt: true }),
        ]),
      ],
    ],
  },
  {
    name: "vereinsturnhalle",
    titel: "Turnhalle des Turnvereins",
    vorbild: "Halle, die sich ein Turnverein selbst gebaut hat.",
    varianten:
      "Giebelständig, aus Backstein; traufständig, verputzt, mit Anbau; traufständig, aus Backstein, mit Dachreiter.",
    rolle: "dorfbau",
    gegenden: REICHSLAENDER,
    zonen: ["stadt_rand", "dorf_rand", "stadt_dicht"],
    gewicht: 0.4,
    hoch: 0.776,
    farben: GEMEINDE_FARBEN,
    formen: [
      giebelhaus(0, 12, [
        sockel(0.5),
        geschoss(
          6,
          "backstein",
          fenster([2.7, 9.3], 1.7, 3, "rund", GEWAENDE, SPROSSEN),
          tuer(5.4, 1.2, 2.6, "rundtuer"),
        ),
        dach("sattel", 5, "schiefer", { kamine: [] }),
        giebel("backstein", reihe(2, 0.7, 0.9, 2.2)),
        zier("band", { v: 5.3, h: 0.3 }),
      ]),
      [
        traufhaus(0, 18, [
          sockel(0.5),
          geschoss(6, "putz", fenster(6, 1.45, 3, "rund", GEWAENDE, SPROSSEN)),
          dach("sattel", 4, "schiefer", { kamine: [] }),
        ]),
        giebelhaus(6, 6, [
          geschoss(4, "putz", tuer(2.4, 1.2, 2.6, "rundtuer")),
          dach("sattel", 2.6, "schiefer"),
          giebel("putz", "luke"),
        ]),
      ],
      traufhaus(0, 20, [
        sockel(0.5),
        geschoss(6, "backstein", fenster(6, 1.6, 3, "rund", GEWAENDE, SPROSSEN), achstuer(2, 1.2, 2.6, "rundtuer")),
        dach("sattel", 4.4, "schiefer", { kamine: [] }),
        zier("dachreiter", { u: 10, w: 1.8, h: 2.2, helm: "spitz", helmH: 1.8 }),
      ]),
    ],
  },
]);
