// Holz und Schweizerstil auf dem Land, Sandstein in der Stadt.
import {
  achstuer,
  dach,
  fenster,
  GESIMS,
  GEWAENDE,
  GURT,
  geschoss,
  giebelhaus,
  LAEDEN,
  sockel,
  tor,
  traufhaus,
  tuer,
  zier,
} from "../katalog/kurzformen.ts";
import { beidseits, type Landesbauten, OFFEN, palazzo, rund } from "./entwurf.ts";

/**
 * Lays out the Swiss stations in four sizes, 7, 24, 46 and 112 wide; landFuer also falls back on
 * them for countries without designs of their own. The country station lists its main house, from
 * 4.5 to 15.5, after both neighbours, so list order is not left-to-right order and should not be
 * sorted. In the largest design the wings leave 42 to 70 for a middle house whose windows sit at 4
 * and 24, keeping its centre free. Its strips mirror about 14: 28 - 0.4 - 0.5 = 27.1 and 28 - 6.9
 * - 0.5 = 20.6.
 */
export const SCHWEIZ: Landesbauten = {
  haltestelle: {
    titel: "Wartehäuschen aus Holz",
    vorbild: "Offenes Bretterhäuschen mit Laubsägebehang.",
    teile: [
      traufhaus(0, 7, [
        sockel(0.3, "sandstein"),
        geschoss(3, "bretter", tor(1, 5, 2.2, OFFEN)),
        dach("sattel", 1.7, "ziegel", { ueber: 0.9 }),
      ]),
    ],
  },
  klein: {
    titel: "Stationsgebäude",
    vorbild: "Landstation mit weitem Dach und angebautem Güterschuppen.",
    teile: [
      traufhaus(0, 4.5, [
        sockel(0.5, "sandstein"),
        geschoss(3.8, "putz", fenster([2], 0.8, 1)),
        dach("sattel", 1.4, "ziegel", { ueber: 0.6 }),
      ]),
      traufhaus(15.5, 8.5, [
        sockel(1.1, "sandstein"),
        geschoss(4, "bretter", tor(2.8, 2.8, 2.5, { v: 1.1 })),
        dach("sattel", 1.6, "ziegel", { ueber: 1 }),
      ]),
      traufhaus(4.5, 11, [
        sockel(0.5, "sandstein"),
        geschoss(4.6, "putz", fenster(4, 1.2, 2.3, GEWAENDE, { v: 0.8 }), achstuer(1, 1.3, 2.9)),
        geschoss(3.4, "putz", GURT, fenster(4, 1, 1.7, GEWAENDE, LAEDEN)),
        dach("sattel", 3, "ziegel", { ueber: 1.3, kamine: [2.5, 8.5] }),
        zier("zwerch", { u: 3.5, w: 4, h: 1.4, steil: 0.38, n: 0, stoff: "bretter" }),
      ]),
    ],
  },
  mittel: {
    titel: "Aufnahmegebäude",
    vorbild: "Spätklassizistischer Bau einer Kleinstadt, mit Ziergespärre im Mittelgiebel.",
    teile: [
      ...beidseits(
        46,
        traufhaus(0, 6, [
          sockel(0.5, "sandstein"),
          geschoss(5, "putz", rund(2, 1.3, 2.5, 0.9, GEWAENDE)),
          dach("walm", 2.2, "ziegel", { ueber: 0.9 }),
        ]),
      ),
      ...beidseits(
        46,
        traufhaus(6, 12, [
          sockel(0.5, "sandstein"),
          geschoss(5, "quader", rund(4, 1.3, 2.5, 0.9)),
          geschoss(
            3.8,
            "putz",
            { gurt: "sandstein" },
            palazzo(4, 1.1, 1.9, "gerade", { rand: 0.5, gewaende: "sandstein", laden: true }),
          ),
          dach("walm", 3.4, "ziegel", { ueber: 1.1, kamine: [3, 9] }),
        ]),
      ),
      giebelhaus(18, 10, [
        sockel(0.5, "sandstein"),
        geschoss(5, "quader", rund([1.6, 8.4], 1.3, 2.5, 0.9), tuer(3.9, 2.2, 3.4, "rundtuer", { stein: "sandstein" })),
        geschoss(3.8, "putz", { gurt: "sandstein" }, palazzo(3, 1.1, 1.9, "dreieck", { gewaende: "sandstein" })),
        dach("sattel", 4.2, "ziegel", { ueber: 0.7 }),
      ]),
    ],
  },
  gross: {
    titel: "Hauptbahnhof",
    vorbild: "Neurenaissance in Sandstein, mit Triumphbogen und der Helvetia auf der Attika.",
    teile: [
      ...beidseits(
        112,
        traufhaus(0, 12, [
          sockel(0.8, "granit"),
          geschoss(5.5, "quader", rund(3, 1.6, 3.2, 1.1)),
          geschoss(4.6, "sandstein", GURT, palazzo(3, 1.3, 2.4, "dreieck")),
          geschoss(4, "sandstein", GESIMS, palazzo(3, 1.2, 2, "gerade")),
          dach("walm", 3.6, "ziegel", { ueber: 0.6 }),
        ]),
      ),
      ...beidseits(
        112,
        traufhaus(12, 30, [
          sockel(0.8, "granit"),
          geschoss(5.5, "quader", rund(8, 1.6, 3.2, 1.1)),
          geschoss(4.6, "sandstein", GURT, GESIMS, palazzo(8, 1.3, 2.4, "bogen")),
          dach("walm", 3, "ziegel", { ueber: 0.6, kamine: [6, 24] }),
        ]),
      ),
      traufhaus(42, 28, [
        sockel(0.8, "granit"),
        geschoss(5.5, "quader", rund([4, 24], 1.6, 3.2, 1.1)),
        geschoss(7, "sandstein", GURT, palazzo([4, 24], 1.5, 3.4, "dreieck")),
        geschoss(7, "sandstein", GESIMS, palazzo([4, 24], 1.4, 2.6, "bogen")),
        dach("flach", 0.6, { farbe: "stein" }),
        zier("lisenen", { u: [0.4, 6.9, 20.6, 27.1] }),
      ]),
    ],
  },
};
