// Der Kran: wo Spitze und Haken stehen, und wie er Gelenk für Gelenk von einer Stellung in die nächste fährt.

import { Vector3 } from "three";
import { GRAD } from "../../zug/grund/kreis.ts";
import { nachschwingen, rampe, winkelVon, winkelweg } from "./bewegung.ts";

export interface Kranmass {
  /** Höhe des Drehkranzes; der Fuß des Auslegers zählt ab ihm */
  drehY: number;
  fussX: number;
  fussY: number;
  laenge: number;
  spitzeUnter: number;
  /** Spitze des Bocks, der das Wippseil hält, ab dem Drehkranz */
  bock: Vector3;
  /** Höhe der Hakenflasche */
  haken: number;
  deckY: number;
}

export interface Kranstellung {
  dreh: number;
  /** Winkel des Auslegers über der Waagerechten */
  aus: number;
  seil: number;
}

/**
 * The third joint is the height of the hook, not the length of the rope.
 */
type Krangelenk = "dreh" | "aus" | "hub";

export const AUSLEGER_FLACH = 6 * GRAD;
const AUSLEGER_STEIL = 85 * GRAD;
export const SEIL_KURZ_M = 0.15;
export const SEIL_ZIELT_M = 0.6;

/**
 * This is also the running order: slew, luff, then hoist, one after the other.
 */
const ALLE: readonly Krangelenk[] = ["dreh", "aus", "hub"];
const LEICHT = { dreh: 45 * GRAD, aus: 20 * GRAD, hub: 4, pause: 0.3 };
const SCHWER = { dreh: 28 * GRAD, aus: 15 * GRAD, hub: 4, pause: 1.2 };
const UEBERSCHWINGEN = { dreh: 1.2 * GRAD, aus: 0.6 * GRAD, hub: 0.04 };

/**
 * Sine of the boom angle times its length, counted from the boom foot; the tip lies spitzeUnter
 * below that line.
 */
export const spitzenhoehe = (m: Kranmass, aus: number): number =>
  m.drehY + m.fussY + m.laenge * Math.sin(aus) - m.spitzeUnter;

export function kranspitze(m: Kranmass, { dreh, aus }: Kranstellung): Vector3 {
  const weit = m.fussX + m.laenge * Math.cos(aus);
  return new Vector3(weit * Math.cos(dreh), spitzenhoehe(m, aus), -weit * Math.sin(dreh));
}

export const hakenhoehe = (m: Kranmass, { aus, seil }: Kranstellung): number => spitzenhoehe(m, aus) - seil;

/** Die Stellung, in der der Haken an einem Punkt hängt, so weit der Ausleger reicht. */
export function kranZiel(m: Kranmass, { x, y, z }: Vector3): Kranstellung {
  // The distance from the slewing axis gives the boom angle. A point too far out ends at the
  // flattest boom, one too close at the steepest, and the hook then hangs beside it. With at least
  // SEIL_ZIELT_M of rope, it may also hang lower than asked.
  const cos = (Math.hypot(x, z) - m.fussX) / m.laenge;
  const aus = Math.acos(Math.min(Math.cos(AUSLEGER_FLACH), Math.max(Math.cos(AUSLEGER_STEIL), cos)));
  return { dreh: winkelVon(x, z), aus, seil: Math.max(SEIL_ZIELT_M, spitzenhoehe(m, aus) - y) };
}

export const zwischenStellungen = (von: Kranstellung, nach: Kranstellung, u: number): Kranstellung => ({
  dreh: von.dreh + winkelweg(von.dreh, nach.dreh) * u,
  aus: von.aus + (nach.aus - von.aus) * u,
  seil: von.seil + (nach.seil - von.seil) * u,
});

/**
 * Lists the joints that have to move, each with its signed way and its time. One that stays within
 * 0.0001 drops out and costs no pause. Slewing 20 degrees takes 20 / 45 + 0.3 s light, but 20 / 28
 * + 1.2 s with a load.
 */
function fahrten(m: Kranmass, von: Kranstellung, nach: Kranstellung, gelenke: readonly Krangelenk[], schwer: boolean) {
  const antrieb = schwer ? SCHWER : LEICHT;
  const wege = {
    dreh: winkelweg(von.dreh, nach.dreh),
    aus: nach.aus - von.aus,
    hub: hakenhoehe(m, nach) - hakenhoehe(m, von),
  };
  return gelenke
    .filter((gelenk) => Math.abs(wege[gelenk]) > 0.0001)
    .map((gelenk) => ({ gelenk, weg: wege[gelenk], dauer: Math.abs(wege[gelenk]) / antrieb[gelenk] + antrieb.pause }));
}

/**
 * The joints run one after another, so their times add up.
 */
export const kranDauer = (m: Kranmass, von: Kranstellung, nach: Kranstellung, gelenke = ALLE, schwer = false): number =>
  fahrten(m, von, nach, gelenke, schwer).reduce((summe, { dauer }) => summe + dauer, 0);

export function bewegeKran(
  m: Kranmass,
  von: Kranstellung,
  nach: Kranstellung,
  t: number,
  gelenke = ALLE,
  schwer = false,
): Kranstellung {
  // Because the hook height is carried along, luffing leaves the hook level, and the rope makes up
  // the difference at the end.
  const jetzt = { dreh: von.dreh, aus: von.aus, hub: hakenhoehe(m, von) };
  let rest = t;
  for (const { gelenk, weg, dauer } of fahrten(m, von, nach, gelenke, schwer)) {
    // The pause doubles as the run-up of the ramp, so a long enough way reaches exactly the speed
    // of the drive.
    jetzt[gelenk] += weg * rampe(rest, dauer, (schwer ? SCHWER : LEICHT).pause);
    // Joints still to come get a negative rest and stay where they are.
    rest -= dauer;
    if (schwer) continue;
    // The overshoot is at most 5 % of the way: 20 degrees give 1 degree, and from 24 degrees on it
    // stays at 1.2. It fades while the next joint already moves.
    jetzt[gelenk] += Math.sign(weg) * nachschwingen(rest, Math.min(UEBERSCHWINGEN[gelenk], 0.05 * Math.abs(weg)));
  }
  // If the wanted height would need less than the shortest rope, the hook hangs lower.
  return { dreh: jetzt.dreh, aus: jetzt.aus, seil: Math.max(SEIL_KURZ_M, spitzenhoehe(m, jetzt.aus) - jetzt.hub) };
}

/** Was in der Zeit nicht fertig würde, läuft schneller. */
export function bewegeKranIn(
  m: Kranmass,
  von: Kranstellung,
  nach: Kranstellung,
  t: number,
  zeit: number,
  gelenke = ALLE,
  schwer = false,
): Kranstellung {
  // The factor is at least 1, so a short way finishes early and then waits.
  const eile = Math.max(1, kranDauer(m, von, nach, gelenke, schwer) / zeit);
  return bewegeKran(m, von, nach, t * eile, gelenke, schwer);
}
