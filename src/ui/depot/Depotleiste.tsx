/*
 * Draws the controls for the Lok list: view, Land, Besitz, sorting and page. It holds no state
 * itself, since every value comes in through the props. Each control reports just the field it
 * changes through beiOrdnung, and page changes go through beiSeite, so the parent merges, stores
 * and renders again.
 */
import type { Ref } from "react";
import { Auswahl } from "../bausteine/Auswahl.tsx";
import { BESITZ_FILTER, type Besitzfilter, type Depotordnung, SORTIERUNGEN, type Sortierung } from "./lokordnung.ts";
import { Seitenwahl } from "./Seitenwahl.tsx";

interface Angaben {
  ref: Ref<HTMLDivElement>;
  ordnung: Depotordnung;
  /**
   * Supplies the options of the Land choice; anzahl is the number shown in brackets behind the
   * name.
   */
  laender: readonly { land: string; anzahl: number }[];
  seite: number;
  seiten: number;
  /**
   * Takes a partial order: choosing a Land sends just { land }, and the caller must keep the other
   * fields.
   */
  beiOrdnung: (neu: Partial<Depotordnung>) => void;
  beiSeite: (seite: number) => void;
}

/**
 * The view is stored as the boolean kompakt but offered as two named values; "namen" stands for
 * true, "alles" for false.
 */
const ANSICHTEN = [
  { wert: "namen", text: "Nur Namen" },
  { wert: "alles", text: "Ausführlich" },
] as const;

/** Was die Liste zeigt und in welcher Folge. */
export function Depotleiste({ ref, ordnung, laender, seite, seiten, beiOrdnung, beiSeite }: Angaben) {
  // An empty land means all countries, matching the first option. The casts on Besitz and
  // Sortieren hold because their options are built from BESITZ_FILTER and SORTIERUNGEN, so a
  // select can report no other value.
  return (
    <div className="ordnung" ref={ref}>
      <Auswahl
        name="Ansicht"
        werte={ANSICHTEN}
        gewaehlt={ordnung.kompakt ? "namen" : "alles"}
        beiWahl={(wert) => beiOrdnung({ kompakt: wert === "namen" })}
      />
      <select
        className="feld"
        aria-label="Land"
        value={ordnung.land}
        onChange={({ target }) => beiOrdnung({ land: target.value })}
      >
        <option value="">Alle Länder</option>
        {laender.map(({ land, anzahl }) => (
          <option key={land} value={land}>
            {land} ({anzahl})
          </option>
        ))}
      </select>
      <select
        className="feld"
        aria-label="Besitz"
        value={ordnung.besitz}
        onChange={({ target }) => beiOrdnung({ besitz: target.value as Besitzfilter })}
      >
        {BESITZ_FILTER.map(({ wert, text }) => (
          <option key={wert} value={wert}>
            {text}
          </option>
        ))}
      </select>
      <select
        className="feld"
        aria-label="Sortieren"
        value={ordnung.sortierung}
        onChange={({ target }) => beiOrdnung({ sortierung: target.value as Sortierung })}
      >
        {SORTIERUNGEN.map(({ wert, text }) => (
          <option key={wert} value={wert}>
            {text}
          </option>
        ))}
      </select>
      <Seitenwahl seite={seite} seiten={seiten} beiSeite={beiSeite} />
    </div>
  );
}
