/*
 * Checks the sound engine against an output that only records what it is asked to play. The first
 * four tests take a ready engine from neuesTestwerk and drive it with steps or loading; the last
 * one stubs AudioContext and goes through oeffneVorab, beginne and real events. Results are read
 * from the fake nodes, the mixer fields or the counters. Fake timers have to be in place before
 * beginne or lade, because both set timers that the test then moves by hand.
 */
import { afterEach, expect, test, vi } from "vitest";
import { neuesTestwerk, Testausgabe, testaufnahme, testschritt } from "./klang.testhilfe.ts";
import { Klangwerk } from "./klanggeraet.ts";
import { oeffneVorab } from "./tonausgabe.ts";

/**
 * The least a document must offer here: beginne adds a listener, a step on a sleeping output reads
 * hidden, and the search for windows asks for frames. With no frames only window gets the gesture
 * listeners.
 */
const OHNE_RAHMEN = { addEventListener: () => {}, hidden: false, querySelectorAll: () => [] };

// Without this, a stubbed document or a stopped clock would reach into the next test.
afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

test("ohne neue Schritte wird alles still, was immer läuft, und der nächste Schritt weckt es wieder", () => {
  vi.useFakeTimers();
  vi.stubGlobal("window", new EventTarget());
  vi.stubGlobal("document", OHNE_RAHMEN);
  vi.stubGlobal("navigator", {});
  const { werk, ausgabe } = neuesTestwerk();
  werk.beginne();
  // Moves the clock on so that the first foreign step is not stamped 0, which the watch reads as
  // no foreign train.
  vi.advanceTimersByTime(1000);

  const elektro = {
    an: true,
    last: 0.5,
    strom: 0.6,
    drehzahl: 0.8,
    frequenzHz: 40,
    polpaare: 8,
    nuten: 96,
    ritzel: 19,
  };
  // One frame with motors, a braking axle and a foreign steam train together, so that falling
  // silent is tested on many voices at once.
  const fahre = () => {
    werk.schritt(
      testschritt({
        elektro: { ...elektro, motoren: 2, umrichter: false, kmh: 40 },
        motorOrte: [{ dM: 50, seite: 0 }],
        bremse: [{ nah: 1, seite: 0, staerke: 1 }],
      }),
    );
    werk.fremdSchritt({ dM: 50, seite: 0, tempoMs: 10, wegM: 3, umfangM: 5, dampf: true, sichtbar: 1 });
    return ausgabe.dauertoene();
  };
  const laut = fahre();
  expect(laut).toBeGreaterThan(10);
  // The watch runs every 500 ms and silences after more than 600 ms without a step. Here the last
  // step is 500 ms old, so the voices stay; the next two ticks find it 1000 and 1500 ms old.
  vi.advanceTimersByTime(500);
  expect(ausgabe.dauertoene(), "eine kurze Lücke hört niemand").toBe(laut);
  vi.advanceTimersByTime(1000);
  expect(ausgabe.dauertoene()).toBe(0);
  // The same count as before shows that waking neither loses a voice nor builds one twice.
  expect(fahre()).toBe(laut);
});

test("der Hall des Tunnels entsteht erst vor dem ersten Tunnel, und nur einmal", () => {
  const { werk, netz } = neuesTestwerk();
  werk.schritt(testschritt());
  expect(netz.hallFalter).toBeUndefined();
  werk.schritt(testschritt({ tunnelNah: true }));
  const { hallFalter } = netz;
  expect(hallFalter).toBeDefined();
  // The comparison that follows is by identity, so a hall rebuilt inside the tunnel would fail
  // even if it were equal.
  werk.schritt(testschritt({ tunnel: 1, tunnelNah: true }));
  expect(netz.hallFalter).toBe(hallFalter);
});

test("was fällig war, solange die Ausgabe schlief, holt sie beim Wecken nicht nach", () => {
  // Needed because a step on a suspended output reads document.hidden before it tries to resume.
  vi.stubGlobal("document", OHNE_RAHMEN);
  const { werk, ausgabe, gespielt } = neuesTestwerk();
  const zug = { dM: 50, seite: 0, tempoMs: 12, umfangM: 5, dampf: true, sichtbar: 1 };
  // Each frame is 0.2 m, and a new beat comes every 8 frames. Frame 60 gives 7 beats and 0.8 m
  // since the last, so seven beats fall due during the sleep.
  const fahre = (bild: number) => {
    werk.fremdSchritt({ ...zug, wegM: bild * 0.2 });
    werk.schritt(testschritt({ schlaege: Math.floor(bild / 8), wegSeitSchlagM: (bild % 8) * 0.2 }));
  };
  const schlaege = () => gespielt().filter(({ art }) => art.startsWith("schlag"));
  fahre(0);
  // Clears the record of the first frame, so that the later check for an empty list covers only
  // the sleep.
  gespielt();
  // The fake resume does not touch state, so the output sleeps until the test sets it to running.
  ausgabe.state = "suspended";
  for (let bild = 1; bild <= 60; bild++) fahre(bild);
  werk.fremdPfiff(0, false, 50);
  expect(gespielt()).toEqual([]);
  ausgabe.state = "running";
  fahre(61);
  // Nur was von nun an fällig wird.
  expect(schlaege().filter(({ beginn }) => beginn <= ausgabe.currentTime)).toEqual([]);
  // From here the audio clock moves with the frames. The count rises at frames 64, 72, 80 and 88,
  // which gives the four beats needed to exceed 3.
  for (let bild = 62; bild < 90; bild++) {
    ausgabe.currentTime += 1 / 60;
    fahre(bild);
  }
  expect(schlaege().length).toBeGreaterThan(3);
});

