// Die Züge haben ihre eigene Schattenkarte: eng um sie gelegt und darum fein genug für Haus, Schlot und Handlauf.
import {
  Box3,
  DataTexture,
  DepthTexture,
  type IUniform,
  type Material,
  Matrix4,
  type Mesh,
  NearestFilter,
  type Object3D,
  OrthographicCamera,
  RedFormat,
  type Texture,
  UnsignedIntType,
  Vector3,
  type WebGLRenderer,
  WebGLRenderTarget,
} from "three";
import { rasteUrsprung } from "../../licht/blickursprung.ts";

export interface Schattenwerfer {
  /** Ein Netz darin mit `userData.schattenStoff` wird für die Karte mit diesem gezeichnet. */
  gruppe: Object3D;
  /** Netze, die im Bild stehen, aber keinen Schatten werfen */
  nurBild: readonly Object3D[];
  /** Weitet den Kasten um das, was Schatten wirft; verborgen um nichts. */
  box(ziel: Box3): void;
  /** `mat` bekommt die Matrix der Karte für Lagen in `rahmen`. */
  selbst: readonly { mat: IUniform<Matrix4>; rahmen: Matrix4 }[];
}

interface Zugschattenlicht {
  sonne: Vector3;
  zugU: {
    zugMat: IUniform<Matrix4>;
    zugUrspr?: IUniform<Vector3>;
    zugTiefe: IUniform<Texture | null>;
    zugAn: IUniform<number>;
    zugTexel: IUniform<number>;
    zugTexelM: IUniform<number>;
  };
  an?: () => boolean;
}

const KANTE = 2048;
const SONNE_AB = 0.05;
const ABSTAND_M = 80;

const auge = new OrthographicCamera();
const kasten = new Box3();
const anker = new Vector3();
const mitte = new Vector3();
const achse = new Vector3();
const abbildung = new Matrix4();
const verborgen: Object3D[] = [];
const getauscht: Mesh[] = [];
const stoffe: (Material | Material[])[] = [];
let karte: { ziel: WebGLRenderTarget; weiss: DataTexture } | undefined;
let halbM = 0;

/** Die Karte wächst mit Vorrat und schrumpft spät, damit ihr Raster nicht in jedem Bild springt. */
const halbeKarteM = (bisher: number, bedarf: number): number =>
  bedarf > bisher || bedarf < 0.55 * bisher ? 1.25 * bedarf : bisher;

function legeKarteAn() {
  const scharf = { minFilter: NearestFilter, magFilter: NearestFilter };
  const depthTexture = Object.assign(new DepthTexture(KANTE, KANTE, UnsignedIntType), scharf);
  const weiss = new DataTexture(Uint8Array.of(255, 255, 255, 255), 1, 1);
  weiss.needsUpdate = true;
  return { ziel: new WebGLRenderTarget(KANTE, KANTE, { ...scharf, format: RedFormat, depthTexture }), weiss };
}

/** Das Raster hängt am ersten Fahrzeug und rückt nur in ganzen Bildpunkten: So kriecht kein Rand. */
function richteAugeAus(sonne: Vector3, erster: Schattenwerfer, texelM: number): void {
  auge.right = auge.top = halbM;
  auge.left = auge.bottom = -halbM;
  auge.near = 1;
  auge.far = ABSTAND_M + 3 * halbM;
  auge.updateProjectionMatrix();
  anker.setFromMatrixPosition(erster.selbst[0]?.rahmen ?? erster.gruppe.matrixWorld);
  auge.position.copy(anker).addScaledVector(sonne, ABSTAND_M + halbM);
  auge.lookAt(anker);
  auge.updateMatrixWorld();
  kasten.getCenter(mitte).sub(anker);
  for (let spalte = 0; spalte < 2; spalte++) {
    achse.setFromMatrixColumn(auge.matrixWorld, spalte);
    anker.addScaledVector(achse, Math.round(mitte.dot(achse) / texelM) * texelM);
  }
  // Auch längs des Lichts zur Mitte: Ein langer Zug reichte sonst hinter das Auge.
  anker.addScaledVector(sonne, mitte.dot(sonne));
  auge.position.copy(anker).addScaledVector(sonne, ABSTAND_M + halbM);
  auge.updateMatrixWorld();
}

function tausche(ding: Object3D): void {
  if (!ding.userData.schattenStoff) return;
  const netz = ding as Mesh;
  getauscht.push(netz);
  stoffe.push(netz.material);
  netz.material = ding.userData.schattenStoff;
}

function zeichneTiefen(renderer: WebGLRenderer, ziel: WebGLRenderTarget, werfer: readonly Schattenwerfer[]): void {
  const vorher = renderer.getRenderTarget();
  const { autoClear } = renderer;
  try {
    renderer.setRenderTarget(ziel);
    renderer.clear();
    renderer.autoClear = false;
    for (const { gruppe, nurBild } of werfer) {
      for (const ding of nurBild) {
        if (ding.visible) verborgen.push(ding);
        ding.visible = false;
      }
      gruppe.traverseVisible(tausche);
      renderer.render(gruppe, auge);
    }
  } finally {
    while (verborgen.length > 0) verborgen.pop()!.visible = true;
    while (getauscht.length > 0) getauscht.pop()!.material = stoffe.pop()!;
    renderer.autoClear = autoClear;
    renderer.setRenderTarget(vorher);
  }
}

export function zeichneZugSchatten(
  renderer: WebGLRenderer,
  { sonne, zugU, an }: Zugschattenlicht,
  werfer: readonly Schattenwerfer[],
): void {
  zugU.zugAn.value = 0;
  if (sonne.y < SONNE_AB || an?.() === false) return;
  kasten.makeEmpty();
  for (const einer of werfer) einer.box(kasten);
  if (kasten.isEmpty()) return;

  karte ??= legeKarteAn();
  halbM = halbeKarteM(halbM, kasten.getSize(mitte).length() / 2 + 1);
  const texelM = (2 * halbM) / KANTE;
  richteAugeAus(sonne, werfer[0], texelM);
  // Kein Stoff darf die Karte lesen, in die er gerade zeichnet.
  zugU.zugTiefe.value = karte.weiss;
  zeichneTiefen(renderer, karte.ziel, werfer);

  abbildung.multiplyMatrices(auge.projectionMatrix, auge.matrixWorldInverse);
  if (zugU.zugUrspr) zugU.zugMat.value.makeTranslation(rasteUrsprung(zugU.zugUrspr.value.copy(anker)));
  else zugU.zugMat.value.identity();
  zugU.zugMat.value.premultiply(abbildung);
  for (const { selbst } of werfer) for (const { mat, rahmen } of selbst) mat.value.multiplyMatrices(abbildung, rahmen);
  zugU.zugTiefe.value = karte.ziel.depthTexture;
  zugU.zugTexel.value = 1 / KANTE;
  zugU.zugTexelM.value = texelM;
  zugU.zugAn.value = 1;
}
