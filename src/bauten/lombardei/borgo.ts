// Borgo: Lavatoio, Mühle und Schmiede, Cantina, Fischerhaus am See (Lombardei, Tessin).
import {
  dach,
  fenster,
  geschoss,
  giebel,
  giebelhaus,
  mauer,
  OFFEN,
  reihe,
  sockel,
  teil,
  tor,
  traufhaus,
  tuer,
  zier,
} from "../katalog/kurzformen.ts";
import { COPPO_DACH, PERSIANE, vrEintraege } from "../katalog/regionalfarben.ts";

/**
 * Wall tones that reach the entries below through BORGO_FARBEN. LOMBARDEI_WANDFARBEN in
 * land/bauweise.ts holds the same five values in a list of its own, so a change here does not
 * carry over to the entries in that folder.
 */
const BORGO_WANDFARBEN = ["#e2cfa6", "#d8c49a", "#e6d6b8", "#dcc8a8", "#e0c0a0"];
/**
 * All four entries refer to this one object rather than to copies. Changing a tone here changes
 * the whole group; an entry that needs different colours should get its own object, for instance
 * by spreading this one and replacing a key.
 */
const BORGO_FARBEN = { ziegel: ["#a85a40", "#9c5238", "#b0644a"], wand: BORGO_WANDFARBEN };
/**
 * Shared by all four entries, so adding or removing a region moves the whole group at once.
 */
const BORGO_GEGENDEN = ["Lombardei", "Tessin"];
/**
 * Used by the wash house, the workshop and the storage building. The fisherman's house does not
 * use it and names the shore as its only zone, so a zone added here has no effect on that entry.
 */
const DORF_ZONEN = ["dorf_kern", "dorf_rand", "weiler"];

/**
 * Each entry offers three forms, in the order in which varianten describes them, so both need
 * changing together. A form is one house or a list of parts placed by start and width: the house
 * at 4.5 begins where its 4.5 wide neighbour ends, while the mill house starts at 2 and overlaps
 * the 3.4 wide wheel by 1.4. Arcades with von and bis stay 0.4 from both ends, so a 7 wide house
 * uses 0.4 to 6.6. Where dach is spread into an open shed, keys written after it win over its own,
 * and earlier ones can be replaced by it.
 */
