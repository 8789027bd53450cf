/*
 * Checks running noise, brake squeal, motor voice and the foreign train with test doubles in place
 * of the real audio output. The tests drive a whole Klangwerk or a single sound with hand-made
 * steps, then read gains, connections and ordered playbacks from the doubles. The clock stands
 * still unless a test moves currentTime or passes times of its own, so start times and switch-off
 * limits can be compared exactly. gespielt() hands over what was ordered since its previous call,
 * so a second count starts from zero again.
 */
import { describe, expect, onTestFinished, test, vi } from "vitest";
import { setzeLautstaerke } from "../../stand/lautstaerke.ts";
import { Bremsquietschen, bremssumme, quietschPegel } from "./bremsquietschen.ts";
import { offenHz } from "./fahrgeraeusch.ts";
import { neuesTestwerk, Testausgabe, Testknoten, testschritt } from "./klang.testhilfe.ts";
import { Motorgeraeusch, umrichterHz } from "./motorgeraeusch.ts";
import { abstandsPegel, panAusgleich, rollPegel, stossPegel } from "./pegel.ts";
import { Schienenstoesse } from "./schienenstoesse.ts";

describe("Fahrgeräusch", () => {
  test("Pegel nach Abstand, Seite und Achslast", () => {
    const gerundet = (werte: number[]) => werte.map((wert) => Math.round(wert * 1000) / 1000);
    expect(gerundet([0, 30, 110.37, 200].map(abstandsPegel))).toEqual([3.812, 2.696, 1, 0.566]);
    expect(panAusgleich(1)).toBeCloseTo(Math.SQRT1_2);
    expect(gerundet([1, 7.5, 40].map(rollPegel))).toEqual([0.765, 1, 1.26]);
    expect(gerundet([1, 7.5, 40].map(stossPegel))).toEqual([0.447, 1, 2]);
    // At 50 m the formula exceeds its cap of 20 kHz; at 500 m it gives 3000 + 17000 * (110.37 /
    // 500) ** 1.5, about 4763 Hz.
    expect(gerundet([50, 500].map((m) => offenHz(m) / 1000))).toEqual([20, 4.763]);
  });

  test("höchstens 24 Stöße je Schritt, leise gar nicht, verspätete sofort", () => {
    const { werk, ausgabe, gespielt } = neuesTestwerk();
    const stoesse = Array.from({ length: 30 }, (_, i) => ({ laut: i === 0 ? 0.002 : 1, seite: 0, inS: -0.05 }));
    werk.schritt(testschritt({ tempoMs: 20.7, radMs: 0, rad: { summe: 1, seite: 0, stoesse } }));
    const gehoert = gespielt().filter(({ art }) => art === "stoss");
    // The cap takes the first 24 of the 30 entries, and the quiet one among them is then dropped,
    // which leaves 23. The cap counts list entries, not audible knocks.
    expect(gehoert).toHaveLength(23);
    expect(gehoert.every(({ beginn }) => beginn === ausgabe.currentTime)).toBe(true);
  });

  test("die Luftpumpe füllt nach dem Lösen nach und braucht Dampf", () => {
    const huebe = (kesselAnteil: number) => {
      const { werk, gespielt } = neuesTestwerk();
      const k = testschritt({ druckluft: true, kesselAnteil, bremsHebel: 1 });
      werk.fahrgeraeusch.stellePumpe(k, 10);
      // Nach dem Lösen liegt die Bremse leicht an, damit kein Leck mitzählt.
      for (let t = 10; t < 60; t += 0.1) werk.fahrgeraeusch.stellePumpe({ ...k, bremsHebel: 0.001 }, t);
      return gespielt().filter(({ art }) => art === "luftpumpe").length;
    };
    // Easing the lever from 1 to 0.001 costs 0.999 * 0.35 = 0.34965 of the supply. Each double
    // stroke returns 0.035, so nine strokes reach only 0.965 and the tenth fills it up.
    expect(huebe(1)).toBe(10);
    // A boiler at 0.2 is below the 0.3 the pump needs, so the supply stays low and no stroke is
    // ordered.
    expect(huebe(0.2)).toBe(0);
  });

  test("der Tunnel hallt noch 0,6 s nach", () => {
    const { werk, netz, ausgabe } = neuesTestwerk();
    const falter = new Testknoten();
    // The filter has to be in place before the first step, because stelleRaum connects nothing
    // while hallFalter is missing.
    netz.hallFalter = falter as unknown as ConvolverNode;
    const dran = () => (netz.lok as unknown as Testknoten).ziele.has(falter);
    werk.schritt(testschritt({ tunnel: 1 }));
    expect(dran()).toBe(true);
    expect(netz.hall.gain.value).toBeCloseTo(0.064);
    ausgabe.currentTime += 0.5;
    werk.schritt(testschritt());
    // Half a second after the tunnel the reverb gain is already 0, but the filter stays connected
    // until 0.6 s have passed; the next step, at 0.7 s, removes it.
    expect([dran(), netz.hall.gain.value]).toEqual([true, 0]);
    ausgabe.currentTime += 0.2;
    werk.schritt(testschritt());
    expect(dran()).toBe(false);
  });

  test("ohne eine einzige Aufnahme klingt nichts, und nichts geht kaputt", () => {
    // The pattern matches every name, so no recording is available to any sound.
    const { werk, gespielt } = neuesTestwerk(/./);
    const stoesse = [{ laut: 1, seite: 0, inS: 0 }];
    for (let i = 0; i < 40; i++) {
      werk.schritt(
        testschritt({ schlaege: i, druckluft: true, bremsHebel: i % 2, rad: { summe: 1, seite: 0, stoesse } }),
      );
    }
    werk.fremdSchritt({ dM: 50, seite: 0, tempoMs: 10, wegM: 3, umfangM: 5, dampf: true, sichtbar: 1 });
    werk.fremdPfiff(0, false, 50);
    expect(werk.pfiff("abfahrt")).toBeUndefined();
    expect(gespielt()).toEqual([]);
  });

  test("Schienenstöße: einmal je Achse und Schiene, in beiden Richtungen, nicht nach einem Sprung", () => {
    const stoesse = new Schienenstoesse();
    let gezaehlt = 0;
    const fahre = (vonM: number, bisM: number, tempoMs: number) => {
      gezaehlt = 0;
      // Steps of a sixtieth of a second move the axle a third of a metre at 20 m/s, so most steps
      // meet no joint.
      for (let m = vonM; tempoMs > 0 ? m < bisM : m > bisM; m += tempoMs / 60) {
        stoesse.beginne();
        stoesse.achse("a", m, tempoMs, 12, 1, 0);
        for (const { inS } of stoesse.liste) {
          gezaehlt++;
          // The position projected by inS must fall on a multiple of the 12 m rail length,
          // whichever way the axle runs.
          const stelle = (m + inS * tempoMs) / 12;
          expect(Math.abs(stelle - Math.round(stelle))).toBeLessThan(1e-6);
        }
      }
      return gezaehlt;
    };
    expect(fahre(1, 121, 20)).toBe(10);
    // The multiples of 12 from 504 to 612 make ten joints. The jump from 121 to 500 must add none
    // of those in between.
    expect(fahre(500, 619, 20)).toBe(10);
    expect(fahre(619, 499, -20)).toBeGreaterThanOrEqual(10);
  });
});

