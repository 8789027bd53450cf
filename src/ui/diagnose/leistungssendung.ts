// Misst eine halbe Minute mit und schickt das Ergebnis samt einer Untersuchung der 3D-Welt an den Dienst.
import { sendeLeistungsbericht } from "../../stand/online/dienst.ts";
import { alsBerichtstext } from "./leistungsbericht.ts";
import { aufnahme, holeWelt3dAnalyse, holeWelt3dLeistung } from "./leistungsdaten.ts";

interface Sendeknopf {
  text: string;
  gesperrt: boolean;
  blass: boolean;
}

/** Fasst die letzten Sekunden der Messung zusammen. */
export type Berichte = (sekunden: number) => Promise<Record<string, unknown>>;

export const BEREIT: Sendeknopf = { text: "Messen und senden", gesperrt: false, blass: false };

const MESSEN_S = 30;
const SPERRE_MS = 30_000;
const FEHLER_MS = 4000;
const DANK_MS = 1500;
const SEKUNDE_MS = 1000;
const TEXT_ZEICHEN = 60;

/**
 * Minus infinity means no lock: the elapsed time is then infinite and passes the check in
 * messeUndSende.
 */
let gesendetMs = Number.NEGATIVE_INFINITY;

const warte = (ms: number) => new Promise<void>((weiter) => setTimeout(weiter, ms));

async function sendeBericht(berichte: Berichte, zeige: (text: string) => void): Promise<{ ok: boolean; text: string }> {
  zeige("Sende …");
  const bericht = await berichte(MESSEN_S);
  const analyse = holeWelt3dAnalyse();
  // The analysis needs both an offer from the bridge and a recent state from the 3D side;
  // otherwise the report goes out without it.
  if (analyse && holeWelt3dLeistung()) {
    zeige("Analysiere … (ein paar Sekunden, einfach weiterspielen)");
    bericht.analyse3d = await analyse();
    zeige("Sende …");
  }
  const antwort = await sendeLeistungsbericht(alsBerichtstext(bericht));
  if (!antwort) return { ok: false, text: "Keine Verbindung zum Server" };
  const { status, j } = antwort;
  // Only status 201 counts as delivered; any other answer shows its error text, cut to length.
  if (status === 201) return { ok: true, text: `Gesendet${j.nr === undefined ? "" : ` (Nr. ${j.nr})`}` };
  return { ok: false, text: String(j.fehler ?? `Server: ${status}`).slice(0, TEXT_ZEICHEN) };
}

export async function messeUndSende(berichte: Berichte, zeige: (knopf: Sendeknopf) => void): Promise<void> {
  if (Date.now() - gesendetMs < SPERRE_MS) return;
  const zeigeGesperrt = (text: string, blass = false) => zeige({ text, gesperrt: true, blass });
  for (let rest = MESSEN_S; rest > 0; rest--) {
    zeigeGesperrt(`Misst … noch ${rest} s (normal weiterspielen)`);
    await warte(SEKUNDE_MS);
    // If recording is switched off during the countdown, nothing is sent and the button is free
    // again at once.
    if (!aufnahme.an) {
      gesendetMs = Number.NEGATIVE_INFINITY;
      zeige(BEREIT);
      return;
    }
  }
  // Every failure while building, analysing or sending ends as a text on the button, so the
  // rejection does not leave it locked.
  const { ok, text } = await sendeBericht(berichte, zeigeGesperrt).catch(() => ({
    ok: false,
    text: "Senden ging nicht",
  }));
  zeigeGesperrt(text);
  if (!ok) {
    await warte(FEHLER_MS);
    zeige(BEREIT);
    return;
  }
  // Set only after success, so a failed attempt can be repeated as soon as its message is gone.
  gesendetMs = Date.now();
  await warte(DANK_MS);
  for (;;) {
    // Computed anew from the clock, so late timers do not lengthen the lock. After the 1.5 s of
    // thanks 28.5 s remain, shown as 29.
    const restMs = gesendetMs + SPERRE_MS - Date.now();
    if (restMs <= 0) break;
    zeigeGesperrt(`${text} · wieder in ${Math.ceil(restMs / 1000)} s`, true);
    // The last wait is shortened to what is left of the lock.
    await warte(Math.min(SEKUNDE_MS, restMs));
  }
  zeige(BEREIT);
}
