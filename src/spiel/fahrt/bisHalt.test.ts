/*
 * Lets the driver run the train by himself from stop to stop and checks where he halts, how long
 * he waits and when he hands back control. abfahrbereit gives him the wheel, schalteBisHalt starts
 * the trip, and fahreBis moves game and clock until a condition holds. While he drives,
 * zustand.bisHalt is true; when he gives up it becomes undefined and spiel.hinweis tells the
 * player why. To reach rare situations quickly, tests shift streckePositionM in mid-trip or call
 * bisHaltFahren directly with forced values.
 */
import { describe, expect, test, vi } from "vitest";
import { TAFEL_TOLERANZ_M } from "../../zug/bau/bauauftraege.ts";
import { nenndruckBar } from "../../zug/lok/kessel.ts";
import { BAUGLEIS } from "../../zug/netz/varianten.ts";
import { abfertigungLaeuft } from "../../zug/reisende/halt.ts";
import { streckenName } from "../../zug/strecke/profil.ts";
import { bewerteStrecke } from "../auskunft/streckenurteil.ts";
import { Spiel } from "../spiel.ts";
import { waehleNeuesZiel } from "../ziele/zielwechsel.ts";
import { bereiteFahrtestsVor, type Lokfuehrerwunsch, spielMitLokfuehrer } from "./lokfuehrerspiel.testhilfe.ts";

bereiteFahrtestsVor();

/**
 * Fields in wunsch replace the default route from Basel SBB to Liestal. The driver has the wheel
 * afterwards but is not yet driving: the test must still call schalteBisHalt, and can set the kind
 * of stops or the supplies before that.
 */
async function abfahrbereit(wunsch: Lokfuehrerwunsch = {}): Promise<Spiel> {
  const spiel = await spielMitLokfuehrer({ ort: "Basel SBB", ziel: "Liestal", ...wunsch });
  expect(spiel.setzeSteuerung(true)).toBe(true);
  return spiel;
}

/** Lässt Spiel und Uhr laufen, bis es so weit ist; antwortet mit den Sekunden. */
function fahreBis(spiel: Spiel, fertig: () => boolean, hoechstensS = 7200): number {
  // Four frames make one second. The clock moves by the same 250 ms as the tick, so durations
  // taken from Date.now() and those counted in steps agree. The condition is tested before the
  // tick: if it already holds, the result is 0 and nothing moves. At the limit the last hint goes
  // into the error, as it often names the reason.
  for (let bild = 0; bild < hoechstensS * 4; bild++) {
    if (fertig()) return bild / 4;
    spiel.tick(0.25);
    vi.setSystemTime(Date.now() + 250);
  }
  throw new Error(`Nach ${hoechstensS} s nicht so weit: ${JSON.stringify(spiel.hinweis)}`);
}

