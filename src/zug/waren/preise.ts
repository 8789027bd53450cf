// Was die Güter kosten, wo sie entstehen; Fracht und Handelsspanne kommen unterwegs dazu.
import { FRANKEN_AB_WERK } from "./preistabelle.ts";
import { FRANKEN_1903_EURO, frachtEuro } from "./tarif.ts";
import { gutGewichtKg } from "./waren.ts";

const KOHLENLADUNG_KG = 10000;

/** Franken von 1903 je 100 kg; nur bekannte Güter dürfen gefragt werden. */
export function frankenAbWerk(gut: string): number {
  if (!Object.hasOwn(FRANKEN_AB_WERK, gut)) throw new Error(`Kein Preis ab Werk für ${gut}`);
  return FRANKEN_AB_WERK[gut];
}

const abWerk = new Map<string, number>();

/** Euro für eine Wagenladung. Wer alle Bahnhöfe auspackt, fragt hunderttausendmal nach denselben Gütern. */
export function preisAbWerkEuro(gut: string): number {
  let euro = abWerk.get(gut);
  if (euro === undefined) {
    euro = ((frankenAbWerk(gut) * gutGewichtKg(gut)) / 100) * FRANKEN_1903_EURO;
    abWerk.set(gut, euro);
  }
  return euro;
}

/** Euro je kg Lokkohle, die `km` Kilometer von der Zeche herkommt. */
export function lokkohleJeKgEuro(km: number): number {
  const franken = (frankenAbWerk("Kohle") * KOHLENLADUNG_KG) / 100 + frachtEuro("Kohle", KOHLENLADUNG_KG, km);
  return (franken * FRANKEN_1903_EURO) / KOHLENLADUNG_KG;
}
