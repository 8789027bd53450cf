// Wie eine Sprache Zahlen schreibt. Das erste Format kostet einen Browser so viel wie das ganze Zeichnen eines Schirms:
// Darum entsteht keines, ehe jemand danach fragt.
import { spaeterWert } from "./spaeteWerte.ts";

export function zahlenformat(sprache: string, angaben?: Intl.NumberFormatOptions): (zahl: number) => string {
  const format = spaeterWert(() => new Intl.NumberFormat(sprache, angaben));
  return (zahl) => format().format(zahl);
}
