// Der gedeckte Wagen: Bretterkasten mit Streben und Schiebetor.
import { heller, schattiere, UMRISS_FARBE } from "../../fahrzeug/farben.ts";
import {
  feld,
  gruppe,
  kreis,
  linie,
  rechteck,
  reihe,
  senkrecht,
  svg,
  verschoben,
  waagrecht,
} from "../../fahrzeug/formen.ts";
import { zeichneStrichmuster } from "../../fahrzeug/oberflaeche.ts";
import type { Tagesfarben } from "../../fahrzeug/palette.ts";
import { flaeche, gerandet, strich } from "../../fahrzeug/stile.ts";
import { zeichneBretter, zeichneEckbleche, zeichneNietreihe, zeichneWagendach } from "../beschlaege.ts";
import { zeichneTorladung, zeigtTorladung } from "../ladung/tor/torladung.ts";
import { KASTEN_ANFANG, KASTEN_ENDE, WAGENBODEN_Y } from "../masse.ts";
import { hochweg, kraeftig, querweg, type Rechteck, rechtecke, wege, zart } from "../striche.ts";
import type { Zufall } from "../typen.ts";
import { tiefer, type Wagenfarben } from "../wagenfarben.ts";

/**
 * y grows downwards, so the top of the body has the smaller number.
 */
export const KASTEN_OBEN = -31.6;
export const PFOSTEN = 0.8;
const TOR_BREITE = 15;
const TOR_OBEN = -30.3;
/** Je Wandhälfte: 1 steigt nach hinten, -1 fällt. */
const STREBEN = { v: [1, -1, -1, 1], n: [1, 1, -1, -1] };

/**
 * The door is centred on the body, not on the wagon: if a cabin shortens `ende` by 12, the door
 * moves 6 towards the front.
 */
function torkanten(ende: number): [links: number, rechts: number] {
  const mitte = (KASTEN_ANFANG + ende) / 2;
  return [mitte - TOR_BREITE / 2, mitte + TOR_BREITE / 2];
}

/** Die linken Kanten der Eck- und Torpfosten. */
export function hauptpfosten(ende: number): number[] {
  const [links, rechts] = torkanten(ende);
  // The door posts keep 0.1 clear of the opening. The front one starts 0.9 before it and is 0.8
  // wide.
  return [KASTEN_ANFANG, ende - PFOSTEN, links - 0.9, rechts + 0.1];
}

/**
 * Posts are given by their left edges; the top and bottom beams are added here and painted over
 * the post ends.
 */
export function zeichneGerippe(pfosten: readonly number[], ende: number, farbe: string): string {
  const laenge = ende - KASTEN_ANFANG;
  const senkrechte = pfosten.map((x): Rechteck => [x, KASTEN_OBEN, PFOSTEN, WAGENBODEN_Y - KASTEN_OBEN]);
  return rechtecke(
    [...senkrechte, [KASTEN_ANFANG, KASTEN_OBEN, laenge, 0.9], [KASTEN_ANFANG, WAGENBODEN_Y - 1, laenge, 1]],
    zart(farbe),
  );
}

export function zeichneTorschiene(ende: number, f: Tagesfarben): string {
  const [links, rechts] = torkanten(ende);
  // The rail has to carry the open door too. Slid back by 15, the rear roller stands at rechts +
  // 13.7, just inside the 14.25; on a short body the rail is cut 0.4 before the end.
  return waagrecht(links - 0.6, Math.min(ende - 0.4, rechts + 14.25), KASTEN_OBEN + 1, strich(f.rahmen, 0.45));
}

export function zeichneTorrollen(ende: number, f: Tagesfarben): string {
  const [links, rechts] = torkanten(ende);
  return reihe([links + 1.3, rechts - 1.3].map((x) => kreis(x, KASTEN_OBEN + 1.05, 0.5, flaeche(f.rahmen))));
}

/**
 * The door splits the side into two walls, and a post in the middle of each wall splits those into
 * four halves. `muster` needs one entry for each half, from front to rear.
 */
function zeichneFachwerk(ende: number, muster: readonly number[], f: Tagesfarben, wf: Wagenfarben): string {
  const [links, rechts] = torkanten(ende);
  const waende = [
    [KASTEN_ANFANG + PFOSTEN, links - 0.3],
    [rechts + 0.3, ende - PFOSTEN],
  ];
  // Subtracting the post width before halving gives the left edge of a post that is centred in its
  // wall.
  const pfosten = [...hauptpfosten(ende), ...waende.map(([von, bis]) => (von + bis - PFOSTEN) / 2)];
  const haelften = waende.flatMap(([von, bis]) => [
    [von, (von + bis) / 2],
    [(von + bis) / 2, bis],
  ]);
  const [oben, unten] = [KASTEN_OBEN + 1, WAGENBODEN_Y - 1.1];
  // `versatz` moves a brace to the right and upwards. The second pass with 0.1 lays a thin light
  // line beside the dark one as its lit edge.
  const streben = (versatz: number) =>
    haelften.map(([von, bis], i) => {
      // A positive entry starts at the bottom and climbs towards the rear, any other starts at the
      // top. STREBEN.v therefore rises, falls, falls and rises.
      const [start, ziel] = muster[i] > 0 ? [unten, oben] : [oben, unten];
      return svg`M${von + 0.2 + versatz} ${start - versatz}L${bis - 0.2 + versatz} ${ziel - versatz}`;
    });
  return reihe(
    zeichneGerippe(pfosten, ende, wf.dunkel),
    wege(
      pfosten.map((x) => hochweg(x + PFOSTEN - 0.15, oben, unten)),
      strich(wf.hell, 0.16, 0.6),
    ),
    wege(streben(0), strich(tiefer(f.rahmen, 0.25), 0.55)),
    wege(streben(0.1), strich(schattiere(f.rahmen).licht, 0.16, 0.8)),
  );
}

