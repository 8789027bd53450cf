/*
 * Logs the player in and leads through the questions that may follow, with a single `schritt`
 * state deciding which view is shown. A login attempt ends in an error at the form, in the
 * question about a session elsewhere, in the offer to take the guest game along, or in a reload.
 * Name and password live in the component beside that state, so they survive the change of view
 * and can be used again by a later step.
 */
import { useState } from "react";
import { istDateiModus } from "../../stand/ablage/starterdatei.ts";
import {
  anderswoText,
  anmelden,
  type Gaststand,
  mitnehmen,
  mitnehmenMoeglich,
  online,
} from "../../stand/online/dienst.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { bahnhofsName } from "../../zug/netz/schluessel.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { Meldung } from "../bausteine/Meldung.tsx";
import { ganzeZahl } from "../bausteine/zahlen.ts";
import { KONTOSEITE, kontoNurAufWebseite, kontoseiteImNetz } from "../start/kontoseite.ts";
import { spielzeitText } from "./zeittexte.ts";

/**
 * Each variant carries just the data its view needs, so an error or a guest game cannot linger
 * once the step changes.
 */
type Schritt =
  | { art: "eingabe"; fehler?: string }
  | { art: "unterwegs" }
  | { art: "anderswo"; ms: number }
  | { art: "mitnehmen"; gast: Gaststand; fehler?: string };

/** Spielername und Passwort, und die Fragen, die sich daraus ergeben. Danach lädt die Seite neu. */
export function Anmeldung() {
  const [name, setzeName] = useState("");
  const [passwort, setzePasswort] = useState("");
  const [schritt, setzeSchritt] = useState<Schritt>({ art: "eingabe" });
  const unterwegs = schritt.art === "unterwegs";

  // `trotzdem` is true only after the player has confirmed the question about the other session;
  // the call then repeats with the same name and password.
  const melde = async (trotzdem = false) => {
    setzeSchritt({ art: "unterwegs" });
    const ergebnis = await anmelden(name, passwort, trotzdem);
    // The result has three forms: a string is an error message, an object means a session
    // elsewhere, and anything falsy is success. The string must be tested first, because a
    // non-empty one would also pass the next check.
    if (typeof ergebnis === "string") return setzeSchritt({ art: "eingabe", fehler: ergebnis });
    if (ergebnis) return setzeSchritt({ art: "anderswo", ms: ergebnis.anderswoMs });
    // In file mode the question about taking the game along is skipped and the page reloads at
    // once.
    const gast = istDateiModus() ? null : await mitnehmenMoeglich();
    if (gast) setzeSchritt({ art: "mitnehmen", gast });
    else location.reload();
  };
  const nimmMit = async (gast: Gaststand) => {
    setzeSchritt({ art: "unterwegs" });
    const fehler = await mitnehmen(gast, name);
    // The login itself stands by now, so a failure returns to this question with the same guest
    // game and not to the form.
    if (fehler) setzeSchritt({ art: "mitnehmen", gast, fehler });
    else location.reload();
  };

  if (schritt.art === "mitnehmen") {
    const { gast, fehler } = schritt;
    return (
      <div className="rueckfrage" role="alertdialog" aria-label="Spiel mitnehmen">
        <p>Du bist angemeldet. Soll das Spiel von diesem Gerät in dein Konto umziehen?</p>
        <p className="leise">
          {bahnhofsName(gast.startort)} · {spielzeitText(gast.spielzeitS)} · {ganzeZahl(gast.km)} km ·{" "}
          {euroText(gast.geld)} · {gast.loks === 1 ? "eine Lok" : `${gast.loks} Loks`}
        </p>
        {fehler && <Meldung art="absage">{fehler}</Meldung>}
        <div className="tasten">
          <Knopf art="haupt" onClick={() => void nimmMit(gast)}>
            Mitnehmen
          </Knopf>
          <Knopf onClick={() => location.reload()}>Im Konto neu anfangen</Knopf>
        </div>
      </div>
    );
  }
  if (schritt.art === "anderswo") {
    return (
      <div className="rueckfrage" role="alertdialog" aria-label="Anderswo angemeldet">
        <p>{anderswoText(schritt.ms)}</p>
        <div className="tasten">
          <Knopf art="haupt" onClick={() => void melde(true)}>
            Hier anmelden
          </Knopf>
          <Knopf onClick={() => setzeSchritt({ art: "eingabe" })}>Abbrechen</Knopf>
        </div>
      </div>
    );
  }
  // Decides both address and target of the account link: on the web it opens in a new tab,
  // otherwise in the same one.
  const imNetz = kontoNurAufWebseite() || !online.aufDerSeite;
  return (
    <form
      className="anmeldung"
      onSubmit={(ereignis) => {
        // Without this the browser would submit the form itself and load the page anew, cutting
        // off the running login.
        ereignis.preventDefault();
        void melde();
      }}
    >
      <label>
        Spielername
        <input
          className="feld"
          autoComplete="username"
          value={name}
          disabled={unterwegs}
          onChange={({ target }) => setzeName(target.value)}
        />
      </label>
      <label>
        Passwort
        <input
          className="feld"
          type="password"
          autoComplete="current-password"
          value={passwort}
          disabled={unterwegs}
          onChange={({ target }) => setzePasswort(target.value)}
        />
      </label>
      {schritt.art === "eingabe" && schritt.fehler && <Meldung art="absage">{schritt.fehler}</Meldung>}
      <div className="tasten">
        <Knopf type="submit" art="haupt" disabled={unterwegs}>
          {unterwegs ? "Wird angemeldet …" : "Anmelden"}
        </Knopf>
        <a
          className="knopf"
          href={imNetz ? kontoseiteImNetz() : KONTOSEITE}
          target={imNetz ? "_blank" : undefined}
          rel="noreferrer"
        >
          Konto anlegen
        </a>
      </div>
    </form>
  );
}
