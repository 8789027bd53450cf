// Felder der Knoten: Bahnsteige nach Größe, Kopfbahnhöfe, Stamm der Abzweige.
import type { Lagepunkt, Netzbahnhof } from "../../../src/zug/daten/netzdaten.ts";
import { abstandM, M_JE_BREITE, M_JE_LAENGE, wuerfel } from "../erdmass.ts";
import orte from "../tafeln/orte.json";
import umrisse from "../tafeln/umrisse.json";
import { ausTafel, leseEinwohner } from "../wirtschaft/tafeln.ts";
import type { Netz, Netzort, Netzstrecke } from "./netzbild.ts";
import { anderesEnde } from "./netzbild.ts";

const TAFEL: Record<string, Partial<Netzbahnhof>> = orte.felder;
const KOPF = new Set<string>(orte.kopfbahnhoefe);

/** Einwohner an den Knoten ohne Zählung */
const HEUTIGE = leseEinwohner("heutige");
const GRENZEN = umrisse.grenzen as unknown as Lagepunkt[][];
const GRENZNAEHE_M = 6000;

const PERRON: Readonly<Record<string, [number, number]>> = {
  gross: [260, 340],
  mittel: [180, 240],
  klein: [120, 170],
  haltestelle: [80, 110],
  abzweig: [0, 0],
};
const GEBAEUDE: Readonly<Record<string, [number, number]>> = {
  gross: [70, 130],
  mittel: [32, 52],
  klein: [18, 28],
  haltestelle: [10, 14],
};

/** Die Karte nennt auch Knoten, was erst nach 1903 einer wurde; bei einem Weiler steht dort ein kleiner Bahnhof. */
export function verkleinereWeilerbahnhoefe({ orte }: Netz): void {
  for (const ort of orte.values())
    if (ort.art === "mittel" && ort.strecken.length < 3 && ausTafel(HEUTIGE, ort) === 0) ort.art = "klein";
}

/** Länge des Bahnsteigs; an kurzen Abschnitten so viel, dass zwei Bahnhöfe sich nicht überdecken. */
export function perronM(ort: Netzort): number {
  const [klein, gross] = PERRON[ort.art]!;
  if (!gross) return 0;
  const wunsch = klein + wuerfel(`${ort.key} Bahnsteig`)() * (gross - klein);
  const platz = Math.min(...ort.strecken.map((s) => s.laenge_m)) * 0.8;
  return Math.max(40, Math.round(Math.min(wunsch, platz) / 10) * 10);
}

function abgang(ort: Netzort, s: Netzstrecke, weitM: number): [number, number] {
  const punkte = s.von === ort ? s.verlauf : s.verlauf.toReversed();
  const start = punkte[0]!;
  const kx = M_JE_LAENGE * Math.cos((start[1] * Math.PI) / 180);
  for (const p of punkte) {
    const x = (p[0] - start[0]) * kx;
    const y = (p[1] - start[1]) * M_JE_BREITE;
    const l = Math.hypot(x, y);
    if (l >= weitM || p === punkte[punkte.length - 1]) return l > 0 ? [x / l, y / l] : [0, 0];
  }
  return [0, 0];
}

/** Spitzer als so laufen zwei Äste eindeutig aus derselben Weiche. */
const SPITZ_COS = Math.cos((50 * Math.PI) / 180);
const NAH_M = 250;
const FERN_M = 1500;

/** Die Äste eines Fächers laufen höchstens im rechten Winkel auseinander, und alle vom Stamm weg. */
const GEGENUEBER_COS = Math.cos((110 * Math.PI) / 180);

const cosinus = (a: readonly number[], b: readonly number[]) => a[0] * b[0] + a[1] * b[1];

function stammDesFaechers(ort: Netzort, strecken: readonly Netzstrecke[]): Netzstrecke | undefined {
  const richtung = (s: Netzstrecke) => abgang(ort, s, NAH_M);
  return strecken.find((stamm) => {
    const aeste = strecken.filter((s) => s !== stamm).map(richtung);
    return aeste.every((a) => cosinus(a, richtung(stamm)) < GEGENUEBER_COS && aeste.every((b) => cosinus(a, b) > 0));
  });
}

