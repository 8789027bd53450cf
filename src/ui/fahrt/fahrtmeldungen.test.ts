/*
 * Checks which messages appear above the track preview, in which order, and what their texts and
 * buttons say, along with the towing, salvage, refill and repair helpers that feed them. One real
 * game is built once and shared; each test lays a few changed fields over a quiet state and a few
 * replaced methods over that game. The replacements sit on a derived object, so the shared game
 * keeps its own methods from test to test. Where the route and carriages themselves matter, a test
 * builds its own game instead. Amounts are compared after non-breaking spaces have been turned
 * into plain ones.
 */
import { beforeAll, describe, expect, test, vi } from "vitest";
import type { Spiel } from "../../spiel/spiel.ts";
import { neuesTestspiel } from "../../spiel/testspiel.testhilfe.ts";
import type { Warenauftrag } from "../../zug/waren/warenauftraege.ts";
import { bergungMitWagen, bergungOhneWagen, bergungsKm, entgleisungsSatz } from "./bergungstexte.ts";
import { baueFahrtmeldungen, type Meldungsumgebung } from "./fahrtmeldungen.ts";
import { type Fahrtmeldungsstand, liesFahrtmeldungen } from "./fahrtmeldungsstand.ts";
import { liesVorrat } from "./fahrtwerte.ts";
import { schleppknoepfe } from "./schleppknoepfe.ts";
import { auffuellAktion, naechsteVersorgungText, reparierAktion } from "./vorratsaktionen.ts";

let spiel: Spiel;
let ruhig: Fahrtmeldungsstand;
// The four emptied fields would otherwise be able to put messages of their own into the lists.
// With them blank, a test sees only what it switches on itself, which the exact list comparisons
// below depend on.
beforeAll(async () => {
  spiel = await neuesTestspiel({ ort: "Basel SBB", ziel: "Luzern", geld: 500 });
  ruhig = { ...liesFahrtmeldungen(spiel.anzeige()), zeitung: "", reisendeKopf: "", zusatzhilfe: "", heimGrund: "" };
});

/**
 * Expected texts are typed with ordinary spaces, so a non-breaking one in a formatted amount would
 * fail an otherwise equal comparison.
 */
const ohneEuro = (text: string) => text.replaceAll("\u00a0", " ");
const nichts = () => {};
/**
 * `Object.create(spiel)` makes an object that inherits from the shared game, and `Object.assign`
 * writes onto that object only. Later sources win, so `angebote` can replace the two defaults,
 * which stand for "no towing on offer". `beiKarte` is left out here.
 */
const baue = (teil: Partial<Fahrtmeldungsstand>, angebote: object = {}) =>
  baueFahrtmeldungen({ ...ruhig, ...teil }, {
    spiel: Object.assign(Object.create(spiel), { abschleppAngebot: () => null, abschleppZiele: () => [] }, angebote),
    beiAktualisieren: nichts,
    beiBaustelle: nichts,
    beiZeitung: nichts,
    beiZuginfo: nichts,
    beiZusatzhilfe: nichts,
  } as Meldungsumgebung);
/**
 * Reduces the messages to their keys, so an order test does not depend on wording.
 */
const folge = (teil: Partial<Fahrtmeldungsstand>) => baue(teil).map(({ schluessel }) => schluessel);

