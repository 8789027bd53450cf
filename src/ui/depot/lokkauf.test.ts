/*
 * Checks buying a loco, from the question asked when money gets short to the way back into the old
 * loco, and also the list of values on a loco's card. The games come from `neuesTestspiel`; the
 * tests set money and place directly in their state and then compare texts, rendered markup and
 * results. One game with the t3 is created before all tests and shared, while tests that need
 * another place or make a purchase create their own.
 */
import { createElement } from "react";
import { renderToStaticMarkup } from "react-dom/server";
import { beforeAll, describe, expect, it } from "vitest";
import type { Spiel } from "../../spiel/spiel.ts";
import { neuesTestspiel } from "../../spiel/testspiel.testhilfe.ts";
import { streckenName } from "../../zug/strecke/profil.ts";
import { Ausruestung } from "./Ausruestung.tsx";
import { Lokhandel } from "./Lokhandel.tsx";
import { kaufeLok, kauffrage, kaufhinweis } from "./lokkauf.ts";
import { lokwerte } from "./lokwerte.ts";

let spiel: Spiel;
beforeAll(async () => {
  spiel = await neuesTestspiel({ lok: "t3" });
});

/**
 * Reads the depot list anew at each call; an unknown key would give undefined despite the `!`.
 */
const eintrag = (id: string) => spiel.depot().find(({ schluessel }) => schluessel === id)!;

it.each([
  [-1, false],
  [0, true],
  [4999, true],
  [5000, false],
])("Mit %i € nach dem Kauf der Lok fragt es: %s", (rest, gefragt) => {
  // Price and station together cost 1200, so exactly `rest` is left. A loco that is too dear (-1)
  // brings no question, and neither does a rest of 5000, because the limit itself counts as
  // enough.
  spiel.zustand.spielerGeldEuro = 1200 + rest;
  expect(kauffrage(spiel, { preisEuro: 1000, lokstationEuro: 200 }) !== "").toBe(gefragt);
});

it("Reisende zahlen noch, während das Depot offen ist: Die Kauftasten richten sich nach dem Geld von jetzt", async () => {
  const hier = await neuesTestspiel({ ort: "Basel SBB", geld: 0 });
  const loks = hier.depot();
  // Place of purchase and concession are overridden, so that only the money can still block the
  // button.
  const neue = { ...loks.find(({ besessen }) => !besessen)!, kaufort: null, konzessionFehlt: false };
  const eigene = loks.find(({ besessen, pflug }) => besessen && pflug?.stand === "keiner")!;
  const angaben = { spiel: hier, melde: () => {}, imBahnhof: true, motorAn: false, istZiel: false, orteOffen: false };
  const tasten = () =>
    renderToStaticMarkup(createElement(Lokhandel, { ...angaben, lok: neue, beiOrten: () => {}, beiZiel: () => {} })) +
    renderToStaticMarkup(createElement(Ausruestung, { ...angaben, lok: eigene }));
  // Two hits in the joined markup of both components, which get the same game with no money in it.
  expect(tasten().match(/Das Geld reicht nicht/g)).toHaveLength(2);
  // Only the state changes here; `neue` and `eigene` remain the entries read before, so the
  // buttons must look at the game itself.
  hier.zustand.spielerGeldEuro = 1e7;
  expect(tasten()).not.toMatch(/Das Geld reicht nicht|disabled/);
});

it("sagt beim Kauf ohne Depot, wo die alte Lok noch zu haben ist, und dort ist sie es", async () => {
  const unterwegs = await neuesTestspiel({ ort: "Liestal", lok: "rocket", geld: 100_000 });
  const neue = unterwegs.depot().find(({ schluessel }) => schluessel === "koechlin")!;
  const weg = "zurück in sie geht es in Basel SBB, hier nur mit einer Lokstation oder einem Depot";
  expect(kaufhinweis(unterwegs, neue)).toContain(weg);
  // Hint and message have to name the same way back, although the message is shown after the
  // purchase.
  const { ergebnis, meldung } = kaufeLok(unterwegs, neue);
  expect(ergebnis.erfolg).toBe(true);
  expect(meldung).toContain(weg);
  // The old loco cannot be taken in Liestal, just as the text has said.
  expect(unterwegs.waehleLok("rocket").erfolg).toBe(false);
  unterwegs.starteFahrt(streckenName("Basel SBB", "Liestal"));
  // Puts the train into the station without driving, to prove that the place named in the text
  // really works.
  Object.assign(unterwegs.zustand, { zugStehtInBahnhof: true, aktuellerBahnhofName: "Basel SBB" });
  expect(unterwegs.waehleLok("rocket")).toEqual({ erfolg: true });
});

describe("Werteliste", () => {
  const namen = (id: string) => lokwerte(eintrag(id)).map(({ name }) => name);

  it("nennt bei Elektroloks Strom statt Wasser und Kohle", () => {
    expect(namen("btbde22")).toEqual(expect.arrayContaining(["Strom", "Gänge"]));
    expect(namen("btbde22")).not.toEqual(expect.arrayContaining(["Wasser"]));
    expect(namen("btbde22")).not.toEqual(expect.arrayContaining(["Gegendampf"]));
  });

  it("zeigt Gefahrenes und Zustand nur bei eigenen", () => {
    // The values of an owned loco are appended last, so the final three entries are enough to look
    // at.
    expect(namen("t3").slice(-3)).toEqual(["Gefahren", "Meisterung", "Zustand"]);
    expect(namen("limmat")).not.toContain("Zustand");
    const wert = (schonenProzent: number) =>
      lokwerte({ ...eintrag("t3"), schonenProzent }).find(({ name }) => name === "Meisterung")?.wert;
    expect(wert(0.049)).toBe("Stufe 0 von 5");
    // 0.05 is the first value shown, and it appears rounded as 0.1; 0.049 just before leaves the
    // addition out.
    expect(wert(0.05)).toBe("Stufe 0 von 5 · −0.1\u00a0% Verschleiß");
  });
});
