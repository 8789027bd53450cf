/*
 * Checks when the ring orders, sets up, replaces and drops its tiles, with a fake worker and fake
 * picture bundles. A step moves the clock, plans and hands out orders, which gather in a list;
 * answering turns them into finished tiles and builds until nothing is left to do. A counter rises
 * with each set of pictures put up and falls when one is freed, so leftovers and bare moments show
 * up as numbers. Built tiles and the picture state are shared module state and are reset before
 * each test.
 */
import { beforeEach, expect, it, vi } from "vitest";
import type { Bauauftrag, Kachelnachricht } from "../../welt/faeden/kachelnachrichten.ts";
import { SOMMER } from "../../welt/kachel/kachel.testhilfe.ts";
import type { Kacheloptionen } from "../../welt/kachel/kacheldaten.ts";
import type { Strassenzug } from "../../welt/strassen/strassenzug.ts";
import { bildstand } from "../bilder/bildtafel.ts";
import { gebauteKacheln } from "./gebauteKacheln.ts";
import { Kachelring } from "./kachelring.ts";

/** Wie viele Bilder gerade in der Welt stehen. */
const welt = vi.hoisted(() => ({ stehen: 0 }));

// The position in this list is the picture number, and a tile's baeume uses the same index: entry
// 2 is the cattle that the snow test relies on.
vi.mock("../bilder/bildtafel", () => ({
  baumBilder: [
    { art: "baum", name: "baum:buche:0:sommer" },
    { art: "haus", name: "bauernhaus" },
    { art: "tier", name: "tier:fleckvieh:0" },
  ],
  bildAngaben: () => [],
  bildstand: {},
  nahBilder: new Set(),
}));
vi.mock("../bilder/bildbuendel", () => ({
  buendel: new Array(3).fill({ frei_: () => welt.stehen-- }),
  setzeStuecke: () => [welt.stehen++],
  setzeKontakte: () => [],
  gibBilderFrei() {},
}));
vi.mock("../strassen/zaeune", () => ({ baueZaeune() {} }));
vi.mock("../entsorgen", () => ({}));

/**
 * Lies inside tile 1|0, 100 m from its nearest edges. That is more than the 60 m within which a
 * road disturbs, so the neighbours stay untouched.
 */
const STRASSE: Strassenzug = { b: 3, belag: 2, o: [0, 0], p: [500, 700].map((x) => [x, 200]) };

let ring: Kachelring;
let offen: Bauauftrag[];
let rundum: Kachelnachricht[];
let jetztMs: number;
let opt: Kacheloptionen;

/** Ein Bild der Seite; das Auge sieht nach Osten. */
function schritt(x = 200): string[] {
  jetztMs += 1500;
  ring.plane({ x, z: 200, vx: 1, vz: 0, halb: 0.5 }, jetztMs);
  ring.beliefere(jetztMs, Infinity);
  // Lists the orders still unanswered, including those from earlier steps, not just the new ones.
  return offen.map(({ i, j }) => i + "|" + j);
}

/**
 * Hands the answers over without building. splice empties the list first, so that what is ordered
 * later forms a new batch.
 */
function liefere(): void {
  const [leer, baum] = [new Float32Array(0), new Float32Array(5)];
  for (const { i, j } of offen.splice(0)) {
    const d = {
      i,
      j,
      schneegrenzeM: opt.schneegrenzeM,
      baeume: [baum, baum],
      dreh: [],
      schatten: leer,
      haeuser: leer,
      zaeune: leer,
      nadel: new Uint8Array(64),
    };
    ring.nimm({ art: "kachel", d, ms: 1 });
  }
}

function antworte(): void {
  liefere();
  while (ring.baue());
}

beforeEach(() => {
  [offen, rundum, jetztMs, welt.stehen] = [[], [], 0, 0];
  opt = SOMMER;
  gebauteKacheln.clear();
  // The sum of both counters is 1 while a new ring starts at -1, so its first plan sends the
  // picture list to the workers.
  Object.assign(bildstand, { bilderDa: true, bilderNeuVermessen: false, ausgabe: 1, kachelausgabe: 0 });
  const arbeiter = {
    frei: true,
    // push returns the new length, so the order counts as accepted.
    baue: (auftrag: Bauauftrag) => offen.push(auftrag) > 0,
    rundum: (n: Kachelnachricht) => void rundum.push(n),
  };
  ring = new Kachelring({ radiusM: 800, kleinM: 250, optionen: () => opt, neu() {} }, arbeiter, {
    bebaubar: () => true,
  });
});

it("wartet auf die Bildliste, baut von innen nach außen und stellt nur auf, was im Bild ist", () => {
  bildstand.bilderDa = false;
  expect(schritt()).toEqual([]);
  bildstand.bilderDa = true;
  expect(schritt().slice(0, 1)).toEqual(["0|0"]);
  expect(rundum.map(({ art }) => art)).toEqual(["bilder"]);
  antworte();
  expect([schritt(), ring.stehtBisM]).toEqual([[], Infinity]);
  const steht = (schluessel: string) => [gebauteKacheln.get(schluessel)!.steht, !!gebauteKacheln.get(schluessel)!.nah];
  // The eye is at x = 200. 1|0 begins 200 m away, within the 250 m for small things; 2|0 is 600 m
  // ahead and gets just the large ones; -2|0 is as far away but behind the eye.
  expect(["1|0", "2|0", "-2|0"].map(steht)).toEqual([
    [true, true],
    [true, false],
    [false, false],
  ]);
  schritt(5000);
  expect(gebauteKacheln.size).toBe(0);
});

