// Alle Stoffe einer Lok. Sie teilen ihre Werte: Licht, Anstrich und Einblenden sind je ein Schreiben.
import {
  BackSide,
  Color,
  DoubleSide,
  type IUniform,
  type Material,
  type Matrix4,
  MeshBasicMaterial,
  ShaderMaterial,
  type ShaderMaterialParameters,
  type Texture,
  Vector2,
  Vector4,
} from "three";
import { type Fahrzeuglicht, fahrzeuglichtGlsl, fahrzeuglichtU } from "../../stoffe/fahrzeuglicht.ts";
import { leseFeldfarben, TAFELSTOFF } from "../../stoffe/farbtafel.ts";
import { OBERFLAECHE, stoffKarte } from "../../stoffe/oberflaeche.ts";
import { FELDER, stoffArten } from "../../stoffe/stoffarten.ts";
import { KNICKE_VOLL_AB, STRICH, strichJetzt, TINTE } from "../../stoffe/strich.ts";
import type { Lokdatei } from "../bau/lokdatei.ts";
import type { Farbmodell3d } from "../typen.ts";
import { koerperEcken, koerperPunkte } from "./koerper.glsl.ts";
import { lampenEcken, lampenglasPunkte, schlusslichtPunkte } from "./lampen.glsl.ts";
import { huellenEcken, knickEcken, tintenPunkte } from "./tinte.glsl.ts";

/**
 * Builds the materials of one loco around a common set of uniform objects, so a write to one value
 * reaches the materials that hold it without a walk over them. The constructor reads the loco's
 * own trim colours, assembles the light text and the common uniforms, and makes the ink materials
 * from them. Body and lamp materials are made later on request through `festerStoff` or
 * `lokStoff`, which add the values of a single part. After that `stelleStrich` and `faerbe` only
 * change numbers in place. `entsorge` ends the life of the materials and of the loco's own
 * textures.
 */
export const LAMPENGLAS = "m_lampenglas";
const SCHLUSSLICHT = "m_schlusslicht";
const SCHLUSSSCHEIN = "m_schlussschein";
/**
 * Applies to the pixel and the metre width alike: a stroke of 2 px gives a hull of 1.5 px, while
 * the creases start from the full 2 px.
 */
const HUELLE_ANTEIL = 0.75;
/**
 * Starts at 1 because a field without new paint keeps 0 in the same slot.
 */
const MATT = 1;
const GLAENZEND = 2;

export const istFensterglas = (stoff: string): boolean => stoff === "m_scheibe" || stoff === "m_glas";

/** Was jedes Teil der Lok für sich hat. */
export type Teilwerte = {
  selbstMat: IUniform<Matrix4>;
  scheinBand: IUniform<Vector4>;
  scheinHalb: IUniform<number>;
  schluss: IUniform<Vector4[]>;
};

/**
 * Each entry is its own vector; `fill` would put one and the same vector into every place.
 */
export const dunkel = (zahl: number): Vector4[] => Array.from({ length: zahl }, () => new Vector4(0, 0, 0, 0));

/**
 * Negative values pull a surface towards the camera in depth, positive ones push it away. Both
 * signs are in use here.
 */
const davor = (factor: number, units: number) => ({
  polygonOffset: true,
  polygonOffsetFactor: factor,
  polygonOffsetUnits: units,
});

export class Lokstoffe {
  /**
   * Write into `value`, never swap an entry for a new object: the materials hold these very
   * objects and would go on reading the old one.
   */
  readonly werte = {
    einblend: { value: 1 },
    gelenke: { value: null as Texture | null },
    glanzStaerke: { value: 0 },
    tauschAn: { value: 0 },
    feldTausch: { value: new Float32Array(4 * FELDER) },
    nietFarbe: { value: new Color(0) },
    linienFarbe: { value: new Color(0) },
    aufl: { value: new Vector2(1, 1) },
    strichPx: { value: HUELLE_ANTEIL * STRICH.px },
    strichM: { value: HUELLE_ANTEIL * STRICH.m },
    knickPx: { value: STRICH.px },
    umriss: { value: new Color(TINTE) },
  };
  readonly nurTiefe = new MeshBasicMaterial({ side: DoubleSide, colorWrite: false });
  readonly huelle: ShaderMaterial;
  readonly bewegteHuelle: ShaderMaterial;
  readonly knicke: ShaderMaterial;
  /**
   * Must stand below `nurTiefe`, since field initialisers run from top to bottom.
   */
  private readonly alle: Material[] = [this.nurTiefe];
  private readonly gemeinsam: Record<string, IUniform>;
  private readonly lichtGlsl: string;
  private readonly niet: Color | undefined;
  private readonly linie: Color | undefined;
  private anstrich: Farbmodell3d | null = null;

