// Das Datenblatt des jetzigen Zugs: Gewichte, Haftung, Kessel oder Motoren, Vorräte und Kräfte.
import { rechneAnfahrzugkraft } from "../../lauf/antrieb/anfahrzugkraft.ts";
import { holeElektroGang } from "../../lauf/antrieb/elektroantrieb.ts";
import { KURBEL_SPITZENFAKTOR } from "../../lauf/antrieb/kurbel.ts";
import {
  LUFT_CWA_STANDARD,
  rechneLuftwiderstand,
  rechneTriebwerkWiderstand,
  rechneWiderstaende,
} from "../../lauf/bewegung/widerstaende.ts";
import { rechneReibungsgewichtKg } from "../../lauf/bremse/reibung.ts";
import { ERDBESCHLEUNIGUNG, HAFTWERT, type Kontext, ROLLWIDERSTAND } from "../../lauf/kontext.ts";
import { istSchneeArt, type Wetter } from "../../lauf/wetter/wetter.ts";
import { erhoeheHaftungDurchSand } from "../../lauf/wetter/wetterwirkung.ts";
import { BAUWAGENARTEN, bauwagenEtikett, bauwagenKg } from "../../zug/bau/bauwagen.ts";
import {
  ANLASSER_GRENZE_C,
  anlasserTemperaturC,
  anlassStufeBei,
  anlassStufen,
  buegelOben,
  DROSSEL_ANTEIL,
  type Elektroantrieb,
  fahrstromA,
  frequenzAnteil,
  KALTER_ANTRIEB,
  STROMPREIS_JE_KWH,
  stromEuro,
  wicklungTemperaturC,
} from "../../zug/lok/elektro.ts";
import { druckAnteil, nenndruckBar, nennVerdampfungKgS } from "../../zug/lok/kessel.ts";
import type { Reisendengruppe } from "../../zug/reisende/reisendengruppe.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { WAGENARTEN } from "../../zug/wagen/gueterwagen.ts";
import { REISENDER_KG, sitzDaten, sitzwagen } from "../../zug/wagen/personenwagen.ts";
import { depotwagenKg, gueterwagenUebersicht, type Kistenladung } from "../../zug/wagen/zugreihe.ts";
import { haltbarText, istVerderblich, restHaltbarkeit } from "../../zug/waren/verderb.ts";
import type { Verbrauchsmittel as Messmittel } from "../fahrt/verbrauch.ts";
import { nenneReisende } from "../reisende/haltmeldung.ts";
import type { Spiel } from "../spiel.ts";
import {
  druckRate,
  type Fuellungsanzeige,
  fuellungsAnzeige,
  type Kesselwort,
  kesseldruckBar,
  kesselWort,
} from "./kesselanzeige.ts";

/**
 * One line of the wagon list. The number counts from 1 along the list, the total is empty weight
 * plus load, and only goods wagons carry a crate list; for the others it is null.
 */
export interface Wagenzeile {
  nummer: number;
  gut: string;
  wagenart: string;
  kisten: Kistenladung[] | null;
  leerKg: number;
  ladungKg: number;
  gesamtKg: number;
}

interface Gewichtsangaben {
  lokKg: number;
  tenderKg: number;
  wasserKg: number;
  kohleKg: number;
  wagen: Wagenzeile[];
  wagenKg: number;
  gesamtKg: number;
}

type Schienenwort = "trocken" | "Schnee" | "nass" | "Raureif" | "feucht";

/**
 * Load on the driven axles and the grip that follows from it. The supply share is what the load
 * exceeds the fixed axle weight by. The cylinder force is null when the calculation gives no
 * finite number.
 */
interface Treibachsangaben {
  lastKg: number;
  lokKg: number;
  vorratKg: number;
  vorratAnteil: number;
  schiene: Schienenwort;
  haftung: number;
  sand: number;
  reibwert: number;
  haftgrenzeN: number;
  zugkraftGrenzeN: number;
  zylinderN: number | null;
}

