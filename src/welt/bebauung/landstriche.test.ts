/*
 * Checks the boundaries of the landstriche against real places and the real catalogue. A position
 * gives the landstrich, region and landstrich give the type lists, and these must contain what is
 * native and lack what is foreign. Two further tests go through the places and regions of the net,
 * so that the filters leave no village without farms and no region with mostly monasteries.
 */
import { readFileSync } from "node:fs";
import { expect, it } from "vitest";
import { BAUART_NACH_NAME } from "../../bauten/katalog/bauarten.ts";
import { bauartenFuer } from "./bautafel.ts";
import { landstrichBei } from "./landstriche.ts";

// Each row holds place, region, longitude, latitude, a type that must occur and a pattern that
// must not. The place only names the test. Essen at 7.01, 51.45 falls into the first box,
// "revier", and so gets the zechenkolonie_doppelhaus; Cöln, in the same region, lies in
// "koelner_bucht" and must have no Zeche.
it.for([
  ["Essen", "Rheinprovinz", 7.01, 51.45, "zechenkolonie_doppelhaus", /eifel|mosel|saarl|westrich/],
  ["Solingen", "Rheinprovinz", 7.08, 51.17, "bergisches_schieferhaus", /eifeler|mosel|zeche/],
  ["Cöln", "Rheinprovinz", 6.96, 50.94, "koelner_buergerhaus", /eifel|mosel|zeche|bergisch/],
  ["Gerolstein", "Rheinprovinz", 6.66, 50.22, "eifeler_quereinhaus", /zeche|bergisch/],
  ["Meppen", "Hannover", 7.29, 52.69, "heuerhaus", /altlaender|vierlaender|eichsfeld|wendlaend/],
  ["Olpe", "Westfalen", 7.85, 51.03, "siegerlaender_bauernhaus", /muensterl|hallenhaus|heuerhaus/],
  ["Bruchsal", "Baden", 8.59, 49.12, "kurpfaelzer_fachwerkhof", /hotzen|heidenhaus|kinzig|schwarzw/],
  ["Neuburg", "Bayerisch-Schwaben", 11.18, 48.73, "alb_seldhaus", /appenzell|thurgau/],
  ["Triberg", "Baden", 8.23, 48.13, "heidenhaus", /odenw|kaiserstuehl/],
  ["Perleberg", "Brandenburg", 11.86, 53.07, "gutsarbeiterkaten", /spreewald|umgebinde/],
  ["Merseburg", "Provinz Sachsen", 11.99, 51.35, "boerdehof", /hallenhaus|heide|celler/],
  ["Salzwedel", "Provinz Sachsen", 11.15, 52.85, "niedersaechsisches_hallenhaus", /harzer/],
  ["Norddeich", "Hannover", 7.16, 53.62, "ostfriesisches_gulfhaus", /hallenhaus|vierstaender|heide/],
  ["Dresden", "Sachsen", 13.73, 51.05, "klinker_mietshaus", /zeche/],
  ["Bern", "Bern", 7.44, 46.95, "emmentaler_stoeckli", /chalet|uhrmacher|freiberger/],
  ["Interlaken", "Bern", 7.86, 46.69, "oberhasli_chalet", /seelaender|uhrmacher|freiberger/],
  ["Saignelégier", "Bern", 7.0, 47.26, "freiberger_bauernhaus", /seelaender|chalet/],
  ["München", "Oberbayern", 11.56, 48.14, "hallertauer_hopfenhof", /almkaser|alpen|oberammergau|werdenfels|bergkirche/],
  ["Garmisch", "Oberbayern", 11.1, 47.49, "werdenfelser_einfirsthof", /hopfenhof|rottaler/],
  ["Faido", "Tessin", 8.8, 46.48, "leventiner_holzhaus", /brianza|mendrisiotto|pescatore/],
  ["Lugano", "Tessin", 8.95, 46.0, "mendrisiotto_hofhaus", /leventiner_holz/],
] as const)("%s baut wie sein Landstrich", ([, region, laenge, breite, heimisch, fremd]) => {
  const { rollen, sonder } = bauartenFuer(BAUART_NACH_NAME, [region], undefined, landstrichBei(laenge, breite));
  // Types with special places are kept apart from the roles, so both are searched; otherwise a
  // foreign one could slip through in sonder.
  const typen = [
    ...Object.values(rollen).flat(),
    ...Object.values(sonder)
      .flat()
      .flatMap(({ namen }) => namen),
  ];
  expect(typen).toContain(heimisch);
  expect(typen.filter((name) => fremd.test(name))).toEqual([]);
});

it("gibt auch dem Baselbiet eine Kirche", () => {
  expect(bauartenFuer(BAUART_NACH_NAME, ["Basel-Landschaft"]).rollen.kirche).not.toBeUndefined();
});

/**
 * Read once when the module loads; without this file none of the tests here can run.
 */
const NETZ = JSON.parse(readFileSync(new URL("../../../data/netz/orte.json", import.meta.url), "utf8"));

it("lässt kein Dorf am Netz ohne Höfe", () => {
  const hoefe = (region: string, landstrich?: string) =>
    bauartenFuer(BAUART_NACH_NAME, [region], undefined, landstrich).rollen.hof;
  const gebaut = new Map<string, boolean>();
  for (const [, , laenge, breite, , , nummer] of NETZ.orte) {
    const region = NETZ.regionen[nummer];
    // The file holds degrees times 100,000: 701000 stands for 7.01.
    const landstrich = landstrichBei(laenge / 1e5, breite / 1e5);
    const wo = `${region} ${landstrich}`;
    // Each pair of region and landstrich is tested once. A region that has no farms even without a
    // landstrich passes; the test fails only where the landstrich takes the last ones away.
    if (!gebaut.has(wo)) gebaut.set(wo, !hoefe(region) || !!hoefe(region, landstrich));
  }
  expect([...gebaut].filter(([, hatHoefe]) => !hatHoefe)).toEqual([]);
});

it("baut im Dorf eine Pfarrkirche und nur selten ein Kloster oder eine Synagoge", () => {
  const anteil = (region: string) => {
    const kirchen = (bauartenFuer(BAUART_NACH_NAME, [region]).rollen.kirche ?? []).map((n) => BAUART_NACH_NAME.get(n)!);
    // Weights instead of counts, because Hauswahl draws by weight: a quarter of the weight is
    // about a quarter of the churches built.
    const gewicht = (arten: typeof kirchen) => arten.reduce((summe, art) => summe + art.gewicht, 0);
    return gewicht(kirchen.filter(({ name }) => /kloster|synagoge/.test(name))) / gewicht(kirchen);
  };
  // A region without churches gives 0 / 0, which is NaN and not greater than 0.25, so it is not
  // reported here.
  expect(NETZ.regionen.filter((region: string) => anteil(region) > 0.25)).toEqual([]);
});
