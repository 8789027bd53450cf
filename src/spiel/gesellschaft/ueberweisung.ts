/*
 * Sends money to a fellow player through the service and books it in the game only after the
 * service agrees. While an answer is pending, the amount is set aside in ueberweisungOffenEuro,
 * which later transfers subtract before judging their own amount. Success deducts the money and
 * saves before the reserve is released; a refusal or lost connection just releases it.
 */
import { weltdienst } from "../../stand/buchung/weltdienst.ts";
import { speichereAlles } from "../../stand/format/spielstandSchreiben.ts";
import { type Aktionsergebnis, GELUNGEN, lehneAb } from "../aktionsergebnis.ts";
import type { Spiel } from "../spiel.ts";

interface UeberweisungFelder {
  /** Geld, über das der Dienst noch entscheidet: es ist nicht zweimal auszugeben */
  ueberweisungOffenEuro: number;
}

export const ueberweisungFelder = (): UeberweisungFelder => ({ ueberweisungOffenEuro: 0 });

async function ueberweise(spiel: Spiel, an: string, euro: number): Promise<Aktionsergebnis> {
  const { zustand } = spiel;
  const bahnhof = spiel.bahnhofHier();
  if (!bahnhof) return lehneAb("Überweisen geht nur im Bahnhof.");
  if (!Number.isSafeInteger(euro) || euro <= 0) return lehneAb("Welcher Betrag?");
  // With 100 euros and 70 still pending, 40 is refused: 30 are free.
  if (euro > zustand.spielerGeldEuro - spiel.ueberweisungOffenEuro) return lehneAb("So viel Geld hast du nicht.");
  spiel.ueberweisungOffenEuro += euro;
  try {
    const antwort = await weltdienst.sendeUeberweisung(bahnhof, an, euro);
    if (!antwort) return lehneAb("Keine Verbindung zum Server – nichts überwiesen.");
    if (antwort.fehler) return lehneAb(antwort.fehler);
    zustand.spielerGeldEuro -= euro;
    // Gleich auch in die Datei: sonst hätten nach einem Absturz beide das Geld.
    speichereAlles(zustand);
    return GELUNGEN;
  } finally {
    spiel.ueberweisungOffenEuro -= euro;
  }
}

export const ueberweisungMethoden = { ueberweise };
