/*
 * Shows speed, pulling force and wind in one strip. Speed and force are written straight into
 * their bound spans, while the speed stage, the notices and the options pass through React. The
 * options decide on which side the speed stands and whether the set speed appears beside it, the
 * latter only with `indirekt`.
 */
import { useRef } from "react";
import type { Anzeigestand } from "../../spiel/auskunft/anzeigestand.ts";
import { nutzeAnzeigeOptionen } from "../bausteine/anzeigeOptionen.ts";
import { type Anzeigequelle, bindeAnzeigeAnElement, nutzeAnzeige, setzeTextInhalt } from "../start/anzeigequelle.ts";
import { zehntelText } from "./anzeigewerte.ts";
import { kraftText, liesTempoStufe, tempoText } from "./fahrtwerte.ts";
import { nutzeTempoausrichtung } from "./tempoausrichtung.ts";
import { Windfahne } from "./Windfahne.tsx";
import { setzeZiffern } from "./ziffern.ts";

/**
 * `zehntelText` drops the sign and keeps exactly one decimal, so 42 reads "42,0".
 */
const sollText = ({ sollKmh }: Anzeigestand) => zehntelText(sollKmh);

/**
 * A component of its own, so the set speed is read only while it is shown, and a new value renders
 * just this span.
 */
function Tempomat({ quelle }: { quelle: Anzeigequelle }) {
  const soll = nutzeAnzeige(quelle, "schnell", sollText);
  return (
    <span className="tempo__soll" role="img" aria-label={`Tempomat ${soll} km/h`}>
      {soll}
    </span>
  );
}

/** Tempo, Zugkraft und Wind über dem unteren Rand des Bildes. */
export function Werteleiste({ quelle, indirekt }: { quelle: Anzeigequelle; indirekt: boolean }) {
  const { tempoLinks, sollImTempo } = nutzeAnzeigeOptionen();
  const { stufe, schlupf, rueckwaerts, rueckwaertsLimitKmh } = nutzeAnzeige(quelle, "schnell", liesTempoStufe);
  const feld = useRef<HTMLDivElement>(null);
  // The spans for speed and force have no children in the JSX. Giving them some would make React
  // and the bound setter write to the same text.
  const tempo = bindeAnzeigeAnElement<HTMLElement, string>(quelle, "schnell", tempoText, setzeZiffern);
  const kraft = bindeAnzeigeAnElement<HTMLElement, string>(quelle, "schnell", kraftText, setzeTextInhalt);
  // Hooks must run on every render, so the condition goes in as an argument instead of standing
  // around the call.
  nutzeTempoausrichtung(feld, tempoLinks && indirekt);
  // Slip goes before reverse: if both hold, only "Schlupf" is shown. If neither holds, the span
  // stays but is empty.
  const hinweis = schlupf ? "Schlupf" : rueckwaerts ? `rückwärts · max ${rueckwaertsLimitKmh} km/h` : "";
  return (
    <div className={tempoLinks ? "werte werte--tempo-links" : "werte"}>
      <Windfahne quelle={quelle} />
      <div ref={feld} className="tempo" data-stufe={stufe}>
        <p className="kraft">
          <span className="kraft__hinweis">{hinweis}</span>
          <span ref={kraft} />
        </p>
        <p className="tempo__wert">
          <span className="tempo__zahl" ref={tempo} />{" "}
          <span className="tempo__einheit">
            {sollImTempo && indirekt && <Tempomat quelle={quelle} />}
            <span className="masseinheit">km/h</span>
          </span>
        </p>
      </div>
    </div>
  );
}
