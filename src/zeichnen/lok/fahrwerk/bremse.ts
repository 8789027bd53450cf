/*
 * Draws the brake gear in one of two layouts. One grips the driving wheel from both sides; the
 * other walks the coupled wheels from front to back, runs each pull rod on to the next wheel and
 * ends at a brake shaft or a given lever. Frame heights fall back on the running board's
 * underside.
 */
import { BREMSKLOTZ_FARBE, zeichneBremsklotz } from "../../fahrzeug/bremse.ts";
import { schattiere } from "../../fahrzeug/farben.ts";
import { gruppe, kreis, linie, senkrecht } from "../../fahrzeug/formen.ts";
import { fein, flaeche, strich } from "../../fahrzeug/stile.ts";
import type { Lokfarben } from "../anstrich/farbverweis.ts";
import type { Linienstueck, Lokzeichnung } from "../lokzeichnung.ts";
import { bauteil } from "../zeichner.ts";
import { gekuppelteRaeder } from "./radsaetze.ts";

export interface Bremsangaben {
  /** "treib" und "beide": ein Klotz hinter jedem gekuppelten Rad; "mitte": zwei am Treibrad. */
  bremse?: "treib" | "beide" | "mitte";
  bremsRahmenY?: number;
  bremsHebel?: Linienstueck & { r?: number };
}

const DICKE = 0.7;

function zeichneZangenbremse(m: Lokzeichnung, f: Lokfarben, w: number, rahmenY: number): string {
  const raeder = m.raeder.toSorted((a, b) => a.x - b.x);
  // Needs a driving wheel with a neighbour on either side, because both rods are measured to those
  // neighbours.
  const mitte = raeder.findIndex((rad) => rad.art === "treib");
  const { x, r } = raeder[mitte];
  const kloetze = [1, -1].map((seite) => {
    // The rod stops 0.6 short of the neighbour's rim: at x = 30 with r = 3 it ends at 26.4 behind,
    // and at x = 10 it ends at 13.6 in front.
    const nachbar = raeder[mitte + seite];
    return zeichneBremsklotz(x, r, f, w, {
      seite,
      rahmenY,
      dicke: DICKE,
      zugBis: nachbar.x - seite * (nachbar.r + 0.6),
    });
  });
  return gruppe("bremse bremse--mitte", kloetze);
}

export const zeichneBremse = bauteil("bremse", (art, f, w, m) => {
  // rahmenUnten has to be unpacked first, since the default of bremsRahmenY reads it.
  const { rahmenUnten = m.umlaufUnten, bremsRahmenY: rahmenY = rahmenUnten - 2, bremsHebel: hebel } = m;
  if (art === "mitte") return zeichneZangenbremse(m, f, w, rahmenUnten - 2);

  const raeder = gekuppelteRaeder(m);
  const letztes = raeder.at(-1)!;
  // The shaft sits 2.4 behind the last coupled wheel but stays 0.5 inside the rear beam: x = 60
  // and r = 6 give 68.4, or 65.5 if the beam is at 66.
  const welle = Math.min(letztes.x + letztes.r + 2.4, m.bohle.hinten - 0.5);
  const klotz = art === "beide" ? BREMSKLOTZ_FARBE : undefined;
  const eisen = schattiere(f.rahmen);
  const kloetze = raeder.map(({ x, r }, i) => {
    const naechstes = raeder[i + 1];
    const zugBis = naechstes ? naechstes.x - naechstes.r - 0.6 : welle;
    return zeichneBremsklotz(x, r, f, w, { rahmenY, zugBis, dicke: DICKE, klotz });
  });
  const antrieb = hebel
    ? [
        linie(...hebel.von, ...hebel.bis, strich(eisen.schatten, 0.5)),
        kreis(...hebel.bis, hebel.r ?? 0.45, fein(eisen.grund, w)),
      ]
    : [
        senkrecht(welle, -letztes.r, rahmenUnten, strich(eisen.schatten, 0.45)),
        kreis(welle, rahmenUnten + 0.3, 0.3, flaeche(eisen.licht)),
      ];
  return gruppe("bremse bremse--treibraeder", kloetze, antrieb);
});
