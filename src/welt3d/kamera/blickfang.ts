// Ein Wahrzeichen hinter dem Zug zieht den Blick an; nur so kommt es auf die Ansichtskarte.

const REICHT_M = 2000;
/** Mehr als jedes Beharren auf der bisherigen Seite. */
const ZUG_DES_WAHRZEICHENS = 0.4;
/** Nur in diesem Teil der Bildbreite zählt es. */
const BILDMITTE = 0.75;

/** Was ein Blick gewinnt. (`ax`, `az`) weist vom Zug zum Auge, `halbBild` ist der Tangens des halben Bildwinkels. */
export function blickfang(
  wahrzeichen: readonly { x: number; z: number }[],
  augeX: number,
  augeZ: number,
  ax: number,
  az: number,
  abstandM: number,
  halbBild: number,
): number {
  for (const { x, z } of wahrzeichen) {
    const tiefe = (augeX - x) * ax + (augeZ - z) * az;
    const seitlich = Math.abs((x - augeX) * az - (z - augeZ) * ax);
    if (tiefe > abstandM && tiefe < REICHT_M && seitlich < BILDMITTE * halbBild * tiefe) return ZUG_DES_WAHRZEICHENS;
  }
  return 0;
}
