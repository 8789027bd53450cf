// Der Antrieb der Zahnradlok über eine Vorgelegewelle. Er bewegt sich im Bild nicht.
import { rohrleger } from "../../fahrzeug/armaturen.ts";
import { heller, messingFarbe, russiger, schattiere, UMRISS_FARBE } from "../../fahrzeug/farben.ts";
import { feld, gruppe, kreis, mittig, rechteck, reihe, senkrecht } from "../../fahrzeug/formen.ts";
import { nietung } from "../../fahrzeug/nieten.ts";
import { fein, stumpf, voll } from "../../fahrzeug/stile.ts";
import type { Lokfarben } from "../anstrich/farbverweis.ts";
import type { Vorgelegetriebwerk } from "./angaben.ts";

/**
 * `y` is the axis and `h` the full height, so both edges lie half of it away: `y` 30 and `h` 6
 * give 27 and 33.
 */
function zeichneZylinder({ von, bis, y, h }: Vorgelegetriebwerk["zylinder"], f: Lokfarben, w: number): string {
  const [oben, unten] = [y - h / 2, y + h / 2];
  const messing = schattiere(messingFarbe(f));
  // One lubricator around `x`, built upwards from the top edge: body first, then the cap that
  // overlaps it, then the light streak, set 0.15 to the side.
  const oeler = (x: number) => [
    mittig(x, oben - 2.7, 0.7, 1.1, fein(messing.grund, w), 0.15),
    mittig(x, oben - 2.95, 1, 0.35, fein(messing.schatten, w), 0.12),
    senkrecht(x - 0.15, oben - 2.5, oben - 1.8, stumpf(messing.licht, 0.14)),
  ];
  // The chest reaches 0.2 below the top edge, so no gap opens between it and the cylinder. The
  // covers go over both ends, and the rivets must follow them or they would vanish underneath.
  return reihe(
    feld(von, bis, oben, unten, voll(russiger(f.lok, 0.55), w), 0.8),
    feld(von + 1, bis - 1, oben - 1.6, oben + 0.2, fein(f.lokDunkel, w), 0.3),
    [von - 0.4, bis - 0.5].map((x) => rechteck(x, oben + 0.3, 0.9, h - 0.6, fein(f.metall, w), 0.3)),
    [von + 0.05, bis - 0.05].map((x) => nietung(f.metall, 0.5, 0.16).spalte(x, oben + 0.75, unten - 0.75)),
    nietung(heller(f.lokDunkel, 0.35), 0.8, 0.17).zeile(von + 1.5, bis - 1.5, oben - 0.7),
    [von + 2.4, bis - 2.4].map(oeler),
  );
}

/**
 * Takes no joints: every position comes from `bauart`, and no part is put into a moving group.
 */
export function zeichneVorgelegetriebwerk(bauart: Vorgelegetriebwerk, f: Lokfarben, w: number): string {
  const { zylinder, kreuzkopf, welle, schwinge, entwaesserung } = bauart;
  const { bis, y } = zylinder;
  const stahl = schattiere(f.metall);
  // Binds colours and outline width once; after that each rod needs only its thickness and its
  // points.
  const stange = rohrleger(f, w);
  // Rods come before the parts they run into, so that their ends are hidden. The one to the shaft
  // starts 2.1 into a crosshead 2.2 wide, leaving an overlap of 0.1. The two to the link start
  // about 0.9 from the shaft's centre, well inside the disc of radius 1.6 that is painted over
  // them later. The drain pipe is optional and brings its own points.
  return gruppe(
    "triebwerk",
    zeichneZylinder(zylinder, f, w),
    stange(0.35, [bis, y], [kreuzkopf, y]),
    rechteck(kreuzkopf, y - 0.8, 2.2, 1.6, fein(stahl.grund, w), 0.3),
    stange(0.3, [bis - 0.2, y - 1.2], [kreuzkopf + 2.3, y - 1.2]),
    stange(0.6, [kreuzkopf + 2.1, y], [welle.x, welle.y]),
    stange(0.38, [welle.x - 0.4, welle.y - 0.8], [schwinge.x, schwinge.oben]),
    stange(0.38, [welle.x - 0.4, welle.y + 0.8], [schwinge.x, schwinge.unten]),
    feld(schwinge.x - 0.45, schwinge.x + 0.45, schwinge.oben - 0.4, schwinge.unten + 0.4, fein(stahl.grund, w), 0.3),
    senkrecht(schwinge.x, schwinge.oben + 0.1, schwinge.unten - 0.1, stumpf(UMRISS_FARBE, 0.2)),
    mittig(schwinge.x, schwinge.stein - 0.35, 0.7, 0.7, fein(stahl.licht, w), 0.15),
    kreis(schwinge.x, schwinge.oben, 0.32, fein(stahl.schatten, w)),
    stange(0.3, [schwinge.x, schwinge.stein], [bis - 1, y - zylinder.h / 2 - 0.9]),
    kreis(welle.x, welle.y, 1.6, fein(stahl.schatten, w)),
    kreis(welle.x, welle.y, 0.5, fein(stahl.grund, w)),
    entwaesserung && stange(0.4, ...entwaesserung),
  );
}
