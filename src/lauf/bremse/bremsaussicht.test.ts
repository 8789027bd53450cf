/*
 * Compares a forecast of the stopping distance with the distance the simulated train then covers.
 * halte sets up a train, lets it run for five seconds, asks rechneSpielerhaltM, lets three more
 * seconds pass, gives the order to stop and drives on to a standstill. The table runs this for
 * trains at the levers and at the handwheel, and the checks allow a margin between the two
 * distances.
 */
import { expect, it } from "vitest";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { rechneFahrschritt } from "../fahrschritt.ts";
import { baueKontext, gueterwagen, testlok } from "../lauf.testhilfe.ts";
import { erzeugeFahrregler } from "../lokfuehrer/fahrregler.ts";
import type { Fahrweise } from "../lokfuehrer/fahrweisen.ts";
import { steuereLokfuehrer } from "../lokfuehrer/lokfuehrer.ts";
import { rechneSpielerhaltM } from "./bremsaussicht.ts";

const DT = 1 / 60;
const LIEST_S = 3;

/** Was die Rechnung sagt und was der Zug tut, wenn der Spieler nach drei Sekunden ganz bremst oder auf null dreht. */
function halte(zug: Partial<Spielzustand>, lok: Lokmodell, promille: number, kmh: number, fahrweise?: Fahrweise) {
  const gefaelle = { type: "grade" as const, start: 0, end: 100_000, params: { slope: -promille / 1000 } };
  const steuerung = fahrweise ? "indirekt" : undefined;
  const kontext = baueKontext({ ...zug, steuerung, zugBremse: 0, zugGeschwindigkeitMs: kmh / 3.6 }, lok, [gefaelle]);
  const { zustand, lauf } = kontext;
  if (fahrweise) lauf.fahrregler = { ...erzeugeFahrregler(), sollKmh: kmh, gesehenKmh: kmh, u: 0 };
  const fahre = (bis: () => boolean) => {
    // Gives up after 900 s, so a train its brakes cannot hold ends the loop too.
    for (let i = 0; i < 900 / DT && !bis(); i++) {
      if (fahrweise) steuereLokfuehrer(kontext, lauf.fahrregler!, fahrweise, DT);
      rechneFahrschritt(kontext, DT);
    }
  };
  // The condition also keeps the clock: it adds DT before each step.
  let s = 0;
  fahre(() => (s += DT) > 5);
  // The 2 has no effect at the levers, where rechneSpielerhaltM does not use the Fahrweise.
  const gesagtM = rechneSpielerhaltM(kontext, fahrweise ?? 2, LIEST_S, 20_000);
  // Measured from the moment of the forecast, so the three seconds of reading count as well.
  const vonM = zustand.streckePositionM;
  s = 0;
  fahre(() => (s += DT) > LIEST_S);
  if (fahrweise) lauf.fahrregler!.sollKmh = 0;
  else zustand.zugBremse = 1;
  fahre(() => Math.abs(zustand.zugGeschwindigkeitMs) < 0.05);
  return { gesagtM, gefahrenM: zustand.streckePositionM - vonM };
}

const luftlok: Lokmodell = { ...testlok, bremse: { art: "luft", wo: "alle" } };
const reisezug = { personenwagen: ["zweiachser3", "zweiachser3", "zweiachser3"] };

it.each<[string, Partial<Spielzustand>, Lokmodell, number, number, Fahrweise?]>([
  ["ein Güterzug an den Hebeln", { gueterwagen: gueterwagen("-b--b--b") }, testlok, 0, 45],
  ["ein Reisezug an den Hebeln", reisezug, luftlok, 10, 55],
  [
    "ein Zug, der auch ohne Gegendampf noch langsamer wird",
    { gueterwagen: gueterwagen("------------") },
    testlok,
    3,
    30,
  ],
  ["ein Zug ohne Bremser im Gefälle", { gueterwagen: gueterwagen("----") }, testlok, 10, 30],
  ["ein Reisezug am Rad, sparsam", reisezug, luftlok, 0, 55, 1],
  ["ein Reisezug am Rad, gleichmäßig", reisezug, luftlok, 10, 55, 2],
  ["ein Güterzug am Rad, zügig", { gueterwagen: gueterwagen("-b--b--b") }, testlok, 5, 45, 3],
])("%s steht, wo die Rechnung es sagt", (_, zug, lok, promille, kmh, fahrweise) => {
  const { gesagtM, gefahrenM } = halte(zug, lok, promille, kmh, fahrweise);
  expect(gefahrenM).toBeGreaterThan(100);
  // A forecast of 300 m allows up to 325 m, and asks for more than 230 m at the levers or 170 m at
  // the wheel. An infinite forecast passes here but fails the lower bound.
  expect(gefahrenM).toBeLessThan(1.05 * gesagtM + 10);
  // Am Rad sitzt ein Neuling: Er könnte gerade auch über das Rad hinauspendeln.
  expect(gefahrenM).toBeGreaterThan((fahrweise ? 0.6 : 0.8) * gesagtM - 10);
});
