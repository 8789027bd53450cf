// Zahlen in den zwei Schreibweisen der Ansichten.
const deutsch = (stellen: number, mindestens = 0) =>
  new Intl.NumberFormat("de-DE", { minimumFractionDigits: mindestens, maximumFractionDigits: stellen });

const GANZE = deutsch(0);
const ZEHNTEL = deutsch(1);
const HUNDERTSTEL = deutsch(2);
const CENT = deutsch(2, 2);
const SCHWEIZER = new Intl.NumberFormat("de-CH", { maximumFractionDigits: 1 });

export const ganzeZahl = (zahl: number) => GANZE.format(zahl);
/** höchstens eine Stelle nach dem Komma */
export const zehntelZahl = (zahl: number) => ZEHNTEL.format(zahl);
/** höchstens zwei Stellen nach dem Komma */
export const hundertstelZahl = (zahl: number) => HUNDERTSTEL.format(zahl);

/** immer zwei Stellen nach dem Komma */
export const centZahl = (zahl: number) => CENT.format(zahl);

/** "1 Ware", "3 Waren" */
export const zaehle = (zahl: number, eins: string, viele: string) =>
  `${hundertstelZahl(zahl)} ${zahl === 1 ? eins : viele}`;

/** Je nach Gerät trennt "de-CH" mit dem geraden oder dem gebogenen Strich; hier immer mit diesem. */
export const schweizerZahl = (zahl: number) => SCHWEIZER.format(zahl).replaceAll("'", "’");

/** Schweizer Schreibweise mit so vielen Stellen nach dem Punkt */
export function schweizerStellen(zahl: number, mindestens: number, hoechstens = mindestens): string {
  const stellen = { minimumFractionDigits: mindestens, maximumFractionDigits: hoechstens };
  return zahl.toLocaleString("de-CH", stellen).replaceAll("'", "’");
}
