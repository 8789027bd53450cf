import { feld, pfad, svg } from "../../fahrzeug/formen.ts";
import { flaeche } from "../../fahrzeug/stile.ts";
import type { Feld } from "../lokzeichnung.ts";

/** Eine unsichtbare Marke, an der die 3D-Seite nachts Licht setzt; `schein` ist Widerschein statt eines Fensters. */
export function lichtmarke({ von, bis, oben, unten }: Feld, staerke: number, schein = false): string {
  return feld(
    von,
    bis,
    oben,
    unten,
    svg`class="lichtfenster" data-licht="${staerke}"${schein ? ' data-schein="1"' : ""} fill="none"`,
  );
}

/** Ein schräger Lichtstreif; `lage` sind Anteile der Breite, zwei oben und zwei unten. */
export function zeichneSpiegelung(
  { von, bis, oben, unten }: Feld,
  rand: number,
  lage: readonly number[],
  deckung: number,
) {
  const [a, b, c, d] = lage.map((anteil) => von + anteil * (bis - von));
  return pfad(svg`M${a} ${oben + rand}H${b}L${c} ${unten - rand}H${d}Z`, flaeche("#ffffff", deckung));
}
