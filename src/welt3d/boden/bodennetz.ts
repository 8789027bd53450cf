// Der ganze Boden in einem Zeichenaufruf: ein Gitter, je Kachel einmal wiederholt. Die Ecken jeder Kachel liegen als
// eine Zeile in einem Bild, aus dem der Shader sie liest.
import {
  BufferAttribute,
  DataTexture,
  DynamicDrawUsage,
  InstancedBufferAttribute,
  InstancedBufferGeometry,
  type Material,
  Mesh,
  RGBAIntegerFormat,
  UnsignedIntType,
  Vector2,
} from "three";
import { KACHEL_MASCHEN, KACHEL_PUNKTE, kachelweite, type Landkachel } from "../../welt/land/landkachel";
import { renderer } from "../buehne";
import { aktiveStufe } from "../stufen";

const ZEILEN = aktiveStufe === "voll" ? 1024 : 640;
const ECKEN = KACHEL_PUNKTE * KACHEL_PUNKTE;

const eckenbild = (zahlen: Uint32Array | null, zeilen: number) =>
  new DataTexture(zahlen, ECKEN, zeilen, RGBAIntegerFormat, UnsignedIntType);

const vorrat = eckenbild(null, ZEILEN);
vorrat.source.dataReady = false;
vorrat.needsUpdate = true;

export const bodennetzU = { bodenEcken: { value: vorrat } };

/** Spalte und Zeile der Ecken längs der vier Kanten, so herum, dass die Schürze nach außen zeigt. */
const KANTEN = [
  (k: number) => [k, 0],
  (k: number) => [KACHEL_MASCHEN - k, KACHEL_MASCHEN],
  (k: number) => [0, KACHEL_MASCHEN - k],
  (k: number) => [KACHEL_MASCHEN, k],
];

/** Jede Ecke ist Spalte, 0 und Zeile; an der Schürze gegen die Nähte steht −1 in der Mitte. */
function baueGitter(): InstancedBufferGeometry {
  const ecken: number[] = [];
  const dreiecke: number[] = [];
  for (let k = 0; k < ECKEN; k++) {
    const [c, r] = [k % KACHEL_PUNKTE, Math.floor(k / KACHEL_PUNKTE)];
    ecken.push(c, 0, r);
    const darunter = k + KACHEL_PUNKTE;
    if (c < KACHEL_MASCHEN && r < KACHEL_MASCHEN) dreiecke.push(k, darunter, k + 1, k + 1, darunter, darunter + 1);
  }
  for (const kante of KANTEN) {
    for (let k = 0, vorige = 0; k < KACHEL_PUNKTE; k++) {
      const [c, r] = kante(k);
      const [oben, unten] = [r * KACHEL_PUNKTE + c, ecken.push(c, -1, r) / 3 - 1];
      if (k > 0) dreiecke.push(vorige, oben, unten - 1, oben, unten, unten - 1);
      vorige = oben;
    }
  }
  const form = new InstancedBufferGeometry();
  return form.setAttribute("position", new BufferAttribute(Float32Array.from(ecken), 3)).setIndex(dreiecke);
}

export class Bodennetz {
  readonly mesh: Mesh<InstancedBufferGeometry>;
  private readonly freieZeilen = Array.from({ length: ZEILEN }, (_, k) => k);
  /** je gezeichnete Kachel ihre Ecke (x, z), ihre Masche und ihre Zeile */
  private readonly kacheln = new InstancedBufferAttribute(new Float32Array(4 * ZEILEN), 4).setUsage(DynamicDrawUsage);

  constructor(stoff: Material) {
    this.mesh = new Mesh(baueGitter().setAttribute("kachel", this.kacheln), stoff);
    this.mesh.frustumCulled = false;
    this.mesh.matrixAutoUpdate = false;
    this.mesh.geometry.instanceCount = 0;
  }

  get voll(): boolean {
    return this.freieZeilen.length === 0;
  }

  /** Lädt die Ecken hoch und nennt ihre Zeile. */
  lege(ecken: Uint32Array): number {
    const zeile = this.freieZeilen.pop()!;
    renderer.copyTextureToTexture(eckenbild(ecken, 1), vorrat, null, new Vector2(0, zeile));
    return zeile;
  }

  gibFrei(zeile: number): void {
    this.freieZeilen.push(zeile);
  }

  beginne(): void {
    this.mesh.geometry.instanceCount = 0;
    this.kacheln.needsUpdate = true;
  }

  zeichne({ i, j, stufe }: Pick<Landkachel, "i" | "j" | "stufe">, zeile: number): void {
    const weite = kachelweite(stufe);
    this.kacheln.setXYZW(this.mesh.geometry.instanceCount++, i * weite, j * weite, weite / KACHEL_MASCHEN, zeile);
  }
}
