// Kraftgesetz der Schraubenkupplungen und Puffer zwischen zwei Fahrzeugen.

/** Spiel einer Kupplung zwischen Fahrzeugen, die nicht fest verbunden sind */
export const LOSE_M = 0.1;
/** Federweg der Zugvorrichtung hinter der Lose */
export const ZUG_FEDER_M = 0.06;

const ZUG_STEIFE_N_M = 900_000;
const ZUG_DAEMPFUNG_NS_M = 150_000;
const PUFFER_STEIFE_N_M = 200_000;
const PUFFER_DAEMPFUNG_NS_M = 80_000;
/** Beim Ausfedern gibt der Puffer nur diesen Teil zurück, so klingen Stöße ab. */
const PUFFER_RUECKGABE = 0.3;

export function loseVon(fest: boolean): number {
  return fest ? 0 : LOSE_M;
}

/** Kraft in N: Zug positiv, Druck negativ. `abstandM` über der Berührung, `tempoMs` positiv beim Auseinandergehen. */
export function stossKraftN(abstandM: number, tempoMs: number, loseM = LOSE_M): number {
  if (abstandM > loseM) return ZUG_STEIFE_N_M * (abstandM - loseM) + ZUG_DAEMPFUNG_NS_M * tempoMs;
  if (abstandM < 0) {
    const feder = PUFFER_STEIFE_N_M * abstandM * (tempoMs > 0 ? PUFFER_RUECKGABE : 1);
    return feder + PUFFER_DAEMPFUNG_NS_M * tempoMs;
  }
  return 0;
}
