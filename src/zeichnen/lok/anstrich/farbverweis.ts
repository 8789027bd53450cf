import { type Farbstufen, messingFarbeLok, mischeFarbe, schattiere } from "../../fahrzeug/farben.ts";
import type { Tagesfarben } from "../../fahrzeug/palette.ts";

/** Die Tagesfarben mit dem Anstrich einer Lok darüber. */
export interface Lokfarben extends Tagesfarben {
  kessel: string;
  rauch: string;
  linie: string;
  bohleRot: string;
  dom?: string;
  zylinder?: string;
  feuerbuechse?: string;
  radkasten?: string;
}

export interface Mischverweis {
  ton?: Farbverweis;
  daempfen?: boolean;
  mit?: Farbverweis;
  anteil?: number;
  /** Hat der Satz diesen Schlüssel, gilt dessen Farbe statt der Mischung. */
  oder?: string;
  stufe?: keyof Farbstufen;
}

/** Ein Schlüssel des Farbsatzes, "messing", "dunkel", eine Farbe oder eine Mischung. */
export type Farbverweis = string | Mischverweis;

/** Modelle legen eigene Schlüssel in den Satz, etwa `gold` oder `porzellan`. */
export function farbeImSatz(f: Tagesfarben, schluessel: string): string | undefined {
  const wert = f[schluessel as keyof Tagesfarben];
  return typeof wert === "string" ? wert : undefined;
}

export function farbeVon(f: Lokfarben, verweis?: Farbverweis | null): string {
  if (!verweis) return f.lok;
  if (verweis === "messing") return messingFarbeLok(f);
  if (verweis === "dunkel") return f.lokDunkel;
  if (typeof verweis === "string") return farbeImSatz(f, verweis) ?? verweis;

  let farbe = farbeVon(f, verweis.ton);
  if (verweis.daempfen) farbe = f.daempfen(farbe);
  if (verweis.mit) farbe = mischeFarbe(farbe, farbeVon(f, verweis.mit), verweis.anteil ?? 0);
  if (verweis.oder) farbe = farbeImSatz(f, verweis.oder) ?? farbe;
  return verweis.stufe ? schattiere(farbe)[verweis.stufe] : farbe;
}

export const stufenVon = (f: Lokfarben, verweis?: Farbverweis | null) => schattiere(farbeVon(f, verweis));
