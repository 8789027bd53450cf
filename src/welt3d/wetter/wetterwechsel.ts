// Welche Wetterart als nächste kommt: im Spiel die, die zu seinem Wetter passt, sonst die nächste einer Kette.
import type { Wetter3d } from "../../zug/welt3dNachrichten.ts";
import { JAHRESZEIT, type Jahreszeit } from "../jahreszeit/jahresstand.ts";
import { WETTER } from "./wetterarten.ts";

/** Das trockene Wetter, vom klaren zum trüben. */
const WETTERKETTE: readonly number[] = [
  WETTER.wolkenlos,
  WETTER.federwolken,
  WETTER.leichtBewoelkt,
  WETTER.heiter,
  WETTER.schaefchenwolken,
  WETTER.wolkig,
  WETTER.quellwolken,
  WETTER.bewoelkt,
  WETTER.bedeckt,
];
const BEWOELKUNG_STUFEN = [0.1, 0.25, 0.45, 0.7, 0.88] as const;
/** So nah an einer Stufe bleibt es bei der bisherigen. */
const BEHARRT = 0.03;
const LAUNE_HAELT_MS = 4 * 3_600_000;

interface Wetterzeit {
  stunde: number;
  jahreszeit: Jahreszeit;
}

export function naechstesWetter(jetzt: number, { stunde, jahreszeit }: Wetterzeit, zufall = Math.random): number {
  const los = zufall();
  const winter = jahreszeit === JAHRESZEIT.winter;
  const platz = WETTERKETTE.indexOf(jetzt);
  if (jetzt === WETTER.gewitter) return WETTER.regen;
  if (jetzt === WETTER.nebel) return WETTER.leichtBewoelkt;
  if (platz < 0) return los < 0.5 ? WETTER.bewoelkt : WETTER.bedeckt;
  if (platz <= 3 && stunde < 9 && los < 0.2) return WETTER.nebel;
  if (platz >= 6 && los < 0.4) {
    if (winter) return WETTER.schnee;
    return jetzt === WETTER.quellwolken && jahreszeit === JAHRESZEIT.sommer ? WETTER.gewitter : WETTER.regen;
  }
  const einsOderZwei = () => 1 + Math.floor(2 * zufall());
  let neu = platz + (zufall() < 0.5 ? -1 : 1) * einsOderZwei();
  if (neu < 0) neu = einsOderZwei();
  if (neu >= WETTERKETTE.length) neu = WETTERKETTE.length - 1 - einsOderZwei();
  // Quellwolken brauchen die Wärme des Tages.
  if (WETTERKETTE[neu] === WETTER.quellwolken && (winter || stunde < 10 || stunde > 19)) neu += neu > platz ? 1 : -1;
  return WETTERKETTE[neu];
}

/** 0 bis 5; `bisher` ist −1 beim ersten Mal. */
export function bewoelkungsklasse(bewoelkung: number, bisher: number): number {
  const klasse = BEWOELKUNG_STUFEN.filter((stufe) => stufe <= bewoelkung).length;
  if (bisher < 0 || Math.abs(klasse - bisher) !== 1) return klasse;
  return Math.abs(bewoelkung - BEWOELKUNG_STUFEN[Math.min(klasse, bisher)]) < BEHARRT ? bisher : klasse;
}

/** Ein Los, das vier Stunden gilt und auf jedem Gerät dasselbe ist. */
export function wetterlaune(zeitMs: number): number {
  const wert = Math.sin(Math.floor(zeitMs / LAUNE_HAELT_MS) * 127.1) * 43758.5453;
  return wert - Math.floor(wert);
}

export function wetterNachBewoelkung(klasse: number, zeit: Wetterzeit, sonnenhoehe: number, laune: number): number {
  const sonnig = sonnenhoehe > 0.25 && zeit.jahreszeit !== JAHRESZEIT.winter;
  const schwuel = laune > 0.7 && zeit.jahreszeit === JAHRESZEIT.sommer && zeit.stunde > 12;
  switch (klasse) {
    case 0:
      return WETTER.wolkenlos;
    case 1:
      return sonnig && laune < 0.6 ? WETTER.leichtBewoelkt : WETTER.federwolken;
    case 2:
      if (sonnig) return WETTER.heiter;
      return laune < 0.5 ? WETTER.schaefchenwolken : WETTER.federwolken;
    case 3:
      if (sonnig) return schwuel ? WETTER.quellwolken : WETTER.wolkig;
      return laune < 0.6 ? WETTER.schaefchenwolken : WETTER.wolkig;
    default:
      return klasse === 4 ? WETTER.bewoelkt : WETTER.bedeckt;
  }
}

interface Schlechtwetter {
  art: number;
  /** 0 bis 1: So weit ist es von trockenem Wetter entfernt. */
  staerke: number;
}

/** Von der schwächsten, die schon zu sehen ist, bis zur vollen. */
const staerkeZwischen = (wert: number, voll: number, schwaechste: number): number =>
  Math.min(1, schwaechste + (1 - schwaechste) * (wert / voll));

/** Gewitter geht vor Niederschlag, der vor Nebel; ohne sie alle entscheidet die Bewölkung. */
export function schlechtwetter({
  gewitter = 0,
  niederschlagMmH = 0,
  art,
  nebel = 0,
}: Partial<Wetter3d>): Schlechtwetter | undefined {
  if (gewitter > 0) return { art: WETTER.gewitter, staerke: staerkeZwischen(gewitter, 0.5, 0.65) };
  if (niederschlagMmH > 0) {
    const schneit = art === "schnee" || art === "schneeregen" || art === "graupel";
    return { art: schneit ? WETTER.schnee : WETTER.regen, staerke: staerkeZwischen(niederschlagMmH, 1, 0.3) };
  }
  return nebel > 0 ? { art: WETTER.nebel, staerke: staerkeZwischen(nebel, 0.55, 0.55) } : undefined;
}
