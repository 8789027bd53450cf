// Das Zeichenmodell jeder Baureihe. Die Tafel zieht keinen Zeichner nach sich.
import type { Baureihe } from "../../../zug/lok/baureihen";
import type { Bohlen } from "../../fahrzeug/kupplung";
import type { Lokzeichnung } from "../lokzeichnung";
import { ERSATZMODELL } from "../masse/lokmasse";
import { bad_id, badviia, ixa } from "./baden";
import { bayc1, t2i } from "./bayern";
import { czm12 } from "./dampftriebwagen";
import { btbde22, stes02 } from "./drehstrom";
import { eb24, ec25 } from "./engerth";
import { koechlin, limmat, patentee, rocket } from "./pioniere";
import { bme1b, g71, prs3, prs4 } from "./preussenSchlepptender";
import { prt1, prt93, t3, t9e } from "./preussenTenderloks";
import { rigih12 } from "./rigi";
import { sax7t } from "./sachsen";
import { ice1 } from "./schnelltriebzug";
import { gbd44, jseb24, scbed22, sobe33, uebe33 } from "./schweiz";
import { hohenz } from "./werklok";
import { plmc } from "./windschneider";

// biome-ignore format: nach Herkunft geordnet
export const LOKZEICHNUNGEN: Readonly<Record<string, Lokzeichnung>> = {
  rocket, patentee, koechlin, limmat,
  prt1, t3, t9e, prt93, bme1b, g71, prs3, prs4, hohenz,
  bad_id, badviia, ixa, bayc1, t2i, sax7t, plmc,
  eb24, ec25, gbd44, jseb24, scbed22, sobe33, uebe33, rigih12,
  czm12, btbde22, stes02, ice1,
} satisfies Record<Baureihe, Lokzeichnung>;

export const LOK_BOHLEN: Readonly<Record<string, Bohlen>> = Object.fromEntries(
  Object.entries(LOKZEICHNUNGEN).map(([bau, { bohle }]) => [bau, bohle]),
);

/** Unter diesem Schlüssel stehen Modell, Farben und Tender einer Lok. */
export const modellSchluessel = (bau: string) => (Object.hasOwn(LOKZEICHNUNGEN, bau) ? bau : ERSATZMODELL);
