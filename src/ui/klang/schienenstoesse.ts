// Merkt, wann welche Achse über welchen Schienenstoß rollt.
import { begrenze } from "../../zug/grund/zahlen.ts";
import type { Schienenstoss } from "./klangtypen.ts";

/** So weit voraus werden Stöße angesagt, damit sie auch bei wenigen Bildern und träger Ausgabe genau kommen. */
const VORAUS_S = 0.15;
const KLACKT_AB_M_JE_S = 0.3;
const HOECHSTENS = 24;

export class Schienenstoesse {
  /** Die Einträge gehören dem Zähler; er füllt sie bei jedem Schritt neu. */
  readonly liste: Schienenstoss[] = [];
  private readonly vorrat: Schienenstoss[] = Array.from({ length: HOECHSTENS }, () => ({ laut: 0, seite: 0, inS: 0 }));
  private readonly zuletzt = new Map<string, number>();

  beginne(): void {
    this.liste.length = 0;
  }

  /** `tempoMs` mit Vorzeichen, `ortM` auf der Strecke */
  achse(name: string, ortM: number, tempoMs: number, schieneM: number, laut: number, seite: number): void {
    const feld = Math.floor((ortM + tempoMs * VORAUS_S) / schieneM);
    const vorher = this.zuletzt.get(name);
    if (feld === vorher) return;
    this.zuletzt.set(name, feld);
    // Ein Sprung des Zugs ist keine Fahrt über die Stöße dazwischen.
    const rollt = vorher !== undefined && Math.abs(feld - vorher) === 1 && Math.abs(tempoMs) > KLACKT_AB_M_JE_S;
    if (!rollt || this.liste.length >= HOECHSTENS) return;
    const stoss = this.vorrat[this.liste.length];
    stoss.inS = begrenze((Math.max(feld, vorher) * schieneM - ortM) / tempoMs, -VORAUS_S, VORAUS_S);
    stoss.laut = laut;
    stoss.seite = seite;
    this.liste.push(stoss);
  }

  vergiss(): void {
    this.zuletzt.clear();
  }
}
