import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { zaehle } from "../../../zeichnen/stift/teilung.ts";
import type { Zufall } from "../../../zeichnen/stift/typen.ts";

export function waehleVariante(zufall: Zufall): number {
  return Math.floor(3 * zufall());
}

/** `n` Züge; gleicht einer seinem Vorgänger, wird bis zu viermal neu gezogen. */
export function waehleOhneWiederholung<T>(zufall: Zufall, liste: readonly T[], n: number): T[] {
  const gezogen: T[] = [];
  while (gezogen.length < n) {
    let zug = waehleAus(zufall, liste);
    for (let versuch = 0; versuch < 4 && zug === gezogen.at(-1); versuch++) zug = waehleAus(zufall, liste);
    gezogen.push(zug);
  }
  return gezogen;
}

/** `n` ähnliche Breiten, die zusammen `gesamt` ergeben. */
export function teileBreite(zufall: Zufall, gesamt: number, n: number): number[] {
  const gewichte = zaehle(n).map(() => 0.8 + 0.4 * zufall());
  const summe = gewichte.reduce((a, b) => a + b, 0);
  return gewichte.map((gewicht) => (gewicht / summe) * gesamt);
}
