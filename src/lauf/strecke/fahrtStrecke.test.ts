/*
 * Tests how a route is loaded and how a train turns round in the middle of it. Loading stands the
 * braked train at the start, or at the remembered place on the platform when one is passed in. A
 * turn goes in two steps, which the Wende tests drive through pruefeHalt: a suitable stop releases
 * it, which shows in wendeFreiM, and the first movement afterwards carries it out, marks it as
 * gefahren and mirrors the train's position. The tests share one kontext, rebuilt before each of
 * them on the test network.
 */
import { beforeEach, describe, expect, it, vi } from "vitest";
import { setzeSpieldaten } from "../../zug/daten/spieldaten.ts";
import { setzeTestnetz } from "../../zug/daten/testnetz.testhilfe.ts";
import { streckenName } from "../../zug/strecke/profil.ts";
import { rechneLoklaenge, rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import { pruefeStreckenenden } from "../fahrschritt.ts";
import type { Kontext } from "../kontext.ts";
import { baueKontext, gueterwagen, testlok } from "../lauf.testhilfe.ts";
import { ladeFahrtStrecke, pruefeKopfbahnhof } from "./fahrtStrecke.ts";
import { merkePerronLage } from "./perronlage.ts";
import { pruefeHalt } from "./unterwegs.ts";

const NACH_OLTEN = streckenName("Basel SBB", "Olten");
const NACH_LIESTAL = streckenName("Basel SBB", "Liestal");

let kontext: Kontext;
beforeEach(() => {
  setzeTestnetz();
  kontext = baueKontext({ gueterwagen: gueterwagen("---"), zugGeschwindigkeitMs: 9, zugGashebel: 1, zugBremse: 0 });
});

/**
 * Searches the current segments, so it has to be called again after loading or turning, when the
 * platform may lie elsewhere. A place passed twice gives the first platform.
 */
const bahnsteigIn = (bahnhof: string) =>
  kontext.strecke.segmente.find(({ type, params }) => type === "station" && params.name === bahnhof)!;

describe("Strecke laden", () => {
  it("stellt den Zug gebremst an den Anfang und vergisst, was zur alten Strecke gehörte", () => {
    const { zustand, lauf, strecke } = kontext;
    Object.assign(zustand, { fahrtrichtung: -1, reisezeit: 80, streckeWendeFreiM: 5, festgefahren: {} });
    lauf.signalStrecke = "alt";
    expect(ladeFahrtStrecke(kontext, NACH_OLTEN, true)).toBe(true);
    expect(zustand).toMatchObject({
      streckeName: NACH_OLTEN,
      zugGeschwindigkeitMs: 0,
      zugGashebel: 0,
      zugBremse: 1,
      fahrtrichtung: 1,
      reisezeit: 0,
    });
    expect([zustand.streckeWendeFreiM, zustand.festgefahren, lauf.signalStrecke]).toEqual([
      undefined,
      undefined,
      undefined,
    ]);
    expect([lauf.bremseLokIst, lauf.bremseWagenIst]).toEqual([1, 1]);
    // streckePositionM is the middle of the train, so half its length back lies the rear end,
    // which must stand on the route.
    const schlussM = zustand.streckePositionM - rechneZuglaenge(zustand) / 2;
    expect(schlussM).toBeGreaterThanOrEqual(zustand.streckeAnfangM ?? strecke.anfangM);
  });

  it("ändert nichts, wenn es die Strecke nicht gibt", () => {
    vi.spyOn(console, "error").mockImplementation(() => {});
    ladeFahrtStrecke(kontext, NACH_OLTEN, true);
    // A deep copy, since zustand is changed in place and would otherwise be compared with itself.
    const vorher = structuredClone(kontext.zustand);
    expect(ladeFahrtStrecke(kontext, "Nirgendwo", true)).toBe(false);
    expect(kontext.zustand).toEqual(vorher);
  });

  // The expected sign tells the direction: if the trip goes on the same way, 15 m past the middle
  // stays +15; if it goes back, the route counts from the other side and the same spot is -15.
  it.each([
    ["weiter", "Basel SBB", "Liestal", "Sissach", 15],
    ["zurück", "Basel SBB", "Liestal", "Pratteln", -15],
    ["vom Gleisende zurück", "Olten", "Luzern", "Olten", -15],
    ["auf ein Baugleis", "Basel SBB", "Muttenz", "baustelle:adlertunnel", 15],
  ])("lässt den Zug am Bahnsteig stehen, wo er hielt: %s", (_wohin, woher, hier, ziel, erwartetM) => {
    const { zustand, strecke } = kontext;
    const nebenDerMitteM = () => {
      const { start, end } = bahnsteigIn(hier);
      return zustand.streckePositionM - (start + end) / 2;
    };
    ladeFahrtStrecke(kontext, streckenName(woher, hier), true);
    // Puts the train exactly 15 m past the platform middle, wherever loading left it: from -4 it
    // moves by 19.
    zustand.streckePositionM += 15 - nebenDerMitteM();
    zustand.streckeOrtVersatzM = 700;
    // Position plus offset has to name the same place before and after, although both may change
    // with the new route.
    const ortM = zustand.streckePositionM + 700;
    const platz = merkePerronLage(strecke, zustand.streckePositionM, hier);
    ladeFahrtStrecke(kontext, streckenName(hier, ziel), true, platz);
    expect(nebenDerMitteM()).toBeCloseTo(erwartetM, 6);
    expect(zustand.streckePositionM + zustand.streckeOrtVersatzM!).toBeCloseTo(ortM, 6);
  });

  it("rückt den Zug nur so weit, dass die Lok am Bahnsteig steht", () => {
    const { zustand, strecke } = kontext;
    ladeFahrtStrecke(kontext, NACH_LIESTAL, true);
    const { start, end } = bahnsteigIn("Liestal");
    // The middle of the train is only 5 m past the platform start. Going back, this mirrors to 5 m
    // before the end, and a train longer than 10 m would stick out in front, so it is shifted
    // until its tip is at the end.
    const platz = merkePerronLage(strecke, start + 5, "Liestal");
    ladeFahrtStrecke(kontext, streckenName("Liestal", "Pratteln"), true, platz);
    const steig = bahnsteigIn("Liestal");
    expect(zustand.streckePositionM + rechneZuglaenge(zustand) / 2).toBeCloseTo(steig.end, 6);
    expect(end - start).toBeCloseTo(steig.end - steig.start, 6);
  });
});

describe("Wende", () => {
  // Sets the train down beside the platform middle, positive meaning further along the route, and
  // runs the halt check once.
  const halteIn = (bahnhof: string, nebenDerMitteM: number) => {
    const { zustand } = kontext;
    const { start, end } = bahnsteigIn(bahnhof);
    zustand.streckePositionM = (start + end) / 2 + nebenDerMitteM;
    zustand.zugGeschwindigkeitMs = 0;
    pruefeHalt(kontext);
  };
  // With the train moving, the halt check carries out a turn that was released before.
  const fahreAb = () => {
    kontext.zustand.zugGeschwindigkeitMs = 0.2;
    pruefeHalt(kontext);
  };

  it("im Durchgangsbahnhof bleibt der Zug stehen, wo er ist, und fährt mit der Lok am anderen Ende ab", () => {
    const { zustand, strecke } = kontext;
    ladeFahrtStrecke(kontext, streckenName("Muttenz", "Stein", ["Liestal", "Pratteln"]), true);
    const [{ vonM, bisM, prellbockM }] = strecke.wenden;
    const mitteM = (vonM + bisM) / 2;
    halteIn("Liestal", 12);
    expect([zustand.streckePositionM, strecke.wenden[0].prellbockM]).toEqual([mitteM + 12, prellbockM]);
    fahreAb();
    // Mirrored at the platform middle: 12 m past it becomes 12 m before it, so the train has not
    // moved on the ground, only the counting has.
    expect(zustand.streckePositionM).toBeCloseTo(mitteM - 12, 6);
    expect(strecke.wenden[0].prellbockM).toBeCloseTo(vonM - 10, 6);
    expect(strecke.gleisEndeVorM(zustand.streckePositionM)).toBeGreaterThan(prellbockM);

    // Nach dem Neuladen weiß die Strecke aus dem Spielstand, dass er schon abgefahren ist.
    strecke.ladeStrecke(zustand.streckeName, true);
    strecke.folgeWenden(zustand.streckePositionM);
    expect(strecke.wenden[0]).toMatchObject({ gefahren: true });
    expect(strecke.wenden[0].prellbockM).toBeCloseTo(vonM - 10, 6);
  });

  describe("wer zu früh hält", () => {
    const ZU_FRUEH_M = 20;
    /** Das Zugende steht noch vor dem Bahnsteig, und im Zug liegt Ware für diesen Bahnhof. */
    const halteZuFrueh = (mitWare = true) => {
      if (mitWare) {
        const { zustand } = kontext;
        zustand.zugLadung = [{ gut: "Kohle", menge: 1 }] as typeof zustand.zugLadung;
        zustand.warenAuftraege = [{ ziel: "Liestal" }] as typeof zustand.warenAuftraege;
      }
      ladeFahrtStrecke(kontext, streckenName("Muttenz", "Stein", ["Liestal", "Pratteln"]), true);
      const { start, end } = bahnsteigIn("Liestal");
      // This offset puts the rear end 20 m before the platform. With a 60 m train and a 100 m
      // platform it is 30 - 50 - 20 = -40, so the rear is at -70 and the platform starts at -50.
      halteIn("Liestal", rechneZuglaenge(kontext.zustand) / 2 - (end - start) / 2 - ZU_FRUEH_M);
    };
    const gewendet = () => kontext.strecke.wenden[0].gefahren === true;

    it("zieht vor, ohne abzufahren, und wendet beim nächsten Halt", () => {
      const { zustand, strecke } = kontext;
      halteZuFrueh();
      expect([zustand.aktuellerBahnhofName, strecke.wendeFreiM]).toEqual(["Liestal", undefined]);
      const vorherM = zustand.streckePositionM;
      fahreAb();
      expect([gewendet(), zustand.streckePositionM]).toEqual([false, vorherM]);
      halteIn("Liestal", 0);
      fahreAb();
      expect(gewendet()).toBe(true);
    });

    it("fährt gleich ab, wenn er dort nichts abzuladen hat; der Lokführer zieht trotzdem vor", () => {
      halteZuFrueh(false);
      fahreAb();
      expect(gewendet()).toBe(true);
      kontext.zustand.bisHalt = true;
      halteZuFrueh(false);
      fahreAb();
      expect(gewendet()).toBe(false);
    });

    it("fährt gleich ab, wenn er dort gekauft hat", () => {
      halteZuFrueh();
      kontext.zustand.kaufBahnhof = "Liestal";
      // The purchase is entered after the stop, so the check has to run again to take it into
      // account before leaving.
      pruefeHalt(kontext);
      fahreAb();
      expect(gewendet()).toBe(true);
    });

    it.each([
      ["zieht vor, solange er sie nimmt", 1, false, false],
      ["fährt gleich ab, wenn er voll ist", 0, false, true],
      ["fährt gleich ab, wenn sie verdorben ist", 1, true, true],
    ])("mit Ware für diesen Bahnhof: %s", (_, frei, verdorben, faehrtAb) => {
      const { zustand } = kontext;
      // Cargo is set by hand and halteZuFrueh gets false, so that no order exists and only the
      // free demand in bahnhofLager and the spoiled flag decide.
      zustand.zugLadung = [{ gut: "Kohle", menge: 1, kaufpreis_je: 1, verdorben }];
      zustand.bahnhofLager = { liestal: { kaufen: {}, verkaufen: { Kohle: frei } } };
      halteZuFrueh(false);
      fahreAb();
      expect(gewendet()).toBe(faehrtAb);
    });

    // Ehe der Zug dort hält, steigt niemand aus.
    it.each([
      ["1 m zu früh", testlok.laenge_mit_tender_m, 1],
      ["20 m zu früh, mit einer Lok, die länger ist als der Bahnsteig", 400, 20],
    ])("muss auch ohne Ladung erst am Bahnsteig halten: %s", (_, laenge_mit_tender_m, zuFruehM) => {
      const { zustand } = kontext;
      setzeSpieldaten({ zugtypen: { rocket: { ...testlok, laenge_mit_tender_m } } });
      ladeFahrtStrecke(kontext, streckenName("Muttenz", "Stein", ["Liestal", "Pratteln"]), true);
      const { start, end } = bahnsteigIn("Liestal");
      // The tip has to be one locomotive length past the platform start, at most at its end. With
      // a platform from 0 to 100, a 20 m locomotive and a 60 m train the offset is 20 - 30 - 50 =
      // -60, so the tip is at 20. The 400 m locomotive runs into the upper limit.
      const haltM = Math.min(start + rechneLoklaenge(zustand), end) - rechneZuglaenge(zustand) / 2 - (start + end) / 2;
      halteIn("Liestal", haltM - zuFruehM);
      fahreAb();
      expect([zustand.zugStehtInBahnhof, gewendet()]).toEqual([false, false]);
      halteIn("Liestal", haltM);
      expect(zustand.zugStehtInBahnhof).toBe(true);
      fahreAb();
      expect(gewendet()).toBe(true);
    });

    it("muss auch wieder vorziehen, wenn er vom richtigen Platz zurückgesetzt hat", () => {
      halteZuFrueh();
      const zuFruehM = kontext.zustand.streckePositionM;
      const { nachOsten } = kontext.strecke;
      halteIn("Liestal", 0);
      // The release already flips nachOsten, before the train moves. Setting back has to restore
      // it and keep the train from turning.
      expect([kontext.strecke.wendeFreiM, kontext.strecke.nachOsten]).toEqual([expect.any(Number), !nachOsten]);
      kontext.zustand.streckePositionM = zuFruehM;
      pruefeHalt(kontext);
      fahreAb();
      expect([gewendet(), kontext.strecke.nachOsten]).toEqual([false, nachOsten]);
    });
  });

  it("lässt auch weiter, wer am Prellbock hinter dem Bahnsteig hält", () => {
    const { zustand, strecke } = kontext;
    zustand.gueterwagen = [];
    ladeFahrtStrecke(kontext, streckenName("Muttenz", "Stein", ["Liestal", "Pratteln"]), true);
    const { end } = bahnsteigIn("Liestal");
    // The rear end is 1 m past the platform, so the train is not in the station; the turn still
    // has to be released.
    zustand.streckePositionM = end + 1 + rechneZuglaenge(zustand) / 2;
    zustand.zugGeschwindigkeitMs = 0;
    pruefeHalt(kontext);
    expect(zustand.zugStehtInBahnhof).toBe(false);
    fahreAb();
    expect(strecke.wenden[0].gefahren).toBe(true);
  });

  it("legt die Steuerung nicht nach vorn, wenn jemand hinter dem Bahnsteig zurücksetzen will", () => {
    const { zustand, lauf, strecke } = kontext;
    ladeFahrtStrecke(kontext, streckenName("Muttenz", "Stein", ["Liestal", "Pratteln"]), true);
    const { start, end } = bahnsteigIn("Liestal");
    const hinterDemEndeM = (end - start - rechneZuglaenge(zustand)) / 2 + 5;
    zustand.zugGashebel = 0.5;
    // Three stages: reverser on its way to -1, reverser at -1, reverser on its way back to 1. Only
    // the last may release the turn and set the direction to 1; releasing earlier would overrule a
    // player who wants to set back.
    lauf.umlegen = { nach: -1, restS: 1 };
    halteIn("Liestal", hinterDemEndeM);
    Object.assign(zustand, { fahrtrichtung: -1 });
    lauf.umlegen = undefined;
    halteIn("Liestal", hinterDemEndeM);
    expect([zustand.zugStehtInBahnhof, zustand.fahrtrichtung, strecke.wendeFreiM]).toEqual([false, -1, undefined]);
    lauf.umlegen = { nach: 1, restS: 1 };
    halteIn("Liestal", hinterDemEndeM);
    expect([zustand.fahrtrichtung, strecke.wendeFreiM]).toEqual([1, strecke.wenden[0].prellbockM]);
  });

  it("wendet erst, wenn auch die Wagen stehen, oder sobald der Spieler wieder Gas gibt", () => {
    const { zustand, lauf, strecke } = kontext;
    const lade = () => ladeFahrtStrecke(kontext, streckenName("Muttenz", "Stein", ["Liestal", "Pratteln"]), true);
    lade();
    // With laufwerkRuhtS at 0 the wagons have not come to rest, so the stop releases nothing.
    lauf.laufwerkRuhtS = 0;
    halteIn("Liestal", 0);
    fahreAb();
    expect(strecke.wenden[0].gefahren).toBeUndefined();
    zustand.zugGashebel = 0.5;
    halteIn("Liestal", 0);
    fahreAb();
    expect(strecke.wenden[0].gefahren).toBe(true);
    // Loading closes the regulator again, so this part tests the rest time of 2 alone.
    lade();
    lauf.laufwerkRuhtS = 2;
    halteIn("Liestal", 0);
    fahreAb();
    expect(strecke.wenden[0].gefahren).toBe(true);
  });

  it("bleibt dem Lokführer vor der Wende noch ein Mast, geht es erst danach andersherum weiter", () => {
    const { zustand, lauf, strecke } = kontext;
    ladeFahrtStrecke(kontext, streckenName("Muttenz", "Stein", ["Liestal", "Pratteln"]), true);
    halteIn("Liestal", 0);
    expect(strecke.wendeFreiM).toBeDefined();
    Object.assign(zustand, { bisHalt: true });
    // Another halt check with bautVorWende set withdraws the release already given; clearing it
    // lets the next halt release the turn again.
    lauf.bautVorWende = true;
    halteIn("Liestal", 0);
    fahreAb();
    expect([strecke.wendeFreiM, strecke.wenden[0].gefahren]).toEqual([undefined, undefined]);
    lauf.bautVorWende = false;
    halteIn("Liestal", 0);
    fahreAb();
    expect(strecke.wenden[0].gefahren).toBe(true);
  });

  it("wendet auch, wer ohne Halt bis an den Prellbock rollte", () => {
    const { zustand, strecke } = kontext;
    ladeFahrtStrecke(kontext, streckenName("Sissach", "Aarau", ["Luzern"]), true);
    const [{ prellbockM }] = strecke.wenden;
    Object.assign(zustand, {
      streckePositionM: prellbockM - rechneZuglaenge(zustand) / 2,
      zugGeschwindigkeitMs: 0,
    });
    pruefeHalt(kontext);
    fahreAb();
    expect(strecke.wenden[0].gefahren).toBe(true);
  });

  it("am Gleisende steht der ganze Zug davor und danach auf Schienen, und der Bahnsteig kommt mit", () => {
    const { zustand, strecke } = kontext;
    ladeFahrtStrecke(kontext, streckenName("Sissach", "Aarau", ["Luzern"]), true);
    const [{ prellbockM }] = strecke.wenden;
    halteIn("Luzern", 7);
    const vorherM = zustand.streckePositionM;
    const halbM = rechneZuglaenge(zustand) / 2;
    expect(vorherM + halbM).toBeLessThan(prellbockM);
    fahreAb();
    expect(zustand.streckePositionM - prellbockM).toBeCloseTo(prellbockM - vorherM, 6);
    // bahnsteigIn is read anew here: the platform now lies behind the buffer stop, and the train
    // stands on the mirrored side, 7 m before its middle.
    halteIn("Luzern", -7);
    expect(zustand.streckePositionM).toBeGreaterThan(prellbockM + halbM);
    expect(zustand.aktuellerBahnhofName).toBe("Luzern");

    // Half a metre too far back and still rolling, the rear would be inside the buffer stop. The
    // end check has to set the train against it and take its speed.
    Object.assign(zustand, { streckePositionM: prellbockM + halbM - 0.5, zugGeschwindigkeitMs: -0.5 });
    pruefeStreckenenden(kontext);
    expect([zustand.streckePositionM, zustand.zugGeschwindigkeitMs]).toEqual([prellbockM + halbM, 0]);
  });
});

it("gibt am Kopfbahnhof das Gleis hinter dem Prellbock frei, aber nur dort und nur einmal", () => {
  const { zustand, strecke } = kontext;
  ladeFahrtStrecke(kontext, NACH_OLTEN, true);
  strecke.wenden = [{ bahnhof: "Liestal", vonM: 900, bisM: 1100, prellbockM: 1100 }];
  zustand.fahrtrichtung = -1;
  const { nachOsten } = strecke;
  pruefeKopfbahnhof(kontext, "Sissach", 1098);
  // Die Strecke kommt vorher schon einmal durch Liestal.
  pruefeKopfbahnhof(kontext, "Liestal", 400);
  expect([strecke.gleisEndeVorM(1098), zustand.fahrtrichtung]).toEqual([1100, -1]);
  pruefeKopfbahnhof(kontext, "Liestal", 1098);
  // The second call must change nothing; flipping nachOsten twice would bring back the old value
  // and fail the last line.
  pruefeKopfbahnhof(kontext, "Liestal", 1098);
  expect([strecke.gleisEndeVorM(1098), zustand.fahrtrichtung]).toEqual([strecke.laengeM, 1]);
  expect(zustand.streckeWendeFreiM).toBe(1100);
  expect(strecke.nachOsten).toBe(!nachOsten);
});
