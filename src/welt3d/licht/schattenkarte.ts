// Schatten der Sonne rund um den Zug: Bäume, Häuser und Fahrzeuge, aus Richtung der Sonne in eine Karte gezeichnet.
import {
  type BufferGeometry,
  DepthTexture,
  Group,
  InstancedMesh,
  Matrix4,
  type Mesh,
  NearestFilter,
  OrthographicCamera,
  type ShaderMaterial,
  UnsignedIntType,
  Vector3,
  type WebGLRenderer,
  WebGLRenderTarget,
} from "three";
import { schattenU, sonnenRichtung } from "./lichtwerte";

const HALB_M = 170;
const TIEFE_M = 1400;

/** Der freie Blick zum Zug, von der Sonne aus gemessen: was dort weicht, wirft auch keinen Schatten. */
export const freiPunktLicht = { value: new Vector3() };

/** Alles hier wirft Schatten; die Szene selbst zeigt es nicht. */
export const schattenGruppe = new Group();

/** Steht die Sonne tiefer, verschwimmen die Schatten. */
const SONNE_AB = 0.02;
const SONNE_VOLL = 0.09;

export class Schattenkarte {
  private readonly ziel: WebGLRenderTarget;
  private readonly auge = new OrthographicCamera(-HALB_M, HALB_M, HALB_M, -HALB_M, 1, TIEFE_M);
  private readonly texelM: number;
  private readonly mitte = new Vector3();
  private readonly inLicht = new Matrix4();

  constructor(kante: number) {
    this.ziel = new WebGLRenderTarget(kante, kante, { minFilter: NearestFilter, magFilter: NearestFilter });
    const tiefe = new DepthTexture(kante, kante, UnsignedIntType);
    tiefe.minFilter = tiefe.magFilter = NearestFilter;
    this.ziel.depthTexture = tiefe;
    this.texelM = (2 * HALB_M) / kante;
    schattenU.schattenTexel.value = 1 / kante;
    schattenU.schattenKarte.value = tiefe;
  }

  /** Zeichnet die Karte um einen Punkt; `hoehe` ist die wahre Sonnenhöhe als Sinus. */
  zeichne(renderer: WebGLRenderer, punkt: Vector3, hoehe: number): void {
    const staerke = Math.min(1, Math.max(0, (hoehe - SONNE_AB) / (SONNE_VOLL - SONNE_AB)));
    schattenU.schattenAn.value = staerke;
    if (staerke === 0) return;
    const { auge, mitte, inLicht, texelM } = this;
    auge.position.set(0, 0, 0);
    auge.lookAt(mitte.copy(sonnenRichtung).negate());
    auge.updateMatrixWorld();
    // Die Karte rückt in ganzen Bildpunkten weiter, sonst flimmern die Ränder.
    inLicht.copy(auge.matrixWorld).invert();
    mitte.copy(punkt).applyMatrix4(inLicht);
    mitte.x = Math.round(mitte.x / texelM) * texelM;
    mitte.y = Math.round(mitte.y / texelM) * texelM;
    mitte.applyMatrix4(auge.matrixWorld);
    auge.position.copy(mitte).addScaledVector(sonnenRichtung, TIEFE_M / 2);
    auge.updateMatrixWorld();
    freiPunktLicht.value.subVectors(punkt, auge.position);
    const { x, y, z } = schattenU.schattenUrspr.value.copy(punkt).round();
    schattenU.schattenMat.value
      .multiplyMatrices(auge.projectionMatrix, auge.matrixWorldInverse.copy(auge.matrixWorld).invert())
      .multiply(inLicht.makeTranslation(x, y, z));
    schattenGruppe.updateMatrixWorld(true);
    renderer.setRenderTarget(this.ziel);
    renderer.clear();
    renderer.render(schattenGruppe, auge);
    renderer.setRenderTarget(null);
  }
}

/** Hängt zu einem Netz seinen Schattenwerfer ein, der dieselben Daten zeichnet. */
export function wirfSchatten(
  mesh: Mesh | InstancedMesh,
  stoff: ShaderMaterial,
  form: BufferGeometry = mesh.geometry,
): Mesh {
  const kopie =
    mesh instanceof InstancedMesh
      ? new InstancedMesh(form, stoff, 1)
      : (new (mesh.constructor as typeof Mesh)(form, stoff) as Mesh);
  if (kopie instanceof InstancedMesh && mesh instanceof InstancedMesh) {
    kopie.instanceMatrix = mesh.instanceMatrix;
    kopie.count = mesh.count;
  }
  kopie.frustumCulled = mesh.frustumCulled;
  kopie.matrixAutoUpdate = false;
  kopie.matrix = mesh.matrix;
  schattenGruppe.add(kopie);
  return kopie;
}
