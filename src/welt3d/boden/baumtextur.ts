// Die Textur aller Baumbilder. Sie ist leer, bis der Worker fertig gemalt hat.
import { DataTexture, LinearFilter, LinearMipmapLinearFilter, NoColorSpace } from "three";
import { type Baumbilder, maleBaumbilder } from "./baumbilder";

export class Baumtextur extends DataTexture {
  gemalt = false;

  constructor(kante: number) {
    super(null, 1, 1);
    // The channels hold brightness and material, not colours, so no colour conversion may touch
    // them.
    this.colorSpace = NoColorSpace;
    this.minFilter = LinearMipmapLinearFilter;
    this.magFilter = LinearFilter;
    this.generateMipmaps = true;
    // The pixels arrive with the top row first, while the shader counts v from the bottom.
    this.flipY = true;
    this.anisotropy = 4;
    this.male(kante);
  }

  private male(kante: number): void {
    const worker = new Worker(new URL("./baumWorker.ts", import.meta.url), { type: "module" });
    const nimm = (bilder: Baumbilder) => {
      worker.terminate();
      this.nimm(bilder);
    };
    worker.onmessage = ({ data }: MessageEvent<Baumbilder>) => nimm(data);
    // If the worker fails, the page paints the same pictures itself, at the cost of blocking
    // meanwhile.
    worker.onerror = () => nimm(maleBaumbilder(kante));
    worker.postMessage(kante);
  }

  private nimm({ breite, hoehe, punkte }: Baumbilder): void {
    // A view on the received buffer, without a copy; it replaces the 1 × 1 placeholder size.
    this.image = { data: new Uint8Array(punkte.buffer), width: breite, height: hoehe };
    this.gemalt = true;
    this.needsUpdate = true;
  }
}
