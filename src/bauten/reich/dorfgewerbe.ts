// Im ganzen Reich: Handwerk im Dorf, Wirtschaftsbauten und Gut.
import type { Farbe } from "../../zeichnen/haus/palette.ts";
import { baueBautypen, type Form } from "../../zeichnen/teile/vorlage.ts";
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
  SPROSSEN,
  schlot,
  sockel,
  teil,
  tor,
  traufhaus,
  tuer,
  turm,
  zier,
} from "../katalog/kurzformen.ts";
import { REICHSLAENDER } from "../katalog/listen.ts";
import { FACHWERK_FARBEN, PUTZBAU_FARBEN, ZIEGELROT } from "./rahmen.ts";

/**
 * The sheep barn, the inspector's house and the estate gate use this list directly, and the wind
 * wheel gets it through FLACHLAND_LAENDER, so a name added here widens the range of all four.
 * "Sachsen" and "Provinz Sachsen" are two separate entries, and having one does not bring in the
 * other. The Paltrock mill does not draw on this list: it spells out its own nine names, which all
 * occur here too, but leaves out "Ostpreußen", "Schleswig-Holstein", "Braunschweig" and
 * "Hannover". A change here therefore does not reach the mill.
 */
const GUTSLAENDER = [
  "Brandenburg",
  "Mecklenburg",
  "Pommern",
  "Provinz Sachsen",
  "Westpreußen",
  "Ostpreußen",
  "Posen",
  "Schlesien",
  "Schleswig-Holstein",
  "Anhalt",
  "Braunschweig",
  "Sachsen",
  "Hannover",
];
/**
 * Thirteen names from GUTSLAENDER plus six more make nineteen, with none twice. Moving one of the
 * six up into GUTSLAENDER means deleting it here, or it would stand in the list twice. The spread
 * copies the names once, when the module loads, so later changes to the other array would not show
 * up here. Only the wind wheel uses this wider list.
 */
const FLACHLAND_LAENDER = [...GUTSLAENDER, "Oldenburg", "Westfalen", "Lübeck", "Hamburg", "Bremen", "Lippe"];
/**
 * Several entries hold this very array rather than a copy, so pushing a zone into one entry's
 * zonen would change the others as well. The two water mills show the way to widen it for a single
 * type: they spread it into a new array and append "ufer", and the tanning and fulling mill
 * "waldrand" too, which leaves the shared list as it is.
 */
const DORF_ZONEN = ["dorf_kern", "dorf_rand", "weiler"];
/**
 * Overlaps with DORF_ZONEN in "dorf_rand" and "weiler" but leaves out "dorf_kern", so an entry
 * with this list does not name the village core. Each "nebenbau" in the catalogue below uses it,
 * yet it is not tied to that rolle: the Paltrock mill, the baroque manor, the moated castle and
 * the customs house are "dorfbau" and use it too. Choose rolle and zonen separately when adding a
 * type. The hunting lodge and the forest inn write out their own zones because they also need
 * "wald_licht" and "waldrand".
 */
const FELDRAND_ZONEN = ["dorf_rand", "weiler", "feld_offen", "feld_hecken"];

/**
 * Order decides here: where both spread palettes have the same key, the one from FACHWERK_FARBEN
 * wins, and the four keys written out below them replace any equal key from either. Moving the
 * spreads to the end could undo these four lists. A key is replaced as a whole, so laden offers
 * just its four tones and nothing is merged in from a palette above. The names "ziegel" and "tuer"
 * also appear as farbe on lisenen and band further down, so a renamed key means checking those
 * strings. All entries but the Paltrock mill share this object.
 */
const DORFGEWERBE_FARBEN = {
  ...PUTZBAU_FARBEN,
  ...FACHWERK_FARBEN,
  ziegel: ZIEGELROT,
  stein: ["#e2dccc", "#d8cfbd"],
  tuer: ["#4e3a2a", "#3f4a3c"],
  laden: ["#3f6a4a", "#6d3a2c", "#e6e0d2", "#4a5a6a"],
};
/**
 * Holds no tones for the boarding or the roof of the mill, since paltrock() gets those two as
 * fixed hex values with each form. They thus stay paired with the size: the 15 wide mill is the
 * one with "#7a5a3c" boards under a "#5a4632" roof. Only holz and stein are lists to choose from,
 * with two tones each.
 */
