/*
 * Shows the current value on a button and, once opened, a list of option buttons, both drawn
 * through the same `zeige` callback. Only the open flag lives here; the selected value belongs to
 * the caller, who receives a pick through `beiWahl` and passes it back as `gewaehlt`. While the
 * list is open, listeners on the document close it on a press elsewhere or on Escape.
 */
import { type ReactNode, useEffect, useRef, useState } from "react";
import { nutzeRueckfokus } from "../bausteine/nutzeRueckfokus.ts";

interface Angaben<W extends string> {
  /** zugänglicher Name der Liste */
  name: string;
  /**
   * The values double as React keys, so they must be unique.
   */
  werte: readonly W[];
  gewaehlt: W | undefined;
  zeige: (wert: W | undefined) => ReactNode;
  /** auch eine einzige Möglichkeit will gewählt sein */
  immerOffen?: boolean;
  beiWahl: (wert: W) => void;
}

/** Auswahlliste, deren Einträge Bilder haben dürfen. */
export function Aufklappwahl<W extends string>(angaben: Angaben<W>) {
  const { name, werte, gewaehlt, zeige, immerOffen, beiWahl } = angaben;
  const [offen, setzeOffen] = useState(false);
  const feld = useRef<HTMLDivElement>(null);
  const taste = nutzeRueckfokus(offen);
  // With one value or none the button is disabled and loses its arrow, unless `immerOffen` is set.
  const klappbar = immerOffen || werte.length > 1;

  useEffect(() => {
    if (!offen) return;
    const beiDruck = ({ target }: PointerEvent) => {
      // `feld` encloses button and list. If a press on the button counted as outside, it would
      // close the list and the following click would open it again.
      if (!feld.current?.contains(target as Node)) setzeOffen(false);
    };
    const beiTaste = ({ key }: KeyboardEvent) => {
      if (key === "Escape") setzeOffen(false);
    };
    document.addEventListener("pointerdown", beiDruck);
    document.addEventListener("keydown", beiTaste);
    return () => {
      document.removeEventListener("pointerdown", beiDruck);
      document.removeEventListener("keydown", beiTaste);
    };
  }, [offen]);

  return (
    <div className="aufklappwahl" ref={feld}>
      <button
        ref={taste}
        type="button"
        className="aufklappwahl-taste"
        aria-haspopup="listbox"
        aria-expanded={offen}
        aria-label={name}
        disabled={!klappbar}
        onClick={() => setzeOffen(!offen)}
      >
        {zeige(gewaehlt)}
        {klappbar && <span aria-hidden="true">▾</span>}
      </button>
      {offen && (
        <div className="aufklappwahl-liste" role="listbox" aria-label={name}>
          {werte.map((wert) => (
            <button
              key={wert}
              type="button"
              role="option"
              aria-selected={wert === gewaehlt}
              onClick={() => {
                beiWahl(wert);
                setzeOffen(false);
              }}
            >
              {zeige(wert)}
            </button>
          ))}
        </div>
      )}
    </div>
  );
}
