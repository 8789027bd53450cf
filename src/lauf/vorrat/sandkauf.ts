// Sand für die Schienen: er kostet überall dasselbe und wird an jedem Halt von selbst aufgefüllt.
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { bucheAusgabe } from "../../zug/statistik.ts";

const SAND_EURO_JE_KG = 0.01;

export function sandAngebot(zustand: Pick<Spielzustand, "zugSandKg">, kastenKg: number): { kg: number; euro: number } {
  const kg = Math.max(0, kastenKg - zustand.zugSandKg);
  return { kg, euro: kg * SAND_EURO_JE_KG };
}

export function kaufeSand(
  zustand: Pick<Spielzustand, "zugSandKg" | "spielerGeldEuro" | "statistik">,
  kastenKg: number,
): boolean {
  const { kg, euro } = sandAngebot(zustand, kastenKg);
  if (!(kg > 0) || euro > zustand.spielerGeldEuro) return false;
  zustand.spielerGeldEuro -= euro;
  bucheAusgabe(zustand.statistik, euro);
  zustand.zugSandKg = kastenKg;
  return true;
}

/** false, wenn der Spieler den Sand selbst kaufen will. */
export function sandAutomatisch(zustand: Pick<Spielzustand, "sandVonHand">): boolean {
  return zustand.sandVonHand !== true;
}
