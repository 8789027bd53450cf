// Vom groben Gitter zum berichtigten Grund: Die groben Höhen sind geglättet, enge Täler liegen Hunderte Meter
// zu hoch und Gipfel zu tief. Das Gleis weiß, wie hoch der Talboden steht.

import type { Abbildung } from "../../src/welt/gegend/projektion";
import { glatt } from "../../src/welt/glatt";
import type { Gelaende } from "../daten/fakten";
import { hoeheAn } from "../daten/netz/gelaende";
import { Gitter } from "./gitter";
import type { Gleisnetz } from "./gleise";

export const GRUND_M = 800;
const AUSDEHNUNG = { x0: -780_000, z0: -660_000, breite: 1800, hoehe: 1680 } as const;

const ANKER_JEDE = 30;
const ANKER_WEITE_M = 3500;
const ANKER_REICHT = 2.2;
/** Weiter daneben liegt der Anker nicht im Tal, sondern das Gitter auf einem Berg. */
const ANKER_FEHLER_M = 900;
const ANKER_HANG = 2.4;
/** So viel des Fehlers bleibt, wo ein Tal schmaler ist als das Gitter: dort gräbt es sich später selbst ein. */
const KERBTAL = 0.3;
const SPANNE_ZELLEN = 4;

export interface Grund {
  /** Talböden stimmen, Berge sind noch stumpf */
  boden: Gitter;
  /** geschärft */
  berge: Gitter;
  /** Höhe über dem tiefsten Punkt im Umkreis von 6 km */
  relief: Gitter;
  /** 0 bis 1: wie sehr das Tal schmaler ist, als das Gitter zeigen kann */
  kerbe: Gitter;
}

export function liesGrobesGelaende(gelaende: Gelaende, { zuLonLat }: Abbildung): Gitter {
  const { x0, z0, breite, hoehe } = AUSDEHNUNG;
  const grob = new Gitter(x0, z0, GRUND_M, breite, hoehe);
  // Kubisch im eigenen Gitter der Quelle, damit keine Maschen durchscheinen.
  const quelle = new Gitter(0, 0, 1, gelaende.breite, gelaende.hoehe, Float32Array.from(gelaende.werte));
  for (let zelle = 0; zelle < grob.werte.length; zelle++) {
    const [laenge, lat] = zuLonLat(grob.zellenX(zelle), grob.zellenZ(zelle));
    const s = (laenge - gelaende.west) / gelaende.schritt;
    const r = (gelaende.nord - lat) / gelaende.schritt;
    grob.werte[zelle] = Math.max(-20, s > 1 && r > 1 ? quelle.lies(s, r) : hoeheAn(gelaende, [laenge, lat]));
  }
  return grob;
}

/** Anteil des Fehlers, der dem Land ringsum gilt: Liegt das Gleis tiefer, als das Gitter Berge hat, ist es ein Kerbtal. */
function anteilAmLand(grob: Gitter, mitte: number, fehler: number): number {
  let tief = Infinity;
  let hoch = -Infinity;
  for (let b = -SPANNE_ZELLEN; b <= SPANNE_ZELLEN; b++) {
    for (let a = -SPANNE_ZELLEN; a <= SPANNE_ZELLEN; a++) {
      const h = grob.werte[mitte + b * grob.breite + a];
      if (h < tief) tief = h;
      if (h > hoch) hoch = h;
    }
  }
  const spanne = hoch - tief;
  return 1 - (1 - KERBTAL) * glatt(0.75 * spanne, 1.3 * spanne + 30, -fehler);
}

