// Putz mit Backsteinkanten auf dem Land, Mansarden in der Stadt.
import {
  achstuer,
  dach,
  GESIMS,
  GEWAENDE,
  GURT,
  geschoss,
  LAEDEN,
  sockel,
  tor,
  traufhaus,
  zier,
} from "../katalog/kurzformen.ts";
import { beidseits, type Landesbauten, OFFEN, palazzo, rund, stich } from "./entwurf.ts";

/**
 * Lays out the French stations in four sizes, 6, 21, 42 and 110 wide, as data for BAHNHOFSBAUTEN.
 * From the second size on, beidseits supplies the outer pairs and a single house closes the gap:
 * in the largest, wings end at 38, the hall runs from 38 to 72, and the mirrored gallery starts at
 * 110 - 16 - 22 = 72. Storeys stack on the plinth, so that hall reaches 0.8 + 7.4 + 15.6 = 23.8
 * before its roof, against 16 for the end pavilions. Its ground floor has no windows of its own
 * because the arcade is laid over it as an ornament.
 */
export const FRANKREICH: Landesbauten = {
  haltestelle: {
    titel: "Abri",
    vorbild: "Gemauerter Unterstand mit Kanten aus Backstein.",
    teile: [
      traufhaus(0, 6, [
        sockel(0.4, "sandstein"),
        geschoss(3.8, "putz", tor(1.1, 3.8, 2.3, OFFEN)),
        dach("walm", 1.5, "ziegel", { ueber: 0.5 }),
        zier("quader", { farbe: "ziegel" }),
      ]),
    ],
  },
  klein: {
    titel: "Bâtiment voyageurs",
    vorbild: "Dreiachsiger Mittelbau zwischen niedrigen Flügeln, davor die gläserne Marquise.",
    teile: [
      ...beidseits(
        21,
        traufhaus(0, 5.5, [
          sockel(0.5, "sandstein"),
          geschoss(4.6, "putz", stich(2, 1.1, 2.3, 0.7)),
          dach("walm", 1.6, "ziegel", { ueber: 0.45 }),
          zier("quader", { farbe: "ziegel" }),
        ]),
      ),
      traufhaus(5.5, 10, [
        sockel(0.5, "sandstein"),
        geschoss(4.6, "putz", stich(3, 1.2, 2.3, 0.7), achstuer(1, 1.4, 2.9)),
        geschoss(3.8, "putz", { gurt: "ziegel" }, stich(3, 1.1, 1.7, 0.6, LAEDEN)),
        dach("walm", 2.4, "ziegel", { ueber: 0.5, kamine: [2.5, 7.5] }),
        zier("quader", { farbe: "ziegel" }),
        zier("band", { v: 7.7, h: 0.5 }),
      ]),
    ],
  },
  mittel: {
    titel: "Gare à pavillon",
    vorbild: "Mittelpavillon unter einer Mansarde mit Uhrgaube, dazu zwei Eckpavillons.",
    teile: [
      ...beidseits(
        42,
        traufhaus(0, 6, [
          sockel(0.5, "sandstein"),
          geschoss(4.8, "putz", stich(2, 1.2, 2.4, 0.7)),
          geschoss(3.8, "putz", { gurt: "ziegel" }, stich(2, 1.1, 1.8, 0.6, LAEDEN)),
          dach("walm", 3, "schiefer", { ueber: 0.5 }),
          zier("quader", { farbe: "ziegel" }),
        ]),
      ),
      ...beidseits(
        42,
        traufhaus(6, 8, [
          sockel(0.5, "sandstein"),
          geschoss(4.8, "putz", rund(3, 1.3, 2.6, 0.6, GEWAENDE)),
          dach("walm", 1.8, "schiefer", { ueber: 0.5 }),
        ]),
      ),
      traufhaus(14, 14, [
        sockel(0.5, "sandstein"),
        geschoss(4.8, "sandstein", rund(5, 1.4, 2.8, 0.6), achstuer(2, 1.8, 3.4, "rundtuer")),
        geschoss(4, "putz", GURT, palazzo(5, 1.2, 2, "gerade", LAEDEN)),
        dach("mansard", 4.4, "schiefer", { ueber: 0.3, gauben: [2.5, 11.5], gaubeW: 1.1 }),
        zier("quader"),
        zier("band", { v: 8.25, h: 0.5 }),
      ]),
    ],
  },
  gross: {
    titel: "Grande gare",
    vorbild: "Hallenstirn mit Fächerfenster zwischen Galerien und Mansardpavillons.",
    teile: [
      ...beidseits(
        110,
        traufhaus(0, 16, [
          sockel(0.8, "sandstein"),
          geschoss(6, "quader", rund(3, 2, 3.6, 1)),
          geschoss(5, "sandstein", GURT, palazzo(3, 1.6, 3, "dreieck")),
          geschoss(4.2, "sandstein", GESIMS, palazzo(3, 1.5, 2.4, "bogen")),
          dach("mansard", 7.5, "schiefer", { ueber: 0.3, walm: 2, gauben: [3.5, 12.5], gaubeW: 1.4 }),
        ]),
      ),
      ...beidseits(
        110,
        traufhaus(16, 22, [
          sockel(0.8, "sandstein"),
          geschoss(6, "sandstein"),
          geschoss(5, "sandstein", GURT, GESIMS, palazzo(6, 1.5, 2.8, "dreieck")),
          dach("flach", 0.5, { farbe: "stein" }),
          zier("arkaden", { n: 6, w: 2.6, h: 5, rahmen: true }),
        ]),
      ),
      traufhaus(38, 34, [
        sockel(0.8, "sandstein"),
        geschoss(7.4, "quader"),
        geschoss(15.6, "sandstein", GURT, GESIMS),
        dach("flach", 0.8, { farbe: "stein" }),
        zier("arkaden", { n: 5, w: 3.6, h: 5.6, von: 3, bis: 31, rahmen: true }),
        zier("lisenen", { u: [0, 1.2, 32.3, 33.5] }),
      ]),
    ],
  },
};
