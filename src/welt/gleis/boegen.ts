// Bögen: wo ein Netzstück über ein anderes führt, ohne dass die Daten dort eine Brücke nennen.

import type { Bogen, Kasten, Netzgleisform, Ueberfuehrung } from "../welttypen.ts";
import { ersterAbschnitt, faehrtObenAm, holeAbschnitt } from "./netzindex.ts";
import { Segmentraster } from "./segmentraster.ts";

/** halbe Weite der Öffnung quer zur unteren Linie */
export const BOGEN_HALB = 6;
/** halbe Tiefe des Bogens von der Achse der oberen Linie bis zur Stirn */
export const BOGEN_STIRN = 6;
export const BOGEN_FLUEGEL = 3.5;

const ABSTAND_M = 40;
const HOEHE_MIN_M = 5;
/** Höher stünde über der unteren Linie eine Wand mit einem Loch darin. */
const HOEHE_MAX_M = 14;
/** Sinus des Winkels; flacher führt kein Bogen über eine Linie. */
export const WINKEL_MIN = Math.sin((15 * Math.PI) / 180);
/** So viele Proben vor und hinter der Kreuzung kann das untere Gleis noch neben einer Brücke herlaufen. */
const UNTERES_PROBEN = 150;
const BRUECKE_M = 20;
const BRUECKE_RAND_M = 15;

/** Länge der Flügelmauern: so weit läuft die Böschung der oberen Linie aus. */
export const bogenFluegel = ({ hOben, hUnten }: Bogen) => (hOben - hUnten) * 1.5 + 1.5;

export function kastenUm(x: Float64Array, z: Float64Array, schritt = 1): Kasten {
  const kasten: Kasten = [Infinity, Infinity, -Infinity, -Infinity];
  for (let k = 0; k < x.length; k += schritt) {
    if (x[k] < kasten[0]) kasten[0] = x[k];
    if (z[k] < kasten[1]) kasten[1] = z[k];
    if (x[k] > kasten[2]) kasten[2] = x[k];
    if (z[k] > kasten[3]) kasten[3] = z[k];
  }
  return kasten;
}

export const trifft = (a: Kasten, x0: number, z0: number, x1: number, z1: number) =>
  a[0] <= x1 && a[2] >= x0 && a[1] <= z1 && a[3] >= z0;

export const istUeberBahn = (bauwerk: { ueber?: string }) => bauwerk.ueber === "bahn";

export function richtungBei({ x, z }: Pick<Netzgleisform, "x" | "z">, k: number): [number, number] {
  const von = Math.max(0, k - 4);
  const bis = Math.min(x.length - 1, k + 5);
  const dx = x[bis] - x[von];
  const dz = z[bis] - z[von];
  const l = Math.hypot(dx, dz) || 1;
  return [dx / l, dz / l];
}

/** Ob die Daten der oberen Linie an dieser Stelle schon eine Brücke nennen. */
function hatBruecke(oben: Netzgleisform, probe: number): boolean {
  const bei = (probe / oben.n) * oben.spielLaenge;
  return !!holeAbschnitt(oben.key)?.bauwerke?.some(
    (bauwerk) =>
      bauwerk.art === "bruecke" &&
      !istUeberBahn(bauwerk) &&
      Math.abs(bauwerk.bei_m - bei) <= (bauwerk.laenge_m ?? BRUECKE_M) / 2 + BRUECKE_RAND_M,
  );
}

/** Wo sich zwei Gleise kreuzen: auf dem einen beim Anteil `s` des Segments ab `i`, auf dem anderen bei `t` ab `j`. */
interface Kreuzung {
  i: number;
  s: number;
  j: number;
  t: number;
}

/** Der Bogen über einer Kreuzung, wenn unter ihm Platz für einen Zug ist. */
function woelbe(A: Netzgleisform, B: Netzgleisform, { i, s, j, t }: Kreuzung): Omit<Bogen, "id" | "baut"> | undefined {
  if (A.tunnel[i] || A.tunnel[i + 1] || B.tunnel[j] || B.tunnel[j + 1]) return undefined;
  const hA = A.h[i] + (A.h[i + 1] - A.h[i]) * s;
  const hB = B.h[j] + (B.h[j + 1] - B.h[j]) * t;
  if (Math.abs(hA - hB) < HOEHE_MIN_M) return undefined;
  const dA = richtungBei(A, i);
  const dB = richtungBei(B, j);
  const sin = Math.abs(dA[0] * dB[1] - dA[1] * dB[0]);
  if (sin < WINKEL_MIN) return undefined;
  const [oben, jo, dO, unten, ju, dU] = hA > hB ? [A, i, dA, B, j, dB] : [B, j, dB, A, i, dA];
  const von = Math.max(0, ju - 5);
  const bis = Math.min(unten.n, ju + 6);
  return {
    oben: oben.key,
    jo,
    unten: unten.key,
    ju,
    x: A.x[i] + (A.x[i + 1] - A.x[i]) * s,
    z: A.z[i] + (A.z[i + 1] - A.z[i]) * s,
    hOben: Math.max(hA, hB),
    hUnten: Math.min(hA, hB),
    Lx: dU[0],
    Lz: dU[1],
    Ox: dO[0],
    Oz: dO[1],
    neigU: (unten.h[bis] - unten.h[von]) / Math.max(1e-6, (bis - von) * unten.schritt),
    sin,
  };
}

