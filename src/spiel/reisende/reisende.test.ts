/*
 * Plays passenger handling through on a real game object: trains are placed by hand, time is
 * advanced in small steps, and the tests then compare people on board, people waiting, money and
 * messages. Demand comes from a small fixed table and the clock is frozen, so numbers waiting
 * change only through what a test does. The order matters throughout: a stop is planned by the
 * first step at the platform, boarding needs further steps, and settling happens at a later stop.
 * Expected losses are read before the action that causes them.
 */
import { afterEach, beforeAll, beforeEach, describe, expect, test, vi } from "vitest";
import { trenneWeltdienst, verbindeWeltdienst } from "../../stand/buchung/weltdienst.ts";
import { setzeSpieldaten, spieldaten } from "../../zug/daten/spieldaten.ts";
import type { Lokalziel } from "../../zug/daten/wirtschaftsdaten.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { streckenName } from "../../zug/strecke/profil.ts";
import type { Spiel } from "../spiel.ts";
import { neuesTestspiel } from "../testspiel.testhilfe.ts";

const ALLE = ["Muttenz", "Pratteln", "Niederschönthal", "Liestal", "Sissach", "Olten"];

// Replaces only the local destinations with short fixed tables and keeps the other passenger data.
// This happens once, so all tests here share the same demand.
beforeAll(async () => {
  await neuesTestspiel();
  const nach = (ziel: string, km: number, rate: number): Lokalziel => [ziel, km, rate, false];
  setzeSpieldaten({
    reisendendaten: {
      ...spieldaten.reisendendaten,
      ziele: {
        "Basel SBB": [
          nach("Muttenz", 4.8, 5),
          nach("Pratteln", 8.3, 5),
          nach("Niederschönthal", 11.6, 2),
          nach("Liestal", 14.3, 30),
        ],
        Muttenz: [nach("Basel SBB", 4.8, 9), nach("Pratteln", 3.5, 2), nach("Liestal", 9.5, 2)],
        Pratteln: [nach("Liestal", 6, 3)],
      },
    },
  });
});
// The numbers waiting are computed from Date.now(), so a running clock would let them drift
// between two readings. Only Date is faked; other timers stay real.
beforeEach(() => {
  vi.useFakeTimers({ toFake: ["Date"] });
  vi.setSystemTime(new Date("2024-05-14T10:00:00Z"));
});
// Undoes the connection made by the shared world test, so that the next test begins without it.
afterEach(() => {
  vi.useRealTimers();
  trenneWeltdienst();
});

/** Steht in Basel, hat gerade eine neue Fahrt begonnen und darf einsteigen lassen. */
async function anfang(aendere: (z: Spielzustand) => void = () => {}, ziel = "Liestal"): Promise<Spiel> {
  const spiel = await neuesTestspiel({
    ort: "Basel SBB",
    ziel,
    // aendere runs last and can therefore override each of the defaults set before it.
    zustand: (z) => {
      z.personenwagen = ["zweiachser3"];
      z.halteart = "alle";
      z.durchfahreneBahnhoefe = [...ALLE];
      aendere(z);
    },
  });
  // Clears any stop the new game already planned and sets the load position to null, which means
  // the train has moved since loading. With undefined nobody would board at first, as the test
  // about loading shows.
  delete spiel.zustand.reisendeHalt;
  spiel.reisendeLadeM = null;
  return spiel;
}

/**
 * Advances game time and passenger handling together in steps of 0.1 s, since messages expire by
 * spielzeitS. Fractions work too: 2.55 s gives 26 steps.
 */
function warte(spiel: Spiel, sekunden: number): void {
  for (let i = 0; i < sekunden * 10; i++) {
    spiel.zustand.statistik.spielzeitS += 0.1;
    spiel.reisendeSchritt(0.1);
  }
}

/** Der Bahnsteig liegt hinter dem Zug. */
function faehrtAb({ zustand }: Spiel): void {
  Object.assign(zustand, { zugStehtInBahnhof: false, aktuellerBahnhofName: "", zugGeschwindigkeitMs: 10 });
  zustand.streckePositionM += 1000;
}

