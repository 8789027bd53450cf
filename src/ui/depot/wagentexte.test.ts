/*
 * Checks the texts the depot's wagon tab shows about trains and wagons, along with the
 * explanations belonging to them. Small texts are tested with hand-made input, while tests that
 * need real offers or a loco with a compartment create a game. Some tests compare two tables with
 * each other, so a new wagon type or value without its counterpart shows up here.
 */
import { describe, expect, it } from "vitest";
import { neuesTestspiel } from "../../spiel/testspiel.testhilfe.ts";
import { WAGENARTEN } from "../../zug/wagen/gueterwagen.ts";
import { nurOhneBremserhaus } from "../../zug/wagen/wagenliste.ts";
import { wagenartVon } from "../../zug/waren/waren.ts";
import { GEBINDE_JE_GUT } from "../../zug/waren/warentabelle.ts";
import { freiePlaetzeText } from "../bahnhof/stuetzpunkttexte.ts";
import { lokwerte } from "./lokwerte.ts";
import { depotladung, liesDepotladung } from "./wagenhandlung.ts";
import { ladungText, plaetzeText, wagenwerte, zugfassung, zugwagen } from "./wagentexte.ts";
import { NUR_OHNE_BREMSERHAUS, WAGENART_FUER, WERT_ERKLAERUNG } from "./werterklaerung.ts";

describe("Texte des Wagenreiters", () => {
  it("zählt Sitze nach Klassen", () => {
    expect(plaetzeText({ 3: 50 })).toBe("50 in 3. Klasse");
    // With several classes the word "Klasse" stands once at the end, and class 1 is missing
    // because it has no seats.
    expect(plaetzeText({ 2: 20, 3: 30 })).toBe("20 in 2., 30 in 3. Klasse");
  });

  it("beschreibt den Zug", () => {
    // `mehr` adds wagons without seats for passengers, which count in the train but not in
    // `imZug`.
    const zug = (imZug: string[], mehr = 0) =>
      zugfassung({ imZug, sitzwagen: imZug, wagenImZug: imZug.length + mehr, reisende: 7 });
    expect(zug([])).toBe("Keine Personenwagen – ohne Wagen keine Reisenden.");
    // All 50 seats are third class, so there is no list of classes in brackets.
    expect(zug(["zweiachser3"])).toBe("1 Wagen · 50 Plätze · bis 65 km/h · 7 Reisende an Bord");
    // The extra wagon turns "Wagen" into "Personenwagen". 18 + 32 + 50 make the 100 seats, and the
    // slower wagon sets the 65 km/h.
    expect(zug(["zweiachser3", "dzug"], 1)).toBe(
      "2 Personenwagen · 100 Plätze (18 in 1., 32 in 2., 50 in 3. Klasse) · bis 65 km/h · 7 Reisende an Bord",
    );
  });

  it("nennt das Abteil der Lok", async () => {
    const spiel = await neuesTestspiel({ lok: "czm12" });
    const [abteil] = spiel.sitzwagen();
    // One more entry in `sitzwagen` than in `imZug` is how the function recognises the loco's
    // compartment.
    const text = zugfassung({ imZug: [], sitzwagen: [abteil], wagenImZug: 0, reisende: 3 });
    expect(text).toMatch(/^Keine Personenwagen – die Lok nimmt \d+ Reisende im eigenen Abteil mit · 3 an Bord$/);
  });

  it("schreibt Ladung nach Stück oder Gewicht", () => {
    expect(ladungText([{ gut: "Kohle", menge: 8400 }])).toBe("8,4 t Kohle");
  });

  it("ordnet Personenwagen ihren Platz zu, die Lok zählt nicht", () => {
    // Only the key matters for the assignment; the other fields just fill the type.
    const fahrzeug = (schluessel: string) => ({ schluessel, name: "", gut: "", kisten: null, rot: null });
    const wagen = zugwagen(["p:dzug:1", "lok", "w:4", "p:speise4:1"].map(fahrzeug), ["dzug", "speise4"]);
    // The loco is gone and the goods wagon `w:4` has no `personen`, yet it does not use up an
    // index: the dining car behind it gets 1.
    expect(wagen.map(({ personen }) => personen)).toEqual([
      { typ: "dzug", index: 0 },
      undefined,
      { typ: "speise4", index: 1 },
    ]);
  });

  it("liest gezogene Güterwagen zurück", () => {
    expect(liesDepotladung(depotladung("vieh", true))).toEqual({ art: "vieh", bremserhaus: true });
    // The key of a wagon already in the train must not pass for one from the depot.
    expect(liesDepotladung("w:3")).toBeNull();
  });

  it("nennt höchstens die nächsten freien Orte", () => {
    const freieOrte = [{ name: "Olten", km: 39.4 }];
    expect(freiePlaetzeText({ freieOrte, freieOrteZahl: 1 })).toBe("noch ohne Depot: Olten (39.4 km)");
    // Four places are free and one is named, so three remain.
    expect(freiePlaetzeText({ freieOrte, freieOrteZahl: 4 })).toBe("noch ohne Depot: Olten (39.4 km) und 3 weitere");
  });

  it("erklärt nur Angaben und Wagenarten, die es gibt", async () => {
    const spiel = await neuesTestspiel();
    const namen = [...spiel.depot().map(lokwerte), ...spiel.wagenDepot().typen.map(wagenwerte)]
      .flat()
      .map(({ name }) => name);
    // Each explanation needs a value of that name somewhere; a value without an explanation is
    // allowed.
    expect(namen).toEqual(expect.arrayContaining(Object.keys(WERT_ERKLAERUNG)));
    // Compares the order of the keys too, not just which ones exist.
    expect(Object.keys(WAGENART_FUER)).toEqual(Object.keys(WAGENARTEN));
  });

  it("nennt alles, was ein Wagen mit Bremserhaus nicht trägt", () => {
    // Reads the goods from the table itself, so a new long item makes the expected list fail until
    // the explanation names it.
    const gueter = Object.keys(GEBINDE_JE_GUT).filter(nurOhneBremserhaus);
    expect(gueter).toEqual(["Schienen", "Träger", "Mast"]);
    for (const gut of gueter) expect(NUR_OHNE_BREMSERHAUS[wagenartVon(gut)]).toContain(gut);
  });

  it("gibt Speisewagen eigene Werte", async () => {
    const spiel = await neuesTestspiel();
    const werte = (typ: string) => wagenwerte(spiel.wagenDepot().typen.find((wagen) => wagen.typ === typ)!);
    // A dining car has no seats for the journey and therefore no fare.
    expect(werte("speise4").map(({ name }) => name)).not.toContain("Fahrpreis");
    expect(werte("zweiachser3")).toContainEqual({ name: "Ein- oder Aussteigen", wert: "50 Reisende in 14 s" });
    expect(werte("zweiachser3")).toContainEqual({
      name: "Fahrpreis",
      wert: "0.50\u00a0€ (3. Kl.) je Reisendem und km",
    });
  });
});
