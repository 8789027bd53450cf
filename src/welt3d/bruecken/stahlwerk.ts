// Das Eisen einer Brücke als Stäbe: Fachwerk, Blechträger, Gerüstpfeiler und Geländer.
import { Vector3 } from "three";
import { holeGleisPunkt, SCHIENENOBERKANTE, SCHRITT } from "../gleis/linie.ts";
import type { Stab } from "../gleis/mauerwerk.ts";
import { BRUECKE_BREITE_M } from "./brueckenplan.ts";

const SEITEN = [-1, 1] as const;
const HALB = BRUECKE_BREITE_M / 2;
const GEBOGEN_AB_M = 40;
/** Niedriger darf kein Riegel über das Gleis führen. */
const LICHT_M = 5.5;
/** So tief hängt ein Fachwerk unter der Fahrbahn, und so flach wird es, wo das Ufer ansteigt. */
const HAENGT_M = { tief: 4, flach: 1, gurt: 1.8 };

/** `y` zählt ab der Schienenoberkante. */
function punkt(s: number, quer: number, y: number): Vector3 {
  const { x, z, h } = holeGleisPunkt(s, quer);
  return new Vector3(x, h + SCHIENENOBERKANTE + y, z);
}

/** `frei`: wie hoch die Schienen an beiden Enden über dem Grund liegen. */
export function fachwerk(von: number, bis: number, trog: boolean, frei: readonly [number, number]): Stab[] {
  const laenge = bis - von;
  const faecher = Math.max(2, Math.round(laenge / 5));
  const gebogen = trog && laenge >= GEBOGEN_AB_M;
  const [basis, quer, gurt] = trog ? [0.1, 4.85, -0.8] : [-HAENGT_M.gurt, 4.65, -HAENGT_M.gurt];
  const scheitel = Math.min(16, Math.max(7, laenge / 8));
  const bauch = (n: number) => Math.sin((Math.PI * n) / faecher);
  // Unter der Fahrbahn wölbt sich der Träger zwischen flachen Ufern nach unten, statt in ihnen zu stecken.
  const [anfang, ende] = frei.map((m) => Math.max(HAENGT_M.flach, m - HAENGT_M.gurt - 0.5));
  const haengt = (n: number) =>
    Math.min(HAENGT_M.tief, anfang + ((ende - anfang) * n) / faecher + HAENGT_M.tief * bauch(n));
  const hoehe = (n: number) => (gebogen ? 3.5 + (scheitel - 3.5) * bauch(n) : trog ? 6 : -haengt(n));
  const amGleis = (n: number, seite: number) => punkt(von + (laenge * n) / faecher, seite * quer, gurt);
  const aussen = (n: number, seite: number) => punkt(von + (laenge * n) / faecher, seite * quer, basis + hoehe(n));
  const staebe: Stab[] = [];
  for (const seite of SEITEN) {
    for (let n = 0; n < faecher; n++) {
      const [fuss, kopf] = n % 2 === 0 ? [n + 1, n] : [n, n + 1];
      staebe.push(
        [amGleis(n, seite), amGleis(n + 1, seite), 0.35],
        [aussen(n, seite), aussen(n + 1, seite), gebogen ? 0.55 : 0.4],
        [amGleis(n, seite), aussen(n, seite), 0.25],
        [amGleis(fuss, seite), aussen(kopf, seite), 0.2],
      );
    }
    staebe.push([amGleis(faecher, seite), aussen(faecher, seite), 0.25]);
  }
  for (let n = 0; n <= faecher; n += 2) {
    if (hoehe(n) < LICHT_M) continue;
    staebe.push([aussen(n, -1), aussen(n, 1), 0.25]);
    if (n + 2 <= faecher && hoehe(n + 2) >= LICHT_M) staebe.push([aussen(n, -1), aussen(n + 2, 1), 0.12]);
  }
  return staebe;
}

