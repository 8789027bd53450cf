// Die Milchstraße als Bild: Norden oben, der Frühlingspunkt in der Mitte, die Rektaszension wächst nach links.
import { wolkenRauschen } from "../../src/welt3d/wolken/zellrauschen.ts";

export const MILCH_BREIT = 1024;
export const MILCH_HOCH = 512;

/** Rektaszension von −180 bis 180 und Deklination, in Grad */
export type Umriss = [laenge: number, breite: number][];

/** Lineare Helligkeit innerhalb von null bis fünf Umrissen */
const HELLIGKEIT = [0, 0.1, 0.22, 0.38, 0.58, 0.85];
const TON_AM_RAND = [0.8, 0.88, 1];
const TON_IM_KERN = [1, 0.94, 0.84];
const VERWISCHT = 5;

const imHalbkreis = (grad: number) => ((grad + 540) % 360) - 180;

/** Der Pol liegt außerhalb: Von ihm aus wechselt jede gekreuzte Kante zwischen draußen und drinnen. */
function zaehleStufe(stufen: Uint8Array, umrisse: readonly Umriss[]): void {
  for (let i = 0; i < MILCH_BREIT; i++) {
    const laenge = 180 - (360 * (i + 0.5)) / MILCH_BREIT;
    const kanten: number[] = [];
    for (const umriss of umrisse) {
      for (const [k, [l0, b0]] of umriss.entries()) {
        const [l1, b1] = umriss[(k + 1) % umriss.length];
        const [von, bis] = [imHalbkreis(l0 - laenge), imHalbkreis(l1 - laenge)];
        if (von < 0 !== bis < 0 && Math.abs(bis - von) < 180) kanten.push(b0 + ((b1 - b0) * von) / (von - bis));
      }
    }
    for (let j = 0; j < MILCH_HOCH; j++) {
      const breite = 90 - (180 * (j + 0.5)) / MILCH_HOCH;
      stufen[j * MILCH_BREIT + i] += kanten.filter((kante) => kante > breite).length % 2;
    }
  }
}

function verwische(werte: Float32Array): Float32Array {
  const bei = (i: number, j: number) => werte[j * MILCH_BREIT + ((i + MILCH_BREIT) % MILCH_BREIT)] ?? 0;
  return werte.map((wert, k) => {
    const [i, j] = [k % MILCH_BREIT, Math.floor(k / MILCH_BREIT)];
    return (wert + bei(i - 1, j) + bei(i + 1, j) + bei(i, j - 1) + bei(i, j + 1)) / 5;
  });
}

/** `umrisse`: je Stufe der Helligkeit ihre Ränder. Vier Byte je Bildpunkt, sRGB. */
export function maleMilchstrasse(umrisse: readonly Umriss[][]): Uint8Array {
  const stufen = new Uint8Array(MILCH_BREIT * MILCH_HOCH);
  for (const stufe of umrisse) zaehleStufe(stufen, stufe);
  let licht: Float32Array = Float32Array.from(stufen, (stufe) => HELLIGKEIT[stufe]);
  for (let k = 0; k < VERWISCHT; k++) licht = verwische(licht);
  const punkte = new Uint8Array(4 * licht.length).fill(255);
  for (const [k, wert] of licht.entries()) {
    const wolkig = wert * (0.8 + 0.4 * wolkenRauschen((k % MILCH_BREIT) / 4, Math.floor(k / MILCH_BREIT) / 4, 1));
    for (let c = 0; c < 3; c++) {
      const ton = TON_AM_RAND[c] + (TON_IM_KERN[c] - TON_AM_RAND[c]) * wert;
      punkte[4 * k + c] = Math.round(255 * Math.min(1, wolkig * ton) ** (1 / 2.2));
    }
  }
  return punkte;
}
