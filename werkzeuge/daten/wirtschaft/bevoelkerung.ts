// Einwohner aller Bahnhofsorte: die bekannten aus der Tafel, die übrigen nach Art, Gegend und Nachbarschaft geschätzt.
import { abstandM, wuerfel } from "../erdmass.ts";
import type { Faktenort } from "../fakten.ts";
import { ausTafel } from "./tafeln.ts";

const SPANNE = { haltestelle: [90, 620], klein: [280, 2900], mittel: [1500, 7600], gross: [9000, 9900] } as const;
const DICHT = new Set([
  "Sachsen",
  "Rheinprovinz",
  "Westfalen",
  "Lombardei",
  "Württemberg",
  "Hessen",
  "Zürich",
  "Thüringen",
]);
const DUENN = new Set(["Ostpreußen", "Westpreußen", "Posen", "Pommern", "Mecklenburg", "Uri", "Graubünden"]);
/** Ohne Zählung gilt kein Ort als Stadt. */
export const HOECHSTENS_GESCHAETZT = 9500;

const VORORT_KM = 7;
const GROSSSTADT = 90000;

/**
 * An Knoten sagt die Art nichts über den Ort: Oft steht der Bahnhof bei einem Weiler. `heutige` nennt, wie viele dort
 * jetzt wohnen; mehr waren es 1903 nicht.
 */
export function schaetzeEinwohner(
  orte: readonly Faktenort[],
  bekannt: ReadonlyMap<string, number>,
  heutige: ReadonlyMap<string, number>,
): number[] {
  const staedte = orte.filter((ort) => (ausTafel(bekannt, ort) ?? 0) >= GROSSSTADT);
  return orte.map((ort) => {
    const gezaehlt = ausTafel(bekannt, ort);
    if (gezaehlt !== undefined) return gezaehlt;
    if (ort.art === "abzweig") return 0;
    const heute = ausTafel(heutige, ort);
    const [von, bis] = SPANNE[heute === 0 ? "haltestelle" : ort.art];
    const zufall = wuerfel(`Einwohner ${ort.key}`)();
    let zahl = von * (bis / von) ** zufall;
    if (DICHT.has(ort.region)) zahl *= 1.3;
    if (DUENN.has(ort.region)) zahl *= 0.75;
    if (ort.hoehe_m > 900) zahl *= 0.5;
    const vorort = staedte.some((stadt) => abstandM([ort.lon, ort.lat], [stadt.lon, stadt.lat]) < VORORT_KM * 1000);
    if (vorort) zahl *= 2.2;
    zahl = Math.min(heute || HOECHSTENS_GESCHAETZT, zahl);
    return zahl < 1000 ? Math.round(zahl / 10) * 10 : Math.round(zahl / 100) * 100;
  });
}
