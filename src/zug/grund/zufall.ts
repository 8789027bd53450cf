// Zufall mit Saat: dieselbe Saat gibt auf jedem Gerät dieselbe Folge.

/** Gibt bei jedem Ruf eine Zahl in [0, 1). */
export type Zufall = () => number;

const WORT = 2 ** 32;

/** FNV-1a über die Zeichen: eine ganze Zahl von 32 Bit, auf jedem Gerät dieselbe. */
export function textZahl(text: string): number {
  let h = 2166136261;
  for (let i = 0; i < text.length; i++) h = Math.imul(h ^ text.charCodeAt(i), 16777619);
  return h >>> 0;
}

/** Zahlenfolge in [0, 1) zu einer Zahl. */
export function streuung(saat: number): Zufall {
  // Das Produkt entsteht als Fließkommazahl; erst danach fällt es auf 32 Bit.
  let stand = (saat * 2654435761) >>> 0;
  return () => {
    stand = (stand + 1831565813) >>> 0;
    let t = stand;
    t = Math.imul(t ^ (t >>> 15), t | 1);
    t ^= t + Math.imul(t ^ (t >>> 7), t | 61);
    return ((t ^ (t >>> 14)) >>> 0) / WORT;
  };
}

/** Zahlenfolge in [0, 1) zu einem Text. */
export function textStreuung(text: string): Zufall {
  let stand = 2166136261;
  for (const zeichen of text) stand = Math.imul(stand ^ zeichen.charCodeAt(0), 16777619);
  return () => {
    stand = (Math.imul(stand ^ (stand >>> 15), 2246822507) + 2654435769) | 0;
    stand ^= stand >>> 13;
    return (stand >>> 0) / WORT;
  };
}

/** Zufallsfolge in [0, 1) in Schritten von 0,00001; gleiche Saat, gleiche Folge in jedem Faden. */
export function erzeugeZufall(saat: number): Zufall {
  let stand = saat;
  return () => {
    // Das Produkt entsteht als Fließkommazahl; erst danach fällt es auf 32 Bit.
    stand = (stand * 1664525 + 1013904223) | 0;
    return ((stand >>> 0) % 100000) / 100000;
  };
}

export function hasheKurz(text: string): number {
  let h = 7;
  for (let i = 0; i < text.length; i++) h = (h * 31 + text.charCodeAt(i)) % 50021;
  return h;
}
