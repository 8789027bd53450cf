/*
 * Lists five works that boil, roast, grind or mix, and passes them to fabrikEintraege as the
 * module loads. Storeyed blocks come from geschossBau, halls from traufHalle and giebelHalle, and
 * yard walls, heaps and chimneys from the small part helpers; one form uses traufhaus directly
 * because its brick ground floor carries boarded floors. Many blocks lower the storey to 3.2 or
 * 3.3 and the window to 1.7 together, keeping the openings in proportion to the shorter wall. Left
 * edges are absolute, so a part's position depends on the widths of those before it.
 */
import {
  dach,
  fenster,
  GEWAENDE,
  geschoss,
  mal,
  sockel,
  teil,
  tor,
  traufhaus,
  turm,
  turmfenster,
  zier,
} from "../../katalog/kurzformen.ts";
import { geschossBau, giebelHalle, haldeTeil, mauerTeil, schlotTeil, traufHalle } from "../fabrikteile.ts";
import { GELBER_BACKSTEIN } from "../laenderUndFarben.ts";
import { fabrikEintraege } from "./bauweise.ts";

/**
 * The 7 wide soap hall narrows both gate and windows for room: with the defaults the gate would
 * span 2 to 5 and a window centred on 1.26 would reach 2.01, while torW 2 and fw 1 give a gate
 * from 2.5 to 4.5 and a window ending at 1.76. The vinegar band starts at 2.7 and is 0.45 high, so
 * it ends at 3.15, just below the 3.2 storey; change h and v together. Heaps in the starch works
 * pass their own colour, while the fertiliser heap falls back to haldeTeil's "kies".
 */
