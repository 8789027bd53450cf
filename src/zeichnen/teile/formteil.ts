/*
 * Turns one part of a building into SVG, whether it is a house section or one of the special
 * kinds. The pen is prepared first: fine strokes for low, small things, then raised by `auf`. A
 * part without `art` goes to the house drawing, any other to the table entry for its kind. Special
 * parts receive helpers bound to their position and palette, and one of these leads back here for
 * parts that stand inside them.
 */
import { zeichneHausteil } from "../haus/hausteil.ts";
import { type Baupalette, farbeAus } from "../haus/palette.ts";
import { zeichneWandstoff } from "../haus/wandstoff.ts";
import { hebeStift } from "../stift/meterstift.ts";
import type { Zeichenstift } from "../stift/typen.ts";
import { BERGBAU } from "./arten/bergbau.ts";
import { zeichneBruchmauer } from "./arten/bruchmauer.ts";
import { CHEMIE } from "./arten/chemie.ts";
import { zeichneDenkmalturm } from "./arten/denkmalturm.ts";
import { EINFRIEDUNG } from "./arten/einfriedung.ts";
import { zeichneFels } from "./arten/fels.ts";
import { FRIEDHOF } from "./arten/friedhof.ts";
import { GARTEN } from "./arten/garten.ts";
import { GLASHAEUSER } from "./arten/glashaeuser.ts";
import { LAGERPLATZ } from "./arten/lagerplatz.ts";
import { MUEHLEN } from "./arten/muehlen.ts";
import { SCHAEFTE } from "./arten/schaefte.ts";
import { zeichneTurmteil } from "./arten/turm.ts";
import { DENKMALTURM_ART, type Formteil, type Sonderteil, type Teilart } from "./teilangaben.ts";
import type { Teilzeichner } from "./teilgrund.ts";

/**
 * The mapped type demands a drawing function for every `Teilart`, so a new kind in `Teilangaben`
 * without an entry here fails the type check.
 */
const SONDERTEILE: Teilzeichner<Teilart> = {
  turm: (stift, teil, { palette, licht }) => zeichneTurmteil(stift, teil, palette, licht),
  [DENKMALTURM_ART]: (stift, teil, { palette }) => zeichneDenkmalturm(stift, teil, palette),
  fels: (stift, teil, { palette }) => zeichneFels(stift, teil, palette),
  bruchmauer: (stift, teil, { palette }) => zeichneBruchmauer(stift, teil, palette),
  ...SCHAEFTE,
  ...MUEHLEN,
  ...BERGBAU,
  ...CHEMIE,
  ...LAGERPLATZ,
  ...FRIEDHOF,
  ...EINFRIEDUNG,
  ...GLASHAEUSER,
  ...GARTEN,
};

/** Solange sie niedrig sind, würde der Umriss eines Hauses sie erdrücken. */
const KLEINTEILARTEN: readonly Teilart[] = [
  "zaun",
  "mauer",
  "bruchmauer",
  "halde",
  "stapel",
  "langholz",
  "beet",
  "fruehbeet",
  "glashaus",
];

function istKleinteil(teil: Formteil): boolean {
  // A listed kind without a height counts as small, and so does one of exactly 3 m; at 3.5 m it
  // gets the normal pen.
  return !!teil.art && KLEINTEILARTEN.includes(teil.art) && !("h" in teil && (teil.h ?? 0) > 3);
}

/** `amBoden` ist der nicht angehobene Stift: nur von ihm aus finden auch Kleinteile im Innern ihre Höhe. */
function zeichneSonderteil<Art extends Teilart>(
  stift: Zeichenstift,
  teil: Sonderteil<Art>,
  palette: Baupalette,
  licht: string,
  amBoden = stift,
): string {
  const { u, w, auf = 0 } = teil;
  return SONDERTEILE[teil.art](stift, teil, {
    links: u,
    mitte: u + w / 2,
    rechts: u + w,
    palette,
    licht,
    ton: (farbe) => farbeAus(palette, farbe),
    wand: (stoff, umriss) => zeichneWandstoff(stift, stoff, umriss, palette),
    // The inner part's `u` and `auf` are relative to its host. Host at u = 10, auf = 2 and content
    // at u = 1, auf = 0.5 give 11 and 2.5. As this sum already holds the host's lift, drawing must
    // start from the unraised pen, or the lift would count twice.
    darin: (innen) =>
      zeichneFormteil(amBoden, { ...innen, u: u + innen.u, auf: auf + (innen.auf ?? 0) }, palette, licht),
  });
}

export function zeichneFormteil(stift: Zeichenstift, teil: Formteil, palette: Baupalette, licht: string): string {
  const gewaehlt = istKleinteil(teil) ? stift.klein : stift;
  const gehoben = teil.auf ? hebeStift(gewaehlt, teil.auf) : gewaehlt;
  // The last argument is the pen as it came in, neither raised nor made fine, so content chooses
  // its own stroke.
  return teil.art
    ? zeichneSonderteil(gehoben, teil, palette, licht, stift)
    : zeichneHausteil(gehoben, teil, palette, licht);
}
