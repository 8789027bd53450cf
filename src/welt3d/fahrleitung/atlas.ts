// Das eine Bild, aus dem Masten, Ausleger, Joche und Hänger bestehen, und ihr Stoff.
import {
  DataTexture,
  DoubleSide,
  LinearFilter,
  LinearMipmapLinearFilter,
  MeshBasicMaterial,
  SRGBColorSpace,
} from "three";
import { GLEIS_QUER_M, MAST_QUER_M } from "../../welt/fahrleitung/kontext.ts";
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import { neueLeinwand } from "../leinwand.ts";
import { beleuchteStoffe, schneideStoffe } from "../licht/shaderbibliothek.ts";
import { fuelle, type Pinsel } from "../pinsel.ts";
import { FAHRLEITUNG_HOEHEN } from "./masse.ts";

export const ATLAS_PX = 1024;
const ZEILEN_JE_SCHEIBE = 32;

/**
 * Corners in atlas pixels, with y counted downwards from the top of the canvas.
 */
export type Bildfeld = readonly [x0: number, y0: number, x1: number, y1: number];

/** `u` zählt ab dem Mast, `y` ab der Schienenoberkante, beide in Metern. */
export interface Karte {
  feld: Bildfeld;
  u: readonly [number, number];
  y: readonly [number, number];
}

/**
 * These fields are painted in pixels, unlike KARTEN, which are painted in metres.
 */
export const MUSTER = {
  gitter: [0, 512, 128, 1024],
  joch: [128, 512, 640, 768],
  fundament: [128, 768, 256, 896],
} as const satisfies Record<string, Bildfeld>;

/**
 * Fields must not overlap, in MUSTER either. Scales may differ by direction: ausleger has about
 * 263 pixels per metre across and 244 upwards.
 */
export const KARTEN = {
  ausleger: { feld: [0, 0, 1024, 512], u: [-0.15, 3.75], y: [5.2, 7.3] },
  haenger: { feld: [640, 512, 832, 1024], u: [-0.45, 0.45], y: [5.35, 7.65] },
  decke: { feld: [832, 512, 1024, 1024], u: [-0.45, 0.45], y: [5.35, 7.75] },
} as const satisfies Record<string, Karte>;

const STAHL = "#6f7570";
const HELL = "#8a8f8c";
const TINTE = "#3a2e24";
const { trag, rohr, draht, jochUnten } = FAHRLEITUNG_HOEHEN;

type Punkt = readonly [number, number];

function ziehe(g: Pinsel, punkte: readonly Punkt[], breite: number, farbe: string): void {
  g.beginPath();
  // On an empty path the first lineTo only sets the starting point, so no moveTo is needed.
  for (const [x, y] of punkte) g.lineTo(x, y);
  g.lineWidth = breite;
  g.strokeStyle = farbe;
  g.stroke();
}

/** Malt auf eine Karte, in ihren Metern. */
function kartenstift(g: Pinsel, { feld: [x0, y0, x1, y1], u, y }: Karte) {
  const [jeU, jeY] = [(x1 - x0) / (u[1] - u[0]), (y1 - y0) / (y[1] - y[0])];
  // Thicknesses and ovals use the smaller of the two scales, so that they keep their shape. On
  // ausleger a tube of 0.1 m becomes about 24 pixels wide.
  const px = Math.min(jeU, jeY);
  // Metres count upwards and pixels downwards, so y is subtracted from the lower edge: on ausleger
  // the point (-0.15, 5.2) lands at pixel (0, 512).
  const ort = (p: Punkt): Punkt => [x0 + (p[0] - u[0]) * jeU, y1 - (p[1] - y[0]) * jeY];
  const oval = (p: Punkt, a: number, b: number, winkel: number, farbe: string, rand: number) => {
    g.beginPath();
    g.ellipse(...ort(p), a * px, b * px, winkel, 0, 2 * Math.PI);
    Object.assign(g, { fillStyle: farbe, strokeStyle: TINTE, lineWidth: rand * px });
    g.fill();
    g.stroke();
  };
  const seil = (punkte: Punkt[], dick: number, farbe: string) => ziehe(g, punkte.map(ort), dick * px, farbe);
  return {
    seil,
    rohr(punkte: Punkt[], dick: number, farbe = HELL) {
      // The wider dark stroke goes underneath and leaves an outline of 0.0225 m on either side.
      seil(punkte, dick + 0.045, TINTE);
      seil(punkte, dick, farbe);
    },
    isolator: (p: Punkt, winkel: number) => oval(p, 0.05, 0.13, winkel, "#7a4526", 0.015),
    klemme: (p: Punkt, radius: number) => oval(p, radius, radius, 0, "#4a4d4c", 0.012),
  };
}

