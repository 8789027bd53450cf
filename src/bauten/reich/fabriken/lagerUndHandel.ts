/*
 * Describes box factories, grain silos, petroleum stores and farm machinery dealers, each with
 * three layouts, and has fabrikEintraege complete them when the module loads. Simple buildings
 * come from the fabrikteile helpers, whereas the silos and the pump house are assembled from lists
 * of storeys, roof and ornaments, because they need openings at chosen places. Such a list runs
 * from the ground up: base, storeys, then roof. The values of gewicht and hoch are written by hand
 * and not derived from the layouts here, so they don't follow when a layout changes.
 */
import {
  dach,
  fenster,
  GEWAENDE,
  geschoss,
  giebel,
  giebelhaus,
  reihe,
  sockel,
  teil,
  tor,
  traufhaus,
  turm,
  turmfenster,
  zier,
} from "../../katalog/kurzformen.ts";
import { geschossBau, giebelHalle, mauerTeil, schlotTeil, stapelTeil, tankTeil, traufHalle } from "../fabrikteile.ts";
import { GELBER_BACKSTEIN } from "../laenderUndFarben.ts";
import { fabrikEintraege } from "./bauweise.ts";

/**
 * Inside a shed, dach(...) is spread into the options, while in a house list it is an element of
 * its own; being spread last, its keys win over equal ones. A list given to fenster sets window
 * middles, a number sets how many there are. In the 6 wide pump house the gate spans 1.4 to 4.6,
 * and the windows at 0.7 and 5.3 sit midway in the wall left on either side. The dealer's band
 * reaches 2.8 + 0.45 = 3.25, just under h 3.3, so a lower h needs a lower band.
 */