/** Zieht die Täler auf die Höhe des Gleises; nach oben läuft die Berichtigung aus. */
function berichtigeTaeler(grob: Gitter, netz: Gleisnetz): { boden: Gitter; kerbe: Gitter } {
  const kerbe = grob.neben(new Float32Array(grob.werte.length));
  const gewicht = new Float32Array(grob.werte.length);
  const fehler = new Float32Array(grob.werte.length);
  const mittel = new Float32Array(grob.werte.length);
  const r = Math.ceil((ANKER_WEITE_M * ANKER_REICHT) / GRUND_M);
  for (const { x, z, h, art } of netz.zuege) {
    for (let k = Math.min(15, x.length >> 1); k < x.length; k += ANKER_JEDE) {
      if (art[k]) continue;
      const roh = grob.lies(x[k], z[k]);
      if (Math.abs(roh - h[k]) > ANKER_FEHLER_M) continue;
      const mitte = grob.zelle(x[k], z[k]);
      const anteil = anteilAmLand(grob, mitte, h[k] - roh);
      const e = (h[k] - roh) * anteil;
      for (let b = -r; b <= r; b++) {
        for (let a = -r; a <= r; a++) {
          const zelle = mitte + b * grob.breite + a;
          if (zelle < 0 || zelle >= gewicht.length) continue;
          const d2 = (grob.zellenX(zelle) - x[k]) ** 2 + (grob.zellenZ(zelle) - z[k]) ** 2;
          const q = d2 / ANKER_WEITE_M ** 2;
          if (q > ANKER_REICHT ** 2) continue;
          const w = Math.exp(-1.5 * q);
          gewicht[zelle] += w;
          fehler[zelle] += w * e;
          kerbe.werte[zelle] += (w * (1 - anteil)) / (1 - KERBTAL);
          mittel[zelle] += w * roh;
        }
      }
    }
  }
  const boden = grob.neben();
  for (let zelle = 0; zelle < gewicht.length; zelle++) {
    const h = grob.werte[zelle];
    const w = gewicht[zelle];
    boden.werte[zelle] = h;
    if (w < 1e-4) {
      kerbe.werte[zelle] = 0;
      continue;
    }
    kerbe.werte[zelle] /= w;
    const e = fehler[zelle] / w;
    const ueber = h - mittel[zelle] / w;
    boden.werte[zelle] += e * (w / (w + 0.04)) * (1 - glatt(0, 60 + ANKER_HANG * Math.abs(e), ueber));
  }
  return { boden, kerbe };
}

const SCHAERFE = 0.5;
const SCHAERFE_HOECHSTENS_M = 140;

/** Das Kilometermittel hat die Gipfel gekappt: ein Teil kommt zurück. */
function schaerfe(boden: Gitter): Gitter {
  const { breite, hoehe, werte } = boden;
  const berge = boden.neben();
  for (let j = 0; j < hoehe; j++) {
    for (let i = 0; i < breite; i++) {
      let summe = 0;
      let zahl = 0;
      for (let b = Math.max(0, j - 1); b <= Math.min(hoehe - 1, j + 1); b++) {
        for (let a = Math.max(0, i - 1); a <= Math.min(breite - 1, i + 1); a++) {
          summe += werte[b * breite + a];
          zahl++;
        }
      }
      const zelle = j * breite + i;
      const ueber = (werte[zelle] - summe / zahl) * SCHAERFE * 1.125;
      berge.werte[zelle] = werte[zelle] + Math.min(SCHAERFE_HOECHSTENS_M, Math.max(-30, ueber));
    }
  }
  return berge;
}

const RELIEF_ZELLEN = 7;

function kleinsteImFenster(werte: Float32Array, laenge: number, zeilen: number, weiter: number, naechste: number) {
  const neu = new Float32Array(werte.length);
  for (let j = 0; j < zeilen; j++) {
    for (let i = 0; i < laenge; i++) {
      let kleinster = Infinity;
      for (let k = Math.max(0, i - RELIEF_ZELLEN); k <= Math.min(laenge - 1, i + RELIEF_ZELLEN); k++) {
        kleinster = Math.min(kleinster, werte[j * naechste + k * weiter]);
      }
      neu[j * naechste + i * weiter] = kleinster;
    }
  }
  return neu;
}

function messeRelief(boden: Gitter): Gitter {
  const { breite, hoehe, werte } = boden;
  const tief = kleinsteImFenster(kleinsteImFenster(werte, breite, hoehe, 1, breite), hoehe, breite, breite, 1);
  let relief = werte.map((h, zelle) => h - tief[zelle]);
  for (let runde = 0; runde < 3; runde++) {
    const alt = relief;
    relief = new Float32Array(alt.length);
    for (let j = 1; j < hoehe - 1; j++) {
      for (let i = 1; i < breite - 1; i++) {
        let summe = 0;
        for (let b = -1; b <= 1; b++) for (let a = -1; a <= 1; a++) summe += alt[(j + b) * breite + i + a];
        relief[j * breite + i] = summe / 9;
      }
    }
  }
  return boden.neben(relief);
}

export function baueGrund(grob: Gitter, netz: Gleisnetz, senke: (boden: Gitter) => void): Grund {
  const { boden, kerbe } = berichtigeTaeler(grob, netz);
  senke(boden);
  return { boden, berge: schaerfe(boden), relief: messeRelief(boden), kerbe };
}
