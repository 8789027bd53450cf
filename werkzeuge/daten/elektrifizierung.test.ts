// Was ein Bahnhof zum Elektrifizieren anbietet, lässt sich auch bauen und befahren: gefragt wird im ganzen Netz.
import { beforeAll, expect, it } from "vitest";
import { offeneStrecken } from "../../src/spiel/bau/elektro.ts";
import type { Spiel } from "../../src/spiel/spiel.ts";
import { neuesTestspiel } from "../../src/spiel/testspiel.testhilfe.ts";
import { type Bauwagen, entnimmBauteile } from "../../src/zug/bau/bauwagen.ts";
import { bedarf, drahtFuerKm, drahtVomWagen, trageEin } from "../../src/zug/bau/elektrobau.ts";
import { elektroBauplan, elektrobauStand, type Mastplan } from "../../src/zug/bau/mastplan.ts";
import type { Abschnitt } from "../../src/zug/daten/netzdaten.ts";
import { findePfadUeber } from "../../src/zug/netz/pfade.ts";
import { bahnhoefe, istBahnhof, paarSchluessel } from "../../src/zug/netz/schluessel.ts";
import { ELEKTRIFIZIERUNG, ELEKTRISCH, istGesperrt } from "../../src/zug/netz/weltmarken.ts";
import { leseStreckenName, streckenName } from "../../src/zug/strecke/profil.ts";

interface Angebot {
  von: string;
  nach: string;
  paar: string;
  gleis: readonly Abschnitt[];
  plan: Mastplan;
  /** die Masten, die noch fehlen */
  offen: number[];
}

/**
 * The position in mastM is the mast's number, and masts marked in bahnhof are skipped: [true,
 * false, false, true] gives [1, 2].
 */
const offeneMasten = ({ mastM, bahnhof }: Mastplan) => mastM.flatMap((_, nummer) => (bahnhof[nummer] ? [] : [nummer]));

/** je Bahnhof */
let angebote: Angebot[][];
/**
 * Both games are shared by all tests; gleisDerFahrt replaces their marks on each call, so no
 * purchase carries over from one offer to the next.
 */
let dampflok: Spiel;
let elektrolok: Spiel;
beforeAll(async () => {
  dampflok = await neuesTestspiel();
  elektrolok = await neuesTestspiel({ lok: "btbde22" });
  angebote = Object.keys(bahnhoefe)
    .filter(istBahnhof)
    .map((von) =>
      offeneStrecken(von, [])
        .filter(({ kanten }) => !kanten.some((kante) => istGesperrt(kante, [])))
        .map(({ nach, kanten: gleis }) => {
          const paar = paarSchluessel(von, nach);
          const plan = elektroBauplan(paar)!;
          return { von, nach, paar, gleis, plan, offen: offeneMasten(plan) };
        }),
    );
});

/**
 * Returns the names of the offers that break the rule, so a failed comparison with [] lists them.
 * The rule also receives all offers of the same station.
 */
const verstoesse = (regel: (angebot: Angebot, amBahnhof: readonly Angebot[]) => boolean) =>
  angebote.flatMap((hier) => hier.filter((a) => !regel(a, hier)).map(({ von, nach }) => `${von} – ${nach}`));

/** Das Gleis, auf dem das Spiel diese Lok von Bahnhof zu Bahnhof schickt; leer, wenn sie nicht hinkommt. */
function gleisDerFahrt(spiel: Spiel, { von, nach }: Angebot, marken: string[]) {
  // The marks go into the game state before the detour is asked for, and again into the path
  // search, so both steps judge the same network.
  spiel.zustand.freischaltungen = marken;
  const fahrt = leseStreckenName(spiel.mitUmweg(streckenName(von, nach)) ?? "");
  return (fahrt && findePfadUeber(fahrt.von, fahrt.nach, fahrt.ueber, marken)?.weg.map(({ kante }) => kante)) ?? [];
}

