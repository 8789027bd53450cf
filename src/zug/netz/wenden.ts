// Wo ein Zug wenden muss: an einem Bahnhof, den er fast in der Richtung verlässt, aus der er kam.

import type { Abschnitt, Hindernis, Lagepunkt } from "../daten/netzdaten";
import { beiDatenwechsel, spieldaten } from "../daten/spieldaten";
import { abschnitteMit } from "./netz";
import { nachbarnVon } from "./netzmarken";
import { istAbzweig, knoten } from "./schluessel";

const FERN_M = 300;
const NAH_M = 20;
/** So weit liegt das Gleis in der Richtung, in der es den Ort verlässt. */
const ABGANG_M = 60;
const FERN_GRAD = 45;
const NAH_GRAD = 60;

/** Hier täuscht die Karte: die Gleise laufen durch. */
const KEINE_WENDE: Readonly<Record<string, readonly (readonly [string, string])[]>> = {
  Heidelberg: [
    ["Kirchheim", "Wieblingen"],
    ["Abzweig Heidelberg West", "Wieblingen"],
  ],
};

/** Nachbar -> Nachbarn, zu denen es von dort nur mit einer Wende weitergeht. */
export type Wenderegeln = ReadonlyMap<string, ReadonlySet<string>>;

const OHNE_WENDE: Wenderegeln = new Map();

let regeln = new Map<string, Wenderegeln>();
let koepfe: ReadonlyMap<string, ReadonlySet<string>> | undefined;
beiDatenwechsel(() => {
  regeln = new Map();
  koepfe = undefined;
});

interface Richtung {
  x: number;
  y: number;
  weite: number;
}

function verlaufAb(ort: string, nachbar: string): readonly Lagepunkt[] | undefined {
  const { abschnitte: verlaeufe } = spieldaten.verlaufDaten;
  const hin = verlaeufe[ort + "|" + nachbar];
  if (hin?.length > 1) return hin;
  const her = verlaeufe[nachbar + "|" + ort];
  if (her?.length > 1) return [...her].reverse();
  const von = knoten[ort]?.lage;
  const nach = knoten[nachbar]?.lage;
  return von && nach
    ? [
        [von.laenge, von.breite],
        [nach.laenge, nach.breite],
      ]
    : undefined;
}

/** Richtung vom Bahnhof zum Gleis in der genannten Entfernung. */
function abgangsVektor(verlauf: readonly Lagepunkt[], entfernungM: number): Richtung {
  const [l0, b0] = verlauf[0];
  const ostM = 111320 * Math.cos((b0 * Math.PI) / 180);
  let x = 0;
  let y = 0;
  let gelaufen = 0;
  for (let i = 1; i < verlauf.length && gelaufen < entfernungM; i++) {
    const neuX = (verlauf[i][0] - l0) * ostM;
    const neuY = (verlauf[i][1] - b0) * 110540;
    gelaufen += Math.hypot(neuX - x, neuY - y);
    x = neuX;
    y = neuY;
  }
  return { x, y, weite: Math.hypot(x, y) };
}

function winkelGrad(a: Richtung, b: Richtung): number {
  const cosinus = (a.x * b.x + a.y * b.y) / (a.weite * b.weite);
  return (Math.acos(Math.min(1, Math.max(-1, cosinus))) * 180) / Math.PI;
}

/** Kosinus des Winkels, um den ein Zug am Ort dreht, der von einem Nachbarn zum anderen fährt; 0, wo eine Lage fehlt. */
export function geradeausAm(ort: string, von: string, nach: string): number {
  const [a, b] = [von, nach].map((nachbar) => {
    const verlauf = verlaufAb(ort, nachbar);
    return verlauf && abgangsVektor(verlauf, ABGANG_M);
  });
  return a && b && a.weite > 0 && b.weite > 0 ? -(a.x * b.x + a.y * b.y) / (a.weite * b.weite) : 0;
}

