/*
 * Plays several tabs within one process to check who may play and who has to wait. Fake timers
 * drive the waiting, Kanal carries messages between the tabs, and navigator is stubbed per test:
 * with a lock, without one, or with one that refuses. The tabs share one document and one window.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { antworteAnderenTabs, sperreTab } from "./tabsperre.ts";

const kanaele = new Set<Kanal>();
/**
 * Records the art of each message sent, so a test can also prove that none was.
 */
const post: string[] = [];

/** Liefert sofort, und nie an sich selbst. */
class Kanal extends EventTarget {
  onmessage: ((nachricht: MessageEvent) => void) | null = null;
  constructor() {
    super();
    kanaele.add(this);
    this.addEventListener("message", (nachricht) => this.onmessage?.(nachricht as MessageEvent));
  }
  postMessage(data: { art: string }) {
    post.push(data.art);
    // Walks over a copy, because a handler may open or close channels while the message is being
    // delivered, and a Set would include new ones in the same round.
    for (const kanal of [...kanaele]) if (kanal !== this) kanal.dispatchEvent(new MessageEvent("message", { data }));
  }
  close() {
    kanaele.delete(this);
  }
}

/**
 * The callback of the latest lock request; calling it grants the lock.
 */
let gewaehre: (() => Promise<void>) | undefined;
const dokument = Object.assign(new EventTarget(), { title: "Ferrovane", visibilityState: "hidden" });

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal("BroadcastChannel", Kanal);
  vi.stubGlobal("document", dokument);
  vi.stubGlobal("window", Object.assign(new EventTarget(), { focus: () => {} }));
  post.length = 0;
});
afterEach(() => {
  kanaele.clear();
  vi.useRealTimers();
});

/**
 * besetzt decides whether query reports a waiting request under the game's lock name, which is how
 * a tab can tell that it has to queue.
 */
const mitSchloss = (besetzt: boolean) =>
  vi.stubGlobal("navigator", {
    locks: {
      request: (_name: string, ruf: () => Promise<void>) => {
        gewaehre = ruf;
        // Stays open, as a real request does while its lock is awaited or held.
        return new Promise(() => {});
      },
      query: async () => ({ pending: besetzt ? [{ name: "ferrovane-spiel" }] : [] }),
    },
  });

describe("mit Schloss", () => {
  it("zeigt dem zweiten Tab nach 1,5 s, dass er wartet, und lässt den ersten blinken", async () => {
    mitSchloss(true);
    antworteAnderenTabs();
    const wartet = vi.fn();
    const spielt = vi.fn();
    void sperreTab(wartet).then(spielt);
    await vi.advanceTimersByTimeAsync(1499);
    expect(wartet).not.toHaveBeenCalled();
    // 1499 + 1001 = 2500 ms: past the 1.5 s limit, with a second left for the playing tab to start
    // blinking.
    await vi.advanceTimersByTimeAsync(1001);
    expect(wartet).toHaveBeenCalledTimes(1);
    expect(dokument.title).toBe("▶ Hier spielst du");
    await vi.advanceTimersByTimeAsync(12_000);
    expect(dokument.title).toBe("Ferrovane");
    void gewaehre!();
    // Advancing by 0 ms moves no clock but lets the pending promises run.
    await vi.advanceTimersByTimeAsync(0);
    expect(spielt).toHaveBeenCalled();
  });

  // 4000 ms lies well past the 1.5 s limit, so a slow lock alone must not bring up the waiting
  // page as long as query shows nobody queuing.
  it.each([0, 4000])("stört niemanden, wenn das Schloss frei ist und nach %i ms kommt", async (ms) => {
    mitSchloss(false);
    const wartet = vi.fn();
    const darf = sperreTab(wartet);
    await vi.advanceTimersByTimeAsync(ms);
    void gewaehre!();
    await darf;
    await vi.advanceTimersByTimeAsync(5000);
    expect(wartet).not.toHaveBeenCalled();
    expect(post).toEqual([]);
  });
});

it("fragt ohne Schloss so lange, bis kein anderer Tab mehr antwortet", async () => {
  vi.stubGlobal("navigator", {});
  antworteAnderenTabs();
  // Taken before sperreTab starts, so this is the channel that answers for the playing tab.
  const [spielender] = kanaele;
  const wartet = vi.fn();
  const spielt = vi.fn();
  void sperreTab(wartet).then(spielt);
  await vi.advanceTimersByTimeAsync(7000);
  expect(wartet).toHaveBeenCalledTimes(1);
  expect(spielt).not.toHaveBeenCalled();
  // Takes the channel out of the set, so later questions no longer reach it, just as if the tab
  // had been closed.
  spielender.close();
  await vi.advanceTimersByTimeAsync(4000);
  expect(spielt).toHaveBeenCalled();
});

it.each([false, true])(
  "spielt auch, wenn der Browser das Schloss verweigert; den Kanal auch: %s",
  async (ohneKanal) => {
    // Fails in two ways: inside the async request it becomes a rejected promise, in place of
    // BroadcastChannel it throws at once. Both must end in playing.
    const verweigere = () => {
      throw new Error("SecurityError");
    };
    vi.stubGlobal("navigator", { locks: { request: async () => verweigere() } });
    if (ohneKanal) vi.stubGlobal("BroadcastChannel", verweigere);
    const wartet = vi.fn();
    const spielt = vi.fn();
    void sperreTab(wartet).then(spielt);
    await vi.advanceTimersByTimeAsync(1600);
    expect(spielt).toHaveBeenCalled();
    expect(wartet).not.toHaveBeenCalled();
    expect(antworteAnderenTabs).not.toThrow();
  },
);
