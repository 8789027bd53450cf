/*
 * Shows a Lok in a paint it may not have yet and offers the purchase. It changes nothing itself:
 * beiKauf and beiZu hand the decision back to the caller. If the paint is not yet frei, the dialog
 * is a mere preview with the kilometres and price still ahead.
 */
import type { Lokeintrag } from "../../spiel/depot/lokliste.ts";
import { euroText } from "../../zug/grund/texte.ts";
import type { Farbmodellangebot } from "../../zug/lok/farbmodelle.ts";
import { Dialog } from "../bausteine/Dialog.tsx";
import { Knopf } from "../bausteine/Knopf.tsx";
import { schweizerZahl } from "../bausteine/zahlen.ts";
import { Drehbild } from "./Drehbild.tsx";

interface Angaben {
  lok: Lokeintrag;
  modell: Farbmodellangebot;
  /**
   * Compared with the price to block the button; the caller reads it from the game.
   */
  geldEuro: number;
  beiZu: () => void;
  beiKauf: () => void;
}

/** Zeigt die Lok im neuen Anstrich, bevor er gekauft ist. */
export function FarbkaufFenster({ lok, modell, geldEuro, beiZu, beiKauf }: Angaben) {
  const { name, frei, preisEuro, abKm } = modell;
  // Money equal to the price is enough: 500 against 500 can buy, 499 cannot. The notice below
  // appears just for a paint that is frei, since a locked one has no buy button.
  const zuTeuer = geldEuro < preisEuro;
  return (
    <Dialog titel={`${lok.name} in ${name}`} beiZu={beiZu}>
      <Drehbild
        zugtyp={lok.schluessel}
        farbmodell={modell}
        lokName={lok.lokName ?? ""}
        pflugM={lok.pflug?.stand === "angebaut" ? lok.pflug.laengeM : 0}
        umbau={lok.umbau?.eingebaut}
        drehen
      />
      {!frei && (
        <p>
          Ab {schweizerZahl(abKm)} km mit dieser Lok, dann für {euroText(preisEuro)}
        </p>
      )}
      <div className="tasten">
        {frei && (
          <Knopf art="haupt" disabled={zuTeuer} onClick={beiKauf}>
            {name} für {euroText(preisEuro)} kaufen
          </Knopf>
        )}
        <Knopf onClick={beiZu}>{frei ? "Abbrechen" : "Schließen"}</Knopf>
      </div>
      {frei && zuTeuer && <p className="leise">Das Geld reicht nicht</p>}
    </Dialog>
  );
}
