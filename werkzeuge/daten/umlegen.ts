// Vergleicht die früheren Netze mit dem heutigen und schreibt die Tafel, die alte Spielstände herüberträgt. Wann das nötig
// ist, sagt `data/QUELLEN.md`.
import { readFileSync, writeFileSync } from "node:fs";
import { readFile } from "node:fs/promises";
import { ladeNetzdaten } from "../../src/zug/daten/datenlader.ts";
import type { Lagepunkt } from "../../src/zug/daten/netzdaten.ts";
import { spieldaten } from "../../src/zug/daten/spieldaten.ts";
import { abschnitte, datenSchluessel, meterLage } from "../../src/zug/netz/netz.ts";
import { umkreis } from "../../src/zug/netz/pfade.ts";
import { bahnhoefe, knoten } from "../../src/zug/netz/schluessel.ts";
import { nachbarstrecke, streckenAb } from "../../src/zug/netz/streckenab.ts";
import type { Netzumbau, Stuetzstelle, Umlegungseintrag } from "../../src/zug/netz/umlegung.ts";
import { REPARIERBAR, stellenId } from "../../src/zug/netz/weltmarken.ts";
import { wendeRegeln } from "../../src/zug/netz/wenden.ts";
import { alsDatendatei, alsZeilen, schreibeNetzdatei } from "./datendatei.ts";
import { abstandM, lotAuf, teile } from "./erdmass.ts";
import { ERSATZHALTE } from "./nachfuehrung/spaetere.ts";
import { ausGeschichte, letzterStand } from "./netzgeschichte.ts";
import { type Netztabelle, ohneTabelle, umlegungsdaten, umlegungstafel } from "./umlegungstafel.ts";

const GLEICHES_GLEIS_M = 15;
/** Liegt ein Stück des alten Verlaufs so weit vom neuen, genügt es nicht, die Meter zu strecken. */
const VERLASSEN_M = 400;
const PROBE_M = 100;
/** Wo ein Abschnitt in einem anderen aufging, ist eine Schadstelle so nah noch dieselbe. */
const GLEICHE_STELLE_M = 150;
const NACHBARN = 50;

interface Stelle {
  id: string;
  name: string;
  lage: Lagepunkt;
}

interface Gleis {
  laenge: number;
  verlauf: readonly Lagepunkt[];
  /** was man hier ausbessern kann */
  stellen: Stelle[];
}

/** Jede Strecke zwischen Nachbarbahnhöfen mit ihren Abzweigen, so wie der Mastplan sie führt. */
function alleStrecken(): Map<string, string[]> {
  const strecken = new Map<string, string[]>();
  for (const a of Object.keys(bahnhoefe)) {
    for (const { nach: b } of streckenAb(a)) {
      if (a > b || strecken.has(`${a}|${b}`)) continue;
      const orte = [a];
      for (const { von, nach } of nachbarstrecke(a, b)?.kanten ?? []) orte.push(von === orte.at(-1) ? nach : von);
      strecken.set(`${a}|${b}`, orte.slice(1, -1));
    }
  }
  return strecken;
}

const wendenAm = (ort: string) =>
  [...wendeRegeln(ort)]
    .flatMap(([a, ziele]) => [...ziele].filter((b) => a < b).map((b): [string, string] => [a, b]))
    .sort();

/** Für jeden Halt, den es nicht mehr gibt, der nächste am damaligen Gleis, der geblieben ist. */
function findeErsatz(heutige: ReadonlyMap<string, string>): Record<string, string> {
  const entfallen = Object.keys(bahnhoefe).filter((halt) => !heutige.has(halt));
  return Object.fromEntries(
    entfallen.map((halt) => {
      const naechster = umkreis(halt, knoten, abschnitte, NACHBARN).halte.find(([ort]) => heutige.has(ort));
      return [halt, ERSATZHALTE[halt] ?? naechster![0]];
    }),
  );
}

