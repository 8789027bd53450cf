// Die Werteliste einer Lok, so wie ihre Karte sie zeigt.
import type { Lokeintrag } from "../../spiel/depot/lokliste.ts";
import { MEISTER_STUNDEN } from "../../zug/lok/farbmodelle.ts";
import { schweizerStellen, schweizerZahl } from "../bausteine/zahlen.ts";

export interface Lokwert {
  name: string;
  wert: string;
  /** die Lok gehört in die Werkstatt */
  abgenutzt?: boolean;
}

/**
 * In percent; a condition of exactly 30 does not yet count as worn.
 */
const ABGENUTZT_UNTER = 30;
/**
 * Smaller savings are left out, since rounded to one decimal they would read as 0.
 */
const SCHONEN_AB_PROZENT = 0.05;

/**
 * Also used for water in m³, as 1000 kg of water fill about one cubic metre.
 */
const tonnen = (kg: number) => (kg / 1000).toFixed(1);

function dampfwerte(lok: Lokeintrag): Lokwert[] {
  return [
    { name: "Wasser", wert: `${tonnen(lok.wasserKg)} m³` },
    { name: "Kohle", wert: `${tonnen(lok.kohleKg)} t` },
  ];
}

/**
 * Values that exist only for a loco the player owns; `lokwerte` puts them at the end of its list.
 */
function eigeneWerte(lok: Lokeintrag): Lokwert[] {
  const { gefahrenKm, meisterStufe, schonenProzent, zustandProzent, inAusbesserung } = lok;
  const schont = schonenProzent >= SCHONEN_AB_PROZENT ? ` · −${schweizerZahl(schonenProzent)}\u00a0% Verschleiß` : "";
  // Under 100 km one decimal place is allowed, so that the first short trips show up; from 100 km
  // on whole kilometres are enough.
  return [
    { name: "Gefahren", wert: `${schweizerStellen(gefahrenKm, 0, gefahrenKm < 100 ? 1 : 0)} km` },
    { name: "Meisterung", wert: `Stufe ${meisterStufe} von ${MEISTER_STUNDEN.length}${schont}` },
    {
      name: "Zustand",
      wert: `${zustandProzent}\u00a0%${inAusbesserung ? " · in Arbeit" : ""}`,
      abgenutzt: zustandProzent < ABGENUTZT_UNTER,
    },
  ];
}

/**
 * Builds the list in the order in which it is shown. `stromText` decides about the drive: with it
 * come current and gears, without it counter-steam, water and coal.
 */
export function lokwerte(lok: Lokeintrag): Lokwert[] {
  const { stromText, gaengeText = "" } = lok;
  const werte: Lokwert[] = [
    { name: "Baujahr", wert: String(lok.jahr) },
    { name: "Leistung", wert: `${lok.leistungPs} PS` },
    { name: "Höchstgeschwindigkeit", wert: `${lok.hoechstTempoKmh} km/h` },
    { name: "Treibachslast", wert: `${tonnen(lok.treibachslastKg)} t` },
    { name: "Achslast", wert: lok.achslastText },
    { name: "Laufleistung", wert: `${schweizerZahl(lok.laufleistungKm)} km` },
    { name: "Fester Achsstand", wert: `${schweizerStellen(lok.festerAchsstandM, 0, 3)} m` },
  ];
  if (!stromText) {
    const wert = lok.gegendruckbremse ? "schadlos (Gegendruckbremse)" : "ab 15 km/h Verschleiß";
    werte.push({ name: "Gegendampf", wert });
  }
  werte.push({ name: "Bremse", wert: lok.bremseText });
  // With a load of 0 the line is dropped instead of showing a useless zero.
  if (lok.ebeneLadungT > 0) werte.push({ name: "In der Ebene", wert: `${schweizerZahl(lok.ebeneLadungT)} t Ladung` });
  if (stromText) werte.push({ name: "Strom", wert: stromText }, { name: "Gänge", wert: gaengeText });
  else werte.push(...dampfwerte(lok));
  // Kept last, because the test for owned locos looks at the final three entries.
  if (lok.besessen) werte.push(...eigeneWerte(lok));
  return werte;
}
