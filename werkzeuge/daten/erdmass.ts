// Kleine Geometrie auf der Karte, mit denselben Gradmaßen wie im Spiel.
import type { Lagepunkt } from "../../src/zug/daten/netzdaten.ts";

export const M_JE_LAENGE = 111320;
export const M_JE_BREITE = 110540;

export function abstandM(a: Lagepunkt, b: Lagepunkt): number {
  return Math.hypot((b[0] - a[0]) * M_JE_LAENGE * Math.cos((a[1] * Math.PI) / 180), (b[1] - a[1]) * M_JE_BREITE);
}

/** Großkreis auf der Kugel: die Länge, die ein Abschnitt nie unterbieten darf. */
export function grosskreisM(a: Lagepunkt, b: Lagepunkt): number {
  const r = Math.PI / 180;
  const h =
    Math.sin(((b[1] - a[1]) * r) / 2) ** 2 +
    Math.cos(a[1] * r) * Math.cos(b[1] * r) * Math.sin(((b[0] - a[0]) * r) / 2) ** 2;
  return 2 * 6371000 * Math.asin(Math.sqrt(Math.min(1, h)));
}

export function linienlaengeM(punkte: readonly Lagepunkt[]): number {
  let summe = 0;
  for (let i = 1; i < punkte.length; i++) summe += abstandM(punkte[i - 1]!, punkte[i]!);
  return summe;
}

/** Punkte in gleichem Abstand auf dem Linienzug; der erste und der letzte sind die Enden. */
export function teile(punkte: readonly Lagepunkt[], anzahl: number): Lagepunkt[] {
  const laengen = [0];
  for (let i = 1; i < punkte.length; i++) laengen.push(laengen[i - 1]! + abstandM(punkte[i - 1]!, punkte[i]!));
  const ganz = laengen[laengen.length - 1]!;
  const erg: Lagepunkt[] = [];
  let k = 1;
  for (let i = 0; i <= anzahl; i++) {
    const ziel = (ganz * i) / anzahl;
    while (k < punkte.length - 1 && laengen[k]! < ziel) k++;
    const stueck = laengen[k]! - laengen[k - 1]!;
    const f = stueck > 0 ? (ziel - laengen[k - 1]!) / stueck : 0;
    const a = punkte[k - 1]!;
    const b = punkte[k]!;
    erg.push([a[0] + (b[0] - a[0]) * f, a[1] + (b[1] - a[1]) * f]);
  }
  return erg;
}

/** Der Punkt bei diesem Anteil der Länge. */
export function punktBei(punkte: readonly Lagepunkt[], anteil: number): Lagepunkt {
  let rest = anteil * linienlaengeM(punkte);
  for (let i = 1; i < punkte.length; i++) {
    const [a, b] = [punkte[i - 1]!, punkte[i]!];
    const l = abstandM(a, b);
    if (rest <= l && l > 0) return [a[0] + ((b[0] - a[0]) * rest) / l, a[1] + ((b[1] - a[1]) * rest) / l];
    rest -= l;
  }
  return punkte.at(-1)!;
}

interface Lot {
  /** Anteil der Länge bis zum Fußpunkt */
  anteil: number;
  abstandM: number;
  /** Nummer des Punkts hinter dem Fußpunkt */
  vor: number;
  fuss: Lagepunkt;
}

/** Wo der Linienzug dem Punkt am nächsten kommt. */
export function lotAuf(punkte: readonly Lagepunkt[], p: Lagepunkt): Lot {
  const kx = M_JE_LAENGE * Math.cos((p[1] * Math.PI) / 180);
  let lot: Lot = { anteil: 0, abstandM: Infinity, vor: 1, fuss: p };
  let weg = 0;
  for (let i = 1; i < punkte.length; i++) {
    const [a, b] = [punkte[i - 1]!, punkte[i]!];
    const [ax, ay] = [(a[0] - p[0]) * kx, (a[1] - p[1]) * M_JE_BREITE];
    const [dx, dy] = [(b[0] - a[0]) * kx, (b[1] - a[1]) * M_JE_BREITE];
    const l = Math.hypot(dx, dy);
    const t = l > 0 ? Math.min(1, Math.max(0, -(ax * dx + ay * dy) / (l * l))) : 0;
    const d = Math.hypot(ax + dx * t, ay + dy * t);
    if (d < lot.abstandM)
      lot = { anteil: weg + l * t, abstandM: d, vor: i, fuss: [a[0] + (b[0] - a[0]) * t, a[1] + (b[1] - a[1]) * t] };
    weg += l;
  }
  return { ...lot, anteil: weg > 0 ? lot.anteil / weg : 0 };
}

export function winkelGrad(a: Lagepunkt, mitte: Lagepunkt, b: Lagepunkt): number {
  const richtung = (p: Lagepunkt) =>
    Math.atan2(p[1] - mitte[1], (p[0] - mitte[0]) * Math.cos((mitte[1] * Math.PI) / 180));
  const unterschied = Math.abs(richtung(a) - richtung(b)) * (180 / Math.PI);
  return Math.min(unterschied, 360 - unterschied);
}

/** Fester Zufall aus einem Text: derselbe Ort bekommt bei jedem Lauf dasselbe. */
export function wuerfel(text: string): () => number {
  let s = 2166136261;
  for (let i = 0; i < text.length; i++) s = Math.imul(s ^ text.charCodeAt(i), 16777619);
  return () => {
    s = (s + 0x6d2b79f5) | 0;
    let t = Math.imul(s ^ (s >>> 15), 1 | s);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  };
}
