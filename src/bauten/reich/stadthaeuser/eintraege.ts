// Im ganzen Reich: Bürgerhäuser, Mietshäuser, Läden, Gasthöfe und Villen.
import { BUERGERHAEUSER } from "./buergerhaeuser.ts";
import { GESCHAEFTE } from "./geschaefte.ts";
import { MIETSHAEUSER } from "./mietshaeuser.ts";
import { POST_UND_BAHN } from "./postUndBahn.ts";
import { VILLEN } from "./villen.ts";

export const REICH_STADTHAEUSER = [...BUERGERHAEUSER, ...MIETSHAEUSER, ...GESCHAEFTE, ...POST_UND_BAHN, ...VILLEN];
