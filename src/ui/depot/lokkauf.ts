// Eine Lok kaufen: die Rückfrage bei knapper Kasse und was danach auf dem Bildschirm steht.

import type { Aktionsergebnis } from "../../spiel/aktionsergebnis.ts";
import { orteInWorten } from "../../spiel/depot/lokfundorte.ts";
import type { Lokeintrag } from "../../spiel/depot/lokliste.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { lokOrte } from "../../zug/bau/depotorte.ts";
import { euroText } from "../../zug/grund/texte.ts";

const KNAPPES_RESTGELD_EURO = 5000;

type Kauflok = Pick<Lokeintrag, "schluessel" | "name" | "preisEuro" | "lokstationEuro" | "kaufort">;

/** Weder Depot noch Lokstation: hier übernimmt niemand eine Lok unter Dampf. */
export const ohneLokplatz = (spiel: Spiel) => !spiel.depotHierSchluessel() && !spiel.lokstationHier();

/** Wo der Spieler nach dem Kauf wieder in die Lok kommt, die er jetzt fährt. */
function rueckweg(spiel: Spiel): string {
  const orte = lokOrte(spiel.zustand, spiel.zustand.aktuellerZugtypName);
  if (orte.length === 0) return "zurück in sie nur mit einer Lokstation oder einem Depot hier";
  return `zurück in sie geht es in ${orteInWorten(orte)}, hier nur mit einer Lokstation oder einem Depot`;
}

/** Steht neben der Kauftaste. */
export function kaufhinweis(spiel: Spiel, { kaufort, lokstationEuro }: Kauflok): string {
  if (kaufort) return kaufort;
  if (lokstationEuro > 0) {
    return `Darin ${euroText(lokstationEuro)} für eine Lokstation (Stationswagen und Bau), die hier mitgebaut wird: Unter Strom kommt die Lok vielleicht zu keinem Depot. In der Lokstation stehen die alte und die neue Lok bereit.`;
  }
  if (ohneLokplatz(spiel)) {
    return `Nach dem Kauf sitzt du gleich darin. Die alte Lok wartet hier abgestellt – ${rueckweg(spiel)}.`;
  }
  return "Nach dem Kauf sitzt du gleich darin, die Lok ist abgestellt";
}

/** `zurueck`: Die alte Lok bleibt hier stehen, und so kommt er wieder in sie. */
function kaufmeldung({ name, lokstationEuro }: Kauflok, zurueck: string | null): string {
  if (lokstationEuro > 0) {
    return `${name} gekauft, die Lokstation hier ist mitgebaut – dort stehen die alte und die neue Lok bereit`;
  }
  if (zurueck) return `${name} gekauft – die alte Lok wartet hier abgestellt, ${zurueck}`;
  return `${name} gekauft – du sitzt jetzt darin, die Lok ist abgestellt`;
}

/** Leer, wenn danach genug Geld bleibt. */
export function kauffrage(
  { zustand }: Pick<Spiel, "zustand">,
  { preisEuro, lokstationEuro }: Pick<Kauflok, "preisEuro" | "lokstationEuro">,
): string {
  const rest = zustand.spielerGeldEuro - preisEuro - lokstationEuro;
  if (rest < 0 || rest >= KNAPPES_RESTGELD_EURO) return "";
  return `Nach dem Kauf bleiben dir nur ${euroText(rest)}. Für Ware, Kohle und Wasser wird es dann knapp – Reisende bringen auch ohne Geld etwas ein.`;
}

export function kaufeLok(spiel: Spiel, lok: Kauflok): { ergebnis: Aktionsergebnis; meldung: string } {
  // Vorher fragen: der Kauf kann die Lokstation erst bauen.
  const zurueck = ohneLokplatz(spiel) ? rueckweg(spiel) : null;
  return { ergebnis: spiel.kaufeLok(lok.schluessel), meldung: kaufmeldung(lok, zurueck) };
}
