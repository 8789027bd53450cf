// Schreibt das Gelände der 3D-Welt aus den Faktentabellen und dem Netz: `npm run gelaende -- <Ordner der Fakten>`.
// GEBIET=West,Süd,Ost,Nord beschränkt den Lauf auf ein Stück der Karte.
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { fileURLToPath } from "node:url";
import { gzipSync } from "node:zlib";
import {
  FERN_KACHEL_M,
  FERN_SCHRITT_M,
  type Kachelkopf,
  type Kachelverzeichnis,
  KEIN_SEE,
  MASCHEN,
  NAH_KACHEL_M,
  NAH_SCHRITT_M,
  SEEZELLEN,
  UFER_WEIT_M,
} from "../../src/welt/gegend/gelaendekacheln";
import { schreibeHoehen } from "../../src/welt/gegend/hoehenpyramide";
import { erzeugeAbbildung } from "../../src/welt/gegend/projektion";
import { fuelleSpieldaten } from "../../src/zug/daten/datenlader";
import { spieldaten } from "../../src/zug/daten/spieldaten";
import { faktenordner, leseFakten } from "../daten/fakten";
import { baueWald, ergaenzeDoerfer, type Ort, sammleOrte } from "./bewuchs";
import { baueGewaesser, type Gewaesser, kuestenraster, uferVon } from "./gewaesser";
import { Gitter } from "./gitter";
import { Gleisraster, legeGleisnetz } from "./gleise";
import { baueGrund, liesGrobesGelaende } from "./grund";
import { baueLaeufe, breiteZu, type Lauf } from "./laeufe";
import { Land } from "./land";

const ZIEL = join(dirname(fileURLToPath(import.meta.url)), "../../oeffentlich/welt3d/netz");
const ZEILE = MASCHEN + 1;
/** So weit um das Gleis gibt es nahe Kacheln. */
const SICHT_M = 12_000;
const FLUSS_AB_M = 5;

const beginn = performance.now();
const melde = (text: string) =>
  console.log(`${((performance.now() - beginn) / 1000).toFixed(0).padStart(4)} s  ${text}`);

function schreibe(name: string, teile: Uint8Array[]): number {
  const datei = join(ZIEL, name);
  mkdirSync(dirname(datei), { recursive: true });
  const bytes = gzipSync(Buffer.concat(teile), { level: 9 });
  // Das Betriebssystem im Kopf wäre das Einzige, was zwei Rechner verschieden schreiben.
  bytes[9] = 255;
  writeFileSync(datei, bytes);
  return bytes.length;
}

/** Löscht Kacheln eines früheren Laufs, die es nicht mehr gibt. */
function raeumeAuf(verzeichnis: Kachelverzeichnis): void {
  for (const art of ["nah", "fern"] as const) {
    const gueltig = new Set(verzeichnis[art].map((name) => `${name}.bin`));
    for (const datei of readdirSync(join(ZIEL, art))) if (!gueltig.has(datei)) rmSync(join(ZIEL, art, datei));
  }
}

/** Wie weit das Gespeicherte vom Gerechneten abweichen darf: am Gleis wenig, im Gebirge und in der Ferne mehr. */
function genauigkeit(i: number, j: number, relief: Gitter, ferne: Gitter): Float32Array {
  const darf = new Float32Array(ZEILE * ZEILE);
  for (let k = 0; k < darf.length; k++) {
    const x = i * NAH_KACHEL_M + (k % ZEILE) * NAH_SCHRITT_M;
    const z = j * NAH_KACHEL_M + Math.floor(k / ZEILE) * NAH_SCHRITT_M;
    const weit = Math.max(0, ferne.lies(x, z) - 1500);
    darf[k] = 0.4 + Math.min(2.6, relief.lies(x, z) * 0.006) + weit * 0.0011;
  }
  return darf;
}

/** Abstand jeder Grundzelle zum nächsten Gleis, in Schritten über die Nachbarn. */
function gleisferne(vorlage: Gitter, gleise: Gleisraster): Gitter {
  const ferne = vorlage.neben(new Float32Array(vorlage.werte.length).fill(1e6));
  const { breite, werte, schritt } = ferne;
  for (const { x, z } of gleise.netz.zuege) for (let k = 0; k < x.length; k += 20) werte[ferne.zelle(x[k], z[k])] = 0;
  const zieh = (zelle: number, nachbar: number, weite: number) => {
    werte[zelle] = Math.min(werte[zelle], (werte[nachbar] ?? 1e6) + weite * schritt);
  };
  const laufe = (richtung: 1 | -1) => {
    for (let n = 0; n < werte.length; n++) {
      const zelle = richtung === 1 ? n : werte.length - 1 - n;
      zieh(zelle, zelle - richtung, 1);
      zieh(zelle, zelle - richtung * breite, 1);
      zieh(zelle, zelle - richtung * (breite + 1), 1.41);
      zieh(zelle, zelle - richtung * (breite - 1), 1.41);
    }
  };
  laufe(1);
  laufe(-1);
  return ferne;
}

