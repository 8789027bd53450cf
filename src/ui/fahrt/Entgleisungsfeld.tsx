/*
 * Shows the alert for a derailed train and offers up to two ways to recover. The derailment
 * reading comes live through the display source, while wagons, load and orders come straight from
 * the game state; the text helpers turn both into offers, and a missing offer draws no button. The
 * way with wagons is left to the caller's reset, the one without them acts on the game here.
 */
import type { Spiel } from "../../spiel/spiel.ts";
import { type Anzeigequelle, nutzeAnzeige } from "../start/anzeigequelle.ts";
import { type Bergungsweg, bergungMitWagen, bergungOhneWagen, entgleisungsSatz } from "./bergungstexte.ts";
import { gleicherSchluessel, liesEntgleisung } from "./fahrtwerte.ts";

interface Angaben {
  spiel: Spiel;
  quelle: Anzeigequelle;
  beiZuruecksetzen: () => void;
  beiAktualisieren: () => void;
}

function Weg({ weg, beiKlick }: { weg: Bergungsweg; beiKlick: () => void }) {
  return (
    <button type="button" className="entgleisung__weg" disabled={weg.aus} onClick={beiKlick}>
      {weg.text}
      <small>{weg.detail}</small>
    </button>
  );
}

/** Der Zug liegt neben dem Gleis: warum, und wie es weitergeht. */
export function Entgleisungsfeld({ spiel, quelle, beiZuruecksetzen, beiAktualisieren }: Angaben) {
  const lage = nutzeAnzeige(quelle, "schnell", liesEntgleisung, gleicherSchluessel);
  // Read at render, not through a subscription: a change here shows only once something renders
  // this panel again.
  const { gueterwagen, zugLadung, warenAuftraege } = spiel.zustand;
  const gueterzug = { gueterwagen: gueterwagen.length, beladen: zugLadung.length > 0, auftraege: warenAuftraege };
  const mit = bergungMitWagen(spiel, lage, gueterzug);
  const ohne = bergungOhneWagen(lage, gueterzug);
  return (
    <section className="entgleisung" role="alert">
      <h2>Zug entgleist</h2>
      <p>{entgleisungsSatz(lage.grund, lage.lok)}</p>
      {mit && <Weg weg={mit} beiKlick={beiZuruecksetzen} />}
      {ohne && (
        <Weg
          weg={ohne}
          beiKlick={() => {
            // The game changes first, so that the refresh after it already meets the new state.
            spiel.abschleppen(false);
            beiAktualisieren();
          }}
        />
      )}
    </section>
  );
}
