// Stellt den Kranwagen: sucht die Fundamente der Stelle und bringt den Ablauf des Krans auf Modell, Seile und Masten.
import { Quaternion, Vector3 } from "three";
import { MAST_QUER_M } from "../../welt/fahrleitung/kontext.ts";
import { FUNDAMENT_UEBER_FUSS_M, mastFuesseBei, mastfussBei } from "../../welt/fahrleitung/stuetzenplan.ts";
import { fahrleitungskontext } from "../fahrleitung/kontext.ts";
import { hoeheRaster } from "../gleis/bodenhoehe.ts";
import { gleisBei, SCHIENENOBERKANTE } from "../gleis/linie.ts";
import { weltModell3d } from "../weltstand.ts";
import { bauDraehte, legeDurchhang, legeLinie } from "./baudraehte.ts";
import {
  arbeitszeit,
  type Baulage,
  type Bauwagen,
  leseModellVektor,
  type Wagenarbeit,
  zahlOderVorgabe,
} from "./bauwagen.ts";
import { type Kranszene, kranAblauf, MAST_M } from "./kranablauf.ts";
import type { Kranmass } from "./kranantrieb.ts";

const KRANWAGEN_M = 8.5;
const MASTWAGEN_M = 7;
const FUNDAMENT_NAH_M = 7;
/**
 * Both axes are shared constants and three.js vector methods change their receiver, so pass them
 * only as arguments; calling applyMatrix4 on one would tilt it for later calls too.
 */
const OBEN = new Vector3(0, 1, 0);
const QUER = new Vector3(0, 0, 1);

/**
 * Takes the crane's measures from the model's extras, with a fallback number for nearly every one.
 * For the foot of the boom a coordinate of exactly 0 counts as missing and becomes 1.2 or 1.35,
 * because `||` decides there.
 */
export function kranMass(extras: Bauwagen["extras"]): Kranmass {
  const fuss = leseModellVektor(extras.ausleger_fuss);
  return {
    drehY: zahlOderVorgabe(extras.dreh_hoehe_m, 1.55),
    fussX: fuss.x || 1.2,
    fussY: fuss.y || 1.35,
    laenge: zahlOderVorgabe(extras.ausleger_spitze_m, 12),
    spitzeUnter: zahlOderVorgabe(extras.ausleger_spitze_unter_m, 0.3),
    bock: leseModellVektor(extras.bock_oben),
    haken: zahlOderVorgabe(extras.haken_hoehe_m, 0.6),
    deckY: zahlOderVorgabe(extras.deck_hoehe_m, 1.45),
  };
}

/** Schotter, Böschung oder Gelände unter einem Punkt der Welt nahe `s`. */
function bodenNeben(s: number, { x, z }: Vector3): number {
  // The first lookup gives a point on the track axis at `s`. The offset from it, projected on (tx,
  // tz), moves `s` along the track, so the second lookup lies roughly square to the point and
  // `quer` measures across the track. It is a single correction, hence the need for a point near
  // `s`.
  const nah = gleisBei(s, 0);
  const achse = gleisBei(s + (x - nah.x) * nah.tx + (z - nah.z) * nah.tz, 0);
  const quer = Math.hypot(x - achse.x, z - achse.z);
  // Height over the axis by distance from it: flat at 0.26 up to 3.65, a ramp down to 0 at 4.85,
  // then a slope losing 1 m per 1.5 m. At 4.25 it gives 0.25 * 0.6 / 1.2 = 0.125, at 6.35 it gives
  // -1.
  const bett = quer <= 3.65 ? 0.26 : quer <= 4.85 ? (0.25 * (4.85 - quer)) / 1.2 : (4.85 - quer) / 1.5;
  return Math.max(achse.h + bett, hoeheRaster(x, z));
}

/** Die Suche geht über alle Stützen der Strecke; für eine Stelle genügt sie einmal. */
let gesucht = { s: Number.NaN, welt: undefined as unknown, fundamente: [] as Vector3[] };

/**
 * Returns two world points, first the one at -MAST_QUER_M, then its counterpart. Callers get the
 * cached array itself, so they must clone the points before transforming them. NaN as the first
 * `s` equals nothing, which forces the first search.
 */
function fundamenteBei(s: number): Vector3[] {
  if (gesucht.s === s && gesucht.welt === weltModell3d) return gesucht.fundamente;
  const fundamente = [-MAST_QUER_M, MAST_QUER_M].map((quer) => {
    const { x, z, h } = gleisBei(s, quer);
    const abstand = (fuss: { x: number; z: number }) => Math.hypot(fuss.x - x, fuss.z - z);
    // Of the planned feet found, the nearest wins. An empty list leaves `geplant` undefined, and
    // the height is then worked out from the track position instead.
    const [geplant] = mastFuesseBei(fahrleitungskontext, x, z, FUNDAMENT_NAH_M).sort((a, b) => abstand(a) - abstand(b));
    if (geplant) return new Vector3().copy(geplant);
    return new Vector3(x, mastfussBei(fahrleitungskontext, x, z, h + SCHIENENOBERKANTE) + FUNDAMENT_UEBER_FUSS_M, z);
  });
  gesucht = { s, welt: weltModell3d, fundamente };
  return fundamente;
}

