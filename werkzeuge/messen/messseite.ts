// Die 3D-Seite beim Messen: ohne zu malen, denn ohne Grafikkarte verschluckt das Malen alle Kerne. Skript, Worker und
// was in die Karte wandert, bleiben.
import type { Browser, BrowserContext, Page } from "playwright-core";
import type { Weltseite } from "../../src/welt3d/seite/seite.ts";
import type { Stufe3d } from "../../src/zug/welt3dEinstellungen.ts";
import type { Ort } from "./orte.ts";

export type Weltfenster = typeof globalThis & { welt3d: Weltseite };

export interface Messauftrag {
  browser: Browser;
  adresse: string;
  /** was der Aufruf ausdrücklich nennt; leer heißt: wie der Abschnitt es vorsieht */
  stufen: Stufe3d[];
  orte: Ort[];
}

export const WARTEN = { timeout: 120_000, polling: 100 };

/** Auch der Browser selbst setzt dann kein Bild zusammen. */
export const OHNE_MALEN = ["--disable-gl-drawing-for-tests"];

/** Läuft vor der Seite. */
export function schalteMalenAb(): void {
  const rufe = ["drawElements", "drawArrays", "drawElementsInstanced", "drawArraysInstanced"] as const;
  for (const ruf of [...rufe, "clear", "blitFramebuffer", "generateMipmap"] as const) {
    WebGL2RenderingContext.prototype[ruf] = () => {};
  }
}

/** Ein Besucher mit eigenem, leerem Speicher. */
export async function raumOhneMalen(browser: Browser) {
  const raum = await browser.newContext({ viewport: { width: 1200, height: 600 } });
  // tsx merkt sich Namen von Funktionen über eine Hilfsfunktion, die es im Browser nicht gibt.
  await raum.addInitScript("globalThis.__name = (f) => f");
  await raum.addInitScript(schalteMalenAb);
  return raum;
}

export function weltadresse(adresse: string, angaben: Record<string, string | number>): string {
  const frage = new URLSearchParams(Object.entries(angaben).map(([name, wert]) => [name, String(wert)]));
  return `${adresse}/welt3d.html?${frage}`;
}

export async function oeffneWelt(raum: BrowserContext, adresse: string, angaben: Record<string, string | number>) {
  const seite = await raum.newPage();
  seite.on("pageerror", ({ message }) => console.warn(`  Fehler der Seite: ${message}`));
  await seite.goto(weltadresse(adresse, angaben));
  await seite.waitForFunction(() => document.body?.dataset.bereit, null, WARTEN);
  return seite;
}

/** Ob um den Zug nichts mehr fehlt: Land, Gleis und Bilder, mit `ringsum` auch im Rücken der Kamera. Läuft im Faden der Welt. */
export function istRuhig(ringsum: boolean): boolean {
  const { welt3d } = globalThis as Weltfenster;
  const { bereit, anteil, ringBisM, ringOffen, gleisFehlt, bilderOffen } = welt3d.stand;
  const bebaut = ringBisM === Infinity && (!ringsum || ringOffen === 0);
  return bereit && anteil === 1 && bebaut && gleisFehlt + bilderOffen === 0;
}

export const warteAufRuhe = (seite: Page, ringsum = false) => seite.waitForFunction(istRuhig, ringsum, WARTEN);

/** Fährt eine Strecke entlang und meldet sich, wie es das Spiel tut, alle 100 ms. */
export const fahre = (seite: Page, strecke: string, vonM: number, bisM: number, kmh: number) =>
  seite.evaluate(
    async ({ strecke, vonM, bisM, kmh }) => {
      const { welt3d } = globalThis as Weltfenster;
      const beginn = performance.now();
      for (let pos = vonM; pos < bisM; ) {
        pos = Math.min(bisM, vonM + ((performance.now() - beginn) / 3600) * kmh);
        welt3d.nimm({ ferrovane3d: { strecke, pos, kmh: pos < bisM ? kmh : 0, zeitMs: performance.now() } as never });
        await new Promise((weiter) => setTimeout(weiter, 100));
      }
    },
    { strecke, vonM, bisM, kmh },
  );
