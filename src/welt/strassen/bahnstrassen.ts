// Im Ort begleitet eine Straße die Bahn, und Querstraßen führen von ihr weg. Ohne sie sähe man vom Zug aus keine.
import type { Sonderstelle } from "../bebauung/sonderstellen.ts";
import type { Punkt } from "../gegend/projektion.ts";
import { aufVorplatz } from "../gleis/vorplatz.ts";
import { istBebaut } from "../land/landklassen.ts";
import type { Kasten, Vorplatz, Weltmodell } from "../welttypen.ts";
import { streuwert } from "../zellen.ts";
import type { Gleislinie } from "./planvorgabe.ts";
import { BELAG, STRASSENBREITE_M, type Strassenzug } from "./strassenzug.ts";

/** Dazwischen passen das größte Empfangsgebäude oder zwei Reihen Gärten. */
const NEBEN_DEM_GLEIS_M = 38;
const SCHRITT_M = 20;
const JEDE_PROBE = 10;
/**
 * A road that ends at both sides within the field needs this many points; shorter scraps are
 * dropped.
 */
const MINDESTENS_PUNKTE = 6;
const ZU_STEIL = 0.2;
/** Ein Dorf hat die Straße nur auf einer Seite. */
const BEIDSEITS_AB_GRAD = 0.15;
const PFLASTER_AB_GRAD = 0.25;
const QUER_ALLE_PUNKTE = 7;
const QUER_BIS_M = 260;
const VOM_GASBEHAELTER_M = 26;

/** Was einer Straße im Ort nicht weicht. */
interface Belegt {
  gasbehaelter: readonly Sonderstelle[];
  vorplaetze: readonly Vorplatz[];
}

function taugt(welt: Weltmodell, { vorplaetze }: Belegt, x: number, z: number): boolean {
  const { G, welle } = welt;
  if (!istBebaut(G!.klasse(x, z)) || welt.imFluss(x, z) || aufVorplatz(vorplaetze, x, z)) return false;
  // Slope from height differences across 20 m in both directions: 3 m and 2 m give 3.6 / 20 =
  // 0.18, which still passes.
  return Math.hypot(welle(x + 10, z) - welle(x - 10, z), welle(x, z + 10) - welle(x, z - 10)) / 20 < ZU_STEIL;
}

function alsZug(welt: Weltmodell, p: Punkt[], o: Strassenzug["o"]): Strassenzug {
  // The middle point decides for the whole road, so width and surface don't change along it. The
  // list must not be empty.
  const stadt = welt.bauGrad(...p[p.length >> 1]) > PFLASTER_AB_GRAD;
  return stadt
    ? { b: STRASSENBREITE_M.stadt, belag: BELAG.pflaster, p, o }
    : { b: STRASSENBREITE_M.dorf, belag: BELAG.schotter, p, o };
}

/** Sie endet, wo der Ort aufhört, ein anderes Gleis näher kommt oder das Gaswerk steht. */
function querstrasse(welt: Weltmodell, belegt: Belegt, [x0, z0]: Punkt, [dx, dz]: Punkt): Strassenzug[] {
  const p: Punkt[] = [[x0, z0]];
  // Length grows with the degree of building: 104 m at 0, the full 260 m at 1.
  for (let m = SCHRITT_M; m <= QUER_BIS_M * (0.4 + 0.6 * welt.bauGrad(x0, z0)); m += SCHRITT_M) {
    const [x, z] = [x0 + dx * m, z0 + dz * m];
    // The required distance rises from 48 m at the first step to 78 m from 80 m on, so the street
    // stops before it nears another track.
    if (!taugt(welt, belegt, x, z) || welt.amGleis(x, z).d < NEBEN_DEM_GLEIS_M + Math.min(m, 80) / 2) break;
    if (belegt.gasbehaelter.some((b) => Math.hypot(b.x - x, b.z - z) < VOM_GASBEHAELTER_M)) break;
    p.push([x, z]);
  }
  // Needs three steps beyond the start. It joins the road along the track at its start and ends at
  // the other side.
  return p.length >= 4 ? [alsZug(welt, p, [0, 1])] : [];
}

