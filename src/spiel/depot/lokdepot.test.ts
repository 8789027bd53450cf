/*
 * Plays through buying locos, changing between them, the loco list and their equipment on a test
 * game rather than on single functions. Each test sets up its own game through ein, adjusts the
 * state before the start and then checks the refusal text, the result or the state afterwards.
 * Within a test the steps build on one another: a refusal is shown first, then its cause is
 * removed and the same action succeeds. Moving or leaving out a step therefore changes what the
 * later ones find.
 */
import { afterEach, describe, expect, test, vi } from "vitest";
import { zugtypen } from "../../zug/lok/lokModelle.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { neuesTestspiel } from "../testspiel.testhilfe.ts";

/**
 * The generous default keeps money from being the obstacle; tests about prices pass their own sum.
 */
const ein = (ort: string, geld = 100000, aendere: (zustand: Spielzustand) => void = () => {}) =>
  neuesTestspiel({ ort, geld, zustand: aendere });

// Runs after failed tests too, so the clock frozen in the last test cannot leak into others. void
// drops the return value of the call.
afterEach(() => void vi.useRealTimers());

/**
 * Only the number of travellers and the wagon index vary. The index counts from the front of the
 * train, including a passenger compartment in the loco.
 */
const reisende = (anzahl: number, wagen: number) => ({
  von: "Basel SBB",
  ziel: "Olten",
  anzahl,
  km: 39,
  anBordS: 0,
  wagen,
});

describe("Loks kaufen", () => {
  test("verkauft wird am Fundort; die alte Lok bleibt abgestellt", async () => {
    // 20000 covers this loco but not eb24. The 3000 left over below show a price of 17000.
    const spiel = await ein("Liestal", 20000, (z) => {
      z.besuchteBahnhoefe.push("Liestal");
      z.zielLok = "koechlin";
      z.zugMotorAn = true;
    });
    const { zustand } = spiel;
    expect(spiel.kaufeLok("gibtsnicht").grund).toBe("Diese Lokomotive gibt es nicht");
    expect(spiel.kaufeLok("prs4").grund).toBe("Diese Lokomotive kennst du noch nicht");
    expect(spiel.kaufeLok("eb24").grund).toBe("Das Geld reicht nicht");
    expect(spiel.kaufeLok("koechlin")).toEqual({ erfolg: true });
    expect(zustand).toMatchObject({ aktuellerZugtypName: "koechlin", spielerGeldEuro: 3000, zugMotorAn: false });
    // The purchase fulfils the goal, so it is cleared along with it.
    expect(zustand.zielLok).toBeUndefined();
    // Liestal has no depot or Lokstation here, so the old loco is noted as parked at the place
    // instead of in lokDepots.
    expect(zustand.lokAbgestellt).toEqual({ rocket: "Liestal" });
    expect(spiel.lokName()).toBe("Liestal");
    expect(spiel.kaufeLok("koechlin").grund).toBe("Gehört dir bereits");

    expect(spiel.waehleLok("rocket").grund).toMatch(/^Die Lok wartet hier abgestellt/);
    // Setting the Lokstation directly is all it takes to lift the refusal. On the change back
    // koechlin is then housed in lokDepots, and nothing remains parked.
    zustand.lokstationen = ["Liestal"];
    expect(spiel.waehleLok("rocket").erfolg).toBe(true);
    expect(zustand.lokAbgestellt).toEqual({});
    expect(zustand.lokDepots.koechlin).toEqual(["Liestal"]);
  });

  test("eine Elektrolok ohne Depot in der Nähe bringt ihre Lokstation mit", async () => {
    const preis = zugtypen.btbde22.preis_euro ?? 0;
    // One euro short: the loco's price plus 4000 for the Lokstation is needed. The later += 1 hits
    // the sum exactly, which is why the balance ends at 0.
    const spiel = await ein("Burgdorf", preis + 3999, (z) => {
      z.besuchteBahnhoefe.push("Burgdorf");
      z.konzessionen.push("kanderwerk");
    });
    // Reads the list afresh on each call, so the second check sees the state after the purchase.
    const eintrag = () => spiel.depot().find(({ schluessel }) => schluessel === "btbde22");
    expect(eintrag()).toMatchObject({ lokstationEuro: 4000, bezahlbar: false, kaufort: null, antrieb: "elektro" });
    expect(spiel.kaufeLok("btbde22").grund).toBe("Das Geld reicht nicht");
    spiel.zustand.spielerGeldEuro += 1;
    expect(spiel.kaufeLok("btbde22").erfolg).toBe(true);
    expect(spiel.zustand).toMatchObject({ spielerGeldEuro: 0, lokstationen: ["Burgdorf"] });
    // The Lokstation that came with the purchase also houses the old loco, which is not left
    // parked as in Liestal.
    expect(spiel.zustand.lokDepots.rocket).toContain("Burgdorf");
    expect(eintrag()).toMatchObject({ lokstationEuro: 0, gefahren: true, angestellt: false });
  });

  test("Wagen und Konzession halten den Kauf auf", async () => {
    const spiel = await ein("Zürich HB", 100000, (z) => {
      z.besuchteBahnhoefe.push("Zürich HB");
      z.gueterwagen = Array.from({ length: 48 }, (_, i) => ({
        nr: i + 1,
        art: "offen",
        bremserhaus: false,
        ladung: [],
      }));
    });
    expect(spiel.kaufeLok("uebe33").grund).toBe("Die Konzession fehlt");
    // The pattern leaves the number open, so the test depends on the 48 wagons being too many but
    // not on the exact limit.
    expect(spiel.kaufeLok("patentee").grund).toMatch(/^Mit dieser Lok stellt der Bahnhof nur \d+ Wagen zusammen/);
    // Neither refusal may leave a trace: the starting loco is still the only one owned.
    expect(spiel.zustand.besesseneZugtypen).toEqual(["rocket"]);
  });
});

