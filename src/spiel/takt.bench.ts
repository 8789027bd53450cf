// Ein Bild des Spiels mit einem langen Zug: höchstens 1 ms von den 16, die ein Bild hat.
import { bench, describe } from "vitest";
import { neuesTestspiel, spieleWeiter } from "./testspiel.testhilfe.ts";

const spiel = await neuesTestspiel({
  ort: "Basel SBB",
  ziel: "Olten",
  zustand: (zustand) => {
    zustand.gueterwagen = Array.from({ length: 40 }, (_, i) => ({
      nr: i + 1,
      art: "offen",
      bremserhaus: i % 4 === 0,
      ladung: [{ gut: "Kohle", menge: 5000 }],
    }));
    zustand.zugLadung = [{ gut: "Kohle", menge: 200_000, kaufpreis_je: 0.02 }];
    zustand.zugBremse = 0;
    zustand.zugGashebel = 1;
  },
});
spieleWeiter(spiel, 30);

describe("Takt", () => {
  bench("Bild mit 40 Wagen", () => spiel.tick(1 / 60), { time: 2000 });
});
