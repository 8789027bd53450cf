// Der Kranwagen, der die Masten setzt. Gezeichnet ist er mit dem Ausleger nach vorn.
import { GRAD } from "../../../zug/grund/kreis.ts";
import { holeDaempfung } from "../../fahrzeug/farben.ts";
import {
  BEIDSEITS,
  ellipse,
  feld,
  gruppe,
  kreis,
  mittig,
  type Punkt,
  pfad,
  rechteck,
  reihe,
  senkrecht,
  svg,
  waagrecht,
  wegDurch,
} from "../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../fahrzeug/palette.ts";
import { flaeche, strich } from "../../fahrzeug/stile.ts";
import { zeichneNietreihe } from "../beschlaege.ts";
import { WAGENBODEN_Y } from "../masse.ts";
import { doppelStrich, feineLinie, hochweg, kraeftig, querweg, wege, zart } from "../striche.ts";
import type { Wagenfarben } from "../wagenfarben.ts";
import {
  ARBEITER_JACKEN,
  zeichneArbeiterKletternd,
  zeichneArbeiterSitzend,
  zeichneArbeiterStehend,
} from "./arbeiter.ts";
import {
  bildeBauteil,
  DECK_Y,
  gewendet,
  VERBORGEN,
  type Werkfarben,
  werkwagenFarben,
  zeichneArbeitszone,
  zeichneBaumarke,
  zeichneDeck,
  zeichneTonnendach,
  zeichneWerkfenster,
  zickzack,
} from "./werkteile.ts";

/**
 * Upward is negative y, and the jib points towards negative x. The jib turns about this point,
 * which lies in front of the cab wall at 32 to 58 and is placed independently of it.
 */
const DREHPUNKT: Punkt = { x: 33, y: -21.7 };
/**
 * Shared by the A-frame of the crane house and the start of the luffing rope. Both read it from
 * here, so the rope stays attached when the point moves.
 */
const BOCKSPITZE: Punkt = { x: 45, y: -49.2 };
const AUSLEGER_LAENGE = 100;
/**
 * Degrees above the horizontal. With 8 the tip lands at about x = 33 - 99.0 = -66.0 and y = -21.7
 * - 13.9 = -35.6.
 */
const RUHEWINKEL = 8;
/** Hier wird der Mast gesetzt. */
const ARBEITSPUNKT_X = -9;
const MAST_LAENGE = 83.5;
const SEIL = strich("#2c2c2c", 0.35);
/**
 * The position in this list picks the jacket and gives the number in the role names, so the order
 * matters: the first entry becomes `mann1`. `arme` holds the two arm values for the standing pose
 * alone.
 */
const TRUPP = [
  { x: 10, arme: [20, 160] },
  { x: 19, arme: [150, 20] },
] as const;

/** `grad` über der Waagrechten. */
const auslegerSpitze = (grad: number): Punkt => ({
  x: DREHPUNKT.x - AUSLEGER_LAENGE * Math.cos(grad * GRAD),
  y: DREHPUNKT.y - AUSLEGER_LAENGE * Math.sin(grad * GRAD),
});

/**
 * Turns the line from A-frame to jib tip into a length and an angle in degrees, as the SVG
 * `rotate` expects. At rest dx is about -111.0 and dy about 13.6, which gives a length near 111.9
 * and an angle near 173. `atan2` is needed because dx is negative; a plain arctangent would point
 * the rope backwards.
 */
function wippseilLage(spitze: Punkt): { laenge: number; grad: number } {
  const [dx, dy] = [spitze.x - BOCKSPITZE.x, spitze.y - BOCKSPITZE.y];
  return { laenge: Math.hypot(dx, dy), grad: Math.atan2(dy, dx) / GRAD };
}

/**
 * Paints from back to front: undercarriage, counterweight, cab wall, then roof, windows and door
 * on the wall. The A-frame comes last, so its legs stand in front of the roof.
 */
