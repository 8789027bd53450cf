// Ost- und Westpreußen, Posen.
import type { Teilangaben } from "../../zeichnen/teile/teilangaben.ts";
import { baueBautypen, type Form } from "../../zeichnen/teile/vorlage.ts";
import { KREUZE, KREUZE_AUSGEMAUERT, STREBEN, STREBEN_AUSGEMAUERT } from "../katalog/fachwerke.ts";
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
import { DORF_FELD_ZONEN, INNENSTADT_ZONEN, PREUSSISCHER_OSTEN, STADT_ZONEN } from "../katalog/listen.ts";
import { WEISSE_GEWAENDE } from "../katalog/werkstein.ts";

/**
 * Both weichsel_vorlaubenhaus and weichselspeicher put this same array under their balken key, so
 * a tone added or removed here changes the timber of the half-timbered forms in both. Neither
 * entry copies it, so code that altered the list in place would reach both entries at once. The
 * gefach tones are not part of it: weichsel_vorlaubenhaus lists its own beside it, and
 * weichselspeicher sets ziegel and tor instead. FACHWERKFARBEN in schlesien.ts repeats the same
 * three browns as its own literal, so a change meant for all timber framing has to be made in both
 * places.
 */
const BALKEN = ["#3b2d22", "#4a3526", "#2e2620"];
/**
 * The keys matter as much as the colours: stroh and schindel are also the material names handed to
 * dach, so a renamed key would no longer match the roofs. litauisches_haus uses the object as it
 * is and needs both, with two roofs of stroh and one of schindel. masurisches_holzhaus spreads it
 * and adds wand, which its second form names through gefaerbt("block", "wand"). The spread copies
 * only the top level, so the colour arrays stay shared between the two entries. schlesien.ts has a
 * constant of the same name with other tones and no stroh; the two are independent.
 */
const HOLZFARBEN = {
  holz: ["#6b4f36", "#5d4630", "#7a5a3c", "#8a6a4a"],
  stroh: ["#a8915e", "#9c8656"],
  schindel: ["#6e5a48", "#7a6450"],
};
/**
 * This is the wand palette of danziger_giebelhaus and posener_ackerbuergerhaus, and a change here
 * recolours both. Two similar entries do not follow it. westpreussisches_laubenhaus writes out the
 * first four tones and leaves off "#f0ebe0", while ostpreussisches_ackerbuergerhaus has "#ece6d8"
 * in place of "#ece0b8" and also omits the last tone. Whoever wants one plaster range for all the
 * town houses has to edit those two lists as well. In danziger_giebelhaus the palette matters for
 * the first and third form, since the storeys of the second are "backstein".
 */
const BUNTER_PUTZ = ["#e8d6b0", "#ece0b8", "#d9dcd0", "#e8c9b8", "#f0ebe0"];

/** Die Flügel stehen bei jeder Mühle anders. */
function hollaender(angaben: Teilangaben["hollaender"]): Form {
  // A function is returned instead of a finished part, so zufall is drawn each time the form is
  // called and not once while the list is built; calling teil directly here would fix one angle
  // for good. With draws from 0 to 1 the angle runs from 0.3 to 1.5, and a draw of 0.5 gives 0.3 +
  // 0.6 = 0.9. The spread comes first, so kappe and winkel override whatever angaben carries under
  // those names. The string "kappe" matches the palette key in erdhollaender, so the two must be
  // renamed together. The first parameter is ignored.
  return (_, zufall) => teil("hollaender", 0, 18, { ...angaben, kappe: "kappe", winkel: 0.3 + 1.2 * zufall() });
}

/**
 * Each entry has three formen, and varianten describes them in the same order, separated by
 * semicolons, so reorder both together. A form made of several parts places them by start and
 * width: turm(0, 8, ...) ends at 8, where traufhaus(8, 18, ...) begins, so widening one means
 * moving the next. The exception is the last ostpreussisches_ackerbuergerhaus form, whose porch
 * spans 4 to 8 within a house from 0 to 12. Some measures are sums kept by hand: the vorlaube
 * height 5.4 in weichsel_vorlaubenhaus is 3 + 2.4, its two storeys. Indices in ohne count from
 * zero: [4, 5] drops the middle two of ten windows.
 */
