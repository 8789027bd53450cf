/*
 * Shows the engine's condition as a gauge and lets the player start or abort its repair. The stock
 * values come from the parent, while the remaining repair minutes are read here at the "schnell"
 * rate. Those minutes decide the footer, whether a repair action is offered and whether the abort
 * button appears.
 */
import { begrenze } from "../../zug/grund/zahlen.ts";
import { nutzeAnzeige } from "../start/anzeigequelle.ts";
import { liesAusbesserung, type Vorratswerte } from "./fahrtwerte.ts";
import { breite, Pegelfeld } from "./Pegel.tsx";
import type { Vorratsangaben } from "./Vorratsfeld.tsx";
import { reparierAktion } from "./vorratsaktionen.ts";

/**
 * The order sets the priority: a repair hides any damage text, and damage text hides the
 * percentage. Without either, 75 gives "gut in Schuss", 74 "abgenutzt" and 29 "ausbessern!".
 */
function zustandswort({ lokProzent: prozent, lokschaden, inAusbesserung }: Vorratswerte): string {
  if (inAusbesserung) return "in Arbeit";
  if (lokschaden) return lokschaden;
  if (prozent >= 75) return "gut in Schuss";
  return prozent >= 30 ? "abgenutzt" : "ausbessern!";
}

/** Zustand der Lok; im Bahnhof wird sie hier ausgebessert. */
export function Lokzustand({ spiel, quelle, werte, beiAktualisieren }: Vorratsangaben & { werte: Vorratswerte }) {
  const { minuten } = nutzeAnzeige(quelle, "schnell", liesAusbesserung);
  const prozent = begrenze(werte.lokProzent, 0, 100);
  // A running repair withdraws the action, so Pegelfeld keeps its footer free for the minutes
  // left.
  const laeuft = minuten > 0;
  const aktion =
    werte.imBahnhof && !laeuft && !werte.inAusbesserung ? reparierAktion(spiel, beiAktualisieren) : undefined;
  const fuss = laeuft ? (
    <>
      <span className="pegel__noch">noch </span>
      {minuten} min
    </>
  ) : (
    zustandswort(werte)
  );
  return (
    <Pegelfeld
      art="lok"
      name="Lok"
      wert={`${prozent}\u00a0%`}
      balken={<i style={breite(prozent / 100)} />}
      fuss={fuss}
      knapp={werte.lokWarnung || werte.lokschaden !== ""}
      aktion={aktion}
      extra={
        laeuft && (
          <button
            type="button"
            className="pegel__abbrechen"
            onClick={() => {
              spiel.ausbesserungAbbrechen();
              beiAktualisieren();
            }}
          >
            abbrechen
          </button>
        )
      }
    />
  );
}
