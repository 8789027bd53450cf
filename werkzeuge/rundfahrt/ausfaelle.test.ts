/*
 * Takes things away from the built game in a real browser and checks that it copes: a browser
 * feature, the database, models, terrain, the graphics context, the workers. One server and one
 * browser serve all tests, while the pages are closed after each test. The second test plays the
 * whole game, where the landscape runs in a child frame that the helpers reach into; the third
 * opens the landscape page directly and feeds it through its address and its nimm method.
 */
import type { Browser, Frame, Page } from "playwright-core";
import { afterAll, afterEach, beforeAll, describe, expect, it } from "vitest";
import type { FremdMeldung } from "../../src/zug/welt3dNachrichten.ts";
import { type Weltfenster, warteAufRuhe, weltadresse } from "../messen/messseite.ts";
import { oeffnePruefstand, type Pruefstand, starteBrowser3d } from "./pruefstand.ts";
import {
  BIS_ES_GILT,
  FARBEN_MINDESTENS,
  FRIST_MS,
  liesStand,
  maleBild,
  oeffneProbe,
  type Probefenster,
  warteAufAntwort,
} from "./weltprobe.ts";

/**
 * The start closes an attribute, a text and an SVG, so it would break out if pasted into markup
 * unescaped. The failing image or the script would then set gekapert on the top window, which the
 * test looks for.
 */
const MARKUP = `"/></text></svg><img src=x onerror="top.gekapert=1"><script>top.gekapert=1</script>`;

let pruefstand: Pruefstand;
let browser: Browser;

beforeAll(async () => {
  pruefstand = await oeffnePruefstand();
  browser = await starteBrowser3d();
});

afterEach(() => Promise.all(browser.contexts().map((raum) => raum.close())));

afterAll(async () => {
  await browser?.close();
  pruefstand?.schliesse();
});

/** Läuft vor der Seite. */
function verweigereDatenbank(): void {
  // Has to be in place before the page's own scripts run, or a connection could already be open.
  // open throws at once here instead of reporting the error through an event.
  IDBFactory.prototype.open = () => {
    throw new DOMException("verweigert", "SecurityError");
  };
}

const verdecke = (seite: Page, hidden: boolean) =>
  Promise.all(
    seite.frames().map((rahmen) =>
      rahmen.evaluate((hidden) => {
        // Each frame has its own document, so this runs in all of them. Without configurable, the
        // second call, which shows the page again, could not redefine the properties.
        Object.defineProperties(document, {
          hidden: { value: hidden, configurable: true },
          visibilityState: { value: hidden ? "hidden" : "visible", configurable: true },
        });
        document.dispatchEvent(new Event("visibilitychange"));
      }, hidden),
    ),
  );

const warteAufLage = (seite: Page, lage: string) => seite.locator(`.welt3d[data-lage=${lage}]`).waitFor();
const weltVon = (seite: Page): Frame => seite.mainFrame().childFrames()[0];

async function pruefeBild(seite: Page): Promise<void> {
  await warteAufLage(seite, "zeigt");
  expect((await maleBild(weltVon(seite))).farben).toBeGreaterThan(FARBEN_MINDESTENS);
}

const verliereGrafik = (welt: Frame) =>
  welt.evaluate(() => {
    const { renderer } = (globalThis as Weltfenster).welt3d;
    // The listener must be there before the loss is forced. setTimeout puts the restore after the
    // loss event, because a context cannot be restored while that event is still being handled.
    renderer.domElement.addEventListener("webglcontextlost", () => setTimeout(() => renderer.forceContextRestore()));
    renderer.forceContextLoss();
  });

/** Wo der Zug im Spiel steht, wie es die Landschaft erfährt. */
const spielMeter = (seite: Page) =>
  weltVon(seite).evaluate(
    () =>
      new Promise<number>((da) =>
        addEventListener("message", ({ data }) => data.ferrovane3d && da(data.ferrovane3d.pos)),
      ),
  );

