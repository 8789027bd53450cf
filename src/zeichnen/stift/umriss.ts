import type { Grundstift, Punkt, Vieleck } from "./typen.ts";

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

/** Was von `vieleck` innerhalb des konvexen `rahmen` liegt. */
export function schneidePolygon(vieleck: Vieleck, rahmen: Vieleck): Vieleck {
  const sinn = flaecheVon(rahmen) < 0 ? -1 : 1;
  let rest = vieleck;
  for (let k = 0; k < rahmen.length && rest.length; k++) {
    const [ax, ay] = rahmen[k];
    const [bx, by] = rahmen[(k + 1) % rahmen.length];
    const seite = ([x, y]: Punkt) => sinn * ((bx - ax) * (y - ay) - (by - ay) * (x - ax));
    const innen: Punkt[] = [];
    for (let i = 0; i < rest.length; i++) {
      const p = rest[i];
      const q = rest[(i + 1) % rest.length];
      const sp = seite(p);
      const sq = seite(q);
      if (sp >= -1e-9) innen.push(p);
      if (sp >= -1e-9 === sq >= -1e-9) continue;
      const t = sp / (sp - sq);
      innen.push([p[0] + (q[0] - p[0]) * t, p[1] + (q[1] - p[1]) * t]);
    }
    rest = innen;
  }
  return rest;
}
