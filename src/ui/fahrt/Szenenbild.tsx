import type { Spiel } from "../../spiel/spiel";
import type { Anzeigequelle } from "../start/anzeigequelle";
import { Landschaftsbild } from "./Landschaftsbild";

/** Die Landschaft, so aufwendig, wie es das Gerät schafft. */
export function Szenenbild(angaben: { spiel: Spiel; quelle: Anzeigequelle }) {
  return <Landschaftsbild {...angaben} />;
}
