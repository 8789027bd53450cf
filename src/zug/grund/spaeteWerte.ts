/**
 * Sieht aus wie eine gewöhnliche Tabelle, aber jeder Wert entsteht erst, wenn jemand nach ihm fragt: zehntausend Orte
 * auszupacken hielte sonst den Start auf. Kommt ein Name zweimal vor, gilt der erste.
 */
export function spaeteWerte<T>(namen: () => readonly string[], baue: (nummer: number) => T): Record<string, T> {
  let nummern: Map<string, number> | undefined;
  const hole = () => {
    if (nummern) return nummern;
    nummern = new Map();
    for (const [nummer, name] of namen().entries()) if (!nummern.has(name)) nummern.set(name, nummer);
    return nummern;
  };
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
