// Das Dach eines Personenwagens und was darauf steht.
import { heller, holeDaempfung, schattiere } from "../../fahrzeug/farben.ts";
import {
  BEIDSEITS,
  feld,
  gruppe,
  mittig,
  rechteck,
  reihe,
  senkrecht,
  trapez,
  wiederhole,
} from "../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../fahrzeug/palette.ts";
import { gerandet, mitKlasse, strich } from "../../fahrzeug/stile.ts";
import { feldmitten } from "../../stift/teilung.ts";
import { dachHoehe, zeichneWagendach } from "../beschlaege.ts";
import { beiAnteilen, kraeftig, zart } from "../striche.ts";
import type { Wagenfarben } from "../wagenfarben.ts";
import type { Wagenansicht } from "./ansichten.ts";
import { type Aufriss, abteilmitte, fensterspanne, WAND_OBEN } from "./aufriss.ts";
import type { Kastenfarben } from "./fenster.ts";

/**
 * Gives the height of the roof edge at x, so that fittings follow the curve instead of standing on
 * one level.
 */
type Dachlinie = (x: number) => number;

/** So weit vor dem Wandende beginnt der Ausguck des Bremsers. */
const AUSGUCK_AB = 8;

function zeichneDachlaterne(x: number, dachBei: Dachlinie, wf: Wagenfarben): string {
  const blech = schattiere(wf.dach);
  // The foot sits 0.3 below the roof line, so no gap shows where the roof slopes under the lamp.
  const y = dachBei(x) + 0.3;
  return gruppe(
    "dachlaterne",
    mittig(x, y - 1.6, 1.8, 1.6, zart(blech.schatten)),
    trapez(x, y - 2.6, 0, y - 1.5, 1.3, zart(blech.grund)),
    mittig(x, y - 3.3, 0.5, 0.8, zart(blech.schatten)),
  );
}

/**
 * Places the stovepipe at 35 and a ventilator at 75 percent of the given span, each at the roof
 * height of its own spot.
 */
function zeichneRauchrohr(von: number, bis: number, dachBei: Dachlinie, f: Tagesfarben, wf: Wagenfarben): string {
  const russ = holeDaempfung(f)("#3a3530");
  const [rohr, luefter] = beiAnteilen(von, bis, 0.35, 0.75);
  const fuss = dachBei(rohr) + 0.4;
  return gruppe(
    "rauchrohr",
    mittig(rohr, fuss - 5.2, 1.2, 5.2, zart(russ)),
    senkrecht(rohr + 0.25, fuss - 4.9, fuss - 0.4, strich(heller(russ, 0.2), 0.2)),
    BEIDSEITS.map((s) => senkrecht(rohr + 0.45 * s, fuss - 5.2, fuss - 6, strich(russ, 0.2))),
    trapez(rohr, fuss - 6.9, 0, fuss - 5.9, 1.5, zart(russ)),
    mittig(luefter, dachBei(luefter) - 1.4, 2.8, 1.8, zart(schattiere(wf.dach).schatten), 0.8),
  );
}

/**
 * Draws the raised clerestory as a box with a row of panes and a small roof of its own, added last
 * so that it closes the top edge.
 */
function zeichneOberlicht(von: number, bis: number, dachBei: Dachlinie, wf: Wagenfarben, k: Kastenfarben): string {
  const fuss = WAND_OBEN - 0.9;
  // About one pane for 9 units, but at least four: 90 units give ten.
  const zahl = Math.max(4, Math.round((bis - von) / 9));
  // The 2.4 taken off here, together with the 0.8 between panes, leaves the same margin of 1.6
  // before the first pane and after the last.
  const teilung = (bis - von - 2.4) / zahl;
  const scheibe = mitKlasse("lichtfenster", gerandet(k.glas, k.leiste, 0.2));
  // An den Enden liegt der Dachbogen tiefer; der Aufbau reicht bis auf ihn hinab.
  const unten = Math.max(fuss + 0.2, dachBei(von), dachBei(bis));
  return reihe(
    feld(von, bis, fuss - 3.4, unten, zart(schattiere(wf.dach).schatten)),
    wiederhole(zahl, (i) => rechteck(von + 1.6 + i * teilung, fuss - 2.7, teilung - 0.8, 1.4, scheibe)),
    zeichneWagendach(von - 0.4, bis + 0.4, fuss - 3.4, 0.45, wf),
  );
}

/**
 * The lookout stands on the rear end of the roof. Its lower edge follows the deeper of its two
 * corners, so that no light shows beneath it.
 */
function zeichneAusguck(wandende: number, oben: number, dachBei: Dachlinie, wf: Wagenfarben, k: Kastenfarben): string {
  // The box is 6.4 wide and ends 1.6 before the end of the wall.
  const [von, bis] = [wandende - AUSGUCK_AB, wandende - 1.6];
  return gruppe(
    "ausguck",
    feld(von, bis, oben, Math.max(dachBei(von), dachBei(bis)) + 0.3, kraeftig(wf.holz)),
    [von + 0.9, bis - 2.8].map((x) => rechteck(x, oben + 1, 1.9, 1.9, gerandet(k.glas, k.leiste, 0.3))),
    zeichneWagendach(von, bis, oben, 0.5, wf),
  );
}

/**
 * Puts the roof down first and the fittings on top of it, with the lookout last. The wall plan
 * must be complete beforehand, because lamps, clerestory and stovepipe are placed by its windows
 * and compartments.
 */
export function zeichnePersonendach(
  { oberlicht, laternen = 0, vorraum = 0 }: Wagenansicht,
  { laenge, von, bis, abteile, fenster }: Aufriss,
  mitAusguck: boolean,
  f: Tagesfarben,
  wf: Wagenfarben,
  k: Kastenfarben,
): string {
  const [rand, hoehe] = oberlicht ? [2.2, 1.5] : [2.4, 2.6];
  // Uses the same edge, height and base as the zeichneWagendach call below. If one of the two
  // changes alone, the fittings float above the roof or sink into it.
  const dachBei = (x: number) => dachHoehe(x, rand, laenge - rand, WAND_OBEN, hoehe);
  // null when the car has no dining room. The lamps then spread over all windows, and the
  // clerestory starts behind the front entrance instead.
  const speiseraum = fensterspanne(fenster.filter(({ raum }) => raum.speise));
  const kueche = fensterspanne(fenster.filter(({ raum }) => raum.kueche));
  // One lamp above the middle of each compartment, otherwise laternen lamps evenly over the span.
  // A car without compartments must have at least one window, since null cannot be spread.
  const lampen = abteile.length
    ? abteile.map(abteilmitte)
    : feldmitten(...(speiseraum ?? fensterspanne(fenster)!), laternen);
  // Die Lampe des letzten Abteils weicht dem Ausguck nach vorn aus.
  const lampenBis = mitAusguck ? bis - AUSGUCK_AB - 1.6 : bis;
  // Keeps the clerestory 2 units clear of the entrance spaces, or 7 from the wall ends when there
  // are none.
  const einzug = vorraum ? vorraum + 2 : 7;
  return reihe(
    zeichneWagendach(rand, laenge - rand, WAND_OBEN, hoehe, wf),
    lampen.map((x) => zeichneDachlaterne(Math.min(x, lampenBis), dachBei, wf)),
    oberlicht && zeichneOberlicht(speiseraum ? speiseraum[0] - 2 : von + einzug, bis - einzug, dachBei, wf, k),
    kueche && zeichneRauchrohr(...kueche, dachBei, f, wf),
    mitAusguck && zeichneAusguck(bis, WAND_OBEN - hoehe - 6.2, dachBei, wf, k),
  );
}
