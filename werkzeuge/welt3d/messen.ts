// `npx tsx werkzeuge/welt3d/messen.ts`: fährt die gebaute 3D-Seite im Browser und nennt, was ein Bild kostet.
// Ohne Grafikkarte sagen Bildrate und Zeichenzeit nichts; Aufrufe, Dreiecke und die übrige Rechenzeit gelten überall.
import { mkdtempSync, rmSync } from "node:fs";
import type { Server } from "node:http";
import type { AddressInfo } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { type Browser, chromium } from "playwright-core";
import type { Weltseite } from "../../src/welt3d/seite";
import { findeChromium } from "../chromium.mjs";
import { erzeugeStarter } from "../starter/server.mjs";

const ORTE = {
  Basel: ["Basel SBB|Olten", 2500],
  Rheintal: ["Müllheim (Baden)|Freiburg im Breisgau", 9000],
  Gotthard: ["Erstfeld|Göschenen", 18000],
  "Urner See": ["Brunnen|Flüelen", 3500],
  Tiefebene: ["Wittenberge|Ludwigslust", 12000],
} as const;
const STUFEN = ["voll", "handy"] as const;
const KMH = 70;
const FAHRT_S = 40;

type Fenster = typeof globalThis & { welt3d: Weltseite };
/** Nur Chromium gibt sie. */
type Speicherauskunft = Performance & { memory: { usedJSHeapSize: number } };

async function miss(browser: Browser, adresse: string, strecke: string, pos: number, stufe: string) {
  const seite = await browser.newPage({ viewport: { width: 1280, height: 720 } });
  const frage = new URLSearchParams({ strecke, pos: String(pos), stufe });
  await seite.goto(`${adresse}/welt3d.html?${frage}`);
  await seite.waitForFunction(() => document.body.dataset.bereit, null, { timeout: 120_000 });
  const werte = await seite.evaluate(
    async ({ strecke, pos, kmh, fahrtS }) => {
      const { welt3d } = globalThis as Fenster;
      const heapMB = [];
      const skript: number[] = [];
      const [aufrufe, dreiecke] = [[0], [0]];
      const beginn = performance.now();
      const geometrien = [welt3d.stand.geometrien];
      heapMB.push((performance as Speicherauskunft).memory.usedJSHeapSize / 1e6);
      while (performance.now() - beginn < fahrtS * 1000) {
        const weg = ((performance.now() - beginn) / 1000) * (kmh / 3.6);
        welt3d.nimm({ ferrovane3d: { strecke, pos: pos + weg, kmh, zeitMs: Date.now() } as never });
        await new Promise((weiter) => setTimeout(weiter, 100));
        const { stand } = welt3d;
        skript.push(stand.jsMs - stand.malenMs);
        aufrufe.push(stand.aufrufe);
        dreiecke.push(stand.dreiecke);
      }
      geometrien.push(welt3d.stand.geometrien);
      heapMB.push((performance as Speicherauskunft).memory.usedJSHeapSize / 1e6);
      skript.sort((a, b) => a - b);
      return {
        ladenMs: Number(document.body.dataset.bereit),
        aufrufe: Math.max(...aufrufe),
        dreiecke: Math.max(...dreiecke),
        skriptMs: skript[skript.length >> 1],
        skriptMs95: skript[Math.floor(skript.length * 0.95)],
        geometrien,
        heapMB,
      };
    },
    { strecke, pos, kmh: KMH, fahrtS: FAHRT_S },
  );
  await seite.close();
  return werte;
}

const ordner = mkdtempSync(join(tmpdir(), "messen-"));
const starter: Server = erzeugeStarter({ bau: join(process.cwd(), "bau"), ordner });
await new Promise<void>((fertig) => starter.listen(0, "127.0.0.1", fertig));
const adresse = `http://127.0.0.1:${(starter.address() as AddressInfo).port}`;
const browser = await chromium.launch({
  executablePath: findeChromium(),
  args: ["--use-angle=swiftshader", "--enable-unsafe-swiftshader", "--enable-precise-memory-info"],
});
try {
  const gesucht = process.argv[2];
  const tafel: Record<string, Record<string, string | number>> = {};
  for (const [ort, [strecke, pos]] of Object.entries(ORTE)) {
    if (gesucht && ort !== gesucht) continue;
    for (const stufe of STUFEN) {
      const w = await miss(browser, adresse, strecke, pos, stufe);
      tafel[`${ort}, ${stufe}`] = {
        "Laden s": (w.ladenMs / 1000).toFixed(1),
        Aufrufe: w.aufrufe,
        Dreiecke: w.dreiecke,
        "Skript ms": w.skriptMs.toFixed(1),
        "95 % ms": w.skriptMs95.toFixed(1),
        Geometrien: w.geometrien.join(" → "),
        "Heap MB": w.heapMB.map(Math.round).join(" → "),
      };
    }
  }
  console.table(tafel);
} finally {
  await browser.close();
  starter.close();
  rmSync(ordner, { recursive: true, force: true });
}
