// Putz, Lisenen und flache Walme aus Hohlziegeln.
import {
  achstuer,
  dach,
  fenster,
  GEWAENDE,
  GURT,
  geschoss,
  LAEDEN,
  sockel,
  tor,
  traufhaus,
  zier,
} from "../katalog/kurzformen.ts";
import { beidseits, type Landesbauten, OFFEN, palazzo, rund, STEINQUADER } from "./entwurf.ts";

/**
 * Lays out the Italian stations in four sizes, 6, 20, 42 and 112 wide, as data for BAHNHOFSBAUTEN.
 * Wings come in pairs from beidseits and the middle house must fill exactly what they leave: in
 * the largest, 14 + 28 = 42 on the left and 112 - 14 - 28 = 70 on the right frame a house 28 wide.
 * Pilaster strips are given by their left edge, the right one 0.5 short of the width, so 27.5 for
 * 28 and 13.5 for 14. Widening a house therefore also means moving its right strip, the chimneys
 * and any listed window axes.
 */
export const ITALIEN: Landesbauten = {
  haltestelle: {
    titel: "Fermata",
    vorbild: "Verputzter Unterstand mit Kranzgesims.",
    teile: [
      traufhaus(0, 6, [
        sockel(0.4, "granit"),
        geschoss(3.6, "putz", tor(1.2, 3.6, 2.4, OFFEN)),
        dach("walm", 1.3, "hohl", { ueber: 0.6 }),
        zier("lisenen", { u: [0, 5.5] }),
      ]),
    ],
  },
  klein: {
    titel: "Fabbricato viaggiatori",
    vorbild: "Dreiachsiges Haus mit Rundbögen zwischen zwei kleinen Anbauten.",
    teile: [
      ...beidseits(
        20,
        traufhaus(0, 4.5, [
          sockel(0.5, "granit"),
          geschoss(4.6, "putz", fenster(1, 1.2, 2.4, GEWAENDE, { v: 0.8 })),
          dach("walm", 1.4, "hohl", { ueber: 0.6 }),
        ]),
      ),
      traufhaus(4.5, 11, [
        sockel(0.5, "granit"),
        geschoss(4.6, "putz", rund(3, 1.3, 2.5, 0.8, GEWAENDE), achstuer(1, 1.6, 3.2, "rundtuer")),
        geschoss(3.8, "putz", GURT, palazzo(3, 1.15, 1.8, "gerade", { v: 0.5, laden: true })),
        dach("walm", 2.2, "hohl", { ueber: 0.7, kamine: [2.5, 8.5] }),
        zier("lisenen", { u: [0, 10.5] }),
      ]),
    ],
  },
  mittel: {
    titel: "Stazione",
    vorbild: "Kleiner Palazzo mit Attika und Uhrgiebel, die Terrassen hinter Balustraden.",
    teile: [
      ...beidseits(
        42,
        traufhaus(0, 6, [
          sockel(0.5, "granit"),
          geschoss(4.8, STEINQUADER, rund(2, 1.2, 2.5, 0.7)),
          geschoss(4, "putz", GURT, palazzo(2, 1.1, 2, "dreieck", LAEDEN)),
          dach("walm", 2.4, "hohl", { ueber: 0.7 }),
        ]),
      ),
      ...beidseits(
        42,
        traufhaus(6, 8, [
          sockel(0.5, "granit"),
          geschoss(4.8, "putz", rund(3, 1.3, 2.6, 0.6, GEWAENDE)),
          dach("flach", 0.5, { farbe: "stein" }),
        ]),
      ),
      traufhaus(14, 14, [
        sockel(0.5, "granit"),
        geschoss(4.8, STEINQUADER, rund(5, 1.4, 2.8, 0.6), achstuer(2, 1.8, 3.4, "rundtuer")),
        geschoss(4.4, "putz", GURT, palazzo(5, 1.2, 2.3, "bogen", LAEDEN)),
        dach("walm", 2.2, "hohl", { ueber: 0.8, kamine: [3, 11] }),
        zier("lisenen", { u: [0, 13.5] }),
      ]),
    ],
  },
  gross: {
    titel: "Stazione Centrale",
    vorbild: "Mittelbau mit drei hohen Bogenfenstern zwischen langen Portiken, Savoyens Wappen in der Attika.",
    teile: [
      ...beidseits(
        112,
        traufhaus(0, 14, [
          sockel(0.8, "granit"),
          geschoss(6, STEINQUADER, rund(3, 1.8, 3.4, 1)),
          geschoss(5, "putz", GURT, palazzo(3, 1.5, 2.8, "dreieck", LAEDEN)),
          geschoss(3.8, "putz", palazzo(3, 1.3, 1.8, "gerade")),
          dach("walm", 2.4, "hohl", { ueber: 0.8 }),
          zier("lisenen", { u: [0, 13.5] }),
        ]),
      ),
      ...beidseits(
        112,
        traufhaus(14, 28, [
          sockel(0.8, "granit"),
          geschoss(6, "putz"),
          geschoss(5, "putz", GURT, palazzo(9, 1.4, 2.6, "dreieck", LAEDEN)),
          dach("flach", 0.5, { farbe: "stein" }),
          zier("arkaden", { n: 9, w: 2.2, h: 4.8, rahmen: true, saeulen: true }),
        ]),
      ),
      traufhaus(42, 28, [
        sockel(0.8, "granit"),
        geschoss(6, STEINQUADER),
        geschoss(10, "putz", GURT, rund([5, 14, 23], 3.6, 7, 1.2, { sprossen: true, gewaende: true })),
        dach("flach", 0.8, { farbe: "stein" }),
        zier("arkaden", { n: 5, w: 3.2, h: 5.2, von: 1.5, bis: 26.5, rahmen: true }),
        zier("lisenen", { u: [0, 27.5] }),
      ]),
    ],
  },
};
