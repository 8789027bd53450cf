/*
 * Tests the journey the driver makes while the game is closed, by comparing state before and after
 * it is made up. Most tests call holeOfflineNach on a running game and then tick, because the
 * catch-up clears the station and the next step has to find it again. The last group saves, moves
 * the clock and builds a new Spiel, so that loading is covered as well. Only Date is faked, so
 * time passes just where a test sets it, and ticks alone do not move it.
 */
import { describe, expect, test, vi } from "vitest";
import { rechneTagesanfang } from "../../zug/grund/kalender.ts";
import { lohnJeStunde } from "../../zug/personal/personal.ts";
import { Spiel } from "../spiel.ts";
import { bereiteFahrtestsVor, type Lokfuehrerwunsch, spielMitLokfuehrer } from "./lokfuehrerspiel.testhilfe.ts";

bereiteFahrtestsVor();

/**
 * The wagons are removed before the caller's own `zustand` runs, so a test that needs passengers
 * can put them back.
 */
async function unterwegs(wunsch: Lokfuehrerwunsch = {}): Promise<Spiel> {
  const spiel = await spielMitLokfuehrer({
    ort: "Basel SBB",
    ziel: "Liestal",
    ...wunsch,
    zustand: (z) => {
      z.personenwagen = [];
      wunsch.zustand?.(z);
    },
  });
  spiel.setzeSteuerung(true);
  expect(spiel.schalteBisHalt(true)).toBe(true);
  return spiel;
}

