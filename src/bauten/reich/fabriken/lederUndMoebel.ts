/*
 * Declares three kinds of works as data and hands them to fabrikEintraege in one call as the
 * module loads. An entry pairs German texts with three forms, and a form is a list of parts set
 * side by side along one axis, the first two arguments of a part being its left edge and its
 * width. Forms come either from geschossBau and traufHalle, which work out windows, entrance and
 * roof from a few numbers, or from traufhaus and giebelhaus with hand-placed storeys where
 * materials change between floors. Chimneys, stacks and open sheds then fill the yard to the
 * right.
 */
import {
  achstuer,
  dach,
  fenster,
  GEWAENDE,
  geschoss,
  giebel,
  giebelhaus,
  mal,
  reihe,
  sockel,
  teil,
  tor,
  traufhaus,
  turm,
  turmfenster,
  zier,
} from "../../katalog/kurzformen.ts";
import { geschossBau, schlotTeil, stapelTeil, traufHalle } from "../fabrikteile.ts";
import { GELBER_BACKSTEIN } from "../laenderUndFarben.ts";
import { fabrikEintraege } from "./bauweise.ts";

/**
 * varianten describes the forms in array order, so moving a form means moving its text. Positions
 * are absolute: in the first tannery the house fills 0 to 20 and the chimney starts at 20.4, so
 * widening a part means shifting those after it. A hand-written gate gives its left edge, while
 * geschossBau takes an axis: 7.4 with width 2.8 centres at 8.8, close to axis 3 of eight on 20, (3
 * + 0.5) * 2.5 = 8.75. The stack inside an open shed starts at 0.6 whether the shed stands at 12
 * or 18, so it counts from the shed's own edge.
 */
export const LEDER_UND_MOEBEL = fabrikEintraege([
  {
    name: "gerberei_lederfabrik",
    titel: "Gerberei und Lederfabrik",
    vorbild: "Wasserwerkstatt unten, luftige Trockenböden darüber.",
    varianten:
      "Traufständig, aus Brettern, mit Schlot; giebelständig, aus Brettern, mit offenem Schuppen; traufständig, aus Backstein, mit Schlot.",
    gewicht: 0.6,
    hoch: 0.817,
    formen: [
      [
        traufhaus(0, 20, [
          sockel(0.3),
          geschoss(3.8, "backstein", fenster(8, 1.25, 2, "stich", GEWAENDE), tor(7.4, 2.8, 3.5)),
          mal(2, geschoss(2.8, "bretter", fenster(8, 1.4, 1.4, "luke"))),
          dach("sattel", 3.4, "pappe"),
        ]),
        schlotTeil(20.4, 22),
      ],
      [
        giebelhaus(0, 12, [
          sockel(0.3),
          geschoss(3.8, "bruchstein", fenster(4, 1.3, 2, GEWAENDE), tor(3.1, 2.8, 3.5)),
          geschoss(2.8, "bretter", fenster(4, 1.6, 1.4, "luke")),
          dach("sattel", 4.4, "biber"),
          giebel("bretter", reihe(2, 0.7, 0.9, 2.2)),
        ]),
        teil("offen", 12, 8, { h: 3.4, inhalt: [teil("stapel", 0.6, 6.6, { h: 2 })], ...dach("sattel", 1.4, "pappe") }),
        schlotTeil(20.4, 18),
      ],
      [
        geschossBau(0, 18, 3, 8, "backstein", { tor: 3 }),
        traufhaus(18, 8, [
          sockel(0.3),
          geschoss(3.4, "backstein", fenster(3, 1.3, 1.8, "stich", GEWAENDE), achstuer(1, 1.2, 2.6)),
          geschoss(2.6, "bretter", fenster(3, 1.45, 1.3, "luke")),
          dach("sattel", 2.4, "pappe"),
        ]),
        schlotTeil(26.4, 22),
      ],
    ],
  },
  {
    name: "schuhfabrik_allgemein",
    titel: "Schuhfabrik",
    vorbild: "Geschossbau mit hellen Sälen für die Steppmaschinen.",
    varianten:
      "Traufständig, verputzt, mit Turm; traufständig, aus Backstein, mit Schlot; traufständig, aus gelbem Backstein, mit flachem Dach.",
    gewicht: 0.5,
    hoch: 0.851,
    formen: [
      [
        geschossBau(0, 18, 3, 9, "putz", { dachH: 3, tor: 4 }),
        turm(18, 4, 14, "putz", {
          helm: "zelt",
          helmH: 3,
          schall: false,
          fenster: turmfenster([1.4, 5.6, 9.8], 1, 1.8, "fe"),
        }),
        schlotTeil(22.4, 18, 1.5),
      ],
      [
        geschossBau(0, 22, 3, 10, "backstein", {
          dachH: 3.6,
          deckung: "schiefer",
          tor: 4,
          zier: [zier("zwerch", { u: 7.9, w: 6.2, h: 1.8, form: "treppen", n: 2 })],
        }),
        schlotTeil(22.4, 20, 1.5),
      ],
      [
        geschossBau(0, 8, 2, 3, GELBER_BACKSTEIN, { dach: "walm", deckung: "schiefer", tuer: 1 }),
        geschossBau(8, 16, 4, 8, GELBER_BACKSTEIN, { h: 3.4, dach: "flach", tor: 3 }),
      ],
    ],
  },
  {
    name: "moebelfabrik",
    titel: "Möbelfabrik mit Holzlager",
    vorbild: "Tischlersäle und Holzplatz.",
    varianten:
      "Traufständig, aus Backstein, mit Schlot; traufständig, verputzt, mit offenem Schuppen; traufständig, aus gelbem Backstein, mit Stapel.",
    gewicht: 0.6,
    hoch: 0.675,
    formen: [
      [
        geschossBau(0, 16, 3, 8, "backstein", { tor: 3 }),
        schlotTeil(16.4, 18, 1.5),
        stapelTeil(18.4, 5, 2.6),
        stapelTeil(23.4, 4, 2),
      ],
      [
        traufHalle(0, 18, 5, "putz", 6, { shed: 4, tor: 2 }),
        teil("offen", 18, 8, {
          h: 3.6,
          inhalt: [teil("stapel", 0.6, 6.6, { h: 2.2 })],
          ...dach("sattel", 1.2, "pappe"),
        }),
        schlotTeil(26.4, 16, 1.5),
      ],
      [
        geschossBau(0, 20, 3, 9, GELBER_BACKSTEIN, {
          tor: 4,
          zier: [zier("zwerch", { u: 7.2, w: 5.6, h: 1.7, n: 2, steil: 0.36 })],
        }),
        stapelTeil(20, 5, 2.4),
        schlotTeil(25.4, 18, 1.5),
      ],
    ],
  },
]);
