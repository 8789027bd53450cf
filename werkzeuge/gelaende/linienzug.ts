// Linienzüge in der Ebene: gleichmäßig teilen und runden.
import type { Punkt } from "../../src/welt/gegend/projektion.ts";

/**
 * Walks the line and sets a point every `schritt`, carrying the remainder over each corner: with
 * schritt 10 and a first side of 25, points fall at 10 and 20 and the next side begins with weg =
 * 5. A schritt of 0 would never leave the inner loop.
 */
export function teileGleich(punkte: readonly Punkt[], schritt: number): Punkt[] {
  const neu: Punkt[] = [[punkte[0][0], punkte[0][1]]];
  let rest = schritt;
  for (let i = 1; i < punkte.length; i++) {
    const [ax, az] = punkte[i - 1];
    const [bx, bz] = punkte[i];
    const l = Math.hypot(bx - ax, bz - az);
    let weg = rest;
    for (; weg <= l; weg += schritt) neu.push([ax + ((bx - ax) * weg) / l, az + ((bz - az) * weg) / l]);
    rest = weg - l;
  }
  const ende = punkte[punkte.length - 1];
  const letzter = neu[neu.length - 1];
  if (neu.length > 1 && Math.hypot(letzter[0] - ende[0], letzter[1] - ende[1]) < schritt / 2) neu.pop();
  neu.push([ende[0], ende[1]]);
  return neu;
}

/**
 * Moves the given points themselves, each halfway towards the middle of its neighbours, while both
 * ends stay put: 0, 8, 0 becomes 0, 4, 0 after one round.
 */
export function mildere(punkte: Punkt[], runden: number): Punkt[] {
  for (let r = 0; r < runden; r++) {
    for (let i = 1; i < punkte.length - 1; i++) {
      const p = punkte[i];
      p[0] += ((punkte[i - 1][0] + punkte[i + 1][0]) / 2 - p[0]) / 2;
      p[1] += ((punkte[i - 1][1] + punkte[i + 1][1]) / 2 - p[1]) / 2;
    }
  }
  return punkte;
}

/** Einheitsvektor quer zum Zug, über so viele Nachbarn gemessen. */
export function querZu(p: readonly Punkt[], i: number, nachbarn: number): Punkt {
  const [ax, az] = p[Math.max(0, i - nachbarn)];
  const [bx, bz] = p[Math.min(p.length - 1, i + nachbarn)];
  // Coinciding points yield the zero vector instead of a division by zero.
  const l = Math.hypot(bx - ax, bz - az) || 1;
  return [(az - bz) / l, (bx - ax) / l];
}
