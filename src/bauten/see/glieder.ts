// Fenster, Fahnen, Säume und was sonst mehrere dieser Bauten tragen.

import { mensch } from "../../zeichnen/figuren/mensch.ts";
import { feldgrenzen, je, nachbarn, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Zufall } from "../../zeichnen/stift/typen.ts";
import { rechteckUmriss } from "../../zeichnen/stift/umriss.ts";
import { ringweg, senkrechte, verbinde, waagrechte, weg } from "../../zeichnen/stift/weg.ts";
import { FAHNENWEISS, FUGE, PFAHL, SCHMIEDEEISEN, SPROSSE, STANGE } from "./farben.ts";
import type { Seestift } from "./stift.ts";

export function zeichneSeefenster(
  s: Seestift,
  x: number,
  y: number,
  b: number,
  h: number,
  licht: string,
  laden?: string,
): string {
  // Both shutters are 0.46 of the window width and leave a gap of 0.04 to the pane. With x = 1 and
  // b = 1 they span 0.5 to 0.96 and 2.04 to 2.5. Without a colour nothing is added.
  const laeden = laden ? je([x - 0.5 * b, x + 1.04 * b], (links) => s.kasten(links, y, 0.46 * b, h, laden, false)) : "";
  // The glazing bars come last, because the pane's fill would otherwise cover them. The crossbar
  // sits at 62 percent of the height, above the middle.
  return laeden + s.kasten(x, y, b, h, licht) + zeichneSprossenkreuz(s, x, y, b, h, y + 0.62 * h);
}

export function zeichneSprossenkreuz(
  s: Seestift,
  x: number,
  y: number,
  b: number,
  h: number,
  kaempfer: number,
): string {
  return s.striche([...senkrechte([x + b / 2], y, y + h), ...waagrechte([kaempfer], x, x + b)], SPROSSE, 0.8);
}

export function zeichneBretterfugen(
  s: Seestift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  abstand: number,
  farbe = FUGE,
  faktor = 0.6,
): string {
  // Starts one board in, so the left edge gets no joint, and stops 0.3 boards before the right
  // edge, so no sliver is left there. A wall 5.4 wide with boards of 0.45 has its last joint at
  // 4.95, not on the edge at 5.4.
  return s.striche(senkrechte(schritte(x0 + abstand, x1 - 0.3 * abstand, abstand), y0, y1), farbe, faktor);
}

export function zeichneBretterwand(
  s: Seestift,
  x: number,
  y: number,
  w: number,
  h: number,
  holz: string,
  brett: number,
  fuge = FUGE,
): string {
  return s.kasten(x, y, w, h, holz) + zeichneBretterfugen(s, x, x + w, y, y + h, brett, fuge);
}

/** Ein Pfad, denn den aufrechten Balken allein hielte die Patina für einen Kamin. */
export function zeichneSchweizerkreuz(s: Seestift, x: number, y: number, balken: number): string {
  // Takes half extents: each arm is one `balken` thick and three long, so a value of 0.12 gives a
  // cross 0.36 across.
  const arm = (quer: number, hoch: number) => ringweg(rechteckUmriss(x - quer, x + quer, y - hoch, y + hoch));
  return s.pfad(verbinde([arm(balken / 2, 1.5 * balken), arm(1.5 * balken, balken / 2)]), FAHNENWEISS, false);
}

/**
 * `h` is the length of the pole and `l` that of the pennant, which takes up the top 0.4 * l of the
 * pole; `h` should therefore be larger than that.
 */
export function zeichneWimpel(s: Seestift, x: number, y: number, h: number, l: number, farbe: string): string {
  const top = y + h;
  return (
    s.strich(x, y, x, top, STANGE, 1.2) +
    s.eck(
      [
        [x, top],
        [x + l, top - 0.2 * l],
        [x, top - 0.4 * l],
      ],
      farbe,
      false,
    )
  );
}

export function zeichneBehangsaum(
  s: Seestift,
  x0: number,
  x1: number,
  y: number,
  tiefe: number,
  teilung: number,
  farbe: string,
  rund = false,
): string {
  // Rounds to whole teeth, at least one, and lets their width give way instead of leaving a
  // remainder: 40 wide at 0.6 gives 67 teeth of about 0.597.
  const zahl = Math.max(1, Math.round((x1 - x0) / teilung));
  const zaehne = nachbarn(feldgrenzen(x0, x1, zahl)).map(([von, bis]) => {
    const mitte = (von + bis) / 2;
    // A quadratic curve reaches only half way to its control point, hence the doubled depth: round
    // and pointed teeth both hang down to y - tiefe.
    return rund ? weg`Q${[mitte, y - 2 * tiefe]} ${[bis, y]}` : weg`L${[mitte, y - tiefe]} L${[bis, y]}`;
  });
  return s.pfad(verbinde([weg`M${[x0, y]}`, ...zaehne, weg`Z`]), farbe, false);
}

/** Gleiche Hölzer ohne Umriss, jedes ab seiner linken Kante. */
export function zeichnePfaehle(
  s: Seestift,
  stellen: readonly number[],
  dicke: number,
  y0: number,
  y1: number,
  farbe = PFAHL,
): string {
  return je(stellen, (x) => s.kasten(x, y0, dicke, y1 - y0, farbe, false));
}

export function zeichneKnauf(
  s: Seestift,
  x: number,
  y: number,
  hoehe: number,
  radius: number,
  stange = SCHMIEDEEISEN,
  faktor = 1.4,
  kugel = "#8a7a4a",
): string {
  return s.strich(x, y, x, y + hoehe, stange, faktor) + s.kreis(x, y + hoehe, radius, kugel);
}

/**
 * Measures of the corner stones: `lage` is the distance from one stone's foot to the next, so
 * whatever it exceeds `hoehe` by shows as a joint. `lang` and `kurz` are the alternating widths.
 */
interface Quadermass {
  lage: number;
  hoehe: number;
  lang: number;
  kurz: number;
}

export function zeichneQuaderecken(
  s: Seestift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  { lage, hoehe, lang, kurz }: Quadermass,
  farbe: string,
): string {
  // No stone begins where less than half its height would fit, and the last one is cut at y1. From
  // 0.3 to 2.4 with lage 0.36 and hoehe 0.32, the sixth stone starts at 2.1 and is trimmed to 0.3.
  return je(schritte(y0, y1 - hoehe / 2, lage), (y, i) => {
    const [w, h] = [i % 2 ? kurz : lang, Math.min(hoehe, y1 - y)];
    return s.kasten(x0, y, w, h, farbe, false) + s.kasten(x1 - w, y, w, h, farbe, false);
  });
}

/**
 * Body heights in the units of the building; `zeichneGestalt` multiplies them by the pen's scale.
 */
const KOERPERGROESSE = { bauer: 1.7, baeuerin: 1.58 };

/** Zieht die Saat der Figur aus dem Zufall. */
export function zeichneGestalt(
  s: Seestift,
  art: keyof typeof KOERPERGROESSE,
  x: number,
  y: number,
  variante: number,
  zufall: Zufall,
): string {
  // Takes exactly one draw, so adding or removing a figure shifts what later draws from the same
  // source return.
  const saat = Math.floor(zufall() * 1000);
  // `mensch` is not called through the pen, so position and size are converted with the pen's own
  // mapping and scale first.
  return mensch(art, Number(s.X(x)), Number(s.Y(y)), KOERPERGROESSE[art] * s.k, { variante, saat });
}
