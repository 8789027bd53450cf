// Seen und Meer: grobe Umrisse werden zu Ufern, die zum Gleis passen. Was das Gleis vom See abschneidet, ist Land.
import { rauschen } from "../../src/welt/gegend/gelaendeform";
import { UFER_WEIT_M } from "../../src/welt/gegend/gelaendekacheln";
import type { Projektion, Punkt } from "../../src/welt/gegend/projektion";
import type { Lagepunkt } from "../../src/zug/daten/netzdaten";
import seespiegel from "../daten/tafeln/seespiegel.json";
import { Gitter } from "./gitter";
import type { Gleisraster } from "./gleise";

const SPIEGEL: Readonly<Record<string, number>> = seespiegel;

export interface Gewaesser {
  name: string;
  meer: boolean;
  km2: number;
  spiegel: number;
  /** Meter zum Ufer, im Wasser negativ */
  ufer: Gitter;
}

/** Meter zum Ufer dieses Gewässers; fern davon der größte Wert. */
export const uferVon = ({ ufer }: Gewaesser, x: number, z: number): number =>
  x < ufer.x0 ||
  z < ufer.z0 ||
  x > ufer.x0 + (ufer.breite - 1) * ufer.schritt ||
  z > ufer.z0 + (ufer.hoehe - 1) * ufer.schritt
    ? UFER_WEIT_M
    : ufer.lies(x, z);

const SEE_ZELLE_M = 50;
const MEER_ZELLE_M = 100;
const RAND_M = 900;
/** So breit bleibt neben dem Gleis Land. */
const GLEIS_FREI_M = 38;
/** Buchten hinter dem Gleis, die schmaler sind, gibt es nur im groben Umriss; bei kleinen darf er gröber irren. */
const BUCHT_M = 300;
const KLEINE_BUCHT_M = 650;
const KLEINE_BUCHT = 0.04;

