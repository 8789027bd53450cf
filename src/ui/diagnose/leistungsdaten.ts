// Was der Leistungsmonitor aufnimmt. Solange er aus ist, kehrt jede Aufnahme sofort um.

import { satzAus } from "../../stand/format/lesehilfen.ts";
import { aufZehntel, istZahl } from "../../zug/grund/zahlen.ts";

export interface Bildprobe {
  art: "bild";
  /** Ende des Bildes auf der Uhr dieser Seite, in ms */
  t: number;
  /** Abstand zum vorigen Bild */
  dt: number;
  /** Zeit der Skripte */
  js: number;
  /** Zeit der Skripte nach Teilen */
  ab: Record<string, number>;
  k: Record<string, unknown> & { welt3d: true; laedt?: true };
  /** zählt nicht: die Seite war verdeckt */
  weg?: true;
}

export type Leistungsereignis = Record<string, unknown> & { art: string; t: number };

type Zeitart = "spiel" | "klang" | "stand";

/** Eine Sekunde des Hauptfadens; ms je Sekunde, `bilder3d` Bilder je Sekunde */
export interface Fadenprobe extends Record<Zeitart, number> {
  t: number;
  /** Prozent; null, wo der Browser freie Zeit nicht meldet */
  belegt: number | null;
  welt3d: number;
  bilder3d: number;
}

export type Welt3dStand = Record<string, unknown>;

const BILDER = 20_000;
const EREIGNISSE = 5000;
const FADENPROBEN = 120;
const TEXT_ZEICHEN = 600;
const STAND_GILT_MS = 3000;

export const bildProben: Bildprobe[] = [];
export const leistungsEreignisse: Leistungsereignis[] = [];
export const fadenProben: Fadenprobe[] = [];

export const aufnahme = {
  an: false,
  /** Wann die Seite zuletzt verdeckt oder gezeigt wurde oder das Fenster den Fokus wechselte. */
  letzterSichtwechselMs: Number.NEGATIVE_INFINITY,
  freieZeitMs: 0,
  gebucht: { spiel: 0, klang: 0, stand: 0 } as Record<Zeitart, number>,
  /** bekommt jede Aufnahme mit */
  schreibe: null as ((satz: object) => void) | null,
};

let welt3d: { stand: Welt3dStand; ms: number } | null = null;

function merkeProbe<T extends object>(liste: T[], satz: T, hoechstens: number): void {
  liste.push(satz);
  if (liste.length > hoechstens) liste.shift();
}

export function bucheZeit(art: Zeitart, ms: number): void {
  if (aufnahme.an) aufnahme.gebucht[art] += ms;
}

export function merkeEreignis(art: string, felder: Readonly<Record<string, unknown>> = {}): void {
  if (!aufnahme.an) return;
  const ereignis = { ...felder, art, t: aufZehntel(performance.now()) };
  merkeProbe(leistungsEreignisse, ereignis, EREIGNISSE);
  aufnahme.schreibe?.(ereignis);
}

/** Schließt die laufende Sekunde des Hauptfadens ab. */
export function nimmFadenprobe(seitMs: number, misstFreieZeit: boolean): void {
  const jetzt = performance.now();
  const sekunden = (jetzt - seitMs) / 1000;
  if (!(sekunden > 0)) return;
  let jsMs = 0;
  let bilder = 0;
  for (let i = bildProben.length - 1; i >= 0 && bildProben[i].t >= seitMs; i--) {
    jsMs += bildProben[i].js;
    bilder++;
  }
  const { gebucht, freieZeitMs } = aufnahme;
  const jeS = (wert: number) => aufZehntel(wert / sekunden);
  const belegt = misstFreieZeit ? aufZehntel(Math.max(0, 100 - freieZeitMs / sekunden / 10)) : null;
  const probe: Fadenprobe = {
    t: aufZehntel(jetzt),
    belegt,
    welt3d: jeS(jsMs),
    bilder3d: jeS(bilder),
    spiel: jeS(gebucht.spiel),
    klang: jeS(gebucht.klang),
    stand: jeS(gebucht.stand),
  };
  merkeProbe(fadenProben, probe, FADENPROBEN);
  aufnahme.freieZeitMs = 0;
  aufnahme.gebucht = { spiel: 0, klang: 0, stand: 0 };
}

