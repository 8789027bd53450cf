/*
 * Checks ordering a line for electrification, giving it up again, and making parts in the
 * workshop. Most tests build a fresh game with chosen marks, stock or money, read the offer
 * through strecke, act, and compare the refusal text or the changed state. The tests with company
 * cement also stand in for the remote service, to show what happens when it is absent, answers, or
 * loses its answer.
 */
import { afterEach, describe, expect, test } from "vitest";
import { trenneWeltdienst, verbindeWeltdienst } from "../../stand/buchung/weltdienst.ts";
import { stueckKg } from "../../zug/waren/mengen.ts";
import type { Spiel } from "../spiel.ts";
import { neuesTestspiel } from "../testspiel.testhilfe.ts";
import type { Elektrostrecke } from "./elektro.ts";

const DEPOT = "Basel SBB";
const MUTTENZ = "elektrifizierung:Basel SBB|Muttenz";
const MUENCHENSTEIN = "elektrifizierung:Basel SBB|Münchenstein";

/**
 * The cast hides a missing entry: if the place does not offer the line, the result is undefined
 * and the test fails on its first access.
 */
const strecke = (spiel: Spiel, marke = MUTTENZ): Elektrostrecke =>
  spiel.elektroHier()?.strecken.find((s) => s.marke === marke) as Elektrostrecke;

function legeZement(spiel: Spiel, depotKg: number, zugKg: number): void {
  // The depot counts cement in kilograms, the train in pieces, so the train's share is converted
  // here.
  const menge = zugKg / stueckKg("Zement");
  spiel.zustand.depotLager = { [DEPOT]: { Zement: { kg: depotKg, preisJeKg: 1 } } };
  spiel.zustand.zugLadung = [{ gut: "Zement", menge, kaufpreis_je: 1 }];
}

