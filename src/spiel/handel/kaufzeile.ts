// Eine Zeile der Preisauskunft: was ein Bahnhof verkauft, so genau der Zugführer es weiß.

import { stueckeJeWagen, stueckWort } from "../../zug/waren/mengen.ts";
import { ungefaehr } from "../../zug/waren/preisspanne.ts";

export interface Handelsweg {
  schluessel: string;
  name: string;
  km: number;
  preisVon: number;
  preisBis: number;
  /** je Einheit der Zeile */
  gewinn: number;
}

export interface Preiszeile {
  gut: string;
  /** "Kiste" bei Ware in Kisten, sonst "Wagen" */
  einheit: string;
  /** je Einheit */
  preisVon: number;
  preisBis: number;
  mengeVon: number;
  mengeBis: number;
  jeTag?: number;
  /** der Bestand ist noch nicht bestätigt */
  vorlaeufig?: true;
  wege?: Handelsweg[];
}

const PREISSCHRITT_EURO = 10;

/** Ein Posten, wie er wirklich ist, und wie genau der Zugführer ihn kennt. */
interface Marktposten {
  bahnhof: string;
  /** "k": der Bahnhof verkauft es, "v": er nimmt es ab */
  seite: "k" | "v";
  gut: string;
  preisJeWagen: number;
  bestandWagen: number;
  /** Wagenladungen */
  jeStunde: number;
  unsicherheit: number;
  /** des Zugführers; mit jeder schätzt er anders */
  stufe: number;
  vorlaeufig?: boolean;
}

export function kaufZeile(posten: Marktposten): Preiszeile {
  const { bahnhof, seite, gut, preisJeWagen, bestandWagen, jeStunde, unsicherheit, stufe, vorlaeufig } = posten;
  // Je kg gerechnet wäre der Preis loser Ware keinen Euro groß; nur Kisten zählen einzeln.
  const inKisten = stueckWort(gut) === "Kiste";
  const u = inKisten ? stueckeJeWagen(gut) : 1;
  const schaetze = (wert: number, was: "p" | "m", schritt?: number) =>
    ungefaehr(wert, unsicherheit, [bahnhof, gut, seite, was, stufe].join("|"), schritt);
  const preis = schaetze(preisJeWagen, "p", PREISSCHRITT_EURO);
  const menge = schaetze(Math.floor(bestandWagen * u + 1e-9), "m");
  return {
    gut,
    einheit: inKisten ? "Kiste" : "Wagen",
    preisVon: preis.von / u,
    preisBis: preis.bis / u,
    mengeVon: menge.von,
    mengeBis: menge.bis,
    jeTag: jeStunde * 24 * u,
    ...(vorlaeufig && { vorlaeufig }),
  };
}
