/*
 * Card for the account with the online service: sign-in when no name is set, otherwise saving, web
 * pages, the shared world and signing out. Its data comes from the shared object online, which
 * changes without React knowing, so a timer redraws the card and handlers that change it ask for a
 * redraw at once. Saving by hand and signing out both call spiel.speichern first, so the current
 * game is what goes online.
 */
import { useEffect, useState } from "react";
import type { Spiel } from "../../spiel/spiel.ts";
import {
  abmelden,
  gibtOnlinedienst,
  istStandOnline,
  istVerdraengt,
  oeffneWebseite,
  online,
  setzeBetrieb,
  sichern,
  WEBSEITE_OFFEN_TEXT,
  wiederOnlineUhr,
} from "../../stand/online/dienst.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { Meldung } from "../bausteine/Meldung.tsx";
import { Rueckfrage } from "../bausteine/Rueckfrage.tsx";
import { Anmeldung } from "./Anmeldung.tsx";
import { Optionskarte } from "./Optionskarte.tsx";
import { zuletztText } from "./zeittexte.ts";

/**
 * Interval of the redraw; a change made in the background shows up after about two seconds at the
 * latest.
 */
const SCHAUT_MS = 2000;

interface Nachricht {
  gut: boolean;
  text: string;
}

/**
 * Switches trade between the shared world and this device. The component has no state and reads
 * online.betrieb on each render.
 */
function Welt({ beiWechsel }: { beiWechsel: () => void }) {
  const allein = online.betrieb === "offline";
  return (
    <section className="kontoteil">
      <h4 className="zwischentitel">Gemeinsame Welt</h4>
      <p className="leise">
        {allein
          ? "Du handelst auf diesem Gerät, mit eigenen Lagern. Dein Spielstand wird weiter online gesichert."
          : "Du handelst mit anderen Spielern aus denselben Lagern. Ohne Verbindung wartet der Handel."}
      </p>
      <Knopf
        onClick={() => {
          setzeBetrieb(allein ? "online" : "offline");
          // The write to online triggers no render, so the parent is told to draw itself and this
          // section anew.
          beiWechsel();
        }}
      >
        {allein ? "In die gemeinsame Welt" : "Auf dem Gerät weiterhandeln"}
      </Knopf>
    </section>
  );
}

/** Das Konto beim Onlinedienst. Ohne Dienst gibt es die Karte nicht. */
export function Kontokarte({ spiel }: { spiel: Spiel }) {
  const [, zeichneNeu] = useState(0);
  const [nachricht, setzeNachricht] = useState<Nachricht | null>(null);
  const [sichert, setzeSichert] = useState(false);
  useEffect(() => {
    const uhr = setInterval(() => zeichneNeu((nr) => nr + 1), SCHAUT_MS);
    // Stops the timer on unmount; otherwise it would go on redrawing a card that is gone.
    return () => clearInterval(uhr);
  }, []);
  // Placed after the hooks, whose order must not change between renders.
  if (!gibtOnlinedienst()) return null;

  // A snapshot for this render. While ueberlastet is set, only the pause message shows and fehler
  // is held back.
  const { name, letzte, fehler, ueberlastet } = online;
  const sichereJetzt = async () => {
    setzeSichert(true);
    // Must come before the online check, so that the check concerns the game as it stands now.
    spiel.speichern();
    const gut = await istStandOnline();
    setzeSichert(false);
    // Reads online.fehler again after the wait; the fehler taken above still holds the value from
    // the render in which the button was pressed.
    const text = gut ? "Online gesichert." : (online.fehler ?? "Das hat nicht geklappt. Das Spiel versucht es weiter.");
    setzeNachricht({ gut, text });
  };
  const oeffne = async (pfad: string) => {
    const wo = await oeffneWebseite(pfad);
    // Without a result from oeffneWebseite nothing is reported, and an earlier message stays.
    if (wo) setzeNachricht({ gut: true, text: WEBSEITE_OFFEN_TEXT[wo] });
  };
  return (
    <Optionskarte
      schluessel="karte:Konto"
      titel="Konto"
      kurz={name ?? "nicht angemeldet"}
      klasse="optionen-unterkarte"
      offen
    >
      {ueberlastet !== null && <Meldung art="achtung">Der Server macht Pause bis {wiederOnlineUhr()} Uhr.</Meldung>}
      {fehler && ueberlastet === null && <Meldung art="achtung">{fehler}</Meldung>}
      {name === null ? (
        <>
          <p>Mit einem Konto ist dein Spielstand auch online sicher, und du handelst mit anderen Spielern.</p>
          <Anmeldung />
        </>
      ) : (
        <>
          <p>
            Angemeldet als <b>{name}</b>
            <br />
            <span className="leise">Online gesichert: {zuletztText(letzte)}</span>
          </p>
          {(online.anderesGeraet || istVerdraengt()) && (
            <Meldung art="achtung">
              Auf einem anderen Gerät wurde weitergespielt. Dieses hier sichert nicht mehr online. Lade neu, um dort
              weiterzumachen.
            </Meldung>
          )}
          <div className="tasten">
            <Knopf art="haupt" disabled={sichert} onClick={() => void sichereJetzt()}>
              {sichert ? "Wird gesichert …" : "Jetzt online sichern"}
            </Knopf>
            <Knopf onClick={() => void oeffne("konto.html")}>Konto verwalten</Knopf>
            <Knopf onClick={() => void oeffne("post.html")}>Post</Knopf>
          </div>
          {nachricht && <Meldung art={nachricht.gut ? "gut" : "absage"}>{nachricht.text}</Meldung>}
          <Welt beiWechsel={() => zeichneNeu((nr) => nr + 1)} />
          <Rueckfrage
            knopf="Abmelden"
            frage="Abmelden? Was du danach fährst, liegt nur auf diesem Gerät."
            ja="Ja, abmelden"
            beiJa={() => {
              // Order matters: save the game, try the upload, sign out, then reload. A failed
              // upload is turned into false, so being without a connection does not block signing
              // out.
              spiel.speichern();
              void sichern()
                .catch(() => false)
                .then(abmelden)
                .then(() => location.reload());
            }}
          />
        </>
      )}
    </Optionskarte>
  );
}