  constructor(
    private readonly datei: Lokdatei,
    licht: Fahrzeuglicht,
  ) {
    const { tafel, atlas, angaben } = datei;
    // Without a table or an atlas the empty list leaves both colours undefined, and that also
    // switches off their defines in `lokStoff`.
    [this.niet, this.linie] = tafel && atlas ? leseFeldfarben(tafel, [angaben.niet_feld, angaben.linien_feld]) : [];
    this.setzeEigeneZier();
    this.lichtGlsl = fahrzeuglichtGlsl(licht);
    // The light's uniforms go in by reference, but `sonne` is a bare vector in a new wrapper: it
    // follows the scene only while that same vector is changed in place. The fallbacks stand for
    // no interior light, three dark lanterns and unlit tail lamps.
    this.gemeinsam = {
      ...fahrzeuglichtU(licht),
      ...this.werte,
      innenLicht: licht.innenLicht ?? { value: 0 },
      laternen: licht.laternen ?? { value: dunkel(3) },
      schlussLicht: licht.schlussLicht ?? { value: new Vector2() },
      farbfeld: { value: tafel },
      nietAtlas: { value: atlas },
      nietHeller: { value: angaben.nietkopf_heller ?? 0.3 },
      stoffArt: { value: stoffArten(angaben.farbfelder, datei.ort) },
      stoffKarte: { value: stoffKarte() },
    };
    const fragmentShader = tintenPunkte(this.lichtGlsl);
    // Etwas zurückgesetzt: Auf der Rückseite eines offenen Blechs läge die Hülle sonst in seiner Ebene.
    const huelle = { vertexShader: huellenEcken, fragmentShader, side: BackSide, ...davor(1.5, 4) };
    this.huelle = this.neu(huelle);
    this.bewegteHuelle = this.neu({ ...huelle, defines: { BEWEGT: true } });
    // Pulled forward, because a crease lies exactly on the sheet metal it marks and would
    // otherwise flicker against it.
    this.knicke = this.neu({ vertexShader: knickEcken, fragmentShader, side: DoubleSide, ...davor(-2, -4) });
  }

  private neu(angaben: ShaderMaterialParameters): ShaderMaterial {
    // The material's own uniforms come last and win over common ones of the same name. The spread
    // copies only the outer record, so the uniform objects stay shared.
    const stoff = new ShaderMaterial({ ...angaben, uniforms: { ...this.gemeinsam, ...angaben.uniforms } });
    this.alle.push(stoff);
    return stoff;
  }

  private farbe(name: string, sonst: readonly number[]): IUniform<Color> {
    return { value: new Color().fromArray(this.datei.stoffliste.stoffe[name] ?? sonst) };
  }

  /**
   * `teil` brings the uniforms that differ from part to part, hence a material per part rather
   * than one per name.
   */
  lokStoff(name: string, teil: Teilwerte, bewegt = false): ShaderMaterial {
    const { tafel, atlas, angaben } = this.datei;
    const mitTafel = name === TAFELSTOFF && tafel !== null;
    const glas = istFensterglas(name);
    const mitInnenraum = Object.keys(angaben.farbfelder ?? {}).some((feld) => feld.startsWith("innen"));
    // Glass blends at 0.35 and writes no depth, so what is drawn behind it later is not cut off.
    // Without the colour table `OBERFLAECHE` is 0 and the surface text drops out in the
    // preprocessor. three leaves out defines that are false.
    return this.neu({
      vertexShader: koerperEcken,
      fragmentShader: koerperPunkte(this.lichtGlsl),
      side: DoubleSide,
      forceSinglePass: true,
      transparent: glas,
      depthWrite: !glas,
      defines: {
        OBERFLAECHE: mitTafel ? OBERFLAECHE : 0,
        BEWEGT: bewegt,
        TAFEL: mitTafel,
        ATLAS: mitTafel && atlas !== null,
        NIETFARBE: this.niet !== undefined,
        LINIENFARBE: this.linie !== undefined,
      },
      uniforms: {
        ...teil,
        farbe: this.farbe(name, [0.2, 0.2, 0.2]),
        deck: { value: glas ? 0.35 : 1 },
        mitSelbst: { value: bewegt ? 0 : 1 },
        innenGlas: { value: glas && mitInnenraum ? 1 : 0 },
      },
    });
  }

