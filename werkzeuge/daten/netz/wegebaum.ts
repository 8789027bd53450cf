// Kürzeste Wege auf dem entstehenden Netz, ohne die Ausbauten.

import type { Netz, Netzort } from "./netzbild.ts";
import { anderesEnde } from "./netzbild.ts";

/** Je erreichbarem Ort der vorige auf dem kürzesten Weg von `von`. */
export function wegebaum(start: Netzort): Map<Netzort, Netzort> {
  const weit = new Map<Netzort, number>([[start, 0]]);
  const her = new Map<Netzort, Netzort>();
  // Fächer zu je 500 m: Ein Abschnitt bringt immer in ein späteres oder dasselbe Fach.
  const faecher: Netzort[][] = [[start]];
  for (let f = 0; f < faecher.length; f++) {
    const fach = faecher[f];
    if (!fach) continue;
    for (let i = 0; i < fach.length; i++) {
      const ort = fach[i]!;
      const m = weit.get(ort)!;
      if (Math.floor(m / 500) !== f) continue;
      for (const s of ort.strecken) {
        if (s.variante) continue;
        const ziel = anderesEnde(s, ort);
        const neu = m + s.laenge_m;
        if (neu >= (weit.get(ziel) ?? Infinity)) continue;
        weit.set(ziel, neu);
        her.set(ziel, ort);
        (faecher[Math.floor(neu / 500)] ??= []).push(ziel);
      }
    }
  }
  return her;
}

export function wegAus(baum: ReadonlyMap<Netzort, Netzort>, ziel: Netzort): Netzort[] {
  const weg = [ziel];
  for (let ort = baum.get(ziel); ort; ort = baum.get(ort)) weg.unshift(ort);
  return weg;
}

export function kuerzesterWeg(netz: Netz, von: string, nach: string): Netzort[] {
  const start = netz.orte.get(von);
  const ziel = netz.orte.get(nach);
  if (!start || !ziel) throw new Error(`Kein Ort: ${von} – ${nach}`);
  const weg = wegAus(wegebaum(start), ziel);
  if (weg[0] !== start) throw new Error(`Kein Weg: ${von} – ${nach}`);
  return weg;
}