/** Fährt so viele Minuten und hält dann mit der Zugmitte in der Mitte des Bahnsteigs. */
function fahreNach(spiel: Spiel, bahnhof: string, minuten: number): void {
  const { zustand } = spiel;
  const station = spiel.stationenDerFahrt().find(({ key }) => key === bahnhof)!;
  Object.assign(zustand, { zugStehtInBahnhof: false, aktuellerBahnhofName: "", zugGeschwindigkeitMs: 10 });
  // The train stays 500 m before the platform for the whole ride. Only the time on board passes,
  // in six steps of 10 s per minute, while spielzeitS stands still.
  zustand.streckePositionM = station.startM - 500;
  for (let i = 0; i < minuten * 6; i++) spiel.reisendeSchritt(10);
  zustand.streckePositionM = (station.startM + station.endM) / 2;
  Object.assign(zustand, { zugStehtInBahnhof: true, aktuellerBahnhofName: bahnhof, zugGeschwindigkeitMs: 0 });
}

/**
 * Counts by the station where a group leaves this train, not by its endziel.
 */
const anBordNach = (spiel: Spiel, ziel: string) =>
  spiel.zustand.reisende.filter((g) => g.ziel === ziel).reduce((summe, g) => summe + g.anzahl, 0);
/**
 * True while fewer people have moved than were planned. Without a stop it compares 0 with 0 and
 * gives false.
 */
const laeuft = ({ zustand: { reisendeHalt: h } }: Spiel) => (h?.getan ?? 0) < (h?.summe ?? 0);