/** Was die 3D-Seite zu einem Bild dazuschreibt: Zahlen und kurze Texte. */
function leseBeigaben(bild: Readonly<Record<string, unknown>>): Bildprobe["k"] {
  const { t: _t, dt: _dt, js: _js, ab: _ab, weg: _weg, k, ...rest } = bild;
  const k3d: Bildprobe["k"] = { welt3d: true };
  for (const [name, wert] of Object.entries({ ...rest, ...satzAus(k) })) {
    if (name === "laedt") {
      if (wert === true) k3d.laedt = true;
    } else if (istZahl(wert) || (typeof wert === "string" && wert.length < TEXT_ZEICHEN)) k3d[name] = wert;
  }
  return k3d;
}

/** Der Leistungsbericht der 3D-Seite; ihre Uhr beginnt anderswo. */
export function nimmWelt3dLeistung(bericht: { bilder?: unknown; stand?: unknown }): void {
  if (!aufnahme.an || !Array.isArray(bericht.bilder)) return;
  const stand = satzAus(bericht.stand);
  const versatz = istZahl(stand.ursprung) ? stand.ursprung - performance.timeOrigin : 0;
  const verdeckt = typeof document !== "undefined" && document.hidden;
  const { letzterSichtwechselMs: wechsel } = aufnahme;
  for (const roh of bericht.bilder) {
    const bild = satzAus(roh);
    const { dt, js } = bild;
    if (!istZahl(bild.t) || !istZahl(dt) || !istZahl(js)) continue;
    const t = aufZehntel(bild.t + versatz);
    const ab = Object.fromEntries(
      Object.entries(satzAus(bild.ab)).filter((teil): teil is [string, number] => istZahl(teil[1])),
    );
    const probe: Bildprobe = { art: "bild", t, dt, js, ab, k: leseBeigaben(bild) };
    if (bild.weg === true || verdeckt || (dt > 0 && wechsel >= t - dt && wechsel <= t)) probe.weg = true;
    merkeProbe(bildProben, probe, BILDER);
    aufnahme.schreibe?.(probe);
  }
  welt3d = { stand, ms: performance.now() };
}

export function holeWelt3dLeistung(): Welt3dStand | null {
  return welt3d && performance.now() - welt3d.ms < STAND_GILT_MS ? welt3d.stand : null;
}

export interface Bildziel {
  /** Bilder je Sekunde; 0 heißt jedes */
  zielRate: number;
  zielGrund: string;
  /** Abstand zweier Bilder des Schirms */
  schirmMs: number;
  /** Name der Grafikkarte */
  karte: string;
}

export function holeBildziel(stand = holeWelt3dLeistung()): Bildziel {
  const { bildrate, schirmMs, karte } = stand ?? {};
  return {
    zielRate: istZahl(bildrate) ? bildrate : 0,
    zielGrund: stand ? "3D-Optionen" : "",
    schirmMs: istZahl(schirmMs) ? schirmMs : 0,
    karte: typeof karte === "string" ? karte : "",
  };
}

// --- Untersuchung durch die 3D-Seite

type Analyse = () => Promise<Record<string, unknown>>;
let analyse: Analyse | null = null;

/** Die 3D-Brücke bietet an, niedrigere Einstellungen durchzuprobieren; null nimmt es zurück. */
export function setzeWelt3dAnalyse(neue: Analyse | null): void {
  analyse = neue;
}

export const holeWelt3dAnalyse = (): Analyse | null => analyse;

const MB = 1024 * 1024;

export function heapMB(): number | undefined {
  const { memory } = performance as { memory?: { usedJSHeapSize: number } };
  return memory && Math.round((memory.usedJSHeapSize / MB) * 10) / 10;
}
