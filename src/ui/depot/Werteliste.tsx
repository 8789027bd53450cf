/*
 * Lists values by name and adds an explanation to each on request. The name serves as React key
 * and as lookup in `WERT_ERKLAERUNG`, so it must be unique within a list; one without an entry
 * simply gets no explanation.
 */
import { useState } from "react";
import { Knopf } from "../bausteine/Knopf.tsx";
import type { Lokwert } from "./lokwerte.ts";
import { WERT_ERKLAERUNG } from "./werterklaerung.ts";

/** Die Angaben einer Lok oder eines Wagens; auf Wunsch sagt jede, wozu sie gut ist. */
export function Werteliste({ werte }: { werte: readonly Lokwert[] }) {
  // One switch for the whole list, closed at first.
  const [erklaert, setzeErklaert] = useState(false);
  return (
    <div>
      <dl className="lok-werte">
        {werte.map(({ name, wert, abgenutzt }) => (
          <div key={name}>
            <dt>{name}</dt>
            <dd className={abgenutzt ? "verlust" : undefined}>{wert}</dd>
            {erklaert && WERT_ERKLAERUNG[name] && <dd className="wert-erklaerung">{WERT_ERKLAERUNG[name]}</dd>}
          </div>
        ))}
      </dl>
      <Knopf art="text" aria-expanded={erklaert} onClick={() => setzeErklaert(!erklaert)}>
        {erklaert ? "Erklärungen zuklappen" : "Was bedeuten die Angaben?"}
      </Knopf>
    </div>
  );
}