describe("Halt", () => {
  test("steigen nach und nach ein, fahren mit und zahlen am Ziel", async () => {
    const spiel = await anfang();
    const { zustand } = spiel;
    // The first step only plans the stop. The count of 50 to board is known at once, while nobody
    // is on board yet.
    spiel.reisendeSchritt(0.1);
    const stand = spiel.reisendeHaltStand()!;
    expect(stand).toMatchObject({ aus: 0, ein: 50, wagen: 1, von: 1 });
    expect(spiel.reisendeAnBord()).toBe(0);
    // Half the remaining time must bring a good part of the 50 but not all, which proves that they
    // board gradually. The wide range from 10 to 40 leaves room for uneven boarding.
    warte(spiel, stand.restS / 2);
    expect(spiel.reisendeAnBord()).toBeGreaterThan(10);
    expect(spiel.reisendeAnBord()).toBeLessThan(40);
    // The extra second absorbs the rounding of restS, which is shown in whole seconds.
    warte(spiel, stand.restS / 2 + 1);
    expect(spiel.reisendeAnBord()).toBe(50);
    expect(spiel.reisendeMeldung?.text).toBe("50 eingestiegen");
    // Wer gemeinsam zustieg, ist eine Gruppe.
    expect(zustand.reisende.length).toBe(new Set(zustand.reisende.map((g) => `${g.ziel}${g.klasse}`)).size);
    expect(spiel.reisendeFuerAnzeige()).toMatchObject({ anBord: 50, naechster: "Muttenz", haltRestS: 0 });

    const nachMuttenz = anBordNach(spiel, "Muttenz");
    const geld = zustand.spielerGeldEuro;
    expect(nachMuttenz).toBeGreaterThan(0);
    fahreNach(spiel, "Muttenz", 6);
    spiel.reisendeSchritt(0.1);
    // Has to be read before the wait, because ein counts only those still to board and falls to
    // zero by the end.
    const ausMuttenz = spiel.reisendeHaltStand()!.ein;
    warte(spiel, 200);
    const halt = zustand.reisendeHalt!;
    expect(halt).toMatchObject({ bahnhof: "Muttenz", aus: nachMuttenz, rein: ausMuttenz, raus: 0 });
    // Nobody may get lost or appear twice: 50 on board, less those who left, plus those who
    // joined.
    expect(spiel.reisendeAnBord()).toBe(50 - nachMuttenz + ausMuttenz);
    // With raus at 0 no compensation is due, so the balance grows by exactly the income of the
    // stop.
    expect(zustand.spielerGeldEuro - geld).toBeCloseTo(halt.euro!);
    expect(halt.euro).toBeGreaterThan(0);
    expect(zustand.statistik.reisende).toBe(nachMuttenz);
    expect(zustand.zusatzhilfen?.reisen?.at(-1)).toEqual([nachMuttenz, expect.any(Number), 3]);
  });

  test("wer zu früh abfährt, nimmt Aussteiger mit und lässt Einsteiger stehen", async () => {
    const spiel = await anfang();
    warte(spiel, 120);
    fahreNach(spiel, "Muttenz", 6);
    spiel.reisendeSchritt(0.1);
    const { aus, ein } = spiel.reisendeHaltStand()!;
    // Vorziehen am Bahnsteig bricht den Halt nicht ab, es steigt nur niemand aus oder ein.
    Object.assign(spiel.zustand, { zugStehtInBahnhof: false, aktuellerBahnhofName: "", zugGeschwindigkeitMs: 1 });
    // The platform is still beside the train, so the plan survives five seconds of slow rolling
    // with both counts unchanged.
    warte(spiel, 5);
    expect(spiel.reisendeHaltStand()).toMatchObject({ aus, ein });
    // Now the platform is out of reach and a single step is enough to end the stop.
    spiel.zustand.streckePositionM += 1000;
    spiel.reisendeSchritt(0.1);
    expect(laeuft(spiel)).toBe(false);
    expect(spiel.reisendeMeldung?.text).toBe(
      `Zu früh abgefahren · ${aus} kamen nicht mehr raus und fahren mit · ${ein} blieben am Bahnsteig`,
    );

    // Am nächsten Halt werden sie entschädigt, höchstens mit dem, was da ist.
    fahreNach(spiel, "Pratteln", 5);
    spiel.zustand.spielerGeldEuro = 0;
    warte(spiel, 200);
    const halt = spiel.zustand.reisendeHalt!;
    expect(halt.raus).toBe(aus);
    expect(halt.entschaedigung).toBeGreaterThan(0);
    expect(spiel.zustand.spielerGeldEuro).toBeGreaterThanOrEqual(0);
  });

  test("nach dem Laden im Bahnhof steigt erst nach einer Fahrt oder einer neuen Strecke jemand ein", async () => {
    const spiel = await anfang();
    // Takes back the null from anfang and so restores the state straight after loading.
    spiel.reisendeLadeM = undefined;
    warte(spiel, 5);
    expect(spiel.zustand.reisendeHalt).toEqual({ bahnhof: "Basel SBB", restS: 0 });
    // Shifting the train by 4 m does not count as a ride, so still nobody may be planned or on
    // board.
    spiel.zustand.streckePositionM += 4;
    warte(spiel, 1);
    expect(spiel.reisendeAnBord() + (spiel.zustand.reisendeHalt?.summe ?? 0)).toBe(0);
    expect(spiel.starteFahrt(streckenName("Basel SBB", "Muttenz"))).toBe(true);
    // Puts the train back at the platform by hand, so that boarding for the newly chosen route can
    // begin in Basel.
    Object.assign(spiel.zustand, { zugStehtInBahnhof: true, aktuellerBahnhofName: "Basel SBB" });
    warte(spiel, 200);
    expect(anBordNach(spiel, "Muttenz")).toBeGreaterThan(0);
  });

  test("ein neuer Wagen am Zug bringt am selben Halt neue Reisende", async () => {
    const spiel = await anfang();
    warte(spiel, 150);
    // The first wagon is already full with 50. The new one offers 46 seats, so the stop has to be
    // planned again to reach 96.
    spiel.zustand.personenwagen.push("zweiachser23");
    warte(spiel, 200);
    // Index 1 is the added wagon; groups refer to their wagon by its position in the train.
    const an = spiel.zustand.reisende.filter(({ wagen }) => wagen === 1).reduce((summe, g) => summe + g.anzahl, 0);
    expect(an).toBe(46);
    expect(spiel.reisendeAnBord()).toBe(96);
  });

  test("in einen abgehängten Wagen steigt niemand mehr ein", async () => {
    const spiel = await anfang((z) => {
      z.personenwagen = ["zweiachser23", "zweiachser3"];
    });
    // Plans the stop for both wagons first, so that detaching one hits a plan that is already
    // running.
    spiel.reisendeSchritt(0.1);
    expect(spiel.haengeWagenAb(0)).toEqual({ erfolg: true });
    warte(spiel, 200);
    // Only the wagon with 50 seats is left. It moves up from index 1 to 0, and the groups have to
    // carry the new index.
    expect(spiel.reisendeAnBord()).toBe(50);
    expect(spiel.zustand.reisende.every(({ wagen }) => wagen === 0)).toBe(true);
  });

  test("nur ein durchgehend bezahlter Schaffner bringt seinen Zuschlag", async () => {
    // Earns the same fare twice, with and without an unpaid moment. A single step of 0.1 s without
    // pay is enough to lose the whole surcharge, not just a share of it.
    const verdienst = async (unterbrochen: boolean) => {
      const spiel = await anfang((z) => {
        // Riding straight through sends everybody to the same destination, so the two incomes
        // differ only by the surcharge.
        z.halteart = "durch";
        z.personal.schaffner = { angestellt: true, erfahrungS: 1e9, unbezahlt: false };
      });
      warte(spiel, 200);
      if (unterbrochen) {
        spiel.zustand.personal.schaffner.unbezahlt = true;
        spiel.reisendeSchritt(0.1);
        spiel.zustand.personal.schaffner.unbezahlt = false;
      }
      fahreNach(spiel, "Liestal", 20);
      warte(spiel, 200);
      return spiel.zustand.reisendeHalt!.euro!;
    };
    // A ratio of 1.15 means the conductor adds 15 percent.
    expect((await verdienst(false)) / (await verdienst(true))).toBeCloseTo(1.15, 3);
  });
});

