import type { Meldung } from "./meldung";

/** Eine Meldung mit ihren Tasten; mehrere stehen unter dem Text. */
export function Meldungszeile({ meldung }: { meldung: Meldung }) {
  const { symbol, zeichen, stufe, text, detail, knopf, knoepfe = [], nebenbei } = meldung;
  const tasten = knopf ? [knopf, ...knoepfe] : knoepfe;
  const klassen = [
    "vorschau__zeile",
    "vorschau__zeile--meldung",
    stufe && `vorschau__zeile--${stufe}`,
    tasten.length > 1 && "vorschau__zeile--mehrere",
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
