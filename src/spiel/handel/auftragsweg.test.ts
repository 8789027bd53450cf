import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { wagenartVon } from "../../zug/waren/waren.ts";
import { bewerteStrecke } from "../auskunft/streckenurteil.ts";
import { neuesTestspiel } from "../testspiel.testhilfe.ts";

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
  expect(urteile.size).toBe(2);
});
