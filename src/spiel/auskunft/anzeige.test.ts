/*
 * Plays short scenes on real test games and checks what the player then reads in spiel.anzeige().
 * Most tests set the position and speed directly, let spieleWeiter run the simulation for some
 * seconds and read the display again. The larger part deals with the preview row for the next
 * stop: when it asks for braking, when it turns urgent, and whether a train that obeys it does
 * stop at the platform. Each test builds its own game, so states do not leak between them.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { fahreAusDerWende, pruefeKopfbahnhof } from "../../lauf/strecke/fahrtStrecke.ts";
import { holeZielPerronEnde } from "../../lauf/vorschau/vorschau.ts";
import { nenndruckBar } from "../../zug/lok/kessel.ts";
import { streckenName } from "../../zug/strecke/profil.ts";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import type { Spiel } from "../spiel.ts";
import { neuesTestspiel, spieleWeiter } from "../testspiel.testhilfe.ts";
import { gegendampfLage } from "./anzeige.ts";
import { zeitungsTag } from "./zeitungstag.ts";

beforeEach(() => {
  // Only Date is faked; real timers keep running, so awaiting a new game is not held up. The fixed
  // noon makes the newspaper of 15 June the current one.
  vi.useFakeTimers({ now: new Date("2026-06-15T12:00:00+02:00"), toFake: ["Date"] });
});
afterEach(() => {
  vi.useRealTimers();
});

/**
 * Writes a moving train straight into the state without a simulation step. It also resets the
 * position to 10 km, so tests that need another place set it after this call. A negative speed
 * means running backwards.
 */
const faehrt = ({ zustand }: Spiel, tempoMs: number) =>
  Object.assign(zustand, {
    streckePositionM: 10_000,
    zugGeschwindigkeitMs: tempoMs,
    zugBremse: 0,
    zugMotorAn: true,
    zugStehtInBahnhof: false,
    aktuellerBahnhofName: "",
  });

test("ein neues Spiel steht im Bahnhof und hat die Fahrt vor sich", async () => {
  const spiel = await neuesTestspiel({ ort: "Basel SBB", ziel: "Luzern", geld: 500 });
  spieleWeiter(spiel, 1);
  const stand = spiel.anzeige();
  expect(stand).toMatchObject({
    steht: true,
    stehtInBahnhof: true,
    bahnhofName: "Basel SBB",
    zielBahnhof: "Luzern",
    geldEuro: 500,
    verbleibendM: stand.zielM - stand.positionM,
    elektro: null,
    bergung: null,
    betriebsschaden: null,
    heimGrund: "",
    gegendampf: "",
    zeitungNeu: "2026-06-15",
  });
  // Catches NaN and Infinity in any number of the display, including fields added later; the field
  // name appears in the failure message.
  for (const [name, wert] of Object.entries(stand)) {
    if (typeof wert === "number") expect(Number.isFinite(wert), name).toBe(true);
  }
  expect(stand.vorschau.length).toBeGreaterThan(2);
  expect(spiel.anzeige(false).vorschau).toEqual([]);
  spiel.zeitungGelesen("2026-06-15");
  spiel.zustand.streckeAbgeschlossen = true;
  expect(spiel.anzeige()).toMatchObject({ zeitungNeu: "", verbleibendM: 0 });
});

test("wer an der Wende steht, liest schon, was danach noch zu fahren ist", async () => {
  const spiel = await neuesTestspiel({ ort: "Muttenz" });
  const { kontext, zustand, strecke } = spiel;
  spiel.starteFahrt(streckenName("Muttenz", "Stein", ["Liestal", "Pratteln"]));
  const [{ vonM, bisM }] = strecke.wenden;
  // A little beyond the middle of the reversal section, but before the game has noticed the stop
  // there. The remaining distance must already be the same as in the two later states.
  zustand.streckePositionM = (vonM + bisM) / 2 + 12;
  const davorM = spiel.anzeige(false).verbleibendM;
  pruefeKopfbahnhof(kontext, "Liestal", spiel.lokSpitzeM());
  const imStandM = spiel.anzeige(false).verbleibendM;
  expect(imStandM).toBeCloseTo(davorM);
  // The reversal is marked as done once the train moves off, hence the small speed before the
  // call.
  zustand.zugGeschwindigkeitMs = 0.2;
  fahreAusDerWende(kontext);
  expect(strecke.wenden[0].gefahren).toBe(true);
  expect(spiel.anzeige(false).verbleibendM).toBeCloseTo(imStandM);
});

