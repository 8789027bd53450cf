/*
 * Decides in what vessel a liquid travels and has it drawn. Two goods go into wicker bottles or
 * acid carboys, the tank goods go into a boiler, and all others yield null. `istKesselgut` holds
 * the rule for the tank.
 */
import type { Tagesfarben } from "../../../fahrzeug/palette.ts";
import { eintragIn } from "../../wagenart.ts";
import type { Wagenfarben } from "../../wagenfarben.ts";
import { zeichneKorbflaschen, zeichneSaeureballons } from "./gefaesse.ts";
import { zeichneKesselLadung } from "./kessel.ts";

const FLUESSIG_FARBEN: Readonly<Record<string, string>> = {
  Erdöl: "#2b2724",
  Benzin: "#6e2a24",
  Schmieröl: "#4b4232",
  Wasser: "#46677a",
};

/**
 * Two tank goods have no colour of their own, so the table alone would not find them.
 * `Object.hasOwn` keeps inherited names such as "toString" from matching.
 */
export const istKesselgut = (gut: string) =>
  gut === "Petroleum" || gut === "Teer" || Object.hasOwn(FLUESSIG_FARBEN, gut);

/** Null für alles, was in Fässern reist. */
export function zeichneFluessigLadung(
  gut: string,
  von: number,
  bis: number,
  boden: number,
  f: Tagesfarben,
  wf: Wagenfarben,
  anteil = 1,
): string | null {
  if (gut === "Kirsch") return zeichneKorbflaschen(von, bis, boden, f, wf, anteil);
  if (gut === "Schwefelsäure") return zeichneSaeureballons(von, bis, boden, f, wf, anteil);
  if (!istKesselgut(gut)) return null;
  // For Petroleum and Teer the colour is undefined, so the default parameter of
  // `zeichneKesselLadung` applies.
  return zeichneKesselLadung(
    von,
    bis,
    boden,
    f,
    wf,
    gut === "Teer" || gut === "Erdöl",
    eintragIn(FLUESSIG_FARBEN, gut),
  );
}
