/*
 * Renders station panels to static HTML and checks the labels on them: amounts on the accept and
 * craft buttons, the stamp for heavy orders and the quantities offered for cargo. Each test writes
 * the situation it needs straight into the game or its `zustand` and then compares the markup with
 * fixed words or with sums from the game's own cost functions.
 */
import { createElement } from "react";
import { renderToStaticMarkup } from "react-dom/server";
import { expect, it } from "vitest";
import { neuesTestspiel } from "../../spiel/testspiel.testhilfe.ts";
import { fertigenEuro } from "../../zug/bau/werkstatt.ts";
import { euroText } from "../../zug/grund/texte.ts";
import type { Warenauftrag } from "../../zug/waren/warenauftraege.ts";
import { AuftragsAngebot } from "./AuftragsAngebot.tsx";
import { Auftragsstempel } from "./Auftragsstempel.tsx";
import { Elektrokarte } from "./Elektrokarte.tsx";
import { LaufendeAuftraege } from "./LaufendeAuftraege.tsx";
import { Verkaufsliste } from "./Verkaufskarte.tsx";

const tuNichts = () => {};

it("Annehmen nennt neben dem Lohn, was die Ware kostet, und was Reisende bekommen, die dann nicht ankommen", async () => {
  // This first game only supplies an order; the one under test starts at that order's origin with
  // plenty of money.
  const [auftrag] = (await neuesTestspiel()).warenAuftraegeFuerZeitung("");
  const spiel = await neuesTestspiel({ ort: auftrag.von, geld: 1e7 });
  // Renders anew on each call, so the second expectation sees the state changed in between.
  const taste = () =>
    renderToStaticMarkup(
      createElement(AuftragsAngebot, { spiel, auftrag, jetztMs: Date.now(), arbeitet: false, beiAnnahme: tuNichts }),
    );
  const wert = spiel.kaufKosten(auftrag.gut, auftrag.menge, auftrag.einkaufJe).summe;
  expect(taste()).toContain(`Annehmen<small>−${euroText(wert)}</small>`);
  // With seven travellers aboard, the deduction must grow by exactly what `reisendeRausKosten`
  // reports.
  spiel.zustand.personenwagen = ["zweiachser3"];
  spiel.zustand.reisende = [{ von: "Genève", ziel: "Königsberg", anzahl: 7, km: 40, anBordS: 60, klasse: 3, wagen: 0 }];
  expect(taste()).toContain(`Annehmen<small>−${euroText(wert + spiel.reisendeRausKosten().euro)}</small>`);
});

it("„zu schwer“ heißt ein Auftrag nur, wenn der Zug damit liegen bliebe, und nie, wenn er schon am Ziel steht", async () => {
  const [auftrag] = (await neuesTestspiel()).warenAuftraegeFuerZeitung("");
  // Takes the text between the first tag and the one after it.
  const stempel = (weg: object) =>
    />([^<]*)</.exec(renderToStaticMarkup(createElement(Auftragsstempel, { auftrag, weg: { text: "", ...weg } })))?.[1];
  expect([{}, { nurNachHalt: true }, { nurBeiNaesse: true }].map(stempel)).toEqual([
    "zu schwer",
    "schwer",
    auftrag.stufe,
  ]);
  // The route answer is planted in `auftragswegMerk` and is the same for both stations, so only
  // the train's place can change the outcome. The search is case-sensitive: the planted "Zu
  // schwer" alone would not match.
  const zuSchwer = async (ort: string) => {
    const spiel = await neuesTestspiel({ ort, zustand: (z) => Object.assign(z, { warenAuftraege: [auftrag] }) });
    spiel.auftragswegMerk.set(auftrag.id, { frage: null, antwort: { hindernis: { text: "Zu schwer" }, hinwegMs: 0 } });
    return renderToStaticMarkup(createElement(LaufendeAuftraege, { spiel, aktualisiere: tuNichts })).includes(
      "zu schwer",
    );
  };
  expect([await zuSchwer(auftrag.von), await zuSchwer(auftrag.ziel)]).toEqual([true, false]);
});

it.each([
  ["verkauft", "Olten", false, ["1 Kiste", "10 Kisten", "alle 20 Kisten"]],
  ["als ungewollte Ware abgegeben", "Läufelfingen", false, ["1 Kiste", "10 Kisten", "alle 20 Kisten"]],
  ["zum Kaufpreis zurückgegeben", "Läufelfingen", true, ["20 Kisten zurück"]],
])("%s wird nur, was zu keinem Auftrag gehört", async (_, ort, ebenGekauft, mengen) => {
  const spiel = await neuesTestspiel({ ort });
  const { zustand } = spiel;
  // The return entry covers the full 500 crates at the price paid.
  const rueckgabe = ebenGekauft ? [{ bahnhof: ort, menge: 500, preis: 30, ms: Date.now() }] : undefined;
  Object.assign(zustand, { kaufBahnhof: ort, zugLadung: [{ gut: "Obst", menge: 500, kaufpreis_je: 30, rueckgabe }] });
  // 480 of 500 crates bound to an order leave 20 to trade, hence 1, 10 and 20 on the buttons; with
  // all 500 bound no button may remain.
  const karte = (gebunden: number) => {
    zustand.warenAuftraege = [{ gut: "Obst", menge: gebunden } as Warenauftrag];
    const html = renderToStaticMarkup(createElement(Verkaufsliste, { spiel, bahnhof: ort, aktualisiere: tuNichts }));
    // Cuts off the list of goods wanted but not loaded, so only the cargo is examined.
    return html.split("Hier gefragt, nicht geladen")[0];
  };
  const tasten = (html: string) => [...html.matchAll(/>([^<>]+) · [\d.,]+\s€/g)].map(([, menge]) => menge);
  expect(tasten(karte(480))).toEqual(mengen);
  expect(karte(500)).not.toContain("<button");
  expect(karte(500)).toContain("Das gehört zu einem Warenauftrag");
});

it("Fertigen nennt den Lohn für jede Menge", async () => {
  const spiel = await neuesTestspiel({ ort: "Basel SBB", geld: 1e6 });
  // Both stocks are scaled to 130 pieces, the larger quantity checked below.
  const lager = { Stahl: { kg: 130 * 850, preisJeKg: 1 }, Porzellan: { kg: 130 * 45, preisJeKg: 1 } };
  spiel.zustand.depotLager = { "Basel SBB": lager };
  const karte = renderToStaticMarkup(createElement(Elektrokarte, { spiel, aktualisiere: tuNichts }));
  for (const n of [1, 130]) expect(karte).toContain(`<small>${n} · ${euroText(fertigenEuro("masten", n))}</small>`);
});
