// Die Abbildung der Erde in die Ebene der 3D-Welt: ein winkeltreuer Kegel, x nach Osten, z nach Süden, in Metern.
// Gegenden mit verschiedenem Ursprung unterscheiden sich nur um eine Drehung und eine Verschiebung.
import { GRAD } from "../../zug/grund/kreis.ts";

export type Punkt = [x: number, z: number];

/** Grad -> Ebene. Die Funktion einer Gegend bleibt dieselbe: Netzgleise werden nach ihr abgelegt. */
export type Projektion = (laenge: number, breite: number) => Punkt;

export interface Abbildung {
  zuLage: Projektion;
  zuLonLat(x: number, z: number): [laenge: number, breite: number];
}

/** Ursprung, solange eine Gegend keinen eigenen nennt. */
export const GRUNDURSPRUNG: Readonly<Punkt> = [14.3, 50.5];

const HALBACHSE_M = 6378137;
const ABFLACHUNG = 1 / 298.257223563;
const E2 = ABFLACHUNG * (2 - ABFLACHUNG);
const E = Math.sqrt(E2);
/** Auf diesen Breiten ist die Ebene längentreu; dazwischen und daneben fehlen höchstens zwei Promille. */
const TREU = [47.3 * GRAD, 54.2 * GRAD] as const;

function konform(phi: number): number {
  const es = E * Math.sin(phi);
  return Math.tan(Math.PI / 4 - phi / 2) / ((1 - es) / (1 + es)) ** (E / 2);
}

const querradius = (phi: number) => Math.cos(phi) / Math.sqrt(1 - E2 * Math.sin(phi) ** 2);

const KEGEL = Math.log(querradius(TREU[0]) / querradius(TREU[1])) / Math.log(konform(TREU[0]) / konform(TREU[1]));
const MASSSTAB = (HALBACHSE_M * querradius(TREU[0])) / (KEGEL * konform(TREU[0]) ** KEGEL);

/** Abstand einer Breite von der Kegelspitze. */
const spitzenabstand = (breite: number) => MASSSTAB * konform(breite * GRAD) ** KEGEL;

function breiteZu(rho: number): number {
  const t = (rho / MASSSTAB) ** (1 / KEGEL);
  let phi = Math.PI / 2 - 2 * Math.atan(t);
  for (let i = 0; i < 6; i++) {
    const es = E * Math.sin(phi);
    phi = Math.PI / 2 - 2 * Math.atan(t * ((1 - es) / (1 + es)) ** (E / 2));
  }
  return phi / GRAD;
}

export function erzeugeAbbildung([laenge0, breite0]: Readonly<Punkt> = GRUNDURSPRUNG): Abbildung {
  const rho0 = spitzenabstand(breite0);
  return {
    zuLage(laenge, breite) {
      const rho = spitzenabstand(breite);
      const winkel = KEGEL * (laenge - laenge0) * GRAD;
      return [rho * Math.sin(winkel), rho * Math.cos(winkel) - rho0];
    },
    zuLonLat(x, z) {
      const nachSueden = z + rho0;
      return [laenge0 + Math.atan2(x, nachSueden) / KEGEL / GRAD, breiteZu(Math.hypot(x, nachSueden))];
    },
  };
}

/** Bewegung zwischen der Ebene einer Gegend und der Ebene der Kacheln. */
export interface Lageversatz {
  zurKachelebene(x: number, z: number): Punkt;
  vonKachelebene(x: number, z: number): Punkt;
}

export function erzeugeLageversatz([laenge0, breite0]: Readonly<Punkt>): Lageversatz | null {
  if (laenge0 === GRUNDURSPRUNG[0] && breite0 === GRUNDURSPRUNG[1]) return null;
  const rho = spitzenabstand(breite0);
  const rhoGrund = spitzenabstand(GRUNDURSPRUNG[1]);
  const winkel = KEGEL * (laenge0 - GRUNDURSPRUNG[0]) * GRAD;
  const cos = Math.cos(winkel);
  const sin = Math.sin(winkel);
  return {
    zurKachelebene: (x, z) => [x * cos + (z + rho) * sin, (z + rho) * cos - x * sin - rhoGrund],
    vonKachelebene: (x, z) => [x * cos - (z + rhoGrund) * sin, (z + rhoGrund) * cos + x * sin - rho],
  };
}
