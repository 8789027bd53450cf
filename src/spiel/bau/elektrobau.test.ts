/*
 * Runs the construction train through whole building steps and checks the state, the stock on the
 * wagons and the texts shown. Time passes only through baue, which calls bauSchritt in quarter
 * seconds, so durations can be checked exactly. The train is first moved to the next building
 * stop, because work begins only there and after one second of standstill. The first groups cover
 * masts and wire without a service; the last one connects a fake service and checks how members of
 * a company keep out of each other's way.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { trenneWeltdienst, verbindeWeltdienst } from "../../stand/buchung/weltdienst.ts";
import { drahtFuerKm } from "../../zug/bau/elektrobau.ts";
import { Spiel } from "../spiel.ts";
import { neuesTestspiel } from "../testspiel.testhilfe.ts";

const PAAR = "Basel SBB|Muttenz";
/**
 * The mark of a placed order: a fixed prefix followed by the pair of stations.
 */
const AUFTRAG = `elektrifizierung:${PAAR}`;
/**
 * The total depends on the plan of the line, so the pattern leaves it open and pins down just the
 * zero.
 */
const OHNE_MASTEN = /^0 von \d+ Masten gesetzt$/;

/** Der Bauzug steht mit dem Kran vor dem ersten Mast außerhalb des Bahnhofs. */
async function bauzug(masten = 4, marken: string[] = [AUFTRAG]): Promise<Spiel> {
  const spiel = await neuesTestspiel({
    ort: "Basel SBB",
    ziel: "Muttenz",
    // One crane and one wagon with masts, no passenger cars and a hired crew: the least that lets
    // the crane work. By default 4 masts are loaded, enough for two places.
    zustand: (z) => {
      z.freischaltungen = marken;
      z.personenwagen = [];
      z.bauwagen = [{ art: "kran" }, { art: "mast", masten }];
      z.personal.bautrupp.angestellt = true;
    },
  });
  fahreZumBauhalt(spiel);
  return spiel;
}

function fahreZumBauhalt(spiel: Spiel): void {
  // Unlimited distance, so the nearest stop is found wherever it lies. Without material there is
  // no stop, and the train stays where it is.
  const { halt } = spiel.naechsterBauHalt(Number.POSITIVE_INFINITY);
  // The stop names a position for the tip of the engine, so the train is shifted by the distance
  // the tip still lacks.
  if (halt) spiel.zustand.streckePositionM += halt.spitzeM - spiel.lokSpitzeM();
  // The standstill starts anew after the move, so each test counts its first second from here.
  spiel.bauStillS = 0;
}

function baue(spiel: Spiel, sekunden: number): void {
  // Four steps per second. A quarter is exact in binary, so the remaining times add up without
  // rounding errors.
  for (let i = 0; i < sekunden * 4; i++) spiel.bauSchritt(0.25);
}

/**
 * Counts places with masts outside the station; a place stands for two masts.
 */
const gesetzt = ({ strecke }: Spiel): number => strecke.elektroBau.filter((m) => !m.bahnhof && m.gesetzt).length;

