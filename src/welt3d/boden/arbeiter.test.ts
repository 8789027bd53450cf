/*
 * Drives an Arbeiterschaft with one tile worker against fake threads, which record what is posted
 * to them and answer only when a test calls their handlers. Before each test the ground thread is
 * faeden[0] and the tile thread faeden[1], and only the tile thread has reported ready.
 * Replacements are appended and old threads stay in the list, so the tests read the order of
 * restarts from it. Time comes from the numbers passed in, except for restarts after a pause,
 * which run on setTimeout.
 */
import { beforeEach, expect, it, vi } from "vitest";
import type { Workerantwort } from "../../welt/faeden/kachelnachrichten.ts";
import { takt } from "../takt.ts";
import { Arbeiterschaft } from "./arbeiter.ts";
import type { Faden } from "./faden.ts";

/**
 * vi.mock is lifted above the imports, so the list its factory fills has to be hoisted as well.
 */
const faeden = vi.hoisted(() => [] as (Faden & { art: string; ohneWorker: boolean; post: string[] })[]);

vi.mock("./faden", () => ({
  starteFaden(art: string, ohneWorker: boolean) {
    const post: string[] = [];
    faeden.push({
      art,
      ohneWorker,
      post,
      postMessage: (n) => post.push(n.art),
      terminate() {},
      onmessage: null,
      onerror: null,
    });
    return faeden.at(-1);
  },
}));

let arbeiter: Arbeiterschaft;
let verloren: string[];
let endgueltig: string[];

const antworte = (data: Workerantwort, faden = faeden.at(-1)!) => faden.onmessage!({ data } as MessageEvent);
const stuerzeAb = () => faeden.at(-1)!.onerror!({ message: "aus" } as ErrorEvent);
const baue = (i: number, jetztMs = 0) => arbeiter.baue({ art: "land", i, j: 0, stufe: 1 }, jetztMs);

beforeEach(() => {
  takt.weltBereit = true;
  // The mock holds on to this one list, so it is emptied in place instead of being replaced.
  [faeden.length, verloren, endgueltig] = [0, [], []];
  arbeiter = new Arbeiterschaft(1, {
    antwort() {},
    bekanntes: () => [{ art: "bilder", bilder: [] }],
    verloren: (schluessel) => verloren.push(schluessel),
    fehler: (text, ende) => ende && endgueltig.push(text),
  });
  arbeiter.beginneArbeit();
  arbeiter.beginne({ gegend: "netz:A|B|0" });
  antworte({ art: "bereit" });
});

it("gibt den Platz einer misslungenen oder verschollenen Kachel frei", () => {
  // A job also gets the time of those ahead of it, so the three are due at 15, 30 and 45 s. The
  // fourth exceeds the limit of 3 that applies while weltBereit is true.
  expect([baue(1), baue(2), baue(3), baue(4)]).toEqual([true, true, true, false]);
  antworte({ art: "fehler", text: "", i: 1, j: 0, stufe: 1 });
  expect(baue(4, 20_000)).toBe(true);
  arbeiter.pruefeFristen(31_000);
  expect([verloren, arbeiter.frei]).toEqual([["1|1|0", "1|2|0"], true]);
  // Die dritte musste auf die beiden anderen warten.
  arbeiter.pruefeFristen(46_000);
  expect(verloren.at(-1)).toBe("1|3|0");
});

it("ersetzt einen Worker mit allem, was er wusste, und baut zuletzt auf der Seite", () => {
  baue(1);
  // With one worker, the first two crashes bring a new worker, the third a thread with ohneWorker,
  // and only the fourth is final.
  for (let mal = 0; mal < 3; mal++) stuerzeAb();
  expect(faeden.slice(2).map(({ ohneWorker }) => ohneWorker)).toEqual([false, false, true]);
  expect([faeden.at(-1)!.post, verloren, endgueltig]).toEqual([["start", "bilder"], ["1|1|0"], []]);
  stuerzeAb();
  expect(endgueltig).toHaveLength(1);
});

