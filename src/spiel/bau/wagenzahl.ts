// Volle Wagen und Stücke, wie sie Baustelle und Bahnhof nennen. In einen Wagen geht oft mehr oder weniger als die
// Wagenladung, nach der Aufträge und Preise rechnen: Gezählt wird, was der Spieler am Zug sieht.
import { fehlendeStuecke } from "../../zug/bau/bauauftraege.ts";
import { fassungVonArt, stueckeJeWagen } from "../../zug/waren/mengen.ts";
import { wagenartVon } from "../../zug/waren/waren.ts";

export const wagenText = (n: number): string => `${n} Wagen`;

export function stueckeVonWagen(gut: string, wagen: number): number {
  return wagen * (fassungVonArt(gut, wagenartVon(gut)) || Math.ceil(stueckeJeWagen(gut)));
}

/** Ein angebrochener zählt ganz. */
export function wagenFuerStuecke(gut: string, stuecke: number): number {
  return Math.max(0, Math.ceil(stuecke / stueckeVonWagen(gut, 1)));
}

/** Für die Wagenladungen, die einem Bauauftrag noch fehlen */
export function wagenFuerLadungen(gut: string, ladungen: number): number {
  return wagenFuerStuecke(gut, fehlendeStuecke(gut, ladungen));
}

/** Was in einer Liste des Bauauftrags noch offen ist */
export const offeneWagen = (liste: Readonly<Record<string, number>>): { gut: string; wagen: number }[] =>
  Object.entries(liste)
    .filter(([, ladungen]) => ladungen > 0)
    .map(([gut, ladungen]) => ({ gut, wagen: wagenFuerLadungen(gut, ladungen) }));
