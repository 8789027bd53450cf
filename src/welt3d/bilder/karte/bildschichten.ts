// Ein Stapel gleich großer Bilder auf der Grafikkarte. Er entsteht an der Szenenbibliothek vorbei, denn nur so lassen
// sich einzelne Schichten füllen und beim Wachsen kopieren.
import { ExternalTexture, type WebGLRenderer } from "three";
import type { Bildpunkte } from "../../../zeichnen/svg/bildpunkte.ts";
import { nurNahes } from "../../erstesBild.ts";
import { gemerkt, merke } from "../../gedaechtnis.ts";
import { grafikkarte } from "../../messen/grafikkarte.ts";
import { meldeFehler } from "../../post.ts";
import { seitenParameter } from "../../seitenparameter.ts";

const MIT_BILDSTUFEN = 4 / 3;
const PROBE_PX = 8;
const ANISOTROPIE = 4;
/** Unter diesem Namen steht die Grafikkarte, auf der das Kopieren schon einmal geprüft wurde. */
const KOPIE_GUT = "kopieGut";

type Schichtquelle = ImageBitmap | Uint8Array | Uint8ClampedArray;

/** Manche Geräte kopieren Schichten falsch; dann wird nach jedem Wachsen neu gemalt. */
export const feldKopie = {
  stand: (seitenParameter.get("feldkopie") === "kaputt" ? "kaputt" : "ungeprueft") as "ungeprueft" | "gut" | "kaputt",
  neuMalen: (_feld: Bildschichten): void => {},
};

export const alleSchichten: Bildschichten[] = [];

let renderer: WebGLRenderer;
let gl: WebGL2RenderingContext;
let leseRahmen: WebGLFramebuffer;
let malRahmen: WebGLFramebuffer;

export function verbindeSchichten(maler: WebGLRenderer): void {
  renderer = maler;
  gl = maler.getContext() as WebGL2RenderingContext;
  leseRahmen = gl.createFramebuffer();
  malRahmen = gl.createFramebuffer();
}

// Gebunden wird über den Zustand des Renderers: So bleibt wahr, was er sich gemerkt hat.
function binde(glTex: WebGLTexture): void {
  renderer.state.activeTexture(gl.TEXTURE0);
  renderer.state.bindTexture(gl.TEXTURE_2D_ARRAY, glTex, gl.TEXTURE0);
}

function mitSchicht(ziel: GLenum, glTex: WebGLTexture, nr: number, stufe: number, tu: () => void): void {
  renderer.state.bindFramebuffer(ziel, ziel === gl.READ_FRAMEBUFFER ? leseRahmen : malRahmen);
  gl.framebufferTextureLayer(ziel, gl.COLOR_ATTACHMENT0, glTex, stufe, nr);
  tu();
  gl.framebufferTextureLayer(ziel, gl.COLOR_ATTACHMENT0, null, 0, 0);
  renderer.state.bindFramebuffer(ziel, null);
}

/** Wo ein Bild liegt: links oben in seiner Schicht. */
export class Schichtplatz {
  constructor(
    readonly feld: Bildschichten | null,
    public nr: number,
    readonly image: { width: number; height: number },
  ) {}

  dispose(): void {
    this.feld?.gib(this.nr);
  }
}

export const LEERER_PLATZ = new Schichtplatz(null, -1, { width: 1, height: 1 });

export class Bildschichten {
  readonly stufen: number;
  readonly tex = new ExternalTexture();
  glTex: WebGLTexture | null = null;
  tiefe = 0;
  hoch = 0;
  private frei: number[] = [];
  private plaetze: (Schichtplatz | undefined)[] = [];
  private readonly gebraucht = new Set<number>();
  private readonly neueSchichten = new Set<number>();
  private ganzSchmutz = false;

  constructor(
    readonly W: number,
    readonly H: number,
    readonly maske = false,
  ) {
    this.stufen = Math.floor(Math.log2(Math.max(W, H))) + 1;
    alleSchichten.push(this);
  }

  private lege(tiefe: number): WebGLTexture {
    const glTex = gl.createTexture();
    const stapel = gl.TEXTURE_2D_ARRAY;
    binde(glTex);
    gl.texStorage3D(stapel, this.stufen, this.maske ? gl.RG8 : gl.SRGB8_ALPHA8, this.W, this.H, tiefe);
    gl.texParameteri(stapel, gl.TEXTURE_MIN_FILTER, gl.LINEAR_MIPMAP_LINEAR);
    gl.texParameteri(stapel, gl.TEXTURE_MAG_FILTER, gl.LINEAR);
    gl.texParameteri(stapel, gl.TEXTURE_WRAP_S, gl.CLAMP_TO_EDGE);
    gl.texParameteri(stapel, gl.TEXTURE_WRAP_T, gl.CLAMP_TO_EDGE);
    const schraeg = gl.getExtension("EXT_texture_filter_anisotropic");
    const grad = Math.min(ANISOTROPIE, renderer.capabilities.getMaxAnisotropy());
    if (schraeg && grad > 1) gl.texParameterf(stapel, schraeg.TEXTURE_MAX_ANISOTROPY_EXT, grad);
    return glTex;
  }