describe("Masten setzen", () => {
  test("beginnt nach einer Sekunde Stillstand und dauert vierzig", async () => {
    const spiel = await bauzug();
    const { zustand } = spiel;
    // Remembered before building starts, because the same stop is checked for completion at the
    // end.
    const halt = spiel.naechsterBauHalt(Number.POSITIVE_INFINITY).halt;
    // Three steps make 0.75 s, just below the required second.
    baue(spiel, 0.75);
    expect([spiel.bau, spiel.bauHinweis?.text]).toEqual([null, "Hier steht ein Mast an – halten"]);
    // The fourth step completes the second and picks the work. It does not count down yet, so the
    // full 40 s remain.
    baue(spiel, 0.25);
    expect(spiel.bau).toMatchObject({ art: "mast", paar: PAAR, restS: 40 });
    baue(spiel, 20);
    expect(spiel.bauHinweis).toEqual({
      text: "Der Kran setzt einen Mast – noch 20 s",
      detail: expect.stringMatching(OHNE_MASTEN),
    });
    // 20 of 40 seconds are over, hence half of the movement.
    expect(spiel.bauBild()?.kran).toMatchObject({ t: 0.5, versatzM: expect.closeTo(0), vorn: false });

    // Opening the throttle ends the work. Masts leave the wagon only on completion, so 4 are still
    // loaded and none is set.
    zustand.zugGashebel = 10;
    baue(spiel, 0.25);
    expect([spiel.bau, zustand.bauwagen?.[1].masten, gesetzt(spiel)]).toEqual([null, 4, 0]);

    zustand.zugGashebel = 0;
    // One step picks the work again, then the whole 40 s run: the time already spent does not
    // count after an interruption. One place uses 2 of the 4 masts.
    baue(spiel, 40.25);
    expect([spiel.bau, zustand.bauwagen?.[1].masten, gesetzt(spiel)]).toEqual([null, 2, 1]);
    expect(spiel.bauBild()?.kran?.t).toBe(1);
    expect(halt && spiel.bauHaltErledigt(halt)).toBe(true);
    // The step that finishes a mast writes no new hint; the way to the next one appears one step
    // later.
    baue(spiel, 0.25);
    expect(spiel.bauHinweis?.text).toMatch(/^Nächster Mast \d+ m vor dem Kranwagen$/);
  });

  test("geht nach dem Neuladen weiter, wo er war", async () => {
    const spiel = await bauzug();
    // One second of standstill and 30 s of work, so 10 s are left in the saved state.
    baue(spiel, 31);
    const geladen = new Spiel(structuredClone(spiel.zustand));
    // The loaded game needs no new second of standstill: 9 s later exactly 1 s remains.
    baue(geladen, 9);
    expect([geladen.bau?.restS, gesetzt(geladen)]).toEqual([1, 0]);
    baue(geladen, 1);
    expect([geladen.bau, geladen.zustand.bauarbeit, gesetzt(geladen)]).toEqual([null, undefined, 1]);
  });

  test.each([
    ["einem Mast", 1, "Zu wenig Masten auf den Mastwagen – je Stelle stehen zwei"],
    ["keinem Mast", 0, "Keine Masten mehr auf den Mastwagen"],
  ])("mit %s geht es nicht", async (_, masten, text) => {
    const spiel = await bauzug(masten);
    baue(spiel, 2);
    expect([spiel.bau, spiel.bauHinweis?.text]).toEqual([null, text]);
    // There is work ahead but no material for it, so no stop is offered and the shortage is
    // reported.
    expect(spiel.naechsterBauHalt(Number.POSITIVE_INFINITY)).toEqual({ halt: null, materialFehlt: true });
  });

  test("ist der letzte Mastwagen leer und wieder ein Rungenwagen, fehlen Masten", async () => {
    const spiel = await bauzug();
    // With no mast wagon left in the train, the text must name the missing masts and not a wrong
    // order of wagons.
    spiel.zustand.bauwagen = [{ art: "kran" }];
    baue(spiel, 2);
    expect(spiel.bauHinweis?.text).toBe("Keine Masten mehr auf den Mastwagen");
    expect(spiel.naechsterBauHalt(Number.POSITIVE_INFINITY).materialFehlt).toBe(true);
  });

  test("nur mit Bautrupp, Dampflok und richtiger Wagenfolge", async () => {
    const spiel = await bauzug();
    const { zustand } = spiel;
    zustand.personal.bautrupp.ruht = true;
    baue(spiel, 2);
    expect(spiel.bauHinweis?.text).toMatch(/^Der Bautrupp ruht/);
    expect(spiel.naechsterBauHalt(Number.POSITIVE_INFINITY).halt).toBeNull();
    zustand.personal.bautrupp.ruht = undefined;
    // The mast wagon stands in front of the crane here, which breaks the rule for the order of
    // wagons.
    zustand.zugReihe = ["lok", "b:mast:1", "b:kran:1"];
    baue(spiel, 2);
    expect(spiel.bauHinweis?.text).toBe("Der Kranwagen gehört direkt hinter die Lok, dahinter die Mastwagen");
    expect(spiel.bauPlaetze().kranVorn).toBe(true);
  });
});

test("der Draht kommt, wenn alle Masten stehen; mit der letzten Stelle ist die Strecke elektrisch", async () => {
  const spiel = await bauzug();
  const { zustand } = spiel;
  // Places in the station need no work, so the ranges below begin at the first place outside it.
  const nummern = spiel.strecke.elektroBau.filter(({ bahnhof }) => !bahnhof).map(({ nummer }) => nummer);
  const [erste] = nummern;
  const letzte = nummern[nummern.length - 1];
  // Writes down a building state directly: after m the places with masts, after k those with wire.
  const marke = (masten: string, draht: string) => `elektrobau:${PAAR}:v2:m${masten}:k${draht}`;

  zustand.bauwagen = [{ art: "montage" }, { art: "trommel", trommeln: 1 }];
  const stelleUm = (bau: string) => {
    zustand.freischaltungen = [AUFTRAG, bau];
    spiel.uebernimmBaustand();
  };
  // Masts are missing at the first place alone, and one place takes two masts.
  stelleUm(marke(`${erste + 1}-${letzte}`, ""));
  baue(spiel, 2);
  expect(spiel.bauHinweis?.text).toBe("Erst alle Masten setzen – noch 2 offen");

  // Now the masts stand throughout and the wire is missing at the first place alone, so the next
  // step is the last one of the line.
  stelleUm(marke(`${erste}-${letzte}`, `${erste + 1}-${letzte}`));
  fahreZumBauhalt(spiel);
  // Ältere Spielstände verloren beim Runden an jedem Mast ein wenig Draht.
  const drahtJeMast = drahtFuerKm(PAAR, erste, zustand.freischaltungen);
  zustand.bauwagen[1].trommeln = drahtJeMast / 2;
  baue(spiel, 1);
  expect(spiel.bauHinweis?.text).toBe("Zu wenig Draht auf dem Trommelwagen");
  // Short by 0.01 of a drum, yet accepted. At 0.0005 per finished place, this takes at least 20
  // places that already have wire.
  zustand.bauwagen[1].trommeln = drahtJeMast - 0.01;
  baue(spiel, 0.25);
  expect(spiel.bau).toMatchObject({ art: "klemmen", nummer: erste, restS: 28 });
  baue(spiel, 28);
  // The finished line replaces both the order and the building state with a single mark.
  expect(zustand.freischaltungen).toEqual([`elektrisch:${PAAR}`]);
  expect(zustand.bauwagen[1].trommeln).toBeUndefined();
  expect(spiel.strecke.elektroBau).toEqual([]);
  baue(spiel, 1);
  expect(spiel.bauHinweis?.text).toBe("Basel SBB – Muttenz ist elektrisch");
  // The message stays for 60 s of playing time, so 61 s more are past its end.
  zustand.statistik.spielzeitS += 61;
  baue(spiel, 1);
  expect(spiel.bauHinweis).toBeNull();
});

