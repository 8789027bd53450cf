// Eine Fahrt bleibt auf ihrem Weg, auch wenn unter ihr ein Neubau aufgeht, der ihn abkürzt: Der Platz des Zugs ist ein Meter
// dieses Wegs. Wie jede andere Wahl des Wegs steht auch diese in den Zwischenhalten der Strecke.

import type { Wegschritt } from "../netz/netzgraph.ts";
import { findePfad, findePfadUeber } from "../netz/pfade.ts";
import { istBahnhof } from "../netz/schluessel.ts";
import type { Freischaltung } from "../netz/weltmarken.ts";
import { wegMarke } from "../netz/weltschluessel.ts";
import { endeVon } from "./planorte.ts";
import { leseStreckenName, streckenName } from "./profil.ts";

/** So viele Schritte haben zwei Wege von ihrem Anfang an gemeinsam. */
function zaehleGemeinsame(weg: readonly Wegschritt[], anderer: readonly Wegschritt[]): number {
  const ab = weg.findIndex(({ kante }, i) => kante !== anderer[i]?.kante);
  return ab < 0 ? weg.length : ab;
}

/** Halte, zwischen denen der kürzeste Weg der gegebene ist: Wo er abweicht, kommt einer aus der Mitte dazu, bis es stimmt. */
function halteAuf(von: string, weg: readonly Wegschritt[], schluessel: readonly Freischaltung[]): string[] {
  const orte = weg.map(endeVon);
  const kurz = findePfad(von, orte.at(-1) ?? von, schluessel)?.weg ?? [];
  const ab = zaehleGemeinsame(weg, kurz);
  if (ab === weg.length) return [];
  const bis = weg.length - zaehleGemeinsame(weg.slice(ab).reverse(), kurz.slice(ab).reverse());
  const abseits = orte.slice(ab, bis - 1).filter(istBahnhof);
  if (abseits.length === 0) {
    // Nur an einem Neubau liegt kein Halt, der für ihn stehen könnte: Die Fahrt nennt ihn selbst, zwischen seinen Enden.
    const { variante } = weg[ab].kante;
    return variante ? [...orte.slice(0, ab).slice(-1), variante, ...orte.slice(ab, -1).slice(0, 1)] : [];
  }
  const halt = abseits[abseits.length >> 1];
  const teilung = orte.indexOf(halt, ab) + 1;
  return [...halteAuf(von, weg.slice(0, teilung), schluessel), halt, ...halteAuf(halt, weg.slice(teilung), schluessel)];
}

/** Der Name, unter dem eine Strecke im Netz von jetzt noch denselben Weg nimmt wie im bisherigen. */
export function behalteWeg(name: string, bisher: readonly Freischaltung[], jetzt: readonly Freischaltung[]): string {
  const strecke = leseStreckenName(name);
  if (!strecke || wegMarke(bisher) === wegMarke(jetzt)) return name;
  const { von, nach, ueber = [] } = strecke;
  const halte: string[] = [];
  let ort = von;
  for (const punkt of [...ueber, nach]) {
    const weg = findePfadUeber(ort, punkt, [], bisher)?.weg ?? [];
    const ende = weg.length > 0 ? endeVon(weg[weg.length - 1]) : ort;
    // Ein Neubau, den der Name schon nennt, ist selbst kein Ort.
    if (ende === punkt) halte.push(...halteAuf(ort, weg, jetzt));
    halte.push(punkt);
    ort = ende;
  }
  return streckenName(von, nach, halte.slice(0, -1));
}
