/*
 * Draws a tower from the ground up as one SVG string. The shaft with its openings comes first,
 * then an optional wider or narrower belfry, the sound openings, the clock, the cornice and the
 * helm, each painted over what came before. The belfry's rectangle is worked out even when there
 * is none, because sound openings, cornice and helm all take their position from it. The clock in
 * turn depends on the finished list of sound openings.
 */
import { alsStoff } from "../../haus/baustoff.ts";
import { zeichneEckquader } from "../../haus/eckquader.ts";
import { zeichneWand } from "../../haus/fachwerk.ts";
import { zeichneFenster } from "../../haus/fenster.ts";
import { SCHMIEDEEISEN } from "../../haus/festfarben.ts";
import { type Flaeche, TUERARTEN, type Tuerart } from "../../haus/hausangaben.ts";
import { zeichneHelm } from "../../haus/helm.ts";
import { type Baupalette, farbeAus } from "../../haus/palette.ts";
import { zeichneTuer } from "../../haus/tuer.ts";
import { zeichneWandstoff } from "../../haus/wandstoff.ts";
import { feldmitten, je } from "../../stift/teilung.ts";
import type { Zeichenstift } from "../../stift/typen.ts";
import { rechteckUmriss } from "../../stift/umriss.ts";
import type { Teil } from "../teilangaben.ts";

type Turm = Teil<"turm">;

/**
 * The cast only widens the list, so that `includes` accepts any string; the check then narrows
 * `art` for the choice between door and window.
 */
const istTuer = (art: string): art is Tuerart => (TUERARTEN as readonly string[]).includes(art);

function zeichneSchaft(
  stift: Zeichenstift,
  { u, w, h, stoff, sockel, quader, fenster = [] }: Turm,
  palette: Baupalette,
  glas: string,
): string {
  let svg = zeichneWandstoff(stift, stoff, rechteckUmriss(u, u + w, 0, h), palette);
  if (sockel) svg += zeichneWandstoff(stift, sockel, rechteckUmriss(u, u + w, 0, 1), palette);
  if (quader) svg += zeichneEckquader(stift, u, u + w, h, 0.55, palette.stein, Number.POSITIVE_INFINITY);
  return (
    svg +
    je(fenster, ({ v, w: breite = 0.5, h: hoehe = 1.2, art = "schlitz", gewaende, dunkel }) => {
      // Openings are centred on the shaft: in a 5 m wide tower at u = 0, one of 0.5 m runs from
      // 2.25 to 2.75.
      const flaeche = { u0: u + (w - breite) / 2, u1: u + (w + breite) / 2, v0: v, v1: v + hoehe };
      return istTuer(art)
        ? zeichneTuer(stift, { ...flaeche, art }, palette, glas)
        : zeichneFenster(stift, { ...flaeche, art, gewaende, dunkel }, palette, glas);
    })
  );
}

/** Die Schallöffnungen enden 0,8 m unter dem Rand der Glockenstube. */
function schallarkadenVon({ schall }: Turm, { u0, u1, v1 }: Flaeche): Flaeche[] {
  // `false` becomes 0 and yields no openings. Without a value, width decides: two above 3.5 m,
  // otherwise one. The tiny tolerance keeps a rounding remainder at 3.5 from tipping the choice.
  const n = Number(schall ?? (u1 - u0 > 3.5 + 1e-9 ? 2 : 1));
  // Half the width of an opening, at most 0.45. With two openings the cap gives way below 4.05 m
  // of wall: at 3 m each is 3 / 4.5 = 0.67 wide.
  const halb = Math.min(0.9, (u1 - u0) / (2 * n + 0.5)) / 2;
  return feldmitten(u0, u1, n).map((x) => ({ u0: x - halb, u1: x + halb, v0: v1 - 2.8, v1: v1 - 0.8 }));
}

/** Zwischen zwei Schallöffnungen, wenn dort Platz ist, sonst darunter. */
function zeichneTurmuhr(stift: Zeichenstift, { u, w, h }: Turm, arkaden: readonly Flaeche[]): string {
  const r = Math.min(0.85, 0.18 * w);
  const x = u + w / 2;
  // Openings in a belfry start at or above h and do not count unless they reach down into the
  // shaft. The 0.1 keeps a gap beside the clock face.
  const verdeckt = arkaden.find(({ u0, u1, v0 }) => v0 < h && u0 < x + r + 0.1 && u1 > x - r - 0.1);
  const y = verdeckt ? verdeckt.v0 - 0.35 - r : h - 1.8;
  return (
    stift.kreis(x, y, r, "#ece6d8") +
    stift.strich(x, y, x, y + 0.5, SCHMIEDEEISEN, 0.9) +
    stift.strich(x, y, x + 0.35, y - 0.1, SCHMIEDEEISEN, 0.9)
  );
}

export function zeichneTurmteil(stift: Zeichenstift, turm: Turm, palette: Baupalette, glas: string): string {
  const { u, w, h, oben, spitzbogen, gewaende, gesims = "stein", helm = "spitz", helmFarbe = "schiefer" } = turm;
  const breite = oben?.w ?? w;
  const stoff = alsStoff(oben?.stoff ?? turm.stoff);
  // Without `oben` this has no height and the shaft's width, so v1 equals h and the sound openings
  // move into the top of the shaft.
  const stube = { u0: u + (w - breite) / 2, u1: u + (w + breite) / 2, v0: h, v1: h + (oben?.h ?? 0) };
  const arkaden = schallarkadenVon(turm, stube);
  const arkadenbild = { art: spitzbogen ? "spitz" : "rund", gewaende, dunkel: true } as const;

  let svg = zeichneSchaft(stift, turm, palette, glas);
  if (oben)
    svg += stift.kasten(u - 0.15, h - 0.1, w + 0.3, 0.3, palette.stein) + zeichneWand(stift, stube, stoff, palette);
  svg += je(arkaden, (flaeche) => zeichneFenster(stift, { ...arkadenbild, ...flaeche }, palette, glas));
  if (turm.uhr) svg += zeichneTurmuhr(stift, turm, arkaden);
  svg += stift.kasten(stube.u0 - 0.15, stube.v1 - 0.2, breite + 0.3, 0.25, farbeAus(palette, gesims));
  return (
    svg +
    zeichneHelm(
      stift,
      helm,
      stube.u0,
      stube.u1,
      stube.v1,
      turm.helmH ?? 2.4 * breite,
      farbeAus(palette, helmFarbe),
      palette,
      stoff,
    )
  );
}
