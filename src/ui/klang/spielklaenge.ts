// Einzelne Geräusche des Spiels, die von nirgends im Zug kommen.
import { lautstaerkeFaktor } from "../../stand/lautstaerke.ts";

const UNHOERBAR = 0.001;

function spieleEinmal(name: string, pegel: number): void {
  const laut = pegel * lautstaerkeFaktor("haupt") * lautstaerkeFaktor("spiel");
  if (laut <= UNHOERBAR) return;
  try {
    const spieler = new Audio(`${import.meta.env.BASE_URL}klang/${name}.wav`);
    spieler.volume = Math.min(1, laut);
    spieler.play().catch(() => {});
  } catch {
    // Ohne Ton geht es weiter.
  }
}

export const spieleWarnglocke = (): void => spieleEinmal("glocke", 0.6);
export const spieleSicherung = (): void => spieleEinmal("sicherung", 0.8);

/** `art` ist der `buegel_klang` der Lok. */
export function spieleBuegel(art?: string): void {
  spieleEinmal(art === "lang" || art === "doppelt" ? `buegel-${art}` : "buegel-kurz", 0.8);
}
