// Rechnet Temperatur, Wolken, Wind, Niederschlag, Gewitter und Nebel eines Augenblicks aus Rauschen und Klima.

import { beiDatenwechsel, spieldaten } from "../../zug/daten/spieldaten.ts";
import type { Zeitpunkt } from "../../zug/grund/kalender.ts";
import { rundeAufStellen } from "../../zug/grund/zahlen.ts";
import { leseQuantil, TEMPERATURGEFAELLE_JE_M } from "./klima.ts";
import type { Niederschlagsart, Wetter, Wetterdetail } from "./wetter.ts";
import {
  begrenzeAnteil,
  mische,
  mischeGleichverteilt,
  rampe,
  rechneWetterRauschen,
  WETTER_WELLEN,
  type Wellensatz,
  type Wetterort,
} from "./wetterrauschen.ts";
import {
  alsMs,
  holeTagesklima,
  leseKaeltesteStunde,
  leseTagesgang,
  leseTagesstunde,
  rechneJahrestag,
  rechneNebelsaison,
  rechneRegenBewoelkung,
  type Tagesklima,
  verschiebeTagesgang,
} from "./wettertag.ts";

const STUNDE_MS = 3_600_000;

/** Ein Kanal je Wettergröße. Die Großwetterlage ist der langsame Teil der Bewölkung und folgt ihr darum. */
const { bewoelkung } = WETTER_WELLEN;
/**
 * lage and bewoelkung share number 11 and the first two waves, so both contain the same slow
 * noise. The arrays are built once at load, which keeps the quick table lookup by identity
 * working.
 */
const KANAELE = {
  lage: { nr: 11, wellen: bewoelkung.wellen.slice(0, 2), gewichte: bewoelkung.gewichte.slice(0, 2) },
  bewoelkung: { nr: 11, ...bewoelkung },
  wind: { nr: 23, ...WETTER_WELLEN.wind },
  boeen: { nr: 31, wellen: [3, 0.6], gewichte: [1, 0.6] },
  windrichtung: { nr: 37, wellen: [120, 30], gewichte: [1, 0.4] },
  inversion: { nr: 97, wellen: [60, 24], gewichte: [1, 0.3] },
  nebeldecke: { nr: 101, wellen: [48], gewichte: [1] },
  temperatur: { nr: 5, ...WETTER_WELLEN.temperatur },
  feuchte: { nr: 43, ...WETTER_WELLEN.feuchte },
  regen: { nr: 59, ...WETTER_WELLEN.regen },
  regenStaerke: { nr: 61, ...WETTER_WELLEN.regenStaerke },
  gewitter: { nr: 71, ...WETTER_WELLEN.gewitter },
  nebel: { nr: 83, wellen: [30, 7], gewichte: [1, 0.4] },
  nebeldauer: { nr: 89, wellen: [30], gewichte: [1] },
} as const satisfies Record<string, Wellensatz & { nr: number }>;

type Kanal = keyof typeof KANAELE;

/** Alles, wofür das Rauschen eine Verteilung braucht. */
export const WELLENSAETZE: readonly Wellensatz[] = Object.values(KANAELE);

/**
 * Returns an evenly distributed value from 0 to 1, so it can be used directly as a probability or
 * as a position in a quantile table.
 */
function rausche(kanal: Kanal, stunden: number, ort: Wetterort): number {
  const { nr, wellen, gewichte } = KANAELE[kanal];
  return rechneWetterRauschen(stunden, ort, nr, wellen, gewichte);
}

/**
 * Magnus formula, in hPa; only the ratio of two results is used for humidity.
 */
function rechneSaettigungsdruck(temperaturC: number): number {
  return 6.112 * Math.exp((17.62 * temperaturC) / (243.12 + temperaturC));
}

/**
 * The Magnus formula solved for temperature. feuchte is a share from 0 to 1, and the lower limit
 * of 0.01 keeps the logarithm finite.
 */
function rechneTaupunkt(temperaturC: number, feuchte: number): number {
  const n = Math.log(Math.max(0.01, feuchte)) + (17.62 * temperaturC) / (243.12 + temperaturC);
  return (243.12 * n) / (17.62 - n);
}

