/*
 * Checks the performance monitor from its raw samples to the finished report and the lines of the
 * on-screen panel. The samples lie in module-wide arrays and in the aufnahme object, so each test
 * starts by emptying them and setting a fake clock to 0. Some tests feed samples through the
 * recording functions, others hand finished lists straight to the evaluation. The expected numbers
 * follow from the times given in each test.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { baueLeistungsbericht } from "./leistungsbericht.ts";
import {
  aufnahme,
  type Bildprobe,
  bildProben,
  bucheZeit,
  fadenProben,
  holeBildziel,
  leistungsEreignisse,
  merkeEreignis,
  nimmFadenprobe,
  nimmWelt3dLeistung,
} from "./leistungsdaten.ts";
import { baueBloecke, kartenname } from "./leistungszeilen.ts";
import { werteSpurAus } from "./skriptprofil.ts";

beforeEach(() => {
  // Only performance and Date are faked; advancing the timers moves the clock the samples are
  // measured against.
  vi.useFakeTimers({ now: 0, toFake: ["performance", "Date"] });
  // Emptied in place, because the imported bindings cannot be reassigned and the recording module
  // keeps using these same arrays.
  bildProben.length = leistungsEreignisse.length = fadenProben.length = 0;
  Object.assign(aufnahme, { an: true, letzterSichtwechselMs: -1, freieZeitMs: 0, schreibe: null });
});
afterEach(() => {
  aufnahme.an = false;
  vi.useRealTimers();
});

const bild = (t: number, dt: number, js = 5, mehr: Partial<Bildprobe> = {}): Bildprobe => ({
  art: "bild",
  t,
  dt,
  js,
  ab: { szene: js },
  k: { welt3d: true },
  ...mehr,
});
const umfeld = {
  geraet: {},
  bildziel: { zielRate: 0, zielGrund: "", schirmMs: 0, karte: "" },
  anzeige: [["a", "b"]],
  welt3d: null,
  welt3dMeldungen: null,
  profil: null,
};

it("nimmt ausgeschaltet nichts auf", () => {
  const schreibe = vi.fn();
  // A writer is set on purpose: with an false, neither the arrays nor the writer may receive
  // anything.
  Object.assign(aufnahme, { an: false, schreibe });
  bucheZeit("spiel", 5);
  merkeEreignis("klick");
  nimmWelt3dLeistung({ bilder: [{ t: 1, dt: 16, js: 2 }], stand: {} });
  expect([aufnahme.gebucht.spiel, leistungsEreignisse, bildProben]).toEqual([0, [], []]);
  expect(schreibe).not.toHaveBeenCalled();
});

it("rechnet die Uhr der 3D-Seite um und lässt Bilder um einen Tabwechsel weg", () => {
  aufnahme.letzterSichtwechselMs = 150;
  // The 3D page's clock starts 100 ms later, so its times 20, 60 and 80 become 120, 160 and 180.
  // The entry with a text as time is dropped.
  const ursprung = performance.timeOrigin + 100;
  const probe = (t: number, mehr = {}) => ({ t, dt: 20, js: 3, ab: { zug: 1, schlecht: "x" }, ...mehr });
  const bilder = [probe(20), probe(60, { k: { laedt: true, gpuEtwa: 4 } }), { t: "x" }, probe(80)];
  nimmWelt3dLeistung({ bilder, stand: { ursprung, bildrate: 30, schirmMs: 8 } });
  // The frame at 160 lasted 20 ms and so spans the visibility change at 150; it is marked weg, its
  // neighbours are not.
  expect(bildProben.map(({ t, weg }) => [t, weg])).toEqual([
    [120, undefined],
    [160, true],
    [180, undefined],
  ]);
  expect(bildProben[1]).toMatchObject({ ab: { zug: 1 }, k: { welt3d: true, laedt: true, gpuEtwa: 4 } });
  expect(holeBildziel()).toMatchObject({ zielRate: 30, zielGrund: "3D-Optionen", schirmMs: 8 });
  // The target rate reported by the 3D page lapses when no new message arrives for 3 seconds.
  vi.advanceTimersByTime(3000);
  expect(holeBildziel()).toMatchObject({ zielRate: 0, zielGrund: "" });
});

it("misst, wie eine Sekunde des Hauptfadens sich verteilt", () => {
  bildProben.push(bild(900, 16, 9), bild(1500, 16, 4), bild(2900, 16, 6));
  vi.advanceTimersByTime(3000);
  bucheZeit("spiel", 30);
  aufnahme.freieZeitMs = 1500;
  // The window runs from 1000 to 3000, so the frame at 900 does not count. Idle 1500 of 2000 ms
  // leaves 25 percent busy; scripts of 4 + 6 ms make 5 per second, two frames make 1 per second,
  // and 30 booked ms make 15.
  nimmFadenprobe(1000, true);
  expect(fadenProben).toMatchObject([{ belegt: 25, welt3d: 5, bilder3d: 1, spiel: 15, klang: 0 }]);
  // Taking the sample resets the booked time, so the next one starts from 0.
  expect(aufnahme.gebucht.spiel).toBe(0);
});

it("fasst im Bericht zusammen, was zählt", () => {
  // With two seconds up to 3000, the frame at 500 lies outside. The 97 regular frames plus the one
  // of 100 ms give 98; the last is marked weg and counted only as such.
  const bilder = [
    bild(500, 16),
    ...Array.from({ length: 97 }, (_, i) => bild(1000 + i * 16, 16)),
    bild(2700, 100, 2),
    bild(2900, 400, 1, { weg: true }),
  ];
  const klick = (t: number, was = "Gas") => ({ art: "klick", t, was });
  const ereignisse = [klick(2000), klick(2200), klick(2610), klick(2650), klick(2690), klick(2695, "Bremse")];
  const bericht = baueLeistungsbericht({ jetztMs: 3000, bilder, ereignisse, faden: [] }, 2, umfeld);
  expect(bericht.zusammen).toMatchObject({ bilder: 98, weg: 1, dt: [16, 16, 100, 100], verpasst: 1, ueber50: 1 });
  // Script time is charged from the frame before: the slow frame has js 2 itself, but its
  // predecessor's 5 ms fall into its interval, leaving 95 outside.
  expect(bericht.schlimmste).toEqual([
    { vor: 0.3, dt: 100, js: 5, ab: { szene: 5 }, k: { welt3d: true }, aussen: 95, dabei: ["klick"] },
  ]);
  // Equal clicks in a row merge into one entry: five times "Gas" from 2000 to 2690 gives n 5 and
  // ms 690, dated by the first. "Bremse" differs and stays separate.
  expect(bericht.ereignisse).toEqual([
    { vor: 1, n: 5, ms: 690, art: "klick", was: "Gas" },
    { vor: 0.3, art: "klick", was: "Bremse" },
  ]);
  expect(bericht.anzeige).toEqual(["a | b"]);
  // The first second holds the 63 frames from 1000 to 1992, the next one the remaining 34 and the
  // slow frame.
  expect((bericht.proSekunde as number[][]).map(([anzahl]) => anzahl)).toEqual([63, 35]);
});

it("zeigt Ruckler am Ziel gemessen und nennt, woran das schlimmste Bild lag", () => {
  const geraet = {
    ua: "Mozilla/5.0 Chrome/131.0 Safari/537",
    handy: false,
    kerne: 8,
    speicherGb: 8,
    breite: 1440,
    hoehe: 900,
    dpr: 1,
    heapMB: 50,
  };
  // Only the middle frame varies. The 12 ms of script belong to the frame before it, so 80 ms
  // split into 12 for scripts and 68 outside.
  const zeige = (dt: number) =>
    baueBloecke({
      jetztMs: 10_000,
      bilder: [bild(9000, 33, 12), bild(9100, dt), bild(9200, 33)],
      bildziel: { zielRate: 30, zielGrund: "3D-Optionen", schirmMs: 16.7, karte: "" },
      welt3d: {},
      faden: undefined,
      raten: {},
      geraet,
    })!;
  const [ruhig] = zeige(33);
  // At a target of 30 frames per second, 33 ms is the normal beat, so a steady run shows no
  // stutter and no worst frame.
  expect(ruhig).toContain("Ruckler >67 ms: 0 · >101: 0 (2 s)");
  expect(ruhig.some((zeile) => zeile.endsWith("(Takt 33 ms)"))).toBe(true);
  expect(ruhig.slice(-2)).toEqual(["schlimmstes (30 s): –", ""]);
  const bloecke = zeige(80);
  expect(bloecke).toHaveLength(9);
  expect(bloecke[0].slice(-2)).toEqual(["schlimmstes 80 ms (vor 1 s)", "= Skripte 12 (Szene 12) + außen 68"]);
  expect(bloecke.at(-1)).toEqual(["Chrome 131 · Rechner", "?", "8 Kerne · 8+ GB", "Fenster 1440×900 · dpr 1"]);
  expect(kartenname("ANGLE (NVIDIA, NVIDIA GeForce RTX 3060 Direct3D11 vs_5_0 ps_5_0, D3D11)")).toBe(
    "NVIDIA, NVIDIA GeForce RTX 3060",
  );
});

it("verteilt die Zeit eines Profils auf Funktionen, rekursive nur einmal", () => {
  // Four samples over 2000 ms stand for 500 ms each, or 250 ms per second. Stack 2 is the
  // anonymous function called by itself under takt: it counts once in the total despite appearing
  // twice, while takt gets both filled samples. The two empty samples make leerAnteil 0.5.
  const spur = {
    resources: ["https://spiel.example/a/spiel.js?v=1"],
    frames: [{ name: "takt", resourceId: 0, line: 3, column: 7 }, { name: "" }],
    stacks: [{ frameId: 0 }, { frameId: 1, parentId: 0 }, { frameId: 1, parentId: 1 }],
    samples: [{ stackId: 2 }, { stackId: 0 }, {}, {}],
  };
  expect(werteSpurAus(spur, 2000)).toEqual({
    sekunden: 2,
    proben: 4,
    leerAnteil: 0.5,
    eigenMsJeS: [
      ["(anonym) :0:0", 250],
      ["takt spiel.js:3:7", 250],
    ],
    gesamtMsJeS: [
      ["takt spiel.js:3:7", 500],
      ["(anonym) :0:0", 250],
    ],
  });
});
