/*
 * Drives the step of the distant places against mocked neighbours and watches which sets of houses
 * are standing. The mocked setzeBilder adds a set to stehen and gibBilderFrei removes it, so the
 * set mirrors what would be visible. The tests share the module's state and run in order.
 */
import { expect, it, vi } from "vitest";
import type { Takt } from "../takt.ts";
import type { Streckenwechsel } from "../weltteil.ts";

const stehen = vi.hoisted(() => new Set<object>());
const dorf = vi.hoisted(() => ({ orte: [] as number[][], dorfbau: ["feuerwehrhaus_steigerturm", "dorfbaeckerei"] }));
vi.mock("./bildbuendel", () => ({
  setzeBilder(listen: number[][]) {
    const plaetze = { listen };
    stehen.add(plaetze);
    return plaetze;
  },
  gibBilderFrei: (plaetze: object) => stehen.delete(plaetze),
}));
vi.mock("../weltstand", () => ({
  weltModell3d: { bautafelAm: () => ({ rollen: { dorfbau: dorf.dorfbau } }) },
  gegendDaten: { orte: dorf.orte, klasse: () => 0, klasseRoh: () => 0, hoehe: () => 400, hoeheDa: () => true },
}));
vi.mock("./bildtafel", () => ({
  // The further forms get numbers 2 and 3, so using one would make the lists longer than the two
  // expected below.
  bildNummer: (name: string) => [...dorf.dorfbau, "dorfbaeckerei:1", "dorfbaeckerei:2"].indexOf(name),
  bildstand: { bilderDa: true },
}));

const { fernorteTeil } = await import("./fernorteTeil.ts");

const wechsle = () => fernorteTeil.wechsle!({} as Streckenwechsel);

it("bleibt beim Weiterrücken stehen, bis die neuen Orte da sind", () => {
  const rechne = () => fernorteTeil.schritte!.fernorte!({} as Takt);
  wechsle();
  rechne();
  const [erste] = stehen;
  wechsle();
  // A change of route only discards the plan; the old houses are freed when their replacement is
  // finished.
  expect([...stehen]).toEqual([erste]);
  rechne();
  expect([stehen.size, stehen.has(erste)]).toEqual([1, false]);
});

it("stellt keine Reihe von Feuerwehrtürmen an den Horizont und von jedem Haus nur eine Form", () => {
  dorf.orte.push([6000, 0, 1, 4000]);
  wechsle();
  // Work runs in time slices, so several steps are granted.
  for (let k = 0; k < 50; k++) fernorteTeil.schritte!.fernorte!({} as Takt);
  const [{ listen }] = [...stehen] as { listen: number[][] }[];
  // Auch wo es für Höfe und Kirche kein Bild gibt, steht ein Haus.
  expect([listen[0]?.length ?? 0, listen[1].length, listen.length]).toEqual([0, 5 * Math.round(4000 / 14), 2]);
});
