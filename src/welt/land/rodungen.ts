// Die Waldkarte kennt nur Quadrate von 200 m. Was darin gerodet ist, steht hier: die Flur um jeden Ort und in den
// dunklen Gebirgen die Talsohlen und die Weiden der Einzelhöfe.
import type { Gegend } from "../gegend/gegend.ts";
import type { Punkt } from "../gegend/projektion.ts";
import { hashZ, RUNDUM } from "../zellen.ts";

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
export const HOF_AM_GLEIS = { abM: 28, bisM: 125, steigung: 0.45 } as const;

/** In den meisten Quadraten steht noch einer am sanften Hang, wo man ihn vom Tal aus sieht. */
const BERGHOF = { anteil: 0.75, hang: 0.2, bisSteigung: 0.32, weideM: 105, weideBisSteigung: 0.45, probeM: 80 };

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

const imDunklenGebirge = (gegend: Gegend, { x, z, hoehe }: Pick<Rodungsplatz, "x" | "z" | "hoehe">) =>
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

function steigungBei(gegend: Gegend, x: number, z: number): number {
  const [ost, west] = [gegend.hoehe(x + 20, z), gegend.hoehe(x - 20, z)];
  return Math.hypot(ost - west, gegend.hoehe(x, z + 20) - gegend.hoehe(x, z - 20)) / 40;
}

/** Der Einzelhof, der im Quadrat (ci, cj) am Hang steht. Landklassen und Kacheln finden denselben. */
export function berghofIn(gegend: Gegend, ci: number, cj: number): Punkt | undefined {
  const mitte = { x: (ci + 0.5) * HOFZELLE_M, z: (cj + 0.5) * HOFZELLE_M };
  if (hashZ(cj + 5, ci) > BERGHOF.anteil) return undefined;
  if (!imDunklenGebirge(gegend, { ...mitte, hoehe: gegend.hoehe(mitte.x, mitte.z) })) return undefined;
  let geringste = BERGHOF.bisSteigung - BERGHOF.hang;
  let platz: Punkt | undefined;
  for (const dx of [-1.5, -0.5, 0.5, 1.5]) {
    for (const dz of [-1.5, -0.5, 0.5, 1.5]) {
      const [x, z] = [mitte.x + dx * BERGHOF.probeM, mitte.z + dz * BERGHOF.probeM];
      const abweichung = Math.abs(steigungBei(gegend, x, z) - BERGHOF.hang);
      if (abweichung < geringste) [geringste, platz] = [abweichung, [x, z]];
    }
  }
  return platz;
}

/** Alle Berghöfe, deren Weide in den Kasten reichen kann. */
export function berghoefeUm(gegend: Gegend, x0: number, z0: number, weiteM: number): Punkt[] {
  const hoefe: Punkt[] = [];
  const zelle = (m: number) => Math.floor(m / HOFZELLE_M);
  for (let ci = zelle(x0 - BERGHOF.weideM); ci <= zelle(x0 + weiteM + BERGHOF.weideM); ci++) {
    for (let cj = zelle(z0 - BERGHOF.weideM); cj <= zelle(z0 + weiteM + BERGHOF.weideM); cj++) {
      const hof = berghofIn(gegend, ci, cj);
      if (hof) hoefe.push(hof);
    }
  }
  return hoefe;
}

interface Weideplatz extends Pick<Rodungsplatz, "x" | "z" | "steigung" | "gleisM"> {
  /** ein Rauschen, das den Waldrand buchtet */
  U: number;
}

/** An der Bahn roden schon die Höfe, die dort stehen. */
export const aufBergweide = (berghoefe: readonly Punkt[], { x, z, steigung, gleisM, U }: Weideplatz): boolean =>
  steigung < BERGHOF.weideBisSteigung &&
  gleisM > HOF_AM_GLEIS.bisM &&
  berghoefe.some(([hx, hz]) => Math.hypot(hx - x, hz - z) < BERGHOF.weideM * (0.65 + 0.7 * U));

export function istGerodet(gegend: Gegend, platz: Rodungsplatz, hoefe: readonly Rodungsplatz[]): boolean {
  if (platz.zumOrt < FLUR_UM_DEN_ORT_M && platz.steigung < FLUR_BIS_STEIGUNG) return true;
  // Die Weide reicht bis an die Bahn.
  const weidet = ({ x, z, gleisM }: Rodungsplatz) =>
    Math.hypot(x - platz.x, z - platz.z) < (platz.gleisM < gleisM ? Math.max(WEIDE_M, gleisM) : WEIDE_M);
  return hoefe.some(weidet) || (imDunklenGebirge(gegend, platz) && istTalsohle(gegend, platz));
}
