/*
 * Drives a small hand-built track through the halting, passing, wage, warmth and gradient steps
 * and reads the results from the game state. Each context is built fresh by baueKontext, and most
 * cases then move the train by writing position or speed directly, because no physics runs here.
 * Positions mean the middle of the train, so the expected numbers depend on half its length as
 * well. Several cases call a step twice on purpose, to show that an event is counted once.
 */
import { describe, expect, it } from "vitest";
import type { Streckensegment } from "../../zug/strecke/strecke.ts";
import { baueKontext, gueterwagen, testlok } from "../lauf.testhilfe.ts";
import type { Wetter } from "../wetter/wetter.ts";
import {
  merkeDurchfahrt,
  merkeSteigungen,
  merkeSteilsteSteigung,
  pruefeHalt,
  pruefePersonalWaerme,
  rechnePersonalImLauf,
} from "./unterwegs.ts";

const station = (start: number, end: number, name: string): Streckensegment => ({
  type: "station",
  start,
  end,
  params: { name },
});
const steigung = (start: number, end: number, slope: number): Streckensegment => ({
  type: "grade",
  start,
  end,
  params: { slope },
});

describe("Halt", () => {
  // Takes the metre where the front of the train should stand and converts it to the middle: 14 m
  // of locomotive plus 7 m per wagon letter, halved. With a front at 5090 and no wagon,
  // streckePositionM becomes 5083.
  const baue = (spitzeM: number, wagen = "") => {
    const kontext = baueKontext({ gueterwagen: gueterwagen(wagen) }, { ...testlok, sandkasten_kg: 100 }, [
      station(0, 200, "A"),
      station(5000, 5100, "B"),
      station(9000, 9100, "b"),
    ]);
    kontext.zustand.streckePositionM = spitzeM - (14 + wagen.length * 7) / 2;
    // The target "B" also matches the later station "b", which is how the track passes the target
    // twice.
    kontext.strecke.zielBahnhof = "B";
    return kontext;
  };

  // Platform B runs from 5000 to 5100. A lone locomotive with its front at 5090 covers 5076 to
  // 5090 and fits; at 5105 or 5010 one end sticks out. Twelve wagons make 98 m, from 5005 to 5103,
  // which counts although the locomotive is past the edge.
  it.each([
    ["die Lok steht am Bahnsteig", 5090, "", "B"],
    ["die Lok ragt vorn hinaus", 5105, "", ""],
    ["die Lok ragt hinten hinaus", 5010, "", ""],
    ["der Zug füllt den Bahnsteig, die Lok ragt hinaus", 5103, "xxxxxxxxxxxx", "B"],
    ["kein Bahnhof", 3000, "", ""],
  ])("%s", (_was, spitzeM, wagen, name) => {
    const kontext = baue(spitzeM, wagen);
    pruefeHalt(kontext);
    expect(kontext.zustand).toMatchObject({ aktuellerBahnhofName: name, zugStehtInBahnhof: name !== "" });
    expect(kontext.zustand.besuchteBahnhoefe).toEqual(name ? [name] : []);
  });

  it("füllt Sand auf, beginnt die Untersuchung und endet mit dem Anfahren", () => {
    const kontext = baue(5090);
    Object.assign(kontext.zustand, { zugSandKg: 20, untersuchungSignale: 1 });
    pruefeHalt(kontext);
    expect(kontext.zustand).toMatchObject({ zugSandKg: 100, untersuchungSignale: 0 });
    // Filling up from 20 to 100 kg takes 80 kg, and 0.80 euros leave the 10,000 at the start.
    expect(kontext.zustand.spielerGeldEuro).toBeCloseTo(9999.2);
    // 0.2 m/s lies just above the 0.1 m/s up to which a train counts as halted.
    kontext.zustand.zugGeschwindigkeitMs = 0.2;
    pruefeHalt(kontext);
    expect(kontext.zustand).toMatchObject({ aktuellerBahnhofName: "", zugStehtInBahnhof: false });
  });

  it("erreicht ein Ziel, durch das die Strecke zweimal führt, erst beim zweiten Mal", () => {
    const kontext = baue(5090);
    pruefeHalt(kontext);
    expect(kontext.zustand).toMatchObject({ streckeAbgeschlossen: false, betriebFahrten: 0 });
    // Moves the front from 5090 to 9090, onto "b". No departure is needed in between, since a
    // different name is enough for a new arrival.
    kontext.zustand.streckePositionM += 4000;
    pruefeHalt(kontext);
    // The second call at the same platform must leave betriebFahrten at 1.
    pruefeHalt(kontext);
    expect(kontext.zustand).toMatchObject({
      streckeAbgeschlossen: true,
      betriebFahrten: 1,
      bedienteBahnhoefe: { b: 1 },
    });
  });
});

