/*
 * Announces a newer version and offers the way to it that fits where the game runs: a reload on
 * the website, aktualisiereApp in the app, otherwise just the web host's name in the text. The
 * second button calls weiter in each case and goes on without the shared world.
 */
import { dienstAdresse, inDerApp } from "../../../stand/online/dienst.ts";
import { Knopf } from "../../bausteine/Knopf.tsx";
import { aktualisiereApp } from "../../diagnose/aktualisierer.ts";
import { Startseite } from "./Startseite.tsx";

interface Angaben {
  aufDerSeite: boolean;
  weiter: () => void;
}

/**
 * Cuts only a leading scheme; a port or path would stay visible in the sentence.
 */
function webhost(): string {
  return dienstAdresse().replace(/^https?:\/\//, "");
}

/**
 * aufDerSeite is asked before inDerApp, and the buttons below follow the same order. Change both
 * together, or the text will promise a button that is not there.
 */
function versionstext(aufDerSeite: boolean): string {
  if (aufDerSeite)
    return "Es gibt eine neue Version. Lade die Seite neu, dann geht es mit der gemeinsamen Welt weiter.";
  const bisDahin = "– bis dahin spielst du auf diesem Gerät ohne die gemeinsame Welt.";
  if (inDerApp()) return `Es gibt eine neue Version. Lade das Update ${bisDahin}`;
  return `Es gibt eine neue Version. Hol sie dir auf ${webhost()} ${bisDahin}`;
}

export function NeueVersionSeite({ aufDerSeite, weiter }: Angaben) {
  return (
    <Startseite titel="Neue Version von Ferrovane">
      <p>{versionstext(aufDerSeite)}</p>
      <div className="tasten">
        {aufDerSeite && (
          <Knopf art="haupt" onClick={() => location.reload()}>
            Neu laden
          </Knopf>
        )}
        {!aufDerSeite && inDerApp() && (
          <Knopf art="haupt" onClick={() => void aktualisiereApp()}>
            Update laden
          </Knopf>
        )}
        <Knopf onClick={weiter}>Ohne gemeinsame Welt weiterspielen</Knopf>
      </div>
    </Startseite>
  );
}
