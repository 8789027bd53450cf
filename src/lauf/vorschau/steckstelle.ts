// Kommt der Zug durch, was auf dem Gleis liegt: lockeren Schnee, eine Schneemauer, eine Sperre?
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import { rechneTriebwerkWiderstand } from "../bewegung/widerstaende.ts";
import { rechnePlanZugkraftN, rechneZugMasseKg, type Zugdaten } from "../bremse/bremsvermoegen.ts";
import { ERDBESCHLEUNIGUNG, ROLLWIDERSTAND } from "../kontext.ts";
import { findeProfilStueck, holeSteigungsprofil, type Pruefstrecke } from "../strecke/fahrtprofil.ts";
import { rechneBogenWiderstandN } from "../strecke/streckenpruefung.ts";

/** Eine Stelle, die den Zug hemmt */
export interface Hemmstelle {
  vonM: number;
  bisM: number;
  kraftN: number;
  /** so schnell darf er höchstens hinein */
  kmh: number;
}

/** Die erste Stelle, an der der Zug auch mit Schwung stecken bleibt */
export function findeSteckstelle<T extends Hemmstelle>(
  lok: Lokmodell,
  zugdaten: Zugdaten,
  strecke: Pruefstrecke,
  stellen: readonly T[],
  haftFaktor = 1,
): T | null {
  const masseKg = rechneZugMasseKg(lok, zugdaten);
  const zugN = rechnePlanZugkraftN(lok, zugdaten.vorratKg, haftFaktor) - rechneTriebwerkWiderstand(lok);
  const profil = holeSteigungsprofil(strecke);
  for (const stelle of stellen) {
    const { vonM, bisM, kraftN, kmh } = stelle;
    const hang = Math.sin(Math.atan((findeProfilStueck(profil, vonM)?.promille ?? 0) / 1000));
    const bogenN = rechneBogenWiderstandN(lok, zugdaten, strecke, vonM, bisM);
    const fehltN = masseKg * ERDBESCHLEUNIGUNG * (hang + ROLLWIDERSTAND) + bogenN + kraftN - zugN;
    const schwungJ = (masseKg * (Math.min(lok.max_speed_kmh / 2, kmh) / 3.6) ** 2) / 2;
    if (fehltN * (bisM - vonM) > schwungJ) return stelle;
  }
  return null;
}
