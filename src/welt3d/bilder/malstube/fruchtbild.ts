// Ein Stück Feld: zwei Reihen Pflanzen hintereinander, so breit, dass die Tafeln einer Saatreihe aneinanderstoßen. Was
// nach der Ernte einzeln steht, hat ein Bild für sich.
import { feldMuster, type Pflanzenform, stehtEinzeln } from "../../../zeichnen/natur/feld/feldfruechte";
import { pflanzeSvg } from "../../../zeichnen/natur/feld/pflanzeSvg";
import { erzeugeZufall } from "../../../zug/grund/zufall";

const BREITE_M = 3.6;
const HINTEN_HOEHER = 4;
/** Neben jedem Haufen Kartoffeln lehnt ein voller Sack: so weit weg, in Breiten des Haufens. */
const SACK = { neben: 0.7, variation: 0.8 };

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
  const zufall = erzeugeZufall(977 * frucht.length + frucht.charCodeAt(0));
  const reihe = (hinten: number) => {
    let svg = "";
    for (const [lage, form] of formen.entries()) {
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
