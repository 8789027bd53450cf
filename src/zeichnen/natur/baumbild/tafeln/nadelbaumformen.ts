// Die Bäume, die in Etagen wachsen. Längen sind Anteile der Höhe.
import type { Toene } from "../../pinsel/formen.ts";
import type { Spanne } from "../../spanne.ts";

export interface Kegelform {
  breite: Spanne;
  etagen: Spanne;
  /** Unter 0 heben sich die Spitzen der Äste. */
  haengen: number;
  /** Wipfel über der obersten Etage */
  spitze: number;
  /** astfreier Stamm */
  unten: number;
  rinde: string;
}

export interface Nadelbaumform extends Kegelform {
  /** Bis zu diesem Anteil der Astlänge reicht die Kerbe unter einer Etage. */
  zurueck: number;
  ton: Toene;
  unterseite?: string;
  trieb: string;
}

// biome-ignore format: Tabelle
export const NADELBAUMFORMEN: Readonly<{ fichte: Nadelbaumform; tanne: Nadelbaumform; laerche: Kegelform }> = {
  fichte: {
    breite: [0.34, 0.42], etagen: [14, 17], haengen: 0.55, zurueck: 0.68, spitze: 0.06, unten: 0.06,
    ton: ["#1c3823", "#294d2f", "#3e6a40"], trieb: "#9ccb64", rinde: "#6a4630",
  },
  tanne: {
    breite: [0.42, 0.5], etagen: [11, 14], haengen: -0.12, zurueck: 0.62, spitze: 0.04, unten: 0.08,
    ton: ["#1f3d2a", "#2d5437", "#46704b"], unterseite: "#7a9c86", trieb: "#a8d28c", rinde: "#857f75",
  },
  laerche: { breite: [0.34, 0.4], etagen: [18, 22], haengen: 0.35, spitze: 0.03, unten: 0.1, rinde: "#6e5a49" },
};
