/*
 * Draws a church or house door with stepped jambs, an optional tympanum and figures. One shape
 * function, chosen by art, serves the jambs, the opening and the tympanum, so their arches match.
 * The parts are laid from back to front: jambs, dark opening, tympanum, door leaf, standing
 * figures. The figures appear only at the level where zeichneStatue draws.
 */
import { BEIDSEITS, reihe } from "../fahrzeug/formen.ts";
import { je, zaehle } from "../stift/teilung.ts";
import { waagrechte } from "../stift/weg.ts";
import { achsen } from "./aufriss.ts";
import { FARBE } from "./farben.ts";
import type { Massstift } from "./massstab.ts";
import { zeichneStatue } from "./statue.ts";

export interface Portalart {
  art?: "spitz" | "rund" | "gerade";
  stufen?: number;
  stein?: string;
  holz?: string;
  /** Die Farbe des Bogenfelds über der Tür. */
  tympanon?: string | null;
  /** Gewändefiguren je Seite. */
  figuren?: number;
  figurFarbe?: string;
  /** Breite einer Gewändestufe. */
  stufe?: number;
}

const STURZ_M = 0.35;

/** `x` ist die Achse, `w` und `h` messen die lichte Öffnung. */
export function zeichnePortal(s: Massstift, x: number, y: number, w: number, h: number, wahl: Portalart = {}): string {
  const { art = "spitz", stufen = 3, stein = "#b8ab94", holz = FARBE.tuer, stufe = 0.35 } = wahl;
  const { tympanon, figuren = 0, figurFarbe = "#d3c8b2" } = wahl;
  const form = art === "spitz" ? s.spitz : art === "rund" ? s.bogen : s.kasten;
  const links = x - w / 2;
  // A tympanum takes the upper part of the opening, so the door becomes a plain box. For h = 5 the
  // door measures 3, the lintel reaches 3.35, and 1.65 remains for the relief.
  const tuerH = tympanon ? 0.6 * h : h;
  const tuerform = tympanon ? s.kasten : form;

  // The widest step must come first, because each narrower one is painted over it. Three steps of
  // 0.35 widen the opening by 1.05, 0.7 and 0.35 per side.
  const gewaende = zaehle(s.fein === 0 ? 1 : stufen)
    .reverse()
    .map((k) => {
      const weite = stufe * (k + 1);
      return [
        form(links - weite, y, w + 2 * weite, h + weite * (art === "gerade" ? 1 : 1.2), stein, true),
        s.fein > 0 && s.kasten(links - weite + 0.04, y, 0.45 * stufe, 0.55 * h, FARBE.schatten, false),
      ];
    });
  const relief = (u: number, anteil: number) =>
    zeichneStatue(s, x + u * w, y + tuerH + STURZ_M, anteil * (h - tuerH - STURZ_M), figurFarbe);
  const bogenfeld = tympanon && [
    form(links + 0.06, y, w - 0.12, h - 0.06, tympanon, false),
    s.kasten(links, y + tuerH, w, STURZ_M, stein),
    relief(0, 0.7),
    w > 2.2 && relief(-0.24, 0.42) + relief(0.24, 0.42),
  ];
  const baender = waagrechte(
    [0.22, 0.5, 0.74].map((anteil) => y + anteil * tuerH),
    links + 0.1,
    links + w - 0.1,
  );
  const tuer = [
    tuerform(links + 0.1, y, w - 0.2, tuerH - 0.1, holz, true),
    s.fein > 0 && s.strich(x, y, x, y + tuerH - 0.1 - (tuerform === s.kasten ? 0 : 0.45 * w), "#00000060", 0.08),
    s.fein === 2 && s.striche(baender, FARBE.eisen, 0.07),
  ];
  // Each figure stands in the middle of a jamb step. More figuren than stufen would place some
  // beyond the outermost step.
  const standbilder = achsen(w / 2 + stufe / 2, stufe, figuren).map((abstand) =>
    je(BEIDSEITS, (seite) => zeichneStatue(s, x + seite * abstand, y + 0.12 * h, Math.min(2, 0.3 * h), figurFarbe)),
  );
  return reihe(gewaende, form(links, y, w, h, FARBE.schattenTief, false), bogenfeld, tuer, standbilder);
}
