// Woraus Häuser und Bäume des Bildes bestehen: Flächen in Metern, der Boden bei y = 0, nach oben negativ.

/** Rollen statt Farben, wo die Tageszeit mitredet. */
type Bildfarbe = "fenster" | (string & {});

export interface Bildteil {
  /** Pfad wie in SVG */
  d: string;
  farbe: Bildfarbe;
}

const m = (wert: number) => Number(wert.toFixed(3));

/** Kasten über dem Boden: `unten` und `oben` sind Höhen. */
export function kasten(x: number, unten: number, breite: number, oben: number): string {
  return `M${m(x)} ${m(-unten)}h${m(breite)}V${m(-oben)}h${m(-breite)}z`;
}

/** Vieleck aus [x, Höhe] */
export function vieleck(...ecken: readonly (readonly [number, number])[]): string {
  return `M${ecken.map(([x, hoehe]) => `${m(x)} ${m(-hoehe)}`).join("L")}z`;
}

export function kreis(x: number, hoehe: number, radius: number): string {
  const r = m(radius);
  return `M${m(x - radius)} ${m(-hoehe)}a${r} ${r} 0 1 0 ${m(2 * radius)} 0a${r} ${r} 0 1 0 ${m(-2 * radius)} 0z`;
}

/** Gleichmäßig verteilte Kästen, etwa Fenster */
export function reihe(von: number, bis: number, anzahl: number, breite: number, unten: number, oben: number): string {
  const takt = (bis - von) / anzahl;
  return Array.from({ length: anzahl }, (_, i) =>
    kasten(von + takt * (i + 0.5) - breite / 2, unten, breite, oben),
  ).join("");
}

/** Fenster mit rundem Bogen; `oben` ist der Scheitel */
export function bogenreihe(
  von: number,
  bis: number,
  anzahl: number,
  breite: number,
  unten: number,
  oben: number,
): string {
  const takt = (bis - von) / anzahl;
  const r = m(breite / 2);
  return Array.from({ length: anzahl }, (_, i) => {
    const links = von + takt * (i + 0.5) - breite / 2;
    return `M${m(links)} ${m(-unten)}V${m(r - oben)}a${r} ${r} 0 0 1 ${m(breite)} 0V${m(-unten)}z`;
  }).join("");
}
