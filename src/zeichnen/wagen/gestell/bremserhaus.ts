/*
 * Draws the brakeman's cabin at the rear end of a goods wagon as one SVG group. Wall, boards and
 * dark frame are laid down first, then the door with its window and crank, and finally grips,
 * steps, corner plates and roof, because later parts cover earlier ones. The outer walls follow
 * the shared wagon measures, while door, window, grips and steps use fixed coordinates and have to
 * be moved by hand if those measures change.
 */
import { zeichneGriff, zeichneTritt } from "../../fahrzeug/aufstieg.ts";
import { feld, gruppe, kreis, pfad, rechteck } from "../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../fahrzeug/palette.ts";
import { flaeche, strich } from "../../fahrzeug/stile.ts";
import { zeichneBretter, zeichneEckbleche, zeichneWagendach } from "../beschlaege.ts";
import { BREMSERHAUS_ANFANG, KASTEN_ENDE, LANGTRAEGER_UNTEN, WAGEN_UMRISS, WAGENBODEN_Y } from "../masse.ts";
import { kraeftig, type Rechteck, rechtecke } from "../striche.ts";
import { tiefer, type Wagenfarben } from "../wagenfarben.ts";

const OBEN = -35.4;
/**
 * x, y, width and height, spread into `rechteck` twice: once for the glass and once for the window
 * frame.
 */
const FENSTER = [53.65, -33, 4.1, 3.8] as const;

export function zeichneBremserhaus(f: Tagesfarben, wf: Wagenfarben): string {
  const [von, bis] = [BREMSERHAUS_ANFANG, KASTEN_ENDE];
  const gerippe: Rechteck[] = [
    [von, OBEN, bis - von, 0.9],
    [von, WAGENBODEN_Y - 0.9, bis - von, 0.9],
    [von, OBEN, 0.7, WAGENBODEN_Y - OBEN],
    [bis - 0.7, OBEN, 0.7, WAGENBODEN_Y - OBEN],
  ];
  // The shaft starts at y -29.2, exactly the lower edge of the window (-33 + 3.8).
  const kurbel =
    pfad("M55.9 -29.2V-31.8H56.9V-32.3", strich(f.metall, 0.3)) + kreis(55.9, -31.8, 0.35, flaeche(f.metall));
  // The crank sits between glass and window frame in this list, so the frame is painted over it
  // and it seems to stand inside the cabin.
  const tuer = [
    feld(53.2, 58.2, -34, -13.6, kraeftig(tiefer(wf.holz, 0.08))),
    rechteck(...FENSTER, flaeche(wf.glas)),
    kurbel,
    rechteck(...FENSTER, strich(wf.dunkel, 0.4)),
    feld(53.8, 57.6, -28, -14.4, strich(wf.dunkel, 0.3)),
    kreis(57.6, -26.8, 0.3, flaeche(f.metall)),
  ];
  // The second step reaches from -4.2 up to -7, the height of the first, so the two form one
  // ladder at x 60.1.
  return gruppe(
    "bremserhaus",
    feld(von, bis, OBEN, WAGENBODEN_Y, kraeftig(wf.holz)),
    zeichneBretter(von, bis, -34.6, -14.1, 1.25, wf, { versatz: 0.22, kante: 0.13 }),
    rechtecke(gerippe, flaeche(wf.dunkel)),
    tuer,
    zeichneGriff(52.15, -32.4, -14.6, f),
    zeichneGriff(62.05, -32.4, -13.6, f),
    zeichneTritt(60.1, -7, LANGTRAEGER_UNTEN, f, WAGEN_UMRISS, { breite: 1.9 }),
    zeichneTritt(60.1, -4.2, -7, f, WAGEN_UMRISS, { breite: 1.9 }),
    zeichneEckbleche(von, bis, OBEN, WAGENBODEN_Y, f),
    zeichneWagendach(von, bis, OBEN, 0.9, wf),
  );
}
