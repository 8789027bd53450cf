// `npx tsx werkzeuge/welt3d/messen.ts [Ort]`: misst an der gebauten 3D-Seite, was ein Bild kostet, und ob der Speicher
// nach einer Stunde Fahrt dort steht, wo er nach zehn Minuten stand. Ein Ort, "Rampe" oder "Stunde" misst nur dies.
import { mkdtempSync, rmSync } from "node:fs";
import type { Server } from "node:http";
import type { AddressInfo } from "node:net";
import { loadavg, tmpdir } from "node:os";
import { join, resolve } from "node:path";
import { type Browser, chromium, type Page } from "playwright-core";
import { findeChromium } from "../chromium.mjs";
import { erzeugeStarter } from "../starter/server.mjs";
import { type Messfenster, messeBilder, oeffneMessseite, SCHEIBE_MS, Speichermesser } from "./messseite";

/**
 * Each place names a stretch and the position on it, in metres, where the measured ride begins.
 */
const ORTE = {
  Basel: ["Basel SBB|Olten", 2500],
  Rheintal: ["Müllheim (Baden)|Freiburg im Breisgau", 9000],
  Gotthard: ["Erstfeld|Göschenen", 18000],
  "Urner See": ["Brunnen|Flüelen", 3500],
  Tiefebene: ["Wittenberge|Ludwigslust", 12000],
} as const;
const STUFEN = ["voll", "handy"] as const;
/**
 * Most draw calls and triangles per image for each level. Exceeding them only adds a note to the
 * table; the run does not fail.
 */
const GRENZEN = { voll: [400, 2e6], handy: [150, 5e5] } as const;

const KMH = 90;
const FAHRT_S = 12;

/** Eine Stunde mit 60 km/h: am See entlang und die Gotthardrampe hinauf. */
const STUNDE = "Luzern|Göschenen";
/**
 * From 29 km to 89 km are 60 km, one hour at 60 km/h, and the first 10 km are its ten minutes. At
 * 1500 km/h the whole stretch takes 144 s.
 */
const STUNDE_VON_M = 29_000;
const ZEHN_MINUTEN_M = 10_000;
const STUNDE_BIS_M = 89_000;
const RAFFER_KMH = 1500;
/** Die Rampe zählt auf dem Handy am meisten Dreiecke; so schnell kommt das Land noch nach. */
const RAMPE = "Erstfeld|Göschenen";
const RAMPE_BIS_M = 22_000;
const RAMPE_KMH = 800;
const RUHE_HOECHSTENS_S = 25;

type Zeile = Record<string, string | number>;

/** Fährt eine Strecke entlang und meldet sich, wie es das Spiel tut, alle 100 ms. */
const fahre = (seite: Page, strecke: string, vonM: number, bisM: number, kmh: number) =>
  seite.evaluate(
    async ({ strecke, vonM, bisM, kmh }) => {
      // This function runs inside the page, so it can use only what is passed in as its argument,
      // not the constants of this module.
      const { welt3d } = globalThis as Messfenster;
      const beginn = performance.now();
      for (let pos = vonM; pos < bisM; ) {
        // The position comes from the elapsed time, not from the number of steps, so a late timer
        // does not slow the train. Milliseconds / 3600 * km/h gives metres: 1000 ms at 90 km/h are
        // 25 m. The cap makes the ride end exactly at `bisM`, and that last message reports speed
        // 0.
        pos = Math.min(bisM, vonM + ((performance.now() - beginn) / 3600) * kmh);
        welt3d.nimm({ ferrovane3d: { strecke, pos, kmh: pos < bisM ? kmh : 0, zeitMs: Date.now() } as never });
        await new Promise((weiter) => setTimeout(weiter, 100));
      }
    },
    { strecke, vonM, bisM, kmh },
  );

/**
 * Picks a value by its rank and therefore expects ascending numbers: of 101 values, 0.95 takes
 * index 95. An empty list leads to index -1 and so to undefined, which `ms` prints as a dash.
 */
