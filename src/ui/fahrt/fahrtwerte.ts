// Was die Bedienfelder der Fahransicht aus dem Anzeigestand lesen. Die Werte sind so gerundet, dass ein Feld nur neu
// gezeichnet wird, wenn sich etwas Sichtbares ändert; wo das nicht reicht, entscheidet `schluessel`.

import type { Anzeigestand } from "../../spiel/auskunft/anzeigestand.ts";
import { dauerText, distanzText } from "../../zug/grund/texte.ts";
import { aufZehntel, begrenze, rundeAufSchritt } from "../../zug/grund/zahlen.ts";
import {
  glasAnteil,
  KESSEL_GLAS_LEER,
  KESSEL_GLUEHT,
  KESSEL_WARNUNG,
  ROHRE_LEIDEN_UNTER,
  SCHLACKE_AB,
  STARK_SPUCKEN_AB,
  spuckAnteil,
} from "../../zug/lok/kessel.ts";
import { ganzeText, rateText, zehntelText } from "./anzeigewerte.ts";

/** So nah unter der Grenze wird das Tempo gelb. */
const GELB_VOR_GRENZE_KMH = 3;
/**
 * A small margin below zero, so that tiny negative speeds around standstill do not count as
 * rolling backwards.
 */
const ROLLT_RUECKWAERTS_KMH = -0.05;

/**
 * Compares only the keys. A reader that offers a schluessel must put into it whatever should
 * trigger a redraw.
 */
export function gleicherSchluessel(a: { schluessel: string }, b: { schluessel: string }): boolean {
  return a.schluessel === b.schluessel;
}

// --- Werteleiste

export const tempoText = ({ geschwindigkeitKmh }: Anzeigestand): string => zehntelText(geschwindigkeitKmh);

/**
 * The amount is taken after rounding, so a small negative force gives 0 and not -0.
 */
export const kraftText = ({ kraftN }: Anzeigestand): string => `${ganzeText(Math.abs(Math.round(kraftN)))} N`;

type Tempostufe = "ruhig" | "gelb" | "ueber";

/**
 * Limits of 0 count as not set. Red is reserved for the track limit; exceeding hoechstKmh gives
 * yellow at most.
 */
export function bewerteTempo(kmh: number, limitKmh: number, hoechstKmh: number): Tempostufe {
  // Judged in tenths, so 60.04 at a limit of 60 stays yellow and 60.06 turns red.
  const gezeigt = Math.round(Math.abs(kmh) * 10) / 10;
  if (limitKmh > 0) {
    if (gezeigt > limitKmh) return "ueber";
    if (gezeigt > limitKmh - GELB_VOR_GRENZE_KMH) return "gelb";
  }
  // Also reached with a track limit that is still far off: 85 km/h at a limit of 100 and a top
  // speed of 80 is yellow.
  return hoechstKmh > 0 && gezeigt > hoechstKmh ? "gelb" : "ruhig";
}

export function liesTempoStufe(stand: Anzeigestand) {
  const { geschwindigkeitKmh, tempolimitKmh, hoechstKmh, gegendampf, schlupf, rueckwaertsLimitKmh } = stand;
  // Working counter-steam shows the highest level whatever the speed; bewerteTempo is not asked
  // then.
  return {
    stufe: gegendampf === "wirkt" ? "ueber" : bewerteTempo(geschwindigkeitKmh, tempolimitKmh, hoechstKmh),
    schlupf,
    rueckwaerts: geschwindigkeitKmh < ROLLT_RUECKWAERTS_KMH,
    rueckwaertsLimitKmh,
  };
}

// --- Streckenkopf

export function liesFahrtStatus({ entgleist, streckeAbgeschlossen, motorAn, zielBahnhof }: Anzeigestand) {
  return { entgleist, abgeschlossen: streckeAbgeschlossen, motorAn, zielBahnhof };
}

/** Am Ziel, aber noch nicht so am Bahnsteig, dass sich dort handeln und abladen lässt. */
export const mussAnDenBahnsteig = ({ stehtInBahnhof, bahnsteigHinweis }: Anzeigestand): boolean =>
  !stehtInBahnhof || bahnsteigHinweis !== "";

export function liesStreckenkopf({ verbleibendM, reisezeitS, reisende }: Anzeigestand) {
  // The next stop appears only if someone gets off there. Without passenger data it is empty too.
  return {
    verbleibend: distanzText(verbleibendM),
    zeit: dauerText(reisezeitS),
    halt: reisende && reisende.naechsterAus > 0 ? reisende.naechster : "",
  };
}

export function liesFortschritt({ positionM, zielM }: Anzeigestand): number {
  // Percent with one decimal: 500 of 3000 m gives 16.7. Positions before the start or past the end
  // are held at 0 and 100, and a zielM of 0 gives 0 instead of a division by zero.
  return zielM > 0 ? Math.round(begrenze(positionM / zielM, 0, 1) * 1000) / 10 : 0;
}

// --- Hebel

