import { afterEach, beforeAll, beforeEach, describe, expect, it, vi } from "vitest";
import { legeInLadung } from "../../stand/buchung/ladung.ts";
import { trenneWeltdienst, verbindeWeltdienst } from "../../stand/buchung/weltdienst.ts";
import { schwelleFuer } from "../../zug/personal/personal.ts";
import type { Warenauftrag } from "../../zug/waren/warenauftraege.ts";
import { Lagerauffrischer } from "../gesellschaft/lagerauffrischer.ts";
import type { Spiel } from "../spiel.ts";
import { neuesTestspiel } from "../testspiel.testhilfe.ts";
import { findeAbnehmerOrte, frischeAbnehmerLagerAuf, schaetzeAbnahme, sucheBahnhofSchluessel } from "./abnehmer.ts";

const HEIM = "Basel SBB";
const ORTE = [HEIM, "Liestal", "Olten", "Aarau", "Bern", "Luzern", "Zürich HB"];

let spiel: Spiel;

/**
 * Works on the shared spiel, so it may only run once beforeEach has built one. The level is not
 * set directly but follows from the experience at its threshold.
 */
function stelleZugfuehrerEin(stufe: number): void {
  spiel.zustand.personal.zugfuehrer = { angestellt: true, erfahrungS: schwelleFuer(stufe), unbezahlt: false };
}

// Builds one game ahead under a limit of 60 seconds, so the slow first start does not count
// against the first test.
beforeAll(async () => {
  await neuesTestspiel();
}, 60_000);
beforeEach(async () => {
  // Only these three are faked; intervals and promises keep running for real.
  vi.useFakeTimers({ now: Date.UTC(2026, 5, 10, 9, 30), toFake: ["Date", "setTimeout", "clearTimeout"] });
  // The list is copied, so a test changing the visited stations cannot spoil ORTE for the next.
  spiel = await neuesTestspiel({ ort: HEIM, ziel: "Liestal", zustand: (z) => (z.besuchteBahnhoefe = [...ORTE]) });
  stelleZugfuehrerEin(10);
});
afterEach(() => {
  trenneWeltdienst();
  vi.useRealTimers();
});

describe("Preisauskunft", () => {
  it("ist auf der höchsten Stufe genau, darunter eine feste Spanne", () => {
    for (const zeile of spiel.preisauskunft(HEIM)!.kaufen) expect(zeile.preisVon).toBe(zeile.preisBis);
    stelleZugfuehrerEin(3);
    const auskunft = spiel.preisauskunft(HEIM)!;
    expect(auskunft.kaufen.some(({ preisVon, preisBis }) => preisVon < preisBis)).toBe(true);
    // Asking twice must give the same range, or a player could narrow it down by repeating the
    // question.
    expect(spiel.preisauskunft(HEIM)).toEqual(auskunft);
    // A new level estimates anew: kaufZeile puts stufe into the key of its estimate, so the
    // figures differ even for the same stock.
    stelleZugfuehrerEin(4);
    expect(spiel.preisauskunft(HEIM)!.kaufen).not.toEqual(auskunft.kaufen);
  });

  it("findet zu losem Gut die besten Wege mit Gewinn", () => {
    const { kaufen, verkaufen } = spiel.preisauskunft(HEIM, true)!;
    const wege = [...kaufen, ...verkaufen].flatMap((zeile) => zeile.wege ?? []);
    expect(kaufen.find(({ einheit, wege: w }) => einheit === "Wagen" && w?.length)).toBeDefined();
    for (const { wege: w = [] } of [...kaufen, ...verkaufen]) {
      expect(w.length).toBeLessThanOrEqual(3);
      // The floor of 1 km avoids dividing by zero for very short ways.
      const jeKm = w.map(({ gewinn, km }) => gewinn / Math.max(1, km));
      // Ways must fall in profit per km, with 1 % of slack for rounding: 5.00 after 4.96 still
      // passes, as the limit is 5.0096.
      for (let i = 1; i < jeKm.length; i++) expect(jeKm[i]).toBeLessThanOrEqual(jeKm[i - 1] * 1.01);
    }
    expect(wege.every(({ gewinn, schluessel }) => gewinn > 0 && ORTE.includes(schluessel))).toBe(true);
  });

  it("nennt Bahnhöfe, wie sie auf dem Schild stehen", () => {
    const ort = "Freiburg im Breisgau";
    spiel.zustand.besuchteBahnhoefe = [HEIM, ort];
    const auskunft = spiel.preisauskunft(ort)!;
    expect(auskunft.bahnhof).toBe("Freiburg");
    const [{ gut }] = auskunft.verkaufen;
    // The key keeps the full name while the display name is short, so lookups must go by bahnhof
    // and not by name.
    expect(spiel.gefragtIn(gut)).toMatchObject([{ bahnhof: ort, name: "Freiburg" }]);
  });

  it("misst unterwegs über das nähere Ende der Strecke", () => {
    const km = (name: string) => spiel.warensuche("Kohle").find(({ schluessel }) => schluessel === name)?.km;
    expect(km(HEIM)).toBe(0);
    const bisLiestal = km("Liestal")!;
    const { zustand, strecke } = spiel;
    expect(strecke.zielBahnhof).toBe("Liestal");
    zustand.zugStehtInBahnhof = false;
    zustand.aktuellerBahnhofName = "";
    // Puts the train 2000 m short of the destination, measured from the line's end if zielM is 0.
    // Liestal is then 2 km away, and Basel 2 km less than the whole way: 12 of 14, for example.
    zustand.streckePositionM = (strecke.zielM || strecke.laengeM) - 2000;
    expect(km("Liestal")).toBe(2);
    expect(km(HEIM)).toBeCloseTo(bisLiestal - 2, 0);
  });

  it("weiß ohne Zugführer nur, was der Bahnhof hier nimmt", () => {
    // Comes before loading, so that there is a wagon for the coal.
    spiel.haengeFuerWareAn("Kohle", 1);
    legeInLadung(spiel.zustand, "Kohle", 1000, 0.1);
    const mit = spiel.abnehmerDerLadung();
    expect(mit.get("Olten")).toMatchObject([{ gut: "Kohle", einheit: "Wagen", mengeVon: expect.any(Number) }]);
    expect(spiel.gefragtIn("Kohle", 2)).toHaveLength(2);
    // Level 0 and resting together leave no knowledge of other stations; only the one where the
    // train stands remains, and without any quantities.
    stelleZugfuehrerEin(0);
    spiel.zustand.personal.zugfuehrer.ruht = true;
    expect([spiel.gefragtIn("Kohle"), schaetzeAbnahme(spiel.zustand, "Olten", "Kohle")]).toEqual([null, null]);
    expect([...spiel.abnehmerDerLadung()]).toEqual([[HEIM, [{ gut: "Kohle", einheit: "kg" }]]]);
    // The order binds all 1000 loaded units, so nothing is left to sell and even the local entry
    // disappears.
    spiel.zustand.warenAuftraege = [{ gut: "Kohle", menge: 1000 } as Warenauftrag];
    expect(spiel.abnehmerDerLadung().size).toBe(0);
  });
});

