/*
 * Draws a flat wagon with low boards and upright stakes as one group, with the load behind both.
 * The load comes from the first source that has one: the ready-made drawing, then the stake load,
 * then the regular load. Stakes are spread evenly over the length, and their highlights and
 * fittings reuse the same positions.
 */
import { schattiere, UMRISS_FARBE } from "../../fahrzeug/farben.ts";
import { feld, gruppe, mittig, verteile } from "../../fahrzeug/formen.ts";
import { zeichneQuerlinien } from "../../fahrzeug/oberflaeche.ts";
import type { Tagesfarben } from "../../fahrzeug/palette.ts";
import { strich } from "../../fahrzeug/stile.ts";
import { zeichneRegelladung } from "../ladung/flach/regelladung.ts";
import { zeichneRungenLadung } from "../ladung/flach/rungenladung.ts";
import { KASTEN_ANFANG, KASTEN_ENDE, WAGENBODEN_Y } from "../masse.ts";
import { feineLinie, hochweg, kraeftig, wege, zart } from "../striche.ts";
import type { Zufall } from "../typen.ts";
import type { Wagenfarben } from "../wagenfarben.ts";

const BORD_OBEN = -14.7;
/**
 * The stakes are 13.7 long and so end at -10.1; they rise 9.1 above the top of the boards.
 */
const RUNGE_OBEN = -23.8;

/** Eine fertige `ladung` gilt vor der Ware, auch eine leere. */
export function zeichneRungenwagen(
  f: Tagesfarben,
  wf: Wagenfarben,
  zufall: Zufall,
  ende: number,
  gut: string,
  ladung: string | null = null,
  anteil = 1,
): string {
  // An exact comparison: the sixth stake appears only if `ende` is the very value of
  // `KASTEN_ENDE`.
  const rungen = verteile(2.7, ende - 0.5, ende === KASTEN_ENDE ? 6 : 5);
  // `??` moves on only at null or undefined, so an empty string is kept, where `||` would replace
  // it. Later sources do not run once one has answered and then take nothing from `zufall`.
  return gruppe(
    "kasten",
    ladung ??
      zeichneRungenLadung(gut, KASTEN_ANFANG, ende, WAGENBODEN_Y, f, zufall, wf, anteil) ??
      zeichneRegelladung(gut, KASTEN_ANFANG, ende, WAGENBODEN_Y, f, zufall, wf, anteil),
    feld(KASTEN_ANFANG, ende, BORD_OBEN, WAGENBODEN_Y, kraeftig(wf.hell)),
    zeichneQuerlinien(KASTEN_ANFANG, ende, BORD_OBEN, WAGENBODEN_Y, 2, UMRISS_FARBE),
    feineLinie(2.5, BORD_OBEN + 0.25, ende - 0.3, BORD_OBEN + 0.25, schattiere(wf.hell).licht),
    rungen.map((x) => mittig(x, RUNGE_OBEN, 0.76, 13.7, zart(wf.eiche))),
    wege(
      rungen.map((x) => hochweg(x + 0.15, RUNGE_OBEN + 0.4, -10.5)),
      strich(schattiere(wf.eiche).licht, 0.16, 0.8),
    ),
    rungen.slice(1, -1).map((x) => mittig(x, -12.2, 1.2, 2.2, zart(f.rahmen))),
    rungen.map((x) => mittig(x, BORD_OBEN, 1.2, 0.5, zart(f.rahmen))),
  );
}