// biome-ignore format: je Zeile ein Teil
function ausleger(g: Pinsel): void {
  const stift = kartenstift(g, KARTEN.ausleger);
  // The distance from mast to track centre, since u counts from the mast.
  const gleis = MAST_QUER_M - GLEIS_QUER_M;
  const spitze = gleis + 0.3;
  // Chosen so that aufStrebe starts at height rohr for u = 0.14 and ends 0.12 m below trag at
  // spitze.
  const steigung = (trag - 0.12 - rohr) / (spitze - 0.14);
  const aufStrebe = (u: number): Punkt => [u, rohr + (u - 0.14) * steigung];
  stift.rohr([[0.1, trag + 0.12], [0.1, rohr - 0.09]], 0.1, STAHL);
  stift.rohr([[0.14, trag], [spitze, trag]], 0.085);
  stift.rohr([aufStrebe(0.14), aufStrebe(spitze)], 0.085);
  stift.rohr([aufStrebe(gleis - 0.55), [gleis, draht + 0.04]], 0.045);
  stift.seil([[0.2, trag + 0.015], [spitze, trag + 0.015]], 0.025, "#b4b9b6");
  for (const u of [0.24, 0.36, 0.48, 0.6]) {
    stift.isolator([u, trag], 0);
    // Canvas angles turn clockwise because y points down, so a strut rising to the right needs a
    // negative angle.
    stift.isolator(aufStrebe(u), -Math.atan(steigung));
  }
  stift.klemme([gleis, trag], 0.07);
  stift.klemme([gleis, draht + 0.04], 0.045);
}

// biome-ignore format: je Zeile ein Teil
function haenger(g: Pinsel, karte: Karte, oben: number, unten: number, dick: number, isolatoren: number[]): void {
  const stift = kartenstift(g, karte);
  stift.rohr([[0, oben], [0, unten]], dick, STAHL);
  // An unrotated isolator is taller than wide; the quarter turn lays it across the vertical tube.
  for (const y of isolatoren) stift.isolator([0, y], Math.PI / 2);
  stift.rohr([[0, trag - 0.05], [-0.25, trag - 0.45], [0, draht + 0.04]], 0.04);
  stift.klemme([0, trag], 0.06);
  stift.klemme([0, draht + 0.04], 0.04);
}

/** Malt in den Bildpunkten eines Feldes und nicht über seinen Rand. */
function imFeld(g: Pinsel, [x0, y0, x1, y1]: Bildfeld, male: () => void): void {
  // The clip is set before the shift, while the field is still in atlas coordinates. restore also
  // brings back the round line ends that are replaced by butt ones here.
  g.save();
  g.beginPath();
  g.rect(x0, y0, x1 - x0, y1 - y0);
  g.clip();
  g.translate(x0, y0);
  g.lineCap = "butt";
  male();
  g.restore();
}

function strebe(g: Pinsel, punkte: Punkt[], breite: number): void {
  ziehe(g, punkte, breite + 5, TINTE);
  ziehe(g, punkte, breite, STAHL);
}

// biome-ignore format: je Zeile ein Teil
function gitter(g: Pinsel): void {
  const gurt = 25.6;
  const [links, rechts] = [0.6 * gurt, 128 - 0.6 * gurt];
  // The zigzag runs 256 pixels beyond both ends of the field and repeats every 512, so its joints
  // at the edges are whole and stacked copies meet without a seam.
  strebe(g, [[rechts, -256], [links, 0], [rechts, 256], [links, 512], [rechts, 768]], 14.08);
  // The posts come after the strut and cover its ends. The steel leaves 2 pixels of dark outline
  // on the outside and 3 on the inside.
  for (const x of [0, 128 - gurt - 3]) fuelle(g, TINTE, x, 0, gurt + 3, 512);
  for (const x of [2, 128 - gurt]) fuelle(g, STAHL, x, 0, gurt - 2, 512);
}

// biome-ignore format: je Zeile ein Teil
function joch(g: Pinsel): void {
  const gurt = 33.28;
  // The strut starts and ends at the same height, so copies placed side by side continue each
  // other.
  strebe(g, [[0, gurt], [256, 256 - gurt], [512, gurt]], 17.92);
  strebe(g, [[256, gurt], [256, 256 - gurt]], 12.8);
  for (const y of [0, 256 - gurt]) {
    fuelle(g, TINTE, 0, y, 512, gurt);
    fuelle(g, STAHL, 0, y + 3, 512, gurt - 6);
  }
}

function fundament(g: Pinsel): void {
  fuelle(g, TINTE, 0, 0, 128, 128);
  fuelle(g, "#b3ad9f", 6, 6, 116, 116);
  for (const anteil of [0.35, 0.68]) fuelle(g, "#8f897c", 6, 128 * anteil - 1.5, 116, 3);
}

/**
 * All the painting happens before the first yield; only reading back is spread out, in 32 slices
 * of 32 rows. The texture is created once the last slice has been copied.
 */