describe("Fahrt von Halt zu Halt", () => {
  test("fährt die ganze Strecke, hält an jedem Bahnsteig und am Ziel für immer", async () => {
    const spiel = await abfahrbereit({ ort: "Muttenz", ziel: "Niederschönthal" });
    expect(spiel.bisHaltKnopf()).toEqual({ an: false, geht: true, grund: "" });
    // The promise has to be read before departure, since it is compared with the whole trip,
    // waiting times included.
    const versprochenS = spiel.fahrtAuskunft()!.fahrzeitS!;
    const abMs = Date.now();
    expect(spiel.schalteBisHalt(true)).toBe(true);
    const { zustand } = spiel;
    fahreBis(spiel, () => spiel.haltfahrt.wartet !== null);
    expect(spiel.bahnhofHier()).toBe("Pratteln");
    const halt = spiel.stationenDerFahrt().find(({ key }) => key === "Pratteln")!;
    expect(Math.abs(spiel.lokSpitzeM() - spiel.haltPunktM(halt))).toBeLessThan(15);
    // The waiting time only counts down once the passengers are done, so that phase is skipped
    // before measuring. What remains must be about 30 seconds.
    fahreBis(spiel, () => !abfertigungLaeuft(zustand.reisendeHalt));
    const wartetS = fahreBis(spiel, () => !spiel.haltfahrt.wartet);
    expect(wartetS).toBeGreaterThan(29);
    expect(wartetS).toBeLessThan(32);
    fahreBis(spiel, () => zustand.streckeAbgeschlossen);
    // Allows 15 percent either way: for a promise of 600 s the trip may take between 510 and 690
    // s.
    expect(Math.abs((Date.now() - abMs) / 1000 - versprochenS)).toBeLessThan(0.15 * versprochenS);
    // Reaching the end of the route and giving up the wheel are separate events: bisHalt has to go
    // within a second, and the train has up to ten more to come to rest.
    fahreBis(spiel, () => !zustand.bisHalt, 1);
    fahreBis(spiel, () => spiel.steht, 10);
    expect(spiel.bahnhofHier()).toBe("Niederschönthal");
    expect(spiel.fahrregler.sollKmh).toBe(0);
    expect(zustand.untersuchungSignale).toBe(0);
    expect(spiel.bisHaltKnopf().grund).toBe("Am Ziel – erst ein neues Ziel wählen");
  });

  test("wartet am Hang, bis der frisch gekuppelte Zug ausgeruckt hat, und fährt nur, wenn er es gelernt hat", async () => {
    const spiel = await abfahrbereit({
      ort: "Uetliberg",
      ziel: "Zürich Stadelhofen",
      lok: "prt1",
      zustand: (z) => {
        z.personenwagen = [];
      },
    });
    const { zustand } = spiel;
    // The carriage is coupled inside the callback and a tick follows, so the driver is asked to
    // start with a train that has only just been changed.
    spiel.lokBleibtStehen(() => {
      zustand.personenwagen = ["dreiachser"];
    });
    spiel.tick(0.25);
    // The training is taken away and given back within one game. The button must follow at once,
    // without a tick in between.
    zustand.personal.lokfuehrer.geschult = undefined;
    expect(spiel.bisHaltKnopf()).toMatchObject({ geht: false, grund: "Der Lokführer ist dafür noch nicht geschult" });
    zustand.personal.lokfuehrer.geschult = true;
    expect(spiel.schalteBisHalt(true)).toBe(true);
    fahreBis(spiel, () => spiel.lokSpitzeM() > 100, 120);
    expect(zustand.bisHalt).toBe(true);
  });

  test("fährt am Gipfel einer Zahnradbahn gleich nach dem Kuppeln los, ohne dass der Zug vorher abrutscht", async () => {
    const spiel = await abfahrbereit({ ort: "Gornergrat", ziel: "Zermatt", lok: "rigih12" });
    spiel.lokBleibtStehen(() => {
      spiel.zustand.personenwagen = ["dreiachser", "dreiachser"];
    });
    spiel.tick(0.25);
    const abM = spiel.lokSpitzeM();
    expect(spiel.schalteBisHalt(true)).toBe(true);
    // The first half of the condition ends the wait as soon as he gives up. The next expectation
    // then fails with a clear cause instead of a timeout after 900 s. Other tests below use the
    // same pattern.
    fahreBis(spiel, () => !spiel.zustand.bisHalt || spiel.lokSpitzeM() > abM + 100, 900);
    expect(spiel.zustand.bisHalt).toBe(true);
  });

  test("hält er bergab zu früh, rückt er vor, bis auch der letzte Wagen am Bahnsteig steht", async () => {
    const spiel = await abfahrbereit({
      ort: "Goldach",
      ziel: "Rorschach",
      lok: "badviia",
      zustand: (z) => {
        z.personenwagen = [];
        // Numbers 0, 3 and 6 get a brake house, so three of the seven wagons can help to brake
        // downhill.
        const gedeckt = (nr: number) => ({ nr, art: "gedeckt", bremserhaus: nr % 3 === 0, ladung: [] });
        z.gueterwagen = [0, 1, 2, 3, 4, 5, 6].map(gedeckt);
      },
    });
    spiel.schalteBisHalt(true);
    fahreBis(spiel, () => !spiel.zustand.bisHalt && spiel.steht, 1200);
    expect(spiel.bahnhofHier()).toBe("Rorschach");
    // Unloading serves as the measure for the position: it is refused with a distance in vorM
    // while the train stands too far back.
    expect(spiel.abladen()).toEqual({ ok: true });
  });

  test("gibt ab, wenn rutschende Räder ihn den Regler nie ganz öffnen lassen", async () => {
    const spiel = await abfahrbereit({
      ort: "Liestal",
      ziel: "Sissach",
      lok: "rocket",
      zustand: (z) => {
        z.personenwagen = Array(30).fill("zweiachser3");
      },
    });
    spiel.schalteBisHalt(true);
    const { fahrregler, zustand } = spiel;
    // This condition also acts: before each tick it holds the regulator at 0.05 or less, as
    // slipping wheels would. He therefore never reaches full throttle, and the usual sign of a
    // stuck train stays away.
    const gibtAb = () => {
      fahrregler.u = Math.min(fahrregler.u, 0.05);
      return !zustand.bisHalt;
    };
    // fahreBis returns the seconds, so this also sets a lower bound: he must keep trying for more
    // than 50 s before he gives up.
    expect(fahreBis(spiel, gibtAb, 300)).toBeGreaterThan(50);
    expect(spiel.hinweis?.kopf).toBe("Der Zug kommt nicht voran");
  });

  test("gibt ab, wenn der Zug am Berg immer wieder zurückrollt", async () => {
    const spiel = await abfahrbereit({
      ort: "Rigi Kaltbad",
      ziel: "Arth-Goldau",
      lok: "rigih12",
      zustand: (z) => {
        z.personenwagen = Array(5).fill("dreiachser");
        z.halteart = "durch";
      },
    });
    spiel.schalteBisHalt(true);
    fahreBis(spiel, () => !spiel.zustand.bisHalt, 1800);
    expect(spiel.hinweis?.kopf).toBe("Der Zug schafft die Steigung nicht");
  });

  test("wendet am Kopfbahnhof und fährt weiter, auch wo das Schild anders heißt als der Schlüssel", async () => {
    const kopfbahnhof = "Freiburg im Breisgau";
    const spiel = await abfahrbereit({
      ort: "Herdern",
      ziel: "Hugstetten",
      lok: "t3",
      zustand: (z) => {
        z.halteart = "durch";
      },
    });
    // The stop is looked up by its key, "Freiburg im Breisgau", while the preview prints the sign,
    // "Freiburg". Comparing one with the other would lose the stop, and with it the turn.
    expect(spiel.naechsterHalt()?.key).toBe(kopfbahnhof);
    const zeilen = () => spiel.anzeige().vorschau.map(({ text }) => text);
    expect(zeilen()).toEqual(expect.arrayContaining(["Freiburg", "Wende in Freiburg"]));
    spiel.schalteBisHalt(true);
    fahreBis(spiel, () => spiel.bahnhofHier() === kopfbahnhof);
    fahreBis(spiel, () => spiel.haltfahrt.ziel?.key === "Hugstetten", 60);
    // Positions go on counting beyond the buffer stop after the turn, although the train now runs
    // the other way. A tip 500 m past prellbockM therefore means he has really left in the new
    // direction.
    fahreBis(spiel, () => spiel.lokSpitzeM() > spiel.strecke.wenden[0].prellbockM + 500, 300);
    expect(spiel.zustand).toMatchObject({ bisHalt: true, zugEntgleist: false });
  });

  test("übernimmt er einen zu früh gehaltenen Zug an der Wende, zieht er erst vor", async () => {
    const spiel = await abfahrbereit({ ort: "Herdern", ziel: "Hugstetten", lok: "t3" });
    const { zustand, strecke } = spiel;
    spiel.setzeHalteart("durch");
    const [{ vonM }] = strecke.wenden;
    // Moves the train so that its tip lands on a chosen point. The difference is added because
    // streckePositionM and the tip need not be the same value: for a target of 1200 m and a tip at
    // 300 m the position grows by 900 m. Here the tip ends up one metre more than the engine's
    // length behind the start of the turn.
    zustand.streckePositionM += vonM + spiel.eigenschaften.laenge_mit_tender_m + 1 - spiel.lokSpitzeM();
    spiel.tick(0.1);
    // vorM is how far the train still has to pull forward before its wagons can be unloaded. It is
    // read before he takes over, as the measure for his move.
    const vorM = spiel.abladen().vorM ?? 0;
    expect(vorM).toBeGreaterThan(5);
    const zuFruehM = spiel.lokSpitzeM();
    spiel.schalteBisHalt(true);
    let hinterstesM = zuFruehM;
    let bisM = 0;
    fahreBis(spiel, () => {
      hinterstesM = Math.min(hinterstesM, spiel.lokSpitzeM());
      // Keeps the last tip position before the turn was made. Once gefahren is set, the value
      // stays frozen, so it shows how far he pulled up first.
      if (!strecke.wenden[0].gefahren) bisM = spiel.lokSpitzeM();
      return spiel.lokSpitzeM() > strecke.wenden[0].prellbockM + 300;
    });
    expect(bisM).toBeGreaterThan(zuFruehM + vorM - 5);
    // He must not have rolled back by more than a metre at any time; setting back would make the
    // short stop even shorter.
    expect(hinterstesM).toBeGreaterThan(zuFruehM - 1);
    expect(spiel.haltfahrt.ziel?.key).toBe("Hugstetten");
  });

  test("schieben die Wagen die Lok am Bahnsteig noch weiter, wendet er erst im Stand und kennt dann seinen Halt", async () => {
    const spiel = await abfahrbereit({
      ort: "Les Hauts-Geneveys",
      ziel: "Corcelles-Peseux",
      lok: "t3",
      zustand: (z) => {
        z.fahrweise = 3;
        z.personal.lokfuehrer.gefahrenM = 200_000;
        z.personenwagen = Array(10).fill("zweiachser3");
      },
    });
    const { zustand, strecke } = spiel;
    spiel.setzeHalteart("durch");
    spiel.schalteBisHalt(true);
    fahreBis(spiel, () => spiel.lokSpitzeM() > 200);
    // Skips most of the trip by moving the running train to 400 m before the turn. Its speed is
    // kept, so he has to brake for the platform as usual.
    zustand.streckePositionM += strecke.wenden[0].vonM - 400 - spiel.lokSpitzeM();
    // With ten carriages pushing, the engine can still creep on after the platform is reached. If
    // he turned while rolling, he would look for his next stop from the wrong state, which the
    // last line would show as a missing target.
    fahreBis(spiel, () => strecke.wenden[0].gefahren === true, 600);
    fahreBis(spiel, () => spiel.lokSpitzeM() > strecke.wenden[0].prellbockM + 300, 120);
    expect(spiel.haltfahrt.ziel?.key).toBe("Corcelles-Peseux");
  });

  describe("am Bahnsteig einer Wende steht noch ein Mast an", () => {
    /** Der Bauzug steht 7 m vor ihm und ganz am Bahnsteig: Von Hand ginge es schon andersherum weiter. */
    async function bauzugAnDerWende() {
      const paare = ["Chambrelien|Les Hauts-Geneveys", "Chambrelien|Corcelles-Peseux"];
      const spiel = await abfahrbereit({
        ort: "Les Hauts-Geneveys",
        ziel: "Corcelles-Peseux",
        lok: "t3",
        zustand: (z) => {
          // Electrification is unlocked on both sides of the turn, so there are masts to set
          // before it and beyond it.
          z.freischaltungen = paare.map((paar) => `elektrifizierung:${paar}`);
          z.personenwagen = [];
          z.bauwagen = [{ art: "kran" }, { art: "mast", masten: 12 }];
          z.personal.bautrupp.angestellt = true;
        },
      });
      const { zustand, strecke } = spiel;
      const [wende] = strecke.wenden;
      // The last mast before the buffer stop that does not belong to a station. It is the one he
      // could forget by turning too early.
      const letzter = strecke.elektroBau.findLast((mast) => !mast.bahnhof && mast.meterM < wende.prellbockM)!;
      // The crane and not the engine's tip is lined up here: afterwards the crane's place lies 7 m
      // before the mast.
      zustand.streckePositionM += letzter.meterM - 7 - (spiel.bauPlaetze().kran ?? 0);
      // Makes sure the turn is already free when he takes over. Otherwise the test would not show
      // that he puts the mast before the turn by choice.
      fahreBis(spiel, () => strecke.wendeFreiM !== undefined, 5);
      spiel.schalteBisHalt(true);
      return { spiel, wende, letzter };
    }

    test("zieht er erst zu ihm vor und baut dann drüben weiter", async () => {
      const { spiel, wende, letzter } = await bauzugAnDerWende();
      const { zustand, strecke } = spiel;
      const erster = strecke.elektroBau.find((mast) => !mast.bahnhof && mast.meterM > wende.prellbockM)!;
      // Looks the mast up again by paar and nummer and does not rely on the object found earlier,
      // so it still works if the list was rebuilt in between.
      const steht = ({ paar, nummer }: typeof letzter) =>
        strecke.elektroBau.some((mast) => mast.paar === paar && mast.nummer === nummer && mast.gesetzt);
      fahreBis(spiel, () => steht(letzter), 300);
      // At the moment the near mast stands, the turn must still be ahead. This fixes the order:
      // first the mast, then the turn.
      expect(wende.gefahren).toBeUndefined();
      fahreBis(spiel, () => steht(erster), 300);
      expect(zustand.bisHalt).toBe(true);
    });

    test("rutscht er an ihm vorbei und über den Haltepunkt hinaus, wendet er ohne ihn", async () => {
      const { spiel, wende } = await bauzugAnDerWende();
      // Waits until he has planned both the mast before the turn and the stop at the platform.
      // Only then does the shift below put him past a plan he really had.
      fahreBis(
        spiel,
        () => spiel.haltfahrt.bauHalt?.vorWende === true && spiel.haltfahrt.ziel?.key === "Chambrelien",
        5,
      );
      // Ten metres beyond the stopping point the mast lies behind him. He must drop it and turn,
      // instead of reversing for it or giving up.
      spiel.zustand.streckePositionM += spiel.haltPunktM(spiel.haltfahrt.ziel!) + 10 - spiel.lokSpitzeM();
      fahreBis(spiel, () => wende.gefahren === true, 60);
      expect(spiel.zustand.bisHalt).toBe(true);
    });
  });

  test("zur Baustelle eines Neubaus fährt er, sobald der Spieler einmal dort war", async () => {
    const wunsch: Lokfuehrerwunsch = { ort: "Muttenz", ziel: `${BAUGLEIS}adlertunnel`, lok: "eb24" };
    const spiel = await abfahrbereit(wunsch);
    const { zustand, strecke } = spiel;
    const tafelM = strecke.baugleis!.tafelM;
    const vorDerTafelM = () => tafelM - spiel.lokSpitzeM();
    expect(spiel.bisHaltKnopf().grund).toBe("Nicht möglich – Strecke ab Muttenz unbekannt");
    const abM = zustand.streckePositionM;
    // Visits the board for one tick and returns to the exact old position. That single visit is
    // enough to make the section known, and the button, which refused before, now lets him go.
    zustand.streckePositionM += vorDerTafelM();
    spiel.tick(0.1);
    zustand.streckePositionM = abM;
    spiel.tick(0.1);
    expect(spiel.schalteBisHalt(true)).toBe(true);
    fahreBis(spiel, () => !zustand.bisHalt && spiel.steht, 600);
    // He has to stop short of the board but within the tolerance used for building there; running
    // past it would be as wrong as stopping too early.
    expect(vorDerTafelM()).toBeGreaterThan(0);
    expect(vorDerTafelM()).toBeLessThan(TAFEL_TOLERANZ_M);
  });

  test.each([
    ["weniger Wagen", 0, "Mit weniger Wagen bleibt", "es helfen weniger Wagen"],
    ["den kleinsten Gang", 1, "Im Gang für 18 km/h bleibt", "leg in der Zuginfo den für 18 km/h ein"],
  ])(
    "heiße Motoren kühlt er ab und rät zu: %s; kommt er danach nicht weiter, gibt er auf",
    async (_, gang, rat, zuletzt) => {
      const spiel = await abfahrbereit({ ort: "Hasle-Rüegsau", ziel: "Grosshöchstetten", lok: "btbde22" });
      const { zustand, fahrregler } = spiel;
      zustand.ausruestung.btbde22 = { gang };
      spiel.setzeHalteart("durch");
      spiel.schalteBisHalt(true);
      fahreBis(spiel, () => spiel.lokSpitzeM() > 300);
      // Overheats the motors and stops the train, then waits for a hint with a higher number than
      // the last one. Comparing the number matters on the second call, because the hint from the
      // first one may still be there.
      const ueberhitze = () => {
        zustand.elektroWaerme = { wicklung: 1.01, anlasser: 0 };
        zustand.zugGeschwindigkeitMs = 0;
        const { nr } = spiel.hinweis ?? { nr: 0 };
        fahreBis(spiel, () => spiel.hinweis !== null && spiel.hinweis.nr > nr, 60);
      };
      // The first time he only waits and gives advice, so bisHalt stays on.
      ueberhitze();
      expect(spiel.hinweis).toMatchObject({ kopf: "Die Motoren sind zu heiß", detail: expect.stringContaining(rat) });
      expect(zustand.bisHalt).toBe(true);
      zustand.elektroWaerme = { wicklung: 0.5, anlasser: 0 };
      // The second overheating counts only after he has stopped waiting for the first. Without
      // this pause both would look like one long wait.
      fahreBis(spiel, () => !fahrregler.elektroWartet, 5);
      // Overheated again without real progress, he gives up, and the hint now says what the player
      // has to change.
      ueberhitze();
      expect(zustand.bisHalt).toBeUndefined();
      expect(spiel.hinweis?.detail).toContain(zuletzt);
    },
  );

  test("steht ein Zug, der den Bahnsteig fast füllt, ein Stück dahinter, setzt er zurück und lässt alle aussteigen", async () => {
    const spiel = await abfahrbereit({
      lok: "t3",
      zustand: (z) => {
        z.personenwagen = Array(11).fill("zweiachser3");
      },
    });
    spiel.schalteBisHalt(true);
    fahreBis(spiel, () => spiel.lokSpitzeM() > 600);
    const { zustand, lauf, fahrregler } = spiel;
    const { endM } = spiel.haltfahrt.ziel!;
    // Puts the tip 1.5 m past the end of the platform with the train at rest. With eleven
    // carriages there is little room to spare, so he has to set back before everyone can get off.
    zustand.streckePositionM += endM + 1.5 - spiel.lokSpitzeM();
    zustand.zugGeschwindigkeitMs = 0;
    lauf.kette = undefined;
    fahrregler.u = -1;
    fahreBis(spiel, () => spiel.haltfahrt.wartet !== null, 120);
    expect(spiel.bahnhofHier()).toBe("Muttenz");
    // The tip must be back within the platform; waiting at Muttenz alone would not prove that he
    // moved.
    expect(spiel.lokSpitzeM()).toBeLessThan(endM);
  });

  test("fährt er um den Halt nur noch hin und her, gibt er ab und sagt, warum", async () => {
    const spiel = await abfahrbereit();
    spiel.schalteBisHalt(true);
    fahreBis(spiel, () => spiel.lokSpitzeM() > 600);
    const { zustand, fahrregler } = spiel;
    const punktM = spiel.haltPunktM(spiel.haltfahrt.ziel!);
    for (let s = 0; s < 900 && zustand.bisHalt; s++) {
      // Jede halbe Minute rollt er auf der anderen Seite vorbei.
      const hinterM = s % 60 < 30 ? 200 : -200;
      zustand.streckePositionM += punktM + hinterM - spiel.lokSpitzeM();
      zustand.zugGeschwindigkeitMs = hinterM > 0 ? -2 : 2;
      // Sixty calls stand for one second. No tick runs, so the train stays where the test puts it,
      // and only his judgement is exercised.
      for (let i = 0; i < 60 && zustand.bisHalt; i++) spiel.bisHaltFahren(fahrregler);
    }
    expect(zustand.bisHalt).toBeUndefined();
    expect(spiel.hinweis?.kopf).toBe("Der Lokführer trifft den Halt nicht");
  });

  test.each<[string, Lokfuehrerwunsch]>([
    ["über eine Spitzkehre", { ort: "Corcelles-Peseux", ziel: "Les Hauts-Geneveys", lok: "eb24" }],
    ["ein Gefälle hinunter, das die Bremsen nicht halten", { ort: "Läufelfingen", ziel: "Olten", lok: "rocket" }],
  ])("bringt den Zug heil ans Ziel: %s", async (_, wunsch) => {
    const spiel = await abfahrbereit(wunsch);
    spiel.setzeHalteart("durch");
    spiel.schalteBisHalt(true);
    const { zustand } = spiel;
    let schnellsteKmh = 0;
    fahreBis(spiel, () => {
      schnellsteKmh = Math.max(schnellsteKmh, zustand.zugGeschwindigkeitMs * 3.6);
      // Derailing and giving up end the wait as well, so a trip that goes wrong is reported by the
      // expectations below and not by a timeout.
      return zustand.streckeAbgeschlossen || zustand.zugEntgleist || !zustand.bisHalt;
    });
    expect(zustand.zugEntgleist).toBe(false);
    // Guards against a runaway: arriving in one piece is not enough if the train raced down the
    // slope on the way.
    expect(schnellsteKmh).toBeLessThan(60);
    expect(spiel.bahnhofHier()).toBe(wunsch.ziel);
    const [ziel] = spiel.stationenDerFahrt().slice(-1);
    expect(Math.abs(spiel.lokSpitzeM() - spiel.haltPunktM(ziel))).toBeLessThan(50);
  });

  test("ein Gefälle, das die Bremsen nicht halten, fährt er nicht hinunter und sagt, was fehlt", async () => {
    const mitBremswagen = (bremswagen: number) =>
      abfahrbereit({
        ort: "Göschenen",
        ziel: "Erstfeld",
        lok: "ec25",
        zustand: (z) => {
          const stein = { art: "offen", bremserhaus: false, ladung: [{ gut: "Stein", menge: 10_000 }] };
          const leer = { art: "flach", bremserhaus: true, ladung: [] };
          z.personenwagen = [];
          // The first 26 wagons carry stone and have no brake house. The extra ones are empty and
          // have one, so they add braking force with little weight.
          z.gueterwagen = Array.from({ length: 26 + bremswagen }, (_, nr) => ({ nr, ...(nr < 26 ? stein : leer) }));
        },
      });
    // Reads the button and the route card together, because both must give the same verdict for
    // the same train.
    const sage = (spiel: Spiel) => ({
      knopf: spiel.bisHaltKnopf(),
      karte: bewerteStrecke(spiel.fahrtAuskunft()).find(({ text }) => text.includes("die Bremsen halten den Zug nicht"))
        ?.text,
    });
    const ohne = sage(await mitBremswagen(0));
    expect(ohne.knopf.geht).toBe(false);
    // Cuts out the phrase with the number, for example "es fehlen 7 Wagen mit Bremserhaus". The
    // card has to contain the same words, so a different count on either side fails.
    const [fehlt] = ohne.knopf.grund.match(/es fehlen \d+ Wagen mit Bremserhaus/) ?? [];
    expect(fehlt).toBeDefined();
    expect(ohne.karte).toContain(fehlt);
    const genug = Number(fehlt?.match(/\d+/));
    const haelt = { knopf: { geht: true }, karte: undefined };
    // Builds a new train with exactly the number asked for. If the advice were too low by even one
    // wagon, the button would still refuse.
    const mit = await mitBremswagen(genug);
    expect(sage(mit)).toMatchObject(haelt);

    // Mit halber Kraft bremst auch der Gegendampf nur halb.
    mit.zustand.lokSchaden = { art: "stangenbruch", phase: "notfahrt" };
    const mehr = expect.stringMatching(/es fehl(t ein|en \d+) Wagen mit Bremserhaus/);
    expect(sage(mit)).toMatchObject({ knopf: { geht: false, grund: mehr }, karte: mehr });
    // Experienced brakemen make up for the weaker engine: the same wagons are enough again,
    // without buying more.
    Object.assign(mit.zustand.personal.bremser, { angestellt: true, erfahrungS: 1e7 });
    expect(sage(mit)).toMatchObject(haelt);
  });

  test.each([
    ["schon jetzt", "Rothemühle", "Niederseßmar", "t2i", 15, /es helfen nur weniger Wagen$/],
    ["erst mit mehr Wagen", "Oberhof (Thür.)", "Dörrberg", "rocket", 13, /es helfen nur weniger Wagen, oder \d davon/],
  ])(
    "zu Bremswagen, die die Lok %s nicht zieht, rät er nicht, und die Karte auch nicht",
    async (_, ort, ziel, lok, wagen, rat) => {
      const spiel = await abfahrbereit({
        ort,
        ziel,
        lok,
        zustand: (z) => {
          const stein = { art: "offen", bremserhaus: false, ladung: [{ gut: "Stein", menge: 10_000 }] };
          z.personenwagen = [];
          z.gueterwagen = Array.from({ length: wagen }, (_, nr) => ({ nr, ...stein }));
        },
      });
      // In the first row the pattern ends with an anchor, so a sentence that goes on to recommend
      // brake wagons does not match. The second row expects just that addition.
      expect(spiel.bisHaltKnopf()).toMatchObject({ geht: false, grund: expect.stringMatching(rat) });
      const karte = bewerteStrecke(spiel.fahrtAuskunft()).map(({ text }) => text);
      // Uses the source of the same pattern, anchor included, so the card is held to the same
      // wording as the button.
      expect(karte).toContainEqual(
        expect.stringMatching(new RegExp(`die Bremsen halten den Zug nicht – ${rat.source}`)),
      );
    },
  );

  test("vor einer Schneemauer hält er, sagt warum, und der Knopf und die Karte wissen es auch", async () => {
    const spiel = await abfahrbereit({ ort: "Vaulruz", ziel: "Romont", lok: "ec25" });
    const { zustand, strecke } = spiel;
    const mauer = strecke.alleSegmente.find(({ params }) => params.wehe_id !== undefined)!;
    zustand.wehen = { [mauer.params.wehe_id!]: { cm: 300 } };
    // The counter goes up together with the drift, marking the snow as changed.
    zustand.wehenStand = (zustand.wehenStand ?? 0) + 1;
    const karte = () => bewerteStrecke(spiel.fahrtAuskunft()).map(({ text }) => text);
    // The wall is already in place, yet the card does not mention it. Only after he has stopped in
    // front of it do the card and the button name it.
    expect(karte().join()).not.toContain("unpassierbar");
    spiel.setzeHalteart("durch");
    spiel.schalteBisHalt(true);
    fahreBis(spiel, () => !zustand.bisHalt);
    fahreBis(spiel, () => spiel.steht, 60);
    expect(spiel.hinweis?.detail).toContain("Schneemauer voraus");
    // Measured from the start of the segment: he may stand up to 25 m before the wall.
    expect(mauer.start - spiel.lokSpitzeM()).toBeLessThan(25);
    expect(spiel.bisHaltKnopf()).toMatchObject({ geht: false, grund: expect.stringContaining("Schneemauer") });
    expect(karte()[0]).toMatch(/^Schneemauer .*unpassierbar$/);
    expect(karte().join()).not.toContain("schafft");
  });

  test("vor einer Sperre fährt er bis zum letzten Halt und von dort nicht los, auch wenn sie noch weit weg ist", async () => {
    const zustand: Lokfuehrerwunsch["zustand"] = (z) =>
      void (z.freischaltungen = ["eingestuerzt:Pirna-Pirna-Rottwerndorf@6215"]);
    const spiel = await abfahrbereit({ ort: "Heidenau", ziel: "Pirna-Rottwerndorf", lok: "koechlin", zustand });
    // The trip is allowed although the destination cannot be reached, because Pirna lies before
    // the collapsed bridge and is a stop worth driving to.
    expect(spiel.bisHaltKnopf().geht).toBe(true);
    expect(spiel.schalteBisHalt(true)).toBe(true);
    fahreBis(spiel, () => !spiel.zustand.bisHalt);
    const warum = "Eingestürzte Brücke – gesperrt voraus – hier kommt kein Zug durch";
    expect([spiel.bahnhofHier(), spiel.steht]).toEqual(["Pirna", true]);
    expect(spiel.hinweis?.detail).toContain(warum);
    // At Pirna no stop is left before the barrier. The button, which allowed the trip at the
    // start, now refuses with the reason from the hint.
    expect(spiel.bisHaltKnopf()).toMatchObject({ geht: false, grund: warum });
    expect(bewerteStrecke(spiel.fahrtAuskunft())[0].text).toMatch(
      /^Eingestürzte Brücke .* – hier kommt kein Zug durch$/,
    );
  });

  test("ist hinten am Bahnsteig des Ziels eine Brücke eingestürzt, hält er davor", async () => {
    const zustand: Lokfuehrerwunsch["zustand"] = (z) =>
      void (z.freischaltungen = ["eingestuerzt:Owen (Teck)-Brucken@1436"]);
    const spiel = await abfahrbereit({ ort: "Unterlenningen", ziel: "Brucken", lok: "limmat", zustand });
    // Passengers for Brucken may still board: coming from this side, the train can stop at the
    // platform before it reaches the bridge.
    expect(spiel.einstiegsPlan(spiel.stationenVoraus())).toEqual(["Brucken"]);
    expect(bewerteStrecke(spiel.fahrtAuskunft()).filter(({ text }) => text.includes("Brücke"))).toEqual([]);
    expect(spiel.schalteBisHalt(true)).toBe(true);
    fahreBis(spiel, () => spiel.zustand.streckeAbgeschlossen && spiel.steht);
    expect([spiel.bahnhofHier(), spiel.zustand.zugEntgleist]).toEqual(["Brucken", false]);

    // Von der anderen Seite liegt sie vor dem Bahnhof.
    const drueben = await abfahrbereit({ ort: "Owen (Teck)", ziel: "Brucken", lok: "limmat", zustand });
    // The same bridge now lies between the train and the platform. Nobody may board for Brucken,
    // and the trip cannot be started.
    expect(drueben.einstiegsPlan(drueben.stationenVoraus())).toEqual([]);
    expect(drueben.bisHaltKnopf().geht).toBe(false);
  });

  test("am Halt vor einem Gefälle, das die Bremsen nicht halten, bleibt er und sagt dasselbe wie der Knopf", async () => {
    const spiel = await abfahrbereit({
      ort: "Täsch",
      ziel: "Stalden",
      lok: "hohenz",
      zustand: (z) => (z.personenwagen = Array(2).fill("dreiachser")),
    });
    expect(spiel.schalteBisHalt(true)).toBe(true);
    // The value 99 stands in while he is not waiting, so the condition holds only during a real
    // countdown with less than 20 s left.
    fahreBis(spiel, () => spiel.bahnhofHier() === "Randa" && (spiel.haltfahrt.wartet?.restS ?? 99) < 20, 1800);
    // A second game on a copied state plays through the case that nobody is watching. It counts as
    // driving by itself, but an hour of catching up yields null: he does not go down the slope
    // there either.
    const unbeobachtet = new Spiel(structuredClone(spiel.zustand));
    expect([unbeobachtet.faehrtVonSelbst(), unbeobachtet.holeOfflineNach(3600)]).toEqual([true, null]);
    // The game being watched lets the countdown run out and only then gives up, still at the
    // platform.
    fahreBis(spiel, () => !spiel.zustand.bisHalt, 60);
    const warum = "Die Bremsen halten den Zug im Gefälle voraus nicht (120 ‰)";
    expect([spiel.bahnhofHier(), spiel.steht]).toEqual(["Randa", true]);
    expect(spiel.hinweis?.detail).toContain(warum);
    expect(spiel.bisHaltKnopf()).toMatchObject({ geht: false, grund: expect.stringContaining(warum) });
  });

  test("auch nach einer Wende fährt er in kein Gefälle, das die Bremsen nicht halten", async () => {
    const spiel = await abfahrbereit({
      ort: "Affalter",
      ziel: "Raschau (b. Schwarzenberg)",
      lok: "limmat",
      zustand: (z) => {
        z.personenwagen = Array(11).fill("dreiachser");
        z.halteart = "durch";
      },
    });
    expect(spiel.schalteBisHalt(true)).toBe(true);
    fahreBis(spiel, () => !spiel.zustand.bisHalt, 3600);
    // Scheibenberg is where he has to stay. The slope that stops him comes after the turn, so his
    // look ahead must not end at the buffer stop.
    expect([spiel.bahnhofHier(), spiel.steht]).toEqual(["Scheibenberg", true]);
    expect(spiel.hinweis?.detail).toContain("Die Bremsen halten den Zug im Gefälle voraus nicht");
  });

  test("hält, wo die bekannte Strecke endet, und gibt ab", async () => {
    const spiel = await abfahrbereit({ bekanntBis: "Pratteln", zustand: (z) => (z.personenwagen = []) });
    // The stop is marked as a limit: it is not the destination, but the last place he knows the
    // way to.
    expect(spiel.haltDerFahrt().halt).toMatchObject({ key: "Pratteln", grenze: true });
    expect(spiel.bisHaltKnopf().grund).toBe("Strecke ab Pratteln unbekannt");
    spiel.schalteBisHalt(true);
    // The player is told at the start, while the trip still begins. The refusal comes only at
    // Pratteln itself, where a second attempt returns false.
    expect(spiel.hinweis?.detail).toBe("Strecke ab Pratteln unbekannt.");
    fahreBis(spiel, () => !spiel.zustand.bisHalt);
    fahreBis(spiel, () => spiel.steht, 30);
    expect(spiel.bahnhofHier()).toBe("Pratteln");
    expect(spiel.hinweis?.kopf).toBe("Der Lokführer fährt nicht weiter");
    expect(spiel.schalteBisHalt(true)).toBe(false);
    expect(spiel.hinweis).toMatchObject({
      kopf: "Fahrt bis zum Halt geht nicht",
      detail: "Nicht möglich – Strecke ab Pratteln unbekannt",
    });
  });

  // A turn normally means going on in the other direction. Here the known track ends at the same
  // spot, and the end of the known must win.
  test("gibt auch ab, wenn das Bekannte gerade an einer Wende endet", async () => {
    const bekanntBis = "Freiburg im Breisgau";
    const spiel = await abfahrbereit({
      ...{ ort: "Herdern", ziel: "Hugstetten", lok: "t3", bekanntBis },
      zustand: (z) => (z.halteart = "durch"),
    });
    spiel.schalteBisHalt(true);
    fahreBis(spiel, () => !spiel.zustand.bisHalt, 900);
    expect(spiel.bahnhofHier()).toBe(bekanntBis);
    expect(spiel.hinweis?.kopf).toBe("Der Lokführer fährt nicht weiter");
  });

  test("für den Rest eines Cents fährt er nicht los, und der Knopf sagt es vorher", async () => {
    const spiel = await abfahrbereit();
    // 0.004 euros is less than half a cent and would be shown as 0.00. It is more than zero,
    // though, so a plain check for an empty purse would let him start.
    spiel.zustand.spielerGeldEuro = 0.004;
    spiel.tick(0.25);
    expect(spiel.bisHaltKnopf()).toMatchObject({ geht: false, grund: "Kein Geld für das Personal" });
    spiel.zustand.spielerGeldEuro = 1;
    expect(spiel.bisHaltKnopf().geht).toBe(true);
  });

  test("rollt der Zug am Haltepunkt vorbei, wartet er trotzdem am Bahnsteig", async () => {
    const spiel = await abfahrbereit();
    spiel.schalteBisHalt(true);
    fahreBis(spiel, () => spiel.lokSpitzeM() > 600);
    const { zustand, fahrregler } = spiel;
    const halt = spiel.haltfahrt.ziel!;
    // The tip stands 8 m past the stopping point but still at the platform. The station fields are
    // set by hand because no tick runs that would find the station.
    zustand.streckePositionM += spiel.haltPunktM(halt) + 8 - spiel.lokSpitzeM();
    zustand.zugStehtInBahnhof = true;
    zustand.aktuellerBahnhofName = halt.key;
    // First he is still creeping at 0.09 m/s, then he stands. Neither step may end the trip, and
    // the second must start the wait.
    for (const tempoMs of [0.09, 0]) {
      zustand.zugGeschwindigkeitMs = tempoMs;
      spiel.bisHaltFahren(fahrregler);
      expect(zustand.bisHalt).toBe(true);
    }
    expect(spiel.haltfahrt.wartet?.bahnhof).toBe("Muttenz");
  });

  test("nimmt die Fahrt nach dem Neuladen wieder auf", async () => {
    const vorher = await abfahrbereit();
    vorher.schalteBisHalt(true);
    fahreBis(vorher, () => vorher.lokSpitzeM() > 500);
    // The new game gets a copy of the saved state only. The target in haltfahrt belongs to the old
    // game object, so he has to work it out again while the train is moving.
    const spiel = new Spiel(structuredClone(vorher.zustand));
    const abMs = spiel.zustand.zugGeschwindigkeitMs;
    expect(abMs).toBeGreaterThan(5);
    fahreBis(spiel, () => spiel.lokSpitzeM() > 1000, 120);
    expect(spiel.haltfahrt.ziel?.key).toBe("Muttenz");
    // A loss of more than 1 m/s would mean he had braked after loading because he did not know his
    // target yet.
    expect(spiel.zustand.zugGeschwindigkeitMs).toBeGreaterThan(abMs - 1);
  });

  test("wird gerade beim Anfahren neu geladen, fährt auch ein Neuling weiter", async () => {
    const vorher = await abfahrbereit({ lok: "koechlin" });
    vorher.zustand.personal.lokfuehrer.gefahrenM = 0;
    vorher.schalteBisHalt(true);
    // Catches the short moment when the wheel is already set but the train has not moved. The
    // saved state then looks like a standing train that is not waiting for anything.
    fahreBis(vorher, () => vorher.fahrregler.sollKmh > 0);
    expect([vorher.steht, vorher.haltfahrt.wartet]).toEqual([true, null]);
    const spiel = new Spiel(structuredClone(vorher.zustand));
    // Read before the first tick, so it shows that the station is known right after loading.
    const bahnhof = spiel.bahnhofHier();
    fahreBis(spiel, () => spiel.zustand.zugGeschwindigkeitMs > 3, 120);
    expect([bahnhof, spiel.zustand.bisHalt]).toEqual(["Basel SBB", true]);
  });

  test("eine Untersuchung beim Warten lässt die 30 Sekunden neu beginnen", async () => {
    const spiel = await abfahrbereit();
    spiel.schalteBisHalt(true);
    fahreBis(spiel, () => (spiel.haltfahrt.wartet?.restS ?? 99) < 10);
    // The inspection ends in 20 s, when the old countdown would long be over. He must then wait
    // the full 30 s again: 20 + 30 = 50, hence more than 49.
    spiel.zustand.untersuchungBisUnix = Date.now() / 1000 + 20;
    expect(fahreBis(spiel, () => !spiel.haltfahrt.wartet)).toBeGreaterThan(49);
  });

  // A driver with no distance behind him reads the wheel late, so he has to plan further ahead
  // than an experienced one.
  const neulingElektrisch: Lokfuehrerwunsch = {
    ...{ ort: "Marienfelde", ziel: "Zossen", lok: "stes02" },
    zustand: (z) => (z.personal.lokfuehrer.gefahrenM = 0),
  };
  test.each([
    ["mit Dampf", {}],
    ["auch ein Neuling auf der elektrischen Lok, der das Handrad spät liest", neulingElektrisch],
  ])("vor einem roten Signal bleibt er stehen, bis es fällt: %s", async (_wer, wunsch) => {
    const spiel = await abfahrbereit(wunsch);
    spiel.setzeHalteart("durch");
    // Takes a signal more than 1000 m along, so that he reaches it at speed and has to brake for
    // it.
    const signal = spiel.strecke.segmente.find(
      ({ type, start, params }) => type === "signal" && params.signalOrt && start > 1000,
    )!;
    spiel.lauf.festeSignale![signal.params.signalOrt!] = 40;
    spiel.schalteBisHalt(true);
    fahreBis(spiel, () => spiel.lauf.signalWartenS > 1 && spiel.steht);
    const vorM = signal.start - spiel.lokSpitzeM();
    // Close enough for the signal to count as reached, but not past it. The wheel at zero below
    // shows that he means to stand and is not just held by the brake.
    expect(vorM).toBeGreaterThan(5);
    expect(vorM).toBeLessThan(45);
    expect(spiel.fahrregler.sollKmh).toBe(0);
    // Nobody has to restart him: once the signal clears, he goes on by himself.
    fahreBis(spiel, () => spiel.lokSpitzeM() > signal.start + 100, 600);
    expect(spiel.zustand.untersuchungSignale).toBe(0);
  });

  test("ein Neuling auf der elektrischen Lok bremst vor dem Halt nicht zu früh und fährt nicht noch einmal an", async () => {
    const spiel = await abfahrbereit({ ...neulingElektrisch, ort: "Rangsdorf", ziel: "Dahlewitz" });
    spiel.zustand.ausruestung.stes02 = { gang: 1 };
    spiel.schalteBisHalt(true);
    fahreBis(spiel, () => spiel.fahrregler.sollKmh > 0);
    const restM = () => spiel.haltPunktM(spiel.haltfahrt.ziel!) - spiel.lokSpitzeM();
    fahreBis(spiel, () => spiel.fahrregler.sollKmh < 20);
    // The moment he turns the wheel below 20 km/h must come within the last 1000 m, otherwise he
    // would crawl for too long.
    expect(restM()).toBeLessThan(1000);
    let langsamsteMs = Number.POSITIVE_INFINITY;
    let wiederMs = 0;
    fahreBis(spiel, () => {
      const tempoMs = spiel.zustand.zugGeschwindigkeitMs;
      langsamsteMs = Math.min(langsamsteMs, tempoMs);
      // Records the largest gain over the slowest speed so far. With 6, 3 and 3.5 m/s the slowest
      // is 3 and the gain 0.5; starting again for the last metres would push it past 1.
      wiederMs = Math.max(wiederMs, tempoMs - langsamsteMs);
      return spiel.zustand.streckeAbgeschlossen && spiel.steht;
    });
    expect(wiederMs).toBeLessThan(1);
  });

  test.each<[string, (spiel: Spiel) => void]>([
    [
      "ein Heißläufer",
      (spiel) => {
        // He has to be running first, since this damage is meant to stop him on the way. The other
        // two interruptions strike right at departure.
        fahreBis(spiel, () => spiel.zustand.zugGeschwindigkeitMs > 5);
        spiel.zustand.lokSchaden = { art: "heisslaeufer", phase: "halten" };
      },
    ],
    ["die durchgefrorene Mannschaft", ({ zustand }) => Object.assign(zustand, { personalWaerme: 0.1 })],
    ["die Werkstatt", (spiel) => spiel.ausbessern()],
  ])("%s hält ihn nur auf: danach fährt er weiter", async (_was, haltAuf) => {
    const spiel = await abfahrbereit({
      ort: "Muttenz",
      ziel: "Niederschönthal",
      // The engine is worn to 0.5, so the workshop has something to do. The key is computed from
      // the engine the game has chosen.
      zustand: (z) => Object.assign(z, { halteart: "durch", lokZustand: { [z.aktuellerZugtypName]: 0.5 } }),
    });
    fahreBis(spiel, () => !abfertigungLaeuft(spiel.zustand.reisendeHalt));
    expect(spiel.schalteBisHalt(true)).toBe(true);
    haltAuf(spiel);
    fahreBis(spiel, () => spiel.zustand.streckeAbgeschlossen);
    // No hint may remain: an interruption is not giving up, and the player did not have to start
    // him again.
    expect(spiel.hinweis).toBeNull();
  });

  test("mit dem Zahnrad schleicht er auf gewöhnlichem Gleis, auch während das Spiel zu ist", async () => {
    const spiel = await abfahrbereit({ ort: "Arth-Goldau", ziel: "Luzern", lok: "rigih12" });
    const { zustand } = spiel;
    // So nimmt er keine Fahrt mehr an; wer schon unterwegs ist, kommt noch hin.
    expect(spiel.schalteBisHalt(true)).toBe(false);
    expect(spiel.hinweis?.detail).toContain("km ohne Zahnstange");
    // Sets the flag directly, because the regular way has just refused. This recreates a trip that
    // was already under way.
    zustand.bisHalt = true;
    fahreBis(spiel, () => spiel.lokSpitzeM() > 150);
    const abM = spiel.lokSpitzeM();
    spiel.holeOfflineNach(600);
    // At the limit of 5 km/h, 600 s would cover about 830 m. The 200 m ask only for real progress
    // and leave room for slower stretches.
    expect(spiel.lokSpitzeM()).toBeGreaterThan(abM + 200);
    for (let bild = 0; bild < 240; bild++) spiel.tick(0.25);
    expect([zustand.zugEntgleist, zustand.bisHalt]).toEqual([false, true]);
    expect(spiel.anzeige().vorschau).toContainEqual(
      expect.objectContaining({ text: "Ohne Zahnstange", limitKmh: 5, imSegment: true }),
    );
  });

  test("bleibt der Zug mit vollem Regler stehen, gibt der Lokführer auf, aber nicht, solange der Druck steigt", async () => {
    const spiel = await abfahrbereit();
    spiel.schalteBisHalt(true);
    fahreBis(spiel, () => spiel.lokSpitzeM() > 600);
    const { zustand, lauf, fahrregler } = spiel;
    // Holds the train for 300 calls, five seconds, in the state of one that is stuck at full
    // throttle. No tick runs, so speed, brakes and pressure are what he is shown here. The stretch
    // ends early for him if he gives up.
    const bleibStehen = (druck: number) => {
      for (let i = 0; i < 5 * 60; i++) {
        zustand.zugGeschwindigkeitMs = 0.2;
        lauf.kette = undefined;
        lauf.neigungswinkelGrad = 1;
        lauf.bremseLokIst = lauf.bremseWagenIst = 0;
        lauf.kesseldruckBar = druck * nenndruckBar(spiel.eigenschaften);
        spiel.festBeschlMs2 = 0;
        fahrregler.u = 1;
        if (zustand.bisHalt) spiel.bisHaltFahren(fahrregler);
      }
    };
    // At 85 percent of the nominal pressure he keeps waiting, as more steam may still get the
    // train moving. At full pressure there is nothing left to hope for.
    bleibStehen(0.85);
    expect(zustand.bisHalt).toBe(true);
    bleibStehen(1);
    expect(zustand.bisHalt).toBeUndefined();
    expect(fahrregler.sollKmh).toBe(0);
    expect(spiel.hinweis?.kopf).toBe("Der Zug schafft die Steigung nicht");
    // The route is remembered along with the failure, so the place where he got stuck is known
    // beyond the hint.
    expect(zustand.festgefahren?.strecke).toBe(zustand.streckeName);
  });

  test("ein müder Kessel braucht Minuten: Er sagt, worauf er wartet, und gibt erst auf, wenn der Druck nicht mehr steigt", async () => {
    const spiel = await abfahrbereit();
    spiel.schalteBisHalt(true);
    fahreBis(spiel, () => spiel.lokSpitzeM() > 600);
    const { zustand, lauf, fahrregler } = spiel;
    const bleibStehen = (sekunden: number, steigtJeS: number) => {
      for (let i = 0; i < sekunden * 60 && zustand.bisHalt; i++) {
        zustand.zugGeschwindigkeitMs = 0;
        lauf.kette = undefined;
        lauf.bremseLokIst = lauf.bremseWagenIst = 0;
        // The rise is given per second as a share of the nominal pressure and spread over 60
        // calls. At 0.0006 the boiler gains 0.18 in 300 s, from 0.4 to 0.58.
        lauf.kesseldruckBar += (steigtJeS / 60) * nenndruckBar(spiel.eigenschaften);
        spiel.festBeschlMs2 = 0;
        fahrregler.u = 1;
        // Moved on by hand, since the regulator's own step does not run here.
        fahrregler.anrollS += 1 / 60;
        spiel.bisHaltFahren(fahrregler);
      }
    };
    lauf.kesseldruckBar = 0.4 * nenndruckBar(spiel.eigenschaften);
    bleibStehen(20, 0.0006);
    // After 20 s he says nothing yet; a short wait for steam needs no explanation.
    expect(spiel.hinweis).toBeNull();
    bleibStehen(280, 0.0006);
    expect(zustand.bisHalt).toBe(true);
    expect(spiel.hinweis?.kopf).toBe("Der Kesseldruck steigt noch");
    // The pressure is still low but no longer rises, so waiting has become pointless. It is the
    // missing rise that ends his patience, not the time he has already spent.
    bleibStehen(100, 0);
    expect(zustand.bisHalt).toBeUndefined();
    expect(spiel.hinweis?.detail).toContain("Der Kessel hat wenig Druck");
  });
});

