// Wo der Frühling wärmer ist als bei Bern, zählt ein Ort für seine Pflanzen als tiefer gelegen.

import STATIONEN from "../../../../data/fruehlingswaerme.json";
import type { Klimastation, Lage } from "../../../zug/daten/netzdaten.ts";

const GRAD_JE_METER = 0.0065;
const KM_JE_GRAD = 111.32;
const BEZUGSORT: Lage = { breite: 46.99, laenge: 7.46 };

/**
 * Breite, Länge und das Mittel von März bis Mai auf Meereshöhe. `npm run daten` legt diese Zeilen eigens ab,
 * damit kein Faden die ganzen Klimadaten laden muss.
 */
export function fruehlingszeile({ breite, laenge, hoehe_m, t }: Klimastation): number[] {
  return [breite, laenge, Number(((t[2] + t[3] + t[4]) / 3 + hoehe_m * GRAD_JE_METER).toFixed(4))];
}

function waermeBei({ breite, laenge }: Lage): number {
  const kmJeLaengengrad = KM_JE_GRAD * Math.cos((breite * Math.PI) / 180);
  let summe = 0;
  let gewichte = 0;
  for (const [stationsbreite, stationslaenge, waerme] of STATIONEN) {
    const dx = (stationslaenge - laenge) * kmJeLaengengrad;
    const dy = (stationsbreite - breite) * KM_JE_GRAD;
    const gewicht = 1 / (dx * dx + dy * dy + 25) ** 2;
    summe += gewicht * waerme;
    gewichte += gewicht;
  }
  return Math.round((summe / gewichte) * 100) / 100;
}

const BEZUGSWAERME = waermeBei(BEZUGSORT);
const versatzJeOrt = new Map<string, number>();

/** Jeder gefragte Ort wird gemerkt: Rufer runden die Lage vorher auf ein Fünfzigstel Grad. */
export function klimaHoehe(hoeheM: number, lage?: Lage | null): number {
  if (!lage || !Number.isFinite(lage.breite) || !Number.isFinite(lage.laenge)) return hoeheM;
  const ort = `${lage.breite.toFixed(3)},${lage.laenge.toFixed(3)}`;
  let versatzM = versatzJeOrt.get(ort);
  if (versatzM === undefined) {
    versatzM = (BEZUGSWAERME - waermeBei(lage)) / GRAD_JE_METER;
    versatzJeOrt.set(ort, versatzM);
  }
  return hoeheM + versatzM;
}
