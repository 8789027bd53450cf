// Seen und Meer: Ufer aus den feinen Höhen, sonst aus groben Umrissen. Was das Gleis vom See abschneidet, ist Land.
import { rauschen } from "../../src/welt/gegend/gelaendeform.ts";
import { UFER_WEIT_M } from "../../src/welt/gegend/gelaendekacheln.ts";
import type { Punkt } from "../../src/welt/gegend/projektion.ts";
import { zellSchluessel } from "../../src/welt/zellen.ts";
import type { Lagepunkt } from "../../src/zug/daten/netzdaten.ts";
import kleineSeen from "../daten/tafeln/seen.json";
import seespiegel from "../daten/tafeln/seespiegel.json";
import { type Boden, zuLage } from "./boden.ts";
import { Gitter } from "./gitter.ts";
import { PUNKT_M, type Trasse } from "./gleisraster.ts";
import type { Kachelwahl } from "./kachelwahl.ts";
import { abstandZu } from "./rasterabstand.ts";

const SPIEGEL: Readonly<Record<string, number>> = seespiegel;

export interface Gewaesser {
  name: string;
  meer: boolean;
  km2: number;
  spiegel: number;
  /** Meter zum Ufer, im Wasser negativ */
  ufer: Gitter;
}

const nahAm = ({ x0, z0, breite, hoehe, schritt }: Gitter, x: number, z: number, rand: number) =>
  x >= x0 - rand && z >= z0 - rand && x <= x0 + (breite - 1) * schritt + rand && z <= z0 + (hoehe - 1) * schritt + rand;

/** Meter zum Ufer dieses Gewässers; fern davon der größte Wert. */
export const uferVon = ({ ufer }: Gewaesser, x: number, z: number): number =>
  nahAm(ufer, x, z, 0) ? ufer.lies(x, z) : UFER_WEIT_M;

/** Findet zu einem Punkt das nächste Gewässer, ohne alle zu fragen. */
export class Uferkarte {
  private readonly felder = new Map<number, Gewaesser[]>();

  constructor(readonly gewaesser: readonly Gewaesser[]) {
    const feld = (m: number) => Math.floor(m / FELD_M);
    for (const see of gewaesser) {
      const { x0, z0, breite, hoehe, schritt } = see.ufer;
      for (let i = feld(x0); i <= feld(x0 + breite * schritt); i++)
        for (let j = feld(z0); j <= feld(z0 + hoehe * schritt); j++)
          this.felder.set(zellSchluessel(i, j), [...(this.felder.get(zellSchluessel(i, j)) ?? []), see]);
    }
  }

  bei(x: number, z: number): { see: Gewaesser; abstand: number } | undefined {
    let naechstes: { see: Gewaesser; abstand: number } | undefined;
    for (const see of this.felder.get(zellSchluessel(Math.floor(x / FELD_M), Math.floor(z / FELD_M))) ?? []) {
      const abstand = uferVon(see, x, z);
      if (abstand < (naechstes?.abstand ?? UFER_WEIT_M - 1)) naechstes = { see, abstand };
    }
    return naechstes;
  }

  /** Meter zum nächsten Ufer, im Wasser negativ. */
  abstand(x: number, z: number): number {
    return this.bei(x, z)?.abstand ?? UFER_WEIT_M;
  }
}

const FELD_M = 10_000;
const SEE_ZELLE_M = 50;
const MEER_ZELLE_M = 100;
/** So weit kann das wirkliche Ufer außerhalb des Umrisses liegen. */
const UMRISS_IRRT_M = 2500;
const RAND_M = UMRISS_IRRT_M + 900;
/** So viel des Umrisses muss eben sein, damit die feinen Höhen den See zeigen. */
const EBEN_ANTEIL = 0.08;
const KERN_ZELLEN = 2.5;
const HAFEN_SUCHE_M = 4000;
/** So weit vor dem Hafenbahnhof beginnt das Wasser. */
const KAI_M = 90;
/** So breit bleibt neben dem Gleis Land. */
const GLEIS_FREI_M = 38;
/** Buchten hinter dem Gleis, die schmaler sind, gibt es nur im groben Umriss; bei kleinen darf er gröber irren. */
const BUCHT_M = 300;
const KLEINE_BUCHT_M = 650;
const KLEINE_BUCHT = 0.04;

