// Was Zeitung, Kalender und Album über ein Wahrzeichen wissen.

import { gegendDes } from "../../wahrzeichen/verzeichnis.ts";
import type { Lage } from "../../zug/daten/netzdaten.ts";
import { luftlinieM } from "../../zug/grund/luftlinie.ts";
import { textZahl } from "../../zug/grund/zufall.ts";
import { bahnhoefe } from "../../zug/netz/schluessel.ts";
import { wahrzeichenLage } from "../../zug/strecke/wahrzeichenlage.ts";
import { WAHRZEICHENMASSE } from "../../zug/strecke/wahrzeichenmasse.ts";
import { WAHRZEICHEN_NAMEN } from "../../zug/strecke/wahrzeichennamen.ts";
import { stadtname } from "./stadtnamen.ts";

interface Wahrzeichenkunde {
  was: string;
  name: string;
  stadt: string;
  gegend: string;
}

export function holeWahrzeichenkunde(was: string): Wahrzeichenkunde {
  const stadt = stadtname(WAHRZEICHENMASSE[was]?.[0] ?? "");
  return { was, name: WAHRZEICHEN_NAMEN[was] ?? "Wahrzeichen", stadt, gegend: gegendDes(was) };
}

/** Luftlinie in Metern; unendlich, wenn eine der beiden Lagen fehlt. */
export function abstandZumWahrzeichen(was: string, ab: Lage | null | undefined): number {
  const punkt = wahrzeichenLage(was);
  return punkt && ab ? luftlinieM(ab, { laenge: punkt[0], breite: punkt[1] }) : Number.POSITIVE_INFINITY;
}

export const wahrzeichenUm = (ort: Lage | null, weiteM: number): string[] =>
  Object.keys(WAHRZEICHEN_NAMEN).filter((was) => abstandZumWahrzeichen(was, ort) <= weiteM);

/** Unter so vielen der nächsten wählt die Zeitung. */
const IN_REICHWEITE = 12;

/** Jeder Tag hat sein eigenes; wer sagt, wo der Zug steht, bekommt eines in dessen Nähe. */
export function wahrzeichenDesTages(ausgabe: string, ab?: Lage | null): Wahrzeichenkunde {
  const alle = Object.keys(WAHRZEICHEN_NAMEN).sort();
  const naechste = (ort: Lage) =>
    alle
      .map((was) => ({ was, weiteM: abstandZumWahrzeichen(was, ort) }))
      .sort((a, b) => a.weiteM - b.weiteM)
      .slice(0, IN_REICHWEITE)
      .map(({ was }) => was);
  const wahl = ab ? naechste(ab) : alle;
  return holeWahrzeichenkunde(wahl[textZahl(ausgabe) % wahl.length]);
}

const NAH_M = 20_000;

/** Der nächste Bahnhof, damit die Karte es zeigen kann. */
export function bahnhofBeimWahrzeichen(was: string): string | null {
  let naechster: string | null = null;
  let weitM = NAH_M;
  for (const [schluessel, { lage: ort }] of Object.entries(bahnhoefe)) {
    const weite = abstandZumWahrzeichen(was, ort);
    if (weite >= weitM) continue;
    naechster = schluessel;
    weitM = weite;
  }
  return naechster;
}
