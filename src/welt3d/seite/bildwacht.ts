// Weiß, wann wirklich ein Bild auf dem Schirm steht, das zum Ort des Zuges passt. Erst dann tauscht das Spiel die
// gezeichnete Landschaft aus: Nach dem Zeichenbefehl rechnet die Grafik oft noch lange.
import type { WebGLRenderer } from "three";

/** Weiter fährt kein Zug in einem Bild: dann wurde er versetzt, oder das Spiel lag lange im Hintergrund. */
const SPRUNG_M = 600;

type Grafik = Pick<
  WebGL2RenderingContext,
  | "isContextLost"
  | "fenceSync"
  | "clientWaitSync"
  | "deleteSync"
  | "SYNC_GPU_COMMANDS_COMPLETE"
  | "TIMEOUT_EXPIRED"
  | "SYNC_FLUSH_COMMANDS_BIT"
>;

export class Bildwacht {
  /** Ein fertiges Bild steht. */
  steht = false;
  private marke: WebGLSync | null = null;
  private gemalt = false;
  private x = Number.NaN;
  private z = 0;
  private readonly grafik: Grafik;

  constructor(renderer: Pick<WebGLRenderer, "getContext">) {
    this.grafik = renderer.getContext() as WebGL2RenderingContext;
  }

  /** true, wenn der Zug plötzlich anderswo steht; dann fehlt dort noch das Land. */
  gesprungen({ x, z }: { x: number; z: number }): boolean {
    const weg = Math.hypot(x - this.x, z - this.z);
    this.x = x;
    this.z = z;
    if (!(weg > SPRUNG_M)) return false; // NaN: das erste Bild
    this.vergiss();
    return true;
  }

  /** Das erste Bild ist gezeichnet, aber noch nicht auf dem Schirm. */
  get wartet(): boolean {
    return !this.steht && (this.marke !== null || this.gemalt);
  }

  vergiss(): void {
    this.steht = false;
    this.gemalt = false;
    if (this.marke) this.grafik.deleteSync(this.marke);
    this.marke = null;
  }

  /** Nach dem Zeichnen eines vollständigen Bildes. */
  gezeichnet(): void {
    if (this.steht || this.marke || this.gemalt) return;
    this.marke = this.grafik.fenceSync(this.grafik.SYNC_GPU_COMMANDS_COMPLETE, 0);
    if (!this.marke) this.gemalt = !this.grafik.isContextLost();
  }

  /** Einmal je Bild: ist das gezeichnete inzwischen zu sehen? */
  pruefe(): boolean {
    const { grafik, marke } = this;
    // Ein Bild nach dem letzten Strich hat es auch der Browser gezeigt.
    if (this.gemalt) this.steht = true;
    if (!marke) return this.steht;
    if (grafik.clientWaitSync(marke, grafik.SYNC_FLUSH_COMMANDS_BIT, 0) === grafik.TIMEOUT_EXPIRED) return false;
    grafik.deleteSync(marke);
    this.marke = null;
    this.gemalt = true;
    return false;
  }
}
