// Was eine Fahrt an Kohle und Wasser kostet und wo dafür nachgefüllt werden muss. Rechnet nur mit dem, was die Frage
// mitbringt: Seite und Faden kommen so zur selben Antwort, und der Faden lädt keine Spieldaten.

import { rechneLeistungsKurve } from "../antrieb/leistungskurve.ts";
import { ERDBESCHLEUNIGUNG } from "../kontext.ts";

/** So viel teurer wird gerechnet, als die Fahrt voraussichtlich ist. */
const VORRAT_SICHERHEIT = 1.3;
/** Mit weniger als diesem Teil des vollen Vorrats kommt niemand gern an. */
const VORRAT_RESERVE_ANTEIL = 0.05;
/** Mehr Dampf und Zeit, wo die Leistung nicht reicht */
export const UEBERLAST_FAKTOR = 1.3;
/** Ab diesem Teil der größten Kraft am Zahnrad sinkt der Kesseldruck, und die Lok kriecht mit offenem Regler. */
const ZAHNRAD_UEBERLAST_AB = 0.6;
const KLEINSTES_STUECK_M = 0.01;
const LANGSAMER_SCHRITTE = 8;
const LANGSAMSTES_M_JE_S = 0.5;

/** Ein Stück Strecke mit Neigung oder Bogen; Neigung wie gespeichert, also für die Fahrt vorwärts. */
export interface Steigungsteil {
  start: number;
  end: number;
  steigung?: number;
  bogenPromille?: number;
  zahnstange?: true;
}

/** Die Maschine am Zahnrad: Sie dreht schneller, und nichts begrenzt ihre Kraft als die Zylinder. */
export interface Zahnradantrieb {
  tempoMs: number;
  kraftMaxN: number;
  /** Dampf je Meter Gleis für gleich große Stufen der Kraft, von keiner bis zur größten */
  dampfKgM: readonly number[];
}

export interface Verbrauchsmodell {
  masseKg: number;
  /** was die Fahrt auf ebener, gerader Strecke hemmt */
  grundN: number;
  nennKgS: number;
  leerlaufAnteil: number;
  /** kg Dampf je kg Kohle */
  verdampfung: number;
  grundfeuerKgS: number;
  leistungW: number;
  bauartMs: number;
  /** nur Loks mit Zahnrad */
  zahnrad?: Zahnradantrieb;
}

export interface Vorratsmenge {
  kohleKg: number;
  wasserKg: number;
}

interface Vorratsverbrauch extends Vorratsmenge {
  zeitS: number;
}

export interface Vorratsstation {
  key: string;
  /** Spitze des Zugs am Halt */
  haltM: number;
  /** false: hier gibt es keins */
  wasser?: boolean;
  kohle?: boolean;
}

export interface Vorratsfrage {
  /** in Fahrtrichtung bis zum Ziel */
  stationen: Vorratsstation[];
  vonM: number;
  vorrat: Vorratsmenge;
  voll: Vorratsmenge;
  lok: Verbrauchsmodell;
  reiseMs: number;
  /** der Zug muss erst noch auf Tempo kommen */
  anfahren: boolean;
  vorwaerts: boolean;
}

export interface Tankhalt {
  /** wo er hält: Platz in der Liste der Stationen; -1, wenn er ohne Nachfüllen durchkommt */
  index: number;
  knapp: "kohle" | "wasser";
  /** die erste Station, die nicht sicher erreicht wird */
  bisKey: string;
  /** ob eine Station zum Nachfüllen noch davor liegt */
  erreichbar: boolean;
  /** Bis zum nächsten Ort, der hat, was fehlt, reicht es auch ohne jede Reserve nicht: er hält, wo er kann. */
  aussichtslos?: true;
}

function rechneLeistungBeiW(modell: Verbrauchsmodell, tempoMs: number): number {
  const anteil = modell.bauartMs > 0 ? tempoMs / modell.bauartMs : 0;
  return Math.max(1, modell.leistungW * rechneLeistungsKurve(anteil));
}

