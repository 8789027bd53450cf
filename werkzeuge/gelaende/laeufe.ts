// Flüsse und Bäche, wie sie durch die wirklichen Täler laufen. Die Karte hilft nur, wo die Höhen nichts entscheiden.
import { rauschen } from "../../src/welt/gegend/gelaendeform.ts";
import type { Punkt } from "../../src/welt/gegend/projektion.ts";
import { glatt } from "../../src/welt/glatt.ts";
import { fusspunkt } from "../../src/welt/strassen/polylinie.ts";
import type { Fluss } from "../daten/fakten.ts";
import tafel from "../daten/tafeln/fluesse.json";
import umrisse from "../daten/tafeln/umrisse.json";
import { entwaessere, sammleLaeufe } from "./abfluss.ts";
import { type Boden, zuLage } from "./boden.ts";
import { benenneLaeufe } from "./flussnamen.ts";
import { fuelle, type Uferkarte } from "./gewaesser.ts";
import { Gitter } from "./gitter.ts";
import type { Gleisraster } from "./gleisraster.ts";
import type { Kachelwahl } from "./kachelwahl.ts";
import { mildere, querZu, teileGleich } from "./linienzug.ts";
import { verlegeLauf } from "./uferweg.ts";

export interface Lauf {
  p: Punkt[];
  /** Breite des Wassers je Punkt */
  b: number[];
  /** Name je Punkt, oft leer */
  namen: string[];
}

const ZELLE_M = 200;
export const LAUFPUNKT_M = 60;
const BACH_AB_KM2 = 16;
/** Kleinere Bäche gibt es nur, wo man sie vom Zug aus sehen kann. */
const UEBERALL_AB_KM2 = 70;
const BACH_SICHT_M = 2500;
const SCHMALSTER_M = 3;
const MEER_M = -90;

/** Mulde um einen Fluss der Karte: Tiefe, Weite der Sohle und Weite des Randes. */
type Mulde = readonly [tiefe: number, sohle: number, rand: number];
/** In den feinen Höhen weist die Mulde nur das Tal; ohne sie ist sie der Fluss. */
const FLACHE_MULDE: Mulde = [6, 1200, 2200];
const TIEFE_MULDE: Mulde = [65, 0, 1200];
const GRABEN: Mulde = [75, 0, 500];
/** So weit zieht eine bekannte Brücke den Fluss der Karte zu sich. */
const BRUECKE_ZIEHT_M = 3000;
const HANDLAUF_ZIEHT_M = 350;

const inDieEbene = (punkte: readonly (readonly number[])[]) => punkte.map(([laenge, breite]) => zuLage(laenge, breite));
const HANDLAEUFE = tafel.laeufe.map(({ name, breite, punkte, allein }) => ({
  name,
  breite,
  /** Die Karte führt den Fluss hier an der falschen Talseite. */
  allein,
  p: inDieEbene(punkte),
}));
const FALSCHE_SEITE_M = 2500;

interface Laufauftrag {
  karte: readonly Fluss[];
  boden: Boden;
  wahl: Kachelwahl;
  ufer: Uferkarte;
  gleise: Gleisraster;
  /** Mitten der bekannten Strombrücken */
  bruecken: readonly Punkt[];
}

/** Je Zelle die tiefste Stelle, damit keine Schlucht verloren geht; leichte Wellen geben der Ebene ein Gefälle. */
function talgitter({ boden, wahl }: Laufauftrag): Gitter {
  const { x0, z0, breite, hoehe, schritt } = wahl.ferne;
  const gitter = new Gitter(x0, z0, ZELLE_M, (breite * schritt) / ZELLE_M, (hoehe * schritt) / ZELLE_M);
  const d = ZELLE_M / 4;
  for (let c = 0; c < gitter.werte.length; c++) {
    const x = gitter.zellenX(c);
    const z = gitter.zellenZ(c);
    const tiefste =
      wahl.ferne.linear(x, z) < 30_000 && wahl.hat(x, z)
        ? Math.min(boden.hoehe(x, z), boden.hoehe(x + d, z + d), boden.hoehe(x + 2 * d, z), boden.hoehe(x, z + 2 * d))
        : boden.roh(x, z);
    gitter.werte[c] = tiefste + 0.5 * rauschen(x / 900, z / 900, 61);
  }
  return gitter;
}