/**
 * Falls from 1 to 0 within dauer, fast at first: at half the time 0.25 is left.
 */
const rechneAbklingen = (x: number, dauer: number): number => Math.max(0, 1 - x / dauer) ** 2;
/**
 * Runs from 0.45 to 1.55 and averages 1 over evenly distributed lage, so it shifts rain towards
 * dull weather without raising the factor's mean.
 */
const rechneLagenFaktor = (lage: number): number => 0.45 + 1.1 * lage;

/** Ort und Zeit einer Rechnung und das Klima, das dann dort herrscht. */
interface Augenblick {
  datumMs: number;
  /** seit 1970; danach rauscht das Wetter */
  stunden: number;
  tagesstunde: number;
  ort: Wetterort;
  hoeheM: number;
  tag: Tagesklima;
  /** 1 mitten im Winter, -1 mitten im Sommer */
  saison: number;
  /** Großwetterlage von heiter (0) bis trüb (1) */
  lage: number;
}

/**
 * Gathers what the later steps share, so that date, climate and lage are worked out once. saison
 * peaks on day 15 of the year and is lowest about half a year later.
 */
function betrachte(datumMs: number, ort: Wetterort, hoeheM: number): Augenblick {
  const stunden = datumMs / STUNDE_MS;
  return {
    datumMs,
    stunden,
    tagesstunde: leseTagesstunde(datumMs),
    ort,
    hoeheM,
    tag: holeTagesklima(datumMs, ort),
    saison: Math.cos(((rechneJahrestag(datumMs) - 15) / 365.25) * 2 * Math.PI),
    lage: rausche("lage", stunden, ort),
  };
}

/**
 * The noise picks a position in the cloud quantiles, which are in percent, hence the division by
 * 100.
 */
const leseWolken = (stunden: number, ort: Wetterort, wolken: readonly number[]): number =>
  begrenzeAnteil(leseQuantil(rausche("bewoelkung", stunden, ort), wolken) / 100);

// --- Himmel und Wind ---

interface Inversion {
  /** Oberkante der Nebeldecke */
  deckeM: number;
  /**
   * unter and ueber add up to the strength of the inversion. Within 100 m of the top both are
   * above 0, and exactly at deckeM each gets half.
   */
  unter: number;
  ueber: number;
}

function rechneInversion(jetzt: Augenblick, flachwindKmh: number): Inversion {
  const { stunden, ort, hoeheM, tag, saison, lage } = jetzt;
  // A product, so one missing condition is enough for 0: it takes the winter half, a climate with
  // hochnebel, a lage below 0.36 and wind under 18 km/h.
  const aussicht = rampe(0.15, 0.75, saison) * tag.hochnebel * rampe(0.36, 0.12, lage) * rampe(18, 8, flachwindKmh);
  // This exit is needed: with aussicht 0 a noise value of 0.1 would still give a strength of 0.25
  // in the next line.
  if (aussicht <= 0) return { deckeM: 0, unter: 0, ueber: 0 };
  const staerke = rampe(-0.2, 0.2, 0.35 * aussicht - rausche("inversion", stunden, ort));
  // The top lies between 700 and 1200 m.
  const deckeM = 950 + (rausche("nebeldecke", stunden, ort) - 0.5) * 500;
  return {
    deckeM,
    unter: staerke * rampe(deckeM + 100, deckeM - 100, hoeheM),
    ueber: staerke * rampe(deckeM - 100, deckeM + 100, hoeheM),
  };
}

interface Luft {
  inversion: Inversion;
  bewoelkung: number;
  /** Bewölkung der letzten Stunden */
  wolkenMittel: number;
  windKmh: number;
  boeenKmh: number;
}

/**
 * Derives clouds and wind together, because the inversion depends on the wind and then changes
 * both clouds and wind.
 */
