// Welche Waren gerade reichlich sind und bis wann.
import { MONATSTAGE, monatsAnteile } from "../../../zug/grund/kalender.ts";
import { SAISON_ERZEUGUNG } from "../../../zug/waren/jahreszeiten.ts";
import type { Ausgabentag } from "./ausgabe.ts";

interface Saisonware {
  gut: string;
  /** erster und letzter Monat, 0 ist Januar */
  von: number;
  bis: number;
}

/** Ab so viel über dem Jahresmittel spricht man von Saison. */
const REICHLICH = 1.3;

const istSaison = (gut: string, monat: number) => {
  const m = (monat + 12) % 12;
  return monatsAnteile(gut)[m] / (MONATSTAGE[m] / 365) >= REICHLICH;
};

export function listeSaisonwaren({ monat }: Pick<Ausgabentag, "monat">): Saisonware[] {
  const waren: Saisonware[] = [];
  for (const gut of SAISON_ERZEUGUNG.keys()) {
    if (!istSaison(gut, monat)) continue;
    let von = monat;
    let bis = monat;
    while (von > monat - 11 && istSaison(gut, von - 1)) von--;
    while (bis < monat + 11 && istSaison(gut, bis + 1)) bis++;
    waren.push({ gut, von: (von + 12) % 12, bis: bis % 12 });
  }
  return waren;
}