function zeichneKranhaus(farben: Werkfarben, wf: Wagenfarben): string {
  const [oben, unten] = [-40.2, -15.6];
  // The counterweight begins at x = 58, exactly where the cab wall ends, and its seams stop 0.3
  // short of either edge.
  const gegengewicht = [
    feld(58, 62, -31.2, unten, kraeftig(farben.eisen)),
    wege(
      [-27.7, -24.3, -20.9].map((y) => querweg(58.3, 61.7, y)),
      strich(farben.rohr, 0.35),
    ),
  ];
  const tuer = [
    feld(45, 52, -36.2, -16.6, zart(farben.dunkel)),
    zeichneWerkfenster(46.2, -34.8, 4.6, 3.6, wf),
    kreis(50.8, -24.9, 0.4, flaeche(farben.eisen)),
  ];
  return reihe(
    feld(29, 62, unten, DECK_Y, zart(farben.eisen), 0.5),
    gegengewicht,
    feld(32, 58, oben, unten, kraeftig(farben.kran)),
    feineLinie(32.5, -39.2, 32.5, -16.2, farben.hell, 0.6, 0.9),
    feineLinie(57.5, -39.2, 57.5, -16.2, farben.dunkel, 0.6, 0.9),
    zeichneTonnendach(30.8, 59.2, -39.6, -42.6, farben.dach),
    zeichneWerkfenster(34.4, -36.2, 8, 7, wf),
    wege([hochweg(38.4, -36.2, -29.2), querweg(34.4, 42.4, -32.7)], strich(farben.dunkel, 0.4)),
    tuer,
    [-35.2, -33.2, -31.2].map((y) => rechteck(53.6, y, 3.4, 0.9, flaeche(farben.dunkel))),
    zeichneNietreihe(33.2, -16.9, 56.8, 3.2, farben.kran),
    doppelStrich(svg`M37 -40.7L${BOCKSPITZE.x} ${BOCKSPITZE.y}L54 -40.7`, farben.dunkel, 0.9),
    kreis(BOCKSPITZE.x, BOCKSPITZE.y, 1.3, zart(farben.eisen)),
  );
}

/** Um den Drehpunkt gezeichnet; zur Spitze hin wird er schmaler. */
function zeichneAusleger(spitze: Punkt, farben: Werkfarben): string {
  // The jib is placed at the pivot by its caller, so the tip is needed relative to that point.
  const [dx, dy] = [spitze.x - DREHPUNKT.x, spitze.y - DREHPUNKT.y];
  const punkt = (t: number, seite: number): [number, number] => {
    // Dividing by the jib length turns (dx, dy) into a unit vector, which holds only while
    // `spitze` comes from `auslegerSpitze`. `quer` is then the sideways offset along (-dy, dx):
    // 1.7 units at the pivot, 1.7 * 0.45 = 0.765 at the tip.
    const quer = (seite * 1.7 * (1 - 0.55 * t)) / AUSLEGER_LAENGE;
    return [t * dx - quer * dy, t * dy + quer * dx];
  };
  // Lattice first, chords over its ends, then the bearing and the tip wheel, which cover the
  // places where the chords stop.
  return reihe(
    doppelStrich(zickzack(16, punkt), farben.kran, 0.5),
    doppelStrich(reihe(BEIDSEITS.map((s) => wegDurch([punkt(0, s), punkt(1, s)]))), farben.kran, 1.1),
    mittig(0, -2.2, 4.4, 4.4, kraeftig(farben.eisen), 0.5),
    kreis(0, 0, 1, zart(farben.rohr)),
    kreis(dx, dy, 1.7, kraeftig(farben.eisen)),
  );
}

/**
 * Rope, jib and hook share one computed tip, so they meet in the rest position. The parts are
 * siblings, not nested: whoever moves the jib has to move both ropes and the hook as well.
 */