/** Das grobe Gitter kennt an der Küste weder Watt noch Haff: Das Meer wird so tief gelegt, dass jeder Fluss es findet. */
function senkeMeer(gitter: Gitter, boden: Boden): void {
  const land = fuelle(umrisse.kueste.map(inDieEbene), gitter);
  const [, kuesteZ] = zuLage(6, 53);
  for (let c = 0; gitter.zellenZ(c) < kuesteZ; c++)
    if (!land[c] && !boden.istFein(gitter.zellenX(c), gitter.zellenZ(c))) gitter.werte[c] = MEER_M;
}

function zieheZuBruecken(p: Punkt[], bruecken: readonly Punkt[]): Punkt[] {
  for (const [bx, bz] of bruecken) {
    const weiten = p.map(([x, z]) => Math.hypot(x - bx, z - bz));
    const k = weiten.reduce((beste, weite, i) => (weite < weiten[beste] ? i : beste), 0);
    if (weiten[k] > BRUECKE_ZIEHT_M) continue;
    const [dx, dz] = [bx - p[k][0], bz - p[k][1]];
    for (const [i, punkt] of p.entries()) {
      const zug = 1 - glatt(0, 2 * BRUECKE_ZIEHT_M, Math.abs(i - k) * ZELLE_M);
      punkt[0] += dx * zug;
      punkt[1] += dz * zug;
    }
  }
  return p;
}

function grabeMulden(gitter: Gitter, { karte, boden, bruecken }: Laufauftrag): void {
  const tiefen = new Float32Array(gitter.werte.length);
  const grabe = ([x, z]: Punkt, [tiefe, sohle, rand]: Mulde) => {
    const r = Math.ceil(rand / ZELLE_M);
    const [i, j] = [Math.round((x - gitter.x0) / ZELLE_M), Math.round((z - gitter.z0) / ZELLE_M)];
    for (let b = Math.max(0, j - r); b <= Math.min(gitter.hoehe - 1, j + r); b++) {
      for (let a = Math.max(0, i - r); a <= Math.min(gitter.breite - 1, i + r); a++) {
        const d = Math.sqrt((gitter.x0 + a * ZELLE_M - x) ** 2 + (gitter.z0 + b * ZELLE_M - z) ** 2);
        const c = b * gitter.breite + a;
        tiefen[c] = Math.max(tiefen[c], tiefe * Math.min(1, (rand - d) / (rand - sohle)));
      }
    }
  };
  const stattKarte = HANDLAEUFE.flatMap(({ allein, p }) => (allein ? teileGleich(p, ZELLE_M) : []));
  const gilt = ([x, z]: Punkt) => !stattKarte.some((q) => Math.hypot(q[0] - x, q[1] - z) < FALSCHE_SEITE_M);
  for (const { punkte } of karte)
    for (const p of zieheZuBruecken(teileGleich(inDieEbene(punkte), ZELLE_M), bruecken).filter(gilt))
      grabe(p, boden.istFein(...p) ? FLACHE_MULDE : TIEFE_MULDE);
  for (const { p, breite } of HANDLAEUFE)
    if (!breite) for (const punkt of teileGleich(p, ZELLE_M / 2)) grabe(punkt, GRABEN);
  for (let c = 0; c < tiefen.length; c++) gitter.werte[c] -= tiefen[c];
}

/** Wo die Tafel den Lauf kennt, rückt der gerechnete auf ihn. */
function aufHandlauf(punkt: Punkt, name: string): Punkt {
  let bester = punkt;
  let abstand = HANDLAUF_ZIEHT_M;
  for (const { p } of HANDLAEUFE.filter((lauf) => lauf.name === name)) {
    for (let i = 1; i < p.length; i++) {
      const fuss = fusspunkt(...punkt, p[i - 1], p[i]);
      const d = Math.hypot(fuss[0] - punkt[0], fuss[1] - punkt[1]);
      if (d < abstand) [bester, abstand] = [fuss, d];
    }
  }
  return bester;
}

/** Im flachen Tal schwingt ein Bach in Bögen, die kein Raster zeigt. */
function schwinge({ p, b }: Lauf, boden: Boden): Punkt[] {
  return p.map(([x, z], i): Punkt => {
    const [qx, qz] = querZu(p, i, 2);
    const frei =
      (1 - glatt(0.02, 0.08, boden.hang(x, z))) * (1 - glatt(15, 40, b[i])) * Math.min(1, (p.length - 1 - i) / 4);
    const hub = 32 * frei * rauschen(i / 2.6, p[0][0], 62);
    return [x + qx * hub, z + qz * hub];
  });
}

