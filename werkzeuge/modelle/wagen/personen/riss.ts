// Ein Personenwagen in Metern, nach demselben Aufriss wie seine Seitenansicht.
import { wagenEinheiten } from "../../../../src/zeichnen/wagen/masse.ts";
import {
  PERSONENWAGEN_ANSICHT,
  personenwagenAchsen,
  type Wagenabschnitt,
} from "../../../../src/zeichnen/wagen/personen/ansichten.ts";
import { planeAufriss } from "../../../../src/zeichnen/wagen/personen/aufriss.ts";
import type { Personenwagenart } from "../../../../src/zug/wagen/wagenmasse.ts";
import { woelbung } from "../../baukasten/formen.ts";
import { wagenachsen } from "../fahrgestell.ts";

/**
 * Metres. HALB is half the body width, the next four are heights in rising order, and STICH is a
 * rise on top of TRAUFE, not a height of its own.
 */
export const [HALB, FUSSBODEN, BRUESTUNG, STURZ, TRAUFE, STICH] = [1.42, 1.25, 2.12, 3.02, 3.34, 0.28];
export const dachhoehe = woelbung(HALB, TRAUFE, STICH);
export const GLAS = "scheibe_innen#8fb0b8";

export interface Spanne {
  von: number;
  bis: number;
}

export interface Raumspanne extends Spanne {
  raum: Wagenabschnitt;
}

export const mitteVon = ({ von, bis }: Spanne) => (von + bis) / 2;

/** Zu jedem Fenster oder Fensterpaar gehören zwei Bänke; die Lehnen stehen an den Pfeilern. */
function sitzbuchten(fenster: Raumspanne[]): Raumspanne[] {
  // Groups are copies of the windows, because bis is overwritten below and personenriss hands out
  // the same window objects as fenster.
  const gruppen: Raumspanne[] = [];
  let offen = false;
  for (const eines of fenster) {
    if (offen) gruppen.at(-1)!.bis = eines.bis;
    else gruppen.push({ ...eines });
    // A window with paare keeps its group open for exactly one more window, whatever that one
    // says. Four such windows make two groups; a fifth stays alone.
    offen = !offen && Boolean(eines.raum.paare);
  }
  // Bays meet halfway between neighbouring groups: one ending at 4.0 and the next starting at 4.4
  // both get 4.2. The outermost edges have no neighbour and lie 0.18 m beyond the window.
  return gruppen.map(({ von, bis, raum }, nr) => ({
    von: (von + (gruppen[nr - 1]?.bis ?? von - 0.36)) / 2,
    bis: (bis + (gruppen[nr + 1]?.von ?? bis + 0.36)) / 2,
    raum,
  }));
}

export function personenriss(art: Personenwagenart) {
  const ansicht = PERSONENWAGEN_ANSICHT[art];
  const einheiten = wagenEinheiten(`Personenwagen:${art}`);
  const aufriss = planeAufriss(ansicht, einheiten);
  const raeder = personenwagenAchsen(ansicht, einheiten);
  // The side view is drawn in tenths of a metre, so lengths are divided by 10 here and below; x is
  // the left edge of a window and b its width.
  const fenster = aufriss.fenster.map(({ x, b, raum }): Raumspanne => ({ von: x / 10, bis: (x + b) / 10, raum }));
  const abteile = aufriss.abteile.map(({ x0, x1, gruppe }) => ({
    von: x0 / 10,
    bis: x1 / 10,
    raum: ansicht.abteile[gruppe],
  }));
  // Doors come as centre points with one common width: centre 50 and width 8 become 4.6 to 5.4 m.
  return {
    ansicht,
    laenge: einheiten / 10,
    von: aufriss.von / 10,
    bis: aufriss.bis / 10,
    fenster,
    tueren: aufriss.tueren.map(
      (x): Spanne => ({ von: (x - aufriss.tuerBreite / 2) / 10, bis: (x + aufriss.tuerBreite / 2) / 10 }),
    ),
    buchten: ansicht.abteilwagen ? abteile : sitzbuchten(fenster),
    achsen: [...new Set(raeder.map(({ gestell }) => gestell))].flatMap((nr) => {
      // Not empty, as nr was taken from the same wheels. The first wheel's radius stands for the
      // whole group, a negative gestell passes no number, and the others count from 1.
      const eigene = raeder.filter(({ gestell }) => gestell === nr);
      return wagenachsen(
        eigene.map(({ x }) => x / 10),
        eigene[0].r / 10,
        nr < 0 ? undefined : nr + 1,
      );
    }),
  };
}

export type Personenriss = ReturnType<typeof personenriss>;
