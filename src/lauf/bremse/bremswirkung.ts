// Womit der Zug gerade bremst: die Kräfte der jetzigen Stellungen an diesem Wagenzug.
import { zahnradBremskraftN } from "../../zug/lok/ausruestung.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import { wirksameStufe } from "../../zug/personal/personal.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { wagenLast } from "../../zug/wagen/personenwagen.ts";
import { gewichtVon } from "../../zug/wagen/wagenliste.ts";
import { gueterwagenLeerKg, uebrigeWagenLeerKg, uebrigeWagenZahl, wagenZahl } from "../../zug/wagen/zugreihe.ts";
import type { Kontext } from "../kontext.ts";
import type { Laufzustand } from "../laufzustand.ts";
import {
  type Bremsdaten,
  type Bremskraefte,
  type Luftbremsdaten,
  legeBremskraefte,
  rechneTreibradAnteil,
} from "./bremskraft.ts";
import { glaetteBremsweg, listeBremserPlaetze, zaehleLuftbremsWagen } from "./bremsstellung.ts";

export function rechneBremserwagenKg(zustand: Pick<Spielzustand, "gueterwagen">): number {
  let kg = 0;
  for (const wagen of zustand.gueterwagen) if (wagen.bremserhaus) kg += gewichtVon(wagen);
  return kg;
}

export function zaehleReisende(zustand: Pick<Spielzustand, "reisende">): number {
  let anzahl = 0;
  for (const gruppe of zustand.reisende) anzahl += gruppe.anzahl;
  return anzahl;
}

/**
 * Every field is assigned on each call, even for a train without passenger wagons, because `ziel`
 * may be the reused `ablage.daten` and would otherwise keep values from an earlier train.
 */
function legeLuftbremsdaten(
  ziel: Luftbremsdaten,
  zustand: Pick<Spielzustand, "personenwagen" | "reisende">,
  lok: Pick<Lokmodell, "bremse">,
): void {
  ziel.luftWagen = zustand.personenwagen.length;
  ziel.luftKg = ziel.luftWagen > 0 ? wagenLast(zustand.personenwagen, zaehleReisende(zustand)).kg : 0;
  ziel.luftLeerKg = ziel.luftWagen > 0 ? wagenLast(zustand.personenwagen, 0).kg : 0;
  ziel.luftLos = lok.bremse.art !== "luft";
}

export function holeLuftbremsDaten(
  zustand: Pick<Spielzustand, "personenwagen" | "reisende">,
  lok: Pick<Lokmodell, "bremse">,
): Required<Luftbremsdaten> {
  const daten: Required<Luftbremsdaten> = { luftWagen: 0, luftKg: 0, luftLeerKg: 0, luftLos: false };
  legeLuftbremsdaten(daten, zustand, lok);
  return daten;
}

/**
 * Fills `ziel` in place and returns that same object, so the driving step needs no new one. Goods
 * wagons and the remaining ones are counted separately, then added for empty weight and number.
 */
export function legeBremsdaten(ziel: Bremsdaten, { zustand, lauf, eigenschaften }: Kontext): Bremsdaten {
  ziel.vorratKg = zustand.zugWasserKg + zustand.zugKohleKg;
  ziel.wagenKg = zustand.zugAnhaengerGewichtKg;
  ziel.wagenLeerKg = gueterwagenLeerKg(zustand.gueterwagen) + uebrigeWagenLeerKg(zustand);
  ziel.wagen = wagenZahl(zustand.gueterwagen) + uebrigeWagenZahl(zustand);
  ziel.bremser = listeBremserPlaetze(zustand).length;
  ziel.bremserKg = rechneBremserwagenKg(zustand);
  ziel.bremserStufe = wirksameStufe(zustand.personal, "bremser");
  ziel.lokFaktor = lauf.lokFaktor;
  legeLuftbremsdaten(ziel, zustand, eigenschaften);
  return ziel;
}

/**
 * Unlike `ablage.daten`, this object is new on each call and survives the next `legeKraefteBei`.
 * The two zeros only satisfy the type until `legeBremsdaten` replaces them.
 */
export function holeBremsDaten(kontext: Kontext): Bremsdaten {
  return legeBremsdaten({ vorratKg: 0, wagenKg: 0 }, kontext);
}

/** Das Zahnrad hält die Lok, solange eine Zahnstange darunter liegt. */
export function istZahnradbremse({ lauf, eigenschaften }: Pick<Kontext, "lauf" | "eigenschaften">): boolean {
  return Boolean(eigenschaften.zahnradbremse && eigenschaften.zahnrad && lauf.zahnstangeUnterLok);
}

/** Ablage des Fahrschritts; nur innerhalb eines Aufrufs gültig. */
export const ablage: { daten: Bremsdaten; kraefte: Bremskraefte } = {
  daten: { vorratKg: 0, wagenKg: 0 },
  kraefte: { lok: 0, wagen: 0 },
};

/**
 * Returns `ablage.kraefte` itself, not a copy: the next call overwrites it, so take the numbers
 * out first. `daten` has to be filled before `legeBremskraefte` reads it.
 */
export function legeKraefteBei(
  kontext: Kontext,
  kmh: number,
  haftung: number,
  lokAnteil: number,
  wagenAnteil: number,
  luftAnteil: number,
): Bremskraefte {
  const { eigenschaften } = kontext;
  const { daten, kraefte } = ablage;
  legeBremsdaten(daten, kontext);
  legeBremskraefte(kraefte, eigenschaften, daten, kmh, lokAnteil, wagenAnteil, haftung, luftAnteil);
  // On the rack the loco's force is replaced, not added to, while the wagons keep theirs. With
  // `lokAnteil` 0.5 and `lokFaktor` 0.8 the loco gives 0.4 of `zahnradBremskraftN`.
  if (istZahnradbremse(kontext)) {
    kraefte.lok = zahnradBremskraftN(eigenschaften, daten.vorratKg) * lokAnteil * kontext.lauf.lokFaktor;
  }
  return kraefte;
}

