// Was eine Lok leistet und was sie wert ist. Daraus folgen die Ladung, die das Depot nennt, und die Preise von
// nachgerüstetem Zahnrad und Umbau. Gewertet wird gegen eine Bezugslok.

import { rechneAnfahrzugkraft } from "../../lauf/antrieb/anfahrzugkraft.ts";
import { rechneLeistungsKurve } from "../../lauf/antrieb/leistungskurve.ts";
import {
  LUFT_CWA_STANDARD,
  rechneLuftwiderstand,
  rechneTriebwerkWiderstand,
} from "../../lauf/bewegung/widerstaende.ts";
import { rechneReibungsgewichtKg } from "../../lauf/bremse/reibung.ts";
import {
  ERDBESCHLEUNIGUNG as G,
  HAFTWERT,
  LOSBRECHWIDERSTAND,
  ROLLWIDERSTAND,
  WATT_JE_PS,
} from "../../lauf/kontext.ts";
import { REISETEMPO_ANTEIL } from "../../lauf/lokfuehrer/haltplan.ts";
import { holeUnterhaltKm } from "../../lauf/schaden/verschleiss.ts";
import { begrenze } from "../../zug/grund/zahlen.ts";
import type { Radbetrieb } from "../../zug/lok/ausruestung.ts";
import { elektroAnfahrKraftN, NENN_SCHLUPF, STROMPREIS_JE_KWH, stundenKraftN } from "../../zug/lok/elektro.ts";
import { type Fuehrerstand, holeZugtypEigenschaften, type Lokmodell } from "../../zug/lok/lokModelle.ts";
import type { Strecke } from "../../zug/strecke/strecke.ts";
import { abteilPlaetze } from "../../zug/wagen/personenwagen.ts";
import { lokkohleJeKgEuro } from "../../zug/waren/preise.ts";
import { gutGewichtKg, wagenGewichtKg } from "../../zug/waren/waren.ts";

interface Kurvenpunkt {
  kmh: number;
  kraftN: number;
}

interface Wagenpunkt {
  kmh: number;
  /** mit Kohle beladene Wagen, auch Bruchteile */
  wagen: number;
}

interface Lokkennwerte {
  zugkraftKn: number;
  zugleistungTkmh: number;
  tempoKmh: number;
  /** Anteil der Zeit, den die Lok zwischen den Versorgungshalten fährt */
  fahrAnteil: number;
}

const LADUNG = "Kohle";
const BEZUGSLOK = "koechlin";
const GEWICHT = { kraft: 0.25, leistung: 0.45, tempo: 0.15 };
/**
 * Water and coal are counted as separate stops. At 30 km/h a stop of 5 minutes costs as much time
 * as 2.5 km of travel.
 */
const VERSORGUNG = { tempoKmh: 30, wasserLueckeKm: 13, kohleLueckeKm: 35, haltH: 5 / 60 };
const ELEKTRO_REICHWEITE_H = 2.5;
const LEISTUNG_EXPONENT = 0.5;
/** Beim Anfahren bleibt Kraft für eine kleine Steigung übrig. */
const STEIGUNGSRESERVE_N_JE_KG = 0.02;
const FUEHRERSTAND: Readonly<Record<Fuehrerstand, number>> = { keiner: 0.85, schutzwand: 0.92, fenster: 1, dach: 1 };
/**
 * A constant of its own, separate from the one of the same name in verschleiss.ts that lokliste.ts
 * uses as its default.
 */
const ACHSSTAND_M = 3;
const ACHSSTAND_EXPONENT = 0.15;
const FAKTOR = {
  sand: 1.04,
  gegendruckbremse: 1.04,
  zahnrad: 1.15,
  luftbremse: 1.05,
  einzelstueck: 1.25,
  platz: 0.003,
};
const UNTERHALT = { bezugKm: 80000, exponent: 0.3 };
const SPARSAMKEIT = { bezugEuroJeKwh: 0.45, exponent: 0.2 };
const KOHLE_ANFAHRT_KM = 50;
/**
 * Price grows faster than value: twice the value costs about three times as much.
 */
const PREIS_EXPONENT = 1.6;
const BEZUGSPREISE = { unten: 17000, oben: 60000 };
const SPITZE = { tempo: 0.1, vollBei: 2, daempfung: 0.5 };
const PREIS_STUFE_EURO = 500;
const KLEINE_LUECKE_M = 300;

