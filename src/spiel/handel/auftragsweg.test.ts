/*
 * Plays through the question of whether a train would reach its goal with an order's goods, in
 * test games with a frozen clock. auftragsweg works out an answer and keeps it in auftragswegMerk;
 * bekannterAuftragsweg reads that answer back and weighs it against the current time without
 * computing the way again. The cases therefore move the clock, the train or the weather between
 * calls and look at whether the kept answer still holds. From bekannterAuftragsweg, null means the
 * train gets there and undefined means there is no usable answer yet.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import type { Wetter } from "../../lauf/wetter/wetter.ts";
import { RUHIGES_WETTER } from "../../lauf/wetter/wetterrechnung.ts";
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import { BAUGLEIS } from "../../zug/netz/varianten.ts";
import { streckenName } from "../../zug/strecke/profil.ts";
import { wagenartVon } from "../../zug/waren/waren.ts";
import { bewerteStrecke } from "../auskunft/streckenurteil.ts";
import { uebernimmWetter } from "../fahrt/zugwetter.ts";
import { neuesTestspiel } from "../testspiel.testhilfe.ts";
import { istAuftragMachbar } from "./warenauftraege.ts";

// Just Date is replaced, so promises and timers still run while a game loads. In May Swiss time is
// two hours ahead of UTC: 10:00Z is noon, and midnight falls at 22:00Z.
beforeEach(() => void vi.useFakeTimers({ toFake: ["Date"], now: new Date("2026-05-05T10:00:00Z") }));
afterEach(() => void vi.useRealTimers());

const kommtNichtAn = (texte: readonly { stufe: string }[]) =>
  texte.some(({ stufe }) => stufe === "steckt" || stufe === "halt");

it("das Angebot sagt vor der Annahme, was die Karte danach sagt", async () => {
  const urteile = new Set<boolean>();
  for (const [ort, lok] of [
    ["Rothrist", "koechlin"],
    ["Zofingen", "rocket"],
    ["Zofingen", "gbd44"],
    ["Schönenwerd", "gbd44"],
  ]) {
    const spiel = await neuesTestspiel({ ort, lok, geld: 1e6 });
    const { zustand, eigenschaften } = spiel;
    // beladeProbe judges the train with full water and coal, so the real train must be full too,
    // or the card would judge a different one.
    zustand.zugKohleKg = eigenschaften.kohle_max_kg;
    zustand.zugWasserKg = eigenschaften.wasser_max_kg;
    const [auftrag] = spiel.warenAuftraegeHier(ort);
    const art = wagenartVon(auftrag.gut);
    while (spiel.passtNoch(auftrag.gut) < auftrag.menge) {
      zustand.gueterwagen.push({ nr: zustand.gueterwagen.length + 1, art, bremserhaus: false, ladung: [] });
    }
    const vorher = spiel.auftragsweg(auftrag);
    expect(spiel.nimmWarenAuftrag(auftrag.id)).toEqual({ erfolg: true });
    const karte = bewerteStrecke(spiel.fahrtAuskunft());
    expect(kommtNichtAn(karte)).toBe(vorher !== null);
    if (vorher) expect(karte.map(({ text }) => text)).toContain(vorher.text);
    urteile.add(vorher === null);
  }
  // Both verdicts must have occurred, or the loop would have compared one side alone.
  expect(urteile.size).toBe(2);
});

it("nach dem Weg zum Werk wird von dort gefragt, wo der Zug jetzt steht", async () => {
  const spiel = await neuesTestspiel({ ort: "Aesch", lok: "koechlin", geld: 1e6 });
  const [auftrag] = spiel.warenAuftraegeHier("Grellingen");
  expect(spiel.auftragsweg(auftrag)?.text).toMatch(/^Schon der Weg zum Werk – /);
  // The question contains the run from the train's station to the works, so standing at Zwingen
  // instead of Aesch makes it a new question and the kept answer is not reused.
  spiel.starteFahrt(streckenName("Zwingen", "Grellingen"));
  Object.assign(spiel.zustand, { zugStehtInBahnhof: true, aktuellerBahnhofName: "Zwingen" });
  expect(spiel.auftragsweg(auftrag)).toBeNull();
});

it("wer vor Mitternacht nicht am Werk ist, kann den Auftrag nicht mehr annehmen", async () => {
  vi.setSystemTime("2026-05-05T20:30:00Z");
  const spiel = await neuesTestspiel({ ort: "Zwingen", lok: "koechlin", geld: 1e6 });
  const [auftrag] = spiel.warenAuftraegeHier("Grellingen");
  expect(spiel.auftragsweg(auftrag)).toBeNull();
  // Dieselbe Antwort, nur später gelesen
  vi.setSystemTime("2026-05-05T21:50:00Z");
  // hinwegMs holds the driving time plus a ten-minute stop. From 21:50Z that reaches 22:00Z at the
  // earliest, and arrival must lie before midnight.
  expect(spiel.bekannterAuftragsweg(auftrag)?.text).toMatch(/^Gilt nur bis Mitternacht/);
  expect(rechneDurch(istAuftragMachbar(spiel, auftrag))).toBe(false);
  // Wer schon am Werk steht oder mit der Ware fährt, hat Zeit.
  const amWerk = await neuesTestspiel({ ort: "Grellingen", lok: "koechlin", geld: 1e6 });
  expect(amWerk.auftragsweg(auftrag)).toBeNull();
  // A running order passes hatZeit, so the deadline no longer counts and the stored null comes
  // through.
  spiel.zustand.warenAuftraege = [auftrag];
  expect(spiel.bekannterAuftragsweg(auftrag)).toBeNull();
});

it("was nur zu spät schien, wird noch geprüft, wenn der Zug doch eher ankommt", async () => {
  vi.setSystemTime("2026-05-05T21:00:00Z");
  const spiel = await neuesTestspiel({
    ort: "Basel SBB",
    ziel: "Olten",
    lok: "koechlin",
    geld: 1e6,
    zustand: (z) => Object.assign(z, { zugMotorAn: true, letzterBetriebUnix: Date.now() / 1000 }),
  });
  const { zustand, strecke } = spiel;
  Object.assign(zustand, { zugStehtInBahnhof: false, aktuellerBahnhofName: "", streckePositionM: 3000 });
  const [auftrag] = spiel.warenAuftraegeHier("Rothrist");
  const sage = () => [spiel.auftragsweg(auftrag)?.text, spiel.bekannterAuftragsweg(auftrag)?.text];
  const zuSpaet = expect.stringMatching(/^Gilt nur bis Mitternacht/);
  expect(sage()).toEqual([zuSpaet, zuSpaet]);
  zustand.streckePositionM = strecke.zielM - 500;
  vi.setSystemTime("2026-05-05T21:35:00Z");
  // ZU_SPAET itself was stored as the hindrance, so it stays although the train is now close. The
  // question was not marked as answered, so the next auftragsweg computes in full and finds the
  // slope.
  expect(spiel.bekannterAuftragsweg(auftrag)).not.toBeNull();
  const zuSteil = expect.stringContaining("sehr steil");
  expect(sage()).toEqual([zuSteil, zuSteil]);

  // Without this the steep slope would stay stored and be reported at Rothrist instead of
  // undefined.
  spiel.auftragswegMerk.clear();
  vi.setSystemTime("2026-05-05T21:59:30Z");
  expect(sage()).toEqual([zuSpaet, zuSpaet]);
  Object.assign(zustand, { zugStehtInBahnhof: true, aktuellerBahnhofName: "Rothrist" });
  expect(spiel.bekannterAuftragsweg(auftrag)).toBeUndefined();
});

it("von einer Baustelle aus führt der Weg zum Werk durch den Bahnhof, an dem ihr Gleis beginnt", async () => {
  const meldung = vi.spyOn(console, "error");
  const spiel = await neuesTestspiel({ ort: "Muttenz", ziel: `${BAUGLEIS}adlertunnel`, lok: "koechlin", geld: 1e6 });
  const [auftrag] = spiel.warenAuftraegeHier("Grellingen");
  const imBahnhof = spiel.auftragsweg(auftrag);
  Object.assign(spiel.zustand, { streckePositionM: 1000, zugStehtInBahnhof: false, aktuellerBahnhofName: "" });
  // Emptying the memory forces a fresh computation, in which fahrtBeginn has to fall back on the
  // start station of the building track.
  spiel.auftragswegMerk.clear();
  expect(spiel.auftragsweg(auftrag)).toEqual(imBahnhof);
  expect(meldung).not.toHaveBeenCalled();
});

it("was heute auf glatter Schiene liegen bliebe, gilt nicht als machbar", async () => {
  const spiel = await neuesTestspiel({ ort: "Biglen", lok: "koechlin", geld: 1e6 });
  const [auftrag] = spiel.warenAuftraegeHier("Biglen");
  const beiWetter = (wetter: Partial<Wetter>) => {
    uebernimmWetter(spiel, { ...RUHIGES_WETTER, ...wetter });
    return [rechneDurch(istAuftragMachbar(spiel, auftrag)), spiel.bekannterAuftragsweg(auftrag)?.nurBeiNaesse];
  };
  // A hindrance marked nurBeiNaesse leaves the order feasible in calm weather; in snow it no
  // longer does.
  expect(beiWetter({})).toEqual([true, true]);
  expect(beiWetter({ temperaturC: -3, feuchte: 1, niederschlagMmH: 2, niederschlagsart: "schnee" })).toEqual([
    false,
    undefined,
  ]);
});
