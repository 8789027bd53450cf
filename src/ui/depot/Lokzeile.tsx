/*
 * Draws one engine as a single button row that calls `beiAuf` when pressed. `entdeckt` splits the
 * whole row: a discovered engine shows picture, name, state and year, an undiscovered one just an
 * outline, its class, rough figures and the place that reveals it. The state word is built from
 * `einsatzwort`, ownership or price, and the small print comes from `einzelheiten`.
 */
import type { Lokeintrag } from "../../spiel/depot/lokliste.ts";
import { euroText, inAnfuehrung } from "../../zug/grund/texte.ts";
import { Lokbild } from "../bausteine/Fahrzeugbild.tsx";
import { entfernungText, grobeLokDaten, grobPreisText } from "./lokordnung.ts";

interface Angaben {
  lok: Lokeintrag;
  land: string;
  beiAuf: () => void;
}

/** Was neben der Lok steht, in der der Spieler sitzt. Nach dem Kauf ist ihr Kessel noch kalt. */
export function einsatzwort({ angestellt, stromText }: Pick<Lokeintrag, "angestellt" | "stromText">): string {
  // Checked before the kind of drive, so an engine that is switched off reads the same with or
  // without `stromText`.
  if (!angestellt) return "abgestellt";
  return stromText ? "unter Strom" : "unter Dampf";
}

function einzelheiten(lok: Lokeintrag, land: string): string {
  // The country of the current list is left out: year 1925 with countries A, B, C seen under B
  // gives "1925 · A · C".
  if (lok.entdeckt) return [lok.jahr, ...lok.laender.filter((anderes) => anderes !== land)].join(" · ");
  // The distance gets its brackets only when `entfernungText` returns some text.
  const weit = entfernungText(lok.entdecktEntfernung);
  return `${grobeLokDaten(lok)} · ${grobPreisText(lok.preisEuro)} · sichtbar nach Besuch in ${lok.entdecktIn}${weit && ` (${weit})`}`;
}

/** Eine Lok auf einer Zeile; ein Druck klappt ihre Karte auf. */
export function Lokzeile({ lok, land, beiAuf }: Angaben) {
  const { schluessel, name, gattung, lokName, entdeckt, besessen, gefahren, farbmodelle, farbmodell } = lok;
  // `gefahren` goes before `besessen`, so the engine in use shows its running state instead of
  // "eigene"; the price is left for engines not owned.
  const stand = gefahren ? einsatzwort(lok) : besessen ? "eigene" : euroText(lok.preisEuro);
  const wort = besessen ? "lok-stand lok-stand-wort" : "lok-stand";
  return (
    <button
      type="button"
      className={entdeckt ? "lok lokzeile" : "lok lokzeile lok-verborgen"}
      data-klappt={schluessel}
      onClick={beiAuf}
    >
      <span className="lok-bild">
        <Lokbild
          lok={schluessel}
          lokName={lokName}
          umriss={!entdeckt}
          farbmodell={entdeckt ? farbmodelle.find(({ id }) => id === farbmodell) : null}
        />
      </span>
      <b>
        {entdeckt ? name : gattung}
        {lokName && ` ${inAnfuehrung(lokName)}`}
      </b>
      {entdeckt && <span className={gefahren ? `${wort} lok-stand-dampf` : wort}>{stand}</span>}
      <span className="leise">{einzelheiten(lok, land)}</span>
    </button>
  );
}
