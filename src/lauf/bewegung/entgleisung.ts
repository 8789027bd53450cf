// Wann ein Zug aus den Schienen springt oder kippt und was dann mit der Lok und mit einer schwachen Brücke geschieht.

import type { BauwagenArt } from "../../zug/bau/bauwagen.ts";
import { zahnradKmh, zahnradSchaden } from "../../zug/lok/ausruestung.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import { EINGESTUERZT } from "../../zug/netz/weltmarken.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import type { Streckensegment } from "../../zug/strecke/strecke.ts";
import { istKistengut } from "../../zug/waren/waren.ts";
import { ERDBESCHLEUNIGUNG, HALBE_SPURWEITE_M, type Kontext } from "../kontext.ts";
import { rechneEntgleisSchaden, verschleisseLok } from "../schaden/lokzustand.ts";

type Entgleisungsgrund =
  "streckenende" | "streckenanfang" | "tempolimit" | "bruecke" | "bogen" | "kurve" | "lok_kippt" | "anhaenger_kippt";

const BOGEN_TEMPO_FAKTOR = 3.8;
/** Beim so vielfachen Tempo ist das Entgleisen sicher. */
export const ENTGLEIS_SICHER_FAKTOR = 1.4;
/**
 * From this sideways acceleration on, derailing is certain; below it chance decides.
 */
const KURVE_SICHER_MS2 = 3;

/**
 * Chances are stated per 100 m and converted to the distance actually covered.
 */
const CHANCE_JE_M = 100;
/** Querbeschleunigung, die 11 cm Überhöhung auf 1,5 m aufnehmen */
export const UEBERHOEHUNG_MS2 = (ERDBESCHLEUNIGUNG * 0.11) / 1.5;
/**
 * Larger radii count as straight track.
 */
const GERADE_AB_M = 1e17;
/**
 * Up to this height the curve speed needs no reduction.
 */
const BEZUGSHOEHE_M = 1.5;
const KIPPT_AB_M_JE_S = 1;

/**
 * Heights in metres by cargo name. A name that is missing here falls back to the wagon type.
 */
const SCHWERPUNKT_JE_GUT: Readonly<Record<string, number>> = {
  Heu: 2.2,
  Christbäume: 2,
  Torf: 1.6,
  Kartoffeln: 1.4,
  Stahl: 1.15,
  Eisen: 1.2,
  Kupfer: 1.2,
  Zinn: 1.2,
  Aluminium: 1.3,
  Kabel: 1.3,
  Holz: 1.8,
  Maschinen: 1.7,
};
/**
 * Applies to empty wagons and to cargo without a height of its own.
 */
const SCHWERPUNKT_JE_WAGEN: Readonly<Record<string, number>> = {
  offen: 1.35,
  gedeckt: 1.55,
  flach: 1.5,
  vieh: 1.7,
  fass: 1.5,
};
const SCHWERPUNKT_BAUWAGEN: Readonly<Record<BauwagenArt, number>> = {
  kran: 1.8,
  mast: 1.4,
  montage: 1.9,
  trommel: 1.5,
};
const SCHWERPUNKT_KISTEN_M = 1.5;
const SCHWERPUNKT_DEPOTWAGEN_M = 1.6;
const SCHWERPUNKT_SONST_M = 1.55;

type Ladungsstand = Pick<Spielzustand, "gueterwagen" | "depotwagen" | "bauwagen">;

export function entgleise(kontext: Kontext, grund: Entgleisungsgrund): void {
  const { zustand, lauf } = kontext;
  // Only the first derailment costs the engine, by its speed at that moment. The reason below is
  // overwritten by every call, so callers that must keep the first one check `zugEntgleist`
  // beforehand.
  if (!zustand.zugEntgleist) {
    const kmh = Math.abs(zustand.zugGeschwindigkeitMs) * 3.6;
    verschleisseLok(zustand, zustand.aktuellerZugtypName, rechneEntgleisSchaden(kmh));
  }
  zustand.zugEntgleist = true;
  lauf.entgleisungsGrund = grund;
}

/** Chance, auf dieser Strecke zu entgleisen, wenn der Zug so vielmal schneller als erlaubt fährt */
export function rechneEntgleisChance(verhaeltnis: number, distanzM: number): number {
  // Written as negations so that NaN also ends up at 0.
  if (!(verhaeltnis > 1) || !(distanzM > 0)) return 0;
  // Grows with the square of the excess: 1.2 times the limit gives (0.2 / 0.4)² = 0.25 per 100 m,
  // 1.4 times gives 1.
  const jeHundert = ((verhaeltnis - 1) / (ENTGLEIS_SICHER_FAKTOR - 1)) ** 2;
  // Multiplies the chances of getting through, so many short steps add up to the same risk as one
  // long one. At 1 the distance no longer matters.
  return jeHundert >= 1 ? 1 : 1 - (1 - jeHundert) ** (distanzM / CHANCE_JE_M);
}