describe("Umsteigen", () => {
  // Both locos are known at the Basel depot, so the changes in these tests do not fail for want of
  // a home there.
  const mitTriebwagen = (z: Spielzustand) => {
    z.besesseneZugtypen.push("czm12");
    z.lokDepots = { rocket: ["Basel SBB"], czm12: ["Basel SBB"] };
  };

  test("mit dem Abteil der Lok verschieben sich die Sitzplätze", async () => {
    const spiel = await ein("Basel SBB", 0, (z) => {
      mitTriebwagen(z);
      z.personenwagen = ["zweiachser3"];
    });
    const { zustand } = spiel;
    zustand.reisende = [reisende(3, 0)];
    expect(spiel.waehleLok("czm12").erfolg).toBe(true);
    // The compartment of czm12 takes index 0, so the carriage and its three travellers move from 0
    // to 1.
    expect(zustand.reisende[0].wagen).toBe(1);
    // Index 0 now means the loco itself. This traveller would have no seat after the change, so it
    // is refused until he is gone; then the others move back from 1 to 0.
    zustand.reisende.push(reisende(1, 0));
    expect(spiel.waehleLok("rocket").grund).toMatch(/im Abteil der Lok sitzen Reisende/);
    zustand.reisende.pop();
    expect(spiel.waehleLok("rocket").erfolg).toBe(true);
    expect(zustand.reisende[0].wagen).toBe(0);
  });

  test("unter Dampf erst nach dem Anheizen; danach ist die Lok aus", async () => {
    const spiel = await ein("Basel SBB", 0, (z) => {
      mitTriebwagen(z);
      z.zugMotorAn = true;
      z.zugGashebel = 0.4;
    });
    // Sets the flag by hand to test the block alone, with the engine running.
    spiel.lauf.sequenzLaeuft = true;
    expect(spiel.waehleLok("czm12").grund).toBe("Erst stillstehen und das Anheizen abwarten");
    spiel.lauf.sequenzLaeuft = false;
    expect(spiel.waehleLok("limmat").grund).toBe("Diese Lokomotive gehört dir nicht");
    expect(spiel.waehleLok("czm12").erfolg).toBe(true);
    expect(spiel.zustand).toMatchObject({ zugMotorAn: false, zugGashebel: 0 });
    // Starts a real sequence after the change has switched the engine off. This time it does not
    // block: the next change succeeds and ends it.
    spiel.motorUmschalten();
    expect(spiel.lauf.sequenzLaeuft).toBe(true);
    expect(spiel.waehleLok("rocket").erfolg).toBe(true);
    expect(spiel.lauf.sequenzLaeuft).toBe(false);
    expect(spiel.waehleLok("czm12").erfolg).toBe(true);
    // With only Olten noted for rocket, the loco is not available in Basel although the player
    // owns it and stands at a depot.
    spiel.zustand.lokDepots.rocket = ["Olten"];
    expect(spiel.lokBereitHier("rocket")).toBe("Die Lok war noch nie im Depot Basel SBB.");
  });
});

