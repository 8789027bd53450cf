/**
 * Breaks boxes into rows and stacks the rows on pages, keeping the input order.
 */
export interface Kasten {
  breite: number;
  hoehe: number;
}

export interface Platz<T> {
  inhalt: T;
  x: number;
  y: number;
}

function brecheZeilen<T extends Kasten>(kaesten: readonly T[], breite: number): T[][] {
  const zeilen: T[][] = [];
  let frei = 0;
  for (const kasten of kaesten) {
    // Strictly greater, so 60 and 40 share a row of 100. A box of 300 leaves frei at -200, which
    // sends the next box to a new row.
    if (!zeilen.length || kasten.breite > frei) {
      zeilen.push([]);
      frei = breite;
    }
    zeilen.at(-1)!.push(kasten);
    frei -= kasten.breite;
  }
  return zeilen;
}

/** Setzt Kästen in ihrer Folge auf Seiten; in einer Zeile stehen alle auf derselben Unterkante. */
export function setzeSeiten<T extends Kasten>(kaesten: readonly T[], seite: Kasten): Platz<T>[][] {
  const seiten: Platz<T>[][] = [];
  let unten = 0;
  for (const zeile of brecheZeilen(kaesten, seite.breite)) {
    const hoehe = Math.max(...zeile.map((kasten) => kasten.hoehe));
    // The first row opens a page whatever its height, so no empty page precedes an oversized one.
    if (!seiten.length || unten + hoehe > seite.hoehe) {
      seiten.push([]);
      unten = 0;
    }
    unten += hoehe;
    let x = 0;
    for (const inhalt of zeile) {
      seiten.at(-1)!.push({ inhalt, x, y: unten - inhalt.hoehe });
      x += inhalt.breite;
    }
  }
  return seiten;
}
