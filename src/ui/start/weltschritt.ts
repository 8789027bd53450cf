// Was die gemeinsame Welt mit jedem Schritt des Spiels zu tun hat. Jede Aufgabe weiß selbst, ob etwas ansteht.
import { frischeMitspielerHierAuf } from "../../spiel/gesellschaft/onlineHandel";
import type { Spiel } from "../../spiel/spiel";
import { type Anwesenheitslage, meldeAnwesenheit } from "../../stand/online/anwesenheit";
import { online } from "../../stand/online/dienst";
import { gleicheGesellschaftAb, uebernimmWartendenBaustand } from "../../stand/online/gesellschaftsabgleich";
import { sendeReisendenMeldungen } from "../../stand/online/reisendentausch";

/** Immer derselbe Satz: hier läuft jedes Bild durch. */
const lage: Anwesenheitslage = { ortsSprung: 0, heimSprung: 0, schleppSprung: 0, deltaS: 0, angemeldet: false };

export function spieleWeltSchritt(spiel: Spiel, dtS: number): void {
  lage.ortsSprung = spiel.ortsSprung;
  lage.heimSprung = spiel.heimSprung;
  lage.schleppSprung = spiel.schleppSprung;
  lage.deltaS = dtS;
  lage.angemeldet = online.name !== null;
  meldeAnwesenheit(spiel.zustand, lage);
  frischeMitspielerHierAuf(spiel);
  sendeReisendenMeldungen(spiel);
  uebernimmWartendenBaustand(spiel);
  gleicheGesellschaftAb(spiel);
}
