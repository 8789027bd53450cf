import type { Browser, Page } from "playwright-core";
import { afterAll, beforeAll, describe, expect, it } from "vitest";
import { oeffnePruefstand, type Pruefstand, starteBrowser3d } from "./pruefstand";

const FRIST_MS = 150_000;
const GRENZEN = {
  voll: { aufrufe: 450, dreiecke: 2_500_000 },
  handy: { aufrufe: 200, dreiecke: 700_000 },
  spar: { aufrufe: 120, dreiecke: 350_000 },
};

const SZENEN = [
  ["bei Tag im Bahnhof", { stufe: "voll", strecke: "Liestal|Sissach", pos: "100", tag: "170", stunde: "10" }],
  [
    "nachts im Regen am Tunnel",
    { stufe: "handy", strecke: "Erstfeld|Göschenen", pos: "20500", tag: "280", stunde: "22", wetter: "gewitter" },
  ],
  ["im Winter", { stufe: "spar", strecke: "Wittenberge|Ludwigslust", pos: "12000", tag: "20", stunde: "13" }],
] as const;

type Weltfenster = typeof globalThis & { welt3d: { stand: { aufrufe: number; dreiecke: number } } };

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

/** Ein leeres Bild, ein reiner Himmel oder die Ladetafel haben nur eine Handvoll Farben. */
async function zaehleFarben(seite: Page): Promise<number> {
  const png = (await seite.screenshot({ timeout: FRIST_MS })).toString("base64");
  return seite.evaluate(async (png) => {
    const bytes = Uint8Array.from(atob(png), (zeichen) => zeichen.charCodeAt(0));
    const bild = await createImageBitmap(new Blob([bytes]));
    const stift = new OffscreenCanvas(bild.width, bild.height).getContext("2d")!;
    stift.drawImage(bild, 0, 0);
    const punkte = new Uint32Array(stift.getImageData(0, 0, bild.width, bild.height).data.buffer);
    return new Set(punkte.map((farbe) => farbe & 0xfcfcfc)).size;
  }, png);
}

describe("die 3D-Seite", () => {
  it.each(SZENEN)("malt %s ohne Fehler und in ihren Grenzen", { timeout: FRIST_MS }, async (_, szene) => {
    const seite = await browser.newPage({ viewport: { width: 480, height: 270 } });
    const fehler: string[] = [];
    seite.on("pageerror", ({ message }) => fehler.push(message));
    seite.on("console", (meldung) => {
      if (meldung.type() === "error" && !meldung.location().url.endsWith("favicon.ico")) fehler.push(meldung.text());
    });
    await seite.addInitScript(() => {
      localStorage.setItem("ferrovane.welt3d.sicht", "2000");
      localStorage.setItem("ferrovane.welt3d.bildschaerfe", "0.25");
    });
    try {
      await seite.goto(`${pruefstand.adresse}/welt3d.html?${new URLSearchParams(szene)}`);
      await seite.waitForFunction(
        () => document.body?.dataset.bereit && (globalThis as Weltfenster).welt3d.stand.aufrufe > 0,
        null,
        { timeout: FRIST_MS, polling: 250 },
      );
      const farben = await zaehleFarben(seite);
      const { aufrufe, dreiecke } = await seite.evaluate(() => (globalThis as Weltfenster).welt3d.stand);

      expect(fehler).toEqual([]);
      expect(farben).toBeGreaterThan(300);
      expect(aufrufe).toBeLessThanOrEqual(GRENZEN[szene.stufe].aufrufe);
      expect(dreiecke).toBeLessThanOrEqual(GRENZEN[szene.stufe].dreiecke);
    } finally {
      await seite.close();
    }
  });
});
