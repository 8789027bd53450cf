// Was Seite und Worker auf ihren Halden halten.
import type { CDPSession, Page } from "playwright-core";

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

  /** MB der Seite und jedes Workers. */
  async miss(): Promise<{ seite: number; worker: number[] }> {
    await this.draht.send("HeapProfiler.collectGarbage");
    const worker: number[] = [];
    for (const sitzung of this.worker) {
      await this.frage(sitzung, "HeapProfiler.collectGarbage");
      worker.push(inMB(await this.frage<Haldenstand>(sitzung, "Runtime.getHeapUsage")));
    }
    return { seite: inMB((await this.draht.send("Runtime.getHeapUsage")) as Haldenstand), worker };
  }
}
