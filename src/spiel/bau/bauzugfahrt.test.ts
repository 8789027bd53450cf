/*
 * Runs the construction train under an automatic driver and checks how far the work gets. baue
 * prepares the line and wagons, then advances game and clock in quarter seconds until four places
 * are done, time runs out or the driver gives up. The tests use its count and the finished game to
 * cover successful work, the order of wagons once a mast wagon is empty, and the reason given when
 * the engine is too weak.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { zugReiheSchluessel } from "../../zug/wagen/zugreihe.ts";
import { spielMitLokfuehrer } from "../fahrt/lokfuehrerspiel.testhilfe.ts";
import type { Spiel } from "../spiel.ts";
import { bauFertigstellen } from "./elektrobau.ts";

// Only Date is faked, so real timers and promises keep working while the tests move the clock by
// hand.
beforeEach(() => void vi.useFakeTimers({ toFake: ["Date"], now: new Date("2024-06-11T10:00:00Z") }));
afterEach(() => void vi.useRealTimers());

const STELLEN = 4;
const JE_STELLE_S = 300;

/**
 * Masts at stations are left out, so only those on the open line count towards the goal.
 */
const zaehle = ({ strecke }: Spiel, was: "gesetzt" | "geklemmt") =>
  strecke.elektroBau.filter((mast) => !mast.bahnhof && mast[was]).length;

/** Der Lokführer baut allein, bis genug Stellen fertig sind oder er abgibt. */
async function baue(
  arbeit: "gesetzt" | "geklemmt",
  paar: string,
  lok: string,
  fahrweise: 1 | 2 | 3,
  gefahrenM: number,
) {
  const [ort, ziel] = paar.split("|");
  const spiel = await spielMitLokfuehrer({
    ort,
    ziel,
    lok,
    zustand: (z) => {
      // Sorting gives both directions the same mark: Liestal|Lausen also becomes Lausen|Liestal.
      z.freischaltungen = [`elektrifizierung:${[ort, ziel].sort().join("|")}`];
      z.personenwagen = [];
      z.personal.bautrupp.angestellt = true;
      z.personal.lokfuehrer.gefahrenM = gefahrenM;
      z.bauwagen = [{ art: "kran" }, { art: "mast", masten: 12 }, { art: "mast", masten: 12 }];
    },
  });
  if (arbeit === "geklemmt") {
    // Wire needs standing masts, so all masts on the open line are finished first. Each gets a
    // freshly filled wagon, so the supply cannot run out midway.
    for (const { paar, nummer } of spiel.strecke.elektroBau.filter(({ bahnhof }) => !bahnhof)) {
      spiel.zustand.bauwagen = [{ art: "mast", masten: 2 }];
      bauFertigstellen(spiel, { art: "mast", paar, nummer });
    }
    spiel.zustand.bauwagen = [{ art: "montage" }, { art: "trommel", trommeln: 2 }];
  }
  spiel.setzeSteuerung(true);
  spiel.setzeFahrweise(fahrweise);
  expect(spiel.schalteBisHalt(true)).toBe(true);
  // At most 4 × 300 = 1200 seconds, or 4800 steps. The clock moves 250 ms per step to match the
  // tick.
  for (let s = 0; s < STELLEN * JE_STELLE_S && zaehle(spiel, arbeit) < STELLEN && spiel.zustand.bisHalt; s += 0.25) {
    spiel.tick(0.25);
    vi.setSystemTime(Date.now() + 250);
  }
  return { stellen: zaehle(spiel, arbeit), spiel };
}

const NEULING = 0;
const ERFAHREN = 10_000_000;

test.each([
  ["gesetzt", "Basel SBB|Muttenz", "rocket", 2, NEULING],
  ["gesetzt", "Basel SBB|Muttenz", "rocket", 3, ERFAHREN],
  ["geklemmt", "Basel SBB|Muttenz", "t3", 1, ERFAHREN],
  ["geklemmt", "Basel SBB|Muttenz", "plmc", 2, NEULING],
  ["gesetzt", "Lausen|Liestal", "rocket", 3, ERFAHREN],
  ["geklemmt", "Lausen|Liestal", "ec25", 3, ERFAHREN],
] as const)("%s auf %s mit %s in Fahrweise %i: Stelle um Stelle", async (arbeit, paar, lok, fahrweise, gefahrenM) => {
  expect((await baue(arbeit, paar, lok, fahrweise, gefahrenM)).stellen).toBe(STELLEN);
});

test("der leere Mastwagen läuft hinter dem Bauzug mit, und der Kran kann weiterbauen", async () => {
  const { spiel } = await baue("gesetzt", "Peine|Peine Ost", "t3", 3, ERFAHREN);
  for (let s = 0; s < 1200 && !spiel.zustand.streckeAbgeschlossen; s += 0.25) {
    spiel.tick(0.25);
    vi.setSystemTime(Date.now() + 250);
  }
  spiel.tick(0.25);
  // Two mast wagons set out. One has become the flat wagon w:1 and runs at the end, so the
  // remaining mast wagon stands directly behind the crane.
  expect(zugReiheSchluessel(spiel.zustand)).toEqual(["lok", "b:kran:1", "b:mast:1", "w:1"]);
});

test.each([
  ["Lausen|Liestal", 1, ERFAHREN, "Die Bremsen halten den Zug"],
  ["Lausen|Liestal", 2, NEULING, "Die Bremsen halten den Zug"],
  ["Liestal|Lausen", 1, ERFAHREN, "schafft die Steigung nicht"],
  ["Liestal|Lausen", 2, ERFAHREN, "schafft die Steigung nicht"],
] as const)(
  "ist die Lok dem Bauzug auf %s in Fahrweise %i nicht gewachsen, sagt der Lokführer warum",
  async (paar, fahrweise, gefahrenM, grund) => {
    const { stellen, spiel } = await baue("gesetzt", paar, "rocket", fahrweise, gefahrenM);
    expect(stellen).toBeLessThan(STELLEN);
    // A cleared bisHalt shows that the driver handed back control, rather than the loop running
    // out of time.
    expect(spiel.zustand.bisHalt).toBeUndefined();
    expect(`${spiel.hinweis?.kopf} ${spiel.hinweis?.detail}`).toContain(grund);
  },
);
