// Was der Zug noch vor sich hat, und was der Spieler davon kennt.

import { holeFahrtgrenzeM } from "../../../lauf/vorschau/vorschau.ts";
import type { Strecke } from "../../../zug/strecke/strecke.ts";
import { abschnittSchluessel, knotenDerStrecke } from "../../../zug/strecke/streckenkunde.ts";
import { beginntBeiM, type Probefahrt } from "./probefahrt.ts";

export interface Reststrecke {
  strecke: Strecke;
  abM: number;
  bisM: number;
  /** Der Spieler kennt jeden Abschnitt darauf. */
  bekannt: boolean;
  geplant: boolean;
  /** Er steht unterwegs: ihm fehlt aller Schwung. */
  ohneSchwung: boolean;
}

function kenntStrecke(bekannte: ReadonlySet<string>, strecke: Strecke, abM: number, bisM: number): boolean {
  const knoten = knotenDerStrecke(strecke);
  // Was hinter dem Ziel noch an Gleis liegt, befährt der Zug nicht.
  return knoten.every(
    ({ schluessel, startM }, i) =>
      i === 0 ||
      startM <= abM ||
      startM >= bisM ||
      bekannte.has(abschnittSchluessel(knoten[i - 1].schluessel, schluessel)),
  );
}

export function findeReststrecke(fahrt: Probefahrt, strecke: Strecke): Reststrecke {
  const { start, kunde } = fahrt;
  const abM = beginntBeiM(fahrt);
  const bisM = strecke.zielM > 0 ? holeFahrtgrenzeM(strecke) : Number.POSITIVE_INFINITY;
  return {
    strecke,
    abM,
    bisM,
    bekannt: kenntStrecke(kunde.abschnitte, strecke, abM, bisM),
    geplant: start === "geplant",
    ohneSchwung: start !== "geplant" && start.steht,
  };
}
