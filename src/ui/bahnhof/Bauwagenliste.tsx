/*
 * Shows one row each for the mast and drum wagons, with what is on the train and buttons to take
 * wagons along or unload them. The wording comes from the fixed table `WAGEN`, the current state
 * from `bauwagenHier()`, and both are joined by `teil`. The buttons do not run the game action
 * themselves but hand it to `fuehreAus` as a function, leaving execution and the handling of its
 * result to the parent.
 */
import type { Aktionsergebnis } from "../../spiel/aktionsergebnis.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { BAUZUG_KMH, MASTEN_JE_WAGEN, TROMMELN_JE_WAGEN } from "../../zug/bau/bauwagen.ts";
import type { Bauteil } from "../../zug/bau/werkstatt.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { Meldung } from "../bausteine/Meldung.tsx";
import { Zeile, Zeilen } from "../bausteine/Zeile.tsx";
import { zaehle } from "../bausteine/zahlen.ts";

interface Angaben {
  spiel: Spiel;
  /**
   * Receives the action uncalled and has to call `tue` itself; the result may be immediate or a
   * promise.
   */
  fuehreAus: (tue: () => Aktionsergebnis | Promise<Aktionsergebnis>) => void;
}

/**
 * `teil` must match a key of the game's answer and is also passed to its loading and unloading
 * calls. For the drums the stock is worded in km of wire but the load per wagon in drums, so the
 * two figures use different units.
 */
const WAGEN: readonly { teil: Bauteil; name: string; einheit: [eins: string, viele: string]; ladung: string }[] = [
  { teil: "masten", name: "Mastwagen", einheit: ["Mast", "Masten"], ladung: `${MASTEN_JE_WAGEN} Masten` },
  {
    teil: "trommeln",
    name: "Trommelwagen",
    einheit: ["km Draht", "km Draht"],
    ladung: `${TROMMELN_JE_WAGEN} Drahttrommeln`,
  },
];

/** Die Wagen, die Masten und Draht an die Strecke bringen. */
export function Bauwagenliste({ spiel, fuehreAus }: Angaben) {
  // Null means there is nothing to show for construction wagons here, and the whole section is
  // left out, rules included.
  const bild = spiel.bauwagenHier();
  if (!bild) return null;
  return (
    <section>
      <h4 className="zwischentitel">Bauwagen</h4>
      <Zeilen>
        {WAGEN.map(({ teil, name, einheit, ladung }) => {
          // `wagen` counts wagons, `amZug` their load: 2 and 12 read as two wagons with 12 masts.
          // Unloading depends on the load, not on the wagons. `mitnehmen` is null when taking
          // along is possible, otherwise the reason shown beside the locked button.
          const { amZug, wagen, mitnehmen } = bild[teil];
          return (
            <Zeile
              key={teil}
              name={
                <>
                  <b>{name}</b> <span className="einheit">je Wagen {ladung}</span>
                </>
              }
              neben={
                <>
                  {wagen > 0 ? `${wagen} am Zug, ${zaehle(amZug, ...einheit)}` : "keiner am Zug"}
                  <span className="tasten">
                    <Knopf disabled={mitnehmen !== null} onClick={() => fuehreAus(() => spiel.nimmLadewagenMit(teil))}>
                      Mitnehmen
                    </Knopf>
                    <Knopf disabled={amZug <= 0} onClick={() => fuehreAus(() => spiel.entladeBauteile(teil))}>
                      Abladen
                    </Knopf>
                  </span>
                  {mitnehmen && <span className="tastengrund">{mitnehmen}</span>}
                </>
              }
            />
          );
        })}
      </Zeilen>
      <p className="leise">
        Kran- und Montagewagen hängst du im Wagenmenü an. Mast- und Trommelwagen kommen mit ihrer Ladung und sind leer
        im nächsten Bahnhof weg. Mit Bauwagen darf der Zug höchstens {BAUZUG_KMH} km/h fahren; gebaut wird nur mit einem
        Bautrupp (Personal).
      </p>
      {bild.regeln.map((regel) => (
        <Meldung key={regel} art="achtung">
          {regel}
        </Meldung>
      ))}
    </section>
  );
}
