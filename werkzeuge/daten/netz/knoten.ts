// Felder der Knoten: Bahnsteige nach Größe, Kopfbahnhöfe, Stamm der Abzweige.
import type { Lagepunkt, Netzbahnhof } from "../../../src/zug/daten/netzdaten";
import { abstandM, M_JE_BREITE, M_JE_LAENGE, wuerfel } from "../erdmass";
import orte from "../tafeln/orte.json";
import umrisse from "../tafeln/umrisse.json";
import type { Netzort, Netzstrecke } from "./netzbild";
import { anderesEnde } from "./netzbild";

const TAFEL: Record<string, Partial<Netzbahnhof>> = orte.felder;
const KOPF = new Set<string>(orte.kopfbahnhoefe);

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

/** Länge des Bahnsteigs; an kurzen Abschnitten so viel, dass zwei Bahnhöfe sich nicht überdecken. */
export function perronM(ort: Netzort): number {
  const [klein, gross] = PERRON[ort.art]!;
  if (!gross) return 0;
  const wunsch = klein + wuerfel(`${ort.key} Bahnsteig`)() * (gross - klein);
  const platz = Math.min(...ort.strecken.map((s) => s.laenge_m)) * 0.8;
  return Math.max(40, Math.round(Math.min(wunsch, platz) / 10) * 10);
}

function abgang(ort: Netzort, s: Netzstrecke): [number, number] {
  const punkte = s.von === ort ? s.verlauf : s.verlauf.toReversed();
  const start = punkte[0]!;
  const kx = M_JE_LAENGE * Math.cos((start[1] * Math.PI) / 180);
  for (const p of punkte) {
    const x = (p[0] - start[0]) * kx;
    const y = (p[1] - start[1]) * M_JE_BREITE;
    const l = Math.hypot(x, y);
    if (l >= 250 || p === punkte[punkte.length - 1]) return l > 0 ? [x / l, y / l] : [0, 0];
  }
  return [0, 0];
}

/** Stamm eines Abzweigs: der Nachbar, zu dem alle anderen Linien zurückführen. Kreuzungen haben keinen. */
export function stammVon(ort: Netzort): string | undefined {
  const strecken = ort.strecken.filter((s) => !s.variante);
  if (ort.art !== "abzweig" || strecken.length !== 3) return undefined;
  const richtungen = strecken.map((s) => abgang(ort, s));
  const neben = (i: number, j: number) => richtungen[i]![0] * richtungen[j]![0] + richtungen[i]![1] * richtungen[j]![1];
  const paare: [number, number][] = [
    [neben(1, 2), 0],
    [neben(0, 2), 1],
    [neben(0, 1), 2],
  ];
  paare.sort((a, b) => b[0] - a[0]);
  return anderesEnde(strecken[paare[0]![1]]!, ort).key;
}

/** Bekannte Kopfbahnhöfe und jeder Ort, an dem das Gleis endet; an der Grenze führt es im Ausland weiter. */
export function istKopf(ort: Netzort): boolean {
  if (KOPF.has(ort.key)) return true;
  if (ort.strecken.filter((s) => !s.variante).length !== 1 || ort.land === "IT") return false;
  return !GRENZEN.some((linie) => linie.some((p) => abstandM(p, ort.lage) < GRENZNAEHE_M));
}

export function knotenFelder(ort: Netzort): Netzbahnhof {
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
  if (istKopf(ort)) k.kopfbahnhof = true;
  if (ort.verlad) {
    k.verlad = true;
    k.werk = { umkreis_m: 450, zone: "industrie_schwer" };
  }
  return Object.assign(k, TAFEL[ort.key]);
}