it("beendet das Laden, wenn der Grundworker nicht starten kann", () => {
  antworte({ art: "fehler", text: "keine Strecke", start: true }, faeden[0]);
  expect(endgueltig).toEqual(["Grund-Worker: keine Strecke"]);
});

let uhrMs = 0;
function lassVergehen(sekunden: number): void {
  // A check counts at most 1000 ms of silence, so waiting has to go in steps of one second.
  for (let s = 0; s < sekunden; s++) arbeiter.pruefeFristen((uhrMs += 1000));
}

it("ersetzt Worker, die auf eine Frage schweigen, aber keine ohne Arbeit und keine nach einem Schlaf", () => {
  antworte({ art: "bereit" }, faeden[0]);
  arbeiter.frageGrund({ art: "umgebung", umgebung: {} as never });
  lassVergehen(100);
  baue(1, uhrMs);
  arbeiter.frageGrund({ art: "feld", bi: 0, bj: 0 });
  // For the silence this jump counts as one second: 5 s after the next five checks, 20 s after
  // fifteen more, past the limit of 15 s. The tile job is due by the clock and comes back at the
  // first check.
  uhrMs += 600_000;
  lassVergehen(5);
  expect(faeden).toHaveLength(2);
  lassVergehen(15);
  expect(faeden.slice(2).map(({ art, post }) => [art, ...post].join())).toEqual([
    "grund,start,umgebung",
    "kachel,start,bilder",
  ]);
  expect([verloren, endgueltig]).toEqual([["1|1|0"], []]);
});

it("rechnet seltene Ausfälle nicht zusammen", () => {
  antworte({ art: "bereit" }, faeden[0]);
  for (let mal = 0; mal < 5; mal++) {
    stuerzeAb();
    antworte({ art: "bereit" });
    // More than 300 s without a failure clear the counters; otherwise the third crash would
    // already switch to ohneWorker.
    lassVergehen(310);
  }
  expect([faeden.some(({ ohneWorker }) => ohneWorker), endgueltig]).toEqual([false, []]);
});

it("fängt ohne Verbindung später wieder an, statt das Land aufzugeben", () => {
  vi.useFakeTimers();
  // One check while weltBereit is true sets standSchon, which stays set when weltBereit turns
  // false below.
  lassVergehen(1);
  arbeiter.wechsle({ gegend: "netz:A|B|0|f=neu" });
  takt.weltBereit = false;
  for (let mal = 0; mal < 9; mal++) {
    const [grund, kachel] = faeden.slice(-2).sort((a, b) => a.art.localeCompare(b.art));
    // Mal fehlt das Skript, mal kommen die Daten nicht.
    for (const faden of [grund, kachel]) {
      if (mal % 2) faden.onerror!({} as ErrorEvent);
      else antworte({ art: "fehler", text: "Failed to fetch", start: true }, faden);
    }
    // Replacements start only when their pause is over: 4 threads in the first round, 20 in the
    // ninth, 22 after it.
    expect(faeden).toHaveLength(4 + 2 * mal);
    vi.advanceTimersByTime(60_000);
  }
  vi.useRealTimers();
  expect([faeden.length, arbeiter.zahlen.worker, endgueltig]).toEqual([22, 1, []]);
  const kachel = faeden.findLast(({ art }) => art === "kachel")!;
  expect([kachel.ohneWorker, kachel.post]).toEqual([false, ["start", "bilder"]]);
  antworte({ art: "bereit" }, kachel);
  expect(baue(1)).toBe(true);
});

it("beginnt mit anderem Gleis von vorn und gibt zurück, was die alten Worker bauten", () => {
  baue(1);
  arbeiter.wechsle({ gegend: "netz:A|B|0|f=neu" });
  expect(faeden.slice(2).map(({ art, post }) => [art, ...post].join())).toEqual(["grund,start", "kachel,start,bilder"]);
  expect([verloren, arbeiter.frei]).toEqual([["1|1|0"], false]);
  antworte({ art: "bereit" });
  expect(baue(1)).toBe(true);
});
