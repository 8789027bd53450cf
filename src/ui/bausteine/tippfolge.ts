/** Was zuletzt getippt wurde: die Taste, wann, und wie oft schnell nacheinander. */
interface Tippfolge {
  taste: unknown;
  ms: number;
  tipps: number;
}

export const KEINE_TIPPS: Tippfolge = { taste: null, ms: Number.NEGATIVE_INFINITY, tipps: 0 };

const SCHNELL_MS = 400;

/**
 * Wie oft ein Tipp zählt. Der zweite schnelle kann ein Versehen sein; erst ein dritter zeigt, dass beide gemeint waren.
 * Die Eingabetaste drückt niemand aus Versehen zweimal. Liegt nach dem ersten Druck schon eine andere Taste da, war sie
 * nicht gemeint.
 */
export function zaehleTipp(
  vorher: Tippfolge,
  taste: unknown,
  ms: number,
  vonDerTastatur = false,
): { folge: Tippfolge; zaehlt: 0 | 1 | 2 } {
  const schnell = ms - vorher.ms < SCHNELL_MS;
  if (schnell && taste !== vorher.taste) return { folge: vorher, zaehlt: 0 };
  if (!schnell || vonDerTastatur) return { folge: { taste, ms, tipps: 1 }, zaehlt: 1 };
  const tipps = vorher.tipps + 1;
  return { folge: { taste, ms, tipps }, zaehlt: tipps === 2 ? 0 : tipps === 3 ? 2 : 1 };
}
