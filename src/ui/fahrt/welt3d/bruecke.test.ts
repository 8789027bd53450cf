/*
 * Drives the bridge between the game and the 3D landscape page without a browser: `sage` plays the
 * page's incoming messages, a spy on postMessage records the outgoing ones, and a fake clock makes
 * waiting times pass. The tests follow two things together, the bridge's state (laedt, zeigt,
 * fort) and whether the game clock is held. Each test begins with a freshly started bridge that is
 * still loading. Stopping and restarting it stands for a visit to another view.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import type { Spiel } from "../../../spiel/spiel.ts";
import type { VonWelt3d } from "../../../zug/welt3dNachrichten.ts";
import { uhrPausiert } from "../../start/spielpause.ts";
import { STUMM_MS, WARTE_HOECHST_MS, Welt3dBruecke } from "./bruecke.ts";

const HERKUNFT = "http://spiel.test";
/**
 * One spy serves all tests and the hooks here do not clear it, so tests look at the last call or
 * clear it themselves.
 */
const fenster = { postMessage: vi.fn() };
let bruecke: Welt3dBruecke;

/**
 * Source and origin default to the expected ones; a test overrides one of them to play a stranger.
 */
const sage = (data: Partial<VonWelt3d>, source: unknown = fenster, origin = HERKUNFT) =>
  bruecke.nimm({ source, origin, data });
const geladen = (fertig: boolean) => ({ ferrovane3dLaden: { anteil: fertig ? 1 : 0.4, fertig, schritte: [] } });

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal("document", { hidden: false });
  // Ein Spiel, aus dem kein Satz entsteht: auch das darf niemanden aufhalten.
  bruecke = new Welt3dBruecke(
    {} as Spiel,
    () => fenster,
    HERKUNFT,
    () => {},
  );
  bruecke.beginne();
});

