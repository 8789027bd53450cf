// An welchem Ende eines Ortes jede Strecke hinausführt. Danach liegen die Gleise, und danach wenden die Züge.

import { nachbarnVon, ortsfaecher, type Richtung, richtungenZu, zueinander } from "./abgaenge.ts";
import { abschnitte, liegtAuf } from "./netz.ts";
import { istAbzweig, knoten } from "./schluessel.ts";

/** In dieser Entfernung zählt die Richtung eines Abgangs: nah, für die Achse und fern. */
const ENTFERNUNGEN_M = [20, 160, 300];
const NAH_COS = Math.cos((60 * Math.PI) / 180);
const FERN_COS = Math.cos((45 * Math.PI) / 180);
/** Flacher trifft keine Linie eine andere, die sie nur kreuzt. */
const QUER_COS = Math.cos((60 * Math.PI) / 180);
const GERADE_COS = -Math.cos((35 * Math.PI) / 180);

/** Hier täuscht die Karte: die Gleise laufen durch. */
const LAEUFT_DURCH: Readonly<Record<string, readonly (readonly [string, string])[]>> = {
  "Abzweig Elmshorn Nord": [["Elmshorn", "Horst (Holst.)"]],
  "Abzweig Halensee Nord": [["Charlottenburg", "Halensee"]],
  "Abzweig Hochfeld Süd Ost": [["Duisburg", "Hochfeld Süd"]],
  "Abzweig Klotzsche Nord": [["Klotzsche", "Weixdorf"]],
  "Abzweig Rummelsburg Ost Nord": [["Friedrichsberg", "Stralau-Rummelsburg"]],
  "Abzweig Stendal West": [["Borstel (Kr. Stendal)", "Stendal"]],
  "Borstel (Kr. Stendal)": [["Eichstedt (Altm.)", "Stendal Ost"]],
  Heidelberg: [
    ["Kirchheim", "Wieblingen"],
    ["Abzweig Heidelberg West", "Wieblingen"],
  ],
  Langendreer: [["Abzweig Bochum Nord Ost", "Abzweig Dortmund Südwest"]],
  Lübben: [
    ["Hartmannsdorf (Niederlausitz)", "Lübben Süd"],
    ["Lubolz", "Lübben Süd"],
  ],
  Marne: [["Marnekoog", "Volsemenhusen"]],
  Samstagern: [["Biberbrugg", "Wollerau"]],
  "Wendlingen (Neckar)": [["Wernau (Neckar)", "Ötlingen"]],
};

/** Die Nachbarn an den zwei Enden einer Achse: Vom einen Ende zum anderen fährt ein Zug durch. */
export type Gleisachse = readonly [vorn: readonly string[], hinten: readonly string[]];

interface Abgang {
  nachbar: string;
  nah: Richtung;
  achse: Richtung;
  fern: Richtung;
}

/** Die Achsen eines Ortes; zwei sind es, wo sich Linien kreuzen. */
export function achsenAm(ort: string): readonly Gleisachse[] {
  const nachbarn = [...nachbarnVon(ort)];
  const stamm = knoten[ort]?.stamm;
  if (stamm) return [[[stamm], nachbarn.filter((nachbar) => nachbar !== stamm)]];
  const abgaenge: Abgang[] = [];
  for (const nachbar of nachbarn) {
    const richtungen = richtungenZu(ort, nachbar, ENTFERNUNGEN_M);
    if (!richtungen) continue;
    const [nah, achse, fern] = richtungen;
    if (fern.weitM > 1) abgaenge.push({ nachbar, nah, achse, fern });
  }
  if (istAbzweig(ort)) return [teileAuf(ort, abgaenge, () => false)];
  const kehren = spitzkehrenAm(ort);
  const kehrtUm = (a: Abgang, b: Abgang) =>
    (a.nah.weitM > 1 && b.nah.weitM > 1 && zueinander(a.nah, b.nah) > NAH_COS) ||
    zueinander(a.fern, b.fern) > FERN_COS ||
    (kehren.has(a.nachbar) && kehren.has(b.nachbar));
  return trenneKreuzende(abgaenge).map((linien) => teileAuf(ort, linien, kehrtUm));
}