/** Füllt Ringe Zeile für Zeile; innere Ringe sind Inseln. */
export function fuelle(ringe: readonly Punkt[][], gitter: Gitter): Uint8Array {
  const nass = new Uint8Array(gitter.werte.length);
  const kanten: [Punkt, Punkt][] = ringe.flatMap((ring) =>
    ring.map((punkt, i): [Punkt, Punkt] => [punkt, ring[(i + 1) % ring.length]]),
  );
  const jeZeile = new Map<number, number[]>();
  for (const [a, b] of kanten) {
    const [oben, unten] = a[1] < b[1] ? [a, b] : [b, a];
    const von = Math.max(0, Math.ceil((oben[1] - gitter.z0) / gitter.schritt));
    for (let j = von; j < gitter.hoehe; j++) {
      const z = gitter.z0 + j * gitter.schritt;
      if (z >= unten[1]) break;
      const x = oben[0] + ((unten[0] - oben[0]) * (z - oben[1])) / (unten[1] - oben[1]);
      const liste = jeZeile.get(j);
      if (liste) liste.push(x);
      else jeZeile.set(j, [x]);
    }
  }
  for (const [j, schnitte] of jeZeile) {
    schnitte.sort((a, b) => a - b);
    for (let k = 0; k + 1 < schnitte.length; k += 2) {
      const von = Math.max(0, Math.ceil((schnitte[k] - gitter.x0) / gitter.schritt));
      const bis = Math.min(gitter.breite, Math.ceil((schnitte[k + 1] - gitter.x0) / gitter.schritt));
      if (von < bis) nass.fill(1, j * gitter.breite + von, j * gitter.breite + bis);
    }
  }
  return nass;
}

function uferabstand(nass: Uint8Array, gitter: Gitter): void {
  const { breite, schritt, werte } = gitter;
  const land = abstandZu(nass, 0, breite);
  const wasser = abstandZu(nass, 1, breite);
  for (let i = 0; i < nass.length; i++) {
    const zellen = nass[i] ? 0.5 - land[i] : wasser[i] - 0.5;
    land[i] = Math.min(UFER_WEIT_M, Math.max(-UFER_WEIT_M, zellen * schritt));
  }
  // Einmal mitteln: sonst zeigt das Ufer die Treppen der Zellen.
  werte.set(land);
  for (let i = breite + 1; i < werte.length - breite - 1; i++) {
    if (Math.abs(land[i]) > 4 * schritt) continue;
    const quer = land[i - 1] + land[i + 1] + land[i - breite] + land[i + breite];
    const schraeg = land[i - breite - 1] + land[i - breite + 1] + land[i + breite - 1] + land[i + breite + 1];
    werte[i] = (4 * land[i] + 2 * quer + schraeg) / 16;
  }
}