test("Aufnahmen, die ausbleiben oder hängen, werden neu bestellt und halten keine andere auf", async () => {
  vi.useFakeTimers();
  const { werk, netz, ausgabe } = neuesTestwerk(/./);
  Object.assign(ausgabe, { decodeAudioData: async () => testaufnahme("geladen") });
  const bestellt: string[] = [];
  let netzGeht = false;
  // While the net is down, rad_rollen fails at once, kessel hangs until its signal aborts, and the
  // rest arrive. That covers both ways a recording can stay away.
  vi.stubGlobal("fetch", (adresse: string, { signal }: RequestInit) => {
    bestellt.push(adresse);
    if (!netzGeht && adresse.includes("rad_rollen")) return Promise.reject(new Error("kein Netz"));
    if (netzGeht || !adresse.includes("kessel")) return Promise.resolve(new Response(new ArrayBuffer(8)));
    return new Promise((_, nicht) => signal?.addEventListener("abort", () => nicht(signal.reason)));
  });
  // Der Browser bricht von selbst ab; die Uhr des Tests tut es hier für ihn.
  vi.spyOn(AbortSignal, "timeout").mockImplementation((ms) => {
    const abbruch = new AbortController();
    setTimeout(() => abbruch.abort(), ms);
    return abbruch.signal;
  });
  // Not awaited, because it cannot end before the hanging request is aborted after 60 s. After one
  // second anfahr must be there all the same, since each recording is stored on its own arrival.
  void werk.lade();
  await vi.advanceTimersByTimeAsync(1000);
  werk.schritt(testschritt());
  expect([netz.anfahr !== undefined, netz.kessel, netz.radRollen]).toEqual([true, undefined, undefined]);

  netzGeht = true;
  bestellt.length = 0;
  // The deadline at 60 s plus the pause of 10 s puts the second order at about 70 s, inside this
  // span. Names already loaded are skipped, so only two are requested.
  await vi.advanceTimersByTimeAsync(120_000);
  expect(bestellt.map((adresse) => adresse.replace(/.*\//, "")).sort()).toEqual(["kessel.ogg", "rad_rollen.ogg"]);
  werk.schritt(testschritt());
  expect([netz.kessel, netz.radRollen]).not.toContain(undefined);
});

test("nach einem Anruf weckt die nächste Berührung den Ton, auch eine in der Landschaft", async () => {
  vi.useFakeTimers();
  const [seite, landschaft] = [new EventTarget(), new EventTarget()];
  vi.stubGlobal("window", seite);
  vi.stubGlobal("document", {
    ...OHNE_RAHMEN,
    // The second frame has no document and must be passed over without an error.
    querySelectorAll: () => [{ contentDocument: { defaultView: landschaft } }, { contentDocument: null }],
  });
  vi.stubGlobal("navigator", {});
  vi.stubGlobal("fetch", () => Promise.reject(new Error("keine Aufnahmen")));
  let geweckt = 0;
  const ausgaben: Telefonausgabe[] = [];
  class Telefonausgabe extends Testausgabe {
    override state = "suspended";
    private beiWechsel = () => {};
    constructor() {
      super();
      ausgaben.push(this);
    }
    addEventListener(_art: string, rufe: () => void): void {
      this.beiWechsel = rufe;
    }
    wechsle(lage: string): void {
      // The state has to change before the callback runs, because the listener reads it to decide
      // whether to add or remove the gesture listeners.
      this.state = lage;
      this.beiWechsel();
    }
    /**
     * Switches to running synchronously, so the state can be checked straight after the touch.
     */
    override resume = () => {
      geweckt++;
      this.wechsle("running");
      return Promise.resolve();
    };
  }
  vi.stubGlobal("AudioContext", Telefonausgabe);

  const beruehre = (wo: EventTarget) => wo.dispatchEvent(new Event("pointerdown"));
  await oeffneVorab();
  const [ausgabe] = ausgaben;
  const werk = new Klangwerk();
  werk.beginne();
  expect(ausgabe.state).toBe("suspended");
  beruehre(seite);
  expect([ausgabe.state, geweckt]).toEqual(["running", 1]);
  beruehre(seite);
  expect(geweckt, "solange er klingt, fragt niemand").toBe(1);
  // Each interruption puts the listeners back on both windows. The touch in the landscape brings
  // the count to 2, the one on the page to 3.
  for (const [mal, wo] of [landschaft, seite].entries()) {
    ausgabe.wechsle("interrupted");
    beruehre(wo);
    expect([ausgabe.state, geweckt]).toEqual(["running", mal + 2]);
  }

  // Der Pfiff zur Abfahrt kommt oft mit der Berührung, die den Ton erst weckt.
  werk.puffer.set("pfiff_tunnel_0", testaufnahme("pfiff"));
  // A whistle waits at most 1000 ms for the output. After 200 ms it sounds and the counter becomes
  // 1; after 60 s it has lapsed and the counter stays at 1.
  for (const [wartetMs, pfiffe] of [
    [200, 1],
    [60_000, 1],
  ]) {
    ausgabe.wechsle("interrupted");
    ausgabe.currentTime += 10;
    werk.pfiff("tunnel");
    vi.advanceTimersByTime(wartetMs);
    beruehre(seite);
    expect(werk.zaehler.pfiffe, `nach ${wartetMs} ms`).toBe(pfiffe);
  }

  new Klangwerk().beginne();
  beruehre(seite);
  await oeffneVorab();
  // The exact list also fixes the number of outputs at two, so a further one opened by the last
  // call would fail here.
  expect(ausgaben.map(({ state }) => state)).toEqual(["running", "running"]);
});
