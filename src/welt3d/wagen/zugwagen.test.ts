/*
 * Tests when wagon sets are ordered, swapped and given up, using a loader whose promises are
 * settled by hand. `probe` records each request, and the cases decide when its set arrives or
 * fails, then read the `entsorge` spies.
 */
import { Group } from "three";
import { expect, it, vi } from "vitest";
import { leseLadung } from "../../zeichnen/zug/wagenposten.ts";
import { legeZugMittigAus } from "../../zeichnen/zug/zugliste.ts";
import type { Zugverband } from "../zug/verband/zugverband.ts";
import type { Wagenbedarf } from "./satz/ladeWagen3d.ts";
import type { Wagensatz3d } from "./satz/wagensatz.ts";
import { Modellwagen } from "./zugwagen.ts";

function probe() {
  const bestellt: { bedarf: object; entsorge: () => void; liefere(): void; scheitere(): void }[] = [];
  const hole = (bedarf: Wagenbedarf) =>
    new Promise<Wagensatz3d>((gut, schlecht) => {
      // `kennt` says no to everything, so no wagon is placed and the empty `teile` is never read.
      const satz = { gruppe: new Group(), entsorge: vi.fn(), kennt: () => false, stelle() {} };
      const liefere = () => gut(satz as unknown as Wagensatz3d);
      bestellt.push({
        bedarf: Object.fromEntries(bedarf),
        entsorge: satz.entsorge,
        liefere,
        scheitere: () => schlecht(new Error("404")),
      });
    });
  const wagen = new Modellwagen(hole);
  const baue = (ladung: string) =>
    ({ fahrzeuge: legeZugMittigAus(leseLadung(ladung), "t3"), teile: [] }) as unknown as Zugverband;
  return { bestellt, wagen, baue, lade: (ladung: string) => wagen.lade(baue(ladung)) };
}

it("lädt nur neu, wenn der Vorrat nicht reicht, und behält den alten Satz, solange der alte Zug zu sehen ist", async () => {
  const { bestellt, wagen, baue, lade } = probe();
  const alterZug = baue("Mehl:1,Posten=Mehl*3+Obst*2:1,Mondgestein:1");
  const erstes = wagen.lade(alterZug);
  bestellt[0].liefere();
  await erstes;
  wagen.stelle(alterZug);
  await lade("Mehl:1");
  const neuerZug = baue("Mehl:3");
  const zweites = wagen.lade(neuerZug);
  // The mixed wagon counts once for each of its goods, whatever the amounts: Mehl 1 + 1 = 2, Obst
  // 1. Mondgestein asks for nothing, and the single Mehl wagon in between was covered by the first
  // order.
  expect(bestellt.map(({ bedarf }) => bedarf)).toEqual([{ Mehl: 2, Obst: 1 }, { Mehl: 3 }]);
  bestellt[1].liefere();
  await zweites;
  // The new set is ready, but the old train is still the one shown, so nothing may be swapped yet.
  wagen.stelle(alterZug);
  expect(bestellt[0].entsorge).not.toHaveBeenCalled();
  wagen.stelle(neuerZug);
  expect(bestellt[0].entsorge).toHaveBeenCalledOnce();
});

it("verwirft einen überholten Satz und versucht es nach einem Fehler wieder", async () => {
  const { bestellt, lade } = probe();
  // The second request replaces the first before either has arrived.
  const [alt, neu] = [lade("Kohle:1"), lade("Holz:1")];
  bestellt[0].liefere();
  bestellt[1].scheitere();
  await alt;
  await expect(neu).rejects.toThrow("404");
  expect(bestellt[0].entsorge).toHaveBeenCalledOnce();
  // The failure emptied the recorded stock, so the same load is ordered again.
  void lade("Holz:1");
  expect(bestellt).toHaveLength(3);
});