function rechneLuft(jetzt: Augenblick): Luft {
  const { stunden, ort, hoeheM, tag, lage } = jetzt;
  const wolken = leseWolken(stunden, ort, tag.wolken);
  let mittel = wolken;
  // The current hour and the three before it count equally.
  for (let zurueck = 1; zurueck <= 3; zurueck++) mittel += leseWolken(stunden - zurueck, ort, tag.wolken);
  mittel /= 4;
  // 1000 m above the height of the climate data wind gains 40 percent; below it the factor never
  // drops under 0.8.
  const windHoehe = Math.max(0.8, 1 + ((hoeheM - tag.klimaHoeheM) / 1000) * 0.4) * tag.windFaktor;
  const windZug = mischeGleichverteilt(rausche("wind", stunden, ort), lage, 0.5);
  // The inversion is judged by this wind, before height and inversion alter it; otherwise the
  // calculation would depend on its own result.
  const flachwindKmh = Math.max(0, leseQuantil(windZug, tag.windQuantile));

  const inversion = rechneInversion(jetzt, flachwindKmh);
  const { unter, ueber } = inversion;
  // Below the deck clouds rise to at least 0.93, fully so from unter = 0.6. The cap of 0.25 above
  // the deck is applied afterwards and so works on the raised value.
  const unterDecke = mische(wolken, Math.max(wolken, 0.93), rampe(0, 0.6, unter));
  const windKmh = flachwindKmh * windHoehe * (1 - 0.4 * unter);
  return {
    inversion,
    bewoelkung: mische(unterDecke, Math.min(unterDecke, 0.25), ueber),
    wolkenMittel: mische(mische(mittel, Math.max(mittel, 0.93), unter), Math.min(mittel, 0.25), ueber),
    windKmh,
    boeenKmh: Math.max(windKmh, windKmh * tag.boeenfaktor * (0.75 + 0.5 * rausche("boeen", stunden, ort))),
  };
}

// --- Temperatur und Feuchte ---

/** `regenZuletzt` und `morgenkuehle` dämpfen den Gang des Tages. */
function rechneWaerme(jetzt: Augenblick, luft: Luft, regenZuletzt: number, morgenkuehle: number) {
  const { stunden, tagesstunde, ort, hoeheM, tag, saison, lage } = jetzt;
  const { wolkenMittel, windKmh, inversion } = luft;
  // Clear, calm weather gives 1.35 and full cloud 0.6; wind, inversion and recent rain then reduce
  // the daily swing further.
  const amplitudenfaktor =
    Math.max(0.15, (1.35 - 0.75 * wolkenMittel) * (1 - 0.25 * rampe(10, 35, windKmh))) *
    (1 - 0.7 * inversion.unter) *
    (1 - 0.45 * inversion.ueber) *
    (1 - 0.55 * rampe(0.1, 0.6, regenZuletzt));
  // Morning fog pulls the daily curve towards its coldest hour, by at most 80 percent, so the
  // morning warms up late.
  const tagesgang =
    mische(
      leseTagesgang(verschiebeTagesgang(tagesstunde, tag.sonnenaufgangH)),
      leseTagesgang(leseKaeltesteStunde()),
      0.8 * morgenkuehle,
    ) *
    tag.tagesamplitude *
    amplitudenfaktor;
  // Dull weather warms in winter and cools in summer because saison changes sign. In midwinter,
  // noise 0.9 and lage 1 give 0.92 + 0.45 = 1.37 times the spread.
  const abweichung =
    ((rausche("temperatur", stunden, ort) - 0.5) * 2 * 1.15 + (lage - 0.5) * saison * 0.9) * tag.temperaturStreuung;
  // Above the deck it is warmer by 1 degree at its top and one more per 150 m, up to 4: 300 m
  // higher gives 3, times ueber.
  const waermeUeberDecke = inversion.ueber * Math.min(4, Math.max(0, 1 + (hoeheM - inversion.deckeM) / 150));
  const mittelC = tag.tMeerC - hoeheM * TEMPERATURGEFAELLE_JE_M;
  const tageswertC = mittelC + abweichung + waermeUeberDecke;
  // tageswertC leaves out the daily swing. The dew point is built on it and so stays steady while
  // the temperature moves towards and away from it.
  return { mittelC, tageswertC, temperaturC: tageswertC + tagesgang };
}