describe("hört er auf, steht der Zug, und der Spieler liest, warum", () => {
  const neueFahrt = (spiel: Spiel) => spiel.starteFahrt(streckenName("Basel SBB", "Muttenz"));
  const GEAENDERT = "Die Fahrt hat sich geändert – du steuerst wieder selbst.";
  const AUS = "Die Lok ist aus – du steuerst wieder selbst.";
  const GESCHLEPPT = "Der Zug wurde geschleppt – du steuerst wieder selbst.";
  const SICHERUNG = "Sicherung durchgebrannt – in der Zuginfo eine neue einsetzen. Du steuerst wieder selbst.";
  const brenneDurch = ({ zustand }: Spiel) => {
    zustand.elektroAusgeloest = { lok: zustand.aktuellerZugtypName, art: "sicherung" };
    zustand.zugMotorAn = false;
  };
  const rollt = (spiel: Spiel) => spiel.zustand.zugGeschwindigkeitMs > 5;
  // The wheel is turned but the train still stands. An intervention at this moment must also take
  // back the speed he has already set.
  const faehrtAn = (spiel: Spiel) => spiel.steht && spiel.fahrregler.sollKmh > 0;
  const wartet = (spiel: Spiel) => (spiel.haltfahrt.wartet?.restS ?? 99) < 20;

  // Each row names the moment to wait for, what is done then and the hint expected afterwards.
  // Standing, waiting and running trains are all covered, because stopping means something
  // different in each case.
  test.each<[string, (spiel: Spiel) => boolean, (spiel: Spiel) => unknown, string]>([
    ["ein neues Ziel beim Anfahren", faehrtAn, neueFahrt, GEAENDERT],
    ["ein Wegpunkt beim Anfahren", faehrtAn, (spiel) => spiel.wegpunktSetzen("Muttenz"), GEAENDERT],
    ["ein neues Ziel beim Warten", wartet, neueFahrt, GEAENDERT],
    ["die abgestellte Lok beim Anfahren", faehrtAn, (spiel) => spiel.motorUmschalten(), AUS],
    ["die kalte Lok in voller Fahrt", rollt, ({ zustand }) => (zustand.zugMotorAn = false), AUS],
    ["die Sicherung", rollt, brenneDurch, SICHERUNG],
    ["das Schleppen", wartet, (spiel) => spiel.stelleAufNull(), GESCHLEPPT],
  ])("%s", async (_was, wann, tu, detail) => {
    const spiel = await abfahrbereit({
      zustand: (z) => {
        z.startStrecke = undefined;
        // Ein Neuling liest das Handrad erst nach Sekunden.
        z.personal.lokfuehrer.gefahrenM = 0;
      },
    });
    spiel.schalteBisHalt(true);
    fahreBis(spiel, () => wann(spiel));
    tu(spiel);
    const abMs = spiel.zustand.zugGeschwindigkeitMs;
    let schnellsteMs = 0;
    let bild = 0;
    fahreBis(spiel, () => {
      schnellsteMs = Math.max(schnellsteMs, spiel.zustand.zugGeschwindigkeitMs);
      // Goes on for at least 90 s after the intervention, as 360 checks come before the standstill
      // counts. A train that stops briefly and then sets off again would be caught.
      return ++bild > 4 * 90 && spiel.steht;
    });
    // Half a metre per second above the speed at the intervention is tolerated. For a standing
    // train this means that it must not start.
    expect(schnellsteMs).toBeLessThan(abMs + 0.5);
    expect(spiel.zustand.bisHalt).toBeUndefined();
    expect(spiel.fahrregler.sollKmh).toBe(0);
    expect(spiel.hinweis).toMatchObject({ kopf: "Der Lokführer fährt nicht weiter", detail });
  });

  test.each(["Basel SBB", "Muttenz"])(
    "wählt der Spieler in %s noch einmal dasselbe Ziel, wartet er weiter und fährt los",
    async (ort) => {
      const spiel = await abfahrbereit({ zustand: (z) => void (z.startStrecke = undefined) });
      const { zustand } = spiel;
      // Clears the passengers' business at the starting station, so the wait there begins afresh
      // after the next tick.
      zustand.reisendeHalt = undefined;
      spiel.reisendeLadeM = null;
      spiel.tick(0.25);
      spiel.schalteBisHalt(true);
      fahreBis(spiel, () => wartet(spiel) && spiel.bahnhofHier() === ort);
      // null means the choice was accepted. Unlike a changed destination, choosing the same one
      // again must not end the trip.
      expect(waehleNeuesZiel(spiel, "Liestal")).toBeNull();
      fahreBis(spiel, () => spiel.lokSpitzeM() > 300, 600);
      expect([zustand.bisHalt, spiel.hinweis]).toEqual([true, null]);
    },
  );

  test("auch wenn er dort nur wendet, fährt er zum selben Ziel weiter", async () => {
    const spiel = await abfahrbereit({
      ...{ ort: "Herdern", ziel: "Hugstetten", lok: "t3" },
      zustand: (z) => Object.assign(z, { halteart: "durch", startStrecke: undefined }),
    });
    spiel.schalteBisHalt(true);
    fahreBis(spiel, () => spiel.steht && spiel.bahnhofHier() === "Freiburg im Breisgau", 900);
    // The same choice during a stop at a turn, where the train has yet to change direction. He
    // must still know that he goes on to Hugstetten.
    expect(waehleNeuesZiel(spiel, "Hugstetten")).toBeNull();
    fahreBis(spiel, () => !spiel.zustand.bisHalt || spiel.lokSpitzeM() > 500, 600);
    expect(spiel.zustand.bisHalt).toBe(true);
  });

  test("nur wer ihn selbst abschaltet, behält das Handrad, wie es steht", async () => {
    const spiel = await abfahrbereit();
    spiel.schalteBisHalt(true);
    fahreBis(spiel, () => rollt(spiel));
    const { sollKmh } = spiel.fahrregler;
    spiel.schalteBisHalt(false);
    spiel.tick(0.25);
    // Shows that there was a speed to keep; with the wheel at zero the comparison below would
    // prove nothing.
    expect(sollKmh).toBeGreaterThan(15);
    expect([spiel.fahrregler.sollKmh, spiel.hinweis]).toEqual([sollKmh, null]);
  });
});

