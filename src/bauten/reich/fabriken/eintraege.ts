// Im ganzen Reich: Fabriken.

import { BAUSTOFFE } from "./baustoffe.ts";
import { BRAUEREIEN } from "./brauereien.ts";
import { LAGER_UND_HANDEL } from "./lagerUndHandel.ts";
import { LEDER_UND_MOEBEL } from "./lederUndMoebel.ts";
import { MASCHINENBAU } from "./maschinenbau.ts";
import { SIEDEREIEN } from "./siedereien.ts";
import { TUCH_UND_DRUCK } from "./tuchUndDruck.ts";

/**
 * Joins the groups into one flat list, in which their order here is kept. A new group has to be
 * spread in here to become part of REICH_FABRIKEN.
 */
export const REICH_FABRIKEN = [
  ...BRAUEREIEN,
  ...LEDER_UND_MOEBEL,
  ...MASCHINENBAU,
  ...TUCH_UND_DRUCK,
  ...SIEDEREIEN,
  ...BAUSTOFFE,
  ...LAGER_UND_HANDEL,
];
