// Wie fein und wie kräftig gezeichnet wird: nach Bildgröße, Güte und Nennbreite des Gebäudes.
import type { Feinheit, Grundstift, Guete, Gueteart, Guetevorgabe, Zufall } from "./typen.ts";

const STRICH_M = 0.075;
export const KLEIN_STRICH_M = 0.025;
export const UMRISSFARBE = "#3a2e24";

/** Gilt für alle Zeichnungen dieses Fadens. Das Spiel lässt beides, wie es ist. */
export const zeichenwahl: { vergroesserung: number; guete: Guete } = { vergroesserung: 1, guete: "voll" };

const RANG: Record<Guete, number> = { leicht: 0, mittel: 1, voll: 2 };
const ANTEIL_TEXTUR: Record<Guete, number> = { leicht: 0, mittel: 0.5, voll: 1 };
const ANTEIL_STEIN: Record<Guete, number> = { leicht: 0.5, mittel: 1, voll: 1 };
const ANTEIL_SONST: Record<Guete, number> = { leicht: 0, mittel: 1, voll: 1 };
const KLEIN_GRENZE_M: Record<Guete, number> = { leicht: 0.25, mittel: 0.12, voll: 0 };

/** Gilt nur, solange ein gebundener Zeichner läuft. */
const laufend: { vorgabe: Guetevorgabe; nennbreite: number | undefined } = { vorgabe: {}, nennbreite: undefined };

function binde<F extends keyof typeof laufend, A extends unknown[], R>(
  fach: F,
  wert: (typeof laufend)[F],
  zeichne: (...wie: A) => R,
): (...wie: A) => R {
  return (...wie) => {
    const vorher = laufend[fach];
    laufend[fach] = wert;
    try {
      return zeichne(...wie);
    } finally {
      laufend[fach] = vorher;
    }
  };
}

export function bindeGuete<A extends unknown[], R>(vorgabe: Guetevorgabe | undefined, zeichne: (...wie: A) => R) {
  return vorgabe && Object.keys(vorgabe).length ? binde("vorgabe", vorgabe, zeichne) : zeichne;
}

export function bindeNennbreite<A extends unknown[], R>(nennM: number, zeichne: (...wie: A) => R) {
  return binde("nennbreite", nennM, zeichne);
}

export function laufendeNennbreite(): number | undefined {
  return laufend.nennbreite;
}

/** Genau ein Zug aus dem Zufall. */
export function waehleAus<T>(zufall: Zufall, liste: readonly T[]): T {
  return liste[Math.floor(zufall() * liste.length)];
}

export function feinheitFuer(breitePx: number): Feinheit {
  const px = breitePx * Math.min(1, zeichenwahl.vergroesserung);
  return px >= 120 ? 2 : px >= 60 ? 1 : 0;
}

/** Ein halbes Prozent der Bildbreite, bei breiten Gebäuden aber nicht mehr als `STRICH_M`. */
export function strichbreiteFuer(breitePx: number, nennM = laufend.nennbreite): number {
  const daempfung = nennM ? Math.min(1, STRICH_M / (nennM * 0.005)) : 1;
  return Math.max(0.2, breitePx * 0.005 * daempfung);
}

/** Eine Vorgabe hebt die Güte, sie senkt sie nie. */
export function wirksameGuete(art: Gueteart): Guete {
  const vorgabe = laufend.vorgabe[art];
  return vorgabe && RANG[vorgabe] > RANG[zeichenwahl.guete] ? vorgabe : zeichenwahl.guete;
}

/** 1: alle Linien dieser Art, 0: keine, dazwischen: jede zweite. */
export function gueteAnteil(art: Gueteart): number {
  const anteile = art === "textur" ? ANTEIL_TEXTUR : art === "stein" ? ANTEIL_STEIN : ANTEIL_SONST;
  return anteile[wirksameGuete(art)];
}

export function strichArtFuer(dickeM: number): Gueteart | undefined {
  return dickeM < 0.06 ? "textur" : dickeM < 0.1 ? "sprossen" : undefined;
}

export function kleinGrenzeM(): number {
  return KLEIN_GRENZE_M[wirksameGuete("klein")];
}

export function zeichneLagenlinien(
  stift: Pick<Grundstift, "strich">,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  abstand: number,
  farbe = "#00000028",
  gewicht = 0.6,
): string {
  let svg = "";
  for (let y = y0 + abstand; y < y1 - 0.3 * abstand; y += abstand) svg += stift.strich(x0, y, x1, y, farbe, gewicht);
  return svg;
}
