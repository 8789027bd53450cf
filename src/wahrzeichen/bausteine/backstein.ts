// Die Backsteinkirchen der Mark, Pommerns, Preußens und Schlesiens.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldgrenzen, feldmitten, je, zaehle } from "../../zeichnen/stift/teilung.ts";
import { gespiegelt, verbinde, weg } from "../../zeichnen/stift/weg.ts";
import { zeichneZiegelverband } from "./fugen.ts";

export const MARK_ZIEGEL = "#a5583c";
export const MARK_ZIEGEL_HELL = "#bd7253";
export const MARK_ZIEGEL_DUNKEL = "#7c3f2a";
/**
 * Also the roof colour of pfannendach and spitzdach in ordensbau.ts, so a change here recolours
 * those roofs too.
 */
export const MARK_DACH = "#9c4a33";
export const MARK_SCHIEFER = "#4e5258";
export const MARK_KUPFER = "#5f927c";

/**
 * The joints start no lower than 0.5, which leaves a plain strip at the foot of a wall standing on
 * the ground. A wall from y0 = 3 gets its joints from 3 upwards.
 */
export function ziegelwand(s: Massstift, x0: number, x1: number, y0: number, y1: number, farbe = MARK_ZIEGEL): string {
  return s.feld(x0, x1, y0, y1, farbe) + zeichneZiegelverband(s, x0, x1, Math.max(0.5, y0), y1);
}

export function baender(
  s: Massstift,
  x0: number,
  x1: number,
  hoehen: readonly number[],
  h: number,
  farbe = MARK_ZIEGEL_DUNKEL,
): string {
  return je(hoehen, (y) => s.feld(x0, x1, y, y + h, farbe));
}

export const spitzportal = (s: Massstift, x: number, w: number, h: number, stufen = 3, stein = MARK_ZIEGEL_HELL) =>
  zeichnePortal(s, x, 0, w, h, { stufen, stein });

export const rundportal = (s: Massstift, x: number, w: number, h: number, stufen: number, stein: string) =>
  zeichnePortal(s, x, 0, w, h, { art: "rund", stufen, stein });

/** Mit `blenden` trägt jede Staffel eine spitze Blende, wo kein Fenster den Giebel füllt. */
export function zeichneStaffelgiebel(
  s: Massstift,
  x0: number,
  x1: number,
  y: number,
  h: number,
  stufen: number,
  farbe: string,
  deckstein: string,
  blenden = false,
): string {
  // The gable is cut into an odd number of equal fields, so one of them lies on the axis: 3 steps
  // over a width of 14 give 7 fields of 2.
  const tritt = (x1 - x0) / (2 * stufen + 1);
  const steigung = h / stufen;
  // Lists the left flank alone, two corners per step; gespiegelt supplies the right flank about
  // the centre line.
  const treppe = zaehle(stufen).flatMap((k) =>
    ecken([x0 + k * tritt, y + k * steigung], [x0 + k * tritt, y + (k + 1) * steigung]),
  );
  const felder = zaehle(2 * stufen + 1);
  // Height of a field above y, counted in steps from the nearer end and capped at stufen. For 3
  // steps the seven fields are 1, 2, 3, 3, 3, 2 and 1 steps high, which matches the outline from
  // treppe: its top is three fields wide.
  const hoeheVon = (feld: number) => Math.min(feld + 1, stufen, 2 * stufen + 1 - feld) * steigung;
  const platte = (k: number) => s.kasten(x0 + k * tritt - 0.1, y + hoeheVon(k) - 0.25, tritt + 0.2, 0.25, deckstein);
  const pfeilerkante = (k: number) => {
    const x = x0 + (k + 1) * tritt;
    // Stops at the lower of the two neighbouring fields, since anything higher would stand in the
    // open air beside the taller step. The last field has no right neighbour and is therefore left
    // out by the caller.
    return s.feld(x - 0.1, x + 0.1, y, y + Math.min(hoeheVon(k), hoeheVon(k + 1)), "#00000026", false);
  };
  // A blind starts 0.6 above the gable's foot and ends 1 below its step, so the limit of 2.4
  // guarantees a height above 0.8. The margins of 0.24 on both sides centre it in the field.
  const blende = (k: number) =>
    hoeheVon(k) > 2.4 && s.spitz(x0 + (k + 0.24) * tritt, y + 0.6, 0.52 * tritt, hoeheVon(k) - 1.6, "#00000034");
  return reihe(
    s.eck(gespiegelt(treppe, (x0 + x1) / 2), farbe),
    s.fein > 0 && je(felder.slice(0, -1), pfeilerkante),
    blenden && felder.map(blende),
    s.fein > 0 && je(felder, platte),
  );
}

type Vorbau = readonly [von: number, bis: number];

