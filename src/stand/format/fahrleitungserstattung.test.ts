// Spielstände, in denen Fahrleitung auf Gleis bezahlt ist, das keine Fahrt nimmt.
import { beforeAll, expect, it, vi } from "vitest";
import { bedarf, fundamente } from "../../zug/bau/elektrobau.ts";
import { baufortschritt, elektroStrecke, legeMastplan, type Mastplan } from "../../zug/bau/mastplan.ts";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { streckenAb } from "../../zug/netz/streckenab.ts";
import { GLEISUMBAU } from "../../zug/netz/umlegung.ts";
import { beiSicherungsmeldung } from "../ablage/sicherungsmeldung.ts";
import { Testspeicher } from "../ablage/speicher.testhilfe.ts";
import { SPIELSTAND_SCHLUESSEL } from "../ablage/verschleierung.ts";
import { ladeSpielstand } from "./spielstandLesen.ts";
import { schreibeSpielstand } from "./spielstandSchreiben.ts";

const GELD = 50_000;

beforeAll(ladeTestdaten);

/**
 * Each call starts with fresh storage and goes through the real loading path. The fields are
 * merged shallowly, so a key given in felder replaces the whole default value, not parts of it.
 */
function ladeMit(freischaltungen: string[], felder = {}) {
  const speicher = new Testspeicher();
  vi.stubGlobal("localStorage", speicher);
  const stand = {
    gleisumbau: GLEISUMBAU,
    spieler: { geld_euro: GELD },
    startbonus_erhalten: true,
    startort: "Duisburg",
    freischaltungen,
  };
  speicher.werte.set(SPIELSTAND_SCHLUESSEL, JSON.stringify({ ...stand, ...felder }));
  return ladeSpielstand()!;
}

const KEINE_FAHRT = "Duisburg|Osterfeld";
/**
 * The order and the building progress are two separate marks. Numbers 10 to 14 are five mast
 * positions with two masts each, hence the 10 masts expected in the depot.
 */
const UNBAUBAR = [`elektrifizierung:${KEINE_FAHRT}`, `elektrobau:${KEINE_FAHRT}:v2:m10-14:k`];

it("gibt Geld, Zement und Masten zurück, auch beim nächsten Laden nur einmal", () => {
  const zustand = ladeMit(["adlertunnel", ...UNBAUBAR]);
  // The expected amounts come from the same functions the refund uses, so the test does not depend
  // on exact prices. The lower bound below makes sure the sum is not trivially small.
  const { zementKg, euro } = fundamente(bedarf(elektroStrecke(KEINE_FAHRT)).masten);
  expect(euro).toBeGreaterThan(5000);
  const erstattet = {
    freischaltungen: ["adlertunnel"],
    spielerGeldEuro: GELD + euro,
    depotLager: { Duisburg: { Zement: { kg: zementKg } } },
    depotBauteile: { Duisburg: { masten: 10, trommeln: 0 } },
  };
  expect(zustand).toMatchObject(erstattet);
  // Saving writes the state without the refunded marks, so the second load finds nothing left to
  // pay back and must arrive at the same amounts.
  schreibeSpielstand(zustand);
  expect(ladeSpielstand()).toMatchObject(erstattet);
});

it.each([
  ["am Ende der Strecke", ["Duisburg", "Stendal"], "Stendal"],
  ["daheim", ["Duisburg"], "Duisburg"],
])("legt Masten, Draht und Zement ins Depot %s und sagt es; was umzieht, nennt derselbe Satz", (_wo, depots, depot) => {
  const paar = "Borstel (Kr. Stendal)|Stendal";
  const { masten } = bedarf(elektroStrecke(paar));
  // This mark belongs to another route and is only shortened: positions 33 to 63 are 31 pairs, so
  // 62 masts come back to Duisburg.
  const umzug = "elektrobau:Duisburg|Hochfeld Süd:v2:m33-63:k33-48";
  const zustand = ladeMit([`elektrifizierung:${paar}`, `elektrobau:${paar}:v2:m0-200:k0-66`, umzug], { depots });
  const meldungen: string[] = [];
  // The listener is registered after loading and still receives what was reported during it.
  beiSicherungsmeldung((text) => meldungen.push(text))();
  const daheim = { masten: 62, trommeln: 2 };
  const dort = { masten, trommeln: 8 };
  // With Duisburg as the only depot both returns are merged into one entry, 2 + 8 = 10 drums;
  // otherwise each depot keeps its own.
  expect(zustand.depotBauteile).toEqual(
    depot === "Duisburg" ? { Duisburg: { masten: masten + 62, trommeln: 10 } } : { Duisburg: daheim, Stendal: dort },
  );
  expect(meldungen).toEqual([
    expect.stringMatching(
      `im Depot Duisburg 62 Masten und 2 Drahttrommeln\\. .* im Depot ${depot} 92,4.t Zement, ${masten} Masten und 8 Drahttrommeln\\.$`,
    ),
  ]);
});

const ALTES_GLEIS = ["elektrifizierung:Lichtenhagen|Warnemünde", "elektrobau:Lichtenhagen|Warnemünde:m1-63:k"];
const LANGES_GLEIS = ["elektrifizierung:Duisburg|Hochfeld Süd", "elektrobau:Duisburg|Hochfeld Süd:v2:m33-63:k33-48"];

