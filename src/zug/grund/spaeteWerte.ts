const verzeichnisse = new WeakMap<readonly string[], ReadonlyMap<string, number>>();

/** Die Stelle jedes Namens, einmal je Liste gesucht. Kommt ein Name zweimal vor, gilt der erste. */
export function nummernVon(namen: readonly string[]): ReadonlyMap<string, number> {
  let nummern = verzeichnisse.get(namen);
  if (!nummern) {
    const neue = new Map<string, number>();
    for (let nummer = 0; nummer < namen.length; nummer++) if (!neue.has(namen[nummer])) neue.set(namen[nummer], nummer);
    verzeichnisse.set(namen, (nummern = neue));
  }
  return nummern;
}

/**
 * Sieht aus wie eine gewöhnliche Tabelle, aber jeder Wert entsteht erst, wenn jemand nach ihm fragt: zehntausend Orte
 * auszupacken hielte sonst den Start auf.
 */
export function spaeteWerte<T>(namen: () => readonly string[], baue: (nummer: number) => T): Record<string, T> {
  let nummern: ReadonlyMap<string, number> | undefined;
  const hole = () => (nummern ??= nummernVon(namen()));
  const lege = (werte: Record<string, T>, name: string | symbol) => {
    if (typeof name === "symbol" || Object.hasOwn(werte, name)) return;
    const nummer = hole().get(name);
    if (nummer !== undefined) werte[name] = baue(nummer);
  };
  return new Proxy<Record<string, T>>(
    {},
    {
      get(werte, name) {
        const fertig = Reflect.get(werte, name);
        if (fertig !== undefined) return fertig;
        lege(werte, name);
        return Reflect.get(werte, name);
      },
      has: (werte, name) => Reflect.has(werte, name) || hole().has(String(name)),
      ownKeys: () => [...hole().keys()],
      getOwnPropertyDescriptor(werte, name) {
        lege(werte, name);
        return Reflect.getOwnPropertyDescriptor(werte, name);
      },
    },
  );
}

/** Ein einzelner Wert, der erst beim ersten Ruf entsteht. Woraus er entstand, bleibt nicht im Speicher. */
export function spaeterWert<T>(baue: () => T): () => T {
  let offen: (() => T) | undefined = baue;
  let wert: T;
  return () => {
    if (offen) wert = offen();
    offen = undefined;
    return wert;
  };
}
