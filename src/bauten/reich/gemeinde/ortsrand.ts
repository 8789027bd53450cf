/*
 * Describes buildings for the edge of a settlement as plain data and turns them into building
 * types once, when the module loads. Each entry joins the facts about where and how often a
 * building may stand with three alternative drawings, and a drawing is either a single part or a
 * list of parts set side by side. Houses are put together from the ground upwards: plinth,
 * storeys, roof, then gable or ornament. The one local helper supplies the rows of holes for the
 * dovecotes and returns them as ordinary parts, so they sit in a house's list like any other
 * storey. No state is kept between entries.
 */
import type { Baustoff } from "../../../zeichnen/haus/baustoff.ts";
import { zaehle } from "../../../zeichnen/stift/teilung.ts";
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
  KIRCHTUER,
  mal,
  reihe,
  SPROSSEN,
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
import { REICHSLAENDER } from "../../katalog/listen.ts";
import { FACHWERKPAAR, GEMEINDE_FARBEN, GEMEINDE_ZIEGEL } from "./bauweise.ts";

/** Reihen von Fluglöchern über ihren Anflugbrettern. */
function taubenschlag(reihen: number, boden: number, stoff: Baustoff) {
  // The height of one row is used twice, as the height of each storey and as the step between the
  // perch boards. Both must come from this one value, or the boards would drift away from their
  // holes with every further row. Two rows add 2 × 1.3 = 2.6 to the wall, so the brick dovecote
  // rises to 4.4 + 2.6 = 7 before its roof begins.
  const h = 1.3;
  // One storey with three holes serves as the pattern for all rows. The sill at 0.45 is measured
  // from the foot of this storey, so a hole 0.5 high ends at 0.95 and leaves 0.35 of wall above
  // it. The count of three is fixed and does not follow the width of the house: the dovecotes of
  // width 4 and the one of width 3 get the same number.
  const loecher = geschoss(h, stoff, fenster(3, 0.4, 0.5, "luke", { v: 0.45 }));
  // Unlike the sills, these heights are measured from the foot of the house, so boden must equal
  // the height of the storey below; the three dovecotes pass 4.4, 3.4 and 3.1, each matching the
  // geschoss just before the call. With boden 4.4 the board for k = 0 lies at 4.75 and the one for
  // k = 1 at 6.05. Each board is 0.1 thick, and 0.35 + 0.1 = 0.45 brings its upper edge exactly to
  // the sill of the holes. Whoever changes one of these three numbers must adjust the others.
  const bretter = zaehle(reihen).map((k) => zier("band", { v: boden + k * h + 0.35, h: 0.1, farbe: "holz" }));
  return [...mal(reihen, loecher), ...bretter];
}

/**
 * Several measures here depend on each other. In the third waterworks the tower covers 9 to 13,
 * centred on a front of 22, so the window list leaves a gap between 7.4 and 14.6, and the entrance
 * belongs to the tower because the house has no door. The glasshouses end at 6.9 and 14, leaving a
 * gap of 0.2 between them and letting the dwelling start at 14. In farben a later key replaces an
 * earlier one of the same name, so the holz colours of the dovecote stand after the spread of
 * GEMEINDE_ZIEGEL in order to win over it.
 */
