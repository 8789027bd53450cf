/*
 * Draws a clump of reed as SVG text. zeichneSchilf sets the stalks side by side, and for each one
 * puts together the stalk, six alternating leaves and a plume at the tip, painted in that order.
 * The stage changes the growth, the droop of the leaves and the plume, which is missing in spring.
 * Sizes are shares of the height, with a minimum width for the stalk, so the clump scales as a
 * whole.
 */
import { flaeche, linie, type Ort, pflanzenUmriss, wiederholt } from "../pinsel/formen.ts";
import { linse, schablone } from "../pinsel/wege.ts";
import { type Horst, halmUmriss } from "./halm.ts";

/**
 * Share of the full length; stages not listed count as 1.
 */
const WUCHS: Record<string, number> = { fruehling: 0.55, winter: 0.9 };
const WEDELFARBE: Record<string, string> = { winter: "#b4a68a", herbst: "#9a7e6a" };
/**
 * Starts at the tip of the stalk and hangs 0.17 of the height down to the right.
 */
const WEDEL = "M0,0 q.06,.05 .05,.17 q-.05,-.05 -.05,-.17 Z";
const BLAETTER = 6;
/** Wie hoch der Bogen eines Blattes steigt und wo es endet, in Längen; dürr hängt es herab. */
const BOGEN = { gruen: { scheitel: 1.05, spitze: 0.95 }, winter: { scheitel: 0.35, spitze: -0.4 } };

/** Steigt steil vom Halm auf, biegt sich über und läuft in eine Spitze aus. */
function zeichneBlatt(ansatz: Ort, lang: number, halb: number, gestalt: string, farbe: string, w: number): string {
  const { scheitel, spitze } = gestalt === "winter" ? BOGEN.winter : BOGEN.gruen;
  // The sign of `lang` gives the side. Without the absolute value, leaves on the left would grow
  // downwards.
  const hoch = Math.abs(lang);
  const bauch = (dick: number) => ({ x: ansatz.x + 0.4 * lang, y: ansatz.y - scheitel * hoch + dick });
  const ende = { x: ansatz.x + lang, y: ansatz.y - spitze * hoch };
  return flaeche(linse(ansatz, bauch(-halb), ende, bauch(halb)), farbe, halmUmriss(farbe, w));
}

export function zeichneSchilf({ x, y, hoehe, halme, gestalt, farben, w, zufall }: Horst): string {
  const zahl = halme + Math.floor(zufall() * 3);
  return wiederholt(zahl, (nummer) => {
    const fussX = x + (nummer - (zahl - 1) / 2) * hoehe * 0.06 + (zufall() - 0.5) * hoehe * 0.03;
    const laenge = hoehe * (0.75 + 0.3 * zufall()) * (WUCHS[gestalt] ?? 1);
    const neigung = (zufall() - 0.3) * hoehe * 0.08;
    const blaetter = wiederholt(BLAETTER, (i) => {
      // The lowest leaf sits at 0.09 to 0.16 of the stalk, the sixth at 0.8 to 0.87, so none
      // reaches the tip.
      const anteil = (i + 0.6 + 0.5 * zufall()) / (BLAETTER + 1);
      const ansatz = { x: fussX + neigung * anteil, y: y - laenge * anteil };
      const lang = (i % 2 ? -1 : 1) * hoehe * (0.11 + 0.07 * zufall());
      return zeichneBlatt(ansatz, lang, 0.02 * hoehe, gestalt, farben[i % 2 ? 2 : 1], w);
    });
    const wedel = schablone(fussX + neigung, y - laenge, hoehe)(WEDEL);
    return (
      linie(fussX, y, fussX + neigung, y - laenge, farben[0], Math.max(1.5 * w, 0.012 * hoehe)) +
      blaetter +
      (gestalt === "fruehling" ? "" : flaeche(wedel, WEDELFARBE[gestalt] ?? "#7a5a62", pflanzenUmriss(w)))
    );
  });
}