function haftkraftN(lok: Lokmodell): number {
  // Counted with full supplies, so this is the best grip the lok can have.
  return rechneReibungsgewichtKg(lok, lok.wasser_max_kg + lok.kohle_max_kg) * G * HAFTWERT;
}

function anfahrkraftN(lok: Lokmodell): number {
  // Whichever gives out first sets the limit, the engine or the grip of the wheels.
  return Math.min(rechneAnfahrzugkraft(lok), haftkraftN(lok));
}

function volleMasseKg(lok: Lokmodell): number {
  return lok.gewicht_lok_kg + lok.gewicht_anhaenger_fix_kg + lok.wasser_max_kg + lok.kohle_max_kg;
}

/** Zugkraft in der Ebene: je Gang ein Punkt, bei Dampfloks einer je km/h. */
function zugkraftKurve(lok: Lokmodell): Kurvenpunkt[] {
  const haftN = haftkraftN(lok);
  const { elektro } = lok;
  if (elektro) {
    return elektro.gaenge_kmh.map((gangKmh, gang) => {
      const stundenN = stundenKraftN(elektro, gang);
      // The hourly force is scaled down to what the motors can keep up, in the ratio of continuous
      // to hourly power.
      const dauerN = (stundenN * elektro.dauerleistung_kw) / elektro.stundenleistung_kw;
      const kraftN = Math.min(dauerN, elektroAnfahrKraftN(elektro, gang), haftN);
      // Slip grows with the load: at half the hourly force the lok loses half the nominal slip.
      // The speed limit of the lok caps the result.
      return { kmh: Math.min(lok.max_speed_kmh, gangKmh * (1 - (NENN_SCHLUPF * kraftN) / stundenN)), kraftN };
    });
  }
  const grenzeN = anfahrkraftN(lok);
  const punkte: Kurvenpunkt[] = [];
  // Starts at 1, as the force is power divided by speed. The whole steps matter too:
  // wagenBeiReisetempo looks up its point by an exact match.
  for (let kmh = 1; kmh <= lok.max_speed_kmh; kmh++) {
    const leistungW = lok.traktionsleistung_ps * WATT_JE_PS * rechneLeistungsKurve(kmh / lok.max_speed_kmh);
    // At 36 km/h, that is 10 m/s, 200 kW would give 20 kN. At low speed the quotient becomes huge,
    // and there the starting force is the limit.
    punkte.push({ kmh, kraftN: Math.min(leistungW / (kmh / 3.6), grenzeN) });
  }
  return punkte;
}

function anfahrbareWagen(lok: Lokmodell): number {
  const lokN = volleMasseKg(lok) * G;
  const wagenN = wagenGewichtKg(LADUNG) * G;
  const triebwerkN = rechneTriebwerkWiderstand(lok);
  const kraftN = anfahrkraftN(lok);
  // A lok that cannot get itself moving pulls nothing, however little resistance it would have
  // once rolling.
  if (kraftN < lokN * LOSBRECHWIDERSTAND + triebwerkN) return 0;
  // Die Kupplungen ziehen einen Wagen nach dem andern an: nur der letzte muss erst losbrechen.
  const restN = kraftN - lokN * ROLLWIDERSTAND - triebwerkN - wagenN * LOSBRECHWIDERSTAND;
  // The 1 is the last wagon, whose breakaway force is already deducted. If the rest is enough to
  // keep 3.5 more rolling, the result is 4.5. A shortfall reduces it, at most to 0.
  return Math.max(0, 1 + restN / (wagenN * ROLLWIDERSTAND));
}

/** Wie viele beladene Wagen die Lok in der Ebene bei welchem Tempo zieht. */
export function wagenKurve(lok: Lokmodell): Wagenpunkt[] {
  // Upper limit for every point of the curve: what cannot be started is not counted at speed
  // either.
  const hoechstens = anfahrbareWagen(lok);
  const wagenKg = wagenGewichtKg(LADUNG);
  const lokN = volleMasseKg(lok) * G * ROLLWIDERSTAND + rechneTriebwerkWiderstand(lok);
  return zugkraftKurve(lok).map(({ kmh, kraftN }) => {
    const ms = kmh / 3.6;
    // The force left after the lok's own rolling, engine and air resistance. Near top speed it may
    // be negative; this counts as zero wagons further down.
    const frei = kraftN - lokN - rechneLuftwiderstand(ms, lok.luft_cwa_m2 ?? LUFT_CWA_STANDARD, 0);
    // Each wagon adds rolling resistance and its own share of air resistance, so the number of
    // wagons is a simple division.
    const jeWagenN = wagenKg * G * ROLLWIDERSTAND + rechneLuftwiderstand(ms, 0, wagenKg);
    return { kmh, wagen: Math.min(hoechstens, Math.max(0, frei) / jeWagenN) };
  });
}

