// Schreibt alle Kacheln zum geladenen Netz in einen Ordner.
import { mkdirSync, rmSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { gzipSync } from "node:zlib";
import type { Kachelverzeichnis } from "../../src/welt/gegend/gelaendekacheln.ts";
import { spieldaten } from "../../src/zug/daten/spieldaten.ts";
import hafenbuchten from "../daten/tafeln/haefen.json";
import { zuLage } from "./boden.ts";
import { ferneKacheln, fernkachel } from "./fernkachel.ts";
import { baueMeer, type Hafen, Uferkarte } from "./gewaesser.ts";
import { legeGleisnetz } from "./gleise.ts";
import { Gleisraster } from "./gleisraster.ts";
import type { Kachelnummer } from "./kachelwahl.ts";
import { formeLand } from "./land.ts";
import { nahkachel, verteileLaeufe } from "./nahkachel.ts";
import { ergaenzeDoerfer, kolonien, sammleOrte, vorstaedte } from "./orte.ts";
import type { Urland } from "./urland.ts";

/**
 * Replaces the whole folder with one compressed file per tile and returns the file names without
 * their extension, in the order of `kacheln`, for the index.
 */
function schreibeKacheln(
  ordner: string,
  kacheln: readonly Kachelnummer[],
  inhalt: (kachel: Kachelnummer) => Uint8Array[],
): string[] {
  // Removes tiles of an earlier run that are no longer in the selection; `force` tolerates a
  // folder that doesn't exist yet.
  rmSync(ordner, { recursive: true, force: true });
  mkdirSync(ordner, { recursive: true });
  return kacheln.map((kachel) => {
    const bytes = gzipSync(Buffer.concat(inhalt(kachel)), { level: 9 });
    // Das Betriebssystem im Kopf wäre das Einzige, was zwei Rechner verschieden schreiben.
    bytes[9] = 255;
    writeFileSync(join(ordner, `${kachel.join("_")}.bin`), bytes);
    return kachel.join("_");
  });
}

const haefen = (): Hafen[] =>
  Object.entries(hafenbuchten).map(([ort, halbM]) => {
    // Each key of the table must be the name of a station with a known position, otherwise the run
    // stops here.
    const { laenge, breite } = spieldaten.bahnhofsDaten.bahnhoefe[ort].lage!;
    return { lage: zuLage(laenge, breite), halbM };
  });

/**
 * Runs the steps in a fixed order, because each one builds on the last: tracks, waters, land,
 * places, tiles.
 */
export function schreibeGelaende(ziel: string, urland: Urland, melde: (text: string) => void): void {
  const { boden, wahl, laeufe } = urland;
  const { kacheln, ferne } = wahl;
  const gleise = new Gleisraster(legeGleisnetz());
  melde(`${gleise.zuege.length} Abschnitte gelegt`);
  // The sea joins the lakes as one more body of water, so the shore map has to be built anew from
  // the full list.
  const gewaesser = [...urland.ufer.gewaesser, baueMeer(spieldaten.kartengrund.meer.flat(), gleise.zuege, haefen())];
  const ufer = new Uferkarte(gewaesser);
  melde(`${gewaesser.length} Gewässer`);
  // Changes `boden` in place. Villages are chosen by height and slope and the tiles store its
  // heights, so both must come afterwards.
  formeLand({ boden, kacheln, ufer, laeufe, gleise });
  melde("Land geformt");
  const anDerBahn = sammleOrte();
  const bewohnt = [...anDerBahn, ...vorstaedte(anDerBahn, ufer), ...kolonien(kacheln)];
  // Villages come last, since they may only fill cells that no other place occupies.
  const orte = [...bewohnt, ...ergaenzeDoerfer(bewohnt, boden, kacheln, ufer)];
  const inhalt = { boden, ferne, gewaesser, gleise, fluesse: verteileLaeufe(laeufe, ufer), orte };
  // Building this object already writes both folders, the near tiles first.
  const verzeichnis: Kachelverzeichnis = {
    nah: schreibeKacheln(join(ziel, "nah"), kacheln, (kachel) => nahkachel(kachel, inhalt)),
    fern: schreibeKacheln(join(ziel, "fern"), ferneKacheln(wahl), (kachel) =>
      fernkachel(kachel, boden, wahl, gewaesser),
    ),
  };
  // Written only after all tiles are on disk, so a failure on the way leaves no new index pointing
  // to missing files.
  writeFileSync(join(ziel, "gelaende.json"), `${JSON.stringify(verzeichnis)}\n`);
  melde(`${verzeichnis.nah.length} nahe und ${verzeichnis.fern.length} ferne Kacheln`);
}
