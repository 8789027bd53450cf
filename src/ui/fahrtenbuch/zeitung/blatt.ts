// Stellt eine Ausgabe zusammen. Sie bleibt den ganzen Tag dieselbe, gleich wie oft man sie aufschlägt.

import { NAH_KM, type Zeitungsauftrag } from "../../../spiel/handel/warenauftraege";
import type { Spiel } from "../../../spiel/spiel";
import type { Patzer } from "../../../zug/statistik";
import { wahrzeichenDesTages } from "../wahrzeichenkunde";
import { type Ausgabentag, ausgabentag } from "./ausgabe";
import { baueMarkt, type Marktzeile } from "./markt";
import { type Meldung, sammleMeldungen } from "./meldungen";
import { baueWetterbericht, type Ortswetter } from "./wetterbericht";

export interface Zeitungsblatt {
  tag: Ausgabentag;
  schlagzeile: Meldung;
  kurz: Meldung[];
  wetter: Ortswetter[];
  markt: Marktzeile[];
  auftraege: Zeitungsauftrag[];
  /** das Wahrzeichen des Tages */
  sehenswert: string;
}

const KURZMELDUNGEN = 2;

interface Auftragsordnung {
  machbar: Zeitungsauftrag[];
  uebrige: Zeitungsauftrag[];
}

/** Zuerst, was der Spieler schafft, am liebsten mit eigenen Wagen. Liegt davon nichts nah, weicht ein unmöglicher. */
export function ordneAuftraege(spiel: Spiel, auftraege: readonly Zeitungsauftrag[]): Auftragsordnung {
  const geht = (auftrag: Zeitungsauftrag) => spiel.auftragZuGross(auftrag) === null;
  const hatWagen = (auftrag: Zeitungsauftrag) => spiel.wagenZuKaufen(auftrag) === 0;
  const moegliche = auftraege.filter(geht);
  const machbar = [...moegliche.filter(hatWagen), ...moegliche.filter((auftrag) => !hatWagen(auftrag))];
  const uebrige = auftraege.filter((auftrag) => !geht(auftrag));
  const nah = machbar.some((auftrag) => auftrag.luftKm <= NAH_KM && hatWagen(auftrag));
  if (uebrige.length === 0 || nah) return { machbar, uebrige };
  const naechster = spiel.naechsterMachbarerAuftrag();
  if (!naechster || machbar.some(({ id }) => id === naechster.id)) return { machbar, uebrige };
  return { machbar: [naechster, ...machbar], uebrige: uebrige.slice(0, -1) };
}

/** Was vom Ort des Zugs und von der Kasse abhängt; es steht fest, sobald die Ausgabe zum ersten Mal aufliegt. */
interface Drucksatz extends Auftragsordnung, Pick<Zeitungsblatt, "wetter" | "markt" | "sehenswert"> {}

/** Die Nummer ändert sich mit der Form des Satzes. */
const DRUCKSATZ = "ferrovane:zeitung-2";

function holeDrucksatz(spiel: Spiel, tag: Ausgabentag): Drucksatz {
  try {
    const gemerkt = JSON.parse(localStorage.getItem(DRUCKSATZ) ?? "null");
    if (gemerkt?.id === tag.id) return gemerkt.satz;
  } catch {
    // Dann wird neu gesetzt.
  }
  const satz = {
    wetter: baueWetterbericht(tag, spiel.ortDesZuges()),
    markt: baueMarkt(spiel, tag.id),
    sehenswert: wahrzeichenDesTages(tag.id, spiel.ortDesZuges()).was,
    ...ordneAuftraege(spiel, spiel.warenAuftraegeFuerZeitung(tag.id)),
  };
  try {
    localStorage.setItem(DRUCKSATZ, JSON.stringify({ id: tag.id, satz }));
  } catch {
    // Ohne Speicher folgt das Blatt dem Zug.
  }
  return satz;
}

export function baueBlatt(spiel: Spiel, id: string, fremdePatzer: readonly Patzer[] = []): Zeitungsblatt {
  const tag = ausgabentag(id);
  const { wetter, markt, sehenswert, machbar, uebrige } = holeDrucksatz(spiel, tag);
  // Eine Meldung soll den Spieler nicht zu Ware schicken, die er nicht fahren könnte.
  const lage = { tag, wetter, markt, auftrag: machbar.at(0), fremdePatzer };
  const [schlagzeile, ...rest] = sammleMeldungen(spiel, lage);
  const auftraege = [...machbar, ...uebrige];
  return { tag, schlagzeile, kurz: rest.slice(0, KURZMELDUNGEN), wetter, markt, auftraege, sehenswert };
}
