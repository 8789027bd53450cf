// `npm run bauliste` schreibt den Katalog ohne Zeichner, aus dem das Weltmodell seine Häuser wählt.
import { readFileSync, writeFileSync } from "node:fs";
import { type Baugruppen, type Bauliste, entpackeBauliste, packeBauliste } from "../../src/bauten/katalog/bauliste.ts";
import { GRUPPEN, GRUPPENNAMEN } from "../../src/bauten/katalog/gruppen.ts";

const DATEI = new URL("../../src/bauten/katalog/bauliste.json", import.meta.url);

/** Eine Zeile je Typ, damit der Vergleich zweier Stände lesbar bleibt. */
function alsText({ listen, gruppen }: Bauliste): string {
  const zeilen = (liste: unknown[]) => `[${liste.map((zeile) => `\n${JSON.stringify(zeile)}`).join(",")}\n]`;
  const abschnitte = Object.entries(gruppen).map(([name, arten]) => `"${name}": ${zeilen(arten)}`);
  return `{"listen": ${zeilen(listen)},\n"gruppen": {\n${abschnitte.join(",\n")}\n}}\n`;
}

const bisher = entpackeBauliste(JSON.parse(readFileSync(DATEI, "utf8")));
const gruppen: Baugruppen = {};
for (const name of GRUPPENNAMEN) {
  try {
    gruppen[name] = (await GRUPPEN[name]()).eintraege;
  } catch (fehler) {
    console.error(`${name} lädt nicht und bleibt, wie es war: ${fehler}`);
    gruppen[name] = bisher[name] ?? [];
    process.exitCode = 1;
  }
}
writeFileSync(DATEI, alsText(packeBauliste(gruppen)));
console.log(`${Object.values(gruppen).flat().length} Typen in der Bauliste.`);
