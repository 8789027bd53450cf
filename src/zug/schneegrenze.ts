// Ab welcher Höhe Schnee liegt. Strecke, Wetter und 3D-Welt rechnen mit derselben Grenze.

export const KEIN_SCHNEE_M = Number.POSITIVE_INFINITY;
/** Schneegrenze in der Mitte jedes Monats, ab Januar */
const SCHNEEGRENZE_MONAT_M: readonly number[] = [340, 470, 670, 1080, 1540, 1950, 2400, 2500, 2320, 1540, 920, 630];
const SCHNEEFALL_ABSENKUNG_M = 400;
/** So weit unter der Grenze liegen erst Flecken. */
const SCHNEEFLECKEN_M = 50;

export const liegtSchnee = (hoeheM: number, grenzeM: number): boolean => hoeheM > grenzeM - SCHNEEFLECKEN_M;

export function schneegrenzeM(
  datum: Date,
  wetter?: { niederschlagsart?: string | null; niederschlagMmH: number } | null,
): number {
  const monat = datum.getMonth();
  const tage = new Date(datum.getFullYear(), monat + 1, 0).getDate();
  const lage = monat + (datum.getDate() - 0.5) / tage - 0.5;
  const vorher = Math.floor(lage);
  const anteil = lage - vorher;
  const von = SCHNEEGRENZE_MONAT_M[(vorher + 12) % 12];
  const bis = SCHNEEGRENZE_MONAT_M[(vorher + 13) % 12];
  const schneit = wetter?.niederschlagsart === "schnee" && wetter.niederschlagMmH > 0;
  return Math.round(von * (1 - anteil) + bis * anteil - (schneit ? SCHNEEFALL_ABSENKUNG_M : 0));
}
