/*
 * Tests a loaded region against real tiles from disk: its key, the ground along the track, heights
 * of known places, lakes, rivers, and the loading itself. A test loads a region by its key, awaits
 * vorbereiten for a box, and only then asks for heights inside it. Special readers that delay,
 * count or fail stand in for the plain disk reader where loading is the subject. The last test
 * goes through the network reader with a stubbed fetch.
 */
import { readFile } from "node:fs/promises";
import { beforeAll, describe, expect, it, vi } from "vitest";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { spieldaten } from "../../zug/daten/spieldaten.ts";
import { baueWeltmodell } from "../weltmodell.ts";
import { type Gegend, ladeGegend } from "./gegend.ts";
import { gegendSchluessel, leseGegendschluessel } from "./gegendschluessel.ts";
import { type Kachelleser, leseKachelAusNetz, NAH_KACHEL_M } from "./gelaendekacheln.ts";

const ordner = new URL("../../../oeffentlich/welt3d/netz/", import.meta.url);
const vonPlatte: Kachelleser = async (name) => new Uint8Array(await readFile(new URL(name, ordner)));

beforeAll(ladeTestdaten, 60_000);

async function lade(von: string, nach: string, leser = vonPlatte): Promise<Gegend> {
  return ladeGegend(gegendSchluessel({ von, nach }), leser);
}

/**
 * Value at the share q of the sorted list: with 101 values and q = 0.99 it is the one at index 99.
 * Sorts the given array in place.
 */
const anteil = (werte: number[], q: number) => werte.sort((a, b) => a - b)[Math.floor(q * (werte.length - 1))];

describe("Schlüssel einer Gegend", () => {
  it("liest, was er schreibt, und nimmt nur Listen von Texten als Freischaltungen", () => {
    const schluessel = gegendSchluessel({
      von: "Basel SBB",
      nach: "Luzern",
      ueber: ["Olten", "Sursee"],
      posM: 1234.4,
      halbM: 20000,
      freischaltungen: ["a|b", "ä"],
    });
    // The position comes back rounded to whole metres, and the origin is filled in although it was
    // not given. The separator and the umlaut inside the list survive.
    expect(leseGegendschluessel(schluessel)).toEqual({
      von: "Basel SBB",
      nach: "Luzern",
      ueber: ["Olten", "Sursee"],
      posM: 1234,
      halbM: 20000,
      ursprung: [14.3, 50.5],
      freischaltungen: ["a|b", "ä"],
    });
    expect(leseGegendschluessel("netz:A|B|0|f=%7B%22a%22%3A1%7D")?.freischaltungen).toEqual([]);
    // A broken percent sequence must yield an empty list instead of throwing.
    expect(leseGegendschluessel("netz:A|B|0|f=%")?.freischaltungen).toEqual([]);
    expect(leseGegendschluessel("netz:A|B|0|o=7.5,47")?.ursprung).toEqual([7.5, 47]);
    expect(leseGegendschluessel("../../../geheim")).toBeNull();
  });

  it("nennt, was fehlt", async () => {
    // Two different failures: a text that is no key at all, and a well-formed key whose station is
    // unknown.
    await expect(ladeGegend("uri", vonPlatte)).rejects.toThrow("unbekannte Gegend uri");
    await expect(lade("Basel SBB", "Atlantis")).rejects.toThrow("keine Strecke netz:Basel SBB|Atlantis|0");
  });
});

describe("Gelände am Gleis", () => {
  it.each([
    ["Erstfeld", "Göschenen"],
    ["Freiburg", "Basel Badischer Bahnhof"],
    ["Brunnen", "Flüelen"],
    ["Celle", "Uelzen"],
  ])(
    "trägt die Strecke %s–%s",
    async (von, nach) => {
      const gegend = await lade(von, nach);
      const m = baueWeltmodell(gegend, "");
      // Indexes are metres halved, so a block of 500 is 1 km of track and the inner step of 25 is
      // 50 m.
      const a = Math.round(m.S0 / 2);
      const b = Math.round(m.S1 / 2);
      const natuerlich: number[] = [];
      const daneben: number[] = [];
      for (let i = a; i < b; i += 500) {
        const [x, z] = [m.gx[i], m.gz[i]];
        // The margin of 1500 m covers the whole block of 1 km that follows, so one call serves all
        // its samples.
        await gegend.vorbereiten(x - 1500, z - 1500, x + 1500, z + 1500);
        for (let k = i; k < Math.min(b, i + 500); k += 25) {
          // In a tunnel the ground lies above the track and would spoil both lists.
          if (m.tunnel[k]) continue;
          const gleis = m.amGleis(m.gx[k], m.gz[k]);
          natuerlich.push(Math.abs(m.welle(m.gx[k], m.gz[k]) - m.gh[k]));
          for (const q of [-5, 0, 5]) {
            // Steps q metres across the track, along (−tz, tx). The ground is expected 0.4 m below
            // the track height gh.
            daneben.push(Math.abs(m.hoehe(m.gx[k] - gleis.tz * q, m.gz[k] + gleis.tx * q).h - (m.gh[k] - 0.4)));
          }
        }
      }
      // Der Boden trifft das Planum; das Land daneben steht selten weit darüber oder darunter.
      expect(anteil(daneben, 0.99)).toBeLessThan(0.5);
      // Bounds the 90th percentile only, so cuttings and embankments may still deviate more.
      expect(anteil(natuerlich, 0.9)).toBeLessThan(15);
    },
    60_000,
  );
});

