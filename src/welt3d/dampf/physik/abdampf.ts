// Was aus einem Schlot kommt, und die Tafeln dazu.
import { MathUtils } from "three";
import { DampfTafel } from "./dampftafel.ts";

export interface Dampfart {
  kJ: number;
  nass: number;
}

interface Luft {
  temperaturC: number;
  feuchte: number;
}

/** Das Kürzel der Bauart steht hinter der Achsfolge: "h2" Heißdampf, "n4v" Nassdampf im Verbund. */
export function abdampfArt(achsfolge = ""): Dampfart {
  // In "h4v" the letter gives the steam, the digits are skipped and the v marks the compound. No
  // match leaves both empty and falls through to simple wet steam.
  const [, dampf, verbund] = /\b([hn])\d+(?:\(\d+\))?(v?)/.exec(achsfolge) ?? [];
  if (dampf === "h") return verbund ? { kJ: 2680, nass: 0.02 } : { kJ: 2740, nass: 0 };
  return { kJ: 2676, nass: verbund ? 0.12 : 0.07 };
}

/**
 * Runs from 200 degrees at rest over 350 at full exhaust to 380 at most.
 */
export const rauchgasTemperatur = (abdampfAnteil: number): number => 200 + 150 * MathUtils.clamp(abdampfAnteil, 0, 1.2);

export interface Tafelvorrat {
  abdampf: Dampfart;
  readonly tafeln: Map<number, DampfTafel>;
}

const TAFELN_HOECHSTENS = 32;
const GAS_STUFE = 0.1;
const WAERME_STUFE_C = 25;

/** Ähnliche Gemische teilen sich eine Tafel. */
export function tafelFuer(gasJeDampf: number, gasC: number, { abdampf, tafeln }: Tafelvorrat, luft: Luft): DampfTafel {
  // Steps in the logarithm, so each is about 10 percent wide: 2 gives step 7, which stands for
  // 2.01.
  const gas = Math.round(Math.log(MathUtils.clamp(gasJeDampf, 0.05, 8)) / GAS_STUFE);
  const waerme = Math.round(gasC / WAERME_STUFE_C);
  // Step 7 and 330 degrees (step 13) give 713; keys stay distinct as long as the heat step is
  // below 100.
  const schluessel = gas * 100 + waerme;
  let tafel = tafeln.get(schluessel);
  if (!tafel) {
    if (tafeln.size > TAFELN_HOECHSTENS) tafeln.clear();
    tafel = new DampfTafel();
    tafeln.set(schluessel, tafel);
  }
  // The kind of steam goes first, since a change there makes the following stelle recalculate.
  tafel.dampfArt(abdampf.kJ, abdampf.nass);
  tafel.stelle(luft.temperaturC, luft.feuchte, Math.exp(GAS_STUFE * gas), WAERME_STUFE_C * waerme);
  return tafel;
}
