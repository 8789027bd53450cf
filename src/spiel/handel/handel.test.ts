/*
 * Drives trade through a whole test game: buying, selling and returning goods, the depot store,
 * and goods orders from acceptance to delivery or loss. Most cases put the train, its load or the
 * money into the state by hand, call one action on the game and then compare money, load and
 * statistics with worked amounts. Refusals are checked by their wording, because the order in
 * which reasons are named is part of the behaviour. The clock stands still unless a case moves it,
 * so time limits can be met to the millisecond.
 */
import { afterEach, beforeAll, beforeEach, describe, expect, it, vi } from "vitest";
import { pruefeHalt } from "../../lauf/strecke/unterwegs.ts";
import { legeInLadung } from "../../stand/buchung/ladung.ts";
import { ausbauBaustoffe } from "../../stand/buchung/lagerausbau.ts";
import { spieldaten } from "../../zug/daten/spieldaten.ts";
import { zielName } from "../../zug/netz/varianten.ts";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import { holeBahnhofsdatei } from "../../zug/waren/bahnhofsdatei.ts";
import { holeBahnhofslager } from "../../zug/waren/bahnhofslager.ts";
import { stueckeJeWagen } from "../../zug/waren/mengen.ts";
import {
  auftragLohn,
  auftragStrafeEuro,
  auftragWarenwert,
  type Warenauftrag,
  warenAuftraegeDesTages,
} from "../../zug/waren/warenauftraege.ts";
import type { Spiel } from "../spiel.ts";
import { neuesTestspiel } from "../testspiel.testhilfe.ts";
import { alleAuftragsziele, rechneAuftragstag } from "./auftragsziele.ts";
import { handelVorab } from "./handel.ts";

const HEIM = "Basel SBB";
const STUNDE_MS = 3_600_000;

// This first game is thrown away; starting it takes the slow loading out of the single tests,
// hence the limit of 60 seconds. The synchronous test on a day's orders starts no game itself and
// relies on the data being there by then.
beforeAll(async () => {
  await neuesTestspiel();
}, 60_000);
beforeEach(() => {
  // Months count from zero, so this is 18 June 2026, 09:30 UTC. With Date alone replaced, awaited
  // promises still resolve normally.
  vi.useFakeTimers({ now: Date.UTC(2026, 5, 18, 9, 30), toFake: ["Date"] });
});
afterEach(() => {
  vi.useRealTimers();
});

/** Setzt den Zug an einen Bahnhof, ohne ihn dorthin zu fahren. */
function stelleNach(spiel: Spiel, bahnhof: string): void {
  spiel.zustand.aktuellerBahnhofName = bahnhof;
  // Setting the purchase station as well lets the train unload there, wherever it stands along the
  // platform.
  spiel.zustand.kaufBahnhof = bahnhof;
}

/**
 * The file gives prices per wagon, while trade counts units, hence the division. The test fails at
 * once if the home station does not sell the good.
 */
const preisHier = (gut: string) => holeBahnhofsdatei(HEIM)!.gueter!.kaufen![gut].preis_pro_waggon / stueckeJeWagen(gut);

