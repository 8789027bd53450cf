/*
 * Renders the card with a station's businesses. The list walks the businesses in the station's
 * data file and prints for each one what it makes, what it needs and the chain texts worked out
 * from the station's stock. A station without a file or without businesses gives an empty list.
 */
import type { Spiel } from "../../spiel/spiel.ts";
import type { Betrieb } from "../../zug/daten/wirtschaftsdaten.ts";
import { holeBahnhofsdatei } from "../../zug/waren/bahnhofsdatei.ts";
import { holeBahnhofslager } from "../../zug/waren/bahnhofslager.ts";
import { Klappkarte } from "../bausteine/Karte.tsx";
import { haltZusammen } from "../bausteine/umbruch.ts";
import { betriebeKurz, kettenDesBetriebs } from "./kettentexte.ts";

/**
 * The kind is added only if it is set and the name does not contain it yet: "Nord" with "Mühle"
 * becomes "Nord · Mühle", while "Mühle Nord" stays as it is.
 */
const titelVon = ({ name, art }: Betrieb) => (art && !name.includes(art) ? `${name} · ${art}` : name);

function Betriebsliste({ spiel, bahnhof }: { spiel: Spiel; bahnhof: string }) {
  // Read once per render, so the chain texts of all businesses rest on the same stock.
  const vorrat = holeBahnhofslager(spiel.zustand, bahnhof);
  return (
    <ul className="zeilen">
      {holeBahnhofsdatei(bahnhof)?.betriebe?.map((betrieb, nr) => {
        // The note about goods kept for the town hangs on the "macht" line, so it does not appear
        // when macht is empty.
        const { macht, braucht, fuerDenOrt } = betrieb;
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: gleichnamige Betriebe kommen vor, die Folge ist fest
          <li key={nr} className="zeile betrieb">
            <b>{titelVon(betrieb)}</b>
            {macht.length > 0 && (
              <span className="leise">
                macht {macht.join(", ")}
                {fuerDenOrt && " – für den Ort, hier nicht zu kaufen"}
              </span>
            )}
            {braucht.length > 0 && <span className="leise">braucht {braucht.join(", ")}</span>}
            {kettenDesBetriebs(betrieb, bahnhof, vorrat).map((text) => (
              <span key={text} className="leise kettenzeile">
                {haltZusammen(text)}
              </span>
            ))}
          </li>
        );
      })}
    </ul>
  );
}

/** Was der Ort herstellt und dafür braucht. */
export function Betriebskarte(angaben: { spiel: Spiel; bahnhof: string }) {
  return (
    <Klappkarte titel="Betriebe" teil="betriebe" kurz={betriebeKurz(angaben.bahnhof)}>
      <Betriebsliste {...angaben} />
    </Klappkarte>
  );
}
