import { afterEach, beforeAll, beforeEach, expect, test, vi } from "vitest";
import { masseFuer } from "../../../zeichnen/lok/masse/lokmasse";
import { lokmotiv } from "../../bausteine/seitenbild/motive";
import { pausiereUhr } from "../../start/spielpause";
import { RADSTELLUNGEN, Zugbildlager } from "./zugbildlager";

const lok = { schluessel: "lok", motiv: lokmotiv({ lok: "t9e" }), hinterM: 0, masse: masseFuer("t9e") };

// Das erste Bild holt erst den Zeichner; das zählt nicht zu den Fristen der Tests.
beforeAll(() => lok.motiv.zeichne(1), 60_000);

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal("document", { createElement: () => ({ getContext: () => null }) });
  vi.stubGlobal(
    "Image",
    class {
      decode = async () => {};
    },
  );
});

afterEach(() => {
  pausiereUhr(false);
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/** Jedes Stück einer Zeichnung wartet auf seine eigene Aufgabe. */
const warteBis = (pruefe: () => void) =>
  vi.waitFor(async () => {
    await vi.advanceTimersByTimeAsync(100);
    pruefe();
  });

const stellungen = (lager: Zugbildlager) => lager.hole(lok)?.stellungen.length;

test("zeichnet den stehenden Zug sofort und rollende Räder erst, wenn das Spiel nicht mehr wartet", async () => {
  pausiereUhr(true);
  const lager = new Zugbildlager();
  lager.richteEin([lok], 0, 20, false);
  await warteBis(() => expect(stellungen(lager)).toBe(1));
  await vi.advanceTimersByTimeAsync(10_000);
  expect(stellungen(lager)).toBe(1);
  pausiereUhr(false);
  await vi.advanceTimersByTimeAsync(2500);
  await warteBis(() => expect(stellungen(lager)).toBe(RADSTELLUNGEN));
});

test("zeichnet nichts mehr, wenn das Bild schon fort ist", async () => {
  pausiereUhr(true);
  const lager = new Zugbildlager();
  lager.richteEin([lok], 0, 20, false);
  await warteBis(() => expect(stellungen(lager)).toBe(1));
  lager.beende();
  pausiereUhr(false);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(stellungen(lager)).toBe(1);
});

test("hat die Radstellungen der Reihe nach, auch wenn der Zug beim Zeichnen umgestellt wird", async () => {
  const stellungVon = (winkel = 0) => Math.round((-winkel * RADSTELLUNGEN) / (2 * Math.PI));
  // Jede Stellung ist so breit wie ihre Nummer.
  vi.stubGlobal(
    "Image",
    class {
      width = 0;
      decode = async () => {};
      set src(adresse: string) {
        this.width = Number(/stellung-(\d+)/.exec(adresse)?.[1]) + 1;
      }
    },
  );
  const motiv = { ...lok.motiv, zeichne: async (_: number, winkel?: number) => [`stellung-${stellungVon(winkel)}`] };
  const zug = [{ ...lok, motiv }];
  const breiten = () => lager.hole(lok)?.stellungen.map(({ width }) => width);
  pausiereUhr(true);
  const lager = new Zugbildlager();
  lager.richteEin(zug, 0, 20, false);
  await warteBis(() => expect(breiten()).toEqual([1]));
  pausiereUhr(false);
  await vi.advanceTimersByTimeAsync(2000);
  lager.richteEin([...zug], 0, 20, false);
  await warteBis(() => expect(breiten()).toEqual(Array.from({ length: RADSTELLUNGEN }, (_, i) => i + 1)));
});