describe("Abnehmer", () => {
  it("findet Bahnhöfe in jeder Schreibung und nie den eigenen", () => {
    // Bad Essen heißt auch „Essen“.
    expect(["zürich hb", "essen", "Nirgendheim"].map(sucheBahnhofSchluessel)).toEqual(["Zürich HB", "Essen", null]);
    // The own station is given in lower case to show that it is excluded whatever the spelling.
    const orte = findeAbnehmerOrte("Kohle", "olten", 1000);
    expect(orte.length).toBeGreaterThan(100);
    expect(orte.map(({ bahnhof }) => bahnhof)).not.toContain("Olten");
    expect(orte.every(({ margeProWaggon }, i) => i === 0 || margeProWaggon <= orte[i - 1].margeProWaggon)).toBe(true);
  });

  it("fragt einen stummen Bahnhof dreimal, und wieder, wenn andere Ware geladen ist", async () => {
    const holeLagerstand = vi.fn(async () => null);
    verbindeWeltdienst({ handelt: () => true, holeLagerstand });
    const auffrischer = new Lagerauffrischer();
    // Passes itself as the callback, so an answer or a retry can trigger the next drawing, as a
    // screen would.
    const zeichne = () => frischeAbnehmerLagerAuf(auffrischer, spiel.zustand, ["Olten"], zeichne);
    // Two drawings in a row must not double the request, and over 25 seconds in five rounds it
    // stays at three attempts.
    for (let n = 0; n < 5; n++) {
      zeichne();
      zeichne();
      await vi.advanceTimersByTimeAsync(5000);
    }
    expect(holeLagerstand).toHaveBeenCalledTimes(3);
    // One unit of other cargo is enough to lift the limit: the fourth request goes out at once,
    // without the clock moving.
    legeInLadung(spiel.zustand, "Kohle", 1, 0);
    zeichne();
    expect(holeLagerstand).toHaveBeenCalledTimes(4);
    // After beende no retry may follow, although the fourth request also got no stock and 20
    // seconds pass.
    auffrischer.beende();
    await vi.advanceTimersByTimeAsync(20_000);
    expect(holeLagerstand).toHaveBeenCalledTimes(4);
  });
});