/** Nimmt schmale Wasserflächen weg, die das Gleis vom See trennt. */
function loescheBuchten(nass: Uint8Array, amGleis: Uint8Array, gitter: Gitter): void {
  const { breite, schritt } = gitter;
  const tiefe = abstandZu(nass, 0, breite);
  const flaeche = new Int32Array(nass.length);
  const stapel: number[] = [];
  let nummer = 0;
  const angaben: { zellen: number; tief: number; gleis: boolean }[] = [];
  for (let anfang = 0; anfang < nass.length; anfang++) {
    if (!nass[anfang] || flaeche[anfang]) continue;
    nummer++;
    const eigene = { zellen: 0, tief: 0, gleis: false };
    flaeche[anfang] = nummer;
    stapel.push(anfang);
    while (stapel.length > 0) {
      const zelle = stapel.pop()!;
      eigene.zellen++;
      eigene.tief = Math.max(eigene.tief, tiefe[zelle]);
      const spalte = zelle % breite;
      for (const nachbar of [
        spalte > 0 ? zelle - 1 : -1,
        spalte < breite - 1 ? zelle + 1 : -1,
        zelle - breite,
        zelle + breite,
      ]) {
        if (nachbar < 0 || nachbar >= nass.length) continue;
        if (amGleis[nachbar]) eigene.gleis = true;
        if (!nass[nachbar] || flaeche[nachbar]) continue;
        flaeche[nachbar] = nummer;
        stapel.push(nachbar);
      }
    }
    angaben.push(eigene);
  }
  const groesste = angaben.reduce((max, { zellen }) => Math.max(max, zellen), 0);
  for (let i = 0; i < nass.length; i++) {
    if (!nass[i]) continue;
    const { zellen, tief, gleis } = angaben[flaeche[i] - 1];
    const bucht = zellen < groesste * KLEINE_BUCHT ? KLEINE_BUCHT_M : BUCHT_M;
    if (gleis && zellen < groesste && tief * schritt < bucht) nass[i] = 0;
  }
}

/** Ein gerader Umriss von Hand gezeichneter Punkte bekommt Buchten und Landzungen. */
function fuelleUmriss(ringe: readonly Punkt[][], gitter: Gitter): Uint8Array {
  const nass = fuelle(ringe, gitter);
  uferabstand(nass, gitter);
  for (let i = 0; i < nass.length; i++) {
    if (Math.abs(gitter.werte[i]) > 200) continue;
    const x = gitter.zellenX(i);
    const z = gitter.zellenZ(i);
    const biegt = 110 * rauschen(x / 1100, z / 1100, 31) + 40 * rauschen(x / 330, z / 330, 32);
    nass[i] = gitter.werte[i] + biegt < 0 ? 1 : 0;
  }
  return nass;
}

/** Nimmt dem Wasser, was das Gleis braucht, und schreibt die Abstände zum Ufer ins Gitter. */
function formeUfer(nass: Uint8Array, gitter: Gitter, trassen: readonly Trasse[]): void {
  const amGleis = new Uint8Array(nass.length);
  // Ein Damm durchs Wasser muss breiter sein als eine Zelle, sonst reißt er beim Mitteln.
  const freiM = Math.max(GLEIS_FREI_M, 0.85 * gitter.schritt);
  const r = Math.ceil((freiM + gitter.schritt / 2) / gitter.schritt);
  const frei2 = (freiM + gitter.schritt / 4) ** 2;
  // Auch über Tunneln ist Land: sonst liefe der See durch den Berg auf die andere Seite der Bahn.
  for (const { x, z } of trassen) {
    if (!nahAm(gitter, x[0], z[0], x.length * PUNKT_M)) continue;
    for (let k = 0; k < x.length; k++) {
      const i = Math.round((x[k] - gitter.x0) / gitter.schritt);
      const j = Math.round((z[k] - gitter.z0) / gitter.schritt);
      if (i < r || j < r || i >= gitter.breite - r || j >= gitter.hoehe - r) continue;
      for (let b = -r; b <= r; b++) {
        for (let a = -r; a <= r; a++) {
          const zelle = (j + b) * gitter.breite + i + a;
          if ((gitter.zellenX(zelle) - x[k]) ** 2 + (gitter.zellenZ(zelle) - z[k]) ** 2 > frei2) continue;
          amGleis[zelle] = 1;
          nass[zelle] = 0;
        }
      }
    }
  }
  if (gitter.schritt === SEE_ZELLE_M) nass.set(ohneAuslaeufer(nass, gitter.breite));
  loescheBuchten(nass, amGleis, gitter);
  uferabstand(nass, gitter);
}

