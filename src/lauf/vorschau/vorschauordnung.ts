// In welcher Reihenfolge die Zeilen der Vorschau stehen und welche drängen.
import type { Vorschauzeile } from "./vorschaueintrag.ts";

const GEFAELLE_BIS_M = 2000;

export function vergleicheVorschauEintraege(
  a: Pick<Vorschauzeile, "imSegment" | "distanzM">,
  b: Pick<Vorschauzeile, "imSegment" | "distanzM">,
): number {
  if (a.imSegment !== b.imSegment) return a.imSegment ? -1 : 1;
  return a.distanzM - b.distanzM;
}

export function sortiereVorschauNachAbstand(eintraege: readonly Vorschauzeile[]): Vorschauzeile[] {
  const oben = eintraege.filter(({ zuoberst }) => zuoberst);
  return [...oben, ...eintraege.filter(({ zuoberst }) => !zuoberst).sort(vergleicheVorschauEintraege)];
}

/**
 * Zuerst, wofür der Zug zu schnell ist, dann, was knapp wird; was schon so gekennzeichnet kommt, bleibt es. Wo es gar
 * nicht weitergeht, drängt es auch den stehenden Zug.
 */
export function ordneVorschau(
  eintraege: readonly Vorschauzeile[],
  geschwindigkeitKmh: number,
  angeheftet?: Vorschauzeile | null,
  spielraumKmh = 5,
): Vorschauzeile[] {
  const kmh = Math.abs(geschwindigkeitKmh);
  const wichtig: Vorschauzeile[] = [];
  const knapp: Vorschauzeile[] = [];
  const uebrige: Vorschauzeile[] = [];
  for (const eintrag of eintraege) {
    const { art, limitKmh } = eintrag;
    const zuSchnell = limitKmh !== undefined && kmh > limitKmh;
    if (eintrag.wichtig || zuSchnell || limitKmh === 0 || art === "gleisende") {
      wichtig.push({ ...eintrag, wichtig: true });
    } else if (eintrag.knapp || (limitKmh && kmh > limitKmh - spielraumKmh)) {
      knapp.push({ ...eintrag, knapp: true });
    } else uebrige.push(eintrag);
  }
  const geordnet = [
    ...wichtig.sort(vergleicheVorschauEintraege),
    ...knapp.sort(vergleicheVorschauEintraege),
    ...uebrige,
  ];
  return angeheftet ? [{ ...angeheftet, zuoberst: true }, ...geordnet] : geordnet;
}

/** Das steilste Gefälle unter dem Zug und bis `bisM` voraus, in Promille; 0, wenn keines kommt. */
export function findeSteilstesGefaelle(
  eintraege: readonly Pick<Vorschauzeile, "art" | "promille" | "imSegment" | "distanzM" | "danach">[],
  bisM = GEFAELLE_BIS_M,
): number {
  let steilstes = 0;
  for (const { art, promille = 0, imSegment, distanzM, danach } of eintraege) {
    if (art === "gefaelle" && (imSegment || distanzM <= bisM)) steilstes = Math.max(steilstes, promille);
    if (danach?.art === "gefaelle" && danach.abM <= bisM) steilstes = Math.max(steilstes, danach.promille);
  }
  return steilstes;
}