it("merkt durchfahrene Bahnhöfe an dem Ende, das vorausfährt", () => {
  const kontext = baueKontext({ streckePositionM: 1005, zugGeschwindigkeitMs: 10 }, testlok, [
    station(900, 999, "A"),
    station(1010, 1100, "B"),
  ]);
  // Going forward the leading end is at 1005 + 7 = 1012 m, inside B; going backward it is at 998
  // m, inside A. The repeated call must not enter B again.
  merkeDurchfahrt(kontext);
  merkeDurchfahrt(kontext);
  expect(kontext.zustand.durchfahreneBahnhoefe).toEqual(["B"]);
  kontext.zustand.zugGeschwindigkeitMs = -10;
  merkeDurchfahrt(kontext);
  expect(kontext.zustand.durchfahreneBahnhoefe).toEqual(["B", "A"]);
});

it("zahlt den Lohn und lässt Ausgeruhte doppelt lernen", () => {
  const lernen = (ausgeruhtS?: number) => {
    const kontext = baueKontext({ ausgeruhtS, zugGeschwindigkeitMs: 10 });
    const { zustand } = kontext;
    zustand.personal.heizer.angestellt = true;
    rechnePersonalImLauf(kontext, 2, { lernen: 1 });
    expect(zustand.spielerGeldEuro).toBeLessThan(10_000);
    expect(zustand.statistik.ausgabenEuro).toBeCloseTo(10_000 - zustand.spielerGeldEuro);
    return { gelernt: zustand.personal.heizer.erfahrungS, rest: zustand.ausgeruhtS };
  };
  const muede = lernen();
  // Only 1 s of rest is left for a step of 2 s, yet the whole step counts double, and the used-up
  // rest becomes undefined instead of 0.
  expect(lernen(1)).toEqual({ gelernt: muede.gelernt * 2, rest: undefined });
});

it("zahlt auch einen Bautrupp, der allein mitfährt", () => {
  const kontext = baueKontext({ zugMotorAn: true, bauwagen: [{ art: "kran" }] });
  const { zustand } = kontext;
  zustand.personal.bautrupp.angestellt = true;
  rechnePersonalImLauf(kontext, 3600, { lernen: 1 });
  // One hour with the engine running costs 29.20 euros, although nobody but the crew of the crane
  // is employed.
  expect(zustand.spielerGeldEuro).toBeCloseTo(10_000 - 29.2);
});

