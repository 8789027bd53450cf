// Die Bautypen, die eine Gegend als Bilder braucht.
import { BAUART_NACH_NAME, baugegendVon } from "../../../bauten/katalog/bauarten.ts";
import { EINZELBAUTEN } from "../../../welt/bebauung/einzelbauten.ts";
import type { Bildumgebung } from "./bildplan.ts";

const OHNE_GEGEND = [
  "baselbieter_posamenterhaus",
  "fricktaler_bauernhaus",
  "sundgauer_bauernhaus",
  "dorfhaus_deutschschweiz",
  "pfarrhaus",
  "dorfschulhaus",
  "gemeindehaus",
  "dorfladen_mit_post",
  "dorfbackhaus",
  "oberrheinischer_tabakschopf",
  "bahnwaerterhaus",
];

/**
 * Without mitGegend the fixed list stands in for hausarten, but the special buildings are added
 * either way. A name found in both stays once, at its first place.
 */
export function hausartenFuer({ mitGegend, hausarten, regionen }: Bildumgebung): string[] {
  const gegenden = regionen.map(baugegendVon);
  const heimische = (namen: readonly string[]) =>
    namen.filter((name) => BAUART_NACH_NAME.get(name)?.gegenden.some((gegend) => gegenden.includes(gegend)));
  // Each class takes the first list that is not empty: its names at home in one of the regions,
  // for heustadel then the home names of feldscheune, and at last just its first name. So find
  // always has a hit.
  const sonderbauten = Object.entries(EINZELBAUTEN).flatMap(([klasse, namen]) => {
    const ersatz = klasse === "heustadel" ? heimische(EINZELBAUTEN.feldscheune) : [];
    return [heimische(namen), ersatz, [namen[0]]].find((liste) => liste.length > 0)!;
  });
  return [...new Set([...(mitGegend ? hausarten : OHNE_GEGEND), ...sonderbauten])];
}
