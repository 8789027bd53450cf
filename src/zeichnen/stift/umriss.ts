import type { Grundstift, Vieleck } from "./typen.ts";

export type Spanne = readonly [von: number, bis: number];

/** So weit liegen die Griffe einer kubischen Kurve von den Enden, die einen Viertelkreis vom Radius 1 nachbildet. */
export const KREISGRIFF = 0.5523;

export function rechteckUmriss(x0: number, x1: number, y0: number, y1: number): Vieleck {
  return [
    [x0, y0],
    [x1, y0],
    [x1, y1],
    [x0, y1],
  ];
}

function schneide(umriss: Vieleck, bei: number, quer: 0 | 1, laengs: 0 | 1): Spanne | undefined {
  let von = Number.POSITIVE_INFINITY;
  let bis = Number.NEGATIVE_INFINITY;
  for (let i = 0; i < umriss.length; i++) {
    const a = umriss[i];
    const b = umriss[(i + 1) % umriss.length];
    if (bei < Math.min(a[quer], b[quer]) || bei > Math.max(a[quer], b[quer])) continue;
    const liegtDarauf = a[quer] === b[quer];
    const erster = liegtDarauf
      ? a[laengs]
      : a[laengs] + ((b[laengs] - a[laengs]) * (bei - a[quer])) / (b[quer] - a[quer]);
    const zweiter = liegtDarauf ? b[laengs] : erster;
    von = Math.min(von, erster, zweiter);
    bis = Math.max(bis, erster, zweiter);
  }
  return von < bis ? [von, bis] : undefined;
}

/** Von wo bis wo der Umriss auf der Höhe `y` reicht. */
export function spanneBeiHoehe(umriss: Vieleck, y: number): Spanne | undefined {
  return schneide(umriss, y, 1, 0);
}

/** Von wo bis wo der Umriss über der Stelle `x` reicht. */
export function spanneBeiX(umriss: Vieleck, x: number): Spanne | undefined {
  return schneide(umriss, x, 0, 1);
}

/** Eine Zahl in [0, 1), die nur am Ort hängt: Unregelmäßigkeit, ohne den Zufall der Zeichnung zu verbrauchen. */
export function ortsHash(a: number, b: number): number {
  const wert = Math.sin(a * 127.1 + b * 311.7) * 43758.5453;
  return wert - Math.floor(wert);
}

/** Eine Öffnung mit Rundbogen, dessen Scheitel bei `y + h` liegt; ist sie zu niedrig für den Halbkreis, wird er flacher. */
export function zeichneRundbogen(
  stift: Pick<Grundstift, "pfad">,
  x: number,
  y: number,
  w: number,
  h: number,
  fuellung: string,
  rand = false,
): string {
  const r = w / 2;
  const stich = Math.min(r, h);
  const scheitel = y + h;
  const kaempfer = scheitel - stich;
  const griffHoehe = kaempfer + KREISGRIFF * stich;
  const griff = KREISGRIFF * r;
  return stift.pfad(
    (X, Y) =>
      `M${X(x)} ${Y(y)} L${X(x)} ${Y(kaempfer)} ` +
      `C${X(x)} ${Y(griffHoehe)} ${X(x + r - griff)} ${Y(scheitel)} ${X(x + r)} ${Y(scheitel)} ` +
      `C${X(x + r + griff)} ${Y(scheitel)} ${X(x + w)} ${Y(griffHoehe)} ${X(x + w)} ${Y(kaempfer)} ` +
      `L${X(x + w)} ${Y(y)} Z`,
    fuellung,
    rand,
  );
}

export function grenzenVon(umriss: Vieleck): { x0: number; x1: number; y0: number; y1: number } {
  const xs = umriss.map((punkt) => punkt[0]);
  const ys = umriss.map((punkt) => punkt[1]);
  return { x0: Math.min(...xs), x1: Math.max(...xs), y0: Math.min(...ys), y1: Math.max(...ys) };
}

/** Positiv, wenn die Punkte gegen den Uhrzeiger laufen. */
export function flaecheVon(umriss: Vieleck): number {
  let doppelt = 0;
  umriss.forEach(([x, y], i) => {
    const naechster = umriss[(i + 1) % umriss.length];
    doppelt += x * naechster[1] - naechster[0] * y;
  });
  return doppelt / 2;
}

export function liegtInnen(umriss: Vieleck, x: number, y: number): boolean {
  let innen = false;
  for (let i = 0, j = umriss.length - 1; i < umriss.length; j = i++) {
    const [xi, yi] = umriss[i];
    const [xj, yj] = umriss[j];
    if (yi > y !== yj > y && x < ((xj - xi) * (y - yi)) / (yj - yi) + xi) innen = !innen;
  }
  return innen;
}

/** Die Höhe einer von links nach rechts gegebenen Linie über `x`; außerhalb gilt ihr Ende. */
export function hoeheBei(profil: Vieleck, x: number): number {
  const i = profil.findIndex((punkt) => punkt[0] >= x);
  if (i <= 0) return profil.at(i)![1];
  const [[xa, ya], [xb, yb]] = [profil[i - 1], profil[i]];
  return ya + ((yb - ya) * (x - xa)) / (xb - xa);
}
