// Reichen Kohle und Wasser bis zum Halt? Wenn nicht, hält der Lokführer vorher zum Nachfüllen.

import { rechneAnhaengelastKg } from "../../lauf/kontext";
import { REISETEMPO_ANTEIL } from "../../lauf/lokfuehrer/handradfuehrung";
import { rechneZugHoechstKmh } from "../../lauf/schaden/lokschaden";
import {
  erstelleVerbrauchsModell,
  frageVorratsplaner,
  type Tankhalt,
  type Vorratsfrage,
} from "../../lauf/vorrat/vorratsplaner";
import { bietetVersorgung, findeVersorgungsorte } from "../../zug/netz/versorgungsorte";
import type { Fahrtstation } from "../reisende/reisende";
import { SCHRITT_S } from "../schrittweite";
import type { Spiel } from "../spiel";

const TANKFRAGE_S = 60;
const TANKBLICK_S = 1;
const ORT_RASTER_M = 50;
const MASSE_RASTER_KG = 100;

interface Tankfrage {
  stationen: readonly Fahrtstation[];
  frage: Vorratsfrage;
}

/** Antwort für den Knopf; sie gilt, solange der Zug so steht, wie der Schlüssel sagt. */
export interface Tankauskunft {
  schluessel: string;
  tank: Tankhalt | null;
  /** der Satz dazu, sobald ihn jemand wissen wollte */
  satz?: string;
}

const TEXT = {
  kohle: { satzanfang: "Die Kohle", mitten: "die Kohle", naechste: "die nächste Kohle" },
  wasser: { satzanfang: "Das Wasser", mitten: "das Wasser", naechste: "das nächste Wasser" },
} as const;

export const vorratText = (art: Tankhalt["knapp"]): (typeof TEXT)[Tankhalt["knapp"]] => TEXT[art];

/** Die Frage an den Vorratsplaner; null, wenn es nichts zu fragen gibt. */
function tankFrage(spiel: Spiel): Tankfrage | null {
  const { zustand, lauf, strecke, eigenschaften } = spiel;
  // Eine elektrische Lok hat keinen Vorrat, der ausgehen könnte.
  if (eigenschaften.elektro) return null;
  const halt = spiel.bisHaltZiel ?? spiel.haltDerFahrt().halt;
  if (!halt) return null;
  const stationen = spiel.haltbareStationen(halt.startM);
  if (!stationen.length) return null;
  const reiseMs = (REISETEMPO_ANTEIL * rechneZugHoechstKmh(zustand, eigenschaften, 1)) / 3.6;
  const zug = {
    masseKg: lauf.gesamtmasseKg,
    wagenMasseKg: rechneAnhaengelastKg(zustand),
    lokFaktor: lauf.lokFaktor,
  };
  return {
    stationen,
    frage: {
      stationen: stationen.map((station) => ({
        key: station.key,
        haltM: spiel.haltPunktM(station),
        wasser: bietetVersorgung(zustand, station.key, "wasser"),
        kohle: bietetVersorgung(zustand, station.key, "kohle"),
      })),
      vonM: spiel.lokSpitzeM(),
      vorrat: { kohleKg: zustand.zugKohleKg, wasserKg: zustand.zugWasserKg },
      voll: { kohleKg: eigenschaften.kohle_max_kg, wasserKg: eigenschaften.wasser_max_kg },
      lok: erstelleVerbrauchsModell(eigenschaften, zug, reiseMs, lauf.gegenwindMs),
      reiseMs,
      anfahren: Math.max(0, zustand.zugGeschwindigkeitMs) < reiseMs / 2,
      vorwaerts: strecke.richtungVorwaerts,
    },
  };
}

function auskunftSchluessel(spiel: Spiel, bahnhof: string): string {
  const { zustand, lauf } = spiel;
  const zahlen = [
    spiel.lokSpitzeM() / ORT_RASTER_M,
    zustand.zugGeschwindigkeitMs,
    zustand.zugKohleKg,
    zustand.zugWasserKg,
    lauf.gesamtmasseKg / MASSE_RASTER_KG,
  ].map(Math.round);
  return [zustand.streckeName, bahnhof, ...zahlen, zustand.halteart, zustand.personenwagen.length].join("|");
}