describe("Lokliste", () => {
  test("zeigt alle Loks außer denen anderer Spieler", async () => {
    const spiel = await ein("Basel SBB");
    const liste = spiel.depot();
    // toEqual also compares the order, so the list must follow the order of the entries in
    // zugtypen.
    expect(liste.map(({ schluessel }) => schluessel)).toEqual(
      Object.keys(zugtypen).filter((id) => !zugtypen[id].nur_fuer),
    );
    const prs4 = liste.find(({ schluessel }) => schluessel === "prs4");
    expect(prs4).toMatchObject({
      entdeckt: false,
      konzessionFehlt: true,
      laender: ["Deutsches Reich"],
      entdecktIn: "Berlin Anhalter Bahnhof, Frankfurt (Main) oder Leipzig Bayerischer Bahnhof",
    });
    expect(prs4?.entdecktEntfernung?.km).toBeGreaterThan(100);
    expect(prs4?.konzession?.fortschritt).toBe(0);
    // Ownership is added after the first list was read; the new call must show ice1 as its last
    // entry.
    spiel.zustand.besesseneZugtypen.push("ice1");
    expect(spiel.depot().at(-1)).toMatchObject({ schluessel: "ice1", stromText: /^Eigener Antrieb/, pflug: null });
  });

  test("ohne Gleis zählt die Luftlinie", async () => {
    const spiel = await ein("Basel SBB");
    const abstand = spiel.abstandVonHier();
    // The current place gives -1 and not 0, so it comes before every real distance in ascending
    // order. An unknown name gives infinity and thus comes last.
    expect(abstand("Basel SBB")).toBe(-1);
    expect(abstand("Liestal")).toBeLessThan(20000);
    expect(abstand("Nirgends")).toBe(Number.POSITIVE_INFINITY);
  });

  test("Ziel-Lok und Namen", async () => {
    const spiel = await ein("Basel SBB");
    // A loco already owned cannot become the goal. Passing null clears it and counts as success.
    expect(spiel.setzeZielLok("rocket")).toBe(false);
    expect(spiel.setzeZielLok("limmat")).toBe(true);
    expect(spiel.zielLok()).toBe("limmat");
    expect(spiel.setzeZielLok(null)).toBe(true);
    expect(spiel.zielLok()).toBeNull();
    expect(spiel.lokName()).toBe("Basel SBB");
    // The surrounding blanks are removed, as the next line shows. A loco that is not owned cannot
    // be renamed.
    expect(spiel.benenneLokUm("rocket", "  Blitz ").ok).toBe(true);
    expect(spiel.lokName("rocket")).toBe("Blitz");
    expect(spiel.benenneLokUm("limmat", "Blitz").ok).toBe(false);
  });
});

