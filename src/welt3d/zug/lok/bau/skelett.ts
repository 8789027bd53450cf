// Die Knoten der Datei bleiben außerhalb der Szene und dienen als Gelenke. So zählen ihre Lagen ab der Lok und
// bleiben auch fern vom Nullpunkt der Welt genau.
import { type AnimationClip, DataTexture, FloatType, Matrix4, type Object3D, PropertyBinding, RGBAFormat } from "three";
import { ahnen, alleKnoten, artVon, hatBewegteArt, istGlied } from "./knoten.ts";

interface Gelenk {
  knoten: Object3D;
  /** aus dem Rahmen des Teils in den des Gelenks, wie es beim Bau stand */
  ruhe: Matrix4;
  mitteX: number;
}

const lage = new Matrix4();

export class Skelett {
  private readonly gelenke: Gelenk[] = [];
  private readonly belebt: ReadonlySet<string>;
  private readonly bewegte: ReadonlySet<Object3D>;
  private bild: DataTexture | undefined;

  constructor(
    private readonly szene: Object3D,
    clips: readonly AnimationClip[],
  ) {
    const spuren = clips.flatMap(({ tracks }) => tracks);
    this.belebt = new Set(spuren.map(({ name }) => PropertyBinding.parseTrackName(name).nodeName));
    const baeume = this.obersteKnoten().map(alleKnoten);
    this.bewegte = new Set(baeume.filter((baum) => baum.some((knoten) => this.regtSich(knoten))).flat());
  }

  private obersteKnoten(): Object3D[] {
    return this.szene.children.flatMap((knoten) => (istGlied(knoten) ? knoten.children : [knoten]));
  }

  private regtSich(knoten: Object3D): boolean {
    return this.belebt.has(knoten.name) || hatBewegteArt(knoten);
  }

  istBewegt(knoten: Object3D): boolean {
    return this.bewegte.has(knoten);
  }

  /** Die Nummer des Gelenks, an dem ein Netz hängt; `mitteX` ist die Mitte seines Teils. */
  gelenkVon(netz: Object3D, mitteX: number): number {
    const knoten = ahnen(netz).find((ahn) => this.regtSich(ahn) || artVon(ahn) === "drehgestell") ?? this.szene;
    const bekannt = this.gelenke.findIndex((gelenk) => gelenk.knoten === knoten && gelenk.mitteX === mitteX);
    if (bekannt >= 0) return bekannt;
    const ruhe = knoten.matrixWorld
      .clone()
      .invert()
      .multiply(lage.makeTranslation(mitteX, 0, 0));
    return this.gelenke.push({ knoten, ruhe, mitteX }) - 1;
  }

  /** Nach dem letzten Teil: wirft ab, was sich nie bewegt, und legt die Tafel der Lagen an. */
  schliesse(): DataTexture {
    for (const knoten of this.obersteKnoten()) if (!this.bewegte.has(knoten)) knoten.removeFromParent();
    const breite = 4 * Math.max(1, this.gelenke.length);
    this.bild = new DataTexture(new Float32Array(4 * breite), breite, 1, RGBAFormat, FloatType);
    return this.bild;
  }

  rechne(): void {
    const { bild, gelenke } = this;
    if (!bild) return;
    this.szene.updateMatrixWorld();
    for (let nr = 0; nr < gelenke.length; nr++) {
      const { knoten, ruhe, mitteX } = gelenke[nr];
      lage.multiplyMatrices(knoten.matrixWorld, ruhe).elements[12] -= mitteX;
      lage.toArray(bild.image.data as Float32Array, 16 * nr);
    }
    bild.needsUpdate = true;
  }
}
