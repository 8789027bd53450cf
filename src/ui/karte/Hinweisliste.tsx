import type { Streckenhinweis } from "../../lauf/vorschau/streckenwarnungen.ts";
import { haltZusammen } from "../bausteine/umbruch.ts";

/** Das Urteil über eine Strecke, Zeile für Zeile; die Farbe sagt, wie ernst es ist. */
export function Hinweisliste({ hinweise }: { hinweise: readonly Streckenhinweis[] }) {
  const zeilen = hinweise.filter(({ nurKarte }) => !nurKarte);
  if (zeilen.length === 0) return null;
  return (
    <ul className="streckenhinweise">
      {zeilen.map(({ stufe, text }) => (
        <li key={text} data-stufe={stufe}>
          {haltZusammen(text)}
        </li>
      ))}
    </ul>
  );
}
