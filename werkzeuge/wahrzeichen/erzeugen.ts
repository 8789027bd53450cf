// `npm run wahrzeichen -- NAME …` trägt die Orte aus `werkzeuge/daten/tafeln/wahrzeichen.json` in die Daten des Spiels
// ein. Für die genannten sieht es vorher nach, ob man sie von der Bahn aus sieht, je eine halbe Minute; `alle` nennt alle.
import { writeFileSync } from "node:fs";
import type { Abschnitt, Lagepunkt } from "../../src/zug/daten/netzdaten.ts";
import { ladeTestdaten } from "../../src/zug/daten/spieldaten.testhilfe.ts";
import { spieldaten } from "../../src/zug/daten/spieldaten.ts";
import { abschnitte, datenSchluessel, meterLage } from "../../src/zug/netz/netz.ts";
import { findePfad } from "../../src/zug/netz/pfade.ts";
import { bahnhoefe } from "../../src/zug/netz/schluessel.ts";
import { traegtDasGleis, WAHRZEICHENMASSE } from "../../src/zug/strecke/wahrzeichenmasse.ts";
import { abstandM } from "../daten/erdmass.ts";
import { BLICKE, LAGEN, stelleAmGleis } from "../daten/netz/einzelstuecke.ts";
import { trageWahrzeichenEin } from "./eintragen.ts";
import { sichtbarerAnteil, umriss } from "./sichtbar.ts";
import { baueUmland } from "./umland.ts";

/** So weit vom Gleis und von seiner Stelle wartet das Spiel auf ein Bild, und so viel muss es zeigen. */
const SICHT_M = 2000;
const AUSSCHAU_M = 1500;
const MINDESTANTEIL = 0.07;
const SCHRITT_M = 50;

interface Stelle {
  abschnitt: Abschnitt;
  m: number;
  ort: Lagepunkt;
}

/**
 * Collects points every 50 m along the sections that lie within `SICHT_M` of the landmark. The
 * distance to the section's start sorts out far sections early: a 3000 m section starting more
 * than 5000 m away cannot come within 2000 m. Variants, and sections whose start has no known
 * position, yield nothing.
 */
function stellenUm(lage: Lagepunkt): Stelle[] {
  const { bahnhoefe: orte } = spieldaten.bahnhofsDaten;
  return abschnitte.flatMap((abschnitt) => {
    const von = orte[abschnitt.von]?.lage;
    const fern = !von || abstandM([von.laenge, von.breite], lage) > abschnitt.laenge_m + SICHT_M;
    if (fern || abschnitt.variante) return [];
    const stellen: Stelle[] = [];
    for (let m = 0; m <= abschnitt.laenge_m; m += SCHRITT_M) {
      const ort = meterLage(abschnitt, orte, m);
      if (ort && abstandM(ort, lage) <= SICHT_M) stellen.push({ abschnitt, m, ort });
    }
    return stellen;
  });
}

/** Eine Fahrt, die hier vorbeikommt; Abzweige sind kein Ziel. */
function fahrtBei({ abschnitt: { von, nach }, m }: Stelle, lage: Lagepunkt) {
  // If both ends are stations, the section itself is the ride and `m` is already the position on
  // it.
  if (bahnhoefe[von] && bahnhoefe[nach]) return { von, nach, posM: m };
  const nahe = Object.entries(bahnhoefe)
    .flatMap(([key, { lage: ort }]) => (ort ? [{ key, weitM: abstandM([ort.laenge, ort.breite], lage) }] : []))
    .sort((a, b) => a.weitM - b.weitM);
  // The ride starts at the station nearest to the landmark; `slice(1)` skips that station, and the
  // next nearest one with a path from it becomes the destination. The position is then 0, so the
  // train stands at the station and not at the point passed in.
  const ziel = nahe.slice(1).find(({ key }) => findePfad(nahe[0]!.key, key));
  return { von: nahe[0]!.key, nach: ziel!.key, posM: 0 };
}

