/*
 * Shows why the save could not be read and in which folder it lies. fuehreStartAus returns right
 * after showing it, so no game is loaded; the one button reloads the page and thereby repeats the
 * file check.
 */
import type { Dateilesefehler } from "../../../stand/ablage/starterdatei.ts";
import { Knopf } from "../../bausteine/Knopf.tsx";
import { Startseite } from "./Startseite.tsx";

export function DateifehlerSeite({ ordner, grund }: Dateilesefehler) {
  return (
    <Startseite titel="Dein Spielstand lässt sich nicht öffnen">
      <p>
        {grund}. Der Spielstand liegt in <b style={{ overflowWrap: "anywhere" }}>{ordner}</b>.
      </p>
      <p>Damit er nicht verloren geht, beginnt kein neues Spiel.</p>
      <div className="tasten">
        <Knopf art="haupt" onClick={() => location.reload()}>
          Noch einmal versuchen
        </Knopf>
      </div>
    </Startseite>
  );
}
