import type { Camera, Object3D } from "three";
import { renderer } from "../buehne";
import { blickUrsprung } from "./blickursprung";
import { schreibeLichtblock } from "./lichtblock";

/** Zeichnet, was Licht oder Blick liest, ins Bild wie in jedes Zwischenbild. */
export function zeichneGang(was: Object3D, auge: Camera): void {
  if (auge.matrixWorldAutoUpdate) auge.updateMatrixWorld();
  blickUrsprung(auge);
  schreibeLichtblock(renderer.getContext() as WebGL2RenderingContext);
  renderer.render(was, auge);
}
