// Gewerbe, Gasthöfe und Schlösser zwischen Rhein und Weser.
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
  mal,
  reihe,
  SANDSTEINQUADER,
  SPROSSEN,
  schlot,
  sockel,
  tor,
  traufhaus,
  tuer,
  turm,
  turmfenster,
  zier,
} from "../katalog/kurzformen.ts";
import { vrEintraege, WEISS } from "../katalog/regionalfarben.ts";

/**
 * Each entry offers three forms, and varianten describes them in the same order, so change both
 * together. A form is a list of parts, or a single part as in the castle's first one. Parts take
 * their position and width first and may overlap: the spinning mill's long house starts at 6
 * behind a gable house reaching to 8, and its window 0 is left out. Ornaments count u from their
 * own house, so they must follow its width. On the 32 wide castle the last dormer ends at 23.6 +
 * 5.4 = 29, leaving 3 on the right as on the left.
 */
export const VR_GEWERBE = vrEintraege([
  {
    name: "krefelder_seidenweberei",
    titel: "Krefelder Seiden- und Samtweberei",
    vorbild: "Shedbau einer mechanischen Weberei mit Kontor.",
    varianten:
      "Traufständig, aus Backstein, mit Schlot; traufständig, aus Backstein, mit Schlot; traufständig, aus Backstein, mit Schlot.",
    rolle: "fabrik",
    gegenden: ["Rheinprovinz"],
    zonen: ["industrie_leicht", "industrie_schwer", "stadt_rand"],
    landschaft: ["niederrhein", "koelner_bucht", "revier"],
    hoch: 0.778,
    formen: [
      [
        schlot(30, 2.2, 32),
        traufhaus(12, 30, [
          sockel(0.3),
          geschoss(5.4, "backstein", fenster(9, 1.4, 2.8, "stich")),
          dach("shed", 3.2, "pappe"),
        ]),
        traufhaus(0, 12.5, [
          sockel(0.6),
          geschoss(
            3.8,
            "backstein",
            fenster(5, 1.1, 2, { gewaende: "sandstein" }),
            achstuer(2, 1.4, 2.8, { rahmen: "sandstein" }),
          ),
          geschoss(3.4, "backstein", fenster(5, 1.1, 1.9, { gewaende: "sandstein" })),
          dach("walm", 3.6, "schiefer"),
          zier("band", { v: 3.9, h: 0.3, farbe: "sandstein" }),
        ]),
      ],
      [
        schlot(1.5, 2.2, 30),
        traufhaus(5, 36, [
          sockel(0.3),
          geschoss(5.6, "backstein", fenster(11, 1.4, 2.8, "stich"), achstuer(7, 3, 3.6, "tor")),
          dach("shed", 3.4, "pappe"),
        ]),
        turm(19, 4.6, 12, "backstein", {
          schall: false,
          fenster: [{ v: 7, w: 0.9, h: 1.6, art: "stich" }],
          helm: "zelt",
          helmH: 3.4,
        }),
      ],
      [
        schlot(33, 2.2, 30),
        traufhaus(0, 32, [
          sockel(0.3),
          geschoss(4.4, "backstein", fenster(12, 1.3, 2.6, "stich")),
          geschoss(4.2, "backstein", fenster(12, 1.3, 2.5, "stich")),
          dach("sattel", 3.4, "schiefer"),
          zier("zahnfries", { v: 8.3 }),
        ]),
      ],
    ],
  },
  {
    name: "westmuensterlaender_spinnerei",
    titel: "Westmünsterländer Baumwollspinnerei",
    vorbild: "Spinnerei nach englischem Muster nahe der holländischen Grenze.",
    varianten:
      "Traufständig, aus Backstein, mit Schlot; traufständig, aus Backstein, mit Schlot; traufständig, aus Backstein, mit Schlot.",
    rolle: "fabrik",
    gegenden: ["Westfalen"],
    zonen: ["industrie_leicht", "industrie_schwer", "stadt_rand", "ufer"],
    landschaft: ["niederrhein"],
    hoch: 0.851,
    formen: [
      [
        schlot(40, 2.6, 40),
        traufhaus(0, 38, [
          sockel(0.3),
          geschoss(4.4, "backstein", fenster(11, 1.3, 2.3, "stich", GEWAENDE), tor(17.6, 2.8, 4.1)),
          mal(2, geschoss(4, "backstein", fenster(11, 1.3, 2.1, "stich", GEWAENDE))),
          dach("flach", 0.6),
          zier("lisenen", { u: [0, 13.6, 23.9, 37.5], farbe: "ziegel" }),
          zier("zahnfries", { v: 11.8 }),
        ]),
        turm(6, 5, 18, "backstein", {
          helm: "zelt",
          helmH: 3.8,
          schall: false,
          uhr: true,
          fenster: turmfenster([1.4, 5.6, 9.8], 1.2, 1.8, "stich"),
        }),
      ],
      [
        schlot(2, 2.4, 36),
        traufhaus(6, 42, [
          sockel(0.3),
          geschoss(5, "backstein", fenster(12, 1.5, 2.5, "stich", GEWAENDE, { ohne: [0] })),
          dach("shed", 3.4, "pappe"),
        ]),
        giebelhaus(0, 8, [
          sockel(0.3),
          geschoss(4, "backstein", fenster(3, 1.3, 2.1, "stich", GEWAENDE), achstuer(1, 1.2, 2.6)),
          geschoss(3.6, "backstein", fenster(3, 1.3, 1.9, "stich", GEWAENDE)),
          dach("treppen", 4.4),
          giebel("backstein", { blenden: 3 }),
        ]),
      ],
      [
        schlot(26.1, 2.4, 36),
        traufhaus(0, 30, [
          sockel(0.3),
          geschoss(4.4, "backstein", fenster(10, 1.3, 2.3, "stich", GEWAENDE), tor(12.1, 2.8, 4.1)),
          geschoss(4, "backstein", fenster(10, 1.3, 2.1, "stich", GEWAENDE)),
          dach("sattel", 3.6, "schiefer"),
        ]),
        traufhaus(30, 14, [
          sockel(0.3),
          geschoss(6, "backstein", fenster(4, 1.7, 3, "rund", GEWAENDE, SPROSSEN)),
          dach("sattel", 2.4, "pappe"),
        ]),
      ],
    ],
  },
  {
    name: "muensterlaender_kornbrennerei",
    titel: "Münsterländer Kornbrennerei",
    vorbild: "Brennerei, die aus einem Bauernhof gewachsen ist.",
    varianten:
      "Traufständig, aus Backstein, mit Schlot; traufständig, in Fachwerk, mit Schlot; giebelständig, aus Backstein, mit Schlot.",
    rolle: "dorfbau",
    gegenden: ["Westfalen", "Hannover"],
    zonen: ["dorf_kern", "dorf_rand", "weiler", "industrie_leicht"],
    landschaft: ["niederrhein", "hellweg", "bergland", "emsland"],
    hoch: 0.875,
    farben: { laden: ["#3f6a4a", "#2f5a3a"] },
    formen: [
      [
        schlot(3, 1.4, 18),
        traufhaus(0, 11, [
          sockel(0.5),
          geschoss(5, "backstein", fenster([0.8, 2.3, 8.7, 10.2], 1.3, 2.5, "stich", GEWAENDE), tor(3.4, 4.2, 4.3)),
          dach("sattel", 3.4, "hohl"),
        ]),
        giebelhaus(11, 9, [
          sockel(0.5),
          geschoss(3.2, "backstein", fenster(3, 1, 1.7, WEISS, LAEDEN), achstuer(1, 1, 2.2)),
          geschoss(2.8, "backstein", fenster(3, 1, 1.5, WEISS, LAEDEN)),
          dach("sattel", 5.6, "hohl"),
          giebel("backstein", reihe(2, 0.7, 0.9, 2.2)),
        ]),
      ],
      [
        schlot(9.3, 1.3, 16),
        traufhaus(0, 16, [
          sockel(0.5, "bruchstein"),
          geschoss(3.4, fachwerk("streben", "backstein"), fenster(6, 0.9, 1.4), achstuer(2, 1.2, 2.6)),
          geschoss(2.4, fachwerk("streben", "backstein"), fenster(6, 0.9, 1.1)),
          dach("krueppel", 4.8, "hohl"),
        ]),
      ],
      [
        schlot(3, 1.4, 18),
        traufhaus(0, 10, [
          sockel(0.5),
          geschoss(4.8, "backstein", fenster(3, 1.45, 2.4, "stich", GEWAENDE)),
          dach("sattel", 3.2, "hohl"),
        ]),
        giebelhaus(10, 11, [
          sockel(0.5),
          geschoss(3.6, "backstein", fenster(3, 1.1, 1.9, "stich", GEWAENDE), achstuer(1, 1.2, 2.6)),
          geschoss(3, "backstein", fenster(3, 1, 1.6, "stich", GEWAENDE)),
          geschoss(2.8, "backstein", fenster(3, 0.6, 0.8, "luke")),
          dach("sattel", 5, "hohl"),
          giebel("backstein", reihe(2, 0.7, 0.9, 2.2)),
        ]),
      ],
    ],
  },
  {
    name: "sauerlaender_gasthof",
    titel: "Sauerländer Gasthof mit Saal",
    vorbild: "Verschieferter Gasthof mit Saal.",
    varianten:
      "Traufständig, in Fachwerk, mit Anbau; giebelständig, verschiefert, mit Krüppelwalm; traufständig, verschiefert, mit Anbau.",
    rolle: "dorfbau",
    gegenden: ["Westfalen", "Rheinprovinz", "Hessen-Nassau"],
    zonen: ["dorf_kern", "dorf_rand", "weiler"],
    landschaft: ["bergland"],
    hoch: 0.534,
    farben: {
      balken: ["#1e1c1a", "#2a2420"],
      gefach: ["#f4f1ea", "#efebe2"],
      laden: ["#3f6a4a", "#2f5a3a"],
      schiefer: ["#3c4248", "#454a50"],
    },
    formen: [
      [
        traufhaus(0, 10, [
          sockel(0.5),
          geschoss(4.6, "schiefer", fenster(4, 1.2, 2.3, "rund", WEISS)),
          dach("sattel", 3.6, "schiefer"),
        ]),
        traufhaus(10, 11, [
          sockel(0.5, "bruchstein"),
          geschoss(3, fachwerk("k"), fenster(4, 0.9, 1.4), achstuer(1, 1, 2.2)),
          geschoss(2.7, fachwerk("k"), fenster(4, 0.9, 1.2)),
          dach("sattel", 4.8, "schiefer"),
          zier("schild", { u: 4.8, v: 3.2 }),
        ]),
      ],
      [
        giebelhaus(0, 12, [
          sockel(0.5),
          geschoss(3, "schiefer", fenster(4, 1, 1.6, WEISS, LAEDEN), achstuer(1, 1, 2.2)),
          geschoss(2.7, "schiefer", fenster(4, 1, 1.4, WEISS, LAEDEN)),
          dach("krueppel", 6.4, "schiefer"),
          giebel("schiefer", reihe(2, 0.7, 0.9, 2.2)),
          zier("schild", { u: 5.1, v: 3.2 }),
        ]),
        traufhaus(12, 11, [
          sockel(0.5, "bruchstein"),
          geschoss(4.6, fachwerk("k"), fenster(4, 1.3, 2.3)),
          dach("sattel", 3.6, "schiefer"),
        ]),
      ],
      [
        traufhaus(0, 12, [
          sockel(0.5, "bruchstein"),
          geschoss(3, fachwerk("k"), fenster(5, 0.9, 1.4), achstuer(2, 1, 2.2)),
          geschoss(2.7, "schiefer", fenster(5, 1, 1.4, WEISS, LAEDEN)),
          dach("sattel", 4.8, "schiefer"),
          zier("schild", { u: 6.7, v: 3.2 }),
        ]),
        traufhaus(12, 10, [geschoss(2.4, "bretter", fenster(4, 1, 1.3)), dach("sattel", 1.6, "pappe", { kamine: [] })]),
      ],
    ],
  },
  {
    name: "weserrenaissance_schloss",
    titel: "Schloss der Weserrenaissance",
    vorbild: "Schloss des 16. Jahrhunderts mit geschweiften Zwerchgiebeln.",
    varianten:
      "Traufständig, aus Quadern, mit Zwerchhaus; traufständig, aus Quadern, mit Turm; traufständig, aus Quadern, mit Zwerchhaus.",
    rolle: "grossbau",
    gegenden: ["Hannover", "Lippe", "Westfalen", "Braunschweig", "Hessen-Nassau"],
    zonen: ["feld_offen", "feld_hecken", "dorf_rand", "weiler", "waldrand"],
    landschaft: ["weserbergland", "niederrhein", "bergland"],
    hoch: 0.73,
    farben: { sandstein: ["#c9b48e", "#c2ab84", "#b9a07c"], stein: ["#a8685a", "#9e6456"] },
    formen: [
      traufhaus(0, 32, [
        sockel(0.8),
        geschoss(4, SANDSTEINQUADER, fenster(9, 1.3, 2.1, "kreuzstock", GEWAENDE), achstuer(4, 2, 3.3)),
        geschoss(3.8, SANDSTEINQUADER, fenster(9, 1.3, 2, "kreuzstock", GEWAENDE), GURT),
        dach("sattel", 7, "sollinger"),
        zier("zwerch", { u: 3, w: 5.4, h: 3.4, form: "schweif", n: 2 }),
        zier("zwerch", { u: 13.3, w: 5.4, h: 3.4, form: "schweif", n: 2 }),
        zier("zwerch", { u: 23.6, w: 5.4, h: 3.4, form: "schweif", n: 2 }),
      ]),
      [
        turm(12.2, 5.5, 18, SANDSTEINQUADER, {
          helm: "haube",
          helmH: 5.4,
          schall: false,
          fenster: turmfenster([1.4, 5.6, 9.8], 1.2, 1.8, "rund"),
        }),
        traufhaus(0, 30, [
          sockel(0.8),
          geschoss(4, SANDSTEINQUADER, fenster(8, 1.3, 2.1, "kreuzstock", GEWAENDE), tuer(14, 2, 3.3)),
          geschoss(3.8, SANDSTEINQUADER, fenster(8, 1.3, 2, "kreuzstock", GEWAENDE), GURT),
          dach("sattel", 6.5, "sollinger"),
          zier("zwerch", { u: 3, w: 5.4, h: 3.3, form: "schweif", n: 2 }),
          zier("zwerch", { u: 21.6, w: 5.4, h: 3.3, form: "schweif", n: 2 }),
        ]),
      ],
      [
        traufhaus(8, 26, [
          sockel(0.8),
          geschoss(4, SANDSTEINQUADER, fenster(7, 1.3, 2.1, "kreuzstock", GEWAENDE), achstuer(3, 2, 3.3)),
          geschoss(3.8, SANDSTEINQUADER, fenster(7, 1.3, 2, "kreuzstock", GEWAENDE), GURT),
          dach("sattel", 6.5, "sollinger"),
          zier("zwerch", { u: 3, w: 5.4, h: 3.3, form: "schweif", n: 2 }),
          zier("zwerch", { u: 17.6, w: 5.4, h: 3.3, form: "schweif", n: 2 }),
        ]),
        giebelhaus(0, 9, [
          sockel(0.8),
          geschoss(4.6, SANDSTEINQUADER, fenster(2, 1.3, 2.4, "kreuzstock", GEWAENDE)),
          geschoss(3.8, SANDSTEINQUADER, fenster(2, 1.3, 2, "kreuzstock", GEWAENDE), GURT),
          dach("schweif", 7),
          giebel(SANDSTEINQUADER, reihe(2, 0.7, 0.9, 2.2), reihe(1, 0.6, 0.7, { v: 3.6 })),
          zier("erker", {
            u: 5.9,
            w: 2.8,
            v: 4.8,
            h: 3.6,
            stoff: SANDSTEINQUADER,
            helm: "haube",
            helmH: 3.1,
            helmFarbe: "kupfer",
          }),
        ]),
      ],
    ],
  },
]);
