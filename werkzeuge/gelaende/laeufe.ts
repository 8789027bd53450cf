// Flüsse und Bäche: die bekannten aus der Karte, die übrigen aus dem Abfluss. Sie formen die Täler.
import { streu } from "../../src/welt/gegend/gelaendeform";
import type { Projektion, Punkt } from "../../src/welt/gegend/projektion";
import { glatt } from "../../src/welt/glatt";
import type { Fluss } from "../daten/fakten";
import { type Abfluss, entwaessere } from "./abfluss";
import type { Gewaesser } from "./gewaesser";
import type { Gitter } from "./gitter";
import type { Gleisraster, Wasserbruecke } from "./gleise";
import { Brueckenraster, mildere, teileGleich, verlegeLauf } from "./uferweg";

export interface Lauf {
  name: string;
  p: Punkt[];
  /** Talboden je Punkt, nie steigend */
  z: Float32Array;
  /** Einzugsgebiet je Punkt in km² */
  km2: Float32Array;
  /** größte Breite; 0: formt nur ein Tal */
  b: number;
}

const TAL_AB_KM2 = 3.5;
const WASSER_AB_KM2 = 45;
const GRABEN_M = 60;
const EINSCHNITT = 0.3;
const EINSCHNITT_HOECHSTENS_M = 340;
const MUENDUNGSGEFAELLE = 0.06;
const QUELLTAL_M = 1600;
const ZUFLUSS_M = 2500;

/** Breite eines Flusses zu seinem Einzugsgebiet: Rhein bei Basel 190 m, Aare bei Bern 50 m. */
export const breiteZu = (km2: number) => 0.95 * Math.sqrt(km2);

/** Fallende Folge, die den Werten am nächsten kommt: Nachbarn, die steigen würden, bekommen ihr Mittel. */
export function faellt(werte: ArrayLike<number>): Float32Array {
  const mittel: number[] = [];
  const zahl: number[] = [];
  for (let i = 0; i < werte.length; i++) {
    mittel.push(werte[i]);
    zahl.push(1);
    while (mittel.length > 1 && mittel[mittel.length - 1] > mittel[mittel.length - 2]) {
      const m = mittel.pop()!;
      const n = zahl.pop()!;
      const k = mittel.length - 1;
      mittel[k] = (mittel[k] * zahl[k] + m * n) / (zahl[k] + n);
      zahl[k] += n;
    }
  }
  const neu = new Float32Array(werte.length);
  let i = 0;
  mittel.forEach((m, k) => {
    neu.fill(m, i, i + zahl[k]);
    i += zahl[k];
  });
  return neu;
}

function talwaerts(p: Punkt[], boden: Gitter): Punkt[] {
  const n = Math.max(1, Math.floor(p.length / 8));
  const mittel = (teil: Punkt[]) => teil.reduce((summe, [x, z]) => summe + boden.lies(x, z), 0) / teil.length;
  return mittel(p.slice(0, n)) < mittel(p.slice(-n)) ? p.reverse() : p;
}

/** Bäche aus dem Abfluss: jeder läuft, bis er einen größeren, einen bekannten Fluss oder einen See trifft. */
function sammleBaeche({ ab, km2 }: Abfluss, boden: Gitter, bekannt: Uint8Array): { p: Punkt[]; km2: number[] }[] {
  const haupt = new Int32Array(ab.length).fill(-1);
  const zellen: number[] = [];
  for (let c = 0; c < ab.length; c++) {
    if (km2[c] < TAL_AB_KM2 || bekannt[c]) continue;
    zellen.push(c);
    const ziel = ab[c];
    if (ziel >= 0 && (haupt[ziel] < 0 || km2[c] > km2[haupt[ziel]])) haupt[ziel] = c;
  }
  const lage = (c: number): Punkt => [
    boden.zellenX(c) + 420 * (streu(c, 3, 1) - 0.5),
    boden.zellenZ(c) + 420 * (streu(c, 4, 1) - 0.5),
  ];
  const baeche: { p: Punkt[]; km2: number[] }[] = [];
  for (const c of zellen) {
    const ziel = ab[c];
    // Nur wo ein Lauf endet, beginnt die Suche bergauf.
    if (ziel >= 0 && !bekannt[ziel] && haupt[ziel] === c) continue;
    const p: Punkt[] = ziel >= 0 ? [lage(ziel)] : [];
    const flaechen: number[] = ziel >= 0 ? [km2[c]] : [];
    for (let hier = c; hier >= 0; hier = haupt[hier]) {
      if (bekannt[hier]) break;
      p.push(lage(hier));
      flaechen.push(km2[hier]);
    }
    if (p.length >= 3) baeche.push({ p: p.reverse(), km2: flaechen.reverse() });
  }
  return baeche;
}

