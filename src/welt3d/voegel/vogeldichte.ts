// Welche Vögel bei diesem Licht und Wetter unterwegs sind.
import { glatt } from "../../welt/glatt.ts";
import { NACHTFLUG, REGENFLIEGER, VOGELARTEN } from "./vogelarten.ts";

interface Vogelwetter {
  monat: number;
  sonneY: number;
  regen: number;
  schnee: number;
  gewitter: number;
  nebel: number;
}

export interface Vogeldichte {
  /** je Art ihr Gewicht */
  arten: Map<string, number>;
  dichte: number;
}

const artenImMonat = (monat: number): string[] =>
  Object.keys(VOGELARTEN).filter((art) => VOGELARTEN[art].monate.includes(monat));

export function vogelDichte({ monat, sonneY, regen, schnee, gewitter, nebel }: Vogelwetter): Vogeldichte {
  const arten = new Map<string, number>();
  if (gewitter > 0.3) return { arten, dichte: 0 };
  const nass = Math.max(regen, schnee) > 0.3;
  const tag = glatt(-0.1, 0.06, Math.asin(Math.min(1, Math.max(-1, sonneY))));
  const moegliche = artenImMonat(monat).filter((art) => !nass || REGENFLIEGER.includes(art));
  let summe = 0;
  for (const art of moegliche) {
    const gewicht = (tag + (1 - tag) * (NACHTFLUG[art] ?? 0)) * (nass ? 0.35 : 1) * (1 - 0.6 * nebel);
    if (gewicht <= 0.001) continue;
    arten.set(art, gewicht);
    summe += gewicht;
  }
  return { arten, dichte: summe / Math.max(1, moegliche.length) };
}
