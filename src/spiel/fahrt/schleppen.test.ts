/*
 * Plays through what happens when a train is towed because it has run out of coal, derailed or got
 * stuck, and how cargo pays for it when the money falls short. Each test sets up a fresh game,
 * writes the emergency straight into its state, asks for offers or prices, and then has the train
 * towed. Afterwards it compares place, destination, money, cargo and orders. The cargo tests share
 * one loaded train and check that the balance still agrees with the booked income and expenses.
 */
import { describe, expect, test } from "vitest";
import { rechneFahrschritt } from "../../lauf/fahrschritt.ts";
import { findePfad } from "../../zug/netz/pfade.ts";
import { SPERREN_BEACHTEN } from "../../zug/netz/weltmarken.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { streckenName } from "../../zug/strecke/profil.ts";
import type { Warenauftrag } from "../../zug/waren/warenauftraege.ts";
import { Spiel } from "../spiel.ts";
import { neuesTestspiel } from "../testspiel.testhilfe.ts";

/** Haspe hat weder Kohle noch Wasser, Hagen beides. */
const inHaspe = (geld: number, kohleKg: number) =>
  neuesTestspiel({
    ort: "Haspe",
    ziel: "Vogelsang",
    lok: "eb24",
    geld,
    zustand: (zustand) => {
      zustand.startStrecke = undefined;
      zustand.zugKohleKg = kohleKg;
      // Water is plentiful, so coal alone decides whether the train is in need.
      zustand.zugWasserKg = 3000;
    },
  });

test("mit leerem Tender kommt der Zug auch aus einem Bahnhof zur nächsten Kohle und fährt von dort ans alte Ziel", async () => {
  const spiel = await inHaspe(2000, 0);
  const { zustand } = spiel;
  expect(spiel.anzeige()).toMatchObject({ vorratAus: "kohle", heimGrund: "" });
  const [{ ziel, euro }] = spiel.abschleppZiele();
  expect(ziel).toBe("Hagen");
  expect(spiel.pfropfenAbschleppen(false, ziel)).toBe(true);
  // The price offered beforehand must be exactly what is deducted.
  expect([spiel.bahnhofHier(), spiel.versorgung("kohle")?.hier, zustand.spielerGeldEuro]).toEqual([
    "Hagen",
    true,
    2000 - euro,
  ]);
  // The tow changes where the train stands, not where the trip is going.
  expect(spiel.fahrtZielSchluessel()).toBe("Vogelsang");
  expect([spiel.anzeige().vorratAus, spiel.abschleppZiele()]).toEqual(["", []]);
});

// Chambrelien liegt ganz am Hang: Dort hielte eine zerstörte Lok zwei Wagen nicht.
test.each([
  ["Fentsch", "Fentsch"],
  ["Berchtesgaden", "Berchtesgaden"],
  ["Chambrelien", "Corcelles-Peseux"],
])("geborgen bei %s, rollt der Zug nicht vom Bahnsteig, auch mit zerstörter Lok", async (ort, ziel) => {
  const spiel = await neuesTestspiel({ ort, lok: "limmat", geld: 5000 });
  const { zustand, kontext } = spiel;
  // A condition of 0 stands for the destroyed locomotive, so it cannot help to hold the two
  // carriages.
  Object.assign(zustand, { personenwagen: ["zweiachser3", "zweiachser3"], lokZustand: { limmat: 0 } });
  Object.assign(zustand, { zugEntgleist: true, zugStehtInBahnhof: false, streckePositionM: 220 });
  spiel.abschleppen(true);
  // Measured after the tow, so that only rolling at the platform counts and not the recovery
  // itself.
  const stehtBei = zustand.streckePositionM;
  // 3600 steps of 1/60 s make one minute of driving time.
  for (let i = 0; i < 60 * 60; i++) rechneFahrschritt(kontext, 1 / 60);
  expect([spiel.bahnhofHier(), Math.round(zustand.streckePositionM - stehtBei)]).toEqual([ziel, 0]);
});

test("wer das Schleppen zur Kohle nicht bezahlen kann, erfährt es; wer noch Kohle hat, sieht nichts davon", async () => {
  const arm = await inHaspe(500, 0);
  expect(arm.heimNot()).toBe("Das Geld reicht nicht zum Abschleppen");
  const versorgt = await inHaspe(500, 800);
  expect([versorgt.heimNot(), versorgt.anzeige().vorratAus, versorgt.abschleppZiele()]).toEqual([null, "", []]);
});

test("reicht das Geld bis zur nächsten Kohle, sitzt niemand fest, auch wenn der Lokschuppen zu teuer ist", async () => {
  const spiel = await inHaspe(1150, 0);
  spiel.zustand.besuchteBahnhoefe = ["Soest"];
  // Compares with the 1150 € in the till instead of fixed prices: Hagen is affordable, Soest is
  // not, and one affordable target is enough for heimNot to stay null.
  const preise = spiel.abschleppZiele().map(({ ziel, euro }) => [ziel, euro <= 1150]);
  expect(preise).toEqual([
    ["Hagen", true],
    ["Soest", false],
  ]);
  expect(spiel.heimNot()).toBeNull();
});

