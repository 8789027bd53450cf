/*
 * Declares five textile, printing and laundry works and passes them to fabrikEintraege as the
 * module loads. Storeyed blocks and halls come from the shared builders, which place a gate by
 * axis number, whereas the long rope walks and the houses with boarded upper floors are spelled
 * out storey by storey through traufhaus. Roof ornaments reach a builder through zier and are
 * appended after its own parts. As the parts of a form share one horizontal axis, a form reads
 * from left to right, and the chimney usually follows the last building.
 */
import {
  dach,
  fenster,
  GEWAENDE,
  geschoss,
  sockel,
  tor,
  traufhaus,
  turm,
  turmfenster,
  zier,
} from "../../katalog/kurzformen.ts";
import { geschossBau, giebelHalle, schlotTeil, traufHalle } from "../fabrikteile.ts";
import { GELBER_BACKSTEIN } from "../laenderUndFarben.ts";
import { fabrikEintraege } from "./bauweise.ts";

/**
 * In the third rope works the chimney stands between two buildings: it starts at 8.2, is 1.4 wide,
 * and the long house follows at exactly 9.6, so these numbers move together. That house places its
 * lisenen in mirrored pairs, 0 with 27.5 and 9.9 with 17.6, both adding up to 27.5. A dachreiter
 * is placed by its centre, as 13 on a hall 26 wide shows. The printing house bands end at 3.1 +
 * 0.45 = 3.55, just under geschossBau's default storey of 3.6, so a lower h needs a lower v.
 */