const PALTROCK_FARBEN = { holz: ["#e8e2d4", "#d8d0c0"], stein: ["#b8b0a0", "#a8a090"] };

/** Die Flügel stehen bei jeder Mühle anders. */
function paltrock(spanne: number, h: number, kasten: number, bretter: Farbe, dachFarbe: Farbe): Form {
  // Gives back a function instead of a finished part, because zufall is only handed over when the
  // form is built; a part made right here would have one angle, fixed at load time. The first
  // argument is not needed, hence the underscore. A draw between 0 and 1 puts winkel between 0.2
  // and 1.6, and 0.5 gives 0.2 + 1.4 * 0.5 = 0.9. The part begins at u 0 and takes the full spanne
  // as its width, while kasten is far narrower, such as 6.4 out of 16, so a neighbour would have
  // to start at spanne, not at kasten.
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
 * Parts stand edge to edge, each u being the previous u plus its width: in the first smithy 0 + 8
 * = 8 and 8 + 5.5 = 13.5. Widening one shifts those after it. The ice cellar's porch is the
 * exception, centred in its mound at (8 - 2.8) / 2 = 2.6. Inside a house, u restarts at its left
 * edge: listed windows give their centre, gates their left edge, so in the 24 wide sheep barn
 * windows at 1.3 and 22.7 mirror each other and tor(10.7, 2.6) is central. Weathervanes sit 0.5
 * below the summed heights, so storey changes must reach their v.
 */
export const REICH_DORFGEWERBE = baueBautypen([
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
          zier("schild", { u: 4.7, v: 2.9 }),
        ]),
      ],
    ],
  },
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
  {
    name: "durchfahrtsscheune",
    titel: "Große Durchfahrtsscheune",
    vorbild: "Scheune, durch deren Tennen der Erntewagen hindurchfährt.",
    varianten: "Traufständig, in Fachwerk; traufständig, aus Backstein; traufständig, aus Brettern, mit Krüppelwalm.",
    rolle: "nebenbau",
    gegenden: REICHSLAENDER,
    zonen: FELDRAND_ZONEN,
    gewicht: 0.5,
    hoch: 0.51,
    farben: DORFGEWERBE_FARBEN,
    formen: [
      traufhaus(0, 20, [
        sockel(0.5, "bruchstein"),
        geschoss(4.6, fachwerk("kreuz"), tor([2.9, 12.9], 4.2, 4.3)),
        dach("sattel", 6.4, "biber"),
      ]),
      traufhaus(0, 22, [
        sockel(0.5),
        geschoss(5, "backstein", fenster(4, 0.25, 1.3, "schlitz"), tor([3.4, 14.4], 4.2, 4.3)),
        dach("sattel", 6, "hohl"),
        zier("zahnfries", { v: 4.4 }),
        zier("lisenen", { farbe: "ziegel" }),
      ]),
      traufhaus(0, 18, [geschoss(4.4, "bretter", tor([2.9, 11.9], 3.2, 4.1)), dach("krueppel", 6.6, "biber")]),
    ],
  },
  {
    name: "kuhstall_massiv",
    titel: "Massiver Kuhstall",
    vorbild: "Gemauerter Stall mit Heuboden.",
    varianten: "Traufständig, aus Backstein; traufständig, in Fachwerk; traufständig, verputzt, mit Zwerchhaus.",
    rolle: "nebenbau",
    gegenden: REICHSLAENDER,
    zonen: FELDRAND_ZONEN,
    gewicht: 0.5,
    hoch: 0.464,
    farben: DORFGEWERBE_FARBEN,
    formen: [
      traufhaus(0, 22, [
        sockel(0.5),
        geschoss(3.2, "backstein", fenster(9, 0.7, 0.8, "stich"), tor([4.2, 15.2], 2.6, 2.9)),
        geschoss(1.8, "backstein", fenster(9, 0.7, 0.8, "luke")),
        dach("sattel", 3.6, "pappe"),
        zier("zahnfries", { v: 4.4 }),
      ]),
      traufhaus(0, 20, [
        sockel(0.5),
        geschoss(3.2, "bruchstein", fenster(8, 0.7, 0.8, "luke"), tor([3.7, 13.7], 2.6, 2.9)),
        geschoss(2.2, fachwerk("streben"), fenster(8, 0.7, 0.8, "luke")),
        dach("sattel", 4.6, "biber"),
      ]),
      traufhaus(0, 19, [
        sockel(0.5),
        geschoss(3.2, "putz", fenster(8, 0.7, 0.8, "stich"), tor([3.5, 13], 2.6, 2.9)),
        dach("sattel", 4.8, "hohl"),
        zier("zwerch", { u: 6.9, w: 5.3, h: 2.4, n: 2 }),
      ]),
    ],
  },
  {
    name: "gutsschafstall",
    titel: "Schafstall des Guts",
    vorbild: "Langer, niedriger Stall unter großem Dach.",
    varianten:
      "Traufständig, aus Feldstein, mit Krüppelwalm; traufständig, in Fachwerk, mit Krüppelwalm; traufständig, aus Backstein.",
    rolle: "nebenbau",
    gegenden: GUTSLAENDER,
    zonen: FELDRAND_ZONEN,
    gewicht: 0.4,
    hoch: 0.352,
    farben: DORFGEWERBE_FARBEN,
    formen: [
      traufhaus(0, 24, [
        sockel(0.5),
        geschoss(
          2.6,
          "feldstein",
          fenster([1.3, 3.9, 6.5, 9.1, 14.9, 17.5, 20.1, 22.7], 0.7, 0.8),
          tor(10.7, 2.6, 2.3),
        ),
        dach("krueppel", 6, "biber", { gauben: [6, 12, 18], gaubeArt: "schlepp" }),
      ]),
      traufhaus(0, 22, [
        geschoss(2.4, fachwerk("streben"), fenster([2.4, 7.1, 15, 19.7], 0.7, 0.8), tor(9.7, 2.6, 2.1)),
        dach("krueppel", 6.4, "reet"),
      ]),
      traufhaus(0, 26, [
        sockel(0.5),
        geschoss(
          2.8,
          "backstein",
          fenster([1.1, 3.4, 5.7, 8, 10.3, 15.7, 18, 20.3, 22.6, 24.9], 0.7, 0.8, "stich"),
          tor(11.7, 2.6, 2.5),
        ),
        dach("sattel", 5.4, "hohl", { gauben: [6.5, 13, 19.5], gaubeArt: "schlepp" }),
        zier("lisenen", { u: [0, 9.2, 16.3, 25.5], farbe: "ziegel" }),
        zier("zahnfries", { v: 2.2 }),
      ]),
    ],
  },
  {
    name: "inspektorhaus",
    titel: "Inspektorhaus des Guts",
    vorbild: "Haus des Gutsverwalters am Wirtschaftshof.",
    varianten:
      "Traufständig, aus Backstein, mit Glocke; traufständig, verputzt, mit Krüppelwalm; traufständig, in Fachwerk, mit Anbau.",
    rolle: "dorfbau",
    gegenden: GUTSLAENDER,
    zonen: DORF_ZONEN,
    gewicht: 0.3,
    hoch: 0.786,
    farben: DORFGEWERBE_FARBEN,
    formen: [
      traufhaus(0, 12, [
        sockel(0.5),
        geschoss(3.3, "backstein", fenster(5, 1, 1.7, "stich", GEWAENDE), achstuer(2, 1.2, 2.6)),
        geschoss(2.9, "backstein", fenster(5, 1, 1.5, "stich", GEWAENDE)),
        dach("sattel", 4, "hohl"),
        zier("glocke", { u: 6, v: 9.9 }),
        zier("zahnfries", { v: 5.6 }),
      ]),
      traufhaus(0, 13, [
        sockel(0.5),
        geschoss(3.3, "putz", fenster(5, 1, 1.7, LAEDEN), achstuer(2, 1.2, 2.6)),
        dach("krueppel", 5.2, "biber", { gauben: [4.3, 8.7], gaubeArt: "schlepp" }),
        zier("treppe", { u: 5.3, w: 2.4, h: 0.5 }),
      ]),
      [
        traufhaus(0, 10, [
          sockel(0.5, "bruchstein"),
          geschoss(3.1, fachwerk("streben"), fenster(4, 0.9, 1.4), achstuer(1, 1, 2.2)),
          geschoss(2.7, fachwerk("streben"), fenster(4, 0.9, 1.2)),
          dach("sattel", 4.4, "biber"),
        ]),
        traufhaus(10, 4.5, [
          sockel(0.5),
          geschoss(3, "backstein", fenster(1, 1, 1.6, "stich", GEWAENDE)),
          dach("sattel", 2, "biber"),
        ]),
      ],
    ],
  },
  {
    name: "gutstor_pfoertnerhaus",
    titel: "Gutstor mit Pförtnerhaus",
    vorbild: "Einfahrt zum Gutshof.",
    varianten: "Pförtnerhaus mit Gittertor; Torhaus; Gitter zwischen Sandsteinpfeilern.",
    rolle: "nebenbau",
    gegenden: GUTSLAENDER,
    zonen: FELDRAND_ZONEN,
    gewicht: 0.25,
    hoch: 0.755,
    farben: DORFGEWERBE_FARBEN,
    formen: [
      [
        giebelhaus(0, 5.4, [
          sockel(0.5),
          geschoss(2.9, "backstein", fenster(2, 1, 1.5, "stich", GEWAENDE), achstuer(1, 1, 2.2)),
          dach("sattel", 2.8, "schiefer"),
          giebel("backstein", reihe(1, 0.7, 0.9)),
        ]),
        mauer(5.4, 1, 3.2, "backstein", { deckel: "stein" }),
        teil("zaun", 6.4, 3.6, { h: 2.2, zaun: "eisen" }),
        mauer(10, 1, 3.2, "backstein", { deckel: "stein" }),
        mauer(11, 3, 2, "backstein", { deckel: "stein" }),
      ],
      [
        mauer(0, 3.4, 2.2, "feldstein", { deckel: "stein" }),
        traufhaus(3.4, 6.6, [
          sockel(0.5),
          geschoss(4, "putz", tor(1.7, 3.2, 3.7, "korbtor", OFFEN)),
          geschoss(2.4, "putz", fenster(3, 1, 1.3, GEWAENDE)),
          dach("walm", 3, "biber"),
          zier("wetterfahne", { u: 3.3, v: 9.4 }),
        ]),
        mauer(10, 3.4, 2.2, "feldstein", { deckel: "stein" }),
      ],
      [
        mauer(0, 4.2, 2.2, "bruchstein", { deckel: "stein" }),
        mauer(4.2, 1.2, 3.6, "sandstein", { deckel: "stein" }),
        teil("zaun", 5.4, 3.8, { h: 2.4, zaun: "eisen" }),
        mauer(9.2, 1.2, 3.6, "sandstein", { deckel: "stein" }),
        mauer(10.4, 4.2, 2.2, "bruchstein", { deckel: "stein" }),
      ],
    ],
  },
  {
    name: "orangerie",
    titel: "Orangerie und Gewächshaus des Schlossgartens",
    vorbild: "Winterhaus für die Kübelpflanzen eines Schlossgartens.",
    varianten:
      "Traufständig, verputzt, mit Walmdach; giebelständig, aus Backstein, mit Glashaus; traufständig, verputzt, mit Walmdach.",
    rolle: "nebenbau",
    gegenden: REICHSLAENDER,
    zonen: FELDRAND_ZONEN,
    gewicht: 0.12,
    hoch: 0.485,
    ohneLaeden: true,
    farben: DORFGEWERBE_FARBEN,
    formen: [
      [
        traufhaus(0, 5.5, [
          sockel(0.5),
          geschoss(4.2, "putz", fenster(3, 0.9, 2.2, "rund", GEWAENDE)),
          dach("flach", 0.7),
        ]),
        traufhaus(5.5, 5, [
          sockel(0.5),
          geschoss(5, "putz", fenster(2, 1.2, 2.5, "rund", GEWAENDE, SPROSSEN), achstuer(1, 1.2, 2.6, "rundtuer")),
          dach("walm", 2.6, "schiefer"),
          zier("lisenen"),
        ]),
        traufhaus(10.5, 5.5, [
          sockel(0.5),
          geschoss(4.2, "putz", fenster(3, 0.9, 2.2, "rund", GEWAENDE)),
          dach("flach", 0.7),
        ]),
      ],
      [
        giebelhaus(0, 3, [geschoss(3.6, "backstein", tuer(0.9, 1.2, 2.6)), dach("sattel", 1.6, "schiefer")]),
        teil("glashaus", 3, 10),
        giebelhaus(13, 3, [
          geschoss(3.6, "backstein", fenster([0.8], 1.1, 1.9, "rund", GEWAENDE), tuer(1.5, 1.2, 2.6, "rundtuer")),
          dach("sattel", 1.6, "schiefer"),
        ]),
      ],
      traufhaus(0, 14, [
        sockel(0.5),
        geschoss(4.6, "putz", fenster(7, 0.95, 2.3, "rund", GEWAENDE), achstuer(3, 1.2, 2.6, "rundtuer")),
        dach("walm", 2.8, "schiefer"),
        zier("lisenen", { u: [0, 3.8, 9.8, 13.5] }),
      ]),
    ],
  },
  {
    name: "eiskeller",
    titel: "Eiskeller",
    vorbild: "Gewölbe, in dem das Eis des Winters den Sommer übersteht.",
    varianten:
      "Traufständig, aus Bruchstein, mit Tonnendach; giebelständig, aus Bruchstein, mit Mauer; giebelständig, aus Bruchstein.",
    rolle: "nebenbau",
    gegenden: REICHSLAENDER,
    zonen: FELDRAND_ZONEN,
    gewicht: 0.3,
    hoch: 0.76,
    ohneLaeden: true,
    farben: DORFGEWERBE_FARBEN,
    formen: [
      [
        traufhaus(0, 8, [geschoss(1.2, "bruchstein"), dach("tonne", 2.6, { farbe: "#6f8a4e" })]),
        giebelhaus(2.6, 2.8, [geschoss(2.4, "backstein", tuer(0.9, 1, 2.2)), dach("sattel", 0.9, "biber")]),
      ],
      [
        mauer(0, 2.6, 1.6, "bruchstein", { deckel: "stein" }),
        giebelhaus(2.6, 3.4, [geschoss(2.8, "bruchstein", tuer(1.2, 1, 2.2)), dach("sattel", 1.2, "biber")]),
        mauer(6, 2.6, 1.6, "bruchstein", { deckel: "stein" }),
      ],
      giebelhaus(0, 6.5, [
        geschoss(1.8, "bruchstein", tuer(2.8, 1, 1.6, "stall")),
        dach("sattel", 3.6, "stroh"),
        giebel("bruchstein", "luke"),
      ]),
    ],
  },
  {
    name: "landschloss_barock",
    titel: "Barockes Landschloss",
    vorbild: "Herrenhaus des 18. Jahrhunderts.",
    varianten:
      "Traufständig, verputzt, mit Zwerchhaus; traufständig, verputzt, mit Balkon; traufständig, verputzt, mit Dachreiter.",
    rolle: "dorfbau",
    gegenden: REICHSLAENDER,
    zonen: FELDRAND_ZONEN,
    gewicht: 0.06,
    hoch: 0.833,
    ohneLaeden: true,
    farben: DORFGEWERBE_FARBEN,
    formen: [
      traufhaus(0, 22, [
        sockel(0.5),
        geschoss(4, "putz", fenster(9, 1.1, 2.1, GEWAENDE), achstuer(4, 1.2, 2.6)),
        geschoss(3.8, "putz", fenster(9, 1.1, 2, GEWAENDE)),
        dach("walm", 5, "biber", { gauben: [3.7, 18.3], gaubeArt: "schlepp" }),
        zier("zwerch", { u: 7.9, w: 6.2, h: 2.5, form: "schweif", n: 2 }),
        zier("treppe", { u: 9.8, w: 2.4, h: 0.5 }),
        zier("lisenen", { u: [0, 7.1, 14.4, 21.5] }),
      ]),
      [
        traufhaus(0, 5, [
          sockel(0.5),
          geschoss(4, "putz", fenster(2, 1.1, 2.1, GEWAENDE), achstuer(1, 1.2, 2.6)),
          geschoss(3.8, "putz", fenster(2, 1.1, 2, GEWAENDE)),
          dach("mansard", 5.4, "schiefer"),
        ]),
        traufhaus(5, 14, [
          sockel(0.5),
          geschoss(4, "putz", fenster(5, 1.1, 2.1, GEWAENDE), achstuer(2, 1.2, 2.6)),
          geschoss(3.8, "putz", fenster(5, 1.1, 2, GEWAENDE)),
          dach("walm", 4, "schiefer"),
          zier("treppe", { u: 5.8, w: 2.4, h: 0.5 }),
          zier("balkon", { u: [7], v: 4.3, w: 2.5 }),
        ]),
        traufhaus(19, 5, [
          sockel(0.5),
          geschoss(4, "putz", fenster(2, 1.1, 2.1, GEWAENDE), achstuer(1, 1.2, 2.6)),
          geschoss(3.8, "putz", fenster(2, 1.1, 2, GEWAENDE)),
          dach("mansard", 5.4, "schiefer"),
        ]),
      ],
      traufhaus(0, 20, [
        sockel(0.5),
        geschoss(4, "putz", fenster(7, 1.1, 2.1, GEWAENDE), achstuer(3, 1.2, 2.6)),
        geschoss(3.8, "putz", fenster(7, 1.1, 2, GEWAENDE)),
        dach("mansard", 6, "biber", { gauben: [4, 8, 12, 16] }),
        zier("dachreiter", { u: 10, w: 1.8, h: 2.2, helm: "zwiebel", helmH: 2.5 }),
        zier("treppe", { u: 8.8, w: 2.4, h: 0.5 }),
        zier("quader"),
      ]),
    ],
  },
  {
    name: "jagdschloss_wald",
    titel: "Jagdschloss im Wald",
    vorbild: "Fürstliches Jagdhaus.",
    varianten:
      "Traufständig, in Fachwerk, mit Turm; traufständig, aus Brettern, mit Laube; traufständig, aus Bruchstein, mit Zwerchhaus.",
    rolle: "dorfbau",
    gegenden: REICHSLAENDER,
    zonen: ["waldrand", "wald_licht", "feld_hecken"],
    gewicht: 0.04,
    hoch: 1.075,
    farben: DORFGEWERBE_FARBEN,
    formen: [
      [
        traufhaus(0, 12, [
          sockel(0.5),
          geschoss(3.6, "bruchstein", fenster(5, 1.1, 1.9, LAEDEN), achstuer(2, 1.2, 2.6)),
          geschoss(3.1, fachwerk("mann"), fenster(5, 0.9, 1.4)),
          dach("krueppel", 5, "schiefer"),
          zier("zwerch", { u: 4.3, w: 3.4, h: 2.5 }),
        ]),
        turm(12, 4, 12, "bruchstein", {
          helm: "spitz",
          helmH: 4.9,
          schall: false,
          fenster: [
            { v: 1.4, w: 1, h: 1.8, art: "fe" },
            { v: 5.6, w: 1, h: 1.8, art: "fe" },
          ],
        }),
      ],
      [
        traufhaus(0, 13, [
          sockel(0.5),
          geschoss(3.4, "putz", fenster(5, 1.1, 1.8, LAEDEN), achstuer(2, 1.2, 2.6)),
          geschoss(2.8, "bretter", fenster(5, 1, 1.5)),
          dach("sattel", 3.2, "schiefer"),
          zier("laube", { v: 3.4, h: 0.9, ausgesaegt: true }),
          zier("zwerch", { u: 4.7, w: 3.6, h: 1.6, steil: 0.36 }),
        ]),
        traufhaus(13, 4, [geschoss(3, "bretter", fenster(3, 0.95, 1.5)), dach("sattel", 0.9, "pappe", { kamine: [] })]),
      ],
      traufhaus(0, 16, [
        sockel(0.5),
        geschoss(3.6, "bruchstein", fenster(6, 1.1, 1.9, "spitz", GEWAENDE), achstuer(2, 1.2, 2.6, "rundtuer")),
        geschoss(3.2, "bruchstein", fenster(6, 1, 1.7, "spitz", GEWAENDE)),
        dach("sattel", 4.6, "schiefer"),
        zier("zwerch", { u: 5.8, w: 4.5, h: 2.3, form: "treppen", n: 2 }),
        zier("erker", { u: 13.3, w: 2.4, v: 3.8, h: 3, stoff: "bruchstein", helm: "spitz", helmH: 4.1 }),
      ]),
    ],
  },
  {
    name: "wasserschloss_land",
    titel: "Wasserschloss",
    vorbild: "Adelssitz hinter einem Graben.",
    varianten:
      "Traufständig, verputzt, mit Turm; traufständig, verputzt, mit Mauer; traufständig, aus Backstein, mit Turm.",
    rolle: "dorfbau",
    gegenden: REICHSLAENDER,
    zonen: FELDRAND_ZONEN,
    gewicht: 0.04,
    hoch: 0.98,
    ohneLaeden: true,
    farben: DORFGEWERBE_FARBEN,
    formen: [
      [
        turm(0, 4.4, 11, "putz", {
          helm: "haube",
          helmH: 4.8,
          helmFarbe: "kupfer",
          schall: false,
          fenster: [
            { v: 1.4, w: 1.1, h: 1.8, art: "fe" },
            { v: 5.6, w: 1.1, h: 1.8, art: "fe" },
          ],
        }),
        traufhaus(4.4, 14, [
          sockel(0.5),
          geschoss(3.8, "putz", fenster(6, 1.1, 2, "kreuzstock", GEWAENDE), achstuer(2, 1.2, 2.6)),
          geschoss(3.6, "putz", fenster(6, 1.1, 1.9, "kreuzstock", GEWAENDE)),
          dach("walm", 5.4, "biber", { gauben: [3.5, 7, 10.5], gaubeArt: "schlepp" }),
          zier("treppe", { u: 4.6, w: 2.4, h: 0.5 }),
        ]),
        turm(18.4, 4.4, 11, "putz", {
          helm: "haube",
          helmH: 4.8,
          helmFarbe: "kupfer",
          schall: false,
          fenster: [
            { v: 1.4, w: 1.1, h: 1.8, art: "fe" },
            { v: 5.6, w: 1.1, h: 1.8, art: "fe" },
          ],
        }),
      ],
      [
        giebelhaus(0, 6, [
          sockel(0.5),
          geschoss(4.4, "bruchstein", tor(1.4, 3.2, 4.1, "korbtor")),
          geschoss(2.6, fachwerk("streben"), fenster(2, 0.9, 1.2)),
          dach("sattel", 3.4, "biber"),
          giebel(fachwerk("streben"), reihe(1, 0.7, 0.9)),
        ]),
        mauer(6, 4, 1.4, "bruchstein", { deckel: "stein" }),
        traufhaus(10, 12, [
          sockel(0.5),
          geschoss(3.8, "putz", fenster(5, 1.1, 2, GEWAENDE), achstuer(2, 1.2, 2.6)),
          geschoss(3.6, "putz", fenster(5, 1.1, 1.9, GEWAENDE)),
          dach("walm", 5.2, "biber"),
          zier("erker", {
            u: 9.5,
            w: 2.2,
            v: 4,
            h: 3.4,
            stoff: "putz",
            helm: "haube",
            helmH: 2.4,
            helmFarbe: "kupfer",
          }),
        ]),
      ],
      [
        traufhaus(0, 16, [
          sockel(0.5),
          geschoss(3.8, "backstein", fenster(7, 1.1, 2, "kreuzstock", GEWAENDE), achstuer(3, 1.2, 2.6)),
          geschoss(3.6, "backstein", fenster(7, 1.1, 1.9, "kreuzstock", GEWAENDE)),
          dach("sattel", 5.6, "schiefer"),
          zier("zwerch", { u: 5.8, w: 4.5, h: 2.8, form: "treppen", n: 2 }),
          zier("treppe", { u: 6.8, w: 2.4, h: 0.5 }),
        ]),
        turm(16, 5, 15, "backstein", {
          helm: "zwiebel",
          helmH: 5.9,
          helmFarbe: "kupfer",
          schall: false,
          fenster: [
            { v: 1.4, w: 1.2, h: 1.8, art: "stich" },
            { v: 5.6, w: 1.2, h: 1.8, art: "stich" },
            { v: 9.8, w: 1.2, h: 1.8, art: "stich" },
          ],
        }),
      ],
    ],
  },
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
          zier("schild", { u: 4.1, v: 2.9 }),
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
