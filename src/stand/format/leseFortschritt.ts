// Liest aus einem Spielstand, was der Spieler erreicht, erlebt und kennengelernt hat.

import { istSatz, istText, type Rohsatz } from "../../zug/grund/rohwerte.ts";
import { begrenze, istZahl } from "../../zug/grund/zahlen.ts";
import { ruheNach } from "../../zug/personal/personal.ts";
import type { Ansichtskarteneintrag, Spielzustand } from "../../zug/spielzustand.ts";
import { leseStatistik } from "../../zug/statistik.ts";
import { stueckKg } from "../../zug/waren/mengen.ts";
import { RETTUNGSGELD_EURO, STARTBONUS_EURO, STARTBONUS_SOCKEL_EURO } from "../neuesSpiel.ts";
import {
  istKennung,
  istNichtleer,
  jaNeinAus,
  karteAus,
  listeAus,
  nichtleer,
  satzAus,
  textAus,
  texteAus,
  zahlAus,
  zahlenkarteAus,
  zahlOderNichts,
} from "./lesehilfen.ts";
import { liesZusatzhilfen } from "./leseTipps.ts";

/**
 * Pays the share of the wage already earned in an unfinished order: laufS 30 of sollS 120 at
 * lohnEuro 200 gives 50. Without a sollS above 0 the share is 0, which also avoids dividing by
 * zero.
 */
function zahleAltenAuftrag(roh: unknown): number {
  const { laufS, sollS, lohnEuro } = satzAus(roh);
  const soll = zahlAus(sollS, 0);
  const anteil = soll > 0 ? begrenze(zahlAus(laufS, 0) / soll) : 0;
  return Math.round(zahlAus(lohnEuro, 0) * anteil);
}

/**
 * The steps build on one another: clamp the balance to 0, add the old order, lift to the rescue
 * sum, then the starting bonus. Moving the bonus before the rescue sum would change what a poor
 * player ends up with.
 */
function leseGeld(zustand: Spielzustand, stand: Rohsatz): void {
  let euro = Math.max(0, zahlAus(satzAus(stand.spieler).geld_euro, zustand.spielerGeldEuro));
  euro += zahleAltenAuftrag(stand.personen_auftrag);
  if (stand.geld_gerettet !== true) euro = Math.max(euro, RETTUNGSGELD_EURO);
  if (stand.startbonus_erhalten !== true) {
    // Below the base the balance is lifted to the base, from there on the bonus is added. With a
    // base of 500 and a bonus of 100, for instance, 499 becomes 500 and 500 becomes 600.
    euro = euro < STARTBONUS_SOCKEL_EURO ? STARTBONUS_SOCKEL_EURO : euro + STARTBONUS_EURO;
  }
  zustand.spielerGeldEuro = euro;
  // Both marks are set whether or not anything was paid, so that a stand saved from this zustand
  // does not receive the sums again.
  zustand.geldGerettet = true;
  zustand.startbonusErhalten = true;
}

/**
 * A value that is no number removes its gut from the map, while a negative amount becomes 0 and
 * the gut stays.
 */
const mengenAus = (karte: unknown) => karteAus(karte, (x) => (istZahl(x) ? Math.max(0, x) : undefined));

export function leseBetrieb(zustand: Spielzustand, stand: Rohsatz, jetztMs: number): void {
  zustand.konzessionen = texteAus(stand.konzessionen);
  zustand.betriebFahrten = Math.max(0, zahlAus(stand.betrieb_fahrten, 0));
  zustand.betriebStreckeM = Math.max(0, zahlAus(stand.betrieb_strecke_m, 0));
  zustand.steilstesBefahrenesPromille = zahlAus(stand.steilstes_promille, 0);
  zustand.bedienteBahnhoefe = zahlenkarteAus(stand.bediente_bahnhoefe);
  leseGeld(zustand, stand);
  zustand.achslastGeprueft = stand.achslast_geprueft === true;
  const bahnhof = satzAus(stand.bahnhof);
  // Unlike most fields here, this one falls back on the value already in zustand, and the station
  // name below is likewise replaced only by a valid one.
  zustand.zugStehtInBahnhof = jaNeinAus(bahnhof.zug_steht_in_bahnhof, zustand.zugStehtInBahnhof);
  if (istKennung(bahnhof.aktueller_bahnhof_name)) zustand.aktuellerBahnhofName = bahnhof.aktueller_bahnhof_name;

  const echtzeit = zahlAus(stand.echtzeit_unix, 0);
  zustand.letzteEchtzeitUnix = echtzeit;
  // jetztMs is in milliseconds and echtzeit in seconds: with echtzeit 1000 and jetztMs 1600000,
  // 600 seconds have passed. An unknown echtzeit of 0 counts as no time passed, since otherwise
  // the rest would reach back to 1970. A clock that was set back also gives 0.
  const ruhe = ruheNach(zahlAus(stand.ausgeruht_s, 0), echtzeit > 0 ? Math.max(0, jetztMs / 1000 - echtzeit) : 0);
  if (ruhe > 0) zustand.ausgeruhtS = ruhe;
  // If the stock has no time of its own, the time of the stand applies, and so 0 if that is
  // missing too.
  zustand.lagerStandUnix = zahlAus(stand.lager_stand_unix, echtzeit);
  zustand.onlineHandelNr = zahlOderNichts(stand.online_handel_nr);
  // Ein Vorrat ohne seine beiden Listen ließe jede Rechnung mit ihm abbrechen.
  zustand.bahnhofLager = karteAus(stand.bahnhof_lager, (x) => {
    if (!istSatz(x) || !istSatz(x.kaufen) || !istSatz(x.verkaufen)) return undefined;
    const mengen = { kaufen: mengenAus(x.kaufen), verkaufen: mengenAus(x.verkaufen) };
    // mengen comes last so that the cleaned amounts replace the raw ones; the other fields of the
    // entry stay unchecked, hence the cast.
    return { ...x, ...mengen } as unknown as BahnhofslagerEintrag;
  });
}