test("auf einer rückwärts befahrenen Strecke sind Start und Ziel vertauscht", async () => {
  const spiel = await neuesTestspiel({ ort: "Basel SBB", ziel: "Luzern" });
  spiel.strecke.richtungVorwaerts = false;
  expect(spiel.anzeige(false)).toMatchObject({ startBahnhof: "Luzern", zielBahnhof: "Basel SBB" });
});

test("ein unbekannter Kesseldruck gilt unter Dampf als voll", async () => {
  const spiel = await neuesTestspiel({ ort: "Olten" });
  // -1 stands for a pressure not yet known. With steam up the display shows the nominal pressure,
  // with the engine off 0.
  spiel.lauf.kesseldruckBar = -1;
  spiel.zustand.zugMotorAn = true;
  expect(spiel.anzeige(false).kesseldruckBar).toBe(nenndruckBar(spiel.eigenschaften));
  spiel.zustand.zugMotorAn = false;
  expect(spiel.anzeige(false).kesseldruckBar).toBe(0);
});

test("entgleist zeigt die Lok Restverbrauch und beide Wege der Bergung", async () => {
  const spiel = await neuesTestspiel({ ort: "Basel SBB", ziel: "Luzern" });
  faehrt(spiel, 0);
  Object.assign(spiel.zustand, { zugEntgleist: true, entgleisungsDauerS: 1 });
  const { kohle_verbrauch_pro_stunde_kg: kohleKgH } = spiel.eigenschaften;
  const stand = spiel.anzeige(false);
  // After derailing, 5 % of the hourly coal consumption remains, here converted to seconds.
  expect(stand.kohleVerbrauchProS).toBeCloseTo((kohleKgH / 3600) * 0.05);
  expect(stand.entgleistAnteil).toBeCloseTo(0.45);
  // If there were no recovery offer, the left side would be undefined and the check would fail
  // rather than pass by accident.
  expect(stand.bergung?.mitWagen.euro).toBeGreaterThanOrEqual(stand.bergung?.ohneWagen.euro ?? Infinity);

  // Unter einer eingestürzten Brücke wird der Weg heim erst gesucht, wenn das Wrack liegt.
  spiel.lauf.entgleisungsGrund = "bruecke";
  expect(spiel.anzeige(false).bergung).not.toBeNull();
  // The same derailment, but with the wreck still sliding at 5 m/s: under a collapsed bridge there
  // is no offer yet.
  spiel.zustand.zugGeschwindigkeitMs = 5;
  expect(spiel.anzeige(false).bergung).toBeNull();
});

test("wer zurücksetzt, sieht hinter sich und bekommt keine Vorwarnungen für vorn", async () => {
  // Einer schnellen Lok sind die Bögen hinter dem nächsten Bahnhof zu eng.
  const spiel = await neuesTestspiel({ ort: "Basel SBB", ziel: "Luzern", lok: "prs4" });
  faehrt(spiel, 8);
  spiel.zustand.streckePositionM = 31_000;
  expect(spiel.anzeige().vorschau.some(({ vorwarnung }) => vorwarnung)).toBe(true);
  // This call also puts the train back to 10 km, so the view to the rear is checked from there and
  // not from 31 km.
  faehrt(spiel, -8);
  const { vorschau, geschwindigkeitKmh } = spiel.anzeige();
  expect(geschwindigkeitKmh).toBeCloseTo(-28.8);
  expect(vorschau.length).toBeGreaterThan(0);
  expect(vorschau.some(({ vorwarnung }) => vorwarnung)).toBe(false);
});