/** Teilt Läufe auf die Kacheln, in denen ihre Stücke beginnen; Nachbarstücke teilen einen Punkt. */
function verteileLaeufe(laeufe: readonly Lauf[], gewaesser: readonly Gewaesser[]): Map<string, Kachelkopf["fluesse"]> {
  const imSee = (x: number, z: number) => gewaesser.some((see) => uferVon(see, x, z) < -90);
  const jeKachel = new Map<string, Kachelkopf["fluesse"]>();
  const lege = (p: [number, number][], km2: number) => {
    const i = Math.floor(p[0][0] / NAH_KACHEL_M);
    const j = Math.floor(p[0][1] / NAH_KACHEL_M);
    const b = Math.round(breiteZu(km2));
    if (p.length < 2 || b < FLUSS_AB_M) return;
    const schritte: number[] = [];
    let x = i * NAH_KACHEL_M;
    let z = j * NAH_KACHEL_M;
    for (const [px, pz] of p) {
      schritte.push(Math.round(px) - x, Math.round(pz) - z);
      x = Math.round(px);
      z = Math.round(pz);
    }
    const name = i + "_" + j;
    const liste = jeKachel.get(name);
    if (liste) liste.push({ b, p: schritte });
    else jeKachel.set(name, [{ b, p: schritte }]);
  };
  for (const { p, km2, b } of laeufe) {
    if (b < FLUSS_AB_M) continue;
    let stueck: [number, number][] = [];
    let anfang = 0;
    const kachel = ([x, z]: readonly number[]) => Math.floor(x / NAH_KACHEL_M) + "_" + Math.floor(z / NAH_KACHEL_M);
    for (let k = 0; k < p.length; k++) {
      if (imSee(p[k][0], p[k][1])) {
        if (stueck.length > 1) lege(stueck, km2[anfang]);
        stueck = [];
        continue;
      }
      if (stueck.length === 0) anfang = k;
      stueck.push(p[k]);
      const breiter = km2[k] > km2[anfang] * 1.5 && stueck.length > 20;
      if (stueck.length < 2 || (!breiter && kachel(p[k]) === kachel(stueck[0]))) continue;
      lege(stueck, km2[anfang]);
      stueck = [p[k]];
      anfang = k;
    }
    if (stueck.length > 1) lege(stueck, km2[anfang]);
  }
  return jeKachel;
}

/** Ufer und Seenummern einer Kachel; leer, wenn kein See in Reichweite liegt. */
function ufervon(i: number, j: number, gewaesser: readonly Gewaesser[]) {
  const x0 = i * NAH_KACHEL_M;
  const z0 = j * NAH_KACHEL_M;
  const nah = gewaesser.filter(
    ({ ufer }) =>
      ufer.x0 < x0 + NAH_KACHEL_M &&
      ufer.z0 < z0 + NAH_KACHEL_M &&
      ufer.x0 + ufer.breite * ufer.schritt > x0 &&
      ufer.z0 + ufer.hoehe * ufer.schritt > z0,
  );
  const werte = new Float32Array(ZEILE * ZEILE).fill(UFER_WEIT_M);
  const seen: Gewaesser[] = [];
  for (const see of nah) {
    let trifft = false;
    for (let k = 0; k < werte.length; k++) {
      const d = uferVon(see, x0 + (k % ZEILE) * NAH_SCHRITT_M, z0 + Math.floor(k / ZEILE) * NAH_SCHRITT_M);
      if (d < UFER_WEIT_M - 1) trifft = true;
      if (d < werte[k]) werte[k] = d;
    }
    if (trifft) seen.push(see);
  }
  const zellen = new Uint8Array(SEEZELLEN * SEEZELLEN).fill(KEIN_SEE);
  const weite = NAH_KACHEL_M / SEEZELLEN;
  for (let c = 0; c < zellen.length; c++) {
    const x = x0 + ((c % SEEZELLEN) + 0.5) * weite;
    const z = z0 + (Math.floor(c / SEEZELLEN) + 0.5) * weite;
    let naechster = UFER_WEIT_M - 1;
    seen.forEach((see, nummer) => {
      const d = uferVon(see, x, z);
      if (d >= naechster) return;
      naechster = d;
      zellen[c] = nummer;
    });
  }
  return { werte, zellen, seen };
}

