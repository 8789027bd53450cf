/*
 * Draws round-arched and rectangular windows and rows of dormers. Each window is layered from back
 * to front: stone surround, glass, shadow, then glazing bars, so a smaller shape leaves the rim of
 * the one below visible. Coarse scales drop shadows and small trim, and the bars need the finest
 * level and enough pixels in width. Without a stone colour, surround, sill, keystone and pediment
 * are left out.
 */
import { reihe } from "../fahrzeug/formen.ts";
import { feldmitten, je } from "../stift/teilung.ts";
import { dreieck, kappenweg, senkrechte, trapez, waagrechte } from "../stift/weg.ts";
import { achsen } from "./aufriss.ts";
import { FARBE } from "./farben.ts";
import type { Massstift } from "./massstab.ts";
import { SPROSSEN_AB_PX } from "./masswerk.ts";
import { alsDach } from "./schneelast.ts";

/**
 * Tests the width in pixels as well as the fineness, so a narrow window stays plain even at close
 * range.
 */
const zeigtSprossen = (s: Massstift, w: number) => s.fein === 2 && w * s.e >= SPROSSEN_AB_PX;

/** Ohne `stein` hat das Fenster kein Gewände. */
export function zeichneRundbogenfenster(
  s: Massstift,
  x: number,
  y: number,
  w: number,
  h: number,
  glas: string,
  stein?: string | null,
  { sprossen = true, gewaende = Math.max(0.15, 0.12 * w), schlussstein = false } = {},
): string {
  // Height of the straight part below the semicircle. It is 0 or less for a window no taller than
  // half its width, which then gets no shadow strip.
  const gerade = h - w / 2;
  const mitte = x + w / 2;
  // Kept as a function, so the bars are computed only if they are drawn. With gerade 2.2 the
  // crossbars lie 0.5, 1, 1.5 and 2 above y.
  const gitter = () => [
    ...senkrechte([mitte], y, y + h),
    ...waagrechte(achsen(y + gerade / 4.4, gerade / 4.4, 4), x, x + w),
  ];
  // The keystone starts slightly inside the glass and ends above the surround, so it bridges both.
  const keil = trapez(mitte, 0.16 * w, 0.26 * w, y + h - 0.2 * gewaende, y + h + 1.1 * gewaende);
  return reihe(
    stein && s.bogen(x - gewaende, y - 0.4 * gewaende, w + 2 * gewaende, h + 1.4 * gewaende, stein, true),
    s.bogen(x, y, w, h, glas, s.fein > 0),
    s.fein > 0 && gerade > 0 && s.kasten(x, y, 0.12 * w, gerade, FARBE.schatten, false),
    s.fein > 0 && schlussstein && stein && s.eck(keil, stein),
    sprossen && zeigtSprossen(s, w) && s.striche(gitter(), FARBE.kontur, Math.max(0.04, 0.04 * w)),
  );
}

export type Verdachung = "gerade" | "dreieck" | "segment";

export interface Fensterart {
  /** Die Farbe der Läden. */
  laeden?: string | null;
  /**
   * Takes effect only together with a stone colour, as does bank.
   */
  verdachung?: Verdachung | null;
  sprossen?: boolean;
  bank?: boolean;
}

function zeichneVerdachung(
  s: Massstift,
  art: Verdachung,
  x: number,
  y: number,
  w: number,
  rahmen: number,
  stein: string,
): string {
  // The pediment juts out by one frame width beyond the surround on each side.
  const [x0, x1] = [x - 2 * rahmen, x + w + 2 * rahmen];
  if (art === "gerade") return s.feld(x0, x1, y, y + 1.2 * rahmen, stein);
  return art === "dreieck" ? s.eck(dreieck(x0, x1, y, 0.38 * w), stein) : s.pfad(kappenweg(x0, x1, y, 0.5 * w), stein);
}

export function zeichneRechteckfenster(
  s: Massstift,
  x: number,
  y: number,
  w: number,
  h: number,
  glas: string,
  stein?: string | null,
  { laeden, verdachung, sprossen = true, bank = true }: Fensterart = {},
): string {
  const rahmen = Math.max(0.12, 0.1 * w);
  const nah = s.fein > 0;
  // A window taller than 1.6 times its width gets a second crossbar: with w 1 and h 2 they lie
  // 1.24 and 0.6 above y.
  const riegel = h > 1.6 * w ? [y + 0.62 * h, y + 0.3 * h] : [y + 0.62 * h];
  const kreuz = [...senkrechte([x + w / 2], y, y + h), ...waagrechte(riegel, x, x + w)];
  // Shutters come first because they reach under the stone frame; they end 0.04 of w before the
  // glass, while the frame is at least 0.1 of w wide. The sill lies over the frame's lower edge.
  return reihe(
    nah && laeden && je([x - 0.5 * w, x + 1.04 * w], (kante) => s.kasten(kante, y, 0.46 * w, h, laeden)),
    stein && s.kasten(x - rahmen, y - rahmen, w + 2 * rahmen, h + 2 * rahmen, stein, nah),
    s.kasten(x, y, w, h, glas, nah),
    nah && s.kasten(x, y + 0.88 * h, w, 0.12 * h, FARBE.schatten, false),
    sprossen && zeigtSprossen(s, w) && s.striche(kreuz, FARBE.kontur, Math.max(0.04, 0.05 * w)),
    nah && bank && stein && s.kasten(x - 1.6 * rahmen, y - 1.4 * rahmen, w + 3.2 * rahmen, 0.8 * rahmen, stein),
    verdachung && stein && zeichneVerdachung(s, verdachung, x, y + h + rahmen, w, rahmen, stein),
  );
}

export function zeichneGaubenreihe(
  s: Massstift,
  x0: number,
  x1: number,
  y: number,
  zahl: number,
  dach: string,
  glas: string,
  { w = 1.1, h = 1.2, wange = "#6a6e74" } = {},
): string {
  // One dormer stands in the middle of each equal field. The glass ends 0.2 below the top of the
  // cheek, and the little roof sits directly on it, 0.2 wider on either side.
  return je(feldmitten(x0, x1, zahl), (x) =>
    reihe(
      s.kasten(x - w / 2, y, w, h, wange),
      s.kasten(x - 0.3 * w, y + 0.15, 0.6 * w, h - 0.35, glas, s.fein > 0),
      alsDach(s.eck(dreieck(x - w / 2 - 0.2, x + w / 2 + 0.2, y + h, 0.5 * w), dach)),
    ),
  );
}