describe("Handel am Bahnhof", () => {
  it("kauft mit Wagen aus dem Depot, verbucht es und nimmt es eine Stunde zurück", async () => {
    const spiel = await neuesTestspiel({ ort: HEIM, geld: 50_000 });
    const { zustand } = spiel;
    expect(spiel.kaufe("Weizen", 100, preisHier("Weizen"))).toBe(true);
    expect(zustand.gueterwagen).toHaveLength(1);
    const bezahlt = 50_000 - zustand.spielerGeldEuro;
    expect(bezahlt).toBeCloseTo(100 * preisHier("Weizen"));
    expect(zustand.statistik.ausgabenEuro).toBeCloseTo(bezahlt);
    expect(spiel.ruecknahme("Weizen").menge).toBe(100);
    // The callback would report success, so the refusal must come from the check made before it:
    // 101 units are asked for and 100 are loaded.
    await expect(spiel.handle("zurueck", "Weizen", 101, () => true)).resolves.toEqual({
      ok: false,
      fehler: "So viel ist nicht geladen.",
    });
    await expect(spiel.handle("zurueck", "Weizen", 40, () => spiel.gibZurueck("Weizen", 40))).resolves.toEqual({
      ok: true,
    });
    // Returning 40 of 100 units refunds 40 percent of the price paid, so 60 percent stays spent.
    expect(zustand.spielerGeldEuro).toBeCloseTo(50_000 - bezahlt * 0.6);
    // The clock has stood still since the purchase, so exactly one hour has passed. That already
    // counts as too late, although the remaining 60 units are still loaded.
    vi.setSystemTime(Date.now() + STUNDE_MS);
    expect(handelVorab(spiel, "zurueck", "Weizen", 60)).toBe("So viel geht hier nicht zurück.");
  });

  it("nennt den ersten Grund, der gegen einen Handel spricht", async () => {
    const spiel = await neuesTestspiel({ ort: HEIM, geld: 50_000 });
    const { zustand } = spiel;
    expect(handelVorab(spiel, "kaufen", "Weizen", 1e6)).toBe("Dafür fehlen passende Wagen am Zug.");
    spiel.haengeFuerWareAn("Kohle", 1);
    // The coal is put into the wagon without a purchase, so the purchase station has to be set by
    // hand before it may be unloaded.
    legeInLadung(zustand, "Kohle", 500, 1);
    zustand.kaufBahnhof = HEIM;
    expect(handelVorab(spiel, "verkaufen", "Kohle", 500)).toBeNull();
    expect(handelVorab(spiel, "verkaufen", "Kohle", 501)).toBe("So viel ist nicht geladen.");
    // The order ties up 300 of the 500 units. That leaves 200 free, and the 201st is refused.
    zustand.warenAuftraege = [{ gut: "Kohle", menge: 300 } as Warenauftrag];
    expect(spiel.frei("Kohle", 200)).toBe(true);
    expect(handelVorab(spiel, "abgeben", "Kohle", 201)).toMatch(/^Das gehört zu einem Warenauftrag/);
    zustand.warenAuftraege = [];
    zustand.zugLadung[0].verdorben = true;
    expect(handelVorab(spiel, "verkaufen", "Kohle", 1)).toBe("Verdorbenes will niemand.");
    expect(handelVorab(spiel, "abgeben", "Kohle", 1)).toBe("So viel lässt sich hier nicht abgeben.");
    expect(handelVorab(spiel, "kaufen", "Kohle", 1)).toBe("Erst die verdorbene Ware abgeben.");
    // The coal is still spoiled here, yet the place is named as the reason: where the train stands
    // is checked before the state of the goods.
    zustand.zugStehtInBahnhof = false;
    expect(handelVorab(spiel, "verkaufen", "Kohle", 1)).toBe("Hier lässt sich nicht abladen.");
  });

  it("merkt einen Verkauf unter dem Einkaufspreis, nicht aber geschenkte Ware", async () => {
    const spiel = await neuesTestspiel({ ort: HEIM, geld: 1000 });
    const { zustand } = spiel;
    spiel.haengeFuerWareAn("Kohle", 1);
    zustand.kaufBahnhof = HEIM;
    // A purchase price of 100 per unit lies far above what coal fetches, so this sale makes a
    // loss. The second load costs 0 and cannot.
    legeInLadung(zustand, "Kohle", 1000, 100);
    expect(spiel.verkaufe("Kohle", 1000)).toBe(true);
    legeInLadung(zustand, "Kohle", 1000, 0);
    expect(spiel.verkaufe("Kohle", 1000)).toBe(true);
    expect(zustand.zusatzhilfen?.verkaeufe).toEqual([1, 0]);
    expect(zustand.statistik).toMatchObject({ verkauftJeGut: { Kohle: 2000 }, geliefertKgJeOrt: { [HEIM]: 2000 } });
    // Both loads were placed without paying, so whatever exceeds the starting 1000 must have been
    // booked as income.
    expect(zustand.statistik.einnahmenEuro).toBeCloseTo(zustand.spielerGeldEuro - 1000);
  });

  it("lädt nur am ganzen Bahnsteig ab, nach einem Kauf bis zur Abfahrt überall", async () => {
    const spiel = await neuesTestspiel({ ort: HEIM });
    const { zustand, strecke } = spiel;
    // Positions are metres along the route; the platform reaches from start to end of the station
    // segment.
    const { start, end } = strecke.segmente.find(({ type }) => type === "station")!;
    const haengeAn = (anzahl: number) => {
      zustand.gueterwagen = Array.from({ length: anzahl }, (_, nr) => ({
        nr,
        art: "offen",
        bremserhaus: false,
        ladung: [],
      }));
    };
    const setzeSpitze = (m: number) => {
      // streckePositionM marks the middle of the train, so half its length is taken off to bring
      // the front to the given metre.
      zustand.streckePositionM = m - rechneZuglaenge(zustand) / 2;
    };
    haengeAn(4);
    const laengeM = rechneZuglaenge(zustand);
    // With the front one train length past the start, the last wagon just stands at the platform.
    // Eight metres less leaves the rear outside by that much, and vorM says how far to pull
    // forward.
    setzeSpitze(start + laengeM);
    expect(spiel.abladen()).toEqual({ ok: true });
    setzeSpitze(start + laengeM - 8);
    expect(spiel.abladen()).toEqual({ ok: false, vorM: expect.closeTo(8) });
    zustand.kaufBahnhof = HEIM;
    expect(spiel.abladen()).toEqual({ ok: true });
    // One check while rolling and one at rest make up a departure and a new halt. The station name
    // is the same afterwards, but the permission gained by the purchase has gone.
    zustand.zugGeschwindigkeitMs = 2;
    pruefeHalt(spiel.kontext);
    zustand.zugGeschwindigkeitMs = 0;
    pruefeHalt(spiel.kontext);
    expect([zustand.aktuellerBahnhofName, spiel.abladen().ok]).toEqual([HEIM, false]);

    haengeAn(120);
    // A train longer than the platform can never stand there whole. What counts then is the front:
    // it has to reach the end of the platform, so at 12 metres short vorM is 12.
    expect(rechneZuglaenge(zustand)).toBeGreaterThan(end - start + 20);
    setzeSpitze(end - 12);
    expect(spiel.abladen()).toEqual({ ok: false, vorM: expect.closeTo(12) });
    setzeSpitze(end);
    expect(spiel.abladen()).toEqual({ ok: true });
  });
});