function legeSeileUndMasten(
  { matrix }: Bauwagen,
  szene: Kranszene,
  ziel: Vector3 | undefined,
  stehend: Vector3[],
): void {
  // Cloning matters here: the scene's points are still needed in the wagon's frame for the joints
  // afterwards.
  const inWelt = (punkt: Vector3) => punkt.clone().applyMatrix4(matrix);
  // The two rope strands are set apart before the change to world coordinates, so the gap turns
  // with the wagon.
  for (const seite of [-0.06, 0.06]) {
    legeLinie(
      [szene.spitze, szene.haken].map((punkt) => inWelt(punkt.clone().addScaledVector(QUER, seite))),
      0.022,
    );
  }
  legeDurchhang(inWelt(szene.bock), inWelt(szene.spitze), 0.05, 6, 0.026);
  if (szene.kette) legeLinie(szene.kette.map(inWelt), 0.03);
  // The track runs along z = 0 of the wagon, so a mast at negative z faces +z and the others face
  // -z. transformDirection ignores the wagon's position and returns a unit vector.
  const zumGleis = ({ z }: Vector3) => new Vector3(0, 0, z < 0 ? 1 : -1).transformDirection(matrix);
  if (szene.mast && ziel)
    bauDraehte.masten.push({ fuss: inWelt(szene.mast.fuss), kopf: inWelt(szene.mast.kopf), zu: zumGleis(ziel) });
  // Standing masts rise along the world's vertical, not the wagon's, so they stay plumb on a
  // canted track.
  for (const fuss of stehend) {
    bauDraehte.masten.push({
      fuss: inWelt(fuss),
      kopf: inWelt(fuss).addScaledVector(OBEN, MAST_M),
      zu: zumGleis(fuss),
    });
  }
}

export function stelleKranwagen(wagen: Bauwagen, lage: Baulage): Wagenarbeit & { ansicht: object } {
  const { extras, matrix } = wagen;
  const kran = lage.bild?.kran;
  const arbeitet = kran && kran.t !== null && kran.mastM !== null;
  // While the crane works, time stops at its duration. Otherwise `probe` decides, and if that is
  // null no foundations are looked up.
  const zeit = arbeitet ? Math.min(kran.dauerS, arbeitszeit(kran.t!, kran.dauerS, lage)) : lage.probe;
  const s = arbeitet ? weltModell3d.spielZuS(kran.mastM!) : wagen.s;
  const zumWagen = matrix.clone().invert();
  const ziele = zeit === null ? null : fundamenteBei(s).map((punkt) => punkt.clone().applyMatrix4(zumWagen));
  // Ground height as the crane sequence needs it: the point goes from wagon to world, takes its
  // height there, and comes back to the wagon's frame.
  const boden = (x: number, z: number) => {
    const punkt = new Vector3(x, 0, z).applyMatrix4(matrix);
    return punkt.setY(bodenNeben(wagen.s, punkt)).applyMatrix4(zumWagen).y;
  };
  const vorn = kran?.vorn ?? !wagen.gut.endsWith(":hinten");
  // The number of masts already standing picks the target below: with one standing it is ziele[1],
  // with two there is none, and no hanging mast is drawn.
  const szene = kranAblauf(kranMass(extras), zeit, vorn, ziele, boden, KRANWAGEN_M, MASTWAGEN_M);
  // Ist die Stelle fertig, zeigt schon die Fahrleitung ihre Masten.
  legeSeileUndMasten(wagen, szene, ziele?.[szene.stehend.length], arbeitet && kran.t! >= 1 ? [] : szene.stehend);
  const { dreh, aus, haken, leute } = szene;
  const gelenke: Wagenarbeit["gelenke"] = {
    kran_dreh: { q: new Quaternion().setFromAxisAngle(OBEN, dreh) },
    kran_ausleger: { q: new Quaternion().setFromAxisAngle(QUER, aus) },
  };
  // The joint wants a shift from the rest position, not a place. A model without `haken_ruhe` gets
  // no hook movement.
  if (extras.haken_ruhe) gelenke.kran_haken = { d: haken.clone().sub(leseModellVektor(extras.haken_ruhe)) };
  return { gelenke, leute, ansicht: { e: zeit, s, dreh, aus, haken, fund: ziele, leute: leute.map(({ pos }) => pos) } };
}
