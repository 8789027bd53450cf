// Das feine Relief der Oberflächen: je Schicht Gefälle in u und v (Rot, Grün) und ein Ton (Blau). Kachelt nahtlos.
import type { Zufall } from "../../../zug/grund/zufall.ts";

/**
 * Must stay a power of two, because stelle wraps coordinates with the bit mask N - 1.
 */
export const KARTENKANTE = 256;
/**
 * Has to equal the number of builders listed in baueStoffKarte, since it sets the size of the
 * buffer they fill.
 */
export const SCHICHTEN = 7;

const N = KARTENKANTE;
/**
 * A fixed seed, so each run yields the same map.
 */
const SAAT = 20261114;

type Muster = (x: number, y: number) => number;

interface Schicht {
  hoehe: Float32Array;
  ton: Float32Array;
  /** Länge der Kachel in u und v, in Millimetern */
  mm: readonly [u: number, v: number];
}

/**
 * Small seeded generator with 32 bits of state, returning values from 0 up to but not including 1.
 * The builders share one sequence, so an extra draw in one of them changes the layers after it.
 */
function mulberry32(saat: number): Zufall {
  let stand = saat;
  return () => {
    stand = (stand + 0x6d2b79f5) | 0;
    let t = Math.imul(stand ^ (stand >>> 15), stand | 1);
    t ^= t + Math.imul(t ^ (t >>> 7), t | 61);
    return ((t ^ (t >>> 14)) >>> 0) / 2 ** 32;
  };
}

/**
 * Index of a pixel, wrapped at the edges: -1 becomes 255 and 256 becomes 0. Bumps, scratches and
 * slopes run across the border this way without a seam.
 */
const stelle = (x: number, y: number) => (Math.round(x) & (N - 1)) + N * (Math.round(y) & (N - 1));
/**
 * Eases from 0 to 1 with zero slope at both ends, so the noise shows no creases along its grid
 * lines.
 */
const weich = (t: number) => t * t * (3 - 2 * t);
const wuerfe = (zufall: Zufall, zahl: number) => Array.from({ length: zahl }, zufall);

function fuelle(muster: Muster): Float32Array {
  const feld = new Float32Array(N * N);
  for (let y = 0; y < N; y++) for (let x = 0; x < N; x++) feld[x + N * y] = muster(x, y);
  return feld;
}

/**
 * Smoothed random grid with values from -0.5 to 0.5. The last column and row blend into the first,
 * which makes it tile. Unequal counts give streaks: 3 columns by 256 rows makes cells about 85
 * pixels long and one pixel high.
 */
function rauschen(zufall: Zufall, spalten: number, zeilen = spalten): Muster {
  const gitter = wuerfe(zufall, spalten * zeilen);
  return (x, y) => {
    const u = (x * spalten) / N;
    const v = (y * zeilen) / N;
    const links = Math.floor(u);
    const rechts = (links + 1) % spalten;
    const oben = Math.floor(v) * spalten;
    const unten = ((Math.floor(v) + 1) % zeilen) * spalten;
    const quer = weich(u - links);
    const a = gitter[oben + links] + (gitter[oben + rechts] - gitter[oben + links]) * quer;
    const b = gitter[unten + links] + (gitter[unten + rechts] - gitter[unten + links]) * quer;
    return a + (b - a) * weich(v % 1) - 0.5;
  };
}

/**
 * Adds bell-shaped bumps to the field in place; a negative staerke makes pits. Overlapping bumps
 * add up.
 */
function beulen(zufall: Zufall, feld: Float32Array, zahl: number, groesse: number, staerke: number): void {
  for (let k = 0; k < zahl; k++) {
    const [x, y] = [zufall() * N, zufall() * N];
    const sigma = groesse * (0.7 + 0.6 * zufall());
    const hoehe = staerke * (0.5 + zufall());
    // At three sigma only about 1 percent of the height is left, so cutting off there leaves no
    // visible rim.
    const weit = Math.ceil(3 * sigma);
    for (let dy = -weit; dy <= weit; dy++) {
      for (let dx = -weit; dx <= weit; dx++) {
        feld[stelle(x + dx, y + dy)] += hoehe * Math.exp(-(dx * dx + dy * dy) / (2 * sigma * sigma));
      }
    }
  }
}

interface Kratzer {
  zahl: number;
  winkel: number;
  tiefe: number;
  laenge: readonly [von: number, bis: number];
}