afterEach(() => {
  // Stops the bridge while the fake clock and the stubbed document are still in place.
  bruecke.ruhe();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it("lässt das Spiel warten, bis die Landschaft steht", () => {
  expect(uhrPausiert()).toBe(true);
  sage(geladen(false));
  expect([bruecke.lage, bruecke.anteil, uhrPausiert()]).toEqual(["laedt", 0.4, true]);
  // Two finished reports that must not count: one from another window, one from the right window
  // but another origin.
  sage(geladen(true), {});
  sage(geladen(true), fenster, "http://fremd.test");
  expect(bruecke.lage).toBe("laedt");
  sage(geladen(true));
  expect([bruecke.lage, uhrPausiert()]).toEqual(["zeigt", false]);
});

it("fährt los, wenn die Landschaft trödelt, und zeigt sie, sobald sie da ist", () => {
  // Steps just past the limit. The clock is released although the state is still laedt, and a late
  // report still brings the landscape up.
  vi.advanceTimersByTime(WARTE_HOECHST_MS + 200);
  expect([bruecke.lage, uhrPausiert()]).toEqual(["laedt", false]);
  sage(geladen(true));
  expect(bruecke.lage).toBe("zeigt");
});

it("gibt die Seite auf, wenn sie ihr Ende meldet oder verstummt", () => {
  // A reported error leaves the state alone; only "ende" gives the page up. After that even a
  // finished report no longer revives it.
  sage({ ferrovane3dMeldung: { art: "fehler", text: "eine Kachel" } });
  expect(bruecke.lage).toBe("laedt");
  sage({ ferrovane3dMeldung: { art: "ende", text: "kein WebGL" } });
  expect([bruecke.lage, uhrPausiert()]).toEqual(["fort", false]);
  sage(geladen(true));
  expect(bruecke.lage).toBe("fort");

  bruecke.ruhe();
  bruecke = new Welt3dBruecke(
    {} as Spiel,
    () => fenster,
    HERKUNFT,
    () => {},
  );
  bruecke.beginne();
  sage(geladen(true));
  // One second before the silence limit the page still counts as alive; two more seconds carry it
  // past.
  vi.advanceTimersByTime(STUMM_MS - 1000);
  expect(bruecke.lage).toBe("zeigt");
  vi.advanceTimersByTime(2000);
  expect([bruecke.lage, uhrPausiert()]).toEqual(["fort", false]);
});

it("zeigt wieder das gezeichnete Bild, wenn die Seite unterwegs neu anfängt, und hält den Zug dafür nicht an", () => {
  sage(geladen(true));
  // Two signs that the page has started over: a ready message, or a loading report that is not
  // finished. Unlike the first load, neither may hold the clock.
  for (const anfang of [{ ferrovane3dBereit: true } as const, geladen(false)]) {
    sage(anfang);
    expect([bruecke.lage, uhrPausiert()]).toEqual(["laedt", false]);
    sage(geladen(true));
    expect(bruecke.lage).toBe("zeigt");
  }
});

it("findet nach einem Ausflug in eine andere Ansicht die Landschaft vor und sagt ihr alles neu", () => {
  // Picks the visibility messages out of the posts; the other posts yield undefined and are
  // dropped.
  const gesagt = () =>
    fenster.postMessage.mock.calls.map(([post]) => post.ferrovane3dSichtbar).filter((s) => s !== undefined);
  sage(geladen(true));
  fenster.postMessage.mockClear();
  bruecke.verbirg();
  bruecke.ruhe();
  // While the bridge rests, even ten times the silence limit posts nothing further about
  // visibility and does not hold the clock.
  vi.advanceTimersByTime(10 * STUMM_MS);
  expect([gesagt(), uhrPausiert()]).toEqual([[false], false]);
  bruecke.beginne();
  // Ob sie noch zum Zug passt, weiß erst die Seite.
  expect([gesagt(), bruecke.lage, uhrPausiert()]).toEqual([[false, true], "laedt", true]);
  sage(geladen(true));
  expect([bruecke.lage, uhrPausiert()]).toEqual(["zeigt", false]);

  // A page that has ended gets another attempt once the bridge is stopped and started again.
  sage({ ferrovane3dMeldung: { art: "ende", text: "kein WebGL" } });
  bruecke.ruhe();
  bruecke.beginne();
  expect(bruecke.lage).toBe("laedt");
});

it("hört hinter einer anderen Ansicht, wie weit die Seite ist; gab sie dort auf, folgt eine neue", () => {
  sage(geladen(true));
  bruecke.ruhe();
  // The state describes the page, istZuSehen the view: a resting bridge can be in zeigt without
  // being seen. It still takes in messages, as the next reports show.
  expect([bruecke.lage, bruecke.istZuSehen]).toEqual(["zeigt", false]);
  sage(geladen(false));
  expect(bruecke.lage).toBe("laedt");
  sage({ ferrovane3dMeldung: { art: "ende", text: "kein WebGL" } });
  // Giving up does not raise anlauf by itself; the next beginne does, going from 0 to 1.
  expect([bruecke.lage, bruecke.anlauf]).toEqual(["fort", 0]);
  bruecke.beginne();
  expect([bruecke.lage, bruecke.anlauf]).toEqual(["laedt", 1]);
});

it("hält eine Seite, die im Hintergrund schwieg, nicht für verloren", () => {
  sage(geladen(true));
  vi.stubGlobal("document", { hidden: true });
  vi.advanceTimersByTime(10 * STUMM_MS);
  vi.stubGlobal("document", { hidden: false });
  // One second after returning, the long silence in the background must not be held against the
  // page.
  vi.advanceTimersByTime(1000);
  expect(bruecke.lage).toBe("zeigt");
});

it("wartet auf die Analyse, aber nicht ewig", async () => {
  sage(geladen(true));
  const frage = () => {
    const antwort = bruecke.frageAnalyse();
    // The reply has to carry the number of its request, so it is read from the post that
    // frageAnalyse has just sent.
    return { antwort, nummer: fenster.postMessage.mock.lastCall![0].ferrovane3dAnalyse.nummer };
  };
  const { antwort, nummer } = frage();
  sage({ ferrovane3dAnalyseAntwort: { nummer, bericht: { karte: "x" } } });
  await expect(antwort).resolves.toEqual({ karte: "x" });
  const { antwort: keine } = frage();
  // Hidden, so that the silence check does not interfere and the 180-second limit alone settles
  // the request. The async advance lets the promise callbacks run.
  vi.stubGlobal("document", { hidden: true });
  await vi.advanceTimersByTimeAsync(181_000);
  await expect(keine).resolves.toEqual({ fehler: "keine Antwort in 180 s" });
});

it("beantwortet einen Bildwunsch auch ohne Seite", async () => {
  // While the page is still loading, the wish resolves to null without the clock moving.
  await expect(bruecke.frageBild(300)).resolves.toBeNull();
  sage(geladen(true));
  const bild = bruecke.frageBild(300);
  const { nummer } = fenster.postMessage.mock.lastCall![0].ferrovane3dBildwunsch;
  sage({ ferrovane3dBild: { nummer, bild: "data:x" } });
  await expect(bild).resolves.toBe("data:x");
  const ohneAntwort = bruecke.frageBild(300);
  // With the page shown but silent, the wish ends in null within five seconds instead of staying
  // open.
  await vi.advanceTimersByTimeAsync(5000);
  await expect(ohneAntwort).resolves.toBeNull();
});
