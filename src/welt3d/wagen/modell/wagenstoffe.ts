// Die sechs Stoffe eines Wagen-, Ladungs- oder Figurenmodells.
import {
  BackSide,
  Color,
  DoubleSide,
  type IUniform,
  type Matrix4,
  ShaderMaterial,
  type Texture,
  type Vector2,
} from "three";
import { type Fahrzeuglicht, fahrzeuglichtU } from "../../zug/stoffe/fahrzeuglicht";
import { leseFeldfarben, type Tafelangaben } from "../../zug/stoffe/farbtafel";
import { OBERFLAECHE, stoffKarte } from "../../zug/stoffe/oberflaeche";
import { stoffArten } from "../../zug/stoffe/stoffarten";
import { STRICH, strichJetzt, TINTE } from "../../zug/stoffe/strich";
import {
  HUELLE_ECKE,
  KOERPER_ECKE,
  koerperPunkt,
  LINIEN_ECKE,
  TIEFE_ECKE,
  TIEFE_PUNKT,
  tintePunkt,
} from "./wagenshader";

/**
 * One call builds the set: the four body materials share a shader pair and differ in defines,
 * blending and depth writing, while `huelle` and `linien` draw ink with vertex shaders of their
 * own.
 */
export type Wagenstoffe = Record<"toon" | "toonBewegt" | "glas" | "glasDicht" | "huelle" | "linien", ShaderMaterial>;

/** Was alle Modelle eines Zuges teilen. */
export interface Satzlicht {
  licht: Fahrzeuglicht;
  /**
   * These are uniform objects, not plain values. The materials keep the reference, so one write to
   * `value` reaches each material built from this Satzlicht; putting a new object here later would
   * reach none of them.
   */
  aufl: IUniform<Vector2>;
  selbstMat: IUniform<Matrix4>;
  innenLicht: IUniform<number>;
}

export type Wagentafel = Omit<Tafelangaben, "linien_feld"> & { linien_feld?: number | string; modell: string };

const HUELLENANTEIL = 0.75;
/**
 * Both stroke objects live at module level and are handed to the ink materials by reference, so
 * their width is common to the models of all trains.
 */
const huellstrich = { strichPx: { value: HUELLENANTEIL * STRICH.px }, strichM: { value: HUELLENANTEIL * STRICH.m } };
const linienstrich = { strichPx: { value: STRICH.px }, strichM: { value: STRICH.m } };

/**
 * Writes into the existing uniforms, because the materials hold on to them. If `strichJetzt` gives
 * 2 px for the size x by y, lines get 2 and the hull 1.5.
 */
export function stelleStrich({ x, y }: Vector2): void {
  const { px, m } = strichJetzt(x, y);
  huellstrich.strichPx.value = HUELLENANTEIL * px;
  huellstrich.strichM.value = HUELLENANTEIL * m;
  linienstrich.strichPx.value = px;
  linienstrich.strichM.value = m;
}

/** Für die Schattenkarte zählt nur die Tiefe. */
export const TIEFENSTOFF = new ShaderMaterial({
  vertexShader: TIEFE_ECKE,
  fragmentShader: TIEFE_PUNKT,
  side: DoubleSide,
});

/**
 * The field may be given by name or by number; a name is first looked up in `farbfelder`. The list
 * passed on has one entry, hence the `[0]`.
 */
export function linienFarbeAus({ linien_feld: feld, farbfelder }: Wagentafel, tafel: Texture): Color | undefined {
  return leseFeldfarben(tafel, [typeof feld === "string" ? farbfelder?.[feld] : feld])[0];
}

export function baueWagenStoffe(
  { licht, aufl, selbstMat, innenLicht }: Satzlicht,
  tafel: Texture,
  atlas: Texture | null,
  angaben: Wagentafel,
  gegen: 0 | 1,
): Wagenstoffe {
  // Without an atlas the line colour isn't read, `LINIENFARBE` stays off and the uniform below
  // just holds black.
  const linienFarbe = atlas ? linienFarbeAus(angaben, tafel) : undefined;
  const gemeinsam = { ...fahrzeuglichtU(licht), gegen: { value: gegen } };
  // One object serves the four body materials, so a uniform changed through one of them changes
  // for the others too.
  const uniforms = {
    ...gemeinsam,
    selbstMat,
    innenLicht,
    farbfeld: { value: tafel },
    stoffArt: { value: stoffArten(angaben.farbfelder, angaben.modell) },
    stoffKarte: { value: stoffKarte() },
    nietAtlas: { value: atlas },
    atlasPx: { value: (atlas?.image as ImageBitmap | undefined)?.width || 1024 },
    nietHeller: { value: angaben.nietkopf_heller ?? 0.3 },
    linienFarbe: { value: linienFarbe ?? new Color(0) },
  };
  const fragmentShader = koerperPunkt(licht);
  // three writes no `#define` for a value of false, so the booleans really switch shader branches
  // off. `schalter` comes last and could override the first three. Transparent glass writes no
  // depth, or it would hide things behind it that are drawn later.
  const koerper = (schalter: Record<string, boolean>, transparent = false) =>
    new ShaderMaterial({
      defines: { OBERFLAECHE, NIETATLAS: Boolean(atlas), LINIENFARBE: Boolean(linienFarbe), ...schalter },
      uniforms,
      vertexShader: KOERPER_ECKE,
      fragmentShader,
      side: DoubleSide,
      transparent,
      depthWrite: !transparent,
    });
  // The spread makes a new outer object per material but keeps the inner uniforms, which is why
  // `stelleStrich` still reaches them.
  const tinte = (strich: typeof huellstrich) => ({
    uniforms: { ...gemeinsam, ...strich, aufl, tinte: { value: new Color(TINTE) } },
    fragmentShader: tintePunkt(licht),
  });
  // Hinter einer Fläche ohne Dicke läge die Hülle sonst genau auf ihr.
  const dahinter = { polygonOffset: true, polygonOffsetFactor: 2, polygonOffsetUnits: 4 };
  return {
    toon: koerper({ SELBSTSCHATTEN: true }),
    toonBewegt: koerper({}),
    glas: koerper({ GLAS: true }, true),
    glasDicht: koerper({ GLAS_DICHT: true }),
    huelle: new ShaderMaterial({ ...tinte(huellstrich), ...dahinter, vertexShader: HUELLE_ECKE, side: BackSide }),
    linien: new ShaderMaterial({ ...tinte(linienstrich), vertexShader: LINIEN_ECKE, side: DoubleSide }),
  };
}
