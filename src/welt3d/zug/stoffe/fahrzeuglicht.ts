// Das Licht, in dem ein Fahrzeug steht: auf der Strecke das der Szene, im Depot ein festes.
import type { Color, IUniform, Vector2, Vector3, Vector4 } from "three";

type Uniforms = Record<string, IUniform>;

export interface Fahrzeuglicht {
  sonne: Vector3;
  licht: IUniform<Color>;
  umgebung: { himmelLicht: IUniform<Color>; bodenLicht: IUniform<Color> };
  /** was die folgenden Texte lesen und nicht im Lichtblock steht, samt der Karte des Zuges */
  lichtU: Uniforms;
  schattenGlsl: string;
  nachtGlsl: string;
  /** bringt `insBild` */
  dunstGlsl: string;
  roehreGlsl?: string;
  innenLicht?: IUniform<number>;
  /** drei Laternen: Ort in der Welt und wie hell sie brennen */
  laternen?: IUniform<Vector4[]>;
  /** Helligkeit des Glases und seines Scheins */
  schlussLicht?: IUniform<Vector2>;
}

const OHNE_ROEHRE = "vec3 roehreDunkel(vec3 c, vec3 licht, vec3 w) { return c; }";

/** Bringt `schattenWelt`, `nachtAus`, `roehreDunkel` und `insBild`. */
export const fahrzeuglichtGlsl = (licht: Fahrzeuglicht): string => /* glsl */ `
uniform vec3 sonne, lichtFarbe, himmelLicht, bodenLicht;
${licht.schattenGlsl}
${licht.nachtGlsl}
${licht.roehreGlsl ?? OHNE_ROEHRE}
${licht.dunstGlsl}`;

export const fahrzeuglichtU = (licht: Fahrzeuglicht): Uniforms => ({
  ...licht.lichtU,
  ...licht.umgebung,
  sonne: { value: licht.sonne },
  lichtFarbe: licht.licht,
});
