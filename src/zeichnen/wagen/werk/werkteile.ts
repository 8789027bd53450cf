// Farben und bewegliche Teile der Bauwagen. Die Rollen in data-bau sind ein Vertrag mit der 3D-Seite.
import { holeDaempfung } from "../../fahrzeug/farben.ts";
import {
  type Bildteil,
  feld,
  gruppeMit,
  mittig,
  pfad,
  senkrecht,
  svg,
  trapez,
  verschoben,
  wegDurch,
  wiederhole,
} from "../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../fahrzeug/palette.ts";
import { flaeche, gerandet, mitKlasse, strich } from "../../fahrzeug/stile.ts";
import { GUETERWAGEN_EINHEITEN, WAGENBODEN_Y } from "../masse.ts";
import { kraeftig, zart } from "../striche.ts";
import type { Wagenfarben } from "../wagenfarben.ts";

/**
 * Every colour goes through the same damping for the given day colours, so the works wagons change
 * together. A base colour used elsewhere without it would stand out.
 */
export function werkwagenFarben(f: Tagesfarben) {
  const daempfe = holeDaempfung(f);
  return {
    kran: daempfe("#c08a2e"),
    hell: daempfe("#dcae5a"),
    dunkel: daempfe("#8f6420"),
    stahl: daempfe("#6f7570"),
    eisen: daempfe("#3e4248"),
    rohr: daempfe("#8a8f8c"),
    haus: daempfe("#7a3b2e"),
    hausDunkel: daempfe("#5e2c22"),
    dach: daempfe("#4a4d4c"),
    isolator: daempfe("#7a4526"),
    kupfer: daempfe("#b0673c"),
    holz: daempfe("#9a7247"),
  };
}

/**
 * Derived from the function, so a new colour is added there and is known here at once.
 */
export type Werkfarben = ReturnType<typeof werkwagenFarben>;

export const VERBORGEN = { verborgen: true } as const;
/**
 * Upper edge of the deck, 1.2 above the wagon floor because y grows downwards. Loads stand on this
 * height.
 */
export const DECK_Y = WAGENBODEN_Y - 1.2;
const MARKE_FLAECHE = "#3fbf5a";
const MARKE_LINIE = "#22803a";

/**
 * The position lies outside and the role with its `stand` inside. The inner transform can
 * therefore be replaced without losing the place, and it turns or scales about (x, y), not about
 * the corner of the wagon. Hidden parts stay in the picture with opacity 0 and can still be found
 * by their role.
 */
export function bildeBauteil(
  rolle: string,
  x: number,
  y: number,
  inhalt: Bildteil,
  { stand = "", verborgen = false } = {},
) {
  const attribute = `class="bauTeil" data-bau="${rolle}"${stand && ` transform="${stand}"`}`;
  return verschoben(x, y, gruppeMit(verborgen ? `${attribute} opacity="0"` : attribute, inhalt));
}

/**
 * The scaling acts first and the shift second, so x becomes `GUETERWAGEN_EINHEITEN` - x. Without
 * the shift the mirrored wagon would lie to the left of its own picture.
 */
export const gewendet = (...teile: Bildteil[]) =>
  gruppeMit(`transform="translate(${GUETERWAGEN_EINHEITEN} 0) scale(-1 1)"`, teile);

/** Die Zahl hinter dem Doppelpunkt eines Wagenschlüssels. */
export const zahlIm = (schluessel: string) => Math.max(0, Number(schluessel.split(":")[1]) || 0);

export const zeichneDeck = (von: number, bis: number, wf: Wagenfarben) =>
  feld(von, bis, DECK_Y, WAGENBODEN_Y, zart(wf.hell));

export const zeichneWerkfenster = (x: number, y: number, breite: number, hoehe: number, wf: Wagenfarben) =>
  feld(x, x + breite, y, y + hoehe, mitKlasse("lichtfenster", zart(wf.glas)));

/** Ein Tonnendach, dessen Bogen bis `scheitel` reicht. */
export function zeichneTonnendach(von: number, bis: number, traufe: number, scheitel: number, farbe: string): string {
  // A quadratic curve reaches only halfway to its control point, so that point lies twice as far
  // above the eaves as the crown. With eaves at -39.6 and crown at -42.6 it is at -45.6, and the
  // middle of the arc meets -42.6.
  return pfad(svg`M${von} ${traufe}Q${(von + bis) / 2} ${2 * scheitel - traufe} ${bis} ${traufe}Z`, kraeftig(farbe));
}

/** Die Diagonalen eines Gitterträgers; `punkt` bekommt den Anteil der Länge und die Seite. */
export function zickzack(felder: number, punkt: (anteil: number, seite: number) => [number, number]): string {
  // n bays need n + 1 points, alternating between the sides and starting at -1. Four bays give the
  // shares 0, 0.25, 0.5, 0.75 and 1. `felder` must be above zero, since it is the divisor.
  return wegDurch(wiederhole(felder + 1, (i) => punkt(i / felder, i % 2 ? 1 : -1)));
}

/** Wo der Zug zum Arbeiten halten muss, und der Zeiger auf die Stelle. */
export function zeichneArbeitszone(name: string, x: number): string {
  // A short shaft with its triangle tip pointing upwards, centred on x = 0 so that it can be moved
  // as a part of its own.
  const zeiger = senkrecht(0, -3, 2.4, strich(MARKE_LINIE, 0.6)) + trapez(0, -4.4, 1.2, -2.8, 0, flaeche(MARKE_LINIE));
  return (
    bildeBauteil(`zone${name}`, x, 0, feld(-5, 5, -0.6, 1.2, flaeche(MARKE_FLAECHE, 0.55)), VERBORGEN) +
    bildeBauteil(`platz${name}`, x, 0, zeiger, VERBORGEN)
  );
}

/**
 * The name completes the role, so "Kran" yields `markeKran`, next to `zoneKran` and `platzKran`
 * from `zeichneArbeitszone`. Both calls need the same name and x to mark one place.
 */
export function zeichneBaumarke(name: string, x: number): string {
  const tafel = mittig(0, 7.5, 7, 4.5, `${gerandet(MARKE_FLAECHE, MARKE_LINIE, 0.4)} fill-opacity="0.7"`);
  return bildeBauteil(`marke${name}`, x, 0, senkrecht(0, -1, 7.5, strich(MARKE_LINIE, 0.6)) + tafel, VERBORGEN);
}
