// Im ganzen Reich: die großen öffentlichen Bauten der Städte.

import { ANSTALTEN } from "./anstalten.ts";
import { ERHOLUNG } from "./erholung.ts";
import { GARNISON } from "./garnison.ts";
import { PRACHTBAUTEN } from "./prachtbauten.ts";
import { RATHAEUSER } from "./rathaeuser.ts";
import { SCHULEN } from "./schulen.ts";
import { STADTDIENSTE } from "./stadtdienste.ts";
import { VEREINSHAEUSER } from "./vereinshaeuser.ts";

/**
 * Flat list in the order of the spreads. Nothing removes duplicates, so a type must sit in one
 * group only; a new group has to be imported and spread here to be included.
 */
export const REICH_GROSSBAUTEN = [
  ...RATHAEUSER,
  ...SCHULEN,
  ...PRACHTBAUTEN,
  ...ANSTALTEN,
  ...VEREINSHAEUSER,
  ...STADTDIENSTE,
  ...GARNISON,
  ...ERHOLUNG,
];
