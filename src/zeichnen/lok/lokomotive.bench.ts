// Ziele: eine Lok mit Tender in 10 ms, ihr Gestänge in 0,05 ms.
import { bench, describe } from "vitest";
import { palette } from "../fahrzeug/palette.ts";
import { lokomotive } from "./lokomotive.ts";
import { masseFuer } from "./masse/lokmasse.ts";
import { gestaenge } from "./steuerung/gestaenge.ts";
import { zeichneTender } from "./tender/tender.ts";

const tag = palette(40, "sommer");

// The measures are looked up outside the timed functions, so the benchmarks count drawing and rod
// calculation alone.
describe.each(["rocket", "t3", "sobe33", "prs4", "stes02"])("%s", (lok) => {
  const masse = masseFuer(lok);
  let winkel = 0;
  bench("Bild mit Tender", () => void (lokomotive(tag, masse, {}, "Gertrud") + zeichneTender(tag, {}, lok)));
  // The angle moves on by 0.1 per run, so successive runs work on different wheel positions.
  bench("Gestänge", () => void gestaenge((winkel -= 0.1), masse));
});
