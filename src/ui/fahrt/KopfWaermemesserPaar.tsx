/*
 * Places the small heat gauges side by side and opens the tapped one as a large dialog over the
 * page. One state holds which kind is open and which button it came from; the button supplies the
 * starting box for the animation and gets the focus back at the end.
 */
import { useState } from "react";
import { createPortal } from "react-dom";
import { type Anzeigequelle, nutzeAnzeige } from "../start/anzeigequelle.ts";
import { GrosserWaermemesser } from "./GrosserWaermemesser.tsx";
import type { Waermeart } from "./uhrmasse.ts";
import { KopfWaermemesser } from "./Waermemesser.tsx";

const GROESSE = 78;

interface Offen {
  art: Waermeart;
  uhr: HTMLButtonElement;
}

/** Wärme der Fahrmotoren und, ohne Umrichter, der Anfahrwiderstände. */
export function KopfWaermemesserPaar({ quelle }: { quelle: Anzeigequelle }) {
  // Without electrical data this is false, so the resistor gauge is shown too.
  const umrichter = nutzeAnzeige(quelle, "langsam", ({ elektro }) => elektro?.umrichter === true);
  const [offen, setzeOffen] = useState<Offen | null>(null);
  // Takes the kind first and returns the click handler, which receives the tapped button from the
  // gauge.
  const oeffne = (art: Waermeart) => (uhr: HTMLButtonElement) => setzeOffen({ art, uhr });
  const schliesse = () => {
    // Returns the keyboard focus to the small gauge without scrolling, before the dialog that held
    // it disappears.
    offen?.uhr.focus({ preventScroll: true });
    setzeOffen(null);
  };
  return (
    <div className="uhrenpaar">
      <KopfWaermemesser quelle={quelle} art="motor" groesse={GROESSE} beiKlick={oeffne("motor")} />
      {!umrichter && (
        <KopfWaermemesser quelle={quelle} art="widerstand" groesse={GROESSE} beiKlick={oeffne("widerstand")} />
      )}
      {offen &&
        createPortal(
          <GrosserWaermemesser
            quelle={quelle}
            art={offen.art}
            von={offen.uhr.getBoundingClientRect()}
            beiZu={schliesse}
          />,
          document.body,
        )}
    </div>
  );
}
