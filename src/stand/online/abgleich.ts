// Die vier Handgriffe, mit denen die Hauptschleife das laufende Spiel und die gemeinsame Welt zusammenhält.
export { type Anwesenheitslage, meldeAnwesenheit } from "./anwesenheit";
export { type Abgleichspiel, gleicheGesellschaftAb, uebernimmWartendenBaustand } from "./gesellschaftsabgleich";
export { leseKundenAblage, schreibeKundenAblage } from "./kundenablage";
export { type Reisendenmeldung, type Reisendenspiel, sendeReisendenMeldungen } from "./reisendentausch";
