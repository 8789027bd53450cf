// Kohle, Wasser, Sand und Werkstatt am Bahnhof.

import {
  type Ausbesserungsangebot,
  brecheAusbesserungAb,
  holeWerkstattArt,
  rechneAusbesserungAngebot,
  starteAusbesserung,
} from "../../lauf/schaden/ausbesserung.ts";
import { kaufeSand, sandAngebot } from "../../lauf/vorrat/sandkauf.ts";
import {
  kaufeKohle,
  kaufeWasser,
  type Versorgungsangebot,
  versorgungsAngebot,
} from "../../stand/buchung/versorgung.ts";
import { DEPOT_RABATT, hatDepot, stehtDaheim } from "../../zug/bau/depotorte.ts";
import { holeUnixzeit } from "../../zug/grund/kalender.ts";
import type { Versorgungsart } from "../../zug/netz/versorgungsorte.ts";
import type { Spiel } from "../spiel.ts";

interface Sandbedarf {
  /** 0 ohne Sandkasten */
  kastenKg: number;
  kg: number;
  euro: number;
}

export interface Werkstattangebot extends Ausbesserungsangebot {
  /** Nachlass im Depot */
  rabatt: number;
}

/**
 * Saves only when something really changed and hands the result on, so a refused purchase returns
 * false without a save.
 */
function speichereWenn(spiel: Spiel, geschehen: boolean): boolean {
  if (geschehen) spiel.speichern();
  return geschehen;
}

function versorgung(spiel: Spiel, art: Versorgungsart): Versorgungsangebot | null {
  return versorgungsAngebot(spiel.zustand, art);
}

function kohleAuffuellen(spiel: Spiel): boolean {
  // The station check comes first: away from a station kaufeKohle() is not called at all, so
  // nothing can be booked.
  return speichereWenn(spiel, spiel.imBahnhof() && kaufeKohle(spiel.zustand));
}

function wasserAuffuellen(spiel: Spiel): boolean {
  return speichereWenn(spiel, spiel.imBahnhof() && kaufeWasser(spiel.zustand));
}

/**
 * An engine without the entry counts as 0 kg. Offer and purchase both read the size here, so they
 * reckon with the same box.
 */
const sandkastenKg = (spiel: Spiel): number => spiel.eigenschaften.sandkasten_kg ?? 0;

function sandBedarf(spiel: Spiel): Sandbedarf {
  const kastenKg = sandkastenKg(spiel);
  return { kastenKg, ...sandAngebot(spiel.zustand, kastenKg) };
}

function sandKaufen(spiel: Spiel): boolean {
  return speichereWenn(spiel, spiel.imBahnhof() && kaufeSand(spiel.zustand, sandkastenKg(spiel)));
}

/** Daheim trägt die Bahn, was das Geld nicht deckt: niemand bleibt mit einer kaputten Lok sitzen. */
function ausbesserungsAngebot(spiel: Spiel): Werkstattangebot | null {
  // A moving train gets null even while it passes through a station, and ausbessern() then does
  // nothing.
  const bahnhof = spiel.steht ? spiel.bahnhofHier() : null;
  if (!bahnhof) return null;
  const { zustand } = spiel;
  const rabatt = hatDepot(zustand, bahnhof) ? DEPOT_RABATT : 0;
  const werkstatt = holeWerkstattArt(bahnhof);
  const daheim = stehtDaheim(zustand);
  const angebot = rechneAusbesserungAngebot(zustand, spiel.eigenschaften, werkstatt, holeUnixzeit(), rabatt, daheim);
  const { moeglich, von, bis, hoechstens } = angebot;
  // Das letzte Geld für weniger als ein Prozent: Niemand sähe, wofür er zahlt.
  if (moeglich && bis < hoechstens && Math.round(bis * 100) <= Math.round(von * 100)) {
    // With von 0.11, a bis of 0.114 rounds to 11 percent on both sides and is refused, while 0.116
    // rounds to 12 and stays possible. A repair that reaches hoechstens is exempt, however small
    // the gain.
    return { ...angebot, rabatt, moeglich: false, grund: "Das Geld reicht nicht" };
  }
  return { ...angebot, rabatt };
}

function ausbessern(spiel: Spiel): void {
  // The offer is worked out afresh, so money, place and time are those of this moment. One with
  // moeglich false is passed on as well; starteAusbesserung() must then start nothing.
  const angebot = ausbesserungsAngebot(spiel);
  speichereWenn(spiel, angebot !== null && starteAusbesserung(spiel.zustand, angebot));
}

function ausbesserungAbbrechen(spiel: Spiel): void {
  speichereWenn(spiel, brecheAusbesserungAb(spiel.zustand) !== null);
}

/**
 * Each function takes the game as its first argument, while callers use them as methods of the
 * game, as in spiel.ausbessern().
 */
export const versorgungMethoden = {
  versorgung,
  kohleAuffuellen,
  wasserAuffuellen,
  sandBedarf,
  sandKaufen,
  ausbesserungsAngebot,
  ausbessern,
  ausbesserungAbbrechen,
};
