// Was alle Teile der Welt teilen: die Szene, das Auge und den Zeichner.
import { type Object3D, PerspectiveCamera, Scene, type WebGLRenderer } from "three";

export const szene = new Scene();
// Die Szene selbst steht still: sonst rechnete jedes Bild alle Lagen neu.
szene.matrixAutoUpdate = false;

export const kamera = new PerspectiveCamera(30, 1, 4, 80000);

/** Steht, bevor der erste Teil startet. */
export let renderer: WebGLRenderer;

export function setzeRenderer(neu: WebGLRenderer): void {
  renderer = neu;
}

/** Was im Wasser kein Spiegelbild braucht. */
export const ohneSpiegelbild: Object3D[] = [];
