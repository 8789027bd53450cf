// Rückt einen Lauf in die Talsohle und neben das Gleis. Für jeden Punkt stehen Plätze quer zum Lauf zur Wahl; gesucht ist
// die Folge, die am tiefsten liegt, am wenigsten springt und das Gleis möglichst nur unter Brücken quert.
import type { Punkt } from "../../src/welt/gegend/projektion.ts";
import { BRUECKE, FREI, type Gleisraster, PUNKT_M, type Trasse } from "./gleisraster.ts";
import { mildere, querZu } from "./linienzug.ts";

/** So viel Ufer bleibt zwischen Wasser und Gleisachse. */
const UFER_M = 26;
/** So viele Meter Höhe kosten so viel wie der äußerste Platz. */
const HOEHE_M = 5;
const AM_GLEIS = 4;
const AUF_GLEIS = 14;
/** Je Meter halber Breite: Über einen großen Fluss führt keine Brücke, die niemand verzeichnet hat. */
const HINUEBER = 12;
const SPRUNG = 0.2;
const WEITESTER_SPRUNG = 2;

interface Talsohle {
  hoehe(x: number, z: number): number;
}

/** Länge der Brücke, zu der ein Punkt gehört: Unter einer Wegbrücke fließt kein Strom. */
function brueckeM({ art }: Trasse, k: number): number {
  let [von, bis] = [k, k];
  while (art[von - 1] === BRUECKE) von--;
  while (art[bis + 1] === BRUECKE) bis++;
  return (bis - von) * PUNKT_M;
}

/** Kosten der Nähe zum Gleis je Platz. Einen Strom lässt man weniger gern hinüber als einen Bach. */
function gleiskosten(
  kosten: Float32Array,
  [x, z]: Punkt,
  quer: Punkt,
  abstand: number,
  r: number,
  gleise: Gleisraster,
) {
  const seite = (kosten.length - 1) / 2;
  const frei = r + UFER_M;
  const naechstes = new Float32Array(kosten.length).fill(frei);
  const bruecke = new Float32Array(kosten.length).fill(frei);
  gleise.ringsum(x, z, seite * abstand + frei, (zug, k) => {
    const art = zug.art[k];
    const laengs = (zug.x[k] - x) * quer[1] - (zug.z[k] - z) * quer[0];
    if ((art !== FREI && art !== BRUECKE) || Math.abs(laengs) >= frei) return;
    const daneben = (zug.x[k] - x) * quer[0] + (zug.z[k] - z) * quer[1];
    const liste = art === BRUECKE && brueckeM(zug, k) > 1.2 * r ? bruecke : naechstes;
    for (let o = 0; o < liste.length; o++)
      liste[o] = Math.min(liste[o], Math.sqrt(laengs ** 2 + (daneben - (o - seite) * abstand) ** 2));
  });
  for (let o = 0; o < kosten.length; o++) {
    if (naechstes[o] >= frei || bruecke[o] <= naechstes[o]) continue;
    // Ein Strom zwischen zwei Uferbahnen wird eher schmaler, als dass er den Hang hinaufweicht.
    const naehe = 1 - naechstes[o] / frei;
    kosten[o] += AM_GLEIS + AUF_GLEIS * (naehe + Math.max(0, r / 25 - 1) * naehe ** 4);
    if (naechstes[o] < abstand * 1.1) kosten[o] += HINUEBER * Math.max(0, r - 25);
  }
}

/** `breiten` nennt je Punkt die Breite des Wassers; der letzte Punkt bleibt, wo er ist. */
export function verlegeLauf(
  lauf: readonly Punkt[],
  breiten: ArrayLike<number>,
  boden: Talsohle,
  gleise: Gleisraster,
): Punkt[] {
  const strom = breiten[lauf.length - 1] > 70;
  const [seite, abstand] = strom ? [16, 28] : [9, 18];
  const zahl = 2 * seite + 1;
  const her = new Int8Array(lauf.length * zahl);
  const quere = lauf.map((_, i) => querZu(lauf, i, strom ? 5 : 2));
  const hoehen = new Float32Array(zahl);
  const kosten = new Float32Array(zahl);
  let bisher = new Float64Array(zahl);
  let summe = new Float64Array(zahl);
  for (const [i, punkt] of lauf.entries()) {
    const [qx, qz] = quere[i];
    for (let o = 0; o < zahl; o++)
      hoehen[o] = boden.hoehe(punkt[0] + qx * (o - seite) * abstand, punkt[1] + qz * (o - seite) * abstand);
    const halb = Math.round((0.4 * breiten[i]) / abstand);
    for (let o = 0; o < zahl; o++) {
      const ufer = hoehen[Math.max(0, o - halb)] + hoehen[Math.min(zahl - 1, o + halb)];
      kosten[o] = (hoehen[o] + ufer) / 3 / HOEHE_M + (o / seite - 1) ** 2;
    }
    gleiskosten(kosten, punkt, quere[i], abstand, breiten[i] / 2, gleise);
    for (let o = 0; o < zahl; o++) {
      let beste = Infinity;
      for (let v = Math.max(0, o - WEITESTER_SPRUNG); v <= Math.min(zahl - 1, o + WEITESTER_SPRUNG); v++) {
        const weg = bisher[v] + SPRUNG * (v - o) ** 2;
        if (weg >= beste) continue;
        beste = weg;
        her[i * zahl + o] = v;
      }
      summe[o] = beste + kosten[o];
    }
    [bisher, summe] = [summe, bisher];
  }
  const neu: Punkt[] = [];
  for (let i = lauf.length - 1, o = seite; i >= 0; o = her[i * zahl + o], i--)
    neu.push([lauf[i][0] + quere[i][0] * (o - seite) * abstand, lauf[i][1] + quere[i][1] * (o - seite) * abstand]);
  return mildere(neu.reverse(), strom ? 5 : 1);
}
