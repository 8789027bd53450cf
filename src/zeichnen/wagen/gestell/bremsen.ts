// Hand- und Luftbremse unter dem Wagenboden.
import { zeichneBremsklotz } from "../../fahrzeug/bremse.ts";
import { schattiere } from "../../fahrzeug/farben.ts";
import {
  feld,
  gruppe,
  kreis,
  linie,
  mittig,
  rechteck,
  reihe,
  senkrecht,
  svg,
  waagrecht,
} from "../../fahrzeug/formen.ts";
import { KUPPLUNG } from "../../fahrzeug/kupplung.ts";
import type { Tagesfarben } from "../../fahrzeug/palette.ts";
import { flaeche, strich } from "../../fahrzeug/stile.ts";
import { GUETERACHSEN, GUETERWAGEN_EINHEITEN, LANGTRAEGER_UNTEN, WAGEN_UMRISS, WAGENRAD_R } from "../masse.ts";
import { doppelStrich, kraeftig, zart } from "../striche.ts";
import type { Luftschlauchangabe } from "../typen.ts";

/**
 * Used as the colour of the hose strokes; the hose heads take their colour from the palette
 * instead.
 */
const GUMMI = "#3a3632";
/** So weit vom Wagenende beginnen Leitung und Schläuche. */
const HAHN = 2.7;

/**
 * One block for each of the two goods axles, with opposite `seite` values. The first also gets
 * `zugBis` 42.95, which lies 0.4 beyond the 42.55 where `zeichneHandbremsgestaenge` starts its
 * rod, so moving one number means checking the other. Both the hand brake and the air brake call
 * this, so a wagon must draw just one of the two or its blocks appear twice.
 */
function zeichneGueterKloetze(f: Tagesfarben): string {
  const [vorn, hinten] = GUETERACHSEN;
  return (
    zeichneBremsklotz(vorn, WAGENRAD_R, f, WAGEN_UMRISS, { seite: 1, rahmenY: LANGTRAEGER_UNTEN, zugBis: 42.95 }) +
    zeichneBremsklotz(hinten, WAGENRAD_R, f, WAGEN_UMRISS, { seite: -1, rahmenY: LANGTRAEGER_UNTEN })
  );
}

/** Die Stange von den Klötzen zur Spindel am hinteren Ende. */
export function zeichneZugstange(von: number, laenge: number, f: Tagesfarben): string {
  // The rod stops 5.4 units before the rear end, and the bolt is centred on that same point. `von`
  // has to be smaller than this, or the rod runs backwards.
  const bolzen = laenge - 5.4;
  return (
    waagrecht(von, bolzen, -9.05, strich(schattiere(f.rahmen).schatten, 0.38)) +
    kreis(bolzen, -9.05, 0.35, zart(f.rahmen))
  );
}

export function zeichneHandbremsgestaenge(f: Tagesfarben): string {
  return zeichneGueterKloetze(f) + zeichneZugstange(42.55, GUETERWAGEN_EINHEITEN, f);
}

/**
 * x counts from the front end of the wagon, so negative values lie ahead of it and values above
 * `laenge` behind it. A coupled hose ends level at y -6, because its last control point has the
 * same height; `Math.sign` puts that point 1.2 short of the middle, on the side the hose comes
 * from.
 */
