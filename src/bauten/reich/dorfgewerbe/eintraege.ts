// Im ganzen Reich: Handwerk im Dorf, Wirtschaftsbauten und Gut.

import { GUT } from "./gut.ts";
import { HANDWERK } from "./handwerk.ts";
import { MUEHLEN } from "./muehlen.ts";
import { SCHLOESSER } from "./schloesser.ts";
import { WALD_UND_GRENZE } from "./waldUndGrenze.ts";

export const REICH_DORFGEWERBE = [...HANDWERK, ...MUEHLEN, ...GUT, ...SCHLOESSER, ...WALD_UND_GRENZE];
