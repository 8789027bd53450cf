// Die vier Handgriffe, mit denen die Hauptschleife das laufende Spiel und die gemeinsame Welt zusammenhält.
export { type Anwesenheitslage, meldeAnwesenheit } from "./anwesenheit";
export { gleicheGesellschaftAb, uebernimmWartendenBaustand } from "./gesellschaftsabgleich";
export { sendeReisendenMeldungen } from "./reisendentausch";