/**
 * Distance of the dew point below the daily value, scaled from the climate's mean distance by
 * season, noise, lage and inversion. At least 0.2 degrees remain, but a cold night can still fall
 * below the dew point.
 */
function rechneTaupunktAbstand(
  { stunden, ort, tag, saison, lage }: Augenblick,
  mittelC: number,
  unter: number,
): number {
  return Math.max(
    0.2,
    (mittelC - rechneTaupunkt(mittelC, tag.feuchte)) *
      (1.3 + 0.25 * saison) *
      (0.55 + 0.9 * rausche("feuchte", stunden, ort)) *
      (1.3 - 0.6 * lage) *
      (1 - 0.65 * unter),
  );
}

// --- Gewitter ---

const GEWITTER_JE_ANTEIL = 44;
const ZELLEN_JE_STUNDE = 6;
const ZELLE_NACHWIRKUNG_MIN = 100;
const DONNER_NACHWIRKUNG_MIN = 60;

/** Stärke einer Gewitterzelle, die in diesem Augenblick entsteht. */
function rechneGewitterzelle(stunden: number, tagesstunde: number, ort: Wetterort, tag: Tagesklima): number {
  // Cells arise only after 8 o'clock, with the best odds at 16 and none left at midnight.
  const tagesgang = Math.max(0, Math.sin(((tagesstunde - 8) / 16) * Math.PI));
  const aussicht = Math.min(0.9, tag.starkregen * GEWITTER_JE_ANTEIL * tagesgang);
  if (aussicht <= 0) return 0;
  const ausloeser = rausche("gewitter", stunden, ort);
  // The noise is even, so it exceeds 1 - aussicht in just that share of cases. Clouds are read
  // only after this test, which spares their noise when no cell can arise.
  if (ausloeser <= 1 - aussicht) return 0;
  const schwelle = aussicht * rechneRegenBewoelkung(leseWolken(stunden, ort, tag.wolken));
  if (schwelle <= 0) return 0;
  // Dividing by at least 0.25 keeps cells weak when the odds are small: with schwelle 0.1 even the
  // highest trigger reaches only 0.4.
  return Math.min(1, Math.max(0, ausloeser - (1 - schwelle)) / Math.max(schwelle, 0.25));
}

/** Zellen der letzten 100 Minuten wirken nach: der Donner kürzer, ihr Regen länger. */
function rechneGewitter(stunden: number, tagesstunde: number, ort: Wetterort, tag: Tagesklima) {
  if (tag.starkregen * GEWITTER_JE_ANTEIL <= 0.002) return { donner: 0, regen: 0 };
  let donner = rechneGewitterzelle(stunden, tagesstunde, ort, tag);
  let regen = donner;
  // Cells start on a fixed ten-minute grid, so different moments find the same earlier cells and a
  // thunderstorm fades steadily.
  const platz = Math.floor(stunden * ZELLEN_JE_STUNDE);
  // The loop has no condition of its own; the 100-minute limit ends it after ten cells at the
  // latest.
  for (let j = 0; ; j++) {
    const beginn = (platz - j) / ZELLEN_JE_STUNDE;
    const minuten = (stunden - beginn) * 60;
    if (minuten >= ZELLE_NACHWIRKUNG_MIN) break;
    const regenRest = rechneAbklingen(minuten, ZELLE_NACHWIRKUNG_MIN);
    const donnerRest = rechneAbklingen(minuten, DONNER_NACHWIRKUNG_MIN);
    // A cell is at most 1 and the remainders shrink with age, so from here on no older cell could
    // raise donner or regen.
    if (regenRest <= regen && donnerRest <= donner) break;
    // Adding 24 before the remainder keeps the hour valid when the cell began before midnight.
    const zelle = rechneGewitterzelle(beginn, (tagesstunde - minuten / 60 + 24) % 24, ort, tag);
    donner = Math.max(donner, zelle * donnerRest);
    regen = Math.max(regen, zelle * regenRest);
  }
  return { donner, regen };
}

// --- Morgennebel ---

interface Morgennebel {
  rest: number;
  /** wie sehr der Nebel die Erwärmung des Morgens aufhält */
  kuehle: number;
}