const stelle = <T>(zahlen: readonly T[], anteil: number) => zahlen[Math.floor((zahlen.length - 1) * anteil)];
const ms = (wert: number | undefined) => wert?.toFixed(1) ?? "–";
/**
 * A value equal to the limit still passes.
 */
const gegen = (wert: number, grenze: number) => `${wert.toLocaleString("de")}${wert > grenze ? " zu viel" : ""}`;

const zaehle = ({ aufrufe, dreiecke }: Messfenster["meiste"], stufe: (typeof STUFEN)[number]): Zeile => ({
  Aufrufe: gegen(aufrufe, GRENZEN[stufe][0]),
  Dreiecke: gegen(dreiecke, GRENZEN[stufe][1]),
});

async function missOrt(browser: Browser, adresse: string, ort: keyof typeof ORTE, stufe: (typeof STUFEN)[number]) {
  const [strecke, pos] = ORTE[ort];
  const { seite, gerechnetS } = await oeffneMessseite(browser, adresse, { strecke, pos: String(pos), stufe });
  const erstesBildMs = await seite.evaluate(() => (globalThis as Messfenster).erstesBildMs ?? 0);
  // 90 km/h are 25 m/s, so 12 s cover 300 m.
  const weit = (KMH / 3.6) * FAHRT_S;
  const zeiten = await messeBilder(browser, seite, () => fahre(seite, strecke, pos, pos + weit, KMH));
  // The maxima have to be read before the page closes. They count from its first image on, not
  // only from the recorded ride.
  const meiste = await seite.evaluate(() => (globalThis as Messfenster).meiste);
  await seite.close();
  return {
    "1. Bild s": (erstesBildMs / 1000).toFixed(1),
    "gerechnet s": gerechnetS.toFixed(1),
    ...zaehle(meiste, stufe),
    "ruhiges Bild ms": `${ms(stelle(zeiten.ruhige, 0.5))} / ${ms(stelle(zeiten.ruhige, 0.95))}`,
    "jedes Bild ms": `${ms(stelle(zeiten.alle, 0.5))} / ${ms(stelle(zeiten.alle, 0.95))}`,
    Scheiben: Object.entries(zeiten.scheiben)
      .map(([arbeit, wert]) => `${arbeit} ${ms(wert)}`)
      .join(", "),
    [`über ${SCHEIBE_MS} ms`]: zeiten.zuLang,
  } satisfies Zeile;
}

/** Wartet, bis das Land um den Zug steht, und liest den Speicher. */
async function missSpeicher(seite: Page, speicher: Speichermesser) {
  // If the land is not ready in 25 s, the measurement goes on with a warning, so one slow spot
  // does not cost the whole hour's run.
  await seite
    .waitForFunction(
      () => {
        const { anteil, gleisFehlt } = (globalThis as Messfenster).welt3d.stand;
        return anteil === 1 && gleisFehlt === 0;
      },
      null,
      { timeout: RUHE_HOECHSTENS_S * 1000, polling: 250 },
    )
    .catch(() => console.warn("Das Land wurde nicht fertig; der Speicher ist nur ungefähr zu vergleichen."));
  // Was keiner mehr sieht, geht erst nach einer Weile.
  await seite.waitForTimeout(16_000);
  // The counts from the page are read after the memory, which is taken following a garbage
  // collection.
  const { seite: mb, worker } = await speicher.miss();
  const stand = await seite.evaluate(() => {
    const { stand, renderer } = (globalThis as Messfenster).welt3d;
    const { geometrien, texturen, kacheln = 0 } = stand;
    return { geometrien, texturen, programme: renderer.info.programs?.length ?? 0, kacheln };
  });
  return { "Seite MB": Math.round(mb), "Worker MB": Math.round(worker), ...stand } satisfies Zeile;
}

