/*
 * Defines the factories that make tar, cement, plaster, fireclay and enamel goods as plain data,
 * and passes them once, at module load, to fabrikEintraege, which adds role, regions, zones and
 * colours. Each entry carries three alternative layouts in formen, and each layout is a list of
 * parts placed side by side along the front. The helpers from fabrikteile supply ready-made halls,
 * tanks, heaps and chimneys, while the short forms build what those don't cover, such as kiln
 * towers and open sheds. Since the result is a constant, an edit here reaches the program through
 * the exported list alone.
 */
import { dach, fenster, geschoss, sockel, teil, tor, traufhaus, turm, turmfenster } from "../../katalog/kurzformen.ts";
import { geschossBau, giebelHalle, haldeTeil, schlotTeil, stapelTeil, tankTeil, traufHalle } from "../fabrikteile.ts";
import { GELBER_BACKSTEIN } from "../laenderUndFarben.ts";
import { fabrikEintraege } from "./bauweise.ts";

/**
 * Parts are laid out by hand: the first number is the start, and for halls, tanks and heaps the
 * second is the width, so widening one means shifting its successors. In the first layout the hall
 * covers 0 to 16, the tanks run to 20.4 and 24.8, and the chimney stands at 25. A chimney's second
 * number is not a width: one at 16.4 has 22, yet the next heap starts at 18.4. Positions inside
 * inhalt count from the shed: stacks at 0.6 and 6.3, each 4.9 wide, end at 5.5 and 11.2 within its
 * 12.
 */
