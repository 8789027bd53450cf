// Welche Ausgabe der Zeitung gerade gilt.
import { kalenderVon } from "../../zug/grund/kalender.ts";

const STUNDE_MS = 3_600_000;
const ERSCHEINT_UM = 8;

let merk: { stunde: number; tag: string } | undefined;

/** "1903-06-14"; vor acht Uhr früh gilt noch die Ausgabe vom Vortag. */
export function zeitungsTag(datum: Date | number): string {
  const ms = typeof datum === "number" ? datum : datum.getTime();
  const stunde = Math.floor(ms / STUNDE_MS);
  if (merk?.stunde !== stunde) {
    const k = kalenderVon(stunde * STUNDE_MS);
    const tag = new Date(Date.UTC(k.jahr, k.monat, k.tag - (k.stunde < ERSCHEINT_UM ? 1 : 0)));
    merk = { stunde, tag: tag.toISOString().slice(0, 10) };
  }
  return merk.tag;
}
