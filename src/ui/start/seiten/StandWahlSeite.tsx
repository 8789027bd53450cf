/*
 * Asks which save goes on when device and server hold different ones. Both appear as cards, and
 * each button passes its side to waehle. In waehleStartseite that applies the choice and then
 * continues, even if applying it failed.
 */
import type { Standauszug } from "../../../stand/online/dienst.ts";
import { Knopf } from "../../bausteine/Knopf.tsx";
import { mehrGefahrenText, StandKarte } from "./StandKarte.tsx";
import { Startseite } from "./Startseite.tsx";

interface Angaben {
  daten: { geraet: Standauszug; server: Standauszug };
  waehle: (wahl: "geraet" | "server") => void;
}

/**
 * Only the device card gets a zusatz, because mehrGefahrenText compares in one direction: a server
 * save that was driven longer shows no hint. Neither button is marked as the main one.
 */
export function StandWahlSeite({ daten: { geraet, server }, waehle }: Angaben) {
  return (
    <Startseite titel="Welcher Spielstand gilt?" breit>
      <p>
        Auf diesem Gerät wurde weitergespielt, ohne dass es online ankam – und online liegt inzwischen ein anderer
        Stand. Nur einer kann weitergehen.
      </p>
      <div className="standkarten">
        <StandKarte titel="Auf diesem Gerät" stand={geraet} zusatz={mehrGefahrenText(geraet, server)} />
        <StandKarte titel="Online gesichert" stand={server} />
      </div>
      <p className="leise">Der andere Stand wird dabei ersetzt.</p>
      <div className="tasten">
        <Knopf onClick={() => waehle("geraet")}>Stand dieses Geräts</Knopf>
        <Knopf onClick={() => waehle("server")}>Stand von online</Knopf>
      </div>
    </Startseite>
  );
}
