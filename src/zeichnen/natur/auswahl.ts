// Die gewichtete Wahl, mit der jede Art an ihren Platz kommt. Die Folge der Einträge gehört zu den Daten.

/** So stehen Gewichte in den Tabellen. */
export type Gewichte<S extends string> = Readonly<Partial<Record<S, number>>>;
export type Mischung<S> = readonly (readonly [schluessel: S, gewicht: number])[];

/** Was in mehreren Tabellen steht, wird an seinem ersten Platz zusammengezählt. */
export function alsMischung<S extends string>(...tabellen: (Gewichte<S> | undefined)[]): Mischung<S> {
  const summen = new Map<S, number>();
  for (const tabelle of tabellen) {
    for (const [schluessel, gewicht] of Object.entries(tabelle ?? {}) as [S, number][]) {
      summen.set(schluessel, (summen.get(schluessel) ?? 0) + gewicht);
    }
  }
  return [...summen];
}

/** Aus jeder Zeile einer Tabelle eine Mischung. */
export function alsMischungen<S extends string>(
  zeilen: Readonly<Record<string, Gewichte<S>>>,
): Readonly<Record<string, Mischung<S>>> {
  return Object.fromEntries(Object.entries(zeilen).map(([name, gewichte]) => [name, alsMischung(gewichte)]));
}

/** Der Eintrag, auf den ein Los aus [0, 1) fällt; keiner, wenn es über das Ende hinausgeht. */
export function zieheLos<S>(mischung: Mischung<S>, los: number): S | undefined {
  let summe = 0;
  for (const eintrag of mischung) summe += eintrag[1];
  let rest = los * summe;
  for (const eintrag of mischung) {
    rest -= eintrag[1];
    if (rest < 0) return eintrag[0];
  }
  return undefined;
}

/** Nur aus einer leeren Mischung kommt nichts. */
export function waehleGewichtet<S>(mischung: Mischung<S>, los: number): S | undefined {
  return zieheLos(mischung, los) ?? mischung.at(-1)?.[0];
}
