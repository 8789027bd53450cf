// Der Speisewagen verdient an den Reisenden in seiner Nähe: Mahlzeiten zu ihren Stunden, Getränke am Tag.

import { nichtNegativ } from "../grund/zahlen.ts";
import { sitzDaten } from "../wagen/personenwagen.ts";
import type { JeKlasse, Reisendengruppe } from "./reisendengruppe.ts";

/** Zeche einer Reisendengruppe im Speisewagen. */
export interface Speiseverzehr {
  /** eingenommen, aber noch nicht ausgezahlt */
  euro: number;
  mahl: number;
  trank: number;
  /** Tag und Mahlzeit, in der die Gruppe gerade sitzt */
  fenster?: string;
  /** schon bediente Reisende dieser Mahlzeit */
  satt?: number;
}

interface Mahlzeit {
  name: string;
  titel: string;
  /** Stunden des Tages; `bis` gehört nicht mehr dazu */
  von: number;
  bis: number;
  dauerH: number;
  euro: number;
  /** Anteil der Reisenden, der isst */
  anteil: Readonly<JeKlasse>;
}

const MAHLZEITEN: readonly Mahlzeit[] = [
  {
    name: "fruehstueck",
    titel: "Frühstück",
    von: 7,
    bis: 9.5,
    dauerH: 0.5,
    euro: 10,
    anteil: { 1: 0.5, 2: 0.35, 3: 0.15 },
  },
  {
    name: "mittag",
    titel: "Mittagessen",
    von: 11.5,
    bis: 14,
    dauerH: 1,
    euro: 27.5,
    anteil: { 1: 0.6, 2: 0.35, 3: 0.05 },
  },
  {
    name: "kaffee",
    titel: "Kaffee und Kuchen",
    von: 15.5,
    bis: 17,
    dauerH: 0.5,
    euro: 6,
    anteil: { 1: 0.4, 2: 0.25, 3: 0.1 },
  },
  {
    name: "abend",
    titel: "Abendessen",
    von: 18.5,
    bis: 21,
    dauerH: 1,
    euro: 27.5,
    anteil: { 1: 0.6, 2: 0.35, 3: 0.05 },
  },
];

const GETRAENKE: Readonly<{ von: number; bis: number; euro: number; anteil: Readonly<JeKlasse> }> = {
  von: 6,
  bis: 22,
  euro: 4,
  anteil: { 1: 0.3, 2: 0.2, 3: 0.08 },
};

/** Weiter läuft niemand durch den Zug. */
export const SPEISEWAGEN_REICHWEITE = 3;

const ERSTER_TRANK_S = 1800;
const TRANK_JE_S = 7200;
const MAHL_JE_S = 4 * 3600;
const PLAN_KMH = 50;

/** Je Wagen der Speisewagen, der ihn bedient, oder -1. Durch Wagen ohne Durchgang kommt niemand. */
export function speisewagenZuordnung(wagen: readonly string[]): number[] {
  const offen = wagen.map((id) => !sitzDaten(id).ohneDurchgang);
  const speise = wagen.map((id) => (sitzDaten(id).tische ?? 0) > 0);
  return wagen.map((_, i) => {
    if (speise[i] || !offen[i]) return -1;
    let links = true;
    let rechts = true;
    for (let weite = 1; weite <= SPEISEWAGEN_REICHWEITE; weite++) {
      if (links && speise[i - weite]) return i - weite;
      if (rechts && speise[i + weite]) return i + weite;
      links &&= offen[i - weite] ?? false;
      rechts &&= offen[i + weite] ?? false;
    }
    return -1;
  });
}

function planFahrzeitS(km: number): number {
  return (km / PLAN_KMH) * 3600;
}

// Der Schritt läuft mit jedem Takt des Spiels; die Zuordnung ändert sich nur, wenn der Zug umgestellt wird.
let merkWagen: readonly string[] = [];
let merkZuordnung: readonly number[] = [];
const plaetze: number[] = [];

function zuordnungVon(wagen: readonly string[]): readonly number[] {
  let gleich = wagen.length === merkWagen.length;
  for (let i = 0; gleich && i < wagen.length; i++) gleich = wagen[i] === merkWagen[i];
  if (!gleich) {
    merkWagen = [...wagen];
    merkZuordnung = speisewagenZuordnung(wagen);
  }
  return merkZuordnung;
}

let merkFenster = "";
let merkMinute = Number.NaN;
let merkMahl: Mahlzeit | undefined;

function fensterVon(jetzt: Date, mahl: Mahlzeit): string {
  const minute = Math.floor(jetzt.getTime() / 60000);
  if (minute !== merkMinute || mahl !== merkMahl) {
    merkMinute = minute;
    merkMahl = mahl;
    merkFenster = jetzt.toDateString() + "|" + mahl.name;
  }
  return merkFenster;
}

function zecheVon(gruppe: Reisendengruppe): Speiseverzehr {
  return (gruppe.speise ??= { euro: 0, mahl: 0, trank: 0 });
}

/** Die Mahlzeit dieser Stunde; zwischen zweien deckt niemand. */
function mahlzeitUm(stunde: number): Mahlzeit | undefined {
  for (const mahl of MAHLZEITEN) if (mahl.von <= stunde && stunde < mahl.bis) return mahl;
  return undefined;
}