describe("Reihenfolge", () => {
  // Two warnings lead, so the version message is inserted at index 2. The displaced login is then
  // inserted at index 2 as well and pushes the version down to 3. The newspaper comes last because
  // the platform advice is urgent.
  test("Neues steht hinter den Warnungen, das Jüngste vorn, fehlende Grafik zuoberst", () => {
    const schaden = { ausgeloest: "sicherung" as const, schadenName: "Kesselrohr geplatzt" };
    const neu = { zeitung: "2026-06-15", neueVersion: true, verdraengt: true, bahnsteig: "Vorziehen" };
    expect(folge({ ...schaden, ...neu })).toEqual([
      "sicherung",
      "schaden",
      "verdraengt",
      "version",
      "bahnsteig",
      "zeitung",
    ]);
    // The missing picture goes to index 0, ahead of both warnings, although its builder runs after
    // theirs.
    expect(folge({ ...schaden, ...neu, ohneGrafik: true })[0]).toBe("ohnegrafik");
  });

  // The site message is the only urgent one, so the newspaper lands at index 1 and the passengers,
  // who have no level here, move behind it.
  test("was eine Hand verlangt, steht vor Zeitung und Reisenden", () => {
    const lage = { baustelleHier: "Birsbrücke", zeitung: "heute", reisendeKopf: "12 Reisende an Bord" };
    expect(folge(lage)).toEqual(["baustelle", "zeitung", "reisende"]);
  });

  test("auf Notfahrt bleibt die Strecke voraus zu sehen; schleppen lässt sich der Zug erst im Stand", () => {
    const ziel = { euro: 150, ziel: "Olten", lokschuppen: true };
    const welt = { abschleppAngebot: () => ziel, abschleppZiele: () => [ziel] };
    // The message itself remains in both cases; only its buttons disappear while the train is
    // moving, hence `undefined` rather than 0.
    const tasten = (steht: boolean) => baue({ schadenName: "Heißläufer", steht }, welt)[0].knoepfe?.length;
    expect([tasten(true), tasten(false)]).toEqual([1, undefined]);
  });

  test("die Taste nennt auf den Cent, was das Schleppen kostet", () => {
    // Towing for 150 plus 95 for the passengers comes to 245, more than the player has, so the
    // button names the whole balance. The state says 170 and the game says 170.99: only a builder
    // that reads the game can show the 99 cents.
    const ziel = { euro: 150, ziel: "Olten", lokschuppen: true };
    const welt = {
      abschleppAngebot: () => ziel,
      abschleppZiele: () => [ziel],
      reisendeRausKosten: () => ({ anzahl: 12, euro: 95 }),
      zustand: { ...spiel.zustand, spielerGeldEuro: 170.99 },
    };
    // Damage and an empty tender build their buttons in different functions, so both paths are
    // checked.
    for (const not of [{ schadenName: "Heißläufer" }, { vorratAus: "kohle" as const }]) {
      const [{ knoepfe }] = baue({ ...not, geldEuro: 170, steht: true }, welt);
      expect(ohneEuro(knoepfe?.[0].text ?? "")).toContain("170,99 €");
    }
  });

  // The three causes exclude each other, so a train with all three faults shows one message
  // instead of three sets of towing buttons.
  test("ein Schaden verdeckt den leeren Tender, der leere Tender den festen Zug", () => {
    expect(folge({ schadenName: "Bruch", vorratAus: "kohle", festgefahren: true })).toEqual(["schaden"]);
    expect(folge({ vorratAus: "kohle", festgefahren: true })).toEqual(["vorrat"]);
  });
});

// These cases need real stop and boarding plans, so each builds its own game. `beiKarte` is
// supplied because the button depends on it, and the filter ignores whatever else such a game
// reports.
test("ein leerer Zug ins Unbekannte sagt, warum niemand einsteigt", async () => {
  const gruende = async (ziel: string, personenwagen: string[]) => {
    const hier = await neuesTestspiel({ ort: "Basel SBB", ziel, zustand: (z) => Object.assign(z, { personenwagen }) });
    const stand = { ...liesFahrtmeldungen(hier.anzeige()), steht: true };
    const umgebung = { spiel: hier, beiKarte: nichts } as unknown as Meldungsumgebung;
    return baueFahrtmeldungen(stand, umgebung).filter(({ schluessel }) => schluessel === "unbekannteHalte");
  };
  // Comparing `klick` with `nichts` proves that the button hands on `beiKarte` itself.
  expect(await gruende("Muttenz", ["zweiachser3"])).toMatchObject([{ knopf: { klick: nichts } }]);
  // With no passenger carriages there is nothing to board, so the reason is left out although the
  // destination is the same.
  expect(await gruende("Muttenz", [])).toEqual([]);
  expect(await gruende("Luzern", ["zweiachser3"])).toEqual([]);
});

