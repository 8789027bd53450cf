/*
 * Drives a test game past landmarks by setting `streckePositionM` by hand and lets fake timers run
 * the one-second tick of `starteKartenaufnahme`. The stubbed picture request decides what the
 * camera can show: with a landmark name it stands for a picture of the building, without one for
 * plain landscape. What was collected is then read back from `zustand.ansichtskarten`. Each
 * recording is stopped at the end of its test, since its interval would otherwise go on.
 */
import { afterEach, expect, it, vi } from "vitest";
import { neuesTestspiel } from "../../spiel/testspiel.testhilfe.ts";
import { bildAusText, starteKartenaufnahme } from "./kartenaufnahme.ts";
import { beiFotoblitz } from "./kartenmelder.ts";

const BILD = `data:image/jpeg;base64,${btoa("bild")}`;

afterEach(() => {
  vi.useRealTimers();
});

it("klebt eine Karte ein, wenn der Zug an einem Wahrzeichen vorbeifährt", async () => {
  const spiel = await neuesTestspiel({ ort: "Bern", ziel: "Thun" });
  const schloss = spiel.strecke.alleSegmente.find(({ params }) => params.was === "schloss_thun")!.start;
  const gesammelt = () => Object.keys(spiel.zustand.ansichtskarten ?? {}).map((schluessel) => schluessel.split(":")[0]);
  let blitze = 0;
  const ohneBlitz = beiFotoblitz(() => blitze++);
  let bild: string | null = BILD;
  const frage = vi.fn(async (_breite: number, was?: string) => (was === "schloss_thun" ? bild : null));
  vi.useFakeTimers();
  // Moves first, then lets exactly one tick pass. The async variant of the timer also gives the
  // promises inside the tick a chance to finish before the expectations run.
  const fahre = async (nachM: number) => {
    spiel.zustand.streckePositionM = nachM;
    await vi.advanceTimersByTimeAsync(1000);
  };
  // Has to be set before the start, because the recording takes this position as the one it
  // measures the first movement from.
  spiel.zustand.streckePositionM = schloss - 2000;
  const beende = starteKartenaufnahme(spiel, frage);
  await fahre(schloss - 1980);
  expect(frage).not.toHaveBeenCalled();
  bild = null; // die Landschaft ist gerade nicht zu sehen
  await fahre(schloss - 100);
  // 100 m ahead only the building is asked for; the landscape would have its turn more than 250 m
  // past it. Without a picture there is neither flash nor card.
  expect([frage.mock.calls.length, blitze, gesammelt()]).toEqual([1, 0, []]);
  bild = BILD;
  // The picture would be there now, but a tick with less than 1 m of movement returns before
  // asking.
  await fahre(schloss - 100); // er steht
  expect(blitze).toBe(0);
  await fahre(schloss - 80);
  expect([blitze, gesammelt()]).toEqual([1, ["schloss_thun"]]);
  await fahre(schloss - 60);
  // The second call was the successful one at 80 m. At 60 m the card is already there with its
  // building, so nothing is asked.
  expect(frage).toHaveBeenCalledTimes(2);
  // Eine alte Karte ohne das Bauwerk wird ersetzt.
  const [schluessel] = Object.keys(spiel.zustand.ansichtskarten!);
  // Keeps the key but leaves out `bauwerk`, so `fehltKarte` accepts a picture with the building as
  // a replacement.
  spiel.zustand.ansichtskarten = { [schluessel]: { zeit: 1, lage: "", lok: "" } };
  await fahre(schloss - 40);
  expect([blitze, spiel.zustand.ansichtskarten[schluessel].bauwerk]).toEqual([2, true]);
  beende();
  ohneBlitz();
});

