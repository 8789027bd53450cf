// Wie voll die Wagen des eigenen Zuges sind.
import type { Fahrzeugplatz } from "../../../zeichnen/zug/zugliste.ts";
import type { AnWelt3d } from "../../../zug/welt3dNachrichten.ts";
import type { Zugverband } from "../verband/zugverband.ts";

export type Besetzung = AnWelt3d["ferrovane3dBesetzung"];

export function besetzungJeFahrzeug(fahrzeuge: readonly Fahrzeugplatz[], { lok, wagen }: Besetzung): (number | null)[] {
  let nr = 0;
  // nr advances only at wagons, so engine, tender and two wagons give lok, null, wagen[0],
  // wagen[1]. Entries missing from the list become null.
  return fahrzeuge.map(({ art }) => (art === "lok" ? lok : art === "tender" ? null : wagen[nr++]) ?? null);
}

/** Wer überhaupt mitfährt, ist auch zu sehen. */
export function fahrgastZahl({ besetzung }: Pick<Zugverband, "besetzung">, nr: number, plaetze: number): number {
  if (!besetzung) return plaetze;
  const anteil = besetzung[nr] ?? 0;
  // A share of 0.01 in 40 seats rounds to 0 but still shows one passenger. With no seats the
  // result stays 0.
  return anteil > 0 ? Math.min(plaetze, Math.max(1, Math.round(anteil * plaetze))) : 0;
}
