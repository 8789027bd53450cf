/*
 * Runs the game in a real browser and checks where the 3D world computes: normally in a worker,
 * but inside its own frame when that worker gets no WebGL or no script. One browser and one test
 * bench serve all tests, while each test opens a fresh page. That page is handed over before it
 * has loaded anything, so that request handlers can still be put in place before `goto` starts the
 * game.
 */
import type { Browser, Page, Route } from "playwright-core";
import { afterAll, beforeAll, describe, expect, it } from "vitest";
import type { Weltfenster } from "../messen/messseite.ts";
import { oeffnePruefstand, type Pruefstand, starteBrowser3d } from "./pruefstand.ts";
import { BIS_ES_GILT, FARBEN_MINDESTENS, FRIST_MS } from "./weltprobe.ts";

type Kamerafenster = typeof globalThis & { welt3d: { kamera: { wunsch: object } } };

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

/**
 * `fehler` keeps filling through the listeners after the return, so a test has to compare it at
 * its end. The init script runs before the page's own scripts, which therefore find the level
 * already set.
 */
async function oeffneSpiel(): Promise<{ seite: Page; fehler: string[] }> {
  const seite = await browser.newPage({ viewport: { width: 390, height: 844 } });
  const fehler: string[] = [];
  seite.setDefaultTimeout(FRIST_MS);
  seite.on("pageerror", ({ message }) => fehler.push(message));
  seite.on("console", (meldung) => meldung.type() === "error" && fehler.push(meldung.text()));
  await seite.addInitScript(() => localStorage.setItem("ferrovane.welt3d.stufe", "spar"));
  return { seite, fehler };
}

const weltfadenVon = (seite: Page) => seite.workers().find((worker) => worker.url().includes("weltWorker"));

/** So antwortet ein Browser, der im Worker kein WebGL hat. */
async function nimmWebgl(anfrage: Route): Promise<void> {
  const antwort = await anfrage.fetch();
  // The extra line stands before the worker's own code, so `getContext` already yields null when
  // that code first asks.
  const body = `OffscreenCanvas.prototype.getContext = () => null;\n${await antwort.text()}`;
  await anfrage.fulfill({ response: antwort, body });
}

describe("im Spiel", { timeout: FRIST_MS }, () => {
  it("rechnet die Welt in ihrem eigenen Faden, hört auf die Maus und ist zu sehen", async () => {
    const { seite, fehler } = await oeffneSpiel();
    await seite.goto(pruefstand.adresse);
    await seite.locator(".welt3d[data-lage=zeigt]").waitFor();
    // `evaluate` hands back a serialised copy, so `vorher` stays as it was while the worker's
    // object changes.
    const lies = () => weltfadenVon(seite)!.evaluate(() => (globalThis as Kamerafenster).welt3d.kamera.wunsch);
    const vorher = await lies();
    const bild = (await seite.locator("[data-teil=bild]").boundingBox())!;
    // The wheel acts wherever the mouse is, so the pointer has to be over the picture first.
    await seite.mouse.move(bild.x + bild.width / 2, bild.y + 0.8 * bild.height);
    await seite.mouse.wheel(0, 100);
    await expect.poll(lies, { timeout: FRIST_MS }).not.toEqual(vorher);
    // Die Leinwand im Rahmen zeigt, was der Faden zuletzt gemalt hat.
    const farben = await seite
      .mainFrame()
      .childFrames()[0]
      .evaluate(() => {
        const leinwand = document.querySelector("canvas")!;
        const { width, height } = leinwand;
        const stift = new OffscreenCanvas(width, height).getContext("2d")!;
        stift.drawImage(leinwand, 0, 0);
        // Four RGBA bytes become one number per pixel, so the set's size is the count of distinct
        // colours.
        return new Set(new Uint32Array(stift.getImageData(0, 0, width, height).data.buffer)).size;
      });
    expect(farben).toBeGreaterThan(FARBEN_MINDESTENS);
    expect(fehler).toEqual([]);
    await seite.close();
  });

  it.each([
    ["im Worker keine Grafik hat", nimmWebgl],
    ["sein Skript nicht bekommt", (anfrage: Route) => anfrage.abort()],
  ])("beginnt die Welt auf ihrer Seite, wenn der Faden %s", async (_, stoere) => {
    const { seite } = await oeffneSpiel();
    // This has to come before `goto`, or the worker's script could load undisturbed.
    await seite.route(/weltWorker-.*\.js/, stoere);
    await seite.goto(pruefstand.adresse);
    await seite.locator(".welt3d__rahmen").waitFor({ state: "attached" });
    const [welt] = seite.mainFrame().childFrames();
    await welt.waitForFunction(() => (globalThis as Partial<Weltfenster>).welt3d, null, BIS_ES_GILT);
    expect(weltfadenVon(seite)).toBeUndefined();
    await seite.close();
  });
});
