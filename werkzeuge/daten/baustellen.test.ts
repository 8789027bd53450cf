// Was ein Bahnhof zu bauen anbietet, lässt sich auch bauen: Das Gleis reicht bis vor die Stelle, und der Schutt wird man los.
import { beforeAll, expect, it } from "vitest";
import { baustellenTafeln } from "../../src/spiel/bau/baustellen.ts";
import type { Spiel } from "../../src/spiel/spiel.ts";
import { neuesTestspiel } from "../../src/spiel/testspiel.testhilfe.ts";
import {
  ausbauMaterial,
  type Bauauftrag,
  reparaturMaterial,
  TAFEL_TOLERANZ_M,
} from "../../src/zug/bau/bauauftraege.ts";
import { type Schadstelle, schadstellenAm } from "../../src/zug/bau/schadstellen.ts";
import type { Abschnitt, Hindernis } from "../../src/zug/daten/netzdaten.ts";
import { nachbarnVon } from "../../src/zug/netz/abgaenge.ts";
import { abschnitte } from "../../src/zug/netz/netz.ts";
import { findePfad } from "../../src/zug/netz/pfade.ts";
import { istAbzweig } from "../../src/zug/netz/schluessel.ts";
import { STELLE } from "../../src/zug/netz/stellengleise.ts";
import { TUNNELPROJEKTE } from "../../src/zug/netz/tunnelprojekte.ts";
import { EINGESTUERZT, SPERREN_BEACHTEN, stellenId } from "../../src/zug/netz/weltmarken.ts";
import { streckenName } from "../../src/zug/strecke/profil.ts";
import { Strecke } from "../../src/zug/strecke/strecke.ts";

/**
 * The id of a site is built from both, so they travel together.
 */
type Stelle = [Abschnitt, Hindernis];

/**
 * One game for all tests. They overwrite its freischaltungen and bauauftraege, so each test has to
 * set what it depends on.
 */
let spiel: Spiel;
/** von Anfang an gesperrt */
let gesperrte: Stelle[];
/** Jede kann unter einem zu schnellen Zug einstürzen. */
let bruecken: Stelle[];

beforeAll(async () => {
  spiel = await neuesTestspiel();
  // Keeps the order of sections and of the obstacles within them; the test with two bridges relies
  // on it.
  const alle = abschnitte.flatMap((a) => (a.hindernisse ?? []).map((hindernis): Stelle => [a, hindernis]));
  gesperrte = alle.filter(([, { gesperrt }]) => gesperrt);
  bruecken = alle.filter(([, { art, gesperrt }]) => art === "bruecke" && !gesperrt);
}, 60_000);

/** Die Bahnhöfe, bei denen die Stelle auf der Karte steht, und wie sie dort heißt. */
function angeboteFuer([{ von, nach }, id]: [Abschnitt, string], marken: readonly string[]): [string, Schadstelle][] {
  // Both ends and their direct neighbours. The set removes places reached from both ends, so no
  // station is asked twice.
  const ringsum = new Set([von, nach].flatMap((ort) => [ort, ...nachbarnVon(ort)]));
  return [...ringsum].flatMap((ort): [string, Schadstelle][] => {
    const stelle = istAbzweig(ort) ? undefined : schadstellenAm(ort, marken).find((kandidat) => kandidat.id === id);
    return stelle ? [[ort, stelle]] : [];
  });
}

/** Was an der Fahrt zur Stelle nicht stimmt, von jedem Bahnhof, den ihre Karte nennt. */
function pruefeFahrten([abschnitt, hindernis]: Stelle, marken: readonly string[]): string[] {
  const { zustand, strecke } = spiel;
  const id = stellenId(abschnitt, hindernis);
  const angebote = angeboteFuer([abschnitt, id], marken);
  // Without this return, the destructuring below would fail on an empty list.
  if (angebote.length === 0) return [`${id}: niemand bietet sie an`];
  // The first offer supplies the order data; all offers are used further down to find where the
  // track begins.
  const [[, { art, name, laengeM, von, nach }]] = angebote;
  const auftrag: Bauauftrag = {
    art: "stelle",
    ziel: id,
    name,
    bahnhoefe: [von, nach],
    gesamtWagen: 1,
    ...reparaturMaterial(art, laengeM, 1),
  };
  zustand.freischaltungen = [...marken];
  // Replaces the whole table, so no order from a previously checked site remains.
  zustand.bauauftraege = { [STELLE + id]: auftrag };
  const fehler: string[] = [];
  // Several stations may name the same starting point; the set leaves each one once.
  const beginnt = new Set(
    angebote.flatMap(([ort]) => spiel.baustellenHier(ort).flatMap(({ gleisAb = [] }) => gleisAb)),
  );
  // One start for each side. A wrong count is noted, and the starts that were found are still
  // checked.
  if (beginnt.size !== 2) fehler.push(`${id}: das Gleis beginnt in ${[...beginnt]}`);
  for (const ort of beginnt) {
    const ziel = spiel.baugleiseHier(ort)[0]?.ziel ?? "";
    // The other starting point. The direct route to it leads across the site, which is how the
    // barrier's position is found.
    const anderes = [...beginnt].find((ende) => ende !== ort) ?? "";
    const direkt = new Strecke();
    // Two routes from the same start: the game's own track runs to the site, direkt runs past it
    // to the other side.
    const geladen =
      strecke.ladeStrecke(streckenName(ort, ziel), true, marken) &&
      direkt.ladeStrecke(streckenName(ort, anderes), true, marken);
    const sperre = direkt.alleSegmente.find(({ params }) => params.stelle_id === id && params.gesperrt);
    // Looked up only after the game's track has been loaded from this side.
    const tafel = baustellenTafeln(spiel).find(({ schluessel }) => schluessel === STELLE + id);
    // A missing barrier or board gives NaN. Every comparison with NaN is false, so the check below
    // reports it without a separate branch.
    const abstandM = (sperre?.start ?? Number.NaN) - (tafel?.tafelM ?? Number.NaN);
    // With the barrier at 1200 m and the board at 1190 m the distance is 10 m: it must be above
    // zero and within the tolerance. The loaded track must also end no later than 1200 m.
    const passt = geladen && abstandM > 0 && abstandM <= TAFEL_TOLERANZ_M && strecke.laengeM <= (sperre?.start ?? 0);
    if (!passt) fehler.push(`${id} von ${ort}: Tafel ${abstandM} m vor der Sperre`);
  }
  return fehler;
}

