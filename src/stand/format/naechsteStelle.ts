// Wo auf einem heutigen Weg eine frühere Stelle liegt, oder was ihr dort am nächsten kommt.

import type { Abschnitt, Lagepunkt } from "../../zug/daten/netzdaten.ts";
import { luftlinieM } from "../../zug/grund/luftlinie.ts";
import type { Gleisstelle } from "../../zug/netz/frueheresNetz.ts";
import { meterLage } from "../../zug/netz/netz.ts";
import { knoten } from "../../zug/netz/schluessel.ts";

/** Ein Abschnitt, der bei `anfangM` des Weges beginnt. */
export interface Wegstueck {
  /**
   * Compared by identity with the section of an earlier place, so both must come from the same
   * loaded network.
   */
  kante: Abschnitt;
  anfangM: number;
  vorwaerts: boolean;
}

interface Fundstelle {
  m: number;
  abstandM: number;
}

const GROB_M = 100;
const FEIN_M = 2;
/** Liegt dasselbe Gleis zweimal im Weg, vor und nach einer Wende, entscheidet die Fahrtrichtung. */
const GEGENRICHTUNG_M = 1;

/**
 * Mirrors the metre on a piece travelled backwards: metre 200 of an 800 m section that begins at
 * 1000 lies at 1000 + 600 = 1600.
 */
const aufDemWeg = ({ kante, anfangM, vorwaerts }: Wegstueck, m: number) =>
  anfangM + (vorwaerts ? m : kante.laenge_m - m);

function abstandBei(kante: Abschnitt, m: number, [laenge, breite]: Lagepunkt): number {
  const ort = meterLage(kante, knoten, m);
  return ort ? luftlinieM({ laenge, breite }, { laenge: ort[0], breite: ort[1] }) : Infinity;
}

function sucheZwischen(kante: Abschnitt, lage: Lagepunkt, abM: number, bisM: number, schrittM: number): Fundstelle {
  let beste = { m: abM, abstandM: Infinity };
  // Runs one step past bisM and clamps to the length, so the end is measured too: 250 m in steps
  // of 100 gives 0, 100, 200, 250.
  for (let weit = Math.max(0, abM); weit < bisM + schrittM; weit += schrittM) {
    const m = Math.min(weit, kante.laenge_m);
    const abstandM = abstandBei(kante, m, lage);
    if (abstandM < beste.abstandM) beste = { m, abstandM };
  }
  return beste;
}

export function naechsteStelle(weg: readonly Wegstueck[], { gleis, lage }: Gleisstelle): Fundstelle {
  let beste = { m: 0, abstandM: Infinity };
  for (const stueck of weg) {
    if (stueck.kante !== gleis?.abschnitt) continue;
    // Equal flags mean opposite directions. The 1 m only ranks such a piece behind one in the same
    // direction; alone it still counts as found.
    const abstandM = stueck.vorwaerts === gleis.rueckwaerts ? GEGENRICHTUNG_M : 0;
    if (abstandM < beste.abstandM) beste = { m: aufDemWeg(stueck, gleis.m), abstandM };
  }
  if (beste.abstandM < Infinity || !lage) return beste;
  for (const stueck of weg) {
    const { kante } = stueck;
    // No point lies further from the start than the section is long: 5000 m away and 800 m long
    // cannot beat 300 m.
    if (abstandBei(kante, 0, lage) - kante.laenge_m > beste.abstandM) continue;
    const grob = sucheZwischen(kante, lage, 0, kante.laenge_m, GROB_M);
    const { m, abstandM } = sucheZwischen(kante, lage, grob.m - GROB_M, grob.m + GROB_M, FEIN_M);
    if (abstandM < beste.abstandM) beste = { m: aufDemWeg(stueck, m), abstandM };
  }
  return beste;
}
