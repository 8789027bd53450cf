// Baut die Welt auf einer Leinwand auf: auf der Seite selbst oder im eigenen Faden.
import { bereiteNetz } from "../../welt/gegend/weltlader.ts";
import { ladeZugtypen } from "../../zug/daten/datenlader.ts";
import type { Welt3dZustand } from "../../zug/welt3dNachrichten.ts";
import { erwarteStartland } from "../boden/landvorrat.ts";
import { fensterFuer } from "../fahrt/fahrtfenster.ts";
import { scheitere, sendeAnSpiel } from "../post.ts";
import { seitenParameter, zahlAus } from "../seitenparameter.ts";
import { WELTTEILE } from "../weltteile.ts";
import { bewacheEinstellungen } from "./einstellungswache.ts";
import { type Leinwand, Weltseite } from "./seite.ts";

declare global {
  /** Zum Nachsehen und Messen */
  var welt3d: Weltseite | undefined;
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
    zeitMs: performance.now(),
    welt: text("welt", "").split("|").filter(Boolean),
    lok: text("lok", "prs3"),
    lokName: text("lokname", ""),
    ladung: text("ladung", VORFUEHRZUG),
    luft: LUFT.get(seitenParameter.get("luft")),
  };
}

/** `vomSpiel` sind die Daten, die das Spiel schon gelesen hat. */
export const ladeWeltdaten = (vomSpiel?: typeof ferrovaneDaten): Promise<unknown> =>
  vomSpiel ? bereiteNetz(vomSpiel) : Promise.all([bereiteNetz(), ladeZugtypen()]);

/** Was noch keine Leinwand braucht: Im eigenen Faden ist sie da noch unterwegs. */
export function bereiteWeltVor(): void {
  for (const { vorab } of WELTTEILE) vorab?.();
}

/** Die Daten kommen an, während die Seite ihre Bilder malt. */
export function beginneWelt(leinwand: Leinwand, daten: Promise<unknown>): Weltseite {
  const anfang = liesAnfang();
  erwarteStartland(fensterFuer(anfang).schluessel);
  const seite = new Weltseite(leinwand, WELTTEILE);
  globalThis.welt3d = seite;
  seite.starte(anfang, daten).catch(scheitere);
  bewacheEinstellungen();
  sendeAnSpiel({ ferrovane3dBereit: true });
  return seite;
}
