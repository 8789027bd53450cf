// Der Zug ist keine starre Masse: Kräfte, Bremsen und Widerstände greifen an jedem Fahrzeug an, die Kupplungen geben sie
// weiter. So rucken schwere Züge beim Anfahren, und der Wagenzug läuft beim Bremsen auf.
import { bauwagenKg } from "../../zug/bau/bauwagen.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { PERSONENWAGEN, REISENDER_KG } from "../../zug/wagen/personenwagen.ts";
import { gewichtVon } from "../../zug/wagen/wagenliste.ts";
import { depotwagenKg, type Fahrzeugquelle } from "../../zug/wagen/zugreihe.ts";
import { legeWagenbremsen, zaehleReisende } from "../bremse/bremswirkung.ts";
import { ERDBESCHLEUNIGUNG, type Kontext, LOSBRECHWIDERSTAND, ROLLWIDERSTAND } from "../kontext.ts";
import { erzeugeKette, type Kettenwerte, rechneKette, type Zugteil } from "./kettenlauf.ts";
import {
  LUFT_CWA_STANDARD,
  rechneLuftwiderstand,
  rechneTriebwerkWiderstand,
  type Widerstaende,
} from "./widerstaende.ts";
import { holeZugaufbau } from "./zugaufbau.ts";

const ANLAUF_MS = 0.1;
const SETZ_S = 30;
const STILLSTAND_MS = 0.001;

const KETTENWERTE: Readonly<Kettenwerte> = { anlaufMs: ANLAUF_MS, setztS: SETZ_S, stillstandMs: STILLSTAND_MS };

/** Ein Fahrzeug mit seinem Gewicht. `rollKg` ist der Teil, der beim Rollwiderstand zählt. */
export interface Zuggewicht {
  art: "lok" | "tender" | "wagen";
  kg: number;
  rollKg: number;
  fest: boolean;
}

/** Arbeitsplatz eines Aufrufs; der Fahrschritt behält einen einzigen und legt so nichts Neues an. */
interface Ablage {
  gewichte: Zuggewicht[];
  teile: Zugteil[];
  bremsen: number[];
  /**
   * Place in `teile`. There the tender has no entry of its own, so vehicles behind it sit one
   * place lower than in `gewichte`.
   */
  lok: number;
}

const neueAblage = (): Ablage => ({ gewichte: [], teile: [], bremsen: [], lok: 0 });

/**
 * Overwrites the entry at `i` if there is one. All four fields have to be set, since another kind
 * of vehicle may have sat there before.
 */
function legeGewicht(
  liste: Zuggewicht[],
  i: number,
  art: Zuggewicht["art"],
  kg: number,
  rollKg: number,
  fest: boolean,
): void {
  const gewicht = liste[i];
  if (!gewicht) {
    liste[i] = { art, kg, rollKg, fest };
    return;
  }
  gewicht.art = art;
  gewicht.kg = kg;
  gewicht.rollKg = rollKg;
  gewicht.fest = fest;
}

function legeWagen(
  liste: Zuggewicht[],
  i: number,
  quelle: Fahrzeugquelle,
  zustand: Spielzustand,
  reisendeKg: number,
): void {
  if (quelle.art === "personen") {
    const { leerKg, rollen } = PERSONENWAGEN[zustand.personenwagen[quelle.index]];
    const kg = leerKg + reisendeKg;
    // Only the empty weight is reduced, travellers count in full: 20,000 kg empty, 2,000 kg of
    // travellers and `rollen` 0.8 give 22,000 − 4,000 = 18,000 kg.
    legeGewicht(liste, i, "wagen", kg, kg - leerKg * (1 - rollen), true);
    return;
  }
  let kg: number;
  if (quelle.art === "ladung") kg = gewichtVon(zustand.gueterwagen[quelle.index]);
  else if (quelle.art === "bau") kg = bauwagenKg(zustand.bauwagen![quelle.index]);
  else kg = depotwagenKg(zustand);
  legeGewicht(liste, i, "wagen", kg, kg, false);
}