/** Gleich weite Punkte auf dem gerundeten Zug; Breite und Name kommen von der Zelle, an der sie liegen. */
function runde({ p, b, namen }: Lauf): Lauf {
  const weich = mildere(
    p.map(([x, z]): Punkt => [x, z]),
    1,
  );
  const fein = mildere(teileGleich(weich, LAUFPUNKT_M), 4);
  let k = 0;
  let weg = 0;
  const herkunft = fein.map((_, i) => {
    for (; k < weich.length - 1 && weg < i * LAUFPUNKT_M; k++)
      weg += Math.hypot(weich[k + 1][0] - weich[k][0], weich[k + 1][1] - weich[k][1]);
    return k;
  });
  return {
    p: fein,
    b: herkunft.map((zelle) => Math.max(SCHMALSTER_M, b[zelle])),
    namen: herkunft.map((zelle) => namen[zelle]),
  };
}

/** Die zusammenhängenden Stücke eines Laufs, deren Punkte die Bedingung erfüllen, mit je einem Punkt Zugabe. */
export function stueckeVon({ p, b, namen }: Lauf, gilt: (punkt: Punkt, i: number) => boolean): Lauf[] {
  const stuecke: Lauf[] = [];
  let anfang = -1;
  for (let i = 0; i <= p.length; i++) {
    if (i < p.length && gilt(p[i], i)) {
      if (anfang < 0) anfang = i;
      continue;
    }
    const schnitt = <T>(liste: T[]) => liste.slice(Math.max(0, anfang - 1), i + 1);
    if (anfang >= 0 && i - anfang > 2) stuecke.push({ p: schnitt(p), b: schnitt(b), namen: schnitt(namen) });
    anfang = -1;
  }
  return stuecke;
}

export function baueLaeufe(auftrag: Laufauftrag): Lauf[] {
  const { karte, boden, wahl, ufer, gleise } = auftrag;
  const gitter = talgitter(auftrag);
  grabeMulden(gitter, auftrag);
  senkeMeer(gitter, boden);
  const abfluss = entwaessere(gitter);
  const zellenlaeufe = sammleLaeufe(abfluss, BACH_AB_KM2);
  const benannt = benenneLaeufe(zellenlaeufe, abfluss, gitter, karte);
  const lage = (zelle: number): Punkt => [gitter.zellenX(zelle) + ZELLE_M / 4, gitter.zellenZ(zelle) + ZELLE_M / 4];

  const laeufe: Lauf[] = [];
  /** Fertige Punkte je Zelle: Dort hängen sich die Nebenflüsse an. */
  const gelegt = new Map<number, Punkt>();
  const anLand = ([x, z]: Punkt) =>
    wahl.hat(x, z) && ufer.abstand(x, z) > -ZELLE_M / 2 && gitter.linear(x, z) > MEER_M + 1;
  const lege = (roh: Lauf) => {
    for (const stueck of stueckeVon(roh, anLand)) {
      const lauf = runde(stueck);
      const p = verlegeLauf(schwinge(lauf, boden), lauf.b, boden, gleise);
      for (const [i, punkt] of lauf.p.entries()) gelegt.set(gitter.zelle(...punkt), p[i]);
      laeufe.push({ ...lauf, p });
    }
  };
  const anschluss = (zelle: number) =>
    [0, 1, -1, gitter.breite, -gitter.breite].map((d) => gelegt.get(zelle + d)).find(Boolean) ?? lage(zelle);
  for (const [nummer, { zellen, muendung }] of zellenlaeufe.entries()) {
    const { namen, breiten } = benannt[nummer];
    const quelle = zellen.findIndex(
      (zelle) => abfluss.km2[zelle] >= UEBERALL_AB_KM2 || wahl.ferne.linear(...lage(zelle)) < BACH_SICHT_M,
    );
    if (quelle < 0) continue;
    const p = zellen.map((zelle, k) => aufHandlauf(lage(zelle), namen[k]));
    if (muendung >= 0) p[p.length - 1] = anschluss(muendung);
    lege({ p: p.slice(quelle), b: breiten.slice(quelle), namen: namen.slice(quelle) });
  }
  for (const { name, breite, p: ecken } of HANDLAEUFE) {
    if (!breite) continue;
    const p = mildere(teileGleich(ecken, ZELLE_M), 6);
    lege({ p, b: p.map(() => breite), namen: p.map(() => name) });
  }
  return laeufe;
}