export const ORTSRAND = baueBautypen([
  {
    name: "wasserwerk_pumpenhaus",
    titel: "Wasserwerk",
    vorbild: "Maschinenhaus mit Dampfpumpen für die städtische Wasserleitung.",
    varianten:
      "Giebelständig, aus Backstein, mit Schlot; traufständig, aus Backstein, mit Schlot; traufständig, aus Backstein, mit Turm.",
    rolle: "fabrik",
    gegenden: REICHSLAENDER,
    zonen: ["ufer", "stadt_rand", "industrie_leicht", "stadtufer"],
    gewicht: 0.4,
    hoch: 1.407,
    farben: GEMEINDE_ZIEGEL,
    formen: [
      [
        giebelhaus(0, 12, [
          sockel(0.3),
          geschoss(8, "backstein", fenster(3, 1.7, 4, "rund", GEWAENDE, SPROSSEN), tor(4.6, 2.8, 4.3)),
          dach("treppen", 7),
          giebel("backstein", { blenden: 5 }),
        ]),
        traufhaus(12, 12, [
          sockel(0.3),
          geschoss(7, "backstein", fenster(3, 1.7, 3.5, "rund", GEWAENDE, SPROSSEN)),
          dach("sattel", 3, "pappe"),
        ]),
        schlot(24.5, 2.4, 36),
      ],
      [
        traufhaus(0, 22, [
          sockel(0.3),
          geschoss(8, "backstein", fenster(6, 1.7, 4, "rund", GEWAENDE, SPROSSEN), tor(7.8, 2.8, 4.3)),
          dach("flach", 1.2),
          zier("zahnfries", { v: 7.4 }),
        ]),
        schlot(22.5, 2.4, 32),
      ],
      [
        traufhaus(0, 22, [
          sockel(0.3),
          geschoss(8, "backstein", fenster([1.6, 4.5, 7.4, 14.6, 17.5, 20.4], 1.7, 4, "rund", GEWAENDE, SPROSSEN)),
          dach("sattel", 4, "schiefer"),
        ]),
        turm(9, 4, 16, "backstein", {
          helm: "spitz",
          helmH: 6.8,
          schall: false,
          uhr: true,
          fenster: [{ v: 0, w: 1.2, h: 3.2, art: "rundtuer" }, ...turmfenster([5.4, 9.6], 1, 1.8, "stich")],
        }),
      ],
    ],
  },
  {
    name: "kalkofen",
    titel: "Kalkofen",
    vorbild: "Schachtofen am Steinbruch.",
    varianten:
      "Traufständig, aus Brettern, mit Turm; traufständig, aus Brettern, mit Turm; traufständig, aus Brettern, mit Turm.",
    rolle: "fabrik",
    gegenden: REICHSLAENDER,
    zonen: ["steinbruch", "industrie_leicht", "waldrand", "feld_offen"],
    gewicht: 0.5,
    hoch: 1.36,
    farben: { ...GEMEINDE_ZIEGEL, bruch: ["#b8b0a0", "#a8a090", "#c4bcac"] },
    formen: [
      [
        turm(0, 6, 12, "bruchstein", {
          helm: "flach",
          helmH: 0.3,
          helmFarbe: "bruch",
          schall: false,
          fenster: [{ v: 0, w: 1.8, h: 3.2, art: "rundtuer" }],
        }),
        turm(6, 6, 12, "bruchstein", {
          helm: "flach",
          helmH: 0.3,
          helmFarbe: "bruch",
          schall: false,
          fenster: [{ v: 0, w: 1.8, h: 3.2, art: "rundtuer" }],
        }),
        traufhaus(12, 6, [geschoss(3.6, "bretter", tor(1.4, 3.2, 3.3)), dach("sattel", 1.6, "pappe")]),
      ],
      [
        turm(0, 8, 13, "bruchstein", {
          helm: "flach",
          helmH: 0.3,
          helmFarbe: "bruch",
          schall: false,
          fenster: [KIRCHTUER],
        }),
        traufhaus(8, 7, [geschoss(4, "bretter", tor(1.9, 3.2, 3.7)), dach("sattel", 1.6, "pappe")]),
      ],
      [
        turm(0, 8, 14, "backstein", {
          helm: "flach",
          helmH: 0.3,
          helmFarbe: "bruch",
          schall: false,
          fenster: [KIRCHTUER],
        }),
        schlot(8.5, 2, 24),
        traufhaus(11, 8, [geschoss(4, "bretter", tor(2.4, 3.2, 3.7)), dach("sattel", 1.6, "pappe")]),
      ],
    ],
  },
  {
    name: "gaertnerei",
    titel: "Gärtnerei mit Gewächshäusern",
    vorbild: "Gewächshäuser einer Gärtnerei vor der Stadt.",
    varianten: "Zwei Glashäuser mit Wohnhaus; langes Glashaus mit Heizschlot; Palmenhaus.",
    rolle: "nebenbau",
    gegenden: REICHSLAENDER,
    zonen: ["stadt_rand", "feld_offen", "dorf_rand", "obstgarten"],
    gewicht: 0.8,
    hoch: 0.486,
    farben: GEMEINDE_FARBEN,
    formen: [
      [
        teil("glashaus", 0, 6.9, { seite: "giebel" }),
        teil("glashaus", 7.1, 6.9, { seite: "giebel" }),
        giebelhaus(14, 7, [
          sockel(0.5),
          geschoss(3, "putz", fenster(2, 1, 1.6, GEWAENDE), achstuer(1, 1, 2.2)),
          dach("sattel", 3.4, "biber"),
          giebel("putz", reihe(1, 0.7, 0.9)),
        ]),
      ],
      [teil("glashaus", 0, 20), schlot(20.2, 1.2, 10)],
      teil("kuppelglashaus", 0, 14, { mittelWand: 4.6, kuppelH: 3 }),
    ],
  },
  {
    name: "kegelbahn",
    titel: "Kegelbahn",
    vorbild: "Lange, niedrige Bahn hinter dem Wirtshaus.",
    varianten: "Traufständig, aus Brettern; traufständig, aus Brettern; traufständig, aus Brettern, mit Anbau.",
    rolle: "nebenbau",
    gegenden: REICHSLAENDER,
    zonen: ["dorf_kern", "dorf_rand", "stadt_rand", "waldrand"],
    gewicht: 0.6,
    hoch: 0.3,
    farben: { holz: ["#6b4f36", "#5d4630", "#e8e4da"], ...GEMEINDE_ZIEGEL },
    formen: [
      traufhaus(0, 18, [
        geschoss(2.4, "bretter", fenster(6, 1.6, 1.2, "luke"), tuer(8.5, 1, 2, "stall")),
        dach("sattel", 1.4, "pappe"),
      ]),
      traufhaus(0, 18, [
        geschoss(2.4, "bretter", fenster(7, 1, 1.3), achstuer(3, 1, 2.2)),
        dach("sattel", 1.4, "pappe"),
      ]),
      [
        traufhaus(0, 14, [
          geschoss(2.4, "bretter", fenster(5, 1, 1.3), achstuer(2, 1, 2.2)),
          dach("sattel", 1.4, "pappe"),
        ]),
        giebelhaus(14, 4, [geschoss(2.8, "backstein", tuer(1.5, 1, 2.2)), dach("sattel", 2, "hohl")]),
      ],
    ],
  },
  {
    name: "taubenhaus",
    titel: "Taubenhaus",
    vorbild: "Taubenturm mitten im Hof.",
    varianten: "Aus Backstein; in Fachwerk; aus Brettern.",
    rolle: "nebenbau",
    gegenden: REICHSLAENDER,
    zonen: ["dorf_kern", "dorf_rand", "weiler", "obstgarten"],
    gewicht: 0.5,
    hoch: 2.55,
    farben: { ...GEMEINDE_ZIEGEL, holz: ["#6b4f36", "#e8e4da", "#5d4630"], ...FACHWERKPAAR },
    formen: [
      traufhaus(0, 4, [
        geschoss(4.4, "backstein", tuer(1.4, 1.2, 3.2, "rundtuer")),
        taubenschlag(2, 4.4, "backstein"),
        dach("zelt", 3, { ueber: 0.3 }),
      ]),
      traufhaus(0, 4, [
        geschoss(3.4, fachwerk("streben"), tuer(1.5, 1, 2.2)),
        taubenschlag(2, 3.4, fachwerk("streben")),
        dach("zelt", 3, { ueber: 0.3 }),
      ]),
      giebelhaus(0, 3, [
        geschoss(3.1, "bretter", tuer(1.05, 0.9, 2)),
        taubenschlag(1, 3.1, "bretter"),
        dach("sattel", 1.7, { ueber: 0.3 }),
      ]),
    ],
  },
]);
