// Wie weit ein Schlot innen ist. Das Profil nennt den Halbmesser in Metern, von der Mündung abwärts.

export type Schlotprofil = readonly number[] | undefined;

const PROFIL_SCHRITT_M = 0.05;
const WANDABSTAND = 0.9;

/** So groß darf ein Ballen in dieser Tiefe sein, ohne durch die Wand zu scheinen. */
export function schlotWeite(profil: Schlotprofil, tiefeM: number, r: number): number {
  if (!profil?.length) return r;
  const letzte = profil.length - 1;
  let weite = tiefeM > letzte * PROFIL_SCHRITT_M ? Math.min(r, WANDABSTAND * profil[letzte]) : r;
  const bis = Math.min(letzte, (tiefeM + r) / PROFIL_SCHRITT_M);
  for (let k = Math.max(0, Math.ceil((tiefeM - r) / PROFIL_SCHRITT_M)); k <= bis; k++) {
    weite = Math.min(weite, Math.hypot(WANDABSTAND * profil[k], k * PROFIL_SCHRITT_M - tiefeM));
  }
  return weite;
}

export const muendungsRadius = (profil: Schlotprofil, rohrM: number): number => Math.max(rohrM, profil?.[0] ?? 0);
