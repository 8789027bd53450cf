// Wie viel vom Netz der Spieler schon befahren hat.

import { abschnitte } from "../../zug/netz/netz.ts";
import { abschnittSchluessel } from "../../zug/strecke/streckenkunde.ts";

/**
 * The whole-network figures cover what the player could travel with his unlocks, so unlocking a
 * variant can raise them and lower the share without any ride being lost.
 */
export interface Netzabdeckung {
  abschnitte: number;
  abschnitteGesamt: number;
  km: number;
  gesamtKm: number;
  /** bekannte Länge an der ganzen */
  anteil: number;
}

export function netzAbdeckung(bekannte: readonly string[], freischaltungen: readonly string[]): Netzabdeckung {
  const kennt = new Set(bekannte);
  const offen = new Set(freischaltungen);
  const ergebnis = { abschnitte: 0, abschnitteGesamt: 0 };
  let bekanntM = 0;
  let gesamtM = 0;
  for (const abschnitt of abschnitte) {
    // A section of a variant that is still locked is left out of both sums, so it cannot hold the
    // share below 1.
    if (abschnitt.variante && !abschnitt.freigeschaltet && !offen.has(abschnitt.variante)) continue;
    ergebnis.abschnitteGesamt++;
    gesamtM += abschnitt.laenge_m;
    if (!kennt.has(abschnittSchluessel(abschnitt.von, abschnitt.nach))) continue;
    ergebnis.abschnitte++;
    bekanntM += abschnitt.laenge_m;
  }
  // The kilometres are rounded, the share is not: 1400 of 2600 m gives 1 of 3 km but a share near
  // 0.538. An empty network yields 0 instead of NaN.
  return {
    ...ergebnis,
    km: Math.round(bekanntM / 1000),
    gesamtKm: Math.round(gesamtM / 1000),
    anteil: gesamtM > 0 ? bekanntM / gesamtM : 0,
  };
}