describe("Fahrt und Halteart", () => {
  test("Halte je Halteart; der Lokführer fährt ohne Reisende bis zum Ziel", async () => {
    const spiel = await anfang(undefined, "Olten");
    const voraus = spiel.stationenVoraus();
    expect([voraus[0], voraus.at(-1)]).toEqual(["Muttenz", "Olten"]);
    expect(spiel.haltePlan(voraus)).toEqual(voraus);
    expect(spiel.haltePlan(voraus, "durch")).toEqual(["Olten"]);
    expect(spiel.haltePlan(voraus, "leer")).toEqual([]);
    // Stops before the last must be of the large kind. The destination stays in the plan whatever
    // its own kind is.
    const gross = spiel.haltePlan(voraus, "gross");
    for (const halt of gross.slice(0, -1)) expect(spieldaten.bahnhofsDaten.bahnhoefe[halt].art).toBe("gross");
    expect(gross.at(-1)).toBe("Olten");
    expect(spiel.reisendenHalte()).toEqual(voraus);
    // Without passenger wagons the stopping rule alle no longer matters and only the destination
    // remains.
    spiel.zustand.personenwagen = [];
    expect(spiel.reisendenHalte()).toEqual(["Olten"]);
  });

  test.each([
    ["alle", "Muttenz"],
    ["gross", "Pratteln"],
    ["durch", "Pratteln"],
    ["leer", "Olten"],
  ] as const)("unterwegs auf „%s“ gestellt, heißt der nächste Halt wie beim Lokführer: %s", async (halteart, halt) => {
    const spiel = await anfang((z) => {
      // Nine people already want to get out at Pratteln. With durch the plan alone would name only
      // Olten, so Pratteln can come only from them.
      z.reisende = [{ von: "Mulhouse", ziel: "Pratteln", anzahl: 9, km: 40, anBordS: 900, klasse: 3, wagen: 0 }];
    }, "Olten");
    faehrtAb(spiel);
    // Must be asked before setzeHalteart, because switching to leer affects the very group whose
    // loss is being measured.
    const preis = spiel.reisendeVerlust(spiel.stationenVoraus(), halteart);
    spiel.setzeHalteart(halteart);
    // Display and driver must name the same stop. Nine get off only where that stop is Pratteln;
    // at Muttenz and Olten the count is 0.
    expect(spiel.reisendeFuerAnzeige()).toMatchObject({ naechster: halt, naechsterAus: halt === "Pratteln" ? 9 : 0 });
    expect(spiel.naechsterHalt()?.key).toBe(halt);
    expect(preis.anzahl).toBe(halteart === "leer" ? 9 : 0);
  });

  test("auch an einer Wende hält der Zug", async () => {
    const spiel = await neuesTestspiel({
      ort: "Neuekrug-Hahausen",
      ziel: "Gehlem",
      zustand: (z) => {
        z.personenwagen = ["zweiachser3"];
        z.besuchteBahnhoefe.push("Gandersheim");
      },
    });
    faehrtAb(spiel);
    const [wende] = spiel.strecke.wenden;
    // The turn counts as the next stop for the display as well as for the driver, since the train
    // has to halt there to change direction.
    expect(spiel.reisendeFuerAnzeige()?.naechster).toBe(wende.bahnhof);
    expect(spiel.naechsterHalt()?.key).toBe(wende.bahnhof);
  });

  test("zu unbekannten Bahnhöfen steigt niemand ein", async () => {
    const spiel = await anfang((z) => {
      z.durchfahreneBahnhoefe = ["Pratteln"];
    });
    warte(spiel, 200);
    // Groups with an endziel are left out, because they are long-distance passengers and the test
    // concerns local demand only.
    expect(new Set(spiel.zustand.reisende.filter((g) => !g.endziel).map((g) => g.ziel))).toEqual(new Set(["Pratteln"]));
  });

  test("hinter eine eingestürzte Brücke fährt niemand mit", async () => {
    const spiel = await anfang();
    const { segmente, alleSegmente } = spiel.strecke;
    const pratteln = segmente.find(({ type, params }) => type === "station" && params.name === "Pratteln")!;
    const beiM = pratteln.end + 500;
    // The blocked piece begins 500 m behind Pratteln, so Muttenz and Pratteln stay reachable while
    // Niederschönthal and Liestal do not.
    alleSegmente.push({ type: "obstacle", start: beiM, end: beiM + 20, params: { gesperrt: true } });
    // The obstacle was added to the full list only, so the segments have to be rebuilt before the
    // route takes notice of it.
    spiel.strecke.baueSegmente();
    warte(spiel, 200);
    expect(new Set(spiel.zustand.reisende.filter((g) => !g.endziel).map((g) => g.ziel))).toEqual(
      new Set(["Muttenz", "Pratteln"]),
    );
  });

  test("ändert sich die Halteart am Bahnsteig, steigen Falsche wieder aus und warten wie zuvor", async () => {
    const spiel = await anfang();
    const wartend = () => spiel.reisendeWartendHier("Basel SBB").reduce((summe, z) => summe + z.summe, 0);
    const vorher = wartend();
    warte(spiel, 150);
    const bisLiestal = anBordNach(spiel, "Liestal");
    // After 150 s all 50 seats are taken, so whoever is not bound for Liestal has to leave once
    // the train runs straight through.
    const falsche = 50 - bisLiestal;
    expect(falsche).toBeGreaterThan(0);
    spiel.setzeHalteart("durch");
    warte(spiel, 200);
    expect(spiel.zustand.reisende.every(({ ziel }) => ziel === "Liestal")).toBe(true);
    expect(spiel.reisendeMeldung?.text).toContain(
      `${falsche} stiegen wieder aus, der Zug hält nicht mehr an ihrem Ziel`,
    );
    // Now the rest must leave too. They boarded at this very stop, so no compensation is due and
    // the number waiting returns to where it began.
    spiel.setzeHalteart("leer");
    warte(spiel, 200);
    expect(spiel.reisendeAnBord()).toBe(0);
    expect(spiel.zustand.reisendeHalt?.entschaedigung ?? 0).toBe(0);
    expect(wartend()).toBe(vorher);
  });

  test("eine neue Strecke während des Einsteigens plant den Halt neu", async () => {
    const spiel = await anfang();
    // Fifteen seconds are enough for some to board but not for the stop to finish, so the new
    // route meets a running plan.
    warte(spiel, 15);
    const drin = spiel.reisendeAnBord();
    expect(drin).toBeGreaterThan(0);
    expect(spiel.starteFahrt(streckenName("Basel SBB", "Mulhouse"))).toBe(true);
    spiel.reisendeSchritt(0.1);
    expect(laeuft(spiel)).toBe(true);
    Object.assign(spiel.zustand, { zugStehtInBahnhof: true, aktuellerBahnhofName: "Basel SBB" });
    warte(spiel, 200);
    // Those already seated count as wieder and not as raus, as they are still at the station where
    // they boarded and lose nothing.
    expect(spiel.zustand.reisendeHalt).toMatchObject({ bahnhof: "Basel SBB", wieder: drin, raus: 0 });
    expect(spiel.zustand.reisende.every(({ ziel }) => spiel.stationenVoraus().includes(ziel))).toBe(true);
  });

  test("der Lokführer hält an unbekannter Strecke: von selbst nur vorläufig, sonst gibt er ab", async () => {
    const spiel = await anfang((z) => {
      z.bisHalt = true;
      z.sollKmh = 40;
    });
    const bisHaltAus = vi.fn();
    const ergebnis = { halt: null, grund: "Nicht möglich", unbekannt: "Strecke ab Liestal unbekannt" };
    // Replaces the search for a stop with a fixed failure, so that only the reaction to it is
    // tested.
    Object.assign(spiel, { haltDerFahrt: () => ergebnis, kundeAusstehend: () => false, bisHaltAus });
    // With true the driver brakes to 0 but keeps the task, so bisHaltAus must not be called. The
    // call without an argument further down hands control back to the player.
    spiel.bisHaltNeuWaehlen(true);
    expect(spiel.hinweis).toMatchObject({ kopf: "Der Lokführer hält an", detail: "Nicht möglich." });
    expect([spiel.zustand.sollKmh, spiel.fahrregler.sollKmh, bisHaltAus.mock.calls.length]).toEqual([undefined, 0, 0]);
    spiel.bisHaltNeuWaehlen();
    expect(spiel.hinweis?.detail).toBe("Nicht möglich – du steuerst wieder selbst.");
    expect(bisHaltAus).toHaveBeenCalledOnce();
  });

  test("die Vorschau zählt nur Bekannte und endet ohne Weg", async () => {
    const spiel = await anfang();
    const vorschau = spiel.reisendeVorschau("Liestal")!;
    // The three stops are Muttenz, Pratteln and Niederschönthal; the destination itself is not
    // counted.
    expect(vorschau).toMatchObject({ halte: 3, unbekannt: 0, plaetze: 50, anBord: 0 });
    expect(vorschau.zumZiel).toBeGreaterThan(0);
    expect(vorschau.unterwegs).toBeGreaterThan(0);
    expect(vorschau.anHalten).toBeGreaterThan(0);
    expect(spiel.reisendeVorschau("Liestal", "leer")).toMatchObject({ zumZiel: 0, halteUnterwegs: [], fern: 0 });
    expect(spiel.reisendeVorschau("Nirgendwo")).toBeNull();
  });

  test("die Vorschau nennt die Halte der Fahrt, die der Zug dann macht, auch über Wegpunkte", async () => {
    const spiel = await neuesTestspiel({
      ort: "Zürich HB",
      zustand: (z) => {
        z.personenwagen = ["zweiachser3"];
        z.halteart = "gross";
      },
    });
    // Cuts off the last stop, because the preview lists only the stops before the destination.
    const halte = () => spiel.haltePlan(spiel.stationenVoraus()).slice(0, -1);
    // Read before the ride starts and compared afterwards, so the preview has to predict the plan
    // rather than repeat it.
    const vorschau = spiel.reisendeVorschau("Hochdorf")?.halteUnterwegs;
    expect(vorschau).toContain("Luzern");
    spiel.starteFahrtAmBahnsteig(streckenName("Zürich HB", "Hochdorf"));
    expect(halte()).toEqual(vorschau);
    expect(spiel.wegpunktSetzen("Olten").erfolg).toBe(true);
    // A waypoint can lead the train through a station twice, while the preview names each stop
    // once.
    expect(spiel.reisendeVorschau("Hochdorf")?.halteUnterwegs).toEqual([...new Set(halte())]);
    expect(halte()).toContain("Olten");
  });

  test("liegt ein Wegpunkt hinter dem Ziel, steigen die zum Ziel ein und nicht die zum Wegpunkt", async () => {
    const spiel = await anfang((z) => {
      z.halteart = "durch";
    });
    spiel.starteFahrtAmBahnsteig(streckenName("Basel SBB", "Muttenz"));
    expect(spiel.wegpunktSetzen("Pratteln").erfolg).toBe(true);
    // The train passes Muttenz, turns back at Pratteln and ends in Muttenz. Riding straight
    // through therefore counts for Muttenz, although Pratteln lies further out.
    expect(spiel.stationenVoraus()).toEqual(["Muttenz", "Pratteln", "Muttenz"]);
    warte(spiel, 200);
    expect(anBordNach(spiel, "Muttenz")).toBeGreaterThan(0);
    expect(anBordNach(spiel, "Pratteln")).toBe(0);
  });

  test("nur Wagen, deren Mitte am Bahnsteig steht, zählen dazu", async () => {
    const spiel = await anfang((z) => {
      z.personenwagen = Array(8).fill("dzug");
    });
    // Shifts the train until the tip of the engine stands 1 m before the end of the platform.
    const station = spiel.stationenDerFahrt().find(({ key }) => key === "Muttenz")!;
    // Die Lok steht vorn am Bahnsteig, die letzten Wagen reichen darüber hinaus.
    spiel.zustand.streckePositionM += station.endM - 1 - spiel.lokSpitzeM();
    const am = spiel.sitzwagenAmBahnsteig();
    expect(am[0]).toBe(true);
    expect(am[7]).toBe(false);
    // The first wagon outside follows directly on the last one inside, so there is no gap within
    // the row.
    expect(am.indexOf(false)).toBe(am.lastIndexOf(true) + 1);
  });
});