/** Der Bogen eines Turmbahnhofs, in dem beide Stücke enden, das eine oben, das andere unten. */
function boegenImBahnhof(A: Netzgleisform, B: Netzgleisform): Bogen[] {
  return [A.a, A.b].flatMap((ort) => {
    if ((ort !== B.a && ort !== B.b) || faehrtObenAm(ort, A.key) === faehrtObenAm(ort, B.key)) return [];
    const ende = (g: Netzgleisform) => (g.a === ort ? [0, 0] : [g.n - 1, 1]);
    const [[i, s], [j, t]] = [ende(A), ende(B)];
    const bogen = woelbe(A, B, { i, s, j, t });
    const baut = [A, B].every(({ key }) => key === ersterAbschnitt(ort, faehrtObenAm(ort, key)));
    return bogen ? [{ ...bogen, id: ort, baut }] : [];
  });
}

export interface Kreuzungen {
  boegen: Bogen[];
  /** wo die Daten eine Brücke nennen oder ein Bogen zu hoch wäre */
  ueberfuehrungen: Ueberfuehrung[];
}

function ueberfuehre({ oben, jo, unten, ju, hUnten }: Omit<Bogen, "id" | "baut">, { x, z, h }: Netzgleisform) {
  const [von, bis] = [Math.max(0, ju - UNTERES_PROBEN), ju + UNTERES_PROBEN];
  return { oben, jo, unten, ju, hUnten, x: x.slice(von, bis), z: z.slice(von, bis), h: h.slice(von, bis) };
}

/** Wo sich zwei Netzstücke übereinander kreuzen; das mit dem kleineren Schlüssel steht vorn. */
export function kreuzungenZwischen(A: Netzgleisform, B: Netzgleisform): Kreuzungen {
  const boegen = boegenImBahnhof(A, B);
  const ueberfuehrungen: Ueberfuehrung[] = [];
  const kasten = kastenUm(A.x, A.z);
  const fremd = kastenUm(B.x, B.z);
  if (!trifft(kasten, ...fremd)) return { boegen, ueberfuehrungen };
  const raster = new Segmentraster(B.x, B.z, 8, [kasten[0] - 8, kasten[1] - 8, kasten[2] + 8, kasten[3] + 8]);
  const paar = A.key + "#" + B.key;

  const pruefe = (i: number, j: number) => {
    const ux = A.x[i + 1] - A.x[i];
    const uz = A.z[i + 1] - A.z[i];
    const vx = B.x[j + 1] - B.x[j];
    const vz = B.z[j + 1] - B.z[j];
    const nenner = ux * vz - uz * vx;
    if (Math.abs(nenner) < 1e-9) return;
    const wx = B.x[j] - A.x[i];
    const wz = B.z[j] - A.z[i];
    const s = (wx * vz - wz * vx) / nenner;
    const t = (wx * uz - wz * ux) / nenner;
    if (s < 0 || s >= 1 || t < 0 || t >= 1) return;
    const [x, z] = [A.x[i] + ux * s, A.z[i] + uz * s];
    if (boegen.some((bogen) => Math.hypot(bogen.x - x, bogen.z - z) < ABSTAND_M)) return;
    const bogen = woelbe(A, B, { i, s, j, t });
    if (!bogen) return;
    const [oben, stelle, unten] = bogen.oben === A.key ? [A, i + s, B] : [B, j + t, A];
    if (bogen.hOben - bogen.hUnten > HOEHE_MAX_M || hatBruecke(oben, stelle)) {
      ueberfuehrungen.push(ueberfuehre(bogen, unten));
    } else boegen.push({ ...bogen, id: paar + "#" + boegen.length, baut: true });
  };

  for (let i = 0; i < A.n; i++) {
    if (A.x[i] < fremd[0] - 8 || A.x[i] > fremd[2] + 8 || A.z[i] < fremd[1] - 8 || A.z[i] > fremd[3] + 8) continue;
    const hier = raster.bei(A.x[i], A.z[i]);
    for (const j of hier) pruefe(i, j);
    const dort = raster.bei(A.x[i + 1], A.z[i + 1]);
    if (dort !== hier) for (const j of dort) pruefe(i, j);
  }
  return { boegen, ueberfuehrungen };
}

/** Die Öffnung eines Bogens; alle Höhen zählen ab dem unteren Planum. */
export function bogenform({ hOben, hUnten }: Pick<Bogen, "hOben" | "hUnten">) {
  const deck = hOben - hUnten - 0.05;
  const scheitel = deck - Math.min(0.75, Math.max(0.35, deck - 5.3));
  const stich = Math.min(BOGEN_HALB, Math.max(1.5, scheitel - 3));
  const radius = (BOGEN_HALB ** 2 + stich ** 2) / (2 * stich);
  return { deck, scheitel, radius, mitte: scheitel - radius, kaempfer: scheitel - stich };
}