/** Füllt Ringe Zeile für Zeile; innere Ringe sind Inseln. */
function fuelle(ringe: readonly Punkt[][], gitter: Gitter): Uint8Array {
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

/** Zwei Läufe über die Nachbarn, Springerzüge eingeschlossen: auf zwei Hundertstel genau, und das in einem Zug. */
const ZUEGE = [
  [-1, 0, 1],
  [0, -1, 1],
  [-1, -1, Math.SQRT2],
  [1, -1, Math.SQRT2],
  [-2, -1, Math.sqrt(5)],
  [2, -1, Math.sqrt(5)],
  [-1, -2, Math.sqrt(5)],
  [1, -2, Math.sqrt(5)],
] as const;

/** Abstand jeder Zelle zur nächsten mit dem Wert, in Zellen. */
function abstandZu(marken: Uint8Array, wert: number, breite: number): Float32Array {
  const d = new Float32Array(marken.length).fill(1e6);
  for (let i = 0; i < d.length; i++) if (marken[i] === wert) d[i] = 0;
  const rand = 2 * breite + 2;
  const laufe = (richtung: 1 | -1) => {
    for (let n = rand; n < d.length - rand; n++) {
      const i = richtung === 1 ? n : d.length - 1 - n;
      let kleinster = d[i];
      if (kleinster === 0) continue;
      for (const [a, b, weite] of ZUEGE) {
        const ueber = d[i + richtung * (b * breite + a)] + weite;
        if (ueber < kleinster) kleinster = ueber;
      }
      d[i] = kleinster;
    }
  };
  laufe(1);
  laufe(-1);
  return d;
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

function formeUfer(ringe: readonly Punkt[][], gitter: Gitter, gleise: Gleisraster): void {
  const nass = fuelle(ringe, gitter);
  uferabstand(nass, gitter);
  // Ein gerader Umriss von Hand gezeichneter Punkte bekommt Buchten und Landzungen.
  for (let i = 0; i < nass.length; i++) {
    if (Math.abs(gitter.werte[i]) > 200) continue;
    const x = gitter.zellenX(i);
    const z = gitter.zellenZ(i);
    const biegt = 110 * rauschen(x / 1100, z / 1100, 31) + 40 * rauschen(x / 330, z / 330, 32);
    nass[i] = gitter.werte[i] + biegt < 0 ? 1 : 0;
  }
  const amGleis = new Uint8Array(nass.length);
  // Ein Damm durchs Wasser muss breiter sein als eine Zelle, sonst reißt er beim Mitteln.
  const freiM = Math.max(GLEIS_FREI_M, 0.85 * gitter.schritt);
  const r = Math.ceil((freiM + gitter.schritt / 2) / gitter.schritt);
  const frei2 = (freiM + gitter.schritt / 4) ** 2;
  // Auch über Tunneln ist Land: sonst liefe der See durch den Berg auf die andere Seite der Bahn.
  for (const { x, z } of gleise.netz.zuege) {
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
  loescheBuchten(nass, amGleis, gitter);
  uferabstand(nass, gitter);
}

const anteilswert = (werte: number[], anteil: number) => werte.sort((a, b) => a - b)[Math.floor(werte.length * anteil)];

/** Der Spiegel: bekannt oder aus den Höhen im Umriss; nie über dem Gleis am Ufer. */
function findeSpiegel(name: string, ufer: Gitter, grob: Gitter, gleise: Gleisraster): number {
  const innen: number[] = [];
  for (let i = 0; i < ufer.werte.length; i += 7) {
    if (ufer.werte[i] < -50) innen.push(grob.lies(ufer.zellenX(i), ufer.zellenZ(i)));
  }
  let spiegel = SPIEGEL[name] ?? Math.max(0, anteilswert(innen, 0.1) ?? 0);
  const amUfer: number[] = [];
  const weite = ufer.schritt * ufer.breite;
  const tiefe = ufer.schritt * ufer.hoehe;
  for (const { x, z, h, art } of gleise.netz.zuege) {
    for (let k = 0; k < x.length; k += 5) {
      if (art[k] || x[k] < ufer.x0 || z[k] < ufer.z0 || x[k] > ufer.x0 + weite || z[k] > ufer.z0 + tiefe) continue;
      if (ufer.werte[ufer.zelle(x[k], z[k])] < 150) amUfer.push(h[k]);
    }
  }
  if (amUfer.length > 10) spiegel = Math.min(spiegel, anteilswert(amUfer, 0.04) - 1.6);
  return Math.round(spiegel * 10) / 10;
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

export interface Umriss {
  name: string;
  ring: Lagepunkt[];
}

export function baueGewaesser(
  seen: readonly Umriss[],
  meer: readonly (readonly Lagepunkt[])[],
  kueste: Gitter,
  zuLage: Projektion,
  grob: Gitter,
  gleise: Gleisraster,
): Gewaesser[] {
  const lege = (ring: readonly Lagepunkt[]) => ring.map(([laenge, breite]): Punkt => zuLage(laenge, breite));
  const alle: Gewaesser[] = [];
  for (const { name, ring } of seen) {
    const ringe = [lege(ring)];
    const ufer = gitterUm(ringe, SEE_ZELLE_M);
    formeUfer(ringe, ufer, gleise);
    const km2 = (ufer.werte.reduce((summe, d) => summe + (d < 0 ? 1 : 0), 0) * SEE_ZELLE_M ** 2) / 1e6;
    if (km2 > 0.05) {
      alle.push({ name, meer: false, km2, spiegel: findeSpiegel(name, ufer, grob, gleise), ufer });
    }
  }
  if (kueste.werte.length > 1) {
    formeUfer(meer.map(lege), kueste, gleise);
    alle.push({ name: "Meer", meer: true, km2: 1e6, spiegel: 0, ufer: kueste });
  }
  return alle;
}

/** Raster der Küste: nur im Norden liegen Strecken am Meer. */
export const kuestenraster = (zuLage: Projektion): Gitter => {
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
