// Fachwerk und Klinker auf dem Land, Schweifgiebel in der Stadt, alles unter Schiefer.
import {
  achstuer,
  dach,
  fachwerk,
  GESIMS,
  GEWAENDE,
  GURT,
  geschoss,
  giebel,
  giebelhaus,
  sockel,
  tor,
  traufhaus,
  tuer,
  turm,
  turmfenster,
  zier,
} from "../katalog/kurzformen.ts";
import { beidseits, FACHWERK, KLINKER, type Landesbauten, OFFEN, palazzo, rund, stich } from "./entwurf.ts";

/**
 * Describes four German station buildings as plain data, from a hall 7 wide to a main station 114
 * wide, which landFuer also picks for AT and LI. Parts stand side by side on one horizontal axis
 * and breiteVon derives the total width from them, so widening one means moving its neighbours. In
 * the largest design the beidseits wings cover 0 to 38 and 76 to 114, which leaves room for the
 * hall of 30 and the tower of 8. Gates are placed by their left edge, windows by their axis: 6.2
 * plus half of 3.4 gives 7.9, the axis of the window above.
 */
export const DEUTSCHLAND: Landesbauten = {
  haltestelle: {
    titel: "Wartehalle in Fachwerk",
    vorbild: "Offene Halle einer Nebenbahn unter steilem Schieferdach.",
    teile: [
      traufhaus(0, 7, [
        sockel(0.4, "granit"),
        geschoss(2.8, FACHWERK, tor(1.2, 4.6, 2.3, OFFEN)),
        dach("sattel", 2.8, "schiefer", { ueber: 0.45 }),
      ]),
    ],
  },
  klein: {
    titel: "Stationsgebäude",
    vorbild: "Güterschuppen, Dienstraum und Wohnhaus in einer Reihe.",
    teile: [
      traufhaus(0, 8, [
        sockel(1.1, "bruchstein"),
        geschoss(4.4, FACHWERK, tor(2.6, 2.8, 2.6, { v: 1.1 })),
        dach("sattel", 2.4, "schiefer", { ueber: 0.6 }),
      ]),
      traufhaus(8, 9, [
        sockel(0.6, "granit"),
        geschoss(4.8, KLINKER, stich(3, 1.3, 1.9, 0.9), achstuer(1, 1.4, 3)),
        dach("sattel", 3, "schiefer", { ueber: 0.5 }),
        zier("zahnfries", { v: 4.45, farbe: "ziegel" }),
        zier("dachreiter", { u: 4.5, w: 1.4, h: 1.8, helmH: 2.8 }),
      ]),
      giebelhaus(17, 9, [
        sockel(0.6, "granit"),
        geschoss(4.2, KLINKER, stich(3, 1.2, 2.1)),
        geschoss(3.4, KLINKER, GURT, stich(3, 1.1, 1.7)),
        dach("sattel", 5.4, "schiefer", { ueber: 0.5 }),
        giebel(fachwerk("k")),
      ]),
    ],
  },
  mittel: {
    titel: "Empfangsgebäude",
    vorbild: "Deutsche Renaissance für eine Kreisstadt, die Uhr im Schweifgiebel.",
    teile: [
      ...beidseits(
        46,
        traufhaus(0, 8, [
          sockel(0.6, "granit"),
          geschoss(5, "putz", rund(3, 1.4, 2.4, 1, GEWAENDE)),
          dach("walm", 3, "schiefer", { ueber: 0.5 }),
        ]),
      ),
      ...beidseits(
        46,
        traufhaus(8, 10, [
          sockel(0.6, "granit"),
          geschoss(5, "quader", rund(3, 1.4, 2.4, 1)),
          geschoss(
            4.2,
            "putz",
            { gurt: "sandstein", gesims: "sandstein" },
            palazzo(3, 1.2, 2.2, "dreieck", { gewaende: "sandstein" }),
          ),
          dach("sattel", 5, "schiefer", { ueber: 0.4, gauben: [2.5, 7.5], gaubeW: 1.1, kamine: [5] }),
        ]),
      ),
      giebelhaus(18, 10, [
        sockel(0.6, "granit"),
        geschoss(5, "quader", rund([1.7, 8.3], 1.4, 2.4, 1), tuer(3.9, 2.2, 3.6, "rundtuer", { stein: "sandstein" })),
        geschoss(4.2, "putz", { gurt: "sandstein" }, palazzo(3, 1.2, 2.2, "dreieck", { gewaende: "sandstein" })),
      ]),
    ],
  },
  gross: {
    titel: "Hauptbahnhof mit Uhrturm",
    vorbild: "Schalterhalle hinter einem hohen Schweifgiebel, daneben der Uhrturm.",
    teile: [
      ...beidseits(
        114,
        traufhaus(0, 14, [
          sockel(0.8, "granit"),
          geschoss(6, "quader", rund(3, 1.8, 3.4, 1.2)),
          geschoss(5, "sandstein", GURT, palazzo(3, 1.5, 2.8, "dreieck")),
          geschoss(4.2, "sandstein", GESIMS, palazzo(3, 1.4, 2.2, "gerade")),
          dach("walm", 6.5, "schiefer", { ueber: 0.5 }),
        ]),
      ),
      ...beidseits(
        114,
        traufhaus(14, 24, [
          sockel(0.8, "granit"),
          geschoss(6, "quader", rund(6, 1.8, 3.4, 1.2)),
          geschoss(5, "sandstein", GURT, GESIMS, palazzo(6, 1.5, 2.8, "bogen")),
          dach("sattel", 5, "schiefer", { ueber: 0.4, gauben: [3, 9, 15, 21], gaubeW: 1.2 }),
        ]),
      ),
      giebelhaus(38, 30, [
        sockel(0.8, "granit"),
        geschoss(6, "quader", tor([6.2, 13.3, 20.4], 3.4, 4.8, "rundtor", { stein: "sandstein" })),
        geschoss(10, "sandstein", GURT, rund([7.9, 15, 22.1], 4.4, 7.8, 1, { sprossen: true, gewaende: true })),
        zier("lisenen", { u: [0, 29.5] }),
      ]),
      turm(68, 8, 33, "quader", {
        quader: true,
        oben: { w: 6, h: 5, stoff: "sandstein" },
        schall: 2,
        helm: "haube",
        helmH: 10,
        fenster: [{ v: 0, w: 2.6, h: 4.2, art: "rundtuer" }, ...turmfenster([9, 16], 1.4, 3, "rund")],
      }),
    ],
  },
};
