import type { Lokeintrag } from "../../spiel/depot/lokliste.ts";
import { Balken } from "../bausteine/Balken.tsx";

/** Welche Erlaubnis der Lok fehlt und wie weit sie ist. */
export function Lokkonzession({ konzession }: { konzession: NonNullable<Lokeintrag["konzession"]> }) {
  const { name, bedingung, stelle, fortschritt, stand, orte } = konzession;
  return (
    <section className="lok-konzession">
      <p>
        <b>Fehlt noch: {name}</b> — {bedingung}.
      </p>
      <p className="leise">Erteilt von: {stelle}.</p>
      <Balken anteil={fortschritt} name={stand} />
      <p className="leise">{stand}</p>
      {orte && (
        <ul className="leise">
          {orte.map(({ erledigt, text }, nr) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: Die Reihe steht fest, und unbekannte Zechen heißen gleich.
            <li key={nr}>
              {erledigt ? "✓" : "·"} {text}
            </li>
          ))}
        </ul>
      )}
    </section>
  );
}
