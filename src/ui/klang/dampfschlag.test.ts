/*
 * Drives a test engine by hand: each test sets the fake clock in ausgabe, feeds in steps from
 * testschritt and then reads which recordings were started, when and how loudly. Fresh engines
 * keep the cases apart, because an engine remembers the beat count of its last step. The functions
 * dehnung, schwerAnteil and kesselklang are checked directly against fixed numbers.
 */
import { describe, expect, test } from "vitest";
import { dehnung, kesselklang, LAENGSTER_VORLAUF_S, schwerAnteil } from "./dampfschlag.ts";
import { neuesTestwerk, testschritt } from "./klang.testhilfe.ts";
import { KLANGTAFEL } from "./klangtafel.ts";

/** Wann der Einsatz eines Schlags zu hören ist */
const einsatz = (art: string, beginn: number, versatz: number) =>
  beginn - versatz + KLANGTAFEL.vorlauf_s[art.replace("schlag_", "") as "fahrt"];

describe("Auspuffschläge", () => {
  test("Zylinder stimmen den Klang: kleine höher und heller, riesige tiefer", () => {
    // Each row holds litres, pitch factor and the expected gains of tiefe, mitte and mitteSchwer.
    // A volume of 0 must sound as neutral as 164 litres.
    for (const [liter, ton, tiefeDb, mitteDb, schwerDb] of [
      [164, 1, 0, 0, 0],
      [0, 1, 0, 0, 0],
      [14, 1.25, -1.93, 17, -9.5],
      [40, 1.1365, -1.11, 9.75, -6.37],
      [2500, 0.8, 1.93, 0, 0],
    ]) {
      const { werk, netz } = neuesTestwerk();
      werk.schritt(testschritt({ zylinderL: liter }));
      expect(werk.dampfklang.ton, `${liter} l`).toBeCloseTo(ton, 3);
      expect(netz.tiefe.gain.value).toBeCloseTo(tiefeDb, 1);
      expect(netz.mitte.gain.value).toBeCloseTo(mitteDb, 1);
      expect(netz.mitteSchwer.gain.value).toBeCloseTo(schwerDb, 1);
    }
  });

  test("verpasste Schläge kommen nach, ein vorweg gespielter nicht noch einmal", () => {
    const { werk, ausgabe, gespielt } = neuesTestwerk();
    werk.schritt(testschritt({ schlaege: 100, wegSeitSchlagM: 0.5 }));
    const schlaege = gespielt().filter(({ art }) => art.startsWith("schlag"));
    expect(schlaege, "der erste Schritt merkt nur den Stand").toEqual([]);

    // Der nächste Schlag ist in 0,1 s fällig: er wird schon jetzt bestellt.
    ausgabe.currentTime += 0.02;
    werk.schritt(testschritt({ schlaege: 103, wegSeitSchlagM: 0.5 }));
    const alle = gespielt();
    // Beats 101 to 103 are made up and 104 is ordered ahead, which makes four.
    expect(werk.zaehler.schlaege).toBe(4);
    // The latest start belongs to the beat ordered ahead; the ones made up lie before it.
    const faellig = Math.max(...alle.map(({ art, beginn, versatz }) => einsatz(art, beginn, versatz)));
    expect(faellig).toBeCloseTo(ausgabe.currentTime + 0.1, 5);

    ausgabe.currentTime += 0.1;
    werk.schritt(testschritt({ schlaege: 104, wegSeitSchlagM: 0, radMs: 5 }));
    expect(werk.zaehler.schlaege, "Schlag 104 klang schon").toBe(4);
  });

  test.each([
    { bilder: 30, verzugS: 0.06, uhrS: 0.001 },
    { bilder: 30, verzugS: 0.1, uhrS: 0.0213 },
    { bilder: 60, verzugS: 0.02, uhrS: 0.0107 },
  ])(
    "schnelle Schläge hinken nicht: $bilder Bilder, Ausgabe nach $verzugS s, Uhr in Schritten von $uhrS s",
    (ausgang) => {
      const { werk, ausgabe, gespielt } = neuesTestwerk();
      Object.assign(ausgabe, { outputLatency: ausgang.verzugS });
      // One beat every 0.9 / 12 = 0.075 s. At 30 frames per second that is 2.25 frames, so beats
      // tied to frames would come after two or three frames, 67 or 100 ms apart.
      const [radMs, schrittM] = [12, 0.9];
      let schlaege = 0;
      let wegSeitSchlagM = 0;
      for (let bild = 0; bild < 10 * ausgang.bilder; bild++) {
        // The clock moves only in whole steps of uhrS: with 0.0213, frame 1 at 0.0333 s still
        // reads 10.0213.
        ausgabe.currentTime = 10 + Math.floor(bild / ausgang.bilder / ausgang.uhrS) * ausgang.uhrS;
        werk.schritt(testschritt({ radMs, schrittM, schlaege, wegSeitSchlagM }));
        wegSeitSchlagM += radMs / ausgang.bilder;
        if (wegSeitSchlagM < schrittM) continue;
        // Keeps the remainder, so the beats fed in do not drift away from the distance covered.
        wegSeitSchlagM -= schrittM;
        schlaege++;
      }
      const zeiten = gespielt()
        .filter(({ art }) => art === "schlag_fahrt")
        .map(({ art, beginn, versatz }) => einsatz(art, beginn, versatz));
      const abstaende = zeiten.slice(1).map((zeit, i) => zeit - zeiten[i]);
      // The first five gaps are left out while the timing settles.
      const eingespielt = abstaende.slice(5);
      const mittel = eingespielt.reduce((summe, s) => summe + s, 0) / eingespielt.length;
      const streuung = Math.sqrt(eingespielt.reduce((summe, s) => summe + (s - mittel) ** 2, 0) / eingespielt.length);
      expect(mittel).toBeCloseTo(schrittM / radMs, 3);
      // Five percent of 75 ms allows a spread of just under 4 ms.
      expect(streuung / mittel).toBeLessThan(0.05);
    },
  );

  test("nach einem Sprung, im Stand und nach dem Neubeginn wird nichts nachgeholt", () => {
    const { werk } = neuesTestwerk();
    // So weit auseinander, dass noch keiner vorweg bestellt wird
    const schrittM = 3;
    // The first step only notes the count. After it come a jump of 12 beats, two beats at almost
    // no speed, and a restart after which 25 is again only noted.
    werk.schritt(testschritt({ schrittM, schlaege: 5 }));
    werk.schritt(testschritt({ schrittM, schlaege: 17 }));
    werk.schritt(testschritt({ schrittM, schlaege: 19, radMs: 0.05 }));
    werk.neuBeginnen();
    werk.schritt(testschritt({ schrittM, schlaege: 25 }));
    expect(werk.zaehler.schlaege).toBe(0);
  });

  test("kein Schlag beginnt vor jetzt, und eine Art wiederholt nie dieselbe Aufnahme", () => {
    const { werk, ausgabe } = neuesTestwerk();
    let vorher = "";
    for (let i = 0; i < 40; i++) {
      werk.dampfklang.schlag(0, testschritt({ schrittM: 4, schlagKg: 0.1 }));
      // Emptying the list each round leaves only the recordings of the current beat to be found.
      const schwer = ausgabe.spieler.splice(0).find(({ buffer }) => buffer?.name.startsWith("schlag_schwer"));
      expect(schwer?.beginn).toBeGreaterThanOrEqual(ausgabe.currentTime);
      expect(schwer?.beginn).toBeLessThanOrEqual(ausgabe.currentTime + LAENGSTER_VORLAUF_S);
      expect(schwer?.buffer?.name).not.toBe(vorher);
      vorher = schwer?.buffer?.name ?? "";
    }
  });

  test("langsam und mit viel Füllung klingt es schwer, schnell und sparsam kurz", () => {
    // The speed is chosen so that beats are 0.45 s apart, the point where the heavy share is
    // exactly half.
    const langsam = testschritt({ schrittM: 1.5, radMs: 1.5 / 0.45, fuellung: 0.22 });
    expect(dehnung(langsam)).toBeLessThan(1);
    expect(schwerAnteil(langsam)).toBeCloseTo(0.5, 5);
    expect(schwerAnteil(testschritt({ radMs: 2, fuellung: 0.75 }))).toBe(1);
    const schnell = testschritt({ radMs: 25, fuellung: 0.22 });
    expect(dehnung(schnell)).toBeCloseTo(0.97 * Math.sqrt(0.7), 5);
    expect(schwerAnteil(schnell)).toBe(0);
  });

  test("mehr Dampf schlägt lauter, auch bei schweren Loks; kleine Loks bleiben leiser", () => {
    const pegel = (zylinderL: number, schlagKg: number) => {
      const { werk, ausgabe } = neuesTestwerk();
      werk.dampfklang.schlag(0, testschritt({ zylinderL, schlagKg, radMs: 2, fuellung: 0.75 }), 0);
      // Takes the loudest gain that any started recording feeds into, as one beat may start
      // several.
      return Math.max(...ausgabe.spieler.flatMap(({ ziele }) => [...ziele].map(({ gain }) => gain.value)));
    };
    const dB = (a: number, b: number) => 20 * Math.log10(a / b);
    expect(dB(pegel(137, 0.47), pegel(137, 0.15))).toBeGreaterThan(4);
    // 3 dB means the small engine plays at about 0.71 times the level for the same mass of steam.
    expect(dB(pegel(164, 0.03), pegel(14, 0.03))).toBeCloseTo(3);
  });

  test("eine Lok mit zwei Triebwerken schlägt doppelt", () => {
    const zaehle = (bauart: string) => {
      const { werk, ausgabe } = neuesTestwerk();
      for (let i = 0; i <= 600; i++) {
        ausgabe.currentTime = 10 + i / 60;
        // At 60 steps per second this is 10 m/s. After 100 m, 66 beats of 1.5 m are complete, and
        // the next two are due in 0.05 and 0.2 s.
        const wegM = i / 6;
        werk.schritt(testschritt({ bauart, schlaege: Math.floor(wegM / 1.5), wegSeitSchlagM: wegM % 1.5 }));
      }
      return werk.zaehler.schlaege;
    };
    const einfach = zaehle("zwilling");
    // 66 sind vorbei, die nächsten zwei schon bestellt.
    expect(einfach).toBe(68);
    // One decimal place allows 0.05 either way, so 133 to 139 beats pass.
    expect(zaehle("gelenk") / einfach).toBeCloseTo(2, 1);
  });

  test("der Kessel zischt nach seiner Heizfläche", () => {
    // A small heating surface hisses higher and about 3 dB softer, a large one deeper and 2 dB
    // louder; 0 leaves both factors at 1.
    expect(kesselklang(50)).toEqual({ tonhoehe: expect.closeTo(1.19, 2), pegel: expect.closeTo(0.705, 3) });
    expect(kesselklang(286)).toEqual({ tonhoehe: expect.closeTo(0.891, 3), pegel: expect.closeTo(1.259, 3) });
    expect(kesselklang(0)).toEqual({ tonhoehe: 1, pegel: 1 });
  });
});
