// Aus den Höhen einer Linie werden Neigungen: waagrecht am Bahnsteig, dazwischen wenige lange.
import type { Steigung } from "../../../src/zug/daten/netzdaten.ts";
import scheitelpunkte from "../tafeln/scheitel.json";
import type { Gradiente } from "./hoehen.ts";
import type { Netzstrecke } from "./netzbild.ts";
import { reibungsgrenze } from "./zahnrad.ts";

const SCHEITEL = scheitelpunkte as unknown as Record<string, [number, number][]>;
/** Kleinere Wellen gleicht der Bahnkörper aus. */
const WELLE_M = 0.9;
const KUERZESTE_M = 80;

type Hoehenpunkt = [m: number, hoehe: number];

/** Neigungen über feste Höhen unterwegs: [Anteil der Länge, Meter über Meer], dazwischen gleichmäßig. */
export function neigungenUeber(
  s: Netzstrecke,
  ebenVon: number,
  ebenNach: number,
  hoehen: readonly (readonly [number, number])[],
): Steigung[] {
  const l = s.laenge_m;
  const punkte: (readonly [number, number])[] = [
    [ebenVon, s.von.hoehe],
    ...hoehen.map(([f, h]) => [Math.round(f * l), h] as const),
    [l - ebenNach, s.nach.hoehe],
  ];
  const stuecke: Steigung[] = [{ von_m: 0, bis_m: ebenVon, promille: 0 }];
  for (let i = 1; i < punkte.length; i++) {
    const [von_m, a] = punkte[i - 1]!;
    const [bis_m, b] = punkte[i]!;
    stuecke.push({ von_m, bis_m, promille: Math.round(((b - a) / (bis_m - von_m)) * 100000) / 100 });
  }
  stuecke.push({ von_m: l - ebenNach, bis_m: l, promille: 0 });
  return stuecke;
}

/** Lässt die Punkte weg, die kaum von der Geraden zwischen den übrigen abweichen. */
function knicke(punkte: readonly Hoehenpunkt[]): Hoehenpunkt[] {
  const [[m0, h0], [m1, h1]] = [punkte[0], punkte.at(-1)!];
  const daneben = punkte.map(([m, h]) => Math.abs(h - h0 - ((h1 - h0) * (m - m0)) / (m1 - m0)));
  const k = daneben.indexOf(Math.max(...daneben));
  if (daneben[k] <= WELLE_M) return [punkte[0], punkte.at(-1)!];
  return [...knicke(punkte.slice(0, k + 1)), ...knicke(punkte.slice(k)).slice(1)];
}

/** Die Höhen zwischen den Bahnsteigen, so weit begrenzt, dass beide Enden mit der Grenzneigung zu erreichen sind. */
function zwischenBahnsteigen(
  s: Netzstrecke,
  hoehen: Float64Array,
  von: number,
  bis: number,
  grenze: number,
): Hoehenpunkt[] {
  const n = hoehen.length - 1;
  const [fehltVon, fehltNach] = [s.von.hoehe - hoehen[0], s.nach.hoehe - hoehen[n]];
  const punkte: Hoehenpunkt[] = [[von, s.von.hoehe]];
  const nahe = (h: number, [m0, h0]: Hoehenpunkt, m: number) => {
    const darf = (Math.abs(m - m0) * grenze) / 1000;
    return Math.min(h0 + darf, Math.max(h0 - darf, h));
  };
  const ende: Hoehenpunkt = [bis, s.nach.hoehe];
  for (let i = 1; i < n; i++) {
    const m = Math.round((s.laenge_m * i) / n);
    if (m < von + KUERZESTE_M || m > bis - KUERZESTE_M) continue;
    const h = hoehen[i] + fehltVon + ((fehltNach - fehltVon) * i) / n;
    punkte.push([m, nahe(nahe(h, ende, m), punkte.at(-1)!, m)]);
  }
  return [...punkte, ende];
}

/** Neigungen in Zehntel Promille; nur die letzte gleicht auf Hundertstel aus, damit die Höhen am Ende stimmen. */
export function neigungen(s: Netzstrecke, gradiente: Gradiente, ebenVon: number, ebenNach: number): Steigung[] {
  const scheitel = SCHEITEL[s.schluessel];
  if (scheitel) return neigungenUeber(s, ebenVon, ebenNach, scheitel);
  const l = s.laenge_m;
  const erlaubt = Math.min(gradiente.grenze, reibungsgrenze(s));
  const hub = Math.abs(s.nach.hoehe - s.von.hoehe);
  // Auf der Rampe reicht die Waagrechte nur so weit, wie die Neigung es zulässt.
  const platz = Math.max(40, l - (hub / erlaubt) * 1000) / 2;
  const a = Math.round(Math.min(ebenVon, l * 0.2, platz));
  const b = Math.round(Math.min(ebenNach, l * 0.2, platz));
  const grenze = Math.max(erlaubt, (hub / (l - a - b)) * 1000);
  const punkte = knicke(zwischenBahnsteigen(s, gradiente.hoehen, a, l - b, grenze));
  const stuecke: Steigung[] = [];
  const haengeAn = (bis_m: number, promille: number) => {
    const davor = stuecke.at(-1);
    if (davor?.promille === promille) davor.bis_m = bis_m;
    else if (bis_m > (davor?.bis_m ?? 0)) stuecke.push({ von_m: davor?.bis_m ?? 0, bis_m, promille });
  };
  haengeAn(a, 0);
  let h = s.von.hoehe;
  for (let i = 1; i < punkte.length; i++) {
    const [bis, soll] = punkte[i];
    const lang = bis - punkte[i - 1][0];
    const stellen = i === punkte.length - 1 ? 100 : 10;
    const promille = Math.round(((soll - h) / lang) * 1000 * stellen) / stellen || 0;
    h += (lang * promille) / 1000;
    haengeAn(bis, promille);
  }
  haengeAn(l, 0);
  return stuecke;
}

/** Höhe des Gleises an einem Meter des Abschnitts. */
export function hoeheBei(s: Netzstrecke, steigungen: readonly Steigung[], m: number): number {
  let h = s.von.hoehe;
  for (const { von_m, bis_m, promille } of steigungen) h += (Math.max(0, Math.min(m, bis_m) - von_m) * promille) / 1000;
  return h;
}
