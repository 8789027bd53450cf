import { expect, it, vi } from "vitest";
import type { Takt } from "../takt.ts";
import type { Streckenwechsel } from "../weltteil.ts";

const stehen = vi.hoisted(() => new Set<object>());
vi.mock("./bildbuendel", () => ({
  setzeBilder() {
    const plaetze = {};
    stehen.add(plaetze);
    return plaetze;
  },
  gibBilderFrei: (plaetze: object) => stehen.delete(plaetze),
}));
vi.mock("../weltstand", () => ({ weltModell3d: { ROLLEN: {} }, gegendDaten: { orte: [] } }));
vi.mock("./bildtafel", () => ({ bildNummer: () => -1, bildstand: { bilderDa: true } }));

const { fernorteTeil } = await import("./fernorteTeil.ts");

it("bleibt beim Weiterrücken stehen, bis die neuen Orte da sind, und verschwindet mit dem alten Nullpunkt", () => {
  const wechsle = (gleicheWelt: boolean) => fernorteTeil.wechsle!({ gleicheWelt } as Streckenwechsel);
  const rechne = () => fernorteTeil.schritte!.fernorte!({} as Takt);
  wechsle(true);
  rechne();
  const [erste] = stehen;
  wechsle(true);
  expect([...stehen]).toEqual([erste]);
  rechne();
  expect([stehen.size, stehen.has(erste)]).toEqual([1, false]);
  wechsle(false);
  expect(stehen.size).toBe(0);
});