export interface Kesselangaben {
  zustand: Kesselwort;
  druckBar: number;
  nenndruckBar: number;
  druckRateBarMin: number;
  sicherheitsventil: boolean;
  /** null, solange die Lok nicht unter Dampf ist */
  erzeugungKgH: number | null;
  /**
   * Null under the same condition as the production, whereas blowing off falls back to 0.
   */
  verbrauchKgH: number | null;
  abblasenKgH: number;
  /**
   * Present steam production as a fraction of the nominal evaporation, not capped at 1; null when
   * the locomotive is off or has no nominal evaporation.
   */
  feuer: number | null;
  kohleKgH: number;
  wasserKgH: number;
  reglerSollProzent: number;
  reglerIstProzent: number;
  fuellung: Fuellungsanzeige;
}

export interface Elektrikinfo {
  fahrdraht: boolean;
  buegel: boolean;
  spannungV: number;
  frequenzHz: number;
  motoren: number;
  gangKmh: number;
  gaengeKmh: number[];
  stromA: number;
  /** negativ beim Zurückspeisen */
  leitungKw: number;
  fahrtKw: number;
  waermeKw: number;
  wicklungC: number;
  anlasserC: number;
  anlasserGrenzeC: number;
  drosselnC: number;
  grenzeC: number;
  stundenleistungKw: number;
  dauerleistungKw: number;
  stromEuroFahrt: number;
  euroJeStunde: number;
  preisJeKwh: number;
  stufe: number;
  stufen: number;
  /** nur mit Umrichter */
  zielKmh?: number;
}

/**
 * Averages prepared for display, per hour and in minutes. The imported type of the same name holds
 * the raw measurement per second and per metre, which is why it is renamed on import.
 */
export interface Verbrauchsmittel {
  kgH: number;
  ueberMin: number;
  reichtS: number | null;
  reichtKm: number | null;
}

/**
 * Holds two kinds of forecast side by side: the plain ranges follow the consumption of this
 * moment, the two averages follow a measured stretch and are null without one.
 */
interface Vorratsangaben {
  wasserKg: number;
  wasserMaxKg: number;
  kohleKg: number;
  kohleMaxKg: number;
  wasserReichtS: number | null;
  kohleReichtS: number | null;
  wasserReichtKm: number | null;
  kohleReichtKm: number | null;
  wasserMittel: Verbrauchsmittel | null;
  kohleMittel: Verbrauchsmittel | null;
  sandKg: number;
  sandMaxKg: number;
}

/**
 * Forces in newtons, split so that snow and curve are not counted again under rolling. The force
 * at the hook is null while the locomotive shows no force at the wheel.
 */
interface Fahrtangaben {
  tempoKmh: number;
  neigungPromille: number;
  zugkraftRadN: number;
  zugkraftHakenN: number | null;
  rollenN: number;
  luftN: number;
  steigungN: number;
  schneeN: number;
  kurveN: number;
  bremseN: number;
}

interface Verderbzeile {
  gut: string;
  temperaturC: number;
  verdorben: boolean;
  text: string;
}

export interface Zuginfo {
  lokTyp: string;
  lokName: string;
  gewicht: Gewichtsangaben;
  treibachse: Treibachsangaben;
  kessel: Kesselangaben;
  elektrik: Elektrikinfo | null;
  vorrat: Vorratsangaben;
  fahrt: Fahrtangaben;
  verderb: Verderbzeile[];
}

/**
 * Below this speed no distance is given, because a range computed from near standstill would
 * shrink towards zero and say nothing about the journey.
 */
const GRENZE_M_JE_S = 0.5;
/**
 * Consumption up to this rate counts as none; dividing by it would give absurdly long times or
 * infinity.
 */
const KEINE_RATE = 1e-9;
/**
 * Stands in for the air temperature when there is no weather.
 */
const MILDES_WETTER_C = 10;

// --- Wagen