/** Nachbarn, zu denen eine Spitzkehre führt, deren Züge an diesem Ort die Richtung wechseln. */
function spitzkehrenAm(ort: string): Set<string> {
  const kehren = new Set<string>();
  for (const nummer of ortsfaecher().am(ort)) {
    if (!liegtAuf(nummer, "spitzkehre")) continue;
    const { von, nach, laenge_m, hindernisse = [] } = abschnitte[nummer];
    for (const { art, kopf_bahnhof, von_m, bis_m } of hindernisse) {
      const kopf = kopf_bahnhof || (von_m <= 0 ? von : bis_m >= laenge_m && nach);
      if (art === "spitzkehre" && kopf === ort) kehren.add(von === ort ? nach : von);
    }
  }
  return kehren;
}

/** Die zwei Abgänge, die sich am geradesten fortsetzen. */
function geradeste(abgaenge: readonly Abgang[]) {
  const paare = abgaenge.flatMap(({ achse: a }, i) =>
    abgaenge.slice(0, i).map(({ achse: b }) => ({ a, b, cos: zueinander(a, b) })),
  );
  return paare.sort((eines, anderes) => eines.cos - anderes.cos)[0];
}

/** Eine Linie, die eine andere nur kreuzt, behält ihre eigene Achse. */
function trenneKreuzende(abgaenge: readonly Abgang[]): readonly (readonly Abgang[])[] {
  if (abgaenge.length < 4) return [abgaenge];
  const { a, b } = geradeste(abgaenge);
  const [x, y] = [a.x - b.x, a.y - b.y];
  const kreuzt = ({ achse }: Abgang) => Math.abs(achse.x * x + achse.y * y) < QUER_COS * Math.hypot(x, y);
  const quer = abgaenge.filter(kreuzt);
  if (quer.length < 2 || geradeste(quer).cos > GERADE_COS) return [abgaenge];
  return [abgaenge.filter((abgang) => !kreuzt(abgang)), quer];
}

const NIE = 1000;

/**
 * Verteilt Abgänge so auf zwei Enden, dass am selben Ende liegt, was ohnehin wendet, und sonst nur, was sich möglichst
 * spitz trifft: Von drei Strecken kann eine nicht zu beiden anderen durchlaufen.
 */
function teileAuf(ort: string, abgaenge: readonly Abgang[], kehrtUm: (a: Abgang, b: Abgang) => boolean): Gleisachse {
  const durch = Object.hasOwn(LAEUFT_DURCH, ort) ? LAEUFT_DURCH[ort] : [];
  // So ist es an den meisten Orten.
  if (abgaenge.length === 2 && !kehrtUm(abgaenge[0], abgaenge[1])) {
    return [[abgaenge[0].nachbar], [abgaenge[1].nachbar]];
  }
  const paare = abgaenge.flatMap((a, i) =>
    abgaenge.slice(0, i).map((b, j) => {
      const laeuftDurch = durch.some((paar) => paar.includes(a.nachbar) && paar.includes(b.nachbar));
      const wendet = !laeuftDurch && kehrtUm(a, b);
      const stumpf = (1.1 - zueinander(a.achse, b.achse)) ** 2;
      return { i, j, getrennt: wendet ? NIE : 0, zusammen: laeuftDurch ? NIE : wendet ? 0 : stumpf };
    }),
  );
  let beste = 0;
  let billigste = Infinity;
  for (let enden = 0; enden < 2 ** (abgaenge.length - 1); enden++) {
    let preis = 0;
    for (const { i, j, getrennt, zusammen } of paare) {
      preis += ((enden >> i) ^ (enden >> j)) & 1 ? getrennt : zusammen;
    }
    if (preis >= billigste) continue;
    beste = enden;
    billigste = preis;
  }
  const am = (ende: number) => abgaenge.filter((_, i) => ((beste >> i) & 1) === ende).map(({ nachbar }) => nachbar);
  return [am(0), am(1)];
}
