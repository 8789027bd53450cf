// Die Zahlen, die alle Shader von Licht und Blick wissen, liegen als ein Block auf der Grafikkarte: einmal je Gang
// geschrieben, statt jedem Stoff einzeln gereicht. Nur Karten nennt jeder Stoff selbst.
import { type IUniform, ShaderChunk } from "three";

type Zahlen = { toArray(ziel: Float32Array, ab: number): unknown };
/** Ein Feld von Zahlen liest der Shader zu je vieren. */
type Blockwert = IUniform<number | Float32Array | Zahlen>;

/** Woran die Szenenbibliothek ihre Werte erkennt; wo sie im Block beginnen dürfen und wie lang sie sind, je vier Byte. */
const ARTEN = [
  { merkmal: "isVector2", typ: "vec2", raster: 2, laenge: 2 },
  { merkmal: "isVector3", typ: "vec3", raster: 4, laenge: 3 },
  { merkmal: "isColor", typ: "vec3", raster: 4, laenge: 3 },
  { merkmal: "isVector4", typ: "vec4", raster: 4, laenge: 4 },
  { merkmal: "isMatrix4", typ: "mat4", raster: 4, laenge: 16 },
] as const;
const ZAHL = { typ: "float", raster: 1, laenge: 1 } as const;

function artVon(wert: Blockwert["value"]): { typ: string; raster: number; laenge: number; mal?: string } {
  if (wert instanceof Float32Array) return { typ: "vec4", raster: 4, laenge: wert.length, mal: `[${wert.length / 4}]` };
  return ARTEN.find(({ merkmal }) => merkmal in Object(wert)) ?? ZAHL;
}

export class Wertblock {
  private readonly felder: { wert: Blockwert; ab: number }[] = [];
  private ende = 0;
  glsl = "";

  nimm(werte: Record<string, Blockwert>): void {
    for (const [name, wert] of Object.entries(werte)) {
      const { typ, raster, laenge, mal = "" } = artVon(wert.value);
      const ab = Math.ceil(this.ende / raster) * raster;
      this.felder.push({ wert, ab });
      this.glsl += `  ${typ} ${name}${mal};\n`;
      this.ende = ab + laenge;
    }
  }

  get laenge(): number {
    return Math.ceil(this.ende / 4) * 4;
  }

  schreibe(ziel: Float32Array): void {
    for (const { wert, ab } of this.felder) {
      const { value } = wert;
      if (typeof value === "number") ziel[ab] = value;
      else if (value instanceof Float32Array) ziel.set(value, ab);
      else value.toArray(ziel, ab);
    }
  }
}

const block = new Wertblock();
let karte: { puffer: WebGLBuffer; jetzt: Float32Array; gezeigt: Float32Array } | undefined;

/** Fügt dem Block Werte hinzu; im Shader heißen sie wie hier. Das geht nur, solange die Seite ihr Programm lädt. */
export function imLichtblock<T extends Record<string, Blockwert>>(werte: T): T {
  if (karte) throw new Error(`Zu spät für den Lichtblock: ${Object.keys(werte)}`);
  block.nimm(werte);
  Object.assign(ShaderChunk, { lichtblock: `layout(std140) uniform Lichtblock {\n${block.glsl}};` });
  return werte;
}

/** Vor jedem Gang. Es gibt nur diesen einen Block, darum liegt er, wo jeder Shader von sich aus sucht. */
export function schreibeLichtblock(gl: WebGL2RenderingContext): void {
  if (!karte) {
    const { laenge } = block;
    karte = { puffer: gl.createBuffer(), jetzt: new Float32Array(laenge), gezeigt: new Float32Array(laenge) };
    gl.bindBufferBase(gl.UNIFORM_BUFFER, 0, karte.puffer);
    gl.bufferData(gl.UNIFORM_BUFFER, karte.gezeigt, gl.DYNAMIC_DRAW);
  }
  const { puffer, jetzt, gezeigt } = karte;
  block.schreibe(jetzt);
  if (jetzt.every((zahl, k) => zahl === gezeigt[k])) return;
  gezeigt.set(jetzt);
  gl.bindBuffer(gl.UNIFORM_BUFFER, puffer);
  gl.bufferSubData(gl.UNIFORM_BUFFER, 0, jetzt);
}
