/*
 * Shown when the game's program or data did not arrive. Its button reloads the whole page, because
 * ladeSpiel keeps its failed promise and would hand out the same error again.
 */
import { Knopf } from "../../bausteine/Knopf.tsx";
import { Startseite } from "./Startseite.tsx";

export function LadefehlerSeite() {
  return (
    <Startseite titel="Der Zug steht noch">
      <p>Ferrovane ließ sich nicht ganz laden. Meist hilft es, die Seite neu zu laden; dein Spielstand ist sicher.</p>
      <div className="tasten">
        <Knopf art="haupt" onClick={() => location.reload()}>
          Neu laden
        </Knopf>
      </div>
    </Startseite>
  );
}
