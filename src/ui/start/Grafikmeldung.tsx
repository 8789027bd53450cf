/*
 * Shows a notice about changed graphics settings, with a reason picked by `grund` and one line for
 * each change in `liste`.
 */
import { Knopf } from "../bausteine/Knopf.tsx";

/**
 * The lines also serve as React keys, so `liste` must not contain the same text twice.
 */
export interface Grafiknachricht {
  grund: "beendet" | "knapp";
  liste: readonly string[];
}

const TEXTE: Readonly<Record<Grafiknachricht["grund"], string>> = {
  beendet:
    "Das Spiel wurde beim letzten Mal unerwartet beendet – vermutlich reichte der Speicher deines Geräts nicht. Damit es nicht wieder passiert, umgestellt:",
  knapp: "Der Speicher deines Geräts wurde knapp. Damit das Spiel nicht abstürzt, umgestellt:",
};

/**
 * The handler sits on the whole section: a tap anywhere closes it, and a click on the button
 * bubbles up to it.
 */
export function Grafikmeldung({ grund, liste, beiWeiter }: Grafiknachricht & { beiWeiter: () => void }) {
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: Tasten haben den Knopf
    <section className="aushang" role="alert" onClick={beiWeiter}>
      <h2>Grafik wurde angepasst</h2>
      <p>{TEXTE[grund]}</p>
      {liste.map((zeile) => (
        <p key={zeile}>
          <b>{zeile}</b>
        </p>
      ))}
      <p className="leise">Ändern oder neu messen unter Optionen › Grafik.</p>
      <Knopf art="haupt">Weiter</Knopf>
    </section>
  );
}
