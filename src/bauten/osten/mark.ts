// Mark, Mecklenburg, Pommern und Ostsee: Feldstein, Backstein und Rohr.
import type { Baustoff } from "../../zeichnen/haus/baustoff.ts";
import type { Farbe } from "../../zeichnen/haus/palette.ts";
import { baueBautypen, type Form } from "../../zeichnen/teile/vorlage.ts";
import { K_STREBEN, KREUZE, KREUZE_AUSGEMAUERT, STREBEN, STREBEN_AUSGEMAUERT } from "../katalog/fachwerke.ts";
import {
  achstuer,
  dach,
  fenster,
  GEWAENDE,
  GURT,
  gefaerbt,
  geschoss,
  giebel,
  giebelhaus,
  LAEDEN,
  mal,
  reihe,
  sockel,
  teil,
  tor,
  traufhaus,
  tuer,
  turm,
  zier,
} from "../katalog/kurzformen.ts";
import {
  DORF_FELD_ZONEN,
  DORFRAND_ZONEN,
  INNENSTADT_ZONEN,
  MARK_LAENDER,
  PREUSSISCHER_OSTEN,
} from "../katalog/listen.ts";
import { WEISSE_GEWAENDE } from "../katalog/werkstein.ts";

/**
 * Shared as `gegenden` by `gutshaus`, `gutsarbeiterkaten` and `gutsspeicher`, so adding or
 * dropping a region here changes the range of all three together. They receive this very array
 * rather than a copy, which means it must not be mutated in place. `schnitterkaserne` keeps its
 * own, different list and does not follow edits made here. The elements are inferred as plain
 * strings, so the compiler will not catch a misspelled region. "Provinz Sachsen" and "Sachsen" are
 * separate entries: this list holds only the former, while `bockwindmuehle` names the latter
 * explicitly.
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
];
/**
 * Region list for the two coastal types, `ostseefischerkate` and `seebad_villa`, which also both
 * include "ufer" in their zones. Mecklenburg and Pommern appear in `GUTSLAENDER` as well, but the
 * two arrays are independent, so a renamed region has to be changed in both and in the entries
 * that spell their regions out, such as `pommersches_bauernhaus`. The array is passed by reference
 * to both types; extend it for one of them by spreading it into a new list, not by pushing onto
 * it.
 */
const OSTSEE_LAENDER = ["Mecklenburg", "Pommern", "Schleswig-Holstein", "Lübeck"];
/**
 * Kept apart from `FACHWERKFARBEN` because some types want these beam tones without the infill
 * tones that go with them there: `pommersches_bauernhaus` and `gutsspeicher` pair them with their
 * own `ziegel` list, and `ostseefischerkate` with its own `gefach` list. Changing a tone here
 * therefore reaches those three types and also every palette that spreads `FACHWERKFARBEN`. It has
 * to stay above that constant, which reads it while the module is being evaluated.
 */
const BALKEN = ["#3b2d22", "#4a3526", "#2e2620"];
/**
 * Base palette that entries spread into their `farben` and extend with keys such as `wand`, `holz`
 * or `tuer`. Position decides who wins on a shared key: where the spread comes first, a later
 * `gefach` in the entry would replace this one, but in `feldsteinkirche` the spread comes last and
 * would override an earlier `balken` or `gefach`. No entry currently repeats either key, so the
 * order has no effect yet. The spread is shallow: each palette is a new object, but the `balken`
 * and `gefach` arrays inside are the same ones everywhere.
 */
const FACHWERKFARBEN = { balken: BALKEN, gefach: ["#ece6d8", "#e8dcc4", "#efe9dc"] };

/** Die Flügel stehen bei jeder Mühle anders. */
function bockmuehle(spanne: number, kasten: number, h: number, stoff: Baustoff, dachFarbe: Farbe): Form {
  // Returns a function instead of a finished part, so the angle is drawn each time the form is
  // invoked; calling `teil` directly here would fix one angle per variant when the module loads.
  // `zufall` is called exactly once per invocation, and the first argument is ignored. With a draw
  // from 0 up to but not including 1, `winkel` runs from 0.2 to just under 1.6; a draw of 0.5
  // gives 0.2 + 1.4 * 0.5 = 0.9. Span, box, height, material and roof colour stay fixed per
  // variant, since the closure captures them from the call.
  return (_, zufall) => teil("bock", 0, spanne, { kasten, h, stoff, dachFarbe, winkel: 0.2 + 1.4 * zufall() });
}

