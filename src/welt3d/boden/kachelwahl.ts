// Welche Kacheln zu sehen sind: nahe klein und fein, ferne groß. Bis eine feinere fertig ist, bleibt die gröbere stehen,
// darum reißt nie ein Loch auf.
import { kachelweite } from "../../welt/land/landkachel";
import { abstandZumFeld } from "./blickfeld";

export interface Kachelplatz {
  stufe: number;
  i: number;
  j: number;
}

interface Kachelziel {
  x: number;
  z: number;
  sichtM: number;
  feinheit: number;
  hoechsteStufe: number;
}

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
