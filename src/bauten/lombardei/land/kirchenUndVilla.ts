// Pfarrkirche, Pieve und Villa.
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
  putz,
  reihe,
  SPROSSEN,
  sockel,
  traufhaus,
  tuer,
  turm,
  zier,
} from "../../katalog/kurzformen.ts";
import { COPPO_DACH, PERSIANE, vrEintraege } from "../../katalog/regionalfarben.ts";
import { LOMBARDEI_FARBEN } from "./bauweise.ts";

/**
 * Most side towers overlap the nave by 0.4 so that no gap shows: a 16 wide nave has its tower at
 * 15.6, a 13 wide one at 12.6. In the third parish church the nave begins at 5.6, where the left
 * tower (0.6 + 5) ends, and the domed tower from 9.1 to 18.1 shares the nave's centre line, 13.6.
 * Outer pilasters end the front at width minus 0.5, such as 15.5 on 16 or 29.5 on 30, and inner
 * pairs mirror each other, so a new width means recalculating them. The first villa's raised
 * arcade starts at 14.6, inside its top storey from 13.8 to 17.2.
 */
export const KIRCHEN_UND_VILLA = vrEintraege([
  {
    name: "lombardische_pfarrkirche",
    titel: "Lombardische Pfarrkirche",
    vorbild: "Barocke Schaufront mit hohem Campanile.",
    varianten:
      "Giebelständig, verputzt, mit Turm; giebelständig, verputzt, mit Turm; giebelständig, verputzt, mit Turm.",
    rolle: "kirche",
    gegenden: ["Lombardei", "Tessin"],
    zonen: ["dorf_kern", "stadt_kern", "stadt_dicht", "dorf_rand", "stadt_rand"],
    gewicht: 2,
    hoch: 2.107,
    kreuz: true,
    farben: { stein: ["#d8d0bc", "#cfc6b0"], kupfer: ["#5f9a84", "#6aa58d"] },
    formen: [
      [
        giebelhaus(0, 16, [
          sockel(0.8),
          geschoss(9, putz("ocker"), tuer(7, 2, 3.4, "rundtuer")),
          geschoss(4, putz("ocker"), fenster(2, 1.1, 2.1, "rund", GEWAENDE)),
          dach("sattel", 3.6, COPPO_DACH),
          giebel(putz("ocker"), reihe(1, 1.1, 1.1, "rundluke")),
          zier("lisenen", { u: [0, 15.5] }),
          zier("band", { v: 8.9, h: 0.3 }),
        ]),
        turm(15.6, 5, 34, putz("ocker"), {
          helm: "zwiebel",
          helmH: 13.1,
          helmFarbe: "kupfer",
          uhr: true,
          fenster: [
            { v: 6, w: 1.2, h: 1.8, art: "rund" },
            { v: 13, w: 1.2, h: 1.8, art: "rund" },
            { v: 20, w: 1.2, h: 1.8, art: "rund" },
          ],
        }),
      ],
      [
        giebelhaus(0, 18, [
          sockel(0.8),
          geschoss(
            11,
            putz("gelb"),
            fenster(1, 2.4, 3.9, "rund", GEWAENDE, SPROSSEN, { v: 5.5 }),
            tuer(8, 2, 3.4, "rundtuer"),
          ),
          dach("sattel", 4.2, COPPO_DACH),
          giebel(putz("gelb"), reihe(1, 1.3, 1.3, "rundluke")),
          zier("lisenen", { u: [0, 4.7, 12.8, 17.5] }),
          zier("band", { v: 10.3, h: 0.3 }),
        ]),
        turm(17.6, 5.4, 36, "backstein", {
          helm: "kegel",
          helmH: 4.6,
          helmFarbe: "coppo",
          uhr: true,
          fenster: [
            { v: 6, w: 1.2, h: 1.8, art: "rund" },
            { v: 13, w: 1.2, h: 1.8, art: "rund" },
            { v: 20, w: 1.2, h: 1.8, art: "rund" },
          ],
        }),
      ],
      [
        turm(9.1, 9, 15, putz("rosa"), {
          helm: "kuppel",
          helmH: 5.4,
          helmFarbe: "kupfer",
          schall: 3,
          fenster: [{ v: 6, w: 1.2, h: 1.8, art: "rund" }],
        }),
        giebelhaus(5.6, 16, [
          sockel(0.8),
          geschoss(9, putz("rosa"), tuer(7, 2, 3.4, "rundtuer")),
          geschoss(3.2, putz("rosa"), fenster(2, 1, 1.7, "rund", GEWAENDE)),
          dach("sattel", 3.4, COPPO_DACH),
          giebel(putz("rosa"), reihe(1, 1, 1, "rundluke")),
          zier("lisenen", { u: [0, 15.5] }),
        ]),
        turm(0.6, 5, 32, putz("rosa"), {
          helm: "zwiebel",
          helmH: 6,
          helmFarbe: "kupfer",
          fenster: [
            { v: 6, w: 1.2, h: 1.8, art: "rund" },
            { v: 13, w: 1.2, h: 1.8, art: "rund" },
            { v: 20, w: 1.2, h: 1.8, art: "rund" },
          ],
        }),
      ],
    ],
  },
  {
    name: "romanische_pieve",
    titel: "Romanische Pieve aus Backstein",
    vorbild: "Taufkirche der lombardischen Romanik.",
    varianten:
      "Giebelständig, aus Backstein, mit Turm; traufständig, aus Backstein, mit Turm; giebelständig, aus Backstein, mit Turm.",
    rolle: "kirche",
    gegenden: ["Lombardei"],
    zonen: ["dorf_kern", "dorf_rand", "weiler", "feld_offen", "stadt_kern"],
    hoch: 1.36,
    kreuz: true,
    farben: LOMBARDEI_FARBEN,
    formen: [
      [
        giebelhaus(0, 13, [
          sockel(0.8),
          geschoss(
            8,
            "backstein",
            fenster([2.8, 10.3], 1.7, 4, "rund", GEWAENDE, SPROSSEN),
            tuer(5.5, 2, 3.4, "rundtuer"),
          ),
          dach("sattel", 4, COPPO_DACH),
          giebel("backstein", reihe(1, 1.2, 1.2, "rundluke")),
          zier("lisenen", { u: [0, 12.5], farbe: "ziegel" }),
          zier("zahnfries", { v: 7.4 }),
        ]),
        turm(12.6, 4.6, 26, "backstein", {
          helm: "kegel",
          helmH: 6.4,
          helmFarbe: "coppo",
          fenster: [
            { v: 6, w: 1.1, h: 1.8, art: "rund" },
            { v: 13, w: 1.1, h: 1.8, art: "rund" },
            { v: 20, w: 1.1, h: 1.8, art: "rund" },
          ],
        }),
      ],
      [
        traufhaus(0, 24, [
          sockel(0.8),
          geschoss(
            8,
            "backstein",
            fenster([2.7, 8, 16, 21.3], 1.7, 4, "rund", GEWAENDE, SPROSSEN),
            tuer(11, 2, 3.4, "rundtuer"),
          ),
          dach("sattel", 3.6, COPPO_DACH, { ueber: 0.8 }),
          zier("zahnfries", { v: 7.4 }),
        ]),
        turm(13, 5, 18, "backstein", {
          helm: "kegel",
          helmH: 4.3,
          helmFarbe: "coppo",
          fenster: [
            { v: 6, w: 1.2, h: 1.8, art: "rund" },
            { v: 10.2, w: 1.2, h: 1.8, art: "rund" },
          ],
        }),
      ],
      [
        giebelhaus(0, 14, [
          geschoss(4, "backstein"),
          geschoss(4.4, "backstein", fenster(1, 1.2, 1.2, "rundluke")),
          dach("sattel", 3.8, COPPO_DACH),
          giebel("backstein", reihe(1, 1.1, 1.1, "rundluke")),
          zier("arkaden", { h: 3.5, n: 5, rahmen: "stein" }),
        ]),
        turm(13.6, 4.4, 24, "backstein", {
          helm: "zelt",
          helmH: 3.3,
          helmFarbe: "coppo",
          fenster: [
            { v: 6, w: 1.1, h: 1.8, art: "rund" },
            { v: 13, w: 1.1, h: 1.8, art: "rund" },
          ],
        }),
      ],
    ],
  },
  {
    name: "brianza_villa",
    titel: "Villa der Brianza (Villa di delizia)",
    vorbild: "Sommersitz einer Mailänder Familie.",
    varianten:
      "Traufständig, verputzt, mit Bögen; traufständig, verputzt, mit Zwerchhaus; traufständig, verputzt, mit Bögen.",
    rolle: "villa",
    gegenden: ["Lombardei", "Tessin"],
    zonen: ["dorf_rand", "stadt_rand", "feld_offen", "feld_hecken", "obstgarten"],
    hoch: 0.522,
    farben: { stein: ["#e6dcc6", "#ddd2ba"], wand: ["#e8cc8e", "#e2c27e", "#e6d0a0"] },
    formen: [
      [
        traufhaus(10, 10, [
          geschoss(4.4, "putz"),
          geschoss(4, "putz", GURT),
          geschoss(5.4, "putz"),
          geschoss(3.4, "putz", GESIMS),
          dach("zelt", 2, COPPO_DACH, { ueber: 0.8 }),
          zier("arkaden", { h: 2.2, n: 3, rahmen: "stein", v: 14.6 }),
        ]),
        traufhaus(0, 30, [
          sockel(0.3),
          geschoss(4.4, "putz", fenster(11, 1.1, 2.3, "palazzo", PERSIANE), achstuer(5, 1.2, 2.6, "rundtuer")),
          geschoss(4, "putz", fenster(11, 1.1, 2.1, "palazzo", PERSIANE, { verdachung: "gerade" }), GURT),
          geschoss(3, "putz", fenster(11, 1, 1.6, "palazzo", PERSIANE), GESIMS),
          dach("walm", 3, COPPO_DACH, { ueber: 0.8 }),
          zier("lisenen", { u: [0, 10.7, 18.8, 29.5] }),
        ]),
      ],
      [
        giebelhaus(0, 8, [
          sockel(0.3),
          geschoss(4.2, "putz", fenster(2, 1.1, 2.2, "palazzo", PERSIANE)),
          geschoss(3.8, "putz", fenster(2, 1.1, 2, "palazzo", PERSIANE, { verdachung: "gerade" }), GURT),
          dach("sattel", 2.4, COPPO_DACH),
          giebel("putz", reihe(1, 0.7, 0.9)),
        ]),
        giebelhaus(26, 8, [
          sockel(0.3),
          geschoss(4.2, "putz", fenster(2, 1.1, 2.2, "palazzo", PERSIANE)),
          geschoss(3.8, "putz", fenster(2, 1.1, 2, "palazzo", PERSIANE, { verdachung: "gerade" }), GURT),
          dach("sattel", 2.4, COPPO_DACH),
          giebel("putz", reihe(1, 0.7, 0.9)),
        ]),
        traufhaus(8, 18, [
          sockel(0.3),
          geschoss(4.4, "putz", fenster(7, 1.1, 2.3, "palazzo", PERSIANE), achstuer(3, 1.2, 2.6, "rundtuer")),
          geschoss(4, "putz", fenster(7, 1.1, 2.1, "palazzo", PERSIANE, { verdachung: "gerade" }), GURT),
          geschoss(3.4, "putz", fenster(7, 1.1, 1.8, "palazzo", PERSIANE), GESIMS),
          dach("walm", 3, COPPO_DACH, { ueber: 0.8 }),
          zier("zwerch", { u: 6.5, w: 5, h: 1.6, n: 2, steil: 0.36 }),
          zier("balkon", { u: [9], v: 4.7, w: 2.3 }),
        ]),
      ],
      traufhaus(0, 26, [
        geschoss(4.6, "putz"),
        geschoss(4, "putz", fenster(9, 1.1, 2.1, "palazzo", PERSIANE, { verdachung: "gerade" }), GURT),
        geschoss(3.2, "putz", fenster(9, 1, 1.7, "palazzo", PERSIANE), GESIMS),
        dach("walm", 3, COPPO_DACH, { ueber: 0.8 }),
        zier("arkaden", { h: 4.1, n: 8, rahmen: "stein" }),
        zier("lisenen", { u: [0, 25.5] }),
      ]),
    ],
  },
]);
