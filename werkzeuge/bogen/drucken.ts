// `npm run bogen -- THEMA [FILTER …] [name=wert …] [--px JE_METER] [--nach ORDNER]`
// druckt Zeichnungen im gleichen Maßstab auf Bögen, jede mit ihrem Namen und einem Menschen daneben.
import { mkdirSync, readdirSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { parseArgs } from "node:util";
import { type Abzug, druckeSeite, zieheAb } from "./abzug.ts";
import { setzeSeiten } from "./satz.ts";
import type { Bogenbild, Thema } from "./thema.ts";

const SEITE = { breite: 1800, hoehe: 1200 };

const { values: schalter, positionals } = parseArgs({
  allowPositionals: true,
  options: { px: { type: "string" }, nach: { type: "string", default: join(tmpdir(), "ferrovane-bogen") } },
});
const [name, ...woerter] = positionals;
const themen = readdirSync(new URL("./themen", import.meta.url)).map((datei) => datei.replace(/\.ts$/, ""));
// The name is checked before it goes into the import path; a missing name ends here too, with the
// list of themes.
if (!themen.includes(name)) {
  console.error(`Themen: ${themen.join(", ")}`);
  process.exit(2);
}

const filter = woerter.filter((wort) => !wort.includes("="));
/**
 * Words with "=" become wishes for the theme, the others filter: "dom farbe=rot" gives the filter
 * ["dom"] and the wish { farbe: "rot" }. Values stay strings.
 */
const wuensche = Object.fromEntries(woerter.filter((wort) => wort.includes("=")).map((wort) => wort.split("=")));
/**
 * One matching word is enough, and without filter words every picture passes.
 */
const passt = (bild: Bogenbild) =>
  !filter.length || filter.some((wort) => bild.name.includes(wort) || bild.stichworte?.includes(wort));

const { thema }: { thema: Thema } = await import(`./themen/${name}.ts`);
const abzuege: Abzug[] = [];
for (const bild of (await thema.bilder(wuensche)).filter(passt)) {
  try {
    // The px switch overrides the theme's own scale. A picture that throws is reported and left
    // out; the rest still get printed, but the exit code becomes 1.
    abzuege.push(zieheAb(bild, Number(schalter.px ?? thema.pxJeMeter)));
  } catch (fehler) {
    console.error(`${bild.name}: ${fehler instanceof Error ? fehler.message : fehler}`);
    process.exitCode = 1;
  }
}
// druckeSeite takes the maximum over its places, which an empty list would turn into -Infinity.
if (!abzuege.length) {
  console.error("Kein Bild zu drucken.");
  process.exit(1);
}

mkdirSync(schalter.nach, { recursive: true });
setzeSeiten(abzuege, SEITE).forEach((seite, nummer) => {
  const datei = join(schalter.nach, `${name}-${nummer + 1}.png`);
  writeFileSync(datei, druckeSeite(seite));
  console.log(`${datei}: ${seite.length} Bilder`);
});
