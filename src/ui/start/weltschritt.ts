// Was die gemeinsame Welt mit jedem Schritt des Spiels zu tun hat. Jede Aufgabe weiß selbst, ob etwas ansteht.

import { type Anwesenheitslage, meldeAnwesenheit } from "../../spiel/gesellschaft/anwesenheit.ts";
import { gleicheGesellschaftAb, uebernimmWartendenBaustand } from "../../spiel/gesellschaft/gesellschaftsabgleich.ts";
import { frischeMitspielerHierAuf } from "../../spiel/gesellschaft/onlineHandel.ts";
import { sendeReisendenMeldungen } from "../../spiel/gesellschaft/reisendentausch.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { online } from "../../stand/online/dienst.ts";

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
