// Ein Modell ließ sich nicht laden. Die Fahrt geht mit der Seitenansicht weiter, und das Spiel erfährt davon.
import { MODELL_FEHLT } from "../../../zug/welt3dNachrichten.ts";
import { rufeSeite } from "../../seitenrufe.ts";

export function meldeFehlendesModell(was: string, fehler: unknown): void {
  console.warn(was, fehler);
  rufeSeite("loeseAus", MODELL_FEHLT);
}
