// Berühmte Felsen am Strom. Das Höhenraster misst alle hundert Meter und macht aus ihren Wänden Wiesenhänge.
import { fussanteil } from "../fussanteil.ts";
import { rauschen } from "./gelaendeform.ts";
import type { Projektion, Punkt } from "./projektion.ts";

interface Fels {
  /** Höhe der Kante über dem Meer */
  kanteM: number;
  /** Fuß über dem Meer, meist das Wasser */
  fussM: number;
  /** Länge und Breite; der Rücken von der Nase in den Berg */
  ruecken: readonly Punkt[];
}

const FELSEN: Readonly<Record<string, Fels>> = {
  Loreley: {
    kanteM: 193,
    fussM: 67,
    ruecken: [
      [7.7294, 50.1397],
      [7.7293, 50.1407],
      [7.7297, 50.1409],
    ],
  },
};

/** So breit ist der Rücken nach jeder Seite; von seiner Kante fällt die Wand so steil. */
const RUECKEN_M = 48;
const STEIL = 1.75;
/** Pfeiler und Rinnen: so weit springt die Wand vor und zurück. */
const PFEILER = [
  { weiteM: 64, tiefM: 13 },
  { weiteM: 23, tiefM: 6 },
] as const;

export interface Felswand {
  name: string;
  kanteM: number;
  fussM: number;
  ruecken: readonly Punkt[];
  mitte: Punkt;
  reichtM: number;
}

export function felswaendeIn(zuLage: Projektion): readonly Felswand[] {
  return Object.entries(FELSEN).map(([name, { ruecken: lagen, ...fels }]) => {
    const ruecken = lagen.map(([laenge, breite]) => zuLage(laenge, breite));
    const mitte: Punkt = [0, 1].map((k) => ruecken.reduce((summe, p) => summe + p[k], 0) / ruecken.length) as Punkt;
    const halb = Math.max(...ruecken.map(([x, z]) => Math.hypot(x - mitte[0], z - mitte[1])));
    const vorsprung = PFEILER.reduce((summe, { tiefM }) => summe + tiefM, 0);
    return {
      name,
      ...fels,
      ruecken,
      mitte,
      reichtM: halb + RUECKEN_M + vorsprung + (fels.kanteM - fels.fussM) / STEIL,
    };
  });
}

function zumRuecken(ruecken: readonly Punkt[], x: number, z: number): number {
  let d2 = Infinity;
  for (let k = 1; k < ruecken.length; k++) {
    const [ax, az] = ruecken[k - 1];
    const ux = ruecken[k][0] - ax;
    const uz = ruecken[k][1] - az;
    const t = fussanteil(x - ax, z - az, ux, uz);
    d2 = Math.min(d2, (x - ax - ux * t) ** 2 + (z - az - uz * t) ** 2);
  }
  return Math.sqrt(d2);
}

/** So hoch steht hier der Fels; −Infinity, wo keiner ist. */
export function felshoehe(waende: readonly Felswand[], x: number, z: number): number {
  for (const { ruecken, mitte, kanteM, fussM, reichtM } of waende) {
    const dx = x - mitte[0];
    const dz = z - mitte[1];
    if (dx * dx + dz * dz > reichtM * reichtM) continue;
    let abstand = zumRuecken(ruecken, x, z) - RUECKEN_M;
    for (const { weiteM, tiefM } of PFEILER) abstand += tiefM * rauschen(x / weiteM, z / weiteM, weiteM);
    const h = kanteM - STEIL * Math.max(0, abstand);
    return h > fussM ? h : -Infinity;
  }
  return -Infinity;
}