// The last column lists the marks somebody else paid for. Where everything is foreign it must be
// the very same array as the marks, because the test compares the two by identity.
it.each([
  ["heutigem Gleis", GLEISUMBAU, UNBAUBAR, UNBAUBAR],
  ["neu gezählten Masten", GLEISUMBAU, LANGES_GLEIS, LANGES_GLEIS],
  ["Gleis, das heute anders heißt", 10, ALTES_GLEIS, ALTES_GLEIS],
  ["einem Auftrag, für den der Spieler nur die Masten setzte", 10, ALTES_GLEIS, ALTES_GLEIS.slice(0, 1)],
])("lässt der Gesellschaft, was ein anderer bezahlt hat, auch auf %s", (_wo, gleisumbau, marken, fremde) => {
  const eintrag = { von: "Anna", ms: 1 };
  // The key is "f:" plus the full mark, the form in which erstatteFahrleitungen looks up foreign
  // property.
  const von = Object.fromEntries(fremde.map((marke) => [`f:${marke}`, eintrag]));
  const zustand = ladeMit(marken, { gleisumbau, gesellschafts_bau: { id: 1, seit_ms: 0, von } });
  expect([zustand.spielerGeldEuro, zustand.depotLager]).toEqual([GELD, undefined]);
  const allesFremd = fremde === marken;
  // The marks are read from the loaded state because the route may have a new name by then. In the
  // mixed case only the order is foreign, so only it is checked.
  const fremd = zustand.freischaltungen.filter((marke) => allesFremd || marke.startsWith("elektrifizierung:"));
  // Without this check the loop below would pass on an empty list.
  expect(fremd).not.toEqual([]);
  // The path is given as an array so that the whole mark counts as one key.
  for (const marke of fremd) expect(zustand.gesellschaftsBau?.von).toHaveProperty([`f:${marke}`], eintrag);
  if (allesFremd) expect(zustand.depotBauteile).toBeUndefined();
});

it("sagt nur einmal, dass am heutigen Gleis Platz fehlt", () => {
  // Collects messages left over from earlier tests, which would otherwise reach the listener
  // below.
  beiSicherungsmeldung(() => {})();
  ladeMit(["elektrobau:Dölitz|Thürkow:v2:m0-292:k0-128", "elektrobau:Lübeck|Reecke-Niendorf:v2:m43-57:k"], {
    gleisumbau: 11,
  });
  const meldungen: string[] = [];
  beiSicherungsmeldung((text) => meldungen.push(text))();
  // The pattern is anchored and allows no full stop inside a sentence, so both routes must share
  // one message with a single total of 38 masts.
  expect(meldungen).toEqual([
    expect.stringMatching(/^Am heutigen Gleis [^.]*\. Zurück bekommst du [^.]* 38 Masten [^.]*\.$/),
  ]);
});

it("behält Masten, die am kürzeren von zwei Gleisen schon standen, an ihrem Ort", () => {
  const paar = "Halle (Saale) Steintorbahnhof|Trotha";
  const [a, b] = paar.split("|");
  const frueher = legeMastplan(paar, streckenAb(a).find(({ nach }) => nach === b)!.kanten);
  const heute = elektroStrecke(paar)!;
  // Mast numbers of two plans cannot be compared, but the distance to the common end in Trotha
  // can. It is rounded to whole metres.
  const vorTrotha = ({ laengeM, mastM }: Mastplan, nummern: Iterable<number>) =>
    [...nummern].map((nummer) => Math.round(laengeM - mastM[nummer]));
  const gesetzt = [70, 71, 80];
  // The array is joined by commas inside the template, giving "m70,71,80".
  const zustand = ladeMit([`elektrifizierung:${paar}`, `elektrobau:${paar}:v2:m${gesetzt}:k`]);
  const stehen = () => vorTrotha(heute, baufortschritt(heute, zustand.freischaltungen).gesetzt);
  expect(stehen()).toEqual(vorTrotha(frueher, gesetzt));
  // A second load must not move the masts again.
  schreibeSpielstand(zustand);
  expect(ladeSpielstand()!.freischaltungen).toEqual(zustand.freischaltungen);
});

it("gibt Masten und Draht vom längeren Gleis einmal zurück, und nur dem, der sie gebaut hat", () => {
  const auftrag = "elektrifizierung:Duisburg|Hochfeld Süd";
  const bau = "elektrobau:Duisburg|Hochfeld Süd:v2:m33-63:k33-48";
  const zustand = ladeMit([auftrag, bau]);
  const erstattet = {
    freischaltungen: [auftrag, "elektrobau:Duisburg|Hochfeld Süd:v2:m:k"],
    depotBauteile: { Duisburg: { masten: 62, trommeln: 2 } },
  };
  expect(zustand).toMatchObject(erstattet);
  schreibeSpielstand(zustand);
  expect(ladeSpielstand()).toMatchObject(erstattet);
  // Only the building mark belongs to Anna here; the order stays with the player, and still no
  // masts may reach the depot.
  const von = { [`f:${bau}`]: { von: "Anna", ms: 1 } };
  expect(ladeMit([auftrag, bau], { gesellschafts_bau: { id: 1, seit_ms: 0, von } }).depotBauteile).toBeUndefined();
});

it("schließt eine Strecke ab, deren letztes Stück mit einer anderen Draht bekam", () => {
  const plan = elektroStrecke("Duisburg|Oberhausen")!;
  // The mast count of the first edge is also the index of the first mast behind it, so the mark
  // covers everything except that edge.
  const geteilt = plan.kanten[0].masten.length;
  const rest = `${geteilt}-${plan.mastM.length - 1}`;
  const bau = ["elektrifizierung:Duisburg|Oberhausen", `elektrobau:Duisburg|Oberhausen:v2:m${rest}:k${rest}`];
  expect(ladeMit(bau).freischaltungen).toEqual(bau);
  // The finished route to Styrum supplies the missing first edge. Both marks of the unfinished
  // route then give way to a single finished one.
  expect(ladeMit(["elektrisch:Duisburg|Styrum", ...bau]).freischaltungen).toEqual([
    "elektrisch:Duisburg|Styrum",
    "elektrisch:Duisburg|Oberhausen",
  ]);
});
