// Einstieg der 3D-Seite.
import { bereiteNetz } from "../welt/gegend/weltlader";
import { ladeZugtypen } from "../zug/daten/datenlader";
import type { Welt3dZustand } from "../zug/welt3dNachrichten";
import { erwarteStartland } from "./boden/landvorrat";
import { fensterFuer } from "./fahrt/fahrtfenster";
import { gibAuf, hoereAufSpiel, meldeAbschied, meldeFehler, meldeUnbehandeltes, sendeAnSpiel } from "./post";
import { bewacheEinstellungen } from "./seite/einstellungswache";
import { Weltseite } from "./seite/seite";
import { seitenParameter, zahlAus } from "./seitenparameter";
import { WELTTEILE } from "./weltteile";

declare global {
  interface Window {
    /** Zum Nachsehen und Messen */
    welt3d?: Weltseite;
  }
}

const VORFUEHRZUG = "Personenwagen:zweiachser23:2,Personenwagen:dreiachser:1,Personenwagen:zweiachser3:2";

const LUFT = new Map<string | null, boolean>([
  ["1", true],
  ["0", false],
]);

function liesAnfang(): Welt3dZustand {
  const text = (name: string, sonst: string) => seitenParameter.get(name) ?? sonst;
  return {
    strecke: text("strecke", "Basel SBB|Olten"),
    pos: zahlAus("pos", 3000),
    kmh: zahlAus("kmh", 0),
    zeitMs: Date.now(),
    welt: text("welt", "").split("|").filter(Boolean),
    lok: text("lok", "prs3"),
    lokName: text("lokname", ""),
    ladung: text("ladung", VORFUEHRZUG),
    luft: LUFT.get(seitenParameter.get("luft")),
  };
}

function scheitere(fehler: unknown): void {
  const text = fehler instanceof Error ? fehler.message : String(fehler);
  meldeFehler(text);
  gibAuf(text);
}

meldeUnbehandeltes();
meldeAbschied();
try {
  // Vor allem anderen: die Daten kommen an, während die Seite ihre Bilder malt.
  const anfang = liesAnfang();
  // Ein Rahmen fremder Herkunft gibt sich hier nicht zu erkennen.
  const vomSpiel = window.frameElement?.ownerDocument.defaultView?.ferrovaneDaten;
  const daten = vomSpiel ? bereiteNetz(vomSpiel) : Promise.all([bereiteNetz(), ladeZugtypen()]);
  erwarteStartland(fensterFuer(anfang).schluessel);
  const seite = new Weltseite(document.body, WELTTEILE);
  window.welt3d = seite;
  hoereAufSpiel((nachricht) => seite.nimm(nachricht));
  seite.starte(anfang, daten).catch(scheitere);
  bewacheEinstellungen();
  sendeAnSpiel({ ferrovane3dBereit: true });
} catch (fehler) {
  scheitere(fehler);
}
