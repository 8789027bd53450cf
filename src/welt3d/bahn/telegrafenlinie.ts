// Wo die Stangen der Telegrafenleitung stehen und wie die Drähte zwischen ihnen hängen.
import type { Vorplatz } from "../../welt/welttypen.ts";
import { holeGleisPunkt, linie, SCHRITT, TELEGRAF_ABSTAND_M } from "../gleis/linie.ts";

/** rechts der Achse, neben dem zweiten Gleis */
export const STANGE_QUER_M = 5.15;
/** So viel Platz braucht sie zu anderen Gleisen. */
export const STANGE_FREI_M = 5;
export const STANGE_M = 7.3;
/** je Draht: wie weit unter der Spitze, wie weit neben der Stange */
const DRAEHTE = [
  [0.58, -0.71],
  [0.58, 0.71],
  [1.63, -0.53],
  [1.63, 0.53],
] as const;
/** So weit reicht von der Mitte des Empfangsgebäudes, was vor ihm steht. */
const VOR_DEM_HAUS_M = 45;
const TEILE = 8;
const DURCHHANG_HOECHST_M = 1.1;
const DURCHHANG_ANTEIL = 0.045;

export interface Stange {
  x: number;
  z: number;
  /** Höhe der Spitze */
  oben: number;
  /** quer zur Strecke, nach rechts */
  nx: number;
  nz: number;
}

/** Stangen von `vonM` an; die letzte gehört schon dem nächsten Abschnitt. null, wo keine stehen kann. */
export function stelleStangen(
  vonM: number,
  bisM: number,
  boden: (x: number, z: number) => number,
  ...sperren: readonly Uint8Array[]
): (Stange | null)[] {
  const stangen: (Stange | null)[] = [];
  for (let k = Math.ceil(vonM / TELEGRAF_ABSTAND_M); k * TELEGRAF_ABSTAND_M < bisM + TELEGRAF_ABSTAND_M; k++) {
    const s = k * TELEGRAF_ABSTAND_M;
    const i = Math.round(s / SCHRITT);
    const frei = i >= 1 && i < linie.N && !linie.bruecke[i] && !linie.tunnel[i] && !sperren.some((sperre) => sperre[i]);
    if (!frei) {
      stangen.push(null);
      continue;
    }
    const { x, z } = holeGleisPunkt(s, STANGE_QUER_M);
    const vor = holeGleisPunkt(s - 1, 0);
    const nach = holeGleisPunkt(s + 1, 0);
    const l = Math.hypot(nach.x - vor.x, nach.z - vor.z) || 1;
    stangen.push({ x, z, oben: boden(x, z) + STANGE_M, nx: -(nach.z - vor.z) / l, nz: (nach.x - vor.x) / l });
  }
  return stangen;
}

/** Dort verdeckte sie den Namen am Gebäude, auch wenn sie auf der anderen Seite der Gleise steht. */
export const stehtVorBahnhof = ({ x, z }: Pick<Stange, "x" | "z">, bahnhoefe: readonly Vorplatz[]): boolean =>
  bahnhoefe.some(
    (haus) =>
      Math.abs((x - haus.x) * haus.tx + (z - haus.z) * haus.tz) < haus.lang &&
      Math.abs((z - haus.z) * haus.tx - (x - haus.x) * haus.tz) < VOR_DEM_HAUS_M,
  );

/** Gerade Stücke aller Drähte: je sechs Zahlen, Anfang und Ende. */
export function spanneDraehte(stangen: readonly (Stange | null)[]): number[] {
  const stuecke: number[] = [];
  for (let k = 0; k + 1 < stangen.length; k++) {
    const a = stangen[k];
    const b = stangen[k + 1];
    if (!a || !b) continue;
    const tief = Math.min(DURCHHANG_HOECHST_M, DURCHHANG_ANTEIL * Math.hypot(b.x - a.x, b.z - a.z));
    for (const [unter, quer] of DRAEHTE) {
      const punkt = (t: number) => [
        a.x + (b.x - a.x) * t + quer * (a.nx + (b.nx - a.nx) * t),
        a.oben + (b.oben - a.oben) * t - unter - 4 * tief * t * (1 - t),
        a.z + (b.z - a.z) * t + quer * (a.nz + (b.nz - a.nz) * t),
      ];
      for (let j = 0; j < TEILE; j++) stuecke.push(...punkt(j / TEILE), ...punkt((j + 1) / TEILE));
    }
  }
  return stuecke;
}
