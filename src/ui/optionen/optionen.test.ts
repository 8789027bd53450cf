/*
 * Checks the options view through its helpers: remembered open cards, the player statistics in
 * words, the text for the last save, the lock on the save button and the switches for manual work.
 * Several tests write to localStorage or to module state, so what one leaves behind can reach the
 * next.
 */
import { createElement } from "react";
import { renderToStaticMarkup } from "react-dom/server";
import { expect, it } from "vitest";
import { Spiel } from "../../spiel/spiel.ts";
import { neuesTestspiel } from "../../spiel/testspiel.testhilfe.ts";
import { letzteSicherung } from "../../stand/ablage/starterdatei.ts";
import { bucheVerkauf } from "../../zug/statistik.ts";
import { HANDARBEITEN } from "./handarbeit.ts";
import { istKarteOffen, merkeKarteOffen } from "./offeneKarten.ts";
import { Speicherkarte } from "./Speicherkarte.tsx";
import { baueSpielerinfos } from "./spielerinfos.ts";
import { zuletztText } from "./zeittexte.ts";

it("merkt sich offene Karten neben dem, was eine Anleitung geöffnet hat", async () => {
  await neuesTestspiel();
  // The stored set mixes a valid flag with a string, to show that a value that is not boolean
  // counts as not stored.
  localStorage.setItem("ferrovane-optionen-offen", JSON.stringify({ "karte:Steuerung": true, klang: "ja" }));
  merkeKarteOffen("grafik", false);
  expect(istKarteOffen("karte:Steuerung")).toBe(true);
  // The default here is true, so false can only come from the stored value.
  expect(istKarteOffen("grafik", true)).toBe(false);
  expect(istKarteOffen("klang", true)).toBe(true);
  // This is not JSON. Reading must survive it and fall back to the default.
  localStorage.setItem("ferrovane-optionen-offen", "kaputt");
  expect(istKarteOffen("grafik", true)).toBe(true);
});

it("erzählt das Zählwerk, auch das leere, und verschweigt ausgebliebene Missgeschicke", async () => {
  const spiel = await neuesTestspiel();
  // Builds the whole table anew on each call, so a lookup after a booking sees the new numbers. A
  // line that was left out gives undefined.
  const zeile = (name: string) =>
    baueSpielerinfos(spiel.statistik())
      .flatMap(({ zeilen }) => zeilen)
      .find(([titel]) => titel === name)?.[1];
  // Looks for these words inside finished texts, where a missing number would have been formatted
  // along.
  expect(JSON.stringify(baueSpielerinfos(spiel.statistik()))).not.toMatch(/NaN|undefined|Infinity/);
  expect(zeile("Entgleisungen")).toBeUndefined();
  const { statistik } = spiel.zustand;
  bucheVerkauf(statistik, "Bier", 64, 11_265.4, "Muttenz", 8640);
  statistik.entgleisungen = 2;
  // 25 kg must come out as 10 shovels, so one shovel holds 2.5 kg.
  statistik.kohleKg = 25;
  expect(zeile("Bester Verkauf")).toBe("11.265\u00a0€ für Bier in Muttenz");
  expect(zeile("Entgleisungen")).toBe("2");
  expect(zeile("Schaufeln Kohle")).toBe("10");
});

it("sagt, wann zuletzt gespeichert wurde", () => {
  // Months count from zero, so this is 12 May 2026, 14:30 local time.
  const jetzt = new Date(2026, 4, 12, 14, 30).getTime();
  const vor = (minuten: number) => zuletztText(jetzt - minuten * 60_000, jetzt);
  // 150 minutes before 14:30 is 12:00 on the same day, 24 hours is yesterday at the same time, and
  // 72 hours leads to 9 May.
  expect([zuletztText(null), vor(0), vor(1), vor(59), vor(150), vor(24 * 60), vor(72 * 60)]).toEqual([
    "noch nicht",
    "gerade eben",
    "vor einer Minute",
    "vor 59 Minuten",
    "heute um 12:00",
    "gestern um 14:30",
    "am 9.5. um 14:30",
  ]);
});

it("lässt nach dem Speichern von Hand eine Minute warten, aber keinen Tag, wenn die Uhr zurückgestellt wurde", async () => {
  const spiel = await neuesTestspiel();
  const wartet = (vorS: number) => {
    // A negative number puts the save into the future, as if the clock had been set back since.
    letzteSicherung.vonHand = Date.now() - vorS * 1000;
    return renderToStaticMarkup(createElement(Speicherkarte, { spiel })).includes("disabled");
  };
  expect([wartet(10), wartet(61), wartet(-86_400)]).toEqual([true, false, false]);
  // The object is shared by the whole module, so the value has to go before other tests run.
  letzteSicherung.vonHand = null;
});

it("was der Spieler auf der Lok selbst tut, gilt nach dem Laden weiter", async () => {
  const spiel = await neuesTestspiel();
  for (const { titel, gilt, stelle } of HANDARBEITEN) {
    const vorher = gilt(spiel);
    stelle(spiel, !vorher);
    // A fresh game knows just what was stored, so this fails if the setter changes nothing but the
    // running game.
    expect(gilt(new Spiel()), titel).toBe(!vorher);
    stelle(spiel, vorher);
    expect(gilt(new Spiel()), titel).toBe(vorher);
  }
});

it("füllt den Sandkasten schon in dem Bahnhof, in dem der Spieler es einschaltet", async () => {
  const spiel = await neuesTestspiel({ ort: "Basel SBB", lok: "g71", geld: 1000 });
  const sand = HANDARBEITEN.find(({ titel }) => titel.startsWith("Sand"))!;
  // Switched off first and emptied, so that any sand afterwards comes from switching on.
  sand.stelle(spiel, false);
  spiel.zustand.zugSandKg = 0;
  sand.stelle(spiel, true);
  expect(spiel.zustand.zugSandKg).toBe(spiel.eigenschaften.sandkasten_kg);
  // Without this the comparison above would also pass with zero on both sides.
  expect(spiel.zustand.zugSandKg).toBeGreaterThan(0);
});
