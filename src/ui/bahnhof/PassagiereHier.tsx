/*
 * Shows the passengers at a station in one column: the choice of stop type, those on board, those
 * waiting by destination, and the long-distance travellers. The figures are read from the game on
 * each render, and aktualisiere is handed to the stop type choice so that a change there can
 * redraw them.
 */
import type { Spiel } from "../../spiel/spiel.ts";
import { zielName } from "../../zug/netz/varianten.ts";
import { Leer } from "../bausteine/Meldung.tsx";
import { Zeile, Zeilen } from "../bausteine/Zeile.tsx";
import { ganzeZahl, zaehle } from "../bausteine/zahlen.ts";
import { Fernreisende } from "./Fernreisende.tsx";
import { ganzeKmText } from "./formate.ts";
import { HalteartWahl } from "./HalteartWahl.tsx";
import { ImZugListe } from "./ImZugListe.tsx";
import { klassenText } from "./passagiertexte.ts";

interface Angaben {
  spiel: Spiel;
  bahnhof: string;
  aktualisiere: () => void;
}

/** Wer im Zug sitzt und wer am Bahnsteig wartet. */
export function PassagiereHier({ spiel, bahnhof, aktualisiere }: Angaben) {
  const wartende = spiel.reisendeWartendHier(bahnhof);
  const fern = spiel.reisendeFernHier(bahnhof);
  // Adds up the waiting passengers over the destinations, 0 for an empty list: 3 and 5 make 8 in
  // the heading. Long-distance travellers are counted apart, so the notice that nobody waits needs
  // both sums to be 0. Inside the map below, summe means the single destination's count instead.
  const summe = wartende.reduce((bisher, ziel) => bisher + ziel.summe, 0);
  return (
    <>
      <HalteartWahl spiel={spiel} aktualisiere={aktualisiere} />
      <ImZugListe spiel={spiel} />
      {summe === 0 && fern.summe === 0 && <Leer>Hier wartet gerade niemand</Leer>}
      {summe > 0 && (
        <section>
          <h4 className="zwischentitel">
            {zaehle(summe, "wartet", "warten")} auf einen Zug · wer mitfährt, hängt von Ziel und Halteart ab
          </h4>
          <Zeilen>
            {wartende.map(({ ziel, km, summe, je }) => (
              <Zeile
                key={ziel}
                name={
                  <>
                    {zielName(ziel)} <span className="einheit">{ganzeKmText(km)}</span>
                  </>
                }
                wert={ganzeZahl(summe)}
                neben={klassenText(je)}
              />
            ))}
          </Zeilen>
        </section>
      )}
      <Fernreisende {...fern} />
    </>
  );
}
