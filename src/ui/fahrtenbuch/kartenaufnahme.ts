// Fährt der Zug an einem Wahrzeichen vorbei, macht die Landschaft eine Aufnahme, und daraus wird eine Ansichtskarte.
import type { Spiel } from "../../spiel/spiel";
import { sonnenhoehe } from "../../zug/grund/sonnenstand";
import { motivVon, sammleAnsichtskarte } from "./ansichtskarten";
import { type Ansichtskarte, meldeFotoblitz } from "./kartenmelder";

type Bildfrage = (breite: number) => Promise<string | null>;

const TAKT_MS = 1000;
const BREITE_PX = 960;
/** So nah am Wahrzeichen wird ausgelöst; eines gleich hinter dem Endbahnhof zählt auch. */
const NAH_M = 250;

export const naheWahrzeichen = ({ strecke, zustand }: Spiel): string[] =>
  strecke.alleSegmente.flatMap(({ type, start, params }) =>
    type === "wahrzeichen" && params.was && Math.abs(start - zustand.streckePositionM) <= NAH_M ? [params.was] : [],
  );

function karteVon(spiel: Spiel, was: string): Ansichtskarte {
  const sonne = sonnenhoehe(new Date(), spiel.ortDesZuges() ?? undefined);
  return { was, motiv: motivVon(sonne, spiel.hoeheDesZuges() >= spiel.strecke.schneegrenzeM) };
}

/** Die Bilder kommen als Text; `fetch` dürfte ihn je nach Herkunft der Seite nicht lesen. */
export function bildAusText(text: string): Blob | null {
  const [, art, daten] = /^data:(image\/[a-z]+);base64,(.+)$/.exec(text) ?? [];
  if (!daten) return null;
  const bytes = Uint8Array.from(atob(daten), (zeichen) => zeichen.charCodeAt(0));
  return new Blob([bytes], { type: art });
}

/** Nimmt die Karte auf, wenn sie noch fehlt; false ohne Aufnahme. */
export async function nimmKarteAuf(spiel: Spiel, was: string, frageBild: Bildfrage): Promise<boolean> {
  const karte = karteVon(spiel, was);
  if (Object.hasOwn(spiel.zustand.ansichtskarten ?? {}, `${karte.was}:${karte.motiv}`)) return false;
  const text = await frageBild(BREITE_PX);
  const bild = text && bildAusText(text);
  if (!bild) return false;
  meldeFotoblitz();
  return sammleAnsichtskarte(spiel, karte, bild);
}

/** Achtet während der Fahrt auf Wahrzeichen, bis die Antwort gerufen wird. Misslingt ein Bild, kommt gleich das nächste. */
export function starteKartenaufnahme(spiel: Spiel, frageBild: Bildfrage): () => void {
  let letzteM = spiel.zustand.streckePositionM;
  let nimmtAuf = false;
  const uhr = setInterval(async () => {
    const { streckePositionM } = spiel.zustand;
    const faehrt = Math.abs(streckePositionM - letzteM) >= 1;
    letzteM = streckePositionM;
    if (!faehrt || nimmtAuf) return;
    nimmtAuf = true;
    try {
      for (const was of naheWahrzeichen(spiel)) await nimmKarteAuf(spiel, was, frageBild);
    } finally {
      nimmtAuf = false;
    }
  }, TAKT_MS);
  return () => clearInterval(uhr);
}
