/*
 * Reminds a player without an account that progress can be kept, showing play time, distance and
 * money. While the dialog is closed, an effect asks the service every ten seconds, and whenever
 * the train stops or starts, if the reminder is due. Both ways out postpone it using the current
 * play time; creating an account also saves the game first.
 */
import { useEffect, useState } from "react";
import type { Anzeigestand } from "../../spiel/auskunft/anzeigestand.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { erinnerungFaellig, erinnerungSpaeter, ohneKonto } from "../../stand/online/dienst.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { Dialog } from "../bausteine/Dialog.tsx";
import { Knopf } from "../bausteine/Knopf.tsx";
import { type Anzeigequelle, nutzeAnzeige } from "../start/anzeigequelle.ts";
import { KONTOSEITE, kontoNurAufWebseite, kontoseiteImNetz } from "../start/kontoseite.ts";

const PRUEFEN_ALLE_MS = 10_000;

const lies = ({ geschwindigkeitKmh, geldEuro }: Anzeigestand) => ({
  steht: Math.abs(geschwindigkeitKmh) < 0.5,
  geld: Math.round(geldEuro),
});

function spielzeitText(sekunden: number): string {
  // Rounding comes before the split into hours, so 60 never shows up as a minute count: 3599 s
  // become 60 minutes and read "1 Std. 00".
  const minuten = Math.round(sekunden / 60);
  if (minuten < 60) return `${minuten} Min.`;
  return `${Math.floor(minuten / 60)} Std. ${String(minuten % 60).padStart(2, "0")}`;
}

/** Wer ohne Konto weit gekommen ist, erfährt im Stand, dass er sein Spiel mitnehmen kann. */
export function KontoErinnerung({ spiel, quelle }: { spiel: Spiel; quelle: Anzeigequelle }) {
  const { steht, geld } = nutzeAnzeige(quelle, "schnell", lies);
  const [offen, setzeOffen] = useState(false);
  useEffect(() => {
    // Once the dialog is open the checks stop, so it does not vanish when the train moves off.
    if (offen || !ohneKonto()) return;
    const pruefe = () => setzeOffen(erinnerungFaellig(spiel.zustand.statistik.spielzeitS, steht));
    pruefe();
    const uhr = setInterval(pruefe, PRUEFEN_ALLE_MS);
    return () => clearInterval(uhr);
  }, [offen, steht, spiel]);
  if (!offen) return null;

  const { spielzeitS, meterJeLok } = spiel.statistik().stat;
  // The metres are summed over the locomotives before rounding: 1200 m and 2400 m make 3.6 km,
  // shown as 4.
  const km = Math.round(Object.values(meterJeLok).reduce((summe, m) => summe + m, 0) / 1000);
  const imNetz = kontoNurAufWebseite();
  const spaeter = () => {
    erinnerungSpaeter(spielzeitS);
    setzeOffen(false);
  };
  const legeAn = () => {
    erinnerungSpaeter(spielzeitS);
    // Saving has to come before the page change below, which ends the running game.
    spiel.speichern();
    if (!imNetz) {
      location.href = KONTOSEITE;
      return;
    }
    // Here the game keeps running beside the new window, so the dialog must be closed by hand.
    // noopener denies the opened page a handle on this one.
    window.open(kontoseiteImNetz(), "_blank", "noopener");
    setzeOffen(false);
  };
  return (
    <Dialog vorzeile="Erinnerung · noch ohne Konto" titel="Nimm dein Spiel mit" beiZu={spaeter}>
      <dl className="dialog-zahlen">
        {[
          [spielzeitText(spielzeitS), "gespielt"],
          [`${km.toLocaleString("de-DE")} km`, "gefahren"],
          [euroText(geld), "in der Kasse"],
        ].map(([wert, name]) => (
          <div key={name}>
            <dd>{wert}</dd>
            <dt>{name}</dt>
          </div>
        ))}
      </dl>
      <p>Mit einem Konto behältst du das alles.</p>
      <p className="leise">
        {imNetz
          ? "Das Konto legst du auf der Webseite an, dann meldest du dich hier unter Optionen › Spieldaten an – dein Spiel kommt mit."
          : "Ein Konto kostet nichts, keine E-Mail."}
      </p>
      <div className="tasten">
        <Knopf art="haupt" onClick={legeAn}>
          Konto anlegen und Spiel mitnehmen
        </Knopf>
        <Knopf onClick={spaeter}>Später</Knopf>
      </div>
    </Dialog>
  );
}
