// Der Leistungsmonitor: schreibt auf Wunsch mit, wie flüssig das Spiel läuft. Er liegt als `ferrovaneLeistung` auf der
// Seite, damit ihn auch die Konsole und Messläufe bedienen können.

import { liesMerker, setzeMerker } from "../../stand/ablage/merker.ts";
import { aufZehntel } from "../../zug/grund/zahlen.ts";
import { type Aufnahmen, alsBerichtstext, baueLeistungsbericht, fasseLeistungZusammen } from "./leistungsbericht.ts";
import {
  aufnahme,
  bildProben,
  fadenProben,
  heapMB,
  holeBildziel,
  holeWelt3dLeistung,
  leistungsEreignisse,
  merkeEreignis,
  nimmFadenprobe,
} from "./leistungsdaten.ts";
import { misstFreieZeit, SZENE, starteFuehler } from "./leistungsfuehler.ts";
import { gibtStarter, leerePost, legeZeile, schickeRest, sendeLeistungszeilen } from "./leistungspost.ts";
import { beendeProfil, erneuereProfil, starteProfil, werteProfilAus } from "./skriptprofil.ts";
import { welt3dLadebericht } from "./welt3dLadung.ts";

/**
 * Key in sessionStorage: holds for this tab and survives a reload, so recording can go on there.
 */
const IM_TAB = "ferrovane:leistung";
/**
 * Key for the remembered choice to show the panel, separate from whether this tab is recording.
 */
const GEMERKT = "ferrovane:leistungsanzeige";
const PROBE_MS = 1000;
const POST_MS = 2000;
const PROFIL_MS = 10_000;

/** Die Tafel im Bild; ihr Programm kommt erst, wenn jemand sie sehen will. */
interface Tafel {
  /**
   * The lines currently shown; the report copies them in under anzeige.
   */
  bloecke: readonly (readonly string[])[];
  zeigeLeistungsanzeige: () => void;
  entferne: () => void;
}

let tafel: Tafel | null = null;
/**
 * The wish for a panel, apart from the panel itself, because loading it takes time and the wish
 * can be withdrawn meanwhile.
 */
let willTafel = false;
/**
 * Set exactly while a recording runs; calling it ends that recording.
 */
let beende: (() => void) | null = null;
/**
 * Start of the current sampling interval on the performance clock.
 */
let sekundeAbMs = 0;

function schreibeTab(wert: string | null): void {
  try {
    if (wert === null) sessionStorage.removeItem(IM_TAB);
    else sessionStorage.setItem(IM_TAB, wert);
  } catch {
    // Dann misst die Seite nach dem Neuladen nicht weiter.
  }
}

function nimmProbe(): void {
  // The interval's start goes in first and is moved on only afterwards; the other way round the
  // sample would cover no time.
  nimmFadenprobe(sekundeAbMs, misstFreieZeit());
  sekundeAbMs = performance.now();
  const heap = heapMB();
  merkeEreignis("probe", {
    elemente: document.querySelectorAll(`${SZENE} svg *`).length,
    dom: document.getElementsByTagName("*").length,
    ...(heap !== undefined && { heapMB: heap }),
  });
  // Redrawn last, so the panel already includes the sample just taken.
  tafel?.zeigeLeistungsanzeige();
}

/**
 * Starts the clocks, profile and sensors and returns the function that stops them all. The flag an
 * comes first, since merkeEreignis records nothing while it is false.
 */
function beginne(senden: boolean, mitTafel: boolean): () => void {
  aufnahme.an = true;
  sekundeAbMs = performance.now();
  aufnahme.freieZeitMs = 0;
  const takte = [setInterval(nimmProbe, PROBE_MS), setInterval(() => void erneuereProfil(), PROFIL_MS)];
  // Without sending, samples stay in memory only, and the tab is not told to continue after a
  // reload.
  if (senden) {
    aufnahme.schreibe = legeZeile;
    // liesWunsch reads this value on the next load: "anzeige" brings the panel back, "1" only the
    // recording.
    schreibeTab(mitTafel ? "anzeige" : "1");
    takte.push(setInterval(() => void sendeLeistungszeilen(), POST_MS));
  }
  void starteProfil();
  const fuehlerAus = starteFuehler();
  merkeEreignis("an", {
    adresse: location.pathname + location.search,
    fenster: `${innerWidth}x${innerHeight}`,
    dpr: devicePixelRatio,
    ua: navigator.userAgent,
  });
  return () => {
    // The closing event has to be recorded before an turns false, or it would be discarded.
    merkeEreignis("aus");
    void sendeLeistungszeilen();
    aufnahme.an = false;
    aufnahme.schreibe = null;
    schreibeTab(null);
    takte.forEach(clearInterval);
    void beendeProfil();
    fuehlerAus();
  };
}

async function berichte(sekunden: number): Promise<Record<string, unknown>> {
  // The profile is awaited before the report is built, so the report's time window ends after that
  // wait.
  return erstelleLeistungsbericht(sekunden, await werteProfilAus());
}