it("nimmt mit der Landschaft vorlieb, wo Häuser das Bauwerk verdecken", async () => {
  const spiel = await neuesTestspiel({ ort: "Renens", ziel: "Vevey" });
  const dom = spiel.strecke.alleSegmente.find(({ params }) => params.was === "kathedrale_lausanne")!.start;
  const bauwerke = () => Object.values(spiel.zustand.ansichtskarten ?? {}).map(({ bauwerk }) => bauwerk);
  vi.useFakeTimers();
  const beende = starteKartenaufnahme(spiel, async (_, was) => (was ? null : BILD));
  // The building is never supplied here. At 600 m nothing happens, at 200 m the train is within
  // the 250 m in which a hidden landmark gets its landscape card; that entry carries no `bauwerk`,
  // hence undefined.
  for (const [davorM, erwartet] of [
    [600, []],
    [200, [undefined]],
  ] as const) {
    spiel.zustand.streckePositionM = dom - davorM;
    await vi.advanceTimersByTimeAsync(1000);
    expect(bauwerke()).toEqual(erwartet);
  }
  beende();
});

it("gibt beim Vorbeifahren auch eine Karte, wenn die Kamera das Bauwerk nie zeigt", async () => {
  const spiel = await neuesTestspiel({ ort: "Bern", ziel: "Thun" });
  const schloss = spiel.strecke.alleSegmente.find(({ params }) => params.was === "schloss_thun")!.start;
  const karten = () =>
    Object.entries(spiel.zustand.ansichtskarten ?? {}).filter(([schluessel]) => schluessel.startsWith("schloss_thun"));
  vi.useFakeTimers();
  const beende = starteKartenaufnahme(spiel, async (_, was) => (was ? null : BILD));
  // A landmark that can be seen gets its landscape only once the train is more than 250 m past it:
  // 200 m before and 200 m after are not enough, 300 m after is.
  for (const [nachM, zahl] of [
    [schloss - 200, 0],
    [schloss + 200, 0],
    [schloss + 300, 1],
  ]) {
    spiel.zustand.streckePositionM = nachM;
    await vi.advanceTimersByTimeAsync(1000);
    expect(karten()).toHaveLength(zahl);
  }
  beende();
});

it("gibt auch eine Karte von dem, was über die Dächer ragt, ohne an der Strecke zu liegen", async () => {
  const spiel = await neuesTestspiel({ ort: "Muttenz", ziel: "Basel SBB" });
  expect(spiel.strecke.alleSegmente.some(({ params }) => params.was === "muenster")).toBe(false);
  const karten = () => Object.keys(spiel.zustand.ansichtskarten ?? {}).map((schluessel) => schluessel.split(":")[0]);
  vi.useFakeTimers();
  const beende = starteKartenaufnahme(spiel, async (_, was) => (was === "muenster" ? BILD : null));
  for (const [vorBaselM, erwartet] of [
    [3000, []],
    [1200, ["muenster"]],
  ] as const) {
    // Landmarks off the route take turns, one per tick, and a tick counts only if the train moved.
    // Ten steps of 10 m give the minster several chances to be picked among its neighbours.
    for (let m = 0; m < 100; m += 10) {
      spiel.zustand.streckePositionM = spiel.strecke.zielM - vorBaselM + m;
      await vi.advanceTimersByTimeAsync(1000);
    }
    expect(karten()).toEqual(erwartet);
  }
  beende();
});

it("klebt keine Karte ein, nur weil auf einer neuen Strecke die Meter von vorn beginnen", async () => {
  const spiel = await neuesTestspiel({ ort: "Bern", ziel: "Thun" });
  spiel.zustand.streckePositionM = 20_000;
  vi.useFakeTimers();
  const beende = starteKartenaufnahme(spiel, async (_, was) => (was ? null : BILD));
  // Dort liegt das Schloss noch vor dem Zug.
  spiel.strecke.ladeStrecke("Strecke Thun-Bern", true);
  // Falling from 20,000 to 0 would look like driving backwards. With direction -1 a castle 800 m
  // ahead would count as 800 m past and get its landscape card; the changed route name makes the
  // distance 0 instead.
  spiel.zustand.streckePositionM = 0;
  await vi.advanceTimersByTimeAsync(1000);
  expect(spiel.zustand.ansichtskarten).toBeUndefined();
  beende();
});

it("liest nur Bilder", async () => {
  expect(await bildAusText(BILD)?.text()).toBe("bild");
  expect(bildAusText("data:text/html;base64,PGI+")).toBeNull();
});