/**
 * Carves strokes into height and tone in place, so both fields must be filled beforehand. The
 * angle is in radians and strays to either side of the u direction.
 */
function kratze(zufall: Zufall, { hoehe, ton }: Schicht, kratzer: Kratzer): void {
  const [kurz, lang] = kratzer.laenge;
  for (let k = 0; k < kratzer.zahl; k++) {
    const [x, y] = [zufall() * N, zufall() * N];
    const winkel = (zufall() - 0.5) * 2 * kratzer.winkel;
    const laenge = kurz + zufall() * (lang - kurz);
    const tiefe = kratzer.tiefe * (0.4 + zufall());
    // Half-pixel steps leave no gaps. A stroke along u hits each pixel about twice, so the halved
    // depth below adds up to roughly tiefe.
    for (let s = 0; s < laenge; s += 0.5) {
      const hier = stelle(x + s * Math.cos(winkel), y + s * Math.sin(winkel));
      // Fades in and out over 6 pixels at each end. A stroke of length 4 therefore peaks at s = 2
      // with only a third of its depth.
      const auslauf = Math.min(1, s / 6, (laenge - s) / 6);
      hoehe[hier] -= 0.5 * tiefe * auslauf;
      ton[hier] -= 0.06 * auslauf;
    }
  }
}

function lack(z: Zufall): Schicht {
  const [a, b, c, d, e] = [rauschen(z, 48), rauschen(z, 16), rauschen(z, 6, 128), rauschen(z, 4), rauschen(z, 96)];
  const hoehe = fuelle((x, y) => 0.5 * a(x, y) + b(x, y) + 0.12 * c(x, y) + 0.1 * e(x, y));
  beulen(z, hoehe, 70, 1.1, 0.22);
  beulen(z, hoehe, 8, 2.6, 0.5);
  return { hoehe, ton: fuelle((x, y) => 0.5 + 0.5 * d(x, y)), mm: [400, 400] };
}

function gebuerstet(z: Zufall): Schicht {
  const zeilen = wuerfe(z, N);
  const [a, b, c] = [rauschen(z, 3, 256), rauschen(z, 2, 64), rauschen(z, 3, 32)];
  // Each row has one random value, so the groove runs the full width and meets itself at the
  // border. The noise c only varies its strength between 0.6 and 1.4.
  const riefe: Muster = (x, y) => (zeilen[y] - 0.5) * (0.6 + 0.8 * (c(x, y) + 0.5));
  const schicht: Schicht = {
    hoehe: fuelle((x, y) => 0.08 * riefe(x, y) + 0.07 * a(x, y) + 0.08 * b(x, y)),
    ton: fuelle((x, y) => 0.5 + 0.45 * riefe(x, y) + 0.45 * a(x, y)),
    mm: [200, 200],
  };
  kratze(z, schicht, { zahl: 40, winkel: 0.2, tiefe: 0.07, laenge: [30, 200] });
  kratze(z, schicht, { zahl: 8, winkel: 0.9, tiefe: 0.1, laenge: [20, 90] });
  return schicht;
}

function holz(z: Zufall): Schicht {
  const [a, b, c] = [rauschen(z, 3, 4), rauschen(z, 8, 16), rauschen(z, 12, 256)];
  // Twelve rings fit the tile in v. Being a whole number, they leave f unchanged across the
  // border. Within a ring the value climbs as a cube until 0.88 and then drops quickly to 0: f =
  // 0.44 gives 0.125, f = 0.94 gives 0.5.
  const ring: Muster = (x, y) => {
    const jahr = (12 * y) / N + 1.6 * a(x, y) + 0.35 * b(x, y);
    const f = jahr - Math.floor(jahr);
    return f < 0.88 ? (f / 0.88) ** 3 : 1 - (f - 0.88) / 0.12;
  };
  const schicht: Schicht = {
    hoehe: fuelle((x, y) => 0.22 * ring(x, y) + 0.08 * c(x, y)),
    ton: fuelle((x, y) => 0.62 - 0.36 * ring(x, y) + 0.25 * c(x, y)),
    mm: [1200, 300],
  };
  kratze(z, schicht, { zahl: 260, winkel: 0.02, tiefe: 0.2, laenge: [4, 14] });
  return schicht;
}