/** Rundet einen Zug über Zellen zu einem Bachlauf mit leichten Bögen. */
function schwinge(p: Punkt[], flach: number): Punkt[] {
  const fein = mildere(teileGleich(p, 120), 26);
  const hub = 14 + 34 * flach;
  return fein.map(([x, z], i): Punkt => {
    const ende = Math.min(1, Math.min(i, fein.length - 1 - i) / 4);
    const s = hub * ende;
    return [x + s * Math.sin(i * 0.9 + x * 0.0011), z + s * Math.cos(i * 0.7 + z * 0.0013)];
  });
}

export interface Laufauftrag {
  fluesse: readonly Fluss[];
  boden: Gitter;
  relief: Gitter;
  gewaesser: readonly Gewaesser[];
  gleise: Gleisraster;
  bruecken: readonly Wasserbruecke[];
  zuLage: Projektion;
  /** ob in der Nähe überhaupt Kacheln entstehen */
  gefragt(x: number, z: number): boolean;
}

export function baueLaeufe(auftrag: Laufauftrag): Lauf[] {
  const { fluesse, boden, relief, gewaesser, gleise, zuLage, gefragt } = auftrag;
  const bruecken = new Brueckenraster(auftrag.bruecken);
  const karte = fluesse.map(({ name, punkte }) => ({
    name,
    p: talwaerts(
      teileGleich(
        punkte.map(([laenge, breite]) => zuLage(laenge, breite)),
        200,
      ),
      boden,
    ),
  }));

  // Bekannte Flüsse und Seen als Gräben: der Abfluss folgt ihnen.
  const rinne = boden.neben(boden.werte.slice());
  const bekannt = new Uint8Array(boden.werte.length);
  const meer = new Uint8Array(boden.werte.length);
  for (const { ufer, spiegel, meer: istMeer } of gewaesser) {
    const jede = Math.max(1, Math.floor(400 / ufer.schritt));
    for (let j = 0; j < ufer.hoehe; j += jede) {
      for (let i = 0; i < ufer.breite; i += jede) {
        if (ufer.werte[j * ufer.breite + i] > 0) continue;
        const c = boden.zelle(ufer.x0 + i * ufer.schritt, ufer.z0 + j * ufer.schritt);
        bekannt[c] = 1;
        if (istMeer) meer[c] = 1;
        rinne.werte[c] = spiegel - GRABEN_M;
      }
    }
  }
  for (const { p } of karte) {
    const z = faellt(p.map(([x, q]) => boden.lies(x, q)));
    p.forEach(([x, q], i) => {
      const c = boden.zelle(x, q);
      bekannt[c] = 1;
      if (!meer[c]) rinne.werte[c] = Math.min(rinne.werte[c], z[i] - GRABEN_M);
    });
  }
  const abfluss = entwaessere(rinne, (c) => meer[c] === 1);

  const umkreis = (x: number, z: number): number => {
    const mitte = boden.zelle(x, z);
    let groesste = 0;
    for (let b = -1; b <= 1; b++) {
      for (let a = -1; a <= 1; a++) groesste = Math.max(groesste, abfluss.km2[mitte + b * boden.breite + a] ?? 0);
    }
    return groesste;
  };
  const roh: { name: string; p: Punkt[]; km2: (i: number, n: number) => number; groesse: number }[] = [];
  for (const { name, p } of karte) {
    const flaechen = p.map(([x, z]) => umkreis(x, z));
    // Mitten im Lauf zeigt das Raster manchmal nur den Nachbarbach: es gilt das Größte bis hierher.
    const sortiert = flaechen.toSorted((a, b) => a - b);
    const deckel = sortiert[Math.floor(sortiert.length * 0.97)];
    let bisher = 60;
    for (let i = 0; i < flaechen.length; i++) {
      bisher = Math.max(bisher, Math.min(deckel, flaechen[i]));
      flaechen[i] = bisher;
    }
    const groesse = flaechen[flaechen.length - 1];
    roh.push({ name, p, km2: (i, n) => flaechen[Math.round((i / n) * (flaechen.length - 1))], groesse });
  }
  for (const { p, km2 } of sammleBaeche(abfluss, boden, bekannt)) {
    const laenge = Math.max(1, p.length - 1);
    const gefaelle = (boden.lies(...p[0]) - boden.lies(...p[laenge])) / (laenge * boden.schritt);
    roh.push({
      name: "",
      p: schwinge(p, gefaelle < 0.008 ? 1 : 0),
      km2: (i, n) => km2[Math.round((i / n) * (km2.length - 1))],
      groesse: km2[km2.length - 1],
    });
  }
  roh.sort((a, b) => b.groesse - a.groesse);

  const gelegt = new Map<string, Punkt[]>();
  const merke = (p: Punkt) => {
    const schluessel = Math.floor(p[0] / 1000) + "|" + Math.floor(p[1] / 1000);
    const liste = gelegt.get(schluessel);
    if (liste) liste.push(p);
    else gelegt.set(schluessel, [p]);
  };
  const naechster = ([x, z]: Punkt): Punkt | undefined => {
    let bester: Punkt | undefined;
    let abstand = ZUFLUSS_M;
    for (let i = Math.floor((x - ZUFLUSS_M) / 1000); i <= Math.floor((x + ZUFLUSS_M) / 1000); i++) {
      for (let j = Math.floor((z - ZUFLUSS_M) / 1000); j <= Math.floor((z + ZUFLUSS_M) / 1000); j++) {
        for (const p of gelegt.get(i + "|" + j) ?? []) {
          const d = Math.hypot(p[0] - x, p[1] - z);
          if (d >= abstand) continue;
          abstand = d;
          bester = p;
        }
      }
    }
    return bester;
  };

  const laeufe: Lauf[] = [];
  for (const { name, p, km2, groesse } of roh) {
    if (!p.some(([x, z], i) => i % 8 === 0 && gefragt(x, z))) continue;
    const sichtbar = groesse >= WASSER_AB_KM2;
    const muendung = naechster(p[p.length - 1]);
    if (muendung) p.push([muendung[0], muendung[1]]);
    const b = sichtbar ? breiteZu(groesse) : 0;
    const q = sichtbar ? verlegeLauf(p, b / 2, gleise, bruecken) : p;
    if (sichtbar) q.forEach(merke);
    const n = Math.max(1, q.length - 1);
    const [mx, mz] = q[n];
    const muendungM = boden.lies(mx, mz);
    const soll = q.map(([x, z], i) => {
      const grund = boden.lies(x, z);
      const hoch = relief.lies(x, z);
      // Das Kilometermittel füllt Seitentäler auf: der Bach liegt tiefer, aber nie unter seiner Mündung.
      // An der Quelle beginnt sein Tal erst, sonst stünde dort eine Grube.
      const beginnt = glatt(0, QUELLTAL_M, Math.hypot(x - q[0][0], z - q[0][1]));
      const tief = Math.min(EINSCHNITT_HOECHSTENS_M, EINSCHNITT * hoch * glatt(30, 260, hoch)) + 2;
      const hang = muendungM + Math.hypot(x - mx, z - mz) * Math.min(MUENDUNGSGEFAELLE, hoch / 4000);
      let h = Math.min(grund, Math.max(hang - 2, grund - tief * (i === 0 ? 0 : beginnt)));
      gleise.ringsum(x, z, 450, (zug, k) => {
        if (zug.art[k] === 0) h = Math.min(h, zug.h[k] - 4);
      });
      return h;
    });
    laeufe.push({ name, p: q, z: faellt(soll), km2: Float32Array.from(q, (_, i) => km2(i, n)), b });
  }
  return laeufe;
}
