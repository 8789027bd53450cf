// Was der Bodenshader von der Flur um das Auge weiß: Gewanne, ihren Anbau, Landklassen und den Anteil der Nadelbäume.
// Alle Karten schließen sich zum Ring; wer am einen Rand hinausfährt, überschreibt den anderen.

import { DataTexture, FloatType, LinearFilter, RedFormat, RepeatWrapping, RGBAFormat, RGFormat } from "three";
import type { Blocknachricht } from "../../welt/faeden/kachelnachrichten.ts";
import { type Kacheldaten, NADEL_UNBEKANNT, NADELZELLEN } from "../../welt/kachel/kacheldaten.ts";
import { ANBAUZELLE_M, GEWANN_M, gewannVon } from "../../welt/land/felder.ts";
import { BLOCK_ZELLEN, KLASSE_UNBEKANNT } from "../../welt/land/landklassen.ts";
import { verlaufVon } from "../../welt/strassen/strassenraster.ts";
import { RICHTUNG_REICHT_M, strassenRichtungVon } from "../../welt/strassen/strassenrichtung.ts";
import type { Strassenzug } from "../../welt/strassen/strassenzug.ts";
import { zellSchluessel } from "../../welt/zellen.ts";
import { imKreis } from "../../zug/grund/kreis.ts";
import { fruchtzeile } from "../jahreszeit/fruchttafel.ts";
import { weltModell3d } from "../weltstand.ts";
import { jedesFeldUm } from "./blickfeld.ts";

export const GEWANNE = 64;
export const KLASSENZELLEN = 12 * BLOCK_ZELLEN;
/** Bis hierher richten sich die Gewanne nach den Straßen; dahinter kennt die Seite keine. */
const GEWANNE_GENAU_M = 4000;
const ZELLEN_JE_BILD = 40;
/** So weit färbt der Boden die Felder. */
const ANBAU_BIS_M = 16_500;

/** je Gewann seine Mitte in der Zelle, Kosinus und Sinus seiner Drehung */
const gewanne = new Float32Array(GEWANNE * GEWANNE * 4);
/** welche Zelle gerade auf einem Platz der Karte liegt */
const besitzer = new Float64Array(GEWANNE * GEWANNE).fill(-1);
const gewannBild = new DataTexture(gewanne, GEWANNE, GEWANNE, RGBAFormat, FloatType);

/** je Anbauzelle ihre Zeile in `fruchtTex`; sie hängt nur am Ort und bleibt, wenn das Fenster der Strecke weiterrückt */
const anbau = new Uint8Array(GEWANNE * GEWANNE);
const anbauBesitzer = new Float64Array(anbau.length).fill(-1);
const anbauBild = new DataTexture(anbau, GEWANNE, GEWANNE, RedFormat);

/** je 50 m die Landklasse und der Anteil der Nadelbäume */
const klassen = new Uint8Array(KLASSENZELLEN * KLASSENZELLEN * 2);
const klassenBild = new DataTexture(klassen, KLASSENZELLEN, KLASSENZELLEN, RGFormat);
klassenBild.magFilter = klassenBild.minFilter = LinearFilter;
klassenBild.wrapS = klassenBild.wrapT = RepeatWrapping;
let klassenNeu = false;

export const flurU = {
  gewannKarte: { value: gewannBild },
  anbauKarte: { value: anbauBild },
  klassenKarte: { value: klassenBild },
};

const platzVon = (ci: number, cj: number) => imKreis(cj, GEWANNE) * GEWANNE + imKreis(ci, GEWANNE);

function schreibeGewann(ci: number, cj: number, mitStrassen: boolean): void {
  const { sx, sz, cos, sin } = gewannVon(ci, cj, mitStrassen ? strassenRichtungVon(weltModell3d) : undefined);
  gewanne.set([sx - ci * GEWANN_M, sz - cj * GEWANN_M, cos, sin], platzVon(ci, cj) * 4);
  gewannBild.needsUpdate = true;
}

