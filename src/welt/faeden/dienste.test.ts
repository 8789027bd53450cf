/*
 * Drives the two worker services in one thread, without real workers: messages go in through nimm,
 * and what they post collects in antworten. The order of that list is the main thing checked,
 * since it shows which task ran first and whether a failure was answered. Nearly every test sends
 * START before its tasks, because both services need a loaded region. The test world is a straight
 * line from A to B, reset before each test.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { setzeTestwelt, testgegend } from "../gegend/gegend.testhilfe.ts";
import type { Gegend } from "../gegend/gegend.ts";
import { SOMMER } from "../kachel/kachel.testhilfe.ts";
import { KACHEL_MASCHEN } from "../land/landkachel.ts";
import type { Strassenzug } from "../strassen/strassenzug.ts";
import { Grunddienst } from "./grunddienst.ts";
import { Kacheldienst } from "./kacheldienst.ts";
import type { Landauftrag, Workerantwort } from "./kachelnachrichten.ts";

const START = { art: "start", gegend: "netz:A|B|0" } as const;
const kachel = (i: number, mehr: Partial<Landauftrag> = {}): Landauftrag => ({
  art: "land",
  i,
  j: 0,
  stufe: 0,
  ...mehr,
});

/** Gelände, das weit im Westen nicht zu laden ist. */
function gegend(): Gegend {
  // The ground rises 1 m per 100 m eastwards. Loading fails once the western edge of the requested
  // box, margin included, lies beyond -5000.
  return testgegend(["A", "B"], (x) => 400 + x / 100, {
    vorbereiten: async (x0) => {
      if (x0 < -5000) throw new Error("Gelände fehlt");
    },
  });
}

/**
 * Shortens an answer to a label that can be compared in a list. An error is named by its tile,
 * then its network piece, then its block; one that has none of these reads as Start, including an
 * error about a feld or a stueck. The ?? keeps tile 0 from being taken for a missing one.
 */
const aufschrift = (a: Workerantwort) =>
  a.art === "land" || a.art === "kachel"
    ? `fertig ${a.d.i}`
    : a.art === "fehler"
      ? `fehler ${a.i ?? a.netz ?? (a.block ? `${a.block.bi}|${a.block.bj}` : "Start")}`
      : a.art === "block"
        ? `block ${a.bi}|${a.bj}`
        : a.art;

let antworten: Workerantwort[];
/**
 * Looks up antworten at the time of the call, so a test may put a new list in its place halfway
 * and the service writes into that one.
 */
const poste = (antwort: Workerantwort) => void antworten.push(antwort);

beforeEach(() => {
  antworten = [];
  setzeTestwelt({ A: { x: 0, z: 0, hoehe: 400 }, B: { x: 4000, z: 0, hoehe: 400 } }, [{ von: "A", nach: "B" }]);
});

describe("Kacheldienst", () => {
  it("nennt eine misslungene Kachel, baut die nächste und notfalls auch jene", async () => {
    const dienst = new Kacheldienst(poste, async () => gegend());
    await dienst.nimm(START);
    // Tile -3 comes twice: without notfalls the load error ends it, with notfalls the gap is
    // posted first and the tile is still built.
    for (const auftrag of [kachel(-3), kachel(1), kachel(-3, { notfalls: true })]) await dienst.nimm(auftrag);
    expect(antworten.map(aufschrift)).toEqual(["bereit", "fehler -3", "fertig 1", "luecke", "fertig -3"]);
    const fertig = antworten[2];
    if (fertig.art !== "land") throw new Error("keine Kachel");
    const hoehen = new Float32Array(fertig.d.ecken.buffer);
    // Der Boden steigt nach Osten, fern vom Gleis wie im Gelände.
    const letzte = (KACHEL_MASCHEN + 1) ** 2 - 1;
    // The buffer is read with four floats per corner, the height in the first. The ground formula
    // gives 408 at x = 800, and a precision of 0 allows just under half a metre of deviation.
    expect(hoehen[letzte * 4]).toBeCloseTo(400 + 8, 0);
  });

  it("legt die Straßen eines Feldes oder Stücks nur einmal und nimmt sie wieder weg", async () => {
    const land = gegend();
    const dienst = new Kacheldienst(poste, async () => land);
    const strassen: Strassenzug[] = [
      {
        b: 3,
        belag: 2,
        o: [0, 0],
        p: [
          [0, 50],
          [90, 50],
        ],
      },
    ];
    const marken = new Uint8Array(0);
    // A road taken away keeps its place in the list and gets width 0, so the later checks expect
    // [0, 3] and not [3].
    const breiten = () => land.strassen.map(({ b }) => b);
    await dienst.nimm(START);
    // The second round sends the same field and the same piece again; without the check for
    // repeats there would be four roads instead of two.
    for (let mal = 0; mal < 2; mal++) {
      await dienst.nimm({ art: "feld", bi: 1, bj: -2, strassen });
      await dienst.nimm({ art: "stueck", k: 0, i0: 0, strassen, bruecke: marken, tunnel: marken });
    }
    expect(breiten()).toEqual([3, 3]);
    // Just one field was sent, so one of the two keys matches nothing and has to pass without
    // effect. The road of the piece stays.
    await dienst.nimm({ art: "feldWeg", felder: [7, 99998] });
    expect(breiten()).toEqual([0, 3]);
    await dienst.nimm({ art: "vergiss", bloecke: [], stuecke: [0, 5] });
    expect(breiten()).toEqual([0, 0]);
  });

  it("baut mit der Bildliste, die während des Starts kam", async () => {
    const dienst = new Kacheldienst(poste, async () => gegend());
    const bilder = [{ name: "wiese:gras:segge:0:sommer", art: "gras", b: 1, h: 1 }] as const;
    // The second message arrives while the first still waits for the region. The empty list from
    // the start must not replace the newer one when loading ends.
    await Promise.all([dienst.nimm({ ...START, bilder: [] }), dienst.nimm({ art: "bilder", bilder })]);
    await dienst.nimm({ art: "kachel", i: 8, j: 0, opt: SOMMER });
    // Place 0 holds the answer to the start, so the tile is at 1. If an error came instead, the
    // expression is false and the comparison fails.
    expect(antworten[1].art === "kachel" && antworten[1].d.baeume[0]?.length).toBeGreaterThan(0);
  });

  it("meldet einen misslungenen Start und gibt danach jeden Auftrag zurück", async () => {
    const dienst = new Kacheldienst(poste, () => Promise.reject(new Error("kein Netz")));
    await dienst.nimm(START);
    await dienst.nimm(kachel(4));
    // The task after the failed start gets an error under its own number, so the page is not left
    // waiting for tile 4.
    expect(antworten.map(aufschrift)).toEqual(["fehler Start", "fehler 4"]);
  });
});

