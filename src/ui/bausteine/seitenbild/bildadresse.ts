import type { Motiv } from "./motive.ts";

type Ausschnitt = Pick<Motiv, "von" | "bis" | "hoehe">;

/** Eine Zeichnung als eigene Bilddatei: der Browser hält sie als ein Bild statt als tausend Knoten der Seite. */
export function bildadresse(
  zeichnung: string,
  { von, bis, hoehe }: Ausschnitt,
  gespiegelt: boolean,
  pxJeEinheit = 1,
): string {
  const breite = bis - von;
  const groesse = `width="${Math.ceil(breite * pxJeEinheit)}" height="${Math.ceil(hoehe * pxJeEinheit)}"`;
  const blick = `viewBox="${gespiegelt ? -bis : von} ${-hoehe} ${breite} ${hoehe}" preserveAspectRatio="xMinYMax"`;
  const inhalt = gespiegelt ? `<g transform="scale(-1 1)">${zeichnung}</g>` : zeichnung;
  // Ein abgeschnittenes Zeichen im Loknamen darf weder die Adresse noch das XML sprengen.
  const datei = `<svg xmlns="http://www.w3.org/2000/svg" ${groesse} ${blick}>${inhalt}</svg>`.replace(
    /[\p{Cc}\p{Cs}]/gu,
    " ",
  );
  return `data:image/svg+xml,${encodeURIComponent(datei)}`;
}