/** Ganze beladene Wagen bei Reisetempo, die auch auf einer kleinen Steigung noch anfahren. */
export function wagenBeiReisetempo(lok: Lokmodell): number {
  const kurve = wagenKurve(lok);
  // Rounded because the curve of a steam lok has points only at whole km/h; an unrounded value
  // would find none and give 0.
  const reiseKmh = Math.round(REISETEMPO_ANTEIL * lok.max_speed_kmh);
  // An electric lok has only as many points as gears, so its best gear counts instead of a fixed
  // speed.
  const wagen = lok.elektro
    ? Math.max(0, ...kurve.map((punkt) => punkt.wagen))
    : (kurve.find((punkt) => punkt.kmh === reiseKmh)?.wagen ?? 0);
  // Force per kilogram of train for rolling plus the reserve. 0.02 N/kg corresponds to a gradient
  // of about 2 per mille.
  const jeKgN = G * ROLLWIDERSTAND + STEIGUNGSRESERVE_N_JE_KG;
  const kraftN = anfahrkraftN(lok) - rechneTriebwerkWiderstand(lok) - volleMasseKg(lok) * jeKgN;
  // The smaller of the two limits counts, speed on the level or starting on the slope. Part wagons
  // are dropped, so 7.9 becomes 7, and a lok too weak for its own weight gives 0.
  return Math.max(0, Math.floor(Math.min(wagen, kraftN / (wagenGewichtKg(LADUNG) * jeKgN))));
}

/** Wege zwischen zwei Versorgungen; der halbe Abstand zur nächsten Stelle bleibt ungenutzt. */
function reichweiteKm(stunden: number, lueckeKm: number): number {
  // One hour of water gives 30 - 13 / 2 = 23.5 km. The floor of 2 km keeps the value above zero,
  // since rechneFahrAnteil divides by it.
  return Math.max(stunden * VERSORGUNG.tempoKmh - lueckeKm / 2, 2);
}

function rechneFahrAnteil(lok: Lokmodell): number {
  const wasserH = lok.elektro ? ELEKTRO_REICHWEITE_H : lok.wasser_max_kg / lok.wasser_verbrauch_pro_stunde_kg;
  const kohleH = lok.elektro ? ELEKTRO_REICHWEITE_H : lok.kohle_max_kg / lok.kohle_verbrauch_pro_stunde_kg;
  const halteJeKm =
    1 / reichweiteKm(wasserH, VERSORGUNG.wasserLueckeKm) + 1 / reichweiteKm(kohleH, VERSORGUNG.kohleLueckeKm);
  // Share of time spent running. An electric lok has 68.5 km and 57.5 km between stops, about
  // 0.032 stops per km; times 2.5 km lost per stop this gives 1 / 1.08, or roughly 0.93.
  return 1 / (1 + VERSORGUNG.tempoKmh * VERSORGUNG.haltH * halteJeKm);
}

function lokKennwerte(lok: Lokmodell): Lokkennwerte {
  const ladungT = gutGewichtKg(LADUNG) / 1000;
  let zugleistungTkmh = 0;
  for (const { kmh, wagen } of wagenKurve(lok)) {
    // The best point of the curve counts. The load enters as its square root, so four times the
    // load is worth twice as much: 100 t at 30 km/h gives 300, 25 t at 50 km/h only 250.
    zugleistungTkmh = Math.max(zugleistungTkmh, (wagen * ladungT) ** LEISTUNG_EXPONENT * kmh);
  }
  return {
    zugkraftKn: anfahrkraftN(lok) / 1000,
    zugleistungTkmh,
    tempoKmh: lok.max_speed_kmh,
    fahrAnteil: rechneFahrAnteil(lok),
  };
}

