/*
 * Shows the state of the current trip in the map panel: destination and remaining distance, open
 * waypoints, warnings, orders, towing and the legend. The trip data comes from the game object on
 * each render, and the only state held here is the last refusal. Striking a waypoint either sends
 * a new route to the game and then asks the parent to refresh, or passes on to the panel of that
 * place if it would cost compensation.
 */
import { useState } from "react";
import type { Streckenhinweis } from "../../lauf/vorschau/streckenwarnungen.ts";
import { GELUNGEN } from "../../spiel/aktionsergebnis.ts";
import type { Anzeigestand } from "../../spiel/auskunft/anzeigestand.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { AuftragsZeile } from "../bahnhof/AuftragsZeile.tsx";
import { ganzeKmText } from "../bahnhof/formate.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { Meldung } from "../bausteine/Meldung.tsx";
import { Zeichen } from "../bausteine/Zeichen.tsx";
import { Hinweisliste } from "./Hinweisliste.tsx";
import { Legende } from "./Legende.tsx";
import { Schleppwahl } from "./Schleppwahl.tsx";
import { Tafel } from "./Tafel.tsx";
import { entschaedigungBeiWegpunkt, ohneWegpunkt } from "./zielwahl.ts";

interface Angaben {
  spiel: Spiel;
  anzeige: Anzeigestand;
  aktualisiere: () => void;
  /**
   * The list is left out while this is null, and also as long as the trip has no destination.
   */
  hinweise: readonly Streckenhinweis[] | null;
  /** Es gibt Abnehmer der Ladung auf der Karte. */
  abnehmer: boolean;
  /**
   * Called for a tap on a waypoint, and also when striking one would cost compensation.
   */
  beiOrt: (schluessel: string) => void;
  /** macht das Ziel eines Auftrags zum Ziel der Fahrt */
  beiZiel: (schluessel: string) => void;
  /**
   * The button in the foot needs both this callback and a destination.
   */
  zurFahrt?: () => void;
}

/** Ohne gewählten Ort: die Fahrt, wie sie steht, und was sonst noch geht. */
export function Fahrttafel(angaben: Angaben) {
  const { spiel, anzeige, aktualisiere, hinweise, abnehmer, beiOrt, beiZiel, zurFahrt } = angaben;
  const [absage, setzeAbsage] = useState<string | null>(null);
  const ziel = spiel.fahrtZielSchluessel();
  const wegpunkte = spiel.offeneWegpunkte();
  // In metres, while the text helper is given kilometres: 12500 becomes 12.5 before it is
  // formatted.
  const restM = anzeige.verbleibendM;
  /** Kostet es Entschädigung, fragt erst die Tafel des Orts. */
  const streiche = (ort: string) => {
    // With compensation above zero the route stays untouched here and no refresh is asked for.
    if (entschaedigungBeiWegpunkt(spiel, ort).euro > 0) return beiOrt(ort);
    // The destination must follow the remaining waypoints as the last entry: with B and C left and
    // D as destination, the game gets [B, C, D]. Without a destination nothing is sent and the
    // strike counts as a success.
    const antwort = ziel ? spiel.routeSetzen([...ohneWegpunkt(spiel, ort), ziel]) : GELUNGEN;
    // A success clears an older refusal, so the message does not outlive its cause.
    setzeAbsage(antwort.erfolg ? null : (antwort.grund ?? null));
    aktualisiere();
  };
  return (
    <Tafel
      titel={ziel ? spiel.bahnhofFuerSpieler(ziel) : "Wohin?"}
      wert={ziel ? ganzeKmText(restM / 1000) : undefined}
      fuss={
        ziel && zurFahrt ? (
          <div className="tasten zielwahl">
            <Knopf art="haupt" onClick={zurFahrt}>
              Zur Fahrt
            </Knopf>
          </div>
        ) : undefined
      }
    >
      {!ziel && <p>Tippe auf einen Bahnhof oder suche ihn.</p>}
      {restM > 0 && spiel.startStreckeUngewaehlt() && (
        <p className="leise">
          Ohne Wahl fährt dein Zug weiter {spiel.bahnhofImSatz("nach", spiel.strecke.zielBahnhof)}, noch{" "}
          {ganzeKmText(restM / 1000)}.
        </p>
      )}
      {wegpunkte.length > 0 && (
        <ul className="wegpunkte" aria-label="Wegpunkte">
          {wegpunkte.map((ort, nr) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: derselbe Ort darf zweimal vorkommen
            <li key={`${ort}#${nr}`}>
              <button type="button" onClick={() => beiOrt(ort)}>
                {spiel.bahnhofImSatz("über", ort)}
              </button>
              <button
                type="button"
                aria-label={`Wegpunkt ${spiel.bahnhofFuerSpieler(ort)} streichen`}
                onClick={() => streiche(ort)}
              >
                <Zeichen name="zu" />
              </button>
            </li>
          ))}
        </ul>
      )}
      {absage && <Meldung art="absage">{absage}</Meldung>}
      {ziel && hinweise && <Hinweisliste hinweise={hinweise} />}
      <AuftragsZeile spiel={spiel} klasse="kartenauftrag" beiZiel={beiZiel} />
      <Schleppwahl spiel={spiel} aktualisiere={aktualisiere} />
      <Legende waren={abnehmer} />
    </Tafel>
  );
}