export const liesSperrgrund = ({ entgleist }: Anzeigestand): string =>
  entgleist ? "Der Zug ist entgleist – erst bergen lassen" : "";

export function liesRegler(stand: Anzeigestand) {
  const { gashebelProzent, reglerIstProzent, entgleist, elektro } = stand;
  // umsteuerbar looks at the lever, reglerZu at the regulator's actual position, so the two can
  // differ while the regulator lags behind. gegenKnopf points against the motion and is -1 at
  // standstill. stufen and zielKmh exclude each other: with a converter only zielKmh is set,
  // without elektro neither.
  return {
    wert: rundeAufSchritt(gashebelProzent, 0.1),
    wirkung: rundeAufSchritt(reglerIstProzent, 0.25),
    gesperrt: entgleist,
    umsteuerbar: gashebelProzent < 0.5 && !entgleist,
    reglerZu: reglerIstProzent <= 0.5,
    umlegenNach: stand.umlegenNach,
    fahrtrichtung: stand.fahrtrichtung,
    gegendampf: stand.gegendampf,
    gegenKnopf: stand.geschwindigkeitKmh < 0 ? 1 : -1,
    stufen: elektro && !elektro.umrichter ? elektro.stufen : undefined,
    zielKmh: elektro?.umrichter ? elektro.gangKmh : undefined,
  };
}

export function liesBremse({ bremseProzent, bremsWirkungProzent, entgleist }: Anzeigestand) {
  return {
    wert: rundeAufSchritt(bremseProzent, 0.1),
    wirkung: rundeAufSchritt(bremsWirkungProzent, 0.25),
    gesperrt: entgleist,
  };
}

export function liesHandrad(stand: Anzeigestand) {
  const { sollKmh, sollGrenzeKmh, pendelKmh, fahrweise, entgleist, bisHalt } = stand;
  // bisHaltDa separates a missing bisHalt from one that is switched off; bisHaltAn alone is false
  // in both cases.
  return {
    sollKmh,
    grenzeKmh: Math.round(sollGrenzeKmh),
    pendelKmh: aufZehntel(pendelKmh),
    fahrweise,
    gesperrt: entgleist,
    bisHaltDa: bisHalt !== null,
    bisHaltAn: bisHalt?.an ?? false,
    bisHaltGeht: bisHalt?.geht ?? false,
    bisHaltGrund: bisHalt?.grund ?? "",
    bisHaltLernt: bisHalt?.lernt ?? false,
  };
}

// --- Vorräte

export type Kesselstufe = "" | "glueht" | "leer" | "knapp" | "spucktStark" | "spuckt";

/**
 * The bands are tested from the bottom up, and each line relies on the ones before it having
 * failed. Another order would report a glowing boiler as merely low.
 */
function kesselStufe(anteil: number | null): Kesselstufe {
  if (anteil === null) return "";
  if (anteil < KESSEL_GLUEHT) return "glueht";
  if (anteil < KESSEL_GLAS_LEER) return "leer";
  if (anteil < KESSEL_WARNUNG) return "knapp";
  // Has to come before the 1.001 check, which strong spitting would pass as well and then be shown
  // as the weaker level.
  if (spuckAnteil(anteil) > STARK_SPUCKEN_AB) return "spucktStark";
  return anteil > 1.001 ? "spuckt" : "";
}

/**
 * Uses the boiler's level names for the fire, though "glueht" does not occur here. Without hand
 * firing there is nothing to report.
 */
function glutStufe({ handfeuer, glutAnteil, schlacke }: Anzeigestand): Kesselstufe {
  if (!handfeuer) return "";
  if (glutAnteil < ROHRE_LEIDEN_UNTER) return "leer";
  // A low fire is judged before the slag: at 0.55 the level is a low one even with schlacke at
  // 0.9.
  if (glutAnteil < 0.6) return "knapp";
  if (glutAnteil > 1.3 || schlacke > 0.5) return "spucktStark";
  return glutAnteil > SCHLACKE_AB || schlacke > 0.05 ? "spuckt" : "";
}

