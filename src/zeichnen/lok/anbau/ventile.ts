// Sicherheitsventile. Jedes markiert mit `hebelGruppe`, wo es abbläst.
import { hebelGruppe } from "../../fahrzeug/beweglich.ts";
import { dunkler, messingFarbeLok, schattiere } from "../../fahrzeug/farben.ts";
import {
  BEIDSEITS,
  drehkoerper,
  feld,
  gruppe,
  gruppeMit,
  kreis,
  linie,
  type Paar,
  type Punkt,
  pfad,
  rechteck,
  reihe,
  senkrecht,
  svg,
  trapez,
  umAchse,
  verschoben,
  waagrecht,
} from "../../fahrzeug/formen.ts";
import { fein, strich, stumpf } from "../../fahrzeug/stile.ts";
import { type Farbverweis, farbeVon, stufenVon } from "../anstrich/farbverweis.ts";
import { anbauFussY } from "../haus/haus.ts";
import type { MitTon } from "../lokzeichnung.ts";
import type { MitFuss, Werkbank } from "./werkbank.ts";

/**
 * kopf is the y where the heads sit, and fuss is either a y or "dach". kugel holds absolute
 * coordinates; its presence also decides which part of the valve moves.
 */
interface Ventilpaar extends MitFuss {
  x: number;
  kopf: number;
  ton?: "dunkel";
  /** Das Gewicht am Ende eines Hebels */
  kugel?: Paar;
  kugelR?: number;
  hub?: number;
}

/**
 * fuss is the lower y and hoehe a positive length, so the upper end is fuss - hoehe.
 */
interface Topfventil extends MitTon {
  x: number;
  fuss: number;
  hoehe: number;
  schatten: Farbverweis;
}

/**
 * Draws the lever around a local origin and then moves it to its bearing, so that the bearing is
 * the origin of the group marked for turning. hub is passed on as data-grad.
 */
function zeichneGewichtshebel(
  { x, kopf, kugel, kugelR = 0.8, hub = 9 }: Ventilpaar,
  { w, stahl, dunkel }: Werkbank,
): string {
  if (!kugel) return "";
  // The bearing shares the 0.9 offset of the left column. For x 20, kopf -30 and a weight at [26,
  // -28] it lies at 19.1, -28.6, and the weight is drawn at 6.9, 0.6 from there.
  const lager = { x: x - 0.9, y: kopf + 1.4 };
  const [dx, dy] = [kugel[0] - lager.x, kugel[1] - lager.y];
  const hebel = gruppeMit(
    svg`class="hebelDreh" data-hebel="ventil" data-grad="${hub}" data-dampf="0.9 -1.4"`,
    linie(0, 0, dx, dy, strich(stahl.schatten, 0.35)),
    kreis(dx, dy, kugelR, fein(dunkel.grund, w)),
  );
  return verschoben(lager.x, lager.y, hebel);
}