describe("Depotlager", () => {
  it("lagert ein, baut aus und gibt zurück in den Zug", async () => {
    const spiel = await neuesTestspiel({ ort: HEIM, geld: 1000 });
    const { zustand } = spiel;
    spiel.haengeFuerWareAn("Kohle", 1);
    zustand.kaufBahnhof = HEIM;
    legeInLadung(zustand, "Kohle", 3000, 0.2);
    expect(spiel.lagereEin("Kohle", 2000)).toEqual({ erfolg: true });
    // Of 3000 kg loaded, 2000 went into the store and 1000 stayed on the train. A grund of null
    // means nothing speaks against storing the rest as well.
    expect(spiel.depotLagerHier()).toMatchObject({
      depot: HEIM,
      nurAbholen: false,
      kg: 2000,
      hoechstKg: 300_000,
      waren: [{ gut: "Kohle", einheiten: 2000 }],
      zug: [{ gut: "Kohle", imZug: 1000, grund: null }],
    });
    expect(spiel.haengeAusLagerAn("Kohle", 1500)).toEqual({ erfolg: true });
    // The 1500 kg fetched join the 1000 kg on board in one entry, and the unit price survives the
    // way through the store.
    expect(zustand.zugLadung).toMatchObject([{ gut: "Kohle", menge: 2500, kaufpreis_je: expect.closeTo(0.2) }]);

    expect(spiel.lagerAusbauen()).toEqual({ erfolg: false, grund: "Im Lager fehlen Baustoffe" });
    for (const [gut, kg] of Object.entries(ausbauBaustoffe(200_000))) {
      // Five kilograms more than needed of each material show later that the extension takes
      // exactly its share: 5 kg of bricks must be left over.
      zustand.depotLager![HEIM][gut] = { kg: kg + 5, preisJeKg: 0 };
    }
    const { kosten } = spiel.depotLagerHier()!.ausbau;
    expect(spiel.lagerAusbauen().grund).toMatch(/^Dafür fehlt das Geld \(/);
    // Exactly the price is enough and leaves zero. Materials are checked before money, which is
    // why they had to be in the store for the previous refusal to name the money.
    zustand.spielerGeldEuro = kosten.euro;
    expect(spiel.lagerAusbauen()).toEqual({ erfolg: true });
    expect([zustand.spielerGeldEuro, zustand.depotLager![HEIM].Ziegel.kg]).toEqual([0, expect.closeTo(5)]);
    // While building goes on, the capacity stays at 300,000 kg, though the next step on offer has
    // already moved up to 1,000,000. Nineteen days later the 200,000 kg are added and the building
    // list is empty.
    expect(spiel.depotLagerHier()).toMatchObject({ hoechstKg: 300_000, ausbau: { nachKg: 1_000_000 } });
    vi.setSystemTime(Date.now() + 19 * 24 * STUNDE_MS);
    expect(spiel.depotLagerHier()).toMatchObject({ hoechstKg: 500_000, bau: [] });
  });

  it("lässt sich ohne Depot nur noch leeren", async () => {
    const spiel = await neuesTestspiel({ ort: HEIM });
    const { zustand } = spiel;
    spiel.haengeFuerWareAn("Kohle", 1);
    zustand.kaufBahnhof = HEIM;
    // Without a depot and without stored goods there is no store to show. Once goods lie there, it
    // can be seen again, but for collecting alone: the train's coal is not offered for storing.
    zustand.depots = [];
    expect([spiel.depotLagerHier(), spiel.lagerAusbauen().grund]).toEqual([null, "Nur in einem Depot"]);
    zustand.depotLager = { [HEIM]: { Kohle: { kg: 800, preisJeKg: 0.1 } } };
    zustand.lagerAusbau = { [HEIM]: { kg: 200_000, bau: [] } };
    legeInLadung(zustand, "Kohle", 100, 0.1);
    expect(spiel.depotLagerHier()).toMatchObject({ nurAbholen: true, zug: [] });
    const grund = spiel.lagerAusbauen().grund;
    expect(spiel.lagereEin("Kohle", 50)).toEqual({ erfolg: false, grund });
    expect(spiel.haengeAusLagerAn("Kohle", 800)).toEqual({ erfolg: true });
    // Taking out the last 800 kg removes the station's entry and its extension with it, so neither
    // record keeps an empty remainder.
    expect([zustand.depotLager, zustand.lagerAusbau]).toEqual([{}, {}]);
  });
});

describe("Warenaufträge", () => {
  /** Ein Auftrag, dessen Ware in die Wagen eines neuen Spiels passt. */
  async function nimmEinen() {
    let spiel = await neuesTestspiel({ ort: HEIM });
    const reich = (zustand: Spiel["zustand"]) => {
      for (const art of ["offen", "flach", "gedeckt", "vieh", "fass", "kessel"]) {
        // Nine wagons of each of six kinds, 54 in the depot, keep a lack of wagons from ruling out
        // orders too easily.
        for (let n = 0; n < 9; n++) zustand.gueterwagenImDepot.push({ art, bremserhaus: false });
      }
    };
    // Each order is tried in a fresh game at its own station, so an attempt leaves nothing behind
    // for the next. Finding none throws an error instead of letting the tests pass without an
    // order.
    for (const { id, von } of spiel.warenAuftraegeFuerZeitung("")) {
      spiel = await neuesTestspiel({ ort: von, geld: 1e6, zustand: reich });
      if (spiel.warenHindernis(id).a) return { spiel, id, auftrag: spiel.warenHindernis(id).a! };
    }
    throw new Error("Heute passt kein Auftrag in den Zug.");
  }

  it("nimmt an, gibt binnen einer Stunde zurück und behält den Zug am Bahnsteig", async () => {
    const { spiel, id, auftrag } = await nimmEinen();
    const { zustand } = spiel;
    expect(spiel.nimmWarenAuftrag(id)).toEqual({ erfolg: true });
    // A precision of -1 allows a difference of just under 5, enough for rounding in the amount
    // booked.
    expect(zustand.spielerGeldEuro).toBeCloseTo(1e6 - auftragWarenwert(auftrag), -1);
    expect(zustand).toMatchObject({ zugStehtInBahnhof: true, aktuellerBahnhofName: auftrag.von });
    expect(spiel.strecke.zielBahnhof).toBe(auftrag.ziel);
    // The player's own order counts as taken too; eigen tells it apart from one held by somebody
    // else.
    expect(spiel.warenAuftragStand(auftrag)).toEqual({ art: "vergeben", eigen: true });
    expect(spiel.verkaufe(auftrag.gut, 1)).toBe(false);
    vi.setSystemTime(Date.now() + STUNDE_MS + 60_000);
    expect(spiel.gibWarenAuftragZurueck(id).grund).toBe("Die Stunde zum Zurückgeben ist vorbei.");
    // Two minutes back from 61 makes 59 minutes after acceptance. That the return now works also
    // shows that the refused attempt changed nothing.
    vi.setSystemTime(Date.now() - 2 * 60_000);
    expect(spiel.gibWarenAuftragZurueck(id)).toEqual({ erfolg: true });
    expect(zustand.spielerGeldEuro).toBeCloseTo(1e6);
    expect([zustand.warenAuftraege, zustand.warenGenommen, zustand.zugLadung]).toEqual([[], {}, []]);
    // Die Fahrt dorthin steht noch.
    expect(spiel.bahnhofFuerSpieler(auftrag.ziel)).toBe(zielName(auftrag.ziel));
  });

  it("bucht, was an der Taste steht, auch mit Nachlass für gelieferten Rohstoff", async () => {
    const { spiel, id, auftrag } = await nimmEinen();
    const { zustand } = spiel;
    const wert = auftragWarenwert(auftrag);
    expect(spiel.auftragskosten(auftrag)).toBeCloseTo(wert, 0);
    // A discount for half the ordered quantity must lower the price. The cost is read before
    // accepting, since the amount booked is then compared with precisely this figure.
    holeBahnhofslager(zustand, zustand.aktuellerBahnhofName)!.rabatt = { [auftrag.gut]: auftrag.menge / 2 };
    const kosten = spiel.auftragskosten(auftrag);
    expect(kosten).toBeLessThan(wert);
    spiel.nimmWarenAuftrag(id);
    expect(1e6 - zustand.spielerGeldEuro).toBeCloseTo(kosten);
  });

  it("zahlt am Ziel den vereinbarten Lohn, nach der Frist nichts mehr", async () => {
    const { spiel, id, auftrag } = await nimmEinen();
    const { zustand } = spiel;
    spiel.nimmWarenAuftrag(id);
    expect(spiel.liefereWarenAuftrag(id).grund).toMatch(/^Abliefern geht nur in /);
    stelleNach(spiel, auftrag.ziel);
    const vorher = zustand.spielerGeldEuro;
    expect(spiel.liefereWarenAuftrag(id)).toEqual({ erfolg: true, erloesEuro: auftragLohn(auftrag) });
    expect(zustand.spielerGeldEuro - vorher).toBeCloseTo(auftragLohn(auftrag));
    expect([zustand.warenAuftraege, zustand.zugLadung]).toEqual([[], []]);

    // The order is put back with one second left. The first half second keeps it alive, and the
    // second brings the rest to zero and ends it.
    zustand.warenAuftraege = [{ ...auftrag, restS: 1 }];
    zustand.spielerGeldEuro = 5;
    spiel.warenSchritt(0.5);
    expect(zustand.warenAuftraege).toHaveLength(1);
    spiel.warenSchritt(0.5);
    // The penalty is more than the 5 in hand, and the money stops at zero instead of going
    // negative.
    expect([zustand.warenAuftraege, zustand.spielerGeldEuro]).toEqual([[], 0]);
    expect(auftragStrafeEuro(auftrag)).toBeGreaterThan(5);
    expect(zustand.warenMeldung).toMatch(/: die Frist ist abgelaufen – .* Strafe\.$/);
    expect(spiel.hinweis).toMatchObject({ kopf: "Warenauftrag verloren", detail: zustand.warenMeldung });
  });

  it("endet, wenn die Ware verdirbt, auch wenn der Halt sie schon weggeworfen hat", async () => {
    const spiel = await neuesTestspiel({ ort: HEIM });
    const { zustand } = spiel;
    // With 900 seconds left the deadline cannot end the order within two steps, so its end must
    // come from the spoiled milk.
    const auftrag = { id: "x|y|Milch", gut: "Milch", menge: 10, ziel: HEIM, einkaufJe: 1, restS: 900 } as Warenauftrag;
    for (const lage of ["im Zug", "entsorgt"]) {
      zustand.warenAuftraege = [{ ...auftrag }];
      zustand.zugLadung = [{ gut: "Milch", menge: 10, kaufpreis_je: 1 }];
      spiel.warenSchritt(1);
      expect(zustand.warenAuftraege).toHaveLength(1);
      if (lage === "im Zug") zustand.zugLadung[0].verdorben = true;
      else {
        zustand.zugLadung = [];
        // Here the load is already empty, and the record of disposed goods is what still shows why
        // the milk is missing.
        zustand.entsorgt = { bahnhof: HEIM, waren: [{ gut: "Milch", menge: 10 }] };
      }
      spiel.warenSchritt(1);
      // Putting the case into the comparison makes a failure show which of the two it was.
      expect([lage, zustand.warenAuftraege, zustand.warenMeldung]).toEqual([
        lage,
        [],
        expect.stringContaining("die Ware ist verdorben"),
      ]);
    }
  });

  it("rechnet die Aufträge eines Tages Bahnhof für Bahnhof", () => {
    const tag = "2026-02-03";
    // Spreading a generator collects what it yields and drops its return value. There is one yield
    // per station, so the length counts stations, not orders.
    expect([...rechneAuftragstag(tag)].length).toBeGreaterThan(1000);
    // The lists joined station by station must equal the computation in one go, order included.
    expect(alleAuftragsziele(tag)).toEqual(warenAuftraegeDesTages(tag, spieldaten.auftragsziele, holeBahnhofsdatei));
  });

  it("erlischt mit dem Lager und zeigt höchstens sechs nahe und zwei ferne", async () => {
    const spiel = await neuesTestspiel({ ort: HEIM });
    const zeitung = spiel.warenAuftraegeFuerZeitung("Ausgabe 1");
    expect(spiel.warenAuftraegeFuerZeitung("Ausgabe 1")).toEqual(zeitung);
    const fern = zeitung.filter(({ luftKm }) => luftKm > 60);
    // Beyond 60 km as the crow flies an order counts as far: exactly two of those, and at most six
    // nearer ones.
    expect([fern.length, zeitung.length - fern.length <= 6]).toEqual([2, true]);
    const [auftrag] = zeitung;
    spiel.setzeWarenWelt(auftrag.von, {
      standMs: 0,
      auftraege: { [auftrag.id]: { reserviert: { bisMs: Date.now() + 1, name: "Anna" } } },
    });
    expect(spiel.warenAuftragStand(auftrag)).toMatchObject({ art: "offen", reserviert: { name: "Anna" } });
    // At the very millisecond named in bisMs the reservation has lapsed, while the order itself
    // stays open.
    expect(spiel.warenAuftragStand(auftrag, Date.now() + 1)).toEqual({ art: "offen" });
    // A tenth of a wagon below what the order needs is enough to extinguish it.
    holeBahnhofslager(spiel.zustand, auftrag.von)!.kaufen[auftrag.gut] = auftrag.wagen - 0.1;
    expect(spiel.warenAuftragStand(auftrag)).toEqual({ art: "erloschen" });
  });
});
