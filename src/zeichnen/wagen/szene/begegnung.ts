// Wo der Zug eines Mitspielers auf der eigenen Strecke steht und wann man ihn trifft.

export const MELDUNG_VERFALL_MS = 8 * 60 * 1000;
export const BEGEGNUNG_HORIZONT_S = 600;
/** So nah zählt ein Zug als Begegnung, auch wenn er nicht näher kommt. */
export const BEGEGNUNG_NAH_M = 300;
export const PFIFF_LUECKE_M = 50;
export const FREMD_BREMSUNG_MS2 = 0.35;
const FREMD_HAFTWERT = 0.18;
const ERDBESCHLEUNIGUNG = 9.81;

const WATT_JE_PS = 735.5;
const NAEHERT_SICH_AB_MS = 0.3;

export function fremdBeschleunigung(lok: { ps: number; reibT: number }, masseT: number, tempoMs: number): number {
  const haftkraftN = FREMD_HAFTWERT * ERDBESCHLEUNIGUNG * Math.max(1, lok.reibT) * 1000;
  const kraftN = Math.min(haftkraftN, (lok.ps * WATT_JE_PS) / Math.max(2, Math.abs(tempoMs)));
  const widerstand = 0.02 + (0.0004 * tempoMs * tempoMs) / Math.max(1, masseT / 100);
  return Math.max(0.02, kraftN / (Math.max(1, masseT) * 1000) - widerstand);
}

/** `m` ist die Mitte eines Zuges. Null, wenn die beiden einander nicht näher kommen. */
export function zeitBisTreffen(
  fremd: { bild: { laengeM: number }; m: number; v: number },
  eigen: { laengeM: number; m: number; v: number },
): number | null {
  const abstandM = fremd.m - eigen.m;
  const lueckeM = Math.abs(abstandM) - (fremd.bild.laengeM + eigen.laengeM) / 2;
  if (lueckeM <= 0) return 0;
  const naeherungMs = abstandM > 0 ? eigen.v - fremd.v : fremd.v - eigen.v;
  return naeherungMs > NAEHERT_SICH_AB_MS ? lueckeM / naeherungMs : null;
}

/** Null, wenn die beiden Bahnhöfe der Meldung auf der Strecke keine Nachbarn sind. */
export function fremdeLage(
  stationen: readonly { k: string; beiM: number }[],
  { von, nach, anteil }: { von: string; nach: string; anteil: number },
): { m: number; richtung: 1 | -1 } | null {
  for (let i = 1; i < stationen.length; i++) {
    const erste = stationen[i - 1];
    const zweite = stationen[i];
    const laengeM = zweite.beiM - erste.beiM;
    if (laengeM <= 0) continue;
    if (erste.k === von && zweite.k === nach) return { m: erste.beiM + anteil * laengeM, richtung: 1 };
    if (erste.k === nach && zweite.k === von) return { m: zweite.beiM - anteil * laengeM, richtung: -1 };
  }
  return null;
}