async function missStunde(browser: Browser, adresse: string): Promise<Record<string, Zeile>> {
  const { seite } = await oeffneMessseite(browser, adresse, {
    strecke: STUNDE,
    pos: String(STUNDE_VON_M),
    stufe: "voll",
  });
  // Attached before the ride, so workers started on the way are picked up too.
  const speicher = await Speichermesser.an(seite);
  const zehn = STUNDE_VON_M + ZEHN_MINUTEN_M;
  await fahre(seite, STUNDE, STUNDE_VON_M, zehn, RAFFER_KMH);
  const anfangs = await missSpeicher(seite, speicher);
  await fahre(seite, STUNDE, zehn, STUNDE_BIS_M, RAFFER_KMH);
  // Kurz zu einem anderen Zug und zurück an denselben Ort, damit beide Werte dasselbe Land zählen.
  const [anderswo, pos] = ORTE.Basel;
  await fahre(seite, anderswo, pos, pos + 2000, RAFFER_KMH);
  // The last 500 m lead up to 39 km again, exactly where the first reading was taken.
  await fahre(seite, STUNDE, zehn - 500, zehn, RAFFER_KMH);
  const zuletzt = await missSpeicher(seite, speicher);
  await seite.close();
  return { "nach 10 Minuten": anfangs, "nach 1 Stunde": zuletzt };
}

async function missRampe(browser: Browser, adresse: string, stufe: (typeof STUFEN)[number]): Promise<Zeile> {
  // The page opens where the ride begins, and the ride starts only once the first image stands.
  // The 21.5 km at 800 km/h then take about 97 s.
  const { seite } = await oeffneMessseite(browser, adresse, { strecke: RAMPE, pos: "500", stufe });
  await fahre(seite, RAMPE, 500, RAMPE_BIS_M, RAMPE_KMH);
  const meiste = await seite.evaluate(() => (globalThis as Messfenster).meiste);
  await seite.close();
  return zaehle(meiste, stufe);
}

const ordner = mkdtempSync(join(tmpdir(), "messen-"));
const starter: Server = erzeugeStarter({ bau: resolve(process.env.BAU ?? "bau"), ordner });
// Port 0 lets the system choose a free one, so the address can only be put together once the
// server is listening.
await new Promise<void>((fertig) => starter.listen(0, "127.0.0.1", fertig));
const adresse = `http://127.0.0.1:${(starter.address() as AddressInfo).port}`;
/**
 * SwiftShader renders WebGL in software, so the page gets its context on a machine without a
 * graphics card too.
 */
const browser = await chromium.launch({
  executablePath: findeChromium(),
  args: ["--use-angle=swiftshader", "--enable-unsafe-swiftshader"],
});
// The cleanup below runs after a failure as well; otherwise browser, server and temporary folder
// would be left behind.
try {
  const gesucht = process.argv[2];
  const orte: Record<string, Zeile> = {};
  for (const ort of Object.keys(ORTE) as (keyof typeof ORTE)[]) {
    if (gesucht && ort !== gesucht) continue;
    // The measurements run one after another, so two pages do not compete for the same cores.
    for (const stufe of STUFEN) orte[`${ort}, ${stufe}`] = await missOrt(browser, adresse, ort, stufe);
  }
  // With "Rampe" or "Stunde" as the argument no place matches, and the empty table is skipped.
  if (Object.keys(orte).length > 0) {
    console.log("Ruhiges Bild: ohne neue Kacheln. Zeiten sind Rechenzeit, Mitte / 95 %.");
    console.table(orte);
  }
  if (!gesucht || gesucht === "Rampe") console.table({ "Rampe, handy": await missRampe(browser, adresse, "handy") });
  if (!gesucht || gesucht === "Stunde") console.table(await missStunde(browser, adresse));
  // The load average over the last minute, as a hint how busy the machine was when comparing runs.
  console.log(`Last der Maschine: ${loadavg()[0].toFixed(0)}`);
} finally {
  await browser.close();
  starter.close();
  rmSync(ordner, { recursive: true, force: true });
}
