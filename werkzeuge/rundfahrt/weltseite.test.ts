/*
 * Drives the 3D page with real drawing and holds it to its limits. One test opens the game and
 * checks that keys still work while the world sits in its frame; the others open the world
 * directly and ride one stretch at each quality level, changing weather and hour on the way. Pages
 * come from `oeffneProbe`, which keeps the world out of a worker, so `evaluate` can reach
 * `welt3d`. Browser and test bench are shared, so each test closes its page even when it fails.
 */
import type { Browser, Page } from "playwright-core";
import { afterAll, beforeAll, describe, expect, it } from "vitest";
import { WETTER } from "../../src/welt3d/wetter/wetterarten.ts";
import { STUFENGRENZEN } from "../messen/grenzen.ts";
import { warteAufRuhe, weltadresse } from "../messen/messseite.ts";
import { oeffnePruefstand, type Pruefstand, starteBrowser3d } from "./pruefstand.ts";
import {
  BIS_ES_GILT,
  FARBEN_MINDESTENS,
  FRIST_MS,
  liesStand,
  maleBild,
  oeffneProbe,
  rolle,
  warteAufAntwort,
} from "./weltprobe.ts";

/** Bei Wassen folgt auf den Tunnel unter der Kirche der Bahnhof. */
const strecke = "Erstfeld|Göschenen";
/**
 * `rolle` moves at most 10 m per frame: the 1250 m to the station take 125 steps, the last 200 m
 * another 20.
 */
const [ANFANG_M, BAHNHOF_M, ENDE_M] = [20_100, 21_350, 21_550];

/** So lange dauert es höchstens, bis jede Karte für Schatten und trockene Dächer einmal neu entstand. */
const ALLE_KARTEN_MS = 4000;

type Wetterfenster = typeof globalThis & {
  welt3d: {
    tagesStand: { stunde: number; schatten: number };
    setzeWetter(art: number, sofort: boolean): void;
    stelleLicht(): void;
    regenStoff: { uniforms: { staerke: { value: number } } };
  };
};

let pruefstand: Pruefstand;
let browser: Browser;

beforeAll(async () => {
  pruefstand = await oeffnePruefstand();
  browser = await starteBrowser3d();
});

afterAll(async () => {
  await browser?.close();
  pruefstand?.schliesse();
});

async function lassFallen(seite: Page, art: number, stunde: number): Promise<void> {
  await seite.evaluate(
    ([art, stunde]) => {
      const { welt3d } = globalThis as unknown as Wetterfenster;
      welt3d.tagesStand.stunde = stunde;
      welt3d.setzeWetter(art, true);
      welt3d.stelleLicht();
    },
    [art, stunde],
  );
  // The strength is read from the material itself, so the test goes on only once something is
  // really falling.
  await seite.waitForFunction(
    () => (globalThis as unknown as Wetterfenster).welt3d.regenStoff.uniforms.staerke.value > 0.3,
    null,
    BIS_ES_GILT,
  );
}

