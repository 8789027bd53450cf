// Aus Sonnenstand, Jahreszeit und Wetter entstehen alle Licht- und Luftwerte der Szene.
import { type Color, Vector3 } from "three";
import { tageslichtAnteil } from "../../zug/grund/sonnenstand";
import type { Wetter3d } from "../../zug/welt3dNachrichten";
import { type Himmelslage, stelleMond, stelleSonne } from "./gestirne";
import { himmelU, lichtFarbe, luftU, nachtU, nachtWert, nebelWerte, sonnenRichtung, umgebung } from "./lichtwerte";
import { type Farbe, mische, tagesfarben } from "./tagesfarben";

const begrenze = (wert: number) => Math.min(1, Math.max(0, wert));
const setze = (ziel: Vector3, farbe: Farbe) => ziel.set(farbe[0], farbe[1], farbe[2]);
const setzeFarbe = (ziel: Color, farbe: Farbe) => ziel.setRGB(farbe[0], farbe[1], farbe[2], "srgb");

/** Unter dieser Höhe bliebe das Land ohne Form: das Licht steht im Bild nie tiefer. */
const LICHT_MINDESTENS = 0.34;
/** Sonnenhöhen in Grad, zwischen denen das Licht von der Sonne zum Mond wandert */
const MONDLICHT = [-5, -9] as const;
/** Der Mond steht im Bild tiefer als am Himmel, sonst sähe ihn die Kamera nie. */
const MOND_TIEFER = 0.32;

export const KLARES_WETTER: Pick<Wetter3d, "bewoelkung" | "nebel"> = { bewoelkung: 0.25, nebel: 0 };

/** Dichte, ab der Wolken zu sehen sind: [Bewölkung, Schwelle], dazwischen linear */
const WOLKEN_AB: readonly (readonly [number, number])[] = [
  [0, 0.8],
  [0.25, 0.58],
  [0.6, 0.47],
  [0.85, 0.36],
  [1, 0.14],
];

function wolkenschwelle(bewoelkung: number): number {
  for (let k = 1; k < WOLKEN_AB.length; k++) {
    const [[von, davor], [bis, schwelle]] = [WOLKEN_AB[k - 1], WOLKEN_AB[k]];
    if (bewoelkung <= bis) return davor + ((schwelle - davor) * (Math.max(0, bewoelkung) - von)) / (bis - von);
  }
  return WOLKEN_AB[WOLKEN_AB.length - 1][1];
}

const sonne = new Vector3();
const mond = new Vector3();
const quer = new Vector3();

/** Stellt den Mond ans gemalte Himmelsbild und beleuchtet ihn wie den wahren; antwortet, wie hell er scheint. */
function zeigeMond(lage: Himmelslage): number {
  const voll = stelleMond(mond, lage, new Date().getFullYear());
  const gegenSonne = mond.dot(sonne);
  quer.copy(sonne).addScaledVector(mond, -gegenSonne);
  const hoehe = mond.y;
  mond.set(mond.x, hoehe * MOND_TIEFER, mond.z).normalize();
  quer.addScaledVector(mond, -quer.dot(mond)).normalize();
  himmelU.mond.value.copy(mond);
  himmelU.mondLicht.value
    .copy(mond)
    .multiplyScalar(gegenSonne)
    .addScaledVector(quer, Math.sqrt(Math.max(0, 1 - gegenSonne * gegenSonne)));
  return voll * begrenze(hoehe * 5);
}

/** Stellt die Szene auf Ort, Zeit und Wetter; antwortet mit der Sonnenhöhe in Grad. */
export function stelleLicht(lage: Himmelslage, wetter: typeof KLARES_WETTER = KLARES_WETTER): number {
  stelleSonne(sonne, lage);
  const hoehe = (Math.asin(sonne.y) * 180) / Math.PI;
  const tag = tageslichtAnteil(hoehe);
  const farben = tagesfarben(hoehe);
  const grau = begrenze((wetter.bewoelkung - 0.5) / 0.5);
  const nebel = begrenze(wetter.nebel);
  const mondhell = zeigeMond(lage) * (1 - grau);

  luftU.sonneWahr.value.copy(sonne);
  const mondAnteil = begrenze((MONDLICHT[0] - hoehe) / (MONDLICHT[0] - MONDLICHT[1]));
  sonnenRichtung.copy(sonne).lerp(mond, mondAnteil);
  sonnenRichtung.y = Math.max(sonnenRichtung.y, LICHT_MINDESTENS);
  sonnenRichtung.normalize();

  // Bei bedecktem Himmel bleibt von jeder Farbe nur ein Hauch.
  const wolkengrau = (hell: string, dunkel: string) => mische(dunkel, hell, tag);
  const truebe = (farbe: Farbe, hell: string, dunkel: string, anteil: number) =>
    mische(farbe, wolkengrau(hell, dunkel), anteil * Math.max(grau, 0.9 * nebel));
  const mondlicht = mische(farben.licht, "#8393bd", 0.5 * mondhell * mondAnteil);
  const licht = truebe(mondlicht, "#d2d8d8", "#343d56", 0.85);
  setze(luftU.bildLicht.value, licht);
  // Unter Wolken kommt das Licht von überall: Schatten und Licht rücken zusammen.
  setze(luftU.bildSchatten.value, mische(farben.schatten, licht, 0.5 * Math.max(grau, nebel)));
  const unten = truebe(farben.unten, "#cfd5d4", "#2c3448", 0.85);
  // Im Nebel hat der Himmel weder Verlauf noch Wolken.
  const verhuellt = (farbe: Farbe) => mische(farbe, unten, begrenze(nebel * 1.7));
  setze(luftU.himmelOben.value, verhuellt(truebe(farben.oben, "#9caab4", "#1c2334", 0.9)));
  setze(luftU.himmelMitte.value, verhuellt(truebe(farben.mitte, "#b4bfc5", "#232b3d", 0.88)));
  setze(luftU.himmelUnten.value, unten);
  setze(luftU.himmelGlut.value, farben.glut);
  setze(luftU.fernblau.value, verhuellt(truebe(farben.ferne, "#a3b1b6", "#262f42", 0.8)));
  setze(himmelU.wolkeHell.value, verhuellt(truebe(farben.wolkeHell, "#d3d8d9", "#2f374a", 0.9)));
  setze(himmelU.wolkeDunkel.value, verhuellt(truebe(farben.wolkeDunkel, "#98a4ad", "#1b2232", 0.85)));
  himmelU.wolkenAb.value = wolkenschwelle(wetter.bewoelkung);
  luftU.glut.value = farben.glutStaerke * (1 - 0.85 * grau) * (1 - nebel);
  luftU.bewoelkung.value = wetter.bewoelkung;
  luftU.dunstWeite.value = 13000 * (1 - 0.45 * grau) * (1 - nebel) ** 3.5 + 160 * nebel;
  nachtWert.value = begrenze((0.78 - tag) / 0.25);

  setzeFarbe(lichtFarbe.value, licht);
  setzeFarbe(umgebung.himmelLicht.value, mische(unten, "#ffffff", 0.2));
  setzeFarbe(umgebung.bodenLicht.value, mische("#10140c", "#6c7a50", tag));
  setzeFarbe(nebelWerte.farbe.value, unten);
  nebelWerte.nah.value = 3000 * (1 - 0.9 * nebel);
  nebelWerte.fern.value = 45000 * (1 - nebel) ** 2 + 900 * nebel;
  nachtU.nachtStaerke.value = 0.1 * nachtWert.value;
  nachtU.nachtGrau.value = 0.35 * nachtWert.value;
  return hoehe;
}
