// Zwei Linien am selben Hang: Der grobe Verlauf zeichnet sie übereinander, doch die eine steigt, die andere bleibt im
// Tal. Auf gleicher Höhe ginge das nur über eine Rampe, die es nie gab; darum rückt die spätere zur Seite.
import { glatt } from "../glatt.ts";
import type { Netzgleisform } from "../welttypen.ts";
import { laeufeNeben, type Nachbarlauf, PARALLEL_COS } from "./nachbarlauf.ts";

/** So viel Höhe holt eine Linie unterwegs unmerklich auf. */
const VERTRAEGLICH_M = 3;
const GLEICH_M = 0.3;
/** Abstand der Achsen, bei dem jede ihr eigenes Bett hat; für einen Hang dazwischen braucht es mehr. */
const BETT_M = 14;
const HANG_AB_M = 4;
const HANG_M = 27;
const HOHER_HANG_AB_M = 15;
const WEITESTER_M = 65;
const BOGEN_M = 450;
const ANLAUF_PROBEN = 50;
const MITTEL_PROBEN = 12;
const JEDE = 5;

function noetigerAbstand(unterschied: number): number {
  if (unterschied <= GLEICH_M) return 0;
  const hang = BETT_M + (HANG_M - BETT_M) * glatt(HANG_AB_M, 2 * HANG_AB_M, unterschied);
  return Math.min(WEITESTER_M, hang + Math.max(0, unterschied - HOHER_HANG_AB_M));
}

/** Einheitsvektor nach links, über einige Proben gemittelt. */
function querBei({ x, z, n }: Netzgleisform, k: number): [number, number] {
  const [a, b] = [Math.max(0, k - MITTEL_PROBEN), Math.min(n, k + MITTEL_PROBEN)];
  const l = Math.hypot(x[b] - x[a], z[b] - z[a]) || 1;
  return [(z[b] - z[a]) / l, -(x[b] - x[a]) / l];
}

/** Je Probe, wie weit das Gleis nach links muss; ohne Wert, wo sich beide vertragen oder kreuzen. */
function fehlenderAbstand(g: Netzgleisform, { von, x, z, h, cos }: Nachbarlauf): Map<number, number> {
  const fehlt = new Map<number, number>();
  const unterschied = h.map((wert, i) => Math.abs(wert - g.h[von + i]));
  if (!unterschied.some((wert, i) => wert > VERTRAEGLICH_M && cos[i] > PARALLEL_COS)) return fehlt;
  const quer = h.map((_, i) => {
    const [qx, qz] = querBei(g, von + i);
    return (g.x[von + i] - x[i]) * qx + (g.z[von + i] - z[i]) * qz;
  });
  const [vorn, hinten] = [quer[0], quer[quer.length - 1]];
  if (vorn * hinten < 0 && Math.min(Math.abs(vorn), Math.abs(hinten)) > BETT_M) return fehlt;
  const seite = Math.sign(Math.abs(vorn) > Math.abs(hinten) ? vorn : hinten) || 1;
  for (let i = 0; i < quer.length; i += JEDE) {
    const weit = noetigerAbstand(unterschied[i]) - quer[i] * seite;
    if (weit > 0 && unterschied[i] > GLEICH_M) fehlt.set(von + i, weit * seite);
  }
  return fehlt;
}

/** Die Welle über allen Werten, die sich mit dem Halbmesser der Linie fahren lässt. */
function schwenk(n: number, fehlt: ReadonlyMap<number, number>): Float64Array {
  const huelle = new Float64Array(n + 1);
  for (const [k, weit] of fehlt) {
    const anlauf = Math.max(ANLAUF_PROBEN, Math.sqrt(6 * Math.abs(weit) * BOGEN_M) / 2);
    for (let i = Math.max(0, Math.ceil(k - anlauf)); i <= Math.min(n, k + anlauf); i++) {
      const hier = weit * (1 - glatt(0, anlauf, Math.abs(i - k)));
      if (Math.abs(hier) > Math.abs(huelle[i])) huelle[i] = hier;
    }
  }
  const summe = new Float64Array(n + 2);
  for (let k = 0; k <= n; k++) summe[k + 1] = summe[k] + huelle[k];
  return huelle.map((_, k) => {
    const r = Math.min(MITTEL_PROBEN, k, n - k);
    return ((summe[k + r + 1] - summe[k - r]) / (2 * r + 1)) * glatt(0, 2 * ANLAUF_PROBEN, Math.min(k, n - k));
  });
}

export function weicheAus(g: Netzgleisform, fruehere: readonly Netzgleisform[]): void {
  for (const f of fruehere) {
    const fehlt = new Map([...laeufeNeben(g, f, WEITESTER_M)].flatMap((lauf) => [...fehlenderAbstand(g, lauf)]));
    if (fehlt.size === 0) continue;
    const weit = schwenk(g.n, fehlt);
    // Erst alle Richtungen, dann rücken: Jede hängt von den Nachbarn ab.
    const qx = new Float64Array(g.n + 1);
    const qz = new Float64Array(g.n + 1);
    for (let k = 0; k <= g.n; k++) if (weit[k] !== 0) [qx[k], qz[k]] = querBei(g, k);
    for (let k = 0; k <= g.n; k++) {
      g.x[k] += qx[k] * weit[k];
      g.z[k] += qz[k] * weit[k];
    }
  }
}
