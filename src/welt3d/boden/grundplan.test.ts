/*
 * Tests Grundplan from both ends: what it asks of the workers, collected in gefragt and rundum,
 * and what its answers leave behind in the current world model. Answers are fed in by hand through
 * nimm, except in one test that connects a real Grunddienst. Time is a plain argument, so no clock
 * is needed. World and model are shared module state, which is why beforeEach sets them up anew.
 */
import { beforeEach, expect, it } from "vitest";
import { Grunddienst } from "../../welt/faeden/grunddienst.ts";
import type { Grundnachricht, Kachelnachricht } from "../../welt/faeden/kachelnachrichten.ts";
import { setzeTestwelt, testgegend } from "../../welt/gegend/gegend.testhilfe.ts";
import type { Strassenzug } from "../../welt/strassen/strassenzug.ts";
import { baueWeltmodell } from "../../welt/weltmodell.ts";
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import { gegendDaten, setzeWelt, weltModell3d } from "../weltstand.ts";
import { Grundplan } from "./grundplan.ts";

const STRASSE: Strassenzug = {
  b: 5,
  belag: 0,
  o: [0, 0],
  p: [
    [900, 500],
    [1100, 500],
  ],
};
/**
 * The field around the origin. The tests spread it into answers and add the roads, and also name
 * it as the field that failed.
 */
const FELD = { art: "feld", bi: 0, bj: 0, ms: 1 } as const;

let plan: Grundplan;
/**
 * Kept as a variable because the plan holds this same object: a test can swap a hook after the
 * plan is built.
 */
let haken: ConstructorParameters<typeof Grundplan>[1];
let gefragt: Grundnachricht[];
let rundum: Kachelnachricht[];

/**
 * The order counts: setzeWelt puts an empty world in place first, then uebertrage carries over
 * what the plan already knows.
 */
function wechsleNach(region: string): void {
  setzeWelt(
    "test",
    testgegend(["A", "B"], () => 400, { regionen: [region] }),
  );
  plan.uebertrage();
}

/**
 * Plans once for a train at (x, 1000) and counts the field requests. gefragt is emptied first and
 * keeps this round's messages, so callers can look through them afterwards.
 */
function felderGefragt(jetztMs: number, x = 1000): number {
  gefragt.length = 0;
  plan.plane({ x, z: 1000, vx: 1, vz: 0, halb: 0.5 }, { bloecke: 500, felder: 500 }, jetztMs, Infinity);
  return gefragt.filter(({ art }) => art === "feld").length;
}

beforeEach(() => {
  setzeTestwelt({ A: { x: 0, z: 0, hoehe: 400 }, B: { x: 4000, z: 0, hoehe: 400 } }, [{ von: "A", nach: "B" }]);
  [gefragt, rundum] = [[], []];
  haken = { gelaende() {}, block() {}, feld() {} };
  plan = new Grundplan(
    { grundBereit: true, frageGrund: (n) => void gefragt.push(n), rundum: (n) => void rundum.push(n) },
    haken,
  );
  wechsleNach("Uri");
});

it("fragt nach einem gescheiterten Feld noch einmal; dessen leere Antwort zählt nicht", () => {
  // The second call comes while the first request is still open and must not repeat it.
  expect([felderGefragt(0), felderGefragt(100)]).toEqual([1, 0]);
  plan.nimm({ art: "fehler", text: "", feld: FELD }, 200);
  // The empty answer follows the error for the same field. Taken as a success, it would leave the
  // field without roads for good; instead the field is asked for again after a pause, not yet at
  // 300 but by 3000.
  plan.nimm({ ...FELD, strassen: [] }, 200);
  expect([felderGefragt(300), felderGefragt(3000)]).toEqual([0, 1]);
  plan.nimm({ ...FELD, strassen: [STRASSE] }, 3100);
  expect([weltModell3d.strasseNah(1000, 500, 0), felderGefragt(60_000)]).toEqual([true, 0]);
});

it("bestellt Land und Straßen um den Zug vor, das nächste zuerst, und fragt wieder, wenn Blöcke ausbleiben", () => {
  const bloecke = () => gefragt.flatMap((n) => (n.art === "block" ? [[n.bi, n.bj]] : []));
  // A block has 40 × 40 cells of 50 m, so it is 2000 m wide. The point (1000, 1900) lies in block
  // 0, 0 and only 100 m from block 0, 1, which therefore comes second.
  plan.bestelleVor(1000, 1900, 0);
  expect(bloecke().slice(0, 2)).toEqual([
    [0, 0],
    [0, 1],
  ]);
  // The field is still on order from before and is not asked for twice, while the unanswered block
  // goes out again.
  expect(felderGefragt(0)).toBe(0);
  expect(bloecke()).toEqual([[0, 0]]);
});

