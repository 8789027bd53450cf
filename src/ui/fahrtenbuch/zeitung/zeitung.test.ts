/*
 * Checks the daily newspaper, from the whole sheet down to the texts, orders, prices and pictures
 * it is put together from. A faked date and a test game go into baueBlatt or into a single
 * builder, and the results are compared between days, places and players. The game made in
 * beforeAll is shared by several tests, while tests that need a certain purse, place or train make
 * their own. Before each test the clock is set back and the stored issue removed. Tests that print
 * for a second player often remove it once more in between, so that the sheet is set afresh.
 */
import { createElement } from "react";
import { renderToStaticMarkup } from "react-dom/server";
import { afterAll, beforeAll, beforeEach, expect, it, vi } from "vitest";
import { NAH_KM } from "../../../spiel/handel/warenauftraege.ts";
import type { Spiel } from "../../../spiel/spiel.ts";
import { neuesTestspiel, spieleWeiter } from "../../../spiel/testspiel.testhilfe.ts";
import { rechneDurch } from "../../../zug/grund/scheiben.ts";
import { zugtypen } from "../../../zug/lok/lokModelle.ts";
import { knoten } from "../../../zug/netz/schluessel.ts";
import { patzerMerken } from "../../../zug/statistik.ts";
import { streckenName } from "../../../zug/strecke/profil.ts";
import { WAHRZEICHEN_NAMEN } from "../../../zug/strecke/wahrzeichennamen.ts";
import { wagenPreisEuro } from "../../../zug/wagen/gueterwagen.ts";
import { wagenartVon } from "../../../zug/waren/waren.ts";
import { auftragWarenwert } from "../../../zug/waren/warenauftraege.ts";
import { uhrText } from "../../start/uhrtext.ts";
import { abstandZumWahrzeichen, bahnhofBeimWahrzeichen, wahrzeichenDesTages } from "../wahrzeichenkunde.ts";
import { hindernis, verbleib } from "./Auftragstafel.tsx";
import { ausgabentag, tagDavorMs } from "./ausgabe.ts";
import { baueBlatt, bereiteBlattVor, DRUCKSATZ, ordneAuftraege, type Zeitungsblatt } from "./blatt.ts";
import { DEPESCHEN, neuesteDepeschen } from "./depeschen.ts";
import { Lokanzeige } from "./Lokanzeige.tsx";
import { baueMarkt, type Marktbericht } from "./markt.ts";
import { ausgabenzeile, mengenwort } from "./meldungen.ts";
import { listeSaisonwaren } from "./saison.ts";
import { ladeBeitrag } from "./stich.ts";
import { stilleTage } from "./stilletage.ts";
import { VERMISCHTES, waehleVermischtes } from "./vermischtes.ts";
import { WETTERSTAEDTE } from "./wetterbericht.ts";

/** Was in der Zeitung steht, hängt am Datum; an diesem gibt es wenig zu berichten. */
const stelleUhr = () => vi.useFakeTimers({ toFake: ["Date"], now: new Date("2026-04-16T10:00:00Z") });

let spiel: Spiel;
// The clock has to be set before the game is made, because the game takes its start from the
// current date.
beforeAll(async () => {
  stelleUhr();
  spiel = await neuesTestspiel();
  spieleWeiter(spiel, 2);
});

/**
 * Removes the stored issue, so that the next baueBlatt cannot fall back on a sheet from an earlier
 * reading.
 */
const vergissAusgabe = () => localStorage.removeItem(DRUCKSATZ);
beforeEach(() => {
  stelleUhr();
  vergissAusgabe();
});
afterAll(() => void vi.useRealTimers());

const kennungen = ({ auftraege }: Zeitungsblatt) => auftraege.map(({ id }) => id);
/**
 * Takes the UTC date. With the clock at ten in the morning UTC that is also the local day in
 * central Europe.
 */
const heute = () => new Date().toISOString().slice(0, 10);

it("schickt den, der die angezeigte Lok will, dorthin, wo sie verkauft wird", async () => {
  const kunde = await neuesTestspiel({ ort: "Basel SBB" });
  // Lets each engine count as discovered, so the advertisement does not hang on what a new player
  // has already seen.
  vi.spyOn(kunde, "lokEntdeckt").mockReturnValue(true);
  for (const ausgabe of ["2026-04-16", "2026-04-17", "2026-04-18"]) {
    const anzeige = renderToStaticMarkup(createElement(Lokanzeige, { spiel: kunde, ausgabe }));
    // Finds the engine by its printed name in German quotation marks; the closing mark keeps a
    // name from matching the beginning of a longer one.
    const [id] = Object.entries(zugtypen).find(([, { name }]) => anzeige.includes(`„${name}“`))!;
    expect(kunde.lokKaufort(id)).toContain(/Zu verkaufen in ([^<]+)</.exec(anzeige)?.[1]);
  }
});

