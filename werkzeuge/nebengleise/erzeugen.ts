// `npm run nebengleise` sucht im ganzen Netz Linien, die sich überlagern: Am Hang rücken sie auseinander
// (`hangbahnen.json`), sonst liegen sie auf gleicher Höhe oder führen übereinander (`nebengleise.json`). Dauert einige
// Minuten. Was sich danach neu berührt, findet der nächste Lauf.
import { writeFileSync } from "node:fs";
import nebengleise from "../../src/welt/gleis/nebengleise.json" with { type: "json" };
import { gehtVor, holeAbschnitt } from "../../src/welt/gleis/netzindex.ts";
import { ladeTestdaten } from "../../src/zug/daten/spieldaten.testhilfe.ts";
import { abschnitte, datenSchluessel } from "../../src/zug/netz/netz.ts";
import { begrabeneMeter, ebenGekreuzte } from "./begraben.ts";
import { findeHangbahnen } from "./hangbahnen.ts";

/** Je Abschnitt eine Zeile, damit der Vergleich zweier Stände lesbar bleibt. */
function schreibe(name: string, tafel: Iterable<[string, Iterable<string>]>): void {
  const zeilen = [...tafel].sort(([a], [b]) => (a < b ? -1 : 1));
  const text = zeilen.map(([key, andere]) => `  ${JSON.stringify(key)}: ${JSON.stringify([...andere].sort())}`);
  writeFileSync(new URL(`../../src/welt/gleis/${name}.json`, import.meta.url), `{\n${text.join(",\n")}\n}\n`);
}

await ladeTestdaten();
schreibe("hangbahnen", Object.entries(findeHangbahnen()));
const gibtEs = (key: string) => !!holeAbschnitt(key);
const liste = new Map(
  Object.entries(nebengleise)
    .map(([key, fruehere]) => [key, new Set(fruehere.filter(gibtEs))] as const)
    .filter(([key, fruehere]) => gibtEs(key) && fruehere.size > 0),
);
let neu = 0;
let meter = 0;
function merke(eine: string, andere: string): void {
  const [frueher, spaeter] = gehtVor(andere, eine) ? [andere, eine] : [eine, andere];
  const fruehere = liste.get(spaeter) ?? new Set();
  if (!fruehere.has(frueher)) neu++;
  liste.set(spaeter, fruehere.add(frueher));
}
for (const key of new Set(abschnitte.map(datenSchluessel))) {
  if (holeAbschnitt(key)?.variante) continue;
  for (const [anderer, m] of begrabeneMeter(key)) {
    meter += m;
    merke(key, anderer);
  }
  for (const anderer of ebenGekreuzte(key)) merke(key, anderer);
}
schreibe("nebengleise", liste);
console.log(`${meter} m Gleis lagen unter einem anderen; ${neu} neue Paare.`);
