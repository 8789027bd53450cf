// Reibung zwischen Rad und Schiene und zwischen Klotz und Rad.
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";

/** Gewicht auf den Treibachsen; ein Teil der Vorräte drückt mit. */
export function rechneReibungsgewichtKg(
  lok: Pick<Lokmodell, "gewicht_auf_antriebsachsen_kg" | "tender_weight_transfer_fraction">,
  vorratKg: number,
): number {
  return lok.gewicht_auf_antriebsachsen_kg + vorratKg * lok.tender_weight_transfer_fraction;
}

/** Graugussklotz auf dem Rad: je schneller, desto glatter. */
export function rechneKlotzReibwert(kmh: number): number {
  const v = Math.max(0, kmh);
  return (0.25 * (1 + 0.0112 * v)) / (1 + 0.06 * v);
}

/** Rad, das auf der Schiene gleitet */
export function rechneGleitReibwert(kmh: number): number {
  return 0.05 + 0.19 / (1 + 0.5 * Math.max(0, kmh));
}