it("druckt das Jahr 1903, nennt den Tag wie die Uhr im Kopf und zählt Tage über die Zeitumstellung", () => {
  const tag = ausgabentag("2026-03-30");
  // 1903 and 2026 both begin on a Thursday, so this line would pass with the weekday of either
  // year. The 2027 date below is the one that tells them apart.
  expect(ausgabenzeile(tag)).toBe("Montag, 30. März 1903");
  // Am 1. Januar 2027 ist Freitag, 1903 war es ein Donnerstag.
  expect(ausgabenzeile(ausgabentag("2027-01-01"))).toBe("Donnerstag, 1. Januar 1903");
  // 09:05 UTC is expected as 10:05, so the tests need a central European time zone to pass.
  vi.setSystemTime(new Date("2027-01-01T09:05:00Z"));
  expect(uhrText()).toBe("Do 1. Januar · 10:05");
  // Der 29. März hatte nur 23 Stunden.
  expect(tag.anfangMs - tagDavorMs(tag)).toBe(23 * 3_600_000);
  // The day before the first of March is the 28th of February, and its local midnight is 23:00 UTC
  // on the 27th.
  expect(new Date(tagDavorMs(ausgabentag("2026-03-01"))).toISOString()).toBe("2026-02-27T23:00:00.000Z");
});

it("lässt im Winter weder Rosen blühen noch Schwalben brüten und füllt doch jeden Tag die Spalten", () => {
  const titel = (monat: number) => stilleTage(monat).map((tag) => tag.titel);
  // What July has and January lacks are exactly the summer halves of the seasonal pairs.
  const nurImSommer = titel(6).filter((was) => !titel(0).includes(was));
  // One pattern over the joined titles, so it also fixes the order of the three within the list.
  expect(nurImSommer.join()).toMatch(/Igel.*Schwalben.*Rosen/);
  for (let monat = 0; monat < 12; monat++) expect(new Set(titel(monat)).size).toBe(titel(0).length);
});

it("hat jeden Tag eine Schlagzeile, Wetter und Aufträge und bleibt beim zweiten Lesen gleich", () => {
  const blatt = baueBlatt(spiel, heute());
  expect(blatt.schlagzeile.titel).not.toBe("");
  expect(blatt.kurz).toHaveLength(2);
  expect(blatt.wetter).toHaveLength(6);
  // The towns are sorted by distance, so the first one shows which place the report is centred on.
  expect(blatt.wetter[0].name).toBe("Basel");
  expect(blatt.auftraege.length).toBeGreaterThan(0);
  expect(baueBlatt(spiel, heute())).toEqual(blatt);
});

it("ist am nächsten Bahnhof dieselbe, in einem neuen Spiel eine andere", async () => {
  const reisender = await neuesTestspiel({ ort: "Basel SBB", ziel: "Olten" });
  const blatt = baueBlatt(reisender, heute());
  reisender.starteFahrt(streckenName("Chur", "Landquart"));
  // Makes sure that the offers at the new place really are different. Otherwise the equality in
  // the next line would hold without the issue having been kept.
  expect(reisender.warenAuftraegeFuerZeitung(heute())[0].id).not.toBe(blatt.auftraege[0].id);
  expect(baueBlatt(reisender, heute())).toEqual(blatt);
  // Keeps the two games from starting at the same moment. The stored issue is left in place on
  // purpose, as the new game must not take it over.
  vi.setSystemTime(Date.now() + 1000);
  const neuling = await neuesTestspiel({ ort: "Chur" });
  expect(kennungen(baueBlatt(neuling, heute()))).not.toEqual(kennungen(blatt));
});