export function liesVorrat(stand: Anzeigestand) {
  // In the station the exact amounts are needed; elsewhere they are rounded, and name and money
  // are blanked so that they cannot cause a redraw.
  const imBahnhof = stand.stehtInBahnhof && stand.steht && !stand.entgleist;
  const wasser = rateText(stand.wasserVerbrauchProS, 0.5, "l", "ml");
  const kohle = rateText(stand.kohleVerbrauchProS, 1.5, "kg", "g");
  const ganze = (kg: number) => (imBahnhof ? kg : Math.round(kg));
  // kesselProzent is the reading of the gauge glass, while kesselStufe is judged on the raw share,
  // so the two need not match. A null share stays null and does not turn into 0 percent. motorAn
  // is false while a sequence is running.
  return {
    imBahnhof,
    bahnhofName: imBahnhof ? stand.bahnhofName : "",
    geldEuro: imBahnhof ? stand.geldEuro : 0,
    wasserKg: ganze(stand.wasserKg),
    wasserMaxKg: stand.wasserMaxKg,
    wasserRate: wasser.text,
    wasserRateEinheit: wasser.einheit,
    kohleKg: ganze(stand.kohleKg),
    kohleMaxKg: stand.kohleMaxKg,
    kohleRate: kohle.text,
    kohleRateEinheit: kohle.einheit,
    lokProzent: Math.round(stand.lokZustandProzent),
    lokschaden: stand.betriebsschaden?.name ?? "",
    lokWarnung: stand.lokZustandWarnung,
    inAusbesserung: stand.ausbesserungRestS > 0,
    kesselProzent: stand.kesselAnteil === null ? null : Math.round(glasAnteil(stand.kesselAnteil) * 100),
    kesselStufe: kesselStufe(stand.kesselAnteil),
    speiseOffenProzent: Math.round(stand.speiseOffenAnteil * 100),
    speist: stand.speist,
    vonHand: stand.vonHand,
    speisenAn: stand.speisenAn,
    handfeuer: stand.handfeuer,
    glutProzent: Math.round(stand.glutAnteil * 100),
    glutStufe: glutStufe(stand),
    motorAn: stand.motorAn && !stand.sequenzLaeuft,
    elektro: stand.elektro !== null,
  };
}

export type Vorratswerte = ReturnType<typeof liesVorrat>;

/**
 * Rounds up, so 61 s gives 2 and a single second still 1. 0 appears only once no time is left.
 */
const minutenRest = (s: number) => (s > 0 ? Math.ceil(s / 60) : 0);

export function liesAusbesserung({ ausbesserungRestS, lokZustandProzent, ausbesserungZielProzent }: Anzeigestand) {
  return {
    minuten: minutenRest(ausbesserungRestS),
    lok: Math.round(lokZustandProzent),
    ziel: Math.round(ausbesserungZielProzent),
  };
}

const LEERLAUF_KW = 0.5;

export function liesNetzfeld({ elektro }: Anzeigestand) {
  if (!elektro) return null;
  const { amNetz, fahrdraht, buegel, stromA, spannungV, leistungKw, nennA } = elektro;
  // Power divided by 3600 is energy per second: 1800 kW gives 0.5 kWh, 360 kW gives 0.1 kWh, shown
  // in Wh. The sign is dropped here and survives only in rueck.
  const rate = rateText(Math.abs(leistungKw) / 3600, 0.5, "kWh", "Wh");
  // The full scale is twice the rated current, so running at nennA shows 0.5. Above that the share
  // stops at 1, and a nennA of 0 gives 0.
  return {
    amNetz,
    fahrdraht,
    buegel,
    stromA: Math.round(stromA),
    spannungV,
    rueck: leistungKw < -LEERLAUF_KW,
    anteil: nennA > 0 ? Math.min(1, stromA / (2 * nennA)) : 0,
    rate: rate.text,
    rateEinheit: rate.einheit,
  };
}

// --- Was den Zug aufhält

export function liesPersonalHinweise(stand: Anzeigestand) {
  // baueFahrtmeldungsstand spreads these fields straight into its set, so their names must not
  // collide with the ones there.
  return {
    bahnsteig: stand.bahnsteigHinweis,
    aufwaermen: stand.aufwaermen,
    aufwaermenMin: minutenRest(stand.aufwaermenRestS),
    waerme: stand.personalWaermeProzent,
  };
}

export function liesBetriebsschaden({ betriebsschaden }: Anzeigestand) {
  // No damage gives an empty key, which differs from any real one because those contain slashes.
  if (!betriebsschaden) return { schluessel: "" };
  const { art, name, phase, text, restS } = betriebsschaden;
  const minuten = minutenRest(restS);
  let rest = "";
  // Only a running repair shows a remaining time: 61 s reads "noch 2 min", 0 s reads "gleich
  // fertig".
  if (phase === "reparatur") rest = minuten > 0 ? `noch ${minuten} min` : "gleich fertig";
  // The key carries the finished text and not restS, so during a repair it changes by the minute
  // and not by the second.
  return { schluessel: `${art}/${phase}/${rest}`, name, text, rest, phase };
}

export function liesEntgleisung({ bergung, lokZustandProzent, entgleisungsGrund, geldEuro }: Anzeigestand) {
  const mit = bergung?.mitWagen ?? null;
  const ohne = bergung?.ohneWagen ?? null;
  const lok = Math.round(lokZustandProzent);
  // Writes an offer out by its values, so two separate objects with the same price, destination
  // and distance give the same key. A missing offer becomes "-".
  const nenne = (angebot: typeof mit) => (angebot ? `${angebot.euro}|${angebot.ziel}|${angebot.km}` : "-");
  const grund = entgleisungsGrund ?? "";
  // The condition enters the key rounded, so a move from 54.1 to 54.4 causes no redraw. The offers
  // themselves are passed on unchanged, or as null.
  return { schluessel: [grund, lok, geldEuro, nenne(mit), nenne(ohne)].join("/"), grund, lok, geldEuro, mit, ohne };
}
