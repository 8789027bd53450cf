/*
 * Lets the player choose the stop mode and explains the chosen one. The selection is read from the
 * game state and not kept here, so a choice is written to the game first and the redraw follows.
 */
import type { Spiel } from "../../spiel/spiel.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { HALTEARTEN } from "../../zug/reisende/halt.ts";
import type { Halteart } from "../../zug/spielzustand.ts";
import { Auswahl } from "../bausteine/Auswahl.tsx";
import { HALTEART_ERKLAERUNG } from "./passagiertexte.ts";

/**
 * Object.entries widens the keys to string, hence the cast. The order of HALTEARTEN is the order
 * of the options.
 */
const WERTE = (Object.entries(HALTEARTEN) as [Halteart, string][]).map(([wert, text]) => ({ wert, text }));

/** Wen der Zug mitnimmt und wo er dafür halten muss. */
export function HalteartWahl({ spiel, aktualisiere }: { spiel: Spiel; aktualisiere: () => void }) {
  if (spiel.sitzwagen().length === 0) {
    return <p className="leise">Ohne Personenwagen nimmt der Zug keine Reisenden mit – Wagen gibt es im Depot.</p>;
  }
  const { halteart } = spiel.zustand;
  // Nur wer leer fährt, setzt Reisende aus.
  const { euro } = spiel.reisendeVerlust(spiel.stationenVoraus(), "leer");
  // Appears only on the option "leer", and only if another mode is set and the loss is above zero;
  // at 0 euros the option keeps its plain text.
  const preis = halteart !== "leer" && euro > 0 ? ` −${euroText(euro)}` : "";
  return (
    <div className="halteart">
      <Auswahl
        name="Halteart"
        werte={WERTE.map(({ wert, text }) => ({ wert, text: wert === "leer" ? text + preis : text }))}
        gewaehlt={halteart}
        beiWahl={(art) => {
          // Must come before aktualisiere, or the redraw would still find the old mode.
          spiel.setzeHalteart(art);
          aktualisiere();
        }}
      />
      <p className="leise">
        Halteart: <b>{HALTEARTEN[halteart]}</b> – {HALTEART_ERKLAERUNG[halteart]}
      </p>
    </div>
  );
}
