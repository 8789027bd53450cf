import { Knopf } from "../bausteine/Knopf.tsx";

interface Angaben {
  titel: string;
  text: string;
  an: boolean;
  beiSchalten: () => void;
}

/** Ein Schalter sagt, was gerade gilt, und die Taste, was sie ändert. */
export function Schalterzeile({ titel, text, an, beiSchalten }: Angaben) {
  return (
    <li className="schalterzeile" data-an={an}>
      <div>
        <b>{titel}</b>
        <p className="leise">{text}</p>
      </div>
      <Knopf aria-label={`${titel}: ${an ? "Ausschalten" : "Einschalten"}`} onClick={beiSchalten}>
        {an ? "Ausschalten" : "Einschalten"}
      </Knopf>
    </li>
  );
}
