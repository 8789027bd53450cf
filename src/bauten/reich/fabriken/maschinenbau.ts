/*
 * Describes three heavy engineering works, whose forms consist mainly of wide single-storey halls,
 * and passes them to fabrikEintraege as the module loads. traufHalle and giebelHalle derive window
 * height, gate height and, for gabled halls, roof height and window positions from the hall's own
 * size, so changing a width or height here moves those details too. The first wagon hall is
 * written out by hand, since traufHalle places at most one gate. Parts run from left to right with
 * absolute left edges, and chimneys come after the halls they stand beside.
 */
import {
  dach,
  geschoss,
  OFFEN,
  sockel,
  teil,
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
 * The five wagon gates sit 5 apart and are 3.4 wide: the first starts at 1.3 and the last ends at
 * 24.7, leaving 1.3 at both ends of the 26 wide front. The middle one, at 11.3, needs its own tor
 * call because OFFEN applies to a whole call. On a gabled hall 16 wide, torW 4.4 gives a gate from
 * 5.8 to 10.2 between windows at 2.88 and 13.12. Gate height is capped there: 0.72 * 10 would be
 * 7.2, but 4.2 is used. The locomotive turret window heights rise in steps of 4.2.
 */
export const MASCHINENBAU = fabrikEintraege([
  {
    name: "waggonfabrik",
    titel: "Wagen- und Waggonfabrik",
    vorbild: "Montagehallen mit einem Tor für jedes Gleis.",
    varianten:
      "Traufständig, aus Backstein, mit Schlot; traufständig, aus gelbem Backstein, mit Schlot; giebelständig, aus Backstein, mit Anbau.",
    gewicht: 0.5,
    hoch: 0.624,
    formen: [
      [
        traufhaus(0, 26, [
          sockel(0.3),
          geschoss(
            6,
            "backstein",
            tor([1.3, 6.3, 16.3, 21.3], 3.4, 4.4, "rundtor"),
            tor(11.3, 3.4, 4.4, "rundtor", OFFEN),
          ),
          dach("sattel", 3.6, "pappe"),
          zier("dachreiter", { u: 13, w: 18, h: 1.2, helm: "flach", helmH: 0.3 }),
          zier("zahnfries", { v: 6 }),
        ]),
        traufHalle(26, 8, 5, "backstein", 3, { fh: 2.6 }),
        schlotTeil(34.4, 22),
      ],
      [
        traufHalle(0, 24, 5.4, GELBER_BACKSTEIN, 8, { shed: 5, tor: 3 }),
        giebelHalle(24, 9, 6, GELBER_BACKSTEIN),
        schlotTeil(33.4, 22),
      ],
      [
        giebelHalle(0, 12, 6.4, "backstein"),
        giebelHalle(12, 12, 6.4, "backstein"),
        giebelHalle(24, 12, 6.4, "backstein"),
      ],
    ],
  },
  {
    name: "lokomotivfabrik",
    titel: "Lokomotivfabrik",
    vorbild: "Hohe Hallen, in denen der Laufkran ganze Kessel hebt.",
    varianten:
      "Traufständig, aus Backstein, mit Schlot; traufständig, aus gelbem Backstein, mit Turm; giebelständig, aus Backstein, mit Schlot.",
    gewicht: 0.3,
    hoch: 0.828,
    formen: [
      [
        geschossBau(0, 9, 3, 4, "backstein", { dach: "walm", dachH: 3, deckung: "schiefer", tuer: 1 }),
        traufHalle(9, 26, 11, "backstein", 7, { art: "rund", dachH: 4, luefter: true, tor: 3 }),
        schlotTeil(35.4, 30, 2.2),
      ],
      [
        traufHalle(0, 16, 10, GELBER_BACKSTEIN, 4, { art: "rund", dachH: 3.6, luefter: true, tor: 1 }),
        turm(16, 5, 18, GELBER_BACKSTEIN, {
          helm: "zelt",
          helmH: 3.8,
          schall: false,
          uhr: true,
          fenster: turmfenster([1.4, 5.6, 9.8], 1.2, 1.8, "stich"),
        }),
        traufHalle(21, 16, 10, GELBER_BACKSTEIN, 4, { art: "rund", dachH: 3.6, luefter: true, tor: 1 }),
      ],
      [
        giebelHalle(0, 16, 10, "backstein", { art: "rund", torW: 4.4 }),
        giebelHalle(16, 16, 10, "backstein", { art: "rund", torW: 4.4 }),
        schlotTeil(32.4, 30, 2.2),
        schlotTeil(35.6, 26, 2),
      ],
    ],
  },
  {
    name: "kesselschmiede_brueckenbau",
    titel: "Kesselschmiede und Brückenbauanstalt",
    vorbild: "Niethalle für Dampfkessel und Brückenträger.",
    varianten:
      "Traufständig, aus Backstein, mit Schlot; giebelständig, aus gelbem Backstein, mit Schlot; traufständig, verputzt, mit Sheddach.",
    gewicht: 0.5,
    hoch: 0.724,
    formen: [
      [
        traufHalle(0, 22, 8, "backstein", 6, { art: "rund", dachH: 3.4, luefter: true, tor: 2 }),
        teil("langholz", 22, 7, { farbe: "#5a524c", d: 0.9, lagen: 2 }),
        schlotTeil(29.4, 22),
      ],
      [
        giebelHalle(0, 16, 8.6, GELBER_BACKSTEIN, { art: "rund", torW: 4.4 }),
        traufHalle(16, 12, 5, GELBER_BACKSTEIN, 4, { tor: 1 }),
        schlotTeil(28.4, 22),
      ],
      [traufHalle(0, 24, 6, "putz", 7, { shed: 5, tor: 3 }), geschossBau(24, 7, 2, 3, "putz", { tuer: 1 })],
    ],
  },
]);