  private ersetze(glTex: WebGLTexture | null, tiefe: number): void {
    if (this.glTex) gl.deleteTexture(this.glTex);
    this.glTex = this.tex.sourceTexture = glTex;
    this.tiefe = tiefe;
    this.ganzSchmutz = glTex !== null;
  }

  private kopiere(von: number, neu: WebGLTexture, nach: number): void {
    binde(neu);
    mitSchicht(gl.READ_FRAMEBUFFER, this.glTex!, von, 0, () =>
      gl.copyTexSubImage3D(gl.TEXTURE_2D_ARRAY, 0, 0, 0, nach, 0, 0, this.W, this.H),
    );
  }

  /** Aus jeder vergebenen Schicht ein paar Punkte der Mitte. */
  private proben(glTex: WebGLTexture): string[] {
    const [w, h] = [Math.min(PROBE_PX, this.W), Math.min(PROBE_PX, this.H)];
    const [x, y] = [Math.max(0, (this.W >> 1) - 4), Math.max(0, (this.H >> 1) - 4)];
    const punkte = new Uint8Array(w * h * 4);
    return Array.from({ length: this.hoch }, (_, nr) => {
      mitSchicht(gl.READ_FRAMEBUFFER, glTex, nr, 0, () => gl.readPixels(x, y, w, h, gl.RGBA, gl.UNSIGNED_BYTE, punkte));
      return punkte.join();
    });
  }

  private pruefeKopie(neu: WebGLTexture): void {
    const karte = grafikkarte(renderer);
    if (gemerkt(KOPIE_GUT) === karte) {
      feldKopie.stand = "gut";
      return;
    }
    const vorher = this.proben(this.glTex!);
    // An lauter gleichen Schichten ist nichts zu erkennen.
    if (vorher.every((probe) => probe === vorher[0])) return;
    feldKopie.stand = this.proben(neu).every((probe, nr) => probe === vorher[nr]) ? "gut" : "kaputt";
    if (feldKopie.stand === "gut") merke(KOPIE_GUT, karte);
    else meldeFehler("3D: Schichten kopieren geht auf diesem Geraet nicht - Bilder werden neu gemalt", "warnung");
  }

  private get naechsteTiefe(): number {
    const { tiefe } = this;
    if (feldKopie.stand === "kaputt") return Math.max(8, 2 * tiefe);
    // Vor dem ersten Bild kommen viele auf einmal, und auf jedes Kopieren wartete es.
    return nurNahes() ? Math.max(2, 2 * tiefe) : tiefe + Math.max(1, Math.ceil(tiefe / 4));
  }

  wachse(): void {
    const tiefe = this.naechsteTiefe;
    const neu = this.lege(tiefe);
    if (this.glTex) {
      if (feldKopie.stand !== "kaputt") for (let nr = 0; nr < this.hoch; nr++) this.kopiere(nr, neu, nr);
      if (feldKopie.stand === "ungeprueft" && this.hoch >= 2 && !this.maske) this.pruefeKopie(neu);
      if (feldKopie.stand === "kaputt") queueMicrotask(() => feldKopie.neuMalen(this));
    }
    this.ersetze(neu, tiefe);
  }

  /** Rückt die Bilder zusammen und gibt den Rest frei, wenn der Stapel halb leer steht. Ihre Nummern ändern sich. */
  schrumpfe(): boolean {
    if (feldKopie.stand !== "gut" || !this.glTex || 2 * this.schichten > this.tiefe) return false;
    const plaetze = this.plaetze.filter((platz) => platz !== undefined);
    const neu = this.lege(plaetze.length);
    this.gebraucht.clear();
    for (const [nr, platz] of plaetze.entries()) {
      this.kopiere(platz.nr, neu, nr);
      this.gebraucht.add((platz.nr = nr));
    }
    this.ersetze(neu, plaetze.length);
    this.plaetze = plaetze;
    this.hoch = plaetze.length;
    this.frei = [];
    return true;
  }

  nimm(): number {
    if (this.frei.length > 0) return this.frei.pop()!;
    if (this.hoch >= this.tiefe) this.wachse();
    return this.hoch++;
  }

