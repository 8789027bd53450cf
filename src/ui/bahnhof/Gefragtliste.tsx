/*
 * Lists the goods the station wants and the train does not carry, at first only the leading ones,
 * with a button to switch to all of them. The list is worked out anew on every render, but its
 * rows receive plain strings and numbers and are memoised, so unchanged rows are not drawn again.
 */
import { memo, useState } from "react";
import type { Spiel } from "../../spiel/spiel.ts";
import { holeBahnhofslager } from "../../zug/waren/bahnhofslager.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { haltZusammen } from "../bausteine/umbruch.ts";
import { Zeile, Zeilen } from "../bausteine/Zeile.tsx";
import { Einheitspreis } from "./Einheitspreis.tsx";
import { rohstoffText } from "./kettentexte.ts";
import { gefragtNichtGeladen } from "./verkaufsangebot.ts";

/**
 * Also decides whether the button appears: with 8 goods there is none, with 11 the first 8 are
 * shown and the button offers all 11.
 */
const WICHTIGSTE = 8;

/**
 * Keep these fields primitive. memo compares props shallowly, so an object or element built on
 * each render would defeat it.
 */
interface Zeilenangaben {
  gut: string;
  preis: number;
  abnahme: string;
  /**
   * An empty text leaves out the chain line.
   */
  werk: string;
}

/** Der Bahnhof zeichnet fünfmal in der Sekunde; diese Zeilen nur, wenn sich ihr Text ändert. */
const Gefragtzeile = memo(function Gefragtzeile({ gut, preis, abnahme, werk }: Zeilenangaben) {
  return (
    <Zeile
      name={<b>{gut}</b>}
      wert={<Einheitspreis gut={gut} euro={preis} />}
      neben={
        <>
          {abnahme}
          {werk && <span className="kettenzeile">{haltZusammen(werk)}</span>}
        </>
      }
    />
  );
});

/** Was der Ort sucht und der Zug nicht hat: Anregung für die nächste Fahrt hierher. */
export function Gefragtliste({ spiel, bahnhof }: { spiel: Spiel; bahnhof: string }) {
  const [alle, setzeAlle] = useState(false);
  const gefragt = gefragtNichtGeladen(spiel, bahnhof);
  if (gefragt.length === 0) return null;
  // Fetched once here and turned into text before it reaches the rows, so they do not depend on
  // the stock object.
  const vorrat = holeBahnhofslager(spiel.zustand, bahnhof);
  return (
    <section className="handelszeile">
      <h4 className="zwischentitel">Hier gefragt, nicht geladen</h4>
      <Zeilen>
        {(alle ? gefragt : gefragt.slice(0, WICHTIGSTE)).map(({ gut, preisJe, abnahmeText }) => (
          <Gefragtzeile
            key={gut}
            gut={gut}
            preis={preisJe}
            abnahme={abnahmeText}
            werk={rohstoffText(gut, bahnhof, vorrat)}
          />
        ))}
      </Zeilen>
      {gefragt.length > WICHTIGSTE && (
        <Knopf art="text" onClick={() => setzeAlle(!alle)}>
          {alle ? "Nur die wichtigsten zeigen" : `Alle ${gefragt.length} gefragten Waren zeigen`}
        </Knopf>
      )}
    </section>
  );
}
