// Stellt eine Ausgabe zusammen. Gedruckt ist sie einmal; was aus ihren Aufträgen wurde, steht bei jedem Lesen neu da.

import { pruefeAuftragsweg } from "../../../spiel/handel/auftragsweg.ts";
import { auftragszielMitId } from "../../../spiel/handel/auftragsziele.ts";
import {
  type Auftragsangebot,
  istAuftragMachbar,
  NAH_KM,
  sucheMachbarenAuftrag,
  waehleZeitungsauftraege,
  type Zeitungsauftrag,
} from "../../../spiel/handel/warenauftraege.ts";
import type { Spiel } from "../../../spiel/spiel.ts";
import { liesMerkersatz, setzeMerker } from "../../../stand/ablage/merker.ts";
import { rechneDurch } from "../../../zug/grund/scheiben.ts";
import type { Patzer } from "../../../zug/statistik.ts";
import { tagSchluessel } from "../../../zug/waren/warenauftraege.ts";
import { wahrzeichenDesTages } from "../wahrzeichenkunde.ts";
import { type Ausgabentag, ausgabentag } from "./ausgabe.ts";
import { baueMarkt, type Marktbericht, type Marktzeile } from "./markt.ts";
import { type Meldung, sammleMeldungen } from "./meldungen.ts";
import { baueWetterbericht, type Ortswetter } from "./wetterbericht.ts";

export interface Zeitungsblatt {
  tag: Ausgabentag;
  schlagzeile: Meldung;
  kurz: Meldung[];
  wetter: Ortswetter[];
  markt: Marktzeile[];
  auftraege: Auftragsangebot[];
  /** das Wahrzeichen des Tages */
  sehenswert: string;
}

const KURZMELDUNGEN = 2;

interface Auftragsordnung {
  machbar: Zeitungsauftrag[];
  uebrige: Zeitungsauftrag[];
}

/** Zuerst, was der Spieler schafft, am liebsten mit eigenen Wagen. Liegt davon nichts nah, weicht ein unmöglicher. */
export function* ordneAuftraege(spiel: Spiel, auftraege: readonly Zeitungsauftrag[]): Generator<void, Auftragsordnung> {
  const hatWagen = (auftrag: Zeitungsauftrag) => spiel.wagenZuKaufen(auftrag) === 0;
  const moegliche: Zeitungsauftrag[] = [];
  for (const auftrag of auftraege) if (yield* istAuftragMachbar(spiel, auftrag)) moegliche.push(auftrag);
  const machbar = [...moegliche.filter(hatWagen), ...moegliche.filter((auftrag) => !hatWagen(auftrag))];
  const uebrige = auftraege.filter((auftrag) => !moegliche.includes(auftrag));
  const nah = machbar.some((auftrag) => auftrag.luftKm <= NAH_KM && hatWagen(auftrag));
  if (uebrige.length === 0 || nah) return { machbar, uebrige };
  const naechster = yield* sucheMachbarenAuftrag(spiel);
  if (!naechster || machbar.some(({ id }) => id === naechster.id)) return { machbar, uebrige };
  // Wer inzwischen Ware verkauft hat, schafft vielleicht einen, der eben noch unmöglich war.
  const weicht = uebrige.find(({ id }) => id === naechster.id) ?? uebrige.at(-1);
  return { machbar: [naechster, ...machbar], uebrige: uebrige.filter((auftrag) => auftrag !== weicht) };
}

/** Was beim ersten Lesen feststeht, wo der Zug auch hinfährt. Von den Aufträgen nur, welche es sind. */
interface Drucksatz extends Pick<Zeitungsblatt, "wetter" | "markt" | "sehenswert"> {
  gebote: Marktbericht["gebote"];
  ausgabe: string;
  /** sein Beginn: wer von vorn anfängt, liest nicht die Zeitung des alten Spiels */
  spielSeitMs: number;
  /** Aufträge verfallen um Mitternacht, die Ausgabe gilt bis acht Uhr. */
  auftragstag: string;
  auftraege: readonly string[];
}

/** Die Nummer ändert sich mit der Form des Satzes. */
export const DRUCKSATZ = "ferrovane:zeitung-5";