export const LAGER_UND_HANDEL = fabrikEintraege([
  {
    name: "kistenfabrik",
    titel: "Kisten- und Fassfabrik",
    vorbild: "Sägehalle zwischen Bretterstapeln.",
    varianten:
      "Traufständig, aus Brettern, mit Stapel; traufständig, aus Backstein, mit Schlot; traufständig, aus gelbem Backstein, mit Stapel.",
    gewicht: 0.5,
    hoch: 0.703,
    formen: [
      [
        traufHalle(0, 16, 4.6, "bretter", 5, { tor: 2 }),
        stapelTeil(16, 5, 3),
        stapelTeil(21, 4, 2.2),
        schlotTeil(25.2, 16, 1.4),
      ],
      [
        traufHalle(0, 14, 5, "backstein", 4, { tor: 1 }),
        schlotTeil(14.2, 18, 1.5),
        teil("offen", 15.8, 10, {
          h: 3.6,
          inhalt: [teil("stapel", 0.6, 3.9, { h: 2.2 }), teil("stapel", 5.3, 3.9, { h: 1.6 })],
          ...dach("sattel", 1.4, "pappe"),
        }),
      ],
      [traufHalle(0, 18, 5, GELBER_BACKSTEIN, 6, { shed: 4, tor: 2 }), stapelTeil(18, 6, 2), schlotTeil(24.2, 16, 1.4)],
    ],
  },
  {
    name: "getreidesilo_elevator",
    titel: "Getreidesilo mit Elevator",
    vorbild: "Fensterlose Zellen, über denen der Elevator steht.",
    varianten: "Backsteinsilo; Holzsilo; Rundzellen aus Eisen.",
    gewicht: 0.5,
    hoch: 1.163,
    formen: [
      [
        traufhaus(0, 14, [
          sockel(0.3),
          geschoss(4, "backstein", fenster(4, 1.3, 2.1, "stich", GEWAENDE), tor(3.9, 2.8, 3.7)),
          geschoss(12, "backstein"),
          dach("sattel", 2.6, "pappe"),
          zier("lisenen", { u: [0, 3.3, 6.8, 10.3, 13.5], farbe: "ziegel" }),
          zier("dachreiter", { u: 7, w: 4, h: 4, helm: "flach", helmH: 0.3 }),
        ]),
        traufHalle(14, 6, 4, "backstein", 2),
      ],
      [
        giebelhaus(0, 12, [
          sockel(0.3),
          geschoss(4, "bruchstein", fenster(3, 1.3, 2.1, GEWAENDE), tor(4.6, 2.8, 3.7)),
          geschoss(11, "bretter"),
          dach("sattel", 3.4, "pappe"),
          giebel("bretter", reihe(3, 0.7, 0.9)),
          zier("dachreiter", { u: 6, w: 3.6, h: 1, helm: "flach", helmH: 0.3 }),
        ]),
        teil("offen", 12, 8, { h: 3.6, ...dach("sattel", 1.2, "pappe") }),
      ],
      [
        tankTeil(0, 5, 14),
        tankTeil(5, 5, 14),
        turm(10, 5, 20, GELBER_BACKSTEIN, {
          helm: "flach",
          helmH: 0.3,
          schall: false,
          fenster: turmfenster([1.4, 5.6, 9.8], 1.2, 1.8, "stich"),
        }),
        tankTeil(15, 5, 14),
      ],
    ],
  },
  {
    name: "petroleumlager",
    titel: "Petroleumlager",
    vorbild: "Tanks und Fassschuppen abseits der Wohnhäuser.",
    varianten: "Drei Tanks mit Pumpenhaus; Tanks hinter der Mauer; Kontor mit zwei großen Tanks.",
    gewicht: 0.3,
    hoch: 0.417,
    formen: [
      [
        tankTeil(0, 6, 7),
        tankTeil(6, 6, 7),
        tankTeil(12, 6, 7),
        traufhaus(18, 6, [
          sockel(0.3),
          geschoss(3.4, "backstein", fenster([0.7, 5.3], 0.8, 1.8, "stich", GEWAENDE), tor(1.4, 3.2, 3.1)),
          dach("sattel", 2, "pappe"),
        ]),
      ],
      [
        mauerTeil(0, 4, 2),
        tankTeil(4, 5, 6),
        tankTeil(9, 5, 6),
        mauerTeil(14, 3, 2),
        teil("offen", 17, 9, {
          h: 3.2,
          inhalt: [teil("stapel", 0.6, 7.6, { h: 1.9 })],
          ...dach("sattel", 1.2, "pappe"),
        }),
      ],
      [geschossBau(0, 7, 2, 3, GELBER_BACKSTEIN, { h: 3.2, fh: 1.7, tuer: 1 }), tankTeil(7, 8, 9), tankTeil(15, 8, 9)],
    ],
  },
  {
    name: "landmaschinenhandlung",
    titel: "Landmaschinenhandlung",
    vorbild: "Kontor und offene Halle für Pflüge und Mähmaschinen.",
    varianten:
      "Traufständig, aus Backstein, mit offenem Schuppen; giebelständig, aus Brettern, mit offenem Schuppen; traufständig, verputzt, mit Mauer.",
    gewicht: 0.5,
    hoch: 0.451,
    formen: [
      [
        geschossBau(0, 8, 2, 3, "backstein", { h: 3.3, fh: 1.7, dachH: 3.6, deckung: "biber", tuer: 1 }),
        teil("offen", 8, 14, { h: 3.8, ...dach("sattel", 1.6, "pappe") }),
      ],
      [
        giebelHalle(0, 11, 5, "bretter", { dachH: 3, tor: "schiebe" }),
        teil("offen", 11, 9, { h: 3.4, ...dach("sattel", 1.2, "pappe") }),
        schlotTeil(20.2, 10, 1.1),
      ],
      [
        geschossBau(0, 9, 2, 4, "putz", {
          h: 3.3,
          fh: 1.7,
          dachH: 3.8,
          deckung: "biber",
          tuer: 1,
          zier: [zier("band", { v: 2.8, h: 0.45, farbe: "tuer" })],
        }),
        traufHalle(9, 12, 4.4, "backstein", 4, { tor: 1 }),
        mauerTeil(21, 4, 2.2),
      ],
    ],
  },
]);