/** Wer noch lange genug fährt, setzt sich einmal je Mahlzeit zu Tisch. */
function setzeZuTisch(gruppe: Reisendengruppe, mahl: Mahlzeit, fenster: string, fahrzeitS: number): void {
  if (gruppe.speise?.fenster === fenster || fahrzeitS - gruppe.anBordS < mahl.dauerH * 3600) return;
  if ((gruppe.speise?.mahl ?? 0) >= Math.ceil(fahrzeitS / MAHL_JE_S - 1e-9)) return;
  const zeche = zecheVon(gruppe);
  zeche.fenster = fenster;
  zeche.satt = 0;
  zeche.mahl += 1;
}

/** Bedient die Gruppe, soweit an den Tischen ihres Speisewagens noch Platz ist. */
function serviere(gruppe: Reisendengruppe, mahl: Mahlzeit, fenster: string, speisewagen: number): number {
  const { speise } = gruppe;
  if (speise?.fenster !== fenster) return 0;
  const satt = speise.satt ?? 0;
  const bedient = Math.min(gruppe.anzahl * mahl.anteil[gruppe.klasse ?? 3] - satt, plaetze[speisewagen]);
  if (!(bedient > 0)) return 0;
  plaetze[speisewagen] -= bedient;
  speise.satt = satt + bedient;
  speise.euro += bedient * mahl.euro;
  return bedient * mahl.euro;
}

function schenkeAus(gruppe: Reisendengruppe, fahrzeitS: number): number {
  const trank = gruppe.speise?.trank ?? 0;
  if (trank >= Math.ceil(fahrzeitS / TRANK_JE_S - 1e-9)) return 0;
  if (gruppe.anBordS < ERSTER_TRANK_S + trank * TRANK_JE_S) return 0;
  const zeche = zecheVon(gruppe);
  const euro = gruppe.anzahl * GETRAENKE.anteil[gruppe.klasse ?? 3] * GETRAENKE.euro;
  zeche.trank = trank + 1;
  zeche.euro += euro;
  return euro;
}

/** Bedient die Reisenden für so viele Sekunden; der Erlös bleibt auf ihrer Zeche, bis sie aussteigen. */
export function speisewagenSchritt(
  gruppen: readonly Reisendengruppe[],
  wagen: readonly string[],
  zeitpunkt: Date | number,
  sekunden: number,
): number {
  if (!(sekunden > 0) || gruppen.length === 0) return 0;
  let tische = 0;
  for (let i = 0; i < wagen.length; i++) tische += plaetze[i] = sitzDaten(wagen[i]).tische ?? 0;
  if (tische === 0) return 0;

  const jetzt = typeof zeitpunkt === "number" ? new Date(zeitpunkt) : zeitpunkt;
  const stunde = jetzt.getHours() + jetzt.getMinutes() / 60 + jetzt.getSeconds() / 3600;
  const mahl = mahlzeitUm(stunde);
  const schenktAus = GETRAENKE.von <= stunde && stunde < GETRAENKE.bis;
  if (!mahl && !schenktAus) return 0;
  const fenster = mahl ? fensterVon(jetzt, mahl) : "";
  // Aus Tischen werden die Gäste, die in diesem Schritt fertig bedient sind.
  if (mahl) for (let i = 0; i < wagen.length; i++) plaetze[i] *= sekunden / (mahl.dauerH * 3600);

  const zuordnung = zuordnungVon(wagen);
  let erloes = 0;
  for (const gruppe of gruppen) {
    const speisewagen = zuordnung[gruppe.wagen ?? -1] ?? -1;
    if (speisewagen < 0 || !(gruppe.anzahl > 0)) continue;
    const fahrzeitS = planFahrzeitS(gruppe.km);
    if (mahl) {
      setzeZuTisch(gruppe, mahl, fenster, fahrzeitS);
      erloes += serviere(gruppe, mahl, fenster, speisewagen);
    }
    if (schenktAus) erloes += schenkeAus(gruppe, fahrzeitS);
  }
  return erloes;
}

/** Der Anteil der Aussteigenden an der Zeche ihrer Gruppe; er wird ihr abgezogen. */
export function speiseErloesAbgeben(gruppe: Reisendengruppe, aussteigende: number): number {
  const { speise, anzahl } = gruppe;
  if (!speise || !(speise.euro > 0) || !(anzahl > 0)) return 0;
  const teil = Math.min(1, aussteigende / anzahl);
  const euro = speise.euro * teil;
  speise.euro -= euro;
  if (speise.satt !== undefined) speise.satt *= 1 - teil;
  return euro;
}

export function leseSpeise(roh: unknown): Speiseverzehr | undefined {
  if (typeof roh !== "object" || roh === null) return undefined;
  const { euro, mahl, trank, fenster, satt } = roh as Record<string, unknown>;
  const speise: Speiseverzehr = {
    euro: nichtNegativ(euro),
    mahl: Math.floor(nichtNegativ(mahl)),
    trank: Math.floor(nichtNegativ(trank)),
  };
  if (typeof fenster === "string") {
    speise.fenster = fenster;
    speise.satt = nichtNegativ(satt);
  }
  return speise;
}