async function liesNetz(leser: Parameters<typeof ladeNetzdaten>[0], heutige?: ReadonlyMap<string, string>) {
  await ladeNetzdaten(leser);
  const gleise = new Map<string, Gleis>();
  for (const a of abschnitte) {
    const stellen = (a.hindernisse ?? []).filter(({ art }) => REPARIERBAR.has(art));
    gleise.set(datenSchluessel(a), {
      laenge: a.laenge_m,
      verlauf: spieldaten.verlaufDaten.abschnitte[datenSchluessel(a)],
      stellen: stellen.map((h) => ({
        id: stellenId(a, h),
        name: h.name ?? "",
        lage: meterLage(a, knoten, (h.von_m + h.bis_m) / 2)!,
      })),
    });
  }
  return {
    gleise,
    namen: new Map(Object.entries(bahnhoefe).map(([key, { name }]) => [key, name ?? key])),
    staemme: new Map(Object.entries(knoten).map(([key, { stamm }]) => [key, stamm ?? ""])),
    wenden: new Map(Object.keys(bahnhoefe).map((key) => [key, wendenAm(key)])),
    strecken: alleStrecken(),
    ersatzhalte: heutige ? findeErsatz(heutige) : {},
  };
}

type Netz = Awaited<ReturnType<typeof liesNetz>>;

/** Was auf beiden Verläufen liegt, bleibt an seinem Ort; die Enden werden darauf gestaucht oder gestreckt. */
function eintrag(alt: Gleis, neu: Gleis): Umlegungseintrag {
  const gemeinsam = [...alt.verlauf, ...neu.verlauf]
    .map((punkt) => [lotAuf(alt.verlauf, punkt), lotAuf(neu.verlauf, punkt)])
    .filter((lote) => lote.every(({ abstandM }) => abstandM < GLEICHES_GLEIS_M))
    .map(([a, n]): Stuetzstelle => [Math.round(a.anteil * alt.laenge), Math.round(n.anteil * neu.laenge)])
    .sort((a, b) => a[0] - b[0]);
  if (gemeinsam.length < 2) return [alt.laenge, neu.laenge];
  // Wo sich die Länge zwischen zwei gemeinsamen Stellen ändert, braucht es beide.
  const zuwachs = ([a, n]: Stuetzstelle) => n - a;
  const sprung = (a: Stuetzstelle, b?: Stuetzstelle) => !b || Math.abs(zuwachs(a) - zuwachs(b)) > GLEICHES_GLEIS_M;
  const stuetzen = gemeinsam.filter(
    (stelle, i) => sprung(stelle, gemeinsam[i - 1]) || sprung(stelle, gemeinsam[i + 1]),
  );
  return [alt.laenge, neu.laenge, [[0, 0], ...stuetzen, [alt.laenge, neu.laenge]]];
}

const verlassen = (alt: Gleis, neu: Gleis) =>
  teile(alt.verlauf, Math.ceil(alt.laenge / PROBE_M)).some(
    (punkt) => lotAuf(neu.verlauf, punkt).abstandM > VERLASSEN_M,
  );

/** Die damaligen Werte, wo die heutigen andere sind; `sonst` gilt, wo es heute keinen gibt. */
function abweichend<T>(alt: ReadonlyMap<string, T>, neu: ReadonlyMap<string, T>, sonst?: T): Record<string, T> {
  const gleich = (key: string, wert: T) => JSON.stringify(wert) === JSON.stringify(neu.get(key) ?? sonst);
  return Object.fromEntries([...alt].filter(([key, wert]) => !gleich(key, wert)));
}

type Regeln = Pick<Netzumbau, "staemme" | "wenden" | "strecken">;

/** Worin sich die Wege der Züge vom nächsten Netz unterschieden. */
const andereRegeln = (alt: Netz, danach: Netz): Regeln => ({
  staemme: abweichend(alt.staemme, danach.staemme, ""),
  wenden: abweichend(alt.wenden, danach.wenden),
  strecken: abweichend(alt.strecken, danach.strecken),
});

function vergleiche(alt: Netz, neu: Netz, spaetere: Netzumbau["verlaeufe"]) {
  const verlegt: Record<string, Umlegungseintrag> = {};
  const entfallen: Record<string, number> = {};
  const verlaeufe: Record<string, Lagepunkt[]> = {};
  for (const [key, frueher] of alt.gleise) {
    const heute = neu.gleise.get(key);
    const geblieben = heute?.laenge === frueher.laenge;
    if (!heute) entfallen[key] = frueher.laenge;
    else if (!geblieben) verlegt[key] = eintrag(frueher, heute);
    // Lag der Abschnitt erst danach woanders, gälte sonst dieser spätere Verlauf.
    if (!heute || Object.hasOwn(spaetere, key) || (!geblieben && verlassen(frueher, heute))) {
      verlaeufe[key] = [...frueher.verlauf];
    }
  }
  const neue = [...neu.gleise.keys()].filter((key) => !alt.gleise.has(key));
  return { verlegt, neue, entfallen, verlaeufe };
}

