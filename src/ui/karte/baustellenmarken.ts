// Baustellen, Gefahren und was an Bahnhöfen zu finden ist als Zeichen auf der Karte.
import type { Streckenhinweis } from "../../lauf/vorschau/streckenwarnungen.ts";
import { baustellenAufKarte } from "../../zug/bau/schadstellen.ts";
import type { Kartenbaustelle } from "../bahnhof/baustellentexte.ts";
import type { Kartenzeichen, Markenart } from "./fahrtbild.ts";
import { gleisVon, type Kartennetz } from "./kartennetz.ts";
import { stelleAuf } from "./projektion.ts";

export interface Baustellenzeichen extends Kartenzeichen {
  baustelle: Kartenbaustelle;
}

export interface Gefahrenzeichen extends Kartenzeichen {
  hinweis: Streckenhinweis;
}

export function baustellenzeichen(netz: Kartennetz, freischaltungen: readonly string[]): Baustellenzeichen[] {
  return baustellenAufKarte(freischaltungen).punkte.flatMap(({ anteil, ...baustelle }, nr) => {
    const { schluessel, von, nach } = baustelle;
    const gleis = gleisVon(netz, von, nach);
    if (!gleis) return [];
    return [{ art: "baustelle" as const, schluessel: `${schluessel}#${nr}`, ...stelleAuf(gleis, anteil), baustelle }];
  });
}

/** Die Hinweise, die nur auf der Karte stehen, an ihrer Stelle der Strecke. */
export function gefahrenzeichen(netz: Kartennetz, hinweise: readonly Streckenhinweis[]): Gefahrenzeichen[] {
  return hinweise.flatMap((hinweis, nr) => {
    const { nurKarte, karte } = hinweis;
    const gleis = nurKarte && karte && gleisVon(netz, karte.von, karte.nach);
    if (!gleis) return [];
    const art: Markenart = karte.art ?? "langsam";
    return [{ art, schluessel: `gefahr#${nr}`, ...stelleAuf(gleis, karte.anteil), hinweis }];
  });
}

/** Dieselbe Gefahr im neuesten Urteil; ist der Zug an ihr vorbei, steht sie nicht mehr darin. */
export function findeGefahr(
  gewaehlt: Streckenhinweis,
  hinweise: readonly Streckenhinweis[] | null,
): Streckenhinweis | undefined {
  if (!hinweise) return gewaehlt;
  const stelle = ({ karte }: Streckenhinweis) =>
    karte && [karte.art, karte.von, karte.nach, karte.anteil.toFixed(3)].join("|");
  return hinweise.find((hinweis) => hinweis.nurKarte && stelle(hinweis) === stelle(gewaehlt));
}

/** Zeichen an Bahnhöfen, etwa für die Depots. */
export function ortszeichen({ ortNach }: Kartennetz, art: Markenart, orte: readonly string[]): Kartenzeichen[] {
  return orte.flatMap((schluessel) => {
    const ort = ortNach.get(schluessel);
    return ort ? [{ art, schluessel, x: ort.x, y: ort.y }] : [];
  });
}