it("gehört dem Ort, an dem sie gelesen wird, nicht dem, an dem sie im Voraus gedruckt wurde", async () => {
  const reisender = await neuesTestspiel({ ort: "Basel SBB" });
  // Prints ahead in Basel the way the background print does, but runs all slices at once.
  rechneDurch(bereiteBlattVor(reisender, heute(), false));
  const inKoeln = await neuesTestspiel({ ort: "Cöln" });
  const erwartet = baueBlatt(inKoeln, heute());
  // Removes the sheet just read in Cöln, so the traveller cannot simply be handed that one.
  vergissAusgabe();
  reisender.starteFahrt(inKoeln.zustand.streckeName);
  const { zugStehtInBahnhof, aktuellerBahnhofName } = inKoeln.zustand;
  // Puts the traveller at the platform like the other train; the line after it confirms that the
  // game sees it that way.
  Object.assign(reisender.zustand, { zugStehtInBahnhof, aktuellerBahnhofName });
  expect(reisender.bahnhofHier()).toBe("Cöln");
  const { wetter, auftraege } = baueBlatt(reisender, heute());
  expect(wetter).toEqual(erwartet.wetter);
  // Compares which orders are printed and leaves their sequence aside.
  expect(auftraege.map(({ id }) => id).sort()).toEqual(kennungen(erwartet).sort());
});

it("sagt bei jedem Lesen, was aus ihren Aufträgen wurde, und schickt niemanden zu einem vergebenen", async () => {
  const [nah] = baueBlatt(await neuesTestspiel({ ort: "Basel SBB" }), heute()).auftraege;
  const lader = await neuesTestspiel({
    ort: nah.von,
    geld: 1e7,
    lok: "gbd44",
    zustand: ({ gueterwagen }) => {
      const art = wagenartVon(nah.gut);
      // Twice the wagons needed, all empty and of the right kind, so that neither they nor money
      // or engine stand in the way of accepting the order.
      for (let nr = 1; nr <= 2 * nah.wagen; nr++) gueterwagen.push({ nr, art, bremserhaus: false, ladung: [] });
    },
  });
  vergissAusgabe();
  // The starting point: none of the eight orders has a fate yet, so the note found further down
  // can come from accepting alone.
  expect(baueBlatt(lader, heute()).auftraege.map(verbleib)).toEqual(Array(8).fill(null));
  expect(lader.nimmWarenAuftrag(nah.id)).toEqual({ erfolg: true });
  // Here the stored issue is not removed. The second reading has to show the new state of an order
  // that was printed before it was accepted.
  const { auftraege, schlagzeile, kurz } = baueBlatt(lader, heute());
  expect(verbleib(auftraege.find(({ id }) => id === nah.id)!)).toBe("Von dir angenommen");
  // Looks through headline and short news alike, since an order may be reported in either.
  expect([schlagzeile, ...kurz].map(({ vorspann }) => vorspann)).not.toContainEqual(
    expect.stringContaining(mengenwort(nah) + " auf die Bahn"),
  );
});

it("druckt um Mitternacht neue Aufträge, obwohl die Ausgabe noch bis acht gilt", async () => {
  // 21:50 UTC is ten to midnight in summer time. Twenty minutes later the date has changed, while
  // the issue is still the one of the 5th of May.
  vi.useFakeTimers({ toFake: ["Date"], now: new Date("2026-05-05T21:50:00Z") });
  const nachtfahrer = await neuesTestspiel({ ort: "Basel SBB" });
  const abends = baueBlatt(nachtfahrer, "2026-05-05");
  vi.setSystemTime(new Date("2026-05-05T22:10:00Z"));
  const nachts = baueBlatt(nachtfahrer, "2026-05-05");
  // Weather, market and date line belong to the issue and stay; the orders alone may change.
  expect(nachts).toMatchObject({ tag: abends.tag, wetter: abends.wetter, markt: abends.markt });
  expect(nachts.auftraege).toHaveLength(8);
  // Asks the game itself about each printed order, so one left over from the evening would be
  // noticed by its reason.
  const gruende = kennungen(nachts).map((id) => nachtfahrer.warenHindernis(id).grund ?? "");
  expect(gruende.filter((grund) => grund.includes("gibt es nicht mehr"))).toEqual([]);
  vi.useRealTimers();
});

