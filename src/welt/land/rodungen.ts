// Die Waldkarte kennt nur Quadrate von 200 m. Was darin gerodet ist, steht hier: die Flur um jeden Ort und in den
// dunklen Gebirgen die Talsohlen und die Weiden der Einzelhöfe.
import type { Gegend } from "../gegend/gegend";
import { hashZ, RUNDUM } from "../zellen";

const FLUR_UM_DEN_ORT_M = 260;
const FLUR_BIS_STEIGUNG = 0.16;
const HOEFE_BIS_M = 1100;
const TALWEITE_M = 200;
const TALSOHLE_UNTER_M = 10;
const TALSOHLE_BIS_STEIGUNG = 0.25;

/** Je Quadrat höchstens ein Hof über und einer unter der Bahn; die Kacheln sind ebenso groß und finden ihn darum. */
const HOFZELLE_M = 400;
const HOF_ANTEIL = 0.7;
const WEIDE_M = 70;
export const HOF_AM_GLEIS = { abM: 45, bisM: 125, steigung: 0.45 } as const;

export interface Rodungsplatz {
  x: number;
  z: number;
  hoehe: number;
  steigung: number;
  /** Meter bis zum Rand des nächsten Ortes */
  zumOrt: number;
  gleisM: number;
  ueberDerBahn: boolean;
}

const imDunklenGebirge = (gegend: Gegend, { x, z, hoehe }: Rodungsplatz) =>
  hoehe < HOEFE_BIS_M && !!gegend.nadelwald?.(x, z);

function istTalsohle(gegend: Gegend, { x, z, hoehe, steigung }: Rodungsplatz): boolean {
  if (steigung > TALSOHLE_BIS_STEIGUNG) return false;
  let ringsum = 0;
  for (const [dx, dz] of RUNDUM) ringsum += gegend.hoehe(x + TALWEITE_M * dx, z + TALWEITE_M * dz) / RUNDUM.length;
  return hoehe < ringsum - TALSOHLE_UNTER_M;
}

/** Je Quadrat der ebenste Platz in Sichtweite der Bahn. */
export function hofplaetze(gegend: Gegend, plaetze: readonly Rodungsplatz[]): Rodungsplatz[] {
  const beste = new Map<number, Rodungsplatz>();
  for (const platz of plaetze) {
    const { x, z, steigung, gleisM } = platz;
    if (gleisM < HOF_AM_GLEIS.abM || gleisM > HOF_AM_GLEIS.bisM || !imDunklenGebirge(gegend, platz)) continue;
    const los = hashZ(2 * Math.floor(x / HOFZELLE_M) + Number(platz.ueberDerBahn), Math.floor(z / HOFZELLE_M));
    if (los < HOF_ANTEIL && steigung < (beste.get(los)?.steigung ?? HOF_AM_GLEIS.steigung)) beste.set(los, platz);
  }
  return [...beste.values()];
}

export function istGerodet(gegend: Gegend, platz: Rodungsplatz, hoefe: readonly Rodungsplatz[]): boolean {
  if (platz.zumOrt < FLUR_UM_DEN_ORT_M && platz.steigung < FLUR_BIS_STEIGUNG) return true;
  // Die Weide reicht bis an die Bahn.
  const weidet = ({ x, z, gleisM }: Rodungsplatz) =>
    Math.hypot(x - platz.x, z - platz.z) < (platz.gleisM < gleisM ? Math.max(WEIDE_M, gleisM) : WEIDE_M);
  return hoefe.some(weidet) || (imDunklenGebirge(gegend, platz) && istTalsohle(gegend, platz));
}
