// Was ein Personenwagen unter dem Boden hat: feste Achsen oder Drehgestelle, Sprengwerk und Bremsen.
import { type Bremswahl, zeichneBremsklotz } from "../../fahrzeug/bremse.ts";
import { schattiere } from "../../fahrzeug/farben.ts";
import { zeichneAchslager } from "../../fahrzeug/federung.ts";
import {
  BEIDSEITS,
  feld,
  gruppe,
  kreis,
  linie,
  mittig,
  pfad,
  reihe,
  senkrecht,
  svg,
  waagrecht,
} from "../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../fahrzeug/palette.ts";
import { strich } from "../../fahrzeug/stile.ts";
import { zeichneNietreihe } from "../beschlaege.ts";
import { zeichneLuftanlage, zeichneZugstange } from "../gestell/bremsen.ts";
import { federstahl, zeichneWagenachslager, zeichneWagenrad, zeichneWagenrahmen } from "../gestell/untergestell.ts";
import { LANGTRAEGER_UNTEN, WAGEN_UMRISS } from "../masse.ts";
import { beiAnteilen, doppelStrich, kraeftig, zart } from "../striche.ts";
import type { Luftschlauchangabe } from "../typen.ts";
import type { Wagenfarben } from "../wagenfarben.ts";
import { personenwagenAchsen, type Wagenansicht, type Wagenrad } from "./ansichten.ts";

/**
 * The wheels stand on y = 0 with their centres at -r, so the bogie side frame spans 2.2 units
 * above the rails, from -8.6 down to -6.4.
 */
const WANGE_OBEN = -8.6;
const WANGE_UNTEN = -6.4;
const BREMSSTANGE_Y = -6.2;

/** Die ersten beiden Klötze hängen aneinander; ein dritter hat seine eigene Stange. */
function zeichneAchsbremsen(raeder: readonly Wagenrad[], f: Tagesfarben, rahmenY = LANGTRAEGER_UNTEN): string {
  // `wahl` is spread last, so a choice that brings its own `rahmenY` would override the one passed
  // in.
  const klotz = ({ x, r }: Wagenrad, wahl: Bremswahl) => zeichneBremsklotz(x, r, f, WAGEN_UMRISS, { rahmenY, ...wahl });
  // Works for two or three wheels, in running order; with two, `drittes` is undefined and its
  // block is left out.
  const [erstes, zweites, drittes] = raeder;
  // The first block names its partner by wheel position and side. That side has to match the one
  // given to the second block, or the linkage would end where no block hangs.
  return reihe(
    klotz(erstes, { seite: 1, zuKlotz: { radX: zweites.x, seite: -1 } }),
    klotz(zweites, { seite: -1 }),
    drittes && klotz(drittes, { seite: -1, zugBis: (zweites.x + drittes.x) / 2 }),
  );
}

function zeichneHandbremszug(ansicht: Wagenansicht, laenge: number, raeder: readonly Wagenrad[], f: Tagesfarben) {
  const [erstes] = raeder;
  // On bogies the rod starts 2 units past the first axle. On fixed axles it starts just before the
  // rim of the last wheel: an axle at 60 with radius 5 gives 60 - 5 - 0.55 = 54.45. The radius is
  // taken from the first wheel, so this assumes equal wheels.
  return zeichneZugstange(ansicht.drehgestelle ? erstes.x + 2 : raeder.at(-1)!.x - erstes.r - 0.55, laenge, f);
}

function zeichnePersonenLuftbremse(
  { drehgestelle }: Wagenansicht,
  laenge: number,
  raeder: readonly Wagenrad[],
  f: Tagesfarben,
  luft: Luftschlauchangabe,
): string {
  // Beim Dreiachser ist die Wagenmitte von der Mittelachse besetzt.
  const mitte = raeder.length === 3 ? (raeder[1].x + raeder[2].x) / 2 - 1.1 : laenge / 2;
  const stange = strich(schattiere(f.rahmen).schatten, 0.42);
  // Bogie coaches get an extra rod between the two inner axles, kept 2.6 units clear of each, and
  // the air gear connects at its height. With fixed axles the connection lies 0.2 below the axle
  // centre, at -4.8 for a radius of 5.
  return gruppe(
    "luftbremse",
    drehgestelle && waagrecht(raeder[1].x + 2.6, raeder[2].x - 2.6, BREMSSTANGE_Y, stange),
    zeichneLuftanlage(laenge, mitte, drehgestelle ? BREMSSTANGE_Y : 0.2 - raeder[0].r, luft, f),
  );
}

function zeichneSprengwerk(raeder: readonly Wagenrad[], f: Tagesfarben): string {
  // Spans the gap between the second and third wheel, which are the inner axles of the two bogies,
  // and stays 5.5 units away from both. For axles at 40 and 110 the truss runs from 45.5 to 104.5,
  // with struts at 30 and 70 percent of that length, 63.2 and 86.8.
  const [von, bis, gurt] = [raeder[1].x + 5.5, raeder[2].x - 5.5, -4.6];
  const stuetzen = beiAnteilen(von, bis, 0.3, 0.7);
  const zugband = svg`M${von} ${LANGTRAEGER_UNTEN}L${stuetzen[0]} ${gurt}H${stuetzen[1]}L${bis} ${LANGTRAEGER_UNTEN}`;
  return gruppe(
    "sprengwerk",
    doppelStrich(zugband, f.rahmen, 0.45, 0.3),
    stuetzen.map((x) => [
      senkrecht(x, LANGTRAEGER_UNTEN, gurt, strich(f.rahmen, 0.7)),
      kreis(x, gurt, 0.4, zart(schattiere(f.rahmen).licht)),
    ]),
  );
}

