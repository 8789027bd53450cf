// `npm run probefahrten -- [ANZAHL] [SAAT] [AB] [WORT …]` lässt den Lokführer ausgeloste Fahrten fahren. Die Worte:
// - `steil`, `zwischenhalt` (vor einem Gefälle), `bergbahn`, `zahnstange`, `draht`: nur solche Fahrten
// - `trocken`, `nass`, `reif`, `schnee`: nur bei diesem Wetter; `nachts`; `halt`: jedes Signal zeigt Halt
// - `geschlossen`: In jeder Fahrt ist das Spiel unterwegs eine Weile zu, sonst in jeder dritten.
// - `hebel`, `rad`: Statt des Lokführers fährt ein Spieler, der nur kennt, was die Fahransicht zeigt; stehen beide da, lost
//   jede Fahrt eines aus. Er fährt auch `flach` und zum `gleisende`; `genau` nennt jeden seiner Blicke.
import { ladeTestdaten } from "../../src/zug/daten/spieldaten.testhilfe.ts";
import { FAHRTNAMEN } from "./fahrtenlose.ts";
import { BEDIENUNGEN } from "./handgriffe.ts";
import { listeGegenden } from "./handlose.ts";
import { fahreHandprobe } from "./handprobe.ts";
import { fahreLokfuehrerprobe } from "./lokfuehrerprobe.ts";
import { type Probenwunsch, WETTER, type Wetterlage } from "./probespiel.ts";

const worte = process.argv.slice(2);
const nenntEr = (wort: string) => worte.includes(wort);
const [anzahl = 40, saat = 1, ab = 1] = worte.filter((wort) => /^\d+$/.test(wort)).map(Number);
/** Was er nennt; nennt er keines, dann alle. */
const waehleAus = <T extends string>(alle: readonly T[]): readonly T[] => {
  const genannt = alle.filter(nenntEr);
  return genannt.length > 0 ? genannt : alle;
};
const lagen = waehleAus(Object.keys(WETTER) as Wetterlage[]);
const wunsch: Probenwunsch = { anzahl, saat, ab, lagen, nachts: nenntEr("nachts"), halt: nenntEr("halt") };
const bedienungen = BEDIENUNGEN.filter(nenntEr);

await ladeTestdaten();
if (bedienungen.length > 0)
  await fahreHandprobe(wunsch, bedienungen, waehleAus(listeGegenden(bedienungen)), nenntEr("genau"));
else await fahreLokfuehrerprobe(wunsch, waehleAus(FAHRTNAMEN), nenntEr("geschlossen"));