// The sign of the distance chooses the wording, and the minus is dropped from the text: -3 reads
// as 3 m behind.
test("eine Tafel hinter der Lok heißt auch so", () => {
  const [vorn] = baue({ baustelleVoraus: "Steinschlag", baustelleAbstand: 120 });
  const [hinten] = baue({ baustelleVoraus: "Steinschlag", baustelleAbstand: -3 });
  expect([vorn.text, hinten.text]).toEqual([
    "Baustelle Steinschlag: Tafel in 120 m",
    "Baustelle Steinschlag: Tafel 3 m hinter der Lok",
  ]);
});

// `euro` is what is really charged and `preisEuro` the full price. With 0 against 1100 the trip
// counts as free, so no question is due unless something is lost.
test("heim geht es ohne Frage, wenn es nichts kostet und nichts verloren geht; eine Absage ist zu lesen", () => {
  const angebot = { ziel: "Basel SBB", grund: "Kein Geld mehr", verliert: null, km: 4, preisEuro: 1100, euro: 0 };
  const zeigeHinweis = vi.fn();
  const heimholen = () => ({ erfolg: false, grund: "Dorthin führt kein Weg" });
  const heim = (teil: object) => {
    const [meldung] = baue(
      { heimGrund: "Kein Geld mehr" },
      { zeigeHinweis, heimholen, heimAngebot: () => ({ ...angebot, ...teil }) },
    );
    return meldung;
  };
  const umsonst = heim({});
  expect(umsonst.detail).toContain("kostenlos");
  expect(umsonst.knopf?.frage).toBeUndefined();
  // A loss alone is enough to bring the question up, even at no cost, and its text is closed with
  // a full stop.
  expect(heim({ verliert: "Wagen und Ladung bleiben zurück" }).knopf?.frage?.text).toBe(
    "Zurück zum Startdepot Basel SBB? Wagen und Ladung bleiben zurück.",
  );
  // The refusal from `heimholen` only becomes visible through `zeigeHinweis`, so the click is
  // carried out and the hint checked with its reason.
  umsonst.knopf?.klick();
  expect(zeigeHinweis).toHaveBeenCalledWith("Schleppen geht nicht", "Dorthin führt kein Weg");
});

// Way home and platform advice compete for the top place. While the train can still earn money,
// the way home drops to "knapp" and moves behind the advice; otherwise it stays a warning at the
// front.
test("wer ohne Geld am Bahnsteig vorbei ist, liest zuerst, dass er zurücksetzen kann", () => {
  const folgeMit = (teil: Partial<Fahrtmeldungsstand>, anBord: number) =>
    baue(
      { heimGrund: "Kein Geld mehr", ...teil },
      { heimAngebot: () => ({ ziel: "Basel SBB", euro: 0 }), reisendeAnBord: () => anBord },
    ).map(({ schluessel, stufe }) => [schluessel, stufe]);
  const bahnsteig = "Lok steht über den Bahnsteig hinaus – 9 m zurücksetzen";
  expect(folgeMit({ bahnsteig }, 0)).toEqual([
    ["bahnsteig", "knapp"],
    ["heim", "knapp"],
  ]);
  // With 17 aboard the signal comes first; with nobody aboard and no platform advice, the same
  // position leaves only the way home as a warning.
  expect(folgeMit({ signalZuWeit: 20 }, 17)[0][0]).toBe("signal");
  expect(folgeMit({ signalZuWeit: 20 }, 0)[0]).toEqual(["heim", "warnung"]);
  // Wer nicht mehr fahren kann, kommt auch nicht zurück an den Bahnsteig.
  expect(folgeMit({ bahnsteig, vorratAus: "kohle" }, 17)[1]).toEqual(["heim", "warnung"]);
});