describe("Gelände überall", () => {
  let gegend: Gegend;
  // Highest point of a square grid with 50 m spacing. The caller must have prepared the whole
  // square first.
  const hoechster = (laenge: number, breite: number, radius: number) => {
    const [x, z] = gegend.zuLage(laenge, breite);
    let h = -Infinity;
    for (let a = -radius; a <= radius; a += 50) {
      for (let b = -radius; b <= radius; b += 50) h = Math.max(h, gegend.hoehe(x + a, z + b));
    }
    return h;
  };

  // One region serves the tests of this block; each of them prepares the further tiles it needs.
  beforeAll(async () => {
    gegend = await lade("Brunnen", "Göschenen");
  }, 60_000);

  it.each([
    ["Reussebene bei Attinghausen", 8.638, 46.866, 458],
    ["Muotaebene bei Ingenbohl", 8.615, 47.008, 440],
    ["Rheinebene bei Breisach", 7.62, 48.03, 195],
    ["Markgräfler Rheinebene", 7.56, 47.87, 215],
    ["Havelland bei Potsdam", 12.98, 52.42, 33],
  ])("%s liegt auf der Höhe des Talbodens", async (_name, laenge, breite, soll) => {
    const [x, z] = gegend.zuLage(laenge, breite);
    await gegend.vorbereiten(x - 500, z - 500, x + 500, z + 500);
    expect(Math.abs(gegend.hoehe(x, z) - soll)).toBeLessThan(20);
  });

  it.each([
    ["Schauinsland", 7.898, 47.911, 1284],
    ["Feldberg", 8.004, 47.874, 1493],
    ["Kandel", 8.016, 48.063, 1241],
    ["Bristen", 8.69, 46.74, 3073],
    ["Rigi", 8.485, 47.057, 1797],
  ])("%s ist so hoch wie der Berg", async (_name, laenge, breite, soll) => {
    const [x, z] = gegend.zuLage(laenge, breite);
    // Prepares 2000 m on each side, more than the 1500 m that hoechster scans.
    await gegend.vorbereiten(x - 2000, z - 2000, x + 2000, z + 2000);
    const ist = hoechster(laenge, breite, 1500);
    // A ratio lets the tolerance grow with the mountain: for 1284 m it admits roughly 1117 to 1451
    // m.
    expect(ist / soll).toBeGreaterThan(0.87);
    expect(ist / soll).toBeLessThan(1.13);
  });

  it("hat Seen auf ihrem Spiegel und ein Ufer ohne Stufe", async () => {
    const [x, z] = gegend.zuLage(8.6, 46.93);
    await gegend.vorbereiten(x - 3000, z - 3000, x + 3000, z + 3000);
    expect(gegend.wasser(x, z)).toBe(3);
    expect(gegend.seeBei(x, z)).toMatchObject({ meer: false });
    const spiegel = gegend.hoehe(x, z);
    expect(Math.abs(spiegel - 434)).toBeLessThan(6);
    // Exact equality on purpose: another point of the same lake must have the very same level.
    expect(gegend.hoehe(x + 40, z + 130)).toBe(spiegel);
    let vorige = spiegel;
    // Walks west from the lake across its shore in steps of 2 m; a jump of 8 m or more between two
    // steps would be a visible edge.
    for (let d = 0; d < 3000; d += 2) {
      const h = gegend.hoehe(x - d, z);
      expect(Math.abs(h - vorige)).toBeLessThan(8);
      vorige = h;
    }
  });

  it("gibt dieselben Höhen, wie auch immer geladen und gefragt wird", async () => {
    const [mx, mz] = gegend.zuLage(8.64, 46.87);
    // Multiplying by a prime and taking the remainder scatters the points without chance, so each
    // run asks the same ones. For k = 4, 31676 leaves 1676, which is mx − 13324.
    const punkte = Array.from({ length: 400 }, (_, k): [number, number] => [
      mx + ((k * 7919) % 30000) - 15000,
      mz + ((k * 104729) % 30000) - 15000,
    ]);
    const eine = await lade("Brunnen", "Göschenen");
    await eine.vorbereiten(mx - 15000, mz - 15000, mx + 15000, mz + 15000);
    const hin = punkte.map(([x, z]) => eine.hoehe(x, z));

    // The second region is loaded for the opposite direction, then prepared point by point in
    // reverse, so the order of tiles differs as much as possible.
    const andere = await lade("Göschenen", "Brunnen");
    const zurueck = new Map<number, number>();
    for (let k = punkte.length - 1; k >= 0; k--) {
      const [x, z] = punkte[k];
      await andere.vorbereiten(x, z, x, z);
      zurueck.set(k, andere.hoehe(x, z));
    }
    // Compares without tolerance; an empty list means no point depends on the loading order.
    expect(hin.filter((h, k) => h !== zurueck.get(k))).toEqual([]);
  });

  it("lässt jedem Auftrag sein Gelände, auch wenn viele zugleich darauf warten", async () => {
    let nr = 0;
    // Delays of 0, 15, 30, 45 and 60 ms in turn make tiles arrive in a different order than
    // requested.
    const traege: Kachelleser = async (name) => {
      await new Promise((weiter) => setTimeout(weiter, (nr++ % 5) * 15));
      return vonPlatte(name);
    };
    const eigene = await lade("Brunnen", "Göschenen", traege);
    const [mx, mz] = eigene.zuLage(8.64, 46.87);
    // The box is 1.2 tiles wide, so each request needs more than one tile in each direction, and
    // neighbouring requests overlap.
    const weit = 0.6 * NAH_KACHEL_M;
    const auftraege = [-2, -1, 0, 1].map(async (k) => {
      const ecken = [-weit, weit].flatMap((dx) => [-weit, weit].map((dz) => [mx + k * NAH_KACHEL_M + dx, mz + dz]));
      // Corners 0 and 3 are the smallest and the largest, because both inner lists run from −weit
      // to weit.
      await eigene.vorbereiten(ecken[0][0], ecken[0][1], ecken[3][0], ecken[3][1]);
      // Asked directly after the request's own await: the other requests must not have pushed its
      // tiles out by then.
      return ecken.every(([x, z]) => eigene.hoeheDa(x, z));
    });
    expect(await Promise.all(auftraege)).toEqual([true, true, true, true]);
  });

  it("behält auf langer Fahrt nur die Flüsse ringsum und hat sie bei der Rückkehr wieder", async () => {
    const eigene = await lade("Brunnen", "Göschenen");
    const [mx, mz] = eigene.zuLage(8.64, 46.87);
    const nahe = ({ p }: Gegend["fluesse"][number]) => Math.hypot(p[0][0] - mx, p[0][1] - mz) < 8000;
    // Moves the prepared box k tiles west but filters for rivers near the starting point, so the
    // result shows what is still kept from there.
    const hier = async (k: number) => {
      const x = mx - k * NAH_KACHEL_M;
      await eigene.vorbereiten(x - 8000, mz - 8000, x + 8000, mz + 8000);
      return eigene.fluesse.filter(nahe).map(({ p }) => p);
    };
    const anfangs = await hier(0);
    expect(anfangs.length).toBeGreaterThan(3);
    // One tile away the rivers of the start must still be there, in the same order.
    expect(await hier(1)).toEqual(anfangs);
    for (let k = 2; k < 9; k++) await hier(k);
    expect(await hier(9)).toEqual([]);
    for (let k = 8; k > 0; k--) await hier(k);
    // After the return the rivers may be listed in another order, so both sides are sorted before
    // the comparison.
    expect((await hier(0)).sort()).toEqual(anfangs.sort());
  });

  it("zeichnet die Orte so groß, wie das Spiel sie zählt", async () => {
    const { orte, zuLage, vorbereiten } = await lade("Titisee", "Neustadt (Schwarzw.)");
    const [mx, mz] = zuLage(8.2, 47.9);
    await vorbereiten(mx - 9000, mz - 9000, mx + 9000, mz + 9000);
    const { uebrige } = spieldaten.einwohner;
    const namen = ["Titisee", "Hinterzarten", "Neustadt (Schwarzw.)", "Löffingen"];
    const gezeichnet = namen.map((name) => {
      const { laenge, breite } = spieldaten.bahnhofsDaten.bahnhoefe[name].lage!;
      const [x, z] = zuLage(laenge, breite);
      // Finds the place by position within 5 m, since the entry is matched without its name; index
      // 3 holds the size to compare.
      return orte.find((ort) => Math.hypot(ort[0] - x, ort[1] - z) < 5)?.[3];
    });
    expect(gezeichnet).toEqual(namen.map((name) => uebrige[name].ort));
  });

  it("hat keine Nähte zwischen Kacheln", async () => {
    const [x, z] = gegend.zuLage(8.64, 46.87);
    await gegend.vorbereiten(x - 20000, z - 20000, x + 20000, z + 20000);
    // Nearest tile border to the point. The heights 1 cm to either side of it must agree almost
    // exactly.
    const naht = Math.round(x / NAH_KACHEL_M) * NAH_KACHEL_M;
    const quer = Math.round(z / NAH_KACHEL_M) * NAH_KACHEL_M;
    // A step of 97 m meets the border at ever different positions within the height grid.
    for (let d = -12000; d < 12000; d += 97) {
      expect(Math.abs(gegend.hoehe(naht - 0.01, z + d) - gegend.hoehe(naht + 0.01, z + d))).toBeLessThan(0.1);
      expect(Math.abs(gegend.hoehe(x + d, quer - 0.01) - gegend.hoehe(x + d, quer + 0.01))).toBeLessThan(0.1);
    }
  });

  it("liest für das nächste Streckenfenster keine Kachel noch einmal", async () => {
    const gelesen: string[] = [];
    // Notes the name whether the reading succeeds or fails, so a failed attempt would count too.
    const zaehlt: Kachelleser = (name) => vonPlatte(name).finally(() => gelesen.push(name));
    for (const [von, nach] of [
      ["Brunnen", "Göschenen"],
      ["Flüelen", "Göschenen"],
    ]) {
      // Both windows use the same reader, and their tiles overlap around the common point.
      const eigene = await lade(von, nach, zaehlt);
      const [x, z] = eigene.zuLage(8.64, 46.87);
      await eigene.vorbereiten(x, z, x, z);
      expect(eigene.hoehe(x, z)).toBe(gegend.hoehe(x, z));
    }
    // Only names with a folder are tiles; other files may be read again for the second window.
    const kacheln = gelesen.filter((name) => name.includes("/"));
    expect(kacheln).toEqual([...new Set(kacheln)]);
  });

  it("holt eine Kachel neu, die beim ersten Mal nicht kam", async () => {
    let kaputt = true;
    // Fails for near tiles only, so loading the region itself still succeeds and the error appears
    // in vorbereiten.
    const wackelig: Kachelleser = (name) =>
      kaputt && name.startsWith("nah/") ? Promise.reject(new Error("Leitung tot")) : vonPlatte(name);
    const eigene = await lade("Brunnen", "Göschenen", wackelig);
    const [x, z] = eigene.zuLage(8.64, 46.87);
    await expect(eigene.vorbereiten(x, z, x, z)).rejects.toThrow("Leitung tot");
    expect(eigene.hoeheDa(x, z)).toBe(false);
    kaputt = false;
    // The same call must start a new reading; a kept rejected promise would fail here again.
    await eigene.vorbereiten(x, z, x, z);
    expect(eigene.hoeheDa(x, z)).toBe(true);
  });
});

it("ohne Verbindung fragt nicht jede Kachel von neuem nach derselben Datei", async () => {
  // Answers like a browser without a connection; each call is counted.
  const hole = vi.fn().mockRejectedValue(new TypeError("Failed to fetch"));
  vi.stubGlobal("location", { href: "http://spiel.test/" });
  vi.stubGlobal("fetch", hole);
  vi.useFakeTimers();
  // Each attempt is awaited in turn, so the single fetch is not merely the sharing of one running
  // request: the failure itself is remembered for a while.
  for (let k = 0; k < 5; k++) await expect(leseKachelAusNetz("nah/1_2.bin")).rejects.toThrow();
  expect(hole).toHaveBeenCalledOnce();
  // The clock is faked, so the pause passes at once; after it the same file is fetched anew and
  // delivered.
  vi.advanceTimersByTime(1000);
  hole.mockResolvedValue(new Response(Uint8Array.of(7)));
  expect(await leseKachelAusNetz("nah/1_2.bin")).toEqual(Uint8Array.of(7));
  vi.useRealTimers();
  vi.unstubAllGlobals();
});
