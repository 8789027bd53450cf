// Ziel: eine Kachel in der Stadt in 40 ms, im Wald in 25 ms. Gemessen wird am Gleis, wo sie am vollsten ist.
import { bench, describe } from "vitest";
import { BAUART_NACH_NAME } from "../../bauten/katalog/bauarten.ts";
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { ladeVonPlatte, Testfaeden, Testworker } from "../faeden/faeden.testhilfe.ts";
import { gegendSchluessel } from "../gegend/gegendschluessel.ts";
import { baueWeltmodell } from "../weltmodell.ts";
import { SOMMER, testbilder } from "./kachel.testhilfe.ts";

// Awaited before `orte` is built, and outside the measured callbacks, so loading does not count.
await ladeTestdaten();

/**
 * Turns a position on the line into the tile there: metres to track length, to the nearest sample,
 * to its coordinates, to tile indices by rounding down. `weltnachrichten` is read only after
 * `bereite` has finished for this tile, and the worker receives it along with the start message.
 */
async function kachelBei(name: string, von: string, nach: string, posM: number) {
  const start = { art: "start", gegend: gegendSchluessel({ von, nach, posM, halbM: 12_000 }) } as const;
  const welt = baueWeltmodell(await ladeVonPlatte(start), start.gegend);
  const probe = Math.round(welt.spielZuS(posM) / welt.SCHRITT);
  const [i, j] = [Math.floor(welt.gx[probe] / KACHEL_M), Math.floor(welt.gz[probe] / KACHEL_M)];
  const faeden = new Testfaeden();
  await faeden.grund.nimm(start);
  await faeden.bereite(i, j);
  const worker = new Testworker();
  await worker.nimm({ ...start, bilder: testbilder(welt, BAUART_NACH_NAME) }, ...faeden.weltnachrichten);
  return { name, i, j, worker, faeden };
}

const orte = [
  await kachelBei("Stadt", "Berlin Friedrichstraße", "Berlin Alexanderplatz", 800),
  await kachelBei("Wald", "Hornberg (Schwarzw.)", "Triberg", 9000),
  await kachelBei("Acker", "Wittenberge", "Ludwigslust", 12_000),
];

/** Ein Worker baut Hunderte; die ersten, ehe alles übersetzt ist, zählen nicht. */
const WARM = { warmupIterations: 20, iterations: 30 };

describe("eine Kachel", () => {
  // `void` drops the finished tile, so the callback hands nothing to the benchmark.
  for (const { name, i, j, worker } of orte) bench(name, async () => void (await worker.baue(i, j, SOMMER)), WARM);
});

describe("die Straßen eines Feldes", () => {
  for (const { name, i, j, faeden } of orte) {
    // A field spans 5 by 5 tiles: tile 12 lies in field 2. Rounding down also holds below zero,
    // where tile -1 belongs to field -1.
    bench(name, () => faeden.grund.nimm({ art: "feld", bi: Math.floor(i / 5), bj: Math.floor(j / 5) }));
  }
});
