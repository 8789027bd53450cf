// Geld an einen Mitspieler schicken, und was die Fahransicht über einen Schaden an der Lok sagt.
import { LOKSCHAEDEN } from "../../lauf/schaden/lokschaden";
import { weltdienst } from "../../stand/buchung/weltdienst";
import type { LokschadenArt, Spielzustand } from "../../zug/spielzustand";
import type { Strecke } from "../../zug/strecke/strecke";
import { lokschuppenText } from "../depot/lokschuppen";
import type { Spiel } from "../spiel";
import { type Aktionsergebnis, GELUNGEN, lehneAb } from "../typen";

export interface UeberweisungFelder {
  /** Geld, über das der Dienst noch entscheidet: es ist nicht zweimal auszugeben */
  ueberweisungOffenEuro: number;
}

export const ueberweisungFelder = (): UeberweisungFelder => ({ ueberweisungOffenEuro: 0 });

async function ueberweise(spiel: Spiel, an: string, euro: number): Promise<Aktionsergebnis> {
  const { zustand } = spiel;
  const bahnhof = spiel.bahnhofHier();
  if (!bahnhof) return lehneAb("Überweisen geht nur im Bahnhof.");
  if (!Number.isSafeInteger(euro) || euro <= 0) return lehneAb("Welcher Betrag?");
  if (euro > zustand.spielerGeldEuro - spiel.ueberweisungOffenEuro) return lehneAb("So viel Geld hast du nicht.");
  spiel.ueberweisungOffenEuro += euro;
  try {
    const antwort = await weltdienst.sendeUeberweisung(bahnhof, an, euro);
    if (!antwort) return lehneAb("Keine Verbindung zum Server – nichts überwiesen.");
    if (antwort.fehler) return lehneAb(antwort.fehler);
    zustand.spielerGeldEuro -= euro;
    spiel.speichern();
    return GELUNGEN;
  } finally {
    spiel.ueberweisungOffenEuro -= euro;
  }
}

export const ueberweisungMethoden = { ueberweise };

// --- Schaden an der Lok

export interface Betriebsschaden {
  art: LokschadenArt;
  name: string;
  phase: "halten" | "reparatur" | "notfahrt";
  text: string;
  /** so lange wird noch repariert */
  restS: number;
  notKmh: number;
}

function notfahrtText(art: LokschadenArt, notKmh: number, weg: string): string {
  const hoechstens = `höchstens ${notKmh} km/h bis zum nächsten Bahnhof mit Lokschuppen`;
  if (art === "stangenbruch") return `Weiter auf einem Zylinder: halbe Kraft, ${hoechstens}${weg}.`;
  if (art === "schmelzpfropfen") return `Der Kessel ist geflickt und gefüllt - ${hoechstens} zur Kesselprüfung${weg}.`;
  return `Das Lager hält, aber ${hoechstens}${weg}.`;
}

export function betriebsschadenMeldung(
  { lokSchaden, streckePositionM }: Pick<Spielzustand, "lokSchaden" | "streckePositionM">,
  jetztUnix: number,
  strecke: Pick<Strecke, "alleSegmente">,
): Betriebsschaden | undefined {
  if (!lokSchaden) return undefined;
  const { art, phase, reparaturBisUnix = jetztUnix } = lokSchaden;
  const { name, was, notKmh } = LOKSCHAEDEN[art];
  const restS = phase === "reparatur" ? Math.max(0, reparaturBisUnix - jetztUnix) : 0;
  let text: string;
  if (phase === "halten") text = `${was} - sofort halten, erst im Stand geht es an die Arbeit.`;
  else if (phase === "reparatur") text = `${was}. Solange gibt es keinen Dampf.`;
  else text = notfahrtText(art, notKmh, lokschuppenText(strecke, streckePositionM));
  return { art, name, phase, text, restS, notKmh };
}
