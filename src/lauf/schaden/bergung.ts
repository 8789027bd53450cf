// Hilfszug nach einer Entgleisung und Schleppen eines liegen gebliebenen Zugs.

import { kommtHeim } from "../../zug/bau/depotorte.ts";
import { holeUnixzeit } from "../../zug/grund/kalender.ts";
import { lokEigenschaften } from "../../zug/lok/ausruestung.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import { bahnhofSchluesselVon, netzKnoten } from "../../zug/netz/orte.ts";
import { zielName } from "../../zug/netz/varianten.ts";
import { bietetVersorgung, type Versorgungsart } from "../../zug/netz/versorgungsorte.ts";
import { bahnhoefeUnterDraht } from "../../zug/netz/weltschluessel.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { bucheAusgabe } from "../../zug/statistik.ts";
import { findeBahnsteig, pruefeErreichbar } from "../../zug/strecke/bahnsteig.ts";
import type { Strecke } from "../../zug/strecke/strecke.ts";
import { rechneKurzschlepppreis, rechneSchlepppreis } from "../../zug/wagen/schlepppreis.ts";
import { rechneLoklaenge, rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import { uebrigeWagenZahl, wagenZahl } from "../../zug/wagen/zugreihe.ts";
import { pruefeTragfaehigenAnschluss } from "../bewegung/gleislage.ts";
import { setzeBremsen } from "../bremse/bremsstellung.ts";
import { rechneHaltbarePromille } from "../bremse/bremsvermoegen.ts";
import { istSonderlok, type Kontext } from "../kontext.ts";
import { LANGE_GESTANDEN_S } from "../laufzustand.ts";
import { brauchtDraht } from "../strecke/fahrdraht.ts";
import { EBEN_BIS_PROMILLE, rechneEbenenplatzM, rechneHangPromille } from "../strecke/haltplatz.ts";
import { rechnePlatzHinterSperre, rechnePlatzVorSperre } from "../strecke/perronlage.ts";
import { starteUntersuchung } from "../strecke/signalhalt.ts";
import { istZiel, rechneStartPositionM, setzeStreckenAnfang } from "../strecke/startplatz.ts";
import { holeWerkstattArt } from "./ausbesserung.ts";

export interface Bergungsangebot {
  euro: number;
  /** Name des Bahnhofs, wie ihn der Spieler liest */
  ziel: string;
  /** sein Schlüssel */
  ort: string;
  /** Zugmitte nach der Ankunft */
  positionM: number;
  km: number;
  /** kein Bahnhof gefunden: es geht an den Anfang der Strecke */
  zumAnfang: boolean;
}

export interface Abschleppziel {
  euro: number;
  /** Name des Bahnhofs, wie ihn der Spieler liest */
  ziel: string;
  /** sein Schlüssel */
  ort: string;
  positionM: number;
  km: number;
  lokschuppen: boolean;
  /** eine Linie am Bahnhof trägt die Achslast der Lok */
  traegt: boolean;
  /** der Preis der Rangierlok gilt */
  nah?: boolean;
  /** Lokschuppen abseits der Strecke */
  fern?: { ort: string; strecke: string };
}

/** Sucht hinter dem letzten Bahnhof der Strecke weiter; `km` ist der Weg bis dorthin. */
type WeiterZurueck = (kmBisher: number, vonBahnhof: string) => Abschleppziel | null;

/** Ein festgefahrener Zug ist frei, sobald er so weit weg ist. */
const FESTGEFAHREN_M = 30;

const VOR_PERRONENDE_M = 1;
const LEER_UNTER_KG = 1;
const SIGNALE_UMKREIS_M = 50;

const anfangsbahnhof = ({ richtungVorwaerts, startBahnhof, zielBahnhof }: Strecke): string =>
  richtungVorwaerts ? startBahnhof : zielBahnhof;

/**
 * Der nächste Bahnsteig für den geborgenen Zug. Hinter einer gesperrten Stelle stünde mancher in einem Tal ohne Ausgang:
 * Der Hilfszug kommt von der offenen Seite und nimmt ihn dorthin mit, wo immer er liegt.
 */
function findeBergungsort(
  { zustand, strecke, eigenschaften }: Kontext,
  laengeM: number,
  lokM: number,
  haltbarePromille: number,
) {
  const vonM = zustand.streckePositionM;
  const traegt = (name: string) => pruefeTragfaehigenAnschluss(eigenschaften, name);
  const haelt = (name: string) => {
    const bahnsteig = strecke.segmente.find(({ type, params }) => type === "station" && params.name === name);
    if (!bahnsteig) return false;
    const spitzeM = rechneEbenenplatzM(strecke, bahnsteig.start, bahnsteig.end, laengeM);
    return rechneHangPromille(strecke, spitzeM - laengeM, spitzeM) <= haltbarePromille;
  };
  const suche = (wo: Pick<Strecke, "segmente">, nimmt = (_name: string) => true) =>
    findeBahnsteig(wo, laengeM, vonM, (name) => nimmt(name) && traegt(name) && haelt(name), lokM) ??
    findeBahnsteig(wo, laengeM, vonM, (name) => nimmt(name) && traegt(name), lokM) ??
    findeBahnsteig(wo, laengeM, vonM, nimmt, lokM);
  const hier = suche(strecke);
  const gesperrt = strecke.segmente.some(({ params }) => params.gesperrt);
  if (!gesperrt || kommtHeim(zustand, hier?.name ?? anfangsbahnhof(strecke))) return hier;
  // Der nächste zuerst: So wird nur nach wenigen Wegen gesucht.
  const bahnsteige = strecke.segmente
    .filter(({ type }) => type === "station")
    .sort((a, b) => Math.abs(a.start - vonM) - Math.abs(b.start - vonM));
  return suche({ segmente: bahnsteige }, (name) => kommtHeim(zustand, name)) ?? hier;
}

export function rechneAbschleppAngebot(kontext: Kontext, mitWagen: boolean): Bergungsangebot {
  const { zustand, strecke } = kontext;
  const lokM = rechneLoklaenge(zustand);
  const laengeM = mitWagen ? rechneZuglaenge(zustand) : lokM;
  const zug = mitWagen ? zustand : { ...zustand, gueterwagen: [] };
  const bahnsteig = findeBergungsort(kontext, laengeM, lokM, rechneHaltbarePromille(zug, kontext.eigenschaften));
  const wagen = wagenZahl(zustand.gueterwagen) + uebrigeWagenZahl(zustand);
  if (bahnsteig) {
    const { name: ort, positionM, km } = bahnsteig;
    const euro = rechneSchlepppreis(wagen, km, mitWagen);
    return { euro, ziel: zielName(ort), ort, positionM, km, zumAnfang: false };
  }
  const positionM = rechneStartPositionM(strecke, laengeM);
  const km = Math.abs(positionM - zustand.streckePositionM) / 1000;
  const ort = anfangsbahnhof(strecke);
  return { euro: rechneSchlepppreis(wagen, km, mitWagen), ziel: zielName(ort), ort, positionM, km, zumAnfang: true };
}

function zahle(zustand: Spielzustand, euro: number): void {
  zustand.spielerGeldEuro -= euro;
  bucheAusgabe(zustand.statistik, euro);
}

/**
 * Liegt der Bahnsteig am Hang, stellt ihn der Hilfszug auf dessen ebenes Stück, denn mit kalter Lok rutschte er wieder ab;
 * und nie auf eine gesperrte Stelle.
 */
function rueckeZurecht({ zustand, strecke }: Kontext, ort: string): void {
  const zugM = rechneZuglaenge(zustand);
  const { streckePositionM: mitteM } = zustand;
  const bahnsteig = strecke.segmente.find(
    ({ type, start, end, params }) =>
      type === "station" && params.name === ort && start <= mitteM + zugM / 2 && end >= mitteM - zugM / 2,
  );
  if (!bahnsteig) return;
  const { start, end } = bahnsteig;
  const amHang = rechneHangPromille(strecke, mitteM - zugM / 2, mitteM + zugM / 2) > EBEN_BIS_PROMILLE;
  const platzM = amHang ? rechneEbenenplatzM(strecke, start, end, zugM) - zugM / 2 : mitteM;
  const vorM = rechnePlatzVorSperre(strecke, (start + end) / 2, platzM, zugM);
  zustand.streckePositionM = rechnePlatzHinterSperre(strecke, bahnsteig, vorM, zugM);
}

/** Der Zug steht mit angezogener Bremse in diesem Bahnhof. */
export function stelleAb(kontext: Kontext, ort: string, besucht: boolean): void {
  const { zustand, lauf, strecke } = kontext;
  rueckeZurecht(kontext, ort);
  setzeStreckenAnfang(zustand, strecke.anfangM);
  zustand.zugGeschwindigkeitMs = 0;
  zustand.zugGashebel = 0;
  lauf.reglerIst = 0;
  zustand.zugBremse = 1;
  setzeBremsen(lauf, 1);
  lauf.laufwerkRuhtS = LANGE_GESTANDEN_S;
  zustand.zugStehtInBahnhof = true;
  zustand.aktuellerBahnhofName = ort;
  if (besucht && !istSonderlok(zustand) && !zustand.besuchteBahnhoefe.includes(ort)) {
    zustand.besuchteBahnhoefe.push(ort);
  }
  starteUntersuchung(zustand);
}

/** Der Zug fährt an den Signalen seines Wegs vorbei, ohne dass sie danach noch für ihn gelten. */
function stelleHin(
  kontext: Kontext,
  { ort, positionM }: Pick<Bergungsangebot, "ort" | "positionM">,
  besucht: boolean,
): void {
  const { zustand, lauf, strecke } = kontext;
  const umkreisM = rechneZuglaenge(zustand) / 2 + SIGNALE_UMKREIS_M;
  const vonM = Math.min(zustand.streckePositionM, positionM) - umkreisM;
  const bisM = Math.max(zustand.streckePositionM, positionM) + umkreisM;
  for (const { type, start } of strecke.alleSegmente) {
    if (type !== "signal" || start < vonM || start > bisM) continue;
    if (!lauf.freigegebeneSignale.includes(start)) lauf.freigegebeneSignale.push(start);
  }
  zustand.streckePositionM = positionM;
  stelleAb(kontext, ort, besucht);
}

/** Stellt den entgleisten Zug auf und bringt ihn an einen Bahnhof; ohne Wagen geht das auch ohne Geld. */
export function bergeZug(kontext: Kontext, mitWagen = true, preis?: number): boolean {
  const { zustand, lauf, strecke } = kontext;
  if (!zustand.zugEntgleist) return false;
  const angebot = rechneAbschleppAngebot(kontext, mitWagen);
  const euro = preis ?? angebot.euro;
  if (mitWagen) {
    if (zustand.spielerGeldEuro < euro) return false;
    zahle(zustand, euro);
  } else {
    zahle(zustand, Math.min(euro, Math.max(0, zustand.spielerGeldEuro)));
    zustand.zugLadung = [];
    for (const { art, bremserhaus } of zustand.gueterwagen) zustand.gueterwagenImDepot.push({ art, bremserhaus });
    zustand.gueterwagen = [];
  }

  zustand.zugEntgleist = false;
  zustand.entgleisungsDauerS = 0;
  zustand.zugMotorkraftNominalN = 0;
  lauf.entgleisungsGrund = null;
  lauf.entgleisungsRumpeln = 0;
  lauf.motorkraftAktuellN = 0;
  lauf.motorkraftMittelN = 0;
  lauf.angezeigteKraftN = 0;
  lauf.angezeigterSchlupf = false;
  lauf.treibGleiten = undefined;
  stelleHin(kontext, angebot, !angebot.zumAnfang);
  zustand.streckeAbgeschlossen = !angebot.zumAnfang && istZiel(strecke, angebot.ort);
  return true;
}

function holeLeerenVorrat(zustand: Spielzustand): Versorgungsart | null {
  if (zustand.zugKohleKg < LEER_UNTER_KG) return "kohle";
  return zustand.zugWasserKg < LEER_UNTER_KG ? "wasser" : null;
}

/** Was dem liegen gebliebenen Zug fehlt; im Bahnhof nur, was es dort nicht gibt. */
export function holeFehlenderVorrat(zustand: Spielzustand): Versorgungsart | null {
  const leer = holeLeerenVorrat(zustand);
  if (!leer || lokEigenschaften(zustand).elektro) return null;
  // Wo es Kohle gibt, gibt es auch Wasser.
  const gibtEsHier = zustand.zugStehtInBahnhof && bietetVersorgung(zustand, zustand.aktuellerBahnhofName, leer);
  return gibtEsHier ? null : leer;
}

/** Ob die Lok an diesem Bahnhof keinen Strom hätte. */
export function fehltFahrdraht(zustand: Spielzustand, ort: string): boolean {
  return (
    brauchtDraht(lokEigenschaften(zustand)) &&
    !bahnhoefeUnterDraht(zustand.freischaltungen).has(bahnhofSchluesselVon(ort))
  );
}

/** Mit leerem Tender hilft nur ein Ort, an dem er sich füllen lässt, einer Elektrolok nur einer mit Fahrdraht. */
export function hatWasFehlt(zustand: Spielzustand, ort: string): boolean {
  if (fehltFahrdraht(zustand, ort)) return false;
  const fehlt = holeFehlenderVorrat(zustand);
  return fehlt === null || bietetVersorgung(zustand, ort, fehlt);
}

export function istFestgefahren(zustand: Spielzustand): boolean {
  const { festgefahren } = zustand;
  if (!festgefahren || zustand.zugEntgleist) return false;
  // Am Bahnsteig hilft sich jeder selbst, nur keine Elektrolok ohne Draht.
  if (zustand.zugStehtInBahnhof && !fehltFahrdraht(zustand, zustand.aktuellerBahnhofName)) return false;
  return (
    festgefahren.strecke === zustand.streckeName &&
    Math.abs(zustand.streckePositionM - festgefahren.positionM) <= FESTGEFAHREN_M
  );
}

/** `aufKarte`: der Spieler wählt das Schleppen selbst, ohne Not. */
export function darfAbschleppen(zustand: Spielzustand, aufKarte = false): boolean {
  if (zustand.zugEntgleist) return false;
  if (aufKarte) return !zustand.zugStehtInBahnhof;
  return (
    zustand.lokSchaden?.art === "schmelzpfropfen" ||
    zustand.lokSchaden?.phase === "notfahrt" ||
    holeFehlenderVorrat(zustand) !== null ||
    istFestgefahren(zustand)
  );
}

interface Bahnhofhinten extends Abschleppziel {
  /** zwischen Zug und Bahnsteig */
  abstandM: number;
  bahnsteigAnfangM: number;
}

/** Die Bahnhöfe hinter dem Zug, zu denen ihn keine Sperre trennt. */
function listeBahnhoefeHinten({ zustand, strecke, eigenschaften }: Kontext): Bahnhofhinten[] {
  const zugM = rechneZuglaenge(zustand);
  const lokM = rechneLoklaenge(zustand);
  const mitteM = zustand.streckePositionM;
  const erreichbar = pruefeErreichbar(strecke, mitteM);
  const liste: Bahnhofhinten[] = [];
  for (const { type, start, end, params } of strecke.segmente) {
    if (type !== "station" || !params.name || start > mitteM) continue;
    // Die Lok steht auch dann am Bahnsteig, wenn der Zug für ihn zu lang ist.
    const positionM = Math.max(start + lokM - zugM / 2, end - VOR_PERRONENDE_M - zugM / 2);
    if (!erreichbar(positionM)) continue;
    const km = Math.abs(positionM - mitteM) / 1000;
    liste.push({
      euro: rechneSchlepppreis(0, km),
      ziel: zielName(params.name),
      ort: params.name,
      positionM,
      km,
      lokschuppen: holeWerkstattArt(netzKnoten(params.name)) === "lokschuppen",
      traegt: pruefeTragfaehigenAnschluss(eigenschaften, params.name),
      abstandM: Math.max(0, start - (mitteM + zugM / 2), mitteM - zugM / 2 - end),
      bahnsteigAnfangM: start,
    });
  }
  return liste;
}

function alsZiel({ abstandM, bahnsteigAnfangM: _anfang, ...ziel }: Bahnhofhinten): Abschleppziel {
  const nahpreis = ziel.traegt ? rechneKurzschlepppreis(abstandM) : null;
  return nahpreis === null ? ziel : { ...ziel, euro: nahpreis, nah: true };
}

function beste<T>(liste: readonly T[], istBesser: (a: T, b: T) => boolean): T | undefined {
  let erste: T | undefined;
  for (const eintrag of liste) if (erste === undefined || istBesser(eintrag, erste)) erste = eintrag;
  return erste;
}

/** Am liebsten ein Lokschuppen, den die Lok auch wieder verlassen kann; nie ein Ort, an dem sie ohne Vorrat bliebe. */
export function findeAbschleppziel(
  kontext: Kontext,
  aufKarte = false,
  weiterZurueck?: WeiterZurueck | null,
): Abschleppziel | null {
  if (!darfAbschleppen(kontext.zustand, aufKarte)) return null;
  const liste = listeBahnhoefeHinten(kontext);
  const hilfreiche = liste.filter(({ ort }) => hatWasFehlt(kontext.zustand, ort));
  const ziel = beste(hilfreiche, (a, b) => {
    if (a.traegt !== b.traegt) return a.traegt;
    if (a.lokschuppen !== b.lokschuppen) return a.lokschuppen;
    return a.km < b.km;
  });
  const hinterster = beste(liste, (a, b) => a.bahnsteigAnfangM < b.bahnsteigAnfangM);
  if (!hinterster) return null;
  const fern = ziel?.lokschuppen ? null : weiterZurueck?.(hinterster.km, hinterster.ort);
  return fern ?? (ziel ? alsZiel(ziel) : null);
}

export function findeNaechstenBahnhofHinten(kontext: Kontext, aufKarte = false): Abschleppziel | null {
  if (!darfAbschleppen(kontext.zustand, aufKarte)) return null;
  const hilfreiche = listeBahnhoefeHinten(kontext).filter(({ ort }) => hatWasFehlt(kontext.zustand, ort));
  const ziel = beste(hilfreiche, (a, b) => a.km < b.km);
  return ziel ? alsZiel(ziel) : null;
}

export function istKesselKalt(zustand: Spielzustand): boolean {
  return zustand.lokSchaden?.art === "schmelzpfropfen" || holeFehlenderVorrat(zustand) !== null;
}

/** Der Schuppen richtet die geschleppte Lok und füllt ihren Kessel; angeheizt wird sie neu. */
export function richteImSchuppen(zustand: Spielzustand, { kessel }: Lokmodell): void {
  zustand.lokSchaden = undefined;
  if (kessel) zustand.kesselWasserKg = kessel.wasser_kg;
  zustand.zugMotorAn = false;
  zustand.letzterBetriebUnix = holeUnixzeit();
}

export function schleppeZumDepot(
  kontext: Kontext,
  aufKarte = false,
  ziel: Abschleppziel | null = findeAbschleppziel(kontext, aufKarte),
): boolean {
  const { zustand, eigenschaften } = kontext;
  if (!ziel || zustand.spielerGeldEuro < ziel.euro) return false;
  const kesselKalt = istKesselKalt(zustand);
  zahle(zustand, ziel.euro);
  zustand.festgefahren = undefined;
  stelleHin(kontext, ziel, true);
  // Wer vom erreichten Ziel weggeschleppt wird, ist dort nicht mehr.
  zustand.streckeAbgeschlossen &&= istZiel(kontext.strecke, ziel.ort);
  if (ziel.lokschuppen && kesselKalt) richteImSchuppen(zustand, eigenschaften);
  return true;
}