/** Reisende je Wagen; wer keinen Platz genannt hat, füllt die freien der Reihe nach. */
function verteileReisende(wagen: readonly string[], gruppen: readonly Reisendengruppe[]): number[] {
  const jeWagen = wagen.map(() => 0);
  let ohnePlatz = 0;
  for (const { wagen: index, anzahl } of gruppen) {
    // A wagon index that is missing or lies outside the list puts the group among those without a
    // seat, so a shortened train loses nobody at this step.
    if (index !== undefined && index in jeWagen) jeWagen[index] += anzahl;
    else ohnePlatz += anzahl;
  }
  // Runs only after all fixed seats are counted, since the free seats depend on them. With two
  // wagons of 40 seats, 38 seated and 3 without a place, the first takes 2 and the second 1.
  // Whoever finds no seat up to the last wagon appears in no line.
  for (let i = 0; i < wagen.length && ohnePlatz > 0; i++) {
    // A wagon can hold more people than seats through fixed places. Without the lower limit the
    // negative number would take people out again and raise the remainder.
    const frei = Math.max(0, sitzDaten(wagen[i]).plaetze - jeWagen[i]);
    const setzt = Math.min(frei, ohnePlatz);
    jeWagen[i] += setzt;
    ohnePlatz -= setzt;
  }
  return jeWagen;
}

function listeWagen({ zustand, eigenschaften }: Kontext): Wagenzeile[] {
  const zeilen: Wagenzeile[] = [];
  // The number comes from the length of the list so far, so the order of the calls below fixes the
  // numbering: passenger wagons, goods wagons, depot wagon, construction wagons.
  const lege = (
    gut: string,
    wagenart: string,
    leerKg: number,
    ladungKg: number,
    kisten: Kistenladung[] | null = null,
  ) => zeilen.push({ nummer: zeilen.length + 1, gut, wagenart, kisten, leerKg, ladungKg, gesamtKg: leerKg + ladungKg });

  // The same list feeds the distribution and the loop, so the index of a wagon matches the index
  // of its passenger count.
  const sitze = sitzwagen(zustand.aktuellerZugtypName, eigenschaften, zustand.personenwagen);
  const besetzt = verteileReisende(sitze, zustand.reisende);
  for (const [i, id] of sitze.entries()) {
    const { name, plaetze, leerKg } = sitzDaten(id);
    lege(nenneReisende(besetzt[i]), `${name} · ${plaetze} Plätze`, leerKg, besetzt[i] * REISENDER_KG);
  }
  // The overview gives the weight including the load, so the empty weight is found by subtraction.
  for (const { art, bremserhaus, posten, kisten, ladungKg, gewichtKg } of gueterwagenUebersicht(zustand.gueterwagen)) {
    const gut = posten.map((eintrag) => eintrag.gut).join(", ") || "leer";
    // An unknown kind of wagon shows its key instead of a name.
    const wagenart = (WAGENARTEN[art]?.name ?? art) + (bremserhaus ? " mit Bremserhaus" : "");
    lege(gut, wagenart, gewichtKg - ladungKg, ladungKg, kisten);
  }
  if (zustand.depotwagen) {
    const art =
      zustand.depotwagenArt === "station"
        ? "Stationswagen (Material für eine Lokstation)"
        : "Depotwagen (Werkzeug für ein neues Depot)";
    // The whole weight is entered as empty weight, with no load shown.
    lege("Depotwagen", art, depotwagenKg(zustand), 0);
  }
  for (const wagen of zustand.bauwagen ?? []) {
    const { name, leerKg } = BAUWAGENARTEN[wagen.art];
    // A missing count becomes 0, and fractions are kept to two places: 1.5 gives “1,5 Masten”,
    // exactly 1 gives “1 Mast”.
    const anzahl = (n = 0, eins: string, viele: string) =>
      ` · ${n.toLocaleString("de-DE", { maximumFractionDigits: 2 })} ${n === 1 ? eins : viele}`;
    const teile =
      wagen.art === "mast"
        ? anzahl(wagen.masten, "Mast", "Masten")
        : wagen.art === "trommel"
          ? anzahl(wagen.trommeln, "Drahttrommel", "Drahttrommeln")
          : "";
    // The load is the difference between present and empty weight, so it falls as material is used
    // up.
    lege(bauwagenEtikett(wagen), name + teile, leerKg, bauwagenKg(wagen) - leerKg);
  }
  return zeilen;
}

