import { dienstAdresse, inDerApp, online } from "../../stand/online/dienst.ts";

/** Die Kontoseite neben dem Spiel, die danach wieder hierher führt. */
export const KONTOSEITE = "../konto.html?zurueck=spiel";

/** Die App liefert ihre Seiten selbst aus; Konten gibt es nur auf der Webseite. */
export function kontoNurAufWebseite(): boolean {
  return inDerApp() && !online.aufDerSeite;
}

export function kontoseiteImNetz(): string {
  return `${dienstAdresse()}/konto.html`;
}
