import type { Fabrikschild } from "../fahrzeug/armaturen.ts";

type Schilderkarte = Readonly<Record<string, Fabrikschild>>;

let schilder: Schilderkarte = {};

/** Fabriknummer und Baujahr der Loks, die der Spieler besitzt. */
export function setzeFabrikschilder(karte?: Schilderkarte | null): void {
  schilder = karte ?? {};
}

/** Eine fremde Lok bekommt eine feste Nummer aus ihrer Kennung. */
export function fabrikschildFuer(lok: string): Fabrikschild {
  if (Object.hasOwn(schilder, lok)) return schilder[lok];
  let streuung = 7;
  for (const zeichen of lok) streuung = (streuung * 31 + zeichen.charCodeAt(0)) % 997;
  return { nummer: 100 + streuung, jahr: null };
}

/** Merkt sich nichts: der Name kommt als Argument von `lokomotive` ins Bild. */
export function setzeLokNamen(_namen?: Readonly<Record<string, string>> | null): void {}
