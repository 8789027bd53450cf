// Cascine, Bauernhäuser und ihre Nebengebäude.
import {
  achstuer,
  dach,
  fenster,
  GEWAENDE,
  geschoss,
  giebel,
  giebelhaus,
  OFFEN,
  putz,
  schlot,
  sockel,
  tor,
  traufhaus,
  tuer,
  zier,
} from "../../katalog/kurzformen.ts";
import { COPPO_DACH, PERSIANE, vrEintraege } from "../../katalog/regionalfarben.ts";
import { LOMBARDEI_FARBEN, LOMBARDEI_WANDFARBEN } from "./bauweise.ts";

/**
 * Used as it stands by lombardisches_bauernhaus and brianza_hofhaus, while
 * lombardisches_tagloehnerhaus spreads it into a new array to add "waldrand". The first two
 * therefore pass the very same array object, so a change made in place through one would also
 * reach the other; extend it by spreading. An edit here affects the zones of all three entries. It
 * holds the five zones of the field list plus "dorf_kern", in a different order, and the two lists
 * are written out separately, so a new zone meant for both has to be entered twice.
 */
const LOMBARDEI_DORF_ZONEN = ["dorf_kern", "dorf_rand", "weiler", "feld_offen", "feld_hecken", "obstgarten"];
/**
 * Without "dorf_kern", this keeps pavese_reiscascina, lombardischer_fienile and
 * lombardische_colombaia out of the village centre; adding it here would let all three in. The
 * entry cascina_a_corte appends "dorf_kern" through a spread and so ends up with the same six
 * zones as the village list, only in another order. Adding "dorf_kern" to this constant would
 * therefore also give that entry a duplicate. The other three share this one array object, so it
 * should be treated as read-only.
 */
const LOMBARDEI_FELD_ZONEN = ["feld_offen", "feld_hecken", "weiler", "dorf_rand", "obstgarten"];

/**
 * Inside a house, u counts from that house's own left edge: the gate tower at 12 is 6 wide, and
 * its fresco at u = 3 sits in its middle. Heights given as v count from the ground and include the
 * plinth. The galleries of the first lombardisches_bauernhaus lie at 3.3 = 0.3 + 3 and 6.2 = 3.3 +
 * 2.9, exactly on the storey lines; brianza_hofhaus gets 3.5 and 6.5 the same way. These sums are
 * typed in by hand, so changing a plinth or storey height leaves galleries, balconies and arcades
 * at the old level until their v is changed too.
 */
