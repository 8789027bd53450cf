/*
 * Prints a newspaper advertisement for one locomotive that has a price, is not yet owned and is
 * open to the current account. The issue selects it from that list, and whether the player has
 * discovered it decides between a riddle with a silhouette and an open offer with name and price.
 */
import { lokFuerKonto, lokFundLaender, lokFundorteText } from "../../../spiel/depot/lokfundorte.ts";
import type { Spiel } from "../../../spiel/spiel.ts";
import { onlineName } from "../../../stand/online/dienst.ts";
import { zugtypen } from "../../../zug/lok/lokModelle.ts";
import { Lokbild } from "../../bausteine/Fahrzeugbild.tsx";
import { waehleFuer } from "./ausgabe.ts";
import { glatterPreis } from "./meldungen.ts";

/** Jeden Tag eine andere Lok, die dem Spieler noch fehlt. Was er nie sah, ist nur ein Schatten. */
export function Lokanzeige({ spiel, ausgabe }: { spiel: Spiel; ausgabe: string }) {
  const { besesseneZugtypen } = spiel.zustand;
  const konto = onlineName();
  const angebote = Object.entries(zugtypen).filter(
    ([id, modell]) => (modell.preis_euro ?? 0) > 0 && !besesseneZugtypen.includes(id) && lokFuerKonto(modell, konto),
  );
  // Once nothing is left to buy there is no advertisement, and the pick below never sees an empty
  // list.
  if (angebote.length === 0) return null;
  // The choice depends on the list as well as the issue, so a purchase can change the
  // advertisement within the same day.
  const [id, modell] = waehleFuer(`lok${ausgabe}`, angebote);
  // An undiscovered locomotive must not give away its name or price, not even in the picture's
  // label; only the countries serve as a hint.
  if (!spiel.lokEntdeckt(id)) {
    const laender = lokFundLaender(modell).join(" oder ");
    return (
      <aside className="anzeige">
        <p>Wer kennt diese Lokomotive?</p>
        <div className="anzeige-lok">
          <Lokbild lok={id} umriss name="Schatten einer Lokomotive" />
        </div>
        <h4>Zuletzt gesehen: {laender || "weit weg"}</h4>
        <p>Halte am richtigen Bahnhof: Dort steht sie zum Kauf.</p>
      </aside>
    );
  }
  const orte = lokFundorteText(modell);
  return (
    <aside className="anzeige">
      <p>Zu verkaufen{orte && ` in ${orte}`}</p>
      <div className="anzeige-lok">
        <Lokbild lok={id} name={`${modell.name} von der Seite`} />
      </div>
      <h4>Lokomotive „{modell.name}“</h4>
      <p>{glatterPreis(modell.preis_euro ?? 0)}, läuft sofort</p>
    </aside>
  );
}
