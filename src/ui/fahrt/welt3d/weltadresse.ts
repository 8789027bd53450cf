// Wo die Seite der Landschaft liegt und was sie von Anfang an wissen muss.
import { istHandy } from "../../../stand/geraet.ts";

/** Die Stufe steht nicht darin: Es gilt die gemerkte, auch wenn sie sich ändert, während die Landschaft lebt. */
export function weltadresse(angaben: Readonly<Record<string, string>> = {}): string {
  const alle = new URLSearchParams({ spiel: "1", geraet: istHandy() ? "handy" : "rechner", ...angaben });
  return `${import.meta.env.BASE_URL}welt3d.html?${alle}`;
}
