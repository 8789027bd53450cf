// Lombardei: Poebene, Brianza und Comasco.

import { DORF } from "./dorf.ts";
import { GEWERBE } from "./gewerbe.ts";
import { HOEFE } from "./hoefe.ts";
import { KIRCHEN_UND_VILLA } from "./kirchenUndVilla.ts";

/**
 * Spreading yields one flat list in this order; nothing here drops an entry that appears twice.
 */
export const VR_LOMBARDEI_LAND = [...HOEFE, ...DORF, ...KIRCHEN_UND_VILLA, ...GEWERBE];