describe("Ausrüstung", () => {
  test("Pflug kaufen, anbauen, abbauen", async () => {
    const spiel = await ein("Basel SBB");
    const { zustand } = spiel;
    const laengeM = spiel.eigenschaften.laenge_mit_tender_m;
    const spitzeM = spiel.lokSpitzeM();
    expect(spiel.kaufePflug("limmat").grund).toBe("Erst die Lok kaufen");
    expect(spiel.baueePflug("rocket", true).grund).toBe("Erst einen Pflug kaufen");
    expect(spiel.kaufePflug("rocket").erfolg).toBe(true);
    expect(spiel.kaufePflug("rocket").grund).toBe("Hat schon einen Pflug");
    // Buying only puts the plough into storage; fitting it is a step of its own.
    expect(zustand.ausruestung.rocket?.schneepflug).toBe("gelagert");
    expect(spiel.baueePflug("rocket", true).erfolg).toBe(true);
    expect(spiel.eigenschaften.laenge_mit_tender_m).toBeGreaterThan(laengeM);
    // The fitted plough lengthens the train but must not move its tip. The comparison allows for
    // rounding, whereas the length after removal has to match exactly.
    expect(spiel.lokSpitzeM()).toBeCloseTo(spitzeM);
    expect(spiel.baueePflug("rocket", false).erfolg).toBe(true);
    expect(spiel.eigenschaften.laenge_mit_tender_m).toBe(laengeM);
  });

  test("Zahnrad braucht eine Zahnradlok, der Umbau einen frischen Kessel", async () => {
    // Looks for a suitable loco in the data instead of naming one, so the test does not depend on
    // a particular type.
    const nachruestbar = Object.keys(zugtypen).find((id) => zugtypen[id].ausruestung?.includes("zahnrad")) ?? "";
    const spiel = await ein("Basel SBB", 100000, (z) => {
      z.besesseneZugtypen.push(nachruestbar, "koechlin");
      z.kesselWasserLok = "koechlin";
      z.aktuellerZugtypName = "koechlin";
    });
    const { zustand } = spiel;
    expect(spiel.kaufeZahnrad("rocket").grund).toBe("Für diese Maschine gibt es kein Zahnrad");
    expect(spiel.kaufeZahnrad(nachruestbar).grund).toBe("Erst eine Zahnradlok kaufen");
    // Owning ixa is the only thing that changes between the refusal and the successful purchase.
    zustand.besesseneZugtypen.push("ixa");
    expect(spiel.kaufeZahnrad(nachruestbar).erfolg).toBe(true);
    expect(spiel.kaufeUmbau("rocket").grund).toBe("Für diese Maschine gibt es keinen Umbau");
    expect(spiel.kaufeUmbau("koechlin").erfolg).toBe(true);
    // The conversion drops the note of whose boiler the stored water belongs to, although koechlin
    // stays the current loco.
    expect(zustand.kesselWasserLok).toBeUndefined();
    expect(spiel.kaufeUmbau("koechlin").grund).toBe("Schon eingebaut");
  });

  test("Räder wechseln dauert nur auf der Strecke", async () => {
    // 1e12 milliseconds are 1e9 seconds, the bound used below for umstellungBisUnix. Only Date is
    // replaced, so timers and promises needed for the setup keep running.
    vi.useFakeTimers({ now: 1e12, toFake: ["Date"] });
    const spiel = await ein("Vitznau", 0, (z) => {
      z.besesseneZugtypen.push("rigih12");
      z.aktuellerZugtypName = "rigih12";
    });
    const { zustand } = spiel;
    expect(spiel.stelleLokUm("gang", "0").grund).toBe("Das lässt sich an dieser Lok nicht umstellen");
    expect(spiel.stelleLokUm("wechselrad", "normal").erfolg).toBe(true);
    expect(zustand.umstellungBisUnix).toBeUndefined();
    // Away from the station the same change takes time. As the clock stands still, it is still
    // going on at the last call, which is therefore refused.
    zustand.zugStehtInBahnhof = false;
    expect(spiel.stelleLokUm("wechselrad", "zahnrad").erfolg).toBe(true);
    expect(zustand.umstellungBisUnix).toBeGreaterThan(1e9);
    expect(spiel.stelleLokUm("wechselrad", "normal").erfolg).toBe(false);
  });
});
