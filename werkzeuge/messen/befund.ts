// Eine gemessene Zahl neben ihrer Grenze.

export interface Befund {
  was: string;
  wert: number;
  grenze: number;
  einheit?: string;
  /** wo oder wie gemessen */
  dazu?: string;
}

export const zahl = (wert: number): string =>
  wert.toLocaleString("de", { maximumFractionDigits: Math.abs(wert) < 100 ? 1 : 0 });

/** Was sich nicht messen ließ, gilt als verfehlt. */
export const verfehlt = ({ wert, grenze }: Befund): boolean => !(wert <= grenze);

export function befundzeile(befund: Befund): string {
  const { was, wert, grenze, einheit = "", dazu = "" } = befund;
  const zahlen = `${zahl(wert).padStart(10)} / ${`${zahl(grenze)} ${einheit}`.padEnd(10)}`;
  return `${was.padEnd(44)}${zahlen} ${(verfehlt(befund) ? "ZU VIEL" : "gut").padEnd(8)} ${dazu}`.trimEnd();
}
