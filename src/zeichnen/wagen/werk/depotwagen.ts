// Ein gedeckter Wagen als Werkstatt: Fenster, Ofenrohr und Werkzeugkasten.
import { mischeFarbe, UMRISS_FARBE } from "../../fahrzeug/farben.ts";
import { gruppe, mittig, rechteck, senkrecht, waagrecht } from "../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../fahrzeug/palette.ts";
import { flaeche, mitKlasse, strich } from "../../fahrzeug/stile.ts";
import { zeichneGedecktenWagen } from "../kasten/gedeckterWagen.ts";
import { KASTEN_ANFANG } from "../masse.ts";
import { beiAnteilen, zart } from "../striche.ts";
import type { Zufall } from "../typen.ts";
import { himmelsfarbe, type Wagenfarben } from "../wagenfarben.ts";

/**
 * The covered wagon is drawn first and the workshop parts are appended, so they lie on top of its
 * walls and roof. The left window and tool box have fixed places, while the right window is
 * measured back from `ende` and the stovepipe from a share of the body length, so both follow a
 * longer wagon.
 */
export function zeichneDepotwagen(f: Tagesfarben, wf: Wagenfarben, zufall: Zufall, ende: number): string {
  const scheibe = mitKlasse("lichtfenster", zart(mischeFarbe(himmelsfarbe(f), "#f2e2b0", 0.35)));
  const fenster = (x: number) =>
    rechteck(x, -27.6, 3.2, 2.6, scheibe) + senkrecht(x + 1.6, -27.6, -25, strich(wf.dunkel, 0.25));
  // The pipe runs from -38.4 down to -33.1; its cap ends at -38.3, overlapping by 0.1 so no gap
  // shows.
  const [ofen] = beiAnteilen(KASTEN_ANFANG, ende, 0.72);
  const werkstatt = gruppe(
    "depot",
    [5.4, ende - 6.4].map(fenster),
    mittig(ofen, -38.4, 0.9, 5.3, flaeche(UMRISS_FARBE)),
    mittig(ofen, -39, 1.6, 0.7, flaeche(UMRISS_FARBE)),
    rechteck(6.7, -12.6, 6, 2.4, zart(wf.dunkel)),
    waagrecht(6.9, 12.5, -11.7, strich(f.metall, 0.2)),
  );
  return zeichneGedecktenWagen(f, wf, zufall, ende, "Depotwagen") + werkstatt;
}
