// Rechnen am Handrad: Winkel, Schritte und was Tasten und Anzeige dazu sagen.
import { drehungZu } from "../../zug/grund/kreis.ts";

export const GRAD_JE_KMH = 36;
const MAUSRAD_KMH = 0.5;
const TASTEN: Readonly<Record<string, number>> = {
  ArrowUp: 0.1,
  ArrowRight: 0.1,
  ArrowDown: -0.1,
  ArrowLeft: -0.1,
  PageUp: 1,
  PageDown: -1,
};

export const kmhJeTaste = (taste: string): number | undefined =>
  Object.hasOwn(TASTEN, taste) ? TASTEN[taste] : undefined;

/** Vom Spieler weg gerollt heißt schneller. */
export const kmhJeMausrad = (deltaY: number): number => (deltaY < 0 ? MAUSRAD_KMH : -MAUSRAD_KMH);

export const kmhJeDrehung = (vonGrad: number, bisGrad: number): number => drehungZu(vonGrad, bisGrad) / GRAD_JE_KMH;

const TOLERANZ_KMH = 0.2;

/** Beim Ziehen gilt der eigene Wert, bis das Spiel ihn nicht mehr mitmacht. */
export const folgeSpiel = (gezogen: number, spiel: number): number =>
  Math.abs(gezogen - spiel) < TOLERANZ_KMH - 1e-9 ? gezogen : spiel;

interface Haltknopfstand {
  bisHaltAn: boolean;
  bisHaltGeht: boolean;
  bisHaltGrund: string;
  bisHaltLernt: boolean;
}

export function haltknopfName({ bisHaltAn, bisHaltGeht, bisHaltGrund }: Haltknopfstand): string {
  if (bisHaltAn) return "Fahrt bis zum nächsten Halt beenden";
  const fahre = "Fahre bis zum nächsten Halt";
  return bisHaltGeht ? fahre : `${fahre} – geht nicht: ${bisHaltGrund}`;
}

export function haltknopfInfo({ bisHaltAn, bisHaltGeht, bisHaltGrund, bisHaltLernt }: Haltknopfstand): string {
  const zusatz = bisHaltGeht && bisHaltGrund ? ` ${bisHaltGrund}.` : "";
  if (bisHaltAn) {
    return `Der Lokführer dreht das Rad selbst. Drücken: wieder selbst steuern – das Rad bleibt, wo es steht.${zusatz}`;
  }
  if (!bisHaltGeht) return `Geht gerade nicht: ${bisHaltGrund}.`;
  const lernt = bisHaltLernt ? " Je mehr Erfahrung er hat, desto schneller fährt er dabei." : "";
  return `Der Lokführer dreht das Rad selbst bis zum nächsten Halt – nur auf bekannter Strecke, mit Abstand zu jeder Grenze, höchstens 75 % des Höchsttempos der Lok.${lernt}${zusatz}`;
}

/** Ob das Rad gerade gedreht wird: dann übernimmt kein Griff an die Hebel die Fahrt. */
export const handradstand = { dreht: false };