test("wer vom erreichten Ziel zur Kohle zurückgeschleppt wird, steht nicht mehr am Ziel", async () => {
  const spiel = await neuesTestspiel({ ort: "Hagen", ziel: "Haspe", lok: "eb24", geld: 2000 });
  const { zustand } = spiel;
  // The last station of the trip is the destination; the train is placed at its middle, so 7000 to
  // 7400 m would give 7200 m.
  const [{ startM, endM }] = spiel.stationenDerFahrt().slice(-1);
  Object.assign(zustand, {
    startStrecke: undefined,
    streckePositionM: (startM + endM) / 2,
    aktuellerBahnhofName: "Haspe",
    streckeAbgeschlossen: true,
    zugKohleKg: 0,
  });
  expect(spiel.pfropfenAbschleppen(false, "Hagen")).toBe(true);
  // Haspe has to be the destination again, although the trip already counted as completed there.
  expect([spiel.bahnhofHier(), spiel.fahrtZielSchluessel()]).toEqual(["Hagen", "Haspe"]);
});

test("zum Lokschuppen jenseits einer Sperre führt und kostet das Schleppen den Umweg", async () => {
  const spiel = await neuesTestspiel({ ort: "Bäretswil", geld: 5000 });
  const { zustand } = spiel;
  const stelle = "Bäretswil-Bauma@2910";
  expect(spiel.repariereStelle("Bäretswil", stelle)).toMatchObject({ erfolg: true });
  spiel.starteFahrtAmBahnsteig(streckenName("Bäretswil", spiel.baugleiseHier("Bäretswil")[0].ziel));
  zustand.besuchteBahnhoefe = ["Bauma"];
  Object.assign(zustand, { streckePositionM: 2000, zugStehtInBahnhof: false, aktuellerBahnhofName: "" });
  // The position must match streckePositionM above, so that the train is stuck where it stands.
  zustand.festgefahren = { strecke: zustand.streckeName, positionM: 2000 };
  // The path that respects closures is the yardstick. Its length is in metres, hence the division
  // by 1000 below, and the tow must be longer than this whole detour.
  const umweg = findePfad("Bäretswil", "Bauma", [SPERREN_BEACHTEN])!;
  expect(spiel.abschleppAngebot()?.ort).toBe("Bauma");
  expect(spiel.abschleppAngebot()?.km).toBeGreaterThan(umweg.laenge / 1000);
});