it("führt von beiden Seiten bis vor jede Stelle, die von Anfang an gesperrt ist", () => {
  // An empty list would pass the next check without testing anything.
  expect(gesperrte.length).toBeGreaterThan(0);
  expect(gesperrte.flatMap((stelle) => pruefeFahrten(stelle, []))).toEqual([]);
});

it("führt von beiden Seiten bis vor jede Brücke, wenn sie eingestürzt ist", () => {
  expect(bruecken.length).toBeGreaterThan(100);
  // Each bridge is checked with only its own collapse mark, so the others count as standing.
  const fehler = bruecken.flatMap((stelle) => pruefeFahrten(stelle, [EINGESTUERZT + stellenId(...stelle)]));
  expect(fehler).toEqual([]);
}, 60_000);

it("führt von jeder Seite erst bis vor die nähere, wenn zwei Brücken eines Abschnitts eingestürzt sind", () => {
  // Neighbours in the list with the same section object mean two bridges in one section. If there
  // were no such pair, beide would be empty and could not match the two entries of ziele.
  const [abschnitt] = bruecken.find(([hier], i) => bruecken[i + 1]?.[0] === hier && !istAbzweig(hier.von)) ?? [];
  const beide = bruecken.filter(([hier]) => hier === abschnitt).map((stelle) => stellenId(...stelle));
  // Both collapse at once, and both get an order, so the game could offer either from each side.
  spiel.zustand.freischaltungen = beide.map((id) => EINGESTUERZT + id);
  spiel.zustand.bauauftraege = Object.fromEntries(
    beide.map((ziel) => [
      STELLE + ziel,
      { art: "stelle", ziel, name: "", bahnhoefe: [], gesamtWagen: 1, liefern: { Holz: 1 }, abfahren: {} },
    ]),
  );
  // One list for each end, von first.
  const ziele = [abschnitt?.von, abschnitt?.nach].map((ort = "") =>
    spiel.baugleiseHier(ort).map(({ variante }) => variante),
  );
  // Expects the first bridge from von and the second from nach, each as the only track. This needs
  // exactly two bridges, listed in the direction from von to nach.
  expect(ziele).toEqual(beide.map((id) => [STELLE + id]));
});

/** Städte, die den Schutt nicht nehmen können, oder Kilometer, die von woanders gemessen sind. */
function pruefeStaedte(ort: string, auftrag: Bauauftrag): string[] {
  const staedte = spiel.mitAbnehmern(auftrag, ort).abnehmer ?? [];
  const falsche = staedte.filter(({ bahnhof, km }) => {
    const weg = findePfad(ort, bahnhof, [...spiel.zustand.freischaltungen, SPERREN_BEACHTEN]);
    // The path length is in metres, the stated distance in kilometres. A path of 41,600 m fits a
    // stated 42 km, but not 43 km, which is 1.4 km off.
    return !weg || Math.abs(weg.laenge / 1000 - km) > 1;
  });
  // No cities at all would leave falsche empty, so this case needs its own message.
  if (staedte.length === 0) return [`${auftrag.ziel} von ${ort}: niemand nimmt den Schutt`];
  return falsche.map(({ bahnhof, km }) => `${auftrag.ziel} von ${ort}: ${bahnhof} ${km} km`);
}

it("nennt auf jeder Seite Städte für den Schutt, so weit weg, wie es von dort ist", () => {
  // Clears the collapse marks left by the tests above, which would change the paths.
  spiel.zustand.freischaltungen = [];
  const stellen = gesperrte.map(([abschnitt, hindernis]) => {
    const { art, von_m, bis_m } = hindernis;
    return {
      art: "stelle" as const,
      ziel: stellenId(abschnitt, hindernis),
      bahnhoefe: [abschnitt.von, abschnitt.nach],
      ...reparaturMaterial(art, bis_m - von_m, 1),
    };
  });
  // Sections without a variante fall back to an empty key. Object.hasOwn looks only at the table's
  // own keys, not at inherited ones.
  const neubauten = abschnitte.flatMap(({ variante = "", von, nach }) =>
    Object.hasOwn(TUNNELPROJEKTE, variante)
      ? [
          {
            art: "ausbau" as const,
            ziel: variante,
            bahnhoefe: [von, nach],
            ...ausbauMaterial(TUNNELPROJEKTE[variante].preisEuro),
          },
        ]
      : [],
  );
  // Orders without debris drop out, because undefined > 0 is false.
  const mitSchutt = [...stellen, ...neubauten].filter(({ abfahren }) => abfahren.Schutt > 0);
  // New tunnels can contribute at most their own number, so a larger count proves that at least
  // one repair site is included.
  expect(mitSchutt.length).toBeGreaterThan(neubauten.length);
  // Each order is checked from both of its ends, since the distances differ by side. Name and
  // wagon count are only filled in to complete the type.
  expect(
    mitSchutt.flatMap((a) => a.bahnhoefe.flatMap((ort) => pruefeStaedte(ort, { ...a, name: "", gesamtWagen: 1 }))),
  ).toEqual([]);
});