function gitterUm(ringe: readonly Punkt[][], schritt: number): Gitter {
  let [x0, z0, x1, z1] = [Infinity, Infinity, -Infinity, -Infinity];
  for (const [x, z] of ringe.flat()) {
    x0 = Math.min(x0, x);
    z0 = Math.min(z0, z);
    x1 = Math.max(x1, x);
    z1 = Math.max(z1, z);
  }
  const auf = (wert: number) => Math.floor(wert / schritt) * schritt;
  return new Gitter(
    auf(x0 - RAND_M),
    auf(z0 - RAND_M),
    schritt,
    Math.ceil((x1 - x0 + 2 * RAND_M) / schritt) + 1,
    Math.ceil((z1 - z0 + 2 * RAND_M) / schritt) + 1,
  );
}

interface Umriss {
  name: string;
  ring: Lagepunkt[];
}

type Messung = Pick<Boden, "messwert" | "roh">;

function haeufigster(werte: readonly number[]): { wert: number; anteil: number } {
  const zahl = new Map<number, number>();
  for (const wert of werte) zahl.set(wert, (zahl.get(wert) ?? 0) + 1);
  const [wert, wieOft] = [...zahl].reduce((a, b) => (b[1] > a[1] ? b : a), [Number.NaN, 0]);
  return { wert, anteil: wieOft / Math.max(1, werte.length) };
}

/** Was von einer ebenen Fläche bleibt, wenn Flüsse, zufällig gleich hohe Wiesen und Streifen hinter dem Gleis wegfallen. */
function ohneAuslaeufer(eben: Uint8Array, breite: number): Uint8Array {
  const tiefe = abstandZu(eben, 0, breite);
  const zumKern = abstandZu(
    eben.map((_, i) => (tiefe[i] > KERN_ZELLEN ? 1 : 0)),
    1,
    breite,
  );
  return eben.map((wert, i) => (zumKern[i] <= KERN_ZELLEN + 2 ? wert : 0));
}

/**
 * In den feinen Höhen ist ein See völlig eben: Sein Ufer ist der Rand der Fläche, die im Umriss am häufigsten vorkommt.
 * Wo die feinen Höhen fehlen, gilt der Umriss selbst.
 */
export function baueSee(name: string, ring: Punkt[], boden: Messung, trassen: readonly Trasse[]): Gewaesser {
  const ufer = gitterUm([ring], SEE_ZELLE_M);
  const umriss = fuelleUmriss([ring], ufer);
  const gemessen = Float32Array.from(umriss, (_, i) => boden.messwert(ufer.zellenX(i), ufer.zellenZ(i)));
  const innen = [...gemessen.filter((h, i) => umriss[i] && !Number.isNaN(h))];
  const { wert, anteil } = haeufigster(innen);
  const vermessen = anteil > EBEN_ANTEIL;
  let nass = umriss;
  if (vermessen) {
    const zumUmriss = abstandZu(umriss, 1, ufer.breite);
    const nah = (i: number) => zumUmriss[i] * SEE_ZELLE_M < UMRISS_IRRT_M;
    const eben = umriss.map((drin, i) => (Number.isNaN(gemessen[i]) ? drin : gemessen[i] === wert && nah(i) ? 1 : 0));
    nass = eben;
  }
  formeUfer(nass, ufer, trassen);
  const grob: number[] = [];
  for (let i = 0; i < nass.length; i += 7) if (nass[i]) grob.push(boden.roh(ufer.zellenX(i), ufer.zellenZ(i)));
  const geschaetzt = Math.max(0, Math.round(grob.sort((a, b) => a - b)[Math.floor(grob.length / 10)] ?? 0));
  const km2 = (nass.reduce((summe, drin) => summe + drin, 0) * SEE_ZELLE_M ** 2) / 1e6;
  return { name, meer: false, km2, spiegel: SPIEGEL[name] ?? (vermessen ? wert : geschaetzt), ufer };
}

/** Ein See der Tafel: Ein Kreis um seine Mitte genügt als Umriss, wenn die feinen Höhen sein Ufer kennen. */
function kreisUm([laenge, breite, km]: readonly number[]): Punkt[] {
  const [x, z] = zuLage(laenge, breite);
  return Array.from(
    { length: 24 },
    (_, k): Punkt => [x + km * 1000 * Math.cos((k * Math.PI) / 12), z + km * 1000 * Math.sin((k * Math.PI) / 12)],
  );
}

