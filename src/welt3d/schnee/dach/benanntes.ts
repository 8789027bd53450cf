// Dächer und Boden, die die Zeichnung selbst nennt: Hier gibt es nichts zu suchen.
import { type Flaeche, type Hausbild, Verband } from "./flaechen.ts";
import { schneeanteil } from "./schneedecke.ts";

/** Von wo bis wo das Dach auf dieser Höhe reicht; was davor steht, zählt nicht. */
function spanneBei(haus: Hausbild, dach: Flaeche, hoehe: number): [links: number, rechts: number] {
  const zeile = haus.w * Math.round(dach.unten - hoehe * (dach.hoehe - 1));
  let [links, rechts] = [zeile + dach.links, zeile + dach.rechts];
  while (links < rechts && haus.flaeche(links) !== dach) links++;
  while (links < rechts && haus.flaeche(rechts) !== dach) rechts--;
  return [links - zeile, rechts - zeile];
}

/** Nur was spitz zuläuft, ist steil: An einem Dach mit First sieht man nicht, wie weit es zurückweicht. */
function steigungVon(haus: Hausbild, dach: Flaeche): number {
  const [[l1, r1], [l2, r2]] = [spanneBei(haus, dach, 0.25), spanneBei(haus, dach, 0.75)];
  const [unten, oben] = [r1 - l1, r2 - l2];
  // Von einem Helm hinter einem anderen bleibt ein schräger Streifen.
  const schraeg = Math.max(Math.abs(l2 - l1), Math.abs(r2 - r1));
  if (schraeg > 0.03 * dach.hoehe && 3 * unten < dach.hoehe) return dach.hoehe / 2 / schraeg;
  const istBand = dach.fuellung < 0.25;
  return istBand || oben > 0.55 * unten ? 0 : dach.hoehe / Math.max(1, unten - oben);
}

export function nimmBenanntes(haus: Hausbild): Uint8Array {
  for (const flaeche of haus.flaechen) {
    const { last } = flaeche;
    if (!last || last === "wand") continue;
    flaeche.verband = new Verband();
    flaeche.verband.rolle = "dach";
    if (last === "dach") flaeche.verband.anteil = schneeanteil(steigungVon(haus, flaeche));
  }
  return haus.maske((verband) => verband !== null);
}