export function rechneZahnradDampfKgM({ kraftMaxN, dampfKgM }: Zahnradantrieb, kraftN: number): number {
  const letzte = dampfKgM.length - 1;
  const stufe = Math.min(letzte, (letzte * Math.max(0, kraftN)) / kraftMaxN);
  const unten = Math.floor(stufe);
  const oben = Math.min(letzte, unten + 1);
  return dampfKgM[unten] + (stufe - unten) * (dampfKgM[oben] - dampfKgM[unten]);
}

/** Ruft `nimm` für jedes Stück zwischen zwei Neigungswechseln mit seiner ‰ samt Bogen. */
function gehePromille(
  teile: readonly Steigungsteil[],
  vorwaerts: boolean,
  vonM: number,
  bisM: number,
  nimm: (laengeM: number, promille: number, zahnstange: boolean) => void,
): void {
  const drin = teile.filter((t) => t.end > vonM && t.start < bisM).sort((a, b) => a.start - b.start);
  const grenzen = [vonM, bisM];
  for (const { start, end } of drin) {
    if (start > vonM) grenzen.push(start);
    if (end < bisM) grenzen.push(end);
  }
  grenzen.sort((a, b) => a - b);
  let offen: Steigungsteil[] = [];
  let naechster = 0;
  for (let i = 1; i < grenzen.length; i++) {
    const laengeM = grenzen[i] - grenzen[i - 1];
    if (laengeM < KLEINSTES_STUECK_M) continue;
    const mitteM = grenzen[i - 1] + laengeM / 2;
    while (naechster < drin.length && drin[naechster].start <= mitteM) offen.push(drin[naechster++]);
    offen = offen.filter((t) => t.end > mitteM);
    let steigung = 0;
    let bogen = 0;
    let zahnstange = false;
    for (const teil of offen) {
      zahnstange ||= teil.zahnstange === true;
      steigung += (teil.steigung ?? 0) * 1000;
      bogen = Math.max(bogen, teil.bogenPromille ?? 0);
    }
    nimm(laengeM, (vorwaerts ? steigung : -steigung) + bogen, zahnstange);
  }
}

export function rechneVorratsVerbrauch(
  teile: readonly Steigungsteil[],
  vorwaerts: boolean,
  vonM: number,
  bisM: number,
  modell: Verbrauchsmodell,
  reiseMs: number,
  anfahren = false,
): Vorratsverbrauch {
  if (bisM <= vonM) return { kohleKg: 0, wasserKg: 0, zeitS: 0 };
  const reise = Math.max(1, reiseMs);
  const { masseKg, nennKgS, zahnrad } = modell;
  const reiseW = rechneLeistungBeiW(modell, reise);
  let dampfKg = anfahren ? (0.5 * masseKg * reise ** 2 * nennKgS) / rechneLeistungBeiW(modell, reise / 2) : 0;
  let zeitS = 0;
  gehePromille(teile, vorwaerts, vonM, bisM, (laengeM, promille, zahnstange) => {
    if (zahnstange && zahnrad) {
      // So steil zählt der Sinus, und das verbrauchte Wasser trägt niemand mehr hinauf.
      const hangN = (masseKg - dampfKg) * ERDBESCHLEUNIGUNG * Math.sin(Math.atan(promille / 1000));
      const kraftN = modell.grundN + hangN;
      const zuschlag = kraftN > ZAHNRAD_UEBERLAST_AB * zahnrad.kraftMaxN ? UEBERLAST_FAKTOR : 1;
      const jeMeterKg = rechneZahnradDampfKgM(zahnrad, kraftN) * zuschlag;
      const dauerS = (laengeM / zahnrad.tempoMs) * zuschlag;
      dampfKg += jeMeterKg > 0 ? jeMeterKg * laengeM : nennKgS * modell.leerlaufAnteil * dauerS;
      zeitS += dauerS;
      return;
    }
    const kraftN = modell.grundN + (masseKg * ERDBESCHLEUNIGUNG * promille) / 1000;
    if (kraftN <= 0) {
      dampfKg += (nennKgS * modell.leerlaufAnteil * laengeM) / reise;
      zeitS += laengeM / reise;
      return;
    }
    let tempo = reise;
    let leistungW = reiseW;
    const knapp = kraftN * reise > reiseW;
    for (let i = 0; i < LANGSAMER_SCHRITTE && kraftN * tempo > leistungW; i++) {
      tempo = Math.max(LANGSAMSTES_M_JE_S, leistungW / kraftN);
      leistungW = rechneLeistungBeiW(modell, tempo);
    }
    const zuschlag = knapp ? UEBERLAST_FAKTOR : 1;
    dampfKg += ((kraftN * laengeM * nennKgS) / leistungW) * zuschlag;
    zeitS += (laengeM / tempo) * zuschlag;
  });
  return { wasserKg: dampfKg, kohleKg: dampfKg / modell.verdampfung + modell.grundfeuerKgS * zeitS, zeitS };
}