// The newspaper is the only message in this state, so index 0 is enough to reach it.
test("vor acht Uhr früh ist die Zeitung von gestern", () => {
  const detail = (zeitungVonGestern: boolean) => baue({ zeitung: "2026-06-15", zeitungVonGestern })[0].detail;
  expect([detail(true), detail(false)]).toEqual([
    "Die Zeitung von gestern – Markt, Wetter, Neuigkeiten",
    "Die Morgenzeitung ist da – Markt, Wetter, Neuigkeiten",
  ]);
});

describe("Abschleppen", () => {
  // Base case: towing costs 150 and the load brings 60. From 100 euros in hand that makes 160,
  // which leaves the 10 in `restEuro`.
  const ziel = { euro: 150, ziel: "Olten", positionM: 0, km: 5, lokschuppen: true, traegt: true };
  const ladung = { posten: [], erloes: 60, text: "2 Kisten Uhren", restEuro: 10 };
  // Stands in for the part of the game that schleppknoepfe uses. `pfropfenAbschleppen` is a spy,
  // so a click can be checked by its arguments.
  const welt = (ziele: object[], zahlt: object | null) => ({
    abschleppZiele: () => ziele as never,
    abschleppAngebot: () => null,
    frachtZahlung: () => zahlt as never,
    pfropfenAbschleppen: vi.fn(() => true),
    reisendeRausKosten: () => ({ anzahl: 0, euro: 0 }),
  });

  // 150 plus 95 gives 245. With only 170 in hand the button shows 170 and stays usable: it is the
  // fare of 150 that must be covered, not the full compensation.
  test("der Preis schließt die Entschädigung der Reisenden ein, und die Frage nennt sie", () => {
    const hier = { ...welt([ziel], null), reisendeRausKosten: () => ({ anzahl: 12, euro: 95 }) };
    const [knopf] = schleppknoepfe(hier, 900, nichts);
    expect(ohneEuro(knopf.text)).toBe("Nach Olten schleppen · 245,00 €");
    expect(ohneEuro(knopf.frage?.text ?? "")).toContain("12 Reisende steigen aus und bekommen 95,00 €");
    const [knapp] = schleppknoepfe(hier, 170, nichts);
    expect([ohneEuro(knapp.text), knapp.aus]).toEqual(["Nach Olten schleppen · 170,00 €", false]);
  });

  // 100 euros do not cover 150, so the load has to help and the player is asked first. At 900
  // euros the same target needs no question.
  test("reicht das Geld nicht, zahlt die Ladung nach einer Frage mit", () => {
    const hier = welt([ziel], ladung);
    const [knopf] = schleppknoepfe(hier, 100, nichts);
    expect(ohneEuro(knopf.text)).toBe("Nach Olten schleppen · 150,00 € · Ladung zahlt");
    expect(knopf.aus).toBe(false);
    expect(knopf.frage?.text).toContain("2 Kisten Uhren zum Viertelpreis");
    expect(schleppknoepfe(hier, 900, nichts)[0].frage).toBeUndefined();
    knopf.klick();
    // The target is passed by name, so the click tows to the place the button showed.
    expect(hier.pfropfenAbschleppen).toHaveBeenCalledWith(false, "Olten");
    // A broken order follows as a sentence of its own, after the bracket with the proceeds.
    const [mitAuftrag] = schleppknoepfe(welt([ziel], { ...ladung, abbruch: "Der Auftrag endet" }), 100, nichts);
    expect(mitAuftrag.frage?.text).toMatch(/Viertelpreis \(.*\)\. Der Auftrag endet\.$/);
    // Without money and without a load that pays, the button is shown but switched off.
    expect(schleppknoepfe(welt([ziel], null), 100, nichts)[0].aus).toBe(true);
    // Was der Erlös der Ladung übrig lässt, bekommen die Reisenden.
    const besetzt = { ...hier, reisendeRausKosten: () => ({ anzahl: 12, euro: 95 }) };
    // 100 plus 60 is 160; after 150 for towing, 10 remain for the passengers, well short of their
    // 95. The button therefore names 160.
    const [mitReisenden] = schleppknoepfe(besetzt, 100, nichts);
    expect(ohneEuro(mitReisenden.text)).toBe("Nach Olten schleppen · 160,00 € · Ladung zahlt");
    expect(ohneEuro(mitReisenden.frage?.text ?? "")).toContain("12 Reisende steigen aus und bekommen 10,00 €");
  });

  // The price follows the first " · ", so splitting there leaves just the target.
  test("bei mehreren Zielen ist der Lokschuppen genannt", () => {
    const knoepfe = schleppknoepfe(welt([ziel, { ...ziel, ziel: "Aarau", lokschuppen: false }], null), 900, nichts);
    expect(knoepfe.map(({ text }) => text.split(" · ")[0])).toEqual([
      "Nach Olten (Lokschuppen)",
      "Nach Aarau schleppen",
    ]);
  });

  // Both ways cost 900 here and the player is 3 euros in debt, so neither can be paid in full.
  // That separates the way that needs cover from the one that takes whatever is there.
  test("nach der Entgleisung geht es ohne Wagen immer, mit ihnen nur, wenn jemand zahlt", () => {
    const angebot = { euro: 900, ziel: "Olten", ort: "Olten", km: 3.25, positionM: 0, zumAnfang: false };
    const lage = { grund: "", lok: 40, geldEuro: -3, mit: angebot, ohne: angebot };
    const niemand = { frachtZahlung: () => null };
    const voll = { gueterwagen: 3, beladen: true };
    const leer = { gueterwagen: 3, beladen: false };
    const keine = { gueterwagen: 0, beladen: false };
    expect(bergungMitWagen(niemand, lage, voll)).toMatchObject({ aus: true });
    // With no goods wagons there is nothing to bring along, so the entry is missing rather than
    // switched off.
    expect(bergungMitWagen(niemand, lage, keine)).toBeNull();
    const ohne = bergungOhneWagen(lage, voll);
    expect(ohneEuro(ohne?.text ?? "")).toBe("Abschleppen ohne Wagen · 0,00 €");
    expect(ohne).toMatchObject({
      aus: false,
      detail: "nach Olten, 3,3 km · Ladung verloren, 3 Güterwagen leer ins Depot",
    });
    // Only the fields the cancellation text needs are filled in, hence the cast. Of 1000 euros,
    // 900 go on towing, and the expected penalty is the remaining 100.
    const auftrag = { gut: "Weizen", menge: 100, ziel: "Olten", einkaufJe: 136 } as Warenauftrag;
    const reich = bergungOhneWagen({ ...lage, geldEuro: 1000 }, { ...voll, auftraege: [auftrag] });
    expect(ohneEuro(reich?.detail ?? "")).toMatch(
      / leer ins Depot\. Der Warenauftrag über 100 Säcke Weizen nach Olten gilt als abgebrochen \(Strafe 100,00 €\)$/,
    );
    expect(bergungOhneWagen(lage, keine)?.text).toMatch(/^Abschleppen · /);
    // Wo nichts geladen ist, geht auch keine Ladung verloren.
    for (const weg of [bergungOhneWagen(lage, leer), bergungMitWagen(niemand, { ...lage, geldEuro: 900 }, leer)]) {
      expect(weg?.detail).not.toContain("Ladung");
    }
    expect([9.96, 12.4].map(bergungsKm)).toEqual(["10 km", "12 km"]);
    expect(entgleisungsSatz("", 40)).toBe("Der Zug ist entgleist. Die Lok steht jetzt bei 40\u00a0%.");
  });
});

