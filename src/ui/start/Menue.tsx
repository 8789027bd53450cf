/*
 * Renders the menu button and, while `offen` is true, the list of views. The open state belongs to
 * the caller: the button, a press outside and Escape only report through callbacks. The same
 * component serves as a floating menu and as the last button of a bar.
 */
import { useEffect, useRef } from "react";
import { Zeichen } from "../bausteine/Zeichen.tsx";
import type { Modus } from "./ansichten.ts";
import { MENUE_EINTRAEGE, NACH_TRENNER } from "./menueeintraege.ts";

export interface Menueangaben {
  modus: Modus;
  offen: boolean;
  beiSchalten: () => void;
  beiZu: () => void;
  beiWahl: (modus: Modus) => void;
}

interface Angaben extends Menueangaben {
  /** "schwebt" über dem Bild der Fahrt; sonst ist es die letzte Taste der Leiste */
  schwebt?: boolean;
  /** Einträge, die schon daneben stehen */
  offenDaneben?: readonly Modus[];
}

/**
 * Die Menütaste mit allen Ansichten. Über der Fahrt heißt sie wie die offene; in der Leiste immer „Mehr“: Dort sucht man
 * den Weg in die nächste, auch wenn die offene selbst aus ihr kommt.
 */
export function Menue({ modus, offen, beiSchalten, beiZu, beiWahl, schwebt, offenDaneben = [] }: Angaben) {
  const ort = useRef<HTMLDivElement>(null);
  const taste = useRef<HTMLButtonElement>(null);
  useEffect(() => {
    // The document listeners exist only while the list is open, so a closed menu reacts to no key
    // or press.
    if (!offen) return;
    const beiDruck = ({ target }: PointerEvent) => {
      // The button lies inside `ort` as well. Without this check a press on it would close the
      // menu, and the click that follows would open it again.
      if (!ort.current?.contains(target as Node)) beiZu();
    };
    const beiTaste = ({ key }: KeyboardEvent) => {
      if (key !== "Escape") return;
      beiZu();
      // The focused entry vanishes with the list, so keyboard users are put back on the button.
      taste.current?.focus();
    };
    document.addEventListener("pointerdown", beiDruck);
    document.addEventListener("keydown", beiTaste);
    // Runs on closing, on unmounting and whenever `beiZu` changes. A caller should therefore pass
    // a stable function, or the listeners are replaced with every redraw.
    return () => {
      document.removeEventListener("pointerdown", beiDruck);
      document.removeEventListener("keydown", beiTaste);
    };
  }, [offen, beiZu]);

  // If the view has no menu entry, the first one lends its name to the floating button.
  const jetzt = MENUE_EINTRAEGE.find((eintrag) => eintrag.modus === modus) ?? MENUE_EINTRAEGE[0];
  return (
    <div className={schwebt ? "hauptmenue hauptmenue-schwebt" : "hauptmenue"} ref={ort}>
      <button
        ref={taste}
        type="button"
        className={schwebt ? "hauptmenue-taste" : "menuetaste"}
        data-teil="menue"
        aria-expanded={offen}
        aria-controls="hauptmenue-liste"
        aria-current={!schwebt && !offenDaneben.includes(modus) ? true : undefined}
        onClick={beiSchalten}
      >
        {!schwebt && <Zeichen name="menue" />}
        <span>
          {schwebt ? jetzt.name : "Mehr"}
          <i className="hauptmenue-pfeil" aria-hidden="true" />
        </span>
      </button>
      {offen && (
        <ul className="hauptmenue-liste" id="hauptmenue-liste">
          {MENUE_EINTRAEGE.map((eintrag) => (
            <li key={eintrag.modus} className={eintrag.modus === NACH_TRENNER ? "hauptmenue-trenner" : undefined}>
              <button
                type="button"
                data-modus={eintrag.modus}
                aria-current={eintrag.modus === modus ? "page" : undefined}
                onClick={() => beiWahl(eintrag.modus)}
              >
                <Zeichen name={eintrag.zeichen} />
                {eintrag.name}
              </button>
            </li>
          ))}
        </ul>
      )}
    </div>
  );
}
