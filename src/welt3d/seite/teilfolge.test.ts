/*
 * Runs Teilfolge with small fake parts and a clock that simply executes each step, so order,
 * failures and timing can be read from mocks and arrays. folgeAus builds the shared Takt, whose
 * weltBereit decides whether a frame counts as loading. The last case checks the weighting in
 * fasseLadenZusammen, without a Teilfolge.
 */
import { expect, it, vi } from "vitest";
import type { Takt } from "../takt.ts";
import type { Weltteil } from "../weltteil.ts";
import { fasseLadenZusammen } from "./laden.ts";
import { Teilfolge } from "./teilfolge.ts";

const uhr = { teil: (_konto: string, tu: () => void) => tu() };

function folgeAus(teile: Weltteil[], weltBereit = true) {
  const takt: Takt = { ms: 0, dt: 0, dtLang: 0, weltBereit, zeigt: false, gegendDa: true, wechselt: false };
  const versagt = vi.fn();
  return { folge: new Teilfolge(teile, takt, versagt), versagt };
}

it("die Bildfolge geht vor der Liste der Teile", () => {
  const rufe: string[] = [];
  const merke = (name: string) => () => void rufe.push(name);
  const { folge } = folgeAus([
    { name: "a", schritte: { zeichnen: merke("a zeichnen"), wetter: merke("a wetter") } },
    { name: "b", schritte: { wetter: merke("b wetter"), kamera: merke("b kamera") } },
  ]);
  folge.bild(0.016, uhr);
  // Both wetter steps keep the order of the list, yet b's kamera runs before them and a's zeichnen
  // after them.
  expect(rufe).toEqual(["b kamera", "a wetter", "b wetter", "a zeichnen"]);
});

it("wer versagt, wird einmal gemeldet und bleibt ganz aus; die anderen laufen weiter", async () => {
  const wirft = () => {
    throw new Error("kaputt");
  };
  const [danach, nimm, heil] = [vi.fn(), vi.fn(), vi.fn()];
  const { folge, versagt } = folgeAus([
    { name: "Vögel", nimm, schritte: { voegel: wirft, himmel: danach } },
    { name: "Zug", nimm, starte: async () => wirft(), schritte: { eigenerZug: danach } },
    { name: "Bild", schritte: { zeichnen: heil } },
  ]);
  // The rejected start is handled in a later microtask. Without the await, Zug would still take
  // part in the first frame and Vögel would be reported first.
  await folge.jeder((teil) => teil.starte?.({} as never));
  folge.bild(0.016, uhr);
  folge.bild(0.016, uhr);
  folge.jeder((teil) => teil.nimm?.({}));
  expect(versagt.mock.calls.map(([teil]) => teil.name)).toEqual(["Zug", "Vögel"]);
  expect([danach, nimm, heil].map(({ mock }) => mock.calls.length)).toEqual([0, 0, 2]);
});

it("beim Laden wird gebaut, einmal je Sekunde belebt und nie gezeichnet", () => {
  const [grund, zeichnen] = [vi.fn(), vi.fn()];
  const zeiten: number[][] = [];
  const wetter = ({ dt, dtLang }: Takt) => void zeiten.push([dt, dtLang]);
  const { folge } = folgeAus([{ name: "a", schritte: { grund, zeichnen, wetter } }], false);
  for (let k = 0; k < 8; k++) folge.bild(0.25, uhr);
  expect(grund).toHaveBeenCalledTimes(8);
  expect(zeichnen).not.toHaveBeenCalled();
  // The counter starts at 1, so the first frame already runs wetter. Frames two to five add up to
  // 1 s and run it again; the last three reach only 0.75. The first call would get 1.25 s, but
  // dtLang is capped at 1 and dt at 0.1.
  expect(zeiten).toEqual(Array(2).fill([0.1, 1]));
});

it("was vor einem Bild nebenbei entstand, tut das Bild nicht noch einmal", () => {
  const [bauten, kamera] = [vi.fn(), vi.fn()];
  const { folge } = folgeAus([{ name: "a", schritte: { bauten, kamera } }]);
  const gerufen = () => [bauten, kamera].map(({ mock }) => mock.calls.length);
  // Auf schnellen Schirmen fallen mehrere Bilder aus.
  folge.baueVoraus(0.033, uhr);
  // Does nothing, because the first call set a flag that only bild clears.
  folge.baueVoraus(0.033, uhr);
  expect(gerufen()).toEqual([1, 0]);
  folge.bild(0.033, uhr);
  expect(gerufen()).toEqual([1, 1]);
  folge.bild(0.033, uhr);
  expect(gerufen()).toEqual([2, 2]);
});

it("der Ladebalken wiegt die Posten und wird erst voll, wenn alle fertig sind", () => {
  const fertig = { anteil: 0.2, fertig: true, text: "vorbei" };
  const mitMalen = (anteil: number) =>
    fasseLadenZusammen([
      ["vermessen", fertig],
      ["kacheln", fertig],
      ["gleis", fertig],
      ["lok", fertig],
      ["malen", { anteil, fertig: false, text: "malt" }],
    ]);
  // Finished items count in full despite their anteil of 0.2 and make up 0.65. Half of malen's
  // remaining 0.35 adds 0.175.
  expect(mitMalen(0.5).anteil).toBeCloseTo(0.825);
  // NaN counts as 0, so the sum stays usable.
  expect(mitMalen(Number.NaN).anteil).toBeCloseTo(0.65);
  // An anteil of 1 without fertig still stops at 0.99.
  expect(mitMalen(1)).toEqual({ anteil: 0.99, fertig: false, schritte: ["malt"] });
  expect(fasseLadenZusammen([["kacheln", fertig]])).toEqual({ anteil: 1, fertig: true, schritte: [] });
});