/** Die Längsseite einer Kirche unter einem Dach. Was ein Vorbau anschnitte, Fenster wie Pfeiler, bleibt weg. */
export function zeichneKirchenschiff(
  s: Massstift,
  licht: string,
  x0: number,
  x1: number,
  traufe: number,
  first: number,
  {
    walmR = 0,
    walmL = 0,
    fenster = 6,
    dach = MARK_DACH,
    ziegel = MARK_ZIEGEL,
    stein = MARK_ZIEGEL_HELL,
    pfeiler = true,
    vorbauten = [] as readonly Vorbau[],
  } = {},
): string {
  const joch = (x1 - x0) / fenster;
  // Tells whether something reaching halb to either side of x clears all the porches; touching an
  // edge still counts as clear. With a porch from 8 to 14 and halb = 1.2, a window at 9 covers 7.8
  // to 10.2 and is dropped, while one at 3 stays.
  const frei = (halb: number) => (x: number) => vorbauten.every(([von, bis]) => x + halb <= von || x - halb >= bis);
  const bahnen = joch > 5 ? 3 : 2;
  // Window heights are traufe - 5 from a sill at 2.6, so the eaves must lie above 5, and the
  // windows end 2.4 below them. Buttresses stand on the inner bay boundaries, one fewer than there
  // are windows, and so fall between the windows.
  return reihe(
    zeichneDachflaeche(s, x0, x1, traufe, first - traufe, dach, { ueber: 0.3, walmL, walmR }),
    s.feld(x0, x1, 0, traufe, ziegel),
    zeichneZiegelverband(s, x0, x1, 0.5, traufe),
    s.feld(x0, x1, 0, 1, MARK_ZIEGEL_DUNKEL),
    zeichneGesims(s, x0, x1, traufe - 0.6, 0.5, MARK_ZIEGEL_DUNKEL, { vor: 0.15 }),
    je(feldmitten(x0, x1, fenster).filter(frei(0.2 * joch)), (x) =>
      zeichneMasswerkfenster(s, x - 0.2 * joch, 2.6, 0.4 * joch, traufe - 5, licht, stein, { bahnen }),
    ),
    pfeiler &&
      je(achsen(x0 + joch, joch, fenster - 1).filter(frei(0.5)), (x) =>
        zeichneStrebepfeiler(s, x, 1, 0, traufe - 1.2, ziegel, { fiale: 0 }),
      ),
  );
}

const UNTERGESCHOSS_M = 9;

/** Blenden in jedem Geschoss, im obersten die Glocken; `portalH` 0 lässt das Portal weg. Glas hat der Schaft keines. */
export function zeichneTurmschaft(
  s: Massstift,
  _licht: string,
  x0: number,
  x1: number,
  h: number,
  { ziegel = MARK_ZIEGEL, stein = MARK_ZIEGEL_HELL, portalH = 5.4, geschosse = 3 } = {},
): string {
  const [w, mitte] = [x1 - x0, (x0 + x1) / 2];
  // What remains above the ground storey is shared equally: h = 30 with three storeys gives 7
  // each. The blinds take hoch - 3, so h has to exceed 9 by more than 3 per storey to keep their
  // height positive.
  const hoch = (h - UNTERGESCHOSS_M) / geschosse;
  // The offsets are left edges as fractions of w: blinds 0.22 wide at -0.3 and 0.08 cover -0.3 to
  // -0.08 and 0.08 to 0.3, symmetric about the axis. The bell openings follow the same scheme.
  const blenden = (y: number) =>
    je([-0.3, 0.08], (u) => s.spitz(mitte + u * w, y + 1.4, 0.22 * w, hoch - 3, "#00000030"));
  const glocken = (y: number) =>
    je([-0.32, 0.06], (u) =>
      zeichneSchalloeffnung(s, mitte + u * w, y + 1.2, 0.26 * w, hoch - 2.6, { spitzig: true, stein }),
    );
  return reihe(
    s.feld(x0, x1, 0, h, ziegel),
    zeichneZiegelverband(s, x0, x1, 0.5, h),
    s.feld(x1 - 0.22 * w, x1, 0, h, "#0000001a", false),
    s.feld(x0, x1, 0, 1, MARK_ZIEGEL_DUNKEL),
    portalH && zeichnePortal(s, mitte, 0, Math.min(3.6, 0.3 * w), portalH, { stein }),
    achsen(UNTERGESCHOSS_M, hoch, geschosse).map((y, k) => [
      s.feld(x0, x1, y, y + 0.5, MARK_ZIEGEL_DUNKEL),
      k < geschosse - 1 ? blenden(y) : glocken(y),
    ]),
  );
}

/** Eine geschweifte Haube, oben `hals` breit für die Laterne. */
export function zeichneHaube(
  s: Massstift,
  x0: number,
  x1: number,
  y: number,
  h: number,
  hals: number,
  farbe: string,
): string {
  const [mitte, einzug, schulter, oben] = [(x0 + x1) / 2, 0.06 * (x1 - x0), y + 0.75 * h, y + h];
  // The descent down the right side serves both the outline and the shadow, so the shadow cannot
  // stray over the curved edge. It starts at the right end of the neck and needs a path before it
  // that ends at the height oben.
  const hinab = weg`L${[mitte + hals / 2, oben]} Q${[x1 - einzug, schulter]} ${[x1, y]} Z`;
  return alsDach(
    s.pfad(verbinde([weg`M${[x0, y]} Q${[x0 + einzug, schulter]} ${[mitte - hals / 2, oben]}`, hinab]), farbe),
    s.pfad(verbinde([weg`M${[mitte + 0.2 * hals, y]} L${[mitte + 0.2 * hals, oben]}`, hinab]), "#00000022", false),
  );
}

/** Eine offene Laterne um die Achse `x`. */
export function zeichnePfostenfenster(
  s: Massstift,
  x: number,
  y: number,
  w: number,
  h: number,
  pfosten: string,
  band: string,
): string {
  // Posts are drawn 0.4 to the right of their left edges, which is why their range below ends 0.4
  // before the right side.
  const links = x - w / 2;
  return reihe(
    s.kasten(links - 0.2, y, w + 0.4, 0.4, band),
    s.kasten(links, y + 0.4, w, h - 0.8, FARBE.loch),
    je(feldgrenzen(links, links + w - 0.4, w > 2.6 ? 3 : 2), (kante) =>
      s.kasten(kante, y + 0.4, 0.4, h - 0.8, pfosten),
    ),
    s.kasten(links - 0.2, y + h - 0.4, w + 0.4, 0.4, band),
  );
}
