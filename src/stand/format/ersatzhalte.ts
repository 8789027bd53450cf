// Was der Spieler an den Halten einer gestrichenen Linie lagerte, kommt zu dem, was er an ihrem Ersatz hat.

import type { Depotbauteile, Depotlager, Spielzustand } from "../../zug/spielzustand.ts";

function ziehe<T>(jeOrt: Record<string, T> | undefined, von: string, nach: string, vereine: (a: T, b: T) => T): void {
  if (!jeOrt || !Object.hasOwn(jeOrt, von)) return;
  jeOrt[nach] = Object.hasOwn(jeOrt, nach) ? vereine(jeOrt[nach], jeOrt[von]) : jeOrt[von];
  delete jeOrt[von];
}

function vereineLager(hier: Depotlager, dazu: Depotlager): Depotlager {
  const lager = { ...hier };
  for (const [gut, ware] of Object.entries(dazu)) {
    const { kg = 0, preisJeKg = 0, chargen = [] } = lager[gut] ?? {};
    const alleChargen = [...chargen, ...(ware.chargen ?? [])].sort((a, b) => a.bisMs - b.bisMs);
    lager[gut] = {
      kg: kg + ware.kg,
      preisJeKg: (kg * preisJeKg + ware.kg * ware.preisJeKg) / (kg + ware.kg || 1),
      ...(alleChargen.length > 0 && { chargen: alleChargen }),
    };
  }
  return lager;
}

export const vereineBauteile = (a: Depotbauteile, b: Depotbauteile): Depotbauteile => ({
  masten: a.masten + b.masten,
  trommeln: a.trommeln + b.trommeln,
});

export function zieheLagerUm(zustand: Spielzustand, ersatzhalte: Readonly<Record<string, string>>): void {
  for (const [halt, ersatz] of Object.entries(ersatzhalte)) {
    ziehe(zustand.depotLager, halt, ersatz, vereineLager);
    ziehe(zustand.depotBauteile, halt, ersatz, vereineBauteile);
    ziehe(zustand.bauteilAuftraege, halt, ersatz, (a, b) => [...a, ...b]);
    ziehe(zustand.lagerAusbau, halt, ersatz, (a, b) => ({ kg: a.kg + b.kg, bau: [...a.bau, ...b.bau] }));
  }
}
