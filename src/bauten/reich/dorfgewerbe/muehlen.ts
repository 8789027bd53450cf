// Was Pferd, Wind und Wasser treiben.
import type { Farbe } from "../../../zeichnen/haus/palette.ts";
import { baueBautypen, type Form } from "../../../zeichnen/teile/vorlage.ts";
import {
  achstuer,
  dach,
  fachwerk,
  fenster,
  GEWAENDE,
  gefaerbt,
  geschoss,
  giebel,
  giebelhaus,
  LAEDEN,
  mauer,
  OFFEN,
  reihe,
  schlot,
  sockel,
  teil,
  tor,
  traufhaus,
  tuer,
  zier,
} from "../../katalog/kurzformen.ts";
import { REICHSLAENDER } from "../../katalog/listen.ts";
import { DORF_ZONEN, DORFGEWERBE_FARBEN, FELDRAND_ZONEN, GUTSLAENDER } from "./bauweise.ts";

/**
 * The spread makes a new array, so the six regions added here do not leak into GUTSLAENDER, while
 * a region added there also turns up here. That gives 13 + 6 = 19 names, without duplicates; the
 * spread would not remove one, so check the shared list before adding a name. In this module only
 * the wind pump uses this list, and the other descriptions keep their regions when it changes.
 */
const FLACHLAND_LAENDER = [...GUTSLAENDER, "Oldenburg", "Westfalen", "Lübeck", "Hamburg", "Bremen", "Lippe"];
/**
 * Stands in for DORFGEWERBE_FARBEN at the Paltrock mill and is not merged with it, so keys such as
 * ziegel, tuer and laden are absent from this table. A piece added to that mill which needs one of
 * them needs its key here too. The colours of the boards and the roof do not come from here: they
 * are passed to paltrock as fixed values for each size, so editing holz or stein leaves those two
 * arguments as they are.
 */
const PALTROCK_FARBEN = { holz: ["#e8e2d4", "#d8d0c0"], stein: ["#b8b0a0", "#a8a090"] };

/** Die Flügel stehen bei jeder Mühle anders. */
function paltrock(spanne: number, h: number, kasten: number, bretter: Farbe, dachFarbe: Farbe): Form {
  // Returns a function instead of a finished part, so that the angle is drawn when the form is
  // called and not when the module loads. Calling teil directly in the list would fix one angle
  // per size for good. Span, height, body width and both colours are kept from the outer call;
  // only the angle varies. Each call draws one number: 0 gives 0.2, 0.5 gives 0.2 + 0.7 = 0.9, and
  // a draw below 1 stays under 1.6. The first argument is not used. The start is fixed at 0, so
  // the mill begins at the left edge of its form.
  return (_, zufall) =>
    teil("paltrock", 0, spanne, {
      h,
      kasten,
      stoff: gefaerbt("bretter", bretter),
      dachFarbe,
      winkel: 0.2 + 1.4 * zufall(),
    });
}

/**
 * Three kinds of form occur here: a single part, a list of adjoining parts, and the functions from
 * paltrock. Contents of a shed count from the shed's left edge: the one starting at 5 is 8 wide
 * and its straw runs from 0.6 to 7.2, leaving 0.8 free. Weathervanes are placed by hand at storey
 * plus roof height, 2.6 + 3.4 = 6 and 2.8 + 3.6 = 6.4, so changing either height means adjusting v
 * as well. Extra zones such as ufer go into a fresh array, which leaves DORF_ZONEN unchanged. The
 * Paltrock regions are written out, so edits to GUTSLAENDER do not reach them.
 */
