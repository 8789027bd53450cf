/*
 * Draws a clump of fern as SVG text. zeichneFarn settles the number of fronds, fans them out from
 * left to right and gives each an angle, a length and one of three colours. In spring every second
 * one is drawn still curled, the others as feathered fronds. All of them draw from the one random
 * source of the clump, so an additional or reordered call changes every frond after it.
 */
import { baumStrichAttribute, fuerJedes, kreis, LINKS_RECHTS, strich, wiederholt } from "../pinsel/formen.ts";
import { kurve, punktAufKurve } from "../pinsel/wege.ts";
import { grashalmPfad, type Horst } from "./halm.ts";

/** Der noch eingerollte junge Wedel. */
function bischofsstab({ x, y, hoehe, w }: Horst, winkel: number, laenge: number, farbe: string): string {
  const dicke = Math.max(w, 0.015 * hoehe);
  const knie = { x: x + Math.sin(winkel) * laenge * 0.3, y: y - 0.4 * laenge };
  const ende = { x: x + Math.sin(winkel) * laenge * 0.6, y: y - 0.6 * laenge };
  const schnecke = kreis(ende.x + 0.03 * hoehe, ende.y, 0.035 * hoehe, "none", baumStrichAttribute(dicke, farbe));
  return strich(kurve({ x, y }, knie, ende), farbe, dicke) + schnecke;
}

function wedel(horst: Horst, winkel: number, laenge: number, farbe: string): string {
  const { x, y, hoehe, w } = horst;
  // Winter also stands for snow here. The tip then ends at 0.3 instead of 0.75 of the length, well
  // below the knee, so the frond looks broken.
  const geknickt = horst.gestalt === "winter";
  // Die äußeren neigen sich bis fast ins Gras; sonst stünde der Busch wie ein Trichter auf seiner Spitze.
  const aussen = Math.min(1, Math.abs(winkel) / 0.8);
  const fuss = { x: x + 0.22 * hoehe * Math.sin(winkel), y };
  const knie = { x: fuss.x + Math.sin(winkel) * laenge * 0.7, y: y - (0.95 - 0.3 * aussen) * laenge };
  const ende = {
    x: fuss.x + Math.sin(1.5 * winkel * (geknickt ? 1.4 : 1)) * laenge * 0.9,
    y: y - laenge * (geknickt ? 0.3 : 0.75) * (1 - 0.85 * aussen),
  };
  // Bis fast zum Boden gefiedert: Vom bloßen Stiel bliebe im kleinen Bild nichts, und der Wedel schwebte.
  const fiedern = wiederholt(12, (i) => {
    // Runs from 0.06 to 0.94, and the look-ahead of 0.04 still ends at 0.98, on the curve.
    const t = 0.06 + 0.08 * i;
    const ansatz = punktAufKurve(fuss, knie, ende, t);
    const voraus = punktAufKurve(fuss, knie, ende, t + 0.04);
    const [dx, dy] = [voraus.x - ansatz.x, voraus.y - ansatz.y];
    // Dividing by the length of the step makes the leaflets independent of how fast the curve
    // runs; `|| 1` prevents a division by zero. They shrink from about 0.15 of the height at the
    // foot to 0.05 at the tip.
    const quer = (0.16 * hoehe * (1 - 0.7 * t)) / (Math.hypot(dx, dy) || 1);
    return fuerJedes(LINKS_RECHTS, (seite) => {
      const spitze = { x: ansatz.x + seite * quer * dy + 2 * dx, y: ansatz.y - seite * quer * dx + 2 * dy };
      return grashalmPfad(ansatz, spitze, 0.022 * hoehe, 0.2 * seite, farbe, w);
    });
  });
  return strich(kurve(fuss, knie, ende), horst.farben[0], Math.max(w, 0.022 * hoehe)) + fiedern;
}

export function zeichneFarn(horst: Horst): string {
  const { gestalt, zufall } = horst;
  // With 4 blades this gives 7 fronds, plus 0 to 2.
  const zahl = Math.round(1.7 * horst.halme) + Math.floor(zufall() * 3);
  return wiederholt(zahl, (nummer) => {
    const winkel = ((nummer + 0.5) / zahl - 0.5) * 2.4 * horst.spreiz + (zufall() - 0.5) * 0.2;
    const laenge = horst.hoehe * (0.7 + 0.3 * zufall()) * (gestalt === "winter" ? 0.6 : 1);
    const zeichne = gestalt === "fruehling" && nummer % 2 === 0 ? bischofsstab : wedel;
    return zeichne(horst, winkel, laenge, horst.farben[nummer % 3]);
  });
}
