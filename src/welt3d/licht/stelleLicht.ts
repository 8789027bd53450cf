// Aus Sonnenstand, Jahreszeit und Wetter entstehen alle Licht- und Luftwerte der Szene.
import { type Color, Vector3 } from "three";
import { daemmerung, tageslichtAnteil } from "../../zug/sonnenstand";
import type { Wetter3d } from "../../zug/welt3dNachrichten";
import { type Himmelslage, stelleSonne } from "./gestirne";
import { lichtFarbe, luftU, nachtU, nachtWert, nebelWerte, sonnenRichtung, umgebung } from "./lichtwerte";

type Farbe = readonly [number, number, number];

const hex = (text: string): Farbe =>
  [1, 3, 5].map((i) => Number.parseInt(text.slice(i, i + 2), 16) / 255) as unknown as Farbe;

function mische(a: string | Farbe, b: string | Farbe, t: number): Farbe {
  const von = typeof a === "string" ? hex(a) : a;
  const bis = typeof b === "string" ? hex(b) : b;
  return [von[0] + (bis[0] - von[0]) * t, von[1] + (bis[1] - von[1]) * t, von[2] + (bis[2] - von[2]) * t];
}

const begrenze = (wert: number) => Math.min(1, Math.max(0, wert));

/** Unter dieser Höhe bliebe das Land ohne Form: das Licht steht im Bild nie tiefer. */
const LICHT_MINDESTENS = 0.34;

export interface Tagesfarben {
  tag: number;
  glut: number;
  oben: Farbe;
  unten: Farbe;
  sonne: Farbe;
}

/** Himmelsfarben zur Sonnenhöhe in Grad, ruhig wie eine kolorierte Zeichnung. */
export function tagesfarben(hoehe: number): Tagesfarben {
  const tag = tageslichtAnteil(hoehe);
  const { glut, blau } = daemmerung(hoehe);
  const tief = Math.max(0, 1 - Math.abs(hoehe - 3) / 9);
  let oben = mische("#0b1424", "#3f7fb8", tag);
  let unten = mische("#1d2d44", "#bcdcec", tag);
  unten = mische(unten, "#e8a15c", 0.75 * tief);
  oben = mische(oben, "#8a6ba0", 0.4 * tief);
  oben = mische(oben, "#1e3474", 0.7 * blau);
  unten = mische(unten, "#3d5a9c", 0.55 * blau);
  unten = mische(unten, "#dc6f45", 0.78 * glut);
  oben = mische(mische(oben, "#6a4f8a", 0.4 * glut), "#b86f78", 0.45 * glut);
  oben = mische(oben, "#8fb3c2", 0.5 * tag * (1 - tief));
  unten = mische(unten, "#dfe3d2", 0.42 * tag * (1 - tief));
  return { tag, glut, oben, unten, sonne: mische("#ffd9a0", "#fff6d8", tag) };
}

const setze = (ziel: Vector3, farbe: Farbe) => ziel.set(farbe[0], farbe[1], farbe[2]);
const setzeFarbe = (ziel: Color, farbe: Farbe) => ziel.setRGB(farbe[0], farbe[1], farbe[2], "srgb");

export const KLARES_WETTER: Pick<Wetter3d, "bewoelkung" | "nebel"> = { bewoelkung: 0.25, nebel: 0 };

const wahr = new Vector3();

/** Stellt die Szene auf Ort, Zeit und Wetter; antwortet mit der Sonnenhöhe in Grad. */
export function stelleLicht(lage: Himmelslage, wetter = KLARES_WETTER): number {
  stelleSonne(wahr, lage);
  const hoehe = (Math.asin(wahr.y) * 180) / Math.PI;
  const { tag, glut, oben, unten, sonne } = tagesfarben(hoehe);
  const grau = begrenze((wetter.bewoelkung - 0.55) / 0.45);
  const nebel = begrenze(wetter.nebel);
  const wolkengrau = mische("#1a2130", "#b4c0c6", tag);

  luftU.sonneWahr.value.copy(wahr);
  sonnenRichtung.set(wahr.x, Math.max(wahr.y, LICHT_MINDESTENS), wahr.z).normalize();
  const klar = mische("#232c44", mische(sonne, "#ffffff", 0.35), tag);
  const truebe = mische("#222a3c", "#d3d9da", tag);
  const licht = mische(klar, truebe, 0.75 * grau);
  setze(luftU.bildLicht.value, licht);
  const schatten = mische("#161d33", mische("#8b9cb2", unten, 0.3), tag ** 0.8);
  // Unter Wolken kommt das Licht von überall: Schatten und Licht rücken zusammen.
  setze(luftU.bildSchatten.value, mische(schatten, licht, 0.45 * grau));
  setze(luftU.himmelOben.value, mische(oben, wolkengrau, 0.85 * grau));
  setze(luftU.himmelUnten.value, mische(unten, wolkengrau, 0.7 * grau));
  setze(luftU.himmelHoch.value, mische("#46598f", "#7c93bd", tag));
  const dunst = mische(mische(unten, "#ece4cc", 0.45 * tag), wolkengrau, 0.6 * Math.max(grau, nebel));
  setze(luftU.dunst.value, dunst);
  setze(luftU.fernblau.value, mische(mische("#1d2d44", "#86a5b0", tag ** 0.7), unten, 0.25));
  luftU.glut.value = begrenze(1.15 - Math.abs(hoehe + 2.5) / 6) * (1 - 0.9 * grau);
  luftU.bewoelkung.value = wetter.bewoelkung;
  luftU.dunstWeite.value = 13000 * (1 - 0.45 * grau) * (1 - nebel) ** 2 + 450 * nebel;
  nachtWert.value = begrenze((0.78 - tag) / 0.25);

  const helle = mische(licht, sonne, 0.3 * glut);
  setzeFarbe(lichtFarbe.value, helle);
  setzeFarbe(umgebung.himmelLicht.value, mische(unten, "#ffffff", 0.2));
  setzeFarbe(umgebung.bodenLicht.value, mische("#10140c", "#6c7a50", tag));
  setzeFarbe(nebelWerte.farbe.value, dunst);
  nebelWerte.nah.value = 3000 * (1 - 0.9 * nebel);
  nebelWerte.fern.value = 45000 * (1 - nebel) ** 2 + 900 * nebel;
  nachtU.nachtStaerke.value = 0.25 * nachtWert.value;
  nachtU.nachtGrau.value = 0.35 * nachtWert.value;
  return hoehe;
}
