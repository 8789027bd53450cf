// Die 3D-Seite beim Messen: ohne zu malen, denn ohne Grafikkarte verschluckt das Malen alle Kerne. Skript, Kacheln und
// was in die Karte wandert, bleiben. Gezählt wird Rechenzeit, damit anderes auf der Maschine das Ergebnis nicht ändert.
import type { Browser, CDPSession, Page } from "playwright-core";
import type { Weltseite } from "../../src/welt3d/seite/seite";

export type Messfenster = typeof globalThis & {
  welt3d: Weltseite;
  /** ms vom Öffnen bis zum ersten fertigen Bild */
  erstesBildMs?: number;
  /** meiste Aufrufe und Dreiecke seit dem Nullstellen */
  meiste: { aufrufe: number; dreiecke: number };
};

/** Läuft vor der Seite. */
function richteEin(): void {
  const { prototype } = WebGL2RenderingContext;
  for (const ruf of ["drawElements", "drawArrays", "drawElementsInstanced", "drawArraysInstanced", "clear"] as const) {
    prototype[ruf] = () => {};
  }
  const fenster = globalThis as Messfenster;
  fenster.meiste = { aufrufe: 0, dreiecke: 0 };
  const beobachter = new MutationObserver(() => {
    if (!document.body?.dataset.bereit) return;
    beobachter.disconnect();
    fenster.erstesBildMs = performance.now();
    beobachteBilder(fenster);
  });
  beobachter.observe(document, { subtree: true, childList: true, attributeFilter: ["data-bereit"] });

  /** Marken in der Spur: jeder Teil des Bildes, und ob das Bild Neues brachte. */
  function beobachteBilder({ welt3d, meiste }: Messfenster): void {
    const { messer } = welt3d;
    const teil = messer.teil.bind(messer);
    messer.teil = (name, tu) => {
      performance.mark("<" + name);
      teil(name, tu);
      performance.mark(">" + name);
    };
    let vorher = "";
    const beende = messer.beende.bind(messer);
    messer.beende = (laedt) => {
      beende(laedt);
      const { aufrufe, dreiecke, kacheln, sichtbar, gleisFehlt, geometrien } = welt3d.stand;
      const jetzt = [kacheln, sichtbar, geometrien].join();
      performance.mark(jetzt !== vorher || gleisFehlt > 0 ? "neues" : "ruhe");
      performance.clearMarks();
      vorher = jetzt;
      meiste.aufrufe = Math.max(meiste.aufrufe, aufrufe);
      meiste.dreiecke = Math.max(meiste.dreiecke, dreiecke);
    };
  }
}

export interface Messseite {
  seite: Page;
  /** s Rechenzeit des Hauptfadens bis zum ersten Bild: was auf einer freien Maschine mindestens bleibt */
  gerechnetS: number;
}

export async function oeffneMessseite(
  browser: Browser,
  adresse: string,
  frage: Record<string, string>,
): Promise<Messseite> {
  const seite = await browser.newPage({ viewport: { width: 1280, height: 720 } });
  const draht = await seite.context().newCDPSession(seite);
  await draht.send("Performance.enable", { timeDomain: "threadTicks" });
  // tsx merkt sich Namen von Funktionen über einen Helfer, den es im Browser nicht gibt.
  await seite.addInitScript("globalThis.__name = (f) => f");
  await seite.addInitScript(richteEin);
  await seite.goto(`${adresse}/welt3d.html?${new URLSearchParams(frage)}`);
  await seite.waitForFunction(() => (globalThis as Messfenster).erstesBildMs, null, { timeout: 120_000, polling: 100 });
  const { metrics } = await draht.send("Performance.getMetrics");
  await draht.detach();
  return { seite, gerechnetS: metrics.find(({ name }) => name === "TaskDuration")?.value ?? Number.NaN };
}

interface Spurereignis {
  name: string;
  ph: string;
  pid: number;
  tid: number;
  ts: number;
  dur?: number;
  /** Rechenzeit des Fadens in µs: Stand und Dauer */
  tts?: number;
  tdur?: number;
}

export interface Bildzeiten {
  /** ms Rechenzeit je Bild, aufsteigend */
  ruhige: number[];
  alle: number[];
  /** längste Scheibe je Arbeit an Kacheln und Gleis, und wie viele über 6 ms lagen */
  scheiben: Record<string, number>;
  zuLang: number;
}

export const SCHEIBE_MS = 6;
const KACHELARBEIT = new Set(["grund", "bauten", "landschaft"]);
const SPURARTEN = ["devtools.timeline", "blink.user_timing"];