/**
 * One shared object handed out many times; it may only be read.
 */
const KEIN_MORGENNEBEL: Morgennebel = { rest: 0, kuehle: 0 };
const AUFGAENGE_MAX = 200;
const aufgangsnebel = new Map<string, number>();

// The stored densities rest on the climate data and would be stale after a change.
beiDatenwechsel(() => aufgangsnebel.clear());

/** Nebel, der bis Sonnenaufgang entstand und sich am Vormittag hebt. */
function rechneMorgennebel(
  datumMs: number,
  ort: Wetterort,
  tag: Tagesklima,
  hoeheM: number,
  talTiefeM: number,
): Morgennebel {
  const aufgangMs = tag.sonnenaufgangMs;
  const seitAufgangH = (datumMs - aufgangMs) / STUNDE_MS;
  // Nine hours match the longest effect below: fog lasts at most 7 hours and its cooling 2 hours
  // more.
  if (seitAufgangH <= 0 || seitAufgangH >= 9 || rechneNebelsaison(datumMs) <= 0) return KEIN_MORGENNEBEL;

  const schluessel = `${aufgangMs}|${ort.schluessel}|${hoeheM}|${talTiefeM}`;
  let dichte = aufgangsnebel.get(schluessel);
  if (dichte === undefined) {
    // The density at sunrise is computed like any other moment; false keeps that call from coming
    // back here.
    dichte = rechneWetterDetail(aufgangMs, ort, hoeheM, talTiefeM, false).strahlungsnebel;
    if (aufgangsnebel.size > AUFGAENGE_MAX) aufgangsnebel.clear();
    aufgangsnebel.set(schluessel, dichte);
  }
  if (dichte <= 0.01) return KEIN_MORGENNEBEL;

  const zaehigkeit = 0.75 + 0.5 * rausche("nebeldauer", aufgangMs / STUNDE_MS, ort);
  // With density 0.5, full season and medium zaehigkeit the fog lasts 1.2 + 2 = 3.2 hours.
  const dauerH = Math.min(7, (1.2 + 4 * dichte * rechneNebelsaison(aufgangMs)) * zaehigkeit);
  // The fog stays full for the first 40 percent of its time and then thins to 0. The cooling fades
  // more slowly, ending two hours later.
  return {
    rest: dichte * rampe(dauerH, 0.4 * dauerH, seitAufgangH),
    kuehle: rampe(0, 0.5, dichte) * rampe(dauerH + 2, 0.4 * dauerH, seitAufgangH),
  };
}

// --- Niederschlag ---

export const NASS_AB_MM_H = 0.02;

/**
 * The order of the tests matters. At 3 degrees, 2 mm/h is graupel but 1 mm/h is regen; at 1
 * degree, 1 mm/h is schneeregen. Exactly NASS_AB_MM_H still counts as dry.
 */
function bestimmeArt(temperaturC: number, mmH: number): Niederschlagsart {
  if (mmH <= NASS_AB_MM_H) return "kein";
  if (temperaturC < 0.5) return "schnee";
  if (temperaturC < 5 && mmH >= 1.5) return "graupel";
  return temperaturC < 2 ? "schneeregen" : "regen";
}

/** Anteil der Stunden, in denen es bei dieser Bewölkung regnet */
const rechneRegenAussicht = ({ tag, lage }: Augenblick, wolken: number): number =>
  Math.min(0.97, tag.torFaktor * rechneRegenBewoelkung(wolken) * rechneLagenFaktor(lage));

