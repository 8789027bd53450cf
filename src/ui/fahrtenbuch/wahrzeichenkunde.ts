// Was Zeitung, Kalender und Album über ein Wahrzeichen wissen.
import { luftlinieM } from "../../zug/grund/luftlinie";
import { textZahl } from "../../zug/grund/zufall";
import { bahnhoefe } from "../../zug/netz/schluessel";
import { wahrzeichenLage } from "../../zug/strecke/wahrzeichenlage";
import { WAHRZEICHENMASSE } from "../../zug/strecke/wahrzeichenmasse";
import { WAHRZEICHEN_NAMEN } from "../../zug/strecke/wahrzeichennamen";
import { ganzeZahl } from "../bausteine/zahlen";

export interface Wahrzeichenkunde {
  was: string;
  name: string;
  stadt: string;
  /** eine Zeile mit Maßen, leer, wenn keine bekannt sind */
  masse: string;
}

export function holeWahrzeichenkunde(was: string): Wahrzeichenkunde {
  const [stadt = "", breiteM = 0, hoeheM = 0] = WAHRZEICHENMASSE[was] ?? [];
  const masse = hoeheM > 0 ? `${ganzeZahl(hoeheM)} m hoch · ${ganzeZahl(breiteM)} m breit` : "";
  return { was, name: WAHRZEICHEN_NAMEN[was] ?? "Wahrzeichen", stadt, masse };
}

/** Jede Ausgabe hat ihr eigenes. */
export function wahrzeichenDesTages(ausgabe: string): Wahrzeichenkunde {
  const alle = Object.keys(WAHRZEICHEN_NAMEN).sort();
  return holeWahrzeichenkunde(alle[textZahl(ausgabe) % alle.length]);
}

const NAH_M = 20_000;

/** Der nächste Bahnhof, damit die Karte es zeigen kann. */
export function bahnhofBeimWahrzeichen(was: string): string | null {
  const punkt = wahrzeichenLage(was);
  if (!punkt) return null;
  const lage = { laenge: punkt[0], breite: punkt[1] };
  let naechster: string | null = null;
  let weitM = NAH_M;
  for (const [schluessel, { lage: ort }] of Object.entries(bahnhoefe)) {
    const weite = ort ? luftlinieM(lage, ort) : Number.POSITIVE_INFINITY;
    if (weite >= weitM) continue;
    naechster = schluessel;
    weitM = weite;
  }
  return naechster;
}