export const HOEFE = vrEintraege([
  {
    name: "cascina_a_corte",
    titel: "Lombardische Cascina",
    vorbild: "Großer, um einen Hof geschlossener Pachthof der Poebene.",
    varianten:
      "Traufständig, aus Backstein, mit Bögen; traufständig, verputzt, mit Wandbild; traufständig, aus Backstein, mit Bögen.",
    rolle: "hof",
    gegenden: ["Lombardei"],
    zonen: [...LOMBARDEI_FELD_ZONEN, "dorf_kern"],
    gewicht: 3,
    hoch: 0.381,
    farben: LOMBARDEI_FARBEN,
    formen: [
      [
        traufhaus(12, 20, [
          geschoss(3.4, "backstein", fenster(6, 0.6, 0.8, { v: 2.2 }), tuer(1, 1, 2, "stall")),
          geschoss(4, "backstein"),
          dach("sattel", 2.6, COPPO_DACH, { ueber: 0.8 }),
          zier("arkaden", { v: 3.4, h: 3.8, n: 5, flach: true, w: 2.8 }),
        ]),
        traufhaus(0, 12, [
          sockel(0.3),
          geschoss(3.2, "putz", fenster(4, 0.9, 1.4, PERSIANE), achstuer(1, 1.1, 2.3)),
          geschoss(3, "putz", fenster(4, 0.9, 1.3, PERSIANE)),
          geschoss(2.2, "putz", fenster(4, 0.6, 0.6)),
          dach("sattel", 2.6, COPPO_DACH, { ueber: 0.9, kamine: [2, 10] }),
        ]),
      ],
      [
        traufhaus(0, 30, [
          geschoss(4.2, "putz", fenster([2, 5, 25, 28], 0.8, 1, { v: 2.4 })),
          dach("sattel", 2.2, COPPO_DACH, { ueber: 0.6 }),
        ]),
        traufhaus(12, 6, [
          geschoss(4.6, "putz", tor(1.2, 3.6, 3.9, "rundtor", OFFEN, { stein: "ziegel" })),
          geschoss(3.2, "putz", fenster(3, 0.35, 0.45, "luke")),
          geschoss(2.4, "putz"),
          dach("zelt", 2, COPPO_DACH, { ueber: 0.5 }),
          zier("fresko", { u: 3, v: 5.3, w: 1.4, h: 1.6 }),
          zier("arkaden", { v: 8.3, h: 1.9, n: 3, w: 0.8 }),
        ]),
      ],
      [
        traufhaus(0, 28, [
          geschoss(7.2, "backstein"),
          dach("sattel", 2.8, COPPO_DACH, { ueber: 0.8 }),
          zier("arkaden", { h: 6.6, n: 6, flach: true, w: 3.3, von: 0.3, bis: 27.7 }),
          zier("band", { v: 3.6, h: 0.3, farbe: "#3a2e24" }),
        ]),
        giebelhaus(28, 7, [
          sockel(0.3),
          geschoss(3.2, "putz", fenster(2, 0.9, 1.4, PERSIANE), tuer(3, 1, 2.2)),
          geschoss(3, "putz", fenster(2, 0.9, 1.3, PERSIANE)),
          dach("sattel", 2.4, COPPO_DACH),
        ]),
      ],
    ],
  },
  {
    name: "pavese_reiscascina",
    titel: "Reis-Cascina im Pavese",
    vorbild: "Reishof mit Schlafhaus für die Jäterinnen.",
    varianten:
      "Traufständig, aus Backstein, mit Anbau; traufständig, verputzt, mit Schlot; traufständig, aus Backstein, mit Bögen.",
    rolle: "hof",
    gegenden: ["Lombardei"],
    zonen: LOMBARDEI_FELD_ZONEN,
    hoch: 0.51,
    farben: LOMBARDEI_FARBEN,
    formen: [
      [
        traufhaus(0, 24, [
          sockel(0.3),
          geschoss(3, "backstein", fenster(10, 0.9, 1.4, PERSIANE), tor([3.1, 19.9], 1, 2.2, "tuer")),
          geschoss(2.8, "backstein", fenster(10, 0.9, 1.3, PERSIANE)),
          dach("sattel", 2.4, COPPO_DACH, { ueber: 0.8 }),
        ]),
        traufhaus(24, 10, [
          sockel(0.3),
          geschoss(4.4, "backstein", tor(3.4, 3.2, 4.1)),
          geschoss(3, "backstein", fenster(4, 0.6, 0.8, "luke")),
          dach("sattel", 2.6, COPPO_DACH, { ueber: 0.8 }),
        ]),
      ],
      [
        schlot(30, 1.4, 18),
        traufhaus(0, 13, [
          sockel(0.3),
          geschoss(3.4, "putz", fenster(4, 0.9, 1.4, PERSIANE), achstuer(1, 1.2, 2.6)),
          geschoss(3.2, "putz", fenster(4, 0.9, 1.4, PERSIANE)),
          dach("walm", 2.6, COPPO_DACH, { ueber: 0.8 }),
        ]),
        traufhaus(13, 18, [
          sockel(0.3),
          geschoss(4, "backstein", fenster([1.8, 5.3, 12.7, 16.2], 0.9, 1.4, "stich", GEWAENDE), tor(7.4, 3.2, 3.7)),
          dach("sattel", 2.6, COPPO_DACH, { ueber: 0.8 }),
        ]),
      ],
      traufhaus(0, 36, [
        geschoss(6.6, "backstein"),
        dach("sattel", 2.6, COPPO_DACH, { ueber: 0.8 }),
        zier("arkaden", { h: 6.1, n: 8, flach: true }),
      ]),
    ],
  },
  {
    name: "lombardisches_bauernhaus",
    titel: "Lombardisches Bauernhaus mit Laubengang",
    vorbild: "Bauernhaus mit hölzernen Laubengängen nach Süden.",
    varianten:
      "Traufständig, verputzt, mit Laubengang; traufständig, verputzt, mit Bögen; traufständig, verputzt, mit Laubengang.",
    rolle: "hof",
    gegenden: ["Lombardei", "Tessin"],
    zonen: LOMBARDEI_DORF_ZONEN,
    gewicht: 3,
    hoch: 0.711,
    farben: { wand: LOMBARDEI_WANDFARBEN, holz: ["#6b4f36", "#5d4630", "#7a5a3c"] },
    formen: [
      traufhaus(0, 14, [
        sockel(0.3),
        geschoss(3, "putz", fenster(5, 0.9, 1.4, PERSIANE), achstuer(2, 1, 2.2)),
        geschoss(2.9, "putz", fenster(5, 0.9, 1.3, PERSIANE)),
        geschoss(2.7, "putz", fenster(5, 0.9, 1.2, PERSIANE)),
        dach("sattel", 2.4, COPPO_DACH, { ueber: 0.8 }),
        zier("ringhiera", { v: [3.3, 6.2], holz: true }),
        zier("treppe", { u: 5.9, w: 2.2, h: 0.5 }),
      ]),
      [
        traufhaus(0, 7, [
          geschoss(3.4, "backstein"),
          geschoss(2.6, "backstein"),
          dach("sattel", 2, COPPO_DACH, { ueber: 0.8 }),
          zier("arkaden", { h: 5.4, n: 2, flach: true }),
        ]),
        traufhaus(7, 9, [
          sockel(0.3),
          geschoss(3, "putz", fenster(3, 0.9, 1.4, PERSIANE), achstuer(1, 1, 2.2)),
          geschoss(2.9, "putz", fenster(3, 0.9, 1.3, PERSIANE)),
          dach("sattel", 2.2, COPPO_DACH, { ueber: 0.8 }),
          zier("ringhiera", { v: [3.3], holz: true }),
        ]),
      ],
      traufhaus(0, 17, [
        sockel(0.3),
        geschoss(3, "putz", fenster([1.4, 3.6, 7.2, 9.2], 0.9, 1.4, PERSIANE), tuer(4.9, 1, 2.2), tor(12.6, 2.8, 2.6)),
        geschoss(2.9, "putz", fenster([1.4, 3.6, 7.2, 9.2], 0.9, 1.3, PERSIANE)),
        dach("sattel", 2.4, COPPO_DACH, { ueber: 0.8 }),
        zier("ringhiera", { v: [3.3], bis: 10.4, holz: true }),
        zier("arkaden", { v: 3.2, h: 2.4, n: 2, von: 11, bis: 16.6, flach: true }),
      ]),
    ],
  },
  {
    name: "brianza_hofhaus",
    titel: "Hofhaus in der Brianza",
    vorbild: "Dorfhaus der Brianza, in dem mehrere Pächterfamilien wohnen.",
    varianten:
      "Traufständig, verputzt, mit Wandbild; traufständig, verputzt, mit Laubengang; traufständig, verputzt, mit Balkon.",
    rolle: "hof",
    gegenden: ["Lombardei", "Tessin"],
    zonen: LOMBARDEI_DORF_ZONEN,
    gewicht: 2.5,
    hoch: 0.745,
    farben: { wand: ["#e6d4b0", "#dcc8a0", "#e8dcc4", "#e4c8b0"] },
    formen: [
      traufhaus(0, 16, [
        sockel(0.3),
        geschoss(
          3.4,
          "putz",
          fenster([1.5, 4.6, 11.4, 14.5], 0.9, 1.4, PERSIANE),
          tor(6.4, 3.2, 3.1, "rundtor", OFFEN),
        ),
        geschoss(3, "putz", fenster(6, 0.9, 1.4, PERSIANE)),
        geschoss(2.6, "putz", fenster(6, 0.9, 1.2, PERSIANE)),
        dach("sattel", 2.4, COPPO_DACH, { ueber: 0.8 }),
        zier("fresko", { u: 8, v: 4, w: 1, h: 1.5 }),
      ]),
      traufhaus(0, 16, [
        sockel(0.3),
        geschoss(3.2, "putz", fenster(6, 0.9, 1.4, PERSIANE), achstuer(2, 1, 2.2)),
        geschoss(3, "putz", fenster(6, 0.9, 1.4, PERSIANE)),
        geschoss(2.8, "putz", fenster(6, 0.9, 1.3, PERSIANE)),
        dach("sattel", 2.4, COPPO_DACH, { ueber: 0.8 }),
        zier("ringhiera", { v: [3.5, 6.5] }),
      ]),
      [
        traufhaus(0, 10, [
          sockel(0.3),
          geschoss(3.2, "putz", fenster(3, 2.4, 1.8, "schau"), achstuer(1, 1, 2.2)),
          geschoss(3, "putz", fenster(3, 0.9, 1.4, PERSIANE)),
          dach("sattel", 2.2, COPPO_DACH, { ueber: 0.8 }),
          zier("balkon", { u: [5], v: 3.5, w: 3 }),
        ]),
        traufhaus(10, 7, [
          sockel(0.3),
          geschoss(3.2, "putz", fenster(2, 0.9, 1.4, PERSIANE), achstuer(1, 1, 2.2)),
          geschoss(3, "putz", fenster(2, 0.9, 1.4, PERSIANE)),
          geschoss(2.6, "putz", fenster(2, 0.9, 1.2, PERSIANE)),
          dach("sattel", 2.2, COPPO_DACH, { ueber: 0.8 }),
        ]),
      ],
    ],
  },
  {
    name: "lombardisches_tagloehnerhaus",
    titel: "Haus der Taglöhner (Casa dei braccianti)",
    vorbild: "Zwei Räume übereinander für eine Landarbeiterfamilie.",
    varianten: "Traufständig, aus Backstein; traufständig, verputzt; giebelständig, aus Backstein, mit Anbau.",
    rolle: "hof",
    gegenden: ["Lombardei"],
    zonen: [...LOMBARDEI_DORF_ZONEN, "waldrand"],
    hoch: 0.837,
    farben: LOMBARDEI_FARBEN,
    formen: [
      traufhaus(0, 7, [
        sockel(0.3),
        geschoss(2.8, "backstein", fenster(2, 0.9, 1.3, PERSIANE), achstuer(1, 1, 2.2)),
        geschoss(2.6, "backstein", fenster(2, 0.9, 1.2, PERSIANE)),
        dach("sattel", 1.8, COPPO_DACH, { ueber: 0.8 }),
        zier("treppe", { u: 4.2, w: 2.2, h: 0.5 }),
      ]),
      traufhaus(0, 10, [
        sockel(0.3),
        geschoss(2.8, putz("#ece8de"), fenster(4, 0.9, 1.3, PERSIANE), tor([3.3, 5.8], 1, 2.2, "tuer")),
        geschoss(2.4, putz("#ece8de"), fenster(4, 0.9, 1.1, PERSIANE)),
        dach("sattel", 1.8, COPPO_DACH, { ueber: 0.8 }),
      ]),
      [
        traufhaus(5, 4, [geschoss(2.4, "bretter", tuer(1.5, 1, 2, "stall")), dach("sattel", 1.2, COPPO_DACH)]),
        giebelhaus(0, 5.5, [
          sockel(0.3),
          geschoss(2.8, "backstein", fenster(2, 0.9, 1.3, PERSIANE), achstuer(1, 1, 2.2)),
          geschoss(2.6, "backstein", fenster(2, 0.9, 1.2, PERSIANE)),
          dach("sattel", 1.6, COPPO_DACH),
        ]),
      ],
    ],
  },
  {
    name: "lombardischer_fienile",
    titel: "Heuboden auf Pfeilern (Fienile)",
    vorbild: "Offener Heuboden auf Backsteinpfeilern.",
    varianten:
      "Traufständig, aus Backstein, mit Bögen; traufständig, aus Backstein, mit Bögen; giebelständig, aus Backstein, mit Bögen.",
    rolle: "nebenbau",
    gegenden: ["Lombardei", "Tessin"],
    zonen: LOMBARDEI_FELD_ZONEN,
    gewicht: 2,
    hoch: 0.691,
    farben: { ...LOMBARDEI_FARBEN, holz: ["#7a6040", "#8a6e48"] },
    formen: [
      traufhaus(0, 14, [
        geschoss(7, "backstein"),
        dach("sattel", 2.4, COPPO_DACH, { ueber: 0.8 }),
        zier("arkaden", { h: 6.5, n: 3, flach: true, innen: "holz" }),
      ]),
      traufhaus(0, 14, [
        sockel(0.3),
        geschoss(3, "backstein", fenster(3, 0.7, 0.8), tuer(6.5, 1, 2, "stall")),
        geschoss(3.8, "backstein"),
        dach("sattel", 2.4, COPPO_DACH, { ueber: 0.8 }),
        zier("arkaden", { h: 3.3, n: 4, v: 3.2, flach: true, innen: "holz" }),
      ]),
      giebelhaus(0, 10, [
        geschoss(6.4, "backstein", tor(2.9, 4.2, 4.3)),
        dach("sattel", 2.6, COPPO_DACH),
        giebel("backstein", "luke"),
        zier("arkaden", { h: 1.6, n: 5, v: 4.5, w: 0.7 }),
      ]),
    ],
  },
  {
    name: "lombardische_colombaia",
    titel: "Taubenturm der Cascina (Colombaia)",
    vorbild: "Taubenturm mit offenem Obergeschoss.",
    varianten:
      "Traufständig, aus Backstein, mit Bögen; traufständig, verputzt, mit Zeltdach; traufständig, aus Backstein, mit Bögen.",
    rolle: "nebenbau",
    gegenden: ["Lombardei"],
    zonen: LOMBARDEI_FELD_ZONEN,
    hoch: 1.096,
    farben: LOMBARDEI_FARBEN,
    formen: [
      traufhaus(0, 4.6, [
        sockel(0.3),
        geschoss(3.2, "backstein", tuer(2.7, 1, 2.2)),
        geschoss(3, "backstein", fenster(1, 0.6, 0.8, "luke")),
        geschoss(2.4, "backstein"),
        dach("zelt", 1.6, COPPO_DACH),
        zier("arkaden", { h: 1.7, n: 3, v: 6.5 }),
      ]),
      traufhaus(0, 4.6, [
        sockel(0.3),
        geschoss(3.2, "putz", tuer(1.8, 1, 2.2)),
        geschoss(3, "putz"),
        geschoss(2.2, "putz", fenster(4, 0.6, 0.8, "luke")),
        dach("zelt", 1.6, COPPO_DACH),
        zier("band", { v: 6.1, h: 0.3 }),
      ]),
      [
        traufhaus(4.5, 5, [geschoss(2.6, "backstein", tuer(2, 1, 2.2)), dach("sattel", 1.2, COPPO_DACH)]),
        traufhaus(0, 4.6, [
          sockel(0.3),
          geschoss(3.2, "backstein", tuer(2.7, 1, 2.2)),
          geschoss(3, "backstein", fenster(1, 0.6, 0.8, "luke")),
          geschoss(2.4, "backstein"),
          dach("zelt", 1.6, COPPO_DACH),
          zier("arkaden", { h: 1.7, n: 3, v: 6.5 }),
        ]),
      ],
    ],
  },
]);
