// Was der Spieler nach einem Halt liest: den Ertrag groß im Bild und die Meldung darunter.
import { euroText } from "../../zug/grund/texte.ts";
import type { Halteabfertigung } from "../../zug/reisende/halt.ts";
import type { Reisendenbelohnung } from "./reisende.ts";

export const nenneReisende = (anzahl: number) => (anzahl === 1 ? "1 Reisender" : `${anzahl} Reisende`);

/**
 * Only exactly 1 takes the singular. A count of 0 would read as plural, so the callers test for
 * zero first.
 */
const zaehle = (anzahl: number, eins: string, viele: string) => `${anzahl} ${anzahl === 1 ? eins : viele}`;

export function haltErgebnis(halt: Halteabfertigung, ort: string): Reisendenbelohnung {
  const { aus = 0, raus = 0, mit = 0, euro = 0, entschaedigung: gezahlt = 0 } = halt;
  // The dining car's share is capped at the total, so fahrgeld cannot go negative: euro 10 with
  // speise 12 gives 10 for the dining car and 0 for the fare.
  const speise = Math.min(euro, halt.speise ?? 0);
  const fahrgeld = euro - speise;
  const netto = euro - gezahlt;
  const detail: string[] = [];
  if (fahrgeld) detail.push(`Fahrgeld ${euroText(fahrgeld)}`);
  if (speise) detail.push(`Speisewagen ${euroText(speise)}`);
  // mit and raus appear here only beside aus. Without arrivals the headline itself already reports
  // raus.
  if (aus && mit) detail.push(zaehle(mit, "fährt noch mit", "fahren noch mit"));
  if (aus && raus) detail.push(`${raus} nicht ans Ziel gebracht`);
  if (gezahlt) detail.push(`Entschädigung −${euroText(gezahlt)}`);
  // The sign is written apart from the absolute amount, so a net of 0 shows a plus and counts as
  // gut.
  return {
    schluessel: `${halt.bahnhof}|${halt.gesamtS ?? 0}`,
    summe: (netto >= 0 ? "+" : "−") + euroText(Math.abs(netto)),
    kopf: aus ? `${nenneReisende(aus)} in ${ort} ausgestiegen` : `${nenneReisende(raus)} nicht ans Ziel gebracht`,
    detail: detail.join(" · "),
    gut: netto >= 0,
  };
}

/** Leer, wenn niemand ein- oder ausstieg. `geblieben`: die nicht mehr zum Einsteigen kamen. */
export function haltMeldung(halt: Halteabfertigung, zuFrueh: boolean, geblieben: number): string {
  const { aus, euro = 0, raus, entschaedigung: gezahlt = 0, rein, wieder, mit } = halt;
  const teile: string[] = [];
  // Leaving early is mentioned only when somebody suffered by it, either still on board against
  // their will or left on the platform.
  if (zuFrueh && (mit || geblieben)) teile.push("Zu früh abgefahren");
  if (aus) teile.push(`${aus} ausgestiegen, ${euroText(euro)} Fahrgeld`);
  if (raus) teile.push(`${raus} nicht ans Ziel gebracht, ${euroText(gezahlt)} Entschädigung`);
  if (rein) teile.push(`${rein} eingestiegen`);
  if (wieder)
    teile.push(
      `${zaehle(wieder, "stieg", "stiegen")} wieder aus, der Zug hält nicht mehr an ${wieder === 1 ? "seinem" : "ihrem"} Ziel`,
    );
  if (mit) teile.push(zaehle(mit, "kam nicht mehr raus und fährt mit", "kamen nicht mehr raus und fahren mit"));
  if (geblieben) teile.push(zaehle(geblieben, "blieb am Bahnsteig", "blieben am Bahnsteig"));
  return teile.join(" · ");
}
