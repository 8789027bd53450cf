// Wo Feldgrenzen liegen und was auf einem Streifen wächst. Der Bodenshader rechnet dasselbe Muster.

/** Nach dieser Weite beginnt das Muster neu, damit der Shader mit kleinen Zahlen auskommt. */
export const MUSTER_M = 25600;
export const FELDREIHE_M = 64;

const bruch = (v: number) => v - Math.floor(v);

/** Streuwert wie im Shader. */
export function feldzufall(x: number, y: number): number {
  const a = bruch(x * 0.1031);
  const b = bruch(y * 0.103);
  const d = a * (b + 33.33) + b * (a + 33.33);
  return bruch((a + b + 2 * d) * (a + d));
}

export interface Feld {
  /** Meter zur nächsten Grenze längs der Streifen */
  rand: number;
  /** 0 bis 1: unter 0,28 reifes Korn, über 0,72 Wiese */
  art: number;
  /** Nummer der Grenze, für Hecken */
  grenze: number;
}

export const KORN_UNTER = 0.28;
export const WIESE_AB = 0.72;

export function feldBei(px: number, pz: number): Feld {
  const x = px - Math.floor(px / MUSTER_M) * MUSTER_M;
  const z = pz - Math.floor(pz / MUSTER_M) * MUSTER_M;
  const qx = x + 46 * Math.sin(z / 410);
  const qz = z + 46 * Math.sin(x / 530);
  let a = 0.83 * qx + 0.56 * qz;
  let b = -0.56 * qx + 0.83 * qz;
  const flurX = Math.floor(a / 620);
  const flurZ = Math.floor(b / 540);
  const drehung = bruch(flurX * 0.618 + flurZ * 0.382 + 0.13);
  if (drehung > 0.5) [a, b] = [b, a];
  const reihe = Math.floor(b / FELDREIHE_M);
  const versatz = feldzufall(reihe, drehung * 91);
  const spalte = Math.floor((a + versatz * 300) / (190 + 120 * versatz));
  const inReihe = b - reihe * FELDREIHE_M;
  const naeher = inReihe < FELDREIHE_M / 2 ? 0 : 1;
  return {
    rand: Math.min(inReihe, FELDREIHE_M - inReihe),
    art: feldzufall(reihe + 0.5, spalte + drehung * 37),
    grenze: reihe + naeher + 1000 * (flurX + 64 * flurZ),
  };
}
