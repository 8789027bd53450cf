// Der Spielstand im Speicher des Browsers. Ein gespeicherter Stand wird nie überschrieben, ehe klar ist, was er ist:
// ein heiler bleibt als Fassung davor liegen, ein unlesbarer wird beiseitegelegt.
import type { Rohsatz } from "../../zug/grund/rohwerte.ts";
import { MELDUNG, meldeSicherungsfehler, meldeSpieler, sicherungGelungen } from "./sicherungsmeldung.ts";
import { liesSpielstandText } from "./spielstandtext.mjs";
import { aktiverSchluessel, begleitSchluessel, STRECKENVORRAT, WARTENDE_BERICHTE } from "./standschluessel.ts";
import { entschleiereStand, verschleiereStand } from "./verschleierung.ts";

type Fund = "leer" | "heil" | "unlesbar" | "lesefehler";

/** Was beim letzten Lesen dalag; fehlt, sobald dieses Fenster selbst gespeichert hat. */
let fund: { schluessel: string; art: Fund | "gesichert" } | undefined;
/** Wann die Fassung davor entstand */
let davorMs = 0;

/** Mehr Spielzeit geht nicht verloren, wenn der letzte Stand nicht mehr zu lesen ist. */
const DAVOR_HOECHSTENS_MS = 10 * 60_000;

/** Größer ist keine Zeit, kein Geld und kein Weg im Spiel; mit solchen Zahlen rechnete es ohne Ende. */
const GROESSTE_ZAHL = 1e14;
const ohneRiesen = (_schluessel: string, wert: unknown): unknown =>
  typeof wert === "number" && Math.abs(wert) > GROESSTE_ZAHL ? null : wert;

/** Liest den Text eines Spielstands; null, wenn es keiner ist. */
export function leseStandText(text: string | null): Rohsatz | null {
  if (text === null) return null;
  try {
    return liesSpielstandText(text, ohneRiesen);
  } catch (fehler) {
    console.error("Spielstand ist beschädigt:", fehler);
    return null;
  }
}

function untersuche(): { art: Fund; stand: Rohsatz | null } {
  let wert: string | null;
  try {
    wert = localStorage.getItem(aktiverSchluessel());
  } catch (fehler) {
    console.error("Konnte Spielstand nicht lesen:", fehler);
    return { art: "lesefehler", stand: null };
  }
  if (wert === null) return { art: "leer", stand: null };
  const stand = leseStandText(entschleiereStand(wert));
  return { art: stand ? "heil" : "unlesbar", stand };
}

function liesFassungDavor(): Rohsatz | null {
  try {
    return leseStandText(entschleiereStand(localStorage.getItem(begleitSchluessel("davor"))));
  } catch {
    return null;
  }
}

/** Der neueste heile Spielstand dieses Geräts. */
export function liesBrowserStand(): Rohsatz | null {
  const { art, stand } = untersuche();
  fund = { schluessel: aktiverSchluessel(), art };
  if (art === "lesefehler") meldeSicherungsfehler(MELDUNG.lesefehler);
  if (art !== "unlesbar") return stand;
  const davor = liesFassungDavor();
  meldeSpieler(davor ? MELDUNG.frueher : MELDUNG.unlesbar);
  return davor;
}

const ENTBEHRLICH = [STRECKENVORRAT, WARTENDE_BERICHTE];

/** Wird der Platz knapp, weicht eins nach dem anderen. Hilft auch das nicht, kommt alles zurück. */
function legeAb(nach: string, wert: string, weichen: readonly string[]): void {
  try {
    localStorage.setItem(nach, wert);
  } catch (fehler) {
    const [schluessel, ...weitere] = weichen;
    if (schluessel === undefined) throw fehler;
    const inhalt = localStorage.getItem(schluessel);
    localStorage.removeItem(schluessel);
    try {
      legeAb(nach, wert, weitere);
    } catch (nochmal) {
      if (inhalt !== null) localStorage.setItem(schluessel, inhalt);
      throw nochmal;
    }
  }
}

function kopiere(nach: string): void {
  const wert = localStorage.getItem(aktiverSchluessel());
  if (wert !== null) legeAb(nach, wert, ENTBEHRLICH);
}

/** Bewahrt, was noch im Speicher liegt. false: es darf nicht überschrieben werden. */
function bewahreVorhandenes(): boolean {
  const schluessel = aktiverSchluessel();
  let art = fund?.schluessel === schluessel ? fund.art : undefined;
  if (art === "gesichert") {
    if (Math.abs(Date.now() - davorMs) < DAVOR_HOECHSTENS_MS) return true;
    art = undefined;
  }
  if (art === undefined) art = untersuche().art;
  else if (art === "lesefehler") {
    art = untersuche().art;
    // Der Stand ist doch da, nur spielt dieses Fenster ein anderes Spiel.
    if (art === "heil") art = "lesefehler";
  }
  if (art === "lesefehler") return false;
  if (art === "unlesbar") kopiere(begleitSchluessel(`unlesbar-${Date.now()}`));
  if (art === "heil") {
    try {
      kopiere(begleitSchluessel("davor"));
    } catch {
      // Ohne Platz für zwei Fassungen zählt die neue.
    }
  }
  fund = { schluessel, art: "gesichert" };
  davorMs = Date.now();
  return true;
}

/** Speichert den Text; nach einem Fehler liegt der vorige Stand noch da. */
export function schreibeBrowserStand(text: string): boolean {
  try {
    if (!bewahreVorhandenes()) {
      meldeSicherungsfehler(MELDUNG.lesefehler);
      return false;
    }
    legeAb(aktiverSchluessel(), verschleiereStand(text), [...ENTBEHRLICH, begleitSchluessel("davor")]);
    sicherungGelungen();
    return true;
  } catch (fehler) {
    console.error("Konnte Spielstand nicht speichern:", fehler);
    meldeSicherungsfehler(MELDUNG.voll);
    return false;
  }
}

export function loescheBrowserStand(): void {
  try {
    localStorage.removeItem(aktiverSchluessel());
    localStorage.removeItem(begleitSchluessel("davor"));
  } catch (fehler) {
    console.error("Konnte Spielstand nicht löschen:", fehler);
  }
}