/**
 * Called once per step with the distance covered in it. Goes from certain to random: hard limit,
 * rack wear, dangerous spot, curve; the first hit ends the check. `zufall` can be replaced to make
 * the result predictable.
 */
export function pruefeGefahren(kontext: Kontext, distanzM: number, zufall: () => number = Math.random): void {
  const { zustand, lauf, eigenschaften } = kontext;
  if (zustand.zugEntgleist) return;
  const tempo = Math.abs(zustand.zugGeschwindigkeitMs);
  const kmh = tempo * 3.6;
  // Needs neither distance nor luck, hence ahead of the distance check.
  if (lauf.hartLimitKmh !== undefined && kmh > lauf.hartLimitKmh) {
    entgleise(kontext, "tempolimit");
    return;
  }
  if (!(distanzM > 0)) return;
  if (eigenschaften.zahnrad && lauf.zahnstangeUnterLok) {
    verschleisseLok(zustand, zustand.aktuellerZugtypName, zahnradSchaden(kmh, distanzM, zahnradKmh(eigenschaften)));
  }
  const gefahr = lauf.gefahrStelle;
  // The roll comes last in the condition, so no random number is used up without a dangerous spot.
  if (gefahr && gefahr.limitKmh > 0 && zufall() < rechneEntgleisChance(kmh / gefahr.limitKmh, distanzM)) {
    // A weak bridge collapses only if its id is known; otherwise it is an ordinary derailment for
    // speed.
    if (gefahr.art === "bruecke" && gefahr.stelleId) stuerzeBrueckeEin(kontext, gefahr.stelleId);
    else entgleise(kontext, "tempolimit");
    return;
  }
  // From here on the curve is a certain case, which pruefeKippen reports as "kurve"; rolling for
  // "bogen" as well would blur the reason.
  if (rechneSeitenbeschleunigung(tempo, lauf.kurvenRadiusM) >= KURVE_SICHER_MS2) return;
  const bogenKmh = lauf.kurvenGrenzeKmh;
  // Straight track has an infinite limit, as from rechneBogenGrenzKmh, and needs no roll.
  if (bogenKmh !== undefined && Number.isFinite(bogenKmh)) {
    if (zufall() < rechneEntgleisChance(kmh / bogenKmh, distanzM)) entgleise(kontext, "bogen");
  }
}

function sperreBruecke(segmente: readonly Streckensegment[], stelleId: string): void {
  for (const { type, params } of segmente) {
    // Several segments can carry the same id, so the loop goes on after a match.
    if (type !== "obstacle" || params.stelle_id !== stelleId) continue;
    params.gesperrt = true;
    params.kraft_kn = 1000;
    params.name = "Eingestürzte Brücke – gesperrt";
  }
}

function stuerzeBrueckeEin(kontext: Kontext, stelleId: string): void {
  const { zustand, strecke } = kontext;
  // Must come before the full wear: it books the damage from speed and sets the reason, then the
  // engine is worn by a whole 1 on top.
  entgleise(kontext, "bruecke");
  verschleisseLok(zustand, zustand.aktuellerZugtypName, 1);
  const marke = EINGESTUERZT + stelleId;
  // The mark records the collapse in the game state; a second one for the same bridge would add
  // nothing.
  if (!zustand.freischaltungen.includes(marke)) zustand.freischaltungen.push(marke);
  sperreBruecke(strecke.alleSegmente, stelleId);
  // Was je Segmentliste gemerkt ist, kennt die Sperre noch nicht.
  strecke.baueSegmente();
}

export function pruefeKippen(kontext: Kontext): void {
  const { zustand, lauf, eigenschaften } = kontext;
  const tempo = Math.abs(zustand.zugGeschwindigkeitMs);
  // At walking pace or slower nothing tips, and a NaN speed ends here too.
  if (!(tempo > KIPPT_AB_M_JE_S)) return;
  // Tipping starts when sideways acceleration times height reaches gravity times half the gauge;
  // the mass cancels out.
  const hebel = ERDBESCHLEUNIGUNG * HALBE_SPURWEITE_M;
  const quer = rechneSeitenbeschleunigung(tempo, lauf.kurvenRadiusM);
  // The engine has its own radius, because it can be in a curve while the train is not, or the
  // other way round.
  const querLok = rechneSeitenbeschleunigung(tempo, lauf.kurvenRadiusLokM);
  const anhangKg = eigenschaften.gewicht_anhaenger_fix_kg + zustand.zugAnhaengerGewichtKg;
  // The order sets the reason when several limits are broken: wheels first, then engine, then
  // wagons. Without any trailing weight the wagons cannot tip.
  if (quer >= KURVE_SICHER_MS2) entgleise(kontext, "kurve");
  else if (querLok * eigenschaften.hoehe_schwerpunkt_m >= hebel) entgleise(kontext, "lok_kippt");
  else if (anhangKg > 0 && quer * zustand.zugAnhaengerSchwerpunktHoeheM >= hebel) entgleise(kontext, "anhaenger_kippt");
}

