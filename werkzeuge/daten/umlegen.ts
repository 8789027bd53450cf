// Vergleicht ein früheres Netz mit dem heutigen und schreibt die Tafel, die alte Spielstände herüberträgt:
// `npx tsx werkzeuge/daten/umlegen.ts <alter Ordner data/netz>`, danach noch einmal `npm run daten`.
import { readFileSync, writeFileSync } from "node:fs";
import { basename, join } from "node:path";
import { fileURLToPath } from "node:url";
import { ladeNetzdaten } from "../../src/zug/daten/datenlader";
import type { Lagepunkt } from "../../src/zug/daten/netzdaten";
import { spieldaten } from "../../src/zug/daten/spieldaten";
import { abschnitte, abschnittSchluessel } from "../../src/zug/netz/netz";
import { bahnhoefe } from "../../src/zug/netz/schluessel";
import type { Stuetzstelle, Umlegungseintrag } from "../../src/zug/netz/umlegung";
import { REPARIERBAR, stellenId } from "../../src/zug/netz/weltmarken";
import { lotAuf } from "./erdmass";

const GLEICHES_GLEIS_M = 15;

interface Gleis {
  laenge: number;
  verlauf: readonly Lagepunkt[];
  /** Kennung und Name jeder Stelle, die man ausbessern kann */
  stellen: [id: string, name: string][];
}

async function liesNetz(ordner: string) {
  await ladeNetzdaten(async (adresse) => JSON.parse(readFileSync(join(ordner, basename(adresse.pathname)), "utf8")));
  const gleise = new Map<string, Gleis>();
  for (const a of abschnitte) {
    const stellen = (a.hindernisse ?? []).filter(({ art }) => REPARIERBAR.has(art));
    gleise.set(abschnittSchluessel(a), {
      laenge: a.laenge_m,
      verlauf: spieldaten.verlaufDaten.abschnitte[abschnittSchluessel(a)],
      stellen: stellen.map((h) => [stellenId(a, h), h.name ?? ""]),
    });
  }
  return { gleise, namen: new Map(Object.entries(bahnhoefe).map(([key, { name }]) => [key, name ?? key])) };
}

/** Was auf beiden Verläufen liegt, bleibt an seinem Ort; die Enden werden darauf gestaucht oder gestreckt. */
function eintrag(alt: Gleis, neu: Gleis): Umlegungseintrag {
  const gemeinsam = [...alt.verlauf, ...neu.verlauf]
    .map((punkt) => [lotAuf(alt.verlauf, punkt), lotAuf(neu.verlauf, punkt)])
    .filter((lote) => lote.every(({ abstandM }) => abstandM < GLEICHES_GLEIS_M))
    .map(([a, n]): Stuetzstelle => [Math.round(a.anteil * alt.laenge), Math.round(n.anteil * neu.laenge)])
    .sort((a, b) => a[0] - b[0]);
  if (gemeinsam.length < 2) return [alt.laenge, neu.laenge];
  const stellen: Stuetzstelle[] = [[0, 0], gemeinsam[0], gemeinsam.at(-1)!, [alt.laenge, neu.laenge]];
  return [alt.laenge, neu.laenge, stellen];
}

const alt = await liesNetz(process.argv[2]);
const neu = await liesNetz(fileURLToPath(new URL("../../data/netz", import.meta.url)));
const verlegt: Record<string, Umlegungseintrag> = {};
const kennungen: Record<string, string> = {};
for (const [key, frueher] of alt.gleise) {
  const heute = neu.gleise.get(key);
  if (!heute) continue;
  if (heute.laenge !== frueher.laenge) verlegt[key] = eintrag(frueher, heute);
  for (const [id, name] of frueher.stellen) {
    const dieselbe = heute.stellen.find(([heutige]) => heutige === id) ?? heute.stellen.find(([, n]) => n === name);
    if (dieselbe && dieselbe[0] !== id) kennungen[id] = dieselbe[0];
  }
}
// Ein Name, den heute noch ein Bahnhof trägt, meint diesen.
const getragen = new Set(neu.namen.values());
const umbenennen = [...alt.namen].flatMap(([key, name_vorher]) =>
  neu.namen.has(key) && !getragen.has(name_vorher) ? [{ name_vorher, name: neu.namen.get(key) }] : [],
);
writeFileSync(
  new URL("tafeln/umlegung.json", import.meta.url),
  `${JSON.stringify({ abschnitte: verlegt, kennungen, umbenennen })}\n`,
);