type Legverbrauch = (vonM: number, bisM: number, erste: boolean) => Vorratsmenge;

/** Vorher lässt sich nicht nachfüllen: kommt er ohne Reserve bis zur nächsten Station, an der es geht? */
function sucheDahinter(
  stationen: readonly Vorratsstation[],
  abIndex: number,
  vonM: number,
  knapp: Tankhalt["knapp"],
  vorrat: Vorratsmenge,
  verbrauch: Legverbrauch,
): Pick<Tankhalt, "index" | "aussichtslos"> {
  let kg = vorrat[`${knapp}Kg`];
  let abM = vonM;
  for (const [i, station] of stationen.entries()) {
    kg -= verbrauch(abM, station.haltM, i === 0)[`${knapp}Kg`];
    abM = station.haltM;
    if (kg <= 0) return { index: 0, aussichtslos: true };
    if (i >= abIndex && station[knapp] !== false) return { index: i };
  }
  return { index: -1 };
}

export function findeTankHalt(
  stationen: readonly Vorratsstation[],
  vonM: number,
  vorrat: Vorratsmenge,
  voll: Vorratsmenge,
  verbrauch: Legverbrauch,
): Tankhalt | null {
  let { kohleKg, wasserKg } = vorrat;
  let mitWasser: number | undefined;
  let mitKohle: number | undefined;
  let mitBeidem: number | undefined;
  let abM = vonM;
  for (const [i, station] of stationen.entries()) {
    const leg = verbrauch(abM, station.haltM, i === 0);
    abM = station.haltM;
    kohleKg -= leg.kohleKg * VORRAT_SICHERHEIT;
    wasserKg -= leg.wasserKg * VORRAT_SICHERHEIT;
    const kohleKnapp = kohleKg < voll.kohleKg * VORRAT_RESERVE_ANTEIL;
    const wasserKnapp = wasserKg < voll.wasserKg * VORRAT_RESERVE_ANTEIL;
    if (kohleKnapp || wasserKnapp) {
      const kohleZuerst = !wasserKnapp || (kohleKnapp && kohleKg / voll.kohleKg < wasserKg / voll.wasserKg);
      const knapp = kohleZuerst ? "kohle" : "wasser";
      const beides = kohleKnapp && wasserKnapp ? mitBeidem : undefined;
      const davor = beides ?? (kohleZuerst ? mitKohle : mitWasser);
      const halt = davor === undefined ? sucheDahinter(stationen, i, vonM, knapp, vorrat, verbrauch) : { index: davor };
      return { ...halt, knapp, bisKey: station.key, erreichbar: davor !== undefined };
    }
    if (station.wasser !== false) mitWasser = i;
    if (station.kohle !== false) mitKohle = i;
    if (station.wasser !== false && station.kohle !== false) mitBeidem = i;
  }
  return null;
}

export function beantworteVorratsfrage(teile: readonly Steigungsteil[], frage: Vorratsfrage): Tankhalt | null {
  const { stationen, vonM, vorrat, voll, lok, reiseMs, anfahren, vorwaerts } = frage;
  return findeTankHalt(stationen, vonM, vorrat, voll, (von, bis, erste) =>
    rechneVorratsVerbrauch(teile, vorwaerts, von, bis, lok, reiseMs, erste && anfahren),
  );
}
