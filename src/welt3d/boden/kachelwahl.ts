// Welche Kacheln zu sehen sind: nahe klein und fein, ferne groß. Bis eine feinere fertig ist, bleibt die gröbere stehen,
// darum reißt nie ein Loch auf.
import { kachelweite, STUFE_GENAU } from "../../welt/land/landkachel.ts";
import { ERSTES_BILD_M } from "../erstesBild.ts";
import { abstandZumFeld } from "./blickfeld.ts";

const HOECHSTE_STUFE = 7;
export const ERSTE_FEINHEIT = 0.7;

export type AmGleis = (x0: number, z0: number, x1: number, z1: number) => boolean;
export type Gebaut = (stufe: number, i: number, j: number) => boolean;

export interface Kachelplatz {
  stufe: number;
  i: number;
  j: number;
}

interface Standpunkt {
  x: number;
  z: number;
  sichtM: number;
}

interface Kachelziel extends Standpunkt {
  feinheit: number;
  hoechsteStufe: number;
}

interface Bodenguete {
  feinheit: number;
  /** So weit stehen Bäume und Häuser auf genauem Boden. */
  genauBisM: number;
  /** So weit passt der Boden zum Bahnkörper. */
  gleisM: number;
}

export const ERSTER_BODEN: Bodenguete = {
  feinheit: ERSTE_FEINHEIT,
  genauBisM: ERSTES_BILD_M,
  gleisM: ERSTES_BILD_M,
};

export interface Wunsch extends Kachelplatz {
  abstand: number;
}

interface Auswahl {
  zeigen: Kachelplatz[];
  bauen: Wunsch[];
  /** ob alles, was gewünscht ist, schon steht */
  vollstaendig: boolean;
}

/**
 * `da` sagt, ob eine Kachel gebaut ist; `teile` verfeinert zusätzlich, etwa am Gleis; `ganzLassen` hält eine Kachel
 * grob, deren feine Teile nicht zu bekommen sind.
 */
export function waehleKacheln(
  ziel: Kachelziel,
  da: (stufe: number, i: number, j: number) => boolean,
  teile: (stufe: number, i: number, j: number, abstand: number) => boolean = () => false,
  ganzLassen: (stufe: number, i: number, j: number) => boolean = () => false,
): Auswahl {
  const zeigen: Kachelplatz[] = [];
  const bauen: Wunsch[] = [];

  const zeigeKinder = (stufe: number, i: number, j: number): boolean => {
    if (stufe === 0) return false;
    const vorher = zeigen.length;
    for (let k = 0; k < 4; k++) {
      const [a, b] = [2 * i + (k & 1), 2 * j + (k >> 1)];
      if (da(stufe - 1, a, b)) zeigen.push({ stufe: stufe - 1, i: a, j: b });
      else if (!zeigeKinder(stufe - 1, a, b)) {
        zeigen.length = vorher;
        return false;
      }
    }
    return true;
  };

  const besuche = (stufe: number, i: number, j: number): boolean => {
    const weite = kachelweite(stufe);
    const abstand = abstandZumFeld(ziel.x, ziel.z, i, j, weite);
    if (abstand > ziel.sichtM) return true;
    const teilen =
      stufe > 0 && (abstand < ziel.feinheit * weite || teile(stufe, i, j, abstand)) && !ganzLassen(stufe, i, j);
    if (!teilen) {
      if (da(stufe, i, j)) {
        zeigen.push({ stufe, i, j });
        return true;
      }
      bauen.push({ stufe, i, j, abstand });
      return zeigeKinder(stufe, i, j);
    }
    const vorher = zeigen.length;
    let ganz = true;
    for (let k = 0; k < 4; k++) ganz = besuche(stufe - 1, 2 * i + (k & 1), 2 * j + (k >> 1)) && ganz;
    if (!ganz && da(stufe, i, j)) {
      zeigen.length = vorher;
      zeigen.push({ stufe, i, j });
      return true;
    }
    return ganz;
  };

  const weite = kachelweite(ziel.hoechsteStufe);
  for (let j = Math.floor((ziel.z - ziel.sichtM) / weite); j * weite < ziel.z + ziel.sichtM; j++) {
    for (let i = Math.floor((ziel.x - ziel.sichtM) / weite); i * weite < ziel.x + ziel.sichtM; i++) {
      besuche(ziel.hoechsteStufe, i, j);
    }
  }
  return { zeigen, bauen, vollstaendig: bauen.length === 0 };
}

/** Dasselbe für das Land um eine Bahn. */
export const waehleLand = (
  ort: Standpunkt,
  { feinheit, genauBisM, gleisM }: Bodenguete,
  amGleis: AmGleis,
  da: Gebaut,
  ganzLassen?: Gebaut,
): Auswahl =>
  waehleKacheln(
    { ...ort, feinheit, hoechsteStufe: HOECHSTE_STUFE },
    da,
    (stufe, i, j, abstand) => {
      if (stufe > STUFE_GENAU && abstand < genauBisM) return true;
      if (abstand > gleisM) return false;
      const weite = kachelweite(stufe);
      return amGleis(i * weite, j * weite, (i + 1) * weite, (j + 1) * weite);
    },
    ganzLassen,
  );
