const VOLLFARBE = /^#[0-9a-f]{6}$/i;

function kanal(farbe: string, nummer: number): number {
  return Number.parseInt(farbe.slice(1 + 2 * nummer, 3 + 2 * nummer), 16);
}

function ausKanaelen(wert: (nummer: number) => number): string {
  let farbe = "#";
  for (let nummer = 0; nummer < 3; nummer++) {
    farbe += Math.max(0, Math.min(255, Math.round(wert(nummer))))
      .toString(16)
      .padStart(2, "0");
  }
  return farbe;
}

/** Von `a` um den Anteil `t` zu `b`. Ist eine von beiden kein "#rrggbb", bleibt es bei `a`. */
export function mischeBaufarbe(a: string, b: string, t: number): string {
  if (!VOLLFARBE.test(a) || !VOLLFARBE.test(b)) return a;
  return ausKanaelen((nummer) => kanal(a, nummer) * (1 - t) + kanal(b, nummer) * t);
}

export function abdunkeln(farbe: string): string {
  return dunkler(farbe, 0.22);
}

/** Jeder Kanal mal `faktor`, höchstens 255. Was kein "#rrggbb" ist, bleibt, wie es ist. */
export function skaliereFarbe(farbe: string, faktor: number): string {
  return VOLLFARBE.test(farbe) ? ausKanaelen((nummer) => kanal(farbe, nummer) * faktor) : farbe;
}

export function dunkler(farbe: string, anteil: number): string {
  return mischeBaufarbe(farbe, "#000000", anteil);
}

export function heller(farbe: string, anteil: number): string {
  return mischeBaufarbe(farbe, "#ffffff", anteil);
}