describe("Auffüllen und Ausbessern", () => {
  // Read anew for each call, then fixed to a tank of 1000 that is half full, so the limits below
  // can be worked out by hand.
  const werte = () => ({ ...liesVorrat(spiel.anzeige()), wasserMaxKg: 1000, wasserKg: 500, geldEuro: 500 });
  // `teil` overrides the stock values and `angebot` the offer, so each case changes one side only.
  const bei = (angebot: object | null, teil: object = {}) =>
    auffuellAktion(
      {
        versorgung: () => angebot as never,
        naechsteVersorgung: () => ({ stellen: [], aufRoute: false }),
        wasserAuffuellen: () => true,
        kohleAuffuellen: () => true,
      },
      "wasser",
      { ...werte(), ...teil },
      nichts,
    );
  const voll = { hier: true, euro: 2.5, menge: 500, fehlt: 500, maximum: 1000, erlassenEuro: 0 };

  // A twentieth of 1000 is 50. At 951 only 49 are missing and no action appears; at 950 it is
  // exactly 50 and the action does.
  test("erst ab einem Zwanzigstel, und nur im Bahnhof", () => {
    expect(bei(voll, { wasserKg: 951 })).toBeUndefined();
    expect(bei(voll, { wasserKg: 950 })).toBeDefined();
    expect(bei(voll, { imBahnhof: false })).toBeUndefined();
  });

  // The rows cover a full refill, no supply at this place, money for 200 of the 500 missing, money
  // for nothing, and a cost that is waived. The third value is whether the button is off.
  test.each([
    [voll, "Auffüllen für 2,50 €", false],
    [{ ...voll, hier: false }, "Hier kein Wasser", true],
    [{ ...voll, menge: 200, euro: 1 }, "Für 1,00 € nachfüllen", false],
    [{ ...voll, menge: 0, euro: 0 }, "Kein Geld", true],
    [{ ...voll, euro: 0, erlassenEuro: 2.5 }, "Auffüllen, die Bahn trägt es", false],
  ])("%o", (angebot, text, aus) => {
    const aktion = bei(angebot);
    expect([ohneEuro(aktion?.text ?? ""), aktion?.aus]).toEqual([text, aus]);
  });

  test("die nächste Stelle, auf der Route oder im Netz", () => {
    const stellen = [
      { name: "Olten", km: 0.3 },
      { name: "Aarau", km: 14.4 },
    ];
    // The same two places serve both wordings: `aufRoute` decides between "dann" and a plain list.
    // 0.3 km is expected as 1 km, so a near place does not read as 0, while 14.4 becomes 14.
    const nenne = (aufRoute: boolean, art: "wasser" | "kohle") =>
      naechsteVersorgungText({ naechsteVersorgung: () => ({ stellen, aufRoute }) }, art);
    expect(nenne(true, "kohle")).toBe("Auf der Route: Olten 1 km, dann Aarau 14 km");
    expect(nenne(false, "kohle")).toBe("Nächste: Olten 1 km · Aarau 14 km");
    expect(nenne(false, "wasser")).toMatch(/^Nächstes: /);
  });

  // Each case changes one field of a repair from 60 % to 80 %. The note below the button is due
  // when the workshop's own limit stops short of full condition, and a refusal puts its reason on
  // a switched-off button.
  test("ausgebessert wird, was die Werkstatt hier besser machen kann", () => {
    const werkstatt = (teil: object) =>
      reparierAktion(
        {
          ausbesserungsAngebot: () =>
            ({ von: 0.6, bis: 0.8, hoechstens: 1, moeglich: true, grund: "", kostenEuro: 40, ...teil }) as never,
          ausbessern: nichts,
        },
        nichts,
      );
    expect(ohneEuro(werkstatt({})?.text ?? "")).toBe("Reparieren auf 80 % für 40,00 €");
    expect(werkstatt({ bis: 1 })?.unter).toBeUndefined();
    expect(ohneEuro(werkstatt({ hoechstens: 0.8 })?.unter ?? "")).toBe("nur bis 80 %");
    // At 99.5 % the gain is too small for the action to be offered.
    expect(werkstatt({ von: 0.995 })).toBeUndefined();
    expect(werkstatt({ moeglich: false, grund: "Kein Geld" })).toMatchObject({ text: "Kein Geld", aus: true });
  });
});