function* setzeBlatt(spiel: Spiel, tag: Ausgabentag, vorige: Drucksatz | null): Generator<void, Drucksatz> {
  const { zeilen: markt, gebote } = yield* baueMarkt(spiel, tag.id, vorige?.gebote);
  const wetter = yield* baueWetterbericht(tag, spiel.ortDesZuges());
  yield;
  return {
    ausgabe: tag.id,
    spielSeitMs: spiel.zustand.statistik.seitMs,
    wetter,
    markt,
    gebote,
    sehenswert: wahrzeichenDesTages(tag.id, spiel.ortDesZuges()).was,
    auftragstag: "",
    auftraege: [],
  };
}

/** Ein Satz, den noch niemand gelesen hat. Er gilt nur, solange der Zug an seinem Ort steht. */
const vorausgedruckt = new WeakMap<Spiel, { ort: string; satz: Drucksatz }>();

function* druckeSatz(spiel: Spiel, tag: Ausgabentag, gelesen: Drucksatz | null): Generator<void, Drucksatz> {
  const blatt = gelesen?.ausgabe === tag.id ? gelesen : yield* setzeBlatt(spiel, tag, gelesen);
  const { machbar, uebrige } = yield* ordneAuftraege(spiel, yield* waehleZeitungsauftraege(spiel, tag.id));
  return {
    ...blatt,
    auftragstag: tagSchluessel(Date.now()),
    auftraege: [...machbar, ...uebrige].map(({ id }) => id),
  };
}

/** `gelesen`: Jemand schlägt die Zeitung auf; von da an bleibt sie, wie sie ist, wohin der Zug auch fährt. */
function* holeDrucksatz(spiel: Spiel, tag: Ausgabentag, gelesen: boolean): Generator<void, Drucksatz> {
  const { seitMs } = spiel.zustand.statistik;
  const gilt = (satz: Drucksatz) =>
    satz.ausgabe === tag.id && satz.auftragstag === tagSchluessel(Date.now()) && satz.spielSeitMs === seitMs;
  const gemerkt = liesMerkersatz(DRUCKSATZ) as unknown as Drucksatz;
  if (gilt(gemerkt)) return gemerkt;
  const ort = spiel.bahnhofHier();
  const voraus = vorausgedruckt.get(spiel);
  const satz =
    voraus && voraus.ort === ort && gilt(voraus.satz)
      ? voraus.satz
      : yield* druckeSatz(spiel, tag, gemerkt.spielSeitMs === seitMs ? gemerkt : null);
  if (gelesen) setzeMerker(DRUCKSATZ, JSON.stringify(satz));
  else if (ort) vorausgedruckt.set(spiel, { ort, satz });
  return satz;
}

/** Gedruckt ist der Auftrag; ob er noch zu haben ist, gilt für den Augenblick des Lesens. */
function leseAuftrag(spiel: Spiel, id: string): Auftragsangebot[] {
  const auftrag = auftragszielMitId(id);
  return auftrag ? [{ ...auftrag, stand: spiel.warenAuftragStand(auftrag) }] : [];
}

/** Rechnet in Schritten, was das Blatt über seine Aufträge sagt: wer es aufschlägt, soll nicht warten. */
export function* bereiteBlattVor(spiel: Spiel, id: string, gelesen: boolean): Generator<void, void> {
  const { auftraege } = yield* holeDrucksatz(spiel, ausgabentag(id), gelesen);
  for (const auftrag of auftraege.flatMap((gedruckt) => leseAuftrag(spiel, gedruckt))) {
    yield* pruefeAuftragsweg(spiel, auftrag);
  }
}

export function baueBlatt(spiel: Spiel, id: string, fremdePatzer: readonly Patzer[] = []): Zeitungsblatt {
  const tag = ausgabentag(id);
  const { wetter, markt, sehenswert, auftraege: gedruckte } = rechneDurch(holeDrucksatz(spiel, tag, true));
  const auftraege = gedruckte.flatMap((auftrag) => leseAuftrag(spiel, auftrag));
  // Eine Meldung soll den Spieler nicht zu Ware schicken, die er nicht fahren könnte.
  const auftrag = auftraege.find(
    (einer) => einer.stand.art === "offen" && rechneDurch(istAuftragMachbar(spiel, einer)),
  );
  const [schlagzeile, ...rest] = sammleMeldungen(spiel, { tag, wetter, markt, auftrag, fremdePatzer });
  return { tag, schlagzeile, kurz: rest.slice(0, KURZMELDUNGEN), wetter, markt, auftraege, sehenswert };
}