export const DE_OSTEN = baueBautypen([
  {
    name: "weichsel_vorlaubenhaus",
    titel: "Vorlaubenhaus der Weichselniederung",
    vorbild: "Haus eines reichen Werderbauern mit Laube auf Säulen.",
    varianten:
      "Giebelständig, in Fachwerk, mit Vorlaube; giebelständig, in Fachwerk, mit Vorlaube; giebelständig, aus Brettern, mit Vorlaube.",
    rolle: "hof",
    gegenden: ["Westpreußen", "Ostpreußen"],
    zonen: DORF_FELD_ZONEN,
    gewicht: 1.5,
    hoch: 0.972,
    farben: { balken: BALKEN, gefach: ["#ece6d8", "#e8dcc4", "#efe9dc"], holz: ["#6b4f36", "#5d4630", "#e6e0d2"] },
    formen: [
      giebelhaus(0, 14, [
        sockel(0.5, "feldstein"),
        geschoss(3, KREUZE, fenster([1.4, 12.6], 0.9, 1.1), tuer(6.5, 1.1, 2.3)),
        geschoss(2.4, KREUZE, fenster([1.4, 12.6], 0.8, 1)),
        dach("sattel", 8, "stroh"),
        giebel("bretter", reihe(2, 0.7, 0.9, 3)),
        zier("vorlaube", { u: 3.5, w: 7, h: 5.4, oben: true }),
      ]),
      giebelhaus(0, 15, [
        sockel(0.5, "feldstein"),
        geschoss(3, STREBEN, fenster([1.4, 13.6], 0.9, 1.1), tuer(7, 1.1, 2.3)),
        geschoss(2.4, STREBEN, fenster([1.4, 13.6], 0.8, 1)),
        dach("sattel", 8, "biber"),
        zier("vorlaube", { u: 2.5, w: 10, h: 5.4, saeulen: 6, oben: true }),
      ]),
      giebelhaus(0, 13, [
        sockel(0.5, "feldstein"),
        geschoss(3, "bretter", fenster([1.4, 11.6], 0.9, 1.1, WEISSE_GEWAENDE), tuer(6, 1.1, 2.3)),
        geschoss(2.4, "bretter"),
        dach("krueppel", 8, "stroh", { walmAb: 0.75 }),
        zier("vorlaube", { u: 3.5, w: 6, h: 5.4, giebelFarbe: "holz", oben: true }),
      ]),
    ],
  },
  {
    name: "litauisches_haus",
    titel: "Preußisch-litauisches Haus",
    vorbild: "Holzhaus im Land an der Memel.",
    varianten:
      "Traufständig, in Blockbau, mit Walmdach; giebelständig, aus Brettern, mit Krüppelwalm; traufständig, aus Brettern, mit Krüppelwalm.",
    rolle: "hof",
    gegenden: ["Ostpreußen"],
    zonen: [...DORF_FELD_ZONEN, "waldrand"],
    gewicht: 1.5,
    hoch: 0.727,
    farben: HOLZFARBEN,
    formen: [
      traufhaus(0, 14, [
        sockel(0.4, "feldstein"),
        geschoss(2.6, "block", fenster([1.3, 2.9, 10.9, 12.5], 0.85, 1, WEISSE_GEWAENDE), tuer(6.5, 1, 2)),
        dach("walm", 6, "stroh", { walm: 3, kamine: [7] }),
      ]),
      giebelhaus(0, 8.5, [
        sockel(0.4, "feldstein"),
        geschoss(2.6, "bretter", fenster(3, 0.85, 1, WEISSE_GEWAENDE), achstuer(1, 1, 2)),
        dach("krueppel", 6.4, "stroh", { walmAb: 0.72 }),
        giebel("bretter", reihe(1, 0.6, 0.8), "pferde"),
      ]),
      traufhaus(0, 13, [
        sockel(0.4, "feldstein"),
        geschoss(2.6, "bretter", fenster([1.3, 2.9, 10.1, 11.7], 0.85, 1, WEISSE_GEWAENDE), tuer(6, 1, 2)),
        dach("krueppel", 5.8, "schindel", { kamine: [6.5] }),
      ]),
    ],
  },
  {
    name: "masurisches_holzhaus",
    titel: "Masurisches Holzhaus",
    vorbild: "Blockhaus unter Stroh zwischen Wäldern und Seen.",
    varianten:
      "Traufständig, in Blockbau, mit Walmdach; traufständig, in Blockbau, mit Krüppelwalm; giebelständig, in Blockbau.",
    rolle: "hof",
    gegenden: ["Ostpreußen"],
    zonen: [...DORF_FELD_ZONEN, "ufer", "waldrand"],
    hoch: 0.812,
    farben: { ...HOLZFARBEN, wand: ["#ece6d8", "#d4dce4", "#e6e0d2"] },
    formen: [
      traufhaus(0, 12, [
        sockel(0.4, "feldstein"),
        geschoss(2.4, "block", fenster([1.3, 2.8, 9.4, 10.9], 0.8, 0.95), tuer(5.5, 1, 1.9)),
        dach("walm", 5.6, "stroh", { walm: 2.6, kamine: [6] }),
      ]),
      traufhaus(0, 12, [
        sockel(0.4, "feldstein"),
        geschoss(
          2.4,
          gefaerbt("block", "wand"),
          fenster([1.3, 2.8, 9.4, 10.9], 0.8, 0.95, { laden: "#3f6a8a" }),
          tuer(5.5, 1, 1.9),
        ),
        dach("krueppel", 5.4, "stroh", { kamine: [6] }),
      ]),
      giebelhaus(0, 8, [
        sockel(0.4, "feldstein"),
        geschoss(2.4, "block", fenster(3, 0.8, 0.95), achstuer(1, 1, 1.9)),
        dach("sattel", 5.6, "stroh"),
        giebel("bretter", reihe(1, 0.6, 0.8), "pferde"),
      ]),
    ],
  },
  {
    name: "ostpreussische_dorfkirche",
    titel: "Ordenszeitliche Dorfkirche",
    vorbild: "Feldsteinkirche mit Gliedern aus Backstein.",
    varianten:
      "Traufständig, aus Feldstein, mit Turm; traufständig, aus Feldstein, mit Turm; traufständig, aus Feldstein, mit Dachreiter.",
    rolle: "kirche",
    gegenden: ["Ostpreußen", "Westpreußen"],
    zonen: ["dorf_kern", "dorf_rand", "weiler"],
    gewicht: 1.5,
    hoch: 1.02,
    formen: [
      [
        turm(0, 8, 18, "backstein", { helm: "sattel", helmH: 6, helmFarbe: "dach", spitzbogen: true }),
        traufhaus(8, 18, [
          sockel(1, "feldstein"),
          geschoss(6.5, "feldstein", fenster(4, 1.2, 3, "spitz", { v: 2.4, gewaende: "ziegel" })),
          dach("sattel", 8, "biber"),
        ]),
      ],
      [
        turm(0, 7, 14, "feldstein", { helm: "zelt", helmH: 7, schall: 1, oben: { w: 5.5, h: 5, stoff: "bretter" } }),
        traufhaus(7, 18, [
          sockel(1, "feldstein"),
          geschoss(6.5, "feldstein", fenster(4, 1.2, 3, "spitz", { v: 2.4, gewaende: "ziegel" })),
          dach("sattel", 8, "biber"),
        ]),
      ],
      [
        giebelhaus(0, 11, [
          sockel(1, "feldstein"),
          geschoss(
            6.5,
            "feldstein",
            fenster([2.2, 8.8], 1.2, 3, "spitz", { v: 2.4, gewaende: "ziegel" }),
            tuer(4.7, 1.6, 3, "rundtuer", { stein: "ziegel" }),
          ),
          dach("treppen", 10),
          giebel("backstein", { blenden: 5 }),
        ]),
        traufhaus(11, 15, [
          sockel(1, "feldstein"),
          geschoss(6.5, "feldstein", fenster(3, 1.2, 3, "spitz", { v: 2.4, gewaende: "ziegel" })),
          dach("sattel", 8, "biber"),
          zier("dachreiter", { u: 11, w: 1.8, h: 2.4, helm: "haube", helmH: 4 }),
        ]),
      ],
    ],
  },
  {
    name: "danziger_giebelhaus",
    titel: "Danziger Giebelhaus",
    vorbild: "Schmales Patrizierhaus mit Beischlag.",
    varianten:
      "Giebelständig, verputzt, mit Freitreppe; giebelständig, aus Backstein, mit Freitreppe; giebelständig, verputzt, mit Freitreppe.",
    rolle: "stadthaus",
    gegenden: ["Westpreußen"],
    zonen: INNENSTADT_ZONEN,
    gewicht: 2,
    hoch: 2.313,
    ohneLaeden: true,
    farben: { wand: BUNTER_PUTZ, stein: ["#c9b48e", "#d4c09a", "#e2dccc"] },
    formen: [
      giebelhaus(0, 7.5, [
        geschoss(3.6, "putz", fenster(2, 1, 1.8, GEWAENDE), tuer(4.6, 1.2, 2.4, "rundtuer", { v: 1 })),
        geschoss(3.2, "putz", fenster(3, 0.95, 1.7, GEWAENDE)),
        geschoss(3, "putz", fenster(3, 0.9, 1.6, GEWAENDE)),
        dach("schweif", 7),
        giebel(undefined, reihe(2, 0.85, 1.4, 2.4, GEWAENDE)),
        zier("band", { v: 0.4, h: 0.6 }),
        zier("treppe", { u: 3.4, w: 3.2, h: 1 }),
      ]),
      giebelhaus(0, 7.5, [
        geschoss(3.6, "backstein", fenster(2, 1, 1.8, GEWAENDE), tuer(4.6, 1.2, 2.4, "rundtuer", { v: 1 })),
        geschoss(3.2, "backstein", fenster(3, 0.95, 1.7, GEWAENDE)),
        geschoss(3, "backstein", fenster(3, 0.9, 1.6, GEWAENDE)),
        dach("treppen", 7, { stufen: 4 }),
        zier("treppe", { u: 3.4, w: 3.2, h: 1 }),
        giebel("backstein", reihe(2, 0.8, 1.1, 2.2, GEWAENDE)),
      ]),
      giebelhaus(0, 8, [
        geschoss(3.6, "putz", fenster(3, 1, 1.8, GEWAENDE, { ohne: [2] }), tuer(5.4, 1.2, 2.4, { v: 1 })),
        geschoss(3.2, "putz", fenster(3, 0.95, 1.7, GEWAENDE), GURT),
        geschoss(3, "putz", fenster(3, 0.9, 1.6, GEWAENDE)),
        geschoss(2.8, "putz", fenster(3, 0.85, 1.5, GEWAENDE)),
        dach("sattel", 4.6),
        giebel("putz", reihe(1, 0.8, 0.8, "rundluke")),
        zier("treppe", { u: 4.2, w: 3.2, h: 1 }),
      ]),
    ],
  },
  {
    name: "westpreussisches_laubenhaus",
    titel: "Laubenhaus am Markt",
    vorbild: "Giebelhaus über dem Bogengang einer Ordensstadt.",
    varianten:
      "Giebelständig, aus Backstein, mit Treppengiebel; giebelständig, verputzt; giebelständig, verputzt, mit Schweifgiebel.",
    rolle: "stadthaus",
    gegenden: ["Westpreußen", "Ostpreußen"],
    zonen: ["stadt_kern", "stadt_dicht", "dorf_kern"],
    hoch: 1.658,
    ohneLaeden: true,
    farben: { wand: ["#e8d6b0", "#ece0b8", "#d9dcd0", "#e8c9b8"] },
    formen: [
      giebelhaus(0, 8, [
        geschoss(3.6, "backstein", tor([0.5, 4.3], 3.2, 3, "rundtor", { farbe: "#3a3128", stein: "ziegel" })),
        geschoss(3, "backstein", fenster(3, 0.9, 1.6, "spitz")),
        dach("treppen", 7, { stufen: 4 }),
        giebel("backstein", { blenden: 3 }),
      ]),
      giebelhaus(0, 8, [
        geschoss(3.6, "putz", tor([0.5, 4.3], 3.2, 3, "rundtor", { farbe: "#3a3128" })),
        geschoss(3, "putz", fenster(3, 0.9, 1.6, GEWAENDE)),
        geschoss(2.8, "putz", fenster(3, 0.85, 1.5, GEWAENDE)),
        dach("sattel", 6),
        giebel("putz", reihe(2, 0.7, 1, 2.2)),
      ]),
      giebelhaus(0, 10, [
        geschoss(3.6, "putz", tor([0.4, 3.6, 6.8], 2.8, 3, "rundtor", { farbe: "#3a3128" })),
        geschoss(3, "putz", fenster(4, 0.9, 1.6, GEWAENDE)),
        dach("schweif", 7),
        giebel(undefined, reihe(3, 0.85, 1.4, 2.6, GEWAENDE)),
      ]),
    ],
  },
  {
    name: "posener_bauernhaus",
    titel: "Posener Bauernhaus",
    vorbild: "Gekalktes Lehmhaus oder Blockhaus unter Stroh.",
    varianten:
      "Traufständig, aus Lehm, mit Walmdach; traufständig, aus Lehm, mit Vorlaube; traufständig, in Blockbau, mit Krüppelwalm.",
    rolle: "hof",
    gegenden: ["Posen", "Westpreußen", "Schlesien", "Galizien", "Russisch-Polen"],
    zonen: DORF_FELD_ZONEN,
    gewicht: 1.5,
    hoch: 0.714,
    farben: {
      wand: ["#f0ebe0", "#ece6d8", "#e4e8ec"],
      laden: ["#3f6a8a", "#4a7a9a", "#3f6a4a"],
      holz: ["#6b4f36", "#5d4630"],
    },
    formen: [
      traufhaus(0, 13, [
        sockel(0.4, "feldstein"),
        geschoss(2.5, "lehm", fenster([1.3, 2.9, 10.1, 11.7], 0.8, 0.95, LAEDEN), tuer(6, 1, 2)),
        dach("walm", 5.8, "stroh", { walm: 2.8, kamine: [6.5] }),
      ]),
      traufhaus(0, 13, [
        sockel(0.4, "feldstein"),
        geschoss(2.5, "lehm", fenster([1.3, 2.9, 10.1, 11.7], 0.8, 0.95, LAEDEN), tuer(6, 1, 2)),
        dach("walm", 5.8, "stroh", { walm: 2.8, kamine: [6.5] }),
        zier("vorlaube", { u: 4.6, w: 3.8, h: 2.5, saeulen: 2 }),
      ]),
      traufhaus(0, 12, [
        sockel(0.4, "feldstein"),
        geschoss(2.5, "block", fenster([1.3, 2.9, 9.1, 10.7], 0.8, 0.95, LAEDEN), tuer(5.5, 1, 2)),
        dach("krueppel", 5.6, "stroh", { kamine: [6] }),
      ]),
    ],
  },
  {
    name: "posener_ackerbuergerhaus",
    titel: "Ackerbürgerhaus in Posen und Westpreußen",
    vorbild: "Putzbau am Markt einer Landstadt.",
    varianten: "Giebelständig, verputzt; traufständig, verputzt; traufständig, verputzt, mit Mansarddach.",
    rolle: "stadthaus",
    gegenden: ["Posen", "Westpreußen", "Ostpreußen"],
    zonen: STADT_ZONEN,
    gewicht: 2,
    hoch: 1.026,
    farben: { wand: BUNTER_PUTZ },
    formen: [
      giebelhaus(0, 9, [
        sockel(0.5),
        geschoss(3.4, "putz", fenster(3, 0.95, 1.5, GEWAENDE), achstuer(1, 1.2, 2.6)),
        geschoss(3, "putz", fenster(3, 0.9, 1.4, GEWAENDE)),
        dach("sattel", 6),
        giebel("putz", reihe(2, 0.7, 1, 2.4)),
      ]),
      traufhaus(0, 13, [
        sockel(0.5),
        geschoss(3.4, "putz", fenster(4, 0.95, 1.5, GEWAENDE), tor(9.6, 2.8, 3, "korbtor")),
        geschoss(3, "putz", fenster(5, 0.9, 1.4, GEWAENDE)),
        dach("sattel", 5, { kamine: [4] }),
      ]),
      traufhaus(0, 12, [
        sockel(0.5),
        geschoss(3.4, "putz", fenster(5, 0.95, 1.5, GEWAENDE), achstuer(2, 1.2, 2.6)),
        geschoss(3, "putz", fenster(5, 0.9, 1.4, GEWAENDE)),
        dach("mansard", 5, { gauben: [3, 6, 9], gaubeW: 1 }),
      ]),
    ],
  },
  {
    name: "nehrungs_fischerhaus",
    titel: "Fischerhaus der Kurischen Nehrung",
    vorbild: "Blau oder rotbraun gestrichenes Holzhaus am Haff.",
    varianten:
      "Traufständig, aus Brettern, mit Walmdach; giebelständig, aus Brettern; traufständig, aus Brettern, mit Walmdach.",
    rolle: "ufer",
    gegenden: ["Ostpreußen"],
    zonen: ["ufer", "dorf_kern", "dorf_rand", "weiler"],
    hoch: 0.718,
    farben: { holz: ["#3f5a7a", "#7a3a2c", "#4a6a8a", "#8a4a32"] },
    formen: [
      traufhaus(0, 11, [
        sockel(0.3),
        geschoss(
          2.4,
          "bretter",
          fenster([1.3, 2.9, 8.1, 9.7], 0.85, 1, WEISSE_GEWAENDE, { laden: "#f2efe8" }),
          tuer(5, 1, 2),
        ),
        dach("walm", 5, "reet", { walm: 2.4, kamine: [5.5] }),
      ]),
      giebelhaus(0, 7.5, [
        sockel(0.3),
        geschoss(2.4, "bretter", fenster(3, 0.85, 1, WEISSE_GEWAENDE), achstuer(1, 1, 2)),
        dach("sattel", 5.2, "reet"),
        giebel("bretter", reihe(1, 0.6, 0.8, WEISSE_GEWAENDE), "pferde"),
      ]),
      [
        traufhaus(0, 9, [
          sockel(0.3),
          geschoss(2.4, "bretter", fenster([1.3, 2.9, 7.4], 0.85, 1, WEISSE_GEWAENDE), tuer(4.4, 1, 2)),
          dach("walm", 4.8, "reet", { walm: 2.2 }),
        ]),
        traufhaus(9, 4, [
          geschoss(2, gefaerbt("bretter", "#5a4632"), tuer(1.4, 1.2, 1.8, "stall")),
          dach("sattel", 1.6, "reet"),
        ]),
      ],
    ],
  },
  {
    name: "weichselspeicher",
    titel: "Speicher an Weichsel und Mottlau",
    vorbild: "Getreidespeicher mit Ladeluken übereinander.",
    varianten:
      "Giebelständig, in Fachwerk; giebelständig, aus Backstein, mit Treppengiebel; traufständig, in Fachwerk, mit Zwerchhaus.",
    rolle: "lager",
    gegenden: ["Westpreußen", "Ostpreußen", "Posen"],
    zonen: ["ufer", "stadtufer", "industrie_leicht", "stadt_dicht"],
    hoch: 1.203,
    farben: { balken: BALKEN, ziegel: ["#9c4e38", "#a3573f", "#8e4632"], tor: ["#3f6a4a", "#6d3a2c"] },
    formen: [
      giebelhaus(0, 10, [
        sockel(0.6),
        geschoss(3, KREUZE_AUSGEMAUERT, fenster([1.6, 8.4], 0.7, 0.8, "luke"), tor(4, 2, 2.4)),
        mal(3, geschoss(2.4, KREUZE_AUSGEMAUERT, tor(4.3, 1.4, 1.8, { v: 0.3 }))),
        dach("sattel", 7, "biber"),
        giebel(KREUZE_AUSGEMAUERT, reihe(1, 1.2, 1.5, "luke")),
      ]),
      giebelhaus(0, 10, [
        sockel(0.6),
        geschoss(3, "backstein", tor(4, 2, 2.4)),
        mal(2, geschoss(2.6, "backstein", fenster([2, 8], 0.6, 0.8, "stich"), tor(4.3, 1.4, 1.8, { v: 0.3 }))),
        dach("treppen", 8),
        giebel("backstein", { blenden: 4 }),
      ]),
      traufhaus(0, 15, [
        sockel(0.6),
        geschoss(3, STREBEN_AUSGEMAUERT, fenster(7, 0.6, 0.7, "luke"), tor(6.5, 2, 2.4)),
        mal(2, geschoss(2.4, STREBEN_AUSGEMAUERT, fenster(7, 0.6, 0.7, "luke"))),
        dach("sattel", 6, "biber"),
        zier("zwerch", { u: 6.1, w: 2.8, h: 2.2, steil: 0.6 }),
      ]),
    ],
  },
  {
    name: "erdhollaender",
    titel: "Holländerwindmühle im Osten",
    vorbild: "Mühle, bei der sich nur die Kappe dreht.",
    varianten: "Verschindelt; verbrettert; gemauert mit Galerie.",
    rolle: "dorfbau",
    gegenden: [...PREUSSISCHER_OSTEN, "Pommern", "Mecklenburg", "Brandenburg"],
    zonen: ["dorf_rand", "feld_offen", "weiler", "stadt_rand"],
    gewicht: 0.4,
    hoch: 1.303,
    farben: { kappe: ["#5a4a3c", "#6e5a48"], holz: ["#e8e2d4", "#d8d0c0"] },
    formen: [
      hollaender({ h: 12, fuss: 6.5, stoff: "schindel" }),
      hollaender({ h: 12, fuss: 6.5, stoff: gefaerbt("bretter", "#6b4f36") }),
      hollaender({ h: 13, fuss: 7, stoff: "backstein", galerie: 5 }),
    ],
  },
  {
    name: "gestuetsstall",
    titel: "Gestütsstall",
    vorbild: "Langer Backsteinstall eines Gestüts.",
    varianten:
      "Traufständig, aus Backstein, mit Zwerchhaus; traufständig, aus Backstein, mit Anbau; traufständig, aus Backstein.",
    rolle: "nebenbau",
    gegenden: [...PREUSSISCHER_OSTEN, "Provinz Sachsen", "Brandenburg", "Hannover"],
    zonen: ["dorf_rand", "feld_offen", "weiler"],
    gewicht: 0.3,
    hoch: 0.498,
    formen: [
      traufhaus(0, 30, [
        sockel(0.5),
        geschoss(4.2, "backstein", fenster(10, 1, 1.4, "rund", { v: 2, ohne: [4, 5] }), tor(13.4, 3.2, 3.6, "rundtor")),
        dach("sattel", 5, "biber"),
        zier("zwerch", { u: 12.5, w: 5, h: 2.2, steil: 0.5 }),
        zier("dachreiter", { u: 15, w: 1.6, h: 2.2, helm: "spitz", helmH: 3.6 }),
      ]),
      [
        giebelhaus(0, 8, [
          sockel(0.5),
          geschoss(4.2, "backstein", tor(2.4, 3.2, 3.6, "rundtor")),
          dach("treppen", 6, { stufen: 4 }),
          giebel("backstein", { blenden: 3 }),
        ]),
        traufhaus(8, 24, [
          sockel(0.5),
          geschoss(4.2, "backstein", fenster(8, 1, 1.4, "rund", { v: 2 })),
          dach("sattel", 5, "biber"),
        ]),
      ],
      traufhaus(0, 32, [
        sockel(0.5),
        geschoss(4, "backstein", fenster(12, 1, 1.3, "rund", { v: 1.9, ohne: [2, 9] }), tor([6, 23.4], 2.6, 3.2)),
        dach("sattel", 4.6, "pappe"),
      ]),
    ],
  },
  {
    name: "ostpreussisches_ackerbuergerhaus",
    titel: "Ostpreußisches Kleinstadthaus",
    vorbild: "Niedriges Haus, oft mit Holzgiebel oder Veranda.",
    varianten: "Giebelständig, verputzt; traufständig, verputzt; traufständig, verputzt, mit Krüppelwalm.",
    rolle: "stadthaus",
    gegenden: ["Ostpreußen"],
    zonen: STADT_ZONEN,
    hoch: 0.972,
    farben: { wand: ["#e8d6b0", "#ece6d8", "#d9dcd0", "#e8c9b8"], holz: ["#6b4f36", "#e6e0d2"] },
    formen: [
      giebelhaus(0, 9, [
        sockel(0.5),
        geschoss(3, "putz", fenster(3, 0.95, 1.4, LAEDEN), achstuer(1, 1.1, 2.4)),
        dach("sattel", 5.4),
        giebel("bretter", reihe(2, 0.7, 1, 2.4)),
      ]),
      traufhaus(0, 12, [
        sockel(0.5),
        geschoss(3.2, "putz", fenster(5, 0.95, 1.4), achstuer(2, 1.1, 2.5)),
        geschoss(2.8, "putz", fenster(5, 0.9, 1.3)),
        dach("sattel", 4.6, "pappe", { kamine: [3, 9] }),
      ]),
      [
        traufhaus(0, 12, [
          sockel(0.5),
          geschoss(3, "putz", fenster(4, 0.95, 1.4, LAEDEN)),
          dach("krueppel", 5, { kamine: [6] }),
        ]),
        giebelhaus(4, 4, [
          sockel(0.5),
          geschoss(2.8, "bretter", fenster([0.8, 3.2], 0.8, 1.4), tuer(1.45, 1.1, 2.3)),
          dach("sattel", 1.8, "pappe"),
        ]),
      ],
    ],
  },
  {
    name: "posener_holzkirche",
    titel: "Holzkirche in Posen und Masuren",
    vorbild: "Dorfkirche aus Bohlen unter Schindeln.",
    varianten:
      "Traufständig, in Blockbau, mit Turm; traufständig, aus Brettern, mit Turm; traufständig, in Blockbau, mit Dachreiter.",
    rolle: "kirche",
    gegenden: ["Posen", "Westpreußen", "Ostpreußen"],
    zonen: ["dorf_kern", "dorf_rand", "weiler"],
    hoch: 1.151,
    farben: { holz: ["#6b4f36", "#5d4630", "#7a5a3c"], schindel: ["#5a4a3c", "#6e5a48"] },
    formen: [
      [
        turm(0, 5.5, 12, "bretter", { helm: "haube", helmH: 6, helmFarbe: "schindel", schall: 1, gesims: "holz" }),
        traufhaus(5.5, 14, [
          sockel(0.6, "feldstein"),
          geschoss(5, "block", fenster(3, 1, 2, "rund", { v: 2 })),
          dach("sattel", 6.5, "schindel"),
        ]),
      ],
      [
        turm(0, 5, 12, "schindel", { helm: "spitz", helmH: 9, helmFarbe: "schindel", schall: 1, gesims: "holz" }),
        traufhaus(5, 14, [
          sockel(0.6, "feldstein"),
          geschoss(5, "bretter", fenster(3, 1, 2, "rund", { v: 2 })),
          dach("sattel", 6.5, "schindel"),
        ]),
      ],
      traufhaus(0, 16, [
        sockel(0.6, "feldstein"),
        geschoss(5, "block", fenster(3, 1, 2, "rund", { v: 2 }), achstuer(0, 1.2, 2.3)),
        dach("walm", 6.5, "schindel", { walm: 3 }),
        zier("dachreiter", {
          u: 11,
          w: 1.6,
          h: 2.2,
          helm: "zwiebel",
          helmH: 3.6,
          stoff: "schindel",
          helmFarbe: "schindel",
        }),
      ]),
    ],
  },
]);