describe("Grunddienst", () => {
  it("nimmt Nahes vor Fernem, rechnet nichts doppelt und Vergessenes neu; die Gleise gehen voraus", async () => {
    const dienst = new Grunddienst(poste, async () => gegend());
    await dienst.nimm(START);
    const block = (bi: number, fern = false) => dienst.nimm({ art: "block", bi, bj: 0, fern });
    // Block 3 is taken at once, since the service is idle; the others queue up behind it. From
    // then on rank decides: 4 overtakes the distant 5, and the second 3 yields nothing because it
    // has already been posted.
    await Promise.all([block(3), block(5, true), block(4), block(3)]);
    expect(antworten.map(aufschrift)).toEqual(["bereit", "gleise", "block 3|0", "block 4|0", "block 5|0"]);
    await dienst.nimm({ art: "vergiss", bloecke: [[3, 0]] });
    // Just block 3 was forgotten, so it is calculated anew, while 4 still counts as posted and
    // gives no answer. The five earlier answers are cut off by slice(5).
    await Promise.all([block(3), block(4)]);
    expect(antworten.slice(5).map(aufschrift)).toEqual(["block 3|0"]);
  });

  it("meldet einen misslungenen Start, statt zu schweigen", async () => {
    await new Grunddienst(poste, () => Promise.reject(new Error("kein Netz"))).nimm(START);
    expect(antworten).toEqual([{ art: "fehler", text: expect.stringContaining("kein Netz"), start: true }]);
  });

  it("nennt das Feld, dessen Plan scheitert, und gibt es leer zurück", async () => {
    // The getter runs when something reads orte, so the failure can surface while the field is
    // planned.
    const kaputt = Object.defineProperty(gegend(), "orte", { get: () => JSON.parse("") });
    const dienst = new Grunddienst(poste, async () => kaputt);
    await dienst.nimm(START);
    await dienst.nimm({ art: "feld", bi: 3, bj: 0 });
    // Two answers are expected: the error that names the field and then the field itself without
    // roads, so that whoever waits for it can go on.
    expect(antworten.slice(1)).toMatchObject([
      { art: "fehler", text: expect.stringMatching(/^Feld 3,0: /), feld: { bi: 3, bj: 0 } },
      { art: "feld", strassen: [] },
    ]);
  });

  it("plant eine Strecke ohne Netzstücke Stück für Stück, mit ihrer Landschaft; ein gescheitertes bleibt leer", async () => {
    const land = testgegend(["A", "B"], () => 400, {
      teile: [],
      orte: [
        [600, -900, 2, 900],
        [1400, 900, 2, 900],
      ],
    });
    // Has to be in place before the service starts, as the region is handed over then.
    land.strecke[0].landschaft = [[3000, 4000, "industrie_schwer", ""]];
    const dienst = new Grunddienst(poste, async () => land);
    await dienst.nimm(START);
    for (const k of [0, 1]) await dienst.nimm({ art: "stueck", k });
    const stuecke = antworten.filter((antwort) => antwort.art === "stueck");
    const uebergaenge = stuecke.map(({ strassen }) => strassen.filter(({ f }) => f).length);
    // Piece 1 starts at sample 1000, which is where the 1000 tunnel marks of piece 0 end.
    expect([uebergaenge[0] > 0, stuecke[1].i0, stuecke[0].tunnel.length]).toEqual([true, 1000, 1000]);
    // x = 3500 lies in the stretch from 3000 to 4000 and has class 5; x = 2500 lies before it and
    // has not.
    expect([2500, 3500].map((x) => land.klasse(x, 100) === 5)).toEqual([false, true]);

    antworten = [];
    // Piece 1 is already planned, yet it fails again, because the terrain is requested before the
    // stored roads are looked up.
    land.vorbereiten = () => Promise.reject(new Error("Gelände fehlt"));
    await dienst.nimm({ art: "stueck", k: 1 });
    expect(antworten).toMatchObject([
      { text: expect.stringMatching(/^Stueck 1: /) },
      { art: "stueck", k: 1, strassen: [] },
    ]);
  });

  it("nennt den Block, dessen Gelände fehlt, und rechnet ihn notfalls ohne", async () => {
    const dienst = new Grunddienst(poste, async () => gegend());
    await dienst.nimm(START);
    await dienst.nimm({ art: "block", bi: -9, bj: 0, fern: false });
    await dienst.nimm({ art: "block", bi: -9, bj: 0, fern: false, notfalls: true });
    // The tracks appear with the second attempt, since they are sent when a block is really posted
    // and the first one broke off while loading.
    expect(antworten.map(aufschrift)).toEqual(["bereit", "fehler -9|0", "luecke", "gleise", "block -9|0"]);
  });
});
