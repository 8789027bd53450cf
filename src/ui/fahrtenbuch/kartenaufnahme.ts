// Fährt der Zug an einem Wahrzeichen vorbei, macht die Landschaft eine Aufnahme, und daraus wird eine Ansichtskarte.

import type { Spiel } from "../../spiel/spiel.ts";
import { sonnenhoehe } from "../../zug/grund/sonnenstand.ts";
import { istVerdeckt } from "../../zug/strecke/wahrzeichenlage.ts";
import { traegtDasGleis } from "../../zug/strecke/wahrzeichenmasse.ts";
import { fehltKarte, motivVon, sammleAnsichtskarte } from "./ansichtskarten.ts";
import { type Ansichtskarte, meldeFotoblitz } from "./kartenmelder.ts";
import { abstandZumWahrzeichen, wahrzeichenUm } from "./wahrzeichenkunde.ts";

/** Wird ein Wahrzeichen genannt, kommt nur ein Bild, das es zeigt. */
type Bildfrage = (breite: number, wahrzeichen?: string) => Promise<string | null>;

interface Gelegenheit {
  was: string;
  /** Das Bauwerk selbst muss auf dem Bild sein; sonst genügt die Landschaft. */
  bauwerk: boolean;
}

const TAKT_MS = 1000;
const BREITE_PX = 960;
/** So weit vor und nach seiner Stelle am Gleis wird auf ein Wahrzeichen gewartet. */
const AUSSCHAU_M = 1500;
/** Weiter reicht der Blick nicht auf jedem Gerät. */
const SICHT_M = 2000;
/**
 * Was nie zu sehen ist, bekommt so nah an seiner Stelle eine Karte der Landschaft. Alles andere erst, wenn der Zug so
 * weit daran vorbei ist: Nicht jede Kamera hat sich danach umgedreht.
 */
const NAH_M = 250;

const istVomZugZuSehen = (was: string) => !traegtDasGleis(was) && !istVerdeckt(was);

/**
 * Manches ragt über die Dächer, ohne dass diese Strecke daran vorbeiführt: das Basler Münster auf dem Weg von Muttenz.
 * Nachzusehen kostet die Landschaft zwei Bilder, darum kommt mit jeder `runde` nur eines an die Reihe.
 */
function abseitsDerStrecke(spiel: Spiel, runde: number): Gelegenheit[] {
  const eigene = new Set(spiel.strecke.alleSegmente.map(({ params }) => params.was));
  const abseits = wahrzeichenUm(spiel.ortDesZuges(), SICHT_M).filter(
    (was) => !eigene.has(was) && istVomZugZuSehen(was) && fehltKarte(spiel, karteVon(spiel, was), true),
  );
  return abseits.length > 0 ? [{ was: abseits[runde % abseits.length], bauwerk: true }] : [];
}

/** `richtung` ist 1 oder -1, je nachdem, ob die Meter der Strecke wachsen. */
function anDerStrecke(spiel: Spiel, richtung: number): Gelegenheit[] {
  return spiel.strecke.alleSegmente.flatMap(({ type, start, params: { was } }) => {
    const vorbeiM = (spiel.zustand.streckePositionM - start) * richtung;
    if (type !== "wahrzeichen" || !was || Math.abs(vorbeiM) > AUSSCHAU_M) return [];
    const zeigtSich = istVomZugZuSehen(was);
    const bauwerk = zeigtSich && abstandZumWahrzeichen(was, spiel.ortDesZuges()) <= SICHT_M;
    const landschaft = zeigtSich ? vorbeiM > NAH_M : Math.abs(vorbeiM) <= NAH_M;
    return [...(bauwerk ? [{ was, bauwerk }] : []), ...(landschaft ? [{ was, bauwerk: false }] : [])];
  });
}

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
async function nimmKarteAuf(spiel: Spiel, { was, bauwerk }: Gelegenheit, frageBild: Bildfrage): Promise<boolean> {
  const karte = karteVon(spiel, was);
  if (!fehltKarte(spiel, karte, bauwerk)) return false;
  const text = await frageBild(BREITE_PX, bauwerk ? was : undefined);
  const bild = text && bildAusText(text);
  if (!bild) return false;
  meldeFotoblitz();
  return sammleAnsichtskarte(spiel, karte, bild, bauwerk);
}

/** Achtet während der Fahrt auf Wahrzeichen, bis die Antwort gerufen wird. Misslingt ein Bild, kommt gleich das nächste. */
export function starteKartenaufnahme(spiel: Spiel, frageBild: Bildfrage): () => void {
  let [letzteM, letzteStrecke] = [spiel.zustand.streckePositionM, spiel.strecke.name];
  let nimmtAuf = false;
  let runde = 0;
  const uhr = setInterval(async () => {
    const { streckePositionM } = spiel.zustand;
    // Auf einer neuen Strecke beginnen die Meter von vorn.
    const gefahrenM = spiel.strecke.name === letzteStrecke ? streckePositionM - letzteM : 0;
    [letzteM, letzteStrecke] = [streckePositionM, spiel.strecke.name];
    if (Math.abs(gefahrenM) < 1 || nimmtAuf) return;
    nimmtAuf = true;
    try {
      for (const gelegenheit of [...anDerStrecke(spiel, Math.sign(gefahrenM)), ...abseitsDerStrecke(spiel, runde++)]) {
        await nimmKarteAuf(spiel, gelegenheit, frageBild);
      }
    } finally {
      nimmtAuf = false;
    }
  }, TAKT_MS);
  return () => clearInterval(uhr);
}
