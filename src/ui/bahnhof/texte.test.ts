/*
 * Pins the exact wording of the station texts: building sites, supplies, repairs, goods orders,
 * money transfers, electrification and travellers. Most tests feed small hand-made objects to pure
 * text functions and compare whole sentences, so a changed word, rounding or separator shows up
 * here. The tests on goods beyond a gap and on travellers need a real test game, because their
 * texts depend on its state.
 */
import { expect, test } from "vitest";
import type { Anzeigestand } from "../../spiel/auskunft/anzeigestand.ts";
import type { Werkstattangebot } from "../../spiel/fahrt/versorgung.ts";
import { neuesTestspiel } from "../../spiel/testspiel.testhilfe.ts";
import type { Versorgungsangebot } from "../../stand/buchung/versorgung.ts";
import type { Bauauftrag } from "../../zug/bau/bauauftraege.ts";
import { stueckKg } from "../../zug/waren/mengen.ts";
import type { Warenauftrag } from "../../zug/waren/warenauftraege.ts";
import { baustelleUnterZeiger, beschreibeBaustelle, fehltNochText, oderListe } from "./baustellentexte.ts";
import { jenseitsText, stellenDetail, zuKaufenText } from "./bautexte.ts";
import { bauauftragText, streckenbedarfText } from "./elektrotexte.ts";
import { HALTE_NAMEN_MAX, passagiereKurz, reisendeHinweise } from "./passagiertexte.ts";
import { nurZiffern, ueberweisungsHindernis } from "./ueberweisungsregel.ts";
import { ausbesserungstext, versorgungKurz, versorgungspreis } from "./versorgungstexte.ts";
import { aktuellerAuftrag, auftragsMengeText, fristDauerText, restMinuten } from "./warenauftragstexte.ts";

const glatt = (text: string) => text.replaceAll("\u00a0", " ");

/**
 * Wood stands at zero to show that finished goods are not mentioned, and three takers exercise the
 * list form "C, D oder E".
 */
const auftrag: Bauauftrag = {
  art: "stelle",
  ziel: "x",
  name: "Steinschlag",
  bahnhoefe: ["A", "B"],
  liefern: { Zement: 2, Holz: 0 },
  abfahren: { Schutt: 1 },
  abnehmer: ["C", "D", "E"].map((bahnhof) => ({ bahnhof, km: 5, gebuehr: 0 })),
  gesamtWagen: 3,
};

test("Eine Baustelle sagt, was ihr fehlt und wo geliefert wird", () => {
  expect(oderListe([])).toBe("");
  expect(fehltNochText(auftrag)).toBe("bringen 2 Wagen Zement · abfahren 1 Wagen Schutt (nach C, D oder E)");
  // An empty list and a zero amount both count as done.
  expect(fehltNochText({ ...auftrag, liefern: {}, abfahren: { Schutt: 0 } })).toBe("nichts mehr");
  // The key is also the one looked up in the third argument, which yields Anna as the client.
  const stelle = { schluessel: "ausbau:x", name: "Tunnel", von: "A", nach: "B" };
  expect(beschreibeBaustelle(stelle, {}, { "ausbau:x": "Anna" }).zeilen).toEqual([
    "am Baugleis zwischen A und B",
    "beauftragt von Anna (Gesellschaft)",
    "Geliefert und abgeholt wird an der Tafel am Ende des Baugleises.",
  ]);
  // Here the track list `gleisAb` is set, and its two stations return in the sentence as the
  // places to start from.
  const sperre = { schluessel: "stelle:x", name: "Rutschung", von: "A", nach: "B", gleisAb: ["A", "B"] };
  expect(beschreibeBaustelle(sperre, {}).zeilen.at(-1)).toBe(
    "Geliefert und abgeholt wird an der gelben Tafel vor der Sperre. Dorthin führt „Zur Baustelle fahren“ in A oder B.",
  );
});

test("Vor dem Zahlen steht, welche Güter es nur jenseits der Lücke gibt; was im Zug ist, fehlt nicht", async () => {
  const id = "Höfen (Enz)-Rotenbach@1864";
  // Sets up a game at one end of the collapsed line and returns two texts: the warning about goods
  // beyond the gap, and where cement can be bought.
  const lies = async (ort: string, zementKg = 0) => {
    const spiel = await neuesTestspiel({
      ort,
      zustand: (z) => {
        z.freischaltungen = [`eingestuerzt:${id}`];
        // Cargo is counted in units, so the kilograms are divided by the weight of one unit.
        if (zementKg > 0) z.zugLadung = [{ gut: "Zement", menge: zementKg / stueckKg("Zement"), kaufpreis_je: 1 }];
      },
    });
    const stelle = spiel.schadstellenHier(ort).find((kandidat) => kandidat.id === id)!;
    const jenseits = jenseitsText(spiel, ort, stelle);
    // The detail line carries the warning if there is one, otherwise the general wording about
    // goods.
    expect(stellenDetail(stelle, jenseits)).toContain(jenseits || "Güter am Ort etwa");
    return [jenseits, zuKaufenText(spiel, ort, "Zement")];
  };
  const jenseits = "nur jenseits der Sperre";
  expect(await lies("Höfen (Enz)")).toEqual([`Zement ist ${jenseits} zu kaufen`, jenseits]);
  // 9,000 kg aboard still leaves cement missing, while 10,000 kg clears the warning. The purchase
  // text stays the same in both cases.
  expect(await lies("Höfen (Enz)", 9000)).toEqual([`Zement ist ${jenseits} zu kaufen`, jenseits]);
  expect(await lies("Höfen (Enz)", 10_000)).toEqual(["", jenseits]);
  // From the other end cement is within reach, so a place with its distance is named instead.
  expect(await lies("Rotenbach")).toEqual(["", expect.stringMatching(/^in .* km\)/)]);
});

