/*
 * Card for an undiscovered engine: an outline, the class instead of the name, rough figures and
 * the place whose first visit reveals it. The caller passes the finished control for folding as
 * `zuklappen`.
 */
import type { ReactNode } from "react";
import type { Lokeintrag } from "../../spiel/depot/lokliste.ts";
import { Drehbild } from "./Drehbild.tsx";
import { entfernungText, grobeLokDaten, grobPreisText } from "./lokordnung.ts";

/** Eine Lok, die der Spieler noch nie gesehen hat. */
export function VerborgeneLokKarte({ lok, zuklappen }: { lok: Lokeintrag; zuklappen: ReactNode }) {
  // Without a distance text the sentence ends right after the place.
  const weit = entfernungText(lok.entdecktEntfernung);
  return (
    <article className="lok lokkarte lok-verborgen">
      <Drehbild zugtyp={lok.schluessel} umriss />
      <header>
        <h3>{lok.gattung}</h3>
        {zuklappen}
      </header>
      <p>
        {grobeLokDaten(lok)} · {grobPreisText(lok.preisEuro)}
      </p>
      <p className="leise">
        Wird sichtbar nach dem ersten Besuch in {lok.entdecktIn}
        {weit && ` (${weit})`}.
      </p>
    </article>
  );
}