describe("Ware eines Warenauftrags", () => {
  const auftrag = (gut: string, menge: number) =>
    ({ id: `heute|Basel SBB|${gut}`, gut, menge, ziel: "Olten", einkaufJe: 136, restS: 900 }) as Warenauftrag;
  /** Ein Sack Weizen bringt 34 €, eine Kiste Bier 30 €; bis Hagen kostet es 1084 €. */
  const beladen = async (...auftraege: Warenauftrag[]) => {
    const spiel = await inHaspe(40, 0);
    const ladung = [
      { gut: "Weizen", menge: 100, kaufpreis_je: 136 },
      { gut: "Bier", menge: 40, kaufpreis_je: 120 },
    ];
    // The same cargo is entered twice, by wagon here and as purchase lots in zugLadung, and the
    // quantities of both have to agree.
    spiel.zustand.gueterwagen = ladung.map(({ gut, menge }, nr) => ({
      nr,
      art: gut === "Bier" ? "fass" : "gedeckt",
      bremserhaus: false,
      ladung: [{ gut, menge }],
    }));
    spiel.zustand.zugLadung = ladung;
    spiel.zustand.warenAuftraege = auftraege;
    return spiel;
  };
  const imZug = ({ zugLadung }: Spielzustand) => zugLadung.map(({ gut, menge }) => `${menge} ${gut}`).join();
  const gueter = ({ warenAuftraege = [] }: Spielzustand) => warenAuftraege.map(({ gut }) => gut).join();
  /** Ändert sich nie: Was herein- und hinausgeht, steht in den Büchern. */
  const saldo = ({ statistik, spielerGeldEuro }: Spielzustand) =>
    spielerGeldEuro - statistik.einnahmenEuro + statistik.ausgabenEuro;

  // Besides the 40 € in hand, 1044 € are needed. With 40 sacks and 10 crates free, 30 sacks and 1
  // crate bring 1050 €, leaving 6 €. With 10 free sacks, 340 € and 24 crates for 720 € leave 16 €,
  // which the penalty takes. With nothing free, 35 crates bring 1050 €, and the penalty takes the
  // remaining 6 €.
  test.each([
    ["die freie reicht", 60, "70 Weizen,39 Bier", "Weizen,Bier", undefined],
    ["die freie reicht nicht", 90, "90 Weizen,16 Bier", "Weizen", "(Strafe 16,00 €)"],
    ["es gibt keine freie", 100, "100 Weizen,5 Bier", "Weizen", "(Strafe 6,00 €)"],
  ])("zahlt das Schleppen nur in Not: %s", async (_, saecke, ladung, bleibt, strafe) => {
    // Where no penalty is expected, the order covers just 30 of the 40 crates, so 10 are free to
    // sell.
    let spiel = await beladen(auftrag("Weizen", saecke), auftrag("Bier", strafe ? 40 : 30));
    const abbruch = strafe && `Der Warenauftrag über 40 Fässer Bier nach Olten gilt als abgebrochen ${strafe}`;
    const zahlung = spiel.frachtZahlung(1084);
    // The message contains non-breaking spaces, which would not equal the plain ones in the
    // expected text.
    expect(zahlung?.abbruch?.replaceAll("\u00a0", " ")).toBe(abbruch);
    spiel.speichern();
    // The tow runs in a game loaded from the save, so the sale must work from stored state, yet
    // leave the remainder that was quoted before saving.
    spiel = new Spiel();
    const { zustand } = spiel;
    const vorher = saldo(zustand);
    expect(spiel.pfropfenAbschleppen(false, "Hagen")).toBe(true);
    expect([imZug(zustand), gueter(zustand)]).toEqual([ladung, bleibt]);
    // One crate is free in every case: 9 of the 39 are beyond the order, or the beer order has
    // ended.
    expect([zustand.spielerGeldEuro, spiel.frei("Bier", 1)]).toEqual([strafe ? 0 : 6, true]);
    expect(zahlung?.restEuro).toBe(zustand.spielerGeldEuro);
    expect(saldo(zustand)).toBeCloseTo(vorher);
  });

  test("zählt dieselbe Ware aus zwei Käufen zusammen", async () => {
    const spiel = await beladen(auftrag("Weizen", 60), auftrag("Bier", 40));
    const { zugLadung } = spiel.zustand;
    // Splits the wheat into two lots of 50 at different purchase prices. The order over 60 exceeds
    // either lot, so only the sum shows that 40 sacks are free; 31 of them bring 1054 €.
    zugLadung.splice(0, 1, { ...zugLadung[0], menge: 50 }, { ...zugLadung[0], menge: 50, kaufpreis_je: 128 });
    expect(spiel.frachtZahlung(1084)).toMatchObject({ posten: [{ gut: "Weizen", menge: 31 }] });
    expect(spiel.frachtZahlung(1084)?.abbruch).toBeUndefined();
    expect(spiel.frachtZahlung(4000)?.abbruch).toMatch(/^Die Warenaufträge/);
  });

  test("kostet so wenige Aufträge wie möglich und nennt jeden", async () => {
    const spiel = await beladen(auftrag("Weizen", 100), auftrag("Bier", 40));
    // The beer would bring only 1200 €, the wheat 3400 €, so giving up the wheat order alone
    // covers 3000 €. For 4000 € both must go, and 5000 € is more than the 4640 € of cargo and cash
    // together.
    expect(spiel.frachtZahlung(3000)?.abbruch).toMatch(/^Der Warenauftrag über 100 Säcke Weizen nach Olten gilt/);
    expect(spiel.frachtZahlung(4000)?.abbruch).toMatch(/^Die Warenaufträge über .*Weizen.*, 40 Fässer Bier.* gelten/);
    expect(spiel.frachtZahlung(5000)).toBeNull();
  });

  test("läuft die Frist ab, während die Frage offen ist, kostet der Auftrag nur einmal Strafe", async () => {
    const spiel = await beladen(auftrag("Weizen", 100), auftrag("Bier", 40));
    const { zustand } = spiel;
    const vorher = saldo(zustand);
    zustand.warenAuftraege![0].restS = 1;
    // Two seconds pass with one left on the clock: the wheat order expires and its penalty takes
    // the 40 €. All 100 sacks are then free, and 32 of them bring 1088 €, which pays the 1084 €
    // and leaves 4 €.
    spiel.warenSchritt(2);
    expect([zustand.spielerGeldEuro, spiel.frachtZahlung(1084)?.abbruch]).toEqual([0, undefined]);
    expect(spiel.pfropfenAbschleppen(false, "Hagen")).toBe(true);
    expect([imZug(zustand), gueter(zustand), zustand.spielerGeldEuro]).toEqual(["68 Weizen,40 Bier", "Bier", 4]);
    expect(saldo(zustand)).toBeCloseTo(vorher);
  });

  test("zahlt auch die Bergung; bleibt alle Ladung zurück, enden alle Aufträge", async () => {
    // With the wagons, giving up the wheat order is enough and the beer order survives; without
    // them, no order can remain.
    for (const mitWagen of [true, false]) {
      const spiel = await beladen(auftrag("Weizen", 100), auftrag("Bier", 40));
      const { zustand } = spiel;
      Object.assign(zustand, { zugEntgleist: true, zugStehtInBahnhof: false });
      const vorher = saldo(zustand);
      if (mitWagen) spiel.zuruecksetzen();
      else spiel.abschleppen(false);
      expect([zustand.zugEntgleist, gueter(zustand)]).toEqual([false, mitWagen ? "Bier" : ""]);
      expect(saldo(zustand)).toBeCloseTo(vorher);
    }
  });
});