function schreibeZellen(spalte: number, zeile: number, kante: number, kanal: 0 | 1, werte: Uint8Array | number): void {
  for (let r = 0; r < kante; r++) {
    const anfang = (imKreis(zeile + r, KLASSENZELLEN) * KLASSENZELLEN + imKreis(spalte, KLASSENZELLEN)) * 2 + kanal;
    for (let c = 0; c < kante; c++) klassen[anfang + 2 * c] = typeof werte === "number" ? werte : werte[r * kante + c];
  }
  klassenNeu = true;
}

export function leereFlurkarte(): void {
  schreibeZellen(0, 0, KLASSENZELLEN, 0, KLASSE_UNBEKANNT);
  schreibeZellen(0, 0, KLASSENZELLEN, 1, NADEL_UNBEKANNT);
  richteGewanneNeu();
  for (let k = 0; k < besitzer.length; k++) schreibeGewann(k % GEWANNE, Math.floor(k / GEWANNE), false);
}

/** Erst mit den Orten ringsum steht fest, welche Gewanne in der Stadt liegen. */
export const richteGewanneNeu = (): unknown => besitzer.fill(-1);

export function trageBlockEin({ bi, bj, kl }: Blocknachricht): void {
  schreibeZellen(bi * BLOCK_ZELLEN, bj * BLOCK_ZELLEN, BLOCK_ZELLEN, 0, kl);
}

export function trageNadelnEin({ i, j, nadel }: Kacheldaten): void {
  schreibeZellen(i * NADELZELLEN, j * NADELZELLEN, NADELZELLEN, 1, nadel);
}

export function dreheGewanne(strassen: readonly Strassenzug[]): void {
  for (const [x, z] of strassen.flatMap((strasse) => verlaufVon(strasse).filter((_, k) => k % 10 === 0))) {
    jedesFeldUm({ x, z }, RICHTUNG_REICHT_M + 250, GEWANN_M, (ci, cj) => (besitzer[platzVon(ci, cj)] = -1));
  }
}

/** Die Zellen im Umkreis, die auf ihrem Platz noch nicht liegen, die nächste zuerst. */
function fehlendeUm(
  auge: { x: number; z: number },
  weit: number,
  weite: number,
  liegt: (i: number, j: number) => boolean,
): [abstand: number, i: number, j: number][] {
  const fehlen: [abstand: number, i: number, j: number][] = [];
  jedesFeldUm(auge, weit, weite, (i, j, abstand) => void (liegt(i, j) || fehlen.push([abstand, i, j])));
  return fehlen.sort((a, b) => a[0] - b[0]);
}

/** Trägt die nächsten fehlenden Gewanne und ihren Anbau ein und lädt hoch, was sich geändert hat. */
export function pflegeFlurkarte(auge: { x: number; z: number }, allesAufEinmal: boolean): void {
  const hoechstens = allesAufEinmal ? Infinity : ZELLEN_JE_BILD;
  const gewannLiegt = (ci: number, cj: number) => besitzer[platzVon(ci, cj)] === zellSchluessel(ci, cj);
  for (const [, ci, cj] of fehlendeUm(auge, GEWANNE_GENAU_M, GEWANN_M, gewannLiegt).slice(0, hoechstens)) {
    schreibeGewann(ci, cj, true);
    besitzer[platzVon(ci, cj)] = zellSchluessel(ci, cj);
  }
  const anbauLiegt = (i: number, j: number) => anbauBesitzer[platzVon(i, j)] === zellSchluessel(i, j);
  for (const [, i, j] of fehlendeUm(auge, ANBAU_BIS_M, ANBAUZELLE_M, anbauLiegt).slice(0, hoechstens)) {
    anbau[platzVon(i, j)] = fruchtzeile(weltModell3d.anbauIn(i, j));
    anbauBesitzer[platzVon(i, j)] = zellSchluessel(i, j);
    anbauBild.needsUpdate = true;
  }
  if (klassenNeu) klassenBild.needsUpdate = true;
  klassenNeu = false;
}
