/*
 * Draws onion helmets and domes and returns the SVG text with the height of the tip, so a caller
 * can set something on top. Both trace one outline in shares of half width and height, then reuse
 * its descending half for the shade. Seams and ribs repeat the rising curve, narrowed.
 */
import { feldgrenzen } from "../stift/teilung.ts";
import type { Punkt } from "../stift/typen.ts";
import { KREISGRIFF } from "../stift/umriss.ts";
import { verbinde, weg } from "../stift/weg.ts";
import type { Deckart } from "./deckung.ts";
import type { Massstift } from "./massstab.ts";
import { alsDach } from "./schneelast.ts";

/** Die Zeichnung und die Höhe, auf die Laterne oder Knauf gehören. */
interface Haube {
  t: string;
  spitze: number;
}

export function zeichneZwiebelhelm(
  s: Massstift,
  x: number,
  y: number,
  w: number,
  h: number,
  farbe: string,
  { fuss = 1, bauch = 1.08, hals = 0.14, art = "falz" as Deckart } = {},
): Haube {
  const bei = (u: number, v: number): Punkt => [x + (u * w) / 2, y + v * h];
  // Seams pass half their `seite` as `ende` and so crowd together at the neck. The control points
  // are not reached: with `w` 4 and the defaults the bulge lies about 2.15 from the axis.
  const hinauf = (seite: number, ende = seite) =>
    weg`M${bei(seite * fuss, 0)} C${bei(seite * (bauch + 0.12), 0.28)} ${bei(seite * 0.95 * bauch, 0.62)} ${bei(ende * hals, 0.86)}`;
  // Starts with a line, so a part with a move must precede it.
  const hinab = weg`L${bei(0, 1)} L${bei(hals, 0.86)} C${bei(0.95 * bauch, 0.62)} ${bei(bauch + 0.12, 0.28)} ${bei(fuss, 0)} Z`;
  const falze = [-0.55, -0.2, 0.2, 0.55].map((seite) => hinauf(seite, seite / 2));
  const t = alsDach(
    s.pfad(verbinde([hinauf(-1), hinab]), farbe),
    s.pfad(verbinde([weg`M${bei(0.15, 0)}`, hinab]), "#00000028", false),
    s.fein === 2 && art === "falz" && s.linie(verbinde(falze), "#00000030", 0.06),
  );
  return { t, spitze: y + h };
}

export function zeichneKuppel(
  s: Massstift,
  x: number,
  y: number,
  w: number,
  h: number,
  farbe: string,
  { rippen = 4 } = {},
): Haube {
  const bei = (u: number, v: number): Punkt => [x + (u * w) / 2, y + v * h];
  const hinauf = (u: number) => weg`M${bei(u, 0)} C${bei(u, KREISGRIFF)} ${bei(KREISGRIFF * u, 1)} ${bei(0, 1)}`;
  const hinab = weg`C${bei(KREISGRIFF, 1)} ${bei(1, KREISGRIFF)} ${bei(1, 0)} Z`;
  // `rippen` counts fields: 4 gives ribs at -0.5, 0 and 0.5, since the two outer boundaries are
  // already the outline.
  const t = alsDach(
    s.pfad(verbinde([hinauf(-1), hinab]), farbe),
    s.pfad(verbinde([hinauf(0.2), hinab]), "#00000026", false),
    s.fein > 0 &&
      rippen > 1 &&
      s.linie(verbinde(feldgrenzen(-1, 1, rippen).slice(1, -1).map(hinauf)), "#00000038", 0.08),
  );
  return { t, spitze: y + h };
}