type BahnhofslagerEintrag = Spielzustand["bahnhofLager"][string];

/**
 * Only keys with a colon and entries with a numeric zeit survive. Missing lage or lok become empty
 * text instead of costing the player the card, and bauwerk appears only when it is true.
 */
function leseAnsichtskarten(roh: unknown): Record<string, Ansichtskarteneintrag> | undefined {
  return nichtleer(
    karteAus(roh, (x, schluessel) =>
      schluessel.includes(":") && istSatz(x) && istZahl(x.zeit)
        ? {
            zeit: x.zeit,
            lage: textAus(x.lage, ""),
            lok: textAus(x.lok, ""),
            ...(x.bauwerk === true && { bauwerk: true }),
          }
        : undefined,
    ),
  );
}

export function leseErlebtes(zustand: Spielzustand, stand: Rohsatz, jetztMs: number): void {
  zustand.tutorialGesehen = stand.tutorial_gesehen === true;
  if (istSatz(stand.zusatzhilfen)) zustand.zusatzhilfen = liesZusatzhilfen(stand.zusatzhilfen);
  if (istText(stand.ziel_lok)) zustand.zielLok = stand.ziel_lok;
  // Everything except "laeuft" counts as finished, including a missing field, so an older stand
  // does not fall back into the first journey.
  zustand.ersteFahrt = stand.erste_fahrt === "laeuft" ? "laeuft" : "fertig";
  // The stand can only confirm startStrecke, not supply it: the value comes from the zustand
  // passed in and is removed without the confirmation.
  if (stand.start_strecke !== true) delete zustand.startStrecke;
  if (istText(stand.zeitung_gelesen)) zustand.zeitungGelesen = stand.zeitung_gelesen;
  if (Array.isArray(stand.gutschriften_erhalten)) {
    zustand.gutschriftenErhalten = stand.gutschriften_erhalten.filter((x): x is number => Number.isInteger(x));
  }
  if (istText(stand.kauf_bahnhof)) zustand.kaufBahnhof = stand.kauf_bahnhof;
  if (stand.offline_gefahren === true) zustand.offlineGefahren = true;
  const gespeichertMs = zahlAus(stand.gespeichert_ms, 0);
  // Here a missing time leaves the field unset, whereas leseLager takes the present moment for the
  // same missing entry.
  if (gespeichertMs > 0) zustand.standGespeichertMs = gespeichertMs;
  zustand.ansichtskarten = leseAnsichtskarten(stand.ansichtskarten);
  if (Array.isArray(stand.eingeloeste_codes)) zustand.eingeloesteCodes = texteAus(stand.eingeloeste_codes);
  // leseLager needs this result for the playing time.
  zustand.statistik = leseStatistik(stand.statistik, true, jetztMs, stueckKg);
}

export function leseSchnee(zustand: Spielzustand, stand: Rohsatz): void {
  zustand.wehen = karteAus(stand.wehen, (x) => {
    if (!istSatz(x) || !istZahl(x.cm) || !(x.cm > 0)) return undefined;
    const [von, bis] = listeAus(x.rest);
    // rest needs both ends. If one is missing, the drift keeps its cm and merely loses the rest.
    return istZahl(von) && istZahl(bis) ? { cm: x.cm, rest: [von, bis] as [number, number] } : { cm: x.cm };
  });
  zustand.wehenNachtMs = zahlOderNichts(stand.wehen_nacht_ms);
  zustand.wehenGesehen = zahlenkarteAus(stand.wehen_gesehen);
  if (istSatz(stand.schneelage)) {
    // A single value that is no number discards the whole list of that key, so no list with gaps
    // arises. An empty list passes.
    zustand.schneelage = karteAus(stand.schneelage, (x) =>
      Array.isArray(x) && x.every(istZahl) ? (x as number[]) : undefined,
    );
  }
  const neuschnee = satzAus(stand.neuschnee);
  // Without standMs, grenzeM is not looked at either, and neuschnee in zustand stays as it was.
  if (istZahl(neuschnee.standMs)) {
    zustand.neuschnee = { standMs: neuschnee.standMs };
    if (istZahl(neuschnee.grenzeM)) zustand.neuschnee.grenzeM = neuschnee.grenzeM;
  }
  // Counts up on each reading, even if no drifts were stored, and starts at 1 when the field is
  // unset.
  zustand.wehenStand = (zustand.wehenStand ?? 0) + 1;
}

export function leseKenntnis(zustand: Spielzustand, stand: Rohsatz): void {
  // Stands without this list get it from the served stations and the current one. leseBetrieb sets
  // both, so it has to run first. A stored empty list counts as a list and is not filled up.
  zustand.besuchteBahnhoefe = Array.isArray(stand.besuchte_bahnhoefe)
    ? texteAus(stand.besuchte_bahnhoefe)
    : [...Object.keys(zustand.bedienteBahnhoefe), zustand.aktuellerBahnhofName].filter(istNichtleer);
  if (Array.isArray(stand.durchfahrene_bahnhoefe)) {
    zustand.durchfahreneBahnhoefe = texteAus(stand.durchfahrene_bahnhoefe);
  }
  if (Array.isArray(stand.bekannte_abschnitte)) zustand.bekannteAbschnitte = texteAus(stand.bekannte_abschnitte);
}