const GITTER = { unten: -0.9, oben: 7.9, quer: 4.85, masche: 2.9, riegelAlle: 3 };

/** Zwei Wände aus gekreuzten Flacheisen unter 45 Grad zwischen geraden Gurten, oben zum Kasten verbunden. */
export function gittertraeger(von: number, bis: number): Stab[] {
  const { unten, oben, quer, masche, riegelAlle } = GITTER;
  const maschen = riegelAlle * Math.max(1, Math.round((bis - von) / masche / riegelAlle));
  const reihen = Math.round((oben - unten) / masche);
  const knoten = (n: number, reihe: number, seite: number) =>
    punkt(von + ((bis - von) * n) / maschen, seite * quer, unten + ((oben - unten) * reihe) / reihen);
  const staebe: Stab[] = [];
  for (const seite of SEITEN) {
    for (let n = 1 - reihen; n < maschen; n++) {
      // An den Enden reicht eine Strebe nur bis zum Pfosten.
      const [a, b] = [Math.max(0, n), Math.min(maschen, n + reihen)];
      staebe.push(
        [knoten(a, a - n, seite), knoten(b, b - n, seite), 0.075],
        [knoten(a, reihen - a + n, seite), knoten(b, reihen - b + n, seite), 0.075],
      );
    }
    for (let n = 0; n <= maschen; n += riegelAlle) {
      staebe.push([knoten(n, 0, seite), knoten(n, reihen, seite), n % maschen === 0 ? 0.5 : 0.12]);
      if (n === maschen) continue;
      for (const reihe of [0, reihen])
        staebe.push([knoten(n, reihe, seite), knoten(n + riegelAlle, reihe, seite), 0.7]);
      staebe.push([knoten(n, reihen, seite), knoten(n + riegelAlle, reihen, -seite), 0.14]);
    }
  }
  for (let n = 0; n <= maschen; n += riegelAlle) staebe.push([knoten(n, reihen, -1), knoten(n, reihen, 1), 0.3]);
  return staebe;
}

export const blechtraeger = (von: number, bis: number): Stab[] =>
  SEITEN.map((seite) => [punkt(von, seite * (HALB - 0.4), -2.6), punkt(bis, seite * (HALB - 0.4), -2.6), 1.8]);

/** So viel breiter als oben steht ein Gerüstpfeiler auf seinem Sockel. */
export const spreizung = (hoehe: number): number => 1 + 0.06 * hoehe;

export function geruestpfeiler(s: number, unten: number, oben: number): Stab[] {
  const hoehe = oben - unten;
  const weit = spreizung(hoehe);
  const stockwerke = Math.max(1, Math.round(hoehe / 6));
  const ecke = (n: number, ende: number, seite: number) => {
    const t = n / stockwerke;
    return punkt(s + ende * (1.2 + 0.4 * t * weit), seite * (HALB - 0.5 + t * weit), 0).setY(oben - hoehe * t);
  };
  const staebe: Stab[] = [];
  for (const a of SEITEN) {
    for (const b of SEITEN) staebe.push([ecke(0, a, b), ecke(stockwerke, a, b), 0.45]);
    for (let n = 0; n < stockwerke; n++) {
      staebe.push([ecke(n + 1, a, -1), ecke(n + 1, a, 1), 0.2]);
      for (const b of SEITEN) {
        staebe.push([ecke(n, a, b), ecke(n + 1, a, -b), 0.15], [ecke(n, b, a), ecke(n + 1, -b, a), 0.12]);
      }
    }
  }
  return staebe;
}

/** Ein Pfosten und der Handlauf bis zum nächsten. */
export const gelaender = (s: number, seite: number): Stab[] => [
  [punkt(s, seite * 4.8, 0.05), punkt(s, seite * 4.8, 1), 0.07],
  [punkt(s, seite * 4.8, 0.55), punkt(s + SCHRITT, seite * 4.8, 0.55), 0.08],
];
