// Höhe des Planums auf einer Strecke ohne Netzstücke: Mittel des Geländes, dann das Neigungsprofil der Daten.
import type { Gegend } from "../gegend/gegend.ts";
import { SCHRITT_M } from "./proben.ts";

const MITTEL_PROBEN = 125;

interface Profillinie {
  gx: Float64Array;
  gz: Float64Array;
  N: number;
  S0: number;
  S1: number;
  ketteZuS(m: number): number;
  sZuKette(s: number): number;
}

/** Mittel der vorhandenen Werte von i − weite bis i + weite. */
function gleitmittel(werte: Float32Array, weite: number, nur?: (i: number) => boolean): Float32Array {
  // Running sums with a leading 0 make each window one subtraction, whatever its width. At the
  // ends of the array the window shrinks and is divided by its true count.
  const summe = new Float64Array(werte.length + 1);
  for (let i = 0; i < werte.length; i++) summe[i + 1] = summe[i] + werte[i];
  return werte.map((wert, i) => {
    if (nur && !nur(i)) return wert;
    const von = Math.max(0, i - weite);
    const bis = Math.min(werte.length - 1, i + weite);
    return (summe[bis + 1] - summe[von]) / (bis - von + 1);
  });
}

export function gelaendemittel(
  { gx, gz, N, S0, S1 }: Profillinie,
  welle: (x: number, z: number) => number,
  hoeheAnfang: number | undefined,
): Float32Array {
  const roh = new Float32Array(N + 1);
  // The mean at either end of the run reaches 125 samples inward, so a margin of 127 keeps those
  // values filled. Samples left out stay 0 and distort the means near them, which `legeProfil`
  // replaces when `hoeheAnfang` is given.
  const von = Math.round(S0 / SCHRITT_M) + 127;
  const bis = Math.round(S1 / SCHRITT_M) - 127;
  for (let i = 0; i <= N; i++) {
    // Zwischen den Enden ersetzt das Profil die Werte ohnehin.
    if (hoeheAnfang === undefined || i <= von || i >= bis) roh[i] = welle(gx[i], gz[i]);
  }
  return gleitmittel(roh, MITTEL_PROBEN);
}

/** Höhen je 2 m Kette, vom ersten Ort an; markiert nebenbei die Zahnstange. */
function baueProfil({ strecke }: Gegend, linie: Profillinie, zahn: Uint8Array): Float32Array {
  let ganz = 0;
  for (const { laenge } of strecke) ganz += laenge;
  const q = new Float32Array(Math.ceil(ganz / SCHRITT_M) + 1);
  const letzter = q.length - 1;
  let anfang = 0;
  for (const { laenge, steigungen, zahn: stangen } of strecke) {
    for (let m = 0; m < laenge; m += SCHRITT_M) {
      const k = Math.min(letzter, Math.round((anfang + m) / SCHRITT_M));
      const promille = steigungen.find(([von, bis]) => von <= m && m < bis)?.[2] ?? 0;
      // Heights start at 0 and add up: 25 ‰ over a step of 2 m adds 0.05 m. Where no gradient
      // covers `m`, the line stays level.
      if (k < letzter) q[k + 1] = q[k] + (promille / 1000) * SCHRITT_M;
      if (stangen.some(([von, bis]) => von <= m && m < bis)) {
        zahn[Math.min(linie.N, Math.max(0, Math.round(linie.ketteZuS(anfang + m) / SCHRITT_M)))] = 1;
      }
    }
    anfang += laenge;
  }
  // Rounding to line samples can skip one, so a single gap between two marked samples is closed.
  for (let i = 1; i < linie.N; i++) if (!zahn[i] && zahn[i - 1] && zahn[i + 1]) zahn[i] = 1;
  return q;
}