describe("Vorrat", () => {
  test.each([
    ["Wasser", "zugWasserKg", 425, "Das Wasser wird knapp", "hält zum Nachfüllen in Liestal – bis Läufelfingen"],
    // Kohle gibt es erst in Olten, und so weit käme er nicht mehr.
    ["Kohle", "zugKohleKg", 36, "Die Kohle wird knapp", "hält in Liestal – bis Sommerau"],
  ] as const)("wird %s knapp, hält er rechtzeitig und sagt, warum", async (_, vorrat, kg, kopf, satz) => {
    const spiel = await abfahrbereit({
      ort: "Niederschönthal",
      ziel: "Olten",
      zustand: (z) => (z.halteart = "durch"),
    });
    // Olten is the only stop planned before the shortage, so a halt at Liestal can come only from
    // the supplies.
    expect(spiel.haltDerFahrt().halt?.key).toBe("Olten");
    spiel.schalteBisHalt(true);
    fahreBis(spiel, () => spiel.lokSpitzeM() > 500);
    expect(spiel.haltfahrt.tankHalt).toBeNull();
    // Supplies are cut in mid-trip, after tankHalt was seen to be empty. He has to notice the
    // shortage while driving and change his plan.
    spiel.zustand[vorrat] = kg;
    fahreBis(spiel, () => spiel.haltfahrt.tankHalt !== null);
    expect(spiel.hinweis).toMatchObject({ kopf, detail: expect.stringContaining(satz), zuginfo: true });
    fahreBis(spiel, () => !spiel.zustand.bisHalt);
    expect(spiel.bahnhofHier()).toBe("Liestal");
  });

  test("gibt es vorher kein Wasser, fährt er bis zum nächsten und sagt es", async () => {
    const zustand: Lokfuehrerwunsch["zustand"] = (z) => (z.personenwagen = Array(4).fill("zweiachser3"));
    const spiel = await abfahrbereit({ ort: "Zizers", ziel: "Sargans", lok: "t3", zustand });
    // Set before the start, so the shortage is known from the first metre. As no water comes
    // before Landquart, stopping earlier would not help him.
    spiel.zustand.zugWasserKg = 259;
    spiel.schalteBisHalt(true);
    fahreBis(spiel, () => spiel.lokSpitzeM() > 200);
    expect(spiel.hinweis).toMatchObject({
      kopf: "Das Wasser wird knapp",
      detail: "Der Lokführer fährt weiter bis Landquart – vorher gibt es keins.",
    });
    // Dort steigen auch Reisende um; er bleibt trotzdem, bis jemand auffüllt.
    fahreBis(spiel, () => !spiel.zustand.bisHalt);
    expect(spiel.bahnhofHier()).toBe("Landquart");
    // Waiting does not bring him back on the road here: the button refuses until someone has
    // filled up, and allows the trip again right afterwards.
    expect(spiel.bisHaltKnopf()).toMatchObject({ geht: false, grund: expect.stringMatching(/ – erst auffüllen$/) });
    expect(spiel.wasserAuffuellen()).toBe(true);
    expect(spiel.bisHaltKnopf()).toMatchObject({ geht: true, grund: "" });
  });

  test("reicht er gar nicht, lässt sich die Fahrt nicht einschalten", async () => {
    const spiel = await abfahrbereit({ ziel: "Olten", zustand: (z) => (z.halteart = "durch") });
    // So little water does not even reach the first station. The button has to say so in advance,
    // because a train that runs dry between stations could not be refilled there.
    spiel.zustand.zugWasserKg = 50;
    expect(spiel.bisHaltKnopf()).toMatchObject({ an: false, geht: false });
    expect(spiel.bisHaltKnopf().grund).toMatch(/^Das Wasser reicht nicht sicher bis Muttenz – /);
  });
});
