import { beforeEach, describe, expect, it } from "vitest";
import type { Gegend } from "../gegend/gegend";
import { setzeTestwelt, testgegend } from "../gegend/gegend.testhilfe";
import { KACHEL_MASCHEN } from "../land/landkachel";
import { Grunddienst } from "./grunddienst";
import { Kacheldienst } from "./kacheldienst";
import type { Landauftrag, Workerantwort } from "./kachelnachrichten";

const START = { art: "start", gegend: "netz:A|B|0" } as const;
const kachel = (i: number, mehr: Partial<Landauftrag> = {}): Landauftrag => ({
  art: "land",
  i,
  j: 0,
  stufe: 0,
  ...mehr,
});

/** Gelände, das für Kacheln westlich von x = 0 nicht zu laden ist. */
function gegend(): Gegend {
  return testgegend(["A", "B"], (x) => 400 + x / 100, {
    vorbereiten: async (x0, _z0, x1) => {
      if (x0 + x1 < 0) throw new Error("Gelände fehlt");
    },
  });
}

const aufschrift = (a: Workerantwort) =>
  a.art === "land" || a.art === "kachel"
    ? `fertig ${a.d.i}`
    : a.art === "fehler"
      ? `fehler ${a.i ?? a.netz ?? (a.block ? `${a.block.bi}|${a.block.bj}` : "Start")}`
      : a.art === "block"
        ? `block ${a.bi}|${a.bj}`
        : a.art;

let antworten: Workerantwort[];
const poste = (antwort: Workerantwort) => void antworten.push(antwort);

beforeEach(() => {
  antworten = [];
  setzeTestwelt({ A: { x: 0, z: 0, hoehe: 400 }, B: { x: 4000, z: 0, hoehe: 400 } }, [{ von: "A", nach: "B" }]);
});

describe("Kacheldienst", () => {
  it("nennt eine misslungene Kachel, baut die nächste und notfalls auch jene", async () => {
    const dienst = new Kacheldienst(poste, async () => gegend());
    await dienst.nimm(START);
    for (const auftrag of [kachel(-3), kachel(1), kachel(-3, { notfalls: true })]) await dienst.nimm(auftrag);
    expect(antworten.map(aufschrift)).toEqual(["bereit", "fehler -3", "fertig 1", "fertig -3"]);
    const fertig = antworten[2];
    if (fertig.art !== "land") throw new Error("keine Kachel");
    const { lage } = fertig.d;
    // Der Boden steigt nach Osten, fern vom Gleis wie im Gelände.
    const letzte = (KACHEL_MASCHEN + 1) ** 2 - 1;
    expect(lage[letzte * 3 + 1]).toBeCloseTo(400 + 8, 0);
  });

  it("meldet einen misslungenen Start und gibt danach jeden Auftrag zurück", async () => {
    const dienst = new Kacheldienst(poste, () => Promise.reject(new Error("kein Netz")));
    await dienst.nimm(START);
    await dienst.nimm(kachel(4));
    expect(antworten.map(aufschrift)).toEqual(["fehler Start", "fehler 4"]);
  });
});

describe("Grunddienst", () => {
  it("nimmt Nahes vor Fernem, rechnet nichts doppelt und Vergessenes neu; die Gleise gehen voraus", async () => {
    const dienst = new Grunddienst(poste, async () => gegend());
    await dienst.nimm(START);
    const block = (bi: number, fern = false) => dienst.nimm({ art: "block", bi, bj: 0, fern });
    await Promise.all([block(3), block(5, true), block(4), block(3)]);
    expect(antworten.map(aufschrift)).toEqual(["bereit", "gleise", "block 3|0", "block 4|0", "block 5|0"]);
    await dienst.nimm({ art: "vergiss", bloecke: [[3, 0]] });
    await Promise.all([block(3), block(4)]);
    expect(antworten.slice(5).map(aufschrift)).toEqual(["block 3|0"]);
  });

  it("nennt den Block, dessen Gelände fehlt, und rechnet ihn notfalls ohne", async () => {
    const dienst = new Grunddienst(poste, async () => gegend());
    await dienst.nimm(START);
    await dienst.nimm({ art: "block", bi: -9, bj: 0, fern: false });
    await dienst.nimm({ art: "block", bi: -9, bj: 0, fern: false, notfalls: true });
    expect(antworten.map(aufschrift)).toEqual(["bereit", "fehler -9|0", "gleise", "block -9|0"]);
  });
});
