/*
 * Plays construction sites through on real lines: order a repair, drive to the board, deliver
 * goods, load rubble and hand it in at a city. The helpers place the locomotive by its tip and
 * open an order at the track site before Muttenz. Many tests run as a chain in which each step
 * removes the reason for the previous refusal, so the order of the lines matters. A second group
 * covers a blocked spot that can be reached only over a construction track and must survive saving
 * and loading.
 */
import { describe, expect, test, vi } from "vitest";
import type { Bauauftrag } from "../../zug/bau/bauauftraege.ts";
import { BAUGLEIS } from "../../zug/netz/varianten.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { streckenName } from "../../zug/strecke/profil.ts";
import { stueckeJeWagen } from "../../zug/waren/mengen.ts";
import type { Warenauftrag } from "../../zug/waren/warenauftraege.ts";
import { Spiel } from "../spiel.ts";
import { neuesTestspiel, type Testspielwunsch } from "../testspiel.testhilfe.ts";
import { baustellenTafeln, baustellePruefen } from "./baustellen.ts";

const ORT = "Basel SBB";
/**
 * Pieces of rubble that fill one wagon. Orders count rubble in wagons, while loading and handing
 * in count in pieces.
 */
const SCHUTT = stueckeJeWagen("Schutt");

/**
 * An empty wagon without a brakeman's cab; unless stated otherwise it is an open one, as rubble
 * needs.
 */
const offen = (nr: number, art = "offen") => ({ nr, art, bremserhaus: false, ladung: [] as never[] });

const stelleLokAn = (spiel: Spiel, m: number) => {
  // The stored position is not the tip, so it is moved by the distance the tip still lacks.
  spiel.zustand.streckePositionM += m - spiel.lokSpitzeM();
  // Otherwise the train would still count as standing in the station.
  spiel.zustand.zugStehtInBahnhof = false;
};

/** An der Gleisbaustelle vor Muttenz ist ein Auftrag offen. */
async function mitBaustelle(angaben: Partial<Bauauftrag> = {}): Promise<{ spiel: Spiel; schluessel: string }> {
  const spiel = await neuesTestspiel({
    ort: ORT,
    ziel: "Muttenz",
    geld: 5000,
    // Two open wagons for rubble and two flat ones for wood; later tests rely on this order and on
    // the number of open wagons.
    zustand: (z) => z.gueterwagen.push(offen(1), offen(2), offen(3, "flach"), offen(4, "flach")),
  });
  const [{ id }] = spiel.schadstellenHier(ORT);
  // Opens the order through the game itself, so it has a real shape; the given details then
  // overwrite single fields.
  spiel.repariereStelle(ORT, id);
  const schluessel = `stelle:${id}`;
  Object.assign(spiel.zustand.bauauftraege?.[schluessel] ?? {}, angaben);
  return { spiel, schluessel };
}

describe("Tafeln", () => {
  test("offene Stellen haben an jedem Ende eine, gesperrte nur am Anfang", async () => {
    const { spiel, schluessel } = await mitBaustelle();
    // The order key ends with the identifier of the spot, which also marks the segment on the
    // line.
    const stelle = spiel.strecke.alleSegmente.find(({ params }) => schluessel.endsWith(params.stelle_id ?? "?"));
    if (!stelle) throw new Error("Die Stelle fehlt auf der Strecke.");
    const tafel = { schluessel, name: "Gleisbaustelle" };
    expect(baustellenTafeln(spiel)).toEqual([
      { ...tafel, tafelM: stelle.start, nurZurueck: false },
      { ...tafel, tafelM: stelle.end, nurZurueck: false },
    ]);
    stelleLokAn(spiel, stelle.start - 50);
    // At 50 m the site is ahead but not yet at the train.
    expect([spiel.baustelleAmZug(), spiel.baustelleVoraus()?.abstandM]).toEqual([null, expect.closeTo(50)]);
    stelleLokAn(spiel, stelle.end + 30);
    // Beyond the last board the distance turns negative instead of vanishing.
    expect(spiel.baustelleVoraus()?.abstandM).toBeCloseTo(-30);
    // 9 m lie within the 10 m allowed for work at the board.
    stelleLokAn(spiel, stelle.start - 9);
    expect(spiel.baustelleAmZug()).toMatchObject({ ...tafel, liefern: { Holz: 2 } });
    // The same place no longer counts as soon as the train moves.
    spiel.zustand.zugGeschwindigkeitMs = 1;
    expect([spiel.baustelleAmZug(), baustellePruefen(spiel, schluessel)]).toEqual([null, "Erst anhalten"]);
    // Nobody gets past a blocked spot, so the board at its far end disappears and the way leads
    // only back.
    stelle.params.gesperrt = true;
    expect(baustellenTafeln(spiel)).toEqual([{ ...tafel, tafelM: stelle.start, nurZurueck: true }]);
  });
});

