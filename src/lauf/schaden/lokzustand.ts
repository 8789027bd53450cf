// Zustand einer Lok von 0 bis 1, was ihn auf einen Schlag senkt und was er die Lok kostet.

import { holeUnixzeit } from "../../zug/grund/kalender.ts";
import { begrenze } from "../../zug/grund/zahlen.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";

type Lokstand = Pick<Spielzustand, "lokZustand" | "ausbesserung" | "aktuellerZugtypName">;

/** Darunter warnt der Führerstand. */
export const LOKZUSTAND_WARNUNG = 0.3;

const SCHWAECHSTER_FAKTOR = 0.25;
const PRELLBOCK_AB_KMH = 2;

export function leseLokZustand(zustand: Pick<Spielzustand, "lokZustand">, lok: string): number {
  const wert = zustand.lokZustand[lok];
  return Number.isFinite(wert) ? begrenze(wert) : 1;
}

/** Zustand zu einer Zeit; während einer Ausbesserung steigt er gleichmäßig. */
export function holeLokZustand(zustand: Lokstand, lok = zustand.aktuellerZugtypName, jetzt = holeUnixzeit()): number {
  const arbeit = zustand.ausbesserung;
  if (arbeit?.lok !== lok) return leseLokZustand(zustand, lok);
  if (jetzt >= arbeit.bisUnix) return begrenze(arbeit.zielAnteil);
  const fortschritt = begrenze((jetzt - arbeit.startUnix) / (arbeit.bisUnix - arbeit.startUnix));
  return begrenze(arbeit.vonAnteil + (arbeit.zielAnteil - arbeit.vonAnteil) * fortschritt);
}

export function istAusbesserungAktiv(zustand: Lokstand, lok = zustand.aktuellerZugtypName): boolean {
  const arbeit = zustand.ausbesserung;
  return arbeit?.lok === lok && holeUnixzeit() < arbeit.bisUnix;
}

/** Was die Lok in der Werkstatt verliert, fehlt ihr auch danach. */
export function verschleisseLok(
  zustand: Pick<Spielzustand, "lokZustand" | "ausbesserung">,
  lok: string,
  menge: number,
): void {
  if (!(menge > 0)) return;
  zustand.lokZustand[lok] = begrenze(leseLokZustand(zustand, lok) - menge);
  const arbeit = zustand.ausbesserung;
  if (arbeit?.lok !== lok) return;
  arbeit.vonAnteil = begrenze(arbeit.vonAnteil - menge);
  arbeit.zielAnteil = begrenze(arbeit.zielAnteil - menge);
}

/** Leistung einer abgenutzten Lok; bis zu drei Vierteln Zustand fehlt nichts. */
export function rechneLokFaktor(anteil: number): number {
  return Math.min(1, SCHWAECHSTER_FAKTOR + begrenze(anteil));
}

/** Undichte Stellen, als Anteil des stündlichen Wasserverbrauchs */
export function rechneWasserMehrverbrauch(lokFaktor: number): number {
  return 0.05 * Math.max(0, (1 - lokFaktor) / (1 - SCHWAECHSTER_FAKTOR));
}

export function rechnePrellbockSchaden(kmh: number): number {
  return kmh < PRELLBOCK_AB_KMH ? 0 : 0.04 * Math.min(1, (kmh / 20) ** 2);
}

export function rechneEntgleisSchaden(kmh: number): number {
  return Math.min(0.6, 0.05 + 0.4 * (kmh / 60) ** 2);
}
