import { GRAD } from "../../../zug/grund/kreis.ts";
import type { Punkt } from "../../fahrzeug/formen.ts";
import { MASS } from "./lokmasse.ts";
import type { Kurbelmasse, Triebwerksmasse } from "./typen.ts";

export const achsmitte = (masse: Kurbelmasse): Punkt => ({ x: masse.treibradX, y: -masse.treibradR });

// Math.hypot ist für jedes Bild einer fahrenden Lok zu langsam.
export const abstand = (a: Punkt, b: Punkt) => Math.sqrt((a.x - b.x) ** 2 + (a.y - b.y) ** 2);

/** Einheitsvektor vom Zylinderdeckel zur Treibachse. */
export function zylinderRichtung(masse: Triebwerksmasse = MASS): Punkt {
  const achse = achsmitte(masse);
  const anker = masse.zylinderAnker;
  const weit = abstand(anker, achse);
  return { x: (achse.x - anker.x) / weit, y: (achse.y - anker.y) / weit };
}

/** Wo die Kolbenstange den Zylinder verlässt. */
export function stopfbuchsePunkt(masse: Triebwerksmasse = MASS): Punkt {
  const richtung = zylinderRichtung(masse);
  const { zylinderAnker: anker, zylinderLaenge: laenge } = masse;
  return { x: anker.x + laenge * richtung.x, y: anker.y + laenge * richtung.y };
}

export function zylinderWinkelGrad(masse: Triebwerksmasse = MASS): number {
  const { x, y } = zylinderRichtung(masse);
  return Math.atan2(y, x) / GRAD;
}

/** Der Punkt des Kreises in der Höhe y. */
export function kreisSchnitt(mitte: Punkt, radius: number, y: number, vorn = true): Punkt {
  const halb = Math.sqrt(Math.max(0, radius ** 2 - (y - mitte.y) ** 2));
  return { x: vorn ? mitte.x - halb : mitte.x + halb, y };
}
