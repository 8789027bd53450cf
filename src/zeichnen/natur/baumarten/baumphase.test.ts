/*
 * Walks through a whole year day by day and writes down each day on which a plant enters a new
 * phase, so that the calendar table and the phase rules are tested together as one readable line.
 * The yearly runs use a seed without a personal offset; the offset itself is tested separately
 * over all seeds. The last test covers the distance between phases, which counts around a ring.
 */
import { expect, test } from "vitest";
import type { Baumart } from "./arten.ts";
import { bestimmeBaumPhase, phasenAbstand, phasenVersatz } from "./baumphase.ts";

/**
 * The numbers 0 to 1999, each equal to its index. They serve as seeds and, cut to a slice, as days
 * of the year.
 */
const SAATEN = Array.from({ length: 2000 }, (_, saat) => saat);
/**
 * First seed whose offset is 0, so the expected days can be compared with the calendar directly.
 * With any other offset the whole run would move by that many days.
 */
const PUENKTLICH = SAATEN.find((saat) => phasenVersatz(saat) === 0)!;

/** Die Tage, an denen eine neue Phase beginnt. */
function jahreslauf(art: Baumart, hoeheM: number): string {
  const phase = (tag: number) => bestimmeBaumPhase(art, tag, PUENKTLICH, hoeheM);
  // The slice holds the days 2 to 365, because each is compared with the day before. The phase
  // already in force on day 1 is therefore not listed: the run of the hasel starts with its bloom
  // on day 40, although it is bare before that.
  const wechsel = SAATEN.slice(2, 366).filter((tag) => phase(tag) !== phase(tag - 1));
  return wechsel.map((tag) => `${tag} ${phase(tag)}`).join(", ");
}

// At 450 m the days equal the table. At 850 m, four hundred metres higher, spring comes 4 × 2.5 =
// 10 days later (110 becomes 120) and autumn 4 × 1.5 = 6 days earlier (276 becomes 270). The other
// rows cover overlaps: the hasel blooms through day 80 and is bare again before leafing, the
// fruits of the apfel end when colouring starts on 284 although their span runs to 288, and the
// bloom of the alpenrose hides the rest of its maitrieb.
test.for<[Baumart, number, string]>([
  ["buche", 450, "110 austrieb, 125 sommer, 276 faerbt, 291 herbst, 302 licht, 318 kahl"],
  ["buche", 850, "120 austrieb, 135 sommer, 270 faerbt, 285 herbst, 296 licht, 312 kahl"],
  ["hasel", 450, "40 bluete, 81 kahl, 100 austrieb, 120 sommer, 285 faerbt, 298 herbst, 305 licht, 318 kahl"],
  ["apfel", 450, "103 austrieb, 112 bluete, 129 sommer, 222 fruechte, 284 faerbt, 296 herbst, 304 licht, 320 kahl"],
  ["alpenrose", 450, "165 maitrieb, 170 bluete, 201 sommer"],
])("das Jahr von %s auf %i m", ([art, hoeheM, lauf]) => {
  expect(jahreslauf(art, hoeheM)).toBe(lauf);
});

// The offset is the rounded mean of two draws, so the ends are rare: -8 needs a mean below 1/32,
// which about one seed in 500 reaches. Far fewer than 2000 seeds could miss one of the ends.
test("Nachbarn sind einander bis zu acht Tage voraus", () => {
  const versaetze = SAATEN.map(phasenVersatz);
  expect([Math.min(...versaetze), Math.max(...versaetze)]).toEqual([-8, 8]);
});

// `licht` has place 7 and `kahl` place 0; the direct way is 7, the way around the ring of eight is
// 1. `maitrieb` sits at 2.5, half a step before `sommer` at 3.
test("die Phasen schließen sich zum Ring", () => {
  expect(phasenAbstand("licht", "kahl")).toBe(1);
  expect(phasenAbstand("maitrieb", "sommer")).toBe(0.5);
});