/** Was die Lok im Alltag taugt: Schutz der Mannschaft, Bogenlauf und Ausrüstung. */
function praxisFaktor(lok: Lokmodell): number {
  // A missing entry for the driver's stand counts as none at all, 0.85. A fixed wheelbase of 3 m
  // is neutral; a shorter one raises the factor, a longer one lowers it.
  let faktor =
    FUEHRERSTAND[lok.fuehrerstand ?? "keiner"] *
    (ACHSSTAND_M / (lok.fester_achsstand_m ?? ACHSSTAND_M)) ** ACHSSTAND_EXPONENT;
  if ((lok.sandkasten_kg ?? 0) > 0) faktor *= FAKTOR.sand;
  if (lok.gegendruckbremse) faktor *= FAKTOR.gegendruckbremse;
  if (lok.zahnrad) faktor *= FAKTOR.zahnrad;
  if (lok.bremse.art === "luft") faktor *= FAKTOR.luftbremse;
  if (lok.einzelstueck) faktor *= FAKTOR.einzelstueck;
  // Each seat in the compartment adds 0.3 percent, so ten seats give 1.03.
  return faktor * (1 + FAKTOR.platz * abteilPlaetze(lok.abteil));
}

function unterhaltFaktor(lok: Lokmodell): number {
  // 80000 km between overhauls is neutral. Twice that gives 2^0.3, about 1.23.
  return (holeUnterhaltKm(lok) / UNTERHALT.bezugKm) ** UNTERHALT.exponent;
}

function euroJeKwh(lok: Lokmodell): number {
  const { elektro } = lok;
  if (elektro) {
    // Power drawn from the wire: the output divided by the efficiency, plus the auxiliaries. The
    // cost is then spread over the useful output alone, so that it compares with the coal cost
    // below.
    const bezugKw = elektro.dauerleistung_kw / elektro.wirkungsgrad + elektro.hilfsbetriebe_kw;
    return (bezugKw * STROMPREIS_JE_KWH) / elektro.dauerleistung_kw;
  }
  const leistungKw = (lok.traktionsleistung_ps * WATT_JE_PS) / 1000;
  return (lok.kohle_verbrauch_pro_stunde_kg * lokkohleJeKgEuro(KOHLE_ANFAHRT_KM)) / leistungKw;
}

function sparFaktor(lok: Lokmodell): number {
  // Turned round on purpose of the scale: lower cost gives a higher factor. Half the reference
  // cost yields 2^0.2, about 1.15.
  return (SPARSAMKEIT.bezugEuroJeKwh / euroJeKwh(lok)) ** SPARSAMKEIT.exponent;
}

interface Wertung {
  kennwerte: Lokkennwerte;
  praxis: number;
  betrieb: number;
  spar: number;
}

function werte(lok: Lokmodell): Wertung {
  const spar = sparFaktor(lok);
  // betrieb already contains the saving factor. spar is kept as well, because spitzenFaktor has to
  // take back part of it on its own.
  return { kennwerte: lokKennwerte(lok), praxis: praxisFaktor(lok), betrieb: unterhaltFaktor(lok) * spar, spar };
}

function vergleiche(a: Wertung, b: Wertung): number {
  const [x, y] = [a.kennwerte, b.kennwerte];
  // Ratios of a to b, multiplied together. The share of running time enters in full, the other
  // three with their weights. b must be able to pull something, or the division by its hauling
  // capacity fails. Running costs are not included; callers add them.
  return (
    ((x.zugkraftKn / y.zugkraftKn) ** GEWICHT.kraft *
      (x.zugleistungTkmh / y.zugleistungTkmh) ** GEWICHT.leistung *
      (x.tempoKmh / y.tempoKmh) ** GEWICHT.tempo *
      (x.fahrAnteil / y.fahrAnteil) *
      a.praxis) /
    b.praxis
  );
}

/** In der Spitzenklasse zählen Reichweite und Sparsamkeit weniger, das Tempo mehr. */
function spitzenFaktor(lok: Wertung, bezug: Wertung): number {
  // Price ratio turned back into a value ratio: (60000 / 17000)^(1 / 1.6) is about 2.2. Above this
  // multiple of the reference lok the top class begins.
  const klasse = (BEZUGSPREISE.oben / BEZUGSPREISE.unten) ** (1 / PREIS_EXPONENT);
  const ueber = (vergleiche(lok, bezug) * lok.betrieb) / klasse - 1;
  // A value of 3.3 lies half above the threshold of 2.2 and gives 0.5; the full effect is reached
  // at twice the threshold.
  const anteil = begrenze(ueber / (SPITZE.vollBei - 1));
  if (anteil === 0) return 1;
  const { fahrAnteil, tempoKmh } = lok.kennwerte;
  // With a share of 0.5, range and economy get the exponent -0.25, which takes back part of their
  // earlier gain, and speed gets an extra 0.05.
  return (
    ((fahrAnteil / bezug.kennwerte.fahrAnteil) * lok.spar) ** (-SPITZE.daempfung * anteil) *
    (tempoKmh / bezug.kennwerte.tempoKmh) ** (SPITZE.tempo * anteil)
  );
}