export const MUEHLEN = baueBautypen([
  {
    name: "goepelhaus",
    titel: "Göpelhaus",
    vorbild: "Rundlauf, in dem Pferde die Dreschmaschine treiben.",
    varianten:
      "Traufständig, in Fachwerk, mit Zeltdach; traufständig, aus Brettern, mit Zeltdach; traufständig, aus Bruchstein, mit Zeltdach.",
    rolle: "nebenbau",
    gegenden: REICHSLAENDER,
    zonen: FELDRAND_ZONEN,
    gewicht: 0.5,
    hoch: 0.752,
    farben: DORFGEWERBE_FARBEN,
    formen: [
      traufhaus(0, 8.5, [
        sockel(0.5, "bruchstein"),
        geschoss(2.6, fachwerk("streben"), tor(3, 2.6, 2.3, OFFEN)),
        dach("zelt", 3.4, "biber"),
        zier("wetterfahne", { u: 4.3, v: 6 }),
      ]),
      [
        giebelhaus(0, 4, [
          geschoss(4, "bretter", tuer(1.4, 1.2, 2.6)),
          dach("sattel", 2.6, "biber"),
          giebel("bretter", "luke"),
        ]),
        traufhaus(4, 7, [
          sockel(0.5),
          geschoss(2.6, "bretter", fenster([1, 6.1], 1, 1.4), tor(2.2, 2.6, 2.3, OFFEN)),
          dach("zelt", 3.4, "biber"),
        ]),
      ],
      traufhaus(0, 8, [
        sockel(0.5),
        geschoss(2.8, "bruchstein", fenster([1.2, 6.8], 1, 1.5, GEWAENDE), tor(2.7, 2.6, 2.5, OFFEN)),
        dach("zelt", 3.6, "hohl"),
        zier("wetterfahne", { u: 4, v: 6.4 }),
      ]),
    ],
  },
  {
    name: "dreschschuppen",
    titel: "Dreschschuppen",
    vorbild: "Offener Schuppen für Dreschkasten und Stroh.",
    varianten: "Mit Strohstapel daneben; mit Maschinenraum; voll Stroh.",
    rolle: "nebenbau",
    gegenden: REICHSLAENDER,
    zonen: FELDRAND_ZONEN,
    gewicht: 0.5,
    hoch: 0.487,
    farben: DORFGEWERBE_FARBEN,
    formen: [
      [
        teil("offen", 0, 9, { h: 3.8, ...dach("sattel", 2.4, "pappe") }),
        teil("stapel", 9, 4, { h: 2.6, farbe: "#c9b06a" }),
      ],
      [
        traufhaus(0, 5, [geschoss(3.6, "bretter", tor(1.1, 2.8, 3.3)), dach("sattel", 2.4, "pappe")]),
        teil("offen", 5, 8, {
          h: 3.6,
          inhalt: [teil("stapel", 0.6, 6.6, { h: 2.2, farbe: "#c9b06a" })],
          ...dach("sattel", 2.4, "pappe"),
        }),
      ],
      teil("offen", 0, 11, {
        h: 3.4,
        inhalt: [teil("stapel", 0.6, 9.6, { h: 2, farbe: "#c9b06a" })],
        ...dach("sattel", 2, "biber"),
      }),
    ],
  },
  {
    name: "windrad_stahlgeruest",
    titel: "Amerikanisches Windrad",
    vorbild: "Windmotor auf einem Gittermast, der Wasser pumpt.",
    varianten: "Mit Pumpenhaus; mit Tränke; mit Werkstatt.",
    rolle: "nebenbau",
    gegenden: FLACHLAND_LAENDER,
    zonen: FELDRAND_ZONEN,
    gewicht: 0.25,
    hoch: 1.571,
    farben: DORFGEWERBE_FARBEN,
    formen: [
      [
        giebelhaus(0, 4.4, [
          sockel(0.5),
          geschoss(2.6, "bretter", fenster([1.2], 1, 1.4), tuer(2.6, 1, 2.2)),
          dach("sattel", 1.6, "pappe"),
        ]),
        teil("windrad", 4.4, 5, { h: 12 }),
      ],
      [teil("windrad", 0, 5.6, { h: 13 }), mauer(5.6, 2.4, 0.9, "bruchstein", { deckel: "stein" })],
      [
        teil("windrad", 0, 5, { h: 11 }),
        traufhaus(5, 5, [
          sockel(0.5),
          geschoss(2.8, "backstein", fenster(3, 0.85, 1.5, "stich", GEWAENDE), achstuer(1, 1, 2.2)),
          dach("sattel", 1.8, "pappe"),
        ]),
      ],
    ],
  },
  {
    name: "oelmuehle",
    titel: "Ölmühle",
    vorbild: "Mühle, die Raps und Lein zu Öl schlägt.",
    varianten:
      "Traufständig, verputzt, mit Wasserrad; giebelständig, in Fachwerk, mit Anbau; traufständig, aus Backstein, mit Schlot.",
    rolle: "dorfbau",
    gegenden: REICHSLAENDER,
    zonen: [...DORF_ZONEN, "ufer"],
    gewicht: 0.3,
    hoch: 1.005,
    farben: DORFGEWERBE_FARBEN,
    formen: [
      [
        teil("wasserrad", 0, 4.2),
        traufhaus(4.2, 9, [
          sockel(0.5),
          geschoss(3.2, "bruchstein", fenster(4, 1, 1.7, LAEDEN), achstuer(1, 1, 2.2)),
          geschoss(2.4, "putz", fenster(4, 1, 1.3, LAEDEN)),
          dach("sattel", 4.4, "biber"),
        ]),
      ],
      [
        giebelhaus(0, 9, [
          sockel(0.5),
          geschoss(3, "bruchstein", fenster(3, 1, 1.6, LAEDEN), achstuer(1, 1, 2.2)),
          geschoss(2.6, fachwerk("streben"), fenster(3, 0.9, 1.2)),
          dach("sattel", 4.6, "biber"),
          giebel(fachwerk("streben"), reihe(2, 0.7, 0.9, 2.2)),
        ]),
        traufhaus(9, 3.4, [geschoss(3.4, "bretter", tuer(1.1, 1.2, 2.6)), dach("sattel", 1.4, "biber")]),
      ],
      [
        traufhaus(0, 10, [
          sockel(0.5),
          geschoss(3.4, "backstein", fenster(5, 1, 1.8, "stich", GEWAENDE), achstuer(2, 1.2, 2.6)),
          geschoss(2.4, "backstein", fenster(5, 1, 1.3, "stich", GEWAENDE)),
          dach("sattel", 3.6, "pappe"),
        ]),
        schlot(10, 1.2, 13),
      ],
    ],
  },
  {
    name: "lohmuehle_walkmuehle",
    titel: "Lohmühle und Walkmühle",
    vorbild: "Wassermühle, die Rinde stampft oder Tuch walkt.",
    varianten:
      "Traufständig, aus Brettern, mit Wasserrad; giebelständig, in Fachwerk, mit Wasserrad; traufständig, aus Brettern.",
    rolle: "dorfbau",
    gegenden: REICHSLAENDER,
    zonen: [...DORF_ZONEN, "ufer", "waldrand"],
    gewicht: 0.2,
    hoch: 0.77,
    farben: DORFGEWERBE_FARBEN,
    formen: [
      [
        teil("wasserrad", 0, 4),
        traufhaus(4, 7, [
          sockel(0.5),
          geschoss(3.4, "bretter", fenster(2, 1.1, 1.8), achstuer(1, 1.2, 2.6)),
          dach("sattel", 3.6, "schindel", { kamine: [] }),
        ]),
        teil("stapel", 11, 3, { h: 1.8 }),
      ],
      [
        giebelhaus(0, 8.5, [
          sockel(0.5, "bruchstein"),
          geschoss(3, fachwerk("streben"), fenster([1.9, 6.6], 0.9, 1.4), tuer(3.8, 1, 2.2)),
          dach("sattel", 4.6, "biber"),
          giebel(fachwerk("streben"), reihe(2, 0.7, 0.9, 2.2)),
        ]),
        teil("wasserrad", 8.5, 4),
      ],
      traufhaus(0, 12, [
        sockel(0.5),
        geschoss(3.2, "putz", fenster(6, 1, 1.7, GEWAENDE), achstuer(2, 1, 2.2)),
        geschoss(2.6, "bretter", fenster(6, 1.1, 1.3, "luke")),
        dach("sattel", 4, "biber"),
      ]),
    ],
  },
  {
    name: "paltrockwindmuehle",
    titel: "Paltrockwindmühle",
    vorbild: "Windmühle, deren ganzes Haus sich auf einem Rollenkranz dreht.",
    varianten: "In drei Größen; die Flügel stehen bei jeder anders.",
    rolle: "dorfbau",
    gegenden: [
      "Brandenburg",
      "Mecklenburg",
      "Pommern",
      "Posen",
      "Schlesien",
      "Provinz Sachsen",
      "Anhalt",
      "Westpreußen",
      "Sachsen",
    ],
    zonen: FELDRAND_ZONEN,
    gewicht: 0.4,
    hoch: 1.064,
    farben: PALTROCK_FARBEN,
    formen: [
      paltrock(16, 9.5, 6.4, "#6b4f36", "#4a3a2c"),
      paltrock(15, 9, 5.8, "#7a5a3c", "#5a4632"),
      paltrock(17, 10, 7, "#5d4630", "#3a3632"),
    ],
  },
]);
