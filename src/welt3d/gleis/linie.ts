// Die Linie, an der gerade gebaut oder gefahren wird, und wo auf ihr ein Punkt liegt. Versatz zählt nach rechts.

export const SCHRITT = 2;
/** Schienenoberkante über dem Planum */
export const SCHIENENOBERKANTE = 0.55;
export const GLEISABSTAND = 3.5;
export const GLEISVERSATZ_EIGEN = -GLEISABSTAND / 2;
export const GLEISVERSATZ_FREMD = GLEISABSTAND / 2;
export const TELEGRAF_ABSTAND_M = 48;

export interface Bahnlinie {
  gx: Float64Array;
  gz: Float64Array;
  gh: Float32Array;
  /** letzte Probe */
  N: number;
  tunnel: Uint8Array;
  bruecke: Uint8Array;
  zahn: Uint8Array;
  /** Grund unter Brücken, NaN daneben; nur bei Netzstücken */
  boden: Float32Array | null;
  /** Schlüssel des Netzstücks, sonst null */
  netzstueck: string | null;
}

const leer = new Uint8Array(2);
export let linie: Bahnlinie = {
  gx: new Float64Array(2),
  gz: new Float64Array(2),
  gh: new Float32Array(2),
  N: 1,
  tunnel: leer,
  bruecke: leer,
  zahn: leer,
  boden: null,
  netzstueck: null,
};

export function setzeLinie(neu: Bahnlinie): void {
  linie = neu;
}

/** Führt einen Bau auf einer anderen Linie aus und stellt danach die alte wieder her. */
export function mitLinie<T>(andere: Bahnlinie, bau: () => T): T {
  const vorher = linie;
  linie = andere;
  try {
    return bau();
  } finally {
    linie = vorher;
  }
}

/** Eine Klasse, denn ein Literal teilt seine Gestalt mit fremden, und dann würde jede geschriebene Zahl zu Müll. */
export class Gleispunkt {
  x = 0;
  z = 0;
  h = 0;
  yaw = 0;
}

export const neuerGleispunkt = (): Gleispunkt => new Gleispunkt();

/** Eine kurze Hülle geht im Rufer auf und reicht die Zahlen hierüber weiter; als Argumente würden sie zu Müll. */
const gesucht = { meter: 0, versatz: 0 };

/** Punkt auf der geraden Verbindung der Proben; `ziel` spart im Bild das Anlegen. */
export function holeGleisPunkt(s: number, q: number, ziel: Gleispunkt = neuerGleispunkt()): Gleispunkt {
  gesucht.meter = s;
  gesucht.versatz = q;
  return legeAufDieSehne(ziel);
}

function legeAufDieSehne(ziel: Gleispunkt): Gleispunkt {
  const { gx, gz, gh, N } = linie;
  const n = Math.min(N - 0.000001, Math.max(0, gesucht.meter / SCHRITT));
  const i = Math.floor(n);
  const t = n - i;
  const dx = gx[i + 1] - gx[i];
  const dz = gz[i + 1] - gz[i];
  const l = Math.sqrt(dx * dx + dz * dz) || 1;
  ziel.x = gx[i] + dx * t - (dz / l) * gesucht.versatz;
  ziel.z = gz[i] + dz * t + (dx / l) * gesucht.versatz;
  ziel.h = gh[i] + (gh[i + 1] - gh[i]) * t;
  ziel.yaw = Math.atan2(-dz, dx);
  return ziel;
}

export class Gleislage implements Gleispunkt {
  x = 0;
  z = 0;
  h = 0;
  yaw = 0;
  tx = 1;
  tz = 0;
}

export const neueGleislage = (): Gleislage => new Gleislage();

const SEHNE = 60;

/** Punkt auf der glatten Kurve durch die Proben; über die Enden hinaus geht es geradeaus. */
export function gleisBei(s: number, q: number, ziel: Gleislage = neueGleislage()): Gleislage {
  gesucht.meter = s;
  gesucht.versatz = q;
  return legeAufDieKurve(ziel);
}

function legeAufDieKurve(ziel: Gleislage): Gleislage {
  const { gx, gz, gh, N } = linie;
  const k = gesucht.meter / SCHRITT;
  const i = Math.min(N - 1, Math.max(0, Math.floor(k)));
  const r = k - i;
  const dx = gx[i + 1] - gx[i];
  const dz = gz[i + 1] - gz[i];
  const l2 = dx * dx + dz * dz;
  let ax = dx;
  let az = dz;
  let bx = dx;
  let bz = dz;
  if (i > 0) {
    const vx = (gx[i + 1] - gx[i - 1]) / 2;
    const vz = (gz[i + 1] - gz[i - 1]) / 2;
    if (vx * dx + vz * dz >= 0.8 * l2) {
      ax = vx;
      az = vz;
    }
  }
  if (i + 2 <= N) {
    const vx = (gx[i + 2] - gx[i]) / 2;
    const vz = (gz[i + 2] - gz[i]) / 2;
    if (vx * dx + vz * dz >= 0.8 * l2) {
      bx = vx;
      bz = vz;
    }
  }
  let x = gx[i] + dx * r;
  let z = gz[i] + dz * r;
  let tx = dx;
  let tz = dz;
  if (r >= 0 && r <= 1) {
    const r2 = r * r;
    const r3 = r2 * r;
    const h10 = r3 - 2 * r2 + r;
    const h01 = 3 * r2 - 2 * r3;
    const h11 = r3 - r2;
    x = gx[i] + dx * h01 + ax * h10 + bx * h11;
    z = gz[i] + dz * h01 + az * h10 + bz * h11;
    const d10 = 3 * r2 - 4 * r + 1;
    const d01 = 6 * r - 6 * r2;
    const d11 = 3 * r2 - 2 * r;
    tx = dx * d01 + ax * d10 + bx * d11;
    tz = dz * d01 + az * d10 + bz * d11;
  }
  const l = Math.sqrt(tx * tx + tz * tz) || 1;
  ziel.tx = tx / l;
  ziel.tz = tz / l;
  ziel.x = x - ziel.tz * gesucht.versatz;
  ziel.z = z + ziel.tx * gesucht.versatz;
  ziel.h = gh[i] + (gh[i + 1] - gh[i]) * r;
  const a = Math.max(0, i - SEHNE);
  const b = Math.min(N, i + SEHNE);
  ziel.yaw = Math.atan2(gz[b] - gz[a], gx[b] - gx[a]);
  return ziel;
}
