// Unter Dächern bleibt es trocken: eine Tiefenkarte der Bauwerke, schräg gegen den Wind, und eine der Züge von oben.
import { Box3, InstancedMesh, type Mesh, OrthographicCamera, Sphere, Vector3 } from "three";
import { bahnhofsKoerper } from "../bahnhof/empfang.ts";
import { bogenLaibungMaterial } from "../bruecken/bogenstoff.ts";
import { deckMaterial } from "../gleis/mauerwerk.ts";
import { netzWerfer, tunnelDaecher } from "../gleis/netzwerfer.ts";
import { rasteUrsprung } from "../licht/blickursprung.ts";
import { kartenmatrix, Tiefenkarte, zugWerfer } from "../licht/schattenwerfer.ts";
import { stufeMalen } from "../stufen.ts";
import { regenMesh, regenMitte, regenSchraege } from "./regen.ts";
import { DACH, KASTEN_M, ZUGDACH } from "./regenstoff.ts";

/**
 * Half the edge of the building map. The rain box reaches 180 to each side of its middle, and the
 * middle may wander almost 80 before the map is redrawn: seen from straight above, 180 + 80 = 260
 * still fits.
 */
const HALB_M = 290;
const NEU_NACH_M = 80;
const NEU_NACH_MS = 3000;
const NEU_BEI_SCHRAEGE = 0.02;
/** Fahrbahnen und Gewölbe: Was unter ihnen noch steht, hielte nichts mehr ab und kostete nur Aufrufe. */
const DACHSTOFFE: ReadonlySet<unknown> = new Set([deckMaterial, bogenLaibungMaterial]);

const bautenauge = new OrthographicCamera(-HALB_M, HALB_M, HALB_M, -HALB_M, 1, 2000);
const zugauge = new OrthographicCamera(-10, 10, 10, -10, 1, 100);
// Both cameras can look straight down. The usual up vector (0, 1, 0) would then be parallel to the
// view and leave the rotation undefined.
for (const auge of [bautenauge, zugauge]) auge.up.set(0, 0, -1);

/**
 * With NaN in `x` the distance is NaN too, and `NaN < NEU_NACH_M` is false, so the first call
 * draws.
 */
const gezeichnet = { mitte: new Vector3(Number.NaN, 0, 0), schraege: new Vector3(0, 1, 0), ms: 0 };
const kasten = new Box3();
const mitte = new Vector3();
const kugel = new Sphere();
let bautenkarte: Tiefenkarte | undefined;
let zugkarte: Tiefenkarte | undefined;

/**
 * Aims at the shared `mitte`, so the caller must set both that and the camera position first. `an`
 * is switched on last, once matrix, origin and texture belong together.
 */
function zeichne(karte: Tiefenkarte, auge: OrthographicCamera, ziel: typeof DACH): void {
  auge.lookAt(mitte);
  auge.updateMatrixWorld();
  karte.zeichne(auge);
  kartenmatrix(ziel.mat.value, auge, rasteUrsprung(ziel.urspr.value.copy(mitte)));
  ziel.tiefe.value = karte.bild;
  ziel.an.value = 1;
}

/** Schräg gegen den Wind gesehen lägen auch Dächer in der Karte, die weit hinter dem letzten Tropfen stehen. */
function nimmDach(karte: Tiefenkarte, dach: Mesh): void {
  // An instanced mesh has a sphere around all its instances; that of its geometry would enclose
  // just one. Without a computed sphere the roof is taken unchecked.
  const umkreis = (dach instanceof InstancedMesh ? dach : dach.geometry).boundingSphere;
  if (umkreis && kugel.copy(umkreis).applyMatrix4(dach.matrixWorld).distanceToPoint(regenMitte) > KASTEN_M) return;
  karte.nimm(dach);
}

function zeichneBauten(ms: number): void {
  const nah = Math.hypot(regenMitte.x - gezeichnet.mitte.x, regenMitte.z - gezeichnet.mitte.z) < NEU_NACH_M;
  const gleichSchraeg = regenSchraege.manhattanDistanceTo(gezeichnet.schraege) <= NEU_BEI_SCHRAEGE;
  // The map is reused only if all four conditions hold. The time limit brings in newly built
  // structures even when the view stands still.
  if (DACH.an.value > 0 && nah && gleichSchraeg && ms - gezeichnet.ms <= NEU_NACH_MS) return;
  gezeichnet.mitte.copy(regenMitte);
  gezeichnet.schraege.copy(regenSchraege);
  gezeichnet.ms = ms;
  // The box spans from 20 below `regenMitte` to 140 above it, so its centre lies 60 higher.
  mitte.copy(regenMitte).y += 60;
  bautenauge.position.copy(mitte).addScaledVector(regenSchraege, 1000);
  bautenkarte ??= new Tiefenkarte(2048);
  for (const netz of netzWerfer.keys()) if (DACHSTOFFE.has(netz.material)) nimmDach(bautenkarte, netz);
  for (const dach of tunnelDaecher) nimmDach(bautenkarte, dach);
  for (const haus of bahnhofsKoerper) nimmDach(bautenkarte, haus);
  zeichne(bautenkarte, bautenauge, DACH);
}

function zeichneZuege(): void {
  // Switched off up front, so that the early return without trains leaves no old map in effect.
  ZUGDACH.an.value = 0;
  kasten.makeEmpty();
  for (const werfer of zugWerfer) werfer.box(kasten);
  if (kasten.isEmpty()) return;
  // `mitte` serves as scratch space: the size is read out here before `getCenter` overwrites it
  // with the point that `zeichne` aims at.
  const { x, y, z } = kasten.getSize(mitte);
  zugauge.right = zugauge.top = Math.max(x, z) / 2 + 1;
  zugauge.left = zugauge.bottom = -zugauge.right;
  // The camera stands 10 above the highest point, so the view ends 20 below the lowest: at height
  // 5 the underside is 15 away and `far` is 35.
  zugauge.far = y + 30;
  zugauge.updateProjectionMatrix();
  zugauge.position.copy(kasten.getCenter(mitte)).setY(kasten.max.y + 10);
  zugkarte ??= new Tiefenkarte(1024);
  for (const { gruppe } of zugWerfer) {
    gruppe.updateMatrixWorld();
    for (const netz of gruppe.children) if (netz.visible && netz.userData.schattenStoff) zugkarte.nimm(netz);
  }
  zeichne(zugkarte, zugauge, ZUGDACH);
}

export function zeichneRegenDaecher(ms: number): void {
  if (!regenMesh.visible) {
    // Clearing `DACH.an` also forces a fresh building map as soon as rain returns.
    DACH.an.value = ZUGDACH.an.value = 0;
    return;
  }
  zeichneBauten(ms);
  if (stufeMalen.zugdach) zeichneZuege();
}
