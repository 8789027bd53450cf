// `npm run probefahrten -- [ANZAHL] [SAAT] [AB] [trocken|nass|reif|schnee …] [nachts] [halt]`: spielt ausgeloste Fahrten
// über steile Strecken zu Ende, die Karte und Lokführer erlauben, und sagt, welche nicht heil ankommen. Mit `halt` zeigt
// jedes Signal Halt.
import { ladeTestdaten } from "../../src/zug/daten/spieldaten.testhilfe.ts";
import { kuppleLast, LASTEN, type Last, zieheFahrt } from "./fahrtenlose.ts";
import { type Ausgang, ruesteZug, spieleFahrt, stelleSignaleAufHalt, WETTER, type Wetterlage } from "./probespiel.ts";

const worte = process.argv.slice(2);
const [anzahl = 40, saat = 1, ab = 1] = worte.filter((wort) => /^\d+$/.test(wort)).map(Number);
const alleLagen = Object.keys(WETTER) as Wetterlage[];
const gewaehlt = alleLagen.filter((lage) => worte.includes(lage));
const lagen = gewaehlt.length ? gewaehlt : alleLagen;

interface Befund {
  lage: Wetterlage;
  last: Last;
  ausgang: Ausgang;
}

const befunde: Befund[] = [];
await ladeTestdaten();
for (let nr = ab; nr < ab + anzahl; nr++) {
  const { zug, last } = zieheFahrt(nr, saat, lagen);
  const lage = zug.wetter;
  const spiel = await ruesteZug({ ...zug, nachts: worte.includes("nachts") });
  const wagen = kuppleLast(spiel, lage, last);
  const kopf = `${nr}. ${zug.ort}–${zug.ziel}, ${zug.lok}, ${wagen || last}, ${lage}`;
  if (!wagen) {
    console.log(`${kopf}: verboten`);
    continue;
  }
  if (worte.includes("halt")) stelleSignaleAufHalt(spiel);
  const ausgang = spieleFahrt(spiel);
  befunde.push({ lage, last, ausgang });
  const { art, minuten, beiKm, hoechstKmh, zuKurzM, meldung } = ausgang;
  const zahlen = `${minuten.toFixed(0)} min, km ${beiKm.toFixed(1)}, bis ${hoechstKmh.toFixed(0)} km/h`;
  console.log(`${kopf}: ${art} (${zahlen}, ${zuKurzM.toFixed(0)} m zu kurz)${art === "heil" ? "" : ` ${meldung}`}`);
}

const zeile = (name: string, teil: readonly Befund[]) => {
  const heil = teil.filter(({ ausgang }) => ausgang.art === "heil").length;
  if (teil.length)
    console.log(`${name.padEnd(16)} ${String(teil.length).padStart(4)} versprochen, ${heil} heil am Ziel`);
};
console.log("");
for (const lage of lagen)
  zeile(
    lage,
    befunde.filter((befund) => befund.lage === lage),
  );
for (const last of LASTEN)
  zeile(
    last,
    befunde.filter((befund) => befund.last === last),
  );
zeile("alle", befunde);
