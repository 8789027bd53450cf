// Ein Teil sammelt Formen je Farbfeld und wird am Ende zu einem Knoten mit wenigen Netzen.
import type { Feld } from "./farben.ts";
import { type Form, type Formen, type Punkt, vereine } from "./formen.ts";

export type Extras = Record<string, unknown>;

interface Netzangaben {
  stoff?: string;
  /** wohin ein Punkt in der Gestalt „leer“ rückt */
  leer?: (p: Punkt) => Punkt;
  uv?: (p: Punkt) => Punkt;
  extras?: Extras;
}

export interface Teilnetz extends Netzangaben {
  posten: { feld: Feld; form: Form }[];
}

/** Alles wird an Ort und Stelle im Riss gebaut; `ort` ist nur der Drehpunkt. */
export class Teil {
  readonly netze = new Map<string, Teilnetz>();
  readonly kinder: Teil[] = [];
  abbild = (form: Form) => form;
  /** Bewegte Teile: aus den Umdrehungen des Treibrads und der Steuerung werden [x, y, Winkel]. */
  lage?: (umdrehungen: number, steuerung: number) => number[];

  constructor(
    readonly name: string,
    readonly ort: Punkt = [0, 0, 0],
    readonly extras: Extras = {},
  ) {}

  kind(name: string, ort: Punkt, extras?: Extras): Teil {
    const kind = new Teil(name, ort, extras);
    this.kinder.push(kind);
    return kind;
  }

  /** dasselbe Teil, nur geht jede Form erst durch `f` */
  mit(f: (form: Form) => Form): Teil {
    return Object.assign(Object.create(this), { abbild: (form: Form) => this.abbild(f(form)) });
  }

  an(x = 0, y = 0, z = 0): Teil {
    return this.mit((form) => form.nach(x, y, z));
  }

  get beidseits(): Teil {
    return this.mit((form) => form.beide());
  }

  netz(name: string, eigenes: Netzangaben, feld: Feld, ...formen: Formen[]): this {
    const netz = this.netze.get(name) ?? { ...eigenes, posten: [] };
    this.netze.set(name, netz);
    netz.posten.push({ feld, form: this.abbild(vereine(formen)) });
    return this;
  }

  /** mit Umriss und Kantenlinien */
  grob(feld: Feld, ...formen: Formen[]): this {
    return this.netz("koerper", {}, feld, formen);
  }

  /** ohne Linien: alles, was dünner ist als eine Hand, sonst versinkt es in der Tinte */
  fein(feld: Feld, ...formen: Formen[]): this {
    return this.netz("fein_teile", {}, feld, formen);
  }
}
