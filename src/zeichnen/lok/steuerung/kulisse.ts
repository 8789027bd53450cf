// Stephenson und Allan: zwei Exzenter kippen eine hängende Kulisse.
import type { Punkt } from "../../fahrzeug/formen.ts";
import type { Kulissensteuerung } from "../masse/typen.ts";
import { abstand, kreisSchnitt } from "../masse/zylinderachse.ts";
import { loeseGleichungen } from "./loeser.ts";
import { entlang, type Gestaengepunkte, pendelnd, umlaufend, zwischen } from "./punkte.ts";

/**
 * Fixed number of rounds with no convergence test; fewer rounds would leave the eccentric rods
 * less exactly at their lengths.
 */
const NAEHERUNGEN = 8;

/** Punkte und Stangenlängen in Mittellage. */
function kulissenMasse(achse: Punkt, s: Kulissensteuerung) {
  // SVG heights grow downward, so the upper end has the smaller y. All rod lengths are measured
  // from this upright mid position, the eccentric rods from the axle centre, so moving one point
  // changes the lengths attached to it.
  const oben = { x: s.kulisseX, y: s.kulisseY - s.kulisseL / 2 };
  const unten = { x: s.kulisseX, y: s.kulisseY + s.kulisseL / 2 };
  const stein = zwischen(oben, unten, s.stein);
  const schieber = { x: s.schieberX, y: s.schieberY };
  return {
    oben,
    unten,
    stein,
    schieber,
    vorstange: abstand(achse, oben),
    rueckstange: abstand(achse, unten),
    schubstange: abstand(stein, schieber),
    haengeeisen: abstand({ x: s.haengerX, y: s.haengerY }, { x: s.kulisseX, y: s.kulisseY }),
  };
}

type Mittellage = ReturnType<typeof kulissenMasse>;

function stelleKulisse(vor: Punkt, rueck: Punkt, s: Kulissensteuerung, lage: Mittellage) {
  const mitte = { x: s.kulisseX, y: s.kulisseY };
  let neigung = 0;
  // Tilt and centre depend on each other: the tilt sets the height of both ends, the rods then
  // give their x, and these give a new centre and tilt.
  for (let i = 0; i < NAEHERUNGEN; i++) {
    const halb = (s.kulisseL / 2) * Math.cos(neigung);
    const oben = kreisSchnitt(vor, lage.vorstange, mitte.y - halb).x;
    const unten = kreisSchnitt(rueck, lage.rueckstange, mitte.y + halb).x;
    mitte.x = (oben + unten) / 2;
    // The centre stays on the circle below the hanger; the zero limit keeps the root real if a
    // round overshoots sideways.
    mitte.y = s.haengerY + Math.sqrt(Math.max(0, lage.haengeeisen ** 2 - (mitte.x - s.haengerX) ** 2));
    // The sine is capped at 0.5, so the tilt stays within 30 degrees. With ends 10 apart in x and
    // kulisseL 40 the sine is 0.25.
    neigung = Math.asin(Math.min(0.5, Math.max(-0.5, (oben - unten) / s.kulisseL)));
  }
  return { oben: pendelnd(mitte, -s.kulisseL / 2, -neigung), unten: pendelnd(mitte, s.kulisseL / 2, -neigung), mitte };
}

/** Bei Allan hängt auch die Schieberschubstange an der Welle; der Stein gleitet darum in der Kulisse. */
function allanPunkte(oben: Punkt, unten: Punkt, s: Kulissensteuerung & { art: "allan" }, lage: Mittellage) {
  const hubarm = { x: s.hubX, y: s.hubY };
  const hubstange = abstand(entlang(lage.stein, lage.schieber, s.hubAbstand), hubarm);
  // The two unknowns are the block's share along the link (0 top, 1 bottom) and the x of the
  // valve.
  const stellung = (werte: readonly number[]) => {
    const stein = zwischen(oben, unten, werte[0]);
    const schieber = { x: werte[1], y: s.schieberY };
    return { stein, schieber, hubarm, hubpunkt: entlang(stein, schieber, s.hubAbstand) };
  };
  const reste = (werte: readonly number[]) => {
    const { stein, schieber, hubpunkt } = stellung(werte);
    return [abstand(stein, schieber) - lage.schubstange, abstand(hubpunkt, hubarm) - hubstange];
  };
  return stellung(loeseGleichungen(reste, [s.stein, s.schieberX]));
}

function stephensonPunkte(oben: Punkt, unten: Punkt, s: Kulissensteuerung, lage: Mittellage) {
  // The block keeps its share of the link here, so the valve follows directly without the solver.
  const stein = zwischen(oben, unten, s.stein);
  return { stein, schieber: kreisSchnitt(stein, lage.schubstange, s.schieberY) };
}

export function kulissenPunkte(phi: number, achse: Punkt, s: Kulissensteuerung): Gestaengepunkte {
  const lage = kulissenMasse(achse, s);
  // Zero, up to a full turn, for a link end straight to the left of the axle; otherwise it turns
  // the eccentric by the slope of its rod.
  const schraege = (ende: Punkt) => Math.atan2(ende.y - achse.y, ende.x - achse.x) - Math.PI;
  const versatz = Math.PI / 2 + s.voreilung;
  const exzenterVor = umlaufend(achse, s.exzenter, phi - versatz + schraege(lage.oben));
  const exzenterRueck = umlaufend(achse, s.exzenter, phi + versatz + schraege(lage.unten));
  const { oben, unten, mitte } = stelleKulisse(exzenterVor, exzenterRueck, s, lage);
  return {
    exzenterVor,
    exzenterRueck,
    kulisseOben: oben,
    kulisseUnten: unten,
    kulisseMitte: mitte,
    schieberBuchse: { x: s.schieberBuchseX, y: s.schieberY },
    haenger: { x: s.haengerX, y: s.haengerY },
    ...(s.art === "allan" ? allanPunkte(oben, unten, s, lage) : stephensonPunkte(oben, unten, s, lage)),
  };
}
