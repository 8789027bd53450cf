// Der Schein der Laternen, von außen gesehen.
import { Vector3 } from "three";

export interface Lampenschein {
  ort: Vector3;
  /** 0, wenn es die Lampe nicht gibt oder sie dunkel ist */
  an: number;
  /** was der Rauch zwischen ihr und dem Auge durchlässt */
  sichtbar: number;
}

const drei = (): Lampenschein[] => Array.from({ length: 3 }, () => ({ ort: new Vector3(), an: 0, sichtbar: 1 }));

export const eigenerSchein = drei();
export const fremderSchein = drei();
export const lampenscheine: readonly Lampenschein[] = [...eigenerSchein, ...fremderSchein];

/** Nach dem Rauch eines Bildes zu rufen. */
export function verschleiereLampen(durchlass: (ort: Vector3) => number): void {
  for (let nr = 0; nr < lampenscheine.length; nr++) {
    const schein = lampenscheine[nr];
    schein.sichtbar = schein.an > 0 ? durchlass(schein.ort) : 1;
  }
}
