import { begrenze } from "../../../zug/grund/zahlen.ts";
import { mischeFarbe, schattiere } from "../../fahrzeug/farben.ts";
import { type Bildteil, gruppeMit, type Punkt, svg, verschoben } from "../../fahrzeug/formen.ts";
import type { Lokfarben } from "../anstrich/farbverweis.ts";
import type { Lokmasse } from "../masse/typen.ts";

export const armstufen = (f: Lokfarben) => schattiere(mischeFarbe(f.rahmen, "#5a6066", 0.25));

export const gehobenerAnteil = ({ buegel = 0 }: Lokmasse) => begrenze(buegel);

interface Armlage {
  nummer: number;
  lager: Punkt;
  /** Die Spitze in Ruhe, ab dem Lager */
  spitze: Punkt;
  schuh: number;
  grad: number;
}

/** Die 3D-Seite löst den Arm als eigene Schicht aus dem Bild; seine Teile liegen um das Lager. */
export function armGruppe({ nummer, lager, spitze, schuh, grad }: Armlage, ...teile: Bildteil[]): string {
  const angaben = svg`data-hebel="buegel${nummer}" data-grad="0" data-spitze="${spitze.x} ${spitze.y}" data-schuh="${schuh}"`;
  const drehung = grad ? svg` transform="rotate(${grad})"` : "";
  return verschoben(lager.x, lager.y, gruppeMit(`class="hebelDreh" ${angaben}${drehung}`, teile));
}
