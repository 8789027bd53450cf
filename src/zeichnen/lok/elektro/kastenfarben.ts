/*
 * Turns the base colours of a Lokfarben into light, base and shadow steps for a body and its
 * frame, and makes frame rivets to match. kastenFarben takes the strengths from the drawing's
 * kastenstil and returns the colours together with a fein that sets line widths.
 */
import { dunkler, type Farbstufen, heller, mischeFarbe, schattiere, UMRISS_FARBE } from "../../fahrzeug/farben.ts";
import { nietung } from "../../fahrzeug/nieten.ts";
import { strich } from "../../fahrzeug/stile.ts";
import type { Lokfarben } from "../anstrich/farbverweis.ts";
import type { Lokzeichnung } from "../lokzeichnung.ts";

/** Wie kräftig ein Wagenkasten schattiert ist; `fein` ist seine dünnste Linie. */
export type Kastenstil = Record<"licht" | "schatten" | "innen" | "fein", number>;

export interface Kastenfarben {
  t: Farbstufen;
  dunkel: Farbstufen;
  innen: Farbstufen;
  rahmenT: Farbstufen;
  fein(farbe: string, breite?: number): string;
}

/**
 * Applies only when a drawing has no kastenstil; one that is given replaces all four values at
 * once.
 */
const REGELSTIL: Kastenstil = { licht: 0.2, schatten: 0.38, innen: 0.45, fein: 0.1 };

export function kastenFarben({ kastenstil: stil = REGELSTIL }: Lokzeichnung, f: Lokfarben): Kastenfarben {
  const stufen = (grund: string) => ({
    licht: heller(grund, stil.licht),
    grund,
    schatten: mischeFarbe(grund, UMRISS_FARBE, stil.schatten),
  });
  return {
    t: stufen(f.lok),
    dunkel: stufen(f.lokDunkel),
    innen: schattiere(dunkler(f.lokDunkel, stil.innen)),
    rahmenT: { ...schattiere(f.rahmen), licht: heller(f.rahmen, 0.3) },
    // stil.fein is a floor for the width: under REGELSTIL a requested 0.08 is drawn at 0.1, while
    // the default 0.14 stays.
    fein: (farbe, breite = 0.14) => strich(farbe, Math.max(breite, stil.fein)),
  };
}

export const rahmenNietFarbe = (f: Lokfarben, anteil = 0.18) => heller(f.rahmen, anteil);

/** Nieten am Rahmen eines Wagenkastens sind heller als an einer Lok. */
export const rahmennieten = (f: Lokfarben, abstand: number, r: number) => nietung(rahmenNietFarbe(f, 0.34), abstand, r);
