// Dieselbe Probefahrt wird nur einmal gerechnet: eine lange Strecke kostet viele Bilder.

import { gleicheDaten } from "../../../zug/grund/gleich.ts";
import type { Probefahrt } from "./probefahrt.ts";

const HOECHSTENS = 20;

export class Antworten<T> {
  readonly #liste: { fahrt: Probefahrt; antwort: T }[] = [];

  hole(fahrt: Probefahrt, rechne: () => T): T {
    const bekannt = this.#liste.find((eintrag) => gleicheDaten(eintrag.fahrt, fahrt));
    if (bekannt) return bekannt.antwort;
    const antwort = rechne();
    if (this.#liste.length >= HOECHSTENS) this.#liste.shift();
    this.#liste.push({ fahrt, antwort });
    return antwort;
  }
}
