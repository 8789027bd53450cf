/*
 * Draws an open wagon with side boards as one group, laid out from the middle between
 * `KASTEN_ANFANG` and `ende`. The door is centred there, and the stakes are placed from the door
 * edges and the wagon ends, so a longer wagon gets wider walls but the same door. The load goes in
 * first, then wall, door, top rail and stakes over it, which leaves visible only what rises above
 * the boards. The plank count and the load draw on the same `zufall`, in that order.
 */
import { schattiere, UMRISS_FARBE } from "../../fahrzeug/farben.ts";
import { feld, gruppe, mittig, rechteck, senkrecht } from "../../fahrzeug/formen.ts";
import { zeichneQuerlinien } from "../../fahrzeug/oberflaeche.ts";
import type { Tagesfarben } from "../../fahrzeug/palette.ts";
import { flaeche, strich } from "../../fahrzeug/stile.ts";
import { zeichneEckbleche } from "../beschlaege.ts";
import { zeichneSchuettgut } from "../ladung/offen/schuettgut.ts";
import { KASTEN_ANFANG, WAGENBODEN_Y } from "../masse.ts";
import { feineLinie, hochweg, kraeftig, querweg, wege, zart } from "../striche.ts";
import type { Zufall } from "../typen.ts";
import type { Wagenfarben } from "../wagenfarben.ts";

/**
 * Heights are negative because y grows downwards. Several parts below, such as the top rail and
 * the stakes, use their own literal heights and have to be moved along with this value.
 */
const BORD_OBEN = -21.6;

/** Ohne `gut` bleibt der Wagen leer. */
export function zeichneOffenenWagen(
  f: Tagesfarben,
  wf: Wagenfarben,
  zufall: Zufall,
  ende: number,
  gut: string | null,
  anteil = 1,
): string {
  // Drawn even for an empty wagon, and before the load takes its own random values.
  const bretter = zufall() < 0.5 ? 3 : 4;
  const mitte = (KASTEN_ANFANG + ende) / 2;
  const [links, rechts] = [mitte - 6, mitte + 6];
  // One stake halfway along each wall and one 0.45 outside each door edge. They are kept apart
  // from the two end stakes because only these four get the short plates at the bottom.
  const innereRungen = [(KASTEN_ANFANG + links) / 2, links - 0.45, rechts + 0.45, (rechts + ende) / 2];
  const rungen = [2.55, ...innereRungen, ende - 0.35];
  // Two bands, each broken by a gap of 2 around the middle of the door: with `mitte` at 30 they
  // run from 24.2 to 29 and from 31 to 35.8.
  const baender = [-20, -14.8].flatMap((y) => [
    querweg(links + 0.2, mitte - 1, y),
    querweg(mitte + 1, rechts - 0.2, y),
  ]);
  const wand = [
    feld(KASTEN_ANFANG, ende, BORD_OBEN, WAGENBODEN_Y, kraeftig(wf.holz)),
    zeichneQuerlinien(KASTEN_ANFANG, ende, BORD_OBEN, WAGENBODEN_Y, bretter, UMRISS_FARBE, 0.45, 0.22),
    zeichneQuerlinien(KASTEN_ANFANG, ende, BORD_OBEN + 0.25, WAGENBODEN_Y + 0.25, bretter, wf.hell, 0.4, 0.14),
    feineLinie(KASTEN_ANFANG, -21.3, ende, -21.3, wf.hell, 0.2, 0.6),
    feld(KASTEN_ANFANG, ende, -14.8, -13.4, flaeche(UMRISS_FARBE, 0.12)),
    rechteck(3.4, -16.8, (links - KASTEN_ANFANG) / 2 - 2.4, 2.4, flaeche(wf.feld)),
    rechteck((rechts + ende) / 2 + 1, -16.6, 2, 1.4, flaeche(wf.tafel)),
  ];
  const tuer = [
    feld(links, rechts, BORD_OBEN, WAGENBODEN_Y, zart("none")),
    senkrecht(mitte, BORD_OBEN, WAGENBODEN_Y, zart("none")),
    wege(baender, strich(f.rahmen, 0.45)),
    mittig(mitte, (BORD_OBEN + WAGENBODEN_Y) / 2 - 0.7, 0.9, 1.4, flaeche(f.rahmen)),
  ];
  return gruppe(
    "kasten",
    gut !== null && zeichneSchuettgut(gut, KASTEN_ANFANG, ende, BORD_OBEN, f, zufall, anteil),
    wand,
    tuer,
    feld(2.1, ende + 0.1, -21.95, -21.25, zart(f.rahmen)),
    rungen.map((x) => mittig(x, -21.9, 0.64, 11.7, zart(f.rahmen))),
    wege(
      rungen.map((x) => hochweg(x + 0.12, -21.5, -10.6)),
      strich(schattiere(f.rahmen).licht, 0.14, 0.8),
    ),
    zeichneEckbleche(KASTEN_ANFANG, ende, BORD_OBEN, WAGENBODEN_Y, f),
    innereRungen.map((x) => mittig(x, -12.2, 1.1, 2.1, zart(f.rahmen))),
  );
}
