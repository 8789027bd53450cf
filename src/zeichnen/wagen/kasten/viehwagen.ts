/*
 * Draws a slatted livestock wagon as one group, closed below and open between the slats above. The
 * layers run from back to front: dark interior, animals, slats, closed lower wall, then posts,
 * door and roof. That order lets the animals show through the gaps while the lower wall hides
 * their legs. Door and posts are placed from the middle of the wagon, so they follow its length.
 */
import { UMRISS_FARBE } from "../../fahrzeug/farben.ts";
import { feld, gruppe, kreis, linie, rechteck, waagrecht, wiederhole } from "../../fahrzeug/formen.ts";
import { zeichneQuerlinien } from "../../fahrzeug/oberflaeche.ts";
import type { Tagesfarben } from "../../fahrzeug/palette.ts";
import { flaeche, strich } from "../../fahrzeug/stile.ts";
import { zeichneEckbleche, zeichneWagendach } from "../beschlaege.ts";
import { zeichneVieh } from "../ladung/viehladung.ts";
import { KASTEN_ANFANG, WAGENBODEN_Y } from "../masse.ts";
import { kraeftig, querweg, type Rechteck, rechtecke, wege, zart } from "../striche.ts";
import type { Zufall } from "../typen.ts";
import type { Wagenfarben } from "../wagenfarben.ts";

const OBEN = -31;
/** Darunter ist die Wand geschlossen. */
const BRUESTUNG = -17.2;
/**
 * Posts are given by their left edge, so wherever one has to end at a line, this width is
 * subtracted.
 */
const PFOSTEN = 0.85;
/** Ohne `gut` bleibt der Wagen leer. */
export function zeichneViehwagen(
  f: Tagesfarben,
  wf: Wagenfarben,
  zufall: Zufall,
  ende: number,
  gut: string | null,
  anteil = 1,
): string {
  const laenge = ende - KASTEN_ANFANG;
  const mitte = KASTEN_ANFANG + laenge / 2;
  const [links, rechts] = [mitte - 7, mitte + 7];
  // Tops at -30, -27.7 and so on to -18.5. Each slat is 1.05 high, which leaves gaps of 1.25; the
  // last ends at -17.45, just above the closed wall.
  const latten = wiederhole(6, (i) => -30 + 2.3 * i);
  // The door posts stand outside the opening. Each wall post takes the mean of its neighbours'
  // left edges, which makes the gaps on both sides of it equal.
  const pfosten = [
    KASTEN_ANFANG,
    (KASTEN_ANFANG + links - PFOSTEN) / 2,
    links - PFOSTEN,
    rechts,
    (rechts + ende - PFOSTEN) / 2,
    ende - PFOSTEN,
  ].map((x): Rechteck => [x, OBEN, PFOSTEN, WAGENBODEN_Y - OBEN]);
  // The lower rail reaches from -17.7 to -16.8 and so covers the seam at `BRUESTUNG`.
  const riegel = [OBEN, -17.7].map((y): Rechteck => [KASTEN_ANFANG, y, laenge, 0.9]);
  return gruppe(
    "kasten",
    feld(KASTEN_ANFANG, ende, OBEN, BRUESTUNG, flaeche(wf.innen)),
    gut !== null && zeichneVieh(gut, KASTEN_ANFANG, ende, WAGENBODEN_Y, f, wf, zufall, anteil),
    rechtecke(
      latten.map((y) => [KASTEN_ANFANG, y, laenge, 1.05]),
      zart(wf.holz),
    ),
    wege(
      latten.map((y) => querweg(2.5, ende - 0.3, y + 0.25)),
      strich(wf.hell, 0.16, 0.6),
    ),
    feld(KASTEN_ANFANG, ende, BRUESTUNG, WAGENBODEN_Y, kraeftig(wf.holz)),
    zeichneQuerlinien(KASTEN_ANFANG, ende, BRUESTUNG, WAGENBODEN_Y, 3, UMRISS_FARBE),
    zeichneEckbleche(KASTEN_ANFANG, ende, BRUESTUNG, WAGENBODEN_Y, f),
    rechteck(3.85, -16.5, (links - KASTEN_ANFANG) / 2 - 2.45, 2.3, flaeche(wf.feld)),
    rechteck(ende - 3.65, -16.3, 2, 1.4, flaeche(wf.tafel)),
    rechtecke([...pfosten, ...riegel], zart(wf.dunkel)),
    feld(links, rechts, -29.8, -13.6, kraeftig("none")),
    linie(links + 0.4, -13.9, rechts - 0.4, BRUESTUNG + 0.4, strich(wf.dunkel, 0.6)),
    waagrecht(links - 0.5, Math.min(ende - 0.4, rechts + 13), -30, strich(f.rahmen, 0.45)),
    [links + 1.2, rechts - 1.2].map((x) => kreis(x, -30, 0.45, flaeche(f.rahmen))),
    zeichneWagendach(KASTEN_ANFANG, ende, OBEN, 2.2, wf),
  );
}
