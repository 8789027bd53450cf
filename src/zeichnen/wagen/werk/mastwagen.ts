/*
 * Draws a stake wagon loaded with lattice masts lying in layers. The number in the wagon key sets
 * how many layers there are; timbers, masts and chains are then stacked upwards from the wagon
 * floor and handed to the stake wagon as its load. Without a number above zero there is no load.
 */
import { feld, mittig, reihe, wiederhole } from "../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../fahrzeug/palette.ts";
import { zeichneRungenwagen } from "../kasten/rungenwagen.ts";
import { zeichneKanthoelzer, zeichneSpannkette } from "../ladung/flach/sicherung.ts";
import { KASTEN_ANFANG, WAGENBODEN_Y } from "../masse.ts";
import { beiAnteilen, doppelStrich, zart } from "../striche.ts";
import type { Zufall } from "../typen.ts";
import type { Wagenfarben } from "../wagenfarben.ts";
import { type Werkfarben, werkwagenFarben, zahlIm, zickzack } from "./werkteile.ts";

const MASTEN_JE_LAGE = 4;
const LAGEN_HOECHSTENS = 4;
const LAGE = 2.4;

/** Ein liegender Mast, der Fuß hinten. */
function zeichneGittermast(von: number, bis: number, y: number, farben: Werkfarben, hoehe = 3): string {
  const halb = hoehe / 2;
  // One bay for about every 4.5 units, but at least two, so a short mast still shows a lattice. A
  // length of 63 gives 14.
  const felder = Math.max(2, Math.round((bis - von) / 4.5));
  return reihe(
    doppelStrich(
      zickzack(felder, (t, s) => [von + t * (bis - von), y + s * (halb - 0.4)]),
      farben.stahl,
      0.45,
    ),
    [y - halb, y + halb - 0.8].map((oben) => feld(von, bis, oben, oben + 0.8, zart(farben.stahl))),
    mittig(bis - 0.5, y - halb - 0.3, 1, hoehe + 0.6, zart(farben.eisen)),
  );
}

export function zeichneMastwagen(
  f: Tagesfarben,
  wf: Wagenfarben,
  zufall: Zufall,
  ende: number,
  schluessel: string,
): string {
  const farben = werkwagenFarben(f);
  // Rounded up, so a started layer is drawn full: 12 masts make 3 layers, 13 make 4, and anything
  // above 16 stays at 4.
  const lagen = Math.min(LAGEN_HOECHSTENS, Math.ceil(zahlIm(schluessel) / MASTEN_JE_LAGE));
  // The chains run from the top of the load to the floor. A layer is centred at -15.4 - 2.4 * i
  // and is 2.2 high, so with three layers the top lies at -21.3, which is also -14.1 - 2.4 * 3.
  // Change these numbers together.
  const ladung = lagen > 0 && [
    zeichneKanthoelzer(beiAnteilen(KASTEN_ANFANG, ende, 0.15, 0.5, 0.85), WAGENBODEN_Y, wf, 1.6),
    wiederhole(lagen, (i) => {
      // Each higher layer is shorter by 0.6 at both ends: 3.5, 2.9, 2.3 and 1.7 units beyond the
      // body.
      const ueberhang = 3.5 - 0.6 * i;
      return zeichneGittermast(KASTEN_ANFANG - ueberhang, ende + ueberhang, -15.4 - LAGE * i, farben, 2.2);
    }),
    beiAnteilen(KASTEN_ANFANG, ende, 0.3, 0.7).map((x) => zeichneSpannkette(x, -14.1 - LAGE * lagen, WAGENBODEN_Y, f)),
  ];
  return zeichneRungenwagen(f, wf, zufall, ende, "", reihe(ladung));
}
