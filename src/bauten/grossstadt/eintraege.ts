// Die Großstadt der Kaiserzeit.

import { GROSSBAUTEN } from "./grossbauten.ts";
import { MIETSHAEUSER } from "./mietshaeuser.ts";
import { TURMBAUTEN } from "./turmbauten.ts";
import { WERKE } from "./werke.ts";
import { WOHNVIERTEL } from "./wohnviertel.ts";

/**
 * The spreads flatten the five lists into one, keeping the order of the groups and of their
 * entries.
 */
export const DE_GROSSSTADT = [...MIETSHAEUSER, ...GROSSBAUTEN, ...WERKE, ...WOHNVIERTEL, ...TURMBAUTEN];