describe("Gemeinsame Welt", () => {
  test("merkt vor, gibt Verweigertes und Unbenutztes zurück", async () => {
    verbindeWeltdienst({ handelt: () => true });
    const spiel = await anfang((z) => {
      z.durchfahreneBahnhoefe = ["Liestal"];
      z.halteart = "durch";
    });
    // Kept as a function so that each comparison reads the current number waiting.
    const wartend = () => spiel.reisendeWartend("Basel SBB", "Liestal", 1e6);
    const vorher = wartend();
    spiel.reisendeSchritt(0.1);
    const [meldung] = spiel.holeReisendeMeldungen();
    // Fetching empties the list, so the same request is not handed out twice.
    expect(spiel.holeReisendeMeldungen()).toEqual([]);
    const gefragt = meldung.nimm.Liestal;
    expect(gefragt).toBeGreaterThan(5);
    // Passengers are taken off the number waiting as soon as they are reserved, before anyone has
    // boarded.
    expect(wartend()).toBe(vorher - gefragt);

    spiel.wenigerVorgemerkt("Basel SBB", "Liestal", 3);
    // Read after the three refusals, so summe is already the reduced target.
    const { summe } = spiel.zustand.reisendeHalt!;
    warte(spiel, 15);
    const drin = anBordNach(spiel, "Liestal");
    expect(drin).toBeGreaterThan(0);
    spiel.vormerkungGescheitert("Basel SBB");
    // Reservations not yet used go back to the platform. Those on board stay deducted, and the
    // three refused do not return either.
    expect(wartend()).toBe(vorher - 3 - drin);
    warte(spiel, 200);
    expect(spiel.reisendeAnBord()).toBe(summe);

    // Sind alle schon eingestiegen, müssen die Verweigerten wieder aus dem Zug.
    spiel.wenigerVorgemerkt("Basel SBB", "Liestal", 4);
    expect(spiel.reisendeAnBord()).toBe(summe! - 4);
  });

  test("Umsteiger und Ausflügler warten am Bahnhof weiter, bis ein Zug sie holt", async () => {
    const spiel = await anfang();
    // Takes the first outing found in the game data, so the test depends on no particular name.
    const ausflug = Object.keys(spieldaten.reisendendaten.fern.ausflug ?? {})[0];
    const ort = spieldaten.reisendendaten.fern.ausflug![ausflug].bahnhof;
    spiel.umsteigerAnkunft("Olten", "^Zürich HB#2", 4);
    expect(spiel.umsteigerHier("Olten")).toEqual({ "^Zürich HB#2": 4 });
    spiel.reisendeAbgeholt("Olten", "^Zürich HB#2", 4);
    expect(spiel.umsteigerHier("Olten")).toEqual({});

    spiel.ausflugAnkunft(ort, ausflug, 3, 5, undefined, "Basel SBB");
    expect(spiel.umsteigerHier(ort)).toEqual({});
    // Jumps 20 days ahead. Only then do the five from the outing wait for their way home, and
    // their entry among the later returns is gone.
    vi.setSystemTime(Date.now() + 20 * 86_400_000);
    expect(spiel.umsteigerHier(ort)).toEqual({ "^Basel SBB": 5 });
    expect(spiel.zustand.reisendeRueck).toEqual({});
    const fern = spiel.reisendeFernHier(ort);
    expect(fern.ziele).toContainEqual(expect.objectContaining({ name: "Basel SBB", umsteiger: 5 }));
    expect(spiel.reisendeFernSumme(ort)).toBe(fern.summe);
    // Both lists describe the same people, once by direction and once by destination, so each has
    // to add up to the same total despite rounding.
    for (const zeilen of [fern.richtung, fern.ziele]) {
      expect(zeilen.reduce((summe, zeile) => summe + zeile.summe, 0)).toBe(fern.summe);
    }
  });

  test("Fernreisende suchen sich auf der neuen Fahrt den besten Ausstieg", async () => {
    const spiel = await anfang(undefined, "Olten");
    const gruppe = { von: "Basel SBB", anzahl: 3, km: 5, anBordS: 9, klasse: 2 as const, wagen: 0 };
    spiel.zustand.reisende = [{ ...gruppe, ziel: "Liestal", endziel: "Bern" }];
    spiel.fernZieleNeu("Pratteln", spiel.stationenVoraus());
    // Their exit was Liestal. On the ride to Olten they can stay on for longer towards Bern, so
    // exit and distance are both worked out anew.
    expect(spiel.zustand.reisende[0].ziel).toBe("Olten");
    expect(spiel.zustand.reisende[0].km).toBeGreaterThan(30);
    expect(spiel.reisendeImZug()).toEqual([{ ziel: "Olten", je: { 1: 0, 2: 3, 3: 0 }, summe: 3, umsteigen: 3 }]);
  });
});

