/*
 * Shows a list of steps one bubble at a time and lets the reader move by button or arrow keys. A
 * single index in state picks the step, and the button and the → key share one forward function,
 * so both end the guide at the last step.
 */
import { useEffect, useEffectEvent, useState } from "react";
import { Knopf } from "../bausteine/Knopf.tsx";
import type { Anleitungsschritt } from "../start/ansichten.ts";
import { unterbrecheTasten } from "../start/tasten.ts";
import { Blase } from "./Blase.tsx";

interface Angaben {
  schritte: readonly Anleitungsschritt[];
  /** „1 von 2“, wenn mehrere Blasen zusammen eine Anleitung sind */
  zaehler?: string;
  beiEnde: () => void;
  /** zeigt, wie ein Lokführer den Zug übernimmt */
  beiKnopf?: () => void;
}

/** Führt durch die Schritte. Weiter geht es mit der Taste oder →, zu mit Escape. */
export function TutorialBlase({ schritte, zaehler, beiEnde, beiKnopf }: Angaben) {
  const [nr, setzeNr] = useState(0);
  // An empty list gives 0 >= -1 and so counts as finished; two steps reach it at nr = 1.
  const letzter = nr >= schritte.length - 1;
  const weiter = () => (letzter ? beiEnde() : setzeNr(nr + 1));
  const beiTaste = useEffectEvent((ereignis: KeyboardEvent) => {
    const { key } = ereignis;
    // ← on the first step passes through untouched, which keeps nr from going below 0.
    if (key !== "Escape" && key !== "ArrowRight" && !(key === "ArrowLeft" && nr > 0)) return;
    ereignis.preventDefault();
    ereignis.stopPropagation();
    if (key === "Escape") beiEnde();
    else if (key === "ArrowRight") weiter();
    else setzeNr(nr - 1);
  });
  // Registers once per mount; the effect event still sees the current nr and callbacks. Listening
  // on window in the capture phase comes before handlers further down, so stopPropagation keeps
  // these keys from them.
  useEffect(() => {
    const hoere = (ereignis: KeyboardEvent) => beiTaste(ereignis);
    const beende = unterbrecheTasten();
    window.addEventListener("keydown", hoere, true);
    return () => {
      window.removeEventListener("keydown", hoere, true);
      beende();
    };
  }, []);

  const schritt = schritte[nr];
  if (!schritt) return null;
  const stelle = zaehler ?? (schritte.length > 1 ? `${nr + 1} von ${schritte.length}` : undefined);
  return (
    <Blase key={nr} ziel={schritt.ziel} titel={schritt.titel} vorzeile={stelle} beiZu={beiEnde}>
      <p>{schritt.text}</p>
      <div className="tasten">
        <Knopf art="haupt" onClick={weiter}>
          {letzter ? "Verstanden" : "Weiter"}
        </Knopf>
        {beiKnopf && letzter && (
          <Knopf
            onClick={() => {
              beiEnde();
              beiKnopf();
            }}
          >
            Lieber fahren lassen ›
          </Knopf>
        )}
      </div>
    </Blase>
  );
}
