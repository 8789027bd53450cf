// Treibt das Spiel: im Takt der Bilder, verdeckt vom Klopffaden, und wenn Bilder ausbleiben von einem Zeitgeber.
import { holeOberflaeche } from "../../spiel/auskunft/oberflaeche.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { naechsteAufgabe, rechneInScheiben } from "../../zug/grund/scheiben.ts";
import { bucheZeit } from "../diagnose/leistungsdaten.ts";
import { type Anzeigequelle, Anzeigetakt } from "./anzeigequelle.ts";
import { letzterTakt, uhrPausiert } from "./spielpause.ts";
import { spieleWeltSchritt } from "./weltschritt.ts";

const ERSATZ_ALLE_MS = 100;
/** So lange ohne Bild, und der Zeitgeber springt ein. */
const BILDER_STOCKEN_MS = 250;
/** So lange rechnet ein Bild am Spiel; was zum ersten Mal läuft, braucht am Telefon ein Vielfaches. */
const RECHNET_HOECHSTENS_MS = 12;
/** Dann steht die Fahransicht, und die Landschaft rechnet noch nicht auf allen Kernen. */
const PROBE_NACH_MS = 500;

const sichtbar = () => document.visibilityState === "visible";
const imHintergrund = () => !sichtbar() && holeOberflaeche().imHintergrund;

/** Einen Klopffaden, den der Browser beendet hat, verrät nur sein Schweigen. */
const KLOPFFADEN_STUMM_MS = 5000;

function starteKlopffaden(klopft: () => void): Worker | null {
  try {
    const faden = new Worker(new URL("./hintergrundTakt.ts", import.meta.url), { type: "module" });
    faden.onmessage = klopft;
    return faden;
  } catch {
    return null;
  }
}

/** Läuft bis zum Ruf der Antwort. */
export function starteHauptschleife(spiel: Spiel, quelle: Anzeigequelle): () => void {
  let letztesBildMs = performance.now();
  let geklopftMs = letztesBildMs;
  letzterTakt.tickMs = letztesBildMs;
  let beendet = false;
  const takt = new Anzeigetakt();

  /** gespielte Zeit, von der Welt und Anzeige noch nichts wissen */
  let ungezeigtS = 0;

  const schritt = (jetztMs: number, fristMs?: number) => {
    const dtS = (jetztMs - letzterTakt.tickMs) / 1000;
    if (dtS <= 0) return;
    letzterTakt.tickMs = jetztMs;
    if (uhrPausiert()) return;
    spiel.tick(dtS, fristMs);
    // Ein langer Schritt hat sein Bild für sich; alles Weitere kommt mit dem nächsten.
    const wartetSchon = ungezeigtS > 0;
    ungezeigtS += dtS;
    if (!wartetSchon && fristMs && performance.now() > fristMs) return;
    spieleWeltSchritt(spiel, ungezeigtS);
    const faellig = takt.schritt(ungezeigtS);
    ungezeigtS = 0;
    if (faellig.length && sichtbar()) quelle.melde(spiel.anzeige(), faellig);
  };

  const bild = (bildMs: number) => {
    if (beendet) return;
    letztesBildMs = bildMs;
    naechstesBild = requestAnimationFrame(bild);
    const beginnMs = performance.now();
    schritt(bildMs, beginnMs + RECHNET_HOECHSTENS_MS);
    bucheZeit("spiel", performance.now() - beginnMs);
  };
  let naechstesBild = requestAnimationFrame(bild);

  const klopft = () => {
    geklopftMs = performance.now();
    if (!beendet && imHintergrund()) schritt(geklopftMs);
  };
  let faden = starteKlopffaden(klopft);

  const ersatz = setInterval(() => {
    const jetztMs = performance.now();
    if (faden && jetztMs - geklopftMs > KLOPFFADEN_STUMM_MS) {
      faden.terminate();
      geklopftMs = jetztMs;
      faden = starteKlopffaden(klopft);
    }
    if (imHintergrund()) return;
    if (!sichtbar()) letzterTakt.tickMs = letztesBildMs = jetztMs;
    else if (jetztMs - letztesBildMs > BILDER_STOCKEN_MS) schritt(jetztMs);
  }, ERSATZ_ALLE_MS);

  /**
   * Der erste Schritt dauert, und ihn zu zeigen auch. Wartet das Spiel noch auf die Landschaft, tut es beides jetzt: Wenn
   * sie erscheint, soll nichts stocken.
   */
  const probiere = async () => {
    if (!uhrPausiert() || spiel.offline()) return;
    await rechneInScheiben(spiel.probiereSchritt());
    await naechsteAufgabe();
    const anzeige = spiel.anzeige();
    for (const kanal of ["schnell", "langsam"] as const) {
      const meldung = quelle.meldeNachUndNach(anzeige, kanal);
      do await naechsteAufgabe();
      while (!beendet && sichtbar() && !meldung.next().done);
    }
  };
  const probe = setTimeout(() => void probiere(), PROBE_NACH_MS);

  return () => {
    beendet = true;
    clearTimeout(probe);
    cancelAnimationFrame(naechstesBild);
    clearInterval(ersatz);
    faden?.terminate();
  };
}
