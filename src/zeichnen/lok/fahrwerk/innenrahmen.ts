// Rahmen und Kulissensteuerung zwischen den Rädern, durch die Speichen gesehen.
import { schubGruppe } from "../../fahrzeug/beweglich.ts";
import { mischeFarbe, schattiere } from "../../fahrzeug/farben.ts";
import { feld, gruppe, gruppeMit, kreis, type Paar, pfad, waagrecht, wegDurch } from "../../fahrzeug/formen.ts";
import { fein, strich, stumpf } from "../../fahrzeug/stile.ts";
import { farbeVon, type Lokfarben } from "../anstrich/farbverweis.ts";
import type { MitTon } from "../lokzeichnung.ts";
import type { Gestaengepunkte } from "../steuerung/punkte.ts";
import { bewegteLinie, bewegteStange, zeichneStange } from "../triebwerk/stangen.ts";
import { bauteil } from "../zeichner.ts";

export interface Innenrahmen extends MitTon {
  /**
   * Corner points in drawing order; the path closes itself, so the first point need not be
   * repeated.
   */
  umriss: readonly Paar[];
  deckung?: number;
  /**
   * Thicknesses and sizes only. Where the rods lie comes from the Gestaengepunkte.
   */
  stangen?: {
    exzenter?: number;
    haenger?: number;
    schub?: number;
    /** Als "linie" kann die 3D-Seite die Schieberstange strecken. */
    schieber?: number | "linie";
    schieberDicke?: number;
    scheibe?: number;
    schwinge?: { h?: number; rx?: number; linie?: number };
  };
}

/**
 * Draws the valve gear from points worked out elsewhere, so it is called only when those points
 * include a link centre. Each size left out of `stangen` gets its default here.
 */
function zeichneInnensteuerung({ stangen = {} }: Innenrahmen, f: Lokfarben, w: number, p: Gestaengepunkte): string {
  const { exzenter = 0.6, haenger = 0.4, schub = 0.5, schieber = 0.35, schieberDicke = 0.3, scheibe = 1.2 } = stangen;
  const { h = 1.1, rx = 0.5, linie: schlitz = 0.3 } = stangen.schwinge ?? {};
  const stahl = schattiere(mischeFarbe(f.metall, f.rahmen, 0.55));
  // The class name does more than styling: it is all that tells the two eccentric rods apart, so
  // it must stay in step with the names zeichneStange knows. The second pair of sizes is three
  // quarters of the thickness, 0.45 for 0.6.
  const stange = (klasse: string, dicke: number) =>
    zeichneStange(klasse, p, [dicke, dicke], [0.75 * dicke, 0.75 * dicke], stahl, w);
  // The eccentric disc comes last so that it covers the rods. The link is drawn along its own x
  // axis from 0 to its length l: for l = 6 the plate runs from -0.3 to 6.3 and the slot from 0.2
  // to 5.8.
  return gruppe(
    "steuerung steuerung--innen",
    stange("exzenterstange exzenterstange--vor", exzenter),
    stange("exzenterstange exzenterstange--rueck", exzenter),
    stange("haengeeisen", haenger),
    bewegteStange("schwinge", p, (l) => [
      feld(-0.3, l + 0.3, -h / 2, h / 2, fein(stahl.grund, w), rx),
      waagrecht(0.2, l - 0.2, 0, stumpf(stahl.schatten, schlitz)),
    ]),
    stange("schieberschubstange", schub),
    schieber === "linie"
      ? bewegteLinie("schieberstange", p, strich(stahl.licht, schieberDicke))
      : stange("schieberstange", schieber),
    schubGruppe("exzenter exzenter--vor", p.exzenterVor, kreis(0, 0, scheibe, fein(stahl.grund, w))),
  );
}

/**
 * An engine whose points have no kulisseMitte gets the frame outline alone. The opacity applies to
 * the whole group, rods included.
 */
export const zeichneInnenrahmen = bauteil("innenrahmen", (rahmen, f, w, _m, punkte: Gestaengepunkte) =>
  gruppeMit(
    `class="innen" opacity="${rahmen.deckung ?? 0.9}"`,
    pfad(`${wegDurch(rahmen.umriss)}Z`, fein(farbeVon(f, rahmen.ton), w)),
    punkte.kulisseMitte && zeichneInnensteuerung(rahmen, f, w, punkte),
  ),
);
