// Wo in der Seitenwand eines Personenwagens Fenster und Türen liegen.
import { wiederhole } from "../../fahrzeug/formen.ts";
import { KASTEN_ANFANG } from "../masse.ts";
import type { Wagenabschnitt, Wagenansicht } from "./ansichten.ts";

/**
 * Upper edge of the wall, on which the roof is placed. Heights are negative upwards, so WAND_OBEN
 * is smaller than FENSTER_OBEN.
 */
export const WAND_OBEN = -36;
export const FENSTER_OBEN = -32.4;
export const FENSTERBANK = -22.4;
/**
 * Relative widths, not units: a first-class compartment gets 1.35 times the room of a third-class
 * one.
 */
const ABTEIL_BREITEN = { 1: 1.35, 2: 1.2, 3: 1 } as const;

export interface Abteil {
  /** Nummer des Abschnitts */
  gruppe: number;
  klasse: 1 | 2 | 3;
  x0: number;
  x1: number;
}

export interface Wagenfenster {
  x: number;
  b: number;
  /** Nummer des Abschnitts */
  abteil: number;
}

/**
 * The finished plan that the roof and the glazing read. abteile is empty for cars without separate
 * compartments, and zeichnePersonendach decides by this where the lamps go.
 */
export interface Aufriss {
  laenge: number;
  /** Die Seitenwand ohne die offenen Plattformen */
  von: number;
  bis: number;
  abteile: Abteil[];
  fenster: (Wagenfenster & { raum: Wagenabschnitt })[];
  /** Mitten der Türen */
  tueren: number[];
  tuerBreite: number;
}

const summe = (werte: readonly number[]) => werte.reduce((a, b) => a + b, 0);

/**
 * Takes the gaps off the wall length and shares out the rest by class. Two second-class and three
 * third-class compartments weigh 5.4 together; on 109.6 units the gaps take 1.6, the unit is 20,
 * and the widths become 24 and 20.
 */
function teileAbteile(ansicht: Wagenansicht, von: number, bis: number, luecke = 0.4): Abteil[] {
  const liste = ansicht.abteile.flatMap(({ klasse = 3, anzahl = 0 }, gruppe) =>
    wiederhole(anzahl, () => ({ gruppe, klasse })),
  );
  const einheit = (bis - von - luecke * (liste.length - 1)) / summe(liste.map(({ klasse }) => ABTEIL_BREITEN[klasse]));
  // Starts one gap too early so that the first compartment begins exactly at von. The map below
  // carries x1 along and depends on running in order.
  let x1 = von - luecke;
  return liste.map((abteil) => {
    const x0 = x1 + luecke;
    x1 = x0 + einheit * ABTEIL_BREITEN[abteil.klasse];
    return { ...abteil, x0, x1 };
  });
}

/**
 * Width of wall before a window: none at the very first, 7 where a new section begins, otherwise
 * 4.2. In pairs, windows 1, 3, 5 follow their partner after 1.6.
 */
function pfeilerVor(fenster: number, abteil: number, paare = false): number {
  if (fenster === 0) return abteil === 0 ? 0 : 7;
  return paare && fenster % 2 === 1 ? 1.6 : 4.2;
}

/**
 * Pillars have fixed widths, and the windows share what remains in proportion to breit. For
 * speise4 the pillars take 44.8 and the shares add up to 12.2. Without windows the result is an
 * empty list.
 */
function legeFensterreihe(ansicht: Wagenansicht, von: number, bis: number): Wagenfenster[] {
  const liste = ansicht.abteile.flatMap(({ fenster = 0, breit = 1, paare }, abteil) =>
    wiederhole(fenster, (i) => ({ abteil, breit, pfeiler: pfeilerVor(i, abteil, paare) })),
  );
  const einheit = (bis - von - summe(liste.map(({ pfeiler }) => pfeiler))) / summe(liste.map(({ breit }) => breit));
  let kante = von;
  return liste.map(({ abteil, breit, pfeiler }) => {
    const x = kante + pfeiler;
    kante = x + einheit * breit;
    return { x, b: einheit * breit, abteil };
  });
}

export const abteilmitte = ({ x0, x1 }: Abteil) => (x0 + x1) / 2;

/** Vom Anfang des ersten bis zum Ende des letzten Fensters. */
export function fensterspanne(fenster: readonly Wagenfenster[]): [von: number, bis: number] | null {
  // Relies on the windows being sorted along the car. An empty list gives null, which callers use
  // to tell that a section is absent.
  const letztes = fenster.at(-1);
  return letztes ? [fenster[0].x, letztes.x + letztes.b] : null;
}

/**
 * Chooses between two layouts: a row of windows between the end spaces, or compartments with a
 * door in the middle and a window on either side.
 */
export function planeAufriss(ansicht: Wagenansicht, laenge: number): Aufriss {
  const { buehne = 0, vorraum = 0 } = ansicht;
  const [von, bis] = [KASTEN_ANFANG + buehne, laenge - KASTEN_ANFANG - buehne];
  const mitRaum = (fenster: Wagenfenster) => ({ ...fenster, raum: ansicht.abteile[fenster.abteil] });
  if (!ansicht.abteilwagen) {
    const fenster = legeFensterreihe(ansicht, von + vorraum + 2.4, bis - vorraum - 2.4).map(mitRaum);
    // Cars with open platforms and no vorraum have no doors in the side wall.
    const tueren = vorraum ? [von + vorraum / 2, bis - vorraum / 2] : [];
    return { laenge, von, bis, abteile: [], fenster, tueren, tuerBreite: 7 };
  }
  const tuerBreite = 6;
  const abteile = teileAbteile(ansicht, von, bis);
  const fenster = abteile.flatMap(({ x0, x1, gruppe }) => {
    // A compartment 20 wide leaves 4.8 for each window. From x0 they cover 1 to 5.8 and 14.2 to
    // 19, with the door between 7 and 13.
    const b = (x1 - x0 - tuerBreite) / 2 - 2.2;
    return [x0 + 1, x1 - 1 - b].map((x) => mitRaum({ x, b, abteil: gruppe }));
  });
  return { laenge, von, bis, abteile, fenster, tueren: abteile.map(abteilmitte), tuerBreite };
}
