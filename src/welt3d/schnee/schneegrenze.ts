// Die gezeichnete Schneegrenze zieht ihrem Ziel weich nach, und was sie für die Bilder im Blick bedeutet.
import type { Schneelage } from "./schneestand.ts";

const GITTER_M = 400;
/** So weit über dem höchsten und unter dem tiefsten Punkt ändert die Grenze nichts mehr. */
const AUSLAUF_M = 151;

/** Eine Grenze bei 0 heißt: überall. Auch am Meer liegt dann geschlossener Schnee. */
export const schneezielAus = (grenzeM: number): number => (grenzeM <= 0 ? -Infinity : grenzeM);

/** Wie tief und wie hoch das Land um die Kamera liegt. */
export interface Hoehenspanne {
  min: number;
  max: number;
}

/** Hält nach jeder Reihe inne. Ohne eine einzige Höhe bleibt `min` unendlich. */
export function* vermesseHoehen(
  hoehe: (x: number, z: number) => number,
  x: number,
  z: number,
  radius: number,
): Generator<void, Hoehenspanne> {
  const spanne = { min: Infinity, max: -Infinity };
  for (let dz = -radius; dz <= radius; dz += GITTER_M) {
    for (let dx = -radius; dx <= radius; dx += GITTER_M) {
      const h = dx * dx + dz * dz <= radius * radius ? hoehe(x + dx, z + dz) : Number.NaN;
      if (!Number.isFinite(h)) continue;
      spanne.min = Math.min(spanne.min, h);
      spanne.max = Math.max(spanne.max, h);
    }
    yield;
  }
  return spanne;
}

export const inSpanne = (h: number, { min, max }: Hoehenspanne): number =>
  Math.min(max + AUSLAUF_M, Math.max(min - AUSLAUF_M, h));

/** Ein Sechstel des Weges je Sekunde, mindestens aber acht Meter. */
export function zieheNach(jetzt: number, ziel: number, spanne: Hoehenspanne, dt: number): number {
  const von = inSpanne(jetzt, spanne);
  const weg = inSpanne(ziel, spanne) - von;
  return von + Math.sign(weg) * Math.min(Math.abs(weg), Math.max(8 * dt, Math.abs(weg) * Math.min(1, dt / 6)));
}

/** "gemischt" hält länger, damit die Bilder nicht an jeder Kuppe neu gemalt werden. */
export function schneelageFuer(ziel: number, { min, max }: Hoehenspanne, bisher: Schneelage): Schneelage {
  const rand = bisher === "gemischt" ? 120 : 60;
  return ziel - rand > max ? "aus" : ziel + rand < min ? "voll" : "gemischt";
}