function beschreibeGewicht(kontext: Kontext): Gewichtsangaben {
  const { zustand, eigenschaften: lok } = kontext;
  const wagen = listeWagen(kontext);
  const wagenKg = wagen.reduce((summe, { gesamtKg }) => summe + gesamtKg, 0);
  // Sand has no field of its own in the result, but it does count in the total weight.
  const vorratKg = zustand.zugWasserKg + zustand.zugKohleKg + zustand.zugSandKg;
  return {
    lokKg: lok.gewicht_lok_kg,
    tenderKg: lok.gewicht_anhaenger_fix_kg,
    wasserKg: zustand.zugWasserKg,
    kohleKg: zustand.zugKohleKg,
    wagen,
    wagenKg,
    gesamtKg: lok.gewicht_lok_kg + lok.gewicht_anhaenger_fix_kg + vorratKg + wagenKg,
  };
}

// --- Haftung

export function schienenWort(haftung: number, wetter: Wetter | null | undefined): Schienenwort {
  // High grip settles the word before the weather is asked, so light snowfall on rails with 0.98
  // still reads dry.
  if (haftung >= 0.97) return "trocken";
  if (wetter) {
    // Falling precipitation goes before frost and before the grip limits: at 0.9 with rain the
    // word is “nass”, although the number alone would give “feucht”.
    const faellt = wetter.niederschlagMmH > 0;
    if (faellt) return istSchneeArt(wetter.niederschlagsart) ? "Schnee" : "nass";
    // Hoar frost needs both frost and humid air; at -3 degrees and humidity 0.9 it applies, at
    // humidity 0.5 only the grip number decides.
    if (wetter.temperaturC < 0 && wetter.feuchte > 0.85) return "Raureif";
  }
  // Without precipitation or frost, or without weather, only the number speaks: 0.74 is wet, 0.75
  // already damp.
  return haftung < 0.75 ? "nass" : "feucht";
}

function beschreibeTreibachse({ zustand, lauf, eigenschaften: lok }: Kontext): Treibachsangaben {
  // Water and coal enter together, so the axle load falls as they are used up. Subtracting the
  // fixed axle weight further down leaves the supply part.
  const lastKg = rechneReibungsgewichtKg(lok, zustand.zugWasserKg + zustand.zugKohleKg);
  const haftung = lauf.adhaesionsmultiplikator;
  // Without a sandbox the sand strength of the run is ignored, so it cannot raise the grip.
  const sand = lok.sandkasten_kg ? lauf.sandStaerke : 0;
  // Base value times weather grip, the latter improved by sand first. Axle load, gravity and this
  // coefficient then give the grip limit; dividing it by the crank peak factor gives the lower
  // limit for the mean tractive force.
  const reibwert = HAFTWERT * erhoeheHaftungDurchSand(haftung, sand);
  const haftgrenzeN = lastKg * ERDBESCHLEUNIGUNG * reibwert;
  // Starting force scaled by the present pressure share and the locomotive factor. It is compared
  // with the grip limit, so a result that is not finite is passed on as null instead of reaching
  // the display.
  const zylinderN = rechneAnfahrzugkraft(lok) * druckAnteil(lauf, lok) * lauf.lokFaktor;
  return {
    lastKg,
    lokKg: lok.gewicht_auf_antriebsachsen_kg,
    vorratKg: lastKg - lok.gewicht_auf_antriebsachsen_kg,
    vorratAnteil: lok.tender_weight_transfer_fraction,
    schiene: schienenWort(haftung, lauf.wetter),
    haftung,
    sand,
    reibwert,
    haftgrenzeN,
    zugkraftGrenzeN: haftgrenzeN / KURBEL_SPITZENFAKTOR,
    zylinderN: Number.isFinite(zylinderN) ? zylinderN : null,
  };
}

// --- Kessel und Motoren