/**
 * The direction is dropped, so -5 m/s counts as 18 km/h just like 5 m/s.
 */
export const tempoKmh = (kontext: Kontext): number => Math.abs(kontext.zustand.zugGeschwindigkeitMs) * 3.6;

/** Bremskräfte beim jetzigen Tempo und Wetter; sie liegen in der Ablage. */
function rechneBremskraftBei(
  kontext: Kontext,
  lokAnteil: number,
  wagenAnteil: number,
  luftAnteil: number,
): Bremskraefte {
  const haftung = Math.max(0.001, kontext.lauf.adhaesionsmultiplikator);
  return legeKraefteBei(
    kontext,
    tempoKmh(kontext),
    haftung,
    Math.max(0, lokAnteil),
    Math.max(0, wagenAnteil),
    Math.max(0, luftAnteil),
  );
}

/**
 * Puts one share on loco, wagons and air brake alike. It changes `ablage` but not the forces
 * remembered in `lauf`, so `findeBestenGriff` can try out grips without disturbing them.
 */
export function rechneVolleBremskraftN(kontext: Kontext, anteil: number): number {
  if (anteil <= 0) return 0;
  const { lok, wagen } = rechneBremskraftBei(kontext, anteil, anteil, anteil);
  return lok + wagen;
}

/** Ab dieser Haftung blockiert kein Klotz ein Rad. */
const HAELT_JEDEN_GRIFF = 0.87;
const GRIFF_SCHRITT = 0.05;
const KLEINSTER_GRIFF = 0.2;

/** So fest zieht an, wer es versteht: auf glatter Schiene bremst ein stehendes Rad schwächer als ein rollendes. */
export function findeBestenGriff(kontext: Kontext): number {
  if (kontext.lauf.adhaesionsmultiplikator >= HAELT_JEDEN_GRIFF) return 1;
  let bester = 1;
  let besteN = rechneVolleBremskraftN(kontext, 1);
  for (let griff = 1 - GRIFF_SCHRITT; griff >= KLEINSTER_GRIFF; griff -= GRIFF_SCHRITT) {
    const bremsN = rechneVolleBremskraftN(kontext, griff);
    // Only a greater force wins, so a tie keeps the firmer grip: with 40, 45 and 45 kN at 1, 0.95
    // and 0.9 the answer is 0.95.
    if (bremsN <= besteN) continue;
    besteN = bremsN;
    bester = griff;
  }
  return bester;
}

/** Bremskräfte der jetzigen Stellungen, nach Lok und Wagen getrennt gemerkt; gibt die Summe zurück. */
export function rechneBremskraftN(kontext: Kontext): number {
  const { lauf } = kontext;
  // An air brake without a position of its own follows the wagon brake; a 0 set there stays 0,
  // since the default only replaces `undefined`.
  const { bremseLokIst, bremseWagenIst, bremseLuftIst = bremseWagenIst } = lauf;
  // With everything released both remembered forces must still be cleared, or
  // `rechneTreibachsBremskraftN` would go on using the last braking.
  if (bremseLokIst <= 0 && bremseWagenIst <= 0 && bremseLuftIst <= 0) {
    lauf.lokBremskraftN = 0;
    lauf.wagenBremskraftN = 0;
    return 0;
  }
  const { lok, wagen } = rechneBremskraftBei(kontext, bremseLokIst, bremseWagenIst, bremseLuftIst);
  lauf.lokBremskraftN = lok;
  lauf.wagenBremskraftN = wagen;
  return lok + wagen;
}

/** Was von der Bremskraft der Lok an den Treibrädern sitzt. */
export function rechneTreibachsBremskraftN({ zustand, lauf, eigenschaften }: Kontext): number {
  // Reads what `rechneBremskraftN` stored last, so that one must run first for the present lever
  // positions.
  return lauf.lokBremskraftN * rechneTreibradAnteil(eigenschaften, zustand.zugWasserKg + zustand.zugKohleKg);
}

/**
 * The wagon's own value comes first, then the common air position, then 0. A wagon released to 0
 * keeps its 0, because `??` passes on only when a value is missing.
 */
export function luftStaerke(lauf: Laufzustand, i: number): number {
  return lauf.bremseLuftWagen?.[i] ?? lauf.bremseLuftIst ?? 0;
}

/** Schreibt die Bremsstellung jedes Wagens an seinen Platz ab der Lok; ungebremste bleiben 0. */
export function legeWagenbremsen(kontext: Kontext, ziel: number[]): void {
  const { zustand, lauf, eigenschaften } = kontext;
  ziel.fill(0);
  const luftWagen = zaehleLuftbremsWagen(zustand, eigenschaften);
  for (let i = 0; i < luftWagen; i++) ziel[i] = luftStaerke(lauf, i);
  const plaetze = listeBremserPlaetze(zustand);
  // Places count from 1, so place 3 lands in `ziel[2]`, while `bremserWeg` is indexed by position
  // in the list. This runs after the air brake, so on a shared place the brakeman's value stands.
  for (let i = 0; i < plaetze.length; i++) ziel[plaetze[i] - 1] = glaetteBremsweg(lauf.bremserWeg[i] ?? 0);
}