function zeichneHebezeug(farben: Werkfarben): string {
  const spitze = auslegerSpitze(RUHEWINKEL);
  const wippseil = wippseilLage(spitze);
  const haken = [
    mittig(0, 0, 2.2, 2.6, zart(farben.kran), 0.5),
    pfad("M0 2.6V3.6C1.4 3.8 1.2 5.6 0 5.6Q-0.9 5.6 -1 4.7", strich(farben.eisen, 0.45)),
  ];
  // The luffing rope is drawn flat from its origin and gets its direction from the rotation. The
  // hoist rope is 10 units long and scaled to 0.43, so it covers 4.3: from 1.7 below the tip, the
  // radius of the tip wheel, to 6 below it, where the hook is hung. Changing one of these numbers
  // opens a gap.
  return reihe(
    bildeBauteil("wippseil", BOCKSPITZE.x, BOCKSPITZE.y, waagrecht(0, wippseil.laenge, 0, SEIL), {
      stand: svg`rotate(${wippseil.grad})`,
    }),
    bildeBauteil("ausleger", DREHPUNKT.x, DREHPUNKT.y, zeichneAusleger(spitze, farben)),
    bildeBauteil("hubseil", spitze.x, spitze.y + 1.7, senkrecht(0, 0, 10, SEIL), { stand: "scale(1 0.43)" }),
    bildeBauteil("haken", spitze.x, spitze.y + 6, haken),
  );
}

/** Hängt mit der Spitze am Ursprung. */
function zeichneHaengemast(farben: Werkfarben): string {
  // Half the mast width at share `t` of its length: 1.4 at the top, 2.5 at the foot.
  const halb = (t: number) => 1.4 + 1.1 * t;
  // One chord as a strip one unit wide, with `s` as the side. For `s` = 1 it goes from 1.4 out to
  // 2.5 at the foot, back to 1.5 and up to 0.4. The lattice uses `halb(t) - 0.5` and so ends in
  // the middle of this strip.
  const gurt = (s: number) => svg`M${s * halb(0)} 0L${s * halb(1)} ${MAST_LAENGE}h${-s}L${s * (halb(0) - 1)} 0Z`;
  return reihe(
    doppelStrich(
      zickzack(12, (t, s) => [s * (halb(t) - 0.5), t * MAST_LAENGE]),
      farben.stahl,
      0.5,
    ),
    wege(BEIDSEITS.map(gurt), zart(farben.stahl)),
    mittig(0, -0.8, 4, 1, zart(farben.stahl)),
    doppelStrich(hochweg(1.6, 5, 20), farben.rohr, 0.8),
    [6, 7.1, 8.2, 9.3].map((y) => ellipse(1.6, y, 1.3, 0.5, zart(farben.isolator))),
  );
}

/**
 * Each man exists in three poses, all hidden at first, so one can be shown in place of another
 * without redrawing. Sitting and climbing start at the wagon floor, standing at y = 5.5.
 */
function zeichneTrupp(f: Tagesfarben): string[] {
  return TRUPP.flatMap(({ x, arme }, i) => {
    // Taken once per man, so his jacket keeps its colour across the poses. `ARBEITER_JACKEN` needs
    // an entry for each one in `TRUPP`.
    const jacke = holeDaempfung(f)(ARBEITER_JACKEN[i]);
    return [
      bildeBauteil(`mann${i + 1}sitz`, x, WAGENBODEN_Y, zeichneArbeiterSitzend(jacke), VERBORGEN),
      bildeBauteil(`mann${i + 1}steh`, x, 5.5, zeichneArbeiterStehend(jacke, arme), VERBORGEN),
      bildeBauteil(`mann${i + 1}klettern`, x, WAGENBODEN_Y, zeichneArbeiterKletternd(jacke), VERBORGEN),
    ];
  });
}

export function zeichneKranwagen(f: Tagesfarben, wf: Wagenfarben, ende: number, schluessel: string): string {
  const farben = werkwagenFarben(f);
  // Later parts cover earlier ones, so the hanging mast and the crew appear in front of the crane.
  // The mast hangs from -76 and is 83.5 long, which puts its foot at 7.5.
  const kran = gruppe(
    "kasten kasten--kran",
    zeichneDeck(3.2, ende - 1, wf),
    zeichneKranhaus(farben, wf),
    zeichneHebezeug(farben),
    bildeBauteil("last", ARBEITSPUNKT_X, -76, zeichneHaengemast(farben), VERBORGEN),
    zeichneTrupp(f),
    zeichneArbeitszone("Kran", ARBEITSPUNKT_X),
    zeichneBaumarke("Kran", ARBEITSPUNKT_X),
  );
  // Only this ending mirrors the wagon, and the whole group turns at once, so the part coordinates
  // above stay valid for both directions.
  return schluessel.endsWith(":hinten") ? gewendet(kran) : kran;
}
