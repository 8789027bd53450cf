// Wie viel Laub ein Baum auf einer Stufe seines Jahres trägt und in welchen Farben.
import type { Toene } from "../../pinsel/formen.ts";
import type { Laubbaumform } from "../tafeln/baumform.ts";
import type { Laubfarben } from "../tafeln/laubfarben.ts";

/**
 * Translates a stage of the year into density, size and colours of the foliage. The colours stay a
 * function, so every throw can pick its own palette.
 */
const BLUETENWOLKE_FARBEN: Toene = ["#d4cec8", "#ede8e2", "#fffcf8"];

export interface Belaubung {
  /** Anteil der Wolken, die bleiben; 0 am kahlen Baum */
  dichte: number;
  groesse: number;
  /** Die Zweige scheinen durch. */
  licht: boolean;
  toene(farbWurf: number): Toene;
}

const voll = (toene: Belaubung["toene"], dichte = 1): Belaubung => ({ dichte, groesse: 1, licht: false, toene });
const licht = (toene: Belaubung["toene"], dichte: number, groesse: number): Belaubung => ({
  dichte,
  groesse,
  licht: true,
  toene,
});

export function belaubungVon({ bluete }: Laubbaumform, farben: Laubfarben, stufe: string): Belaubung {
  const sommer = () => farben.sommer;
  // Palettes without autumn colours stay in full summer leaf at every stage; below this line the
  // seasonal colours are known to exist.
  if (!("herbst" in farben)) return voll(sommer);
  const austrieb = () => farben.austrieb;
  const herbst = (wurf: number) => (wurf < 0.25 ? farben.faerbt : farben.herbst);
  switch (stufe) {
    case "kahl":
      return licht(sommer, 0, 1);
    case "austrieb":
      return licht(austrieb, 0.45, 0.6);
    case "bluete":
      // Blossom on bare wood takes precedence over blossom among leaves.
      if (bluete?.ohneLaub) return licht(sommer, 0, 1);
      if (bluete?.mitLaub) return voll(sommer);
      return licht(
        (wurf) => (bluete?.art === "wolke" && wurf < 0.7 ? BLUETENWOLKE_FARBEN : farben.austrieb),
        0.8,
        0.85,
      );
    case "faerbt":
      // A throw of 0.3 gives faerbt, 0.5 herbst and 0.8 still sommer.
      return voll((wurf) => (wurf < 0.45 ? farben.faerbt : wurf < 0.6 ? farben.herbst : farben.sommer));
    case "herbst":
      return voll(herbst, 0.95);
    case "licht":
      return licht(herbst, 0.5, 0.8);
    // An unknown stage counts as summer.
    default:
      return voll(sommer);
  }
}