it("stellt voran und meldet nur Aufträge, die Kasse und Lok schaffen", async () => {
  const reich = await neuesTestspiel({ geld: 1e9, lok: "gbd44" });
  const preise = baueBlatt(reich, heute()).auftraege.map(auftragWarenwert);
  // Money for the fourth cheapest order, so that some of the eight are within reach and others are
  // not.
  const geld = preise.toSorted((a, b) => a - b)[3];
  const aermer = await neuesTestspiel({ geld, lok: "gbd44" });
  vergissAusgabe();
  const { auftraege, schlagzeile, kurz } = baueBlatt(aermer, heute());
  const gruende = auftraege.map((auftrag) => aermer.auftragZuGross(auftrag));
  const machbar = gruende.findIndex((grund) => grund !== null);
  // Fails at 0, when nothing is affordable, and also at -1, when everything is. Both cases would
  // leave the sequence untested.
  expect(machbar).toBeGreaterThan(0);
  // From the first order that is too big onwards none may be feasible, which means that the
  // feasible ones all stand in front.
  expect(gruende.slice(machbar)).not.toContain(null);
  const gemeldet = [schlagzeile, ...kurz].find(({ vorspann }) => vorspann.includes("auf die Bahn"));
  // The news need not mention an order each day; if it does, the place must belong to one of the
  // feasible ones.
  if (gemeldet) expect(auftraege.slice(0, machbar).map(({ von }) => von)).toContain(gemeldet.ort);
});

it("rechnet die Wagen mit, die dem Spieler für einen Auftrag fehlen", async () => {
  const neuling = await neuesTestspiel({ geld: 1e9, lok: "gbd44" });
  // Looks for an order the player could manage but for which at least two wagons are missing. With
  // a single one missing, the money set below would be enough.
  const auftrag = neuling
    .warenAuftraegeFuerZeitung(heute())
    .find((auftrag) => neuling.auftragZuGross(auftrag) === null && neuling.wagenZuKaufen(auftrag) > 1)!;
  expect(hindernis(neuling, auftrag)).toContain("Dir fehlen noch leere Wagen");
  const art = wagenartVon(auftrag.gut);
  // Pays for the goods and one wagon, while two or more are needed, so the wagons become the
  // obstacle.
  neuling.zustand.spielerGeldEuro = auftragWarenwert(auftrag) + wagenPreisEuro(art);
  expect(neuling.auftragZuGross(auftrag)).toBe("wagen");
  const fehlen = neuling.wagenZuKaufen(auftrag);
  // Wagons in the depot count as owned: once the missing number stands there, the same money is
  // enough, though they still have to be coupled on.
  for (let n = 0; n < fehlen; n++) neuling.zustand.gueterwagenImDepot.push({ art, bremserhaus: false });
  expect(neuling.auftragZuGross(auftrag)).toBeNull();
  expect(hindernis(neuling, auftrag)).toContain("Vorher im Depot anhängen");

  // Beladene sind nicht zu kaufen, aber auch nicht anzuhängen.
  const ladung = [{ gut: auftrag.gut, menge: 1e6 }];
  // splice(0) empties the depot and hands over its wagons, so each one exists once, now loaded and
  // on the train.
  neuling.zustand.gueterwagen = neuling.zustand.gueterwagenImDepot
    .splice(0)
    .map((wagen, nr) => ({ ...wagen, nr, ladung }));
  expect(neuling.wagenZuKaufen(auftrag)).toBe(0);
  expect(hindernis(neuling, auftrag)).toContain("Dir fehlen noch leere Wagen");
});

it("druckt auch für einen Anfänger jeden Tag einen Auftrag, den er fahren kann", async () => {
  const anfaenger = await neuesTestspiel({ ort: "Basel SBB", geld: 20_000 });
  let ersetzt = 0;
  for (let tag = 1; tag <= 6; tag++) {
    vi.useFakeTimers({ toFake: ["Date"], now: new Date(`2026-05-0${tag}T10:00:00Z`) });
    const gedruckt = anfaenger.warenAuftraegeFuerZeitung(`2026-05-0${tag}`);
    const { machbar, uebrige } = rechneDurch(ordneAuftraege(anfaenger, gedruckt));
    // If the first feasible order is not among those offered, it was put in specially. The count
    // is needed at the end to prove that this happened at least once in the six days.
    if (!gedruckt.some(({ id }) => id === machbar[0].id)) ersetzt++;
    expect(machbar[0].luftKm).toBeLessThan(NAH_KM);
    expect(anfaenger.auftragsweg(machbar[0])?.nurBeiNaesse ?? true).toBe(true);
    expect(machbar.map((auftrag) => anfaenger.auftragZuGross(auftrag))).not.toContain("lok");
    // An order that is put in takes the place of another, so the number printed stays the same.
    expect(machbar.length + uebrige.length).toBe(gedruckt.length);
  }
  vi.useRealTimers();
  expect(ersetzt).toBeGreaterThan(0);
}, 30_000);