function knappText(spiel: Spiel, { knapp, bisKey }: Tankhalt): string {
  const { zustand } = spiel;
  const { satzanfang, naechste } = TEXT[knapp];
  const reichtNicht = `${satzanfang} reicht nicht sicher bis ${spiel.bahnhofFuerSpieler(bisKey)}`;
  const hier = spiel.bahnhofHier();
  if (!hier || bietetVersorgung(zustand, hier, knapp)) return `${reichtNicht} – erst auffüllen`;
  const [ort] = findeVersorgungsorte(zustand, hier, knapp, 1);
  if (!ort) return reichtNicht;
  const km = Math.max(1, Math.round(ort.km));
  return `${reichtNicht} – ${naechste} gibt es in ${spiel.bahnhofFuerSpieler(ort.key)}, ${km} km`;
}

/** Warum der Vorrat nicht bis zum Halt reicht, oder leer. Bis die neue Antwort da ist, gilt die alte. */
export function vorratHindernis(spiel: Spiel, halt: Fahrtstation): string {
  const schluessel = auskunftSchluessel(spiel, halt.key);
  if (spiel.tankImBahnhof?.schluessel !== schluessel) {
    const auskunft: Tankauskunft = { schluessel, tank: spiel.tankImBahnhof?.tank ?? null };
    spiel.tankImBahnhof = auskunft;
    const frage = spiel.tankFrage();
    if (!frage) auskunft.tank = null;
    else {
      frageVorratsplaner(spiel.strecke, frage.frage, (tank) => {
        auskunft.tank = tank;
        auskunft.satz = undefined;
      });
    }
  }
  const { tankImBahnhof: auskunft } = spiel;
  if (!auskunft?.tank || auskunft.tank.erreichbar) return "";
  return (auskunft.satz ??= knappText(spiel, auskunft.tank));
}

function frageUnterwegs(spiel: Spiel): void {
  const nr = ++spiel.tankFrageNr;
  const frage = spiel.tankFrage();
  if (!frage) return;
  frageVorratsplaner(spiel.strecke, frage.frage, (tank) => {
    if (nr !== spiel.tankFrageNr) return;
    const station = tank ? frage.stationen[tank.index] : undefined;
    spiel.tankPlan = tank && station ? { ...tank, station } : null;
    spiel.tankBlickS = 0;
  });
}

/** Läuft in jedem Schritt der Fahrt: fragt jede Minute und entscheidet sich, wenn der Bahnhof zum Nachfüllen kommt. */
export function schaueNachVorrat(spiel: Spiel): void {
  if (spiel.tankHaltStation) return;
  spiel.tankUhrS -= SCHRITT_S;
  if (spiel.tankUhrS <= 0) {
    spiel.tankUhrS = TANKFRAGE_S;
    frageUnterwegs(spiel);
    return;
  }
  const { tankPlan } = spiel;
  if (!tankPlan) return;
  spiel.tankBlickS -= SCHRITT_S;
  if (spiel.tankBlickS > 0) return;
  spiel.tankBlickS = TANKBLICK_S;

  const { station, knapp, bisKey } = tankPlan;
  const ziel = spiel.bisHaltZiel ?? spiel.haltDerFahrt().halt;
  if (!ziel || station.startM >= ziel.startM) {
    spiel.tankPlan = null;
    return;
  }
  const [erste] = spiel.haltbareStationen(ziel.startM);
  if (!erste || erste.startM > station.startM) {
    spiel.tankPlan = null;
    spiel.tankUhrS = 0;
    return;
  }
  if (erste.startM < station.startM) return;
  spiel.tankHaltStation = station;
  spiel.bisHaltPlan = null;
  const { satzanfang, mitten } = TEXT[knapp];
  const bis = spiel.bahnhofFuerSpieler(bisKey);
  spiel.zeigeHinweis(
    `${satzanfang} wird knapp`,
    `Der Lokführer hält zum Nachfüllen in ${spiel.bahnhofFuerSpieler(station.key)} – bis ${bis} reicht ${mitten} nicht sicher.`,
    undefined,
    true,
  );
}

export const vorratshaltMethoden = { tankFrage };
