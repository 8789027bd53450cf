// Das Format von `bauliste.json`: der Katalog ohne Zeichner, wie ihn `npm run bauliste` schreibt.
import type { Bauart, Baurolle } from "../../zeichnen/stift/bautyp.ts";

/** Gegenden, Zonen und Landschaften sind Nummern in `listen`: Hunderte Typen teilen sich dieselben. */
type Zeile = [
  name: string,
  rolle: Baurolle,
  breiteVon: number,
  breiteBis: number,
  gewicht: number,
  gegenden: number,
  zonen: number,
  landschaft: number,
];

/**
 * The numbers in the rows are positions in `listen`, so its order must not be changed without
 * rewriting `gruppen`.
 */
export interface Bauliste {
  listen: (readonly string[])[];
  gruppen: Record<string, Zeile[]>;
}

export type Baugruppen = Record<string, readonly Bauart[]>;

export function packeBauliste(gruppen: Baugruppen): Bauliste {
  const liste: Bauliste = { listen: [], gruppen: {} };
  const nummern = new Map<string, number>();
  // `push` returns the new length, so the first list gets number 0. A missing list counts as an
  // empty one. The same words in another order form a separate list, and words must not contain a
  // comma, since `join` uses it as separator.
  function nummer(woerter: readonly string[] = []): number {
    const schluessel = woerter.join();
    if (!nummern.has(schluessel)) nummern.set(schluessel, liste.listen.push(woerter) - 1);
    return nummern.get(schluessel)!;
  }
  for (const [gruppe, arten] of Object.entries(gruppen)) {
    liste.gruppen[gruppe] = arten.map((art) => [
      art.name,
      art.rolle,
      ...art.breite,
      art.gewicht ?? 1,
      nummer(art.gegenden),
      nummer(art.zonen),
      nummer(art.landschaft),
    ]);
  }
  return liste;
}

/**
 * Reverses `packeBauliste`, so the order of the fields must agree in both. An empty landscape list
 * becomes `undefined` again, whereas a missing weight comes back as 1. Types with the same number
 * share one array; do not change it in place.
 */
export function entpackeBauliste({ listen, gruppen }: Bauliste): Baugruppen {
  const entpacke = ([name, rolle, von, bis, gewicht, gegenden, zonen, landschaft]: Zeile): Bauart => ({
    name,
    rolle,
    breite: [von, bis],
    gewicht,
    gegenden: listen[gegenden],
    zonen: listen[zonen],
    landschaft: listen[landschaft].length ? listen[landschaft] : undefined,
  });
  return Object.fromEntries(Object.entries(gruppen).map(([gruppe, zeilen]) => [gruppe, zeilen.map(entpacke)]));
}
