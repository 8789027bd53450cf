/*
 * Draws tracery and rose windows, from plain stone and glass to full stonework. Both window
 * functions build the plain opening first and return it alone when `fein` is 0 or the window
 * covers too few pixels. Otherwise bars and arches are joined into one stroked path over the
 * glass, and foil figures are added at `fein` 2.
 */
import { reihe } from "../fahrzeug/formen.ts";
import { feldgrenzen, je } from "../stift/teilung.ts";
import { senkrechte, verbinde, waagrechte, weg } from "../stift/weg.ts";
import { achsen, aufKreis } from "./aufriss.ts";
import { kreisD } from "./bogenpfade.ts";
import { FARBE } from "./farben.ts";
import { type Massstift, strichweg } from "./massstab.ts";

/** Auch Maßwerk braucht Platz: Schmalere Fenster bleiben glatt. */
export const SPROSSEN_AB_PX = 3;

function zeichneVielpass(s: Massstift, x: number, y: number, r: number, farbe: string, dicke = 0.08, zahl = 4): string {
  // Three foils start at a quarter turn, other counts at an eighth. Centres at 0.45 and radii of
  // 0.5 make the figure reach 0.95 * `r`.
  const winkel = achsen(Math.PI / (zahl === 3 ? 2 : 4), (2 * Math.PI) / zahl, zahl);
  return s.linie((X, Y) => je(winkel, (a) => kreisD(X, Y, s.e, ...aufKreis(x, y, 0.45 * r, a), 0.5 * r)), farbe, dicke);
}

export function zeichneMasswerkfenster(
  s: Massstift,
  x: number,
  y: number,
  w: number,
  h: number,
  glas: string,
  stein: string,
  { bahnen = 2, gewaende = Math.max(0.2, 0.12 * w), pass = true } = {},
): string {
  const oeffnung = reihe(
    s.spitz(x - gewaende, y - 0.4 * gewaende, w + 2 * gewaende, h + 1.5 * gewaende, stein, true),
    s.spitz(x, y, w, h, glas, s.fein > 0),
    s.fein > 0 && s.kasten(x, y, 0.12 * w, 0.8 * h, FARBE.schatten, false),
  );
  if (s.fein === 0 || w * s.e < SPROSSEN_AB_PX) return oeffnung;

  // Needs `h` above 0.85 * `w`, or this line falls below the sill.
  const kaempfer = y + h - 0.85 * w;
  const bahn = w / bahnen;
  const dicke = Math.max(0.07, 0.055 * w);
  const [schulter, spitze] = [kaempfer + 0.62 * bahn, kaempfer + 0.78 * bahn];
  // Only inner lane edges get a bar, so a single lane has none. Bars run a little past `kaempfer`
  // and overlap the arch heads.
  const staebe = senkrechte(achsen(x + bahn, bahn, bahnen - 1), y, kaempfer + 0.1 * bahn);
  const koepfe = achsen(x, bahn, bahnen).map(
    (a) =>
      weg`M${[a, kaempfer]} Q${[a, schulter]} ${[a + bahn / 2, spitze]} Q${[a + bahn, schulter]} ${[a + bahn, kaempfer]}`,
  );
  const eisen = s.fein === 2 ? waagrechte(feldgrenzen(y, kaempfer, 5).slice(1, -1), x, x + w) : [];
  // From `y` 0 with `w` 2, `h` 6 and two lanes, `spitze` is 5.08 and `r` 0.4, so the foils end at
  // 5.88, under the tip. With one lane `r` drops to 0.063 and the figure is left out.
  const r = Math.min(0.2 * w, 0.45 * (y + h - spitze));
  return reihe(
    oeffnung,
    s.linie(verbinde([strichweg([...staebe, ...eisen]), ...koepfe]), stein, dicke),
    s.fein === 2 &&
      pass &&
      r > 0.1 &&
      zeichneVielpass(s, x + w / 2, spitze + 1.05 * r, r, stein, dicke, bahnen === 3 ? 3 : 4),
  );
}

export function zeichneRosenfenster(
  s: Massstift,
  x: number,
  y: number,
  r: number,
  glas: string,
  stein: string,
  { speichen = 12, rahmen = 0.14 * r } = {},
): string {
  const scheibe = s.kreis(x, y, r + rahmen, stein) + s.kreis(x, y, r, glas, s.fein > 0);
  if (s.fein === 0 || r * s.e < 2) return scheibe;
  const dicke = Math.max(0.06, 0.05 * r);
  const teilung = (2 * Math.PI) / speichen;
  const bei = (anteil: number, winkel: number) => aufKreis(x, y, anteil * r, winkel);
  const winkel = achsen(0, teilung, speichen);
  const staebe = winkel.map((a) => weg`M${bei(0.26, a)} L${bei(0.98, a)}`);
  // Each arc joins two neighbouring spokes at 0.78 * `r` and dips towards the hub between them.
  const boegen =
    s.fein === 2
      ? winkel.map((a) => weg`M${bei(0.78, a)} Q${bei(0.6, a + teilung / 2)} ${bei(0.78, a + teilung)}`)
      : [];
  // The hub follows the spokes to cover their inner ends; its sixfoil in glass colour reaches 0.19
  // * `r` and stays inside it.
  return reihe(
    scheibe,
    s.linie(verbinde([...staebe, ...boegen]), stein, dicke),
    s.kreis(x, y, 0.26 * r, stein, false),
    s.fein === 2 && zeichneVielpass(s, x, y, 0.2 * r, glas, 0.8 * dicke, 6),
  );
}