test("Unter dem Zeiger liegt die nächste Baustelle, außer etwas anderes ist näher", () => {
  // Both marks reach the pointer: one is 3 away with radius 3, the other 5 away with radius 9. The
  // nearer wins, not the larger.
  const nah = { x: 3, y: 0, r: 3 };
  const marken = [{ x: 5, y: 0, r: 9 }, nah];
  const zeiger = { x: 0, y: 0 };
  expect(baustelleUnterZeiger(zeiger, marken)).toBe(nah);
  // Something else 4 away loses to the site at 3; at an equal distance of 3, in the next line, the
  // site gives way.
  expect(baustelleUnterZeiger(zeiger, marken, { x: 0, y: 4 })).toBe(nah);
  expect(baustelleUnterZeiger(zeiger, marken, { x: 0, y: 3 })).toBeUndefined();
  // 45 and 47 away lie outside both radii, so nothing is hit.
  expect(baustelleUnterZeiger({ x: 50, y: 0 }, marken)).toBeUndefined();
});

test("Die Versorgung nennt, was das Geld hergibt und was die Bahn schenkt", () => {
  const angebot = (teil: Partial<Versorgungsangebot>): Versorgungsangebot => ({
    fehlt: 2000,
    maximum: 4000,
    menge: 2000,
    euro: 40,
    erlassenEuro: 0,
    hier: true,
    ...teil,
  });
  // The text gives the 2,000 kg missing, not the 800 kg on offer; water lacks nothing and drops
  // out.
  expect(versorgungKurz(angebot({ menge: 800 }), angebot({ fehlt: 0, menge: 0 }))).toBe("Kohle: 2.000 kg fehlen");
  expect(versorgungKurz(angebot({ hier: false }), angebot({ hier: false }))).toBe("keine Kohle · kein Wasser");
  expect(versorgungKurz(angebot({ fehlt: 0 }), angebot({ fehlt: 0 }))).toBe("voll");
  // Without offers nothing is known about the tanks, so the text stays empty rather than claiming
  // "voll".
  expect(versorgungKurz(null, null)).toBe("");
  expect(glatt(versorgungspreis(angebot({ erlassenEuro: 5 })))).toBe("40,00 €, den Rest trägt die Bahn");
  // Nothing left to pay and 45 waived reads as free of charge.
  expect(versorgungspreis(angebot({ euro: 0, erlassenEuro: 45 }))).toBe("kostenlos, die Bahn trägt es");
});

test("Der Ausbesserungsknopf zeigt Angebot, Lauf und Hindernis", () => {
  const lok = { lokZustandProzent: 84.4, ausbesserungRestS: 0, ausbesserungZielProzent: 100 } as Anzeigestand;
  // 121 seconds are rounded up to 3 minutes, and the discount of 0.25 shows as 25 %.
  const angebot = { moeglich: true, bis: 1, kostenEuro: 900, rabatt: 0.25, dauerS: 121, grund: "" } as Werkstattangebot;
  expect(glatt(ausbesserungstext(lok, angebot))).toBe("84 → 100 % · 900,00 € (Depot −25 %) · 3 min");
  expect(ausbesserungstext(lok, { ...angebot, moeglich: false })).toBe("Zustand 84\u00a0% · nur im Stand");
  // A running repair is reported without any offer; 61 seconds left become 2 minutes.
  expect(ausbesserungstext({ ...lok, ausbesserungRestS: 61 }, null)).toBe(
    "Lok bei 84\u00a0% von 100\u00a0% · noch 2 min",
  );
});

test("Aufträge: Fristen, Mengen und der eiligste zuerst", () => {
  const stunden = (h: number) => fristDauerText(h * 3_600_000);
  // Hours are rounded first: 0.33 gives 0, 0.5 gives 1, and 36 hours become one and a half days.
  expect([0.33, 0.5, 23.4, 24, 36].map(stunden)).toEqual(["0 h", "1 h", "23 h", "1 Tag", "1,5 Tage"]);
  // Loose goods switch to tonnes, while bricks and machines are counted by their own name, with a
  // singular for one.
  expect(auftragsMengeText({ gut: "Kohle", menge: 1250 })).toBe("1,3 t Kohle");
  expect(auftragsMengeText({ gut: "Ziegel", menge: 30 })).toBe("30 Ziegel");
  expect(auftragsMengeText({ gut: "Maschinen", menge: 1 })).toBe("1 Maschine");
  // Even with no time left one minute is shown.
  expect(restMinuten(1000, 1000)).toBe(1);
  // 499 sits just below the switch to tonnes. Coke with 60 seconds left goes before coal with 900,
  // and the coal is counted as (+1).
  const einer = (gut: string, restS: number) => ({ gut, menge: 499, ziel: "Olten", restS }) as Warenauftrag;
  const zustand = { warenAuftraege: [einer("Kohle", 900), einer("Koks", 60)] };
  expect(aktuellerAuftrag({ zustand } as Parameters<typeof aktuellerAuftrag>[0])).toEqual({
    text: "499 kg Koks nach Olten (+1)",
    ziel: "Olten",
  });
});