function zeichneSchlaeuche(laenge: number, luft: Luftschlauchangabe, f: Tagesfarben): string {
  const schlauch = (weg: string) => doppelStrich(weg, GUMMI, 0.5, 0.25);
  const kopf = zart(f.metall);
  // Mitten in der Lücke trifft der Kopf den des Nachbarn.
  const gekuppelt = (hahn: number, mitte: number, aussen: number) =>
    schlauch(svg`M${hahn} -9.2C${hahn} -6.8 ${mitte - 1.2 * Math.sign(mitte - hahn)} -6 ${mitte} -6`) +
    mittig(mitte + 0.45 * aussen, -6.45, 0.9, 0.9, kopf, 0.2);
  const haengend = (hahn: number, aussen: number) => {
    // A loose hose swings 0.6 outwards: at the front from 2.7 to 2.1, at the rear by the same
    // amount the other way.
    const x = hahn + 0.6 * aussen;
    return schlauch(svg`M${hahn} -9.2C${hahn} -7.6 ${x} -7 ${x} -5.8`) + mittig(x, -5.9, 0.8, 1, kopf, 0.2);
  };
  // Coupled hoses end half a `KUPPLUNG` outside the wagon, so a neighbour drawn by the same rule
  // meets them there. The `typeof` test lets a `lokBohle` of 0 count as given; that hose starts
  // beyond the gap, for 2 at `-KUPPLUNG - 2.9`, and runs back to the middle.
  return reihe(
    luft.vorn ? gekuppelt(HAHN, -KUPPLUNG / 2, -1) : haengend(HAHN, -1),
    luft.hinten ? gekuppelt(laenge - HAHN, laenge + KUPPLUNG / 2, 1) : haengend(laenge - HAHN, 1),
    typeof luft.lokBohle === "number" && gekuppelt(-KUPPLUNG - 0.9 - luft.lokBohle, -KUPPLUNG / 2, -1),
  );
}

/** Leitung, Zylinder, Steuerventil und Schläuche; Zylinder und Ventil liegen beiderseits von `mitte`. */
export function zeichneLuftanlage(
  laenge: number,
  mitte: number,
  hebelFuss: number,
  luft: Luftschlauchangabe,
  f: Tagesfarben,
): string {
  const eisen = schattiere(f.rahmen);
  const stahl = schattiere(f.metall);
  // `halb` is half the height, `y` the centre line. With y -7.5 and halb 1.8 the body spans -9.3
  // to -5.7, and the light strip starts at -8.616, inset by 0.72 at both ends.
  const behaelter = (von: number, bis: number, y: number, halb: number) =>
    feld(von, bis, y - halb, y + halb, kraeftig(eisen.grund), 0.55 * halb) +
    rechteck(von + 0.4 * halb, y - 0.62 * halb, bis - von - 0.8 * halb, 0.32 * halb, flaeche(eisen.licht, 0.7), 0.15);
  // The lower ends passed in are the bottom edges of the vessels: -7.5 + 1.8 = -5.7 and -7.7 + 1.5
  // = -6.2. Change them together with the vessels.
  const halter = (x: number, bis: number) => senkrecht(mitte + x, LANGTRAEGER_UNTEN, bis, strich(eisen.schatten, 0.45));
  // Later parts cover earlier ones, so the hangers come before the vessels that hide them, and the
  // pivot comes after the lever it sits on.
  return reihe(
    waagrecht(HAHN, laenge - HAHN, -9.15, strich(eisen.schatten, 0.42)),
    [halter(-7.8, -5.7), halter(-2, -5.7), halter(3.5, -6.2)],
    behaelter(mitte - 9.4, mitte - 0.4, -7.5, 1.8),
    rechteck(mitte - 10.7, -8.4, 1.5, 1.8, zart(eisen.grund), 0.2),
    linie(mitte - 0.4, -7.5, mitte + 1.4, -7.7, strich(eisen.schatten, 0.4)),
    behaelter(mitte + 1.4, mitte + 5.6, -7.7, 1.5),
    rechteck(mitte + 5.3, -9.35, 0.6, 3.3, zart(stahl.schatten)),
    waagrecht(mitte + 5.6, mitte + 7.6, -7.7, strich(stahl.grund, 0.4)),
    linie(mitte + 7.1, -9.1, mitte + 7.9, hebelFuss, strich(eisen.schatten, 0.55)),
    kreis(mitte + 7.6, -7.7, 0.32, flaeche(eisen.licht)),
    zeichneSchlaeuche(laenge, luft, f),
  );
}

export function zeichneGueterLuftbremse(f: Tagesfarben, luft: Luftschlauchangabe): string {
  // The lever foot ends 0.2 below the height of the axles, which lie at `-WAGENRAD_R`.
  const anlage = zeichneLuftanlage(GUETERWAGEN_EINHEITEN, GUETERWAGEN_EINHEITEN / 2, 0.2 - WAGENRAD_R, luft, f);
  return gruppe("luftbremse", zeichneGueterKloetze(f), anlage);
}
