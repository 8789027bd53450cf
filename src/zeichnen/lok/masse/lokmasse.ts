import { LOKMASSE_JE_MODELL } from "./masstabelle.ts";
import type { Dampfmasse, Lokmasse } from "./typen.ts";

export const ERSATZMODELL = "rocket";
export const TENDER_LAENGE_STANDARD = 22;

/** Die Kennung darf aus der Adresse oder von Mitspielern kommen; eine unbekannte gibt die Rocket. */
export function masseFuer(lok: string): Lokmasse {
  const bau = Object.hasOwn(LOKMASSE_JE_MODELL, lok) ? lok : ERSATZMODELL;
  const eintrag = LOKMASSE_JE_MODELL[bau];
  return { kuppelachsen: 0, fuehrerhaus: "offen", bau, ...eintrag, ...(eintrag.nur3d && { bau: "nur3d" }) };
}

export const MASS = masseFuer(ERSATZMODELL) as Dampfmasse;