describe("die 3D-Seite", () => {
  it("lässt dem Spiel im Rahmen seine Tasten", { timeout: FRIST_MS }, async () => {
    const { seite } = await oeffneProbe(browser, { width: 1000, height: 700 });
    try {
      await seite.goto(pruefstand.adresse);
      await seite.locator(".welt3d[data-lage=zeigt]").waitFor();
      const [welt] = seite.mainFrame().childFrames();
      const bremse = seite.getByRole("slider", { name: "Bremse" });
      // The slider gets the focus before the drag inside the frame; the arrow key afterwards
      // reaches it only if the drag did not keep the focus.
      await bremse.focus();
      const { x, y, width, height } = (await seite.locator(".welt3d__rahmen").boundingBox())!;
      await seite.mouse.move(x + 0.7 * width, y + 0.6 * height);
      await seite.mouse.down();
      await seite.mouse.move(x + 0.5 * width, y + 0.6 * height);
      await seite.mouse.up();
      await seite.keyboard.press("ArrowDown");
      expect(await bremse.inputValue()).toBe("99");

      // Now the frame itself has the focus, so both `s` and `m` are pressed inside it, and `m`
      // must still open the map outside.
      await welt.evaluate(() => window.focus());
      await seite.keyboard.press("s");
      expect(await welt.evaluate(() => (globalThis as unknown as Wetterfenster).welt3d.tagesStand.schatten)).toBe(1);
      await seite.keyboard.press("m");
      await seite.getByText("Wohin?", { exact: true }).waitFor();

      // Auf der Karte gelten die Tasten weiter, und zurück steht dieselbe Landschaft noch da.
      await seite.keyboard.press("m");
      await seite.getByText("Wohin?", { exact: true }).waitFor({ state: "hidden", timeout: 10_000 });
      const rahmen = seite.mainFrame().childFrames();
      // Playwright makes a new `Frame` for a new iframe, so the same object means that the frame
      // was not rebuilt.
      expect([rahmen.length, rahmen[0] === welt]).toEqual([1, true]);
    } finally {
      await seite.close();
    }
  });

  it.each([
    ["voll", 170],
    ["handy", 280],
    ["spar", 20],
  ] as const)(
    "fährt auf %s am Tag %i aus der Sonne durch Nacht, Gewitter und Tunnel in den Schnee des Bahnhofs",
    { timeout: FRIST_MS },
    async (stufe, tag) => {
      const { seite, fehler } = await oeffneProbe(browser);
      // Listening starts before the page loads, so the model's response counts however early it
      // comes; it is awaited only at the station.
      const bahnhof = seite.waitForResponse(/modelle\/bahnhof\/.*\.glb/);
      const pruefeBild = async (wo: string) => {
        await warteAufRuhe(seite);
        // Every image painted within the 4 s must keep the limits, not just the last. If one takes
        // 3 s, a second still starts and is checked too; even a very slow one is checked once.
        for (const bis = performance.now() + ALLE_KARTEN_MS; performance.now() < bis; ) {
          const { farben, aufrufe, dreiecke } = await maleBild(seite);
          expect(farben, wo).toBeGreaterThan(FARBEN_MINDESTENS);
          expect(aufrufe, wo).toBeLessThanOrEqual(STUFENGRENZEN[stufe].aufrufe);
          expect(dreiecke, wo).toBeLessThanOrEqual(STUFENGRENZEN[stufe].dreiecke);
        }
        expect(fehler, wo).toEqual([]);
      };
      try {
        const angaben = { stufe, strecke, pos: ANFANG_M, tag, stunde: 11, wetter: "heiter" };
        await seite.goto(weltadresse(pruefstand.adresse, angaben));
        await seite.waitForFunction(() => document.body?.dataset.bereit, null, BIS_ES_GILT);
        await pruefeBild("in der Sonne");

        await lassFallen(seite, WETTER.gewitter, 22);
        const tunnelM = await rolle(seite, strecke, ANFANG_M, BAHNHOF_M, true);
        // `rolle` returns where it stopped. Had the train never been in the tunnel, it would have
        // run on to 21,350 and this would fail.
        expect(tunnelM).toBeLessThan(BAHNHOF_M);
        await pruefeBild("nachts im Tunnel");

        await lassFallen(seite, WETTER.schnee, 13);
        // The ride goes on from where it halted, this time without the tunnel stop, and ends at
        // the station with speed 0.
        await rolle(seite, strecke, tunnelM, BAHNHOF_M);
        expect((await bahnhof).ok()).toBe(true);
        await pruefeBild("im Bahnhof");
        await rolle(seite, strecke, BAHNHOF_M, ENDE_M);

        // Answers are counted from the start of the page, so the order of the names does not
        // matter and earlier answers count.
        for (const name of ["landschaft", "kachel", "mal", "png", "wolken"]) await warteAufAntwort(seite, name);
        expect((await liesStand(seite)).bildBytes).toBeLessThanOrEqual(STUFENGRENZEN[stufe].bildMB * 1e6);
        expect(fehler).toEqual([]);
      } finally {
        await seite.close();
      }
    },
  );
});