function beschreibeKessel(kontext: Kontext): Kesselangaben {
  const { zustand, lauf, eigenschaften: lok } = kontext;
  // Read once and handed to the state word and to the pressure rate, so that all three describe
  // the same pressure.
  const druckBar = kesseldruckBar(kontext);
  const nennBar = nenndruckBar(lok);
  const an = zustand.zugMotorAn;
  // Reference for the fire: with a nominal evaporation of 2 kg/s, a production of 1 kg/s shows as
  // 0.5. A nominal value of 0 would divide by zero and therefore yields null.
  const nennKgS = nennVerdampfungKgS(lok);
  return {
    zustand: kesselWort(kontext, druckBar),
    druckBar,
    nenndruckBar: nennBar,
    druckRateBarMin: druckRate(kontext, druckBar, nennBar),
    sicherheitsventil: lauf.sicherheitsventil,
    erzeugungKgH: an ? lauf.dampfErzeugungKgS * 3600 : null,
    verbrauchKgH: an ? lauf.dampfVerbrauchKgS * 3600 : null,
    abblasenKgH: an ? lauf.abblasenKgS * 3600 : 0,
    feuer: an && nennKgS > 0 ? lauf.dampfErzeugungKgS / nennKgS : null,
    kohleKgH: lauf.kohleVerbrauchProS * 3600,
    wasserKgH: lauf.wasserVerbrauchProS * 3600,
    reglerSollProzent: zustand.zugGashebel * 100,
    reglerIstProzent: Math.max(0, lauf.reglerIst) * 100,
    fuellung: fuellungsAnzeige(kontext),
  };
}

function beschreibeElektrik({ zustand, lauf }: Kontext, e: Elektroantrieb): Elektrikinfo {
  // Without a selected gear the first one applies, so the lookups by gear always have an index.
  const gang = holeElektroGang(zustand) ?? 0;
  const gangKmh = e.gaenge_kmh[gang];
  // Positive when drawing from the wire, negative when feeding back; missing power counts as 0.
  const leitungW = lauf.stromW ?? 0;
  // Force times speed gives the driving power in watts. Line power minus this and the auxiliaries
  // is shown as heat, never below 0: with 500 kW drawn, 440 kW driving and 10 kW auxiliaries, 50
  // kW remain.
  const fahrtW = zustand.zugMotorkraftNominalN * zustand.zugGeschwindigkeitMs;
  // Auxiliaries draw power only while the motor is on, so a switched-off locomotive has nothing
  // deducted here.
  const hilfsW = zustand.zugMotorAn ? e.hilfsbetriebe_kw * 1000 : 0;
  const waerme = zustand.elektroWaerme ?? KALTER_ANTRIEB;
  // The share for this gear scales the displayed frequency and both power ratings alike.
  const frequenz = frequenzAnteil(e, gang);
  // A negative regulator value must reach neither the starting step nor the target speed.
  const regler = Math.max(0, lauf.reglerIst);
  // The gear list is copied, so changing the sheet leaves the locomotive's own list alone. The
  // limit temperature is the winding formula at a heat share of 1, which makes it comparable with
  // the present winding temperature.
  const info: Elektrikinfo = {
    fahrdraht: lauf.fahrdrahtUeberLok === true,
    buegel: buegelOben(zustand.elektroBuegel),
    spannungV: e.spannung_v,
    frequenzHz: e.frequenz_hz * frequenz,
    motoren: e.motoren,
    gangKmh,
    gaengeKmh: [...e.gaenge_kmh],
    stromA: fahrstromA(e, leitungW, gang),
    leitungKw: leitungW / 1000,
    fahrtKw: fahrtW / 1000,
    waermeKw: Math.max(0, leitungW - fahrtW - hilfsW) / 1000,
    wicklungC: wicklungTemperaturC(waerme.wicklung),
    anlasserC: anlasserTemperaturC(waerme.anlasser),
    anlasserGrenzeC: ANLASSER_GRENZE_C,
    drosselnC: wicklungTemperaturC(DROSSEL_ANTEIL),
    grenzeC: wicklungTemperaturC(1),
    stundenleistungKw: e.stundenleistung_kw * frequenz,
    dauerleistungKw: e.dauerleistung_kw * frequenz,
    stromEuroFahrt: lauf.stromEuroFahrt ?? 0,
    euroJeStunde: stromEuro(leitungW, 3600),
    preisJeKwh: STROMPREIS_JE_KWH,
    stufe: anlassStufeBei(e, regler),
    stufen: anlassStufen(e),
  };
  // Added afterwards so that the key is missing altogether without a converter. Half regulator in
  // a gear of 80 km/h gives a target of 40.
  if (e.umrichter) info.zielKmh = Math.round(regler * gangKmh);
  return info;
}

