// Zahlen in den zwei Schreibweisen der Ansichten.
import { zahlenformat } from "../../zug/grund/zahlenformat.ts";

const deutsch = (stellen: number, mindestens = 0) =>
  zahlenformat("de-DE", { minimumFractionDigits: mindestens, maximumFractionDigits: stellen });

const schweizer = zahlenformat("de-CH", { maximumFractionDigits: 1 });

export const ganzeZahl = deutsch(0);
/** höchstens eine Stelle nach dem Komma */
export const zehntelZahl = deutsch(1);
/** höchstens zwei Stellen nach dem Komma */
export const hundertstelZahl = deutsch(2);

/** immer zwei Stellen nach dem Komma */
export const centZahl = deutsch(2, 2);

/** "1 Ware", "3 Waren" */
export const zaehle = (zahl: number, eins: string, viele: string) =>
  `${hundertstelZahl(zahl)} ${zahl === 1 ? eins : viele}`;

/** Je nach Gerät trennt "de-CH" mit dem geraden oder dem gebogenen Strich; hier immer mit diesem. */
export const schweizerZahl = (zahl: number) => schweizer(zahl).replaceAll("'", "’");

/** Schweizer Schreibweise mit so vielen Stellen nach dem Punkt */
export function schweizerStellen(zahl: number, mindestens: number, hoechstens = mindestens): string {
  const stellen = { minimumFractionDigits: mindestens, maximumFractionDigits: hoechstens };
  return zahl.toLocaleString("de-CH", stellen).replaceAll("'", "’");
}