/** Um so viel mehr ist eine Lok wert als eine andere. */
export function lokWert(lok: Lokmodell, andere: Lokmodell): number {
  // The top class is measured against this fixed lok, whichever two are being compared.
  const bezug = werte(holeZugtypEigenschaften(BEZUGSLOK));
  const [a, b] = [werte(lok), werte(andere)];
  // Running costs of a are multiplied in, those of b are not divided out. A lok compared with
  // itself therefore gives its own betrieb and not 1; umbauPreis has to allow for that.
  return (vergleiche(a, b) * a.betrieb * spitzenFaktor(a, bezug)) / spitzenFaktor(b, bezug);
}

/** Aufpreis für eine Lok, die um `verhaeltnis` besser wird. */
function aufpreis(lok: Lokmodell, verhaeltnis: number): number {
  // Only the difference in price is charged. A ratio of 1 costs nothing, 1.15 costs about 25
  // percent of the price, and a lok without a price gives 0.
  const euro = (lok.preis_euro ?? 0) * (verhaeltnis ** PREIS_EXPONENT - 1);
  return Math.round(euro / PREIS_STUFE_EURO) * PREIS_STUFE_EURO;
}

export function zahnradPreis(lok: Lokmodell): number {
  return aufpreis(lok, FAKTOR.zahnrad);
}

export function umbauPreis(lok: Lokmodell): number {
  if (!lok.umbau) return 0;
  // The converted lok is the same lok with the changed values laid over it; everything the
  // conversion does not mention stays as it was.
  const wert = lokWert({ ...lok, ...lok.umbau.werte }, lok);
  // Dividing by the running costs of the unconverted lok leaves the pure improvement. If the
  // conversion changed nothing, the ratio would be 1 and the surcharge 0.
  return aufpreis(lok, wert / (unterhaltFaktor(lok) * sparFaktor(lok)));
}

/** Wie weit ein Stück der Strecke nicht zu den Rädern passt, mit denen die Lok gerade fährt. */
export function radbetriebKm(
  betrieb: Radbetrieb | null,
  strecke: Pick<Strecke, "laengeM" | "segmente">,
  vonM = 0,
  bisM = strecke.laengeM,
): { betrieb: Radbetrieb; km: number } | null {
  const anfangM = Math.max(0, vonM);
  const endeM = Math.min(strecke.laengeM, bisM);
  // Written as a negation so that NaN in either limit also ends here, along with empty and
  // reversed sections.
  if (!betrieb || !(endeM > anfangM)) return null;
  // Racks are cut to the section and sorted by their start, because the loop measures each gap
  // from the end of the racks before it.
  const stangen = strecke.segmente
    .filter(({ type, start, end }) => type === "zahnstange" && end > anfangM && start < endeM)
    .map(({ start, end }) => ({ vonM: Math.max(anfangM, start), bisM: Math.min(endeM, end) }))
    .sort((a, b) => a.vonM - b.vonM);
  let stangeM = 0;
  let lueckenM = 0;
  let bisherM = anfangM;
  // The extra rack of zero length at the end closes the last gap, which would otherwise not be
  // counted.
  for (const stange of [...stangen, { vonM: endeM, bisM: endeM }]) {
    stangeM += stange.bisM - stange.vonM;
    const lueckeM = stange.vonM - bisherM;
    // With racks from 1000 m to 2000 m on a line of 2200 m, the first gap of 1000 m counts and the
    // last of 200 m does not.
    if (lueckeM > KLEINE_LUECKE_M) lueckenM += lueckeM;
    // The maximum keeps a short rack lying inside a longer one from moving the end backwards and
    // producing a false gap.
    bisherM = Math.max(bisherM, stange.bisM);
  }
  // In normal running the rack sections are the ones that do not fit, in rack running the gaps
  // between them.
  const meter = betrieb === "normal" ? stangeM : lueckenM;
  // Rounded to 100 m, but never below 0.1 km, so that even 20 m of unsuitable track is reported.
  // Null means that everything fits.
  return meter > 0 ? { betrieb, km: Math.max(0.1, Math.round(meter / 100) / 10) } : null;
}
