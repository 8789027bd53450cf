import type { Camera, Object3D } from "three";
import { renderer } from "../buehne.ts";
import { blickUrsprung } from "./blickursprung.ts";
import { schreibeLichtblock } from "./lichtblock.ts";

/** Zeichnet, was Licht oder Blick liest, ins Bild wie in jedes Zwischenbild. */
export function zeichneGang(was: Object3D, auge: Camera): void {
  if (auge.matrixWorldAutoUpdate) auge.updateMatrixWorld();
  blickUrsprung(auge);
  schreibeLichtblock(renderer.getContext() as WebGL2RenderingContext);
  renderer.render(was, auge);
}