function neueKennungen(alt: Netz, neu: Netz): [string, string][] {
  const alle = [...neu.gleise.values()].flatMap(({ stellen }) => stellen);
  return [...alt.gleise].flatMap(([key, { stellen }]) =>
    stellen.flatMap(({ id, name, lage }): [string, string][] => {
      const hier = neu.gleise.get(key)?.stellen;
      const dieselbe = hier
        ? (hier.find((heute) => heute.id === id) ?? hier.find((heute) => heute.name === name))
        : alle.find((heute) => abstandM(heute.lage, lage) < GLEICHE_STELLE_M);
      return dieselbe && dieselbe.id !== id ? [[id, dieselbe.id]] : [];
    }),
  );
}

/** Ein Name, den heute noch ein Bahnhof trägt, meint diesen. */
function neueNamen(alt: Netz, neu: Netz): [string, string][] {
  const getragen = new Set(neu.namen.values());
  return [...alt.namen].flatMap(([key, vorher]): [string, string][] => {
    const name = neu.namen.get(alt.ersatzhalte[key] ?? key);
    return name && !getragen.has(vorher) ? [[vorher, name]] : [];
  });
}

/** Was das nächste Netz auch noch hatte, nennt nur dessen Tabelle. */
const ohneSpaetere = <T>(alt: Record<string, T>, danach: Record<string, T>): Record<string, T> =>
  abweichend(new Map(Object.entries(alt)), new Map(Object.entries(danach)));

const gesucht = [
  ...umlegungstafel.tabellen,
  ...ohneTabelle(umlegungstafel).map((nummer) => ({ nummern: [nummer], netz: letzterStand(nummer), umbau: undefined })),
];
const heute = await liesNetz(readFile);
const fruehere: Netz[] = [];
for (const { netz } of gesucht) fruehere.push(await liesNetz(ausGeschichte(netz), heute.namen));

const tabellen: Netztabelle[] = [];
let spaetere: Pick<Netzumbau, "verlaeufe" | "ersatzhalte"> = { verlaeufe: {}, ersatzhalte: {} };
for (let i = gesucht.length - 1; i >= 0; i--) {
  const { nummern, netz, umbau: bisher } = gesucht[i];
  const { verlegt, neue, entfallen, ...damals } = vergleiche(fruehere[i], heute, spaetere.verlaeufe);
  const verlaeufe = ohneSpaetere(damals.verlaeufe, spaetere.verlaeufe);
  // Wie Züge auf einem Netz fuhren, stand fest, als es abgelöst wurde: Die heutigen Regeln wissen es bald nicht mehr.
  const steht = bisher && i < gesucht.length - 1;
  const { staemme, wenden, strecken } = steht ? bisher : andereRegeln(fruehere[i], fruehere[i + 1] ?? heute);
  const ersatzhalte = ohneSpaetere(fruehere[i].ersatzhalte, spaetere.ersatzhalte);
  const umbau = { neu: neue, entfallen, verlaeufe, staemme, wenden, strecken, ersatzhalte };
  tabellen.unshift({ nummern, netz, abschnitte: verlegt, umbau });
  spaetere = {
    verlaeufe: { ...spaetere.verlaeufe, ...verlaeufe },
    ersatzhalte: { ...spaetere.ersatzhalte, ...ersatzhalte },
  };
}

const tafel = {
  tabellen,
  kennungen: Object.fromEntries(fruehere.flatMap((alt) => neueKennungen(alt, heute))),
  umbenennen: [...new Map(fruehere.flatMap((alt) => neueNamen(alt, heute)))].map(([name_vorher, name]) => ({
    name_vorher,
    name,
  })),
};
writeFileSync(new URL("tafeln/umlegung.json", import.meta.url), alsDatendatei(alsZeilen(tafel)));
const netztafeln = JSON.parse(readFileSync(new URL("../../data/netz/tafeln.json", import.meta.url), "utf8"));
schreibeNetzdatei("tafeln", { ...netztafeln, umlegungen: umlegungsdaten(tafel) });
