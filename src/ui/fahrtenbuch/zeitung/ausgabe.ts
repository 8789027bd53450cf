// Eine Ausgabe des Eisenbahn-Boten. Ihre Kennung ist der wirkliche Tag, gedruckt steht darauf das Jahr 1903.
import { kalenderVon, tagesanfangMs, wochentagVon } from "../../../zug/grund/kalender.ts";
import { textZahl } from "../../../zug/grund/zufall.ts";

const MONATE = "Januar Februar März April Mai Juni Juli August September Oktober November Dezember".split(" ");
const STUNDE_MS = 3_600_000;
const TAG_MS = 24 * STUNDE_MS;

export interface Ausgabentag {
  /** "2026-03-12" */
  id: string;
  jahr: number;
  /** 0 ist Januar */
  monat: number;
  tag: number;
  /** der Tag, der 1903 auf dieses Datum fiel */
  wochentag: string;
  /** örtliche Mitternacht */
  anfangMs: number;
}

export const monatsname = (monat: number) => MONATE[monat];

export function ausgabentag(id: string): Ausgabentag {
  const [jahr, monat, tag] = id.split("-").map(Number);
  return {
    id,
    jahr,
    monat: monat - 1,
    tag,
    wochentag: wochentagVon(monat - 1, tag),
    anfangMs: tagesanfangMs(jahr, monat - 1, tag),
  };
}

export const datumText = ({ tag, monat }: Pick<Ausgabentag, "tag" | "monat">) => `${tag}. ${MONATE[monat]}`;

/** Mitternacht vor so vielen Tagen; die Uhr wird dabei mitgestellt. */
export function tagDavorMs({ jahr, monat, tag }: Ausgabentag, tage = 1): number {
  const k = kalenderVon(tagesanfangMs(jahr, monat, tag) - tage * TAG_MS + 12 * STUNDE_MS);
  return tagesanfangMs(k.jahr, k.monat, k.tag);
}

export const mittagMs = ({ anfangMs }: Ausgabentag) => anfangMs + 13 * STUNDE_MS;

/** Derselbe Griff in die Liste bei jedem Lesen derselben Ausgabe. */
export function waehleFuer<T>(saat: string, liste: readonly T[]): T {
  return liste[textZahl(saat) % liste.length];
}
