/*
 * Renders a shop card for each passenger car type in `stand.typen`, including those not yet
 * discovered. A purchase calls `spiel.kaufeWagen` with the type and passes the result to
 * `beiErgebnis`. Types with `tische` get extra text: a pointer to the help pages and, if it
 * applies, a warning about the present train.
 */
import type { Personenwagenangebot, Wagendepotauskunft } from "../../spiel/depot/wagendepot.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { sitzDaten } from "../../zug/wagen/personenwagen.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { nenneHilfePfad } from "../hilfe/hilfepfad.ts";
import { Werteliste } from "./Werteliste.tsx";
import type { Wagenhandlung } from "./wagenhandlung.ts";
import { wagenwerte } from "./wagentexte.ts";
import { PersonenwagenBild } from "./ZugwagenBild.tsx";

/** Alle Personenwagen, die es zu kaufen gibt oder noch zu entdecken. */
export function Personenwagenkauf({ stand, ...handlung }: Wagenhandlung & { stand: Wagendepotauskunft }) {
  // `stand` is split off here, so the cards receive just the shared game object and handlers.
  return (
    <section data-teil="wagenkauf">
      <h3 className="wagen-titel">Zu kaufen</h3>
      <div className="wagenkauf">
        {stand.typen.map((wagen) => (
          <Kaufkarte key={wagen.typ} wagen={wagen} {...handlung} />
        ))}
      </div>
    </section>
  );
}

function Kaufkarte({ wagen, spiel, beiErgebnis }: Wagenhandlung & { wagen: Personenwagenangebot }) {
  // `kauf` is the reason against buying, or `null` when the button is free. On an undiscovered
  // type it replaces the description, and the line beside the button is then left out so that the
  // reason does not appear twice.
  const { typ, name, text, entdeckt, kauf, tische, preisEuro } = wagen;
  // The warning about the missing passage uses `every`, which is true for an empty list, so it
  // also appears when the train has no seating cars. One car without `ohneDurchgang` is enough to
  // hide it.
  return (
    <article className="karte" data-teil={entdeckt && tische ? "speisewagenkauf" : undefined}>
      <span className="lok-bild">
        <PersonenwagenBild typ={typ} name={name} umriss={!entdeckt} />
      </span>
      <h4>{name}</h4>
      <p className="leise">{entdeckt ? text : kauf}</p>
      <Werteliste werte={wagenwerte(wagen)} />
      {tische && spiel.sitzwagen().every((id) => sitzDaten(id).ohneDurchgang) && (
        <p>Dein Zug hat keinen Wagen mit Durchgang: Niemand käme zu ihm.</p>
      )}
      {tische && (
        <p className="leise">Genau erklärt in der Spielhilfe unter {nenneHilfePfad("personen-speisewagen")}.</p>
      )}
      <div className="tasten">
        <b className="wert">{euroText(preisEuro)}</b>
        <Knopf art="haupt" einmal disabled={kauf !== null} onClick={() => beiErgebnis(spiel.kaufeWagen(typ))}>
          Kaufen und anhängen
        </Knopf>
        {entdeckt && kauf && <span className="leise">{kauf}</span>}
      </div>
    </article>
  );
}