describe("Vor einer gesperrten Stelle", () => {
  const ID = "Bäretswil-Bauma@2910";
  const SCHLUESSEL = `stelle:${ID}`;

  async function beauftragt(ort: string, wunsch: Testspielwunsch = {}): Promise<Spiel> {
    const wagen = [1, 2, 3].map((nr) => offen(nr));
    // Adds three open wagons; a test's own wishes are spread last and may replace this.
    const zustand = (z: Spielzustand) => void z.gueterwagen.push(...wagen);
    const spiel = await neuesTestspiel({ ort, geld: 5000, zustand, ...wunsch });
    expect(spiel.repariereStelle(ort, ID)).toEqual({ erfolg: true, auftrag: true });
    return spiel;
  }
  const fahreHin = (spiel: Spiel, ort: string) =>
    spiel.starteFahrtAmBahnsteig(streckenName(ort, spiel.baugleiseHier(ort)[0].ziel));
  // Saves and creates a new game, which must find its state in the saved data.
  const ladeNeu = (spiel: Spiel) => {
    spiel.speichern();
    return new Spiel();
  };

  // The same spot seen from both ends. From Bauma its position is counted from the other side:
  // 5328 - 2975 = 2353.
  test.each([
    ["Bäretswil", "Bauma", 2910],
    ["Bauma", "Bäretswil", 5328 - 2975],
  ])("führt von %s nur ein Baugleis; ist sie frei, geht es auf ihm weiter nach %s", async (ort, anderes, stelleM) => {
    let spiel = await beauftragt(ort);
    // While the spot is blocked, the direct destination is offered only with a detour.
    expect(spiel.mitUmweg(streckenName(ort, anderes))).toContain(" über ");
    expect(spiel.baustellenHier(ort)[0].gleisAb?.toSorted()).toEqual(["Bauma", "Bäretswil"]);
    expect(fahreHin(spiel, ort)).toBe(true);
    // The construction track ends 1 m before the spot, and departure has not yet left the station.
    expect([spiel.bahnhofHier(), spiel.strecke.laengeM]).toEqual([ort, stelleM - 1]);
    stelleLokAn(spiel, stelleM - 5);
    expect(spiel.zielUnterwegs(anderes).grund).toMatch(/umsteuern und zurück$/);

    // Loading in front of the spot must restore both the order and the exact position of the tip.
    spiel = ladeNeu(spiel);
    expect([spiel.baustelleAmZug()?.schluessel, spiel.lokSpitzeM()]).toEqual([SCHLUESSEL, stelleM - 5]);
    const auftrag = spiel.zustand.bauauftraege?.[SCHLUESSEL];
    // Cuts the rubble to one wagon, so a single load completes the order.
    if (auftrag) auftrag.abfahren = { Schutt: 1 };
    expect(spiel.ladeVonBaustelle(SCHLUESSEL, "Schutt", SCHUTT)).toMatchObject({ erfolg: true, fertig: true });

    // After completion the train stands on the through line at the same metre, both in the running
    // game and after loading again.
    for (const danach of [spiel, ladeNeu(spiel)]) {
      expect([danach.strecke.name, danach.lokSpitzeM()]).toEqual([streckenName(ort, anderes), stelleM - 5]);
      expect(danach.strecke.segmente.filter(({ params }) => params.gesperrt)).toEqual([]);
    }
    // With the line open, Winterthur can be chosen underway coming from Bäretswil, but not coming
    // from Bauma.
    expect(spiel.zielUnterwegs("Winterthur")).toEqual(
      ort === "Bauma" ? expect.objectContaining({ erfolg: false }) : { erfolg: true },
    );
  });

  test("nehmen auf jeder Seite andere Städte den Schutt, so weit weg, wie es von dort ist", async () => {
    const spiel = await beauftragt("Bäretswil");
    const staedte = (ort: string) => spiel.baustellenHier(ort)[0].abnehmer?.slice(0, 2);
    // The fee falls with distance: 140 for 6 km, 120 for 10 km, and from the other side 100 for 14
    // km and 60 for 25 km.
    expect(staedte("Bäretswil")).toEqual([
      { bahnhof: "Hinwil", km: 6, gebuehr: 140 },
      { bahnhof: "Wetzikon", km: 10, gebuehr: 120 },
    ]);
    expect(staedte("Bauma")).toEqual([
      { bahnhof: "Wald", km: 14, gebuehr: 100 },
      { bahnhof: "Winterthur", km: 25, gebuehr: 60 },
    ]);
    fahreHin(spiel, "Bäretswil");
    stelleLokAn(spiel, 2905);
    spiel.ladeVonBaustelle(SCHLUESSEL, "Schutt", SCHUTT);
    // Loaded rubble carries along the takers of the side from which the train came.
    expect(spiel.zustand.zugLadung[0].schutt?.abnehmer.slice(0, 2)).toEqual(staedte("Bäretswil"));
  });

  test("kommt keine Elektrolok an, wo kein Draht hängt", async () => {
    const spiel = await beauftragt("Bäretswil", { lok: "btbde22" });
    // The departure itself is refused, before the train stands on a track without wire.
    expect(fahreHin(spiel, "Bäretswil")).toBe(false);
  });
});