async function erzeuge(): Promise<void> {
  const fakten = leseFakten(faktenordner());
  await fuelleSpieldaten(async (adresse) => JSON.parse(readFileSync(adresse, "utf8")));
  const [west, sued, ost, nord] = (process.env["GEBIET"] ?? "-180,-90,180,90").split(",").map(Number);
  const abbildung = erzeugeAbbildung();
  const { zuLage } = abbildung;

  const drin = (laenge: number, breite: number, rand = 0) =>
    laenge >= west - rand && laenge <= ost + rand && breite >= sued - rand && breite <= nord + rand;
  const netz = legeGleisnetz(zuLage, (laenge, breite) => drin(laenge, breite, 0.5));
  const gleise = new Gleisraster(netz, 250, 1);
  melde(`${netz.zuege.length} Abschnitte gelegt`);
  const grob = liesGrobesGelaende(fakten.gelaende, abbildung);
  const ganz = process.env["GEBIET"] === undefined;
  const gewaesser = baueGewaesser(
    fakten.seen.filter(({ ring }) => ring.some(([laenge, breite]) => drin(laenge, breite, 0.7))),
    spieldaten.kartengrund.meer.flat(),
    ganz || nord > 53 ? kuestenraster(zuLage) : new Gitter(0, 0, 100, 1, 1),
    zuLage,
    grob,
    gleise,
  );
  melde(`${gewaesser.length} Gewässer`);
  const grund = baueGrund(grob, netz, (boden) => {
    for (const { ufer, spiegel } of gewaesser) {
      for (let zelle = boden.zelle(ufer.x0, ufer.z0); zelle < boden.werte.length; zelle++) {
        const x = boden.zellenX(zelle);
        const z = boden.zellenZ(zelle);
        if (z > ufer.z0 + ufer.hoehe * ufer.schritt) break;
        if (x < ufer.x0 || z < ufer.z0 || x > ufer.x0 + ufer.breite * ufer.schritt) continue;
        if (ufer.werte[ufer.zelle(x, z)] < -120) boden.werte[zelle] = spiegel;
      }
    }
  });
  melde("Grund");

  const ferne = gleisferne(grund.boden, gleise);
  const kacheln: [number, number][] = [];
  const { boden } = grund;
  const gebraucht = new Set<string>();
  for (let zelle = 0; zelle < boden.werte.length; zelle++) {
    if (ferne.werte[zelle] > SICHT_M) continue;
    const i = Math.floor(boden.zellenX(zelle) / NAH_KACHEL_M);
    const j = Math.floor(boden.zellenZ(zelle) / NAH_KACHEL_M);
    if (gebraucht.has(i + "_" + j)) continue;
    // Nur Kacheln, um die herum alle Gleise bekannt sind: sonst passte ihr Rand nicht zu den Nachbarn.
    if (!drin(...abbildung.zuLonLat((i + 0.5) * NAH_KACHEL_M, (j + 0.5) * NAH_KACHEL_M))) continue;
    gebraucht.add(i + "_" + j);
    kacheln.push([i, j]);
  }
  kacheln.sort((a, b) => a[0] - b[0] || a[1] - b[1]);
  const laeufe = baueLaeufe({
    fluesse: fakten.fluesse,
    boden,
    relief: grund.relief,
    gewaesser,
    gleise,
    bruecken: netz.bruecken,
    zuLage,
    gefragt: (x, z) => gebraucht.has(Math.floor(x / NAH_KACHEL_M) + "_" + Math.floor(z / NAH_KACHEL_M)),
  });
  melde(`${laeufe.length} Läufe, ${kacheln.length} Kacheln`);

  const land = new Land(grund, laeufe, netz, gewaesser);
  land.baue(kacheln);
  land.hebeUfer();
  melde("Land geformt");

  const orte = sammleOrte(zuLage);
  const alleOrte = [...orte, ...ergaenzeDoerfer(orte, land, kacheln, gewaesser)];
  const ortsliste = new Map<string, Ort[]>();
  for (const ort of alleOrte) {
    const name = Math.floor(ort.x / NAH_KACHEL_M) + "_" + Math.floor(ort.z / NAH_KACHEL_M);
    ortsliste.set(name, [...(ortsliste.get(name) ?? []), ort]);
  }
  const flussliste = verteileLaeufe(laeufe, gewaesser);
  const verzeichnis: Kachelverzeichnis = { nah: [], fern: [] };
  let bytes = 0;
  for (const [i, j] of kacheln) {
    const name = i + "_" + j;
    const ufer = ufervon(i, j, gewaesser);
    const kopf: Kachelkopf = {
      seen: ufer.seen.map(({ km2, meer, spiegel }) => ({ km2: Math.round(km2 * 10) / 10, meer, spiegel })),
      fluesse: flussliste.get(name) ?? [],
      orte: (ortsliste.get(name) ?? []).map(({ x, z, klasse, einwohner }) => [
        x - i * NAH_KACHEL_M,
        z - j * NAH_KACHEL_M,
        klasse,
        einwohner,
      ]),
    };
    const text = new TextEncoder().encode(JSON.stringify(kopf));
    const laenge = new Uint8Array(4);
    new DataView(laenge.buffer).setUint32(0, text.length);
    const darf = genauigkeit(i, j, grund.relief, ferne);
    const teile: Uint8Array[] = [
      laenge,
      text,
      Uint8Array.from(schreibeHoehen(land.hoehen(i, j), MASCHEN, (k) => darf[k])),
    ];
    teile.push(baueWald(i, j, land, grund, gleise));
    if (ufer.seen.length > 0) {
      teile.push(
        Uint8Array.from(schreibeHoehen(ufer.werte, MASCHEN, (k) => 3 + Math.abs(ufer.werte[k]) * 0.08)),
        ufer.zellen,
      );
    }
    bytes += schreibe(`nah/${name}.bin`, teile);
    verzeichnis.nah.push(name);
  }
  melde(`nahe Kacheln: ${(bytes / 1e6).toFixed(1)} MB`);

  const fern = new Set(
    kacheln.flatMap(([i, j]) =>
      [-70_000, 0, 70_000].flatMap((a) =>
        [-70_000, 0, 70_000].map(
          (b) =>
            Math.floor(((i + 0.5) * NAH_KACHEL_M + a) / FERN_KACHEL_M) +
            "_" +
            Math.floor(((j + 0.5) * NAH_KACHEL_M + b) / FERN_KACHEL_M),
        ),
      ),
    ),
  );
  for (const name of [...fern].sort()) {
    const [i, j] = name.split("_").map(Number);
    const hoehen = new Float32Array(ZEILE * ZEILE);
    const wasser = new Uint8Array(MASCHEN * MASCHEN);
    for (let b = 0; b <= MASCHEN; b++) {
      for (let a = 0; a <= MASCHEN; a++) {
        const x = i * FERN_KACHEL_M + a * FERN_SCHRITT_M;
        const z = j * FERN_KACHEL_M + b * FERN_SCHRITT_M;
        hoehen[b * ZEILE + a] = land.fern(x, z);
      }
    }
    for (const { ufer } of gewaesser) {
      const jede = Math.max(1, Math.round(200 / ufer.schritt));
      for (let q = 0; q < ufer.hoehe; q += jede) {
        const b = Math.floor((ufer.z0 + q * ufer.schritt - j * FERN_KACHEL_M) / FERN_SCHRITT_M);
        if (b < 0 || b >= MASCHEN) continue;
        for (let p = 0; p < ufer.breite; p += jede) {
          const a = Math.floor((ufer.x0 + p * ufer.schritt - i * FERN_KACHEL_M) / FERN_SCHRITT_M);
          if (a < 0 || a >= MASCHEN || ufer.werte[q * ufer.breite + p] >= 0) continue;
          wasser[b * MASCHEN + a] = Math.min(255, wasser[b * MASCHEN + a] + 16);
        }
      }
    }
    bytes += schreibe(`fern/${name}.bin`, [
      Uint8Array.from(
        schreibeHoehen(
          hoehen,
          MASCHEN,
          (k) =>
            2 +
            Math.min(
              18,
              grund.relief.lies(
                i * FERN_KACHEL_M + (k % ZEILE) * FERN_SCHRITT_M,
                j * FERN_KACHEL_M + Math.floor(k / ZEILE) * FERN_SCHRITT_M,
              ) * 0.02,
            ),
        ),
      ),
      wasser,
    ]);
    verzeichnis.fern.push(name);
  }
  if (ganz) raeumeAuf(verzeichnis);
  const index = join(ZIEL, "gelaende.json");
  if (!ganz && existsSync(index)) {
    const alt = JSON.parse(readFileSync(index, "utf8")) as Kachelverzeichnis;
    for (const art of ["nah", "fern"] as const)
      verzeichnis[art] = [...new Set([...alt[art], ...verzeichnis[art]])].sort();
  }
  writeFileSync(index, `${JSON.stringify(verzeichnis)}\n`);
  melde(`fertig: ${(bytes / 1e6).toFixed(1)} MB`);
}

await erzeuge();
