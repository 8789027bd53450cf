// Gutscheine. Der Bau kennt von jedem Code nur die Prüfsumme: aus dem Programm lässt sich keiner herauslesen.
import { type Aktionsergebnis, GELUNGEN, lehneAb } from "./aktionsergebnis.ts";
import type { Spiel } from "./spiel.ts";

interface Codeantwort extends Aktionsergebnis {
  ok: boolean;
}

/** SHA-256 des Codes in Großbuchstaben, hexadezimal → Euro. Der Bau liest sie aus `VITE_GUTSCHEINE`. */
const gutscheine = (): Record<string, number> => JSON.parse(import.meta.env.VITE_GUTSCHEINE || "{}");

export const gibtGutscheine = (): boolean => Object.keys(gutscheine()).length > 0;

async function pruefsumme(code: string): Promise<string> {
  const summe = await crypto.subtle.digest("SHA-256", new TextEncoder().encode(code.trim().toUpperCase()));
  return Array.from(new Uint8Array(summe), (byte) => byte.toString(16).padStart(2, "0")).join("");
}

async function loeseCodeEin(spiel: Spiel, code: string): Promise<Codeantwort> {
  const summe = await pruefsumme(code);
  const euro = gutscheine()[summe];
  const { zustand } = spiel;
  if (!Number.isFinite(euro)) return { ok: false, ...lehneAb("Diesen Code gibt es nicht") };
  if (zustand.eingeloesteCodes?.includes(summe))
    return { ok: false, ...lehneAb("Diesen Code hast du schon eingelöst") };
  (zustand.eingeloesteCodes ??= []).push(summe);
  zustand.spielerGeldEuro += euro;
  spiel.speichern();
  return { ok: true, ...GELUNGEN };
}

export const gutscheinMethoden = { loeseCodeEin };