it("druckt keinen Auftrag zweimal, wenn der Spieler beim Setzen zu Geld kommt", async () => {
  const haendler = await neuesTestspiel({ ort: "Basel SBB", geld: 0 });
  const gedruckt = haendler.warenAuftraegeFuerZeitung(heute());
  const satz = ordneAuftraege(haendler, gedruckt);
  // Runs the sorting up to its first pause. The money then arrives in the middle of the work, as
  // it can when the print is spread over slices.
  satz.next();
  haendler.zustand.spielerGeldEuro = 30_000;
  const { machbar, uebrige } = rechneDurch(satz);
  const ids = [...machbar, ...uebrige].map(({ id }) => id);
  expect(machbar).toHaveLength(1);
  expect(gedruckt.map(({ id }) => id)).toContain(machbar[0].id);
  // Counts distinct ids, so an order set twice at the expense of another would leave the number
  // too small.
  expect(new Set(ids).size).toBe(gedruckt.length);
});

it("bringt das schwerste Missgeschick von gestern als Schlagzeile, auch das der Gesellschaft", () => {
  const tag = ausgabentag(heute());
  // One hour after yesterday began, well inside the day on either side.
  const gestern = tagDavorMs(tag) + 3_600_000;
  patzerMerken(spiel.zustand.statistik, { ms: gestern, art: "heisslaeufer", ort: "Olten", lok: "Limmat" });
  const brand = { ms: gestern, art: "einsturz", ort: "zwischen Olten und Aarau", wer: "Ida", verletzte: 2 } as const;
  const { schlagzeile } = baueBlatt(spiel, tag.id, [brand]);
  expect(schlagzeile.titel).toBe("Brücke eingestürzt");
  // Neither lok nor typ is given, so the text falls back to "eine Lokomotive"; the place keeps its
  // own "zwischen" and gets no "in" in front.
  expect(schlagzeile.vorspann).toBe(
    "Gestern traf es zwischen Olten und Aarau eine Lokomotive von Ida. 2 wurden verletzt.",
  );
  // One millisecond into today no longer counts as yesterday, so the same collapse must not make
  // the headline.
  const alt = { ...brand, ms: tag.anfangMs + 1 };
  expect(baueBlatt(spiel, tag.id, [alt]).schlagzeile.titel).not.toBe("Brücke eingestürzt");
});

it("nennt teurer, was am selben Ort mehr bringt, nicht was anderswo immer schon mehr kostet", async () => {
  const markt = (wer: Spiel, gestern?: Marktbericht["gebote"]) => rechneDurch(baueMarkt(wer, "heute", gestern));
  const spruenge = ({ zeilen }: Marktbericht) => new Set(zeilen.map(({ sprungProzent }) => sprungProzent));
  const { gebote } = markt(spiel);
  // Divides yesterday's prices by 1.5, which makes today's higher by half: 20 yesterday against 30
  // today is a jump of 50 percent.
  const gestern = Object.fromEntries(Object.entries(gebote).map(([gut, { ort, je }]) => [gut, { ort, je: je / 1.5 }]));
  expect(spruenge(markt(spiel, gestern))).toEqual(new Set([50]));
  const reisender = await neuesTestspiel({ ort: "Cöln" });
  // The same prices from yesterday, but now read in Cöln. A difference between two places must not
  // be reported as a rise, so all jumps are 0.
  expect(spruenge(markt(reisender, gestern))).toEqual(new Set([0]));
});

it.each([
  ["August", 7, false],
  ["Dezember", 11, true],
])("lobt Preise nur für Ware, die jetzt jemand nimmt: Christbäume im %s", async (_, monat, nimmt) => {
  // Months count from 0 here, so 7 is August and 11 is December.
  vi.setSystemTime(Date.UTC(2026, monat, 10, 10));
  // With all stations visited, a missing bid cannot be put down to a buyer the player has not met.
  const kenner = await neuesTestspiel({ zustand: (z) => void z.besuchteBahnhoefe.push(...Object.keys(knoten)) });
  expect(Object.hasOwn(rechneDurch(baueMarkt(kenner, "heute")).gebote, "Christbäume")).toBe(nimmt);
});

it("lobt den Preis einer Ware auch dann, wenn sie im Zug verdorben liegt", async () => {
  const { gebote } = rechneDurch(baueMarkt(spiel, "heute"));
  const [gut] = Object.keys(gebote);
  const haendler = await neuesTestspiel({
    zustand: (z) => void z.zugLadung.push({ gut, menge: 1, kaufpreis_je: 1, verdorben: true }),
  });
  // The name is passed as an array, so a dot in it would not be read as a path into nested
  // objects.
  expect(rechneDurch(baueMarkt(haendler, "heute")).gebote).toHaveProperty([gut]);
});

