import { type Aktionsergebnis, lehneAb } from "./aktionsergebnis";
import type { Spiel } from "./spiel";

export interface Codeantwort extends Aktionsergebnis {
  ok: boolean;
}

/** Zurzeit gibt es keine Gutscheine. */
export function loeseCodeEin(_spiel: Spiel, _code: string): Promise<Codeantwort> {
  return Promise.resolve({ ok: false, ...lehneAb("Diesen Code gibt es nicht") });
}

export const gutscheinMethoden = { loeseCodeEin };