  gib(nr: number): void {
    this.frei.push(nr);
    this.plaetze[nr] = undefined;
    if (this.schichten > 0 || feldKopie.stand === "kaputt") return;
    this.ersetze(null, 0);
    this.hoch = 0;
    this.frei = [];
    this.gebraucht.clear();
    this.neueSchichten.clear();
  }

  lade(nr: number, punkte: Schichtquelle, width: number, height: number): void {
    const { state } = renderer;
    if (this.gebraucht.has(nr)) {
      state.setScissorTest(false);
      state.buffers.color.setMask(true);
      mitSchicht(gl.DRAW_FRAMEBUFFER, this.glTex!, nr, 0, () => gl.clearBufferfv(gl.COLOR, 0, [0, 0, 0, 0]));
    }
    binde(this.glTex!);
    state.pixelStorei(gl.UNPACK_FLIP_Y_WEBGL, false);
    state.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, false);
    state.pixelStorei(gl.UNPACK_COLORSPACE_CONVERSION_WEBGL, gl.NONE);
    state.pixelStorei(gl.UNPACK_ALIGNMENT, 1);
    const kanaele = this.maske ? gl.RG : gl.RGBA;
    const quelle = punkte as Uint8Array;
    gl.texSubImage3D(gl.TEXTURE_2D_ARRAY, 0, 0, 0, nr, width, height, 1, kanaele, gl.UNSIGNED_BYTE, quelle);
    this.gebraucht.add(nr);
    this.neueSchichten.add(nr);
  }

  /** Nimmt eine Schicht und legt das Bild hinein. */
  belege(punkte: Schichtquelle, width: number, height: number): Schichtplatz {
    const nr = this.nimm();
    this.lade(nr, punkte, width, height);
    return (this.plaetze[nr] = new Schichtplatz(this, nr, { width, height }));
  }

  private mipsEinerSchicht(glTex: WebGLTexture, nr: number): void {
    const kante = (px: number, stufe: number) => Math.max(1, px >> stufe);
    for (let stufe = 1; stufe < this.stufen; stufe++) {
      const von = [0, 0, kante(this.W, stufe - 1), kante(this.H, stufe - 1)] as const;
      const nach = [0, 0, kante(this.W, stufe), kante(this.H, stufe)] as const;
      mitSchicht(gl.READ_FRAMEBUFFER, glTex, nr, stufe - 1, () =>
        mitSchicht(gl.DRAW_FRAMEBUFFER, glTex, nr, stufe, () =>
          gl.blitFramebuffer(...von, ...nach, gl.COLOR_BUFFER_BIT, gl.LINEAR),
        ),
      );
    }
  }

  get schmutz(): boolean {
    return this.ganzSchmutz || this.neueSchichten.size > 0;
  }

  mips(): void {
    if (!this.schmutz || !this.glTex) return;
    if (seitenParameter.has("schichtmips") && !this.ganzSchmutz && 4 * this.neueSchichten.size <= this.hoch) {
      renderer.state.setScissorTest(false);
      for (const nr of this.neueSchichten) this.mipsEinerSchicht(this.glTex, nr);
    } else {
      binde(this.glTex);
      gl.generateMipmap(gl.TEXTURE_2D_ARRAY);
    }
    this.ganzSchmutz = false;
    this.neueSchichten.clear();
  }

  get schichten(): number {
    return this.hoch - this.frei.length;
  }

  private get schichtBytes(): number {
    return this.W * this.H * (this.maske ? 2 : 4) * MIT_BILDSTUFEN;
  }

  get bytes(): number {
    return this.schichtBytes * this.tiefe;
  }

  /** So viel mehr Speicher braucht der Stapel für ein weiteres Bild. */
  get zuwachs(): number {
    return this.schichten < this.tiefe ? 0 : this.schichtBytes * (this.naechsteTiefe - this.tiefe);
  }
}

export function mipsAllerSchichten(): void {
  for (const feld of alleSchichten) feld.mips();
}

/** Was alle Bilder zusammen auf der Grafikkarte belegen, leere Schichten mitgezählt. */
export const bildBytes = (): number => Math.round(alleSchichten.reduce((summe, feld) => summe + feld.bytes, 0));

export const punktBytes = ({ width, height }: { width: number; height: number }, kanaele = 4): number =>
  width * height * kanaele * MIT_BILDSTUFEN;

export const legeIn = (feld: Bildschichten, punkte: Bildpunkte | ImageBitmap): Schichtplatz =>
  feld.belege("data" in punkte ? punkte.data : punkte, punkte.width, punkte.height);