  /** Nur was fest steht, kann eine Lampe sein. */
  festerStoff(name: string, teil: Teilwerte): ShaderMaterial {
    const lampe = { vertexShader: lampenEcken, side: DoubleSide };
    if (name === LAMPENGLAS) {
      const uniforms = { farbe: this.farbe(name, [0.8, 0.7, 0.4]) };
      return this.neu({ ...lampe, fragmentShader: lampenglasPunkte(this.lichtGlsl), uniforms, ...davor(-2, -16) });
    }
    // Names that are no lamp end up as ordinary body material, with `bewegt` left at false.
    if (name !== SCHLUSSLICHT && name !== SCHLUSSSCHEIN) return this.lokStoff(name, teil);
    return this.neu({
      ...lampe,
      fragmentShader: schlusslichtPunkte(this.lichtGlsl),
      defines: { SCHEIN: name === SCHLUSSSCHEIN },
      uniforms: { ...teil, farbe: this.farbe(name, [1, 0.05, 0.02]) },
    });
  }

  /** `aufl` muss schon die Größe des Bildes tragen. */
  stelleStrich(pxJeMeter: number): void {
    const { aufl, strichPx, strichM, knickPx } = this.werte;
    const { px, m } = strichJetzt(aufl.value.x, aufl.value.y);
    strichPx.value = HUELLE_ANTEIL * px;
    strichM.value = HUELLE_ANTEIL * m;
    // The larger of pixel and metre width counts: px 2 and m 0.02 at 200 px per metre give max(2,
    // 4) = 4. The second factor thins the creases with distance, reaching 1 at `KNICKE_VOLL_AB *
    // px` pixels per metre and 0 at none.
    knickPx.value = Math.max(px, m * pxJeMeter) * Math.min(1, pxJeMeter / (KNICKE_VOLL_AB * px));
  }

  private setzeEigeneZier(): void {
    this.werte.nietFarbe.value.set(this.niet ?? 0);
    this.werte.linienFarbe.value.set(this.linie ?? 0);
  }

  faerbe(anstrich: Farbmodell3d | null, glanz: number): void {
    const { glanzStaerke, tauschAn, feldTausch, nietFarbe, linienFarbe } = this.werte;
    // Stands before the early return, as the gloss may change while the paint stays.
    glanzStaerke.value = anstrich ? glanz : 0;
    // Compares the object, not its content: a paint altered in place goes unnoticed.
    if (anstrich === this.anstrich) return;
    this.anstrich = anstrich;
    tauschAn.value = anstrich ? 1 : 0;
    feldTausch.value.fill(0);
    // First back to the loco's own trim, then the loop overrides it; otherwise the trim of the
    // previous paint would linger.
    this.setzeEigeneZier();
    const { farbfelder = {}, niet_feld, linien_feld } = this.datei.angaben;
    for (const [name, [ton, glaenzend]] of Object.entries(anstrich ?? {})) {
      const feld = farbfelder[name];
      // Phrased as a negation so that an unknown name is skipped too: `undefined >= 0` is false.
      if (!(feld >= 0 && feld < FELDER)) continue;
      const farbe = new Color(ton);
      // Four numbers per field, so field 3 fills places 12 to 15: linear red, green, blue and the
      // finish.
      feldTausch.value.set([farbe.r, farbe.g, farbe.b, glaenzend ? GLAENZEND : MATT], 4 * feld);
      if (feld === niet_feld) nietFarbe.value.copy(farbe);
      if (feld === linien_feld) linienFarbe.value.copy(farbe);
    }
  }

  entsorge(): void {
    for (const stoff of this.alle) stoff.dispose();
    // The surface map from `stoffKarte()` is absent here because other vehicles use the same one.
    for (const bild of [this.datei.tafel, this.datei.atlas, this.werte.gelenke.value]) bild?.dispose();
  }
}
