// Ein Spiel, in dem ein geschulter Lokführer den Zug führt und die Strecke kennt; für Tests.
import { afterEach, beforeAll, beforeEach, vi } from "vitest";
import { abschnittSchluessel, knotenDerStrecke } from "../../zug/strecke/streckenkunde.ts";
import type { Spiel } from "../spiel.ts";
import { neuesTestspiel, type Testspielwunsch } from "../testspiel.testhilfe.ts";

export interface Lokfuehrerwunsch extends Testspielwunsch {
  /** ab diesem Knoten ist die Strecke unbekannt */
  bekanntBis?: string;
}

/** Jeder Test der Datei beginnt an einem Vormittag im Mai. */
export function bereiteFahrtestsVor(): void {
  // Die Daten zu laden dauert; das soll keinem Test die Zeit nehmen.
  beforeAll(() => neuesTestspiel(), 60_000);
  beforeEach(() => void vi.useFakeTimers({ toFake: ["Date"], now: new Date("2024-05-14T10:00:00Z") }));
  afterEach(() => void vi.useRealTimers());
}

export async function spielMitLokfuehrer({ bekanntBis, ...wunsch }: Lokfuehrerwunsch): Promise<Spiel> {
  const spiel = await neuesTestspiel({
    geld: 100_000,
    ...wunsch,
    zustand: (z) => {
      z.zugMotorAn = true;
      z.letzterBetriebUnix = Date.now() / 1000;
      z.personal.lokfuehrer = {
        angestellt: true,
        erfahrungS: 0,
        unbezahlt: false,
        geschult: true,
        gefahrenM: 10_000_000,
      };
      z.personenwagen = ["zweiachser3"];
      z.halteart = "alle";
      wunsch.zustand?.(z);
    },
  });
  const { zustand } = spiel;
  zustand.zugKohleKg = spiel.eigenschaften.kohle_max_kg;
  zustand.zugWasserKg = spiel.eigenschaften.wasser_max_kg;
  const knoten = knotenDerStrecke(spiel.strecke);
  for (let i = 1; i < knoten.length && knoten[i - 1].schluessel !== bekanntBis; i++) {
    zustand.bekannteAbschnitte.push(abschnittSchluessel(knoten[i - 1].schluessel, knoten[i].schluessel));
  }
  zustand.besuchteBahnhoefe.push(...knoten.filter(({ bahnhof }) => bahnhof).map(({ schluessel }) => schluessel));
  spiel.tick(0.1);
  return spiel;
}