/** Niederschlag der Fronten; `aussicht` ist der Anteil der Stunden, in denen er bei dieser Lage fällt. */
function rechneFrontregen(stunden: number, ort: Wetterort, tag: Tagesklima, aussicht: number, hoeheM: number): number {
  const ausloeser = rausche("regen", stunden, ort);
  if (aussicht <= 0 || ausloeser <= 1 - aussicht) return 0;
  // How deep the moment lies in the rain: 0 at its edge, 1 at its height. With aussicht 0.2 and
  // ausloeser 0.9 it is 0.5.
  const tiefe = (ausloeser - (1 - aussicht)) / Math.max(0.001, aussicht);
  const zug = mischeGleichverteilt(rausche("regenStaerke", stunden, ort), tiefe, 0.3);
  const hoehenfaktor = Math.min(1.6, Math.max(0.7, 1 + ((hoeheM - tag.klimaHoeheM) / 1000) * 0.5));
  const mittel = tag.mmJeStunde * hoehenfaktor;
  // Takes the thunderstorm share out of the mean amount, since rechneGewitter supplies it
  // separately. The next line keeps at least a quarter of the mean for the fronts.
  const ohneGewitter = mittel - tag.starkregen * GEWITTER_JE_ANTEIL * 0.25 * hoehenfaktor;
  // Dividing by the share of rainy hours turns a mean over all hours into one over wet hours; the
  // lower limit of 0.01 avoids huge values in dry climates.
  const massstab = Math.max(0.25 * mittel, ohneGewitter) / (Math.max(0.01, tag.regenAnteil) * tag.regenMittel * 0.77);
  // The ramp lets rain begin and end gently instead of jumping to the quantile's amount.
  return leseQuantil(zug, tag.regenQuantile) * massstab * rampe(0, 0.06, tiefe);
}

// --- Nebel ---

/** Er entsteht in klaren, stillen Nächten, am dichtesten im Tal. */
function rechneStrahlungsnebel(
  { datumMs, stunden, tagesstunde, ort, tag }: Augenblick,
  bisTaupunktC: number,
  talTiefeM: number,
  windKmh: number,
  regenDaempfung: number,
): number {
  const nebelsaison = rechneNebelsaison(datumMs);
  // Rises from 1 on open ground to 1.6 at a valley depth of 500 m; negative depths count as 0.
  const tal = 1 + 0.6 * Math.min(1, Math.max(0, talTiefeM) / 500);
  // All factors must hold at once. The time-of-day factor is full from 23 to 8 o'clock and 0
  // between 11:30 and 18. In full season without a valley, fog needs less than 1.4 degrees to the
  // dew point.
  return Math.min(
    1,
    rampe((0.4 + nebelsaison) * tal, -0.8, bisTaupunktC) *
      rampe(12, 4, windKmh) *
      nebelsaison *
      Math.min(1, rampe(11.5, 8, tagesstunde) + rampe(18, 23, tagesstunde)) *
      regenDaempfung *
      (0.6 + 0.8 * rausche("nebel", stunden, ort)) *
      1.3 *
      tal *
      tag.nebel,
  );
}

/** Ohne Klimadaten bleibt es ein milder, ruhiger Tag. */
export const RUHIGES_WETTER: Wetter = {
  temperaturC: 10,
  bewoelkung: 0.3,
  windKmh: 5,
  windRichtungGrad: 270,
  boeenKmh: 8,
  niederschlagMmH: 0,
  niederschlagsart: "kein",
  gewitter: 0,
  nebel: 0,
  feuchte: 0.6,
  quelle: "gerechnet",
  lage: "",
};

/**
 * Runs the steps in the order of their dependence: air first, then morning fog, warmth, dew point,
 * precipitation, fog and finally humidity. Values stay unrounded until the result is assembled.
 */
