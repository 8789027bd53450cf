// Ein kleines Netz für die Regeln der Reisenden.
import { leereAlleSpieldaten, setzeSpieldaten } from "../daten/spieldaten.ts";
import type { Reisendendaten } from "../daten/wirtschaftsdaten.ts";

export const STUNDE = 3_600_000;
export const TAG = 24 * STUNDE;
export const HEUTE = 20000 * TAG;

// Knoten Aarau(0) – Bern(1) – Genf(2) in einer Reihe; Dorf hängt an Aarau und Bern; der Gipfel liegt bei Bergen,
// das an Genf hängt und von Dorf aus eine eigene Bahn hat.
const DATEN: Reisendendaten = {
  ziele: {
    Dorf: [
      ["Weiler", 10, 2, false],
      ["Aarau", 12, 20, true],
    ],
  },
  fern: {
    knoten: ["Aarau", "Bern", "Genf"],
    km: [
      [0, 80, 240],
      [80, 0, 160],
      [240, 160, 0],
    ],
    tkm: [
      [0, 81, 241],
      [81, 0, 160],
      [241, 160, 0],
    ],
    nach: [
      [null, 1, 1],
      [0, null, 2],
      [1, 1, null],
    ],
    anschluss: {
      Aarau: [[0, 0, 0]],
      Bern: [[1, 0, 0]],
      Genf: [[2, 0, 0]],
      Dorf: [
        [0, 12, 12],
        [1, 70, 70],
      ],
      Bergen: [[2, 30, 30]],
    },
    fern: { Dorf: 10, Aarau: 50 },
    endziel: [1, 1, 1],
    leute: [10, 100, 200],
    ausflug: {
      Gipfel: { bahnhof: "Bergen", rate: { Dorf: [3, 50, 55], Aarau: 1 }, heim: { Bern: 0.25 }, bleibt: "nacht" },
      See: { bahnhof: "Weiler", rate: { Dorf: 1 } },
    },
  },
  sonne: { Dorf: 30, Bergen: 60 },
};

export function setzeReisendennetz(): void {
  leereAlleSpieldaten();
  setzeSpieldaten({ reisendendaten: DATEN });
}