function eisen(z: Zufall): Schicht {
  const [a, b, c] = [rauschen(z, 128), rauschen(z, 64), rauschen(z, 20)];
  const hoehe = fuelle((x, y) => 0.12 * a(x, y) + 0.16 * b(x, y) + 0.3 * c(x, y));
  beulen(z, hoehe, 90, 1.3, -0.2);
  return { hoehe, ton: fuelle((x, y) => 0.5 + 0.5 * a(x, y) + 0.4 * b(x, y)), mm: [300, 300] };
}

function gewebe(z: Zufall): Schicht {
  const [a, b, c] = [rauschen(z, 64), rauschen(z, 8), rauschen(z, 128)];
  const faeden = wuerfe(z, 128);
  // Checkerboard of 4 by 4 pixel squares that decides which of the two thread directions lies on
  // top.
  const kette = (x: number, y: number) => ((x >> 2) + (y >> 2)) % 2 === 0;
  const hoehe = fuelle((x, y) => {
    const [grund, quer] = kette(x, y) ? [0.12, y] : [0.04, x];
    // Rounds the thread over its 4 pixels: the sine gives about 0.38, 0.92, 0.92, 0.38.
    return grund + 0.1 * Math.sin((Math.PI * ((quer % 4) + 0.5)) / 4) + 0.04 * c(x, y);
  });
  const ton = fuelle((x, y) => {
    // Rows use the first 64 random values and columns the other 64, so a thread keeps its shade
    // wherever it resurfaces.
    const [faden, heller] = kette(x, y) ? [y >> 2, 0.04] : [64 + (x >> 2), -0.04];
    return 0.5 + 0.35 * a(x, y) + 0.2 * b(x, y) + 0.3 * (faeden[faden] - 0.5) + heller;
  });
  return { hoehe, ton, mm: [60, 60] };
}

function innenwand(z: Zufall): Schicht {
  const [a, b] = [rauschen(z, 96), rauschen(z, 32)];
  const hoehe = fuelle((x, y) => 0.05 * a(x, y) + 0.03 * b(x, y));
  beulen(z, hoehe, 400, 0.7, 0.025);
  return { hoehe, ton: fuelle((x, y) => 0.5 + 0.2 * a(x, y) + 0.2 * b(x, y)), mm: [150, 150] };
}

function innenboden(z: Zufall): Schicht {
  const [a, b] = [rauschen(z, 128), rauschen(z, 10)];
  // Here z is drawn afresh for each pixel, giving grain without any smoothing. Height and tone get
  // separate draws, so their grain is unrelated.
  return {
    hoehe: fuelle((x, y) => 0.35 * (z() - 0.5) + 0.3 * a(x, y)),
    ton: fuelle((x, y) => 0.5 + 0.7 * (z() - 0.5) + 0.3 * a(x, y) + 0.3 * b(x, y)),
    mm: [250, 250],
  };
}

/**
 * Turns heights into slopes from the two neighbours on either side, so the height field must be
 * complete. Slopes from -0.6 to 0.6 fill the byte range, and the clamped array cuts off the rest.
 * With u = 400 the neighbours are 3.125 mm apart; a rise of 0.3125 is a slope of 0.1 and is stored
 * as 149.
 */
function schreibe(ziel: Uint8ClampedArray, { hoehe, ton, mm: [u, v] }: Schicht): void {
  for (let y = 0; y < N; y++) {
    for (let x = 0; x < N; x++) {
      const k = x + N * y;
      ziel[4 * k] = 255 * (0.5 + (hoehe[stelle(x + 1, y)] - hoehe[stelle(x - 1, y)]) / ((2 * u) / N) / 1.2);
      ziel[4 * k + 1] = 255 * (0.5 + (hoehe[stelle(x, y + 1)] - hoehe[stelle(x, y - 1)]) / ((2 * v) / N) / 1.2);
      ziel[4 * k + 2] = 255 * ton[k];
      ziel[4 * k + 3] = 255;
    }
  }
}

/** Hält nach jeder Schicht an: Alle zusammen hielten das Bild spürbar auf. */
export function* baueStoffKarte(): Generator<undefined, Uint8Array> {
  const zufall = mulberry32(SAAT);
  const karte = new Uint8ClampedArray(4 * N * N * SCHICHTEN);
  for (const [nr, baue] of [lack, gebuerstet, holz, eisen, gewebe, innenwand, innenboden].entries()) {
    // subarray is a view into karte, so each layer lands in its own 262144 bytes without copying.
    schreibe(karte.subarray(4 * N * N * nr), baue(zufall));
    yield;
  }
  // Wraps the same buffer as plain bytes; nothing is copied.
  return new Uint8Array(karte.buffer);
}
