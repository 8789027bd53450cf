// `npm run masse3d` vermisst die Zeichnungen und schreibt "masse3d.json". Die Bäume sind viele: Sie werden nur neu
// vermessen, wenn eine Stichprobe abweicht oder `-- alles` dabeisteht.
import { existsSync, readFileSync, writeFileSync } from "node:fs";
import { type Massdatei, vermesseMotiv } from "../../src/welt3d/bilder/liste/bildmasse.ts";
import { baumliste, baumprobe, dingliste, findeVeraltete, hausliste, MASSDATEI } from "./massliste.ts";

const bisher: Massdatei = existsSync(MASSDATEI) ? JSON.parse(readFileSync(MASSDATEI, "utf8")) : {};
const baeumeStimmen = !process.argv.includes("alles") && (await findeVeraltete(baumprobe(), bisher)).length === 0;

const zeilen: string[] = [];
for (const { schluessel, motiv, schnee } of [...baumliste(), ...hausliste(), ...dingliste()]) {
  const mass = (baeumeStimmen && motiv.art === "gehoelz" && bisher[schluessel]) || (await vermesseMotiv(motiv, schnee));
  if (mass) zeilen.push(`${JSON.stringify(schluessel)}:${JSON.stringify(mass)}`);
  else console.warn(`${schluessel}: leer oder verrechnet`);
}
writeFileSync(MASSDATEI, `{\n${zeilen.join(",\n")}\n}\n`);
console.log(`masse3d.json: ${zeilen.length} Bilder${baeumeStimmen ? ", die Bäume unverändert" : ""}`);
