/*
 * Opens a heat gauge at large size by growing it out of the small one that was tapped, and shrinks
 * it back on a click or Escape. Position and size are measured once; the layout effect plays the
 * opening, and schliesse plays the way back before it tells the caller to remove the dialog.
 */
import { useLayoutEffect, useRef, useState } from "react";
import type { Anzeigequelle } from "../start/anzeigequelle.ts";
import type { Waermeart } from "./uhrmasse.ts";
import { KopfWaermemesser } from "./Waermemesser.tsx";

interface Angaben {
  quelle: Anzeigequelle;
  art: Waermeart;
  /** die angetippte kleine Uhr */
  von: DOMRect;
  beiZu: () => void;
}

const GANZES_FENSTER_AB_PX = 641;
const ANTEIL = 0.92;
const SPAETESTENS_MS = 500;

/** Wo die große Uhr steht: über dem Bild der Fahrt, auf breiten Fenstern über der ganzen Seite. */
function messe() {
  const ganz = new DOMRect(0, 0, innerWidth, innerHeight);
  // Below 641 px the scene picture is the frame; if it cannot be found, the whole window serves
  // instead.
  const szene = innerWidth < GANZES_FENSTER_AB_PX ? document.querySelector('[data-teil="bild"]') : null;
  const feld = szene?.getBoundingClientRect() ?? ganz;
  // The shorter side counts, so the round gauge fits both ways. In a window of 1280 by 800, d is
  // 736, x is 272 and y is 32.
  const d = Math.round(Math.min(feld.width, feld.height) * ANTEIL);
  return { d, x: feld.left + (feld.width - d) / 2, y: feld.top + (feld.height - d) / 2 };
}

/** Wächst aus der kleinen Uhr heraus und schrumpft beim Antippen dorthin zurück. */
export function GrosserWaermemesser({ quelle, art, von, beiZu }: Angaben) {
  // Passing the function itself measures only for the first render; later window changes do not
  // move the open gauge.
  const [{ d, x, y }] = useState(messe);
  const ort = useRef<HTMLDivElement>(null);
  const geht = useRef(false);
  // Moves and shrinks the large gauge onto the small one: 78 px against 736 gives a scale of about
  // 0.106. The sum fits only with the transform origin at the top left corner.
  const klein = `translate(${von.left - x}px, ${von.top - y}px) scale(${von.width / d})`;

  useLayoutEffect(() => {
    const uhr = ort.current;
    if (!uhr) return;
    uhr.style.transform = klein;
    // Reading the box forces a layout with the small transform. Without it the browser would merge
    // both assignments, and there would be no start to animate from.
    uhr.getBoundingClientRect();
    uhr.style.transform = "none";
    uhr.querySelector("button")?.focus({ preventScroll: true });
  }, [klein]);

  const schliesse = () => {
    const uhr = ort.current;
    // A second click or Escape during the shrinking does nothing.
    if (!uhr || geht.current) return;
    geht.current = true;
    let fertig = false;
    const ende = () => {
      // Both the transition end and the timer call this; the first one wins, so beiZu runs once.
      if (fertig) return;
      fertig = true;
      beiZu();
    };
    // Auch der Zeiger darin meldet das Ende seiner Bewegung.
    uhr.addEventListener("transitionend", ({ target }) => target === uhr && ende());
    // The way out if no transition end arrives, for instance when nothing is animated.
    setTimeout(ende, SPAETESTENS_MS);
    uhr.style.transform = klein;
  };

  return (
    <div
      ref={ort}
      role="dialog"
      aria-label="Uhr groß"
      className="grosse-uhr"
      style={{ left: x, top: y, width: d, height: d }}
      onKeyDown={({ key }) => key === "Escape" && schliesse()}
    >
      <KopfWaermemesser quelle={quelle} art={art} groesse={d} gross beiKlick={schliesse} />
    </div>
  );
}
