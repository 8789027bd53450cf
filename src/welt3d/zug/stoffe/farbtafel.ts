// Jedes Modell holt seine Farben aus einer Tafel von 8 x 8 Feldern. Alpha 1 heißt glänzend, 0,5 innen, 0 matt.
import { ClampToEdgeWrapping, Color, NearestFilter, SRGBColorSpace, type Texture } from "three";
import { neueLeinwand } from "../../leinwand.ts";

/**
 * Prepares the colour table for drawing and reads single field colours back from it.
 * `alsFarbtafel` sets the sampling so that fields keep hard edges, while `leseFeldfarben` fetches
 * the pixels through a short-lived WebGL context and picks the centre of each wanted field. If
 * reading fails, the colours come back undefined instead of an error.
 */
export const TAFELSTOFF = "m_farbe";

/** Was der Stoff der Tafel über sie sagt. */
export interface Tafelangaben {
  farbfelder?: Record<string, number>;
  niet_feld?: number;
  linien_feld?: number;
  innenlicht_fenster?: [vonX: number, bisX: number, vonY: number, bisY: number, halbeBreite: number];
  nietkopf_heller?: number;
}

export function alsFarbtafel(bild: Texture): Texture {
  // Smoothing or mipmaps would mix neighbouring fields. `flipY` stays off because field numbers
  // count from the last image row.
  bild.minFilter = bild.magFilter = NearestFilter;
  bild.wrapS = bild.wrapT = ClampToEdgeWrapping;
  bild.generateMipmaps = bild.flipY = false;
  bild.colorSpace = SRGBColorSpace;
  bild.needsUpdate = true;
  return bild;
}

type Tafelbild = ImageBitmap | HTMLImageElement;

/** Über die Grafik statt über ein 2D-Canvas: Dort verlöre ein durchsichtiges Feld seine Farbe. */
function leseFeldpixel(bild: Tafelbild): Uint8Array | null {
  try {
    const gl = neueLeinwand(1, 1).getContext("webgl2");
    if (!gl) return null;
    const textur = gl.createTexture();
    gl.bindTexture(gl.TEXTURE_2D, textur);
    gl.pixelStorei(gl.UNPACK_COLORSPACE_CONVERSION_WEBGL, gl.NONE);
    gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGBA, gl.RGBA, gl.UNSIGNED_BYTE, bild);
    gl.bindFramebuffer(gl.FRAMEBUFFER, gl.createFramebuffer());
    gl.framebufferTexture2D(gl.FRAMEBUFFER, gl.COLOR_ATTACHMENT0, gl.TEXTURE_2D, textur, 0);
    const punkte = new Uint8Array(4 * bild.width * bild.height);
    gl.readPixels(0, 0, bild.width, bild.height, gl.RGBA, gl.UNSIGNED_BYTE, punkte);
    // Browsers allow only a limited number of live contexts, so this one is given up at once.
    gl.getExtension("WEBGL_lose_context")?.loseContext();
    return punkte;
  } catch {
    return null;
  }
}

export function leseFeldfarben(tafel: Texture, felder: readonly (number | undefined)[]): (Color | undefined)[] {
  const bild = tafel.image as Tafelbild | null;
  const punkte = bild?.width && felder.some((feld) => feld !== undefined) ? leseFeldpixel(bild) : null;
  return felder.map((feld) => {
    if (!bild || !punkte || feld === undefined) return undefined;
    const kante = bild.width / 8;
    // Field 10 in a 64 x 64 image: edge 8, row 1, column 2, so pixel row 64 - 12 = 52, pixel
    // column 20 and k = 4 * (52 * 64 + 20) = 13392.
    const zeile = Math.floor(bild.height - (Math.floor(feld / 8) + 0.5) * kante);
    const k = 4 * (zeile * bild.width + Math.floor(((feld % 8) + 0.5) * kante));
    return new Color().setRGB(punkte[k] / 255, punkte[k + 1] / 255, punkte[k + 2] / 255, SRGBColorSpace);
  });
}