/** m/s² quer zum Gleis, die die Überhöhung nicht aufnimmt */
function rechneSeitenbeschleunigung(vMs: number, radiusM: number): number {
  // v² / r minus what the banking takes up: 115 km/h at 300 m give 3.40 - 0.72 = 2.68. Slow trains
  // get 0, never a negative value.
  return radiusM > GERADE_AB_M ? 0 : Math.max(0, vMs ** 2 / radiusM - UEBERHOEHUNG_MS2);
}

function kippgrenzeMs2(hoeheM: number): number {
  // The same lever rule as for tipping, solved for the acceleration, plus the banking: about 5.6
  // m/s² at 1.5 m height, about 4.1 at 2.2 m.
  return (ERDBESCHLEUNIGUNG * 1.5) / (2 * hoeheM) + UEBERHOEHUNG_MS2;
}

/** Um so viel langsamer muss ein Zug mit hohem Schwerpunkt durch den Bogen. */
export function rechneSchwerpunktFaktor(hoeheM: number): number {
  // The root turns accelerations into speeds, since acceleration grows with v²: √(4.06 / 5.62) =
  // 0.85. A height of 0, meaning no load, returns 1 before anything is divided by it.
  return hoeheM <= BEZUGSHOEHE_M ? 1 : Math.sqrt(kippgrenzeMs2(hoeheM) / kippgrenzeMs2(BEZUGSHOEHE_M));
}

/** 0 auf gerader Strecke */
export function rechneBogenKmh(radius: number): number {
  return radius > GERADE_AB_M ? 0 : BOGEN_TEMPO_FAKTOR * Math.sqrt(radius);
}

export function rechneBogenGrenzKmh(radius: number, faktor = 1): number {
  // Straight track has no limit here, while rechneBogenKmh returns 0 for it; the two are not
  // interchangeable. Zero, negative and NaN radii also count as unlimited.
  if (!(radius > 0) || radius > GERADE_AB_M) return Number.POSITIVE_INFINITY;
  return BOGEN_TEMPO_FAKTOR * Math.sqrt(radius) * faktor;
}

function holeLadungsSchwerpunktM(gut: string | undefined, wagenart: string): number {
  const hoeheM = gut === undefined ? undefined : SCHWERPUNKT_JE_GUT[gut];
  // From specific to general: cargo, wagon type, default. Hay gives 2.2 anywhere, unlisted cargo
  // in a "vieh" wagon 1.7, and in an unlisted wagon 1.55.
  return hoeheM ?? SCHWERPUNKT_JE_WAGEN[wagenart] ?? SCHWERPUNKT_SONST_M;
}

/** Höchster Schwerpunkt im Zug ohne Lok und Personenwagen; 0, wenn nichts anhängt. */
export function rechneLadungsSchwerpunktM(zustand: Ladungsstand): number {
  // Vergleiche statt Math.max: so entsteht in keinem Fahrschritt eine neue Zahl.
  let hoechsterM = zustand.depotwagen ? SCHWERPUNKT_DEPOTWAGEN_M : 0;
  for (const wagen of zustand.gueterwagen) {
    // A loaded wagon contributes nothing by itself; its cargo decides below. Steel in an open
    // wagon therefore counts 1.15, less than the 1.35 of the empty one.
    const leerM = wagen.ladung.length === 0 ? holeLadungsSchwerpunktM(undefined, wagen.art) : 0;
    if (leerM > hoechsterM) hoechsterM = leerM;
    for (const { gut } of wagen.ladung) {
      // Boxed goods have one height, whatever wagon carries them.
      const hoeheM = istKistengut(gut) ? SCHWERPUNKT_KISTEN_M : holeLadungsSchwerpunktM(gut, wagen.art);
      if (hoeheM > hoechsterM) hoechsterM = hoeheM;
    }
  }
  if (zustand.bauwagen) {
    for (const { art } of zustand.bauwagen) {
      if (SCHWERPUNKT_BAUWAGEN[art] > hoechsterM) hoechsterM = SCHWERPUNKT_BAUWAGEN[art];
    }
  }
  return hoechsterM;
}

export function rechneSchwerpunktHoeheM(zustand: Ladungsstand, lok: Pick<Lokmodell, "hoehe_schwerpunkt_m">): number {
  // The highest point counts, not an average, so a tall engine sets the value even with low
  // wagons.
  return Math.max(lok.hoehe_schwerpunkt_m, rechneLadungsSchwerpunktM(zustand));
}

export function rechneZugSchwerpunktFaktor(zustand: Ladungsstand, lok: Pick<Lokmodell, "hoehe_schwerpunkt_m">): number {
  // For curve limits: a hay train gets 0.85 if its engine is no higher than 2.2 m, so 55.9 instead
  // of 65.8 km/h at 300 m.
  return rechneSchwerpunktFaktor(rechneSchwerpunktHoeheM(zustand, lok));
}