it("zählt eine Kachel beim Laden erst, wenn auch ihre Halme stehen", () => {
  schritt();
  liefere();
  // Stops at the moment the large things stand and the small ones are still to come.
  while (!gebauteKacheln.get("0|0")?.steht) ring.baue();
  schritt();
  // The eye is inside 0|0, at distance 0, so the incomplete tile pulls stehtBisM down to 0.
  expect([gebauteKacheln.get("0|0")!.nah, ring.stehtBisM]).toEqual([null, 0]);
  while (ring.baue());
  schritt();
  expect(ring.stehtBisM).toBe(Infinity);
});

it("bestellt eine verlorene Kachel nach einer Pause neu", () => {
  schritt();
  // 0|0 is first in the list. Taking it out keeps antworte from delivering the tile that is then
  // reported lost.
  offen.shift();
  ring.verloren("0|0", jetztMs);
  antworte();
  // After 1500 ms the pause still holds, after 3000 ms it is over.
  expect([schritt(), schritt()]).toEqual([[], ["0|0"]]);
});

it("baut neu, was eine spätere Straße berührt, auch wenn es gerade unterwegs ist", () => {
  schritt();
  ring.neueStrassen([STRASSE]);
  antworte();
  // The tile under way arrives and is set up, but stays marked as outdated, so the next plan
  // orders it once more.
  expect([schritt(), gebauteKacheln.has("1|0")]).toEqual([["1|0"], true]);
});

it("räumt die alte Kachel erst ab, wenn die neue steht, und lässt von einer abgebrochenen nichts zurück", () => {
  schritt();
  antworte();
  const vorher = welt.stehen;
  ring.neueStrassen([STRASSE]);
  schritt();
  liefere();
  let wenigste = Infinity;
  // Watches the count after each piece: it may rise while old and new stand together, but must not
  // fall below the start.
  while (ring.baue()) wenigste = Math.min(wenigste, welt.stehen);
  expect([vorher > 0, wenigste, welt.stehen]).toEqual([true, vorher, vorher]);

  ring.leere();
  schritt();
  liefere();
  ring.baue();
  expect(welt.stehen).toBe(1);
  // Interrupts a half-built tile. Its generator is run to the end first, so that its handles are
  // known and can be freed.
  ring.leere();
  expect(welt.stehen).toBe(0);
  // The other delivered tiles were still listed as under way when the ring was emptied; they are
  // now discarded on arrival.
  while (ring.baue());
  expect([gebauteKacheln.size, welt.stehen]).toEqual([0, 0]);
});

it("verwirft mit der Jahreszeit auch, was noch mit den alten Bildnummern entsteht", () => {
  const bestellt = schritt();
  bildstand.kachelausgabe++;
  // The plan notices the new number, empties the ring and marks the orders under way as invalid.
  schritt();
  antworte();
  expect([gebauteKacheln.size, schritt()]).toEqual([0, bestellt]);
});

it("baut an einem neuen Gleis neu und lässt alles andere stehen", () => {
  schritt();
  antworte();
  expect(schritt()).toEqual([]);
  ring.neuesGleis({ keys: new Set(), nah: ([x0, z0]) => x0 === 400 && z0 === 0 });
  expect([schritt(), gebauteKacheln.has("1|0"), ring.wirdErneuert]).toEqual([["1|0"], true, true]);
  antworte();
  expect([schritt(), ring.wirdErneuert]).toEqual([[], false]);
});

it("wartet auf keinen Ersatz für Kacheln, die der Zug hinter sich ließ", () => {
  schritt();
  antworte();
  schritt(450);
  antworte();
  ring.neuesGleis({ keys: new Set(), nah: () => true });
  const neu = schritt(450);
  // From x = 450 the corner tiles such as -2|2 are about 1040 m away: too far to be ordered (950
  // m), too near to be dropped (1100 m). They stay outdated without counting as being renewed.
  const fern = [...gebauteKacheln.keys()].filter((schluessel) => !neu.includes(schluessel));
  expect([fern.length > 0, ring.wirdErneuert]).toEqual([true, true]);
  antworte();
  expect([schritt(450), ring.wirdErneuert]).toEqual([[], false]);
  expect(schritt()).toEqual(expect.arrayContaining(fern));
});

it("baut eine Weide einmal neu, wenn es auf ihr geschneit hat, und keine Kachel ohne Vieh", () => {
  opt = { ...SOMMER, schneegrenzeM: 800 };
  schritt();
  antworte();
  const [baum, kuh] = [Float32Array.of(0, 700, 0, 1, 1), Float32Array.of(0, 500, 0, 1, 1)];
  // The tree stands at 700 m, the cow at 500 m. A snow line of 600 m reaches just the tree, and
  // nothing is ordered; at 500 m it reaches the cow.
  gebauteKacheln.get("0|0")!.baeume = [baum, undefined, kuh];
  opt = { ...SOMMER, schneegrenzeM: 600 };
  expect(schritt()).toEqual([]);
  opt = { ...SOMMER, schneegrenzeM: 500 };
  expect(schritt()).toEqual(["0|0"]);
  antworte();
  // The replacement was computed with the new snow line and has no cattle, so there is no second
  // order.
  expect([schritt(), schritt()]).toEqual([[], []]);
});
