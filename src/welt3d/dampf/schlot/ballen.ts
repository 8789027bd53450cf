// Ein Rauchballen über dem Schlot, längs des Gleises gesehen.
import { RAUCH_BODEN_AB_S, RAUCH_BODEN_STEIGT_MS, rauchRadius } from "../../../zeichnen/wagen/szene/rauch.ts";

export const neuerBallen = () => ({
  streckeM: 0,
  hoeheM: 0,
  /** Höhe der Mündung */
  bodenM: 0,
  steigMs: 0,
  auftriebMs: 0,
  bremsS: 1,
  driftMs: 0,
  lebenS: 0,
  radiusM: 0,
  wachstum: 0,
  ton: 0,
  deckung: 0,
  /** vom Kaminzug, nicht von einem Schlag */
  zug: false,
  dampfKg: 0,
  russ: 0,
  russTon: 0,
  /** für so viele Sekunden Ausstoß steht er */
  anteilS: 0,
  weg: 0,
  /** Im Wind altert er schneller, als die Zeit vergeht; `seitS` ist die wahre. */
  alter: 0,
  seitS: 0,
});

export type Ballen = ReturnType<typeof neuerBallen>;

export function bewegeBallen(b: Ballen, t: number, windMs: number): void {
  const bleibt = Math.exp(-t / b.bremsS);
  const schwungS = b.bremsS * (1 - bleibt);
  const hub = b.auftriebMs * t + (b.steigMs - b.auftriebMs) * schwungS;
  const drift = b.driftMs * schwungS;
  b.alter += t;
  b.seitS += t;
  b.hoeheM += hub;
  b.streckeM += drift + windMs * t;
  b.weg += Math.hypot(hub, Math.min(Math.abs(drift) * 0.5, Math.abs(hub) * 3));
  b.steigMs = b.auftriebMs + (b.steigMs - b.auftriebMs) * bleibt;
  b.driftMs *= bleibt;
  const tiefstens = b.bodenM + RAUCH_BODEN_STEIGT_MS * (b.alter - RAUCH_BODEN_AB_S) + rauchRadius(b);
  if (b.alter > RAUCH_BODEN_AB_S && b.hoeheM < tiefstens) {
    b.hoeheM = tiefstens;
    b.steigMs = Math.max(0, b.steigMs);
  }
  b.auftriebMs *= 0.85 ** t;
  b.alter += t * Math.max(0, (Math.abs(windMs) - 3) * 0.22);
}