export const VENTILE = {
  // With a weight, the lever carries the steam mark and the heads stay plain. Without one, the
  // heads themselves go into hebelGruppe, marked at their upper edge kopf - 0.5. Each valve thus
  // gets one blow-off point. The lever is drawn first, so the columns cover its bearing.
  ventile(teil: Ventilpaar, bank: Werkbank) {
    const { m, f, w } = bank;
    const { x, kopf } = teil;
    const fuss = anbauFussY(m, teil, x);
    const guss = teil.ton === "dunkel" ? schattiere(dunkler(f.lokDunkel, 0.2)) : bank.messing;
    const koepfe = BEIDSEITS.map((s) => umAchse(x + 0.9 * s, 0.8, kopf - 0.5, kopf + 0.1, fein(guss.schatten, w)));
    return gruppe(
      "ventil",
      zeichneGewichtshebel(teil, bank),
      drehkoerper(x, fein(guss.grund, w), [2.2, fuss], [2, fuss - 1.2, 1.4, fuss - 1.4]),
      BEIDSEITS.map((s) => umAchse(x + 0.9 * s, 0.5, kopf, fuss - 1.4, fein(guss.grund, w))),
      teil.kugel ? koepfe : hebelGruppe(x, kopf - 0.5, koepfe),
    );
  },

  // Returns two groups side by side: the funnel with its steam mark at the rim, and the balance
  // under its own class. waage is the absolute x of the balance column. The arm runs above y -
  // 3.9, clear of the rim.
  trichterventil({ x, y, waage }: Punkt & { waage: number }, { f, w, stahl }: Werkbank) {
    const messing = schattiere(messingFarbeLok(f));
    const trichter = gruppe(
      "ventil",
      drehkoerper(x, fein(messing.schatten, w), [1.9, y + 0.4], [1.4, y - 0.5, 0.7, y - 0.9]),
      umAchse(x, 0.6, y - 1.9, y - 0.8, fein(messing.schatten, w)),
      drehkoerper(x, fein(messing.grund, w), [0.7, y - 1.8], [0.8, y - 2.9, 2.2, y - 3.5]),
      umAchse(x, 2.3, y - 3.9, y - 3.35, fein(messing.grund, w), 0.2),
      linie(x + 0.5, y - 2, x + 1.6, y - 3.3, stumpf(messing.licht, 0.25)),
      hebelGruppe(x, y - 3.9),
    );
    const federwaage = gruppe(
      "ventil ventil--salter",
      linie(x, y - 4.3, waage, y - 4.5, strich(stahl.schatten, 0.4)),
      umAchse(waage, 0.5, y - 4.9, y + 1, fein(messing.grund, w), 0.35),
      senkrecht(waage - 0.15, y - 4.4, y + 0.5, stumpf(messing.licht, 0.22)),
      senkrecht(x, y - 3.6, y - 4.3, stumpf(stahl.schatten, 0.3)),
    );
    return trichter + federwaage;
  },

  // Steam is marked at the rim, y - 4, although the knob above it reaches y - 5.95.
  knopfventil: ({ x, y }: Punkt, { w, messing }: Werkbank) =>
    gruppe(
      "ventil",
      umAchse(x, 0.55, y - 1.6, y + 0.3, fein(messing.schatten, w)),
      drehkoerper(x, fein(messing.grund, w), [0.7, y - 1.5], [0.8, y - 2.8, 2.1, y - 3.6]),
      umAchse(x, 2.25, y - 4, y - 3.45, fein(messing.grund, w), 0.2),
      umAchse(x, 0.4, y - 5.2, y - 3.95, fein(messing.grund, w), 0.2),
      kreis(x, y - 5.5, 0.45, fein(messing.licht, w)),
      linie(x + 0.5, y - 1.8, x + 1.5, y - 3.3, stumpf(messing.licht, 0.22)),
      hebelGruppe(x, y - 4),
    ),

  // The sections overlap so that no gaps show: the shaft begins 0.1 below the top of the foot and
  // ends 0.2 inside the cup. Moving one of them means moving its neighbours.
  messingsaeule: ({ x, y }: Punkt, { w, messing }: Werkbank) =>
    gruppe(
      "ventil",
      drehkoerper(x, fein(messing.grund, w), [1.3, y + 0.3], [1.2, y - 1.3, 0.5, y - 1.6]),
      umAchse(x, 0.42, y - 5.2, y - 1.5, fein(messing.grund, w)),
      drehkoerper(x, fein(messing.grund, w), [0.42, y - 5], [0.5, y - 6, 1, y - 6.4]),
      senkrecht(x + 0.15, y - 4.8, y - 1.8, stumpf(messing.licht, 0.25)),
      hebelGruppe(x, y - 6.4),
    ),

  // waage is an absolute x. The lever runs from the middle of the left post, x - 2.85, to the
  // middle of the balance column, waage - 1.7. Only the lever is handed to hebelGruppe, so posts
  // and column stay outside the moving part. tief is the column's height measured down from y - 2.
  waagventil: ({ x, y, waage, tief }: Punkt & { waage: number; tief: number }, { w, messing, stahl }: Werkbank) =>
    gruppe(
      "ventil",
      feld(x - 3.1, x - 2.6, y - 1.6, y + 0.1, fein(messing.schatten, w)),
      feld(x - 1.4, x, y - 0.9, y + 0.1, fein(messing.grund, w)),
      rechteck(waage - 2, y - 2, 0.6, tief, fein(messing.grund, w), 0.2),
      hebelGruppe(x - 0.7, y - 0.9, waagrecht(x - 2.85, waage - 1.7, y - 1.6, strich(stahl.grund, 0.3)), -3),
    ),

  // hoehe covers the straight body only; the cap adds 1 on top. With fuss -20 and hoehe 3 the body
  // ends at -23, and the steam mark sits on the cap at -24.
  kappenventil({ x, fuss, hoehe, ton, licht, schatten }: Topfventil & { licht: Farbverweis }, { f, w }: Werkbank) {
    const oben = fuss - hoehe;
    const guss = fein(farbeVon(f, ton), w);
    return gruppe(
      "ventil",
      umAchse(x, 0.9, oben, fuss, guss),
      drehkoerper(x, guss, [0.9, oben], [0.9, oben - 1, 0, oben - 1]),
      pfad(svg`M${x - 0.5} ${oben - 0.2}q0 -0.5 0.45 -0.55`, strich(farbeVon(f, licht), 0.25)),
      umAchse(x, 1.15, fuss - 0.5, fuss + 0.1, fein(farbeVon(f, schatten), w), 0.2),
      hebelGruppe(x, oben - 1),
    );
  },

  // Here waage is an offset from x, unlike in trichterventil and waagventil, where it is an
  // absolute position. Passing an absolute value would throw the column and the lever far off to
  // the side.
  offenventil({ x, fuss, hoehe, waage, ton, schatten }: Topfventil & { waage: number }, { f, w, messing }: Werkbank) {
    const oben = fuss - hoehe;
    // Body and rim need two shades of the same tone, hence the full set of steps; the foot ring
    // takes its own reference, schatten.
    const guss = stufenVon(f, ton);
    return gruppe(
      "ventil",
      umAchse(x, 0.75, oben, fuss, fein(guss.grund, w)),
      trapez(x, oben - 0.2, 1.05, oben + 0.3, 0.75, fein(guss.licht, w)),
      umAchse(x, 1.05, fuss - 0.5, fuss + 0.1, fein(farbeVon(f, schatten), w), 0.2),
      umAchse(x + waage, 0.3, oben + 0.1, fuss, fein(messing.grund, w), 0.25),
      hebelGruppe(x, oben - 0.2, linie(x - 0.5, oben - 0.3, x + waage + 0.2, oben + 0.1, strich(f.metall, 0.4)), -5),
    );
  },

  // oben is the absolute top of the stem and must lie above y - 1, where the stem leaves the dome.
  // One colour serves all the shapes, so the outline alone separates them.
  pilzventil({ x, y, oben, ton = "schlot" }: Punkt & MitTon & { oben: number }, { f, w }: Werkbank) {
    const guss = fein(farbeVon(f, ton), w);
    return reihe(
      drehkoerper(x, guss, [1.05, y + 0.1], [1.05, y - 1, 0, y - 1.3]),
      umAchse(x, 0.42, oben, y - 1, guss),
      umAchse(x, 0.55, oben - 0.1, oben + 0.25, guss, 0.1),
      hebelGruppe(x, oben),
    );
  },

  // The body narrows from 1.2 at the foot to 1 at kopf + 2 and opens to 1.9 at kopf. fuss must
  // therefore be greater than kopf + 2.
  kelchventil: ({ x, fuss, kopf }: { x: number; fuss: number; kopf: number }, { f, w }: Werkbank) =>
    gruppe(
      "ventil",
      drehkoerper(x, fein(f.schlot, w), [1.2, fuss], [1, kopf + 2], [1.9, kopf]),
      umAchse(x, 2, kopf - 0.5, kopf + 0.4, fein(f.schlot, w), 0.3),
      hebelGruppe(x, kopf - 0.5),
    ),

  /** Nur die Stelle, an der Dampf austritt. */
  austritt: ({ x, y }: Punkt) => hebelGruppe(x, y),
};
