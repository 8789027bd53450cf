// Was ein neuer Spieler hinter sich hat: Anleitung und erste Fahrt kommen nur einmal. Darum wird alles gleich gesichert:
// Wer die Seite danach einfach schließt, soll sie nicht noch einmal sehen.
import { speichereAlles } from "../stand/format/spielstandSchreiben.ts";
import type { Spiel } from "./spiel.ts";

function tutorialAbhaken({ zustand }: Spiel): void {
  zustand.tutorialGesehen = true;
  speichereAlles(zustand);
}

function ersteFahrtFertig({ zustand }: Spiel): void {
  zustand.ersteFahrt = "fertig";
  speichereAlles(zustand);
}

export const ersteSchritteMethoden = { ersteFahrtFertig, tutorialAbhaken };
