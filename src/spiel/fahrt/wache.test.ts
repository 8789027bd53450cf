/*
 * Checks how a running game books accidents, notices a stuck train and takes over the weather.
 * Most tests start from a test game, move it onto the open line and then write into the shared
 * `zustand` and `lauf` objects, which the code under test reads on its next call. Accident tests
 * call `zaehle` directly. The first stuck tests hold force and speed fixed and step
 * `wacheFestgefahren` alone, while the ramp and electric tests run a real driving step before each
 * watch step. The weather tests hand `uebernimmWetter` a ready-made weather or let `frischeWetter`
 * compute one, and then look at grip, headwind and snow line.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { rechneFahrschritt } from "../../lauf/fahrschritt.ts";
import { erzeugeSchneelage } from "../../lauf/wetter/schnee.ts";
import type { Wetter } from "../../lauf/wetter/wetter.ts";
import { WETTERSTATIONEN } from "../../lauf/wetter/wetterstationen.ts";
import { rechneTagesanfang } from "../../zug/grund/kalender.ts";
import { KEIN_SCHNEE_M } from "../../zug/schneegrenze.ts";
import type { Gueterwagen } from "../../zug/wagen/zugreihe.ts";
import { SCHRITT_S } from "../schrittweite.ts";
import { Spiel } from "../spiel.ts";
import { neuesTestspiel } from "../testspiel.testhilfe.ts";
import { patzerOrt } from "./wache.ts";
import { rechneWehen, uebernimmWetter } from "./zugwetter.ts";

const unterwegs = (zusatz: Parameters<typeof neuesTestspiel>[0] = {}) =>
  neuesTestspiel({
    ort: "Basel SBB",
    ziel: "Olten",
    ...zusatz,
    // This callback stands after the spread, so a callback in `zusatz` does not replace it but is
    // called at its end and has the last word. Clearing the station matters because `wacheHaengen`
    // records a hang in a station only when the overhead wire is missing.
    zustand: (zustand) => {
      zustand.zugStehtInBahnhof = false;
      zustand.aktuellerBahnhofName = "";
      zusatz.zustand?.(zustand);
    },
  });

describe("Unfälle", () => {
  // Passing `false` for `warEntgleist` while `zugEntgleist` is already true makes this the very
  // step in which the train derails, the one case in which `zaehle` books the accident.
  function entgleise(spiel: Spiel, grund: string): void {
    spiel.zustand.zugEntgleist = true;
    spiel.lauf.entgleisungsGrund = grund;
    spiel.zaehle(spiel.zustand.statistik, 0, false, undefined);
  }

  test("mit Reisenden: alle sind fort, gezahlt wird höchstens, was da ist", async () => {
    const spiel = await unterwegs({ geld: 100 });
    const { zustand } = spiel;
    const { statistik } = zustand;
    // The number of victims is worked out from this method, whereas `zustand.reisende` is the list
    // that the booking empties. Both are therefore set to the same 40 people.
    spiel.reisendeAnBord = () => 40;
    zustand.reisende = [{ ziel: "Olten", km: 40, anzahl: 40 } as (typeof zustand.reisende)[number]];
    // `zaehle` updates this speed only while the train is still on the rails, so in the derailing
    // step it holds the last speed before the accident. Here no earlier step ran, hence the value
    // is set by hand.
    spiel.tempoVorUnfallKmh = 60;
    // A fixed random value makes the casualties exact: of 24 people affected, 24 % are 5.76, which
    // comes out as 6 dead and leaves 18 injured.
    const zufall = vi.spyOn(Math, "random").mockReturnValue(0.5);
    entgleise(spiel, "bruecke");
    zufall.mockRestore();
    // 60 % von 40 sind betroffen, davon 24 % tot
    expect(statistik).toMatchObject({
      entgleisungen: 1,
      einstuerze: 1,
      unfaelleMitReisenden: 1,
      unfallVerletzte: 18,
      unfallTote: 6,
      unfallEuro: 100,
    });
    expect(zustand.reisende).toEqual([]);
    expect(zustand.spielerGeldEuro).toBe(0);
    // The message names the full claim of 15,600 euros, while `unfallEuro` holds what
    // `zieheStrafeAb` could really take, the 100 euros the player had.
    expect(spiel.reisendeMeldung?.text).toMatch(
      /^Unfall mit Reisenden: 18 Verletzte, 6 Tote – 15\.600,00.€ Entschädigung$/,
    );
    expect(statistik.patzer?.[0]).toMatchObject({ art: "einsturz", verletzte: 18, tote: 6 });
    // A collapse is already told by `art`, so `bucheEntgleisung` leaves out the reason "bruecke"
    // and stores any other one.
    expect(statistik.patzer?.[0].grund).toBeUndefined();
  });

  test("ohne Reisende zählt nur das Missgeschick, und nur einmal", async () => {
    const spiel = await unterwegs();
    const { statistik, spielerGeldEuro } = spiel.zustand;
    entgleise(spiel, "kurve");
    // The same derailed state again, now with `warEntgleist` true: the step is still added to the
    // statistics, but the accident branch is skipped.
    spiel.zaehle(statistik, 0, true, undefined);
    expect(statistik).toMatchObject({ entgleisungen: 1, einstuerze: 0, unfaelleMitReisenden: 0 });
    expect(spiel.zustand.spielerGeldEuro).toBe(spielerGeldEuro);
    expect(statistik.patzer).toHaveLength(1);
    expect(statistik.patzer?.[0]).toMatchObject({ art: "entgleisung", grund: "kurve" });
    // `patzerOrt` goes by the position on the line and not by the station fields that `unterwegs`
    // cleared, so the train still counts as being in Basel.
    expect(statistik.patzer?.[0].ort).toBe("Basel SBB");
    // 2000 m further on, the position lies past the station's `endeM`. The place is then described
    // by the stations on either side, and one the player does not know yet is passed on as null.
    spiel.zustand.streckePositionM += 2000;
    expect(patzerOrt(spiel)).toBe("hinter Basel SBB");
  });

  test("jeder neue Schaden der Lok zählt einmal", async () => {
    const spiel = await unterwegs();
    const { statistik } = spiel.zustand;
    // The last argument of `zaehle` is the damage before the step. Undefined to "heisslaeufer"
    // counts, "heisslaeufer" to itself does not, and "heisslaeufer" to "stangenbruch" counts
    // again, which gives one of each and two entries.
    spiel.zustand.lokSchaden = { art: "heisslaeufer", phase: "halten" };
    spiel.zaehle(statistik, 0, false, undefined);
    spiel.zaehle(statistik, 0, false, "heisslaeufer");
    spiel.zustand.lokSchaden = { art: "stangenbruch", phase: "halten" };
    spiel.zaehle(statistik, 0, false, "heisslaeufer");
    expect([statistik.heisslaeufer, statistik.stangenbrueche, statistik.patzer?.length]).toEqual([1, 1, 2]);
  });
});

describe("Festgefahren", () => {
  // Holds the train in a fixed state and steps only the watch, so neither speed nor position
  // changes during the loop. The counters in `spiel` survive from one call to the next. With 0
  // seconds it merely sets the values, which `zieheHalb` makes use of.
  function ziehe(spiel: Spiel, sekunden: number, tempoMs: number): void {
    const { zustand, lauf } = spiel;
    lauf.reglerIst = 1;
    // `kommtNichtVoran` ignores a pull below 1 N and any train whose brakes hold more than a tenth
    // of the pull, here 5000 N. That is why the brake forces are set to zero as well.
    lauf.motorkraftAktuellN = 50_000;
    lauf.lokBremskraftN = 0;
    lauf.wagenBremskraftN = 0;
    lauf.bremseLokIst = 0;
    lauf.bremseWagenIst = 0;
    zustand.zugGeschwindigkeitMs = tempoMs;
    // The watch derives the acceleration from the difference to this value. Equal speeds give
    // zero, so setting a new speed does not look like a jerk.
    spiel.festVorherMs = tempoMs;
    for (let t = 0; t < sekunden; t += SCHRITT_S) spiel.wacheFestgefahren();
  }

  test("wer mit voller Kraft vier Sekunden nicht vorankommt, hängt; gezählt wird er einmal", async () => {
    const spiel = await unterwegs();
    const { zustand } = spiel;
    ziehe(spiel, 3.8, 0.1);
    expect(zustand.festgefahren).toBeUndefined();
    // `festS` carries on from the call before: 3.8 s plus 1 s passes the four seconds.
    ziehe(spiel, 1, 0.1);
    expect(zustand.festgefahren).toEqual({ strecke: zustand.streckeName, positionM: zustand.streckePositionM });
    // The hang is reported in each further step, but as long as the train is still at the recorded
    // place, `merkeFestgefahren` just updates the position and adds no second entry.
    ziehe(spiel, 60, 0.1);
    expect(zustand.zusatzhilfen?.haenge).toHaveLength(1);
    expect(zustand.zusatzhilfen?.heimFaellig).toBeUndefined();

    // 31 m weiter ist er frei, und der nächste Hänger zählt neu.
    zustand.streckePositionM += 31;
    ziehe(spiel, 0.5, 3);
    expect(zustand.festgefahren).toBeUndefined();
    // A negative speed means rolling back against the chosen direction. `kommtNichtVoran` counts
    // that as not getting on, even at 1 m/s.
    ziehe(spiel, 5, -1);
    expect(zustand.zusatzhilfen?.haenge).toHaveLength(2);
  });

  test.each<[string, 1 | -1]>([
    ["am Ende", 1],
    ["am Anfang", -1],
  ])("wer %s des Gleises gegen den Prellbock zieht, hängt nicht", async (_, fahrtrichtung) => {
    const spiel = await unterwegs();
    const { zustand, strecke } = spiel;
    // Distance from the train's position to the tip of the locomotive. It has to be measured
    // before the direction is changed; afterwards it places the leading tip exactly on the end or
    // the start of the track.
    const halbM = spiel.lokSpitzeM() - zustand.streckePositionM;
    zustand.fahrtrichtung = fahrtrichtung;
    zustand.streckePositionM = fahrtrichtung > 0 ? strecke.laengeM - halbM : strecke.anfangM + halbM;
    ziehe(spiel, 300, 0);
    expect([zustand.festgefahren, spiel.hinweis?.kopf]).toEqual([undefined, undefined]);
    // Five metres back from the buffer stop, whichever way the train faces. The same pull that
    // counted for nothing in 300 s now makes a hang within 5 s.
    zustand.streckePositionM -= 5 * fahrtrichtung;
    ziehe(spiel, 5, 0);
    expect(zustand.festgefahren).toBeDefined();
  });

  test("ist der Regler nicht ganz offen, zählt nur, wessen Räder nicht greifen, und er erfährt, was hilft", async () => {
    const spiel = await unterwegs({ lok: "t3" });
    const { zustand, lauf } = spiel;
    // `ziehe` opens the regulator fully, so it is called with 0 seconds first and the regulator is
    // set to 0.4 afterwards. At that opening, `kommtNichtVoran` goes on only if `greiftNicht` says
    // the wheels do not grip.
    const zieheHalb = (sekunden: number) => {
      ziehe(spiel, 0, 0);
      lauf.reglerIst = 0.4;
      for (let t = 0; t < sekunden; t += SCHRITT_S) spiel.wacheFestgefahren();
    };
    lauf.adhaesionsmultiplikator = 0.6;
    zustand.zugSandKg = 0;
    zustand.zugMotorkraftNominalN = 50_000;
    zieheHalb(90);
    expect([zustand.festgefahren, spiel.hinweis]).toEqual([undefined, null]);
    // Only the nominal force changes between the two halves of the test. With 50,000 N the wheels
    // hold and 90 s pass without a hint; with 80,000 N they do not, and the hang comes somewhere
    // between 55 s and 65 s, far later than with an open regulator.
    zustand.zugMotorkraftNominalN = 80_000;
    zieheHalb(55);
    expect(zustand.festgefahren).toBeUndefined();
    zieheHalb(10);
    expect(zustand.festgefahren).toBeDefined();
    expect(spiel.hinweis).toMatchObject({ nr: 1, kopf: "Die Räder greifen nicht" });
    expect(spiel.hinweis?.detail).toContain("es helfen Sand, weniger Wagen");
  });

  test.each([
    [12, "zu schwer für die Lok"],
    [3, "wenig Druck"],
  ])("im Bahnhof erfährt er nur, woran es liegt (%d bar)", async (bar, grund) => {
    // Uses `neuesTestspiel` directly, so the train keeps standing in the station. `wacheHaengen`
    // still explains the standstill there, but it skips `merkeFestgefahren`.
    const spiel = await neuesTestspiel({ ort: "Basel SBB", ziel: "Olten", lok: "t3" });
    spiel.lauf.kesseldruckBar = bar;
    ziehe(spiel, 5, 0);
    expect(spiel.hinweis?.detail).toContain(grund);
    expect(spiel.zustand.festgefahren).toBeUndefined();
  });

  test("auf der Zahnstange hilft es einer gewöhnlichen Lok nicht, Wagen abzuhängen", async () => {
    const spiel = await unterwegs({ ort: "Giswil", ziel: "Lungern", lok: "eb24" });
    spiel.zustand.streckePositionM = 2400;
    spiel.lauf.kesseldruckBar = 12;
    ziehe(spiel, 5, 0);
    expect(spiel.hinweis?.detail).toContain("auch ohne Wagen zu steil");
  });

  test("ohne Kohle wartet niemand auf neuen Dampf", async () => {
    const spiel = await unterwegs({ lok: "t3" });
    spiel.lauf.kesseldruckBar = 3;
    // The pressure is the same 3 bar that leads to the advice about low pressure in the station.
    // The empty coal store alone has to change the answer.
    spiel.zustand.zugKohleKg = 0;
    ziehe(spiel, 5, 0);
    expect(spiel.hinweis?.detail).toContain("Ohne Kohle");
  });

  test("im Schnee kommt auch voran, wer kriecht", async () => {
    const spiel = await unterwegs();
    // Snow resistance lowers the bar: 0.02 m/s counts as progress here, whereas without snow even
    // 0.1 m/s was a hang. Only at 0.005 m/s is the train stuck.
    spiel.lauf.schneeKraftN = 20_000;
    ziehe(spiel, 6, 0.02);
    expect(spiel.zustand.festgefahren).toBeUndefined();
    ziehe(spiel, 6, 0.005);
    expect(spiel.zustand.festgefahren).toBeDefined();
  });

  test("wer bremst, hängt nicht", async () => {
    const spiel = await unterwegs();
    const { lauf } = spiel;
    const wache = vi.spyOn(spiel, "merkeFestgefahren");
    ziehe(spiel, 3, 0);
    lauf.bremseLokIst = 0.5;
    for (let t = 0; t < 6; t += SCHRITT_S) spiel.wacheFestgefahren();
    expect(wache).not.toHaveBeenCalled();
  });
});

describe("Mit vollem Gas auf glatter Rampe", () => {
  interface Rampenzug {
    lok?: string;
    /** so viele Wagen voller Steine */
    steine?: number;
    sandKg?: number;
    haftung?: number;
  }

  const steinwagen = (anzahl: number) =>
    Array.from({ length: anzahl }, (_, nr): Gueterwagen => {
      return { nr, art: "offen", bremserhaus: false, ladung: [{ gut: "Stein", menge: 10_000 }] };
    });

  /** Ein Zug unter Dampf, der auf 11 ‰ steht; ohne Steinwagen hängt ein Personenwagen daran. */
  async function stelleAufRampe({ lok, steine = 0, sandKg = 0, haftung = 0.62 }: Rampenzug) {
    const spiel = await unterwegs({
      ort: "Hagen",
      ziel: "Haspe",
      lok,
      zustand: (zustand) => {
        zustand.zugMotorAn = true;
        zustand.letzterBetriebUnix = Date.now() / 1000;
        zustand.personenwagen = steine > 0 ? [] : ["dreiachser"];
        zustand.gueterwagen = steinwagen(steine);
      },
    });
    const { zustand, lauf, eigenschaften } = spiel;
    zustand.streckePositionM = 600;
    zustand.zugKohleKg = eigenschaften.kohle_max_kg;
    zustand.zugWasserKg = eigenschaften.wasser_max_kg;
    zustand.zugSandKg = sandKg;
    zustand.zugBremse = 0;
    lauf.adhaesionsmultiplikator = haftung;
    return spiel;
  }

  // Unlike `ziehe`, this lets the physics decide. The driving step comes first, so the watch
  // judges the speed and force just computed. The random value is pinned for the whole run to keep
  // percentages and distances repeatable.
  function fahre(spiel: Spiel, gasProzent: number, sekunden: number): void {
    const zufall = vi.spyOn(Math, "random").mockReturnValue(0.5);
    spiel.setzeGas(gasProzent);
    for (let t = 0; t < sekunden; t += SCHRITT_S) {
      rechneFahrschritt(spiel.kontext, SCHRITT_S);
      spiel.wacheFestgefahren();
    }
    zufall.mockRestore();
  }

  test("erfährt der Spieler, wie weit das Gas zurückmuss, und dann fährt der Zug", async () => {
    const spiel = await stelleAufRampe({});
    const { zustand } = spiel;
    fahre(spiel, 100, 70);
    expect(spiel.hinweis?.detail).toBe("Die Schiene ist glatt. Zieh das Gas auf 8 % zurück, dann greifen sie.");
    expect(zustand.festgefahren).toBeDefined();
    const nr = spiel.hinweis?.nr ?? 0;
    // Giving gas advice sets `festS` and `rucktS` back to zero and remembers the percentage.
    // Ignoring it for another 70 s therefore brings exactly one more hint, although the hang is
    // already recorded.
    fahre(spiel, 100, 70);
    expect(spiel.hinweis?.nr).toBe(nr + 1);
    const vonM = zustand.streckePositionM;
    fahre(spiel, 8, 90);
    expect(zustand.streckePositionM).toBeGreaterThan(vonM + 30);
    expect(spiel.hinweis?.nr).toBe(nr + 1);
  });

  test("helfen weniger Wagen erst, wenn auch weniger Gas nicht half", async () => {
    const spiel = await stelleAufRampe({});
    fahre(spiel, 100, 70);
    expect(spiel.hinweis?.detail).toContain("auf 8 % zurück");
    // The extra stone wagon makes the train too heavy for the advised 8 % as well. Because
    // `geratenesGas` is still set, `weissNeues` lets a second hint through at the same place, this
    // time about the wagons.
    spiel.zustand.gueterwagen = steinwagen(1);
    fahre(spiel, 8, 70);
    expect(spiel.hinweis?.detail).toContain("es helfen weniger Wagen");
    expect(spiel.zustand.festgefahren).toBeDefined();
  });

  // The two "limmat" rows differ only in the sand: with 40 kg left the advice is to reduce the
  // gas, with none it is sand and fewer wagons.
  test.each<[string, Rampenzug, string]>([
    ["zu viele Wagen", { steine: 3 }, "es helfen weniger Wagen"],
    ["Sand im Kasten", { lok: "limmat", steine: 4, sandKg: 40, haftung: 0.45 }, "auf 9 % zurück"],
    ["kein Sand mehr", { lok: "limmat", steine: 4, haftung: 0.45 }, "es helfen Sand, weniger Wagen"],
  ])("%s", async (_was, zug, rat) => {
    const spiel = await stelleAufRampe(zug);
    fahre(spiel, 100, 100);
    expect(spiel.hinweis?.detail).toContain(rat);
    expect(spiel.zustand.festgefahren).toBeDefined();
  });
});

