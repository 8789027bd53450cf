// Aufrufe, Dreiecke und gemalte Bilder jeder Stufe am schlimmsten der zwölf Orte.
import type { BrowserContext } from "playwright-core";
import type { Stufe3d } from "../../src/zug/welt3dEinstellungen.ts";
import { type Befund, zahl } from "./befund.ts";
import { STUFEN, STUFENGRENZEN } from "./grenzen.ts";
import { type Messauftrag, oeffneWelt, raumOhneMalen, type Weltfenster, warteAufRuhe } from "./messseite.ts";
import { angabenFuer, ORTSNAMEN, type Ort } from "./orte.ts";

type Kosten = (typeof STUFENGRENZEN)[Stufe3d];

const POSTEN = [
  ["aufrufe", "Aufrufe", ""],
  ["dreiecke", "Dreiecke", ""],
  ["bildMB", "gemalte Bilder", "MB"],
] as const;
const BILDER_IN_RUHE = 20;
/** Gezählt wird, nicht gestoppt: Die Orte dürfen sich die Kerne teilen. */
const ZUGLEICH = 3;

/** Läuft vor der Seite. Schatten entstehen nicht in jedem Bild, darum zählt vom ersten an das teuerste. */
function merkeTeuerstesBild(): void {
  const meiste = { aufrufe: 0, dreiecke: 0 };
  Object.assign(globalThis, { meiste });
  requestAnimationFrame(function zaehle() {
    requestAnimationFrame(zaehle);
    if (!document.body?.dataset.bereit) return;
    const { calls, triangles } = (globalThis as Weltfenster).welt3d.renderer.info.render;
    meiste.aufrufe = Math.max(meiste.aufrufe, calls);
    meiste.dreiecke = Math.max(meiste.dreiecke, triangles);
  });
}

async function missOrt(raum: BrowserContext, adresse: string, ort: Ort, stufe: Stufe3d): Promise<Kosten> {
  const seite = await oeffneWelt(raum, adresse, { ...angabenFuer(ort), stufe });
  await warteAufRuhe(seite);
  const { zuletzt, ...kosten } = await seite.evaluate(async (bilder) => {
    for (let i = 0; i < bilder; i++) await new Promise(requestAnimationFrame);
    const { welt3d, meiste } = globalThis as Weltfenster & { meiste: Omit<Kosten, "bildMB"> };
    const { aufrufe, dreiecke, bildBytes } = welt3d.stand;
    return { ...meiste, bildMB: bildBytes / 1e6, zuletzt: { aufrufe, dreiecke } };
  }, BILDER_IN_RUHE);
  await seite.close();
  const zahlen = POSTEN.map(([name, was, einheit]) => `${zahl(kosten[name]).padStart(10)} ${einheit || was}`);
  console.log(
    `  ${`${stufe}, ${ort}`.padEnd(20)}${zahlen.join("")}   in Ruhe ${zuletzt.aufrufe} / ${zahl(zuletzt.dreiecke)}`,
  );
  return kosten;
}

export async function messeStufen({ browser, adresse, stufen, orte }: Messauftrag): Promise<Befund[]> {
  const raum = await raumOhneMalen(browser);
  await raum.addInitScript(merkeTeuerstesBild);
  const befunde: Befund[] = [];
  for (const stufe of stufen.length ? stufen : STUFEN) {
    const offen = [...(orte.length ? orte : ORTSNAMEN)];
    const gemessen: [Ort, Kosten][] = [];
    const missWeiter = async () => {
      for (let ort = offen.shift(); ort; ort = offen.shift())
        gemessen.push([ort, await missOrt(raum, adresse, ort, stufe)]);
    };
    await Promise.all(Array.from({ length: ZUGLEICH }, missWeiter));
    for (const [name, was, einheit] of POSTEN) {
      const [ort, kosten] = gemessen.reduce((a, b) => (b[1][name] > a[1][name] ? b : a));
      befunde.push({
        was: `${was}, ${stufe}`,
        wert: kosten[name],
        grenze: STUFENGRENZEN[stufe][name],
        einheit,
        dazu: ort,
      });
    }
  }
  await raum.close();
  return befunde;
}