export function rechneWetterDetail(
  datum: Zeitpunkt,
  ort: Wetterort,
  hoeheM: number,
  talTiefeM: number,
  mitMorgennebel: boolean,
): Wetterdetail {
  const { klima, klimaorte } = spieldaten;
  if (!klima.monate.length || !klimaorte.stationen.length) {
    // A copy, so that a caller changing its result does not alter RUHIGES_WETTER for others.
    return { wetter: { ...RUHIGES_WETTER }, strahlungsnebel: 0 };
  }
  const jetzt = betrachte(alsMs(datum), ort, hoeheM);
  const { datumMs, stunden, tagesstunde, tag } = jetzt;
  const luft = rechneLuft(jetzt);
  const { windKmh, boeenKmh } = luft;
  const { unter, ueber } = luft.inversion;
  // Estimated from the mean cloud of the last hours, not from rain actually computed; it dampens
  // the daily swing and raises humidity.
  const regenZuletzt = rechneRegenAussicht(jetzt, luft.wolkenMittel) * (1 - unter);
  const morgennebel = mitMorgennebel ? rechneMorgennebel(datumMs, ort, tag, hoeheM, talTiefeM) : KEIN_MORGENNEBEL;
  const { mittelC, tageswertC, temperaturC } = rechneWaerme(jetzt, luft, regenZuletzt, morgennebel.kuehle);
  const taupunktC = tageswertC - rechneTaupunktAbstand(jetzt, mittelC, unter);

  const gewitter = rechneGewitter(stunden, tagesstunde, ort, tag);
  const regenAussicht = rechneRegenAussicht(jetzt, luft.bewoelkung) * (1 - rampe(0.3, 0.8, unter));
  // The larger of the two counts, not the sum; a cell at full strength brings 3.5 mm/h.
  const mmH = Math.max(rechneFrontregen(stunden, ort, tag, regenAussicht, hoeheM), 3.5 * gewitter.regen);
  const bewoelkung = mische(luft.bewoelkung, Math.max(luft.bewoelkung, 0.97), rampe(0, 0.3, gewitter.regen));

  const regenDaempfung = 1 - 0.7 * rampe(0.3, 3, mmH);
  const bisTaupunktC = temperaturC - taupunktC;
  const strahlungsnebel = rechneStrahlungsnebel(jetzt, bisTaupunktC, talTiefeM, windKmh, regenDaempfung);
  // The strongest of three kinds of fog wins: tonight's, what is left from the morning, and the
  // hochnebel, whose share grows from 0.12 at 700 m to 0.37 at 950 m.
  const nebel = Math.max(
    strahlungsnebel,
    morgennebel.rest * rampe(16, 7, windKmh) * regenDaempfung,
    unter * (0.12 + 0.25 * rampe(-250, 0, hoeheM - 950)),
  );

  // Below the dew point the ratio would pass 1, hence the limit. The steps after it only ever
  // raise the humidity.
  let feuchte = Math.min(1, rechneSaettigungsdruck(taupunktC) / rechneSaettigungsdruck(temperaturC));
  feuchte = mische(feuchte, Math.max(feuchte, 0.92), rampe(0.03, 0.5, regenZuletzt));
  // The inner limit of 0.97 applies to the gain from rain; the outer maximum keeps a humidity that
  // is already higher.
  if (mmH > NASS_AB_MM_H) feuchte = Math.max(feuchte, Math.min(0.97, feuchte + 0.04 * mmH));
  feuchte = mische(feuchte, Math.max(feuchte, 0.97), rampe(0, 0.15, nebel));

  // Rounding happens only here. The kind of precipitation is chosen from the unrounded values, so
  // 0.021 mm/h appears as 0.02 and still has a kind.
  const wetter: Wetter = {
    temperaturC: rundeAufStellen(temperaturC, 1),
    bewoelkung: rundeAufStellen(bewoelkung, 3),
    windKmh: rundeAufStellen(windKmh, 1),
    windRichtungGrad: Math.round((tag.windrichtung + (rausche("windrichtung", stunden, ort) - 0.5) * 150 + 360) % 360),
    boeenKmh: rundeAufStellen(boeenKmh, 1),
    niederschlagMmH: rundeAufStellen(mmH, 2),
    niederschlagsart: bestimmeArt(temperaturC, mmH),
    gewitter: rundeAufStellen(gewitter.donner, 3),
    nebel: rundeAufStellen(nebel, 3),
    feuchte: rundeAufStellen(feuchte, 3),
    quelle: "gerechnet",
    lage: "",
  };
  // unter and ueber together never exceed 1, so at most one can pass 0.8; between them the field
  // stays unset.
  if (unter > 0.8) wetter.hochnebel = "unter";
  else if (ueber > 0.8) wetter.hochnebel = "ueber";
  // The strahlungsnebel is returned apart from the combined fog because rechneMorgennebel needs
  // just this part at sunrise.
  return { wetter, strahlungsnebel };
}