describe("Nachholen", () => {
  test("fährt ans Ziel, verbraucht und bezahlt die Fahrt, und der Zug steht richtig am Bahnsteig", async () => {
    const spiel = await unterwegs();
    const { zustand } = spiel;
    // The catch-up changes `zustand` in place, so the comparison needs a deep copy.
    const vorher = structuredClone(zustand);
    const bericht = spiel.holeOfflineNach(3600)!;
    expect(bericht).toMatchObject({ ende: "ziel", angekommen: true, steckt: false });
    // 14,3 km mit höchstens drei Vierteln des Höchsttempos
    expect(bericht.fahrS).toBeGreaterThan(14_300 / (0.75 * (spiel.eigenschaften.max_speed_kmh / 3.6)));
    expect(bericht.fahrS).toBeLessThan(3600);
    expect(zustand.zugKohleKg).toBeCloseTo(vorher.zugKohleKg - bericht.kohleKg);
    expect(zustand.zugWasserKg).toBeLessThan(vorher.zugWasserKg);
    expect(zustand.spielerGeldEuro).toBeLessThan(vorher.spielerGeldEuro);
    // Whatever money is gone must also appear in the statistics as spending, to the same amount.
    expect(zustand.statistik.ausgabenEuro - vorher.statistik.ausgabenEuro).toBeCloseTo(
      vorher.spielerGeldEuro - zustand.spielerGeldEuro,
    );
    expect(zustand.lokStreckeM.rocket - (vorher.lokStreckeM.rocket ?? 0)).toBeCloseTo(bericht.wegM);
    expect(zustand.offlineGefahren).toBe(true);
    // beginneNeu empties the station name, so the train only knows where it stands after one more
    // step.
    spiel.tick(0.25);
    expect(spiel.bahnhofHier()).toBe("Liestal");
    expect(zustand.streckeAbgeschlossen).toBe(true);
    // Signals passed during the catch-up are set free by stelleSignaleFrei; otherwise the next
    // step could count them against the player.
    expect(zustand.untersuchungSignale).toBe(0);
  });

  test("hält mit Reisenden am nächsten Halt und fährt von dort wie sonst weiter", async () => {
    const spiel = await unterwegs({
      zustand: (z) => {
        z.personenwagen = ["zweiachser3"];
      },
    });
    // Here "ziel" is the next planned stop, Muttenz, and not the end of the route at Liestal.
    expect(spiel.holeOfflineNach(7200)).toMatchObject({ ende: "ziel", angekommen: true });
    // Twelve ticks make 3 s, longer than the 2 s for which the driver keeps still after a catch-up
    // that ended at a stop.
    for (let bild = 0; bild < 12; bild++) spiel.tick(0.25);
    expect(spiel.haltfahrt.wartet?.bahnhof).toBe("Muttenz");
    for (let bild = 0; bild < 800 && spiel.lokSpitzeM() < 5000; bild++) {
      spiel.tick(0.25);
      vi.setSystemTime(Date.now() + 250);
    }
    expect(spiel.lokSpitzeM()).toBeGreaterThan(5000);
  });

  // The train has moved less than 12 m and is still close to the platform at Basel. The catch-up
  // must choose Muttenz as its end instead of stopping again where it just left.
  test.each([
    ["am Haltepunkt", 0],
    ["ein Stück davor", 12],
  ])("rollte der Zug gerade erst an, gilt ihm der Bahnsteig darunter nicht mehr als Halt: %s", async (_wo, davorM) => {
    const spiel = await spielMitLokfuehrer({ ort: "Basel SBB", ziel: "Liestal" });
    spiel.zustand.streckePositionM -= davorM;
    spiel.tick(0.25);
    spiel.setzeSteuerung(true);
    expect(spiel.schalteBisHalt(true)).toBe(true);
    for (let bild = 0; bild < 8; bild++) spiel.tick(0.25);
    expect(spiel.bahnhofHier()).toBeNull();
    expect(spiel.lokSpitzeM()).toBeLessThan(12);
    expect(spiel.holeOfflineNach(4 * 3600)).toMatchObject({ ende: "ziel", angekommen: true });
    spiel.tick(0.25);
    expect(spiel.bahnhofHier()).toBe("Muttenz");
  });

  // Tries many lengths of absence to catch moments when the train is still rolling just before the
  // signal. It could no longer brake in time there, so the signal must already count as free.
  test("endet die Zeit kurz vor einem roten Signal, überfährt er es nicht", async () => {
    const spiel = await unterwegs({ lok: "badviia" });
    const { zustand, strecke } = spiel;
    const vorher = structuredClone(zustand);
    const signal = strecke.segmente.find(({ type, start }) => type === "signal" && start > 2000)!;
    const abfahrt = Date.now();
    let knapp = 0;
    for (let s = 100; s < 700; s += 6) {
      // Every pass starts from the same state; the fresh copy keeps one pass from changing nested
      // objects of the snapshot.
      Object.assign(zustand, structuredClone(vorher));
      // With an empty object already in place, stelleSignaleFrei does not take over the signals
      // stored by the pass before.
      spiel.lauf.festeSignale = {};
      // Clock and absence grow together, so the journey begins at the same `abfahrt` in each pass.
      vi.setSystemTime(abfahrt + s * 1000);
      spiel.holeOfflineNach(s);
      const bisM = signal.start - spiel.lokSpitzeM();
      // Counts only passes that end at most 60 m before the signal at 5 m/s or more; `!(bisM > 0)`
      // drops those already beyond it.
      if (!(bisM > 0) || bisM > 60 || zustand.zugGeschwindigkeitMs < 5) continue;
      knapp++;
      expect(spiel.lauf.festeSignale?.[signal.params.signalOrt!]).toBe(0);
    }
    // Without this the test would also pass if no length of absence ever ended close to the
    // signal.
    expect(knapp).toBeGreaterThan(0);
  });

  test("reicht das Geld nicht für alle Löhne, fährt er nur so weit, hält und sagt es", async () => {
    const spiel = await unterwegs({ ziel: "Olten" });
    const { zustand } = spiel;
    const euroJeS = lohnJeStunde("lokfuehrer", zustand.personal.lokfuehrer) / 3600;
    // Enough for 900 s of wages. If the whole trip took 1800 s, it would cost twice the money, and
    // fahreSoweitBezahlt would shorten it to 1800 × 1/2 = 900 s.
    zustand.spielerGeldEuro = 900 * euroJeS;
    const { fahrS, wegM } = spiel.holeOfflineNach(4 * 3600)!;
    expect(fahrS).toBeCloseTo(900);
    expect(wegM).toBeGreaterThan(3000);
    expect(zustand.spielerGeldEuro).toBeCloseTo(0);
    // The catch-up only marks the driver as unpaid. The handover and its message come with the
    // next step, and the train must stand from the first tick on.
    for (let bild = 0; bild < 40; bild++) {
      spiel.tick(0.25);
      expect(spiel.steht).toBe(true);
    }
    expect(spiel.hinweis?.detail).toContain("Der Lokführer hat Regler und Bremse übergeben");
    expect(zustand).toMatchObject({ steuerung: undefined, zugGashebel: 0, zugBremse: 1 });
  });

  test("endet die Zeit auf freier Strecke, rollt der Zug weiter", async () => {
    const spiel = await unterwegs();
    const bericht = spiel.holeOfflineNach(300)!;
    expect(bericht).toMatchObject({ angekommen: false });
    expect(bericht.fahrS).toBeCloseTo(300);
    const tempoMs = spiel.zustand.zugGeschwindigkeitMs;
    expect(tempoMs).toBeGreaterThan(7);
    for (let bild = 0; bild < 40; bild++) spiel.tick(0.25);
    // beginneNeu sets the levers to suit the speed reached, so ten seconds of play may cost no
    // more than 1 m/s.
    expect(spiel.zustand.zugGeschwindigkeitMs).toBeGreaterThan(tempoMs - 1);
    expect(spiel.haltfahrt.ziel?.key).toBe("Liestal");
  });

  test("klettert auf dem Zahnrad, und die Steigung zählt für die Bergfahrt", async () => {
    const spiel = await unterwegs({ ort: "Arth-Goldau", ziel: "Rigi Staffel", lok: "rigih12" });
    expect(spiel.zustand.konzessionen).not.toContain("bergfahrt");
    expect(spiel.holeOfflineNach(2 * 3600)).toMatchObject({ ende: "ziel", angekommen: true });
    // The train is moved in one jump, so the climb counts only because versetzeZug records the
    // gradients between the old and new position.
    expect(spiel.zustand.konzessionen).toContain("bergfahrt");
  });

  test("wendet unterwegs und fährt im selben Zug weiter", async () => {
    const spiel = await unterwegs({ ort: "Oppum", ziel: "Hochfeld Süd", lok: "prs3" });
    const { zustand } = spiel;
    // The first leg ends at the turn. holeOfflineNach then turns the train and asks for the next
    // end, so the report names the last leg only, while `wegM` adds up both.
    expect(spiel.offlineEnde()).toMatchObject({ art: "wende", key: "Crefeld" });
    const bericht = spiel.holeOfflineNach(8 * 3600)!;
    expect(bericht).toMatchObject({ ende: "ziel", angekommen: true });
    expect(bericht.wegM).toBeGreaterThan(19_000);
    expect(zustand.streckeWendeFreiM).toBe(spiel.strecke.wenden[0].prellbockM);
  });

  test("an der Grenze des Bekannten gibt der Lokführer ab", async () => {
    const spiel = await unterwegs({ bekanntBis: "Pratteln" });
    expect(spiel.holeOfflineNach(8 * 3600)).toMatchObject({ ende: "grenze", angekommen: true });
    expect(spiel.zustand.bisHalt).toBeUndefined();
    // The reason holds no dash of its own, so it is joined to the second half with one, as
    // faehrtNichtWeiter does.
    expect(spiel.hinweis?.detail).toBe("Strecke ab Pratteln unbekannt – du steuerst wieder selbst.");
    spiel.tick(0.25);
    expect(spiel.bahnhofHier()).toBe("Pratteln");
  });

  // The next stop, Haste, lies past the known track, so the train ends at Lindhorst and the turn
  // at Haste must not be marked as done.
  test("eine Wende hinter der Grenze bleibt offen", async () => {
    const spiel = await unterwegs({ ort: "Stadthagen", ziel: "Ronnenberg (Hann.)", bekanntBis: "Lindhorst" });
    const { strecke } = spiel;
    expect(spiel.naechsterHalt()?.key).toBe("Haste");
    expect(spiel.holeOfflineNach(8 * 3600)).toMatchObject({ angekommen: true });
    spiel.tick(0.25);
    expect(spiel.bahnhofHier()).toBe("Lindhorst");
    expect(strecke.offeneWende(spiel.lokSpitzeM())?.bahnhof).toBe("Haste");
    expect(spiel.fahrregler.sollKmh).toBe(0);
  });

  test("reicht das Wasser nicht, endet die Fahrt am Bahnhof zum Nachfüllen", async () => {
    const spiel = await unterwegs({ ziel: "Olten" });
    const { zustand, eigenschaften } = spiel;
    zustand.zugWasserKg = 0.12 * eigenschaften.wasser_max_kg;
    const bericht = spiel.holeOfflineNach(8 * 3600)!;
    expect(bericht).toMatchObject({ ende: "tank", angekommen: true });
    expect(zustand.bisHalt).toBeUndefined();
    // versetzeZug cuts water off at 0, so a remainder above zero shows that the stop came before
    // the tank ran dry.
    expect(zustand.zugWasserKg).toBeGreaterThan(0);
    spiel.tick(0.25);
    const hier = spiel.bahnhofHier();
    expect(hier).not.toBe("Olten");
    expect(spiel.hinweis?.kopf).toBe("Das Wasser wird knapp");
    expect(spiel.hinweis?.detail).toContain(`zum Nachfüllen in ${hier} gehalten`);
  });
});