/**
 * Hiding the panel also ends the recording and forgets the remembered choice.
 */
function blendeAus(): void {
  merkeLeistungsanzeige(false);
  aus();
}

async function zeigeTafel(): Promise<void> {
  const { baueTafel } = await import("./Leistungsanzeige.tsx");
  // Both conditions are checked after the import: aus() may have run meanwhile, and a second call
  // may already have built the panel.
  if (willTafel && !tafel) tafel = baueTafel({ berichte, blendeAus });
}

function an(anzeige = false, senden = true): void {
  // A running recording is kept, so a second call neither doubles the timers nor changes whether
  // it sends; it can still add the panel.
  beende ??= beginne(senden && gibtStarter(), anzeige);
  if (!anzeige) return;
  willTafel = true;
  void zeigeTafel();
}

function aus(): void {
  // Does nothing when no recording runs, so aus() can be called repeatedly.
  beende?.();
  beende = null;
  willTafel = false;
  tafel?.entferne();
  tafel = null;
}

function leeren(): void {
  // Length 0 instead of a new array, because the recording module and callers of daten() hold the
  // same ones.
  bildProben.length = 0;
  leistungsEreignisse.length = 0;
  void leerePost();
}

const aufnahmen = (): Aufnahmen => ({
  jetztMs: performance.now(),
  bilder: bildProben,
  ereignisse: leistungsEreignisse,
  faden: fadenProben,
});

const RECHNUNGEN = 2_000_000;

/** Immer dieselbe Rechnung: so lassen sich Geräte vergleichen. */
function rechentest(): number {
  let kuerzeste = Number.POSITIVE_INFINITY;
  // The shorter of two runs counts, which dampens a chance interruption or a slow first run.
  for (let lauf = 0; lauf < 2; lauf++) {
    const beginn = performance.now();
    let summe = 0;
    for (let i = 1; i < RECHNUNGEN; i++) summe += Math.sqrt(i) * (i & 7);
    // Using summe gives the loop a result that matters, so an engine cannot simply skip the work.
    if (summe > 0) kuerzeste = Math.min(kuerzeste, performance.now() - beginn);
  }
  return aufZehntel(kuerzeste);
}

function erstelleLeistungsbericht(sekunden: number, profil: unknown): Record<string, unknown> {
  const bildziel = holeBildziel();
  const { zielRate, zielGrund, schirmMs, karte } = bildziel;
  // aufnahmen() is evaluated before the device data, so the time spent in rechentest does not
  // shift the report's window. That test blocks the main thread on each report.
  return baueLeistungsbericht(aufnahmen(), sekunden, {
    geraet: {
      ua: navigator.userAgent,
      karte,
      kerne: navigator.hardwareConcurrency,
      fenster: `${innerWidth}x${innerHeight}`,
      dpr: devicePixelRatio,
      schirmMs,
      ziel: zielRate,
      zielGrund,
      rechentestMs: rechentest(),
    },
    bildziel,
    anzeige: tafel?.bloecke ?? [],
    welt3d: holeWelt3dLeistung(),
    welt3dMeldungen: welt3dLadebericht(),
    profil,
  });
}

export const ferrovaneLeistung = {
  an,
  aus,
  leeren,
  istAn: () => aufnahme.an,
  ereignis: merkeEreignis,
  bericht: (sekunden = 60, profil: unknown = null) => alsBerichtstext(erstelleLeistungsbericht(sekunden, profil)),
  berichtMitProfil: async () => alsBerichtstext(await berichte(60)),
  // Hands out the live arrays, not copies: they go on growing, and leeren() empties them for the
  // caller too.
  daten: () => ({ bilder: bildProben, ereignisse: leistungsEreignisse }),
  ueberblick: (sekunden = 30) => fasseLeistungZusammen(aufnahmen(), sekunden),
};

export function istLeistungsanzeigeGemerkt(): boolean {
  return liesMerker(GEMERKT) === "1";
}

export function merkeLeistungsanzeige(zeigen: boolean): void {
  setzeMerker(GEMERKT, zeigen ? "1" : null);
}

/** Die Adresse wünscht es für diese Seite, der Tab für seine nächsten. */
function liesWunsch(): string | null {
  // The address outranks the tab. "?leistung" without a value becomes "1" and records without a
  // panel; "?leistung=anzeige" opens it as well.
  const gewuenscht = new URLSearchParams(location.search).get("leistung");
  if (gewuenscht !== null) return gewuenscht || "1";
  try {
    return sessionStorage.getItem(IM_TAB);
  } catch {
    return null;
  }
}

if (typeof window !== "undefined") {
  Object.assign(window, { ferrovaneLeistung });
  const wunsch = liesWunsch();
  if (wunsch) an(wunsch === "anzeige");
  // Sends what is left without calling aus(), so the tab's entry stays and the next page goes on
  // recording.
  window.addEventListener("pagehide", () => aufnahme.an && schickeRest());
}