test("eine Elektrolok auf der letzten Stufe ist nicht zu schwach, solange eine andere den Zug anzieht", async () => {
  const spiel = await neuesTestspiel({ ort: "Burgdorf", ziel: "Oberburg", lok: "btbde22" });
  const { zustand } = spiel;
  Object.assign(zustand, { zugMotorAn: true, zugBremse: 0, lokZustand: { btbde22: 0.2 } });
  zustand.ausruestung.btbde22 = { gang: 1 };
  zustand.letzterBetriebUnix = Date.now() / 1000;
  const fahre = (stufe: number, sekunden: number) => {
    // Turns one of eight steps into a percentage: step 8 is 100 %, step 2 is 25 %.
    spiel.setzeGas((100 * stufe) / 8);
    for (let t = 0; t < sekunden; t += SCHRITT_S) {
      rechneFahrschritt(spiel.kontext, SCHRITT_S);
      spiel.wacheFestgefahren();
    }
  };
  fahre(8, 25);
  expect(spiel.hinweis?.detail).toContain("auf Stufe 2 am stärksten");
  // `rateZurStufe` has given its advice, so `wacheHaengen` returns before recording a hang. It
  // also sets the counters to minus 30 s, which leaves the player time to switch back.
  expect(zustand.festgefahren).toBeUndefined();
  fahre(2, 20);
  expect(zustand.zugGeschwindigkeitMs).toBeGreaterThan(1);
});