/** Der Bauzug kommt an jede Stelle, die noch zu bauen ist, und mit der letzten ist die Strecke elektrisch. */
function wirdFertig(angebot: Angebot, ...schonElektrisch: string[]): boolean {
  const { paar } = angebot;
  const marken = [...schonElektrisch, ELEKTRIFIZIERUNG + paar];
  const kanten = elektrobauStand(marken)?.kanten;
  // Collects masts along the whole ride, but only from edges whose unfinished work belongs to this
  // pair; edges under construction for another pair don't count.
  const masten = gleisDerFahrt(dampflok, angebot, marken).flatMap((gleis) => {
    const bau = kanten?.get(gleis);
    return bau && !bau.fertig && bau.strecke.paar === paar ? bau.kante.masten : [];
  });
  const erreicht = new Set(masten.map(({ nummer }) => nummer));
  const offen = offeneMasten(elektroBauplan(paar, marken)!);
  // The first open mast is held back: with 3, 4 and 5 open, the mark lists m3,4,5 but k4,5.
  // Clamping mast 3 must then complete the line.
  const [letzter, ...andere] = offen;
  const gebaut = [...marken, `elektrobau:${paar}:v2:m${offen.join(",")}:k${andere.join(",")}`];
  return offen.every((nummer) => erreicht.has(nummer)) && trageEin("klemmen", paar, letzter, gebaut).fertig;
}

it("was angeboten wird, kann der Bauzug fertig bauen", () => {
  // An empty list of offers would satisfy every rule, so the count guards against a test that
  // checks nothing.
  expect(angebote.flat().length).toBeGreaterThan(20000);
  expect(verstoesse((angebot) => wirdFertig(angebot))).toEqual([]);
});

it("auch die zweite Strecke eines Bahnhofs, die auf dem Gleis der ersten beginnt", () => {
  let paare = 0;
  const neben = (zweite: Angebot) => (erste: Angebot) => {
    // Compared by identity: only offers that start on the very same section object count as
    // sharing track. Others pass without being counted in paare.
    if (erste === zweite || erste.gleis[0] !== zweite.gleis[0]) return true;
    paare++;
    return wirdFertig(zweite, ELEKTRISCH + erste.paar);
  };
  expect(verstoesse((zweite, amBahnhof) => amBahnhof.every(neben(zweite)))).toEqual([]);
  expect(paare).toBeGreaterThan(500);
});

it("die fertige Strecke trägt die Elektrolok in beiden Richtungen", () => {
  // This pair's mark is the only one set, so the route must be open to the locomotive without any
  // other purchase.
  expect(verstoesse((a) => gleisDerFahrt(elektrolok, a, [ELEKTRISCH + a.paar]).length > 0)).toEqual([]);
});

it("die genannten Trommeln reichen bis zum letzten Mast, auch wo kaum etwas übrig bleibt", () => {
  const KNAPP = 0.02;
  const reicht = ({ von, paar, plan, offen }: Angebot) => {
    const { trommeln } = bedarf(plan);
    if (plan.b === von) return true;
    // Only tight cases are played through. If masts set further out by 2 % divided by the drum
    // count need no extra drum, there is enough left over; with 4 drums the factor is 1.005.
    if (bedarf({ ...plan, mastM: plan.mastM.map((m) => m * (1 + KNAPP / trommeln)) }).trommeln === trommeln)
      return true;
    const wagen: Bauwagen[] = [{ art: "trommel", trommeln }];
    // Tunnel numbers are missing from the mast list, yet the loop below still clamps them, since
    // it runs over offen.
    const masten = offen.filter((nummer) => !plan.tunnel[nummer]);
    let marken = [ELEKTRIFIZIERUNG + paar, `elektrobau:${paar}:v2:m${masten.join(",")}:k`];
    for (const nummer of offen) {
      // Need and consumption are both worked out from the marks before this clamp, so the new
      // marks may be set only afterwards. The 1e-9 absorbs rounding left by repeated subtraction.
      if ((wagen[0].trommeln ?? 0) < drahtFuerKm(paar, nummer, marken) - 1e-9) return false;
      entnimmBauteile(wagen, "trommeln", drahtVomWagen(paar, nummer, marken));
      marken = trageEin("klemmen", paar, nummer, marken).freischaltungen;
    }
    return marken.includes(ELEKTRISCH + paar);
  };
  expect(verstoesse(reicht)).toEqual([]);
});