describe("Güter und Schutt", () => {
  test("geliefert wird nur, was noch fehlt, und nur an der Tafel", async () => {
    const { spiel, schluessel } = await mitBaustelle();
    const { zustand } = spiel;
    // The order asks for two wagons of wood, while delivery counts pieces; a fraction is rounded
    // up.
    const noetig = Math.ceil(2 * stueckeJeWagen("Holz"));
    // The cargo list and the wagon's load describe the same wood and must both be set.
    zustand.zugLadung = [{ gut: "Holz", menge: 60, kaufpreis_je: 1 }];
    zustand.gueterwagen[2].ladung = [{ gut: "Holz", menge: 60 }];
    // Still at the platform, so distance is the first obstacle.
    expect(spiel.liefereAnBaustelle(schluessel, "Holz", 20).grund).toBe(
      "Erst bis auf höchstens 10 m an die Tafel fahren",
    );
    stelleLokAn(spiel, baustellenTafeln(spiel)[0].tafelM);
    expect(spiel.liefereAnBaustelle(schluessel, "Stein", 1).grund).toBe(
      "Keine Wagen Stein im Zug oder nichts mehr nötig",
    );
    expect(spiel.liefereAnBaustelle(schluessel, "Holz", 20)).toEqual({ erfolg: true, wagen: 20, fertig: false });
    // 40 are offered, but only what is still missing after the first 20 is taken, and that
    // completes the order.
    expect(spiel.liefereAnBaustelle(schluessel, "Holz", 40)).toEqual({
      erfolg: true,
      wagen: noetig - 20,
      fertig: true,
    });
    expect(zustand.zugLadung[0].menge).toBe(60 - noetig);
    expect(zustand.freischaltungen).toEqual([expect.stringMatching(/^repariert:/)]);
    // The finished order is gone, so its key is no longer known.
    expect(spiel.liefereAnBaustelle(schluessel, "Holz", 1).grund).toBe("Diese Baustelle gibt es nicht mehr");
  });

  test("was einem Warenauftrag gehört, bleibt im Zug", async () => {
    const { spiel, schluessel } = await mitBaustelle();
    const { zustand } = spiel;
    zustand.zugLadung = [{ gut: "Holz", menge: 30, kaufpreis_je: 1 }];
    zustand.gueterwagen[2].ladung = [{ gut: "Holz", menge: 30 }];
    // 25 of the 30 pieces are promised elsewhere, so only 5 may go to the site; the next attempt
    // gets nothing.
    zustand.warenAuftraege = [{ gut: "Holz", menge: 25 } as Warenauftrag];
    stelleLokAn(spiel, baustellenTafeln(spiel)[0].tafelM);
    expect(spiel.liefereAnBaustelle(schluessel, "Holz", 30)).toMatchObject({ erfolg: true, wagen: 5 });
    expect(spiel.liefereAnBaustelle(schluessel, "Holz", 30).grund).toBe("Gehört einem Warenauftrag");
    expect(zustand.zugLadung[0].menge).toBe(25);
  });

  test("Schutt fährt in die Städte, die ihn nehmen; zwei Baustellen mischt man nicht", async () => {
    const { spiel, schluessel } = await mitBaustelle({ liefern: {}, abfahren: { Schutt: 3 }, gesamtWagen: 3 });
    const { zustand } = spiel;
    stelleLokAn(spiel, baustellenTafeln(spiel)[0].tafelM);
    // Nine wagonloads are requested, but only the two open wagons can take rubble, so one wagon
    // remains on the site.
    expect(spiel.ladeVonBaustelle(schluessel, "Schutt", 9 * SCHUTT)).toMatchObject({
      wagen: 2 * SCHUTT,
      fertig: false,
    });
    expect(spiel.ladeVonBaustelle(schluessel, "Schutt", SCHUTT).grund).toBe("Kein Platz in offenen Wagen am Zug");
    // One load goes back: 3 - 2 + 1 leaves 2 wagons to take away.
    expect(spiel.gibSchuttZurueck(schluessel, SCHUTT)).toMatchObject({ erfolg: true, wagen: SCHUTT });
    expect(zustand.bauauftraege?.[schluessel].abfahren).toEqual({ Schutt: 2 });

    const posten = zustand.zugLadung[0];
    const herkunft = posten.schutt;
    // Pretends the remaining rubble came from another site, which blocks loading although a wagon
    // is free again.
    posten.schutt = { von: "Gleisbaustelle", ziel: "eine andere", abnehmer: [] };
    expect(spiel.ladeVonBaustelle(schluessel, "Schutt", SCHUTT).grund).toBe(
      "Erst den Schutt von „Gleisbaustelle“ abgeben – er geht in andere Städte",
    );
    // Restores the origin with a single taker, so fee and city are fixed for the steps below.
    posten.schutt = herkunft && { ...herkunft, abnehmer: [{ bahnhof: ORT, km: 15, gebuehr: 100 }] };

    // From here each refusal names one obstacle, and the next line removes it: standing in a
    // station, the right city, the platform, the money.
    expect(spiel.gibSchuttAb(ORT).grund).toBe("Nur in einem Bahnhof im Stillstand");
    zustand.zugStehtInBahnhof = true;
    expect(spiel.gibSchuttAb("Olten").grund).toBe("Diesen Schutt nimmt man hier nicht");
    expect(spiel.gibSchuttAb(ORT).grund).toBe("Erst am Bahnsteig halten");
    zustand.kaufBahnhof = ORT;
    // One euro below the fee of 100; the message contains a non-breaking space before the currency
    // sign.
    zustand.spielerGeldEuro = 99;
    expect(spiel.gibSchuttAb(ORT).grund).toBe("Das Geld reicht nicht für die Gebühr (100\u00a0€)");
    zustand.spielerGeldEuro = 150;
    expect(spiel.gibSchuttAb(ORT)).toEqual({ erfolg: true, wagen: SCHUTT, euro: 100 });
    // 150 - 100 leaves 50 euros, and the rubble leaves both the cargo list and the wagon.
    expect([zustand.spielerGeldEuro, zustand.zugLadung, zustand.gueterwagen[1].ladung]).toEqual([50, [], []]);
    expect(spiel.gibSchuttAb(ORT).grund).toBe("Kein Schutt im Zug");
  });

  test("die Schätzung nennt jede Stadt; wer nur zurück kann, fährt das Gefälle hinunter", async () => {
    // Nine wagons of rubble are more than the train can take at once, so the estimate is not
    // bounded by a small order.
    const { spiel, schluessel } = await mitBaustelle({ liefern: {}, abfahren: { Schutt: 9 }, gesamtWagen: 9 });
    const { staedte } = spiel.schuttAbschaetzung(schluessel) ?? { staedte: [] };
    expect(staedte.length).toBeGreaterThan(0);
    for (const { bahnsteig, promille, hoechstens } of staedte) {
      // The greatest number must be whole, since only whole wagons can be coupled.
      expect([bahnsteig > 0, promille >= 0, Number.isInteger(hoechstens)]).toEqual([true, true, true]);
    }
    stelleLokAn(spiel, baustellenTafeln(spiel)[0].tafelM);
    const steigt = { type: "grade", params: { slope: 0.012 } } as ReturnType<
      typeof spiel.strecke.segmenteAnPosition
    >[number];
    // Fixes a climb of 12 per mille at every position, so the comparison below does not depend on
    // the real profile.
    vi.spyOn(spiel.strecke, "segmenteAnPosition").mockReturnValue([steigt]);
    const bergauf = spiel.schuttAbschaetzung(schluessel)?.hier ?? 0;
    const stelle = spiel.strecke.alleSegmente.find(({ params }) => schluessel.endsWith(params.stelle_id ?? "?"));
    // Once blocked, the spot allows only the way back, which runs downhill here, so the same
    // locomotive may take more.
    if (stelle) stelle.params.gesperrt = true;
    expect(spiel.schuttAbschaetzung(schluessel)?.hier).toBeGreaterThan(bergauf);
    expect(spiel.schuttAbschaetzung("stelle:keine")).toBeNull();
  });

  test("am Ende eines Baugleises steht die Tafel des Neubaus", async () => {
    // Both stations count as visited and there is enough money, so the new line can be
    // commissioned.
    const spiel = await neuesTestspiel({
      ort: "Muttenz",
      ziel: `${BAUGLEIS}adlertunnel`,
      zustand: (z) => z.besuchteBahnhoefe.push("Muttenz", "Liestal"),
      geld: 20000,
    });
    // The track alone carries no board; it appears only with the order.
    expect(baustellenTafeln(spiel)).toEqual([]);
    spiel.baueVariante("Muttenz", "adlertunnel");
    const [tafel] = baustellenTafeln(spiel);
    expect(tafel).toMatchObject({ schluessel: "ausbau:adlertunnel", name: "Adlertunnel", nurZurueck: true });
    // The board stands at the end of the track, so the tip is placed at the full length of the
    // line.
    stelleLokAn(spiel, spiel.strecke.laengeM);
    expect(spiel.baustelleAmZug()?.schluessel).toBe("ausbau:adlertunnel");
  });

  test("wer sie zum Ziel nimmt, steht weiter am Bahnsteig", async () => {
    const spiel = await neuesTestspiel({ ort: "Muttenz", ziel: "Pratteln" });
    const ziel = streckenName("Muttenz", `${BAUGLEIS}adlertunnel`);
    // Choosing the construction track as destination changes the line under the train, but the
    // station it stands in must stay the same.
    expect([spiel.starteFahrtAmBahnsteig(ziel), spiel.strecke.baugleis?.variante]).toEqual([true, "adlertunnel"]);
    expect(spiel.bahnhofHier()).toBe("Muttenz");
  });
});
