// Alle Baureihen als Maßsätze, samt dem, was das Spiel ihnen anbauen kann.
import { pflugDaten, pflugMoeglich, zahnradMoeglich } from "../../../src/zug/lok/ausruestung.ts";
import type { Baureihe } from "../../../src/zug/lok/baureihen.ts";
import { GRUNDFARBEN } from "../../../src/zug/lok/farbtabelle.ts";
import { zugtypen } from "../../../src/zug/lok/lokModelle.ts";
import type { Bauteilliste, Masssatz } from "../baukasten/satz.ts";
import { btbde22, czm12, ice1, rigih12, stes02 } from "./einzelgaenger.ts";
import { plmc } from "./plmc.ts";
import { type Entwurf, regelbau } from "./regelbau.ts";
import { rocket } from "./rocket.ts";
import { SCHLEPPTENDERLOKS } from "./schlepptenderloks.ts";
import { t3 } from "./t3.ts";
import { TENDERLOKS } from "./tenderloks.ts";

const PUFFER_M = 0.3;
const EIGENE = { rocket, t3, plmc, rigih12, czm12, btbde22, stes02, ice1 };
/**
 * `satisfies` makes the compiler demand an entry for each `Baureihe`, while the wider type allows
 * lookup by any string. An unknown id therefore shows up at run time, in `lokmasssatz`.
 */
const LOKS: Readonly<Record<string, Masssatz | Entwurf>> = {
  ...EIGENE,
  ...TENDERLOKS,
  ...SCHLEPPTENDERLOKS,
} satisfies Record<Baureihe, Masssatz | Entwurf>;

function ausruestung(id: string, { achsen }: Masssatz): Bauteilliste {
  const pflug = pflugMoeglich(id) ? pflugDaten(id) : undefined;
  const treib = achsen.find(({ art }) => art === "treib");
  // A plough appears just where its data give `groesse` as null; the rack wheel needs a driving
  // axle and hangs 0.75 before the first one.
  return {
    pflug: pflug?.groesse === null ? { spitze: -PUFFER_M, laenge: pflug.laengeM, hoehe: 1.35 } : undefined,
    zahnrad: treib && (zugtypen[id].zahnrad || zahnradMoeglich(id)) ? { x: treib.x - 0.75, r: 0.32 } : undefined,
  };
}

/** Die Spieldaten müssen geladen sein. */
export function lokmasssatz(id: string): Masssatz {
  const entwurf = LOKS[id];
  // `laenge` marks a finished set of measures; anything else is a draft that `regelbau` works out
  // first.
  const satz = "laenge" in entwurf ? entwurf : regelbau(id, entwurf);
  const lok = GRUNDFARBEN[id];
  // Later entries win: the equipment replaces plough and rack wheel of the set even when
  // undefined, and the set's own colours go before the base colour.
  return { ...satz, ...ausruestung(id, satz), farben: { ...(lok && { lok }), ...satz.farben } };
}
