// Eine Seite, an der kein Playwright hängt: Es hielte jeden Worker beim Start an und schriebe alles mit, was über die
// Leitung kommt; das Spiel wirkte dadurch eine Viertelsekunde langsamer, als es ist.
import { setTimeout as pausiere } from "node:timers/promises";
import type { Browser, CDPSession } from "playwright-core";
import { WARTEN } from "./messseite";

const NACHSEHEN_MS = 250;

interface Antwort {
  id?: number;
  error?: { message: string };
  result?: { result?: { value: unknown }; exceptionDetails?: { text: string; exception?: { description?: string } } };
}

export interface Schirm {
  width: number;
  height: number;
}

export class FreieSeite {
  private nummer = 0;
  private readonly offen = new Map<number, (antwort: Antwort) => void>();

  constructor(
    private readonly draht: CDPSession,
    private readonly sessionId: string,
    private readonly targetId: string,
  ) {
    draht.on("Target.receivedMessageFromTarget", this.nimm);
  }

  private readonly nimm = ({ sessionId, message }: { sessionId: string; message: string }): void => {
    if (sessionId !== this.sessionId) return;
    const antwort: Antwort = JSON.parse(message);
    if (antwort.id !== undefined) this.offen.get(antwort.id)?.(antwort);
  };

  async rufe(method: string, params: object = {}): Promise<Antwort["result"]> {
    const id = ++this.nummer;
    const kommt = new Promise<Antwort>((nimm) => this.offen.set(id, nimm));
    const message = JSON.stringify({ id, method, params });
    await this.draht.send("Target.sendMessageToTarget", { sessionId: this.sessionId, message });
    const { error, result } = await kommt;
    this.offen.delete(id);
    if (error) throw new Error(`${method}: ${error.message}`);
    return result;
  }

  /** Fragt in der Seite; `frage` kennt nur, was dort steht. */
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

  async schliesse(): Promise<void> {
    this.draht.off("Target.receivedMessageFromTarget", this.nimm);
    await this.draht.send("Target.closeTarget", { targetId: this.targetId });
  }
}

/** Ein Besucher mit eigenem, leerem Speicher; `vorab` läuft in jeder Seite und jedem Rahmen vor allem anderen. */
export async function oeffneFreienRaum(browser: Browser, schirm: Schirm, vorab: string) {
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
      await seite.rufe("Emulation.setDeviceMetricsOverride", { ...schirm, deviceScaleFactor: 1, mobile: false });
      return seite;
    },
    schliesse: () => draht.send("Target.disposeBrowserContext", { browserContextId }),
  };
}