describe("Wetter am Zug", () => {
  const SCHNEEFALL: Wetter = {
    temperaturC: -3,
    bewoelkung: 1,
    windKmh: 36,
    windRichtungGrad: 90,
    boeenKmh: 50,
    niederschlagMmH: 1,
    niederschlagsart: "schnee",
    gewitter: 0,
    nebel: 0,
    feuchte: 1,
    quelle: "gerechnet",
    lage: "Schneefall",
  };

  test("Schneefall glättet die Schienen und liegt bis unter den Zug", async () => {
    const spiel = await unterwegs();
    const { lauf, strecke } = spiel;
    const hoeheM = spiel.hoeheDesZuges();
    expect(hoeheM).toBeGreaterThan(200);
    uebernimmWetter(spiel, SCHNEEFALL);
    expect(lauf.adhaesionsmultiplikator).toBeLessThan(0.5);
    expect(strecke.schneegrenzeM).toBeLessThanOrEqual(hoeheM - 100);
  });

  test("frischer Schnee bleibt nach der letzten Flocke liegen, auch nach dem Neuladen, bis er taut", async () => {
    const spiel = await unterwegs();
    // With today's start as the last night reckoned, no snow nights are missing. Otherwise the
    // snow line would stay where it was instead of following the weather.
    Object.assign(spiel.zustand, { schneelage: erzeugeSchneelage(), wehenNachtMs: rechneTagesanfang(Date.now()) });
    const frost = { ...SCHNEEFALL, temperaturC: -7, niederschlagMmH: 0, niederschlagsart: "kein" } as const;
    const hoeheM = spiel.hoeheDesZuges();
    // So wenig zeigt niemand.
    uebernimmWetter(spiel, { ...SCHNEEFALL, niederschlagMmH: 0.01 });
    expect(spiel.strecke.schneegrenzeM).toBe(KEIN_SCHNEE_M);
    uebernimmWetter(spiel, SCHNEEFALL);
    const beschneit = spiel.strecke.schneegrenzeM;
    expect(beschneit).toBeLessThanOrEqual(hoeheM - 100);
    uebernimmWetter(spiel, frost);
    expect(spiel.strecke.schneegrenzeM).toBe(beschneit);

    spiel.speichern();
    // The new game starts from what was just saved. The frosty weather brings no snow itself, so
    // an unchanged line shows that the fresh snow was stored.
    const geladen = new Spiel();
    uebernimmWetter(geladen, frost);
    expect(geladen.strecke.schneegrenzeM).toBe(beschneit);
    // Im Tal taut es, auf den Bergen bleibt er.
    uebernimmWetter(geladen, { ...frost, temperaturC: 3 });
    expect(geladen.strecke.schneegrenzeM).toBeGreaterThan(hoeheM + 200);
    expect(geladen.strecke.schneegrenzeM).toBeLessThan(hoeheM + 400);
  });

  describe("nach einem trockenen Frosttag", () => {
    const jetztMs = Date.UTC(2025, 11, 12, 12);
    const tageZuvor = (tage: number) => rechneTagesanfang(jetztMs) - tage * 86_400_000;
    // Only `Date` is faked. Timers stay real, because asynchronous work that waits for a timeout
    // would otherwise never go on.
    beforeEach(() => void vi.useFakeTimers({ now: jetztMs, toFake: ["Date"] }));
    afterEach(() => void vi.useRealTimers());

    // Both rows begin with a snow line of 0 m. Snow one hour old keeps it there after one missing
    // night, while snow twenty days old gives way to the 170 m reckoned from the recent days.
    test.each([
      ["nimmt die Nacht den frischen Schnee nicht weg", 1, jetztMs - 3_600_000, 0],
      ["zeigt es den Schnee der letzten Tage, nicht den vor Wochen", 20, tageZuvor(20), 170],
    ])("%s", async (_, naechte, standMs, grenzeM) => {
      const spiel = await unterwegs();
      Object.assign(spiel.zustand, {
        schneelage: erzeugeSchneelage(),
        wehenNachtMs: tageZuvor(naechte),
        neuschnee: { standMs, grenzeM: 0 },
      });
      await spiel.frischeWetter();
      expect(spiel.zustand.wehenNachtMs).toBe(tageZuvor(0));
      expect(spiel.zustand.neuschnee).toEqual({ standMs: jetztMs, grenzeM });
    });
  });

  test("gilt am neuen Ort nicht, wenn es noch für den alten gerechnet wurde", async () => {
    const spiel = await unterwegs();
    spiel.zustand.neuschnee = { standMs: Date.now(), grenzeM: 0 };
    // Ein langsames Gerät kommt in jeder Scheibe nur einen Schritt weit.
    let uhrMs = 0;
    const uhr = vi.spyOn(performance, "now").mockImplementation(() => (uhrMs += 100));
    // Not awaited on purpose: the change of place below has to fall into the middle of this
    // calculation. The five timer turns let it get under way first.
    const altes = spiel.frischeWetter();
    for (let k = 0; k < 5; k++) await new Promise((weiter) => setTimeout(weiter));
    spiel.ortsSprung++;
    spiel.wechsleWetterort();
    await altes;
    uhr.mockRestore();
    expect([spiel.stundenwetter, spiel.zustand.neuschnee]).toEqual([null, undefined]);
  });

  test("der Gegenwind folgt dem Kurs der Ansicht, solange sie ihn meldet", async () => {
    const spiel = await unterwegs();
    spiel.setzeGleisKurs(90);
    uebernimmWetter(spiel, SCHNEEFALL);
    // The wind blows from 90° at 36 km/h, which is 10 m/s. Heading 90° the train meets all of it,
    // heading 270° it has the same amount from behind, hence the minus sign.
    expect(spiel.lauf.gegenwindMs).toBeCloseTo(10);
    spiel.setzeGleisKurs(270);
    uebernimmWetter(spiel, SCHNEEFALL);
    expect(spiel.lauf.gegenwindMs).toBeCloseTo(-10);
    // Makes the reported course just over ten seconds old, so the direction of the line is used
    // instead. A course of 135°, for example, would leave 10 · cos 45°, about 7.1 m/s.
    if (spiel.gleisKurs) spiel.gleisKurs.zeit -= 10_001;
    uebernimmWetter(spiel, SCHNEEFALL);
    // Basel–Olten führt nach Südosten.
    expect(spiel.lauf.gegenwindMs).toBeGreaterThan(0);
    expect(spiel.lauf.gegenwindMs).toBeLessThan(10);
  });

  test("ohne Höhen gilt die Bezugshöhe, zwischen zwei Bahnhöfen die Mitte", async () => {
    const spiel = await unterwegs();
    const { zustand, strecke } = spiel;
    const [a, b] = strecke.alleSegmente.filter(({ type }) => type === "station");
    const mitte = ({ start, end }: { start: number; end: number }) => (start + end) / 2;
    zustand.streckePositionM = mitte(a);
    const unten = spiel.hoeheDesZuges();
    zustand.streckePositionM = mitte(b);
    const oben = spiel.hoeheDesZuges();
    zustand.streckePositionM = (mitte(a) + mitte(b)) / 2;
    expect(spiel.hoeheDesZuges()).toBeCloseTo((unten + oben) / 2);
    strecke.alleSegmente = [];
    strecke.startBahnhof = strecke.zielBahnhof = "";
    expect(spiel.hoeheDesZuges()).toBe(316);
  });

  test("frisches Wetter ist danach da und holt die Schneenächte einmal nach", async () => {
    const spiel = await unterwegs();
    spiel.zustand.wehenNachtMs = Date.now() - 2 * 86_400_000;
    const nachgeholt = vi.spyOn(spiel, "speichern");
    await spiel.frischeWetter();
    expect(spiel.wetter()).toBe(spiel.lauf.wetter);
    expect(spiel.lauf.wetter?.temperaturC).toBeTypeOf("number");
    expect(nachgeholt).toHaveBeenCalled();
    expect(await rechneWehen(spiel)).toBe(false);
  }, 60_000);

  test("solange Schneenächte fehlen, bleibt die Schneegrenze, wo sie war", async () => {
    const spiel = await unterwegs();
    uebernimmWetter(spiel, SCHNEEFALL);
    const vorher = spiel.strecke.schneegrenzeM;
    spiel.zustand.wehenNachtMs = Date.now() - 2 * 86_400_000;
    const fertig = rechneWehen(spiel);
    // The missing nights are still being reckoned at this point, since `fertig` has not been
    // awaited. Neither the emptied snow cover nor the mild weather may move the line until that is
    // done.
    spiel.zustand.schneelage = {};
    uebernimmWetter(spiel, { ...SCHNEEFALL, temperaturC: 9, niederschlagsart: "kein" });
    expect(spiel.strecke.schneegrenzeM).toBe(vorher);
    await fertig;
    expect(spiel.strecke.schneegrenzeM).not.toBe(vorher);
  }, 60_000);

  test("eine halb nachgeholte Schneelage zählt nicht: Es gilt dieselbe Grenze wie im neuen Spiel", async () => {
    const spiel = await unterwegs();
    const { strecke, zustand } = spiel;
    const trocken = { ...SCHNEEFALL, niederschlagsart: "kein" } as const;
    uebernimmWetter(spiel, trocken);
    const imNeuenSpiel = strecke.schneegrenzeM;
    zustand.schneelage = Object.fromEntries(WETTERSTATIONEN.map((name) => [name, [90, 90, 90, 90, 90, 90]]));
    zustand.wehenNachtMs = Date.now() - 20 * 86_400_000;
    uebernimmWetter(spiel, trocken);
    expect(strecke.schneegrenzeM).toBe(imNeuenSpiel);
    // The snow cover stays the same; only the date up to which it has been reckoned moves. That
    // alone makes it count and brings the line down to 0 m.
    zustand.wehenNachtMs = Date.now();
    uebernimmWetter(spiel, trocken);
    expect(strecke.schneegrenzeM).toBe(0);
  });

  test("den Schnee eines Monats rechnet es erst, wenn der Rufer so weit ist", async () => {
    const spiel = await unterwegs();
    let weiter = () => {};
    const wetterDa = new Promise<void>((da) => {
      // The callback reports that the weather is there and returns a promise that stays open until
      // `weiter` is called. This holds the long snow calculation back at a known point.
      void spiel.frischeWetter(() => {
        da();
        return new Promise((fertig) => (weiter = fertig));
      });
    });
    await wetterDa;
    expect(spiel.wetter()?.temperaturC).toBeTypeOf("number");
    // One timer turn gives the calculation a chance to start too early, which the next line would
    // notice.
    await new Promise((danach) => setTimeout(danach));
    expect(spiel.wehenLaufen).toBe(false);
    weiter();
    await vi.waitFor(() => expect(spiel.wehenLaufen).toBe(true));
  }, 60_000);

  test("wenige Nächte warten auf niemanden", async () => {
    const spiel = await unterwegs();
    const vorgestern = Date.now() - 2 * 86_400_000;
    spiel.zustand.wehenNachtMs = vorgestern;
    // This promise never settles. If two missing nights waited for it, the call would hang until
    // the test's time limit.
    await spiel.frischeWetter(() => new Promise(() => {}));
    expect(spiel.zustand.wehenNachtMs).toBeGreaterThan(vorgestern);
  }, 60_000);
});
