// Wie lang der Zug ist.

import { BAUWAGENARTEN } from "../bau/bauwagen.ts";
import { lokEigenschaften } from "../lok/ausruestung.ts";
import type { Spielzustand } from "../spielzustand.ts";
import { BREMSERHAUS } from "./gueterwagen.ts";
import { PERSONENWAGEN_LUEP_M, PLATZ_M, personenwagenArt, wagenTaktM } from "./wagenmasse.ts";
import { DEPOTWAGEN, LOK_SCHLUESSEL, teileZugReihe, type Zugbestand } from "./zugreihe.ts";

export type Zugmass = Zugbestand & Pick<Spielzustand, "aktuellerZugtypName" | "ausruestung">;

/** Lok mit Tender */
export function rechneLoklaenge(zustand: Zugmass): number {
  return lokEigenschaften(zustand).laenge_mit_tender_m;
}

/** Läuft in jedem Fahrschritt: darum aus den Listen gezählt, ohne die Wagenreihe aufzubauen. */
export function rechneZuglaenge(zustand: Zugmass): number {
  let laengeM = rechneLoklaenge(zustand);
  if (zustand.personenwagen) {
    for (const art of zustand.personenwagen) laengeM += PERSONENWAGEN_LUEP_M[personenwagenArt(art)];
  }
  if (zustand.gueterwagen) {
    for (const wagen of zustand.gueterwagen) laengeM += PLATZ_M + (wagen.bremserhaus ? BREMSERHAUS.mehrLaengeM : 0);
  }
  if (zustand.depotwagen) laengeM += wagenTaktM(DEPOTWAGEN);
  if (zustand.bauwagen) for (const wagen of zustand.bauwagen) laengeM += wagenTaktM(BAUWAGENARTEN[wagen.art].name);
  return laengeM;
}

/** Länge der Wagen, die vor der Lok laufen. */
export function rechneVorlaenge(zustand: Zugbestand): number {
  const reihe = zustand.zugReihe;
  if (!reihe?.length || reihe[0] === LOK_SCHLUESSEL) return 0;
  let laengeM = 0;
  for (const { gut, anzahl } of teileZugReihe(zustand).vorn) laengeM += anzahl * wagenTaktM(gut);
  return laengeM;
}

/** Ganze Wagenplätze zwischen zwei Längen */
export function zaehlePlaetze(vonM: number, bisM: number): number {
  return Math.max(0, Math.floor((bisM - vonM) / PLATZ_M + 1e-9));
}