/** In Tunneln sagt das Gelände nichts über das Gleis: dort läuft der Rest geradlinig von Portal zu Portal. */
function ueberbrueckeTunnel(rest: Float32Array, tunnel: Uint8Array, i0: number, i1: number): void {
  for (let a = i0; a <= i1; ) {
    if (!tunnel[a]) {
      a++;
      continue;
    }
    let b = a;
    while (b <= i1 && tunnel[b]) b++;
    // With the whole run in a tunnel there is no portal to start from, and `rest` stays as it is.
    if (a === i0 && b > i1) return;
    const vorn = a > i0 ? rest[a - 1] : undefined;
    const hinten = b <= i1 ? rest[b] : undefined;
    for (let k = a; k < b; k++) {
      // With 4 at sample 9, 8 at sample 13 and a tunnel from 10 to 12, the samples between become
      // 5, 6 and 7.
      if (vorn !== undefined && hinten !== undefined) rest[k] = vorn + ((hinten - vorn) * (k - a + 1)) / (b - a + 1);
      else rest[k] = vorn ?? hinten ?? 0;
    }
    a = b;
  }
}

export function legeProfil(
  gegend: Gegend,
  linie: Profillinie,
  gh: Float32Array,
  tunnel: Uint8Array,
  zahn: Uint8Array,
): Float32Array {
  const { N, S0, S1, sZuKette } = linie;
  const q = baueProfil(gegend, linie, zahn);
  const i0 = Math.round(S0 / SCHRITT_M);
  const i1 = Math.min(N, Math.round(S1 / SCHRITT_M));
  const beiProbe = (i: number) =>
    q[Math.min(q.length - 1, Math.max(0, Math.round(sZuKette(SCHRITT_M * i) / SCHRITT_M)))];
  const neu = gh.slice();
  if (gegend.hoeheAnfang !== undefined) {
    for (let i = i0; i <= i1; i++) neu[i] = gegend.hoeheAnfang + beiProbe(i);
  } else {
    const anfang = gh[i0];
    // What the profile misses at the far end is spread evenly: starting at 400 and rising 30
    // towards a ground of 436 leaves 6, of which the middle sample gets 3. Ground above a tunnel
    // is no measure of the track, so a run ending in one gets no correction.
    const fehlt = tunnel[i0] || tunnel[i1] ? 0 : gh[i1] - (anfang + q[q.length - 1]);
    const rest = new Float32Array(N + 1);
    for (let i = i0; i <= i1; i++) {
      neu[i] = anfang + beiProbe(i) + (fehlt * (i - i0)) / Math.max(1, i1 - i0);
      rest[i] = gh[i] - neu[i];
    }
    ueberbrueckeTunnel(rest, tunnel, i0, i1);
    // Adding the mean remainder of 200 samples to either side follows the broad lie of the land
    // but keeps the short changes of gradient.
    for (let i = i0; i <= i1; i++) {
      let summe = 0;
      let zahl = 0;
      for (let k = Math.max(i0, i - 200); k <= Math.min(i1, i + 200); k += 5) {
        summe += rest[k];
        zahl++;
      }
      neu[i] += summe / zahl;
    }
  }

  // Außerhalb der Fahrt steigt die Linie höchstens wenig steiler weiter als an ihrem Ende.
  const grenze = (von: number, bis: number) => Math.max(0.02, (1.25 * Math.abs(neu[bis] - neu[von])) / 100) * SCHRITT_M;
  const davor = grenze(i0, Math.min(i1, i0 + 50));
  const danach = grenze(Math.max(i0, i1 - 50), i1);
  // Both loops run outwards, because each sample is limited against a neighbour that is already
  // settled.
  for (let i = i0 - 1; i >= 0; i--) neu[i] = Math.min(neu[i + 1] + davor, Math.max(neu[i + 1] - davor, neu[i]));
  for (let i = i1 + 1; i <= N; i++) neu[i] = Math.min(neu[i - 1] + danach, Math.max(neu[i - 1] - danach, neu[i]));
  return gleitmittel(
    gleitmittel(neu, 20, (i) => i < i0 || i > i1),
    15,
  );
}
