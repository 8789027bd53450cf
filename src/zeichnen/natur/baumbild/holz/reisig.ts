// Die feinen Zweige einer kahlen oder lichten Krone.
import type { Zufall } from "../../../stift/typen.ts";
import { fest } from "../../pinsel/festzahl.ts";
import { baumStrichAttribute, flaeche, fuerJedes, type Ort, strich } from "../../pinsel/formen.ts";
import { geneigt } from "../../pinsel/wege.ts";
import type { Laubbaumform } from "../tafeln/baumform.ts";
import { type Astform, astlaenge } from "./ast.ts";
import type { Geaest } from "./geaest.ts";
import { zweigfarbe } from "./rinde.ts";

const STRICHBREITEN = [0.55, 0.42, 0.32];
/** Dicke und Abstand der Blätter an einem Zweig, in Strichbreiten */
const BLATT = { dick: 3.6, alle: 4.3 };
const GOLDENER_SCHNITT = 0.618034;
const FAST_SENKRECHT_HINAB = 2.7;

/** Ein Weg für jede der drei Feinheiten. */
function zeichneReisig(spitzen: readonly Astform[], form: Laubbaumform, zufall: Zufall, hoechsteStufe = 2) {
  const striche = ["", "", ""];

  function zweig(anfang: Ort, richtung: number, laenge: number, stufe: number): void {
    const glieder = stufe ? 2 : 3;
    let von = anfang;
    let winkel = richtung;
    let weg = fest`M${von.x} ${von.y}`;
    for (let j = 0; j < glieder; j++) {
      winkel += (zufall() - 0.5) * 0.4;
      if (form.reisig === "auf") winkel *= 0.82;
      if (form.reisig === "haengend" && stufe) winkel += ((winkel < 0 ? -1 : 1) * FAST_SENKRECHT_HINAB - winkel) * 0.4;
      von = geneigt(von, winkel, (laenge / glieder) * (0.8 + 0.4 * zufall()));
      weg += fest`L${von.x} ${von.y}`;
      if (stufe < hoechsteStufe)
        zweig(von, winkel + (j % 2 ? 1 : -1) * (0.55 + 0.35 * zufall()), laenge / 2, stufe + 1);
    }
    striche[stufe] += weg;
  }

  for (const ast of spitzen) {
    const ende = { x: ast.x1, y: ast.y1 };
    const richtung = Math.atan2(ast.x1 - ast.x0, ast.y0 - ast.y1);
    const laenge = 1.1 * astlaenge(ast);
    zweig(ende, richtung + (zufall() - 0.5) * 0.3, laenge, 0);
    zweig(ende, richtung + (zufall() < 0.5 ? -1 : 1) * (0.5 + 0.3 * zufall()), 0.7 * laenge, 1);
  }
  return { striche };
}

/** Ein Strich der Länge null mit runden Enden ist ein Punkt. */
const blattreihe = (farbe: string, w: number) =>
  fest`${baumStrichAttribute(BLATT.dick * w, farbe)} stroke-dasharray="0 ${BLATT.alle * w}"`;

/**
 * Eine schmale Krone bekommt weniger und gröbere Zweige, sonst liefe sie schwarz zu. Zwischen jungem und letztem Laub
 * sitzen auch an den Zweigen einzelne Blätter.
 */
export function zeichneKronenreisig(
  { teile, kroneB }: Geaest,
  form: Laubbaumform,
  w: number,
  zufall: Zufall,
  laubfarbe?: string,
): string {
  const hoechsteStufe = kroneB < 30 ? 0 : kroneB < 70 ? 1 : 2;
  const anteil = Math.max(0.25, (kroneB / 90) ** 1.2);
  const spitzen = teile.filter((ast) => ast.tiefe === form.tiefe).filter((_, i) => (GOLDENER_SCHNITT * i) % 1 < anteil);
  const { striche } = zeichneReisig(spitzen, form, zufall, hoechsteStufe);
  return fuerJedes(striche, (weg, stufe) => {
    const zweige = strich(weg, laubfarbe ?? zweigfarbe(form), STRICHBREITEN[stufe] * w);
    return laubfarbe ? zweige + flaeche(weg, "none", blattreihe(laubfarbe, w)) : zweige;
  });
}
