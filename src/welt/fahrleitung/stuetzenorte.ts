// Wo längs eines Netzstücks Stützen stehen: an seinen Enden, an Bahnsteigen und Bögen, dazwischen so dicht wie nötig.
// Wo der Spieler baut, stehen sie an den Stellen des Spiels: Sonst setzte der Kran seine Masten neben die Fundamente.
import { BOGEN_HALB, BOGEN_STIRN, bogenFluegel, bogenform } from "../gleis/boegen.ts";
import {
  ABWEICHUNG_M,
  type Fahrleitungskontext,
  GLEIS_QUER_M,
  SPANNWEITE_M,
  type Stuecklinie,
  type Stuetzenort,
} from "./kontext.ts";
import { stueckPunkt } from "./stuecklinie.ts";

const FELDER_HOECHSTENS = 40;
const ZU_DICHT_M = 4;
const FREMDE_GENUEGT_M = 22;

/** Wo das Stück unter einem Bogen hindurchführt. */
export interface Bogenstelle {
  s: number;
  /** so weit davor und dahinter drückt er den Draht hinab, und so weit weg stehen die Masten */
  halb: number;
  mastHalb: number;
  /** lichte Höhe über der Schiene */
  c: number;
}

export function bogenDurchgaenge(kontext: Fahrleitungskontext, key: string, linie: Stuecklinie): Bogenstelle[] {
  return kontext
    .boegen(key)
    .filter(({ unten }) => unten === key)
    .map((bogen) => {
      const { mitte, radius } = bogenform(bogen);
      const sin = Math.max(0.2, bogen.sin);
      const cos = Math.sqrt(Math.max(0, 1 - sin * sin));
      return {
        s: bogen.ju * linie.schritt,
        halb: (BOGEN_STIRN + GLEIS_QUER_M * cos) / sin + 0.5,
        mastHalb: (BOGEN_STIRN + BOGEN_HALB * cos) / sin + bogenFluegel(bogen) + 2,
        c: mitte + Math.sqrt(Math.max(0, radius ** 2 - GLEIS_QUER_M ** 2)) - kontext.SO,
      };
    });
}

function weichtAb(linie: Stuecklinie, von: number, bis: number): boolean {
  const [a, b] = [stueckPunkt(linie, von, 0), stueckPunkt(linie, bis, 0)];
  const sehne = Math.hypot(b.x - a.x, b.z - a.z) || 1;
  for (let s = von + 4; s <= bis; s += 4) {
    const p = stueckPunkt(linie, s, 0);
    if (Math.abs((p.x - a.x) * (b.z - a.z) - (p.z - a.z) * (b.x - a.x)) > ABWEICHUNG_M * sehne) return true;
  }
  return false;
}

function* zwischenmasten(linie: Stuecklinie, von: number, bis: number): Generator<void, Stuetzenort[]> {
  let felder = Math.max(1, Math.ceil((bis - von) / SPANNWEITE_M));
  const bei = (k: number) => von + ((bis - von) * k) / felder;
  const zuWeit = () => Array.from({ length: felder }).some((_, k) => weichtAb(linie, bei(k), bei(k + 1)));
  for (; felder < FELDER_HOECHSTENS && zuWeit(); felder++) yield;
  return Array.from({ length: felder - 1 }, (_, k) => ({ s: bei(k + 1), art: "mast" }));
}

/** `fremde`: die Stützen, die Nachbarn schon für dieses Stück stellen. */
export function* verteileStuetzen(
  kontext: Fahrleitungskontext,
  key: string,
  linie: Stuecklinie,
  fremde: readonly Stuetzenort[],
): Generator<void, Stuetzenort[]> {
  const laenge = linie.n * linie.schritt;
  const boegen = bogenDurchgaenge(kontext, key, linie);
  const [anfang, ende] = kontext.bahnsteig(key);
  const innen = (rand: number) => (s: number) => s > rand && s < laenge - rand;
  const anBoegen = boegen.flatMap(({ s, mastHalb }) => [s - mastHalb, s + mastHalb]).filter(innen(2));
  const baustellen = kontext.baustellen(key);
  const eigene = baustellen
    ? baustellen.filter((stelle) => boegen.every(({ s, mastHalb }) => Math.abs(stelle - s) > mastHalb))
    : [0, laenge, ...[anfang, laenge - ende].filter(innen(ZU_DICHT_M))];
  const orte = [...[...eigene, ...anBoegen].map((s): Stuetzenort => ({ s, art: "mast" })), ...fremde]
    .sort((a, b) => a.s - b.s)
    .filter(({ s, art }, k, alle) => k === 0 || art === "fremd" || s - alle[k - 1].s > ZU_DICHT_M);
  const unterBogen = (a: number, b: number) =>
    boegen.some(({ s, mastHalb }) => Math.abs(s - (a + b) / 2) <= 2 && Math.abs(b - a - 2 * mastHalb) <= 1);
  const alle: Stuetzenort[] = [];
  for (const [k, ort] of orte.entries()) {
    const naechster = orte[k + 1];
    alle.push(ort);
    if (baustellen || !naechster || unterBogen(ort.s, naechster.s)) continue;
    alle.push(...(yield* zwischenmasten(linie, ort.s, naechster.s)));
  }
  return alle.filter(({ s, art }) => art === "fremd" || fremde.every((f) => Math.abs(f.s - s) >= FREMDE_GENUEGT_M));
}
