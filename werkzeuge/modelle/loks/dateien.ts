// Die Dateien der Loks: je Baureihe Modell und Stoffliste, dazu drei Pflüge.
import { Color } from "three";
import { PFLUG_LAENGE_M } from "../../../src/zug/lok/ausruestung.ts";
import { zugtypen } from "../../../src/zug/lok/lokModelle.ts";
import { anstrich, farbtafel } from "../baukasten/farben.ts";
import { type Modell, zuKnoten } from "../baukasten/modell.ts";
import { Teil } from "../baukasten/teil.ts";
import { pflug } from "../bauteile/pflug.ts";
import { baueFahrzeug } from "../fahrzeug.ts";
import type { Modelldatei } from "../modelldatei.ts";
import { lokmasssatz } from "./alleLoks.ts";

/**
 * three reads the hex string as sRGB and toArray hands back linear channels, so "#808080" becomes
 * about 0.2159 per channel after rounding to four decimals.
 */
const linear = (farbe: string) => new Color(farbe).toArray().map((anteil) => Math.round(anteil * 1e4) / 1e4);

const STOFFLISTE = {
  stoffe: { m_farbe: [1, 1, 1], m_scheibe: linear(anstrich().scheibe), m_lampenglas: linear("#cfcbb0") },
  objekte: {},
};

function pflugmodell(laenge: number): Modell {
  const teil = new Teil("");
  // The height grows with the length from a base of 0.55: a plough 0.5 long becomes 0.55 + 0.4 =
  // 0.95 high.
  pflug(teil, { spitze: 0, laenge, hoehe: 0.55 + laenge * 0.8, eigeneStoffe: true });
  return { knoten: zuKnoten(teil, [0, 0, 0]), extras: {}, farbtafel: farbtafel(anstrich()), tafelangaben: {} };
}

export const lokdateien = (): Modelldatei[] => [
  ...Object.keys(zugtypen).map((id) => ({
    name: `lok/${id}`,
    // Nothing is built until baue is called, so listing the files costs no geometry; the lok
    // entries all share the one STOFFLISTE object.
    baue: () => baueFahrzeug(lokmasssatz(id)),
    stoffliste: STOFFLISTE,
  })),
  ...Object.entries(PFLUG_LAENGE_M).map(([groesse, laenge]) => ({
    name: `lok/pflug_${groesse}`,
    baue: () => pflugmodell(laenge),
  })),
];
