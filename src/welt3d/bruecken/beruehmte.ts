// Brücken, die jeder erkennt: Ihre Felder folgen dem Vorbild statt der Regel.
import type { Brueckenfeld, Brueckenplan } from "./brueckenplan.ts";

/** Zwischen den Widerlagern, in Metern der Linie */
interface Lauf {
  von: number;
  bis: number;
  /** wo das Tal am tiefsten ist */
  sohle: number;
  ueberFluss(s: number): boolean;
}

type Eigenart = Pick<Brueckenplan, "felder"> & Partial<Brueckenplan>;
export type Vorbild = (lauf: Lauf) => Eigenart;

/** Gleich weite Felder, so nah an der gewünschten Weite wie möglich */
export function feldreihe(typ: string, von: number, bis: number, weite: number, stockwerke?: number[]): Brueckenfeld[] {
  const zahl = bis - von < 2 ? 0 : Math.max(1, Math.round((bis - von) / weite));
  const bei = (k: number) => von + ((bis - von) * k) / zahl;
  return Array.from({ length: zahl }, (_, k) => ({ typ, von: bei(k), bis: bei(k + 1), stockwerke }));
}

/** Vier Stockwerke aus Ziegeln; in der Mitte zwei weite Bögen übereinander, jeder zwei Stockwerke hoch. */
function goeltzschtal({ von, bis, sohle }: Lauf): Eigenart {
  const [weite, mitte, stockwerke] = [18, 38, [16, 33, 53]];
  const [a, b] = [Math.max(von, sohle - mitte / 2), Math.min(bis, sohle + mitte / 2)];
  const felder = [
    ...feldreihe("steinbogen", von, a, weite, stockwerke),
    ...feldreihe("steinbogen", a, b, mitte, [stockwerke[1]]),
    ...feldreihe("steinbogen", b, bis, weite, stockwerke),
  ];
  return { felder, ziegel: true };
}

/** Ihre Schwester: zwei Stockwerke weiter Bögen. */
const elstertal = ({ von, bis }: Lauf): Eigenart => ({
  felder: feldreihe("steinbogen", von, bis, 33, [34]),
  ziegel: true,
});

/** Ein Kasten aus engem Gitterwerk zwischen zwei Toren; über die Ufer führen steinerne Bögen. */
const gitterbruecke =
  (zahl: number, weite: number) =>
  ({ von, bis }: Lauf): Eigenart => {
    const ufer = Math.max(0, (bis - von - zahl * weite) / 2);
    const [a, b] = [von + ufer, bis - ufer];
    const felder = [
      ...feldreihe("steinbogen", von, a, 14),
      ...feldreihe("gitter", a, b, weite),
      ...feldreihe("steinbogen", b, bis, 14),
    ];
    return { felder, tore: [a, b], stahl: false, bruestung: true };
  };

const STADTBOGEN_M = 12;
const FLUSSBOGEN_M = 27;
const UFER_SUCHE_M = 6;

/** Enge Bögen über dem Land, wenige weite über dem Fluss. */
export function viaduktDerHochbahn({ von, bis, ueberFluss }: Lauf): Eigenart {
  const felder: Brueckenfeld[] = [];
  let [anfang, nass] = [von, ueberFluss(von)];
  const schliesse = (s: number) => {
    felder.push(...feldreihe("steinbogen", anfang, s, nass ? FLUSSBOGEN_M : STADTBOGEN_M));
    [anfang, nass] = [s, !nass];
  };
  for (let s = von + UFER_SUCHE_M; s < bis - UFER_SUCHE_M; s += UFER_SUCHE_M) if (ueberFluss(s) !== nass) schliesse(s);
  schliesse(bis);
  return { felder, ziegel: true, laeden: true, trog: false, bruestung: true, stahl: false };
}

export const BERUEHMTE = new Map<string, Vorbild>([
  ["Göltzschtalbrücke", goeltzschtal],
  ["Elstertalbrücke", elstertal],
  ["Cölner Dombrücke", gitterbruecke(4, 103)],
  ["Rheinbrücke Kehl", gitterbruecke(3, 59)],
]);
