// Arbeit, die warten kann: Sie kommt dran, wenn zwischen zwei Bildern nichts zu tun ist, und nie vor dem ersten.
import { nurNahes } from "./erstesBild.ts";

const FRIST_MS = 3000;
const OHNE_RUHE_MS = 20;
const ERSTES_BILD_MS = 100;

const warte = (ms: number) => new Promise((weiter) => setTimeout(weiter, ms));

export async function ruhe(): Promise<void> {
  while (nurNahes()) await warte(ERSTES_BILD_MS);
  if (typeof requestIdleCallback === "undefined") await warte(OHNE_RUHE_MS);
  else await new Promise((weiter) => requestIdleCallback(weiter, { timeout: FRIST_MS }));
}
