// Ein Baum darf höchstens 5 Millisekunden kosten.
import { bench } from "vitest";
import { zeichneBaum } from "./zeichneBaum.ts";

/**
 * The picks reach zeichneNadelbaum through fichte, zeichneLaerche through laerche and
 * zeichneLaubbaum through the rest; as const keeps the names literal for the call.
 */
const BAEUME = [
  ["fichte", "sommer"],
  ["buche", "sommer"],
  ["eiche", "kahl"],
  ["birke", "licht"],
  ["laerche", "herbst"],
  ["linde", "bluete"],
  ["schlehe", "fruechte"],
] as const;

for (const [art, stufe] of BAEUME) {
  bench(`${art}, ${stufe}`, () => {
    zeichneBaum(art, 0, 0, 400, { stufe, variante: 0, schatten: false });
  });
}
