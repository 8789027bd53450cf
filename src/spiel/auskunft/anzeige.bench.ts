/*
 * Times spiel.anzeige() on one shared game with a mixed train of 22 wagons. The cases run in order
 * and pass the state on, so the last one measures the moving train left by the second.
 */
import { bench, describe } from "vitest";
import { neuesTestspiel, spieleWeiter } from "../testspiel.testhilfe.ts";

// Zwanzigmal in der Sekunde: ein Abruf darf höchstens 0,3 ms kosten.
const spiel = await neuesTestspiel({
  ort: "Basel SBB",
  ziel: "Luzern",
  lok: "gbd44",
  zustand: (zustand) => {
    zustand.personenwagen = ["zweiachser3", "zweiachser3"];
    zustand.gueterwagen = Array.from({ length: 20 }, (_, nr) => ({
      nr,
      art: "offen",
      bremserhaus: nr % 4 === 0,
      ladung: [{ gut: "Kohle", menge: 10_000 }],
    }));
  },
});
spieleWeiter(spiel, 1);

describe("Anzeigestand", () => {
  bench("im Bahnhof", () => {
    spiel.anzeige();
  });

  bench("in Fahrt", () => {
    // Set inside the measured function, so this small cost counts too.
    Object.assign(spiel.zustand, { streckePositionM: 40_000, zugGeschwindigkeitMs: 15, zugStehtInBahnhof: false });
    spiel.anzeige();
  });

  bench("ohne Vorschau", () => {
    spiel.anzeige(false);
  });
});
