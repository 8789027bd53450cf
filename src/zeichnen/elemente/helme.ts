/*
 * Builds tower spires as stacked SVG shapes: the filled silhouette first, then covering, shade or
 * ornament. The openwork spire takes its holes as polygons, which `legeHelmSchuppen` can lay out
 * from the same `x`, `y`, `halb` and `h`. `fein` thins the detail, down to no holes at 0.
 */
import { reihe } from "../fahrzeug/formen.ts";
import { feldmitten, schritte } from "../stift/teilung.ts";
import type { Linie, Punkt, Vieleck } from "../stift/typen.ts";
import { dreieck, gespiegelt } from "../stift/weg.ts";
import { ecken } from "./aufriss.ts";
import { type Deckart, zeichneDachdeckung } from "./deckung.ts";
import type { Massstift } from "./massstab.ts";
import { alsDach } from "./schneelast.ts";
import { zeichneKrabben } from "./strebewerk.ts";

interface Helmart {
  acht?: boolean;
  art?: Deckart;
  /** So weit schwingt der Fuß aus. */
  fuss?: number;
  deckFarbe?: string;
  grat?: string;
}

export function zeichneTurmhelm(
  s: Massstift,
  x0: number,
  x1: number,
  y: number,
  h: number,
  farbe: string,
  { acht = true, art = "schiefer", fuss = 0, deckFarbe = "#00000028", grat = "#00000050" }: Helmart = {},
): string {
  const mitte = (x0 + x1) / 2;
  const spitze: Punkt = [mitte, y + h];
  const flanke = 0.21 * (x1 - x0);
  // A positive `fuss` bends the outline: for a width of 10 and `fuss` 0.5 the knee lies 1.2 above
  // `y` and 0.945 inside the edge. The covering starts at this knee, not at the flared foot.
  const [knickY, einzug] = fuss > 0 ? [y + 2.4 * fuss, 0.45 * flanke] : [y, 0];
  const rechts = fuss > 0 ? ecken(spitze, [x1 - einzug, knickY], [x1 + fuss, y]) : ecken(spitze, [x1, y]);
  const grate = [x0 + flanke, x1 - flanke].map((x): Linie => [x, y, x + 0.99 * (mitte - x), y + 0.99 * h]);
  return alsDach(
    s.eck(gespiegelt([...rechts].reverse(), mitte), farbe),
    zeichneDachdeckung(s, knickY, x0 + einzug, x1 - einzug, y + h, mitte, mitte, art, { farbe: deckFarbe }),
    s.eck([[acht ? x1 - flanke : mitte, y], ...rechts], acht ? "#0000002a" : "#0000001f", false),
    acht && s.fein > 0 && s.striche(grate, grat, 0.1),
  );
}

/** Ein durchbrochener Helm, durch dessen `loecher` der Himmel scheint. */
export function zeichneMasswerkHelm(
  s: Massstift,
  x: number,
  y: number,
  halb: number,
  h: number,
  farbe: string,
  loecher: readonly Vieleck[],
  { schatten = 0.8, schattenFarbe = "#00000022" } = {},
): string {
  // Measures sideways from the seam between plain and shaded half, which starts `schatten` beside
  // the axis at the foot and meets it at the tip. With `schatten` 0.8 it lies 0.4 off at half
  // height.
  const abstand = ([u, v]: Punkt) => u - x - schatten * (1 - (v - y) / h);
  // A hole joins a half only if all its points clear the seam by more than 0.05; one that crosses
  // it is left out of both.
  const haelfte = (seite: number) => [
    ecken([x + seite * halb, y], [x + schatten, y], [x, y + h]),
    ...loecher.filter((loch) => loch.every((punkt) => seite * abstand(punkt) > 0.05)),
  ];
  // Outline and holes share one path, and the even-odd rule cuts the holes whatever their winding.
  // This needs `flaechen` to return a single path element.
  const gelocht = (teile: Vieleck[], fuellung: string, rand: boolean) =>
    s.flaechen(teile, fuellung, rand).replace("<path", '<path fill-rule="evenodd"');
  const rechts = haelfte(1);
  return gelocht(haelfte(-1), farbe, true) + gelocht(rechts, farbe, true) + gelocht(rechts, schattenFarbe, false);
}

/** Eine Öffnung im Helm, die ab `kaempfer` spitz zuläuft. */
export function spitzloch(x0: number, x1: number, y: number, kaempfer: number, scheitel: number): Vieleck {
  return ecken([x0, y], [x1, y], [x1, kaempfer], [(x0 + x1) / 2, scheitel], [x0, kaempfer]);
}

/** Die Schuppenlöcher für `zeichneMasswerkHelm`, von unten nach oben. */
export function legeHelmSchuppen(s: Massstift, x: number, y: number, halb: number, h: number): Vieleck[] {
  if (s.fein === 0) return [];
  return schritte(0.05, 0.85, s.fein === 2 ? 0.075 : 0.15).flatMap((t) => {
    const weite = 0.78 * halb * (1 - t);
    const zahl = Math.max(1, Math.round(weite / 0.8));
    // With `halb` 4 the lowest row has `weite` 2.964, hence 4 holes 0.5 wide. Rows are 0.045 * `h`
    // high and at least 0.075 * `h` apart, so they do not overlap.
    const [w, fuss, hoch] = [Math.min(0.5, (0.9 * weite) / zahl), y + t * h, 0.045 * h];
    return feldmitten(x - weite, x + weite, zahl).map((m) =>
      spitzloch(m - w / 2, m + w / 2, fuss, fuss + 0.7 * hoch, fuss + hoch),
    );
  });
}

/** Die Spitze eines Türmchens oder ein Wimperg, mit Krabben und Knauf. */
export function zeichneSpitzhelm(s: Massstift, x: number, y: number, w: number, h: number, farbe: string): string {
  // The knob's centre sits 0.25 above the tip with radius 0.3, so the two overlap by 0.05.
  return reihe(
    s.eck(dreieck(x - w / 2, x + w / 2, y, h), farbe),
    s.fein > 0 && s.eck(dreieck(x - 0.3 * w, x + 0.3 * w, y + 0.12 * h, 0.58 * h), "#00000022", false),
    zeichneKrabben(s, x, y, w / 2, h, farbe, 0.8),
    s.kreis(x, y + h + 0.25, 0.3, farbe, false),
  );
}
