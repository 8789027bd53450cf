import { begrenze } from "../../zug/grund/zahlen";
import { nutzeAnzeige } from "../start/anzeigequelle";
import { liesAusbesserung, type Vorratswerte } from "./fahrtwerte";
import { breite, Pegelfeld } from "./Pegel";
import type { Vorratsangaben } from "./Vorratsfeld";
import { reparierAktion } from "./vorratsaktionen";

function zustandswort(prozent: number, inAusbesserung: boolean): string {
  if (inAusbesserung) return "in Arbeit";
  if (prozent >= 75) return "gut in Schuss";
  return prozent >= 30 ? "abgenutzt" : "ausbessern!";
}

/** Zustand der Lok; im Bahnhof wird sie hier ausgebessert. */
export function Lokzustand({ spiel, quelle, werte, beiAktualisieren }: Vorratsangaben & { werte: Vorratswerte }) {
  const { minuten } = nutzeAnzeige(quelle, "schnell", liesAusbesserung);
  const prozent = begrenze(werte.lokProzent, 0, 100);
  const laeuft = minuten > 0;
  const aktion =
    werte.imBahnhof && !laeuft && !werte.inAusbesserung ? reparierAktion(spiel, beiAktualisieren) : undefined;
  const fuss = laeuft ? (
    <>
      <span className="pegel__noch">noch </span>
      {minuten} min
    </>
  ) : (
    zustandswort(prozent, werte.inAusbesserung)
  );
  return (
    <Pegelfeld
      art="lok"
      name="Lok"
      wert={`${Math.round(prozent)}\u00a0%`}
      balken={<i style={breite(prozent / 100)} />}
      fuss={fuss}
      knapp={werte.lokWarnung}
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
