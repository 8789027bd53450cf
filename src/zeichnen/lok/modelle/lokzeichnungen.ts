// Das Zeichenmodell jeder Baureihe. Die Tafel zieht keinen Zeichner nach sich.
import type { Baureihe } from "../../../zug/lok/baureihen.ts";
import type { Bohlen } from "../../fahrzeug/kupplung.ts";
import type { Lokzeichnung } from "../lokzeichnung.ts";
import { ERSATZMODELL } from "../masse/lokmasse.ts";
import { bad_id, badviia, ixa } from "./baden.ts";
import { bayc1, t2i } from "./bayern.ts";
import { czm12 } from "./dampftriebwagen.ts";
import { btbde22, stes02 } from "./drehstrom.ts";
import { eb24, ec25 } from "./engerth.ts";
import { koechlin, limmat, patentee, rocket } from "./pioniere.ts";
import { bme1b, g71, prs3, prs4 } from "./preussenSchlepptender.ts";
import { prt1, prt93, t3, t9e } from "./preussenTenderloks.ts";
import { rigih12 } from "./rigi.ts";
import { sax7t } from "./sachsen.ts";
import { ice1 } from "./schnelltriebzug.ts";
import { gbd44, jseb24, scbed22, sobe33, uebe33 } from "./schweiz.ts";
import { hohenz } from "./werklok.ts";
import { plmc } from "./windschneider.ts";

// biome-ignore format: nach Herkunft geordnet
export const LOKZEICHNUNGEN: Readonly<Record<string, Lokzeichnung>> = {
  rocket, patentee, koechlin, limmat,
  prt1, t3, t9e, prt93, bme1b, g71, prs3, prs4, hohenz,
  bad_id, badviia, ixa, bayc1, t2i, sax7t, plmc,
  eb24, ec25, gbd44, jseb24, scbed22, sobe33, uebe33, rigih12,
  czm12, btbde22, stes02, ice1,
} satisfies Record<Baureihe, Lokzeichnung>;

/**
 * Computed once when the module loads, so it has to stand below the table it reads. A model added
 * there appears here without further work, under the same key: czm12 gives vorn 2.8 and hinten
 * 106.6. The values are the bohle objects of the drawings themselves and not copies, so changing
 * one here would change the drawing too. A key that is not in the table yields undefined, which is
 * why the lookup key matters; modellSchluessel below replaces unknown ones.
 */
export const LOK_BOHLEN: Readonly<Record<string, Bohlen>> = Object.fromEntries(
  Object.entries(LOKZEICHNUNGEN).map(([bau, { bohle }]) => [bau, bohle]),
);

/** Unter diesem Schlüssel stehen Modell, Farben und Tender einer Lok. */
export const modellSchluessel = (bau: string) => (Object.hasOwn(LOKZEICHNUNGEN, bau) ? bau : ERSATZMODELL);
