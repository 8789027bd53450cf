import { flaeche, linie, pflanzenUmriss, wiederholt } from "../pinsel/formen";
import { schablone } from "../pinsel/wege";
import { blattPfad, grashalmPfad, type Horst } from "./halm";

const WUCHS: Record<string, number> = { fruehling: 0.55, winter: 0.9 };
const WEDELFARBE: Record<string, string> = { winter: "#b4a68a", herbst: "#9a7e6a" };
const WEDEL = "M0,0 q.06,.05 .05,.17 q-.05,-.05 -.05,-.17 Z";

export function zeichneSchilf({ x, y, hoehe, halme, gestalt, farben, w, zufall }: Horst): string {
  const zahl = halme + Math.floor(zufall() * 3);
  return wiederholt(zahl, (nummer) => {
    const fussX = x + (nummer - (zahl - 1) / 2) * hoehe * 0.06 + (zufall() - 0.5) * hoehe * 0.03;
    const laenge = hoehe * (0.75 + 0.3 * zufall()) * (WUCHS[gestalt] ?? 1);
    const neigung = (zufall() - 0.3) * hoehe * 0.08;
    const blaetter = wiederholt(4, (i) => {
      const anteil = (i + 1) / 5;
      const seite = i % 2 ? -1 : 1;
      const lang = hoehe * (0.22 - 0.08 * anteil);
      const ansatz = { x: fussX + neigung * anteil, y: y - laenge * anteil };
      const spitze = { x: ansatz.x + seite * lang, y: ansatz.y + (gestalt === "winter" ? 0.4 : -0.35) * lang };
      const farbe = farben[i % 2 ? 2 : 1];
      // Ein Halm ist nur am waagrechten Fuß breit; liegend bliebe von ihm ein Draht.
      if (gestalt === "winter") return blattPfad(ansatz, spitze, 0.016 * hoehe, farbe, w);
      return grashalmPfad(ansatz, spitze, 0.012 * hoehe, 0.35 * seite, farbe, w);
    });
    const wedel = schablone(fussX + neigung, y - laenge, hoehe)(WEDEL);
    return (
      linie(fussX, y, fussX + neigung, y - laenge, farben[0], Math.max(1.5 * w, 0.012 * hoehe)) +
      blaetter +
      (gestalt === "fruehling" ? "" : flaeche(wedel, WEDELFARBE[gestalt] ?? "#7a5a62", pflanzenUmriss(w)))
    );
  });
}