export const TUCH_UND_DRUCK = fabrikEintraege([
  {
    name: "tuchfabrik",
    titel: "Tuchfabrik",
    vorbild: "Spinnsäle übereinander, die Weberei im Shedbau.",
    varianten:
      "Traufständig, aus Backstein, mit Turm; traufständig, aus gelbem Backstein, mit Schlot; traufständig, verputzt, mit Schlot.",
    gewicht: 0.6,
    hoch: 0.9,
    formen: [
      [
        geschossBau(0, 20, 4, 10, "backstein", { h: 3.4, dach: "flach", tor: 4 }),
        turm(20, 4.6, 18, "backstein", {
          helm: "zinnen",
          helmH: 1.2,
          helmFarbe: "ziegel",
          schall: false,
          fenster: turmfenster([1.4, 5.6, 9.8], 1.1, 1.8, "stich"),
        }),
        schlotTeil(25, 26),
      ],
      [
        geschossBau(0, 14, 3, 7, GELBER_BACKSTEIN, { h: 3.5, tor: 3 }),
        traufHalle(14, 14, 5, GELBER_BACKSTEIN, 5, { shed: 3, tor: 2 }),
        schlotTeil(28.4, 24),
      ],
      [
        geschossBau(0, 22, 4, 10, "putz", {
          h: 3.3,
          fh: 1.7,
          dachH: 4,
          deckung: "biber",
          tor: 4,
          zier: [zier("dachreiter", { u: 11, w: 1.8, h: 2.2, helm: "spitz", helmH: 3.5 })],
        }),
        schlotTeil(22.4, 24),
      ],
    ],
  },
  {
    name: "faerberei_bleiche",
    titel: "Färberei und Bleiche",
    vorbild: "Färbehaus mit Dunstabzug und Trockenturm.",
    varianten:
      "Traufständig, aus Backstein, mit Turm; traufständig, aus gelbem Backstein, mit Schlot; traufständig, aus Brettern, mit Schlot.",
    gewicht: 0.5,
    hoch: 0.817,
    formen: [
      [
        traufHalle(0, 16, 5, "backstein", 5, { luefter: true, tor: 2 }),
        turm(16, 6, 15, "bretter", {
          helm: "flach",
          helmH: 0.3,
          schall: false,
          fenster: turmfenster([1.4, 5.6, 9.8], 1.2, 1.8, "fe"),
        }),
        schlotTeil(22.4, 22),
      ],
      [
        traufHalle(0, 26, 5.4, GELBER_BACKSTEIN, 8, {
          tor: 3,
          zier: [zier("dachreiter", { u: 13, w: 1.8, h: 2.2, helm: "zelt", helmH: 1.6 })],
        }),
        schlotTeil(26.4, 22),
      ],
      [
        traufhaus(0, 18, [
          sockel(0.3),
          geschoss(3.8, "putz", fenster(7, 1.3, 2, GEWAENDE), tor(7.6, 2.8, 3.5)),
          geschoss(3, "bretter", fenster(7, 1.4, 1.5, "luke")),
          dach("sattel", 3.6, "biber"),
        ]),
        schlotTeil(18.4, 20),
      ],
    ],
  },
  {
    name: "seilerei_reeperbahn",
    titel: "Seilerei mit Reeperbahn",
    vorbild: "Die lange, niedrige Bahn, auf der Taue geschlagen werden.",
    varianten:
      "Traufständig, aus Brettern, mit Anbau; traufständig, aus Brettern, mit Schlot; traufständig, aus gelbem Backstein, mit Schlot.",
    gewicht: 0.3,
    hoch: 0.419,
    formen: [
      [
        geschossBau(0, 8, 2, 3, "backstein", { tuer: 1 }),
        traufhaus(8, 30, [sockel(0.3), geschoss(2.8, "bretter", fenster(12, 1.25, 1.5)), dach("sattel", 1.6, "pappe")]),
      ],
      [
        traufhaus(0, 32, [
          sockel(0.3),
          geschoss(2.8, "bretter", fenster(13, 1.25, 1.5), tor(14.7, 2.6, 2.5)),
          dach("sattel", 1.6, "pappe"),
        ]),
        giebelHalle(32, 6, 3.6, "backstein", { dachH: 2, torW: 2, fw: 1 }),
        schlotTeil(38.2, 12, 1.2),
      ],
      [
        traufHalle(0, 8, 5, GELBER_BACKSTEIN, 3),
        schlotTeil(8.2, 16, 1.4),
        traufhaus(9.6, 28, [
          sockel(0.3),
          geschoss(3, GELBER_BACKSTEIN, fenster(11, 1.25, 1.6, "stich", GEWAENDE), tor(12.7, 2.6, 2.7)),
          dach("sattel", 1.6, "pappe"),
          zier("lisenen", { u: [0, 9.9, 17.6, 27.5], farbe: "ziegel" }),
        ]),
      ],
    ],
  },
  {
    name: "druckerei_zeitungshaus",
    titel: "Druckerei und Zeitungshaus",
    vorbild: "Redaktion zur Straße, Maschinensaal dahinter.",
    varianten:
      "Traufständig, verputzt, mit Schlot; traufständig, aus Backstein, mit Schlot; traufständig, aus gelbem Backstein, mit Anbau.",
    gewicht: 0.5,
    hoch: 0.706,
    formen: [
      [
        geschossBau(0, 10, 3, 4, "putz", {
          dachH: 3.6,
          deckung: "schiefer",
          tuer: 1,
          zier: [zier("band", { v: 3.1, h: 0.45, farbe: "tuer" })],
        }),
        traufHalle(10, 12, 5, "backstein", 4, { shed: 3, tor: 1 }),
        schlotTeil(22.2, 16, 1.4),
      ],
      [
        geschossBau(0, 18, 3, 6, "backstein", {
          dach: "flach",
          tuer: 2,
          zier: [zier("band", { v: 3.1, h: 0.45, farbe: "tuer" })],
        }),
        schlotTeil(18.2, 16, 1.4),
      ],
      [
        geschossBau(0, 9, 2, 4, GELBER_BACKSTEIN, { dach: "walm", deckung: "schiefer", tuer: 1 }),
        traufHalle(9, 14, 5.4, GELBER_BACKSTEIN, 5, { tor: 2 }),
      ],
    ],
  },
  {
    name: "dampfwaescherei",
    titel: "Dampfwäscherei",
    vorbild: "Waschhalle mit Trockenboden.",
    varianten:
      "Traufständig, aus Brettern, mit Schlot; traufständig, aus gelbem Backstein, mit Schlot; traufständig, verputzt, mit Schlot.",
    gewicht: 0.4,
    hoch: 0.831,
    formen: [
      [
        traufhaus(0, 16, [
          sockel(0.3),
          geschoss(3.8, "backstein", fenster(7, 1.15, 2, "stich", GEWAENDE), tor(6.6, 2.8, 3.5)),
          geschoss(2.6, "bretter", fenster(7, 1.25, 1.3, "luke")),
          dach("sattel", 3, "pappe"),
        ]),
        schlotTeil(16.4, 18, 1.5),
      ],
      [
        traufHalle(0, 18, 4.6, GELBER_BACKSTEIN, 6, {
          tor: 2,
          zier: [zier("dachreiter", { u: 9, w: 1.4, h: 1.8, helm: "zelt", helmH: 1.2 })],
        }),
        schlotTeil(18.4, 18, 1.5),
      ],
      [
        geschossBau(0, 14, 2, 6, "putz", { dachH: 4, deckung: "biber", tor: 2 }),
        giebelHalle(14, 7, 4.4, "backstein", { dachH: 2.2, torW: 2, fw: 1 }),
        schlotTeil(21.2, 16, 1.4),
      ],
    ],
  },
]);
