// Was einen Abschnitt begleitet: seine Leitung und, auf einer Strecke ohne Netz, die Schiffe neben ihm.
import { sucheStreckenschiffe } from "../../welt/land/schiffe.ts";
import { STUECK_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import type { Bauplatz } from "../gleis/bauplatz.ts";
import { holeGleisPunkt, SCHRITT } from "../gleis/linie.ts";
import { gegendDaten, weltModell3d } from "../weltstand.ts";
import { type Bahnbild, stelleBisZumAbriss } from "./bahnbilder.ts";
import { baueLeitungen } from "./leitungen.ts";
import { schiffsbild } from "./schiffe.ts";

const SUCHBAND_M = 5000;

/** Gesucht wird für das ganze Stück; jeder Abschnitt nimmt, was neben ihm liegt. */
function* schiffeNeben(vonM: number, bisM: number): Generator<void, Bahnbild[]> {
  const stueck = Math.floor(vonM / STUECK_M);
  const anfang = Math.max(stueck * STUECK_M, weltModell3d.S0);
  const laenge = Math.min((stueck + 1) * STUECK_M, weltModell3d.S1) - anfang;
  if (!gegendDaten || laenge <= 0) return [];
  const meter = (laengs: number) => anfang + laengs * laenge;
  const schiffe = yield* sucheStreckenschiffe(weltModell3d, gegendDaten, stueck, (laengs, quer) =>
    holeGleisPunkt(meter(laengs), (quer - 0.5) * SUCHBAND_M),
  );
  return schiffe.filter(({ laengs }) => meter(laengs) >= vonM && meter(laengs) < bisM).map(schiffsbild);
}

export function* stelleStreckenbilder(platz: Bauplatz): Generator<void, void> {
  yield* baueLeitungen(platz);
  if (platz.key !== null) return;
  stelleBisZumAbriss(yield* schiffeNeben(platz.von * SCHRITT, platz.bis * SCHRITT), platz.beimAbriss);
}