it("gibt einer neuen Seite mit, was sie hier sonst erfragte", () => {
  const block = { art: "block", bi: 0, bj: 0, kl: new Uint8Array(1600).fill(2), fluss: null } as const;
  const leer = new Uint8Array(0);
  // Block 9 starts at 18,000 m, far beyond the radius of 3000, and so has to be absent from the
  // stock below.
  for (const antwort of [block, { ...block, bi: 9 }, { ...FELD, strassen: [STRASSE] }]) plan.nimm(antwort, 0);
  weltModell3d.netzVorbereiten(0, 0, 4000, 1000);
  plan.nimm({ art: "netz", key: "A|B", bruecke: leer, tunnel: leer }, 0);
  const vorrat = plan.vorrat(1000, 1000, { bloecke: 3000, felder: 500 });
  expect(vorrat.map(({ art }) => art)).toEqual(["block", "netz", "feld"]);

  wechsleNach("Uri");
  // This plan's requests go nowhere, so whatever it knows afterwards can only have come from the
  // stock.
  plan = new Grundplan({ grundBereit: false, frageGrund() {}, rundum() {} }, { gelaende() {}, block() {}, feld() {} });
  plan.uebertrage();
  // The clone shows that the stock is plain data that can be copied between pages, and nimm takes
  // it in like any worker's answer.
  for (const antwort of structuredClone(vorrat)) plan.nimm(antwort, 0);
  expect([gegendDaten!.klasseRoh(5, 5), weltModell3d.strasseNah(1000, 500, 0), plan.stueckDa("A|B")]).toEqual([
    2,
    true,
    true,
  ]);
});

it("gibt dem neuen Weltmodell Blöcke und Straßen und den Workern die neue Region", () => {
  plan.nimm({ art: "block", bi: 0, bj: 0, kl: new Uint8Array(1600).fill(2), fluss: null, ms: 1 }, 0);
  plan.nimm({ ...FELD, strassen: [STRASSE] }, 0);
  wechsleNach("Lombardei");
  expect([gegendDaten!.klasseRoh(5, 5), weltModell3d.strasseNah(1000, 500, 0)]).toEqual([2, true]);
  // Both the ground worker and the tile workers must hear of the new region, and it has to be the
  // last message each received.
  for (const post of [gefragt, rundum]) expect(post.at(-1)).toMatchObject({ umgebung: { regionen: ["Lombardei"] } });

  // At 30 km everything learned so far is out of reach. The model drops it, with 255 for a cell
  // without a class, and the tile workers are told to drop it as well.
  felderGefragt(0, 30_000);
  expect([gegendDaten!.klasseRoh(5, 5), weltModell3d.strasseNah(1000, 500, 0)]).toEqual([255, false]);
  expect(rundum.slice(-2).map(({ art }) => art)).toEqual(["vergiss", "feldWeg"]);
});

it("lehrt das nächste Weltmodell schon, ehe es gilt, auch was inzwischen dazukommt und geht", () => {
  plan.nimm({ art: "block", bi: 0, bj: 0, kl: new Uint8Array(1600).fill(2), fluss: null, ms: 1 }, 0);
  plan.nimm({ ...FELD, bi: 3, strassen: [STRASSE] }, 0);
  const gegend = testgegend(["A", "B"], () => 400);
  const modell = baueWeltmodell(gegend, "test");
  const lehre = plan.lehre(modell);
  // Stops the teaching after one step, so that the next field arrives while it is half done.
  lehre.next();
  plan.nimm({ ...FELD, strassen: [STRASSE] }, 0);
  rechneDurch(lehre);
  // Two entries: the road from field 3, known beforehand, and the one that came in between. Each
  // is entered exactly once.
  expect([gegend.klasseRoh(5, 5), modell.strasseNah(1000, 500, 0), modell.STRASSEN_P.length]).toEqual([2, true, 2]);
  setzeWelt("test", gegend, modell);
  plan.uebertrage();
  // The model was taught before it took over, so the transfer must not enter its roads a second
  // time.
  expect(modell.STRASSEN_P.length).toBe(2);
  felderGefragt(0, 30_000);
  expect([gegend.klasseRoh(5, 5), modell.strasseNah(1000, 500, 0)]).toEqual([255, false]);
});

