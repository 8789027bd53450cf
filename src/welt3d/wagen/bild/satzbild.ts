// Das Bild aller Wagen eines Zuges: je Stoff ein Aufruf, wie viele Formen, Ladungen und Leute er auch führt.
import type { Color, Group, Matrix4, Object3D, Texture, Vector3 } from "three";
import { Datenbild } from "./datenbild.ts";
import { ECKEN_JE_KNICK, Eckenvorrat, type Spanne } from "./eckenvorrat.ts";
import { Sammelnetz } from "./sammelnetz.ts";
import { baueWagenStoffe, type Satzlicht, STOFFNAMEN, type Stoffname, type Wagenstoffe } from "./wagenstoffe.ts";

/** Drei Zeilen der Matrix, dann die Deckung und ob es das ferne Modell ist */
export const JE_LAGE = 16;

/** Wohin die Netze eines Satzes kommen. */
export interface Satzbau extends Satzlicht {
  gruppe: Group;
  nurBild: Object3D[];
}

export interface Nietatlas {
  bild: Texture;
  nietHeller: number;
  linienFarbe?: Color;
}

/** Was ein Teil in welchem Stoff zeigt */
export type Teilbild = readonly { stoff: Stoffname; spanne: Spanne }[];

export class Satzbild {
  readonly vorrat = new Eckenvorrat();
  readonly lagen = new Datenbild();
  readonly stoffe: Wagenstoffe;
  readonly sammler = {} as Record<Stoffname, Sammelnetz>;
  readonly #alle: readonly Sammelnetz[];
  /** Bleibt die Folge der Teile, bleiben auch die Bündel, und nur die Lagen gehen zur Grafik. */
  readonly #folge: Teilbild[] = [];
  #umgestellt = false;
  #anzahl = 0;

  constructor(
    bau: Satzbau,
    readonly atlas: Nietatlas | null,
  ) {
    const buendel = Object.fromEntries(STOFFNAMEN.map((name) => [name, new Datenbild()]));
    this.stoffe = baueWagenStoffe(bau, atlas, (name) => ({
      vorrat: this.vorrat.bild.uniform,
      lagen: this.lagen.uniform,
      buendel: buendel[name].uniform,
    }));
    for (const name of STOFFNAMEN) {
      const sammler = new Sammelnetz(name, this.stoffe[name], buendel[name], name === "linien" ? ECKEN_JE_KNICK : 1);
      this.sammler[name] = sammler;
      bau.gruppe.add(sammler.netz);
      if (name === "toon") sammler.netz.userData.schattenStoff = this.stoffe.tiefe;
      else bau.nurBild.push(sammler.netz);
    }
    this.#alle = Object.values(this.sammler);
  }

  beginne(): void {
    this.#anzahl = 0;
  }

  /** `matrix` zählt ab dem Anker. */
  schreibe(teil: Teilbild, { elements }: Matrix4, deck: number, gegen: 0 | 1): void {
    const nr = this.#anzahl++;
    if (nr === this.#folge.length || this.#folge[nr] !== teil) this.#umgestellt = true;
    this.#folge[nr] = teil;
    this.lagen.schaffePlatz(JE_LAGE * this.#anzahl);
    const { zahlen } = this.lagen;
    let k = JE_LAGE * nr;
    for (let zeile = 0; zeile < 3; zeile++) {
      for (let spalte = 0; spalte < 4; spalte++) zahlen[k++] = elements[4 * spalte + zeile];
    }
    zahlen[k] = deck;
    zahlen[k + 1] = gegen;
  }

  #buendle(): void {
    this.#umgestellt = false;
    this.#folge.length = this.#anzahl;
    for (const sammler of this.#alle) sammler.beginne();
    for (let nr = 0; nr < this.#anzahl; nr++) {
      for (const { stoff, spanne } of this.#folge[nr]) this.sammler[stoff].nimm(spanne, nr);
    }
    for (const sammler of this.#alle) sammler.schliesse();
  }

  /** Gibt die Zahl der Netze, die gezeichnet werden. */
  schliesse(anker: Vector3): number {
    if (this.#umgestellt || this.#anzahl < this.#folge.length) this.#buendle();
    this.lagen.sende();
    let aufrufe = 0;
    for (const { netz } of this.#alle) {
      netz.position.copy(anker);
      if (netz.visible) aufrufe++;
    }
    return aufrufe;
  }

  entsorge(): void {
    for (const sammler of this.#alle) sammler.entsorge();
    for (const stoff of Object.values(this.stoffe)) stoff.dispose();
    this.vorrat.bild.entsorge();
    this.lagen.entsorge();
    this.atlas?.bild.dispose();
  }
}
