// Eine Zeichnung meldet ihre Kaminköpfe, damit die Welt Rauch darauf setzen kann.
import type { Grundstift, Kopfart, Kopfpunkt } from "./typen.ts";

let gesammelt: Kopfpunkt[] | undefined;

function liegenBeisammen(a: Kopfpunkt, b: Kopfpunkt): boolean {
  const breite = Math.max(a[2], b[2]);
  return Math.abs(a[0] - b[0]) < breite && Math.abs(a[1] - b[1]) < 2.5 * breite;
}

/** Die Köpfe, die `zeichne` meldet. Zeichner und Patina finden oft denselben Kamin; er zählt einmal. */
export function fangeKoepfe(zeichne: () => unknown): Kopfpunkt[] {
  const vorher = gesammelt;
  const koepfe: Kopfpunkt[] = [];
  gesammelt = koepfe;
  try {
    zeichne();
  } finally {
    gesammelt = vorher;
  }
  return koepfe.filter((kopf, i) => !koepfe.slice(0, i).some((frueher) => liegenBeisammen(frueher, kopf)));
}

export function sammeltKoepfe(): boolean {
  return gesammelt !== undefined;
}

export function merkeKopfpunkt(x: number, y: number, breite: number, art: Kopfart): void {
  gesammelt?.push([x, y, breite, art]);
}

/** Meldet die Oberkante eines fertigen Rechtecks als Kaminkopf und reicht es weiter. */
export function merkeRechteckKopf(rechteck: string, art: Kopfart = 1): string {
  if (!gesammelt || !rechteck) return rechteck;
  const [x, y, breite] = [/ x="([^"]*)"/, / y="([^"]*)"/, / width="([^"]*)"/].map((muster) =>
    Number.parseFloat(muster.exec(rechteck)?.[1] ?? ""),
  );
  if (Number.isFinite(x) && Number.isFinite(y) && breite > 0) merkeKopfpunkt(x + breite / 2, y, breite, art);
  return rechteck;
}

/** Meldet einen Kaminkopf mit Mitte `x` und Oberkante `y` in der Einheit des Stifts, ohne etwas zu zeichnen. */
export function merkeKaminkopf(
  stift: Pick<Grundstift, "kasten">,
  x: number,
  y: number,
  groesse: number,
  art: Kopfart = 1,
): "" {
  if (gesammelt) merkeRechteckKopf(stift.kasten(x - groesse / 2, y - groesse, groesse, groesse, "#000"), art);
  return "";
}