it("bestellt eine Strecke ohne Netzstücke Stück für Stück, nach einem Fehler neu, und vergisst ferne", async () => {
  // A fresh copy for each side: page and worker hold the same land but share no objects, as with a
  // real worker. With teile empty there are no net pieces, so the roads have to be ordered by
  // piece number.
  const land = () =>
    testgegend(["A", "B"], () => 400, {
      teile: [],
      orte: [
        [600, -900, 2, 900],
        [1400, 900, 2, 900],
      ],
    });
  setzeWelt("test", land());
  plan.uebertrage();
  let jetztMs = 0;
  const imWorker = land();
  const dienst = new Grunddienst(
    (antwort) => plan.nimm(antwort, jetztMs),
    async () => imWorker,
  );
  await dienst.nimm({ art: "start", gegend: "test" });
  // One round trip: the plan asks, the service answers straight into nimm. The 5000 ms added each
  // time outlast the pause after a failure, so a failed piece is due again in the next round.
  const stueckeGefragt = async (x = 1000) => {
    expect(felderGefragt((jetztMs += 5000), x)).toBe(0);
    for (const frage of gefragt) await dienst.nimm(frage);
    return gefragt.flatMap((frage) => (frage.art === "stueck" ? [frage.k] : []));
  };

  // Only the worker's terrain fails. Both pieces are asked for, but no road arrives.
  imWorker.vorbereiten = () => Promise.reject(new Error("Gelände fehlt"));
  expect([await stueckeGefragt(), weltModell3d.STRASSEN_P]).toEqual([[0, 1], []]);
  imWorker.vorbereiten = () => Promise.resolve();
  // The first round repeats both failed pieces, the second finds nothing left to ask.
  expect([await stueckeGefragt(), await stueckeGefragt()]).toEqual([[0, 1], []]);
  // Taken from the page's own land. The point that f names on this road must also lie on a road
  // the worker delivered.
  const uebergang = gegendDaten!.strassen.find(({ f }) => f)!;
  expect(weltModell3d.strasseNah(...uebergang.p[uebergang.f![1]], 0)).toBe(true);
  // The pieces went out to the tile workers and are also kept for workers that start later.
  for (const post of [rundum, [...plan.bekanntes()]])
    expect(post.filter(({ art }) => art === "stueck")).toHaveLength(2);

  await stueckeGefragt(30_000);
  expect([weltModell3d.STRASSEN_P.flat(), rundum.find(({ art }) => art === "vergiss")]).toMatchObject([
    [],
    { stuecke: [0, 1] },
  ]);
});

it("fragt an einem neuen Gleis neu nach Land und Straßen; die alten gelten, bis andere kommen", () => {
  // The same road moved 400 m in z, so that strasseNah can tell the two apart at 500 and 900.
  const andere: Strassenzug = { ...STRASSE, p: STRASSE.p.map(([x, z]) => [x, z + 400]) };
  plan.nimm({ ...FELD, strassen: [STRASSE] }, 0);
  const gemeldet: Strassenzug[][] = [];
  // Set only after the first answer, so that one is not recorded. The list is copied to hold what
  // was reported at that moment.
  haken.feld = ({ strassen }) => void gemeldet.push([...strassen]);
  const lege = (nah: boolean) => plan.erneuere({ keys: new Set(), nah: () => nah });
  // A change that is not near the field leaves it alone.
  lege(false);
  expect(felderGefragt(100)).toBe(0);
  lege(true);
  const strassen = () => [500, 900].map((z) => weltModell3d.strasseNah(1000, z, 0));
  wechsleNach("Uri");
  // The old road even survives a change of world while the new request is still open.
  expect([felderGefragt(200), strassen()]).toEqual([1, [true, false]]);
  const bekannte = () => [...plan.bekanntes()].filter(({ art }) => art === "feld").length;
  const erneuert = (x: number) => plan.erneuert(x, 0, { bloecke: 0, felder: 1000 });
  // The outdated field still counts as known. erneuert is true only where an answer is pending
  // within reach, so not at 9000.
  expect([bekannte(), erneuert(0), erneuert(9000)]).toEqual([1, true, false]);
  // The clone is equal but not the same object: roads are compared by content, and only the added
  // one is reported.
  plan.nimm({ ...FELD, strassen: [structuredClone(STRASSE), andere] }, 300);
  expect([gemeldet, strassen(), bekannte(), erneuert(0)]).toEqual([[[andere]], [true, true], 1, false]);
  lege(true);
  plan.nimm({ ...FELD, strassen: [andere] }, 400);
  // A road that has gone is reported just like a new one, since the land around it changes in both
  // cases.
  expect([gemeldet.at(-1), strassen()]).toEqual([[STRASSE], [false, true]]);
});
