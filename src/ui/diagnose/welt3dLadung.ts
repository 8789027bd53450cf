// Was die Spielseite von der 3D-Seite weiß: wann sie lud, wie weit sie kam, was sie meldete. Fehlerberichte lesen es,
// wenn die Landschaft ausbleibt.
import type { Ladebericht3d } from "../../zug/welt3dNachrichten.ts";

interface Welt3dMeldung {
  t: number;
  art: string;
  text: string;
}

const ART_ZEICHEN = 40;
const TEXT_ZEICHEN = 400;
const MELDUNGEN = 40;
const WARNUNGEN = 10;
const SCHRITTE = 8;
const OHNE_GRAFIK = /WebGL context could not be created|Error creating WebGL context/i;

const meldungen: Welt3dMeldung[] = [];
let ladungen = 0;
let erstesLadenMs = 0;
let letztesLadenMs = 0;
let fortschritt: (Ladebericht3d & { ms: number }) | null = null;
let messwerteMs = 0;
let ohneGrafik = false;
let modellFehlt = false;
let istZuSehen: () => boolean = () => false;

export function merkeWelt3dMeldung(art: unknown, text: string): void {
  const kurz = String(art ?? "").slice(0, ART_ZEICHEN);
  // Scheitert nur ein Versuch, folgt der nächste, etwa auf der Seite statt im eigenen Faden.
  if (kurz === "ende" && OHNE_GRAFIK.test(text)) ohneGrafik = true;
  const warnungen = meldungen.filter((meldung) => meldung.art === "warnung");
  if (kurz === "warnung" && warnungen.length >= WARNUNGEN) meldungen.splice(meldungen.indexOf(warnungen[0]), 1);
  meldungen.push({ t: Date.now(), art: kurz, text: text.slice(0, TEXT_ZEICHEN) });
  if (meldungen.length > MELDUNGEN) meldungen.shift();
}

export function merkeFehlendesModell(): void {
  modellFehlt = true;
}

/** Das Modell einer Lok oder eines Wagens ließ sich nicht laden. */
export function fehltEinModell(): boolean {
  return modellFehlt;
}

export function zaehleWelt3dLadung(): void {
  ladungen++;
  letztesLadenMs = Date.now();
  erstesLadenMs ||= letztesLadenMs;
}

export function merkeLadefortschritt(stand: Ladebericht3d): void {
  if (stand.fertig) ohneGrafik = false;
  fortschritt = { ...stand, schritte: stand.schritte.slice(-SCHRITTE), ms: Date.now() };
}

export function merkeWelt3dMesswerte(): void {
  messwerteMs = Date.now();
}

export function setzeSichtbarkeitsPruefer(pruefer: () => boolean): void {
  istZuSehen = pruefer;
}

/** Die Landschaft gab auf, weil das Gerät ihr keine 3D-Grafik gibt. */
export function istOhneGrafik(): boolean {
  return ohneGrafik;
}

function pruefeSicht(): boolean {
  try {
    return istZuSehen();
  } catch {
    return false;
  }
}

export function welt3dLadebericht() {
  if (ladungen === 0 && meldungen.length === 0) return null;
  const jetzt = Date.now();
  const vorS = (ms: number) => (ms === 0 ? null : Math.round((jetzt - ms) / 100) / 10);
  const laden = fortschritt && {
    anteil: Math.round(fortschritt.anteil * 1000) / 1000,
    fertig: fortschritt.fertig,
    schritte: fortschritt.schritte,
    vorS: vorS(fortschritt.ms),
  };
  return {
    zuSehen: pruefeSicht(),
    ladungen,
    erstesLadenVorS: vorS(erstesLadenMs),
    letztesLadenVorS: vorS(letztesLadenMs),
    letzteMesswerteVorS: vorS(messwerteMs),
    laden,
    meldungen: meldungen.map(({ t, art, text }) => ({ vorS: vorS(t), art, text })),
  };
}
