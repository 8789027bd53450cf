import { Rueckfrage } from "../bausteine/Rueckfrage.tsx";
import { haltZusammen } from "../bausteine/umbruch.ts";
import type { Meldung, Meldungsknopf } from "./meldung.ts";

/** Neben einer längeren Aufschrift bliebe dem Text kein Platz. */
const KURZE_TASTE = 18;

function Taste({ taste: { text, aus, klick, frage } }: { taste: Meldungsknopf }) {
  if (frage) return <Rueckfrage knopf={text} frage={frage.text} ja={frage.ja} gesperrt={aus} beiJa={klick} />;
  return (
    <button type="button" disabled={aus} onClick={klick}>
      {text}
    </button>
  );
}

/** Eine Meldung mit ihren Tasten; mehrere oder lange stehen unter dem Text. Fragt eine nach, hat sie die ganze Zeile. */
export function Meldungszeile({ meldung }: { meldung: Meldung }) {
  const { symbol, zeichen, stufe, text, detail, knopf, knoepfe = [], nebenbei } = meldung;
  const tasten = knopf ? [knopf, ...knoepfe] : knoepfe;
  const tastenUnten = tasten.length > 1 || tasten.some((taste) => taste.text.length > KURZE_TASTE);
  const klassen = [
    "vorschau__zeile",
    "vorschau__zeile--meldung",
    stufe && `vorschau__zeile--${stufe}`,
    tastenUnten && "vorschau__zeile--tasten-unten",
    nebenbei && "vorschau__zeile--nebenbei",
  ];
  return (
    <li className={klassen.filter(Boolean).join(" ")}>
      <span className={`bildzeichen bildzeichen--${zeichen}`} aria-hidden="true">
        {symbol}
      </span>
      <span className="vorschau__text">
        <span className="vorschau__name">{haltZusammen(text)}</span>
        {detail && <span className="vorschau__detail">{haltZusammen(detail)}</span>}
      </span>
      {tasten.length > 0 && (
        <span className="vorschau__knoepfe">
          {tasten.map((taste, nr) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: die Aufschrift nennt einen Preis, und der ändert sich
            <Taste key={nr} taste={taste} />
          ))}
        </span>
      )}
    </li>
  );
}