test("vor einem roten Signal steht, wie lange der Zug noch warten muss und wann er bremsen muss", async () => {
  const spiel = await neuesTestspiel({ ort: "Basel SBB", ziel: "Luzern" });
  faehrt(spiel, 8);
  // Looks for a signal beyond the 10 km mark where faehrt has put the train; its state is then set
  // by hand instead of waiting for traffic.
  const signal = spiel.strecke.segmente.find(({ type, start }) => type === "signal" && start > 10_200)!;
  Object.assign(signal.params, { zeigtHalt: true, wartenS: 40 });
  spiel.zustand.streckePositionM = signal.start - 400;
  const zeile = spiel.anzeige().vorschau.find(({ text }) => text === "Signal auf Halt");
  expect(zeile).toMatchObject({ wichtig: true });
  expect(zeile?.detail).toMatch(/Wartezeit 40 s$/);
  // Stopping from 30 m/s within 200 m would take 30² / (2 * 200) = 2.25 m/s², so the row must
  // switch from the waiting time to the call to brake.
  Object.assign(spiel.zustand, { streckePositionM: signal.start - 200, zugGeschwindigkeitMs: 30 });
  const schnell = spiel.anzeige().vorschau.find(({ text }) => text === "Signal auf Halt");
  expect(schnell?.detail).toBe("Jetzt bremsen, um davor zu halten");
});

describe("Gegendampf", () => {
  // The first three rows change one thing at a time on the same engine: with the regulator closed
  // the effect only threatens, and at 4 m/s there is none. The last two repeat the first row with
  // other engines.
  test.each([
    ["limmat", 6, 0.5, "wirkt"],
    ["limmat", 6, 0, "droht"],
    ["limmat", 4, 0.5, ""],
    ["gbd44", 6, 0.5, ""],
    ["btbde22", 6, 0.5, ""],
  ] as const)("%s mit %i m/s gegen die Steuerung, Regler %f: „%s“", async (lok, tempoMs, reglerIst, lage) => {
    const spiel = await neuesTestspiel({ ort: "Olten", lok });
    faehrt(spiel, tempoMs);
    // Forward speed with the gear set to reverse is what brings about the situation.
    spiel.zustand.fahrtrichtung = -1;
    spiel.lauf.reglerIst = reglerIst;
    expect(gegendampfLage(spiel)).toBe(lage);
  });
});

// The last case is the morning after the clocks went forward. Taking eight hours off the instant
// 08:30 would give 23:30 of the day before, so the boundary has to follow the clock on the wall.
test("die Zeitung erscheint um acht Uhr früh nach Schweizer Zeit", () => {
  expect(zeitungsTag(new Date("2026-07-01T07:59:00+02:00"))).toBe("2026-06-30");
  expect(zeitungsTag(new Date("2026-07-01T08:00:00+02:00"))).toBe("2026-07-01");
  // In der Nacht davor wurde die Uhr vorgestellt.
  expect(zeitungsTag(new Date("2026-03-29T08:30:00+02:00"))).toBe("2026-03-29");
});

test("ein langer Zug, der am Ziel steht, hat es nicht verpasst", async () => {
  const spiel = await neuesTestspiel({ ort: "Basel SBB", ziel: "Muttenz" });
  const { zustand } = spiel;
  spieleWeiter(spiel, 1);
  zustand.personenwagen = Array(40).fill("dzug");
  const verpasst = (ueberM: number) => {
    // Adds the difference between the wanted and the present place of the engine's front, because
    // the stored position and that front are not the same point. With 3 the front ends up 3 m
    // beyond the platform.
    zustand.streckePositionM += holeZielPerronEnde(spiel.strecke) + ueberM - spiel.lokSpitzeM();
    spieleWeiter(spiel, 1);
    return spiel.anzeige().vorschau.some(({ detail }) => detail.startsWith("Ziel verpasst"));
  };
  // The array is evaluated from left to right, so the completed trip is read after the train has
  // been moved and the simulation has run.
  expect([verpasst(3), zustand.streckeAbgeschlossen]).toEqual([false, true]);
});

