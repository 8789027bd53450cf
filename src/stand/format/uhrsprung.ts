// Fristen stehen als Uhrzeit im Spielstand. Geht die Uhr des Geräts zurück, rücken sie mit: sonst stünde der Zug
// Jahre vor einem Signal, und kein Bahnhof bekäme je wieder Ware.
import { AUSBESSERUNG_HOECHSTENS_S } from "../../lauf/schaden/ausbesserung.ts";
import { LOKSCHAEDEN } from "../../lauf/schaden/lokschaden.ts";
import { UNTERSUCHUNG_JE_SIGNAL_S } from "../../lauf/strecke/signalhalt.ts";
import { rechneTagesanfang } from "../../zug/grund/kalender.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { SIGNALE_HOECHSTENS } from "./leseZug.ts";

/** Kleinere Sprünge sind das übliche Nachstellen. */
const SPRUNG_AB_MS = 60_000;
const UMSTELLUNG_HOECHSTENS_S = 3600;
/** Wie viele Signale es waren, weiß eine laufende Untersuchung nicht mehr. */
const UNTERSUCHUNG_HOECHSTENS_S = SIGNALE_HOECHSTENS * UNTERSUCHUNG_JE_SIGNAL_S;
/** Länger baut niemand an einem Lager, einem Mast oder einem Tunnel. */
const LAENGSTER_BAU_MS = 2 * 365 * 86_400_000;

/** Wie spät es war, als der Zustand zuletzt gespeichert wurde. */
const zuletzt = new WeakMap<Spielzustand, number>();

function rueckeKarte(karte: Record<string, number> | undefined, um: number): void {
  for (const schluessel in karte) karte[schluessel] -= um;
}

function rueckeFristen(zustand: Spielzustand, ms: number): void {
  const s = ms / 1000;
  zustand.lagerStandUnix -= s;
  zustand.untersuchungBisUnix -= s;
  zustand.letzterBetriebUnix -= s;
  if (zustand.lokSequenz) zustand.lokSequenz.seitUnix -= s;
  rueckeKarte(zustand.kesselJeLok, s);
  rueckeKarte(zustand.ausbauten, s);
  if (zustand.umstellungBisUnix !== undefined) zustand.umstellungBisUnix -= s;
  if (zustand.lokSchaden?.reparaturBisUnix !== undefined) zustand.lokSchaden.reparaturBisUnix -= s;
  if (zustand.ausbesserung) {
    zustand.ausbesserung.startUnix -= s;
    zustand.ausbesserung.bisUnix -= s;
  }
  if (zustand.letzteSchnellreiseMs !== undefined) zustand.letzteSchnellreiseMs -= ms;
  for (const { bau } of Object.values(zustand.lagerAusbau ?? {})) for (const teil of bau) teil.fertigMs -= ms;
  for (const liste of Object.values(zustand.bauteilAuftraege ?? {})) for (const teil of liste) teil.fertigMs -= ms;
  for (const abholung of Object.values(zustand.reisendeAbholungen)) abholung.ms -= ms;
  for (const gruppen of Object.values(zustand.reisendeRueck ?? {})) for (const gruppe of gruppen) gruppe.ab -= ms;
}

/** Eine Frist, die weiter weg liegt, als die Regeln sie je setzen, endet, wo sie spätestens enden dürfte. */
function spaetestens(frist: number, grenze: number, toleranz: number): number {
  return frist > grenze + toleranz ? grenze : frist;
}

/** Eine beschädigte Frist hielte den Zug, die Werkstatt oder den Handel für immer an. Läuft beim Laden. */
export function kappeFristen(zustand: Spielzustand, jetztMs: number): void {
  const jetztS = jetztMs / 1000;
  const inMs = (ms: number, dauerMs = 0) => spaetestens(ms, jetztMs + dauerMs, SPRUNG_AB_MS);
  const inS = (s: number, dauerS = 0) => spaetestens(s, jetztS + dauerS, SPRUNG_AB_MS / 1000);
  const { ausbesserung, lokSchaden } = zustand;
  zustand.lagerStandUnix = inS(zustand.lagerStandUnix);
  zustand.letzterBetriebUnix = inS(zustand.letzterBetriebUnix);
  if (zustand.untersuchungBisUnix > jetztS + UNTERSUCHUNG_HOECHSTENS_S) zustand.untersuchungBisUnix = jetztS;
  if (zustand.umstellungBisUnix !== undefined) {
    zustand.umstellungBisUnix = inS(zustand.umstellungBisUnix, UMSTELLUNG_HOECHSTENS_S);
  }
  if (lokSchaden?.reparaturBisUnix !== undefined) {
    lokSchaden.reparaturBisUnix = inS(lokSchaden.reparaturBisUnix, LOKSCHAEDEN[lokSchaden.art].reparaturS);
  }
  if (ausbesserung) ausbesserung.bisUnix = inS(ausbesserung.bisUnix, AUSBESSERUNG_HOECHSTENS_S);
  if (zustand.letzteSchnellreiseMs !== undefined) zustand.letzteSchnellreiseMs = inMs(zustand.letzteSchnellreiseMs);
  if (zustand.wehenNachtMs !== undefined) zustand.wehenNachtMs = inMs(zustand.wehenNachtMs);
  for (const abholung of Object.values(zustand.reisendeAbholungen)) abholung.ms = inMs(abholung.ms);
  for (const lok in zustand.kesselJeLok) zustand.kesselJeLok[lok] = inS(zustand.kesselJeLok[lok]);
  const { ausbauten, lagerAusbau, bauteilAuftraege } = zustand;
  for (const bau in ausbauten) ausbauten[bau] = inS(ausbauten[bau], LAENGSTER_BAU_MS / 1000);
  const teile = [...Object.values(lagerAusbau ?? {}).map(({ bau }) => bau), ...Object.values(bauteilAuftraege ?? {})];
  for (const teil of teile.flat()) teil.fertigMs = inMs(teil.fertigMs, LAENGSTER_BAU_MS);
}

/** Läuft beim Laden und bei jedem Speichern. */
export function pruefeUhr(zustand: Spielzustand, jetztMs: number, vorherMs = zuletzt.get(zustand) ?? 0): void {
  zuletzt.set(zustand, jetztMs);
  if (vorherMs - jetztMs <= SPRUNG_AB_MS) return;
  rueckeFristen(zustand, vorherMs - jetztMs);
  const heuteMs = rechneTagesanfang(jetztMs);
  if ((zustand.wehenNachtMs ?? 0) > heuteMs) zustand.wehenNachtMs = heuteMs;
}