describe("kein Nachholen", () => {
  // The third entry is the time away in seconds, 3600 if left out. Four seconds fall below the
  // minimum of five.
  const faelle: [string, (spiel: Spiel) => void, number?][] = [
    ["nach 4 s", () => {}, 4],
    ["wenn der Spieler selbst fährt", (s) => s.schalteBisHalt(false)],
    ["wenn der Lokführer ruht", (s) => (s.zustand.personal.lokfuehrer.ruht = true)],
    ["auf unbekannter Strecke", (s) => (s.bekannteAbschnitte = () => new Set())],
    ["mit kalter Lok", (s) => (s.zustand.zugMotorAn = false)],
    ["wenn der Spieler die Lok noch abstellte, ehe er ging", (s) => s.motorUmschalten()],
    [
      "solange noch Reisende einsteigen",
      (s) => (s.zustand.reisendeHalt = { bahnhof: "Basel SBB", restS: 9, summe: 5, getan: 2 }),
    ],
  ];
  test.each(faelle)("%s", async (_name, aendere, offlineS = 3600) => {
    const spiel = await unterwegs();
    aendere(spiel);
    const { streckePositionM, zugWasserKg } = spiel.zustand;
    expect(spiel.holeOfflineNach(offlineS)).toBeNull();
    expect(spiel.zustand).toMatchObject({ streckePositionM, zugWasserKg });
  });

  // A negative absence would otherwise be subtracted from the waiting time and turn 9 s into 3609
  // s.
  test("ging die Uhr zurück, brauchen die Reisenden darum nicht länger", async () => {
    const spiel = await unterwegs();
    const { zustand } = spiel;
    zustand.reisendeHalt = { bahnhof: "Basel SBB", restS: 9, summe: 5, getan: 2 };
    spiel.holeOfflineNach(-3600);
    expect(zustand.reisendeHalt.restS).toBe(9);
  });
});

