// Ebene Abbildungen in der Schreibweise von SVG: x' = a x + c y + e, y' = b x + d y + f.

export type Abbildung = readonly [a: number, b: number, c: number, d: number, e: number, f: number];

export const GLEICH: Abbildung = [1, 0, 0, 1, 0, 0];

/** Erst `innen`, dann `aussen`. */
export function verkette(aussen: Abbildung, innen: Abbildung): Abbildung {
  if (innen === GLEICH) return aussen;
  const [a, b, c, d, e, f] = aussen;
  const [g, h, i, j, k, l] = innen;
  return [a * g + c * h, b * g + d * h, a * i + c * j, b * i + d * j, a * k + c * l + e, b * k + d * l + f];
}

export const leseZahlen = (text: string): number[] =>
  (text.match(/[-+]?(?:\d+\.?\d*|\.\d+)(?:e[-+]?\d+)?/gi) ?? []).map(Number);

const bogen = (grad: number) => (grad * Math.PI) / 180;

function drehung([grad, x = 0, y = 0]: number[]): Abbildung {
  const c = Math.cos(bogen(grad));
  const s = Math.sin(bogen(grad));
  return [c, s, -s, c, x - c * x + s * y, y - s * x - c * y];
}

const SCHRITTE: Record<string, (zahlen: number[]) => Abbildung> = {
  matrix: ([a, b, c, d, e, f]) => [a, b, c, d, e, f],
  translate: ([x, y = 0]) => [1, 0, 0, 1, x, y],
  scale: ([x, y = x]) => [x, 0, 0, y, 0, 0],
  rotate: drehung,
  skewX: ([grad]) => [1, 0, Math.tan(bogen(grad)), 1, 0, 0],
  skewY: ([grad]) => [1, Math.tan(bogen(grad)), 0, 1, 0, 0],
};

export function leseTransform(text: string | undefined): Abbildung {
  let abbildung = GLEICH;
  for (const [, name, zahlen] of text?.matchAll(/(\w+)\s*\(([^)]*)\)/g) ?? []) {
    abbildung = verkette(abbildung, SCHRITTE[name]?.(leseZahlen(zahlen)) ?? GLEICH);
  }
  return abbildung;
}

export interface Kasten {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Bildet den Kasten auf ein ganzes Bild von w × h Punkten ab, wenn nötig verzerrt. */
export function aufBild({ x, y, width, height }: Kasten, w: number, h: number): Abbildung {
  return [w / width, 0, 0, h / height, (-x * w) / width, (-y * h) / height];
}