describe("Strecke in Auftrag geben", () => {
  // The connected service outlives a single game, so it is disconnected after each test; otherwise
  // the no-answer case could meet a service left over from another test.
  afterEach(trenneWeltdienst);

  test("der Zement kommt erst aus dem Depot, dann vom Zug; nur ein eigener Auftrag geht", async () => {
    const spiel = await neuesTestspiel({ ort: DEPOT, ziel: "Muttenz", geld: 50000 });
    const { zustand } = spiel;
    const { zementKg, fundamentEuro, aufgebenEuro, bedarf } = strecke(spiel);
    // Each mast needs 350 kg of cement and 45 euros for its foundation, so both totals follow from
    // the number of masts.
    expect([zementKg, fundamentEuro]).toEqual([350 * bedarf.masten, 45 * bedarf.masten]);
    // Depot and train together hold 100 kg less than needed: -4100 + 4000 = -100. That is the
    // amount the refusal names.
    legeZement(spiel, zementKg - 4100, 4000);
    expect((await spiel.gibElektroInAuftrag(MUTTENZ)).grund).toBe(
      "Für die Fundamente fehlen 100 kg Zement – bring ihn im Zug her",
    );
    // Now the depot is 4000 kg short and the train carries 5000 kg. The order takes 4000 kg from
    // the train and leaves 1000 kg, as checked below.
    legeZement(spiel, zementKg - 4000, 5000);
    expect(strecke(spiel)).toMatchObject({ zementZugKg: 4000, zementGesellschaftKg: 0, grund: null });

    const vorher = zustand.freischaltungen;
    // Both calls start before either is awaited. Both report success, yet money, cement and the
    // mark are booked only once.
    const doppelt = [spiel.gibElektroInAuftrag(MUTTENZ), spiel.gibElektroInAuftrag(MUTTENZ)];
    expect(await Promise.all(doppelt)).toEqual([{ erfolg: true }, { erfolg: true }]);
    expect(zustand.spielerGeldEuro).toBe(50000 - fundamentEuro);
    expect(zustand.zugLadung[0].menge * stueckKg("Zement")).toBeCloseTo(1000);
    // The used-up depot entry vanishes altogether instead of remaining with zero kilograms.
    expect(zustand.depotLager).toEqual({});
    expect(zustand.freischaltungen).toEqual([...vorher, MUTTENZ]);
    expect(spiel.strecke.elektroBau.length).toBeGreaterThan(0);

    expect(strecke(spiel, MUENCHENSTEIN).grund).toBe("Du hast schon Basel SBB – Muttenz in Auftrag gegeben");
    expect(spiel.gibElektroAuf(MUENCHENSTEIN).grund).toBe("Nur die eigene Strecke, an ihrem Ende");
    expect(spiel.gibElektroAuf(MUTTENZ)).toEqual({ erfolg: true });
    // Giving up costs its own fee on top; the foundation money is not paid back.
    expect(zustand.spielerGeldEuro).toBe(50000 - fundamentEuro - aufgebenEuro);
    expect([zustand.freischaltungen, spiel.strecke.elektroBau]).toEqual([vorher, []]);
  });

  test("nach dem Aufgeben nennt sie nur, was noch fehlt; die Fundamente kosten wieder alle", async () => {
    const bau = MUTTENZ.replace("elektrifizierung:", "elektrobau:");
    // Each call starts a new game with the order already placed, adds the given marks, gives the
    // line up and returns the offer that follows.
    const lies = async (...marken: string[]) => {
      const spiel = await neuesTestspiel({
        ort: DEPOT,
        geld: 50_000,
        zustand: (z) => void (z.freischaltungen = [MUTTENZ, ...marken]),
      });
      expect(spiel.gibElektroAuf(MUTTENZ)).toEqual({ erfolg: true });
      return strecke(spiel);
    };
    const neu = await lies();
    const { bedarf, ...rest } = await lies(`${bau}:v2:m20-29:k`);
    expect(neu.angefangen).toBe(false);
    // The extra mark lowers the need by 20 masts, but fundamentEuro stays equal to that of an
    // untouched line.
    expect(bedarf).toEqual({ ...neu.bedarf, masten: neu.bedarf.masten - 20 });
    expect(rest).toMatchObject({ angefangen: true, fundamentEuro: neu.fundamentEuro });
  });

  test("was ein Mitglied in Auftrag gab, zählt nicht als eigener Auftrag", async () => {
    const spiel = await neuesTestspiel({
      ort: DEPOT,
      zustand: (z) => {
        z.freischaltungen = [MUTTENZ];
        // The company's record names who placed the order, keyed by f: and the mark. Without it,
        // the same mark would count as the player's own.
        z.gesellschaftsBau = { id: 1, seit_ms: 0, von: { [`f:${MUTTENZ}`]: { von: "Anna", ms: 1 } } };
      },
    });
    expect(strecke(spiel)).toMatchObject({ von: "Anna", meine: false, grund: "Im Auftrag von Anna" });
    expect(strecke(spiel, MUENCHENSTEIN).grund).toMatch(/^Für die Fundamente fehlen/);
    expect(spiel.gibElektroAuf(MUTTENZ).erfolg).toBe(false);
  });

  test("wo ein Mitglied auf demselben Gleis baut, geht es erst nach ihm weiter", async () => {
    const grundMit = async (marke: string) => {
      const von = { [`f:${marke}`]: { von: "Anna", ms: 1 } };
      const spiel = await neuesTestspiel({
        ort: "Duisburg",
        zustand: (z) => Object.assign(z, { freischaltungen: [marke], gesellschaftsBau: { id: 1, seit_ms: 0, von } }),
      });
      return strecke(spiel, "elektrifizierung:Duisburg|Oberhausen").grund;
    };
    // Three cases: an unfinished line sharing the track blocks the order; the same line already
    // electrified does not; nor does an unfinished line to Großenbaum. Reaching the cement message
    // means that no earlier obstacle applied.
    expect(await grundMit("elektrifizierung:Duisburg|Styrum")).toMatch(/^Erst muss Duisburg – Styrum fertig sein/);
    expect(await grundMit("elektrisch:Duisburg|Styrum")).toMatch(/^Für die Fundamente fehlen/);
    expect(await grundMit("elektrifizierung:Duisburg|Großenbaum")).toMatch(/^Für die Fundamente fehlen/);
  });

  test("wo schon Draht hängt, ist nichts zu bauen und nichts zu bezahlen", async () => {
    const nachOberhausen = async (...marken: string[]) => {
      const spiel = await neuesTestspiel({ ort: "Duisburg", zustand: (z) => void (z.freischaltungen = marken) });
      return strecke(spiel, "elektrifizierung:Duisburg|Oberhausen");
    };
    const ganz = await nachOberhausen();
    const rest = await nachOberhausen("elektrisch:Duisburg|Styrum");
    // The finished neighbour already covers more than 30 of the masts. Cement and price are then
    // worked out from the remaining masts alone.
    expect(rest.bedarf.masten).toBeLessThan(ganz.bedarf.masten - 30);
    expect(rest.bedarf.trommeln).toBeLessThan(ganz.bedarf.trommeln);
    expect([rest.zementKg, rest.fundamentEuro]).toEqual([350 * rest.bedarf.masten, 45 * rest.bedarf.masten]);
  });

  test("eine gesperrte Strecke wartet auf ihre Instandsetzung", async () => {
    const marke = "elektrifizierung:Culm|Unislaw";
    const spiel = await neuesTestspiel({ ort: "Culm", geld: 100000 });
    expect((await spiel.gibElektroInAuftrag(marke)).grund).toMatch(/gesperrt/);
    const [stelle] = spiel.schadstellenHier("Culm").filter(({ gesperrt }) => gesperrt);
    // Marking the blocking damage as repaired lifts the closure, and the next obstacle, the
    // missing cement, comes up.
    spiel.zustand.freischaltungen = [`repariert:${stelle.id}`];
    expect(strecke(spiel, marke).grund).toMatch(/^Für die Fundamente fehlen/);
  });

  async function mitZementDerGesellschaft(): Promise<{ spiel: Spiel; zementKg: number }> {
    const spiel = await neuesTestspiel({ ort: DEPOT, geld: 50000 });
    const { zementKg } = strecke(spiel);
    const waren = [{ gut: "Zement", kg: 1e6, anhaengbar: 1, ablaufMs: null, zuWenig: "" }];
    // Replaces the lookup and puts a company store of one million kilograms into the game, far
    // more than the line needs. The player has no cement, so the whole amount must come from
    // there.
    Object.assign(spiel, {
      gesellschaftsLagerHier: () => DEPOT,
      gesLager: { depot: DEPOT, stand: { waren } },
    });
    return { spiel, zementKg };
  }

  test("den Zement der Gesellschaft verbaut der Dienst, bevor hier etwas geschieht", async () => {
    const { spiel, zementKg } = await mitZementDerGesellschaft();
    const { zustand } = spiel;
    expect(strecke(spiel)).toMatchObject({ zementGesellschaftKg: zementKg, grund: null });
    // A deep copy is needed, since zustand is changed in place and would otherwise be compared
    // with itself.
    const vorher = structuredClone(zustand);
    expect((await spiel.gibElektroInAuftrag(MUTTENZ)).grund).toBe("Der Server antwortet nicht");
    expect(zustand).toEqual(vorher);
    const anfragen: unknown[] = [];
    verbindeWeltdienst({
      gesellschaftsLagerAnfrage: async (anfrage) => {
        anfragen.push(anfrage);
        return { status: 200, j: { ok: true } };
      },
    });
    expect(await spiel.gibElektroInAuftrag(MUTTENZ)).toEqual({ erfolg: true });
    // Exactly one request goes out, for the full amount, and the mark appears once the service has
    // agreed.
    expect(anfragen).toEqual([{ art: "verbauen", depot: DEPOT, gut: "Zement", kg: zementKg }]);
    expect(zustand.freischaltungen).toContain(MUTTENZ);
  });

  test("geht nur die Antwort verloren, ist der Zement der Gesellschaft nicht umsonst fort", async () => {
    const { spiel } = await mitZementDerGesellschaft();
    let dort = 1e6;
    verbindeWeltdienst({
      gesellschaftsLagerAnfrage: async ({ art, kg }) => {
        if (art === "zeigen") return { status: 200, j: { lager: [{ gut: "Zement", kg: dort }] } };
        // The service books the cement out but returns null, as if the answer were lost. A later
        // query then shows the lowered stock, and the order still succeeds.
        dort -= Number(kg);
        return null;
      },
    });
    expect(await spiel.gibElektroInAuftrag(MUTTENZ)).toEqual({ erfolg: true });
  });
});

