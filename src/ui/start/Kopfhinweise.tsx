/*
 * Collects the notices shown outside the driving view: danger, new version, account and saving
 * trouble, and the coming departure. Each is read from the slow channel and appears only while its
 * value is set, so several can stand together. Buttons either switch the view through `zeige` or
 * load the program anew.
 */
import type { Spiel } from "../../spiel/spiel.ts";
import { istNeueVersionDa } from "../../stand/geraet.ts";
import { inDerApp, istVerdraengt, nichtGesichert, online, wiederOnlineUhr } from "../../stand/online/dienst.ts";
import { aktualisiereApp } from "../diagnose/aktualisierer.ts";
import type { Modus } from "./ansichten.ts";
import { type Anzeigequelle, nutzeAnzeige } from "./anzeigequelle.ts";
import { gefahrenhinweis } from "./gefahrenhinweis.ts";
import { KONTOSEITE } from "./kontoseite.ts";

interface Angaben {
  spiel: Spiel;
  quelle: Anzeigequelle;
  modus: Modus;
  zeige: (modus: Modus) => void;
}

/**
 * Gathers the online states in one read. `wiederUm` stays empty unless the server is overloaded
 * and a name is set, and the empty text hides its notice.
 */
const leseOnline = () => ({
  neueVersion: istNeueVersionDa(),
  verdraengt: istVerdraengt(),
  ungesichert: nichtGesichert(),
  wiederUm: online.ueberlastet !== null && online.name !== null ? wiederOnlineUhr() : "",
});

const ladeNeu = () => location.reload();

/** Was der Spieler wissen muss, während er nicht auf die Strecke sieht. */
export function Kopfhinweise({ spiel, quelle, modus, zeige }: Angaben) {
  const gefahr = nutzeAnzeige(quelle, "langsam", gefahrenhinweis);
  // The selector ignores the passed state and asks the game directly, so the countdown moves at
  // the pace of the slow channel. At 0 the line disappears.
  const abfahrtS = nutzeAnzeige(quelle, "langsam", () => spiel.lokfuehrerAbfahrtS());
  const { neueVersion, verdraengt, ungesichert, wiederUm } = nutzeAnzeige(quelle, "langsam", leseOnline);
  // The notices about another login and the busy server lead to the options, so they are left out
  // there. Those about a new version and missing online saving remain, because they need a reload
  // or an update.
  const inOptionen = modus === "optionen";
  return (
    <div className="kopfhinweise">
      {gefahr && (
        <div role="alert">
          <button type="button" className="kopfhinweis-gefahr" onClick={() => zeige("fahrt")}>
            ⚠ {gefahr} – zur Fahrt ›
          </button>
        </div>
      )}
      {neueVersion &&
        (inDerApp() ? (
          <button type="button" onClick={() => void aktualisiereApp()}>
            ↓ Update
          </button>
        ) : (
          <button type="button" onClick={ladeNeu}>
            ↻ Neue Version laden
          </button>
        ))}
      {verdraengt &&
        !inOptionen &&
        (online.aufDerSeite ? (
          <a href={KONTOSEITE}>⚠ Anderswo angemeldet – neu anmelden</a>
        ) : (
          <button type="button" onClick={() => zeige("optionen")}>
            ⚠ Anderswo angemeldet – neu anmelden
          </button>
        ))}
      {ungesichert && (
        <button type="button" onClick={ladeNeu}>
          ⚠ Hier wird nicht online gesichert – neu laden
        </button>
      )}
      {wiederUm && !inOptionen && (
        <button type="button" onClick={() => zeige("optionen")}>
          ⚠ Server ausgelastet – ab {wiederUm} Uhr wieder online
        </button>
      )}
      {abfahrtS > 0 && (
        <p className="kopfhinweis-abfahrt" role="timer">
          Abfahrt in {abfahrtS} s
        </p>
      )}
    </div>
  );
}