test("die Startansicht sieht, dass das Nachholen noch aussteht", async () => {
  const spiel = await unterwegs();
  expect(spiel.offline()).toBeNull();
  // Weather counts as ready and track knowledge as still pending, so the catch-up is held back
  // until its waiting time is over.
  spiel.wetterAusstehend = () => false;
  spiel.kundeAusstehend = () => true;
  spiel.merkeOffline(Date.now() - 600_000);
  vi.setSystemTime(Date.now() + 5000);
  spiel.tick(0.25);
  // After 5 s a quarter of the wait is over, and the time away has grown from 600 to 605 s. At 20
  // s the catch-up goes ahead although the knowledge is still pending.
  expect(spiel.offline()).toEqual({ anteil: 0.25, offlineS: 605 });
  vi.setSystemTime(Date.now() + 15_000);
  spiel.tick(0.25);
  expect(spiel.offline()).toBeNull();
  expect(spiel.lokSpitzeM()).toBeGreaterThan(3000);
});

describe("Nachholen nach dem Neuladen", () => {
  /** Speichert, lässt Zeit vergehen und startet das Spiel, wie es die Seite tut. */
  async function ladeNeu(spiel: Spiel, wegS: number): Promise<Spiel> {
    // Wer schon gespielt hat, kennt den Schnee des letzten Monats.
    spiel.zustand.wehenNachtMs ??= rechneTagesanfang(Date.now());
    spiel.speichern();
    vi.setSystemTime(Date.now() + wegS * 1000);
    const neu = new Spiel();
    // Ticks of length 0 let the game go on loading without moving the train. The pause runs on the
    // real clock, while Date stands still, so the waiting time cannot run out and the catch-up has
    // to wait for its data.
    while (neu.offline()) {
      neu.tick(0);
      await new Promise((weiter) => setTimeout(weiter, 5));
    }
    return neu;
  }

  test("kennt Gewicht und Wetter und hält darum zum Nachfüllen", async () => {
    const vorher = await unterwegs({
      ziel: "Chur",
      lok: "ec25",
      zustand: (z) => {
        z.personenwagen = Array(10).fill("zweiachser3");
        z.halteart = "leer";
      },
    });
    const spiel = await ladeNeu(vorher, 8 * 3600);
    expect(spiel.wetter()).not.toBeNull();
    // Accepts coal or water, whichever runs short first.
    expect(spiel.hinweis?.kopf).toMatch(/wird knapp$/);
    expect(spiel.zustand.zugWasserKg).toBeGreaterThan(0);
  });

  test("hält vor derselben Schneemauer wie das offene Spiel", async () => {
    vi.setSystemTime(new Date("2024-01-14T09:00:00Z"));
    const vorher = await unterwegs({
      ort: "Langnau i.E.",
      ziel: "Trubschachen",
      lok: "t3",
      zustand: (z) => {
        z.personenwagen = [];
        z.wehen = { "Langnau i.E.-Trubschachen@2325": { cm: 320 } };
        z.wehenNachtMs = rechneTagesanfang(Date.now());
      },
    });
    // Saves and reloads before `vorher` drives on, so both games start from the same state: one
    // makes the hour up at once, the other is ticked until the driver gives up.
    const spiel = await ladeNeu(vorher, 3600);
    for (let bild = 0; bild < 3600 && vorher.zustand.bisHalt; bild++) vorher.tick(0.25);
    expect([vorher, spiel].map(({ zustand }) => zustand.bisHalt)).toEqual([undefined, undefined]);
    expect(vorher.lokSpitzeM()).toBeLessThan(2325);
    expect(spiel.hinweis?.detail).toContain("Schneemauer voraus");
    expect(spiel.hinweis?.detail).toBe(vorher.hinweis?.detail);
    // A precision of −1 allows a difference of just under 5 m.
    expect(spiel.lokSpitzeM()).toBeCloseTo(vorher.lokSpitzeM(), -1);
  });

  // The numbers are seconds driven before saving, seconds away and the least progress in metres.
  // Three seconds are too short for a catch-up, so that case only checks that the train does not
  // slip back by more than 1 m.
  test.each([
    ["oben am Gipfel", "Rigi Staffel", "Arth-Goldau", 20, 600, 1000],
    ["am Hang, nur kurz neu geladen", "Pilatus Kulm", "Alpnachstad", 200, 3, -1],
    ["am Fuß der Zahnstange", "Arth-Goldau", "Rigi Staffel", 20, 3000, 5000],
  ])("auf der Zahnstange läuft der Zug nicht davon: %s", async (_wo, ort, ziel, fahrtS, wegS, wegM) => {
    const halteart = "durch";
    const vorher = await unterwegs({ ort, ziel, lok: "rigih12", zustand: (z) => void Object.assign(z, { halteart }) });
    for (let bild = 0; bild < 4 * fahrtS; bild++) vorher.tick(0.25);
    const spiel = await ladeNeu(vorher, wegS);
    expect(spiel.lokSpitzeM()).toBeGreaterThan(vorher.lokSpitzeM() + wegM);
    let hoechstKmh = 0;
    for (let bild = 0; bild < 60; bild++) {
      spiel.tick(0.25);
      hoechstKmh = Math.max(hoechstKmh, Math.abs(spiel.zustand.zugGeschwindigkeitMs) * 3.6);
    }
    expect(hoechstKmh).toBeLessThan(9);
    expect(spiel.zustand).toMatchObject({ zugEntgleist: false, bisHalt: true });
  });

  // Two seconds away bring no catch-up, but holeOfflineNach still calls halteAmHang, which sets
  // the levers again where steam alone holds the train. Without that it could slide back before
  // the driver regains control.
  test("wer auf der Zahnstange hält, steht nach dem Neuladen noch dort", async () => {
    const vorher = await unterwegs({
      ort: "Zermatt",
      ziel: "Gornergrat",
      lok: "rigih12",
      zustand: (z) => void Object.assign(z, { halteart: "durch", personenwagen: ["dreiachser"] }),
    });
    while (vorher.lokSpitzeM() < 700) vorher.tick(0.25);
    vorher.schalteBisHalt(false);
    vorher.setzeSollTempo(0);
    for (let bild = 0; bild < 240; bild++) vorher.tick(0.25);
    const spiel = await ladeNeu(vorher, 2);
    for (let bild = 0; bild < 160; bild++) spiel.tick(0.25);
    expect(Math.abs(spiel.lokSpitzeM() - vorher.lokSpitzeM())).toBeLessThan(0.5);
  });

  test.each([
    ["halten", 0],
    ["notfahrt", 20],
  ] as const)("eine Panne (%s) gilt weiter", async (phase, hoechstKmh) => {
    const vorher = await unterwegs({ ziel: "Olten", lok: "ec25" });
    vorher.zustand.lokSchaden = { art: "heisslaeufer", phase };
    const spiel = await ladeNeu(vorher, 900);
    // Mean speed over the 900 s away, from metres to km/h.
    const kmh = ((spiel.lokSpitzeM() - vorher.lokSpitzeM()) / 900) * 3.6;
    expect(kmh).toBeLessThanOrEqual(hoechstKmh + 0.01);
    // Together the bounds demand standstill for "halten" (0 ± 0.01) and a mean between about 10
    // and 20 km/h for "notfahrt", so an emergency run must really move.
    expect(kmh).toBeGreaterThanOrEqual(hoechstKmh / 2 - 0.01);
  });
});