/** Zeichnet auf, was die Seite rechnet, während `fahre` läuft. */
export async function messeBilder(browser: Browser, seite: Page, fahre: () => Promise<void>): Promise<Bildzeiten> {
  await browser.startTracing(seite, { categories: SPURARTEN });
  await fahre();
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString()) as { traceEvents: Spurereignis[] };
  return werteSpurAus(traceEvents);
}

export function werteSpurAus(spur: readonly Spurereignis[]): Bildzeiten {
  const marke = spur.find(({ name }) => name === "ruhe" || name === "neues");
  const faden = spur
    .filter(({ pid, tid }) => pid === marke?.pid && tid === marke.tid)
    .sort((a, b) => a.ts - b.ts || (b.dur ?? 0) - (a.dur ?? 0));
  const zeiten: Bildzeiten = { ruhige: [], alle: [], scheiben: {}, zuLang: 0 };
  const scheibe = (arbeit: string, ms: number) => {
    zeiten.scheiben[arbeit] = Math.max(zeiten.scheiben[arbeit] ?? 0, ms);
    if (ms > SCHEIBE_MS) zeiten.zuLang++;
  };
  const seit = new Map<string, number>();
  let bild: Spurereignis | undefined;
  let aussenBis = 0;
  for (const ereignis of faden) {
    const { name, ts, tts = 0, dur = 0, tdur = 0 } = ereignis;
    if (name === "FireAnimationFrame") {
      bild = ereignis;
      aussenBis = ts + dur;
    } else if ((name === "FunctionCall" || name === "RunMicrotasks") && ts >= aussenBis) {
      // Außerhalb der Bilder: Nachrichten der Worker und des Spiels, und was auf Geladenes wartete.
      scheibe("nachrichten", tdur / 1000);
      aussenBis = ts + dur;
    } else if (name === "ruhe" || name === "neues") {
      const ms = (bild?.tdur ?? 0) / 1000;
      zeiten.alle.push(ms);
      if (name === "ruhe") zeiten.ruhige.push(ms);
    } else if (name[0] === "<") seit.set(name.slice(1), tts);
    else if (name[0] === ">" && KACHELARBEIT.has(name.slice(1))) {
      const beginn = seit.get(name.slice(1));
      if (beginn !== undefined) scheibe(name.slice(1), (tts - beginn) / 1000);
    }
  }
  zeiten.ruhige.sort((a, b) => a - b);
  zeiten.alle.sort((a, b) => a - b);
  return zeiten;
}

interface Haldenstand {
  usedSize: number;
  backingStorageSize?: number;
}

const inMB = ({ usedSize, backingStorageSize = 0 }: Haldenstand) => (usedSize + backingStorageSize) / 1e6;

/** Liest die Halden der Seite und ihrer Worker, nachdem dort aufgeräumt ist. */
export class Speichermesser {
  private readonly worker = new Set<string>();
  private readonly antworten = new Map<number, (wert: unknown) => void>();
  private nummer = 0;

  private constructor(private readonly draht: CDPSession) {
    draht.on("Target.attachedToTarget", ({ sessionId, targetInfo }) => {
      if (targetInfo.type === "worker") this.worker.add(sessionId);
    });
    draht.on("Target.detachedFromTarget", ({ sessionId }) => this.worker.delete(sessionId));
    draht.on("Target.receivedMessageFromTarget", ({ message }) => {
      const { id, result } = JSON.parse(message) as { id: number; result: unknown };
      this.antworten.get(id)?.(result);
      this.antworten.delete(id);
    });
  }

  static async an(seite: Page): Promise<Speichermesser> {
    const messer = new Speichermesser(await seite.context().newCDPSession(seite));
    await messer.draht.send("Target.setAutoAttach", {
      autoAttach: true,
      waitForDebuggerOnStart: false,
      flatten: false,
    });
    return messer;
  }

  private frage<T>(sessionId: string, method: string): Promise<T> {
    const id = ++this.nummer;
    return new Promise<T>((fertig, misslungen) => {
      this.antworten.set(id, fertig as (wert: unknown) => void);
      this.draht
        .send("Target.sendMessageToTarget", { sessionId, message: JSON.stringify({ id, method }) })
        .catch(misslungen);
    });
  }

  /** MB der Seite und der Worker zusammen. */
  async miss(): Promise<{ seite: number; worker: number }> {
    await this.draht.send("HeapProfiler.collectGarbage");
    let worker = 0;
    for (const sitzung of this.worker) {
      await this.frage(sitzung, "HeapProfiler.collectGarbage");
      worker += inMB(await this.frage<Haldenstand>(sitzung, "Runtime.getHeapUsage"));
    }
    return { seite: inMB((await this.draht.send("Runtime.getHeapUsage")) as Haldenstand), worker };
  }
}
