// Ein Modell ließ sich nicht laden. Die Fahrt geht mit der Seitenansicht weiter, und das Spiel erfährt davon.
import { MODELL_FEHLT } from "../../../zug/welt3dNachrichten.ts";
import { rufeSeite } from "../../seitenrufe.ts";

const gemeldet = new Set<string>();

/** Auch wenn es wieder und wieder misslingt, nur einmal. */
export function meldeFehlendesModell(was: string, fehler: unknown): void {
  if (gemeldet.has(was)) return;
  gemeldet.add(was);
  console.warn(was, fehler);
  rufeSeite("loeseAus", MODELL_FEHLT);
}
