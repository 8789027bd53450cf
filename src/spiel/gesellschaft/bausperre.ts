// Wer in einer Gesellschaft an einer Strecke baut, meldet sie an: zwei Mitglieder sollen nicht dieselben Masten setzen.
import { weltdienst } from "../../stand/buchung/weltdienst.ts";
import type { Baumast } from "../../zug/strecke/streckenplan.ts";
import type { Spiel } from "../spiel.ts";

type Sperrfrage = "anmelden" | "fragen" | "frei";

interface Bausperre {
  wer: "ich" | "fremd" | "frei";
  /** Name des Mitglieds */
  von: string;
  /** Ende einer fremden Sperre */
  bisMs: number;
  gefragtMs: number;
}

interface BausperreFelder {
  /** Strecke "a|b" -> wer dort baut */
  elektroSperren: Map<string, Bausperre>;
  elektroSperreFragt: Set<string>;
  /** beim Verlassen der Seite wird frei, was hier angemeldet ist */
  elektroAbschied: boolean;
}

export const bausperreFelder = (): BausperreFelder => ({
  elektroSperren: new Map(),
  elektroSperreFragt: new Set(),
  elektroAbschied: false,
});

const EIGENE_FRISCH_MS = 120_000;
const FREMDE_FRISCH_MS = 30_000;
/** So viel älter gilt eine eigene Sperre, auf die keine Antwort kam. */
const OHNE_ANTWORT_MS = 90_000;
const RAND_M = 60;

const bautGemeinsam = ({ zustand }: Spiel): boolean => Boolean(zustand.gesellschaftsBau) && weltdienst.handelt();

function gibBeimAbschiedFrei(spiel: Spiel): void {
  if (spiel.elektroAbschied || typeof globalThis.addEventListener !== "function") return;
  spiel.elektroAbschied = true;
  globalThis.addEventListener("pagehide", () => {
    for (const [paar, { wer }] of spiel.elektroSperren) if (wer === "ich") elektroFrage(spiel, paar, "frei");
  });
}

async function frage(spiel: Spiel, paar: string, art: Sperrfrage): Promise<void> {
  const antwort = await weltdienst.elektroSperreAnfrage(paar, art).catch(() => null);
  if (art === "frei") return;
  spiel.elektroSperreFragt.delete(paar);
  const jetztMs = Date.now();
  if (!antwort) {
    // Ohne Dienst baut jeder für sich weiter; die eigene Sperre fragt bald wieder nach.
    const eigene = art === "anmelden";
    const gefragtMs = eigene ? jetztMs - OHNE_ANTWORT_MS : jetztMs;
    spiel.elektroSperren.set(paar, { wer: eigene ? "ich" : "frei", von: "", bisMs: 0, gefragtMs });
    return;
  }
  const { ok, meins, von, restMs } = antwort;
  const wer = meins ? "ich" : ok ? "frei" : "fremd";
  spiel.elektroSperren.set(paar, { wer, von, bisMs: jetztMs + restMs, gefragtMs: jetztMs });
}

function elektroFrage(spiel: Spiel, paar: string, art: Sperrfrage): void {
  if (art !== "frei") {
    if (spiel.elektroSperreFragt.has(paar)) return;
    spiel.elektroSperreFragt.add(paar);
  } else {
    spiel.elektroSperren.set(paar, { wer: "frei", von: "", bisMs: 0, gefragtMs: Date.now() });
  }
  gibBeimAbschiedFrei(spiel);
  void frage(spiel, paar, art);
}

/** Ob gerade ein anderes Mitglied an der Strecke baut. */
function elektroFremd({ elektroSperren }: Spiel, paar: string): boolean {
  const sperre = elektroSperren.get(paar);
  return sperre?.wer === "fremd" && sperre.bisMs > Date.now();
}

export function fremderBau({ elektroSperren }: Spiel, paar: string): string {
  return `${elektroSperren.get(paar)?.von || "Ein anderes Mitglied"} baut gerade an dieser Strecke`;
}

/** Meldet den Bau an und sagt, warum er noch nicht beginnt. */
function elektroSperre(spiel: Spiel, paar: string): string | null {
  if (!bautGemeinsam(spiel)) return null;
  const sperre = spiel.elektroSperren.get(paar);
  const alterMs = Date.now() - (sperre?.gefragtMs ?? 0);
  const frischMs = sperre?.wer === "ich" ? EIGENE_FRISCH_MS : FREMDE_FRISCH_MS;
  if (!sperre || sperre.wer === "frei" || alterMs > frischMs) elektroFrage(spiel, paar, "anmelden");
  if (elektroFremd(spiel, paar)) return fremderBau(spiel, paar);
  return sperre?.wer === "ich" ? null : "Der Bau wird bei der Gesellschaft angemeldet …";
}

interface Bauabschnitt {
  paar: string;
  vonM: number;
  bisM: number;
}

const abschnitteJeReihe = new WeakMap<readonly Baumast[], readonly Bauabschnitt[]>();

function abschnitteVon(masten: readonly Baumast[]): readonly Bauabschnitt[] {
  let abschnitte = abschnitteJeReihe.get(masten);
  if (!abschnitte) {
    const jePaar = new Map<string, Bauabschnitt>();
    for (const { paar, meterM } of masten) {
      const abschnitt = jePaar.get(paar);
      if (!abschnitt) jePaar.set(paar, { paar, vonM: meterM, bisM: meterM });
      else {
        abschnitt.vonM = Math.min(abschnitt.vonM, meterM);
        abschnitt.bisM = Math.max(abschnitt.bisM, meterM);
      }
    }
    abschnitte = [...jePaar.values()];
    abschnitteJeReihe.set(masten, abschnitte);
  }
  return abschnitte;
}

/** Die Strecke im Bau an dieser Stelle; was der Zug verlassen hat, wird für andere frei. */
function elektroAmOrt(spiel: Spiel, ortM?: number): string | null {
  if (!bautGemeinsam(spiel)) return null;
  const { elektroSperren } = spiel;
  let hier: string | null = null;
  if (ortM !== undefined) {
    for (const { paar, vonM, bisM } of abschnitteVon(spiel.strecke.elektroBau)) {
      if (ortM >= vonM - RAND_M && ortM <= bisM + RAND_M) hier = paar;
    }
  }
  for (const [paar, { wer }] of elektroSperren) {
    if (wer === "ich" && paar !== hier) elektroFrage(spiel, paar, "frei");
  }
  if (hier === null) return null;
  const sperre = elektroSperren.get(hier);
  if (!sperre || (sperre.wer !== "ich" && Date.now() - sperre.gefragtMs > FREMDE_FRISCH_MS)) {
    elektroFrage(spiel, hier, "fragen");
  }
  return hier;
}

export const bausperreMethoden = { elektroFremd, elektroSperre, elektroAmOrt };
