// An der Nordsee liegt das Land so tief wie das Meer, und ein grüner Deich hält es trocken. Das Höhenraster misst alle
// hundert Meter und kennt ihn nicht.
import { glatt } from "../glatt.ts";
import { erzeugeAbbildung } from "./projektion.ts";

const KRONE_M = 5;
/** Meter vom Ufer: flach steigt er aus dem Vorland, steiler fällt er zur Marsch. */
const VORLAND_M = 16;
const KRONE_AB_M = 44;
const KRONE_BIS_M = 48;
const BINNENFUSS_M = 66;

const { zuLage } = erzeugeAbbildung();
/** Nordwestlich davon ist jedes Meer die Nordsee. */
const [OSTRAND] = zuLage(9.3, 54);
const [, SUEDRAND] = zuLage(9.3, 53);

/** Höhe über dem Meer, das so viele Meter weit weg ist; der Ort zählt in der Ebene der Kacheln. */
export function deichhoehe(x: number, z: number, vomMeerM: number): number {
  if (x > OSTRAND || z > SUEDRAND || vomMeerM > BINNENFUSS_M) return 0;
  return KRONE_M * glatt(VORLAND_M, KRONE_AB_M, vomMeerM) * (1 - glatt(KRONE_BIS_M, BINNENFUSS_M, vomMeerM));
}
