// Wie weit ein Baum oder Strauch an einem Tag in seinem Jahr ist.
import { streuung } from "../../../zug/grund/zufall.ts";
import { BEZUGSHOEHE_M } from "../landschaft/landschaftstyp.ts";
import { liegtIn } from "../spanne.ts";
import type { Baumart } from "./arten.ts";
import { BAUM_PHAENOLOGIE, type Immergruenkalender, type Laubkalender } from "./phaenologie.ts";

/** Das Jahr eines Laubbaums, als Ring gelesen. */
export const BAUM_PHASEN = ["kahl", "austrieb", "bluete", "sommer", "fruechte", "faerbt", "herbst", "licht"] as const;
export type Baumphase = (typeof BAUM_PHASEN)[number] | "maitrieb";

const FRUEHLING_SPAETER_JE_100_M = 2.5;
const HERBST_FRUEHER_JE_100_M = 1.5;

const PLATZ_IM_RING = new Map<string, number>([
  ...BAUM_PHASEN.map((phase, i) => [phase, i] as const),
  ["maitrieb", 2.5],
]);
const platzImRing = (phase: string) => PLATZ_IM_RING.get(phase) ?? BAUM_PHASEN.indexOf("sommer");

/** Der kürzere Weg um den Ring; danach sucht man das ähnlichste Bild. */
export function phasenAbstand(a: string, b: string): number {
  const weg = Math.abs(platzImRing(a) - platzImRing(b));
  return Math.min(weg, BAUM_PHASEN.length - weg);
}

/** Jede Pflanze ist ihren Nachbarn um bis zu acht Tage voraus oder hinterher. */
export function phasenVersatz(saat: number): number {
  const zufall = streuung(saat * 13 + 977);
  return Math.round(((zufall() + zufall()) / 2 - 0.5) * 16);
}

function laubphase(kalender: Laubkalender, fruehlingstag: number, herbsttag: number): Baumphase {
  if (herbsttag >= kalender.kahl) return "kahl";
  if (liegtIn(fruehlingstag, kalender.bluete)) return "bluete";
  if (fruehlingstag < kalender.austrieb) return "kahl";
  if (fruehlingstag < kalender.voll) return "austrieb";
  if (herbsttag >= kalender.fall) return "licht";
  if (herbsttag >= kalender.herbst) return "herbst";
  if (herbsttag >= kalender.faerbt) return "faerbt";
  return liegtIn(herbsttag, kalender.fruechte) ? "fruechte" : "sommer";
}

/** `hoeheM` ist die Klimahöhe des Platzes. */
export function bestimmeBaumPhase(art: Baumart, tag: number, saat: number, hoeheM = BEZUGSHOEHE_M): Baumphase {
  const kalender: Laubkalender | Immergruenkalender | undefined = BAUM_PHAENOLOGIE[art];
  if (!kalender) return "sommer";
  const eigenerTag = tag - phasenVersatz(saat);
  const hunderte = (hoeheM - BEZUGSHOEHE_M) / 100;
  const fruehlingstag = eigenerTag - FRUEHLING_SPAETER_JE_100_M * hunderte;
  if ("austrieb" in kalender)
    return laubphase(kalender, fruehlingstag, eigenerTag + HERBST_FRUEHER_JE_100_M * hunderte);
  if (liegtIn(fruehlingstag, kalender.bluete)) return "bluete";
  return liegtIn(fruehlingstag, kalender.maitrieb) ? "maitrieb" : "sommer";
}
