// Brückenaufnahme von 1903: berühmte Bauarten, Schiffbrücken und die Holzbrücken der Nebenbahnen; dazu die Flussbreiten.
import type { Abschnitt, Bruecke1903 } from "../../../src/zug/daten/netzdaten.ts";
import { wuerfel } from "../erdmass.ts";

const AUFGENOMMEN_AB_M = 25;
const SCHIFFBRUECKE_KMH = 10;

export function brueckenaufnahme(
  abschnitte: readonly Abschnitt[],
  nebenbahn: (a: Abschnitt) => boolean,
): Bruecke1903[] {
  const bruecken: Bruecke1903[] = [];
  for (const a of abschnitte) {
    // The draw sits last in the && chain below, so it is made just for a "Bachbrücke" on a branch
    // line. Moving it forward would use up more draws and change which bridges turn to wood.
    const w = wuerfel(`${a.von}|${a.nach} Holz`);
    for (const b of a.bauwerke ?? []) {
      if (b.art !== "bruecke" || !b.name) continue;
      if (b.name.startsWith("Schiffbrücke"))
        bruecken.push({ von: a.von, nach: a.nach, name: b.name, bauart: "holz", grenze_kmh: SCHIFFBRUECKE_KMH });
      else if (b.pfeiler === "eisen") bruecken.push({ von: a.von, nach: a.nach, name: b.name, pfeiler: "eisen" });
      else if (b.name === "Bachbrücke" && nebenbahn(a) && w() < 0.07)
        bruecken.push({ von: a.von, nach: a.nach, name: b.name, bei_m: b.bei_m, bauart: "holz" });
    }
  }
  return bruecken;
}

/**
 * Water from 25 m upwards is recorded, capped at 4 m less than the bridge: 120 m of water under a
 * 110 m bridge gives 106.
 */
export function flussbreiten(abschnitte: readonly Abschnitt[]): Record<string, number> {
  const erg: Record<string, number> = {};
  for (const a of abschnitte)
    for (const { name, gewaesser_m, laenge_m = 0 } of a.bauwerke ?? [])
      if (gewaesser_m && gewaesser_m >= AUFGENOMMEN_AB_M)
        erg[`${a.von}|${a.nach}|${name}`] = Math.min(gewaesser_m, laenge_m - 4);
  return erg;
}