/** undefined, wenn die nächste Stelle am Gleis es schon zeigt. */
async function sucheBlick(was: string, lage: Lagepunkt): Promise<Lagepunkt | null | undefined> {
  const linien = abschnitte.map((abschnitt) => {
    const { laenge_m, variante } = abschnitt;
    return {
      abschnitt,
      laenge_m,
      variante,
      verlauf: spieldaten.verlaufDaten.abschnitte[datenSchluessel(abschnitt)]!,
    };
  });
  const naechste = stelleAmGleis(linien, lage);
  const stellen = stellenUm(lage);
  // No track within reach gives null, the same answer as a landmark that stays hidden.
  if (!naechste || stellen.length === 0) return null;
  const weitM = ({ ort }: Stelle) => abstandM(ort, lage);
  const nah = stellen.reduce((a, b) => (weitM(b) < weitM(a) ? b : a));
  // Terrain and houses are built once, for the ride past the closest point, and then serve for
  // judging the other points too.
  const umland = await baueUmland(fahrtBei(nah, lage), lage, SICHT_M);
  const form = await umriss(was);
  const blicke = stellen
    .map((stelle) => ({ ...stelle, anteil: sichtbarerAnteil(was, form, umland, lage, stelle.ort) }))
    .filter(({ anteil }) => anteil >= MINDESTANTEIL);
  // Sections are compared by identity, which works because `linien` carries the original objects
  // from `abschnitte`. A point counts as here if it lies on the same section at most 1500 m along
  // the track from the nearest spot.
  const hier = ({ abschnitt, m }: Stelle) =>
    abschnitt === naechste.s.abschnitt && Math.abs(m - naechste.m) <= AUSSCHAU_M;
  if (blicke.some(hier)) return undefined;
  // Share seen per metre of distance: 0.2 from 500 m gives 0.0004 and beats 0.3 from 1000 m with
  // 0.0003.
  const wert = ({ anteil, ort }: (typeof blicke)[number]) => anteil / abstandM(ort, lage);
  const bester = blicke.sort((a, b) => wert(b) - wert(a))[0];
  // Five decimals of a degree are about one metre, fine enough for a viewpoint.
  return bester ? (bester.ort.map((grad) => Math.round(1e5 * grad) / 1e5) as unknown as Lagepunkt) : null;
}

function schreibeBlicke(): void {
  // Going through `LAGEN` fixes the order of the lines. A missing entry is left out, while null is
  // kept and written as `null`.
  const zeilen = Object.keys(LAGEN)
    .filter((was) => BLICKE[was] !== undefined)
    .map((was) => `  "${was}": ${BLICKE[was] ? `[${BLICKE[was].join(", ")}]` : "null"}`);
  writeFileSync(new URL("../daten/tafeln/wahrzeichenblicke.json", import.meta.url), `{\n${zeilen.join(",\n")}\n}\n`);
}

await ladeTestdaten();
const namen = process.argv.slice(2);
// Without names the loop does nothing, and only the entry into the game data at the end runs.
for (const was of namen.includes("alle") ? Object.keys(LAGEN) : namen) {
  const lage = LAGEN[was];
  if (!lage) throw new Error(`${was} steht nicht in tafeln/wahrzeichen.json`);
  // Der Bergsturz ist Gelände, und auf der Brücke fährt der Zug.
  if (!WAHRZEICHENMASSE[was] || traegtDasGleis(was)) continue;
  // The three answers stay distinct: undefined removes an old entry, null records a hidden
  // landmark, and a point records where it is first worth showing.
  const blick = await sucheBlick(was, lage);
  if (blick === undefined) delete BLICKE[was];
  else BLICKE[was] = blick;
  console.log(`${was}: ${blick === undefined ? "zu sehen" : blick ? `erst von ${blick.join(", ")}` : "verdeckt"}`);
  // Written after each examined landmark, so an abort later on does not lose the results found so
  // far.
  schreibeBlicke();
}
trageWahrzeichenEin();
