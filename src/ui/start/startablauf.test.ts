/*
 * Checks the order in which waehleStartseite asks its questions, and the time and lead texts on
 * the save cards. The online service is replaced by flags in lage, which beforeEach switches on
 * together. The pages are created as elements but not rendered, so the mock can leave out what
 * only they would use.
 */
import { isValidElement } from "react";
import { beforeEach, expect, it, vi } from "vitest";
import { mehrGefahrenText, zuletztText } from "./seiten/StandKarte.tsx";
import { waehleStartseite } from "./startablauf.tsx";

/**
 * vi.mock is moved above the imports, so the flags its factory uses must be hoisted as well.
 */
const lage = vi.hoisted(() => ({ veraltet: false, wahl: false, abgemeldet: false, hinweis: false }));
const auszug = { gespeichertMs: 0, fahrS: 0, geld: 0, handel: 0, ort: "" };
vi.mock("../../stand/online/dienst", () => ({
  online: {
    // A getter, so that each access sees the current flag; a plain value would stay as it was when
    // the mock was built.
    get veraltet() {
      return lage.veraltet;
    },
  },
  standWahl: () => (lage.wahl ? { geraet: auszug, server: auszug } : null),
  abgemeldetHier: () => (lage.abgemeldet ? "Emma" : null),
  zeigeKontoHinweis: () => lage.hinweis,
  appBruecke: () => null,
}));

beforeEach(() => Object.assign(lage, { veraltet: true, wahl: true, abgemeldet: true, hinweis: true }));

it("fragt immer nur das Wichtigste", () => {
  const folge = [];
  // Each round switches off the reason that has just won, which lets the next one through. After
  // four rounds nothing is left, and the result must be null.
  for (const grund of ["veraltet", "wahl", "abgemeldet", "hinweis"] as const) {
    const seite = waehleStartseite(() => {});
    folge.push(isValidElement(seite) && typeof seite.type === "function" && seite.type.name);
    lage[grund] = false;
  }
  expect(folge).toEqual(["NeueVersionSeite", "StandWahlSeite", "AbgemeldetSeite", "KontoHinweisSeite"]);
  expect(waehleStartseite(() => {})).toBeNull();
});

it("nennt Zeit und Vorsprung eines Spielstands", () => {
  // Months count from 0, so 2 is March.
  const jetzt = new Date(2026, 2, 12, 20);
  expect(zuletztText(new Date(2026, 2, 12, 8, 5).getTime(), jetzt)).toBe("Zuletzt heute um 08:05");
  expect(zuletztText(new Date(2026, 2, 3, 17, 40).getTime(), jetzt)).toBe("Zuletzt 3. März um 17:40");
  expect(zuletztText(0, jetzt)).toBe("Zuletzt unbekannt");
  const vorsprung = (fahrS: number) => mehrGefahrenText({ ...auszug, fahrS: 600 + fahrS }, { ...auszug, fahrS: 600 });
  // 29 s round down to 0 minutes, 30 s up to 1, 90 s up to 2; a save that lies behind counts as 0.
  expect([29, 30, 90, -500].map(vorsprung)).toEqual([
    undefined,
    "1 min mehr gefahren als online",
    "2 min mehr gefahren als online",
    undefined,
  ]);
});