/** Alle Fahrzeuge von der Spitze her. Ihre Summe ist immer die Gesamtmasse des Laufs. */
export function listeZugteile(kontext: Kontext, liste: Zuggewicht[] = []): Zuggewicht[] {
  const { zustand, lauf, eigenschaften: lok } = kontext;
  const { wagen, vorn } = holeZugaufbau(zustand);
  const reisendeKg =
    zustand.personenwagen.length > 0 ? (zaehleReisende(zustand) * REISENDER_KG) / zustand.personenwagen.length : 0;
  const vorratKg = zustand.zugWasserKg + zustand.zugKohleKg;
  const tenderKg = lok.gewicht_anhaenger_fix_kg;
  // Water and coal ride on the locomotive only when there is no tender; otherwise they are added
  // to the tender below, so they count once.
  const lokKg = lok.gewicht_lok_kg + (zustand.zugSandKg ?? 0) + (tenderKg > 0 ? 0 : vorratKg);

  let n = 0;
  // Runs one past the last wagon, so the locomotive also gets its place when all wagons are ahead
  // of it or there are none. With three wagons and `vorn` 1 the order is wagon, locomotive, tender
  // if there is one, wagon, wagon.
  for (let i = 0; i <= wagen.length; i++) {
    if (i === vorn) {
      legeGewicht(liste, n++, "lok", lokKg, lokKg, true);
      if (tenderKg > 0) legeGewicht(liste, n++, "tender", tenderKg + vorratKg, tenderKg + vorratKg, true);
    }
    if (i < wagen.length) legeWagen(liste, n++, wagen[i], zustand, reisendeKg);
  }
  liste.length = n;

  let summeKg = 0;
  for (let i = 0; i < n; i++) summeKg += liste[i].kg;
  // Scales the single weights to the mass the run already reckons with: 98,000 kg listed against
  // 100,000 kg makes each about 2 % heavier.
  const mass = summeKg > 0 ? lauf.gesamtmasseKg / summeKg : 1;
  for (let i = 0; i < n; i++) {
    // At least 1 kg keeps `wagenKg` above zero as soon as there is a wagon; shares are later
    // divided by it.
    liste[i].kg = Math.max(1, liste[i].kg * mass);
    liste[i].rollKg *= mass;
  }
  return liste;
}

function holeTeil(teile: Zugteil[], i: number): Zugteil {
  teile[i] ??= { kg: 0, aussenN: 0, laufN: 0, losbrechN: 0, bremsN: 0, fest: false };
  return teile[i];
}

/** Verteilt die Bremskraft der Wagen nach Stellung und Gewicht; ohne eine Stellung bremsen alle. */
function verteileWagenbremse(teile: readonly Zugteil[], lok: number, bremsen: readonly number[], kraftN: number): void {
  // Position times weight is the measure. `bremsen` has no entry for the locomotive, so `wagen`
  // counts separately from `i`. Wagons of 10 t and 30 t at positions 1 and 0.5 weigh in with 10
  // and 15: of 8,000 N they get 3,200 N and 4,800 N.
  let summe = 0;
  for (let i = 0, wagen = 0; i < teile.length; i++) if (i !== lok) summe += bremsen[wagen++] * teile[i].kg;
  const alle = summe <= 0;
  if (alle) for (let i = 0; i < teile.length; i++) if (i !== lok) summe += teile[i].kg;
  for (let i = 0, wagen = 0; i < teile.length; i++) {
    if (i === lok) continue;
    const staerke = alle ? 1 : bremsen[wagen];
    teile[i].bremsN = (kraftN * staerke * teile[i].kg) / summe;
    wagen++;
  }
}