describe("Bremsquietschen", () => {
  test("erst fest angelegte Klötze quietschen, und nur in Fahrt", () => {
    expect(bremssumme([{ nah: 1, seite: 1, staerke: 0.5 }])).toEqual({ summe: 0, seite: 0 });
    const fest = bremssumme([
      { nah: 1, seite: 0.5, staerke: 1 },
      { nah: 1, seite: -1, staerke: 0.4 },
    ]);
    // The block at 0.4 is too loosely applied to count, so the side stays at 0.5 instead of being
    // drawn towards -1.
    expect(fest).toEqual({ summe: expect.closeTo(0.7785, 4), seite: 0.5 });
    expect(quietschPegel(fest.summe, 10)).toBeCloseTo(0.015, 3);
    expect(quietschPegel(fest.summe, 0)).toBe(0);
    expect(Math.sqrt(bremssumme([{ nah: 1, seite: 0, staerke: 0.58 }]).summe / 0.7785)).toBeCloseTo(0.429, 3);
  });

  test("eine Sekunde nach dem letzten Ton hängt es nicht mehr am Mischpult", () => {
    const ausgabe = new Testausgabe();
    const ziel = new Testknoten();
    const quietschen = new Bremsquietschen(ausgabe as unknown as AudioContext, ziel as unknown as AudioNode);
    const dran = () => (quietschen.ausgang as unknown as Testknoten).ziele.has(ziel);
    const raeder = [{ nah: 1, seite: 0, staerke: 1 }];
    quietschen.schritt({ tempoMs: 8, raeder });
    expect([dran(), quietschen.zaehler.an]).toEqual([true, 1]);
    ausgabe.currentTime += 0.9;
    // The silent step at 0.9 s must not restart the waiting time: the next one, 1.1 s after the
    // last sound, disconnects the output.
    quietschen.schritt({ tempoMs: 8, raeder: [] });
    expect(dran()).toBe(true);
    ausgabe.currentTime += 0.2;
    quietschen.schritt({ tempoMs: 8, raeder: [] });
    expect(dran()).toBe(false);
    quietschen.schritt({ tempoMs: 8, raeder });
    expect([dran(), quietschen.zaehler.an]).toEqual([true, 2]);
  });
});

