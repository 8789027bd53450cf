// `npm run probefahrten -- [ANZAHL] [SAAT] [AB] [trocken|nass|reif|schnee …] [nachts] [halt]` lässt den Lokführer
// ausgeloste Fahrten fahren; mit `halt` zeigt ihm jedes Signal Halt. Mit `hebel` oder `rad` fährt stattdessen ein Spieler,
// der nur kennt, was die Fahransicht zeigt; stehen beide da, lost jede Fahrt eines aus. `genau` nennt jeden seiner Blicke.
import { ladeTestdaten } from "../../src/zug/daten/spieldaten.testhilfe.ts";
import { BEDIENUNGEN } from "./handgriffe.ts";
import { fahreHandprobe } from "./handprobe.ts";
import { fahreLokfuehrerprobe } from "./lokfuehrerprobe.ts";
import { type Probenwunsch, WETTER, type Wetterlage } from "./probespiel.ts";

const worte = process.argv.slice(2);
const nenntEr = (wort: string) => worte.includes(wort);
const [anzahl = 40, saat = 1, ab = 1] = worte.filter((wort) => /^\d+$/.test(wort)).map(Number);
const alleLagen = Object.keys(WETTER) as Wetterlage[];
const gewaehlt = alleLagen.filter(nenntEr);
const lagen = gewaehlt.length > 0 ? gewaehlt : alleLagen;
const wunsch: Probenwunsch = { anzahl, saat, ab, lagen, nachts: nenntEr("nachts"), halt: nenntEr("halt") };
const bedienungen = BEDIENUNGEN.filter(nenntEr);

await ladeTestdaten();
if (bedienungen.length > 0) await fahreHandprobe(wunsch, bedienungen, nenntEr("genau"));
else await fahreLokfuehrerprobe(wunsch);
