// Lässt den Lokführer ausgeloste Fahrten über steile Strecken fahren, die Karte und er selbst erlauben, und sagt, welche
// nicht heil ankommen.
import { kuppleLast, LASTEN, type Last, zieheFahrt } from "./fahrtenlose.ts";
import {
  type Ausgang,
  type Probenwunsch,
  ruesteZug,
  spieleFahrt,
  stelleSignaleAufHalt,
  type Wetterlage,
} from "./probespiel.ts";

interface Befund {
  lage: Wetterlage;
  last: Last;
  ausgang: Ausgang;
}

function fasseZusammen(name: string, befunde: readonly Befund[]): void {
  const heil = befunde.filter(({ ausgang }) => ausgang.art === "heil").length;
  if (befunde.length > 0) {
    console.log(`${name.padEnd(16)} ${String(befunde.length).padStart(4)} versprochen, ${heil} heil am Ziel`);
  }
}

export async function fahreLokfuehrerprobe(wunsch: Probenwunsch): Promise<void> {
  const { anzahl, saat, ab, lagen, nachts, halt } = wunsch;
  const befunde: Befund[] = [];
  for (let nr = ab; nr < ab + anzahl; nr++) {
    const { zug, last } = zieheFahrt(nr, saat, lagen);
    const lage = zug.wetter;
    const spiel = await ruesteZug({ ...zug, nachts });
    const wagen = kuppleLast(spiel, lage, last);
    const kopf = `${nr}. ${zug.ort}–${zug.ziel}, ${zug.lok}, ${wagen || last}, ${lage}`;
    if (!wagen) {
      console.log(`${kopf}: verboten`);
      continue;
    }
    if (halt) stelleSignaleAufHalt(spiel);
    const ausgang = spieleFahrt(spiel);
    befunde.push({ lage, last, ausgang });
    const { art, minuten, beiKm, hoechstKmh, zuKurzM, meldung } = ausgang;
    const zahlen = `${minuten.toFixed(0)} min, km ${beiKm.toFixed(1)}, bis ${hoechstKmh.toFixed(0)} km/h`;
    console.log(`${kopf}: ${art} (${zahlen}, ${zuKurzM.toFixed(0)} m zu kurz)${art === "heil" ? "" : ` ${meldung}`}`);
  }
  console.log("");
  for (const lage of lagen) {
    fasseZusammen(
      lage,
      befunde.filter((befund) => befund.lage === lage),
    );
  }
  for (const last of LASTEN) {
    fasseZusammen(
      last,
      befunde.filter((befund) => befund.last === last),
    );
  }
  fasseZusammen("alle", befunde);
}
