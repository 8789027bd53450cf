// Stellt eine Ausgabe zusammen. Sie bleibt den ganzen Tag dieselbe, gleich wie oft man sie aufschlägt.
import type { Spiel } from "../../../spiel/spiel";
import type { Zeitungsauftrag } from "../../../spiel/warenauftraege";
import type { Patzer } from "../../../zug/statistik";
import { auftragWarenwert } from "../../../zug/warenauftraege";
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
}

const KURZMELDUNGEN = 2;

export function baueBlatt(spiel: Spiel, id: string, fremdePatzer: readonly Patzer[] = []): Zeitungsblatt {
  const tag = ausgabentag(id);
  const wetter = baueWetterbericht(tag, spiel.ortDesZuges());
  const markt = baueMarkt(spiel, id);
  const bezahlbar: Zeitungsauftrag[] = [];
  const zuTeuer: Zeitungsauftrag[] = [];
  for (const auftrag of spiel.warenAuftraegeFuerZeitung(id)) {
    (auftragWarenwert(auftrag) <= spiel.zustand.spielerGeldEuro ? bezahlbar : zuTeuer).push(auftrag);
  }
  // Eine Meldung soll den Spieler nicht zu Ware schicken, die er nie kaufen könnte.
  const lage = { tag, wetter, markt, auftraege: bezahlbar, fremdePatzer };
  const [schlagzeile, ...rest] = sammleMeldungen(spiel, lage);
  const auftraege = [...bezahlbar, ...zuTeuer];
  return { tag, schlagzeile, kurz: rest.slice(0, KURZMELDUNGEN), wetter, markt, auftraege };
}