export const VR_BORGO = vrEintraege([
  {
    name: "lavatoio",
    titel: "Lavatoio und Gemeindebackofen",
    vorbild: "Öffentlicher Waschplatz oder Backofen eines Dorfs.",
    varianten: "Waschhalle mit Bögen und Becken, Gemeindebackofen aus Bruchstein oder Waschplatz unter Steinplatten.",
    rolle: "nebenbau",
    gegenden: BORGO_GEGENDEN,
    zonen: DORF_ZONEN,
    gewicht: 1,
    hoch: 0.7,
    farben: BORGO_FARBEN,
    formen: [
      [
        traufhaus(0, 7, [
          geschoss(3.2, "putz"),
          dach("sattel", 1.6, COPPO_DACH, { ueber: 0.5 }),
          zier("arkaden", { h: 2.7, n: 3, w: 1.6, von: 0.4, bis: 6.6 }),
        ]),
        mauer(0.3, 6.4, 0.8, "granit", { deckel: "#a8a59e" }),
      ],
      giebelhaus(0, 4.4, [
        sockel(0.2),
        geschoss(2.6, "bruchstein", tuer(1.5, 1.3, 1.9, "rundtuer")),
        dach("sattel", 1.6, COPPO_DACH),
        zier("kamin", { u: 3.6, v: 3.4, w: 0.7, h: 1.4 }),
        zier("holz", { u: 4.6, w: 1.8, h: 1.4 }),
      ]),
      [
        teil("offen", 0, 7, { h: 2.6, feld: 3.5, ...dach("sattel", 1.4, "piode"), inhalt: [] }),
        mauer(0.4, 6.2, 0.8, "granit", { deckel: "#a8a59e" }),
      ],
    ],
  },
  {
    name: "bottega_di_paese",
    titel: "Mühle, Schmiede und Werkstatt im Borgo",
    vorbild: "Dorfgewerbe in der Lombardei und im Tessin.",
    varianten: "Mühle mit Wasserrad, Schmiede mit Bogentor und Esse oder Werkstatt unter dem Portico.",
    rolle: "fabrik",
    gegenden: BORGO_GEGENDEN,
    zonen: DORF_ZONEN,
    gewicht: 1,
    hoch: 0.76,
    farben: BORGO_FARBEN,
    formen: [
      [
        teil("wasserrad", 0, 3.4),
        traufhaus(2, 8, [
          sockel(0.4),
          geschoss(3, "bruchstein", fenster([5.6], 0.8, 0.9), tuer(2.6, 1.2, 2.2, "rundtuer")),
          geschoss(2.6, "putz", fenster(3, 0.8, 1, PERSIANE)),
          dach("sattel", 2, COPPO_DACH, { ueber: 0.6 }),
        ]),
      ],
      traufhaus(0, 8, [
        sockel(0.2),
        geschoss(3.4, "putz", fenster([0.7], 1, 1.2), tor(2.6, 2.6, 2.8, "rundtor", { stein: "granit" })),
        geschoss(2.4, "putz", fenster(3, 0.7, 0.9, PERSIANE)),
        dach("sattel", 2, COPPO_DACH, { ueber: 0.6 }),
        zier("kamin", { u: 6.6, v: 7.4, w: 0.9, h: 1.6 }),
        zier("schild", { u: 5.8, v: 3, farbe: "#d8c890" }),
      ]),
      [
        traufhaus(0, 6, [
          sockel(0.3),
          geschoss(3, "putz", fenster([0.6, 4.4], 0.9, 1.2, PERSIANE), tuer(2.5, 1, 2.2)),
          geschoss(2.6, "putz", fenster(2, 0.8, 1, PERSIANE)),
          dach("sattel", 2, COPPO_DACH, { ueber: 0.6 }),
        ]),
        teil("offen", 6, 6, {
          h: 3,
          feld: 3,
          ...dach("sattel", 1.2, COPPO_DACH),
          inhalt: [
            teil("stapel", 0.3, 2.4, { h: 1.4, abdeckung: false }),
            teil("stapel", 3.3, 2.4, { h: 1, farbe: "#b8905e", abdeckung: false }),
          ],
        }),
      ],
    ],
  },
  {
    name: "cantina_granaio",
    titel: "Cantina, Kornboden und Holzlege",
    vorbild: "Vorratsbauten eines Dorfs südlich der Alpen.",
    varianten: "Cantina mit Bogentor, Kornboden über dem Portico oder steinerne Holzlege.",
    rolle: "lager",
    gegenden: BORGO_GEGENDEN,
    zonen: DORF_ZONEN,
    gewicht: 1,
    hoch: 0.784,
    farben: BORGO_FARBEN,
    formen: [
      giebelhaus(0, 7, [
        sockel(0.2),
        geschoss(3, "bruchstein", tuer(2, 3, 2.6, "rundtor", { stein: "granit" })),
        geschoss(2.4, "putz", fenster(2, 0.7, 0.8, PERSIANE)),
        dach("sattel", 1.8, COPPO_DACH, { ueber: 0.5 }),
      ]),
      traufhaus(0, 10, [
        geschoss(3.2, "backstein"),
        geschoss(2.6, "putz", fenster(4, 0.5, 0.6, "luke")),
        dach("sattel", 1.8, COPPO_DACH, { ueber: 0.7 }),
        zier("arkaden", { h: 2.8, n: 3, flach: true, w: 2.6, von: 0.4, bis: 9.6 }),
      ]),
      traufhaus(0, 7, [
        sockel(0.2),
        geschoss(2.8, "bruchstein", tor(1.2, 2, 2.2, OFFEN), tor(4, 2, 2.2)),
        dach("sattel", 1.8, "piode"),
        zier("holz", { u: 1.4, w: 1.6, h: 1.2 }),
      ]),
    ],
  },
  {
    name: "casa_del_pescatore",
    titel: "Fischerhaus am See",
    vorbild: "Haus der Fischer und Schiffer an den oberitalienischen Seen.",
    varianten: "Hohes Haus mit Loggia, Haus über der Bootshütte oder zwei Häuser mit Laube.",
    rolle: "hof",
    gegenden: BORGO_GEGENDEN,
    zonen: ["ufer"],
    gewicht: 1,
    hoch: 1.209,
    farben: BORGO_FARBEN,
    formen: [
      traufhaus(0, 6.5, [
        sockel(0.6),
        geschoss(3, "bruchstein", tuer(2.6, 1.1, 2.2)),
        geschoss(2.8, "putz", fenster(2, 0.9, 1.3, PERSIANE)),
        geschoss(2.4, "putz"),
        dach("sattel", 1.6, COPPO_DACH, { ueber: 0.7 }),
        zier("arkaden", { v: 5.8, h: 2, n: 3, w: 1.2, von: 0.4, bis: 6.1 }),
      ]),
      giebelhaus(0, 8, [
        geschoss(3, "bruchstein", tuer(2.2, 3.6, 2.6, "rundtor", OFFEN)),
        geschoss(2.8, "putz", fenster(3, 0.8, 1.2, PERSIANE)),
        dach("sattel", 2.2, COPPO_DACH, { ueber: 0.6 }),
        giebel("putz", reihe(1, 0.6, 0.6)),
      ]),
      [
        traufhaus(0, 4.5, [
          sockel(0.5),
          geschoss(3, "putz", fenster([0.5], 0.8, 1.2, PERSIANE), tuer(2.4, 1, 2.1)),
          geschoss(2.6, "putz", fenster(2, 0.8, 1.1, PERSIANE)),
          dach("sattel", 1.6, COPPO_DACH, { ueber: 0.6 }),
        ]),
        traufhaus(4.5, 4.5, [
          sockel(0.5),
          geschoss(3, "bruchstein", fenster([3.2], 0.8, 1.1), tuer(1, 1, 2.1)),
          geschoss(2.4, "bretter"),
          dach("sattel", 1.4, "piode", { ueber: 0.5 }),
          zier("arkaden", { v: 3.5, h: 2, n: 2, w: 1.4, von: 0.4, bis: 4.1 }),
        ]),
      ],
    ],
  },
]);
