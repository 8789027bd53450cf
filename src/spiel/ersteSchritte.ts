// Was ein neuer Spieler hinter sich hat: Anleitung und erste Fahrt kommen nur einmal.
import type { Spiel } from "./spiel.ts";

function tutorialAbhaken(spiel: Spiel): void {
  spiel.zustand.tutorialGesehen = true;
  spiel.speichern();
}

function ersteFahrtFertig(spiel: Spiel): void {
  spiel.zustand.ersteFahrt = "fertig";
  spiel.speichern();
}

export const ersteSchritteMethoden = { ersteFahrtFertig, tutorialAbhaken };
