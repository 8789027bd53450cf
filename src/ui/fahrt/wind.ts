// Der Wind, wie ihn der Zug spürt, und die kleine Fahne dazu.
import { imKreis } from "../../zug/grund/kreis.ts";
import { begrenze } from "../../zug/grund/zahlen.ts";

const PUNKTE = ["N", "NO", "O", "SO", "S", "SW", "W", "NW"] as const;

export function nenneHimmelsrichtung(grad: number): string {
  // Each name covers 45 degrees around its direction: 250 / 45 rounds to 6, so W. 350 / 45 rounds
  // to 8, which the remainder folds back to N.
  return PUNKTE[Math.round(imKreis(grad) / 45) % 8];
}

export const WINDARTEN = {
  still: "windstill",
  schwach: "schwacher Wind",
  gegen: "Gegenwind",
  ruecken: "Rückenwind",
  seite: "Seitenwind",
} as const;

interface Windlage {
  art: keyof typeof WINDARTEN;
  kmh: number;
  /** Himmelsrichtung, aus der er weht */
  aus: string;
  /** wohin er im Bild weht: 1 rechts, -1 links, 0 unbestimmt */
  bildRichtung: 1 | 0 | -1;
}

const SCHWACH_UNTER_KMH = 4;
const VOLL_KMH = 40;
const SPUERBAR = 0.35;

/**
 * Sorts the wind by its share along the track; a positive gegenwindMs blows against the train.
 * Head and tail wind report only that share as kmh, the other kinds the full rounded speed.
 */
export function bewerteWind(windKmh: number, richtungGrad: number, gegenwindMs: number, nachRechts: boolean): Windlage {
  const aus = nenneHimmelsrichtung(richtungGrad);
  const ganze = Math.round(windKmh);
  if (ganze <= 0) return { art: "still", kmh: 0, aus, bildRichtung: 0 };
  const laengs = gegenwindMs * 3.6;
  const staerke = Math.abs(laengs);
  // A headwind blows to the left in the picture when the train runs right; a tailwind blows the
  // way the train runs.
  const bildRichtung = laengs > 0 === nachRechts ? -1 : 1;
  // Compares the unrounded speed, so 3.8 km/h is still weak although it is reported as 4.
  if (windKmh < SCHWACH_UNTER_KMH) {
    return { art: "schwach", kmh: ganze, aus, bildRichtung: staerke < SPUERBAR * windKmh ? 0 : bildRichtung };
  }
  // The limit is the share at 45 degrees. Of 20 km/h that is about 14.1: 10 along the track is a
  // side wind, 18 a head or tail wind.
  if (staerke < windKmh * Math.SQRT1_2) return { art: "seite", kmh: ganze, aus, bildRichtung: 0 };
  return { art: laengs > 0 ? "gegen" : "ruecken", kmh: Math.round(staerke), aus, bildRichtung };
}

type Punkt = readonly [number, number];

const schreibe = (punkte: readonly Punkt[]) => punkte.map(([x, y]) => `${x.toFixed(2)},${y.toFixed(2)}`).join(" ");

/** Fahne und ihr heller Streifen, im Feld mit der Mitte bei (0, 0). */
export function zeichneFahne({ art, kmh, bildRichtung }: Windlage): { fahne: string; streifen: string } {
  const f = begrenze(kmh / VOLL_KMH, 0, 1);
  // A side wind gets a fixed short flag, others grow from 6 to 18. Direction 0 is drawn to the
  // right, as a length of 0 would collapse the flag.
  const laenge = (bildRichtung || 1) * (art === "seite" ? 5 : 6 + 12 * f);
  // The free end hangs 7 lower without wind and not at all from 40 km/h. At 20 km/h it is 3.5.
  const sinkt = 7 * (1 - f);
  const bei = (anteil: number, y: number): Punkt => [4 + anteil * laenge, y];
  return {
    fahne: schreibe([bei(0, -9), bei(1, -7.5 + sinkt), bei(1, -5.5 + sinkt), bei(0, -3)]),
    streifen: schreibe([
      bei(0.33, -8.5 + 0.33 * sinkt),
      bei(0.62, -8 + 0.62 * sinkt),
      bei(0.62, -4.8 + 0.62 * sinkt),
      bei(0.33, -4 + 0.33 * sinkt),
    ]),
  };
}

/**
 * Outline along the x axis with the tip at (1, 0), scaled and turned later.
 */
const PFEIL: readonly Punkt[] = [
  [-1, 0.17],
  [0.2, 0.17],
  [0.2, 0.5],
  [1, 0],
  [0.2, -0.5],
  [0.2, -0.17],
  [-1, -0.17],
];

/** Wind gegen die Blickrichtung: `rechts` im Bild, `vor` vom Betrachter weg. */
export interface Windrichtung3d {
  rechts: number;
  vor: number;
}

/** Ein Pfeil, der auf dem Boden der Landschaft liegt, und sein Schatten. */
export function zeichneWindpfeil({ rechts, vor }: Windrichtung3d, kmh: number): { pfeil: string; schatten: string } {
  // The fallback of 1 avoids dividing by zero; a zero vector then shrinks the arrow to a point.
  const laenge = Math.hypot(rechts, vor) || 1;
  const r = rechts / laenge;
  const v = vor / laenge;
  const a = 11 + 3 * begrenze(kmh / VOLL_KMH, 0, 1);
  const lege = (tieferUm: number) =>
    schreibe(
      PFEIL.map(([c, e]) => {
        const x = (c * r + e * v) * a;
        const z = (c * v - e * r) * a;
        // Perspective: points farther away move together, at z = 10 to about 0.77. As a is at most
        // 14, the divisor stays positive.
        const k = 1 / (1 + 0.03 * z);
        return [4 + x * k, -0.7 * z * k + tieferUm];
      }),
    );
  return { pfeil: lege(0), schatten: lege(2.2) };
}