test("Eine Überweisung scheitert am ersten Grund", () => {
  // Both players are present, but only Anna may receive money.
  const tafel = { spieler: ["Anna", "Bert"], ueberweisen: { ichKm: 700, empfaenger: ["Anna"] }, standMs: 0 };
  const lage = { online: true, tafel, an: "Anna", euro: 50, geldEuro: 100 };
  expect(ueberweisungsHindernis(lage)).toBeNull();
  expect(ueberweisungsHindernis({ ...lage, euro: 101 })).toBe("So viel Geld hast du nicht");
  expect(ueberweisungsHindernis({ ...lage, euro: 0 })).toBe("Erst einen Betrag eingeben");
  // Two reasons apply here, the recipient's distance and the missing amount; the earlier check
  // decides.
  expect(ueberweisungsHindernis({ ...lage, an: "Bert", euro: 0 })).toBe("Bert ist noch keine 500 km gefahren");
  expect(ueberweisungsHindernis({ ...lage, an: "Cora" })).toBe("Cora steht nicht mehr hier");
  const neu = { ...tafel, ueberweisen: { ichKm: 499.9, empfaenger: [] } };
  // 499.9 is rounded down, so the message never claims the 500 km that are still lacking.
  expect(ueberweisungsHindernis({ ...lage, tafel: neu })).toBe("Ab 500 gefahrenen km – du hast 499 km");
  expect(nurZiffern("1.500,50")).toBe("150050");
});

test("Der Bauauftrag sagt, woher der Zement kommt", () => {
  const strecke = { zementKg: 5000, fundamentEuro: 100, tunnelEuro: 0, deckenhalter: 0 };
  // The two arguments split the cement by source: all 5 t from the train in the first case, 2 t
  // from the company and none from the train in the second.
  const text = (zementZugKg: number, zementGesellschaftKg: number) =>
    glatt(bauauftragText({ ...strecke, zementZugKg, zementGesellschaftKg } as Parameters<typeof bauauftragText>[0]));
  expect(text(5000, 0)).toBe("Fundamente: 5 t Zement – 5 t vom Zug abgeladen und 100,00 €, gleich bezahlt");
  expect(text(0, 2000)).toContain("Zement aus dem Lager (2 t von der Gesellschaft)");
});

// All rows have four ceiling holders, but they are named only while the line has not been begun.
// Zero masts drop out, and a single drum takes the singular.
test.each([
  [false, 80, 3, "2,5 km · 80 Masten, 3 Drahttrommeln, 4 Deckenhalter im Tunnel"],
  [true, 2, 3, "2,5 km · noch 2 Masten, 3 Drahttrommeln"],
  [true, 0, 1, "2,5 km · noch 1 Drahttrommel"],
])("Die Strecke nennt nur, was ihr fehlt (angefangen: %s, %i Masten)", (angefangen, masten, trommeln, text) => {
  const strecke = { laengeM: 2500, bedarf: { masten, trommeln }, angefangen, deckenhalter: 4 };
  expect(glatt(streckenbedarfText(strecke as Parameters<typeof streckenbedarfText>[0]))).toBe(text);
});

test("Reisende: ohne Wagen nur die Wartenden, mit Wagen die Aussicht der Fahrt", async () => {
  const spiel = await neuesTestspiel({ ort: "Basel SBB" });
  expect(passagiereKurz(spiel, "Basel SBB")).toMatch(/^[\d.]+ warten$/);
  expect(reisendeHinweise(spiel, "Olten")).toEqual([]);
  // The wagon is what turns the plain count of waiting people into a text that begins with the
  // kind of stops.
  expect(spiel.haengeWagenAn(0).erfolg).toBe(true);
  expect(passagiereKurz(spiel, "Basel SBB")).toMatch(/^Alle Halte · [\d.]+ warten$/);
  spiel.setzeHalteart("gross");
  const [zeile] = reisendeHinweise(spiel, "Zürich HB");
  expect(zeile.text).toMatch(/^Reisende ab hier: \d+ zum Ziel.* · \d+ Plätze/);
  // Captures only the station names; a trailing "und … weitere" is left out of the count.
  const namen = /große Bahnhöfe: (.*?)( und \d+ weitere)? · /.exec(zeile.text)?.[1].split(", ") ?? [];
  expect(namen.length).toBeLessThanOrEqual(HALTE_NAMEN_MAX);
});
