// Fehlerberichte des Spielers: bauen, schicken und aufheben, bis der Dienst sie angenommen hat.

import type { Spiel } from "../../spiel/spiel.ts";
import { liesMerker, setzeMerker } from "../../stand/ablage/merker.ts";
import { WARTENDE_BERICHTE } from "../../stand/ablage/standschluessel.ts";
import { sendeFehlerbericht } from "../../stand/online/dienst.ts";
import { holeWelt3dBild } from "./berichtsbild.ts";
import { type Berichtsinfos, sammleBerichtInfos } from "./berichtsinfos.ts";

export interface Fehlerbericht {
  text: string;
  infos: Berichtsinfos;
  /** Bild als Adresse mit Inhalt */
  bild: string | null;
}

export type Sendeergebnis = { ok: true; nr: number | null } | { ok: false; grund: string; gemerkt: boolean };

export interface Absturz {
  art: "absturz" | "grafik";
  fehler: unknown;
  komponenten: string | null;
  /** nennt die nächsttiefere Grafik, wenn das Spiel es damit gleich noch einmal versucht */
  neuVersuch?: string | null;
}

export const FEHLERBERICHT_MAX_ZEICHEN = 4000;
const OFFENE_HOECHSTENS = 3;

let spielFuerBerichte: Spiel | null = null;

/** Das Spiel, von dem ein Absturzbericht erzählt. */
export function merkeSpielFuerBerichte(spiel: Spiel | null): void {
  spielFuerBerichte = spiel;
}

export async function baueFehlerbericht(spiel: Spiel | null, text: string, mitBild: boolean): Promise<Fehlerbericht> {
  const bild = mitBild ? holeWelt3dBild() : null;
  return { text: text.trim().slice(0, FEHLERBERICHT_MAX_ZEICHEN), infos: sammleBerichtInfos(spiel), bild };
}

function absturzInfos(): Berichtsinfos {
  for (const spiel of [spielFuerBerichte, null]) {
    try {
      return sammleBerichtInfos(spiel);
    } catch {
      // Dann ohne das Spiel, und zur Not ganz ohne.
    }
  }
  return {};
}

export async function baueAbsturzbericht(
  { art, fehler, komponenten }: Absturz,
  spielertext: string,
): Promise<Fehlerbericht> {
  const { name, message, stack } = fehler instanceof Error ? fehler : new Error(String(fehler));
  const absturz = {
    art,
    name,
    meldung: message.slice(0, 1000),
    stapel: (stack ?? "").slice(0, 3000),
    komponenten: (komponenten ?? "").slice(0, 2000),
  };
  const kopf = art === "grafik" ? "[Grafik verloren]" : `[Absturz] ${name}: ${message}`.slice(0, 300);
  const text = `${kopf}\n${spielertext.trim() || "(ohne eigenen Text)"}`.slice(0, FEHLERBERICHT_MAX_ZEICHEN);
  return { text, infos: { ...absturzInfos(), absturz }, bild: null };
}

function liesOffene(): Fehlerbericht[] {
  try {
    const offene: unknown = JSON.parse(liesMerker(WARTENDE_BERICHTE) ?? "[]");
    return Array.isArray(offene) ? offene : [];
  } catch {
    return [];
  }
}

function schreibeOffene(berichte: readonly Fehlerbericht[]): boolean {
  for (const ohneBild of [false, true]) {
    // Bilder sind groß: ohne sie passt es vielleicht.
    const liste = berichte.map((bericht) => (ohneBild ? { ...bericht, bild: null } : bericht));
    if (setzeMerker(WARTENDE_BERICHTE, liste.length > 0 ? JSON.stringify(liste) : null)) return true;
  }
  return false;
}

type Zustellung = Awaited<ReturnType<typeof sendeFehlerbericht>>;

/** Im Überlastbetrieb antwortet das Spiel sich selbst; der Dienst hat den Bericht dann nie gesehen. */
const hatGesehen = (antwort: Zustellung): antwort is NonNullable<Zustellung> =>
  antwort !== null && !(antwort.status === 503 && antwort.j.ueberlastet === true);

export async function reicheFehlerberichtEin(bericht: Fehlerbericht): Promise<Sendeergebnis> {
  const antwort = await sendeFehlerbericht(bericht);
  if (!hatGesehen(antwort)) {
    const gemerkt = schreibeOffene([...liesOffene(), bericht].slice(-OFFENE_HOECHSTENS));
    return { ok: false, grund: "Keine Verbindung zum Server.", gemerkt };
  }
  const { status, j } = antwort;
  if (status === 201) return { ok: true, nr: typeof j.nr === "number" ? j.nr : null };
  const grund = typeof j.fehler === "string" ? j.fehler : `Der Server antwortet ${status}.`;
  return { ok: false, grund, gemerkt: false };
}

/** Schickt, was beim letzten Mal liegen blieb; zurück kommt, wie viele ankamen. */
export async function sendeOffeneBerichte(): Promise<number> {
  let angekommen = 0;
  for (const bericht of liesOffene()) {
    const antwort = await sendeFehlerbericht(bericht);
    if (!hatGesehen(antwort)) continue;
    if (antwort.status === 201) angekommen++;
    // Jeder für sich: Geht die Seite dazwischen, kommt keiner doppelt an, und was inzwischen dazukam, bleibt liegen.
    const gesehen = JSON.stringify(bericht);
    schreibeOffene(liesOffene().filter((offen) => JSON.stringify(offen) !== gesehen));
  }
  return angekommen;
}
