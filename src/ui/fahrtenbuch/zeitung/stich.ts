// Der Stich des Wahrzeichens. Zeichner und Prosa lädt erst, wer die Zeitung aufschlägt.
import type { Wahrzeichentext } from "../../../wahrzeichen/eintrag.ts";
import { ladePracht, ladeText } from "../../../wahrzeichen/pracht.ts";

export interface Beitrag extends Partial<Wahrzeichentext> {
  /** ein ganzes SVG-Dokument */
  stich?: string;
}

const FENSTERLICHT = "#ffd98a";
const RAND_PX = 10;
/** Was so viel höher als breit ist, wird schmal gestochen. */
const TURM_AB = 1.6;
const BREITE_PX = { turm: 140, sonst: 320 };

async function stich(was: string): Promise<string | undefined> {
  const [eintrag, { prachtbau }] = await Promise.all([ladePracht(was), import("../../../wahrzeichen/prachtbau.ts")]);
  if (!eintrag) return undefined;
  const hoch = eintrag.H / eintrag.B;
  const breite = hoch > TURM_AB ? BREITE_PX.turm : BREITE_PX.sonst;
  const hoehe = breite * hoch;
  const bild = prachtbau(was, RAND_PX, hoehe + RAND_PX, breite, FENSTERLICHT);
  const blatt = `viewBox="0 0 ${breite + 2 * RAND_PX} ${hoehe + 2 * RAND_PX}" preserveAspectRatio="xMidYMax meet"`;
  return `<svg xmlns="http://www.w3.org/2000/svg" ${blatt}>${bild}</svg>`;
}

/** Was nicht lädt oder sich nicht zeichnen lässt, fehlt im Blatt. */
export async function ladeBeitrag(was: string): Promise<Beitrag> {
  const entfaellt = (fehler: unknown) => void console.warn(`Zeitung: ${was}`, fehler);
  const [bild, prosa] = await Promise.all([stich(was).catch(entfaellt), ladeText(was).catch(entfaellt)]);
  return { stich: bild, ...prosa };
}
