// Pfaddaten von Öffnungen; (`x`, `y`) ist ihre linke untere Ecke.

import { formatiereZahl } from "../stift/svgtext.ts";
import type { Achse } from "../stift/typen.ts";
import { KREISGRIFF } from "../stift/umriss.ts";

/** Ist die Öffnung zu niedrig für den Halbkreis, wird er flacher und greift nicht unter ihren Fuß. */
export function rundbogenPfad(X: Achse, Y: Achse, x: number, y: number, w: number, h: number): string {
  const r = w / 2;
  const griff = KREISGRIFF * r;
  const stich = Math.min(r, h);
  const [links, rechts, fuss, scheitel] = [X(x), X(x + w), Y(y), Y(y + h)];
  const [kaempfer, schulter] = [Y(y + h - stich), Y(y + h - stich + KREISGRIFF * stich)];
  return (
    `M${links} ${fuss} L${links} ${kaempfer} C${links} ${schulter} ${X(x + r - griff)} ${scheitel} ${X(x + r)} ${scheitel} ` +
    `C${X(x + r + griff)} ${scheitel} ${rechts} ${schulter} ${rechts} ${kaempfer} L${rechts} ${fuss} Z`
  );
}

export function spitzbogenPfad(X: Achse, Y: Achse, x: number, y: number, w: number, h: number): string {
  const ansatz = y + h - 0.85 * w;
  const [links, rechts, fuss, kaempfer, schulter] = [X(x), X(x + w), Y(y), Y(ansatz), Y(ansatz + 0.55 * w)];
  return (
    `M${links} ${fuss} L${links} ${kaempfer} Q${links} ${schulter} ${X(x + w / 2)} ${Y(y + h)} ` +
    `Q${rechts} ${schulter} ${rechts} ${kaempfer} L${rechts} ${fuss} Z`
  );
}

/** Ein voller Kreis als Stück eines Pfads; `e` sind die Pixel je Meter. */
export function kreisD(X: Achse, Y: Achse, e: number, cx: number, cy: number, r: number): string {
  const q = formatiereZahl(r * e);
  const [rechts, mitte] = [X(cx + r), Y(cy)];
  return `M${rechts} ${mitte} A${q} ${q} 0 1 0 ${X(cx - r)} ${mitte} A${q} ${q} 0 1 0 ${rechts} ${mitte} Z`;
}
