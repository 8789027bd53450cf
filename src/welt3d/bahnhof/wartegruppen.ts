// Wer auf einem Bahnsteig beisammensteht. Alles folgt aus dem Namen des Bahnhofs: Er zeigt immer dieselben Leute.
import { MENSCHEN } from "../../zeichnen/figuren/menschen.ts";

// biome-ignore format: Tabelle
const REISENDEN_ARTEN = ["herr", "dame", "herr", "bauer", "dame", "baeuerin", "herr", "dame", "bauer", "baeuerin"];
const GRUPPEN_ABSTAND_M = 0.55;
const HAUT_STUFEN = 4;

export interface Wartefigur {
  rolle: string;
  variante: number;
  haut: number;
  /** Platz der Gruppe längs des Bahnsteigs, 0 bis 1, und der eigene Weg von dort */
  lage: number;
  versatzM: number;
  /** 0 an der Kante, 1 hinten */
  tiefe: number;
}

/**
 * Equal input gives equal output, and that keeps a station's crowd the same on every call. The
 * final >>> 0 makes the result non-negative, so % can serve as an index.
 */
export function mischeGanzzahl(x: number): number {
  let h = x ^ 2654435769;
  h = Math.imul(h ^ (h >>> 16), 2246822507);
  h = Math.imul(h ^ (h >>> 13), 3266489909);
  return (h ^ (h >>> 16)) >>> 0;
}

/**
 * At least 0 and below 1, because the largest mixed value is 2 ** 32 − 1.
 */
export const anteilAus = (x: number): number => mischeGanzzahl(x) / 2 ** 32;

/**
 * Stays below 99991, so the products formed from it remain exact integers. "B" gives 17 * 31 + 66
 * = 593.
 */
export function bahnhofssaat(name: string): number {
  let saat = 17;
  for (let k = 0; k < name.length; k++) saat = (saat * 31 + name.charCodeAt(k)) % 99991;
  return saat;
}

/** Einzelne, Paare, Familien und kleine Gesellschaften. */
function rollenDerGruppe(n: number): string[] {
  // Repeated calls with the same k return the same share, so the tests of los(1) split one draw:
  // 34 % singles, 25 % couples, 21 % parties of three or four, and the remaining 20 % families.
  const los = (k: number) => anteilAus(n + k);
  const jemand = (k: number) => REISENDEN_ARTEN[mischeGanzzahl(n + 10 + k) % REISENDEN_ARTEN.length];
  if (los(1) < 0.34) return [jemand(0)];
  if (los(1) < 0.59) return [los(2) < 0.6 ? "herr" : jemand(0), los(3) < 0.6 ? "dame" : jemand(1)];
  if (los(1) >= 0.79) return Array.from({ length: los(2) < 0.4 ? 4 : 3 }, (_, k) => jemand(k));
  const [erster, ...zweiter] = los(2) < 0.5 ? ["dame"] : los(4) < 0.5 ? ["herr", "dame"] : ["bauer", "baeuerin"];
  // One to three children: los(3) = 0.7 adds floor(2.1) = 2 to the first. The first child stands
  // between the parents if there are two.
  return [erster, "kind", ...zweiter, ...new Array<string>(Math.floor(3 * los(3))).fill("kind")];
}

export function bildeWartegruppe(saat: number, gruppe: number): Wartefigur[] {
  const n = mischeGanzzahl(saat * 7919 + gruppe);
  // Die meisten stehen zur Mitte hin.
  const lage = anteilAus(n + 7) < 0.6 ? (anteilAus(n + 5) + anteilAus(n + 6)) / 2 : anteilAus(n + 5);
  const grundtiefe = 0.15 + 0.6 * anteilAus(n + 8);
  const vergeben = new Set<string>();
  return rollenDerGruppe(n).map((rolle, k, { length: zahl }) => {
    const los = mischeGanzzahl(n * 31 + k);
    const varianten = MENSCHEN[rolle].varianten.length;
    let variante = (los >>> 8) % varianten;
    // Moves on to a variant this role has not used in the group yet. After one full round it gives
    // up and accepts a double.
    for (let j = 0; j < varianten && vergeben.has(rolle + variante); j++) variante = (variante + 1) % varianten;
    vergeben.add(rolle + variante);
    const kind = rolle === "kind";
    // Centres the row on the group's place: three adults stand at −0.55, 0 and 0.55 m.
    const reihe = (k - (zahl - 1) / 2) * GRUPPEN_ABSTAND_M * (kind ? 0.75 : 1);
    const vor = kind ? -0.12 : (anteilAus(los + 2) - 0.5) * (zahl > 2 ? 0.5 : 0.25);
    return {
      rolle,
      variante,
      haut: (los >>> 16) % HAUT_STUFEN,
      lage,
      versatzM: reihe + (anteilAus(los + 1) - 0.5) * 0.25,
      tiefe: Math.min(0.95, Math.max(0.05, grundtiefe + vor)),
    };
  });
}