test("alle aussteigen lassen kostet die genannte Entschädigung; wer hier zustieg, wartet wieder", async () => {
  const gruppe = { von: "Mulhouse", ziel: "Liestal", km: 60, anBordS: 900, klasse: 3 as const, wagen: 0 };
  const spiel = await anfang((z) => {
    z.reisende = [{ ...gruppe, anzahl: 5 }];
    z.spielerGeldEuro = 10_000;
  });
  const wartend = () => spiel.reisendeWartendHier("Basel SBB").reduce((summe, z) => summe + z.summe, 0);
  const vorher = wartend();
  // Leaves boarding unfinished, so the train holds the five from Mulhouse together with some who
  // joined in Basel.
  warte(spiel, 30);
  const kosten = spiel.reisendeRausKosten();
  expect(kosten.anzahl).toBe(spiel.reisendeAnBord());
  expect(kosten.anzahl).toBeGreaterThan(5);
  // Letting everyone out must cost the same as switching to an empty run, whichever way the player
  // chooses.
  expect(kosten.euro).toBe(spiel.reisendeVerlust(spiel.stationenVoraus(), "leer").euro);
  const geld = spiel.zustand.spielerGeldEuro;
  spiel.reisendeRaus();
  expect(geld - spiel.zustand.spielerGeldEuro).toBeCloseTo(kosten.euro);
  expect(kosten.euro).toBeGreaterThan(0);
  // Only those from Basel go back to waiting, which restores the old number. The stop must also be
  // over, or they would board again.
  expect([spiel.reisendeAnBord(), wartend(), laeuft(spiel)]).toEqual([0, vorher, false]);
});

