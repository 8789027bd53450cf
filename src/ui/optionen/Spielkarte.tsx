/*
 * Card for controls and display. It nests the steering card and lists a switch for each display
 * option, followed by the slider for the yellow warning. Values are read through
 * nutzeAnzeigeOptionen and written through the setters in oberflaeche.ts, so the card has no state
 * of its own.
 */
import { GELB_UNTER_BEREICH, setzeAnzeigeOption, setzeGelbUnterKmh } from "../../spiel/auskunft/oberflaeche.ts";
import { nutzeAnzeigeOptionen } from "../bausteine/anzeigeOptionen.ts";
import { nutzeMedium } from "../bausteine/nutzeMedium.ts";
import type { Optionsangaben } from "../start/ansichten.ts";
import { ANZEIGESCHALTER, FUER_BREITES, MIT_MAUS } from "./anzeigeschalter.ts";
import { Optionskarte } from "./Optionskarte.tsx";
import { Schalterzeile } from "./Schalterzeile.tsx";
import { Schieberegler } from "./Schieberegler.tsx";
import { Steuerungskarte } from "./Steuerungskarte.tsx";

export function Spielkarte(angaben: Optionsangaben) {
  // No handler below asks for a redraw, so a switch shows its new position only because this hook
  // brings the changed options back.
  const optionen = nutzeAnzeigeOptionen();
  // Without a mouse, switches marked brauchtMaus are left out altogether, whereas those marked
  // brauchtBreite stay usable in a narrow window and only get a note.
  const mitMaus = nutzeMedium(MIT_MAUS);
  // Starts with a space because it is appended directly to the switch's sentence. In a wide enough
  // window it is empty and the sentence stays as it is.
  const zuSchmal = nutzeMedium(FUER_BREITES) ? "" : " Dieses Fenster ist dafür zu schmal.";
  return (
    <Optionskarte schluessel="spiel" titel="Spiel" kurz="Steuerung und Anzeige" offen>
      <Optionskarte
        schluessel="karte:Steuerung"
        titel="Steuerung"
        klasse="optionen-unterkarte"
        teil="optionen-steuerung"
        offen
      >
        <Steuerungskarte {...angaben} />
      </Optionskarte>
      <ul className="schalter">
        {ANZEIGESCHALTER.filter(({ brauchtMaus }) => mitMaus || !brauchtMaus).map(
          ({ name, titel, an, aus, brauchtBreite }) => (
            <Schalterzeile
              key={name}
              titel={titel}
              text={(optionen[name] ? an : aus) + (brauchtBreite ? zuSchmal : "")}
              an={optionen[name]}
              beiSchalten={() => setzeAnzeigeOption(name, !optionen[name])}
            />
          ),
        )}
        <li>
          <b>Gelbe Warnung</b>
          <p className="leise">
            Eine Stelle der Streckenvorschau wird gelb, wenn du nicht mindestens so viel unter ihrer Grenze bist. Rot
            bleibt sie, sobald du schneller bist als erlaubt.
          </p>
          <Schieberegler
            name="Gelb ab km/h unter der Grenze"
            wert={optionen.gelbUnterKmh}
            {...GELB_UNTER_BEREICH}
            text={`${optionen.gelbUnterKmh} km/h`}
            beiWert={setzeGelbUnterKmh}
          />
        </li>
      </ul>
    </Optionskarte>
  );
}
