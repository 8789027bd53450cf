// Im ganzen Reich: was Gemeinde, Kreis und Genossenschaft bauen.

import { AMTSORT } from "./amtsort.ts";
import { DORFHAEUSER } from "./dorfhaeuser.ts";
import { LANDWERKE } from "./landwerke.ts";
import { ORTSRAND } from "./ortsrand.ts";
import { SCHULEN_UND_KREIS } from "./schulenUndKreis.ts";
import { SYNAGOGEN_UND_FRIEDHOF } from "./synagogenUndFriedhof.ts";
import { VEREINE } from "./vereine.ts";

/**
 * Spreads the seven lists into one new array, keeping this order and each list's own order.
 * Nothing is filtered, so an entry present in two lists would appear twice.
 */
export const REICH_GEMEINDEBAUTEN = [
  ...SCHULEN_UND_KREIS,
  ...LANDWERKE,
  ...SYNAGOGEN_UND_FRIEDHOF,
  ...DORFHAEUSER,
  ...VEREINE,
  ...ORTSRAND,
  ...AMTSORT,
];
