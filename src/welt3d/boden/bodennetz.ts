// Der ganze Boden in zwei Zeichenaufrufen: ein feines und ein grobes Gitter, je Viertel einer Kachel einmal wiederholt.
// Die Ecken jeder Kachel liegen als eine Zeile in einem Bild, aus dem der Shader sie liest.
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
import { KACHEL_PUNKTE } from "../../welt/land/landkachel.ts";
import { renderer } from "../buehne.ts";
import { aktiveStufe } from "../stufen.ts";
import { ladeAnfangHoch } from "../vierecke.ts";
import { type Kachelviertel, VIERTEL_MASCHEN } from "./kachelviertel.ts";

const ZEILEN = aktiveStufe === "voll" ? 1024 : 640;
const ECKEN = KACHEL_PUNKTE * KACHEL_PUNKTE;

const eckenbild = (zahlen: Uint32Array | null, zeilen: number) =>
  new DataTexture(zahlen, ECKEN, zeilen, RGBAIntegerFormat, UnsignedIntType);

const vorrat = eckenbild(null, ZEILEN);
vorrat.source.dataReady = false;
vorrat.needsUpdate = true;

export const bodennetzU = { bodenEcken: { value: vorrat } };

/** Spalte und Reihe der Ecken längs der vier Kanten von n Maschen, so herum, dass die Schürze nach außen zeigt. */
const KANTEN: readonly ((k: number, n: number) => [number, number])[] = [
  (k) => [k, 0],
  (k, n) => [n - k, n],
  (k, n) => [0, n - k],
  (k, n) => [n, k],
];

/** Jede Ecke ist Spalte, 0 und Reihe; an der Schürze gegen die Nähte steht in der Mitte ihre Tiefe in Maschen. */
function baueGitter(schritt: number): InstancedBufferGeometry {
  const maschen = VIERTEL_MASCHEN / schritt;
  const punkte = maschen + 1;
  const ecken: number[] = [];
  const dreiecke: number[] = [];
  for (let k = 0; k < punkte * punkte; k++) {
    const [c, r] = [k % punkte, Math.floor(k / punkte)];
    ecken.push(c * schritt, 0, r * schritt);
    const darunter = k + punkte;
    if (c < maschen && r < maschen) dreiecke.push(k, darunter, k + 1, k + 1, darunter, darunter + 1);
  }
  for (const kante of KANTEN) {
    for (let k = 0, vorige = 0; k < punkte; k++) {
      const [c, r] = kante(k, maschen);
      const [oben, unten] = [r * punkte + c, ecken.push(c * schritt, -schritt, r * schritt) / 3 - 1];
      if (k > 0) dreiecke.push(vorige, oben, unten - 1, oben, unten, unten - 1);
      vorige = oben;
    }
  }
  const form = new InstancedBufferGeometry();
  return form.setAttribute("position", new BufferAttribute(Float32Array.from(ecken), 3)).setIndex(dreiecke);
}

const jeViertel = (breite: number) =>
  new InstancedBufferAttribute(new Float32Array(4 * ZEILEN * breite), breite).setUsage(DynamicDrawUsage);

class Gitter {
  readonly mesh: Mesh<InstancedBufferGeometry>;
  /** Ecke (x, z), Masche und Zeile der Kachel; Spalte und Reihe des Viertels darin */
  private readonly kacheln = jeViertel(4);
  private readonly viertel = jeViertel(2);
  /** was an jeder Stelle steht; so viele davon kennt die Grafikkarte, solange sich nichts ändert */
  private readonly gewaehlt: Kachelviertel[] = [];
  private hochgeladen = 0;
  private geaendert = false;

  constructor(schritt: number, stoff: Material) {
    const form = baueGitter(schritt).setAttribute("kachel", this.kacheln).setAttribute("viertel", this.viertel);
    this.mesh = Object.assign(new Mesh(form, stoff), { name: "Boden", frustumCulled: false, matrixAutoUpdate: false });
    this.leere();
  }

  leere(): void {
    this.mesh.geometry.instanceCount = 0;
  }

  get dreiecke(): number {
    const { instanceCount, index } = this.mesh.geometry;
    return (instanceCount * index!.count) / 3;
  }

  /** Von einem Bild zum nächsten ist es meist dieselbe Auswahl. */
  ladeHoch(): void {
    const { instanceCount } = this.mesh.geometry;
    if (!this.geaendert && instanceCount <= this.hochgeladen) return;
    this.geaendert = false;
    this.hochgeladen = instanceCount;
    ladeAnfangHoch(this.kacheln, instanceCount);
    ladeAnfangHoch(this.viertel, instanceCount);
  }

  zeichne(neues: Kachelviertel, zeile: number): void {
    const k = this.mesh.geometry.instanceCount++;
    if (this.gewaehlt[k] === neues) return;
    this.gewaehlt[k] = neues;
    this.geaendert = true;
    const { x, z, weite, spalte, reihe } = neues;
    const masche = weite / VIERTEL_MASCHEN;
    this.kacheln.setXYZW(k, x - spalte * masche, z - reihe * masche, masche, zeile);
    this.viertel.setXY(k, spalte, reihe);
  }
}

export class Bodennetz {
  readonly fein: Gitter;
  readonly grob: Gitter;
  private readonly freieZeilen = Array.from({ length: ZEILEN }, (_, k) => k);

  constructor(stoff: Material) {
    this.fein = new Gitter(1, stoff);
    this.grob = new Gitter(2, stoff);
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
    this.fein.leere();
    this.grob.leere();
  }

  get dreiecke(): number {
    return this.fein.dreiecke + this.grob.dreiecke;
  }

  ende(): void {
    this.fein.ladeHoch();
    this.grob.ladeHoch();
  }
}
