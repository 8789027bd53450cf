// Die Mitte des Bahnsteigs auf einem Netzstück, das in einem Bahnhof endet. Sonst ist sie der Ort selbst; am Gleisende
// liegt der ganze Bahnsteig davor, und was zum Bahnhof gehört, steht neben dem Zug und nicht hinter dem Prellbock.
import { endetGleisIn, steigAmGleisende } from "../../zug/strecke/gleisende.ts";
import type { Netzgleisform } from "../welttypen.ts";

export interface Steigmitte {
  /** Probe des Netzstücks */
  k: number;
  /** Richtung des Gleises, wie das Stück zählt */
  tx: number;
  tz: number;
}

export function steigmitteAm(g: Netzgleisform, ort: string): Steigmitte {
  const amAnfang = g.a === ort;
  if (!endetGleisIn(ort)) {
    const [tx, tz] = amAnfang ? g.ta : g.tb;
    return { k: amAnfang ? 0 : g.n, tx, tz };
  }
  const { abM, bisM } = steigAmGleisende(ort, g.spielLaenge);
  const weg = Math.round(((abM + bisM) / 2 / g.spielLaenge) * g.n);
  const k = amAnfang ? weg : g.n - weg;
  const [davor, danach] = [Math.max(0, k - 1), Math.min(g.n, k + 1)];
  const [dx, dz] = [g.x[danach] - g.x[davor], g.z[danach] - g.z[davor]];
  const l = Math.hypot(dx, dz) || 1;
  return { k, tx: dx / l, tz: dz / l };
}
