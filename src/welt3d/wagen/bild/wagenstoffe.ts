// Die Stoffe, die sich alle Wagen, Ladungen und Figuren eines Zuges teilen.
import { BackSide, Color, DoubleSide, type IUniform, type Matrix4, ShaderMaterial, type Vector2 } from "three";
import { type Fahrzeuglicht, fahrzeuglichtU } from "../../zug/stoffe/fahrzeuglicht.ts";
import { OBERFLAECHE, stoffKarte } from "../../zug/stoffe/oberflaeche.ts";
import { STRICH, strichJetzt, TINTE } from "../../zug/stoffe/strich.ts";
import type { Nietatlas } from "./satzbild.ts";
import {
  HUELLE_ECKE,
  KOERPER_ECKE,
  koerperPunkt,
  LINIEN_ECKE,
  TIEFE_ECKE,
  TIEFE_PUNKT,
  tintePunkt,
} from "./wagenshader.ts";

/**
 * `Satzbild` creates one bundle image and one net for each of these names. Depth and hose
 * materials are left out because they have no bundles of their own.
 */
export const STOFFNAMEN = ["toon", "toonBewegt", "glas", "glasDicht", "huelle", "linien"] as const;
export type Stoffname = (typeof STOFFNAMEN)[number];

/** `tiefe` zeichnet `toon` in die Schattenkarte; die Schläuche bringen ihre Ecken selbst mit. */
export type Wagenstoffe = Record<Stoffname | "tiefe" | "schlauch" | "schlauchHuelle", ShaderMaterial>;

/** Was alle Modelle eines Zuges teilen. */
export interface Satzlicht {
  licht: Fahrzeuglicht;
  /**
   * This and the next two come as uniform objects, not as bare values: whoever changes `value`
   * reaches all materials of the train without rebuilding them.
   */
  aufl: IUniform<Vector2>;
  selbstMat: IUniform<Matrix4>;
  innenLicht: IUniform<number>;
}

type Uniforms = Record<string, IUniform>;
/**
 * three leaves out a define whose value is `false`, so `#ifdef` in the shader works with these
 * switches.
 */
type Schalter = Record<string, boolean>;

/**
 * The hull's stroke is thinner than that of the creases: 2 px there become 1.5 px here.
 */
const HUELLENANTEIL = 0.75;
/**
 * These objects exist once and sit in the materials of all trains.
 */
const huellstrich = { strichPx: { value: HUELLENANTEIL * STRICH.px }, strichM: { value: HUELLENANTEIL * STRICH.m } };
const linienstrich = { strichPx: { value: STRICH.px }, strichM: { value: STRICH.m } };

/**
 * Overwrites the values inside the shared objects. New objects would not reach materials already
 * built.
 */
export function stelleStrich({ x, y }: Vector2): void {
  const { px, m } = strichJetzt(x, y);
  huellstrich.strichPx.value = HUELLENANTEIL * px;
  huellstrich.strichM.value = HUELLENANTEIL * m;
  linienstrich.strichPx.value = px;
  linienstrich.strichM.value = m;
}

/** `quellen` nennt je Stoff die Datenbilder, aus denen er seine Ecken liest. */
export function baueWagenStoffe(
  { licht, aufl, selbstMat, innenLicht }: Satzlicht,
  atlas: Nietatlas | null,
  quellen: (name: Stoffname) => Uniforms,
): Wagenstoffe {
  // Without an atlas the last four entries are mere fillers, as the shader then skips the code
  // that reads them. An image without a width, or with width 0, counts as 1024.
  const koerperU = {
    ...fahrzeuglichtU(licht),
    selbstMat,
    innenLicht,
    stoffKarte: { value: stoffKarte() },
    nietAtlas: { value: atlas?.bild ?? null },
    atlasPx: { value: (atlas?.bild.image as ImageBitmap | undefined)?.width || 1024 },
    nietHeller: { value: atlas?.nietHeller ?? 0 },
    linienFarbe: { value: atlas?.linienFarbe ?? new Color(0) },
  };
  // Only `GLAS` blends and leaves the depth alone, so that what lies behind a pane can still be
  // drawn. `GLAS_DICHT` covers fully and writes depth like the body.
  const koerper = (quelle: Uniforms, schalter: Schalter) =>
    new ShaderMaterial({
      defines: { OBERFLAECHE, NIETATLAS: atlas !== null, LINIENFARBE: Boolean(atlas?.linienFarbe), ...schalter },
      uniforms: { ...koerperU, ...quelle },
      vertexShader: KOERPER_ECKE,
      fragmentShader: koerperPunkt(licht),
      side: DoubleSide,
      forceSinglePass: true,
      transparent: schalter.GLAS === true,
      depthWrite: !schalter.GLAS,
    });
  const tinte = (eigene: Uniforms) => ({
    uniforms: { ...fahrzeuglichtU(licht), ...eigene, aufl, tinte: { value: new Color(TINTE) } },
    fragmentShader: tintePunkt(licht),
  });
  // Only back faces are drawn: the body hides the enlarged shape except for the rim that sticks
  // out.
  const huelle = (quelle: Uniforms, defines: Schalter) =>
    new ShaderMaterial({
      ...tinte({ ...huellstrich, ...quelle }),
      defines,
      vertexShader: HUELLE_ECKE,
      side: BackSide,
      // Hinter einer Fläche ohne Dicke läge die Hülle sonst genau auf ihr.
      polygonOffset: true,
      polygonOffsetFactor: 2,
      polygonOffsetUnits: 4,
    });
  // `tiefe` reads the same bundles as `toon`, so both show the same parts. The hoses get no
  // sources, since `EIGENE_ECKEN` switches the shader to ordinary attributes.
  return {
    toon: koerper(quellen("toon"), { SELBSTSCHATTEN: true }),
    toonBewegt: koerper(quellen("toonBewegt"), {}),
    glas: koerper(quellen("glas"), { GLAS: true }),
    glasDicht: koerper(quellen("glasDicht"), { GLAS_DICHT: true }),
    huelle: huelle(quellen("huelle"), {}),
    linien: new ShaderMaterial({
      ...tinte({ ...linienstrich, ...quellen("linien") }),
      vertexShader: LINIEN_ECKE,
      side: DoubleSide,
    }),
    tiefe: new ShaderMaterial({
      uniforms: quellen("toon"),
      vertexShader: TIEFE_ECKE,
      fragmentShader: TIEFE_PUNKT,
      side: DoubleSide,
    }),
    schlauch: koerper({}, { EIGENE_ECKEN: true }),
    schlauchHuelle: huelle({}, { EIGENE_ECKEN: true }),
  };
}