// --- Vorräte

function reichtS(kg: number, kgS: number): number | null {
  // An empty or negative stock lasts 0 seconds, while null means that nothing is being consumed.
  // The two must stay distinct for the display.
  return kgS > KEINE_RATE ? Math.max(0, kg) / kgS : null;
}

function reichtKm(sekunden: number | null, tempoMs: number): number | null {
  // The amount of the speed counts, so reversing gives a positive distance too: 7200 s at -10 m/s
  // are 72 km.
  return sekunden === null || Math.abs(tempoMs) < GRENZE_M_JE_S ? null : (sekunden * Math.abs(tempoMs)) / 1000;
}

function imMittel(kg: number, ueberS: number, kgS: number, kgJeM: number | null): Verbrauchsmittel {
  // Uses the measured consumption per metre instead of the present speed, so a distance is
  // available even at a standstill. 1000 kg at 0.005 kg/m last 200 km; without a positive value
  // per metre the distance stays null.
  const jeKm = kgJeM === null || kgJeM <= 0 ? null : Math.max(0, kg) / kgJeM / 1000;
  return { kgH: kgS * 3600, ueberMin: ueberS / 60, reichtS: reichtS(kg, kgS), reichtKm: jeKm };
}

function beschreibeVorrat({ zustand, lauf, eigenschaften: lok }: Kontext, mittel: Messmittel | null): Vorratsangaben {
  const { zugWasserKg, zugKohleKg, zugGeschwindigkeitMs } = zustand;
  // The water demand takes precedence, and the actual consumption steps in only when no demand is
  // set. Coal has only its consumption.
  const wasserReichtS = reichtS(zugWasserKg, lauf.wasserBedarfProS ?? lauf.wasserVerbrauchProS);
  const kohleReichtS = reichtS(zugKohleKg, lauf.kohleVerbrauchProS);
  return {
    wasserKg: zugWasserKg,
    wasserMaxKg: lok.wasser_max_kg,
    kohleKg: zugKohleKg,
    kohleMaxKg: lok.kohle_max_kg,
    wasserReichtS,
    kohleReichtS,
    wasserReichtKm: reichtKm(wasserReichtS, zugGeschwindigkeitMs),
    kohleReichtKm: reichtKm(kohleReichtS, zugGeschwindigkeitMs),
    wasserMittel: mittel && imMittel(zugWasserKg, mittel.ueberS, mittel.wasserKgS, mittel.wasserKgJeM),
    kohleMittel: mittel && imMittel(zugKohleKg, mittel.ueberS, mittel.kohleKgS, mittel.kohleKgJeM),
    sandKg: zustand.zugSandKg,
    sandMaxKg: lok.sandkasten_kg ?? 0,
  };
}

// --- Kräfte