/**
 * Built once on import. Each entry has three `formen`, and the semicolon-separated phrases in
 * `varianten` describe them in the same order, so reorder or replace both together. A form is one
 * part or an array of parts set side by side: each start equals the previous start plus width, as
 * in `gutshaus` with 0 + 5 = 5 and 5 + 18 = 23. Widening a part means moving its successors.
 * Positions inside a house count from its own edge: `tuer(7, 1, 2.1)` in a 15-wide house leaves 7
 * either side. Axis indices start at 0, so `achstuer(4, …)` takes the middle of nine.
 */
export const DE_MARK = baueBautypen([
  {
    name: "maerkisches_mittelflurhaus",
    titel: "Märkisches Mittelflurhaus",
    vorbild: "Einstöckiges Haus mit der schwarzen Küche in der Mitte.",
    varianten:
      "Traufständig, in Fachwerk, mit Walmdach; traufständig, verputzt; traufständig, in Fachwerk, mit Krüppelwalm.",
    rolle: "hof",
    gegenden: [...MARK_LAENDER, "Berlin"],
    zonen: DORF_FELD_ZONEN,
    gewicht: 2,
    hoch: 0.626,
    farben: { ...FACHWERKFARBEN, wand: ["#ece6d8", "#e8dcc4", "#ecd9c8"] },
    formen: [
      traufhaus(0, 15, [
        sockel(0.5, "feldstein"),
        geschoss(2.6, STREBEN, fenster([1.4, 3, 4.6, 10.4, 12, 13.6], 0.85, 1.05), tuer(7, 1, 2.1)),
        dach("walm", 5.6, "reet", { walm: 2.5, kamine: [7.5] }),
      ]),
      traufhaus(0, 15, [
        sockel(0.5, "feldstein"),
        geschoss(2.8, "putz", fenster([1.4, 3, 4.6, 10.4, 12, 13.6], 0.85, 1.1, LAEDEN), tuer(7, 1, 2.2)),
        dach("sattel", 5, "biber", { kamine: [7.5] }),
      ]),
      traufhaus(0, 14, [
        sockel(0.5, "feldstein"),
        geschoss(2.6, KREUZE, fenster([1.4, 3, 4.6, 9.4, 11, 12.6], 0.85, 1.05), tuer(6.5, 1, 2.1)),
        dach("krueppel", 5.4, "biber", { kamine: [7] }),
      ]),
    ],
  },
  {
    name: "maerkisches_laubenhaus",
    titel: "Märkisches Laubenhaus",
    vorbild: "Giebelhaus mit offener Laube vor der Tür.",
    varianten:
      "Giebelständig, in Fachwerk, mit Vorlaube; giebelständig, in Fachwerk, mit Vorlaube; giebelständig, in Fachwerk, mit Vorlaube.",
    rolle: "hof",
    gegenden: ["Brandenburg", "Mecklenburg", "Provinz Sachsen"],
    zonen: DORF_FELD_ZONEN,
    hoch: 1.041,
    farben: { ...FACHWERKFARBEN, holz: ["#5d4630", "#6b4f36"] },
    formen: [
      giebelhaus(0, 10, [
        sockel(0.4, "feldstein"),
        geschoss(2.8, STREBEN, fenster([1.4, 8.6], 0.85, 1.05), tuer(4.5, 1, 2.1)),
        dach("sattel", 6.6, "reet"),
        giebel(STREBEN, reihe(1, 0.7, 0.9)),
        zier("vorlaube", { u: 2.5, w: 5, h: 2.8, saeulen: 3, oben: true }),
      ]),
      giebelhaus(0, 10, [
        sockel(0.4, "feldstein"),
        geschoss(2.8, K_STREBEN, fenster([1.4, 8.6], 0.85, 1.05), tuer(4.5, 1, 2.1)),
        dach("sattel", 6.2, "biber"),
        giebel(STREBEN),
        zier("vorlaube", { u: 1.5, w: 7, h: 2.8, oben: true }),
      ]),
      giebelhaus(0, 10, [
        sockel(0.4, "feldstein"),
        geschoss(2.8, STREBEN, fenster([1.4, 8.6], 0.85, 1.05), tuer(4.5, 1, 2.1)),
        dach("krueppel", 6.8, "reet", { walmAb: 0.75 }),
        giebel("bretter", "luke"),
        zier("vorlaube", { u: 3, w: 4, h: 2.8, saeulen: 2 }),
      ]),
    ],
  },
  {
    name: "feldsteinkirche",
    titel: "Feldsteinkirche",
    vorbild: "Kirche aus der Siedlungszeit mit breitem Westturm.",
    varianten:
      "Traufständig, aus Feldstein, mit Turm; traufständig, aus Feldstein, mit Turm; traufständig, aus Feldstein, mit Turm.",
    rolle: "kirche",
    gegenden: [...MARK_LAENDER, "Schleswig-Holstein", "Westpreußen", "Ostpreußen", "Posen"],
    zonen: ["dorf_kern", "dorf_rand", "weiler"],
    gewicht: 2,
    hoch: 1.079,
    farben: { feld: ["#9a948a", "#a39c90", "#8f897f"], holz: ["#4a3a2c", "#5a4532"], ...FACHWERKFARBEN },
    formen: [
      [
        turm(0, 9, 14, "feldstein", { helm: "sattel", helmH: 5, helmFarbe: "dach" }),
        traufhaus(9, 17, [
          geschoss(
            6.2,
            "feldstein",
            fenster(4, 0.9, 2, "rund", { v: 3 }),
            tuer(2, 1.4, 2.6, "rundtuer", { stein: "feld" }),
          ),
          dach("sattel", 7, "biber"),
        ]),
      ],
      [
        turm(0, 8, 12, "feldstein", { helm: "spitz", helmH: 10, schall: 1, oben: { w: 6, h: 4.5, stoff: KREUZE } }),
        traufhaus(8, 16, [geschoss(6, "feldstein", fenster(4, 0.9, 2, "rund", { v: 3 })), dach("sattel", 7, "biber")]),
      ],
      [
        turm(0, 8, 12, "feldstein", { helm: "haube", helmH: 6, schall: 1, oben: { w: 5, h: 4.5, stoff: "bretter" } }),
        traufhaus(8, 15, [
          geschoss(6, "feldstein", fenster(3, 1, 2.4, "spitz", { v: 2.6 })),
          dach("sattel", 7, "biber"),
        ]),
      ],
    ],
  },
  {
    name: "mecklenburger_backsteinkirche",
    titel: "Backsteingotische Dorfkirche",
    vorbild: "Gotische Kirche auf Feldsteinsockel.",
    varianten:
      "Traufständig, aus Backstein, mit Turm; traufständig, aus Backstein, mit Dachreiter; traufständig, aus Backstein, mit Turm.",
    rolle: "kirche",
    gegenden: ["Mecklenburg", "Pommern", "Provinz Sachsen", "Brandenburg", "Schleswig-Holstein", "Westpreußen"],
    zonen: ["dorf_kern", "dorf_rand", "weiler"],
    gewicht: 1.5,
    hoch: 1.452,
    formen: [
      [
        turm(0, 7, 18, "backstein", { helm: "spitz", helmH: 18, sockel: "feldstein", spitzbogen: true }),
        traufhaus(7, 19, [
          sockel(0.8, "feldstein"),
          geschoss(7, "backstein", fenster(4, 1.2, 3.2, "spitz", { v: 2.6 })),
          dach("sattel", 8, "biber"),
          zier("strebe", { u: [0.4, 4.9, 9.5, 14.1, 18.6], h: 6, farbe: "ziegel" }),
        ]),
      ],
      [
        giebelhaus(0, 10, [
          sockel(0.8, "feldstein"),
          geschoss(7, "backstein", fenster([2, 7], 1.2, 3.4, "spitz", { v: 2.4 }), tuer(4.2, 1.6, 3, "rundtuer")),
          dach("treppen", 10),
          giebel("backstein", { blenden: 5 }),
        ]),
        traufhaus(10, 15, [
          sockel(0.8, "feldstein"),
          geschoss(7, "backstein", fenster(3, 1.2, 3.2, "spitz", { v: 2.6 })),
          dach("sattel", 8, "biber"),
          zier("dachreiter", { u: 10, w: 1.4, h: 2.2, helm: "spitz", helmH: 4.5 }),
        ]),
      ],
      [
        turm(0, 8, 20, "backstein", { helm: "zelt", helmH: 8, spitzbogen: true }),
        traufhaus(8, 18, [
          sockel(0.8, "feldstein"),
          geschoss(7, "backstein", fenster(4, 1.2, 3.2, "spitz", { v: 2.6 })),
          dach("sattel", 8, "biber"),
        ]),
      ],
    ],
  },
  {
    name: "gutshaus",
    titel: "Gutshaus",
    vorbild: "Herrenhaus eines ostelbischen Guts.",
    varianten:
      "Traufständig, verputzt, mit Zwerchhaus; traufständig, verputzt, mit Zwerchhaus; traufständig, verputzt, mit Turm.",
    rolle: "dorfbau",
    gegenden: GUTSLAENDER,
    zonen: ["dorf_kern", "dorf_rand", "feld_offen", "obstgarten", "waldrand"],
    gewicht: 0.6,
    hoch: 0.533,
    farben: { wand: ["#ece0b8", "#f0ebe0", "#e8d6b0", "#ecd9c8", "#e2d0c0"] },
    formen: [
      traufhaus(0, 24, [
        sockel(1),
        geschoss(4, "putz", fenster(9, 1.1, 2, GEWAENDE), achstuer(4, 1.6, 3.2)),
        geschoss(3.6, "putz", fenster(9, 1.1, 1.8, GEWAENDE), GURT),
        dach("mansard", 6, { gauben: [4, 8, 16, 20], gaubeW: 1.1 }),
        zier("zwerch", { u: 9.5, w: 5, h: 2, steil: 0.4 }),
        zier("treppe", { u: 10, w: 4, h: 1 }),
      ]),
      traufhaus(0, 22, [
        sockel(1),
        geschoss(4, "putz", fenster(7, 1.1, 2, GEWAENDE), achstuer(3, 1.6, 3.2)),
        geschoss(3.6, "putz", fenster(7, 1.1, 1.8, GEWAENDE)),
        dach("walm", 5.5, "biber", { kamine: [5, 17] }),
        zier("lisenen", { u: [8.5, 9.5, 12, 13] }),
        zier("zwerch", { u: 8.3, w: 5.4, h: 0.6, steil: 0.35, n: 0 }),
      ]),
      [
        turm(0, 5, 12, "putz", {
          helm: "zinnen",
          helmH: 1.4,
          helmFarbe: "wand",
          schall: false,
          fenster: [
            { v: 1.5, w: 0.9, h: 1.8, art: "spitz" },
            { v: 5.5, w: 0.9, h: 1.6, art: "spitz" },
          ],
        }),
        traufhaus(5, 18, [
          sockel(1),
          geschoss(4, "putz", fenster(6, 1.1, 2, "spitz"), achstuer(2, 1.6, 3.2, "rundtuer")),
          geschoss(3.6, "putz", fenster(6, 1.1, 1.8, "spitz")),
          dach("flach", 1.2, { farbe: "wand" }),
        ]),
        turm(23, 5, 12, "putz", {
          helm: "zinnen",
          helmH: 1.4,
          helmFarbe: "wand",
          schall: false,
          fenster: [
            { v: 1.5, w: 0.9, h: 1.8, art: "spitz" },
            { v: 5.5, w: 0.9, h: 1.6, art: "spitz" },
          ],
        }),
      ],
    ],
  },
  {
    name: "gutsarbeiterkaten",
    titel: "Gutsarbeiterkaten",
    vorbild: "Langes Haus für mehrere Tagelöhnerfamilien.",
    varianten:
      "Traufständig, aus Backstein; traufständig, in Fachwerk, mit Walmdach; traufständig, aus Backstein, mit Krüppelwalm.",
    rolle: "hof",
    gegenden: GUTSLAENDER,
    zonen: ["dorf_rand", "weiler", "feld_offen", "dorf_kern"],
    gewicht: 1.2,
    hoch: 0.408,
    farben: { ...FACHWERKFARBEN, tuer: ["#3f6a4a", "#6d3a2c", "#2f5a7a", "#5a4632"] },
    formen: [
      traufhaus(0, 22, [
        sockel(0.4, "feldstein"),
        geschoss(
          2.6,
          "backstein",
          fenster(10, 0.85, 1.05, "stich", { ohne: [1, 4, 5, 8] }),
          tor([2.9, 8.4, 12.6, 18.1], 0.95, 2, "tuer"),
        ),
        dach("sattel", 4.6, "pappe", { kamine: [5.5, 16.5] }),
      ]),
      traufhaus(0, 22, [
        sockel(0.4, "feldstein"),
        geschoss(2.4, STREBEN, fenster(10, 0.8, 1, { ohne: [2, 7] }), tor([5, 16], 0.95, 1.9, "tuer")),
        dach("walm", 5.4, "reet", { walm: 2.6, kamine: [5.5, 16.5] }),
      ]),
      traufhaus(0, 18, [
        sockel(0.4, "feldstein"),
        geschoss(
          2.6,
          "backstein",
          fenster([1.2, 2.8, 6.4, 11.6, 15.2, 16.8], 0.85, 1.05, "stich"),
          tor([4, 13], 0.95, 2, "tuer"),
        ),
        dach("krueppel", 4.8, "hohl", { kamine: [9] }),
      ]),
    ],
  },
  {
    name: "bockwindmuehle",
    titel: "Bockwindmühle",
    vorbild: "Mühle, deren ganzer Kasten sich auf dem Bock dreht.",
    varianten: "Groß; klein; verschindelt.",
    rolle: "dorfbau",
    gegenden: [...MARK_LAENDER, "Sachsen", "Schlesien", ...PREUSSISCHER_OSTEN, "Thüringen"],
    zonen: ["dorf_rand", "feld_offen", "feld_hecken", "weiler"],
    gewicht: 0.5,
    hoch: 1.16,
    farben: { holz: ["#e8e2d4", "#d8d0c0"] },
    formen: [
      bockmuehle(16, 5, 8, gefaerbt("bretter", "#6b4f36"), "#4a3a2c"),
      bockmuehle(15, 4.6, 7.5, gefaerbt("bretter", "#7a5a3c"), "#5a4632"),
      bockmuehle(15.5, 4.8, 7.8, "schindel", "schindel"),
    ],
  },
  {
    name: "feldsteinscheune",
    titel: "Feldsteinscheune",
    vorbild: "Scheune aus gespaltenen Findlingen mit Kanten aus Backstein.",
    varianten: "Traufständig, aus Feldstein; giebelständig, aus Feldstein; traufständig, aus Feldstein.",
    rolle: "nebenbau",
    gegenden: [...MARK_LAENDER, "Westpreußen", "Ostpreußen", "Posen", "Schleswig-Holstein"],
    zonen: [...DORFRAND_ZONEN, "dorf_kern"],
    gewicht: 1.5,
    hoch: 0.527,
    formen: [
      traufhaus(0, 20, [
        geschoss(4.4, "feldstein", tor([3.5, 13.1], 3.4, 3.6, "rundtor", { stein: "ziegel" })),
        dach("sattel", 6.5, "biber"),
        zier("lisenen", { farbe: "ziegel" }),
      ]),
      giebelhaus(0, 13, [
        geschoss(4.4, "feldstein", tor(4.8, 3.4, 3.8, "rundtor", { stein: "ziegel" })),
        dach("sattel", 7.5, "biber"),
        giebel("backstein", reihe(3, 0.3, 1.4, "schlitz")),
      ]),
      traufhaus(0, 24, [
        geschoss(3.6, "feldstein", fenster(8, 0.8, 0.8, "stich"), tor(10.8, 2.4, 2.6, { sturz: "ziegel" })),
        dach("sattel", 5.4, "pappe"),
      ]),
    ],
  },
  {
    name: "pommersches_bauernhaus",
    titel: "Pommersches Bauernhaus",
    vorbild: "Niedriges Fachwerkhaus unter Rohr.",
    varianten:
      "Traufständig, in Fachwerk, mit Walmdach; giebelständig, in Fachwerk, mit Krüppelwalm; traufständig, in Fachwerk, mit Walmdach.",
    rolle: "hof",
    gegenden: ["Pommern", "Mecklenburg"],
    zonen: DORF_FELD_ZONEN,
    hoch: 0.596,
    farben: { balken: BALKEN, ziegel: ["#9c4e38", "#a3573f"], tuer: ["#3f6a4a", "#2f5a7a", "#6d3a2c"] },
    formen: [
      traufhaus(0, 16, [
        sockel(0.4, "feldstein"),
        geschoss(2.4, STREBEN_AUSGEMAUERT, fenster([1.3, 2.8, 4.3, 11.7, 13.2, 14.7], 0.8, 1), tuer(7.5, 1, 2)),
        dach("walm", 6, "reet", { walm: 3, kamine: [8] }),
      ]),
      giebelhaus(0, 9, [
        sockel(0.4, "feldstein"),
        geschoss(2.4, STREBEN_AUSGEMAUERT, fenster(3, 0.8, 1), achstuer(1, 1, 2)),
        dach("krueppel", 6.4, "reet", { walmAb: 0.72 }),
        giebel("bretter", reihe(1, 0.6, 0.8), "uhlenloch"),
      ]),
      traufhaus(0, 15, [
        geschoss(2.2, STREBEN, fenster([1.3, 2.8, 11.2, 12.7], 0.75, 0.9), tuer(6.8, 1, 1.9)),
        dach("walm", 6.2, "reet", { walm: 3.4 }),
      ]),
    ],
  },
  {
    name: "gutsspeicher",
    titel: "Gutsspeicher",
    vorbild: "Kornspeicher mit niedrigen Schüttböden.",
    varianten:
      "Traufständig, aus Backstein, mit Zwerchhaus; traufständig, in Fachwerk; traufständig, verputzt, mit Walmdach.",
    rolle: "nebenbau",
    gegenden: GUTSLAENDER,
    zonen: ["dorf_kern", "dorf_rand", "feld_offen", "ufer"],
    gewicht: 0.5,
    hoch: 0.98,
    farben: { balken: BALKEN, ziegel: ["#9c4e38", "#a3573f", "#8e4632"] },
    formen: [
      traufhaus(0, 14, [
        sockel(0.6, "feldstein"),
        geschoss(3.2, "backstein", fenster(5, 0.7, 0.8, "stich"), tor(5.8, 2.4, 2.6)),
        mal(2, geschoss(2.6, "backstein", fenster(5, 0.7, 0.8, "stich"))),
        dach("sattel", 6, "biber"),
        zier("zwerch", { u: 5.6, w: 2.8, h: 2, steil: 0.6 }),
      ]),
      traufhaus(0, 12, [
        sockel(0.6, "feldstein"),
        geschoss(3, KREUZE_AUSGEMAUERT, fenster(5, 0.6, 0.7, "luke"), tor(4.8, 2.4, 2.4)),
        mal(2, geschoss(2.4, KREUZE_AUSGEMAUERT, fenster(5, 0.6, 0.7, "luke"))),
        dach("sattel", 5.4, "biber"),
      ]),
      traufhaus(0, 15, [
        sockel(0.6, "feldstein"),
        geschoss(3.2, "putz", fenster(6, 0.7, 0.8), tor(6.3, 2.4, 2.6)),
        geschoss(2.6, "putz", fenster(6, 0.7, 0.8)),
        dach("walm", 6.5, "biber", { gauben: [4, 11], gaubeArt: "fledermaus", gaubeW: 1.6 }),
      ]),
    ],
  },
  {
    name: "schnitterkaserne",
    titel: "Schnitterkaserne",
    vorbild: "Unterkunft der Wanderarbeiter zur Ernte.",
    varianten: "Traufständig, aus Backstein; traufständig, aus Backstein; traufständig, aus Backstein, mit Anbau.",
    rolle: "nebenbau",
    gegenden: ["Provinz Sachsen", "Mecklenburg", "Pommern", "Brandenburg", "Anhalt", "Braunschweig"],
    zonen: ["dorf_rand", "feld_offen", "weiler"],
    gewicht: 0.4,
    hoch: 0.552,
    formen: [
      traufhaus(0, 17, [
        sockel(0.4),
        geschoss(2.8, "backstein", fenster(7, 0.8, 1, "stich"), achstuer(3, 1, 2.1)),
        geschoss(2.6, "backstein", fenster(7, 0.8, 1, "stich")),
        dach("sattel", 3.6, "pappe", { kamine: [4, 13] }),
      ]),
      traufhaus(0, 18, [
        sockel(0.4),
        geschoss(2.8, "backstein", fenster(8, 0.8, 1, "stich", { ohne: [3] }), tuer(7.3, 1, 2.1)),
        dach("sattel", 4.4, "pappe", { gauben: [4, 9, 14], gaubeArt: "schlepp", kamine: [9] }),
      ]),
      [
        traufhaus(0, 14, [
          sockel(0.4),
          geschoss(2.8, "backstein", fenster(6, 0.8, 1, "stich"), achstuer(2, 1, 2.1)),
          geschoss(2.6, "backstein", fenster(6, 0.8, 1, "stich")),
          dach("sattel", 3.6, "pappe"),
        ]),
        traufhaus(14, 4.5, [
          geschoss(2.6, "backstein", tuer(1.7, 1, 2, "stall")),
          dach("sattel", 1.6, "pappe", { kamine: [2.2] }),
        ]),
      ],
    ],
  },
  {
    name: "potsdamer_hollaenderhaus",
    titel: "Potsdamer Holländerhaus",
    vorbild: "Backsteinhaus mit weißen Zargen und grünen Läden.",
    varianten:
      "Giebelständig, aus Backstein, mit Schweifgiebel; traufständig, aus Backstein, mit Zwerchhaus; giebelständig, aus Backstein, mit Treppengiebel.",
    rolle: "stadthaus",
    gegenden: ["Brandenburg", "Berlin"],
    zonen: INNENSTADT_ZONEN,
    gewicht: 0.4,
    hoch: 1.428,
    farben: { ziegel: ["#a3573f", "#9c4e38", "#b0613f"], laden: ["#3f6a4a", "#2f5a3a"] },
    formen: [
      giebelhaus(0, 8.5, [
        sockel(0.5),
        geschoss(
          3.2,
          "backstein",
          fenster(2, 1, 1.6, WEISSE_GEWAENDE, LAEDEN),
          tuer(3.7, 1.1, 2.5, { rahmen: "#f2efe8" }),
        ),
        geschoss(3, "backstein", fenster(3, 1, 1.5, WEISSE_GEWAENDE, LAEDEN)),
        dach("schweif", 5),
        giebel(undefined, reihe(2, 0.8, 1, 2.2, WEISSE_GEWAENDE)),
      ]),
      traufhaus(0, 9, [
        sockel(0.5),
        geschoss(3.2, "backstein", fenster(3, 1, 1.6, WEISSE_GEWAENDE, LAEDEN), achstuer(1, 1.1, 2.5)),
        geschoss(3, "backstein", fenster(3, 1, 1.5, WEISSE_GEWAENDE, LAEDEN)),
        dach("sattel", 4.4, "hohl"),
        zier("zwerch", { u: 3, w: 3, h: 1.8, form: "schweif" }),
      ]),
      giebelhaus(0, 8.5, [
        sockel(0.5),
        geschoss(3.2, "backstein", fenster(2, 1, 1.6, WEISSE_GEWAENDE, LAEDEN), tuer(3.7, 1.1, 2.5)),
        geschoss(3, "backstein", fenster(3, 1, 1.5, WEISSE_GEWAENDE, LAEDEN)),
        dach("treppen", 5.4, { stufen: 3 }),
        giebel("backstein", reihe(1, 0.8, 1.1, WEISSE_GEWAENDE)),
      ]),
    ],
  },
  {
    name: "ostseefischerkate",
    titel: "Ostsee-Fischerkate",
    vorbild: "Rohrgedeckte Kate mit bunter Tür.",
    varianten:
      "Traufständig, in Fachwerk, mit Walmdach; giebelständig, in Fachwerk, mit Krüppelwalm; traufständig, aus Backstein, mit Walmdach.",
    rolle: "ufer",
    gegenden: OSTSEE_LAENDER,
    zonen: ["ufer", "dorf_kern", "dorf_rand", "weiler"],
    hoch: 0.697,
    farben: { balken: BALKEN, gefach: ["#ece6d8", "#f0ebe0"], tuer: ["#3f6a8a", "#3f6a4a", "#b8543c", "#d8b44a"] },
    formen: [
      traufhaus(0, 12, [
        sockel(0.3),
        geschoss(2.4, STREBEN, fenster([1.3, 2.8, 8.8, 10.3], 0.8, 1, { laden: "#3f6a8a" }), tuer(5.5, 1, 2)),
        dach("walm", 5.2, "reet", { walm: 2.4, kamine: [6] }),
      ]),
      giebelhaus(0, 7.5, [
        sockel(0.3),
        geschoss(2.4, STREBEN, fenster(2, 0.8, 1), tuer(3.2, 1, 2)),
        dach("krueppel", 5.4, "reet", { walmAb: 0.72 }),
        giebel("bretter", "pferde"),
      ]),
      [
        traufhaus(0, 9, [
          sockel(0.3),
          geschoss(2.4, "backstein", fenster([1.3, 2.8, 7.4], 0.8, 1, WEISSE_GEWAENDE), tuer(4.4, 1, 2)),
          dach("walm", 4.8, "reet", { walm: 2.2 }),
        ]),
        traufhaus(9, 4, [geschoss(2.2, "bretter", tuer(1.4, 1.2, 1.9, "stall")), dach("sattel", 1.8, "reet")]),
      ],
    ],
  },
  {
    name: "seebad_villa",
    titel: "Villa im Ostseebad",
    vorbild: "Weiße Pension mit hölzernen Veranden.",
    varianten:
      "Traufständig, verputzt, mit Laube; giebelständig, verputzt, mit Laube; traufständig, verputzt, mit Turm.",
    rolle: "villa",
    gegenden: OSTSEE_LAENDER,
    zonen: ["ufer", "stadt_rand", "stadtufer", "dorf_rand"],
    gewicht: 1.5,
    hoch: 0.901,
    ohneLaeden: true,
    farben: {
      wand: ["#f4f1ea", "#f2efe8", "#efe9dd"],
      holz: ["#f2efe8", "#e8e4da"],
      dach: ["#8c4636", "#4c5258", "#9a4a34"],
    },
    formen: [
      traufhaus(0, 15, [
        sockel(0.8),
        geschoss(3.4, "putz", fenster(5, 1.2, 2), achstuer(2, 1.4, 2.6)),
        geschoss(3.2, "putz", fenster(5, 1.1, 1.8)),
        geschoss(3, "putz", fenster(5, 1, 1.6)),
        dach("sattel", 3.6, { kamine: [3, 12] }),
        zier("laube", { v: 3.6, h: 1, ausgesaegt: true, stuetzen: [0.2, 6, 9, 14.8], boden: 0.8 }),
        zier("laube", { v: 6.8, h: 1, ausgesaegt: true, stuetzen: [0.2, 6, 9, 14.8], boden: 4.6 }),
      ]),
      giebelhaus(0, 12, [
        sockel(0.8),
        geschoss(3.4, "putz", fenster(3, 1.2, 2), achstuer(1, 1.4, 2.6)),
        geschoss(3.2, "putz", fenster(3, 1.1, 1.8)),
        dach("sattel", 4.6, { ueber: 1 }),
        giebel("bretter", reihe(2, 0.9, 1.2, 2.4)),
        zier("laube", { v: 3.6, h: 1, von: 2, bis: 10, ausgesaegt: true, stuetzen: [4, 8], boden: 0.8 }),
      ]),
      [
        traufhaus(0, 14, [
          sockel(0.8),
          geschoss(3.4, "putz", fenster(4, 1.2, 2), achstuer(1, 1.4, 2.6)),
          geschoss(3.2, "putz", fenster(4, 1.1, 1.8)),
          dach("sattel", 4, { kamine: [6] }),
          zier("laube", { v: 3.6, h: 1, ausgesaegt: true, stuetzen: [0.2, 7, 13.8], boden: 0.8 }),
        ]),
        turm(14, 4, 10, "putz", {
          helm: "spitz",
          helmH: 5,
          helmFarbe: "dach",
          schall: false,
          fenster: [
            { v: 1.5, w: 1, h: 1.8, art: "fe" },
            { v: 5, w: 1, h: 1.6, art: "fe" },
          ],
        }),
      ],
    ],
  },
  {
    name: "kolonistenhaus",
    titel: "Friderizianisches Kolonistenhaus",
    vorbild: "Typenhaus der Dörfer in den trockengelegten Brüchen.",
    varianten: "Traufständig, in Fachwerk; traufständig, in Fachwerk; traufständig, verputzt, mit Krüppelwalm.",
    rolle: "hof",
    gegenden: ["Brandenburg", "Pommern", "Posen", "Westpreußen", "Schlesien"],
    zonen: DORF_FELD_ZONEN,
    hoch: 0.606,
    farben: { ...FACHWERKFARBEN, wand: ["#ece6d8", "#e8dcc4"] },
    formen: [
      traufhaus(0, 13, [
        sockel(0.4, "feldstein"),
        geschoss(2.6, STREBEN, fenster(5, 0.85, 1.05), achstuer(2, 1, 2.1)),
        dach("sattel", 5, "biber", { kamine: [6.5] }),
      ]),
      traufhaus(0, 15, [
        sockel(0.4, "feldstein"),
        geschoss(2.6, KREUZE, fenster([1.3, 2.9, 12.1, 13.7], 0.85, 1.05), tor([5.2, 8.8], 1, 2.1, "tuer")),
        dach("sattel", 5.4, "reet", { walm: 0.6, kamine: [7.5] }),
      ]),
      traufhaus(0, 13, [
        sockel(0.4, "feldstein"),
        geschoss(2.7, "putz", fenster(5, 0.85, 1.1, LAEDEN), achstuer(2, 1, 2.2)),
        dach("krueppel", 5.2, "biber", { kamine: [6.5] }),
      ]),
    ],
  },
  {
    name: "fachwerkkirche_nord",
    titel: "Norddeutsche Fachwerkkirche",
    vorbild: "Schlichter Saal mit verbrettertem Turm.",
    varianten:
      "Traufständig, in Fachwerk, mit Turm; traufständig, in Fachwerk, mit Dachreiter; traufständig, in Fachwerk, mit Turm.",
    rolle: "kirche",
    gegenden: ["Pommern", "Brandenburg", "Mecklenburg", "Provinz Sachsen", ...PREUSSISCHER_OSTEN],
    zonen: ["dorf_kern", "dorf_rand", "weiler"],
    gewicht: 1,
    hoch: 1.128,
    farben: { ...FACHWERKFARBEN, holz: ["#4a3a2c", "#5a4532"] },
    formen: [
      [
        turm(0, 5, 11, "bretter", { helm: "spitz", helmH: 9, gesims: "holz", schall: 1 }),
        traufhaus(5, 14, [
          sockel(0.6, "feldstein"),
          geschoss(5, STREBEN_AUSGEMAUERT, fenster(4, 1, 2.2, "rund", { v: 2 })),
          dach("sattel", 6, "biber"),
        ]),
      ],
      traufhaus(0, 16, [
        sockel(0.6, "feldstein"),
        geschoss(4.8, KREUZE_AUSGEMAUERT, fenster(4, 1, 2.2, "rund", { v: 1.8 }), achstuer(0, 1.2, 2.3)),
        dach("sattel", 6, "biber"),
        zier("dachreiter", { u: 12, w: 1.6, h: 2.4, helm: "spitz", helmH: 4 }),
      ]),
      [
        turm(0, 5, 10, "bretter", { helm: "zelt", helmH: 4, helmFarbe: "schindel", gesims: "holz", schall: 1 }),
        traufhaus(5, 14, [
          sockel(0.6, "feldstein"),
          geschoss(4.6, STREBEN, fenster(4, 1, 2, "rund", { v: 1.8 })),
          dach("walm", 6, "reet", { walm: 3 }),
        ]),
      ],
    ],
  },
]);