it("schreibt nicht zwei Tage nacheinander dasselbe", () => {
  let gestern = new Set<string>();
  for (let tag = 1; tag <= 6; tag++) {
    const { schlagzeile, kurz } = baueBlatt(spiel, `2026-09-0${tag}`);
    const saetze = [schlagzeile, ...kurz].flatMap(({ absaetze }) => absaetze);
    expect(saetze.filter((satz) => gestern.has(satz))).toEqual([]);
    // Replaced, not added to: a sentence may come back after two days, just not on the very next
    // one.
    gestern = new Set(saetze);
  }
});

it("meldet aus der Welt nur, was in diesem Jahr schon geschah", () => {
  // Month and day become one number that sorts like the calendar, for example 315 for month 3, day
  // 15.
  const folge = DEPESCHEN.map(({ monat, tag }) => monat * 100 + tag);
  // Sorts a copy, because sort works in place and the list would otherwise be compared with
  // itself.
  expect(folge).toEqual([...folge].sort((a, b) => a - b));
  expect(neuesteDepeschen(7, 2).map(({ ort }) => ort)).toEqual(["Thusis", "München"]);
  expect(neuesteDepeschen(1, 1).map(({ ort }) => ort)).toEqual(["Delhi"]);
});

it("kennt alle Wetterstädte und nennt Saisonwaren über den Jahreswechsel", () => {
  expect(WETTERSTAEDTE.filter((ort) => !knoten[ort]?.lage)).toEqual([]);
  // Starting from January, von steps back to -1 and bis on to 2. The -1 is turned into 11, so the
  // season runs from December to March.
  expect(listeSaisonwaren({ monat: 0 })).toContainEqual({ gut: "Holz", von: 11, bis: 2 });
  expect(listeSaisonwaren({ monat: 4 }).map(({ gut }) => gut)).not.toContain("Obst");
});

it("erzählt neun Tage lang keine Geschichte zweimal und zeigt jeden Tag ein Wahrzeichen", () => {
  const erzaehlt: string[] = [];
  for (let tag = 1; tag <= 28; tag++) {
    const id = `2026-02-${String(tag).padStart(2, "0")}`;
    const [a, b] = waehleVermischtes(id, ["Bern"]);
    erzaehlt.push(a.titel, b.titel);
    // Eighteen stories are nine days of two. Over 28 days the list of 21 is passed through more
    // than twice, so the joins between rounds are tested as well.
    expect(new Set(erzaehlt.slice(-18)).size).toBe(Math.min(18, erzaehlt.length));
    expect(a.text + b.text).not.toContain("{ort}");
    expect(WAHRZEICHEN_NAMEN[wahrzeichenDesTages(id).was]).toBeDefined();
  }
  // Splitting at the placeholder gives two parts if it occurs once. More would leave a raw {ort}
  // in print, since just the first is replaced.
  expect(VERMISCHTES.every(({ text }) => text.split("{ort}").length <= 2)).toBe(true);
  expect(bahnhofBeimWahrzeichen("munot")).toMatch(/Schaffhausen|Feuerthalen/);
});

it("empfiehlt in Basel, was von Basel aus zu erreichen ist", () => {
  const basel = { breite: 47.547, laenge: 7.59 };
  const tage = Array.from({ length: 28 }, (_, tag) => wahrzeichenDesTages(`2026-02-${tag + 1}`, basel).was);
  // Guards the variety: a choice limited to the surroundings must not come down to the same few
  // sights.
  expect(new Set(tage).size).toBeGreaterThan(5);
  expect(Math.max(...tage.map((was) => abstandZumWahrzeichen(was, basel)))).toBeLessThan(70_000);
});

it("sticht Türme schmal und kommt ohne Zeichnung aus", async () => {
  // A tower is 140 wide, plus a margin of 10 on both sides; the wide format in the next check
  // comes to 320 and 20, so 340.
  expect((await ladeBeitrag("obertor")).stich).toContain('viewBox="0 0 160 ');
  expect(await ladeBeitrag("muenster")).toMatchObject({
    stich: expect.stringContaining('viewBox="0 0 340 '),
    text: expect.stringContaining("Galluspforte"),
  });
  // Without drawing and text the result still has the key stich with the value undefined, which
  // toEqual treats like a missing one.
  expect(await ladeBeitrag("bergsturz")).toEqual({});
});
