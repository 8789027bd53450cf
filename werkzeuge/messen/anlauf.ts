// Vom Aufruf bis zum fahrbereiten Spiel und bis zum ersten Bild in 3D, beim ersten Besuch und beim zweiten.
import { setTimeout as pausiere } from "node:timers/promises";
import { EINSTELLUNG_VORSATZ, type Stufe3d } from "../../src/zug/welt3dEinstellungen.ts";
import type { Befund } from "./befund.ts";
import { type FreieSeite, oeffneFreienRaum, type Ziel } from "./freieSeite.ts";
import { GRENZEN, STUFEN } from "./grenzen.ts";
import { istRuhig, type Messauftrag, schalteMalenAb, type Weltfenster } from "./messseite.ts";

const RUHE_MS = 1500;
const TELEFON = { width: 390, height: 844 };
const SCHIRME = { voll: { width: 1280, height: 800 }, handy: TELEFON, spar: TELEFON };

interface Anlauf {
  /** seit dem Aufruf */
  fahrbereitS: number;
  erstesBildS: number;
  /** Skript, das bis zum Fahren ankam, so groß, wie es über die Leitung ging */
  skriptKB: number;
  /** Solange hielt eine Aufgabe die Seite höchstens auf, seit der Spieler fahren kann. */
  stockteMs: number;
}

interface Besuch extends Anlauf {
  /** neu gemalte Bilder */
  gemalt: number;
}

type Spielfenster = typeof globalThis & { anlauf: Partial<Anlauf> };

/** Läuft vor dem Spiel. */
function stoppeAnlauf(): void {
  const anlauf: Partial<Anlauf> = { stockteMs: 0 };
  Object.assign(globalThis, { anlauf });
  const beobachter = new MutationObserver(() => {
    if (anlauf.skriptKB === undefined && document.querySelector("[data-teil=menue]")) {
      const dateien = performance.getEntriesByType("resource") as PerformanceResourceTiming[];
      const skripte = dateien.filter(({ name }) => name.endsWith(".js"));
      anlauf.skriptKB = skripte.reduce((summe, { encodedBodySize }) => summe + encodedBodySize / 1000, 0);
      requestAnimationFrame(() => (anlauf.fahrbereitS = performance.now() / 1000));
    }
    if (!document.querySelector(".welt3d[data-lage=zeigt]")) return;
    anlauf.erstesBildS = performance.now() / 1000;
    beobachter.disconnect();
  });
  if (window !== top) return;
  beobachter.observe(document, { subtree: true, childList: true, attributeFilter: ["data-lage"] });
  new PerformanceObserver((liste) => {
    for (const { startTime, duration } of liste.getEntries())
      if (startTime / 1000 > (anlauf.fahrbereitS ?? Infinity))
        anlauf.stockteMs = Math.max(anlauf.stockteMs ?? 0, duration);
  }).observe({ type: "longtask" });
}

/** Erst wenn eine Weile kein Bild mehr kam und alle gespeichert sind: Der Schnee etwa lässt Bäume neu malen. */
async function zaehleGemalte(welt: Ziel): Promise<number> {
  const lies = () =>
    welt.lies(() => {
      const { bilderGemalt, bilderAusSpeicher, speicherWarten } = (globalThis as Weltfenster).welt3d.stand;
      return { bilderGemalt, bilderAusSpeicher, speicherWarten };
    });
  for (let vorher = await lies(); ; ) {
    await pausiere(RUHE_MS);
    const jetzt = await lies();
    const ruht = jetzt.bilderGemalt === vorher.bilderGemalt && jetzt.bilderAusSpeicher === vorher.bilderAusSpeicher;
    if (ruht && jetzt.speicherWarten === 0) return jetzt.bilderGemalt;
    vorher = jetzt;
  }
}

async function besuche(seite: FreieSeite, adresse: string): Promise<Besuch> {
  await seite.rufe("Page.navigate", { url: adresse });
  await seite.warteBis(() => (globalThis as Spielfenster).anlauf?.erstesBildS);
  const welt = seite.holeWorker("weltWorker");
  await welt.warteBis(istRuhig, true);
  const gemalt = await zaehleGemalte(welt);
  const anlauf = await seite.lies(() => (globalThis as Spielfenster).anlauf as Anlauf);
  // Wer die Seite ordentlich verlässt, gilt beim nächsten Mal nicht als abgestürzt.
  await seite.rufe("Page.navigate", { url: "about:blank" });
  await pausiere(RUHE_MS);
  // Gebremst drehte sich der Browser auch ohne die Seite weiter.
  await seite.rufe("Emulation.setCPUThrottlingRate", { rate: 1 });
  await seite.schliesse();
  return { ...anlauf, gemalt };
}

/** Erster und zweiter Besuch; `bremse` macht den Faden der Seite so vielmal langsamer. */
export async function besucheZweimal({ browser, adresse }: Messauftrag, stufe: Stufe3d, bremse = 1) {
  const waehleStufe = `localStorage.setItem("${EINSTELLUNG_VORSATZ}stufe", "${stufe}")`;
  const vorabImWorker = `globalThis.__name = (f) => f; (${schalteMalenAb})();`;
  const vorab = `${vorabImWorker} (${stoppeAnlauf})(); ${waehleStufe}`;
  const raum = await oeffneFreienRaum(browser, SCHIRME[stufe], { vorab, vorabImWorker }, bremse);
  const erster = await besuche(await raum.neueSeite(), adresse);
  const zweiter = await besuche(await raum.neueSeite(), adresse);
  await raum.schliesse();
  return { erster, zweiter };
}

async function missStufe(auftrag: Messauftrag, stufe: Stufe3d): Promise<Befund[]> {
  const { erster, zweiter } = await besucheZweimal(auftrag, stufe);
  const { fahrbereitS, erstesBildS, skriptKB } = GRENZEN;
  return [
    { was: `Skript bis zum Fahren, gepackt, ${stufe}`, wert: erster.skriptKB, grenze: skriptKB, einheit: "kB" },
    { was: `fahrbereit, erster Besuch, ${stufe}`, wert: erster.fahrbereitS, grenze: fahrbereitS, einheit: "s" },
    { was: `fahrbereit, zweiter Besuch, ${stufe}`, wert: zweiter.fahrbereitS, grenze: fahrbereitS, einheit: "s" },
    { was: `erstes Bild, erster Besuch, ${stufe}`, wert: erster.erstesBildS, grenze: erstesBildS.erster, einheit: "s" },
    {
      was: `erstes Bild, zweiter Besuch, ${stufe}`,
      wert: zweiter.erstesBildS,
      grenze: erstesBildS.zweiter,
      einheit: "s",
    },
    {
      was: `neu gemalt, zweiter Besuch, ${stufe}`,
      wert: zweiter.gemalt,
      grenze: 0,
      dazu: `beim ersten ${erster.gemalt}`,
    },
  ];
}

export async function messeAnlauf(auftrag: Messauftrag): Promise<Befund[]> {
  const befunde: Befund[] = [];
  for (const stufe of auftrag.stufen.length ? auftrag.stufen : STUFEN)
    befunde.push(...(await missStufe(auftrag, stufe)));
  return befunde;
}