describe("in der Gesellschaft", () => {
  beforeEach(() => {
    // Only Date is replaced. setTimeout has to stay real, because warte depends on it.
    vi.useFakeTimers({ toFake: ["Date"] });
  });
  afterEach(() => {
    vi.useRealTimers();
    // Disconnects the service so that the next test starts without one.
    trenneWeltdienst();
  });

  const mitDienst = async (antwort: { ok: boolean; meins: boolean } | null) => {
    const fragen: string[] = [];
    const spiel = await bauzug();
    // Gives the game a company's building state, in which nobody has reported an order yet.
    spiel.zustand.gesellschaftsBau = { id: 1, seit_ms: 0, von: {} };
    verbindeWeltdienst({
      handelt: () => true,
      elektroSperreAnfrage: async (_paar, art = "anmelden") => {
        fragen.push(art);
        // A null answer is passed on as it is and plays the silent service.
        return antwort && { ...antwort, von: "Anna", restMs: 60000 };
      },
    });
    return { spiel, fragen };
  };
  // A timer fires after pending promises have settled, so the service's answer has reached the
  // game by then.
  const warte = () => new Promise((fertig) => setTimeout(fertig));

  test("baut nur einer an einer Strecke", async () => {
    const { spiel, fragen } = await mitDienst({ ok: false, meins: false });
    baue(spiel, 2);
    await warte();
    baue(spiel, 2);
    expect([spiel.bau, spiel.bauHinweis]).toEqual([null, { text: "Anna baut gerade an dieser Strecke", detail: "" }]);
    expect(spiel.naechsterBauHalt(Number.POSITIVE_INFINITY).halt).toBeNull();
    // A question was asked, but no attempt was made to register for a line that Anna holds.
    expect(fragen).toEqual(["fragen"]);
  });

  test("meldet den Bau an und gibt die Strecke frei, wenn der Zug sie verlässt", async () => {
    const { spiel, fragen } = await mitDienst({ ok: true, meins: true });
    baue(spiel, 1);
    await warte();
    baue(spiel, 0.25);
    expect(spiel.bau?.art).toBe("mast");
    // Without construction wagons there is nothing left to build with, and the lock must be
    // released.
    spiel.zustand.bauwagen = undefined;
    baue(spiel, 1);
    expect(fragen.at(-1)).toBe("frei");
    // Four steps ran without wagons, but the release went out once.
    expect(fragen.filter((art) => art === "frei")).toHaveLength(1);
  });

  test("hängt der Draht inzwischen, bleiben die Masten auf dem Wagen", async () => {
    const spiel = await bauzug();
    const { zustand } = spiel;
    // One second of waiting and 9 s of work: 31 of the 40 s are left, which is the time that runs
    // after the change below.
    baue(spiel, 10);
    expect(spiel.bau?.art).toBe("mast");
    zustand.freischaltungen = [AUFTRAG, "elektrisch:Basel Badischer Bahnhof|Basel SBB"];
    spiel.uebernimmBaustand();
    baue(spiel, 31);
    // The work ends without a booking, so its two masts are not taken from the wagon.
    expect([spiel.bau, zustand.bauwagen?.[1].masten]).toEqual([null, 4]);
  });

  test("ohne Antwort des Dienstes wird weitergebaut", async () => {
    const { spiel } = await mitDienst(null);
    baue(spiel, 1);
    await warte();
    baue(spiel, 0.25);
    // The notice is still up after the first wait; building starts after the second one, although
    // no answer ever came.
    expect(spiel.bauHinweis?.text).toBe("Der Bau wird bei der Gesellschaft angemeldet …");
    await warte();
    baue(spiel, 0.25);
    expect(spiel.bau?.art).toBe("mast");
  });
});