/** Der Bahnhof, an dem die Züge einer Spitzkehre die Richtung wechseln. */
function kopfDerSpitzkehre({ von, nach, laenge_m }: Abschnitt, hindernis: Hindernis): string | undefined {
  if (hindernis.kopf_bahnhof) return hindernis.kopf_bahnhof;
  if (hindernis.von_m <= 0) return von;
  return hindernis.bis_m >= laenge_m ? nach : undefined;
}

function spitzkehren(): Map<string, Set<string>> {
  const koepfe = new Map<string, Set<string>>();
  for (const abschnitt of abschnitteMit("spitzkehre")) {
    for (const hindernis of abschnitt.hindernisse ?? []) {
      if (hindernis.art !== "spitzkehre") continue;
      const kopf = kopfDerSpitzkehre(abschnitt, hindernis);
      if (!kopf || (kopf !== abschnitt.von && kopf !== abschnitt.nach)) continue;
      const anderes = kopf === abschnitt.von ? abschnitt.nach : abschnitt.von;
      koepfe.set(kopf, (koepfe.get(kopf) ?? new Set<string>()).add(anderes));
    }
  }
  return koepfe;
}

/** Gerechnet wird je Bahnhof beim ersten Zug, der dort durchkommt: alle auf einmal hielten den Start auf. */
export function wendeRegeln(ort: string): Wenderegeln {
  let hier = regeln.get(ort);
  if (!hier) regeln.set(ort, (hier = rechneRegeln(ort)));
  return hier;
}

function rechneRegeln(ort: string): Wenderegeln {
  koepfe ??= spitzkehren();
  const hier = nachbarnVon(ort);
  const kehren = koepfe.get(ort);
  if (!kehren && (hier.size < 2 || istAbzweig(ort))) return OHNE_WENDE;
  const neu = new Map<string, Set<string>>();
  const ausnahmen = Object.hasOwn(KEINE_WENDE, ort) ? KEINE_WENDE[ort] : [];
  const trageEin = (a: string, b: string) => {
    if (ausnahmen.some(([x, y]) => (x === a && y === b) || (x === b && y === a))) return;
    neu.set(a, (neu.get(a) ?? new Set<string>()).add(b));
    neu.set(b, (neu.get(b) ?? new Set<string>()).add(a));
  };
  const abgaenge = istAbzweig(ort) ? [] : abgaengeVon(ort, hier);
  for (const [i, a] of abgaenge.entries()) {
    for (const b of abgaenge.slice(i + 1)) {
      const nahGleich = a.nah.weite > 1 && b.nah.weite > 1 && winkelGrad(a.nah, b.nah) < NAH_GRAD;
      if (nahGleich || winkelGrad(a.fern, b.fern) < FERN_GRAD) trageEin(a.nachbar, b.nachbar);
    }
  }
  const liste = [...(kehren ?? [])];
  for (const [i, a] of liste.entries()) for (const b of liste.slice(i + 1)) trageEin(a, b);
  return neu;
}

interface Abgang {
  nachbar: string;
  fern: Richtung;
  nah: Richtung;
}

function abgaengeVon(ort: string, zu: Iterable<string>): Abgang[] {
  const abgaenge: Abgang[] = [];
  for (const nachbar of zu) {
    const verlauf = verlaufAb(ort, nachbar);
    if (!verlauf) continue;
    const fern = abgangsVektor(verlauf, FERN_M);
    if (fern.weite > 1) abgaenge.push({ nachbar, fern, nah: abgangsVektor(verlauf, NAH_M) });
  }
  return abgaenge;
}

/** Ob ein Zug zwischen zwei Nachbarn des Bahnhofs die Richtung wechselt. Auf Abzweigen wendet niemand. */
export function mussWenden(bahnhof: string, von: string, nach: string): boolean {
  if (istAbzweig(bahnhof)) return false;
  return von === nach || !!wendeRegeln(bahnhof).get(von)?.has(nach);
}