test("die Werkstatt fertigt, wofür Ware und Geld reichen", async () => {
  const spiel = await neuesTestspiel({ ort: DEPOT, geld: 150 });
  const { zustand } = spiel;
  expect(spiel.fertigeBauteile("masten", 1).grund).toBe("Im Lager fehlt Ware");
  zustand.depotLager = { [DEPOT]: { Stahl: { kg: 3000, preisJeKg: 1 }, Porzellan: { kg: 1000, preisJeKg: 1 } } };
  // Five masts are asked for, but at 850 kg each the 3000 kg of steel is enough for three. Their
  // wage is 3 × 70 = 210 euros, more than the 150 available.
  expect(spiel.fertigeBauteile("masten", 5).grund).toMatch(/^Für den Lohn fehlt das Geld \(210,00/);
  // Fractions are cut off, so 2.9 makes two masts. They cost 140 euros and 1700 kg of steel,
  // leaving 10 euros and 1300 kg.
  expect(spiel.fertigeBauteile("masten", 2.9)).toEqual({ erfolg: true, n: 2 });
  expect([zustand.spielerGeldEuro, zustand.depotLager[DEPOT].Stahl.kg]).toEqual([10, 1300]);
  // The precision of -3 allows a deviation of under 500 ms, because real time passes between the
  // order and the query.
  expect(spiel.elektroHier()?.inArbeit).toEqual([{ teil: "masten", n: 2, restMs: expect.closeTo(384000, -3) }]);
});