describe("Ausfälle", { timeout: FRIST_MS }, () => {
  it("ein zu alter Browser liest, welchen er braucht, und lädt sonst nichts", async () => {
    const seite = await browser.newPage();
    const gescheitert: string[] = [];
    seite.on("pageerror", ({ message }) => gescheitert.push(message));
    // Makes a current browser look too old, before any script of the page can check.
    await seite.addInitScript("delete window.DecompressionStream");
    await seite.goto(pruefstand.adresse, { waitUntil: "commit" });
    await seite.getByText(/zu alt für Ferrovane.*Safari ab 16\.4.*Firefox ab 128.*Chrome und Edge ab 111/).waitFor();
    // Käme das Programm doch noch, stellte es sich über den Satz.
    await seite.waitForTimeout(1000);
    expect(await seite.locator("#root").count()).toBe(0);
    expect(gescheitert).toEqual([]);
  });

  it("das Spiel fährt ohne Datenbank und Modelle, nach verlorener Grafik und zehn Minuten im Hintergrund", async () => {
    const { seite, fehler } = await oeffneProbe(browser, { width: 390, height: 844 });
    await seite.clock.install({ time: new Date("2026-06-16T10:00:00+02:00") });
    await seite.addInitScript(verweigereDatenbank);
    // Set up before goto, otherwise the response could arrive unnoticed.
    const startland = seite.waitForResponse(/startland\.bin/);
    await seite.goto(pruefstand.adresse);
    expect((await startland).ok()).toBe(true);
    await pruefeBild(seite);
    expect(fehler).toEqual([]);

    const anfangM = await spielMeter(seite);
    await seite.getByRole("slider", { name: "Bremse" }).fill("0");
    await seite.getByRole("slider", { name: "Gas" }).fill("20");
    await seite.route("**/*.glb", (anfrage) => anfrage.fulfill({ status: 404 }));
    // All three start together: the new navigation and the short loading state follow from the
    // loss and could be over if awaited afterwards. The models already fail by now, so the
    // landscape has to return without them.
    await Promise.all([
      seite.waitForEvent("framenavigated", (rahmen) => rahmen.url().includes("verluste=1")),
      warteAufLage(seite, "laedt"),
      verliereGrafik(weltVon(seite)),
    ]);
    await pruefeBild(seite);

    await verdecke(seite, true);
    await seite.clock.fastForward("10:00");
    await verdecke(seite, false);
    // anfangM was read before the throttle was opened, so more than 3 m beyond it shows that the
    // train really moved.
    await expect.poll(() => spielMeter(seite), { timeout: FRIST_MS }).toBeGreaterThan(anfangM + 3);
    await pruefeBild(seite);
    // Only messages about the lost context and the 404 answers may appear, and the test caused
    // both itself.
    expect(fehler.filter((text) => !/context lost|404/.test(text))).toEqual([]);

    const gefahrenM = await spielMeter(seite);
    await seite.route("**/welt3d/netz/**", (anfrage) => anfrage.fulfill({ status: 404 }));
    await seite.reload();
    await warteAufLage(seite, "laedt");
    // The reload must not throw the train back, although the database is still refused. Only then
    // is the landscape expected to give up and the drawn picture to take its place.
    expect(await spielMeter(seite)).toBeGreaterThanOrEqual(gefahrenM);
    await warteAufLage(seite, "fort");
    await seite.locator(".landschaftsbild").waitFor();
  });

  it("die Seite nimmt Markup als Text, baut ohne nahes Gelände und ersetzt beendete Worker", async () => {
    const { seite, fehler } = await oeffneProbe(browser);
    const strecke = "Liestal|Sissach";
    const wagen = [`Leerwagen:${MARKUP}`, `Personenwagen:${MARKUP}`, MARKUP];
    const ladung = wagen.map((gut) => `${gut}:1`).join();
    // Ohne Modelle fahren die Seitenansichten, und die entstehen aus Markup.
    await seite.route(/\.glb$|netz\/nah\//, (anfrage) => anfrage.fulfill({ status: 404 }));
    const angaben = {
      stufe: "spar",
      strecke,
      pos: 300,
      tag: 20,
      wetter: "schnee",
      lokname: MARKUP,
      welt: MARKUP,
      ladung,
    };
    await seite.goto(weltadresse(pruefstand.adresse, angaben));
    await seite.waitForFunction(() => document.body?.dataset.bereit, null, BIS_ES_GILT);

    // Brings the same markup in by a second way, as a message about another train. It stands at
    // 330 m, 30 m from the own train at 300 m.
    const fremder: FremdMeldung = {
      ...{ id: MARKUP, lage: { m: 330, richtung: -1 }, kmh: 0, ms: Date.now() },
      zug: { lok: "t3", farbe: MARKUP, wagen, laengeM: 40, masseT: 80 },
      lok: { vmaxKmh: 40, ps: 300, reibT: 36 },
    };
    await seite.evaluate((zug) => (globalThis as Weltfenster).welt3d.nimm({ ferrovane3dFremde: [zug] }), fremder);
    await seite.waitForFunction(() => (globalThis as Weltfenster).welt3d.stand.fremdImBild, null, BIS_ES_GILT);
    await warteAufAntwort(seite, "dachschnee");
    // Checked only after the other train is in the picture and dachschnee has answered. The img
    // query also finds markup that was parsed but did not run.
    expect(await seite.evaluate(() => "gekapert" in globalThis || !!document.querySelector("body img"))).toBe(false);

    await seite.unrouteAll();
    const { bilderGemalt } = await liesStand(seite);
    const beendete = await seite.evaluate(() => {
      const { faeden, welt3d } = globalThis as Probefenster;
      // terminate raises no event in the page. The new route in the same step creates work that
      // the ended workers can no longer do.
      for (const { worker } of faeden) worker.terminate();
      welt3d.nimm({
        ferrovane3d: { strecke: "Basel SBB|Liestal", pos: 150, kmh: 0, zeitMs: performance.now() } as never,
      });
      return faeden.length;
    });
    for (const name of ["landschaft", "kachel", "mal", "wolken", "dachschnee"])
      await warteAufAntwort(seite, name, beendete);
    await warteAufRuhe(seite);
    // A frozen picture would keep its colours, so the number of painted pictures has to grow as
    // well.
    expect((await liesStand(seite)).bilderGemalt).toBeGreaterThan(bilderGemalt);
    expect((await maleBild(seite)).farben).toBeGreaterThan(FARBEN_MINDESTENS);
    expect(fehler.filter((text) => !text.includes("404"))).toEqual([]);
  });
});