describe("Motor", () => {
  const motor = { an: true, last: 0, strom: 0.3, drehzahl: 0, frequenzHz: 40, polpaare: 8, nuten: 96, ritzel: 19 };

  test("ein stehender Umrichter brummt, ein ziehender singt", () => {
    // The pitch rises evenly from standstill to 13 km/h and then holds: 6.5 km/h lies halfway
    // between 109.1 and 352.
    expect([0, 6.5, 13, 90].map((kmh) => Math.round(umrichterHz(kmh) * 10) / 10)).toEqual([109.1, 230.6, 352, 352]);
    // A fixed random value keeps chance out of the motor's voice; the spy is global and has to be
    // restored for the tests that follow.
    vi.spyOn(Math, "random").mockReturnValue(0.5);
    const ausgabe = new Testausgabe();
    const ziel = new Testknoten() as unknown as AudioNode;
    const klang = new Motorgeraeusch(ausgabe as unknown as AudioContext, ziel, 8);
    const pegel = (stimme: "brumm" | "standBrumm") => klang[stimme].gain.gain.value;
    klang.schritt({ ...motor, motoren: 8, umrichter: true, kmh: 0 }, 10);
    expect([pegel("brumm"), pegel("standBrumm")]).toEqual([0, 0.3]);
    klang.schritt({ ...motor, last: 0.5, motoren: 8, umrichter: true, kmh: 20 }, 10);
    expect([pegel("brumm"), pegel("standBrumm")]).toEqual([0.35, 0]);
    vi.restoreAllMocks();
  });

  test("die Stimme wechselt mit den Orten der Motoren und verstummt bei der nächsten Dampflok", () => {
    const { werk, netz } = neuesTestwerk();
    const elektro = { ...motor, motoren: 2, umrichter: false, kmh: 10 };
    werk.schritt(testschritt({ elektro }));
    const erster = werk.motorstimme.motor;
    expect(netz.motorRegler).toBeUndefined();
    const orte = [0, 1].map((seite) => ({ dM: 110.37, seite }));
    werk.schritt(testschritt({ elektro, motorOrte: orte }));
    expect(werk.motorstimme.motor).not.toBe(erster);
    // At 110.37 m distance costs nothing. Two motors get a factor of 0.7071 each, and the one
    // fully to the side is multiplied by panAusgleich(1), again 0.7071, which gives 0.5.
    expect(werk.motorstimme.motorWege.map(({ gain }) => gain.gain.value)).toEqual([
      expect.closeTo(Math.SQRT1_2),
      expect.closeTo(0.5),
    ]);
    werk.schritt(testschritt());
    expect(werk.motorstimme.motor).toBeUndefined();
  });
});

describe("Fremder Zug", () => {
  test("schlägt nach seinem Weg, vor wie zurück, und holt keinen Sprung nach", () => {
    const { werk, gespielt } = neuesTestwerk();
    const zug = { dM: 110.37, seite: 0, tempoMs: 20.7, umfangM: 5, dampf: true, sichtbar: 1 };
    const schlaege = () => gespielt().filter(({ art }) => art === "schlag_fahrt").length;
    // The counter starts at 0, so 1000 m is a jump: the step only adopts the position and plays
    // nothing.
    werk.fremdSchritt({ ...zug, wegM: 1000 });
    expect(schlaege()).toBe(0);
    werk.fremdSchritt({ ...zug, wegM: 1003 });
    const [erster, zweiter] = gespielt().filter(({ art }) => art === "schlag_fahrt");
    // With a beat every 1.25 m, the first lies 1.75 m back and sounds at once. The second lies 0.5
    // m back, or 24 ms, and so waits 36 ms.
    expect(zweiter.beginn - erster.beginn, "ein Schlag nach dem anderen, nicht beide mit dem Bild").toBeGreaterThan(
      0.03,
    );
    expect(werk.fremdzug.fremd?.schlagWegM).toBe(1002.5);
    werk.fremdSchritt({ ...zug, wegM: 1000 });
    // Going back 2.5 m from the last beat at 1002.5 gives exactly two more.
    expect(schlaege()).toBe(2);
    werk.fremdSchritt({ ...zug, wegM: 990, dampf: false });
    // Without steam the beats stop, but the rolling noise carries on.
    expect(schlaege()).toBe(0);
    expect(werk.fremdzug.fremd?.rollen?.regler.gain.value).toBeCloseTo(0.9);
    werk.fremdAus();
    expect(werk.fremdzug.fremd?.rollen?.regler.gain.value).toBe(0);
  });

  test("verstummt, sobald der Spieler „Zug und Strecke“ zudreht", () => {
    const { werk } = neuesTestwerk();
    werk.fremdSchritt({ dM: 50, seite: 0, tempoMs: 20, wegM: 0, umfangM: 5, dampf: true, sichtbar: 1 });
    // The volume setting outlives the test, so its reset is registered before the change and runs
    // even if the expectation fails.
    onTestFinished(() => setzeLautstaerke("neben", 1));
    setzeLautstaerke("neben", 0);
    werk.stelleLautstaerken();
    const { seite } = werk.fremdzug.fremd! as unknown as { seite: Testknoten };
    expect(seite.erreicht(werk.netz!.gesamt as unknown as Testknoten)).toBe(false);
  });
});
