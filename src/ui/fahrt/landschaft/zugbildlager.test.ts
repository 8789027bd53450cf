import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { masseFuer } from "../../../zeichnen/lok/masse/lokmasse";
import "../../bausteine/seitenbild/lokblatt";
import { lokmotiv } from "../../bausteine/seitenbild/motive";
import { pausiereUhr } from "../../start/spielpause";
import { RADSTELLUNGEN, Zugbildlager } from "./zugbildlager";

const lok = { schluessel: "lok", motiv: lokmotiv({ lok: "t9e" }), hinterM: 0, masse: masseFuer("t9e") };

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

const stellungen = (lager: Zugbildlager) => lager.hole(lok)?.stellungen.length;

test("zeichnet den stehenden Zug sofort und rollende Räder erst, wenn das Spiel nicht mehr wartet", async () => {
  pausiereUhr(true);
  const lager = new Zugbildlager();
  lager.richteEin([lok], 0, 20, false);
  await vi.waitFor(() => expect(stellungen(lager)).toBe(1));
  await vi.advanceTimersByTimeAsync(10_000);
  expect(stellungen(lager)).toBe(1);
  pausiereUhr(false);
  await vi.advanceTimersByTimeAsync(2500);
  await vi.waitFor(() => expect(stellungen(lager)).toBe(RADSTELLUNGEN));
});

test("zeichnet nichts mehr, wenn das Bild schon fort ist", async () => {
  pausiereUhr(true);
  const lager = new Zugbildlager();
  lager.richteEin([lok], 0, 20, false);
  await vi.waitFor(() => expect(stellungen(lager)).toBe(1));
  lager.beende();
  pausiereUhr(false);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(stellungen(lager)).toBe(1);
});