describe("der nächste Halt", () => {
  const ZIEL = "Basel Badischer Bahnhof";
  const naehert = async (kmh: number) => {
    const spiel = await neuesTestspiel({ ort: "Basel SBB", ziel: ZIEL });
    spieleWeiter(spiel, 1);
    // The last station ahead is the destination; the end of its platform is the point that the
    // front must not pass.
    const zielende = spiel.stationenVorausLage().at(-1)?.endM ?? 0;
    faehrt(spiel, kmh / 3.6);
    Object.assign(spiel.zustand, { streckePositionM: zielende - 1500, personenwagen: ["zweiachser3"] });
    // A function and not a value, so each call reads the display afresh after the simulation has
    // moved on.
    const zeile = () => spiel.anzeige().vorschau.find(({ art, text }) => art === "bahnhof" && text === ZIEL);
    return { spiel, zeile, bleibtM: () => zielende - spiel.lokSpitzeM() };
  };
  // Holds the speed by setting it again before each second, whatever slope and resistance do, and
  // then closes the throttle and brakes fully. The condition must also come true once the target
  // is passed, or the loop would not end if the expected row failed to appear.
  const rolleBis = (spiel: Spiel, kmh: number, genug: () => boolean) => {
    while (!genug()) {
      spiel.zustand.zugGeschwindigkeitMs = kmh / 3.6;
      spieleWeiter(spiel, 1);
    }
    Object.assign(spiel.zustand, { zugGashebel: 0, zugBremse: 1 });
  };

  test.each(["Basel SBB", "Muttenz"])(
    "ist nicht %s, wenn der Zug dort abfährt, auch wenn er noch nicht ganz am Bahnsteig stand",
    async (ort) => {
      const zustand = (z: Spiel["zustand"]) => void z.personenwagen.push("zweiachser3");
      const spiel = await neuesTestspiel({ ort: "Basel SBB", ziel: "Pratteln", zustand });
      const { start } = spiel.strecke.segmente.find(({ type, params }) => type === "station" && params.name === ort)!;
      // Leaves the last 3 m of the train outside the station, so it stands there without being
      // wholly at the platform.
      spiel.zustand.streckePositionM += start + rechneZuglaenge(spiel.zustand) - 3 - spiel.lokSpitzeM();
      spieleWeiter(spiel, 1);
      const zeile = () => spiel.anzeige().vorschau.find(({ art, text }) => art === "bahnhof" && text === ort);
      expect([spiel.bahnhofHier(), zeile()?.imSegment]).toEqual([ort, true]);
      Object.assign(spiel.zustand, { zugMotorAn: true, zugBremse: 0, zugGeschwindigkeitMs: 1 });
      spieleWeiter(spiel, 0.25);
      // After a quarter of a second in motion the train no longer counts as being in the station,
      // yet the row must still say that it is within it.
      expect([spiel.bahnhofHier(), zeile()?.imSegment]).toEqual([null, true]);
    },
  );

  test("wird gelb, solange volles Bremsen noch reicht", async () => {
    const { spiel, zeile, bleibtM } = await naehert(40);
    expect(zeile()?.knapp).toBeUndefined();
    rolleBis(spiel, 40, () => zeile()?.knapp === true || bleibtM() < 0);
    expect(zeile()).toMatchObject({ detail: "Jetzt bremsen, um hier zu halten" });
    // The limit of 300 seconds turns a train that does not stop into a failed check instead of an
    // endless loop.
    for (let s = 0; s < 300 && !spiel.steht; s++) spieleWeiter(spiel, 1);
    expect(spiel.steht).toBe(true);
    expect(bleibtM()).toBeGreaterThan(0);
  });

  test.each([1, 2, 3] as const)(
    "wird am Handrad früh genug gelb für einen Neuling, der in Fahrweise %i hält",
    async (weise) => {
      const spiel = await neuesTestspiel({ ort: "Olten", ziel: "Aarburg-Oftringen", lok: "prs3" });
      spieleWeiter(spiel, 1);
      const zielende = spiel.stationenVorausLage().at(-1)?.endM ?? 0;
      Object.assign(spiel.zustand, { personenwagen: Array(5).fill("zweiachser3"), fahrweise: weise });
      Object.assign(spiel.zustand.personal.lokfuehrer, { angestellt: true });
      faehrt(spiel, 60 / 3.6);
      spiel.zustand.streckePositionM = zielende - 2000;
      spiel.setzeSteuerung(true);
      const gelb = () => spiel.anzeige().vorschau.some(({ detail }) => detail === "Jetzt bremsen, um hier zu halten");
      expect(gelb()).toBe(false);
      while (!gelb() && spiel.lokSpitzeM() < zielende) spieleWeiter(spiel, 1);
      // Three seconds pass between the warning and the reaction, as with a player who has to read
      // first. Then the target speed drops to 0 and the stop must still succeed.
      spieleWeiter(spiel, 3);
      spiel.setzeSollTempo(0);
      for (let s = 0; s < 300 && !spiel.steht; s++) spieleWeiter(spiel, 1);
      expect([spiel.steht, spiel.lokSpitzeM() < zielende]).toEqual([true, true]);
    },
  );

  test("steht auch da, ehe er in Sicht ist, wenn der Zug so schwach bremst", async () => {
    const spiel = await neuesTestspiel({ ort: "Olten", ziel: "Sursee", lok: "rocket" });
    spieleWeiter(spiel, 1);
    const zielende = spiel.stationenVorausLage().at(-1)?.endM ?? 0;
    spiel.zustand.gueterwagen = Array.from({ length: 30 }, (_, nr) => {
      return { nr, art: "offen", bremserhaus: false, ladung: [{ gut: "Stein", menge: 10_000 }] };
    });
    faehrt(spiel, 45 / 3.6);
    spiel.zustand.streckePositionM = zielende - 2500;
    spieleWeiter(spiel, 0.25);
    const zeile = spiel.anzeige().vorschau.find(({ detail }) => detail.endsWith("um hier zu halten"));
    // The row lies beyond the distance up to which the line is visible, so it is there because of
    // the long braking distance alone.
    expect(zeile?.distanzM).toBeGreaterThan(spiel.sicht().unbekanntM);
    // Bremst er genug, bleibt sie stehen, nur nicht mehr gelb: Sonst löste er gleich wieder.
    spiel.zustand.zugGeschwindigkeitMs = 15 / 3.6;
    // Searched by its place, since the braking text used above is gone at the lower speed.
    const danach = spiel.anzeige().vorschau.find(({ stelleM }) => stelleM === zeile?.stelleM);
    expect(danach).toMatchObject({ art: "bahnhof", detail: "" });
    expect(danach?.knapp ?? danach?.wichtig).toBeUndefined();
  });

  test("ist auch die Wende: Wer dort bei Gelb bremst, steht am Bahnsteig statt am Prellbock", async () => {
    const spiel = await neuesTestspiel({ ort: "Corcelles-Peseux", ziel: "Les Hauts-Geneveys" });
    spieleWeiter(spiel, 1);
    const { vonM, bisM } = spiel.strecke.wenden[0];
    faehrt(spiel, 40 / 3.6);
    spiel.zustand.streckePositionM += vonM - 700 - spiel.lokSpitzeM();
    const gelb = () => spiel.anzeige().vorschau.some(({ detail }) => detail === "Jetzt bremsen, um hier zu halten");
    expect(gelb()).toBe(false);
    // The second condition ends the run if the train rolls past the reversal without a warning.
    rolleBis(spiel, 40, () => gelb() || spiel.lokSpitzeM() > bisM);
    for (let s = 0; s < 120 && !spiel.steht; s++) spieleWeiter(spiel, 1);
    expect([spiel.steht, spiel.lokSpitzeM() < bisM]).toEqual([true, true]);
  });

  test("wird auch gelb, wenn der Zug ihn verpasst hat und zurücksetzt", async () => {
    const spiel = await neuesTestspiel({ ort: "Basel SBB", ziel: "Muttenz" });
    spieleWeiter(spiel, 1);
    faehrt(spiel, -20 / 3.6);
    // Puts the front 300 m beyond the platform, with the train already running backwards.
    spiel.zustand.streckePositionM += holeZielPerronEnde(spiel.strecke) + 300 - spiel.lokSpitzeM();
    const gelb = () => spiel.anzeige().vorschau.some(({ detail }) => detail === "Jetzt bremsen, um hier zu halten");
    expect(gelb()).toBe(false);
    rolleBis(spiel, -20, () => gelb() || spiel.lokSpitzeM() < 0);
    for (let s = 0; s < 60 && !spiel.steht; s++) spieleWeiter(spiel, 1);
    // Unloading works only if the game accepts the stop, so this checks more than the speed
    // reaching zero.
    expect([spiel.bahnhofHier(), spiel.abladen()]).toEqual(["Muttenz", { ok: true }]);
  });

  test("nennt rückwärts schon bei der Einfahrt den Weg, der zum Bremsen bleibt", async () => {
    const spiel = await neuesTestspiel({ ort: "Basel SBB", ziel: "Muttenz" });
    spieleWeiter(spiel, 1);
    spiel.zustand.personenwagen = Array(6).fill("zweiachser3");
    faehrt(spiel, -40 / 3.6);
    spiel.zustand.streckePositionM += holeZielPerronEnde(spiel.strecke) + 300 - spiel.lokSpitzeM();
    const nochM: number[] = [];
    for (let s = 0; s < 60 && !spiel.steht; s++) {
      const zeile = spiel.anzeige().vorschau.find(({ detail }) => detail.endsWith("um hier zu halten"));
      // Collects the distance just while the train is already within the station, the phase in
      // which the row must count down the remaining way.
      if (zeile?.imSegment) nochM.push(zeile.distanzM);
      Object.assign(spiel.zustand, { zugGashebel: 0, zugBremse: zeile ? 1 : 0 });
      spieleWeiter(spiel, 1);
    }
    // Without enough readings the comparison below would hold trivially, for an empty list too.
    expect(nochM.length).toBeGreaterThan(3);
    // toSorted returns a copy, so the readings are compared with their own descending order: the
    // distance may stay equal but must not grow.
    expect(nochM).toEqual(nochM.toSorted((a, b) => b - a));
  });

  test("wird am Hang für einen langen Zug früh genug gelb und beim Bremsen nicht rot", async () => {
    const spiel = await neuesTestspiel({ ort: "Ambrì-Piotta", ziel: "Giornico", lok: "gbd44" });
    spieleWeiter(spiel, 1);
    const zielende = spiel.stationenVorausLage().at(-1)?.endM ?? 0;
    const bleibtM = () => zielende - spiel.lokSpitzeM();
    // Reduces the row to a stage: no braking text is empty, an urgent row is red, any other is
    // yellow.
    const stufe = () => {
      const zeile = spiel.anzeige().vorschau.find(({ detail }) => detail.endsWith("um hier zu halten"));
      if (!zeile) return "";
      return zeile.wichtig ? "rot" : "gelb";
    };
    spiel.zustand.gueterwagen = Array.from({ length: 28 }, (_, nr) => {
      return { nr, art: "offen", bremserhaus: true, ladung: [{ gut: "Stein", menge: 10_000 }] };
    });
    faehrt(spiel, 30 / 3.6);
    // Adding the remaining distance less 900 leaves exactly 900 m to the end of the platform.
    spiel.zustand.streckePositionM += bleibtM() - 900;
    rolleBis(spiel, 30, () => stufe() !== "" || bleibtM() < 0);
    // Der Spieler liest noch.
    spiel.zustand.zugBremse = 0;
    expect(stufe()).toBe("gelb");
    spieleWeiter(spiel, 3);
    spiel.zustand.zugBremse = 1;
    // Records the stage before each second of braking. Yellow and empty are both allowed, since
    // the warning may vanish as the train slows.
    const gesehen = new Set<string>();
    for (let s = 0; s < 300 && !spiel.steht; s++) {
      gesehen.add(stufe());
      spieleWeiter(spiel, 1);
    }
    expect(spiel.steht).toBe(true);
    expect(bleibtM()).toBeGreaterThan(0);
    expect([...gesehen]).not.toContain("rot");
  });

  test("wird rot, wenn der Zug nicht mehr hält", async () => {
    const { spiel, zeile, bleibtM } = await naehert(40);
    // Rolls on past the yellow stage until the row turns red, and only then brakes fully.
    rolleBis(spiel, 40, () => zeile()?.wichtig === true || bleibtM() < 0);
    expect(spiel.anzeige().vorschau[0].text).toBe(ZIEL);
    // Ends when the train stands or has passed the platform; the check below accepts only the
    // second, which shows that red was justified.
    while (!spiel.steht && bleibtM() > 0) spieleWeiter(spiel, 1);
    expect(bleibtM()).toBeLessThan(0);
  });
});