describe("Was Reisende bekommen, die nicht ankommen, steht vorher fest", () => {
  /** Zwanzig wollen nach Liestal, fünf nach Muttenz; alle sitzen seit Mulhouse im Zug. */
  async function durchreisende(): Promise<Spiel> {
    const gruppe = { von: "Mulhouse", km: 60, anBordS: 900, klasse: 3 as const, wagen: 0 };
    const spiel = await anfang((z) => {
      z.reisende = [
        { ...gruppe, ziel: "Liestal", anzahl: 20 },
        { ...gruppe, ziel: "Muttenz", anzahl: 5 },
      ];
    });
    warte(spiel, 60);
    return spiel;
  }

  // verlust is worked out while the arguments are evaluated, so before tue changes the game. The
  // following 120 s let the stop settle before the money is compared.
  function pruefe(spiel: Spiel, verlust: { anzahl: number; euro: number }, anzahl: number, tue: () => void): void {
    const vorher = spiel.zustand.spielerGeldEuro;
    tue();
    warte(spiel, 120);
    expect(verlust.anzahl).toBe(anzahl);
    expect(vorher - spiel.zustand.spielerGeldEuro).toBeCloseTo(verlust.euro);
  }

  test("bei einem neuen Ziel", async () => {
    const spiel = await durchreisende();
    // The five for Muttenz still arrive, so only the twenty for Liestal are lost.
    pruefe(spiel, spiel.reisendeVerlust(["Muttenz"]), 20, () => {
      spiel.starteFahrt(streckenName("Basel SBB", "Muttenz"));
      Object.assign(spiel.zustand, { zugStehtInBahnhof: true, aktuellerBahnhofName: "Basel SBB" });
    });
  });

  test("bei einer Leerfahrt", async () => {
    const spiel = await durchreisende();
    // An empty run serves no one, so 20 and 5 together give 25.
    pruefe(spiel, spiel.reisendeVerlust(spiel.stationenVoraus(), "leer"), 25, () => spiel.setzeHalteart("leer"));
  });
});