function zeichneZettelhalter(x: number, wf: Wagenfarben): string {
  const zeilen = [-29.7, -29.1, -28.5].map((y) => querweg(x + 0.2, x + 1.5, y));
  return rechteck(x, -30.3, 1.7, 2.3, zart(wf.dunkel)) + wege(zeilen, strich(UMRISS_FARBE, 0.12, 0.6));
}

/**
 * Fills the opening from back to front: dark interior, its boards, a floor line, then the load,
 * kept 0.2 away from the edges.
 */
function zeichneOffenesTor(ende: number, gut: string, f: Tagesfarben, wf: Wagenfarben, anteil: number): string {
  const [links, rechts] = torkanten(ende);
  return reihe(
    feld(links, rechts, TOR_OBEN, WAGENBODEN_Y, flaeche(wf.innen)),
    zeichneStrichmuster(links, rechts, TOR_OBEN, WAGENBODEN_Y, 2.2, heller(wf.innen, 0.12), 0.8),
    waagrecht(links, rechts, -13.3, strich(heller(wf.innen, 0.18), 0.3)),
    zeichneTorladung(gut, links + 0.2, rechts - 0.2, KASTEN_OBEN + 2.2, WAGENBODEN_Y - 0.2, f, anteil),
  );
}

/**
 * Draws the leaf in its closed position. To show it open, the caller shifts the finished group, so
 * rollers and handle travel along.
 */
function zeichneTorblatt(ende: number, f: Tagesfarben, wf: Wagenfarben): string {
  const [links, rechts] = torkanten(ende);
  const riegel: Rechteck[] = [
    [links, TOR_OBEN, TOR_BREITE, 1],
    [links, -14.7, TOR_BREITE, 1.1],
    [links, -22.9, TOR_BREITE, 1],
  ];
  return gruppe(
    "tor",
    feld(links, rechts, TOR_OBEN, -13.6, kraeftig(tiefer(wf.holz, 0.06))),
    zeichneBretter(links, rechts, -29.3, -14.7, 2.5, wf),
    rechtecke(riegel, zart(wf.dunkel)),
    linie(links + 0.4, -14.7, rechts - 0.4, -29.3, strich(wf.dunkel, 0.8)),
    waagrecht(links, rechts, -13.6, strich(f.rahmen, 0.35)),
    zeichneTorrollen(ende, f),
    senkrecht(rechts - 0.9, -23.4, -19.6, strich(f.metall, 0.35)),
    rechteck(rechts - 1.5, -22.2, 0.8, 1.1, flaeche(f.rahmen)),
  );
}

export function zeichneGedecktenWagen(
  f: Tagesfarben,
  wf: Wagenfarben,
  zufall: Zufall,
  ende: number,
  gut: string,
  anteil = 1,
): string {
  // Two draws in a fixed order: first the board width, where a draw of 0.5 gives 2.2, then the
  // brace pattern. Swapping them would change the look of existing wagons.
  const brett = 1.9 + 0.6 * zufall();
  const muster = zufall() < 0.5 ? STREBEN.v : STREBEN.n;
  const [links, rechts] = torkanten(ende);
  const torblatt = zeichneTorblatt(ende, f, wf);
  // The rear grip is left out when `ende` is not `KASTEN_ENDE`, since the cabin then adjoins the
  // body and has grips of its own.
  const griffe = ende === KASTEN_ENDE ? [2.6, ende - 0.4] : [2.6];
  // The list is the layering: boards, shading and panels, then the framework, the door and finally
  // the roof. Goods with a door load show the opening and the leaf moved back by exactly its
  // width, so its front edge meets the rear edge of the opening; other goods keep the door shut.
  // `anteil` affects just the load, not whether the door stands open.
  return gruppe(
    "kasten",
    feld(KASTEN_ANFANG, ende, KASTEN_OBEN, WAGENBODEN_Y, kraeftig(wf.holz)),
    zeichneBretter(KASTEN_ANFANG, ende, -30.7, -14.2, brett, wf),
    feld(KASTEN_ANFANG, ende, -16.4, -14.2, flaeche(UMRISS_FARBE, 0.12)),
    rechteck(3.5, -18.6, (links - 4.1) / 2 - 1, 3.2, flaeche(wf.feld)),
    rechteck(ende - 3.8, -18.1, 2.2, 1.5, gerandet(wf.tafel, f.metall, 0.15)),
    feld(KASTEN_ANFANG, ende, -30.7, -29.8, flaeche(UMRISS_FARBE, 0.18)),
    zeichneFachwerk(ende, muster, f, wf),
    [-31.15, -13.7].map((y) => zeichneNietreihe(2.7, y, ende - 0.5, 2.6, wf.dunkel, 0.17)),
    zeichneEckbleche(KASTEN_ANFANG, ende, KASTEN_OBEN, WAGENBODEN_Y, f),
    [3.6, ende - 3.1].map((x) => zeichneZettelhalter(x, wf)),
    zeichneTorschiene(ende, f),
    zeigtTorladung(gut) ? [zeichneOffenesTor(ende, gut, f, wf, anteil), verschoben(TOR_BREITE, 0, torblatt)] : torblatt,
    rechteck(rechts + 1.3, -20.2, 1, 0.8, flaeche(f.metall)),
    griffe.map((x) => senkrecht(x, -15.4, -21.2, strich(f.metall, 0.3))),
    zeichneWagendach(KASTEN_ANFANG, ende, KASTEN_OBEN, 2.2, wf),
  );
}