function beschreibeFahrt(kontext: Kontext, gewicht: Gewichtsangaben): Fahrtangaben {
  const { zustand, lauf, eigenschaften: lok } = kontext;
  // The mass from the run is used once it is above 1 kg; until then the sum from the weight list
  // replaces it, so the forces do not collapse to almost nothing.
  const masseKg = lauf.gesamtmasseKg > 1 ? lauf.gesamtmasseKg : gewicht.gesamtKg;
  const neigung = (lauf.neigungswinkelGrad * Math.PI) / 180;
  // The friction part is reduced below by snow and curve, which have their own lines. The air
  // force changes its sign for the display.
  const { reibungN, luftN } = rechneWiderstaende(kontext);
  // Turns a resistance per mille of the weight into newtons: 100 t at 5 per mille give about 4.9
  // kN.
  const ausPromille = (promille: number) => (masseKg * ERDBESCHLEUNIGUNG * promille) / 1000;
  const schneeN = ausPromille(lauf.zusatzWiderstandPromille) + (lauf.schneeKraftN ?? 0);
  const kurveN = ausPromille(lauf.kurvenWiderstandPromille ?? 0);
  const radN = Math.abs(lauf.angezeigteKraftN);
  // Locomotive with tender and supplies, taken from the weight list even when the total mass comes
  // from the run.
  const lokKg = gewicht.gesamtKg - gewicht.wagenKg;
  // What the locomotive uses up for itself: rolling, gradient, running gear and air, with the
  // headwind added to the speed. The force at the hook is the wheel force minus this, so 60 kN at
  // the wheel and 8 kN own resistance leave 52 kN. Downhill the gradient term turns negative and
  // the hook can get more than the wheel force.
  const lokN =
    lokKg * ERDBESCHLEUNIGUNG * (ROLLWIDERSTAND + Math.sin(neigung)) +
    rechneTriebwerkWiderstand(lok) +
    rechneLuftwiderstand(zustand.zugGeschwindigkeitMs + lauf.gegenwindMs, lok.luft_cwa_m2 ?? LUFT_CWA_STANDARD, 0);
  return {
    tempoKmh: zustand.zugGeschwindigkeitMs * 3.6,
    neigungPromille: Math.tan(neigung) * 1000,
    zugkraftRadN: radN,
    zugkraftHakenN: radN === 0 ? null : radN - lokN,
    rollenN: reibungN - schneeN - kurveN,
    luftN: -luftN,
    steigungN: masseKg * ERDBESCHLEUNIGUNG * Math.sin(neigung),
    schneeN,
    kurveN,
    bremseN: Math.max(0, lauf.lokBremskraftN) + Math.max(0, lauf.wagenBremskraftN),
  };
}

function listeVerderbliches(zustand: Spielzustand, wetter: Wetter | null): Verderbzeile[] {
  // One temperature applies to all goods, both for the line shown and for the remaining shelf
  // life.
  const temperaturC = wetter?.temperaturC ?? MILDES_WETTER_C;
  return zustand.zugLadung
    .filter(({ gut }) => istVerderblich(gut))
    .map((posten) => ({
      gut: posten.gut,
      temperaturC,
      verdorben: posten.verdorben === true,
      text: haltbarText(restHaltbarkeit(posten, temperaturC)),
    }));
}

/**
 * Assembles the sheet from the context without changing it. Name and averages have defaults, so a
 * bare context is enough; only then are the averaged ranges missing.
 */
export function erstelleZuginfo(kontext: Kontext, lokName = "", mittel: Messmittel | null = null): Zuginfo {
  const { zustand, lauf, eigenschaften } = kontext;
  // Computed first and reused by the forces, which need the locomotive's share and, if the run has
  // no mass yet, the total.
  const gewicht = beschreibeGewicht(kontext);
  return {
    lokTyp: eigenschaften.name,
    lokName,
    gewicht,
    treibachse: beschreibeTreibachse(kontext),
    kessel: beschreibeKessel(kontext),
    elektrik: eigenschaften.elektro ? beschreibeElektrik(kontext, eigenschaften.elektro) : null,
    vorrat: beschreibeVorrat(kontext, mittel),
    fahrt: beschreibeFahrt(kontext, gewicht),
    verderb: listeVerderbliches(zustand, lauf.wetter),
  };
}

/**
 * Entry point for a running game; it adds the name and the measured averages that a context does
 * not carry.
 */
function zuginfo(spiel: Spiel): Zuginfo {
  return erstelleZuginfo(spiel.kontext, spiel.lokName(), spiel.verbrauch.mittel());
}

export const zuginfoMethoden = { zuginfo };