function zeichneWiege(x: number, f: Tagesfarben): string {
  const { schatten } = schattiere(f.rahmen);
  // The control point lies 0.8 below the ends, but a quadratic curve only reaches half of that, so
  // each leaf sags by 0.4.
  const blatt = (halb: number, y: number) =>
    pfad(svg`M${x - halb} ${y}Q${x} ${y + 0.8} ${x + halb} ${y}`, strich(federstahl(f), 0.7));
  return reihe(
    mittig(x, WANGE_UNTEN - 0.3, 6.8, 1.6, zart(schatten), 0.3),
    blatt(4.4, WANGE_UNTEN + 2.1),
    blatt(3.4, WANGE_UNTEN + 1.5),
    BEIDSEITS.map((s) => linie(x + 4.4 * s, WANGE_UNTEN + 2.1, x + 3.4 * s, WANGE_UNTEN + 1.2, strich(schatten, 0.4))),
  );
}

/**
 * Takes exactly one pair of wheels. Everything is placed from the two axles and their midpoint,
 * and the side frame overhangs each axle by 3.8 units.
 */
function zeichneDrehgestell(raeder: readonly Wagenrad[], f: Tagesfarben, gebremst: boolean): string {
  const eisen = schattiere(f.rahmen);
  const [vorn, hinten] = raeder;
  const mitte = (vorn.x + hinten.x) / 2;
  const [von, bis] = [vorn.x - 3.8, hinten.x + 3.8];
  // The two jaws leave a gap from x - 1.3 to x + 1.3. The axle box drawn below is 2.4 wide and so
  // fits with 0.1 to spare on each side; change the two together.
  const achshalter = ({ x, r }: Wagenrad) => [
    [x - 2.1, x + 1.3].map((kante) => feld(kante, kante + 0.8, WANGE_UNTEN - 0.2, 2 - r, zart(eisen.grund))),
    mittig(x, 1.9 - r, 4.6, 0.6, zart(eisen.schatten), 0.15),
  ];
  // Brakes, jaws and axle boxes are painted before the side frame, which then hides their upper
  // ends. The jaws start 0.2 above its lower edge for this reason, so no seam shows. The cradle
  // comes last and stays in front.
  return gruppe(
    "drehgestell",
    gebremst && zeichneAchsbremsen(raeder, f, WANGE_UNTEN),
    BEIDSEITS.map((s) => mittig(mitte + 5.2 * s, -9.55, 1.8, 1, zart(eisen.schatten))),
    raeder.map(achshalter),
    raeder.map(({ x, r }) => zeichneAchslager(x, -r, f, WAGEN_UMRISS, { breite: 2.4, hoehe: 2.7 })),
    feld(von, bis, WANGE_OBEN, WANGE_UNTEN, kraeftig(eisen.grund), 0.55),
    waagrecht(von + 0.6, bis - 0.6, WANGE_OBEN + 0.35, strich(eisen.licht, 0.4)),
    zeichneNietreihe(von + 1, -7.5, bis - 1, 1.5, f.rahmen, 0.17),
    zeichneWiege(mitte, f),
  );
}

export function zeichnePersonenUntergestell(
  ansicht: Wagenansicht,
  laenge: number,
  f: Tagesfarben,
  wf: Wagenfarben,
  kennung: string,
  handbremse: boolean,
  luft?: Luftschlauchangabe | null,
): string {
  // One list of wheels serves all the parts below. With bogies it must hold four wheels in order,
  // since it is split after the second one.
  const raeder = personenwagenAchsen(ansicht, laenge);
  const gebremst = handbremse || Boolean(luft);
  // Fixed axles get their brake blocks here, bogies draw their own. If the coach has both air
  // brake and handbrake, only the air brake's linkage is drawn, yet either one is enough for the
  // blocks.
  return gruppe(
    "untergestell",
    raeder.map(({ x, r }, i) => zeichneWagenrad(kennung, i, x, r, f)),
    gebremst && !ansicht.drehgestelle && zeichneAchsbremsen(raeder, f),
    luft
      ? zeichnePersonenLuftbremse(ansicht, laenge, raeder, f, luft)
      : handbremse && zeichneHandbremszug(ansicht, laenge, raeder, f),
    zeichneWagenrahmen(laenge, f, wf),
    ansicht.sprengwerk && zeichneSprengwerk(raeder, f),
    ansicht.drehgestelle
      ? [raeder.slice(0, 2), raeder.slice(2)].map((paar) => zeichneDrehgestell(paar, f, gebremst))
      : raeder.map(({ x }) => zeichneWagenachslager(x, f)),
  );
}
