// Gezeichnet wird der Boden in Vierteln seiner Kacheln: So bleibt mehr neben dem Bild, und wo der Blick das Land nur
// streift, genügt jede zweite Ecke.
import { amBach, ECKE_BYTES, kanteAus } from "../../welt/land/bodenecke.ts";
import {
  KACHEL_MASCHEN,
  KACHEL_PUNKTE,
  kachelweite,
  type Landkachel,
  STUFE_GENAU,
} from "../../welt/land/landkachel.ts";

export const VIERTEL_MASCHEN = KACHEL_MASCHEN / 2;
const WORTE = ECKE_BYTES / 4;
/** Ein Bach, der zwischen den Ecken läuft, kommt einer von ihnen so nahe. */
const BACH_NAH_M = 5;

export interface Kachelviertel {
  /** seine erste Ecke in der Kachel */
  spalte: number;
  reihe: number;
  /** in der Welt: diese Ecke, die Kantenlänge, der tiefste und der höchste Punkt */
  x: number;
  z: number;
  weite: number;
  unten: number;
  oben: number;
  /** So weit liegt das halbe Gitter höchstens daneben, in m; unendlich, wo es einen Bach verlieren könnte. */
  fehler: number;
}

type Kachel = Pick<Landkachel, "i" | "j" | "stufe" | "ecken">;

function vermesseViertel({ i, j, stufe, ecken }: Kachel, spalte: number, reihe: number): Kachelviertel {
  const hoehen = new Float32Array(ecken.buffer, ecken.byteOffset, ecken.length);
  let [unten, oben, fehler, nass] = [Infinity, -Infinity, 0, 0];
  let bach = false;
  for (let r = reihe; r <= reihe + VIERTEL_MASCHEN; r++) {
    for (let c = spalte; c <= spalte + VIERTEL_MASCHEN; c++) {
      const wort = (r * KACHEL_PUNKTE + c) * WORTE;
      // Eine ausgelassene Ecke liegt mitten auf einer Kante des halben Gitters oder auf seiner Schräge.
      const zumNachbarn = ((r & 1) * KACHEL_PUNKTE - (c & 1)) * WORTE;
      const h = hoehen[wort];
      fehler = Math.max(fehler, Math.abs(h - (hoehen[wort + zumNachbarn] + hoehen[wort - zumNachbarn]) / 2));
      unten = Math.min(unten, h);
      oben = Math.max(oben, h);
      const kante = kanteAus(ecken[wort + 1]);
      if (kante > 0) nass++;
      else bach ||= kante > -BACH_NAH_M && amBach(ecken[wort + 1]);
    }
  }
  if (stufe <= STUFE_GENAU && (bach || (nass > 0 && nass < (VIERTEL_MASCHEN + 1) ** 2))) fehler = Infinity;
  const weite = kachelweite(stufe) / 2;
  const [x, z] = [(2 * i + spalte / VIERTEL_MASCHEN) * weite, (2 * j + reihe / VIERTEL_MASCHEN) * weite];
  return { spalte, reihe, x, z, weite, unten, oben, fehler };
}

export const viertele = (kachel: Kachel): Kachelviertel[] =>
  [0, 1, 2, 3].map((k) => vermesseViertel(kachel, (k & 1) * VIERTEL_MASCHEN, (k >> 1) * VIERTEL_MASCHEN));

export function abstandZumViertel({ x, z, weite }: Kachelviertel, auge: { x: number; z: number }): number {
  const dx = Math.max(x - auge.x, 0, auge.x - x - weite);
  const dz = Math.max(z - auge.z, 0, auge.z - z - weite);
  return Math.sqrt(dx * dx + dz * dz);
}

/** Um diesen Winkel verrückt das halbe Gitter das Land im Bild: seine Höhen, und die Ränder von Wald und Acker. */
export function grobfehler(viertel: Kachelviertel, abstand: number, augenhoehe: number): number {
  const { weite, unten, oben, fehler } = viertel;
  const aufsicht = Math.max(0, augenhoehe - unten) / abstand + (oben - unten) / weite;
  return (fehler + (aufsicht * weite) / VIERTEL_MASCHEN / 2) / abstand;
}
