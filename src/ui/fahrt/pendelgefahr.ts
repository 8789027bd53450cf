// Ein neuer Lokführer hält das Soll nicht genau. Hier steht, ob er vor der nächsten Kurve darüber hinausschwingt.
import {
  BREMSANTEIL_LEICHT,
  PENDEL_FAKTOR_LEICHT,
  rechneSicheresZielKmh,
  rechneTempoReserveKmh,
} from "../../lauf/lokfuehrer/haltplan.ts";
import type { Vorschauzeile } from "../../lauf/vorschau/vorschaueintrag.ts";
import { aufZehntel } from "../../zug/grund/zahlen.ts";

interface Pendelgefahr {
  stelle: string;
  /** 0: der Zug ist schon dort */
  abstandM: number;
  grenzeKmh: number;
  bisKmh: number;
  ratKmh: number;
}

const VORAUS_M = 1000;
const GEDULDET_KMH = 1.5;

export function pruefePendelGefahr(
  vorschau: readonly Vorschauzeile[],
  sollKmh: number,
  fehler: number,
  hoechstKmh: number,
  bremsAnteilBergab: number,
): Pendelgefahr | null {
  if (!(sollKmh > 0 && fehler > 0)) return null;
  // Muss der Zug im Gefälle stark bremsen, schwingt er weiter.
  const faktor = bremsAnteilBergab > BREMSANTEIL_LEICHT ? undefined : PENDEL_FAKTOR_LEICHT;
  const bisKmh = sollKmh + rechneTempoReserveKmh(fehler, sollKmh, hoechstKmh, faktor);
  let gefahr: Pendelgefahr | null = null;
  for (const { art, text, limitKmh = 0, imSegment, distanzM } of vorschau) {
    if ((art !== "kurve" && art !== "hindernis") || limitKmh <= 0) continue;
    if ((!imSegment && distanzM > VORAUS_M) || bisKmh <= limitKmh + GEDULDET_KMH) continue;
    const ratKmh = rechneSicheresZielKmh(limitKmh, fehler, hoechstKmh, faktor);
    if (gefahr && ratKmh >= gefahr.ratKmh) continue;
    gefahr = {
      stelle: text,
      abstandM: imSegment ? 0 : Math.round(distanzM),
      grenzeKmh: limitKmh,
      bisKmh: aufZehntel(bisKmh),
      ratKmh,
    };
  }
  return gefahr;
}
