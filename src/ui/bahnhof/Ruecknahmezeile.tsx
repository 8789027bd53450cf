/*
 * Offers goods bought here for return at the purchase price. The game supplies the returnable
 * quantity, the unit price and the deadline; Kaufwahl lets the player pick a number up to that
 * quantity and passes it to handle as a "zurueck" trade.
 */
import type { Spiel } from "../../spiel/spiel.ts";
import { rechneRueckgabeEuro } from "../../stand/buchung/handel.ts";
import { ZEITZONE } from "../../zug/grund/kalender.ts";
import { fassungVonArt } from "../../zug/waren/mengen.ts";
import { wagenartVon } from "../../zug/waren/waren.ts";
import { mengeText } from "./formate.ts";
import { Kaufwahl } from "./Kaufwahl.tsx";
import type { Ladungshandel } from "./verkaufsangebot.ts";

/**
 * Formats in the fixed ZEITZONE rather than the device's own, so the deadline reads the same
 * wherever the player is. It is built once, not per render.
 */
const UHR = new Intl.DateTimeFormat("de-CH", { timeZone: ZEITZONE, hour: "2-digit", minute: "2-digit" });

/** Eben hier gekauft: eine Stunde lang geht es zum selben Preis zurück, wo immer der Zug steht. */
export function Ruecknahmezeile({ spiel, gut, handle }: { spiel: Spiel; gut: string; handle: Ladungshandel }) {
  const { menge, preis, bisMs } = spiel.ruecknahme(gut);
  // Without a deadline the time is simply left out of the sentence.
  const bis = bisMs === undefined ? "" : `, bis ${UHR.format(bisMs)}`;
  return (
    <>
      <h4 className="handelszeile-kopf">
        {gut} <span className="einheit">{mengeText(gut, menge)} hier gekauft</span>
      </h4>
      <p className="leise">Zu viel geladen? Hier geht es zum Kaufpreis zurück{bis} – eine Stunde nach dem Kauf.</p>
      <Kaufwahl
        gut={gut}
        preis={preis}
        hoechstens={menge}
        kosten={(anzahl) => rechneRueckgabeEuro(spiel.zustand, spiel.zustand.aktuellerBahnhofName, gut, anzahl)}
        voll={fassungVonArt(gut, wagenartVon(gut))}
        zurueck
        beiKauf={(anzahl) => handle("zurueck", anzahl)}
      />
    </>
  );
}