const inDieEbene = (ring: readonly Lagepunkt[]) => ring.map(([laenge, breite]) => zuLage(laenge, breite));

/** Nur Seen der Karte und der Tafel: Stauseen und Baggerseen gab es 1903 nicht, sie bleiben ebenes Land. */
export function baueSeen(
  karte: readonly Umriss[],
  boden: Boden,
  wahl: Kachelwahl,
  trassen: readonly Trasse[],
): Gewaesser[] {
  const umrisse = [
    ...karte.map(({ name, ring }) => ({ name, ring: inDieEbene(ring) })),
    ...Object.entries(kleineSeen).map(([name, kreis]) => ({ name, ring: kreisUm(kreis) })),
  ];
  return umrisse
    .filter(({ ring }) => ring.some(([x, z]) => wahl.hat(x, z)))
    .map(({ name, ring }) => baueSee(name, ring, boden, trassen))
    .filter(({ km2 }) => km2 > 0.05);
}

/** Ein Hafenbahnhof und die halbe Breite des Beckens vor ihm. */
export interface Hafen {
  lage: Punkt;
  halbM: number;
}

/** Die Karte kennt die Küste auf einen Kilometer genau; am Hafen reicht das Wasser trotzdem bis vor den Bahnhof. */
export function oeffneHafen(nass: Uint8Array, gitter: Gitter, { lage: [x, z], halbM }: Hafen): void {
  const weit = Math.ceil(HAFEN_SUCHE_M / gitter.schritt);
  const mitte = gitter.zelle(x, z);
  const ringsum = Array.from({ length: (2 * weit + 1) ** 2 }, (_, n) => {
    const zelle = mitte + (Math.floor(n / (2 * weit + 1)) - weit) * gitter.breite + (n % (2 * weit + 1)) - weit;
    return { zelle, dx: gitter.zellenX(zelle) - x, dz: gitter.zellenZ(zelle) - z };
  });
  const weg = ({ dx, dz }: { dx: number; dz: number }) => Math.hypot(dx, dz);
  const meer = ringsum.filter(({ zelle }) => nass[zelle]).reduce((a, b) => (weg(b) < weg(a) ? b : a));
  const zumMeer = weg(meer);
  const [ux, uz] = [meer.dx / zumMeer, meer.dz / zumMeer];
  for (const { zelle, dx, dz } of ringsum) {
    const voraus = dx * ux + dz * uz;
    const quer = Math.abs(dx * uz - dz * ux);
    if (quer < halbM && voraus > KAI_M && voraus < zumMeer + halbM) nass[zelle] = 1;
  }
}

export function baueMeer(
  ringe: readonly (readonly Lagepunkt[])[],
  trassen: readonly Trasse[],
  haefen: readonly Hafen[],
): Gewaesser {
  const ufer = kuestenraster();
  const nass = fuelleUmriss(ringe.map(inDieEbene), ufer);
  for (const hafen of haefen) oeffneHafen(nass, ufer, hafen);
  formeUfer(nass, ufer, trassen);
  return { name: "Meer", meer: true, km2: 1e6, spiegel: 0, ufer };
}

/** Raster der Küste: nur im Norden liegen Strecken am Meer. */
const kuestenraster = (): Gitter => {
  const [x0] = zuLage(5.5, 53);
  const [x1] = zuLage(23, 54.5);
  const [, z0] = zuLage(14.3, 55.9);
  const [, z1] = zuLage(6, 53);
  const auf = (wert: number) => Math.floor(wert / MEER_ZELLE_M) * MEER_ZELLE_M;
  return new Gitter(
    auf(x0),
    auf(z0),
    MEER_ZELLE_M,
    Math.ceil((x1 - x0) / MEER_ZELLE_M),
    Math.ceil((z1 - z0) / MEER_ZELLE_M),
  );
};
