// Fährt der Lokführer los, obwohl er nicht bis ans Ziel kommt, soll der Spieler vorher wissen, wo er bleiben wird.

import { holeStreckenlisten } from "../../lauf/strecke/streckenlisten.ts";
import { UNBEKANNT } from "../../zug/netz/orte.ts";
import { grenzeDesBekannten } from "../../zug/strecke/streckenkunde.ts";
import { sucheVerbotenesGefaelle } from "../auskunft/probefahrt/talplan.ts";
import type { Spiel } from "../spiel.ts";

/** Leer, wenn er überall weiterfährt. Schnee zählt nicht: Bis er dort ist, kann er fort sein. */
export function* nenneLetztenHalt(spiel: Spiel): Generator<void, string> {
  const { strecke } = spiel;
  const spitzeM = spiel.lokSpitzeM();
  const gefaelleM = yield* sucheVerbotenesGefaelle(spiel, spitzeM);
  const sperre = holeStreckenlisten(strecke).sperren.find(({ start }) => start >= spitzeM);
  const bisM = Math.min(gefaelleM, sperre?.start ?? Number.POSITIVE_INFINITY);
  const voraus = spiel.stationenVorausLage();
  const zielM = voraus.at(-1)?.endM ?? 0;
  if (bisM >= zielM || grenzeDesBekannten(strecke, spiel.bekannteAbschnitte(), spitzeM, bisM)) return "";
  const halte = new Set(spiel.reisendenHalte());
  const letzter = voraus.findLast((s) => s.endM <= bisM && (halte.has(s.key) || spiel.istWendeHalt(s)));
  if (!letzter) return "";
  const name = spiel.bahnhofFuerSpieler(letzter.key);
  return `Der Lokführer bleibt ${name === UNBEKANNT ? "am letzten Halt davor" : `in ${name}`}`;
}
