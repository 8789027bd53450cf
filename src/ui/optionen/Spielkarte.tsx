import { GELB_UNTER_BEREICH, setzeAnzeigeOption, setzeGelbUnterKmh } from "../../spiel/auskunft/oberflaeche";
import { nutzeAnzeigeOptionen } from "../bausteine/anzeigeOptionen";
import { nutzeMedium } from "../bausteine/nutzeMedium";
import type { Optionsangaben } from "../start/ansichten";
import { ANZEIGESCHALTER, FUER_BREITES, MIT_MAUS } from "./anzeigeschalter";
import { Optionskarte } from "./Optionskarte";
import { Schalterzeile } from "./Schalterzeile";
import { Schieberegler } from "./Schieberegler";
import { Steuerungskarte } from "./Steuerungskarte";

export function Spielkarte(angaben: Optionsangaben) {
  const optionen = nutzeAnzeigeOptionen();
  const mitMaus = nutzeMedium(MIT_MAUS);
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
