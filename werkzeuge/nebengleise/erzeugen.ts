// `npm run nebengleise` sucht im ganzen Netz Linien, die sich überlagern, und ergänzt `nebengleise.json`. Dauert einige
// Minuten. Was sich danach neu berührt, findet der nächste Lauf.
import { writeFileSync } from "node:fs";
import nebengleise from "../../src/welt/gleis/nebengleise.json" with { type: "json" };
import { holeAbschnitt, netzindex } from "../../src/welt/gleis/netzindex";
import { ladeTestdaten } from "../../src/zug/daten/spieldaten.testhilfe";
import { begrabeneMeter } from "./begraben";

const DATEI = new URL("../../src/welt/gleis/nebengleise.json", import.meta.url);

await ladeTestdaten();
const liste = new Map(Object.entries(nebengleise).map(([key, fruehere]) => [key, new Set(fruehere)]));
let neu = 0;
let meter = 0;
for (const key of netzindex().kaesten.keys()) {
  if (holeAbschnitt(key)?.variante) continue;
  for (const [anderer, m] of begrabeneMeter(key)) {
    meter += m;
    const [frueher, spaeter] = anderer < key ? [anderer, key] : [key, anderer];
    const fruehere = liste.get(spaeter) ?? new Set();
    if (!fruehere.has(frueher)) neu++;
    liste.set(spaeter, fruehere.add(frueher));
  }
}
const zeilen = [...liste].sort(([a], [b]) => (a < b ? -1 : 1));
// Je Abschnitt eine Zeile, damit der Vergleich zweier Stände lesbar bleibt.
const text = zeilen.map(([key, fruehere]) => `  ${JSON.stringify(key)}: ${JSON.stringify([...fruehere].sort())}`);
writeFileSync(DATEI, `{\n${text.join(",\n")}\n}\n`);
console.log(`${meter} m Gleis lagen unter einem anderen; ${neu} neue Paare.`);