export const BAUSTOFFE = fabrikEintraege([
  {
    name: "dachpappenfabrik",
    titel: "Dachpappen- und Teerfabrik",
    vorbild: "Teerkessel und Tränkhalle.",
    varianten:
      "Traufständig, aus Backstein, mit Tanks; giebelständig, aus Backstein, mit offenem Schuppen; traufständig, aus gelbem Backstein, mit Stapel.",
    gewicht: 0.4,
    hoch: 0.77,
    formen: [
      [
        traufHalle(0, 16, 4.6, "backstein", 5, { tor: 2 }),
        tankTeil(16, 4.4, 6, "#3a3836"),
        tankTeil(20.4, 4.4, 6, "#3a3836"),
        schlotTeil(25, 20),
      ],
      [
        teil("offen", 0, 12, { h: 3.4, ...dach("sattel", 1.4, "pappe") }),
        giebelHalle(12, 9, 5, "backstein"),
        tankTeil(21, 4, 5.4, "#3a3836"),
        schlotTeil(25.2, 18),
      ],
      [
        traufHalle(0, 20, 5, GELBER_BACKSTEIN, 6, { luefter: true, tor: 2 }),
        stapelTeil(20, 5, 1.6, "#4a4844"),
        schlotTeil(25.2, 20),
      ],
    ],
  },
  {
    name: "zementwarenfabrik",
    titel: "Zementwarenfabrik",
    vorbild: "Schuppen und Hof, in dem Röhren und Platten abbinden.",
    varianten:
      "Traufständig, aus Brettern, mit Stapel; traufständig, verputzt, mit Halde; traufständig, aus Backstein, mit offenem Schuppen.",
    gewicht: 0.4,
    hoch: 0.402,
    formen: [
      [traufHalle(0, 14, 4.2, "bretter", 5, { tor: 2 }), stapelTeil(14, 6, 1.4, "#b4b2aa"), haldeTeil(20, 6, 2)],
      [haldeTeil(0, 6, 2.2), traufHalle(6, 16, 4.4, "putz", 5, { tor: 2 }), stapelTeil(22, 5, 1.2, "#b4b2aa")],
      [
        geschossBau(0, 7, 2, 3, "backstein", { h: 3.2, fh: 1.7, tuer: 1 }),
        teil("offen", 7, 12, {
          h: 3.6,
          inhalt: [
            teil("stapel", 0.6, 4.9, { h: 2.2, farbe: "#b4b2aa" }),
            teil("stapel", 6.3, 4.9, { h: 1.6, farbe: "#b4b2aa" }),
          ],
          ...dach("sattel", 1.6, "pappe"),
        }),
        haldeTeil(19, 6, 2),
      ],
    ],
  },
  {
    name: "gipswerk",
    titel: "Gipswerk",
    vorbild: "Brennofen und Mühle am Gipsbruch.",
    varianten:
      "Traufständig, verputzt, mit Halde; traufständig, aus Backstein, mit Schlot; giebelständig, verputzt, mit offenem Schuppen.",
    gewicht: 0.3,
    hoch: 0.802,
    formen: [
      [
        haldeTeil(0, 7, 2.6, "#e4e0d6"),
        turm(7, 6, 9, "bruchstein", {
          helm: "kegel",
          helmH: 5.1,
          schall: false,
          fenster: turmfenster([1.4, 5.6], 1.2, 1.8, "fe"),
        }),
        geschossBau(13, 12, 3, 5, "putz", { h: 3.2, fh: 1.7, tor: 2 }),
        schlotTeil(25.2, 18),
      ],
      [
        traufHalle(0, 16, 6, "backstein", 5, { luefter: true, tor: 2 }),
        schlotTeil(16.4, 22),
        haldeTeil(18.4, 8, 3, "#e4e0d6"),
      ],
      [
        giebelHalle(0, 12, 6, "putz", { dachH: 3.6 }),
        teil("offen", 12, 10, { h: 3.4, ...dach("sattel", 1.4, "pappe") }),
        haldeTeil(22, 6, 2.4, "#e4e0d6"),
      ],
    ],
  },
  {
    name: "schamottefabrik",
    titel: "Schamotte- und Tonwarenfabrik",
    vorbild: "Rundöfen und Trockenschuppen für feuerfeste Steine.",
    varianten:
      "Traufständig, aus Brettern, mit Turm; traufständig, aus Backstein, mit Schlot; traufständig, aus gelbem Backstein, mit Halde.",
    gewicht: 0.4,
    hoch: 0.859,
    formen: [
      [
        turm(0, 6, 4.6, "backstein", {
          helm: "kuppel",
          helmH: 2.6,
          helmFarbe: "ziegel",
          schall: false,
          fenster: [{ v: 0, w: 1.8, h: 2.1, art: "rundtuer" }],
        }),
        turm(6, 6, 4.6, "backstein", {
          helm: "kuppel",
          helmH: 2.6,
          helmFarbe: "ziegel",
          schall: false,
          fenster: [{ v: 0, w: 1.8, h: 2.1, art: "rundtuer" }],
        }),
        schlotTeil(12.2, 18),
        traufhaus(14, 14, [
          sockel(0.3),
          geschoss(3.6, "bretter", fenster(6, 1.3, 1.8, "luke"), tor(4.4, 2.8, 3.3)),
          dach("sattel", 2, "pappe"),
        ]),
      ],
      [traufHalle(0, 18, 6, "backstein", 5, { luefter: true, tor: 2 }), schlotTeil(18.4, 24), haldeTeil(20.4, 7, 2.2)],
      [
        haldeTeil(0, 6, 2.2),
        traufHalle(6, 16, 4.6, GELBER_BACKSTEIN, 5, { tor: 2 }),
        stapelTeil(22, 5, 1.6),
        schlotTeil(27.2, 20),
      ],
    ],
  },
  {
    name: "emaillierwerk",
    titel: "Emaillierwerk und Blechwarenfabrik",
    vorbild: "Stanzerei und Brennhaus mit einem Schlot je Ofen.",
    varianten:
      "Traufständig, aus Backstein, mit Schlot; traufständig, aus gelbem Backstein, mit Schlot; traufständig, verputzt, mit Schlot.",
    gewicht: 0.4,
    hoch: 0.647,
    formen: [
      [
        traufHalle(0, 18, 5, "backstein", 6, { shed: 4, tor: 2 }),
        traufHalle(18, 10, 6, "backstein", 3),
        schlotTeil(28.2, 14, 1.4),
        schlotTeil(30, 14, 1.4),
        schlotTeil(31.8, 20, 1.6),
      ],
      [
        traufHalle(0, 22, 6, GELBER_BACKSTEIN, 7, { luefter: true, tor: 3 }),
        schlotTeil(22.2, 14, 1.4),
        schlotTeil(24, 14, 1.4),
        schlotTeil(25.8, 14, 1.4),
      ],
      [
        geschossBau(0, 14, 3, 6, "putz", { dach: "flach", tor: 2 }),
        traufHalle(14, 14, 5, "putz", 5, { shed: 3, tor: 2 }),
        schlotTeil(28.2, 20),
      ],
    ],
  },
]);
