/*
 * Shows the prices of one station: a target row on top, then one table for goods sold there and
 * one for goods wanted there. The station key, the game and the refresh callback go on to the
 * target row, which works out on each render whether this station is already the target or may
 * become it. The price data goes to the tables, whose route buttons report another station through
 * beiWahl.
 */
import { useState } from "react";
import type { Anzeigestand } from "../../spiel/auskunft/anzeigestand.ts";
import type { Preisauskunft } from "../../spiel/handel/markt.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { findeBahnhofSchluessel } from "../../spiel/ziele/bahnhofssuche.ts";
import { waehleNeuesZiel } from "../../spiel/ziele/zielwechsel.ts";
import { Leer, Meldung } from "../bausteine/Meldung.tsx";
import { Zielknopf } from "../karte/Zielknopf.tsx";
import { Preistabelle } from "./Preistabelle.tsx";

interface Angaben {
  spiel: Spiel;
  anzeige: Anzeigestand;
  aktualisiere: () => void;
  schluessel: string;
  auskunft: Preisauskunft;
  beiWahl: (schluessel: string) => void;
}

/**
 * A set target is not enough: the route must have been chosen, must not be finished and must have
 * no open waypoints. With one waypoint still ahead, the final station does not count as the target
 * yet. The stored target is turned into a key first, so that keys are compared with keys.
 */
function istZiel(spiel: Spiel, schluessel: string): boolean {
  const { zielBahnhof } = spiel.strecke;
  return (
    zielBahnhof !== "" &&
    !spiel.startStreckeUngewaehlt() &&
    !spiel.zustand.streckeAbgeschlossen &&
    spiel.offeneWegpunkte().length === 0 &&
    findeBahnhofSchluessel(zielBahnhof) === schluessel
  );
}

function Zielzeile({ spiel, anzeige, aktualisiere, schluessel }: Omit<Angaben, "auskunft" | "beiWahl">) {
  const [warnung, setzeWarnung] = useState<string | null>(null);
  const standort = anzeige.bahnhofName || spiel.strecke.startBahnhof;
  const schonZiel = istZiel(spiel, schluessel);
  // No button for the station where the train stands, nor while the first run is under way.
  const waehlbar =
    !schonZiel && spiel.zustand.ersteFahrt !== "laeuft" && findeBahnhofSchluessel(standort) !== schluessel;
  // A warning alone keeps the row on screen, otherwise the message would vanish as soon as neither
  // the label nor the button applies.
  if (!schonZiel && !waehlbar && !warnung) return null;
  const waehle = () => {
    // The result replaces the earlier warning, so null clears it.
    setzeWarnung(waehleNeuesZiel(spiel, schluessel));
    aktualisiere();
  };
  return (
    <div className="zielzeile">
      {schonZiel && <b>Dein Ziel</b>}
      {waehlbar && <Zielknopf spiel={spiel} ziel={schluessel} beiWahl={waehle} />}
      {warnung && <Meldung art="absage">{warnung}</Meldung>}
    </div>
  );
}

/** Die Preise eines Bahnhofs und die Wege, die sich von dort lohnen. */
export function Bahnhofspreise({ auskunft, beiWahl, ...ziel }: Angaben) {
  const { kaufen, verkaufen } = auskunft;
  return (
    <>
      <Zielzeile {...ziel} />
      <div className="preisspalten">
        <Preistabelle
          titel="Zu kaufen"
          zeilen={kaufen}
          menge="Vorrat"
          wegeText="Lohnt nach"
          ohneWegeText="Noch kein lohnender Abnehmer bekannt"
          beiWahl={beiWahl}
        />
        <Preistabelle
          titel="Gefragt"
          zeilen={verkaufen}
          menge="nimmt ab"
          wegeText="Billiger zu haben in"
          beiWahl={beiWahl}
        />
      </div>
      {kaufen.length === 0 && verkaufen.length === 0 && <Leer>Hier wird nicht gehandelt.</Leer>}
    </>
  );
}
