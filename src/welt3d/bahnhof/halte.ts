// Wo an der Linie Bahnsteige liegen: ein Byte je Probe. Auf Netzstücken hat jeder haltende Endbahnhof einen, auf einer
// Strecke im Ganzen jeder Bahnhof der Kette.
import { bemesseBahnsteig, holeNetzBahnhof, istAbzweigname, kuerzesterBahnsteig } from "../../welt/gleis/netzindex.ts";
import { linie, SCHRITT } from "../gleis/linie.ts";
import { weltModell3d } from "../weltstand.ts";

export interface Halt {
  s: number;
  name: string;
}

const HALB_OHNE_ANGABE_M = 110;

/** Halte der ganzen Strecke in ihrer Reihenfolge; Netzstücke kennen ihre Enden selbst. */
export let halteListe: readonly Halt[] = [];
let streckenmaske = new Uint8Array(0);
const netzmasken = new Map<string, Uint8Array>();

export const bahnsteigHalbLaenge = (name: string): number => kuerzesterBahnsteig(name) || HALB_OHNE_ANGABE_M;

export function planeHalte(): void {
  const { KETTE, HALTE_S, VOR, rohLaengen, ROH_GESAMT, LAENGE, N } = weltModell3d;
  const halte: Halt[] = [];
  streckenmaske = new Uint8Array(N + 1);
  let roh = VOR ? rohLaengen[0] : 0;
  for (const [t, name] of KETTE.entries()) {
    if (t > 0) roh += rohLaengen[VOR ? t : t - 1];
    if (istAbzweigname(name)) continue;
    const s = HALTE_S?.[t] ?? (roh / ROH_GESAMT) * LAENGE;
    const halb = bahnsteigHalbLaenge(name);
    halte.push({ s, name });
    streckenmaske.fill(
      1,
      Math.max(0, Math.round((s - halb) / SCHRITT)),
      Math.min(N, Math.round((s + halb) / SCHRITT)) + 1,
    );
  }
  halteListe = halte;
}

function netzmaske(key: string): Uint8Array {
  let maske = netzmasken.get(key);
  if (maske) return maske;
  const { a, b, n, spielLaenge } = weltModell3d.netzStueck(key)!.g;
  maske = new Uint8Array(n + 1);
  const proben = (ort: string) =>
    holeNetzBahnhof(ort)?.halt ? Math.round((bemesseBahnsteig(key, ort).bahnsteigM / spielLaenge) * n) : 0;
  const vorn = proben(a);
  const hinten = proben(b);
  if (vorn > 0) maske.fill(1, 0, Math.min(n, vorn) + 1);
  if (hinten > 0) maske.fill(1, Math.max(0, n - hinten));
  netzmasken.set(key, maske);
  return maske;
}

/** Maske der Linie, an der gerade gebaut wird. */
export function bahnsteigMaske(): Uint8Array {
  return linie.netzstueck === null ? streckenmaske : netzmaske(linie.netzstueck);
}
