// Fristen stehen als Uhrzeit im Spielstand. Geht die Uhr des Geräts zurück, rücken sie mit: sonst stünde der Zug
// Jahre vor einem Signal, und kein Bahnhof bekäme je wieder Ware.
import { rechneTagesanfang } from "../../lauf/wetter/schnee";
import type { Spielzustand } from "../../zug/spielzustand";

/** Kleinere Sprünge sind das übliche Nachstellen. */
const SPRUNG_AB_MS = 60_000;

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

/** Läuft beim Laden und bei jedem Speichern. */
export function pruefeUhr(zustand: Spielzustand, jetztMs: number, vorherMs = zuletzt.get(zustand) ?? 0): void {
  zuletzt.set(zustand, jetztMs);
  if (vorherMs - jetztMs <= SPRUNG_AB_MS) return;
  rueckeFristen(zustand, vorherMs - jetztMs);
  const heuteMs = rechneTagesanfang(jetztMs);
  if ((zustand.wehenNachtMs ?? 0) > heuteMs) zustand.wehenNachtMs = heuteMs;
}