export const SIEDEREIEN = fabrikEintraege([
  {
    name: "essigfabrik",
    titel: "Essig- und Senffabrik",
    vorbild: "Geschossbau für die hohen Essigbildner, Fässer im Hof.",
    varianten:
      "Giebelständig, aus Backstein, mit offenem Schuppen; traufständig, verputzt, mit Schlot; traufständig, aus gelbem Backstein, mit Mauer.",
    gewicht: 0.4,
    hoch: 0.599,
    formen: [
      [
        geschossBau(0, 12, 3, 5, "backstein", {
          seite: "giebel",
          h: 3.2,
          fh: 1.7,
          dachH: 4,
          tuer: 2,
          zier: [zier("band", { v: 2.7, h: 0.45, farbe: "tuer" })],
        }),
        teil("offen", 12, 7, { h: 3, inhalt: [teil("stapel", 0.6, 5.6, { h: 1.8 })], ...dach("sattel", 1, "pappe") }),
      ],
      [
        geschossBau(0, 18, 3, 8, "putz", {
          h: 3.2,
          fh: 1.7,
          dachH: 3.6,
          deckung: "biber",
          tuer: 3,
          zier: [zier("band", { v: 2.7, h: 0.45, farbe: "tuer" })],
        }),
        schlotTeil(18.2, 14, 1.3),
      ],
      [
        mauerTeil(0, 5),
        geschossBau(5, 14, 3, 6, GELBER_BACKSTEIN, { h: 3.2, fh: 1.7, dach: "flach", tor: 2 }),
        mauerTeil(19, 5),
      ],
    ],
  },
  {
    name: "seifenfabrik",
    titel: "Seifen- und Lichterfabrik",
    vorbild: "Siedehaus mit Dunstabzug und Lager.",
    varianten:
      "Traufständig, aus Backstein, mit Schlot; traufständig, verputzt, mit Schlot; giebelständig, aus gelbem Backstein, mit Mauer.",
    gewicht: 0.4,
    hoch: 0.759,
    formen: [
      [
        traufHalle(0, 12, 5.4, "backstein", 4, {
          tor: 1,
          zier: [zier("dachreiter", { u: 6, w: 1.4, h: 1.8, helm: "zelt", helmH: 1.2 })],
        }),
        geschossBau(12, 10, 2, 4, "backstein", { h: 3.2, fh: 1.7, tuer: 1 }),
        schlotTeil(22.2, 18, 1.5),
      ],
      [
        geschossBau(0, 16, 3, 7, "putz", { deckung: "schiefer", tor: 3 }),
        giebelHalle(16, 7, 4.6, "backstein", { dachH: 2.2, torW: 2, fw: 1 }),
        schlotTeil(23.2, 18, 1.5),
      ],
      [
        geschossBau(0, 13, 3, 5, GELBER_BACKSTEIN, { seite: "giebel", h: 3.3, fh: 1.7, dachH: 4, tor: 2 }),
        mauerTeil(13, 6),
        schlotTeil(19.2, 16, 1.4),
      ],
    ],
  },
  {
    name: "kaffeeroesterei_zichorie",
    titel: "Kaffeerösterei und Zichorienfabrik",
    vorbild: "Darre und Rösterei für Kaffee und seinen Ersatz.",
    varianten:
      "Traufständig, aus Backstein, mit Turm; traufständig, verputzt, mit Schlot; traufständig, aus gelbem Backstein, mit Schlot.",
    gewicht: 0.4,
    hoch: 0.964,
    formen: [
      [
        turm(0, 8, 11, "backstein", {
          helm: "kegel",
          helmH: 6.8,
          schall: false,
          fenster: turmfenster([1.4, 5.6], 1.2, 1.8, "stich"),
        }),
        geschossBau(8, 14, 3, 6, "backstein", { h: 3.3, fh: 1.7, tor: 2 }),
        schlotTeil(22.2, 20, 1.5),
      ],
      [
        geschossBau(0, 20, 3, 9, "putz", {
          h: 3.3,
          fh: 1.7,
          dachH: 3.6,
          deckung: "biber",
          tor: 4,
          zier: [zier("dachreiter", { u: 10, w: 1.8, h: 2.2, helm: "zelt", helmH: 1.6 })],
        }),
        schlotTeil(20.2, 18, 1.5),
      ],
      [
        geschossBau(0, 12, 4, 5, GELBER_BACKSTEIN, { h: 3.2, fh: 1.7, dach: "flach", tor: 2 }),
        traufHalle(12, 10, 4.6, GELBER_BACKSTEIN, 3),
        schlotTeil(22.2, 22, 1.6),
      ],
    ],
  },
  {
    name: "staerkefabrik",
    titel: "Stärkefabrik",
    vorbild: "Fabrik, die im Herbst Kartoffeln zu Stärke reibt.",
    varianten:
      "Traufständig, aus Brettern, mit Schlot; traufständig, aus gelbem Backstein, mit Schlot; traufständig, verputzt, mit Halde.",
    gewicht: 0.4,
    hoch: 0.761,
    formen: [
      [
        traufhaus(0, 12, [
          sockel(0.3),
          geschoss(3.6, "backstein", fenster(5, 1.2, 1.9, "stich", GEWAENDE), tor(4.6, 2.8, 3.3)),
          mal(3, geschoss(2.6, "bretter", fenster(5, 1.3, 1.3, "luke"))),
          dach("sattel", 3, "pappe"),
        ]),
        traufHalle(12, 16, 4.4, "backstein", 5, { tor: 2 }),
        schlotTeil(28.4, 22),
      ],
      [
        geschossBau(0, 22, 3, 10, GELBER_BACKSTEIN, { h: 3.3, fh: 1.7, tor: 4 }),
        schlotTeil(22.4, 22),
        haldeTeil(24.4, 6, 1.8, "#a88c5c"),
      ],
      [
        traufHalle(0, 20, 5, "putz", 6, { luefter: true, tor: 2 }),
        haldeTeil(20, 6, 2, "#a88c5c"),
        schlotTeil(26.4, 20),
      ],
    ],
  },
  {
    name: "duengerfabrik",
    titel: "Düngerfabrik",
    vorbild: "Hallen für Superphosphat und Knochenmehl.",
    varianten:
      "Traufständig, aus Backstein, mit Schlot; giebelständig, aus Brettern, mit Halde; traufständig, aus gelbem Backstein, mit Schlot.",
    gewicht: 0.3,
    hoch: 0.792,
    formen: [
      [
        traufHalle(0, 14, 7, "backstein", 4, { dachH: 3.2, luefter: true, tor: 1 }),
        giebelHalle(14, 14, 5, "bretter", { dachH: 5, torW: 4.4, tor: "schiebe" }),
        schlotTeil(28.4, 26),
      ],
      [
        giebelHalle(0, 16, 6, "bretter", { dachH: 6, torW: 4.4, tor: "schiebe" }),
        haldeTeil(16, 8, 2.4),
        traufHalle(24, 8, 5, "backstein", 3),
        schlotTeil(32.4, 24),
      ],
      [
        traufHalle(0, 24, 6.4, GELBER_BACKSTEIN, 7, { luefter: true, tor: 3 }),
        schlotTeil(24.4, 26),
        schlotTeil(27.4, 22, 1.6),
      ],
    ],
  },
]);