describe("Wärme der Mannschaft", () => {
  const frost = { temperaturC: -15, windKmh: 30, niederschlagMmH: 0, niederschlagsart: "kein" } as Wetter;
  const baue = (positionM: number, tempoMs: number, gleis: Streckensegment[] = []) => {
    // The warmth of 0.1 is low enough to demand warming up after a single short step, so no case
    // has to wait for the crew to cool down.
    const kontext = baueKontext(
      { streckePositionM: positionM, zugGeschwindigkeitMs: tempoMs, zugGashebel: 1, zugBremse: 0, personalWaerme: 0.1 },
      testlok,
      [station(0, 100, "A"), station(1000, 1100, "B"), ...gleis],
    );
    kontext.lauf.wetter = frost;
    return kontext;
  };

  it("zwingt zum Halt, sobald der Bremsweg bis zur Mitte des Bahnsteigs reicht", () => {
    // The front is at 507 m, 543 m short of the platform's middle at 1050. From position 900 only
    // 143 m remain, and the braking distance reaches that far.
    const kontext = baue(500, 14);
    pruefePersonalWaerme(kontext, 1 / 60);
    expect(kontext.zustand).toMatchObject({ aufwaermenNoetig: true, zugGashebel: 1, zugBremse: 0 });
    kontext.zustand.streckePositionM = 900;
    pruefePersonalWaerme(kontext, 1 / 60);
    expect(kontext.zustand).toMatchObject({ zugGashebel: 0, zugBremse: 1 });
  });

  it("hält am Berg erst auf dem ebenen Ende, wo der Zug auch ohne Dampf steht", () => {
    const kontext = baue(1000, 2, [{ type: "zahnstange", start: 0, end: 1100, params: {} }, steigung(0, 1060, 0.16)]);
    // At 1040 the front is 3 m short of the middle, which would already trigger the brake on level
    // track. Here the gradient lasts until 1060, so the stopping place lies further on.
    for (const [positionM, zugBremse] of [
      [1040, 0],
      [1070, 1],
    ]) {
      kontext.zustand.streckePositionM = positionM;
      pruefePersonalWaerme(kontext, 1 / 60);
      expect(kontext.zustand.zugBremse).toBe(zugBremse);
    }
  });

  it("lässt dabei den Gegendampf an, der den Zug im Gefälle hält", () => {
    const kontext = baue(900, 14);
    kontext.zustand.fahrtrichtung = -1;
    pruefePersonalWaerme(kontext, 1 / 60);
    expect(kontext.zustand).toMatchObject({ zugGashebel: 1, zugBremse: 1 });
  });

  it("steigt am Bahnsteig, bis es genug ist", () => {
    const kontext = baue(1050, 0);
    kontext.zustand.aufwaermenNoetig = true;
    // Ten minutes in the warm are not enough, twenty are: the demand stays up until the upper
    // warmth limit is reached.
    pruefePersonalWaerme(kontext, 600);
    expect(kontext.zustand).toMatchObject({ aufwaermenNoetig: true, personalImWarmen: true });
    pruefePersonalWaerme(kontext, 600);
    expect(kontext.zustand.aufwaermenNoetig).toBeFalsy();
  });
});

describe("steilste Steigung", () => {
  const baue = () => baueKontext({}, testlok, [steigung(100, 500, 0.012), steigung(500, 900, -0.025)]);
  const fahre = (kontext: ReturnType<typeof baue>, vonM: number, bisM: number) => {
    // Steps of 5 m stay below the limit above which a movement counts as a relocated train.
    for (let m = vonM; m < bisM; m += 5) merkeSteilsteSteigung(kontext, m, m + 5);
    return kontext.zustand.steilstesBefahrenesPromille;
  };

  it("zählt erst, wenn der Zug sie ganz befahren hat", () => {
    const kontext = baue();
    // The last step ends at 495, so the end of the first gradient at 500 has not been passed yet.
    expect(fahre(kontext, 90, 495)).toBe(0);
    expect(fahre(kontext, 495, 600)).toBeCloseTo(12);
    expect(fahre(kontext, 600, 900)).toBeCloseTo(25);
    expect(kontext.zustand.konzessionen).toContain("bergfahrt");
  });

  it("zählt auch, wenn das Spiel mitten darauf neu geladen wurde oder neuer Schnee fiel", () => {
    const vorher = baue();
    fahre(vorher, 480, 700);
    // Only the list of begun gradients is carried over. It holds start metres, not segment
    // objects, so it still fits a newly built track.
    const { begonneneSteigungen } = structuredClone(vorher.zustand);
    const geladen = baueKontext({ begonneneSteigungen }, testlok, [steigung(500, 900, -0.025)]);
    expect(fahre(geladen, 700, 900)).toBeCloseTo(25);
  });

  it("zählt nicht, wenn der Zug mittendrin begann oder versetzt wurde, aber nachgeholt in einem Stück", () => {
    const kontext = baue();
    expect(fahre(kontext, 600, 1000)).toBe(0);
    // 451 m in one step is taken for a relocation and ignored, while merkeSteigungen accepts the
    // same kind of jump as distance to be caught up.
    merkeSteilsteSteigung(kontext, 50, 501);
    expect(kontext.zustand.steilstesBefahrenesPromille).toBe(0);
    merkeSteigungen(kontext, 50, 901);
    expect(kontext.zustand.steilstesBefahrenesPromille).toBeCloseTo(25);
  });
});
