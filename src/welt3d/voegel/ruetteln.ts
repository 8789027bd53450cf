// Der Turmfalke fliegt ein Stück, steht rüttelnd in der Luft, lässt sich manchmal fallen und fliegt weiter.
import { begrenze } from "../../zug/grund/zahlen.ts";
import type { Zufall } from "../../zug/grund/zufall.ts";
import { zwischen } from "./schwarm.ts";
import type { Spanne } from "./vogelarten.ts";

/** So lange braucht er, um anzufliegen oder anzuhalten. */
export const RAMPE_S = 0.8;
/**
 * planeRuetteln fills each list to exactly this length, and ruettelstand relies on it when it
 * looks for the current leg.
 */
const STRECKEN = 12;

export interface Ruettelprogramm {
  /** je Strecke: Flugzeit, das Rütteln danach, das Fallen an dessen Ende und wann er gleitet */
  flug: number[];
  halt: number[];
  sinken: number[];
  gleit: Spanne[][];
  dauer: number;
  /** Weg eines Durchlaufs bei Tempo 1 */
  weg: number;
}

function planeGleiten(flugS: number, zufall: Zufall): Spanne[] {
  const fenster: Spanne[] = [];
  for (let ende = RAMPE_S; ; ) {
    const anfang = ende + zwischen([1.2, 2.8], zufall);
    ende = anfang + zwischen([0.5, 1.2], zufall);
    // A glide must end before the braking ramp. The earliest one ends at 2.5 s, so flights shorter
    // than 3.3 s get none, which covers all the short hops between two halts.
    if (ende > flugS - RAMPE_S) return fenster;
    fenster.push([anfang, ende]);
  }
}

export function planeRuetteln(zufall: Zufall): Ruettelprogramm {
  const plan: Ruettelprogramm = { flug: [], halt: [], sinken: [], gleit: [], dauer: 0, weg: 0 };
  while (plan.flug.length < STRECKEN) {
    let anflug = zwischen([4, 9], zufall);
    while (zufall() < 0.3) anflug += zwischen([4, 9], zufall);
    const halte = 1 + Math.floor(3 * zufall());
    for (let k = 0; k < halte && plan.flug.length < STRECKEN; k++) {
      const flug = k === 0 ? anflug : zwischen([1.8, 3], zufall);
      const halt = zwischen([3, 12], zufall);
      plan.flug.push(flug);
      plan.halt.push(halt);
      plan.sinken.push(zufall() < 0.4 ? zwischen([1.5, 4], zufall) : 0);
      plan.gleit.push(planeGleiten(flug, zufall));
      plan.dauer += flug + halt;
      // Each ramp covers half of what full speed would, so both together cost one RAMPE_S: a
      // flight of 5 s counts 4.2.
      plan.weg += flug - RAMPE_S;
    }
  }
  return plan;
}

/**
 * Distance covered while speed rises from 0 to 1 along a cosine; at the end of the ramp it is 0.4.
 * Read backwards, it also serves for braking.
 */
const rampenweg = (s: number) => (s - (RAMPE_S / Math.PI) * Math.sin((Math.PI * s) / RAMPE_S)) / 2;
const weich = (anteil: number) => (1 - Math.cos(Math.PI * begrenze(anteil))) / 2;

const stand = { weg: 0, tiefe: 0, gleitet: false };

/** Das Ergebnis gilt bis zum nächsten Aufruf. */
export function ruettelstand(plan: Ruettelprogramm, t: number): Readonly<typeof stand> {
  const runden = Math.floor(t / plan.dauer);
  let rest = t - runden * plan.dauer;
  let k = 0;
  stand.weg = runden * plan.weg;
  // Stops at the last leg at the latest, so a rounding remainder cannot lead past the lists.
  for (; k < STRECKEN - 1 && rest >= plan.flug[k] + plan.halt[k]; k++) {
    rest -= plan.flug[k] + plan.halt[k];
    stand.weg += plan.flug[k] - RAMPE_S;
  }
  const flug = plan.flug[k];
  stand.gleitet = false;
  if (rest >= flug) {
    stand.weg += flug - RAMPE_S;
    // The drop fills the last 60 % of the halt. In a halt of 10 s it begins after 4 s and is half
    // done after 7 s.
    stand.tiefe = plan.sinken[k] * weich((rest - flug - 0.4 * plan.halt[k]) / (0.6 * plan.halt[k]));
    return stand;
  }
  if (rest < RAMPE_S) stand.weg += rampenweg(rest);
  else stand.weg += rest < flug - RAMPE_S ? rest - RAMPE_S / 2 : flug - RAMPE_S - rampenweg(flug - rest);
  // The depth reached in the preceding halt is climbed back within 3 s or the flight, whichever is
  // shorter; leg 0 takes over from the last leg.
  stand.tiefe = plan.sinken[(k + STRECKEN - 1) % STRECKEN] * (1 - weich(rest / Math.min(flug, 3)));
  for (const fenster of plan.gleit[k]) stand.gleitet ||= rest >= fenster[0] && rest <= fenster[1];
  return stand;
}
