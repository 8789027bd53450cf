// Was die Prüfungen der 3D-Seite teilen. Ohne Grafikkarte kostet ein Bild bis zu Sekunden: Darum läuft alles wie immer,
// aber gemalt wird nur, wenn eine Prüfung hinsieht.
import type { Browser, Frame, Page } from "playwright-core";
import type { Weltfenster } from "../messen/messseite.ts";

export const FRIST_MS = 360_000;
export const BIS_ES_GILT = { timeout: FRIST_MS, polling: 100 };

export type Probefenster = Weltfenster & {
  malt: boolean;
  /** alle Worker der Seite, auch beendete */
  faeden: { name: string; worker: Worker; antworten: number }[];
};

/** Läuft vor jeder Seite. */
function richteEin(): void {
  const fenster = Object.assign(globalThis, { malt: false, faeden: [] }) as unknown as Probefenster;
  const { prototype } = WebGL2RenderingContext;
  for (const ruf of ["drawElements", "drawArrays", "drawElementsInstanced", "drawArraysInstanced"] as const) {
    const male = prototype[ruf];
    prototype[ruf] = function (...werte: unknown[]) {
      if (fenster.malt) Reflect.apply(male, this, werte);
    };
  }
  fenster.Worker = class extends Worker {
    constructor(adresse: string | URL, art?: WorkerOptions) {
      super(adresse, art);
      const faden = { name: /(\w+)Worker/.exec(String(adresse))?.[1] ?? "", worker: this, antworten: 0 };
      fenster.faeden.push(faden);
      this.addEventListener("message", () => faden.antworten++);
    }
  };
  // Ein Browser, der Leinwände nicht weitergibt: Dann rechnet die Welt auch im Spiel auf ihrer Seite, wo alles zu sehen ist.
  Reflect.deleteProperty(HTMLCanvasElement.prototype, "transferControlToOffscreen");
  localStorage.setItem("ferrovane.welt3d.sicht", "2000");
  localStorage.setItem("ferrovane.welt3d.bildschaerfe", "0.25");
}

/** `fehler` sammelt, was die Seite wirft oder meldet, auch die Klagen der Grafik. */
export async function oeffneProbe(browser: Browser, viewport = { width: 480, height: 270 }) {
  const seite = await browser.newPage({ viewport });
  const fehler: string[] = [];
  seite.setDefaultTimeout(FRIST_MS);
  seite.on("pageerror", ({ message }) => fehler.push(message));
  seite.on("console", (meldung) => {
    const schlimm = meldung.type() === "error" || /INVALID_|bleibt aus|^3D-(Lok|Wagen)/.test(meldung.text());
    if (schlimm && !meldung.location().url.endsWith("favicon.ico")) fehler.push(meldung.text());
  });
  await seite.addInitScript(richteEin);
  return { seite, fehler };
}

export const liesStand = (welt: Page | Frame) => welt.evaluate(() => (globalThis as Weltfenster).welt3d.stand);

/** Bis ein Worker dieses Namens geantwortet hat; die ersten `ab` Worker der Seite zählen nicht. */
export const warteAufAntwort = (welt: Page | Frame, name: string, ab = 0) =>
  welt.waitForFunction(
    ([gesucht, ab]) =>
      (globalThis as Probefenster).faeden.slice(ab).some(({ name, antworten }) => name === gesucht && antworten > 0),
    [name, ab] as const,
    BIS_ES_GILT,
  );

/** Malt ein Bild. Ein leeres oder ein reiner Himmel hat nur eine Handvoll Farben. */
export const maleBild = (welt: Page | Frame) =>
  welt.evaluate(async () => {
    const fenster = globalThis as Probefenster;
    const { renderer, messer } = fenster.welt3d;
    const { width, height } = renderer.domElement;
    const stift = new OffscreenCanvas(width, height).getContext("2d")!;
    const { beende } = messer;
    fenster.malt = true;
    // Nur gleich nach dem letzten Strich steht das Bild noch in der Leinwand.
    const { aufrufe, dreiecke } = await new Promise<typeof fenster.welt3d.stand>((gemalt) => {
      messer.beende = (laedt) => {
        beende.call(messer, laedt);
        if (laedt || renderer.info.render.calls === 0) return;
        stift.drawImage(renderer.domElement, 0, 0);
        messer.beende = beende;
        fenster.malt = false;
        gemalt(fenster.welt3d.stand);
      };
    });
    const punkte = new Uint32Array(stift.getImageData(0, 0, width, height).data.buffer);
    return { farben: new Set(punkte.map((farbe) => farbe & 0xfcfcfc)).size, aufrufe, dreiecke };
  });

export const FARBEN_MINDESTENS = 300;

/** Setzt den Zug Bild für Bild weiter, bis er am Ziel ist oder im Tunnel steckt, wenn er dort halten soll. */
export const rolle = (welt: Page, strecke: string, vonM: number, bisM: number, haltImTunnel = false) =>
  welt.evaluate(
    async ({ strecke, vonM, bisM, haltImTunnel }) => {
      const { welt3d } = globalThis as Weltfenster;
      let pos = vonM;
      while (pos < bisM && !(haltImTunnel && welt3d.stand.imTunnel > 0.5)) {
        pos = Math.min(bisM, pos + 10);
        welt3d.nimm({ ferrovane3d: { strecke, pos, kmh: pos < bisM ? 60 : 0, zeitMs: performance.now() } as never });
        await new Promise(requestAnimationFrame);
      }
      return pos;
    },
    { strecke, vonM, bisM, haltImTunnel },
  );
