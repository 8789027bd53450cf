/**
 * Numeric tools for linkages: a damped Newton search brings several length errors to zero at once,
 * and a bisection finds a single angle. Both hold no state and work only through the function
 * passed in.
 */
const SCHRITTE = 60;
const GENAU = 1e-10;
const TASTWEITE = 1e-7;
const HALBIERUNGEN = 12;

function quadratsumme(werte: readonly number[]): number {
  let summe = 0;
  for (const wert of werte) summe += wert * wert;
  return summe;
}

function determinante([a, b, c]: readonly (readonly number[])[]): number {
  if (!c) return a[0] * b[1] - a[1] * b[0];
  return a[0] * (b[1] * c[2] - b[2] * c[1]) - b[0] * (a[1] * c[2] - a[2] * c[1]) + c[0] * (a[1] * b[2] - a[2] * b[1]);
}

/** Gedämpftes Newton-Verfahren für zwei oder drei Unbekannte; ohne Lösung kommen die besten Werte zurück. */
export function loeseGleichungen(reste: (werte: readonly number[]) => number[], start: readonly number[]): number[] {
  let werte = [...start];
  let rest = reste(werte);
  for (let i = 0; i < SCHRITTE && quadratsumme(rest) > GENAU * GENAU; i++) {
    // Each column holds the change of all residuals per unit of one unknown, taken by a small
    // forward step.
    const spalten = werte.map((wert, k) =>
      reste(werte.with(k, wert + TASTWEITE)).map((r, j) => (r - rest[j]) / TASTWEITE),
    );
    const nenner = determinante(spalten);
    // Cramer's rule: column k is replaced by the residuals.
    const schritt = werte.map((_, k) => determinante(spalten.with(k, rest)) / nenner);

    let besser = false;
    // Tries the full step, then 1/2, 1/4 down to 1/2048; a NaN result never counts as better.
    for (let n = 0, anteil = 1; n < HALBIERUNGEN && !besser; n++, anteil /= 2) {
      const versuch = werte.map((wert, k) => wert - anteil * schritt[k]);
      const neuerRest = reste(versuch);
      besser = quadratsumme(neuerRest) < quadratsumme(rest);
      if (besser) [werte, rest] = [versuch, neuerRest];
    }
    if (!besser) break;
  }
  return werte;
}

/** Sucht in ±`weite` die Stelle, an der `zuGross` umschlägt. */
export function halbiere(weite: number, schritte: number, zuGross: (wert: number) => boolean): number {
  let [von, bis] = [-weite, weite];
  for (let i = 0; i < schritte; i++) {
    const mitte = (von + bis) / 2;
    // Needs a predicate that is false below the switch and true above it.
    if (zuGross(mitte)) bis = mitte;
    else von = mitte;
  }
  return (von + bis) / 2;
}
