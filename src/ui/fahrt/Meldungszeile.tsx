import type { Meldung } from "./meldung";

/** Neben einer längeren Aufschrift bliebe dem Text kein Platz. */
const KURZE_TASTE = 18;

/** Eine Meldung mit ihren Tasten; mehrere oder lange stehen unter dem Text. */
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
        <span className="vorschau__name">{text}</span>
        {detail && <span className="vorschau__detail">{detail}</span>}
      </span>
      {tasten.length > 0 && (
        <span className="vorschau__knoepfe">
          {tasten.map(({ text: aufschrift, aus, klick }) => (
            <button key={aufschrift} type="button" disabled={aus} onClick={klick}>
              {aufschrift}
            </button>
          ))}
        </span>
      )}
    </li>
  );
}
