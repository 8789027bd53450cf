// Ein Stück Feld: zwei Reihen Pflanzen hintereinander, so breit, dass die Tafeln einer Saatreihe aneinanderstoßen. Was
// nach der Ernte einzeln steht, hat ein Bild für sich.

import { heller, mischeFarbe } from "../../../zeichnen/fahrzeug/farben.ts";
import { feldFarbe } from "../../../zeichnen/natur/feld/feldfarben.ts";
import { feldMuster, type Pflanzenform, stehtEinzeln } from "../../../zeichnen/natur/feld/feldfruechte.ts";
import { pflanzeSvg } from "../../../zeichnen/natur/feld/pflanzeSvg.ts";
import { begrenze } from "../../../zug/grund/zahlen.ts";
import { erzeugeZufall } from "../../../zug/grund/zufall.ts";

const BREITE_M = 3.6;
const HINTEN_HOEHER = 4;
/** Neben jedem Haufen Kartoffeln lehnt ein voller Sack: so weit weg, in Breiten des Haufens. */
const SACK = { neben: 0.7, variation: 0.8 };

/** Bis zu dieser Höhe in m geht eine Pflanze in der Farbe ihres Feldes auf, ab jener steht sie für sich. */
const IM_FELD_BIS_M = 0.1;
const FUER_SICH_AB_M = 0.7;
const FELDTON = 0.8;
/** Halme verschatten einander; so viel heller gemalt treffen sie den Ton des Bodens. */
const HALME_HELLER = 0.13;

/**
 * Junge Saat und kurzer Klee lassen viel Boden frei. Trügen sie nur ihre eigene, dunklere Farbe, läse sich jedes Stück
 * Reihe als schwarzer Strich.
 */
function mitFeldton(form: Pflanzenform, feld: string): Pflanzenform {
  const anteil = FELDTON * begrenze((FUER_SICH_AB_M - form.h) / (FUER_SICH_AB_M - IM_FELD_BIS_M));
  const ziel = form.f === "a" ? heller(feld, HALME_HELLER) : feld;
  const toene = (farbe: string) => mischeFarbe(farbe, ziel, anteil);
  return { ...form, t: typeof form.t === "string" ? toene(form.t) : form.t?.map(toene), lt: form.lt && toene(form.lt) };
}

export function pflanzenVon(frucht: string, stufe: string): Pflanzenform[] {
  const muster = feldMuster(frucht, stufe);
  return [muster?.p, muster?.q].filter((form) => form !== undefined);
}

/** So weit stehen die Stücke einer Ernte auseinander; undefined, solange die Frucht in Reihen wächst. */
export const einzelnAlle = (frucht: string, stufe: string): number | undefined =>
  pflanzenVon(frucht, stufe).find(stehtEinzeln)?.j;

const maleEinzeln = (form: Pflanzenform, jeM: number): string =>
  (form.sack ? pflanzeSvg(form, SACK.neben * form.g * jeM, jeM, SACK.variation) : "") + pflanzeSvg(form, 0, jeM);

export function maleFrucht(frucht: string, stufe: string, jeM: number): string {
  const formen = pflanzenVon(frucht, stufe);
  if (formen.length === 0) return '<rect x="0" y="-1" width="1" height="1" fill="none"/>';
  const einzeln = formen.find(stehtEinzeln);
  if (einzeln) return maleEinzeln(einzeln, jeM);
  const getoent = formen.map((form) => mitFeldton(form, feldFarbe(frucht, stufe)));
  const zufall = erzeugeZufall(977 * frucht.length + frucht.charCodeAt(0));
  const reihe = (hinten: number) => {
    let svg = "";
    for (const [lage, form] of getoent.entries()) {
      const abstand = Math.max(0.12, 0.5 * form.j);
      const zahl = Math.max(3, Math.round(BREITE_M / abstand));
      for (let k = 0; k < zahl; k++) {
        const versatz = hinten / 2 + lage / 3 + (zufall() - 0.5) * 0.4;
        const x = ((k + 0.5) / zahl - 0.5) * BREITE_M + versatz * abstand;
        if (Math.abs(x) > BREITE_M / 2) continue;
        svg += pflanzeSvg(form, jeM * x, jeM, 0.05 + 0.9 * zufall(), k + 11 * lage + 37 * hinten);
      }
    }
    return svg;
  };
  return `<g transform="translate(0 ${-HINTEN_HOEHER})">${reihe(1)}</g><g>${reihe(0)}</g>`;
}