/** Die Kräfte an jedem Glied. Der Fahrschritt bringt seine eigene Ablage mit. */
export function rechneTeilkraefte(
  kontext: Kontext,
  bremskraftN: number,
  widerstaende: Widerstaende,
  ablage = neueAblage(),
): Ablage {
  const { zustand, lauf, eigenschaften } = kontext;
  const { teile, bremsen } = ablage;
  const gewichte = listeZugteile(kontext, ablage.gewichte);
  const g = ERDBESCHLEUNIGUNG;
  const hangJeKg = g * Math.sin((lauf.neigungswinkelGrad * Math.PI) / 180);
  const streckeJeKg = (g * (lauf.zusatzWiderstandPromille + (lauf.kurvenWiderstandPromille ?? 0))) / 1000;

  // Lok und Tender sind starr verbunden und bilden ein Glied.
  let n = 0;
  let wagenKg = 0;
  for (const { art, kg, rollKg, fest } of gewichte) {
    const neu = art !== "tender";
    // Relies on the tender standing directly after the locomotive: it is added to the part opened
    // just before.
    const teil = neu ? holeTeil(teile, n++) : teile[n - 1];
    if (neu) {
      teil.kg = teil.aussenN = teil.laufN = teil.losbrechN = teil.bremsN = 0;
      teil.fest = fest;
    }
    if (art === "lok") ablage.lok = n - 1;
    if (art === "wagen") wagenKg += kg;
    teil.kg += kg;
    teil.aussenN -= kg * hangJeKg;
    teil.laufN += rollKg * g * ROLLWIDERSTAND + kg * streckeJeKg;
    // Only the surplus over rolling, because `laufN` already holds the rolling resistance.
    teil.losbrechN += rollKg * g * (LOSBRECHWIDERSTAND - ROLLWIDERSTAND);
  }
  teile.length = n;

  const anstroemungMs = zustand.zugGeschwindigkeitMs + lauf.gegenwindMs;
  // Share of the locomotive alone, reckoned with a wagon weight of 0. What is left of `luftN` goes
  // to the wagons by weight, so the sum over the train stays the same.
  const lokLuftN =
    wagenKg > 0
      ? -rechneLuftwiderstand(anstroemungMs, eigenschaften.luft_cwa_m2 ?? LUFT_CWA_STANDARD, 0)
      : widerstaende.luftN;
  const lok = teile[ablage.lok];
  lok.aussenN += lauf.motorkraftAktuellN + lokLuftN;
  lok.laufN += rechneTriebwerkWiderstand(eigenschaften) + (lauf.schneeKraftN ?? 0);
  // The wagons take the brake force first, up to `wagenBremskraftN`; the locomotive gets what is
  // left, possibly nothing.
  const wagenBremsN = wagenKg > 0 ? Math.min(bremskraftN, lauf.wagenBremskraftN) : 0;
  lok.bremsN = bremskraftN - wagenBremsN;
  if (wagenKg <= 0) return ablage;

  const wagenLuftN = widerstaende.luftN - lokLuftN;
  for (let i = 0; i < n; i++) if (i !== ablage.lok) teile[i].aussenN += (wagenLuftN * teile[i].kg) / wagenKg;
  // Filled with zeros one by one, because lengthening the array alone would leave holes that read
  // as undefined.
  while (bremsen.length < n - 1) bremsen.push(0);
  bremsen.length = n - 1;
  legeWagenbremsen(kontext, bremsen);
  verteileWagenbremse(teile, ablage.lok, bremsen, wagenBremsN);
  return ablage;
}

/**
 * Shared by all steps and overwritten by the next one, so nothing may hold on to its lists.
 */
const schrittAblage = neueAblage();

/** Bewegt den Zug um dt und setzt sein neues Tempo. */
export function rechneZugbewegung(kontext: Kontext, dt: number, bremskraftN: number, widerstaende: Widerstaende): void {
  const { zustand, lauf } = kontext;
  if (lauf.gesamtmasseKg === 0) lauf.gesamtmasseKg = 1;
  const { teile, lok } = rechneTeilkraefte(kontext, bremskraftN, widerstaende, schrittAblage);
  const vMs = zustand.zugGeschwindigkeitMs;
  const ruhtS = lauf.laufwerkRuhtS ?? 0;
  let { kette } = lauf;
  // Built anew if there is no chain yet, the number of parts changes or the locomotive moves to
  // another place. Other changes, such as a new load, keep the chain and its positions.
  if (kette?.x.length !== teile.length || kette.lok !== lok) {
    kette = erzeugeKette(teile.length, lok, vMs, ruhtS);
    lauf.kette = kette;
  }
  // Halt, Schleppen oder Entgleisen setzen das Tempo von außen; dann gilt es für jedes Fahrzeug.
  if (vMs !== kette.vGemeldet) kette.v.fill(vMs);
  if (ruhtS !== kette.ruhtGemeldet) kette.ruht.fill(ruhtS);
  rechneKette(kette, teile, dt, KETTENWERTE);
  // Both go back exactly as reported. The next step compares with `!==`, so rounding here would
  // look like a speed set from outside.
  zustand.zugGeschwindigkeitMs = kette.vGemeldet;
  lauf.laufwerkRuhtS = kette.ruhtGemeldet;
}