/** Hier täuschen die Richtungen: Die Kohlenbahn umfährt den Bahnhof in einer Schleife, ihre Züge kamen von Dresden. */
const STAMM: Readonly<Record<string, string>> = { "Abzweig Potschappel Ost": "Plauen" };

/**
 * Stamm eines Abzweigs: der Nachbar, zu dem alle anderen Linien zurückführen. Wo die Richtungen das nicht klar sagen, liegt
 * er auf der durchgehenden Linie, dem Ast gegenüber. Kreuzungen und Zweifelsfälle haben keinen.
 */
function stammVon(ort: Netzort): string | undefined {
  const strecken = ort.strecken.filter((s) => !s.variante);
  if (ort.art !== "abzweig" || strecken.length < 3) return undefined;
  if (Object.hasOwn(STAMM, ort.key)) return STAMM[ort.key];
  const stamm = (strecken.length === 3 && stammDerGabel(ort, strecken)) || stammDesFaechers(ort, strecken);
  return stamm && anderesEnde(stamm, ort).key;
}

function stammDerGabel(ort: Netzort, strecken: readonly Netzstrecke[]): Netzstrecke | undefined {
  const aesteZu = (stamm: Netzstrecke) => strecken.filter((s) => s !== stamm);
  const enge = (stamm: Netzstrecke, weitM: number) => {
    const [a, b] = aesteZu(stamm).map((s) => abgang(ort, s, weitM));
    return cosinus(a, b);
  };
  const [nah, fern] = [NAH_M, FERN_M].map((weitM) => strecken.toSorted((a, b) => enge(b, weitM) - enge(a, weitM))[0]);
  const [a, b] = aesteZu(nah);
  const aesteSindEineLinie = a.linie === b.linie && a.linie !== nah.linie;
  const klar = enge(nah, NAH_M) > SPITZ_COS;
  return klar || (nah === fern && !aesteSindEineLinie) ? nah : undefined;
}

/** Bekannte Kopfbahnhöfe und jeder Ort, an dem das Gleis endet; an der Grenze führt es im Ausland weiter. */
function istKopf(ort: Netzort): boolean {
  if (KOPF.has(ort.key)) return true;
  if (ort.strecken.filter((s) => !s.variante).length !== 1 || ort.land === "IT") return false;
  return !GRENZEN.some((linie) => linie.some((p) => abstandM(p, ort.lage) < GRENZNAEHE_M));
}

export function knotenFelder(ort: Netzort, einwohner: number): Netzbahnhof {
  const k: Netzbahnhof = {
    art: ort.art,
    lage: { laenge: ort.lage[0], breite: ort.lage[1] },
    hoehe_m: ort.hoehe,
    land: ort.land,
    region: ort.region,
  };
  if (ort.name !== ort.key) k.name = ort.name;
  if (ort.quelle) k.quelle = ort.quelle;
  if (ort.zusammengelegt) k.zusammengelegt = ort.zusammengelegt;
  if (ort.art === "abzweig") {
    const stamm = stammVon(ort);
    if (stamm) k.stamm = stamm;
    return k;
  }
  k.perron_m = perronM(ort);
  const [klein, gross] = GEBAEUDE[ort.art]!;
  const gebaeude = Math.round(klein + wuerfel(`${ort.key} Gebäude`)() * (gross - klein));
  if (gebaeude !== 24) k.gebaeude_m = gebaeude;
  if (ausTafel(HEUTIGE, ort) !== undefined) k.einwohner = einwohner;
  if (istKopf(ort)) k.kopfbahnhof = true;
  if (ort.verlad) {
    k.verlad = true;
    k.werk = { umkreis_m: 450, zone: "industrie_schwer" };
  }
  return Object.assign(k, TAFEL[ort.key]);
}
