// Gruppen, die die 3D-Seite aus dem Bild schneidet und bewegt. Klassen und data-Attribute sind ein Vertrag mit ihr.
import { GRAD } from "../../zug/grund/kreis.ts";
import { type Bildteil, gruppeMit, type Punkt, rechteck, reihe, svg, verschoben } from "./formen.ts";

/** `inhalt` ist um die Radmitte gezeichnet. */
export function bildeRadgruppe(kennung: string, r: number, x: number, inhalt: string): string {
  return verschoben(x, -r, gruppeMit(`class="radDreh" data-rad="${kennung}" data-r="${r}"`, inhalt));
}

export const stangenWinkelGrad = (a: Punkt, b: Punkt) => Math.atan2(b.y - a.y, b.x - a.x) / GRAD;

/** `zeichne` legt die Stange entlang +x von 0 bis zu ihrer Länge. */
export function stangenGruppe(klasse: string, von: Punkt, bis: Punkt, zeichne: (laenge: number) => Bildteil): string {
  const laenge = Math.hypot(bis.x - von.x, bis.y - von.y);
  const lage = svg`translate(${von.x} ${von.y}) rotate(${stangenWinkelGrad(von, bis)})`;
  return gruppeMit(svg`class="${klasse}" data-stange="${laenge}" transform="${lage}"`, zeichne(laenge));
}

export function schubGruppe(klasse: string, punkt: Punkt, ...inhalt: Bildteil[]): string {
  return gruppeMit(svg`class="${klasse}" data-schub="1" transform="translate(${punkt.x} ${punkt.y})"`, inhalt);
}

type Hebelart = "ventil" | "pfeife" | "regler";

/** Ein Hebel um (x, y), zugleich die Stelle, an der Dampf austritt. Der Inhalt behält seine Bildkoordinaten. */
export function hebelGruppe(x: number, y: number, inhalt: Bildteil = "", grad = 0, art: Hebelart = "ventil"): string {
  const hebel = reihe(inhalt);
  const teil = hebel ? verschoben(-x, -y, hebel) : rechteck(-0.3, -0.3, 0.6, 0.6, 'fill="#000" opacity="0"');
  return verschoben(
    x,
    y,
    gruppeMit(svg`class="hebelDreh" data-hebel="${art}" data-grad="${grad}" data-dampf="0 0"`, teil),
  );
}