/** `verdeckt`: Hier liegt die Linie auf dem Gleis einer anderen, und deren Straße genügt. */
function laengsDer(
  welt: Weltmodell,
  linie: Gleislinie,
  verdeckt: Uint8Array,
  seite: number,
  [x0, z0, x1, z1]: Kasten,
  belegt: Belegt,
): Strassenzug[] {
  const { x: X, z: Z, n } = linie;
  // Drawn from the start of the line, so neighbouring fields choose the same side.
  const dorfseite = streuwert(Math.round(X[0]), Math.round(Z[0])) < 0.5 ? -1 : 1;
  const zuege: Strassenzug[] = [];
  let p: Punkt[] = [];
  let quer: Strassenzug[] = [];
  /** Am Rand des Feldes oder der Linie geht die Straße beim Nachbarn weiter. */
  let anfangOffen: 0 | 1 = 0;
  // Ends the current road and starts the next with the same kind of end. Two points suffice if it
  // continues at either side; a road that is dropped takes its side streets with it.
  const schliesse = (offen: 0 | 1) => {
    const gehtWeiter = !offen || !anfangOffen;
    if (p.length >= (gehtWeiter ? 2 : MINDESTENS_PUNKTE)) zuege.push(alsZug(welt, p, [anfangOffen, offen]), ...quer);
    [p, quer, anfangOffen] = [[], [], offen];
  };
  // Runs past n and caps k, so the last sample is included: n = 25 gives 0, 10, 20 and 25.
  for (let schritt = 0; schritt < n + JEDE_PROBE; schritt += JEDE_PROBE) {
    const k = Math.min(n, schritt);
    const [a, b] = [Math.max(0, k - JEDE_PROBE), Math.min(n, k + JEDE_PROBE)];
    const mass = seite / (Math.hypot(X[b] - X[a], Z[b] - Z[a]) || 1);
    // Unit vector across the track: for a track towards +x, side 1 points towards +z.
    const weg: Punkt = [(Z[a] - Z[b]) * mass, (X[b] - X[a]) * mass];
    const [x, z] = [X[k] + weg[0] * NEBEN_DEM_GLEIS_M, Z[k] + weg[1] * NEBEN_DEM_GLEIS_M];
    // Half-open limits give a point on the border to one of two adjoining fields.
    const meins = x >= x0 && x < x1 && z >= z0 && z < z1;
    if (!meins && p.length === 0) {
      anfangOffen = 0;
      continue;
    }
    const gleis = welt.amGleis(x, z);
    // Compares the arrays by identity: another track may be the nearest one if it keeps nearly the
    // full 38 m.
    const dieses = gleis.sp?.x === X || gleis.d > NEBEN_DEM_GLEIS_M - 0.5;
    const begleitet = !verdeckt[k] && dieses && gleis.d > NEBEN_DEM_GLEIS_M - 6 && !gleis.tu;
    if (!begleitet || !taugt(welt, belegt, x, z) || (seite !== dorfseite && welt.bauGrad(x, z) < BEIDSEITS_AB_GRAD)) {
      schliesse(1);
      continue;
    }
    p.push([x, z]);
    // The first point outside is still added before closing, so the road meets the one the
    // neighbouring field begins there.
    if (!meins) schliesse(0);
    else if ((schritt / JEDE_PROBE) % QUER_ALLE_PUNKTE === 3 + seite)
      quer.push(...querstrasse(welt, belegt, [x, z], weg));
  }
  schliesse(0);
  return zuege;
}

export function bahnstrassenIn(welt: Weltmodell, kasten: Kasten): Strassenzug[] {
  const [x0, z0, x1, z1] = kasten;
  const m = NEBEN_DEM_GLEIS_M;
  // A road inside the box can belong to a track up to 38 m outside it.
  const linien = welt.netzGleise(x0 - m, z0 - m, x1 + m, z1 + m);
  // A side street can leave the box by 260 m and must still keep 26 m from a gasholder there.
  const weit = QUER_BIS_M + VOM_GASBEHAELTER_M;
  const umkreis: Kasten = [x0 - weit, z0 - weit, x1 + weit, z1 + weit];
  const belegt = { gasbehaelter: welt.gasbehaelterIn(...umkreis), vorplaetze: welt.netzEmpfang(...umkreis) };
  return linien.flatMap((linie) => {
    const verdeckt = welt.netzVerdeckt(linie.key);
    return [-1, 1].flatMap((seite) => laengsDer(welt, linie, verdeckt, seite, kasten, belegt));
  });
}
