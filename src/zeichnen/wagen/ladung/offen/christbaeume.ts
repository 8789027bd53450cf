/*
 * Stacks lying fir trees in layers that show above the side wall. The ladder of heights in `LAGEN`
 * is cut off according to the fill share, then each remaining layer is split into two or three
 * places with one tree each. A tree is built from whorls that shrink towards the tip, and these
 * give both its jagged outline and its needles. Every tree takes two numbers from `zufall`, first
 * for its width and then for its height, so changing the number or order of trees shifts all later
 * values.
 */
import { holeDaempfung, mischeFarbe } from "../../../fahrzeug/farben.ts";
import { BEIDSEITS, type Paar, pfad, rechteck, reihe, svg, wegDurch, wiederhole } from "../../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../../fahrzeug/palette.ts";
import { gerandet, strich } from "../../../fahrzeug/stile.ts";
import { mitUmriss, wege } from "../../striche.ts";
import type { Zufall } from "../../typen.ts";
import { tiefer } from "../../wagenfarben.ts";

const GRUEN = ["#2c4a2f", "#35573a", "#3d5d34"];
/** Die Mitten der Lagen über der Bordwand */
const LAGEN = [-1.3, 1.1, 3.3, 5.3];
/**
 * Length of bare trunk left free before the branches begin.
 */
const STUMPF = 1.3;
/**
 * How far a tree reaches into its neighbour's place; the two therefore overlap by 3.6.
 */
const UEBERGRIFF = 1.8;

/** Ein liegender Baum; bei `richtung` 1 zeigt die Spitze nach hinten. */
function zeichneChristbaum(
  von: number,
  bis: number,
  richtung: number,
  y: number,
  breite: number,
  farbe: string,
  stamm: string,
): string {
  // The point where the branches begin. It lies at the left end for `richtung` 1 and at the right
  // end otherwise.
  const ansatz = richtung > 0 ? von + STUMPF : bis - STUMPF;
  const laenge = bis - von - STUMPF;
  // About one whorl per 1.5 of length, but at least 6 so that short trees keep their shape. A
  // length of 12 gives 8.
  const zahl = Math.max(6, Math.round(laenge / 1.5));
  // `i / zahl` stays below 1, so the base of the power is positive and even the last whorl keeps
  // more than the added 0.25.
  const quirle = wiederhole(zahl, (i) => ({
    x: ansatz + (richtung * laenge * i) / zahl,
    aussen: ansatz + (richtung * laenge * (i + 0.7)) / zahl,
    halb: breite * (1 - i / zahl) ** 0.85 + 0.25,
  }));
  const flanke = (s: number) =>
    quirle.flatMap(({ x, aussen, halb }): Paar[] => [
      [x, y + 0.55 * halb * s],
      [aussen, y + halb * s],
    ]);
  const nadeln = quirle.flatMap(({ x, aussen, halb }) =>
    BEIDSEITS.map((s) => svg`M${x} ${y}L${aussen} ${y + 0.8 * halb * s}`),
  );
  // Runs along one side to the tip and back along the other. Without the `reverse` the outline
  // would jump back to the trunk and cross itself.
  const umriss = wegDurch([...flanke(-1), [ansatz + richtung * laenge, y], ...flanke(1).reverse()]);
  return reihe(
    rechteck(richtung > 0 ? von : ansatz - 0.4, y - 0.45, 1.7, 0.9, mitUmriss(stamm, 0.18)),
    pfad(`${umriss}Z`, gerandet(farbe, tiefer(farbe, 0.6), 0.16)),
    wege(nadeln, strich(mischeFarbe(farbe, "#d8e0b0", 0.25), 0.18, 0.55)),
  );
}

export function zeichneChristbaumladung(
  von: number,
  bis: number,
  wandOben: number,
  boden: number,
  f: Tagesfarben,
  zufall: Zufall,
  anteil = 1,
): string {
  const daempfe = holeDaempfung(f);
  const wand = boden - wandOben;
  // Highest layer allowed, measured from the wall's top edge. The share applies to the whole stack
  // from the floor: with a wall of 10 and 0.8, it is 0.8 * 15.3 - 10 = 2.24, so the layers at -1.3
  // and 1.1 remain. A low share leaves none.
  const hoechste = anteil * (wand + LAGEN[LAGEN.length - 1]) - wand;
  const lagen = LAGEN.filter((hoehe) => hoehe <= hoechste).map((hoehe, lage) => {
    const zahl = lage % 2 ? 2 : 3;
    const platz = (bis - von - 1) / zahl;
    return wiederhole(zahl, (i) => {
      // Only inner ends overlap; the outermost trees stop 0.5 before `von` and `bis`.
      const anfang = von + 0.5 + i * platz - (i > 0 ? UEBERGRIFF : 0);
      const ende = von + 0.5 + (i + 1) * platz + (i < zahl - 1 ? UEBERGRIFF : 0);
      const breite = Math.min(3.2, 0.12 * (ende - anfang)) * (0.9 + 0.2 * zufall());
      const y = wandOben - hoehe + (zufall() - 0.5) * 0.5;
      return zeichneChristbaum(
        anfang,
        ende,
        (i + lage) % 2 ? 1 : -1,
        y,
        breite,
        daempfe(GRUEN[(i + lage) % 3]),
        daempfe("#6e4d33"),
      );
    });
  });
  return reihe(lagen);
}
