// Eine Seite, an der kein Playwright hängt: Es hielte jeden Worker beim Start an und schriebe alles mit, was über die
// Leitung kommt; das Spiel wirkte dadurch eine Viertelsekunde langsamer, als es ist.
import { setTimeout as pausiere } from "node:timers/promises";
import type { Browser, CDPSession } from "playwright-core";
import { WARTEN } from "./messseite.ts";

const NACHSEHEN_MS = 250;

interface Antwort {
  id?: number;
  error?: { message: string };
  result?: { result?: { value: unknown }; exceptionDetails?: { text: string; exception?: { description?: string } } };
}

interface Ereignis {
  method?: string;
  params?: unknown;
}

/** Schickt eine Nachricht an ein Ziel und hört, was von dort kommt. */
interface Leitung {
  schicke(message: string): Promise<unknown>;
  hoere(nimm: (message: string) => void): void;
}

export interface Schirm {
  width: number;
  height: number;
}

/** Eine Seite oder ein Worker. */
export class Ziel {
  private nummer = 0;
  private readonly offen = new Map<number, (antwort: Antwort) => void>();
  private readonly hoerer = new Set<(ereignis: Ereignis) => void>();
  private readonly worker = new Map<string, Ziel>();

  constructor(private readonly leitung: Leitung) {
    leitung.hoere((message) => {
      const antwort: Antwort & Ereignis = JSON.parse(message);
      if (antwort.id !== undefined) this.offen.get(antwort.id)?.(antwort);
      else for (const nimm of this.hoerer) nimm(antwort);
    });
  }

  async rufe(method: string, params: object = {}): Promise<Antwort["result"]> {
    const id = ++this.nummer;
    const kommt = new Promise<Antwort>((nimm) => this.offen.set(id, nimm));
    await this.leitung.schicke(JSON.stringify({ id, method, params }));
    const { error, result } = await kommt;
    this.offen.delete(id);
    if (error) throw new Error(`${method}: ${error.message}`);
    return result;
  }

  /** Fragt im Ziel; `frage` kennt nur, was dort steht. */
  async lies<T, A>(frage: (angabe: A) => T, angabe?: A): Promise<T> {
    const expression = `(${frage})(${JSON.stringify(angabe)})`;
    const antwort = await this.rufe("Runtime.evaluate", { expression, returnByValue: true });
    const fehler = antwort?.exceptionDetails;
    if (fehler) throw new Error(fehler.exception?.description ?? fehler.text);
    return antwort?.result?.value as T;
  }

  async warteBis<A>(frage: (angabe: A) => unknown, angabe?: A): Promise<void> {
    const bis = performance.now() + WARTEN.timeout;
    while (!(await this.lies(frage, angabe))) {
      if (performance.now() > bis) throw new Error(`In ${WARTEN.timeout / 1000} s nicht eingetreten: ${frage}`);
      await pausiere(NACHSEHEN_MS);
    }
  }

  /** Von da an sieht das Werkzeug jedem Worker zu; in jedem läuft `vorab` vor seinem eigenen Skript. */
  async sieheWorkernZu(vorab: string): Promise<void> {
    this.hoerer.add(async ({ method, params }) => {
      if (method !== "Target.attachedToTarget") return;
      const { sessionId, targetInfo } = params as { sessionId: string; targetInfo: { url: string } };
      const worker = new Ziel({
        schicke: (message) => this.rufe("Target.sendMessageToTarget", { sessionId, message }),
        hoere: (nimm) =>
          this.hoerer.add(({ method, params }) => {
            const post = params as { sessionId: string; message: string };
            if (method === "Target.receivedMessageFromTarget" && post.sessionId === sessionId) nimm(post.message);
          }),
      });
      this.worker.set(targetInfo.url, worker);
      await worker.rufe("Runtime.evaluate", { expression: vorab });
      await worker.rufe("Runtime.runIfWaitingForDebugger");
    });
    await this.rufe("Target.setAutoAttach", { autoAttach: true, waitForDebuggerOnStart: true, flatten: false });
  }

  /** Der Worker mit diesem Namen im Skript. */
  holeWorker(name: string): Ziel {
    const [, worker] = [...this.worker].find(([url]) => url.includes(name)) ?? [];
    if (!worker) throw new Error(`Kein Worker heißt ${name}`);
    return worker;
  }
}

export class FreieSeite extends Ziel {
  constructor(
    private readonly draht: CDPSession,
    sessionId: string,
    private readonly targetId: string,
  ) {
    super({
      schicke: (message) => draht.send("Target.sendMessageToTarget", { sessionId, message }),
      hoere: (nimm) =>
        draht.on("Target.receivedMessageFromTarget", (post) => post.sessionId === sessionId && nimm(post.message)),
    });
  }

  schliesse = () => this.draht.send("Target.closeTarget", { targetId: this.targetId });
}

/** Was vor allem anderen läuft: in jeder Seite und jedem Rahmen, und in jedem Worker. */
interface Vorspiel {
  vorab: string;
  vorabImWorker: string;
}

/** Ein Besucher mit eigenem, leerem Speicher; der Faden der Seite geht um `bremse` langsamer. */
export async function oeffneFreienRaum(
  browser: Browser,
  schirm: Schirm,
  { vorab, vorabImWorker }: Vorspiel,
  bremse: number,
) {
  const draht = await browser.newBrowserCDPSession();
  const { browserContextId } = await draht.send("Target.createBrowserContext");
  return {
    async neueSeite(): Promise<FreieSeite> {
      const { targetId } = await draht.send("Target.createTarget", {
        url: "about:blank",
        browserContextId,
        newWindow: true,
      });
      const { sessionId } = await draht.send("Target.attachToTarget", { targetId, flatten: false });
      const seite = new FreieSeite(draht, sessionId, targetId);
      await seite.rufe("Page.enable");
      await seite.rufe("Page.addScriptToEvaluateOnNewDocument", { source: vorab });
      await seite.sieheWorkernZu(vorabImWorker);
      await seite.rufe("Emulation.setDeviceMetricsOverride", { ...schirm, deviceScaleFactor: 1, mobile: false });
      await seite.rufe("Emulation.setCPUThrottlingRate", { rate: bremse });
      return seite;
    },
    schliesse: () => draht.send("Target.disposeBrowserContext", { browserContextId }),
  };
}
