/*
 * Lists the passenger cars waiting in the depot with one row per type, not per car, and offers
 * coupling and selling on each row. `stand` supplies the cars, the types and the two lock reasons,
 * where `null` means allowed and a text is shown below the list. Coupling reports to `beiErgebnis`
 * and selling to `beiSchlicht`, so the parent can answer the two differently. An empty depot keeps
 * a placeholder row with both buttons disabled.
 */
import type { Aktionsergebnis } from "../../spiel/aktionsergebnis.ts";
import type { Wagendepotauskunft } from "../../spiel/depot/wagendepot.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { RUECKNAHME_ANTEIL } from "../../zug/wagen/personenwagen.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import type { Wagenhandlung } from "./wagenhandlung.ts";
import { PersonenwagenBild } from "./ZugwagenBild.tsx";

interface Angaben extends Wagenhandlung {
  stand: Wagendepotauskunft;
  /**
   * Takes the result of a sale; Wagendepot passes the handler that starts no glow.
   */
  beiSchlicht: (ergebnis: Aktionsergebnis) => void;
}

/** Personenwagen, die im Depot warten. */
export function Personenwagendepot({ spiel, stand, beiErgebnis, beiSchlicht }: Angaben) {
  const { imDepot, anhaengen, verkaufen, typen } = stand;
  // Starting from `typen` folds equal cars into one row and keeps the order of that list.
  const vorhandene = typen.filter(({ typ }) => imDepot.includes(typ));
  return (
    <section className="karte">
      <h3>Im Depot verfügbar</h3>
      <ul className="wagenliste">
        {vorhandene.length === 0 && (
          <li>
            <PersonenwagenBild />
            <span className="leise">Hier steht kein Personenwagen.</span>
            <div className="tasten">
              <Knopf disabled>Anhängen</Knopf>
              <Knopf disabled>Verkaufen</Knopf>
            </div>
          </li>
        )}
        {vorhandene.map(({ typ, name, kurz, preisEuro }) => {
          // For `imDepot` a, b, a the row of type a gets a count of 2 and the position 0.
          const anzahl = imDepot.filter((anderer) => anderer === typ).length;
          // The game calls below expect a position in `imDepot`, not a type. It cannot be -1,
          // since `vorhandene` holds only types found there.
          const erster = imDepot.indexOf(typ);
          return (
            <li key={typ}>
              <PersonenwagenBild typ={typ} name={name} />
              <span>
                {anzahl > 1 && <b>{anzahl} × </b>}
                {kurz}
              </span>
              <div className="tasten">
                <Knopf
                  data-teil="wagenanhaengen"
                  disabled={anhaengen !== null}
                  onClick={() => beiErgebnis(spiel.haengeWagenAn(erster))}
                >
                  Anhängen
                </Knopf>
                <Knopf einmal disabled={verkaufen !== null} onClick={() => beiSchlicht(spiel.verkaufeWagen(erster))}>
                  Verkaufen ({euroText(Math.round(preisEuro * RUECKNAHME_ANTEIL))})
                </Knopf>
              </div>
            </li>
          );
        })}
      </ul>
      {anhaengen && <p className="leise">{anhaengen}</p>}
      {imDepot.length > 0 && verkaufen && <p className="leise">{verkaufen}</p>}
    </section>
  );
}