function* maleAtlas(): Generator<void, DataTexture> {
  const leinwand = neueLeinwand(ATLAS_PX, ATLAS_PX);
  // The hint suits the repeated getImageData calls below.
  const g = leinwand.getContext("2d", { willReadFrequently: true })!;
  g.lineCap = g.lineJoin = "round";
  ausleger(g);
  haenger(g, KARTEN.haenger, jochUnten + 0.05, trag, 0.04, [jochUnten - 0.12, jochUnten - 0.24, jochUnten - 0.36]);
  haenger(g, KARTEN.decke, 7.75, trag + 0.25, 0.12, [trag + 0.18, trag + 0.06]);
  imFeld(g, MUSTER.gitter, () => gitter(g));
  imFeld(g, MUSTER.joch, () => joch(g));
  imFeld(g, MUSTER.fundament, () => fundament(g));
  const punkte = new Uint32Array(ATLAS_PX * ATLAS_PX);
  for (let y = 0; y < ATLAS_PX; y += ZEILEN_JE_SCHEIBE) {
    yield;
    // Read as little-endian words, the top byte is the opacity. Pixels below 8 of 255 are replaced
    // by 0x0070756f, which is the bytes 6f 75 70 of STAHL with zero opacity.
    const zeilen = new Uint32Array(g.getImageData(0, y, ATLAS_PX, ZEILEN_JE_SCHEIBE).data.buffer);
    // Auch Durchsichtiges hat die Farbe des Stahls, sonst dunkeln die Ränder in der Ferne.
    for (let k = 0; k < zeilen.length; k++) punkte[y * ATLAS_PX + k] = zeilen[k] >>> 24 < 8 ? 0x0070756f : zeilen[k];
  }
  // A DataTexture does not flip its rows, so v = 0 is the top of the canvas and the MUSTER fields
  // lie at v above 0.5.
  return Object.assign(new DataTexture(new Uint8Array(punkte.buffer), ATLAS_PX, ATLAS_PX), {
    colorSpace: SRGBColorSpace,
    magFilter: LinearFilter,
    minFilter: LinearMipmapLinearFilter,
    generateMipmaps: true,
    anisotropy: 4,
    needsUpdate: true,
  });
}

let atlas: DataTexture | undefined;
/**
 * Without prior preparation, the first request runs the whole generator at once; later ones get
 * the same texture.
 */
const holeFahrleitungsAtlas = (): DataTexture => (atlas ??= rechneDurch(maleAtlas()));

/** Malt ihn vorab in Scheiben. */
export function* bereiteAtlas(): Generator<void, void> {
  if (atlas) return;
  const gemalt = yield* maleAtlas();
  // holeFahrleitungsAtlas may have built the atlas while this generator was paused. The one
  // already in use is then kept, so that materials go on sharing a single texture.
  atlas ??= gemalt;
}

/** Von weitem wird das Gitter voll, statt zu verschwinden. */
const FERNES_GITTER = /* glsl */ `
  float atlasPunkte = ${ATLAS_PX}. * max(length(dFdx(vMapUv)), length(dFdy(vMapUv)));
  if (vMapUv.y > .5 && vMapUv.x < .625) diffuseColor.a = max(diffuseColor.a, .9 * smoothstep(13., 23., atlasPunkte));
`;

let stoff: MeshBasicMaterial | undefined;

export function holeFahrleitungsStoff(): MeshBasicMaterial {
  if (stoff) return stoff;
  stoff = new MeshBasicMaterial({ map: holeFahrleitungsAtlas(), vertexColors: true, side: DoubleSide, alphaTest: 0.5 });
  stoff.onBeforeCompile = (shader) => {
    // Inserted before the alpha test, so the raised opacity still counts there; $& puts the
    // include back. At 18 atlas pixels per screen pixel the lattice gets at least 0.45, just short
    // of the threshold of 0.5, and at 23 it gets 0.9 and is solid.
    shader.fragmentShader = shader.fragmentShader.replace("#include <alphatest_fragment>", `${FERNES_GITTER}$&`);
  };
  // The fixed key keeps the altered shader apart from that of an ordinary MeshBasicMaterial.
  stoff.customProgramCacheKey = () => "fahrleitung3d";
  beleuchteStoffe(stoff);
  schneideStoffe(stoff);
  return stoff;
}

/**
 * Shares the atlas but not the distance patch. With colour writing off it leaves no colour of its
 * own, and its lower alpha threshold lets more of the thin parts count.
 */
let schatten: MeshBasicMaterial | undefined;

/** Eine Karte wirft den Schatten dessen, was auf ihr steht. */
export const holeFahrleitungsSchatten = (): MeshBasicMaterial =>
  (schatten ??= new MeshBasicMaterial({
    map: holeFahrleitungsAtlas(),
    side: DoubleSide,
    alphaTest: 0.3,
    colorWrite: false,
  }));
